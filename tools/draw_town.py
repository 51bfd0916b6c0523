#!/usr/bin/env python3
"""Draws the trophy road: the houses, their lit windows, what stands in front of them, and the people who live there.
Names as arguments draw only what is called so."""

import math
import sys
from multiprocessing import Pool
from pathlib import Path

from draw_characters import BOOT_SIDE, EYE, EYE_SHUT, LEAF, MOUTH, SHADOW, TEETH, WHITE
from icons import BROWN, CREAM, GLOW, HONEY, ICONS, INK, LILAC, NIGHT, PINK, PLUM, ROSE, RUST, SKY, STEEL, TEAL, VIOLET, dot, inked, line, slab
from skeletons import Rig, write
from strokes import Picture, colored, moved

CONTENT = Path(__file__).parent.parent / "content/bundles"
ATLAS = CONTENT / "atlases/trophyroadscreen"
WIDTH, HEIGHT, PIXELS = 300, 330, 1.4

SAND, DUSK, MOSS, CLAY, ICE, SLATE = (232, 198, 160), (156, 132, 200), (124, 182, 150), (214, 142, 120), (160, 196, 232), (132, 128, 176)


def mix(a, b, share):
    return tuple(round(p + (q - p) * share) for p, q in zip(a, b))


def block(left, low, right, high, r, color):
    """A wall in its outline, with a shadow on its right."""
    dark = mix(color, NIGHT, 0.28)
    return slab(left - 4, low - 4, right + 4, high + 4, r + 4, INK) + slab(left, low, right, high, r, dark) + slab(left, low, right - 16, high, r, color)


def tiers(left, right, low, color, count=3, slope=26):
    """A roof of thick rolls, each shorter than the one below."""
    rolls = [(left - 12 + slope * i, right + 12 - slope * i, low + 21 * i) for i in range(count)]
    return [stroke for a, b, y in rolls for stroke in inked(line(a, y, b, y, 14, mix(color, NIGHT, 0.25)))[:1]] \
        + [stroke for a, b, y in rolls for stroke in (line(a, y, b, y, 13, mix(color, NIGHT, 0.25)), line(a, y + 2, b, y + 2, 11, color), line(a + 4, y + 7, a + 26, y + 7, 2.4, mix(color, WHITE, 0.45)))]


def cornice(left, right, low, color):
    """A flat roof with a parapet."""
    return inked(line(left - 10, low, right + 10, low, 10, mix(color, NIGHT, 0.2))) + [line(left - 8, low + 2, right + 8, low + 2, 7, color)] \
        + [stroke for x in (left + 4, (left + right) / 2, right - 4) for stroke in inked(line(x, low + 15, x, low + 20, 8, color))]


def dome(left, right, low, color):
    middle, r = (left + right) / 2, (right - left) / 2 - 8
    return [((middle, low), (middle, low), r + 4, r + 4, INK), ((middle, low), (middle, low), r, r, mix(color, NIGHT, 0.25)), dot(middle - 5, low + 5, r - 8, color), line(middle - r * 0.5, low + r * 0.45, middle - r * 0.2, low + r * 0.7, 5, mix(color, WHITE, 0.5))] \
        + inked(line(left - 8, low, right + 8, low, 9, mix(color, NIGHT, 0.3))) + inked(line(middle, low + r, middle, low + r + 22, 3, STEEL), dot(middle, low + r + 28, 6, GLOW))


DUMBBELL = inked(line(18, 32, 46, 32, 3.4, STEEL), line(15, 22, 15, 42, 6, ROSE), line(49, 22, 49, 42, 6, ROSE))
GEM = inked(line(20, 40, 44, 40, 7, SKY), line(32, 40, 32, 18, 13, SKY, 3)) + [line(24, 44, 30, 44, 2.4, WHITE)]
COIN = inked(dot(32, 32, 20, HONEY)) + [dot(32, 33, 16, GLOW), line(32, 24, 32, 42, 3.4, HONEY)]
THUMB = inked(line(24, 30, 44, 30, 10, PINK), line(26, 22, 24, 10, 5, PINK), line(50, 24, 50, 38, 5, SKY))

# type: wall, roof, kind of roof, width, height of the walls, sign
HOUSES = {
    "Common1": (SAND, ROSE, tiers, 176, 150, None), "Common2": (ICE, PLUM, tiers, 196, 170, None), "Common3": (MOSS, RUST, tiers, 164, 190, None), "Common4": (CLAY, TEAL, tiers, 210, 150, None),
    "ShopCustomization": (DUSK, ROSE, cornice, 214, 170, ICONS["cap"]), "VudovazShop": (SAND, TEAL, dome, 204, 140, ICONS["murble"]),
    "Gym1": (CLAY, SKY, cornice, 220, 160, DUMBBELL), "Gym2": (ICE, RUST, cornice, 220, 190, DUMBBELL), "JewelryShop": (DUSK, SKY, dome, 196, 150, GEM),
    "Bunker1": (SLATE, MOSS, dome, 226, 90, ICONS["shield"]), "Bunker2": (SLATE, RUST, dome, 236, 100, ICONS["shield"]),
    "Bank1": (SAND, HONEY, cornice, 226, 170, COIN), "Bank2": (LILAC, HONEY, dome, 216, 160, COIN), "SpecialDislike": (ROSE, PLUM, tiers, 200, 180, THUMB),
}


def windows(width, height, has_sign):
    """Their lower left corners; a door is none of them."""
    left, right = WIDTH / 2 - width / 2, WIDTH / 2 + width / 2
    rows = [40] + ([110] if height >= 140 else [])
    return [(x, y) for y in rows for x in (left + 18, right - 54)] + ([] if has_sign or height < 140 else [(WIDTH / 2 - 18, 110)])


def house(name):
    wall, roof, kind, width, height, sign = HOUSES[name]
    left, right = WIDTH / 2 - width / 2, WIDTH / 2 + width / 2
    top = kind(left, right, 8 + height + 4, roof)
    strokes = (top if kind is dome else []) + block(left, 8, right, 8 + height, 12, wall)
    strokes += [line(x, y, x + 14, y, 2, mix(wall, NIGHT, 0.16)) for x, y in ((left + 16, 28), (right - 46, 24), (left + 64, 96), (right - 60, 100), (left + 30, height - 6))]
    strokes += slab(left + 2, 8, right - 2, 26, 7, mix(wall, NIGHT, 0.42))
    strokes += top[6:] if kind is dome else top  # a dome rises from behind
    middle = WIDTH / 2
    strokes += inked(line(middle, 22, middle, 58, 20, BROWN)) + [line(middle, 22, middle, 58, 15, RUST), dot(middle + 9, 40, 3, GLOW)]
    for x, y in windows(width, height, sign):
        strokes += slab(x - 4, y - 4, x + 40, y + 46, 10, INK) + slab(x, y, x + 36, y + 42, 7, (70, 62, 120)) + [line(x + 18, y, x + 18, y + 42, 2, INK), line(x, y + 22, x + 36, y + 22, 2, INK)]
        strokes += inked(line(x - 2, y - 6, x + 38, y - 6, 3, mix(wall, WHITE, 0.35)))
    if sign:
        strokes += [dot(middle, 118, 35, INK), dot(middle, 118, 31, mix(roof, NIGHT, 0.5)), *moved(sign, middle - 27, 91, 0.84)]
    return strokes


def lights(name):
    """What shines when people live there again."""
    _, _, _, width, height, sign = HOUSES[name]
    strokes = []
    for x, y in windows(width, height, sign):
        strokes += [((x + 18, y + 21), (x + 18, y + 21), 34, 34, GLOW, 0.2, 1, 56)]
    for x, y in windows(width, height, sign):
        strokes += slab(x, y, x + 36, y + 42, 7, HONEY) + slab(x, y + 8, x + 36, y + 42, 7, GLOW) + [line(x + 6, y + 34, x + 12, y + 36, 3, CREAM), line(x + 18, y, x + 18, y + 42, 2, INK), line(x, y + 22, x + 36, y + 22, 2, INK)]
    return strokes


def podium():
    """Where a reward stands: 150 wide."""
    disc = lambda y, r, color: ((75, y), (75, y), r, r, color, 1, 0.36, 1)
    return [disc(28, 72, INK), disc(29, 68, PLUM), disc(35, 68, VIOLET), disc(36, 72, INK), disc(36, 68, HONEY), disc(37, 62, (122, 100, 196)), ((75, 37), (75, 37), 40, 40, (186, 168, 240), 0.9, 0.36, 30)]


def street():
    """Pavement and cobbles, which repeat after 320."""
    strokes = [line(-20, y, 340, y, 14, (62, 52, 112)) for y in range(0, 200, 12)]
    for row in range(7):
        y, high = 178 - row * 27, 11
        for k in range(-1, 6):
            x = k * 64 + (32 if row % 2 else 0)
            shade = (74 + (k * 7 + row * 5) % 3 * 5, 64 + (k * 7 + row * 5) % 3 * 4, 130 + (k * 7 + row * 5) % 3 * 6)
            if k in (-1, 5): shade = (74 + (4 * 7 + row * 5) % 3 * 5, 64 + (4 * 7 + row * 5) % 3 * 4, 130 + (4 * 7 + row * 5) % 3 * 6)
            strokes += [line(x + 12, y, x + 52, y, high, shade), line(x + 12, y + 6, x + 26, y + 6, 1.8, mix(shade, WHITE, 0.16))]
    return strokes + [line(-20, 206, 340, 206, 13, INK), line(-20, 207, 340, 207, 10, (122, 104, 176)), line(-20, 212, 340, 212, 4, (150, 132, 204))]


CITIES = {  # sky above and below, the ground, and who stands there
    "Springfeel": ((60, 52, 120), (196, 120, 170), (92, 76, 150), ("Common1", "VudovazShop", "Gym1")), "GoddamnCity": ((36, 44, 96), (84, 120, 190), (60, 66, 130), ("Bank2", "JewelryShop", "Common3")),
    "TwinPigs": ((40, 66, 92), (120, 190, 160), (60, 104, 110), ("Common4", "Bunker1", "Common2")), "Wicecity": ((70, 40, 110), (250, 140, 120), (120, 70, 130), ("JewelryShop", "Bank1", "ShopCustomization")),
    "SilentHell": ((44, 26, 60), (170, 60, 84), (70, 40, 76), ("SpecialDislike", "Bunker2", "Common3")), "Default": ((40, 36, 80), (90, 80, 140), (58, 52, 104), ("Common1", "Common2", "Common3"))}


def city(name):
    """Its card on the map: 300 wide and 470 high."""
    above, below, ground, houses = CITIES[name]
    picture = Picture(300, 470, 1.2)
    for row in range(picture.height):
        share = row / picture.height
        picture.rows[row] = [(*mix(above, below, min(1, share * 1.5)), 1.0)] * picture.width
    strokes = [dot(220, 390, 44, mix(below, CREAM, 0.7)), dot(206, 402, 7, mix(below, CREAM, 0.5)), dot(236, 378, 10, mix(below, CREAM, 0.5))]
    strokes += [dot(x, y, r, WHITE) for x, y, r in ((40, 430, 2), (96, 400, 1.4), (140, 446, 2.2), (60, 350, 1.4), (280, 450, 1.6))]
    for kind, x, y, scale in ((houses[1], 110, 120, 0.74), (houses[2], -50, 86, 0.72), (houses[0], 60, 20, 0.92)):
        strokes += [line(-40, y - 20, 340, y - 20, 40, mix(ground, below, (y - 20) / 200))] + moved(house(kind), x, y - 4, scale) + [stroke for stroke in moved(lights(kind), x, y - 4, scale) if len(stroke) == 5]
    return picture.draw(strokes + [line(-40, 4, 340, 4, 22, ground)])


def fog(edge):
    """The mist over what the player hasn't reached: its edge, 300 wide, or the rest. It hangs over street and roofs, below the moon, and is 720 high."""
    picture = Picture(150, 360)
    soft = lambda share: share * share * (3 - 2 * share)
    for row in range(picture.height):
        y = row / picture.height
        begin = 52 + 26 * math.sin(y * 9.5) + 16 * math.sin(y * 23 + 1.3) + 9 * math.sin(y * 41 + 0.4) if edge else -99
        for x in range(picture.width):
            picture.rows[row][x] = (74, 60, 128, soft(min(1, max(0, (y - 0.3) / 0.27))) * soft(min(1, max(0, (x - begin + 50) / 90))))
    return picture


def lamp():
    """It is lit when the player comes: 60 wide."""
    return inked(line(30, 8, 30, 130, 4, SLATE), line(18, 8, 42, 8, 6, SLATE), line(22, 132, 38, 132, 4, SLATE)) + inked(dot(30, 156, 17, (98, 90, 150))) + inked(line(22, 178, 38, 178, 4, SLATE)) + [line(22, 162, 26, 166, 3, LILAC)]


def sleeper():
    """Who has done all quests of a tab: 300 by 220."""
    pillow = inked(line(50, 36, 250, 36, 30, LILAC)) + [line(44, 46, 250, 48, 17, mix(LILAC, WHITE, 0.5)), line(40, 24, 34, 14, 5, PLUM), line(260, 24, 268, 14, 5, PLUM)]
    body = inked(dot(150, 96, 66, TEAL)) + [dot(146, 102, 58, mix(TEAL, WHITE, 0.12)), line(104, 122, 116, 138, 10, mix(TEAL, WHITE, 0.7), 7), dot(158, 72, 30, mix(TEAL, WHITE, 0.3))]
    lids = [stroke for x in (126, 172) for stroke in (line(x - 13, 98, x - 5, 91, 3.4, INK), line(x - 5, 91, x + 5, 91, 3.4, INK), line(x + 5, 91, x + 13, 98, 3.4, INK))]
    mouth = [dot(150, 66, 8, INK), dot(150, 65, 5, ROSE)]
    cap = inked(line(108, 148, 190, 150, 15, VIOLET), line(150, 162, 214, 166, 15, VIOLET, 9), line(214, 166, 236, 130, 9, VIOLET, 6)) + inked(dot(238, 120, 11, GLOW)) + inked(line(102, 142, 196, 144, 7, CREAM))
    breath = [stroke for x, y, size in ((252, 168, 9), (272, 192, 12)) for a, b, c, d in ((-1, 1, 1, 1), (1, 1, -1, -1), (-1, -1, 1, -1))
              for stroke in (line(x + a * size, y + b * size, x + c * size, y + d * size, 3.2, CREAM),)]
    return pillow + body + lids + mouth + cap + breath


PEOPLE = {  # skin, hair, clothes
    "girl_1": ((250, 196, 160), RUST, ROSE), "girl_2": ((150, 104, 84), INK, GLOW), "girl_3": ((255, 214, 180), HONEY, TEAL), "girl_4": ((222, 160, 122), VIOLET, SKY),
    "man_1": ((255, 206, 170), BROWN, SKY), "man_2": ((140, 96, 78), (70, 50, 60), TEAL), "man_3": ((240, 180, 140), STEEL, RUST), "man_4": ((250, 200, 160), (60, 60, 100), VIOLET)}
BEWITCHED, MOSSY = (150, 204, 72), (104, 150, 60)


def torso(skin, clothes):
    return [((0, -34), (0, -14), 33, 30, INK), ((0, -34), (0, -14), 29, 26, clothes), ((-12, -22), (-10, -38), 4, 4, mix(clothes, WHITE, 0.35)),
            ((0, 24), (0, 26), 40, 40, INK), ((0, 24), (0, 26), 36, 36, skin), ((-18, 40), (-10, 46), 6, 5, mix(skin, WHITE, 0.4))]


def hair(name, color):
    if name.startswith("girl"):
        strands = [((-30, 36), (-40, -2), 12, 9), ((30, 36), (40, -2), 12, 9), ((-24, 50), (24, 50), 15, 15)]
    else:
        strands = [((-26, 48), (26, 48), 13, 13), ((-6, 60), (14, 62), 9, 7)]
    return [(a, b, r + 4, end + 4, INK) for a, b, r, end in strands] + [(a, b, r, end, color) for a, b, r, end in strands]


SPROUT = [((0, 54), (0, 74), 5, 4.5, INK), *[((side * a * 0.8, b + 6), (side * c * 0.8, d + 6), r + more, end + more, color) for more, color in ((3.5, INK), (0, (92, 180, 120))) for side in (-1, 1)
                                              for (a, b, r), (c, d, end) in zip(LEAF, LEAF[1:])]]
SICK_EYE = [*colored(EYE, {WHITE: (255, 232, 150)}), ((-14, 10), (12, 6), 4, 3.5, INK)]


def residents():
    """They stand about bewitched until the player frees their house."""
    rig = Rig(0.5)
    rig.bone("root")
    rig.bone("all", "root")
    rig.bone("hip", "all", (0, 84))
    rig.bone("arm_far", "hip", (24, -16), -70, 30)
    rig.bone("arm_near", "hip", (-24, -16), -110, 30)
    rig.one("root", SHADOW, "shadow")
    arm = [((0, 0), (30, 0), 10, 10, INK), ((0, 0), (14, 0), 6.5, 6.5, LILAC), ((14, 0), (30, 0), 6.5, 7, WHITE)]
    for slot, bone in (("arm_far", "arm_far"), ("feet", "all"), ("back", "hip"), ("body", "hip"), ("eyes", "hip"), ("face", "hip"), ("hair", "hip"), ("sprout", "hip"), ("arm_near", "arm_near")):
        rig.slot(slot, bone)
    rig.part("feet", "feet", [stroke for x in (-16, 14) for stroke in moved(BOOT_SIDE, x - 8, 14, 0.8)])
    for name, eye, x in (("well", EYE, 0), ("shut", EYE_SHUT, 0), ("sick", SICK_EYE, 0)):
        rig.part("eyes", name, moved(eye, -8, 28, 0.85) + moved(eye, 18, 28, 0.8))
    rig.part("face", "smile", moved(MOUTH, 6, 6))
    rig.part("face", "groan", moved(TEETH, 6, 4, 0.9))
    rig.part("sprout", "sprout", SPROUT)
    for name, (skin, locks, clothes) in PEOPLE.items():
        for state, color, dress in (("well", skin, clothes), ("sick", BEWITCHED, mix(clothes, MOSSY, 0.6))):
            rig.part("body", state, torso(color, dress), name)
            for side in ("far", "near"): rig.part(f"arm_{side}", state, colored(arm, {WHITE: color, LILAC: dress}), name)
        rig.part("hair", "hair", hair(name, locks), name)

    def looks(state, *blinks):
        eyes = [[0, state]] + [key for time in blinks for key in ([time, "shut"], [time + 0.14, state])]
        return {"body": {"shows": [[0, state]]}, "arm_far": {"shows": [[0, state]]}, "arm_near": {"shows": [[0, state]]}, "eyes": {"shows": eyes}, "feet": {"shows": [[0, "feet"]]}, "hair": {"shows": [[0, "hair"]]},
                "face": {"shows": [[0, "smile" if state == "well" else "groan"]]}, "sprout": {"shows": [[0, None if state == "well" else "sprout"]]}}

    sway = lambda turn, length: {"turn": [[0, -turn, True], [length / 2, turn, True], [length, -turn]], "at": [[0, (0, 0), True], [length / 4, (0, -3), True], [length / 2, (0, 0), True], [length * 3 / 4, (0, -3), True], [length, (0, 0)]]}
    hop = lambda height, length: {"at": [[0, (0, 0), True], [length * 0.45, (0, height), True], [length * 0.8, (0, 0)], [length, (0, 0)]], "scale": [[0, [1.05, 0.94], True], [length * 0.3, [0.96, 1.05], True], [length * 0.84, [1.07, 0.92], True], [length, [1.05, 0.94]]]}
    reach = {"arm_far": {"turn": [[0, 64, True], [1.2, 78, True], [2.4, 64]]}, "arm_near": {"turn": [[0, 100, True], [1.2, 116, True], [2.4, 100]]}}
    for i, (turn, length) in enumerate(((4, 2.4), (9, 3.2), (6, 1.8), (12, 4), (3, 2.8)), 1):
        rig.animation(f"zombie_idle_{i}", length, {"hip": sway(turn, length), **(reach if i % 2 else {})}, looks("sick", length * 0.6))
    wave = {"arm_far": {"turn": [[0, 110, True], [0.25, 150, True], [0.5, 110, True], [0.75, 150, True], [1, 110]]}}
    for i, (bones, length) in enumerate((({"hip": sway(2, 3)}, 3), ({"hip": hop(14, 0.8)}, 0.8), ({"hip": sway(3, 1), **wave}, 1), ({"hip": hop(24, 1)}, 1), ({"hip": sway(6, 1.6)}, 1.6)), 1):
        rig.animation(f"human_idle_{i}", length, bones, looks("well", length * 0.7))
    # The spell shakes him, and lets go.
    change = {slot: {"shows": [*looks("sick")[slot]["shows"], *([0.7, value] for _, value in looks("well")[slot]["shows"][:1])]} for slot in looks("well")}
    rig.animation("zombie2human", 1.2, {"hip": {"turn": [[t / 10, (8 if t % 2 else -8) if 0 < t < 7 else 0, True] for t in range(8)], "at": [[0.7, (0, 0), True], [0.9, (0, 34), True], [1.1, (0, 0)]],
                                                "scale": [[0, [1, 1], True], [0.6, [1.16, 0.84], True], [0.72, [0.84, 1.2], True], [0.9, [1, 1], True], [1.12, [1.1, 0.9], True], [1.2, [1, 1]]]}}, change)
    write(CONTENT / "spines/ui/trophyroadcityresidents", {"front": rig}, 1.4)


def draw(name):
    if name == "residents":
        residents()
    elif name in ("fog", "mist"):
        fog(name == "fog").write(ATLAS / f"{name}.png")
    elif name == "street":
        Picture(320, 220, 1.2).draw(street()).write(ATLAS / "street.png")
    elif name == "sleeper":
        Picture(300, 220, 1.4).draw(sleeper()).write(CONTENT / "atlases/specifics/quests/sleeper.png")
    elif name == "lamp":
        Picture(60, 190, 1.4).draw(lamp()).write(ATLAS / "lamp.png")
    elif name in CITIES:
        city(name).write(ATLAS / f"City-art_trophyroad_city_{name}.png")
    elif name == "podium":
        Picture(150, 66, 1.6).draw(podium()).write(ATLAS / "podium.png")
    else:
        Picture(WIDTH, HEIGHT, PIXELS).draw(house(name)).write(ATLAS / f"House-{name}.png")
        Picture(WIDTH, HEIGHT, PIXELS).draw(lights(name)).write(ATLAS / f"Lights-{name}.png")


if __name__ == "__main__":
    with Pool() as pool:
        pool.map(draw, sys.argv[1:] or [*HOUSES, *CITIES, "residents", "fog", "mist", "podium", "street", "lamp", "sleeper"], chunksize=1)
