"""The skeleton of the boss in the tub, and what he is hit by."""
import math

import flights
import tub
from figures import COLLIDABLE, part
from pose import CHANNELS, FACE, SAMPLES, curve, darkening, default, reach
from tub import BONES, SCALE

UNIT = SCALE / 10  # world units for a pixel of a drawing
UPPER_ARM, FOREARM = 44, 42

# Name, bone, and what it shows at first, the hindmost first.
SLOTS = [
    ('tub_back', 'body', 'tub'),
    ('torso', 'pilot', 'torso'),
    ('head', 'head', 'head'),
    ('hat', 'head', 'hat'),
    ('eyes', 'face', 'open'),
    ('patch', 'face', 'patch'),
    ('mouth', 'face', 'smile'),
    ('brows', 'face', 'angry'),
    ('beard', 'face', 'beard'),
    ('extra', 'face', ''),
    ('rotor_blur', 'head', 'blur'),
    ('rotor', 'rotor', 'rotor'),
    *((f'{part}_{side}_line', f'{part}_{side}', 'line') for side in ('left', 'right') for part in ('arm', 'forearm')),
    *((f'{part}_{side}', f'{part}_{side}', 'arm') for side in ('left', 'right') for part in ('arm', 'forearm')),
    ('tub', 'body', 'tub'),
    ('foam', 'body', 'foam'),
    ('plug', 'plug', 'plug'),
    ('launcher_blue', 'launcher_blue', 'launcher'),
    ('launcher_red', 'launcher_red', 'launcher'),
    ('launcher_green', 'launcher_green', 'launcher'),
    ('hand_left', 'hand_left', 'hand'),
    ('hand_right', 'hand_right', 'hand'),
]
SKINS = {'Baron': ('bath', 'robe', 'crown', 'curls'), 'Captain': ('barrel', 'coat', 'pirate', 'full'), 'Professor': ('boiler', 'apron', 'goggles', 'walrus'),
         'Cook': ('cauldron', 'jacket', 'toque', 'points'), 'Admiral': ('boiler', 'coat', 'pirate', 'walrus'), 'Merchant': ('barrel', 'robe', 'toque', 'points'),
         'Explorer': ('cauldron', 'apron', 'goggles', 'full'), 'DJ': ('bath', 'jacket', 'goggles', 'curls'),
         'Queen': ('throne', 'gown', 'tiara', 'none'), 'Diver': ('submarine', 'suit', 'helmet', 'full'), 'Weatherman': ('cloud', 'raincoat', 'umbrella', 'walrus'),
         'ArmouredBaron': ('armour', 'robe', 'crown', 'curls')}

# What is solid: outlines on the bones, counter-clockwise, in world units.
BOXES = {
    'body': [(-14, 0.6), (-13.2, -6), (-6, -11.6), (6, -11.6), (13.2, -6), (14, 0.6), (9, 3), (-9, 3)],
    'head': [(-6, -0.6), (6, -0.6), (9.4, 4), (9.4, 14), (6, 18.6), (-6, 18.6), (-9.4, 14), (-9.4, 4)],
}
# What things fall on. An arrow feels the limbs first, whatever way it goes within a step.
STAND = [(-10, -0.4), (-9, -4.6), (-4, -7.8), (4, -7.8), (9, -4.6), (10, -0.4)]


def place(bone):
    _, x, y = BONES[bone]
    return x, -y


def arms(flight):
    """The angles with which the hands are where they should be, in the pilot's own space."""
    found = {}
    for side, target, bend in (('left', flight.left, -1), ('right', flight.right, 1)):
        if target:
            upper, lower = reach(place('arm_' + side), target, UPPER_ARM, FOREARM, bend)
            found |= {f'arm_{side}': {'rotation': upper}, f'forearm_{side}': {'rotation': lower - upper}}
    return found


AT_EASE = {bone: values['rotation'] for bone, values in arms(flights.Flight(left=flights.RIM[0], right=flights.RIM[1])).items()}
# The launchers look down until they have something to aim at.
AT_EASE |= {'launcher_red': -112, 'launcher_blue': -90, 'launcher_green': -68}


def bones_of(flight):
    return arms(flight) | {
        'body': {'x': flight.slide * UNIT, 'y': flight.lift * UNIT, 'rotation': flight.tilt},
        'pilot': {'y': flight.duck * UNIT, 'rotation': flight.lean, 'scaleY': flight.stretch, 'scaleX': 1 / math.sqrt(flight.stretch)},
        'head': {'rotation': flight.nod},
        'face': {'x': flight.look[0] * UNIT, 'y': flight.look[1] * UNIT},
        'plug': {'rotation': flight.plug},
    }


TUB = ('body', 'pilot', 'head', 'plug')
ARMS = ('arm_left', 'forearm_left', 'arm_right', 'forearm_right')
TURN = 0.25  # seconds in which the rotor turns once


def spinning(duration):
    """Seen from the side, it only becomes narrower and wider. Flights last for so many half turns."""
    return {'rotor': {'scaleX': [[round(i * TURN / 2, 4), 1 - i % 2 * 2] for i in range(round(2 * duration / TURN) + 1)]}}


def running_down(duration):
    keys, time = [], 0.0
    while time < duration:
        keys.append([round(time, 4), 1 - len(keys) % 2 * 2])
        time += TURN / 2 * (1 + 2.6 * time / duration)
    return {'rotor': {'scaleX': keys}}


def clip(motion, duration, bones, slots=FACE, loops=False, rotor=None):
    """Samples a motion into an animation of these bones and slots."""
    count = round(duration * SAMPLES)
    step = duration / count
    moments = [motion(i * step) for i in range(count + 1)]
    frames = [bones_of(moment) for moment in moments]
    result = {'duration': duration, 'bones': {}, 'slots': {}}
    for bone in bones:
        channels = {}
        for channel in CHANNELS:
            if channel in frames[0].get(bone, {}):
                offset = AT_EASE.get(bone, 0) if channel == 'rotation' else 0
                keys = curve([frame[bone][channel] - offset for frame in frames], step, channel, loops)
                if len(keys) > 1 or keys[0][1] != default(channel):
                    channels[channel] = keys
        result['bones'][bone] = channels
    for slot in slots:
        keys = []
        for i, moment in enumerate(moments):
            if not keys or keys[-1][1] != getattr(moment, slot):
                keys.append([round(i * step, 4), getattr(moment, slot)])
        result['slots'][slot] = {'attachments': keys}
    result['bones'] |= rotor(duration) if rotor else {}
    return result


def animations():
    def flight(motion, duration, slots=FACE, bones=TUB + ARMS, loops=False):
        return clip(motion, duration, bones, slots, loops, spinning)

    def gesture(motion, duration, bones=ARMS, loops=False):
        return clip(motion, duration, bones, loops=loops)

    return {
        'idle': flight(flights.hover, 2.0, (), TUB, True),
        'idle_scrub': gesture(flights.scrub, 2.2),
        'idle_glance': gesture(flights.glance, 1.6, ('face',)),
        'come': flight(flights.come, 1.0, loops=True),
        'come_end': flight(flights.arrive, 0.75),
        'leave_begin': flight(flights.take_fright, 0.5),
        'leave': flight(flights.flee, 0.75, loops=True),
        'greet_behold': flight(flights.show_off, 1.875),
        'greet_beckon': flight(flights.beckon, 1.875),
        'angry': flight(flights.rage, 1.5),
        'mock_laugh': gesture(flights.laugh, 1.6),
        'mock_long_nose': gesture(flights.long_nose, 1.7),
        'shot_fire': gesture(flights.fire, 0.8),
        'shot_ears': gesture(flights.cover_ears, 1.0),
        'rocket_lost': gesture(flights.regret, 1.2),
        'cheer': gesture(flights.cheer, 0.8, loops=True),
        'pain_start': gesture(flights.ouch, 0.6, ()),
        'pain': gesture(flights.hurting, 1.0, ()),
        'death_dizzy': gesture(flights.dizzy, 1.0, ()),
        'death_undone': gesture(flights.undone, 0.8, ()),
        'burn': gesture(flights.hot, 0.6, ()),
        'burn_color': darkening([name for name, _, _ in SLOTS], '#3a3347', 0.5),
        'defeat': clip(flights.topple, 2.4, TUB + ARMS, (), rotor=running_down),
    }


def base():
    """What all skins share."""
    slots = {'tub_back': {'tub': 'tub_back'}, 'head': {'head': 'head'}, 'extra': {'sweat': 'sweat'}, 'foam': {'foam': 'foam'}, 'plug': {'plug': 'plug'},
             'rotor': {'rotor': 'rotor'}, 'rotor_blur': {'blur': 'rotor_blur'}}
    for part in ('eyes', 'brows', 'mouth'):
        slots[part] = {name.split('_')[1]: name for name in tub.pictures if name.startswith(part + '_')}
    for side in ('left', 'right'):
        slots |= {f'{part}_{side}_line': {'line': 'line_' + side} for part in ('arm', 'forearm')}
        slots |= {f'forearm_{side}': {'arm': 'flesh_' + side}, f'hand_{side}': {'hand': 'hand_' + side}}
    return slots | {f'launcher_{color}': {'launcher': 'launcher_' + color} for color in ('red', 'blue', 'green')}


def costume(hull, torso, hat, beard):
    slots = {'tub': {'tub': 'tub_' + hull}, 'torso': {'torso': 'torso_' + torso}, 'hat': {'hat': 'hat_' + hat}, 'beard': {'beard': 'beard_' + beard}}
    slots |= {'arm_' + side: {'arm': f'sleeve_{torso}_{side}'} for side in ('left', 'right')}
    return slots | ({'patch': {'patch': 'patch'}} if hat == 'pirate' else {})


def skeleton():
    def pictures(slots):
        return {slot: {name: {'sprite': 'art/bosses/' + picture} for name, picture in names.items()} for slot, names in slots.items()}

    bones = []
    for name, (parent, x, y) in BONES.items():
        from_x, from_y = BONES[parent][1:] if parent else (0, 0)
        bones.append({'name': name, 'parent': parent, 'x': round((x - from_x) * UNIT, 2), 'y': round((from_y - y) * UNIT, 2), 'rotation': round(AT_EASE.get(name, 0), 2)})
    skins = {'base': base()} | {name: costume(*look) for name, look in SKINS.items()}
    return {
        'bones': bones,
        'slots': [{'name': slot, 'bone': bone, 'attachment': shown} for slot, bone, shown in SLOTS],
        'skins': {name: pictures(slots) for name, slots in skins.items()} | {'boxes': {'tub': {'box': {'box': BOXES['body']}}, 'head': {'box': {'box': BOXES['head']}}}},
        'animations': animations(),
    }


def mounted(name, bone, *position, components=(), **more):
    """A node that stays at its place on a bone."""
    return {'name': name, 'components': [{'type': 'BoneFollower', 'skeleton': '@Skeleton', 'bone': bone}],
            'children': [{'name': 'Place', 'position': list(position), 'components': list(components)} | more]}


def picture(name, sprite, order, *position, **more):
    return {'name': name, 'position': list(position), 'components': [
        {'type': 'SpriteRenderer', 'sprite': 'art/bosses/' + sprite, 'sortingLayer': 'LevelObject', 'sortingOrder': order} | more]}


def health_bar(height):
    """The mask begins at its left end, so that it shrinks towards there."""
    shown = ('Back', 'Fill', 'Frame', 'Team')
    moment = {'duration': 0.3, 'beginValue': 0, 'endValue': 1}
    return {
        'name': 'HealthBar', 'position': [0, height],
        'components': [{'type': 'BossHealthBar', 'barFillMask': '@HealthBar/Mask', 'renderers': ['@HealthBar/' + name for name in shown], 'mark': '@HealthBar/Team',
                        'healthBarAnimation': moment | {'duration': 0.5}, 'healthBarAppearAnimation': moment,
                        'healthBarFadeAnimation': moment | {'beginValue': 1, 'endValue': 0}}],
        'children': [picture('Back', 'bar_back', 60), picture('Fill', 'bar_fill', 61, mask='@HealthBar/Mask'), picture('Frame', 'bar_frame', 62),
                     {'name': 'Team', 'components': [{'type': 'SpriteRenderer', 'sortingLayer': 'LevelObject', 'sortingOrder': 63}]},
                     {'name': 'Mask', 'position': [-17, 0], 'components': [{'type': 'SpriteMask', 'sprite': 'art/bosses/bar_mask'}]}],
    }


def template(index):
    limbs = [{'name': bone, 'layer': 'Enemy', 'components': [
                 {'type': 'BoneFollower', 'skeleton': '@Skeleton', 'bone': bone},
                 {'type': 'LevelTargetLimb', 'rootBoneName': bone, 'limbParts': [f'@Limbs/{bone}/{bone}']}],
              'children': [part(bone, bone, '@Skeleton', BOXES)]} for bone in BOXES]
    smoke = {'Small': (-9.4, 2), 'Middle': (10, -1), 'Big': (-2, 3)}
    return {
        'layer': 'Enemy',
        'components': [
            {'type': 'EnemyBoss', 'index': index, 'skeletonAnimation': '@Skeleton', 'ragdoll2D': '@Skeleton', 'currentRenderer': '@Skeleton',
             'standColliders': ['@'], 'limbs': ['@Limbs/' + bone for bone in BOXES], 'limbsParts': [f'@Limbs/{bone}/{bone}' for bone in BOXES],
             'healthBar': '@HealthBar', 'centerRoot': '@Center', 'stageChangeRoot': '@Bubble', 'limbsRoot': '@Limbs', 'mainPhysicsCollider': '@',
             'idleEffects': [{'idleEffectName': 'FxBossHelicopterPropellerMain', 'root': '@Rotor/Place'}],
             'shotBonesInfo': [[f'launcher_{color.lower()}', color] for color in ('Red', 'Blue', 'Green')],
             'hitFxInfo': [[f'@Damage{name}/Place', 'FxBossHelicopterDamageSmoke' + ('Big' if name == 'Big' else 'Small')] for name in smoke],
             'destroyFxKey': 'FxBossExplosion'},
            {'type': 'PolygonCollider', 'points': STAND},
            COLLIDABLE | {'collidableType': 'EnemyStand'},
        ],
        'children': [
            {'name': 'Skeleton', 'layer': 'Enemy', 'components': [
                {'type': 'SkeletonAnimation', 'skeleton': 'skeletons/boss', 'sortingLayer': 'LevelObject', 'sortingOrder': 20, 'animation': 'idle'}, {'type': 'Ragdoll'}]},
            {'name': 'Limbs', 'layer': 'Enemy', 'components': [{'type': 'Rigidbody', 'bodyType': 'Kinematic'}], 'children': limbs},
            {'name': 'Capture', 'layer': 'Enemy', 'components': [
                {'type': 'Rigidbody', 'bodyType': 'Kinematic'}, {'type': 'BoxCollider', 'trigger': True, 'size': [20, 22], 'offset': [0, 4]},
                {'type': 'LevelTargetLink', 'levelTarget': '@'}]},
            {'name': 'Center', 'position': [0, 5]},
            picture('Bubble', 'bubble', 40) | {'active': False},
            mounted('Rotor', 'head', 0, 22.4),
            *(mounted('Damage' + name, 'body', *place) for name, place in smoke.items()),
            health_bar(38),
        ],
    }
