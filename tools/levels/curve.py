#!/usr/bin/env python3
"""Draws how hard the levels are, from the table in docs/levels.md to docs/levels.svg."""
import json
import re
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
WIDE, HIGH, LEFT, TOP, FOOT = 1000, 330, 40, 16, 44  # of the picture, and what surrounds the curve
INK, PALE = '#20233d', '#8a90a8'
SKIES = {'meadow': '#6fcbf8', 'dusk': '#f08a6b', 'snow': '#a8c8ea', 'volcano': '#c65a52', 'harbour': '#4fb4c4', 'sea': '#37acd8',
         'jungle': '#5fb070', 'desert': '#f0b04c', 'clouds': '#c0a8f0', 'night': '#4c3ca6', 'castle': '#a89ac8', 'moon': '#6d739c'}


def places():
    """Of the chapters, in their order."""
    def settings(name):
        return json.loads((ROOT / f'content/settings/{name}.settings.json').read_text())

    backgrounds = {each['backgroundIndex']: each['scenery'].split('/')[1] for each in settings('CommonBackgroundsSettings')['backgroundsData']}
    profiles = {each['colorProfileIndex']: each['profile']['backgroundIndex'] for each in settings('ColorProfilesSettings')['profiles']}
    chapters = sorted((each['chapterIndex'], each['colorProfileIndex']) for each in settings('LevelGraphicSettings')['graphicsData'] if each['mode'] == 'Draw')
    return [backgrounds[profiles[profile]] for _, profile in chapters]


def text(x, y, words, size=13, color=INK, anchor='middle'):
    return f'<text x="{x:.0f}" y="{y:.0f}" font-size="{size}" fill="{color}" text-anchor="{anchor}">{words}</text>'


def main():
    rows = re.findall(r'^\| (\d\d)\.\w+ \| [^|]* \| (\d+) \|', (ROOT / 'docs/levels.md').read_text(), re.M)
    step = (WIDE - LEFT) / len(rows)
    height = HIGH - TOP - FOOT
    y = lambda failed: TOP + height * (1 - failed / 100)
    body, curve, at = '', [], LEFT
    for percent in (0, 25, 50, 75, 100):
        body += f'<path d="M{LEFT} {y(percent):.0f}H{WIDE}" stroke="#dfe3ee"/>' + text(LEFT - 6, y(percent) + 4, percent, 11, PALE, 'end')
    for chapter, place in enumerate(places(), 1):
        failed = [100 - int(wins) for number, wins in rows if int(number) == chapter]
        for i, each in enumerate(failed):
            body += f'<rect x="{at + i * step + 1:.1f}" y="{y(each):.1f}" width="{step - 2:.1f}" height="{max(y(0) - y(each), 1):.1f}" rx="1.5" fill="{SKIES[place]}"/>'
        middle, mean = at + len(failed) * step / 2, sum(failed) / len(failed)
        curve.append((middle, y(mean)))
        body += text(middle, HIGH - 26, chapter) + text(middle, HIGH - 10, place, 11, PALE)
        at += len(failed) * step
    body += f'<path d="M{"L".join(f"{a:.1f} {b:.1f}" for a, b in curve)}" fill="none" stroke="{INK}" stroke-width="3" stroke-linejoin="round"/>'
    body += ''.join(f'<circle cx="{a:.1f}" cy="{b:.1f}" r="5" fill="#fff" stroke="{INK}" stroke-width="3"/>' for a, b in curve)
    (ROOT / 'docs/levels.svg').write_text(
        f'<svg xmlns="http://www.w3.org/2000/svg" width="{WIDE}" height="{HIGH}" font-family="sans-serif">'
        f'<rect width="{WIDE}" height="{HIGH}" rx="8" fill="#fff"/>{body}</svg>\n')


if __name__ == '__main__':
    main()
