"""Things made of simple solids, as the game's scenes in space show them: written as models, and drawn as pictures.

x runs to the right, y up and z away from the viewer. A solid stands on its position."""
import json
import math

import svg

LIGHT = (-.478, .765, -.43)
SHADE = (.74, .72, .82)


def box(x, y, z, w, h, d, color, top=(1, 1), turn=(0, 0, 0), bevel=0):
    """Its top may be narrower: (0, 1) makes a gable roof, (0, 0) a pyramid."""
    return dict(kind='Box', position=[x, y, z], turn=list(turn), size=[w, h, d], top=list(top), bevel=bevel, color=color)


def tube(x, y, z, w, h, color, top=1, turn=(0, 0, 0), d=None):
    return dict(kind='Cylinder', position=[x, y, z], turn=list(turn), size=[w, h, d or w], top=[top, top], color=color)


def ball(x, y, z, w, color, h=None, d=None, turn=(0, 0, 0)):
    return dict(kind='Ball', position=[x, y, z], turn=list(turn), size=[w, h or w, d or w], color=color)


def plate(x, y, z, outline, d, color, turn=(0, 0, 0)):
    """Cut along an outline that is seen from the front."""
    return dict(kind='Box', position=[x, y, z], turn=list(turn), size=[1, 1, d], outline=[list(p) for p in outline], color=color)


def moved(parts, x=0, y=0, z=0):
    return [{**p, 'position': [round(a + b, 3) for a, b in zip(p['position'], (x, y, z))]} for p in parts]


def write_model(name, parts):
    standard = dict(turn=[0, 0, 0], top=[1, 1], bevel=0)
    lines = [json.dumps({k: v for k, v in part.items() if standard.get(k) != v}) for part in parts]
    file = svg.ART.parent / f'{name}.model.json'
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text('{\n    "parts": [\n        ' + ',\n        '.join(lines) + '\n    ]\n}\n')


# Pictures

def turned(p, degrees):
    """Around z, then x, then y, each clockwise as seen along its axis."""
    x, y, z = p
    a, b, c = (math.radians(v) for v in degrees)
    x, y = x * math.cos(c) - y * math.sin(c), x * math.sin(c) + y * math.cos(c)
    y, z = y * math.cos(a) - z * math.sin(a), y * math.sin(a) + z * math.cos(a)
    x, z = x * math.cos(b) + z * math.sin(b), z * math.cos(b) - x * math.sin(b)
    return x, y, z


def minus(a, b):
    return tuple(i - j for i, j in zip(a, b))


def cross(a, b):
    return a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]


def dot(a, b):
    return sum(i * j for i, j in zip(a, b))


def hull(points):
    points = sorted(set((round(x, 3), round(y, 3)) for x, y in points))
    if len(points) < 3:
        return points
    halves = []
    for row in (points, points[::-1]):
        half = []
        for p in row:
            while len(half) > 1 and (half[-1][0] - half[-2][0]) * (p[1] - half[-2][1]) <= (half[-1][1] - half[-2][1]) * (p[0] - half[-2][0]):
                half.pop()
            half.append(p)
        halves += half[:-1]
    return halves


def is_inside(point, outline):
    x, y = point
    inside = False
    for (x1, y1), (x2, y2) in zip(outline, outline[1:] + outline[:1]):
        if (y1 > y) != (y2 > y) and x < (x2 - x1) * (y - y1) / (y2 - y1) + x1:
            inside = not inside
    return inside


class Solid:
    def __init__(self, part, view):
        w, h, d = part['size']
        kind, top = part['kind'], part.get('top', [1, 1])
        outline = part.get('outline')
        if outline:
            rings = [[(x, y, s * d / 2) for x, y in outline] for s in (-1, 1)]
        elif kind == 'Box':
            rings = [[(sx * w / 2 * tx, y, sz * d / 2 * tz) for sx, sz in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
                     for y, (tx, tz) in ((0, (1, 1)), (h, top))]
        else:
            count = 24
            levels = [(i / 10, math.sin(math.pi * i / 10), (1 - math.cos(math.pi * i / 10)) / 2) for i in range(11)] if kind == 'Ball' else [(0, 1, 0), (1, top[0], 1)]
            rings = [[(math.cos(2 * math.pi * i / count) * w / 2 * r, h * y, math.sin(2 * math.pi * i / count) * d / 2 * r) for i in range(count)] for _, r, y in levels]
        place = lambda p: tuple(a + b for a, b in zip(turned(p, part['turn']), part['position']))
        rings = [[place(p) for p in ring] for ring in rings]
        everything = [p for ring in rings for p in ring]
        self.middle = tuple(sum(p[i] for p in everything) / len(everything) for i in range(3))
        self.color = part['color']
        self.view = view
        self.is_ball = kind == 'Ball'
        self.faces = []  # corners, normal
        for low, high in zip(rings, rings[1:]):
            for i in range(len(low)):
                k = (i + 1) % len(low)
                self.add([low[i], high[i], high[k], low[k]])
        if kind != 'Ball':
            self.add(rings[0])
            self.add(rings[-1])
        flat = [view(p)[:2] for p in everything]
        self.outline = [view(p)[:2] for p in rings[0]] if outline else hull(flat)
        self.border = hull(flat)

    def add(self, corners):
        normal = (0, 0, 0)
        for a, b in zip(corners[1:], corners[2:]):
            normal = tuple(i + j for i, j in zip(normal, cross(minus(a, corners[0]), minus(b, corners[0]))))
        size = math.sqrt(dot(normal, normal))
        if size < 1e-6:
            return
        normal = tuple(i / size for i in normal)
        center = tuple(sum(p[i] for p in corners) / len(corners) for i in range(3))
        if dot(normal, minus(center, self.middle)) < 0:
            normal = tuple(-i for i in normal)
        self.faces.append((corners, normal))

    def light(self, normal):
        return dot(turned(normal, (0, self.view.yaw, 0)), LIGHT)

    def tone(self, light):
        rgb = [int(self.color[i:i + 2], 16) for i in (1, 3, 5)]
        if light < .12:
            rgb = [c * s for c, s in zip(rgb, SHADE)]
        elif light > .72:
            rgb = [c + (255 - c) * .22 for c in rgb]
        return '#%02x%02x%02x' % tuple(round(c) for c in rgb)

    def seen(self):
        """Faces that are turned to the viewer, neighbours of one tone together."""
        rows = []
        if self.is_ball:
            # What is lighter than a tone is one round spot.
            rows.append((self.tone(0), [self.border]))
            for least in (.12, .72):
                spot = [self.view(p)[:2] for corners, normal in self.faces if self.view.depth_of(normal) < .08 and self.light(normal) > least for p in corners]
                rows.append((self.tone(least + .01), [hull(spot)]))
            return rows
        for corners, normal in self.faces:
            flat = [self.view(p) for p in corners]
            if self.view.depth_of(normal) >= -1e-4:
                continue
            tone = self.tone(self.light(normal))
            if rows and rows[-1][0] == tone:
                rows[-1][1].append(flat)
            else:
                rows.append((tone, [flat]))
        return rows

    def depth_at(self, point):
        """Of the face that is seen there, or nothing."""
        for corners, normal in self.faces:
            if self.view.depth_of(normal) >= -1e-4:
                continue
            flat = [self.view(p) for p in corners]
            if not is_inside(point, [p[:2] for p in flat]):
                continue
            a, b, c = flat[0], flat[1], flat[2]
            n = cross(minus(b, a), minus(c, a))
            if abs(n[2]) < 1e-9:
                continue
            return a[2] - (n[0] * (point[0] - a[0]) + n[1] * (point[1] - a[1])) / n[2]
        return None

    def is_before(self, other):
        """Whether it hides a part of the other one: 1, -1 when it is the other way, 0 when they don't meet."""
        x1, x2 = max(min(p[0] for p in s.border) for s in (self, other)), min(max(p[0] for p in s.border) for s in (self, other))
        y1, y2 = max(min(p[1] for p in s.border) for s in (self, other)), min(max(p[1] for p in s.border) for s in (self, other))
        if x1 >= x2 or y1 >= y2:
            return 0
        vote = 0
        for i in range(14):
            for k in range(14):
                point = (x1 + (x2 - x1) * (i + .5) / 14, y1 + (y2 - y1) * (k + .5) / 14)
                if not is_inside(point, self.border) or not is_inside(point, other.border):
                    continue
                mine, its = self.depth_at(point), other.depth_at(point)
                if mine is not None and its is not None and abs(mine - its) > 1e-4:
                    vote += 1 if mine < its else -1
        return (vote > 0) - (vote < 0)


class View:
    """From above and a little from the side; pixels, y down, and how far away."""
    def __init__(self, scale=80, yaw=30, pitch=26):
        self.scale, self.yaw, self.pitch = scale, yaw, math.radians(pitch)

    def turn(self, p):
        x, y, z = turned(p, (0, self.yaw, 0))
        return x, y * math.cos(self.pitch) + z * math.sin(self.pitch), z * math.cos(self.pitch) - y * math.sin(self.pitch)

    def __call__(self, p):
        x, y, z = self.turn(p)
        return x * self.scale, -y * self.scale, z * self.scale

    def depth_of(self, normal):
        return self.turn(normal)[2]


def outline_path(points):
    return 'M' + 'L'.join(f'{x:.0f} {y:.0f}' for x, y in points) + 'Z'


def draw(parts, view=None, line=7):
    """The picture as SVG, and its outline."""
    view = view or View()
    solids = [Solid(part, view) for part in parts]
    behind = {i: set() for i in range(len(solids))}  # what must be drawn before
    for i in range(len(solids)):
        for k in range(i):
            order = solids[i].is_before(solids[k])
            if order:
                behind[i if order > 0 else k].add(k if order > 0 else i)
    drawn, body = [], ''
    while len(drawn) < len(solids):
        free = [i for i in behind if i not in drawn and not behind[i] - set(drawn)]
        free = free or [max((i for i in behind if i not in drawn), key=lambda i: view(solids[i].middle)[2])]
        drawn.append(free[0])
        solid = solids[free[0]]
        body += f'<path d="{outline_path(solid.outline)}" fill="{svg.INK}" stroke="{svg.INK}" stroke-width="{line}" stroke-linejoin="round"/>'
        for tone, faces in solid.seen():
            shape = ''.join(outline_path([p[:2] for p in face]) for face in faces)
            body += f'<path d="{shape}" fill="{tone}" stroke="{tone}" stroke-width="1"/>'
    points = [p for solid in solids for p in solid.border]
    low, high = [min(p[i] for p in points) - line for i in (0, 1)], [max(p[i] for p in points) + line for i in (0, 1)]
    return body, (low[0], low[1], high[0] - low[0], high[1] - low[1])


def save_picture(name, parts, view=None):
    body, (x, y, w, h) = draw(parts, view)
    svg.save(name, round(w), round(h), body, round(x), round(y))
