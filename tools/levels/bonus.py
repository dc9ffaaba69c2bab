#!/usr/bin/env python3
"""Writes the bodies of the bonus levels. Run it after a change, also one of the times in BonusLevelSettings.

Each stage is a figure in the air: where its rewards hang when time has slowed down. From there the script reckons how
they must be thrown. The ink suffices for a good line through the figure, not for a careless one."""
import json
import math
import pathlib

content = pathlib.Path(__file__).resolve().parents[2] / 'content'
settings = json.loads((content / 'settings/BonusLevelSettings.settings.json').read_text())
GROUND = -62
SHOOTER = -40
PULL = -150  # units per second squared
WIDEST = 42  # what hangs farther out is cut off on a narrow phone
# What a reward holds, unless the figure says otherwise.
HOLDS = {'coin': ('Simple', 5), 'bag': ('Simple', 20), 'chest': ('Simple', 60), 'gem': ('Premium', 1), 'pinata': ('Premium', 3),
         'hammer': ('MansionHammers', 2), 'dice': ('RollBones', 1)}
TEMPLATES = {'hammer': 'bag', 'dice': 'gem'}  # those of events come in the clothes of others


def slow_time():
    """How far the level's own time gets while it slows down; the curve is a parabola that ends level."""
    return settings['timeScaleChangeDuration'] * (1 - (1 - settings['minTimeScale']) * 2 / 3)


def throw(kind, x, y, stage, number):
    flight, slowing = settings['decelerationDelay'], settings['decelerationDuration']
    late = slow_time()
    rise = late - late ** 2 / (2 * slowing)
    way = y - settings['spawnYPosition']
    vy = (way - PULL * flight * (flight / 2 + rise)) / (flight + rise)
    start = x * .3  # a fountain
    turns = (-1 if x > 0 else 1) * (360 if kind in ('coin', 'gem', 'dice') else 0)
    lean = (number * 37 % 5 - 2) * 7  # none stands quite upright
    currency, amount = HOLDS[kind]
    return {'object': f'objects/bonus_{TEMPLATES.get(kind, kind)}', 'position': [round(start, 1), settings['spawnYPosition']],
            'bonusData': {'stageIndex': stage, 'linearVelocity': [round((x - start) / (flight + slowing / 2), 1), round(vy, 1)],
                          'angularVelocity': round((turns + lean) / (flight + late), 1), 'acceleration': PULL,
                          'currencyType': currency, 'currencyAmount': amount}}


def along(kinds, points):
    return [(kind, *point) for kind, point in zip(kinds, points)]


def arc(count, centre, radius, begin, end):
    """Angles in degrees, 0 to the right, 90 up; both ends count."""
    step = (end - begin) / (count - 1)
    return [(centre[0] + radius[0] * math.cos(math.radians(begin + step * n)), centre[1] + radius[1] * math.sin(math.radians(begin + step * n))) for n in range(count)]


def arc_of(kind, count, centre, radius):
    """A closed ring."""
    return along([kind] * count, arc(count + 1, centre, radius, 90, -270))


def heart(count, centre, size):
    points = []
    for n in range(count):
        t = 2 * math.pi * n / count  # from the dip on; both sides are far from each other there
        points.append((centre[0] + size * math.sin(t) ** 3, centre[1] + size * (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)) / 16))
    return points


def flame(count, centre, size):
    """Round below, pointed above; begins at the point."""
    points = []
    for n in range(count):
        t = 2 * math.pi * n / count
        points.append((centre[0] + size * 1.25 * math.sin(t) * math.sin(t / 2) ** 1.5, centre[1] + size * 1.1 * math.cos(t)))
    return points


def spiral(count, centre, size, turns, begin):
    points = []
    for n in range(count):
        part = (n / (count - 1)) ** .7  # even steps
        a = math.radians(begin) - part * turns * 2 * math.pi
        r = size * (1 - .86 * part)
        points.append((centre[0] + r * math.cos(a), centre[1] + r * 1.15 * math.sin(a)))
    return points


LEVELS = {
    # A rainbow, a wave, a star.
    'draw_bonus_001': [
        along(['coin', 'coin', 'coin', 'coin', 'bag', 'coin', 'coin', 'coin', 'coin'], arc(9, (2, -14), (42, 66), 176, 4)),
        [(kind, x, 22 + 26 * math.sin((x + 50) / 13)) for kind, x in zip(['coin', 'gem', 'coin', 'coin', 'bag', 'coin', 'coin', 'gem', 'coin'], range(-46, 47, 11))],
        [('pinata', 0, 22)] + along(['gem', 'coin'] * 5, [point for pair in zip(arc(6, (0, 22), (42, 46), 90, -270), arc(6, (0, 22), (22, 24), 54, -306)) for point in pair][:10]),
    ],
    # A staircase, a heart, two towers with a treasure on top.
    'draw_bonus_002': [
        [(kind, x, y) for kind, x, y in (('coin', -42, -14), ('coin', -29, -14), ('bag', -26, 4), ('coin', -13, 8), ('coin', -1, 10), ('bag', 2, 28), ('coin', 14, 32), ('coin', 26, 34), ('gem', 30, 52), ('coin', 43, 58))],
        [('pinata', 0, 16)] + along(['coin', 'gem', 'coin', 'coin', 'bag', 'coin', 'coin', 'bag', 'coin', 'coin', 'gem', 'coin'], heart(12, (0, 24), 43)),
        [(kind, side * 36, y) for side in (-1, 1) for kind, y in (('coin', -18), ('coin', -4), ('hammer', 13), ('coin', 30), ('gem', 46))] + [('chest', 0, 60), ('pinata', 0, 12)],
    ],
    # A snail, a figure of eight, and everything at once.
    'draw_bonus_003': [
        along(['coin'] * 5 + ['bag'] + ['coin'] * 3 + ['gem', 'coin', 'pinata'], spiral(12, (0, 22), 44, 1.4, 215)),
        along(['coin', 'bag', 'coin', 'dice', 'coin', 'bag', 'coin'], arc(8, (0, 50), (30, 23), -90, 270)[:7]) + along(['coin', 'gem', 'coin', 'coin', 'gem', 'coin'], arc(8, (0, 0), (38, 27), 90, -270)[1:7]),
        [('chest', 0, 24), ('pinata', -36, 54), ('pinata', 36, 54)] + along(['bag', 'gem', 'coin', 'chest', 'coin', 'gem', 'bag'], arc(7, (0, 22), (42, 40), 195, 345)) + [('coin', -14, 60), ('coin', 14, 60), ('gem', 0, 70)],
    ],
    # A volcano, a flame, and a sun of treasures.
    'draw_bonus_004': [
        [(kind, side * x, y) for side in (-1, 1) for kind, x, y in (('coin', 46, -16), ('coin', 37, -2), ('bag', 27, 13), ('coin', 17, 28))] + [('gem', -14, 48), ('pinata', 0, 60), ('gem', 14, 48)],
        along(['gem', 'coin', 'coin', 'bag', 'coin', 'coin', 'dice', 'coin', 'coin', 'bag', 'coin', 'coin'], flame(12, (0, 24), 42)) + [('chest', 0, 6)],
        [('chest', 0, 24)] + along(['pinata', 'bag', 'gem'] * 2, arc(7, (0, 24), (26, 29), 90, -270)[:6]) + along(['gem', 'coin', 'chest', 'coin'] * 2, arc(9, (0, 24), (46, 50), 90, -270)[:8]),
    ],
    # A ship, a fish, and an anchor with a treasure at each tip.
    'draw_bonus_c05': [
        along(['coin', 'coin', 'bag', 'coin', 'bag', 'coin', 'coin'], ((-41, 4), (-30, -9), (-15, -15), (0, -15), (15, -15), (30, -9), (41, 4))) +
        along(['coin', 'coin', 'coin', 'gem', 'coin', 'coin', 'bag'], ((-3, 7), (-3, 23), (-3, 39), (-3, 57), (12, 47), (22, 33), (30, 17))),
        along(['coin', 'coin', 'bag', 'coin', 'coin', 'bag', 'coin', 'coin'], arc(8, (-10, 24), (34, 26), 25, 335)) + [('gem', -24, 32), ('coin', 36, 46), ('dice', 34, 24), ('coin', 36, 2)],
        along(['chest', 'coin', 'bag', 'coin', 'bag', 'coin', 'chest'], arc(7, (0, 14), (38, 31), 180, 360)) + along(['coin', 'coin', 'coin', 'coin', 'pinata', 'coin'], ((0, 0), (0, 16), (-17, 36), (0, 34), (0, 57), (17, 36))),
    ],
    # A camel, a cactus, and a pyramid that is worth climbing.
    'draw_bonus_c06': [
        along(['gem', 'coin', 'coin', 'bag', 'coin', 'bag', 'coin', 'coin'], ((-41, 48), (-36, 32), (-28, 18), (-14, 36), (-1, 22), (12, 36), (25, 20), (38, 8))) +
        along(['coin', 'coin', 'coin', 'coin'], ((-22, 2), (-22, -14), (18, 4), (18, -14))),
        along(['coin', 'coin', 'coin', 'bag', 'gem'], ((0, -16), (0, -1), (0, 14), (0, 31), (0, 62))) + [('coin', 0, 47)] +
        along(['coin', 'bag', 'coin', 'gem', 'coin', 'bag', 'coin', 'gem'], ((-14, 10), (-29, 14), (-30, 30), (-30, 46), (14, 22), (29, 26), (30, 42), (30, 58))),
        [('pinata', 0, 62), ('chest', 0, 10)] + [(kind, side * x, y) for side in (-1, 1) for kind, x, y in (('coin', 42, -15), ('bag', 21, -15), ('coin', 32, 4), ('hammer', 22, 23), ('coin', 11, 42))],
    ],
    # A banana, a parrot, and a snake to be stroked from tail to head.
    'draw_bonus_c07': [
        along(['gem', 'coin', 'coin', 'bag', 'bag', 'coin', 'coin', 'gem'], arc(8, (0, 42), (43, 57), 195, 345)) + along(['coin', 'coin', 'bag', 'coin', 'coin'], arc(5, (0, 58), (29, 44), 210, 330)),
        along(['gem', 'coin', 'coin', 'coin', 'bag', 'coin', 'coin', 'coin', 'coin'], ((-36, 46), (-24, 58), (-9, 62), (5, 54), (13, 36), (13, 18), (0, 6), (-12, 18), (-18, 36))) +
        along(['coin', 'coin', 'pinata'], ((16, 0), (26, -10), (39, -18))),
        along(['coin'] * 4 + ['bag'] + ['coin'] * 4 + ['bag'] + ['coin'] * 4 + ['gem', 'pinata'],
              [(x, -14) for x in (-36, -12, 12, 34)] + [(44, 0)] + [(x, 14) for x in (30, 8, -14, -34)] + [(-44, 28)] + [(x, 42) for x in (-30, -8, 14, 34)] + [(42, 57), (24, 66)]),
    ],
    # Music, the moon, and a skyline whose roofs pay more than its windows.
    'draw_bonus_c08': [
        along(['bag', 'coin', 'coin', 'coin', 'gem', 'coin', 'coin', 'gem', 'coin', 'coin', 'coin', 'bag'],
              ((-29, -12), (-18, 2), (-18, 18), (-18, 34), (-18, 51), (-2, 56), (14, 60), (31, 64), (31, 47), (31, 31), (31, 15), (20, 1))),
        along(['gem', 'coin', 'coin', 'bag', 'coin', 'coin', 'coin', 'gem'], arc(8, (-4, 24), (41, 44), 65, 295)) + along(['coin', 'coin', 'bag', 'coin', 'coin'], arc(5, (10, 24), (28, 30), 115, 245)) + [('pinata', 28, 26)],
        [(kind, x, y) for x, *house in ((-41, 'coin', 'coin', 'bag'), (-21, 'coin', 'coin', 'coin', 'chest'), (0, 'coin', 'gem'), (20, 'coin', 'coin', 'coin', 'coin', 'pinata'), (41, 'coin', 'coin', 'chest'))
         for kind, y in zip(house, range(-16, 80, 19))],
    ],
    # A crown, a sword, and a shield with a jewel in its middle.
    'draw_bonus_c09': [
        [(kind, side * x, y) for side in (-1, 1) for kind, x, y in (('coin', 12, -10), ('coin', 25, -9), ('coin', 37, -6), ('coin', 41, 10), ('coin', 43, 26), ('gem', 45, 44), ('coin', 31, 30), ('bag', 19, 18))] + [('chest', 0, 52), ('coin', 9, 34), ('coin', -9, 34)],
        [('pinata', -38, -12), ('coin', -26, 2), ('bag', -36, 26), ('coin', -26, 18), ('coin', -13, 6), ('bag', -2, -8)] + along(['coin'] * 4 + ['gem'], [(-6 + 11 * n, 22 + 11 * n) for n in range(5)]),
        [('gem', 0, 26), ('chest', -16, 26), ('chest', 16, 26), ('pinata', 0, 6), ('bag', 0, 46)] + [(kind, side * x, y) for side in (-1, 1) for kind, x, y in (('coin', 14, 62), ('coin', 28, 60), ('gem', 42, 56), ('coin', 43, 38), ('coin', 40, 20), ('bag', 33, 3), ('coin', 19, -11))] + [('hammer', 0, -18)],
    ],
    # A fish, a whale, and bubbles with tools in them.
    'draw_bonus_c10': [
        along(['bag', 'coin', 'coin', 'coin', 'coin', 'coin', 'coin', 'coin'], arc(9, (-8, 24), (34, 30), 180, -180)[:8]) + [('gem', -24, 30), ('coin', 38, 38), ('coin', 38, 10), ('bag', 46, 54), ('bag', 46, -6)],
        along(['coin', 'coin', 'bag', 'coin', 'coin', 'coin', 'coin', 'coin', 'bag'], arc(9, (-10, 0), (36, 28), 200, -10)) + [('coin', 38, 14), ('gem', 46, 32), ('gem', 28, 32), ('coin', -22, 44), ('chest', -22, 62), ('gem', -26, 4)],
        [('dice', -32, 0), ('hammer', 12, 18), ('pinata', -26, 54)] + arc_of('coin', 6, (-32, 0), (15, 17)) + arc_of('coin', 7, (12, 18), (20, 22)) + arc_of('coin', 5, (-26, 54), (15, 16)) + [('gem', 24, 58), ('dice', 40, 50)],
    ],
    # A balloon, an umbrella, and a flash with the best at its tip.
    'draw_bonus_c11': [
        along(['gem', 'coin', 'bag', 'coin', 'coin', 'coin', 'coin', 'bag', 'coin'], arc(9, (0, 40), (34, 32), 90, -230)) + [('chest', 0, -8)],
        along(['bag', 'coin', 'coin', 'gem', 'coin', 'coin', 'bag'], arc(7, (0, 16), (44, 46), 180, 0)) + [('coin', 0, 44), ('coin', 0, 30), ('coin', 0, 16), ('coin', 0, 2), ('hammer', 6, -12), ('pinata', 22, -10)],
        along(['coin', 'coin', 'coin', 'bag', 'coin', 'coin', 'coin', 'bag', 'coin', 'coin', 'chest'], [(26, 70), (17, 58), (8, 46), (-2, 34), (12, 32), (26, 30), (16, 18), (6, 6), (-5, -5), (-17, -12), (-34, -18)]) + [('pinata', -38, 8), ('gem', 42, 6), ('gem', -30, 52)],
    ],
    # A rocket, a planet with its ring, and a saucer that lifts a treasure.
    'draw_bonus_c12': [
        [('gem', 0, 68)] + [(kind, side * x, y) for side in (-1, 1) for kind, x, y in (('coin', 11, 54), ('coin', 16, 38), ('coin', 16, 22), ('coin', 16, 6), ('bag', 32, -6))] + [('pinata', 0, 28), ('chest', 0, -12)],
        [('pinata', 0, 26)] + arc_of('coin', 6, (0, 26), (20, 22)) + along(['gem', 'coin', 'bag', 'coin', 'gem'], [(-46, 2), (-34, 8), (-22, -14), (34, 44), (46, 50)]) + [('gem', 30, -8), ('dice', -32, 58), ('chest', 18, 64)],
        along(['coin', 'gem', 'chest', 'gem', 'coin'], arc(5, (0, 46), (22, 24), 170, 10)) + along(['bag', 'coin', 'coin', 'coin', 'coin', 'bag'], [(-44, 42), (-28, 34), (-10, 30), (10, 30), (28, 34), (44, 42)]) + [('pinata', 0, 4), ('coin', -16, 14), ('coin', 16, 14), ('coin', -24, -4), ('coin', 24, -4), ('hammer', 0, -16)],
    ],
}


def length(way):
    return sum(math.dist(a, b) for a, b in zip(way, way[1:]))


def best_line(points):
    """From the shooter through all of them: the nearest one next, then turned around wherever that makes it shorter."""
    way, left = [(SHOOTER, GROUND + 20)], list(points)
    while left:
        way.append(min(left, key=lambda point: math.dist(point, way[-1])))
        left.remove(way[-1])
    turned = True
    while turned:
        turned = False
        for i in range(1, len(way) - 1):
            for j in range(i + 1, len(way)):
                other = way[:i] + way[i:j + 1][::-1] + way[j + 1:]
                if length(other) < length(way) - .01:
                    way, turned = other, True
    return way


def fit(figure):
    """Narrow enough for every screen."""
    share = min(1, WIDEST / max(abs(x) for _, x, _ in figure))
    return [(kind, x * share, y) for kind, x, y in figure]


def line(record):
    return '        ' + json.dumps(record)


for name, stages in LEVELS.items():
    stages = [fit(figure) for figure in stages]
    ink = round(1.2 * max(length(best_line([(x, y) for _, x, y in figure])) for figure in stages), -1)
    corners = [(-230, GROUND), (230, GROUND), (230, -150), (-230, -150)]
    records = [{'object': 'objects/background'}, {'object': 'objects/wall', 'outline': corners}]
    for stage, figure in enumerate(stages):
        records += [throw(kind, x, y, stage, number) for number, (kind, x, y) in enumerate(figure)]
    records.append({'object': 'targets/shooter', 'position': [SHOOTER, GROUND], 'colorType': 'Default'})
    body = ',\n'.join(map(line, records))
    (content / f'LevelsRepository/Bodies/{name}.body.json').write_text(f'{{\n    "pathDistance": {ink:g},\n    "levelObjectsData": [\n{body}\n    ]\n}}\n')
    (content / f'LevelsRepository/Headers/{name}.header.json').write_text(
        '{"mode": "Draw", "weaponType": "Sniper", "projectilesCount": 1, "levelType": "Bonus"}\n')
