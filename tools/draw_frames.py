#!/usr/bin/env python3
"""Draws the frames of content/app/ui. They are white, so that one serves all colours."""

import json
import math
from pathlib import Path

from strokes import png

UI = Path(__file__).parent.parent / "content/app/ui"


def clamp(value):
    return max(0.0, min(1.0, value))


def depth(x, y, left, top, right, bottom, radius):
    """How far inside a rectangle with round corners a pixel's middle lies; negative outside."""
    dx = abs(x + 0.5 - (left + right) / 2) - (right - left) / 2 + radius
    dy = abs(y + 0.5 - (top + bottom) / 2) - (bottom - top) / 2 + radius
    return radius - math.hypot(max(dx, 0), max(dy, 0)) - min(max(dx, dy), 0)


def draw(name, side, pixel, border=None):
    """`pixel` gives the brightness and the alpha at (x, y), counted from the upper left. A frame is stretched between its
    borders: left, bottom, right, top."""
    rows = []
    for y in range(side):
        row = [tuple(round(255 * clamp(part)) for part in pixel(x, y)) for x in range(side)]
        rows.append([(light, light, light, alpha) for light, alpha in row])
    (UI / f"{name}.png").write_bytes(png(rows))
    if border:
        sprite = {"Picture": f"ui/{name}", "Rect": [0, 0, side, side], "Pivot": [side / 2, side / 2], "Border": border}
        (UI / f"{name}.Sprite.json").write_text(json.dumps(sprite))


def plate(side, radius):
    return lambda x, y: (1, depth(x, y, 0, 0, side, side, radius) + 0.5)


def button(x, y):
    """A face with light from above, a bright line near its upper edge, and the side that goes when it is pressed."""
    face = clamp(depth(x, y, 0, 0, 48, 43, 14) + 0.5)
    line = clamp(1.5 - abs(y - 3)) * clamp(depth(x, y, 6, 0, 42, 48, 8))
    light = 0.97 - 0.1 * clamp(y / 43)
    return 0.7 + (light - 0.7 + (1 - light) * line) * face, depth(x, y, 0, 0, 48, 48, 14) + 0.5


def fill(x, y):
    """What runs in a bar shines above."""
    return 1 - 0.13 * clamp((y - 9) / 2), depth(x, y, 0, 0, 24, 24, 8) + 0.5


def frame(x, y):
    inside = depth(x, y, 0, 0, 48, 48, 14)
    return 1, clamp(inside + 0.5) * clamp(3.5 - inside)


def shadow(x, y):
    return 0, 150 / 255 * clamp((depth(x, y, 24, 24, 72, 72, 14) + 24) / 30) ** 2


def glow(x, y):
    return 1, 150 / 255 * clamp(1 - math.hypot(x - 31.5, y - 31.5) / 32) ** 1.3


def ring(x, y):
    far = math.hypot(x - 99.5, y - 99.5)
    return 1, clamp(98.5 - far) * (0.16 + 0.5 * clamp(far - 92))


def rays(x, y):
    """Twelve beams, broader and weaker towards their ends."""
    dx, dy = x + 0.5 - 256, y + 0.5 - 256
    distance, beam = math.hypot(dx, dy), math.atan2(dy, dx) * 6 / math.pi % 1
    return 1, clamp((0.25 - abs(beam - 0.5)) * distance / 2 + 0.5) * clamp(1 - distance / 250)


def sparks(x, y):
    """Sixteen drops that fly apart, every second one smaller and behind."""
    dx, dy = x + 0.5 - 200, y + 0.5 - 200
    beam = math.atan2(dy, dx) * 8 / math.pi
    drop = round(beam)
    angle, distance = (beam - drop) * math.pi / 8, math.hypot(dx, dy)
    far, length, width = (158, 30, 9) if drop % 2 else (118, 18, 6.5)
    along = (distance * math.cos(angle) - far) / length
    half = width * clamp((along + 1) / 1.6) * math.sqrt(clamp(1 - along * along))
    return 1, clamp(half) * (half - abs(distance * math.sin(angle)) + 0.5)


def knob(x, y):
    far = math.hypot(x - 47.5, y - 47.5)
    return 1 - 0.22 * clamp((far - 30) / 16), 47 - far


if __name__ == "__main__":
    draw("panel", 48, plate(48, 14), [16, 16, 16, 16])
    draw("small", 24, plate(24, 8), [10, 10, 10, 10])
    draw("pill", 48, plate(48, 24), [23, 23, 23, 23])
    draw("tab", 48, lambda x, y: (1, depth(x, y, 0, 0, 48, 78, 14) + 0.5), [16, 4, 16, 16])
    draw("button", 48, button, [16, 18, 16, 16])
    draw("fill", 24, fill, [10, 10, 10, 10])
    draw("frame", 48, frame, [16, 16, 16, 16])
    draw("shadow", 96, shadow, [40, 40, 40, 40])
    draw("glow", 64, glow)
    draw("ring", 200, ring)
    draw("knob", 96, knob)
    draw("rays", 512, rays)
    draw("sparks", 400, sparks)
