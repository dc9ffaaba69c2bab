#!/usr/bin/env python3
"""Draws the pictures that praise a perfect hit into content/art/perfects. Run it after a change; its results are kept."""
import math

from svg import INK, circle, path, save_around

SIZE = 160


def star(points, outer, inner, fill, width=8):
    corners = []
    for i in range(2 * points):
        r, a = (inner if i % 2 else outer), math.pi * i / points
        corners.append(f'{r * math.sin(a):.1f} {-r * math.cos(a):.1f}')
    return path(f'M{"L".join(corners)}Z', fill, INK, width)


def sight(x, y):
    d = f'M{x - 24} {y}h14M{x + 10} {y}h14M{x} {y - 24}v14M{x} {y + 10}v14'
    return path(d, width=17) + path(d, stroke='#fff', width=7)


HEAD = circle(0, 0, 32, '#ffd2a6') + path('M-32 -6Q-32 -36 0 -36Q32 -36 32 -6Q0 -16 -32 -6Z', '#f4503f', width=7)
PICTURES = {
    'headshot': HEAD + sight(0, 4),
    'bodyshot': path('M-30 30Q-36 -34 0 -36Q36 -34 30 30Q0 42 -30 30Z', '#f4503f') + sight(0, 0),
    'armshot': path('M-26 30V-6q0 -10 10 -10V-24q0 -10 11 -10t11 8q0 -8 10 -8t10 10V8Q26 30 8 36Z', '#ffd2a6')
               + path('M-16 -14V4M-4 -22V2M7 -22V2', width=6),
    'legshot': path('M-20 -38H10V6Q36 8 36 32H-20Z', '#6c7e96') + path('M-20 22H34', width=6),
    'boom': star(9, 44, 24, '#f4503f', 7) + star(9, 24, 13, '#ffeaa3', 0),
    'acid': path('M0 -40Q30 -2 30 14A30 28 0 0 1 -30 14Q-30 -2 0 -40Z', '#45c767')
            + path('M-14 14q2 12 14 14', stroke='#a9efb6', width=7),
    'drop': '<g transform="rotate(-12)">' + path('M-28 -36H28V20H-28Z', '#d1914f') + path('M-16 -24L16 8M16 -24L-16 8', stroke='#a5682f', width=9)
            + '</g>' + path('M-16 34L0 44L16 34', stroke='#fff', width=8),
    'fall': path('M-12 -40H12V0H32L0 38L-32 0H-12Z', '#3f8ff2'),
    'spikes': path('M-40 30L-26 -30L-13 20L0 -36L13 20L26 -30L40 30Z', '#d3deea'),
    'stumble': star(5, 26, 12, '#fff', 7).replace('<path', '<path transform="translate(-16,12)"')
               + star(5, 20, 9, '#fff', 7).replace('<path', '<path transform="translate(20,-16)"'),
    'limb': path('M-26 18L18 -26M-26 18', stroke=INK, width=30) + circle(-32, 14, 11, '#fff', 7) + circle(-20, 28, 11, '#fff', 7)
            + circle(14, -32, 11, '#fff', 7) + circle(28, -20, 11, '#fff', 7) + path('M-24 20L20 -24', stroke='#fff', width=15),
    'laser': path('M-42 0H42', stroke=INK, width=30) + path('M-42 0H42', stroke='#f4503f', width=16) + path('M-42 0H42', stroke='#ffd6cf', width=5),
    'skull': path('M-34 -6A34 32 0 0 1 34 -6Q34 12 20 18V32H-20V18Q-34 12 -34 -6Z', '#fff') + circle(-13, -4, 8, INK, 0)
             + circle(13, -4, 8, INK, 0) + path('M-7 22V32M7 22V32', width=6),
}

for name, picture in PICTURES.items():
    back = star(12, 74, 58, '#df9422', 9) + star(12, 62, 50, '#ffc83d', 0) if name != 'skull' else ''
    save_around(f'perfects/{name}', SIZE, SIZE, back + picture)
