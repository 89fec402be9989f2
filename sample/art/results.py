"""How fights end: the scenes behind victory and defeat, the three cards and the ways to grow stronger."""
import copy

import entry
import gear
import people
import symbols
import things
import town
from animations import HEIGHT, WIDTH, cloud, lantern, ridge
from cast import CAST
from figure import figure
from paint import *
from resident import element
from sheets import add

SHEET = 'core_combat/result.plist'


# --- the scenes; what matters is in their upper part, which every window shows ---

def firework(x, y, r, colour):
    sparks = ''.join(line([a, b], c, r * .06, opacity=.9) for a, b, c in
                     zip(ring(18, r * .38, x, y), ring(18, [r, r * .78], x, y), (colour, '#fff6cf') * 9))
    tips = ''.join(circle(px, py, r * .05, '#fffbe8') for px, py in ring(18, [r * 1.12, r * .9], x, y))
    return circle(x, y, r * 1.3, fade((colour, .45), (colour, 0), round_=True)) + sparks + tips


def garland(left, right, sag, n):
    """Lanterns on a rope across the page."""
    at = lambda t: (WIDTH * t, left + (right - left) * t + sag * 4 * t * (1 - t))
    rope = [at(i / 12) for i in range(13)]
    return stroke(rope, INK, 5) + ''.join(lantern(x, y + 44, .95, .8) for x, y in (at((i + .5) / n) for i in range(n)))


def roofs(y, colours, size):
    houses = ''
    for i, x in enumerate(range(20, WIDTH + 120, 150)):
        c = colours[i % len(colours)]
        lit = ''.join(rect(dx, -44, 20, 24, '#ffdf8a', 3) for dx in (-40, -6, 28))
        houses += group(rect(-62, -70, 124, 400, dark(c, .35)) + lit + group(town.curved(168, 54, c), 0, -66), x, y + (i * 37) % 60, size)
    return houses


def festival():
    """The evening after a victory."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#2c3a6b', '#5d4f8f', '#c9647a', '#f7a765', '#fbd991', '#d98a55'))
    stars = ''.join(circle(31 + i * 223 % 720, 24 + i * 131 % 380, 2 + i % 3, '#fff4d0', opacity=.85) for i in range(34))
    lights = firework(126, 236, 92, '#ffb84d') + firework(646, 196, 104, '#ff7d7d') + firework(392, 400, 70, '#8fe0d0')
    hills = ridge(820, [120, 210, 150, 260, 170, 230, 130], '#a8567a') + ridge(900, [70, 120, 80, 130, 90, 140, 80], '#84456f')
    return sky + stars + lights + hills + roofs(960, ('#7d3f5e', '#6b3a60', '#8a4a55'), 1.1) + rect(0, 1080, WIDTH, HEIGHT, fade('#6a3a4c', '#3d2836')) \
        + garland(24, 60, 70, 6)


def wet_evening():
    """Under the eaves after a defeat."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#2f3f4d', '#496172', '#6f8a93', '#8fa3a0'))
    clouds = ''.join(cloud(x, y, s, '#5d7482', opacity=.6) for x, y, s in ((120, 200, 2), (620, 150, 2.2), (380, 320, 1.7)))
    hills = ridge(760, [140, 220, 170, 260, 180, 230, 140], '#54707c') + ridge(860, [80, 130, 70, 120, 90, 130, 90], '#435c68')
    ground = rect(0, 1060, WIDTH, HEIGHT, fade('#4a5a62', '#2c383f')) + ''.join(ellipse(x, y, rx, rx * .18, '#7f9aa2', opacity=.5) for x, y, rx in ((150, 1160, 110), (560, 1260, 140), (260, 1420, 130)))
    return sky + clouds + hills + roofs(930, ('#3f5b66', '#48646c', '#3a525f'), 1.1) + ground


def rain(height=832):
    """Continues above itself."""
    drops = ((i * 97 % 800, i * 173 % height) for i in range(44))
    return ''.join(line([(x, y + up), (x - 14, y + 54 + up)], '#dff0f0', 4, opacity=.35) for x, y in drops for up in (0, -height))


# --- people beside the banner ---

def bust(name, **looks):
    who = copy.copy(CAST[name])
    for look, value in looks.items():
        setattr(who, look, value)
    return people.cut(figure(who, things.HELD), 190, 220, (200, 250), .5)


# --- the cards ---

CARD = (188, 262)


def card_back():
    w, h = CARD
    waves = ''.join(path(f'M{x - 21},{y}a21,21 0 0 1 42,0M{x - 13},{y}a13,13 0 0 1 26,0M{x - 5},{y}a5,5 0 0 1 10,0', None, light(RAIN, .22), 3)
                    for row, y in enumerate(range(24, h + 20, 21)) for x in range(row % 2 * 21, w + 22, 42))
    field = rect(14, 14, w - 28, h - 28, RAIN, 10)
    emblem = circle(w / 2, h / 2, 52, dark(RAIN, .35), GOLD, 6) + circle(w / 2, h / 2, 43, None, GOLD, 2) + group(symbols.bell(), w / 2 - 36, h / 2 - 36, 1.5)
    corner = path('M12,46V22Q12,12 22,12H46L38,22H26Q22,22 22,26V38Z', GOLD, INK, 2.5)
    corners = ''.join(group(corner, x, y, s) for x, y, s in ((0, 0, (1, 1)), (w, 0, (-1, 1)), (0, h, (1, -1)), (w, h, (-1, -1))))
    return rect(2, 2, w - 4, h - 4, dark(RAIN, .4), 18, INK, 4) + field + clip(rect(14, 14, w - 28, h - 28, INK, 10), waves) + emblem + corners


def card_face():
    w, h = CARD
    rays = ''.join(polygon([(w / 2, 96)] + ring(32, 260, w / 2, 96)[i:i + 2], '#ffe7ae', opacity=.75) for i in range(0, 32, 2))
    inner = rect(12, 12, w - 24, h - 24, INK, 10)
    return rect(2, 2, w - 4, h - 4, GOLD, 18, INK, 4) + rect(10, 10, w - 20, h - 20, '#fff8e4', 11, dark(GOLD, .35), 3) + clip(inner, rays) \
        + rect(18, 166, w - 36, 78, '#fffaf0', 9, '#dcb877', 2)


def stamp(text, colour):
    return group(polygon([(4, 22), (18, 4), (102, 4), (116, 22), (102, 40), (18, 40)], colour, INK, 4) + words(text, 59, 32, 26, '#fff8e6', dark(colour, .6), 2))


def breeze():
    """Nothing but a breath of wind."""
    return circle(52, 52, 46, '#e9efe4') + group(symbols.wind(), 10, 8, 1.75)


# --- ways to grow stronger ---

def raised():
    arrow = polygon([(60, 10), (100, 54), (78, 54), (78, 104), (42, 104), (42, 54), (20, 54)], '#6fb35a', INK, 5)
    return arrow + line([(54, 96), (54, 48)], '#b9e0a0', 6)


ADVICE = {'recruit': lambda: entry.faces('ninja_10', 'ninja_57'), 'upgrade': raised, 'weapon': lambda: entry.crossed('short_blade', trim=RED),
          'temper': entry.MENU['strength'][1], 'rebirth': gear.pearl}


def training():
    """Where one practises: a target, a straw man and somebody who does not give up."""
    w = 620
    grass = path(f'M6,130Q{w / 2},96 {w - 6},130Q{w / 2},164 6,130Z', '#b9cfae') + ''.join(stroke([(x, 132), (x + 3, 120), (x + 9, 112)], '#7fa574', 4) for x in range(40, w - 30, 46))
    target = group(line([(92, 60), (70, 132)], INK, 10) + line([(92, 60), (114, 132)], INK, 10) + ''.join(circle(92, 54, r, c, INK, 3.5) for r, c in ((36, PAPER), (25, RED), (13, PAPER))), 30, 42, .68)
    straw = line([(392, 40), (392, 134)], INK, 14) + line([(352, 72), (432, 72)], INK, 14) + ellipse(392, 80, 24, 32, '#dcb765', INK, 4.5) + circle(392, 34, 20, '#edc97a', INK, 4.5) \
        + path('M372,72H412M370,86H414', None, '#b58a3e', 4) + rect(376, 24, 32, 9, RED, 2, INK, 3)
    return grass + target + straw + group(figure(CAST['ninja_55'], things.HELD), 452, 0, .3)


def draw():
    add('core_combat/result_win.plist', 'result_win', WIDTH, HEIGHT, festival())
    add('core_combat/result_fail.plist', 'result_fail', WIDTH, HEIGHT, wet_evening())
    add('core_combat/result_fail.plist', 'result_rain', WIDTH, 832, rain())
    add(SHEET, 'result_cheer_1', 190, 220, bust('ninja_55', eyes='happy'))
    add(SHEET, 'result_cheer_2', 190, 220, bust('ninja_57', eyes='happy'))
    add(SHEET, 'result_beaten', 190, 220, bust('ninja_56', brows='worried', mouth='frown', features=('plaster',), holds='umbrella'))
    add(SHEET, 'result_card_back', *CARD, card_back())
    add(SHEET, 'result_card_face', *CARD, card_face())
    versus = polygon(ring(20, [60, 46], 62, 60), LANTERN, INK, 5) + words('对决', 60, 76, 42, '#fff8e6', INK, 4)
    add(SHEET, 'result_versus', 92, 90, group(versus, scale=.74))
    add(SHEET, 'result_nothing', 104, 104, breeze())
    add(SHEET, 'result_chest', 104, 104, group(gear.chest('#a8673c', GOLD), -8, -12))
    add('core_combat/result_fail.plist', 'result_training', 620, 150, training())
    add(SHEET, 'result_won', 120, 46, stamp('到手', RED))
    for name, sign in ADVICE.items():
        add(SHEET, f'result_{name}', 72, 72, group(sign(), scale=.6))
    for name, sign in (('watar', 'water'), ('fire', 'fire'), ('wind', 'wind'), ('soil', 'soild'), ('thunder', 'thunder')):
        add(SHEET, f'Contrast lineup_{name}', 40, 40, element(sign, 40))
