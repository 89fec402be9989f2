"""The four companions, on the same field as people."""
from figure import solid
from paint import *


def cheeks(y=236, x=64):
    return ''.join(ellipse(200 + side * x, y, 15, 8, '#ef8e78', opacity=.5) for side in (-1, 1))


def dots(y=208, x=42, r=15):
    return ''.join(ellipse(200 + side * x, y, r * .8, r, INK) + circle(200 + side * x - 4, y - 5, 4.5, '#ffffff') for side in (-1, 1))


def ground():
    return ellipse(200, 440, 120, 15, INK, opacity=.18)


def cat():
    """Copper Coin, the cat of the eaves."""
    fur, belly = '#e6a24f', '#fff0d6'
    tail = stroke([(292, 408), (346, 380), (340, 310), (306, 300)], INK, 36) + stroke([(292, 408), (346, 380), (340, 310), (306, 300)], fur, 26)
    body = solid('M128,300C110,360 108,420 140,436H260C292,420 290,360 272,300Z', fur) + ellipse(200, 384, 46, 46, belly)
    paws = ''.join(ellipse(x, 432, 27, 15, belly, INK, 5) for x in (166, 234))
    ears = ''.join(path(f'M{x(112)},188L{x(104)},84L{x(180)},130Z', fur, INK, 5) + path(f'M{x(122)},162L{x(118)},112L{x(154)},136Z', '#f3bfa6') for x in (lambda v: v, lambda v: 400 - v))
    head = solid('M200,118C278,118 304,168 304,214C304,274 258,304 200,304C142,304 96,274 96,214C96,168 122,118 200,118Z', fur)
    stripes = ''.join(path(f'M{x - 7},122L{x},160L{x + 7},122Z', '#b5682c') for x in (172, 200, 228))
    muzzle = ellipse(200, 250, 44, 30, belly) + path('M190,234H210L200,246Z', '#d8705a', INK, 3.5) + stroke([(178, 256), (190, 262), (200, 248), (210, 262), (222, 256)], INK, 4.5)
    whiskers = ''.join(line([(200 + s * 70, 244 + y), (200 + s * 124, 236 + y * 2.4)], INK, 3.5) for s in (-1, 1) for y in (0, 12))
    coin = path('M134,298Q200,330 266,298', None, RED, 13) + circle(200, 330, 25, GOLD, INK, 5) + rect(192, 322, 16, 16, '#8b5d1e', 2)
    return ground() + tail + ears + body + paws + head + stripes + muzzle + whiskers + dots(206, 46, 18) + cheeks(242, 80) + coin


def bear():
    """Dumpling, who guards the bamboo and eats it."""
    white, black = '#f6f1e6', '#3f4148'
    ears = ''.join(circle(x, 116, 33, black, INK, 5) for x in (120, 280))
    body = solid('M116,300C90,370 110,438 150,440H250C290,438 310,370 284,300Z', white) + path('M112,306Q200,350 288,306L292,344Q200,384 108,344Z', black, INK, 5)
    legs = ''.join(ellipse(x, 420, 38, 27, black, INK, 5) + ellipse(x, 424, 17, 12, '#8a8c92') for x in (140, 260))
    head = solid('M200,100C284,100 312,156 312,210C312,276 262,306 200,306C138,306 88,276 88,210C88,156 116,100 200,100Z', white)
    patches = ''.join(group(ellipse(0, 0, 30, 37, black), x, 208, turn=t) for x, t in ((150, 28), (250, -28)))
    eyes = ''.join(circle(x, 206, 13, '#ffffff') + circle(x, 208, 9, INK) + circle(x - 3, 203, 3.5, '#ffffff') for x in (154, 246))
    nose = ellipse(200, 240, 15, 10, INK) + stroke([(184, 260), (200, 266), (216, 260)], INK, 5)
    bamboo = group(rect(-10, -90, 20, 180, '#a6cc6d', 8, INK, 5) + ''.join(line([(-9, y), (9, y)], '#5f8a3c', 4) for y in (-40, 10, 56))
                   + path('M10,-60Q46,-88 74,-62Q42,-44 10,-60Z', '#8cc46a', INK, 4), 292, 350, turn=24)
    return ground() + ears + body + legs + bamboo + circle(284, 360, 25, black, INK, 5) + head + patches + eyes + nose + cheeks(250, 84)


def gull():
    """Salty, the gull of the ferry, with his own idea of a captain's hat."""
    white, grey = '#fbfaf4', '#9fb6c0'
    body = solid('M200,150C286,150 312,250 300,330C290,404 250,430 200,430C150,430 110,404 100,330C88,250 114,150 200,150Z', white)
    wings = ''.join(path(f'M{x(112)},262Q{x(56)},300 {x(70)},380Q{x(104)},386 {x(132)},350Z', grey, INK, 5) + path(f'M{x(72)},376Q{x(92)},376 {x(108)},360', None, INK, 5) for x in (lambda v: v, lambda v: 400 - v))
    feet = ''.join(path(f'M{x},424V442M{x - 17},444L{x},436L{x + 17},444', None, INK, 12) + path(f'M{x},424V442M{x - 17},444L{x},436L{x + 17},444', None, '#ee9a3c', 6) for x in (172, 228))
    beak = path('M172,252Q200,236 228,252L206,288Q200,292 194,288Z', '#f0a53c', INK, 5) + line([(178, 256), (222, 256)], INK, 4)
    hat = path('M126,164Q200,132 274,164L270,186Q200,158 130,186Z', '#2f4664', INK, 5) + path('M132,158Q126,104 200,100Q274,104 268,158Q200,130 132,158Z', '#fffaf0', INK, 5) + group(star_sign(), 200, 134)
    return ground() + feet + body + wings + ellipse(200, 366, 56, 46, '#ffffff') + dots(220, 50, 15) + beak + cheeks(256, 72) + hat


def star_sign():
    return polygon(ring(10, [17, 8]), GOLD, INK, 3.5)


def bell_spirit():
    """Hum, what remains when a bell has rung for a hundred years."""
    bronze = '#5aa08c'
    glow = circle(200, 260, 196, fade(('#bff2dc', .75), ('#bff2dc', 0), round_=True))
    loop = circle(200, 96, 24, None, INK, 22) + circle(200, 96, 24, None, GOLD, 11)
    dome = solid('M200,112C284,112 292,190 300,280Q304,330 322,356H78Q96,330 100,280C108,190 116,112 200,112Z', bronze)
    bands = path('M118,190Q200,214 282,190M98,306Q200,334 302,306', None, dark(bronze, .45), 7) + path('M140,146Q126,180 122,226', None, light(bronze, .5), 9)
    rim = rect(66, 350, 268, 28, GOLD, 13, INK, 5)
    tongue = ellipse(200, 396, 25, 21, RED, INK, 5)
    rings = ''.join(stroke([(200 + s * a, 250), (200 + s * (a + 14), 290), (200 + s * a, 330)], '#ffffff', 7, opacity=.85) for s in (-1, 1) for a in (140, 164))
    return ground() + glow + rings + tongue + loop + dome + bands + rim + dots(250, 44, 20) + stroke([(182, 282), (200, 294), (218, 282)], INK, 6) + cheeks(286, 72)


PETS = {'pet_01': cat, 'pet_02': bear, 'pet_03': gull, 'pet_04': bell_spirit}
