#!/usr/bin/env python3
"""Draws what lies on shelves: costumes, each worn by the player's own figure, and a heap of gems. Run it after a change
of the figures; its results are kept."""
import itertools
import json
import re

import svg

CONTENT = svg.ART.parent
HEIGHT = 0.84  # of a figure, to stand between two boards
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
    body = f'<g transform="translate(0,166) scale({HEIGHT})">{figure((costume + "_Default", "base"), ("weapon", "arrow", "back"))}</g>'
    svg.save_around(f'goods/{costume.lower()}', 230, 344, body)

svg.save_around('goods/gems', 230, 210, ''.join(f'<g transform="translate({x},{y})">{drawing("art/bonus/gem", .66)}</g>' for x, y in ((-54, 48), (54, 48), (0, -26))))
