"""Heads and hair of costumes."""
import math

from drawing import circle, flat, path
from shading import ball, bar, solid
from wear import C, GOLD, WHITE, of, part, turned

HEAD = 'M-66 -226a66 66 0 1 0 132 0a66 66 0 1 0 -132 0Z'


def round_head(color):
    return solid(HEAD, color, move=(-3, -12))


@part
def box(c, k='Metal'):
    """A square head: tin, glass or gift paper."""
    d = 'M-62 -300H66Q82 -300 82 -284V-176Q82 -160 66 -160H-62Q-78 -160 -78 -176V-284Q-78 -300 -62 -300Z'
    color = c if k == 'team' else C[k]
    inside = extra = ''
    if k == 'Metal':
        inside = ''.join(circle(x, y, 4, C['Metal'][1], 0) for x in (-62, 66) for y in (-284, -176)) + path('M-26 -262H70V-158H-26Z', stroke=C['Metal'][1], width=5)
        extra = ball(-80, -232, 16, c)
    if k == 'team':
        inside = flat('M-34 -310h26v170h-26z', GOLD[0]) + path('M-34 -310v170M-8 -310v170', width=6)
        extra = solid('M-22 -304Q-70 -372 -96 -334Q-100 -300 -22 -304ZM-20 -304Q26 -372 54 -334Q60 -300 -20 -304Z', GOLD) + ball(-21, -308, 13, GOLD)
    if k == 'black':
        inside = flat('M-34 -282H56Q68 -282 68 -270V-190Q68 -178 56 -178H-34Q-46 -178 -46 -190V-270Q-46 -282 -34 -282Z', C['teal'][2])
        inside += circle(-61, -256, 7, GOLD[0], 0) + circle(-61, -232, 7, c[0], 0)
    return {'head': solid(d, color, inside, move=(-6, -12)) + extra}


@part
def bulb(c):
    """More forehead than anybody needs."""
    d = 'M0 -340C104 -340 108 -252 66 -210Q50 -160 4 -160Q-44 -160 -60 -210C-104 -252 -100 -340 0 -340Z'
    return {'head': solid(d, C['mint'], circle(-52, -268, 9, C['mint'][1], 0) + circle(-34, -296, 6, C['mint'][1], 0), move=(-5, -13),
                          light='M-52 -308Q-30 -324 0 -326')}


@part
def gourd(c):
    """Ribs, a stem and a leaf."""
    d = 'M0 -292C30 -304 104 -296 98 -222C96 -164 34 -152 0 -160C-34 -152 -96 -164 -94 -222C-98 -296 -30 -304 0 -292Z'
    ribs = path('M-30 -292Q-66 -224 -30 -160M34 -292Q74 -224 34 -160', stroke=C['orange'][1], width=6)
    stem = solid('M-14 -288Q-8 -316 -34 -332L-12 -344Q18 -322 16 -288Z', C['moss'], width=8)
    leaf = solid('M14 -300Q36 -340 84 -322Q66 -290 14 -300Z', C['moss'])
    return {'head': stem + leaf + solid(d, C['orange'], ribs, move=(-6, -12))}


@part
def cactus(c):
    """Two arms wave beside it."""
    arm = bar('M-50 -222H-96V-270', C['moss'], 24)
    arm2 = bar('M50 -236H100V-296', C['moss'][1:], 22)
    d = 'M-60 -156V-270Q-60 -350 2 -350Q66 -350 66 -270V-156Z'
    spikes = ''.join(path(f'M{x} {y}l5 8l5 -8', stroke=C['moss'][1], width=5) for x, y in ((-44, -196), (-46, -254), (-36, -306), (-2, -326), (34, -300), (-30, -226), (8, -286)))
    return {'crest': arm + arm2, 'head': solid(d, C['moss'], spikes, move=(-6, -8))}


@part
def pine(c):
    """A pineapple with its leaves."""
    d = 'M-70 -222Q-74 -302 0 -304Q76 -302 72 -222Q70 -152 0 -152Q-68 -152 -70 -222Z'
    net = ''.join(path(f'M{x} -140l120 -170M{x} -310l120 170', stroke=C['blond'][1], width=4) for x in range(-190, 80, 40))
    leaves = ''
    for angle, size, k in ((-62, .82, 1), (62, .82, 1), (-34, .98, 0), (34, .98, 0), (0, 1.12, 0)):
        leaves += turned(solid('M-24 -286Q-30 -334 2 -372Q32 -334 26 -286Z', (C['moss'][k], C['moss'][1], C['moss'][2])), angle, 0, -282, size)
    return {'head': leaves + solid(d, C['blond'], net, move=(-5, -12)) + solid('M10 -252a54 46 0 1 0 .1 0Z', C['blond'], width=0, move=(0, 0))}


# Hair

@part
def wave(c, k='blond'):
    """A fringe like a breaking wave."""
    d = 'M-72 -196C-104 -330 8 -360 102 -318C70 -318 64 -302 78 -270C62 -262 50 -270 44 -280C36 -258 -24 -270 -40 -244Q-50 -206 -72 -196Z'
    return {'hair': solid(d, of(c, k), light='M-58 -262Q-44 -306 10 -318')}


@part
def bob(c, k='brown'):
    """To the chin."""
    d = 'M-78 -158Q-108 -308 2 -310Q92 -308 84 -204Q76 -246 44 -268Q0 -250 -30 -262Q-26 -190 -40 -156Q-60 -146 -78 -158Z'
    behind = solid('M-60 -170Q-80 -300 0 -300Q92 -300 92 -160Q70 -146 50 -160Z', (of(c, k)[1],) * 3)
    return {'crest': behind, 'hair': solid(d, of(c, k), light='M-62 -246Q-50 -286 -8 -294')}


@part
def tail(c, k='brown'):
    """A plait that swings, and a parting."""
    swing = solid('M-40 -290Q-104 -316 -122 -252Q-134 -206 -112 -160Q-92 -180 -92 -212Q-88 -250 -48 -254Z', of(c, k), path('M-124 -236l34 12M-130 -204l34 8', width=5))
    d = 'M-70 -208C-84 -322 76 -330 76 -216C66 -246 50 -262 30 -272C0 -252 -40 -262 -56 -222Z'
    return {'crest': swing, 'hair': solid(d, of(c, k), light='M-46 -272Q-26 -296 8 -296')}


@part
def curls(c, k='brown', size=1):
    """As round as it is big."""
    points = [(112 * math.sin(i * math.pi / 6.5), -252 - 104 * math.cos(i * math.pi / 6.5)) for i in range(-5, 6)]
    d = 'M-70 -180' + ''.join(f'A34 34 0 0 1 {x:.0f} {y:.0f}' for x, y in points) + 'A34 34 0 0 1 76 -180Z'
    front = 'M-66 -214Q-72 -250 -50 -262Q-40 -284 -16 -278Q4 -292 24 -278Q48 -284 54 -264Q72 -252 66 -222Q80 -300 0 -304Q-84 -300 -66 -214Z'
    return {'crest': turned(solid(d, of(c, k), move=(-8, -10)), 0, 2, -232, float(size)), 'hair': flat(front, of(c, k)[0]) + path('M-66 -214Q-72 -250 -50 -262Q-40 -284 -16 -278Q4 -292 24 -278Q48 -284 54 -264Q72 -252 66 -222')}


@part
def mohawk(c):
    """Five spikes of the team's colour."""
    d = 'M-72 -214L-118 -268L-74 -270L-96 -338L-44 -312L-34 -384L6 -326L44 -378L50 -312L96 -330L66 -262Q30 -284 -10 -280Q-50 -270 -72 -214Z'
    return {'hair': solid(d, c, light='M-60 -268Q-30 -300 10 -304')}


@part
def puffs(c, k='snow'):
    """Nothing on top, much at the sides."""
    left = 'M-44 -190Q-70 -172 -88 -192Q-120 -192 -116 -222Q-136 -248 -106 -262Q-98 -292 -66 -280Q-44 -284 -44 -256Z'
    right = 'M54 -196Q80 -180 92 -204Q118 -210 110 -236Q122 -264 92 -270Q76 -290 54 -272Z'
    return {'crest': solid(right, of(c, k)), 'hair': solid(left, of(c, k))}


@part
def wig(c):
    """Powdered, with rolls, and a bow of the team's colour behind."""
    k = WHITE
    top = 'M-72 -232Q-84 -334 -8 -348Q76 -348 78 -252Q66 -282 40 -284Q6 -296 -18 -276Q-50 -262 -52 -228Z'
    rolls = ''.join(solid(f'M-86 {y}h44q14 0 14 14t-14 14h-44q-14 0 -14 -14t14 -14Z', k, path(f'M-48 {y + 14}h-6', width=5)) for y in (-236, -208, -180))
    bow = path('M-84 -196L-132 -226V-164ZM-84 -196L-60 -170L-96 -150Z', c[0])
    return {'crest': bow, 'hair': solid(top, k, light='M-54 -280Q-40 -320 -4 -326') + rolls}
