#!/usr/bin/env python3
"""Draws the skeletons of players, enemies and chests: content/bundles/spines."""

import json
import math
from pathlib import Path

import icons
from icons import BROWN, HONEY, SHADE, STEEL, inked, line
from skeletons import Rig, write
from strokes import INK, Picture, colored, moved

SPINES = Path(__file__).parent.parent / "content/bundles/spines"

SKIN, LIGHT, BELLY = (104, 201, 181), (160, 230, 208), (226, 247, 225)
BOOT, SOLE, WHITE, GLOW = (240, 128, 86), (255, 196, 120), (255, 255, 255), (255, 214, 92)
PEACH, WATER, BLUE = (255, 150, 120), (150, 214, 250), (96, 128, 208)
WOOD, BAND, GOLD = (176, 108, 70), (120, 72, 60), (255, 196, 92)

PLAYER_SIZE = 2.18  # the program shows players at 0.0033, 1.3 units tall
ENEMY_SIZE = 0.55   # and all others at 0.01

SHADOW = [((0, 0), (0, 0), 56, 56, INK, 0.28, 0.4, 14)]
BODY = [((0, -2), (0, 4), 52, 52, INK), ((0, -2), (0, 4), 48, 48, SKIN)]
SHINE = [((-22, 22), (-12, 30), 9, 7, LIGHT)]
FRONT = BODY + [((-16, 22), (-6, 30), 9, 7, LIGHT), ((2, -12), (4, -6), 26, 26, BELLY)]
EYE = [((0, -2), (0, 2), 14, 14, INK), ((0, -2), (0, 2), 11, 11, WHITE), ((3, -2), (3, 1), 6, 6, INK), ((5, 3), (5, 3), 2, 2, WHITE)]
EYE_SHUT = [((-10, 0), (-5, -3), 2, 2.5, INK), ((-5, -3), (5, -3), 2.5, 2.5, INK), ((5, -3), (10, 0), 2.5, 2, INK)]
MOUTH = [((-10, 2), (-6, -2), 2, 2.5, INK), ((-6, -2), (4, -3), 2.5, 2.5, INK), ((4, -3), (10, 2), 2.5, 2, INK)]
LAUGH = [((-6, -3), (8, -3), 11, 11, INK), ((-6, -3), (8, -3), 8, 8, (150, 40, 72)), ((-2, -8), (5, -8), 4, 4, (255, 150, 160)), ((-8, 4), (10, 4), 2, 2, WHITE)]
FEELER = [((0, 0), (4, 30), 4, 3, INK), ((5, 40), (5, 40), 11, 11, INK), ((5, 40), (5, 40), 8, 8, GLOW), ((3, 43), (3, 43), 2.5, 2.5, WHITE)]
THIGH = [((0, 0), (18, 0), 10, 9, INK), ((0, 0), (18, 0), 7, 6, SKIN)]
SHIN = [((0, 0), (18, 0), 9, 9, INK), ((0, 0), (18, 0), 6, 6, SKIN)]
ARM = [((0, 0), (38, -2), 9, 10, INK), ((0, 0), (38, -2), 6, 7, SKIN)]
BOOT_SIDE = [((0, 0), (18, -1), 13, 12, INK), ((0, 0), (18, -1), 10, 9, BOOT), ((-6, -10), (26, -10), 3.5, 3.5, INK), ((-5, -9), (25, -9), 2, 2, SOLE)]
BOOT_BACK = [((0, 0), (2, 4), 13, 12, INK), ((0, 0), (2, 4), 10, 9, BOOT), ((-9, -10), (11, -10), 3.5, 3.5, INK), ((-8, -9), (10, -9), 2, 2, SOLE)]

# What each hero shoots with. Along the x axis from the hand that holds it.
SQUIRTER = [((-6, 0), (30, 0), 11, 10, INK), ((-6, 0), (30, 0), 7.5, 7, PEACH), ((30, 0), (54, 0), 6.5, 6.5, INK), ((30, 0), (54, 0), 3.5, 3.5, SOLE),
            ((58, 0), (58, 0), 8.5, 8.5, INK), ((58, 0), (58, 0), 5.5, 5.5, GLOW), ((4, 12), (10, 14), 10, 10, INK), ((4, 12), (10, 14), 7, 7, WATER),
            ((2, 15), (4, 16), 2.4, 2, WHITE)]
SNOW_HORN = [((-8, 0), (26, 0), 12, 10, INK), ((-8, 0), (26, 0), 8.5, 7, PEACH), ((28, 0), (58, 0), 7, 19, INK), ((28, 0), (57, 0), 4, 15.5, (176, 222, 250)),
             ((62, -15), (62, 15), 6.5, 6.5, INK), ((62, -15), (62, 15), 3.6, 3.6, WHITE), ((34, 3), (52, 8), 1.6, 3, WHITE),
             ((12, 15), (12, 15), 12.5, 12.5, INK), ((12, 15), (12, 15), 9, 9, (236, 246, 255)), ((9, 12), (15, 11), 2.4, 2, (190, 214, 240))]
GUM_GUN = [((-8, 0), (24, 0), 11, 10, INK), ((-8, 0), (24, 0), 7.5, 7, PEACH), ((24, 0), (60, 0), 9.5, 9.5, INK), ((24, 0), (60, 0), 6.2, 6.2, WHITE),
           *[((x - 2.5, -4.2), (x + 2.5, 4.2), 2.7, 2.7, (238, 90, 116)) for x in (30, 41, 52)], ((62, -9), (62, 9), 5.5, 5.5, INK), ((62, -9), (62, 9), 2.8, 2.8, (255, 214, 92)),
           ((32, 20), (32, 20), 17, 17, INK), ((32, 20), (32, 20), 13.5, 13.5, (214, 240, 255)),
           *[((x, y), (x, y), 4.6, 4.6, color) for x, y, color in ((25, 15, (238, 90, 116)), (33, 12, (255, 196, 70)), (40, 17, (104, 190, 130)), (29, 22, (96, 128, 208)), (37, 24, (238, 90, 116)))], ((25, 27), (28, 30), 2.4, 1.8, WHITE)]
HARPOON = inked(line(-8, 0, 60, 0, 3.4, BROWN), line(68, 0, 54, 13, 3, STEEL, 1.6), line(68, 0, 54, -13, 3, STEEL, 1.6), line(60, 0, 82, 0, 6, STEEL, 1), line(4, 0, 26, 0, 6.5, PEACH)) \
    + [line(62, 1.4, 72, 0.8, 1.4, WHITE, 0.8), line(8, 2.4, 20, 2.4, 1.6, WHITE), *[line(x, -3, x + 2, 3, 1.2, (255, 226, 170)) for x in (36, 41)]]
CUP = inked(line(-17, 6, -17, -4, 6.5, WHITE), *[line(-8 - y / 5, y, 8 + y / 5, y, 5, WHITE) for y in range(-14, 16)]) + [line(-17.5, 4, -17.5, -2, 2.2, INK), line(-10, -3, 10, -3, 3.4, PEACH), line(-10, 14.5, 10, 14.5, 4, BROWN)]
ESPRESSO = inked(line(34, 14, 46, 19, 7, BROWN, 6), line(46, 19, 60, 9, 6, BROWN, 3), line(66, 19, 66, 19, 4.4, BROWN), line(73, 3, 73, 3, 3.4, BROWN)) + moved(CUP, 25, 0, turn=-28)  # it splashes out ahead
RIVETER = inked(line(6, 0, -2, -20, 6.5, SHADE), line(-8, 5, 28, 5, 11, PEACH), line(38, 5, 52, 5, 8, STEEL, 5), line(58, 5, 66, 5, 2, STEEL), line(68, -1, 68, 11, 3, STEEL)) \
    + [line(-8, 10, 8, 10, 2.6, WHITE), line(30, -3, 30, 13, 2.4, HONEY), line(16, 4, 16, 4, 2.4, INK)]

TANK = [((-14, -14), (-14, 14), 15, 15, INK), ((14, -14), (14, 14), 15, 15, INK), ((-14, -14), (-14, 14), 11, 11, WATER), ((14, -14), (14, 14), 11, 11, WATER),
        ((-17, 10), (-16, 14), 3, 2.4, WHITE), ((11, 10), (12, 14), 3, 2.4, WHITE), ((-26, 0), (26, 0), 3, 3, INK)]
# His gun, and the colour of what he has in the two bottles on his back.
GUNS = {"bedwetter": (SQUIRTER, WATER), "freezie": (SNOW_HORN, (236, 246, 255)), "lollipop": (GUM_GUN, (255, 150, 190)), "nemo": (HARPOON, (255, 196, 110)), "barista": (ESPRESSO, (199, 156, 255)),
        "crafter": (RIVETER, (236, 110, 90))}

# What one can wear, from the middle of the body.
GOGGLES = [((-44, 16), (44, 16), 5, 5, INK), ((10, 16), (10, 16), 19, 19, INK), ((36, 16), (36, 16), 16, 17, INK), ((10, 16), (10, 16), 15, 15, BOOT),
           ((36, 16), (36, 16), 12, 13, BOOT), ((10, 16), (10, 16), 12, 12, WATER), ((36, 16), (36, 16), 9, 10, WATER), ((11, 15), (13, 16), 5, 5, INK),
           ((36, 15), (38, 16), 4.5, 4.5, INK), ((7, 22), (10, 23), 2.5, 2, WHITE), ((33, 22), (35, 23), 2, 1.6, WHITE)]
STRAP = [((-46, 16), (46, 16), 5, 5, INK), ((-44, 16), (44, 16), 2, 2, BOOT)]
CAP = [((-34, 44), (34, 44), 9, 9, INK), ((-20, 48), (20, 48), 22, 20, INK), ((-34, 44), (34, 44), 5.5, 5.5, BLUE), ((-20, 50), (20, 50), 17, 15, BLUE),
       ((-26, 46), (26, 46), 3.5, 3.5, WHITE), ((-16, 60), (-6, 63), 4, 3, (150, 180, 240))]
SCARF = [((-40, -26), (40, -26), 11, 11, INK), ((-40, -26), (40, -26), 7.5, 7.5, (238, 90, 116)), ((-24, -30), (-28, -52), 10, 9, INK),
         ((-24, -30), (-28, -52), 6.5, 5.5, (238, 90, 116)), ((-34, -24), (-10, -23), 2, 1.5, (255, 150, 160))]
CARROT = [((22, 2), (46, -1), 8.5, 4, INK), ((22, 2), (46, -1), 5.5, 1.5, (255, 150, 80))]
TOP_HAT = [((-32, 46), (32, 46), 7, 7, INK), ((-12, 58), (12, 58), 14, 14, INK), ((-12, 80), (12, 80), 14, 14, INK), ((-12, 58), (12, 58), 10.5, 10.5, (86, 76, 130)),
           ((-12, 70), (12, 70), 10.5, 10.5, (86, 76, 130)), ((-12, 80), (12, 80), 10.5, 10.5, (86, 76, 130)), ((-30, 46), (30, 46), 3.5, 3.5, (86, 76, 130)),
           ((-19, 57), (19, 57), 4, 4, (238, 90, 116)), ((-14, 84), (-4, 86), 2.5, 2, (140, 128, 190))]

ICE = {SKIN: (140, 200, 240), LIGHT: (190, 226, 255), BELLY: (236, 246, 255), BOOT: (120, 104, 200), SOLE: (176, 160, 240), PEACH: (190, 160, 240), GLOW: (236, 246, 255)}
SNOW = {SKIN: (232, 238, 250), LIGHT: WHITE, BELLY: (250, 252, 255), BOOT: (96, 84, 150), SOLE: (150, 136, 210), PEACH: (238, 90, 116), GLOW: WATER}
DIVER = {SKIN: (250, 190, 70), LIGHT: (255, 226, 150), BELLY: (255, 240, 200), BOOT: (66, 120, 196), SOLE: (150, 196, 250)}

CANDY = {SKIN: (245, 134, 176), LIGHT: (255, 190, 214), BELLY: (255, 232, 240), BOOT: (150, 96, 210), SOLE: (200, 164, 245), PEACH: (255, 214, 92), GLOW: (238, 90, 116)}
SAILOR = {SKIN: (244, 150, 84), LIGHT: (255, 200, 140), BELLY: (255, 238, 214), BOOT: (66, 84, 150), SOLE: (130, 150, 220), PEACH: (96, 128, 208), BLUE: (238, 240, 252)}
MAGE = {SKIN: (160, 116, 224), LIGHT: (206, 176, 250), BELLY: (238, 228, 255), BOOT: (70, 130, 130), SOLE: (150, 214, 200), PEACH: (104, 201, 181)}
ROBOT = {SKIN: (150, 160, 186), LIGHT: (206, 214, 232), BELLY: (226, 232, 244), BOOT: (96, 96, 130), SOLE: (170, 170, 206), PEACH: (240, 128, 86), GLOW: (232, 84, 107)}

APPLE = {SKIN: (150, 204, 92), LIGHT: (200, 236, 150), BELLY: (240, 250, 214), BOOT: (176, 72, 84), SOLE: (240, 150, 150), PEACH: (245, 134, 176), GLOW: (120, 82, 60)}
LICORICE = {SKIN: (84, 76, 116), LIGHT: (136, 126, 172), BELLY: (186, 176, 214), BOOT: (245, 134, 176), SOLE: (255, 200, 220), PEACH: (150, 214, 250), GLOW: (245, 134, 176)}
SCOUT = {SKIN: (110, 170, 190), LIGHT: (170, 220, 232), BELLY: (224, 244, 246), BOOT: (150, 104, 70), SOLE: (214, 170, 120), PEACH: (255, 196, 120), GLOW: (255, 150, 80)}
PIRATE = {SKIN: (206, 96, 88), LIGHT: (240, 150, 134), BELLY: (255, 220, 200), BOOT: (70, 62, 96), SOLE: (140, 130, 170), PEACH: (255, 214, 92), (86, 76, 130): (58, 50, 84)}
FROG = {SKIN: (96, 176, 120), LIGHT: (160, 222, 160), BELLY: (230, 248, 214), BOOT: (255, 176, 70), SOLE: (255, 220, 140), PEACH: (96, 128, 208)}
NIGHT = {SKIN: (66, 92, 168), LIGHT: (120, 150, 224), BELLY: (210, 222, 255), BOOT: (255, 196, 92), SOLE: (255, 232, 170), PEACH: (255, 214, 92), (86, 76, 130): (48, 60, 120), (140, 128, 190): (110, 130, 210), (238, 90, 116): (255, 214, 92)}
JESTER = {SKIN: (232, 96, 130), LIGHT: (255, 160, 180), BELLY: (255, 230, 234), BOOT: (86, 178, 150), SOLE: (170, 230, 206), PEACH: (160, 116, 224), GLOW: (86, 178, 150), (238, 90, 116): (86, 178, 150), (255, 150, 160): (170, 230, 206)}
RUST = {SKIN: (196, 120, 84), LIGHT: (236, 176, 130), BELLY: (246, 220, 190), BOOT: (84, 110, 120), SOLE: (140, 176, 186), PEACH: (150, 160, 186), GLOW: (104, 201, 181)}
GILT = {SKIN: (240, 190, 80), LIGHT: (255, 232, 160), BELLY: (255, 246, 214), BOOT: (150, 70, 110), SOLE: (220, 140, 170), PEACH: (176, 104, 206), GLOW: (150, 214, 250)}
SKATER = {SKIN: (170, 196, 250), LIGHT: (214, 228, 255), BELLY: (244, 248, 255), BOOT: (200, 60, 84), SOLE: WHITE, PEACH: (236, 246, 255), BLUE: (200, 60, 84), GLOW: (236, 246, 255)}
GARDENER = {SKIN: (250, 176, 190), LIGHT: (255, 214, 222), BELLY: (255, 246, 236), BOOT: (84, 160, 96), SOLE: (176, 220, 130), PEACH: (255, 214, 92), BLUE: (84, 160, 96), GLOW: (255, 214, 92), (238, 90, 116): (84, 160, 96), (255, 150, 160): (176, 220, 130)}
REGATTA = {SKIN: (70, 186, 190), LIGHT: (160, 232, 224), BELLY: (236, 252, 246), BOOT: (240, 128, 86), SOLE: (255, 200, 150), PEACH: (255, 246, 200), BLUE: WHITE}
PUMPKIN = {SKIN: (244, 146, 66), LIGHT: (255, 196, 116), BELLY: (255, 230, 176), BOOT: (90, 52, 104), SOLE: (170, 120, 180), PEACH: (120, 190, 100), GLOW: (120, 190, 100), (86, 76, 130): (90, 52, 104), (238, 90, 116): (120, 190, 100), (255, 150, 160): (190, 230, 150)}
STARGAZER = {SKIN: (84, 82, 170), LIGHT: (146, 140, 226), BELLY: (226, 222, 255), BOOT: (255, 214, 92), SOLE: (255, 240, 190), PEACH: (255, 214, 92), GLOW: (255, 214, 92), (238, 90, 116): (255, 190, 70), (255, 150, 160): (255, 232, 160)}
PATCH = [((-42, 30), (46, 4), 3, 3, INK), ((8, 16), (12, 12), 15, 14, INK), ((8, 17), (11, 14), 10, 9, (70, 62, 96))]
BOW = [((24, -40), (8, -33), 4, 10, INK), ((24, -40), (40, -33), 4, 10, INK), ((24, -40), (8, -33), 1.5, 7, (238, 90, 116)), ((24, -40), (40, -33), 1.5, 7, (238, 90, 116)), ((24, -40), (24, -40), 6, 6, INK), ((24, -40), (24, -40), 3.5, 3.5, (255, 150, 160))]

FAR = "#B4BED2"  # limbs behind the body are darker


def legs(rig, boot, side):
    """Both stand on their feet, wherever these are."""
    for name, x in (("far", 10 * side), ("near", -10 * side)):
        rig.bone(f"thigh_{name}", "hip", (x, -48), -90, 17)
        rig.bone(f"shin_{name}", f"thigh_{name}", (17, 0), 0, 17)
        rig.bone(f"foot_{name}", "all", (x - 2 * side, 16))
        rig.ik(f"step_{name}", [f"thigh_{name}", f"shin_{name}"], f"foot_{name}", clockwise=side > 0)
    for name, color in (("far", FAR), ("near", None)):
        for bone, strokes in ((f"thigh_{name}", THIGH), (f"shin_{name}", SHIN), (f"foot_{name}", boot)):
            rig.slot(bone, bone, bone.split("_")[0], color)
            rig.part(bone, bone.split("_")[0], strokes)


def trunk(rig):
    rig.bone("root")
    rig.bone("all", "root")
    rig.bone("hip", "all", (0, 98))  # the middle of the body
    rig.bone("body", "hip")
    rig.one("root", SHADOW, "shadow")


def aim(rig, hand, side):
    """The gun turns towards IK_GUN, which the program moves, and the near arm holds it."""
    turn = 0 if side > 0 else 180
    rig.bone("gun_bone", "body", hand, turn, 62)
    rig.bone("gun", "gun_bone")  # thrown back by a shot
    rig.bone("target_gun", "gun_bone", (66, 0))
    rig.bone("IK_GUN", "root", (hand[0] + 150 * side, hand[1] + 98))
    rig.ik("aim", ["gun_bone"], "IK_GUN")


def run(lean, foot, step=34, lift=20, back=False):
    """A round in half a second: the body bobs and leans, the boots lift."""
    a, b = (-step, step) if back else (step, -step)
    near = [[0, (a, 0)], [0.25, (b, 0)], [0.33, (b * 0.7, lift)], [0.43, (a * 0.6, lift)], [0.5, (a, 0)]]
    far = [[0, (b, 0)], [0.08, (b * 0.7, lift)], [0.18, (a * 0.6, lift)], [0.25, (a, 0)], [0.5, (b, 0)]]
    tilt = -30 * foot if not back else 20 * foot
    return {"hip": {"at": [[0, (0, -3), True], [0.125, (0, 6), True], [0.25, (0, -3), True], [0.375, (0, 6), True], [0.5, (0, -3)]],
                    "turn": [[0, lean - 1, True], [0.25, lean + 1, True], [0.5, lean - 1]]},
            "feeler": {"turn": [[0, 10, True], [0.125, -8, True], [0.25, 10, True], [0.375, -8, True], [0.5, 10]]},
            "foot_near": {"at": near, "turn": [[0, -tilt * 0.4], [0.05, 0], [0.22, 0], [0.33, tilt], [0.43, 0], [0.5, -tilt * 0.4]]},
            "foot_far": {"at": far, "turn": [[0, tilt * 0.4], [0.08, tilt], [0.18, 0], [0.25, -tilt * 0.4], [0.3, 0], [0.47, 0], [0.5, tilt * 0.4]]}}


def slower(bones, times):
    return {bone: {kind: [[round(key[0] * times, 3), *key[1:]] for key in keys] for kind, keys in kinds.items()} for bone, kinds in bones.items()}


def breathe(length=6):
    """Two per cent in two seconds."""
    keys = [[t, [1, 1] if t % 2 == 0 else [1.012, 0.98], True] for t in range(length + 1)]
    return {"hip": {"scale": keys}, "feeler": {"turn": [[t, -4 if t % 2 == 0 else 6, True] for t in range(length + 1)]}}


def blink(*times):
    keys = [[0, "eye"]] + [key for time in times for key in ([time, "eye_shut"], [time + 0.12, "eye"])]
    return {"eye_near": {"shows": keys}, "eye_far": {"shows": keys}}


SHUT = {"eye_near": {"shows": [[0, "eye_shut"]]}, "eye_far": {"shows": [[0, "eye_shut"]]}}


def squeeze(depth=0.85, length=0.2):
    return {"all": {"scale": [[0, [1, 1]], [length * 0.25, [2 - depth, depth], True], [length * 0.65, [0.97, 1.04], True], [length, [1, 1]]]}}


def die(length=0.6):
    """A hop, a turn, flat on the ground."""
    return {"all": {"at": [[0, (0, 0), True], [length * 0.35, (-14, 46), True], [length * 0.7, (-34, 24)], [length * 0.85, (-34, 30)], [length, (-34, 24)]],
                    "turn": [[0, 0, True], [length * 0.35, 20], [length * 0.7, 88], [length, 90]],
                    "scale": [[0, [1.1, 0.85]], [length * 0.15, [0.95, 1.08]], [length * 0.35, [1, 1]], [length * 0.72, [0.82, 1.1]], [length, [1, 1]]]}}


def shot(back, kick):
    return {"gun": {"at": [[0, (0, 0)], [0.04, (-back, 0)], [0.2, (0, 0), True]]},
            "body": {"turn": [[0, 0], [0.05, kick], [0.22, 0, True]], "at": [[0, (0, 0)], [0.05, (-kick * 0.8, 0)], [0.22, (0, 0), True]]}}


def character_moves(rig, side, has_face):
    lean = -6 * side
    rig.animation("idle", 6, breathe(), blink(1.4, 4.4) if has_face else {})
    for name, back in (("run", False), ("run_reverse", True)):
        rig.animation(name, 0.5, run(lean if not back else -lean * 0.6, side, back=back), events=[[0, "step"], [0.25, "step"]])
    for name, strength in (("attack", 1), ("attack_rage", 1.8)):
        for way in ("top", "side", "diagonal", "down"):
            rig.animation(f"{name}_{way}", 0.25, shot(13 * strength, 4 * strength * side))
    rig.animation("damage", 0.2, squeeze(), SHUT if has_face else {})
    rig.animation("walk", 0.8, slower(run(lean / 3, side), 1.6), {}, [[0, "step"], [0.4, "step"]])


def front(colors, wears, has_feeler, gun):
    rig = Rig(PLAYER_SIZE)
    trunk(rig)
    rig.bone("feeler", "body", (-4, 46), 8)
    rig.bone("arm_far", "body", (30, -10), -60, 38)
    aim(rig, (22, -26), 1)
    rig.bone("arm_near", "body", (-18, -18), 0, 38)
    rig.bone("grip", "gun", (2, -4))
    rig.ik("hold", ["arm_near"], "grip")
    paint = lambda strokes: colored(strokes, colors)
    rig.slot("arm_far", "arm_far", None, FAR)  # only to wave with
    rig.part("arm_far", "arm", paint(ARM))
    legs(rig, paint(BOOT_SIDE), 1)
    for slot in rig.skins["default"]:
        for name in rig.skins["default"][slot]:
            region = rig.skins["default"][slot][name].get("region", name)
            rig.drawings[region] = paint(rig.drawings[region])
    if has_feeler: rig.one("feeler", paint(FEELER))
    rig.one("body", paint(FRONT))
    for slot, x, scale in (("eye_far", 36, [0.88, 0.95]), ("eye_near", 10, None)):
        rig.slot(slot, "body", "eye")
        for name, strokes, y in (("eye", EYE, 14), ("eye_shut", EYE_SHUT, 12)):
            rig.part(slot, name, strokes)
            attachment = rig.skins["default"][slot][name]
            attachment["at"] = [round(a + b, 2) for a, b in zip(attachment["at"], rig.point((x, y)))]
            if scale: attachment["scale"] = scale
    rig.one("body", moved(MOUTH, 24, -10), "face")
    rig.part("face", "laugh", moved(LAUGH, 24, -12))
    for name, strokes in wears: rig.one("body", paint(strokes), name)
    rig.one("gun", paint(gun), "weapon")
    rig.slot("arm_near", "arm_near", "arm")
    rig.part("arm_near", "arm", paint(ARM))

    character_moves(rig, 1, True)
    rig.animation("idle_down", 6, breathe(), blink(2.4, 5.2))
    rig.animation("run_down", 0.5, run(-2, 1, 20, 22), events=[[0, "step"], [0.25, "step"]])
    rig.animation("run_reverse_down", 0.5, run(3, 1, 20, 22, True), events=[[0, "step"], [0.25, "step"]])
    rig.animation("die", 0.6, die(), SHUT)
    rig.animation("frozen", 0.4, {"all": {"turn": [[0, 0], [0.05, 3], [0.1, -3], [0.15, 2], [0.2, -2], [0.3, 0]]}, "hip": {"scale": [[0, [1, 1]], [0.1, [0.96, 1.05]], [0.4, [0.98, 1.02]]]}})
    rig.animation("freezing_4", 1, {"hip": {"at": [[0, (0, 0), True], [0.6, (0, -10), True], [1, (0, -8)]], "turn": [[0, 0, True], [1, 10]], "scale": [[0, [1, 1], True], [1, [1.04, 0.94]]]}}, SHUT)
    # On screens he greets.
    rig.animation("wave", 1, {"arm_far": {"turn": [[0, 60, True], [0.2, 130, True], [0.4, 95, True], [0.6, 130, True], [0.8, 95, True], [1, 60]]}},
                  {"arm_far": {"shows": [[0, "arm"], [0.97, None]]}} , [[0.2, "hello"]])
    on_title_screen(rig)
    after_match(rig)
    hate(rig)
    return rig


def on_title_screen(rig):
    """He lowers his gun and hides the other arm, and all moves begin and end so."""
    REST = (-20, -90)

    def live(name, length, bones, shut=()):
        at_rest = {"IK_GUN": {"at": [[0, REST]]}, "arm_far": {"turn": [[0, 190]]}}
        rig.animation("start_menu_" + name, length, at_rest | bones, {"arm_far": {"shows": [[0, "arm"]]}, **blink(*shut)})

    def gun(*keys):
        return {"at": [[time, at, True] for time, at in ((0, REST), *keys)]}

    live("idle", 6, breathe(), (1.4, 4.4))
    live("idle_2", 3, {"hip": {"at": [[0, (0, 0), True], [0.75, (0, -4), True], [1.5, (0, 0), True], [2.25, (0, -4), True], [3, (0, 0)]], "turn": [[0, 0, True], [0.75, 4, True], [2.25, -4, True], [3, 0]]},
                       "feeler": {"turn": [[0, -4, True], [0.75, -14, True], [2.25, 14, True], [3, -4]]}}, (1.5,))
    live("look", 2.4, {"hip": {"at": [[0, (0, 0), True], [0.5, (5, -1), True], [1.5, (5, -1), True], [2.4, (0, 0)]], "turn": [[0, 0, True], [0.5, -7, True], [1.5, -7, True], [2.4, 0]]},
                       "feeler": {"turn": [[0, -4, True], [0.5, 18, True], [0.9, 8, True], [2.4, -4]]}, "IK_GUN": gun((0.5, (0, -30)), (1.5, (0, -30)), (2.4, REST))}, (1,))
    live("jump", 1, {"all": {"at": [[0, (0, 0)], [0.2, (0, 0), True], [0.45, (0, 37), True], [0.7, (0, 0)], [1, (0, 0)]], "scale": [[0, [1, 1], True], [0.18, [1.1, 0.85], True], [0.45, [0.95, 1.06], True], [0.74, [1.1, 0.86], True], [1, [1, 1]]]},
                     "feeler": {"turn": [[0, -4, True], [0.2, 16, True], [0.45, -20, True], [0.75, 16, True], [1, -4]]}, "arm_far": {"turn": [[0, 190, True], [0.4, 100, True], [0.55, 130, True], [0.7, 100, True], [1, 190]]},
                     "IK_GUN": gun((0.45, (-30, 60)), (0.7, (-24, 40)), (1, REST))})
    # He shows what he has: the gun, turned this way and that.
    live("shop", 1.6, {"hip": {"turn": [[0, 0, True], [0.4, 5, True], [1.2, 5, True], [1.6, 0]]}, "feeler": {"turn": [[0, -4, True], [0.8, 14, True], [1.6, -4]]},
                       "IK_GUN": gun((0.4, (0, 20)), (0.8, (0, -40)), (1.2, (0, 20)), (1.6, REST))}, (0.8,))


LIFTED = {"gun_bone": {"at": [[0, (-70, 34)]]}, "IK_GUN": {"at": [[0, (-262, 180)]]}}  # beside his head, not before his face


def after_match(rig):
    """On his pedestal, by his place."""
    arm = {"arm_far": {"shows": [[0, "arm"]]}}
    rig.animation("1st", 0.9, {"all": {"at": [[0, (0, 0)], [0.15, (0, 0), True], [0.4, (0, 40), True], [0.65, (0, 0)], [0.9, (0, 0)]], "scale": [[0, [1, 1], True], [0.14, [1.08, 0.88], True], [0.4, [0.95, 1.06], True], [0.68, [1.08, 0.88], True], [0.9, [1, 1]]]},
                               **LIFTED, "arm_far": {"turn": [[0, 82, True], [0.45, 104, True], [0.9, 82]]}, "feeler": {"turn": [[0, -4, True], [0.4, -18, True], [0.7, 14, True], [0.9, -4]]}}, arm)
    rig.animation("2nd", 0.8, {"arm_far": {"turn": [[0, 10, True], [0.2, -42, True], [0.4, 10, True], [0.6, -42, True], [0.8, 10]]}, "hip": {"turn": [[0, 3, True], [0.4, -3, True], [0.8, 3]], "at": [[0, (0, 0), True], [0.2, (0, -3), True], [0.4, (0, 0), True], [0.6, (0, -3), True], [0.8, (0, 0)]]},
                               "IK_GUN": {"at": [[0, (0, -40)]]}}, arm)
    rig.animation("3rd", 2.4, {"arm_far": {"turn": [[0, 20, True], [0.4, 75, True], [1.2, 75, True], [1.6, 20, True], [2.4, 20]]}, "hip": {"at": [[0, (0, 0), True], [0.4, (0, 5), True], [1.2, (0, 5), True], [1.6, (0, 0)], [2.4, (0, 0)]], "turn": [[0, 0, True], [0.4, 6, True], [1.2, 6, True], [1.6, 0], [2.4, 0]]},
                               "IK_GUN": {"at": [[0, (0, -60)]]}}, {**arm, **blink(1.4)})
    rig.animation("4th", 4, {"hip": {"at": [[0, (0, -34), True], [2, (0, -37), True], [4, (0, -34)]], "turn": [[0, -6, True], [2, -9, True], [4, -6]]}, "foot_near": {"at": [[0, (22, 0)]], "turn": [[0, 35]]}, "foot_far": {"at": [[0, (30, 0)]], "turn": [[0, 35]]},
                             "feeler": {"turn": [[0, -40, True], [2, -46, True], [4, -40]]}, "IK_GUN": {"at": [[0, (0, -90)]]}}, blink(1, 2.6))


def hate(rig):
    """He points at whom he has killed, holds his belly and shakes with laughter."""
    shake = lambda low, high: [[round(0.12 * i, 2), high if i % 2 else low, True] for i in range(11)]
    rig.animation("hate", 1.2, {"hip": {"at": shake((0, -5), (0, 4)), "turn": shake(5, 9), "scale": shake([1.03, 0.96], [0.99, 1.02])}, "feeler": {"turn": shake(-14, 12)},
                                "arm_far": {"at": [[0, (16, 4)]], "turn": shake(58, 66)}, "IK_GUN": {"at": [[0, (-60, -90)]]}},
                  {"arm_far": {"shows": [[0, "arm"]]}, "weapon": {"shows": [[0, None]]}, "face": {"shows": [[0, "laugh"]]}, **SHUT})


def back(colors, wears, has_feeler, gun, load):
    """Looks to the left; the program mirrors it."""
    rig = Rig(PLAYER_SIZE)
    trunk(rig)
    rig.bone("feeler", "body", (2, 46), 2)
    aim(rig, (-26, -4), -1)
    paint = lambda strokes: colored(strokes, colors)
    rig.slot("weapon", "gun", "weapon")
    rig.part("weapon", "weapon", paint(gun), upside_down=True)
    legs(rig, BOOT_BACK, -1)
    for region in ("thigh", "shin", "foot"):
        rig.drawings[region + "_back" if region == "foot" else region] = paint(rig.drawings.pop(region))
    for slot in ("foot_far", "foot_near"): rig.skins["default"][slot]["foot"]["region"] = "foot_back"
    if has_feeler: rig.one("feeler", paint(FEELER))
    rig.slot("body", "body", "behind")
    rig.part("body", "behind", paint(BODY + SHINE))
    rig.one("body", colored(TANK, {WATER: load}), "tank")
    for name, strokes in wears: rig.one("body", paint(strokes), name)
    character_moves(rig, -1, False)
    return rig


# Enemies. Yellow eyes, no gun; two drooping leaves in place of the feeler.
LEAF = [(2 + 40 * t + 6 * t * t, 69 + 46 * t - 64 * t * t, 2.5 + 7.5 * math.sin(math.pi * t ** 0.85)) for t in (i / 12 for i in range(13))]
SPROUT = [((0, 40), (0, 70), 5, 4.5, INK),
          *[((side * a, b), (side * c, d), r + more, end + more, color) for more, color in ((3.5, INK), (0, (92, 180, 120))) for side in (-1, 1)
            for (a, b, r), (c, d, end) in zip(LEAF, LEAF[1:])], *[((side * 14, 79), (side * 24, 79), 1.8, 2.2, (150, 222, 150)) for side in (-1, 1)]]
FUSE = [((0, 40), (4, 66), 5, 4, INK), ((4, 66), (16, 78), 4, 3.5, INK), ((4, 64), (15, 77), 1.6, 1.6, SOLE), ((17, 80), (17, 80), 9, 9, INK), ((17, 80), (17, 80), 6, 6, BOOT), ((17, 81), (17, 81), 3, 3, GLOW)]
EARS = [stroke for side in (-1, 1) for stroke in (((side * 16, 38), (side * 26, 96), 13, 10, INK), ((side * 16, 38), (side * 26, 96), 9.5, 6.5, SKIN), ((side * 19, 54), (side * 25, 90), 4.5, 3.5, (255, 170, 180)))]
MOUSE_EARS = [*[stroke for side in (-1, 1) for stroke in (((side * 34, 46), (side * 34, 46), 25, 25, INK), ((side * 34, 46), (side * 34, 46), 21, 21, SKIN), ((side * 34, 47), (side * 34, 47), 12, 12, (255, 170, 180)))],
              # The key in his back winds him up.
              ((-44, 0), (-66, 4), 5.5, 5.5, INK), *[stroke for more, color in ((3.5, INK), (0, (190, 198, 224))) for stroke in [((-76, 4 + side * 14), (-76, 4 + side * 14), 11 + more, 11 + more, color) for side in (-1, 1)] + [((-50, 1), (-70, 4), 2 + more, 2 + more, color)]],
              *[((-76, 4 + side * 14), (-76, 4 + side * 14), 4.5, 4.5, INK) for side in (-1, 1)]]
PARCEL = [((-16, 48), (16, 48), 12, 12, INK), ((-16, 70), (16, 70), 12, 12, INK), ((-16, 50), (16, 50), 8.5, 8.5, WOOD), ((-16, 60), (16, 60), 9, 9, WOOD), ((-16, 69), (16, 69), 8.5, 8.5, (214, 142, 92)),
          ((0, 42), (0, 77), 3, 3, SOLE), ((-24, 60), (24, 60), 3, 3, SOLE)]
HORNS = [stroke for side in (-1, 1) for stroke in (((side * 26, 40), (side * 40, 64), 10, 4.5, INK), ((side * 26, 40), (side * 40, 63), 6.5, 1.5, SOLE))]
FEELER_BULB = moved(FEELER, 0, 40)
ANGRY = [((-14, 12), (12, 4), 4, 3.5, INK)]
TEETH = [((-14, 0), (16, -2), 6, 6, INK), ((-12, 0), (14, -2), 3, 3, (238, 90, 116)), ((-7, 3), (-7, 0), 2.2, 1, WHITE), ((7, 2), (7, -1), 2.2, 1, WHITE)]

GREEN = {SKIN: (150, 204, 72), LIGHT: (196, 236, 120), BELLY: (226, 246, 170), BOOT: (84, 120, 60), SOLE: (130, 170, 90)}
AZURE = {SKIN: (84, 150, 236), LIGHT: (140, 196, 255), BELLY: (200, 226, 255), BOOT: (52, 84, 150), SOLE: (90, 130, 200)}
VIOLET = {SKIN: (176, 104, 206), LIGHT: (216, 156, 240), BELLY: (240, 210, 250), BOOT: (110, 66, 140), SOLE: (160, 110, 190)}
TAR = {SKIN: (84, 74, 118), LIGHT: (130, 118, 170), BELLY: (112, 100, 150), BOOT: (60, 50, 88), SOLE: (100, 88, 136)}
SAND = {SKIN: (236, 200, 150), LIGHT: (255, 228, 188), BELLY: (255, 242, 220), BOOT: (160, 116, 90), SOLE: (200, 156, 120)}
NAVY = {SKIN: (92, 116, 214), LIGHT: (146, 168, 246), BELLY: (188, 206, 255), BOOT: (52, 56, 120), SOLE: (90, 96, 170)}
CREAM = {SKIN: (250, 232, 214), LIGHT: (255, 250, 240), BELLY: (255, 214, 226), BOOT: (190, 130, 90), SOLE: (226, 172, 122)}
STONY = {SKIN: (150, 152, 176), LIGHT: (194, 196, 214), BELLY: (120, 122, 150), BOOT: (96, 98, 126), SOLE: (134, 136, 164)}
FIERY = {SKIN: (238, 104, 62), LIGHT: (255, 164, 96), BELLY: (255, 214, 110), BOOT: (140, 50, 58), SOLE: (190, 84, 70)}
YELLOW_EYES = {WHITE: (255, 232, 150)}

# What tells them apart from afar.
BADGE = [((-30, 50), (34, 50), 9, 9, INK), ((-26, 66), (26, 66), 20, 20, INK), ((-26, 66), (26, 66), 16, 16, (52, 56, 120)), ((-26, 54), (30, 52), 6, 5, (30, 30, 66)), ((-30, 76), (-16, 79), 3, 2, (110, 118, 200)),
         ((2, 66), (2, 66), 10, 10, INK), ((2, 66), (2, 66), 7, 7, GLOW)]
SCOOP = [((-26, 48), (26, 48), 11, 11, INK), ((0, 64), (0, 66), 28, 25, INK), ((0, 62), (0, 64), 24, 21, (255, 150, 184)), ((-24, 47), (24, 47), 7.5, 7.5, (255, 150, 184)), ((-12, 72), (-2, 77), 5, 4, (255, 206, 222)),
         ((4, 92), (4, 92), 9, 9, INK), ((4, 92), (4, 92), 6, 6, (226, 60, 90)), ((2, 94), (2, 94), 1.8, 1.8, WHITE)]
CRAG = [stroke for x, top, r in ((-26, 64, 8), (26, 64, 8), (0, 82, 11)) for stroke in (((x * 0.8, 40), (x * 1.2, top), r + 4, 5, INK), ((x * 0.8, 40), (x * 1.2, top - 1), r, 1.5, (178, 180, 202)))]
FLAMES = [stroke for more, tones in ((4, (INK,) * 3), (0, ((255, 146, 60),) * 3), (-5, (GLOW,) * 3)) for (x, bend, top, r), tone in zip(((-20, -30, 74, 13), (20, 30, 72, 13), (0, 4, 98, 18)), tones)
          for stroke in [((x, 48), (bend, top + more), r + more, max(1, 2 + more), tone)]]
WINGS = [((side * 20, 20), (side * 62, 56), 10 + more, 20 + more, color, alpha) for more, color, alpha in ((3.5, INK, 1), (0, (176, 214, 246), 1)) for side in (-1, 1)] + FUSE


def enemy(colors, crown):
    """The same body, smaller. `colors` are its skins."""
    rig = Rig(ENEMY_SIZE)
    trunk(rig)
    rig.bone("feeler", "body")
    rig.bone("arm_far", "body", (30, -14), -50, 38)
    rig.bone("arm_near", "body", (-26, -18), -70, 38)
    rig.slot("arm_far", "arm_far", "arm", FAR)
    legs(rig, BOOT_SIDE, 1)
    for slot, name, bone in (("feeler", "crown", "feeler"), ("body", "body", "body"), ("eye_far", "eye", "body"), ("eye_near", "eye", "body"), ("face", "face", "body"), ("arm_near", "arm", "arm_near")):
        rig.slot(slot, bone, name)
    eye = [*colored(EYE, YELLOW_EYES), *ANGRY]
    drawings = {("arm_far", "arm"): ARM, ("arm_near", "arm"): ARM, ("feeler", "crown"): crown, ("body", "body"): FRONT, ("eye_far", "eye"): moved(eye, 36, 14, 0.92),
                ("eye_near", "eye"): moved(eye, 8, 14), ("eye_far", "eye_shut"): moved(EYE_SHUT, 36, 12), ("eye_near", "eye_shut"): moved(EYE_SHUT, 8, 12), ("face", "face"): moved(TEETH, 22, -14),
                **{(f"{part}_{side}", part): strokes for part, strokes in (("thigh", THIGH), ("shin", SHIN), ("foot", BOOT_SIDE)) for side in ("far", "near")}}
    rig.skins, rig.drawings = {"default": {}}, {"shadow": SHADOW}
    rig.part("shadow", "shadow", SHADOW)
    for skin, palette in colors.items():
        for (slot, name), strokes in drawings.items():
            rig.part(slot, name, colored(strokes, palette), skin)

    hop = {"hip": {"at": [[0, (0, -6), True], [0.22, (0, 18), True], [0.45, (0, -6)]], "turn": [[0, -4, True], [0.22, 4, True], [0.45, -4]], "scale": [[0, [1.06, 0.92], True], [0.2, [0.96, 1.06], True], [0.45, [1.06, 0.92]]]},
           "foot_near": {"at": [[0, (16, 0)], [0.12, (4, 14)], [0.33, (-10, 16)], [0.45, (16, 0)]]}, "foot_far": {"at": [[0, (-16, 0)], [0.12, (-4, 14)], [0.33, (14, 16)], [0.45, (-16, 0)]]},
           "feeler": {"turn": [[0, 5, True], [0.22, -5, True], [0.45, 5]], "scale": [[0, [1.05, 0.9], True], [0.22, [0.95, 1.1], True], [0.45, [1.05, 0.9]]]},
           "arm_near": {"turn": [[0, 20, True], [0.22, 50, True], [0.45, 20]]}, "arm_far": {"turn": [[0, 50, True], [0.22, 20, True], [0.45, 50]]}}
    rig.animation("walk", 0.45, hop)
    rig.animation("slow_walk", 0.81, slower(hop, 1.8))
    rig.animation("idle", 6, breathe(), blink(1.1, 3.9))
    reach = {"arm_near": {"turn": [[0, 0], [0.12, 70, True], [0.5, 60]]}, "arm_far": {"turn": [[0, 0], [0.12, 55, True], [0.5, 45]]}}
    rig.animation("agro", 0.5, reach | {"all": {"at": [[0, (0, 0), True], [0.12, (0, 26), True], [0.25, (0, 0)]], "scale": [[0, [1, 1]], [0.06, [0.94, 1.08]], [0.27, [1.1, 0.88], True], [0.4, [1, 1]]]}})
    # It crouches for as long as its attack takes to come.
    rig.animation("aim", 0.5, {"all": {"scale": [[0, [1, 1], True], [0.4, [1.14, 0.8]], [0.5, [1.16, 0.78]]]}, "arm_near": {"turn": [[0, 0, True], [0.5, -40]]}, "arm_far": {"turn": [[0, 0, True], [0.5, -40]]}})
    rig.animation("attack", 0.6, {"all": {"scale": [[0, [1.14, 0.8], True], [0.25, [1.16, 0.78]], [0.32, [0.88, 1.14]], [0.42, [1.06, 0.94], True], [0.6, [1, 1]]]},
                                  "hip": {"at": [[0, (0, 0), True], [0.25, (-8, -4)], [0.32, (34, 14)], [0.42, (18, 0), True], [0.6, (0, 0)]], "turn": [[0, 0, True], [0.25, 8], [0.32, -16], [0.6, 0]]},
                                  "arm_near": {"turn": [[0, -40], [0.25, -60], [0.32, 80], [0.6, 0]]}, "arm_far": {"turn": [[0, -40], [0.25, -60], [0.32, 70], [0.6, 0]]}})
    rig.animation("damage", 0.2, squeeze(), SHUT)
    rig.animation("death", 0.8, die(0.6), SHUT)
    # It falls in, is squeezed and straightens up.
    rig.animation("appear", 0.35, {"all": {"at": [[0, (0, 160)], [0.15, (0, 0)]], "scale": [[0, [0.9, 1.12]], [0.15, [0.9, 1.12]], [0.2, [1.2, 0.72], True], [0.28, [0.95, 1.06], True], [0.35, [1, 1]]]}})
    return rig


def chest(panel, band, line):
    """Box and lid."""
    return ([((18, 18), (102, 18), 17, 17, INK), ((18, 44), (102, 44), 17, 17, INK), ((18, 18), (18, 44), 17, 17, INK), ((102, 18), (102, 44), 17, 17, INK),
             ((18, 18), (102, 18), 13, 13, panel), ((18, 44), (102, 44), 13, 13, panel), ((18, 18), (18, 44), 13, 13, panel), ((102, 18), (102, 44), 13, 13, panel),
             ((18, 31), (102, 31), 13, 13, panel), ((34, 8), (34, 54), 4, 4, band), ((86, 8), (86, 54), 4, 4, band)],
            [((20, 20), (100, 20), 19, 19, INK), ((20, 20), (100, 20), 15, 15, panel), ((34, 8), (34, 32), 4, 4, band), ((86, 8), (86, 32), 4, 4, band), ((24, 27), (50, 29), 2.5, 2.5, line)])


INSIDE = [((20, 20), (100, 20), 17, 17, INK), ((22, 18), (98, 18), 11, 11, icons.RUST), ((30, 16), (90, 16), 7, 7, GOLD)]  # what is seen of an open one
LOCK = [((12, 12), (12, 16), 10, 10, INK), ((12, 12), (12, 16), 7, 7, GOLD), ((12, 10), (12, 15), 2, 2.5, INK)]


STAR = moved(icons.ICONS["star"], 60 - 32 * 0.8, 31 - 31 * 0.8, 0.8)
CHESTS = {
    "wood": chest(WOOD, BAND, GOLD), "wardrobe": chest((180, 60, 90), (255, 150, 190), WHITE), "plum": chest(icons.VIOLET, icons.PLUM, icons.LILAC), "honey": chest(icons.HONEY, icons.RUST, icons.CREAM),
    "wheel": chest((70, 110, 190), WATER, WHITE)}
for cup, like in (("woodcup", "wood"), ("plumcup", "plum"), ("honeycup", "honey")):
    CHESTS[cup] = (CHESTS[like][0] + STAR, CHESTS[like][1])
CHESTS["wheel"] = (CHESTS["wheel"][0] + moved(icons.ICONS["wheel"], 60 - 32 * 0.85, 31 - 32 * 0.85, 0.85), CHESTS["wheel"][1])


def closed_chest(kind):
    """As it stands there before it opens: 120 wide and 87 high."""
    box, lid = CHESTS[kind]
    return moved(lid, 0, 45) + box + moved(LOCK, 48, 39)


def draw_chests():
    """Two columns of boxes with their lids, and the lock and the inside that they share. Their parts have their places in a file of their own."""
    folder, pixels, edge = SPINES / "ui/chests", 3, 6
    parts, places = {"lock": LOCK, "inside": INSIDE}, {}
    for number, (kind, (box, lid)) in enumerate(CHESTS.items()):
        left, bottom = edge + number % 2 * 366, edge + number // 2 * 324
        parts |= {f"{kind}_box": box, f"{kind}_lid": lid}
        places |= {f"{kind}_box": [left, bottom, 360, 186], f"{kind}_lid": [left, bottom + 192, 360, 126]}
    places["lock"] = [738, edge, 72, 84]
    top = edge + (len(CHESTS) + 1) // 2 * 324
    places["inside"] = [edge, top, 360, 126]
    size = [816, top + 132]
    sheet = Picture(*size)
    for name, (left, bottom, width, height) in places.items():
        sheet.paste(Picture(width / pixels, height / pixels, pixels).draw(parts[name]), left, bottom)
    sheet.write(folder / "parts.png")
    (folder / "regions.json").write_text(json.dumps({"size": size, "regions": places}) + "\n")


# Folder, colours, what he wears in front and behind, and whether one sees his feeler.
PLAYERS = (
    ("bedwetter/default", {}, [], [], True),
    ("bedwetter/diver", DIVER, [("goggles", GOGGLES)], [("strap", STRAP)], True),
    ("bedwetter/captain", {}, [("cap", CAP)], [("cap", CAP)], False),
    ("bedwetter/gentleman", {}, [("hat", TOP_HAT)], [("hat", TOP_HAT)], False),
    ("bedwetter/candy", CANDY, [("scarf", SCARF)], [("scarf", SCARF)], True),
    ("freezie/default", ICE, [("cap", CAP)], [("cap", CAP)], False),
    ("freezie/snowman", SNOW, [("carrot", CARROT), ("scarf", SCARF), ("hat", TOP_HAT)], [("scarf", SCARF), ("hat", TOP_HAT)], False),
    ("freezie/scout", SCOUT, [("goggles", GOGGLES), ("scarf", SCARF)], [("strap", STRAP), ("scarf", SCARF)], True),
    ("lollipop/default", CANDY, [], [], True),
    ("lollipop/apple", APPLE, [("bow", BOW)], [], True),
    ("lollipop/licorice", LICORICE, [("hat", TOP_HAT)], [("hat", TOP_HAT)], False),
    ("nemo/default", SAILOR, [("cap", CAP)], [("cap", CAP)], False),
    ("nemo/pirate", PIRATE, [("patch", PATCH), ("hat", TOP_HAT)], [("hat", TOP_HAT)], False),
    ("nemo/frog", FROG, [("goggles", GOGGLES)], [("strap", STRAP)], True),
    ("barista/default", MAGE, [("hat", TOP_HAT)], [("hat", TOP_HAT)], False),
    ("barista/night", NIGHT, [("hat", TOP_HAT), ("bow", BOW)], [("hat", TOP_HAT)], False),
    ("barista/jester", JESTER, [("scarf", SCARF)], [("scarf", SCARF)], True),
    # Those of the seasons.
    ("freezie/skater", SKATER, [("scarf", SCARF), ("cap", CAP)], [("scarf", SCARF), ("cap", CAP)], False),
    ("lollipop/gardener", GARDENER, [("cap", CAP), ("bow", BOW)], [("cap", CAP)], False),
    ("nemo/regatta", REGATTA, [("goggles", GOGGLES), ("scarf", SCARF)], [("strap", STRAP), ("scarf", SCARF)], True),
    ("bedwetter/pumpkin", PUMPKIN, [("hat", TOP_HAT), ("scarf", SCARF)], [("hat", TOP_HAT), ("scarf", SCARF)], False),
    ("barista/stargazer", STARGAZER, [("goggles", GOGGLES), ("bow", BOW)], [("strap", STRAP)], True),
    ("crafter/default", ROBOT, [("goggles", GOGGLES)], [("strap", STRAP)], True),
    ("crafter/rusty", RUST, [("patch", PATCH), ("scarf", SCARF)], [("scarf", SCARF)], True),
    ("crafter/gilded", GILT, [("goggles", GOGGLES), ("bow", BOW)], [("strap", STRAP)], True))


def draw_players():
    for name, colors, front_wears, back_wears, has_feeler in PLAYERS:
        gun, load = GUNS[name.split("/")[0]]
        write(SPINES / "characters" / name, {"front": front(colors, front_wears, has_feeler, gun), "back": back(colors, back_wears, has_feeler, gun, load)}, 2.5)


def mark(name, kind, strokes, moves):
    """What an enemy's deed leaves on the ground for a moment. Around it, in hundredths of a unit of the map."""
    rig = Rig(1)
    rig.bone("root")
    rig.bone("all", "root")
    rig.slot("mark", "all")
    rig.part("mark", "mark", strokes)
    for animation, length, scales in moves:
        rig.animation(animation, length, {"all": {"scale": [[time, [scale, scale], True] for time, scale in scales]}},
                      {"mark": {"shows": [[0, "mark"], [length, None]], "color": [[0, "#FFFFFF80"], [round(length * 0.75, 2), "#FFFFFF"], [length, "#FFFFFF00"]]}})
    write(SPINES / "enemies" / name / kind, {"front": rig}, 0.75)


def area(color, light):
    """As far as it reaches."""
    return [((0, 0), (0, 0), 100, 100, light, 0.9), ((0, 0), (0, 0), 94, 94, color, 0.5)]


def draw_enemies():
    for name, colors, crown in (("walker", {"green": GREEN, "blue": AZURE}, SPROUT), ("fat", {"default": VIOLET}, HORNS), ("black", {"default": TAR}, FUSE),
                                ("tutorialhare", {"default": SAND}, EARS), ("tutorialdelivery", {"default": GREEN}, PARCEL),
                                # Those that perks call.
                                ("beetle", {"default": CANDY}, HORNS), ("helper", {"default": ROBOT}, FEELER_BULB), ("windup", {"default": GILT}, MOUSE_EARS), ("trapdoorbomb", {"default": MAGE}, FUSE),
                                ("blackfly", {"default": TAR}, WINGS), ("icecream", {"default": CREAM}, SCOOP),
                                ("cop", {"default": NAVY}, BADGE), ("tovikzombie", {"default": STONY}, CRAG), ("pompel", {"default": FIERY}, FLAMES), ("deliveryzombie", {"default": SAND}, PARCEL)):
        write(SPINES / "enemies" / name / "body", {"front": enemy(colors, crown)}, 1.5)
    # It grows until the blow falls.
    grows = [(0, 0.3), (0.75, 1), (0.9, 1.04)]
    for name, color, light in (("fat", (176, 104, 206), (240, 210, 250)), ("tovikzombie", (150, 152, 176), (226, 228, 246))):
        mark(name, "attack", area(color, light), [("attack", 0.9, grows), ("damage", 0.3, [(0, 0.3), (0.3, 1)])])
    # To the right, as wide as the blow; it turns towards the target.
    cone = lambda color, light: [((4, 0), (76, 0), 2, 27, light, 0.9), ((10, 0), (76, 0), 1, 23, color, 0.7)]
    mark("pompel", "aim", moved(cone((238, 104, 62), (255, 214, 110)), scale=2.4), [("attack", 1, [(0, 1), (1, 1)])])
    mark("pompel", "attack", cone((255, 146, 60), (255, 232, 150)), [("attack", 0.5, [(0, 0.4), (0.3, 1), (0.5, 1.05)]), ("damage", 0.3, [(0, 0.3), (0.3, 0.6)])])
    for name, color, light in (("icecream", (150, 214, 250), (236, 246, 255)), ("cop", (92, 116, 214), (255, 214, 92))):
        mark(name, "death", moved(area(color, light), scale=2), [("death", 0.8, [(0, 0.1), (0.4, 1), (0.8, 1)])])


if __name__ == "__main__":
    draw_players()
    draw_enemies()
    draw_chests()
