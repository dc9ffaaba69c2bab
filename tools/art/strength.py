#!/usr/bin/env python3
"""Draws the fair with its strength tester, and the skeleton that moves it. Run it after a change; its results are kept.

Drawn in the pixels of a screen of 1242 by 2208, of which ten are one unit of the machine."""
import json
import math
import random

import svg
from shapes import at, box, dot, fade, flat, oval
from svg import GOLD, GREEN, INK, METAL, PURPLE, RED, VIOLET, circle, path

MIDDLE, HALF = 621, 1104
GROUND = 1616
TOWER = 680
SLOTS = (1185, 915, 585)        # heights of the plates
STOPS = (1440, 1205, 945, 695)  # of the puck: before the first strike, and at each slot
LOOP = 12                       # seconds
STRIKES = (0.6, 0.7, 0.8)       # when the shooter's hammer lands, by stage
SKIN = ('#ffd2a6', '#eaa874')

bones, slots, skin, places = [], [], {}, {'': (0, 0)}
clips = {}


def bone(name, x, y, parent='root'):
    above = places[parent]
    places[name] = (x, y)
    bones.append({'name': name, 'parent': parent, 'x': round((x - above[0]) / 10, 2), 'y': round((above[1] - y) / 10, 2)})


def slot(name, pictures, on=None, shown=True):
    """Shows one of several pictures; the first one, or none."""
    pictures = [pictures] if isinstance(pictures, str) else pictures
    slots.append({'name': name, 'bone': on or name, **({'attachment': pictures[0]} if shown else {})})
    skin[name] = {picture: {'sprite': f'art/strength/{picture}'} for picture in pictures}


def draw(name, across, down, body):
    svg.save_around(f'strength/{name}', 2 * across, 2 * down, body)
    return name


def put(name, x, y, across, down, body, parent='root', shown=True):
    bone(name, x, y, parent)
    slot(name, draw(name, across, down, body), shown=shown)


# ---------- far away

def tent(x, y, w, h, a, b, flag=None):
    s = flat(f'M{x} {y - h}Q{x - w * .2} {y - h * .62} {x - w / 2} {y - h * .5}V{y}H{x + w / 2}V{y - h * .5}Q{x + w * .2} {y - h * .62} {x} {y - h}z', a)
    for k in (-1, 1):
        s += flat(f'M{x} {y - h}Q{x + k * w * .12} {y - h * .62} {x + k * w * .34} {y - h * .5}V{y}H{x + k * w * .17}V{y - h * .5}Q{x + k * w * .06} {y - h * .62} {x} {y - h}z', b)
    return s + path(f'M{x} {y - h + 6}v-64', stroke=b) + (flat(f'M{x} {y - h - 62}l56 18l-56 18z', flag) if flag else '')


def string(x1, y1, x2, y2, sag, count):
    """A line with lamps, and where those are."""
    line = path(f'M{x1} {y1}Q{(x1 + x2) / 2} {(y1 + y2) / 2 + 2 * sag} {x2} {y2}', stroke='#2a2266', width=6)
    for i in range(1, count):
        t = i / count
        x = (1 - t) ** 2 * x1 + 2 * t * (1 - t) * (x1 + x2) / 2 + t * t * x2
        y = (1 - t) ** 2 * y1 + 2 * t * (1 - t) * ((y1 + y2) / 2 + 2 * sag) + t * t * y2 + 15
        color = ('#ffd95a', '#ff7d8e', '#7fd0ff', '#8ff0a0')[len(lamps) % 4]
        lamps.append((x, y, color))
        line += dot(x, y, 15, color) + dot(x - 5, y - 5, 5, '#fff', .9) + box(x - 7, y - 20, 14, 9, 0, '#2a2266')
    return line


lamps = []
WHEEL = (250, 905, 250)


def far():
    random.seed(4)
    o = fade('sky', (0, '#1b184e'), (.3, '#2c2370'), (.45, '#47309a'), (.60, '#a04bb0'), (.68, '#f08a9a'), (1, '#f08a9a')) + box(-254, -396, 1750, 3000, 0, 'url(#sky)')
    o += ''.join(dot(random.randint(-240, 1480), random.randint(-380, 900), random.choice((3, 4, 6)), '#fff', .55) for _ in range(80))
    o += dot(170, 470, 120, '#fff', .08) + dot(170, 470, 78, '#fff3cf', .95) + dot(150, 450, 14, '#ecd9a8') + dot(196, 494, 20, '#ecd9a8')
    x, y, _ = WHEEL
    o += flat('M-254 1340Q200 1240 420 1320T860 1300T1496 1330V1700H-254Z', '#8a4aa8')
    o += tent(1030, 1560, 420, 340, '#b45fb4', '#d98bc0') + tent(60, 1570, 330, 330, '#a555ae', '#cf80bc', '#8fd4ff') + tent(1340, 1570, 330, 300, '#a555ae', '#cf80bc', '#ffe08a')
    o += flat(f'M{x - 16} {y}L{x - 130} 1540H{x - 96}L{x} {y + 40}L{x + 96} 1540H{x + 130}L{x + 16} {y}z', '#6a3fa6')
    o += flat('M-254 1530Q300 1470 621 1510T1496 1500V1700H-254Z', '#7a3f9c')
    o += ''.join(at(TOWER, 640, flat('M0 0L-60 -1300H60Z', '#ffe9a0', .09), 1, a) for a in range(0, 360, 30))
    o += string(-254, 420, -20, 560, 20, 4) + string(-20, 560, TOWER, 300, 70, 11) + string(TOWER, 300, 1262, 520, 60, 10) + string(1262, 520, 1496, 440, 20, 4)
    o += fade('floor', (0, '#4b3a86'), (.62, '#2a2358'), (1, '#1f1a45')) + path('M-300 1630H1540V2700H-300Z', 'url(#floor)', width=14)
    o += ''.join(box(k * 180 + (r % 2) * 90 + 14, 1700 + r * 76, 130, 44, 12, '#231d4d', opacity=.32) for r in range(12) for k in range(-2, 9) if (r * 5 + k * 3) % 4 < 2)
    o += path('M-300 1616H1540v26' + 'l-20 26l-20 -26' * 46 + 'z', GOLD[0], width=12) + box(-300, 1623, 1840, 11, 0, GOLD[2])
    file = svg.ART / 'strength/far.svg'
    file.parent.mkdir(exist_ok=True)
    file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="1050" height="1800" viewBox="-254 -396 1750 3000">{o}</svg>\n')
    (svg.ART / 'strength/sprites.json').write_text('{\n    "far": {"alone": true, "pixelsPerUnit": 6},\n    "side": {"alone": true, "pixelsPerUnit": 3}\n}\n')
    for name, x in (('left', -174.8), ('right', 174.8)):  # what wide windows see beside it
        bones.append({'name': name, 'parent': 'root', 'x': x, 'scaleX': -1})
        slot(name, 'side')
    slot('far', 'far', 'root')


def big_wheel():
    x, y, r = WHEEL
    rim = f'<circle r="{r}" fill="none" stroke="#7b4cb8" stroke-width="20"/><circle r="{r - 54}" fill="none" stroke="#7b4cb8" stroke-width="9"/>'
    turns = [math.radians(k * 30) for k in range(12)]
    rim += ''.join(path(f'M0 0L{r * math.cos(a):.0f} {r * math.sin(a):.0f}', stroke='#7b4cb8') for a in turns) + dot(0, 0, 34, '#ffe08a')
    put('wheel', x, y, 264, 264, rim)
    for k, a in enumerate(turns):
        color = ('#ff9fb4', '#8fd4ff', '#ffe08a')[k % 3]
        if k < 3:
            draw(f'cabin_{k}', 40, 56, flat('M-28 14h56q0 36 -28 36t-28 -36z', color, .8) + flat('M-32 6q32 -40 64 0z', color) + dot(0, 0, 9, '#fff6d0'))
        bone(f'cabin_{k}', x + r * math.cos(a), y + r * math.sin(a), 'wheel')
        slot(f'cabin_{k}', f'cabin_{k % 3}')


def glows():
    draw('glow', 34, 34, dot(0, 0, 32, '#fff', .45))
    for i, (x, y, _) in enumerate(lamps):
        bone(f'glow_{i}', x, y)
        slot(f'glow_{i}', 'glow')


# ---------- the machine

def plate(index, y, w, h, color):
    x, (a, b, _) = 822, color
    bone(f'plate_{index}', x + w / 2, y, 'tower')
    put(f'arm_{index}', 790, y, 70, 28, path('M-50 0H50', width=44) + path('M-50 0H50', stroke=GOLD[1], width=26), 'tower')
    s = box(-w / 2, -h / 2, w, h, 38, b, 12) + box(6 - w / 2, 6 - h / 2, w - 12, h - 26, 32, a) + box(24 - w / 2, 24 - h / 2, w - 48, h - 62, 20, '#fff6e5')
    count = max(3, int(w / 62))
    s += ''.join(dot(26 - w / 2 + i * (w - 52) / count, 15 - h / 2, 7, '#fff3b0') for i in range(count + 1))
    if index == 2:
        put('halo', x + w / 2, y, w / 2 + 40, h / 2 + 40, box(-w / 2 - 26, -h / 2 - 26, w + 52, h + 52, 62, '#ffe08a', opacity=.22) + box(-w / 2 - 14, -h / 2 - 14, w + 28, h + 28, 52, '#ffe08a', opacity=.4), 'plate_2')
    slot(f'plate_{index}', draw(f'plate_{index}', w / 2 + 10, h / 2 + 10, s))
    bone(f'amount_{index}', x + w / 2, y + h / 2 - 22, f'plate_{index}')
    slot(f'amount_{index}', 'amount', shown=False)
    bone(f'check_{index}', x + w - 12, y - h / 2 + 14, f'plate_{index}')
    slot(f'check_{index}', 'check', shown=False)


def machine():
    bone('tower', TOWER, GROUND)
    draw('amount', 80, 36, box(-72, -28, 144, 56, 28, '#2c3054', 9))
    draw('check', 44, 44, circle(0, 0, 31, GREEN[0], 9) + path('M-14 1l10 10l18 -20', stroke='#fff', width=9))
    for index, (w, h, color) in enumerate(((232, 206, GREEN), (262, 232, svg.BLUE), (294, 330, PURPLE))):
        plate(index, SLOTS[index], w, h, color)

    top, foot = 440, 1530
    body = dot(0, -616, 190, '#fff3b0', .10) + path('M-150 600L-112 484H112L150 600Z', RED[1], width=12)
    body += box(-104, top - 1016, 208, foot - top, 34, RED[0], 12) + box(62, top - 1008, 34, foot - top - 16, 16, RED[1]) + box(-94, top - 996, 14, foot - top - 50, 7, RED[2])
    body += box(-50, 490 - 1016, 100, 1010, 50, '#2a2358', 10)
    body += ''.join(circle(k * 77, y - 1016, 14, '#8d2a3a', 6) for y in range(500, 1500, 76) for k in (-1, 1))
    put('body', TOWER, 1016, 200, 830, body, 'tower')

    # The light that rises behind the puck: as tall as it needs to be.
    bone('lit', TOWER, 1490, 'tower')
    slot('lit', draw('lit', 41, 200, fade('heat', (0, '#fff3b0'), (.3, '#ffc83d'), (1, '#f4503f')) + box(-41, -200, 82, 400, 10, 'url(#heat)')))
    skin['lit']['lit']['position'] = [0, 20]
    draw('arrow', 34, 34, flat('M-24 17L0 -9L24 17v20L0 11L-24 37z', '#fff', .55))
    for i, y in enumerate(range(1432, 720, -84)):
        bone(f'arrow_{i}', TOWER, y, 'tower')
        slot(f'arrow_{i}', 'arrow', shown=False)
    draw('lamps', 112, 34, ''.join(dot(k * 77, 0, 27, '#fff3b0', .35) + circle(k * 77, 0, 14, '#fff3b0', 6) for k in (-1, 1)))
    for i, y in enumerate(range(500, 1500, 76)):
        bone(f'lamps_{i}', TOWER, y, 'tower')
        slot(f'lamps_{i}', 'lamps', shown=False)
        for side, k in (('left', -1), ('right', 1)):
            bone(f'{side}_{i}', TOWER + k * 77, y, f'lamps_{i}')

    rider()
    bone('bell', TOWER, 330, 'tower')
    put('bell_rim', TOWER, 458, 128, 32, box(-118, -22, 236, 44, 20, GOLD[1], 12), 'tower')
    bell = path('M-92 122Q-72 100 -70 66A70 70 0 0 1 70 66Q72 100 92 122Z', GOLD[0], width=12) + flat('M30 14Q58 36 60 70Q62 100 78 116H28Q44 70 30 14z', GOLD[1]) + flat('M-50 70Q-48 30 -16 16Q-34 42 -32 74z', '#fff')
    slot('bell', draw('bell', 106, 134, bell))

    burst = ''
    for k in range(24):
        a, r = math.pi * 2 * k / 24, ((400 if k % 4 == 0 else 330) if k % 2 == 0 else 240)
        burst += f'{"ML"[k > 0]}{r * math.cos(a):.0f} {r * (.66 if math.sin(a) < 0 else .4) * math.sin(a):.0f}'
    put('burst', TOWER, 1500, 410, 280, path(burst + 'z', GOLD[0], width=10) + at(0, 0, flat(burst + 'z', '#fff6cf'), .72), shown=False)
    put('swing', 463, 1180, 330, 180, flat('M-313 -140A480 480 0 0 1 313 82L143 110A372 372 0 0 0 -313 -140z', '#fff', .45) + flat('M-133 -170A430 430 0 0 1 279 88L217 98A400 400 0 0 0 -133 -170z', '#fff', .55), shown=False)

    pad = path('M-214 -50V6Q0 100 214 6V-50Z', RED[1], width=12) + ''.join(dot(k * 58, 34 - k * k * 3.4, 11, '#fff3b0') for k in range(-3, 4))
    put('pad', TOWER, GROUND, 226, 74, pad)
    target = oval(0, 0, 214, 62, '#fff', width=12) + oval(0, 0, 158, 44, RED[0]) + oval(0, 0, 100, 27, '#fff')
    put('target', TOWER, 1566, 226, 74, target, 'pad')


def rider():
    """A bandit who came for the prizes."""
    bone('puck', TOWER, STOPS[0], 'tower')
    hand = path('M0 0L-44 -68', width=40) + path('M0 0L-44 -68', stroke=SKIN[0], width=24) + circle(-46, -74, 16, SKIN[0])
    put('hand_left', TOWER - 34, STOPS[0] - 60, 76, 100, hand, 'puck')
    put('hand_right', TOWER + 34, STOPS[0] - 60, 76, 100, at(0, 0, hand, 1, 0, -1), 'puck')
    put('suit', TOWER, STOPS[0], 60, 100, path('M-44 0Q-48 -82 0 -86Q48 -82 44 0Z', VIOLET[0]), 'puck')
    bone('head', TOWER, STOPS[0] - 50, 'puck')
    h = circle(0, 0, 66, SKIN[0]) + path('M-62 -30q-18 -48 -2 -72q22 16 40 38M62 -30q18 -48 2 -72q-22 16 -40 38', svg.WHITE[1])
    h += path('M-66 -6Q-66 -68 0 -68Q66 -68 66 -6Q0 -26 -66 -6Z', VIOLET[0]) + flat('M-44 -36Q-34 -58 -6 -59Q-26 -48 -30 -32z', VIOLET[2]) + flat('M-64 -8Q0 -28 64 -8L62 28Q0 10 -62 28Z', '#2c3054')
    slot('head', draw('head', 84, 120, at(0, -56, h)))
    eyes = dot(-25, 4, 17, '#fff') + dot(25, 4, 17, '#fff')
    looks = {
        'smug': eyes + dot(-20, 6, 6, INK) + dot(30, 6, 6, INK) + flat('M-44 -14h38v16h-38zM6 -14h38v16h-38z', '#2c3054') + path('M-16 42q18 12 36 -6', width=8),
        'scream': eyes + dot(-25, -2, 6, INK) + dot(25, -2, 6, INK) + oval(0, 44, 20, 18, '#8c2f3a', width=7) + flat('M-10 54q10 -10 20 0q-10 8 -20 0z', '#ff7d8e'),
        'worried': eyes + dot(-25, 12, 6, INK) + dot(25, 12, 6, INK) + path('M-22 46q6 -10 11 0t11 0t11 0t11 0', width=7),
        'dizzy': eyes + ''.join(path(f'M{x} 4a4 4 0 0 1 8 2a9 9 0 0 1 -17 0a12 12 0 0 1 20 -8', width=5) for x in (-25, 25)) + oval(2, 44, 16, 12, '#8c2f3a', width=7) + path('M6 48q10 22 18 6l-4 -10', '#ff7d8e', width=6)}
    for name, look in looks.items():
        draw(f'face_{name}', 56, 120, at(0, -56, look))
    slot('face', [f'face_{name}' for name in looks], 'head')
    put('disc', TOWER, STOPS[0] + 15, 80, 32, box(-70, -23, 140, 46, 20, METAL[0], 10) + box(-56, -15, 112, 10, 5, '#fff'), 'puck')


def audience():
    color = '#17153f'
    for name, x, y in (('horns', 104, 2096), ('feather', 1150, 2100)):
        b = flat('M-120 760V260Q-130 90 0 84Q130 90 120 260V760z', color) + dot(0, 0, 100, color)
        b += flat('M-92 -30q-30 -84 0 -120q40 26 66 66zM92 -30q30 -84 0 -120q-40 26 -66 66z' if name == 'horns' else 'M-20 -84Q30 -190 130 -150Q70 -130 50 -70z', color)
        bone('seat_' + name, x, y)
        put(name, x, y, 132, 764, b + flat('M-70 -62Q0 -118 70 -62Q0 -98 -70 -62z', '#6a4fc0'), 'seat_' + name)


def prizes():
    """More of everything than on a shelf."""
    coin = circle(0, 0, 36, GOLD[0], 8) + dot(0, 0, 23, GOLD[1]) + flat('M-5 -12h10v24h-10z', GOLD[2])
    gem = path('M-34 -8L-18 -30H18L34 -8L0 34Z', PURPLE[0]) + flat('M-14 -8L0 26L14 -8L0 -28Z', PURPLE[2])
    draw('coins', 180, 170, at(-82, 52, coin, 1.9) + at(82, 52, coin, 1.9) + at(0, -22, coin, 2.3))
    draw('gems', 180, 170, at(-88, 44, gem, 1.9) + at(88, 44, gem, 1.9) + at(0, -6, gem, 3))


# ---------- motion

def swing(reach, seconds, start=0.0):
    """To and fro without end; the start is a share of one swing."""
    speed = 2 * math.pi * round(LOOP / seconds) / LOOP
    steps = range(4 * round(LOOP / seconds) + 1)
    angles = [i * math.pi / 2 + 2 * math.pi * start for i in steps]
    return [[round(i * math.pi / 2 / speed, 3), round(reach * math.sin(a), 2), round(reach * speed * math.cos(a), 2)] for i, a in zip(steps, angles)]


def idle():
    # Every third cabin is the same, so a quarter of a turn is a whole round.
    moves = {'wheel': {'rotation': [[0, 0, -90 / LOOP], [LOOP, -90, -90 / LOOP]]}}
    moves |= {f'cabin_{k}': {'rotation': [[0, 0, 90 / LOOP], [LOOP, 90, 90 / LOOP]]} for k in range(12)}
    moves |= {'hand_left': {'rotation': swing(9, 1.2)}, 'hand_right': {'rotation': swing(9, 1.2, .5)}, 'head': {'rotation': swing(4, 2.4)},
              'horns': {'y': swing(.8, 2), 'rotation': swing(2, 4)}, 'feather': {'y': swing(.8, 1.5, .3), 'rotation': swing(2, 3, .5)}}
    breath = [[i * 1.5, (1, 1.05)[i % 2]] for i in range(9)]
    moves['halo'] = {'scaleX': breath, 'scaleY': breath}
    looks = {}
    for i, (_, _, color) in enumerate(lamps):
        looks[f'glow_{i}'] = {'colors': [[t / 2, color + ('20' if (t + i) % 4 < 2 else 'ff')] for t in range(2 * LOOP + 1)]}
    clips['idle'] = {'duration': LOOP, 'bones': moves, 'slots': looks}


def fill():
    """One second from slot to slot."""
    def when(y):
        for i in range(3):
            if STOPS[i] >= y >= STOPS[i + 1]:
                return round(i + (STOPS[i] - y) / (STOPS[i] - STOPS[i + 1]), 3)
        return 0 if y > STOPS[0] else 3

    moves = {'puck': {'y': [[i, round((STOPS[0] - y) / 10, 2), 25] for i, y in enumerate(STOPS)]},
             'lit': {'scaleY': [[i, round((1490 - y) / 400, 4), .625] for i, y in enumerate(STOPS)]}}
    looks = {f'lamps_{i}': {'attachments': [[0, 'lamps']] if y > STOPS[0] else [[0, ''], [when(y + 20), 'lamps']]} for i, y in enumerate(range(500, 1500, 76)) if y > STOPS[3] - 20}
    looks |= {f'arrow_{i}': {'attachments': [[0, ''], [when(y - 56), 'arrow']]} for i, y in enumerate(range(1432, 720, -84)) if y - 56 >= STOPS[3]}
    looks['face'] = {'attachments': [[0, 'face_smug'], [.03, 'face_scream'], [.99, 'face_worried'], [1.05, 'face_scream'], [1.99, 'face_worried'], [2.05, 'face_scream'], [2.99, 'face_dizzy']]}
    clips['fill'] = {'duration': 3, 'bones': moves, 'slots': looks}


def strike(stage):
    t, power = STRIKES[stage], 1 + .18 * stage
    size = [[0, .3], [t, .3], [round(t + .08, 3), 1.15 * power], [round(t + .18, 3), power], [round(t + .42, 3), .9 * power]]
    jump = [[0, 0], [t, 0], [round(t + .18, 3), 5 * power], [round(t + .36, 3), 0], [round(t + .5, 3), 2 * power], [round(t + .64, 3), 0]]
    shake = [[0, 0]] + [[round(t + i * .05, 3), v * power] for i, v in enumerate((0, .9, -.8, .6, -.4, .2, 0))]
    moves = {'burst': {'scaleX': size, 'scaleY': size}, 'target': {'y': [[0, 0], [t, 0], [round(t + .04, 3), -2.6], [round(t + .16, 3), .9], [round(t + .28, 3), 0]]},
             'tower': {'rotation': shake}, 'seat_horns': {'y': jump}, 'seat_feather': {'y': [[round(time + .06, 3), v] for time, v in jump]}}
    looks = {'burst': {'attachments': [[0, ''], [t, 'burst'], [round(t + .42, 3), '']], 'colors': [[0, '#ffffff'], [round(t + .25, 3), '#ffffff'], [round(t + .42, 3), '#ffffff00']]},
             'swing': {'attachments': [[0, ''], [round(t - .05, 3), 'swing'], [round(t + .25, 3), '']], 'colors': [[0, '#ffffff'], [t, '#ffffff'], [round(t + .25, 3), '#ffffff00']]}}
    clips[f'strike_{stage + 1}'] = {'duration': round(t + .9, 3), 'bones': moves, 'slots': looks, 'events': [[t, 'strike']]}


def reach(stage):
    hop = [[0, 1], [.1, 1.14], [.22, .96], [.34, 1]]
    pop = [[0, 0], [.15, 0], [.3, 1.4], [.42, 1]]
    moves = {f'plate_{stage}': {'scaleX': hop, 'scaleY': hop}, f'check_{stage}': {'scaleX': pop, 'scaleY': pop}}
    if stage == 2:  # it rings
        moves['bell'] = {'rotation': [[0, 0]] + [[round(.06 + i * .12, 3), round((-1) ** i * 20 * .8 ** i, 2)] for i in range(12)] + [[1.6, 0]]}
    clips[f'reach_{stage + 1}'] = {'duration': 1.6 if stage == 2 else .5, 'bones': moves, 'slots': {f'check_{i}': {'attachments': [[0, 'check']]} for i in range(stage + 1)}}


def running_lamps():
    """Before the first strike: one pair after the other."""
    systems = [{'name': f'Lamp{i}{side}', 'position': [7.7 * k, round((1000 - y) / 10, 1)], 'components': [{
        'type': 'ParticleSystem', 'isLooping': True, 'duration': 1.4, 'bursts': [[round((13 - i) * .1, 1), [1, 1]]], 'lifetime': [.5, .5], 'size': [3.6, 3.6],
        'sprites': ['art/particles/circle'], 'colorOverLife': {'colorKeys': [['#fff3b0', 0]], 'alphaKeys': [[1, 0], [1, .5], [0, 1]]}}]}
        for i, y in enumerate(range(500, 1500, 76)) for side, k in (('Left', -1), ('Right', 1))]
    lines = ',\n'.join('        ' + json.dumps(system) for system in systems)
    (svg.ART.parent / 'effects/tower_lamps.template.json').write_text(f'// Light runs up the strength tester.\n{{\n    "children": [\n{lines}\n    ]\n}}\n')


def save():
    data = {'bones': bones, 'slots': slots, 'skins': {'base': skin}, 'animations': clips}
    lines = [f' "{key}": ' + ('[\n' + ',\n'.join('  ' + json.dumps(entry) for entry in value) + '\n ]' if isinstance(value, list) else
                              '{\n' + ',\n'.join(f'  "{name}": ' + json.dumps(entry) for name, entry in value.items()) + '\n }') for key, value in data.items()]
    (svg.ART.parent / 'skeletons/strength.skeleton.json').write_text('{\n' + ',\n'.join(lines) + '\n}\n')


bones.append({'name': 'root', 'parent': '', 'x': 0, 'y': 0})
places['root'] = (MIDDLE, HALF)
far()
big_wheel()
glows()
machine()
audience()
prizes()
idle()
fill()
for number in range(3):
    strike(number)
    reach(number)
running_lamps()
save()
