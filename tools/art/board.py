#!/usr/bin/env python3
"""Draws the travelling board into content/art/board, and what its tiles blend between. Run it after a change; its
results are kept."""
import json
import math

import svg
from compose import embed, star
from shapes import at, box, cut, dot, fade, flat, oval
from svg import ART, BLUE, GOLD, GREEN, INK, RED, WOOD, circle, path, rect

MIDDLE = (621, 992)  # of the ring; the figure's places count from there


def save(name, w, h, body, x=None, y=None):
    svg.save(f'board/{name}', w, h, body, -w / 2 if x is None else x, -h / 2 if y is None else y)


# --- the board in perspective: five rows and columns, seen from the front
def seen(column, row):
    near, far = 1400, 690
    depth = (near - far) / (1 - 1 / 1.2)
    z = 1 + .2 * (1 - row / 5)
    return 621 + (column - 2.5) / 5 * 1010 / z, near - depth + depth / z


def corners(column, row, w, h, down=0):
    return [(x, y + down) for x, y in (seen(column, row), seen(column + w, row), seen(column + w, row + h), seen(column, row + h))]


def line(points):
    return 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + 'Z'


def shape(points, fill, width=0, edge=None):
    """Rounded by its own edge."""
    return path(line(points), fill, edge or fill, width)


def block(top, low, fill, width):
    return shape([top[0], top[1], top[2], low[2], low[3], top[3]], fill, width)


upper, lower = corners(-.08, -.08, 5.16, 5.16), corners(-.08, -.08, 5.16, 5.16, 52)
body = block(upper, lower, INK, 28) + block(upper, lower, '#7d4a2c', 6) + shape(upper, WOOD[1], 6)
body += path(f'M{upper[3][0]:.1f} {upper[3][1] + 4:.1f}H{upper[2][0]:.1f}', stroke=WOOD[2], width=8)
felt = corners(1.04, 1.04, 2.92, 2.92)
body += shape(felt, '#2f9c63', 12, INK) + shape(corners(1.12, 1.2, 2.76, 2.68), GREEN[0], 10)
body += path(line(corners(1.3, 1.38, 2.4, 2.32)), stroke=GREEN[2], width=7, more=' stroke-dasharray="20 18" opacity=".8"')
# Where the dice comes down.
mark = path(line(corners(1.86, 1.9, 1.28, 1.24)), stroke='#ffffff', width=44) + path(line(corners(1.86, 1.9, 1.28, 1.24)), GREEN[0], GREEN[0], 20)
mark += ''.join(oval(*seen(2.5 + x * .36, 2.52 + y * .35), 23, 17, '#ffffff') for x, y in ((-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)))
body += f'<g opacity=".3">{mark}</g>'
save('board', 1080, 808, body, 81, 668)

# --- its tiles. Those on the right are the same, turned round.
TILE = (224, 196)
LIFT = -8  # by which their tops stand above the board
INSETS = {'coins': '#fff0b8', 'gems': '#dcc4ff', 'dice': '#ffb9a8', 'hammers': '#bfe2ff'}
PALE = '#d9bd8e'
SHAPES = [(0, 0), (1, 0), (2, 0), (0, 1), (0, 2), (0, 3), (0, 4), (1, 4), (2, 4)]
# Where something other than coins lies.
OTHERS = {(0, 0): ['dice'], (2, 0): ['gems'], (0, 3): ['gems'], (0, 4): ['hammers']}


def tile(name, column, row, body):
    x, y = seen(column + .5, row + .5)
    save(name, *TILE, body, x - TILE[0] / 2, y + LIFT - TILE[1] / 2)


def top_of(column, row, frame, inset):
    top = corners(column + .06, row + .07, .88, .84, LIFT)
    return (shape(top, INK, 15) + shape(top, frame, 4) + shape(corners(column + .16, row + .17, .68, .62, LIFT), inset, 12))


def material(name, first, second):
    data = {'shader': 'Blend', '_FirstTex': f'art/board/{first}', '_SecTex': f'art/board/{second}'}
    file = ART.parent / f'materials/board/{name}.material.json'
    file.parent.mkdir(exist_ok=True)
    file.write_text(json.dumps(data) + '\n')


for column, row in SHAPES:
    place = f'{column}{row}'
    for kind in ['coins'] + OTHERS.get((column, row), []):
        if (column, row) in ((2, 0), (0, 3)) and kind == 'coins':
            continue
        tile(f'top_{place}_{kind}', column, row, top_of(column, row, WOOD[2], INSETS[kind]))
        material(f'top_{place}_{kind}', f'top_{place}_{kind}', f'top_{place}_taken')
    tile(f'top_{place}_taken', column, row, top_of(column, row, WOOD[0], PALE))
    top, low = (corners(column + .06, row + .07, .88, .84, down) for down in (LIFT, 12))
    for name, color in (('side', '#a5682f'), ('side_taken', '#8d5527')):
        tile(f'{name}_{place}', column, row, block(top, low, INK, 17) + block(top, low, color, 3))
    material(f'side_{place}', f'side_{place}', f'side_taken_{place}')
    light = shape(corners(column + .06, row + .07, .88, .84, LIFT), GOLD[0], 4)
    tile(f'light_{place}', column, row, light + shape(corners(column + .16, row + .17, .68, .62, LIFT), '#ffffff', 12))

# --- what can be won: as it waits, and pale when it has been taken
GREY = '<filter id="pale"><feColorMatrix type="saturate" values=".12"/></filter>'


def prize(name, size, drawing):
    save(name, size, size, drawing)
    save(name + '_taken', size, size, f'{GREY}<g filter="url(#pale)" opacity=".55">{drawing}</g>')


for name, picture, width in (('coins', 'icon_coins', 128), ('gem', 'icon_gem', 124)):
    prize(f'cell_{name}', 128, embed(f'wheel/{picture}', width=width))
pips = ''.join(dot(x, y, 9, RED[0]) for x, y in ((-22, -22), (22, 22), (0, 0), (22, -22), (-22, 22)))
prize('cell_dice', 128, at(-10, -8, rect(-45, -45, 90, 90, 21, '#ffffff', INK, 9) + pips, .84, -10))
prize('cell_hammer', 128, embed('ui/icon_hammer', width=112))
for name, picture in (('coins', 'icon_coin_bag'), ('gem', 'icon_gems'), ):
    prize(f'lap_{name}', 104, embed(f'wheel/{picture}', width=104))
prize('lap_hammer', 104, embed('ui/icon_hammer', width=84))
for name in ('postman', 'racer', 'snail', 'planet'):
    prize(f'lap_{name}', 136, cut(f'round_{name}', 'M-66 -68H66V10A66 58 0 0 1 -66 10Z', embed(f'cards/{name}', y=4, width=130)))

# A flag turns green with its lap.
for name, color in (('flag', RED), ('flag_taken', GREEN)):
    save(name, 104, 140, path('M40 58V-58', width=14) + path('M40 -58H-44L-30 -30L-44 -2H40Z', color[0], width=9) + path('M30 -46H-22', stroke=color[2], width=6))
material('flag', 'flag', 'flag_taken')
for name, color in (('seat', '#ffffff'), ('seat_taken', '#e4f7e2')):
    save(name, 124, 124, circle(0, 0, 55, color, 10))
material('seat', 'seat', 'seat_taken')
save('tick', 60, 60, circle(0, 0, 24, GREEN[0], 8) + path('M-10 0l8 8l13 -15', stroke='#fff', width=7))
save('track', 740, 56, rect(-362, -22, 724, 44, 22, '#d9c9a8', INK, 10))
save('fill', 712, 34, rect(-356, -16, 712, 32, 16, GOLD[0]) + rect(-340, -10, 680, 8, 4, GOLD[2]))

# --- the sign with the number
NUMBERS = ['M-16 -32L8 -52V52', 'M-28 -24Q-26 -52 2 -52Q30 -50 28 -24Q24 0 -30 52H32',
           'M-28 -40Q-14 -52 2 -52Q28 -50 27 -27Q25 -5 -2 -4Q30 -1 29 24Q27 52 0 52Q-18 52 -30 38', 'M14 52V-52L-34 20H34',
           'M27 -50H-18L-22 -6Q-6 -16 8 -14Q30 -8 29 18Q27 50 -2 52Q-18 52 -29 42',
           'M22 -46Q4 -58 -12 -42Q-30 -20 -28 20Q-26 52 1 52Q29 50 29 22Q27 -4 2 -6Q-18 -6 -27 16']
burst = 'M' + 'L'.join(f'{r * math.sin(i * math.pi / 12):.1f} {-r * math.cos(i * math.pi / 12):.1f}' for i, r in enumerate((118, 94) * 12)) + 'Z'
for number, drawing in enumerate(NUMBERS, 1):
    save(f'number_{number}', 260, 260, path(burst, RED[0], width=14) + dot(0, 0, 84, RED[1]) + path(drawing, width=52) + path(drawing, stroke='#ffffff', width=28))

# --- the dice leaves its traces
swoosh = ('M-40 118Q-54 -62 92 -132Q-4 -42 -40 118Z', 'M8 158Q-6 48 46 -12Q24 58 8 158Z')
save('swoosh', 180, 340, ''.join(path(d, '#ffffff', '#ffffff', 7) for d in swoosh))
save('spark', 60, 60, star(0, 0, 28, GOLD[2]))
save('wind', 120, 220, path('M-40 -90Q-52 -10 -22 74M8 -62Q0 0 20 60M44 -20Q40 12 50 44', stroke='#ffffff', width=13))
save('shadow', 200, 56, oval(0, 0, 96, 24, INK, .36))

# --- the turtle below it
SKIN = ('#8fe09a', '#5fb876', '#c8f5c6', '#7ed08a')
svg.save('board/fin', 380, 250, path('M120 1380Q-30 1420 -20 1560Q120 1610 340 1490Z', SKIN[3], width=12) + path('M60 1500Q150 1530 250 1480', stroke=SKIN[1], width=9), -34, 1366)
shell = path('M160 1300Q130 1560 621 1572Q1112 1560 1082 1300Z', GREEN[1], width=12)
shell += ''.join(path(f'M{x} 1430l{-40 if x < 621 else 40} 44l{20 if x < 621 else -20} 60', stroke='#1c6a39', width=9) for x in (230, 430, 812, 1012))
svg.save('board/shell', 980, 180, shell, 131, 1404)
face = oval(0, 0, 128, 104, SKIN[0], width=12) + flat('M-116 30Q0 120 116 30Q99 96 0 98Q-99 96 -116 30Z', SKIN[1])
face += flat('M-81 -68Q0 -110 81 -68Q0 -84 -81 -68Z', SKIN[2]) + ''.join(circle(x, -20, 30, '#ffffff', 8) for x in (-49, 49))
face += path('M-41 42Q0 72 41 42', width=9) + oval(-91, 28, 18, 11, '#ff9b86') + oval(91, 28, 18, 11, '#ff9b86')
save('face', 280, 230, face)
save('pupil', 36, 36, dot(0, 0, 14, INK) + dot(5, -6, 5, '#ffffff'))
save('lids', 170, 76, ''.join(circle(x, 0, 30, SKIN[0], 8) + path(f'M{x - 30} 4Q{x} 16 {x + 30} 4', width=8) for x in (-49, 49)))

# --- scenery without outlines
save('sky', 8, 512, fade('sky', (0, '#4fb9f5'), (.75, '#c4efff'), (1, '#fff1d0')) + box(-4, -256, 8, 512, 0, 'url(#sky)'))
save('sea', 8, 512, fade('sea', (0, '#37b6c9'), (.45, '#2388b4'), (1, '#14608f')) + box(-4, -256, 8, 512, 0, 'url(#sea)'))
save('sun', 310, 310, dot(0, 0, 150, '#ffffff', .27) + dot(0, 0, 105, '#fff6cf'))
cloud = 'M0 0a46 46 0 0 1 20 -88a74 74 0 0 1 138 -20a58 58 0 0 1 62 108z'
svg.save('board/cloud', 280, 170, flat(cloud, '#ffffff', .85), -30, -162)
svg.save('board/coast', 1242, 190, flat('M0 960Q90 800 210 880T420 960T700 900T960 940Q1060 790 1242 900V970H0Z', '#8fdcc4'), 0, 780)
# It ends on a crest at both sides, so that its mirror images go on with it.
wave = 'M-1155 0' + 'q55 -34 110 0t110 0' * 11 + 'V40H-1155Z'
svg.save('board/wave', 2200, 80, flat(wave, '#ffffff'), -1100, -38)
save('glint', 130, 12, rect(-64, -5, 128, 10, 5, '#ffffff'))

# --- the card in the menu: a window to the sea
W, H = 476, 276
inner = 'M-184 -108H184q30 0 30 30V62q0 30 -30 30H-184q-30 0 -30 -30V-78q0 -30 30 -30Z'
card = rect(-W / 2, -H / 2, W, H, 46, BLUE[1], INK, 12) + box(-W / 2 + 6, -H / 2 + 6, W - 12, H - 28, 40, BLUE[0]) + box(-W / 2 + 30, -H / 2 + 13, W - 60, 9, 4, BLUE[2])
view = fade('view', (0, '#8fe0ff'), (.5, '#c9f3ff'), (.52, '#2fa9c4'), (1, '#1b78a8')) + box(-W / 2, -H / 2, W, H, 0, 'url(#view)') + dot(158, -54, 38, '#fff6cf') + at(-188, -20, flat(cloud, '#ffffff', .85), .5)
save('menu_card', 490, 290, card + path(inner, INK, width=12) + cut('window', inner, view) + path(inner, width=9))
turtle = path('M96 6Q150 -10 152 -44', width=62) + path('M96 6Q150 -10 152 -44', stroke=SKIN[0], width=44)
turtle += circle(158, -62, 44, SKIN[0], 10) + circle(172, -74, 13, '#ffffff', 6) + dot(176, -74, 6, INK) + path('M164 -42Q180 -36 192 -48', width=7) + oval(152, -50, 9, 6, '#ff9b86')
turtle += path('M-150 30Q-150 -40 0 -44Q140 -40 140 30Z', GREEN[1], width=10) + path('M-60 -30l-20 50M40 -32l14 50', stroke='#1c6a39')
turtle += path('M-176 -52L-126 -96H112L142 -52V-32H-176Z', WOOD[1], width=10) + flat('M-171 -52L-124 -91H110L137 -52Z', WOOD[2])
turtle += ''.join(path(f'M{-150 + i * 56} -60L{-118 + i * 46} -84H{-86 + i * 46}L{-108 + i * 56} -60Z', color, WOOD[1], 5)
                  for i, color in enumerate(('#ffb3a2', '#fff0b8', '#bfe2ff', '#dcc4ff', '#fff0b8')))
svg.save('board/menu_turtle', 400, 150, turtle, -186, -112)
water = 'M-208 0' + 'q26 -16 52 0t52 0' * 4 + 'V5q0 26 -26 26H-182q-26 0 -26 -26Z'
svg.save('board/menu_water', 420, 74, flat(water, '#d9fbff') + at(0, 10, cut('water', 'M-208 -20H208V-5q0 26 -26 26H-182q-26 0 -26 -26Z', flat(water, '#2fa9c4'))), -210, -12)
