#!/usr/bin/env python3
"""Makes what can be built in the kit's world: models into content/kit/builder/models, and a picture of each into
content/kit/builder/cards. Run it after a change; its results are kept."""
import math

from solids import ball, box, moved, plate, save_picture, tube, write_model
from svg import INK

WHITE, CREAM, STONE, DARK = '#f1f4fb', '#ffe9c2', '#b9c3d6', '#4c5a72'
RED, BLUE, YELLOW, GREEN = '#f4503f', '#3f8cf0', '#ffc83d', '#45c767'
PURPLE, PINK, ORANGE, WATER = '#9a5cf0', '#ff8ec2', '#e8843c', '#7fd6ff'
WOOD, BROWN, GLASS = '#c98a4b', '#7d4a1f', '#ffe27a'


def house(w, h, d, walls, roof, rise=1.1, over=.28):
    return [box(0, 0, 0, w, h, d, walls), box(0, h, 0, w + 2 * over, rise, d + 2 * over, roof, top=(0, 1)),
            box(0, h, -d / 2 - over, w * .8, rise * .72, .12, walls, top=(0, 1))]


def arch(w, h):
    """Round above."""
    bow = [(w / 2 * math.cos(math.pi * i / 8), h - w / 2 + w / 2 * math.sin(math.pi * i / 8)) for i in range(9)]
    return [(-w / 2, 0), (w / 2, 0)] + [(round(x, 3), round(y, 3)) for x, y in bow]


def inlay(x, y, z, outline, border, color):
    """Let into a wall, with a border of its own."""
    return [{**plate(x, y, z, border, .12, INK), 'ink': 0}, {**plate(x, y, z - .03, outline, .12, color), 'ink': 0}]


def door(x, z, w=.5, h=.85, color=BROWN):
    return inlay(x, 0, z, arch(w, h), arch(w + .11, h + .055), color)


def window(x, y, z, w=.42, h=.42):
    outline, border = ([(-a / 2, 0 - b), (a / 2, 0 - b), (a / 2, c), (-a / 2, c)] for a, b, c in ((w, 0, h), (w + .11, .055, h + .055)))
    return inlay(x, y, z, outline, border, GLASS)


def turret(x, z, w, h, walls, roof, rise=1.1):
    return [tube(x, 0, z, w, h, walls), tube(x, h, z, w * 1.3, rise, roof, top=0)]


def flag(x, y, z, color=YELLOW, h=.8):
    return [tube(x, y, z, .09, h, DARK), plate(x, y + h, z, [(0, -.42), (.62, -.24), (0, -.02)], .06, color)]


def around(count, radius, make, start=0):
    """Parts side by side in a circle."""
    parts = []
    for i in range(count):
        angle = 2 * math.pi * (i + start) / count
        parts += make(radius * math.cos(angle), radius * math.sin(angle), -360 * (i + start) / count, i)
    return parts


def spokes(x, y, z, count, length, width, color, start=0):
    return [box(x, y, z, width, length, .08, color, turn=(0, 0, 360 * i / count + start)) for i in range(count)]


def ring(x, y, z, radius, count, width, depth, color):
    """Stands upright, made of straight pieces."""
    side = 2 * radius * math.tan(math.pi / count) * 1.12
    return [box(x - radius * math.sin(2 * math.pi * i / count), y + radius * math.cos(2 * math.pi * i / count), z,
                side, width, depth, color, turn=(0, 0, 360 * i / count)) for i in range(count)]


BUILDINGS = {
    'cottage': house(2.2, 1.2, 1.9, CREAM, BLUE) + door(-.45, -1) + window(.5, .5, -.98)
        + [box(.75, 1.4, .5, .34, 1.1, .34, RED)],
    'windmill': [tube(0, 0, 0, 2, 2.3, WHITE, top=.74), tube(0, 2.3, 0, 1.9, 1.2, PURPLE, top=0), *door(0, -.95)]
        + spokes(0, 2.15, -1.05, 4, 1.45, .34, YELLOW, 20) + [ball(0, 1.95, -1.34, .4, RED)],
    'donut': [box(0, 0, 0, 2.5, 1.3, 1.8, CREAM), box(0, 1.3, 0, 2.8, .25, 2.1, ORANGE)] + door(-.7, -.95) + window(.45, .4, -.93, .9, .5)
        + [box(-1.05 + .42 * i, 1.08, -1.2, .42, .14, .62, RED if i % 2 == 0 else WHITE, turn=(-16, 0, 0)) for i in range(6)]
        + [tube(0, 2.5, .3, 2, .6, PINK, turn=(-90, 0, 0)), tube(0, 2.5, -.28, .75, .12, ORANGE, turn=(-90, 0, 0))]
        + [box(.7 * math.cos(a), 2.42 + .7 * math.sin(a), -.33, .08, .2, .06, c, turn=(0, 0, 70 * a))
           for a, c in ((.4, WHITE), (1.5, YELLOW), (2.6, BLUE), (3.6, WHITE), (4.7, GREEN), (5.6, YELLOW))],
    'cupcake': [tube(0, 0, 0, 1.7, 1.3, BLUE, top=1.32), tube(0, 1.3, 0, 2.5, .55, PINK, top=.86), tube(0, 1.85, 0, 1.9, .5, PINK, top=.8),
                tube(0, 2.35, 0, 1.2, .6, PINK, top=.2), ball(0, 2.8, 0, .5, RED), *door(0, -.96, color=WHITE)],
    'well': [tube(0, 0, 0, 1.7, .8, STONE), tube(0, .76, 0, 1.3, .08, WATER), box(-.75, .7, 0, .18, 1.3, .18, WOOD), box(.75, .7, 0, .18, 1.3, .18, WOOD),
             box(0, 2, 0, 2.3, .8, 1.6, RED, top=(1, 0)), box(0, 1, 0, .4, .4, .4, BROWN), tube(0, 1.4, 0, .07, .6, DARK)],
    'fountain': [tube(0, 0, 0, 2.8, .5, WHITE), tube(0, .46, 0, 2.4, .08, WATER), tube(0, .5, 0, .5, .9, WHITE),
                 tube(0, 1.4, 0, .7, .32, WHITE, top=2.1), tube(0, 1.7, 0, 1.2, .07, WATER), tube(0, 1.7, 0, .26, .7, WATER, top=.5), ball(0, 2.3, 0, .42, WATER)],
    'tower': turret(-1.35, .5, .95, 1.7, WHITE, BLUE) + turret(1.35, .5, .95, 1.7, WHITE, BLUE)
        + [tube(0, 0, 0, 1.9, 2.5, WHITE), tube(0, 2.5, 0, 2.2, .3, STONE)]
        + around(8, .95, lambda x, z, turn, i: [box(x, 2.8, z, .36, .3, .36, WHITE, turn=(0, turn, 0))])
        + [tube(0, 2.8, 0, 1.5, 1.4, RED, top=0)] + door(0, -.93, .6, 1) + inlay(-.28, 1.45, -.9, arch(.26, .42), arch(.36, .47), GLASS) + inlay(.3, 1.75, -.9, arch(.26, .42), arch(.36, .47), GLASS) + flag(0, 4.1, 0),
    'palace': [box(0, 0, 0, 2.8, 1.5, 1.8, CREAM), box(0, 1.5, 0, 3, .2, 2, YELLOW), tube(0, 1.7, 0, 1.5, .5, CREAM), ball(0, 1.75, 0, 1.7, YELLOW, h=1.6),
               tube(0, 3.2, 0, .12, .5, DARK)] + turret(-1.4, -.8, .6, 1.9, WHITE, PURPLE, .8) + turret(1.4, -.8, .6, 1.9, WHITE, PURPLE, .8)
        + door(0, -.95, .7, 1, PURPLE),
    'smithy': [box(0, 0, 0, 2.3, 1.2, 1.8, STONE), box(0, 1.2, 0, 2.7, .9, 2.2, DARK, top=(.5, .3)), box(.8, 1.1, .3, .6, 1.6, .6, RED), box(.8, 2.7, .3, .75, .18, .75, DARK)]
        + [box(-.45, 0, -.95, .9, .8, .12, ORANGE), box(-.45, .1, -1, .5, .4, .1, YELLOW), box(.8, 0, -1.5, .4, .35, .3, BROWN), box(.8, .35, -1.5, .8, .22, .34, DARK)],
    'barracks': house(2.8, 1.1, 1.7, WOOD, RED, .9) + door(0, -.9) + [tube(s, .62, -.86, .55, .1, c, turn=(-90, 0, 0)) for s, c in ((-.9, BLUE), (.9, YELLOW))]
        + flag(1.9, 0, -.6, BLUE, 2.6),
    'stable': [box(0, 0, 0, 2.2, 1.2, 2, RED), box(0, 1.2, 0, 2.5, .7, 2.3, DARK, top=(.62, 1)), box(0, 1.9, 0, 1.55, .5, 2.3, DARK, top=(0, 1))]
        + [box(0, 0, -1.05, 1, .95, .1, WHITE), box(0, .06, -1.1, .78, .78, .08, RED), box(0, 1.35, -1.17, .5, .42, .08, GLASS)]
        + [tube(1.7, 0, -.7, .7, .6, YELLOW)],
    'kennel': house(1.7, 1, 1.7, BLUE, RED, .95) + [tube(0, .5, -.84, .9, .08, DARK, turn=(-90, 0, 0)), box(0, 0, -.9, .9, .5, .08, DARK)]
        + [box(0, 1.2, -1.24, .6, .18, .08, BROWN)] + [ball(s, e, -1.26, .24, BROWN) for s in (-.26, .26) for e in (1.08, 1.24)]
        + [tube(1.35, 0, -.9, .6, .22, YELLOW, top=.8)],
    'lighthouse': [tube(0, 0, 0, 2, .35, STONE)] + [tube(0, .35 + .7 * i, 0, 1.5 - .17 * i, .7, RED if i % 2 else WHITE, top=(1.33 - .17 * i) / (1.5 - .17 * i)) for i in range(4)]
        + [tube(0, 3.15, 0, 1.15, .16, DARK), tube(0, 3.31, 0, .66, .5, GLASS), tube(0, 3.81, 0, .95, .6, RED, top=0)] + inlay(0, .35, -.74, arch(.44, .7), arch(.55, .755), BROWN),
    'belfry': [box(0, 0, 0, 1.5, 2, 1.5, CREAM), box(0, 2, 0, 1.75, .18, 1.75, WOOD)] + [box(x, 2.18, z, .2, .9, .2, WOOD) for x in (-.65, .65) for z in (-.65, .65)]
        + [tube(0, 2.3, 0, .8, .6, YELLOW, top=.5), box(0, 3.08, 0, 1.9, 1.2, 1.9, BLUE, top=(0, 0))] + door(0, -.8) + window(0, 1.2, -.78),
    'ship': [box(0, .1, 0, 2.5, .75, 1, BROWN, top=(1.3, 1.2)), box(0, .85, 0, 3.1, .14, 1.15, WOOD), box(-1.1, .99, 0, .9, .5, 1, CREAM), tube(.25, .99, 0, .14, 2.4, WOOD),
             plate(.3, 1.2, -.1, [(.08, 0), (1.25, .12), (.9, 1), (.08, 1.9)], .07, WHITE), plate(.2, 1.2, -.1, [(-.08, .15), (-.85, .2), (-.08, 1.6)], .07, RED)]
        + flag(.25, 3.2, 0, YELLOW, .4),
    'submarine': [ball(0, .1, 0, 3, YELLOW, h=1.3, d=1.3), tube(-.1, 1.2, 0, .8, .7, YELLOW, d=.6), tube(-.1, 1.9, 0, .95, .12, ORANGE, d=.75), tube(.1, 2, 0, .1, .5, DARK), box(.2, 2.4, 0, .34, .14, .14, DARK)]
        + [tube(x, .78, -.56 + .08 * abs(x), .4, .12, WATER, turn=(-90, 0, 0)) for x in (-.7, 0, .7)] + spokes(1.6, .75, 0, 4, .45, .22, RED, 45),
    'carousel': [tube(0, 0, 0, 2.8, .25, RED), tube(0, .25, 0, 2.5, .08, YELLOW), tube(0, .3, 0, .5, 1.6, WHITE)]
        + around(6, 1, lambda x, z, turn, i: [tube(x, .3, z, .07, 1.6, YELLOW), ball(x, .7, z, .5, (BLUE, PINK, WHITE)[i % 3], h=.4)], .5)
        + [tube(0, 1.9, 0, 2.9, .22, YELLOW), tube(0, 2.12, 0, 2.9, 1, RED, top=.06), ball(0, 3.05, 0, .3, YELLOW)],
    'wheel': [box(s, 0, .25, .2, 1.95, .16, BLUE, turn=(0, 0, s * 14)) for s in (-.5, .5)] + ring(0, 1.85, 0, 1.3, 12, .14, .14, WHITE)
        + spokes(0, 1.9, 0, 8, 1.3, .09, WHITE) + [tube(0, 1.9, -.18, .42, .36, YELLOW, turn=(90, 0, 0))]
        + [box(1.36 * math.cos(a), 1.62 + 1.36 * math.sin(a), -.1, .46, .4, .46, (RED, YELLOW, GREEN, PURPLE)[i % 4]) for i, a in enumerate(math.pi * k / 4 + .39 for k in range(8))],
    'circus': [tube(0, 0, 0, 2.7, 1, WHITE), tube(0, 1, 0, 3, .2, YELLOW)] + around(8, 1.33, lambda x, z, turn, i: [box(x, 0, z, .1, 1, .5, RED, turn=(0, turn, 0))], .5)
        + [tube(0, 1.2, 0, 3, 1.5, RED, top=.1), box(0, 0, -1.38, .7, .8, .1, PURPLE)] + flag(0, 2.6, 0, BLUE),
    'theatre': [box(0, 0, .2, 2.7, 1.8, 1.4, PURPLE), box(0, 1.8, .2, 2.9, .2, 1.6, YELLOW), box(0, 2, 0, 1.8, .6, .3, PURPLE, top=(.4, 1)), box(0, 0, -.55, 2.2, .25, .8, WOOD),
                box(0, .25, -.54, 1.7, 1.3, .1, DARK), box(-.72, .25, -.62, .46, 1.3, .12, RED), box(.72, .25, -.62, .46, 1.3, .12, RED), box(0, 1.4, -.64, 1.95, .28, .14, RED)]
        + [ball(s, 2.2, -.25, .4, c) for s, c in ((-.25, YELLOW), (.25, WHITE))],
}

# Decorations, piece by piece.
def flowers(colors):
    bed = [box(0, 0, 0, 1.1, .2, .9, WOOD), box(0, .16, 0, .94, .08, .74, GREEN)]
    return bed + [p for i, c in enumerate(colors) for x, z in [((i % 3 - 1) * .3, (i // 3 - .5) * .34)] for p in (tube(x, .2, z, .05, .2, GREEN), ball(x, .36, z, .24, c))]


LAMP = [tube(0, 0, 0, .4, .16, DARK), tube(0, .16, 0, .11, 1.3, DARK), ball(0, 1.4, 0, .46, GLASS)]
BENCH = [box(x, 0, 0, .12, .34, .5, DARK) for x in (-.45, .45)] + [box(0, .34, 0, 1.2, .1, .5, WOOD), box(0, .5, .22, 1.2, .34, .08, WOOD)]
PIECES = {
    'garden1': flowers([RED, YELLOW, RED, YELLOW, RED, YELLOW]), 'garden2': flowers([PINK, WHITE, PINK, PURPLE, WHITE, PINK]),
    'garden3': [box(0, 0, 0, .6, .5, .6, WOOD), ball(0, .45, 0, .9, GREEN), ball(0, 1.05, 0, .6, GREEN)],
    'garden4': [tube(0, 0, 0, .2, .5, BROWN), tube(0, .4, 0, 1.1, .8, GREEN, top=0), tube(0, .9, 0, .8, .8, GREEN, top=0), ball(0, 1.6, 0, .22, YELLOW)],
    'lamps1': LAMP, 'lamps2': LAMP, 'lamps3': LAMP,
    'lamps4': [tube(0, 0, 0, .4, .16, DARK), tube(0, .16, 0, .12, 1.5, DARK), box(0, 1.5, 0, 1, .1, .1, DARK)] + [ball(x, 1.1, 0, .4, c) for x, c in ((-.45, RED), (.45, GREEN))],
    'benches1': BENCH, 'benches2': BENCH,
    'benches3': [tube(0, 0, 0, .14, 1.4, WOOD), tube(0, 1.2, 0, 1.7, .5, RED, top=0), tube(0, .5, 0, .9, .08, WHITE)],
    'benches4': [box(0, 0, 0, .9, .7, .6, BLUE), box(0, .7, 0, 1, .1, .7, WHITE), ball(-.2, .8, 0, .3, PINK), ball(.2, .8, 0, .3, YELLOW)],
}

BRONZE, SILVER, GOLD = '#d98a4e', '#cfd9ea', '#ffc83d'


def handle(side):
    """A bow beside the cup."""
    outer = [(side * .34 * math.sin(math.pi * i / 8), .3 * math.cos(math.pi * i / 8)) for i in range(9)]
    inner = [(side * .2 * math.sin(math.pi * i / 8), .16 * math.cos(math.pi * i / 8)) for i in range(8, -1, -1)]
    return [(round(x, 3), round(y, 3)) for x, y in outer + inner]


def trophy(metal, level, emblem):
    foot = [tube(0, 0, 0, .9 + .1 * level, .2, DARK), tube(0, .2, 0, .66 + .08 * level, .16, WOOD), tube(0, .36, 0, .4, .1, metal), tube(0, .42, 0, .18, .3, metal)]
    cup = [plate(s * .43, 1.35, 0, handle(s), .12, metal) for s in (-1, 1)]
    cup += [tube(0, .62, 0, .42, .3, metal, top=1.75), tube(0, .92, 0, .74, .85, metal, top=1.28), tube(0, 1.77, 0, 1.04, .08, metal), tube(0, 1.83, 0, .84, .03, DARK)]
    return foot + cup + emblem


TROPHIES = {}
for index, color in enumerate((BRONZE, SILVER, GOLD)):
    TROPHIES[f'hunter_{index + 1}'] = trophy(color, index, [{**tube(0, 1.36, -.42 - .03 * i, w, .1, c, turn=(-90, 0, 0)), 'ink': .03 * (i == 0)} for i, (w, c) in enumerate(((.5, RED), (.34, WHITE), (.17, RED)))])
    TROPHIES[f'mason_{index + 1}'] = trophy(color, index, [box(-.1, 1.05, -.48, .1, .46, .08, BROWN, turn=(0, 0, -24)), box(.08, 1.42, -.5, .42, .18, .13, DARK, turn=(0, 0, -24))])

# What turns in a building: around which place, from which of its parts on, and how.
TURNING = {'windmill': ((0, 2.15, -1.05), -5, 'sails'), 'wheel': ((0, 1.87, 0), 2, 'sails'), 'carousel': ((0, 0, 0), 2, 'carousel')}

for name, parts in {**BUILDINGS, **PIECES, **TROPHIES}.items():
    if name in TURNING:
        (x, y, z), first, _ = TURNING[name]
        write_model(f'kit/builder/models/{name}_turning', moved(parts[first:], -x, -y, -z))
        parts = parts[:first]
    write_model(f'kit/builder/models/{name}', parts)
for name, parts in BUILDINGS.items():
    save_picture(f'../kit/builder/cards/{name}', parts)
SIDES = ((-.7, .6), (.7, .6), (-.7, -.6), (.7, -.6))
for name in ('garden', 'lamps', 'benches'):
    parts = [part for i, (x, z) in enumerate(SIDES) for part in moved(PIECES[f'{name}{i + 1}'], x=x, z=z)]
    save_picture(f'../kit/builder/cards/{name}', parts)
