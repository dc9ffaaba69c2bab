#!/usr/bin/env python3
"""Draws the season's ladder and its three stages into content/art/season. Run it after a change; its results are kept."""
import random

import svg
from compose import embed
from shapes import at, box, cut, dot, flat, oval
from svg import BLUE, GOLD, GREEN, INK, METAL, PURPLE, RED, WHITE, WOOD, circle, path, rect

GREY = ('#8f86c9', '#5d5499', '#b8b0e4')
PINK = ('#ff8fc0', '#d95f96', '#ffc2da')


def save(name, w, h, body, x=None, y=None):
    svg.save(f'season/{name}', w, h, body, -w / 2 if x is None else x, -h / 2 if y is None else y)


# --- the ladder: columns, cards, and the road between them
def column(name, face, light):
    save(name, 180, 180, rect(-84, -84, 168, 168, 40, face, INK, 12) + box(-72, -72, 144, 16, 8, light))


column('column_blue', '#2f6fc4', '#7fb8f5')
column('column_gold', '#d98a1c', '#ffe28a')

W, H = 358, 164


def card(name, face, lip):
    save(name, W + 12, H + 12, rect(-W / 2, -H / 2, W, H, 30, lip, INK, 9) + box(-W / 2 + 4, -H / 2 + 4, W - 8, H - 26, 26, face))


card('free_shut', '#cfe3fb', '#9dbfe6')
card('gold_shut', '#ffe9a0', '#f2bd4a')
card('bonus_shut', '#e4d2ff', '#b592ea')
for name, face in (('free_taken', '#7ba9de'), ('gold_taken', '#e0a845')):
    save(name, W + 12, H + 12, rect(-W / 2, -H / 2, W, H, 30, face, INK, 9))
ready = rect(-W / 2 - 8, -H / 2 - 8, W + 16, H + 16, 38, '#fff8d8', INK, 12) + rect(-W / 2 + 2, -H / 2 + 2, W - 4, H - 4, 28, '#fffdf2', GOLD[0], 9)
save('ready', W + 32, H + 32, ready)

for name, (face, lip, light) in (('claim', GREEN), ('claim_shut', METAL[:3])):
    save(name, 190, 112, rect(-89, -50, 178, 100, 28, lip, INK, 10) + box(-84, -45, 168, 74, 23, face) + box(-70, -37, 140, 12, 6, light, opacity=.8))


def badge(name, face, shade, more=''):
    r = 62
    save(name, 148, 148, path(f'M0 {-r}L{r} 0L0 {r}L{-r} 0Z', shade, width=18) + flat(f'M0 {-r + 5}L{r - 5} 0L0 {r - 18}L{-r + 5} 0Z', face)
         + flat(f'M0 {-r + 12}L{-r + 14} 0L{-r + 26} 0L0 {-r + 24}Z', '#fff', .45) + more)


badge('badge_blue', BLUE[0], BLUE[1])
badge('badge_purple', PURPLE[0], PURPLE[1])
badge('badge_gold', GOLD[0], GOLD[1])
badge('badge_bonus', RED[0], RED[1])
badge('badge_shut', GREY[0], GREY[1])
# The pets at the end of the bar.
for pet in ('party_cat', 'small_dragon', 'parrot_pirate', 'sphere_dron', 'pixel_chicken'):
    badge(f'pet_{pet}', GOLD[0], GOLD[1], embed(f'pets/{pet}', 0, -8, 104))
save('first', 60, 60, path('M-14 22V-22', width=11) + path('M-14 -20Q2 -30 12 -20T26 -18V2Q12 -2 2 4T-14 4Z', WHITE[0], width=7))

save('road', 92, 46, box(-46, -23, 92, 46, 0, INK) + box(-34, -23, 68, 46, 0, '#2c2560') + box(-28, -6, 56, 12, 6, '#5a4aa8'))
save('road_gold', 68, 46, box(-34, -23, 68, 46, 0, GOLD[0]) + box(-24, -23, 11, 46, 0, GOLD[2]) + box(-28, -6, 56, 12, 6, GOLD[1]))

save('bar', 100, 72, rect(-45, -31, 90, 62, 31, '#2c2560', INK, 10))

# --- the velvet rope, and who guards it
rope = path('M-478 0H478', width=34) + path('M-478 0H478', stroke=RED[0], width=18) + path('M-470 0H470', stroke=RED[1], width=18, more=' stroke-dasharray="2 34"')
rope += ''.join(circle(s * 478, 0, 25, GOLD[0], 9) + dot(s * 478 - 7, -8, 7, GOLD[2]) for s in (-1, 1))
save('rope', 1020, 64, rope)
save('lock_shackle', 110, 110, path('M-30 34V-6a30 30 0 0 1 60 0V34', width=32) + path('M-30 34V-6a30 30 0 0 1 60 0V34', stroke=METAL[2], width=15))
save('lock_body', 128, 108, rect(-54, -44, 108, 88, 22, GOLD[1], INK, 8) + box(-50, -40, 100, 66, 18, GOLD[0]) + box(-38, -32, 76, 9, 4.5, GOLD[2]))
save('lock_glasses', 120, 50, path('M-46 -8H46', width=9) + path('M-42 -8H-6V2Q-8 16 -24 16Q-40 16 -42 2ZM42 -8H6V2Q8 16 24 16Q40 16 42 2Z', INK, width=6)
     + path('M-34 -1h10M14 -1h10', stroke='#8fd0ff', width=5))
save('lock_mouth', 60, 26, path('M-16 4Q2 -6 16 4', width=7))
small = path('M-15 0V-16a15 15 0 0 1 30 0V0', width=17) + path('M-15 0V-16a15 15 0 0 1 30 0V0', stroke=METAL[2], width=7)
small += rect(-27, -4, 54, 44, 11, GOLD[1], INK, 6) + box(-24, -1, 48, 32, 9, GOLD[0]) + dot(0, 15, 5, INK) + path('M0 16v8', width=5)
save('lock_small', 70, 88, small, -35, -42)
save('done', 116, 116, circle(0, 0, 48, GREEN[0], 9) + path('M-21 2L-6 17L22 -15', stroke='#fff', width=15))

# --- scenery without outlines. Hills are white, to be dyed.
LEFT = 850


def hill(name, h, d):
    save(name, 2 * LEFT, h, flat(f'M{-LEFT} {d}V{h}H{-LEFT}Z', '#fff'), -LEFT, 0)


# Level at both sides, where their mirror images go on.
hill('hill_far', 420, '150C-780 150 -690 66 -621 55Q-452 29 -250 110Q100 250 260 95T620 50Q693 90 850 90')
hill('hill_near', 420, '120C-780 120 -690 78 -621 69Q-394 40 -180 100Q140 190 420 60Q531 9 621 6C700 3 770 110 850 110')
for name, stops in (('party', ((0, '#4a3aa8'), (.28, '#a55fd0'), (.46, '#ff9fb8'), (1, '#ffd9a8'))),
                    ('tales', ((0, '#1f4668'), (.26, '#3a7f8f'), (.46, '#ffc06b'), (1, '#ffe3a8'))),
                    ('seas', ((0, '#0f6a9c'), (.26, '#3fb0d0'), (.46, '#c4f2ec'), (1, '#e8fbf4')))):
    fades = ''.join(f'<stop offset="{place}" stop-color="{color}"/>' for place, color in stops)
    save(f'sky_{name}', 8, 256, f'<defs><linearGradient id="s" x1="0" y1="0" x2="0" y2="1">{fades}</linearGradient></defs><rect width="8" height="256" fill="url(#s)"/>', 0, 0)
save('cloud', 230, 140, flat('M30 120a46 46 0 0 1 12 -88a74 74 0 0 1 122 6a46 46 0 0 1 30 82Z', '#fff'), 0, 0)

# The party: bunting, balloons, confetti, and a cake to sit in.
point = lambda t: (t * 640, 230 * 2 * t * (1 - t) * .46 + 60 * t)
string = path('M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in (point(i / 30) for i in range(31))), stroke='#2c2560', width=7)
for i in range(8):
    x, y = point((i + .5) / 8)
    string += flat(f'M{x - 26:.0f} {y:.0f}H{x + 26:.0f}L{x:.0f} {y + 54:.0f}Z', ('#ff7fb2', GOLD[0], '#5cc3f7', '#7fe08f')[i % 4])
save('bunting', 1280, 150, at(-640, 0, string) + at(640, 0, string, flip=-1), -640, -6)
balloon = path('M0 76q-16 60 6 120t-6 110', stroke='#8a8a9c', width=6) + flat('M0 -90C70 -90 84 -20 50 30Q26 64 0 72Q-26 64 -50 30C-84 -20 -70 -90 0 -90Z', '#fff')
balloon += flat('M50 30Q26 64 0 72Q-26 64 -50 30Q0 58 50 30Z', '#c4c4d4') + oval(-28, -46, 10, 20, '#fff', .9) + flat('M-12 84L0 68L12 84Z', '#c4c4d4')
balloon = balloon.replace("fill=\"#fff\" opacity=\"1\"/>", "fill=\"#e8e8f2\" opacity=\"1\"/>", 1)
save('balloon', 150, 400, balloon, -75, -94)
pieces, dice = '', random.Random(4)
for _ in range(46):
    x, y, turn = dice.uniform(-610, 610), dice.uniform(-380, 380), dice.randint(0, 180)
    color = dice.choice((GOLD[0], '#ff7fb2', '#5cc3f7', '#a9efb6', '#cfadff', '#ffffff'))
    pieces += at(round(x), round(y), box(-11, -6, 22, 12, 3, color) if dice.random() < .6 else dot(0, 0, 8, color), 1, turn)
save('confetti', 1242, 800, pieces)


def tier(x, y, w, h, face, shade, icing, drops):
    body = rect(x, y, w, h, 26, face, INK, 12) + flat(f'M{x + 6} {y + h - 34}H{x + w - 6}V{y + h - 24}Q{x + w - 6} {y + h - 6} {x + w - 26} {y + h - 6}H{x + 26}Q{x + 6} {y + h - 6} {x + 6} {y + h - 24}Z', shade)
    step = (w + 24) / drops
    edge = f'M{x - 12} {y + 10}Q{x - 12} {y - 18} {x + 16} {y - 18}H{x + w - 16}Q{x + w + 12} {y - 18} {x + w + 12} {y + 10}V{y + 22}'
    for i in range(drops):
        edge += f'q{-step / 2:.1f} {54 if i % 2 else 30} {-step:.1f} 0'
    return body + path(edge + 'Z', icing, width=10)


cake = tier(-170, -110, 340, 90, '#8b5a3c', '#6a4029', '#fff', 7) + tier(-236, -38, 472, 104, PINK[0], PINK[1], '#fff', 9)
save('seat_party', 530, 220, cake, -265, -140)
paw = path('M-34 30V-8Q-34 -40 0 -40Q34 -40 34 -8V30Q34 44 0 44Q-34 44 -34 30Z', '#ff9cc4', width=10) + path('M-11 24v16M11 24v16', width=7)
save('paw', 90, 104, paw + flat('M-20 -12Q-18 -28 -4 -29Q-14 -22 -20 -12Z', '#ffd0e4'))

# The tale: a castle of cardboard, a beanstalk, a sign.
CARD, CARD_SHADE, CARD_DARK = '#e0b27c', '#c08f5a', '#8f6238'


def teeth(x, y, w, n, h=30):
    step = w / (2 * n - 1)
    return f'M{x} {y + h}' + ''.join(f'V{y}h{step:.1f}V{y + h}h{step:.1f}' for _ in range(n - 1)) + f'V{y}h{step:.1f}V{y + h}'


wall = path(teeth(-236, -132, 472, 6, 40) + 'V64H-236Z', CARD, width=12) + flat('M-230 26H230V58H-230Z', CARD_SHADE)
wall += path('M-180 -40h60M-60 -64h70M96 -44h64M-196 0h50M140 4h50', stroke=CARD_SHADE, width=9)
wall += path('M-42 58V-6Q-42 -46 0 -46Q42 -46 42 -6V58Z', CARD_DARK, width=9) + path('M-18 -40V56M16 -40V56', stroke=INK, width=5) + circle(24, 14, 6, GOLD[0], 4)
wall += at(-130, -2, path('M0 0V-26', width=6) + path('M0 -26L34 -16L0 -6Z', RED[0], width=6), 1)
save('seat_tales', 530, 220, wall, -265, -142)
castle = ''
for x, w, h, roof in ((-120, 110, 420, '#9a5cf0'), (20, 150, 300, '#7f49d0'), (150, 100, 470, '#9a5cf0')):
    castle += flat(f'M{x - w / 2} 0V{-h}H{x + w / 2}V0Z', CARD) + flat(f'M{x + w / 2 - 20} 0V{-h}H{x + w / 2}V0Z', CARD_SHADE)
    castle += flat(f'M{x - w / 2 - 16} {-h}L{x} {-h - w}L{x + w / 2 + 16} {-h}Z', roof) + flat(f'M{x - 14} {-h + 110}V{-h + 70}a14 14 0 0 1 28 0v40Z', CARD_DARK)
castle += flat('M-230 0V-150H230V0Z', CARD) + flat('M-230 0V-40H230V0Z', CARD_SHADE) + ''.join(flat(f'M{-230 + i * 71} -150v-34h40v34Z', CARD) for i in range(7))
castle += path('M-100 -90h40M30 -80h60M140 -110h40', stroke=CARD_SHADE, width=8) + flat('M-40 0V-70a40 40 0 0 1 80 0V0Z', CARD_DARK)
save('castle', 500, 610, castle, -250, -600)
stalk = path('M0 0Q-70 -160 10 -300T-10 -600T20 -900', stroke='#2f8f57', width=34) + path('M-6 0Q-76 -160 4 -300T-16 -600T14 -900', stroke='#57b96f', width=12)
for x, y, s in ((-30, -110, -1), (-18, -250, 1), (22, -360, 1), (10, -480, -1), (-24, -620, 1), (0, -740, -1), (16, -850, 1)):
    stalk += at(x, y, flat('M0 0Q30 -64 120 -54Q96 16 0 0Z', '#57b96f') + flat('M0 0Q50 -10 120 -54Q96 16 0 0Z', '#3f9f5f'), 1, 0, s)
save('beanstalk', 280, 930, stalk, -140, -920)
sign = path('M0 0V160', width=32) + path('M0 0V160', stroke=WOOD[1], width=16) + path('M-132 -58L128 -70L136 44L-126 56Z', WOOD[0], width=10) + flat('M-126 28L130 18L131 38L-121 50Z', WOOD[1])
save('sign', 290, 250, sign, -145, -82)

# The sea: waves on rollers as in a theatre, and a whale of plywood.
wave = 'M0 40'
for i in range(17):
    wave += f'Q{i * 100 + 30} 34 {i * 100 + 50} 6Q{i * 100 + 70} 34 {i * 100 + 100} 40'
save('waves', 1700, 200, flat(wave + 'V200H0Z', '#fff') + at(0, 12, path(wave, stroke='#e3eef5', width=8)), 0, 0)
roller = box(-620, -13, 1240, 26, 13, WOOD[1]) + box(-620, -11, 1240, 9, 4, WOOD[2]) + ''.join(dot(s * 600, 0, 30, WOOD[3]) + dot(s * 600, 0, 18, GOLD[0]) for s in (-1, 1))
save('roller', 1280, 64, roller)
whale = flat('M-210 60Q-230 -110 -40 -120Q120 -124 160 -10Q190 -20 196 -84Q160 -90 150 -130Q196 -134 214 -108Q230 -136 276 -132Q268 -90 232 -82Q240 40 150 110H-150Q-200 100 -210 60Z', '#3f7fc0')
whale += flat('M-206 50Q-120 84 20 70Q100 60 140 112H-150Q-200 100 -206 50Z', '#d6ecf8') + path('M-204 48Q-150 66 -90 62', stroke='#20507f', width=8)
whale += ''.join(path(f'M{x} 84l8 22', stroke='#a8cde4', width=7) for x in (-120, -80, -40, 0, 40))
whale += path('M-30 -120v-34M-30 -156q-40 -30 -56 6M-30 -156q40 -30 56 6', stroke='#e8fbff', width=13) + ''.join(dot(x, y, 6, '#8fb8dc') for x, y in ((-150, -50), (120, 0), (60, -94)))
save('whale', 520, 320, whale, -230, -200)
save('whale_eye', 60, 60, dot(0, 0, 20, '#fff') + dot(-4, 2, 11, INK) + dot(-8, -3, 4, '#fff'))
save('whale_wink', 60, 60, path('M-18 -4Q0 12 18 -4', width=9))
tub = path('M-236 -118H236L214 66H-214Z', WOOD[0], width=12) + flat('M-216 26H217L212 60H-211Z', WOOD[1])
tub += ''.join(path(f'M{x} -112L{x * .92:.0f} 60', stroke=WOOD[1], width=7) for x in (-160, -80, 0, 80, 160))
tub += path('M-230 -66H230L226 -36H-226Z', METAL[1], width=8) + flat('M-224 -62H224V-54H-224Z', METAL[0]) + ''.join(dot(x, -50, 5, METAL[2]) for x in (-190, -95, 95, 190))
tub += path('M-244 -118H244', width=34) + path('M-244 -118H244', stroke=WOOD[2], width=18)
tub += circle(0, 0, 44, RED[0], 9) + ''.join(at(0, 0, flat('M-12 -40A42 42 0 0 1 12 -40L7 -22A23 23 0 0 0 -7 -22Z', '#fff'), 1, a) for a in (45, 135, 225, 315)) + circle(0, 0, 20, WOOD[3], 8)
save('seat_seas', 530, 220, tub, -265, -142)

# --- what the cards hold, in the size of the wheel's icons
def icon(name, body):
    save(f'icon_{name}', 184, 176, body)


bell = circle(0, -62, 20, GOLD[0], 8) + rect(-16, -44, 32, 112, 8, BLUE[0], INK, 8) + box(-4, -36, 8, 96, 4, '#fff') + circle(0, 12, 13, RED[0], 7)
icon('meter', rect(-50, 62, 100, 22, 8, WOOD[0], INK, 8) + bell + embed('ui/icon_hammer', 46, 20, 92))
for name, thing in (('costume', 'ui/icon_shirt'), ('weapon', 'ui/icon_bow')):
    icon(f'wheel_{name}', embed('wheel/menu_wheel', 0, 0, 150) + circle(46, 44, 36, WHITE[0], 8) + embed(thing, 46, 44, 48))

note = path('M-250 -44H250Q276 -44 276 -18V20Q276 46 250 46H34L0 84L-34 46H-250Q-276 46 -276 20V-18Q-276 -44 -250 -44Z', '#fffdf2', width=12)
save('note', 580, 150, note, -290, -56)

# --- the golden ticket: one step up, good for one ride
star = 'M0 -30L9 -10L31 -8L14 6L20 28L0 16L-20 28L-14 6L-31 -8L-9 -10Z'
notched = 'M-150 -70H150V-26A26 26 0 0 0 150 26V70H-150V26A26 26 0 0 0 -150 -26Z'
ticket = path(notched, GOLD[1], width=11) + cut('face', notched, box(-150, -70, 300, 122, 0, GOLD[0]) + flat('M-60 -80H-10L-90 80H-140Z', GOLD[2], .8))
ticket += path('M74 -52V52', stroke=GOLD[1], width=7, more=' stroke-dasharray="3 17"')
ticket += at(-34, -2, path(star, '#fff8d8', width=7), 1.25) + at(98, 0, path('M0 26V-16M-15 -2L0 -20L15 -2', width=11), 1)
save('ticket', 330, 166, ticket)
