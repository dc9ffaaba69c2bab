#!/usr/bin/env python3
"""Draws what lies on shelves: costumes, each worn by the player's own figure, and what is sold in heaps. Run it after a change
of the figures; its results are kept."""
import itertools
import json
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


def figure(skins, leave_out=()):
    """In its setup pose, the feet at the origin."""
    data = json.loads((CONTENT / 'skeletons/shooter.skeleton.json').read_text())
    places = {'': ''}
    for bone in data['bones']:
        places[bone['name']] = places[bone['parent']] + f" translate({bone['x'] * 10:g},{-bone['y'] * 10:g}) rotate({-bone.get('rotation', 0):g})"
    body = ''
    for slot in data['slots']:
        worn = [data['skins'][skin].get(slot['name'], {}).get(slot['attachment']) for skin in skins]
        worn = [each for each in worn if each and 'sprite' in each]
        if not worn or slot['name'] in leave_out:
            continue
        x, y = worn[0].get('position', (0, 0))
        body += f'<g transform="{places[slot["bone"]]} translate({x * 10:g},{-y * 10:g}) rotate({-worn[0].get("rotation", 0):g})">{drawing(worn[0]["sprite"])}</g>'
    return body


for costume in ('Archer', 'Knight', 'Wizard', 'Boltwingman'):
    body = f'<g transform="translate(0,198)">{figure((costume + "_Default", "base"), ("weapon", "arrow", "back"))}</g>'
    svg.save_around(f'goods/{costume.lower()}', 270, 410, body)

heap = [(-66, 50, 'gem', .8, 0), (66, 50, 'gem', .8, 0), (0, -40, 'gem', .8, 0)]
for name, things in (('coins', [(0, 0, 'bag', 1.3, 0)]), ('gems', heap), ('hammers', [(0, 0, 'hammer', 1, 16)]), ('bones', [(0, 0, 'dice', 1.25, 0)])):
    body = ''.join(f'<g transform="translate({x},{y}) rotate({turn})">{drawing("art/bonus/" + thing, size)}</g>' for x, y, thing, size, turn in things)
    svg.save_around(f'goods/{name}', 260, 240, body)
