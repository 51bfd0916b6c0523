#!/usr/bin/env python3
"""Plays what is heard on all screens, in the hub and in the lobby, but for their songs, into files of content/bundles."""

from battle_sounds import CRACK, POP, WHOOSH, bank, mix, noise, row, slide
from make_sounds import BELL, WOOD, play, save


def knock(*notes):
    return play([(WOOD, [(at, pitch, 1, loudness) for at, pitch, loudness in notes])], 0.1, 0.18)


POINT = slide(0.07, 14, 24, 24, 0.4)
COUNT = play([(WOOD, [(i, 12 + i // 4, 1, 0.35) for i in range(16)])], 0.05, 0.85)  # as long as a purse counts
DRUMS = play([(WOOD, [(i / 2, -12 + i // 8, 1, 0.2 + i / 40) for i in range(24)] + [(12.5, 0, 3, 0.9)])], 0.07, 1.2)
CHIRP = slide(0.16, 2, 14, 9, 0.6)
STICKERS = {"cry": slide(0.5, 12, -4, 3, 0.6), "doc": row(BELL, 12, 7, 12), "murble": mix(POP, CHIRP), "haha": row(WOOD, 12, 9, 12, 9, 12, last=1), "heart": row(BELL, 4, 7, 12),
            "hand": mix(CRACK, POP), "tooth": row(WOOD, 19, 19, last=2), "tv": mix(noise(0.3, 0.9, 0.4, 8, 0.4), CHIRP)}
RATTLE = [(beat, pitch + bounce, 0.8, 0.5 - bounce / 20) for beat, pitch in ((0, 0), (2, 3), (4, 0), (6, -2)) for bounce in (0, 5)]

# Dearer chests sound higher; what comes out of one goes up a scale, and a game's music makes way for it.
CHESTS = {"Regular": 0, "Big": 2, "Epic": 4, "Customize": 7, "ChampionshipRegular": 5, "ChampionshipBig": 9, "ChampionshipEpic": 11, "LuckyWheel": 12}
SCALE = [[step, round(2 ** (tone / 12), 3)] for step, tone in enumerate((0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24))]


def chest(pitch):
    thud = mix(slide(0.2, pitch - 14, pitch - 26, 12), noise(0.12, 0.3, 0.1, 25, 0.5))
    return {"Appear": mix(thud, row(WOOD, pitch, pitch + 7)), "Open": mix(CRACK, WHOOSH, row(BELL, pitch, pitch + 4, pitch + 7, pitch + 12, last=8))}


# The events of each bank: path, wave, volume. A chest that waits rattles on.
BANKS = {
    "core/common/sounds/buttons": [
        ("ui/click", knock((0, 12, 0.7), (0.3, 19, 0.5)), 0.5), ("ui/forward", knock((0, 12, 0.6), (0.6, 17, 0.6)), 0.5), ("ui/back", knock((0, 15, 0.6), (0.6, 10, 0.6)), 0.5),
    ],
    "core/system/sounds/master": [
        ("ui/tooltip", play([(BELL, [(0, 19, 2, 0.5)])], 0.1, 0.2), 0.5), ("ui/window", mix(noise(0.25, 0.04, 0.3, 9, 0.3), POINT), 0.5),
        ("ui/reward", play([(BELL, [(0, 7, 6, 0.6), (1, 11, 6, 0.6), (2, 14, 6, 0.6), (3, 19, 9, 0.8)])], 0.1, 1.2), 0.6), ("ui/chest", play([(WOOD, RATTLE)], 0.1, 0.8, is_loop=True), 0.4),
    ],
    "sounds/titlescreen": [
        *[(f"ui/points/{size}", play([(BELL, [(i, 12 + 2 * (i % 5), 3, 0.4) for i in range(count)])], 0.05, 0.05 * count + 0.3), 0.4)
          for size, count in (("Small", 4), ("Medium", 7), ("Big", 11))],
        ("ui/pass/tier", row(BELL, 7, 14, 19), 0.5), ("ui/league/lift", mix(WHOOSH, slide(0.25, 8, 0, 12, 0.4)), 0.45), ("ui/league/land", mix(POP, row(BELL, 12, 16, 19, 24, last=9)), 0.6),
        *[(f"ui/league/pass/{step}", row(BELL, pitch, last=3), 0.45) for step, pitch in enumerate((0, 2, 4, 5, 7, 9, 11))],
        ("ui/league/results/Up", row(BELL, 0, 4, 7, 12, 16, 19, last=10), 0.6), ("ui/league/results/Simple", row(BELL, 7, 4, 7, last=6), 0.5), ("ui/league/results/Down", row(WOOD, 7, 4, 0, -5), 0.6),
        ("ui/team/join", mix(POP, CHIRP), 0.45), ("ui/team/ready", knock((0, 12, 0.8), (0.3, 19, 0.7)), 0.5), ("ui/team/start", DRUMS, 0.5), ("ui/gift", slide(0.35, 4, 12, 19, 0.5), 0.4),
        ("ui/count", COUNT, 0.4), ("ui/code/Success", row(BELL, 7, 11, 14, 19), 0.6), ("ui/code/Denied", row(WOOD, 0, -5), 0.6), ("ui/no", knock((0, 3, 0.8), (0.9, -2, 0.9)), 0.6),
        # A new level, and what a hero puts on: cloth, a hollow thud, stone, all of it.
        ("ui/levelup", mix(WHOOSH, play([(BELL, [(i, pitch, 5, 0.5) for i, pitch in enumerate((0, 4, 7, 12, 16))] + [(6, 19, 10, 0.8)])], 0.07, 1.3)), 0.6),
        ("ui/wear/Skin", mix(noise(0.12, 0.5, 0.2, 14, 0.4), noise(0.26, 0.15, 0.5, 10, 0.3)), 0.5), ("ui/wear/Grave", mix(slide(0.25, -8, -20, 10), noise(0.1, 0.1, 0.05, 30, 0.3)), 0.6),
        ("ui/wear/Pedestal", mix(CRACK, slide(0.18, -2, -10, 14)), 0.5), ("ui/wear/Collection", mix(noise(0.2, 0.5, 0.2, 10, 0.35), row(BELL, 7, 12, 16, 19)), 0.5),
    ],
    "sounds/meta/matchmaking": [
        ("lobby/header", mix(WHOOSH, row(BELL, 0, 7)), 0.5), ("lobby/level", row(WOOD, 5, 9), 0.5), ("lobby/shine", row(BELL, 14, 19, 24, beat=0.05), 0.35),
    ],
    "sounds/meta/chests": [
        *[(f"ui/chests/{kind}/{name}", samples, 0.5) for kind, pitch in CHESTS.items() for name, samples in chest(pitch).items()],
        ("ui/chests/Regular/Loot", mix(POP, row(BELL, 0, 7, last=6)), 0.45), ("ui/chests/Regular/Final", row(BELL, 0, 4, 7, 12, 16, last=10), 0.55),
    ],
    "sounds/stickers": [(f"lobby/sticker/{name}", samples, 0.5) for name, samples in STICKERS.items()],
}

if __name__ == "__main__":
    for folder, sounds in BANKS.items():
        events = []
        for path, samples, volume in sounds:
            wave = path.split("/", 1)[1].replace("/", "_").lower() + ".wav"
            save(f"{folder}/{wave}", samples)
            layer = {"wave": wave, "volume": volume}
            event = {"path": "event:/" + path, "bus": "sfx", "layers": [layer]}
            if path == "ui/chest":
                layer["loop"] = True
            if path.endswith("/Loot"):
                event["parameters"] = {"Step": {}}
                layer["pitch"] = {"Step": SCALE}
            events.append(event)
        if folder == "sounds/meta/chests":
            events.append({"path": "snapshot:/reward", "levels": {"music": -14}, "fade": [0.3, 0.8]})
        bank(folder, events)
