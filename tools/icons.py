"""The icons of all screens: strokes on a field of 64, upwards from its lower left corner. Each is its shape in INK, 3 wider,
then its colours, then one highlight."""

import math

from strokes import INK, moved

WHITE, CREAM, STEEL, LILAC, SHADE, NIGHT = (255, 255, 255), (255, 246, 200), (214, 210, 244), (179, 173, 224), (138, 133, 181), (51, 46, 92)
SKIN, LIGHT, BELLY, TEAL, LEAF = (104, 201, 181), (160, 230, 208), (226, 247, 225), (70, 160, 150), (104, 196, 124)
WATER, SKY = (150, 214, 250), (96, 148, 240)
GLOW, HONEY, BOOT, RUST, BROWN = (255, 214, 92), (226, 160, 44), (240, 128, 86), (190, 120, 84), (150, 92, 70)
ROSE, PINK, VIOLET, PLUM = (232, 84, 107), (250, 150, 164), (160, 108, 224), (112, 66, 180)


def dot(x, y, r, color):
    return (x, y), (x, y), r, r, color


def line(x, y, to_x, to_y, r, color, end=None):
    return (x, y), (to_x, to_y), r, end or r, color


def inked(*strokes):
    return [(a, b, r + 3, end + 3, INK) for a, b, r, end, _ in strokes] + list(strokes)


def around(n, draw):
    return [draw(math.sin(k * math.tau / n), math.cos(k * math.tau / n)) for k in range(n)]


def slab(left, low, right, high, r, color):
    """A box with round corners."""
    rows = max(1, math.ceil((high - low - 2 * r) / r * 2.5))
    return [line(left + r, low + r + (high - low - 2 * r) * k / rows, right - r, low + r + (high - low - 2 * r) * k / rows, r, color) for k in range(rows + 1)]


def orb(x, y, r, body, dark, light=WHITE):
    return inked(dot(x, y, r, dark)) + [dot(x, y + r * 0.09, r * 0.89, body), line(x - r * 0.43, y + r * 0.43, x - r * 0.17, y + r * 0.65, r * 0.2, light, r * 0.15), dot(x + r * 0.26, y - r * 0.35, r * 0.13, light)]


def face(skin, light, belly):
    return [dot(32, 30, 30, INK), dot(32, 30, 27, skin), line(16, 42, 22, 47, 5, light, 4), dot(34, 18, 14, belly), dot(25, 34, 10.5, INK), dot(43, 34, 10.5, INK), dot(25, 34, 8.2, WHITE), dot(43, 34, 8.2, WHITE),
            dot(27.5, 33.5, 4.6, INK), dot(45.5, 33.5, 4.6, INK), dot(25.8, 36, 1.8, WHITE), dot(43.8, 36, 1.8, WHITE), line(29, 20, 34, 17.5, 1.8, INK), line(34, 17.5, 41, 21, 1.8, INK)]


def portrait(skin, light, belly, *more):
    """A head for round frames: avatars of players and of what else can catch them."""
    return [dot(32, 26, 30, INK), dot(32, 26, 27.5, skin), line(18, 40, 23, 44, 5, light, 4), dot(34, 16, 14, belly), dot(27, 32, 9, INK), dot(43, 32, 9, INK),
            dot(27, 32, 7, WHITE), dot(43, 32, 7, WHITE), dot(29, 32, 3.8, INK), dot(45, 32, 3.8, INK), dot(30.5, 33.5, 1.3, WHITE), dot(46.5, 33.5, 1.3, WHITE),
            line(30, 17, 35, 15, 1.6, INK), line(35, 15, 41, 18, 1.6, INK), *more]


def sprouting(face):
    """The head a little smaller, with two drooping leaves on it: an enemy."""
    leaf = [(1 + 18 * t + 3 * t * t, 51 + 21 * t - 29 * t * t, 1.4 + 3.2 * math.sin(math.pi * t ** 0.85)) for t in (i / 12 for i in range(13))]
    return [line(32, 42, 32, 51, 2.6, INK)] + [line(32 + side * a, b, 32 + side * c, d, r + more, color, end + more) for more, color in ((2.3, INK), (0, (92, 180, 120)))
            for side in (-1, 1) for (a, b, r), (c, d, end) in zip(leaf, leaf[1:])] + [line(32 + side * 7, 55.8, 32 + side * 11, 55.8, 0.9, (150, 222, 150)) for side in (-1, 1)] \
        + [((6.4 + a * 0.8, b * 0.8), (6.4 + c * 0.8, d * 0.8), r * 0.8, end * 0.8, color) for (a, b), (c, d), r, end, color in face]


ICONS = {
    "murble": orb(32, 32, 23, SKIN, TEAL, BELLY), "murble_gold": orb(32, 32, 23, GLOW, HONEY, CREAM), "murble_super": orb(32, 32, 23, VIOLET, PLUM, WHITE),
    "trophy": inked(line(32, 10, 32, 24, 3, HONEY), line(21, 9, 43, 9, 2.5, HONEY), line(13, 46, 24, 31, 2, HONEY), line(51, 46, 40, 31, 2, HONEY),
                    line(32, 46, 32, 32, 17, GLOW, 9)) + [line(24, 49, 25, 38, 3, CREAM, 2.5)],
    "star": inked(*around(5, lambda x, y: line(32, 31, 32 + 22 * x, 31 + 22 * y, 12, GLOW, 2.5))) + [line(29, 44, 31, 37, 2.2, CREAM)],
    "heart": inked(line(22, 39, 32, 19, 10, ROSE, 4), line(42, 39, 32, 19, 10, ROSE, 4)) + [line(18, 43, 20, 46, 2.5, PINK)],
    "chest": inked(line(14, 16, 50, 16, 6, BROWN), line(14, 26, 50, 26, 6, BROWN), line(15, 40, 49, 40, 9, RUST)) + [line(7, 32, 57, 32, 1.8, INK)]
             + inked(line(32, 35, 32, 27, 4, GLOW)),
    "gift": inked(line(15, 16, 49, 16, 6, ROSE), line(15, 27, 49, 27, 6, ROSE), line(12, 38, 52, 38, 5, PINK), dot(25, 49, 4, GLOW), dot(39, 49, 4, GLOW))
            + [line(32, 12, 32, 41, 4, GLOW)],
    "battle": inked(line(16, 16, 51, 51, 3.5, WHITE, 2), line(48, 16, 13, 51, 3.5, WHITE, 2), line(12, 25, 25, 12, 2.8, GLOW), line(52, 25, 39, 12, 2.8, GLOW)),
    "flag": inked(line(18, 8, 18, 56, 2, LILAC), line(24, 48, 46, 44, 5, BOOT), line(24, 38, 46, 34, 5, BOOT)) + [line(24, 43, 46, 39, 5, BOOT)],
    "shop": inked(line(15, 16, 49, 16, 6, BELLY), line(15, 29, 49, 29, 6, BELLY), *[line(14 + 9 * k, 48, 14 + 9 * k, 40, 4.5, (ROSE, WHITE)[k % 2]) for k in range(5)])
            + [line(32, 11, 32, 22, 5, PLUM)],
    "people": inked(dot(21, 43, 8, LILAC), line(12, 17, 28, 17, 8, LILAC)) + inked(dot(42, 41, 8, WHITE), line(34, 14, 50, 14, 8, WHITE), line(42, 16, 42, 22, 9, WHITE)),
    "lock": [dot(32, 42, 15, LILAC), dot(32, 42, 8, NIGHT), line(20, 19, 44, 19, 9, LILAC), line(20, 27, 44, 27, 9, LILAC), line(32, 26, 32, 19, 3, NIGHT)],
    "clock": [dot(32, 32, 25, LILAC), dot(32, 32, 19.5, NIGHT), line(32, 32, 32, 44, 2.8, WHITE), line(32, 32, 40, 27, 2.8, WHITE)],
    "gear": around(8, lambda x, y: line(32, 32, 32 + 23 * x, 32 + 23 * y, 8, LILAC, 4.5)) + [dot(32, 32, 18, LILAC), dot(32, 32, 8, NIGHT)],
    "check": [line(14, 32, 27, 19, 6, WHITE), line(27, 19, 50, 46, 6, WHITE)], "cross": [line(18, 18, 46, 46, 6, WHITE), line(18, 46, 46, 18, 6, WHITE)],
    "back": [line(40, 50, 22, 32, 6, WHITE), line(22, 32, 40, 14, 6, WHITE)], "plus": [line(32, 16, 32, 48, 6, WHITE), line(16, 32, 48, 32, 6, WHITE)],
    "face_mint": face(SKIN, (200, 244, 226), BELLY), "face_pink": face(PINK, (255, 208, 216), (255, 236, 236)),
    "vip": inked(line(14, 18, 50, 18, 4, GLOW), line(14, 24, 12, 44, 4.5, GLOW, 2), line(32, 24, 32, 50, 6, GLOW, 2), line(50, 24, 52, 44, 4.5, GLOW, 2), line(20, 26, 44, 26, 6, GLOW)) + [dot(32, 25, 3.4, ROSE), dot(20, 23, 2.4, CREAM), dot(44, 23, 2.4, CREAM)],
    "dice": inked(*slab(12, 12, 52, 52, 8, WHITE)) + [dot(x, y, 4.4, INK) for x, y in ((22, 42), (42, 42), (32, 32), (22, 22), (42, 22))],
    "pen": inked(line(22, 22, 46, 46, 7, GLOW), line(50, 50, 53, 53, 6.4, ROSE), line(20, 20, 12, 12, 6, CREAM, 1.4)) + [line(14, 14, 12, 12, 2.4, INK, 1.4)],
    "copy": inked(*slab(24, 20, 54, 56, 4, LILAC)) + inked(*slab(10, 8, 40, 44, 4, WHITE)) + [line(17, y, 33, y, 1.8, LILAC) for y in (34, 26, 18)],
    "share": [line(20, 32, 44, 48, 3.4, WHITE), line(20, 32, 44, 16, 3.4, WHITE)] + inked(dot(18, 32, 8, GLOW), dot(46, 49, 8, SKIN), dot(46, 15, 8, SKY)),
    "unlock": [line(*part, 4, LILAC) for part in ((20, 30, 20, 46), (20, 46, 25, 53), (25, 53, 33, 54), (33, 54, 39, 48), (39, 48, 39, 44))] + [line(20, 14, 44, 14, 8, LILAC), line(20, 24, 44, 24, 8, LILAC), line(32, 22, 32, 15, 3, NIGHT)],
    "menu": [line(16, 46, 48, 46, 4.6, WHITE), line(16, 32, 48, 32, 4.6, WHITE), line(16, 18, 48, 18, 4.6, WHITE)],
    "helmet": inked(line(32, 30, 32, 34, 20, SKY), line(14, 22, 50, 22, 5, SKY), line(32, 50, 32, 58, 4, ROSE, 5)) + [line(20, 38, 25, 46, 4, (170, 200, 255), 3), line(22, 24, 46, 24, 7.5, INK), line(24, 25, 44, 25, 4.4, GLOW), dot(25, 26, 1.6, WHITE)],
    "quests": inked(*slab(11, 6, 53, 54, 5, CREAM)) + inked(line(25, 54, 39, 54, 4, BOOT))
              + [part for y in (41, 28, 15) for part in (line(18, y, 21, y - 3.5, 2.2, LEAF), line(21, y - 3.5, 26, y + 3, 2.2, LEAF), line(33, y, 46, y, 2, SHADE))],
    "invite": inked(*slab(5, 12, 59, 50, 4, STEEL)) + [line(8, 46, 32, 27, 1.6, INK), line(56, 46, 32, 27, 1.6, INK)] + inked(line(26.5, 35, 32, 27, 5.2, ROSE, 2.2), line(37.5, 35, 32, 27, 5.2, ROSE, 2.2)) + [line(24.5, 37, 26, 38.5, 1.4, PINK)],
    "tv": inked(line(32, 46, 22, 59, 1.4, STEEL), line(32, 46, 42, 59, 1.4, STEEL), *slab(6, 8, 58, 47, 6, BOOT)) + slab(10, 12, 43, 43, 5, INK) + slab(12.5, 14.5, 40.5, 40.5, 4, WATER)
          + [line(22, 21, 22, 34, 2.2, WHITE), line(22, 34, 33, 27.5, 2.2, WHITE), line(22, 21, 33, 27.5, 2.2, WHITE), dot(26, 27.5, 3.6, WHITE), line(15, 37, 19, 37, 1.2, WHITE), dot(50.5, 36, 3, CREAM), dot(50.5, 27, 3, CREAM), line(47.5, 16, 53.5, 16, 1.2, RUST)],
    "cap": inked(line(30, 30, 30, 34, 18, ROSE), line(14, 22, 54, 20, 4.5, ROSE), dot(30, 54, 3, GLOW)) + [line(18, 36, 22, 42, 3.5, PINK, 3), line(16, 23, 53, 21, 2.6, PLUM), dot(34, 35, 7, CREAM), dot(34, 35, 3.4, GLOW)],
    "finger": inked(line(22, 46, 30, 26, 5.6, CREAM, 6), line(30, 22, 42, 26, 10, CREAM, 9), line(34, 12, 42, 14, 8, CREAM), line(38, 32, 41, 28, 5, CREAM), line(46, 30, 48, 25, 4.6, CREAM)) + [line(33, 8, 45, 10, 5, SKY, 5), line(37, 32, 38, 27, 1.2, INK), line(44, 31, 45, 26, 1.2, INK)],
    "energy": inked(line(37, 56, 22, 32, 6, GLOW, 5), line(22, 31, 42, 33, 5, GLOW), line(42, 32, 27, 8, 5, GLOW, 1.5)) + [line(36, 54, 27, 39, 2, CREAM)],
    "level": inked(*around(6, lambda x, y: line(32, 32, 32 + 17 * x, 32 + 17 * y, 13, SKIN, 9))) + around(6, lambda x, y: line(32, 33, 32 + 14 * x, 33 + 14 * y, 11, LIGHT, 8)),
    "sound": inked(line(24, 16, 24, 46, 2.4, STEEL), line(48, 22, 48, 52, 2.4, STEEL), line(24, 46, 48, 52, 4, STEEL), line(15, 14, 19, 15, 6.5, STEEL), line(39, 20, 43, 21, 6.5, STEEL)),
    "sound_off": inked(line(24, 16, 24, 46, 2.4, SHADE), line(48, 22, 48, 52, 2.4, SHADE), line(24, 46, 48, 52, 4, SHADE), line(15, 14, 19, 15, 6.5, SHADE), line(39, 20, 43, 21, 6.5, SHADE)) + inked(line(12, 52, 54, 12, 2.6, ROSE)),
    "shield": inked(*slab(12, 30, 52, 54, 5, SKIN), line(32, 34, 32, 15, 19, SKIN, 4)) + [line(42, 46, 42, 38, 6, TEAL, 6), line(39, 34, 33, 15, 10, TEAL, 2), line(22, 34, 29, 27, 3.6, WHITE), line(29, 27, 43, 43, 3.6, WHITE)],
    "globe": inked(dot(32, 32, 22, SKY)) + [line(20, 40, 28, 42, 7, LEAF, 5), line(24, 30, 26, 22, 5, LEAF, 3), line(42, 36, 44, 26, 6, LEAF, 5), dot(40, 46, 3.4, LEAF), line(18, 44, 21, 47, 2, WHITE)],
    "wrench": inked(line(18, 18, 40, 40, 5, STEEL), line(40, 40, 38, 52, 4.6, STEEL), line(40, 40, 52, 38, 4.6, STEEL)) + [dot(18, 18, 2.2, INK)],
    "touch": inked(*slab(3, 15, 61, 49, 5, STEEL)) + slab(9, 18.5, 55, 45.5, 2.4, (72, 60, 124)) + [dot(18, 27, 6.4, (120, 104, 190)), dot(20, 29, 3, WHITE), dot(46, 27, 6.4, BOOT), dot(46, 27, 2.8, GLOW),
              dot(32, 34, 5.4, INK), dot(32, 34, 4, SKIN), line(12, 42, 18, 42, 1.1, WHITE), dot(58, 32, 1.3, SHADE)],
    "keys": inked(*slab(2, 12, 40, 36, 4, STEEL)) + [line(x, y, x + 2.6, y, 2, INK) for y in (30, 24) for x in (7, 14.4, 21.8, 29.2)] + [line(12, 17.6, 28, 17.6, 1.8, INK)]
             + inked(line(52, 22, 52, 33, 8.4, WHITE)) + [line(52, 31, 52, 41, 1, INK), line(43.6, 30, 60.4, 30, 0.9, INK), line(52, 45, 48, 54, 1.3, INK)],
    "pad": inked(line(18, 22, 22, 40, 9, STEEL, 10), line(46, 22, 42, 40, 9, STEEL, 10), line(22, 38, 42, 38, 11, STEEL)) + [line(16, 38, 26, 38, 2.2, INK), line(21, 33, 21, 43, 2.2, INK), dot(40, 42, 2.4, INK), dot(46, 37, 2.4, INK), dot(40, 32, 2.4, INK), dot(34, 37, 2.4, INK)],
    "face_blue": portrait(WATER, (206, 238, 255), (240, 250, 255)), "face_violet": portrait((172, 130, 226), (206, 176, 244), (232, 220, 250)),
    "zombie": sprouting(portrait((150, 204, 72), (186, 226, 120), (214, 240, 170))),
    "skull": inked(dot(32, 36, 17, WHITE), line(26, 18, 38, 18, 6, WHITE))
             + [dot(25, 35, 5, INK), dot(39, 35, 5, INK), line(32, 27, 32, 28, 2, INK), line(28, 18, 28, 13, 1.3, INK), line(36, 18, 36, 13, 1.3, INK)],
    "tip": [line(8, 8, 32, 48, 6, WHITE), line(56, 8, 32, 48, 6, WHITE), line(8, 8, 56, 8, 6, WHITE), line(32, 36, 32, 16, 12, WHITE, 16)],
    "rage": inked(line(32, 10, 32, 20, 15, BOOT, 15), line(32, 24, 36, 52, 14, BOOT, 2), line(20, 22, 16, 40, 8, BOOT, 2), line(44, 22, 50, 38, 7, BOOT, 2))
            + [dot(32, 18, 9, GLOW), line(32, 20, 34, 36, 8, GLOW, 1.5), dot(32, 14, 4.5, CREAM)],
    "drop": inked(dot(32, 24, 16, WATER), line(32, 28, 32, 54, 14, WATER, 1.5)) + [line(23, 26, 25, 32, 3, WHITE, 2)],
    "perk": inked(dot(32, 32, 21, VIOLET)) + [dot(32, 33, 18, (184, 140, 240)), line(22, 40, 28, 45, 4, (226, 206, 255), 3), dot(40, 24, 2.6, (226, 206, 255)),
            dot(32, 32, 7, WHITE), line(32, 32, 44, 44, 2.4, WHITE), line(32, 32, 20, 20, 2.4, WHITE)],
    "gun": inked(line(14, 30, 46, 38, 7, BOOT, 6), line(22, 28, 20, 16, 5, BOOT, 4)) + [line(46, 38, 56, 40.5, 3.6, INK), line(46, 38, 55, 40.3, 2, GLOW), dot(30, 34, 4, WATER)],
    "collector": inked(line(14, 46, 50, 46, 5, LILAC), line(20, 40, 32, 24, 7, LILAC, 5), line(44, 40, 32, 24, 7, LILAC, 5), line(32, 24, 32, 12, 4.5, LILAC)) + [line(18, 46, 46, 46, 2.4, NIGHT)],
    "lama": inked(line(20, 14, 20, 26, 3, WHITE), line(40, 14, 40, 26, 3, WHITE), line(20, 28, 40, 28, 9, WHITE), line(42, 30, 46, 48, 5, WHITE), dot(49, 49, 5.5, WHITE), line(44, 54, 44, 58, 2, WHITE, 1))
            + [dot(50, 50, 1.6, INK), line(16, 30, 40, 30, 5, PINK)],
    "train": inked(line(14, 24, 48, 24, 8, BOOT), line(16, 40, 20, 40, 8, BOOT), line(44, 34, 44, 46, 4, STEEL, 5)) + [line(14, 42, 21, 42, 4, WATER), line(14, 18, 50, 18, 2, GLOW)]
             + inked(dot(17, 12, 6, LILAC), dot(33, 12, 6, LILAC), dot(49, 12, 6, LILAC)) + [dot(x, 12, 2, INK) for x in (17, 33, 49)],
    "mouse": inked(line(32, 22, 32, 42, 15, WHITE)) + [line(32, 38, 32, 57, 1.4, INK), line(17, 38, 47, 38, 1.2, INK)],
    "unplugged": inked(line(9, 20, 24, 26, 6, STEEL), line(40, 38, 55, 44, 6, STEEL), line(22, 34, 30, 37, 2, STEEL), line(25, 24, 33, 27, 2, STEEL)) + [line(24, 46, 28, 52, 2.4, ROSE), line(36, 18, 40, 12, 2.4, ROSE), line(33, 48, 34, 55, 2.4, ROSE), line(30, 16, 30, 9, 2.4, ROSE)],
    "disc": [dot(32, 32, 32, WHITE)],
    "chain": inked(*[line(x - 6, y, x + 6, y, 7, STEEL) for x, y in ((18, 22), (46, 42))]) + [line(x - 6, y, x + 6, y, 3.4, INK) for x, y in ((18, 22), (46, 42))]
             + inked(line(26, 27, 38, 37, 3.6, GLOW)),
    "safe": inked(*slab(8, 10, 56, 54, 6, SKY)) + slab(14, 16, 50, 48, 4, (70, 110, 200)) + inked(dot(32, 32, 8, STEEL)) + [line(32, 32, 32, 38, 2, INK), line(18, 24, 18, 40, 2.2, STEEL)],
    "puddle": inked(line(16, 18, 48, 18, 9, WATER), line(24, 24, 40, 24, 9, WATER)) + [line(18, 20, 26, 23, 2.4, WHITE)] + inked(dot(32, 42, 6, WATER), line(32, 43, 32, 54, 5.4, WATER, 1)),
    "frost": [line(32 - 23 * x, 32 - 23 * y, 32 + 23 * x, 32 + 23 * y, r, color) for r, color in ((6, INK), (3, WATER)) for x, y in ((0, 1), (0.866, 0.5), (0.866, -0.5))]
             + [line(32 + 13 * x, 32 + 13 * y, 32 + 20 * x + 6 * side * y, 32 + 20 * y - 6 * side * x, 2.2, WATER) for side in (-1, 1) for x, y in around(6, lambda x, y: (x, y))] + [dot(32, 32, 5, WHITE)],
    "bomb": inked(dot(30, 27, 18, SKY), line(40, 42, 44, 47, 5, STEEL), line(46, 50, 52, 55, 1.6, CREAM)) + [line(19, 34, 24, 39, 3.4, WHITE, 2.6), dot(53, 56, 3.4, BOOT)],
    "icicle": inked(line(32, 50, 32, 12, 11, WATER, 2), line(18, 52, 46, 52, 5, (206, 238, 255))) + [line(28, 46, 30, 26, 2.4, WHITE, 1.2)],
    "blizzard": inked(*[line(14 + 4 * k, 46 - 11 * k, 50 - 6 * k, 46 - 11 * k, 4, (WATER, (206, 238, 255), WATER)[k]) for k in range(3)]) + [dot(x, y, 2.4, WHITE) for x, y in ((12, 34), (54, 36), (46, 14), (18, 14))],
    "trap": inked(line(12, 16, 52, 16, 5, SHADE), *[line(16 + 8 * k, 22, 16 + 8 * k, 38, 4, STEEL, 0.6) for k in range(5)]),
    "up": inked(line(32, 12, 32, 42, 7, LEAF), line(16, 32, 32, 50, 7, LEAF), line(48, 32, 32, 50, 7, LEAF)) + [line(21, 36, 30, 46, 2, WHITE)],
    "cards": [part for turn, color in ((-9, LILAC), (0, SKY), (9, VIOLET)) for part in inked(*slab(18 + turn, 12 - abs(turn) / 3, 46 + turn, 50 - abs(turn) / 3, 5, color))]
             + around(5, lambda x, y: line(41, 28, 41 + 8 * x, 28 + 8 * y, 4, WHITE, 1)),
    "potion": inked(line(32, 22, 32, 24, 17, VIOLET), line(32, 40, 32, 52, 6, VIOLET), line(25, 54, 39, 54, 3, HONEY)) + [line(21, 20, 43, 20, 9, PINK), line(21, 30, 25, 34, 2.6, WHITE), dot(36, 26, 2.4, WHITE)],
    "name": inked(*slab(4, 18, 60, 46, 8, GLOW)) + [line(a, b, c, d, 2.4, INK) for a, b, c, d in ((14, 26, 19, 38), (19, 38, 24, 26), (16, 30, 22, 30), (31, 26, 31, 38), (31, 32, 37, 29), (37, 29, 31, 26), (31, 38, 36, 36), (36, 36, 31, 32),
             (50, 37, 45, 36), (45, 36, 44, 29), (44, 29, 50, 27))],
    "pass": inked(*slab(6, 16, 58, 48, 6, VIOLET)) + [dot(x, 32, 6, INK) for x in (6, 58)] + around(5, lambda x, y: line(32, 32, 32 + 12 * x, 32 + 12 * y, 6, GLOW, 1.2)),
    "wheel": inked(dot(32, 32, 23, WHITE)) + [line(32, 32, 32 + 18 * math.cos(k * math.tau / 8), 32 + 18 * math.sin(k * math.tau / 8), 1, (ROSE, GLOW, SKIN, SKY)[k % 4], 6.4) for k in range(8)] + inked(dot(32, 32, 4, GLOW)),
    "battlepoint": inked(*around(6, lambda x, y: line(32, 32, 32 + 15 * x, 32 + 15 * y, 12, VIOLET, 8))) + around(5, lambda x, y: line(32, 32, 32 + 14 * x, 32 + 14 * y, 7, WHITE, 1.4)),
}
# Whom one meets on the screen of one's defeat: he has just come out of the ground.
ICONS["risen"] = moved(ICONS["zombie"], 5.8, 11, 0.82) + inked(*[dot(x, y, r, (106, 84, 150)) for x, y, r in ((11, 9, 5), (53, 9, 5), (21, 9, 6), (43, 9, 6), (32, 8, 5))]) \
    + [line(x, 12, x + 4, 13, 1.3, LILAC) for x in (18, 40)]
ICONS["mouse_right"] = ICONS["mouse"] + [line(x, 41.8, x, 42 + math.sqrt(154 - (x - 32) ** 2), 2.6, ROSE) for x in (36, 38, 40, 42, 44)]
ICONS["boosters"] = [stroke for x, y in ((4, 20), (26, 20), (15, 2)) for stroke in moved(ICONS["potion"], x, y, 0.56)]
