#!/usr/bin/env python3
"""Draws the wheel of fortune and the fair around it into content/art/wheel. Run it after a change; its results are kept."""
import svg
from compose import around, embed, posed
from shapes import at, flat, oval
from svg import BLUE, GOLD, INK, METAL, PURPLE, RED, WOOD, circle, path, rect

R = 440          # of the wheel
SECTORS = 8
ANGLE = 360 / SECTORS
INNER = R - 58   # where the sectors end
CREAM = '#fff3dc'


def save(name, w, h, body):
    svg.save_around(f'wheel/{name}', w, h, body)


# --- the wheel: sectors to be dyed, then the rim with its spokes above them, and whoever is tied to the hub
a, b, inner_a, inner_b = (around(r, s * ANGLE / 2) for r in (INNER, INNER - 34) for s in (-1, 1))
wedge = (flat(f'M0 0L{a[0]:.1f} {a[1]:.1f}A{INNER} {INNER} 0 0 1 {b[0]:.1f} {b[1]:.1f}Z', '#ffffff')
         + flat(f'M{inner_a[0]:.1f} {inner_a[1]:.1f}L{a[0]:.1f} {a[1]:.1f}A{INNER} {INNER} 0 0 1 {b[0]:.1f} {b[1]:.1f}'
                f'L{inner_b[0]:.1f} {inner_b[1]:.1f}A{INNER - 34} {INNER - 34} 0 0 0 {inner_a[0]:.1f} {inner_a[1]:.1f}Z', '#1f1f40', .17))
svg.save('wheel/sector', 300, 386, wedge, -150, -386)

ring = (f'<path d="M0 {-R}A{R} {R} 0 1 1 -0.1 {-R}ZM0 {-INNER}A{INNER} {INNER} 0 1 0 0.1 {-INNER}Z" fill="{GOLD[0]}" fill-rule="evenodd"/>')
rim = ring + f'<circle r="{R - 16}" fill="none" stroke="{GOLD[2]}" stroke-width="8"/>'
rim += f'<circle r="{R}" fill="none" stroke="{INK}" stroke-width="14"/><circle r="{INNER}" fill="none" stroke="{INK}" stroke-width="14"/>'
for i in range(SECTORS):
    x, y = around(INNER, i * ANGLE)
    rim += path(f'M0 0L{x:.1f} {y:.1f}', width=10)
for i in range(24):
    x, y = around(R - 30, i * 15 + 7.5)
    rim += circle(x, y, 14, '#ffffff' if i % 2 else RED[0], 7)
save('rim', 2 * R + 20, 2 * R + 20, rim)
save('lip', 2 * R + 20, 2 * R + 20, circle(0, 0, R, GOLD[1], 14))
# Two rounds of lights, which shine in turn.
for odd in (0, 1):
    lights = ''.join(f'<circle cx="{x:.1f}" cy="{y:.1f}" r="26" fill="#fff6cf" opacity=".55"/><circle cx="{x:.1f}" cy="{y:.1f}" r="11" fill="#fffbe0"/>'
                     for x, y in (around(R - 30, i * 15 + 7.5) for i in range(odd, 24, 2)))
    save(f'lights_{odd}', 2 * R + 20, 2 * R + 20, lights)

plate = circle(0, 0, 118, GOLD[1], 12) + f'<circle cy="-4" r="104" fill="{GOLD[0]}"/>' + circle(0, 0, 84, CREAM, 8)
fingers = ''.join(rect(-13 + k * 20, -20, 22, 40, 11, '#ffd2a6', INK, 6) for k in (-1, 0, 1))
for name, clip, moment in (('calm', 'laugh', .1), ('dizzy', 'death_dizzy', .9)):
    head = posed('enemy', ('Default',), clip, moment, ('head', 'hat', 'eyes', 'brows', 'mouth'))
    save(f'hub_{name}', 320, 320, plate + at(0, 268, head, 1.16) + at(-66, 84, fingers, 1, 24) + at(66, 84, fingers, 1, -24))

# --- what stands still: the foot, the arrow, the shine
legs = ''.join(path(f'M{s * 40} 0L{s * 230} 495', width=70) + path(f'M{s * 40} 0L{s * 230} 495', stroke=WOOD[0 if s < 0 else 1], width=50) for s in (-1, 1))
foot = rect(-300, 465, 600, 52, 18, WOOD[0], INK, 12) + f'<rect x="-290" y="493" width="580" height="18" rx="8" fill="{WOOD[1]}"/>'
svg.save('wheel/foot', 640, 560, legs + foot, -320, -20)
arrow = (path('M0 -170V-20', width=36) + path('M0 -170V-20', stroke=WOOD[0], width=18) + path('M-44 -50H44L0 34Z', METAL[2], width=10)
         + flat('M4 -44H34L4 18Z', METAL[0]) + path('M0 -122L-48 -158V-230L0 -194L48 -230V-158Z', BLUE[0], width=10)
         + flat('M4 -131L42 -161V-218L4 -188Z', BLUE[1]))
svg.save('wheel/arrow', 120, 300, arrow, -60, -250)
shine = ''
for s in (-1, 1):
    p, q = around(R + 44, s * 62), around(R + 44, s * 34)
    shine += path(f'M{p[0]:.1f} {p[1]:.1f}A{R + 44} {R + 44} 0 0 {1 if s < 0 else 0} {q[0]:.1f} {q[1]:.1f}', stroke='#fff', width=14, more=' opacity=".8"')
svg.save('wheel/shine', 1000, 300, shine, -500, -480)

# --- what may be won
coins = at(-26, 14, embed('bonus/coin', width=92)) + at(28, -12, embed('bonus/coin', width=92))
gems = embed('bonus/gem', 0, -34, 84) + embed('bonus/gem', -46, 22, 88) + embed('bonus/gem', 46, 22, 88)
heap = embed('bonus/gem', -40, -24, 80) + embed('bonus/gem', 40, -24, 80) + embed('bonus/gem', 0, -64, 76) + gems
ICONS = {
    'coins': coins, 'coin_bag': embed('bonus/bag', width=136), 'coin_chest': embed('bonus/chest', width=172),
    'gem': embed('bonus/gem', 0, 4, 112), 'gems': gems, 'gem_heap': at(0, 14, heap, .95),
    'hammer': embed('ui/icon_hammer', width=150), 'dice': embed('ui/icon_dice', width=124),
}
for name, body in ICONS.items():
    save(f'icon_{name}', 184, 176, body)

# --- the fair: soft, without outlines. Wider and higher than any window; the sky is a picture of its own.
W, H, GROUND = 1700, 2960, 396  # the ground lies so far below the middle
sky = ''.join(f'<stop offset="{place}" stop-color="{color}"/>' for place, color in ((0, '#352e80'), (.18, '#4b3f9a'), (.42, '#a04f9c'), (.56, '#f27d86'), (.64, '#ffbd7a')))
svg.save('wheel/sky', 8, H // 10, f'<defs><linearGradient id="s" x1="0" y1="0" x2="0" y2="1">{sky}</linearGradient></defs><rect width="8" height="{H // 10}" fill="url(#s)"/>')


def tent(x, y, s, light, dark):
    body = flat('M-150 0V-120H150V0Z', light) + ''.join(flat(f'M{-150 + i * 60} 0V-120h30V0z', dark) for i in range(5))
    body += flat('M0 -290L-180 -120H180Z', light) + flat('M0 -290L-110 -120H-50ZM0 -290L20 -120H80ZM0 -290L140 -120H180Z', dark)
    body += flat('M0 -350l60 20l-60 22v30h-6v-72z', '#ffe08a')
    body += ''.join(f'<path d="M{-180 + i * 60} -122a30 26 0 0 0 60 0z" fill="{dark if i % 2 else light}"/>' for i in range(6))
    return at(x, y, body, s)


left, right = -W // 2, W // 2
fair = flat(f'M{left} 150Q-740 130 -621 186Q-401 -4 -161 166T279 136T621 126Q740 90 {right} 150V500H{left}Z', '#b9558f')
fair += tent(-745, 330, .8, '#ffd3a8', '#d9608f') + tent(-471, 336, 1.15, '#ffd3a8', '#e0607c')
fair += tent(745, 330, .8, '#ffd3a8', '#5f7fd0') + tent(489, 336, 1.15, '#ffd3a8', '#8a5fc4')
fair += flat(f'M{left} 300Q-740 360 -621 336Q-321 246 19 326T621 296Q740 280 {right} 320V500H{left}Z', '#8f4482')
earth = '<defs><linearGradient id="e" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#5b3d75"/><stop offset=".7" stop-color="#3a2753"/></linearGradient></defs>'
fair += earth + f'<path d="M{left - 20} {GROUND}H{right + 20}V{H // 2 + 20}H{left - 20}Z" fill="url(#e)" stroke="{INK}" stroke-width="14"/>'
for x, y, r in ((-541, 536, 30), (549, 596, 34), (499, 856, 26), (-501, 826, 36), (-321, 1016, 28), (329, 1026, 30), (-561, 1026, 22),
                (-760, 700, 30), (760, 820, 34), (-200, 1240, 30), (260, 1330, 34), (-640, 1300, 26), (620, 1240, 28)):
    fair += f'<rect x="{x - r}" y="{y - r}" width="{2 * r}" height="{2 * r}" rx="8" fill="#2e1f45" opacity=".45" transform="rotate(20 {x} {y})"/>'
fair += path(f'M{left - 20} {GROUND - 8}H{right + 20}v24' + 'q-20 26 -40 0' * 44 + 'z', '#ffb04a', width=12)
fair += f'<rect x="{left}" y="{GROUND - 2}" width="{W}" height="10" rx="5" fill="#ffe09a"/>'
fair += oval(0, GROUND + 4, 330, 22, '#2e1f45', .45) + oval(-463, GROUND + 18, 84, 13, '#2e1f45', .45) + oval(457, GROUND + 18, 84, 13, '#2e1f45', .45)
TOP = -80  # no flag is higher, and emptiness would be painted, too
svg.save('wheel/fair', W, H // 2 - TOP, fair, -W // 2, TOP)

# A string of pennants, to hang from either edge of the screen.
point = lambda t: ((1 - t) ** 2 * -30 + 2 * t * (1 - t) * 90 + t * t * 330, 230 * 2 * t * (1 - t) + 140 * t * t)
string = path('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in (point(t / 40) for t in range(41))), stroke='#3a2a6b', width=6)
for i, t in enumerate((.1, .26, .42, .58, .74, .9)):
    x, y = point(t)
    string += flat(f'M{x - 26:.0f} {y - 2:.0f}H{x + 26:.0f}L{x:.0f} {y + 56:.0f}Z', ('#ff9b86', '#ffe08a', '#9fd0ff')[i % 3])
svg.save('wheel/pennants', 340, 240, string, 0, -10)

# The wheel of the menu: small, and complete.
small = circle(0, 6, 124, GOLD[1], 10) + circle(0, 0, 124, GOLD[0], 10)
colors = (PURPLE[0], CREAM, BLUE[0], CREAM, RED[0], CREAM, '#45c767', CREAM)
for i in range(SECTORS):
    (x, y), (u, v) = around(100, i * ANGLE), around(100, (i + 1) * ANGLE)
    small += path(f'M0 0L{x:.1f} {y:.1f}A100 100 0 0 1 {u:.1f} {v:.1f}Z', colors[i], width=6)
for i, name in enumerate(('gem', 'coin', 'gem', 'coin')):
    x, y = around(66, ANGLE * (2 * i + 1.5))
    small += embed(f'bonus/{name}', x, y, 36)
for i in range(16):
    x, y = around(112, i * 22.5 + 11)
    small += f'<circle cx="{x:.1f}" cy="{y:.1f}" r="5" fill="{"#fff" if i % 2 else RED[0]}"/>'
small += circle(0, 0, 26, GOLD[0], 8) + embed('particles/star', width=26)
svg.save_around('wheel/menu_wheel', 270, 280, small)
stall = ''.join(path(f'M{s * 20} 0L{s * 74} 150', width=34) + path(f'M{s * 20} 0L{s * 74} 150', stroke=WOOD[1], width=18) for s in (-1, 1))
svg.save('wheel/menu_stall', 200, 180, stall, -100, -10)
svg.save('wheel/menu_arrow', 70, 80, path('M-24 -18H24L0 34Z', RED[0], width=9) + flat('M-14 -12H2L0 22Z', RED[2]), -35, -32)
