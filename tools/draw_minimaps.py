#!/usr/bin/env python3
"""Draws a small picture of each map from its first location, for the page that tells more of a game mode."""

import json
import re
from pathlib import Path

from draw_battle import WORLDS, repeated
from strokes import INK, Picture, moved

CONTENT = Path(__file__).parent.parent / "content"
HEDGE, LEAF, STONE, SHINE, GLOW = (44, 96, 84), (74, 140, 104), (140, 124, 196), (186, 172, 232), (255, 214, 92)
SIDE = 316  # pixels


def along(thing, radius):
    """The middle line of a long thing."""
    (x, y), (width, height) = thing["Position"], thing["Scale"]
    return ((x - width / 2 + radius, y), (x + width / 2 - radius, y)) if width > height else ((x, y - height / 2 + radius), (x, y + height / 2 - radius))


def floor(world, width, height, pixels):
    """Its ground as matches show it, but twice as coarse."""
    (cover, base, top, groove), size = WORLDS[world][2], (width / 2, height / 2)
    return Picture(width, height, pixels, base).draw(moved(repeated(cover(*size, top, groove), *size), scale=2))


def draw(level, world):
    left, bottom, width, height = level["Rect"]
    picture = Picture(width + 3, (width + 3) * 280 / 316, SIDE / (width + 3))
    x, y = 1.5 - left, (picture.height / picture.pixels - height) / 2 - bottom
    for row in range(int(bottom * 2), int((bottom + height) * 2) + 1):
        picture.stroke(((left, row / 2), (left + width, row / 2), 0.9, 0.9, INK, 1, 1, 1), x, y)
    picture.paste(floor(world, width, height, picture.pixels), round((left + x) * picture.pixels), round((bottom + y) * picture.pixels))
    lines = []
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
        world = location["Id"] // 100
        if world in done or "GraphicLocationId" in location["Level"]:  # one that borrows its pictures doesn't stand for its world
            continue
        draw(location["Level"], world).write(CONTENT / f"bundles/atlases/gamemodesscreen/Minimaps-art_modes_minimap_{world}.png")
        done.add(world)
