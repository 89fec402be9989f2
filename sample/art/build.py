#!/usr/bin/env python3
"""Draws the sample world's pictures into sample/res; only what has changed since the last time."""
import os
import subprocess

import animations
import crane
import entry
import features
import fights
import fonts
import gear
import people
import recruits
import resident
import results
import scenes
import sheets
import story
import town

here = os.path.dirname(os.path.abspath(__file__))
resources = f'{here}/../res'
subprocess.run([f'{here}/../../packages', 'librsvg2-bin', 'pngquant'], check=True)
for part in (fonts, resident, animations, people, gear, town, entry, scenes, features, fights, results, story, recruits):
    part.draw()
crane.draw(resources)
print(sheets.build(resources, f'{here}/../../build/art'), 'pictures drawn')
