"""The fonts of picture texts: characters/text_SIZE_COLOUR.fnt."""
from paint import INK
from sheets import files

COLOURS = {
    '01': ('#5a3d2b', None),        # on paper
    '02': ('#ffd24d', INK),
    '03': ('#fff8e6', INK),         # on everything else
    '04': ('#a4ec7c', INK),
    '05': ('#ff8a70', INK),
    '06': ('#9fdcff', INK),
    '07': ('#4c8a3a', None),        # good news on paper
}
SIZES = {20: 2, 24: 2, 30: 2, 40: 3, 56: 4}


def draw():
    for size, width in SIZES.items():
        for name, (fill, edge) in COLOURS.items():
            outline = f' outline="{edge} {width}"' if edge else ''
            files[f'characters/text_{size}_{name}.fnt'] = f'<font ttf="Title" size="{size}" color="{fill}"{outline}/>\n'
