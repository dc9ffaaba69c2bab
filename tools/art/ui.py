#!/usr/bin/env python3
"""Draws the pictures of the user interface into content/art/ui. Run it after a change; its results are kept."""
import svg
from shapes import at, dot, oval
from svg import INK, circle, path

# base, shade, light
COLORS = {
    'green': svg.GREEN,
    'gold': svg.GOLD,
    'white': svg.WHITE,
    'red': svg.RED,
    'blue': svg.BLUE,
    'purple': svg.PURPLE,
    'grey': ('#b4bccb', '#828da3', '#dde3ec'),
}
LIP = 16      # of a button, in pixels
PRESSED = 12  # by how much it goes down
NEVER_PRESSED = ('small_green', 'small_grey')



def save(name, width, height, body):
    svg.save(f'ui/{name}', width, height, body)


def rect(x, y, w, h, r, fill, stroke=None, line=0, extra=''):
    """The line lies inside the given edges."""
    i = line / 2
    outline = f' stroke="{stroke}" stroke-width="{line}"' if stroke else ''
    return (f'<rect x="{x + i:g}" y="{y + i:g}" width="{w - line:g}" height="{h - line:g}" rx="{max(0, r - i):g}" '
            f'fill="{fill}"{outline}{extra}/>')


def button(name, color, radius, line, size):
    base, shade, light = COLORS[color]
    for suffix, down in (('', 0), ('_pressed', PRESSED)):
        if down and f'{name}_{color}' in NEVER_PRESSED:
            continue
        height = size - down
        face = rect(line, down + line, size - 2 * line, height - 2 * line - LIP + down, radius - line, base)
        strip = rect(line + 14, down + line + 9, size - 2 * line - 28, 14, 7, light, extra=' opacity=".8"')
        save(f'{name}_{color}{suffix}', size, size, rect(0, down, size, height, radius, shade, INK, line) + face + strip)


# What is stretched between the edges, which sprites.json names, is two pixels wide: it stays clean when it is squeezed.
for color in COLORS:
    button('button', color, 56, 10, 126)
    button('small', color, 42, 10, 100)

# Panels: a card with a foot for its buttons, one without, a row in a list, a dark plate for the edges of the screen.
cream, sand = '#fff6e5', '#f0dfc0'
foot = f'<path d="M14 170H186V250a56 56 0 0 1 -56 56H70a56 56 0 0 1 -56 -56z" fill="{sand}"/>'
save('panel_foot', 200, 320, rect(0, 0, 200, 320, 70, cream, INK, 14) + foot)
save('panel', 160, 160, rect(0, 0, 160, 160, 70, cream, INK, 14))
save('row', 100, 100, rect(0, 0, 100, 100, 36, '#ffffff', INK, 8))
save('plate', 84, 84, rect(0, 0, 84, 84, 42, INK, extra=' opacity=".8"'))
save('field', 84, 84, rect(0, 0, 84, 84, 34, '#ffffff', INK, 8) +
     f'<path d="M8 34a26 26 0 0 1 26 -26h16a26 26 0 0 1 26 26v8a26 26 0 0 0 -26 -26h-16a26 26 0 0 0 -26 26z" fill="{sand}"/>')

# The ribbon is white, to be dyed by the image's colour; its lines lie above it in a picture of their own.
tail, band = ('M21 170L141 130V270L21 310L71 240ZM1129 170L1009 130V270L1129 310L1079 240Z',
              'M103 90Q575 8 1047 90V262Q575 180 103 262Z')
save('ribbon', 1150, 320, path(tail, '#a6a6b4', 'none', 0) + path(band, '#ffffff', 'none', 0))
hidden = '<clipPath id="tails"><path d="M0 0H96V320H0ZM1054 0H1150V320H1054ZM96 262L150 253V320H96ZM1054 262L1000 253V320H1054Z"/></clipPath>'
save('ribbon_line', 1150, 320, hidden + f'<g clip-path="url(#tails)">{path(tail, width=14)}</g>' + path(band, width=14))

# Bars and switches. Fills are white, to be dyed.
save('bar', 72, 64, rect(0, 0, 72, 64, 32, '#d9c9a8', INK, 10))
save('bar_dark', 48, 40, rect(0, 0, 48, 40, 20, INK, extra=' opacity=".67"'))
save('fill', 56, 44, rect(0, 0, 56, 44, 22, '#ffffff') + rect(14, 6, 28, 8, 4, '#ffffff', extra=' opacity=".9"'))
save('knob', 100, 106, f'<circle cx="50" cy="54" r="46" fill="{COLORS["white"][1]}" stroke="{INK}" stroke-width="8"/>'
     '<circle cx="50" cy="48" r="42" fill="#fff"/>' + f'<circle cx="50" cy="54" r="46" fill="none" stroke="{INK}" stroke-width="8"/>')
for name, color in (('on', 'green'), ('off', 'grey')):
    base, shade, _ = COLORS[color]
    save(f'switch_{name}', 180, 100, rect(0, 0, 180, 100, 50, base, INK, 10) +
         f'<path d="M10 50a40 40 0 0 1 40 -40h80a40 40 0 0 1 40 40v10a40 40 0 0 0 -40 -40h-80a40 40 0 0 0 -40 40z" fill="{shade}"/>')
save('badge', 78, 78, circle(39, 39, 34, COLORS['red'][0], 9))

# Icons, white with the dark outline, 120 pixels wide at most.
gold = COLORS['gold'][0]
spokes = ''.join(f'<g transform="rotate({a} 60 60)">{path("M60 60V12", width=7)}</g>' for a in range(0, 360, 60))
cogs = ''.join(f'<g transform="rotate({a} 48 48)">{path("M48 4v14", width=14)}</g>' for a in range(0, 360, 45))
film = circle(-26, -34, 25, '#fff', 9) + circle(24, -38, 30, '#fff', 9) + dot(-26, -34, 7, INK) + dot(24, -38, 8, INK)
film += path('M50 10L88 -14V46L50 24Z', '#fff', width=9) + rect(-61, -15, 120, 74, 18, '#fff', INK, 9)
film += path('M-16 6L12 22L-16 38Z', COLORS['red'][0], 'none', 0)
dice = path('M6 36L34 7H121L91 36Z', '#fff') + path('M91 36L121 7V88L91 119Z', COLORS['white'][1])
dice += path('M6 36H91V119H16Q6 119 6 109Z', '#fff')
dice += ''.join(dot(x, y, 8.5, COLORS['red'][0]) for x, y in ((27, 57), (70, 57), (48.5, 78), (27, 99), (70, 99)))
dice += ''.join(oval(x, 21.5, 9, 5, COLORS['red'][0]) for x in (38, 64, 90)) + ''.join(oval(106, y, 5, 9, COLORS['red'][0]) for y in (48, 80))
ICONS = {
    'cross': (76, 76, path('M16 16L60 60M60 16L16 60', width=30) + path('M16 16L60 60M60 16L16 60', stroke='#fff', width=14)),
    'check': (92, 76, path('M16 40L38 60L76 16', width=30) + path('M16 40L38 60L76 16', stroke='#fff', width=14)),
    'gear': (96, 96, f'<circle cx="48" cy="48" r="26" fill="none" stroke="{INK}" stroke-width="14"/>' + cogs),
    'pause': (60, 64, path('M14 12v40M46 12v40', width=18)),
    'restart': (92, 92, path('M76 46a30 30 0 1 1 -18 -28M64 6l-4 14l-15 -3', width=14)),
    'arrow': (64, 84, path('M46 14L18 42L46 70', width=30) + path('M46 14L18 42L46 70', stroke='#fff', width=14)),
    'back': (64, 84, path('M44 15L17 42L44 69', width=20)),
    'video': (158, 136, at(63, 75, film)),
    'dice': (128, 126, dice),
    'shirt': (132, 122, path('M6 26l34 -22q26 26 52 0l34 22l-20 36l-16 -8v54h-48v-54l-16 8z', '#fff')),
    'house': (112, 112, path('M6 106v-60l50 -40l50 40v60z', '#fff') + path('M42 106v-36h28v36z', gold)),
    'wheel': (120, 120, circle(60, 60, 48, '#fff') + spokes),
    'gem': (112, 104, f'<g transform="translate(56 50) scale(1.45)">{path("M-34 -8L-18 -30H18L34 -8L0 34Z", COLORS["purple"][0], width=5.5)}'
            f'{path("M-14 -8L0 26L14 -8L0 -28Z", COLORS["purple"][2], "none", 0)}</g>'),
    'coin': (112, 112, circle(56, 56, 50, gold, 11) + f'<circle cx="56" cy="56" r="31" fill="{COLORS["gold"][1]}"/>'
             f'<path d="M49 38h14v36h-14z" fill="{COLORS["gold"][2]}"/>'),
}
for name, (width, height, body) in ICONS.items():
    save(f'icon_{name}', width, height, body)

# Stars to give, and their empty places.
STAR = 'M100 14L127 70L188 78L143 120L155 181L100 151L45 181L57 120L12 78L73 70Z'
save('star', 200, 200, path(STAR, '#ffc83d', INK, 14) + f'<path d="M58 88L84 84L100 52" fill="none" stroke="#ffeaa3" stroke-width="12" '
     'stroke-linecap="round" stroke-linejoin="round"/><path d="M155 174L100 144L52 170L60 128Q110 140 176 84L140 119Z" fill="#df9422" opacity=".7"/>')
save('star_empty', 200, 200, path(STAR, '#e5d5b8', '#b9a688', 12))
