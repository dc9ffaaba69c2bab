#!/usr/bin/env python3
"""Draws what stands in the scene of the menu into content/art/menu. Run it after a change; its results are kept."""
import svg
from compose import posed, star
from shapes import at, cut, flat, oval
from svg import BLUE, GOLD, GREEN, INK, METAL, PURPLE, RED, WOOD, circle, path

# The wardrobe, with a bandit among the costumes. Its feet stand on 0, 0.
inside = path('M-82 -214H82', width=16) + path('M-82 -214H82', stroke=WOOD[0], width=5)
helmet = (path('M-30 0V-26Q-28 -56 0 -56Q28 -56 30 -26V0Z', METAL[0], width=7) + flat('M-22 -28Q-20 -46 -4 -49Q-14 -36 -14 -6H-22Z', METAL[2])
          + path('M-6 -30H26V-18H-6Z', INK, width=3) + path('M0 -56Q-8 -88 26 -86Q30 -66 8 -56Z', RED[0], width=6))
hat = path('M-36 0Q0 12 36 0Q12 -10 12 -24L2 -74L-18 -22Q-14 -10 -36 0Z', BLUE[0], width=7) + star(-2, -26, 14, GOLD[0])
inside += at(-34, -222, helmet) + at(40, -222, hat) + path('M-78 -190H78', stroke=METAL[2], width=7)
head = posed('enemy', ('Default',), 'idle', 0, ('head', 'hat', 'eyes', 'brows', 'mouth'))
inside += cut('rail', 'M-78 -40V-190H78V-40Z', at(46, -14, head, .46))
for x, (color, shade, _) in ((-56, RED), (-24, GOLD), (6, GREEN)):
    inside += path(f'M{x} -190v12', width=5) + path(f'M{x - 20} -166Q{x} -188 {x + 20} -166L{x + 24} -76Q{x} -66 {x - 24} -76Z', color, width=7)
    inside += flat(f'M{x + 4} -172Q{x + 12} -170 {x + 16} -162L{x + 20} -80L{x + 6} -76Z', shade)
body = oval(10, 2, 130, 12, INK, .25) + path('M-100 -16h34v18h-34zM66 -16h34v18h-34z', WOOD[1])
body += path('M-110 -14V-290Q-110 -352 0 -356Q110 -352 110 -290V-14Z', PURPLE[1], width=10)
body += path('M-86 -34V-282Q-84 -326 0 -330Q84 -326 86 -282V-34Z', '#2d2258') + flat('M-80 -40V-282Q-78 -318 0 -324Q78 -318 80 -282V-40Z', '#46307e')
body += flat('M-80 -40H80V-58H-80Z', '#2d2258') + inside + path('M-96 -298Q-80 -340 0 -344', stroke=PURPLE[2]) + path('M-40 -356Q0 -396 40 -356Z', GOLD[0], width=9)
svg.save('menu/wardrobe', 290, 410, body, -145, -394)
door = path('M56 -290V-14L6 6V-318Q16 -330 56 -290Z', PURPLE[0], width=9) + flat('M44 -270V-36L18 -26V-290Z', PURPLE[1]) + circle(18, -150, 8, GOLD[0], 5)
svg.save('menu/wardrobe_door', 64, 340, door, 0, -328)
