"""What stays loaded: the frames, buttons, signs and card borders that every page shares."""
import symbols
from paint import *
from sheets import add, same

FIRST, SECOND = 'com_res/Resident.plist', 'com_res/Resident_2.plist'


# --- surfaces to stretch: their outer thirds keep their size ---

def sheet_of_paper(w, h, fill=PAPER, edge=WOOD, r=14):
    """Paper on a thin wooden frame."""
    return (rect(1.5, 1.5, w - 3, h - 3, edge, r, INK) + rect(6, 6, w - 12, h - 12, fill, r - 5)
            + rect(8, 8, w - 16, h - 16, None, r - 6, mix(fill, edge, .35), 1.5))


def dialog():
    """A wooden board with brass corners, papered inside."""
    size = 144
    board = (rect(2, 2, 140, 138, INK, 20, opacity=.35) + rect(2, 2, 140, 136, WOOD, 20, INK, 4)
             + rect(6, 6, 132, 128, None, 17, light(WOOD, .35), 2) + rect(14, 14, 116, 112, PAPER, 10, dark(WOOD, .5), 3))
    corner = (path('M4,40V22Q4,4 22,4H40L36,12H24Q12,12 12,24V36Z', GOLD, INK, 2.5) + circle(17, 17, 3.4, dark(GOLD, .5)))
    return board + ''.join(group(corner, x, y, scale) for x, y, scale in
                           ((0, 0, (1, 1)), (size, 0, (-1, 1)), (0, 140, (1, -1)), (size, 140, (-1, -1))))


def inset(w, h, fill, edge, r=12):
    """A hollow in the paper, dark along its upper edge."""
    return rect(1, 1, w - 2, h - 2, edge, r) + rect(2.5, 5, w - 5, h - 7, fill, r - 2)


def ribbon():
    """A title's cloth, with its ends folded back."""
    cloth = RAIN
    ends = ''.join(polygon([(x(2), 16), (x(46), 16), (x(46), 68), (x(2), 68), (x(16), 42)], dark(cloth, .35), INK, 3)
                   for x in (lambda v: v, lambda v: 240 - v))
    return ends + rect(28, 4, 184, 56, cloth, 6, INK) + rect(33, 9, 174, 46, None, 3, light(cloth, .45), 2, stroke_dasharray='7 5')


def surfaces():
    paper = sheet_of_paper(96, 96)
    for name, drawing in {
        'com_bk_frame_24': paper,
        'com_bk_frame_26': sheet_of_paper(96, 96, '#dde3df', '#75868a'),
        'com_panel_light': sheet_of_paper(96, 96, '#fffaf0', '#d3ae7b'),
        'com_panel_wood': rect(1.5, 1.5, 93, 93, dark(WOOD, .35), 14, INK) + rect(5, 5, 86, 86, None, 11, light(WOOD, .1), 2),
        'com_panel_dark': rect(0, 0, 96, 96, '#20282b', 16, opacity=.84),
        'com_row': rect(2, 4, 92, 91, mix(PAPER, WOOD, .55), 12) + rect(2, 2, 92, 89, '#fff6e2', 12, '#b98f63', 2.5),
        'com_row_on': rect(2, 4, 92, 91, dark(GOLD, .4), 12) + rect(2, 2, 92, 89, '#ffeeb9', 12, '#d18a26', 4),
        'com_slot': inset(96, 96, '#e6d3ae', '#b18d62'),
        'com_input': inset(96, 96, '#fffdf6', '#a78058'),
        'com_glow': rect(5, 5, 86, 86, None, 14, '#fff3b0', 10, opacity=.5) + rect(5, 5, 86, 86, None, 14, '#ffd24d', 5),
    }.items():
        add(FIRST, name, 96, 96, drawing)
    add(FIRST, 'com_dialog', 144, 144, dialog())
    add(FIRST, 'com_title', 240, 72, ribbon())
    add(FIRST, 'com_header', 96, 96, rect(0, 0, 96, 92, dark(WOOD, .45)) + rect(0, 82, 96, 6, GOLD) + rect(0, 88, 96, 3, INK)
        + rect(0, 4, 96, 2, light(WOOD, .1), opacity=.6))
    add(FIRST, 'com_line', 96, 6, rect(0, 2, 96, 2, fade((WOOD, 0), WOOD, (WOOD, 0), across=True)))
    add(FIRST, 'com_caption', 96, 36, rect(0, 0, 96, 36, fade((dark(WOOD, .4), 0), *[dark(WOOD, .4)] * 5, (dark(WOOD, .4), 0), across=True)))


# --- things to press ---

BUTTONS = {'blue': '#3f8fbd', 'green': '#65a84f', 'red': '#d9573f', 'yellow': '#eda738', 'wood': '#a8734a', 'grey': '#9a958b'}


def button(colour, pressed):
    """A glazed tile; pressed, it lies lower and shines less."""
    low, top = dark(colour, .42), 6 if pressed else 2
    face = dark(colour, .15) if pressed else colour
    return (rect(2, 3, 116, 64, low, 16, INK) + rect(4, top + 1, 112, 54, face, 13)
            + rect(9, top + 5, 102, 3.5, light(colour, .1 if pressed else .55), 2)
            + (rect(3, 4, 114, 62, None, 15, light(colour, .5), 2.5, opacity=.8) if pressed else ''))


def round_button(colour, sign, pressed=False):
    face = dark(colour, .15) if pressed else colour
    shift = 2 if pressed else 0
    return (circle(32, 33, 28, dark(colour, .45), INK, 3.5) + circle(32, 30 + shift, 25, face)
            + path(f'M14,{24 + shift}A20,20 0 0 1 32,{10 + shift}', None, light(colour, .5), 3) + group(sign, 11, 9 + shift, 42 / 48))


def tab(on):
    fill, edge = (PAPER, WOOD) if on else (mix(WOOD, INK, .2), dark(WOOD, .5))
    return path('M2,72V20Q2,2 20,2H100Q118,2 118,20V72Z', fill, INK) + path('M7,70V20Q7,7 20,7H100Q113,7 113,20V70', None, edge, 2) \
        + (rect(36, 60, 48, 5, LANTERN, 2.5) if on else '')


def buttons():
    for name, colour in BUTTONS.items():
        add(FIRST, f'com_btn_{name}_01', 120, 70, button(colour, False))
        add(FIRST, f'com_btn_{name}_02', 120, 70, button(colour, True))
    add(FIRST, 'com_add2', 120, 70, button(BUTTONS['green'], True))
    add(FIRST, 'button02', 120, 70, button(BUTTONS['yellow'], True))
    add(FIRST, 'com_tab', 120, 72, tab(False))
    add(FIRST, 'com_tab_on', 120, 72, tab(True))
    plus = line([(24, 11), (24, 37)], PAPER, 7) + line([(11, 24), (37, 24)], PAPER, 7)
    signs = {
        'close': (RED, symbols.cross()), 'back': (WOOD, group(symbols.chevron(), 46, 0, (-1, 1))),
        'next': (LANTERN, group(symbols.chevron(), 2)), 'prev': (LANTERN, group(symbols.chevron(), 46, 0, (-1, 1))),
        'plus': ('#65a84f', plus), 'minus': ('#3f8fbd', line([(11, 24), (37, 24)], PAPER, 7)),
        'help': ('#3f8fbd', words('?', 23, 38, 40, PAPER)),
    }
    for name, (colour, sign) in signs.items():
        add(FIRST, f'com_btn_{name}', 64, 64, round_button(colour, sign))
        add(FIRST, f'com_btn_{name}_on', 64, 64, round_button(colour, sign, True))
    box = rect(3, 3, 42, 42, '#fffdf6', 9, INK) + rect(7, 7, 34, 5, '#e0cba3', 2)
    add(FIRST, 'com_check', 48, 48, box)
    add(FIRST, 'com_check_on', 48, 48, box + group(symbols.tick(), 4, 2, .9))


# --- signs ---

def badge(text, colour, width=72):
    return (path(f'M2,6Q2,2 6,2H{width - 6}Q{width - 2},2 {width - 2},6V26Q{width - 2},30 {width - 6},30H6Q2,30 2,26Z', colour, INK, 2.5)
            + words(text, width / 2 - 1, 24, 22, '#fffaf0', dark(colour, .6), 1.5))


def vip(level):
    """The higher the level, the richer the plate."""
    colour = ['#8f9b9c', '#65a84f', '#3f8fbd', '#8d6cc4', LANTERN, RED, RED][min(level // 3, 6)]
    wings = ''.join(path(f'M{x(22)},12C{x(10)},6 {x(6)},10 {x(2)},4C{x(2)},18 {x(6)},30 {x(22)},32Z', GOLD, INK, 2.5)
                    for x in (lambda v: v, lambda v: 96 - v)) if level >= 12 else ''
    text = f'VIP{level}'
    return (wings + rect(13, 5, 70, 32, colour, 9, INK) + rect(16, 8, 64, 26, None, 6, GOLD if level else light(colour), 2)
            + words(text, 47, 30, 24, '#fff3c4', dark(colour, .7), 2))


def country(name, size):
    colour = COUNTRIES[name]
    return group(circle(24, 24, 22, colour, INK) + circle(24, 24, 18, light(colour, .72), dark(colour, .2), 1.5)
                 + group(symbols.EMBLEMS[name](), 9.5, 9, .6), scale=size / 48)


COUNTRY_NAMES = {'Wind': '岚国', 'Mine': '霆国', 'Water': '沧国', 'Fire': '焰国', 'Earth': '岳国'}
VIP_FRAMES = {0: 'vip_015', **{n: f'vip_{n + 2:03}' for n in range(1, 13)}, **{n: f'vip_s_{n}' for n in range(13, 19)}}


def element(name, size):
    colour, sign = symbols.ELEMENTS[name]
    return group(polygon(ring(6, 23, 24, 24), light(colour, .75), INK) + group(sign(), 9, 9, .62), scale=size / 48)


def signs():
    pictures = {
        'com_gold_icon': symbols.gold(), 'com_silver_icon': symbols.silver(), 'com_soul_icon': symbols.soul(),
        'com_text_body': symbols.energy(), 'com_text_fight': symbols.spirit(), 'com_user_merit': symbols.medal(),
        'com_fight_icon': symbols.sword(), 'com_defense_icon': symbols.shield(), 'com_text_chakra': symbols.chakra(),
        'com_normal_star_blue': symbols.star('#59b4ea'), 'com_normal_star': symbols.star(GOLD),
        'com_star_off': symbols.star('#cdb992', glint=False),
        'com_lock': symbols.lock(), 'com_tick': symbols.tick(), 'com_bell': symbols.bell(),
    }
    for name, drawing in pictures.items():
        add(FIRST, name, 48, 48, drawing)
    for name, drawing in {'com_small_attack_icon': symbols.sword(), 'com_small_defense_icon': symbols.shield()}.items():
        add(FIRST, name, 36, 36, group(drawing, scale=.75))
    add(FIRST, 'com_big_star', 64, 64, symbols.star(GOLD, 64))
    add(FIRST, 'com_big_star_blue', 64, 64, symbols.star('#59b4ea', 64))
    add(FIRST, 'com_dot', 30, 30, circle(15, 15, 12, RED, PAPER, 3.5) + rect(13.2, 7, 3.6, 9.5, PAPER, 1.5) + circle(15, 20.5, 2.2, PAPER))
    add(FIRST, 'com_piece', 72, 72, circle(36, 36, 32, '#65a84f', INK, 4) + circle(36, 36, 27, None, GOLD, 2) + group(symbols.piece(), 13, 11))
    add(FIRST, 'com_count', 36, 30, rect(2, 2, 32, 26, RED, 13, PAPER, 3))
    add(FIRST, 'com_reward_gain', 96, 64, group(rect(4, 4, 84, 38, None, 6, RED, 4) + words('已领取', 45, 33, 27, RED), 4, 14, turn=-6))
    add(FIRST, 'com_sub_speakmsg_no', 44, 44, group(path('M6,18H14L28,8V40L14,30H6Z', LANTERN, INK) + stroke([(33, 17), (37, 24), (33, 31)], INK, 4), -1, -2, .92))
    add(FIRST, 'server_new', 72, 32, badge('新区', '#65a84f'))
    add(FIRST, 'server_full', 72, 32, badge('爆满', RED))
    for name in symbols.ELEMENTS:
        add(FIRST, f'com_text_{name}_icon', 48, 48, element(name, 48))
        add(FIRST, f'com_text_{name}_big_icon', 80, 80, element(name, 80))
    for name, colour in COUNTRIES.items():
        add(FIRST, f'com_icon_country_{name}', 64, 64, country(name, 64))
        add(FIRST, f'com_label_{name}', 112, 44, path('M2,22L14,4H98L110,22L98,40H14Z', colour, INK)
            + path('M8,22L17,8H95L104,22L95,36H17Z', None, light(colour), 1.5) + words(COUNTRY_NAMES[name], 55, 33, 30, '#fffaf0', dark(colour, .7), 2))
    for level, name in VIP_FRAMES.items():
        add(FIRST, name, 96, 42, vip(level))


# --- bars: the picture of a bar is cut at its level, so it comes in fixed lengths ---

BARS = {'red': '#e25b45', 'green': '#73b957', 'blue': '#4a9fd2', 'yellow': '#f2b63c'}


def bars():
    for w, h in ((400, 24), (200, 20), (110, 14)):
        add(FIRST, f'com_bar_{w}', w, h, rect(1, 1, w - 2, h - 2, '#4b3a33', h / 2 - 1, INK, 2))
        for name, colour in BARS.items():
            add(FIRST, f'com_bar_{w}_{name}', w - 6, h - 6, rect(0, 0, w - 6, h - 6, colour, h / 2 - 3)
                + rect(4, 2, w - 14, (h - 6) * .3, light(colour, .5), 2))


# --- borders of cards, by quality ---

def icon_frame(quality, cut):
    """Pictures lie on it and leave its rim free."""
    colour = QUALITY[quality]
    r = 7 if cut else 16
    back = fade(light(colour, .55), mix(colour, INK, .12))
    nails = ''.join(circle(x, y, 3, light(colour, .7), dark(colour, .6), 1.5) for x in (11, 93) for y in (11, 93)) if quality >= 4 else ''
    return (rect(2, 2, 100, 100, dark(colour, .15), r, INK, 3.5) + rect(5, 5, 94, 94, None, r - 2, light(colour, .6), 2)
            + rect(9, 9, 86, 86, back, r - 4, dark(colour, .5), 2) + nails)


CORNER = ['#b9b1a3', '#79b865', '#58a9d8', '#a678d8', '#f0b53c', '#ef8545', '#e04f3f', '#fff0a8']


def inlay(level, size):
    """A metal corner for a ninja that has started anew; a jewel for each further time."""
    colour = CORNER[level - 1]
    metal = path('M2,44V16Q2,2 16,2H44L37,12H20Q12,12 12,20V37Z', colour, INK, 3) + path('M7,36V17Q7,7 17,7H36', None, light(colour, .6), 2.5)
    jewels = ''.join(circle(12 + 8 * i, 12, 4.6, '#fffbe8' if level < 8 else RED, INK, 2) for i in range(1 + (level - 1) // 3))
    return group(metal + jewels, scale=size / 46)


def dragon(level, size):
    """The rain dragon's head, seen from the front, in the colour of the level."""
    colour = CORNER[level - 1]
    both = (lambda v: v, lambda v: 64 - v)
    mane = polygon(ring(18, [30, 20], 32, 34), mix(colour, GOLD if level != 5 else RED, .65), INK, 3)
    horns = ''.join(stroke([(x(22), 16), (x(13), 10), (x(12), 2), (x(7), 1)], INK, 7) + stroke([(x(22), 16), (x(13), 10), (x(12), 2), (x(7), 1)], PAPER, 3) for x in both)
    head = blob([(32, 12), (45, 17), (49, 29), (44, 36), (50, 46), (42, 56), (32, 58), (22, 56), (14, 46), (20, 36), (15, 29), (19, 17)], colour, INK)
    eyes = ''.join(path(f'M{x(18)},26L{x(29)},31L{x(20)},35Z', PAPER, INK, 2) + circle(x(23.5), 30.5, 1.8, INK) for x in both)
    snout = ''.join(circle(x(26), 46, 2.2, INK) + stroke([(x(17), 45), (x(8), 42), (x(3), 48)], INK, 4.5) + stroke([(x(17), 45), (x(8), 42), (x(3), 48)], GOLD, 2) for x in both) + stroke([(21, 51), (32, 54), (43, 51)], INK, 2.5)
    return group(mane + horns + head + eyes + snout + blob([(32, 14), (36, 20), (32, 26), (28, 20)], '#fff6cf', INK, 2), scale=size / 64)


def card_frame(w, h, quality):
    """A standing card; the ninja's picture fills the field inside its rim."""
    colour = QUALITY[quality]
    rim = h / 42
    field = rect(rim, rim, w - 2 * rim, h - 2 * rim, fade(light(colour, .7), light(colour, .2)), rim)
    rays = ''.join(polygon([(w / 2, h * .45)] + ring(36, h, w / 2, h * .45)[i:i + 2], '#ffffff', opacity=.13) for i in range(0, 36, 2))
    edge = (rect(rim / 2, rim / 2, w - rim, h - rim, None, rim * 1.5, INK, rim) + rect(rim / 2, rim / 2, w - rim, h - rim, None, rim * 1.5, colour, rim * .55)
            + rect(rim * 1.2, rim * 1.2, w - rim * 2.4, h - rim * 2.4, None, rim, dark(colour, .5), rim * .25))
    return field + clip(rect(rim, rim, w - 2 * rim, h - 2 * rim, INK, rim), rays) + edge


def waiting(sign):
    return (rect(3, 3, 98, 98, '#e3d2b0', 16, '#a98c66', 3.5, stroke_dasharray='9 7') + sign)


def cards():
    for quality in range(7):
        add(SECOND, f'small_icon_frame_0{quality}', 104, 104, icon_frame(quality, False))
        add(SECOND, f'small_box_skill_0{quality}', 104, 104, icon_frame(quality, True))
        for folder, name, w, h in (('middle', 'middle_frame', 212, 252), ('big', 'frame_big', 424, 504)):
            add(f'ccbResources/{folder}_card_frame/{name}_0{quality}.plist', f'{name}_0{quality}', w, h, card_frame(w, h, quality))
        same(f'ccbResources/big_card_frame/frame_big_mark_0{quality}.plist', f'frame_big_mark_0{quality}',
             f'ccbResources/big_card_frame/frame_big_0{quality}.plist')
    plus = line([(52, 32), (52, 72)], '#a98c66', 10) + line([(32, 52), (72, 52)], '#a98c66', 10)
    add(SECOND, 'small_icon_frame_clickadd', 104, 104, waiting(plus))
    add(SECOND, 'small_icon_frame_nosprite', 104, 104, waiting(group(symbols.lock(), 28, 26)))
    for level in range(1, 9):
        for name, size in (('small', 34), ('middle', 48), ('big', 76)):
            corner = inlay(level, size)
            add(SECOND, f'{name}_top_inlay_frame{level}', size, size, corner)
            add(SECOND, f'{name}_down_inlay_frame{level}', size, size, group(corner, size, size, -1))
        add(SECOND, f'middle_dragon{level}', 64, 64, dragon(level, 64))
        add(SECOND, f'big_dragon{level}', 96, 96, dragon(level, 96))


def medals():
    """Ranks of merit, from a wooden plate to a winged bell."""
    for rank, colour in enumerate(('#b9814f', '#c3ced6', GOLD, RED), 1):
        rays = polygon(ring(16, [31, 24], 32, 36), dark(colour, .2), INK, 2.5) if rank > 1 else ''
        add(SECOND, f'medal_{rank}', 64, 72, rays + circle(32, 36, 22, colour, INK) + circle(32, 36, 17, light(colour, .5), dark(colour, .4), 2)
            + group(symbols.bell(), 17, 21, .62))


def draw():
    for part in (surfaces, buttons, signs, bars, cards, medals):
        part()
