"""The bones and slots that all figures share. World units, y up, feet at the origin, facing right.

A limb hangs straight down at rotation 0 and swings forward with positive angles, so 90 points ahead and 180 up.
Front is the side towards the viewer.
"""
from contextlib import contextmanager

UPPER_ARM, FOREARM = 4.3, 4.3
THIGH, SHIN = 2.8, 2.8
ANKLE = 1.4  # above the sole

# Name, parent, and place on the parent. The body is the first to fall, so it comes first.
BONES = [
    ('root', '', 0, 0),
    ('hip', 'root', 0, 7.4),
    ('body', 'hip', 0, 0),
    ('head', 'body', 0, 9.2),
    ('face', 'head', 0, 6),
    ('crest', 'head', 3.2, 13),
    ('hat', 'head', 0, 0),
    ('loose', 'hat', 0, 0),
    ('tail', 'body', -3, 8),
    ('arm_back', 'body', 2.8, 7.6),
    ('forearm_back', 'arm_back', 0, -UPPER_ARM),
    ('hand_back', 'forearm_back', 0, -FOREARM),
    ('weapon', 'hand_back', 0, 0),
    ('muzzle', 'weapon', 6, 0),
    ('arm_front', 'body', -3, 7.6),
    ('forearm_front', 'arm_front', 0, -UPPER_ARM),
    ('hand_front', 'forearm_front', 0, -FOREARM),
    ('leg_back', 'hip', 2.6, -0.4),
    ('shin_back', 'leg_back', 0, -THIGH),
    ('foot_back', 'shin_back', 0, -SHIN),
    ('leg_front', 'hip', -2.6, -0.4),
    ('shin_front', 'leg_front', 0, -THIGH),
    ('foot_front', 'shin_front', 0, -SHIN),
]

# How the bones are turned when nothing is played: arms at ease. Animations count from there.
AT_EASE = {'arm_front': -14, 'forearm_front': 12, 'arm_back': 16, 'forearm_back': 12, 'weapon': -52}

# Name, bone, and what it shows at first, the hindmost first. Both halves of a limb get their outline before either is
# filled, so that a bent joint has no line across it.
SLOTS = [
    ('back', 'tail', 'back'),
    ('arm_back_line', 'arm_back', 'line'),
    ('forearm_back_line', 'forearm_back', 'line'),
    ('arm_back', 'arm_back', 'arm'),
    ('forearm_back', 'forearm_back', 'arm'),
    ('hand_back', 'hand_back', 'hand'),
    ('leg_back_line', 'leg_back', 'line'),
    ('shin_back_line', 'shin_back', 'line'),
    ('leg_back', 'leg_back', 'leg'),
    ('shin_back', 'shin_back', 'leg'),
    ('foot_back', 'foot_back', 'foot'),
    ('leg_front_line', 'leg_front', 'line'),
    ('shin_front_line', 'shin_front', 'line'),
    ('leg_front', 'leg_front', 'leg'),
    ('shin_front', 'shin_front', 'leg'),
    ('wound_leg', 'leg_front', ''),
    ('foot_front', 'foot_front', 'foot'),
    ('body', 'body', 'body'),
    ('wound_body', 'body', ''),
    ('neck', 'body', 'neck'),
    ('crest', 'crest', 'crest'),
    ('head', 'head', 'head'),
    ('hair', 'head', 'hair'),
    ('wound_head', 'head', ''),
    ('hat', 'hat', 'hat'),
    ('loose', 'loose', 'hat'),
    ('beard', 'head', 'beard'),
    ('eyes', 'face', 'open'),
    ('brows', 'face', 'calm'),
    ('mouth', 'face', 'smile'),
    ('worn', 'face', 'worn'),
    ('extra', 'face', ''),
    ('weapon', 'weapon', 'ready'),
    ('arrow', 'weapon', ''),
    ('grip', 'hand_back', 'hand'),
    ('arm_front_line', 'arm_front', 'line'),
    ('forearm_front_line', 'forearm_front', 'line'),
    ('arm_front', 'arm_front', 'arm'),
    ('forearm_front', 'forearm_front', 'arm'),
    ('wound_arm', 'arm_front', ''),
    ('hand_front', 'hand_front', 'hand'),
    ('ropes', 'body', 'ropes'),
    ('mark', 'body', 'mark'),
]

# Only the player's figure has these: what he wears moves by itself. For all others, they are part of a larger bone.
DRESS = {'hat': 'head', 'loose': 'head', 'tail': 'body'}
DRESS_SLOTS = ('neck', 'hair', 'loose', 'beard', 'worn')

# What is solid of a falling figure: an outline on each bone, counter-clockwise.
BOXES = {
    'body': [(-4.4, -0.6), (4.4, -0.6), (5.3, 3), (3.6, 9), (-3.6, 9), (-5.3, 3)],
    'horns': [(-6.3, 8.4), (-2.2, 12.2), (-3.8, 14.6)],  # shorter than they look, or else he could stand on them
    'head': [(-2.7, -0.7), (2.7, -0.7), (6.5, 3.1), (6.5, 8.5), (2.7, 12.3), (-2.7, 12.3), (-6.5, 8.5), (-6.5, 3.1)],
    'leg': [(-2.3, -2.8), (2.3, -2.8), (2.3, 0), (1.2, 1.8), (-1.2, 1.8), (-2.3, 0)],
    'shin': [(-2.2, -4.2), (3.6, -4.2), (3.4, -2.4), (2.3, 0), (-2.3, 0)],
    'arm': [(-1.7, -4.3), (1.7, -4.3), (1.7, 0), (0.9, 1.7), (-0.9, 1.7), (-1.7, 0)],
    'forearm': [(-1.2, -6.3), (1.2, -6.3), (2, -5), (1.7, 0), (-1.7, 0), (-2, -5)],
}

# How a stout figure differs: its limbs begin further out, around a belly.
STOUT_SPREAD = {'arm_back': 1.75, 'arm_front': 1.75, 'leg_back': 1.35, 'leg_front': 1.35}
THIN_SPREAD = {'arm_back': 0.8, 'arm_front': 0.8, 'leg_back': 0.85, 'leg_front': 0.85}
STOUT_BOXES = BOXES | {'body': [(-6.4, -0.8), (6.4, -0.8), (7.4, 3), (4.6, 9), (-4.6, 9), (-7.4, 3)]}

# Where the head of an enemy is hit: its horns belong to it.
HORNED_HEAD = [(-2.7, -0.7), (2.7, -0.7), (6.5, 3.1), (6.6, 8.5), (6.4, 16), (2.2, 12.2), (-2.2, 12.2), (-6.4, 16), (-6.6, 8.5), (-6.5, 3.1)]

PARENT = {name: parent for name, parent, _, _ in BONES}
OFFSET = {name: (x, y) for name, _, x, y in BONES}


@contextmanager
def build(spread):
    """Motions made meanwhile fit a figure whose limbs begin elsewhere: its hands still reach what they hold."""
    before = dict(OFFSET)
    OFFSET.update({bone: (OFFSET[bone][0] * wider, OFFSET[bone][1]) for bone, wider in spread.items()})
    yield
    OFFSET.update(before)


def rest(bone):
    """Where a bone lies when nothing moves."""
    x = y = 0
    while bone:
        x, y, bone = x + OFFSET[bone][0], y + OFFSET[bone][1], PARENT[bone]
    return x, y


def pixel(bone):
    """The same in the pixels of a drawing of the whole figure."""
    x, y = rest(bone)
    return 10 * x, -10 * y
