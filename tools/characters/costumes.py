"""What the player's figure can wear. A new costume is a new line below, and a member of ShooterSkinType.

Name, build (Thin, Athlete, Fat) with voice (male, female), and what the costume is made of: what the head is like, then parts
in any order, as part:colour:size. Without a word for the body it is the plain shirt. The last word may be a quirk: a hat that
hops sits loosely, and stars, notes and the like float above the head.
"""
import finery  # noqa: F401
import hats  # noqa: F401
import heads
import parts
from drawing import COLORS, circle, path, picture
from rig import SLOTS, pixel
from skins import gaze
from wear import BODIES, C, PARTS

TABLE = '''
Scout       Af cocoa brim:bread pack scarf
Archer      Am sand hood feather quiver belt
Musketeer   Tm sand brim:team plume:1.4 moustache:ginger ruff
Knight      Am sand helmet plume armour
Gnome       Fm sand gnomecap beard:snow belt
Jester      Tf honey jester ruff hop
Wizard      Tm sand pointed robe
Fairy       Fm honey wings crown beard:brown stars
Pirate      Fm honey bicorne beard:black stripes
Boltwingman Am sand cowl cape suit sparks
Sailor      Af honey boat bob:black stripes hop
Captain     Fm cocoa cap:snow beard:snow jacket
Cowboy      Tm chestnut stetson moustache:black scarf:Gold
Cactus      Tf cactus flower:team:-50
Lamp        Tm sand lampshade hop
Ninja       Tf honey wrap
Samurai     Am honey kabuto belt
Present     Af box:team scarf:Gold hop
Viking      Fm sand ironcap tail:ginger beard:ginger belt
Snowman     Fm snow bucket carrot scarf snow
King        Fm sand crown beard:snow cape:team robe
Pharaoh     Tf chestnut headcloth ruff:Gold
Mummy       Tm honey roll hop
Granny      Ff sand curls:team:0.78 glasses scarf:Gold
Bear        Fm sand onesie roundears
Bee         Ff honey onesie antennae:Gold wings stripes:black
Ghost       Am sand sheet
Pumpkin     Fm gourd
Shark       Af sand onesie fin bubbles
Robot       Am box flower:pink:-10 key sparks
Television  Af box:black antennae sparks
Alien       Tf bulb antennae
Astronaut   Af cocoa bowl tank stars
Pilot       Af honey flycap scarf
Racer       Af chestnut crash suit
Roadworker  Af honey cone tail:black stripes:Gold hop
Lighthouse  Tf sand lighthouse bob:brown
Miner       Fm honey lamphat beard:brown
Noodles     Tf honey noodles steam
Gardener    Af honey brim:straw bob:ginger flower petals
RobotCook   Am box toque scarf key steam
Chef        Fm sand toque moustache:brown scarf
Waiter      Am sand cloche jacket hop
Teapot      Ff chestnut teapot bob:brown steam
Burger      Fm chestnut burger hop
Popcorn     Af honey popcorn bob:black hop
Scientist   Tm sand puffs:team glasses jacket:snow
Professor   Tf cocoa mortarboard glasses puffs:grey robe
Bookworm    Tf chestnut books glasses hop
Composer    Fm chestnut wig ruff jacket notes
Flower      Tf honey petals ruff:lettuce petals
DJ          Af sand headphones glasses notes
Rocker      Tm sand mohawk glasses:pink notes
Drummer     Af honey shako jacket tail:black notes
Frog        Ff sand onesie frogeyes crown:0.7
Octopus     Af sand octopus bubbles
Rabbit      Tf chestnut onesie longears
Elephant    Fm honey onesie bigears
Dino        Af cocoa onesie plates
Strongman   Fm honey moustache:black:1.6 stripes
Surfer      Am honey wave board
Skier       Af sand bobble tail:blond scarf snow
Snail       Tm sand onesie shell antennae
Pineapple   Tm pine glasses:team
Diver       Ff sand copper tank bubbles
Fisherman   Am honey souwester beard:ginger
Postman     Tm sand cap:team pack
Firefighter Af chestnut firehat jacket
Detective   Tm honey deerstalker moustache:ginger jacket
Unicorn     Af sand onesie horn stars
Planet      Ff lilac ring stars
Queen       Ff cocoa crown curls:black ruff cape:team
'''

BUILDS = {'T': 'Thin', 'A': 'Athlete', 'F': 'Fat'}
SHAPES = {'T': 'M-42 -74Q-46 -170 0 -176Q46 -170 42 -74Q0 -54 -42 -74Z', 'A': parts.TORSO, 'F': parts.STOUT_TORSO}
QUIRKS = ('hop', 'bubbles', 'notes', 'petals', 'snow', 'sparks', 'stars', 'steam')
TEAMS = ('Red', 'Blue', 'Green')
# How far the drawings in a slot reach from its bone.
REACH = {'body': (100, 130), 'back': (200, 250), 'neck': (110, 130), 'crest': (190, 240), 'worn': (170, 130)}
# What hands are like that aren't of skin.
HANDS = {'box': 'Metal', 'gourd': 'moss', 'cactus': 'moss', 'bulb': 'mint', 'pine': 'blond'}
BONES = {slot: bone for slot, bone, _ in SLOTS}


class Costume:
    def __init__(self, line):
        self.name, build, *words = line.split()
        self.build, self.is_female = BUILDS[build[0]], build[1] == 'f'
        self.shape = build[0]
        self.quirk = words.pop() if words[-1] in QUIRKS else ''
        self.tone = words.pop(0) if words[0] in C else 'sand'
        if not any(word.split(':')[0] in BODIES for word in words):
            words.append('shirt')
        self.words = [word.split(':') for word in words]

    def option(self, part):
        """The first option of a part that it has, or an empty text; nothing without the part."""
        return next(((word + [''])[1] for word in self.words if word[0] == part), None)

    def drawings(self, c):
        """By slot: the words behind it, and a drawing on the whole figure in the colour of a team."""
        worn = {}
        if self.tone != 'sand':
            worn['head'] = (['round', self.tone], heads.round_head(C[self.tone]))
        for name, *options in self.words:
            if name in BODIES:
                worn['body'] = ([name, *options, self.build.lower()], BODIES[name](c, SHAPES[self.shape], *options))
                continue
            for slot, drawing in PARTS[name](c, *options).items():
                slot = 'loose' if slot == 'hat' and self.quirk == 'hop' else slot
                words, below = worn.get(slot, ([], '')) if slot != 'head' else ([], '')
                worn[slot] = ([name, *options, *words], below + drawing)
        return worn

    def hand(self, c):
        if self.option('onesie') is not None:
            return 'team', (c[2], c[0])
        name = next((HANDS[word[0]] for word in self.words if word[0] in HANDS and word[1:] == []), self.tone)
        return name, C[name]

    def sleeve(self, c):
        color = self.option('jacket')
        return (color, C[color]) if color else ('team', c)


COSTUMES = [Costume(line) for line in TABLE.strip().splitlines()]
pictures = {}


# What the usual look is made of lies on one page with faces and limbs, so that he is drawn in one go.
USUAL = ('hood', 'feather', 'quiver', 'belt', 'limbs')


def place(name):
    folder, file = name.split('/')
    return f'characters/{folder}_{file}' if folder in USUAL else 'costumes/' + name


def save(slot, words, drawings, bone=None, reach=None):
    """The same drawing is kept only once, for whatever costume and colour. Gives the picture's name for each colour."""
    folder, *options = words
    name = f'{folder}/' + '_'.join([slot, *(option.replace('.', '').replace('-', 'minus') for option in options)]).lower()
    names = {color: name if len(set(drawings.values())) == 1 else f'{name}_{color.lower()}' for color in drawings}
    for color, drawing in drawings.items():
        pictures[place(names[color])] = picture(drawing, pixel(bone or BONES[slot]), reach or REACH.get(slot, (190, 260)))
    return {color: place(each) for color, each in names.items()}


def limb(fill):
    x, y = pixel('arm_front')
    return path(f'M{x} {y}V{y + 43}', stroke=fill, width=26)


def skins(costume):
    """For each colour, the pictures by slot and name."""
    result = {color: {f'{bone}_{side}': {'leg': f'{bone}_{color.lower()}'} for bone in ('leg', 'shin') for side in ('back', 'front')} for color in TEAMS}

    def wear(slots, names):
        for color, name in names.items():
            for slot, shown in slots:
                result[color].setdefault(slot, {})[shown] = name

    worn = {color: costume.drawings(COLORS[color]) for color in TEAMS}
    for slot, (words, _) in worn['Red'].items():
        wear([(slot, slot if slot != 'loose' else 'hat')], save(slot, words, {color: worn[color][slot][1] for color in TEAMS}))
    for i, side in enumerate(('front', 'back')):
        name, _ = costume.hand(COLORS['Red'])
        hands = {color: circle(*pixel('hand_front'), 16, costume.hand(COLORS[color])[1][i]) for color in TEAMS}
        names = save('hand', ['limbs', name, side], hands, 'hand_front', (40, 40))
        wear([('hand_' + side, 'hand')] + [('grip', shown) for shown in ('hand', 'both') if side == 'back'], names)
        if costume.option('hood') is None:
            name, _ = costume.sleeve(COLORS['Red'])
            sleeves = {color: limb(costume.sleeve(COLORS[color])[1][i]) for color in TEAMS}
            names = save('sleeve', ['limbs', name, side], sleeves, 'arm_front', (50, 90))
            wear([('arm_' + side, 'arm'), ('forearm_' + side, 'arm')], names)
    for color in TEAMS:
        if costume.option('cowl') is not None:
            result[color] |= gaze('hero')
    return result
