"""The model of the sample world: a flying paper crane."""
import math
import struct

from paint import *
from sheets import picture

# z upwards: corners, and faces with the tint of their paper
NOSE, REAR, BACK, KEEL, LEFT, RIGHT, HEAD, BEAK, TAIL, WING_LEFT, WING_RIGHT = range(11)
PLACES = [(13, 0, 0), (-13, 0, 0), (0, 0, 7), (0, 0, -8), (0, 6, 0), (0, -6, 0), (29, 0, 21), (37, 0, 15), (-34, 0, 19), (-5, 42, 0), (-5, -42, 0)]
FACES = [(NOSE, LEFT, BACK, 0), (NOSE, BACK, RIGHT, 1), (REAR, BACK, LEFT, 1), (REAR, RIGHT, BACK, 2), (NOSE, KEEL, LEFT, 2), (NOSE, RIGHT, KEEL, 3),
         (REAR, LEFT, KEEL, 3), (REAR, KEEL, RIGHT, 3), (NOSE, BACK, HEAD, 0), (NOSE, HEAD, KEEL, 2), (HEAD, NOSE, BEAK, 4), (REAR, TAIL, BACK, 1),
         (REAR, KEEL, TAIL, 2), (NOSE, WING_LEFT, LEFT, 0), (LEFT, WING_LEFT, REAR, 1), (NOSE, RIGHT, WING_RIGHT, 1), (RIGHT, REAR, WING_RIGHT, 2)]
TINTS = ['#fff6e2', '#f3d9b0', '#e2b98a', '#c4946a', '#cf4a3c']
PAPER_SIZE = 128

# Each movement: frames up to the next one, beats of the wings, and how far they go.
MOVES = [(40, 2, 20), (7, 1, 8), (14, 1, 28), (6, 1, 14), (7, 1, 24), (22, 2, 12), (17, 1, 30), (10, 1, 18),
         (13, 1, 10), (19, 2, 24), (7, 1, 30), (8, 1, 16), (8, 1, 20), (8, 1, 26), (5, 1, 12), (8, 1, 22)]


def crane():
    frames = []
    for length, beats, reach in MOVES:
        for i in range(length):
            up = math.sin(2 * math.pi * beats * i / (length - 1))
            places = list(PLACES)
            for wing in (WING_LEFT, WING_RIGHT):
                x, y, _ = places[wing]
                places[wing] = (x, y * (1 - abs(up) * reach / 120), 8 + up * reach)
            frames.append([(x, y, z - up * 3) for x, y, z in places])
    return frames


def model(frames):
    """The bytes of an MD2 file."""
    low, step = -64, .5
    texels = [(32 * tint % PAPER_SIZE + dx, 32 * (32 * tint // PAPER_SIZE) + dy) for tint in range(len(TINTS)) for dx, dy in ((3, 3), (29, 3), (16, 29))]
    points = b''.join(struct.pack('<2h', *texel) for texel in texels)
    triangles = b''.join(struct.pack('<6H', a, b, c, 3 * tint, 3 * tint + 1, 3 * tint + 2) for a, b, c, tint in FACES)
    packed = b''
    for number, places in enumerate(frames):
        packed += struct.pack('<6f16s', step, step, step, low, low, low, b'fly%03d' % number)
        packed += b''.join(bytes([*(round((v - low) / step) for v in place), 0]) for place in places)
    start = 68
    offsets = start, start, start + len(points), start + len(points) + len(triangles)
    header = struct.pack('<17i', 0x32504449, 8, PAPER_SIZE, PAPER_SIZE, len(packed) // len(frames), 0, len(PLACES), len(texels), len(FACES), 0, len(frames),
                         *offsets, offsets[3] + len(packed), offsets[3] + len(packed))
    return header + points + triangles + packed


def paper():
    """A square of 32 for each tint."""
    return ''.join(rect(32 * i % PAPER_SIZE, 32 * (32 * i // PAPER_SIZE), 32, 32, tint) for i, tint in enumerate(TINTS))


def draw(resources):
    picture('abarlith.png', PAPER_SIZE, PAPER_SIZE, paper())
    with open(f'{resources}/tris.md2', 'wb') as out:
        out.write(model(crane()))
