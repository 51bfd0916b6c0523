#!/usr/bin/env python3
"""Draws what the shop's stalls are decked with, into content/app/shop."""

import json
import math
from pathlib import Path

from draw_frames import clamp
from strokes import png

SHOP = Path(__file__).parent.parent / "content/app/shop"
INK, CREAM, WHITE = (43, 38, 71), (255, 246, 226), (255, 255, 255)
WIDE, HIGH, ROUND = 88, 168, 40  # of a stripe; its lower end is round


def draw(name, width, height, pixel):
    rows = [[tuple(round(part) for part in pixel(x + 0.5, y + 0.5)) for x in range(width)] for y in range(height)]
    SHOP.mkdir(exist_ok=True)
    (SHOP / f"{name}.png").write_bytes(png(rows))


def awning(x, y, own, color):
    """Two stripes, light in the middle. Only one of them is `own`; lines are drawn with the first."""
    inside, below = abs(x % WIDE - WIDE / 2), max(0, y - (HIGH - ROUND - 8))
    edge = WIDE / 2 - (math.hypot(inside, below) if below else inside)
    if edge < 0: return 0, 0, 0, 0
    if edge < (5 if below else 2): return *INK, 255 * (own == 0)
    if x // WIDE != own: return 0, 0, 0, 0
    light = 0.7 if y < 24 else 1 - 0.22 * clamp((y - 70) / 70)
    return *(part * light for part in color), 255


def burst(x, y):
    far = math.hypot(x - 80, y - 80) - 66 - 6 * math.cos(14 * math.atan2(y - 80, x - 80))
    return *WHITE, 255 * clamp(0.5 - far)


if __name__ == "__main__":
    for own, (name, color) in enumerate((("awning", CREAM), ("stripe", WHITE))):
        draw(name, 2 * WIDE, HIGH, lambda x, y: awning(x, y, own, color))
        sprite = {"Picture": f"shop/{name}", "Rect": [0, 0, 2 * WIDE, HIGH], "Pivot": [WIDE, HIGH / 2]}
        (SHOP / f"{name}.Sprite.json").write_text(json.dumps(sprite))
    draw("burst", 160, 160, burst)
