#!/usr/bin/env python3
"""Draws what pools are made of into content/art/liquids: the strip along the surface with the light above it, and the
depth behind what swims. Run it after a change; its results are kept."""
import svg

W = 160       # of one piece of the strip
LIGHT = 60    # height of the light above the surface


def gradient(stops):
    return ('<defs><linearGradient id="g" x1="0" y1="0" x2="0" y2="1">' + ''.join(
        f'<stop offset="{at}" stop-color="{color}" stop-opacity="{opacity}"/>' for at, color, opacity in stops)
        + '</linearGradient></defs>')


def surface(name, light, ink, shine, foam):
    """Light, an inked edge, a shining rim, and foam that hangs into the liquid."""
    y = LIGHT
    drops = f'M-10 {y}H{W + 10}V{y + 14}' + ''.join(
        f'Q{x + w / 2} {y + 14 + d} {x} {y + 14}' for x, w, d in ((126, 44, 22), (96, 30, 34), (52, 44, 16), (24, 28, 30), (-10, 34, 18))) + 'Z'
    svg.save(f'liquids/{name}', W, y + 44, gradient(((0, light, 0), (1, light, .55)))
         + f'<rect y="2" width="{W}" height="{y - 2}" fill="url(#g)"/>'
         + f'<path d="{drops}" fill="{foam}"/>'
         + f'<rect y="{y}" width="{W}" height="10" fill="{shine}"/><rect y="{y - 8}" width="{W}" height="8" fill="{ink}"/>')


surface('acid_surface', '#d9ff6b', '#1f5a3a', '#f0ffb8', '#b9f25c')
surface('lava_surface', '#ffb13d', '#7a1f2b', '#fff0a8', '#ffc83d')

for name, top, bottom in (('acid_depth', '#3fae4e', '#14513f'), ('lava_depth', '#e2502f', '#6d1a33')):
    # The upper end is not seen when a wave leaves it dry.
    svg.save(f'liquids/{name}', 40, 200, gradient(((0, top, 0), (.2, top, 1), (1, bottom, 1)))
         + '<rect width="40" height="200" fill="url(#g)"/>')
