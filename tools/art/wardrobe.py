#!/usr/bin/env python3
"""Draws the room in which the player dresses up. Run it after a change; its results are kept.

In the pixels of a screen of 1242 by 2208; what lies behind reaches further, for windows of any size."""
import math

import svg
from compose import bulb, star, tick
from shapes import at, box, cut, dot, fade, flat, oval
from svg import BLUE, GOLD, GREEN, INK, PURPLE, RED, circle, path

LEFT, TOP, WIDE, HIGH = -300, -396, 1842, 3000
CREAM = '#fff6e5'


def scaled(name, w, h, body, x, y, scale):
    """For large pictures without fine lines: fewer pixels than they cover."""
    file = svg.ART / f'{name}.svg'
    file.parent.mkdir(exist_ok=True)
    file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{w * scale:.0f}" height="{h * scale:.0f}" '
                    f'viewBox="{x} {y} {w} {h}">{body}</svg>\n')


def hanger(x, y, scale, turn):
    line = '<path d="M0 -20V-34a14 14 0 1 0 -14 -14M0 -20L-74 26H74Z" fill="none" stroke="#fff" stroke-width="10" stroke-linejoin="round" stroke-linecap="round" opacity=".09"/>'
    return at(x, y, line, scale, turn)


def room():
    o = fade('wall', (0, '#3d3a8c'), (1, '#8a6bdc')) + box(LEFT, TOP, WIDE, 1400, 0, 'url(#wall)')
    o += ''.join(box(x, TOP, 69, 1400, 0, '#fff', opacity=.05) for x in range(-276, 1542, 138))
    o += dot(506, 640, 420, '#fff', .1) + dot(506, 640, 310, '#fff', .13)
    o += box(LEFT, 960, WIDE, 310, 0, '#c98a52') + box(LEFT, 960, WIDE, 20, 0, '#8f5a34')
    o += ''.join(path(f'M{621 + i * 110} 984L{621 + i * 197} 1262', stroke='#a96d3b', width=7) for i in range(-8, 9))
    o += fade('beam', (0, '#fff', .5), (1, '#ffe9c4', .14)) + flat('M420 -400H590L800 1040H210Z', 'url(#beam)', .8)
    o += fade('low', (0, '#4a3f9a'), (1, '#2d2a6b')) + box(LEFT, 1262, WIDE, 1350, 0, 'url(#low)')
    o += path(f'M-340 1262H{WIDE}', width=12)
    places = ((130, 1930, 1.1, -14), (1120, 1920, 1.1, 12), (250, 2130, 1, 8), (560, 2140, .9, -8), (880, 2130, 1, 6),
              (1110, 2120, .9, -12), (-120, 1600, 1.1, 10), (1390, 1640, 1, -9), (-150, 2060, 1, -12), (1400, 2080, 1.1, 9),
              (180, 2360, 1, 10), (660, 2370, 1.1, -7), (1080, 2350, .9, 12))
    o += ''.join(hanger(*place) for place in places)
    scaled('wardrobe/far', WIDE, HIGH, o, LEFT, TOP, .6)


def curtain():
    w, top, low, n = 236, -400, 1010, 4
    fold = w / n
    o = path(f'M-20 {top}H{w}Q{w + 10} 610 {w * .52:g} 750Q{w * .78:g} 830 {w * .8:g} {low}Q{w * .4:g} {low + 24} -20 {low}Z', RED[0], width=12)
    o += ''.join(flat(f'M{fold * i:g} {top}L{fold * i + 4:g} 560L{fold * i * .5:g} 742Q{fold * i * .34 + 4:.0f} 570 {fold * i - 26:g} {top}Z', RED[1], .75) for i in range(1, n))
    o += ''.join(flat(f'M{w * i * .13:.0f} 768Q{w * i * .18:.0f} 890 {w * i * .2:.0f} {low + 4}L{w * i * .2 - 24:.0f} {low + 6}Q{w * i * .15 - 16:.0f} 890 {w * i * .13 - 6:.0f} 768Z', RED[1], .75) for i in (1, 2, 3))
    band = f'M-20 738Q{w * .3:g} 780 {w * .56:g} 746'
    o += path(band, width=34) + path(band, stroke=GOLD[0], width=18)
    o += path(f'M{w * .46:g} 764l-14 76h36l-8 -78z', GOLD[0]) + circle(w * .47, 760, 16, GOLD[0])
    svg.save('wardrobe/curtain', 256, 1430, o, 0, -396)


def drape():
    """Half of what hides the player while he changes."""
    o = path('M-20 -420H712V1000q-30 26 -61 0t-61 0t-61 0t-61 0t-61 0t-61 0t-61 0t-61 0t-61 0t-61 0t-61 0t-61 0Z', RED[0], width=12)
    o += ''.join(flat(f'M{x} -400h34q10 700 -4 1396q-16 8 -32 2Z', RED[1], .75) for x in range(20, 700, 122))
    scaled('wardrobe/drape', 720, 1430, o, 0, -396, .6)


def valance():
    waves = WIDE // 142 + 3
    edge = ''.join('q-71 74 -142 0' for _ in range(waves))
    left = LEFT - 142  # or an outline would close it at the side
    right = left + waves * 142
    o = path(f'M{left} -450H{right}V210{edge}Z', RED[0], width=12)
    o += ''.join(flat(f'M{right - i * 142 - 56} -450h-30v676q15 6 30 0z', RED[1], .6) for i in range(waves))
    o += path(f'M{right} 176{edge}', stroke=GOLD[0], width=14)
    scaled('wardrobe/valance', WIDE, 660, o, LEFT, -400, .8)


def mirror():
    o = oval(0, 320, 150, 22, '#7a4a2b', .45)
    legs = 'M-150 316L-90 210M150 316L90 210'
    o += path(legs, width=38) + path(legs, stroke=GOLD[0], width=20)
    o += oval(0, 0, 170, 284, GOLD[0], width=12) + oval(0, 0, 150, 264, GOLD[1])
    svg.save('wardrobe/mirror', 404, 672, o, -202, -318)
    o = fade('glass', (0, '#d9f4ff'), (1, '#8cc9f2')) + oval(0, 0, 132, 246, 'url(#glass)')
    o += cut('floor', 'M-132 0A132 246 0 0 0 132 0Z', box(-140, 150, 280, 110, 0, '#c9a27c', opacity=.8))
    svg.save('wardrobe/glass', 264, 492, o, -132, -246)
    o = flat('M-126 -66L40 -232Q70 -216 88 -184L-126 30Z', '#fff', .3) + flat('M-112 96L124 -140V-104L-100 126Z', '#fff', .3)
    o += f'<ellipse rx="132" ry="246" fill="none" stroke="{INK}" stroke-width="10"/>'
    for i in range(12):
        a = math.radians(i * 30 + 15)
        o += bulb(160 * math.cos(a), 274 * math.sin(a), 15, i % 3 != 2)
    o += path('M70 -20Q84 6 80 26', width=5) + at(78, 56, path('M-22 -24L0 -36L22 -24V34H-22Z', '#fff', width=6) + dot(0, -20, 4, INK) + circle(0, 9, 14, GOLD[0], 5), 1, -10)
    svg.save('wardrobe/shine', 404, 620, o, -202, -310)


def turntable():
    o = oval(0, 62, 330, 62, '#6b3f22', .45)
    o += path('M-300 0V44A300 66 0 0 0 300 44V0Z', PURPLE[1], width=12)
    for i in range(11):
        a = math.radians(12 + i * 15.6)
        o += circle(300 * math.cos(a), 22 + 66 * math.sin(a), 12, '#fff3a8' if i % 2 else GOLD[0], 6)
    o += oval(0, 0, 300, 66, PURPLE[0], width=12) + oval(0, -3, 252, 50, PURPLE[2]) + oval(0, -3, 212, 38, PURPLE[0], .45)
    svg.save('wardrobe/table', 672, 210, o, -336, -78)


def tabs():
    def tab(name, color, light):
        o = path('M8 180V48q0 -40 40 -40h238q40 0 40 40V180', color, width=12)
        o += '' if light is None else box(34, 22, 266, 12, 6, light, opacity=.9)
        svg.save(f'wardrobe/tab{name}', 334, 160, o)

    tab('', CREAM, None)
    for name, color in (('red', RED), ('blue', BLUE), ('green', GREEN)):
        tab(f'_{name}', color[0], color[2])


def cards():
    gleam = cut('inside', 'M10 30a20 20 0 0 1 20 -20h94a20 20 0 0 1 20 20v156a20 20 0 0 1 -20 20h-94a20 20 0 0 1 -20 -20z', flat('M0 0H154V56L0 140Z', '#fff', .3))
    for rarity, ground in (('', '#cbe2fb'), ('_rare', '#c4efcf'), ('_epic', '#dccffb'), ('_legendary', '#ffdf8f')):
        svg.save('wardrobe/card' + rarity, 154, 216, box(5, 5, 144, 206, 26, '#c9b48c', 10) + box(10, 10, 134, 190, 20, ground) + gleam)
    question = path('M60 92q0 -22 19 -22t19 19q0 12 -12 18q-8 5 -8 16M78 142v1', width=34) + path('M60 92q0 -22 19 -22t19 19q0 12 -12 18q-8 5 -8 16M78 142v1', stroke='#fff', width=16)
    svg.save('wardrobe/gap', 167, 236, box(5, 5, 144, 206, 26, '#3c3970', 10) + box(10, 10, 134, 190, 20, '#7c78b8') + question)
    frame = (f'<rect x="15" y="15" width="124" height="186" rx="18" fill="none" stroke="{GREEN[0]}" stroke-width="13"/>'
             f'<rect x="23" y="23" width="108" height="170" rx="12" fill="none" stroke="{INK}" stroke-width="4"/>')
    svg.save('wardrobe/worn', 174, 226, frame + tick(132, 186, 30))


room()
curtain()
drape()
valance()
mirror()
turntable()
tabs()
cards()
svg.save_around('wardrobe/spark', 84, 84, path('M0 -34Q6 -6 34 0Q6 6 0 34Q-6 6 -34 0Q-6 -6 0 -34Z', '#fff', width=7))
(svg.ART / 'wardrobe/sprites.json').write_text('{\n    "far": {"alone": true},\n    "valance": {"alone": true}\n}\n')
