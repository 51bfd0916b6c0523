#!/usr/bin/env python3
"""Plays what is heard on the trophy road into files of content/bundles: each kind of house has a bus of its own, and
the snapshot of one silences those of the others."""

from battle_sounds import CRACK, WHOOSH, bank, mix, noise, row, slide
from make_sounds import BASS, BELL, WOOD, play, save

FOLDER = "sounds/meta/trophyroad"
SILENT = -60  # decibels


def wind(length):
    """Goes on without a seam: its end lies below its begin."""
    gusts = noise(length, 0.03, 0.02, 0, 0.5, 0.15)
    seam = len(gusts) // 5
    return [round(a * i / seam + b * (1 - i / seam)) for i, (a, b) in enumerate(zip(gusts[:seam], gusts[-seam:]))] + gusts[seam:-seam]


def groans(length):
    groan = [(at, pitch, 6, 0.35) for at, pitch in ((0.5, -22), (3.5, -25), (5.5, -20))]
    return play([(BASS, groan)], length / 8, length, is_loop=True)


MARKET = play([(WOOD, [(i / 2, 5 + (i * 7) % 11, 0.4, 0.12 + 0.05 * (i % 3)) for i in range(32)])], 0.25, 4, is_loop=True)
EVENING = play([(BELL, [(i * 2, pitch, 2, 0.1) for i, pitch in enumerate((24, 26, 24, 21))])], 0.5, 4, is_loop=True)
HAPPY = play([(BELL, [(i, pitch, 3, 0.3) for i, pitch in enumerate((0, 4, 7, 12, 11, 7, 4, 7, 2, 5, 9, 14, 12, 9, 5, 2))]),
              (BASS, [(i * 4, pitch, 4, 0.4) for i, pitch in enumerate((-12, -17, -10, -17))])], 0.4, 6.4, is_loop=True)
BUSY = play([(WOOD, [(i, pitch, 1, 0.3) for i, pitch in enumerate((0, 7, 3, 7, 0, 8, 3, 8, -2, 5, 2, 5, -4, 3, 0, 7))]),
             (BASS, [(i * 2, pitch, 2, 0.35) for i, pitch in enumerate((-12, -12, -12, -12, -14, -14, -16, -17))])], 0.25, 4, is_loop=True)

# By the house: what goes on and on there.
STREETS = {"NotClear": [("NotClear", mix(wind(8), groans(6.4)), 0.5)], "InProgress": [("InProgress", MARKET, 0.35), ("InProgress_Music", BUSY, 0.3)],
           "Clear": [("Clear", EVENING, 0.3), ("Clear_Music", HAPPY, 0.35)]}
HOUSES = [("Close", mix(CRACK, slide(0.18, -10, -24, 14, 0.6)), 0.4), ("Free", mix(WHOOSH, row(BELL, 0, 4, 7, 12, 16, 19, beat=0.07)), 0.5)]

if __name__ == "__main__":
    events = []

    def add(path, samples, volume, **more):
        wave = path.rsplit("/", 1)[1].lower() + ".wav"
        save(f"{FOLDER}/{wave}", samples)
        events.append({"path": "event:/" + path, "bus": "sfx", "layers": [{"wave": wave, "volume": volume} | more.pop("layer", {})]} | more)

    for street, sounds in STREETS.items():
        for name, samples, volume in sounds:
            add(f"road/street/{name}", samples, volume, bus="road" + street, fade=[0.5, 0.5], layer={"loop": True})
        events.append({"path": "snapshot:/road/" + street, "fade": [0.6, 0.6], "levels": {"road" + other: SILENT for other in STREETS if other != street}})
    for name, samples, volume in HOUSES:
        add("road/house/" + name, samples, volume)
    add("road/street/Count", play([(WOOD, [(i, 12 + 2 * (i % 3), 1, 0.3) for i in range(12)])], 0.05, 0.6, is_loop=True), 0.4, layer={"loop": True})
    events.append({"path": "snapshot:/road/quiet", "fade": [0.5, 0.5], "levels": {"music": SILENT}})
    bank(FOLDER, events)
