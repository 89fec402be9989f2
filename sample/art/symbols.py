"""Small signs on a 48 by 48 square, used alone and inside other pictures."""
from paint import *


def star(fill, size=48, edge=None, glint=True):
    points = ring(10, [22, 11.5], 24, 26)
    shine = polygon(ring(10, [22, 11.5], 24, 26)[:1] + [(24, 26)] + ring(10, [22, 11.5], 24, 26)[8:], light(fill, .45)) if glint else ''
    return group(polygon(points, fill, edge or dark(fill, .55), 3.5) + shine, scale=size / 48)


def coin(fill, sign):
    return (circle(24, 24, 20, fill, dark(fill, .6)) + circle(24, 24, 14.5, light(fill, .35), dark(fill, .25), 2)
            + sign + path('M12,18A15,15 0 0 1 20,11', None, '#fff8e6', 3))


def gold():
    hole = rect(19, 19, 10, 10, dark(GOLD, .55), 1)
    return coin(GOLD, hole)


def silver():
    return coin('#c3ced6', rect(19, 19, 10, 10, '#5e6c78', 1))


def soul():
    flame = blob([(24, 4), (33, 16), (38, 29), (31, 41), (17, 41), (10, 29), (18, 18)], '#7fd6cf', '#2c6c73', 3)
    return flame + blob([(25, 20), (31, 31), (24, 38), (17, 31)], '#e9fffa') + circle(20.5, 30, 1.8, INK) + circle(28, 30, 1.8, INK)


def energy():
    """A bowl of noodles: what an adventure costs."""
    steam = stroke([(18, 4), (15, 9), (19, 14)], '#d9ccb4', 3) + stroke([(28, 3), (25, 9), (29, 14)], '#d9ccb4', 3)
    noodles = ellipse(24, 22, 18, 6, '#f9dd8c', INK) + stroke([(12, 22), (20, 19), (28, 23), (36, 21)], '#d99f45', 2)
    return steam + path('M5,22H43Q42,42 24,42Q6,42 5,22Z', RED, INK) + noodles + rect(17, 41, 14, 4, dark(RED), 1, INK, 2)


def spirit():
    """A clenched fist: what a duel costs."""
    hand = rect(9, 14, 29, 25, '#f0bb87', 9, INK)
    fingers = ''.join(rect(9 + i * 7.2, 11, 7.4, 15, '#f6cda0', 3.5, INK, 2.5) for i in range(4))
    return hand + fingers + rect(20, 24, 19, 8, '#f6cda0', 4, INK, 2.5) + rect(12, 37, 23, 8, RED, 2, INK, 2.5)


def sword():
    blade = polygon([(38, 5), (43, 10), (20, 34), (14, 28)], '#dfe8ea', INK) + line([(39, 9), (18, 30)], '#9db4ba', 2)
    return blade + line([(10, 24), (24, 38)], GOLD, 5) + line([(15, 33), (7, 41)], INK, 8) + line([(15, 33), (7, 41)], RED, 4)


def shield():
    body = path('M24,4L41,10V24Q40,38 24,45Q8,38 7,24V10Z', '#5d9fc0', INK)
    return body + path('M24,9L36,13V24Q35,34 24,40Z', '#84bdd6') + path('M24,14L31,24L24,34L17,24Z', PAPER, INK, 2)


def chakra():
    """A spiral of breath."""
    spiral = [(24 + r * math.cos(a), 24 + r * math.sin(a)) for a, r in ((i * .55, 1 + i * .9) for i in range(19))]
    return circle(24, 24, 20, '#8d6cc4', INK) + stroke(spiral, '#f3e8ff', 4)


def medal():
    ribbon = polygon([(13, 3), (23, 3), (27, 22), (20, 24)], RED, INK, 2.5) + polygon([(35, 3), (25, 3), (21, 22), (28, 24)], '#e86a56', INK, 2.5)
    return ribbon + circle(24, 31, 13, GOLD, INK) + group(star('#fff0b8', 18, GOLD, False), 15, 21)


def water():
    return path('M24,5C30,15 39,21 39,31A15,14 0 0 1 9,31C9,21 18,15 24,5Z', '#4c9fda', INK) + stroke([(15, 32), (19, 38), (25, 39)], '#d5f0ff', 3)


def fire():
    flame = path('M25,4C27,14 39,18 39,31A15,14 0 0 1 9,31C9,24 13,21 15,15C18,17 19,19 20,21C23,16 25,11 25,4Z', '#ee6a35', INK)
    return flame + path('M25,24C30,29 32,32 31,36A8,7 0 0 1 16,36C16,31 23,30 25,24Z', '#ffd75e')


def wind():
    lines = stroke([(5, 18), (22, 18), (32, 16), (33, 8), (26, 8)], INK, 9) + stroke([(8, 27), (28, 27), (40, 25), (41, 17)], INK, 9) \
        + stroke([(13, 36), (24, 36), (31, 38), (28, 43)], INK, 9)
    return lines + lines.replace(INK, '#62c08a').replace('stroke-width="9"', 'stroke-width="4.5"')


def soil():
    back = polygon([(28, 14), (45, 41), (12, 41)], '#8d6a3b', INK)
    return back + polygon([(18, 6), (36, 41), (3, 41)], '#c7984c', INK) + polygon([(18, 6), (23.5, 17), (18, 21), (12.5, 17)], PAPER, INK, 2)


def thunder():
    return polygon([(28, 3), (10, 26), (21, 27), (16, 45), (38, 20), (26, 19)], '#ffd94a', INK) + line([(26, 9), (17, 22)], '#fff6c9', 2.5)


ELEMENTS = {'water': ('#3c86c4', water), 'fire': ('#dd5b38', fire), 'wind': ('#49a078', wind),
            'soild': ('#a87a38', soil), 'thunder': ('#8265b8', thunder)}
EMBLEMS = {'Wind': wind, 'Mine': thunder, 'Water': water, 'Fire': fire, 'Earth': soil}


def lock():
    return (path('M15,23V16A9,9 0 0 1 33,16V23', None, INK, 10) + path('M15,23V16A9,9 0 0 1 33,16V23', None, '#d6dcd9', 4.5)
            + rect(8, 21, 32, 23, GOLD, 5, INK) + circle(24, 30, 3.5, INK) + rect(22.5, 30, 3, 8, INK, 1))


def tick():
    points = [(9, 25), (20, 36), (40, 11)]
    return line(points, INK, 13) + line(points, '#6fb35a', 7)


def piece():
    """One of the parts of which a card is put together."""
    knob = 'A6,6 0 1 1 30,12'
    body = f'M9,12H19{knob}H38V21A6,6 0 1 0 38,32V41H9Z'
    return path(body, PAPER, INK, 3.5) + line([(15, 34), (26, 34)], '#c9a777', 3) + line([(15, 26), (29, 26)], '#c9a777', 3)


def cross(colour=PAPER, size=48):
    return group(line([(13, 13), (35, 35)], colour, 7) + line([(35, 13), (13, 35)], colour, 7), scale=size / 48)


def chevron(colour=PAPER):
    return line([(18, 10), (32, 24), (18, 38)], colour, 7)


def bell():
    """The wind bell of every roof in these islands."""
    return (line([(24, 3), (24, 9)], INK, 3) + path('M24,7C35,7 35,20 39,30H9C13,20 13,7 24,7Z', RAIN, INK)
            + path('M20,11C16,15 16,22 14,27', None, light(RAIN), 3) + rect(7, 28, 34, 6, GOLD, 3, INK, 2.5)
            + line([(24, 34), (24, 39)], INK, 2.5) + rect(20, 38, 8, 8, PAPER, 1, INK, 2))
