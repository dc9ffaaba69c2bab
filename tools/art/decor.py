#!/usr/bin/env python3
"""Draws what grows on the ground of the levels, and what lies in it, into content/art/decor. Run it after a change; its
results are kept.

Both are much quieter than what is played with: the first has no ink around it and stands behind everything, the second is
only lighter and darker than whatever wall it lies in. ColorProfilesSettings says what belongs to which place."""
import math

import svg
from shapes import at, box, dot, flat, oval


def line(d, color, width):
    return f'<path d="{d}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round"/>'


def each(places, shape):
    return ''.join(shape(*place) for place in places)


# ---- On the ground: the foot is at 0, 0

def grows(name, width, height, body):
    svg.save(f'decor/{name}', width, height, body, -width / 2, -height)


def blades(color, *places):
    return each(places, lambda x, h, lean: flat(f'M{x - 6} 0Q{x + lean * .2} {-h * .6} {x + lean} {-h}Q{x + lean * .6 + 7} {-h * .5} {x + 7} 0z', color))


def bloom(x, y, r, petals, heart, count=5):
    return ''.join(at(x, y, oval(0, -r, r * .62, r * .8, petals), 1, 360 / count * i) for i in range(count)) + dot(x, y, r * .55, heart)


def stem(x, h, lean, color='#4f9f45'):
    return line(f'M{x} 0Q{x} {-h / 2} {x + lean} {-h}', color, 6)


def heap(width, height, color):
    return flat(f'M{-width / 2} 0Q{-width * .4} {-height} 0 {-height}T{width / 2} 0z', color)


GRASS, LEAF = '#5cb848', '#46a04a'
grows('meadow_tuft', 110, 70, blades(LEAF, (-30, 40, -16), (2, 62, 4), (32, 42, 16)) + blades(GRASS, (-14, 56, -10), (18, 52, 12)))
grows('meadow_daisies', 120, 100, blades(GRASS, (-40, 34, -12), (6, 30, 2), (40, 36, 12)) + stem(-22, 60, -10) + stem(6, 80, 4) + stem(26, 50, 12)
      + bloom(-32, -62, 11, '#fff', '#ffc83d', 7) + bloom(10, -84, 12, '#fff', '#ffc83d', 7) + bloom(38, -52, 10, '#fff', '#ffc83d', 7))
grows('meadow_poppies', 110, 120, blades(LEAF, (-30, 40, -14), (24, 46, 14)) + stem(-14, 84, -8) + stem(14, 64, 12)
      + each(((-22, -92, 1), (26, -70, .8)), lambda x, y, s: at(x, y, flat('M-22 -8Q-20 18 0 18T22 -8Q12 -20 0 -10Q-12 -20 -22 -8z', '#f26a5a') + flat('M-22 -8Q-10 6 0 -10Q10 6 22 -8Q20 18 0 18T-22 -8z', '#d94c48'), s)))

grows('dusk_tuft', 120, 80, blades('#b8567c', (-34, 46, -18), (4, 70, 6), (36, 48, 18)) + blades('#e08a5c', (-16, 60, -12), (22, 56, 14)))
grows('dusk_lavender', 110, 120, each(((-28, 78, -12), (0, 104, 2), (28, 84, 14)), lambda x, h, lean: stem(x, h, lean, '#8a5580')
      + ''.join(oval(x + lean * (h - i * 13) / h, i * 13 - h, 9 - abs(i - 1.5), 8, '#c99af0' if i % 2 else '#a877dc') for i in range(4))))
grows('dusk_pumpkin', 120, 80, blades('#b8567c', (-48, 30, -8), (48, 36, 8)) + oval(-18, -28, 26, 27, '#e8843c') + oval(18, -28, 26, 27, '#e8843c') + oval(0, -28, 22, 29, '#f79f4d') + line('M0 -56q2 -12 12 -14', '#7d8a4a', 8))

grows('snow_heap', 130, 50, heap(120, 40, '#d5e4f4') + at(-14, 0, heap(80, 30, '#f4faff')))
grows('snow_firs', 120, 130, each(((26, .62), (-16, 1)), lambda x, s: at(x, 0, box(-5, -20, 10, 22, 0, '#7d6a6a') + flat('M0 -116L26 -70H14L38 -36H22L46 -10H-46L-22 -36H-38L-14 -70H-26z', '#5f94a8')
      + flat('M0 -116L26 -70Q12 -80 0 -70T-26 -70z', '#f4faff') + flat('M14 -70L38 -36Q18 -48 0 -38T-38 -36L-14 -70Q0 -60 14 -70z', '#7fb0c0'), s)))
grows('snow_berries', 110, 90, line('M-6 0Q-6 -40 -30 -66M-6 -20Q12 -50 30 -70M-8 -36L-40 -40', '#8a7a86', 6) + each(((-30, -68), (-18, -50), (30, -72), (16, -52), (-42, -42)), lambda x, y: dot(x, y, 9, '#e8606a') + flat(f'M{x - 9} {y - 2}a9 9 0 0 1 18 0q-9 -5 -18 0z', '#fff')) + heap(70, 14, '#f4faff'))

GLOW = '#ffb04a'
grows('volcano_rock', 130, 70, flat('M-56 0L-44 -34L-10 -54L26 -46L54 -16L60 0z', '#6d3b4e') + flat('M-10 -54L26 -46L54 -16L20 -24z', '#8a4c5c') + line('M-30 -6L-18 -24L2 -20L14 -38', GLOW, 6))
grows('volcano_embers', 110, 110, each(((-26, 60, -10), (2, 88, 4), (28, 54, 14)), lambda x, h, lean: stem(x, h, lean, '#7a4254') + flat(f'M{x + lean} {-h - 20}q16 16 0 30q-16 -14 0 -30z', '#ff7a3d') + flat(f'M{x + lean} {-h - 8}q8 8 0 16q-8 -8 0 -16z', '#ffdf7a')))
grows('volcano_tree', 120, 130, line('M0 0Q-6 -50 6 -84M-2 -40L-34 -74M-22 -62L-24 -88M4 -66L34 -92M22 -82L42 -78', '#5c3344', 10) + each(((-34, -76), (42, -80)), lambda x, y: dot(x, y, 5, GLOW)))

grows('harbour_bollard', 130, 90, box(-18, -54, 36, 56, 5, '#5f7688') + box(-28, -68, 56, 20, 9, '#7d97a8') + line('M-20 -20Q0 -8 20 -20M-20 -32Q0 -20 20 -32M20 -20Q44 -10 58 -2', '#e0b77e', 8))
grows('harbour_gull', 100, 80, line('M-4 0V-20M8 0V-20', '#f0a04a', 5) + flat('M-34 -34Q-16 -14 14 -18Q34 -22 46 -44Q20 -40 4 -48Q-10 -44 -34 -34z', '#fff') + flat('M-6 -40Q20 -42 46 -44Q30 -24 4 -28z', '#b9c8d4') + dot(-14, -54, 15, '#fff') + flat('M-27 -56L-44 -49L-26 -48z', '#f0a04a') + dot(-18, -57, 3, '#3a4a5a'))
grows('harbour_ring', 110, 100, '<circle cx="0" cy="-42" r="30" fill="none" stroke="#fff" stroke-width="20"/><circle cx="0" cy="-42" r="30" fill="none" stroke="#f58377" stroke-width="20" stroke-dasharray="23.56"/>')

grows('sea_weed', 110, 140, each(((-24, 84, '#3f9f98'), (4, 124, '#4fb8a4'), (28, 70, '#3f9f98')), lambda x, h, c: line(f'M{x} 0q{-h * .18} {-h * .25} 0 {-h * .5}t0 {-h * .5}', c, 13)))
grows('sea_coral', 130, 120, line('M0 0V-88M0 -34L-34 -66V-86M0 -50L34 -78V-98M-34 -66L-50 -72', '#f08fa8', 14) + line('M0 -10V-84M0 -50L34 -78', '#ffb6c4', 5))
grows('sea_shell', 110, 70, at(-12, 0, flat('M0 0Q-40 -14 -34 -42Q0 -66 34 -42Q40 -14 0 0z', '#ffd9c0') + line('M0 -4L-22 -44M0 -4V-52M0 -4L22 -44', '#e8a890', 5)) + at(34, -14, ''.join(at(0, 0, flat('M-7 0L0 -22L7 0z', '#ffa860'), 1, a * 72) for a in range(5)) + dot(0, 0, 8, '#ffa860')))

grows('jungle_fern', 140, 90, each(((-58, -50, -1), (-30, -78, -1), (30, -78, 1), (58, -50, 1)), lambda x, y, s: flat(f'M0 0Q{x * .4} {y * 1.2} {x} {y}Q{x * .8 + 4 * s} {y * .3} 0 0z', '#3f9a58')) + flat('M-8 0Q-10 -50 0 -86Q10 -50 8 0z', '#56b866'))
grows('jungle_orchid', 110, 120, blades('#3f9a58', (-30, 44, -18), (28, 50, 18)) + stem(0, 96, 14, '#3f8a50') + bloom(14, -98, 14, '#ff9ad0', '#ffe37a') + bloom(-8, -60, 11, '#ffb6dc', '#ffe37a'))
grows('jungle_shrooms', 120, 80, each(((-20, 1), (24, .7)), lambda x, s: at(x, 0, flat('M-8 0Q-5 -24 -8 -34H8Q5 -24 8 0z', '#ffeed0') + flat('M-30 -30Q-26 -62 0 -62T30 -30Q0 -20 -30 -30z', '#f2a04a') + dot(-10, -44, 5, '#fff0c8') + dot(10, -40, 4, '#fff0c8'), s)))

grows('desert_cactus', 120, 130, line('M0 0V-96M0 -34H-32V-64M0 -50H32V-82', '#6fae6c', 24) + line('M-4 -6V-92M-36 -42V-62M28 -58V-80', '#94cc88', 5) + bloom(0, -110, 9, '#ff8fb0', '#ffe37a'))
grows('desert_stones', 130, 50, oval(-26, -8, 30, 22, '#c98a52') + oval(22, -4, 24, 15, '#dba468') + oval(-32, -14, 16, 8, '#dba468') + blades('#b9a04a', (52, 34, 8), (46, 26, -4)))
grows('desert_skull', 120, 80, at(0, -4, flat('M-34 -30Q-40 -64 -2 -64T34 -34Q34 -20 20 -18L14 0H-12L-16 -18Q-32 -16 -34 -30z', '#fff3d8') + line('M-34 -50Q-58 -52 -56 -72M32 -50Q56 -52 54 -72', '#f0dcb4', 10) + dot(-14, -34, 8, '#b98a5c') + dot(14, -34, 8, '#b98a5c')))

grows('clouds_candy', 100, 130, line('M0 0V-80', '#fff', 8) + dot(0, -92, 27, '#ff9fc4') + line('M0 -92q8 -8 12 2t-14 16t-20 -18t22 -20', '#ffe0ee', 7))
grows('clouds_stars', 120, 110, each(((-26, 50, -8, '#ffd35c'), (8, 82, 6, '#8fc8ff'), (32, 44, 10, '#ffa0c8')), lambda x, h, lean, c: stem(x, h, lean, '#9aa8e0') + at(x + lean, -h, flat('M0 -20L6 -7L20 -6L9 4L12 18L0 10L-12 18L-9 4L-20 -6L-6 -7z', c))))
grows('clouds_puff', 130, 60, dot(-30, -12, 20, '#c9d4ff') + dot(0, -22, 28, '#dfe6ff') + dot(32, -12, 18, '#c9d4ff') + box(-50, -12, 100, 14, 6, '#dfe6ff'))

grows('night_hydrant', 90, 90, box(-17, -56, 34, 58, 5, '#e05a78') + box(-25, -8, 50, 10, 3, '#b8406a') + flat('M-20 -56Q-18 -76 0 -76T20 -56z', '#ff7f92') + box(-28, -42, 56, 14, 6, '#b8406a') + dot(0, -34, 8, '#ffb0b8'))
grows('night_lamp', 100, 150, flat('M0 -128L-44 0H44z', '#ffe9a0', .22) + line('M0 0V-110', '#8f9ae0', 8) + box(-12, -8, 24, 10, 3, '#8f9ae0') + flat('M-18 -112H18L12 -136H-12z', '#ffe9a0') + box(-20, -142, 40, 8, 3, '#8f9ae0'))
grows('night_plant', 100, 100, blades('#5cc8a0', (-16, 84, -22), (0, 92, 2), (16, 82, 24)) + blades('#48a890', (-6, 74, -10), (8, 76, 10)) + flat('M-28 -38H28L20 2H-20z', '#ff9d6a') + box(-32, -44, 64, 12, 4, '#ffb98a'))

grows('castle_roses', 130, 90, dot(-26, -24, 26, '#5f9a68') + dot(26, -24, 26, '#5f9a68') + dot(0, -40, 32, '#70ae76') + box(-50, -20, 100, 22, 8, '#5f9a68') + each(((-28, -34), (0, -52), (26, -28), (-4, -20)), lambda x, y: dot(x, y, 9, '#f28ca0') + dot(x - 2, y - 2, 4, '#ffc4cc')))
grows('castle_torch', 80, 140, line('M0 0V-84', '#8a6a6a', 10) + flat('M-16 -84H16L10 -62H-10z', '#6d6480') + flat('M0 -132Q26 -104 14 -86H-14Q-26 -104 0 -132z', '#ff9a4a') + flat('M0 -112Q12 -98 7 -86H-7Q-12 -98 0 -112z', '#ffe37a'))
grows('castle_tree', 100, 140, box(-5, -46, 10, 30, 0, '#8a6a6a') + dot(0, -62, 30, '#70ae76') + dot(0, -104, 20, '#70ae76') + dot(-8, -70, 14, '#88c48a') + flat('M-24 -24H24L18 2H-18z', '#c98a7a'))

grows('moon_rocks', 130, 60, flat('M-54 0Q-56 -34 -26 -40T14 -12L18 0z', '#8088b4') + flat('M6 0Q10 -26 32 -24T56 0z', '#9aa2cc') + oval(-28, -22, 10, 6, '#6a72a0'))
grows('moon_flag', 110, 140, line('M-24 0V-124', '#c9d0ee', 7) + flat('M-22 -122Q0 -132 20 -122T52 -122V-78Q36 -88 16 -78T-22 -78z', '#ff8f9f') + at(14, -100, flat('M0 -14L4 -5L14 -4L6 3L9 13L0 7L-9 13L-6 3L-14 -4L-4 -5z', '#fff')))
grows('moon_eyes', 110, 120, each(((-20, 66, -12, 13), (14, 88, 10, 16)), lambda x, h, lean, r: stem(x, h, lean, '#7fd0b0') + dot(x + lean, -h, r, '#a8ecd0') + dot(x + lean - 2, -h, r * .6, '#fff') + dot(x + lean - 4, -h, r * .3, '#3a4470')) + blades('#7fd0b0', (-4, 30, -8), (6, 26, 12)))


# ---- In the ground: around 0, 0

DARK, MIDDLE, LIGHT = '#1c1230', '#8d8494', '#fff'


def lies(name, width, height, body, opacity=.3):
    svg.save_around(f'decor/{name}', width, height, f'<g opacity="{opacity}">{body}</g>')


# A mole in bed
lies('find_mole', 420, 240, line('M-150 40Q-190 -20 -170 -100', DARK, 46) + oval(0, 20, 190, 92, DARK) + at(4, 10, box(-96, 34, 190, 16, 6, MIDDLE)
     + box(-104, -4, 14, 72, 5, MIDDLE) + box(86, 14, 14, 54, 5, MIDDLE) + oval(-58, 18, 34, 15, LIGHT) + oval(-48, 6, 32, 26, MIDDLE) + oval(-76, 10, 10, 8, LIGHT)
     + line('M-58 0q6 5 12 0', DARK, 4) + flat('M-28 36Q-24 -24 30 -18T88 36z', LIGHT) + line('M0 4L-6 34M34 -8V34M64 6L68 34', MIDDLE, 6)
     + flat('M-26 -18Q-50 -50 -18 -64Q-30 -40 -10 -26z', LIGHT) + dot(-16, -66, 8, LIGHT) + line('M8 -48h16l-16 18h16M40 -58h12l-12 14h12', LIGHT, 5), 1.18))
SHELL = [(150 * .87 ** (i / 3), i / 3 * .62) for i in range(54)]  # narrows as it turns
lies('find_ammonite', 300, 260, at(-14, 0, each(SHELL, lambda r, turn: oval(r * .66 * math.cos(turn), r * .66 * math.sin(turn), r * .27, r * .27, LIGHT if round(turn / .62 * 3) % 3 else MIDDLE))))
lies('find_mammoth', 400, 270, box(-190, -126, 380, 252, 26, LIGHT) + line('M-160 -60L-120 -100M-166 -20L-100 -86M130 96L166 60', MIDDLE, 8) + at(0, 10, flat('M-130 -10Q-136 -84 -80 -84Q-50 -104 -24 -76Q60 -92 108 -46Q134 -10 122 88H86V46H40V88H4V50H-30V88H-66V30Q-86 34 -96 20Q-100 76 -134 70Q-156 64 -148 44Q-132 56 -126 40z', DARK)
     + line('M-104 10Q-112 52 -156 30', LIGHT, 13) + dot(-100, -30, 6, LIGHT) + flat('M-66 -48Q-40 -50 -42 -14Q-64 -10 -66 -48z', MIDDLE)), .27)
lies('find_dragon', 420, 220, oval(0, 14, 200, 90, DARK) + flat('M-140 56Q-150 10 -90 6Q-60 -52 20 -46Q120 -40 136 26Q140 70 90 72H-110Q-136 72 -140 56z', LIGHT) + flat('M-60 -26L-48 -52L-30 -40L-16 -62L2 -46L20 -66L34 -44L56 -56L64 -34z', LIGHT)
     + oval(-104, 38, 44, 26, LIGHT) + line('M-112 32q10 8 20 0M-140 44h2', DARK, 6) + line('M-84 18L-74 -4', LIGHT, 10) + line('M130 40Q160 84 60 84T-60 80', LIGHT, 18) + line('M-20 -10Q30 -20 50 30M10 -14Q50 -12 66 28', MIDDLE, 7) + line('M-158 14h14l-14 16h14M-172 -20h10l-10 12h10', LIGHT, 5))
lies('find_anchor', 240, 260, line('M0 -60V96M-46 -30H46M-88 34Q-74 96 0 98T88 34', DARK, 34) + line('M0 -60V96M-46 -30H46M-88 34Q-74 96 0 98T88 34', LIGHT, 18) + '<circle cy="-84" r="22" fill="none" stroke="#fff" stroke-width="14"/>'
     + flat('M-108 46L-86 6L-66 48zM108 46L86 6L66 48z', LIGHT) + line('M20 -90Q90 -110 70 -50T100 0', MIDDLE, 12).replace('/>', ' stroke-dasharray="14 18"/>'))
lies('find_wreck', 440, 240, flat('M-190 -20Q-170 90 -60 96H110Q180 70 196 -40L130 -10H-110z', DARK) + line('M-180 -16Q-100 20 0 6T190 -36M-166 24Q-80 56 20 44T176 14M-130 66Q-60 84 40 78T130 60', LIGHT, 12) + line('M-30 4V-108M-74 -70L20 -84M84 -6L104 -76', LIGHT, 12) + flat('M-24 -100L50 -84L30 -64L44 -34L-24 -30z', MIDDLE) + '<circle cx="-96" cy="46" r="15" fill="#1c1230" stroke="#fff" stroke-width="8"/><circle cx="-30" cy="52" r="15" fill="#1c1230" stroke="#fff" stroke-width="8"/>')
lies('find_idol', 260, 260, box(-96, -110, 192, 224, 40, LIGHT) + box(-96, -60, 192, 20, 0, MIDDLE) + flat('M-70 -30H-16V8H-70zM16 -30H70V8H16z', DARK) + box(-14, -30, 28, 70, 8, MIDDLE) + box(-60, 58, 120, 32, 10, DARK) + ''.join(box(x, 58, 16, 16, 2, LIGHT) for x in (-44, -8, 28)) + line('M-112 -126Q-70 -96 -92 -40T-116 60M110 -126Q84 -60 104 -20', DARK, 12), .2)
RIBS = ''.join(line(f'M{x} {-34 - abs(x - 10) * -.1:.0f}Q{x + 18} {10 - abs(x - 10) * .3:.0f} {x - 8} {44 - abs(x - 10) * .5:.0f}', LIGHT, 10) for x in range(-50, 71, 24))
lies('find_dino', 480, 240, line('M-130 -70Q-90 -20 0 -38T130 0T226 -40', LIGHT, 15).replace('/>', ' stroke-dasharray="12 17"/>') + RIBS + flat('M-226 -52Q-220 -104 -160 -108Q-116 -104 -120 -68L-136 -52L-210 -44z', LIGHT) + flat('M-206 -34L-136 -42L-130 -24L-196 -14z', LIGHT) + dot(-158, -80, 12, DARK) + line('M-200 -46l6 10l8 -12l8 10l8 -12l8 10l8 -12', DARK, 5)
     + line('M82 -10L60 40L90 74L70 102H48M112 0L130 44L112 78L128 102H106M-40 -20L-66 14L-84 6', LIGHT, 14), .34)
lies('find_pipes', 460, 220, ''.join(line('M-230 -60H-110Q-80 -60 -80 -30V30Q-80 60 -50 60H60Q90 60 90 30V-40Q90 -70 120 -70H230', c, w) for c, w in ((DARK, 54), (MIDDLE, 40))) + line('M-230 -70H-110M-90 -30V30M-40 50H50M120 -80H230', LIGHT, 7)
     + ''.join(box(x, y, w, h, 5, LIGHT) for x, y, w, h in ((-150, -90, 16, 60), (0, 30, 16, 60), (160, -100, 16, 60))) + line('M8 30V-2M-26 -8H42', LIGHT, 12))
lies('find_ghost', 300, 250, flat('M-130 116V-20Q-120 -116 0 -118T130 -20V116z', DARK) + flat('M-64 92V-10Q-60 -76 -4 -76T56 -10V92L36 74L16 92L-4 74L-24 92L-44 74z', LIGHT) + oval(-22, -20, 8, 11, DARK) + oval(14, -20, 8, 11, DARK) + oval(-4, 6, 7, 5, DARK) + flat('M58 20H98V40Q94 54 78 54T58 40z', MIDDLE) + line('M98 26q14 2 0 16M70 8q-6 -10 0 -18M84 8q-6 -10 0 -18', MIDDLE, 6), .32)
lies('find_moon', 320, 240, dot(0, 10, 96, LIGHT) + line('M-50 4q12 10 24 0M14 4q12 10 24 0M-16 40q12 8 24 0', DARK, 8) + flat('M-92 -16Q-70 -104 20 -92Q110 -110 138 -30Q100 -50 84 -18Q0 -60 -92 -16z', DARK) + dot(138, -24, 16, LIGHT) + line('M-140 -60h22l-22 26h22M-118 -108h16l-16 18h16', LIGHT, 7))
lies('find_cheese', 380, 220, flat('M-170 40L40 -96Q150 -70 170 40z', LIGHT) + box(-170, 40, 340, 60, 6, MIDDLE) + each(((-70, 10, 20), (10, -40, 22), (80, 6, 28), (10, 20, 12), (-100, 70, 14), (40, 72, 18), (130, 66, 12)), lambda x, y, r: oval(x, y, r, r * .8, DARK)) + dot(72, 4, 3, LIGHT) + dot(88, 4, 3, LIGHT))

ANT = dot(-9, 0, 6, LIGHT) + dot(0, 0, 5, LIGHT) + oval(11, 0, 9, 7, LIGHT) + line('M-4 4l-4 8M2 4v8M6 4l4 8M-12 -5l-6 -6', LIGHT, 3)
lies('find_ants', 440, 240, line('M-40 -110Q-20 -60 -90 -40T-150 50M-90 -40Q20 -50 60 10T160 60M60 10Q110 -20 170 -40', DARK, 30) + oval(-150, 60, 58, 38, DARK) + oval(160, 66, 52, 36, DARK) + oval(176, -46, 38, 30, DARK)
     + each(((-60, -46, -14), (-8, -36, 8), (36, -12, 40), (104, 40, 30)), lambda x, y, a: at(x, y, ANT + flat('M4 -10l8 -14l12 8z', MIDDLE), 1, a)) + at(-150, 64, ANT, 2) + flat('M-170 42l6 -18l10 12l10 -14l8 20z', LIGHT)
     + each(((146, 74), (160, 78), (174, 74), (153, 64), (167, 64)), lambda x, y: oval(x, y, 6, 9, LIGHT)) + flat('M160 -40a18 18 0 0 1 34 0z', MIDDLE) + box(172, -42, 10, 14, 2, LIGHT))
lies('find_bear', 420, 220, oval(0, 10, 200, 92, DARK) + flat('M-120 66Q-130 20 -76 14Q-30 -50 50 -40T140 40Q144 70 110 70z', MIDDLE) + dot(-104, 8, 15, MIDDLE) + dot(-62, 0, 15, MIDDLE) + oval(-88, 36, 46, 36, MIDDLE) + oval(-104, 48, 22, 16, LIGHT) + oval(-112, 42, 8, 6, DARK)
     + line('M-108 24q7 5 14 0M-76 24q7 5 14 0', DARK, 5) + oval(-30, 62, 34, 14, LIGHT) + flat('M90 -24h44v34q-22 12 -44 0z', LIGHT) + box(86, -32, 52, 12, 5, MIDDLE) + line('M-150 -8h16l-16 18h16M-134 -48h20l-20 22h20', LIGHT, 6))
lies('find_train', 480, 200, box(-240, -84, 480, 168, 0, DARK) + box(-190, -54, 330, 100, 22, LIGHT) + ''.join(box(x, -36, 44, 36, 6, DARK) for x in (-166, -108, -50, 8, 74)) + box(-190, 14, 330, 12, 0, MIDDLE) + dot(-88, -12, 11, LIGHT) + dot(30, -12, 11, LIGHT) + flat('M-36 0v-10a10 10 0 0 1 20 0v10zM-38 -20l4 8h12l4 -8z', MIDDLE)
     + dot(-140, 50, 14, MIDDLE) + dot(-100, 50, 14, MIDDLE) + dot(50, 50, 14, MIDDLE) + dot(90, 50, 14, MIDDLE) + box(-240, 66, 480, 8, 0, MIDDLE) + flat('M140 0L232 -34V44L140 14z', MIDDLE, .5), .3)
lies('find_sword', 240, 260, flat('M-92 116Q-96 30 -30 26H40Q98 34 94 116z', MIDDLE) + flat('M-92 116Q-96 30 -30 26L-10 60L-34 116z', LIGHT) + box(-11, -56, 22, 90, 0, LIGHT) + line('M0 -52V30', MIDDLE, 5) + box(-46, -68, 92, 16, 8, LIGHT) + box(-8, -108, 16, 42, 3, MIDDLE) + dot(0, -114, 13, LIGHT)
     + line('M-84 -40l-14 -8M-66 -78l-10 -14M84 -40l14 -8M66 -78l10 -14', LIGHT, 6))
lies('find_whale', 480, 200, line('M-70 -30Q60 -56 150 0T222 -30M150 0M222 -30l12 -34M222 -30l16 18', LIGHT, 13) + ''.join(line(f'M{x} {-38 + abs(x - 10) * .12:.0f}q18 {52 - abs(x - 20) * .4:.0f} -8 {78 - abs(x - 20) * .6:.0f}', LIGHT, 9) for x in range(-40, 121, 26))
     + flat('M-226 26Q-200 -60 -100 -58Q-62 -50 -66 -10L-110 2Q-170 0 -226 26z', LIGHT) + line('M-224 44Q-160 20 -80 22', LIGHT, 13) + dot(-100, -28, 11, DARK), .32)
SHEEP = dot(-22, 0, 16, LIGHT) + dot(0, -10, 19, LIGHT) + dot(22, 0, 16, LIGHT) + dot(-8, 8, 15, LIGHT) + dot(10, 8, 15, LIGHT) + oval(-36, -6, 12, 14, DARK) + line('M-42 -6q4 4 8 0', LIGHT, 3) + line('M-10 22v10M12 22v10', DARK, 6)
lies('find_sheep', 420, 180, line('M-30 70V10M30 70V10M-56 26H56M-56 48H56', DARK, 11) + at(-130, 44, SHEEP) + at(0, -48, SHEEP, 1, -8) + at(134, 44, SHEEP) + line('M-60 -10q10 -34 26 -46M50 -52q26 14 34 50', MIDDLE, 5).replace('/>', ' stroke-dasharray="2 12"/>'))
lies('find_rocket', 260, 270, at(0, 0, flat('M-34 -50Q-40 40 0 112Q40 40 34 -50z', LIGHT) + flat('M-34 -44L-70 -92L-26 -80zM34 -44L70 -92L26 -80z', MIDDLE) + box(-24, -70, 48, 20, 4, MIDDLE) + dot(0, 0, 18, DARK) + dot(0, 0, 10, MIDDLE) + flat('M-20 66Q-8 96 0 112Q8 96 20 66z', MIDDLE), 1, 14)
     + line('M-20 -96q-16 -10 -4 -22M14 -104q-10 -10 4 -20', MIDDLE, 7) + line('M-74 60l-24 14M-58 92l-14 22M56 96l18 16M66 56l26 6', DARK, 8))

# Smaller ones
lies('find_bone', 130, 70, at(0, 0, line('M-34 0H34', LIGHT, 16) + each(((-40, -10), (-40, 10), (40, -10), (40, 10)), lambda x, y: dot(x, y, 13, LIGHT)), 1, -18))
lies('find_coin', 80, 80, dot(0, 0, 32, LIGHT) + '<circle r="23" fill="none" stroke="#8d8494" stroke-width="5"/>' + box(-8, -8, 16, 16, 2, DARK))
lies('find_boot', 110, 110, flat('M-30 -46H14V4Q46 8 46 36V42H-30z', MIDDLE) + box(-32, 38, 80, 10, 3, LIGHT) + box(-34, -50, 52, 14, 5, LIGHT) + line('M2 -18h12M2 -4h12', LIGHT, 5))
lies('find_fish', 150, 80, line('M-40 0H46', LIGHT, 7) + line('M-20 -18V18M0 -22V22M20 -16V16', LIGHT, 7) + flat('M-36 -22Q-70 -16 -70 0T-36 22z', LIGHT) + flat('M44 0L68 -24V24z', LIGHT) + dot(-54, -4, 5, DARK))
lies('find_key', 130, 70, at(0, 0, '<circle cx="-34" r="17" fill="none" stroke="#fff" stroke-width="10"/>' + line('M-16 0H48M34 0V18M48 0V14', LIGHT, 10), 1, 14))
lies('find_crystals', 120, 110, flat('M-14 44L-26 -18L-8 -50L10 -18L4 44z', LIGHT) + flat('M-8 -50L10 -18L4 44L-8 44z', MIDDLE) + flat('M10 44L22 4L36 -8L46 12L32 44z', LIGHT) + flat('M-22 44L-44 10L-50 20L-40 44z', MIDDLE))
