"""What the drawings share: colours, shapes, and where they are kept. Pixels, y down."""
import pathlib

ART = pathlib.Path(__file__).resolve().parents[2] / 'content/art'
INK = '#20233d'
# base, shade, light
GOLD = ('#ffc83d', '#df9422', '#ffeaa3')
PURPLE = ('#9a5cf0', '#6a35b8', '#cfadff')
VIOLET = ('#b07cff', '#7a48d0', '#dcc4ff')  # of common bandits
RED = ('#f4503f', '#b92f33', '#ff9b86')
BLUE = ('#3f8ff2', '#275fb4', '#9fd0ff')
GREEN = ('#45c767', '#27894a', '#a9efb6')
WHITE = ('#ffffff', '#d5dcec', '#ffffff')
# The same, and dark.
WOOD = ('#d1914f', '#a5682f', '#eabb80', '#7d4a1f')
METAL = ('#9fb0c6', '#6c7e96', '#d3deea', '#4c5a72')


def path(d, fill='none', stroke=INK, width=8, more=''):
    return (f'<path d="{d}" fill="{fill}" stroke="{stroke}" stroke-width="{width}" stroke-linecap="round" '
            f'stroke-linejoin="round"{more}/>')


def circle(x, y, r, fill, width=8):
    return f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}" fill="{fill}" stroke="{INK}" stroke-width="{width:g}"/>'


def rect(x, y, w, h, r, fill, stroke='none', width=0):
    return f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{r:g}" fill="{fill}" stroke="{stroke}" stroke-width="{width:g}"/>'


def save(name, w, h, body, x=0, y=0):
    """The corner at the upper left is at x and y."""
    file = ART / f'{name}.svg'
    file.parent.mkdir(exist_ok=True)
    file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{w:g}" height="{h:g}" viewBox="{x:g} {y:g} {w:g} {h:g}">{body}</svg>\n')


def save_around(name, w, h, body):
    """The middle is at 0, 0."""
    save(name, w, h, body, -w / 2, -h / 2)
