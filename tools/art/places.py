#!/usr/bin/env python3
"""Draws the places behind the levels. Run it after a change; its results are kept.

content/art/backgrounds holds what fills any window: 175 by 240 units, of 8 pixels each, that fit to themselves on the left
and right. content/art/places holds what is there once, and content/places says where it stands and how it moves."""
import json
import math
import random

import svg
from shapes import at, box, dot, flat, oval

W, H = 1400, 1920
PART = 3.2  # pixels of a part for each pixel of the drawings below
dice = random.Random(7)


def line(d, color, width, opacity=1):
    return (f'<path d="{d}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" '
            f'opacity="{opacity}"/>')


# ---- What fills the window

def height(x, top, swings):
    """Of a line of hills that ends where it began: (waves in the width, height, phase) add up."""
    return top - sum(h * math.sin(2 * math.pi * (n * x / W + p)) for n, h, p in swings)


def hills(top, swings, color):
    points = [f'{x} {height(x, top, swings):.0f}' for x in range(0, W + 1, 20)]
    return f'<path d="M{"L".join(points)}V{H}H0Z" fill="{color}"/>'


def on(top, swings, shape, *places):
    """Things that stand on a line of hills: (x, scale)."""
    return ''.join(at(x, height(x, top, swings) + 6, shape, s) for x, s in places)


def ridge(top, heights, color):
    """Straight slopes from peak to peak, with a valley between two."""
    step = W / len(heights)
    points = ''.join(f'L{step * i:.0f} {top - h * .35:.0f}L{step * (i + .5):.0f} {top - h:.0f}' for i, h in enumerate(heights))
    return f'<path d="M0 {top - heights[0] * .35:.0f}{points}L{W} {top - heights[0] * .35:.0f}V{H}H0Z" fill="{color}"/>'


def canopy(top, swing, color):
    points = [f'{x} {top + swing * abs(math.sin(math.pi * 7 * x / W)) + swing * .5 * math.sin(2 * math.pi * 2 * x / W):.0f}' for x in range(0, W + 1, 10)]
    return f'<path d="M0 0H{W}L{"L".join(reversed(points))}Z" fill="{color}"/>'


def cloud(x, y, s, color='#fff', opacity=.85):
    return at(x, y, flat('M0 0a46 46 0 0 1 20 -88a74 74 0 0 1 138 -20a58 58 0 0 1 62 108z', color, opacity), s)


def dots(count, color, low, high, sizes=(3, 4, 6), opacity=.8):
    """None as high as the number of the level is written: there they would look like a part of it."""
    thrown = [(dice.randint(10, W - 10), dice.randint(low, high), dice.choice(sizes)) for _ in range(count)]
    return f'<g fill="{color}" opacity="{opacity}">' + ''.join(
        f'<circle cx="{x}" cy="{y}" r="{r}"/>' for x, y, r in thrown if y > 300) + '</g>'


def beams(color, opacity):
    return ''.join(flat(f'M{x} 0h{w}L{x + w - 420} 1500h{-w - 90}z', color, opacity) for x, w in ((520, 130), (800, 70), (1130, 150)))


def background(name, sky, body):
    stops = ''.join(f'<stop offset="{at_}" stop-color="{color}"/>' for at_, color in sky)
    svg.save(f'backgrounds/{name}', W, H, f'<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">{stops}</linearGradient></defs>'
             f'<rect width="{W}" height="{H}" fill="url(#sky)"/>{body}')


FAR, NEAR = ((1, 50, .1), (3, 40, .3)), ((2, 50, .7), (1, 36, .45))
TREE = box(-5, -60, 10, 64, 4, '#4fb083') + dot(0, -66, 34, '#4fb083')
FIR = flat('M0 -150L38 -80H20L52 -20H8V0H-8V-20H-52L-20 -80H-38Z', '#a3c4e4')
CACTUS = line('M0 0V-150M0 -50H-46V-100M0 -80H46V-124', '#a3c48a', 28)
CORAL = line('M0 0V-120M0 -50L-36 -92M0 -70L38 -114', '#f0a9c0', 20)
WEED = line('M0 0q-26 -40 0 -80t0 -84', '#4fc0a8', 17)

background('meadow', ((0, '#5cc3f7'), (.65, '#c9f0ff'), (1, '#fff3d6')),
           cloud(250, 480, .9) + cloud(930, 650, .65) + hills(1180, FAR, '#a5e5cd')
           + on(1330, NEAR, TREE, (120, 1), (200, .7), (430, .6), (1040, .7), (1120, 1), (1330, .8)) + hills(1330, NEAR, '#7ad3a8'))

background('dusk', ((0, '#7a66ba'), (.4, '#d9688f'), (.66, '#ffb26b'), (1, '#ffe0a0')),
           cloud(900, 380, .9, '#ffb6b0', .5) + cloud(240, 560, .6, '#ffc9a8', .5) + ridge(1300, (330, 190, 420, 250, 300), '#cf6690')
           + hills(1330, NEAR, '#b4557f'))

PEAK = flat('M0 0L62 83L22 70L-6 100L-50 78Z', '#fff')
background('snow', ((0, '#7fb4e8'), (.6, '#dcecfb'), (1, '#ffffff')),
           cloud(960, 420, .8) + ridge(1330, (520, 330, 610, 400), '#b9d2ec') + at(175, 810, PEAK, 1.35) + at(875, 720, PEAK, 1.5)
           + at(525, 1000, PEAK, .9) + at(1225, 930, PEAK, 1) + dots(50, '#fff', 100, 1150, (5, 7), .9)
           + on(1350, NEAR, FIR, (110, 1.1), (210, .8), (420, .7), (900, 1.2), (1000, .8), (1290, .9)) + hills(1350, NEAR, '#e6f1fb'))

# Below smoke that hides the sky
background('volcano', ((0, '#e2543c'), (.3, '#e2543c'), (.68, '#ff9a58'), (1, '#ffb067')),
           canopy(520, 80, '#48183a') + canopy(380, 70, '#3f1632') + canopy(230, 60, '#32102a')
           + ridge(1400, (170, 260, 140, 220, 190, 250), '#d96a52') + hills(1370, NEAR, '#c4585a'))

SEA = 1130
background('harbour', ((0, '#4fb9c9'), (.4, '#bfeee0'), (.58, '#fff2c6'), (1, '#fff2c6')),
           cloud(800, 420, .8) + cloud(140, 620, .6) + box(0, SEA, W, H - SEA, 0, '#5fbdcc') + box(0, SEA, W, 14, 0, '#c8f4ee', opacity=.8)
           + ''.join(line(f'M{x} {y}q26 -18 52 0t52 0', '#a8e4e6', 10, .8)
                     for x, y in ((60, 1220), (420, 1260), (820, 1230), (1180, 1290), (220, 1350), (640, 1370), (1020, 1390), (90, 1480), (520, 1500), (900, 1520))))

MESA = flat('M0 0L40 -280H250L290 0z', '#eda873') + flat('M24 -160H266L276 -100H14z', '#e2955f') + flat('M38 -262H252L256 -230H34z', '#e2955f')
background('desert', ((0, '#ffb347'), (.5, '#ffe39a'), (.7, '#fff3c9'), (1, '#fff3c9')),
           at(90, 1310, MESA, 1.3) + at(930, 1310, MESA, 1, flip=1.4) + hills(1230, FAR, '#fbdc97')
           + on(1360, NEAR, CACTUS, (170, 1), (1080, .8), (1190, .55)) + hills(1360, NEAR, '#f3c878'))


def palm(x, y, s):
    leaves = ''.join(at(0, -330, flat('M0 0Q64 -64 150 -4Q76 -18 0 16z', '#62ba80'), 1, a, f) for a, f in ((0, 1), (-34, 1), (34, 1), (0, -1), (34, -1), (-34, -1)))
    return at(x, y, line('M0 0Q20 -160 0 -330', '#86c084', 24) + leaves, s)


background('jungle', ((0, '#2f9a78'), (.45, '#8fd695'), (.75, '#e9f7a8'), (1, '#e9f7a8')),
           beams('#fbffd0', .2) + palm(260, 1330, 1.2) + palm(1120, 1330, 1) + hills(1250, ((5, 34, .1), (2, 30, .3)), '#b2e094')
           + hills(1390, ((4, 26, .4), (3, 26, .1)), '#93d088') + canopy(300, 70, '#35967a') + canopy(190, 60, '#1c6e58'))


def tower(x, w, h, color, light):
    windows = ''.join(box(x + 18 + i * 34, 1260 - h + 26 + j * 48, 17, 24, 3, light, opacity=.55)
                      for i in range((w - 20) // 34) for j in range((h - 20) // 48) if dice.random() < .5)
    return box(x, 1260 - h, w, h + 200, 6, color) + windows


background('night', ((0, '#0d0d38'), (.4, '#211a5e'), (.68, '#2a1a5c'), (1, '#2a1a5c')),
           dots(46, '#fff', 60, 700) + ''.join(tower(*each) for each in (
               (10, 130, 330, '#241c60', '#8fe6ff'), (160, 110, 240, '#281f66', '#ffd98a'), (290, 150, 470, '#241c60', '#ff9fe0'),
               (470, 100, 280, '#281f66', '#8fe6ff'), (590, 130, 390, '#241c60', '#ffd98a'), (750, 110, 220, '#281f66', '#ff9fe0'),
               (880, 120, 430, '#241c60', '#8fe6ff'), (1020, 130, 300, '#281f66', '#ffd98a'), (1170, 90, 500, '#241c60', '#ff9fe0'), (1280, 110, 260, '#281f66', '#8fe6ff')))
           + box(0, 1092, W, 22, 0, '#1a1450') + ''.join(box(x, 1092, 26, 240, 0, '#1a1450') for x in range(120, W, 350))
           + flat(f'M0 1290H110V1250H290V1310H400V1270H620V1316H700V1260H880V1300H1010V1264H1210V1306H{W}V{H}H0Z', '#3c1c50')
           + ''.join(box(x, 1350, 46, 36, 6, '#ffd98a', opacity=.6) for x in (50, 330, 560, 780, 1100, 1290)))

TURRET = box(0, -150, 90, 300, 0, '#c0b3d8') + ''.join(box(-10 + 41 * i, -176, 28, 30, 0, '#c0b3d8') for i in range(3))
background('castle', ((0, '#8a9be0'), (.45, '#dcc8ee'), (.7, '#ffe6d8'), (1, '#ffe6d8')),
           cloud(960, 430, .8) + cloud(150, 520, .7) + hills(1150, FAR, '#cfc1e6') + box(0, 1190, W, 260, 0, '#c0b3d8')
           + ''.join(box(x, 1164, 40, 40, 0, '#c0b3d8') for x in range(15, W, 70)) + at(130, 1190, TURRET) + at(1180, 1190, TURRET)
           + ''.join(box(x, y, 46, 20, 5, '#b3a5cd') for x, y in ((60, 1240), (330, 1270), (480, 1230), (760, 1260), (960, 1236), (1120, 1280), (1320, 1250)))
           + hills(1350, NEAR, '#bfdcb0'))

background('sea', ((0, '#4fe0e0'), (.4, '#37acd8'), (.75, '#5cc8e0'), (1, '#5cc8e0')),
           beams('#e8ffff', .16) + hills(1200, ((4, 44, .2), (3, 40, .6)), '#44a5cf')
           + on(1350, NEAR, CORAL, (150, 1), (1090, 1.2), (1280, .7)) + on(1350, NEAR, WEED, (250, 1), (290, .7), (960, .9), (1180, 1))
           + hills(1350, NEAR, '#7fd8dc'))

background('clouds', ((0, '#7fc4ff'), (.4, '#d4c8ff'), (.68, '#ffe4f0'), (1, '#ffffff')),
           ''.join(cloud(x, y, s, '#fff', .55) for x, y, s in ((-60, 1290, 1.7), (1340, 1290, 1.7), (300, 1270, 1.3), (640, 1300, 1.8), (1010, 1280, 1.4)))
           + ''.join(cloud(x, y, s, '#fff', .9) for x, y, s in ((1100 - W, 1420, 1.3), (60, 1420, 1.5), (430, 1430, 1.7), (800, 1430, 1.5), (1100, 1420, 1.3)))
           + box(0, 1370, W, H, 0, '#fff', opacity=.9))

CRATER = oval(0, 0, 60, 17, '#6d749c')
background('moon', ((0, '#0b0d26'), (.5, '#1f2450'), (1, '#1f2450')),
           dots(80, '#fff', 60, 1100) + hills(1200, ((3, 50, .1), (4, 30, .6)), '#757cae') + hills(1340, NEAR, '#9098c0')
           + at(160, 1420, CRATER) + at(820, 1440, CRATER, .8) + at(1220, 1400, CRATER, .7))

# ---- What is there once

drawings = {}


def part(name, width, height_, body):
    """Around 0, 0."""
    drawings[name] = body
    svg.save_around(f'places/{name}', math.ceil(width * PART), math.ceil(height_ * PART), at(0, 0, body, PART))


def thing(name, picture=None, x=0, y=0, order=1, color=None, scale=None, turn=0, children=(), menu=None):
    """A node of a template, in units of the world. In the menu it may have a place (x, y, size) of its own."""
    node = {'name': name, 'position': [x, y]}
    if scale:
        node['scale'] = scale
    if turn:
        node['rotation'] = turn
    if picture:
        file = picture if '/' in picture else f'art/places/{picture}'
        look = {'type': 'SpriteRenderer', 'sprite': file, 'sortingLayer': 'Background', 'sortingOrder': order}
        node['components'] = [look | ({'color': color} if color else {})]
    if menu:
        node.setdefault('components', []).append({'type': 'MenuPlace', 'position': list(menu[:2]), 'size': menu[2]})
    if children:
        node['children'] = list(children)
    return node


def moving(target, field, *keys, ease='InOutSine'):
    """Each key but the first is reached softly."""
    return {'target': target, 'field': field, 'keys': [list(key) + ([ease] if i and ease else []) for i, key in enumerate(keys)]}


def crossing(target, seconds, left, right, phase=0.0, tilt=0.0, height=0.0):
    """Passes at even speed and comes again; in the widest windows, too, it leaves unseen. Rises by the tilt on its way to the
    middle, where it is as high as said."""
    turn = round(seconds * (1 - phase), 2)
    tracks = []
    for field, begin, end in (('position.x', left, right), ('position.y', height - tilt, height + tilt))[:2 if tilt else 1]:
        middle = round(begin + (end - begin) * phase, 1)
        keys = [[0, middle], [turn, end]] + ([[turn + .001, begin], [seconds, middle]] if phase else [])
        tracks.append({'target': target, 'field': field, 'keys': keys})
    return tracks


def place(name, seconds, things, moves, eyes=0):
    """Who comes nearer sees it grow around the height of his eyes: what stands lower comes down."""
    folder = svg.ART.parent / 'places'
    folder.mkdir(exist_ok=True)
    land = {'name': 'Land', 'position': [0, -eyes], 'components': [{'type': 'Animator', 'controller': f'places/{name}_moves'}], 'children': things}
    template = {'position': [0, eyes], 'children': [land]}
    clip = {'loop': True, 'duration': seconds, 'tracks': moves}
    animator = {'states': [{'name': 'Live', 'clip': 'live'}], 'clips': {'live': clip}}
    for file, content in ((f'{name}.template', template), (f'{name}_moves.animator', animator)):
        (folder / f'{file}.json').write_text(laid_out(content) + '\n')


def laid_out(value, indent=0):
    """What fits stands on one line."""
    flat_ = json.dumps(value)
    if len(flat_) + indent <= 116 or not isinstance(value, (dict, list)):
        return flat_
    pad = ' ' * (indent + 4)
    if isinstance(value, dict):
        rows, ends = [f'{json.dumps(key)}: {laid_out(each, indent + 4)}' for key, each in value.items()], '{}'
    else:
        rows, ends = [laid_out(each, indent + 4) for each in value], '[]'
    return f'{ends[0]}\n{pad}' + f',\n{pad}'.join(rows) + f'\n{" " * indent}{ends[1]}'


part('sun', 100, 100, dot(0, 0, 49, '#fff', .28) + dot(0, 0, 34, '#fff'))
SUN = {'meadow': ('#fff6cf', 30, 58, 1), 'dusk': ('#ffeaa8', -28, 5, 1.5), 'snow': ('#ffffff', -36, 62, .8), 'desert': ('#fffbe0', 26, 50, 1.2)}


def sun(name):
    color, x, y, size = SUN[name]
    return thing('Sun', 'sun', x, y, 0, color, size)


part('mill', 40, 104, at(0, 50, flat('M-17 0L-11 -74H11L17 0z', '#f4f7e8') + flat('M4 -74H11L17 0H5z', '#e2ead6') + flat('M-15 -72Q0 -98 15 -72z', '#f7a58c') + box(-5, -20, 10, 20, 5, '#c9a57e')))
part('sails', 124, 124, ''.join(at(0, 0, box(-2, -58, 4, 58, 0, '#c9a57e') + box(2, -56, 13, 42, 2, '#fff', opacity=.7), 1, a) for a in (20, 110, 200, 290)) + dot(0, 0, 5, '#c9a57e'))
place('meadow', 16, [sun('meadow'), thing('Mill', 'mill', 2, -10), thing('Sails', 'sails', 2, 2, 2)],
      [moving('Sails', 'rotation', (0, 0), (16, -360), ease=None)])

part('balloon', 70, 124, at(0, 0, flat('M-30 -8A32 34 0 1 1 30 -8Q22 20 8 34H-8Q-22 20 -30 -8z', '#ffdf8a') + flat('M-12 -6Q-14 -50 0 -54Q14 -50 12 -6Q8 24 4 34H-4Q-8 24 -12 -6z', '#ff9d80') + line('M-8 34l2 14M8 34l-2 14', '#7d4380', 2) + box(-9, 47, 18, 13, 4, '#7d4380')))
place('dusk', 40, [sun('dusk'), thing('Balloon', 'balloon', -34, 44, 2)],
      [moving('Balloon', 'position.x', (0, -34), (20, 34), (40, -34)), moving('Balloon', 'position.y', (0, 44), (10, 52), (20, 40), (30, 50), (40, 44)),
       moving('Balloon', 'rotation', (0, 0), (10, -4), (20, 0), (30, 4), (40, 0))])

part('cabin', 60, 70, line('M0 -28v22', '#7f9cc6', 4) + box(-24, -10, 48, 34, 9, '#f7a094') + box(-17, -4, 15, 13, 3, '#fff') + box(3, -4, 15, 13, 3, '#fff'))
ROPEWAY = 20  # degrees
HOOK = -8.8  # from the cable to the middle of a cabin
place('snow', 60, [sun('snow'), thing('Ropeway', x=0, y=42, children=[thing('Cable', 'art/white', 0, 0, 1, '#8fadd2', [250, .3], turn=ROPEWAY)]
                                      + [thing(f'Cabin{i}', 'cabin', 0, HOOK, 2) for i in range(3)])],
      [track for i in range(3) for track in crossing(f'Ropeway/Cabin{i}', 60, -220, 220, (.34, .68, 0)[i], 220 * math.tan(math.radians(ROPEWAY)), HOOK)], eyes=42)

part('volcano', 360, 200, at(-196, -252, flat('M20 350L150 156H242L372 350z', '#c4627a') + flat('M242 156L372 350H250L212 156z', '#b6566e') + flat('M146 162Q170 148 196 152T246 162L262 192Q250 214 242 190Q230 176 222 206Q214 262 204 214Q196 182 184 198Q174 236 164 204Q150 186 134 186z', '#ff9a3d') + flat('M160 160Q196 148 234 160Q226 176 196 172T160 160z', '#ffe37a')))
part('spark', 20, 20, dot(0, 0, 9, '#fff'))
SPARKS = [(f'Spark{i}', x, h, begin) for i, (x, h, begin) in enumerate(((-16, 30, 0), (10, 38, .7), (-5, 46, 1.5), (18, 26, 2.3), (3, 34, 3)))]
place('volcano', 4, [thing('Glow', 'sun', 0, 16, 0, '#ffb35a80', 2.2), thing('Mountain', 'volcano', 0, -14)]
      + [thing(name, 'spark', 0, 14, 2, '#ffe37a' if i % 2 else '#ffb34a', .7) for i, (name, *_) in enumerate(SPARKS)],
      [track for name, x, h, begin in SPARKS for track in (
          {'target': name, 'field': 'position.x', 'keys': [[0, 0], [begin, 0], [begin + 1, x]]},
          {'target': name, 'field': 'position.y', 'keys': [[0, 14], [begin, 14], [begin + .5, 14 + h, 'OutQuad'], [begin + 1, 14, 'InQuad']]},
          {'target': name, 'field': 'scale', 'keys': [[0, 0], [begin, 0], [begin + .1, .8], [begin + 1, .2]]})], eyes=20)

part('lighthouse', 70, 250, at(-70, -179, flat('M44 300L54 116H86L96 300z', '#fff') + flat('M51.4 164H88.6L91 208H49zM46.5 254H93.5L96 300H44z', '#f7a396') + box(50, 100, 40, 18, 3, '#6faabc') + box(58, 78, 24, 22, 3, '#ffe37a') + flat('M54 78L70 58L86 78z', '#f58a7e')))
part('light', 330, 150, flat('M-164 -4L164 -74V74L-164 4z', '#fff7c8', .5))
house = lambda x, w, h, c, r: box(x, -h, w, h, 0, c) + flat(f'M{x - 5} {-h}L{x + w / 2} {-h - 24}L{x + w + 5} {-h}z', r) + ''.join(box(x + 8 + i * (w - 26), 14 - h, 10, 14, 2, '#fff3c4') for i in (0, 1))
part('houses', 140, 130, at(-64, 60, house(0, 40, 70, '#ffcaa6', '#e3988b') + house(42, 36, 94, '#a9dbe0', '#7bb0c0') + house(80, 44, 60, '#ffe2a6', '#e3988b')))
part('boat', 100, 112, at(0, 30, flat('M-46 0H46L32 24H-32z', '#f58377') + flat('M-46 0H46L43 7H-43z', '#fff') + box(-3, -80, 5, 80, 0, '#b9855a') + flat('M6 -78Q46 -46 42 -8H6z', '#fff') + flat('M-7 -66Q-34 -38 -34 -8H-7z', '#ffe9b8')))
place('harbour', 24, [thing('Light', 'light', 83, 41, 1, scale=[2.2, 1.6]), thing('Lighthouse', 'lighthouse', -38, 16, 2), thing('Houses', 'houses', 40, -3, 1), thing('Boat', 'boat', 0, -14, 3)],
      [moving('Boat', 'rotation', *((i * 2, 5 if i % 2 else -5) for i in range(13))), moving('Boat', 'position.x', (0, -8), (12, 12), (24, -8)),
       moving('Light', 'scale.y', (0, 1.6), (6, .5), (12, 1.6), (18, .5), (24, 1.6))], eyes=-22)

part('tumbleweed', 56, 56, ''.join(f'<ellipse rx="24" ry="{r}" fill="none" stroke="#cda472" stroke-width="4" transform="rotate({a})"/>' for r, a in ((24, 0), (10, 0), (10, 60), (10, 120))))
HOPS, GROUND = 16, -22
place('desert', 24, [sun('desert'), thing('Weed', 'tumbleweed', -70, GROUND, 2)],
      crossing('Weed', 24, -220, 220, .34) + [moving('Weed', 'rotation', (0, 0), (24, -2880), ease=None), {
          'target': 'Weed', 'field': 'position.y', 'keys': [[0, GROUND]] + [key for i in range(HOPS) for key in (
              [1.5 * i + .75, GROUND + 12 + i % 2 * 8, 'OutQuad'], [1.5 * i + 1.5, GROUND, 'InQuad'])]}], eyes=-22)

part('monkey', 60, 170, at(-2, 60, line('M0 -140Q8 -50 0 -18', '#5a9f68', 5) + line('M0 -34L-4 2M0 -20L10 4', '#a37a5c', 8) + line('M-6 34q-30 10 -26 -14', '#a37a5c', 6) + oval(2, 22, 15, 20, '#a37a5c') + line('M-6 38l-8 14M10 38l10 10', '#a37a5c', 8)
                              + dot(-17, 0, 7, '#d3ab86') + dot(21, 0, 7, '#d3ab86') + dot(2, 0, 18, '#a37a5c') + oval(2, 4, 13, 11, '#ecc9a2') + dot(-3, 1, 2.5, '#4a3a3a') + dot(7, 1, 2.5, '#4a3a3a') + line('M-3 8q5 5 10 0', '#4a3a3a', 2)))
place('jungle', 6, [thing('Liana', x=6, y=84, menu=(0, 42, .73), children=[thing('Monkey', 'monkey', 0, -26, 2)])],
      [moving('Liana', 'rotation', (0, -20), (1.5, 20), (3, -20), (4.5, 20), (6, -20))], eyes=84)

part('moon', 70, 70, flat('M8 -30A31 31 0 1 0 30 12A27 27 0 0 1 8 -30z', '#e8e4ff'))
part('train', 190, 40, box(-30, -17, 124, 34, 10, '#7a86d8') + ''.join(box(-20 + i * 27, -10, 20, 14, 3, '#ffe9b0', opacity=.8) for i in range(4)) + box(-30, 8, 124, 4, 0, '#fff', opacity=.4) + line('M-44 -8h-26M-44 4h-44', '#7a86d8', 4, .6))
place('night', 14, [thing('Moon', 'moon', -30, 62, menu=(9.2, 9, .42)), thing('Train', 'train', -90, -11.2, 2)], crossing('Train', 14, -230, 230, .3), eyes=-16.5)


def keep(x, w, h, color, roof):
    return (box(x, -h, w, h, 0, color) + ''.join(box(x - 5 + i * (w - 2) / 3, -h - 12, 12, 14, 0, color) for i in range(4))
            + flat(f'M{x - 8} {-h - 8}L{x + w / 2} {-h - 70}L{x + w + 8} {-h - 8}z', roof) + line(f'M{x + w / 2} {-h - 68}v-30', '#9a8cb0', 4)
            + flat(f'M{x + w / 2 - 7} {52 - h}v-18a7 7 0 0 1 14 0v18z', '#8d80a6'))


part('castle', 270, 262, at(-193, 126, keep(152, 82, 150, '#bfb2d2', '#e78ea2') + keep(74, 46, 110, '#b1a3c8', '#86a3dc') + keep(268, 46, 128, '#b1a3c8', '#86a3dc')))
part('flag', 50, 28, flat('M-24 -10q12 -8 24 0t24 0v20q-12 8 -24 0t-24 0z', '#ffd27a'))
FLAGS = ((f'Flag{i}', (x - 193) * .32, (126 - y) * .32 - 4) for i, (x, y) in enumerate(((193, 22), (97, 62), (291, 44))))
flags = [thing(name, x=round(x, 1), y=round(y_, 1), children=[thing('Cloth', 'flag', 7.7, 0, 2)]) for name, x, y_ in FLAGS]
place('castle', 2, [thing('Keep', 'castle', 0, 2)] + flags,
      [track for i in range(3) for track in (moving(f'Flag{i}', 'scale.x', (0, 1), (.5, .82), (1, 1), (1.5, .88), (2, 1)),
                                             moving(f'Flag{i}', 'rotation', (0, 4), (1, -5), (2, 4)))], eyes=20)

part('whale', 200, 100, at(-24, 4, flat('M-70 0Q-66 -44 -6 -44Q54 -44 74 -8Q86 -12 92 -34Q110 -26 104 -8Q118 -6 122 10Q100 18 80 10Q50 38 -10 34Q-64 32 -70 0z', '#4c86c8') + flat('M-69 6Q-30 18 20 14Q40 12 56 20Q30 36 -10 34Q-60 32 -69 6z', '#cdeafa')
                              + dot(-42, -8, 5, '#27487a') + line('M-62 8q12 6 24 0', '#27487a', 3) + flat('M-4 14Q6 44 30 44Q28 22 16 12z', '#4279b8')))
part('bubble', 24, 24, '<circle r="9" fill="#fff" fill-opacity=".25" stroke="#e8ffff" stroke-width="3"/>')
BUBBLES = [(f'Bubble{i}', x, size, begin) for i, (x, size, begin) in enumerate(((-40, 1, 0), (-36, .6, 9), (34, .9, 20), (40, .6, 31), (8, .7, 42)))]
place('sea', 60, [thing('Whale', 'whale', 70, 36, 1)] + [thing(name, 'bubble', x, -60, 2, scale=size) for name, x, size, _ in BUBBLES],
      crossing('Whale', 60, 230, -230, .36)
      + [moving('Whale', 'position.y', *((i * 6, 44 if i % 2 else 34) for i in range(11))),
         moving('Whale', 'rotation', *((i * 6, 4 if i % 2 else -4) for i in range(11)))]
      + [{'target': name, 'field': 'position.y', 'keys': [[0, -60], [begin, -60], [begin + 14, 125]]} for name, _, _, begin in BUBBLES])

# Its feet reach down to the lowest floors of the chapter.
part('rainbow', 420, 300, at(0, 59, ''.join(f'<path d="M{-r} 91V0A{r} {r} 0 0 1 {r} 0V91" fill="none" stroke="{c}" stroke-width="13" opacity=".55"/>' for r, c in ((196, '#ff9fb0'), (183, '#ffd98a'), (170, '#a4ecb0'), (157, '#9fd0ff')))))
part('island', 120, 130, at(0, 12, flat('M-50 0H50Q40 34 12 42Q0 62 -10 42Q-42 32 -50 0z', '#cdaadd') + flat('M-54 -8Q0 -24 54 -8Q56 8 36 6Q24 18 10 6Q-6 18 -20 6Q-40 14 -54 -8z', '#a2e5b6') + box(-22, -36, 6, 24, 0, '#c4a0bc') + dot(-19, -44, 17, '#ffc0da')))
place('clouds', 12, [thing('Rainbow', 'rainbow', 0, -32.6, scale=1.15), thing('Left', 'island', -30, 34, 2), thing('Right', 'island', 32, 54, 2, scale=.8)],
      [moving('Left', 'position.y', (0, 30), (3, 38), (6, 30), (9, 38), (12, 30)), moving('Right', 'position.y', (0, 58), (6, 50), (12, 58)),
       moving('Left', 'rotation', (0, -2), (6, 2), (12, -2))])

part('earth', 130, 130, dot(0, 0, 62, '#8fd0ff', .18) + dot(0, 0, 48, '#5c9fe6') + at(-84, -104, flat('M50 72Q76 58 92 74Q84 92 96 102Q80 124 62 112Q66 92 44 92zM104 118q22 -16 26 2q-8 18 -24 22z', '#86d096')))
part('saucer', 110, 56, at(0, 10, flat('M-24 -8A24 26 0 0 1 24 -8z', '#bfeaff') + dot(0, -14, 9, '#8fdc98') + dot(-3, -16, 2, '#123') + dot(4, -16, 2, '#123') + oval(0, 0, 52, 14, '#a99ae0') + oval(0, -4, 46, 8, '#cfc4ff') + ''.join(dot(x, 4, 4, '#ffe37a') for x in (-32, -11, 11, 32))))
part('ray', 120, 190, flat('M-24 -94L-58 94H58L24 -94z', '#b8ffd0', .4))
part('sheep', 60, 44, line('M-9 6v12M9 6v12', '#7a80a0', 4) + ''.join(dot(a, b, 9, '#fff') for a, b in ((-11, -2), (0, -8), (11, -2), (-5, 3), (6, 3))) + oval(-21, -7, 8, 9, '#5a6188') + dot(-23, -9, 2.5, '#fff'))
place('moon', 16, [thing('Earth', 'earth', -30, 56, menu=(9, 9, .28)),
                   thing('Saucer', x=28, y=2, scale=.45, children=[thing('Ray', 'ray', 0, -32, 1, '#ffffff70'), thing('Sheep', 'sheep', 0, -56, 2, '#8f94b8'), thing('Hull', 'saucer', 0, 0, 3, '#8f94b8')])],
      [moving('Saucer', 'position.x', (0, 20), (8, 32), (16, 20)), moving('Saucer', 'rotation', (0, -4), (4, 4), (8, -4), (12, 4), (16, -4)),
       moving('Saucer/Sheep', 'position.y', (0, -56), (7, -14), (9, -14), (16, -56)), moving('Saucer/Sheep', 'rotation', (0, 0), (7, 40), (9, 40), (16, 0))], eyes=20)

# ---- What stands for them in the menu

def badge(name, sky, far, near, *emblems):
    shapes = (box(0, 0, 116, 116, 0, sky) + flat('M0 66C18 50 38 52 54 66C74 80 92 62 116 56V116H0z', far)
              + ''.join(at(x, y, drawings[drawing], s) for drawing, x, y, s in emblems) + flat('M0 90C26 76 50 80 70 90C90 98 102 90 116 86V116H0z', near))
    svg.save(f'ui/place_{name}', 116, 116, '<defs><clipPath id="round"><circle cx="58" cy="58" r="50"/></clipPath></defs><g clip-path="url(#round)">'
             + shapes + '</g><circle cx="58" cy="58" r="50" fill="none" stroke="#20233d" stroke-width="9"/>')


badge('meadow', '#6fcbf8', '#a5e5cd', '#57be8f', ('mill', 58, 66, .74), ('sails', 58, 47, .6))
badge('dusk', '#ff9a6b', '#cf6690', '#8a4a88', ('balloon', 58, 46, .62))
badge('snow', '#9fd0f8', '#b9d2ec', '#ffffff', ('cabin', 58, 50, 1))
badge('volcano', '#8a2a40', '#c65a52', '#f0724a', ('volcano', 58, 64, .42))
badge('harbour', '#8fdce0', '#5fbdcc', '#3f9fb4', ('boat', 58, 58, .72))
badge('desert', '#ffc860', '#fbdc97', '#eeb868', ('tumbleweed', 58, 56, 1))
badge('jungle', '#4fb488', '#b2e094', '#5fb070', ('monkey', 56, 16, .84))
badge('night', '#2a2470', '#4c3ca6', '#a04ab0', ('moon', 38, 38, .5), ('train', 62, 66, .62))
badge('castle', '#b4b4ea', '#cfc1e6', '#9fcf90', ('castle', 58, 54, .32))
badge('sea', '#37acd8', '#44a5cf', '#7fd8dc', ('whale', 56, 52, .48))
badge('clouds', '#a8c8ff', '#e4d8ff', '#ffffff', ('rainbow', 58, 72.8, .24), ('island', 58, 60, .6))
badge('moon', '#1f2450', '#6d739c', '#b4b9d4', ('saucer', 58, 48, .72))
