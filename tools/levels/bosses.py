#!/usr/bin/env python3
"""Writes the boss levels. Run it after a change; its results are kept.

Every object has a place for each of the three stages. A rocket may only have a colour of which there is a shooter, and
one shooter must be left for the boss: his colour is the first that no rocket of the stage has."""
import json
import math
import pathlib

repository = pathlib.Path(__file__).resolve().parents[2] / 'content/LevelsRepository'
STAGES = 3
GROUND = -62
DEPTH = -400  # where a new drawing finds what has fallen
RED, BLUE, GREEN = 'Red', 'Blue', 'Green'
# On the boss; each looks at the first point of its rocket's way.
LAUNCHERS = {RED: (-12.5, -6.2), BLUE: (0, -9.8), GREEN: (12.5, -6.2)}


def point(x, y):
    return [round(x, 1), round(y, 1)]


def placed(template, *places, since=0, until=STAGES, rotation=None, **more):
    """One place for all stages, or one for each. It comes with a stage, and drops out with another."""
    places = places * STAGES if len(places) == 1 else places
    turned = {'rotation': rotation} if rotation else {}
    stages = [{'position': [place[0], DEPTH if i >= until else place[1]]} | turned | ({'isFreeFall': True} if i == until else {})
              for i, place in enumerate(places)]
    coming = {'createdStageIndex': since} if since else {}
    first = {'position': list(places[0])} if any(places[0]) else {}
    return {'object': template} | first | turned | more | coming | {'stageData': stages}


def wall(*corners, **more):
    """Clockwise."""
    return placed('objects/wall', (0, 0), outline=corners, **more)


def island(x, y, width, height=8, **more):
    """Below y. Has a body, so that it can fall, and stands on its position: what has yet to come waits above the view."""
    half = width / 2
    return placed('objects/moving_wall', (x, y - height), outline=[(-half, height), (half, height), (half, 0), (-half, 0)], **more)


def hung(template, x, y, hook, since=0, until=STAGES, **more):
    """From a bar in the air. Two records: what hangs, and its rope."""
    name = f'load {x:g} {since}'
    rope = placed('objects/rope', (0, 0), since=since, until=until, name='rope of ' + name, segmentShift=4, hookAnchorOffset=[-x, -hook])
    return placed(template, (x, y), since=since, until=until, name=name, **more), rope


def cloud(speed, *way, **more):
    """A plank that travels to and fro."""
    return placed('objects/dynamic_plank', way[0], cycleType='YoYo', speed=speed, path=[{'position': list(step)} for step in way[1:]], **more)


def lava(left, right, top, bottom):
    return placed('objects/lava', ((left + right) / 2, (top + bottom) / 2), size=[right - left, top - bottom], type='Lava')


def laser(x, y, **more):
    """Shines down."""
    return placed('objects/laser', (x, y), rotation=[0, 0, -90], **more)


def shooter(color, x, y=GROUND):
    return placed('targets/shooter', (x, y), rotation=[0, 180, 0] if x > 0 else None, colorType=color)


def rocket(place, color, *way):
    """Begins in front of its launcher."""
    x, y = place[0] + LAUNCHERS[color][0], place[1] + LAUNCHERS[color][1]
    distance = math.dist((x, y), way[0])
    muzzle = (x + (way[0][0] - x) * 9 / distance, y + (way[0][1] - y) * 9 / distance)
    return {'colorType': color, 'trajectory': [point(*step) for step in (muzzle, *way)]}


def boss(skin, *stages):
    """Of the drawing mode. For each stage its place, from which side it comes, and the rockets: a colour and a way."""
    info = {
        'skinIndex': skin,
        'rocketLaunchData': [{'data': [rocket(place, *one) for one in rockets]} for place, _, *rockets in stages],
        'stagesMovement': [{'path': [point(side * 95, place[1] + 44), point(place[0] + side * 34, place[1] + 16), point(*place)]} for place, side, *_ in stages],
    }
    return placed('targets/boss', *(stage[0] for stage in stages), **info, colorType='None')


def travelling(x, y, *path, rotation=90, speed=14, **more):
    return placed('objects/dynamic_plank', (x, y), speed=speed, path=[{'position': list(step), 'rotation': [0, 0, rotation]} for step in path], rotation=[0, 0, rotation], cycleType='YoYo', **more)


def friend(*places, **more):
    return placed('targets/hostage', *places, rotation=[0, 180, 0], colorType='Default', **more)


def text(value, depth=0):
    line = json.dumps(value)
    if depth > 1 or len(line) < 100:
        return line
    inner = '\n' + '    ' * (depth + 1)
    if isinstance(value, list):
        return '[' + ','.join(inner + text(item, depth + 1) for item in value) + inner[:-4] + ']'
    return '{' + ','.join(f'{inner}"{name}": {text(item, depth + 1)}' for name, item in value.items()) + inner[:-4] + '}'


def magician(skin, *places):
    """Of the aiming modes. He looks at the shooter, who stands on the left."""
    record = placed('targets/magician', *places, skinIndex=skin, colorType='None')
    for stage in record['stageData']:
        if stage['position'][0] > 0:
            stage['rotation'] = [0, 180, 0]
    return record


def order(record):
    """Walls, objects, enemies, shooters."""
    template = record['object']
    return ('wall' not in template, template.startswith('targets/'), template == 'targets/shooter')


def save(name, *objects, pits=(), **header):
    """Pits are gaps in the ground: left, right and depth."""
    edge = [corner for left, right, depth in pits for corner in ((left, GROUND), (left, depth), (right, depth), (right, GROUND))]
    scenery = [placed('objects/background', (0, 0)), wall((-230, GROUND), *edge, (230, GROUND), (230, -150), (-230, -150))]
    body = {'pathDistance': 600, 'levelObjectsData': scenery + sorted(objects, key=order)}
    ropes = [item['name'] for item in objects if item['object'] == 'objects/rope']
    if ropes:
        body['links'] = [{'mainObject': rope, 'linkedObjects': [rope.removeprefix('rope of ')]} for rope in ropes]
    (repository / f'Bodies/{name}.body.json').write_text(text(body) + '\n')
    header = {'mode': 'Draw', 'weaponType': 'Sniper', 'projectilesCount': 1, 'levelType': 'Boss', 'stagesCount': STAGES} | header
    (repository / f'Headers/{name}.header.json').write_text(json.dumps(header) + '\n')


# The Baron: only his tub at first, then one rocket at a time.
save('draw_boss_001',
     boss(0, ((16, 26), 1),
          ((-14, 28), -1, (BLUE, (-4, 0), (16, -24), (37, -46))),
          ((8, 24), 1, (RED, (-14, 0), (-28, -22), (-37, -46)))),
     placed('objects/box_wood_medium', (0, GROUND + 6), until=2),
     placed('objects/box_wood_small', (0, GROUND + 16), until=1),
     placed('objects/barrel_metal', (-14, GROUND + 7), since=1),
     placed('objects/box_metal_medium', (14, GROUND + 6), since=2),
     shooter(BLUE, -38), shooter(RED, 38))

# The Captain: islands in the air come between him and the player.
save('draw_boss_002',
     boss(1, ((0, 30), -1, (RED, (-20, 2), (-36, -24), (-39, -46))),
          ((20, 34), 1, (BLUE, (46, 27), (46, -16), (41, -46)), (BLUE, (-6, 14), (-30, -10), (-39, -46))),
          ((-16, 26), -1, (RED, (-46, 36), (-47, -16), (-41, -46)), (RED, (10, 6), (34, -12), (40, -46)))),
     island(2, -7, 32, until=1),
     island(6, -14, 34, since=1, until=2),
     placed('objects/box_metal_big', (0, GROUND + 9), since=2),
     placed('objects/box_metal_medium', (0, GROUND + 24), since=2),
     shooter(BLUE, -40), shooter(RED, 40))

# The Professor: three colours, and two of them are always his.
save('draw_boss_003',
     boss(2, ((0, 34), 1, (RED, (-30, 10), (-43, -14), (-42, -46)), (GREEN, (30, 10), (43, -14), (42, -46))),
          ((-20, 30), -1, (RED, (-45, 4), (-43, -46)), (BLUE, (-14, 0), (-1, -46))),
          ((18, 30), 1, (GREEN, (42, 10), (43, -46)), (GREEN, (4, -4), (0, -46)), (RED, (-16, 4), (-40, -16), (-42, -46)))),
     island(14, -8, 30, since=1, until=2),
     placed('objects/box_wood_big', (22, GROUND + 9), since=2),
     placed('objects/box_wood_medium', (-22, GROUND + 6), since=2),
     shooter(RED, -42), shooter(BLUE, 0), shooter(GREEN, 42))

# The Cook, in the kitchen of the volcano: his lasers fence the shooters off from each other.
save('draw_boss_004',
     boss(3, ((12, 36), 1, (GREEN, (-32, 14), (-46, -10), (-43, -46)), (RED, (32, 14), (46, -10), (43, -46))),
          ((6, 34), -1, (GREEN, (-10, 14), (-44, 4), (-43, -46)), (BLUE, (4, 7), (44, -46))),
          ((0, 36), 1, (RED, (-41, 20), (-43, -46)), (RED, (-31, 12), (-10, 8), (-8, -10), (0, -46)), (GREEN, (34, 18), (46, 0), (43, -46)))),
     lava(-30, -14, GROUND - 4, -84), lava(14, 30, GROUND - 4, -84),
     laser(-22, -14, since=1), laser(22, -14, since=2),
     shooter(RED, -43), shooter(BLUE, 0), shooter(GREEN, 43),
     pits=((-30, -14, -84), (14, 30, -84)))

# The Admiral sits in his dock, and its cranes hold what closes it. Then a load hangs over a shooter, too; at last a
# rocket flies at one of the two. It comes out aslant, towards an arrow that is over the wall before it.
save('draw_boss_c05',
     boss(4, ((0, -20), 1), ((0, -20), -1),
          ((0, -20), -1, (RED, (15, 21), (15.5, 44), (36, 46), (46, 0), (40, -46)))),
     island(0, -41, 54), island(-25, 26, 6, 67), island(25, 26, 6, 67),
     island(-16.5, 26, 11, 5), island(16.5, 26, 11, 5, until=2),
     island(0, 70, 16, 6), island(39, 56, 12, 6, since=1, until=2),
     *(record for stage in range(STAGES)
       for record in hung('objects/ball_metal_big', 0, 25, 64, since=stage, until=stage + 1,
                           **({'shouldPlayEffectsOnPush': True} if stage == 2 else {}))),
     *hung('objects/box_metal_medium', 39, -4, 50, since=1, until=2),
     shooter(BLUE, -39), shooter(RED, 39))


# The Merchant in his shop: first the door is open, then his wares stand in it, and the roof is. At last only the hatch for
# his rocket is open, and a bomb lies on the roof.
save('draw_boss_c06',
     boss(5, ((9, 11), 1),
          ((9, 11), -1, (RED, (-14, 34), (0, 64), (38, 58), (47, 0), (46, -14), (36, -25), (20, -27), (-36, -48))),
          ((4, 11), 1, (BLUE, (38, -3), (45, -10), (45, -24), (40, -46)))),
     island(0, -10, 70), island(0, 58, 70, 6, until=1),
     island(32, 52, 6, 62, until=2), island(-32, 52, 6, 43, until=2),
     island(-32, 52, 6, 62, since=2), island(32, 52, 6, 36, since=2),
     placed('objects/box_wood_big', (-31, -1), since=1, until=2),
     island(0, 58, 70, 6, since=2), placed('objects/bomb', (-29, 63.5), since=2),
     shooter(BLUE, -39), shooter(RED, 39))

# The Explorer never aims at who can shoot, but at those whom he has tied up: at one, at both, and crosswise.
save('draw_boss_c07',
     boss(6, ((0, 38), 1, (RED, (-20, 14), (20, 6), (15, -46))),
          ((0, 38), -1, (BLUE, (-30, 20), (-9, 15), (-15, -46)), (BLUE, (30, 20), (9, 15), (15, -46))),
          ((0, 38), 1, (RED, (-44, 18), (0, -2), (15, -46)), (RED, (44, 18), (0, -2), (-15, -46)))),
     placed('targets/hostage', (-15, GROUND), colorType='Default'),
     placed('targets/hostage', (15, GROUND), rotation=[0, 180, 0], colorType='Default'),
     shooter(BLUE, -39), shooter(RED, 39))

# The DJ sends two rockets of one colour, who meet on the beat and go on as a pair. Then they meet elsewhere, and at last
# beams narrow the floor.
save('draw_boss_c08',
     boss(7, ((0, 38), 1, (RED, (-34, 18), (0, -2), (0, -46)), (RED, (34, 18), (0, -2), (0, -46))),
          ((0, 38), -1, (RED, (-44, 26), (-20, 6), (-39, -46)), (RED, (12, 16), (-20, 6), (-39, -46))),
          ((0, 38), 1, (BLUE, (-8, 14), (0, 2), (30, -14), (39, -46)), (BLUE, (8, 14), (0, 2), (30, -14), (39, -46)))),
     laser(-26, 46, since=2), laser(26, 46, since=2), island(-26, 16, 16, since=2), island(26, 16, 16, since=2),
     shooter(BLUE, -39), shooter(RED, 39), shooter(GREEN, 0))

# The Queen: walls stand wherever the straight way would be. At last she sits behind a portcullis, whose rope hangs outside,
# and her rocket comes out of the chimney.
save('draw_boss_c09',
     boss(8, ((0, 34), 1, (RED, (-34, 18), (-45, -10), (-40, -46))),
          ((18, 32), -1, (BLUE, (42, 20), (46, -10), (40, -46))),
          ((-6, 14), 1, (BLUE, (-22, 8), (-27, 22), (-27, 70), (46, 68), (46, -10), (40, -46)))),
     island(0, 2, 42, until=1),
     island(-8, 52, 6, 56, since=1, until=2),
     island(-7, -8, 64, since=2), island(-36, 30, 6, 38, since=2), island(8.5, 62, 51, 6, since=2), island(15, 56, 6, 44, since=2),
     *hung('objects/plank_metal_small', 28, -1, 56, since=2, rotation=[0, 0, 90]),
     shooter(BLUE, -39), shooter(RED, 39))

# The Diver: his torpedoes come through the gap in the reef, or around it.
save('draw_boss_c10',
     boss(9, ((0, 40), -1, (RED, (11, 12), (11, -16), (-24, -34), (-36, -46))),
          ((0, 40), 1, (BLUE, (0, 14), (0, -16), (24, -34), (36, -46)), (BLUE, (30, 24), (46, 6), (46, -20), (40, -46))),
          ((-14, 36), -1, (RED, (-46, 24), (-46, 16), (-26, 10), (-46, 6), (-40, -46)), (RED, (-4, 12), (14, 2), (46, 0), (46, -16), (40, -46)))),
     island(-22, -2, 22), island(26, 18, 12),
     island(-2, -2, 14, since=2),
     shooter(BLUE, -39), shooter(RED, 39))

# The Weatherman: a plank travels before him, and the finger waits. At last he sits in a weather house: when one door is
# up, the other is down. A balcony closes the way over his hat, on which an arrow would meet the rocket too late.
save('draw_boss_c11',
     boss(10, ((0, 40), 1),
          ((0, 38), -1, (BLUE, (42, 26), (46, -6), (40, -46))),
          ((0, 28), 1, (RED, (-14, 34), (-20, 64), (-34, 82), (-46, 68), (-46, -10), (-40, -46)))),
     island(-29, 0, 42, until=1), island(29, 0, 42, until=1), cloud(8, (-38, 10), (38, 10), until=1),
     cloud(8, (-22, 8), (22, 8), since=1, until=2),
     island(0, 0, 70, since=2), island(133.5, 40, 193, 6, since=2),
     travelling(-33, 15, (-33, 53), speed=10, since=2), travelling(33, 53, (33, 15), speed=10, since=2),
     shooter(BLUE, -39), shooter(RED, 39))

# The Baron again, patched up, and with a trick of each of his friends. At last he aims only at the one who can hurt him,
# and the other two reach over the beams to save him.
save('draw_boss_c12',
     boss(11, ((-15, 36), -1, (GREEN, (-34, 18), (-46, -10), (-42, -46)), (RED, (34, 18), (46, -10), (42, -46))),
          ((18, 32), 1, (GREEN, (44, 8), (43, -46)), (GREEN, (26, 12), (12, 12), (8, -8), (2, -46)), (RED, (-16, 6), (-40, -14), (-42, -46))),
          ((0, 40), -1, (RED, (-32, 20), (-28, 2), (-6, -20), (0, -46)), (GREEN, (32, 20), (28, 2), (6, -20), (0, -46)))),
     island(0, 8, 24, since=2), laser(-27, -24, since=2), laser(27, -24, since=2),
     placed('objects/box_metal_medium', (22, GROUND + 6), since=1, until=2), placed('objects/barrel_metal', (-20, GROUND + 7), since=1, until=2),
     shooter(RED, -42), shooter(BLUE, 0), shooter(GREEN, 42))

# The conjurer: on the ground, on the shelf above the shooter's head, and behind a wall.
save('sniper_boss_001',
     wall((-230, -4), (-18, -4), (-18, -12), (-230, -12)), wall((46, 100), (230, 100), (230, GROUND), (46, GROUND)),
     magician(0, (24, GROUND), (-32, -4), (24, GROUND)),
     island(-4, GROUND + 13, 10, 13, since=2),
     shooter('Default', -38),
     mode='BoltwingLegacySniper', weaponType='BoltwingSniper', projectilesCount=3, stageProjectilesCount=[3] * STAGES)

SHOTGUN = dict(mode='BoltwingLegacyShotgun', weaponType='BoltwingShotgun', projectilesCount=3, stageProjectilesCount=[3] * STAGES)

# In the open, behind a crate, and behind what can be shoved into him.
save('shotgun_boss_001',
     magician(0, (26, GROUND), (34, 2), (32, GROUND)),
     island(34, 2, 44, since=1, until=2),
     placed('objects/box_wood_big', (18, 11), since=1, until=2),
     *(placed('objects/box_metal_medium', (4, GROUND + 6 + 12 * i), since=2) for i in range(5)),
     shooter('Default', -38),
     **SHOTGUN)

# Over a friend's head, past a plank that travels, and both together.
save('shotgun_boss_002',
     wall((12, -18), (230, -18), (230, -26), (12, -26)),
     magician(1, (34, -18), (34, 4), (34, -18)),
     island(37, 4, 28, since=1, until=2),
     travelling(6, 0, (6, 46), since=1),
     friend((10, GROUND)),
     shooter('Default', -40),
     **SHOTGUN)

# The conjurer's teacher: over a friend's head, up to a shelf past a plank that travels, and both together.
save('sniper_boss_002',
     wall((12, GROUND + 28), (60, GROUND + 28), (60, GROUND), (12, GROUND)),
     wall((-230, 8), (-23, 8), (-23, 0), (-230, 0)), wall((46, 100), (230, 100), (230, GROUND), (46, GROUND)),
     magician(1, (26, GROUND + 28), (-33.5, 8), (26, GROUND + 28)),
     travelling(14, 66, (14, 28), since=1, until=2), travelling(-12, -14, (-12, 18), since=2),
     friend((4, GROUND)),
     shooter('Default', -40),
     mode='BoltwingLegacySniper', weaponType='BoltwingSniper', projectilesCount=3, stageProjectilesCount=[3] * STAGES)

GRAVITYGUN = dict(mode='BoltwingLegacyGravygun', weaponType='BoltwingGravitygun', projectilesCount=3, stageProjectilesCount=[3] * STAGES)

# There is something else to throw at him each time, and a second one for whoever misses. At last he stands on a step.
save('gravitygun_boss_001',
     magician(0, (28, GROUND), (34, -12), (32, GROUND + 8)),
     island(38, -12, 28, since=1, until=2),
     *(placed('objects/box_metal_medium', (-4, GROUND + 6 + 12 * i), until=1) for i in range(2)),
     *(placed('objects/ball_metal_medium', (x, GROUND + 6), since=1, until=2) for x in (-4, 9)),
     *(placed('objects/box_metal_medium', (-4, GROUND + 6 + 12 * i), since=2) for i in range(2)),
     island(34, GROUND + 8, 40, 8, since=2),
     shooter('Default', -40),
     **GRAVITYGUN)

# Over a friend's head, past a plank that travels, and both together.
save('gravitygun_boss_002',
     wall((14, -20), (230, -20), (230, -28), (14, -28)),
     magician(1, (34, -20), (34, 6), (34, -20)),
     island(37, 6, 28, since=1, until=2),
     *(placed('objects/ball_metal_medium', (x, GROUND + 6), until=1) for x in (-8, 5)),
     *(placed('objects/box_metal_medium', (x, GROUND + 6), since=1, until=2) for x in (-8, 5)),
     *(placed('objects/ball_metal_medium', (x, GROUND + 6), since=2) for x in (-8, 5)),
     travelling(8, 0, (8, 44), since=1),
     friend((19, GROUND)),
     shooter('Default', -42),
     **GRAVITYGUN)

PORTALGUN = dict(mode='BoltwingLegacyPortalgun', weaponType='BoltwingesPortalgun', projectilesCount=4, stageProjectilesCount=[4] * STAGES)

# Things fall on him out of the ceiling; each time he stands, and they lie, somewhere else.
save('portalgun_boss_001',
     wall((-4, 46), (230, 46), (230, 38), (-4, 38)),
     magician(0, (30, GROUND), (6, GROUND), (30, GROUND)),
     placed('objects/box_metal_big', (-10, GROUND + 9), until=1),
     placed('objects/ball_metal_big', (36, GROUND + 9), since=1, until=2),
     placed('objects/box_metal_medium', (-12, GROUND + 6), since=2),
     shooter('Default', -42),
     **PORTALGUN)

# A plank travels through the line of fire, and a friend stands where nothing must fall.
save('portalgun_boss_002',
     wall((-230, 46), (230, 46), (230, 38), (-230, 38)), wall((-230, -4), (-24, -4), (-24, -10), (-230, -10)),
     magician(1, (30, GROUND), (12, GROUND), (30, GROUND)),
     placed('objects/ball_metal_big', (-10, GROUND + 9), until=1),
     placed('objects/box_metal_big', (40, GROUND + 9), since=1, until=2),
     placed('objects/ball_metal_medium', (-14, GROUND + 6), since=2),
     travelling(-18, -10, (-18, 22), since=1),
     friend((-40, -4)),
     shooter('Default', -42),
     **PORTALGUN)
