"""Hats, and all else that is put over a head."""
import math

from drawing import INK, circle, ellipse, flat, path, within
from shading import ball, ring as hole, solid
from wear import C, GOLD, METAL, WHITE, WOOD, part, turned


@part
def hood(c):
    base, shade, light = c
    shape = 'M-70 -206C-84 -322 72 -330 73 -224C40 -260 -18 -266 -42 -246C-56 -236 -60 -220 -70 -206Z'
    inside = flat('M-80 -200C-70 -300 60 -290 80 -215L80 -240C40 -276 -20 -282 -50 -262C-62 -250 -66 -226 -80 -200Z', shade)
    inside += flat('M-46 -272Q-26 -298 8 -298L4 -289Q-22 -288 -40 -268Z', light)
    return {'hat': path(shape, base) + within('o', path(shape), inside) + path(shape)}


@part
def helmet(c):
    steel, dark, light = METAL
    shape = 'M-71 -206C-82 -318 74 -322 74 -222V-204H58C60 -240 20 -252 -14 -250C-40 -248 -48 -226 -48 -200Z'
    inside = flat('M-80 -196C-66 -270 60 -280 80 -216V-252C40 -292 -44 -286 -80 -236Z', dark)
    inside += flat('M-48 -268Q-28 -294 6 -295L3 -285Q-22 -284 -40 -262Z', light)
    visor = path('M-8 -262Q40 -270 80 -234L70 -222Q34 -246 -8 -244Z', steel, width=7)
    rivets = ''.join(circle(x, y, 4, GOLD[0], 4) for x, y in ((-58, -216), (-50, -240)))
    return {'hat': path(shape, steel) + within('k', path(shape), inside) + path(shape) + visor + rivets}


@part
def pointed(c):
    base, shade, light = c
    cone = 'M-56 -244Q-34 -300 -44 -352Q-46 -372 -26 -362Q50 -322 64 -240Q0 -266 -56 -244Z'
    edge = 'M-92 -232Q-60 -262 4 -264Q72 -262 98 -226Q62 -238 4 -240Q-56 -240 -92 -232Z'
    inside = flat('M10 -330Q40 -300 50 -240H90V-340Z', shade) + flat('M-34 -290Q-30 -320 -32 -346L-24 -344Q-22 -318 -24 -288Z', light)
    star = path('M6 -306l6 13l14 2l-10 10l2 14l-12 -7l-12 7l2 -14l-10 -10l14 -2z', GOLD[0], width=5)
    return {'hat': path(cone, base) + within('w', path(cone), inside) + path(cone) + star + path(edge, shade)}


@part
def cowl(c):
    """A mask and two golden wings."""
    base, shade, light = c
    wings = path('M-54 -262l-34 -14l8 -6l-26 -20l14 -2l-18 -28q40 4 66 36z', GOLD[0])
    wings += path('M58 -266l30 -16l-7 -6l22 -20l-13 -2l15 -26q-36 6 -58 36z', GOLD[1])
    shape = 'M-66 -196C-88 -318 70 -328 72 -222L66 -206Q30 -216 -2 -204Q-10 -184 -26 -176Q-52 -176 -66 -196Z'
    inside = flat('M-90 -190C-60 -250 40 -262 80 -214V-246C40 -282 -40 -276 -90 -226Z', shade)
    inside += flat('M-44 -272Q-26 -296 8 -297L4 -287Q-20 -286 -38 -266Z', light)
    band = flat('M-80 -238Q0 -252 80 -240V-204Q20 -214 -80 -206Z', C['Mask'][0])
    return {'hat': wings + path(shape, base) + within('b', path(shape), inside + band) + path(shape)}


@part
def toque(c):
    puff = 'M-52 -284C-104 -290 -100 -350 -54 -350C-50 -398 36 -402 48 -354C98 -358 106 -294 60 -284Z'
    band = 'M-62 -246L-56 -296Q4 -312 62 -296L68 -246Q4 -268 -62 -246Z'
    return {'hat': solid(puff, WHITE, path('M-20 -300V-330M22 -300V-334', stroke=WHITE[1], width=6)) + solid(band, c)}


@part
def brim(c, k='straw'):
    """Wide and flat; straw or felt."""
    color = c if k == 'team' else C[k]
    edge = 'M-116 -262Q-108 -284 4 -284Q116 -284 124 -262Q120 -240 4 -246Q-112 -240 -116 -262Z'
    crown = 'M-56 -272Q-62 -338 4 -340Q70 -338 64 -272Q4 -258 -56 -272Z'
    ribbon = flat('M-70 -300Q4 -280 80 -300V-250H-70Z', GOLD[0] if k == 'team' else c[0]) + path('M-70 -300Q4 -280 80 -300', width=7)
    return {'hat': solid(edge, color) + solid(crown, color, ribbon)}


@part
def stetson(c):
    edge = 'M-122 -292Q-92 -262 4 -264Q100 -262 128 -296Q124 -236 4 -240Q-118 -236 -122 -292Z'
    crown = 'M-54 -262Q-64 -344 -34 -348Q4 -322 40 -350Q72 -344 64 -262Q4 -250 -54 -262Z'
    return {'hat': solid(crown, c, flat('M-70 -286Q4 -268 80 -286V-250H-70Z', WOOD[1])) + solid(edge, c)}


@part
def bicorne(c):
    d = 'M-124 -238Q-110 -300 -56 -330Q4 -362 60 -330Q116 -300 128 -236Q70 -276 4 -276Q-62 -276 -124 -238Z'
    bone = path('M-18 -306H28M-18 -306l-7 -7M-18 -306l-7 7M28 -306l7 -7M28 -306l7 7', stroke='#ffffff', width=9)
    return {'hat': solid(d, c, bone) + path('M-116 -244Q-62 -288 4 -288Q70 -288 120 -242', stroke=GOLD[0], width=6)}


@part
def ironcap(c):
    """Without horns: they are being polished."""
    d = 'M-72 -244Q-74 -330 2 -330Q80 -330 78 -244Q4 -262 -72 -244Z'
    nose = path('M29 -262V-224', width=16) + path('M29 -262V-224', stroke=METAL[0], width=7)  # between the eyes
    band = solid('M-76 -238V-264Q4 -282 82 -264V-238Q4 -256 -76 -238Z', METAL)
    return {'hat': solid(d, c, path('M2 -334V-270', stroke=METAL[0], width=14)) + ball(2, -338, 12, METAL) + nose + band}


@part
def kabuto(c):
    """Guards at the sides, and in front a fan, for it gets hot in there."""
    fan = 'M12 -282L-62 -352Q8 -418 92 -352Z'
    ribs = path('M12 -282L-22 -378M12 -282L12 -390M12 -282L50 -378', stroke=GOLD[1], width=5)
    left = 'M-60 -276L-126 -196Q-96 -172 -60 -186Z'
    right = 'M64 -276L122 -206Q100 -186 72 -196Z'
    cap = 'M-74 -240Q-76 -322 4 -322Q82 -322 80 -240Q4 -264 -74 -240Z'
    return {'crest': solid(right, c), 'hat': solid(fan, GOLD, ribs) + solid(left, c, path('M-120 -218Q-86 -206 -50 -216M-100 -246Q-76 -236 -50 -240', stroke=c[1], width=6)) + solid(cap, c) + solid('M-78 -232V-254Q4 -280 84 -254V-232Q4 -256 -78 -232Z', C['black'])}


@part
def headcloth(c):
    """Stripes, and a rubber duck where the snake should be."""
    d = 'M-76 -246Q-82 -318 4 -318Q86 -318 82 -246L116 -160Q96 -146 74 -152L62 -238Q4 -268 -50 -240L-62 -146Q-90 -138 -118 -152Z'
    stripes = ''.join(path(f'M-130 {y}Q4 {y - 26} 130 {y}', stroke=GOLD[0], width=10) for y in range(-290, -120, 24))
    duck = solid('M10 -288Q0 -318 20 -326Q40 -330 44 -312L60 -308L44 -300Q42 -288 34 -284Z', C['blond'], width=7) + circle(28, -312, 3.500, INK, 0)
    return {'hat': solid(d, c, stripes) + duck}


@part
def wrap(c):
    """Only the eyes look out; the knot flies behind."""
    d = 'M-76 -226a78 78 0 1 1 156 0a78 78 0 1 1 -156 0Z' + 'M-14 -242Q26 -252 62 -242Q70 -222 62 -204Q26 -196 -14 -204Z'
    ends = solid('M-60 -240Q-110 -280 -140 -256Q-122 -244 -134 -226Q-100 -232 -64 -218Z', c) + solid('M-60 -226Q-110 -226 -130 -186Q-108 -188 -98 -174Q-80 -200 -58 -206Z', c)
    return {'crest': ends, 'hat': solid(d, c, move=(-4, -12))}


@part
def cone(c):
    """A traffic cone with two white bands."""
    d = 'M-58 -262L-18 -388Q4 -402 26 -388L66 -262Z'
    bands = flat('M-80 -300H90V-278H-80ZM-60 -352H70V-328H-60Z', '#ffffff')
    foot = 'M-92 -272H100Q108 -272 108 -264V-254Q4 -262 -100 -254V-264Q-100 -272 -92 -272Z'
    return {'hat': solid(d, c, bands) + solid(foot, c)}


@part
def gnomecap(c):
    d = 'M-76 -240Q-56 -290 -44 -330Q-28 -392 22 -396Q46 -396 34 -370Q48 -300 80 -240Q4 -272 -76 -240Z'
    return {'hat': solid(d, c, path('M-26 -330Q0 -322 16 -330M-40 -296Q-10 -286 10 -292', stroke=c[1], width=7))}


@part
def jester(c):
    """Three points, three bells."""
    left = 'M-70 -238Q-66 -318 0 -318Q-60 -352 -100 -310Q-132 -270 -116 -236Q-92 -262 -70 -238Z'
    right = 'M74 -240Q74 -318 8 -318Q62 -352 104 -310Q138 -270 122 -236Q98 -262 74 -240Z'
    mid = 'M-44 -262Q-40 -340 12 -392Q38 -350 50 -262Q4 -280 -44 -262Z'
    bells = ''.join(ball(x, y, 14, GOLD) for x, y in ((-118, -226), (126, -226), (14, -398)))
    band = solid('M-74 -234Q-70 -262 -60 -270Q4 -290 68 -270Q78 -258 78 -234Q4 -264 -74 -234Z', GOLD)
    return {'hat': solid(left, c) + solid(right, WHITE) + solid(mid, c) + band + bells}


@part
def sheet(c):
    """A bed sheet from head to knee, with two holes cut in it."""
    d = 'M-76 -222Q-78 -312 2 -312Q86 -312 84 -222Q86 -170 104 -84L78 -66L50 -86L22 -62L-8 -84L-38 -62L-66 -84L-96 -68Q-78 -170 -76 -222Z'
    dots = ''.join(circle(x, y, 9, c[0], 0) for x, y in ((-48, -262), (-6, -290), (-54, -196), (-8, -152), (46, -150), (-50, -112), (10, -104), (72, -112), (54, -274)))
    return {'hat': solid(d, (c[2], c[0], WHITE[0]), dots) + flat(hole(14, -220, 17, 21) + hole(46, -220, 15, 20), C['sand'][0])}


@part
def roll(c):
    """Wrapped in paper, with the rest of the roll on top."""
    bands = ''.join(path(f'M-90 {y}Q0 {y + s} 90 {y - s}', stroke=c[0], width=6) for y, s in ((-278, 14), (-256, -12), (-196, 12), (-172, -8)))
    d = 'M-74 -226a75 75 0 1 1 150 0a75 75 0 1 1 -150 0Z' + 'M-16 -246Q24 -254 58 -244Q68 -210 56 -174Q24 -166 -8 -176Q-20 -200 -16 -246Z'
    tube = solid('M-38 -290V-346Q-38 -362 4 -362Q46 -362 46 -346V-290Q4 -272 -38 -290Z', WHITE) + solid('M-38 -346Q-38 -362 4 -362Q46 -362 46 -346Q46 -330 4 -330Q-38 -330 -38 -346Z', WHITE, ellipse(4, -346, 14, 6, WOOD[0], 6), move=(0, 0))
    end = solid('M-44 -296Q-104 -310 -112 -250Q-114 -200 -134 -180L-96 -168Q-76 -200 -80 -246Q-70 -274 -40 -270Z', WHITE)
    return {'crest': end, 'hat': solid(d, WHITE, bands, move=(-4, -10)) + tube}


@part
def crown(c, size=1):
    d = 'M-44 -276L-60 -346L-24 -318L4 -368L32 -318L68 -346L52 -276Q4 -290 -44 -276Z'
    velvet = solid('M-50 -284Q-66 -352 4 -354Q74 -352 58 -284Z', c)
    gems = circle(4, -302, 9, c[0], 6) + circle(-26, -298, 6, c[0], 5) + circle(34, -298, 6, c[0], 5)
    return {'hat': turned(velvet + solid(d, GOLD) + gems, 0, 4, -340, float(size))}


@part
def onesie(c):
    """The hood of an animal suit; ears come extra."""
    d = 'M-82 -220Q-82 -310 2 -310Q88 -310 86 -220Q86 -142 2 -142Q-82 -142 -82 -220Z' + hole(20, -212, 54, 46)
    return {'hat': solid(d, c, light='M-62 -250Q-50 -288 -10 -294')}


@part
def firehat(c):
    d = 'M-66 -256Q-68 -338 4 -338Q76 -338 72 -256Q4 -270 -66 -256Z'
    ridge = solid('M-40 -318Q4 -372 52 -314L40 -296Q4 -336 -28 -300Z', c)
    edge = solid('M-128 -214Q-88 -270 4 -274Q84 -274 112 -248Q60 -250 4 -246Q-66 -240 -128 -214Z', c)
    badge = solid('M10 -324L38 -316Q40 -284 22 -270Q0 -284 -2 -316Z', GOLD)
    return {'hat': solid(d, c) + ridge + edge + badge}


@part
def lamphat(c):
    d = 'M-70 -248Q-72 -326 4 -326Q82 -326 78 -248Q4 -264 -70 -248Z'
    rib = path('M-30 -330Q-44 -290 -44 -250', stroke=c[1], width=9)
    lamp = solid('M34 -318H66L92 -332V-258L66 -272H34Z', C['dark']) + solid('M88 -334Q106 -296 88 -256Q76 -296 88 -334Z', GOLD)
    return {'hat': solid(d, c, rib, light='M-50 -280Q-36 -306 -8 -310') + solid('M-84 -236Q4 -274 102 -240Q104 -252 80 -260Q4 -280 -80 -256Z', c) + lamp}


@part
def cap(c, k='team'):
    """Peaked, with a badge."""
    top = c if k == 'team' else C[k]
    crown_ = 'M-90 -300Q-84 -348 4 -348Q96 -348 100 -300Q70 -274 4 -276Q-60 -274 -90 -300Z'
    band = 'M-64 -244V-288Q4 -304 72 -288V-246Q4 -266 -64 -244Z'
    peak = 'M12 -260Q90 -272 114 -238Q62 -240 20 -242Z'
    return {'hat': solid(crown_, top) + solid(band, c if k != 'team' else C['black']) + solid(peak, C['black']) + ball(30, -300, 13, GOLD)}


@part
def deerstalker(c):
    d = 'M-64 -250Q-66 -330 4 -330Q76 -330 72 -250Q4 -266 -64 -250Z'
    check = ''.join(path(f'M{x} -340V-240M-80 {y}H90', stroke=c[1], width=5) for x, y in zip(range(-50, 80, 24), range(-320, -220, 18)))
    peaks = solid('M40 -270Q104 -280 124 -234Q80 -246 36 -244Z', c) + solid('M-36 -268Q-98 -276 -120 -226Q-74 -242 -34 -240Z', c)
    bow_ = path('M4 -334L-42 -362V-316ZM4 -334L52 -362V-316Z', GOLD[0]) + circle(4, -336, 8, GOLD[0])
    return {'hat': solid(d, c, check) + peaks + bow_}


@part
def cloche(c):
    """Dinner is served."""
    d = 'M-80 -264Q-78 -350 4 -350Q86 -350 88 -264Z'
    plate = 'M-112 -268H120Q118 -246 4 -244Q-110 -246 -112 -268Z'
    return {'hat': ball(4, -358, 13, GOLD) + solid(d, METAL, flat('M-90 -292Q4 -276 96 -292V-262H-90Z', c[0]), light='M-54 -300Q-44 -328 -10 -334') + solid(plate, METAL)}


@part
def flycap(c):
    """Leather, with goggles pushed up."""
    d = 'M-76 -168Q-92 -318 2 -318Q86 -318 80 -250Q40 -270 -12 -262Q-40 -240 -36 -190Q-46 -158 -76 -168Z'
    strap = path('M-72 -268Q0 -300 76 -268', width=18) + path('M-72 -268Q0 -300 76 -268', stroke=c[0], width=6)
    rings = ''.join(circle(x, y, 24, GOLD[0]) + circle(x, y, 14, C['teal'][2], 6) for x, y in ((12, -292), (58, -284)))
    return {'hat': solid(d, C['brown'], light='M-62 -240Q-52 -290 -16 -300') + strap + rings}


@part
def mortarboard(c):
    cap_ = solid('M-60 -242V-300H68V-244Q4 -268 -60 -242Z', C['black'])
    board = solid('M-112 -312L4 -352L122 -312L4 -270Z', c, move=(0, -8))
    tassel = path('M4 -312Q-50 -312 -84 -296V-244', width=14) + path('M4 -312Q-50 -312 -84 -296V-244', stroke=GOLD[0], width=5) + solid('M-94 -250h20l6 40h-32z', GOLD)
    return {'hat': cap_ + board + tassel}


@part
def copper(c):
    """Screws, a valve and a round window."""
    d = 'M-92 -228a94 94 0 1 1 188 0a94 94 0 1 1 -188 0Z' + hole(16, -220, 58, 56)
    knobs = ball(2, -330, 16, GOLD) + solid('M-122 -252h32v52h-32q-8 0 -8 -8v-36q0 -8 8 -8Z', C['straw'])
    screws = ''.join(circle(16 + 73 * math.cos(a), -222 + 72 * math.sin(a), 6, C['Gold'][2], 5) for a in (i * math.pi / 4 + .4 for i in range(8)))
    return {'hat': knobs + solid(d, GOLD, light='M-74 -246Q-66 -292 -24 -310') + screws}


@part
def souwester(c):
    crown_ = 'M-58 -262Q-62 -334 4 -336Q74 -334 68 -262Z'
    edge = 'M-134 -186Q-110 -276 4 -278Q90 -278 108 -252Q60 -252 20 -250Q-60 -244 -78 -200Q-100 -176 -134 -186Z'
    return {'hat': solid(crown_, c, path('M-24 -336Q-34 -300 -32 -264M34 -336Q40 -300 38 -264', stroke=c[1], width=7)) + solid(edge, c)}


@part
def shako(c):
    d = 'M-56 -246L-72 -350Q4 -372 80 -350L64 -246Q4 -268 -56 -246Z'
    cord = path('M-66 -318Q4 -270 74 -318', stroke=GOLD[0], width=9)
    peak = solid('M-14 -256Q70 -272 100 -238Q50 -242 0 -240Z', C['black'])
    return {'hat': ball(4, -384, 22, WHITE) + solid(d, c, cord) + solid('M-74 -344Q4 -370 82 -344L80 -366Q4 -388 -78 -366Z', GOLD) + peak}


@part
def headphones(c):
    band = path('M-66 -226Q-84 -330 4 -330Q92 -330 78 -236', width=38) + path('M-66 -226Q-84 -330 4 -330Q92 -330 78 -236', stroke=WHITE[0], width=20)
    far = solid('M66 -262h20q16 0 16 34t-16 34h-20Z', c)
    near = solid('M-96 -266h26q24 0 24 42t-24 42h-26q-22 0 -22 -42t22 -42Z', c, circle(-78, -224, 15, c[2], 0))
    return {'crest': far, 'hat': band + near}


@part
def bobble(c):
    d = 'M-72 -250Q-76 -336 4 -336Q84 -336 80 -250Z'
    knit = ''.join(path(f'M-80 {y}l12 -10l12 10l12 -10l12 10l12 -10l12 10l12 -10l12 10l12 -10l12 10l12 -10l12 10l12 -10', stroke='#ffffff', width=7) for y in (-286,))
    rib = solid('M-80 -236V-268Q4 -286 88 -268V-236Q4 -258 -80 -236Z', WHITE, ''.join(path(f'M{x} -290V-230', stroke=WHITE[1], width=5) for x in range(-60, 84, 20)))
    return {'hat': ball(4, -352, 28, WHITE) + solid(d, c, knit) + rib}


@part
def crash(c):
    """A racing helmet with a stripe; its visor is up."""
    d = 'M-92 -222Q-94 -326 4 -326Q104 -326 102 -232V-166Q96 -138 60 -138H-30Q-90 -140 -92 -222Z' + 'M-18 -256Q36 -266 84 -256V-178Q40 -168 0 -174Q-22 -190 -18 -256Z'
    stripe = flat('M-110 -270Q-60 -340 40 -344L44 -322Q-40 -316 -90 -240Z', '#ffffff')
    visor = solid('M-22 -266Q40 -284 108 -264L116 -306Q50 -332 -30 -306Z', C['dark'], flat('M16 -304l20 -6l-8 34l-20 4z', C['dark'][2]))
    return {'hat': solid(d, c, stripe) + visor}


@part
def bucket(c):
    d = 'M-60 -254L-44 -346Q4 -358 52 -346L68 -254Q4 -274 -60 -254Z'
    rim = solid('M-70 -246V-264Q4 -286 78 -264V-246Q4 -268 -70 -246Z', METAL)
    grip = path('M-62 -258Q-120 -300 -78 -330Q-50 -340 -40 -312', width=9)
    return {'hat': grip + solid(d, METAL, flat('M-80 -322Q4 -340 80 -322V-296Q4 -314 -80 -296Z', c[0])) + rim}


@part
def popcorn(c):
    corn = ''.join(ball(x, y, r, C['cream']) for x, y, r in ((-64, -334, 20), (70, -336, 20), (-34, -356, 23), (38, -358, 24), (2, -372, 24), (-6, -340, 20), (26, -338, 18)))
    d = 'M-60 -248L-84 -332H92L68 -248Q4 -270 -60 -248Z'
    stripes = ''.join(flat(f'M{x * 1.3 + 4} -340h22L{x + 20} -230h-16Z', c[0]) for x in (-66, -30, 6, 42))
    return {'hat': corn + solid(d, WHITE, stripes)}


@part
def burger(c):
    """Half a bun above, lettuce and cheese below it."""
    d = 'M-98 -268Q-100 -354 4 -354Q108 -354 106 -268Z'
    seeds = ''.join(ellipse(x, y, 6, 4, C['cream'][0], 0) for x, y in ((-50, -312), (-14, -332), (26, -334), (60, -310), (6, -306), (-30, -292), (42, -290)))
    lettuce = solid('M-106 -262Q-92 -236 -76 -252Q-60 -232 -40 -250Q-20 -232 0 -250Q20 -232 42 -250Q60 -232 78 -252Q98 -236 114 -262Z', C['lettuce'])
    patty = solid('M-102 -278H110V-256H-102Z', C['brown'])
    return {'hat': lettuce + patty + solid('M-90 -280H100L60 -258L30 -280Z', GOLD) + solid(d, C['bun'], seeds, light='M-74 -298Q-60 -332 -20 -338')}


@part
def noodles(c):
    """A bowl upside down; what was in it is now hair."""
    def strands(x, w, k):
        return ''.join(path(f'M{x + i * w} -262q-10 24 0 46t0 46', width=17) for i in range(3)) + ''.join(path(f'M{x + i * w} -262q-10 24 0 46t0 46', stroke=C['blond'][k], width=8) for i in range(3))
    d = 'M-98 -262Q-92 -330 -40 -344L-36 -358H44L48 -344Q100 -330 106 -262Q4 -244 -98 -262Z'
    zigzag = path('M-92 -288l16 -14l16 14l16 -14l16 14l16 -14l16 14l16 -14l16 14l16 -14l16 14l16 -14l16 14', stroke='#ffffff', width=7)
    sticks = path('M20 -330L84 -402M34 -330L110 -388', width=17) + path('M20 -330L84 -402M34 -330L110 -388', stroke=WOOD[0], width=6)
    return {'crest': strands(66, 16, 1) + sticks, 'hat': strands(-86, 17, 0) + solid(d, c, zigzag)}


@part
def teapot(c):
    spout = solid('M56 -286Q92 -290 98 -328L126 -336Q122 -262 60 -256Z', c)
    grip = path('M-60 -330Q-122 -344 -114 -296Q-106 -266 -56 -270', width=28) + path('M-60 -330Q-122 -344 -114 -296Q-106 -266 -56 -270', stroke=c[0], width=12)
    d = 'M-72 -294Q-72 -348 4 -348Q80 -348 80 -294Q80 -252 4 -252Q-72 -252 -72 -294Z'
    dots = ''.join(circle(x, y, 9, '#ffffff', 0) for x, y in ((-44, -300), (-14, -276), (18, -304), (46, -278), (-22, -326), (54, -322)))
    lid = solid('M-36 -342Q4 -372 44 -342Q4 -330 -36 -342Z', c) + ball(4, -370, 12, GOLD)
    return {'hat': spout + grip + solid(d, c, dots) + lid}


@part
def lampshade(c):
    d = 'M-44 -366H52L106 -258Q4 -230 -98 -258Z'
    frill = path('M-92 -262Q4 -236 100 -262', stroke=GOLD[0], width=9)
    chain = path('M92 -254V-206', width=9) + ball(92, -198, 9, GOLD)
    return {'crest': chain, 'hat': solid(d, c, flat('M-40 -370h22L-52 -240h-40Z', c[2])) + frill}


@part
def books(c):
    """Balanced since the first page."""
    result = ''
    for x, y, w, color in ((-74, -290, 150, c), (-58, -324, 138, GOLD), (-78, -358, 140, C['lilac'])):
        result += solid(f'M{x} {y}h{w}v34h-{w}q-10 -17 0 -34Z', color, flat(f'M{x + 22} {y + 9}h{w}v16h-{w}z', '#ffffff') + path(f'M{x + 30} {y + 17}h{w}', stroke=WHITE[1], width=3))
    return {'hat': result}


@part
def boat(c):
    """Folded from the newspaper."""
    d = 'M-118 -320L-36 -296L4 -372L48 -296L126 -320L84 -250Q4 -270 -76 -250Z'
    print_ = ''.join(path(f'M-52 {y}H20', stroke=c[1], width=4) for y in (-284, -272))
    return {'hat': solid(d, c, print_ + flat('M4 -380L48 -296L4 -280Z', c[1]))}


@part
def octopus(c):
    arms = ''
    for x, w in ((-76, -1), (-46, -1), (66, 1), (88, 1)):
        d = f'M{x * .7 + 2} -270Q{x + 14 * w} -250 {x + 10 * w} -214q{2 * w} 26 {18 * w} 18'
        arms += path(d, width=32) + path(d, stroke=c[0] if w < 0 else c[1], width=16)
    d = 'M-72 -262Q-96 -384 4 -386Q104 -384 80 -262Q4 -240 -72 -262Z'
    eyes = ''.join(circle(x, -318, 15, '#ffffff', 6) + circle(x + 4, -315, 6, INK, 0) for x in (-14, 34))
    return {'hat': arms + solid(d, c, light='M-62 -310Q-56 -352 -16 -364') + eyes + path('M2 -290q8 7 16 0', width=6)}


@part
def ring(c):
    """A planet's, in front and behind."""
    d = 'M-128 -266Q-118 -232 8 -256Q128 -282 126 -318'
    back = 'M-128 -266Q-128 -306 0 -328Q112 -346 126 -318'
    return {'crest': path(back, width=34) + path(back, stroke=c[1], width=18), 'hat': path(d, width=36) + path(d, stroke=c[0], width=20) + path('M-122 -260Q-108 -242 8 -262', stroke=c[2], width=5)}


@part
def lighthouse(c):
    d = 'M-50 -256L-32 -352H40L58 -256Q4 -274 -50 -256Z'
    bands = flat('M-60 -334H70V-312H-60ZM-60 -292H70V-270H-60Z', c[0])
    room = solid('M-24 -390H32V-356H-24Z', GOLD) + solid('M-34 -386L4 -414L42 -386Z', c) + solid('M-46 -362H54V-348H-46Z', C['dark'])
    return {'hat': solid(d, WHITE, bands) + room}


@part
def petals(c):
    """A flower's."""
    flower = ''
    for i in range(14):
        flower += turned(solid('M-17 -286Q-24 -322 0 -346Q24 -322 17 -286Z', c, width=8), i * 360 / 14, 0, -226)
    return {'crest': flower}


@part
def bowl(c):
    """A glass with the world's smallest atmosphere; it goes over everything else."""
    glass = flat(hole(8, -236, 104, 104), '#cdeaff3a') + path('M-78 -270Q-60 -314 -14 -326', stroke='#ffffff', width=11) + path('M86 -190Q98 -210 100 -232', stroke='#ffffff', width=7)
    rim = solid('M-74 -158Q-74 -176 8 -176Q90 -176 90 -158Q90 -134 8 -134Q-74 -134 -74 -158Z', WHITE)
    return {'crest': '', 'worn': glass + circle(8, -236, 104, 'none') + rim}
