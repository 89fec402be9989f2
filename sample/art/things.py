"""What people carry, drawn around the hand at 0, 0."""
from paint import *

STEEL = '#dce6e8'


def pole(top, low, colour=WOOD, width=9):
    return line([(0, top), (0, low)], INK, width + 8) + line([(0, top), (0, low)], colour, width)


def broom(who):
    bristles = path('M-9,-112H9L34,-190Q0,-206 -34,-190Z', '#d9ad59', INK, 5) + ''.join(line([(x / 4, -118), (x, -188)], '#a97b34', 3) for x in (-22, -8, 8, 22))
    return group(pole(-120, 118) + bristles + rect(-11, -122, 22, 14, RED, 3, INK, 4), turn=14)


def sword(who):
    blade = path('M-7,-20V-170L0,-190L9,-168V-20Z', STEEL, INK, 5) + line([(1, -24), (1, -164)], '#9fb3b8', 3)
    return group(blade + rect(-20, -24, 40, 10, GOLD, 4, INK, 4.5) + pole(-12, 30, who.trim, 8), turn=16)


def bamboo_sword(who):
    blade = path('M-7,-20V-176L0,-190L9,-174V-20Z', '#a6cc6d', INK, 5) + ''.join(line([(-6, y), (8, y)], '#5f8a3c', 4) for y in (-60, -100, -140))
    return group(blade + rect(-18, -24, 36, 10, '#5f8a3c', 4, INK, 4.5) + pole(-12, 30, '#d9c48a', 8), turn=16)


def short_blade(who):
    return group(path('M-7,-14V-82L2,-104L9,-80V-14Z', STEEL, INK, 5) + rect(-15, -20, 30, 9, GOLD, 3, INK, 4) + pole(-8, 24, who.trim, 8), turn=20)


def left_blade(who):
    return group(short_blade(who), scale=(-1, 1))


def spear(who):
    tip = path('M-12,-176Q0,-232 0,-236Q0,-232 12,-176L0,-160Z', STEEL, INK, 5) + path('M-6,-166Q-30,-130 -16,-112L0,-136L16,-112Q30,-130 6,-166Z', RED, INK, 4.5)
    return group(pole(-164, 136) + tip, turn=8)


def trident(who):
    head = path('M-34,-206V-176Q-34,-152 -5,-150V-216L0,-228L5,-216V-150Q34,-152 34,-176V-206L24,-190V-176Q22,-164 5,-162H-5Q-22,-164 -24,-176V-190Z', STEEL, INK, 5)
    return group(pole(-150, 136, '#3e7f9c') + head, turn=8)


def oar(who):
    return group(pole(-150, 96) + path('M-20,92H20L24,150Q0,166 -24,150Z', '#c08a56', INK, 5), turn=12)


def half_oar(who):
    return group(pole(-70, 52) + path('M-22,-66H22L26,-142Q0,-160 -26,-142Z', '#c08a56', INK, 5) + polygon([(-9, 46), (-3, 62), (2, 50), (9, 60), (9, 44)], WOOD, INK, 4), turn=16)


def staff(who):
    """With rings that sound at every step."""
    top = circle(0, -168, 24, None, INK, 14) + circle(0, -168, 24, None, GOLD, 7) + ''.join(circle(x, -146, 8, None, INK, 8) + circle(x, -146, 8, None, GOLD, 4) for x in (-16, 16))
    return group(pole(-146, 134) + top, turn=6)


def lantern(who):
    body = line([(0, 4), (0, 34)], INK, 4) + rect(-22, 34, 44, 9, '#5a4034', 3, INK, 4) + path('M-24,43Q-40,68 -24,93H24Q40,68 24,43Z', fade('#ffe07a', LANTERN), INK, 5)
    return circle(0, 68, 62, fade(('#ffe58a', .55), ('#ffe58a', 0), round_=True)) + body + ''.join(path(f'M{x},44Q{x * 1.7},68 {x},92', None, '#c85f2b', 3) for x in (-9, 9)) \
        + rect(-20, 92, 40, 8, '#5a4034', 3, INK, 4) + line([(0, 100), (0, 116)], RED, 5)


def lamp_pole(who):
    return group(pole(-150, 120) + stroke([(0, -148), (22, -166), (46, -156)], INK, 9), turn=4) + group(lantern(who), 56, -154, .9)


def clapper(who):
    return group(rect(-14, -62, 28, 76, '#d29b5c', 6, INK, 5) + line([(-5, -48), (-5, 4)], '#a06a37', 3), turn=18) + group(rect(-6, -78, 12, 54, WOOD, 4, INK, 4.5), -30, -8, turn=-28)


def drum(who):
    return group(pole(-10, 70, WOOD, 7) + ellipse(0, -44, 38, 38, RED, INK, 5) + circle(0, -44, 26, PAPER, INK, 4) + ''.join(line([(x, -44), (x * 1.8, -24)], INK, 4) + circle(x * 1.8, -20, 7, GOLD, INK, 4) for x in (-36, 36)), turn=10)


def whip(who):
    lash = [(0, -24), (26, -92), (70, -100), (78, -50), (40, -36), (50, 10), (84, 26)]
    return stroke(lash, INK, 12) + stroke(lash, '#8a5a3a', 6) + pole(-26, 24, who.trim, 9)


def willow(who):
    lash = [(0, -24), (20, -100), (64, -126), (92, -80), (72, -20), (86, 40)]
    return stroke(lash, INK, 10) + stroke(lash, '#7fb65c', 5) + ''.join(group(path('M0,0Q12,-12 26,0Q12,10 0,0Z', '#a3cf74', INK, 3), x, y, turn=t)
                                                                    for x, y, t in ((20, -98, -80), (52, -122, -30), (86, -96, 20), (84, -54, 70), (72, -18, 120), (80, 14, 60))) + pole(-26, 24, '#a98150', 9)


def hammer(who):
    return group(pole(-96, 60) + rect(-48, -142, 96, 56, '#a9b0ac', 10, INK, 5.5) + rect(-48, -142, 18, 56, '#8b9490', 8) + circle(0, -114, 12, '#7a837f', INK, 4), turn=16)


def brush(who):
    return group(pole(-104, 50, '#a8734a', 8) + path('M-15,-100H15Q20,-134 0,-170Q-20,-134 -15,-100Z', PAPER, INK, 5) + path('M-12,-134Q0,-126 12,-134Q8,-152 0,-170Q-8,-152 -12,-134Z', '#2c3a48'), turn=16)


def fan(who):
    ribs = [(ring(1, 88, 0, 0, a)[0]) for a in range(-150, -29, 15)]
    return group(path('M0,0' + ''.join(f'L{x:.0f},{y:.0f}' for x, y in ribs) + 'Z', who.trim, INK, 5) + ''.join(line([(0, 0), p], INK, 2.5) for p in ribs)
                 + path('M-62,-36A72,72 0 0 1 62,-36', None, GOLD, 6), turn=12)


def flute(who):
    return group(rect(-92, -9, 150, 18, '#b9cf7e', 8, INK, 5) + ''.join(circle(x, 0, 3.5, INK) for x in (-70, -50, -34, 18, 34)) + line([(54, 0), (64, 30)], RED, 5), turn=-20)


def whistle(who):
    return rect(-9, -46, 18, 44, '#b9cf7e', 6, INK, 5) + rect(-9, -32, 18, 6, '#5f8a3c') + stroke([(0, -6), (20, 16), (8, 38)], RED, 4)


def lute(who):
    """The long zither of the echoing valley, carried upright."""
    body = path('M-24,-150Q0,-164 24,-150L30,96Q0,110 -30,96Z', '#8d5736', INK, 5.5) + path('M-17,-132L-20,84M-7,-136V90M7,-136V90M17,-132L20,84', None, '#f1e3c0', 2.5)
    return group(body + circle(0, -110, 5, GOLD), turn=14)


def mute_lute(who):
    return group(path('M-24,-150Q0,-164 24,-150L30,96Q0,110 -30,96Z', '#4e4653', INK, 5.5) + line([(-14, -120), (-16, 80)], '#736a7a', 3) + line([(14, -120), (16, 80)], '#736a7a', 3), turn=14)


def umbrella(who):
    top = path('M-92,-120Q-60,-196 0,-200Q60,-196 92,-120Q70,-134 46,-120Q24,-134 0,-120Q-24,-134 -46,-120Q-70,-134 -92,-120Z', who.trim, INK, 5)
    return group(pole(-196, 40) + top + ''.join(stroke([(0, -198), (x * .7, -168), (x, -122)], INK, 3) for x in (-46, 0, 46)), turn=10)


def rocket(who):
    sparks = ''.join(line([(0, -92), p], GOLD if i % 2 else LANTERN, 6) for i, p in enumerate(ring(9, [48, 34], 0, -92)))
    return group(rect(-15, -74, 30, 96, RED, 6, INK, 5) + rect(-15, -54, 30, 10, GOLD) + rect(-15, -10, 30, 10, GOLD) + sparks + circle(0, -92, 9, '#fff4c0'), turn=16)


def needles(who):
    return ''.join(group(line([(0, 0), (0, -86)], INK, 8) + line([(0, -4), (0, -82)], STEEL, 3.5), turn=t) for t in (-16, 8, 32))


def thread(who):
    return needles(who) + stroke([(0, -4), (38, 26), (20, 66), (62, 92)], '#f6d646', 5)


def nails(who):
    return ''.join(group(polygon([(-7, 0), (7, 0), (0, -50)], '#9fd6de', INK, 4), x, y, turn=t) for x, y, t in ((-16, -12, -24), (4, -18, 0), (24, -10, 24)))


def bow(who):
    return path('M10,-124Q70,-60 10,0Q70,60 10,112', None, INK, 15) + path('M10,-124Q70,-60 10,0Q70,60 10,112', None, WOOD, 8) + line([(12, -122), (-6, 0), (12, 110)], PAPER, 3)


def bell_mallet(who):
    return group(pole(-110, 60) + rect(-44, -146, 88, 44, '#9b6a42', 12, INK, 5.5) + rect(-44, -134, 88, 10, RED) + rect(-44, -118, 88, 5, GOLD), turn=14)


def hand_bell(who):
    return path('M-26,62Q-24,12 0,8Q24,12 26,62Z', GOLD, INK, 5) + rect(-31, 58, 62, 10, dark(GOLD, .2), 4, INK, 4.5) + circle(0, 76, 8, RED, INK, 4) + line([(0, 0), (0, 10)], INK, 6)


def ankle_bells(who):
    return stroke([(0, 0), (-6, 30), (10, 58)], RED, 6) + ''.join(circle(x, y, 10, RED, INK, 4) + line([(x - 4, y + 3), (x + 4, y + 3)], INK, 2.5) for x, y in ((-8, 22), (4, 44), (16, 66)))


def teacup(who):
    steam = stroke([(-6, -46), (-14, -62), (-4, -78)], '#ffffff', 5, opacity=.8) + stroke([(10, -48), (4, -66), (14, -80)], '#ffffff', 5, opacity=.8)
    return steam + path('M-26,-38H26Q24,-8 0,-8Q-24,-8 -26,-38Z', '#5aa3a6', INK, 5) + ellipse(0, -38, 26, 7, '#c9e3b0', INK, 4)


def shovel(who):
    return group(pole(-110, 80) + path('M-26,76H26V116Q0,146 -26,116Z', '#a9b0ac', INK, 5) + rect(-18, -122, 36, 14, WOOD, 6, INK, 4.5), turn=10)


def axe(who):
    return group(pole(-110, 70) + path('M2,-112Q60,-136 62,-70Q40,-84 2,-74Z', STEEL, INK, 5), turn=12)


def hook(who):
    return stroke([(0, 0), (14, 46), (-10, 80)], INK, 11) + stroke([(0, 0), (14, 46), (-10, 80)], '#c9a063', 5) + path('M-10,80V100Q-10,124 12,120Q26,112 18,98', None, INK, 13) + path('M-10,80V100Q-10,124 12,120Q26,112 18,98', None, STEEL, 6)


def basket(who):
    return path('M-34,10H34L26,62H-26Z', '#cf9d55', INK, 5) + path('M-30,28H30M-28,46H28', None, '#93652f', 4) + path('M-34,10Q0,-34 34,10', None, INK, 5) \
        + ''.join(path(f'M{x - 9},10Q{x},-34 {x + 9},10Z', '#d7b56a', INK, 4) + path(f'M{x - 5},-6H{x + 5}', None, '#7a8f3f', 3) for x in (-18, 2, 20))


def scroll(who):
    return group(rect(-16, -54, 32, 84, PAPER, 3, INK, 5) + rect(-22, -60, 44, 11, RED, 4, INK, 4) + rect(-22, 26, 44, 11, RED, 4, INK, 4) + path('M-7,-36V14M3,-36V2', None, INK, 3), turn=14)


def shield(who):
    return path('M-44,-52Q0,-70 44,-52V10Q34,52 0,66Q-34,52 -44,10Z', '#a6cc6d', INK, 6) + path('M-40,-26H40M-40,2H40M-34,28H34M-16,-58V56M14,-58V56', None, '#5f8a3c', 4.5)


def gauntlet(who):
    return rect(-26, -28, 52, 50, '#a9b0ac', 14, INK, 5.5) + ''.join(circle(x, -26, 8, GOLD, INK, 4) for x in (-16, 0, 16))


def flame(who):
    return path('M4,-104C10,-72 40,-60 36,-26C34,0 -34,0 -36,-26C-38,-48 -20,-54 -18,-72C-8,-66 -8,-58 -6,-52C4,-66 6,-86 4,-104Z', LANTERN, INK, 5) + path('M2,-50C14,-38 18,-28 14,-18C8,-8 -14,-8 -16,-20C-16,-34 0,-36 2,-50Z', '#ffe07a')


def sack(who):
    return path('M-20,-4Q-58,30 -44,74Q0,92 44,74Q58,30 20,-4Z', '#d6b784', INK, 5.5) + line([(-20, 0), (20, 0)], RED, 7) + path('M-18,-6L-26,-24L0,-16L26,-24L18,-6Z', '#d6b784', INK, 4.5)


def strings(who):
    """Threads from the fingers to a small puppet."""
    puppet = ''.join(line([(x, 0), (x * 1.6, 48)], INK, 2.5) for x in (-12, 0, 12)) + circle(0, 58, 14, '#cf9a5f', INK, 4) + rect(-12, 70, 24, 28, RED, 5, INK, 4) \
        + line([(-12, 76), (-26, 66)], INK, 5) + line([(12, 76), (26, 66)], INK, 5) + line([(-6, 98), (-9, 114)], INK, 5) + line([(6, 98), (9, 114)], INK, 5)
    return puppet


# --- behind the body ---

def wheel(who):
    """A glow with its seconds of light around it, for the greatest."""
    return circle(0, -70, 165, fade((light(who.trim, .3), .85), (who.trim, 0), round_=True)) + circle(0, -70, 138, None, GOLD, 5, stroke_dasharray='4 18') + circle(0, -70, 150, None, GOLD, 2.5)


def lights(who):
    return wheel(who) + ''.join(group(lantern(who), x, y, .55) for x, y in ((-158, -150), (158, -160), (-170, 0), (166, -20), (-110, -250), (110, -262)))


def waves(who):
    return circle(0, -60, 165, fade(('#9fdcf0', .8), ('#4c9fda', 0), round_=True)) + ''.join(
        path(f'M{x(60)},150Q{x(190)},120 {x(176)},-30Q{x(162)},-90 {x(112)},-70Q{x(144)},-56 {x(138)},-22Q{x(124)},70 {x(40)},110Z', '#5aaede', INK, 5)
        + path(f'M{x(160)},20Q{x(152)},84 {x(96)},116', None, '#d5f0ff', 6) for x in (lambda v: v, lambda v: -v))


def winds(who):
    return ''.join(stroke(points, '#bfe8cf', 12, opacity=.9) + stroke(points, '#ffffff', 4) for points in (
        [(-190, 60), (-120, 30), (-40, 70), (90, 40), (170, -30), (150, -90), (110, -70)], [(-170, -60), (-150, -130), (-90, -180), (20, -210), (130, -190)], [(-150, 140), (-20, 160), (120, 120), (190, 60)]))


def bolts(who):
    bolt = polygon([(0, -120), (-44, -20), (-12, -26), (-34, 70), (30, -50), (0, -42), (26, -120)], '#ffe25c', INK, 5)
    return group(bolt, -140, -60, turn=-12) + group(bolt, 146, -80, (-1, 1), 12)


def flames(who):
    tongue = path('M0,-150C16,-90 70,-70 62,0C56,60 -56,60 -62,0C-66,-42 -34,-56 -30,-92C-14,-80 -12,-66 -8,-54C8,-80 8,-118 0,-150Z', '#f28a4a', INK, 5)
    return group(tongue, -120, 40) + group(tongue, 124, 30, (-1, 1)) + group(tongue, 0, -90, 1.3)


def leaves(who):
    return ''.join(group(path('M0,0Q26,-20 62,0Q26,18 0,0Z', '#8cc46a', INK, 4) + line([(4, 0), (52, 0)], '#4f7a35', 3), x, y, turn=t)
                   for x, y, t in ((-180, -120, -20), (-150, 40, 30), (130, -170, 40), (140, 20, -30), (-60, -236, 10), (110, 120, 12)))


def mountains(who):
    return polygon([(-196, 150), (-110, -110), (-60, -40), (0, -190), (70, -40), (116, -120), (196, 150)], '#b7a27e', INK, 5) + polygon([(0, -190), (34, -112), (0, -86), (-32, -116)], PAPER, INK, 4)


def great_bell(who):
    return path('M-130,150Q-118,70 -110,-60Q-96,-200 0,-206Q96,-200 110,-60Q118,70 130,150Z', '#7c9a7f', INK, 6) + path('M-112,-40Q0,-16 112,-40M-120,70Q0,96 120,70', None, '#4f6d57', 7) + circle(0, -214, 22, None, INK, 14) + circle(0, -214, 22, None, '#7c9a7f', 6)


def birds(who):
    bird = path('M0,0Q-30,-34 -64,-26Q-36,-14 -22,8Q-6,20 16,12L40,-4L18,-6Q30,-36 58,-44Q20,-46 0,0Z', '#2c3a48', INK, 3)
    return group(bird, -136, -120) + group(bird, 136, -170, (-.8, .8)) + group(bird, 150, -20, .7)


def wolf(who):
    return path('M-190,150Q-196,40 -150,-10L-166,-70L-126,-40L-92,-72L-84,-16Q-50,30 -60,150Z', '#f3f0ea', INK, 5) + circle(-134, 6, 5, INK) + circle(-106, 4, 5, INK) + path('M-128,26L-112,26L-120,36Z', INK, INK, 3)


def arrows(who):
    return group(''.join(line([(x, -150), (x, 30)], INK, 8) + line([(x, -146), (x, 30)], '#d9c48a', 3) + path(f'M{x - 9},-154L{x},-168L{x + 9},-154L{x},-134Z', PAPER, INK, 3.5) for x in (-16, 0, 16))
                 + path('M-28,-80H28L22,60H-22Z', '#8a5a3a', INK, 5), 62, -20, turn=24)


def shadow(who):
    """A second self, a step behind."""
    form = path('M-58,-40C-70,-200 70,-200 58,-40C104,0 104,110 92,176L62,160L34,180L0,162L-34,180L-62,160L-92,176C-104,110 -104,0 -58,-40Z', '#5b5468', opacity=.7)
    return group(form + ''.join(ellipse(x, -96, 11, 7, '#f5d0ff') for x in (-24, 24)), -92, -14)


HELD = {name: thing for name, thing in globals().items() if getattr(thing, '__module__', None) == __name__}
