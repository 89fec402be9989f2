"""Weapons, armour, accessories, ninjutsu, marks and goods, by their numbers in sample/tables."""
import figure
import symbols
import things
from paint import *
from sheets import add


def look(main=RAIN, trim=PAPER, **more):
    return figure.Person(main=main, trim=trim, **more)


# --- weapons: what to draw, its colour, the heights between which it lies, and the end worth seeing in small ---

WEAPONS = {
    1: ('broom', RED, -195, 118, -150), 2: ('sword', '#8a5a3a', -190, 30, -90), 3: ('short_blade', '#79a356', -104, 24, -40),
    4: ('hook', WOOD, 0, 122, 62), 5: ('clapper', WOOD, -80, 16, -32), 6: ('nails', RAIN, -66, 6, -26), 7: ('whistle', GOLD, -50, 40, -10),
    8: ('shovel', WOOD, -122, 146, 96), 9: ('whip', RED, -110, 40, -40), 10: ('hammer', WOOD, -150, 60, -92),
    11: ('willow', WOOD, -130, 50, -50), 12: ('half_oar', WOOD, -160, 62, -80), 13: ('short_blade', '#c9b36a', -104, 24, -40),
    14: ('short_blade', '#eef0ea', -104, 24, -40), 15: ('brush', WOOD, -170, 50, -110), 16: ('short_blade', '#2f7f7a', -104, 24, -40),
    17: ('oar', WOOD, -150, 160, 70), 18: ('spear', RED, -236, 136, -170), 19: ('thread', '#8265b8', -90, 96, -10),
    20: ('pair', '#dca64a', -104, 24, -40), 21: ('sword', '#49a078', -190, 30, -80), 22: ('spear', '#7a5cb4', -236, 136, -170),
    23: ('trident', RAIN, -228, 136, -170), 24: ('fan', '#e0532f', -96, 10, -40), 25: ('mute_lute', WOOD, -160, 110, -60),
    26: ('bell_mallet', WOOD, -146, 60, -100), 27: ('flute', WOOD, -60, 60, 0), 28: ('trident', '#5fd0e0', -228, 136, -170),
    29: ('staff', WOOD, -192, 134, -140), 30: ('rocket', RED, -140, 22, -60),
}


def gear_name(number):
    """The plainest sword also stands for whatever has no picture."""
    return 'weapon_032' if number == 2 else f'{"weapon" if number < 32 else "armor" if number < 54 else "ring"}_{number:02}'


def skill_name(number):
    return 'skill_055' if number == 1 else f'skill_{number:02}'


def weapon(kind, colour, turn):
    who = look(trim=colour)
    if kind == 'pair':
        return group(things.short_blade(who), 24, 8, turn=8) + group(things.left_blade(who), -24, 8, turn=-8)
    return group(things.HELD[kind](who), turn=turn)


def weapons():
    for number, (kind, colour, top, low, head) in WEAPONS.items():
        long = low - top > 200
        soft = kind in ('whip', 'willow')       # shown whole also when small
        turn = 35 if long else 8
        scale = min(1.9, 330 / (low - top))
        middle = (top + low) / 2
        whole = group(group(weapon(kind, colour, 0), 0, -middle), 180, 180, scale, turn)
        near = group(group(weapon(kind, colour, 0), 0, -head), 48, 48, .62 if long else .78, turn)
        near = group(whole, scale=96 / 360) if soft else clip(rect(0, 0, 96, 96, INK, 11), near)
        both('equip', gear_name(number), whole, near)


def both(folder, name, big, small):
    add(f'{folder}/big_{name}.plist', f'big_{name}', 360, 360, big)
    add(f'{folder}/small_{name}.plist', f'small_{name}', 96, 96, small)


def plain(folder, name, drawing):
    """A drawing on a field of 120 for both sizes."""
    both(folder, name, group(drawing, scale=3), group(drawing, scale=.8))


# --- armour: clothes without anybody in them ---

ARMOUR = {
    32: ('straw', '#8a7a5a', PAPER), 33: ('coat', '#a98a6a', PAPER), 34: ('vest', '#9bb56a', PAPER), 35: ('coat', '#5f7f90', '#dfe8e4'),
    36: ('straw', RAIN, PAPER), 37: ('vest', '#b9c4c0', WOOD), 38: ('armour', '#b08350', PAPER), 39: ('armour', '#7d7466', PAPER),
    40: ('robe', '#9ec97a', PAPER), 41: ('robe', '#a9d6e4', '#ffffff'), 42: ('coat', '#c9503a', '#3a2a26'), 43: ('cloak', '#eef0ea', '#c9b8a4'),
    44: ('armour', '#79a356', '#d9c48a'), 45: ('armour', '#6a7f96', GOLD), 46: ('robe', '#78b6da', '#ffffff'), 47: ('cloak', '#7a5cb4', GOLD),
    48: ('cloak', '#5fb58a', PAPER), 49: ('armour', '#b98a3e', PAPER), 50: ('robe', '#e9a04e', '#fff4cf'), 51: ('armour', '#4fa08a', GOLD),
    52: ('armour', '#2f7f9c', '#bfe6ee'), 53: ('monk', '#e9a63c', RED),
}


def armour():
    for number, (kind, main, trim) in ARMOUR.items():
        who = look(main, trim)
        arms = '' if kind == 'cloak' else figure.sleeve(who, kind == 'robe') + figure.mirror(figure.sleeve(who, kind == 'robe'))
        clothes = arms + figure.CLOTHES[kind](who)
        middle, size = (320, 1.6) if kind == 'cloak' else (300, 2.0)
        whole = group(group(clothes, -200, -middle), 180, 180, size)
        both('equip', gear_name(number), whole, group(whole, scale=96 / 360))


# --- accessories, on a field of 120 ---

def bracelet(colour, gem):
    return ellipse(60, 64, 40, 34, None, INK, 22) + ellipse(60, 64, 40, 34, None, colour, 14) + path('M28,46A42,36 0 0 1 62,28', None, light(colour), 3.5) + polygon(ring(6, 15, 60, 97), gem, INK, 4)


def bell(colour, cord):
    return stroke([(60, 6), (50, 20), (60, 34)], INK, 9) + stroke([(60, 6), (50, 20), (60, 34)], cord, 4.5) \
        + path('M60,30C88,30 90,58 96,84H24C30,58 32,30 60,30Z', colour, INK, 4.5) + path('M46,42C38,52 38,64 36,74', None, light(colour, .6), 5) \
        + rect(17, 80, 86, 13, dark(colour, .2), 6, INK, 4.5) + circle(60, 102, 9, cord, INK, 4)


def amulet(colour, sign):
    return stroke([(42, 26), (60, 5), (78, 26)], INK, 9) + stroke([(42, 26), (60, 5), (78, 26)], RED, 4.5) + path('M34,24H86L94,38V98Q94,108 84,108H36Q26,108 26,98V38Z', colour, INK, 4.5) \
        + rect(36, 44, 48, 52, None, 4, light(colour, .6), 3) + group(sign, 36, 46)


def pendant(colour, shape):
    return path('M22,10Q24,52 60,62Q96,52 98,10', None, INK, 8) + path('M22,10Q24,52 60,62Q96,52 98,10', None, GOLD, 4) + shape(colour)


def drop(colour):
    return path('M60,54C74,72 84,80 82,94A22,20 0 0 1 38,94C36,80 46,72 60,54Z', colour, INK, 4.5) + path('M50,94Q52,104 62,104', None, '#ffffff', 5)


def shell(colour):
    return path('M60,56Q92,64 88,100Q60,118 32,100Q28,64 60,56Z', colour, INK, 4.5) + path('M60,62V106M60,62L44,102M60,62L76,102', None, dark(colour, .3), 3.5)


def lamp(colour):
    return rect(44, 56, 32, 8, dark(WOOD), 2, INK, 4) + path('M42,64Q28,84 42,104H78Q92,84 78,64Z', colour, INK, 4.5) + path('M60,65V103', None, dark(colour, .25), 3) + rect(46, 103, 28, 7, dark(WOOD), 2, INK, 4)


def compass():
    return circle(60, 62, 46, GOLD, INK, 4.5) + circle(60, 62, 35, PAPER, INK, 3.5) + polygon([(60, 32), (69, 62), (60, 92), (51, 62)], '#49a078', INK, 3.5) + polygon([(60, 32), (69, 62), (51, 62)], RED, INK, 3.5) + circle(60, 62, 4.5, INK)


def half_mask():
    return path('M60,14C96,14 104,44 102,66C98,98 78,110 60,110C66,90 54,78 60,62C64,44 54,34 60,14Z', '#f6efe0', INK, 4.5) + path('M70,56Q82,46 94,56Q82,64 70,56Z', INK) + path('M74,84L92,76', None, RED, 5) + circle(82, 34, 6, RED)


def cup():
    return group(things.teacup(look()), 60, 112, 1.36)


def feather():
    return path('M34,108Q30,44 88,12Q100,64 44,92Z', '#d9573f', INK, 4.5) + stroke([(30, 112), (52, 70), (84, 20)], INK, 4) + path('M44,76L62,70M54,56L72,50', None, INK, 3) + circle(36, 100, 9, GOLD, INK, 4)


def tongue():
    return rect(54, 6, 12, 62, '#8a9395', 5, INK, 4.5) + circle(60, 82, 27, '#7c9a7f', INK, 5) + path('M44,76A18,18 0 0 1 58,64', None, '#cfe3cf', 5)


ACCESSORIES = {
    54: lambda: bracelet('#a6b85c', '#d9c48a'), 55: lambda: bell('#d99a4a', RED), 56: lambda: amulet('#d9573f', words('安', 23, 39, 38, PAPER)),
    57: lambda: pendant(GOLD, lambda c: shell('#f6d9c5')), 58: lambda: group(things.whistle(look()), 56, 74, 1.7), 59: lambda: amulet('#8fc3cf', symbols.star('#ffffff')),
    60: lambda: group(things.ankle_bells(look()), 52, 14, 1.35), 61: feather, 62: lambda: circle(60, 64, 44, '#4f6a5c', INK, 5) + circle(60, 64, 15, '#20282b', INK, 4) + path('M30,54A34,34 0 0 1 52,32', None, '#9fc0ae', 5) + line([(60, 20), (60, 4)], RED, 6),
    63: lambda: pendant(GOLD, lambda c: drop('#5aaede')), 64: lambda: bracelet('#8265b8', '#ffe25c'), 65: lambda: pendant(GOLD, lambda c: polygon(ring(12, [28, 12], 60, 82), '#bfe6f6', INK, 4)),
    66: compass, 67: lambda: pendant(GOLD, lambda c: lamp('#ffb84d')), 68: half_mask, 69: tongue, 70: cup,
}


def accessories():
    for number, drawing in ACCESSORIES.items():
        plain('equip', gear_name(number), drawing())


# --- ninjutsu: a painted tile each ---

AIR, SEA, BLAZE, ROCK, STORM, LIGHT, FIST = '#4d9f7c', '#3f7fb0', '#d4573a', '#a3844c', '#7b5db0', '#d99a36', '#87786c'


def thing(name, x, y, scale=.5, turn=0, **colours):
    return group(things.HELD[name](look(**colours)), x, y, scale, turn)


def sign(name, x=60, y=60, size=1.6):
    return group(symbols.ELEMENTS[name][1](), x - 24 * size, y - 24 * size, size)


def fist():
    return group(symbols.spirit(), 18, 20, 1.75)


def rain(n=6):
    return ''.join(line([(16 + i * 17, 14 + i * 37 % 30), (10 + i * 17, 34 + i * 37 % 30)], '#ffffff', 4, opacity=.6) for i in range(n))


def wave(y, colour='#7cc4ec'):
    return path(f'M-6,{y}Q10,{y - 24} 28,{y}T62,{y}T96,{y}T130,{y}V130H-6Z', colour, INK, 4)


def moves(points):
    return ''.join(line(p, '#ffffff', 5, opacity=.75) for p in points)


SKILLS = {
    1: (FIST, lambda: moves([((8, 30), (30, 40)), ((6, 60), (26, 62)), ((8, 92), (30, 84))]) + fist()),
    2: (ROCK, lambda: ''.join(circle(x, y, r, '#f3dfae', INK, 3) for x, y, r in ((84, 24, 8), (100, 48, 5), (66, 34, 6), (90, 70, 7), (70, 56, 5), (52, 20, 5))) + thing('sack', 38, 46, .85)),
    3: (FIST, lambda: path('M14,96Q60,120 110,76', None, '#ffffff', 7, opacity=.6) + thing('broom', 42, 26, .62, 140, trim=RED)),
    4: (AIR, lambda: rain() + thing('nails', 54, 84, 1.15, 18)),
    5: (AIR, lambda: ''.join(path(f'M{74 + r},{30 + r / 3}A{r},{r} 0 0 1 {74 + r},{30 + r * 1.4}', None, '#ffffff', 5, opacity=.8) for r in (12, 22, 32)) + thing('whistle', 48, 90, 1.5, 20)),
    6: (SEA, lambda: ''.join(circle(x, y, r, '#eef6f4', INK, 3.5) for x, y, r in ((36, 84, 22), (84, 86, 24), (60, 70, 26), (40, 54, 16), (82, 54, 17))) + line([(34, 62), (86, 62)], INK, 7)),
    7: (ROCK, lambda: ellipse(60, 88, 44, 17, '#8b9490', INK, 4) + rect(16, 62, 88, 26, '#a9b0ac') + path('M16,62V88M104,62V88', None, INK, 4) + ellipse(60, 62, 44, 17, '#c6ccc8', INK, 4) + group(fist(), 32, 0, .5)),
    8: (SEA, lambda: wave(78) + ellipse(60, 72, 40, 14, '#79b865', INK, 4) + path('M60,72L94,64', None, INK, 3.5) + group(symbols.star('#f7b7c4', 40), 40, 24)),
    9: (AIR, lambda: thing('willow', 16, 88, .78)),
    10: (SEA, lambda: wave(84) + thing('half_oar', 60, 70, .66, 20)),
    11: (BLAZE, lambda: ''.join(group(bell(c, RED), x, y, .5, opacity=o) for x, y, c, o in ((4, 30, '#f6c445', .45), (56, 14, '#f6c445', .7), (34, 50, '#f6c445', 1)))),
    12: (STORM, lambda: path('M22,104Q18,56 42,44L38,12L62,34L84,14L88,46Q108,62 100,104Z', '#f3f0ea', INK, 4.5) + line([(48, 58), (58, 64)], INK, 5) + line([(86, 58), (76, 64)], INK, 5) + path('M54,80H82L76,92L68,84L60,92Z', '#ffffff', INK, 3.5)),
    13: (SEA, lambda: thing('brush', 98, 96, .5, -36) + group(things.birds(look()), 108, 88, .42)),
    14: (SEA, lambda: circle(60, 56, 42, '#dff3f8', INK, 5) + line([(36, 62), (66, 32)], '#ffffff', 8) + line([(56, 76), (82, 50)], '#ffffff', 5) + rect(52, 96, 16, 22, GOLD, 4, INK, 4)),
    15: (BLAZE, lambda: circle(60, 62, 44, '#3f3334', INK, 4) + sign('fire', 60, 56, 1.5)),
    16: (AIR, lambda: thing('spear', 30, 128, .6, 24) + group(feather(), 58, 4, .42)),
    17: (AIR, lambda: rain(7) + thing('sword', 32, 104, .62, 20, trim='#2f7f7a')),
    18: (AIR, lambda: ''.join(group(rect(-9, -70, 18, 150, '#a6cc6d', 5, INK, 4) + ''.join(line([(-8, y), (8, y)], '#5f8a3c', 4) for y in (-40, 0, 40)), x, 62, turn=t) for x, t in ((28, -10), (60, 0), (92, 10)))),
    19: ('#2a3550', lambda: path('M-4,88Q60,70 124,88V124H-4Z', '#4a5f8a', INK, 4) + path('M14,74H106Q94,98 60,98Q26,98 14,74Z', WOOD, INK, 4.5) + thing('lantern', 62, 16, .55)),
    20: (BLAZE, lambda: ''.join(circle(x, y, r, '#cbbfb6', INK, 3.5) for x, y, r in ((34, 92, 20), (80, 96, 22), (58, 80, 20), (44, 62, 14))) + thing('spear', 42, 108, .5, 24)),
    21: (ROCK, lambda: rect(18, 22, 84, 84, '#8a5a3a', 4, INK, 4.5) + line([(60, 24), (60, 104)], INK, 4) + ''.join(circle(x, y, 4, GOLD, INK, 2.5) for x in (32, 46, 74, 88) for y in (36, 54, 90)) + rect(26, 66, 68, 12, GOLD, 3, INK, 4)),
    22: (ROCK, lambda: ''.join(circle(60, 62, r, None, '#ffffff', 5, opacity=o) for r, o in ((48, .35), (36, .6), (24, .85))) + circle(60, 62, 12, PAPER, INK, 4)),
    23: (STORM, lambda: thing('needles', 46, 106, .98) + sign('thunder', 84, 36, .95)),
    24: (SEA, lambda: wave(96) + polygon([(60, 10), (82, 62), (60, 96), (38, 62)], '#d5f0ff', INK, 4.5) + polygon([(92, 44), (104, 72), (92, 92), (80, 72)], '#bfe6f6', INK, 4) + polygon([(28, 44), (40, 72), (28, 92), (16, 72)], '#bfe6f6', INK, 4)),
    25: (BLAZE, lambda: path('M-4,92Q34,44 66,84Q92,58 124,88V124H-4Z', '#ecc06a', INK, 4.5) + ''.join(words('♪', x, y, s, '#fff8e6', INK, 3, font='DejaVu Sans') for x, y, s in ((36, 44, 40), (82, 52, 34)))),
    26: (AIR, lambda: sign('wind', 60, 60, 2.1)),
    27: (STORM, lambda: sign('thunder', 34, 58, 1.3) + sign('thunder', 84, 58, 1.3) + sign('thunder', 60, 64, 1.8)),
    28: (SEA, lambda: path('M-4,120V60Q10,10 62,14Q106,20 100,60Q92,40 70,44Q52,52 62,76Q76,104 124,98V124H-4Z', '#5aaede', INK, 4.5) + path('M14,66Q24,34 58,30', None, '#ffffff', 6)),
    29: (BLAZE, lambda: path('M16,20H104V88Q92,104 82,90Q72,108 60,92Q48,108 38,90Q28,104 16,88Z', '#f2a03c', INK, 4.5) + sign('fire', 60, 52, 1.2)),
    30: (ROCK, lambda: sign('soild', 60, 44, 1.7) + path('M20,116V96Q60,76 100,96V116', None, INK, 15) + path('M20,116V96Q60,76 100,96V116', None, '#eebd8e', 8)),
    31: (LIGHT, lambda: circle(60, 62, 56, fade(('#fff6cf', .95), ('#fff6cf', 0), round_=True)) + thing('lantern', 60, -6, 1)),
    32: ('#4e4653', lambda: thing('mute_lute', 60, 78, .56, 10) + line([(16, 100), (104, 22)], INK, 15) + line([(16, 100), (104, 22)], RED, 8)),
    33: (LIGHT, lambda: group(bell('#6f9a86', RED), 8, 6, .88)),
    34: (AIR, lambda: ''.join(group(bell(c, RED), x, y, .42) for x, y, c in ((4, 8, '#49a078'), (62, 4, '#4a90cf'), (34, 34, GOLD), (6, 62, '#dd5b38'), (64, 62, '#a46bd0')))),
    35: (SEA, lambda: circle(60, 42, 28, '#fff4c0', INK, 4) + wave(76) + wave(96, '#5aaede')),
    36: (LIGHT, lambda: ''.join(thing('lantern', x, y, s) for x, y, s in ((26, 10, .42), (92, 4, .46), (60, 22, .72), (22, 68, .34), (98, 64, .36)))),
}


def ninjutsu():
    tile = rect(0, 0, 120, 120, INK, 14)
    for number, (colour, drawing) in SKILLS.items():
        back = rect(0, 0, 120, 120, fade(light(colour, .25), dark(colour, .2))) + circle(60, 60, 76, None, light(colour, .5), 3, opacity=.5)
        plain('skill', skill_name(number), clip(tile, back + group(drawing(), 6, 6, .9)) + rect(2, 2, 116, 116, None, 13, INK, 4) + rect(6, 6, 108, 108, None, 9, light(colour, .6), 2, opacity=.7))


# --- marks: seals cut in stone ---

MARKS = {1: ('#3f8f95', '雨'), 2: ('#5f9a52', '竹'), 3: ('#5a8fc0', '盐'), 4: ('#c9682f', '砂'), 5: ('#8a9aa8', '云'),
         6: ('#49a078', '风'), 7: ('#8265b8', '雷'), 8: ('#2f6fa8', '浪'), 9: ('#e0a03c', '灯'), 10: ('#5a7a68', '钟')}


def marks():
    for number, (colour, text) in MARKS.items():
        stone = polygon(ring(8, 56, 60, 60, 22.5), colour, INK, 5) + polygon(ring(8, 45, 60, 60, 22.5), dark(colour, .18), light(colour, .5), 3)
        drawing = stone + words(text, 58, 82, 62, '#fff8e6', dark(colour, .6), 2.5) + path('M22,44L44,20', None, '#ffffff', 5, opacity=.7)
        name = f'mark_{number:02}'
        add(f'mark/{name}.plist', name, 360, 360, group(drawing, scale=3))
        add(f'mark/small_{name}.plist', f'small_{name}', 96, 96, group(drawing, scale=.8))


# --- goods ---

def bowl(rich):
    steam = ''.join(stroke([(x, 8), (x - 7, 20), (x + 3, 34)], '#ffffff', 5, opacity=.85) for x in (44, 62, 80))
    top = ellipse(60, 52, 46, 14, '#f9dd8c', INK, 4.5) + stroke([(28, 52), (48, 46), (70, 54), (92, 48)], '#d99f45', 4)
    extra = circle(44, 48, 9, '#ffffff', INK, 3.5) + circle(44, 48, 4.5, LANTERN) + path('M70,44L88,36L92,50L76,56Z', '#79b865', INK, 3.5) if rich else ''
    return steam + path('M12,54H108Q106,106 60,106Q14,106 12,54Z', RED, INK, 4.5) + path('M20,74Q60,88 100,74', None, PAPER, 5) + top + extra + rect(44, 104, 32, 9, dark(RED), 3, INK, 4)


def tea():
    return group(things.teacup(look()), 60, 112, 1.36)


def stone(colour, big):
    points = [(60, 8), (98, 34), (104, 80), (68, 112), (26, 100), (14, 52)] if big else [(60, 26), (90, 46), (92, 80), (64, 100), (34, 90), (28, 54)]
    return circle(60, 62, 60, fade((light(colour), .8), (colour, 0), round_=True)) + polygon(points, colour, INK, 4.5) + polygon([points[0], points[1], (62, 58), points[5]], light(colour, .55)) \
        + polygon(points, None, INK, 4.5) + line([points[5], (62, 58), points[1]], INK, 3) + line([(62, 58), points[3]], INK, 3) + group(symbols.star('#fffbe0', 22, GOLD, False), 70, 14)


def pearl():
    return circle(60, 60, 58, fade(('#e6d2ff', .9), ('#a46bd0', 0), round_=True)) + circle(60, 60, 38, '#b48ae0', INK, 4.5) + path('M60,22C84,36 36,60 60,98A38,38 0 0 1 60,22Z', '#f3e8ff') + circle(60, 60, 38, None, INK, 4.5) + path('M36,50A28,28 0 0 1 52,32', None, '#ffffff', 6)


def letter():
    return rect(12, 30, 96, 66, PAPER, 5, INK, 4.5) + path('M14,34L60,70L106,34', None, INK, 4.5) + circle(60, 72, 15, RED, INK, 4) + words('国', 59, 80, 20, PAPER)


def token():
    return path('M42,12H78L92,30V96Q60,114 28,96V30Z', '#b5794a', INK, 4.5) + path('M46,20H74L84,34V90Q60,102 36,90V34Z', None, GOLD, 3.5) + words('令', 59, 80, 46, '#ffe9a8', INK, 2.5) + circle(60, 24, 4.5, INK) + line([(60, 24), (60, 2)], RED, 6)


def purse(full):
    coins = ''.join(group(symbols.silver(), x, y, .62) for x, y in ((14, 86), (76, 88), (46, 92)))
    return path('M42,36Q10,62 20,94Q60,114 100,94Q110,62 78,36Z', '#8fa9b8' if not full else '#d9a04a', INK, 4.5) + path('M40,38L30,16L48,24L60,12L72,24L90,16L80,38Z', '#8fa9b8', INK, 4.5) + line([(40, 38), (80, 38)], RED, 8) + coins


def ingots():
    def ingot(x, y):
        return group(path('M-30,0Q-36,-22 -24,-20Q0,-8 24,-20Q36,-22 30,0Q0,20 -30,0Z', GOLD, INK, 4.5) + ellipse(0, -14, 15, 11, '#ffdf80', INK, 4), x, y)
    return ingot(60, 54) + ingot(34, 86) + ingot(86, 86)


def chest(colour, metal):
    return path('M14,56Q14,24 40,24H80Q106,24 106,56Z', colour, INK, 4.5) + rect(14, 54, 92, 48, dark(colour, .12), 4, INK, 4.5) + ''.join(rect(x, 26, 12, 76, metal, 1, INK, 3.5) for x in (24, 84)) + rect(48, 46, 24, 26, metal, 5, INK, 4) + circle(60, 56, 4, INK) + rect(58, 57, 4, 9, INK)


def parcel(colour, cloth):
    return path('M20,50Q16,104 60,106Q104,104 100,50Q60,36 20,50Z', colour, INK, 4.5) + path('M60,44Q24,8 18,30Q22,48 60,46Q98,48 102,30Q96,8 60,44Z', cloth, INK, 4.5) + circle(60, 46, 10, cloth, INK, 4.5) \
        + ''.join(circle(x, y, 6, light(colour, .5)) for x, y in ((38, 70), (60, 86), (82, 70)))


def potion():
    return rect(48, 10, 24, 16, WOOD, 4, INK, 4.5) + path('M50,26H70V44Q100,58 94,88Q88,110 60,110Q32,110 26,88Q20,58 50,44Z', '#e6f4f0', INK, 4.5) + path('M28,74Q60,62 92,74Q96,92 86,100Q60,112 34,100Q24,92 28,74Z', '#7ac46a') + circle(50, 86, 5, '#dff6c9') + circle(68, 92, 4, '#dff6c9') + path('M34,66Q38,56 48,52', None, '#ffffff', 5)


def soul_lamp():
    return group(symbols.soul(), 8, 0, 2.15) + rect(26, 92, 68, 18, '#5a4034', 7, INK, 4.5)


GOODS = {
    '003': lambda: bowl(True), '005': tea, '007': lambda: stone('#6f9fd8', False), '008': lambda: stone('#a678d8', True), '011': pearl, '012': letter,
    '030': token, '036': lambda: purse(False), '037': ingots, '101': lambda: parcel(RED, GOLD), '102': lambda: parcel('#4a86b8', '#dfe8ea'),
    '103': lambda: parcel('#7b5db0', '#f2c6d8'), '122': lambda: chest('#a8673c', GOLD), '145': potion, '164': soul_lamp,
}


def goods():
    for number, drawing in GOODS.items():
        add(f'props/props_{number}.plist', f'props_{number}', 96, 96, group(drawing(), scale=.8))
        add(f'props/big_props_{number}.plist', f'big_props_{number}', 360, 360, group(drawing(), scale=3))


def draw():
    for part in (weapons, armour, accessories, ninjutsu, marks, goods):
        part()
