#!/usr/bin/env python3
"""Draws the league into content/art/league: its board, the crests of the four leagues, and what stands on a row.

Run it after a change; its results are kept."""
import svg
from shapes import at, box, cut, dot, fade, flat, oval
from svg import BLUE, GOLD, GREEN, INK, METAL, PURPLE, RED, WOOD, circle, path, rect

BRONZE = ('#d98a55', '#a25a34', '#f3bd94')
SILVER = ('#b9c6da', '#8291ab', '#e6edf6')
LEAGUES = {'wooden': WOOD, 'bronze': BRONZE, 'silver': SILVER, 'gold': GOLD}
SKIES = {  # from the top to the horizon
    'wooden': ('#5cc3f7', '#c9f0ff', '#fff3d6'), 'bronze': ('#f0805e', '#ffc08a', '#fff0c4'),
    'silver': ('#5d8fe0', '#b9d6f8', '#f4faff'), 'gold': ('#5a3fb0', '#d977c0', '#ffe3a0')}


def save(name, w, h, body, x=None, y=None):
    svg.save(f'league/{name}', w, h, body, -w / 2 if x is None else x, -h / 2 if y is None else y)


# --- the country around the board: white, to be dyed. Wider than any window; the ground lies at 0.
LEFT, RIGHT = -850, 850
for league, colors in SKIES.items():
    save(f'sky_{league}', 8, 296, fade('s', (0, colors[0]), (.5, colors[1]), (.75, colors[2])) + '<rect width="8" height="296" fill="url(#s)"/>', 0, 0)
far = flat('M-850 20V-1230Q-700 -1100 -560 -1170Q-380 -1400 -180 -1230T250 -1310T850 -1190V20Z', '#fff')
save('hills_far', 1700, 1420, far, y=-1400)


def fir(x, y, scale):
    return at(x, y, flat('M-14 0h28v-40h-28z', '#8e9aa2') + flat('M0 -230L60 -130H34L82 -36H-82L-34 -130H-60Z', '#c4cfd4'), scale)


near = ''.join(fir(*f) for f in ((-581, -1066, 1), (-471, -1100, .7), (569, -1096, 1.05), (469, -1120, .7), (-730, -1000, 1.1), (740, -1080, .9)))
near += flat('M-850 20V-930Q-720 -1010 -621 -966Q-321 -1190 -1 -1056T621 -1116T850 -1060V20Z', '#fff')
save('hills_near', 1700, 1420, near, y=-1400)
grass = path('M-870 -12H870v26' + 'q-20 26 -40 0' * 43 + 'z', '#ffffff', width=12) + box(LEFT, -5, 1700, 11, 5, '#ffffff')
grass += flat('M-870 8H870v6' + 'q-20 26 -40 0' * 43 + 'z', '#000', .12)
save('grass', 1700, 60, grass, y=-22)
earth = fade('e', (0, '#ffffff'), (1, '#aaa0a0')) + f'<rect x="{LEFT}" width="1700" height="352" fill="url(#e)"/>'
earth += ''.join(oval(x, y, r, r * .7, '#000', .16) for x, y, r in ((-531, 144, 26), (-361, 264, 34), (319, 284, 30), (529, 154, 26), (-1, 300, 20), (-740, 230, 30), (730, 250, 32)))
save('earth', 1700, 352, earth, y=0)
save('cloud', 330, 170, flat('M-120 60a46 46 0 0 1 20 -88a74 74 0 0 1 138 -20a58 58 0 0 1 62 108z', '#fff', .85), y=-100)
bush = flat('M-120 0a50 50 0 0 1 30 -86a64 64 0 0 1 116 -26a54 54 0 0 1 78 52a34 34 0 0 1 16 60z', '#c6ccc9')
save('bush', 250, 150, bush + flat('M-70 -84a46 46 0 0 1 70 -38a70 70 0 0 0 -70 38z', '#ffffff'), y=-145)

# --- the board, and what stands at its feet
for league, (base, shade, light, *_) in LEAGUES.items():
    save(f'board_{league}', 180, 200, rect(-83, -93, 166, 186, 44, shade, INK, 14) + box(-76, -86, 152, 152, 38, base) + box(-52, -77, 104, 12, 6, light))
    save(f'post_{league}', 76, 100, rect(-30, -60, 60, 102, 12, shade, INK, 12) + box(-20, -54, 14, 90, 0, base))


def mushroom(x, scale):
    return at(x, 0, path('M-9 0V-34h18V0z', '#fff', width=7) + path('M-32 -30Q-28 -66 0 -66Q28 -66 32 -30Z', RED[0])
              + dot(-10, -46, 5, '#fff') + dot(11, -42, 4, '#fff'), scale)


def leaf(x, y, turn, color):
    return at(x, y, path('M-26 4Q-14 -22 26 -8Q12 20 -26 4ZM-26 4L6 -2', color, width=6), turn=turn)


def spoon(x, y, turn, scale=1):
    return at(x, y, path('M0 10V74', width=18) + path('M0 10V74', stroke=SILVER[0], width=7) + oval(0, -8, 18, 26, SILVER[0], width=7)
              + path('M-6 -18Q-9 -8 -6 2', stroke='#fff', width=5), scale, turn)


def coin(x, y, r=26):
    return circle(x, y, r, GOLD[0], 7) + dot(x, y, r * .62, GOLD[1]) + box(x - r * .13, y - r * .36, r * .26, r * .72, 3, GOLD[2])


save('feet_wooden', 190, 100, mushroom(-44, .8) + mushroom(38, 1.05), y=-90)
save('feet_bronze', 190, 100, leaf(-50, -12, 10, RED[0]) + leaf(44, -14, -16, GOLD[0]) + leaf(0, -24, -40, '#e07b39'), y=-90)
snow = path('M-84 4Q-70 -44 -26 -40Q4 -74 42 -40Q76 -40 84 4Z', '#fff', width=8) + flat('M-76 0Q-20 -18 78 0Z', '#cfe0f4')
save('feet_silver', 190, 100, snow, y=-90)
save('feet_gold', 190, 100, coin(-46, -20) + coin(44, -20) + coin(0, -24, 30), y=-90)

# --- the crests
SHIELD = 'M0 -190Q90 -150 176 -160Q190 60 0 190Q-190 60 -176 -160Q-90 -150 0 -190Z'


def spears(light):
    out = ''
    for turn in (-54, 54):
        spear = path('M0 -246V200', width=34) + path('M0 -246V200', stroke=light, width=16) + path('M0 -290l34 62h-68z', METAL[2], width=10)
        out += at(0, 10, spear + path('M-8 200l-34 26v44l34 -26zM8 200l34 26v44l-34 -26z', RED[0], width=9), turn=turn)
    return out


def star(r, color, width=12):
    import math
    points = ((r * (1 if i % 2 == 0 else .48), math.pi * i / 5) for i in range(10))
    return path('M' + 'L'.join(f'{k * math.sin(a):.1f} {-k * math.cos(a):.1f}' for k, a in points) + 'Z', color, width=width)


def crown(scale=1):
    out = path('M-74 46L-92 -42L-44 -2L0 -64L44 -2L92 -42L74 46Z', GOLD[2], width=12) + flat('M-70 42L-75 18H75L70 42Z', '#fff6d8')
    return at(0, 0, out + circle(0, 4, 13, RED[0], 7) + ''.join(circle(x, y, 11, BLUE[0], 7) for x, y in ((-92, -44), (92, -44))) + circle(0, -68, 12, GREEN[0], 7), scale)


def metal(color, emblem):
    base, shade, light = color[:3]
    gleam = flat('M-190 -200H190V200H-190Z', base) + flat('M0 -200H190V200H0Z', shade, .55) + flat('M-190 40L90 -240H150L-190 100ZM-190 130L180 -240H206L-190 156Z', '#fff', .34)
    out = path(SHIELD, light, width=16) + cut('rim', SHIELD, flat('M0 -200H190V200H0Z', shade, .6)) + path(SHIELD, width=14)
    out += at(0, -4, path(SHIELD, base, width=12) + cut('field', SHIELD, gleam) + path(SHIELD, width=11), .83)
    return out + ''.join(circle(x, -136, 13, light, 7) for x in (-152, 152)) + at(0, -36, emblem)


def planks():
    wood = ''.join(box(-186 + i * 75, -200, 70, 400, 0, c) for i, c in enumerate((WOOD[0], '#dda06a', WOOD[0], '#dda06a', WOOD[0])))
    wood += path('M-150 -60q10 40 0 90M-72 60q14 40 2 90M140 -110q-10 40 2 80M76 70q-12 30 0 60', stroke=WOOD[1])
    wood += flat('M-190 -200H190V-134Q90 -128 0 -166Q-90 -128 -190 -134Z', WOOD[2], .8)
    out = path(SHIELD, WOOD[1], width=16) + cut('planks', SHIELD, wood) + path(SHIELD, width=16)
    return out + ''.join(circle(x, y, 15, METAL[1]) for x, y in ((-138, -118), (138, -118), (0, 142))) + oval(0, 22, 76, 66, '#4d2f27', width=10)


CRESTS = {'wooden': planks(), 'bronze': metal(BRONZE, star(84, '#ffe3cc')), 'silver': metal(SILVER, star(84, '#ffffff')), 'gold': metal(GOLD, at(0, 16, crown()))}
for league, crest in CRESTS.items():
    save(f'crest_{league}', 540, 420, spears(LEAGUES[league][2]) + crest)
    save(f'stroke_{league}', 540, 480, path(SHIELD, LEAGUES[league][2], LEAGUES[league][2], 70, ' opacity=".5"') + path(SHIELD, '#fff8dc', '#fff8dc', 40, ' opacity=".8"'))


# --- who lives on them. Each stands on 0, 0.
def eye(x, y, r, look=3):
    return circle(x, y, r, '#fff', 7) + dot(x + look, y + 1, r * .44, INK)


worm = path('M-44 52Q-60 -96 0 -100Q60 -96 44 52Q0 70 -44 52Z', '#ff9fb4', width=10) + flat('M-40 30Q0 50 40 30L39 50Q0 64 -39 50Z', '#d9657f')
worm += path('M-41 10Q0 28 41 10M-42 28Q0 46 42 28', stroke='#d9657f', width=7) + eye(-18, -42, 17, 4) + eye(20, -42, 17, 4) + path('M-16 -14Q2 2 20 -14Z', '#fff', width=7)
worm += path('M-46 -74Q-44 -132 0 -132Q44 -132 46 -74Q0 -90 -46 -74Z', METAL[0], width=9) + path('M-26 -108q10 -10 22 -11', stroke='#fff', width=7)
worm += path('M0 -134q-6 -40 30 -46q-4 30 -14 46z', RED[0])
save('worm', 130, 250, at(0, -62, worm), y=-246)
snail = path('M-78 0Q-70 -30 -30 -28H66Q76 -66 92 -66Q112 -64 108 -34Q104 0 76 0Z', '#b7d98a', width=9) + flat('M-70 -4Q-30 -16 76 -6V-3H-70Z', '#8bb75f')
snail += path('M84 -62L76 -92M102 -62L110 -92', width=9) + eye(75, -96, 13) + eye(111, -96, 13) + path('M86 -34q10 8 18 0', width=6)
snail += path('M-74 -22Q-80 -118 -6 -122Q64 -118 60 -22Z', BRONZE[0], width=10) + flat('M-68 -28Q-66 -48 54 -48L55 -28Z', BRONZE[1])
snail += path('M-50 -70Q-44 -104 -12 -106', stroke=BRONZE[2], width=9) + path('M-6 -122q-12 -44 34 -52q-2 34 -14 54z', RED[0])
save('snail', 220, 190, snail, x=-92, y=-182)
magpie = path('M-60 -40L-128 -78L-112 -34L-52 -14Z', '#2b3a67', width=9) + path('M-66 -52Q-58 -110 4 -112Q70 -108 64 -48Q52 -2 2 0Q-54 -4 -66 -52Z', '#2f3557', width=10)
magpie += flat('M-22 -8Q-30 -48 18 -56Q56 -52 56 -40Q46 -6 2 -6Z', '#fff') + path('M-48 -58Q-14 -66 0 -34Q-30 -24 -52 -38Z', BLUE[0], width=8)
magpie += circle(38, -122, 42, '#2f3557', 10) + path('M74 -130L118 -114L72 -102Z', GOLD[0], width=8) + eye(46, -128, 14) + path('M20 -152q18 -10 34 -2', stroke='#fff', width=6)
magpie += spoon(112, -112, 62, .9)
save('magpie', 300, 180, magpie, x=-136, y=-170)
fish = path('M-52 -84Q-104 -124 -98 -66Q-104 -26 -50 -56Z', '#ff9b3d', width=9) + path('M-60 -70Q-40 -124 14 -122Q70 -114 74 -70Q66 -24 10 -22Q-40 -24 -60 -70Z', '#ffb02e', width=10)
fish += flat('M-50 -62Q-30 -32 10 -29Q56 -32 68 -62Q20 -44 -50 -62Z', '#e8821e') + eye(38, -84, 17, 4) + path('M62 -56q-12 8 -22 0', width=6) + at(16, -140, crown(), .42)
cup = path('M-70 -60H-104Q-106 -6 -56 -8M70 -60H104Q106 -6 56 -8', width=20) + path('M-70 -60H-104Q-106 -6 -56 -8M70 -60H104Q106 -6 56 -8', stroke=GOLD[0], width=8)
cup += path('M-80 -76H80Q80 10 18 18V34H46V52H-46V34H-18V18Q-80 10 -80 -76Z', GOLD[0], width=10) + flat('M10 -70H74Q72 6 12 12Z', GOLD[1], .7) + path('M-58 -62Q-54 -20 -34 -4', stroke=GOLD[2], width=9)
save('fish', 220, 170, fish, x=-122, y=-166)
save('cup', 230, 150, cup, y=-88)

# --- the rows. White reads on every league's board.
row = rect(-475, -62, 950, 124, 34, '#e0c99c', INK, 9) + box(-470.5, -57.5, 941, 103, 29, '#fff6e5')
save('row', 962, 136, row)
own = '<rect x="-499" y="-84" width="998" height="168" rx="54" fill="#fff3b0" opacity=".55"/>' + rect(-478, -66, 956, 132, 40, GOLD[1], INK, 12)
save('row_own', 1000, 172, own + box(-472, -60, 944, 102, 34, GOLD[0]) + box(-449, -53, 898, 11, 5, GOLD[2]))
for place, (base, shade, light) in enumerate((GOLD, SILVER, BRONZE), 1):
    save(f'medal_{place}', 96, 104, path('M0 -42L40 -18V20L0 44L-40 20V-18Z', base, width=9) + flat('M-35 -12L0 -34L35 -12L0 -2Z', light, .8))
save('face', 128, 128, circle(0, 0, 56, '#ffffff', 10))
save('face_rim', 140, 84, path('M-52 0A52 52 0 0 0 52 0', width=18) + path('M-52 0A52 52 0 0 0 52 0', stroke='#fff', width=8), y=-12)
skull = path('M-36 -4a36 36 0 1 1 72 0q0 16 -13 22v14q0 6 -6 6h-34q-6 0 -6 -6v-14q-13 -6 -13 -22z', '#fff') + dot(-14, -3, 9, INK) + dot(14, -3, 9, INK) + path('M-7 24v10M7 24v10', width=5)
save('skull', 84, 92, skull)
up = path('M0 -54L54 4H24V48H-24V4H-54Z', GREEN[0], width=11) + path('M-30 -6L0 -38', stroke=GREEN[2], width=9)
save('up', 122, 118, up, y=-62)
for league, (base, shade, light, *_) in LEAGUES.items():
    small = path(SHIELD, base, width=44) + cut('half', SHIELD, flat('M0 -200H190V200H0Z', shade)) + path('M-110 -100Q-50 -96 -10 -120', stroke=light, width=34)
    save(f'badge_{league}', 58, 60, at(0, 0, small, .128))
    save(f'badge_{league}_own', 66, 68, at(0, 0, path(SHIELD, '#fff', '#fff', 130) + small, .128))

CHESTS = {'wooden': (WOOD, METAL), 'green': (GREEN, GOLD), 'blue': (BLUE, GOLD), 'violet': (PURPLE, GOLD), 'red': (RED, GOLD), 'gold': (GOLD, ('#fff',)),
          'epic': (('#3d2f86', '#261c5c', '#7a63d6'), GOLD)}


def chest(color, lock, is_crowned):
    base, shade, light = color[:3]
    out = path('M-58 -6V-18Q-58 -50 -30 -50H30Q58 -50 58 -18V-6Z', base) + flat('M-50 -22Q-48 -42 -30 -42H30Q48 -42 50 -22Z', light) + rect(-58, -6, 116, 54, 10, base, INK, 8)
    out += flat('M-54 30H54V38Q54 44 48 44H-48Q-54 44 -54 38Z', shade) + path('M-58 -6H58', width=9) + rect(-16, -20, 32, 34, 8, lock[0], INK, 7) + dot(0, -3, 5, INK)
    return out + (at(0, -58, crown(), .3) if is_crowned else '')


def heap():
    return at(0, 0, coin(-24, 12, 30) + coin(24, 12, 30) + coin(0, -14, 30), .9)


def shining(body):
    """The same on the player's own row."""
    glint = ''.join(flat(f'M{x} {y - r}Q{x} {y} {x + r} {y}Q{x} {y} {x} {y + r}Q{x} {y} {x - r} {y}Q{x} {y} {x} {y - r}Z', '#fff') for x, y, r in ((-54, -48, 20), (58, -30, 14)))
    return dot(0, 0, 72, '#fff8dc', .55) + body + glint


for kind, (color, lock) in CHESTS.items():
    picture = chest(color, lock, kind == 'epic')
    save(f'chest_{kind}', 132, 136, picture, y=-82)
    save(f'chest_{kind}_own', 152, 160, shining(picture), y=-88)
save('coins', 132, 112, heap())
save('coins_own', 152, 152, shining(heap()))

# --- the line in the board above which everybody goes up
save('line', 950, 26, path('M-462 0H462', width=22) + path('M-462 0H462', stroke=GREEN[0], width=10))
save('line_plate', 130, 76, rect(-58, -31, 116, 62, 31, GREEN[0], INK, 9) + box(-34, -23, 68, 8, 4, GREEN[2]))
save('line_arrow', 92, 84, path('M0 -36L36 2H16V32H-16V2H-36Z', GREEN[2], width=9))
save('shade', 242, 200, fade('f', (0, '#20233d', 0), (.35, '#20233d', .34), (.65, '#20233d', .34), (1, '#20233d', 0)) + '<rect width="242" height="200" fill="url(#f)"/>', 0, 0)
save('icon_info', 64, 84, dot(0, -27, 10, INK) + path('M0 -4V28', width=18))
