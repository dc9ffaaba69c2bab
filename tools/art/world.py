#!/usr/bin/env python3
"""Makes the kit's world: the ground of each place and what stands on it, the people, and the scene that joins them with
the buildings of builder.py. Run it after a change; its results are kept in content/kit/builder."""
import json
import math

import svg
from builder import TURNING, flag
from solids import ball, box, moved, plate, tube, write_model

GRASS, EARTH, SAND, STONE, WATER, TILE = '#8ee068', '#9b6645', '#ffe6b0', '#ccd4e4', '#6fc8f5', '#e3d4ff'
GREY_GRASS, GREY_EARTH, DARK, GREY = '#a9bac6', '#8790ab', '#4a5078', '#aab6ca'
WOOD, BROWN, CREAM, WHITE, GOLD, METAL = '#c98a4b', '#8a5528', '#ffe9c2', '#f1f4fb', '#ffc83d', '#9fb0c6'
RED, BLUE, GREEN, PURPLE, YELLOW = '#f4503f', '#3f8cf0', '#45c767', '#9a5cf0', '#ffe27a'
RADIUS = 5.8  # of a place
PITCH, FIELD = 33, 40  # how the camera looks down, and its whole angle


# Grounds

def flat(parts, ink=0):
    return [{**part, 'ink': ink, 'castsShadow': False} for part in parts]


def patch(x, z, w, color, d=None):
    """Lies on the ground, with a thin border."""
    d = d or w
    return flat([tube(x, 0, z, w + .12, .006, '#20233d', d=d + .12), tube(x, 0, z, w, .011, color, d=d)])


def island(grass, earth):
    return [{**tube(0, -1.9, 0, RADIUS * 1.72, 1.5, earth, top=1.1), 'ink': .09}, {**tube(0, -.42, 0, RADIUS * 2, .42, grass), 'ink': .09}]


GROUNDS = {
    'village': patch(0, -1, 6, SAND, 5) + flat([tube(0, 0, -1, 4.6, .013, '#fff1cd', d=3.7)]),
    'castle': patch(0, -.6, 7, STONE, 6) + flat([box(x, 0, z, .9, .013, .5, '#b9c3d9') for x, z in ((-1.6, -1.8), (.3, -2.5), (1.9, -1.2), (-.4, -.4), (-2.3, .2), (1.2, .5))]),
    'harbour': patch(1.9, -.3, 6.6, WATER, 6.4) + flat([tube(1.9, 0, -.3, 5.7, .013, '#8bd7fa', d=5.4)]) + patch(-3.2, -.8, 3.4, SAND, 3.8),
    'fair': patch(0, -.6, 8.2, TILE, 6.4) + flat([tube(x, 0, z, .8, .013, c) for x, z, c in
             ((-2.6, -2, '#ffc9dd'), (0, -2.8, '#fff0b8'), (2.6, -2, '#bfe4ff'), (-3.2, 0, '#fff0b8'), (3.2, 0, '#ffc9dd'), (0, -.6, '#ffffff'))]),
}

# What stands there

def tree(x, z, s=1, color=GREEN):
    return [tube(x, 0, z, .26 * s, .5 * s, BROWN), tube(x, .4 * s, z, 1.25 * s, 1.1 * s, color, top=.25), tube(x, 1.1 * s, z, .95 * s, 1.1 * s, color, top=0)]


def bush(x, z, s=1, color=GREEN):
    return [ball(x, -.15 * s, z, .9 * s, color, h=.8 * s), ball(x + .5 * s, -.15 * s, z - .1, .65 * s, color, h=.6 * s)]


def rock(x, z, s=1):
    return [box(x, 0, z, .8 * s, .5 * s, .6 * s, GREY, top=(.6, .6), bevel=.08 * s, turn=(0, 30 * x, 0))]


COLORS = ['#ffd23f', RED, '#4fd372', '#4fa0ff']


def rim(degrees, radius=RADIUS - .3):
    return radius * math.sin(math.radians(degrees)), -radius * math.cos(math.radians(degrees))


def bar(a, b, width, color):
    """Straight from one point to another."""
    (x1, y1, z1), (x2, y2, z2) = a, b
    length = math.dist(a, b)
    yaw = math.degrees(math.atan2(x2 - x1, z2 - z1))
    pitch = math.degrees(math.acos((y2 - y1) / length))
    return {**box(x1, y1, z1, width, length, width, color, turn=(round(pitch, 2), round(yaw, 2), 0)), 'ink': 0}


def garland(start, end, count, height=.95, poles=True):
    """Bulbs on a wire along the front of the rim: its parts, and where the bulbs are."""
    parts, bulbs = [], []
    posts = [rim(start + (end - start) * i / count) for i in range(count + 1)]
    for x, z in posts if poles else []:
        parts += [tube(x, 0, z, .17, height + .1, WOOD)]
    for (x1, z1), (x2, z2) in zip(posts, posts[1:]):
        points = [(x1 + (x2 - x1) * t, height - .95 * t * (1 - t), z1 + (z2 - z1) * t) for t in (0, .25, .5, .75, 1)]
        parts += flat([bar(a, b, .045, '#20233d') for a, b in zip(points, points[1:])])
        for x, y, z in points[1:4]:
            color = COLORS[len(bulbs) % 4]
            parts.append({**tube(x, y - .1, z, .21, .03, color, turn=(PITCH - 90, 0, 0)), 'ink': .035, 'castsShadow': False})  # a disc, turned to the viewer
            bulbs.append((x, y - .1, z, color))
    return parts, bulbs


def bridge(length):
    """From the origin away."""
    planks = [box(0, -.06, .3 + .42 * i, 1.1, .09, .34, WOOD) for i in range(int(length / .42))]
    rails = [tube(x, 0, z, .13, .6, BROWN) for x in (-.58, .58) for z in (.15, length / 2, length - .15)]
    return planks + rails + flat([bar((x, .5, .15), (x, .5, length - .15), .05, BROWN) for x in (-.58, .58)])


def key():
    """Winds the whole place up."""
    bows = [part for y in (.4, -.4) for part in (tube(-1.1, y, .1, .86, .2, GOLD, turn=(-90, 0, 0)), tube(-1.1, y, -.08, .42, .05, '#b97316', turn=(-90, 0, 0)))]
    return [tube(0, 0, 0, .66, .16, GOLD, turn=(0, 0, 90)), tube(0, 0, 0, .26, .9, GOLD, turn=(0, 0, 90))] + bows


def outline_of_u(radius, width, height, steps=10):
    outer = [(radius * math.cos(math.pi * i / steps), height + radius * math.sin(math.pi * i / steps)) for i in range(steps + 1)]
    inner = [((radius - width) * math.cos(math.pi * i / steps), height + (radius - width) * math.sin(math.pi * i / steps)) for i in range(steps, -1, -1)]
    return [(round(x, 3), round(y, 3)) for x, y in [(radius, 0)] + outer + [(-radius, 0), (-(radius - width), 0)] + inner + [(radius - width, 0)]]


LOCK = [plate(0, .35, 0, outline_of_u(.62, .24, .35), .26, METAL), box(0, -.95, 0, 1.75, 1.35, .7, GOLD, bevel=.12),
        {**tube(0, -.25, -.36, .42, .06, '#20233d', turn=(-90, 0, 0)), 'ink': 0}, {**box(0, -.6, -.4, .15, .36, .06, '#20233d'), 'ink': 0}]

SITE = [box(0, 0, 0, 2.3, .16, 2, STONE)] + [box(x, .16, z, .14, 1.05, .14, WOOD) for x in (-.98, .98) for z in (-.82, .82)] \
    + [box(0, 1.15, .82, 2.2, .12, .14, WOOD), box(-.98, 1.15, 0, .14, .12, 1.6, WOOD), box(0, .16, .84, 1.8, .6, .14, '#e0a46c'), box(-.98, .16, .2, .14, .42, 1.1, '#e0a46c')] \
    + [box(.2 + .5 * i, .16, .1, .42, .16, .7, '#e8843c') for i in range(2)] + [box(.45, .32, .1, .42, .16, .7, '#e8843c')] \
    + [tube(1.6, .13 + .2 * (i == 2), -.6 + (.28, -.02, .13)[i], .26, 1.1, BROWN, turn=(0, 20, 90)) for i in range(3)] \
    + [tube(-.35, .16, -1.15, .1, .8, WOOD), box(-.35, .65, -1.22, .9, .54, .1, YELLOW), box(-.35, .76, -1.3, .08, .32, .06, BROWN, turn=(0, 0, 30)),
       box(-.48, .97, -1.31, .32, .14, .08, METAL, turn=(0, 0, 30))]

BALLOON = [ball(0, 1.5, 0, 2.9, RED, h=3.2), {**ball(0, 1.49, 0, 1.2, WHITE, h=3.23, d=2.95), 'ink': 0}, {**ball(0, 1.49, 0, 2.95, WHITE, h=3.23, d=1.2), 'ink': 0},
           tube(0, 1.45, 0, .75, .2, GOLD)] + [bar((x * .3, 1.5, z * .3), (x * .38, .6, z * .38), .05, '#20233d') for x in (-1, 1) for z in (-1, 1)] \
    + [box(0, 0, 0, .72, .62, .72, WOOD, top=(1.15, 1.15)), box(0, .58, 0, .9, .1, .9, BROWN)]

CANNON_FOOT = [box(0, .15, 0, .7, .3, 1.1, WOOD)] + [tube(x, .32, z, .62, .16, BROWN, turn=(0, 0, -90 if x > 0 else 90)) for x in (-.34, .34) for z in (0,)]
CANNON_BARREL = [tube(0, 0, -.35, .62, 1.35, DARK, top=.82, turn=(90, 0, 0)), tube(0, 0, .85, .66, .2, DARK, turn=(90, 0, 0)), ball(0, -.3, -.42, .6, DARK)]

STAND = [tube(0, 0, 0, 1.6, .2, STONE), tube(0, .2, 0, 1.25, .42, WHITE), tube(0, .62, 0, 1.4, .12, GOLD)]

PROPS = {
    'village': {
        'trees': tree(-4.4, 2.6, 1.15) + tree(-3.5, 3.9, .9) + tree(4.3, 2.9, 1.05) + tree(3.2, 4.1, 1.2),
        'bushes': bush(-5, .1) + bush(4.7, -.9, .9) + rock(-4.9, -1.4, .8) + rock(5.1, .6, .7),
        'lane': [box(x, 0, 4.7 - abs(x) * .12, .12, .5, .12, WHITE) for x in (-1.5, -.9, -.3, .3, .9, 1.5)] + [box(0, .24, 4.62, 3.2, .1, .08, WHITE)],
    },
    'castle': {
        'left_tower': [tube(-4.3, 0, 2.3, 1.1, 2, '#e4e9f4'), tube(-4.3, 2, 2.3, 1.45, 1.2, BLUE, top=0)] + flag(-4.3, 3.1, 2.3, YELLOW, .6),
        'right_tower': [tube(4.3, 0, 2.3, 1.1, 1.7, '#e4e9f4'), tube(4.3, 1.7, 2.3, 1.45, 1.2, BLUE, top=0)] + flag(4.3, 2.8, 2.3, RED, .6),
        'wall': [box(x, 0, 3.9 - abs(x) * .16, 1.6, 1, .5, '#e4e9f4', turn=(0, x * 8, 0)) for x in (-2.6, 2.6)]
            + [box(x + s, 1, 3.9 - abs(x) * .16 - s * x * .04, .36, .3, .5, '#e4e9f4', turn=(0, x * 8, 0)) for x in (-2.6, 2.6) for s in (-.55, 0, .55)],
        'trees': tree(-5, .2, .8) + tree(5, .3, .9) + bush(-4.6, -2, .8),
        'flags': flag(-2.5, 0, -4.4, BLUE, 1.5) + flag(2.5, 0, -4.4, RED, 1.5),
    },
    'harbour': {
        'pier': [box(-.7 + .42 * i, .02, -3.2, .36, .16, 1.3, WOOD) for i in range(6)] + [tube(x, 0, z, .2, .5, BROWN) for x in (-.8, 1.5) for z in (-3.9, -2.5)],
        'barrels': [tube(-4.3, 0, -1.9, .6, .75, WOOD), tube(-3.7, 0, -2.5, .6, .75, WOOD), box(-4.7, 0, -.9, .7, .6, .7, '#e0a46c')],
        'palms': [part for x, z in ((-4.6, 2.4), (-2.9, 4.1)) for part in [tube(x, 0, z, .3, 2, WOOD, top=.6)]
                  + [box(x + .1 * math.cos(a), 1.95, z + .1 * math.sin(a), .5, 1.3, .1, GREEN, top=(.2, 1), turn=(75, 90 - math.degrees(a), 0)) for a in (.3, 1.5, 2.8, 4, 5.3)]],
        'buoys': [tube(3.9, 0, -2.7, .5, .4, RED, top=.6), ball(3.9, .35, -2.7, .2, WHITE), tube(4.6, 0, 1.6, .5, .4, YELLOW, top=.6)] + rock(.6, 4.4, 1.2) + rock(1.7, 4.5, .8),
    },
    'fair': {
        'gate': [box(x, 0, 0, .36, 1.7, .36, WHITE) for x in (-.95, .95)] + [box(0, 1.7, 0, 2.6, .55, .36, PURPLE, bevel=.08)]
            + [{**ball(-.9 + .45 * i, 1.87, -.23, .18, COLORS[i % 4]), 'ink': .03} for i in range(5)],
        'stall': [box(-4.6, 0, -1, 1.2, .8, .8, CREAM)] + [box(-5.05 + .3 * i, 1.5, -1, .3, .3, 1.1, RED if i % 2 else WHITE, top=(1, .4)) for i in range(4)]
            + [tube(x, .8, -1.2, .07, .8, BROWN) for x in (-5.1, -4.1)],
        'tickets': [box(4.7, 0, -1, .9, 1.4, .9, BLUE), box(4.7, 1.4, -1, 1.2, .6, 1.2, RED, top=(0, 0)), box(4.7, .7, -1.48, .5, .4, .08, YELLOW)],
        'trees': tree(-4.5, 2.6, .95, '#5ad17c') + tree(4.5, 2.7, 1.05, '#5ad17c') + bush(0, 5, .9),
    },
}

PLACED = {'gate': {'position': [2.3, 0, -4.35], 'rotation': [0, -27, 0]}}

# Pictures

def person(name, base, shade, has_cap, cheers):
    p, skin = svg.path, '#ffc794'
    arms = 'M-16 -34L-33 -62M16 -34L33 -62' if cheers else 'M-17 -36L-30 -18M17 -36L30 -18'
    body = p('M-9 -14V-3M9 -14V-3', width=16) + p('M-9 -14V-4M9 -14V-4', stroke=shade, width=7)
    body += p(arms, width=18) + p(arms, stroke=skin, width=8)
    body += p('M-19 -12Q-21 -46 0 -46Q21 -46 19 -12Z', base, width=6) + svg.circle(0, -62, 25, skin, 6)
    body += p('M-26 -64Q-24 -92 0 -91Q24 -92 26 -64Q0 -76 -26 -64Z', base, width=6) if has_cap else p('M-26 -62Q-26 -90 0 -89Q26 -90 26 -62Q8 -78 -26 -62Z', '#7a4a2b', width=6)
    body += svg.circle(-9, -60, 3.6, svg.INK, 0) + svg.circle(9, -60, 3.6, svg.INK, 0)
    body += p('M-7 -52h14q-1 10 -7 10t-7 -10z', '#8c2f3a', width=3) if cheers else p('M-7 -50Q0 -44 7 -50', width=4)
    svg.save(f'../kit/builder/people/{name}_{"glad" if cheers else "calm"}', 92, 104, body, -46, -99)


PEOPLE = {'red': (svg.RED, 1), 'blue': (svg.BLUE, 1), 'green': (svg.GREEN, 0), 'purple': (svg.PURPLE, 0), 'gold': (svg.GOLD, 1)}
for name, ((base, shade, _), has_cap) in PEOPLE.items():
    for cheers in (False, True):
        person(name, base, shade, has_cap, cheers)


def cloud(color, shade):
    puffs = [(-62, 0, 34), (-28, -22, 42), (22, -30, 48), (64, -4, 36), (0, 6, 38)]
    body = ''.join(svg.circle(x, y + 7, r, shade, 0) for x, y, r in puffs) + ''.join(svg.circle(x - 2, y - 1, r - 3, color, 0) for x, y, r in puffs)
    svg.save_around('../kit/builder/people/cloud', 204, 170, f'<g transform="translate(0 14)">{body}</g>')


cloud('#ffffff', '#cfe0ee')

# The scene

def place(x, y, z):
    return [round(v, 3) for v in (x, y, z)]


def eye(name, target, distance, height):
    """Where a camera sees the target at a height of the picture, from -1 at its foot to 1."""
    angle = math.radians(PITCH) - math.atan(height * math.tan(math.radians(FIELD / 2)))
    x, y, z = target
    return {'name': name, 'position': place(x, y + distance * math.sin(angle), z - distance * math.cos(angle)), 'rotation': [PITCH, 0, 0]}


def model(name, kind, **more):
    return {'name': name, **more, 'components': [{'type': 'ModelRenderer', 'model': f'kit/builder/models/{kind}'}]}


def target(path, size, height):
    return [{'type': 'RayTarget', 'center': [0, height, 0], 'size': size}, {'type': 'BuilderFreeLookTarget', 'anchor': path}]


def someone(name, x, z, kind, **more):
    return {'template': f'kit/builder/people/{kind}', 'name': name, 'position': place(x, 0, z), **more}


def building(name):
    if name not in TURNING:
        return model(name, name)
    pivot, _, moves = TURNING[name]
    turning = model('Turning', f'{name}_turning', position=list(pivot))
    turning['components'].append({'type': 'Animator', 'controller': f'kit/builder/{moves}_moves', 'unscaled': True})
    return model(name, name, children=[turning])


def item(location, name, variants, x, z, size, turn, people):
    path = f'@{location}/{name}'
    nodes = {v: f'{v}_ads' if i else v for i, v in enumerate(variants)}  # all but the first cost a video, too
    return [eye(f'{name}Eye', (x * .55, 1, z * .6), 25, .42), eye(f'{name}Near', (x, 1.2, z), 8 + 4 * size, .05), {
        'name': name, 'position': place(x, 0, z), 'rotation': [0, turn, 0], 'scale': size,
        'components': [
            {'type': 'ItemGroup', 'itemId': name, 'variants': [{'variantId': v, 'sceneNode': f'{path}/{n}'} for v, n in nodes.items()],
             'cameraAnchor': f'@{location}/{name}Eye', 'availableWhenVisibleRoots': [f'{path}/Life'], 'zeroBuilding': f'{path}/Site'},
            {'type': 'ItemGroupVfx', 'anchors': [{'anchor': f'{path}/Effects', 'shape': 'building'}]}],
        'children': [{**building(v), 'name': n} for v, n in nodes.items()] + [
            {'name': 'Effects'},
            {'name': 'Life', 'components': target(f'@{location}/{name}Near', [2.6, 2.8, 2], 1.4),
             'children': [{**someone(f'Person{i}', px, pz, kind), 'components': [{'type': 'BuilderCharacterAnimations'}]} for i, (px, pz, kind) in enumerate(people)]},
            {'name': 'Site', 'components': [{'type': 'ItemGroupZeroBuilding', 'destroyingTime': 0.9, 'ZeroObjects': f'{path}/Site/Things', 'objectsActivatedOnDestroying': [f'{path}/Site/Dust']}],
             'children': [model('Things', 'site'), {'template': 'kit/builder/effects/dust', 'name': 'Dust', 'active': False}]}]}]


def decoration(location, name, places):
    path = f'@{location}/Decor/{name}'
    x = sum(p[0] for p in places) / 4
    z = sum(p[1] for p in places) / 4
    pieces = [{'name': f'{name}{i + 1}', 'position': place(px - x, 0, pz - z),
               'components': [{'type': 'DecorItem', 'root': f'{path}/{name}{i + 1}/Body', 'showVfx': [f'{path}/{name}{i + 1}/Shine/Stars']}],
               'children': [model('Body', f'{name}{i + 1}'), {'template': 'kit/builder/effects/shine', 'name': 'Shine'}]} for i, (px, pz) in enumerate(places)]
    return {'name': 'Decor', 'children': [{
        'name': name, 'position': place(x, 0, z),
        'components': [{'type': 'DecorObject', 'icon': f'kit/builder/cards/{name}'}] + target(f'{path}/Eye', [4, 1.4, 1.2], .7),
        'children': [eye('Eye', (0, .5, 0), 12, .1)] + pieces}]}


def halos(bulbs):
    return {'name': 'Bulbs', 'components': [{'type': 'LightBulbsController'}], 'children': [
        {'name': f'{i}_halo', 'position': place(*b[:3]), 'components': [{'type': 'Billboard', 'sprite': 'art/particles/soft', 'color': b[3] + 'c0', 'height': .8, 'forward': -.15}]}
        for i, b in enumerate(bulbs)]}


def puff(i, x, y, z, size, color='#ffffff', forward=2.8):
    return {'name': f'Puff{i}', 'position': place(x, y, z), 'components': [{'type': 'Billboard', 'sprite': 'kit/builder/people/cloud', 'height': size, 'color': color, 'forward': forward}]}


LOCKED_PUFFS = [(-3.6, .7, -2.4, 2.8), (3.5, .7, -2.2, 2.9), (0, .8, -3.4, 3.4), (-2, 1.2, -1.2, 3.8), (2.1, 1.2, -1, 3.8), (-4, 1.1, .6, 3.2), (4, 1.1, .8, 3.2),
                (0, 1.6, .6, 4), (-2.5, 1.7, 1.6, 3.8), (2.6, 1.7, 1.6, 3.8), (0, 2, 2.6, 3.6)]


def locked():
    towers = [tube(-1.9, 0, 2.4, 1.6, 4.2, GREY), tube(-1.9, 4.2, 2.4, 2.3, 2.4, DARK, top=0), tube(1.8, 0, 2.9, 1.3, 2.9, GREY), tube(1.8, 2.9, 2.9, 1.9, 2, DARK, top=0)]
    return {'name': 'Closed', 'components': [{'type': 'ModelRenderer', 'model': 'kit/builder/models/ground_closed', 'isGround': True}],
            'children': [model('Towers', 'towers_closed')] + [puff(i, *p, color=('#ffffff', '#e9f2fb')[i % 2]) for i, p in enumerate(LOCKED_PUFFS)]}, towers


CLOSED, TOWERS = locked()

PLACES = {'village': (0, 0), 'castle': (6.3, 15.5), 'harbour': (-6.7, 15), 'fair': (-.3, 28.5)}
LINKS = {'castle': 'village', 'harbour': 'village', 'fair': 'castle'}
ITEMS = {
    'village': [('home', ('cottage', 'windmill'), -3, .7, 1.2, -24, [(-.3, -1.9, 'red'), (1.2, -1.5, 'green')]),
                ('bakery', ('donut', 'cupcake'), 3, .7, 1.2, 24, [(.1, -1.9, 'blue'), (-1.1, -1.6, 'purple')]),
                ('spring', ('well', 'fountain'), 0, 2.9, 1.15, 0, [(-1.1, -1.5, 'gold'), (1, -1.6, 'blue')])],
    'castle': [('keep', ('tower', 'palace'), 0, 2.6, 1.45, 0, [(-.8, -1.6, 'blue'), (.9, -1.7, 'red')]),
               ('forge', ('smithy', 'barracks'), -3.1, -.7, 1.15, -24, [(1.2, -1.5, 'gold')]),
               ('farm', ('stable', 'kennel'), 3.1, -.7, 1.15, 24, [(-1, -1.7, 'green')])],
    'harbour': [('beacon', ('lighthouse', 'belfry'), -3, 1.9, 1.35, 0, [(.6, -1.4, 'red'), (-.7, -1.5, 'gold')]),
                ('dock', ('ship', 'submarine'), 2, .4, 1.35, 12, [(-1.6, -2.5, 'blue')])],
    'fair': [('ride', ('carousel', 'wheel'), -2.4, 1.7, 1.35, -14, [(.9, -1.7, 'purple'), (-.6, -1.8, 'red')]),
             ('stage', ('circus', 'theatre'), 2.5, 1.6, 1.35, 14, [(-.7, -1.8, 'green'), (.7, -1.9, 'blue')])],
}
DECOR = {'village': ('garden', [(-2.1, -4.1), (-.75, -4.5), (.75, -4.5), (2.1, -4.1)]),
         'harbour': ('lamps', [(-4.3, -2.9), (-2.6, -3.8), (-3.3, -.6), (-1.5, -.9)]),
         'fair': ('benches', [(-3.4, -2.6), (3.4, -2.6), (-1.5, -2.6), (1.5, -2.6)])}


def location(name):
    x, z = PLACES[name]
    pieces = [model(piece, f'{name}_{piece}', **PLACED.get(piece, {})) for piece in PROPS[name]]
    for piece, parts in PROPS[name].items():
        write_model(f'kit/builder/models/{name}_{piece}', parts)
    spans = (-62, 62, 7) if name in ('village', 'castle') else (-50, 50, 6)
    wire, bulbs = garland(*spans)
    write_model(f'kit/builder/models/{name}_garland', wire)
    pieces.append({**model('Garland', f'{name}_garland'), 'children': [halos(bulbs)]})
    if name in LINKS:
        px, pz = PLACES[LINKS[name]]
        way, turn = math.dist((x, z), (px, pz)), math.degrees(math.atan2(px - x, pz - z))
        write_model(f'kit/builder/models/{name}_bridge', bridge(way - 2 * RADIUS + .3))
        edge = RADIUS - .15
        pieces.append(model('Bridge', f'{name}_bridge', position=place(edge * (px - x) / way, 0, edge * (pz - z) / way), rotation=[0, round(turn, 2), 0]))
    write_model(f'kit/builder/models/ground_{name}', island(GRASS if name != 'fair' else '#86dca0', EARTH) + GROUNDS[name])
    if name == 'castle':
        pieces.append({'template': 'kit/builder/cannon', 'name': 'Cannon', 'position': [1.6, 0, -3.7], 'rotation': [0, 125, 0], 'scale': 1.1})
    if name == 'fair':
        pieces.append({'template': 'kit/builder/judge', 'name': 'Judge', 'position': [0, 0, -1.1]})
    controller = {'type': 'LocationController', 'locationId': name, 'cameraAnchor': f'@{name}/Anchor'}
    components, closed = [controller], []
    if name in DECOR:
        controller['decorRoot'] = f'@{name}/Decor'
    if name != 'village':
        components.append({'type': 'LocationLockVisual', 'buildingIconTransform': f'@{name}/Lock', 'terrainRoot': f'@{name}/Closed', 'earthStaticRoots': [f'@{name}/Ground']})
        closed = [CLOSED, model('Lock', 'lock', position=[0, 4, -2.6], rotation=[PITCH, 0, 0], scale=1.25)]
    ground = {'name': 'Ground', 'components': [{'type': 'ModelRenderer', 'model': f'kit/builder/models/ground_{name}', 'isGround': True}]}
    if name == 'village':
        ground['children'] = [model('Key', 'key', position=place(-3.55, -1.05, -4.35), rotation=[0, -38, 18], scale=1.15)]
    children = [eye('Anchor', (0, .8, 0), 31.5, .06), ground] + closed + [{'name': 'Things_initial', 'children': pieces}]
    for each in ITEMS[name]:
        children += item(name, *each)
    if name in DECOR:
        children.append(decoration(name, *DECOR[name]))
    return {'name': name, 'position': [x, 0, z], 'components': components, 'children': children}


def stand(kind, x, z):
    path = f'@Stands/{kind}'
    return {'trophyType': kind, 'objectAnchor': f'{path}/Place', 'cameraAnchor': f'{path}/Anchor', 'builderFreeLookTargetGo': f'{path}/Target'}, {
        'name': kind, 'position': place(x, 0, z), 'components': [{'type': 'ModelRenderer', 'model': 'kit/builder/models/stand'}],
        'children': [{'name': 'Place', 'position': [0, .76, 0]}, eye('Anchor', (0, 1.5, 0), 12.5, .12), {'name': 'Target', 'components': target(f'{path}/Anchor', [1.6, 2.4, 1.6], 1.2)}]}


STANDS = [stand('hunter', -4.1, -2.3), stand('mason', 4.1, -2.3)]

for name, parts in {'lock': LOCK, 'site': SITE, 'balloon': BALLOON, 'key': key(), 'stand': STAND, 'cannon_foot': CANNON_FOOT, 'cannon_barrel': CANNON_BARREL,
                    'towers_closed': TOWERS, 'ground_closed': island(GREY_GRASS, GREY_EARTH),
                    'sign': [tube(0, 0, 0, .08, .9, WOOD), tube(0, .95, -.02, .7, .08, WHITE, turn=(-90, 0, 0)), {**plate(0, .95, -.12, [(-.08, -.2), (.08, -.2), (.08, .2), (-.08, .2)], .04, RED), 'ink': 0}]}.items():
    write_model(f'kit/builder/models/{name}', parts)

SKY = [(-9, -6, 2, 3.4), (10, -7, 6, 4.4), (-16, -5, 18, 5), (17, -6, 24, 6), (-9, 8, 34, 4), (10, 9, 40, 5), (4, -9, 8, 3.6), (-3, -10, 20, 5)]
home = eye('', (0, .8, 0), 31.5, .06)['position']
SCENE = {
    'components': [{'type': 'Landscape', 'eye': '@Eye', 'sortingOrder': -100},
                   {'type': 'BuilderController', 'fairCamera': '@Eye', 'locationUnlockVfx': 'kit/builder/effects/opening'},
                   {'type': 'BuilderScrollZone', 'size': [13, 29], 'centerOffset': [-.2, round(home[2] + 13.5, 2)]}],
    'children': [location(name) for name in PLACES] + [
        {'name': 'Stands', 'components': [{'type': 'TrophyRoots', 'trophyRoots': [s[0] for s in STANDS], 'spawnVfx': 'kit/builder/effects/trophy'}], 'children': [s[1] for s in STANDS]},
        {'name': 'Sky', 'children': [puff(i, *p, color='#ffffffd0', forward=0) for i, p in enumerate(SKY)] + [
            {**model('Balloon', 'balloon', position=[-2.2, 2.8, 8.5]), 'components': [{'type': 'ModelRenderer', 'model': 'kit/builder/models/balloon'}, {'type': 'HotAirBalloon'}],
             'children': [{'name': 'Pilot', 'position': [0, .35, 0], 'components': [{'type': 'Billboard', 'sprite': 'kit/builder/people/blue_glad', 'height': .95, 'forward': 0}]}]}]},
        {'name': 'Eye', 'position': home, 'rotation': [PITCH, 0, 0], 'components': [{'type': 'Camera', 'isOrthographic': False, 'fieldOfView': FIELD, 'narrowestAspect': 0.5625, 'depth': 1, 'background': '#8fd6ff'}]}],
}


def text(value, indent=0):
    """On one line where it fits."""
    line = json.dumps(value)
    if len(line) + indent <= 116 or not isinstance(value, (dict, list)):
        return line
    space = ' ' * (indent + 4)
    if isinstance(value, dict):
        rows = [f'{space}{json.dumps(k)}: {text(v, indent + 4)}' for k, v in value.items()]
        return '{\n' + ',\n'.join(rows) + '\n' + ' ' * indent + '}'
    return '[\n' + ',\n'.join(space + text(v, indent + 4) for v in value) + '\n' + ' ' * indent + ']'


(svg.ART.parent / 'kit/builder/scene.template.json').write_text(text(SCENE) + '\n')
