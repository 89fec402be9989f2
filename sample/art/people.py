"""The pictures of people and pets: full ones, faces for lists, and busts for fights."""
import things
from cast import CAST
from figure import figure
from paint import *
from pets import PETS
from sheets import add


def cut(drawing, width, height, middle, scale):
    """A window on a full picture; `middle` is the point of it that comes into the centre."""
    return group(group(drawing, -middle[0] * scale, -middle[1] * scale, scale), width / 2, height / 2)


def draw():
    corners = rect(0, 0, 96, 96, INK, 11)
    for name, who in CAST.items():
        drawing, head = figure(who, things.HELD), 452 - 286 * who.size      # small people are seen from nearer
        add(f'icon/icon_{name}.plist', f'icon_{name}', 96, 96, clip(corners, cut(drawing, 96, 96, (200, head), .4 / who.size)))
        add(f'npc/{name}.plist', name, 400, 480, drawing)
        add(f'npc/{name}_combat.plist', f'{name}_combat', 140, 190, cut(drawing, 140, 190, (200, 452 - 216 * who.size), .42 / who.size))
    for name, pet in PETS.items():
        add(f'icon/icon_{name}.plist', f'icon_{name}', 96, 96, clip(corners, cut(pet(), 96, 96, (200, 232), .33)))
        add(f'npc/{name}.plist', name, 400, 480, pet())
