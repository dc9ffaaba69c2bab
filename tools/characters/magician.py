"""The boss of the aiming modes: a conjurer who makes himself vanish. He is built like every figure, only larger."""
from dataclasses import replace

import motions as m
import tub
from animations import faces
from boss import health_bar
from drawing import COLORS, circle, flat, path, within
from figures import stand, target
from parts import draw, horns, legs, mask, torso
from pose import FACE, Attitude, clip
from rig import BOXES, HORNED_HEAD, pixel
from skins import clothes

SIZE = 1.6
PURPLE, GOLD, WHITE = tub.PURPLE, COLORS['Gold'], COLORS['White']
BLACK = ('#3a3f63', '#2b2f4d', '#6a71a3')


def top_hat():
    crown = 'M-46 -286L-56 -382Q0 -396 56 -382L46 -286Q0 -272 -46 -286Z'
    brim = 'M-92 -284Q-84 -304 -46 -292Q0 -280 46 -292Q84 -304 92 -284Q52 -262 0 -262Q-52 -262 -92 -284Z'
    inside = flat('M14 -400H70V-270H20Z', BLACK[1]) + flat('M-44 -376L-36 -300L-27 -298L-34 -378Z', BLACK[2]) + flat('M-70 -322Q0 -304 70 -322V-296Q0 -278 -70 -296Z', PURPLE[0])
    return path(crown, BLACK[0]) + within('p', path(crown), inside) + path(crown) + path(brim, BLACK[0]) + flat('M-76 -282Q0 -262 76 -282L72 -276Q0 -256 -72 -276Z', BLACK[2])


def star_hat():
    cone = 'M-64 -262Q-40 -320 -58 -392Q-56 -416 -34 -402Q44 -352 66 -262Q0 -286 -64 -262Z'
    brim = 'M-98 -250Q-60 -284 0 -286Q60 -284 98 -250Q50 -262 0 -262Q-50 -262 -98 -250Z'
    star = 'l6 13l14 2l-10 10l2 14l-12 -7l-12 7l2 -14l-10 -10l14 -2z'
    inside = flat('M14 -380Q50 -320 60 -256H90V-380Z', PURPLE[1])
    return path(cone, PURPLE[0]) + within('q', path(cone), inside) + path(cone) + path(f'M-14 -350{star}M10 -306{star}', GOLD[0], width=5) + path(brim, PURPLE[1])


def moustache():
    twirl = 'M14 -201Q-6 -188 -22 -200Q-32 -208 -26 -217M22 -201Q42 -188 58 -200Q68 -208 62 -217'
    return path(twirl, width=16) + path(twirl, stroke=COLORS['Hair'][0], width=6)


def white_beard():
    beard = 'M-44 -198Q-46 -140 18 -106Q70 -146 66 -198Q50 -176 18 -180Q-20 -176 -44 -198Z'
    return path(beard, WHITE[0], width=7) + path('M-12 -160Q-4 -140 8 -130M40 -160Q34 -142 26 -132', stroke=WHITE[1], width=6)


def draw_costumes():
    mask('conjurer', BLACK, horns(), top_hat() + moustache(), (110, 300))
    mask('sorcerer', PURPLE, horns(), star_hat() + white_beard(), (110, 320))
    bow_tie = path('M0 -158L-22 -170V-146ZM0 -158L22 -170V-146Z', PURPLE[0], width=6) + circle(0, -158, 6, PURPLE[2], 5)
    torso('conjurer', BLACK, flat('M-22 -180H22L0 -96Z', '#ffffff') + bow_tie)
    torso('sorcerer', PURPLE, path('M-60 -96Q0 -74 60 -96', width=20) + path('M-60 -96Q0 -74 60 -96', stroke=GOLD[0], width=8))
    for look, outer, inner in (('conjurer', BLACK, '#c93a62'), ('sorcerer', PURPLE, GOLD[0])):
        legs(look, outer)
        cape = 'M-56 -176Q-98 -120 -104 -26Q-78 -40 -62 -24Q-34 -38 0 -24Q34 -38 62 -24Q78 -40 104 -26Q98 -120 56 -176Z'
        lining = flat('M-40 -176Q-70 -110 -74 -20H74Q70 -110 40 -176Z', inner)
        collar = path('M-40 -150L-78 -214L-22 -176ZM40 -150L78 -214L22 -176Z', inner)
        draw('cape_' + look, path(cape, outer[1]) + within('e', path(cape), lining) + path(cape) + collar, 'body', 120, 150)
    x, y = pixel('weapon')
    wand = f'M{x - 22} {y}H{x + 62}'
    draw('wand', path(wand, width=20) + path(wand, stroke=BLACK[0], width=7) + path(f'M{x + 48} {y}H{x + 62}', stroke='#ffffff', width=9), 'weapon', 90, 40)


def costume(look):
    return clothes('torso_' + look, look, hat={'hat': look}, back={'back': 'cape_' + look}, weapon={'ready': 'wand'}, grip={'hand': 'hand_back'})


COSTUMES = {'Conjurer': costume('conjurer'), 'Sorcerer': costume('sorcerer')}


def flourish(t):
    """Ta-da! And a bow."""
    up = m.through(t, (0, 0.0), (0.2, 1.1), (0.35, 1.0), (0.9, 1.0), (1.15, 0.0))
    down = m.through(t, (0, 0.0), (0.95, 0.0), (1.3, 1.0), (1.6, 1.0), (2.0, 0.0))
    return Attitude(hip=(-1.0 * down, -0.3 - 0.6 * down), lift=1.2 * up * (1 - up) * 4, lean=6 * up - 34 * down, nod=9 * up - 10 * down,
                    front=(-20 - 95 * up + 50 * down, 18 - 10 * up), back=(24 + 95 * up + 20 * down, 18 - 10 * up), front_foot=(-0.9, 0, 0), back_foot=(0.9, 0, 0),
                    crest=8 * up, eyes=m.shown(t, (0, 'open'), (0.2, 'happy'), (0.95, 'shut'), (1.8, 'open')), mouth=m.shown(t, (0, 'grin'), (0.2, 'laugh'), (1.2, 'smile')))


def tap_foot(t):
    """He has other appointments."""
    tap = max(0, m.wave(t, 0.4))
    return replace(m.idle(t), front_hand=(1.6, 11.2), back_hand=(5.4, 12.2), back_foot=(1, 0, 16 * tap), nod=3, brows='angry', mouth='flat', eyes=m.blink(t, 0.7))


def outraged(t):
    blow = m.swing(t, 0, 0.5, 0.25)
    return replace(m.rage(t), lean=-9 + 22 * blow, nod=-4 + 14 * blow, eyes=m.shown(t, (0, 'hurt'), (0.3, 'open')), mouth=m.shown(t, (0, 'scream'), (0.3, 'teeth')))


def animations():
    return {
        'idle': clip(m.idle, 2.4, FACE, True),
        'idle_impatient': clip(tap_foot, 2, FACE),
        'greet': clip(flourish, 2, FACE),
        'angry': clip(outraged, 1.2, FACE),
        'laugh': clip(m.laugh, 1.6, FACE, moves=()),
        'cheer': clip(m.jubilation, 0.8, FACE, True),
        'defeat': clip(m.slump, 2.4, FACE),
        **faces(),
    }


def template(index):
    outlines = {bone: [(SIZE * x, SIZE * y) for x, y in outline] for bone, outline in (BOXES | {'head': HORNED_HEAD}).items()}
    result = target('EnemyBoltwingBoss', index, 'magician', outlines=outlines, healthBar='@HealthBar', centerRoot='@Center',
                    stageChangeRoot='@Circle', limbsRoot='@Limbs')
    result['components'][1:] = stand(8 * SIZE, 22 * SIZE)
    figure = result['children'][0]
    figure['scale'] = [SIZE, SIZE, 1]
    result['children'] += [
        {'name': 'Center', 'position': [0, 20]},
        {'name': 'Circle', 'active': False, 'components': [{'type': 'SpriteRenderer', 'sprite': 'art/bosses/circle', 'sortingLayer': 'LevelObject', 'sortingOrder': -1}]},
        health_bar(68) | {'position': [10, 68]},
    ]
    return result
