#!/usr/bin/env python3
"""Draws what only the kit's own program shows into content/kit/art. Run it after a change; its results are kept."""
import re

import svg

# What the player can collect: its picture, and the same as a shadow for as long as it is locked.
ITEMS = {
    'cards': 'knight pirate chef astronaut wizard pineapple viking ninja unicorn burger',
    'pets': 'party_cat small_dragon parrot_pirate',
    'weapons': 'axe_blue donut_blue carrot_blue',
}
SHADOW = '0 0 0 0 .2  0 0 0 0 .21  0 0 0 0 .38  0 0 0 1 0'


def shadow(folder, name):
    source = (svg.ART / folder / f'{name}.svg').read_text()
    x, y, width, height = map(float, re.search(r'viewBox="([^"]*)"', source).group(1).split())
    body = source[source.index('>') + 1:source.rindex('</svg>')]
    dark = f'<filter id="dark"><feColorMatrix values="{SHADOW}"/></filter><g filter="url(#dark)">{body}</g>'
    svg.save(f'../kit/art/{name}_locked', width, height, dark, x, y)


for folder, names in ITEMS.items():
    for each in names.split():
        shadow(folder, each)

# A place of the gallery in which nothing is to come.
svg.save('../kit/gallery/empty', 154, 216, '<rect x="8" y="8" width="138" height="200" rx="22" fill="#20233d" fill-opacity=".07" '
         'stroke="#20233d" stroke-opacity=".22" stroke-width="6" stroke-dasharray="18 14"/>')
