"""Pictures made of other pictures: things at any size, and figures in one moment of a motion."""
import itertools
import json
import math
import re

from shapes import dot, flat
from svg import ART, GOLD, WHITE, circle, path

SKELETONS = ART.parent / 'skeletons'
_ids = itertools.count()


def star(x, y, r, color='#fff', opacity=1):
    k = r * .14
    return flat(f'M{x} {y - r}Q{x + k} {y - k} {x + r} {y}Q{x + k} {y + k} {x} {y + r}Q{x - k} {y + k} {x - r} {y}'
                f'Q{x - k} {y - k} {x} {y - r}Z', color, opacity)


def bulb(x, y, r, is_on):
    return (dot(x, y, r * 1.9, '#ffe9a0', .33) if is_on else '') + circle(x, y, r, '#fff3c4' if is_on else GOLD[1], 6)


def around(r, degrees):
    """A point on a circle, clockwise from its top."""
    a = math.radians(degrees)
    return r * math.sin(a), -r * math.cos(a)


def embed(name, x=0, y=0, width=None, turn=0, crop=None):
    """A picture of the game, its middle at x and y; crop = x, y, width, height within it."""
    text = (ART / f'{name}.svg').read_text()
    head = re.search(r'<svg[^>]*>', text)
    prefix = f'a{next(_ids)}_'
    body = text[head.end():text.rindex('</svg>')]
    for pattern in (r'\bid="', r'url\(#', r'href="#'):
        body = re.sub(pattern, pattern.replace('\\b', '').replace('\\', '') + prefix, body)
    left, top, w, h = crop or [float(v) for v in re.search(r'viewBox="([^"]+)"', head.group(0)).group(1).split()]
    k = (width or w) / w
    return (f'<g transform="translate({x:g},{y:g}) rotate({turn:g}) scale({k:.4g}) '
            f'translate({-left - w / 2:g},{-top - h / 2:g})">{body}</g>')


def posed(skeleton, skins, clip, moment, only=None):
    """A figure at a moment of one of its motions, its feet at 0, 0; all slots, or only the named ones."""
    data = json.loads((SKELETONS / f'{skeleton}.skeleton.json').read_text())
    motion = data['animations'][clip]

    def value(keys):
        for a, b in zip(keys, keys[1:]):
            if a[0] <= moment <= b[0]:
                return a[1] + (b[1] - a[1]) * (moment - a[0]) / (b[0] - a[0])
        return keys[0][1] if moment <= keys[0][0] else keys[-1][1]

    places = {'': ''}
    for bone in data['bones']:
        moves = motion.get('bones', {}).get(bone['name'], {})
        v = lambda name, standard=0: value(moves[name]) if name in moves else standard
        places[bone['name']] = places[bone.get('parent', '')] + (
            f" translate({(bone.get('x', 0) + v('x')) * 10:.1f},{-(bone.get('y', 0) + v('y')) * 10:.1f})"
            f" rotate({-(bone.get('rotation', 0) + v('rotation')):.1f}) scale({v('scaleX', 1):.3f},{v('scaleY', 1):.3f})")
    worn = [data['skins'][name] for name in ('base', *skins)]
    body = ''
    for slot in data['slots']:
        shown = slot.get('attachment')
        for start, name in motion.get('slots', {}).get(slot['name'], {}).get('attachments', []):
            if start <= moment:
                shown = name
        found = [skin[slot['name']][shown] for skin in worn if shown in skin.get(slot['name'], {})]
        if found and (only is None or slot['name'] in only):
            body += f'<g transform="{places[slot["bone"]]}">{embed(found[-1]["sprite"].removeprefix("art/"))}</g>'
    return body


def tick(x, y, r):
    return circle(x, y, r, '#45c767', 10) + path(f'M{x - r * .45} {y}l{r * .35} {r * .35}l{r * .6} {-r * .6}', stroke=WHITE[0], width=r * .3)
