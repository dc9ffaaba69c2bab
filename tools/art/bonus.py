#!/usr/bin/env python3
"""Draws the rewards of the bonus levels, their faces and their ice into content/art/bonus. Run it after a change; its
results are kept. Sizes are in pixels, ten to a world unit."""
import math

from svg import BLUE, GOLD, GREEN, INK, METAL, PURPLE, RED, WHITE, WOOD, circle, path, save_around


def flat(d, fill, more=''):
    return f'<path d="{d}" fill="{fill}"{more}/>'


def dot(x, y, r, fill):
    return f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}" fill="{fill}"/>'


def clipped(name, shape, body):
    """The body inside the shape, with its outline around it."""
    return f'<clipPath id="{name}"><path d="{shape}"/></clipPath><g clip-path="url(#{name})">{body}</g>' + path(shape)


def polygon(points):
    return 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in points) + 'Z'


def moved(x, y, body):
    return f'<g transform="translate({x},{y})">{body}</g>'


def save(name, w, h, body):
    save_around(f'bonus/{name}', w, h, body)


def coin():
    base, shade, light = GOLD
    body = circle(0, 0, 54, base) + dot(0, 0, 39, shade) + dot(0, 3, 38, '#f3b02f')
    return body + path('M-42 -18A46 46 0 0 1 -14 -44', stroke=light, width=8)


def bag():
    base, shade, light, _ = WOOD
    sack = 'M-26 -34C-74 -14 -82 58 -44 68Q0 76 44 68C82 58 74 -14 26 -34Z'
    body = flat('M-90 -90H90V90H-90Z', base) + flat('M10 80C70 60 60 -10 30 -40H100V90Z', shade)
    body += path('M-54 10Q-52 -8 -36 -18', stroke=light, width=9)
    coins = circle(-20, -58, 16, GOLD[0], width=7) + circle(18, -62, 18, GOLD[0], width=7) + circle(0, -50, 17, GOLD[2], width=7)
    neck = path('M-34 -50Q0 -34 34 -50L26 -32Q0 -24 -26 -32Z', base)
    return coins + clipped('s', sack, body) + neck + path('M-28 -31Q0 -20 28 -31', stroke=RED[0], width=9)


def chest():
    base, shade, light, _ = WOOD
    gold = ''.join(circle(x, y, 17, GOLD[n % 2 * 2], width=7) for n, (x, y) in enumerate(((-62, -30), (-34, -40), (-4, -46), (28, -42), (58, -32), (10, -26), (-22, -24), (42, -22))))
    lid = clipped('l', 'M-92 -34Q-92 -86 -60 -86H60Q92 -86 92 -34Z', flat('M-100 -90H100V-30H-100Z', shade) + flat('M-100 -90H100V-72H-100Z', base)
                  + flat('M-66 -90h18V-30h-18ZM48 -90h18V-30h-18Z', METAL[1]))
    front = flat('M-100 -30H100V90H-100Z', base) + flat('M-100 52H100V90H-100Z', shade) + path('M-78 -8H78', stroke=light, width=7)
    front += flat('M-78 -24h22V90h-22ZM56 -24h22V90h-22Z', METAL[0]) + dot(-67, 0, 5, METAL[1]) + dot(67, 0, 5, METAL[1]) + dot(-67, 56, 5, METAL[1]) + dot(67, 56, 5, METAL[1])
    return lid + gold + clipped('f', 'M-92 -20H92V66Q92 76 82 76H-82Q-92 76 -92 66Z', front)


def gem():
    base, shade, light = PURPLE
    body = flat('M-90 -90H90V90H-90Z', base) + flat('M-72 -20H-38L0 70ZM72 -20H38L0 70Z', shade)
    body += flat('M-38 -20L-20 -62H20L38 -20Z', light) + flat('M-72 -20L-38 -62H-20L-38 -20Z', '#b684f7')
    return clipped('g', 'M-72 -20L-40 -62H40L72 -20L0 70Z', body) + path('M-44 -34L-32 -50', stroke='#fff', width=8)


def pinata():
    """A paper star on a ball, in stripes of fringes."""
    colours = (RED, GOLD, GREEN, BLUE, PURPLE)
    body = ''
    for n, (base, shade, light) in enumerate(colours):
        a = math.radians(-90 + 72 * n)
        tip = (92 * math.cos(a), 92 * math.sin(a))
        side = [(52 * math.cos(a + s * .62), 52 * math.sin(a + s * .62)) for s in (-1, 1)]
        cone = polygon([side[0], tip, side[1]])
        bands = ''
        for far, colour in ((.42, light), (.72, WHITE[0])):
            p = [(c[0] + (tip[0] - c[0]) * far, c[1] + (tip[1] - c[1]) * far) for c in side]
            bands += path(f'M{p[0][0]:.1f} {p[0][1]:.1f}L{p[1][0]:.1f} {p[1][1]:.1f}', stroke=colour, width=9)
        tassel = ''.join(path(f'M{tip[0]:.1f} {tip[1]:.1f}L{tip[0] + 17 * math.cos(a + t):.1f} {tip[1] + 17 * math.sin(a + t):.1f}', stroke=c, width=w)
                         for w, c in ((13, INK), (6, light)) for t in (-.7, 0, .7))
        body += tassel + clipped(f'c{n}', cone, flat(cone, base) + bands)
    ball = ''
    for n, y in enumerate(range(-56, 60, 22)):
        base, shade, light = colours[(n * 2) % 5]
        fringe = ''.join(f'L{x + 6} {y + 29}L{x + 12} {y + 21}' for x in range(-60, 60, 12))
        ball = f'<path d="M-60 {y}V{y + 21}{fringe}V{y}Z" fill="{base}"/>' + ball
    return body + clipped('b', 'M0 -50A50 50 0 1 1 -0.1 -50Z', ball) + path('M-38 -20A44 44 0 0 1 -16 -40', stroke='#fff', width=7, more=' opacity=".8"')


def hammer():
    head = 'M-66 -50H48Q66 -50 66 -32V26Q66 40 50 40H-66Z'
    body = flat('M-90 -90H90V90H-90Z', METAL[0]) + flat('M-90 18H90V60H-90Z', METAL[1]) + flat('M-70 -60H-48V60H-70Z', METAL[2]) + path('M-34 -36H44', stroke=METAL[2], width=8)
    return path('M-14 34H14V78Q0 88 -14 78Z', WOOD[0]) + flat('M2 44H10V76L2 80Z', WOOD[1]) + clipped('h', head, body)


def dice():
    body = path('M-56 -34L-30 -62H62L44 -34Z', WHITE[0]) + path('M44 -34L62 -62V30L44 60Z', WHITE[1])
    body += path('M-56 -34H44V60H-46Q-56 60 -56 50Z', '#f2f5fb')
    body += ''.join(f'<ellipse cx="{x}" cy="-48" rx="9" ry="5" fill="{RED[0]}"/>' for x in (-22, 6, 34))
    return body + ''.join(f'<ellipse cx="53" cy="{y}" rx="4" ry="8" fill="{RED[0]}"/>' for y in (-24, 18))


def ice(w, h, corners):
    """A block of clear ice around something: one can see what is inside."""
    points = []
    for n in range(corners):
        a = 2 * math.pi * (n + .5) / corners
        r = 1 + (.07 if n % 2 else -.05)
        points.append((w / 2 * r * math.cos(a), h / 2 * r * math.sin(a)))
    shape = polygon(points)
    inner = polygon([(x * .8, y * .8) for x, y in points])
    cracks = ''.join(f'M{x * .8:.1f} {y * .8:.1f}L{x:.1f} {y:.1f}' for x, y in points)
    body = flat(shape, '#bfe9ff', ' opacity=".2"') + flat(f'{shape}{inner}', '#8fd2ff', ' opacity=".5" fill-rule="evenodd"')
    body += path(cracks, stroke='#ffffff', width=5, more=' opacity=".7"')
    body += path(f'M{-w * .37:.1f} {-h * .06:.1f}L{-w * .14:.1f} {-h * .36:.1f}M{w * .33:.1f} {h * .16:.1f}L{w * .22:.1f} {h * .31:.1f}', stroke='#ffffff', width=9, more=' opacity=".9"')
    return body + path(shape, stroke='#e9f8ff', width=7)


def frost():
    """Ice that grows from a point in all directions; in a corner of the screen a quarter of it shows."""
    body = dot(0, 0, 150, 'url(#cold)')
    for n in range(48):
        a = 2 * math.pi * n / 48 + (n * 7 % 5 - 2) * .02
        long = (430, 250, 340, 210)[n % 4] * (1 - (n * 13 % 7) * .04)
        wide = (30, 20, 24, 18)[n % 4]
        tip = (long * math.cos(a), long * math.sin(a))
        half = (-math.sin(a) * wide, math.cos(a) * wide)
        middle = (tip[0] * .45, tip[1] * .45)
        left, right = [(middle[0] + s * half[0], middle[1] + s * half[1]) for s in (-1, 1)]
        body += flat(polygon([(0, 0), left, tip]), '#ffffff', ' opacity=".78"') + flat(polygon([(0, 0), right, tip]), '#bfe6ff', ' opacity=".78"')
    cold = '<radialGradient id="cold" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="460"><stop offset="0" stop-color="#eaf8ff" stop-opacity=".95"/><stop offset="1" stop-color="#bfe6ff" stop-opacity="0"/></radialGradient>'
    return cold + dot(0, 0, 460, 'url(#cold)') + body


for name, (w, h, body) in {
    'coin': (118, 118, coin()), 'bag': (160, 170, bag()), 'chest': (200, 182, chest()), 'gem': (156, 146, gem()),
    'pinata': (240, 240, pinata()), 'hammer': (142, 230, moved(0, 26, hammer())), 'dice': (136, 172, moved(6, -18, dice())),
    'ice_small': (158, 158, ice(138, 138, 8)), 'ice_medium': (210, 210, ice(186, 186, 8)), 'ice_big': (300, 276, ice(272, 248, 10)),
    'ice_pinata': (222, 222, ice(198, 198, 10)), 'ice_dice': (224, 224, ice(200, 200, 6)), 'frost': (920, 920, frost()),
}.items():
    save(name, w, h, body)

# Faces
save('eye_wide', 36, 40, f'<ellipse rx="13" ry="15" fill="#fff" stroke="{INK}" stroke-width="6"/>' + dot(0, 1, 4.5, INK))
save('eye_happy', 36, 24, path('M-12 6Q0 -14 12 6', width=8))
save('mouth_scream', 40, 44, path('M-13 -6Q0 -20 13 -6Q17 17 0 17Q-17 17 -13 -6Z', '#7c2436', width=6) + flat('M-9 11Q0 2 9 11Q0 18 -9 11Z', RED[2]))
save('mouth_grin', 56, 36, path('M-21 -9Q0 -3 21 -9Q17 14 0 14Q-17 14 -21 -9Z', '#7c2436', width=6) + flat('M-15 -5Q0 -1 15 -5L13 1H-13Z', '#fff'))
save('arm', 66, 36, path('M-20 0H10', width=15) + path('M-20 0H10', stroke='#fff', width=5) + circle(16, 0, 11, '#fff', width=6))
