"""The ground, the cards and the blows of fights."""
import symbols
from animations import HEIGHT, WIDTH, cloud, lantern, ridge
from paint import *
from resident import card_frame, country, element
from sheets import add, picture

CARDS = 'core_combat/core_combat.plist'
BLOWS = 'core_combat/blows.plist'
GREEN, BRIGHT = '#65a84f', '#fff8e6'
CLEAR = ('#ffffff', 0)


def ground():
    """A round of flat stones at dusk, in the middle of the screen; lanterns stand around it."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#1f3347', '#3b5670', '#a77f7c', '#f0ae6c')) + circle(560, 470, 190, fade(('#ffdf9e', .7), ('#ffdf9e', 0), round_=True)) + circle(560, 470, 52, '#ffe9b8')
    hills = cloud(150, 330, 1.3, '#d99f86', opacity=.6) + cloud(640, 260, 1, '#c48f86', opacity=.5) + ridge(560, [90, 190, 110, 240, 130, 200, 90], '#5b5a70') + ridge(620, [50, 90, 40, 70, 50, 100, 60], '#3f4a5a')
    grass = rect(0, 612, WIDTH, HEIGHT, fade('#4c6152', '#2c4038'))
    rings = ((470, 330, '#5f594f', 7), (436, 302, '#9a8e79', 5), (270, 186, '#84785f', 5), (110, 76, '#9a8e79', 5))
    stone = ''.join(ellipse(384, 832, rx, ry, c, INK, w) for rx, ry, c, w in rings)
    joints = ''.join(line([(384 + 270 * math.cos(a), 832 + 186 * math.sin(a)), (384 + 436 * math.cos(a), 832 + 302 * math.sin(a))], '#6c6250', 5) for a in (math.radians(i * 24 + 12) for i in range(15)))
    gleam = ellipse(384, 832, 430, 296, fade(('#ffcf87', .45), ('#ffcf87', 0), round_=True))
    posts = ''.join(line([(x, 900), (x, 700)], INK, 14) + line([(x, 896), (x, 702)], '#8a4a3a', 6) + lantern(x, 690, 1.4, .8) for x in (84, 684))
    return sky + hills + grass + stone + joints + gleam + group(symbols.bell(), 384 - 42, 832 - 42, 1.75, opacity=.4) + posts


def restraint(name, mine):
    """An element that overcomes the other side's."""
    colour = GREEN if mine else RED
    arrow = path('M54,14H78V4L100,24L78,44V34H54Z', colour, INK, 3.5)
    return group(element(name, 48) + arrow + words('克', 116, 36, 30, BRIGHT, dark(colour, .6), 2.5), scale=2)


def cards():
    for number, quality in ((6, 1), (7, 2), (8, 3), (9, 4), (10, 5), (11, 6)):
        add(CARDS, f'core_combat_{number:02}', 156, 212, card_frame(156, 212, quality))
    for number, colour in ((4, '#4f8fb0'), (5, '#b0584a')):
        add(CARDS, f'core_combat_{number:02}', 156, 212, rect(4, 4, 148, 204, mix(colour, '#20282b', .45), 12, light(colour, .2), 3, stroke_dasharray='12 9', opacity=.35) + group(symbols.bell(), 42, 70, 1.5, opacity=.14))
    for number, quality in ((24, 1), (26, 2), (27, 3), (28, 4), (25, 5)):
        colour = QUALITY[quality]
        add(CARDS, f'core_combat_{number}', 96, 96, rect(7, 7, 82, 82, None, 12, light(colour, .5), 12, opacity=.55) + rect(7, 7, 82, 82, None, 12, colour, 6) + rect(7, 7, 82, 82, None, 12, '#ffffff', 1.5))
    for name, enemy, mine in (('water', 18, 31), ('fire', 17, 32), ('wind', 16, 33), ('soild', 14, 35), ('thunder', 15, 34)):
        add(CARDS, f'core_combat_{enemy}', 272, 96, restraint(name, False))
        add(CARDS, f'core_combat_{mine}', 272, 96, restraint(name, True))
    for number, name in ((4, 'Wind'), (3, 'Mine'), (2, 'Water'), (1, 'Fire'), (5, 'Earth')):
        add(CARDS, f'cb_country_{number:02}', 72, 72, country(name, 72))
    add(CARDS, 'fight_beaten', 130, 90, group(rect(4, 4, 112, 52, '#fff4e0', 8, RED, 6, opacity=.92) + words('败退', 59, 44, 40, RED), 4, 26, turn=-12))
    add(CARDS, 'fight_elite', 76, 40, path('M3,20L14,4H62L73,20L62,36H14Z', '#5a2f6e', INK, 4) + path('M9,20L17,8H59L67,20L59,32H17Z', None, GOLD, 2) + words('精英', 37, 28, 22, '#ffe9a0'))
    add(CARDS, 'fight_pet', 72, 72, circle(36, 36, 33, '#2b3d46', INK, 6) + circle(36, 36, 33, None, GOLD, 3))
    for number in range(-1, 6):  # the card of a found ninja, counted down from five stars
        add(CARDS, f'cardview_frame{number}', 212, 252, card_frame(212, 252, 5 - number))


# --- blows: white, so that layouts can give them a colour ---

def needle(angle, length, width):
    """A ray from the middle, thinning towards its end."""
    a, b = math.radians(angle), math.radians(angle + 90)
    foot = (math.cos(b) * width, math.sin(b) * width)
    return polygon([foot, (math.cos(a) * length, math.sin(a) * length), (-foot[0], -foot[1])], '#ffffff')


def claws():
    cut = 'M{0},20Q{1},120 {2},284Q{3},130 {0},20Z'
    return ''.join(path(cut.format(x, x + 26, x - 66, x - 22), fade('#ffffff', '#ffffff', CLEAR)) for x in (110, 180, 250))


def bolt():
    centre = [(96, 0), (52, 128), (104, 152), (44, 300), (92, 322), (40, 512)]
    width = [0, 17, 15, 13, 10, 0]
    body = [(x + w, y - w / 2) for (x, y), w in zip(centre, width)] + [(x - w, y + w / 2) for (x, y), w in reversed(list(zip(centre, width)))]
    return polygon(body, '#ffffff') + polygon([(60, 128), (8, 210), (22, 290), (20, 214), (70, 142)], '#ffffff', opacity=.75) + polygon([(90, 316), (140, 380), (128, 470), (122, 388), (82, 330)], '#ffffff', opacity=.75)


def seal():
    """The circle that shines when a ninjutsu is called."""
    marks = ''.join(group(words(sign, 0, 12, 34, '#ffffff'), x, y) for sign, (x, y) in zip('水火风土雷', ring(5, 112, 160, 160)))
    ticks = ''.join(line([ring(40, 138, 160, 160)[i], ring(40, 146 if i % 4 else 130, 160, 160)[i]], '#ffffff', 3) for i in range(40))
    star = ring(5, 88, 160, 160)
    return (circle(160, 160, 152, None, '#ffffff', 6) + circle(160, 160, 90, None, '#ffffff', 4) + marks + ticks
            + polygon([star[i * 2 % 5] for i in range(5)], None, '#ffffff', 4) + circle(160, 160, 26, None, '#ffffff', 3))


def ink():
    """A stroke of a broad brush, dry at its end."""
    body = path('M0,58Q200,30 420,40T768,24V246Q560,262 380,250T0,268Z', '#1d2730')
    hairs = ''.join(stroke([(x, y), (x + 150, y - 4), (x + w, y + 3)], '#1d2730', 5 + i % 3 * 3) for i, (x, y, w) in enumerate(((30, 44, 420), (330, 26, 400), (180, 276, 460), (480, 270, 270), (0, 282, 190), (90, 30, 240))))
    return body + hairs


def speed():
    return ''.join(rect(i * 83 % 150, 6 + i * 17, 120 + i * 59 % 240, 2 + i * 5 % 6, fade(CLEAR, '#ffffff', CLEAR, across=True)) for i in range(17))


def blows():
    rays = ''.join(needle(i * 360 / 22 + i * 37 % 9, 90 + i * 61 % 68, 4 + i % 4 * 2) for i in range(22))
    add(BLOWS, 'blow_star', 320, 320, group(rays, 160, 160) + circle(160, 160, 60, fade('#ffffff', ('#ffffff', .8), CLEAR, round_=True)))
    add(BLOWS, 'blow_wave', 320, 320, circle(160, 160, 158, fade(CLEAR, CLEAR, CLEAR, ('#ffffff', .12), ('#ffffff', .95), CLEAR, round_=True)))
    add(BLOWS, 'blow_beam', 128, 512, ellipse(64, 256, 63, 255, fade(('#ffffff', .9), ('#ffffff', .5), ('#ffffff', .2), CLEAR, round_=True)) + ellipse(64, 256, 15, 240, fade('#ffffff', '#ffffff', ('#ffffff', .7), CLEAR, round_=True)))
    add(BLOWS, 'blow_flare', 512, 96, ellipse(256, 48, 254, 46, fade(('#ffffff', .9), ('#ffffff', .25), CLEAR, round_=True)) + polygon([(0, 48), (256, 41), (512, 48), (256, 55)], '#ffffff'))
    add(BLOWS, 'blow_arc', 512, 200, path('M4,176Q190,-20 508,22Q250,26 4,176Z', fade(CLEAR, ('#ffffff', .7), '#ffffff', ('#ffffff', .6), across=True)) + path('M60,132Q220,14 480,24Q250,34 60,132Z', '#ffffff'))
    add(BLOWS, 'blow_bolt', 160, 512, bolt())
    add(BLOWS, 'blow_claws', 300, 300, claws())
    add(BLOWS, 'blow_seal', 320, 320, seal())
    add(BLOWS, 'blow_speed', 512, 300, speed())
    add(BLOWS, 'blow_ink', 768, 300, ink())
    picture('core_combat/ember.png', 32, 32, circle(16, 16, 16, fade('#ffffff', ('#ffffff', .5), CLEAR, round_=True)))


def draw():
    add('core_combat/ground.plist', 'fight_ground', WIDTH, HEIGHT, ground())
    cards()
    add(CARDS, 'fight_versus', 420, 220, words('对 决', 206, 152, 132, '#fff4cf', dark(RED, .6), 9))
    blows()
