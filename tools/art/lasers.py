#!/usr/bin/env python3
"""Draws the laser, the stone that stands it, and what remains of others into content/art. Run it after a change; its
results are kept."""
from svg import INK, rect, save, save_around


def path(d, fill='none', stroke='none', width=0):
    return f'<path d="{d}" fill="{fill}" stroke="{stroke}" stroke-width="{width:g}" stroke-linecap="round" stroke-linejoin="round"/>'


def circle(x, y, r, fill, stroke='none', width=0):
    return f'<circle cx="{x:g}" cy="{y:g}" r="{r:g}" fill="{fill}" stroke="{stroke}" stroke-width="{width:g}"/>'


def laser():
    """It stares. The beam begins in the origin, 60 pixels to the right of the middle."""
    body = rect(-142, -44, 20, 88, 6, '#6c7e96', INK, 8) + rect(-138, -38, 6, 76, 3, '#d3deea')
    body += rect(-126, -16, 26, 32, 0, '#4c5a72', INK, 8)
    for x, h, fill in ((-44, 68, '#ffc83d'), (-29, 52, '#ffc83d'), (-15, 38, '#ffc83d')):
        body += rect(x - 7, -h / 2, 14, h, 6, fill, INK, 7) + rect(x - 1, -h / 2 + 5, 4, h - 10, 2, '#df9422')
    body += circle(-2, 0, 13, '#ff6a55', INK, 7) + circle(-1, -4, 4.5, '#ffe3dc')
    hull = 'M-104 -42H-76Q-48 -42 -48 0Q-48 42 -76 42H-104Q-116 42 -116 30V-30Q-116 -42 -104 -42Z'
    body += f'<clipPath id="h"><path d="{hull}"/></clipPath><g clip-path="url(#h)">' + path(hull, '#5a5f9c')
    body += path('M-116 12Q-80 34 -48 8V42H-116Z', '#434878') + path('M-104 -30H-82', stroke='#a9afe0', width=8) + '</g>'
    body += path(hull, stroke=INK, width=8)
    body += circle(-76, 2, 23, '#fff', INK, 7) + circle(-66, 4, 10, INK) + circle(-63, 0, 3.2, '#fff')
    body += path('M-101 -14Q-78 -30 -51 -3L-50 -16Q-66 -32 -90 -28Z', '#5a5f9c', INK, 6)  # it means it
    save('objects/laser', 180, 112, body, -150, -56)


def stone(s):
    """Nothing burns it, and it knows."""
    h = s / 2
    shape = f'M{-h + 12} {-h}H{h - 20}L{h} {-h + 18}V{h - 10}L{h - 10} {h}H{-h + 22}L{-h} {h - 16}V{-h + 12}Z'
    body = f'<clipPath id="s"><path d="{shape}"/></clipPath><g clip-path="url(#s)">{path(shape, "#98a0b8")}'
    body += path(f'M{-h} {h - 30}Q0 {h - 14} {h} {h - 40}V{h}H{-h}Z', '#727a96')
    body += path(f'M{-h + 14} {-h + 12}H{h - 30}', stroke='#cfd5e6', width=7)
    body += path(f'M{h - 26} {h}L{h - 34} {h - 18}L{h - 24} {h - 28}M{-h} {h - 34}L{-h + 14} {h - 30}', stroke='#565d78', width=5)
    body += '</g>' + path(shape, stroke=INK, width=8)
    body += path('M-52 -20H52', stroke=INK, width=8)
    for x in (-27, 27):
        body += path(f'M{x - 22} -20H{x + 22}V-8Q{x + 20} 10 {x} 10Q{x - 20} 10 {x - 22} -8Z', '#2d3157', INK, 7)
        body += path(f'M{x - 12} -10L{x - 4} 0M{x - 2} -12L{x + 6} -2', stroke='#8fa0e8', width=4.5)
    body += path('M-16 30Q4 40 22 26', stroke=INK, width=7)
    save_around('objects/box_stone_medium', s + 10, s + 10, body)


def eyes():
    """All that is left, for a moment."""
    for name, lid in (('eyes', 0), ('eyes_shut', 1)):
        body = ''
        for x in (-15, 15):
            if lid:
                body += path(f'M{x - 11} 0Q{x} 8 {x + 11} 0', stroke=INK, width=7)
            else:
                body += f'<ellipse cx="{x}" rx="12" ry="15" fill="#fff" stroke="{INK}" stroke-width="6"/>' + circle(x + 1, 3, 4.5, INK)
        save_around(f'particles/{name}', 64, 40, body)


laser()
stone(120)
eyes()
save('particles/ray', 250, 20, '<defs><linearGradient id="g" x2="0" y2="1">' + ''.join(
    f'<stop offset="{at}" stop-color="#fff" stop-opacity="{opacity}"/>' for at, opacity in ((0, 0), (.28, .75), (.4, 1), (.6, 1), (.72, .75), (1, 0)))
     + '</linearGradient></defs><rect width="250" height="20" fill="url(#g)"/>')
save('particles/flame', 48, 64,
     path('M3 -34C10 -18 22 -10 21 6C20 20 10 27 0 27C-11 27 -21 19 -21 6C-21 -4 -15 -10 -12 -19C-8 -14 -6 -12 -4 -11C-3 -20 -2 -27 3 -34Z', '#ff7a2a')
     + path('M2 -12C5 -4 13 2 12 10C11 19 6 23 0 23C-7 23 -12 18 -12 11C-12 5 -9 2 -7 -3C-5 0 -4 1 -2 1C-2 -4 0 -8 2 -12Z', '#ffd24a'), -24, -36)
