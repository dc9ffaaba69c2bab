"""The pictures of the figures, drawn where they lie on a whole figure that faces right: pixels, feet at (0, 0)."""
import math

from drawing import COLORS, INK, circle, ellipse, flat, path, picture, within
from rig import pixel
from shading import mixed

SHOE, MASK = COLORS['Shoe'], COLORS['Mask']
SKIN, SKIN_SHADE, SKIN_LIGHT = COLORS['Skin']
INSIDE, TONGUE = '#8c2f3a', '#ef7d86'

pictures = {}
drawings = {}  # the same, not yet cut out of the whole figure


def draw(name, body, bone, across=100, down=None):
    """Notes a picture whose pivot is where the bone begins, and gives its name back."""
    drawings[name] = body
    pictures[name] = picture(body, pixel(bone), (across, down or across))
    return name


# Limbs: a line below, a colour above it.

def limb(name, bone, length, width, fill):
    x, y = pixel(bone)
    return draw(name, path(f'M{x} {y}V{y + length}', stroke=fill, width=width), bone, 50, 90)


def arms():
    limb('arm_line', 'arm_front', 43, 42, INK)
    limb('arm_front', 'arm_front', 43, 26, SKIN)
    limb('arm_back', 'arm_front', 43, 26, SKIN_SHADE)
    x, y = pixel('hand_front')
    for side, fill in (('front', SKIN), ('back', SKIN_SHADE)):
        draw('hand_' + side, circle(x, y, 16, fill), 'hand_front', 40)


def legs(look, color):
    fill = mixed(color[1], color[0], 0.4)  # between shade and light, or they would be lost before a night sky
    # The shin ends inside the shoe.
    for part, length in (('leg', 28), ('shin', 13)):
        limb(part + '_line', 'leg_front', length, 50, INK)
        limb(f'{part}_{look}', 'leg_front', length, 34, fill)


def shoe():
    x, _ = pixel('foot_front')
    body = path(f'M{x - 20} 0Q{x - 24} -28 {x - 2} -28Q{x + 15} -28 {x + 18} -19Q{x + 36} -18 {x + 36} 0Z', SHOE[0])
    body += flat(f'M{x - 16} -4H{x + 32}V-9H{x - 17}Z', SHOE[1])
    draw('shoe', body, 'foot_front', 60)


# Bodies

TORSO = 'M-52 -74Q-58 -170 0 -176Q58 -170 52 -74Q0 -52 -52 -74Z'


STOUT_TORSO = 'M-70 -72Q-92 -148 -44 -168Q0 -184 44 -168Q92 -148 70 -72Q0 -44 -70 -72Z'


def stout_torso(look, color):
    base, shade, light = color
    inside = flat('M-90 -40H90V-100Q0 -70 -90 -100Z', shade)
    inside += flat('M-66 -116Q-66 -152 -26 -164L-28 -153Q-54 -144 -55 -116Z', light)
    button = path('M-5 -98q5 5 10 0', width=6)
    body = path(STOUT_TORSO, base) + within('s', path(STOUT_TORSO), inside) + path(STOUT_TORSO) + button
    draw('torso_stout_' + look, body, 'body', 100, 130)


def trunk(shape, color, detail=''):
    """A body in any outline, with what it wears."""
    base, shade, light = color
    inside = flat('M-95 -40H95V-106Q0 -76 -95 -106Z', shade)
    inside += flat('M-46 -120Q-46 -164 -10 -168L-14 -158Q-34 -150 -36 -120Z', light) + detail
    return path(shape, base) + within('t', path(shape), inside) + path(shape)


def torso(look, color, detail=''):
    draw('torso_' + look, trunk(TORSO, color, detail), 'body', 80, 130)


def ropes():
    body = ''
    for y in (-142, -117, -92):
        line = f'M-60 {y}q60 20 120 0'
        body += path(line, stroke=INK, width=21) + path(line, stroke=COLORS['Rope'][0], width=10)
        body += ''.join(path(f'M{x} {y + 8 - abs(x) / 9}l5 -6', stroke=COLORS['Rope'][1], width=3) for x in range(-48, 50, 16))
    body += path('M30 -116q16 16 4 34M30 -116q28 8 26 28', stroke=INK, width=15) + path('M30 -116q16 16 4 34M30 -116q28 8 26 28', stroke=COLORS['Rope'][0], width=6)
    body += circle(30, -112, 9, COLORS['Rope'][0], 6)
    draw('ropes', body, 'body', 90, 110)


# Heads

def head():
    x, y = 0, -226
    shade = flat('M-70 -200Q0 -150 70 -200V-150H-70Z', SKIN_SHADE)
    draw('head', circle(x, y, 66, SKIN) + within('h', circle(x, y, 62, SKIN, 0), shade) + circle(x, y, 66, 'none'), 'head', 90, 140)


def mask(name, color, behind, above='', reach=(100, 180)):
    base, shade, light = color
    cap = 'M-66 -230Q-68 -296 0 -296Q68 -296 66 -230Q0 -254 -66 -230Z'
    inside = flat('M-70 -226Q0 -252 70 -226V-246Q0 -270 -70 -246Z', shade)
    inside += flat('M-46 -258Q-34 -282 -4 -285L-6 -275Q-28 -272 -38 -254Z', light)
    band = 'M-64 -232Q0 -254 64 -232L63 -202Q0 -222 -63 -202Z'
    body = behind + path(cap, base) + within('c', path(cap), inside) + path(cap) + flat(band, MASK[0]) + above
    draw(name, body, 'head', *reach)


def horns():
    bone = COLORS['White']
    return (path('M-62 -250q-20 -46 -4 -78q26 18 44 40M62 -250q20 -46 4 -78q-26 18 -44 40', bone[0]) +
            flat('M-60 -262q-12 -30 -5 -50q8 20 20 36zM60 -262q12 -30 5 -50q-8 20 -20 36z', bone[1]))


def horned_mask(look, color):
    mask('horns_' + look, color, horns())


# Birds: an enemy who believes that a comb, a beak and two wings will do.

PLUMAGES = {'hen': COLORS['White'], 'canary': COLORS['Gold'], 'sparrow': COLORS['Wood'], 'raven': ('#5b618c', '#3a3f63', '#8b92bd')}
WINGS = {
    'up': 'M-24 -112Q-60 -112 -98 -122Q-106 -144 -130 -150Q-134 -174 -156 -184Q-156 -206 -172 -232Q-92 -240 -24 -158Z',
    'down': 'M-24 -162Q-110 -176 -170 -98Q-150 -98 -140 -84Q-124 -92 -110 -74Q-94 -86 -78 -68Q-50 -76 -24 -104Z',
}


def wings(look, color):
    base, shade, light = color
    for state, shape in WINGS.items():
        wing = path(shape, base) + within('g', path(shape), path(shape, stroke=shade, width=34)) + path(shape)
        draw(f'wings_{state}_{look}', wing + f'<g transform="scale(-1 1)">{wing}</g>', 'body', 190, 180)


def bird_face():
    gold, dark, _ = COLORS['Gold']
    upper = 'M2 -204Q38 -212 66 -188Q34 -184 4 -186Z'
    draw('beak', path('M6 -188Q30 -180 56 -188Q32 -168 8 -176Z', dark, width=7) + path(upper, gold, width=7), 'face', 70, 90)
    throat = path('M6 -190L58 -192L44 -162Q20 -154 8 -166Z', INSIDE, width=7)
    lower = path('M8 -172Q28 -166 48 -166Q28 -146 8 -158Z', dark, width=7)
    draw('beak_open', throat + lower + f'<g transform="rotate(-12 2 -196)">{path(upper, gold, width=7)}</g>', 'face', 70, 90)


def combed_mask(look, color):
    gold = COLORS['Gold']
    comb = path('M-44 -272Q-62 -312 -34 -316Q-22 -316 -16 -306Q-16 -338 8 -336Q26 -334 24 -306Q40 -322 52 -308Q62 -294 42 -268Z', gold[0])
    mask('comb_' + look, color, comb + flat('M-36 -280Q0 -312 40 -280L44 -262H-44Z', gold[1]))


def hair():
    brown, dark, light = COLORS['Hair']
    shape = 'M-64 -232q-10 -70 62 -68q70 0 66 66q-18 -30 -46 -36q-44 4 -82 38z'
    body = path(shape, brown) + flat('M-40 -274Q-26 -290 2 -290L-2 -281Q-22 -280 -34 -268Z', light)
    draw('hair', body, 'head', 90, 180)
    draw('tuft', path('M14 -292q2 -30 34 -34q-14 14 -8 34z', brown), 'crest', 70)


# Faces: the same expressions in the manner of each kind.

EYES = {'archer': (14, 44), 'hero': (10, 48), 'enemy': (-6, 40), 'hostage': (-8, 36)}
MOUTH = {'archer': (34, -188), 'enemy': (18, -184), 'hostage': (15, -184)}
MASKED = ('enemy', 'hero')
EYE_LEVEL = -221


def eye(kind, expression, x, side):
    """One eye; side is -1 for the left one and 1 for the right one."""
    y = EYE_LEVEL
    line = '#ffffff' if kind in MASKED else INK
    strokes = {
        'shut': f'M{x - 9} {y + 1}q9 8 18 0',
        'happy': f'M{x - 10} {y + 5}q10 -17 20 0',
        'hurt': f'M{x + 8 * side} {y - 10}L{x - 8 * side} {y}L{x + 8 * side} {y + 10}',
        'dead': f'M{x - 8} {y - 8}l16 16M{x + 8} {y - 8}l-16 16',
    }
    if expression in strokes:
        return path(strokes[expression], stroke=line, width=8)
    if kind == 'archer' and expression == 'open':
        return path(f'M{x} {y - 5}v10', width=14)
    size, pupil = (17, 5) if expression == 'wide' else (13, 6.5)
    return circle(x, y, size, '#ffffff', 0 if kind in MASKED else 6) + circle(x + (0 if expression == 'wide' else 4), y + 1, pupil, INK, 0)


def brows(kind, mood):
    y = EYE_LEVEL
    body = ''
    for side, x in zip((-1, 1), EYES[kind]):
        inner, outer = {'calm': (-25, -27), 'angry': (-18, -30), 'worried': (-33, -24)}[mood]
        if kind == 'archer' and mood == 'calm':
            inner, outer = -22, -28
        if kind in MASKED:  # lids of the mask, cutting into the eyes
            inner, outer = {'calm': (-5, -12), 'angry': (0, -13), 'worried': (-13, -4)}[mood]
            body += flat(f'M{x - 19} {y - 19}H{x + 19}V{y + (outer if side > 0 else inner)}L{x - 19} {y + (inner if side > 0 else outer)}Z', MASK[0])
        else:
            body += path(f'M{x + 11 * side} {y + outer}L{x - 10 * side} {y + inner}', width=8)
    return body


def mouth(kind, expression):
    x, y = MOUTH[kind]
    fangs = f'M{x - 14} {y + 1}h13l-6.500 13zM{x + 3} {y + 1}h13l-6.500 13z' if kind == 'enemy' else ''
    lines = {
        'smile': f'M{x - 17} {y - 3}q17 13 34 -3',
        'flat': f'M{x - 14} {y}h28',
        'frown': f'M{x - 19} {y + 6}q19 -16 38 0',
        'wave': f'M{x - 21} {y}q7 -11 14 0t14 0t14 0',
    }
    if expression in lines:
        if kind == 'enemy' and expression in ('smile', 'flat'):
            return path(fangs, '#ffffff', width=5) + path(f'M{x - 19} {y}q19 4 38 -2')
        return path(lines[expression])
    if expression == 'teeth':
        box = f'M{x - 20} {y - 9}h40v18h-40z'
        return path(box, '#ffffff', width=7) + path(f'M{x - 7} {y - 7}v14M{x + 7} {y - 7}v14', width=4)
    if expression == 'tongue':
        return path(f'M{x + 2} {y}v13a9 9 0 0 0 18 0v-13z', TONGUE, width=6) + path(f'M{x - 18} {y}h40')
    shapes = {
        'oh': f'M{x} {y - 12}a11 13 0 1 0 .1 0z',
        'scream': f'M{x} {y - 19}a17 22 0 1 0 .1 0z',
        'grin': f'M{x - 21} {y - 8}h42q-1 27 -21 27q-20 0 -21 -27z',
        'laugh': f'M{x - 26} {y - 15}h52q0 39 -26 39q-26 0 -26 -39z',
    }
    shape = shapes[expression]
    inside = flat(f'M{x - 24} {y + 30}v-14q24 -18 48 0v14z', TONGUE) if expression in ('scream', 'laugh', 'grin') else ''
    if expression in ('grin', 'laugh'):
        top = y - (8 if expression == 'grin' else 15)
        inside += flat(f'M{x - 30} {top - 4}h60v{11}h-60z', '#ffffff')
        if kind == 'enemy':
            inside += flat(f'M{x - 17} {top + 6}l5 11l5 -11zM{x + 7} {top + 6}l5 11l5 -11z', '#ffffff')
    return path(shape, INSIDE, width=7) + within('m', path(shape), inside) + path(shape, width=7)


def faces(kind):
    for expression in ('open', 'shut', 'happy', 'wide', 'hurt', 'dead'):
        body = ''.join(eye(kind, expression, x, side) for side, x in zip((-1, 1), EYES[kind]))
        draw(f'{kind}_eyes_{expression}', body, 'face', 80, 40)
    for mood in ('calm', 'angry', 'worried'):
        draw(f'{kind}_brows_{mood}', brows(kind, mood), 'face', 80, 50)
    for expression in ('smile', 'flat', 'frown', 'wave', 'teeth', 'tongue', 'oh', 'scream', 'grin', 'laugh') if kind in MOUTH else ():
        draw(f'{kind}_mouth_{expression}', mouth(kind, expression), 'face', 70, 90)


def extras():
    drop = 'M{0} {1}q18 22 4 33q-16 -8 -4 -33z'
    draw('sweat', path(drop.format(62, -262), '#8fdcff', width=5), 'face', 90)
    draw('tears', path(drop.format(58, -214), '#8fdcff', width=5) + path(drop.format(-24, -212), '#8fdcff', width=5), 'face', 90)


def wounds():
    """Nothing worse than this ever happens."""
    for name, bone, x, y, angle in (('plaster_head', 'head', -34, -214, 40), ('plaster_body', 'body', 22, -112, -24),
                                    ('plaster_arm', 'arm_front', -31, -126, 78), ('plaster_leg', 'leg_front', -27, -52, 12)):
        strip = f'<rect x="-21" y="-8" width="42" height="16" rx="7" fill="#f2c79a" stroke="{INK}" stroke-width="5"/>'
        pad = f'<rect x="-8" y="-5" width="16" height="10" rx="2" fill="#ffe8cf"/>'
        cross = f'<g transform="rotate(90)">{strip}</g>' if name == 'plaster_head' else ''
        draw(name, f'<g transform="translate({x} {y}) rotate({angle})">{cross}{strip}{pad}</g>', bone, 90)


# Weapons: they point right, and the hand holds them in the middle of the picture.

def bow(look, color):
    x, y = pixel('weapon')
    wood = COLORS['Wood']
    curve = f'M{x - 34} {y - 92}Q{x + 34} {y} {x - 34} {y + 92}'
    grip = f'M{x - 1} {y - 17}Q{x + 2} {y} {x - 1} {y + 17}'
    ends = f'M{x - 34} {y - 92}l-9 -6M{x - 34} {y + 92}l-9 6'
    stave = (path(curve + ends, width=28) + path(curve + ends, stroke=wood[0], width=12) +
             path(f'M{x - 22} {y - 70}Q{x + 5} {y - 30} {x + 3} {y - 20}', stroke=wood[2], width=4) + path(grip, stroke=color[0], width=13))
    for state, middle in (('ready', x - 36), ('drawn', x - 84)):
        string = f'M{x - 36} {y - 90}L{middle} {y}L{x - 36} {y + 90}'
        draw(f'bow_{state}_{look}', path(string, width=9) + path(string, stroke='#ffffff', width=4) + stave, 'weapon', 110, 120)
    shaft = path(f'M{x - 82} {y}H{x + 34}', width=15) + path(f'M{x - 82} {y}H{x + 30}', stroke=COLORS['Gold'][0], width=6)
    tip = path(f'M{x + 30} {y - 16}l32 16l-32 16z', COLORS['Metal'][2], width=7)
    feathers = path(f'M{x - 84} {y}l-13 -15h25l12 15zM{x - 84} {y}l-13 15h25l12 -15z', color[0], width=6)
    draw('arrow_' + look, shaft + tip + feathers, 'weapon', 110, 40)


def gun(name, look, color):
    x, y = pixel('weapon')
    metal, dark, wood = COLORS['Metal'], COLORS['Mask'], COLORS['Wood']
    stock = path(f'M{x - 70} {y - 8}h34l10 10h-14l-8 22h-18l2 -16l-10 4z', wood[0]) + flat(f'M{x - 64} {y - 1}h36v5h-38z', wood[1])

    def box(left, top, width, height, fill, corner=7):
        return (f'<rect x="{x + left}" y="{y + top}" width="{width}" height="{height}" rx="{corner}" fill="{fill}" stroke="{INK}" stroke-width="8"/>')

    bodies = {
        'sniper': box(10, -11, 62, 12, metal[0]) + box(64, -15, 14, 20, dark[2]) + box(-44, -16, 64, 24, color[0]) + box(-32, -36, 42, 15, dark[0]),
        'shotgun': box(0, -18, 62, 13, metal[0]) + box(0, -4, 62, 13, metal[1]) + box(-44, -20, 56, 30, color[0]) + box(16, 2, 30, 13, wood[0]),
        'gravity': (path(f'M{x + 34} {y - 10}Q{x + 56} {y - 40} {x + 76} {y - 20}M{x + 34} {y + 4}Q{x + 56} {y + 34} {x + 76} {y + 14}', width=20) +
                    path(f'M{x + 34} {y - 10}Q{x + 56} {y - 40} {x + 76} {y - 20}M{x + 34} {y + 4}Q{x + 56} {y + 34} {x + 76} {y + 14}', stroke=metal[0], width=6) +
                    circle(x + 58, y - 3, 12, COLORS['Gold'][0]) + box(-44, -22, 82, 34, color[0], 15) + circle(x - 4, y - 5, 9, COLORS['Gold'][2], 6)),
        'portal': (box(30, -20, 34, 32, COLORS['White'][0], 14) + ellipse(x + 64, y - 4, 8, 17, color[0]) + box(-46, -24, 84, 38, COLORS['White'][0], 17) +
                   flat(f'M{x - 40} {y + 1}h72q-2 9 -12 9h-48q-10 0 -12 -9z', COLORS['White'][1]) + circle(x - 2, y - 8, 10, color[0], 6)),
    }
    larger = f'<g transform="translate({x} {y}) scale(1.2) translate({-x} {-y})">{stock + bodies[name]}</g>'
    draw(f'{name}_{look}', larger, 'weapon', 120, 70)


def hammer():
    """Larger than it needs to be."""
    x, y = pixel('weapon')
    wood, gold, purple = COLORS['Wood'], COLORS['Gold'], ('#9a5cf0', '#6a35b8', '#cfadff')
    handle = path(f'M{x - 34} {y}H{x + 90}', width=28) + path(f'M{x - 34} {y}H{x + 90}', stroke=wood[0], width=13)
    block = (f'<rect x="{x + 68}" y="{y - 54}" width="84" height="108" rx="12" fill="{purple[0]}" stroke="{INK}" stroke-width="8"/>' +
             flat(f'M{x + 128} {y - 50}h20v100h-20z', purple[1]) + flat(f'M{x + 78} {y - 30}h8v60h-8z', purple[2]))
    points = ((math.sin(i * math.pi / 5) * r, -math.cos(i * math.pi / 5) * r) for i, r in enumerate((21, 10) * 5))
    star = path('M' + 'L'.join(f'{x + 108 + a:.1f} {y + b:.1f}' for a, b in points) + 'Z', '#fff', width=5)
    bands = ''.join(f'<rect x="{x + 62}" y="{y + top}" width="96" height="22" rx="8" fill="{gold[0]}" stroke="{INK}" stroke-width="8"/>' for top in (-66, 44))
    draw('hammer', handle + block + star + bands, 'weapon', 170, 76)


# A shape for each team, for whoever can't tell the colours apart. It is pinned on figures, and stands wherever else a team is meant.
MARKS = {'red': path('M0 -17L17 13H-17Z', '#ffffff', '#ffffff', 7), 'blue': circle(0, 0, 18, '#ffffff', 0),
         'green': path('M-16 0H16M0 -16V16', 'none', '#ffffff', 15)}


def mark(look, color):
    pictures['mark_' + look] = picture(circle(0, 0, 35, color[0]) + MARKS[look], (0, 0), (40, 40))


def every_picture():
    arms()
    shoe()
    head()
    hair()
    ropes()
    extras()
    wounds()
    hammer()
    bird_face()
    combed_mask('red', COLORS['Red'])
    for look, color in PLUMAGES.items():
        wings(look, color)
    for kind in EYES:
        faces(kind)
    for name in ('Red', 'Blue', 'Green', 'Violet'):
        color, look = COLORS[name], name.lower()
        legs(look, color)
        torso('enemy_' + look, color)
        stout_torso('enemy_' + look, color)
        horned_mask(look, color)
    for name in ('Red', 'Blue', 'Green'):
        color, look = COLORS[name], name.lower()
        torso('plain_' + look, color)
        mark(look, color)
        bow(look, color)
        for name in ('sniper', 'shotgun', 'gravity', 'portal'):
            gun(name, look, color)
    legs('white', COLORS['White'])
    torso('white', COLORS['White'])
    return pictures
