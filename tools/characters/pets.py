"""The pictures of the pets, in the pixels of a frame of 240 x 244 that each of them fills: y down, the ground at the bottom.

All of them have the same bones and slots, so that one set of motions does for all. They are shown smaller than the
other figures, so their lines are wider.
"""
from drawing import COLORS, INK, circle, ellipse, flat, path, picture, within
from pet_motions import animations

LINE = 13
PINK, PINK_SHADE, PINK_LIGHT = '#ff8fc4', '#d9609c', '#ffc4e0'
GOLD, GOLD_SHADE, GOLD_LIGHT = COLORS['Gold']
WHITE, WHITE_SHADE, _ = COLORS['White']
STEEL, STEEL_SHADE, STEEL_LIGHT = COLORS['Metal']
INSIDE, TONGUE = '#8c2f3a', '#ef7d86'
TEAMS = ('Red', 'Blue', 'Green')
FRAME = (240, 244)

# Name and parent. Left and right are the viewer's.
BONES = [('root', ''), ('place', 'root'), ('body', 'place'), ('tail', 'body'), ('left', 'body'), ('right', 'body'), ('seat', 'body'),
         ('head', 'body'), ('face', 'head'), ('hat', 'head'), ('magic', 'body')]
# Name, bone, and what it shows at first, the hindmost first.
SLOTS = [('tail', 'tail', 'tail'), ('left', 'left', 'left'), ('right', 'right', 'right'), ('seat', 'seat', 'seat'), ('body', 'body', 'body'),
         ('left_arm', 'left', 'left_arm'), ('right_arm', 'right', 'right_arm'), ('front', 'seat', 'front'), ('scarf', 'body', 'scarf'), ('head', 'head', 'head'),
         ('eyes', 'face', 'open'), ('mouth', 'face', 'calm'), ('toy', 'face', ''), ('hat', 'hat', 'hat')]

# Where the bones begin in the frame. A pet turns about its place, the middle, and its effects come from there.
PLACES = {
    'party_cat': {'place': (120, 140), 'body': (120, 226), 'tail': (166, 212), 'left': (80, 184), 'right': (160, 184), 'seat': (120, 236),
                  'head': (120, 164), 'face': (120, 112), 'hat': (120, 62), 'magic': (120, 244)},
    'small_dragon': {'place': (120, 140), 'body': (120, 226), 'tail': (162, 212), 'left': (78, 160), 'right': (162, 160), 'seat': (120, 228),
                     'head': (120, 152), 'face': (120, 100), 'hat': (120, 46), 'magic': (218, 176)},
    'parrot_pirate': {'place': (120, 130), 'body': (120, 206), 'tail': (120, 200), 'left': (66, 140), 'right': (174, 140), 'seat': (120, 214),
                      'head': (120, 150), 'face': (120, 100), 'hat': (120, 56), 'magic': (120, 220)},
    'sphere_dron': {'place': (120, 128), 'body': (120, 128), 'tail': (120, 200), 'left': (44, 132), 'right': (196, 132), 'seat': (120, 200),
                    'head': (120, 128), 'face': (120, 126), 'hat': (120, 40), 'magic': (120, 232)},
    'pixel_chicken': {'place': (120, 130), 'body': (120, 206), 'tail': (44, 150), 'left': (100, 150), 'right': (100, 150), 'seat': (120, 200),
                      'head': (120, 130), 'face': (150, 80), 'hat': (110, 44), 'magic': (120, 230)},
}

pictures = {}


class Pet:
    """Collects what each slot can show, by the skin that it belongs to."""

    def __init__(self, name):
        self.name = name
        self.skins = {'base': {}}

    def draw(self, slot, body, shown=None, skin='base', reach=110):
        bone = next(bone for name, bone, _ in SLOTS if name == slot)
        shown = shown or slot
        name = '_'.join([self.name, slot] + [part.lower() for part in (shown, skin) if part not in (slot, 'base')])
        x, y = PLACES[self.name][bone]
        pictures[name] = picture(body, (x, y), (reach, reach))
        self.skins.setdefault(skin, {}).setdefault(slot, {})[shown] = {'sprite': 'art/pets/parts/' + name}


def line(d, fill='none', width=LINE):
    return path(d, fill, width=width)


def stroke(d, fill, width):
    """A line of a colour with an outline around it."""
    return path(d, stroke=INK, width=width + 2 * LINE - 2) + path(d, stroke=fill, width=width)


def shaded(name, d, fill, inside):
    return line(d, fill) + within(name, path(d, fill), inside) + line(d)


def eye(x, y, radius=19, pupil=10, look=(3, 2)):
    x2, y2 = x + look[0], y + look[1]
    return circle(x, y, radius, WHITE, 9) + circle(x2, y2, pupil, INK, 0) + circle(x2 + 3, y2 - 4, 4, WHITE, 0)


def eyes(pet, *places, wide=24):
    pet.draw('eyes', ''.join(eye(x, y) for x, y in places), 'open')
    pet.draw('eyes', ''.join(line(f'M{x - 15} {y + 2}q15 9 30 0', width=10) for x, y in places), 'shut')
    pet.draw('eyes', ''.join(line(f'M{x - 15} {y + 7}q15 -26 30 0', width=11) for x, y in places), 'glad')
    pet.draw('eyes', ''.join(eye(x, y, wide, 8, (0, 0)) for x, y in places), 'wide')
    star = 'l7 14l15 2l-11 11l3 15l-14 -7l-14 7l3 -15l-11 -11l15 -2z'
    pet.draw('eyes', ''.join(path(f'M{x} {y - 21}{star}', GOLD, width=8) for x, y in places), 'other')


def open_mouth(x, y, across, down):
    shape = f'M{x - across} {y}Q{x} {y + 8} {x + across} {y}Q{x + across} {y + down} {x} {y + down}Q{x - across} {y + down} {x - across} {y}Z'
    return line(shape, INSIDE, 9) + flat(f'M{x - across * 0.6} {y + down - 5}Q{x} {y + down * 0.4} {x + across * 0.6} {y + down - 5}Z', TONGUE)


def party_cat():
    """It comes with a hat, a blower, and its own cloud to sit on."""
    pet = Pet('party_cat')
    pet.draw('tail', stroke('M168 212q46 -4 42 -44q-2 -18 -20 -16', PINK_SHADE, 13))
    torso = 'M66 234Q52 160 120 156Q188 160 174 234Z'
    pet.draw('body', shaded('b', torso, PINK, ellipse(120, 226, 30, 42, PINK_LIGHT, 0)))
    for side, x, way in (('left', 80, -1), ('right', 160, 1)):
        pet.draw(side + '_arm', stroke(f'M{x} 184l{8 * way} 34', PINK, 18))

    skull = 'M42 112Q42 54 120 54Q198 54 198 112Q198 170 120 170Q42 170 42 112Z'
    ears = line('M48 96L48 32L98 62M192 96L192 32L142 62', PINK) + flat('M62 74L63 54L80 64M178 74L177 54L160 64', PINK_SHADE)
    whiskers = line('M30 118l30 5M30 142l30 -5M210 118l-30 5M210 142l-30 -5', width=7)
    pet.draw('head', ears + shaded('h', skull, PINK, flat('M40 130Q74 158 120 158Q166 158 200 130V180H40Z', PINK_SHADE)) + whiskers, reach=150)
    eyes(pet, (86, 106), (154, 106))
    nose = path('M111 126h18l-9 10z', INK, width=5)
    pet.draw('mouth', nose + line('M102 142q9 9 18 0q9 9 18 0', width=8), 'calm')
    pet.draw('mouth', nose + open_mouth(120, 142, 17, 20), 'open')

    # Rolled up, and blown out to its full length.
    stick = stroke('M128 146L152 142', WHITE, 7)
    curl = circle(174, 142, 17, GOLD, 9) + line('M174 142a6 6 0 1 1 -5 -7', width=6)
    pet.draw('toy', stick + curl, 'blower', reach=130)
    bands = ''.join(path(f'M{x} {146 - (x - 150) * 0.14}v1', stroke=COLORS['Red'][0], width=13) for x in range(166, 236, 22))
    pet.draw('toy', stick + stroke('M152 143L232 132', GOLD, 15) + bands + circle(238, 130, 12, GOLD, 9), 'blown', reach=140)

    for skin, cone, band in [('base', GOLD, COLORS['Blue'][0])] + [(team, COLORS[team][0], GOLD) for team in TEAMS]:
        shape = 'M84 64Q120 76 156 64L120 0Z'
        hat = shaded('c', shape, cone, flat('M60 46Q118 62 180 42L172 22Q120 36 64 28Z', band)) + circle(120, 4, 12, WHITE, 9)
        pet.draw('hat', hat, skin=skin, reach=80)
        light, shade = (WHITE, WHITE_SHADE) if skin == 'base' else (COLORS[skin][2], COLORS[skin][0])
        cloud = 'M44 276Q6 274 14 244Q26 220 56 230Q76 204 110 224Q134 202 162 224Q194 208 204 234Q236 234 232 258Q226 276 196 276Z'
        pet.draw('front', shaded('s', cloud, light, flat('M0 256Q60 272 112 260Q172 274 250 250V290H0Z', shade)), skin=skin, reach=130)
    return pet


def small_dragon():
    """It would love to breathe fire."""
    pet = Pet('small_dragon')
    green, shade, light = COLORS['Green']
    for side, wing in (('left', 'M78 164Q16 148 2 78Q36 84 44 104Q54 78 78 88Q92 118 98 152Z'), ('right', 'M162 164Q224 148 238 78Q204 84 196 104Q186 78 162 88Q148 118 142 152Z')):
        pet.draw(side, line(wing, GOLD), reach=120)
    pet.draw('tail', stroke('M156 222q46 6 58 -30', shade, 13) + line('M190 192L222 156L238 202Z', shade), reach=120)
    torso = 'M64 232Q54 150 120 146Q186 150 176 232Q120 250 64 232Z'
    belly = ellipse(120, 216, 33, 48, GOLD_LIGHT, 0) + path('M84 196h72M84 216h72', stroke=GOLD_SHADE, width=7)
    arms = stroke('M80 178l-6 22', green, 15) + stroke('M160 178l6 22', green, 15)
    pet.draw('body', shaded('b', torso, green, belly) + arms)
    feet = ''.join(shaded(f'f{x}', f'M{x - 21} 240Q{x - 23} 218 {x} 218Q{x + 23} 218 {x + 21} 240Z', green, '') for x in (90, 150))
    pet.draw('front', feet)

    horns = line('M74 56Q54 36 62 4Q90 16 100 46M166 56Q186 36 178 4Q150 16 140 46', GOLD_LIGHT)
    skull = 'M50 94Q50 36 120 36Q190 36 190 94Q206 106 200 128Q188 162 120 162Q52 162 40 128Q34 106 50 94Z'
    nostrils = line('M104 118v3M136 118v3', width=10)
    pet.draw('head', horns + shaded('h', skull, green, flat('M30 128Q66 150 120 150Q174 150 210 128V180H30Z', shade)) + nostrils, reach=160)
    eyes(pet, (88, 84), (152, 84))
    pet.draw('mouth', line('M84 138q36 14 72 0', width=9) + path('M94 142l8 14l10 -11z', WHITE, width=6), 'calm')
    pet.draw('mouth', open_mouth(120, 132, 30, 30) + path('M98 137l7 12l9 -10z', WHITE, width=5), 'open')
    fire = 'M124 146Q146 108 196 118Q186 132 228 146Q188 160 198 176Q146 186 124 146Z'
    pet.draw('toy', line('M126 150Q138 136 158 150Q138 164 126 150Z', '#ff8a2a', 8), 'spark')
    pet.draw('toy', line(fire, '#ff8a2a', 10) + flat('M140 146Q160 126 194 146Q160 166 140 146Z', GOLD), 'fire', reach=130)
    pet.draw('toy', ''.join(circle(x, y, r, '#b9c2d8', 7) for x, y, r in ((146, 128, 9), (164, 112, 13))), 'smoke')
    for skin, color in [('base', COLORS['Red'])] + [(team, COLORS[team]) for team in ('Red', 'Blue')] + [('Green', ('#a9efb6', '#45c767'))]:
        scarf = line('M150 166Q186 176 192 214L166 208Q160 190 138 180Z', color[1]) + stroke('M70 164Q120 190 170 164', color[0], 17)
        pet.draw('scarf', scarf, skin=skin, reach=140)
    return pet


def parrot_pirate():
    """Its patch wanders: there is nothing wrong with either eye."""
    pet = Pet('parrot_pirate')
    plain = {'Red': ('Red', COLORS['Blue']), 'Blue': ('Blue', COLORS['Gold']), 'Green': ('Green', COLORS['Red'])}
    for skin, (color, wing) in ({'base': plain['Red']} | plain).items():
        base, shade, _ = COLORS[color]
        pet.draw('tail', line('M92 190L78 240L106 226L120 246L134 226L162 240L148 190Z', wing[0]), skin=skin)
        torso = 'M56 128Q48 216 120 220Q192 216 184 128Z'
        pet.draw('body', shaded('b', torso, base, ellipse(120, 158, 36, 52, GOLD, 0)), skin=skin, reach=130)
        for side, feathers, fold in (('left', 'M66 124Q8 150 34 216Q52 214 62 200Q84 182 86 146Z', 'M40 188Q56 184 64 172'),
                                     ('right', 'M174 124Q232 150 206 216Q188 214 178 200Q156 182 154 146Z', 'M200 188Q184 184 176 172')):
            pet.draw(side + '_arm', line(feathers, wing[0]) + line(fold, width=7), skin=skin, reach=120)
        pet.draw('toy', line('M190 150Q214 84 160 40Q120 34 92 58Q80 84 92 118Q130 150 190 150Z', wing[0]) + line('M108 66Q122 92 148 100M136 52Q146 78 170 88', width=7), 'wing', skin, 120)
        skull = 'M48 100Q48 34 120 34Q192 34 192 100Q192 160 120 160Q48 160 48 100Z'
        pet.draw('head', shaded('h', skull, base, flat('M40 122Q76 150 120 150Q164 150 200 122V180H40Z', shade)), skin=skin, reach=130)

    def face(seeing, patched, inner):
        strap = 'M56 70L186 88' if patched < seeing else 'M184 70L54 88'
        patch = path(f'M{patched - 24} 88Q{patched} 76 {patched + 24} 90Q{patched + 20} 122 {patched - 2} 122Q{patched - 22} 116 {patched - 24} 88Z', INK, width=6)
        return line(strap, width=9) + patch + inner(seeing)

    pet.draw('eyes', face(152, 88, lambda x: eye(x, 98, 21, 11)), 'open')
    pet.draw('eyes', face(152, 88, lambda x: line(f'M{x - 16} 100q16 9 32 0', width=10)), 'shut')
    pet.draw('eyes', face(152, 88, lambda x: line(f'M{x - 16} 106q16 -26 32 0', width=11)), 'glad')
    pet.draw('eyes', face(152, 88, lambda x: eye(x, 98, 25, 8, (0, 0))), 'wide')
    pet.draw('eyes', face(88, 152, lambda x: eye(x, 98, 21, 11)), 'other')
    upper = 'M94 116Q120 92 148 116Q150 148 122 166Q116 138 94 116Z'
    pet.draw('mouth', line(upper, GOLD) + flat('M122 117Q136 126 140 117Z', GOLD_SHADE), 'calm')
    pet.draw('mouth', line('M100 128Q104 168 126 172Q138 160 136 136Z', INSIDE, 10) + line('M92 110Q120 84 152 108Q160 134 146 150Q120 146 92 110Z', GOLD), 'open')
    hat = 'M28 72Q52 4 120 6Q188 4 212 72Q166 50 120 50Q74 50 28 72Z'
    bones = path('M102 42l36 -10M102 32l36 10', stroke=WHITE, width=6) + circle(120, 26, 10, WHITE, 0)
    pet.draw('hat', line(hat, COLORS['Shoe'][0]) + bones, reach=110)
    pet.draw('seat', line('M98 222v12M142 222v12', width=20) + path('M98 222v12M142 222v12', stroke=GOLD_SHADE, width=7))
    return pet


def sphere_dron():
    """One eye says everything."""
    pet = Pet('sphere_dron')
    pet.draw('tail', line('M98 226Q104 262 120 262Q136 262 142 226Z', GOLD, 10))
    pet.draw('seat', line('M90 194L82 226H158L150 194Z', STEEL_SHADE))
    inside = flat('M30 150Q74 188 120 188Q166 188 210 150V220H30Z', STEEL_SHADE) + path('M62 92Q80 62 114 58', stroke=STEEL_LIGHT, width=14)
    ball = '<circle cx="120" cy="128" r="82"/>'
    pet.draw('body', circle(120, 128, 82, STEEL, LINE) + within('b', ball, inside) + circle(120, 128, 82, 'none', LINE) + circle(120, 126, 54, COLORS['Shoe'][0], LINE), reach=110)
    pet.draw('hat', line('M120 52V22', width=15) + line('M50 20Q120 -2 190 20Q120 42 50 20Z', COLORS['Blue'][2], 11), reach=90)
    for skin, color in [('base', 'Blue')] + [(team, team) for team in TEAMS]:
        base, shade, light = COLORS[color]
        for side, fin in (('left', 'M46 104L8 126V172L44 152'), ('right', 'M194 104L232 126V172L196 152')):
            pet.draw(side, line(fin, base), skin=skin)
        shine = circle(136, 110, 9, WHITE, 0)
        pet.draw('eyes', circle(120, 126, 34, base, 0) + circle(120, 126, 17, light, 0) + shine, 'open', skin)
        pet.draw('eyes', path('M92 128h56', stroke=base, width=13), 'shut', skin)
        pet.draw('eyes', path('M90 116q30 46 60 0', stroke=base, width=15), 'glad', skin)
        pet.draw('eyes', circle(120, 126, 42, base, 0) + circle(120, 126, 11, light, 0) + shine, 'wide', skin)
        heart = 'M120 158Q76 126 90 104Q108 88 120 108Q132 88 150 104Q164 126 120 158Z'
        pet.draw('eyes', flat(heart, light), 'other', skin)
    return pet


def pixel_chicken():
    """From a game much older than this one."""
    pet = Pet('pixel_chicken')

    def blocks(*rects):
        """Each: place, size and colour. All outlines lie below all colours."""
        return (''.join(f'<rect x="{x - 11}" y="{y - 11}" width="{w + 22}" height="{h + 22}" fill="{INK}"/>' for x, y, w, h, _ in rects) +
                ''.join(f'<rect x="{x}" y="{y}" width="{w}" height="{h}" fill="{fill}"/>' for x, y, w, h, fill in rects))

    def bare(*rects):
        return ''.join(f'<rect x="{x}" y="{y}" width="{w}" height="{h}" fill="{fill}"/>' for x, y, w, h, fill in rects)

    pet.draw('tail', blocks((18, 98, 34, 62, WHITE)))
    pet.draw('seat', blocks((82, 200, 22, 34, GOLD), (136, 200, 22, 34, GOLD)))
    pet.draw('body', blocks((40, 120, 160, 88, WHITE)) + bare((40, 188, 160, 20, WHITE_SHADE)), reach=130)
    pet.draw('left_arm', bare((62, 168, 64, 12, WHITE_SHADE), (62, 180, 52, 12, WHITE_SHADE), (62, 192, 30, 4, WHITE_SHADE)))
    pet.draw('head', blocks((60, 40, 120, 80, WHITE)) + bare((60, 108, 120, 26, WHITE)), reach=120)
    red = COLORS['Red']
    pet.draw('hat', blocks((80, 8, 60, 32, red[0])) + bare((80, 28, 60, 12, red[1])), reach=70)
    pet.draw('eyes', bare((136, 56, 24, 30, INK), (146, 60, 10, 10, WHITE)), 'open')
    pet.draw('eyes', bare((132, 72, 32, 10, INK)), 'shut')
    pet.draw('eyes', bare((128, 72, 10, 12, INK), (138, 60, 20, 12, INK), (158, 72, 10, 12, INK)), 'glad')
    pet.draw('eyes', bare((96, 58, 84, 10, INK), (106, 68, 30, 20, INK), (142, 68, 30, 20, INK), (112, 68, 8, 8, WHITE), (148, 68, 8, 8, WHITE)), 'other')
    pet.draw('eyes', bare((130, 50, 34, 40, INK), (136, 56, 22, 28, WHITE), (144, 64, 10, 12, INK)), 'wide')
    lobe = (160, 104, 22, 32, red[0])
    pet.draw('mouth', blocks((180, 68, 38, 32, GOLD)) + bare((180, 88, 38, 12, GOLD_SHADE), lobe), 'calm')
    pet.draw('mouth', blocks((180, 58, 42, 18, GOLD), (180, 96, 34, 16, GOLD_SHADE)) + bare((180, 76, 20, 20, INSIDE), lobe), 'open')
    pet.draw('toy', blocks((186, -34, 18, 38, GOLD), (186, 18, 18, 16, GOLD)), 'alert')
    for skin, color in [('base', ('#9a5cf0', '#6a35b8'))] + [(team, COLORS[team]) for team in TEAMS]:
        pet.draw('scarf', bare((40, 134, 160, 26, INK), (40, 140, 160, 16, color[0]), (150, 156, 38, 34, INK), (158, 156, 22, 26, color[1])), skin=skin, reach=130)
    return pet


PETS = {pet.name: pet for pet in (party_cat(), small_dragon(), parrot_pirate(), sphere_dron(), pixel_chicken())}


def offsets(name):
    """Every bone with its place on its parent, in units."""
    places = PLACES[name] | {'root': (FRAME[0] / 2, FRAME[1])}
    return [(bone, parent, *((places[bone][i] - places[parent][i]) * way / 10 if parent else 0 for i, way in ((0, 1), (1, -1)))) for bone, parent in BONES]


def skeleton(name):
    skins = PETS[name].skins
    return {
        'bones': [{'name': bone, 'parent': parent, 'x': round(x, 2), 'y': round(y, 2)} for bone, parent, x, y in offsets(name)],
        'slots': [{'name': slot, 'bone': bone, 'attachment': shown} for slot, bone, shown in SLOTS],
        'skins': skins | {team: skins.get(team, {}) for team in TEAMS},
        'animations': animations(name),
    }
