#!/usr/bin/env python3
"""Draws what points, explains and waves in front of screens: the skeletons below content/bundles/spines/ui, but for the chests.
Also the backgrounds of the card that players share."""

import json
import random
from pathlib import Path

from draw_items import STICKERS
from icons import (BELLY, CREAM, GLOW, ICONS, INK, LIGHT, LILAC, NIGHT, PINK, ROSE, SKIN, SKY, STEEL, VIOLET, WHITE, dot, inked, line, slab)
from skeletons import Rig, write
from strokes import Picture, moved

BUNDLES = Path(__file__).parent.parent / "content/bundles"
UI = BUNDLES / "spines/ui"
SHARP = 2  # pixels for each unit of a drawing
POP = {"root": {"scale": [[0, [0.1, 0.1], True], [0.22, [1.12, 1.12], True], [0.35, [1, 1]]]}}


def ripple(rig, at=(0, 0), name="ripple", size=30):
    """Where a finger touches: a ring that grows and fades."""
    rig.bone(name, "root", at)
    rig.one(name, [((0, 0), (0, 0), size, size, GLOW, 0.5, 1, 8)])


def spread(start, length):
    """Of a ripple, from the moment of the touch."""
    return ({"scale": [[0, [0, 0]], [start, [0.3, 0.3], True], [start + 0.3, [1.25, 1.25]], [length, [1.25, 1.25]]]},
            {"color": [[0, "#FFFFFF00"], [start, "#FFFFFFFF"], [start + 0.35, "#FFFFFF00"], [length, "#FFFFFF00"]]})


def hand():
    """Its tip touches the place on which it stands."""
    rig = Rig(1.5)
    rig.bone("root")
    ripple(rig)
    rig.bone("hand", "root")
    rig.one("hand", moved(ICONS["finger"], -21, -51))
    scale, color = spread(0.2, 1)
    tap = ({"hand": {"at": [[0, (10, -12), True], [0.2, (0, 0)], [0.35, (0, 0), True], [0.6, (10, -12)], [1, (10, -12)]],
                     "scale": [[0, [1, 1], True], [0.2, [0.92, 0.92]], [0.35, [0.92, 0.92], True], [0.6, [1, 1]]]}, "ripple": scale}, {"ripple": {"color": color["color"]}})
    for name in ("tap", "TapAnimation"): rig.animation(name, 1, *tap)
    # It presses all the time: what shows it moves it.
    rig.animation("DragAnimation", 0.8, {"hand": {"scale": [[0, [0.92, 0.92], True], [0.4, [0.96, 0.96], True], [0.8, [0.92, 0.92]]]},
                                         "ripple": {"scale": [[0, [0.9, 0.9], True], [0.4, [1.1, 1.1], True], [0.8, [0.9, 0.9]]]}})
    return rig


def phone():
    """How it is held, and what a thumb does on it."""
    rig = Rig(1.5)
    rig.bone("root")
    rig.one("root", inked(*slab(-62, -30, 62, 30, 7, STEEL)) + slab(-55, -25.5, 55, 25.5, 4, (72, 60, 124)) + [dot(x, -8, 11, LILAC) for x in (-38, 38)] + [dot(x, -8, 9, NIGHT) for x in (-38, 38)]
            + [dot(0, 2, 6.4, INK), dot(0, 2, 4.8, SKIN), line(-10, 20, 10, 20, 1.6, WHITE)], "case")
    thumb = inked(line(0, 0, -16, -20, 8, CREAM, 11)) + [line(2, 3, -1, -1, 3, WHITE, 3)]
    for side, x in (("left", -38), ("right", 38)):
        rig.bone(f"grip_{side}", "root", (x, -8))
        rig.one(f"grip_{side}", [dot(0, 0, 6.4, INK), dot(0, 0, 5, GLOW)])
        rig.bone(f"thumb_{side}", "root", (x, -10))
        rig.one(f"thumb_{side}", moved(thumb, mirrored=side == "right"))
    rig.animation("Appear", 0.35, POP)
    rig.animation("Idle", 1, {"root": {"scale": [[0, [1, 1], True], [0.5, [1.02, 1.02], True], [1, [1, 1]]]}})
    for side in ("left", "right"):
        drag = {"at": [[0, (0, 0), True], [0.4, (9, 5), True], [0.8, (9, -5), True], [1.2, (-8, 0), True], [1.6, (0, 0)]]}
        rig.animation(f"DragAnimation{side.capitalize()}", 1.6, {f"grip_{side}": drag, f"thumb_{side}": drag})
    rig.animation("TapAnimation", 1, {"thumb_right": {"at": [[0, (7, -8), True], [0.2, (0, 0)], [0.35, (0, 0), True], [0.6, (7, -8)], [1, (7, -8)]]},
                                      "grip_right": {"scale": [[0, [1, 1]], [0.2, [1, 1]], [0.25, [1.3, 1.3]], [0.45, [1, 1], True]]}})
    return rig


def speaker():
    """Who explains the first match, and the rival who spoils it."""
    rig = Rig(2.2)
    rig.bone("root")
    rig.bone("head", "root", (0, 30))
    mouths = {"smile": [line(-6, -13, 0, -16, 1.8, INK), line(0, -16, 9, -13, 1.8, INK)], "grin": [line(-5, -13, 8, -14, 4.6, INK), line(-4, -12.5, 7, -13.5, 2.6, WHITE)],
              "shout": [dot(1, -14, 5.6, INK), line(-1, -16, 3, -16, 2.4, ROSE)]}
    brows = [line(-14, 14, -3, 9, 2.2, INK), line(18, 14, 7, 9, 2.2, INK)]
    look = lambda skin, light, belly, mouth, *more: [dot(0, 0, 30, INK), dot(0, 0, 27.2, skin), line(-15, 14, -10, 19, 5, light, 4), dot(2, -13, 14, belly), *[part for x in (-6, 11) for part in
            (dot(x, 4, 9.4, INK), dot(x, 4, 7.2, WHITE), dot(x + 2, 3.4, 4, INK), dot(x + 0.8, 5.6, 1.5, WHITE))], *mouths[mouth], *more]
    rig.slot("head", "head", "head")
    fringe = inked(line(-20, 22, 14, 27, 7, VIOLET, 5), line(-18, 20, -22, 4, 6, VIOLET, 2.5), line(-8, 23, -14, 10, 5, VIOLET, 2)) + [line(-14, 25, 4, 28, 2, (206, 176, 244))]
    rig.part("head", "head", look(SKIN, LIGHT, BELLY, "smile") + fringe, "emo")
    rig.part("head", "head", look(PINK, (255, 208, 216), (255, 236, 236), "grin"), "dislike_smile")
    rig.part("head", "head", look(PINK, (255, 208, 216), (255, 236, 236), "shout", *brows), "dislike_angry")
    rig.animation("appear", 0.45, {"head": {"at": [[0, (0, -26), True], [0.25, (0, 6), True], [0.45, (0, 0)]], "scale": [[0, [0.2, 0.2], True], [0.25, [0.94, 1.1], True], [0.35, [1.06, 0.95], True], [0.45, [1, 1]]]}})
    rig.animation("idle", 1.6, {"head": {"at": [[0, (0, 0), True], [0.4, (0, 3), True], [0.8, (0, 0), True], [1.2, (0, 2), True], [1.6, (0, 0)]], "turn": [[0, -3, True], [0.8, 3, True], [1.6, -3]]}})
    return rig


def stickers():
    """One picture each; the program asks for the movement by the picture's name."""
    rig = Rig(1)
    rig.bone("root")
    rig.slot("sticker", "root", "sticker")
    for name, strokes in STICKERS.items():
        rig.part("sticker", "sticker", moved(strokes, -32, -32), name)
        rig.animation(f"{name}_move", 1.2, {"root": {"turn": [[0, -9, True], [0.3, 9, True], [0.6, -9, True], [0.9, 9, True], [1.2, -9]],
                                                     "scale": [[0, [1, 1], True], [0.3, [1.12, 1.12], True], [0.6, [1, 1], True], [0.9, [1.12, 1.12], True], [1.2, [1, 1]]]}})
    return rig


def background(dark, light, bodies, seed):
    """A glow behind the player, and murbles all around."""
    chance, width, height = random.Random(seed), 763, 1003
    glow = [((width / 2, 520), (width / 2, 520), 60 + 42 * k, 60 + 42 * k, light, 0.09, 1, 60) for k in range(10)]
    murbles = []
    for k in range(34):
        x, y, r = chance.uniform(0, width), chance.uniform(0, height), chance.uniform(12, 46)
        body = bodies[k % len(bodies)]
        murbles += [((x, y), (x, y), r, r, body, 0.35, 1, 2), ((x - r * 0.4, y + r * 0.4), (x - r * 0.15, y + r * 0.6), r * 0.2, r * 0.14, WHITE, 0.4)]
    return Picture(width, height, 0.5, dark).draw(glow + murbles)


if __name__ == "__main__":
    for style, look in enumerate((((44, 38, 92), (150, 110, 230), (SKIN, VIOLET, SKY), 3), ((196, 96, 70), (255, 214, 92), (GLOW, PINK, CREAM), 8))):
        background(*look).write(BUNDLES / f"atlases/newcommon/Share-background_sharing_style_{style}.png")
    write(UI / "finger", {"front": hand()}, SHARP)
    for name in ("fingertooltipmove", "fingertooltipaim", "fingertooltipperk", "fingertooltipult", "fingertooltipmetatutorial"):
        (UI / name).mkdir(exist_ok=True)
        informer = json.loads((UI / "finger/finger.SkeletonModelInformer.json").read_text())
        (UI / name / f"{name}.SkeletonModelInformer.json").write_text(json.dumps(informer) + "\n")
    write(UI / "tutorialjoystick", {"front": phone()}, SHARP)
    write(UI / "tutorialhint", {"front": speaker()}, 1.5 * SHARP)
    write(UI / "stickers", {"front": stickers()}, SHARP)
