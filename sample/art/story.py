"""The story's map, the signs of its stages and the wheel that turns after a step."""
import gear
import symbols
from animations import cloud
from paint import *
from resident import BUTTONS, button
from sheets import add

SHEET = 'ccbResources/story.plist'
BRIGHT = '#fff8e6'


def land(points, colour, x, y, size=1):
    return group(blob(points, mix(colour, '#9fc9c4', .3)) + blob([(px * .93, py * .9) for px, py in points], colour, dark(colour, .3), 3), x, y, size)


def hill(x, y, w, h, colour='#9db48a'):
    return path(f'M{x - w},{y}Q{x - w * .3},{y - h * 1.1} {x},{y - h}Q{x + w * .4},{y - h * .9} {x + w},{y}', colour, dark(colour, .4), 3.5) \
        + stroke([(x - w * .1, y - h * .8), (x - w * .25, y - h * .5), (x - w * .2, y - h * .25)], dark(colour, .25), 3)


def tree(x, y, colour='#7da36b'):
    return line([(x, y), (x, y - 12)], dark(WOOD, .4), 5) + circle(x, y - 24, 14, colour, dark(colour, .4), 3)


def waves(x, y):
    return stroke([(x, y), (x + 12, y - 7), (x + 24, y), (x + 36, y - 7), (x + 48, y)], '#d5ebe6', 4)


def compass(x, y, size=1):
    points = polygon(ring(8, [58, 15], 0, 0), '#fff3cf', '#7b5a3c', 3) + polygon([(0, -58), (10, -10), (0, 0)], RED) + circle(0, 0, 9, GOLD, '#7b5a3c', 3)
    return group(circle(0, 0, 44, None, '#7b5a3c', 2.5, opacity=.6) + points, x, y, size)


def chart():
    """The five countries as an old traveller drew them; places lie on it by themselves."""
    w, h = 768, 1100
    sea = rect(0, 0, w, h, fade('#a9d0cb', '#8fbfc0')) + ''.join(waves(x, y) for x, y in ((60, 300), (330, 470), (640, 130), (690, 620), (110, 830), (420, 1010), (560, 330), (30, 560), (350, 190), (610, 940)))
    north = land([(-250, -60), (-140, -130), (20, -110), (90, -150), (220, -90), (270, 40), (130, 120), (0, 90), (-120, 130), (-260, 70)], '#dfd6a4', 270, 190, 1.1)
    east = land([(-150, -210), (40, -240), (160, -130), (150, 60), (190, 190), (40, 250), (-90, 190), (-130, 40), (-190, -80)], '#e6cf9b', 600, 560)
    west = land([(-170, -160), (-20, -210), (110, -140), (150, 20), (90, 150), (-40, 190), (-180, 120)], '#cfdba6', 170, 660, 1.05)
    south = land([(-300, -60), (-120, -120), (60, -80), (230, -110), (320, 20), (180, 110), (-60, 130), (-260, 90)], '#d9d2ac', 430, 990, 1)
    things = ''.join(hill(*place) for place in ((110, 110, 60, 66), (190, 130, 70, 90), (690, 480, 44, 60, '#d6a26b'), (640, 500, 52, 80, '#d6a26b'), (80, 700, 50, 64), (140, 1010, 54, 50), (690, 1000, 44, 56)))
    woods = ''.join(tree(*place) for place in ((420, 250), (455, 262), (438, 282), (40, 590), (76, 580), (230, 820), (262, 812), (560, 780), (590, 792), (330, 1060), (362, 1066)))
    return sea + north + east + west + south + things + woods + compass(690, 200, 1.1) + cloud(90, 450, .9, opacity=.55) + cloud(690, 850, 1, opacity=.55)


def scroll_rod():
    """One end of a hanging map; it is stretched in its middle."""
    return rect(2, 8, 140, 26, WOOD, 8, INK, 4) + rect(20, 12, 104, 5, light(WOOD, .35), 2) + ''.join(rect(x, 2, 16, 38, GOLD, 5, INK, 4) for x in (2, 126))


def plate(colour, edge=INK, face=None):
    """A signpost's board."""
    shape = 'M8,10L150,4L166,42L150,82L8,76L3,42Z'
    return path(shape, dark(colour, .45), edge, 5) + path('M12,14L147,9L160,42L147,72L12,69L8,42Z', face or colour) + path('M18,20L143,15', None, light(colour, .5), 3.5)


def ribbon(text, colour):
    return path('M2,4H88L78,20L88,36H2Z', colour, INK, 3.5) + words(text, 39, 29, 24, BRIGHT, dark(colour, .65), 2)


def pressed_title(text, colour):
    return group(button(BUTTONS[colour], False), scale=(140 / 120, 64 / 70)) + words(text, 69, 40, 30, '#fffaf0', dark(BUTTONS[colour], .6), 2.5)


def stamp(text, colour):
    return group(rect(-58, -23, 116, 46, None, 8, colour, 5) + words(text, 0, 11, 31, colour), 70, 32, turn=-5)


def again():
    """On the stamp of a fight that can be fought again."""
    return circle(22, 22, 19, '#3f8fbd', INK, 3.5) + path('M31,17A11,11 0 1 0 33,24', None, BRIGHT, 4.5) + polygon([(25, 17), (36, 18), (35, 8)], BRIGHT, BRIGHT, 1.5)


def wheel():
    """Five finds; the first lies under the pointer, the others follow against the sun."""
    finds = (('经验', '#8fc27a', group(symbols.star('#7cc45f'), scale=1.9)), ('元宝', '#f6c95f', group(symbols.gold(), scale=1.9)),
             ('银币', '#cfd9dc', group(symbols.silver(), scale=1.9)), ('体力', '#f2a07b', group(symbols.energy(), scale=1.9)),
             ('宝箱', '#b99be0', group(gear.chest('#a8673c', GOLD), scale=.8)))
    centre = 280
    body = circle(centre, centre, 274, dark(WOOD, .3), INK, 6) + circle(centre, centre, 258, GOLD, INK, 4)
    for i, (name, colour, sign) in enumerate(finds):
        arc = ring(60, 246, centre, centre)
        wedge = [(centre, centre)] + [arc[(-12 * i + j) % 60] for j in range(-6, 7)]
        body += polygon(wedge, light(colour, .25), INK, 4)
        body += group(group(sign, -46, -206) + words(name, 0, -84, 34, BRIGHT, dark(colour, .7), 4), centre, centre, turn=-72 * i)
    lamps = ''.join(circle(x, y, 7, '#fff6c4' if i % 2 else LANTERN, INK, 3) for i, (x, y) in enumerate(ring(30, 266, centre, centre)))
    return body + lamps + circle(centre, centre, 54, RED, INK, 5) + group(symbols.bell(), centre - 34, centre - 36, 1.42)


def pointer():
    return path('M40,96L11,42A31,31 0 1 1 69,42Z', RED, INK, 5) + circle(40, 35, 14, '#fff3c4', INK, 4)


def draw():
    add('ccbResources/story_map.plist', 'story_map', 768, 1100, chart())
    add('ccbResources/story_wheel.plist', 'story_wheel', 560, 560, wheel())
    add('ccbResources/story_wheel.plist', 'story_pointer', 80, 100, pointer())
    add(SHEET, 'story_dot', 22, 22, circle(11, 11, 8, BRIGHT, '#7b5a3c', 4))
    add(SHEET, 'story_rod', 144, 44, scroll_rod())
    for name, colour in (('passed', '#a8734a'), ('current', LANTERN), ('closed', '#8f8a80')):
        add(SHEET, f'story_stage_{name}', 170, 88, plate(colour))
    add(SHEET, 'story_elite', 40, 40, circle(20, 20, 17, '#8d6cc4', INK, 3.5) + group(symbols.sword(), 6, 6, .58))
    add(SHEET, 'story_boss', 40, 40, circle(20, 20, 17, RED, INK, 3.5) + path('M9,25L7,11L14,17L20,8L26,17L33,11L31,25Z', GOLD, INK, 2.5))
    add(SHEET, 'story_step', 104, 104, circle(52, 52, 46, '#e9d9b0', '#b98f63', 4) + group(gear.letter(), 8, 8, .74))
    for name, text, colour in (('enemy', '敌人', '#3f8fbd'), ('elite', '精英', '#8d6cc4'), ('boss', '首领', RED)):
        add(SHEET, f'story_label_{name}', 92, 40, ribbon(text, colour))
    # What a stage's content offers; code shows these.
    add(SHEET, 'level_zhandou_18', 140, 64, pressed_title('再战', 'red'))
    add(SHEET, 'level_zhandou_23', 140, 64, pressed_title('前往', 'yellow'))
    add(SHEET, 'level_zhandou_24', 140, 64, stamp('已通过', '#65a84f'))
    add(SHEET, 'story_again', 44, 44, again())
