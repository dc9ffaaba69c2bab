#!/usr/bin/env python3
"""Draws what figures say in messages into content/art/says. Run it after a change; its results are kept."""
import svg
from compose import embed
from shapes import at, dot, flat
from svg import GOLD, INK, METAL, RED, WHITE, path

OUTLINE = 'M-84 -128H84Q144 -128 144 -68V34Q144 94 84 94H-40Q-64 132 -122 144Q-96 118 -102 90Q-144 84 -144 34V-68Q-144 -128 -84 -128Z'
SHADE = 'M-144 34V22Q-142 76 -84 76H84Q142 76 144 22V34Q144 94 84 94H-40Q-64 132 -122 144Q-96 118 -102 90Q-144 84 -144 34Z'

key = path('M6 0H74V34M46 0V26', width=36) + path('M-30 0m-34 0a34 34 0 1 0 68 0a34 34 0 1 0 -68 0', width=40)
key += path('M6 0H74V34M46 0V26', stroke=GOLD[0], width=17) + path('M-30 0m-34 0a34 34 0 1 0 68 0a34 34 0 1 0 -68 0', stroke=GOLD[0], width=20)
no = path('M-84 54L84 -66', stroke=WHITE[0], width=42) + path('M-84 54L84 -66', stroke=RED[0], width=18)
waves = ''.join(path(f'M{-r} {46 - r}A{r * 1.42:.0f} {r * 1.42:.0f} 0 0 1 {r} {46 - r}', stroke=INK, width=17) for r in (32, 62, 92))
heart = 'M0 62Q-86 0 -78 -48Q-66 -92 -24 -78Q-6 -72 0 -54Q6 -72 24 -78Q66 -92 78 -48Q86 0 0 62Z'
mark = path('M-11 -70H11L7 16H-7Z', RED[0], width=9) + path('M0 50m-8 0a8 8 0 1 0 16 0a8 8 0 1 0 -16 0', RED[0], width=9)
sand = path('M-46 -78H46V-62Q46 -24 12 -8Q46 8 46 46V62H-46V46Q-46 8 -12 -8Q-46 -24 -46 -62Z', WHITE[0], width=10)
sand += flat('M-30 57H30Q28 32 0 26Q-28 32 -30 57Z', GOLD[0]) + flat('M-26 -46H26Q18 -28 0 -18Q-18 -28 -26 -46Z', GOLD[0])
sand += path('M-58 -80H58M-58 64H58', width=22) + path('M-56 -80H56M-56 64H56', stroke=METAL[0], width=8)
lock = path('M-34 -14V-42Q-34 -78 0 -78Q34 -78 34 -42V-14', width=38) + path('M-34 -14V-42Q-34 -78 0 -78Q34 -78 34 -42V-14', stroke=METAL[0], width=18)
lock += path('M-58 -20H58V58H-58Z', GOLD[0], width=11) + path('M0 12V34', width=14) + dot(0, 10, 12, INK)

SAYS = {
    'coins': embed('wheel/icon_coins', 0, 0, 230), 'gems': embed('wheel/icon_gems', 0, 0, 220),
    'hammers': embed('ui/icon_hammer', 0, 0, 160), 'keys': at(-6, -8, key),
    'offline': at(0, -4, waves + dot(0, 46, 14, INK) + no), 'video': at(0, 0, embed('ui/icon_video', 2, -6, 164) + no),
    'short': at(0, -6, sand), 'oops': at(-36, -2, mark, turn=-8) + at(36, -2, mark, turn=8),
    'private': at(0, 6, lock), 'fair': at(0, 6, path(heart, RED[0], width=11) + flat('M-58 -46Q-54 -66 -36 -66Q-50 -54 -50 -32Z', RED[2])),
    'stay': at(0, -2, path(heart, RED[0], width=11) + flat('M-58 -46Q-54 -66 -36 -66Q-50 -54 -50 -32Z', RED[2]) + path('M4 -56L-16 -22L14 -2L-8 40', width=11)),
}
for name, body in SAYS.items():
    svg.save(f'says/{name}', 300, 284, path(OUTLINE, WHITE[0], width=12) + flat(SHADE, WHITE[1]) + at(0, -18, body, .92) + path(OUTLINE, width=12), -150, -134)
