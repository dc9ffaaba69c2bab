#!/usr/bin/env python3
"""Draws the two places where things are sold between levels: a cart in the wood and a pavilion in a palace garden. Each
becomes pictures in content/art and a skeleton that moves them, with its merchant. Run it after a change; its results are
kept.

Drawn in the pixels of a screen of 1242 by 2208, of which ten are one unit of a level."""
import json
import math

import svg
from shapes import at, box, cut, dot, fade, flat, glow, oval
from svg import GOLD, GREEN, INK, METAL, PURPLE, RED, WOOD, path

MIDDLE, HALF = 621, 1104
GROUND = 1600
COUNTER, SHELF = 754, 1140
CELLS = (296, 621, 946)
LOOP = 12  # seconds


# ---------- a place

class Place:
    """Pictures on bones, the hindmost first."""

    def __init__(self, name):
        self.name = name
        self.at = {'root': (MIDDLE, HALF)}
        self.bones = [{'name': 'root', 'parent': '', 'x': 0, 'y': 0}]
        self.slots, self.skins, self.moves, self.looks, self.colors = [], {'base': {}}, {}, {}, {}

    def bone(self, name, x, y, parent='root'):
        above = self.at[parent]
        self.at[name] = (x, y)
        self.bones.append({'name': name, 'parent': parent, 'x': round((x - above[0]) / 10, 2), 'y': round((above[1] - y) / 10, 2)})

    def put(self, name, x, y, body, across, down, parent='root', picture=None):
        """Around the point; a picture that is there already may be shown again."""
        self.bone(name, x, y, parent)
        if body is not None:
            svg.save_around(f'{self.name}/{name}', 2 * across, 2 * down, body)
        self.slots.append({'name': name, 'bone': name, 'attachment': name})
        self.skins['base'][name] = {name: {'sprite': f'art/{self.name}/{picture or name}'}}

    def choose(self, slot, skin, body, across, down):
        """One of several pictures for a slot that is empty without a skin."""
        svg.save_around(f'{self.name}/{skin.lower()}', 2 * across, 2 * down, body)
        self.skins[skin] = {slot: {slot: {'sprite': f'art/{self.name}/{skin.lower()}'}}}

    def far(self, body, moon):
        """What lies behind everything: larger than any screen, and not as sharp. Wide windows see it again at both sides,
        without a second moon."""
        (svg.ART / self.name).mkdir(exist_ok=True)
        for name, shown, scale in (('far', body, 1), ('side', body.replace(moon, ''), 2)):
            (svg.ART / self.name / f'{name}.svg').write_text(
                f'<svg xmlns="http://www.w3.org/2000/svg" width="{1050 // scale}" height="{1800 // scale}" viewBox="-254 -396 1750 3000">{shown}</svg>\n')
        for name, x in (('left', -174.8), ('right', 174.8)):
            self.bones.append({'name': name, 'parent': 'root', 'x': x, 'scaleX': -1})
        for name, bone, picture in (('left', 'left', 'side'), ('right', 'right', 'side'), ('far', 'root', 'far')):
            self.slots.append({'name': name, 'bone': bone, 'attachment': picture})
            self.skins['base'][name] = {picture: {'sprite': f'art/{self.name}/{picture}'}}

    def move(self, bone, **curves):
        """Each with the times and values of a round."""
        self.moves[bone] = {kind: [[t, v] for t, v in keys] for kind, keys in curves.items()}

    def swing(self, bone, kind, reach, seconds, start=0.0):
        """To and fro without end; the start is a share of one swing."""
        speed = 2 * math.pi * round(LOOP / seconds) / LOOP
        keys = []
        for i in range(4 * round(LOOP / seconds) + 1):
            t = i * math.pi / 2 / speed
            angle = speed * t + 2 * math.pi * start
            keys.append([round(t, 3), round(reach * math.sin(angle), 2), round(reach * speed * math.cos(angle), 2)])
        self.moves.setdefault(bone, {})[kind] = keys

    def shine(self, slot, *keys):
        self.colors[slot] = [[t, f'#ffffff{round(255 * a):02x}'] for t, a in keys]

    def save(self):
        slots = {}
        for slot, keys in self.looks.items():
            slots.setdefault(slot, {})['attachments'] = keys
        for slot, keys in self.colors.items():
            slots.setdefault(slot, {})['colors'] = keys
        data = {'bones': self.bones, 'slots': self.slots, 'skins': self.skins,
                'animations': {'idle': {'duration': LOOP, 'bones': self.moves, 'slots': slots}}}
        lines = [f' "{key}": ' + (
            '[\n' + ',\n'.join('  ' + json.dumps(entry) for entry in value) + '\n ]' if isinstance(value, list) else
            '{\n' + ',\n'.join(f'  "{name}": ' + json.dumps(entry) for name, entry in value.items()) + '\n }') for key, value in data.items()]
        (svg.ART.parent / 'skeletons' / f'{self.name}.skeleton.json').write_text('{\n' + ',\n'.join(lines) + '\n}\n')
        (svg.ART / self.name / 'sprites.json').write_text('{\n    "far": {"alone": true, "pixelsPerUnit": 6},\n    "side": {"alone": true, "pixelsPerUnit": 3}\n}\n')


def ground(earth, top, light, stones):
    o = fade('earth', (0, earth[0]), (1, earth[1])) + path(f'M-300 {GROUND}H1540V2700H-300Z', 'url(#earth)', width=14)
    o += ''.join(oval(x, y, r, r * .7, stones, .5) for x, y, r in ((-120, 1760, 34), (70, 1720, 30), (1170, 1740, 34), (1380, 1800, 30), (170, 1960, 26), (1060, 1990, 30),
                                                                (621, 2120, 24), (30, 2240, 34), (1210, 2270, 30), (500, 2380, 28), (840, 2420, 32)))
    return o + path(f'M-300 {GROUND - 10}H1540v24' + 'q-20 26 -40 0' * 46 + 'z', top, width=12) + box(-300, GROUND - 4, 1840, 11, 5, light)


def shelf_light():
    """Falls from the counter onto one of the things."""
    return fade('beam', (0, '#fff6c0', .75), (1, '#fff0a8', .22)) + flat('M-70 0H70L170 370H-170Z', 'url(#beam)') + oval(0, 366, 156, 16, '#fff6c0', .45)


# ---------- the cart in the wood

def cart():
    p = Place('market')
    wood, shade, light = WOOD[0], WOOD[1], WOOD[2]

    sky = fade('sky', (0, '#173a5e'), (.42, '#2f8b94'), (.62, '#4fae9e'), (1, '#4fae9e')) + box(-254, -396, 1750, 3000, 0, 'url(#sky)')
    sky += ''.join(dot(x, y, r, '#fff6cf', .7) for x, y, r in ((-120, -250, 5), (90, -310, 4), (330, -180, 5), (560, -290, 4), (820, -230, 6), (1010, -330, 4), (1320, -260, 5), (40, -60, 4), (700, -60, 4), (210, 90, 5)))
    moon = dot(1110, 150, 150, '#fff6cf', .10) + dot(1110, 150, 96, '#fff6cf', .75)
    sky += moon

    def fir(x, y, s, color):
        return at(x, y, flat('M-16 0h32v-60h-32z', color) + flat('M0 -330L86 -190H50L118 -60H-118L-50 -190H-86Z', color), s)

    sky += ''.join(fir(x, y, s, '#2a7a80') for x, y, s in ((-170, 1640, 2.6), (40, 1640, 3), (1200, 1660, 3.2), (1420, 1640, 2.5)))
    sky += flat('M-254 1390Q120 1310 621 1350T1496 1340V1700H-254Z', '#1d5c68')
    sky += ''.join(fir(x, y, s, '#17505c') for x, y, s in ((-200, 1720, 2.2), (-64, 1700, 1.9), (1306, 1705, 1.9), (1440, 1720, 2.3)))
    p.far(sky + ground(('#3d5a4a', '#223a38'), '#57b86a', '#a9e68a', '#1a2e2e'), moon)

    # The snail that pulls it sleeps.
    wheel = svg.circle(0, 0, 92, shade, 12) + dot(0, 0, 80, wood) + svg.circle(0, 0, 62, '#22343f', 9)
    wheel += ''.join(at(0, 0, path('M0 0V-60', width=24) + path('M0 0V-60', stroke=light, width=10), 1, a) for a in range(0, 360, 45)) + svg.circle(0, 0, 24, GOLD[0], 9) + dot(-6, -7, 6, GOLD[2])
    under = oval(0, 104, 520, 18, '#16302f', .55) + box(-471, -70, 942, 96, 20, '#1a1638')
    p.put('under', MIDDLE, 1500, under, 530, 130)
    p.put('wheel_left', 250, 1508, wheel, 104, 104)
    p.put('wheel_right', 992, 1508, None, 0, 0, picture='wheel_left')

    # The cart, its shelf and the cupboard below.
    left, right, top, floor = 100, 1142, 400, 1500
    body = fade('wall', (0, '#2b2350'), (1, '#4d3670')) + path(f'M{left + 16} {top}H{right - 16}V{floor}H{left + 16}Z', shade, width=14)
    body += box(left + 26, top + 10, 24, floor - top - 20, 0, wood) + box(right - 50, top + 10, 24, floor - top - 20, 0, wood)
    body += path(f'M{left + 62} 440H{right - 62}V{SHELF + 20}H{left + 62}Z', 'url(#wall)', width=10)
    body += ''.join(box(x, 440, 8, SHELF - 430, 0, '#1f1a3f', opacity=.4) for x in range(left + 130, right - 70, 118))
    for x in (190, 636):  # cupboard doors
        body += box(x, 1268, 416, 190, 18, wood, 11) + box(x + 14, 1280, 388, 20, 9, light) + box(x + 34, 1318, 348, 110, 12, shade, 8)
        body += ''.join(box(x + 40 + 114 * i, 1324, 106, 98, 6, wood) for i in range(3))
    body += svg.circle(590, 1366, 13, GOLD[0], 7) + svg.circle(652, 1366, 13, GOLD[0], 7)
    p.put('cart', MIDDLE, 950, at(-MIDDLE, -950, body), 540, 570)

    lantern = path('M0 -120V-34', width=8) + path('M-34 -10Q0 -54 34 -10Z', GOLD[0], width=9) + path('M-28 -8H28L22 60H-22Z', '#fff3b0', width=9)
    lantern += flat('M0 8q20 26 0 44q-20 -18 0 -44z', '#ff9a3c') + box(-28, 58, 56, 16, 6, GOLD[1], 8)
    for name, x in (('left', 262), ('right', 980)):
        p.bone('hook_' + name, x, 470)
        p.put('glow_' + name, x, 620, glow(170) if name == 'left' else None, 172, 172, 'hook_' + name, 'glow_left')
        p.put('lantern_' + name, x, 594, lantern if name == 'left' else None, 50, 130, 'hook_' + name, 'lantern_left')
        p.swing('hook_' + name, 'rotation', 4, 3, 0 if name == 'left' else .5)
        p.shine('glow_' + name, *((t / 4, .82 + .18 * math.sin(t * 2.1 + x) * math.cos(t * 1.3)) for t in range(4 * LOOP)), (LOOP, .82 + .18 * math.sin(x)))

    roof = awning(left, right, 'roof', RED, '#fff0d6', '#e8cfa6') + banner(PURPLE)
    p.put('roof', MIDDLE, 340, at(-MIDDLE, -340, roof), 590, 180)

    # The merchant leans on his counter. His lamp wanders, and comes back to the best thing.
    fur, dark, pale, pink = '#9a7364', '#74513f', '#c29c86', '#ffb49a'
    p.put('beam', MIDDLE, 786, at(0, -190, shelf_light()), 190, 200)
    p.skins['base']['beam']['beam']['position'] = [0, -19]
    p.move('beam', x=((0, 0), (2.2, 0), (3, -32.5), (4.6, -32.5), (5.6, 32.5), (7.4, 32.5), (8.4, 0), (12, 0)))

    p.bone('mole', MIDDLE, 610)
    coat = path('M-236 176Q-236 96 -110 86H110Q236 96 236 176Z', fur, width=12) + path('M-120 176Q-124 110 -70 88H70Q124 110 120 176Z', '#fff6e5', width=10)
    coat += path('M-150 176Q-154 110 -84 86L-46 176ZM150 176Q154 110 84 86L46 176Z', RED[0], width=10)
    coat += path('M0 100L-52 74V128ZM0 100L52 74V128Z', PURPLE[0], width=9) + svg.circle(0, 100, 15, PURPLE[2], 8)
    p.put('coat', MIDDLE, 610, coat, 250, 190, 'mole')
    p.bone('head', MIDDLE, 690, 'mole')
    head = svg.circle(-140, -40, 34, fur, 11) + svg.circle(140, -40, 34, fur, 11) + dot(-142, -40, 15, pink) + dot(142, -40, 15, pink)
    head += path('M-146 0Q-150 -136 0 -140Q150 -136 146 0Q136 104 0 108Q-136 104 -146 0Z', fur, width=12) + flat('M-138 22Q-100 96 0 100Q100 96 138 22Q126 98 0 102Q-126 98 -138 22Z', dark)
    head += path('M-20 78h20v26q-10 8 -20 0zM0 78h20v26q-10 8 -20 0z', '#fff', width=7) + flat('M4 82h12v20q-6 4 -12 0z', GOLD[0])
    head += path('M-86 46Q-84 4 0 2Q84 4 86 46Q80 84 0 86Q-80 84 -86 46Z', pale, width=10) + path('M-46 60Q-20 80 0 62Q20 80 46 60', width=8)
    head += ''.join(path(f'M{k * 62} {y}l{k * 70} {d}', width=6) for k in (-1, 1) for y, d in ((38, -14), (50, 2), (62, 18)))
    head += ''.join(svg.circle(k * 60, -38, 52, '#dff6ff', 12) + f'<circle cx="{k * 60}" cy="-38" r="46" fill="none" stroke="{GOLD[0]}" stroke-width="8"/>' for k in (-1, 1))
    p.put('face', MIDDLE, 610, head, 170, 160, 'head')
    pupils = ''.join(dot(k * 57, 0, 21, INK) + dot(k * 57 - 8, -9, 8, '#fff') for k in (-1, 1))
    p.put('pupils', MIDDLE, 582, pupils, 90, 30, 'head')
    lids = ''.join(dot(k * 60, 0, 44, fur) + path(f'M{k * 60 - 40} 8q40 22 80 0', width=9) for k in (-1, 1))
    p.put('lids', MIDDLE, 572, lids, 112, 54, 'head')
    front = path('M-10 -46Q0 -56 10 -46', width=14) + oval(0, 18, 33, 24, '#ff7f93', width=10) + oval(-10, 10, 10, 6, '#ffd0d8')
    front += path('M-132 -84Q-132 -206 0 -212Q132 -206 132 -84Q0 -128 -132 -84Z', GOLD[0], width=12) + flat('M126 -92Q128 -192 34 -206Q96 -170 88 -112Z', GOLD[1]) + path('M-104 -116Q-98 -170 -52 -188', stroke=GOLD[2], width=12)
    front += path('M-158 -70Q0 -148 158 -70Q164 -48 140 -46Q0 -106 -140 -46Q-164 -48 -158 -70Z', GOLD[1], width=11) + svg.circle(0, -150, 46, METAL[0], 11) + svg.circle(0, -150, 30, '#fffbe0', 7)
    p.put('helmet', MIDDLE, 610, front, 174, 224, 'head')
    p.looks['lids'] = [[0, '']] + [key for t in (1.3, 4.9, 5.1, 8.8, 10.9) for key in ([t, 'lids'], [round(t + .12, 2), ''])]
    p.move('pupils', x=((0, 0), (2.2, 0), (2.6, -1.4), (4.6, -1.4), (5, 1.4), (7.4, 1.4), (7.8, 0), (12, 0)), y=((0, -1), (8.4, -1), (8.8, 1), (10.6, 1), (11, -1), (12, -1)))
    p.move('head', rotation=((0, 0), (2.2, 0), (3, 5), (4.6, 5), (5.6, -6), (7.4, -6), (8.4, 0), (12, 0)), y=((0, 0), (1.5, .5), (3, 0), (4.5, .5), (6, 0), (7.5, .5), (9, 0), (10.5, .5), (12, 0)))

    board = box(-491, -24, 982, 48, 14, shade, 12) + box(-484, -18, 968, 20, 8, light)
    p.put('counter', MIDDLE, 778, board, 500, 32)
    paw = path('M-62 22Q-74 -40 -20 -46Q52 -54 66 -6Q70 22 60 30Z', pink, width=11) + ''.join(path(f'M{x - 13} 18V42Q{x} 66 {x + 13} 42V18Z', '#fff6e5', width=8) for x in (-42, -8, 26))
    paw += flat('M-52 10Q-56 -30 -18 -36Q20 -42 40 -28Q-6 -30 -30 8Z', '#ffd8c6')
    p.put('paw_left', 350, 742, paw, 80, 66)
    p.put('paw_right', 892, 742, at(0, 0, paw, 1, 0, -1), 80, 66)
    p.move('paw_right', rotation=((0, 0), (9, 0), (9.2, 12), (9.4, 0), (9.6, 12), (9.8, 0), (12, 0)))
    p.put('shelf', MIDDLE, SHELF + 22, box(-471, -22, 942, 44, 12, shade, 11) + box(-465, -17, 930, 18, 7, light), 480, 30)

    # What hangs on the awning today.
    p.bone('hanging', 1116, 476)
    p.slots.append({'name': 'hanging', 'bone': 'hanging', 'attachment': 'hanging'})
    string = path('M0 -96V-50', width=8)
    bell = string + path('M-44 40Q-34 22 -32 -8Q-28 -50 0 -52Q28 -50 32 -8Q34 22 44 40Z', GOLD[0], width=10) + flat('M12 -44Q26 -30 28 0Q30 24 38 34H16Q20 -10 12 -44Z', GOLD[1]) + svg.circle(0, 48, 13, GOLD[1], 8)
    bat = string + path('M0 -54Q-60 -40 -56 40Q-40 26 -28 44Q-14 30 0 48Q14 30 28 44Q40 26 56 40Q60 -40 0 -54Z', '#5b4a8a', width=10) + svg.circle(0, 30, 30, '#75619f', 9)
    bat += path('M-16 50l-4 22l18 -12ZM16 50l4 22l-18 -12Z', '#75619f', width=7) + path('M-18 26q7 8 14 0M4 26q7 8 14 0', width=6) + flat('M-8 8h6l-3 -9zM3 8h6l-3 -9z', '#fff')
    sausages = string + ''.join(at(0, y, path('M-16 -24Q0 -38 16 -24V24Q0 38 -16 24Z', '#d9705a', width=9) + path('M-5 -16V10', stroke='#ffb39c', width=6), 1, turn) for y, turn in ((-24, 14), (34, -12), (92, 10)))
    for skin, drawing in (('Bell', bell), ('Bat', bat), ('Sausages', sausages)):
        p.choose('hanging', skin, drawing, 66, 130)
        p.skins[skin]['hanging']['hanging']['position'] = [0, -9]
    p.swing('hanging', 'rotation', 7, 2.4)
    snail = path('M-150 0Q-160 -30 -120 -34H90Q132 -38 140 -62Q170 -78 182 -40Q184 0 140 0Z', '#f2d08a', width=10) + flat('M-144 -6Q-150 -14 -136 -16H150Q170 -20 177 -30Q178 -6 140 -5Z', '#d9a95c')
    snail += path('M150 -66l-6 -34M170 -62l10 -32', width=9) + svg.circle(143, -104, 9, '#f2d08a', 7) + svg.circle(182, -98, 9, '#f2d08a', 7) + path('M146 -38q9 7 18 0', width=6) + path('M160 -20q8 2 12 -4', width=5)
    shell = svg.circle(0, 0, 62, '#ff8a5c', 10) + path('M0 0a14 14 0 0 1 26 8a28 28 0 0 1 -54 -4a40 40 0 0 1 72 -22', stroke='#b5482f', width=10) + path('M-42 -22q12 -22 34 -26', stroke='#ffc2a0', width=8)
    p.put('snail', 690, GROUND + 4, at(0, 0, snail), 196, 118)
    p.put('shell', 666, GROUND - 56, shell, 70, 70)
    breath = [(1.5 * i, (1, 1.06)[i % 2]) for i in range(9)]
    p.move('shell', scaleX=breath, scaleY=breath)
    snore(p, 850, GROUND - 110, '#d6f5e0')

    fly = dot(0, 0, 22, '#fff3a0', .22) + dot(0, 0, 7, '#fff3a0')
    for i, (x, y) in enumerate(((40, 760), (1200, 640), (70, 1090), (1206, 1010), (36, 1330), (1190, 1290), (480, 130))):
        p.put(f'fly_{i}', x, y, fly if i == 0 else None, 24, 24, picture='fly_0')
        p.swing(f'fly_{i}', 'x', 2 + i % 3, (6, 4, 3)[i % 3], (i % 4) / 4)
        p.swing(f'fly_{i}', 'y', 3 + i % 2, (4, 6, 2.4)[i % 3], (i % 3) / 3)
        p.shine(f'fly_{i}', (0, .2), *(((j + i % 3 / 3) * 2, (1, .15)[j % 2]) for j in range(1, 6)), (LOOP, .2))
    p.save()


def awning(left, right, name, color, other, other_shade):
    edge = f'M{left - 36} 452Q{left - 20} 240 {MIDDLE} 214Q{right + 20} 240 {right + 36} 452Z'
    step = (right - left + 72) / 11
    stripes = lips = ''
    for i in range(11):
        a, b = left - 36 + i * step, left - 36 + (i + 1) * step
        stripes += flat(f'M{MIDDLE + (a - MIDDLE) * .62} 180L{MIDDLE + (b - MIDDLE) * .62} 180L{b} 460H{a}Z', color[0] if i % 2 == 0 else other)
        lips += path(f'M{a} 444h{step}v16a{step / 2} 40 0 0 1 {-step} 0z', color[1] if i % 2 == 0 else other_shade, width=10)
    return path(edge, color[0], width=14) + cut(name, edge, stripes) + path(edge, width=14) + lips


def banner(color):
    ends = path('M150 300L84 288L118 340L84 392L210 398ZM1092 300L1158 288L1124 340L1158 392L1032 398Z', color[1], width=12)
    return ends + path('M136 270Q621 232 1106 270V396Q621 358 136 396Z', color[0], width=12) + path('M162 290Q621 253 1080 290', stroke=color[2], width=9)


def snore(p, x, y, color):
    z = path('M-13 -14H13L-13 14H13', width=17) + path('M-13 -14H13L-13 14H13', stroke=color, width=7)
    for i in range(3):
        p.put(f'z_{i}', x, y, z if i == 0 else None, 26, 26, picture='z_0')
        start = i * 1.33
        rounds = [start + 4 * k for k in range(3)]
        p.move(f'z_{i}', x=[key for t in rounds for key in ((t, 0), (t + 1.3, 5))] + [(LOOP, 5)], y=[key for t in rounds for key in ((t, 0), (t + 1.3, 9))] + [(LOOP, 9)],
               scaleX=[key for t in rounds for key in ((t, .5), (t + 1.3, 1.2))], scaleY=[key for t in rounds for key in ((t, .5), (t + 1.3, 1.2))])
        p.shine(f'z_{i}', (0, 0), *(key for t in rounds for key in ((t + .01, 0), (t + .5, 1), (t + 1, 1), (t + 1.3, 0))))


# ---------- the pavilion in the palace garden

def pavilion():
    p = Place('palace')
    marble, shade, light = '#e9e6f7', '#b9b2d8', '#ffffff'

    sky = fade('sky', (0, '#1d1650'), (.4, '#5a3fa0'), (.6, '#b56bb5'), (1, '#b56bb5')) + box(-254, -396, 1750, 3000, 0, 'url(#sky)')
    sky += ''.join(dot(x, y, r, '#fff', .75) for x, y, r in ((-160, -280, 5), (60, -200, 4), (230, -330, 6), (480, -230, 4), (760, -310, 5), (980, -180, 4), (1260, -300, 6), (1400, -120, 4), (-60, 60, 5), (330, 60, 4), (1180, 420, 4), (30, 420, 5)))
    moon = dot(170, 170, 140, '#fff6cf', .12) + dot(170, 170, 92, '#fff6cf', .85) + dot(204, 150, 76, '#3b2c7d')
    sky += moon

    def tower(x, w, h, color, roof):
        return flat(f'M{x} 1500V{1500 - h}H{x + w}V1500Z', color) + flat(f'M{x - 16} {1500 - h}L{x + w / 2} {1500 - h - w * 1.5}L{x + w + 16} {1500 - h}Z', roof)

    sky += ''.join(tower(*t) for t in ((-210, 130, 760, '#6d4b9e', '#8b5db8'), (-50, 150, 560, '#5f4090', '#8b5db8'), (1130, 150, 620, '#5f4090', '#8b5db8'), (1300, 130, 800, '#6d4b9e', '#8b5db8')))
    sky += ''.join(box(x, y, 26, 44, 13, '#ffe08a', opacity=.9) for x, y in ((-158, 840), (-158, 980), (14, 1060), (14, 1200), (1190, 1000), (1190, 1150), (1352, 800), (1352, 950)))
    sky += ''.join(dot(x, y, r, '#2c5a5e') for x, y, r in ((-180, 1490, 150), (20, 1530, 130), (1220, 1530, 130), (1420, 1490, 150))) + ''.join(dot(x, y, 9, c) for x, y, c in ((-20, 1450, '#ff9fb4'), (50, 1480, '#fff'), (1180, 1460, '#ff9fb4'), (1260, 1450, '#fff'), (1230, 1520, '#ff9fb4')))
    p.far(sky + ground(('#5b4a86', '#33285a'), '#b9a6e8', '#e6dcff', '#2a2050'), moon)

    steps = oval(0, 104, 560, 18, '#241b4a', .55) + ''.join(box(-w, y, 2 * w, 46, 10, marble, 11) + box(-w + 8, y + 6, 2 * w - 16, 12, 6, light) for w, y in ((520, 58), (490, 14)))
    p.put('steps', MIDDLE, 1496, steps, 570, 130)
    left, right, floor = 100, 1142, 1520
    body = fade('velvet', (0, '#3d1c63'), (1, '#7a3590')) + path(f'M{left + 56} 420H{right - 56}V{floor}H{left + 56}Z', 'url(#velvet)', width=12)
    body += ''.join(flat(f'M{x} 430Q{x + 26} 800 {x + 6} {SHELF}H{x + 40}Q{x + 60} 800 {x + 34} 430Z', '#1d0f3d', .3) for x in range(left + 120, right - 120, 112))
    body += box(left + 62, SHELF + 40, right - left - 124, floor - SHELF - 44, 0, marble) + box(left + 62, SHELF + 40, right - left - 124, 26, 0, shade)
    for x in CELLS:  # a relief under each thing
        body += box(x - 126, 1282, 252, 176, 18, shade, 10) + box(x - 112, 1296, 224, 148, 10, marble)
        body += path(f'M{x - 46} 1358L{x - 26} 1330H{x + 26}L{x + 46} 1358L{x} 1416Z', GOLD[0], width=9) + flat(f'M{x - 20} 1358L{x} 1400L{x + 20} 1358L{x} 1336Z', GOLD[2])
    for x in (left + 10, right - 94):
        body += box(x + 8, 470, 68, floor - 470, 8, marble, 12) + ''.join(box(x + a, 530, 9, floor - 600, 4, shade) for a in (24, 42, 58))
        body += box(x - 8, 450, 100, 44, 12, GOLD[0], 11) + box(x, 457, 84, 12, 6, GOLD[2]) + box(x - 8, floor - 52, 100, 48, 12, GOLD[0], 11) + box(x, floor - 45, 84, 12, 6, GOLD[2])
    p.put('pavilion', MIDDLE, 960, at(-MIDDLE, -960, body), 540, 580)

    stick = path('M0 70V20M-46 -2Q-46 24 0 24Q46 24 46 -2', width=20) + path('M0 70V20M-46 -2Q-46 24 0 24Q46 24 46 -2', stroke=GOLD[0], width=8)
    stick += ''.join(box(x - 11, y, 22, 42, 4, '#fff6e5', 7) for x, y in ((-46, -42), (0, -52), (46, -42))) + path('M-40 74H40', width=22) + path('M-36 74H36', stroke=GOLD[1], width=8)
    flame = path('M0 -26Q20 0 12 14Q0 26 -12 14Q-20 0 0 -26Z', '#ff9a3c', width=6) + flat('M0 -6Q9 6 5 13Q0 18 -5 13Q-9 6 0 -6Z', '#fff3b0')
    for side, x in (('left', 246), ('right', 996)):
        p.put('glow_' + side, x, 610, glow(170, '#ffb873') if side == 'left' else None, 172, 172, picture='glow_left')
        p.put('candles_' + side, x, 670, stick if side == 'left' else None, 66, 92, picture='candles_left')
        for i, (dx, y) in enumerate(((-46, 606), (0, 596), (46, 606))):
            name = f'flame_{side}_{i}'
            p.put(name, x + dx, y, flame if name == 'flame_left_0' else None, 24, 34, picture='flame_left_0')
            p.move(name, scaleY=[(.5 * k, 1 + .14 * math.sin(k * 2.3 + i + x)) for k in range(24)] + [(LOOP, 1 + .14 * math.sin(i + x))], rotation=[(k, 5 * math.sin(k * 1.9 + i)) for k in range(12)] + [(LOOP, 5 * math.sin(i))])

    p.put('beam', MIDDLE, 786, at(0, -190, shelf_light()), 190, 200)
    p.skins['base']['beam']['beam']['position'] = [0, -19]
    p.move('beam', x=((0, 0), (3, 0), (4, 32.5), (5.6, 32.5), (6.6, -32.5), (8.4, -32.5), (9.4, 0), (12, 0)))

    dome = f'M{left - 30} 456Q{left - 30} 190 {MIDDLE} 150Q{right + 30} 190 {right + 30} 456Z'
    ribs = ''.join(flat(f'M{MIDDLE} 140Q{a} 230 {a} 460H{b}Q{b} 230 {MIDDLE} 140Z', PURPLE[1], .55) for a, b in ((230, 340), (480, 570), (672, 762), (902, 1012)))
    roof = svg.circle(MIDDLE, 132, 22, GOLD[0], 9) + path(f'M{MIDDLE - 34} 176Q{MIDDLE} 136 {MIDDLE + 34} 176Z', GOLD[1], width=9)
    roof += path(dome, PURPLE[0], width=14) + cut('dome', dome, ribs) + path(dome, width=14) + box(left - 44, 430, right - left + 88, 46, 14, GOLD[0], 12) + box(left - 36, 437, right - left + 72, 13, 6, GOLD[2])
    roof += banner(RED)
    p.put('roof', MIDDLE, 300, at(-MIDDLE, -300, roof), 590, 200)

    # A magpie: where else would all this come from?
    black, blue, white = '#2e3157', '#4b64b8', '#f7f4ff'
    p.bone('bird', MIDDLE, 610)
    chest = path('M-190 176Q-196 70 -96 52H96Q196 70 190 176Z', black, width=12) + path('M-92 176Q-104 84 -46 60H46Q104 84 92 176Z', white, width=9)
    chest += ''.join(svg.circle(x, y, 15, GOLD[0], 7) for x, y in ((-66, 96), (-36, 118), (36, 118), (66, 96))) + path('M0 108L-28 128L0 172L28 128Z', RED[0], width=9) + flat('M0 116L-14 130L0 152Z', RED[2])
    p.put('chest', MIDDLE, 610, chest, 204, 190, 'bird')
    p.bone('head', MIDDLE, 670, 'bird')
    head = path('M-122 -8Q-126 -134 0 -138Q126 -134 122 -8Q112 74 0 78Q-112 74 -122 -8Z', black, width=12) + flat('M-104 -20Q-100 -108 -30 -122Q-74 -84 -78 -16Z', blue)
    head += svg.circle(-50, -36, 38, '#fff', 10) + svg.circle(52, -36, 38, '#fff', 10)
    p.put('face', MIDDLE, 610, head, 140, 150, 'head')
    p.put('pupils', MIDDLE + 1, 576, dot(-51, 0, 17, INK) + dot(51, 0, 17, INK) + dot(-57, -7, 6, '#fff') + dot(45, -7, 6, '#fff'), 80, 24, 'head')
    p.put('lids', MIDDLE + 1, 574, ''.join(dot(k * 51, 0, 34, black) + path(f'M{k * 51 - 28} 6q28 16 56 0', stroke='#8f97d0', width=7) for k in (-1, 1)), 96, 42, 'head')
    front = path('M-44 -4Q0 -34 44 -4Q36 40 0 76Q-36 40 -44 -4Z', GOLD[0], width=11) + path('M-40 8Q0 26 40 8', width=8) + flat('M6 -14Q28 -8 34 0Q26 12 8 14Z', GOLD[2])
    front += f'<circle cx="52" cy="-36" r="48" fill="#dff6ff" fill-opacity=".25" stroke="{INK}" stroke-width="16"/><circle cx="52" cy="-36" r="48" fill="none" stroke="{GOLD[0]}" stroke-width="7"/>' + path('M98 -24Q128 30 112 92', width=9) + path('M98 -24Q128 30 112 92', stroke=GOLD[0], width=4)
    front += path('M-84 -112L-92 -198Q0 -216 92 -198L84 -112Z', '#5b2d8f', width=12) + flat('M36 -204Q78 -202 87 -195L78 -118H44Z', '#43206d') + path('M-89 -150Q0 -128 89 -150L86 -118H-86Z', GOLD[0], width=9)
    front += path('M-146 -112Q0 -74 146 -112Q140 -86 110 -82Q0 -54 -110 -82Q-140 -86 -146 -112Z', '#43206d', width=11) + path('M-62 -184L-59 -164', stroke='#9a6bd0', width=11)
    front += at(70, -160, path('M0 40Q-30 -20 10 -74Q46 -30 26 40Z', blue, width=9) + path('M10 -50L14 34', stroke='#9fb4ff', width=6), 1, 24)
    p.put('hat', MIDDLE, 610, front, 176, 250, 'head')
    p.looks['lids'] = [[0, '']] + [key for t in (1.9, 5.2, 8.1, 8.3, 11.2) for key in ([t, 'lids'], [round(t + .12, 2), ''])]
    p.move('pupils', x=((0, 0), (3, 0), (3.3, 1.2), (5.6, 1.2), (6, -1.2), (8.4, -1.2), (8.8, 0), (12, 0)), y=((0, -.9), (9.6, -.9), (9.9, .8), (11, .8), (11.3, -.9), (12, -.9)))
    # Birds don't turn their heads slowly.
    p.move('head', rotation=((0, 0), (3, 0), (3.2, -9), (5.6, -9), (5.8, 9), (8.4, 9), (8.6, 0), (10, 0), (10.2, 14), (11, 14), (11.2, 0), (12, 0)), y=((0, 0), (3, 0), (3.1, .8), (3.2, 0), (5.6, 0), (5.7, .8), (5.8, 0), (12, 0)))

    p.put('counter', MIDDLE, 778, box(-491, -24, 982, 48, 14, marble, 12) + box(-484, -18, 968, 14, 7, light) + box(-484, 6, 968, 10, 5, GOLD[0]), 500, 32)
    wing = path('M-66 26Q-86 -40 -12 -52Q66 -58 78 10Q50 2 48 30Q26 10 14 34Q-8 10 -22 34Q-42 12 -66 26Z', black, width=11) + flat('M-50 4Q-52 -32 -8 -40Q30 -44 50 -24Q-4 -26 -24 6Z', blue)
    p.put('wing_left', 356, 742, wing, 94, 66)
    p.put('wing_right', 886, 742, at(0, 0, wing, 1, 0, -1), 94, 66)
    p.move('wing_left', rotation=((0, 0), (1, 0), (1.15, -14), (1.3, 0), (1.45, -14), (1.6, 0), (12, 0)))

    board = box(-471, -22, 942, 44, 12, marble, 11) + box(-465, -17, 930, 12, 6, light) + box(-465, 6, 930, 10, 5, GOLD[0])
    p.put('shelf', MIDDLE, SHELF + 22, board, 480, 30)
    cushion = path('M-122 26Q-136 -4 -118 -22Q0 -40 118 -22Q136 -4 122 26Q0 40 -122 26Z', RED[0], width=10) + flat('M-104 -12Q0 -28 104 -12Q0 -16 -104 -12Z', RED[2]) + ''.join(svg.circle(k * 122, 24, 11, GOLD[0], 7) for k in (-1, 1))
    for i, x in enumerate(CELLS):
        p.put(f'cushion_{i}', x, SHELF - 24, cushion if i == 0 else None, 142, 44, picture='cushion_0')

    # Somebody waits for his kiss.
    frog = oval(0, 4, 120, 14, '#241b4a', .5) + path('M-92 0Q-110 -30 -70 -44Q-66 -96 0 -98Q66 -96 70 -44Q110 -30 92 0Q40 10 0 2Q-40 10 -92 0Z', GREEN[0], width=10) + flat('M-40 -6Q-36 -46 0 -48Q36 -46 40 -6Q0 4 -40 -6Z', GREEN[2])
    frog += svg.circle(-36, -98, 25, GREEN[0], 9) + svg.circle(36, -98, 25, GREEN[0], 9) + dot(-36, -100, 15, '#fff') + dot(36, -100, 15, '#fff') + path('M-44 -62Q0 -40 44 -62', width=8) + dot(-62, -60, 9, '#ff9fb4', .8) + dot(62, -60, 9, '#ff9fb4', .8)
    p.put('frog', 830, GROUND + 2, frog, 126, 132)
    p.put('frog_pupils', 830, GROUND - 98, dot(-36, 0, 8, INK) + dot(36, 0, 8, INK), 50, 12, 'frog')
    crown = path('M-34 16L-42 -26L-18 -6L0 -36L18 -6L42 -26L34 16Z', GOLD[0], width=9) + dot(0, 2, 7, RED[0])
    p.put('crown', 830, GROUND - 132, crown, 54, 46, 'frog')
    p.move('frog', scaleY=[(1.5 * i, (1, 1.05)[i % 2]) for i in range(9)], y=((0, 0), (5, 0), (5.3, 5), (5.6, 0), (12, 0)))
    p.move('crown', y=((0, 0), (5.1, 0), (5.45, 5), (5.7, 0), (12, 0)), rotation=((0, 0), (5.2, 0), (5.5, 16), (5.8, 0), (12, 0)))
    p.move('frog_pupils', x=((0, 0), (2, 0), (2.2, -.7), (4.6, -.7), (4.8, 0), (8, 0), (8.2, .6), (10, .6), (10.2, 0), (12, 0)))

    # He found something new this morning.
    p.bone('hanging', 1126, 486)
    p.slots.append({'name': 'hanging', 'bone': 'hanging', 'attachment': 'hanging'})
    string = path('M0 -96V-40', width=8)
    spoon = string + path('M0 -40V40', width=22) + path('M0 -40V40', stroke=METAL[2], width=9) + oval(0, 70, 26, 36, METAL[2], width=9) + oval(-5, 64, 11, 17, '#fff')
    key = string + svg.circle(0, -14, 30, GOLD[0], 10) + svg.circle(0, -14, 12, '#5a3fa0', 8) + path('M0 18V92M0 66H24M0 88H30', width=24) + path('M0 18V92M0 66H24M0 88H30', stroke=GOLD[0], width=10)
    watch = string + svg.circle(0, 26, 46, GOLD[0], 11) + svg.circle(0, 26, 32, '#fff6e5', 7) + path('M0 26V6M0 26L14 34', width=8) + box(-12, -38, 24, 18, 6, GOLD[1], 8)
    for skin, drawing in (('Spoon', spoon), ('Key', key), ('Watch', watch)):
        p.choose('hanging', skin, drawing, 66, 130)
        p.skins[skin]['hanging']['hanging']['position'] = [0, -9]
    p.swing('hanging', 'rotation', 7, 2.4)

    glint = path('M0 -30Q5 -5 30 0Q5 5 0 30Q-5 5 -30 0Q-5 -5 0 -30Z', '#fff6c0', width=0)
    for i, (x, y) in enumerate(((60, 700), (1190, 760), (40, 1130), (1204, 1180), (520, 96), (820, 110))):
        p.put(f'glint_{i}', x, y, glint if i == 0 else None, 32, 32, picture='glint_0')
        p.move(f'glint_{i}', rotation=((0, 0), (LOOP, 0)), scaleX=[(k, (.4, 1)[(k + i) % 2]) for k in range(13)], scaleY=[(k, (.4, 1)[(k + i) % 2]) for k in range(13)])
        p.shine(f'glint_{i}', *((k, (0, 1)[(k + i) % 2]) for k in range(13)))
    p.save()


def signs():
    """What both merchants put up; the words are the game's."""
    ribbon = path('M-118 -16L-150 -24L-134 6L-150 36L-100 34ZM118 -16L150 -24L134 6L150 36L100 34Z', RED[1], width=9)
    svg.save_around('goods/best', 316, 96, ribbon + path('M-112 -34Q0 -46 112 -34V28Q0 16 -112 28Z', RED[0], width=10))
    frame = f'<rect x="-112" y="-40" width="224" height="80" rx="12" fill="none" stroke="{RED[0]}" stroke-width="8"/>'
    svg.save_around('goods/stamp', 270, 124, box(-126, -54, 252, 108, 20, '#fff6e5', 10) + frame)


cart()
pavilion()
signs()
