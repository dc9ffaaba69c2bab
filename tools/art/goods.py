#!/usr/bin/env python3
"""Draws what is sold in heaps; its results are kept."""
import svg
from compose import embed

gems = ''.join(embed('bonus/gem', x, y, 124.8) for x, y in ((-66, 50), (66, 50), (0, -40)))
for name, body in (('coins', embed('bonus/bag', width=208)), ('gems', gems), ('hammers', embed('ui/icon_hammer', width=230)), ('bones', embed('ui/icon_dice', width=190))):
    svg.save_around(f'goods/{name}', 260, 240, body)
