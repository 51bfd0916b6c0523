#!/usr/bin/env python3
"""Draws the icons of content/app/icons and, into the atlases of content/bundles, all that can be given, bought and won.
Names as arguments draw only what is called so."""

import math
import sys
from multiprocessing import Pool
from pathlib import Path

import draw_characters as players
from icons import (BELLY, BOOT, BROWN, CREAM, GLOW, HONEY, ICONS, INK, LEAF, LIGHT, LILAC, NIGHT, PINK, PLUM, ROSE, RUST, SHADE, SKIN, SKY, STEEL, TEAL, VIOLET,
                   WATER, WHITE, dot, face, inked, line, orb, slab)
from strokes import Picture, colored, moved

CONTENT = Path(__file__).parent.parent / "content"
PIXELS = 2.5  # for each unit
LARGE = ("bundles/atlases/commonmeta/Resources", "bundles/atlases/commonmeta/Chests", "bundles/atlases/specifics/rewards/icon")  # fill the reward window: 4 pixels

RARENESS = {"regular": SHADE, "uncommon": LEAF, "rare": SKY, "veryrare": VIOLET, "legendary": GLOW}
# A face, what it wears, and where that sits.
AVATARS = [((VIOLET, (206, 176, 244), (232, 220, 250)), "cap", (13, 25, 0.58)), ((BOOT, (255, 190, 150), CREAM), "helmet", (13, 22, 0.6)),
           ((GLOW, CREAM, (255, 246, 214)), "vip", (14, 28, 0.56)), ((LEAF, (178, 232, 170), (226, 247, 225)), "star", (30, 34, 0.5)),
           ((SKY, (170, 200, 255), (226, 236, 255)), "wheel", (30, 36, 0.44)), ((ROSE, PINK, (255, 226, 226)), "heart", (31, 36, 0.46)),
           ((STEEL, WHITE, (240, 240, 250)), "trophy", (16, 31, 0.5)), ((SKIN, LIGHT, BELLY), "battlepoint", (30, 34, 0.5)),
           ((PINK, (255, 208, 216), (255, 236, 236)), "perk", (32, 36, 0.44))]


def bands(*colors, upright=False):
    """From the left or from above, over a whole flag."""
    width, height = 48 / len(colors), 36 / len(colors)
    if upright:
        return [stroke for k, color in enumerate(colors) for stroke in slab(8 + width * k, 14, 8 + width * (k + 1), 50, 0.8, color)]
    return [stroke for k, color in enumerate(colors) for stroke in slab(8, 50 - height * (k + 1), 56, 50 - height * k, 0.8, color)]


RED, BLUE = (214, 60, 72), (58, 84, 168)
FLAGS = {"de": bands((40, 38, 48), RED, GLOW), "fr": bands(BLUE, WHITE, RED, upright=True), "it": bands((70, 160, 96), WHITE, RED, upright=True),
         "se": bands(SKY) + slab(20, 14, 27, 50, 0.8, GLOW) + slab(8, 29, 56, 36, 0.8, GLOW),
         "us": bands(RED, WHITE, RED, WHITE, RED, WHITE, RED) + slab(8, 30, 32, 50, 0.8, BLUE) + [dot(x, y, 1.6, WHITE) for x in (13, 20, 27) for y in (35, 45)] + [dot(x, 40, 1.6, WHITE) for x in (16.5, 23.5)],
         "gb": bands(BLUE) + [line(10, 16, 54, 48, 2.4, WHITE), line(10, 48, 54, 16, 2.4, WHITE)] + slab(27, 14, 37, 50, 0.8, WHITE) + slab(8, 27, 56, 37, 0.8, WHITE) + slab(29.5, 14, 34.5, 50, 0.8, RED) + slab(8, 29.5, 56, 34.5, 0.8, RED)}
COLORS = {"blue": SKY, "green": LEAF, "purple": VIOLET, "yellow": GLOW}


def mix(a, b, share):
    return tuple(p + (q - p) * share for p, q in zip(a, b))


def heap(places, body, dark):
    return [stroke for x, y, r in places for stroke in orb(x, y, r, body, dark)]


def chest(wood, lid, *more):
    return inked(line(14, 16, 50, 16, 6, wood), line(14, 26, 50, 26, 6, wood), line(15, 40, 49, 40, 9, lid)) + [line(7, 32, 57, 32, 1.8, INK), line(19, 45, 30, 46, 2, CREAM)] \
        + inked(line(32, 35, 32, 27, 4, GLOW)) + list(more)


def badge(color, icon):
    """An icon in a ring."""
    return [dot(32, 32, 31, INK), dot(32, 32, 28, color), dot(32, 32, 24, mix(color, NIGHT, 0.55)), *moved(icon, 11.5, 11.5, 0.64)]


DIGITS = {"0": [(0, 0), (0, 8), (5, 8), (5, 0), (0, 0)], "1": [(1, 6), (3, 8), (3, 0)], "2": [(0, 7), (2, 8), (5, 7), (5, 5), (0, 0), (5, 0)], "3": [(0, 8), (5, 8), (2, 5), (5, 4), (5, 1), (3, 0), (0, 0)],
          "4": [(4, 0), (4, 8), (0, 3), (5.6, 3)], "5": [(5, 8), (0, 8), (0, 5), (4, 5), (5, 3), (5, 1), (3, 0), (0, 0)], "6": [(4, 8), (0, 3), (0, 1), (2, 0), (5, 1), (5, 3), (2, 4), (0, 3)],
          "7": [(0, 8), (5, 8), (2, 0)], "8": [(2.5, 4.4), (0, 6), (1, 8), (4, 8), (5, 6), (2.5, 4.4), (0, 2), (1, 0), (4, 0), (5, 2), (2.5, 4.4)], "9": [(1, 0), (5, 5), (5, 7), (3, 8), (0, 7), (0, 5), (3, 4), (5, 5)],
          "x": [(0, 0), (4.4, 5), None, (0, 5), (4.4, 0)]}


def number(text, color=GLOW):
    """With its middle in that of the field."""
    size = 2.7 if len(text) < 3 else 2.4
    step = 8.4 if len(text) < 3 else 7
    lines = [line(32 + (a[0] + step * i - step * len(text) / 2 + 1.2) * size, 21 + a[1] * size, 32 + (b[0] + step * i - step * len(text) / 2 + 1.2) * size, 21 + b[1] * size, 3, color)
             for i, letter in enumerate(text) for a, b in zip(DIGITS[letter], DIGITS[letter][1:]) if a and b]
    return inked(*lines)


def head(colors, wears, has_feeler=True):
    """A player from the front, from the middle of his body."""
    strokes = (moved(players.FEELER, -4, 46, turn=8) if has_feeler else []) + players.FRONT
    for x, scale in ((36, 0.92), (10, 1)):
        strokes += moved(players.EYE, x, 14, scale)
    return colored(strokes + moved(players.MOUTH, 24, -10), colors) + [stroke for strokes in wears for stroke in colored(strokes, colors)]


def figure(colors, *rest):
    legs = [stroke for x in (-16, 14) for stroke in moved(players.THIGH, x, -44, turn=-90) + moved(players.BOOT_SIDE, x, -74)]
    return colored(legs, colors) + head(colors, *rest)


def zombie(colors, crown):
    """The head of one of them."""
    eye = colored(players.EYE, players.YELLOW_EYES) + players.ANGRY
    return moved(colored(crown + players.FRONT, colors) + moved(eye, 36, 14, 0.92) + moved(eye, 8, 14) + moved(players.TEETH, 22, -14), 30, 25, 0.42)


def enemy():
    """One of the crowd, on his way to the left."""
    legs = [stroke for x in (-16, 14) for stroke in moved(players.THIGH, x, -44, turn=-90) + moved(players.BOOT_SIDE, x, -74)]
    eye = colored(players.EYE, players.YELLOW_EYES) + players.ANGRY
    return moved(colored(legs + players.SPROUT + players.FRONT, players.GREEN) + moved(eye, 36, 14, 0.92) + moved(eye, 8, 14) + moved(players.TEETH, 22, -14), mirrored=True)


def mood(*more):
    """A face without eyes and mouth, and what it has in their place."""
    return face(SKIN, LIGHT, BELLY)[:4] + list(more)


def bow(x, y, width, height, r, color):
    """A line from the left to the right whose middle is higher by the height."""
    points = [(x + width * (t / 8 - 0.5), y + height * (1 - (t / 4 - 1) ** 2)) for t in range(9)]
    return [line(a, b, c, d, r, color) for (a, b), (c, d) in zip(points, points[1:])]


STICKERS = {
    "cry": mood(*bow(23, 34, 12, 5, 2.2, INK), *bow(43, 34, 12, 5, 2.2, INK), *bow(33, 14, 14, 5, 2.4, INK), *inked(line(20, 30, 17, 12, 2.4, WATER, 5), line(46, 30, 49, 12, 2.4, WATER, 5))),
    "doc": face(SKIN, LIGHT, BELLY) + inked(*slab(14, 44, 50, 62, 6, WHITE)) + [line(32, 48, 32, 58, 2.2, ROSE), line(27, 53, 37, 53, 2.2, ROSE)],
    "murble": ICONS["murble"],
    "haha": mood(*bow(22, 33, 14, 7, 2.4, INK), *bow(43, 33, 14, 7, 2.4, INK), line(24, 23, 42, 23, 3, INK), line(26, 19, 40, 19, 5, INK), line(30, 14, 36, 14, 5, INK), line(30, 13.5, 36, 13.5, 3, ROSE), line(26, 23, 40, 23, 1.6, WHITE)),
    "heart": ICONS["heart"],
    "hand": inked(line(20, 26, 14, 48, 4.4, GLOW), line(27, 28, 26, 55, 4.4, GLOW), line(36, 28, 39, 54, 4.4, GLOW), line(43, 26, 51, 46, 4.2, GLOW), line(45, 18, 57, 28, 4.4, GLOW), line(27, 20, 38, 20, 12, GLOW), line(28, 12, 36, 12, 8, GLOW))
        + [line(24, 16, 34, 13, 1.6, HONEY), line(22, 20, 22, 24, 2, CREAM)],
    "tooth": inked(line(22, 40, 24, 14, 10, WHITE, 4), line(42, 40, 40, 14, 10, WHITE, 4), line(24, 40, 40, 40, 12, WHITE)) + [line(20, 46, 24, 50, 2.4, STEEL), dot(25, 36, 2.6, INK), dot(39, 36, 2.6, INK), *bow(32, 30, 9, -3, 1.5, INK)],
    "tv": ICONS["tv"],
}

# Which player's looks each skin has.
SKIN_OF = {6101: "bedwetter/default", 6102: "bedwetter/diver", 6103: "bedwetter/captain", 6104: "bedwetter/gentleman", 6105: "bedwetter/candy", 6111: "freezie/default", 6112: "freezie/snowman", 6113: "freezie/scout",
           6121: "lollipop/default", 6122: "lollipop/apple", 6123: "lollipop/licorice", 6131: "nemo/default", 6132: "nemo/pirate", 6133: "nemo/frog", 6141: "barista/default", 6142: "barista/night", 6143: "barista/jester", 6151: "crafter/default", 6152: "crafter/rusty", 6153: "crafter/gilded",
           6106: "bedwetter/pumpkin", 6114: "freezie/skater", 6124: "lollipop/gardener", 6134: "nemo/regatta", 6144: "barista/stargazer"}
LOOKS = {name: (colors, [strokes for _, strokes in wears], has_feeler) for name, colors, wears, _, has_feeler in players.PLAYERS}
SKINS = {skin: LOOKS[name] for skin, name in SKIN_OF.items()}

# What each character carries: a badge in his colour.
ANCHOR = inked(line(32, 12, 32, 46, 3.4, STEEL), dot(32, 51, 5, STEEL), line(22, 40, 42, 40, 3, STEEL), line(13, 25, 20, 15, 3.2, STEEL), line(20, 15, 32, 11, 3.4, STEEL), line(32, 11, 44, 15, 3.4, STEEL), line(44, 15, 51, 25, 3.2, STEEL))
CANDY = inked(line(12, 24, 22, 31, 3, PINK, 7), line(52, 40, 42, 33, 3, PINK, 7), dot(32, 32, 13, ROSE)) + [line(26, 24, 30, 41, 2, WHITE), line(34, 23, 38, 40, 2, WHITE)]
GUMDROPS = inked(*[line(x, y, x, y + 4, 7, color, 4.5) for x, y, color in ((18, 16, ROSE), (36, 13, GLOW), (49, 24, LEAF), (25, 32, SKY), (41, 38, VIOLET), (28, 48, PINK))])
SNOWBALLS = inked(dot(20, 22, 11, WHITE), dot(44, 22, 11, WHITE), dot(32, 43, 11, WHITE)) + [line(x - 5, y - 4, x + 1, y - 6, 2.2, WATER) for x, y in ((20, 22), (44, 22), (32, 43))]
# As he holds it.
HARPOON, RIVETER = moved(colored(players.HARPOON, players.SAILOR), 9, 9, 0.86, 45), moved(colored(players.RIVETER, players.ROBOT), 14, 24, 0.72, 18)
CUP = moved(colored(players.CUP, players.MAGE), 34, 28, 1.2) + [line(x, 52, x + 2, 58, 1.6, WHITE) for x in (28, 38)]
KETTLE = inked(line(24, 22, 40, 22, 12, ROSE), line(32, 38, 32, 42, 3, STEEL), line(46, 26, 57, 38, 3.6, ROSE, 2.6), line(18, 38, 20, 48, 2.2, STEEL), line(20, 48, 40, 50, 2.2, STEEL), line(40, 50, 44, 40, 2.2, STEEL)) + [line(18, 26, 21, 30, 3, PINK)]
CLOUD = inked(dot(20, 28, 11, LILAC), dot(36, 34, 14, LILAC), dot(48, 26, 9, LILAC), line(20, 22, 48, 22, 6, LILAC)) + [line(29, 40, 35, 43, 3, WHITE)]
NET = inked(dot(32, 32, 24, BROWN)) + [line(x, 32 - h, x, 32 + h, 1.8, CREAM) for x, h in ((16, 16), (24, 21), (32, 22), (40, 21), (48, 16))] + [line(32 - h, y, 32 + h, y, 1.8, CREAM) for y, h in ((16, 16), (24, 21), (32, 22), (40, 21), (48, 16))]
FENCE = inked(line(10, 26, 54, 26, 3, SHADE), line(10, 40, 54, 40, 3, SHADE), *[line(x, 14, x, 48, 4, LILAC) for x in (14, 26, 38, 50)]) + [dot(x, y, 1.4, INK) for x in (14, 26, 38, 50) for y in (26, 40)]
WHIRL = inked(line(14, 20, 50, 20, 9, SKY), line(20, 22, 44, 22, 6, WATER)) + [line(26, 22, 38, 22, 2.4, WHITE)] + moved(ICONS["murble"], 19, 24, 0.42)
BEETLE = inked(*[line(32, y, 32 + side * 19, y + 3, 2.2, SHADE) for y in (18, 28, 38) for side in (-1, 1)], dot(32, 46, 8, SHADE), line(32, 24, 32, 32, 13, ROSE)) + [line(32, 14, 32, 42, 1.4, INK), dot(26, 30, 2.4, INK), dot(39, 24, 2.4, INK), dot(29, 48, 2, WHITE), dot(36, 48, 2, WHITE)]
MOUSE = inked(line(10, 16, 20, 18, 2.4, PINK), line(26, 22, 38, 22, 12, GLOW), line(44, 20, 54, 17, 5, GLOW, 2.4), dot(38, 36, 6, PINK), line(22, 36, 22, 46, 2.4, STEEL), dot(17, 48, 4, STEEL), dot(27, 48, 4, STEEL)) + [dot(46, 23, 2.2, INK)]
HOOK = inked(line(32, 54, 32, 26, 3, STEEL), line(32, 26, 27, 16, 3, STEEL), line(27, 16, 18, 14, 3, STEEL), line(18, 14, 12, 22, 3, STEEL), line(12, 22, 14, 30, 3, STEEL, 1), dot(32, 56, 4, HONEY)) + moved(ICONS["murble"], 34, 6, 0.42)
HAT = inked(line(14, 18, 50, 18, 5, SHADE), line(26, 26, 38, 26, 8, SHADE), line(26, 42, 38, 42, 9, SHADE)) + [line(21, 27, 43, 27, 3, ROSE)] + moved(ICONS["murble"], 32, 28, 0.42)
ICE = (206, 238, 255)
SOAKER = inked(line(10, 24, 42, 30, 6, BOOT), line(14, 22, 11, 12, 4.4, BOOT), line(42, 30, 57, 33, 4, GLOW), line(30, 18, 40, 20, 3.4, GLOW), line(24, 43, 32, 44, 9, WATER)) + [line(19, 45, 24, 48, 2.6, WHITE), line(14, 27, 34, 31, 1.8, CREAM)]
BALLOON = inked(dot(32, 36, 19, SKY), line(32, 18, 32, 13, 2, SKY, 5)) + [line(21, 42, 26, 47, 4, WHITE, 3), line(37, 22, 44, 29, 2, WATER)]
FOUNTAIN = inked(line(16, 12, 48, 12, 6, STEEL), line(32, 18, 32, 44, 5, WATER), *[line(32 + side * a, b, 32 + side * c, d, r, WATER) for side in (-1, 1) for a, b, c, d, r in ((0, 46, 8, 52, 4), (8, 52, 15, 48, 4), (15, 48, 19, 36, 4), (19, 36, 20, 26, 3))]) \
    + [line(32, 24, 32, 42, 1.8, WHITE)]
AVALANCHE = inked(*[line(12, 12 + 5 * k, 52 - 5.4 * k, 12 + 5 * k, 5, SKY) for k in range(7)], dot(19, 49, 7, WHITE), dot(31, 41, 9, WHITE), dot(47, 28, 12, WHITE)) + [line(42, 23, 49, 21, 2.6, ICE), line(28, 37, 33, 35.6, 2.2, ICE), line(12, 16, 12, 30, 2, WATER)]
GUM = inked(line(12, 14, 52, 14, 6, ROSE), line(22, 18, 42, 18, 6, ROSE), line(23, 18, 25, 32, 3.4, ROSE), line(42, 18, 40, 32, 3.4, ROSE), dot(32, 40, 16, PINK)) + [line(22, 45, 27, 50, 3.6, WHITE, 2.8), line(14, 14, 22, 15, 2, PINK)]
WAVE = inked(line(10, 14, 54, 14, 7, SKY), line(14, 20, 42, 20, 9, SKY), line(16, 24, 24, 40, 10, SKY, 8), line(24, 42, 36, 47, 8, SKY, 6), line(36, 47, 47, 42, 6, SKY, 4), line(47, 42, 50, 34, 4, SKY, 2.4)) \
    + [line(a, b, c, d, r, WHITE, end) for a, b, c, d, r, end in ((23, 48, 35, 52, 2.4, 2.6), (35, 52, 47, 47, 2.6, 2.6), (47, 47, 53, 36, 2.6, 1.6))] + [line(16, 13, 26, 15, 2, WATER), line(34, 13, 46, 14, 2, WATER), line(18, 24, 24, 38, 2.4, WATER)]
CANNON = inked(line(20, 26, 46, 40, 10, SHADE, 8), line(47, 33, 42, 47, 3, SHADE), dot(22, 18, 10, RUST), dot(54, 52, 7, SHADE)) + [dot(22, 18, 3.4, INK), line(22, 32, 36, 40, 2.6, LILAC), line(51, 54, 53, 56, 1.8, WHITE)]
CRATE = inked(*slab(10, 10, 54, 50, 4, RUST)) + [line(12, y, 52, y, 1.2, INK) for y in (23, 37)] + moved(ICONS["energy"], 9, 8, 0.72)
TORCH = inked(line(16, 12, 16, 28, 9, ROSE), line(16, 38, 18, 42, 4, STEEL), line(18, 44, 30, 44, 4, STEEL, 5), line(38, 44, 44, 44, 9, BOOT), line(44, 44, 60, 46, 8, BOOT, 1)) + [line(40, 44, 50, 45, 5, GLOW, 1.5), line(12, 16, 12, 28, 2.2, PINK)]
ALARM = inked(line(20, 14, 16, 8, 3, STEEL), line(44, 14, 48, 8, 3, STEEL), dot(17, 50, 7, GLOW), dot(47, 50, 7, GLOW), dot(32, 29, 20, ROSE)) + [dot(32, 29, 14.5, WHITE), line(32, 29, 32, 38, 2, INK), line(32, 29, 38, 26, 2, INK)]
SPRAY = inked(*slab(12, 6, 36, 38, 6, SKY), line(20, 43, 28, 43, 4, STEEL), line(24, 50, 26, 50, 4, WHITE)) + [line(17, 12, 17, 32, 2, WATER), line(20, 22, 30, 22, 4.6, WHITE)] + inked(dot(42, 51, 4, WATER), dot(52, 44, 5, WATER), dot(52, 56, 4.4, WATER))
sparkle = lambda x, y, r: [line(x, y, x + a * r, y + b * r, r / 3.6, WHITE, 0.6) for a, b in ((1, 0), (-1, 0), (0, 1), (0, -1))]
SLIDE = inked(line(16, 14, 48, 14, 8, WATER), line(14, 20, 50, 20, 7, ICE)) + [line(14, 20, 24, 23, 1.6, WHITE), line(30, 17, 46, 21, 1.6, WHITE)] + inked(line(22, 34, 22, 48, 5.6, ROSE), line(22, 35, 34, 34, 5.6, ROSE)) + [line(15, 27.5, 42, 27.5, 2.2, INK), *sparkle(49, 46, 10)]
STEAM = inked(*[line(17 + x + 3.6 * math.sin(y / 5), y, 17 + x + 3.6 * math.sin((y + 3) / 5), y + 3, 1.6 + min(y, 62 - y) / 10, WHITE) for x, low, high in ((0, 8, 44), (15, 14, 54), (30, 8, 44)) for y in range(low, high, 3)])
FOAM = inked(*[dot(x, y, r, color) for x, y, r, color in ((15, 18, 9, WHITE), (49, 17, 10, WHITE), (32, 16, 11, CREAM), (22, 33, 10, CREAM), (42, 34, 11, WHITE), (30, 48, 7, WHITE))]) + [line(x, y, x + 3, y + 3, 1.8, LILAC) for x, y in ((10, 20), (43, 20), (26, 20), (16, 36), (35, 38), (26, 49))]
TRAPDOOR = inked(*slab(6, 8, 58, 24, 5, BROWN)) + slab(11, 11, 53, 21, 4, NIGHT) + inked(*[line(11 + x, 27, 18 + x, 48, 3, RUST) for x in range(0, 19, 3)]) + [line(18 + x, 31, 22.5 + x, 45, 0.9, BROWN) for x in (0, 7)] + moved(ICONS["up"], 64, 60, 0.5, 180)
PLATE = inked(line(14, 14, 50, 14, 8, SHADE), line(16, 24, 48, 24, 7, BOOT)) + [line(22, 25, 42, 25, 3, GLOW), dot(18, 12, 2.4, ROSE), dot(28, 12, 2, INK)] + inked(*[line(17 + x + 2.4 * math.sin(y / 3), y, 17 + x + 2.4 * math.sin((y + 2) / 3), y + 2, 2.2, ROSE) for x in (0, 15, 30) for y in range(38, 54, 2)])
ROBOT = inked(line(32, 48, 32, 55, 2, STEEL), dot(32, 57, 4, ROSE), dot(9, 29, 4.4, SHADE), dot(55, 29, 4.4, SHADE), *slab(12, 10, 52, 46, 8, STEEL)) + [dot(x, 32, r, color) for r, color in ((7.4, INK), (5, GLOW)) for x in (23, 41)] + [line(22, 18, 42, 18, 3, INK), *[line(x, 17, x, 19, 1.2, STEEL) for x in (26, 32, 38)]]
EQUIPMENT = {
    "weapon_2001": (BOOT, ICONS["gun"]), "weapon_2013": (BOOT, SOAKER), "weapon_2002": (BOOT, BALLOON), "weapon_2014": (BOOT, FOUNTAIN), "perk_1001": (SKY, ICONS["puddle"]), "perk_1007": (SKY, SPRAY),
    "weapon_2005": (SKY, ICONS["icicle"]), "weapon_2015": (SKY, SNOWBALLS), "weapon_2006": (SKY, ICONS["blizzard"]), "weapon_2016": (SKY, AVALANCHE), "perk_1003": (SKY, ICONS["frost"]), "perk_1008": (SKY, SLIDE),
    "weapon_2003": (PINK, CANDY), "weapon_2017": (PINK, GUMDROPS), "weapon_2004": (PINK, GUM), "weapon_2018": (PINK, ICONS["heart"]), "perk_1002": (PINK, colored(ICONS["drop"], {WATER: HONEY})), "perk_1009": (PINK, ICONS["potion"]),
    "weapon_2007": (HONEY, HARPOON), "weapon_2019": (HONEY, ANCHOR), "weapon_2008": (HONEY, WAVE), "weapon_2020": (HONEY, CANNON), "perk_1004": (HONEY, NET), "perk_1010": (HONEY, CLOUD + moved(ICONS["murble"], 20, 2, 0.45)),
    "weapon_2009": (VIOLET, CUP), "weapon_2021": (VIOLET, ICONS["cards"]), "weapon_2010": (VIOLET, KETTLE), "weapon_2022": (VIOLET, CLOUD + moved(ICONS["bomb"], 18, 2, 0.5)), "perk_1005": (VIOLET, STEAM), "perk_1011": (VIOLET, FOAM),
    "perk_1012": (SKY, WHIRL), "perk_1013": (PINK, BEETLE), "perk_1014": (VIOLET, TRAPDOOR), "perk_1015": (HONEY, HOOK), "perk_1016": (STEEL, MOUSE), "perk_1017": (STEEL, PLATE), "perk_1018": (STEEL, ROBOT), "perk_1019": (VIOLET, HAT),
    "weapon_2011": (STEEL, RIVETER), "weapon_2023": (STEEL, TORCH), "weapon_2012": (STEEL, CRATE), "weapon_2024": (STEEL, ALARM), "perk_1006": (STEEL, FENCE),
}
# How a weapon is aimed, from the lower left, and what it does.
AIMS = {"InPointRelease": [line(12, 12, 18, 30, 2.4, LILAC), line(18, 30, 30, 44, 2.4, LILAC), line(30, 44, 42, 44, 2.4, LILAC), dot(46, 30, 14, LILAC), dot(46, 30, 10, NIGHT), dot(46, 30, 4, WHITE)],
        "InSectorRelease": [line(12, 12, 52, 36, 3, LILAC), line(12, 12, 36, 52, 3, LILAC), line(52, 36, 46, 46, 3, LILAC), line(46, 46, 36, 52, 3, LILAC), dot(12, 12, 5, WHITE)],
        "InSectorHold": [dot(12, 12, 5, WHITE), *[line(x, x, x + 6, x + 6, 3.2, LILAC) for x in (22, 34, 46)]],
        "InOwnerActor": [dot(32, 32, 24, LILAC), dot(32, 32, 19, NIGHT), dot(32, 32, 7, WHITE)]}
DAMAGE = {"Default": inked(dot(32, 32, 14, LILAC)) + [line(24, 36, 29, 41, 3, WHITE)], "Explosive": ICONS["bomb"], "Piercing": inked(line(8, 32, 46, 32, 3, STEEL), line(44, 32, 57, 32, 8, STEEL, 1), dot(28, 32, 9, LILAC)),
          "Knockback": moved(ICONS["up"], 64, 0, turn=90), "DoT": moved(ICONS["rage"], 5.8, 8, 0.82), "AoE": inked(dot(32, 32, 24, ROSE)) + [dot(32, 32, 18, NIGHT), dot(32, 32, 9, ROSE)], "Killheal": ICONS["skull"], "Heal": ICONS["heart"], "Slowdown": ICONS["frost"]}
FEW, SOME, MANY = [(32, 30, 16)], [(21, 24, 13), (43, 24, 13), (32, 42, 13)], [(14, 20, 10), (32, 18, 10), (50, 20, 10), (23, 34, 10), (41, 34, 10), (32, 48, 10)]
SACK = inked(line(32, 20, 32, 22, 17, RUST), line(32, 36, 32, 42, 8, RUST), line(24, 48, 40, 48, 4, BROWN)) + [line(22, 40, 42, 40, 2, CREAM), line(20, 22, 23, 28, 3, (220, 160, 120), 2)]


def pictures():
    """Each name with its strokes, and where they lie on a field of 64."""
    for name, strokes in ICONS.items():
        yield f"app/icons/{name}", strokes

    meta = "bundles/atlases/commonmeta"
    for name, small, places in (("0", False, FEW), ("1", False, [(22, 28, 13), (43, 30, 13)]), ("2", False, SOME), ("3", False, MANY)):
        yield f"{meta}/Resources-icon_meta_currency_murble_{name}", heap(places, SKIN, TEAL)
    yield f"{meta}/Resources-icon_meta_currency_murble_4", SACK + heap([(32, 22, 9)], SKIN, TEAL)
    yield f"{meta}/Resources-icon_meta_currency_murble_5", heap([(18, 46, 9), (32, 50, 9), (46, 46, 9)], SKIN, TEAL) + chest(BROWN, RUST)[:9] + inked(line(32, 35, 32, 27, 4, GLOW))
    for kind, body, dark in (("gold", GLOW, HONEY), ("super", VIOLET, PLUM)):
        for size, places in (("small", FEW), ("medium", SOME), ("large", MANY)):
            yield f"{meta}/Resources-icon_meta_currency_{kind}murble_{size}", heap(places, body, dark)
    for name, kind in {"regular": "wood", "big": "plum", "epic": "honey", "customize": "wardrobe", "championshipregular": "woodcup", "championshipbig": "plumcup",
                       "championshipepic": "honeycup", "luckywheel": "wheel"}.items():
        yield f"{meta}/Chests-icon_meta_chest_{name}", moved(players.closed_chest(kind), 3.8, 11.5, 0.47)
    for name, color in RARENESS.items():
        yield f"{meta}/Rareness-board_small_{name}", board(color)

    common = "bundles/atlases/newcommon"
    for name, color in (("easy", LEAF), ("medium", GLOW), ("danger", ROSE)):
        yield f"{common}/Icons-icon_power_{name}", badge(color, ICONS["zombie"])
    yield f"{common}/Icons-icon_murble", ICONS["murble"]
    for name in ("train", "lama"):
        yield f"{common}/Icons-icon_mode_{name}", ICONS[name]
    yield f"{common}/Icons-icon_multiply_insurance_mini", ICONS["shield"]
    for level, color in enumerate((RUST, STEEL, GLOW), 1):
        yield f"{common}/Badge-icon_badge_vip_{level}", colored(ICONS["vip"], {GLOW: color})

    for name, strokes in STICKERS.items():
        yield f"bundles/atlases/matchesscreen/Stickers-{name}", strokes

    for skin, looks in SKINS.items():
        yield f"bundles/atlases/specifics/skins/{skin}", moved(figure(*looks), 30, 30.5, 0.325)
        yield f"bundles/atlases/specifics/characters/{skin}", moved(head(*looks), 31, 23.5, 0.4)
        yield f"bundles/atlases/specifics/avatars/{skin}", moved(head(*looks), 31, 23.5, 0.4)
        yield f"bundles/atlases/specifics/owningcontext/icon_meta_{skin}", [dot(32, 32, 31, INK), dot(32, 32, 28, LILAC), *moved(head(*looks), 30, 28, 0.34)]
    yield "bundles/atlases/specifics/owningcontext/icon_meta_no_owner", badge(LILAC, ICONS["people"])
    for name, color in RARENESS.items():
        yield f"bundles/atlases/specifics/owningcontext/board_owning_big_{name}", board(color)

    yield "bundles/atlases/specifics/avatars/zombie", ICONS["zombie"]

    match = "bundles/atlases/commonpvp"
    for name, (_, icon) in EQUIPMENT.items():
        if name.startswith("perk"): yield f"{match}/Perks-icon_{name}_enabled", icon
    yield f"{match}/Perks-Bait_assist", ICONS["trap"]
    for reason, icon in (("zombie", "zombie"), ("electric", "energy"), ("fire", "rage"), ("trap", "trap")):
        yield f"{match}/Icons-dead_by_{reason}", ICONS[icon]

    for name, (color, icon) in EQUIPMENT.items():
        yield f"bundles/atlases/specifics/perks/Perks-icon_{name}", badge(color, icon)

    for name, icon in {1: "collector", 2: "trap", 3: "zombie", 4: "perk", 8: "star", 9: "trophy", 10: "murble", 11: "energy", 12: "heart", 13: "rage", 14: "bomb", 15: "up", 16: "cap"}.items():
        yield f"bundles/atlases/specifics/quests/icon_quest_{name}", ICONS[icon]

    for number_, icon in {"1": "shield", "2": "battle", "3": "perk", "6": "energy", "7": "heart", "8": "gun", "9": "bomb", "final": "star"}.items():
        yield f"bundles/atlases/arsenalscreen/icon_arsenal_feature_{number_}", ICONS[icon]
    for name, strokes in AIMS.items():
        yield f"bundles/atlases/arsenalscreen/AimType-{name}", strokes
    for name, strokes in DAMAGE.items():
        yield f"bundles/atlases/arsenalscreen/DamageType-{name}", strokes

    # Those that come in matches as they look there.
    looks = {"common": (players.GREEN, players.SPROUT), "skilled": (players.VIOLET, players.HORNS), "cop": (players.NAVY, players.BADGE), "pompel": (players.FIERY, players.FLAMES), "special": (players.SAND, players.PARCEL),
             "macdon": (players.CREAM, players.SCOOP), "pink": (players.CANDY, players.SPROUT), "soldier": (players.STONY, players.CRAG), "doctor": (players.AZURE, players.SPROUT), "sergeant": (players.NAVY, players.HORNS), "hand": (players.TAR, players.SPROUT)}
    for kind, (colors, crown) in looks.items():
        yield f"bundles/atlases/specifics/quests/icon_quest_zombie_{kind}", zombie(colors, crown)
    for name, icon in {"zombie": "zombie", "none": "quests", "collector": "collector", "trap": "trap", "rage": "rage", "upgrade": "up", "customize": "cap", "unlock": "lock", "rank": "level", "play": "battle", "first": "star",
                                "grave": "skull", "steal": "murble_gold", "win": "trophy", "youtube": "tv", "discord": "invite", "friend": "heart", "team": "people", "vip": "vip"}.items():
        yield f"bundles/atlases/specifics/quests/icon_quest_{name}", ICONS[icon]

    for number_, (colors, hat, place) in enumerate(AVATARS, 3):
        worn = moved(ICONS[hat], *place) if hat else []
        yield f"bundles/atlases/specifics/useravatarandflag/Avatars-icon_avatar_{number_}", moved(face(*colors), 4.5, 0, 0.86) + worn
    for country, strokes in FLAGS.items():
        yield f"bundles/atlases/specifics/useravatarandflag/Flags-icon_flag_{country}", slab(5, 11, 59, 53, 5, INK) + strokes
    yield "bundles/atlases/specifics/useravatarandflag/Flags-icon_flag_murble", moved(inked(*slab(8, 14, 56, 50, 3, TEAL)), 0, 0) + moved(ICONS["murble_gold"], 16, 16, 0.5)
    yield "bundles/uncompressed/videos/enemy", moved(enemy(), 32, 30, 0.32)

    rewards = "bundles/atlases/specifics/rewards"
    for feature, icon in {"quests": "quests", "champs": "trophy", "gamemodescreen": "flag", "arsenal": "helmet", "trainingbattle": "battle", "dailyloginreward": "gift", "squads": "people", "friends": "heart", "shop": "shop",
                          "offers": "star", "trophyroad": "up", "murblepass": "pass", "sharing": "invite", "adbattlebonus": "tv", "boosters": "potion", "highscores": "chain"}.items():
        yield f"{rewards}/img_trophyroad_{feature}", badge(GLOW, ICONS[icon])
    yield f"{rewards}/icon_universal_cards", ICONS["cards"]
    yield f"{rewards}/icon_reward_booster_1", ICONS["potion"]
    for factor in range(2, 11):
        yield f"{rewards}/icon_multiply_text_{factor}", number(f"x{factor}")
    for name, color in (COLORS | {"gradient": LILAC}).items():
        yield f"{rewards}/reward_board_{name}", board(color)

    series = "bundles/atlases/rewardseriesscreen"
    for name, color in {"darkblue": (64, 88, 170), "green": LEAF, "purple": VIOLET, "yellow": GLOW}.items():
        yield f"{series}/background_reward_{name}", glow(color)
    for name, color in RARENESS.items():
        yield f"{series}/art_reward_podium_{name}", podium(color)


def board(color):
    return slab(2, 2, 62, 62, 10, INK) + slab(4.5, 4.5, 59.5, 59.5, 8, color) + slab(8.5, 8.5, 55.5, 55.5, 5, mix(color, NIGHT, 0.6))


def glow(color):
    return [((32, 32), (32, 32), 31 - 3 * k, 31 - 3 * k, mix(color, WHITE, k / 14), 0.24, 1, 6) for k in range(9)]


def podium(color):
    dark = mix(color, INK, 0.45)
    return [((10, 14), (54, 14), 8, 8, INK), ((10, 14), (54, 14), 5.5, 5.5, dark), ((14, 24), (50, 24), 8, 8, INK), ((14, 24), (50, 24), 5.5, 5.5, color), ((16, 27), (48, 27), 2, 2, mix(color, WHITE, 0.6))]


def fitted(strokes):
    """Smaller, and in the middle, when its edge would be cut off."""
    ends = [(x, y, r) for start, end, r0, r1, *_ in strokes for (x, y), r in ((start, r0), (end, r1))]
    sides = [(min(end[axis] - end[2] for end in ends), max(end[axis] + end[2] for end in ends)) for axis in (0, 1)]
    if all(low >= -1 and high <= 65 for low, high in sides):
        return strokes
    scale = min(1, *(62 / (high - low) for low, high in sides))
    return moved(strokes, *(32 - (low + high) / 2 * scale for low, high in sides), scale)


def draw(picture):
    name, strokes = picture
    if "avatars" not in name:  # their frames are round
        strokes = fitted(strokes)
    Picture(64, 64, 4 if name.startswith(LARGE) else PIXELS).draw(strokes).write(CONTENT / f"{name}.png")


if __name__ == "__main__":
    wanted = [picture for picture in pictures() if len(sys.argv) < 2 or any(name in picture[0] for name in sys.argv[1:])]
    with Pool(4) as pool:
        pool.map(draw, wanted, 4)
