"""The cards on which costumes are chosen: the blue figure from the chest up, smiling."""
import subprocess
import zlib

import parts
from drawing import COLORS
from rig import SLOTS

LEFT, TOP, WIDTH, HEIGHT = -150, -424, 300, 324
LEAST = 4  # pixels of a card that one pixel stands for when it is measured


def figure(costume):
    worn = {'head': parts.drawings['head'], 'mouth': parts.drawings['archer_mouth_smile'], 'eyes': parts.drawings['archer_eyes_open']}
    if costume.option('cowl') is not None:
        worn |= {'eyes': parts.drawings['hero_eyes_open'], 'brows': parts.drawings['hero_brows_calm']}
    worn |= {slot: drawing for slot, (_, drawing) in costume.drawings(COLORS['Blue']).items()}
    return ''.join(worn.get(slot, '') for slot, _, _ in SLOTS)


def svg(body, scale=1.0):
    return (f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDTH * scale:g}" height="{HEIGHT * scale:g}" '
            f'viewBox="{LEFT} {TOP} {WIDTH} {HEIGHT}">{body}</svg>\n')


def covered(drawing):
    """The points that a drawing covers on its card."""
    png = subprocess.run(['rsvg-convert'], input=svg(drawing, 1 / LEAST).encode(), capture_output=True, check=True).stdout
    data, at = b'', 8
    while at < len(png):
        size = int.from_bytes(png[at:at + 4], 'big')
        if png[at + 4:at + 8] == b'IDAT':
            data += png[at + 8:at + 8 + size]
        at += size + 12
    data, across = zlib.decompress(data), WIDTH // LEAST
    above, points = bytearray(4 * across), []
    for y in range(HEIGHT // LEAST):
        start = y * (4 * across + 1)
        kind, row = data[start], bytearray(data[start + 1:start + 1 + 4 * across])
        for i in range(len(row)):
            a, b, c = row[i - 4] if i > 3 else 0, above[i], above[i - 4] if i > 3 else 0
            nearest = min((a, b, c), key=lambda value: abs(a + b - c - value))
            row[i] = (row[i] + (0, a, b, (a + b) // 2, nearest)[kind]) % 256
        points += [(LEFT + LEAST * x, TOP + LEAST * y) for x in range(across) if row[4 * x + 3] > 127]
        above = row
    return points


def zoom(drawing):
    """Small heads come nearer, until they fill the card. What flies behind may be cut off."""
    points = covered(drawing)
    top = min(y for _, y in points)
    head = [x for x, y in points if y < -205]
    across = max(min(-min(head), 108), max(head) + LEAST)
    return max(1, min(1.3, 140 / across, 308 / (-100 - top)))


# Only what wheels and the strength meter give needs stickers, too.
ON_WHEELS = ('scout', 'miner', 'roadworker', 'firefighter', 'strongman', 'knight', 'chef', 'bear', 'popcorn', 'surfer', 'ghost', 'snowman',
             'burger', 'skier', 'viking', 'samurai', 'television')
# They end in an arc, above the lower edge.
BUST = 'M-160 -430H160V-170Q90 -112 0 -112Q-90 -112 -160 -170Z'
# A white edge around the figure, as on a sticker; and the same without colours, for what is owned already.
EDGE = ('<feMorphology in="SourceAlpha" operator="dilate" radius="10" result="wide"/><feFlood flood-color="#fff"/>'
        '<feComposite in2="wide" operator="in" result="edge"/>{}<feMerge><feMergeNode in="edge"/><feMergeNode in="{}"/></feMerge>')
GREY = '<feColorMatrix in="SourceGraphic" values=".12 .2 .08 0 .36 .12 .2 .08 0 .38 .12 .2 .08 0 .48 0 0 0 1 0" result="grey"/>'


def draw(costume):
    """The card, the sticker, and the grey one."""
    drawing = figure(costume)
    size = zoom(drawing)

    def placed(scale):
        return f'<g transform="translate(0 -100) scale({scale:.3f}) translate(0 100)">{drawing}</g>'

    small = min(size * .92, 124 / (2 * max(abs(x) for x, _ in covered(placed(.5)))))  # with room for the edge of a sticker

    def sticker(effect):
        return svg(f'<filter id="sticker" x="-.1" y="-.1" width="1.2" height="1.2">{effect}</filter><clipPath id="bust"><path d="{BUST}"/></clipPath>'
                   f'<g filter="url(#sticker)"><g clip-path="url(#bust)">{placed(small)}</g></g>')

    return svg(placed(size)), sticker(EDGE.format('', 'SourceGraphic')), sticker(EDGE.format(GREY, 'grey'))
