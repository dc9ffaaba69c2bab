#!/usr/bin/env python3
"""Draws what all events of the menu share, and the frames of their cards, into content/art/events. Run it after a change; its results are kept."""
import svg
from compose import around, star
from shapes import at, box, cut, dot, fade, flat
from svg import BLUE, GOLD, INK, PURPLE, RED, circle, path, rect

# --- a card: a window in the earth, its middle at 0, 0. What is in it shows through.
W, H, WINDOW = 476, 276, (-214, -108, 428, 204)


def rounded(x, y, w, h, r):
    return f'M{x + r} {y}H{x + w - r}q{r} 0 {r} {r}V{y + h - r}q0 {r} {-r} {r}H{x + r}q{-r} 0 {-r} {-r}V{y + r}q0 {-r} {r} {-r}Z'


def frame(name, color):
    face, shade, light = color
    hole = rounded(*WINDOW, 30)
    ring = lambda outline, fill: f'<path d="{outline}{hole}" fill="{fill}" fill-rule="evenodd"/>'
    body = ring(rounded(-W / 2, -H / 2, W, H, 46), shade) + ring(rounded(-W / 2 + 4, -H / 2 + 4, W - 8, H - 24, 42), face)
    body += box(-W / 2 + 36, -H / 2 + 13, W - 72, 8, 4, light) + path(rounded(-W / 2, -H / 2, W, H, 46), width=12) + path(hole, width=9)
    svg.save_around(f'events/{name}', W + 16, H + 16, body)


frame('card_purple', PURPLE)

# --- happy hours: a sun that has slept well
rays = 'M' + 'L'.join(f'{x:.1f} {y:.1f}' for x, y in (around(92 if i % 2 else 70, i * 15) for i in range(24))) + 'Z'
svg.save_around('events/sun_rays', 200, 200, path(rays, GOLD[1], width=11) + ''.join(
    flat(f'M{a[0]:.1f} {a[1]:.1f}L{b[0]:.1f} {b[1]:.1f}L{c[0]:.1f} {c[1]:.1f}Z', RED[2] if i % 4 == 1 else GOLD[0])
    for i in range(1, 24, 2) for a, b, c in [[around(r, d * 15) for r, d in ((66, i - .8), (84, i), (66, i + .8))]]))
eyes = path('M-32 -14Q-22 -28 -12 -14M12 -14Q22 -28 32 -14', width=9)
mouth = path('M-20 4Q0 12 20 4Q16 26 0 26Q-16 26 -20 4Z', '#7d2740', width=7) + flat('M-10 20Q0 12 10 20Q4 25 0 25Q-4 25 -10 20Z', RED[2])
cheeks = dot(-40, 4, 9, RED[2], .8) + dot(40, 4, 9, RED[2], .8)
svg.save_around('events/sun_face', 150, 150, circle(0, 0, 64, GOLD[0], 10) + flat('M-42 -30Q-26 -54 4 -54Q-18 -46 -34 -24Z', GOLD[2]) + cheeks + eyes + mouth)
svg.save_around('events/sun_plate', 130, 74, rect(-58, -30, 116, 60, 26, PURPLE[1], INK, 9) + box(-53, -25, 106, 42, 20, PURPLE[0]) + box(-38, -20, 76, 7, 3, PURPLE[2]))

# --- a season that rests: the moon over the shut stage
moon = path('M18 -62A64 64 0 1 0 62 22A52 52 0 0 1 18 -62Z', GOLD[0], width=10) + path('M-34 12q10 8 20 0', width=7) + path('M-14 34q8 4 14 -2', width=6)
svg.save_around('events/moon', 150, 150, moon)
night = fade('dark', (0, '#2b2263'), (1, '#6a4a9c')) + box(-222, -110, 444, 220, 0, 'url(#dark)')
night += ''.join(star(x, y, r, '#fff3c4', .9) for x, y, r in ((-180, -70, 9), (-128, -26, 6), (-96, -84, 7), (86, -88, 6), (184, -40, 8), (196, -92, 6), (-196, 4, 6), (150, 8, 6)))
night += flat('M-222 70Q-150 6 -60 44T110 36T222 30V110H-222Z', '#4a3580') + flat('M-222 92Q-110 50 10 78T222 66V110H-222Z', '#372766')
for x, y, size in ((82, -8, 1), (112, -42, .74), (136, -68, .52)):
    z = 'M-15 -16H15L-15 16H15'
    night += at(x, y, path(z, width=19) + path(z, stroke='#ffffff', width=9), size, 8)
svg.save_around('events/night', 420, 198, cut('card', 'M-210 -99H210V99H-210Z', night))
