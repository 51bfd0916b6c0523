#!/usr/bin/env python3
"""Draws a small picture of each map from its first location, for the page that tells more of a game mode."""

import json
import re
from pathlib import Path

from strokes import INK, Picture

CONTENT = Path(__file__).parent.parent / "content"
HEDGE, LEAF, STONE, SHINE, GLOW = (44, 96, 84), (74, 140, 104), (140, 124, 196), (186, 172, 232), (255, 214, 92)
PAVING = {2: ((80, 70, 124), (100, 90, 146)), 3: ((62, 78, 122), (78, 98, 148)), 9: ((80, 70, 124), (100, 90, 146))}  # joints and stones
SIDE = 316  # pixels


def along(thing, radius):
    """The middle line of a long thing."""
    (x, y), (width, height) = thing["Position"], thing["Scale"]
    return ((x - width / 2 + radius, y), (x + width / 2 - radius, y)) if width > height else ((x, y - height / 2 + radius), (x, y + height / 2 - radius))


def draw(level, paving):
    left, bottom, width, height = level["Rect"]
    picture = Picture(width + 3, (width + 3) * 280 / 316, SIDE / (width + 3))
    x, y = 1.5 - left, (picture.height / picture.pixels - height) / 2 - bottom
    for size, color in ((0.9, INK), (0.6, paving[0])):
        for row in range(int(bottom * 2), int((bottom + height) * 2) + 1):
            picture.stroke(((left, row / 2), (left + width, row / 2), size, size, color, 1, 1, 1), x, y)
    lines = []
    for row in range(int(height / 2)):
        for column in range(int(width / 4)):
            at, side = bottom + 1 + row * 2, left + 1 + column * 4 + row % 2
            lines.append(((side, at), (min(side + 2, left + width - 1), at), 0.85, 0.85, paving[1]))
    for thing in level["Objects"]:
        at = thing.get("Position")
        if thing["Type"] == "Decor" and thing["DefName"].startswith("tile_hedge"):
            lines += [(*along(thing, 0.6), 0.75, 0.75, INK), (*along(thing, 0.6), 0.5, 0.5, HEDGE)]
        elif thing["Type"] == "Decor" and thing["DefName"] == "bush":
            lines += [(at, at, 1.3, 1.3, INK), (at, at, 1, 1, LEAF)]
        elif thing["Type"] == "Decor" and thing["DefName"].startswith("start_"):
            lines += [(at, at, 1.2, 1.2, INK), (at, at, 0.9, 0.9, GLOW)]
        elif thing["Type"] == "Obstacle" and max(thing["Scale"]) < 5:
            (left_end, right_end), shine = ((at[0] - 1.4, at[1]), (at[0] + 1.4, at[1])), at[1] + 0.3  # a wall is four units wide
            lines += [(left_end, right_end, 0.95, 0.95, INK), (left_end, right_end, 0.65, 0.65, STONE), ((left_end[0], shine), (at[0], shine), 0.15, 0.15, SHINE)]
    return picture.draw(lines, x, y)


if __name__ == "__main__":
    done = set()
    for file in sorted((CONTENT / "definitions/LocationDefs").glob("*.jsonc")):
        location = json.loads(re.sub(r"^\s*//.*$", "", file.read_text(), flags=re.MULTILINE))
        number = location["Id"] // 100
        if number not in done and number < 100:
            draw(location["Level"], PAVING[number]).write(CONTENT / f"bundles/atlases/gamemodesscreen/Minimaps-art_modes_minimap_{number}.png")
        done.add(number)
