#!/usr/bin/env python3
"""Draws the mansion: its house, four rooms, what the player builds in them, and the small one in the menu.

Run it after a change; its results are kept."""
import math

import svg
from shapes import at, box, cut, dot, fade, flat, oval
from svg import BLUE, GOLD, GREEN, INK, METAL, PURPLE, RED, WHITE, WOOD, circle, path

STONE = ('#8f93b8', '#6a6d96', '#b4b8d6')
BONE = ('#f2f5fb', '#cfd7e8')


def line(d, color, width, edge=16):
    """A bar with a dark edge around it."""
    return path(d, width=width + edge) + path(d, stroke=color, width=width)


def spark(x, y, r, fill='#ffffff'):
    d = ''.join(('M' if i == 0 else 'L') + f'{x + math.sin(i * math.pi / 4) * (r if i % 2 == 0 else r * .3):.1f} '
                f'{y - math.cos(i * math.pi / 4) * (r if i % 2 == 0 else r * .3):.1f}' for i in range(8))
    return flat(d + 'Z', fill)


def star(x, y, r, fill, width=7):
    d = 'L'.join(f'{x + math.sin(i * math.pi / 5) * q:.1f} {y - math.cos(i * math.pi / 5) * q:.1f}' for i, q in enumerate((r, r * .46) * 5))
    return path(f'M{d}Z', fill, width=width)


def plank(x, y, w, h, color=WOOD, r=10, width=8):
    return box(x, y, w, h, r, color[0], width) + box(x + 6, y + 6, w - 12, min(10, h / 4), 4, color[2]) + box(x + 4, y + h - h * .28, w - 8, h * .28 - 4, 4, color[1])


# --- What is built. Each stands on, or hangs from, 0, 0; the frame says how much room it takes: x, y, width, height.

def target():
    o = line('M-48 -220L-98 -6M48 -220L98 -6', WOOD[0], 22)
    o += circle(0, -320, 146, GOLD[0], 10)
    for r, c in ((124, '#ffffff'), (97, RED[0]), (68, '#ffffff'), (39, RED[0])):
        o += dot(0, -320, r, c) if r != 124 else circle(0, -320, r, c, 7)
    o += path('M-97 -374a112 112 0 0 1 64 -52', stroke='#fff', width=13)
    o += line('M4 -320L107 -407', WOOD[0], 8, 10) + path('M97 -401l8 -32l36 -22l-4 30l26 10l-30 26z', BLUE[0], width=7)
    return o


def table():
    o = line('M-92 -120L-122 -8M92 -120L122 -8', WOOD[1], 22) + line('M-12 -110V0', WOOD[0], 24)
    o += path('M-160 -164v28q4 48 160 48t160 -48v-28z', WOOD[1]) + oval(0, -164, 160, 50, WOOD[0], width=8) + oval(-14, -172, 122, 32, WOOD[2], .55)
    o += path('M-96 -184l70 -12l22 34l-78 12z', '#fff3dc', width=6) + path('M-78 -172l14 -6l12 12l20 -14', stroke=RED[0], width=5)  # a plan
    o += path('M60 -172v-62q0 -10 10 -10h16q10 0 10 10v62q-18 10 -36 0z', GOLD[0], width=7) + path('M96 -222q26 0 22 24t-24 16', width=7) + flat('M68 -228h8v50h-8z', GOLD[2])  # a mug
    return o + path('M14 -166l58 30M8 -150l16 -28', stroke=METAL[2], width=9)  # a dagger


def arsenal():
    o = plank(-112, -46, 224, 36) + plank(-112, -238, 224, 36)
    o += path('M-78 -286l17 28v126h18v18h-18v76h-34v-76h-18v-18h18v-126z', METAL[0]) + flat('M-78 -272l-8 18v118h8z', METAL[2]) + path('M-110 -123h64', stroke=GOLD[0], width=9)
    o += path('M-8 -276h16v252h-16z', WOOD[0]) + path('M8 -262q46 -20 52 46q-6 56 -52 42z', METAL[0]) + flat('M44 -252q14 30 4 66q-8 14 -18 12q20 -40 4 -78z', METAL[2]) + path('M-8 -258q-20 12 -20 34t20 34z', METAL[1])
    o += path('M78 -290l24 48l-14 14v204h-20v-204l-14 -14z', WOOD[0]) + path('M78 -294l26 52l-26 20l-26 -20z', METAL[0]) + flat('M78 -282l-16 38l16 12z', METAL[2])
    return o + ''.join(circle(x, y, 6, GOLD[0], 5) for x in (-98, 98) for y in (-220, -28))


def bars_of_light(*heights):
    colors = (GREEN[0],) * 3 + (GOLD[0],) * 2 + (RED[0],) * 2
    return ''.join(box(-121 + i * 28, -16 - j * 16, 18, 11, 3, colors[j]) for i, h in enumerate(heights) for j in range(int(h / 16)))


def dj():
    o = path('M-168 0L-152 -176H152L168 0Z', PURPLE[1], width=10) + flat('M-150 -12L-138 -150H138L150 -12Z', '#2c2560')
    o += at(0, -10, bars_of_light(34, 62, 92, 52, 104, 74, 44, 84, 56))
    o += plank(-182, -204, 364, 36, PURPLE)
    for s in (-1, 1):
        o += oval(s * 100, -214, 72, 22, INK, width=8) + oval(s * 100, -220, 62, 17, '#3a3f63') + oval(s * 100, -220, 24, 8, RED[0] if s < 0 else BLUE[0]) + path(f'M{s * 100 + 56} -244l-30 18', stroke=METAL[2], width=7)
    o += box(-26, -236, 52, 28, 8, METAL[1], 7) + dot(-10, -224, 5, GOLD[0]) + dot(10, -224, 5, GREEN[0])
    return o


def bar():
    o = path('M-140 -4V-170H140V-4Z', WOOD[1], width=10) + ''.join(box(-128 + i * 66, -156, 56, 140, 8, WOOD[0]) for i in range(4)) + flat('M-128 -156h254v12h-254z', WOOD[3], .5)
    o += plank(-160, -202, 320, 40)
    o += path('M-118 -206v-56q0 -14 12 -20v-26h20v26q12 6 12 20v56z', GREEN[0], width=7) + box(-110, -254, 28, 26, 4, '#fff3dc') + flat('M-100 -300h6v24h-6z', GREEN[2])
    o += path('M-30 -206h36M-12 -208v-32M-46 -284h68l-34 44z', '#ff9fd0', width=7) + circle(10, -286, 9, RED[0], 5) + path('M16 -294l16 -26', width=5)
    o += path('M64 -206l-8 -62h66l-8 62z', '#bfeaff', width=7) + flat('M62 -240h54l-4 30h-46z', '#ffb13d') + path('M104 -262l22 -48', stroke=RED[0], width=9)
    return o + star(0, -86, 34, GOLD[0])


def ball():
    o = line('M0 0V-1V110', METAL[2], 6, 10) + box(-16, 92, 32, 24, 6, METAL[1], 7) + circle(0, 214, 104, '#9fb8e8', 10)
    tiles = ''
    for row in range(-3, 4):
        y = 214 + row * 29
        half = math.sqrt(max(104 ** 2 - (row * 29) ** 2, 0))
        for k in range(-3, 4):
            a, b = math.sin((k - .5) / 3.5 * 1.4) * half, math.sin((k + .5) / 3.5 * 1.4) * half
            tiles += box(a + 2, y - 12.5, b - a - 4, 25, 3, ('#e4eeff', '#8f7fd6', '#ff9fd0', '#bfd4ff', '#7fd0ff')[(row * 3 + k * 2) % 5])
    o += cut('ball', 'M-98 214a98 98 0 0 1 196 0a98 98 0 0 1 -196 0z', tiles + dot(36, 254, 108, '#3b2d7a', .16))
    return o + spark(-40, 166, 34) + spark(52, 206, 20)


def pole():
    o = oval(0, -14, 104, 28, PURPLE[1], width=9) + oval(0, -34, 100, 26, PURPLE[0], width=9) + ''.join(dot(x, -30 + abs(x) * -.06 + 14, 6, '#fff3c4') for x in (-72, -36, 0, 36, 72))
    o += box(-17, -720, 34, 690, 6, '#ffffff', 9) + cut('stripes', 'M-13 -716h26v682h-26z', ''.join(flat(f'M-20 {y}l40 -34v30l-40 34z', '#ff6fae') for y in range(-690, 10, 64)) + box(-13, -716, 8, 690, 0, '#fff', opacity=.5))
    return o + star(0, -470, 52, GOLD[0], 9) + dot(-14, -482, 7, '#fff')


def pumpkin():
    o = oval(-66, -86, 66, 84, '#e8782a', width=9) + oval(66, -86, 66, 84, '#e8782a', width=9) + oval(0, -88, 74, 90, '#ff9a3d', width=9)
    o += path('M-66 -110l38 -18l4 34zM66 -110l-38 -18l-4 34zM-12 -82l12 -18l12 18z', '#ffe98a', width=6)
    o += path('M-78 -62q78 30 156 0q-14 46 -46 40l-8 -16l-16 22h-20l-10 -18l-16 14q-34 -6 -40 -42z', '#ffe98a', width=6)
    o += path('M-86 -168q86 26 172 0q6 18 -14 24q-74 18 -146 0q-18 -8 -12 -24z', '#3a2d5c') + path('M-50 -166L-18 -268q26 -28 62 -10q-30 8 -24 30L54 -166Q0 -148 -50 -166z', '#4b3a78') + path('M-46 -180q48 16 96 0', stroke=GOLD[0], width=12)
    return o


def flame():
    return path('M-72 -8Q-96 -84 -38 -126Q-44 -96 -22 -90Q-26 -154 20 -182Q10 -132 46 -112Q56 -120 54 -138Q94 -76 70 -8Z', '#ff7a2f', width=7) + path('M-40 -8Q-52 -56 -12 -82Q-6 -56 14 -66Q44 -42 34 -8Z', '#ffe98a', width=0)


def fireplace():
    o = path('M-170 0V-268H170V0Z', STONE[1], width=10)
    for r in range(5):
        for k in range(-1, 5):
            o += cut(f's{r}{k + 1}', 'M-164 -6V-262H164V-6Z', box(-164 + k * 84 + r % 2 * 42, -260 + r * 52, 76, 44, 10, STONE[(0, 2, 0)[(r + k) % 3]]))
    o += path('M-98 0V-120Q-98 -204 0 -204Q98 -204 98 -120V0Z', '#2a1d3d', width=9)
    o += flame()
    o += line('M-70 -14L66 -4M70 -16L-62 -4', WOOD[1], 16, 12) + plank(-190, -306, 380, 44, ('#7d5a8c', '#5a3f6b', '#a585b5'))
    o += path('M-26 -306v-20q-16 -8 -14 -34q2 -34 40 -34t40 34q2 26 -14 34v20z', BONE[0]) + dot(-15, -358, 11, INK) + dot(15, -358, 11, INK) + path('M-8 -320v12M8 -320v12', width=6)
    for s in (-1, 1):
        o += path(f'M{s * 128 - 13} -306v-50h26v50z', '#fff3dc', width=7) + path(f'M{s * 128} -362q-16 -18 0 -42q16 24 0 42z', GOLD[0], width=6)
    return o


def bats():
    o = line('M-150 10H150', WOOD[1], 20)
    for x, drop, size, glad in ((-92, 26, .86, 1), (6, 36, 1.1, 0), (104, 22, .8, 1)):
        b = path('M-8 -26v26M10 -26v26', width=9) + path('M-46 6Q-64 96 -18 138Q-8 118 0 122Q8 118 18 138Q64 96 46 6Q0 -18 -46 6Z', '#6a4fa3') + path('M0 4Q-14 70 -2 120M-46 8Q-28 60 -18 130M46 8Q28 60 18 130', stroke='#4b3a78', width=6)
        b += circle(0, 146, 40, '#7d5fc0') + path('M-32 168l-14 34l32 -18M32 168l14 34l-32 -18', '#7d5fc0')
        b += (dot(-14, 142, 10, '#fff') + dot(14, 142, 10, '#fff') + dot(-12, 145, 5, INK) + dot(16, 145, 5, INK)) if glad else path('M-22 146q8 -10 16 0M6 146q8 -10 16 0', width=6)
        o += at(x, drop, b + path('M-12 126l5 -11l5 11zM4 126l5 -11l5 11z', '#fff', width=3), size)
    return o


def coffin():
    o = path('M-56 0L-100 -286L-58 -392H58L100 -286L56 0Z', WOOD[1], width=10) + path('M-40 -22L-76 -282L-44 -366H44L76 -282L40 -22Z', '#5a2145', width=7)
    o += flat('M-32 -34L-64 -280L-38 -352H38L64 -280L32 -34Z', '#8f2f63') + ''.join(dot(x, y, 5, '#5a2145') for y in range(-320, -40, 44) for x in (-26 + y % 3 * 4, 26 - y % 3 * 4))
    o += path('M-34 -306q34 -26 68 0v44q-34 18 -68 0z', '#ffd0e0', width=6)
    o += path('M56 0L100 -286L58 -392L112 -372L146 -276L104 -6Z', WOOD[0], width=9) + path('M96 -290l8 -46l22 50z', GOLD[0], width=6)  # the lid leans beside
    return o + path('M-70 -178q-30 -6 -34 14q6 -8 12 -4q-10 8 -4 18q8 -10 14 -8q-4 12 6 16q6 -16 20 -18z', BONE[0], width=6)


def cave():
    o = path('M-184 0Q-196 -110 -140 -168Q-130 -262 -40 -284Q40 -318 110 -258Q178 -204 172 -120Q196 -60 186 0Z', STONE[1], width=10)
    o += flat('M-150 -90Q-126 -150 -110 -176Q-90 -248 -26 -264Q-60 -200 -64 -140Q-100 -130 -150 -90Z', STONE[0]) + flat('M60 -272Q150 -220 156 -126Q110 -160 96 -210Z', STONE[0])
    o += circle(0, -148, 92, '#1f2c52', 9) + dot(0, -148, 78, '#2f63a8') + dot(0, -148, 78, '#57b6ff', .35)
    o += path('M-58 -148h116M0 -206v116M-40 -190q40 30 80 0M-40 -106q40 -30 80 0', stroke='#9fe0ff', width=5) + dot(26, -176, 9, RED[0]) + circle(0, -148, 40, 'none', 0).replace('stroke-width="0"', 'stroke-width="5"').replace(f'stroke="{INK}"', 'stroke="#9fe0ff"')
    o += path('M-120 -42H120L140 0H-140Z', METAL[1]) + flat('M-112 -36H112L118 -26H-118Z', METAL[2]) + ''.join(circle(-84 + i * 34, -16, 8, (RED[0], GOLD[0], GREEN[0], BLUE[0])[i], 4) for i in range(4))
    return o + line('M86 -30L112 -84', METAL[2], 8, 12) + circle(114, -92, 15, RED[0], 7)


def armor():
    o = path('M-84 0q0 -34 40 -34h88q40 0 40 34z', METAL[1]) + box(-12, -120, 24, 90, 4, METAL[0], 8)
    o += path('M-52 -286Q-118 -180 -104 -62Q-60 -84 -30 -58Q0 -84 30 -58Q60 -84 104 -62Q118 -180 52 -286Z', RED[1]) + flat('M-46 -270Q-96 -180 -92 -84Q-70 -92 -52 -84Q-60 -190 -30 -270Z', RED[0])
    o += path('M-62 -276Q-74 -160 -40 -108H40Q74 -160 62 -276Q0 -306 -62 -276Z', BLUE[0]) + flat('M-50 -264Q-58 -170 -32 -122L-14 -122Q-34 -190 -24 -274Z', BLUE[2]) + star(0, -200, 36, GOLD[0])
    o += box(-48, -130, 96, 26, 8, GOLD[1], 7) + circle(-72, -262, 30, GOLD[0]) + circle(72, -262, 30, GOLD[0])
    o += path('M-54 -318Q-62 -404 0 -404Q62 -404 54 -318Q0 -290 -54 -318Z', BLUE[0]) + path('M-38 -352q38 18 76 0q2 22 -18 24l-20 -8l-20 8q-20 -2 -18 -24z', '#fff', width=6)
    return o + path('M-52 -368l-30 -34l8 54zM52 -368l30 -34l-8 54z', GOLD[0], width=7)


def hammer():
    o = path('M-130 0Q-140 -66 -84 -84Q-40 -118 28 -96Q112 -98 122 -40L134 0Z', STONE[1], width=10) + flat('M-108 -26Q-100 -66 -66 -72Q-20 -96 10 -84Q-40 -50 -108 -26Z', STONE[2])
    o += path('M-22 -86l14 34l-16 18l12 30', width=7) + line('M0 -96V-330', WOOD[0], 24) + ''.join(path(f'M-14 {y}l28 -14', stroke=WOOD[1], width=8) for y in (-236, -266, -296)) + circle(0, -340, 17, GOLD[0], 7)
    o += box(-104, -206, 208, 112, 18, METAL[0], 10) + box(-94, -196, 188, 22, 8, METAL[2]) + box(-104, -206, 40, 112, 14, METAL[1], 8) + box(64, -206, 40, 112, 14, METAL[1], 8)
    o += path('M8 -188l-34 44h24l-12 38l42 -50h-26z', '#ffe98a', width=6)
    return o + path('M-126 -250l-26 -44l30 4l-16 -46M126 -250l24 -40l-30 2l18 -44', stroke='#9fe0ff', width=9)


THINGS = {
    'target': (target, -172, -472, 344, 486), 'table': (table, -172, -254, 344, 268), 'arsenal': (arsenal, -122, -304, 244, 304),
    'dj': (dj, -192, -256, 384, 266), 'bar': (bar, -172, -322, 344, 332), 'ball': (ball, -114, -6, 228, 334), 'pole': (pole, -114, -730, 228, 746),
    'pumpkin': (pumpkin, -142, -298, 284, 308), 'fireplace': (fireplace, -200, -412, 400, 422), 'bats': (bats, -162, -16, 324, 306), 'coffin': (coffin, -112, -402, 266, 412),
    'cave': (cave, -202, -312, 404, 322), 'armor': (armor, -122, -414, 244, 422), 'hammer': (hammer, -166, -366, 332, 376),
}


# What moves about them when they are done.
svg.save('mansion/flame', 170, 190, flame(), -85, -187)
svg.save('mansion/dj_lights', 260, 120, box(-126, -116, 252, 116, 0, '#2c2560') + bars_of_light(70, 36, 58, 98, 50, 112, 84, 40, 100), -130, -118)
svg.save_around('mansion/radar', 160, 160, flat('M0 0V-76A76 76 0 0 1 54 -54Z', '#c9f2ff', .55) + path('M0 0V-74', stroke='#e8fbff', width=5))


def plan(body):
    """Its outline in chalk on the wall."""
    chalk = ('<defs><filter id="fill" x="-10%" y="-10%" width="120%" height="120%" color-interpolation-filters="sRGB">'
             '<feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 .16 0"/></filter>'
             '<filter id="edge" x="-10%" y="-10%" width="120%" height="120%" color-interpolation-filters="sRGB">'
             '<feMorphology operator="erode" radius="7" in="SourceAlpha" result="inner"/>'
             '<feComposite in="SourceGraphic" in2="inner" operator="out"/>'
             '<feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 .9 0"/></filter>'
             '<pattern id="dash" width="30" height="30" patternUnits="userSpaceOnUse" patternTransform="rotate(32)">'
             '<rect width="19" height="30" fill="#fff"/></pattern><mask id="gaps"><rect x="-500" y="-900" width="1000" height="1400" fill="url(#dash)"/></mask></defs>')
    return chalk + f'<g filter="url(#fill)">{body}</g><g mask="url(#gaps)"><g filter="url(#edge)">{body}</g></g>'


for name, (draw, x, y, w, h) in THINGS.items():
    svg.save(f'mansion/{name}', w, h, draw(), x, y)
    svg.save(f'mansion/{name}_plan', w, h, plan(draw()), x, y)


# --- The rooms: 1030 by 910, of scenery without outlines

def room(name, wall, dark, floor, low, back='', front='', defs=''):
    """Wall above and below, its shade at the sides, the floor and its lines, the panels along the floor."""
    o = defs + fade('wall', (0, wall[0]), (1, wall[1])) + box(0, 0, 1030, 910, 0, dark) + flat('M90 0H940V684H90Z', 'url(#wall)')
    o += back + flat('M0 0H90V684L0 910Z', dark) + flat('M1030 0H940V684L1030 910Z', dark)
    o += flat('M0 910L90 684H940L1030 910Z', floor[0]) + ''.join(path(f'M{90 + 850 * k / 9:.0f} 684L{1030 * k / 9:.0f} 910', stroke=floor[1], width=6) for k in range(1, 9))
    o += low + front + flat('M0 0H1030V46H0Z', '#20233d', .18)
    svg.save(f'mansion/room_{name}', 1030, 910, o)


def panels(light, mid, dark):
    o = box(90, 570, 850, 114, 0, mid) + box(90, 558, 850, 20, 0, light) + ''.join(box(x, 594, 92, 74, 8, dark) for x in range(106, 900, 106))
    return o + flat('M0 764L90 558V684L0 910Z', dark) + flat('M1030 764L940 558V684L1030 910Z', dark)


def rug(a, b, c):
    return oval(515, 824, 330, 66, a) + oval(515, 820, 300, 54, b) + f'<ellipse cx="515" cy="820" rx="236" ry="40" fill="none" stroke="{c}" stroke-width="7"/>'


stripes = ''.join(box(x, 0, 42, 570, 0, '#fff', opacity=.07) for x in range(130, 940, 85))
room('killer', ('#3f9fb4', '#2b7594'), '#246a87', ('#c98a52', '#a5682f'), panels('#d1914f', '#8a5232', '#74422a'), stripes, rug('#8f2f45', RED[0], GOLD[0]))

lights = ''.join(dot(120 + i * 67 % 800, 60 + i * 131 % 460, 9 + i % 3 * 4, ('#ff9fd0', '#7fd0ff', '#ffe98a')[i % 3], .5) for i in range(26))
records = ''.join(dot(x, y, 58, '#2c2055') + dot(x, y, 40, '#3d2d70') + dot(x, y, 20, c) + dot(x, y, 5, '#2c2055') for x, y, c in ((180, 210, '#ff6fae'), (850, 210, '#57b6ff')))
tiles = ''
for i in range(8):
    for j, (y, z) in enumerate(((684, 746), (746, 820), (820, 910))):
        l, r = (lambda k, v: 515 + (k / 8 - .5) * (850 + (v - 684) / 226 * 180)), 0
        tiles += flat(f'M{l(i, y):.0f} {y}L{l(i + 1, y):.0f} {y}L{l(i + 1, z):.0f} {z}L{l(i, z):.0f} {z}Z', ('#ff6fae', '#57b6ff', '#ffd257', '#8f5ff0')[(i + j * 3) % 4], .85)
room('disco', ('#5a3fa8', '#7d3f9c'), '#3d2b80', ('#3d2b80', '#3d2b80'), box(90, 640, 850, 44, 0, '#ff8fc8', opacity=.5), lights + records, tiles + ''.join(path(f'M{90 + 850 * k / 8:.0f} 684L{1030 * k / 8:.0f} 910', stroke='#3d2b80', width=7) for k in range(9)) + path('M58 746H972M30 820H1000', stroke='#3d2b80', width=7))

window = lambda x: flat(f'M{x - 74} 470V190Q{x - 74} 100 {x} 76Q{x + 74} 100 {x + 74} 190V470Z', '#2a2350') + dot(x + 16, 190, 34, '#fff3c4') + dot(x + 30, 180, 30, '#2a2350') + path(f'M{x} 84V466M{x - 70} 270H{x + 70}', stroke='#4c6b5c', width=11)
webs = path('M92 4Q130 120 96 250M92 4Q190 60 300 4M92 4L200 150M110 110Q150 120 176 96M98 180Q190 190 236 60', stroke='#dff5e0', width=4, more=' opacity=".4"') + path('M938 4Q900 120 934 250M938 4Q840 60 730 4M938 4L830 150M920 110Q880 120 854 96', stroke='#dff5e0', width=4, more=' opacity=".4"')
paper = ''.join(path(f'M{x} {y}q14 -26 28 0q-14 26 -28 0z', stroke='none', fill='#fff', width=0, more=' opacity=".07"') for x in range(110, 920, 74) for y in range(40 + x % 4 * 20, 560, 90))
room('scary', ('#4f8f78', '#3a6b70'), '#2d5560', ('#7b6a86', '#5a4a68'), panels('#8b7a96', '#5f4f70', '#4a3c5c'), paper + window(182) + window(848) + webs, rug('#3c2a55', '#6a4fa3', '#9fe07a'))

rocks = ''.join(flat(f'M{x} {y}q{w * .2} -{h} {w * .5} -{h}t{w * .5} {h}z', c, .5) for x, y, w, h, c in ((90, 300, 240, 130, '#5c76b4'), (360, 200, 300, 120, '#5c76b4'), (640, 380, 260, 150, '#5c76b4'), (160, 540, 320, 150, '#42589a'), (520, 570, 360, 120, '#42589a')))
drips = ''.join(flat(f'M{x} 0h{w}l-{w / 2} {h}z', '#2f3f78') for x, w, h in ((96, 90, 150), (210, 60, 90), (330, 80, 60), (620, 70, 80), (720, 90, 130), (850, 80, 190)))
gems = ''.join(flat(f'M{x} {y}l14 -50l20 -16l18 22l8 44z', c) + flat(f'M{x + 14} {y - 50}l20 -16l-6 66h-28z', '#fff', .35) for x, y, c in ((100, 684, '#57d6ff'), (146, 690, '#9a7bff'), (880, 690, '#57d6ff'), (832, 684, '#ff9fd0')))
room('heroes', ('#4a66a8', '#35488a'), '#2b3a74', ('#8a8fb8', '#6a6f9c'), '', rocks + drips, gems + rug('#7d5a1f', GOLD[1], '#fff3c4') + star(515, 820, 30, '#fff3c4', 0))

# --- The house around them
svg.save('mansion/bricks', 62, 132, box(0, 0, 62, 132, 0, '#e9d3b4') + box(9, 8, 46, 54, 8, '#d3b691') + box(16, 74, 46, 54, 8, '#d3b691'))
svg.save('mansion/beam', 240, 90, box(5, 5, 230, 80, 6, WOOD[1], 10) + box(14, 11, 212, 16, 6, WOOD[2]))
svg.save('mansion/board', 240, 280, box(6, 6, 228, 268, 6, WOOD[0], 12) + box(16, 14, 208, 18, 6, WOOD[2]) + box(12, 238, 216, 30, 0, WOOD[1]))
flags = ''.join(flat(f'M{x} {8 + 12 * math.sin(i / 12 * math.pi):.0f}h72l-36 58z', (RED[0], GOLD[0], BLUE[0])[i % 3]) for i, x in enumerate(range(0, 1030, 79)))
svg.save('mansion/flags', 1030, 84, flags + path('M0 8Q515 34 1030 8', stroke=INK, width=5))
junk = box(70, 46, 110, 94, 6, '#6d4058') + flat('M70 46l110 94M180 46l-110 94', 'none') + box(84, 4, 84, 44, 6, '#7a4a63') + oval(262, 118, 52, 22, '#6d4058') + oval(262, 92, 46, 20, '#7a4a63')
junk += flat('M392 140l-14 -92h96l-14 92z', '#6d4058') + path('M408 46l-16 -44M430 46v-44M448 46l20 -38', stroke='#7a4a63', width=9) + box(560, 66, 190, 74, 8, '#6d4058') + flat('M560 66q0 -34 34 -34h122q34 0 34 34z', '#7a4a63') + box(640, 58, 30, 26, 5, '#8d5a70')
junk += flat('M842 140q-46 -20 -30 -70q40 -44 84 -2q20 56 -22 72z', '#6d4058') + box(828, 44, 56, 14, 6, '#7a4a63') + path('M946 140l20 -136', stroke='#7a4a63', width=10) + flat('M930 140l8 -36h24l10 36z', '#6d4058')
svg.save('mansion/junk', 1030, 142, junk)
bars = lambda d, w: path(d, width=w + 16) + path(d, stroke='#7d88b8', width=w)
gate = ''.join(bars(f'M{x} 20V1180', 14) + path(f'M{x - 3} 30V1170', stroke='#b4bee2', width=4) for x in range(40, 1010, 95))
gate += ''.join(bars(f'M8 {y}H1022', 18) + path(f'M8 {y - 4}H1022', stroke='#b4bee2', width=4) for y in (60, 600, 1010, 1150))
svg.save('mansion/gate', 1030, 1190, gate)
lock = circle(0, 10, 104, '#8f7fd6', 10) + path('M-38 -10V-42a38 38 0 0 1 76 0V-10', width=37) + path('M-38 -10V-42a38 38 0 0 1 76 0V-10', stroke=METAL[2], width=17)
lock += box(-65, -15, 130, 105, 20, GOLD[0], 10) + flat('M-58 58h116v10a15 15 0 0 1 -15 15h-86a15 15 0 0 1 -15 -15z', GOLD[1]) + flat('M-50 -6h100v11h-100z', GOLD[2]) + dot(0, 28, 14, INK) + flat('M-8 30h16l5 30h-26z', INK)
svg.save_around('mansion/lock', 230, 250, lock)
svg.save_around('menu/mansion_lock', 110, 120, at(0, 0, lock, .47))
roof = path('M-610 0L-360 -330H360L610 0Z', PURPLE[0], width=14) + flat('M-580 -14L-344 -316H-230L-330 -14Z', PURPLE[2], .7) + flat('M270 -316H344L580 -14H380Z', PURPLE[1])
roof += ''.join(path(f'M{-500 + r * 70} {-60 - r * 90}' + 'q25 30 50 0' * (20 - r * 3), stroke=PURPLE[1], width=8) for r in range(3))
roof += path('M200 -326v-110h100v110', '#c9b79c', width=12) + box(186, -452, 128, 34, 8, '#ddcfb8', 10)
roof += circle(0, -160, 92, '#2c2560', 12) + cut('hole', 'M-86 -160a86 86 0 0 1 172 0a86 86 0 0 1 -172 0z', path('M-56 -50V-150Q-56 -212 0 -212Q56 -212 56 -150V-50Z', '#fff', width=8) + dot(-20, -150, 11, INK) + dot(20, -150, 11, INK) + oval(0, -118, 9, 12, INK))
svg.save('mansion/roof', 1260, 480, roof, -630, -466)
ground = flat('M0 40H1700V620H0Z', '#6b4336') + ''.join(oval(90 + i * 173 % 1600, 170 + i * 97 % 400, 30 + i % 3 * 8, 20 + i % 3 * 5, '#54322a', .6) for i in range(16))
# Both lines are level at the sides, where its mirror images go on.
ground += path('M-42.5 46V30' + 'q14.17 -26 28.33 0t28.33 0' * 32 + 'V70H1722.4' + 'q-22.37 34 -44.74 0t-44.74 0' * 20 + 'Z', GREEN[0], width=10)
svg.save('mansion/ground', 1700, 620, ground)

# --- Lamps, the sheet that waits, the picture on the wall
lamp = lambda glass, shade: path('M0 0V96', width=9) + glass + path('M-26 92h52l34 66h-120z', shade) + flat('M-18 100h14l-14 48h-24z', '#fff', .45)
svg.save('mansion/lamp_off', 140, 196, lamp(oval(0, 160, 30, 16, '#3b4668', width=8), '#7f8fb0'), -70, -2)
svg.save('mansion/lamp_on', 140, 196, lamp(oval(0, 162, 34, 22, '#fff7cf', width=8), GOLD[0]), -70, -2)
svg.save('mansion/light', 360, 700, fade('beam', (0, '#fff3c4', .62), (1, '#fff3c4', 0)) + flat('M134 0H226L360 700H0Z', 'url(#beam)'))
sheet = path('M-61 4q-4 -22 20 -22h24v22zM19 4v-22h24q24 0 20 22z', '#3a3f63') + path('M-49 -270l-12 -64l48 40M49 -270l12 -64l-48 40', BONE[0])
sheet += path('M-143 -26Q-115 -286 0 -298Q115 -286 143 -26Q121 0 97 -26Q69 4 39 -24Q9 4 -23 -24Q-53 4 -81 -26Q-111 2 -143 -26Z', BONE[0])
sheet += flat('M81 -266Q129 -196 138 -30Q121 -8 97 -32Q89 -166 45 -276Z', BONE[1]) + path('M-75 -206Q-97 -126 -97 -56M-11 -136Q-21 -76 -19 -46', stroke=BONE[1], width=10)
svg.save('mansion/sheet', 306, 358, sheet, -153, -342)
svg.save_around('mansion/eyes', 90, 44, ''.join(oval(x, 0, 15, 18, INK) + dot(x + 5, -6, 5, '#fff') for x in (-27, 27)))
frame = path('M0 -196L-92 -124M0 -196L92 -124', width=7) + box(-135, -124, 270, 320, 26, GOLD[1], 12) + box(-127, -116, 254, 296, 20, GOLD[0]) + box(-117, -110, 234, 12, 6, GOLD[2]) + box(-101, -88, 202, 246, 12, '#7b56c9', 9) + dot(0, 24, 88, '#cdb4ff')
svg.save('mansion/frame', 290, 410, frame, -145, -204)
svg.save('mansion/label', 130, 56, box(4, 4, 122, 44, 12, GOLD[2], 8))

# --- The dial of a hammer, and the scaffold
svg.save_around('mansion/dial', 196, 196, circle(0, 0, 91, '#4b3a52', 12))
svg.save_around('mansion/dial_fill', 156, 156, f'<circle r="68" fill="none" stroke="{GREEN[0]}" stroke-width="18"/>')
svg.save_around('mansion/dial_face', 116, 116, circle(0, 4, 52, GOLD[1], 8) + dot(0, -2, 48, GOLD[0]) + path('M-30 -22a38 38 0 0 1 22 -16', stroke=GOLD[2], width=8))
svg.save_around('mansion/dial_ready', 196, 196, circle(0, 0, 91, GREEN[0], 12) + dot(0, 0, 66, '#4b3a52') + dot(0, 0, 56, GREEN[1]) + dot(0, -5, 53, GREEN[0]) + path('M-27 -2l19 21l36 -40', stroke='#fff', width=19))
svg.save('mansion/ladder', 46, 200, path('M10 -20V220M36 -20V220', width=17) + path('M10 -20V220M36 -20V220', stroke=WOOD[0], width=7) + ''.join(path(f'M10 {y}H36', width=13) + path(f'M10 {y}H36', stroke=WOOD[0], width=5) for y in (25, 75, 125, 175)))
svg.save('mansion/plank', 160, 40, plank(5, 6, 150, 28, r=6, width=8))


# --- The mansion in the menu

def floor(i, done):
    color, light = ((RED[0], RED[2]), (BLUE[0], BLUE[2]), (GREEN[0], GREEN[2]), (GOLD[0], GOLD[2]))[i] if done else ('#b9a58a', '#ddcfb8')
    o = box(-98, -62, 196, 62, 6, color, 9) + box(-93, -57, 186, 14, 0, light, opacity=.9)
    for k in range(3 if i else 2):
        x = -72 + k * 52 if i else -76 + k * 112
        if done:
            o += box(x, -44, 40, 34, 5, '#ffe98a', 6) + path(f'M{x + 20} -44v34', width=4)
        else:
            o += box(x, -44, 40, 34, 5, '#4b3a52', 6) + (line(f'M{x - 4} -18L{x + 44} -36', WOOD[0], 6, 10) if (k + i) % 2 else '')
    return o if i else o + path('M-24 0V-36Q-24 -54 0 -54Q24 -54 24 -36V0Z', WOOD[1]) + dot(12, -24, 5, GOLD[0])


for i in range(4):
    svg.save(f'menu/mansion_floor_{i}', 206, 72, floor(i, True), -103, -67)
house = ''.join(at((0, -6, 5, -4)[i], -62 * i, floor(i, False)) for i in range(4))
house += path('M-128 -246L-66 -322H50L118 -246Z', PURPLE[0], width=10) + flat('M-114 -252L-62 -316H-30L-60 -252Z', PURPLE[2], .9) + flat('M40 -316H48L106 -252H66Z', PURPLE[1])
house += path('M46 -322v-40h30v62', '#c9b79c') + path('M116 0V-236M156 0V-236', width=13) + path('M116 0V-236M156 0V-236', stroke=WOOD[2], width=5)
house += ''.join(path(f'M116 {y}H156', width=13) + path(f'M116 {y}H156', stroke=WOOD[0], width=5) for y in (-30, -66, -102, -138, -174, -210))
house += circle(-14, -280, 22, '#2c2560', 7) + cut('attic', 'M-32 -280a18 18 0 0 1 36 0a18 18 0 0 1 -36 0z', path('M-30 -240V-278Q-30 -294 -14 -294Q2 -294 2 -278V-240Z', '#fff', width=4) + dot(-20, -277, 4, INK) + dot(-8, -277, 4, INK))
svg.save('menu/mansion', 306, 384, house, -138, -374)
svg.save('menu/mansion_sign', 216, 88, plank(5, 5, 206, 78, r=18, width=9))
svg.save('mansion/sky', 16, 512, fade('sky', (0, '#4b3a92'), (.3, '#8a4a9a'), (.62, '#e0688a'), (1, '#ffb36b')) + box(0, 0, 16, 512, 0, 'url(#sky)'))
# The house goes on below the buttons, but quietly.
svg.save('mansion/foot', 16, 256, fade('foot', (0, '#2a1c40', 0), (.32, '#2a1c40', .9), (1, '#2a1c40', .96)) + box(0, 0, 16, 256, 0, 'url(#foot)'))
svg.save('mansion/cloud', 310, 150, flat('M20 130a46 46 0 0 1 20 -88a74 74 0 0 1 138 -20a58 58 0 0 1 62 108z', '#ffc0a8', .7))

(svg.ART / 'mansion/sprites.json').write_text('''{
    "room_*": {"alone": true, "scale": 0.5},
    "*_plan": {"alone": true, "scale": 0.5},
    "gate": {"alone": true, "scale": 0.5},
    "sky": {"alone": true},
    "foot": {"alone": true},
    "cloud": {"alone": true, "scale": 0.5},
    "ground": {"alone": true, "scale": 0.4},
    "roof": {"alone": true, "scale": 0.6},
    "junk": {"alone": true, "scale": 0.5},
    "light": {"alone": true, "scale": 0.3},
    "beam": {"edges": [30, 30, 30, 30]},
    "board": {"edges": [30, 50, 30, 50]},
    "plank": {"edges": [20, 0, 20, 0]}
}
''')
