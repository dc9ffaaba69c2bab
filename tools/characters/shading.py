"""Colours and shapes of what figures wear and hold: an outline, a shade at the lower right, a few details inside."""
import zlib

from drawing import COLORS, INK, path


def mixed(color, other, part):
    a, b = (tuple(int(each[i:i + 2], 16) for i in (1, 3, 5)) for each in (color, other))
    return '#' + ''.join(f'{round(x + (y - x) * part):02x}' for x, y in zip(a, b))


def tone(base, shade=None, light=None):
    return base, shade or mixed(mixed(base, '#5a2d5c', 0.3), INK, 0.06), light or mixed(base, '#ffffff', 0.5)


# Paler or browner than the three colours of the teams, so that nothing is taken for one of them.
TONES = COLORS | {
    'cream': tone('#fff3dc', '#e7cfae'), 'straw': tone('#f4cf7a', '#cf9d4c', '#ffebb5'), 'orange': tone('#f59a3c', '#c96a24', '#ffc98a'),
    'moss': tone('#7fa66a', '#567a4c', '#abc897'), 'pink': tone('#ff9cc6', '#d96d9f', '#ffd0e4'), 'ice': tone('#c9eefb', '#8fc6e6', '#ffffff'),
    'grey': tone('#c3c9da', '#949db6', '#e6e9f2'), 'dark': tone('#4a4f78', '#343859', '#7278a6'), 'brown': tone('#8a5638', '#643a25', '#b07a55'),
    'ginger': tone('#e8823a', '#b95b25', '#ffb27a'), 'blond': tone('#ffd766', '#dca23a', '#fff0b0'), 'bun': tone('#e8a552', '#b87432', '#ffd08e'),
    'teal': tone('#4fc3c9', '#2f8f9b', '#a5eaec'), 'lettuce': tone('#a6d657', '#74a535', '#d0ef98'), 'bread': tone('#d9a066', '#ab7342', '#f1c795'),
    'violet': tone('#6b4fb3', '#4a3487', '#a48be0'), 'chili': tone('#a83a52', '#7a2440', '#d9788a'),
}


def solid(d, color, inside='', width=8, move=(-9, -10), light=''):
    """A shape with an outline, a shade at its lower right, what lies in it, and a stroke of light."""
    base, shade, lit = color
    inside += path(light, stroke=lit, width=9) if light else ''
    mark = f'z{zlib.crc32(d.encode()) % 10 ** 6}'
    body = f'<path d="{d}" fill="{shade}" fill-rule="evenodd"/><clipPath id="{mark}"><path d="{d}" clip-rule="evenodd"/></clipPath>'
    body += f'<g clip-path="url(#{mark})"><path d="{d}" fill="{base}" fill-rule="evenodd" transform="translate({move[0]:g} {move[1]:g})"/>{inside}</g>'
    return body + path(d, width=width)


def bar(d, color, width):
    """A line of a colour with an outline."""
    return path(d, width=width + 15) + path(d, stroke=color[0], width=width)


def ring(x, y, across, down):
    return f'M{x - across:g} {y:g}a{across:g} {down:g} 0 1 1 {2 * across:g} 0a{across:g} {down:g} 0 1 1 {-2 * across:g} 0Z'


def ball(x, y, radius, color, inside='', width=8):
    return solid(ring(x, y, radius, radius), color, inside, width, (-radius * 0.22, -radius * 0.25))


def turned(body, degrees, x=0, y=0, size=1):
    return f'<g transform="translate({x} {y}) rotate({degrees}) scale({size})">{body}</g>'
