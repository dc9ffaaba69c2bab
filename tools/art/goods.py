#!/usr/bin/env python3
"""Draws what is sold in heaps; its results are kept."""
import svg
from compose import embed

gems = ''.join(embed('bonus/gem', x, y, 124.8) for x, y in ((-66, 50), (66, 50), (0, -40)))
for name, body in (('coins', embed('bonus/bag', width=208)), ('gems', gems), ('hammers', embed('bonus/hammer', turn=16)), ('bones', embed('bonus/dice', width=170))):
    svg.save_around(f'goods/{name}', 260, 240, body)
