#!/usr/bin/env python3
"""Draws the treasury and its chests into content/art/chests, and writes the skeleton that moves a chest.

Run it after a change; its results are kept."""
import json
import math
import random

import svg
from compose import SKELETONS, embed, star
from shapes import at, box, cut, dot, fade, flat, oval
from svg import BLUE, GOLD, GREEN, INK, METAL, PURPLE, RED, WOOD, circle, path, rect


def save(name, w, h, body, x=None, y=None):
    svg.save(f'chests/{name}', w, h, body, -w / 2 if x is None else x, -h / 2 if y is None else y)


# --- the treasury: a vault of stone with a lit wall, a floor, and a pedestal for the chest
W, H = 1700, 2960  # wider and higher than any window
LEFT, RIGHT, TOP, BOTTOM = -W // 2, W // 2, -H // 2, H // 2
FLOOR = 420
LIT, STONE, LINE = '#4a3a86', ('#7d6bb8', '#6f5dab'), '#43377a'
random.seed(5)
wall = fade('wall', (0, '#3c3478'), (.5, '#5a3f92'), (1, '#3a2c66')) + f'<rect x="{LEFT}" y="{TOP}" width="{W}" height="{H}" fill="url(#wall)"/>'


def bricks(rows, fits, fill, opacity, share):
    out = ''
    for row in rows:
        for column in range(-6, 6):
            x, y = column * 180 + row % 2 * 90, row * 84
            if random.random() < share and fits(x + 84, y + 36):
                out += box(x + 6, y + 6, 168, 72, 16, fill, opacity=opacity)
    return out


ARCH = -344  # the middle of the arch
wall += bricks(range(-18, 5), lambda x, y: True, '#fff', .05, .3)
wall += flat(f'M-555 {FLOOR}V{ARCH}A555 555 0 0 1 555 {ARCH}V{FLOOR}Z', LIT)
wall += bricks(range(-11, 5), lambda x, y: abs(x) < 440 and (y > ARCH or x * x + (y - ARCH) ** 2 < 450 ** 2), '#6a55ac', .55, .5)
for i in range(16):
    a, b = math.pi * (1 + i / 16) + .012, math.pi * (1 + (i + 1) / 16) - .012
    point = lambda r, angle: f'{r * math.cos(angle):.0f} {ARCH + r * math.sin(angle):.0f}'
    wall += path(f'M{point(562, a)}L{point(654, a)}L{point(654, b)}L{point(562, b)}Z', STONE[i % 2], STONE[0], 10)
for i in range(9):
    wall += ''.join(rect(x, ARCH + 14 + i * 85, 92, 75, 8, STONE[i % 2], STONE[0], 6) for x in (-654, 562))
wall += cut('arch', f'M-555 {FLOOR}V{ARCH}A555 555 0 0 1 555 {ARCH}V{FLOOR}Z',
            ''.join(at(0, 130, flat('M0 0L-58 -1100H58Z', '#ffe9a0', .07), turn=i * 24 - 96) for i in range(9)))
wall += flat(f'M{LEFT} {FLOOR}H{RIGHT}V{BOTTOM}H{LEFT}Z', '#33295f') + flat(f'M{LEFT} {FLOOR}H{RIGHT}v14H{LEFT}z', '#6a55ac')
wall += ''.join(path(f'M{x * .62:.0f} {FLOOR + 18}L{x * 1.25:.0f} {BOTTOM}', stroke=LINE, width=8) for x in range(-1980, 1981, 220))
wall += ''.join(path(f'M{LEFT} {y}H{RIGHT}', stroke=LINE, width=8) for y in (512, 632, 790, 1000, 1260))
wall += oval(0, 560, 420, 66, '#20183f', .6)
wall += path('M-330 452H330L356 548Q356 566 338 566H-338Q-356 566 -356 548Z', STONE[1], width=12) + flat('M-324 458H324L332 488H-332Z', '#a594dd')
wall += path('M-378 430q0 -22 22 -22H356q22 0 22 22v14q0 22 -22 22H-356q-22 0 -22 -22z', STONE[0], width=12) + box(-352, 418, 704, 14, 7, '#b6a7e8')


def pile(side):
    heap = sorted(((0, 0), (58, 6), (112, 4), (-50, 8), (26, -42), (82, -40), (-24, -38), (50, -82), (4, -78), (30, -118)), key=lambda p: p[1])
    out = oval(24, 34, 150, 26, INK, .4) + ''.join(embed('ui/icon_coin', x, y, 74) for x, y in heap)
    return at(side * 520, 590, out + embed('ui/icon_gem', 30, 18, 84, -14), flip=side)


save('vault', W, H, wall + pile(-1) + pile(1))

torch = path('M-16 20L-10 140H10L16 20Z', WOOD[1]) + rect(-34, -4, 68, 36, 10, METAL[1], INK, 8) + box(-29, 1, 58, 10, 5, METAL[0]) + rect(-22, 78, 44, 20, 8, METAL[1], INK, 7)
save('torch', 90, 160, torch, y=-12)
flame = (path('M-38 -6C-74 -66 -22 -82 -28 -138C16 -120 10 -98 22 -84C30 -94 28 -104 26 -112C62 -80 60 -34 36 -6Z', '#ff8a2b')
         + flat('M-22 -8C-40 -48 -8 -58 -8 -92C22 -70 36 -34 20 -8Z', '#ffd84a') + flat('M-10 -8C-16 -30 0 -34 2 -50C18 -34 18 -18 10 -8Z', '#fff6cf'))
save('flame', 130, 150, flame, y=-146)

# --- the chests, piece by piece. A chest stands on 0, 0; its mouth is 230 above.
MOUTH = 230
KINDS = {  # wood, bands, what is on the lock
    'wooden': (WOOD, METAL, None), 'green': (GREEN, METAL, None), 'blue': (BLUE, METAL, GOLD), 'violet': (PURPLE, GOLD, None),
    'red': (RED, GOLD, BLUE), 'gold': (GOLD, RED, PURPLE), 'epic': (('#3d2f86', '#261c5c', '#7a63d6'), GOLD, RED)}
BANDS = (-186, 122)


def front(color, band):
    out = rect(-240, -MOUTH, 480, MOUTH, 30, color[0], INK, 12)
    out += flat('M-234 -84H234V-32A26 26 0 0 1 208 -6H-208A26 26 0 0 1 -234 -32Z', color[1]) + flat(f'M-234 {-MOUTH + 6}H234v24H-234z', color[1], .55)
    out += path('M-96 -152H96M-96 -84H96', stroke=color[1], width=8)
    for x in BANDS:
        out += rect(x, -MOUTH, 64, MOUTH, 8, band[0], INK, 10) + box(x + 5, -84, 54, 78, 0, band[1]) + box(x + 10, -MOUTH + 12, 10, 120, 5, band[2])
        out += ''.join(circle(x + 32, y, 9, band[2], 5) for y in (-190, -40))
    return out


def lid(color, band, crown):
    out = path('M-252 0V-50Q-248 -166 -130 -170H130Q248 -166 252 -50V0Z', color[0], width=12) + flat('M-246 -6V-46H246V-6Z', color[1])
    out += flat('M-206 -108Q-182 -150 -126 -154H126Q182 -150 206 -108Q170 -130 120 -132H-120Q-170 -130 -206 -108Z', color[2])
    for x in BANDS:
        out += path(f'M{x} 0V-168H{x + 64}V0Z', band[0], width=10) + box(x + 5, -46, 54, 40, 0, band[1]) + circle(x + 32, -96, 9, band[2], 5)
    if crown:
        out += path('M-74 -166L-92 -254L-44 -214L0 -276L44 -214L92 -254L74 -166Z', GOLD[0], width=10) + flat('M-70 -172L-73 -190H73L70 -172Z', GOLD[1])
        out += circle(0, -200, 15, RED[0], 7) + ''.join(circle(x, y, 12, c[0], 7) for x, y, c in ((-92, -256, BLUE), (0, -280, RED), (92, -256, GREEN)))
    return out


def lining(color, band, crown):
    """The lid from within, thrown back."""
    out = path('M-240 0L-260 -128Q-256 -206 -146 -210H146Q256 -206 260 -128L240 0Z', color[1], width=12)
    out += flat('M-212 0L-226 -122Q-220 -176 -142 -178H142Q220 -176 226 -122L212 0Z', '#5c2438')
    out += ''.join(flat(f'M{x} 0V-178H{x + 56}V0Z', '#7a3145') for x in (-178, 122))
    return out + (at(0, -40, path('M-74 -166L-92 -254L-44 -214L0 -276L44 -214L92 -254L74 -166Z', GOLD[0], width=10)) if crown else '')


def lock(band, gem):
    out = rect(-52, -46, 104, 112, 26, band[0], INK, 10) + box(-46, 34, 92, 26, 10, band[1]) + box(-36, -36, 72, 10, 5, band[2])
    if gem:
        return out + path('M0 -20L30 10L0 42L-30 10Z', gem[0], width=8) + flat('M0 -12L-20 9L0 14Z', gem[2])
    return out + dot(0, 0, 17, INK) + path('M0 6V34', width=16)


for kind, (color, band, gem) in KINDS.items():
    isCrowned = kind == 'epic'
    save(f'front_{kind}', 504, 252, front(color, band), y=-240)
    save(f'lid_{kind}', 530, 310, lid(color, band, isCrowned), y=-300)
    save(f'lining_{kind}', 544, 340, lining(color, band, isCrowned), y=-330)
    save(f'lock_{kind}', 124, 132, lock(band, gem), y=-56)
save('dark', 470, 84, path('M-226 0V-64H226V0Z', '#2a1420', width=10), y=-74)
eyes = ''.join(circle(x, 0, 24, '#fff', 7) + dot(x + 4, 2, 11, INK) + dot(x, -3, 4, '#fff') for x in (-34, 34))
save('eyes', 130, 64, eyes)
save('eyes_shut', 130, 64, path('M-54 0h40M14 0h40', stroke='#fff', width=10))
heap = ''.join(embed('ui/icon_coin', x, y, 92) for x, y in ((-150, -70), (150, -70), (-60, -84), (62, -82), (-108, -30), (108, -28), (0, -34), (-176, -14), (176, -14), (-50, 0), (52, 0)))
save('heap', 470, 190, embed('ui/icon_gem', -96, -104, 96, -18) + embed('ui/icon_gem', 104, -100, 96, 16) + heap, y=-160)
ray = fade('ray', (0, '#fff3b0', 0), (1, '#fff3b0', .95))
save('light', 900, 620, ray + flat('M-180 0L-430 -610H430L180 0Z', 'url(#ray)') + star(-250, -360, 40) + star(210, -470, 52) + star(60, -250, 30), y=-615)
save('shade', 560, 60, oval(0, 0, 270, 24, INK, .4))

# --- the cellar of the interface kit: a chest of its own, its shelves, the frame of the best prize, a key, and a moth
def keep(name, w, h, body, x=None, y=None):
    save(f'../../kit/chests/{name}', w, h, body, x, y)


CELLAR = ('#e8703f', '#b54a34', '#ffa673')
keep('front', 504, 252, front(CELLAR, GOLD), y=-240)
keep('lid', 530, 310, lid(CELLAR, GOLD, False), y=-300)
keep('lining', 544, 340, lining(CELLAR, GOLD, False), y=-330)
keep('lock', 124, 132, lock(GOLD, None), y=-56)
keep('shaking', 76, 150, path('M8 -62q-40 60 -12 124M32 -38q-24 36 -8 74', stroke='#fff', width=18))

shelves = box(-525, -412, 1050, 838, 30, INK, opacity=.35)
for x in (-529, 493):
    shelves += rect(x, -420, 36, 880, 12, WOOD[1], INK, 10) + box(x + 6, -414, 10, 868, 5, WOOD[0])
for y in (-186, 110, 406):
    shelves += rect(-551, y, 1102, 44, 14, WOOD[1], INK, 11) + box(-545, y + 5, 1090, 18, 8, WOOD[0])
    shelves += ''.join(box(x, y + 13, w, 5, 2, WOOD[2], opacity=.5) for x, w in ((-500, 180), (-130, 90), (160, 260)))
    shelves += box(-521, y + 50, 1042, 16, 0, INK, opacity=.3) if y < 400 else ''
keep('shelves', 1120, 900, shelves)

picture = path('M0 -254L-101 -188M0 -254L101 -188', width=9) + circle(0, -254, 13, METAL[0], 7)
picture += rect(-200, -200, 400, 400, 34, GOLD[1], INK, 14) + box(-192, -192, 384, 366, 28, GOLD[0]) + box(-171, -184, 342, 12, 6, GOLD[2])
picture += rect(-156, -156, 312, 312, 18, '#2f6fd0', INK, 10)
picture += cut('pane', 'M-151 -151H151V151H-151Z', ''.join(at(0, 0, flat('M0 0L-34 -300H34Z', '#8fc6ff', .5), turn=a) for a in range(0, 360, 30)))
picture += ''.join(circle(x, y, 24, RED[0]) + dot(x - 6, y - 7, 6, RED[2]) for x in (-195, 195) for y in (-194, 194))
keep('frame', 460, 500, picture, y=-276)
keep('band', 330, 84, path('M-156 -34H156L136 0L156 34H-156L-136 0Z', PURPLE[0], width=10) + flat('M-132 -24H132L128 -16H-128Z', PURPLE[2], .6))

coins = ((-96, 20), (96, 20), (-38, 12), (38, 12), (0, 34), (-68, -28), (68, -28), (0, -30), (-34, -66), (34, -66), (0, -98))
keep('coins', 290, 230, ''.join(embed('ui/icon_coin', x, y, 84) for x, y in sorted(coins, key=lambda c: c[1])), y=-146)
beams = ''.join(at(0, 0, flat(f'M0 0L-{w} -300H{w}Z', 'url(#beam)'), turn=a) for a, w in zip(range(0, 360, 24), (30, 18, 26, 16, 32) * 3))
keep('beams', 600, 600, '<defs><radialGradient id="beam" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="300"><stop offset=".3" stop-color="#fff08a" stop-opacity=".95"/>'
     '<stop offset="1" stop-color="#ffe45c" stop-opacity="0"/></radialGradient></defs>' + beams)

keep('key_board', 802, 192, rect(-395, -90, 790, 180, 60, '#5b3a8a', INK, 12) + box(-349, -77, 698, 13, 6, '#8a63c4'))
KEY = 'M0 0H92M62 0V30M88 0V34'
keep('key', 190, 100, at(-26, 0, path(KEY, width=32) + path(KEY, stroke=GOLD[0], width=16) + circle(-24, 0, 38, GOLD[0])
                         + circle(-24, 0, 15, '#5b3a8a', 7) + path('M-48 -12Q-42 -28 -26 -29', stroke=GOLD[2], width=7), turn=-6))
keep('key_place', 208, 108, rect(-104, -54, 208, 108, 36, '#3a2563')
     + at(-26, 0, path(KEY, stroke='#6d4e9e', width=20) + f'<circle cx="-24" cy="0" r="30" fill="none" stroke="#6d4e9e" stroke-width="18"/>', turn=-6))

FUR, DUSK = '#d6bd99', '#b79a78'
moth = path('M-10 -36Q-14 -66 -36 -70M10 -36Q14 -66 36 -70', width=7) + dot(-38, -70, 7, INK) + dot(38, -70, 7, INK)
moth += path('M-19 4Q-20 60 0 62Q20 60 19 4Z', DUSK, width=7) + path('M-14 34q14 8 28 0', stroke='#8d7152', width=6) + circle(0, -14, 31, FUR)
moth += ''.join(circle(x, -18, 12, '#fff', 5) + dot(x + 1, -17, 4.5, INK) for x in (-12, 12)) + oval(0, 4, 6, 8, '#8c2f3a', width=4)
keep('moth', 96, 150, moth, y=-82)
wing = path('M0 12C30 -54 102 -54 94 -4C90 28 40 38 0 24C46 34 60 74 34 78C12 80 -2 52 0 32Z', '#e9dcc6') + circle(60, -6, 13, PURPLE[2], 5) + dot(30, 56, 7, '#c7b293')
keep('moth_wing', 104, 136, wing, -4, -52)

# --- how a chest moves. World units, y up.
BONES = [('floor', '', 0, 0), ('shade', 'floor', 0, 0), ('root', 'floor', 0, 0), ('chest', 'root', 0, 0), ('mouth', 'chest', 0, 23), ('eyes', 'mouth', 0, 2.4), ('lid', 'mouth', 0, -.4),
         ('lock', 'lid', 0, 0), ('lining', 'mouth', 0, -1), ('heap', 'mouth', 0, 0), ('light', 'mouth', 0, 0)]


def picture(name, x=0, y=0):
    return {'sprite': f'art/chests/{name}', 'position': [x, y]}


def keys(*pairs):
    return [[round(t, 3), v] for t, v in pairs]


def squash(*moments):
    """Moments of (time, height): what it loses in height it gains in width."""
    return {'scaleY': keys(*moments), 'scaleX': keys(*((t, round(1 / h ** .6, 3)) for t, h in moments))}


shut = {'lining': {'attachments': [[0, '']]}, 'heap': {'attachments': [[0, '']]}, 'light': {'attachments': [[0, '']]},
        'lid': {'attachments': [[0, 'lid']]}, 'lock': {'attachments': [[0, 'lock']]}, 'eyes': {'attachments': [[0, '']]}}
animations = {
    # Falls from above, and lands with a crack of its lid.
    'appear': {'duration': 1.1, 'bones': {
        'root': {'y': keys((0, 150), (.3, 0), (.46, 7), (.62, 0), (.72, 1.5), (.82, 0), (1.1, 0))},
        'chest': {**squash((0, 1.12), (.28, 1.16), (.34, .74), (.48, 1.08), (.62, .92), (.78, 1.03), (.92, 1), (1.1, 1)),
                  'rotation': keys((0, 8), (.3, 0), (.46, -4), (.62, 0), (1.1, 0))},
        'lid': {'y': keys((0, 0), (.3, 0), (.42, 7), (.6, 0), (.72, 2), (.82, 0), (1.1, 0)), 'rotation': keys((0, 0), (.3, 0), (.42, 5), (.6, 0), (1.1, 0))},
        'shade': {'scaleX': keys((0, .3), (.3, 1.1), (.46, .9), (.62, 1), (1.1, 1))}},
        'slots': shut},
    # Somebody in it wants to know who is there.
    'idle': {'duration': 4, 'bones': {
        'chest': {**squash((0, 1), (1, 1.02), (1.9, 1), (2.6, 1.02), (3.3, .95), (3.45, 1.05), (3.6, .97), (3.75, 1), (4, 1)),
                  'rotation': keys((0, 0), (3.3, 0), (3.38, 2.5), (3.46, -2.5), (3.54, 2), (3.62, -1.5), (3.72, 0), (4, 0))},
        'lid': {'y': keys((0, 0), (.7, 0), (.95, 5.4), (2.5, 5.4), (2.62, 0), (3.3, 0), (3.45, 1.6), (3.6, 0), (4, 0)),
                'rotation': keys((0, 0), (.7, 0), (.95, 3), (2.5, 3), (2.62, 0), (4, 0))},
        'eyes': {'x': keys((0, 0), (1.2, 0), (1.35, -9), (1.75, -9), (1.95, 9), (2.3, 9), (2.45, 0), (4, 0))}},
        'slots': {**shut, 'eyes': {'attachments': [[0, ''], [.8, 'eyes'], [1.1, 'eyes_shut'], [1.2, 'eyes'], [1.84, 'eyes_shut'], [1.92, 'eyes'], [2.58, '']]}}},
    # Can't hold it back any longer.
    'jump': {'duration': .8, 'bones': {
        'root': {'y': keys((0, 0), (.14, 0), (.28, 7), (.42, 0), (.5, 0), (.64, 11), (.8, 0))},
        'chest': {**squash((0, 1), (.12, .84), (.22, 1.1), (.42, .82), (.5, .8), (.6, 1.14), (.8, .9)),
                  'rotation': keys((0, 0), (.28, -6), (.42, 0), (.64, 6), (.8, 0))},
        'lid': {'y': keys((0, 0), (.14, 0), (.32, 4), (.42, 0), (.5, 0), (.68, 6), (.8, 0))}}, 'slots': shut},
    # The lid flies back, and light and gold come out.
    'open': {'duration': .9, 'events': [[.22, 'open']], 'bones': {
        'chest': squash((0, .9), (.1, .7), (.2, .68), (.3, 1.22), (.44, .9), (.58, 1.05), (.72, 1), (.9, 1)),
        'lid': {'scaleY': keys((0, 1), (.2, 1), (.26, .1), (.9, .1)), 'y': keys((0, 0), (.2, 0), (.26, 12), (.9, 12))},
        'lining': {'scaleY': keys((0, .1), (.26, .1), (.36, 1.25), (.5, .88), (.62, 1), (.9, 1))},
        'heap': {'y': keys((0, -8), (.26, -8), (.4, 6), (.54, -1), (.66, 1), (.9, 0)), 'scaleY': keys((0, .4), (.26, .4), (.4, 1.2), (.54, .94), (.9, 1))},
        'light': {'scaleY': keys((0, 0), (.24, 0), (.42, 1.15), (.6, 1), (.9, 1)), 'scaleX': keys((0, .4), (.24, .4), (.42, 1.1), (.6, 1), (.9, 1))}},
        'slots': {'lid': {'attachments': [[0, 'lid'], [.26, '']]}, 'lock': {'attachments': [[0, 'lock'], [.26, '']]}, 'eyes': {'attachments': [[0, '']]},
                  'lining': {'attachments': [[0, ''], [.26, 'lining']]}, 'heap': {'attachments': [[0, ''], [.26, 'heap']]},
                  'light': {'attachments': [[0, ''], [.24, 'light']]}}},
}
skins = {'base': {'light': {'light': picture('light', 0, 30.5)}, 'heap': {'heap': picture('heap', 0, 6.5)}, 'dark': {'dark': picture('dark', 0, 2.6)},
                  'eyes': {'eyes': picture('eyes'), 'eyes_shut': picture('eyes_shut')}, 'shade': {'shade': picture('shade')}}}
for kind in KINDS:
    skins[kind] = {'front': {'front': picture(f'front_{kind}', 0, 11.4)}, 'lid': {'lid': picture(f'lid_{kind}', 0, 14.5)},
                   'lining': {'lining': picture(f'lining_{kind}', 0, 16)}, 'lock': {'lock': picture(f'lock_{kind}', 0, -1)}}
skeleton = {
    'bones': [{'name': n, **({'parent': p} if p else {}), **({'x': x} if x else {}), **({'y': y} if y else {})} for n, p, x, y in BONES],
    'slots': [{'name': 'shade', 'bone': 'shade', 'attachment': 'shade'}, {'name': 'lining', 'bone': 'lining', 'attachment': ''},
              {'name': 'dark', 'bone': 'mouth', 'attachment': 'dark'}, {'name': 'light', 'bone': 'light', 'attachment': ''},
              {'name': 'eyes', 'bone': 'eyes', 'attachment': ''}, {'name': 'heap', 'bone': 'heap', 'attachment': ''},
              {'name': 'front', 'bone': 'chest', 'attachment': 'front'}, {'name': 'lid', 'bone': 'lid', 'attachment': 'lid'},
              {'name': 'lock', 'bone': 'lock', 'attachment': 'lock'}],
    'skins': skins, 'animations': animations,
}
(SKELETONS / 'chest.skeleton.json').write_text(json.dumps(skeleton, indent=1) + '\n')
