"""What the parts of costumes share: colours by name, shapes in two tones, and the list of the parts.

A part is a function that gets the team's colour, and maybe a colour by name and a size, and gives drawings by slot.
"""
from zlib import crc32

from drawing import COLORS, path


def mixed(a, b, share):
    a, b = (tuple(int(color[i:i + 2], 16) for i in (1, 3, 5)) for color in (a, b))
    return '#' + ''.join(f'{round(x + (y - x) * share):02x}' for x, y in zip(a, b))


def tones(base):
    return base, mixed(mixed(base, '#5a2d5c', 0.3), '#20233d', 0.06), mixed(base, '#ffffff', 0.5)


SKINS = {'sand': COLORS['Skin'], 'honey': ('#eab27c', '#cf8d58', '#f8d3a8'), 'chestnut': ('#c08352', '#9c6339', '#dda57a'),
         'cocoa': ('#9a6343', '#79472d', '#bd8866')}
C = COLORS | SKINS | {
    'snow': COLORS['White'], 'cream': ('#fff3dc', '#e7cfae', '#fff9ed'), 'straw': ('#f4cf7a', '#cf9d4c', '#ffebb5'),
    'orange': ('#f59a3c', '#c96a24', '#ffc98a'), 'mint': ('#a8e2c6', '#6fb39a', '#d8f7e8'), 'moss': ('#7fa66a', '#567a4c', '#abc897'),
    'pink': ('#ff9cc6', '#d96d9f', '#ffd0e4'), 'lilac': ('#b79cf0', '#8466c4', '#ded0ff'), 'black': ('#363a5c', '#272a47', '#5d628f'),
    'brown': ('#8a5638', '#643a25', '#b07a55'), 'ginger': ('#e8823a', '#b95b25', '#ffb27a'), 'blond': ('#ffd766', '#dca23a', '#fff0b0'),
    'bun': ('#e8a552', '#b87432', '#ffd08e'), 'bread': ('#d9a066', '#ab7342', '#f1c795'), 'lettuce': ('#a6d657', '#74a535', '#d0ef98'),
    'teal': ('#4fc3c9', '#2f8f9b', '#a5eaec'), 'dark': ('#4a4f78', '#343859', '#7278a6'), 'grey': tones('#c3c9da'),
}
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


def solid(d, color, inside='', width=8, move=(-9, -10), light=''):
    """A shape with an outline, a shade at its lower right and what lies in it."""
    base, shade, lit = color
    name = f'z{crc32(d.encode()):x}'
    result = f'<path d="{d}" fill="{shade}" fill-rule="evenodd"/>'
    result += f'<clipPath id="{name}"><path d="{d}" clip-rule="evenodd"/></clipPath><g clip-path="url(#{name})">'
    result += f'<path d="{d}" fill="{base}" fill-rule="evenodd" transform="translate({move[0]:g} {move[1]:g})"/>{inside}'
    if light:
        result += path(light, stroke=lit, width=9)
    return result + '</g>' + path(d, width=width)


def bar(d, color, width):
    """A line of a colour with an outline."""
    return path(d, width=width + 15) + path(d, stroke=color, width=width)


def ball(x, y, r, color, width=8):
    d = f'M{x - r} {y}a{r} {r} 0 1 0 {2 * r} 0a{r} {r} 0 1 0 {-2 * r} 0Z'
    return solid(d, color, width=width, move=(-r * 0.22, -r * 0.25))


def hole(x, y, across, down):
    return f'M{x - across} {y}a{across} {down} 0 1 1 {2 * across} 0a{across} {down} 0 1 1 {-2 * across} 0Z'


def mirrored(drawing, x=0):
    return f'<g transform="translate({2 * x} 0) scale(-1 1)">{drawing}</g>'


def turned(drawing, degrees, x, y, size=1):
    return f'<g transform="translate({x} {y}) rotate({degrees:g}) scale({size:g}) translate({-x} {-y})">{drawing}</g>'
