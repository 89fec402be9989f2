"""Shapes, colours and texts as SVG. A drawing is a string; drawings are joined with +."""
import hashlib
import math

INK = '#3a2a26'         # every outline
PAPER = '#fbf1da'
WOOD = '#a8734a'
GOLD = '#f6c445'
RAIN = '#2f8d8c'        # the teal of wet roof tiles
LANTERN = '#ee7d3b'
RED = '#cf4a3c'

# By quality 0 to 6: nothing, white, yellow, green, blue, purple, and the rarest in vermilion.
QUALITY = ['#b9ad9c', '#d9d3c6', '#f0c14a', '#6fb35a', '#4a90cf', '#a46bd0', '#e8553d']

COUNTRIES = {'Wind': '#49a078', 'Mine': '#8265b8', 'Water': '#3c86c4', 'Fire': '#dd5b38', 'Earth': '#b98a3e'}

TITLE = 'Smiley Sans'
TEXT = 'LXGW WenKai'

definitions = {}        # gradients and clips by id; only the used ones are written


def number(value):
    return f'{value:.2f}'.rstrip('0').rstrip('.') if isinstance(value, float) else str(value)


def tag(name, inside='', **attributes):
    text = ''.join(f' {key.rstrip("_").replace("_", "-")}="{number(value)}"'
                   for key, value in attributes.items() if value is not None)
    return f'<{name}{text}>{inside}</{name}>' if inside else f'<{name}{text}/>'


def style(fill, edge, width):
    return dict(fill=fill or 'none', stroke=edge, stroke_width=width if edge else None,
                stroke_linejoin='round' if edge else None, stroke_linecap='round' if edge else None)


def define(kind, text):
    """Puts a definition aside; one that comes again keeps its id."""
    name = kind + hashlib.md5(text.encode()).hexdigest()[:10]
    definitions[name] = text.replace(' id=""', f' id="{name}"', 1)
    return f'url(#{name})'


def rect(x, y, w, h, fill, r=0, edge=None, width=3, **more):
    return tag('rect', x=x, y=y, width=w, height=h, rx=r or None, **style(fill, edge, width), **more)


def circle(x, y, r, fill, edge=None, width=3, **more):
    return tag('circle', cx=x, cy=y, r=r, **style(fill, edge, width), **more)


def ellipse(x, y, rx, ry, fill, edge=None, width=3, **more):
    return tag('ellipse', cx=x, cy=y, rx=rx, ry=ry, **style(fill, edge, width), **more)


def path(d, fill=None, edge=None, width=3, **more):
    return tag('path', d=d, **style(fill, edge, width), **more)


def polygon(points, fill, edge=None, width=3, **more):
    return path('M' + 'L'.join(f'{number(x)},{number(y)}' for x, y in points) + 'Z', fill, edge, width, **more)


def line(points, edge, width=3, **more):
    return path('M' + 'L'.join(f'{number(x)},{number(y)}' for x, y in points), None, edge, width, **more)


def curve(points, closed=True):
    """The path data of a soft line through the points."""
    n = len(points)
    at = (lambda i: points[i % n]) if closed else (lambda i: points[max(0, min(n - 1, i))])
    d = f'M{number(points[0][0])},{number(points[0][1])}'
    for i in range(n if closed else n - 1):
        (ax, ay), (bx, by), (cx, cy), (dx, dy) = at(i - 1), at(i), at(i + 1), at(i + 2)
        d += 'C' + ' '.join(number(float(v)) for v in (
            bx + (cx - ax) / 6, by + (cy - ay) / 6, cx - (dx - bx) / 6, cy - (dy - by) / 6, cx, cy))
    return d + ('Z' if closed else '')


def blob(points, fill, edge=None, width=3, **more):
    return path(curve(points), fill, edge, width, **more)


def stroke(points, edge, width=3, **more):
    return path(curve(points, closed=False), None, edge, width, **more)


def ring(n, radius, x=0, y=0, start=-90):
    """n points around x, y; the radius may be a list that repeats."""
    radii = radius if isinstance(radius, (list, tuple)) else [radius]
    return [(x + radii[i % len(radii)] * math.cos(math.radians(start + 360 * i / n)),
             y + radii[i % len(radii)] * math.sin(math.radians(start + 360 * i / n))) for i in range(n)]


def group(inside, x=0, y=0, scale=None, turn=None, **more):
    steps = []
    if x or y:
        steps.append(f'translate({number(float(x))},{number(float(y))})')
    if turn:
        steps.append(f'rotate({number(float(turn))})')
    if scale is not None:
        steps.append(f'scale({scale})' if isinstance(scale, (int, float)) else f'scale({scale[0]},{scale[1]})')
    return tag('g', inside or '<!---->', transform=' '.join(steps) or None, **more)


def clip(shape, inside):
    """What of the drawing lies within the shape."""
    return tag('g', inside, clip_path=define('c', f'<clipPath id="">{shape}</clipPath>'))


def fade(*colours, across=False, round_=False):
    """A gradient to fill with, from top to bottom; a colour may be a pair with its opacity."""
    stops = ''
    for i, colour in enumerate(colours):
        colour, alpha = colour if isinstance(colour, tuple) else (colour, None)
        stops += tag('stop', offset=i / (len(colours) - 1), stop_color=colour, stop_opacity=alpha)
    kind, ends = ('radialGradient', {}) if round_ else ('linearGradient', dict(x1=0, y1=0, x2=int(across), y2=int(not across)))
    return define('g', tag(kind, stops, id='', **ends))


def words(text, x, y, size, fill, edge=None, width=0, font=TITLE, anchor='middle', **more):
    """The text around x with its baseline at y; the outline lies outside the letters."""
    common = dict(x=x, y=y, font_family=font, font_size=size, text_anchor=anchor, font_weight='bold' if font == TEXT else None)
    back = tag('text', text, **common, **style(edge, edge, width * 2), **more) if edge else ''
    return back + tag('text', text, **common, fill=fill, **more)


def channels(colour):
    return [int(colour[i:i + 2], 16) for i in (1, 3, 5)]


def mix(one, other, part=0.5):
    return '#' + ''.join(f'{round(a + (b - a) * part):02x}' for a, b in zip(channels(one), channels(other)))


def dark(colour, part=0.3):
    return mix(colour, INK, part)


def light(colour, part=0.4):
    return mix(colour, '#fffaf0', part)
