"""The templates of the figures that stand in levels: a skeleton, and a collider for each of its bones."""
from pet_motions import PLACE
from rig import BOXES, HORNED_HEAD, STOUT_BOXES, STOUT_SPREAD, THIN_SPREAD, rest

# Each limb with the bones that are hit for it, and the slot that shows its wound.
LIMBS = {
    'head': (('head',), 'wound_head'),
    'body': (('body',), 'wound_body'),
    'arm_back': (('arm_back', 'forearm_back'), None),
    'arm_front': (('arm_front', 'forearm_front'), 'wound_arm'),
    'leg_back': (('leg_back', 'shin_back'), None),
    'leg_front': (('leg_front', 'shin_front'), 'wound_leg'),
}
COLLIDABLE = {'type': 'CollidableObject', 'sceneNodeReference': '@'}


REACH = 0.8  # around the solid bones, so that a limb feels what stops it
KINDNESS = 4  # the same for one that flies: who aims at where it was a moment ago still hits it


def grown(outline, reach):
    middle_x, middle_y = (sum(axis) / len(outline) for axis in zip(*outline))
    result = []
    for x, y in outline:
        way = ((x - middle_x) ** 2 + (y - middle_y) ** 2) ** 0.5
        result.append([round(x + (x - middle_x) / way * reach, 2), round(y + (y - middle_y) / way * reach, 2)])
    return result


def follower(bone, skeleton):
    return [{'type': 'BoneFollower', 'skeleton': skeleton, 'bone': bone}] if skeleton else []


def part(bone, limb, skeleton, outlines, reach=REACH):
    path = f'@Limbs/{limb}/{bone}'
    node = {
        'name': bone,
        'layer': 'Enemy',
        'components': follower(bone, skeleton) + [
            {'type': 'PolygonCollider', 'trigger': True, 'points': grown(outlines[bone.split('_')[0]], reach)},
            {'type': 'CollisionNotifier', 'sceneNodeReference': '@'},
            COLLIDABLE | {'collidableType': 'EnemyTrigger'},
            {'type': 'LevelTargetLimbPart', 'boneName': bone, 'collisionNotifier': path, 'mainCollider': path},
        ],
    }
    if not skeleton:
        x, y = rest(bone)
        limb_x, limb_y = rest(limb)
        node['position'] = [x - limb_x, y - limb_y]
    return node


def limbs(skeleton, outlines=BOXES, reach=REACH):
    """They have a body of their own, so that they can be hit whatever becomes of the one that stands."""
    children = []
    for limb, (bones, wound) in LIMBS.items():
        component = {'type': 'LevelTargetLimb', 'rootBoneName': limb, 'limbParts': [f'@Limbs/{limb}/{bone}' for bone in bones]}
        if wound:
            component['decalsInfo'] = [[wound, 'plaster']]
        node = {'name': limb, 'layer': 'Enemy', 'components': follower(limb, skeleton) + [component], 'children': [part(bone, limb, skeleton, outlines, reach) for bone in bones]}
        if not skeleton:
            node['position'] = list(rest(limb))
        children.append(node)
    return {'name': 'Limbs', 'layer': 'Enemy', 'components': [{'type': 'Rigidbody', 'bodyType': 'Kinematic'}], 'children': children}


def limb_lists():
    return {
        'limbs': [f'@Limbs/{limb}' for limb in LIMBS],
        'limbsParts': [f'@Limbs/{limb}/{bone}' for limb, (bones, _) in LIMBS.items() for bone in bones],
    }


def stand(width, height):
    """What a figure stands with; narrower than the figure, so that nobody is hit beside it."""
    return [{'type': 'BoxCollider', 'size': [width, height], 'offset': [0, height / 2]}, COLLIDABLE | {'collidableType': 'EnemyStand'}]


def figure(skeleton, **looks):
    return {'name': 'Skeleton', 'layer': 'Enemy', 'components': [
        {'type': 'SkeletonAnimation', 'skeleton': 'skeletons/' + skeleton, 'sortingLayer': 'LevelObject', 'animation': 'idle', **looks},
        {'type': 'Ragdoll'}]}


def bird(index, skeleton, outlines, build):
    """An enemy that never stands."""
    return {
        'layer': 'Enemy',
        'components': [{'type': 'BirdHuntEnemy', 'index': index, 'skeletonAnimation': '@Skeleton', 'ragdoll2D': '@Skeleton',
                        'currentRenderer': '@Skeleton', **limb_lists(), 'enemyBodyType': build}],
        'children': [figure(skeleton, skin='hen'), limbs('@Skeleton', outlines, KINDNESS)],
    }


def target(kind, index, skeleton, width=8, outlines=BOXES, **fields):
    """An enemy or a hostage."""
    return {
        'layer': 'Enemy',
        'components': [
            {'type': kind, 'index': index, 'skeletonAnimation': '@Skeleton', 'ragdoll2D': '@Skeleton', 'currentRenderer': '@Skeleton',
             'standColliders': ['@'], **limb_lists(), **fields},
            *stand(width, 22),
        ],
        'children': [
            figure(skeleton),
            limbs('@Skeleton', outlines),
            {'name': 'Capture', 'layer': 'Enemy', 'components': [
                {'type': 'Rigidbody', 'bodyType': 'Kinematic'},
                {'type': 'BoxCollider', 'trigger': True, 'size': [16, 32], 'offset': [0, 15]},
                {'type': 'LevelTargetLink', 'levelTarget': '@'}]},
        ],
    }


def shooter(index):
    """He wears one of the figures below. His limbs stay where they are: he never falls in a level."""
    return {
        'layer': 'Enemy',
        'components': [
            {'type': 'Shooter', 'index': index, 'standColliders': ['@Stand'], **limb_lists(), 'projectileLeftCollisionNotifier': '@Stand',
             'shooterTapZone': '@TapZone', 'greetingSound': 'hero_hup', 'greetingSoundDelay': 0.3},
        ],
        'children': [
            {'name': 'Stand', 'layer': 'Enemy', 'components': [
                {'type': 'Rigidbody', 'bodyType': 'Static'}, *stand(8, 22), {'type': 'CollisionNotifier', 'sceneNodeReference': '@'}]},
            limbs(None),
            {'name': 'TapZone', 'layer': 'Enemy', 'components': [
                {'type': 'Rigidbody', 'bodyType': 'Static'},
                {'type': 'BoxCollider', 'trigger': True, 'size': [30, 40], 'offset': [0, 16]},
                {'type': 'ShooterTapZone', 'shooter': '@'}]},
        ],
    }


def shooter_figure(build, skeleton, spread={}):
    x, y = rest('arm_back')
    return {
        'layer': 'Enemy',
        'components': [
            {'type': 'ShooterSkinLink', 'skeletonAnimation': '@', 'ragdoll2D': '@', 'aimingAnimation': '@', 'skinSkeletonType': build,
             'forcemeterFxRoot': '@Effects', 'forcemeterHammerFxRoot': '@HammerEffects'},
            {'type': 'SkeletonAnimation', 'skeleton': 'skeletons/' + skeleton, 'parts': ['weapon'], 'sortingLayer': 'LevelObject', 'sortingOrder': 6},
            {'type': 'Ragdoll'},
            {'type': 'ShooterAimingAnimation', 'projectileSpawnRoot': '@Muzzle', 'projectileEffectSpawnRoot': '@Shots/Effect',
             'projectileEffectBoneFollower': '@Shots/Effect', 'weaponRoot': '@Weapon', 'projectilesSpawnThrow': '@Muzzle'},
        ],
        'children': [
            {'name': 'Weapon', 'position': [round(x * spread.get('arm_back', 1), 2), y]},
            {'name': 'Muzzle', 'components': [{'type': 'BoneFollower', 'skeleton': '@', 'bone': 'muzzle'}]},
            # Below a node of its own it is turned as the world sees it, also when he looks to the left.
            {'name': 'Shots', 'children': [
                {'name': 'Effect', 'components': [{'type': 'CustomBoneFollower', 'skeletonRenderer': '@', 'boneName': 'muzzle'}]}]},
            {'name': 'Effects', 'position': [0, 12]},
            {'name': 'HammerEffects', 'components': [{'type': 'BoneFollower', 'skeleton': '@', 'bone': 'weapon'}]},
        ],
    }


def pet():
    """It hovers behind the shooter's shoulder, so close that it is seen although he stands at the edge of the screen."""
    return {
        'components': [{'type': 'PetSkinLink', 'skeletonAnimation': '@Figure', 'fxInOutBone': '@InOut', 'fxMagicBone': '@Magic'}],
        'children': [
            {'name': 'Figure', 'position': list(PLACE), 'components': [{'type': 'SkeletonAnimation', 'sortingLayer': 'LevelObject', 'sortingOrder': 10}]},
            {'name': 'InOut', 'components': [{'type': 'BoneFollower'}]},
            {'name': 'Magic', 'components': [{'type': 'BoneFollower'}]},
        ],
    }


def every_template():
    return {
        'shooter': shooter(11),
        'enemy_thin': target('LevelEnemy', 12, 'enemy', outlines=BOXES | {'head': HORNED_HEAD}, enemyBodyType='Thin'),
        'enemy_fat': target('LevelEnemy', 13, 'enemy_fat', 11, STOUT_BOXES | {'head': HORNED_HEAD}, enemyBodyType='Fat'),
        'bird_thin': bird(18, 'bird', BOXES, 'Thin'),
        'bird_fat': bird(41, 'bird_fat', STOUT_BOXES, 'Fat'),
        'hostage': target('LevelHostage', 14, 'hostage'),
        'shooter_figure': shooter_figure('Athlete', 'shooter'),
        'shooter_figure_thin': shooter_figure('Thin', 'shooter_thin', THIN_SPREAD),
        'shooter_figure_fat': shooter_figure('Fat', 'shooter_fat', STOUT_SPREAD),
        'pet': pet(),
    }
