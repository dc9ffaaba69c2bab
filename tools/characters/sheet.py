"""Shows all looks of weapons and all pets in one picture, as large as on a card: python3 tools/characters/sheet.py FILE.svg"""
import re
import sys
from pathlib import Path

import pets
import weapons
from drawing import COLORS
from parts import every_picture
from rig import pixel

ART = Path(__file__).resolve().parents[2] / 'content/art'
CELL, COLUMNS = 150, 10
GROUND = {'bow': '#cbe2fb', 'gun': '#c4efcf', 'thrown': '#fff3dc', 'long': '#dccffb', 'scatter': '#ffd9c9', 'pull': '#ffdf8f', 'doors': '#d5dcec', 'pet': '#ffd0e4'}


def apart(body, mark):
    """Clip shapes keep names of their own when many drawings share a sheet."""
    return re.sub(r'(\bid="|url\(#)', rf'\g<1>{mark}', body)


def content(text):
    return text[text.index('>') + 1:text.rindex('</svg>')]


def drawn(file):
    """Another picture, around its middle."""
    text = file.read_text()
    x, y, width, height = (float(value) for value in re.search(r'viewBox="([^"]+)"', text)[1].split())
    return f'<g transform="translate({-x - width / 2:g} {-y - height / 2:g})">{content(text)}</g>'


def cells():
    usual, at = every_picture(), pixel('weapon')
    for name, kind in (('bow_ready', 'bow'), ('sniper', 'long'), ('shotgun', 'scatter'), ('gravity', 'pull'), ('portal', 'doors')):
        yield name, kind, f'<g transform="translate({-at[0]} {-at[1]})">{content(usual[name + "_blue"])}</g>', 0.45
    for name in pets.PETS:
        yield name, 'pet', drawn(ART / 'pets' / (name + '.svg')), 0.5
    colors = [COLORS[name] for name in ('Blue', 'Red', 'Green')]
    for i, (name, each) in enumerate(weapons.LOOKS.items()):
        yield name, each['kind'], next(iter(weapons.states(name).values()))(colors[i % 3]), 0.45


def main(file):
    body, shown = '', list(cells())
    for i, (name, kind, drawing, size) in enumerate(shown):
        x, y = i % COLUMNS * CELL + CELL / 2, i // COLUMNS * (CELL + 24) + CELL / 2
        body += f'<rect x="{x - 70}" y="{y - 70}" width="140" height="140" rx="18" fill="{GROUND[kind]}"/>'
        body += f'<g transform="translate({x} {y}) scale({size})">{apart(drawing, f"n{i}")}</g>'
        body += f'<text x="{x}" y="{y + 88}" font-family="sans-serif" font-weight="bold" font-size="15" text-anchor="middle">{name}</text>'
    height = -(-len(shown) // COLUMNS) * (CELL + 24)
    Path(file).write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{COLUMNS * CELL}" height="{height}"><rect width="100%" height="100%" fill="#ffffff"/>{body}</svg>')


if __name__ == '__main__':
    main(sys.argv[1])
