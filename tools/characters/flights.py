"""How the boss in the tub moves: functions from seconds to what he does. Pixels, y up, degrees; nothing: as he likes."""
from dataclasses import dataclass, replace

from motions import blink, shown, swing, through, wave


@dataclass
class Flight:
    lift: float = 0      # the tub, and all with it
    slide: float = 0
    tilt: float = 0
    duck: float = 0      # the pilot in the tub
    lean: float = 0
    stretch: float = 1
    nod: float = 0
    look: tuple = (0, 0)
    plug: float = 0
    left: tuple = None   # where the hands are
    right: tuple = None
    eyes: str = 'open'
    brows: str = 'angry'
    mouth: str = 'smile'
    extra: str = ''


RIM = ((-92, 2), (92, 2))  # where the hands lie at ease


def hands(up, left, right):
    """On their way from the rim to somewhere else and back; up goes from 0 to 1."""
    return {side: tuple(a + (b - a) * up for a, b in zip(ease, there)) for side, ease, there in (('left', RIM[0], left), ('right', RIM[1], right))}


def hover(t):
    return Flight(lift=7 * wave(t, 2.0), tilt=1.8 * wave(t, 2.0, 0.3), lean=-1.4 * wave(t, 2.0, 0.2), stretch=1 + 0.015 * wave(t, 1.0),
                  nod=1.8 * wave(t, 2.0, 0.1), plug=12 * wave(t, 2.0, 0.05))


def come(t):
    """Full speed."""
    return Flight(lift=4 * wave(t, 0.5), tilt=-7 + 2 * wave(t, 0.5, 0.2), lean=4, nod=-2 + 2 * wave(t, 0.5), plug=34 + 8 * wave(t, 0.25),
                  right=(104 + 3 * wave(t, 0.5), 126 + 5 * wave(t, 0.5)), eyes='open', mouth='grin')


def arrive(t):
    """The tub stops, the bath water does not."""
    rest = swing(t, 0.1, 0.4, 0.16) * (1 - t / 0.75)
    back = through(t, (0, 1.0), (0.12, 0.0))
    return replace(hover(0), lift=-14 * rest, tilt=-7 * back + 9 * rest, lean=4 * back - 8 * rest, nod=10 * rest, plug=34 * back - 42 * rest,
                   stretch=1 - 0.05 * rest, **hands(back, (-92, 2), (104, 126)), mouth=shown(t, (0, 'grin'), (0.12, 'oh'), (0.45, 'smile')))


def take_fright(t):
    up = through(t, (0, 0.0), (0.2, 1.0), (0.5, 1.0))
    return Flight(lift=-12 * through(t, (0, 0.0), (0.18, 1.0), (0.5, -0.4)), duck=-6 * up, nod=8 * up, plug=-16 * up, stretch=1 + 0.05 * up,
                  **hands(up, (-70, 232), (70, 232)), eyes='wide', brows='worried', mouth='scream', extra='sweat')


def flee(t):
    """Holding his hat."""
    shake = wave(t, 0.25)
    return Flight(lift=5 + 4 * wave(t, 0.375), tilt=6 + 1.5 * shake, duck=-6, lean=-5, nod=8 + 2 * shake, look=(9 * wave(t, 0.75), 2), plug=-36 + 7 * wave(t, 0.25, 0.2),
                  stretch=1.05, left=(-70 + shake, 232), right=(70 + shake, 232), eyes='wide', brows='worried',
                  mouth=shown(t, (0, 'scream'), (0.4, 'teeth')), extra='sweat')


def show_off(t):
    """Behold!"""
    up = through(t, (0, 0.0), (0.25, 1.1), (0.4, 1.0), (1.5, 1.0), (1.8, 0.0))
    shake = up * wave(t, 0.2)
    return replace(hover(t), lift=10 * up + 2 * shake, tilt=4 * up * wave(t, 0.8), duck=14 * up, nod=9 * up + 2 * shake, plug=16 * wave(t, 0.4) * up,
                   **hands(up, (-132, 118 + 4 * shake), (132, 118 - 4 * shake)), eyes=shown(t, (0, 'open'), (0.2, 'happy'), (1.7, 'open')),
                   mouth=shown(t, (0, 'grin'), (0.2, 'laugh'), (1.6, 'grin'), (1.78, 'smile')))


def beckon(t):
    """You there, with the bow: come here."""
    up = through(t, (0, 0.0), (0.25, 1.0), (1.5, 1.0), (1.8, 0.0))
    call = up * max(0, wave(t, 0.4))
    return replace(hover(t), lean=-5 * up, duck=6 * up, nod=-7 * up, look=(-5 * up, -4 * up), **hands(up, RIM[0], (132, 62 + 30 * call)),
                   mouth=shown(t, (0, 'smile'), (0.25, 'grin'), (1.7, 'smile')), eyes=blink(t, 0.9))


def rage(t):
    """The blow throws him back, then both fists shake."""
    blow = swing(t, 0, 0.5, 0.3) * max(0, 1 - t / 1.4)
    up = through(t, (0, 0.0), (0.35, 0.0), (0.55, 1.0), (1.2, 1.0), (1.4, 0.0))
    shake = up * wave(t, 0.14)
    return Flight(lift=-16 * blow, slide=4 * shake, tilt=13 * blow + shake, lean=-9 * blow, nod=14 * blow + 2 * shake, stretch=1 - 0.08 * blow, plug=-40 * blow + 6 * shake,
                  **hands(up, (-112, 112 + 16 * shake), (112, 112 - 16 * shake)), eyes=shown(t, (0, 'hurt'), (0.35, 'open')),
                  brows=shown(t, (0, 'worried'), (0.35, 'angry')), mouth=shown(t, (0, 'scream'), (0.4, 'teeth'), (1.38, 'smile')))


def topple(t):
    """Nothing works any more."""
    fall = through(t, (0, 0.0), (2.4, 1.0))
    shake = wave(t, 0.16)
    return Flight(lift=-10 * fall + 4 * shake, slide=6 * wave(t, 0.34) * (1 - fall), tilt=-26 * fall + 10 * wave(t, 0.6) * (1 - fall), duck=-10 * fall, lean=9 * wave(t, 0.5),
                  nod=12 * wave(t, 0.5, 0.2), plug=46 * wave(t, 0.45), left=(-122, 118 + 42 * wave(t, 0.3)), right=(122, 118 + 42 * wave(t, 0.3, 0.5)))


# Gestures of arms and face alone, over whatever the tub does. They end as they begin.

def laugh(t):
    up = through(t, (0, 0.0), (0.2, 1.0), (1.3, 1.0), (1.6, 0.0))
    shake = up * wave(t, 0.2)
    return Flight(**hands(up, (-40, 30 + 5 * shake), (130, 76 + 7 * shake)), eyes=shown(t, (0, 'open'), (0.15, 'happy'), (1.5, 'open')),
                  mouth=shown(t, (0, 'grin'), (0.15, 'laugh'), (1.45, 'grin'), (1.58, 'smile')))


def long_nose(t):
    """Two hands make a very long one."""
    up = through(t, (0, 0.0), (0.25, 1.0), (1.4, 1.0), (1.7, 0.0))
    wiggle = up * wave(t, 0.24)
    return Flight(**hands(up, (-30, 120 + 4 * wiggle), (44 + 5 * wiggle, 104 + 8 * wiggle)), eyes=shown(t, (0, 'open'), (0.2, 'wide'), (1.5, 'open')),
                  brows=shown(t, (0, 'angry'), (0.2, 'calm'), (1.5, 'angry')), mouth=shown(t, (0, 'grin'), (1.6, 'smile')))


def fire(t):
    up = through(t, (0, 0.0), (0.1, 1.0), (0.5, 1.0), (0.8, 0.0))
    return Flight(**hands(up, RIM[0], (138, 40)), mouth=shown(t, (0, 'scream'), (0.55, 'grin'), (0.78, 'smile')), eyes='open')


def cover_ears(t):
    """That was loud."""
    up = through(t, (0, 0.0), (0.12, 1.0), (0.7, 1.0), (1.0, 0.0))
    return Flight(**hands(up, (-82, 128), (82, 128)), eyes=shown(t, (0, 'shut'), (0.75, 'open')), brows=shown(t, (0, 'worried'), (0.75, 'angry')),
                  mouth=shown(t, (0, 'teeth'), (0.75, 'grin'), (0.98, 'smile')))


def regret(t):
    """My rocket!"""
    up = through(t, (0, 0.0), (0.2, 1.0), (0.9, 1.0), (1.2, 0.0))
    return Flight(**hands(up, (-74, 168), (74, 168)), eyes=shown(t, (0, 'wide'), (1.0, 'open')), brows=shown(t, (0, 'worried'), (1.0, 'angry')),
                  mouth=shown(t, (0, 'oh'), (0.5, 'frown'), (1.18, 'smile')))


def scrub(t):
    """He is in his bath, after all."""
    up = through(t, (0, 0.0), (0.3, 1.0), (1.9, 1.0), (2.2, 0.0))
    rub = up * wave(t, 0.35)
    return Flight(**hands(up, (-66 + 22 * rub, 62 + 16 * rub), RIM[1]), eyes=shown(t, (0, 'open'), (0.3, 'happy'), (1.9, 'open')),
                  brows=shown(t, (0, 'angry'), (0.3, 'calm'), (1.9, 'angry')), mouth=shown(t, (0, 'smile'), (0.6, 'oh'), (0.9, 'smile'), (1.2, 'oh'), (1.5, 'smile')))


def glance(t):
    return Flight(look=(through(t, (0, 0.0), (0.2, -9.0), (0.7, -9.0), (0.95, 9.0), (1.4, 9.0), (1.6, 0.0)), 0), eyes=blink(t, 0.8, 1.45), mouth='smile')


def cheer(t):
    """Somebody else has done his work for him."""
    return Flight(left=(-112, 128 + 26 * wave(t, 0.4)), right=(112, 128 + 26 * wave(t, 0.4, 0.5)), eyes='happy', brows='calm', mouth='laugh')


def face(*keys):
    """(time, eyes, brows, mouth, extra), ..."""
    def motion(t):
        _, eyes, brows, mouth, extra = [key for key in keys if key[0] <= t + 1e-6][-1]
        return Flight(eyes=eyes, brows=brows, mouth=mouth, extra=extra)
    return motion


ouch = face((0, 'hurt', 'worried', 'scream', ''), (0.5, 'open', 'angry', 'smile', ''))
hurting = face((0, 'hurt', 'worried', 'teeth', ''), (0.5, 'shut', 'worried', 'wave', ''), (0.9, 'open', 'angry', 'smile', ''))
dizzy = face((0, 'dead', 'worried', 'wave', 'sweat'), (0.5, 'dead', 'worried', 'scream', 'sweat'))
undone = face((0, 'wide', 'worried', 'scream', 'sweat'), (0.4, 'dead', 'worried', 'oh', 'sweat'))
hot = face((0, 'hurt', 'worried', 'scream', 'sweat'), (0.3, 'wide', 'worried', 'scream', 'sweat'))
