"""Ears and feathers, beards and glasses, and what is worn on the body and on the back."""
import math

from drawing import INK, circle, flat, path
from parts import trunk
from shading import ball, bar, ring as hole, solid
from wear import C, GOLD, METAL, WHITE, WOOD, body, mirrored, of, part, turned


@part
def feather(c):
    drawing = path('M24 -294Q58 -340 112 -322Q92 -314 88 -302Q70 -304 52 -280Z', GOLD[0])
    return {'crest': drawing + path('M38 -290Q62 -316 92 -316', stroke=GOLD[1], width=5)}


@part
def plume(c, size=1):
    drawing = path('M20 -290Q14 -342 -34 -340Q-74 -336 -86 -300Q-58 -318 -36 -308Q-12 -298 6 -286Z', c[0])
    return {'crest': turned(drawing + path('M2 -302Q-22 -326 -54 -322', stroke=c[1], width=6), 0, 20, -290, float(size))}


@part
def flower(c, k='pink', x=0):
    leaves = ''.join(turned(solid('M-11 -334Q-18 -362 0 -370Q18 -362 11 -334Z', of(c, k), width=7), i * 72, 0, -326) for i in range(5))
    return {'beard': f'<g transform="translate({52 + float(x)} {36 + float(x) * .8:g})">{leaves}{circle(0, -326, 11, GOLD[0], 7)}</g>'}


@part
def antennae(c, k='team'):
    color = c if k == 'team' else C[k]
    return {'crest': path('M-18 -290Q-24 -350 -66 -362M26 -290Q34 -352 76 -366', width=10) + ball(-70, -364, 16, color) + ball(80, -368, 16, color)}


@part
def roundears(c):
    ear = ball(-66, -298, 36, c) + circle(-66, -298, 17, c[2], 0)
    return {'crest': ear + mirrored(ear, 2)}


@part
def longears(c):
    """One stands, one has given up."""
    up = 'M-54 -280Q-86 -392 -44 -414Q-6 -404 -14 -286Z'
    bent = 'M18 -288Q22 -380 66 -392Q118 -396 128 -332Q120 -310 104 -318Q92 -350 72 -348Q54 -330 58 -282Z'
    return {'crest': solid(up, c, flat('M-46 -290Q-62 -370 -42 -394Q-24 -376 -28 -290Z', C['pink'][2])) + solid(bent, c)}


@part
def bigears(c):
    """Ears like sails and a trunk that waves."""
    left = 'M-60 -280Q-140 -330 -146 -236Q-144 -170 -96 -176Q-70 -180 -60 -200Z'
    right = 'M64 -280Q142 -326 146 -240Q142 -180 100 -186Q74 -190 64 -206Z'
    trunk = path('M6 -296Q-4 -366 40 -372Q72 -372 72 -344', width=42) + path('M6 -296Q-4 -366 40 -372Q72 -372 72 -344', stroke=c[0], width=26)
    return {'crest': solid(left, c, flat('M-70 -262Q-120 -296 -126 -236Q-122 -196 -92 -196Z', C['pink'][2])) + solid(right, c, flat('M74 -262Q122 -292 126 -240Q122 -204 96 -204Z', C['pink'][2])), 'beard': trunk + path('M8 -318h18M14 -346l18 8', stroke=c[1], width=5)}


@part
def frogeyes(c):
    eyes = ''.join(ball(x, -324, 34, c) + circle(x + 5, -326, 20, '#ffffff', 6) + circle(x + 11, -324, 9, INK, 0) for x in (-56, 68))
    return {'beard': eyes}


@part
def fin(c):
    """A fin behind, teeth around the face, and two eyes of its own."""
    d = 'M-20 -296Q-52 -362 -128 -388Q-104 -330 -112 -280Q-92 -268 -70 -240Z'
    teeth = ''
    for a in (-1.3, -.85, -.4, .05, .5, .95, 1.4):
        def at(b, r):
            return f'{20 + (54 - r) * math.sin(b):.0f} {-212 - (46 - r) * math.cos(b):.0f}'
        teeth += path(f'M{at(a - .2, -3)}L{at(a, 19)}L{at(a + .2, -3)}Z', '#ffffff', width=5)
    eyes = ''.join(circle(x, -284, 13, '#ffffff', 6) + circle(x + 3, -282, 6, INK, 0) for x in (-12, 48))
    return {'crest': solid(d, c), 'beard': teeth + eyes}


@part
def plates(c):
    """A row of them down to the tail."""
    result = ''
    for angle, size in ((-128, .85), (-92, 1.05), (-54, 1.2), (-14, 1.25), (26, 1)):
        result += turned(solid('M-30 -296Q-20 -330 0 -350Q20 -330 30 -296Z', GOLD), angle, 0, -226, size)
    return {'crest': result}


@part
def horn(c):
    """An ice-cream cone, upside down, and a mane."""
    mane = solid('M-40 -300Q-92 -320 -98 -276Q-130 -262 -112 -230Q-134 -204 -104 -184Q-110 -156 -74 -154L-60 -220Z', C['pink'])
    d = 'M12 -304L50 -410L74 -298Q44 -284 12 -304Z'
    waffle = path('M10 -330L80 -300M20 -360L84 -326M80 -346L20 -310M70 -376L14 -330', stroke=C['bread'][1], width=4)
    ear = solid('M-40 -296Q-58 -340 -30 -352Q-6 -336 -8 -300Z', c)
    return {'crest': mane + ear, 'beard': solid(d, C['bread'], waffle) + solid('M2 -300Q6 -322 42 -318Q82 -318 84 -296Q76 -282 62 -290Q48 -272 34 -290Q14 -280 2 -300Z', C['cream'])}


# Faces

@part
def moustache(c, k='brown', size=1):
    d = 'M34 -204C18 -220 -6 -210 -30 -190C-10 -176 18 -178 34 -190C50 -178 76 -178 94 -194C74 -212 50 -220 34 -204Z'
    return {'worn': turned(solid(d, C[k], move=(-3, -6)), 0, 34, -198, float(size))}


@part
def beard(c, k='snow'):
    d = 'M-66 -224Q-88 -146 -40 -134Q-20 -108 8 -124Q40 -106 56 -132Q102 -150 72 -222Q62 -196 38 -204Q10 -212 -16 -196Q-48 -188 -66 -224Z'
    return {'beard': solid(d, C[k], path('M-40 -162q10 14 22 6M54 -158q8 10 14 0', stroke=C[k][1], width=6))}


@part
def glasses(c, k='Gold'):
    lens = ''.join(circle(x, -221, r, C['teal'][2] + '55' if k != 'pink' else C['pink'][0] + '66', 0) for x, r in ((10, 22), (54, 20)))
    rims = ''.join(f'<circle cx="{x}" cy="-221" r="{r}" fill="none" stroke="{INK}" stroke-width="15"/><circle cx="{x}" cy="-221" r="{r}" fill="none" stroke="{of(c, k)[0]}" stroke-width="6"/>' for x, r in ((10, 22), (54, 20)))
    return {'worn': lens + path('M-14 -224L-58 -234', width=8) + rims}


@part
def carrot(c):
    return {'worn': solid('M36 -216Q96 -214 122 -198Q90 -192 38 -188Q26 -202 36 -216Z', C['orange'], path('M64 -214v8M86 -200v8', stroke=C['orange'][1], width=4))}


# Bodies

@body
def shirt(c, shape):
    return trunk(shape, c)


@body
def belt(c, shape):
    line = 'M-90 -104Q0 -66 90 -104'
    return trunk(shape, c, path(line, width=20) + path(line, stroke=WOOD[1], width=9) + path('M10 -94h18v18h-18z', GOLD[0], width=6))


@body
def armour(c, shape):
    cross = flat('M-8 -154h18v24h24v17h-24v36h-18v-36h-24v-17h24z', c[0])
    return trunk(shape, METAL, cross + path('M-60 -92Q0 -72 60 -92', width=7))


@body
def robe(c, shape):
    line = 'M-90 -104Q0 -66 90 -104'
    moon = flat('M18 -150a17 17 0 1 0 10 27a21 21 0 0 1 -10 -27z', GOLD[2])
    return trunk(shape, c, path(line, width=20) + path(line, stroke=GOLD[0], width=8) + moon)


@body
def suit(c, shape):
    return trunk(shape, c, path('M4 -152l-22 34h16l-10 30l32 -40h-16l14 -24z', GOLD[0], width=6))


@body
def stripes(c, shape, k='snow'):
    lines = ''.join(path(f'M-94 {y - 6}Q0 {y + 22} 94 {y - 6}', stroke=C[k][0], width=12) for y in (-152, -124, -96))
    return solid(shape, c, lines, move=(-2, -24))


@body
def jacket(c, shape, k='team'):
    """Two rows of buttons and a collar; white over the team's colour for those who need to be clean."""
    inner = '#ffffff' if k == 'team' else c[0]
    lapels = flat('M-26 -184L8 -130L40 -184Z', inner) + path('M-30 -184L8 -128L44 -184M8 -128V-50', width=6)
    buttons = ''.join(circle(x, y, 6, GOLD[0], 4) for x in (-14, 30) for y in (-112, -88))
    return solid(shape, of(c, k), lapels + buttons, move=(-2, -24))


# Around the neck

@part
def scarf(c, k='team'):
    color = c if k == 'team' else C[k]
    end = solid('M-44 -158L-92 -130L-84 -96L-62 -108L-44 -94L-30 -140Z', color)
    return {'neck': end + bar('M-46 -160Q0 -132 48 -162', color, 20)}


@part
def ruff(c, k='snow'):
    d = 'M-78 -158Q-92 -176 -66 -180H70Q94 -176 80 -156Q72 -134 56 -146Q44 -124 28 -140Q14 -120 0 -138Q-16 -120 -28 -140Q-46 -124 -56 -146Q-72 -136 -78 -158Z'
    return {'neck': solid(d, C[k])}


# On the back

@part
def quiver(c):
    strap = path('M-62 -150L-84 -88L-50 -76L-34 -138Z', WOOD[0]) + flat('M-80 -94L-78 -100L-46 -89L-48 -82Z', WOOD[1])
    fletching = ''.join(path(f'M{x} {y}l-6 -30l-13 4l8 34z', fill, width=6) for x, y, fill in
                        ((-36, -140, c[0]), (-48, -144, WHITE[0]), (-58, -146, c[0])))
    return {'back': fletching + strap}


@part
def cape(c, k='Gold'):
    color = c if k == 'team' else C[k]
    return {'back': solid('M-34 -168Q-86 -150 -118 -44L-88 -54L-66 -34L-44 -52L-24 -36L8 -54L44 -40L70 -60L34 -168Z', color)}


@part
def tank(c):
    one = solid('M-104 -196Q-104 -222 -84 -222Q-62 -222 -62 -196V-92H-104Z', c, light='M-92 -186V-120') + path('M-84 -224V-240H-50', width=9)
    return {'back': one}


@part
def pack(c, k='Wood'):
    """Packed for a year, for an afternoon."""
    roll_ = solid('M-128 -262H-50Q-34 -262 -34 -244T-50 -226H-128Q-144 -226 -144 -244T-128 -262Z', c, circle(-128, -244, 8, c[1], 0))
    d = 'M-128 -222H-36V-84H-112Q-136 -84 -136 -110V-206Q-136 -222 -128 -222Z'
    return {'back': roll_ + solid(d, C[k], path('M-140 -176H-30', width=6) + path('M-108 -140h36v36h-36z', C[k][2], width=6)) + path('M-138 -160q-18 8 -14 30', width=8) + circle(-150, -118, 14, METAL[0])}


@part
def board(c):
    """Taller than its owner."""
    d = 'M-104 -30Q-134 -200 -84 -376Q-30 -206 -56 -30Z'
    return {'back': turned(solid(d, c, flat('M-140 -240H0V-210H-140ZM-140 -196H0V-186H-140Z', '#ffffff') + path('M-82 -380V-20', stroke=c[2], width=5)), -7, -80, -150)}


@part
def wings(c):
    """As thin as soap bubbles."""
    k = (c[2], c[0], '#ffffff')
    left = solid('M-30 -150Q-70 -270 -136 -262Q-166 -210 -110 -170Q-150 -150 -128 -104Q-80 -84 -30 -124Z', k, path('M-40 -146Q-90 -190 -124 -236M-40 -134Q-80 -140 -112 -124', stroke='#ffffff', width=5))
    return {'back': left + mirrored(left, 4)}


@part
def shell(c):
    """Home is where you are."""
    d = 'M-30 -76H-126Q-176 -116 -164 -186Q-140 -262 -72 -252Q-14 -236 -14 -150Z'
    spiral = path('M-30 -84Q-150 -60 -150 -166Q-136 -236 -80 -230Q-40 -214 -52 -164Q-72 -128 -106 -146Q-120 -172 -94 -190', width=8)
    return {'back': solid(d, c, spiral)}


@part
def key(c):
    """Three turns last a day."""
    return {'back': path('M-40 -130H-92', width=22) + path('M-40 -130H-92', stroke=GOLD[1], width=8) + solid('M-92 -130Q-96 -182 -128 -176Q-156 -160 -136 -130Q-156 -100 -128 -84Q-96 -78 -92 -130Z' + hole(-119, -152, 9, 11) + hole(-119, -108, 9, 11), GOLD)}
