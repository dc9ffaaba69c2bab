#!/usr/bin/env python3
"""Draws the notices that are built into the program, for when the game itself cannot be shown. Run it after a change of
their texts."""
import json
import pathlib
import subprocess
from xml.sax.saxutils import escape

root = pathlib.Path(__file__).resolve().parents[2]
texts = json.loads((root / 'content/texts/trouble.texts.json').read_text())
WIDTH, HEIGHT = 620, 240
TERMS = ['trouble/running', 'trouble/waiting', 'trouble/no_content', 'trouble/no_picture']  # as Notice::Kind has them

drawn = ''
for place, term in enumerate(TERMS):
    top = place * HEIGHT
    drawn += f'<rect y="{top}" width="{WIDTH}" height="{HEIGHT}" fill="#5cc3f7"/>'
    drawn += f'<rect x="14" y="{top + 14}" width="{WIDTH - 28}" height="{HEIGHT - 28}" rx="26" fill="#fff"/>'
    for line, language in enumerate(['English', 'Chinese', 'Russian']):
        drawn += (f'<text x="{WIDTH / 2}" y="{top + 78 + line * 54}" text-anchor="middle" font-size="22" '
                  f'font-weight="bold" fill="#20233d" font-family="Noto Sans CJK SC">{escape(texts[term][language])}</text>')
svg = f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH}" height="{len(TERMS) * HEIGHT}">{drawn}</svg>'
subprocess.run(['rsvg-convert', '--output', root / 'src/engine/device/notices.png'], input=svg.encode(), check=True)
