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
            'bonusData': {'stageIndex': stage, 'linearVelocity': [round((x - start) / (flight + late), 1), round(vy, 1)],
                          'angularVelocity': round((turns + lean) / (flight + late), 1), 'acceleration': PULL,
                          'currencyType': currency, 'currencyAmount': amount}}


def along(kinds, points):
    return [(kind, *point) for kind, point in zip(kinds, points)]


def arc(count, centre, radius, begin, end):
    """Angles in degrees, 0 to the right, 90 up; both ends count."""
    step = (end - begin) / (count - 1)
    return [(centre[0] + radius[0] * math.cos(math.radians(begin + step * n)), centre[1] + radius[1] * math.sin(math.radians(begin + step * n))) for n in range(count)]


def heart(count, centre, size):
    points = []
    for n in range(count):
        t = 2 * math.pi * (n + .5) / count
        points.append((centre[0] + size * math.sin(t) ** 3, centre[1] + size * (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)) / 16))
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
    'draw_bonus_001': (430, [
        along(['coin', 'coin', 'coin', 'bag', 'coin', 'coin', 'coin'], arc(7, (2, -8), (38, 56), 172, 8)),
        [(kind, x, 26 + 26 * math.sin(x / 11.5)) for kind, x in zip(['coin', 'gem', 'coin', 'coin', 'gem', 'coin', 'coin', 'bag'], range(-40, 45, 12))],
        [('pinata', 0, 24)] + along(['bag', 'gem', 'coin', 'gem', 'bag'], arc(6, (0, 24), (38, 40), 210, -150)[:5]),
    ]),
    # A staircase, a heart, two towers with a treasure on top.
    'draw_bonus_002': (520, [
        [(kind, x, y) for kind, x, y in (('coin', -38, -16), ('coin', -22, -16), ('bag', -20, 6), ('coin', -4, 8), ('coin', -2, 30), ('bag', 15, 32), ('coin', 18, 54), ('gem', 36, 56))],
        [('pinata', 0, 32)] + along(['coin', 'coin', 'gem', 'coin', 'bag', 'coin', 'coin', 'gem', 'coin', 'coin'], heart(10, (0, 26), 38)),
        [(kind, side * 34, y) for side in (-1, 1) for kind, y in (('coin', -14), ('coin', 4), ('hammer', 24), ('gem', 46))] + [('chest', 0, 62)],
    ]),
    # A snail, a figure of eight, and everything at once.
    'draw_bonus_003': (640, [
        along(['coin'] * 7 + ['gem', 'coin', 'pinata'], spiral(10, (0, 22), 42, 1.35, 215)),
        along(['coin', 'bag', 'coin', 'dice', 'coin', 'bag'], arc(7, (0, 50), (27, 22), -90, 270)[:6]) + along(['coin', 'gem', 'coin', 'coin', 'gem', 'coin'], arc(7, (0, -2), (33, 24), 90, -270)[1:]),
        [('chest', 0, 24), ('pinata', -36, 58), ('pinata', 36, 58)] + along(['bag', 'gem', 'coin', 'gem', 'bag'], arc(5, (0, 22), (38, 38), 205, 335)) + [('coin', -14, 62), ('coin', 14, 62), ('gem', 0, 72)],
    ]),
}


def line(record):
    return '        ' + json.dumps(record)


for name, (ink, stages) in LEVELS.items():
    corners = [(-230, GROUND), (230, GROUND), (230, -150), (-230, -150)]
    wall = {'monolithPointsData': [{'pointIndex': n, 'pointPosition': {'x': x, 'y': y}} for n, (x, y) in enumerate(corners)]}
    records = [{'object': 'objects/background', 'position': [0, 0]}, {'object': 'objects/wall', 'position': [0, 0], 'additionalInfo': wall},
               {'object': 'targets/shooter', 'position': [SHOOTER, GROUND], 'colorsInfo': {'colorType': 4}}]
    for stage, figure in enumerate(stages):
        records += [throw(kind, x, y, stage, number) for number, (kind, x, y) in enumerate(figure)]
    body = ',\n'.join(map(line, records))
    (content / f'LevelsRepository/Bodies/{name}.body.json').write_text(f'{{\n    "pathDistance": {ink},\n    "levelObjectsData": [\n{body}\n    ]\n}}\n')
    (content / f'LevelsRepository/Headers/{name}.header.json').write_text(
        '{"mode": "Draw", "weaponType": "Sniper", "projectilesCount": 1, "levelType": "Bonus"}\n')
