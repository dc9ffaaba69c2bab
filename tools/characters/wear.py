"""What the parts of costumes share: colours by name, and the list of the parts.

A part is a function that gets the team's colour, and maybe a colour by name and a size, and gives drawings by slot.
"""
from drawing import COLORS
from shading import TONES, tone

SKINS = {'sand': COLORS['Skin'], 'honey': tone('#eab27c', '#cf8d58', '#f8d3a8'), 'chestnut': tone('#c08352', '#9c6339', '#dda57a'),
         'cocoa': tone('#9a6343', '#79472d', '#bd8866')}
C = TONES | SKINS | {'snow': COLORS['White'], 'mint': tone('#a8e2c6', '#6fb39a', '#d8f7e8'), 'lilac': tone('#b79cf0', '#8466c4', '#ded0ff'),
                     'black': tone('#363a5c', '#272a47', '#5d628f')}
GOLD, WHITE, METAL, WOOD = C['Gold'], C['snow'], C['Metal'], C['Wood']

PARTS = {}
BODIES = {}  # these get the outline of the body, too


def part(function):
    PARTS[function.__name__.strip('_')] = function
    return function


def body(function):
    BODIES[function.__name__] = function
    return function


def of(c, name):
    return c if name == 'team' else C[name]


def mirrored(drawing, x=0):
    return f'<g transform="translate({2 * x} 0) scale(-1 1)">{drawing}</g>'


def turned(drawing, degrees, x, y, size=1):
    """About a point that stays where it is."""
    return f'<g transform="translate({x} {y}) rotate({degrees:g}) scale({size:g}) translate({-x} {-y})">{drawing}</g>'
