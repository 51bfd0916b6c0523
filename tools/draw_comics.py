#!/usr/bin/env python3
"""Draws the stories that are told in matches: content/bundles/spines/ui/comics. Each has its pages, and somebody tells them."""

from draw_battle import BARREL, BARREL_GLOW, BUNDLES, CLOTH, CRATE, LAMA, LEG, MURBLE, PINK_MURBLE, POLE, STONE_GRAVE, TRAIN, WHEEL
from draw_characters import BLUE, GLOW, WATER, WHITE
from skeletons import Rig, write
from strokes import INK, moved

MINT, PINK, SKY = (104, 201, 181), (250, 150, 180), (80, 68, 120)
FRAME = [((-310, -170), (310, -170), 30, 30, WHITE), ((-310, 170), (310, 170), 30, 30, WHITE), ((-310, -170), (-310, 170), 30, 30, WHITE), ((310, -170), (310, 170), 30, 30, WHITE),
         *[((-310, y), (310, y), 22, 22, SKY if y > -90 else (104, 92, 148)) for y in range(-168, 169, 6)]]


def hero(color, size=1):
    """Somebody with big eyes."""
    return moved([((0, 0), (0, 4), 48, 46, INK), ((0, 0), (0, 4), 42, 40, color), ((-16, 24), (-6, 30), 8, 5, WHITE, 0.6), *[((x, 8), (x, 12), 14, 14, INK) for x in (-6, 22)], *[((x, 8), (x, 12), 11, 11, WHITE) for x in (-6, 22)],
                  *[((x + 3, 9), (x + 3, 12), 5, 5, INK) for x in (-6, 22)], ((4, -18), (14, -18), 4, 4, INK), ((0, 48), (2, 70), 4, 3, INK), ((2, 74), (2, 74), 9, 9, INK), ((2, 74), (2, 74), 6, 6, GLOW)], scale=size)


def murbles(*places):
    return [stroke for i, (x, y) in enumerate(places) for stroke in moved(PINK_MURBLE if i % 3 == 1 else MURBLE, x, y, 1.6)]


barrel = moved(BARREL + BARREL_GLOW, 180, -70, 1.5)
llama = moved(LAMA, -60, -90, 1.6) + [part for x in (-40, 0, 30) for part in moved(LEG, -60 + x * 1.2, -60, 1.6)]
# What stands on a page, and what moves on it: there, and by how much.
STORIES = {
    "comic1": [(barrel + moved(hero(MINT), -190, -80), murbles((-60, -40), (0, 20), (70, 50)), (110, 20))],
    "comic2": [(moved(CRATE, -150, -80, 1.6) + moved(hero(PINK), 170, -80), murbles((-190, 20), (-140, 50), (-90, 20)), (60, -60)), (moved(STONE_GRAVE, 150, -130, 2) + moved(hero(MINT), -170, -80), murbles((60, -100), (90, -50), (110, 0)), (-140, 0)),
               (barrel + moved(hero(PINK, 0.8), 40, 60), moved(hero(MINT), -200, -80), (170, 0))],
    "comic3": [(moved(hero(PINK), 200, -80), moved(hero(MINT) + moved(POLE + CLOTH, -50, 0), -180, -80), (170, 0))],
    "comic4": [(moved(hero(MINT, 0.8), -230, -90), llama, (170, 0)), (barrel, moved(hero(MINT, 0.8), -60, -90) + murbles((-110, -10), (-150, -20)) + moved(llama, -150, 0), (110, 0))],
    "comic5": [(barrel, moved(TRAIN + moved(WHEEL, -34, 0) + moved(WHEEL, 34, 0), -170, -90, 1.6), (150, 0))],
}


def draw_story(name, pages):
    rig = Rig(1)
    rig.bone("root")
    rig.one("root", FRAME, "frame")
    for i, (still, moving, _) in enumerate(pages, 1):
        rig.bone(f"page_{i}", "root")
        rig.bone(f"moving_{i}", f"page_{i}")
        rig.one(f"page_{i}", still, f"still_{i}")
        rig.one(f"moving_{i}", moving)
    for i, (_, _, way) in enumerate(pages, 1):
        shown = {f"page_{other}": {"scale": [[time, [int(other == i)] * 2] for time in (0, 4)]} for other in range(1, len(pages) + 1)}
        rig.animation(f"page_{i}", 4, shown | {f"moving_{i}": {"at": [[0, (0, 0), True], [1.2, way, True], [2.4, (way[0], way[1] + 12), True], [4, way]]}}, events=[[0.3, "play"], [3.5, "finish"]])
    write(BUNDLES / "spines/ui/comics" / name, {"front": rig}, 1)


def draw_speaker():
    rig = Rig(1)
    rig.bone("root")
    rig.bone("body", "root", (0, 90))
    rig.bone("arm", "body", (50, -10))
    rig.one("body", moved(hero(BLUE, 1.7), 0, 0))
    rig.one("arm", [((0, 0), (54, 6), 15, 13, INK), ((0, 0), (54, 6), 10, 8, WATER)])
    sway = {"body": {"at": [[0, (0, 0), True], [0.9, (0, 6), True], [1.8, (0, 0)]]}}
    talk = {"body": {"scale": [[0, [1, 1], True], [0.2, [1.03, 0.96], True], [0.4, [1, 1]]]}, "arm": {"turn": [[0, 0, True], [0.2, 25, True], [0.4, 0]]}}
    for i in (1, 2): rig.animation(f"idle_{i}", 1.8, sway)
    rig.animation("look_at_button", 1, {"body": {"turn": [[0, -8, True], [0.5, -12, True], [1, -8]]}, "arm": {"turn": [[0, -10, True], [0.5, 0, True], [1, -10]]}})
    for name, pages in STORIES.items():
        for i in range(1, len(pages) + 1): rig.animation(f"{name}_page_{i}", 0.4, talk)
    write(BUNDLES / "spines/ui/comics/speaker", {"front": rig}, 1)


if __name__ == "__main__":
    draw_speaker()
    for name, pages in STORIES.items(): draw_story(name, pages)
