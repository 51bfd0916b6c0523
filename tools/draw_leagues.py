#!/usr/bin/env python3
"""Draws the shields of the leagues, and the large pictures of the seasons."""

import math
import random
from pathlib import Path

from icons import BOOT, CREAM, GLOW, HONEY, LEAF, NIGHT, PINK, PLUM, ROSE, SKY, STEEL, VIOLET, WATER, WHITE, around, dot, inked, line, slab
from strokes import INK, Picture, moved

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


def landscape(sky, far, near, lights, pixels=2):
    """280 wide and 150 high, with two colours of hills."""
    rest = random.Random(7)
    picture = Picture(280, 150, pixels, sky[0])
    for k in range(1, 30):  # the sky is lighter towards the ground
        mix = [round(a + (b - a) * min(k / 23, 1)) for a, b in zip(*sky)]
        picture.draw([line(-10, 150 - 5 * k, 290, 150 - 5 * k, 5, tuple(mix))])
    picture.draw(lights)
    picture.draw([dot(rest.uniform(0, 280), rest.uniform(70, 148), rest.choice((0.6, 0.9, 1.3)), CREAM) for _ in range(40)])
    for color, low, wide, count in ((far, 22, 46, 8), (near, 2, 58, 7)):
        picture.draw([dot(290 * k / (count - 1) + rest.uniform(-14, 14), low - wide * 0.62, wide + rest.uniform(-7, 7), color) for k in range(count)])
    return picture


def badge(rim, middle, emblem):
    return [dot(32, 32, 26, INK), dot(32, 32, 23, rim), dot(32, 32, 18.6, middle), *moved(emblem, 32 - 32 * 0.56, 32 - 32 * 0.56, 0.56)]


def aloft(halo, emblem, x=206, y=98, scale=1.3):
    """The emblem in the sky of its season."""
    return [dot(x, y, 35 * scale, halo), *moved(emblem, x - 32 * scale, y - 32 * scale, scale)]


MOON = [dot(212, 104, 34, (120, 96, 190)), dot(212, 104, 27, CREAM), dot(221, 109, 20, (120, 96, 190))]
SUN = [dot(212, 96, 44, (250, 176, 104)), *[line(212, 96, 212 + 40 * math.sin(k * math.tau / 12), 96 + 40 * math.cos(k * math.tau / 12), 3, CREAM) for k in range(12)], dot(212, 96, 27, CREAM)]
SMALL_MOON = [dot(29, 31, 23, CREAM), dot(41, 41, 19, (184, 140, 240)), *[line(48, 24, 48 + 9 * x, 24 + 9 * y, 3, WHITE, 0.6) for x, y in ((0, 1), (1, 0), (0, -1), (-1, 0))]]
SMALL_SUN = [dot(32, 32, 17, CREAM), *around(8, lambda x, y: line(32, 32, 32 + 26 * x, 32 + 26 * y, 3.4, CREAM))]
FLAKE = [part for x, y in around(6, lambda x, y: (x, y)) for part in (line(32, 32, 32 + 25 * x, 32 + 25 * y, 3, WHITE), *[line(32 + 14 * x, 32 + 14 * y, 32 + 20 * x + 7 * side * y, 32 + 20 * y - 7 * side * x, 2.2, WHITE) for side in (-1, 1)])]
BLOSSOM = inked(*around(5, lambda x, y: line(32 + 9 * x, 32 + 9 * y, 32 + 16 * x, 32 + 16 * y, 7, PINK, 10))) + [dot(32, 32, 8, INK), dot(32, 32, 5.6, GLOW)]
BOAT = inked(line(14, 15, 50, 15, 5, BOOT, 5), line(20, 10, 44, 10, 5, BOOT), line(29, 26, 29, 52, 9, WHITE, 1.2), line(43, 27, 40, 44, 6, ROSE, 1)) + [line(10, 5, 54, 5, 2.4, WATER)]
PUMPKIN = inked(line(32, 46, 35, 56, 3, LEAF), *[line(x, 26, x, 32, r, color) for x, r, color in ((17, 13, (222, 108, 66)), (47, 13, (222, 108, 66)), (32, 16, BOOT))]) \
    + [line(23, 32, 26, 37, 3, GLOW, 1), line(41, 32, 38, 37, 3, GLOW, 1), line(22, 22, 32, 18, 2.4, GLOW), line(32, 18, 42, 22, 2.4, GLOW)]
COMET = [line(24, 24, 56, 56, 10, HONEY, 1), line(24, 24, 48, 50, 8, GLOW, 0.8)] + inked(dot(22, 22, 11, CREAM)) + [line(17, 24, 20, 28, 2.6, WHITE)]

# By its number: the rim, the ground and the emblem of its badge; then its sky, its hills and what shines there.
SEASONS = {
    1: ((150, 110, 226), (184, 140, 240), SMALL_MOON, ((58, 44, 112), (150, 112, 206)), (92, 70, 160), (66, 54, 124), MOON),
    2: ((240, 150, 72), (255, 184, 104), SMALL_SUN, ((214, 110, 92), (250, 190, 120)), (196, 104, 92), (140, 74, 100), SUN),
    3: ((84, 138, 214), (120, 180, 240), FLAKE, ((34, 58, 116), (140, 196, 240)), (176, 210, 240), (226, 238, 252), aloft((70, 112, 178), FLAKE)),
    4: ((86, 168, 110), (150, 216, 140), BLOSSOM, ((104, 176, 226), (252, 226, 232)), (150, 206, 120), (84, 160, 96), aloft((206, 228, 244), BLOSSOM)),
    5: ((40, 142, 176), (96, 206, 220), BOAT, ((60, 150, 220), (190, 240, 236)), (62, 170, 196), (30, 112, 160), aloft((255, 232, 160), BOAT)),
    6: ((126, 66, 120), (176, 104, 150), PUMPKIN, ((64, 36, 80), (226, 120, 84)), (130, 62, 76), (74, 40, 70), aloft((178, 84, 88), PUMPKIN)),
    7: ((44, 44, 104), (76, 74, 160), COMET, ((14, 16, 50), (76, 60, 150)), (44, 40, 104), (26, 24, 70), aloft((44, 44, 108), COMET))}

if __name__ == "__main__":
    for league, (color, shade, stars, count) in enumerate(LEAGUES):
        drawing = shield(color, shade) + [part for x, y, size in STARS[count] for part in star(x, y, size, stars)]
        if league > 7: drawing = moved(wings() + drawing, 5.8, 5, 0.82)
        Picture(64, 64, 2.5).draw(drawing).write(ATLASES / f"specifics/leagues/icon_league_{league}.png")
    Picture(60, 90, 2).draw(wing()).write(CONTENT / "app/ui/wing.png")
    for season, (rim, middle, emblem, *colors, lights) in SEASONS.items():
        Picture(64, 64, 2.5).draw(badge(rim, middle, emblem)).write(ATLASES / f"seasonunique/{season}.png")
        landscape(*colors, lights).write(ATLASES / f"seasonunique/{season}_large.png")
        if season > 2: landscape(*colors, aloft(middle, emblem, 140, 72, 0.8), pixels=3).write(CONTENT / f"bundles/prefabs/preloader/season{season}/view.png")
