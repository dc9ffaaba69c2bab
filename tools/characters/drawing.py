"""Shapes and colours of the figures, as SVG text. Pixels, y down."""

INK = '#20233d'
# Each colour with its shade and its light. Those of the teams differ in brightness, too: red is dark, green is light.
COLORS = {
    'Red': ('#dc2f3c', '#9c1d38', '#ff8a80'),
    'Blue': ('#3f8ff2', '#275fb4', '#9fd0ff'),
    'Green': ('#74e07c', '#3dac62', '#d2f9c9'),
    'Violet': ('#b07cff', '#7a48d0', '#dcc4ff'),
    'White': ('#ffffff', '#d5dcec', '#ffffff'),
    'Skin': ('#ffd2a6', '#eaa874', '#ffe8cf'),
    'Gold': ('#ffc83d', '#df9422', '#ffeaa3'),
    'Wood': ('#d1914f', '#a5682f', '#eabb80'),
    'Metal': ('#9fb0c6', '#6c7e96', '#d3deea'),
    'Rope': ('#e8c58a', '#b98f54', '#f7e2b8'),
    'Shoe': ('#3a3f63', '#2b2f4d', '#5b618c'),
    'Mask': ('#2c3054', '#20233d', '#444a78'),
    'Hair': ('#7a4a2b', '#5b3520', '#a06a44'),
}


def path(d, fill='none', stroke=INK, width=8):
    line = f'stroke="{stroke}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"' if width else ''
    return f'<path d="{d}" fill="{fill}" {line}/>'


def flat(d, fill):
    return path(d, fill, width=0)


def circle(x, y, radius, fill, width=8):
    line = f'stroke="{INK}" stroke-width="{width}"' if width else ''
    return f'<circle cx="{x}" cy="{y}" r="{radius}" fill="{fill}" {line}/>'


def ellipse(x, y, across, down, fill, width=8):
    line = f'stroke="{INK}" stroke-width="{width}"' if width else ''
    return f'<ellipse cx="{x}" cy="{y}" rx="{across}" ry="{down}" fill="{fill}" {line}/>'


def within(shape_id, clip, body):
    """The body, cut off outside the clip shape."""
    return f'<clipPath id="{shape_id}">{clip}</clipPath><g clip-path="url(#{shape_id})">{body}</g>'


def picture(body, center, reach):
    """A drawing whose middle is the given point, so that the middle becomes the sprite's pivot."""
    x, y = center
    across, down = reach
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{2 * across}" height="{2 * down}" '
            f'viewBox="{x - across} {y - down} {2 * across} {2 * down}">{body}</svg>\n')
