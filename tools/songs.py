#!/usr/bin/env python3
"""Plays the songs that go on and on, of the hub, of the lobby and of each world, into files of content/bundles.

A song is 28 bars without a repetition: an opening, the first theme, a way to elsewhere, the second theme, and the way
back. Called with --listen it tells how often eight seconds of a song come again within a minute and a half."""

import math
import sys

from battle_sounds import bank
from make_sounds import BASS, BELL, RATE, WOOD, play, save

FLUTE = ([(1, 0.7), (2, 0.2), (3, 0.08)], 1.2)
HARP = ([(1, 0.6), (2, 0.3), (3, 0.15), (5, 0.05)], 4)
BEATS = 4  # in a bar


def sing(chords, figures, first=0, lift=12, length=1.5, loudness=0.34):
    """A figure for each bar, a sign for each half beat: which tone of the chord, from 3 on an octave higher."""
    return [((first + bar) * BEATS + i / 2, chord[int(sign) % 3] + 12 * (int(sign) // 3) + lift, length, loudness)
            for bar, (chord, figure) in enumerate(zip(chords, figures.split())) for i, sign in enumerate(figure) if sign != "."]


def walk(chords, first, steps):
    """The bass: for each bar the beats and how far each is from the chord's first tone."""
    return [((first + bar) * BEATS + at, chord[0] - 12 + lift, 1.6, 0.5) for bar, chord in enumerate(chords) for at, lift in steps]


def hop(chords, first, beats):
    return [((first + bar) * BEATS + at, tone, 0.6, 0.14) for bar, chord in enumerate(chords) for at in beats for tone in chord]


def song(beat, home, theme, away, answer, ways, hops=(1, 2.5, 3)):
    """`home` and `away` are the chords of the themes, four each, which come twice; `theme` has a note for each half
    beat of eight bars, `answer` a figure for each bar, `ways` those of opening, way and way back."""
    opening, there, back = (" ".join(ways.split()[i:i + 4]) for i in (0, 4, 8))
    way, way_back = [home[0], away[3], home[2], away[3]], [away[0], home[3], away[2], home[3]]
    calm, lively = ((0, 0), (2, 7)), ((0, 0), (1.5, 0), (2, 7), (3.5, 12))
    tune = [(4 * BEATS + i / 2, pitch, 1.5, 0.36) for i, pitch in enumerate(theme) if pitch is not None]
    return play([
        (BASS, walk(home, 0, calm[:1]) + walk(home * 2, 4, calm) + walk(way, 12, calm[:1]) + walk(away * 2, 16, lively) + walk(way_back, 24, calm)),
        (WOOD, hop(home * 2, 4, hops) + hop(away * 2, 16, (0.5, 1.5, 3)) + sing(way_back, back, 24, 12, 1)),
        (HARP, sing(home, opening, 0, 0, 3, 0.3) + sing(way, "01234321 " * 4, 12, 0, 2, 0.16) + sing(away * 2, "0.2.1.2. " * 8, 16, 12, 1.5, 0.1)),
        (BELL, tune + sing(way_back[2:], " ".join(back.split()[:2]), 26, 24, 1.5, 0.12)),
        (FLUTE, sing(way, there, 12, 12, 2, 0.28) + sing(away * 2, answer, 16, 12, 1.8, 0.3)),
    ], beat, 28 * BEATS * beat, is_loop=True)


# For the file of its bank: the event, and what song() wants.
SONGS = {
    "core/common/sounds/menu/hub": ("music/hub", [0.5, [(-9, -5, -2), (-12, -9, -5), (-16, -12, -9), (-14, -11, -7)],
        [7, None, 10, 7, 15, None, 14, 10, 12, None, 10, 7, 10, None, None, None, 8, None, 12, 8, 15, None, 12, 8, 10, None, 5, 10, 14, None, None, None,
         7, None, 10, 7, 15, None, 17, 15, 12, None, 15, 12, 10, None, None, None, 8, None, 8, 12, 10, None, 8, 5, 3, None, 2, 5, 3, None, None, None],
        [(-16, -12, -9), (-14, -11, -7), (-12, -9, -5), (-17, -14, -10)],
        "2.3.4... 3.2.1.2. 1..2.3.4 3....... 4.3.2... 2.3.4.5. 4..3.2.1 2.......", "0.1.2.3. 1.2.3.4. 0.2.3.5. 4.3.2.1. 0...1... 2...1... 3...2... 4.....3. 2.1.0... ..1.2.1. 3.2.1... 0.1.2.4."]),
    "sounds/music/matchmaking/lobby": ("music/lobby", [0.42, [(-12, -8, -5), (-15, -12, -8), (-10, -7, -3), (-17, -13, -10)],
        [None, None, 7, None, 12, None, 7, None, None, None, 4, None, 9, None, 4, None, None, None, 5, None, 9, None, 14, None, 11, None, 7, None, 5, None, 2, None,
         None, None, 7, 9, 12, None, 16, None, None, None, 12, None, 9, None, 7, None, None, None, 5, 9, 14, None, 12, None, 11, None, None, None, 7, None, None, None],
        [(-19, -15, -12), (-17, -13, -10), (-20, -17, -13), (-15, -12, -8)],
        "..0.1.2. ..1.2.3. 4.3.2... ..2.1.0. 3..3.4.. 5..4.3.. ..2.3.4. 3.......", "0..0.... 1..0.... 2..1.... 3..2.1.. 3.....2. 1.....2. 3.....4. 5....... 0.0.1... 2.2.1... 0.1.2.3. 4.......", (1, 3)]),
    "sounds/music/scenes/2/song": ("music/battle/2", [0.42, [(-12, -9, -5), (-14, -10, -7), (-16, -12, -9), (-17, -13, -10)],
        [3, 3, None, 7, None, 10, 7, None, 2, None, 5, 7, None, 10, None, None, 0, 3, None, 7, None, 12, 10, None, 2, None, 2, 5, None, -1, None, None,
         12, None, 12, 15, None, 14, 12, None, 10, None, 14, None, 10, 7, 5, None, 8, None, 12, 8, None, 15, 12, None, 11, None, 7, 11, None, 14, None, None],
        [(-16, -12, -9), (-14, -10, -7), (-19, -16, -12), (-17, -13, -10)],
        "3.32.3.4 3.32.1.. 2.21.2.3 4...3... 5.54.3.4 3.34.5.. 2.23.4.3 2...1...", "0.00.0.1 0.00.0.2 0.00.0.1 2.10.... 2...3... 2...1... 3...2... 1...4... 0.0.12.. 1.1.23.. 2.2.34.. 4.3.2.1.", (0.5, 1.5, 2.5, 3, 3.5)]),
    "sounds/music/scenes/3/song": ("music/battle/3", [0.46, [(-14, -10, -7), (-17, -14, -10), (-12, -9, -5), (-19, -15, -12)],
        [10, None, 14, None, 12, None, 9, None, 10, 7, None, None, 5, None, 2, None, 7, None, 10, None, 15, 14, None, 10, 9, None, 5, None, 2, None, None, None,
         14, None, 17, None, 14, 12, 10, None, 14, None, 12, 10, None, 7, None, None, 12, 15, None, 19, None, 15, 12, None, 9, None, 12, 17, None, 9, None, None],
        [(-17, -14, -10), (-12, -9, -5), (-14, -10, -7), (-19, -15, -12)],
        "4...3.2. 3...2.1. 2.3.4... 3.2.1... 5...4.3. 4...3.2. 3.4.5.4. 3.......", "2.1.0.1. 2.1.0.1. 3.2.1.2. 4.3.2... 1..2..3. 2..3..4. 1..2..3. 5....... 0..1..2. 2..1..0. 1..2..3. 4..3....", (0.5, 1.5, 2.5, 3.5)]),
    "sounds/music/scenes/700/song": ("music/battle/700", [0.5, [(-12, -8, -5), (-10, -7, -3), (-12, -8, -5), (-17, -13, -10)],
        [4, None, 7, None, 12, None, 7, None, 5, None, 9, None, 14, None, 9, None, 4, None, 7, 9, 12, None, 16, None, 14, None, 11, None, 7, None, None, None,
         16, None, 12, None, 7, 9, 12, None, 14, None, 9, 5, None, 9, 14, None, 12, 11, 12, None, 16, None, 19, None, 14, None, 11, 7, None, 2, None, None],
        [(-15, -12, -8), (-19, -15, -12), (-10, -7, -3), (-17, -13, -10)],
        "2.1.2.3. 4...3... 3.2.3.4. 2....... 4.3.4.5. 3...4... 2.3.2.1. 0.......", "0.2.1.2. 0.2.1.2. 0.2.1.3. 4.2.1... 3...4... 3...2... 1...2... 3.....2. 0.1.0.2. 1.2.1.3. 0.1.2.3. 2...4..."]),
}


def colours(samples):
    """For each quarter of a second how loud the tones of three octaves are."""
    step, thinned = 8, [sum(samples[i:i + 8]) for i in range(0, len(samples) - 8, 8)]
    length, found = RATE // step // 4, []
    waves = [[(math.cos(angle * i), math.sin(angle * i)) for i in range(length)]
             for angle in (2 * math.pi * 220 * 2 ** (tone / 12) * step / RATE for tone in range(30))]
    for begin in range(0, len(thinned) - length, length):
        part = thinned[begin:begin + length]
        tones = [math.hypot(sum(a * c for a, (c, _) in zip(part, wave)), sum(a * s for a, (_, s) in zip(part, wave))) for wave in waves]
        whole = math.sqrt(sum(tone * tone for tone in tones)) or 1
        found.append([tone / whole for tone in tones])
    return found


def returns(samples, seconds=90, passage=8):
    """How often the commonest passage comes."""
    whole = (samples * (seconds * RATE // len(samples) + 1))[:seconds * RATE]
    heard, size = colours(whole), passage * 4
    alike = [[sum(map(float.__mul__, one, other)) for other in heard] for one in heard]
    most = 0
    for begin in range(0, len(heard) - size, 4):
        times, last = 0, -size
        for other in range(len(heard) - size + 1):
            if other >= last + size and sum(alike[begin + i][other + i] for i in range(size)) > 0.93 * size:
                times, last = times + 1, other
        most = max(most, times)
    return most


if __name__ == "__main__":
    for name, (path, notes) in SONGS.items():
        samples = song(*notes)
        if "--listen" in sys.argv:
            print(path, len(samples) // RATE, "s, a passage comes up to", returns(samples), "times")
            continue
        folder, wave = name.rsplit("/", 1)
        save(name + ".wav", samples)
        bank(folder, [{"path": "event:/" + path, "bus": "music", "fade": [0.5, 1.5], "layers": [{"wave": wave + ".wav", "loop": True, "volume": 0.35}]}])
