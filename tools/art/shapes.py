"""Shapes for larger pictures, on top of those that all drawings share."""
from svg import INK


def flat(d, fill, opacity=1):
    return f'<path d="{d}" fill="{fill}" opacity="{opacity}"/>'


def dot(x, y, r, fill, opacity=1):
    return f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}" fill="{fill}" opacity="{opacity}"/>'


def oval(x, y, across, down, fill, opacity=1, width=0):
    line = f' stroke="{INK}" stroke-width="{width}"' if width else ''
    return f'<ellipse cx="{x:g}" cy="{y:g}" rx="{across:g}" ry="{down:g}" fill="{fill}" opacity="{opacity}"{line}/>'


def box(x, y, w, h, r, fill, width=0, opacity=1):
    line = f' stroke="{INK}" stroke-width="{width}"' if width else ''
    return f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{r:g}" fill="{fill}" opacity="{opacity}"{line}/>'


def at(x, y, body, scale=1, turn=0, flip=1):
    return f'<g transform="translate({x:g},{y:g}) rotate({turn:g}) scale({scale * flip:g},{scale:g})">{body}</g>'


def fade(name, *stops, round=False):
    kind, more = ('radialGradient', '') if round else ('linearGradient', ' x1="0" y1="0" x2="0" y2="1"')
    inside = ''.join(f'<stop offset="{o}" stop-color="{c}" stop-opacity="{a}"/>' for o, c, a in ((*s, 1)[:3] for s in stops))
    return f'<defs><{kind} id="{name}"{more}>{inside}</{kind}></defs>'


def cut(name, d, body):
    return f'<clipPath id="{name}"><path d="{d}"/></clipPath><g clip-path="url(#{name})">{body}</g>'


def glow(radius, color='#ffd873'):
    return fade('glow', (0, '#fff0b8', .95), (.45, color, .4), (1, color, 0), round=True) + dot(0, 0, radius, 'url(#glow)')
