"""The pictures of the boss of the drawing mode, who flies in a tub: pixels, y down, the middle of the tub at (0, 0)."""
import math

from drawing import COLORS, INK, circle, ellipse, flat, path, within

SCALE = 1.2  # of the finished pictures
SKIN, SKIN_SHADE, SKIN_LIGHT = COLORS['Skin']
GOLD, METAL, WOOD, WHITE, MASK = (COLORS[name] for name in ('Gold', 'Metal', 'Wood', 'White', 'Mask'))
PURPLE = ('#9a5cf0', '#6b3bb4', '#cba8ff')
NAVY = ('#3d4a80', '#2b3560', '#6d7db8')
IRON = ('#5a6187', '#41466a', '#8f98c2')
COPPER = ('#d9824a', '#a9582c', '#ffbb8a')
INSIDE, TONGUE = '#8c2f3a', '#ef7d86'

# Where each bone begins. Its parent is the one named with it; what hangs points down.
BONES = {
    'root': ('', 0, 0),
    'body': ('root', 0, 0),
    'launcher_red': ('body', -104, 52),
    'launcher_blue': ('body', 0, 82),
    'launcher_green': ('body', 104, 52),
    'plug': ('body', 58, 92),
    'pilot': ('body', 0, 20),
    'head': ('pilot', 0, -72),
    'face': ('head', 0, -140),
    'rotor': ('head', 0, -262),
    'arm_left': ('pilot', -56, -44),
    'forearm_left': ('arm_left', -56, 0),
    'hand_left': ('forearm_left', -56, 42),
    'arm_right': ('pilot', 56, -44),
    'forearm_right': ('arm_right', 56, 0),
    'hand_right': ('forearm_right', 56, 42),
}

pictures = {}


def draw(name, body, bone, across, down=None):
    """Notes a picture whose pivot is where the bone begins."""
    _, x, y = BONES[bone]
    down = down or across
    pictures[name] = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{2 * across * SCALE:g}" height="{2 * down * SCALE:g}" '
                      f'viewBox="{x - across} {y - down} {2 * across} {2 * down}">{body}</svg>\n')


# The tub, in two parts with the pilot between them.

HULL = 'M-124 0H124Q122 92 46 98H-46Q-122 92 -124 0Z'


def rim(color):
    base, shade, light = color
    return (path('M-124 0H124', width=34) + path('M-124 0H124', stroke=base, width=19) + path('M-118 5H118', stroke=shade, width=7) +
            path('M-116 -5H40M56 -5H68', stroke=light, width=5))


def tub(look, color, detail, below=''):
    base, shade, light = color
    inside = flat('M-140 110V40Q-90 84 0 84Q90 84 140 40V110Z', shade) + flat('M-106 20Q-104 56 -76 74L-68 66Q-92 50 -94 20Z', light) + detail
    draw('tub_' + look, below + path(HULL, base, width=10) + within('t', path(HULL), inside) + path(HULL, width=10) + rim(color), 'body', 160, 140)


def tubs():
    claws = ''.join(path(f'M{x} 84q{-14 * s} 16 {-10 * s} 34h{34 * s}q0 -14 {-10 * s} -20z', GOLD[0]) for x, s in ((-62, 1), (62, -1)))
    emblem = path('M-22 34q-18 -20 -10 -36q14 4 20 14h24q6 -10 20 -14q8 16 -10 36q-2 22 -22 24q-20 -2 -22 -24z', GOLD[0], width=7)
    emblem += flat('M-14 30l12 7q-8 8 -14 0zM14 30l-12 7q8 8 14 0z', INK)
    tub('bath', WHITE, emblem, claws)

    staves = ''.join(path(f'M{x} 14Q{x * 0.94} 60 {x * 0.62} 100', stroke=WOOD[1], width=6) for x in (-88, -52, -17, 17, 52, 88))
    hoop = path('M-124 40Q0 74 124 40', width=26) + path('M-124 40Q0 74 124 40', stroke=METAL[0], width=13)
    nails = ''.join(circle(x, 57 - abs(x) / 9, 3.5, METAL[2], 0) for x in (-78, -26, 26, 78))
    tub('barrel', WOOD, staves + hoop + nails)

    glass = circle(0, 46, 27, '#8fdcff', 8) + flat('M-16 38Q-10 26 4 26L2 33Q-8 34 -11 42Z', '#ffffff')
    rivets = ''.join(circle(x, y, 4.5, COPPER[2], 0) for x, y in ((-98, 24), (-60, 26), (60, 26), (98, 24), (-78, 66), (78, 66)))
    pipe = path('M-112 60q-38 -2 -34 -34', width=32) + path('M-112 60q-38 -2 -34 -34', stroke=METAL[0], width=16)
    tub('boiler', COPPER, glass + rivets, pipe)

    flame = path('M0 16Q30 36 24 62Q16 82 0 82Q-16 82 -24 62Q-26 46 -14 38Q-12 48 -4 48Q-6 30 0 16Z', '#ff7a3d', width=7) + flat('M2 52q12 12 4 24h-12q-8 -10 8 -24z', GOLD[0])
    rings = ''.join(ellipse(x, 48, 15, 19, 'none', 20) + path(f'M{x - 15} 48a15 19 0 1 0 30 0a15 19 0 1 0 -30 0', stroke=GOLD[0], width=8) for x in (-118, 118))
    tub('cauldron', IRON, flame, rings)

    plates = path('M-40 12V100M40 12V100', width=7) + ''.join(circle(x, y, 4.5, METAL[2], 5) for x in (-100, -54, -26, 26, 54, 100) for y in (30, 66 - abs(x) / 8))
    plaster = path('M-20 36L16 70M-16 70L20 36', width=24) + path('M-20 36L16 70M-16 70L20 36', stroke='#f6c9a0', width=13)
    tub('armour', METAL, plates + plaster, claws)

    rose = ''.join(circle(18 * math.cos(a * math.pi / 2.5), 46 + 18 * math.sin(a * math.pi / 2.5), 13, '#f4503f', 6) for a in range(5)) + circle(0, 46, 10, GOLD[0], 6)
    lace = ''.join(circle(x, 14, 15, '#ffffff', 6) for x in range(-112, 113, 28))
    tub('throne', ('#d7457a', '#a42c5c', '#f78db2'), lace + rose, claws)

    portholes = ''.join(circle(x, 48 - abs(x) / 9, 17, METAL[0], 7) + circle(x, 48 - abs(x) / 9, 10, '#8fdcff', 5) for x in (-72, 0, 72))
    screw = path('M-122 56h-26M-148 34q16 22 0 44q-16 -22 0 -44z', METAL[0])
    tub('submarine', ('#ffc53d', '#e08f1f', '#ffe38f'), portholes, screw)

    flash = path('M10 18L-22 54H-4L-14 88L24 46H4L18 18Z', GOLD[0], width=7)
    puffs = ''.join(circle(x, y, r, '#ffffff', 9) for x, y, r in ((-112, 46, 30), (112, 46, 30), (-66, 84, 32), (66, 84, 32), (0, 94, 34)))
    tub('cloud', ('#dfe8ff', '#aebde6', '#ffffff'), flash, puffs)

    back = ellipse(0, 0, 122, 26, '#8fa0c0') + ellipse(0, 4, 108, 18, '#c9e9ff', 0)
    draw('tub_back', back, 'body', 140, 50)
    foam = ''.join(circle(x, y, r, '#ffffff', 6) for x, y, r in ((-88, -12, 15), (-66, -18, 19), (62, -14, 14), (84, -18, 20), (104, -10, 12)))
    foam += ''.join(circle(x, y, r + 4, '#ffffff', 0) for x, y, r in ((-78, -8, 10), (72, -8, 10), (96, -8, 8)))
    draw('foam', foam, 'body', 140, 50)


def plug():
    links = ''.join(ellipse(58, y, 5, 8, 'none', 5) for y in (102, 115, 128))
    draw('plug', links + path('M42 140h32l-5 20h-22z', '#f08fb0', width=7), 'plug', 50, 90)


def launchers():
    """They point right."""
    for name in ('red', 'blue', 'green'):
        _, x, y = BONES['launcher_' + name]
        base, shade, light = COLORS[name.capitalize()]
        tube = f'M{x - 16} {y - 17}h56v34h-56q-14 -17 0 -34z'
        body = path(tube, base) + within('l', path(tube), flat(f'M{x - 40} {y + 3}h90v20h-90z', shade) + flat(f'M{x - 14} {y - 12}h40v6h-40z', light)) + path(tube)
        body += path(f'M{x + 36} {y - 22}h14v44h-14z', METAL[0]) + ellipse(x + 50, y, 7, 15, MASK[1], 6)
        draw('launcher_' + name, body + circle(x, y, 13, METAL[0], 7) + circle(x, y, 4, INK, 0), 'launcher_' + name, 74, 46)


# The pilot

TORSO = 'M-64 50Q-88 -46 -44 -72Q0 -88 44 -72Q88 -46 64 50Z'


def torso(look, color, detail):
    base, shade, light = color
    inside = flat('M-90 60V0Q0 30 90 0V60Z', shade) + flat('M-62 -22Q-58 -56 -34 -66L-38 -54Q-50 -46 -52 -20Z', light) + detail
    draw('torso_' + look, path(TORSO, base) + within('r', path(TORSO), inside) + path(TORSO), 'pilot', 100, 120)


def torsos():
    fur = path('M-30 -84Q-12 -30 0 30M30 -84Q12 -30 0 30', width=32) + path('M-30 -84Q-12 -30 0 30M30 -84Q12 -30 0 30', stroke='#ffffff', width=18)
    torso('robe', PURPLE, fur)
    buttons = ''.join(circle(x, y, 6, GOLD[0], 5) for x in (-20, 20) for y in (-34, -8, 18))
    torso('coat', NAVY, path('M0 -84V60', width=7) + buttons)
    knots = ''.join(circle(x, y, 5, GOLD[0], 5) for x in (-16, 16) for y in (-20, 4, 28))
    scarf = path('M-46 -72Q0 -34 46 -72L40 -84H-40Z', '#f4503f', width=7) + path('M-4 -52L-20 -30L2 -34L16 -26L8 -50Z', '#f4503f', width=7)
    torso('jacket', ('#f4f6ff', '#c3cde6', '#ffffff'), knots + scarf)
    torso('gown', ('#d7457a', '#a42c5c', '#f78db2'), path('M-46 -72Q0 -20 46 -72', width=26) + path('M-46 -72Q0 -20 46 -72', stroke='#ffffff', width=13) + circle(0, -34, 11, '#8fdcff', 6))
    torso('suit', COPPER, path('M-50 -70Q0 -44 50 -70', width=30) + path('M-50 -70Q0 -44 50 -70', stroke=GOLD[0], width=16) + path('M0 -40V60', width=7))
    torso('raincoat', ('#ffc53d', '#e08f1f', '#ffe38f'), path('M0 -84V60', width=7) + ''.join(circle(14, y, 6, INK, 0) for y in (-40, -12, 16)))
    torso('apron', ('#e9eefb', '#c3cde6', '#ffffff'), path('M-34 -84V-28H34V-84M-34 -28L-80 20M34 -28L80 20', width=7) + flat('M-10 -14h20v26h-20z', COPPER[0]))


def arms():
    for side in ('left', 'right'):
        _, x, y = BONES['arm_' + side]
        for part, bone, fill, width in (('line', 'arm_', INK, 46), ('flesh', 'forearm_', SKIN, 29)):
            draw(f'{part}_{side}', path(f'M{x} {y}v42', stroke=fill, width=width), 'arm_' + side, 40, 90)
        for look, color in (('robe', PURPLE), ('coat', NAVY), ('apron', ('#e9eefb', '#c3cde6', '#ffffff')), ('gown', ('#d7457a', '#a42c5c')), ('suit', COPPER), ('raincoat', ('#ffc53d', '#e08f1f')), ('jacket', ('#f4f6ff', '#d8dff2', '#ffffff'))):
            draw(f'sleeve_{look}_{side}', path(f'M{x} {y}v42', stroke=color[1], width=29), 'arm_' + side, 40, 90)
        _, x, y = BONES['hand_' + side]
        thumb = 1 if side == 'left' else -1
        draw('hand_' + side, circle(x, y, 21, SKIN) + path(f'M{x + 8 * thumb} {y - 8}q{14 * thumb} -6 {14 * thumb} 8', width=7), 'hand_' + side, 50)


# Head and hats

HEAD = (0, -142)


def head():
    x, y = HEAD
    shade = flat('M-90 -110Q0 -54 90 -110V-50H-90Z', SKIN_SHADE)
    ears = circle(-74, -128, 15, SKIN) + circle(74, -128, 15, SKIN)
    body = ears + circle(x, y, 76, SKIN) + within('h', circle(x, y, 72, SKIN, 0), shade) + circle(x, y, 76, 'none')
    draw('head', body, 'head', 110, 160)


HORNS = 'M-66 -176q-34 -40 -30 -84q34 14 52 52M66 -176q34 -40 30 -84q-34 14 -52 52'
HORN_SHADES = 'M-66 -192q-22 -28 -23 -54q14 16 31 34zM66 -192q22 -28 23 -54q-14 16 -31 34z'
BAND = 'M-74 -154Q0 -180 74 -154L73 -116Q0 -142 -73 -116Z'


def cap(color):
    base, shade, light = color
    shape = 'M-77 -150Q-80 -224 0 -226Q80 -224 77 -150Q0 -178 -77 -150Z'
    inside = flat('M-90 -144Q0 -176 90 -144V-170Q0 -196 -90 -170Z', shade) + flat('M-56 -180Q-44 -206 -12 -212L-14 -201Q-38 -196 -47 -176Z', light)
    return path(shape, base) + within('c', path(shape), inside) + path(shape)


def hats():
    horns = path(HORNS, WHITE[0]) + flat(HORN_SHADES, WHITE[1])
    mast = path('M0 -262V-214', width=20) + path('M0 -260V-216', stroke=METAL[0], width=8)
    mask = flat(BAND, MASK[0])

    crown = path('M-46 -206L-54 -244L-26 -228L0 -252L26 -228L54 -244L46 -206Q0 -222 -46 -206Z', GOLD[0])
    crown += ''.join(circle(x, y, 5.5, fill, 5) for x, y, fill in ((-26, -218, '#f08fb0'), (0, -222, '#8fdcff'), (26, -218, '#f08fb0')))
    draw('hat_crown', horns + mast + cap(PURPLE) + mask + crown, 'head', 130, 210)

    brim = 'M-104 -170Q-92 -196 -58 -196Q-34 -246 0 -240Q34 -246 58 -196Q92 -196 104 -170Q52 -190 0 -188Q-52 -190 -104 -170Z'
    skull = circle(0, -214, 14, '#ffffff', 6) + path('M-7 -201h14v7h-14z', '#ffffff', width=5) + circle(-5, -214, 3.5, INK, 0) + circle(5, -214, 3.5, INK, 0)
    edge = path('M-98 -174Q-52 -194 0 -192Q52 -194 98 -174', stroke=GOLD[0], width=6)
    draw('hat_pirate', horns + mast + cap(('#b92f5a', '#8d2145', '#ef7da0')) + mask + path(brim, NAVY[0]) + edge + skull, 'head', 130, 210)

    puff = 'M-66 -184Q-112 -196 -100 -226Q-86 -254 -50 -240Q-34 -262 0 -256Q34 -262 50 -240Q86 -254 100 -226Q112 -196 66 -184Z'
    folds = path('M-34 -190Q-40 -208 -34 -222M0 -192V-222M34 -190Q40 -208 34 -222', stroke=WHITE[1], width=7)
    band = path('M-77 -150Q-78 -186 -66 -196Q0 -222 66 -196Q78 -186 77 -150Q0 -178 -77 -150Z', WHITE[0])
    draw('hat_toque', mast + path(puff, WHITE[0]) + folds + horns + band + mask, 'head', 130, 210)

    hair = 'M-70 -140q-42 2 -34 -30q-24 -20 6 -38q-8 -30 26 -26q6 -26 30 -14h84q24 -12 30 14q34 -4 26 26q30 18 6 38q8 32 -34 30z'
    strap = path('M-76 -178Q0 -204 76 -178', width=24) + path('M-76 -178Q0 -204 76 -178', stroke=WOOD[1], width=11)
    goggles = ''.join(circle(x, -194, 23, '#8fdcff', 8) + circle(x, -194, 23, 'none', 8) + flat(f'M{x - 12} -200q4 -9 13 -10l-1 6q-6 1 -8 6z', '#ffffff') for x in (-27, 27))
    draw('hat_goggles', path(hair, WHITE[0]) + horns + mast + cap(COPPER) + mask + strap + goggles, 'head', 130, 210)


    curls = ''.join(circle(x, y, r, '#7a4526', 8) for x, y, r in ((-80, -116, 24), (80, -116, 24), (-84, -158, 26), (84, -158, 26), (-64, -198, 28), (64, -198, 28), (-28, -220, 30), (28, -220, 30)))
    tiara = path('M-58 -186Q0 -212 58 -186L64 -222L36 -212L26 -242L0 -216L-26 -242L-36 -212L-64 -222Z', GOLD[0]) + circle(0, -206, 8, '#f4503f', 6)
    draw('hat_tiara', curls + horns + mast + cap(('#7a4526', '#5a3018', '#a5683e')) + mask + tiara, 'head', 130, 210)

    dome = circle(0, -140, 98, COPPER[0], 9) + flat('M-84 -176Q-62 -222 -16 -230L-18 -218Q-54 -208 -72 -172Z', COPPER[2])
    rivets = ''.join(circle(88 * math.cos(a * math.pi / 6), -140 + 88 * math.sin(a * math.pi / 6), 5, GOLD[0], 4) for a in range(12))
    window = circle(0, -136, 76, GOLD[0], 8) + circle(0, -136, 66, SKIN, 8) + within('w', circle(0, -136, 62, SKIN, 0), mask)
    draw('hat_helmet', horns + mast + dome + rivets + window, 'head', 130, 210)

    cloth = 'M-116 -178Q-104 -246 0 -250Q104 -246 116 -178Q96 -194 76 -180Q58 -196 38 -182Q20 -198 0 -184Q-20 -198 -38 -182Q-58 -196 -76 -180Q-96 -194 -116 -178Z'
    gores = flat('M-38 -182Q-34 -236 0 -250Q34 -236 38 -182Q20 -198 0 -184Q-20 -198 -38 -182ZM-116 -178Q-104 -236 -30 -248Q-72 -224 -76 -180Q-96 -194 -116 -178ZM116 -178Q104 -236 30 -248Q72 -224 76 -180Q96 -194 116 -178Z', '#ffffff')
    draw('hat_umbrella', horns + mast + cap(NAVY) + mask + path(cloth, '#3fa7f0') + gores + path(cloth, 'none'), 'head', 130, 210)


def rotor():
    blades = ''.join(path(f'M0 -268Q{70 * s} -288 {138 * s} -276Q{152 * s} -268 {138 * s} -262Q{70 * s} -256 0 -260Z', METAL[0]) +
                     flat(f'M{104 * s} -275Q{126 * s} -278 {138 * s} -271Q{142 * s} -268 {136 * s} -266Q{122 * s} -263 {104 * s} -262Z', GOLD[0]) for s in (-1, 1))
    draw('rotor', blades + circle(0, -265, 11, GOLD[0], 7), 'rotor', 165, 40)
    draw('rotor_blur', ellipse(0, -267, 146, 15, '#ffffff', 0).replace('/>', ' fill-opacity="0.35"/>') +
         ellipse(0, -267, 92, 8, '#ffffff', 0).replace('/>', ' fill-opacity="0.3"/>'), 'head', 165, 215)


# The face

EYES = (-28, 28)
EYE_LEVEL = -141


def eye(expression, x, side):
    y = EYE_LEVEL
    strokes = {
        'shut': f'M{x - 12} {y + 1}q12 10 24 0',
        'happy': f'M{x - 13} {y + 6}q13 -21 26 0',
        'hurt': f'M{x + 10 * side} {y - 12}L{x - 10 * side} {y}L{x + 10 * side} {y + 12}',
        'dead': f'M{x - 10} {y - 10}l20 20M{x + 10} {y - 10}l-20 20',
    }
    if expression in strokes:
        return path(strokes[expression], stroke='#ffffff', width=9)
    size, pupil = (21, 6) if expression == 'wide' else (17, 8.5)
    return circle(x, y, size, '#ffffff', 0) + circle(x - 3 * side, y + 2, pupil, INK, 0) + circle(x - 3 * side + 3, y - 1, pupil / 3, '#ffffff', 0)


def brows(mood):
    """Bushy ones, above the mask."""
    inner, outer = {'calm': (-27, -29), 'angry': (-15, -34), 'worried': (-37, -23)}[mood]
    return ''.join(path(f'M{x + 20 * side} {EYE_LEVEL + outer}L{x - 17 * side} {EYE_LEVEL + inner}', width=14) for side, x in zip((-1, 1), EYES))


def mouth(expression):
    x, y = 0, -90
    lines = {'smile': f'M{x - 26} {y - 6}q26 20 52 -6', 'frown': f'M{x - 26} {y + 8}q26 -22 52 0', 'wave': f'M{x - 27} {y}q9 -13 18 0t18 0t18 0'}
    if expression in lines:
        return path(lines[expression], width=9)
    if expression == 'teeth':
        return path(f'M{x - 30} {y - 10}h60v20h-60z', '#ffffff') + path(f'M{x - 15} {y - 8}v16M{x} {y - 8}v16M{x + 15} {y - 8}v16', width=5)
    shape = {
        'oh': f'M{x} {y - 13}a14 15 0 1 0 .1 0z',
        'scream': f'M{x - 26} {y - 12}q26 -14 52 0q4 38 -26 40q-30 -2 -26 -40z',
        'grin': f'M{x - 36} {y - 14}h72q-4 34 -36 34q-32 0 -36 -34z',
        'laugh': f'M{x - 40} {y - 18}h80q0 48 -40 48q-40 0 -40 -48z',
    }[expression]
    inside = flat(f'M{x - 40} {y + 40}v-24q40 -20 80 0v24z', TONGUE) if expression != 'oh' else ''
    if expression in ('grin', 'laugh'):
        top = y - (14 if expression == 'grin' else 18)
        inside += flat(f'M{x - 50} {top - 4}h100v17h-100z', '#ffffff') + circle(x + 17, top + 6, 8, GOLD[0], 0)  # one of them is of gold
    return path(shape, INSIDE) + within('m', path(shape), inside) + path(shape)


def face():
    for expression in ('open', 'shut', 'happy', 'wide', 'hurt', 'dead'):
        draw('eyes_' + expression, ''.join(eye(expression, x, side) for side, x in zip((-1, 1), EYES)), 'face', 80, 40)
    for mood in ('calm', 'angry', 'worried'):
        draw('brows_' + mood, brows(mood), 'face', 80, 60)
    for expression in ('smile', 'frown', 'wave', 'teeth', 'oh', 'scream', 'grin', 'laugh'):
        draw('mouth_' + expression, mouth(expression), 'face', 60, 90)
    nose = ellipse(0, -116, 20, 15, SKIN, 8) + flat('M-9 -122q5 -6 11 -5l-1 5q-5 0 -7 4z', SKIN_LIGHT)
    twirl = 'M-6 -104Q-34 -82 -62 -98Q-84 -114 -68 -134M6 -104Q34 -82 62 -98Q84 -114 68 -134'
    curls = path(twirl, width=26) + path(twirl, stroke=COLORS['Hair'][0], width=11)
    draw('beard_curls', curls + nose, 'face', 100, 80)
    tufts = path('M-70 -116Q-86 -60 -40 -46L-34 -58L-18 -38L0 -54L18 -38L34 -58L40 -46Q86 -60 70 -116Q58 -84 34 -84Q0 -70 -34 -84Q-58 -84 -70 -116Z', '#c65a2e', width=7)
    draw('beard_full', tufts + nose, 'face', 100, 120)
    walrus = path('M0 -108Q-44 -112 -60 -84Q-58 -70 -44 -74Q-34 -66 -22 -76Q-10 -70 0 -82Q10 -70 22 -76Q34 -66 44 -74Q58 -70 60 -84Q44 -112 0 -108Z', WHITE[0], width=7)
    draw('beard_walrus', walrus + nose, 'face', 100, 80)
    points = flat('M-4 -104Q-30 -112 -44 -96Q-58 -84 -78 -104Q-74 -70 -44 -76Q-18 -80 0 -96Q18 -80 44 -76Q74 -70 78 -104Q58 -84 44 -96Q30 -112 4 -104Z', INK)
    draw('beard_points', points + flat('M-9 -62h18l-9 20z', INK) + nose, 'face', 100, 80)
    blush = ellipse(-52, -104, 13, 8, '#f08fb0', 0) + ellipse(52, -104, 13, 8, '#f08fb0', 0) + circle(36, -86, 3.5, INK, 0)
    lashes = path(f'M-46 {EYE_LEVEL - 10}l-14 -8M-48 {EYE_LEVEL - 2}l-15 -2M46 {EYE_LEVEL - 10}l14 -8M48 {EYE_LEVEL - 2}l15 -2', stroke='#ffffff', width=5)
    draw('beard_none', blush + lashes + nose, 'face', 100, 80)
    patch = path('M-74 -168L74 -150', width=7) + ellipse(28, EYE_LEVEL + 1, 23, 21, INK, 4) + path(f'M18 {EYE_LEVEL - 6}q6 -7 14 -6', stroke='#444a78', width=4)
    draw('patch', patch, 'face', 100, 60)
    drop = 'M{0} {1}q20 25 5 37q-18 -9 -5 -37z'
    draw('sweat', path(drop.format(78, -196), '#8fdcff', width=5) + path(drop.format(-88, -172), '#8fdcff', width=5), 'face', 110, 90)


# What belongs to him in a level

def rockets():
    """They fly to the right, and have teeth."""
    for name in ('Red', 'Blue', 'Green'):
        base, shade, light = COLORS[name]
        fins = path('M-30 -12L-52 -30L-44 -8M-30 12L-52 30L-44 8', MASK[0], width=7) + path('M-44 -9h-12v18h12z', METAL[0], width=7)
        hull = 'M-44 -17H8Q42 -14 54 0Q42 14 8 17H-44Z'
        inside = flat('M-50 4H60V20H-50Z', shade) + flat('M-38 -12H8Q22 -11 30 -8L28 -4H-38Z', light)
        teeth = path('M52 3Q34 8 18 5l5 9l7 -6l5 6l6 -7', '#ffffff', width=4)
        eye = circle(22, -5, 8, '#ffffff', 5) + circle(24, -4, 3, INK, 0) + path('M10 -16L30 -10', width=6)
        draw('rocket_' + name.lower(), fins + path(hull, base) + within('r', path(hull), inside) + path(hull) + teeth + eye, 'root', 66, 42)


def bubble():
    """Keeps arrows away while he moves."""
    x, y = 0, -75
    shine = f'M{x - 132} {y - 60}Q{x - 110} {y - 122} {x - 50} {y - 144}'
    body = circle(x, y, 172, '#dff4ff', 0).replace('/>', ' fill-opacity="0.22"/>') + path(f'M{x - 172} {y}a172 172 0 1 0 344 0a172 172 0 1 0 -344 0', stroke='#ffffff', width=9)
    for radius, color in ((160, '#f7b8e0'), (152, '#a6e9ff')):
        body += path(f'M{x + radius} {y + 20}A{radius} {radius} 0 0 1 {x - 20} {y + radius}', stroke=color, width=6)
    draw('bubble', body + path(shine, stroke='#ffffff', width=16) + circle(x - 26, y - 150, 9, '#ffffff', 0), 'body', 190, 270)


def magic_circle():
    """Where the conjurer will stand."""
    rings = ''.join(path(f'M{-r} 0a{r} {r * .24} 0 1 0 {2 * r} 0a{r} {r * .24} 0 1 0 {-2 * r} 0', stroke=stroke, width=width)
                    for r, stroke, width in ((150, PURPLE[0], 12), (150, PURPLE[2], 4), (112, PURPLE[2], 6)))
    stars = ''.join(flat(f'M{x} {y - 11}l5 8l12 2l-9 7l2 10l-10 -5l-10 5l2 -10l-9 -7l12 -2z', GOLD[2]) for x, y in ((-131, 0), (131, 0), (-66, 27), (66, 27), (-66, -27), (66, -27), (0, 32), (0, -32)))
    draw('circle', rings + stars, 'root', 170, 60)


def health_bar():
    """Its thirds are the stages."""
    def bar(name, body):
        draw(name, body, 'root', 175, 40)

    bar('bar_back', path('M-128 0H128', stroke=MASK[0], width=30))
    bar('bar_fill', path('M-128 0H128', stroke='#ff5d83', width=26) + path('M-128 7H128', stroke='#c93a62', width=10) + path('M-124 -6H124', stroke='#ffb3c6', width=5))
    marks = ''.join(path(f'M{x} -13V13', width=6) for x in (-47, 47))
    skull = circle(-146, -2, 21, '#ffffff', 8) + path('M-157 13h22v12h-22z', '#ffffff', width=7) + circle(-153, -2, 5.5, INK, 0) + circle(-139, -2, 5.5, INK, 0)
    bar('bar_frame', path('M-128 -17H128A17 17 0 0 1 128 17H-128A17 17 0 0 1 -128 -17Z', width=9) + marks + skull)
    draw('bar_mask', flat('M0 -20H286V20H0Z', '#ffffff'), 'root', 290, 30)


def every_picture():
    for draw_all in (tubs, plug, launchers, torsos, arms, head, hats, rotor, face, rockets, bubble, magic_circle, health_bar):
        draw_all()
    return pictures
