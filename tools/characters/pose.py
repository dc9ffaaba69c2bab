"""Turns a figure's attitude into the angles of its bones, and motions into a few keys."""
import math
from dataclasses import dataclass, field

from rig import ANKLE, AT_EASE, BONES, FOREARM, OFFSET, SHIN, THIGH, UPPER_ARM, rest

SAMPLES = 30  # in a second
CHANNELS = ('x', 'y', 'rotation', 'scaleX', 'scaleY')
FACE = ('eyes', 'brows', 'mouth', 'extra')
# How far a curve may stray from the motion.
TOLERANCE = {'x': 0.05, 'y': 0.05, 'rotation': 0.7, 'scaleX': 0.004, 'scaleY': 0.004}


@dataclass
class Attitude:
    """What a figure does at one moment. Angles in degrees, lengths in world units; all relative to standing still."""
    hip: tuple = (0, 0)
    hip_turn: float = 0
    lean: float = 0          # the body, backwards with positive angles
    nod: float = 0           # the head, upwards with positive angles
    look: tuple = (0, 0)     # the face on the head
    stretch: float = 1       # the body's height
    head_stretch: float = 1
    crest: float = 0
    # Arms: upper and lower angle, or the point that the hand reaches for.
    front: tuple = (-20, 18)
    back: tuple = (24, 18)
    front_hand: tuple = None
    back_hand: tuple = None
    elbows: tuple = (-1, -1)  # -1 bends them backwards; the front one first
    # Feet: how far they stand from their places, and how they are turned.
    front_foot: tuple = (0, 0, 0)
    back_foot: tuple = (0, 0, 0)
    weapon: float = None      # where it points; nothing: straight ahead of the hand
    recoil: float = 0         # the weapon in the hand, along itself
    turn: float = 0           # the whole figure about its feet
    lift: float = 0           # the whole figure above the ground
    size: tuple = (1, 1)
    eyes: str = 'open'
    brows: str = 'calm'
    mouth: str = 'smile'
    extra: str = ''
    slots: dict = field(default_factory=dict)


def turned(x, y, degrees):
    angle = math.radians(degrees)
    return x * math.cos(angle) - y * math.sin(angle), x * math.sin(angle) + y * math.cos(angle)


def reach(start, target, upper, lower, bend):
    """The two angles, against hanging down, with which a limb of two parts reaches a point."""
    x, y = target[0] - start[0], target[1] - start[1]
    distance = min(max(math.hypot(x, y), abs(upper - lower) + 0.01), upper + lower - 0.01)
    direction = math.degrees(math.atan2(x, -y))
    at_start = math.degrees(math.acos((upper ** 2 + distance ** 2 - lower ** 2) / (2 * upper * distance)))
    at_end = math.degrees(math.acos((lower ** 2 + distance ** 2 - upper ** 2) / (2 * lower * distance)))
    return direction + bend * at_start, direction - bend * at_end


def bones_of(a):
    """The values of every bone that an attitude moves."""
    bones = {name: {} for name, _, _, _ in BONES}
    bones['root'] = {'rotation': a.turn, 'y': a.lift, 'scaleX': a.size[0], 'scaleY': a.size[1]}
    bones['hip'] = {'x': a.hip[0], 'y': a.hip[1], 'rotation': a.hip_turn}
    bones['body'] = {'rotation': a.lean, 'scaleY': a.stretch, 'scaleX': 1 / math.sqrt(a.stretch)}
    bones['head'] = {'rotation': a.nod, 'scaleY': a.head_stretch, 'scaleX': 1 / math.sqrt(a.head_stretch)}
    bones['face'] = {'x': a.look[0], 'y': a.look[1]}
    bones['crest'] = {'rotation': a.crest}
    bones['tail'] = {'rotation': 0.4 * (a.crest - a.lean)}
    # A hat stays up for a moment when its wearer lands; a loose one jumps twice as high.
    bones['hat'] = {'y': 12 * max(0, 1 - a.stretch)}
    bones['loose'] = dict(bones['hat'])

    hip = (OFFSET['hip'][0] + a.hip[0], OFFSET['hip'][1] + a.hip[1])
    for side, (dx, dy, turn) in (('front', a.front_foot), ('back', a.back_foot)):
        x, y = turned(*OFFSET['leg_' + side], a.hip_turn)
        ankle = (rest('foot_' + side)[0] + dx, ANKLE + dy)
        thigh, shin = reach((hip[0] + x, hip[1] + y), ankle, THIGH, SHIN, 1)
        bones['leg_' + side] = {'rotation': thigh - a.hip_turn}
        bones['shin_' + side] = {'rotation': shin - thigh}
        bones['foot_' + side] = {'rotation': turn - shin}

    trunk = a.hip_turn + a.lean
    for side, angles, hand, bend in (('front', a.front, a.front_hand, a.elbows[0]), ('back', a.back, a.back_hand, a.elbows[1])):
        upper, lower = angles
        if hand:
            x, y = OFFSET['arm_' + side]
            x, y = turned(x / math.sqrt(a.stretch), y * a.stretch, trunk)
            upper, forearm = reach((hip[0] + x, hip[1] + y), hand, UPPER_ARM, FOREARM, bend)
            upper, lower = upper - trunk, forearm - upper
        bones['arm_' + side] = {'rotation': upper}
        bones['forearm_' + side] = {'rotation': lower}
        if side == 'back' and a.weapon is not None:
            x, y = turned(a.recoil, 0, a.weapon - trunk - upper - lower)
            bones['weapon'] = {'x': x, 'y': y, 'rotation': a.weapon - trunk - upper - lower}
    return bones


def default(channel):
    return 1 if channel.startswith('scale') else 0


def unwrapped(values):
    """Angles without jumps of a whole turn."""
    result = [values[0]]
    for value in values[1:]:
        result.append(value + 360 * round((result[-1] - value) / 360))
    return result


def curve(values, step, channel, loops):
    """The fewest keys whose cubic curve follows the samples."""
    if channel == 'rotation':
        values = unwrapped(values)
    last = len(values) - 1
    tolerance = TOLERANCE[channel]
    if max(values) - min(values) < tolerance / 2:
        return [[0, round(values[0], 3)]]

    def slope(i):
        if 0 < i < last:
            return (values[i + 1] - values[i - 1]) / (2 * step)
        if loops:
            return (values[1] - values[0] + values[last] - values[last - 1]) / (2 * step)
        return (values[1] - values[0]) / step if i == 0 else (values[last] - values[last - 1]) / step

    def between(a, b, i):
        length, t = (b - a) * step, (i - a) / (b - a)
        return ((2 * t ** 3 - 3 * t ** 2 + 1) * values[a] + (t ** 3 - 2 * t ** 2 + t) * length * slope(a) +
                (3 * t ** 2 - 2 * t ** 3) * values[b] + (t ** 3 - t ** 2) * length * slope(b))

    def split(a, b):
        worst = max(range(a, b + 1), key=lambda i: abs(between(a, b, i) - values[i]))
        if b - a < 2 or abs(between(a, b, worst) - values[worst]) <= tolerance:
            return [b]
        return split(a, worst) + split(worst, b)

    return [[round(i * step, 4), round(values[i], 3), round(slope(i), 2)] for i in [0] + split(0, last)]


def clip(motion, duration, slots, loops=False, moves=None, events=(), times=1):
    """Samples a motion, a function from seconds to an attitude, into an animation, which may repeat it some times.

    It moves all bones, or only the named ones, so that it can lie over another one.
    """
    count = max(1, round(duration * SAMPLES))
    step = duration / count
    attitudes = [motion(i * step) for i in range(count + 1)]
    result = {'duration': round(duration * times, 4), 'bones': {}, 'slots': {}}
    if times > 1:
        loops, result['cycle'] = True, duration
    frames = [bones_of(attitude) for attitude in attitudes]
    for bone in frames[0] if moves is None else moves:
        channels = {}
        for channel in CHANNELS:
            if any(channel in frame[bone] for frame in frames):
                offset = AT_EASE.get(bone, 0) if channel == 'rotation' else 0
                values = [frame[bone].get(channel, default(channel) + offset) - offset for frame in frames]
                channels[channel] = curve(values, step, channel, loops)
        if channels:
            result['bones'][bone] = channels
    for slot in slots:
        keys = []
        for i, attitude in enumerate(attitudes):
            name = getattr(attitude, slot) if slot in FACE else attitude.slots.get(slot, '')
            if not keys or keys[-1][1] != name:
                keys.append([round(i * step, 4), name])
        result['slots'][slot] = {'attachments': keys}
    if events:
        result['events'] = [list(event) for event in events]
    return result


def darkening(slots, color, duration):
    """An animation that only lets every slot take a colour."""
    keys = [[0, '#ffffff'], [duration, color]]
    return {'duration': duration, 'slots': {slot: {'colors': keys} for slot in slots}}
