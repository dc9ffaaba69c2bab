"""Draws the figures and writes their skeletons: python3 tools/characters

The results lie in content/art/characters and content/skeletons and belong to the project, so that building the game
needs no Python. Whoever changes a picture or a motion here runs this again.
"""
import json
import re
from pathlib import Path

import animations
import parts
import skins
from pose import default
from rig import BONES, BOXES, SLOTS

CONTENT = Path(__file__).resolve().parents[2] / 'content'
COLORS = ('Red', 'Blue', 'Green', 'Default')


def attachments(slots):
    return {slot: {name: {'sprite': 'art/characters/' + picture} for name, picture in pictures.items()} for slot, pictures in slots.items()}


def boxes(name):
    """One outline for each solid bone, under a slot of that bone."""
    found = {slot: {'box': {'box': BOXES[bone.split('_')[0]]}} for slot, bone, _ in SLOTS if slot == bone and bone.split('_')[0] in BOXES}
    if name == 'enemy':
        found['hat'] = {'left': {'box': BOXES['horns']}, 'right': {'box': [(-x, y) for x, y in BOXES['horns'][::-1]]}}
    return found


def without_idle_curves(moves):
    """Leaves out the bones' values that no animation ever changes."""
    def values(clip):
        return ((bone, channel, curve) for bone, channels in clip.get('bones', {}).items() for channel, curve in channels.items())

    changed = {(bone, channel) for clip in moves.values() for bone, channel, curve in values(clip)
               if any(value != default(channel) or slope for _, value, slope, _ in curve['keys'])}
    for clip in moves.values():
        clip['bones'] = {bone: kept for bone, channels in clip.get('bones', {}).items()
                         if (kept := {channel: curve for channel, curve in channels.items() if (bone, channel) in changed})}
    return moves


def skeleton(name, worn, moves):
    return {
        'bones': [{'name': bone, 'parent': parent, 'x': x, 'y': y} for bone, parent, x, y in BONES],
        'slots': [{'name': slot, 'bone': bone, 'attachment': shown} for slot, bone, shown in SLOTS],
        'skins': {**{skin: attachments(slots) for skin, slots in worn.items()}, 'boxes': boxes(name)},
        'animations': without_idle_curves(moves),
    }


def write(file, record):
    """One line for each list of numbers or short record, so that changes can be read."""
    text = json.dumps(record, indent=1)
    text = re.sub(r'[\[{][^\[\]{}]*[\]}]', lambda found: re.sub(r'\s*\n\s*', ' ', found[0]).replace('[ ', '[').replace(' ]', ']'), text)
    text = re.sub(r'"keys": \[([^{}]*?)\n\s*\]', lambda found: '"keys": [' + re.sub(r'\s*\n\s*', ' ', found[1]).strip() + ']', text)
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(text + '\n')


def main():
    pictures = CONTENT / 'art/characters'
    pictures.mkdir(parents=True, exist_ok=True)
    for old in pictures.glob('*.svg'):
        old.unlink()
    for name, drawing in parts.every_picture().items():
        (pictures / (name + '.svg')).write_text(drawing)

    archers = {'Archer_' + color: skins.archer(color.lower()) for color in COLORS}
    weapons = {'Bow_' + color: skins.bow(color.lower()) for color in COLORS}
    for name in ('Sniper', 'Shotgun', 'Gravity', 'Portal'):
        weapons |= {f'{name}_{color}': skins.gun(name, color.lower()) for color in COLORS}
    enemies = {color: skins.enemy(color.lower()) for color in COLORS}
    plain = {color: {} for color in COLORS}  # hostages belong to no team
    for name, worn, moves in (('shooter', {'base': skins.base('archer', **skins.HAMMER)} | archers | weapons, animations.archer()),
                              ('enemy', {'base': skins.base('enemy')} | enemies, animations.enemy()),
                              ('hostage', {'base': skins.base('hostage', **skins.HOSTAGE)} | plain, animations.hostage())):
        write(CONTENT / f'skeletons/{name}.skeleton.json', skeleton(name, worn, moves))


if __name__ == '__main__':
    main()
