#!/usr/bin/env python3
"""Draws what the league shows outside its board: the signpost of the menu, the change of the league, and the poster on
which a newcomer writes his name.

It draws the league, too, of whose crests it breaks some. Run it after a change; its results are kept."""
import svg
from league import CRESTS, save
from shapes import at, box, dot, fade, flat, oval
from svg import GREEN, INK, METAL, RED, WOOD, circle, path, rect

# --- the menu: a post, and the arm that points to the league
post = oval(0, 175, 55, 11, '#2f6b33', .5) + path('M-16 174V-166Q0 -186 16 -166V174Z', WOOD[1], width=10) + flat('M-11 174V-164Q-6 -171 0 -173V174Z', WOOD[0])
svg.save_around('menu/post', 116, 376, post)
arm = 'M101 -60H-124V60H101L124 0Z'
face = 'M-118 -54H97L118 0L104 38H-118Z'
sign = path(arm, WOOD[0], width=22) + path(arm, WOOD[0], WOOD[0], 6) + path(face, '#fff6e5', '#fff6e5', 5)
svg.save_around('menu/sign_right', 280, 150, sign)

# --- crests that break in two: along this line, seen from above
CRACK = 'M0 -190L26 -118L-24 -46L28 34L-18 108L0 190'
for league in ('wooden', 'bronze', 'silver'):
    for side, x in (('left', -260), ('right', 260)):
        half = f'<clipPath id="side"><path d="{CRACK}V240H{x}V-240H0Z"/></clipPath><g clip-path="url(#side)">{CRESTS[league]}'
        edge = path(CRACK, stroke='#fbe6bd' if league == 'wooden' else '#ffffff', width=34) + path(CRACK, width=15)
        save(f'broken_{league}_{side}', 230, 400, half + edge + '</g>', x=-200 if x < 0 else -30)
splinter = path('M-34 -4L-10 -14L36 -2L12 12L-26 10Z', WOOD[2], width=8) + flat('M-22 4L30 0L12 8Z', WOOD[0])
save('splinter', 84, 40, splinter)

# --- the light that lifts the new one
light = fade('l', (0, '#fff6b8', 0), (.35, '#fff3b0', .8), (1, '#fffbe0')) + flat('M-130 0Q-150 -350 -190 -750H190Q150 -350 130 0Z', 'url(#l)') + oval(0, -2, 150, 20, '#fffbe0')
save('beam', 400, 780, light, y=-756)
save('spark', 14, 240, fade('s', (0, '#fff', .95), (1, '#fff', 0)) + '<rect x="-7" y="-120" width="14" height="240" rx="7" fill="url(#s)"/>')

# --- the poster
sheet = path('M-396 -500L-352 -508L330 -496L398 -504L390 -90L402 330L392 470L330 462L250 506L-340 496L-398 508L-390 80Z', '#fff1cf', width=13)
sheet += flat('M-384 440L-390 498L-340 486L250 496L326 452L382 458L386 420Q0 480 -384 440Z', '#ecd3a0') + flat('M250 506L262 448L330 462Z', '#d9b77c')
sheet += ''.join(circle(x, -462, 15, METAL[1]) + dot(x - 4, -467, 5, '#fff') for x in (-350, 350))
save('poster', 830, 1040, sheet)
frame = rect(-190, -190, 380, 380, 30, '#8fd8fb', INK, 12) + flat('M-184 60Q-90 10 0 44T184 30V160Q184 184 160 184H-160Q-184 184 -184 160Z', '#6fc98f') + box(-160, -176, 150, 9, 4, '#fff', opacity=.7)
save('portrait', 400, 400, frame)
pencil = path('M-120 -16H70V16H-120Z', RED[0], width=10) + flat('M-114 -10H66V-3H-114Z', RED[2]) + path('M70 -16L120 0L70 16Z', '#ffe3b8', width=10) + flat('M100 -7L122 0L100 7Z', INK)
save('pencil', 270, 60, pencil + path('M-146 -16H-118V16H-146Z', GREEN[2], width=10), x=-158)
