"""Draws a person of the islands, standing, on a field of 400 by 480. cast.py says who looks how."""
from paint import *

SKIN = {'fair': '#fbdcbb', 'tan': '#eebd8e', 'brown': '#c68a5c', 'dark': '#8f5d40', 'pale': '#ece4da', 'wood': '#cf9a5f',
        'straw': '#dcb765', 'rust': '#9d7a5c', 'sand': '#d8b076', 'salt': '#dfe6e4', 'coral': '#e0806c'}


def shade(shape, colour=INK, side=1):
    """The shadow that lies over the right part of a shape."""
    return clip(shape, rect(214 if side > 0 else 0, 0, 190, 480, colour, opacity=.13))


def lapels(who, low=288):
    """Two bands that cross on the breast, the left one above."""
    band = path(f'M166,229H186L{216},{low - 10}L204,{low + 8}Z', who.trim, INK, 4)
    return mirror(band) + band


def solid(d, fill, width=5):
    """A part of the body with its outline and shadow."""
    return path(d, fill) + shade(path(d, INK)) + path(d, None, INK, width)


def mirror(drawing):
    return group(drawing, 400, 0, (-1, 1))


# --- hair: what lies behind the head, and what lies over it ---

def locks(points, soft):
    """A row of strands from right to left, every other point a tip."""
    d = ''
    for (ax, ay), (bx, by) in zip(points, points[1:]):
        low, high = ((ax, ay), (bx, by)) if ay > by else ((bx, by), (ax, ay))
        x, y = (high[0], low[1]) if soft else (low[0], high[1])
        d += f'Q{(x * 2 + ax + bx) / 4:.1f},{(y * 2 + ay + by) / 4:.1f} {bx},{by}'
    return d


def cap(colour, fringe, soft=False, outer=None, tall=0):
    top = outer or [(122, 176), (117, 132), (144, 86 - tall), (200, 64 - tall), (256, 86 - tall), (283, 132), (278, 176)]
    d = curve(top, closed=False) + locks([top[-1]] + fringe + [top[0]], soft) + 'Z'
    gleam = stroke([(146, 108 - tall), (168, 91 - tall), (196, 84 - tall)], light(colour, .35), 7, opacity=.8)
    return path(d, colour, INK, 5) + gleam


STRAIGHT = [(266, 138), (134, 138)]
JAGGED = [(264, 128), (248, 152), (232, 130), (212, 156), (196, 130), (172, 154), (158, 128), (142, 150), (134, 128)]
PARTED = [(268, 140), (246, 144), (208, 100), (158, 146), (132, 140)]
SWEPT = [(268, 150), (262, 120), (236, 104), (190, 142), (150, 174), (146, 146), (132, 160)]
LOOSE = [(270, 170), (258, 124), (226, 146), (206, 110), (186, 142), (150, 124), (132, 172)]
SPIKES = [(122, 176), (98, 150), (118, 136), (92, 104), (128, 104), (122, 64), (158, 80), (172, 40), (200, 70),
          (234, 36), (244, 80), (282, 62), (276, 104), (310, 106), (284, 136), (304, 154), (278, 176)]


def spiky(colour, fringe=JAGGED):
    d = 'M' + 'L'.join(f'{x},{y}' for x, y in SPIKES) + locks([SPIKES[-1]] + fringe + [SPIKES[0]], False) + 'Z'
    return path(d, colour, INK, 5) + stroke([(150, 104), (172, 92), (194, 88)], light(colour, .35), 7, opacity=.8)


def curtain(colour, length, width=94):
    return solid(curve([(200, 70), (200 + width, 130), (200 + width - 4, length - 20), (200 + width - 40, length),
                        (200, length - 14), (200 - width + 40, length), (200 - width + 4, length - 20), (200 - width, 130)]), colour)


def tail(colour, points, width=34):
    return stroke(points, INK, width + 10) + stroke(points, colour, width)


def bun(colour, x, y, r=27):
    return circle(x, y, r, colour, INK, 5) + path(f'M{x - r * .5},{y - r * .2}Q{x},{y - r * .8} {x + r * .5},{y - r * .3}', None, light(colour, .35), 5)


def mane(colour):
    return polygon(ring(22, [122, 96], 200, 160), colour, INK, 5)


HAIR = {    # name: (behind, over)
    'bald': (None, None),
    'bowl': (lambda c: curtain(c, 204, 86), lambda c: cap(c, [(272, 150), (200, 142), (128, 150)], True)),
    'short': (None, lambda c: cap(c, JAGGED)),
    'spiky': (None, spiky),
    'swept': (lambda c: curtain(c, 214, 84), lambda c: cap(c, SWEPT)),
    'parted': (None, lambda c: cap(c, PARTED)),
    'bob': (lambda c: curtain(c, 232, 96), lambda c: cap(c, STRAIGHT, True)),
    'long': (lambda c: curtain(c, 352, 100), lambda c: cap(c, PARTED)),
    'veil': (lambda c: curtain(c, 392, 108), lambda c: cap(c, LOOSE)),
    'bun': (lambda c: bun(c, 200, 52, 32), lambda c: cap(c, PARTED)),
    'buns': (lambda c: bun(c, 134, 74) + bun(c, 266, 74), lambda c: cap(c, JAGGED)),
    'topknot': (lambda c: tail(c, [(200, 74), (208, 42), (238, 26), (262, 42)], 22), lambda c: cap(c, LOOSE)),
    'ponytail': (lambda c: tail(c, [(240, 92), (304, 84), (332, 150), (322, 236)], 40), lambda c: cap(c, SWEPT)),
    'tails': (lambda c: tail(c, [(140, 96), (84, 104), (68, 170), (82, 226)], 32) + tail(c, [(260, 96), (316, 104), (332, 170), (318, 226)], 32),
              lambda c: cap(c, JAGGED)),
    'braid': (lambda c: curtain(c, 214, 92), lambda c: cap(c, PARTED)),
    'curls': (lambda c: ''.join(circle(x, y, 33, c, INK, 5) for x, y in ring(11, [94, 88], 200, 146, 90)),
              lambda c: ''.join(circle(x, y, 22, c, INK, 5) for x, y in ((142, 122), (258, 122), (170, 104), (230, 104), (200, 98)))
              + ''.join(circle(x, y, 19, c) for x, y in ((142, 116), (258, 116), (170, 96), (230, 96), (200, 90)))),
    'mane': (mane, lambda c: cap(c, PARTED)),
    'fringe': (lambda c: ''.join(path(f'M{x(150)},150Q{x(92)},170 {x(108)},206Q{x(128)},200 {x(140)},190Z', c, INK, 5)
                                 for x in (lambda v: v, lambda v: 400 - v)), None),
}


# --- the face ---

def eyes(kind, colour):
    pairs = (170, 230)
    if kind == 'closed':
        return ''.join(stroke([(x - 13, 172), (x, 179), (x + 13, 172)], INK, 5) for x in pairs)
    if kind == 'happy':
        return ''.join(stroke([(x - 13, 179), (x, 168), (x + 13, 179)], INK, 5.5) for x in pairs)
    if kind == 'glow':
        return ''.join(ellipse(x, 174, 13, 10, light(colour, .5), colour, 5) for x in pairs)
    if kind == 'hollow':
        return ''.join(ellipse(x, 174, 14, 16, INK) + circle(x, 176, 5, colour) for x in pairs)
    small = kind in ('old', 'narrow')
    ry = {'old': 8, 'narrow': 8, 'fierce': 13, 'wide': 18}.get(kind, 16)
    out = ''
    for x in pairs:
        out += (ellipse(x, 174, 11.5, ry, INK) + ellipse(x, 174 + ry * .25, 8, ry * .62, colour)
                + ellipse(x, 174, 4.5, ry * .5, INK) + circle(x - 4, 174 - ry * .45, 4 if not small else 2.5, '#ffffff'))
    if kind == 'fierce':
        out += path('M150,152L188,166L188,160L152,146ZM250,152L212,166L212,160L248,146Z', INK, INK, 3)
    elif kind == 'narrow':
        out += line([(154, 165), (187, 167)], INK, 5) + line([(246, 165), (213, 167)], INK, 5)
    elif kind == 'lash':
        out += ''.join(stroke([(x(151), 168), (x(158), 160), (x(174), 157), (x(185), 163)], INK, 5) for x in (lambda v: v, lambda v: 400 - v))
    return out


BROWS = {'calm': ((152, 146), (170, 141), (186, 145)), 'stern': ((152, 139), (170, 144), (188, 152)),
         'worried': ((152, 152), (170, 143), (186, 138)), 'raised': ((152, 142), (168, 133), (186, 138))}
MOUTHS = {'smile': lambda: stroke([(186, 204), (200, 211), (214, 204)], INK, 5), 'flat': lambda: line([(190, 207), (210, 207)], INK, 5),
          'grin': lambda: path('M180,200Q200,206 220,200Q216,222 200,222Q184,222 180,200Z', '#a23b36', INK, 4) + path('M185,203Q200,208 215,203L213,210H187Z', '#ffffff'),
          'frown': lambda: stroke([(187, 211), (200, 204), (213, 211)], INK, 5), 'o': lambda: ellipse(200, 208, 7, 9, '#a23b36', INK, 4),
          'smirk': lambda: stroke([(186, 209), (204, 208), (216, 200)], INK, 5), 'none': lambda: ''}
HEAD = 'M200,84C252,84 276,118 276,160C276,206 242,230 200,230C158,230 124,206 124,160C124,118 148,84 200,84Z'


def face(who):
    skin, hair = SKIN[who.skin], who.hair_colour
    ears = ''.join(ellipse(x, 172, 13, 17, skin, INK, 5) + path(f'M{x - 4},166Q{x + 4},172 {x - 2},180', None, dark(skin, .25), 3) for x in (124, 276))
    blush = ''.join(ellipse(x, 197, 13, 7, '#ef8e78', opacity=.45) for x in (150, 250)) if who.blush else ''
    brow = BROWS[who.brows]
    width = 10 if who.old or who.big else 6
    brows = ''.join(stroke([(x(a), b) for a, b in brow], dark(hair, .3) if not who.old else hair, width) for x in (lambda v: v, lambda v: 400 - v))
    lines = ''.join(stroke([(x(140), 186), (x(148), 191), (x(150), 199)], dark(skin, .35), 3) + line([(x(186), 124), (x(176), 123)], dark(skin, .3), 3)
                    for x in (lambda v: v, lambda v: 400 - v)) if who.old else ''
    cheek = clip(path(HEAD, INK), path('M250,60Q274,170 226,250H300V60Z', INK, opacity=.1))
    return ears + path(HEAD, skin) + cheek + path(HEAD, None, INK, 5) + blush + lines + brows + eyes(who.eyes, who.eye_colour) + MOUTHS[who.mouth]()


def beard(colour, long):
    low = 300 if long else 248
    return path(f'M142,190Q160,206 182,196Q200,188 218,196Q240,206 258,190Q262,226 236,242Q222,{low - 16} 200,{low}Q178,{low - 16} 164,242Q138,226 142,190Z',
                colour, INK, 5) + line([(188, 212), (212, 212)], INK, 4)


FEATURES = {    # what lies on the face
    'beard': lambda who: beard(who.hair_colour, False),
    'longbeard': lambda who: beard(who.hair_colour, True),
    'moustache': lambda who: path('M200,194Q178,188 160,208Q182,212 200,203Q218,212 240,208Q222,188 200,194Z', who.hair_colour, INK, 4),
    'mask': lambda who: solid('M125,176Q200,194 275,176Q276,214 240,226Q200,236 160,226Q124,214 125,176Z', who.trim),
    'halfmask': lambda who: clip(path(HEAD, INK), path('M200,80H290V240H200Q212,200 200,160Z', '#f6efe0', INK, 5))
        + path('M216,174Q230,162 246,172', None, INK, 6) + path('M222,200L246,192', None, RED, 5) + circle(232, 130, 7, RED),
    'fullmask': lambda who: solid('M200,92C246,92 266,120 266,160C266,204 236,226 200,226C164,226 134,204 134,160C134,120 154,92 200,92Z', '#f3ead6')
        + ''.join(path(f'M{x(154)},164Q{x(170)},156 {x(186)},168Q{x(170)},176 {x(154)},164Z', INK) + stroke([(x(160), 190), (x(166), 206)], who.main, 5)
                  for x in (lambda v: v, lambda v: 400 - v)) + line([(188, 206), (212, 206)], INK, 5),
    'blindfold': lambda who: solid('M122,158Q200,148 278,158V186Q200,194 122,186Z', who.trim),
    'scar': lambda who: line([(238, 140), (222, 204)], '#b2523f', 4) + line([(224, 164), (238, 168)], '#b2523f', 3) + line([(220, 182), (234, 186)], '#b2523f', 3),
    'patch': lambda who: line([(130, 140), (272, 186)], INK, 5) + solid('M212,156H250Q252,192 230,194Q210,190 212,156Z', '#40383a'),
    'freckles': lambda who: ''.join(circle(x, y, 2.4, '#b36a45') for x in (142, 152, 160, 240, 249, 258) for y in (192 + x % 3 * 4,)),
    'plaster': lambda who: group(rect(-17, -7, 34, 14, '#f3d4a2', 5, INK, 3.5) + rect(-5, -5, 10, 10, '#fff1cf'), 152, 198, turn=-18),
    'soot': lambda who: ellipse(152, 196, 15, 9, INK, opacity=.35) + ellipse(246, 138, 12, 7, INK, opacity=.3),
    'paint': lambda who: ''.join(line([(x(136), 190), (x(162), 196)], who.trim, 6) + line([(x(138), 202), (x(160), 206)], who.trim, 5) for x in (lambda v: v, lambda v: 400 - v)),
    'glasses': lambda who: ''.join(circle(x, 174, 23, '#dff3f2', opacity=.35) + circle(x, 174, 23, None, INK, 4.5) for x in (170, 230)) + line([(193, 172), (207, 172)], INK, 4.5),
    'cracks': lambda who: line([(150, 100), (164, 122), (156, 136)], dark(SKIN[who.skin], .5), 4) + line([(258, 190), (240, 200), (244, 216)], dark(SKIN[who.skin], .5), 4),
    'grain': lambda who: ''.join(stroke([(x, 104), (x + 5, 150), (x - 2, 216)], dark(SKIN[who.skin], .25), 3) for x in (146, 200, 254)) + rect(182, 214, 36, 12, dark(SKIN[who.skin], .35), 2),
}


# --- on the head ---

def straw_hat(who):
    brim = path('M72,138Q200,62 328,138Q300,156 200,152Q100,156 72,138Z', '#e0b664', INK, 5)
    cone = path('M116,126Q170,56 200,34Q230,56 284,126Q200,104 116,126Z', '#edc97a', INK, 5)
    return brim + cone + ''.join(line([(200, 42), (x, 112)], '#c0923f', 3) for x in (146, 172, 200, 228, 254))


def flower(colour, x=262, y=104, r=24):
    return ''.join(circle(px, py, r * .48, colour, INK, 4) for px, py in ring(5, r * .62, x, y)) + circle(x, y, r * .42, GOLD, INK, 3.5)


def feather(colour):
    return path('M262,112Q312,80 306,26Q262,48 254,104Z', colour, INK, 5) + stroke([(260, 106), (286, 72), (300, 36)], INK, 3)


def hood(who):
    return path('M108,214Q88,62 200,48Q312,62 292,214Q284,128 200,112Q116,128 108,214Z', who.main, INK, 5) \
        + stroke([(126, 172), (140, 124), (200, 106), (260, 124), (274, 172)], who.trim, 6)


def helmet(who):
    dome = solid('M116,146Q112,58 200,54Q288,58 284,146Q200,122 116,146Z', mix(who.main, '#8b9597', .6))
    return dome + path('M106,154Q200,118 294,154L290,136Q200,102 110,136Z', who.trim, INK, 5) + polygon([(200, 26), (214, 84), (200, 104), (186, 84)], GOLD, INK, 4.5)


def crown(who):
    """A standing comb in the shape of waves."""
    return path('M140,96L128,44L158,66L176,22L200,58L224,22L242,66L272,44L260,96Q200,74 140,96Z', GOLD, INK, 5) + circle(200, 76, 9, who.trim, INK, 4)


def bell_pin(who):
    return line([(252, 92), (304, 72)], INK, 8) + line([(252, 92), (304, 72)], GOLD, 4) + line([(300, 74), (300, 96)], INK, 3) \
        + path('M288,118Q290,94 300,94Q310,94 312,118Z', who.trim, INK, 4) + circle(300, 122, 4.5, GOLD, INK, 3)


HATS = {
    None: lambda who: '',
    'straw': straw_hat,
    'band': lambda who: path('M121,140Q200,108 279,140V120Q200,88 121,120Z', who.trim, INK, 5) + path('M276,126L322,110L312,134L330,150L278,140Z', who.trim, INK, 4.5),
    'cloth': lambda who: path('M118,142Q120,66 200,62Q280,66 282,142Q200,108 118,142Z', who.trim, INK, 5) + path('M268,84Q306,70 314,98Q290,108 272,102Z', who.trim, INK, 4.5),
    'hood': hood,
    'helmet': helmet,
    'crown': crown,
    'flower': lambda who: flower(who.trim),
    'feather': lambda who: feather(who.trim),
    'bell': bell_pin,
    'leaf': lambda who: path('M200,74Q196,30 242,22Q250,60 200,74Z', '#79b865', INK, 5) + stroke([(202, 72), (216, 48), (236, 30)], INK, 3),
    'goggles': lambda who: path('M120,134Q200,104 280,134V118Q200,88 120,118Z', '#6a4a35', INK, 4.5) + ''.join(circle(x, 116, 21, '#9fd6de', INK, 5) + circle(x - 6, 110, 5, '#ffffff') for x in (172, 228)),
    'horns': lambda who: ''.join(path(f'M{x(142)},98Q{x(96)},84 {x(92)},34Q{x(120)},62 {x(168)},78Z', '#efe2c8', INK, 5) for x in (lambda v: v, lambda v: 400 - v)),
    'shell': lambda who: path('M200,36Q252,44 258,96Q200,76 142,96Q148,44 200,36Z', '#f6d9c5', INK, 5) + ''.join(line([(200, 44), (x, 84)], '#cf927c', 4) for x in (162, 186, 214, 238)),
    'cap': lambda who: solid('M118,136Q120,56 200,54Q280,56 282,136Z', who.main) + path('M98,140Q200,112 302,140Q298,156 200,140Q102,156 98,140Z', who.trim, INK, 5),
    'wolf': lambda who: ''.join(path(f'M{x(136)},100L{x(118)},36L{x(180)},76Z', '#f3f0ea', INK, 5) + path(f'M{x(140)},86L{x(132)},56L{x(160)},76Z', '#e7b8a4') for x in (lambda v: v, lambda v: 400 - v))
        + path('M116,134Q122,64 200,62Q278,64 284,134L262,118L244,134L222,116L200,132L178,116L156,134L138,118Z', '#f3f0ea', INK, 5),
}


# --- clothes ---

def legs(who, lifted=0):
    """`lifted`: 1 or -1 draws up the left or the right one, as in running."""
    trousers, shoe = who.legs or dark(who.main, .45), who.shoes
    leg = solid('M146,336H196V424H158Q148,380 146,336Z', trousers) + path('M154,398H196V430H154Z', light(trousers, .6), INK, 4.5) \
        + path('M156,412H196M156,421H196', None, dark(trousers, .2), 2.5) + path('M196,426H158Q132,430 130,446H196Z', shoe, INK, 5)
    up = group(leg, 0, 96, (1, .72))
    return (up if lifted > 0 else leg) + mirror(up if lifted < 0 else leg)


def sleeve(who, wide):
    """From the left shoulder to a hand at 116, 304."""
    low = 26 if wide else 14
    return solid(f'M166,236Q134,240 {118 - low},{298 - low / 3}L{122 + low * .6:.0f},{304 + low / 2}Q152,288 170,268Z', who.main) \
        + path(f'M{118 - low},{298 - low / 3}L{122 + low * .6:.0f},{304 + low / 2}L{126 + low * .6:.0f},{292 + low / 2}L{122 - low},{286 - low / 3}Z', who.trim, INK, 4)


def hand(who, x, y):
    return circle(x, y, 15, SKIN[who.skin], INK, 5)


def robe(who, hem=368):
    coat = solid(f'M160,230Q200,240 240,230L264,{hem - 8}Q200,{hem + 10} 136,{hem - 8}Z', who.main)
    return coat + lapels(who, 296) + path('M147,296Q200,310 253,296L256,320Q200,334 144,320Z', who.belt, INK, 4.5)


def short_coat(who):
    return robe(who, 348)


def vest(who):
    shirt = solid('M160,230Q200,240 240,230L256,346Q200,358 144,346Z', light(who.main, .75))
    side = solid('M160,231L186,236L180,348L142,344Z', who.main)
    return shirt + side + mirror(side) + path('M145,306Q200,318 255,306L257,326Q200,338 143,326Z', who.belt, INK, 4.5)


def straw_cape(who):
    def tier(top, low, half):
        points = [(200 - half + 2 * half * i / 14, low + (0 if i % 2 else 15)) for i in range(15)]
        return 'M' + f'{200 - half * .62:.0f},{top}' + f'Q200,{top + 14} {200 + half * .62:.0f},{top}' + ''.join(f'L{x:.0f},{y}' for x, y in reversed(points)) + 'Z'
    return short_coat(who) + solid(tier(262, 316, 86), '#cfa04e') + solid(tier(222, 272, 74), '#e0b664')


def armour(who):
    plates = short_coat(who) + solid('M154,240Q200,254 246,240L250,298Q200,310 150,298Z', mix(who.main, '#97a1a3', .55))
    rows = ''.join(path(f'M152,{y}Q200,{y + 12} 248,{y}', None, INK, 3.5) for y in (258, 278))
    skirt = ''.join(path(f'M{x},320H{x + 30}L{x + 32},362H{x - 2}Z', mix(who.main, '#97a1a3', .4), INK, 4.5) for x in (144, 185, 226))
    pad = solid('M168,228Q124,224 112,268Q140,278 166,262Z', mix(who.main, '#97a1a3', .55)) + path('M118,254Q144,262 166,248', None, who.trim, 5)
    return plates + rows + skirt + pad + mirror(pad)


def dress(who):
    gown = solid('M162,230Q200,240 238,230L282,422Q200,446 118,422Z', who.main) + path('M120,410Q200,436 280,410L282,424Q200,448 117,424Z', who.trim, INK, 4)
    return gown + lapels(who) + path('M151,288Q200,302 249,288L254,318Q200,332 146,318Z', who.belt, INK, 4.5)


def monk(who):
    return robe(who, 380) + path('M164,231Q214,292 262,352L268,372Q228,388 176,380Q160,300 150,244Z', who.trim, INK, 5) \
        + path('M170,262L252,366M162,296L222,376M208,274L200,382', None, dark(who.trim, .3), 3.5)


def cloak(who):
    return solid('M168,228Q200,246 232,228Q292,258 300,410Q260,396 246,420Q222,398 200,420Q178,398 154,420Q140,396 100,410Q108,258 168,228Z', who.main) \
        + path('M168,228Q200,246 232,228Q250,236 254,250Q200,276 146,250Q150,236 168,228Z', who.trim, INK, 5) + circle(200, 258, 10, GOLD, INK, 4)


CLOTHES = {'robe': robe, 'coat': short_coat, 'vest': vest, 'straw': straw_cape, 'armour': armour, 'dress': dress, 'monk': monk, 'cloak': cloak}


def scarf(who):
    ends = path('M238,238Q300,232 334,268L318,274L340,298Q290,290 240,258Z', who.scarf, INK, 5)
    return ends, path('M146,226Q200,252 254,226Q264,246 250,256Q200,276 150,256Q136,246 146,226Z', who.scarf, INK, 5)


# --- the whole ---

class Person:
    """Everything that can differ between two people."""
    skin, hair, hair_colour = 'fair', 'short', '#40343a'
    eyes, eye_colour, brows, mouth, blush = 'round', '#5b4032', 'calm', 'smile', True
    features, hat = (), None
    clothes, main, trim, belt, legs, shoes, scarf = 'coat', RAIN, PAPER, '#7c4b35', None, '#5a4034', None
    holds, other, back = None, None, None       # in the right of the picture, in the left, behind the body
    size, big, old = 1.0, False, False

    def __init__(self, **looks):
        for name, value in looks.items():
            assert hasattr(Person, name), name
            setattr(self, name, value)


def figure(who, things, lifted=0):
    """Things to hold are drawn around the hand that holds them."""
    behind, over = HAIR[who.hair]
    ends, wrap = scarf(who) if who.scarf else ('', '')
    wide = who.clothes in ('robe', 'dress', 'monk')
    arm = '' if who.clothes == 'cloak' and not who.other else sleeve(who, wide)
    right = '' if who.clothes == 'cloak' and not who.holds else mirror(sleeve(who, wide))
    body = legs(who, lifted) + CLOTHES[who.clothes](who)
    braid = ''
    if who.hair == 'braid':
        braid = ''.join(circle(156 - i * 3, 226 + i * 22, 16 - i, who.hair_colour, INK, 4.5) for i in range(5)) + rect(132, 318, 18, 12, who.trim, 3, INK, 3.5)
    head = (behind(who.hair_colour) if behind else '')
    front = face(who) + (over(who.hair_colour) if over else '') + ''.join(FEATURES[name](who) for name in who.features) + HATS[who.hat](who)
    held = group(things[who.holds](who), 284, 304) if who.holds else ''
    other = group(things[who.other](who), 116, 304) if who.other else ''
    drawing = ellipse(200, 446, 96, 14, INK, opacity=.18) + (group(things[who.back](who), 200, 270) if who.back else '') + ends + head + body + arm + right + wrap + front + braid \
        + held + (hand(who, 284, 304) if right else '') + other + (hand(who, 116, 304) if arm else '')
    if who.big:
        return group(drawing, -20, -4, (1.1, 1.01))
    return group(drawing, 200 * (1 - who.size), 452 * (1 - who.size), who.size) if who.size != 1 else drawing
