#!/usr/bin/env python3
"""Draws what walls are made of into content/art: fillings, turf, and the pieces for the corners of the outline. Run it
after a change; its results are kept. All of it but the ink is white or grey, since each level has colours of its own."""
import math

from svg import INK, save

STRIP = 14   # height of the contour
LINE = 12.8  # up to where it is ink


def tile(path, shapes):
    """Whatever runs over a border comes in again on the other side."""
    copies = ''.join(f'<use href="#t" x="{x}" y="{y}"/>' for x in (-512, 0, 512) for y in (-512, 0, 512))
    save(path, 512, 512, f'<defs><g id="t">{shapes}</g></defs><rect width="512" height="512" fill="#fff"/>{copies}')


def block(x, y, w, h, r, fill):
    return f'<rect x="{x}" y="{y}" width="{w}" height="{h}" rx="{r}" fill="{fill}"/>'


SOFT, SOFTER = '#d6d0d4', '#e6e2e4'

bricks = ''
for row in range(8):
    for column in range(4):
        if (row * 5 + column * 3) % 7 < 3:
            x, y = column * 128 + (64 if row % 2 else 0), row * 64
            bricks += block(x + 7, y + 7, 114, 50, 9, SOFT if (row + column) % 2 else SOFTER)
tile('ground/bricks', bricks)

sausages = ''.join(block(x, y, w, 30, 15, fill) for x, y, w, fill in (
    (20, 30, 150, SOFT), (210, 30, 70, SOFTER), (330, 62, 160, SOFT), (90, 110, 120, SOFTER), (250, 140, 190, SOFT),
    (10, 190, 90, SOFT), (150, 220, 140, SOFTER), (360, 230, 110, SOFT), (40, 300, 180, SOFT), (270, 310, 80, SOFTER),
    (400, 340, 150, SOFTER), (130, 380, 130, SOFT), (300, 410, 60, SOFT), (20, 455, 110, SOFTER), (200, 470, 170, SOFT)))
tile('ground/sausages', sausages)

squares = ''.join(f'<rect x="{-s / 2}" y="{-s / 2}" width="{s}" height="{s}" rx="10" fill="{fill}" transform="translate({x},{y}) rotate({turn})"/>'
                  for x, y, s, turn, fill in (
                      (70, 80, 66, 12, SOFT), (230, 50, 40, -8, SOFTER), (390, 110, 80, 20, SOFT), (150, 200, 50, 30, SOFTER),
                      (300, 240, 70, -14, SOFT), (470, 270, 44, 8, SOFTER), (60, 330, 78, -20, SOFT), (210, 380, 46, 10, SOFT),
                      (360, 400, 60, 35, SOFTER), (470, 450, 70, -6, SOFT), (130, 470, 52, 16, SOFTER)))
tile('ground/squares', squares)

planks = ''.join(block(-10, y, 532, 9, 0, SOFT) for y in (120, 248, 376, 504)) + ''.join(
    block(x, y, 9, 124, 0, SOFT) for x, y in ((90, 0), (340, 0), (210, 124), (460, 124), (60, 252), (300, 252), (160, 380), (420, 380)))
tile('ground/planks', planks)

waves = ''.join(f'<path d="M{x} {y}q22 -18 44 0t44 0t44 0" fill="none" stroke="{fill}" stroke-width="13" stroke-linecap="round"/>' for x, y, fill in (
    (30, 50, SOFT), (260, 80, SOFTER), (420, 30, SOFT), (120, 150, SOFTER), (330, 180, SOFT), (20, 250, SOFT), (210, 270, SOFT),
    (410, 290, SOFTER), (90, 360, SOFTER), (280, 380, SOFT), (440, 420, SOFT), (40, 460, SOFT), (210, 480, SOFTER)))
tile('ground/waves', waves)

craters = ''.join(f'<ellipse cx="{x}" cy="{y}" rx="{r}" ry="{r * .6:.0f}" fill="{SOFT}"/><path d="M{x - r} {y + 3}a{r} {r * .6:.0f} 0 0 0 {2 * r} 0" '
                  f'fill="none" stroke="#fff" stroke-width="7"/>' for x, y, r in ((80, 70, 44), (260, 50, 24), (400, 120, 54), (180, 190, 34), (60, 290, 26),
                                                                                  (310, 290, 46), (460, 300, 22), (140, 400, 52), (380, 430, 32), (260, 480, 20)))
tile('ground/craters', craters)

cracks = ''.join(f'<path d="M{x} {y}{d}" fill="none" stroke="{SOFT}" stroke-width="11" stroke-linecap="round" stroke-linejoin="round"/>' for x, y, d in (
    (60, 30, 'l40 36l-18 34l50 46'), (250, 60, 'l-24 42l50 26l-12 56'), (420, 20, 'l34 46l-26 38l42 56'), (120, 260, 'l-30 34l34 34'),
    (330, 270, 'l30 40l-30 30l36 50'), (470, 300, 'l-26 38l30 34'), (60, 420, 'l44 20l-10 44'), (230, 420, 'l-20 34l40 26')))
tile('ground/cracks', cracks)

puffs = ''.join(f'<path d="M{x} {y}a{r} {r} 0 0 1 {2 * r} 0" fill="none" stroke="{SOFT}" stroke-width="13" stroke-linecap="round"/>' for x, y, r in (
    (40, 80, 36), (230, 60, 26), (390, 100, 40), (140, 190, 30), (300, 220, 38), (30, 310, 28), (440, 290, 30), (170, 360, 40), (340, 400, 28), (60, 470, 34), (430, 470, 36)))
tile('ground/puffs', puffs)


def strip(name, edge, high=50, right=0):
    """Ink above, then what hangs down, from right to left and as often as it takes; runs on to both sides. The pivots in
    sprites.json go by the height."""
    moved = f' transform="translate({right})"' if right else ''
    save(f'ground/{name}', 80, high, f'<path d="M-60 7H220V29{edge}Z" fill="#d2d6d2" stroke="{INK}" stroke-width="12" '
         f'stroke-linejoin="round"{moved}/><path d="M-10 18H90" stroke="#fff" stroke-width="10"/>')


strip('turf', 'q-20 26 -40 0' * 7)
strip('jags', 'l-20 15l-20 -15' * 7, 52)
strip('drips', 'q-10 20 -20 6t-20 -6q-10 10 -20 3t-20 -3' * 4, 48, 32)
strip('slabs', 'v9h-20v-9h-20' * 7, 46, -10)
strip('boards', 'v-3h-280', 34)
strip('leaves', 'q-6 15 -20 17q4 -9 -20 -17' * 7, 54)


def corner(name, size, points, turn=0):
    """The points count from the picture's middle, y up, along the edge that arrives. Walls turn some by 90 degrees."""
    if turn:
        points = [(y * turn, -x * turn) for x, y in points]
    d = 'L'.join(f'{size / 2 + x:.1f} {size / 2 - y:.1f}' for x, y in points)
    save(f'corners/{name}', size, size, f'<path d="M{d}Z" fill="{INK}"/>')


def wedge(angle):
    """Between the strips of two edges that part at the origin."""
    a = math.radians(angle)
    return [(0, 0), (0, LINE), (LINE * math.tan(a / 2), LINE), (LINE * math.sin(a), LINE * math.cos(a))]


def fold(angle):
    """Where the strips of two edges lie over each other before they meet at the origin."""
    a = math.radians(angle)
    x = LINE * math.tan(a / 2)
    return [(0, 0), (-x, 0), (-x, LINE), (x * math.cos(a), x * math.sin(a))]


def around(points, x, y):
    return [(px - x, py - y) for px, py in points]


# Where the middle of each picture lies, seen from the corner of the drawn outline, is the walls' own rule.
for angle, real in ((30, 26.565), (45, 45), (60, 63.435), (90, 90)):
    corner(f'outer_{angle}', STRIP, around(wedge(real), STRIP / 2, STRIP / 2), turn=-1 if angle == 90 else 0)
    corner(f'inner_{angle}', STRIP, around(fold(real), -STRIP / 2, STRIP / 2), turn=1 if angle == 60 else 0)
for angle, real, size in ((120, 116.565, 28), (135, 135, 36)):
    corner(f'outer_{angle}', size, around(wedge(real), size / 2, 0))
corner('inner_120', 28, around(fold(116.565), -(28 - 10), STRIP))
corner('inner_135', 36, around(fold(135), 18, 0))
