#!/usr/bin/env python3
"""Draws a scene of each game mode for its card."""

import math
from pathlib import Path

from icons import BOOT, ICONS, LILAC, NIGHT, RUST, SHADE, STEEL, WHITE, inked, line
from strokes import Picture, moved

ATLAS = Path(__file__).parent.parent / "content/bundles/atlases/gamemodesscreen"
WIDTH, HEIGHT, PIXELS = 216, 204, 1.5


def mix(a, b, share):
    return tuple(round(p + (q - p) * share) for p, q in zip(a, b))


def at(name, x, y, scale=1.0, turn=0, mirrored=False):
    """An icon with its middle there."""
    return moved(moved(ICONS[name], -32, -32), x, y, scale, turn, mirrored)


def street(sky, ground):
    """Sky with a low sun, two rows of hills, and the ground that everybody stands on."""
    light, far = mix(sky, WHITE, 0.28), mix(sky, NIGHT, 0.22)
    return [((108, 96), (108, 96), 86, 86, light, 0.5, 1, 40), ((20, 40), (70, 40), 44, 44, far), ((140, 34), (210, 34), 56, 56, far),
            ((60, 14), (150, 14), 44, 44, mix(far, ground, 0.5)), ((-20, 14), (236, 14), 34, 34, mix(ground, NIGHT, 0.25)), ((-20, 8), (236, 8), 32, 32, ground)]


def shade(x, y, r):
    return [((x, y), (x, y), r, r, NIGHT, 0.3, 0.35, 6)]


def rounded(picture, radius):
    """Without its corners, as the card has none."""
    radius *= picture.pixels
    for y, row in enumerate(picture.rows):
        for x, (r, g, b, a) in enumerate(row):
            dx, dy = (max(radius - 0.5 - i, i + 0.5 - (n - radius), 0) for i, n in ((x, picture.width), (y, picture.height)))
            row[x] = (r, g, b, a * min(max(radius - math.hypot(dx, dy) + 0.5, 0), 1))
    return picture


TRAIN = inked(line(40, 70, 176, 70, 24, RUST), line(60, 112, 60, 124, 12, STEEL)) + [line(40, 76, 176, 76, 15, BOOT)] \
    + [part for x in (58, 108, 158) for part in inked(line(x, 42, x, 42, 15, SHADE)) + [line(x, 42, x, 42, 6, LILAC)]] + [line(20, 24, 196, 24, 3, SHADE), line(20, 16, 196, 16, 3, SHADE)]

MODES = {
    "solo": ((236, 172, 72), (196, 128, 66), shade(108, 24, 70) + at("collector", 108, 108, 1.5) + at("face_pink", 42, 56, 0.95) + at("face_mint", 172, 54, 1.1, mirrored=True)
             + at("murble", 92, 36, 0.7) + at("murble_gold", 122, 34, 0.75) + at("murble", 106, 58, 0.6)),
    "hard": ((206, 74, 92), (120, 52, 88), shade(108, 24, 70) + at("skull", 108, 128, 1.25) + at("zombie", 46, 62, 1.1, 6) + at("zombie", 172, 60, 1.2, -6, True) + at("murble_gold", 108, 42, 0.85)),
    "flag": ((92, 146, 232), (92, 168, 132), shade(86, 22, 44) + at("flag", 104, 108, 2.1) + at("face_violet", 36, 48, 0.85) + at("face_mint", 174, 56, 1.15, -8, True)),
    "coop": ((76, 182, 160), (226, 166, 96), shade(108, 24, 74) + at("collector", 108, 92, 1.9) + at("face_blue", 40, 54, 1.05) + at("face_pink", 178, 54, 1.05, mirrored=True) + at("murble", 84, 160, 0.55) + at("murble_gold", 128, 168, 0.6)),
    "lama": ((146, 98, 214), (112, 140, 178), shade(96, 24, 60) + at("lama", 128, 88, 1.9) + at("face_mint", 36, 52, 0.95, -10) + at("murble", 66, 118, 0.5) + at("murble_gold", 84, 146, 0.45)),
    "train": ((112, 122, 178), (128, 112, 150), TRAIN + at("face_mint", 96, 118, 0.85) + at("face_pink", 150, 116, 0.8, mirrored=True)),
    "default": ((112, 122, 178), (128, 112, 150), shade(108, 24, 60) + at("wrench", 108, 84, 1.6)),
}

if __name__ == "__main__":
    for name, (sky, ground, scene) in MODES.items():
        rounded(Picture(WIDTH, HEIGHT, PIXELS, sky).draw(street(sky, ground) + scene), 12).write(ATLAS / f"GameModes-art_modes_{name}.png")
