"""How the figures move. Each motion gives the attitude at a time in seconds."""
import math
from dataclasses import replace

from pose import Attitude, bones_of, turned


# Time

def wave(t, period, shift=0.0):
    return math.sin(2 * math.pi * (t / period + shift))


def hop(t, period, shift=0.0):
    """Up and down like a ball, 0 at the ground."""
    part = (t / period + shift) % 1
    return 4 * part * (1 - part)


def through(t, *keys):
    """Smoothly from value to value, resting at each: (time, value), ..."""
    before = keys[0]
    if t <= before[0]:
        return before[1]
    for key in keys:
        if t < key[0]:
            part = (t - before[0]) / (key[0] - before[0])
            part = part * part * (3 - 2 * part)
            if isinstance(key[1], tuple):
                return tuple(a + (b - a) * part for a, b in zip(before[1], key[1]))
            return before[1] + (key[1] - before[1]) * part
        before = key
    return before[1]


def shown(t, *keys):
    """The name that was last given: (time, name), ..."""
    return [name for time, name in keys if time <= t + 1e-6][-1]


def swing(t, start, period=0.3, fading=0.25):
    """A spring that was let go: 1 at the start, swinging out."""
    if t < start:
        return 0
    return math.exp(-(t - start) / fading) * math.cos(2 * math.pi * (t - start) / period)


def blink(t, *times, eyes='open'):
    return 'shut' if any(0 <= t - time < 0.12 for time in times) else eyes


# Standing about

def idle(t):
    breath = wave(t, 2.4)
    return Attitude(hip=(0, -0.18 - 0.12 * breath), stretch=1 + 0.022 * breath, nod=1.6 * wave(t, 2.4, -0.12),
                    look=(through(t, (0, 0.0), (1.2, 0), (1.45, -0.7), (2.1, -0.7), (2.4, 0)), 0.12 * breath),
                    front=(-22 + 2.5 * breath, 20 + 3 * breath), back=(26 - 2.5 * breath, 20 + 3 * breath),
                    crest=5 * wave(t, 2.4, -0.3), eyes=blink(t, 1.3, 2.15))


def beckon(t):
    """Waves with the whole arm."""
    return replace(idle(t), back_hand=(10.4 + 1.3 * wave(t, 0.6), 19.6 - 0.5 * abs(wave(t, 0.6))), elbows=(-1, 1), nod=4 + 2 * wave(t, 1.2),
                   crest=7 * wave(t, 0.6, -0.2), eyes=shown(t, (0, 'open'), (1.2, 'happy')), mouth='grin')


def at_home(t):
    """Stands about, and now and then greets who looks in."""
    up = through(t, (4.6, 0.0), (5.0, 1.0), (6.4, 1.0), (6.9, 0.0))
    calm = idle(t % 2.4)
    return replace(calm, back=tuple(a + (b - a) * up for a, b in zip(calm.back, (138 + 14 * wave(t, 0.5), 8))), nod=calm.nod + 4 * up,
                   eyes=shown(t, (0, calm.eyes), (5.0, 'happy'), (6.5, calm.eyes)), mouth=shown(t, (0, calm.mouth), (4.8, 'grin'), (6.6, calm.mouth)))


def idle_bow(t):
    breath = wave(t, 2.4)
    a = idle(t)
    a.back_hand, a.weapon = (8.6, 10.2 + 0.25 * breath), -12 + 2 * breath
    a.front_hand, a.elbows = (-5.4, 8.0 + 0.1 * breath), (-1, -1)
    a.slots = {'weapon': 'ready', 'grip': 'hand'}
    return a


def walk(t):
    """Two steps in a cycle; each foot goes back on the ground and forward in the air."""
    period = 0.8

    def foot(shift, home):
        part = (t / period + shift) % 1
        if part < 0.55:
            heel = max(0, part - 0.4) / 0.15
            return (home + 3.4 - 6.8 * part / 0.55, 0.7 * heel, -30 * heel)
        up = (part - 0.55) / 0.45
        return (home - 3.4 + 6.8 * up * up * (3 - 2 * up), 0.7 * (1 - up) + 1.6 * math.sin(math.pi * up), -30 * (1 - up) + 16 * up * up)

    swinging = wave(t, period, 0.25)
    return Attitude(hip=(0.1, -0.8 + 0.3 * wave(t, period / 2, 0.1)), hip_turn=2 * swinging, lean=-5, nod=4 + 1.8 * wave(t, period / 2, 0.3),
                    front=(-4 - 34 * swinging, 30 - 12 * swinging), back=(8 + 34 * swinging, 30 + 12 * swinging),
                    front_foot=foot(0, 1.8), back_foot=foot(0.5, -1.8), crest=7 * wave(t, period / 2, 0.5),
                    stretch=1 + 0.015 * wave(t, period / 2, 0.3), eyes=blink(t, 0.5))


# With the bow

HOLDING = {'weapon': 'ready', 'grip': 'hand'}


def idle_bow(t):
    breath = wave(t, 2.4)
    return replace(idle(t), back_hand=(9.2, 9.0 + 0.25 * breath), weapon=-24 + 2 * breath,
                   front_hand=(-5.4, 8.0 + 0.1 * breath), slots=HOLDING)


def bow_drawn(degrees):
    """Aiming; 90 is straight up. The shoulders and the head follow the arrow."""
    up = degrees / 90
    x, y = turned(8.4, 0, degrees)
    shoulder = (1.6 + (4.2 if up > 0 else 2.4) * up * up, 15.2 + 0.6 * up)
    grip = (shoulder[0] + x, shoulder[1] + y)
    back = turned(-8.2, 0, degrees)
    return Attitude(hip=(-0.3 * up, -0.35), lean=(9 if up > 0 else 12) * up, nod=13 * up - 2, look=(0.5 - 0.5 * abs(up), 1.1 * up),
                    crest=-8 * up, back_hand=grip, front_hand=(grip[0] + back[0], grip[1] + back[1]), weapon=degrees,
                    front_foot=(-1.3, 0, 0), back_foot=(1.1, 0, 0), brows='angry', mouth='flat',
                    slots={'weapon': 'drawn', 'arrow': 'arrow', 'grip': 'hand'})


def aim_bow(t):
    """A sweep from straight up to straight down, for the game to choose from."""
    return bow_drawn(90 - 180 * t)


def shot_bow(t):
    """Lies over the aim: the string is loose, the drawing arm flies open, the feather bobs."""
    drawn = bones_of(bow_drawn(0))['forearm_front']['rotation']
    return replace(bow_drawn(0), front=(0, drawn + 55 * swing(t, 0, 0.6, 0.16)), crest=26 * swing(t, 0, 0.22, 0.14),
                   head_stretch=1 + 0.06 * swing(t, 0, 0.2, 0.12), eyes=shown(t, (0, 'shut'), (0.1, 'open')),
                   mouth=shown(t, (0, 'oh'), (0.25, 'grin')), front_hand=None, slots=HOLDING)


def greet_with_bow(t):
    """Throws the bow up, catches it, winks."""
    rest = idle_bow(0)
    up = through(t, (0, 0.0), (0.3, 1.0), (1.0, 1.0), (1.4, 0.0))
    crouch = through(t, (0, 0.0), (0.14, 1.0), (0.3, 0), (0.62, 0.0), (0.74, 0.7), (0.95, 0.0))
    jump = 2.6 * hop(t - 0.26, 0.4) if 0.26 < t < 0.66 else 0
    hand = tuple(a + (b - a) * up for a, b in zip(rest.back_hand, (6.5, 22 + jump)))
    return replace(rest, hip=(0, -0.2 - 1.3 * crouch), lift=jump, stretch=1 - 0.07 * crouch + 0.05 * min(jump, 1), back_hand=hand, nod=9 * up,
                   weapon=-24 + through(t, (0.2, 0.0), (0.75, 360.0), (1.0, 360.0), (1.4, 360.0)) + 60 * up, crest=14 * swing(t, 0.66),
                   eyes=shown(t, (0, 'open'), (0.3, 'happy'), (1.1, 'open')), mouth=shown(t, (0, 'smile'), (0.2, 'grin'), (1.25, 'smile')))


def bow_to_the_crowd(t):
    """A deep bow, one hand on the heart."""
    rest = idle_bow(0)
    down = through(t, (0, 0.0), (0.15, -0.12), (0.55, 1.0), (0.95, 1.0), (1.4, 0.0), (1.5, 0.0))
    return replace(rest, hip=(-1.4 * down, -0.4 - 0.5 * down), lean=-34 * down, nod=-10 * down, crest=-16 * down + 10 * swing(t, 0.55),
                   front_hand=tuple(a + (b - a) * down for a, b in zip(rest.front_hand, (4.0, 10.0))), elbows=(-1, -1),
                   back_hand=(9.2 + 2.2 * down, 9 + 1.5 * down), weapon=-24 - 40 * down,
                   eyes=shown(t, (0, 'open'), (0.3, 'shut'), (1.2, 'open')), mouth=shown(t, (0, 'smile'), (1.2, 'grin')))


# With a gun: one hand below the barrel, one at the trigger

def gun_held(degrees):
    up = degrees / 90
    shoulder = (1.8 + (2.6 if up > 0 else 1.6) * up * up, 14.4 + 0.6 * up)
    x, y = turned(7.2, 0, degrees)
    trigger = turned(-4.6, -1.6, degrees)
    grip = (shoulder[0] + x, shoulder[1] + y)
    return Attitude(hip=(-0.3 * up, -0.4), lean=(8 if up > 0 else 11) * up, nod=13 * up - 3, look=(0.5 - 0.5 * abs(up), 1.1 * up), crest=-8 * up,
                    back_hand=grip, front_hand=(grip[0] + trigger[0], grip[1] + trigger[1]), weapon=degrees, front_foot=(-1.3, 0, 0),
                    back_foot=(1.1, 0, 0), brows='angry', mouth='flat', slots=HOLDING)


def aim_gun(t):
    return gun_held(90 - 180 * t)


def shot_gun(t):
    """Lies over the aim: the barrel kicks, the head is shaken."""
    kick = swing(t, 0, 0.3, 0.1)
    return replace(gun_held(0), recoil=-1.6 * kick, crest=24 * swing(t, 0, 0.22, 0.14), head_stretch=1 + 0.07 * kick,
                   eyes=shown(t, (0, 'shut'), (0.12, 'open')), mouth=shown(t, (0, 'teeth'), (0.2, 'grin')))


def idle_gun(t):
    breath = wave(t, 2.4)
    return replace(idle(t), back_hand=(7.0, 11.6 + 0.25 * breath), front_hand=(2.4, 9.6 + 0.2 * breath), weapon=28 + 2 * breath, slots=HOLDING)


def show_gun(t):
    """Takes aim at the spectators and fires, again and again."""
    kick = swing(t, 1.2, 0.3, 0.12)
    up = 14 + 9 * through(t, (0, 0.0), (0.9, 1.0), (1.7, 1.0), (2.7, 0.0))
    return replace(gun_held(up), hip=(0, -0.4 - 0.2 * wave(t, 1.5)), recoil=-1.8 * kick, crest=26 * kick, head_stretch=1 + 0.07 * kick,
                   brows='calm', eyes=shown(t, (0, 'open'), (1.2, 'shut'), (1.34, 'happy'), (2.2, 'open')),
                   mouth=shown(t, (0, 'smile'), (0.7, 'flat'), (1.2, 'teeth'), (1.4, 'grin'), (2.4, 'smile')))


def greet_with_gun(t):
    """Spins it round the finger."""
    rest = idle_gun(0)
    out = through(t, (0, 0.0), (0.25, 1.0), (1.0, 1.0), (1.3, 0.0), (1.4, 0.0))
    return replace(rest, hip=(0, -0.2 - 0.5 * out), lean=5 * out, nod=6 * out,
                   back_hand=tuple(a + (b - a) * out for a, b in zip(rest.back_hand, (9.6, 17.0))),
                   front_hand=tuple(a + (b - a) * out for a, b in zip(rest.front_hand, (-5.4, 8.0))),
                   weapon=28 + through(t, (0.2, 0.0), (0.95, 720.0)), crest=12 * swing(t, 0.95),
                   eyes=shown(t, (0, 'open'), (0.25, 'happy'), (1.1, 'open')), mouth=shown(t, (0, 'smile'), (0.2, 'grin'), (1.3, 'smile')))


# With something to throw

def thrown_held(degrees):
    """Drawn back beside the chin; the other hand is stretched out ahead for balance."""
    up = degrees / 90
    shoulder = (1.6 + (4.2 if up > 0 else 6) * up * up, 14.2 + 0.8 * up)
    back = turned(5.4, -0.8, degrees)
    ahead = turned(3.4, -4.2, degrees)
    return Attitude(hip=(-0.7 + 0.3 * up, -0.45), lean=6 + (8 if up > 0 else 11) * up, nod=13 * up - 4, look=(0.5 - 0.5 * abs(up), 1.1 * up),
                    crest=-8 * up, back_hand=(shoulder[0] + back[0], shoulder[1] + back[1]), elbows=(-1, -1),
                    front_hand=(shoulder[0] + ahead[0], shoulder[1] + ahead[1]), weapon=degrees, front_foot=(-1.5, 0, 0), back_foot=(1.3, 0, 0),
                    brows='angry', mouth='tongue', slots=HOLDING)


def aim_throw(t):
    return thrown_held(90 - 180 * t)


def shot_throw(t):
    """Lies over the aim: the arm flies forward, and the hand is empty until it has found the next one."""
    bent = bones_of(thrown_held(0))['forearm_back']['rotation']
    is_empty = t < 0.4
    return replace(thrown_held(0), back=(0, bent - 60 * swing(t, 0, 0.8, 0.16)), back_hand=None, weapon=None, crest=26 * swing(t, 0, 0.22, 0.14),
                   head_stretch=1 + 0.06 * swing(t, 0, 0.2, 0.12), eyes=shown(t, (0, 'shut'), (0.1, 'open')),
                   mouth=shown(t, (0, 'oh'), (0.25, 'grin')), slots={} if is_empty else HOLDING)


def idle_throw(t):
    breath = wave(t, 2.4)
    return replace(idle(t), back_hand=(8.4, 9.4 + 0.25 * breath), weapon=34 + 3 * breath, front_hand=(-5.4, 8.0 + 0.1 * breath), slots=HOLDING)


def greet_with_toss(t):
    """Tosses it up, looks after it and catches it."""
    rest = idle_throw(0)
    flight = 13 * hop(t - 0.3, 0.6) if 0.3 < t < 0.9 else 0
    dip = through(t, (0, 0.0), (0.18, 1.0), (0.32, -0.6), (0.8, -0.3), (0.95, 1.0), (1.2, 0.0), (1.4, 0.0))
    return replace(rest, hip=(0, -0.2 - 0.5 * max(dip, 0)), back_hand=(8.4, 9.4 - 2 * dip), weapon=through(t, (0, 34.0), (0.25, 90.0), (1.0, 90.0), (1.4, 34.0)),
                   recoil=flight, nod=through(t, (0.2, 0.0), (0.5, 12.0), (0.75, 12.0), (1.0, 0.0)), crest=12 * swing(t, 0.9),
                   eyes=shown(t, (0, 'open'), (0.3, 'wide'), (0.9, 'happy'), (1.25, 'open')), mouth=shown(t, (0, 'smile'), (0.3, 'oh'), (0.9, 'grin'), (1.3, 'smile')))


# With the hammer of the strength meter

HAMMER = {'weapon': 'hammer', 'grip': 'both'}


def with_hammer(hand, angle, **more):
    """Both hands on the handle; the hand is the one nearer to the head of the hammer."""
    other = turned(-2.6, 0, angle)
    return Attitude(back_hand=hand, front_hand=(hand[0] + other[0], hand[1] + other[1]), weapon=angle, slots=HAMMER, **more)


def idle_hammer(t):
    breath = wave(t, 2.0)
    return with_hammer((6.2, 11.0 + 0.3 * breath), 62 + 3 * breath, hip=(0, -0.4 - 0.15 * breath), nod=2 * breath, stretch=1 + 0.02 * breath,
                       crest=5 * wave(t, 2.0, -0.3), front_foot=(-0.9, 0, 0), back_foot=(0.9, 0, 0), eyes=blink(t, 1.4), brows='angry', mouth='grin')


def strike(power):
    """Up, down, and a look at the result. More power: a longer run-up and a jump."""
    top, hit = 0.45 + 0.15 * power, 0.6 + 0.2 * power

    def motion(t):
        raised = through(t, (0, 0.0), (top, 1.0), (hit, 0.0))
        struck = through(t, (top, 0.0), (hit, 1.0), (hit + 0.5, 1.0), (hit + 0.9, 0.0))
        hand = tuple(a + (b - a) * raised + (c - a) * struck * (1 - raised) for a, b, c in zip((6.2, 11.0), (0.5, 23.0), (9.2, 11.4)))
        angle = 62 + 88 * raised - 70 * struck * (1 - raised)
        air = power * 1.6 * hop(t - top + 0.1, hit - top + 0.1) if top - 0.1 < t < hit else 0
        return with_hammer(hand, angle + 10 * swing(t, hit, 0.14, 0.1), lift=air, hip=(0, -0.4 - 1.0 * struck), lean=10 * raised - 17 * struck,
                           nod=8 * raised - 4 * struck, stretch=1 + 0.05 * raised - 0.05 * struck, front_foot=(-1.2, 0, 0), back_foot=(1.2, 0, 0),
                           crest=-14 * raised + 20 * swing(t, hit), eyes=shown(t, (0, 'open'), (top, 'shut'), (hit + 0.25, 'wide'), (hit + 0.7, 'open')),
                           brows='angry', mouth=shown(t, (0, 'teeth'), (top, 'scream'), (hit + 0.25, 'oh'), (hit + 0.7, 'grin')))
    return motion


def strike_time(power):
    return 0.6 + 0.2 * power


# Winning and losing

def cheer(t):
    """Jumps for joy, fists up."""
    jump = hop(t, 0.6)
    land = max(0, 1 - 5 * jump)
    return Attitude(lift=3.4 * jump, hip=(0, -0.2 - 0.9 * land), stretch=1 - 0.07 * land + 0.04 * jump, nod=8 * jump - 2,
                    front=(-128 - 12 * wave(t, 0.3), -6), back=(130 + 12 * wave(t, 0.3), 6),
                    front_foot=(-0.5 - jump, 0, -24 * jump), back_foot=(0.5 + jump, 0, 16 * jump), crest=14 * wave(t, 0.6, 0.2),
                    eyes='happy', mouth='laugh')


def leap(t):
    """Off the ground, arms and legs spread, until it lands."""
    up = through(t, (0, 0.0), (0.2, 1.0))
    return Attitude(hip=(0, -1.2 * (1 - up)), stretch=0.92 + 0.12 * up, nod=9 * up, lean=-4 * up,
                    front=(-40 - 84 * up, 10 - 16 * up), back=(40 + 84 * up, 10 - 16 * up),
                    front_foot=(1.5 * up, 1.1 * up, 22 * up), back_foot=(-1.5 * up, 0.5 * up, -30 * up), crest=-16 * up,
                    eyes='happy', mouth='laugh')


def land(t):
    """Down again, with a bend in the knees."""
    down = through(t, (0, 0.0), (0.1, 1.0), (0.36, 0.0))
    arms = through(t, (0, 1.0), (0.3, 0.0))
    return Attitude(hip=(0, -0.2 - 1.3 * down), stretch=1 - 0.08 * down, nod=-6 * down, front=(-22 - 80 * arms, 20 - 20 * arms),
                    back=(26 + 80 * arms, 20 - 20 * arms), crest=14 * down, eyes='happy', mouth='laugh')


def pump_fist(t):
    """Yes! Yes! Yes!"""
    pull = 0.5 - 0.5 * wave(t, 0.6, 0.25)
    return Attitude(hip=(0, -0.3 - 1.0 * pull), lean=6 - 12 * pull, nod=4 - 8 * pull, stretch=1.03 - 0.07 * pull,
                    front=(-30, 40), back=(150 - 105 * pull, 15 + 90 * pull), crest=12 * wave(t, 0.6, 0.45), front_foot=(-1, 0, 0),
                    back_foot=(1.2, 1.6 * (1 - pull), 0), eyes=shown(t % 1.2, (0, 'happy'), (0.6, 'shut')), brows='angry', mouth='grin')


def slump(t):
    """All air goes out."""
    down = through(t, (0, 0.0), (0.2, -0.2), (0.9, 1.0), (2.4, 1.0))
    sigh = 0.5 + 0.5 * wave(t, 2.0, 0.2)
    return Attitude(hip=(-0.4 * down, -0.2 - 1.1 * down), lean=-16 * down, nod=-16 * down - 2 * sigh * down, look=(0, -0.9 * down),
                    front=(-20 + 34 * down + 2 * sigh, 18 - 10 * down), back=(24 - 4 * down + 2 * sigh, 18 - 12 * down), crest=-26 * down,
                    stretch=1 - 0.05 * down, eyes=shown(t, (0, 'wide'), (0.35, 'open'), (0.9, 'shut')), brows='worried',
                    mouth=shown(t, (0, 'oh'), (0.6, 'frown')))


def hide_face(t):
    """Cannot look at it: hand over the eyes, shaking the head."""
    up = through(t, (0, 0.0), (0.35, 1.0), (2.4, 1.0))
    return Attitude(hip=(0, -0.2 - 0.5 * up), lean=-7 * up, nod=-9 * up, look=(up * 0.9 * wave(t, 0.9), -0.4 * up),
                    front_hand=tuple(a + (b - a) * up for a, b in zip((-5.5, 7.5), (4.4 + 0.9 * wave(t, 0.9), 20.6))), crest=8 * up * wave(t, 0.9, 0.3),
                    back=(24 - 10 * up, 18), brows='worried', eyes=shown(t, (0, 'wide'), (0.25, 'shut')), mouth='wave')


def tremble(t):
    """Knees knocking, looking up at something large."""
    shiver = wave(t, 0.11)
    start = through(t, (0, 0.0), (0.2, 1.0), (1.6, 1.0), (1.9, 0.0))
    return Attitude(hip=(-0.8 * start + 0.15 * shiver * start, -0.2 - 0.9 * start), lean=8 * start, nod=10 * start + shiver * start, look=(0, 0.8 * start),
                    front_hand=tuple(a + (b - a) * start for a, b in zip((-5.5, 7.5), (4.6, 15.6 + 0.3 * shiver))),
                    back_hand=tuple(a + (b - a) * start for a, b in zip((6.4, 7.4), (6.8, 16.2 - 0.3 * shiver))),
                    front_foot=(1.0 * start, 0, 0), back_foot=(-1.0 * start, 0, 0), crest=16 * start + 5 * shiver * start,
                    eyes=shown(t, (0, 'wide'), (1.75, 'open')), brows='worried', mouth=shown(t, (0, 'oh'), (0.3, 'teeth'), (1.75, 'smile')),
                    extra=shown(t, (0, ''), (0.2, 'sweat'), (1.7, '')))


# Dances

def beat(t, seconds):
    """From -1 to 1 and back, with a short rest at both ends."""
    return max(-1, min(1, 1.5 * wave(t, 2 * seconds)))


def floss(t):
    """Straight arms swing to one side, the hips to the other."""
    side = beat(t, 0.3)
    return Attitude(hip=(-1.5 * side, -0.5), hip_turn=5 * side, lean=-8 * side, nod=3 * side, front=(-4 + 46 * side, 4), back=(4 + 46 * side, 4),
                    crest=14 * wave(t, 0.6, -0.15), front_foot=(-0.8, 0, 0), back_foot=(0.8, 0, 0), look=(0.3 * side, 0),
                    eyes=blink(t, 1.2), brows='calm', mouth='grin')


def dab(t):
    """Face into one elbow, the other arm stretched out; then to the other side."""
    beats = t % 1.6
    near = through(beats, (0, 0.0), (0.18, 1.0), (0.62, 1.0), (0.8, 0.0), (1.6, 0.0))
    far = through(beats, (0, 0.0), (0.8, 0.0), (0.98, 1.0), (1.42, 1.0), (1.6, 0.0))
    return Attitude(hip=(0.7 * (far - near), -0.3 - 0.7 * max(near, far)), lean=-13 * near + 13 * far, nod=-16 * near + 8 * far,
                    front=(-20 + 148 * near - 105 * far, 18 + 62 * near - 18 * far), back=(24 + 112 * near + 96 * far, 18 - 18 * near + 62 * far),
                    crest=12 * swing(beats, 0.18) - 12 * swing(beats, 0.98), front_foot=(-1.2, 0, 0), back_foot=(1.2, 0, 0),
                    eyes='shut' if max(near, far) > 0.5 else 'open', brows='angry', mouth='smile')


def jubilation(t):
    """Hands circle overhead, the hips circle below."""
    return Attitude(hip=(1.3 * wave(t, 0.8), -0.5 + 0.4 * wave(t, 0.4)), hip_turn=-4 * wave(t, 0.8), lean=5 * wave(t, 0.8, 0.1), nod=5 * wave(t, 0.8, 0.3),
                    front=(-132 + 18 * wave(t, 0.8), -6 + 16 * wave(t, 0.8, 0.25)), back=(132 + 18 * wave(t, 0.8), 6 + 16 * wave(t, 0.8, 0.25)),
                    front_foot=(-0.6, max(0, 1.7 * wave(t, 0.8)), 0), back_foot=(0.6, max(0, -1.7 * wave(t, 0.8)), 0), crest=12 * wave(t, 0.8, -0.2),
                    eyes='happy', mouth='laugh')


def best_mates(t):
    """Arms pump like wings, a heel flies up on each beat."""
    side = beat(t, 0.35)
    flap = abs(side)
    return Attitude(hip=(0.9 * side, -0.6 + 0.6 * flap), lean=-7 * side, nod=5 * side, front=(-74 + 48 * flap, 66 - 20 * flap), back=(78 - 48 * flap, 64 - 20 * flap),
                    elbows=(1, 1), front_foot=(-1 - 1.2 * max(0, side), 2.2 * max(0, side), -40 * max(0, side)),
                    back_foot=(1 + 1.2 * max(0, -side), 2.2 * max(0, -side), 30 * max(0, -side)), crest=13 * wave(t, 0.7, -0.15),
                    look=(0.5 * side, 0), eyes=shown(t % 1.4, (0, 'open'), (0.7, 'happy')), mouth='grin')


def take_the_l(t):
    """One hand on the forehead, kicking left and right."""
    side = beat(t, 0.28)
    jump = 1 - abs(side)
    return Attitude(hip=(0.6 * side, -0.5), lift=1.0 * jump, lean=-6 * side, nod=6 * side, front_hand=(6.2 + 0.6 * side, 26 + jump), elbows=(1, -1),
                    back=(38 + 26 * side, 40), front_foot=(-1 - 2.6 * max(0, -side), 1.8 * max(0, -side), -30 * max(0, -side)),
                    back_foot=(1 + 2.6 * max(0, side), 1.8 * max(0, side), 30 * max(0, side)), crest=12 * wave(t, 0.56, -0.2),
                    eyes=shown(t % 1.12, (0, 'happy'), (0.56, 'open')), mouth='laugh')


# Villains

def scratch(t):
    """What was I to guard?"""
    up = through(t, (0, 0.0), (0.35, 1.0), (1.6, 1.0), (2.0, 0.0))
    rub = up * wave(t, 0.22)
    return replace(idle(t), nod=7 * up, look=(-0.5 * up, 1.0 * up), lean=3 * up,
                   front_hand=tuple(a + (b - a) * up for a, b in zip((-6.4, 7.4), (-8.4 + 0.6 * rub, 22.4 + 0.7 * rub))), elbows=(1, -1),
                   brows=shown(t, (0, 'calm'), (0.3, 'worried'), (1.7, 'calm')), mouth=shown(t, (0, 'smile'), (0.3, 'wave'), (1.7, 'smile')),
                   eyes=blink(t, 0.9, 1.7))


def yawn(t):
    up = through(t, (0, 0.0), (0.7, 1.0), (1.5, 1.0), (2.2, 0.0))
    return replace(idle(t), hip=(0, -0.2 + 0.2 * up), lean=7 * up, nod=10 * up, stretch=1 + 0.05 * up, head_stretch=1 + 0.05 * up,
                   front=(-22 - 125 * up, 20 - 50 * up), back=(26 + 120 * up, 20 + 50 * up), crest=10 * up,
                   eyes=shown(t, (0, 'open'), (0.25, 'shut'), (2.0, 'open')), mouth=shown(t, (0, 'flat'), (0.3, 'oh'), (0.55, 'scream'), (1.6, 'oh'), (1.9, 'smile')),
                   brows=shown(t, (0, 'calm'), (0.3, 'worried'), (1.9, 'calm')))


def startle(t):
    jump = 2.4 * hop(t, 0.4) if t < 0.4 else 0
    up = through(t, (0, 0.0), (0.12, 1.0), (0.5, 1.0))
    return Attitude(lift=jump, hip=(0, -0.2), nod=12 * up, stretch=1 + 0.07 * up, head_stretch=1 + 0.05 * up, front=(-20 - 100 * up, 18 - 30 * up),
                    back=(24 + 100 * up, 18 + 30 * up), front_foot=(-0.8 * up, 0, -20 * up), back_foot=(0.8 * up, 0, 20 * up), crest=20 * up,
                    eyes='wide', brows='worried', mouth='scream', extra='sweat')


def panic(t):
    """Running on the spot, arms in the air."""
    step = wave(t, 0.32)
    return Attitude(hip=(0.4 * step, -0.4 + 0.3 * wave(t, 0.16)), lean=4 * step, nod=8 + 4 * wave(t, 0.32, 0.2), front=(-140 + 26 * step, -30 + 30 * step),
                    back=(140 + 26 * step, 30 + 30 * step), front_foot=(0, max(0, 2.4 * step), -22 * max(0, step)),
                    back_foot=(0, max(0, -2.4 * step), -22 * max(0, -step)), crest=10 * step, look=(0.6 * wave(t, 0.64), 0.4),
                    eyes='wide', brows='worried', mouth=shown(t % 0.64, (0, 'scream'), (0.32, 'oh')), extra='sweat')


def relief(t):
    """Phew."""
    up = through(t, (0, 0.0), (0.3, 1.0), (0.75, 1.0), (1.1, 0.0))
    wipe = through(t, (0, 0.0), (0.35, 0.0), (0.75, 1.0), (1.1, 1.0))
    return Attitude(hip=(0, -0.2 - 0.6 * up), lean=3 * up, front_hand=tuple(a + (b - a) * up for a, b in zip((-6.2, 7.4), (6.0 - 9.0 * wipe, 27.0))), elbows=(1, -1),
                    eyes=shown(t, (0, 'wide'), (0.2, 'shut'), (1.0, 'open')), brows='worried', mouth=shown(t, (0, 'oh'), (0.8, 'smile')),
                    extra=shown(t, (0, 'sweat'), (0.6, '')))


def laugh(t):
    """Holding the belly."""
    shake = wave(t, 0.2)
    back = 0.5 + 0.5 * wave(t, 1.6, -0.25)
    return Attitude(hip=(-0.6 * back, -0.5 - 0.2 * shake), lean=14 * back - 4 + 1.5 * shake, nod=12 * back - 4 + 2 * shake, stretch=1 + 0.025 * shake,
                    front_hand=(2.2 - 1.5 * back, 10.4 + 0.3 * shake), back_hand=(6.0 - 1.5 * back, 10.6 - 0.3 * shake), crest=8 * shake,
                    front_foot=(-0.8, 0, 0), back_foot=(0.8, 0, 0), eyes='happy', mouth='laugh')


def jeer(t):
    """Pointing at the one who missed."""
    shake = wave(t, 0.2)
    poke = 0.5 + 0.5 * wave(t, 0.5)
    return Attitude(hip=(-0.3, -0.4 - 0.15 * shake), lean=5 + 1.5 * shake, nod=6 + 2 * shake, front_hand=(1.8, 10.4 + 0.3 * shake),
                    back=(84 + 6 * poke, 14 - 12 * poke), back_foot=(1, 0, 0), crest=7 * shake, eyes='happy', mouth=shown(t % 1.0, (0, 'laugh'), (0.5, 'grin')))


def rage(t):
    """Stamping."""
    stamp = max(0, wave(t, 0.5))
    shiver = wave(t, 0.1)
    return Attitude(hip=(0.1 * shiver, -0.7), lean=-9, nod=-4 + 2 * shiver, front=(-46 + 4 * shiver, 70), back=(24 + 4 * shiver, 76),
                    front_foot=(-1, 0, 0), back_foot=(0.8, 2.2 * stamp, 0), crest=6 * shiver, eyes='open', brows='angry', mouth='teeth')


# The hostage

TIED = {'front': (-6, 4), 'back': (8, 4), 'slots': {'ropes': 'ropes'}}


def struggle(t):
    """Wriggles in the ropes, then listens for help."""
    effort = through(t, (0, 0.0), (0.3, 1.0), (1.5, 1.0), (1.8, 0.0), (3.2, 0.0))
    twist = effort * wave(t, 0.4)
    listening = through(t, (0, 0.0), (1.9, 0.0), (2.2, 1.0), (2.9, 1.0), (3.2, 0.0))
    return Attitude(hip=(0.5 * twist, -0.25 - 0.25 * effort), hip_turn=4 * twist, lean=-8 * twist, nod=5 * wave(t, 0.4, 0.2) * effort + 4 * listening,
                    look=(0.9 * listening * wave(t, 0.8, 0.1), 0.3 * listening), stretch=1 + 0.03 * effort * wave(t, 0.2), crest=9 * twist,
                    eyes=shown(t, (0, 'open'), (0.2, 'hurt'), (1.6, 'open'), (2.4, 'shut'), (2.5, 'open')), brows='worried',
                    mouth=shown(t, (0, 'flat'), (0.2, 'teeth'), (1.6, 'oh'), (2.2, 'flat')), extra=shown(t, (0, ''), (0.9, 'sweat'), (2.6, '')), **TIED)


def call_for_help(t):
    jump = hop(t, 0.5)
    land = max(0, 1 - 4 * jump)
    return Attitude(lift=2.2 * jump, hip=(0, -0.2 - 0.7 * land), stretch=1 + 0.05 * jump - 0.05 * land, nod=9, crest=12 * wave(t, 0.5, 0.2),
                    eyes='wide', brows='worried', mouth=shown(t % 0.5, (0, 'oh'), (0.12, 'scream')), extra='sweat', **TIED)


def tied_panic(t):
    return replace(call_for_help(t), hip=(0.5 * wave(t, 0.25), -0.4), lean=7 * wave(t, 0.25), lift=1.2 * hop(t, 0.25))


def tied_laugh(t):
    """It missed: a sigh of relief, ropes or not."""
    return replace(laugh(t), front_hand=None, back_hand=None, **TIED)


def cry(t):
    sob = max(0, wave(t, 0.4))
    return Attitude(hip=(-0.4, -1.0 - 0.2 * sob), lean=-10 + 2 * sob, nod=10 + 5 * sob, look=(0, 0.4), stretch=0.97 + 0.03 * sob, crest=6 * wave(t, 0.4),
                    eyes='shut', brows='worried', mouth='scream', extra='tears', **TIED)


def freed(motion):
    return lambda t: replace(motion(t), slots={})


# Expressions alone: they change only the face, over whatever the body does.

def face(*keys):
    """(time, eyes, brows, mouth, extra), ..."""
    def motion(t):
        _, eyes, brows, mouth, extra = [key for key in keys if key[0] <= t + 1e-6][-1]
        return Attitude(eyes=eyes, brows=brows, mouth=mouth, extra=extra)
    return motion


ouch = face((0, 'wide', 'worried', 'scream', ''), (0.2, 'hurt', 'worried', 'scream', ''))
hurting = face((0, 'hurt', 'worried', 'teeth', ''), (0.5, 'hurt', 'worried', 'wave', ''), (1.0, 'shut', 'worried', 'wave', ''), (1.3, 'hurt', 'worried', 'teeth', ''))
knocked_out = face((0, 'dead', 'calm', 'tongue', ''))
gone = face((0, 'dead', 'worried', 'wave', ''))
hot = face((0, 'wide', 'worried', 'oh', 'sweat'))
burning = face((0, 'hurt', 'worried', 'scream', 'sweat'), (0.3, 'wide', 'worried', 'scream', 'sweat'))
take_off = face((0, 'wide', 'worried', 'oh', 'sweat'))
soar = face((0, 'happy', 'calm', 'smile', ''), (1.0, 'wide', 'calm', 'smile', ''), (1.3, 'wide', 'worried', 'scream', 'sweat'), (2.1, 'shut', 'worried', 'smile', ''))


def flap(motion):
    """With both wings."""
    def flapping(t):
        attitude = motion(t)
        attitude.slots = {'back': 'down' if int(t * 10) % 2 else 'back'}
        return attitude
    return flapping
