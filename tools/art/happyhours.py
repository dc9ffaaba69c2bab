#!/usr/bin/env python3
"""Draws the clock of the events and the badge of their happy hours into content/art/happyhours, and writes the skeletons
that move them.

Run it after a change; its results are kept."""
import json
import math

import svg
from compose import SKELETONS
from shapes import at, box, dot
from svg import GOLD, INK, PURPLE, RED, circle, path, rect


def save(name, w, h, body):
    svg.save(f'happyhours/{name}', w, h, body, -w / 2, -h / 2)


# --- the clock: an ordinary one, and one that rings for joy
save('clock', 112, 112, circle(0, 0, 50, '#4ba9f5', 11) + dot(0, 0, 32, '#fff'))
bells = ''.join(at(0, 0, path('M-20 -50Q-16 -72 0 -72Q16 -72 20 -50Z', RED[0]), turn=turn) for turn in (-38, 38))
save('clock_happy', 136, 136, bells + circle(0, 0, 50, GOLD[0], 11) + dot(0, 0, 33, '#fff8dc') + path('M-14 16Q0 28 14 16', width=6))
save('hand', 24, 60, path('M0 0V-20', width=9))

# --- the badge: a clock that shines, with a ribbon for the number
points = ((94 if i % 2 == 0 else 78, math.pi * i / 14) for i in range(28))
burst = path('M' + 'L'.join(f'{r * math.sin(a):.1f} {-r * math.cos(a):.1f}' for r, a in points) + 'Z', GOLD[0], width=9)
save('burst', 208, 208, burst + dot(0, 0, 72, GOLD[2], .7))
face = circle(0, 0, 58, PURPLE[0], 9) + dot(0, 0, 42, '#fff')
face += circle(-15, -8, 8, INK, 0) + circle(15, -8, 8, INK, 0) + path('M-20 8Q0 40 20 8Z', RED[0], width=7)
save('smile', 132, 132, face)
tails = path('M-62 -16L-92 -22L-80 6L-92 34L-52 28ZM62 -16L92 -22L80 6L92 34L52 28Z', PURPLE[1])
save('ribbon', 200, 84, tails + rect(-70, -30, 140, 56, 16, PURPLE[0], INK, 9) + box(-54, -22, 108, 7, 3.5, PURPLE[2]))


def picture(name, x=0, y=0):
    return {'sprite': f'art/happyhours/{name}', 'position': [x, y]}


def write(name, bones, slots, skins, animations):
    skeleton = {'bones': [{'name': bone, **({'parent': parent} if parent else {}), **({'y': y} if y else {})} for bone, parent, y in bones],
                'slots': [{'name': slot, 'bone': bone, 'attachment': slot} for slot, bone in slots], 'skins': skins, 'animations': animations}
    (SKELETONS / f'{name}.skeleton.json').write_text(json.dumps(skeleton, indent=1) + '\n')


def both(*keys):
    return {'scaleX': [list(k) for k in keys], 'scaleY': [list(k) for k in keys]}


# It ticks, and shakes itself now and then.
ticks = [[0, 0]]
for second in range(1, 13):
    ticks += [[second - .12, -30 * (second - 1)], [second, -30 * second]]
shakes = [[0, 0], [5.4, 0], [5.5, 12], [5.6, -12], [5.7, 10], [5.8, -8], [5.9, 0], [12, 0]]
write('event_clock', [('root', '', 0), ('clock', 'root', 0), ('hand', 'clock', 0)], [('clock', 'clock'), ('hand', 'hand')],
      {'base': {'hand': {'hand': picture('hand')}}, 'timer_off': {'clock': {'clock': picture('clock')}},
       'timer_on': {'clock': {'clock': picture('clock_happy')}}},
      {'idle': {'duration': 12, 'bones': {'hand': {'rotation': ticks}, 'clock': {'rotation': shakes}}}})

write('happy_hours', [('root', '', 0), ('body', 'root', 0), ('burst', 'body', 1.2), ('smile', 'body', 1.2), ('ribbon', 'body', -6.4), ('number', 'ribbon', .2)],
      [('burst', 'burst'), ('smile', 'smile'), ('ribbon', 'ribbon')], {'base': {name: {name: picture(name)} for name in ('burst', 'smile', 'ribbon')}},
      {'appear': {'duration': .7, 'bones': {
          'body': {**both((0, 0), (.22, 1.3), (.36, .88), (.5, 1.06), (.62, 1), (.7, 1)), 'rotation': [[0, -90], [.22, 12], [.36, -6], [.5, 0], [.7, 0]]},
          'ribbon': both((0, 0), (.3, 0), (.46, 1.25), (.6, 1), (.7, 1))}},
       'idle': {'duration': 6, 'bones': {
           'burst': {'rotation': [[0, 0], [6, 51.43]]},
           'smile': {'rotation': [[0, 0], [1.5, 8], [4.5, -8], [6, 0]], **both((0, 1), (2.8, 1), (2.92, 1.12), (3.08, .95), (3.2, 1), (6, 1))},
           'body': both((0, 1), (2.8, 1), (2.95, 1.1), (3.12, .96), (3.3, 1), (6, 1))}}})
