#!/usr/bin/env python3
"""Draws the backgrounds of the levels into content/art/backgrounds. Run it after a change; its results are kept.

Each is 175 by 240 world units and fits to itself on the left and right."""
import math

import svg

W, H = 1400, 1920


def height(x, top, swings):
    """Of a line of hills that ends where it began: (waves in the width, height, phase) add up."""
    return top - sum(h * math.sin(2 * math.pi * (n * x / W + p)) for n, h, p in swings)


def hills(top, swings, color):
    points = [f'{x} {height(x, top, swings):.0f}' for x in range(0, W + 1, 20)]
    return f'<path d="M{"L".join(points)}V{H}H0Z" fill="{color}"/>'


def cloud(x, y, s, color='#fff', opacity=.85):
    return (f'<path transform="translate({x},{y}) scale({s})" d="M0 0a46 46 0 0 1 20 -88a74 74 0 0 1 138 -20a58 58 0 0 1 '
            f'62 108z" fill="{color}" opacity="{opacity}"/>')


def disc(x, y, r, color, halo):
    return f'<circle cx="{x}" cy="{y}" r="{r * 1.42}" fill="{halo}"/><circle cx="{x}" cy="{y}" r="{r}" fill="{color}"/>'


def fir(x, y, s, color):
    return f'<path transform="translate({x},{y}) scale({s})" d="M0 -150L38 -80H20L52 -20H8V0H-8V-20H-52L-20 -80H-38Z" fill="{color}"/>'


def dots(color, opacity, *places):
    """Stars, or sparks."""
    return f'<g fill="{color}" opacity="{opacity}">' + ''.join(f'<circle cx="{x}" cy="{y}" r="{r}"/>' for x, y, r in places) + '</g>'


def save(name, sky, body):
    stops = ''.join(f'<stop offset="{at}" stop-color="{color}"/>' for at, color in sky)
    svg.save(f'backgrounds/{name}', W, H, f'<defs><linearGradient id="sky" x1="0" y1="0" x2="0" y2="1">{stops}</linearGradient></defs>'
             f'<rect width="{W}" height="{H}" fill="url(#sky)"/>{body}')


far, near = ((1, 60, .1), (3, 55, .3)), ((2, 70, .7), (1, 40, .45))

save('meadow', ((0, '#5cc3f7'), (.65, '#c9f0ff'), (1, '#fff3d6')),
     disc(1010, 420, 95, '#fff6cf', '#ffffff44') + cloud(330, 480, .9) + cloud(760, 640, .65)
     + hills(1240, far, '#8fdcc4') + hills(1400, near, '#5fc39d'))

save('dusk', ((0, '#5b4b9e'), (.4, '#d9688f'), (.68, '#ffb26b'), (1, '#ffe0a0')),
     disc(480, 1010, 130, '#fff0b8', '#ffffff33') + cloud(840, 420, .9, '#ffb6b0', .6) + cloud(260, 610, .6, '#ffc9a8', .6)
     + hills(1230, ((2, 60, .2), (3, 40, .6)), '#b3588c') + hills(1390, near, '#7d3f7d'))

firs = ''.join(fir(x, height(x, 1424, near), s, '#7fa9d0')
               for x, s in ((120, 1.1), (210, .8), (560, 1), (900, 1.2), (1000, .8), (1290, .9)))
save('snow', ((0, '#7fb4e8'), (.6, '#dcecfb'), (1, '#ffffff')),
     disc(380, 430, 80, '#ffffff', '#ffffff55') + cloud(820, 520, .9) + cloud(480, 720, .55)
     + '<path d="M0 1290L210 960L330 1120L520 860L760 1230L930 1010L1140 1250L1250 1130L1400 1290V1500H0Z" fill="#b4cfea"/>'
     + '<path d="M210 960L272 1043L232 1030L204 1060L160 1038ZM520 860L600 983L548 962L508 1000L450 956ZM930 1010L1002 1092'
       'L950 1076L910 1100L868 1084Z" fill="#fff"/>'
     + firs + hills(1420, near, '#e6f1fb'))

# A volcano by night: the light comes from below.
stars = dots('#fff', .7, (90, 180, 5), (250, 90, 4), (330, 330, 6), (470, 200, 4), (560, 60, 5), (880, 120, 4), (1010, 270, 6),
             (1130, 110, 5), (1230, 380, 4), (1330, 220, 5), (180, 470, 4), (60, 640, 5), (1080, 520, 4), (1340, 600, 4))
sparks = dots('#ffc45c', .9, (640, 640, 7), (590, 540, 5), (700, 560, 6), (790, 600, 8), (840, 500, 5), (750, 440, 5), (540, 690, 5), (900, 690, 6))
smoke = cloud(640, 470, 1.15, '#7b5aa6', .75) + cloud(790, 330, .9, '#6a539c', .7) + cloud(930, 200, .65, '#5d4f96', .6)
mountain = ('<path d="M200 1420C420 1290 520 1010 598 790Q620 762 652 786Q690 812 728 782Q776 752 806 796C880 1010 1010 1290 '
            '1220 1420Z" fill="#4b3474"/><path d="M806 796C880 1010 1010 1290 1220 1420H960C880 1230 800 1000 750 772Q784 766 806 796Z" fill="#3d2b66"/>')
lava = ('<path d="M598 790Q620 762 652 786Q690 812 728 782Q776 752 806 796L812 812Q800 850 784 826Q768 806 756 850L764 960Q772 1040 800 1100'
        'Q820 1150 806 1180Q784 1200 772 1160Q730 1060 722 960Q716 880 700 870Q682 866 680 910Q684 990 660 1010Q634 1010 640 950'
        'Q650 850 628 836Q606 830 600 860Q586 890 578 848Z" fill="#ff6a3a"/><path d="M612 800Q630 786 652 802Q690 828 728 798Q766 774 792 802'
        'Q776 790 750 816Q742 840 748 930Q750 990 770 1060Q740 990 736 930Q734 850 706 846Q664 846 664 880Q658 818 612 800Z" fill="#ffd06a"/>')
save('volcano', ((0, '#272a6b'), (.35, '#4a3b91'), (.62, '#a04a8a'), (.8, '#ff7f5c'), (1, '#ffb067')),
     stars + disc(700, 790, 190, '#ff9a5c55', '#ff9a5c33') + smoke + mountain + lava + sparks
     + hills(1290, ((2, 46, .25), (3, 30, .5)), '#c45a72') + hills(1400, near, '#93407a'))
