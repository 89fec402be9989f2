"""Collects pictures into sprite sheets and writes those that have changed."""
import concurrent.futures
import os
import re
import subprocess

import paint

GAP = 2
ORIGIN = '<!-- Written by sample/art/build.py: change it there. -->\n'
sheets = {}
files = {}          # layouts and lists that go with the pictures


class Sheet:
    def __init__(self, file):
        self.image = re.sub(r'\.plist$', '.png', file)
        self.frames = {}        # name -> (width, height, drawing)


def add(sheet, name, width, height, drawing):
    frames = sheets.setdefault(sheet, Sheet(sheet)).frames
    assert name not in frames, f'{sheet} has two pictures named {name}'
    frames[name] = (int(width), int(height), drawing)


def picture(file, width, height, drawing):
    """A picture that is opened by itself."""
    sheets[file] = Sheet(file)
    sheets[file].frames[file] = (width, height, drawing)


def same(sheet, name, original):
    """A sheet of its own for a picture that stands alone in another one."""
    sheets[sheet] = Sheet(original)
    (sheets[sheet].frames[name],) = sheets[original].frames.values()


def shelves(frames, width):
    """Places the pictures in rows, high ones first; the places and the height needed."""
    places, x, y, row = {}, 0, 0, 0
    for name, (w, h, _) in sorted(frames.items(), key=lambda item: (-item[1][1], item[0])):
        if x and x + w > width:
            x, y, row = 0, y + row + GAP, 0
        places[name] = (x, y)
        x, row = x + w + GAP, max(row, h)
    return places, y + row


def pack(frames):
    if len(frames) == 1:
        (name, (w, h, _)), = frames.items()
        return {name: (0, 0)}, w, h
    widest = max(w for w, _, _ in frames.values())
    choices = []
    for width in (256, 384, 512, 768, 1024, 1536, 2048):
        if width >= widest:
            places, height = shelves(frames, width)
            choices.append((max(width, height) > 2048, width * height, width, height, places))
    over, _, width, height, places = min(choices, key=lambda choice: choice[:3])
    assert not over, 'too much for one sheet'
    return places, width, height


def document(width, height, body):
    used = {name for name in re.findall(r'url\(#(\w+)\)', body)}
    waiting = list(used)
    while waiting:      # a clip may use a gradient
        for name in re.findall(r'url\(#(\w+)\)', paint.definitions[waiting.pop()]):
            if name not in used:
                used.add(name)
                waiting.append(name)
    defs = ''.join(paint.definitions[name] for name in sorted(used))
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}">'
            f'<defs>{defs}</defs>{body}</svg>')


def draw(sheet):
    """The sheet's SVG and its list of frames."""
    places, width, height = pack(sheet.frames)
    body, rows = '', ''
    for name, (w, h, drawing) in sheet.frames.items():
        x, y = places[name]
        body += f'<svg x="{x}" y="{y}" width="{w}" height="{h}" overflow="hidden">{drawing}</svg>\n'
        rows += f'  <frame name="{name}" rect="{x},{y},{w},{h}"/>\n'
    return document(width, height, body), f'{ORIGIN}<sheet image="{sheet.image}">\n{rows}</sheet>\n'


def written(file, text):
    """True when the file already holds the text."""
    try:
        with open(file, encoding='utf-8') as old:
            return old.read() == text
    except FileNotFoundError:
        return False


def save(file, text):
    os.makedirs(os.path.dirname(file), exist_ok=True)
    with open(file, 'w', encoding='utf-8') as out:
        out.write(text)


def render(svg, png, source):
    """Draws again only when the drawing has changed; its source is kept for that."""
    if os.path.exists(png) and written(source, svg):
        return False
    os.makedirs(os.path.dirname(png), exist_ok=True)
    drawn = subprocess.run(['rsvg-convert'], input=svg.encode(), stdout=subprocess.PIPE, check=True).stdout
    small = subprocess.run(['pngquant', '--speed', '1', '--quality', '85-99', '-'], input=drawn, stdout=subprocess.PIPE)
    with open(png, 'wb') as out:        # a picture that fewer colours would harm stays as it is
        out.write(small.stdout if small.returncode == 0 else drawn)
    save(source, svg)
    return True


def build(resources, sources):
    """Writes all sheets into the folder of resources; answers how many pictures were drawn."""
    for file, text in files.items():
        if not written(f'{resources}/{file}', ORIGIN + text):
            save(f'{resources}/{file}', ORIGIN + text)
    with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as workers:
        drawn = []
        for file, sheet in sheets.items():
            svg, frames = draw(sheet)
            name = os.path.splitext(file)[0]
            if file != sheet.image and not written(f'{resources}/{file}', frames):
                save(f'{resources}/{file}', frames)
            if sheet.image == f'{name}.png':
                drawn.append(workers.submit(render, svg, f'{resources}/{sheet.image}', f'{sources}/{name}.svg'))
        return sum(job.result() for job in drawn)
