"""What each kind of figure wears: pictures by slot and name. What all of its skins share lies in the base skin."""

EXPRESSIONS = ('open', 'shut', 'happy', 'wide', 'hurt', 'dead')
MOODS = ('calm', 'angry', 'worried')
MOUTHS = ('smile', 'flat', 'frown', 'wave', 'teeth', 'tongue', 'oh', 'scream', 'grin', 'laugh')


def gaze(kind):
    return {'eyes': {name: f'{kind}_eyes_{name}' for name in EXPRESSIONS}, 'brows': {name: f'{kind}_brows_{name}' for name in MOODS}}


def base(kind, **more):
    slots = {}
    for side in ('back', 'front'):
        for bone in ('arm_', 'forearm_'):
            slots[f'{bone}{side}_line'] = {'line': 'arm_line'}
            slots[bone + side] = {'arm': 'arm_' + side}
        for bone in ('leg', 'shin'):
            slots[f'{bone}_{side}_line'] = {'line': bone + '_line'}
        slots['foot_' + side] = {'foot': 'shoe'}
        slots['hand_' + side] = {'hand': 'hand_' + side}
    slots['head'] = {'head': 'head'}
    slots |= gaze(kind)
    slots['mouth'] = {name: f'{kind}_mouth_{name}' for name in MOUTHS}
    slots['extra'] = {'sweat': 'sweat', 'tears': 'tears'}
    slots |= {'wound_' + part: {'plaster': 'plaster_' + part} for part in ('head', 'body', 'arm', 'leg')}
    return slots | more


def clothes(torso, legs, **more):
    slots = {f'{bone}_{side}': {'leg': f'{bone}_{legs}'} for bone in ('leg', 'shin') for side in ('back', 'front')}
    return slots | {'body': {'body': torso}} | more


def mark(color):
    """Whoever belongs to no team has none."""
    return {'mark': {'mark': ('mark_' + color, 0, 4.4)}} if color in ('red', 'blue', 'green') else {}


def enemy(color, torso='torso_enemy_'):
    return clothes(torso + color, color, hat={'hat': 'horns_' + color}, **mark(color))


def stout_enemy(color):
    return enemy(color, 'torso_stout_enemy_')


def bird(plumage, torso):
    beak = {name: 'beak_open' if name in ('oh', 'scream', 'laugh', 'tongue') else 'beak' for name in MOUTHS}
    return clothes(torso, 'red', hat={'hat': 'comb_red'}, mouth=beak, back={'back': 'wings_up_' + plumage, 'down': 'wings_down_' + plumage})


# Of a team, or of none.
def friend(color):
    return clothes('torso_plain_' + color, color, **mark(color))


HOSTAGE = clothes('torso_white', 'white', hat={'hat': 'hair'}, crest={'crest': 'tuft'}, ropes={'ropes': 'ropes'})
# Taken up for the strength meter, whatever else is worn.
HAMMER = {'weapon': {'hammer': 'hammer'}, 'grip': {'both': 'hand_back', 'hand': 'hand_back'}}


def bow(color):
    return {
        'weapon': {'ready': 'bow_ready_' + color, 'drawn': 'bow_drawn_' + color},
        'arrow': {'arrow': 'arrow_' + color},
    }


def gun(name, color):
    return {'weapon': {'ready': f'{name.lower()}_{color}'}}
