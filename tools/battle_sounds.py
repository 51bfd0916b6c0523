#!/usr/bin/env python3
"""Plays the sounds and the music of matches into files of content/bundles/sounds, and lists them in their banks."""

import json
import math
import random

from make_sounds import BASS, BELL, CONTENT, RATE, WOOD, play, save

MAP = [4, 14]  # units from where a sound begins to fade, and where it is gone


def noise(length, start, end, fading=6.0, loudness=0.8, swing=0):
    """Wind, water or a blow: how sharp it is goes from `start` to `end`, both between 0 and 1."""
    chance, value, samples = random.Random(length * start), 0.0, []
    for i in range(int(length * RATE)):
        share = i / (length * RATE)
        value += (chance.uniform(-1, 1) - value) * (start + (end - start) * share)
        time = i / RATE
        samples.append(value * min(1, time * 400) * math.exp(-fading * time) * (1 + swing * math.sin(time * 40)) * min(1, (length - time) * 80))
    loudest = max(map(abs, samples))
    return [round(30000 * loudness * sample / loudest) for sample in samples]


def slide(length, start, end, fading=5.0, loudness=0.7, overtones=((1, 1), (2, 0.3))):
    """One tone that goes from a pitch to another, in half tones from the A of 440 Hz."""
    phase, samples = 0.0, []
    for i in range(int(length * RATE)):
        time = i / RATE
        phase += 440 * 2 ** ((start + (end - start) * i / (length * RATE)) / 12) / RATE
        envelope = min(1, time * 300) * math.exp(-fading * time) * min(1, (length - time) * 80)
        samples.append(loudness * envelope * sum(volume * math.sin(2 * math.pi * phase * factor) for factor, volume in overtones))
    return [round(23000 * sample) for sample in samples]


def mix(*sounds):
    return [max(-32000, min(32000, sum(parts))) for parts in zip(*(sound + [0] * (max(map(len, sounds)) - len(sound)) for sound in sounds))]


def row(instrument, *pitches, beat=0.08, last=4):
    return play([(instrument, [(i, pitch, last, 0.6) for i, pitch in enumerate(pitches)])], beat, beat * (len(pitches) + last))


POP, THUD, SPLASH = slide(0.09, 10, 22, 20), mix(slide(0.2, -14, -26, 12), noise(0.12, 0.3, 0.1, 25, 0.5)), noise(0.35, 0.5, 0.08, 9)
WHOOSH, CRACK = noise(0.4, 0.05, 0.4, 4, 0.6), noise(0.14, 0.9, 0.5, 28, 0.7)

# The events of each bank: path, wave, where it is heard, volume. Several paths may share a wave.
BANKS = {
    "match": [
        ("match/info", row(WOOD, 0, 7), "", 0.5), ("match/start", row(BELL, 0, 4, 7, 12), "", 0.6), ("match/countdown", row(WOOD, 12), "", 0.6),
        ("match/close", row(BELL, 7, 7, 12), "", 0.6), ("match/threat", row(BASS, 0, -1, -5), "", 0.8), ("match/crown", row(BELL, 12, 16, 19), "", 0.6),
        ("match/crownlost", row(BELL, 12, 8, 3), "", 0.5), ("match/assist", row(BELL, 7, 14), "", 0.5), ("match/perk", row(WOOD, 7, 12), "", 0.5),
        ("match/tick", row(WOOD, 7), "", 0.6),
    ],
    "ingameevent": [
        *[(f"pickup/{name}", sound, "map", 0.5) for name, sound in (("Murble", POP), ("Health", row(BELL, 7, 12)), ("Ammo", row(WOOD, 0, 5, 9)), ("Flag", row(BELL, 0, 7, 12)))],
        *[(f"pickup/{name}_spawn", slide(0.12, -2, 8, 16, 0.4), "map", 0.25) for name in ("Murble",)],
        ("hit/Water/BulletHit", SPLASH, "map", 0.4), ("hit/Ice/BulletHit", CRACK, "map", 0.4), ("hit/Bomb/BulletHit", mix(THUD, SPLASH), "map", 0.8),
        ("object/Collector/Appear", WHOOSH, "map", 0.5), ("object/Collector/Disappear", slide(0.3, 0, -12, 6), "map", 0.4), ("object/Lama/Happy", slide(0.4, 5, 12, 3, 0.5, ((1, 1), (2, 0.6), (3, 0.4))), "map", 0.6),
        ("collector", play([(WOOD, [(i, pitch, 2, 0.5) for i, pitch in enumerate((0, 4, 7, 4))])], 0.1, 0.4, True), "loop", 0.35),
        ("grave", play([(BELL, [(i, pitch, 3, 0.4) for i, pitch in enumerate((7, 12))])], 0.15, 0.3, True), "loop", 0.3),
        ("weapon/Water/State", noise(0.3, 0.5, 0.3, 0, 0.6, 0.4), "shot", 0.5), ("weapon/Ice/State", noise(0.3, 0.9, 0.7, 0, 0.5, 0.6), "shot", 0.4), ("weapon/Bomb/State", noise(0.3, 0.12, 0.06, 0, 0.8), "shot", 0.8),
    ],
    "heroreaction": [
        ("player/spawn", mix(WHOOSH, slide(0.3, -5, 12, 6, 0.4)), "map", 0.4), ("player/damage", slide(0.12, 4, -4, 14, 0.6, ((1, 1), (2, 0.5), (3, 0.3))), "map", 0.5), ("player/low", row(WOOD, -5, -5), "map", 0.5),
        ("player/death", mix(slide(0.6, 7, -17, 4, 0.6, ((1, 1), (2, 0.4))), THUD), "map", 0.7), ("player/heal", row(BELL, 4, 9, 16), "map", 0.35), ("player/empty", row(WOOD, -9), "map", 0.5), ("player/teleport", slide(0.35, -7, 24, 5, 0.4), "map", 0.5),
    ],
    "zombies/beetle": [
        ("zombie/ZombieAttack", slide(0.25, -12, -6, 7, 0.7, ((1, 1), (1.5, 0.5), (3, 0.4))), "map", 0.5), ("zombie/ZombieDeath", slide(0.4, -8, -24, 6, 0.7, ((1, 1), (1.5, 0.5), (3, 0.4))), "map", 0.5),
        ("zombie/appear", mix(THUD, slide(0.3, -20, -10, 5, 0.5)), "map", 0.4),
    ],
}
# Chords of two bars each, as half tones, and what is played over them: one note for half a beat.
SONGS = {
    2: (0.42, [(-12, -9, -5), (-14, -10, -7), (-16, -12, -9), (-17, -13, -10)], [3, 3, None, 7, None, 10, 7, None, 2, None, 5, 7, None, 10, None, None, 0, 3, None, 7, None, 12, 10, None, 2, None, 2, 5, None, -1, None, None]),
    3: (0.46, [(-14, -10, -7), (-17, -14, -10), (-12, -9, -5), (-19, -15, -12)], [10, None, 14, None, 12, None, 9, None, 10, 7, None, None, 5, None, 2, None, 7, None, 10, None, 15, 14, None, 10, 9, None, 5, None, 2, None, None, None]),
    700: (0.5, [(-12, -8, -5), (-10, -7, -3), (-12, -8, -5), (-17, -13, -10)], [4, None, 7, None, 12, None, 7, None, 5, None, 9, None, 14, None, 9, None, 4, None, 7, 9, 12, None, 16, None, 14, None, 11, None, 7, None, None, None]),
}


def song(beat, chords, melody):
    """Eight bars: a bass that walks, chords off the beat, the melody twice."""
    bass = [(bar * 4 + at, chord[0] - 12 + lift, 1.2, 0.6) for bar, chord in enumerate(chords * 2) for at, lift in ((0, 0), (1.5, 0), (2, 7), (3.5, 12))]
    hops = [(bar * 4 + at, tone, 0.5, 0.14) for bar, chord in enumerate(chords * 2) for at in (0.5, 1.5, 2.5, 3, 3.5) for tone in chord]
    tune = [(i / 2 + half * 16, pitch + half * 0, 1.4, 0.34) for half in (0, 1) for i, pitch in enumerate(melody) if pitch is not None]
    return play([(BASS, bass), (WOOD, hops), (BELL, tune)], beat, 32 * beat, is_loop=True)


def bank(name, events):
    id = "sounds_" + name.replace("/", "_")
    folder = CONTENT / "sounds" / name
    folder.mkdir(parents=True, exist_ok=True)
    (folder / "bank.json").write_text(f'{{ "bank": "{id}", "events": [\n  ' + ",\n  ".join(map(json.dumps, events)) + " ] }\n")


if __name__ == "__main__":
    for name, sounds in BANKS.items():
        events = []
        for path, samples, place, volume in sounds:
            wave = path.replace("/", "_").lower() + ".wav"
            save(f"sounds/{name}/{wave}", samples)
            layer = {"wave": wave, "volume": volume}
            event = {"path": "event:/battle/" + path, "bus": "sfx", "layers": [layer]}
            if place:
                event["map"] = MAP
            if place in ("loop", "shot"):
                layer["loop"] = True
                event["fade"] = [0.05, 0.2]
            if place == "shot":  # heard while the weapon fires, which is its state 4
                event["parameters"] = {"WeaponState": {"seek": 24}}
                layer["volume"] = {"WeaponState": [[3, 0], [4, volume], [5, 0]]}
            events.append(event)
        bank(name, events)
    for world, notes in SONGS.items():
        save(f"sounds/music/scenes/{world}/song.wav", song(*notes))
        bank(f"music/scenes/{world}", [{"path": f"event:/music/battle/{world}", "bus": "music", "fade": [0.5, 1.5], "layers": [{"wave": "song.wav", "loop": True, "volume": 0.35}]}])
