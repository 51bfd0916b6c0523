#!/usr/bin/env python3
"""Draws the pictures of content/sample. The parts of the walker are a few rounded strokes on top of each other;
their places stand in walker.regions.json, from the lower left corner."""

import json
import math
import struct
import zlib
from pathlib import Path

CONTENT = Path(__file__).parent.parent / "content/sample"
PIXELS = 3  # for each unit of the regions, so that it can be shown large

INK = (43, 38, 71)
SKIN = (104, 201, 181)
LIGHT = (160, 230, 208)
BELLY = (226, 247, 225)
BOOT = (240, 128, 86)
SOLE = (255, 196, 120)
WHITE = (255, 255, 255)
GLOW = (255, 214, 92)

# A stroke: from, to, width at either end, colour. Points are measured from the lower left corner of the part.
PARTS = {
    "body": [((56, 54), (56, 60), 52, 52, INK), ((56, 54), (56, 60), 48, 48, SKIN), ((40, 78), (50, 86), 9, 7, LIGHT),
             ((58, 44), (60, 50), 26, 26, BELLY)],
    "eye": [((16, 18), (16, 22), 14, 14, INK), ((16, 18), (16, 22), 11, 11, WHITE), ((19, 18), (19, 21), 6, 6, INK),
            ((21, 23), (21, 23), 2, 2, WHITE)],
    "eye_shut": [((6, 20), (11, 17), 2, 2.5, INK), ((11, 17), (21, 17), 2.5, 2.5, INK), ((21, 17), (26, 20), 2.5, 2, INK)],
    "mouth": [((6, 12), (10, 8), 2, 2.5, INK), ((10, 8), (20, 7), 2.5, 2.5, INK), ((20, 7), (26, 12), 2.5, 2, INK)],
    "feeler": [((8, 4), (12, 34), 4, 3, INK), ((13, 44), (13, 44), 11, 11, INK), ((13, 44), (13, 44), 8, 8, GLOW),
               ((11, 47), (11, 47), 2.5, 2.5, WHITE)],
    "arm": [((10, 12), (44, 12), 9, 11, INK), ((10, 12), (44, 12), 6, 8, SKIN)],
    "thigh": [((11, 12), (33, 12), 10, 9, INK), ((11, 12), (33, 12), 7, 6, SKIN)],
    "shin": [((11, 12), (33, 12), 9, 9, INK), ((11, 12), (33, 12), 6, 6, SKIN)],
    "boot": [((14, 14), (32, 13), 13, 12, INK), ((14, 14), (32, 13), 10, 9, BOOT), ((8, 4), (40, 4), 3.5, 3.5, INK),
             ((9, 5), (39, 5), 2, 2, SOLE)],
}


def cover(point, stroke):
    """How much of a pixel lies within the stroke."""
    (ax, ay), (bx, by), start, end, _ = stroke
    dx, dy = bx - ax, by - ay
    along = dx * dx + dy * dy
    t = max(0.0, min(1.0, ((point[0] - ax) * dx + (point[1] - ay) * dy) / along)) if along else 0.0
    distance = math.hypot(point[0] - ax - dx * t, point[1] - ay - dy * t)
    return max(0.0, min(1.0, (start + (end - start) * t - distance) * PIXELS + 0.5))


def pixel(point, strokes):
    color, alpha = (0.0, 0.0, 0.0), 0.0
    for stroke in strokes:
        a = cover(point, stroke)
        whole = a + alpha * (1 - a)
        if whole:
            color = tuple((new * a + old * alpha * (1 - a)) / whole for new, old in zip(stroke[4], color))
        alpha = whole
    return bytes(round(c) for c in color) + bytes([round(alpha * 255)])


def chunk(name, data):
    return struct.pack(">I", len(data)) + name + data + struct.pack(">I", zlib.crc32(name + data))


def write(file, width, height, rows):
    packed = zlib.compress(b"".join(b"\0" + bytes(row) for row in rows), 9)
    heading = struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)
    png = b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", heading) + chunk(b"IDAT", packed) + chunk(b"IEND", b"")
    (CONTENT / file).write_bytes(png)


def draw_walker():
    text = json.loads((CONTENT / "skeletons/walker.regions.json").read_text())
    width, height = (PIXELS * side for side in text["size"])
    rows = [bytearray(width * 4) for _ in range(height)]
    for name, place in text["regions"].items():
        left, bottom, across, up = (PIXELS * side for side in place)
        for y in range(up):
            row = b"".join(pixel(((x + 0.5) / PIXELS, (y + 0.5) / PIXELS), PARTS[name]) for x in range(across))
            rows[height - 1 - bottom - y][left * 4:(left + across) * 4] = row
    write("skeletons/walker.png", width, height, rows)


def draw_spark(side=64):
    """A white dot that fades towards its edge."""
    def alpha(x, y):
        away = math.hypot(x + 0.5 - side / 2, y + 0.5 - side / 2) / (side / 2)
        return round(255 * max(0.0, 1 - away) ** 1.5)

    write("effects/spark.png", side, side,
          [b"".join(b"\xff\xff\xff" + bytes([alpha(x, y)]) for x in range(side)) for y in range(side)])


def blend(below, above, alpha):
    return tuple(b + (a - b) * alpha for b, a in zip(below, above))


def draw_arena(width=600, height=300):
    """Hills at night, with a moon and the lights of an arena."""
    top, low = (38, 34, 84), (176, 92, 138)
    hills = [((88, 58, 122), 150, 26, 90, 0.4), ((62, 44, 102), 196, 20, 62, 2.1), (INK, 246, 12, 120, 4.0)]
    stars = [((i * 149 + 31) % width, (i * i * 37 + 11) % 130, 0.7 + i % 3 * 0.4) for i in range(46)]

    def color(x, y):
        c = blend(top, low, min(1, y / 230) ** 1.4)
        for sx, sy, size in stars:
            if abs(sx - x) < 3 and abs(sy - y) < 3:
                c = blend(c, WHITE, max(0.0, min(1.0, size + 0.5 - math.hypot(sx - x, sy - y))))
        away = math.hypot(x - 470, y - 70)
        c = blend(c, GLOW, 0.35 * max(0.0, 1 - away / 120) ** 2)
        c = blend(c, (255, 240, 196), max(0.0, min(1.0, 34.5 - away)))
        for lamp in (150, 300, 450):  # beams widen upwards
            side = abs(x - lamp - (lamp - 300) * (246 - y) / 500)
            c = blend(c, GLOW, 0.3 * max(0.0, 1 - side / (6 + (246 - y) * 0.22)) * min(1, max(0, y) / 246))
        for hill, level, rise, length, phase in hills:
            edge = level + rise * math.sin(x / length + phase) + rise / 3 * math.sin(x / length * 2.7)
            c = blend(c, hill, max(0.0, min(1.0, y - edge + 0.5)))
        return bytes(round(part) for part in c) + b"\xff"

    write("pictures/arena.png", width, height,
          [b"".join(color(x, y) for x in range(width)) for y in range(height)])


def draw_panel(side=48, radius=14):
    """A white rectangle with round corners, to be stretched between them."""
    def alpha(x, y):
        dx, dy = (max(radius - v - 0.5, v + 0.5 - (side - radius), 0) for v in (x, y))
        return round(255 * max(0.0, min(1.0, radius - math.hypot(dx, dy) + 0.5)))

    write("pictures/panel.png", side, side,
          [b"".join(b"\xff\xff\xff" + bytes([alpha(x, y)]) for x in range(side)) for y in range(side)])


if __name__ == "__main__":
    draw_walker()
    draw_spark()
    draw_arena()
    draw_panel()
