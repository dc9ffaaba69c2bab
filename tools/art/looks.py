#!/usr/bin/env python3
"""Draws a picture of every costume into content/art/looks: from the chest up, without arms, smiling.

Run it after a change of the figures; its results are kept."""
import json

import svg
from compose import SKELETONS, group, posed

SHOWN = ('back', 'body', 'crest', 'head', 'hat', 'eyes', 'mouth')

for name in json.loads((SKELETONS / 'shooter.skeleton.json').read_text())['skins']:
    costume, _, color = name.partition('_')
    if color != 'Blue' or costume in ('Bow', 'Sniper', 'Shotgun', 'Gravity', 'Portal'):
        continue
    figure = posed('shooter', (name,), 'idle_empty', 0, SHOWN)
    svg.save(f'looks/{costume.lower()}', 300, 324, group(150, 416, figure))
