#!/usr/bin/env python3
"""Plays what is heard between two matches, the results and the lobby, into files of content/bundles/sounds."""

from battle_sounds import POP, THUD, WHOOSH, bank, event, mix, row, slide, song
from make_sounds import BELL, RATE, WOOD, play, save


def falling(sound, count, length=1.0, lift=0.0):
    """The sound again and again, as things drop into a purse: faster towards the end."""
    samples = [0] * int((length + 0.3) * RATE)
    for i in range(count):
        begin = int(length * RATE * (i / count) ** 0.8)
        step = 1 + lift * i / count
        for k in range(int(len(sound) / step)):
            if begin + k < len(samples):
                samples[begin + k] += int(sound[int(k * step)] * 0.7)
    return [max(-32000, min(32000, sample)) for sample in samples]


BANKS = {
    "matchresultplayerreaction": [
        ("result/good", play([(BELL, [(0, 0, 4, 0.6), (1, 4, 4, 0.6), (2, 7, 4, 0.6), (3, 12, 8, 0.8), (3, 16, 8, 0.5)]), (WOOD, [(i, 12 + i, 1, 0.3) for i in range(4)])], 0.11, 1.2), "", 0.6),
        ("result/bad", mix(row(BELL, 3, 0, -4, -9, beat=0.18), slide(0.9, -9, -16, 3, 0.4)), "", 0.6),
    ],
    "ui/matchresult": [
        ("result/enter", WHOOSH, "", 0.5), ("result/Rank", mix(WHOOSH, THUD), "", 0.5), ("result/SpawnRankMark", row(BELL, 7, 14), "", 0.5),
        ("result/Number", row(WOOD, 0, 7), "", 0.5), ("result/SpawnMultiplier", mix(POP, row(BELL, 12, 19)), "", 0.45),
        ("result/Vudovaz", falling(POP, 12, lift=0.35), "", 0.45), ("result/BattlePoints", falling(row(BELL, 19, last=2), 9, lift=0.25), "", 0.3),
        ("result/quest", row(WOOD, 4, 9), "", 0.5), ("result/questdone", row(BELL, 4, 9, 16), "", 0.5), ("result/check", row(BELL, 16, 21), "", 0.45),
        ("result/empty", slide(0.7, 3, -9, 3, 0.5, ((1, 1), (2, 0.4))), "", 0.5),
    ],
}
# As in battle_sounds, but for melodies of four bars, which come twice.
SONGS = {
    "Win": (0.36, [(-12, -8, -5), (-7, -3, 0), (-5, -1, 2), (-12, -8, -5)], [4, 7, 12, None, 7, 12, 16, None, 9, 5, 9, 12, 17, None, 12, None, 14, 11, 7, 11, 14, None, 19, None, 16, None, 12, 7, 12, None, None, None]),
    "Lose": (0.56, [(-12, -9, -5), (-16, -12, -9), (-19, -15, -12), (-17, -13, -10)], [7, None, 3, None, 0, None, None, None, 8, None, 7, None, 3, None, None, None, 5, None, 0, None, -4, None, None, None, -1, None, 2, None, 7, None, None, None]),
}

if __name__ == "__main__":
    for name, sounds in BANKS.items():
        files = {}
        bank(f"sounds/{name}", [event(f"sounds/{name}", files, *sound) for sound in sounds])
    events = []
    for outcome, notes in SONGS.items():
        wave = outcome.lower() + ".wav"
        save(f"sounds/music/matchresult/{wave}", song(*notes))
        events.append({"path": f"event:/music/result/{outcome}", "bus": "music", "fade": [0.3, 1.0], "layers": [{"wave": wave, "loop": True, "volume": 0.35}]})
    bank("sounds/music/matchresult", events)
