#!/usr/bin/env python3
"""Draws what lies and stands on the map of a match: content/bundles but for its characters."""

import json
import math
import random
from pathlib import Path

from draw_characters import BLUE, BOOT, EYE, FEELER, FRONT, GLOW, LAUGH, PEACH, SKIN, SOLE, WATER, WHITE, WOOD
from icons import slab
from skeletons import Rig, write
from strokes import INK, Picture, colored, dot, moved

BUNDLES = Path(__file__).parent.parent / "content/bundles"
ROSE, DARK_ROSE, LEAF, MOSS = (255, 112, 128), (238, 90, 116), (92, 176, 120), (140, 214, 150)
RUST, SAND, STONE, NIGHT = (168, 100, 80), (240, 180, 118), (178, 184, 214), (66, 52, 110)


def shadow(width, y=0, x=0, alpha=0.28):
    """Below all that stands."""
    return ((x, y), (x, y), width, width, INK, alpha, 0.4, 10)


# ---- Pictures that stand by themselves. Their middle lies on the object's place; a unit of the map has 100.

CRATE = [shadow(66, -38, 6), ((-38, -30), (38, -30), 12, 12, INK), ((-38, 40), (38, 40), 12, 12, INK), ((-38, -30), (-38, 40), 12, 12, INK), ((38, -30), (38, 40), 12, 12, INK),
         ((-34, -26), (34, -26), 11, 11, RUST), ((-34, -10), (34, -10), 13, 13, RUST), ((-34, 4), (34, 4), 11, 11, RUST), ((-34, 28), (34, 28), 12, 12, SAND), ((-34, 40), (34, 40), 8, 8, SAND),
         ((-34, -16), (34, -16), 2, 2, INK), ((-34, 0), (34, 0), 2, 2, INK), ((-38, 16), (38, 16), 2.5, 2.5, INK), ((-16, 18), (-20, 46), 1.6, 1.6, RUST), ((16, 18), (20, 46), 1.6, 1.6, RUST),
         ((-30, -28), (-30, 8), 5, 5, WOOD), ((30, -28), (30, 8), 5, 5, WOOD), ((-26, 42), (0, 44), 2.5, 1.5, (255, 214, 160))]
BUSH = [shadow(78, -22), ((-34, -6), (34, -6), 28, 26, INK), ((-16, 22), (16, 24), 28, 26, INK), ((-34, -6), (34, -6), 24, 22, (72, 150, 140)), ((-16, 22), (16, 24), 24, 22, (72, 150, 140)),
        ((-24, 24), (2, 32), 9, 7, (104, 186, 160)), ((-38, 0), (-26, 4), 7, 5, (104, 186, 160)), ((24, 0), (36, 2), 6, 5, (104, 186, 160)),
        *[((x, y), (x, y), 3.6, 3.6, (255, 150, 170)) for x, y in ((2, 6), (-20, 6), (18, 20))]]
BENCH = [shadow(86, -26), *[stroke for x in (-46, 46) for stroke in (((x, -24), (x, 4), 7, 7, INK), ((x, -24), (x, 4), 3.5, 3.5, STONE))], ((-54, -2), (54, -2), 12, 12, INK), ((-54, -2), (54, -2), 8, 8, WOOD),
         ((-54, 26), (54, 26), 12, 12, INK), ((-54, 26), (54, 26), 8, 8, WOOD), *[((x, 0), (x, 24), 4, 4, INK) for x in (-40, 40)], ((-50, 30), (-10, 30), 2.2, 1.4, SAND), ((-50, 2), (-20, 2), 2.2, 1.4, SAND)]

# A house on a disc, for the small map, which gives it its colour.
STATION = [((0, 0), (0, 0), 40, 40, INK), ((0, 0), (0, 0), 33, 33, WHITE), ((-10, -12), (10, -12), 7, 7, INK), ((-10, -4), (10, -4), 7, 7, INK), ((-19, 2), (0, 17), 5, 5, INK), ((0, 17), (19, 2), 5, 5, INK),
           ((-8, 3), (8, 3), 6, 6, INK), ((0, -15), (0, -9), 4, 4, WHITE)]

# The railway, seen from above: a piece of track that repeats, and what people wait on beside it.
TRACK = [*[((x, -22), (x, 22), 7, 7, colour, alpha) for x in (-25, 25) for colour, alpha in ((INK, 0.8), (RUST, 0.5))], *[stroke for y in (-13, 13) for stroke in (((-60, y), (60, y), 5, 5, INK), ((-60, y + 1), (60, y + 1), 2.5, 2.5, STONE))]]
PLATFORM = [((-130, 0), (130, 0), 34, 34, INK), ((-130, 2), (130, 2), 30, 30, (112, 124, 168)), ((-130, -20), (130, -20), 3.5, 3.5, GLOW), *[((x, -8), (x, 26), 1.5, 1.5, INK, 0.5) for x in (-90, -45, 0, 45, 90)]]


def wall(width=400):
    """A long stroke for the front, one for the top, a few joints."""
    end = width / 2 - 20
    joints = [((x, -23), (x, 11), 2, 2, INK) for x in (-width / 2 + width * i / 5 for i in range(1, 5))]
    chips = [((x, y), (x + 8, y), 3, 2, (140, 114, 178)) for x, y in ((-150, 25), (-18, 35), (114, 25))]
    return [((-end, -30), (end, -30), 34, 34, INK, 0.28, 0.6, 10), ((-end, -9), (end, -9), 24, 24, INK), ((-end, 31), (end, 31), 24, 24, INK), ((-end, -9), (end, -9), 20, 20, (106, 84, 150)),
            ((-end, 9), (end, 9), 20, 20, (106, 84, 150)), ((-end, 33), (end, 33), 20, 20, (172, 146, 206)), *joints, ((-end + 10, 43), (width * 0.1, 43), 3, 1.5, (214, 196, 236)), *chips]


def circle(radius, width, color, flat=0.766):
    """A ring on the ground, seen from above at an angle."""
    places = [(math.cos(math.radians(turn)) * radius, math.sin(math.radians(turn)) * radius * flat) for turn in range(0, 361, 6)]
    return [(a, b, width / 2, width / 2, color) for a, b in zip(places, places[1:])]


def sprite(folder, name, strokes, width, height, pixels=1, alpha=None):
    """Around the middle. One with fewer pixels than 100 in a unit says so in a file beside it."""
    picture = Picture(width, height, pixels).draw(strokes, width / 2, height / 2)
    if alpha is not None:  # of the whole, so that strokes which cross aren't seen
        picture.rows = [[(r, g, b, a * alpha) for r, g, b, a in row] for row in picture.rows]
    picture.write(BUNDLES / folder / f"{name}.png")
    if pixels != 1:
        (BUNDLES / folder / f"{name}.Sprite.json").write_text(json.dumps({"Picture": f"{folder}/{name}", "PixelsPerUnit": 100 * pixels}) + "\n")


def light(folder):
    """A soft warm spot on the ground."""
    spot = dot(1.4)
    spot.rows = [[(255, 190, 130, alpha * 0.34) for *_, alpha in row] for row in spot.rows[::2]]
    spot.height //= 2
    spot.write(BUNDLES / folder / "light.png")
    (BUNDLES / folder / "light.Sprite.json").write_text(json.dumps({"Picture": f"{folder}/light", "PixelsPerUnit": 9}) + "\n")


def slabs(width, chance):
    """A row that repeats: where each begins, and how wide it is."""
    widths = [chance.uniform(1.1, 2.4) for _ in range(round(width / 1.75))]
    x, row = chance.uniform(0, 1.2), []
    for wide in widths:
        row.append((x, wide * width / sum(widths)))
        x += row[-1][1]
    return row


def shaded(color, tone):
    return tuple(round(part + tone) for part in color)


def paved(width, height, stone, groove):
    """Slabs, each a fat short stroke over the same one that lies a little lower and is darker."""
    chance, rows, strokes = random.Random(3), round(height / 0.84), []
    for row in range(rows):
        up = height / rows
        for x, wide in slabs(width, chance):
            tone, y = chance.uniform(-8, 8), (row + 0.5) * up
            a, b, r = x + 0.4, x + wide - 0.4, up / 2 - 0.05
            chip = (x + wide * chance.uniform(0.25, 0.7), y + chance.uniform(-0.2, 0.2))
            drawn = [((a, y - 0.022), (b, y - 0.022), r, r, groove), ((a, y), (b, y), r, r, shaded(stone, tone))]
            if chance.random() < 0.4: drawn.append((chip, (chip[0] + 0.04, chip[1]), 0.022, 0.014, groove, 0.8))
            strokes += drawn
    return strokes


def tiled(width, height, tile, groove):
    """Square ones in two tones."""
    chance, columns, rows, strokes = random.Random(5), round(width / 2.3) * 2, round(height / 2) * 2, []
    across, up = width / columns, height / rows
    for row in range(rows):
        for column in range(columns):
            tone = (10 if (row + column) % 2 else -6) + chance.uniform(-3, 3)
            at = (column * across + 0.04, row * up + 0.04, (column + 1) * across - 0.04, (row + 1) * up - 0.04)
            strokes += slab(*at, 0.13, shaded(tile, tone))
            if chance.random() < 0.12: strokes.append(((at[0] + 0.3, at[1] + 0.3), (at[0] + 0.55, at[1] + 0.42), 0.02, 0.012, groove, 0.8))
    return strokes


def planked(width, height, wood, groove):
    """Boards with their grain and two nails at each end."""
    chance, rows, strokes = random.Random(7), round(height / 0.72), []
    for row in range(rows):
        up = height / rows
        low, high = row * up + 0.03, (row + 1) * up - 0.03
        for x, wide in slabs(width / 2, chance):
            left, right, tone = x * 2 + 0.03, (x + wide) * 2 - 0.03, chance.uniform(-8, 8)
            strokes += slab(left, low, right, high, 0.06, shaded(wood, tone))
            for share in (0.3, 0.68):
                begin = left + chance.uniform(0.3, (right - left) * 0.5)
                strokes.append(((begin, low + share * up), (begin + (right - left) * 0.35, low + share * up), 0.014, 0.008, groove, 0.6))
            strokes += [((end, y), (end, y), 0.03, 0.03, groove, 0.9) for end in (left + 0.12, right - 0.12) for y in (low + 0.14, high - 0.14)]
    return strokes


def grown(width, height, grass, dark):
    """Lighter and darker patches, tufts of grass and a few flowers."""
    chance, strokes = random.Random(11), []
    place = lambda: (chance.uniform(0, width), chance.uniform(0, height))
    for _ in range(round(width * height / 3)):
        (x, y), r = place(), chance.uniform(0.5, 1.1)
        strokes.append(((x, y), (x + r, y), r, r * 0.8, shaded(grass, chance.choice((-7, 8))), 0.6, 0.6, 3))
    for _ in range(round(width * height * 0.8)):
        x, y = place()
        strokes += [((x, y), (x + lean, y + top), 0.035, 0.012, shaded(grass, 26) if top > 0.2 else dark) for lean, top in ((-0.13, 0.17), (0, 0.27), (0.13, 0.19))]
    for _ in range(round(width * height * 0.06)):
        x, y = place()
        strokes += [((x + a, y + b), (x + a, y + b), 0.035, 0.035, (196, 186, 226)) for a, b in ((-0.05, 0), (0.05, 0), (0, 0.05), (0, -0.05))] + [((x, y), (x, y), 0.03, 0.03, (226, 190, 110))]
    return strokes


def ground(folder, width, height, cover, base, top, groove, pixels=72):
    """It repeats. The minimap stretches a small piece of it over the whole location."""
    for name, size, fineness in (("hugeback.repeats", (width, height), pixels), ("minimap", (7, 5), 16)):
        Picture(*size, fineness, base).draw(repeated(cover(*size, top, groove), *size)).write(BUNDLES / folder / f"{name}.png")


def repeated(strokes, width=0, height=0):
    """What reaches over an edge of a tile comes in again on the other side."""
    around = [(x, y) for x in ((-width, 0, width) if width else (0,)) for y in ((-height, 0, height) if height else (0,))]
    return [part for stroke in strokes for x, y in around for part in moved([stroke], x, y)]


def leaves(places, color, width=0, height=0):
    """Round leaves in one tone, with one outline around all of them."""
    return repeated([((x, y), (x, y), r + 4, r + 4, INK) for x, y, r in places], width, height) + repeated([((x, y), (x, y), r, r, color) for x, y, r in places], width, height)


def hedge(color, is_upright):
    """A tile of what surrounds an arena: for the sides that run up the map, or for the others."""
    shade, light = tuple(part * 3 // 4 for part in color), tuple(min(255, part + 32) for part in color)
    shine = lambda places: [((x - 9, y + 9), (x + 2, y + 12), 6, 4, light) for x, y, _ in places]
    if is_upright:
        top = [(-17, -36, 22), (16, -18, 23), (-15, 2, 24), (17, 22, 22), (-14, 36, 21)]
        return leaves(top, color, height=100) + shine(top[1::2]) + [((x, y), (x, y), 3.6, 3.6, (255, 150, 170)) for x, y in ((-20, -14), (6, 40))]
    front, top = [(-36, -14, 24), (0, -15, 26), (34, -14, 25)], [(-46, 12, 25), (-16, 14, 27), (18, 13, 26)]
    berries = [((x, y), (x, y), 3.6, 3.6, (255, 150, 170)) for x, y in ((-28, 0), (6, 4), (32, -12))]
    return leaves(front, shade, width=100) + leaves(top, color, width=100) + shine(top) + berries


# Of each world: how large a piece of its ground is, which repeats four times across a location and three times up; what covers it, with its
# tones; and the tone of its hedge.
WORLDS = {
    2: (9.5, 10, (paved, (80, 68, 120), (92, 80, 134), (68, 57, 106)), (72, 150, 140)), 3: (10.5, 26 / 3, (paved, (62, 78, 118), (74, 92, 134), (50, 64, 102)), (70, 146, 160)),
    4: (9.5, 10, (tiled, (84, 58, 92), (118, 80, 110), (84, 58, 92)), (104, 150, 110)), 5: (10.5, 26 / 3, (planked, (66, 52, 78), (106, 80, 100), (66, 52, 78)), (70, 146, 160)),
    6: (10.5, 26 / 3, (grown, (52, 90, 92), (52, 90, 92), (40, 74, 78)), (96, 160, 110)), 9: (9.5, 10, (paved, (78, 76, 104), (90, 88, 118), (64, 62, 90)), (96, 140, 120)),
    700: (25, 6, (paved, (94, 70, 106), (108, 82, 120), (80, 58, 94)), (104, 150, 110))}


def draw_arenas():
    for world, (width, height, cover, green) in WORLDS.items():
        ground(f"textures/scenes/{world}/base", width, height, *cover, pixels=72 if width < 20 else 48)
        atlas = f"atlases/scenes/{world}/obstacles"
        sprite(atlas, "crate", CRATE, 150, 140)
        sprite(atlas, "wall", wall(), 460, 150)
        sprite(atlas, "bench", BENCH, 180, 100)
        sprite(atlas, "bush", BUSH, 170, 120)
        sprite(atlas, "lamp", moved(LAMP, 0, -50), 60, 160)
        sprite(atlas, "tile_hedge", hedge(green, False), 100, 92)
        sprite(atlas, "tile_hedge_side", hedge(green, True), 92, 100)
        sprite(atlas, "ring", circle(260, 16, (196, 184, 232)), 560, 440, 1.25, 0.35)
        sprite(atlas, "disc", [((0, 0), (0, 0), 55, 55, (196, 184, 232), 1, 0.766)], 120, 100, 1.25, 0.12)
        for name, color in (("start_1", GLOW), ("start_2", (104, 226, 196)), ("start_3", ROSE), ("start_4", (150, 140, 255))):
            sprite(atlas, name, circle(170, 22, color), 380, 300, 1.25, 0.35)
        light(atlas)
    sprite("atlases/scenes/3/obstacles", "tile_track", TRACK, 100, 64)
    sprite("atlases/scenes/3/obstacles", "platform", PLATFORM, 340, 80)
    picture = Picture(64, 8)  # fades outwards: a quarter of it lies on the ground, and nothing is seen beyond that
    picture.rows = [[(*INK, min(1.0, (x + 0.5) / 15) ** 1.5) for x in range(64)]] * 8
    picture.write(BUNDLES / "prefabs/scenes/common/fog.png")


# ---- Things that move: each is a few drawings on bones, with the same few animations.

MINT, PALE_MINT = (104, 201, 181), (160, 230, 208)  # as in the score and the purse
MURBLE = [((0, 0), (0, 0), 15, 15, INK), ((0, 0), (0, 0), 12, 12, MINT), ((-3, -4), (4, -5), 5, 4, PALE_MINT), ((-4, 5), (-3, 6), 3.2, 2.4, WHITE)]
PINK_MURBLE = colored(MURBLE, {MINT: (255, 140, 170), PALE_MINT: (255, 186, 206)})


def kit(strokes):
    """A little case with something on it."""
    return [((-14, -9), (14, -9), 12, 12, INK), ((-14, 7), (14, 7), 12, 12, INK), ((-14, -8), (14, -8), 8.5, 8.5, WHITE), ((-14, 6), (14, 6), 8.5, 8.5, WHITE), ((-8, 18), (8, 18), 4.5, 4.5, INK), *strokes]


CROSS = [((-7, -1), (7, -1), 3.6, 3.6, ROSE), ((0, -8), (0, 6), 3.6, 3.6, ROSE)]
DROP = [((0, -3), (0, 7), 7, 1.5, BLUE), ((-2, -4), (-2, -2), 2, 1.6, WATER)]
POLE = [((0, 4), (0, 120), 5, 5, INK), ((0, 4), (0, 120), 2.5, 2.5, SOLE), ((0, 124), (0, 124), 8, 8, INK), ((0, 124), (0, 124), 5, 5, GLOW)]
CLOTH = [*[((4, y), (30, y + 4), 6, 6, INK) for y in range(84, 112, 4)], *[((30, y + 4), (60, y - 2), 6, 6, INK) for y in range(84, 112, 4)],
         *[((5, y), (30, y + 4), 3, 3, ROSE) for y in range(84, 112, 3)], *[((30, y + 4), (58, y - 2), 3, 3, DARK_ROSE) for y in range(84, 112, 3)]]

BARREL = [((0, -18), (0, 34), 42, 42, INK), ((0, -16), (0, 32), 38, 38, BLUE), ((-16, -16), (-16, 30), 9, 9, (140, 172, 238)), ((-36, -6), (36, -6), 5, 5, INK), ((-36, -6), (36, -6), 2.5, 2.5, SOLE),
          ((-36, 20), (36, 20), 5, 5, INK), ((-36, 20), (36, 20), 2.5, 2.5, SOLE), ((-22, 56), (22, 56), 19, 19, INK), ((-22, 56), (22, 56), 15, 15, NIGHT)]
BARREL_GLOW = [((-18, 53), (18, 53), 9, 9, GLOW), ((-12, 55), (2, 55), 3, 2, WHITE)]
FUNNEL = [((0, -34), (0, 0), 16, 18, INK), ((0, -34), (0, 0), 12, 14, STONE), ((0, 0), (0, 30), 18, 44, INK), ((0, 0), (0, 29), 14, 40, (140, 120, 214)), ((-18, 12), (-24, 34), 5, 8, (176, 160, 240)),
          ((-32, 48), (32, 48), 18, 18, INK), ((-32, 48), (32, 48), 14, 14, NIGHT)]
FUNNEL_GLOW = [((-26, 46), (26, 46), 8, 8, GLOW), ((-20, 48), (-4, 48), 3, 2, WHITE)]
WHEEL = [((0, 0), (0, 0), 16, 16, INK), ((0, 0), (0, 0), 11, 11, SOLE), ((0, 0), (0, 0), 4, 4, INK), ((0, 4), (0, 9), 1.5, 1.5, INK), ((0, -4), (0, -9), 1.5, 1.5, INK)]
CART = [*[stroke for x, y, what in ((-24, 42, MURBLE), (0, 46, PINK_MURBLE), (22, 41, MURBLE)) for stroke in moved(what, x, y)], ((-42, 18), (42, 18), 22, 22, INK), ((-42, 18), (42, 18), 18, 18, BOOT),
        ((-42, 34), (42, 34), 8, 8, INK), ((-42, 34), (42, 34), 5, 5, SOLE), ((-36, 24), (-6, 25), 4, 2, (255, 186, 150))]
TRAIN = [((-44, 20), (40, 20), 26, 26, INK), ((-44, 20), (40, 20), 22, 22, DARK_ROSE), ((-38, 52), (-20, 52), 20, 20, INK), ((-38, 52), (-20, 52), 16, 16, (255, 150, 160)), ((-34, 54), (-24, 54), 8, 8, WATER),
         ((34, 42), (34, 62), 9, 11, INK), ((34, 42), (34, 61), 5.5, 7.5, SOLE), ((56, 22), (58, 22), 9, 9, INK), ((56, 22), (58, 22), 6, 6, GLOW), ((-40, 8), (40, 8), 3, 3, SOLE), ((-10, 32), (20, 33), 4, 2, (255, 170, 180))]
# Who gets on stands between the far side and the near one, whose windows are open.
BUS_FAR = [*[((-112, y), (112, y), 22, 22, NIGHT) for y in range(-20, 96, 12)], ((-112, 118), (112, 118), 34, 34, INK), ((-112, 118), (112, 118), 30, 30, SAND), ((-100, 136), (40, 136), 5, 4, (255, 222, 170))]
BUS_NEAR = [((-108, 56), (108, 56), 46, 46, INK), ((-108, 56), (108, 56), 42, 42, GLOW), ((-136, 40), (136, 40), 5, 5, WHITE), ((-104, 82), (10, 83), 4, 3, (255, 244, 170)), ((144, 62), (144, 62), 8, 8, INK), ((144, 62), (144, 62), 5, 5, WHITE),
            *[((x, 94), (x, 186), 8, 8, INK) for x in (-136, -46, 46, 136)], *[((x, 94), (x, 186), 4, 4, GLOW) for x in (-136, -46, 46, 136)], ((-132, 192), (132, 192), 14, 14, INK), ((-132, 192), (132, 192), 10, 10, GLOW)]
BUS_WINDOWS = [((x - 16, y), (x + 16, y), 28, 28, WATER) for x in (-91, 0, 91) for y in (128, 152)]
LAMA = [((-26, 26), (26, 26), 34, 32, INK), ((30, 40), (40, 84), 15, 15, INK), ((38, 92), (56, 88), 17, 13, INK), ((32, 100), (30, 116), 7, 4, INK), ((-26, 26), (26, 26), 30, 28, (250, 236, 214)), ((30, 40), (40, 84), 11, 11, (250, 236, 214)),
        ((38, 92), (56, 88), 13, 9, (250, 236, 214)), ((32, 102), (30, 114), 3.5, 1.5, PEACH), ((46, 94), (46, 94), 4, 4, INK), ((47, 95), (47, 95), 1.4, 1.4, WHITE), ((-30, 42), (10, 42), 9, 9, ROSE), ((-30, 34), (10, 34), 4, 4, GLOW), ((62, 86), (62, 86), 2, 2, INK)]
LEG = [((0, 0), (0, -26), 8, 8, INK), ((0, 0), (0, -24), 4.5, 4.5, (232, 214, 190))]

STONE_GRAVE = [((0, 4), (0, 50), 30, 27, INK), ((0, 8), (0, 50), 26, 23, STONE), ((-10, 58), (-4, 66), 6, 4, (222, 226, 246)), *[((x + a, 36 + b), (x - a, 36 - b), 2.2, 2.2, INK) for x in (-7, 9) for a, b in ((3, 3), (3, -3))], ((-6, 24), (8, 24), 2.4, 2.4, INK)]
ICE_GRAVE = colored(STONE_GRAVE, {STONE: (150, 214, 250), (222, 226, 246): WHITE})
EARTH = [((-20, 0), (20, 0), 18, 18, INK), ((-20, 0), (20, 0), 14, 14, LEAF), ((-26, 2), (-16, 6), 4, 3, MOSS), ((12, 0), (20, 2), 4, 3, MOSS)]

MINE = [((0, 6), (0, 10), 24, 24, INK), ((0, 6), (0, 10), 20, 20, (96, 84, 140)), ((-8, 18), (-2, 22), 5, 4, (150, 138, 196)), ((0, 30), (0, 36), 7, 6, INK), ((0, 31), (0, 36), 4, 3.5, ROSE), *[((x, 8), (x * 1.25, 10), 5, 4, INK) for x in (-24, 24)]]
BLAST = [((0, 0), (0, 0), 130, 130, (255, 112, 96), 0.45), ((0, 0), (0, 0), 92, 92, (255, 180, 84), 0.75), ((0, 0), (0, 0), 52, 52, (255, 244, 190), 0.95)]  # as far as it hurts
GATE_POSTS = [stroke for x in (-92, 92) for stroke in (((x, -20), (x, 54), 16, 16, INK), ((x, -20), (x, 54), 12, 12, (106, 84, 150)), ((x, 58), (x, 62), 15, 15, INK), ((x, 58), (x, 62), 11, 11, (172, 146, 206)))]
GATE_BARS = [*[((x, -22), (x, 44), 7, 7, INK) for x in range(-66, 67, 22)], *[((x, -22), (x, 44), 3.5, 3.5, SOLE) for x in range(-66, 67, 22)], *[((-78, y), (78, y), 6, 6, INK) for y in (-8, 32)], *[((-78, y), (78, y), 2.8, 2.8, SOLE) for y in (-8, 32)]]
WELL = [((-30, 0), (30, 0), 26, 26, INK), ((-30, 0), (30, 0), 22, 22, STONE), ((-26, 18), (26, 18), 16, 16, INK), ((-26, 18), (26, 18), 12, 12, (90, 170, 230)), ((-20, 20), (-4, 21), 3, 2, WHITE), *[((x, 16), (x, 66), 5, 5, INK) for x in (-38, 38)],
        ((-42, 70), (42, 70), 11, 11, INK), ((-42, 70), (42, 70), 7.5, 7.5, ROSE)]
LAMP = [((0, -10), (0, 84), 6, 6, INK), ((0, -10), (0, 84), 3, 3, STONE), ((0, 94), (0, 102), 17, 15, INK), ((0, 94), (0, 102), 13, 11, GLOW), ((-5, 102), (-2, 105), 3, 2, WHITE), ((-12, 116), (12, 116), 5, 5, INK), ((0, -12), (0, -12), 14, 14, INK, 1, 0.5)]
EXIT = [((-44, 0), (44, 0), 12, 12, INK), ((-44, 0), (44, 0), 8, 8, LEAF), ((-44, 0), (-44, 100), 9, 9, INK), ((44, 0), (44, 100), 9, 9, INK), ((-44, 0), (-44, 100), 5, 5, MOSS), ((44, 0), (44, 100), 5, 5, MOSS), ((-44, 104), (44, 104), 15, 15, INK), ((-44, 104), (44, 104), 11, 11, LEAF),
        ((-14, 104), (14, 104), 3.5, 3.5, WHITE), ((6, 111), (14, 104), 3.5, 3.5, WHITE), ((6, 97), (14, 104), 3.5, 3.5, WHITE)]


def puddle(color, size=1):
    """Four flat ellipses in one tone, two highlights. Half a unit wide to each side."""
    light = tuple(min(255, part + 50) for part in color)
    return moved([*[((x * 50, y * 50), (x * 50, y * 50), r * 36, r * 36, color, 1, 0.55, 2) for x, y, r in ((0, 0, 1), (-0.55, 0.15, 0.62), (0.55, -0.12, 0.66), (0.28, 0.24, 0.5))],
                  ((-18, 4), (-8, 4), 5, 4, light, 1, 0.5, 2), ((16, -2), (24, -2), 3, 2.4, light, 1, 0.5, 2)], scale=size)


def rimmed(color, rim):
    """One that is as dark as the ground."""
    pool = puddle(color)
    return [(a, b, r + 2.5, end + 2.5, rim, *rest) for a, b, r, end, _, *rest in pool[:4]] + pool


TAR = rimmed((64, 54, 96), (150, 132, 200))
ARROW = [((0, 0), (0, 40), 0.5, 26, INK), ((0, 36), (0, 66), 14, 14, INK), ((0, 6), (0, 36), 1, 20, GLOW), ((0, 36), (0, 65), 10, 10, GLOW), ((-6, 42), (-6, 62), 2.5, 2.5, WHITE)]
SHIELD = [((0, 0), (0, 0), 78, 78, (150, 220, 255), 0.30), ((0, 0), (0, 0), 70, 70, (190, 236, 255), 0.12), *[(*stroke, 0.85) for stroke in circle(76, 5, (210, 244, 255), flat=1)], ((-42, 40), (-24, 54), 7, 4, WHITE, 0.8)]
SIGN = [((0, -20), (0, 30), 6, 6, INK), ((0, -20), (0, 30), 3, 3, WOOD), ((-44, 56), (44, 56), 26, 26, INK), ((-44, 56), (44, 56), 22, 22, SAND)]

TURN = {"all": {"turn": [[0, -3, True], [0.5, 3, True], [1, -3]]}}
BOB = {"all": {"at": [[0, (0, 0), True], [0.6, (0, 7), True], [1.2, (0, 0)]]}}
BEAT = {"all": {"scale": [[0, [1, 1], True], [0.3, [1.05, 0.95], True], [0.6, [1, 1]]]}}
BEAT_SLOWLY = {"all": {"at": [[0, (0, 0), True], [0.4, (0, 2), True], [0.8, (0, 0)]]}}
SHAKE = {"all": {"at": [[i * 0.2, (0, 5 * (i % 2)), True] for i in range(10)] + [[2, (0, 0)]]}, "wheel_a": {"turn": [[0, 0], [2, -700]]}, "wheel_b": {"turn": [[0, 0], [2, -700]]}}
STILL = {"all": {"scale": [[0, [1, 1]], [1, [1, 1]]]}}
GULP = {"all": {"scale": [[0, [1, 1]], [0.06, [1.1, 0.88]], [0.16, [0.95, 1.06], True], [0.25, [1, 1]]]}}
APPEAR = {"all": {"scale": [[0, [0.1, 0.1]], [0.18, [1.12, 1.12], True], [0.28, [0.95, 0.95], True], [0.35, [1, 1]]]}}
GO = {"all": {"scale": [[0, [1, 1]], [0.1, [1.1, 1.1], True], [0.35, [0.02, 0.02]]]}}
ROLL = {"all": {"at": [[0, (0, 0), True], [0.15, (0, 4), True], [0.3, (0, 0)]]}, "wheel_a": {"turn": [[0, 0], [0.3, -90]]}, "wheel_b": {"turn": [[0, 0], [0.3, -90]]}}
STEPS = lambda time: {"all": {"at": [[0, (0, 0), True], [time / 4, (0, 7), True], [time / 2, (0, 0), True], [time * 0.75, (0, 7), True], [time, (0, 0)]]},
                      **{f"leg_{i}": {"turn": [[0, side * 28, True], [time / 2, -side * 28, True], [time, side * 28]]} for i, side in enumerate((1, -1, -1, 1))}}
GROUND = {"appear": (APPEAR, 0.35), "idle": (STILL, 1), "disappear": (GO, 0.35)}
COLLECTOR = {"appear": (APPEAR, 0.35), "passive": (STILL, 1), "active": (BEAT, 0.6), "get": (GULP, 0.25), "disappear": (GO, 0.35), "idle": (STILL, 1), "to_block": (GULP, 0.25), "block": (STILL, 1)}


def thing(path, parts, moves, width=0, skins={}, size=1, pixels=1, shown=None):
    """`parts` are (name, strokes) from behind, or (name, strokes, place) on a bone of their own."""
    rig = Rig(size)
    rig.bone("root")
    rig.bone("all", "root")
    for name, _, *place in parts:
        if place: rig.bone(name, "all", place[0])
    if width: rig.one("root", [shadow(width)], "shadow")
    for name, strokes, *place in parts:
        rig.slot(name, name if place else "all", name)
        if strokes: rig.part(name, name, strokes)
    for skin, drawings in skins.items():
        for name, strokes in drawings.items(): rig.part(name, name, strokes, skin)
    for name, (bones, length, *slots) in moves.items():
        rig.animation(name, length, {bone: keys for bone, keys in bones.items() if any(bone == has["name"] for has in rig.bones)}, *slots)
    write(BUNDLES / "spines" / path, {"front": rig}, pixels)


def glow_ring(color, radius=130):
    """On the ground around a collector; it beats while that takes murbles."""
    return [("ring", [(*stroke, 0.5) for stroke in circle(radius, 7, color, flat=0.5)[::2]])]


def draw_things():
    for name, strokes, width in (("murble", MURBLE, 15), ("fa_kit_1", moved(kit(CROSS), scale=0.8), 20), ("fa_kit_2", kit(CROSS), 24), ("ammo_pack_1", moved(kit(DROP), scale=0.8), 20), ("ammo_pack_2", moved(kit(DROP), scale=0.9), 22), ("ammo_pack_3", moved(kit(DROP), scale=1.1), 26), ("pistoldrop", kit(DROP), 24)):
        thing(f"drops/{name}", [("thing", moved(strokes, 0, 14))], {"idle": (BOB, 1.2)}, width, pixels=1.5)
    thing("drops/flag", [("pole", POLE), ("cloth", CLOTH)], {"idle": (TURN, 1)}, 24, pixels=1.5)

    collectors = {"barrel": [("body", moved(BARREL, 0, 30)), ("light", moved(BARREL_GLOW, 0, 30))],
                  "cart": [("wheel_a", WHEEL, (-34, 14)), ("wheel_b", WHEEL, (34, 14)), ("body", moved(CART, 0, 8))], "train": [("wheel_a", WHEEL, (-34, 14)), ("wheel_b", WHEEL, (34, 14)), ("body", moved(TRAIN, 0, 8))],
                  "tube": [("body", moved(FUNNEL, 0, 34)), ("light", moved(FUNNEL_GLOW, 0, 34))]}
    for name, parts in collectors.items():
        moves = COLLECTOR | ({"active": (ROLL, 0.3), "move1": (ROLL, 0.3), "move2": (ROLL, 0.2)} if name in ("cart", "train") else {})
        thing(f"collectors/{name}/idle", parts, moves, 60)
        ring = {"passive_R": (STILL, 1, {"ring": {"color": [[0, "#68E2C4"]]}}), "passive_B": (STILL, 1, {"ring": {"color": [[0, "#FF7080"]]}}), "passive_BR": (STILL, 1, {"ring": {"color": [[0, "#8A85B5"]]}})}
        thing(f"collectors/{name}/blink", glow_ring(GLOW), COLLECTOR | ring, pixels=0.5)
    legs = [(f"leg_{i}", LEG, (x, 26)) for i, x in enumerate((-34, -16, 16, 34))]
    moves = {"idle": (BEAT, 0.6), "idleActive": (TURN, 1), "move1": (STEPS(0.8), 0.8), "move2": (STEPS(0.45), 0.45), "happy": (BOB, 1.2), "appear": (APPEAR, 0.35), "disappear": (GO, 0.35)}
    thing("collectors/lama/idle", legs + [("body", moved(LAMA, 0, 16))], moves, 60)
    thing("collectors/lama/blink", glow_ring((196, 184, 232)), COLLECTOR, pixels=0.5)

    stones = {3: (126, 164, 128), 4: (245, 134, 176), 5: (84, 136, 196), 6: (232, 176, 72), 7: (190, 214, 244), 8: (150, 206, 120), 9: (70, 186, 190), 10: (214, 112, 62), 11: (84, 82, 170)}
    thing("graves/graveup", [("stone", None)], COLLECTOR, 46, {"default": {"stone": STONE_GRAVE}, "grave_1": {"stone": STONE_GRAVE}, "grave_2": {"stone": ICE_GRAVE},
                                                               **{f"grave_{number}": {"stone": colored(STONE_GRAVE, {STONE: color})} for number, color in stones.items()}})
    thing("graves/gravedown", [("earth", EARTH)], COLLECTOR, 0)

    thing("traps/tarpuddle", [("pool", TAR)], GROUND)
    thing("activatable/crate", [("crate", moved(CRATE[1:], 0, 10))], {"idle": (STILL, 1), "damage": (GULP, 0.25)}, 66, {"gold": {"crate": moved(colored(CRATE[1:], {RUST: (220, 160, 60), SAND: GLOW, WOOD: (255, 196, 92)}), 0, 10)}})
    bang = {"blast": {"scale": [[0, [0.2, 0.2]], [0.15, [1, 1], True], [0.4, [1.08, 1.08]]]}}
    thing("activatable/mine", [("blast", BLAST, (0, 0)), ("mine", MINE)],
          {"idle": (BEAT, 0.6, {"blast": {"shows": [[0, None]]}}), "open": (bang, 0.4, {"mine": {"shows": [[0, None]]}, "shadow": {"shows": [[0, None]]}, "blast": {"shows": [[0, "blast"], [0.4, None]], "color": [[0, "#FFFFFF"], [0.2, "#FFFFFF"], [0.4, "#FFFFFF00"]]}})}, 30)
    sink = lambda *heights: {"bars": {"scale": [[0, [1, heights[0]], True], [0.5, [1, heights[1]]]]}}
    thing("activatable/gate", [("bars", GATE_BARS, (0, 0)), ("posts", GATE_POSTS)], {"idle": (STILL, 1), "closed": (STILL, 1, {"bars": {"shows": [[0, "bars"]]}}), "open": (sink(1, 0.05), 0.5), "opened": (STILL, 1, {"bars": {"shows": [[0, None]]}}), "close": (sink(0.05, 1), 0.5, {"bars": {"shows": [[0, "bars"]]}})}, 0)
    thing("activatable/well", [("well", WELL), ("murbles", [stroke for x, y in ((-14, 26), (12, 27), (-1, 32)) for stroke in moved(MURBLE, x, y, 0.8)], (0, 0))],
          {"idle": ({"murbles": BOB["all"]}, 1.2, {"murbles": {"shows": [[0, "murbles"]]}}), "empty": (STILL, 1, {"murbles": {"shows": [[0, None]]}}), "open": (GULP, 0.25)}, 62)
    thing("activatable/lamp", [("lamp", LAMP)], {"idle": (STILL, 1), "shine": (BEAT, 0.6)}, 22)
    thing("activatable/swamp", [("pool", puddle((84, 130, 96), 2))], {"idle": (STILL, 1)})
    thing("activatable/exit", [("gate", EXIT)], {"idle": (STILL, 1), "open": (GULP, 0.25)}, 60)

    thing("effects/shield", [("bubble", moved(SHIELD, 0, 20))], {"appear": (APPEAR, 0.35), "idle": (BEAT, 0.6), "disappear": (GO, 0.35)}, size=1)
    thing("effects/flagowner", [("pole", moved(POLE, -30, 20)), ("cloth", moved(CLOTH, -30, 20))], {"appear": (APPEAR, 0.35), "idle": (TURN, 1), "disappear": (GO, 0.35)}, size=0.8)
    thing("cutscenes/arrow", [("arrow", moved(ARROW, 0, 180))], {"idle": (BOB, 1.2)})
    thing("cutscenes/collector", [("arrow", moved(ARROW, 0, 120)), *glow_ring(GLOW)], {"idle": (BOB, 1.2)})
    thing("cutscenes/zombies", glow_ring(ROSE, 160) + [("arrow", moved(colored(ARROW, {GLOW: ROSE}), 0, 180))], {"idle": (BOB, 1.2)})
    thing("environment/flag", [("pole", POLE), ("cloth", CLOTH)], {"idle": (TURN, 1), "1": (TURN, 1)}, 24)
    sail = [((0, 0), (0, 62), 4, 4, INK), ((0, 0), (0, 62), 2, 2, WOOD), ((12, 26), (12, 54), 11, 11, INK), ((12, 26), (12, 54), 7.5, 7.5, (250, 236, 214)), ((12, 22), (12, 58), 1.2, 1.2, SAND)]
    mill = [((0, 10), (0, 84), 40, 24, INK), ((0, 10), (0, 84), 36, 20, (214, 206, 236)), ((-12, 20), (-8, 70), 7, 5, WHITE, 0.6), ((-18, 98), (18, 98), 13, 13, INK), ((0, 104), (0, 116), 17, 8, INK), ((-18, 98), (18, 98), 9, 9, ROSE),
            ((0, 104), (0, 115), 13, 4, ROSE), ((0, 6), (0, 18), 13, 13, INK), ((0, 6), (0, 18), 9, 9, NIGHT), ((0, 52), (0, 52), 9, 9, INK), ((0, 52), (0, 52), 6, 6, GLOW)]
    thing("environment/windmill", [("mill", mill), ("sails", [stroke for turn in range(0, 360, 90) for stroke in moved(sail, turn=turn)] + [((0, 0), (0, 0), 8, 8, INK), ((0, 0), (0, 0), 5, 5, GLOW)], (0, 88))], {"idle": ({"sails": {"turn": [[0, 0], [6, -360]]}}, 6)}, 46)
    steps = {name: (move, length) for name, move, length in (("idle", STILL, 1), ("1", BEAT, 0.6), ("2", GULP, 0.25), ("3", STILL, 1), ("4", TURN, 1))}
    thing("interactive/murblesign", [("sign", SIGN), ("murble", moved(MURBLE, 0, 56, 1.2))], steps, 24)
    # He looks over his crate, until a perk finds him. Then both are gone, and a grave comes.
    rival = colored(FRONT + moved(FEELER, 0, 50) + moved(EYE, -8, 12) + moved(EYE, 22, 12) + moved(LAUGH, 8, -14), {SKIN: (245, 134, 176), (160, 230, 208): (255, 208, 216)})
    hit = {"rival": {"at": [[i * 0.2, (5 * (-1) ** i, 0), True] for i in range(15)] + [[3.2, (0, -70), True], [3.8, (0, -70)]]}, "all": {"scale": [[0, [1, 1]], [3.4, [1, 1]], [3.5, [1.1, 1.1], True], [3.8, [0, 0]]]}}
    peep = {"rival": {"at": [[0, (0, 0), True], [0.5, (0, -10), True], [0.8, (0, -10), True], [1.2, (0, 0)]]}}
    rise = APPEAR | {"rival": {"at": [[0, (0, -70)], [0.5, (0, -70), True], [0.75, (0, 8), True], [0.9, (0, 0)]]}}
    thing("interactive/dislikescene", [("rival", moved(rival, scale=0.72), (0, 70)), ("crate", moved(CRATE[1:], 0, 10))],
          {"appear": (rise, 0.9), "idle": (peep, 1.2), "cutscene": (hit, 3.8)})
    wheels = [(name, moved(WHEEL, scale=1.5), (x, 20)) for name, x in (("wheel_a", -82), ("wheel_b", 82))]
    thing("interactive/busscene", [("far", moved(BUS_FAR, 0, 100)), ("near", BUS_WINDOWS + BUS_NEAR), *wheels], steps | {"4": (ROLL, 0.3)}, 150)
    shakes = {"idle": (BEAT_SLOWLY, 0.8), "exit": (SHAKE, 2)}
    thing("interactive/exit_bottom", [("near", BUS_NEAR), *wheels], shakes)
    thing("interactive/exit_top", [("far", BUS_FAR)], shakes)


# ---- Small pictures for effects and widgets.

ANCHOR = [((-33, 0), (-33, 0), 8, 8), ((-26, 0), (34, 0), 4.5, 5.5), ((-17, -13), (-17, 13), 4, 4), ((34, 0), (27, 17), 6, 5.5), ((27, 17), (12, 28), 5.5, 4), ((34, 0), (27, -17), 6, 5.5), ((27, -17), (12, -28), 5.5, 4),
          ((14, 22), (8, 33), 7, 1), ((14, -22), (8, -33), 7, 1)]


def draw_effects():
    folder = "fxs/prefabs/battle"
    for name, power in (("spark", 1.5), ("glow", 0.6)):
        dot(power).write(BUNDLES / folder / f"{name}.png")
    sprite(folder, "halo", circle(28.5, 4, WHITE, flat=1), 64, 64, 4)  # around areas of several units
    sprite(folder, "chip", [((-8, 0), (8, 0), 7, 3, WHITE)], 32, 20)
    # A drop as it flies, an icicle, a bell and a bubble.
    sprite(folder, "water", [((0, 0), (0, 0), 11, 11, INK), ((0, 0), (0, 0), 8.5, 8.5, (120, 200, 250)), ((-2, 3), (-1, 4), 3, 2.4, WHITE)], 24, 24, 2)
    sprite(folder, "balloon", [((0, 0), (0, 2), 19, 19, INK), ((0, 0), (0, 2), 15.5, 15.5, (96, 160, 240)), ((-6, 7), (-3, 10), 4.5, 3.4, WHITE), ((0, -19), (0, -23), 4, 5, INK), ((0, -20), (0, -22), 2, 2.5, BLUE)], 50, 56, 2)
    sprite(folder, "bell", [((0, 0), (0, 8), 22, 20, INK), ((0, 0), (0, 8), 18, 16, SOLE), ((0, 4), (0, 4), 10, 10, INK), ((0, 4), (0, 4), 7, 7, WATER), ((-22, -14), (22, -14), 6, 6, INK), ((-22, -14), (22, -14), 3, 3, BOOT)], 60, 64, 2)
    sprite(folder, "ice", [((-14, 0), (14, 0), 7, 3.4, INK), ((-13, 0), (13, 0), 4.4, 1, (190, 236, 255)), ((-10, 1), (4, 1), 1.4, 0.8, WHITE)], 44, 20, 2)
    # What is swung, blown and poured at all who stand near: square, and to the right, too.
    sprite(folder, "anchor", [(a, b, r + more, end + more, color) for more, color in ((3.5, INK), (0, (190, 198, 224))) for a, b, r, end in ANCHOR] + [((-33, 0), (-33, 0), 3.5, 3.5, INK), ((-18, 2), (20, 2), 1.4, 1.4, WHITE)], 96, 96, 2)
    bow = [(82 * math.cos(math.radians(turn)) - 62, 82 * math.sin(math.radians(turn)), 1 - abs(turn) / 60) for turn in range(-48, 49, 4)]
    along = lambda x, size, color, more=0.6: [((a + x * r, b), (c + x * end, d), size * r + more, size * end + more, color) for (a, b, r), (c, d, end) in zip(bow, bow[1:])]
    sprite(folder, "crest", along(-6, 16, INK, 3.5) + along(-7, 13, (96, 170, 240)) + along(-2, 7, (150, 214, 250)) + along(4, 3, WHITE), 128, 128, 2)
    sprite(folder, "flake", [((-17 * x, -17 * y), (17 * x, 17 * y), r, r, color) for r, color in ((5, INK), (2.4, WHITE)) for x, y in ((1, 0), (0.5, 0.87), (0.5, -0.87))], 48, 48, 2)
    sprite(folder, "leaf", [((-7, 0), (7, 0), 5, 2, WHITE)], 28, 14)
    # What the other heroes shoot and throw. All but balls look to the right.
    ball = lambda r, color: [((0, 0), (0, 0), r, r, INK), ((0, 0), (0, 0), r - 2.5, r - 2.5, color), ((-r / 4, r / 3), (-r / 8, r / 2.5), r / 4, r / 5, WHITE)]
    sprite(folder, "sweet", [((-12, -4), (-6, 0), 2, 5, INK), ((12, 4), (6, 0), 2, 5, INK), *ball(9, (245, 134, 176))], 32, 24, 2)
    sprite(folder, "gumball", ball(18, (255, 150, 190)), 42, 42, 2)
    sprite(folder, "snowlump", ball(10, (236, 246, 255)), 24, 24, 2)
    sprite(folder, "ball", ball(17, (90, 86, 116)), 40, 40, 2)
    disc = lambda x, y, size, color: ((x, y), (x, y), size, size, color)
    sprite(folder, "clock", [*[disc(x, 11, 7, INK) for x in (-9, 9)], *[disc(x, 11, 4.6, GLOW) for x in (-9, 9)], disc(0, -2, 16, INK), disc(0, -2, 13.4, (236, 110, 90)),
                             disc(0, -2, 9.6, WHITE), ((0, -2), (0, 4), 1.6, 1.6, INK), ((0, -2), (4, -4), 1.6, 1.6, INK)], 44, 44, 2)
    sprite(folder, "bean", ball(9, (150, 92, 60)), 24, 24, 2)
    sprite(folder, "spear", [((-16, 0), (8, 0), 3, 3, INK), ((6, 0), (17, 0), 7, 1.5, INK), ((-16, 0), (8, 0), 1.4, 1.4, (176, 108, 70)), ((7, 0), (14, 0), 4.4, 0.8, (206, 214, 232))], 40, 20, 2)
    sprite(folder, "ace", slab(-15, -10.5, 15, 10.5, 3.5, INK) + slab(-12.6, -8.1, 12.6, 8.1, 2, WHITE) + slab(-10.4, -5.9, 10.4, 5.9, 1.2, (140, 92, 214)) + [((-5.5, 0), (0, 0), 0.4, 3.6, GLOW), ((0, 0), (5.5, 0), 3.6, 0.4, GLOW)], 32, 24, 2)
    sprite(folder, "bolt", [((-8, 0), (4, 0), 4, 4, INK), ((5, -3), (5, 3), 5, 5, INK), ((-8, 0), (4, 0), 2, 2, (206, 214, 232)), ((5, -3), (5, 3), 3, 3, (206, 214, 232))], 28, 20, 2)
    rope = [((x, -22 * (1 - (x / 54) ** 2) ** 0.5), (x, 22 * (1 - (x / 54) ** 2) ** 0.5), 1, 1, (242, 221, 176)) for x in range(-48, 49, 12)]
    sprite(folder, "net", rope + [((-54 * (1 - (y / 30) ** 2) ** 0.5, y * 0.75), (54 * (1 - (y / 30) ** 2) ** 0.5, y * 0.75), 1, 1, (242, 221, 176)) for y in range(-24, 25, 8)], 112, 64, 2, 0.9)
    # Posts all around, those in front taller than those behind, and what holds them together.
    posts = [(54 * math.cos(k * math.tau / 16), 26 * math.sin(k * math.tau / 16)) for k in range(16)]
    bars = [((x, y + 14), (a, b + 14), 2, 2, (179, 173, 224)) for (x, y), (a, b) in zip(posts, posts[1:] + posts[:1])]
    stakes = [stroke for x, y in sorted(posts, key=lambda post: -post[1]) for stroke in (((x, y), (x, y + 22), 4.4, 4.4, INK), ((x, y + 1), (x, y + 21), 2.2, 2.2, (214, 210, 244)))]
    sprite(folder, "fence", [(a, b, 3.6, 3.6, INK) for a, b, *_ in bars] + bars + stakes, 124, 104, 2)
    for name, color in (("pool", (110, 190, 236)), ("frost", (200, 236, 250)), ("foam", (240, 226, 206)), ("gumpool", (245, 134, 176))):
        sprite(folder, name, puddle(color), 112, 64, 2, 0.8)
    sprite(folder, "tar", TAR, 112, 64, 2, 0.9)
    for look, (x, y) in enumerate(((0, 0), (5, 3), (-4, 5)), 1):  # of the hedges that close a way; they begin at the lower left
        green, top = (104, 150, 110), [(-24 + x, 12, 26), (18 - x, 14 + y, 27), (0 + x, 32 - y, 22)]
        front = [(-26, -20, 27), (20, -22 - y, 27)]
        shine = [((a - 9, b + 9), (a + 2, b + 12), 6, 4, (136, 182, 142)) for a, b, _ in top]
        berries = [((a, b), (a, b), 3.6, 3.6, (255, 150, 170)) for a, b in ((-20 + x, 2), (26, 6 + y))]
        sprite("atlases/effects/wallperk", f"door{look}", leaves(front, tuple(part * 3 // 4 for part in green)) + leaves(top, green) + shine + berries, 112, 116)


def draw_informers():
    folder = "prefabs/informers"
    pill = lambda width, radius, color: [((-width / 2 + radius, 0), (width / 2 - radius, 0), radius, radius, color)]
    sprite(folder, "frame", pill(104, 9, INK) + pill(98, 6, (86, 74, 118)), 106, 20, 2)
    sprite(folder, "fill", pill(98, 6, WHITE), 98, 12, 2)
    sprite(folder, "shine", pill(88, 1.6, WHITE), 98, 12, 2, 0.45)
    sprite(folder, "ring", [(*stroke, 0.9) for stroke in circle(52, 7, WHITE, flat=0.5)], 116, 64, 2, 0.9)
    sprite(folder, "clips", [((-48, 0), (48, 0), 4, 4, WHITE)], 98, 8, 2)
    sprite(folder, "murble", MURBLE, 32, 32, 2)
    sprite(folder, "crown", [((-16, -8), (16, -8), 7, 7, INK), *[((x, -6), (x * 1.25, 10), 6, 5, INK) for x in (-14, 0, 14)], ((-16, -8), (16, -8), 4, 4, GLOW), *[((x, -6), (x * 1.25, 9), 3.4, 2, GLOW) for x in (-14, 0, 14)]], 56, 40, 2)
    sprite(folder, "flag", moved(POLE + CLOTH, -12, -32, 0.5), 48, 72, 2)
    sprite(folder, "lama", moved(LAMA, -4, -20, 0.32), 48, 52, 2)
    for skin, color in ((6101, SKIN), (6102, (250, 190, 70)), (6103, SKIN), (6104, SKIN), (6105, (245, 134, 176)), (6111, (140, 200, 240)), (6112, (232, 238, 250)), (6113, (110, 170, 190)), (6121, (245, 134, 176)), (6122, (150, 204, 92)), (6123, (84, 76, 116)),
                        (6131, (244, 150, 84)), (6132, (206, 96, 88)), (6133, (96, 176, 120)), (6141, (160, 116, 224)), (6142, (66, 92, 168)), (6143, (232, 96, 130)), (6151, (150, 160, 186)), (6152, (196, 120, 84)), (6153, (240, 190, 80)),
                        (6106, (244, 146, 66)), (6114, (170, 196, 250)), (6124, (250, 176, 190)), (6134, (70, 186, 190)), (6144, (84, 82, 170))):
        face = [((0, 0), (0, 0), 15, 15, INK), ((0, 0), (0, 0), 12, 12, color), *[((x, 2), (x, 3), 4.4, 4.4, WHITE) for x in (-4, 5)], *[((x + 1, 2), (x + 1, 3), 2, 2, INK) for x in (-4, 5)]]
        sprite("atlases/specifics/minimapavatars", str(skin), face, 32, 32, 2)
    for perk, color in (*((perk, WATER) for perk in (1001, 1007, 1012)), *((perk, (236, 246, 255)) for perk in (1003, 1008)), *((perk, (255, 158, 196)) for perk in (1002, 1009, 1013)), *((perk, (255, 196, 110)) for perk in (1004, 1010, 1015)),
                        *((perk, (199, 156, 255)) for perk in (1005, 1011, 1014, 1019)), *((perk, (255, 226, 122)) for perk in (1006, 1016, 1017, 1018))):
        sprite("atlases/commonpvp", f"Perks-icon_perk_{perk}_assist", [((0, 0), (0, 0), 18, 18, INK), ((0, 0), (0, 0), 14, 14, color), ((-4, 5), (-2, 7), 4, 3, WHITE)], 40, 40, 2)
    sprite("atlases/commonpvp", "collector", moved(BARREL + BARREL_GLOW, 0, -7, 0.27), 27, 38, 3)
    sprite("atlases/commonpvp", "Lama-icon_arrow_base-1", moved(ARROW, 0, 36, 1, 180), 70, 100)
    sprite("atlases/commonpvp", "Stickers-circle_minimap_white", STATION, 84, 84, 2)


if __name__ == "__main__":
    draw_arenas()
    draw_things()
    draw_effects()
    draw_informers()
