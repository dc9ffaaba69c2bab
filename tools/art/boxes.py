#!/usr/bin/env python3
"""Draws the circus tent with its three boxes into content/art/boxes, and writes the skeleton that moves them.

Run it after a change; its results are kept."""
import json

import svg
from compose import SKELETONS, bulb, posed, tick
from shapes import at, fade, flat, oval
from svg import GOLD, GREEN, INK, PURPLE, RED, circle, path, rect

W, H = 1700, 2960  # the tent is wider and higher than any window
LEFT, RIGHT, TOP, BOTTOM = -W // 2, W // 2, -H // 2, H // 2
STAGE = 426        # where its front begins, below the middle


def save(name, w, h, body, x=None, y=None):
    svg.save(f'boxes/{name}', w, h, body, -w / 2 if x is None else x, -h / 2 if y is None else y)


# --- the tent: wall, roof, valance, the light from above, and the stage
edge = lambda x: -464 - 108 * (x / 700) ** 2  # of the roof
columns = [-1995 + i * 95 for i in range(43)]  # meet far above the screen
tent = fade('beam', (0, '#fff0b8', .55), (1, '#fff0b8', .12)) + fade('dark', (0, '#3b2157'), (.5, '#20163a'))
tent += f'<rect x="{LEFT}" y="{TOP}" width="{W}" height="{H}" fill="#7a2f6b"/>'
tent += ''.join(flat(f'M{LEFT + i * 92} -704h92V400h-92z', '#8d3a76') for i in range(0, 19, 2))
for i, (x, y) in enumerate(zip(columns, columns[1:])):
    tent += flat(f'M{x * .34:.0f} {TOP}L{x:.0f} {edge(x) + 60:.0f}L{y:.0f} {edge(y) + 60:.0f}L{y * .34:.0f} {TOP}Z', '#c94c62' if i % 2 else '#dcbd9f')
for i, (x, y) in enumerate(zip(columns, columns[1:])):
    a, b, m = edge(x), edge(y), (x + y) / 2
    tent += flat(f'M{x:.0f} {a + 36:.0f}Q{m:.0f} {(a + b) / 2 + 150:.0f} {y:.0f} {b + 36:.0f}Z', '#4d1d50', .45)
    tent += flat(f'M{x:.0f} {a:.0f}L{y:.0f} {b:.0f}V{b + 18:.0f}Q{m:.0f} {(a + b) / 2 + 126:.0f} {x:.0f} {a + 18:.0f}Z', '#ac3a58' if i % 2 else '#cfa788')
beam = flat(f'M-260 {TOP}H260L499 376H-499Z', 'url(#beam)')
tent += beam
tent += path(f'M{LEFT - 20} 296H{RIGHT + 20}V426H{LEFT - 20}Z', '#e3a45f', width=12)
tent += ''.join(path(f'M{x * 1.16:.0f} 304L{x * 1.36:.0f} 420', stroke='#c98544', width=8) for x in (-640, -420, -250, -85, 85, 250, 420, 640))
spot = oval(0, 358, 520, 48, '#fff0b8', .35)
tent += spot
tent += f'<rect x="{LEFT}" y="476" width="{W}" height="{BOTTOM - 476}" fill="url(#dark)"/>'
# Half a scallop at both sides, and half a light below: the mirror images have the others.
for i in range(13):
    tent += flat(f'M{LEFT + (i - .5) * W / 12:.1f} 486h{W / 12:.1f}q-10 130 -71 130t-70.7 -130z', '#5b2f7c' if i % 2 else '#6a3a8c')
tent += path(f'M{LEFT - 20} 426H{RIGHT + 20}V496H{LEFT - 20}Z', '#b06c33', width=12) + flat(f'M{LEFT} 432H{RIGHT}v14H{LEFT}z', '#e9b277')
save('tent', W, H, tent)
save('side', W, H, tent.replace(beam, '').replace(spot, ''))  # beside it in wide windows
# The footlights, which shine in turn.
for odd in (0, 1):
    save(f'footlights_{odd}', W, 60, ''.join(bulb(LEFT + i * 100, 0, 14, i % 2 == odd) for i in range(18)))

curtain = (flat('M0 0H150Q120 300 96 700Q80 1100 110 2180H0Z', '#a82b4c') + flat('M0 0H96Q84 400 56 760Q48 1200 64 2180H0Z', '#c93a58')
           + flat('M0 0H40Q36 600 20 900V2180H0Z', '#a82b4c') + flat('M0 2144H108L110 2180H0Z', '#ffc83d') + flat('M0 2144H108V2154H0Z', '#ffeaa3'))
svg.save('boxes/curtain', 160, 2180, curtain)

# The audience: bandits from behind, dark, with a rim of light.
shade = lambda name, r, g, b: (f'<filter id="{name}" color-interpolation-filters="sRGB" x="-20%" y="-20%" width="140%" height="140%">'
                               f'<feColorMatrix values="0 0 0 0 {r} 0 0 0 0 {g} 0 0 0 0 {b} 0 0 0 1 0"/></filter>')
heads = ('crest', 'head', 'hat', 'body', 'arm_front', 'forearm_front', 'hand_front', 'arm_back', 'forearm_back', 'hand_back',
         'arm_front_line', 'forearm_front_line', 'arm_back_line', 'forearm_back_line')
for name, skeleton, skin, clip, moment in (('bandit_calm', 'enemy', 'Red', 'idle', .5), ('bandit_glad', 'enemy', 'Red', 'dance_jubilation', .4)):
    figure = at(0, 356, posed(skeleton, (skin,), clip, moment, heads), 1.05)
    save(name, 300, 356, f'<defs>{shade("rim", .56, .38, .72)}{shade("dark", .09, .06, .19)}</defs>'
         f'<g filter="url(#rim)" transform="translate(0,-7)">{figure}</g><g filter="url(#dark)">{figure}</g>', y=0)
save('eyes', 84, 34, ''.join(circle(x, 0, 13, '#fff', 0) + circle(x + 3, -2, 6, INK, 0) for x in (-24, 24)))

# The frame of the best prize, and the podium in the middle.
frame = path('M-121 -280V-160M121 -280V-160', width=18) + path('M-121 -280V-160M121 -280V-160', stroke='#e8c58a', width=7)
frame += rect(-190, -165, 380, 320, 56, GOLD[1], INK, 12) + rect(-184, -159, 368, 296, 50, GOLD[0]) + rect(-146, -124, 292, 236, 30, '#ffd27a', INK, 10)
frame += '<clipPath id="f"><rect x="-141" y="-119" width="282" height="226" rx="26"/></clipPath><g clip-path="url(#f)">'
frame += ''.join(at(0, 10, flat('M0 0L-34 -260H34Z', '#fff3cf', .8), 1, a) for a in range(0, 360, 36)) + '</g>'
bulbs = [(-140 + i * 56, -142) for i in range(6)] + [(s * 166, -84 + j * 72) for s in (-1, 1) for j in range(3)]
frame += ''.join(bulb(x, y, 11, False) for x, y in bulbs)
save('frame', 400, 580, frame, y=-410)
for odd in (0, 1):
    save(f'frame_lights_{odd}', 400, 330, ''.join(bulb(x, y, 11, True) for i, (x, y) in enumerate(bulbs) if i % 2 == odd), y=-175)
plate = path('M-250 18l50 44l-50 44h110v-88zM250 18l-50 44l50 44h-110v-88z', RED[1], width=10) + rect(-200, 0, 400, 88, 20, RED[0], INK, 10)
save('plate', 520, 130, plate, y=-10)
podium = path('M-180 0H180L200 150H-200Z', '#fff6e5', width=12) + flat('M-194 106H194L199 144H-199Z', '#e5c9a4') + path('M-196 -20H196V16H-196Z', GOLD[0], width=10)
save('podium', 430, 190, podium, y=-30)
save('taken', 110, 110, tick(0, 0, 46))


# --- the boxes, piece by piece: each has a face of its own
def bow(color):
    a, b, light = color
    return (path('M0 0C-30 -90 -130 -100 -124 -40C-120 4 -50 8 0 0ZM0 0C30 -90 130 -100 124 -40C120 4 50 8 0 0Z', a)
            + flat('M-14 -6C-50 -20 -90 -22 -112 -30C-108 0 -50 4 -14 -4ZM14 -6C50 -20 90 -22 112 -30C108 0 50 4 14 -4Z', b)
            + rect(-28, -34, 56, 48, 18, a, INK, 8) + flat('M-90 -66q14 -14 34 -8q-18 4 -26 18zM62 -70q18 -4 30 6q-14 0 -18 10z', light))


def body(color, w=330, h=270):
    a, b, _ = color
    x = w / 2
    feet = ''.join(path(f'M{s * w * .27 - 40:g} 8q0 -36 40 -36t40 36z', '#3a3f63') for s in (-1, 1))
    return (feet + path(f'M{-x} {-h}H{x}L{x - 14} -18Q{x - 16} 0 {x - 34} 0H{-x + 34}Q{-x + 16} 0 {-x + 14} -18Z', a, width=10)
            + flat(f'M{x - 48} {-h + 5}H{x - 5}L{x - 19} -20Q{x - 20} -5 {x - 34} -5H{-x + 34}Q{-x + 22} -5 {-x + 20} -30H{x - 64}Z', b)
            + flat(f'M{-x + 5} {-h + 5}H{x - 5}V{-h + 34}H{-x + 6}Z', b, .75))


def lid(color, ribbon, w=330):
    a, b, light = color
    x = w / 2 + 20
    return (rect(-x, -74, 2 * x, 74, 20, a, INK, 10) + flat(f'M{-x + 5} -26H{x - 5}V-20Q{x - 5} -5 {x - 20} -5H{-x + 20}Q{-x + 5} -5 {-x + 5} -20Z', b)
            + rect(-x + 22, -63, 2 * x - 44, 12, 6, light) + path('M-34 -74H34V0H-34Z', ribbon[0]) + flat('M-30 -26H30V-4H-30Z', ribbon[1])
            + at(0, -76, bow(ribbon)))


def eye(x, y, r, dx, dy):
    return circle(x, y, r, '#fff') + circle(x + dx, y + dy, r * .5, INK, 0) + circle(x + dx - r * .16, y + dy - r * .2, r * .17, '#fff', 0)


cheeks = lambda x, y: oval(-x, y, 26, 16, '#ff8d8d', .8) + oval(x, y, 26, 16, '#ff8d8d', .8)
laugh = path('M-44 42H44Q40 102 0 102T-44 42Z', '#8c2f3a') + flat('M-24 84q24 -22 48 0q-22 22 -48 0z', '#ff8d8d')
FACES = {  # around the middle of the front, 146 px above the floor
    'eager': eye(-58, -20, 36, 6, -8) + eye(58, -20, 36, 6, -8) + path('M-56 38H56Q52 112 0 112T-56 38Z', '#8c2f3a') + flat('M-52 42H52L48 58H-48Z', '#fff')
             + flat('M-30 92q30 -26 60 0q-28 24 -60 0z', '#ff8d8d') + cheeks(112, 34),
    'cool': path('M-118 -48H118L108 6Q100 34 66 34Q26 34 14 -14H-14Q-26 34 -66 34Q-100 34 -108 6Z', '#2c3054')
            + flat('M-96 -34h36l-22 48q-12 -8 -14 -48zM40 -34h30l-22 44q-8 -12 -8 -44z', '#7d86c9') + path('M-34 74Q16 106 56 60', width=12) + cheeks(116, 54),
    'shy': eye(-52, -14, 30, 10, 10) + eye(52, -14, 30, 10, 10) + path('M-80 -62q20 -18 44 -8M80 -62q-20 -18 -44 -8', width=9)
           + path('M-24 54q24 22 48 0', width=11) + cheeks(100, 36),
    'happy': path('M-74 4q24 -26 48 0M26 4q24 -26 48 0', width=13) + laugh + cheeks(88, 46),
    'blink': path('M-92 -16q34 20 68 0M24 -16q34 20 68 0', width=13) + path('M-56 38H56Q52 112 0 112T-56 38Z', '#8c2f3a') + flat('M-52 42H52L48 58H-48Z', '#fff')
             + flat('M-30 92q30 -26 60 0q-28 24 -60 0z', '#ff8d8d') + cheeks(112, 34),
}
for name, face in FACES.items():
    save(f'face_{name}', 300, 260, face)
COLORS = {'green': (GREEN, GOLD), 'gold': (GOLD, RED), 'purple': (PURPLE, GOLD)}
for name, (color, ribbon) in COLORS.items():
    save(f'body_{name}', 350, 300, body(color), y=-285)
    save(f'lid_{name}', 400, 190, lid(color, ribbon), y=-180)
save('hand', 76, 76, circle(0, 0, 32, '#fff'))
inside = path('M-155 0L-126 -40H126L155 0Z', '#fffbe0', width=10)
save('inside', 330, 60, inside, y=-50)
light = fade('ray', (0, '#fff3b0', 0), (1, '#fff3b0', .95))
save('light', 560, 380, light + flat('M-120 0L-270 -370H270L120 0Z', 'url(#ray)'), y=-375)

# --- how they move. World units, y up; a box stands on its root.
BONES = [('root', '', 0, 0), ('box', 'root', 0, 0), ('front', 'box', 0, 14.6), ('mouth', 'box', 0, 27), ('lid', 'box', 0, 27),
         ('hand_left', 'box', -13.8, 12), ('hand_right', 'box', 13.8, 12), ('light', 'box', 0, 28)]


def picture(name, x=0, y=0):
    return {'sprite': f'art/boxes/{name}', 'position': [x, y]}


def skin(color, face):
    return {'body': {'body': picture(f'body_{color}', 0, 13.5)}, 'lid': {'lid': picture(f'lid_{color}', 0, 8.5)},
            'face': {'face': picture(f'face_{face}')}}


def keys(*pairs):
    return [[round(t, 3), v] for t, v in pairs]


def squash(duration, *moments):
    """Moments of (time, height): what it loses in height it gains in width."""
    return {'scaleY': keys(*moments), 'scaleX': keys(*((t, round(1 / h ** .6, 3)) for t, h in moments))}


breath = lambda d, h=.025: squash(d, (0, 1), (d / 2, 1 + h), (d, 1))
closed = {'light': {'attachments': [[0, '']]}, 'inside': {'attachments': [[0, '']]}}
opened = {'light': {'attachments': [[0, 'light']]}, 'inside': {'attachments': [[0, 'inside']]}, 'face': {'attachments': [[0, 'happy']]},
          'lid': {'attachments': [[0, '']]}}
animations = {
    # Hops for joy: take me!
    'eager': {'duration': 2.4, 'bones': {
        'root': {'y': keys((0, 0), (1.5, 0), (1.68, 4.5), (1.86, 0), (2.0, 2), (2.14, 0), (2.4, 0))},
        'box': squash(2.4, (0, 1), (.7, 1.03), (1.36, .86), (1.5, 1.06), (1.86, .86), (2.0, 1.04), (2.14, .95), (2.4, 1)),
        'lid': {'y': keys((0, 0), (1.5, 0), (1.74, 3.2), (1.9, -.3), (2.02, 1), (2.2, 0), (2.4, 0)), 'rotation': keys((0, 0), (.6, 3), (1.4, 0), (1.74, -7), (1.95, 2), (2.4, 0))},
        'hand_left': {'y': keys((0, 0), (1.5, 0), (1.7, 7), (1.95, 0), (2.4, 0))}, 'hand_right': {'y': keys((0, 0), (1.5, 0), (1.7, 7), (1.95, 0), (2.4, 0))}},
        'slots': {**closed, 'face': {'attachments': [[0, 'face'], [.5, 'blink'], [.62, 'face']]}}},
    # Nudges the glasses.
    'cool': {'duration': 3.6, 'bones': {
        'box': {**breath(3.6), 'rotation': keys((0, 0), (1.2, -2), (2.4, 2), (3.6, 0))},
        'front': {'rotation': keys((0, 0), (1.9, 0), (2.05, 5), (2.5, 5), (2.7, 0), (3.6, 0))},
        'hand_right': {'x': keys((0, 0), (1.5, 0), (1.85, -2), (2.5, -2), (2.9, 0), (3.6, 0)), 'y': keys((0, 0), (1.5, 0), (1.85, 4.6), (2.05, 5.6), (2.5, 5.2), (2.9, 0), (3.6, 0))},
        'lid': {'rotation': keys((0, 0), (1.2, 1.5), (2.4, -1.5), (3.6, 0))}}, 'slots': closed},
    # Peeps from under the lid.
    'shy': {'duration': 3.2, 'bones': {
        'box': breath(3.2, .04), 'front': {'x': keys((0, 0), (.8, -1), (1.6, -1), (2.0, 1), (2.8, 1), (3.2, 0))},
        'lid': {'y': keys((0, 0), (.8, 0), (1.0, 1.6), (1.5, 1.6), (1.7, 0), (3.2, 0)), 'rotation': keys((0, 0), (.8, 0), (1.0, 5), (1.5, 5), (1.7, 0), (3.2, 0))}}, 'slots': closed},
    # Holds its breath, and the lid flies.
    'open': {'duration': 1.1, 'bones': {
        'box': {**squash(1.1, (0, 1), (.16, .8), (.3, .76), (.42, 1.2), (.58, .92), (.74, 1.04), (1.1, 1)),
                'rotation': keys((0, 0), (.08, 2.5), (.14, -2.5), (.2, 2.5), (.26, -2.5), (.32, 0), (1.1, 0))},
        'root': {'y': keys((0, 0), (.34, 0), (.48, 3), (.62, 0), (1.1, 0))},
        'lid': {'y': keys((0, 0), (.16, -1), (.34, -1), (.7, 34), (1.1, 52)), 'x': keys((0, 0), (.34, 0), (1.1, 16)), 'rotation': keys((0, 0), (.34, 0), (1.1, -400)),
                'scaleX': keys((0, 1), (.8, 1), (1.1, 0)), 'scaleY': keys((0, 1), (.8, 1), (1.1, 0))},
        'hand_left': {'y': keys((0, 0), (.34, -1), (.5, 12), (1.1, 9))}, 'hand_right': {'y': keys((0, 0), (.34, -1), (.5, 12), (1.1, 9))},
        'light': {'scaleY': keys((0, 0), (.36, 0), (.6, 1.15), (1.1, 1)), 'scaleX': keys((0, .4), (.36, .4), (.6, 1.1), (1.1, 1))}},
        'slots': {'light': {'attachments': [[0, ''], [.36, 'light']]}, 'inside': {'attachments': [[0, ''], [.36, 'inside']]},
                  'face': {'attachments': [[0, 'face'], [.1, 'blink'], [.36, 'happy']]}}},
    'opened': {'duration': 1.6, 'bones': {
        'box': breath(1.6, .05), 'light': {'scaleX': keys((0, 1), (.8, 1.08), (1.6, 1)), 'scaleY': keys((0, 1), (.8, 1.04), (1.6, 1))},
        'hand_left': {'y': keys((0, 9), (.4, 11), (.8, 9), (1.2, 11), (1.6, 9))}, 'hand_right': {'y': keys((0, 9), (.4, 11), (.8, 9), (1.2, 11), (1.6, 9))}}, 'slots': opened},
}
skeleton = {
    'bones': [{'name': n, **({'parent': p} if p else {}), **({'x': x} if x else {}), **({'y': y} if y else {})} for n, p, x, y in BONES],
    'slots': [{'name': 'light', 'bone': 'light', 'attachment': ''}, {'name': 'inside', 'bone': 'mouth', 'attachment': ''},
              {'name': 'body', 'bone': 'box', 'attachment': 'body'}, {'name': 'face', 'bone': 'front', 'attachment': 'face'},
              {'name': 'lid', 'bone': 'lid', 'attachment': 'lid'}, {'name': 'hand_left', 'bone': 'hand_left', 'attachment': 'hand'},
              {'name': 'hand_right', 'bone': 'hand_right', 'attachment': 'hand'}],
    'skins': {
        'base': {'light': {'light': picture('light', 0, 18.5)}, 'inside': {'inside': picture('inside', 0, 2)},
                 'face': {'happy': picture('face_happy'), 'blink': picture('face_blink')},
                 'hand_left': {'hand': picture('hand')}, 'hand_right': {'hand': picture('hand')}},
        'green': skin('green', 'eager'), 'gold': skin('gold', 'shy'), 'purple': skin('purple', 'cool')},
    'animations': animations,
}
(SKELETONS / 'gift_box.skeleton.json').write_text(json.dumps(skeleton, indent=1) + '\n')
