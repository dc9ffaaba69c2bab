"""The looks of weapons. They point right and are held at (0, 0); c is the colour of the team, as base, shade and light.

A new one is a function below, named like its member of WeaponSkinType without the ending. Its kind says how it is held,
what it shoots and which weapon it belongs to; its pictures, its skin and its rows in the settings follow from that.
"""
import copy
import functools
import json
import re
import subprocess

from drawing import COLORS, INK, circle, ellipse, flat, path
from shading import TONES, ball, bar, ring, solid, turned

GOLD, WHITE, METAL, WOOD = (TONES[name] for name in ('Gold', 'White', 'Metal', 'Wood'))
TEAMS = {'Red': 'red', 'Blue': 'blue', 'Green': 'green', 'Default': 'blue'}
# Weapon, hold and motions of each kind, and the look whose other values it takes over.
KINDS = {
    'bow': ('Sniper', 'Hand', 'Bow', 'BowDefault'),
    'gun': ('Sniper', 'Shoulder', 'CarabinerSniper', 'BowDefault'),
    'thrown': ('Sniper', 'Throw', 'Throw', 'BowDefault'),
    'long': ('BoltwingSniper', 'Shoulder', 'CarabinerSniper', 'SnipergunDefault'),
    'scatter': ('BoltwingShotgun', 'Shoulder', 'CarabinerShotgun', 'ShotgunDefault'),
    'pull': ('BoltwingGravitygun', 'Shoulder', 'CarabinerGravygun', 'GravigunDefault'),
    'doors': ('BoltwingesPortalgun', 'Shoulder', 'CarabinerPortalgun', 'PortalgunDefault'),
}
USUAL_PRICE = 10000
TIP = 62  # of an arrow, seen from the middle of its picture: whatever flies has to touch things there
# These can be won on wheels, whose sectors show them with a rim.
ON_WHEELS = ('Banana Crossbow Melon Axe Pencil Brush Straw Paperplane Carrot Spoon Dryer Baguette Icicle Snowball Corn Saucer Dart Sock Fork '
             'Boomerang Handlebar Ski Umbrella Accordion Chicken Slipper Moustache Rainbow').split()
# How it sounds when something bursts on somebody. The sounds of weapons are the keys that begin with "wpn_".
HITS = {'crumbs': 'crunch', 'drops': 'splat', 'snow': 'crack', 'bubbles': 'plop', 'feathers': 'pat', 'stars': 'ting'}
LOOKS = {}


def look(kind, burst='', price=USUAL_PRICE, flies=None, trail='', sound='', hit='', nose=112):
    """burst: what flies about where it hits; flies: the drawing of what it shoots, if not the usual thing; sound: of the shot;
    hit: of what it does to somebody, if not that of its burst; nose: where a thrown thing ends, to the right."""
    def note(function):
        LOOKS[function.__name__] = {'kind': kind, 'draw': function, 'burst': burst, 'price': price, 'flies': flies, 'trail': trail,
                                    'sound': sound or ('throw' if kind == 'thrown' else ''), 'hit': hit or HITS.get(burst, ''),
                                    'ahead': nose - TIP if kind == 'thrown' else 0}
        return function
    return note


# Parts

def string(drawn=False, color='#ffffff'):
    line = f'M-36 -90L{-84 if drawn else -36} 0L-36 90'
    return path(line, width=9) + path(line, stroke=color, width=4)


def grip(c, x=1):
    """Longer than the hand that holds it."""
    return path(f'M{x} -32V32', width=29) + path(f'M{x} -32V32', stroke=c[0], width=15)


def stick(start, end, color=WOOD, width=13):
    return bar(f'M{start} 0H{end}', color, width)


def ribbon(c, x, height=26):
    """Tied round something, with two loose ends."""
    ends = solid(f'M{x} {height - 6}L{x - 26} {height + 26}L{x - 8} {height + 22}L{x + 4} {height + 32}L{x + 12} {height - 6}Z', c, width=7)
    return ends + solid(f'M{x - 8} {-height}H{x + 14}V{height}H{x - 8}Z', c, width=7)


def eye(x, y, size=11):
    return circle(x, y, size, '#ffffff', 6) + circle(x + 3, y + 1, size * 0.45, INK, 0)


def dots(places, radius, fill, line=0):
    return ''.join(circle(x, y, radius, fill, line) for x, y in places)


def lines(d, color, width=6):
    return path(d, stroke=color, width=width)


# What some of them shoot

def cork(c):
    return solid('M-26 -15H16Q28 0 16 15H-26Z', TONES['bread'], dots(((-12, -4), (2, 6), (8, -7)), 3, TONES['bread'][1])) + solid('M-38 -20H-22V20H-38Z', c, width=7)


def toast(c):
    shape = 'M-38 -30H14Q44 -46 46 -18Q50 0 46 18Q44 46 14 30H-38Z'
    return solid(shape, TONES['bread'], flat('M-28 -20H14Q32 -30 34 -14V14Q32 30 14 20H-28Z', TONES['cream'][0])) + ball(6, 0, 12, c, width=6)


def paper_dart(c):
    return solid('M-50 -24L52 0L-32 6Z', c, width=7) + solid('M-32 6L52 0L-44 26Z', WHITE, width=7)


def cue_ball(c):
    return ball(0, 0, 26, c, circle(-4, -4, 12, '#ffffff', 0)) + path('M-7 -4h7', width=5)


# With the places of their noses.
SHOTS = {cork: 26, toast: 46, paper_dart: 52, cue_ball: TIP}


# Held as a bow

@look('bow', 'stars', sound='magic')
def Rainbow(c):
    shape = 'M-78 -98H-22Q62 0 -22 98H-78Q18 0 -78 -98Z'
    colors = ('#9a5cf0', '#3f8ff2', '#45c767', '#ffc83d', '#f4503f')
    return solid(shape, GOLD, ''.join(lines(f'M{x} -110Q{x + 90} 0 {x} 110', color, 13) for x, color in zip(range(-72, -20, 11), colors))) + grip(c)


@look('bow', 'stars', sound='magic')
def Moon(c):
    shape = 'M-40 -98C70 -84 70 84 -40 98C12 60 12 -60 -40 -98Z'
    face = path('M22 -44q8 6 14 0', width=6) + path('M6 50q12 4 18 -8', width=6)
    cap = solid('M-52 -84Q-46 -132 -2 -128Q34 -116 44 -66Q0 -96 -52 -84Z', c, lines('M-30 -130Q-8 -112 -14 -80M12 -130Q24 -104 22 -70', c[2], 8)) + ball(-58, -82, 13, WHITE, width=7)
    return solid(shape, GOLD, circle(26, 22, 8, GOLD[1], 0)) + face + cap


@look('bow', 'notes', sound='strum')
def Harp(c):
    frame = 'M-40 -96Q-10 -60 40 -80M-40 96L40 -80M-40 -96V96'
    strings = ''.join(lines(f'M{x} {-70 - x * 0.1}V{88 - (x + 40) * 2}', '#ffffff', 4) for x in (-24, -8, 8))
    return bar(frame, GOLD, 13) + strings + ball(42, -84, 17, c)


@look('bow', price=2000)
def Hanger(c):
    hook = bar('M26 0H50Q74 0 74 -22Q72 -42 52 -40', METAL, 8)
    return hook + bar('M-38 -98L24 -10Q30 0 24 10L-38 98Z', WOOD, 13) + bar('M-8 -56L16 -22M-8 56L16 22', c, 15)


@look('bow', price=10000)
def Fishbone(c):
    spine = 'M-34 -84Q36 0 -34 88'
    ribs = 'M-30 -50L22 -62M-20 -28L34 -36M-20 28L34 36M-30 52L20 64'
    tail = solid('M-38 78L-70 112Q-36 104 -6 122L-20 76Z', WHITE)
    skull = solid('M-68 -76Q-64 -128 -28 -136Q4 -118 4 -74Q-32 -90 -68 -76Z', WHITE) + path('M-36 -108l10 10M-26 -108l-10 10', width=6)
    tie = solid('M-16 -64L-44 -84V-44L-16 -64L12 -84V-44Z', c, width=7)
    return bar(spine + ribs, WHITE, 9) + tail + skull + tie


@look('bow', 'crumbs', price=800)
def Croissant(c):
    shape = 'M-52 -88C-36 -110 0 -92 24 -54C50 -20 50 20 24 54C0 92 -36 110 -52 88C-40 84 -16 40 -12 0C-16 -40 -40 -84 -52 -88Z'
    folds = lines('M-30 -96L-22 -60M12 -72L-14 -34M38 28L-12 22M8 76L-18 46', TONES['bun'][1], 8)
    napkin = solid('M-22 -30L42 -40L56 0L42 40L-22 30Z', WHITE, lines('M-30 -20L60 -26M-30 20L60 26', c[0], 12), 7)
    return solid(shape, TONES['bun'], folds) + napkin


@look('bow')
def Moustache(c):
    half = 'M-6 0C44 -6 40 -60 -4 -74C-30 -84 -46 -104 -36 -120C-74 -96 -66 -40 -30 -26Q-16 -16 -6 0Z'
    hair = lines('M-40 -84Q-40 -50 -8 -34M-14 -66Q12 -46 8 -20', TONES['brown'][2], 5)
    return solid(half, TONES['brown'], hair) + f'<g transform="scale(1 -1)">{solid(half, TONES["brown"], hair, move=(-9, 10))}</g>' + grip(c)


@look('bow', 'drops', sound='pluck')
def Melon(c):
    inside = flat('M-40 -72A72 72 0 0 1 -40 72Z', '#ff7f7a') + lines('M-40 -78A78 78 0 0 1 -40 78', TONES['cream'][0], 8)
    seeds = ''.join(ellipse(x, y, 4, 7, INK, 0) for x, y in ((-18, -44), (12, -36), (-22, -14), (-22, 16), (10, 38), (-20, 46)))
    return solid('M-40 -94A94 94 0 0 1 -40 94Z', TONES['moss'], inside) + seeds + grip(c, 2)


@look('bow', sound='ring')
def Handlebar(c):
    bow = 'M-44 -92H-10Q18 -92 14 -58Q10 -24 10 0Q10 24 14 58Q18 92 -10 92H-44'
    return bar(bow, METAL, 11) + bar('M-50 -92H-18M-50 92H-18', c, 21) + ball(34, -46, 19, GOLD) + bar('M34 -66v-4', GOLD, 4)


@look('bow', trail='Banana', sound='pluck')
def Banana(c):
    skin = solid('M-46 -100L-24 -106Q64 -62 62 0Q58 66 -30 102L-46 90Q-4 46 -6 0Q-8 -52 -46 -100Z', TONES['blond'], lines('M-32 -96Q28 -50 28 0Q26 52 -34 92', TONES['blond'][1], 6))
    return skin + solid('M-50 -96L-44 -122L-24 -122L-20 -102Z', TONES['brown'], width=7) + ellipse(38, -44, 15, 18, c[0], 7) + circle(38, -44, 5, '#ffffff', 0)


@look('bow', trail='Snake', sound='hiss')
def Snake(c):
    """Her tail is the string."""
    curve = 'M-36 -92Q48 0 -36 92'
    spots = ''.join(circle(x, y, 6, c[2], 0) for x, y in ((-14, -64), (2, -36), (2, 36), (-14, 64)))
    tongue = path('M-64 -118L-84 -130M-74 -124L-86 -118', width=6)
    head = solid('M-6 -92Q-10 -128 -44 -126Q-76 -118 -70 -96Q-54 -74 -20 -76Z', c) + eye(-36, -108)
    return bar(curve, c, 23) + spots + tongue + head


# Held as a gun

@look('gun', sound='bolt')
def Crossbow(c):
    stock = solid('M-74 -8H56V14H-20L-34 40H-54L-50 16L-74 20Z', WOOD)
    line = 'M36 -62L-16 2L36 66'
    return (path(line, width=9) + lines(line, '#ffffff', 4) + stock + bar('M36 -62Q66 -46 64 4Q62 50 36 66', c, 14) +
            bar('M-10 -2H80', GOLD, 6) + solid('M78 -14l28 12l-28 12z', METAL, width=7))


@look('gun', 'notes', sound='toot')
def Trumpet(c):
    keys = ''.join(bar(f'M{x} -8V-24', WHITE, 6) for x in (-22, -2, 18))
    bell = solid('M30 -10Q66 -14 92 -46Q108 0 92 46Q66 14 30 10Z', GOLD)
    return bar('M-70 0H40M-34 0V24Q-34 36 -22 36H16Q28 36 28 24V0', GOLD, 11) + keys + bell + solid('M-100 -18H-76V18H-100Z', c) + solid('M40 14H78L70 56L58 44L46 56Z', c, width=7)


@look('gun', 'bubbles', flies=cork, sound='plop')
def Soda(c):
    spray = dots(((124, -14), (136, 8), (118, 18)), 9, '#ffffff', 6)
    glass = (TONES['teal'][2], TONES['teal'][0], '#ffffff')
    label = flat('M-56 -40H6V40H-56Z', c[0]) + circle(-25, 0, 14, '#ffffff', 0)
    return solid('M-78 -32H14Q40 -32 52 -16H90V16H52Q40 32 14 32H-78Z', glass, label) + solid('M88 -18H106V18H88Z', GOLD) + spray


@look('gun', 'crumbs', price=64000, flies=toast, sound='spring')
def Toaster(c):
    slices = ''.join(solid(f'M{x} -22V-58Q{x - 8} -78 {x + 16} -78Q{x + 42} -78 {x + 34} -58V-22Z', TONES['bread'],
                           flat(f'M{x + 8} -20V-56Q{x + 16} -66 {x + 26} -56V-20Z', TONES['cream'][0])) for x in (-40, 10))
    box = solid('M-62 -30Q-62 -46 -46 -46H52Q68 -46 68 -30V36H-62Z', c, lines('M-44 -16H50', c[2], 8))
    return turned(slices + box + path('M68 -4h18', width=16) + solid('M-54 36h24v12h-24zM36 36h24v12h-24z', TONES['dark']), 24, 12, 10)


@look('gun', 'notes', sound='honk')
def Accordion(c):
    bellows = solid('M-50 -38L-38 -50L-26 -38L-14 -50L-2 -38L10 -50L22 -38L34 -50L46 -38V38L34 50L22 38L10 50L-2 38L-14 50L-26 38L-38 50L-50 38Z', c,
                    ''.join(path(f'M{x} {-44 if i % 2 else -36}V{44 if i % 2 else 36}', width=5) for i, x in enumerate(range(-38, 40, 12))))
    left = solid('M-88 -48H-50V48H-88Z', TONES['dark'], dots([(x, y) for x in (-77, -62) for y in (-28, -9, 10, 29)], 5, GOLD[0]))
    right = solid('M46 -48H92V48H46Z', TONES['dark'], flat('M64 -60H100V60H64Z', '#ffffff') + path('M64 -50V50M64 -30H92M64 -10H92M64 10H92M64 30H92', width=4))
    return bellows + left + right


@look('gun', 'steam', sound='blow')
def Dryer(c):
    air = lines('M112 -26q10 -8 20 0M114 -6q10 -8 20 0M112 14q10 -8 20 0', '#ffffff', 7)
    handle = solid('M-44 10H-8L-14 72H-46Z', c, flat('M-60 58H0V80H-60Z', c[2]))
    body = solid('M-88 -6Q-88 -50 -44 -50Q0 -50 34 -40H66V28H34Q0 38 -44 38Q-88 38 -88 -6Z', c, lines('M-60 -34Q-30 -42 10 -32', c[2], 8))
    return handle + body + solid('M64 -48H100V36H64Z', TONES['dark']) + path('M-72 -18V6M-60 -22V10', width=6) + air


@look('gun', flies=paper_dart, sound='plop')
def Straw(c):
    tube = 'M-104 -48L-68 -12H100V12H-78L-120 -30Z'
    stripes = ''.join(lines(f'M{x} 20L{x + 22} -20', c[0], 13) for x in range(-76, 100, 30))
    return turned(paper_dart(c), 0, 112, 0, 0.8) + solid(tube, WHITE, stripes + path('M-84 -30L-100 -14M-74 -22L-90 -6', width=5))


# Thrown

@look('thrown', 'drops', trail='Pike', sound='splash')
def Pike(c):
    shape = 'M-84 0L-116 -34Q-104 0 -116 34ZM-92 0Q-40 -42 40 -28Q84 -20 112 -2Q84 24 40 28Q-40 42 -92 0Z'
    spots = dots(((-50, -8), (-24, 8), (0, -10), (20, 10)), 5, TONES['moss'][2])
    return solid('M-34 -26Q-10 -70 30 -58L26 -22Z', c) + solid(shape, TONES['moss'], spots) + eye(62, -8) + path('M78 8H104', width=6)


@look('thrown', trail='Sword', sound='blade', hit='clang')
def Sword(c):
    blade = solid('M-34 -20H70L112 0L70 20H-34Z', METAL, lines('M-30 0H74', METAL[2], 6) + flat('M40 6L70 -4L60 24H30ZM-10 -24L10 -24L2 -8Z', WOOD[0]))
    return stick(-88, -40) + blade + solid('M-54 -46H-32V46H-54Z', c) + ball(-96, 0, 15, c)


@look('thrown', 'drops', sound='splash')
def Star(c):
    arms = 'M104 0Q98 18 44 20Q36 30 44 72Q34 92 14 78L-18 42Q-30 40 -66 62Q-88 58 -80 36L-52 0L-80 -36Q-88 -58 -66 -62Q-30 -40 -18 -42L14 -78Q34 -92 44 -72Q36 -30 44 -20Q98 -18 104 0Z'
    spots = dots(((74, 0), (28, -58), (28, 58), (-56, -44), (-56, 44)), 7, c[2])
    return solid(arms, c, spots) + eye(4, -20, 9) + eye(30, -20, 9) + path('M6 10q12 10 22 0', width=6)


@look('thrown', sound='squeak', hit='squeak')
def Axe(c):
    blade = solid('M34 -22Q32 -56 6 -84Q66 -96 112 -66Q88 -44 86 -18V20H34Z', c, lines('M12 -82Q66 -88 104 -66', '#ffffff', 12))
    return stick(-108, 96, WOOD, 15) + blade + path('M48 -8q10 8 20 0', width=6) + eye(48, -26, 8) + eye(70, -26, 8)


@look('thrown', 'stars', sound='magic')
def Broom(c):
    straw = solid('M16 -20Q56 -46 114 -46L107 -29L117 -12L106 2L112 17L101 27L101 42Q56 44 16 20Z', TONES['straw'], path('M44 -18L94 -26M48 0H94M44 17L88 24', width=5))
    return stick(-114, 24) + straw + solid('M10 -30H34V30H10Z', c)


@look('thrown', 'drops', trail='Umbrella', sound='blow')
def Umbrella(c):
    shade = solid('M-30 -34Q40 -26 92 0Q40 26 -30 34Q-14 20 -30 11Q-16 0 -30 -11Q-14 -20 -30 -34Z', c, lines('M-30 -11L92 0L-30 11', c[1]))
    return bar('M20 0H-96Q-116 0 -114 18', WOOD, 7) + shade + path('M92 0H112', width=10)


@look('thrown', trail='Pencil', sound='flit')
def Pencil(c):
    tip = solid('M66 -20L112 0L66 20Z', TONES['cream']) + flat('M92 -8L112 0L92 8Z', INK)
    return solid('M-96 -20H66V20H-96Z', c, flat('M-100 -4H70V6H-100Z', c[2])) + tip + solid('M-112 -20H-92V20H-112Q-120 0 -112 -20Z', TONES['pink'])


@look('thrown', 'bubbles', sound='flit')
def Brush(c):
    bristles = solid('M42 -10V-46H104V-10Z', WHITE, path('M58 -50V-10M73 -50V-10M88 -50V-10', width=4))
    paste = solid('M40 -46Q46 -66 62 -56Q74 -76 88 -60Q112 -62 104 -44Z', TONES['teal'], width=7)
    return paste + bristles + solid('M-114 0Q-110 -16 -90 -14L20 -8Q34 -12 100 -12Q116 0 100 12H34Q10 12 0 10L-90 14Q-110 16 -114 0Z', c, lines('M-90 -4H10', c[2]))


@look('thrown', trail='Paperairplane', sound='flit', hit='pat')
def Paperplane(c):
    return solid('M-96 -44L104 0L-60 12Z', c) + solid('M-60 12L104 0L-84 50Z', WHITE, lines('M-60 30L20 12M-66 40L0 24', '#9fd0ff', 4)) + path('M-60 12L-76 34', width=7)


@look('thrown', 'crumbs', trail='Baguette')
def Baguette(c):
    cuts = ''.join(lines(f'M{x} 16L{x + 24} -18', TONES['cream'][0], 9) for x in (-80, -42, -4, 34, 70))
    shape = 'M-108 0Q-108 -28 -76 -28H80Q112 -26 112 0Q112 28 80 28H-76Q-108 28 -108 0Z'
    return solid(shape, TONES['bun'], cuts, move=(-2, -12)) + solid('M-34 -34H26V34H-34Z', c, lines('M-20 -30V30M12 -30V30', c[2], 5), 7)


@look('thrown', trail='Carrot', hit='crunch')
def Carrot(c):
    greens = solid('M-66 -4Q-84 -44 -118 -40Q-108 -24 -100 -18Q-124 -10 -126 2Q-112 10 -100 10Q-114 24 -112 38Q-84 36 -66 6Z', TONES['lettuce'])
    rings = path('M-26 -26v14M8 24v-12M36 -16v10M62 12v-8', width=6)
    return greens + solid('M-64 -30Q-84 0 -64 30Q20 34 114 0Q20 -34 -64 -30Z', TONES['orange'], rings) + ribbon(c, -48, 30)


@look('thrown', 'stars', trail='Candies', sound='magic')
def Candy(c):
    swirl = lines('M54 0a10 10 0 0 1 20 2a22 22 0 0 1 -42 4a32 32 0 0 1 62 -12a44 44 0 0 1 -60 40', '#ffffff', 9)
    return stick(-112, 10, WHITE, 9) + ball(54, 0, 50, c, swirl)


@look('thrown', 'feathers', sound='squeak', hit='squeak')
def Chicken(c):
    body = solid('M-110 -14L-60 -8Q-30 -34 20 -22L60 -18Q96 -24 96 4Q92 26 56 18Q20 34 -20 26L-64 10L-112 18L-96 2Z', TONES['blond'], lines('M-30 4Q-6 20 14 0', TONES['blond'][1], 7))
    comb = solid('M44 -16Q46 -50 64 -40Q78 -56 86 -36Q102 -40 94 -10Z', c)
    return comb + body + solid('M92 -8L126 -12L112 0L122 12L90 12Z', TONES['orange'], width=7) + circle(76, -4, 5, INK, 0)


@look('thrown', 'snow', trail='Icicle', sound='crack')
def Icicle(c):
    ice = solid('M-92 -44L-70 -46L114 -6L24 8L52 20L-14 20L10 38L-70 44L-92 40Q-102 0 -92 -44Z', TONES['ice'], lines('M-64 -28L40 -8M-60 4H-20', '#ffffff', 7))
    return ice + ribbon(c, -56, 46)


@look('thrown', 'snow', sound='lob')
def Snowball(c):
    mitten = solid('M-60 -34Q-10 -54 16 -34Q30 -18 6 -14Q34 0 12 14Q-20 42 -60 30Z', c) + solid('M-84 -38H-56V36H-84Z', WHITE)
    return ball(40, 0, 58, WHITE, dots(((60, -24), (74, 10), (40, 34)), 6, WHITE[1])) + mitten


@look('thrown', sound='lob', hit='pat')
def Slipper(c):
    shape = 'M-100 22Q-110 -18 -70 -20Q-30 -16 -4 -28Q40 -56 84 -30Q112 -10 100 22Z'
    return solid(shape, c, flat('M-104 8H110V30H-104Z', '#ffffff') + path('M-104 8H110', width=6)) + solid('M-78 -16Q-40 -34 -2 -22L-12 2Q-50 4 -84 0Z', WHITE) + ball(54, -40, 17, TONES['pink'])


@look('thrown', 'crumbs', sound='pop')
def Corn(c):
    kernels = ''.join(path(f'M{x} -50Q{x + 12} 0 {x} 50', width=4) for x in range(-24, 110, 18)) + path('M-40 -14H112M-40 12H112', width=4)
    husk = solid('M-114 0Q-80 -56 26 -50Q-16 -34 -18 -14Q10 -4 24 0Q10 4 -18 14Q-16 34 26 50Q-80 56 -114 0Z', c, lines('M-92 0Q-50 -32 -10 -38M-92 0H-30M-92 0Q-50 32 -10 38', c[1]))
    return solid('M-50 -32Q40 -50 108 -10Q114 0 108 10Q40 50 -50 32Z', TONES['blond'], kernels) + husk


@look('thrown', 'feathers', trail='Woodpecker', sound='trill')
def Woodpecker(c):
    crest = solid('M54 -26Q34 -66 -6 -66Q8 -54 6 -46Q-16 -48 -26 -38Q0 -30 20 -14Z', c)
    body = solid('M-116 20L-72 -4Q-40 -34 10 -30Q50 -48 72 -16Q70 12 30 18Q-20 44 -74 18Z', TONES['dark'], flat('M10 10Q40 -8 76 -2V60H-40Q-10 30 10 10Z', '#ffffff') + lines('M-60 4L-14 -8M-56 16L-10 6', '#ffffff', 5))
    return crest + solid('M64 -22L122 -6L64 6Z', GOLD) + body + eye(46, -14, 10)


@look('thrown', trail='Gnome', sound='lob')
def Gnome(c):
    body = solid('M-88 -22Q-50 -34 -14 -28V28Q-50 34 -88 22Z', TONES['violet']) + solid('M-104 -24H-84V24H-104Z', TONES['brown'])
    face = solid('M-18 -30H26V30H-18Q-28 0 -18 -30Z', TONES['Skin']) + solid('M22 -34Q60 -30 114 0Q60 30 22 34Z', c)
    beard = solid('M-44 -20Q-20 -38 4 -26Q16 0 4 26Q-20 38 -44 20Q-60 0 -44 -20Z', WHITE)
    return body + face + beard + dots(((12, -12), (12, 12)), 4, INK) + ball(2, 0, 8, TONES['pink'], width=6)


@look('thrown', sound='wobble', nose=68)
def Boomerang(c):
    wood = solid('M-94 -76Q-84 -96 -62 -88Q50 -46 64 -18Q72 0 64 18Q50 46 -62 88Q-84 96 -94 76Q-92 62 -74 54Q0 26 6 0Q0 -26 -74 -54Q-92 -62 -94 -76Z', WOOD,
                 flat('M-110 -110H-44V-30H-110ZM-110 110H-44V30H-110Z', c[0]) + path('M-44 -100V-30M-44 100V30', width=7) + lines('M22 -34Q44 -16 44 0', WOOD[2], 7))
    return wood


@look('thrown', sound='wobble', hit='clang')
def Saucer(c):
    plate = solid(ring(0, 0, 112, 42), WHITE, path(ring(0, 0, 98, 32), stroke=c[0], width=16))
    return plate + path(ring(0, -4, 44, 13), '#ffffff', width=6) + lines('M-26 -4q10 -6 24 -6', WHITE[1], 5)


@look('thrown', sound='flit')
def Dart(c):
    flight = solid('M-40 0L-74 -46H-116L-98 0L-116 46H-74Z', c, path('M-100 0H-40', width=6))
    return path('M60 0H118', width=11) + lines('M60 0H114', METAL[2], 4) + stick(-60, 0, TONES['dark'], 7) + flight + solid('M-10 -15H54L72 0L54 15H-10Z', GOLD, path('M6 -20V20M22 -20V20M38 -20V20', width=5))


@look('thrown', sound='lob', hit='pat')
def Sock(c):
    stripes = lines('M-116 -40L-58 -66M-104 -12L-46 -38', c[0], 16) + circle(96, 14, 34, c[0], 0) + circle(-62, 38, 30, c[0], 0)
    return solid('M-122 -58L-66 -86L-32 -28Q20 -34 70 -24Q112 -12 108 18Q100 46 60 44H-36Q-78 46 -90 8Z', WHITE, stripes)


@look('thrown', 'sparks', trail='RocketModel', sound='rocket')
def Rocket(c):
    tube = solid('M-44 -30H52V30H-44Z', c, ''.join(lines(f'M{x} 40L{x + 36} -40', '#ffffff', 11) for x in (-44, -6, 32)))
    sparks = lines('M-62 -14l-16 -10M-64 0H-86M-62 14l-16 10', GOLD[0], 8)
    return sparks + bar('M-118 34H20', WOOD, 7) + tube + solid('M48 -42L114 0L48 42Z', c)


@look('thrown', 'steam', price=6500, sound='hiss', hit='crunch')
def Chili(c):
    stem = bar('M-74 -8Q-96 -6 -104 -32', TONES['moss'], 9)
    return stem + solid('M-62 -34Q-86 0 -58 28Q30 60 116 -30Q40 6 -14 -34Q-40 -46 -62 -34Z', TONES['chili'], lines('M-50 -20Q-14 -26 20 0', TONES['chili'][2], 8)) + solid('M-84 -14Q-70 -44 -50 -42L-54 -16L-66 -8L-58 8L-52 32Q-80 20 -84 -14Z', TONES['moss'], width=7) + ribbon(c, -20, 38)


@look('thrown', sound='blade', hit='clang')
def Fork(c):
    return solid('M-10 -9H10Q26 -38 50 -38H112V-24H60V-7H116V7H60V24H112V38H50Q26 38 10 9H-10Z', METAL) + solid('M-114 0Q-114 -20 -94 -18L4 -10V10L-94 18Q-114 20 -114 0Z', c, lines('M-92 -4H-10', c[2]))


@look('thrown', sound='blade', hit='clang')
def Spoon(c):
    bowl = solid(ring(68, 0, 48, 34), METAL) + path(ring(70, 0, 32, 20), TONES['cream'][0], width=5) + dots(((60, -4), (78, 5)), 5, TONES['bun'][0])
    return stick(-10, 24, METAL, 9) + bowl + solid('M-114 0Q-114 -20 -94 -18L4 -10V10L-94 18Q-114 20 -114 0Z', c, lines('M-92 -4H-10', c[2]))


@look('thrown', 'drops', sound='blade', hit='clang')
def Anchor(c):
    arms = bar('M42 -72Q102 -46 102 0Q102 46 42 72', TONES['dark'], 17) + solid('M30 -92L68 -88L50 -54ZM30 92L68 88L50 54Z', TONES['dark'], width=7)
    rope = lines('M-60 -14L-40 14M-36 -14L-16 14M20 -14L40 14M44 -14L64 14', c[0], 11)
    return bar('M-90 -20a20 20 0 1 0 .1 0Z', TONES['dark'], 9) + bar('M-70 0H100', TONES['dark'], 19) + arms + bar('M-50 -44V44', TONES['dark'], 13) + rope


@look('thrown', 'snow')
def Ski(c):
    ski = solid('M-118 -11H64Q100 -12 112 -46L128 -38Q122 14 78 15H-118Z', c, lines('M-100 2H74', '#ffffff', 7))
    boot = solid('M-34 -12V-40H-4L6 -26L28 -20V-12Z', TONES['dark'])
    return ski + boot


# The long shot

@look('long', 'stars', sound='magic')
def Telescope(c):
    tubes = solid('M-92 -16H-34V16H-92Z', GOLD) + solid('M-40 -24H26V24H-40Z', WOOD) + solid('M22 -34H104V34H22Z', GOLD)
    return tubes + solid('M-46 -30H-30V30H-46ZM16 -40H34V40H16ZM92 -42H112V42H92Z', c) + ellipse(112, 0, 9, 36, TONES['ice'][0])


@look('long', 'feathers', sound='squawk')
def Heron(c):
    beak = solid('M40 -16L150 -4L40 8Z', TONES['orange'], path('M40 -4H140', width=5))
    body = solid('M-104 10Q-70 -40 -20 -18Q10 -40 44 -26Q58 -8 42 10Q10 12 -6 10Q-30 44 -104 10Z', TONES['grey'], flat('M-100 16Q-60 -18 -16 8L-30 44H-100Z', c[0]))
    return beak + path('M16 -28Q-10 -52 -40 -48', width=9) + body + circle(26, -12, 5, INK, 0) + path('M-44 30v22h14', width=8)


@look('long', price=47000, flies=cue_ball, sound='clack')
def Cue(c):
    cue = solid('M-116 -15L92 -7V7L-116 15Z', TONES['bread'], flat('M-130 -20H-20V20H-130Z', c[0]) + path('M-20 -20V20', width=6) + flat('M78 -20H100V20H78Z', TONES['teal'][0]))
    return cue + turned(cue_ball(c), 0, 126, 0)


@look('long', 'notes', sound='trill')
def Flute(c):
    tube = solid('M-112 -13H132V13H-112Z', METAL, lines('M-104 -5H126', METAL[2], 5))
    keys = ''.join(ellipse(x, -14, 11, 8, GOLD[0], 6) for x in (6, 32, 58, 84))
    note = path('M108 -34V-66L130 -72', width=7) + ellipse(101, -34, 9, 7, INK, 0)
    return tube + keys + solid('M-78 -19H-60V19H-78ZM-30 -19H-12V19H-30ZM108 -19H126V19H108Z', c, width=7) + ellipse(-94, -8, 9, 6, INK, 0) + note


# The scatter

@look('scatter', price=23000, sound='grind')
def Pepper(c):
    mill = solid('M-64 -34H-40Q-22 -18 -8 -18Q26 -22 36 -40H92V40H36Q26 22 -8 18Q-22 18 -40 34H-64Z', c, lines('M48 -22H84M-56 -18H-44', c[2], 8))
    return ball(-80, 0, 19, GOLD) + mill + solid('M88 -32H104V32H88Z', METAL) + dots(((120, -22), (134, -4), (118, 8), (136, 20)), 5, INK)


@look('scatter', 'notes', price=125000, sound='tuba')
def Tuba(c):
    coil = 'M-40 20a34 34 0 1 1 60 -26'
    bell = solid('M0 -16Q50 -16 84 -62Q122 0 84 62Q50 24 -6 20Z', GOLD) + ellipse(92, 0, 15, 52, c[0])
    return path(coil, width=34) + lines(coil, GOLD[1], 18) + bell + bar('M-40 20L-82 6', GOLD, 8)


@look('scatter', 'petals', sound='pistol')
def Confetti(c):
    tube = solid('M-84 -24L66 -46V46L-84 24Z', c, dots(((-44, -6), (-8, 12), (26, -14), (44, 22)), 8, '#ffffff'))
    papers = ''.join(turned(path('M-8 -6H8V6H-8Z', fill, width=5), angle, x, y) for x, y, angle, fill in
                     ((98, -42, 20, GOLD[0]), (122, -18, 60, TONES['pink'][0]), (104, 0, -20, '#ffffff'), (130, 16, 10, TONES['teal'][0]), (98, 38, 40, '#9a5cf0')))
    return papers + path('M-84 0Q-100 0 -104 20', width=7) + tube + ellipse(66, 0, 14, 46, TONES['dark'][0])


@look('scatter', 'drops', sound='splash')
def Wateringcan(c):
    spout = bar('M6 26L72 -22', c, 15) + solid('M60 -46L100 -14L78 2L52 -30Z', GOLD)
    body = solid('M-72 -34H18L26 48H-80Z', c, lines('M-58 -20L-62 30', c[2], 9))
    return bar('M-66 -30Q-34 -82 10 -32', c, 9) + spout + body + ''.join(path(f'M{x} {y}q12 14 2 20q-12 -4 -2 -20z', TONES['ice'][0], width=5) for x, y in ((106, -8), (120, -26), (122, 8)))


# The pull

@look('pull', 'sparks', price=34000)
def Magnet(c):
    shape = 'M92 -58H20Q-46 -58 -46 0Q-46 58 20 58H92V24H24Q-10 24 -10 0Q-10 -24 24 -24H92Z'
    return stick(-78, -40, WOOD, 11) + solid(shape, c, flat('M64 -70H100V70H64Z', '#ffffff') + path('M64 -70V70', width=7)) + lines('M108 -42l14 -4M110 -28l12 6M108 42l14 4M110 28l12 -6', '#ffffff', 7)


@look('pull', price=75000)
def Vacuum(c):
    body = ball(-56, 4, 44, c, lines('M-80 -14Q-70 -30 -50 -32', c[2], 9)) + ball(-56, 40, 15, TONES['dark'], width=7)
    hose = bar('M-24 -16Q4 -34 28 -10L64 0', TONES['dark'], 15) + lines('M-10 -34L-4 -14M10 -34L6 -14M30 -22L20 -6', TONES['dark'][2], 4)
    return hose + body + solid('M60 -14L92 -50H114V50H92L60 14Z', c, flat('M102 -60H120V60H102Z', TONES['dark'][0]))


@look('pull', 'bubbles', price=18000)
def Plunger(c):
    return stick(-110, 46, WOOD, 15) + solid('M36 -16Q44 -50 92 -56Q104 -58 106 -44V44Q104 58 92 56Q44 50 36 16Z', c, lines('M62 -34Q54 -20 54 0', c[2], 9)) + ellipse(106, 0, 12, 50, TONES['dark'][0])


@look('pull', 'drops')
def Rod(c):
    pole = path('M-104 14L116 -56', width=22) + lines('M-104 14L-20 -13', TONES['brown'][0], 12) + lines('M-20 -13L114 -55', TONES['straw'][0], 7)
    line = path('M116 -56V6', width=4)
    bob = ball(116, 20, 21, c, flat('M90 -10H140V18H90Z', '#ffffff')) + path('M116 42V56Q116 70 104 66', width=6)
    return line + pole + ball(-20, 16, 22, GOLD) + path('M-20 16l18 12', width=8) + bob


# The doors

@look('doors', 'crumbs', price=150000)
def Donut(c):
    colors = (GOLD[0], '#ffffff')
    places = ((28, -44, 8, 6), (64, -42, 8, -5), (92, -18, 3, 9), (90, 20, -4, 9), (58, 44, 9, 2), (22, 34, 8, 5), (8, -6, 2, 9))
    sprinkles = ''.join(lines(f'M{x} {y}l{a} {b}', colors[i % 2], 7) for i, (x, y, a, b) in enumerate(places))
    icing = solid(ring(52, -2, 54, 50) + ring(52, 0, 26, 24), c, width=0, move=(0, 0))
    return stick(-78, -14, WOOD, 11) + solid(ring(52, 0, 66, 62) + ring(52, 0, 22, 20), TONES['bun']) + icing + sprinkles


@look('doors', 'bubbles', price=40000)
def Bubbles(c):
    film = f'<circle cx="46" cy="0" r="36" fill="{TONES["ice"][0]}" fill-opacity="0.6"/>' + lines('M26 -16Q34 -28 48 -28', '#ffffff', 7)
    hoop = 'M46 -38a38 38 0 1 0 .1 0Z'
    flying = ''.join(f'<circle cx="{x}" cy="{y}" r="{r}" fill="{TONES["ice"][0]}" fill-opacity="0.75" stroke="{INK}" stroke-width="6"/>' + circle(x - r * 0.3, y - r * 0.3, r * 0.2, '#ffffff', 0)
                     for x, y, r in ((112, -34, 18), (124, 10, 12), (104, 40, 15)))
    return film + bar('M-104 0H8' + hoop, c, 11) + bar('M-94 -10V10M-70 -10V10', c, 7) + flying


@look('doors', 'drops', price=105000)
def Roller(c):
    drips = solid('M62 -62H112V62Q104 84 98 62V54H90V70Q82 88 76 70V62H62Z', c, lines('M74 -48V30', c[2], 9))
    return bar('M-30 0H24V-0Q36 0 36 -20V-74H88V-62', METAL, 7) + solid('M-108 -14Q-60 -22 -30 -12V12Q-60 22 -108 14Z', WOOD) + drips


@look('doors', 'stars')
def Key(c):
    teeth = solid('M70 8H110V48H96V34H86V54H70Z', GOLD)
    bow = solid(ring(-74, 0, 40, 38) + ring(-74, 0, 17, 15), GOLD)
    tag = path('M-44 22Q-30 40 -22 42', width=6) + solid('M-30 34L10 30L22 48L12 66L-28 66Z', c, circle(-16, 50, 5, '#ffffff', 0), 7)
    return teeth + bar('M-36 0H110', GOLD, 15) + bow + solid('M-34 -18H-18V18H-34Z', GOLD, width=7) + tag


# Pictures, skins and rows of the settings

PIXELS_OF_A_POINT = 4 / 3


@functools.cache
def frame(drawing, rim=6):
    """Left, top, width and height of what is to be seen of it, so that lists can show it as large as they can."""
    sheet = f'<svg xmlns="http://www.w3.org/2000/svg" width="600" height="600" viewBox="-300 -300 600 600">{drawing}</svg>'
    found = subprocess.run(['rsvg-convert', '--format=eps'], input=sheet.encode(), capture_output=True, check=True).stdout
    left, bottom, right, top = (int(value) * PIXELS_OF_A_POINT for value in re.search(rb'BoundingBox: (\d+) (\d+) (\d+) (\d+)', found).groups())
    return round(left - 300 - rim), round(300 - top - rim), round(right - left + 2 * rim), round(top - bottom + 2 * rim)


def framed(drawing, place):
    x, y, width, height = place
    return f'<svg xmlns="http://www.w3.org/2000/svg" width="{width}" height="{height}" viewBox="{x} {y} {width} {height}">{drawing}</svg>\n'


def states(name):
    """The pictures of a look, as functions of the colour."""
    each = LOOKS[name]
    if each['kind'] != 'bow':
        return {'': each['draw']}
    line = (lambda c: c[0]) if name == 'Snake' else (lambda c: '#ffffff')
    return {'_ready': lambda c: string(False, line(c)) + each['draw'](c), '_drawn': lambda c: string(True, line(c)) + each['draw'](c)}


def file_name(name, state, color):
    return f'{name.lower()}{state}_{color}'


def drawings():
    """Functions of the colour by name, each with the place that is its middle."""
    result = {name.lower() + state: (draw, LOOKS[name]['ahead']) for name in LOOKS for state, draw in states(name).items()}
    return result | {draw.__name__: (draw, nose - TIP) for draw, nose in SHOTS.items()}


def every_picture():
    return {f'{name}_{team.lower()}': framed(draw(COLORS[team]), frame(draw(COLORS['Blue'])))
            for name, (draw, _) in drawings().items() for team in ('Red', 'Blue', 'Green')}


def write_middles(file):
    """Where each picture is held, for the build of the content."""
    result = {'*': {'scale': 0.75, 'page': '*'}}
    for name, (draw, middle) in drawings().items():
        x, y, width, height = frame(draw(COLORS['Blue']))
        result[name + '_*'] = {'pivot': [round((middle - x) / width, 4), round((y + height) / height, 4)]}
    file.write_text(text(result) + '\n')


def outlined(drawing, is_claimed):
    """As a sticker with a rim, for grounds of any colour; what has been claimed leaves only its shape."""
    rim = '<feMorphology in="SourceAlpha" operator="dilate" radius="10" result="wide"/><feFlood flood-color="%s"/><feComposite in2="wide" operator="in" result="rim"/>'
    merged = '' if is_claimed else '<feMerge><feMergeNode in="rim"/><feMergeNode in="SourceGraphic"/></feMerge>'
    frame = 'filterUnits="userSpaceOnUse" x="-300" y="-300" width="600" height="600"'
    return f'<filter id="rim" {frame}>{rim % ("#c3c9da" if is_claimed else "#ffffff")}{merged}</filter><g filter="url(#rim)">{drawing}</g>'


def every_outline():
    drawings = {name: next(iter(states(name).values()))(COLORS['Blue']) for name in ON_WHEELS}
    return {name.lower() + end: framed(outlined(drawing, is_claimed), frame(drawing, 16))
            for name, drawing in drawings.items() for end, is_claimed in (('', False), ('_claimed', True))}


def skins():
    """What a figure holds, by the name of the skin."""
    result = {}
    for name, each in LOOKS.items():
        for team, color in TEAMS.items():
            # The middle of a thrown thing lies further ahead than the hand.
            place = (each['ahead'] / 10, 0) if each['ahead'] else ()
            pictures = {state.strip('_') or 'ready': 'weapons/' + file_name(name, state, color) for state in states(name)}
            held = {'weapon': {shown: (file, *place) if place else file for shown, file in pictures.items()}}
            result[f'{name}Default_{team}'] = held | ({'arrow': {'arrow': 'arrow_' + color}} if each['kind'] == 'bow' else {})
    return result


def icon(name):
    return 'art/weapons/' + file_name(name, next(iter(states(name))), 'blue')


def visual(name):
    row, outline = {'type': name + 'Default', 'uiSprite': icon(name)}, 'art/outlines/' + name.lower()
    return row | {'uiOutlineSprite': outline, 'uiOutlineDisabledSprite': outline + '_claimed'} if name in ON_WHEELS else row


def shot(name, usual):
    """The row of what a look shoots: like the usual weapon of its kind, but for what it says itself."""
    each = LOOKS[name]
    row = copy.deepcopy(usual[KINDS[each['kind']][3]]) | {'types': [name + 'Default']}
    if each['trail']:
        row['trailName'] = 'FxTrailWeapon' + each['trail']
    if each['burst']:
        row['effectKeyOnSmash'] = 'FxWeaponBurst' + each['burst'].title()
    if each['sound']:
        row['shotSoundEffectName'] = 'wpn_' + each['sound']
    if each['hit'] and 'levelTargetCollisionSfx' in row:
        row['levelTargetCollisionSfx'] = 'wpn_hit_' + each['hit']
    flies = each['flies'].__name__ if each['flies'] else name.lower() if each['kind'] == 'thrown' else ''
    if flies:
        row['projectilesData'] = [[key, f'art/weapons/{flies}_{TEAMS.get(key, "blue")}'] for key in ('None', 'Default', 'Red', 'Blue', 'Green')]
    row['skinsData'] = [[team, f'{name}Default_{team}'] for team in TEAMS]
    return row


def text(value, depth=0):
    """JSON as it is written by hand."""
    line = json.dumps(value)
    is_plain = depth > 2 and isinstance(value, dict) and not any(isinstance(each, dict) for each in value.values())
    if len(line) + 4 * depth < 116 or not value or is_plain:
        return line
    inner, end = '\n' + '    ' * (depth + 1), '\n' + '    ' * depth
    if isinstance(value, list):
        return '[' + ','.join(inner + text(each, depth + 1) for each in value) + end + ']'
    return '{' + ','.join(f'{inner}"{name}": {text(each, depth + 1)}' for name, each in value.items()) + end + '}'


def write_settings(folder):
    """Puts the rows of all looks behind those of the weapons that every player has."""
    looks = {name + 'Default' for name in LOOKS}

    def rewrite(file, change):
        path = folder / (file + '.settings.json')
        data = json.loads(path.read_text())
        change(data)
        path.write_text(text(data) + '\n')

    def weapons(data):
        data['data'] = [row for row in data['data'] if row[0] not in looks] + [[name + 'Default', *KINDS[each['kind']][:3]] for name, each in LOOKS.items()]
        data['priceInfo'] = [[name + 'Default', each['price']] for name, each in LOOKS.items()]
        data['visualInfo'] = [row for row in data['visualInfo'] if row['type'] not in looks] + [visual(name) for name in LOOKS]

    def shots(data):
        own = [row for row in data['data'] if not looks & set(row['types'])]
        usual = {name: row for row in own for name in row['types']}
        data['data'] = own + [shot(name, usual) for name in LOOKS]

    rewrite('WeaponSkinSettings', weapons)
    rewrite('ProjectileSkinsSettings', shots)
