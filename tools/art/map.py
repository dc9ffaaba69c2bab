#!/usr/bin/env python3
"""Draws the map of the event of the aiming modes into content/art/map, and places its points in the screen's template.
Run it after a change; its results are kept.

In the pixels of a screen of 1242 by 2208. The ground reaches further to both sides, for windows of any size."""
import math
import random

import svg
from compose import embed
from shapes import at, box, dot, fade, flat, oval
from svg import BLUE, GOLD, GREEN, INK, METAL, PURPLE, RED, WHITE, WOOD, circle, path

WIDE, HIGH = 1660, 3900
FIRST, LAST = 560, 3040  # the heights of the first and the last point, from below
BRIDGE = 2 / 4.5         # the way goes straight up there
LOWERED = (11, 30, 50, 40)  # so much nearer than the way the last points stand

# Sky, far rim, sand, mesas (side, its shade, stripe, top, light), plants; river, its bank; grass, glades, firs, bushes; what stands in front
COUNTRIES = {
    'shotgun': dict(sky=('#4fb4f2', '#ffe9c2'), far='#f0b08a', sand=('#ffd59a', '#f6a863'), mesa=('#d9713f', '#bd5733', '#f0a35c', '#ffc98a', '#ffdba8'),
                    plant=('#3fa368', '#6cc98a'), river=('#7fdcff', '#3fa9ee'), bank='#c4683a', grass=('#84d86a', '#3fae72'), glade='#a4e67e',
                    fir=('#2f9a6e', '#238059'), bush=('#4fbf78', '#38a266')),
    'sniper': dict(sky=('#7fb2ea', '#f3f6ff'), far='#b9c6ee', sand=('#eceffc', '#c3cff0'), mesa=('#8c9fdc', '#6f82c2', '#b3c2f0', '#e6edff', '#f8faff'),
                   plant=('#4f9fb8', '#86cbd8'), river=('#9fe6ff', '#5cb4ea'), bank='#8499cf', grass=('#ffffff', '#c9e2f4'), glade='#ffffff',
                   fir=('#5f9fbf', '#467f9f'), bush=('#dcedf8', '#b4d0e6')),
    'gravygun': dict(sky=('#35245f', '#d877c2'), far='#9a53a8', sand=('#f0a0d4', '#c069bd'), mesa=('#8a4bb0', '#6c368f', '#b574cf', '#e3a6ec', '#f3c8f6'),
                     plant=('#3fb8a8', '#83e0cf'), river=('#8af5e0', '#36b3c4'), bank='#6c368f', grass=('#7c74e8', '#4a46ac'), glade='#9d96fa',
                     fir=('#2fa0a8', '#227f8c'), bush=('#9a63e4', '#7a48c2')),
    'portalgun': dict(sky=('#2f9fb4', '#e9ffe9'), far='#6fc7b8', sand=('#bdf0dc', '#7fd0bd'), mesa=('#3f9f98', '#2f807e', '#72c8b8', '#b4eedd', '#d9fff0'),
                      plant=('#e0604a', '#ff9a7c'), river=('#ffe08a', '#f2a94a'), bank='#2f807e', grass=('#ffcf7a', '#e8974a'), glade='#ffe3a3',
                      fir=('#dc5a44', '#b9443b'), bush=('#f2a53f', '#d9842f')),
}


# The way

def way(u):
    """From 0 to 1; x from the middle, y from below."""
    narrow = 1 - .3 * u
    return -380 * narrow * math.cos(4.5 * math.pi * u), FIRST + (LAST - FIRST) * u


def points():
    """Ten on each side of the bridge, equally far apart."""
    steps = [i / 2000 for i in range(2001)]
    length = [0]
    for a, b in zip(steps, steps[1:]):
        length.append(length[-1] + math.dist(way(a), way(b)))
    bridge = length[round(BRIDGE * 2000)]

    def spread(start, end):
        return [way(steps[min(range(2001), key=lambda j: abs(length[j] - (start + (end - start) * k / 9)))]) for k in range(10)]
    found = spread(0, bridge - 400) + spread(bridge + 130, length[-1])
    return found[:-4] + [(x, up - lower) for (x, up), lower in zip(found[-4:], LOWERED)]


def y(up):
    return HIGH - up


# Scenery, without outlines

def fir(c, back=.35):
    crown = ''.join(flat(f'M0 {-t - h}L{w} {-t}Q0 {-t + 16} {-w} {-t}Z', c[0]) + flat(f'M0 {-t - h}L{w} {-t}Q{w * .5:g} {-t + 12} {w * .1:g} {-t + 8}Z', c[1])
                    for t, h, w in ((24, 70, 52), (62, 66, 42), (98, 58, 30)))
    return oval(6, 0, 44, 12, INK, back * .6) + flat('M-8 -30H8V2H-8Z', '#7a5238') + crown


def bush(c):
    return (flat('M-60 0a30 30 0 0 1 10 -48a40 40 0 0 1 74 -14a34 34 0 0 1 40 62z', c[0])
            + flat('M-60 0a30 30 0 0 1 -6 -18q60 22 136 -8a30 30 0 0 1 -6 26z', c[1]))


def cactus(c):
    return (oval(4, 0, 36, 10, INK, .18) + path('M0 0V-92M0 -36H-30V-62M0 -26H30V-54', stroke=c[0], width=24) + path('M-5 -6V-90', stroke=c[1], width=6))


def mesa(x, foot, w, h, c):
    o = flat(f'M{x - w / 2 - 18} {foot}L{x - w / 2} {foot - h}H{x + w / 2}L{x + w / 2 + 18} {foot}Q{x} {foot + 26} {x - w / 2 - 18} {foot}Z', c[0])
    o += flat(f'M{x + w * .12:g} {foot + 12}L{x + w * .16:g} {foot - h}H{x + w / 2}L{x + w / 2 + 18} {foot}Q{x + w * .3:g} {foot + 14} {x + w * .12:g} {foot + 12}Z', c[1], .75)
    for k in (.38, .68):
        top, side = foot - h + h * k, w / 2 + 18 * k
        o += flat(f'M{x - side:g} {top:g}Q{x} {top + 22:g} {x + side:g} {top:g}v{h * .09:g}Q{x} {top + 22 + h * .09:g} {x - side:g} {top + h * .09:g}Z', c[2], .7)
    return o + oval(x, foot - h, w / 2, w * .13, c[3]) + oval(x - w * .06, foot - h - 4, w * .36, w * .07, c[4])


def ground(name, c):
    random.seed(4)
    left, right, river = -WIDE / 2, WIDE / 2, y(way(BRIDGE)[1])
    along = [way(i / 300) for i in range(301)]

    def is_free(x, foot, across, up):
        return all(not (abs(px - x) < across + 70 and foot - up - 60 < y(py) < foot + 70) for px, py in along)
    o = fade('sky', (0, c['sky'][0]), (1, c['sky'][1])) + fade('sand', (0, c['sand'][0]), (1, c['sand'][1])) + fade('grass', (0, c['grass'][0]), (1, c['grass'][1]))
    o += fade('river', (0, c['river'][0]), (1, c['river'][1])) + box(left, 0, WIDE, 760, 0, 'url(#sky)')
    o += flat(f'M{left} 640V430H-600L-560 490H-420L-370 410H-220L-190 520H220L260 430H400L440 500H560L600 400H{right}V640Z', c['far'])
    o += flat(f'M{left} 640Q0 540 {right} 640V{river + 60}H{left}Z', 'url(#sand)')
    for x, foot, across, down in ((-120, 1010, 260, 40), (200, 1430, 300, 46), (-260, 1720, 240, 36), (120, 2010, 280, 40)):
        o += oval(x, foot, across, down, c['sand'][0], .7)
    # A wall of rocks on each side, and pillars before it.
    for side in (-1, 1):
        edge = [(side * (540 + random.randint(-30, 60)), foot) for foot in range(700, int(river) + 40, 150)]
        for dx, dy, color in ((34, 100, c['sand'][1]), (16, 70, c['mesa'][1]), (6, 34, c['mesa'][0]), (0, 0, c['mesa'][2]), (-26, -8, c['mesa'][3])):
            o += flat('M' + 'L'.join(f'{x - side * dx} {foot + dy}' for x, foot in edge) + f'V{river}H{side * 900}V640Z', color)
        for i, foot in enumerate(range(800 + 90 * (side > 0), int(river) - 40, 250)):
            w, h = ((210, 150), (280, 230), (170, 110))[i % 3]
            o += mesa(side * (700 + (-40, 40, -80)[i % 3]), foot, w, h, c['mesa'])
    things = []
    for _ in range(4000):
        x, foot = random.randint(-520, 520), random.randint(900, int(river) - 130)
        if len(things) < 13 and is_free(x, foot, 40, 100) and all(math.dist((x, foot), (a, b)) > 230 for _, a, b in things):
            things.append(('cactus' if len(things) % 3 else 'stone', x, foot))
    for what, x, foot in sorted(things, key=lambda thing: thing[2]):
        stone = oval(4, 4, 40, 12, INK, .16) + flat('M-38 2Q-34 -30 0 -30Q36 -28 38 2Z', c['mesa'][2]) + flat('M-26 -8Q-22 -24 0 -24Q12 -22 12 -14Z', c['mesa'][3])
        o += at(x, foot, cactus(c['plant']) if what == 'cactus' else stone, 1.05)
    # The river, and the forest on this side of it.
    o += flat(f'M{left} {river - 84}Q-300 {river - 50} 0 {river - 74}T{right} {river - 82}V{river + 60}H{left}Z', c['bank'])
    o += flat(f'M{left} {river - 56}Q-300 {river - 22} 0 {river - 46}T{right} {river - 54}V{river + 110}H{left}Z', 'url(#river)')
    for x, dy in ((-640, 10), (-220, -8), (-20, 22), (160, -12), (330, 16), (520, -10), (700, 12)):
        o += path(f'M{x} {river + dy}q20 -11 40 0t40 0', stroke='#ffffff', width=7, more=' opacity=".8"')
    o += flat(f'M{left} {river + 44}Q-300 {river + 74} 0 {river + 46}T{right} {river + 40}V{river + 90}H{left}Z', '#ffffff', .65)
    o += flat(f'M{left} {river + 58}Q-300 {river + 88} 0 {river + 60}T{right} {river + 54}V{HIGH}H{left}Z', 'url(#grass)')
    for x, foot, across, down in ((-300, 2560, 260, 60), (260, 2760, 300, 66), (-60, 3060, 340, 66), (240, 3330, 300, 60), (-240, 3640, 340, 60)):
        o += oval(x, foot, across, down, c['glade'], .45)
    things = []
    for _ in range(9000):
        x, foot = random.randint(int(left), int(right)), random.randint(int(river) + 190, HIGH + 60)
        is_fir = random.random() < .72
        across, up = (56, 190) if is_fir else (74, 80)
        apart = 96 if abs(x) > 480 else 190
        if is_free(x, foot, across, up) and all(math.hypot(x - a, (foot - b) * 1.5) > apart for _, a, b in things) and math.dist((x, foot), SPY) > 190:
            things.append((is_fir, x, foot))
    for is_fir, x, foot in sorted(things, key=lambda thing: thing[2]):
        o += at(x, foot, fir(c['fir']) if is_fir else bush(c['bush']), 1.15)
    svg.save(f'map/ground_{name}', WIDE, HIGH, o, left, 0)


def bridge():
    o = flat('M-66 70H82V100H-56Z', INK, .2)
    for i in range(7):
        w = 58 + i * 2
        o += path(f'M{-w} {-100 + i * 26}H{w}v24H{-w}Z', WOOD[0] if i % 2 else WOOD[2], width=7)
    for side in (-1, 1):
        rope = f'M{side * 60} -122Q{side * 68} -22 {side * 74} 66'
        o += path(rope, width=15) + path(rope, stroke='#f2d9a0', width=5)
        for x, foot in ((60, -88), (74, 100)):
            o += path(f'M{side * x} {foot}V{foot - 46}', width=27) + path(f'M{side * x} {foot}V{foot - 46}', stroke=WOOD[1], width=12)
    svg.save_around('map/bridge', 200, 270, o)


def cloud():
    d = 'M-150 0a44 44 0 0 1 -4 -88a62 62 0 0 1 84 -50a84 84 0 0 1 150 6a56 56 0 0 1 72 50a42 42 0 0 1 4 82z'
    o = flat(d, '#bcd9f2') + f'<g transform="translate(-2,-14) scale(.97,.94)">{flat(d, "#fff")}</g>'
    svg.save_around('map/cloud', 400, 190, at(-4, 88, o))


def foot():
    """Dark firs at the lower edge of the screen, tinted by each country."""
    o = fade('foot', (0, '#fff', 0), (.45, '#fff', .86), (1, '#fff', 1)) + box(-830, 0, WIDE, 520, 0, 'url(#foot)')
    for x, top, scale in ((-640, 330, 2.2), (640, 340, 2.3), (-500, 450, 1.9), (490, 460, 1.9), (-790, 520, 2.4), (790, 540, 2.5)):
        o += at(x, top, fir(('#ffffff', '#e2e2ee'), 0).replace('#7a5238', '#d0d0de'), scale)
    svg.save('map/foot', WIDE, 520, o, -830, 0)


# Points: the middle of the plate lies at 0, 0, and 100 above the lower edge of the picture

PLATES = {'active': GOLD, 'passed': GREEN, 'locked': ('#8f93b8', '#666a92', '#b9bdd8')}


def plate(colors, r):
    base, shade, light = colors
    rim = path(f'M{-r} 0V18A{r} {r * .72:g} 0 0 0 {r} 18V0Z', shade, width=9)
    return rim + oval(0, 0, r, round(r * .72), base, width=9) + path(f'M{-r + 15} -9A{r - 13} {r * .5:g} 0 0 1 {r * .1:g} {-r * .52:g}', stroke=light, width=7)


def lock():
    return path('M-13 -6v-10a13 13 0 0 1 26 0v10', width=9) + path('M-21 -8H21V24H-21Z', '#fff', width=7) + circle(0, 7, 4, INK, 0)


def tick(x, top):
    check = f'M{x - 13} {top}l9 9l18 -18'
    return circle(x, top, 25, GREEN[0], 7) + path(check, width=17) + path(check, stroke='#fff', width=8)


def gift(state):
    lid = path('M-64 -98H64V-62H-64Z', PURPLE[0], width=9) + flat('M-56 -92H56v8H-56Z', PURPLE[2]) + path('M-15 -98H15V-62H-15Z', GOLD[0], width=7)
    lid += path('M0 -100Q-56 -104 -46 -132Q-26 -148 0 -100Q26 -148 46 -132Q56 -104 0 -100Z', GOLD[0], width=8)
    body = path('M-54 -72H54V6H-54Z', PURPLE[0], width=9) + flat('M-49 -12H49V1H-49Z', PURPLE[1]) + path('M-13 -72H13V6H-13Z', GOLD[0], width=7)
    inside = flat('M-49 -68H49V-50H-49Z', '#3a2a72')
    return body + inside + at(30, -34, lid, 1, 28) if state == 'passed' else body + lid


def tent(state):
    o = path('M-72 0V-70H72V0Z', '#fff6e5', width=9) + path('M-26 0V-62H26V0Z', '#5f3b2d', width=7) + path('M-92 -62L-54 -132H54L92 -62Z', RED[0], width=9)
    o += flat('M-52 -66L-26 -128H-4L-18 -66ZM18 -66L4 -128H26L52 -66Z', '#fff')
    o += path('M-92 -62a18 18 0 0 0 36.8 0a18 18 0 0 0 36.8 0a18 18 0 0 0 36.8 0a18 18 0 0 0 36.8 0a18 18 0 0 0 36.8 0Z', RED[2], width=7)
    o += path('M0 -134V-168', width=8) + path('M0 -168l34 12l-34 12z', GOLD[0], width=6)
    if state == 'passed':
        return o + at(0, -30, path('M-44 -16H44V16H-44Z', WOOD[0], width=7) + path('M-26 0H26', width=7), 1, -6)
    return o + at(0, -26, embed('ui/icon_coin', width=48))


def strength(state):
    lamps = (GREEN, GREEN, GOLD, GOLD, RED)
    o = path('M-22 -178Q-22 -190 0 -190Q22 -190 22 -178V-10H-22Z', '#fff6e5', width=9)
    o += ''.join(box(-12, -44 - i * 26, 24, 18, 4, c[0] if state != 'locked' else c[1]) for i, c in enumerate(lamps))
    o += path('M-56 -18H56V8H-56Z', RED[0], width=9) + circle(0, -204, 30, GOLD[0], 9) + dot(-9, -212, 7, GOLD[2])
    hammer = path('M0 44L0 -30', width=20) + path('M0 44L0 -30', stroke=WOOD[0], width=8) + path('M-34 -64H34V-22H-34Z', METAL[0], width=8)
    return o + (at(-66, -34, hammer, 1, -96) if state == 'passed' else at(-64, -60, hammer, 1, -24))


def boss(state):
    skin, mask = '#ffd2a6', '#2c3054'
    o = path('M-64 -20Q-72 -90 0 -94Q72 -90 64 -20Q0 6 -64 -20Z', '#3a3f63', width=9)
    o += path('M-74 -150q-40 -50 -14 -92q30 18 58 50M74 -150q40 -50 14 -92q-30 18 -58 50', '#fff', width=9) + circle(0, -130, 80, skin, 9)
    o += path('M-80 -138Q-80 -212 0 -212Q80 -212 80 -138Q0 -160 -80 -138Z', PURPLE[0], width=9) + flat('M-78 -136Q0 -160 78 -136L74 -104Q0 -124 -74 -104Z', mask)
    crown = path('M-54 -196L-66 -270L-30 -242L0 -288L30 -242L66 -270L54 -196Q0 -210 -54 -196Z', GOLD[0], width=9) + circle(0, -226, 10, RED[0], 5)
    if state == 'passed':  # somebody else has won
        for x in (-28, 28):
            o += path(f'M{x - 11} -137l22 22m0 -22l-22 22', stroke='#fff', width=8)
        o += path('M-24 -76q12 -12 24 0t24 0', width=8) + flat('M14 -74q10 26 24 0z', RED[2])
        return o + at(52, 50, crown, .7, 24)
    look = 0 if state == 'locked' else 5
    for x in (-28, 28):
        o += dot(x, -126, 16, '#fff') + dot(x + 4, -122 + look, 7, INK)
    return o + path('M-30 -78q30 -18 60 0' if state == 'locked' else 'M-30 -90q30 26 60 0z', '#fff' if state == 'active' else 'none', width=8) + crown


def icons():
    for state, colors in PLATES.items():
        level = plate(colors, 62 if state == 'active' else 54)
        svg.save(f'map/level_{state}', 170, 190, level + (at(0, -4, lock(), 1.05) if state == 'locked' else tick(48, -34) if state == 'passed' else ''), -85, -90)
        for name, thing, scale in (('gift', gift, .86), ('tent', tent, .86), ('strength', strength, .8)):
            body = plate(colors, 62) + at(0, 4, thing(state), scale) + (tick(56, -34) if state == 'passed' else '')
            svg.save(f'map/{name}_{state}', 240, 290, body, -120, -190)
        throne = plate(GREEN if state == 'passed' else RED, 112)
        svg.save(f'map/boss_{state}', 300, 400, throne + at(0, 14, boss(state), .96) + (tick(100, -20) if state == 'passed' else ''), -150, -300)
    for name, across in (('shadow', 76), ('shadow_boss', 130)):
        svg.save_around(f'map/{name}', across * 2 + 4, 96, oval(0, 0, across, 44 if across < 100 else 46, '#ffffff'))


def spy():
    """A bandit who believes that nobody sees him."""
    def shoes():
        return path('M-44 4q0 -18 20 -18h10v18zM44 4q0 -18 -20 -18h-10v18z', '#3a3f63', width=7)
    o = path('M-18 -30L-22 -8M18 -30L22 -8', width=30) + path('M-18 -30L-22 -8M18 -30L22 -8', stroke=RED[1], width=15) + shoes()
    o += path('M-34 -176q-30 -30 -18 -58q24 10 40 34M34 -176q30 -30 18 -58q-24 10 -40 34', '#fff', width=8)
    for t, w in ((30, 84), (92, 68), (148, 50)):
        o += path(f'M0 {-t - 92}L{w} {-t}Q{w * .5:g} {-t + 16} 0 {-t + 4}Q{-w * .5:g} {-t + 16} {-w} {-t}Z', '#3cb377', width=8)
        o += flat(f'M{w * .1:g} {-t - 70}L{w - 8} {-t - 2}Q{w * .5:g} {-t + 8} {w * .2:g} {-t}Z', '#27895a')
    o += path('M-28 -128H28a16 16 0 0 1 0 38H-28a16 16 0 0 1 0 -38Z', '#2c3054', width=7) + dot(-18, -109, 13, '#fff') + dot(18, -109, 13, '#fff')
    svg.save('map/spy', 190, 270, o, -95, -258)
    svg.save_around('map/spy_eyes', 52, 16, dot(-18, 0, 6, INK) + dot(18, 0, 6, INK))


def arrow():
    svg.save('map/arrow', 116, 106, path('M-22 -76H22V-40H50L0 8L-50 -40H-22Z', GOLD[0], width=10) + flat('M-16 -70H-4V-38H-30L-34 -36H-16Z', GOLD[2]), -58, -84)


# What stands for each mode

WEAPONS = {'shotgun': 'shotgun', 'sniper': 'sniper', 'gravygun': 'gravity', 'portalgun': 'portal'}


def modes():
    for mode, weapon in WEAPONS.items():
        gun = embed(f'characters/{weapon}_blue')
        svg.save_around(f'map/{mode}_small', 230, 112, at(0, 0, gun, 1.02, -8))
        svg.save_around(f'map/{mode}', 420, 220, at(0, 0, gun, 1.75, -10))


SPY = (-310, y(1230))


def dart():
    o = path('M-52 -14H14V14H-52Z', RED[0], width=8) + flat('M-46 -9H14V-2H-46Z', RED[2]) + path('M-74 -24L-50 -12V12L-74 24L-64 0Z', GOLD[0], width=7)
    o += path('M14 -9H32V9H14Z', METAL[0], width=6) + path('M32 -28Q54 -24 56 0Q54 24 32 28Q38 0 32 -28Z', '#e8b07a', width=8)
    svg.save_around('map/dart', 150, 76, o)


def podium():
    """For who presents the event."""
    rim = path('M-320 0V50A320 150 0 0 0 320 50V0Z', GOLD[1], width=12)
    o = rim + oval(0, 0, 320, 150, GOLD[0], width=12) + oval(0, 0, 250, 112, GOLD[2], .5) + path('M-286 -30A270 124 0 0 1 -60 -128', stroke=GOLD[2], width=10)
    svg.save('map/podium', 700, 420, oval(0, 66, 345, 168, INK, .2) + o, -350, -180)


def signs():
    """The second arrow of the menu's signpost, and a card."""
    arm = 'M-101 -70H135V70H-101L-135 0Z'
    o = path(arm, WOOD[0], width=22) + path(arm, WOOD[0], WOOD[0], 4) + path('M-95 -65H129V52H-97L-122 -6Z', '#fff6e5', '#fff6e5', 6)
    svg.save_around('menu/sign_left', 300, 170, o)


def template():
    """The farthest point first, since nearer ones stand before it."""
    def point(i, x, up):
        position = f'":RectTransform": {{"anchoredPosition": [{round(x)}, {round(up)}]}}'
        forest = f', ":BoltwingMapPoint": {{"forestPosition": true}}' if i < 10 else ''
        return f'        {{"template": "screens/map_point", "name": "Point{i + 1}", "overrides": {{{position}{forest}}}}}'
    rows = ',\n'.join(point(i, x, up) for i, (x, up) in reversed(list(enumerate(points()))))
    (svg.ART.parent / 'screens/map_points.template.json').write_text(
        '{\n    "components": [{"type": "RectTransform", "anchorMin": [0.5, 0], "anchorMax": [0.5, 0], "sizeDelta": [0, 0]}],\n'
        f'    "children": [\n{rows}\n    ]\n}}\n')


if __name__ == '__main__':
    for country, colors in COUNTRIES.items():
        ground(country, colors)
    bridge()
    cloud()
    foot()
    icons()
    spy()
    arrow()
    modes()
    dart()
    podium()
    signs()
    template()
