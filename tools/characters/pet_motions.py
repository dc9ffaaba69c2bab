"""How the pets move. They hover beside the shooter, so nothing stands on the ground.

What all of them do is written once; a pet adds its own way of flying and its own idea of saying hello.
"""
import math
from dataclasses import dataclass, replace

from motions import blink, hop, shown, swing, through, wave
from pose import CHANNELS, SAMPLES, curve

SLOTS = ('eyes', 'mouth', 'toy')


@dataclass
class Pose:
    """Lengths in units, angles in degrees, all against hovering still."""
    x: float = 0
    y: float = 0
    turn: float = 0        # about its middle, like its size
    size: tuple = (1, 1)
    lean: float = 0
    stretch: float = 1     # the body's height
    nod: float = 0
    duck: float = 0        # the head into the body
    look: tuple = (0, 0)
    hat: tuple = (0, 0, 1)  # height, angle, width
    arms: tuple = (0, 0)   # how far each wing or paw is raised outwards
    tail: float = 0
    legs: float = 0        # how far they are drawn up
    eyes: str = 'open'
    mouth: str = 'calm'
    toy: str = ''


def bones_of(p):
    return {
        'place': {'x': p.x, 'y': p.y, 'rotation': p.turn, 'scaleX': p.size[0], 'scaleY': p.size[1]},
        'body': {'rotation': p.lean, 'scaleX': 1 / math.sqrt(p.stretch), 'scaleY': p.stretch},
        'head': {'y': -p.duck, 'rotation': p.nod},
        'face': {'x': p.look[0], 'y': p.look[1]},
        'hat': {'y': p.hat[0], 'rotation': p.hat[1], 'scaleX': p.hat[2]},
        'left': {'rotation': -p.arms[0]},
        'right': {'rotation': p.arms[1]},
        'tail': {'rotation': p.tail},
        'seat': {'y': p.legs},
    }


def clip(motion, duration, loops=False):
    count = round(duration * SAMPLES)
    step = duration / count
    poses = [motion(i * step) for i in range(count + 1)]
    frames = [bones_of(pose) for pose in poses]
    bones = {bone: {channel: curve([frame[bone][channel] for frame in frames], step, channel, loops) for channel in CHANNELS if channel in values}
             for bone, values in frames[0].items()}
    slots = {}
    for slot in SLOTS:
        keys = []
        for i, pose in enumerate(poses):
            if not keys or keys[-1][1] != getattr(pose, slot):
                keys.append([round(i * step, 4), getattr(pose, slot)])
        slots[slot] = {'attachments': keys}
    return {'duration': duration, 'bones': bones, 'slots': slots}


# Flying, each in its own way: added to everything below.

def on_a_cloud(t, p):
    return replace(p, legs=p.legs + 0.25 * wave(t, 1.2, 0.3), tail=p.tail + 14 * wave(t, 1.2), arms=(p.arms[0] + 3 * wave(t, 2.4), p.arms[1] + 3 * wave(t, 2.4)))


def with_wings(beats, reach):
    def fly(t, p):
        beat = wave(t, 2.4 / beats)
        return replace(p, y=p.y - 0.35 * beat, arms=(p.arms[0] + reach * beat, p.arms[1] + reach * beat), tail=p.tail + 8 * wave(t, 1.2), legs=p.legs + 0.3 * wave(t, 1.2, 0.2))
    return fly


def with_a_rotor(t, p):
    width = 0.25 + 0.75 * abs(math.cos(math.pi * t / 0.2))
    return replace(p, hat=(p.hat[0], p.hat[1] + 3 * wave(t, 0.6), p.hat[2] * width), arms=(p.arms[0] * 0.25, p.arms[1] * 0.25), tail=2 * wave(t, 0.3), duck=0)


def in_steps(t, p):
    """Eight frames a second and whole pixels must do."""
    def whole(value, size):
        return size * round(value / size)
    return replace(p, y=whole(p.y, 1), x=whole(p.x, 1), turn=whole(p.turn, 90) if abs(p.turn) > 45 else 0, lean=0, nod=0, stretch=1, tail=0,
                   hat=(whole(p.hat[0], 1), 0, 1), duck=whole(p.duck, 1), look=(whole(p.look[0], 1), whole(p.look[1], 1)), arms=(0, 0), legs=whole(0.8 * wave(t, 0.6), 0.8))


# Saying hello, each in its own way, from 0.4 to 1.7 seconds.

def blow_the_blower(t, p):
    puff = through(t, (0.45, 0), (0.75, 1), (0.85, -0.6), (1.15, -0.6), (1.4, 0))
    return replace(p, stretch=1 + 0.07 * puff, nod=7 * puff, toy=shown(t, (0, ''), (0.45, 'blower'), (0.82, 'blown'), (1.2, 'blower'), (1.5, '')),
                   eyes=shown(t, (0, 'open'), (0.5, 'shut'), (0.82, 'glad'), (1.5, 'open')), hat=(3.2 * through(t, (0.8, 0), (0.98, 1), (1.2, 0)), 16 * swing(t, 1.2), 1),
                   arms=(through(t, (0.75, 0), (0.9, 70), (1.2, 70), (1.5, 0)),) * 2)


def sneeze_fire(t, p):
    """The great breath, the tiny flame, and the embarrassment."""
    breath = through(t, (0.4, 0), (0.85, 1), (0.93, -1), (1.3, 0))
    return replace(p, stretch=1 + 0.1 * breath, nod=10 * breath, x=p.x - 1.6 * swing(t, 0.93, 0.5, 0.16), y=p.y + 0.8 * max(breath, 0),
                   eyes=shown(t, (0, 'open'), (0.5, 'shut'), (0.97, 'wide'), (1.6, 'glad')),
                   mouth=shown(t, (0, 'calm'), (0.5, 'open'), (1.15, 'calm')), toy=shown(t, (0, ''), (0.9, 'spark'), (0.95, 'fire'), (1.12, 'spark'), (1.18, 'smoke'), (1.6, '')))


def salute(t, p):
    """While the wing is before the face, the patch finds the other eye."""
    wing = through(t, (0.4, 0), (0.62, 150), (1.0, 150), (1.25, 0))
    return replace(p, toy=shown(t, (0, ''), (0.62, 'wing'), (1.02, '')), arms=(p.arms[0], p.arms[1] + wing), nod=-6 * through(t, (0.5, 0), (0.7, 1), (1.0, 1), (1.2, 0)), hat=(1.4 * through(t, (0.6, 0), (0.75, 1), (1.0, 0)), 0, 1),
                   eyes=shown(t, (0, 'open'), (0.8, 'shut'), (0.95, 'other')), mouth=shown(t, (0, 'calm'), (1.15, 'open'), (1.35, 'calm'), (1.45, 'open'), (1.6, 'calm')))


def fall_in_love(t, p):
    """It starts, looks about, and finds the player."""
    return replace(p, look=(through(t, (0.5, 0), (0.6, -1.6), (0.8, -1.6), (0.9, 1.6), (1.1, 1.6), (1.2, 0)), 0), size=tuple(s * (1 + 0.1 * swing(t, 1.25, 0.3)) for s in p.size),
                   eyes=shown(t, (0, 'shut'), (0.45, 'open'), (1.22, 'other')), turn=p.turn + 10 * swing(t, 1.25, 0.4))


def level_up(t, p):
    """Two jumps with nothing above to knock against, and then it is cool."""
    jump = 5 * hop(t - 0.5, 0.35) if 0.5 <= t < 1.2 else 0
    return replace(p, y=p.y + jump, toy=shown(t, (0, ''), (0.4, 'alert'), (0.65, '')), mouth=shown(t, (0, 'calm'), (0.5, 'open'), (0.6, 'calm'), (0.85, 'open'), (0.95, 'calm')),
                   eyes=shown(t, (0, 'open'), (0.4, 'wide'), (0.65, 'open'), (1.25, 'other')))


# Name: how it flies, how it says hello.
WAYS = {
    'party_cat': (on_a_cloud, blow_the_blower),
    'small_dragon': (with_wings(6, 24), sneeze_fire),
    'parrot_pirate': (with_wings(8, 30), salute),
    'sphere_dron': (with_a_rotor, fall_in_love),
    'pixel_chicken': (in_steps, level_up),
}


# What all of them do

def hover(t):
    return Pose(y=0.7 * wave(t, 2.4), nod=2 * wave(t, 2.4, 0.2), stretch=1 + 0.015 * wave(t, 1.2), eyes=blink(t, 0.9, 2.0))


def pop(t, start=0.0):
    """From nothing to its size, a bit too far at first."""
    if t <= start:
        return 0
    return 1 - swing(t, start, 0.36, 0.1)


def appear(hello):
    def motion(t):
        size = max(pop(t), 0)
        return hello(t, replace(hover(t + 0.4), size=(size, size), turn=-70 * swing(t, 0, 0.6, 0.12) if t < 0.7 else 0, eyes='open'))
    return motion


def say_hello(hello):
    """Once more, for whoever looks at it."""
    return lambda t: hello(t, hover(t))


def disappear(t):
    gone = through(t, (0.15, 0), (0.5, 1))
    squash = through(t, (0, 0), (0.15, 1), (0.3, 0))
    return Pose(y=4 * gone, turn=-300 * gone, size=((1 + 0.18 * squash) * (1 - gone), (1 - 0.16 * squash) * (1 - gone)), eyes='shut', arms=(60 * gone, 60 * gone))


def wink(t):
    """The patch changes sides whenever it blinks."""
    return replace(hover(t), eyes=shown(t, (0, 'open'), (0.9, 'shut'), (1.02, 'other'), (2.0, 'shut'), (2.12, 'open')))


# From over the shooter's shoulder into his bow. Pets are shown at this size, so their units are not his.
SIZE = 0.6
PLACE = (-25, 29)


def from_shooter(x, y):
    """How far the middle of a pet has to go to a point that is told from the shooter's feet."""
    return x / SIZE - PLACE[0], y / SIZE - PLACE[1] - 11


BOW = from_shooter(14.4, 9)
BACK = from_shooter(-11, 12)
CHEST = from_shooter(1.5, 11)


def flip_into_bow(t):
    """Up, over his head, and down into the arrow like a diver."""
    crouch = through(t, (0, 0), (0.18, 1), (0.32, 0))
    way = min(max((t - 0.18) / 0.72, 0), 1)
    size = through(t, (0.5, 1), (0.9, 0.15))
    return Pose(x=BOW[0] * way, y=-1.5 * crouch + BOW[1] * way + 150 * way * (1 - way), turn=-through(t, (0.25, 0), (0.85, 540)),
                size=(size * (1 + 0.12 * crouch), size * (1 - 0.14 * crouch)), arms=(70 * way, 70 * way), eyes='glad', mouth='open')


def slip_into_bow(t):
    """Down his back, under his arm, along his chest, and into the arrow from behind."""
    x, y = through(t, (0.1, (0, 0)), (0.4, BACK), (0.75, CHEST), (1.05, BOW))
    size = through(t, (0.15, 1), (0.55, 0.72), (0.75, 0.62), (1.05, 0.15))
    return Pose(x=x, y=y, turn=through(t, (0.1, 0), (0.35, 25), (0.7, -10), (1.05, -60)), size=(size, size),
                arms=(50, 50), eyes=shown(t, (0, 'glad'), (0.5, 'open'), (0.7, 'glad')), mouth=shown(t, (0, 'open'), (0.4, 'calm')))


def cheer(t):
    jump = hop(t, 0.45) if t < 1.35 else 0
    return Pose(y=4.5 * jump, stretch=0.94 + 0.1 * jump, arms=(120 * min(1, 3 * jump), 120 * min(1, 3 * jump)), hat=(2 * jump, 8 * wave(t, 0.9), 1), legs=0.8 * jump, eyes='glad', mouth='open')


def dance(t):
    sway = wave(t, 0.9)
    return Pose(x=2.2 * sway, y=1.4 * abs(sway), turn=-11 * sway, nod=9 * sway, arms=(60 * max(sway, 0) + 10, 60 * max(-sway, 0) + 10), tail=20 * wave(t, 0.9, 0.2),
                eyes='glad', mouth=shown(t, (0, 'open'), (0.45, 'calm'), (0.9, 'open'), (1.35, 'calm')))


def marvel(t):
    """Eyes first, then the whole pet."""
    start = swing(t, 0, 0.4, 0.2)
    spin = through(t, (0.75, 0), (1.25, 1))
    size = 1 + 0.14 * through(t, (0.1, 0), (0.7, 1), (1.3, 0)) - 0.1 * start
    return Pose(y=2 * through(t, (0, 0), (0.7, 1), (1.5, 0)), turn=-360 * spin, size=(size, size), arms=(80 * through(t, (0, 0), (0.3, 1), (1.4, 0)),) * 2,
                eyes=shown(t, (0, 'wide'), (0.55, 'other')), mouth='open')


def animations(name):
    fly, hello = WAYS[name]

    def flying(motion):
        return lambda t: fly(t, motion(t))

    return {
        'hidden': clip(lambda t: Pose(size=(0, 0)), 0.1),
        'appear': clip(flying(appear(hello)), 1.9),
        'hello': clip(flying(say_hello(hello)), 1.9),
        'idle': clip(flying(wink if name == 'parrot_pirate' else hover), 2.4, loops=True),
        'disappear': clip(flying(disappear), 0.5),
        'flip_into_bow': clip(flying(flip_into_bow), 0.9),
        'slip_into_bow': clip(flying(slip_into_bow), 1.05),
        'cheer': clip(flying(cheer), 1.5),
        'dance': clip(flying(dance), 1.8),
        'marvel': clip(flying(marvel), 1.6),
    }
