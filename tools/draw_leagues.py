#!/usr/bin/env python3
"""Draws the shields of the leagues, and the large pictures of the seasons."""

import math
import random
from pathlib import Path

from icons import BELLY, CREAM, GLOW, HONEY, LEAF, LILAC, NIGHT, PLUM, ROSE, RUST, SKY, STEEL, TEAL, VIOLET, WHITE, dot, inked, line, slab
from strokes import Picture, moved

CONTENT = Path(__file__).parent.parent / "content"
ATLASES = CONTENT / "bundles/atlases"

# From the lowest league on: the shield, its shade and its stars. The last three are super leagues.
LEAGUES = [((168, 142, 124), (132, 108, 94), GLOW, 1), ((232, 228, 244), (190, 184, 214), HONEY, 1), ((214, 132, 84), (172, 98, 62), GLOW, 1),
           (STEEL, (160, 156, 196), VIOLET, 2), (GLOW, HONEY, WHITE, 2), (LEAF, (66, 150, 92), GLOW, 2),
           (ROSE, (176, 58, 82), GLOW, 3), (VIOLET, PLUM, GLOW, 3),
           (SKY, (62, 102, 190), CREAM, 1), ((84, 74, 150), NIGHT, GLOW, 2), (HONEY, (190, 104, 30), CREAM, 3)]
STARS = {1: [(32, 37, 1.0)], 2: [(23, 38, 0.66), (41, 38, 0.66)], 3: [(32, 45, 0.56), (22.5, 31, 0.56), (41.5, 31, 0.56)]}


def star(x, y, size, color):
    return [line(x, y, x + 11 * size * math.sin(k * math.tau / 5), y + 11 * size * math.cos(k * math.tau / 5), 5.6 * size, color, 1.2 * size) for k in range(5)]


def shield(color, shade):
    """A slab that runs out into a point."""
    return inked(*slab(11, 27, 53, 57, 5, color), line(32, 28, 32, 9, 18, color, 3)) + slab(33, 29, 51, 55, 4, shade) + [line(39, 27, 33.5, 10, 9, shade, 1.6)]


def wings():
    return [part for side in (-1, 1) for k in range(3)
            for part in inked(line(32 + side * 16, 34 + 6 * k, 32 + side * (25 + 1.5 * k), 41 + 8 * k, 3.6, CREAM, 2.4))]


def wing():
    """The left one of two, white: screens colour it."""
    feathers = [line(50, 18 + 9 * k, 6 + 2.4 * (4 - k) ** 1.3, 26 + 14 * k, 7, WHITE, 4) for k in range(5)]
    return [part for feather in feathers for part in inked(feather)]


def season(sky, far, near, lights):
    """A landscape 280 wide and 150 high, with two colours of hills."""
    rest = random.Random(7)
    picture = Picture(280, 150, 2, sky[0])
    for k in range(1, 30):  # the sky is lighter towards the ground
        mix = [round(a + (b - a) * min(k / 23, 1)) for a, b in zip(*sky)]
        picture.draw([line(-10, 150 - 5 * k, 290, 150 - 5 * k, 5, tuple(mix))])
    picture.draw(lights)
    picture.draw([dot(rest.uniform(0, 280), rest.uniform(70, 148), rest.choice((0.6, 0.9, 1.3)), CREAM) for _ in range(40)])
    for color, low, wide, count in ((far, 22, 46, 8), (near, 2, 58, 7)):
        picture.draw([dot(290 * k / (count - 1) + rest.uniform(-14, 14), low - wide * 0.62, wide + rest.uniform(-7, 7), color) for k in range(count)])
    return picture


MOON = [dot(212, 104, 34, (120, 96, 190)), dot(212, 104, 27, CREAM), dot(221, 109, 20, (120, 96, 190))]
SUN = [dot(212, 96, 44, (250, 176, 104)), *[line(212, 96, 212 + 40 * math.sin(k * math.tau / 12), 96 + 40 * math.cos(k * math.tau / 12), 3, CREAM) for k in range(12)], dot(212, 96, 27, CREAM)]

if __name__ == "__main__":
    for league, (color, shade, stars, count) in enumerate(LEAGUES):
        drawing = shield(color, shade) + [part for x, y, size in STARS[count] for part in star(x, y, size, stars)]
        if league > 7: drawing = moved(wings() + drawing, 5.8, 5, 0.82)
        Picture(64, 64, 2.5).draw(drawing).write(ATLASES / f"specifics/leagues/icon_league_{league}.png")
    Picture(60, 90, 2).draw(wing()).write(CONTENT / "app/ui/wing.png")
    season(((58, 44, 112), (150, 112, 206)), (92, 70, 160), (66, 54, 124), MOON).write(ATLASES / "seasonunique/1_large.png")
    season(((214, 110, 92), (250, 190, 120)), (196, 104, 92), (140, 74, 100), SUN).write(ATLASES / "seasonunique/2_large.png")
