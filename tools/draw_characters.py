#!/usr/bin/env python3
"""Draws the skeletons of content/bundles/spines with the strokes of draw_samples.py. Their regions count in pixels."""

import json

from draw_samples import BELLY, BOOT, CONTENT, GLOW, INK, LIGHT, PARTS, PIXELS, SKIN, SOLE, WHITE, pixel, write

SPINES = CONTENT.parent / "bundles/spines"
WOOD, BAND, GOLD = (176, 108, 70), (120, 72, 60), (255, 196, 92)

# Seen from behind a body shows no belly.
CHARACTER = PARTS | {"behind": [stroke for stroke in PARTS["body"] if stroke[4] != BELLY]}
DIVER = {SKIN: (250, 190, 70), LIGHT: (255, 226, 150), BELLY: (120, 200, 240), BOOT: (66, 120, 196), SOLE: WHITE, GLOW: BOOT}
CHEST = {
    "box": [((18, 18), (102, 18), 17, 17, INK), ((18, 44), (102, 44), 17, 17, INK), ((18, 18), (18, 44), 17, 17, INK), ((102, 18), (102, 44), 17, 17, INK),
            ((18, 18), (102, 18), 13, 13, WOOD), ((18, 44), (102, 44), 13, 13, WOOD), ((18, 18), (18, 44), 13, 13, WOOD),
            ((102, 18), (102, 44), 13, 13, WOOD), ((18, 31), (102, 31), 13, 13, WOOD),
            ((34, 8), (34, 54), 4, 4, BAND), ((86, 8), (86, 54), 4, 4, BAND)],
    "lid": [((20, 20), (100, 20), 19, 19, INK), ((20, 20), (100, 20), 15, 15, WOOD), ((34, 8), (34, 32), 4, 4, BAND),
            ((86, 8), (86, 32), 4, 4, BAND), ((24, 27), (50, 29), 2.5, 2.5, GOLD)],
    "lock": [((12, 12), (12, 16), 10, 10, INK), ((12, 12), (12, 16), 7, 7, GOLD), ((12, 10), (12, 15), 2, 2.5, INK)],
}


def draw(regions, picture, parts, colors={}):
    text = json.loads((SPINES / regions).read_text())
    width, height = text["size"]
    rows = [bytearray(width * 4) for _ in range(height)]
    for name, (left, bottom, across, up) in text["regions"].items():
        strokes = [stroke[:4] + (colors.get(stroke[4], stroke[4]),) for stroke in parts[name]]
        for y in range(up):
            row = b"".join(pixel(((x + 0.5) / PIXELS, (y + 0.5) / PIXELS), strokes) for x in range(across))
            rows[height - 1 - bottom - y][left * 4:(left + across) * 4] = row
    write(SPINES / picture, width, height, rows)


if __name__ == "__main__":
    draw("characters/bedwetter/default/regions.json", "characters/bedwetter/default/body.png", CHARACTER)
    draw("characters/bedwetter/default/regions.json", "characters/bedwetter/diver/body.png", CHARACTER, DIVER)
    draw("ui/chests/regions.json", "ui/chests/parts.png", CHEST)
