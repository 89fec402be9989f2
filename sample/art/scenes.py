"""Places that fill a page: the six stretches of the journey and the bell towers."""
import town
from animations import HEIGHT, WIDTH, bamboo, cloud, ferry, lantern, pass_, ridge
from paint import *
from sheets import add


def rain(colour='#dff0f0', opacity=.35):
    return ''.join(line([(x, y), (x - 16, y + 58)], colour, 4, opacity=opacity) for x, y in ((i * 97 % 800, i * 173 % HEIGHT) for i in range(90)))


def street():
    """The town of eaves, on one of its wet evenings."""
    c = town.COUNTRY['Water']
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#3f5f74', '#6f97a3', '#c3cfc0', '#e3c79c'))
    far = ''.join(group(town.storey(c, 130, 90) + town.window(-30, -50) + town.window(30, -50) + group(town.curved(160, 60, mix(RAIN, '#6f97a3', .5)), 0, -90), x, y, s, opacity=.75)
                  for x, y, s in ((90, 880, 1.1), (270, 850, .9), (470, 860, 1), (680, 890, 1.15)))
    way = path(f'M250,900H520L760,{HEIGHT}H0Z', '#8d9a9c', INK, 6) + ''.join(path(f'M{250 - i * 30},{905 + i * 92}Q384,{925 + i * 92} {520 + i * 30},{905 + i * 92}', None, '#6f7d80', 5) for i in range(1, 9)) \
        + ''.join(ellipse(x, y, rx, rx * .2, '#bfd6d8', opacity=.7) for x, y, rx in ((330, 1060, 60), (480, 1210, 90), (250, 1370, 110), (520, 1520, 120)))
    left = group(town.storey(c, 260, 250) + ''.join(town.window(x, y) for x in (-60, 10, 80) for y in (-170,)) + town.door(40, 60) + group(town.curved(330, 120, RAIN), 0, -250), 70, 1240, 1.25)
    right = group(town.storey(c, 260, 260) + ''.join(town.window(x, -180) for x in (-80, -10, 60)) + town.door(-50, 60) + group(town.curved(330, 120, dark(RAIN, .15)), 0, -260), 710, 1180, 1.2)
    lamps = ''.join(lantern(x, y, s, .8) for x, y, s in ((236, 930, 1.1), (530, 900, 1), (266, 1120, 1.5), (514, 1080, 1.4)))
    return sky + far + way + left + right + lamps + rain()


def desert():
    """The post road through red sand."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#e88a4f', '#f5b56c', '#fbdc9c', '#f3c07a'))
    sun = circle(230, 560, 170, fade(('#fff3c4', .8), ('#fff3c4', 0), round_=True)) + circle(230, 560, 78, '#fff3c4')
    rocks = ''.join(path(f'M{x - w},{y}L{x - w * .8},{y - h}Q{x},{y - h - 30} {x + w * .7},{y - h + 10}L{x + w},{y}Z', c, dark(c, .35), 5) + path(f'M{x - w * .85},{y - h * .6}H{x + w * .8}', None, dark(c, .2), 7)
                    for x, y, w, h, c in ((620, 900, 90, 260, '#c9693f'), (470, 900, 50, 150, '#d57c4c'), (90, 910, 70, 130, '#d57c4c')))
    dunes = ridge(950, [30, 80, 40, 70, 110, 60, 90], '#e8a45c') + ridge(1110, [110, 60, 30, 60, 40, 90, 130], '#dc8f4a') + ridge(1330, [40, 90, 130, 90, 50, 30, 60], '#cf7b3e')
    way = path(f'M430,930Q330,1040 420,1150T330,1370T380,{HEIGHT}H640Q560,1500 560,1370T520,1150Q420,1040 450,930Z', '#f3cd92', dark('#f3cd92', .25), 5)
    post = group(town.noodle_house(town.COUNTRY['Fire']), 600, 1130, 1.05) + group(town.cactus(), 150, 1190, 1.5) + group(town.cactus(), 690, 1400, 1.8) + group(town.cactus(), 70, 1500, 1.2)
    return sky + sun + rocks + dunes + way + post


def lake():
    """The lake in which a bell sleeps."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#24384a', '#3d6272', '#7fa69c', '#cfd6b0'))
    hills = ridge(880, [160, 260, 180, 300, 210, 280, 150], '#35505e') + ridge(930, [70, 110, 60, 90, 50, 120, 80], '#2b4450')
    water = rect(0, 930, WIDTH, HEIGHT - 930, fade('#5f9490', '#2f5a66', '#152d3a'))
    bell = group(great_bell(), 384, 1360, 1.4, opacity=.6) + ''.join(ellipse(384, 1010 + i * 8, 120 + i * 80, 12 + i * 9, None, '#bfe0d2', 4, opacity=.5 - i * .1) for i in range(4))
    reeds = ''.join(stroke([(x, HEIGHT), (x + 10, HEIGHT - h * .6), (x + 34, HEIGHT - h)], '#1c3a3a', 11) + ellipse(x + 36, HEIGHT - h - 20, 9, 30, '#6b4a33') for x, h in ((20, 330), (70, 250), (120, 180), (640, 240), (700, 340), (740, 200)))
    pier = ''.join(rect(x, 950, 14, 90, '#6b5443', 2, INK, 5) for x in (40, 130, 220)) + rect(-20, 936, 270, 24, '#8a6c52', 3, INK, 5) + lantern(226, 880, .9, .8)
    mist = cloud(140, 920, 1.5, '#dfeade', opacity=.35) + cloud(610, 960, 1.8, '#dfeade', opacity=.35)
    return sky + hills + water + bell + pier + mist + reeds


def rocket_flower(x, y, size, colour):
    """A firework at its widest."""
    rays = ''.join(line([ring(16, 30, x, y)[i], ring(16, [size, size * .8], x, y)[i]], colour, 6) for i in range(16))
    return circle(x, y, size * 1.2, fade((colour, .35), (colour, 0), round_=True)) + rays + ''.join(circle(px, py, 7, '#fff6d8') for px, py in ring(16, [size + 12, size * .8 + 12], x, y))


def festival():
    """The town of eaves again, with all its bells and lanterns."""
    c = town.COUNTRY['Water']
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#1b2347', '#3b3d70', '#8a5f86', '#e59a72'))
    flowers = rocket_flower(190, 470, 110, '#ffd36b') + rocket_flower(560, 360, 140, '#f58f8f') + rocket_flower(420, 640, 80, '#9fe0d4')
    far = ''.join(group(town.storey(c, 130, 90) + town.window(-30, -50) + town.window(30, -50) + group(town.curved(160, 60, '#37586f'), 0, -90), x, y, s, opacity=.85)
                  for x, y, s in ((90, 880, 1.1), (270, 850, .9), (470, 860, 1), (680, 890, 1.15)))
    way = path(f'M250,900H520L760,{HEIGHT}H0Z', '#b08a74', INK, 6) + ''.join(path(f'M{250 - i * 30},{905 + i * 92}Q384,{925 + i * 92} {520 + i * 30},{905 + i * 92}', None, '#8a6a5c', 5) for i in range(1, 9))
    ground = rect(0, 880, WIDTH, HEIGHT, fade('#5b4a68', '#7d5a66'))
    houses = ''.join(group(town.storey(c, 260, 250) + town.window(-60, -170) + town.window(60, -170) + town.door(0, 60) + group(town.curved(330, 120, RAIN), 0, -250), x, y, 1.22) for x, y in ((60, 1240), (712, 1200)))
    cords = ''.join(stroke([(20, y), (384, y + 70), (748, y - 10)], INK, 4) + ''.join(lantern(px, y + dy + 50, s, .9) for px, dy in ((140, 30), (262, 54), (384, 66), (506, 54), (628, 22))) for y, s in ((900, .9), (1080, 1.25)))
    return sky + flowers + ground + far + way + houses + cords


def great_bell(edge=None):
    return path('M-130,150Q-118,70 -110,-60Q-96,-200 0,-206Q96,-200 110,-60Q118,70 130,150Z', '#6f9a86', edge, 7) + path('M-112,-40Q0,-16 112,-40M-120,70Q0,96 120,70', None, '#4f7a68', 8) \
        + circle(0, -222, 20, None, '#6f9a86', 13)


def belfry(wall, light_, sky):
    """A floor of a bell tower, open to the weather."""
    air = rect(0, 0, WIDTH, HEIGHT, fade(*sky))
    outside = cloud(200, 640, 1.4, opacity=.7) + cloud(590, 760, 1.7, opacity=.7) + ridge(960, [60, 130, 70, 150, 90, 140, 60], mix(sky[1], '#35505e', .35))
    beams = rect(-10, -10, 788, 230, dark(wall, .35), 0, INK, 7) + rect(-10, 220, 788, 44, wall, 0, INK, 7) + ''.join(rect(x, 130, 60, 90, wall, 4, INK, 6) for x in (60, 210, 498, 648))
    bell = line([(384, 240), (384, 330)], INK, 16) + group(great_bell(INK), 384, 540, 1.05)
    pillars = ''.join(rect(x, 264, 74, 900, RED, 4, INK, 7) + rect(x + 12, 270, 12, 890, light(RED, .35)) + rect(x - 10, 1110, 94, 70, '#a89f90', 6, INK, 7) for x in (30, 664))
    floor = path(f'M-10,1150H778V{HEIGHT + 10}H-10Z', light_, INK, 7) + ''.join(line([(384 + (x - 384) * .62, 1154), (384 + (x - 384) * 1.9, HEIGHT)], dark(light_, .22), 5) for x in range(-60, 840, 100))
    rail = rect(104, 1040, 560, 20, wall, 4, INK, 6) + ''.join(rect(x, 1058, 16, 96, wall, 2, INK, 5) for x in range(130, 650, 66))
    return air + outside + bell + rail + floor + pillars + beams + lantern(170, 330, 1.5, .7) + lantern(598, 330, 1.5, .7)


CHAPTERS = (street, bamboo, ferry, desert, pass_, lake, festival)
TOWERS = {'tower_01': ('#6f8f8c', '#b98f66', ('#4f7f92', '#9cc3c0', '#dfe6c8')), 'tower_02': ('#4f7fa0', '#a5a08c', ('#3f8fb8', '#a9dcdc', '#fbeec4')),
          'tower_03': ('#8a7560', '#c2a078', ('#b9806a', '#efc194', '#fbe8b8'))}


def vignette(scene):
    """A place seen through a round window."""
    return circle(100, 100, 94, INK) + clip(circle(100, 100, 88, INK), group(scene, 100 - 384 * .27, 100 - 960 * .27, .27)) + circle(100, 100, 90, None, GOLD, 7) + circle(100, 100, 95, None, INK, 4)


def draw():
    for number, scene in enumerate(CHAPTERS, 1):
        drawing = scene()
        add(f'level_bg/chapter_{number}.plist', f'chapter_{number}', WIDTH, HEIGHT, drawing)
        add(f'ccbResources/level_background/level_page{(number + 5) // 6}.plist', f'level_chapter_{number}', 200, 200, vignette(drawing))
    for name, look in TOWERS.items():
        add(f'level_bg/{name}.plist', name, WIDTH, HEIGHT, belfry(*look))
