#!/usr/bin/env python3
"""Draws spikes and the plank that travels into content/art/objects. Run it after a change; its results are kept.

Ten pixels are a world unit. A picture of spikes is one tile of a strip, whole in itself, so that a strip may end after any."""
import math

import svg
from svg import GOLD, INK, METAL, PURPLE, WOOD

TEAL = ('#2fc4b2', '#1b8a80', '#a4f0e4')
PINK = ('#ff7fb0', '#cf4b80', '#ffc4da')
TILE, HEIGHT = 134, 104


def shape(d, fill, width=0):
    stroke = f' stroke="{INK}" stroke-width="{width:g}" stroke-linejoin="round" paint-order="stroke"' if width else ''
    return f'<path d="{d}" fill="{fill}"{stroke}/>'


def line(d, stroke, width):
    return f'<path d="{d}" fill="none" stroke="{stroke}" stroke-width="{width:g}" stroke-linecap="round" stroke-linejoin="round"/>'


def rect(x, y, w, h, r, fill, width=0):
    stroke = f' stroke="{INK}" stroke-width="{width:g}" paint-order="stroke"' if width else ''
    return f'<rect x="{x:g}" y="{y:g}" width="{w:g}" height="{h:g}" rx="{r:g}" fill="{fill}"{stroke}/>'


def circle(x, y, r, fill, width=0):
    stroke = f' stroke="{INK}" stroke-width="{width:g}" paint-order="stroke"' if width else ''
    return f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}" fill="{fill}"{stroke}/>'


def save(name, w, h, body):
    svg.save_around(f'objects/{name}', w, h, body)


def places(count):
    return [TILE * ((n + .5) / count - .5) for n in range(count)]


def base(colours, h):
    """What the spikes of a tile stand on, at the lower edge."""
    top = HEIGHT / 2 - 5 - h
    x = TILE / 2 - 5
    return (rect(-x, top, 2 * x, h, 5, colours[0], 10) + rect(-x, top + h * .58, 2 * x, h * .42, 3, colours[1])
            + line(f'M{-x + 6:g} {top + 4:g}H{x - 6:g}', colours[2], 4))


def pencil(x, colours, length):
    """Sharpened by somebody who enjoyed it."""
    foot, w = HEIGHT / 2 - 22, 15
    shoulder = foot - length
    tip = shoulder - 36
    edge = f'{shoulder + 2:g}q{w / 3:g} 9 {w * 2 / 3:g} 0t{w * 2 / 3:g} 0t{w * 2 / 3:g} 0V{foot:g}'
    outline = f'M{x - w:g} {foot:g}V{shoulder:g}L{x:g} {tip:g}L{x + w:g} {shoulder:g}V{foot:g}Z'
    body = shape(outline, WOOD[2], 10) + shape(f'M{x + 2:g} {tip + 4:g}L{x + w:g} {shoulder:g}V{foot:g}H{x + w * .34:g}V{shoulder:g}Z', WOOD[0])
    body += shape(f'M{x - w:g} {foot:g}V{edge}Z', colours[0]) + shape(f'M{x + w / 3:g} {foot:g}V{shoulder + 2:g}q{w / 3:g} 9 {w * 2 / 3:g} 0V{foot:g}Z', colours[1])
    body += line(f'M{x - w * .5:g} {shoulder + 13:g}V{foot:g}', colours[2], 4)
    return body + shape(f'M{x:g} {tip:g}L{x + 6:g} {tip + 14:g}H{x - 6:g}Z', INK)


def tack(x, colours):
    """Lies on its head, as tacks do on the chair of a teacher."""
    foot = HEIGHT / 2 - 20
    tip = -HEIGHT / 2 + 8
    body = shape(f'M{x - 8:g} {foot - 12:g}L{x:g} {tip:g}L{x + 8:g} {foot - 12:g}Z', METAL[2], 10)
    body += shape(f'M{x:g} {tip + 6:g}L{x + 8:g} {foot - 12:g}H{x + 1:g}Z', METAL[0])
    head = f'M{x - 17:g} {foot:g}Q{x - 17:g} {foot - 20:g} {x:g} {foot - 20:g}Q{x + 17:g} {foot - 20:g} {x + 17:g} {foot:g}Z'
    body += shape(head, colours[0], 10) + shape(f'M{x + 6:g} {foot:g}Q{x + 10:g} {foot - 10:g} {x + 5:g} {foot - 19:g}Q{x + 17:g} {foot - 17:g} {x + 17:g} {foot:g}Z', colours[1])
    return body + line(f'M{x - 10:g} {foot - 6:g}Q{x - 9:g} {foot - 12:g} {x - 4:g} {foot - 14:g}', colours[2], 4)


def point(x, height):
    """Straight, and white for whoever colours it."""
    foot = HEIGHT / 2 - 20
    tip, w = foot - height, 28
    body = shape(f'M{x - w:g} {foot:g}L{x:g} {tip:g}L{x + w:g} {foot:g}Z', '#fff', 10)
    return body + shape(f'M{x:g} {tip:g}L{x + w:g} {foot:g}H{x + w * .12:g}Z', '#a9a9b0')


def thorn(x, height, lean, w):
    """White for whoever colours it."""
    foot = HEIGHT / 2 - 20
    tip = foot - height
    middle = foot - height * .5
    right = f'Q{x + w * .6 + lean * .2:g} {middle:g} {x + w:g} {foot:g}'
    body = shape(f'M{x - w:g} {foot:g}Q{x - w * .6 + lean * .2:g} {middle:g} {x + lean:g} {tip:g}{right}Z', '#fff', 10)
    return body + shape(f'M{x + lean:g} {tip:g}{right}H{x + w * .2:g}Q{x + w * .1 + lean * .3:g} {middle:g} {x + lean:g} {tip:g}Z', '#b9b9bd')


GREY = ('#fff', '#b9b9bd', '#fff')
pens = (GOLD, TEAL, PINK)
save('spikes_wood', TILE, HEIGHT, ''.join(pencil(x, c, l) for x, c, l in zip(places(3), pens, (31, 38, 27))) + base(WOOD, 22))
save('spikes_metal', TILE, HEIGHT, base(METAL, 22) + ''.join(tack(x, c) for x, c in zip(places(3), (GOLD, TEAL, PINK))))
save('spikes_floor', TILE, HEIGHT, ''.join(point(x, 78) for x in places(2)) + base(GREY, 18))
save('spikes_wall', TILE, HEIGHT, ''.join(thorn(x, h, lean, 18) for x, h, lean in zip(places(3), (64, 76, 60), (-7, 0, 7))) + base(GREY, 18))


def gear(name, r, teeth):
    steps = [math.tau * n / (teeth * 4) for n in range(teeth * 4)]
    points = [(r if n % 4 < 2 else r * .78, way - math.tau / teeth / 8) for n, way in enumerate(steps)]
    d = 'M' + 'L'.join(f'{math.sin(way) * far:.1f} {-math.cos(way) * far:.1f}' for far, way in points) + 'Z'
    size = 2 * r + 10
    save(name, size, size, shape(d, METAL[0], 10) + circle(0, 0, r * .52, METAL[1]) + circle(0, 0, r * .24, METAL[2], 6))


gear('gear_m', 42, 9)
gear('gear_s', 28, 8)


def stains(name, tips):
    """Ketchup, for those who want to see some. Left, middle and right tiles have it in other places."""
    red, light = '#f4503f', '#ff9b86'
    for side, amounts in (('left', (.34, .6, .8)), ('middle', (.55, .8, .45)), ('right', (.85, .5, .36))):
        body = ''
        for n, (x, tip, foot, w) in enumerate(tips):
            share = amounts[n * 3 // len(tips)]
            y, half = tip + (foot - tip) * share * .8, w * share * .8
            body += shape(f'M{x:g} {tip:g}L{x + half:g} {y:g}q{-half * .25:g} {half + 5:g} {-half * .7:g} 1T{x - half * .35:g} {y + 3:g}T{x - half:g} {y:g}Z', red)
            body += line(f'M{x - half * .25:g} {y - 5:g}V{y - 13:g}', light, 3)
        save(f'spikes_{name}_stain_{side}', TILE, HEIGHT, body)


def travelling_plank(w, h):
    """Steel, with stripes that say: mind your feet."""
    x, y = w / 2, h / 2
    stripes = ''.join(f'M{at:g} {-y:g}h17l{-h:g} {h:g}h-17z' for at in range(-int(x), int(x) + 80, 34))
    body = f'<clipPath id="c">{rect(-x, -y, w, h, 7, "#000")}</clipPath>' + rect(-x, -y, w, h, 7, GOLD[0], 10)
    body += f'<g clip-path="url(#c)">{shape(stripes, "#3a3f63")}{rect(-x, -y, w, 10, 0, METAL[2])}{rect(-x, -y + 10, w, 4, 0, INK)}'
    body += rect(-x, y - 9, w, 9, 0, INK + '44')
    for side in (-1, 1):
        body += rect(side * (x - 14) - 16, -y, 32, h, 0, METAL[0]) + rect(side * (x - 14) - 16, y - 12, 32, 12, 0, METAL[1])
        body += line(f'M{side * (x - 30):g} {-y:g}V{y:g}', INK, 5) + circle(side * (x - 14), 0, 5, METAL[3])
    return body + '</g>'


FOOT = HEIGHT / 2 - 22
stains('wood', [(x, FOOT - l - 36, FOOT - l, 15) for x, l in zip(places(3), (31, 38, 27))])
stains('metal', [(x, -HEIGHT / 2 + 8, FOOT - 12, 8) for x in places(3)])
stains('floor', [(x, FOOT + 2 - 78, FOOT, 28) for x in places(2)])
stains('wall', [(x + lean, FOOT + 2 - h, FOOT, 18) for x, h, lean in zip(places(3), (64, 76, 60), (-7, 0, 7))])

save('plank_travelling', 320, 54, travelling_plank(310, 44))
svg.save('lines/rail', 48, 24, f'<rect width="48" height="24" fill="{METAL[1]}"/>'
         f'<rect width="48" height="7" fill="{METAL[0]}"/><rect x="12" y="9" width="24" height="6" rx="3" fill="{INK}"/>')
