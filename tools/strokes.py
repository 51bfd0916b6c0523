"""Draws with rounded strokes that lie on top of each other, and writes PNG files and the regions of skeletons.

A stroke is two ends, the radius at each and a colour: ((x, y), (x, y), r, r, (r, g, b)). Then may come its alpha, how flat
it is (an ellipse seen from the side: 0.4) and how many pixels its edge takes. Lengths are units, upwards from a point that
belongs to the drawing; a picture says how many pixels a unit has."""

import math
import struct
import zlib
from collections import Counter

INK = (43, 38, 71)


def whole(stroke):
    return stroke if len(stroke) == 8 else tuple(stroke) + (1, 1, 1)[len(stroke) - 5:]


def moved(strokes, x=0, y=0, scale=1, turn=0, mirrored=False):
    """The same drawing elsewhere, larger or turned."""
    cos, sin = math.cos(math.radians(turn)) * scale, math.sin(math.radians(turn)) * scale
    side = -1 if mirrored else 1

    def at(point):
        px, py = point[0] * side, point[1]
        return x + px * cos - py * sin, y + px * sin + py * cos

    return [(at(a), at(b), r0 * scale, r1 * scale, *rest) for a, b, r0, r1, *rest in strokes]


def colored(strokes, colors):
    """With other colours in place of some: { old: new }."""
    return [(*stroke[:4], colors.get(stroke[4], stroke[4]), *stroke[5:]) for stroke in strokes]


def box(strokes, edge=1):
    """What the strokes cover: left, bottom, width, height, in whole units."""
    parts = [(p[0] - r, p[1] - r * s[6], p[0] + r, p[1] + r * s[6])
             for s in map(whole, strokes) for p, r in ((s[0], s[2]), (s[1], s[3]))]
    left, bottom = (math.floor(min(part[i] for part in parts) - edge) for i in (0, 1))
    right, top = (math.ceil(max(part[i] for part in parts) + edge) for i in (2, 3))
    return left, bottom, right - left, top - bottom


class Picture:
    """Pixels as lists of red, green, blue and alpha, from 0 to 255 and from 0 to 1."""

    def __init__(self, width, height, pixels=1, color=None):
        self.pixels = pixels  # in a unit
        self.width, self.height = math.ceil(width * pixels), math.ceil(height * pixels)
        self.rows = [[(*(color or (0, 0, 0)), 1.0 if color else 0.0)] * self.width for _ in range(self.height)]

    def draw(self, strokes, x=0, y=0):
        for stroke in strokes:
            self.stroke(whole(stroke), x, y)
        return self

    def stroke(self, stroke, x, y):
        (ax, ay), (bx, by), start, end, color, alpha, flat, soft = stroke
        k = self.pixels
        ax, bx, ay, by = (ax + x) * k, (bx + x) * k, (self.height - (ay + y) * k) / flat, (self.height - (by + y) * k) / flat
        start, end = start * k, end * k
        reach = max(start, end) + soft
        dx, dy = bx - ax, by - ay
        along = dx * dx + dy * dy
        change = end - start
        left, right = max(0, int(min(ax, bx) - reach)), min(self.width, int(max(ax, bx) + reach) + 1)
        top, bottom = max(0, int((min(ay, by) - reach) * flat)), min(self.height, int((max(ay, by) + reach) * flat) + 1)
        opaque = (*color, 1.0)
        for row in range(top, bottom):
            line = self.rows[row]
            py = (row + 0.5) / flat - ay
            for column in range(left, right):
                px = column + 0.5 - ax
                t = (px * dx + py * dy) / along if along else 0.0
                t = 0.0 if t < 0 else 1.0 if t > 1 else t
                ex, ey = px - dx * t, py - dy * t
                cover = (start + change * t - math.sqrt(ex * ex + ey * ey)) / soft + 0.5
                if cover <= 0:
                    continue
                if cover >= 1 and alpha == 1:
                    line[column] = opaque
                    continue
                line[column] = over(line[column], color, min(cover, 1.0) * alpha)

    def paste(self, other, left, bottom):
        """Another picture, with its lower left corner at that pixel."""
        top = self.height - bottom - other.height
        for y, row in enumerate(other.rows):
            self.rows[top + y][left:left + other.width] = row

    def write(self, file):
        rows = [[(round(r), round(g), round(b), round(a * 255)) if a > 0.002 else (0, 0, 0, 0) for r, g, b, a in row] for row in self.rows]
        file.parent.mkdir(parents=True, exist_ok=True)
        file.write_bytes(png(rows))


def dot(power, side=64):
    """A white one that fades towards its edge."""
    picture, middle = Picture(side, side), (side - 1) / 2
    picture.rows = [[(255, 255, 255, max(0.0, 1 - math.hypot(x - middle, y - middle) / (side / 2)) ** power) for x in range(side)] for y in range(side)]
    return picture


def over(below, color, alpha):
    r, g, b, a = below
    rest = a * (1 - alpha)
    sum = alpha + rest
    return (color[0] * alpha + r * rest) / sum, (color[1] * alpha + g * rest) / sum, (color[2] * alpha + b * rest) / sum, sum


def png(rows):
    """Of pixels with red, green, blue and alpha up to 255. It takes as few bytes as it can."""
    return min(filter(None, (in_full(rows), by_palette(rows))), key=len)


def assemble(width, height, kind, lines, *palette):
    def chunk(name, data):
        return struct.pack(">I", len(data)) + name + data + struct.pack(">I", zlib.crc32(name + data))

    parts = (b"IHDR", struct.pack(">IIBBBBB", width, height, 8, kind, 0, 0, 0)), *palette, (b"IDAT", zlib.compress(b"".join(lines), 9)), (b"IEND", b"")
    return b"\x89PNG\r\n\x1a\n" + b"".join(chunk(*one) for one in parts)


def in_full(rows):
    """Each row as its pixels, or as their differences from those above: what takes less."""
    lines, before = [], bytes(len(rows[0]) * 4)
    for row in rows:
        line = bytes(part for pixel in row for part in pixel)
        above = bytes((new - old) & 255 for new, old in zip(line, before))
        lines.append(min((b"\0" + line, b"\2" + above), key=lambda data: len(zlib.compress(data, 1))))
        before = line
    return assemble(len(rows[0]), len(rows), 6, lines)


def by_palette(rows):
    """Half as large; none for a picture that has too many colours."""
    palette = few(Counter(pixel for row in rows for pixel in row))
    if not palette:
        return None
    colors = sorted(set(palette.values()), key=lambda color: color[3])  # those that one can see through go first
    numbers = {color: colors.index(near) for color, near in palette.items()}
    lines = (b"\0" + bytes(numbers[pixel] for pixel in row) for row in rows)
    alphas = bytes(color[3] for color in colors if color[3] < 255)
    return assemble(len(rows[0]), len(rows), 3, lines, (b"PLTE", bytes(part for color in colors for part in color[:3])), *[(b"tRNS", alphas)] * bool(alphas))


def few(counts):
    """At most 256 colours, and which of them stands for each. Only those of soft edges may change, by what nobody sees."""
    common = [color for color, _ in counts.most_common()]
    if len(common) <= 256:
        return {color: color for color in common}
    seen = {color: (*(part * color[3] / 255 for part in color[:3]), color[3]) for color in common}
    flat, edges = common[:128], common[128:]
    distance = lambda a, b: max(abs(one - other) for one, other in zip(seen[a], seen[b]))
    nearest = {color: min((distance(color, other), other) for other in flat) for color in edges}
    for step in range(2, 18, 2):
        cells, palette = {}, {color: color for color in flat}
        for color in edges:
            away, other = nearest[color]
            palette[color] = other if away <= step else cells.setdefault(tuple(round(part / step) for part in seen[color]), color)
        if len(flat) + len(cells) <= 256:
            changed = sum(counts[color] for color, near in palette.items() if near != color)
            return palette if changed < 0.1 * counts.total() else None
    return None


class Sheet:
    """Many drawings in one picture, each where there is room."""

    def __init__(self, pixels, width=1024):
        self.pixels, self.width, self.regions, self.parts = pixels, width, {}, {}

    def add(self, name, strokes):
        self.parts[name] = strokes

    def place(self):
        """Gives each drawing its place, in rows of falling height."""
        x = y = tallest = 0
        sizes = {name: tuple(math.ceil(side * self.pixels) for side in box(strokes)[2:]) for name, strokes in self.parts.items()}
        for name in sorted(sizes, key=lambda name: (-sizes[name][1], name)):
            across, up = sizes[name]
            if x + across > self.width:
                x, y, tallest = 0, y + tallest + 2, 0
            self.regions[name] = (x, y, across, up)
            x, tallest = x + across + 2, max(tallest, up)
        self.height = y + tallest
        self.width = max(left + across for left, _, across, _ in self.regions.values())

    def write(self, file):
        sheet = Picture(self.width, self.height)
        for name, (left, bottom, *_) in self.regions.items():
            x, y, width, height = box(self.parts[name])
            sheet.paste(Picture(width, height, self.pixels).draw(self.parts[name], -x, -y), left, bottom)
        sheet.write(file)
