"""The animations of each kind of figure, by the names that the game's settings use."""
import motions as m
from pose import FACE, clip, darkening
from rig import SLOTS

ARMED = FACE + ('weapon', 'arrow', 'grip')
TIED = FACE + ('ropes',)


def faces():
    """Over a body that moves or falls: pain, the end, fire."""
    def only_face(motion, duration, loops=False):
        return clip(motion, duration, FACE, loops, moves=())

    return {
        'pain_start': only_face(m.ouch, 0.4),
        'pain': only_face(m.hurting, 1.8, True),
        'death_tongue': only_face(m.knocked_out, 0.5, True),
        'death_dizzy': only_face(m.gone, 0.5, True),
        'burn_start': only_face(m.hot, 0.3),
        'burn': only_face(m.burning, 0.6, True),
        # Out of the soot the eyes look as white as ever.
        'burn_color': darkening([slot for slot, _, _ in SLOTS if slot not in ('eyes', 'mouth', 'extra')], '#262235', 0.5),
    }


def archer():
    over_aim = ('forearm_front', 'crest', 'head')
    return {
        'idle_empty': clip(m.idle, 2.4, ARMED, True),
        'walk': clip(m.walk, 0.8, ARMED, True),
        'wave': clip(m.beckon, 2.4, ARMED, True),
        'at_home': clip(m.at_home, 7.2, ARMED, True, events=[(5.1, 'greeting')]),

        'idle_bow': clip(m.idle_bow, 2.4, ARMED, True),
        'aim_bow': clip(m.aim_bow, 1, ARMED),
        'shot_bow': clip(m.shot_bow, 0.6, ARMED, moves=over_aim),
        'greeting_bow_toss': clip(m.greet_with_bow, 1.4, ARMED, events=[(0.3, 'attachments')]),
        'greeting_bow_thanks': clip(m.bow_to_the_crowd, 1.5, ARMED, events=[(0.3, 'attachments')]),

        'idle_gun': clip(m.idle_gun, 2.4, ARMED, True),
        'aim_gun': clip(m.aim_gun, 1, ARMED),
        'shot_gun': clip(m.shot_gun, 0.5, ARMED, moves=('crest', 'head')),
        'greeting_gun': clip(m.greet_with_gun, 1.4, ARMED, events=[(0.3, 'attachments')]),
        'show_gun': clip(m.show_gun, 3, ARMED, True, events=[(1.2, 'shot')]),

        'idle_throw': clip(m.idle_throw, 2.4, ARMED, True),
        'aim_throw': clip(m.aim_throw, 1, ARMED),
        'shot_throw': clip(m.shot_throw, 0.6, ARMED, moves=('forearm_back', 'crest', 'head')),
        'greeting_throw': clip(m.greet_with_toss, 1.4, ARMED, events=[(0.3, 'attachments')]),

        'idle_hammer': clip(m.idle_hammer, 2, ARMED, True),
        **{f'hammer_{i + 1}': clip(m.strike(i * 0.5), m.strike_time(i * 0.5) + 0.9, ARMED, events=[(m.strike_time(i * 0.5), 'strike')])
           for i in range(3)},

        'win_jump': clip(m.cheer, 0.6, ARMED, times=6),
        'win_fist': clip(m.pump_fist, 1.2, ARMED, times=3),
        'leap': clip(m.leap, 0.2, ARMED),
        'land': clip(m.land, 0.4, ARMED),
        'lose_slump': clip(m.slump, 2.4, ARMED),
        'lose_hide': clip(m.hide_face, 2.4, ARMED),
        'fear': clip(m.tremble, 1.9, ARMED),

        'dance_best_mates': clip(m.best_mates, 1.4, ARMED, times=3),
        'dance_dab': clip(m.dab, 1.6, ARMED, times=2),
        'dance_floss': clip(m.floss, 1.2, ARMED, times=3),
        'dance_jubilation': clip(m.jubilation, 0.8, ARMED, times=4),
        'dance_take_the_l': clip(m.take_the_l, 1.12, ARMED, times=3),

        'ragdoll': clip(m.hurting, 1.8, FACE, True, moves=()),
        **faces(),
    }


def enemy():
    return {
        'idle': clip(m.idle, 2.4, FACE, True),
        'idle_scratch': clip(m.scratch, 2, FACE),
        'idle_yawn': clip(m.yawn, 2.2, FACE),
        'panic_start': clip(m.startle, 0.5, FACE),
        'panic': clip(m.panic, 0.64, FACE, True),
        'panic_end': clip(m.relief, 1.1, FACE),
        'laugh': clip(m.laugh, 1.6, FACE, True),
        'jeer': clip(m.jeer, 1, FACE, True),
        'angry': clip(m.rage, 1, FACE, True),
        'dance_floss': clip(m.floss, 1.2, FACE, True),
        'dance_dab': clip(m.dab, 1.6, FACE, True),
        'dance_jubilation': clip(m.jubilation, 0.8, FACE, True),
        **faces(),
    }


def bird():
    """One that flies as long as it flaps."""
    flapping = {name: clip(m.flap(motion), duration, FACE + ('back',), loops, moves=())
                for name, motion, duration, loops in (('pain_start', m.take_off, 0.4, False), ('pain', m.soar, 2.4, True))}
    return {'idle': clip(m.idle, 2.4, FACE, True), **faces(), **flapping}


def hostage():
    return {
        'idle': clip(m.struggle, 3.2, TIED, True),
        'idle_call': clip(m.call_for_help, 1.5, TIED),
        'panic_start': clip(m.call_for_help, 0.5, TIED),
        'panic': clip(m.tied_panic, 0.5, TIED, True),
        'panic_end': clip(m.tied_laugh, 0.8, TIED),
        'laugh': clip(m.tied_laugh, 1.6, TIED, True),
        'defeat': clip(m.cry, 0.8, TIED, True),
        'win_jump': clip(m.freed(m.cheer), 0.6, TIED, True),
        'win_dance': clip(m.freed(m.jubilation), 0.8, TIED, True),
        **faces(),
    }
