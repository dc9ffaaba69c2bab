#!/usr/bin/env python3
"""Draws the stage on which a new look is shown. Run it after a change; its results are kept.

In the pixels of a screen of 1242 by 2208; what lies behind reaches further, for windows of any size."""
import math

import svg
from shapes import at, box, cut, dot, fade, flat, oval
from svg import BLUE, GOLD, RED, path

MIDDLE, FLOOR = 621, 1440


def beam(top, bottom):
    return f'M{MIDDLE - top} -400H{MIDDLE + top}L{MIDDLE + bottom} {FLOOR}H{MIDDLE - bottom}Z'


def stage(name, width, is_lit):
    o = fade('back', (0, '#120e2b'), (.55, '#2b2059'), (1, '#3a2a72')) + box(-300, -400, 1842, 3000, 0, 'url(#back)')
    o += ''.join(box(69 * i, -400, 69, 1780, 0, '#fff', opacity=.025) for i in range(-4, 23, 2))
    if is_lit:
        o += fade('wide', (0, '#cdb8ff', .5), (1, '#8f6bf0', .16)) + flat(beam(150, 560), 'url(#wide)')
        o += fade('narrow', (0, '#f3ebff', .8), (.35, '#b79cff', .5), (1, '#a47dff', .45)) + flat(beam(90, 420), 'url(#narrow)')
        o += fade('halo', (0, '#fff0c0', 1), (.45, '#ffc9a0', .55), (1, '#ff9fc0', 0), round=True) + dot(MIDDLE, 1000, 520, 'url(#halo)')
        o += cut('rays', beam(90, 420), ''.join(at(MIDDLE, 1010, flat('M0 0L-70 -1300H70Z', '#fff6e8', .2), 1, angle + 8) for angle in range(0, 360, 30)))
    o += path('M-320 1350H1562V1570H-320Z', '#6e4560', width=12)
    o += ''.join(path(f'M{MIDDLE + x} 1360L{MIDDLE + x * 1.22} 1562', stroke='#55334f', width=8) for x in range(-800, 801, 160))
    if is_lit:
        o += oval(MIDDLE, FLOOR + 10, 430, 66, '#e9b36a') + oval(MIDDLE, FLOOR + 10, 330, 48, '#ffd88c')
        o += path(f'M{MIDDLE - 60} {FLOOR + 30}l-60 24l-10 22l-70 18M{MIDDLE + 70} {FLOOR + 30}l50 26l30 8l54 30M{MIDDLE} {FLOOR + 34}l10 30l-22 26', stroke='#7a4a35', width=10)
    o += fade('pit', (0, '#241a4a'), (1, '#140f2c')) + box(-300, 1630, 1842, 970, 0, 'url(#pit)')
    o += path('M-320 1562H1562V1632H-320Z', '#8a4a5c', width=12) + box(-300, 1568, 1842, 13, 0, '#c77d7d')
    o += ''.join((dot(x, 1600, 27, '#ffe9a0', .33) if i % 2 else '') + svg.circle(x, 1600, 14, '#fff3c4' if i % 2 else GOLD[1], 6) for i, x in enumerate(range(-243, 1500, 96)))
    file = svg.ART / f'stage/{name}.svg'
    file.parent.mkdir(exist_ok=True)
    file.write_text(f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{math.ceil(width * 3000 / 1842)}" viewBox="-300 -400 1842 3000">{o}</svg>\n')


def curtain():
    o = path('M-20 -420H190Q170 420 106 900Q74 1200 96 1566H-20Z', '#5c2350', width=12) + flat('M0 -420H124Q116 420 66 900Q44 1240 56 1560H0Z', '#732c5c')
    o += flat('M0 -420H54Q50 600 24 1000V1560H0Z', '#5c2350') + flat('M168 -420H184Q166 420 102 900L98 860Q150 380 168 -420Z', '#ff9b86', .5)
    svg.save('stage/curtain', 200, 1990, o, 0, -414)


def puff():
    cloud = path('M-90 0a34 34 0 0 1 4 -66a44 44 0 0 1 78 -22a38 38 0 0 1 66 30a30 30 0 0 1 26 58z', '#fff6e5', width=9)
    svg.save_around('stage/dust', 250, 130, at(8, 50, cloud + flat('M-86 -5a29 29 0 0 1 -18 -22q90 22 186 -2a25 25 0 0 1 0 24z', '#e3cfae')))


def star(name, color):
    points = 'L'.join(f'{math.sin(i * math.pi / 5) * r:.1f} {-math.cos(i * math.pi / 5) * r:.1f}' for i, r in enumerate((42, 20) * 5))
    svg.save_around(f'stage/star_{name}', 104, 104, path(f'M{points}Z', color, width=9) + dot(-8, -10, 5, '#fff'))


def burst():
    def ring(wide, narrow, high, low):
        points = ((wide if i % 2 == 0 else narrow, high if i % 2 == 0 else low, i * math.pi / 16) for i in range(32))
        return 'M' + 'L'.join(f'{x * math.sin(a):.0f} {-y * math.cos(a):.0f}' for x, y, a in points) + 'Z'

    svg.save_around('stage/burst', 766, 382, path(ring(370, 293, 176, 134), RED[0], width=14) + flat(ring(318, 252, 151, 115), RED[2], .45))



# The stage in its light, and what wide windows show beside it.
stage('far', 1105, True)
stage('side', 552, False)
(svg.ART / 'stage/sprites.json').write_text('{\n    "far": {"alone": true},\n    "side": {"alone": true}\n}\n')
curtain()
puff()
for name, color in (('gold', GOLD[0]), ('blue', BLUE[0]), ('white', '#ffffff')):
    star(name, color)
burst()
