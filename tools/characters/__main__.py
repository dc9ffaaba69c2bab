"""Draws the figures and writes their skeletons and templates: python3 tools/characters

The results lie in content/art/characters, content/skeletons and content/targets and belong to the project, so that
building the game needs no Python. Whoever changes a picture or a motion here runs this again.
"""
import json
from pathlib import Path

import animations
import boss
import cards
import costumes
import figures
import magician
import parts
import pets
import skins
import tub
import weapons as looks
from pose import default
from rig import (AT_EASE, BONES, BOXES, DRESS, DRESS_SLOTS, SLOTS, STOUT_BOXES, STOUT_SPREAD, THIN_SPREAD, build)

CONTENT = Path(__file__).resolve().parents[2] / 'content'
COLORS = ('Red', 'Blue', 'Green', 'Default')
# Where there are no teams, the player is blue, and enemies have a colour that no player has.
PLAYER = {color: color.lower() for color in COLORS} | {'Default': 'blue'}
ENEMY = PLAYER | {'Default': 'violet'}
# The player's: build, skeleton, how much further out its limbs begin, and what is solid.
FIGURES = (('Athlete', 'shooter', {}, BOXES), ('Thin', 'shooter_thin', THIN_SPREAD, BOXES), ('Fat', 'shooter_fat', STOUT_SPREAD, STOUT_BOXES))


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


def undressed(moves):
    """For those who wear nothing that moves by itself."""
    return {name: clip | {'bones': {bone: track for bone, track in clip.get('bones', {}).items() if bone not in DRESS},
                          'slots': {slot: track for slot, track in clip.get('slots', {}).items() if slot not in DRESS_SLOTS}}
            for name, clip in moves.items()}


def skeleton(name, worn, moves, spread={}, outlines=BOXES):
    is_dressed = name.startswith('shooter')
    bones, slots = BONES, SLOTS
    if not is_dressed:
        moves = undressed(moves)
        bones = [bone for bone in BONES if bone[0] not in DRESS]
        slots = [(slot, DRESS.get(bone, bone), shown) for slot, bone, shown in SLOTS if slot not in DRESS_SLOTS]
    return {
        'bones': [{'name': bone, 'parent': parent, 'x': round(x * spread.get(bone, 1), 2), 'y': y, 'rotation': AT_EASE.get(bone, 0)}
                  for bone, parent, x, y in bones],
        'slots': [{'name': slot, 'bone': bone, 'attachment': shown} for slot, bone, shown in slots],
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
    for old in folder.rglob('*.svg'):
        old.unlink()
    for name, drawing in pictures.items():
        file = folder / (name + '.svg')
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_text(drawing)


def write_wardrobe(weapons):
    """Figures of three builds with all that fits them, the cards, and the game's list of costumes."""
    worn = {costume.name: costumes.skins(costume) for costume in costumes.COSTUMES}
    for folder in ('characters', 'costumes'):
        mine = {name.removeprefix(folder + '/'): drawing for name, drawing in costumes.pictures.items() if name.startswith(folder)}
        write_pictures(CONTENT / 'art' / folder, mine | (parts.every_picture() if folder == 'characters' else {}))
    drawn = {costume.name.lower(): cards.draw(costume) for costume in costumes.COSTUMES}
    for i, folder in enumerate(('cards', 'stickers', 'stickers/owned')):
        write_pictures(CONTENT / 'art' / folder, {name: each[i] for name, each in drawn.items() if i == 0 or name in cards.ON_WHEELS})
    for kind, asset, spread, outlines in FIGURES:
        skins_of_build = {f'{costume.name}_{color}': worn[costume.name][PLAYER[color].capitalize()] | skins.mark(color.lower())
                          for costume in costumes.COSTUMES if costume.build == kind for color in COLORS}
        with build(spread):
            moves = animations.archer()
        data = skeleton(asset, {'base': skins.base('archer', **skins.HAMMER)} | skins_of_build | weapons, moves, spread, outlines)
        (CONTENT / 'skeletons' / (asset + '.skeleton.json')).write_text(text(data) + '\n')

    file = CONTENT / 'settings/ShooterSkinsSettings.settings.json'
    settings = json.loads(file.read_text())
    settings['linkInfo'] = [{'type': kind, 'linkData': 'targets/' + asset.replace('shooter', 'shooter_figure'), 'asset': 'skeletons/' + asset}
                            for kind, asset, _, _ in FIGURES]
    settings['skinsData'] = [{'type': costume.name, 'skeletonType': costume.build, 'genderType': 'Female' if costume.is_female else 'Male',
                              'skinsData': [[color, f'{costume.name}_{color}'] for color in COLORS]} for costume in costumes.COSTUMES]
    settings['visualInfo'] = [{'type': costume.name, 'uiSprite': 'art/cards/' + name} | (
        {'uiOutlineSprite': 'art/stickers/' + name, 'uiOutlineDisabledSprite': 'art/stickers/owned/' + name} if name in cards.ON_WHEELS else {})
        for costume, name in zip(costumes.COSTUMES, drawn)]
    file.write_text(text(settings) + '\n')

    effects = [{'skinType': costume.name, 'colorTypes': list(COLORS), 'fxKey': 'FxCostume' + costume.quirk.capitalize(), 'boneName': 'head'}
               for costume in costumes.COSTUMES if costume.quirk not in ('', 'hop')]
    magic = {'skinType': 'Wizard', 'colorTypes': list(COLORS), 'fxKey': 'FxCharacterGhostHandRShine', 'boneName': 'hand_front'}
    (CONTENT / 'settings/ShooterSkinsFxsSettings.settings.json').write_text(
        text({'type': 'ShooterSkinsFxsSettings', 'fxData': [magic] + effects}) + '\n')


def main():
    magician.draw_costumes()
    write_pictures(CONTENT / 'art/bosses', tub.every_picture())
    write_pictures(CONTENT / 'art/pets/parts', pets.pictures)
    write_pictures(CONTENT / 'art/weapons', looks.every_picture())
    looks.write_middles(CONTENT / 'art/weapons/sprites.json')
    write_pictures(CONTENT / 'art/outlines', looks.every_outline())
    looks.write_settings(CONTENT / 'settings')

    skeletons = CONTENT / 'skeletons'
    skeletons.mkdir(exist_ok=True)
    weapons = {'Bow_' + color: skins.bow(PLAYER[color]) for color in COLORS}
    for name in ('Sniper', 'Shotgun', 'Gravity', 'Portal'):
        weapons |= {f'{name}_{color}': skins.gun(name, PLAYER[color]) for color in COLORS}
    weapons |= looks.skins()
    enemies = {color: skins.enemy(ENEMY[color]) for color in COLORS}
    stout = {color: skins.stout_enemy(ENEMY[color]) for color in COLORS}
    birds = {plumage: skins.bird(plumage, 'torso_enemy_red') for plumage in parts.PLUMAGES}
    stout_birds = {plumage: skins.bird(plumage, 'torso_stout_enemy_red') for plumage in parts.PLUMAGES}
    friends = {color: {} if color == 'Default' else skins.friend(PLAYER[color]) for color in COLORS}
    write_wardrobe(weapons)
    for name, worn, moves, *shape in (('enemy', {'base': skins.base('enemy')} | enemies, animations.enemy()),
                                      ('enemy_fat', {'base': skins.base('enemy')} | stout, animations.enemy(), STOUT_SPREAD, STOUT_BOXES),
                                      ('bird', {'base': skins.base('enemy')} | birds, animations.bird()),
                                      ('bird_fat', {'base': skins.base('enemy')} | stout_birds, animations.bird(), STOUT_SPREAD, STOUT_BOXES),
                                      ('magician', {'base': skins.base('enemy')} | magician.COSTUMES, magician.animations()),
                                      ('hostage', {'base': skins.base('hostage', **skins.HOSTAGE)} | friends, animations.hostage())):
        (skeletons / (name + '.skeleton.json')).write_text(text(skeleton(name, worn, moves, *shape)) + '\n')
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
