"""What a player sees first: the title, the choice of a country, the signs of the menus."""
import gear
import people
import symbols
import things
import town
from animations import cloud, lantern
from cast import CAST
from figure import Person, figure
from paint import *
from sheets import add

WIDTH, HEIGHT = 768, 1664       # windows show the middle


# --- the signs of the menus, on a field of 120 ---

def crossed(thing, **colours):
    return ''.join(group(things.HELD[thing](Person(**colours)), 60 + side * -30, 92, (side * .86, .86), side * 16) for side in (-1, 1))


def flag(colour, text):
    return line([(30, 10), (30, 112)], INK, 13) + line([(30, 12), (30, 110)], WOOD, 6) + path('M36,16H104L92,42L104,68H36Z', colour, INK, 4.5) + words(text, 64, 56, 38, PAPER, dark(colour, .6), 2)


def book():
    return path('M12,26Q38,14 60,28Q82,14 108,26V98Q82,86 60,100Q38,86 12,98Z', '#fffaf0', INK, 4.5) + line([(60, 28), (60, 98)], INK, 4) \
        + ''.join(line([(x, y), (x + 26, y + 2)], '#c9a97c', 4) for x in (22, 72) for y in (44, 58, 72)) + path('M88,20V54L96,46L104,54V24', RED, INK, 3.5)


def faces(*names):
    out = ''
    for i, name in enumerate(names):
        who = CAST[name]
        out += group(people.cut(figure(who, {**things.HELD, who.holds: lambda _: ''}), 96, 96, (200, 452 - 286 * who.size), .4 / who.size), 4 + i * 30, 18 - i * 6, .82)
    return out


def cog():
    teeth = ''.join(group(rect(-9, -54, 18, 20, '#a9b5b4', 4, INK, 4.5), 60, 60, turn=t) for t in range(0, 360, 45))
    return teeth + circle(60, 60, 38, '#a9b5b4') + circle(60, 60, 38, None, INK, 4.5) + teeth.replace(f'stroke="{INK}"', 'stroke="none"') + circle(60, 60, 15, dark('#a9b5b4', .4), INK, 4.5)


def wheel():
    colours = (RED, GOLD, '#65a84f', PAPER, '#4a90cf', LANTERN, '#a46bd0', PAPER)
    slices = ''.join(path('M60,62L' + 'L'.join(f'{x:.1f},{y:.1f}' for x, y in ring(8, 44, 60, 62)[i:i + 2] or ()) + 'Z', c, INK, 3) for i, c in enumerate(colours[:7])) \
        + path('M60,62L' + 'L'.join(f'{x:.1f},{y:.1f}' for x, y in (ring(8, 44, 60, 62)[7], ring(8, 44, 60, 62)[0])) + 'Z', PAPER, INK, 3)
    return circle(60, 62, 50, WOOD, INK, 4.5) + slices + circle(60, 62, 11, GOLD, INK, 4) + path('M60,30L48,6H72Z', RED, INK, 4)


def hourglass():
    return path('M34,20H86Q86,46 66,60Q86,74 86,100H34Q34,74 54,60Q34,46 34,20Z', '#e6f4f0', INK, 4.5) + path('M42,36H78Q74,48 60,56Q46,48 42,36ZM40,96Q44,80 60,76Q76,80 80,96Z', GOLD) \
        + rect(24, 10, 72, 12, WOOD, 5, INK, 4.5) + rect(24, 98, 72, 12, WOOD, 5, INK, 4.5)


def calendar(text):
    return rect(16, 22, 88, 84, '#fffaf0', 8, INK, 4.5) + path('M16,46V30Q16,22 24,22H96Q104,22 104,30V46Z', RED, INK, 4.5) + ''.join(rect(x, 12, 9, 20, '#a9b5b4', 4, INK, 3.5) for x in (36, 75)) + words(text, 59, 96, 50, '#5a3d2b')


def board():
    ticks = ''.join(group(symbols.tick(), 30, y, .42) + line([(58, y + 12), (86, y + 12)], '#c9a97c', 5) for y in (34, 56, 78))
    return rect(18, 18, 84, 92, WOOD, 8, INK, 4.5) + rect(26, 28, 68, 74, '#fffaf0', 3) + ticks + rect(42, 8, 36, 18, GOLD, 6, INK, 4.5)


def coins():
    return ''.join(ellipse(x, y, 25, 10, GOLD, INK, 4) for x, n in ((34, 3), (84, 5)) for y in range(98, 98 - n * 13, -13)) + group(symbols.star(LANTERN, 44), 14, 10)


def tower():
    return ''.join(rect(60 - w / 2, y - 20, w, 22, PAPER, 2, INK, 4) + group(town.curved(w + 22, 16, RAIN), 60, y - 20) for y, w in ((108, 66), (78, 52), (50, 38))) + circle(60, 12, 5, GOLD, INK, 3)


def podium():
    return rect(42, 50, 36, 58, GOLD, 3, INK, 4.5) + rect(10, 70, 34, 38, '#c3ced6', 3, INK, 4.5) + rect(76, 82, 34, 26, '#b9814f', 3, INK, 4.5) + words('1', 58, 90, 34, INK) + group(symbols.star('#fff0b8', 40, GOLD), 40, 4)


def talk():
    return path('M12,20H92Q104,20 104,32V68Q104,80 92,80H52L30,100L32,80H24Q12,80 12,68V32Q12,20 24,20Z', '#fffaf0', INK, 4.5) + ''.join(circle(x, 50, 6, RAIN) for x in (36, 58, 80))


def scaled(sign, size=1.9):
    return group(sign, 60 - 24 * size, 60 - 24 * size, size)


def hall():
    return group(town.storey(town.COUNTRY['Wind'], 80, 46) + town.door(0, 26) + group(town.curved(104, 36, RED), 0, -46), 60, 104)


MENU = {    # name: (caption, sign)
    'home': ('主城', lambda: group(town.storey(town.COUNTRY['Water'], 76, 46) + town.door(0, 26) + group(town.curved(100, 38, RAIN), 0, -46), 60, 104)),
    'round': ('历练', lambda: group(symbols.soil(), 8, 4, 2.15) + group(flag(RED, ''), 66, 4, .42)),
    'team': ('队伍', lambda: faces('ninja_56', 'ninja_55')),
    'bag': ('行囊', lambda: gear.parcel(LANTERN, '#fff0b8')),
    'fight': ('切磋', lambda: crossed('short_blade', trim=RED)),
    'store': ('商店', gear.ingots),
    'plunder': ('夺印', lambda: polygon(ring(8, 50, 60, 60, 22.5), '#8265b8', INK, 5) + words('印', 58, 80, 54, PAPER, INK, 2.5)),
    'tower': ('闯楼', tower), 'war': ('国战', lambda: flag(RED, '战')), 'arena': ('竞技场', podium),
    'strength': ('淬炼', lambda: group(things.hammer(Person()), 44, 96, .6, -6) + group(symbols.star(GOLD), 66, 62)),
    'book': ('图鉴', book), 'info': ('战报', lambda: group(things.scroll(Person()), 60, 74, 1.05)),
    'friends': ('好友', lambda: faces('ninja_10', 'ninja_57')), 'training': ('修行', lambda: group(things.bamboo_sword(Person()), 50, 98, .7, 16) + group(symbols.star(GOLD), 16, 16, .8)), 'chat': ('聊天', talk),
    'reincarnation': ('转生', gear.pearl), 'setting': ('设置', cog), 'activity': ('活动', lambda: group(things.rocket(Person()), 48, 94, .88)),
    'org': ('帮会', hall), 'award': ('领奖', lambda: gear.chest('#a8673c', GOLD)), 'mora': ('猜拳', lambda: scaled(symbols.spirit(), 2)),
    'pay': ('充值', lambda: scaled(symbols.gold(), 2.1)), 'task': ('日常', board), 'savetime': ('速战', hourglass), 'fund': ('基金', coins),
    'sevenday': ('七日', lambda: calendar('七')), 'login': ('登录', lambda: gear.parcel('#65a84f', GOLD)), 'upgrade': ('升级', lambda: gear.parcel(RED, GOLD)),
    'roulette': ('转盘', wheel), 'pet': ('灵宠', lambda: people.cut(people.PETS['pet_01'](), 120, 120, (200, 215), .42)), 'potential': ('潜能', gear.potion),
    'rank': ('排行', lambda: scaled(symbols.medal(), 2.1)), 'treasury': ('国库', lambda: gear.chest('#5f7f90', '#f6c445')), 'notice': ('公告', lambda: scaled(symbols.bell(), 2.1)),
}


def hand(shape):
    """Of the ferryman's game."""
    return {'stone': lambda: blob([(22, 78), (30, 44), (62, 28), (94, 46), (102, 80), (62, 94)], '#9aa3a8', INK, 5) + stroke([(40, 56), (54, 44), (70, 44)], '#c9d0d2', 6),
            'scissors': lambda: ''.join(line([(60 - s * 26, 18), (60 + s * 14, 72)], INK, 15) + line([(60 - s * 26, 18), (60 + s * 14, 72)], '#dfe8ea', 7) + circle(60 + s * 22, 88, 13, None, INK, 12)
                                        + circle(60 + s * 22, 88, 13, None, RED, 5) for s in (-1, 1)),
            'cloth': lambda: path('M20,34Q42,20 60,32T100,30Q92,60 100,88Q80,98 60,86T20,92Q30,62 20,34Z', '#7fc4c0', INK, 5) + stroke([(36, 50), (60, 46), (84, 50)], PAPER, 5)}[shape]()


SIGNS = {   # what only lists show
    'noodles': lambda: scaled(symbols.energy(), 2), 'tree': lambda: group(town.money_tree(town.COUNTRY['Wind']), 60, 108, .46), 'star': lambda: scaled(symbols.star(GOLD), 2),
    'vip': lambda: path('M20,88L12,36L40,56L60,22L80,56L108,36L100,88Z', GOLD, INK, 5) + rect(20, 84, 80, 16, dark(GOLD, .2), 4, INK, 4.5) + circle(60, 66, 9, RED, INK, 3.5),
    **{f'day_{i}': lambda i=i: calendar(str(i)) for i in range(1, 8)}, **{shape: lambda shape=shape: hand(shape) for shape in ('stone', 'scissors', 'cloth')},
}


def list_sign(drawing):
    """Lies on a round field at the beginning of a row."""
    return circle(44, 44, 41, '#f1e0b8', '#c9a97c', 3.5) + group(drawing, 9, 8, .58)


def menu_sign(caption, drawing):
    """The sign stands above its name, so that one picture makes the whole button."""
    return ellipse(52, 82, 38, 8, INK, opacity=.16) + group(drawing, 8, 0, .74) + words(caption, 51, 101, 23 if len(caption) < 3 else 21, '#fff8e6', INK, 3)


def chosen():
    """Lies behind the sign of the page that is shown."""
    return circle(64, 58, 58, fade(('#ffe9a8', .95), ('#ffc45c', .55), ('#ff9a3c', 0), round_=True)) + rect(20, 112, 88, 7, GOLD, 3.5, INK, 2.5)


def closed_house():
    """Stands where nobody has opened yet: shutters down, lamps lit, and a board on the door. Its ground begins at 540."""
    ground = path('M-10,552Q384,500 778,552V1000H-10Z', '#8fbf7a', INK, 5) + path('M-10,584Q384,534 778,584V1000H-10Z', '#7cab68') \
        + path('M300,560H468L560,1000H208Z', '#e2cfa2') + ''.join(ellipse(x, y, 26, 8, '#c9b285') for x, y in ((350, 640), (424, 668), (372, 704), (452, 740)))
    planks = ''.join(rect(x, -170, 58, 172, mix(WOOD, PAPER, .22 if i % 2 else .32), 2, INK, 3.5) + rect(x + 8, -160, 8, 152, PAPER, opacity=.22)
                     for i, x in enumerate(range(-174, 174, 58)))
    house = (rect(-214, -226, 428, 230, PAPER, 4, INK, 5) + rect(-182, -178, 364, 182, dark(WOOD, .35), 4, INK, 4.5) + planks + line([(-174, -120), (174, -120)], dark(WOOD, .2), 10)
             + line([(-174, -30), (174, -30)], dark(WOOD, .2), 10) + ''.join(rect(x - 11, -230, 22, 234, RED, 3, INK, 4.5) for x in (-204, 204)) + rect(-236, 0, 472, 20, '#cfc4b0', 4, INK, 4.5)
             + group(town.curved(480, 116, RAIN), 0, -222))
    board = line([(-70, -168), (-70, -110)], INK, 4) + line([(70, -168), (70, -110)], INK, 4) + rect(-122, -114, 244, 76, WOOD, 10, INK, 5) + rect(-112, -104, 224, 56, PAPER, 6, INK, 3) \
        + words('未到开门时', 0, -63, 38, dark(RED, .15))
    trees = group(town.willow(), 88, 552, 1.5) + group(town.bamboo(), 692, 556, 1.5)
    lamps = lantern(148, 392, 1.25, .8) + lantern(620, 392, 1.25, .8)
    return cloud(150, 130, 1.1, opacity=.7) + cloud(610, 90, .9, opacity=.6) + trees + ground + group(house + group(board, -62), 384, 540) + lamps


# --- the title ---

def island(x, y, size, colour, places=''):
    """A piece of land that hangs in the air, with its places on top."""
    rock = path('M-186,0Q-150,60 -112,54L-84,104L-40,92L6,160L44,96L88,110L116,52Q156,56 186,0Z', '#a9805a', INK, 5) \
        + path('M-120,30L-96,60M-30,40L-10,96M62,34L54,66M116,26L108,44', None, dark('#a9805a', .3), 5)
    top = ellipse(0, 0, 190, 44, colour, INK, 5) + path('M-150,-14Q0,-48 150,-14', None, light(colour, .35), 7, opacity=.8)
    return group(rock + top + places, x, y, size)


def capital(name, kind, x, y, size):
    return group(kind(town.COUNTRY[name]), x, y, size)


def rainbow(x, y, r):
    return ''.join(circle(x, y, r - i * 17, None, c, 18, opacity=.5) for i, c in enumerate(('#e8604c', '#f2a548', '#f6dc6c', '#7fc47f', '#5aa8dc', '#9a7fd0')))


def title_scene():
    """Islands after the rain, seen from under the eaves of a roof."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#4f9fb0', '#8fcdc8', '#d9eed0', '#fdeec2', '#bfe3d6'))
    sun = circle(600, 470, 190, fade(('#fffbe6', .9), ('#fffbe6', 0), round_=True)) + circle(600, 470, 60, '#fffbe6')
    high = cloud(120, 380, 1.3, opacity=.8) + cloud(660, 330, 1, opacity=.8) + cloud(420, 560, .8, opacity=.7)
    wind = capital('Wind', town.arena, 10, 12, .8) + group(town.bamboo(), -126, 6, .72) + group(town.bamboo(), 136, 4, .64)
    isles = (island(596, 800, .62, '#c9d3e6', capital('Mine', town.bell_tower, 0, 8, .9) + group(town.pine(), -104, 4, .8) + group(town.pine(), 108, 2, .7))
             + island(170, 850, .74, '#e7b469', capital('Fire', town.noodle_house, 10, 10, .8) + group(town.cactus(), -120, 4, .6)) + cloud(290, 900, 1.2) + cloud(700, 900, 1)
             + island(420, 1050, 1, '#9fcb6d', wind) + cloud(100, 1160, 1.6) + cloud(650, 1180, 1.8))
    sea = ''.join(path(f'M-10,{y}' + ''.join(f'q32,-{h} 64,0' for _ in range(13)) + f'V{HEIGHT + 10}H-10Z', c) for y, h, c in ((1230, 16, '#7cc3c6'), (1290, 18, '#5aaab4'), (1370, 20, '#3f8f9f'), (1470, 22, '#2f7788')))
    boat = group(path('M-90,-10Q0,14 90,-10Q70,34 40,34H-40Q-70,34 -90,-10Z', WOOD, INK, 5) + line([(0, -6), (0, -132)], INK, 8) + path('M8,-128Q76,-90 70,-22Q40,-34 8,-22Z', PAPER, INK, 5) + words('霁', 34, -62, 36, RED), 560, 1330)
    return sky + rainbow(384, 1000, 470) + sun + high + isles + sea + boat


def eaves():
    """Hangs from the window's upper edge."""
    tiles = path('M-20,-20H788V86Q600,150 384,150T-20,86Z', RAIN, INK, 7) + ''.join(path(f'M{x},-20Q{x + (384 - x) * .03},60 {x},{134 - abs(x - 384) ** 2 / 2900:.0f}', None, dark(RAIN), 7) for x in range(24, 768, 60))
    tips = ''.join(circle(x, 137 - (x - 384) ** 2 / 2900, 15, GOLD, INK, 4.5) for x in range(24, 768, 60))
    bells = ''.join(line([(x, 120), (x, y)], INK, 4) + group(symbols.bell(), x - 24 * s, y - 4, s) for x, y, s in ((118, 180, 1.7), (652, 196, 2)))
    return group(tiles + tips + bells, 0, -50)


def logo():
    text = words('霁洲', 250, 190, 200, '#fff8e6', INK, 13) + words('霁洲', 250, 190, 200, fade('#fffaf0', '#ffe08a'), RAIN, 5)
    drops = ''.join(path(f'M{x},{y}q{s},{s * 1.6} 0,{s * 2.2}q-{s},-{s * .6} 0,-{s * 2.2}Z', '#9fdcf0', INK, 3.5) for x, y, s in ((56, 60, 12), (446, 96, 14), (426, 30, 9)))
    plate = path('M110,214H390L374,236L390,258H110L126,236Z', RED, INK, 5) + words('听雨的忍者们', 249, 248, 32, '#fff8e6')
    return text + drops + plate


def chart():
    """An old chart of the sea, as the ground of the choices."""
    sea = rect(0, 0, WIDTH, HEIGHT, fade('#b9dcd2', '#e6edd2', '#9fcac6'))
    lines = ''.join(circle(384, 760, r, None, '#ffffff', 3, opacity=.35) for r in range(120, 1000, 110)) + ''.join(line([(384, 760), p], '#ffffff', 2.5, opacity=.3) for p in ring(16, 1100, 384, 760))
    swell = ''.join(stroke([(x, y), (x + 20, y - 9), (x + 40, y), (x + 60, y - 9), (x + 80, y)], '#6fa8a8', 4, opacity=.5)
                    for x, y in ((90, 220), (560, 160), (640, 520), (60, 640), (600, 1010), (110, 1130), (420, 1290), (620, 1420), (140, 1480), (330, 330)))
    return sea + lines + swell


def country_map(name):
    c = town.COUNTRY[name]
    land = blob([(30, 270), (60, 200), (130, 170), (200, 150), (290, 160), (360, 190), (412, 262), (390, 330), (320, 372), (220, 392), (120, 372), (52, 330)], c.ground, INK, 6)
    shore = blob([(14, 276), (46, 188), (130, 152), (200, 132), (296, 142), (376, 176), (430, 262), (404, 346), (326, 392), (220, 412), (112, 390), (34, 344)], '#ffffff', opacity=.5)
    places = group(town.bell_tower(c), 220, 262, .9) + group(c.tree(), 96, 250, .6) + group(c.tree(), 346, 252, .62) + group(town.noodle_house(c), 140, 348, .56) + group(c.tree(), 240, 352, .5) + group(town.arena(c), 320, 340, .5)
    return shore + land + places


def draw():
    for name, (caption, sign) in MENU.items():
        add('home/menu.plist', f'menu_{name}', 104, 108, menu_sign(caption, sign()))
        add('home/signs.plist', f'sign_{name}', 88, 88, list_sign(sign()))
    for name, sign in SIGNS.items():
        add('home/signs.plist', f'sign_{name}', 88, 88, list_sign(sign()))
    add('home/menu.plist', 'menu_chosen', 128, 122, chosen())
    add('home/site.plist', 'site_house', WIDTH, 1000, closed_house())
    add('login/title.plist', 'title_scene', WIDTH, HEIGHT, title_scene())
    add('login/logo.plist', 'title_eaves', WIDTH, 250, eaves())
    add('login/logo.plist', 'title_logo', 500, 270, logo())
    add('login/chart.plist', 'choice_chart', WIDTH, HEIGHT, chart())
    for name in COUNTRIES:
        add('login/countries.plist', f'choice_map_{name}', 440, 420, country_map(name))
