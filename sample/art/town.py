"""The five capitals: each a wheel of land with six buildings, hills behind it, a sky and an emblem.

The layouts of the wheels are written here too, since only numbers stand in them."""
import symbols
import things
from figure import Person
from paint import *
from sheets import add, files


class Country:
    def __init__(self, wall, roof, wood, ground, soil, hills, sky, shape, tree, banner):
        self.wall, self.roof, self.wood, self.ground, self.soil = wall, roof, wood, ground, soil
        self.hills, self.sky, self.shape, self.tree, self.banner = hills, sky, shape, tree, banner


# --- roofs: the eaves at y 0, w wide, h high ---

def curved(w, h, colour):
    tiles = ''.join(stroke([(i * w * .07, -h + 6), (i * w * .1, -h * .4), (i * w * .14, 2)], dark(colour, .3), 3.5) for i in range(-3, 4))
    return path(f'M{-w / 2 - 12},-8Q{-w * .36},-8 {-w * .26},{-h}H{w * .26}Q{w * .36},-8 {w / 2 + 12},-8Q{w * .3},12 0,10Q{-w * .3},12 {-w / 2 - 12},-8Z', colour, INK, 4.5) + tiles \
        + rect(-w * .3, -h - 7, w * .6, 12, dark(colour, .25), 5, INK, 4)


def steep(w, h, colour):
    h *= 1.35
    rows = ''.join(path(f'M{-w * k / 2},{-h * (1 - k)}Q0,{-h * (1 - k) + 10} {w * k / 2},{-h * (1 - k)}', None, dark(colour, .3), 3.5) for k in (.3, .55, .8))
    return path(f'M0,{-h}L{w / 2 + 10},4Q0,16 {-w / 2 - 10},4Z', colour, INK, 4.5) + rows + line([(0, -h), (0, -h - 26)], INK, 5) + circle(0, -h - 28, 6, GOLD, INK, 3.5)


def thatched(w, h, colour):
    points = [(-w / 2 - 10, 6), (-w * .42, -h * .5), (-w * .2, -h), (w * .2, -h), (w * .42, -h * .5), (w / 2 + 10, 6)]
    d = curve(points, closed=False) + ''.join(f'L{w / 2 + 10 - (w + 20) * i / 16},{6 if i % 2 else -3}' for i in range(1, 17)) + 'Z'
    return path(d, colour, INK, 4.5) + ''.join(line([(i * w * .09, -h + 12), (i * w * .12, -14)], dark(colour, .25), 3) for i in range(-3, 4))


def domed(w, h, colour):
    return path(f'M{-w / 2},4C{-w / 2 - 8},{-h * .8} {-w * .16},{-h} 0,{-h * 1.3}C{w * .16},{-h} {w / 2 + 8},{-h * .8} {w / 2},4Z', colour, INK, 4.5) \
        + path(f'M{-w * .2},0Q{-w * .24},{-h * .7} 0,{-h * 1.2}Q{w * .24},{-h * .7} {w * .2},0', None, dark(colour, .25), 3.5) + rect(-w / 2 - 6, -4, w + 12, 12, dark(colour, .25), 5, INK, 4)


def walled(w, h, colour):
    """A flat roof with battlements and a low cap of tiles."""
    teeth = ''.join(rect(-w / 2 - 4 + i * (w + 8) / 7, -20, (w + 8) / 7 * .62, 16, colour, 2, INK, 4) for i in range(7))
    return group(curved(w * .62, h * .62, colour), 0, -10) + teeth + rect(-w / 2 - 8, -8, w + 16, 14, dark(colour, .2), 3, INK, 4)


# --- trees, standing on 0, 0 ---

def bamboo():
    return ''.join(group(line([(0, 4), (0, -h)], INK, 13) + line([(0, 4), (0, -h)], '#8fbf5c', 7) + ''.join(line([(-5, -y), (5, -y)], '#5a8a3a', 3) for y in range(24, h, 30))
                         + ''.join(group(path('M0,0Q20,-14 46,0Q20,12 0,0Z', '#79ad4c', INK, 3), 0, -h + y, turn=t) for y, t in ((2, -60), (8, 20), (14, 160), (4, -120))), x, 0, turn=a)
                   for x, h, a in ((-22, 120, -6), (4, 150, 0), (26, 104, 7)))


def pine():
    return rect(-6, -34, 12, 38, '#7d5a48', 2, INK, 4) + ''.join(polygon([(0, y - 56), (w, y), (-w, y)], '#6a7f9c', INK, 4) + polygon([(0, y - 56), (w * .4, y - 32), (0, y - 38), (-w * .4, y - 32)], '#ffffff')
                                                                 for y, w in ((-22, 44), (-54, 34), (-84, 25)))


def willow():
    crown = blob([(-52, -40), (-50, -100), (0, -138), (50, -100), (54, -40), (34, -56), (14, -34), (-10, -54), (-30, -32)], '#74b58a', INK, 4)
    return path('M-9,4Q-2,-50 -8,-90H8Q4,-50 10,4Z', '#8a6a4c', INK, 4) + crown + ''.join(stroke([(x, -90), (x * 1.4, -66), (x * 1.5, -46)], '#4f8f6a', 3) for x in (-26, 0, 26))


def cactus():
    arm = [(0, -44), (34, -46), (34, -84)]
    other = [(0, -64), (-30, -66), (-30, -96)]
    return ''.join(stroke(p, INK, w + 8) for p, w in (([(0, 4), (0, -120)], 24), (arm, 14), (other, 14))) + ''.join(stroke(p, '#5f9a62', w) for p, w in (([(0, 4), (0, -120)], 24), (arm, 14), (other, 14))) \
        + line([(-5, 0), (-5, -112)], '#427a4a', 3) + line([(6, 0), (6, -112)], '#427a4a', 3) + circle(0, -132, 8, '#ef6f8a', INK, 3.5)


def cypress():
    return rect(-7, -30, 14, 34, '#7d5a3c', 2, INK, 4) + ''.join(ellipse(x, y, rx, ry, c, INK, 4) for x, y, rx, ry, c in
                                                                 ((-26, -50, 34, 17, '#6f8f4c'), (24, -74, 36, 18, '#7fa056'), (-8, -104, 34, 18, '#8cb05f')))


COUNTRY = {
    'Wind': Country('#f3e6c3', '#5da06f', '#a97c4a', '#9fcb6d', '#7aa652', ('#b9dcae', '#8fc28d'), ('#8fd0cf', '#d5eecb', '#fff3cf'), thatched, bamboo, '#49a078'),
    'Mine': Country('#dcd6e6', '#7a62b0', '#7b6a86', '#c9d3e6', '#98a3c4', ('#b3aed6', '#8f8bc0'), ('#5d5f9c', '#a79fd0', '#f2d8e0'), steep, pine, '#8265b8'),
    'Water': Country('#fbf6ea', '#3f86b4', '#9b7a58', '#e3d3a0', '#5fb0c8', ('#a8d6e2', '#7cbcd2'), ('#6fb9e0', '#bfe6ee', '#fdf1d0'), curved, willow, '#3c86c4'),
    'Fire': Country('#f0c795', '#c9512f', '#8a4f34', '#e7b469', '#c9824a', ('#e8a982', '#cf7f62'), ('#f0a060', '#f8cf8c', '#fff0c4'), domed, cactus, '#dd5b38'),
    'Earth': Country('#e6d8bb', '#a9763c', '#7d5a3c', '#b9b273', '#94804f', ('#d8c39a', '#b79f74'), ('#94bcb4', '#e3dcae', '#fbe6b8'), walled, cypress, '#b98a3e'),
}


# --- buildings, standing on 0, 0, some 220 wide ---

def window(x, y, lit=True):
    return rect(x - 13, y - 14, 26, 28, '#ffdf8a' if lit else '#6b5b52', 3, INK, 4) + path(f'M{x},{y - 14}V{y + 14}M{x - 13},{y}H{x + 13}', None, INK, 3)


def door(x, width=34, colour='#7c4b35'):
    return path(f'M{x - width / 2},4V-44Q{x},-62 {x + width / 2},-44V4Z', colour, INK, 4.5) + circle(x + width * .26, -20, 3.5, GOLD)


def lamp(x, y, size=.36):
    return group(things.lantern(Person()), x, y, size)


def storey(c, w, h, y=0):
    return rect(-w / 2, y - h, w, h + 4, c.wall, 4, INK, 4.5) + rect(w / 2 - w * .2, y - h + 3, w * .2 - 3, h - 2, INK, opacity=.1) \
        + ''.join(rect(x - 5, y - h, 10, h + 3, c.wood, 1, INK, 3.5) for x in (-w / 2 + 7, w / 2 - 7))


def noodle_house(c):
    curtain = ''.join(path(f'M{x},-76H{x + 30}V-46Q{x + 15},-40 {x},-46Z', RED, INK, 4) for x in (-62, -31, 0, 31))
    steam = ''.join(stroke([(x, -168), (x - 10, -184), (x + 4, -202)], '#ffffff', 8, opacity=.8) for x in (-56, -36))
    return steam + rect(-60, -168, 26, 50, c.wood, 3, INK, 4.5) + storey(c, 164, 92) + rect(-62, -78, 124, 80, '#5a3a30', 3, INK, 4) + curtain + words('面', 0, -48, 32, PAPER) \
        + rect(-74, -26, 148, 30, c.wood, 4, INK, 4.5) + ''.join(group(symbols.energy(), x, -56, .7) for x in (-50, 14)) + group(c.shape(186, 64, c.roof), 0, -90) + lamp(-96, -88) + lamp(96, -88)


def arena(c):
    steps = ''.join(rect(-84 + i * 10, -10 - i * 10, 168 - i * 20, 14, '#cfc4b0', 2, INK, 4) for i in range(3))
    flags = ''.join(line([(x, -10), (x, -196)], INK, 9) + line([(x, -12), (x, -194)], c.wood, 4) + path(f'M{x + 4},-192H{x + 34}L{x + 26},-150L{x + 34},-112H{x + 4}Z', c.banner, INK, 4) for x in (-112, 84))
    sign = circle(0, -142, 31, PAPER, INK, 4.5) + group(symbols.sword(), -22, -164, .94) + group(symbols.sword(), 22, -164, (-.94, .94))
    return flags + group(storey(c, 144, 66) + door(0, 52) + window(-48, -38) + window(48, -38), 0, -28) + group(c.shape(174, 58, c.roof), 0, -96) + sign + steps


def bell_tower(c):
    bell = group(symbols.bell(), -31, -190, 1.3)
    pillars = ''.join(rect(x - 5, -190, 10, 70, c.wood, 1, INK, 4) for x in (-42, 42))
    return group(storey(c, 148, 60) + door(0, 40) + window(-48, -34) + window(48, -34) + group(c.shape(174, 40, c.roof), 0, -60) + rect(-52, -124, 104, 14, c.wood, 2, INK, 4) + bell + pillars
                 + group(c.shape(122, 46, c.roof), 0, -188), scale=.82)


def money_tree(c):
    trunk = path('M-26,4Q-10,-40 -16,-84L-50,-116L-40,-124L-8,-104L0,-140L12,-104L46,-122L54,-112L18,-82Q12,-40 30,4Z', '#9a6d45', INK, 4.5)
    crown = ''.join(circle(x, y, r, '#8cc46a', INK, 4.5) for x, y, r in ((-56, -128, 40), (56, -128, 40), (0, -172, 46), (-36, -164, 34), (38, -164, 34)))
    inner = ''.join(circle(x, y, r, '#8cc46a') for x, y, r in ((-46, -132, 36), (46, -132, 36), (0, -162, 42)))
    coins = ''.join(line([(x, y - 6), (x, y + 8)], RED, 3) + group(symbols.gold(), x - 15, y + 4, .62) for x, y in ((-72, -130), (-36, -112), (4, -124), (44, -108), (74, -132), (-22, -172), (26, -176)))
    return trunk + crown + inner + coins + ellipse(0, 4, 66, 10, c.soil, INK, 4) + rect(-34, -14, 68, 18, PAPER, 4, INK, 4) + rect(-28, -9, 56, 5, RED)


def secret_shop(c):
    """A covered cart: tomorrow it stands somewhere else."""
    wheels = ''.join(circle(x, -16, 21, c.wood, INK, 4.5) + circle(x, -16, 6, GOLD, INK, 3.5) + ''.join(line([(x, -16), p], INK, 3) for p in ring(6, 17, x, -16)) for x in (-54, 54))
    cover = path('M-88,-46Q-92,-152 0,-156Q92,-152 88,-46Z', '#5b4a78', INK, 4.5) + ''.join(path(f'M{x},-48Q{x * 1.02},-140 {x * .3},-155', None, '#8f7bb0', 8) for x in (-56, 56))
    inside = path('M-40,-46Q-42,-116 0,-118Q42,-116 40,-46Z', '#2b2338', INK, 4.5) + ''.join(ellipse(x, -78, 8, 5, '#ffe27a') for x in (-13, 13))
    goods = ''.join(group(drawing, x, -72, .5) for drawing, x in ((things.scroll(Person()), -62), (things.lantern(Person()), 66)))
    return cover + inside + rect(-100, -50, 200, 20, c.wood, 4, INK, 4.5) + wheels + goods + line([(-100, -40), (-124, -20)], INK, 8) + words('？', 0, -128, 34, GOLD, INK, 3)


def border_gate(c):
    stone = mix(c.wall, '#8d8578', .45)
    wall = rect(-112, -82, 224, 86, stone, 3, INK, 4.5) + ''.join(rect(-114 + i * 33, -98, 22, 20, stone, 2, INK, 4) for i in range(7)) \
        + ''.join(path(f'M{x},{y}H{x + 24}', None, dark(stone, .35), 4) for x, y in ((-100, -60), (-88, -36), (-102, -14), (66, -62), (78, -34), (62, -14)))
    gate = path('M-44,4V-40Q-44,-76 0,-76Q44,-76 44,-40V4Z', '#4a352d', INK, 5) + path('M0,-74V4M-40,-30H40', None, '#8a6a4c', 4) + ''.join(circle(x, y, 4, GOLD) for x in (-22, 22) for y in (-50, -14))
    flags = ''.join(line([(x, -98), (x, -176)], INK, 8) + path(f'M{x + 3},-174L{x + 44},-160L{x + 3},-142Z', RED, INK, 4) for x in (-98, 88))
    return flags + wall + gate + group(storey(c, 96, 34) + window(-22, -18) + window(22, -18), 0, -98) + group(c.shape(130, 44, c.roof), 0, -132)


BUILDINGS = {   # in the order in which they stand on the wheel
    'btn_treasure': ('面馆', noodle_house), 'btn_energy': ('钟楼', bell_tower), 'btn_ninja': ('演武场', arena),
    'btn_tree': ('摇钱树', money_tree), 'btn_secretshop': ('神秘商人', secret_shop), 'btn_borderWar': ('边境', border_gate),
}

NOT_OPEN_YET = ('btn_ninja', 'btn_secretshop', 'btn_borderWar')


def building(c, name, drawing):
    width = 30 + 24 * len(name)
    plate = rect(130 - width / 2, 226, width, 30, dark(WOOD, .35), 8, INK, 3.5) + rect(134 - width / 2, 230, width - 8, 22, None, 5, GOLD, 1.5) + words(name, 128, 249, 22, '#fff3cf')
    return group(drawing(c), 130, 222) + plate


# --- the land ---

RADIUS, STEP = 1000, 15     # of the wheel, and the degrees from one building to the next
MIDDLE = RADIUS + 74        # of the buildings, which are 260 high
PIECE = 300                 # as wide as one step of the rim and a little more


def ground(c):
    """One step of the rim; below it only earth."""
    def arc(depth, dy=0):
        r = RADIUS - depth
        return [(x, 30 + dy + RADIUS - math.sqrt(r * r - (x - PIECE / 2) ** 2)) for x in range(-10, PIECE + 11, 20)]
    def layer(depth, colour, edge=None):
        return path('M' + 'L'.join(f'{x},{y:.1f}' for x, y in arc(depth)) + f'L{PIECE + 10},420L-10,420Z', colour) + (line(arc(depth), edge, 5) if edge else '')
    tufts = ''.join(path(f'M{x},{y}l-7,-13l7,6l3,-12l5,12l8,-7l-6,14Z', dark(c.ground, .18)) for x, y in ((44, 60), (128, 50), (206, 58), (262, 66), (84, 76)))
    stones = ''.join(ellipse(x, y, r, r * .6, dark(c.soil, .2)) for x, y, r in ((52, 160, 16), (150, 210, 22), (240, 150, 13), (98, 280, 18), (216, 300, 24)))
    return layer(0, c.ground, INK) + layer(52, c.soil, dark(c.soil, .25)) + layer(150, dark(c.soil, .18)) + stones + tufts


def hill(colour, form):
    """Wide, with nothing below: nearer land covers its foot."""
    top = {0: [(0, 230), (60, 130), (130, 70), (200, 60), (270, 110), (330, 90), (400, 160), (460, 230)],
           1: [(0, 230), (90, 150), (170, 30), (230, 110), (300, 70), (380, 170), (460, 230)]}[form]
    return path(curve(top, closed=False) + 'L460,300L0,300Z', colour) + path(curve([(x, y + 14) for x, y in top[1:5]], closed=False), None, light(colour, .3), 5, opacity=.6)


def cloud():
    return ''.join(ellipse(x, y, rx, ry, '#fffaf0', opacity=.85) for x, y, rx, ry in ((110, 74, 100, 20), (76, 56, 42, 28), (130, 46, 50, 36), (172, 62, 34, 20)))


def sky(c):
    """Seen at twice this size."""
    colour = COUNTRY[c]
    sun = circle(280, 120, 90, fade(('#fff8dc', .8), ('#fff8dc', 0), round_=True)) + circle(280, 120, 34, '#fff8dc')
    far = blob([(-20, 420), (40, 330), (110, 350), (170, 290), (240, 340), (310, 310), (404, 400), (404, 700), (-20, 700)], light(colour.hills[0], .35))
    return rect(0, 0, 384, 600, fade(*colour.sky)) + sun + far


def halo(colour):
    return circle(110, 110, 108, fade((light(colour, .6), .95), (light(colour, .3), 0), round_=True)) + ''.join(
        polygon([(110, 110)] + ring(32, 106, 110, 110)[i:i + 2], '#ffffff', opacity=.22) for i in range(0, 32, 2))


# --- the layout of a wheel ---

def on_wheel(angle, radius, inside, more='', children=''):
    """A node that stands upright on the rim at the angle (90 is the top)."""
    x, y = radius * math.cos(math.radians(angle)), radius * math.sin(math.radians(angle))
    return f'      <{inside} pos="{x:.1f},{y:.1f}" rotation="{90 - angle:g}"{more}' + (f'>{children}</{inside.split()[0]}>\n' if children else '/>\n')


TOP = 235       # of the land, from the view's lower edge


def layout(name):
    first = 90 + STEP * (len(BUILDINGS) - 1) / 2
    stands = [first - STEP * i for i in range(len(BUILDINGS))]
    layers = {'cloud': '', 'bg': '', 'mid': '', 'near': '', 'building': ''}
    for i in range(16):
        layers['cloud'] += on_wheel(-18 + i * 14, RADIUS + 330 + i * 37 % 90, f'sprite frame="{name}_cloud"', f' scale="{.7 + i * 3 % 5 * .12:.2f}"')
    for i in range(9):
        layers['bg'] += on_wheel(50 + i * 10, RADIUS + 96, f'sprite frame="{name}_hill_far"')
        layers['mid'] += on_wheel(30 + i * 15, RADIUS + 30, f'sprite frame="{name}_hill_near"')
    for i in range(10):
        layers['near'] += on_wheel(first + STEP * 2 - STEP * i, RADIUS + 30, f'sprite frame="{name}_ground" anchor="0.5,1"')
    for i in range(9):
        layers['near'] += on_wheel(first + STEP * 1.5 - STEP * i, RADIUS - 16, f'sprite frame="{name}_tree" anchor="0.5,0"')
    marks = ''
    for key, angle in zip(BUILDINGS, stands):
        x, y = MIDDLE * math.cos(math.radians(angle)), MIDDLE * math.sin(math.radians(angle))
        closed = '<include file="sub_ui/NotOpenYet"/>' if key in NOT_OPEN_YET else ''
        layers['building'] += on_wheel(angle, MIDDLE, f'sprite name="{key}" frame="{name}_{key}"', children=closed)
        marks += f'    <node name="hit_{key}" pos="50%{x:+.1f},{TOP - RADIUS + y:.1f}" size="260,260"/>\n'
    gate = on_wheel(stands[-1], MIDDLE, 'node name="node_borderWar" size="260,260" anchor="0.5,0.5" z="-1"')
    layers['building'] = gate + layers['building']
    body = ''.join(f'    <node name="layer_{key}" pos="50%,{TOP - RADIUS}">\n{inside}    </node>\n' for key, inside in layers.items())
    return (f'<layout sheets="home/{name}.plist">\n  <layer>\n{body}    <node name="node_radius" pos="50%,{TOP - RADIUS}" size="10,{MIDDLE / 1.2:.1f}"/>\n{marks}'
            f'    <node name="node_touch_container" pos="0,110" size="100%,100%-110"/>\n    <node name="node_container" size="100%,100%"/>\n  </layer>\n</layout>\n')


def scene():
    buttons = ''.join(f'    <btn><name>{key}</name><iconname>{key}</iconname><borderame>hit_{key}</borderame><open>1</open></btn>\n' for key in BUILDINGS)
    edge = int(STEP * (len(BUILDINGS) - 1) / 2)
    return f'<SceneLayers>\n  <Border><left>-{edge}</left><right>{edge}</right></Border>\n  <Btn_Building>\n{buttons}  </Btn_Building>\n</SceneLayers>\n'


def draw():
    for name, c in COUNTRY.items():
        sheet = f'home/{name}.plist'
        for key, (title, drawing) in BUILDINGS.items():
            add(sheet, f'{name}_{key}', 260, 260, building(c, title, drawing))
        add(sheet, f'{name}_ground', PIECE, 400, ground(c))
        add(sheet, f'{name}_hill_far', 460, 300, hill(c.hills[0], 1))
        add(sheet, f'{name}_hill_near', 460, 300, hill(c.hills[1], 0))
        add(sheet, f'{name}_tree', 150, 190, group(c.tree(), 75, 182, .95))
        add(sheet, f'{name}_cloud', 220, 100, cloud())
        add('home/countries.plist', f'{name}_bk.png', 384, 600, sky(name))
        add('home/countries.plist', f'{name}_icon', 120, 120, group(circle(24, 24, 22, COUNTRIES[name], INK) + circle(24, 24, 18, light(COUNTRIES[name], .72), dark(COUNTRIES[name], .2), 1.5)
                                                                    + group(symbols.EMBLEMS[name](), 9.5, 9, .6), scale=2.5))
        add('home/countries.plist', f'{name}_halo', 220, 220, halo(COUNTRIES[name]))
        files[f'sub_ui/{name}CountryDefaultMenu.ccbi'] = layout(name)
    files['home/firescene.xml'] = scene()
