"""The page door, and the gleam around strong cards."""
from paint import *
from sheets import add

# The door shows places on the way, in two wings that slide together. Small windows show the middle.
WIDTH, HEIGHT = 768, 1664


def ridge(y, heights, colour):
    """A chain of hills down to the lower edge."""
    step = WIDTH / (len(heights) - 1)
    line_ = curve([(i * step, y - h) for i, h in enumerate(heights)], closed=False)
    return path(line_ + f'L{WIDTH},{HEIGHT}L0,{HEIGHT}Z', colour)


def cloud(x, y, size, colour='#fffaf0', **more):
    puffs = ''.join(ellipse(dx, dy, rx, ry, colour) for dx, dy, rx, ry in
                    ((0, 0, 90, 22), (-34, -16, 38, 26), (18, -24, 46, 34), (62, -8, 34, 20)))
    return group(puffs, x, y, size, **more)


def lantern(x, y, size=1, glow=.5):
    light_ = circle(0, 0, 70, fade(('#ffd98a', glow), ('#ffd98a', 0), round_=True))
    body = rect(-17, -22, 34, 44, LANTERN, 12, INK) + line([(-6, -19), (-6, 19)], dark(LANTERN), 2) + line([(6, -19), (6, 19)], dark(LANTERN), 2)
    return group(light_ + line([(0, -48), (0, -24)], INK, 3) + body + rect(-10, -27, 20, 6, INK, 2) + rect(-10, 21, 20, 6, INK, 2)
                 + line([(0, 27), (0, 42)], RED, 4), x, y, size)


def roof(x, y, width):
    """A tiled roof with turned-up eaves."""
    w = width / 2
    top = path(f'M{-w},0Q{-w * .7},-14 {-w * .55},-52L{w * .55},-52Q{w * .7},-14 {w},0Q0,16 {-w},0Z', RAIN, INK, 5)
    tiles = ''.join(line([(w * i * .11, -46), (w * i * .17, 2)], dark(RAIN), 4) for i in range(-4, 5))
    return group(top + tiles + rect(-w * .58, -62, w * 1.16, 14, dark(RAIN), 6, INK, 5), x, y)


def pass_():
    """The mountain gate above the clouds."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#6fb3b8', '#cfe3d2', '#f9e3b4', '#f3c48d'))
    sun = circle(560, 560, 74, '#fff3cf') + circle(560, 560, 130, fade(('#fff3cf', .6), ('#fff3cf', 0), round_=True))
    far = ridge(900, [80, 230, 120, 300, 150, 210, 60], '#9cc3b8') + cloud(170, 800, 1.5) + cloud(640, 840, 1.2)
    near = ridge(1080, [200, 120, 40, 20, 60, 150, 260], '#5f9b90') + ridge(1210, [60, 120, 70, 90, 60, 130, 70], '#3f766f')
    posts = ''.join(rect(x, 872, 30, 250, RED, 4, INK, 5) for x in (262, 476))
    steps = ''.join(rect(250 - i * 16, 1110 + i * 26, 268 + i * 32, 28, mix('#cbbd9f', '#8d7c63', i / 12), 4, INK, 4) for i in range(12))
    gate = steps + posts + rect(236, 930, 296, 24, dark(RED), 4, INK, 5) + roof(384, 872, 400) + roof(384, 800, 260)
    return sky + sun + far + near + gate + lantern(320, 1002) + lantern(448, 1002) + cloud(80, 1240, 1.6) + cloud(690, 1290, 1.9)


def stalk(x, width, colour, shift):
    joints = range(-shift, HEIGHT, 170)
    body = rect(x, -10, width, HEIGHT + 20, colour, 0, dark(colour, .6), 4) + rect(x + width * .2, 0, width * .18, HEIGHT, light(colour))
    return body + ''.join(rect(x - 4, y, width + 8, 10, dark(colour), 5, dark(colour, .7), 3) for y in joints)


def leaves(x, y, colour, size=1, turn=0):
    leaf = 'M0,0Q38,-20 104,4Q40,22 0,0Z'
    return group(''.join(group(path(leaf, colour, dark(colour, .5), 2.5), turn=a) for a in (-38, 8, 48, 84)), x, y, size, turn)


def bamboo():
    """The path through the bamboo."""
    air = rect(0, 0, WIDTH, HEIGHT, fade('#2f6f5d', '#8cbf7f', '#e7efb4', '#9cc77d', '#3c7a52'))
    rays = ''.join(polygon([(x, 0), (x + 60, 0), (x - 240, HEIGHT), (x - 380, HEIGHT)], '#fffbd6', opacity=.16) for x in (360, 560, 780))
    back = ''.join(group(stalk(x, 20, '#7fb070', s), opacity=.55) for x, s in ((196, 20), (282, 90), (352, 50), (430, 130), (520, 10), (590, 70)))
    way = path(f'M330,1130Q400,1240 250,1400T210,{HEIGHT}H620Q560,1500 520,1380T430,1130Z', '#dcc793', dark('#dcc793'), 5)
    ground = ridge(1150, [40, 10, -10, -20, -10, 20, 50], '#4d8a55')
    front = ''.join(stalk(x, w, c, s) for x, w, c, s in
                    ((-8, 50, '#4f9a55', 40), (84, 42, '#67ad5c', 120), (630, 44, '#5da657', 70), (712, 52, '#4a9250', 10)))
    twigs = ''.join(leaves(*twig) for twig in
                    ((126, 470, '#7cc05f', 1.2, 10), (60, 700, '#5fa956', 1.4, 0), (120, 980, '#8acb69', 1.1, 20), (640, 560, '#7cc05f', 1.2, 150),
                     (700, 820, '#63ad57', 1.4, 160), (636, 1050, '#8acb69', 1.1, 140), (130, 260, '#69b25a', 1.5, 20), (650, 300, '#69b25a', 1.5, 140)))
    return air + rays + back + ground + way + front + twigs + lantern(250, 840, 1.1) + lantern(540, 930, .9)


def ferry():
    """The ferry at night, among floating lamps."""
    sky = rect(0, 0, WIDTH, HEIGHT, fade('#1d2c4d', '#35527c', '#8a7fa6', '#e0a58a'))
    moon = circle(210, 520, 150, fade(('#fff4d0', .5), ('#fff4d0', 0), round_=True)) + circle(210, 520, 62, '#fff4d0')
    stars = ''.join(circle(37 + i * 211 % 700, 90 + i * 137 % 560, 2 + i % 3, '#fff4d0', opacity=.8) for i in range(26))
    shore = ridge(850, [50, 90, 60, 30, 70, 120, 90], '#3a4a6e')
    water = rect(0, 850, WIDTH, HEIGHT - 850, fade('#5b6f9b', '#2f4673', '#1b2a4a'))
    waves = ''.join(stroke([(x, y), (x + 34, y - 6), (x + 70, y), (x + 104, y - 6), (x + 140, y)], '#9fb2d6', 4, opacity=.5)
                    for x, y in ((40, 930), (500, 905), (300, 1010), (610, 1070), (60, 1130), (420, 1250), (150, 1330), (560, 1390)))
    hut = rect(-62, -74, 124, 60, '#d9b382', 4, INK, 5) + path('M-84,-70Q0,-136 84,-70Z', '#8d6a49', INK, 5)
    boat = group(hut + path('M-170,-34Q-120,-10 0,-10T170,-34Q140,44 70,44H-70Q-140,44 -170,-34Z', WOOD, INK, 6)
                 + line([(-120, 14), (120, 14)], dark(WOOD), 5), 400, 1010)
    lamps = ''.join(group(ellipse(0, 20, 66 * s, 13 * s, '#ffd98a', opacity=.4) + lantern(0, 0, s, .8), x, y)
                    for x, y, s in ((110, 985, .7), (640, 975, .7), (230, 1180, 1), (620, 1210, 1.1), (90, 1280, 1.2)))
    return sky + stars + moon + shore + water + waves + boat + lantern(546, 950, .8, .8) + lamps


# White, so that layouts can give them a colour.

def halo():
    return ''.join(rect(i, i, 96 - 2 * i, 96 - 2 * i, None, 26 - i, '#ffffff', 2, opacity=i / 16) for i in range(1, 16, 2))


def spark():
    return polygon(ring(8, [30, 6], 32, 32), '#ffffff') + circle(32, 32, 20, fade(('#ffffff', .7), ('#ffffff', 0), round_=True))


def draw():
    for name, scene in (('talverin', pass_()), ('broskel', bamboo()), ('perinda', ferry())):
        for wing, x in (('left', 0), ('right', -WIDTH // 2)):
            add(f'animations/{name}loading.plist', f'{name}_door_{wing}', WIDTH // 2, HEIGHT, group(scene, x))
    add('animations/shadow.plist', 'shadow_halo', 96, 96, halo())
    add('animations/shadow.plist', 'shadow_spark', 64, 64, spark())
