#!/usr/bin/env python3
"""Draws what a player's character stands on and lies under: graves and pedestals of content/bundles/atlases/specifics."""

import math
from pathlib import Path

from draw_battle import EARTH, STONE, STONE_GRAVE
from icons import CREAM, GLOW, HONEY, ICONS, INK, LEAF, PINK, ROSE, SKY, WHITE, around, dot, inked, line
from draw_leagues import BLOSSOM, BOAT, COMET, FLAKE, PUMPKIN
from strokes import Picture, colored, moved

ATLASES = Path(__file__).parent.parent / "content/bundles/atlases/specifics"
SHINE = (222, 226, 246)  # of a stone


def grave(body, shine, *more):
    """A stone in its earth, and what lies or hangs on it, on a field of 60 to 70."""
    stone = colored(STONE_GRAVE, {STONE: body, SHINE: shine})
    return moved(stone, 30, 18, 0.64) + moved(EARTH, 30, 14, 0.74) + [stroke for part in more for stroke in part]


GRAVES = {
    3: grave((126, 164, 128), (196, 226, 180), inked(*[dot(x, y, r, LEAF) for x, y, r in ((16, 56, 5), (24, 62, 6), (34, 63, 5), (44, 56, 4), (13, 20, 4), (46, 22, 5))]), [dot(25, 64, 1.6, PINK), dot(45, 24, 1.4, PINK)]),
    4: grave((245, 134, 176), (255, 208, 226), [line(15, 26, 22, 19, 2, WHITE), line(38, 19, 46, 27, 2, WHITE)], moved(inked(line(16, 32, 30, 32, 6, ROSE, 2), line(48, 32, 34, 32, 6, ROSE, 2), dot(32, 32, 5, GLOW)), 11, 39, 0.6)),
    5: grave((84, 136, 196), (150, 200, 250), inked(*around(5, lambda x, y: line(43, 24, 43 + 8 * x, 24 + 8 * y, 3, HONEY, 1.6))), inked(dot(14, 18, 5, CREAM)), [line(12, 20, 16, 16, 1, ROSE)]),
    6: grave((232, 176, 72), (255, 232, 160), moved(ICONS["vip"], 14, 44, 0.5)),
    # Those of the seasons.
    7: grave((190, 214, 244), WHITE, inked(line(19, 62, 41, 62, 4, WHITE)), moved(FLAKE, 37, 14, 0.3)),
    8: grave((150, 206, 120), (220, 244, 180), moved(BLOSSOM, 4, 46, 0.36), moved(BLOSSOM, 35, 14, 0.3)),
    9: grave((70, 186, 190), (190, 244, 236), moved(BOAT, 32, 9, 0.42)),
    10: grave((214, 112, 62), (255, 186, 120), moved(PUMPKIN, 33, 8, 0.42)),
    11: grave((84, 82, 170), (170, 166, 240), moved(COMET, 17, 43, 0.42)),
}


def disc(y, width, color, alpha=1):
    return ((136, y), (136, y), width, width, color, alpha, 0.29, 1)


def pedestal(top, light, side, rim, lamp):
    """A round stage with lamps around its front, on a field of 272 to 112."""
    dark = tuple(part * 2 // 3 for part in side)
    wall = [((136, 38), (136, 64), 122, 122, INK, 1, 0.29, 1), ((136, 41), (136, 64), 118, 118, dark, 1, 0.29, 1), ((136, 46), (136, 66), 118, 118, side, 1, 0.29, 1)]
    lamps = []
    for turn in range(-66, 67, 22):
        x, y = 136 + 116 * math.sin(math.radians(turn)), 51 - 33 * math.cos(math.radians(turn))
        lamps += [((x, y), (x, y), 4.2, 4.2, INK), ((x, y), (x, y), 2.8, 2.8, lamp)]
    return [((136, 26), (136, 26), 136, 136, INK, 0.3, 0.19, 12), *wall, disc(68, 122, INK), disc(69, 119, rim), disc(68, 111, INK), disc(67, 109, top), disc(68, 86, light, 0.5), disc(69, 58, light, 0.6), *lamps]


PEDESTALS = {4: pedestal((92, 160, 96), (176, 220, 130), (150, 100, 70), (214, 170, 110), CREAM), 5: pedestal((240, 130, 170), (255, 214, 228), (250, 244, 250), ROSE, ROSE), 6: pedestal((60, 150, 190), (160, 226, 236), (70, 96, 160), (250, 170, 120), SKY),
             # Those of the seasons.
             7: pedestal((190, 214, 244), WHITE, (120, 160, 220), (226, 238, 252), ROSE), 8: pedestal((150, 206, 120), (220, 244, 180), (250, 176, 190), (255, 232, 236), GLOW), 9: pedestal((236, 206, 150), (255, 236, 190), (40, 142, 176), (160, 232, 224), WHITE),
             10: pedestal((176, 84, 74), (240, 150, 90), (90, 52, 104), (244, 146, 66), GLOW), 11: pedestal((60, 58, 134), (120, 116, 206), (38, 36, 92), (255, 214, 92), CREAM)}


if __name__ == "__main__":
    for number, strokes in GRAVES.items():
        Picture(60, 70, 3.5).draw(strokes).write(ATLASES / f"graves/Grave_{number}.png")
    for number, strokes in PEDESTALS.items():
        Picture(272, 112, 2).draw(strokes).write(ATLASES / f"pedestals/Pedestal_{number}.png")
