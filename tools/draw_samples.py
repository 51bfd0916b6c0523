#!/usr/bin/env python3
"""Draws the pictures of content/sample. The walker's parts have their places in
walker.regions.json, from the lower left corner."""

import json
from pathlib import Path

from strokes import INK, Picture, dot

CONTENT = Path(__file__).parent.parent / "content"
PIXELS = 3  # for each unit of the regions, so that it can be shown large

SKIN = (104, 201, 181)
LIGHT = (160, 230, 208)
BELLY = (226, 247, 225)
BOOT = (240, 128, 86)
SOLE = (255, 196, 120)
WHITE = (255, 255, 255)
GLOW = (255, 214, 92)

# Measured from the lower left corner of the part.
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


def draw_walker():
    places = json.loads((CONTENT / "sample/skeletons/walker.regions.json").read_text())
    sheet = Picture(*places["size"], PIXELS)
    for name, (left, bottom, width, height) in places["regions"].items():
        sheet.paste(Picture(width, height, PIXELS).draw(PARTS[name]), left * PIXELS, bottom * PIXELS)
    sheet.write(CONTENT / "sample/skeletons/walker.png")


if __name__ == "__main__":
    draw_walker()
    dot(1.5).write(CONTENT / "sample/effects/spark.png")
