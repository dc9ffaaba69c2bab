"""Draws the figures and writes their skeletons and templates: python3 tools/characters

The results lie in content/art/characters, content/skeletons and content/targets and belong to the project, so that
building the game needs no Python. Whoever changes a picture or a motion here runs this again.
"""
import json
from pathlib import Path

import animations
import boss
import figures
import magician
import parts
import pets
import skins
import tub
import weapons as looks
from pose import default
from rig import AT_EASE, BONES, BOXES, SLOTS, STOUT_BOXES, STOUT_SPREAD

CONTENT = Path(__file__).resolve().parents[2] / 'content'
COLORS = ('Red', 'Blue', 'Green', 'Default')
# Where there are no teams, the player is blue and enemies are red.
PLAYER = {color: color.lower() for color in COLORS} | {'Default': 'blue'}
ENEMY = PLAYER | {'Default': 'red'}


def attachments(slots):
    def asset(picture):
        return 'art/' + picture if '/' in picture else 'art/characters/' + picture

    def shown(picture):
        name, *place = picture if isinstance(picture, tuple) else (picture,)
        return {'sprite': asset(name)} | ({'position': place} if place else {})

    return {slot: {name: shown(picture) for name, picture in pictures.items()} for slot, pictures in slots.items()}


def boxes(name, outlines):
    """One outline for each solid bone, under a slot of that bone."""
    found = {slot: {'box': {'box': outlines[bone.split('_')[0]]}} for slot, bone, _ in SLOTS if slot == bone and bone.split('_')[0] in outlines}
    if name.startswith('enemy') or name == 'magician':
        found['hat'] = {'left': {'box': BOXES['horns']}, 'right': {'box': [(-x, y) for x, y in BOXES['horns'][::-1]]}}
    return found


def without_idle_curves(moves):
    """Leaves out the bones' values that no animation ever changes."""
    def values(clip):
        return ((bone, channel, curve) for bone, channels in clip.get('bones', {}).items() for channel, curve in channels.items())

    changed = {(bone, channel) for clip in moves.values() for bone, channel, curve in values(clip)
               if len(curve) > 1 or curve[0][1] != default(channel)}
    for clip in moves.values():
        clip['bones'] = {bone: kept for bone, channels in clip.get('bones', {}).items()
                         if (kept := {channel: curve for channel, curve in channels.items() if (bone, channel) in changed})}
    return moves


def skeleton(name, worn, moves, spread={}, outlines=BOXES):
    return {
        'bones': [{'name': bone, 'parent': parent, 'x': round(x * spread.get(bone, 1), 2), 'y': y, 'rotation': AT_EASE.get(bone, 0)}
                  for bone, parent, x, y in BONES],
        'slots': [{'name': slot, 'bone': bone, 'attachment': shown} for slot, bone, shown in SLOTS],
        'skins': {**{skin: attachments(slots) for skin, slots in worn.items()}, 'boxes': boxes(name, outlines)},
        'animations': without_idle_curves(moves),
    }


def text(value, depth=0):
    """JSON in lines that can be compared: what is short and lists of keys stand in one."""
    line = json.dumps(value)
    if len(line) + depth < 150 or isinstance(value, list) and isinstance(value[0], list):
        return line
    inner = '\n' + ' ' * (depth + 1)
    if isinstance(value, list):
        return '[' + ','.join(inner + text(item, depth + 1) for item in value) + inner[:-1] + ']'
    return '{' + ','.join(f'{inner}"{name}": {text(item, depth + 1)}' for name, item in value.items()) + inner[:-1] + '}'


def write_pictures(folder, pictures):
    """In place of those that are there."""
    folder.mkdir(parents=True, exist_ok=True)
    for old in folder.glob('*.svg'):
        old.unlink()
    for name, drawing in pictures.items():
        (folder / (name + '.svg')).write_text(drawing)


def main():
    magician.draw_costumes()
    write_pictures(CONTENT / 'art/characters', parts.every_picture())
    write_pictures(CONTENT / 'art/bosses', tub.every_picture())
    write_pictures(CONTENT / 'art/pets/parts', pets.pictures)
    write_pictures(CONTENT / 'art/weapons', looks.every_picture())
    looks.write_middles(CONTENT / 'art/weapons/sprites.json')
    write_pictures(CONTENT / 'art/outlines', looks.every_outline())
    looks.write_settings(CONTENT / 'settings')

    skeletons = CONTENT / 'skeletons'
    skeletons.mkdir(exist_ok=True)
    costumes = {f'{name}_{color}': clothes(PLAYER[color]) for name, clothes in skins.COSTUMES.items() for color in COLORS}
    weapons = {'Bow_' + color: skins.bow(PLAYER[color]) for color in COLORS}
    for name in ('Sniper', 'Shotgun', 'Gravity', 'Portal'):
        weapons |= {f'{name}_{color}': skins.gun(name, PLAYER[color]) for color in COLORS}
    weapons |= looks.skins()
    enemies = {color: skins.enemy(ENEMY[color]) for color in COLORS}
    stout = {color: skins.stout_enemy(ENEMY[color]) for color in COLORS}
    birds = {plumage: skins.bird(plumage, 'torso_enemy_red') for plumage in parts.PLUMAGES}
    stout_birds = {plumage: skins.bird(plumage, 'torso_stout_enemy_red') for plumage in parts.PLUMAGES}
    friends = {color: {} if color == 'Default' else skins.friend(PLAYER[color]) for color in COLORS}
    for name, worn, moves, *build in (('shooter', {'base': skins.base('archer', **skins.HAMMER)} | costumes | weapons, animations.archer()),
                                      ('enemy', {'base': skins.base('enemy')} | enemies, animations.enemy()),
                                      ('enemy_fat', {'base': skins.base('enemy')} | stout, animations.enemy(), STOUT_SPREAD, STOUT_BOXES),
                                      ('bird', {'base': skins.base('enemy')} | birds, animations.bird()),
                                      ('bird_fat', {'base': skins.base('enemy')} | stout_birds, animations.bird(), STOUT_SPREAD, STOUT_BOXES),
                                      ('magician', {'base': skins.base('enemy')} | magician.COSTUMES, magician.animations()),
                                      ('hostage', {'base': skins.base('hostage', **skins.HOSTAGE)} | friends, animations.hostage())):
        (skeletons / (name + '.skeleton.json')).write_text(text(skeleton(name, worn, moves, *build)) + '\n')
    (skeletons / 'boss.skeleton.json').write_text(text(boss.skeleton()) + '\n')

    for name in pets.PETS:
        data = pets.skeleton(name)
        without_idle_curves(data['animations'])
        (skeletons / f'pet_{name}.skeleton.json').write_text(text(data) + '\n')

    templates = CONTENT / 'targets'
    templates.mkdir(exist_ok=True)
    for name, template in (figures.every_template() | {'boss': boss.template(31), 'magician': magician.template(32)}).items():
        (templates / (name + '.template.json')).write_text(text(template) + '\n')


if __name__ == '__main__':
    main()
