#!/usr/bin/env python3
"""Draws crates, balls, planks, barrels and what explodes into content/art/objects. Run it after a change; its results are kept.

Sizes are in pixels, ten to a world unit, and count to the middle of the outline, as the colliders do."""
import math

from svg import INK, METAL, WOOD, rect, save_around

MATERIALS = {'wood': WOOD, 'metal': METAL}


def line(d, stroke, width, opacity=1):
    return f'<path d="{d}" fill="none" stroke="{stroke}" stroke-width="{width:g}" stroke-linecap="round" stroke-linejoin="round" opacity="{opacity}"/>'


def dots(places, r, fill):
    return ''.join(f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}" fill="{fill}"/>' for x, y in places)


def save(name, w, h, body):
    save_around(f'objects/{name}', w + 10, h + 10, body)  # with the outline


def corners(x, y):
    return [(-x, -y), (x, -y), (-x, y), (x, y)]


def box(s, material, braces):
    """A frame of boards around a sunk panel."""
    base, shade, light, dark = MATERIALS[material]
    h, f = s / 2, s * .17  # half size, width of the frame
    i = h - f              # half size of the panel
    body = rect(-h, -h, s, s, 10, base)
    body += rect(-i, -i, 2 * i, 2 * i, 4, shade)
    if material == 'wood' and braces != 'boards':
        body += ''.join(line(f'M{-i + 3:g} {y:g}H{i - 3:g}', dark, 3, .5) for y in (-i / 3, i / 3))
    if braces == 'boards':
        step = 2 * i / 3
        body += ''.join(rect(-i + n * step + 2, -i + 2, step - 4, 2 * i - 4, 3, base) for n in range(3))
    else:
        way = f'M{-i:g} {i:g}L{i:g} {-i:g}' + (f'M{-i:g} {-i:g}L{i:g} {i:g}' if braces == 'cross' else '')
        body += f'<clipPath id="p">{rect(-i, -i, 2 * i, 2 * i, 4, "#000")}</clipPath>'
        body += f'<g clip-path="url(#p)">{line(way, dark, f * 1.05)}{line(way, base, f * .72)}</g>'
    body += rect(-i, -i, 2 * i, 2 * i, 4, 'none', dark, 4)  # the frame throws its edge on the panel
    body += line(f'M{-h + 12:g} {-h + 8:g}H{h - 12:g}', light, 6)
    body += line(f'M{-h + 8:g} {h - 7:g}H{h - 8:g}', shade, 6)
    n = h - f / 2
    body += dots(corners(n, n), max(3, f * .2), dark) + dots(corners(n - 1, n + 1), max(1.2, f * .08), light)
    return body + rect(-h, -h, s, s, 10, 'none', INK, 8)


def ball(d, material, mark):
    base, shade, light, dark = MATERIALS[material]
    r = d / 2
    clip = f'<clipPath id="c"><circle r="{r:g}"/></clipPath>'
    body = f'<circle r="{r:g}" fill="{base}"/><circle cx="{-r * .22:g}" cy="{-r * .26:g}" r="{r:g}" fill="none"/>'
    body += f'<path d="M{r:g} 0A{r:g} {r:g} 0 1 1 {-r:g} 0A{r * 1.25:g} {r * 1.1:g} 0 0 0 {r:g} 0Z" fill="{shade}"/>'
    if mark == 'rings':
        body += ''.join(line(f'M{-r:g} {y:g}Q0 {y + r * .5:g} {r:g} {y:g}', dark, max(3, r * .07), .7) for y in (-r * .55, -r * .05, r * .4))
    elif mark == 'belt':
        body += line(f'M0 {-r:g}V{r:g}', dark, r * .52) + line(f'M0 {-r:g}V{r:g}', shade, r * .38)
        body += dots([(0, y) for y in (-r * .62, 0, r * .62)], r * .1, light)
    else:
        body += dots([(r * x, r * y) for x, y in ((-.45, .1), (.1, .45), (.35, -.25), (-.1, -.35))], r * .12, dark)
    body += line(f'M{-r * .62:g} {-r * .3:g}A{r * .7:g} {r * .7:g} 0 0 1 {-r * .12:g} {-r * .68:g}', light, max(4, r * .14))
    return f'{clip}<g clip-path="url(#c)">{body}</g><circle r="{r:g}" fill="none" stroke="{INK}" stroke-width="8"/>'


def plank(w, h, material):
    base, shade, light, dark = MATERIALS[material]
    x, y = w / 2, h / 2
    body = rect(-x, -y, w, h, 6, base) + rect(-x + 4, y - h * .34, w - 8, h * .34 - 2, 3, shade)
    body += line(f'M{-x + 12:g} {-y + 8:g}H{x - 12:g}', light, 5)
    if material == 'wood':
        body += line(f'M{-x * .6:g} {h * .02:g}H{-x * .1:g}M{x * .15:g} {-h * .02:g}H{x * .62:g}', dark, 3, .6)
        body += dots([(-x + 15, 0), (x - 15, 0)], 4.5, dark)
    else:
        count = max(3, round(w / 56))
        body += dots([(-x + w * (n + .5) / count, 0) for n in range(count)], h * .17, dark)
    return body + rect(-x, -y, w, h, 6, 'none', INK, 8)


def barrel(w, h, material):
    base, shade, light, dark = MATERIALS[material]
    hoop, hoop_light = (METAL[1], METAL[2]) if material == 'wood' else (dark, light)
    x, y, b = w / 2, h / 2, w * .09  # b: how far the belly stands out
    shape = f'M{-x + b:g} {-y:g}H{x - b:g}Q{x + b:g} 0 {x - b:g} {y:g}H{-x + b:g}Q{-x - b:g} 0 {-x + b:g} {-y:g}Z'
    body = f'<clipPath id="c"><path d="{shape}"/></clipPath><g clip-path="url(#c)">{rect(-x, -y, w, h, 0, base)}'
    body += rect(x * .35, -y, x, h, 0, shade)
    if material == 'wood':
        body += ''.join(line(f'M{p * .8:g} {-y:g}Q{p * 1.15:g} 0 {p * .8:g} {y:g}', dark, 3, .6) for p in (-x * .55, 0, x * .55))
    body += line(f'M{-x * .68:g} {-y * .34:g}V{y * .3:g}', light, 7)
    for at in (-.62, .62):
        body += rect(-x, y * at - h * .065, w, h * .13, 0, hoop) + rect(-x, y * at - h * .05, w * .5, h * .035, 0, hoop_light)
        body += line(f'M{-x:g} {y * at - h * .065:g}H{x:g}M{-x:g} {y * at + h * .065:g}H{x:g}', INK, 4)
    return body + f'</g><path d="{shape}" fill="none" stroke="{INK}" stroke-width="8" stroke-linejoin="round"/>'


def spark(x, y, s):
    """The burning end of a fuse."""
    ways = [math.radians(30 * n) for n in range(12)]
    points = ' '.join(f'{x + math.sin(way) * r:g},{y - math.cos(way) * r:g}' for way, r in zip(ways, [s, s * .62] * 6))
    return (f'<polygon points="{points}" fill="#ff8a2a" stroke="{INK}" stroke-width="10" stroke-linejoin="round" paint-order="stroke"/>'
            f'<circle cx="{x:g}" cy="{y:g}" r="{s * .48:g}" fill="#ffeaa3"/>')


def fuse(d):
    return line(d, INK, 15) + line(d, '#eabb80', 7)


def dynamite(w, h):
    """Sticks around an alarm clock that has overslept."""
    red, shade, light = '#f4503f', '#b92f33', '#ff9b86'
    x, y, stick = w / 2, h / 2, w / 3
    body = fuse(f'M0 {-y:g}C-4 {-y - 18:g} 18 {-y - 22:g} 26 {-y - 8:g}') + spark(29, -y - 9, 17)
    for n in range(3):
        left = -x + n * stick
        body += rect(left, -y, stick, h, 9, red, INK, 7) + rect(left + stick * .62, -y + 5, stick * .28, h - 10, 3, shade)
        body += line(f'M{left + stick * .3:g} {-y + 14:g}V{y - 14:g}', light, 5)
    body += rect(-x - 3, -10, w + 6, 20, 5, '#3a3f63', INK, 7)
    body += ''.join(f'<circle cx="{side}" cy="-24" r="9" fill="#ffc83d" stroke="{INK}" stroke-width="6"/>' for side in (-17, 17))
    body += f'<circle r="24" fill="#ffeaa3" stroke="{INK}" stroke-width="7"/>'
    body += line('M-14 -3Q-9 2 -4 -3M4 -3Q9 2 14 -3', INK, 4.5)  # fast asleep
    return body + f'<ellipse cx="3" cy="10" rx="4" ry="5" fill="#8c2f3a" stroke="{INK}" stroke-width="3"/>'


def bomb(d):
    """It has just noticed its own fuse."""
    r = d / 2
    body = fuse(f'M18 {-r - 2:g}C22 {-r - 22:g} 40 {-r - 26:g} 50 {-r - 10:g}') + spark(54, -r - 8, 18)
    body += f'<g transform="rotate(18)">{rect(-17, -r - 9, 34, 20, 5, "#6c7e96", INK, 7)}</g>'
    body += f'<clipPath id="c"><circle r="{r:g}"/></clipPath><g clip-path="url(#c)"><circle r="{r:g}" fill="#4a4f7c"/>'
    body += f'<path d="M{r:g} -6A{r:g} {r:g} 0 1 1 {-r:g} 6A{r * 1.25:g} {r * 1.1:g} 0 0 0 {r:g} -6Z" fill="#343860"/>'
    body += line(f'M{-r * .8:g} {-r * .16:g}A{r * .82:g} {r * .82:g} 0 0 1 {-r * .62:g} {-r * .54:g}', '#9aa0cf', 8) + '</g>'
    body += f'<circle r="{r:g}" fill="none" stroke="{INK}" stroke-width="8"/>'
    for x in (-16, 18):
        body += f'<circle cx="{x}" cy="-4" r="14" fill="#fff" stroke="{INK}" stroke-width="5"/><circle cx="{x + 5}" cy="-10" r="6" fill="{INK}"/>'
    body += line('M-32 -25L-20 -29M22 -29L34 -25', '#9aa0cf', 5)
    body += line('M-12 27Q-6 19 0 26T14 25', '#fff', 5)
    return body + f'<path d="M-44 2q12 14 3 22q-11 -6 -3 -22z" fill="#8fdcff" stroke="{INK}" stroke-width="4"/>'


BOXES = {'small': 80, 'medium': 120, 'big': 180}
PLANKS = {'small': (160, 32), 'medium': (280, 36), 'big': (440, 40)}
for size, s in BOXES.items():
    save(f'box_wood_{size}_1', s, s, box(s, 'wood', 'cross'))
    save(f'box_wood_{size}_2', s, s, box(s, 'wood', 'slash'))
    save(f'box_wood_{size}_3', s, s, box(s, 'wood', 'boards'))
    save(f'box_metal_{size}_1', s, s, box(s, 'metal', 'cross'))
    save(f'box_metal_{size}_2', s, s, box(s, 'metal', 'boards'))
    save(f'ball_wood_{size}', s, s, ball(s, 'wood', 'rings'))
    save(f'ball_metal_{size}', s, s, ball(s, 'metal', 'belt'))
for size, (w, h) in PLANKS.items():
    for material in MATERIALS:
        save(f'plank_{material}_{size}', w, h, plank(w, h, material))
for material in MATERIALS:
    save(f'barrel_{material}', 100, 140, barrel(100, 140, material))
save('dynamite', 100, 160, dynamite(78, 84))
save('bomb', 140, 180, bomb(110))
save('joint_bolt', 26, 26, f'<circle r="13" fill="{METAL[0]}" stroke="{INK}" stroke-width="7"/>' + line('M-6 -4L6 4', METAL[3], 5))
save('rope_hook', 40, 52, rect(-17, -26, 34, 15, 5, METAL[1], INK, 7) + line('M0 -12V-4', INK, 15)
     + f'<circle cy="9" r="11" fill="none" stroke="{INK}" stroke-width="19"/><circle cy="9" r="11" fill="none" stroke="{METAL[0]}" stroke-width="6"/>'
     + line('M0 -13V-4', METAL[0], 4))

save('decal_tuft', 90, 40, ''.join(f'<path d="M{x} 24Q{x + lean} {y} {x + 2 * lean} {y - 8}Q{x + lean + 6} {y + 12} {x + 10} 24Z" fill="{fill}"/>'
     for x, y, lean, fill in ((-26, -4, -8, '#5fb84a'), (-12, -14, -3, '#93ea5e'), (4, -10, 4, '#5fb84a'), (16, -2, 9, '#93ea5e'))))
save('decal_mushrooms', 80, 60, ''.join(f'<g transform="translate({x},30) scale({s})"><path d="M-8 0Q-5 -20 -8 -28H8Q5 -20 8 0Z" fill="#ffe8cf"/>'
     '<path d="M-26 -26Q-24 -54 0 -54Q24 -54 26 -26Q0 -18 -26 -26Z" fill="#f4503f"/><circle cx="-9" cy="-38" r="5" fill="#fff"/><circle cx="9" cy="-34" r="4" fill="#fff"/></g>'
     for x, s in ((-14, 1), (20, .65))))
save('decal_sign', 100, 110, rect(-7, -20, 14, 75, 3, WOOD[1]) + f'<path d="M-46 -48H30L48 -28L30 -8H-46Z" fill="{WOOD[0]}"/>'
     + line('M-34 -28H18M8 -38L20 -28L8 -18', WOOD[3], 7))


def splinter(name, w, h, right, left):
    """A piece of a board, white for whoever colours it; both lie in pictures of the same size."""
    d = (f'M{-w / 2} {-h / 2}L{w / 2 - right} {-h / 2}L{w / 2} {-h / 8}L{w / 2 - right * .6} {h / 9}L{w / 2 - right * .3} {h / 2}'
         f'L{-w / 2 + left} {h / 2}L{-w / 2 + left * .3} {h / 8}L{-w / 2 + left * .8} {-h / 8}Z')
    save_around(
        f'particles/{name}', 104, 36, f'<clipPath id="c"><path d="{d}"/></clipPath>'
        f'<path d="{d}" fill="#fff"/><rect x="-52" y="{h * .14}" width="104" height="{h}" fill="#c4bfbb" clip-path="url(#c)"/>'
        f'<path d="{d}" fill="none" stroke="{INK}" stroke-width="6" stroke-linejoin="round"/>')


splinter('board_long', 94, 22, 18, 12)
splinter('board_short', 62, 24, 14, 10)
