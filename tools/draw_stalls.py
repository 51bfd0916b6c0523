#!/usr/bin/env python3
"""Draws what the shop's stalls are decked with, into content/app/shop."""

import json
import math
from pathlib import Path

from draw_frames import clamp
from icons import CREAM as PALE, GLOW, HONEY, PINK, ROSE, RUST, VIOLET, dot, inked, line
from strokes import Picture, png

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


def curtain(x, y):
    """Drawn back to both sides of a thing to wear, on a field of 226 to 300. Cards give it their colour."""
    side, tie = min(x, 226 - x), 190
    edge = 30 + 26 * clamp(1 - y / tie) ** 1.6 if y < tie else 30 + 12 * clamp((y - tie) / 70) ** 0.7
    hem = 34 + 9 * abs(math.sin(math.pi * x / 226 * 5))  # of the strip above
    inside = max(edge - side, hem - y)
    fold = 0.5 + 0.5 * math.cos(math.tau * (x / 226 * 20 if y < hem else side / edge * 3.5))
    light = 255 * (0.42 + 0.2 * fold) * (0.6 if inside < 2.5 or hem < y < hem + 5 or abs(y - tie) < 4 else 1)
    return light, light, light, 255 * clamp(inside + 0.5) * clamp((300 - y) / 40)


def disc(y, width, light, alpha=1):
    return (100, y), (100, y), width, width, (light, light, light), alpha, 0.26, 1


PODIUM = [((100, 24), (100, 24), 99, 99, INK, 0.35, 0.22, 10), ((100, 28), (100, 46), 90, 90, INK, 1, 0.26, 1), ((100, 31), (100, 46), 87, 87, (130, 130, 130), 1, 0.26, 1), disc(49, 87, 225), disc(50, 76, 170), disc(50, 52, 200)]
CROWN = inked(line(12, 16, 52, 16, 4.6, GLOW), line(13, 22, 8, 42, 4.4, GLOW, 1.6), line(22, 22, 20, 38, 4, GLOW, 1.6), line(32, 22, 32, 47, 5.6, GLOW, 1.8), line(42, 22, 44, 38, 4, GLOW, 1.6), line(51, 22, 56, 42, 4.4, GLOW, 1.6)) \
    + inked(dot(8, 44, 2.6, PALE), dot(32, 50, 3.2, PALE), dot(56, 44, 2.6, PALE)) + [line(13, 22, 51, 22, 4.4, GLOW), line(12, 12.6, 52, 12.6, 1.4, HONEY), line(12, 20.6, 52, 20.6, 0.7, HONEY)] \
    + [dot(32, 30, 3.4, HONEY), dot(32, 30, 2.7, ROSE), dot(31.2, 31, 0.8, PINK)] + [dot(x, 16.4, r, color) for x, color in ((16, VIOLET), (24, ROSE), (32, VIOLET), (40, ROSE), (48, VIOLET)) for r in (2,)] \
    + [line(10.6, 33, 9.4, 38, 1.1, PALE, 0.7), line(29.6, 36, 30.2, 43, 1.3, PALE, 0.8), line(52.4, 30, 53.8, 36, 0.8, PALE, 0.6)]
# What larger packs of murbles lie in; it hides their lower part.
BOWL = inked(line(14, 15, 50, 15, 6, RUST), line(22, 8, 42, 8, 4, RUST)) + [line(11, 18.6, 53, 18.6, 2.4, (220, 160, 120)), line(16, 11, 24, 9, 1, (220, 160, 120))]
BOX = inked(line(12, 19, 52, 19, 4.4, RUST, 4.4), line(13, 9, 51, 9, 4.4, RUST)) + [line(9, 14, 55, 14, 0.9, INK), line(12, 21.4, 52, 21.4, 1, (220, 160, 120)), line(15, 7.4, 15, 21.4, 2.4, GLOW), line(49, 7.4, 49, 21.4, 2.4, GLOW)]

if __name__ == "__main__":
    for own, (name, color) in enumerate((("awning", CREAM), ("stripe", WHITE))):
        draw(name, 2 * WIDE, HIGH, lambda x, y: awning(x, y, own, color))
        sprite = {"Picture": f"shop/{name}", "Rect": [0, 0, 2 * WIDE, HIGH], "Pivot": [WIDE, HIGH / 2]}
        (SHOP / f"{name}.Sprite.json").write_text(json.dumps(sprite))
    draw("burst", 160, 160, burst)
    draw("curtain", 226, 300, curtain)
    for name, width, height, pixels, strokes in (("podium", 200, 76, 2, PODIUM), ("crown", 64, 64, 6, CROWN), ("bowl", 64, 64, 3, BOWL), ("box", 64, 64, 3, BOX)):
        Picture(width, height, pixels).draw(strokes).write(SHOP / f"{name}.png")
