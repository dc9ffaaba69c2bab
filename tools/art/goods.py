#!/usr/bin/env python3
"""Draws what is sold in heaps; its results are kept."""
import itertools
import re

import svg

CONTENT = svg.ART.parent
number = itertools.count()


def drawing(name, scale=1.0):
    """Another picture, around its middle."""
    text = (CONTENT / f'{name}.svg').read_text()
    tag = re.search(r'<svg[^>]*>', text)
    x, y, w, h = (float(value) for value in re.search(r'viewBox="([^"]+)"', tag[0])[1].split())
    mark = f'n{next(number)}'
    body = re.sub(r'(\bid="|url\(#|href="#)', rf'\1{mark}', text[tag.end():text.rindex('</svg>')])
    return f'<g transform="scale({scale:g}) translate({-x - w / 2:g},{-y - h / 2:g})">{body}</g>'


heap = [(-66, 50, 'gem', .8, 0), (66, 50, 'gem', .8, 0), (0, -40, 'gem', .8, 0)]
for name, things in (('coins', [(0, 0, 'bag', 1.3, 0)]), ('gems', heap), ('hammers', [(0, 0, 'hammer', 1, 16)]), ('bones', [(0, 0, 'dice', 1.25, 0)])):
    body = ''.join(f'<g transform="translate({x},{y}) rotate({turn})">{drawing("art/bonus/" + thing, size)}</g>' for x, y, thing, size, turn in things)
    svg.save_around(f'goods/{name}', 260, 240, body)
