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


def voice(length, start, end, fading=6.0, loudness=0.7, pause=0.0):
    """Somebody who growls, and then rests."""
    return slide(length, start, end, fading, loudness, ((1, 1), (1.5, 0.5), (3, 0.4))) + [0] * int(pause * RATE)


def steps(sharpness, pitch):
    """The two feet of somebody who runs: a round takes half a second."""
    foot = mix(noise(0.07, sharpness, sharpness / 3, 40, 0.5), slide(0.07, pitch, pitch - 8, 40, 0.5))
    rest = [0] * (int(0.25 * RATE) - len(foot))
    return foot + rest + [sample * 4 // 5 for sample in foot] + rest


POP, THUD, SPLASH = slide(0.09, 10, 22, 20), mix(slide(0.2, -14, -26, 12), noise(0.12, 0.3, 0.1, 25, 0.5)), noise(0.35, 0.5, 0.08, 9)
WHOOSH, CRACK, FIZZ = noise(0.4, 0.05, 0.4, 4, 0.6), noise(0.14, 0.9, 0.5, 28, 0.7), noise(0.5, 0.6, 0.9, 5, 0.4)
WIND, BUBBLES = noise(1, 0.06, 0.06, 0, 0.5, 0.3), play([(WOOD, [(i, pitch, 2, 0.4) for i, pitch in enumerate((3, 12, 7, 15, 5, 10))])], 0.13, 0.78, True)
HUM, SHIMMER = play([(BASS, [(i, pitch, 3, 0.5) for i, pitch in enumerate((-12, -5))])], 0.4, 0.8, True), play([(BELL, [(i, pitch, 4, 0.3) for i, pitch in enumerate((12, 19, 16, 24))])], 0.15, 0.6, True)
FADE_OUT = slide(0.3, 0, -12, 6)
EFFECTS = "Bait FlamethrowerBurning Boost Freeze Ink Shield ShieldAfterTeleport Stun Wall Mark Sleep NetTrap Weaknesses Vigour FlagOwner Blur".split()
CLANG = ((1, 1), (2.76, 0.6), (5.4, 0.4), (8.9, 0.2))  # the overtones of a metal bar
COLD, GOOD = {"Freeze": CRACK, "Ink": SPLASH, "FlamethrowerBurning": FIZZ}, {"Boost", "Shield", "ShieldAfterTeleport", "Vigour", "FlagOwner"}


def area(name, appear, ambience, volume=0.5):
    """An area on the ground: how it comes, how it sounds as long as it is there, how it goes."""
    return [(f"object/{name}/Appear", appear, "map", volume, ambience), (f"object/{name}/Disappear", FADE_OUT, "map", 0.3)]


def weapon(name, shot, volume, hit, hit_volume):
    return [(f"weapon/{name}/State", shot, "shot", volume), (f"hit/{name}/BulletHit", hit, "map", hit_volume)]


# The events of each bank: path, wave, where it is heard, volume, and perhaps a wave that goes on below it.
BANKS = {
    "match": [
        ("match/info", row(WOOD, 0, 7), "", 0.5), ("match/start", row(BELL, 0, 4, 7, 12), "", 0.6), ("match/countdown", row(WOOD, 12), "", 0.6),
        ("match/close", row(BELL, 7, 7, 12), "", 0.6), ("match/threat", row(BASS, 0, -1, -5), "", 0.8), ("match/crown", row(BELL, 12, 16, 19), "", 0.6),
        ("match/crownlost", row(BELL, 12, 8, 3), "", 0.5), ("match/assist", row(BELL, 7, 14), "", 0.5), ("match/perk", row(WOOD, 7, 12), "", 0.5),
        ("match/tick", row(WOOD, 7), "", 0.6),
    ],
    "ingameevent": [
        # Several characters share these.
        *weapon("Water", noise(0.3, 0.5, 0.3, 0, 0.6, 0.4), 0.5, SPLASH, 0.4), *weapon("Bomb", noise(0.3, 0.12, 0.06, 0, 0.8), 0.8, mix(THUD, SPLASH), 0.8),
        *weapon("Ice", noise(0.3, 0.9, 0.7, 0, 0.5, 0.6), 0.4, CRACK, 0.4),
        *weapon("Fire", mix(noise(0.3, 0.06, 0.09, 0, 0.8, 0.7), noise(0.3, 0.9, 0.9, 0, 0.15, 0.9)), 0.5, mix(noise(0.4, 0.08, 0.03, 8), FIZZ), 0.4),
        *weapon("Metal", mix(slide(0.3, 7, 7, 14, 0.4, CLANG), noise(0.05, 0.8, 0.4, 60, 0.5)), 0.5, slide(0.35, 14, 14, 12, 0.4, CLANG), 0.4),
        *weapon("Paper", mix(*([0] * int(at * RATE) + noise(0.1, 0.5 + at, 0.95, 30, 0.6) for at in (0, 0.1, 0.2))), 0.5, noise(0.09, 0.95, 0.4, 35, 0.6), 0.5),
        *weapon("Steam", noise(0.3, 0.95, 0.95, 0, 0.5, 0.1), 0.4, noise(0.45, 0.95, 0.5, 7, 0.4), 0.4),
        *area("BedwetterPuddle", SPLASH, BUBBLES), *area("FrostPuddle", CRACK, WIND),
        *[(f"pickup/{name}", sound, "map", 0.5) for name, sound in (("Murble", POP), ("Health", row(BELL, 7, 12)), ("Ammo", row(WOOD, 0, 5, 9)), ("Flag", row(BELL, 0, 7, 12)))],
        ("pickup/Flag_spawn", row(BELL, 0, 5, 7, 12), "map", 0.6),
        *[event for name in ("Collector", "HotSpotCollector", "Grave", "Lama") for event in area(name, WHOOSH, None)],
        *area("Magnet", slide(0.4, -7, 5, 3, 0.5), HUM), *area("StealCloud", WHOOSH, WIND), *area("StealZone", WHOOSH, SHIMMER), *area("Wall", slide(0.5, -12, 0, 3, 0.5), HUM),
        *[event for name in ("NetTrapPuddle", "SodapopTrapPuddle", "BaristaPerkPuddle", "LolipopTrapPuddle", "GumPuddle") for event in area(name, SPLASH, BUBBLES)], *[event for name in ("SparkPlate", "HotPlate", "Bait") for event in area(name, THUD, SHIMMER)],
        *area("TarPuddle", noise(0.4, 0.12, 0.04, 5), BUBBLES, 0.4),
        ("steal", row(WOOD, 12, 7, last=1), "loop", 0.4), ("collector", play([(WOOD, [(i, pitch, 2, 0.5) for i, pitch in enumerate((0, 4, 7, 4))])], 0.1, 0.4, True), "loop", 0.35),
        ("grave", play([(BELL, [(i, pitch, 3, 0.4) for i, pitch in enumerate((7, 12))])], 0.15, 0.3, True), "loop", 0.3),
        ("object/Crate/Damage", mix(THUD, CRACK), "map", 0.5), ("object/Mine/Blast", mix(THUD, noise(0.5, 0.12, 0.03, 0, 0.8)), "map", 0.8), ("object/Lama/Happy", slide(0.4, 5, 12, 3, 0.5, ((1, 1), (2, 0.6), (3, 0.4))), "map", 0.6),
        *[(f"object/Lama/{name}", sound, "loop", 0.3) for name, sound in (("Idle", voice(0.3, 3, 0, 8, 0.4, 3)), ("IdleActive", voice(0.3, 5, 8, 8, 0.4, 1.5)), ("Move1", steps(0.3, -8) * 2), ("Move2", steps(0.4, -5)))],
    ],
    "heroreaction": [
        ("player/spawn", mix(WHOOSH, slide(0.3, -5, 12, 6, 0.4)), "map", 0.4), ("player/damage", slide(0.12, 4, -4, 14, 0.6, ((1, 1), (2, 0.5), (3, 0.3))), "map", 0.5), ("player/low", row(WOOD, -5, -5), "map", 0.5),
        ("player/death", mix(slide(0.6, 7, -17, 4, 0.6, ((1, 1), (2, 0.4))), THUD), "map", 0.7), ("player/heal", row(BELL, 4, 9, 16), "map", 0.35), ("player/empty", row(WOOD, -9), "map", 0.5), ("player/teleport", slide(0.35, -7, 24, 5, 0.4), "map", 0.5),
        ("player/deliver", row(BELL, 12, 16, beat=0.05), "map", 0.35), ("player/taunt", slide(0.25, 2, 9, 5, 0.6, ((1, 1), (2, 0.6), (3, 0.3))), "map", 0.5),
        *[(f"status/{name}/CommonLoop", COLD.get(name, WHOOSH), "map", 0.4, SHIMMER if name in GOOD else HUM) for name in EFFECTS],
        *[(f"status/{name}/CurrentPlayerLoop", row(BELL, 0, 7) if name in GOOD else row(BASS, 0, -4), "map", 0.4) for name in EFFECTS],
        *[(f"status/{name}/CommonEnd", FADE_OUT, "map", 0.25) for name in EFFECTS],
    ],
    "zombies/simple": [
        ("zombie/ZombieAttack", voice(0.25, -12, -6, 7), "map", 0.5), ("zombie/ZombieDeath", voice(0.4, -8, -24), "map", 0.5), ("zombie/ZombieVoices", voice(0.5, -14, -17, 5, 0.5, 2.4), "loop", 0.25),
        ("zombie/aim/ZombieAttack", voice(0.3, -17, -10, 3, 0.5), "map", 0.4), ("zombie/appear", mix(THUD, slide(0.3, -20, -10, 5, 0.5)), "map", 0.4),
    ],
    "zombies/beetle": [
        ("zombie/BeetleAttack", mix(voice(0.35, -20, -14, 5), THUD), "map", 0.6), ("zombie/BeetleDeath", voice(0.6, -16, -30, 4), "map", 0.6), ("zombie/BeetleVoices", voice(0.8, -24, -27, 4, 0.6, 2.5), "loop", 0.35),
        ("zombie/aim/BeetleAttack", voice(0.5, -26, -18, 2, 0.6), "map", 0.5),
    ],
    "characters/6001": [
        ("steps/Bedwetter", steps(0.25, -10), "loop", 0.2),
    ],
    "characters/6003": [
        ("steps/Freezie", steps(0.6, -6), "loop", 0.2),
    ],
    **{f"characters/{id}": [(f"steps/{name}", steps(0.25, pitch), "loop", 0.2)] for id, name, pitch in ((6008, "Lollipop", -8), (6010, "Sailor", -12), (6014, "Magician", -5), (6016, "Tinkerer", -14))},
    "comics": [
        *[(f"comics/Comic{story}/Page_{page}", row(BELL, *notes, beat=0.16), "", 0.4) for story, page, notes in ((1, 1, (0, 4, 7, 12)), (2, 1, (0, 3, 7)), (2, 2, (-2, 2, 5)), (2, 3, (0, 4, 12)), (3, 1, (7, 4, 7, 12)), (4, 1, (0, 5, 9)), (4, 2, (2, 7, 11, 14)), (5, 1, (0, 7, 5, 12)))],
        ("comics/idle", row(WOOD, 7, 12), "", 0.4),
    ],
    "tutorial": [
        ("tutorial/Logo/Logo_move", WHOOSH, "map", 0.5), ("tutorial/Logo/Logo_fall", THUD, "map", 0.8), ("tutorial/Exit/Activated", row(BELL, 0, 4, 7, 12), "map", 0.6),
        ("tutorial/Car/Dislike_Appear", THUD, "map", 0.6), ("tutorial/Car/Dislike_Final", row(BASS, 0, -1, -5), "map", 0.8),
        *[(f"tutorial/loop/{name}", voice(0.5, pitch, pitch - 3, 5, 0.5, 1.5), "loop", 0.3) for name, pitch in (("Car/Dislike_idle", -5), ("Zombies/Zombie_Car", -12), ("Zombies/Zombie_Pool", -12), ("Zombies/Zombie_Flowers", -22), ("Zombies/Zombie_Fance", -12), ("Zombies/Zombie_Top", -12), ("Zombies/Zombie_Down", -22))],
    ],
}
FIRST_MATCHES = [*(name for name in BANKS if name != "comics"), "matchresultplayerreaction", "music/matchmaking", "music/scenes/2", "music/scenes/700"]  # a new player hears all of it, under one name


def song(beat, chords, melody):
    """Eight bars: a bass that walks, chords off the beat, and the melody, which begins again at its end."""
    bass = [(bar * 4 + at, chord[0] - 12 + lift, 1.2, 0.6) for bar, chord in enumerate(chords * 2) for at, lift in ((0, 0), (1.5, 0), (2, 7), (3.5, 12))]
    hops = [(bar * 4 + at, tone, 0.5, 0.14) for bar, chord in enumerate(chords * 2) for at in (0.5, 1.5, 2.5, 3, 3.5) for tone in chord]
    tune = [(i / 2, pitch, 1.4, 0.34) for i, pitch in enumerate(melody * (64 // len(melody))) if pitch is not None]
    return play([(BASS, bass), (WOOD, hops), (BELL, tune)], beat, 32 * beat, is_loop=True)


def bank(folder, events):
    (CONTENT / folder).mkdir(parents=True, exist_ok=True)
    (CONTENT / folder / "bank.json").write_text('{ "events": [\n  ' + ",\n  ".join(map(json.dumps, events)) + " ] }\n")


def event(folder, files, path, samples, place="", volume=0.5, ambience=None):
    """Writes its waves, but for those that another event of the bank has; tells what the bank says of it."""
    def wave(samples):
        key = tuple(samples)
        if key not in files:
            files[key] = path.replace("/", "_").lower() + ("_on" if samples is ambience else "") + ".wav"
            save(f"{folder}/{files[key]}", samples)
        return files[key]

    layer = {"wave": wave(samples), "volume": volume}
    told = {"path": "event:/battle/" + path, "bus": "sfx", "layers": [layer]}
    if place:
        told["map"] = MAP
    if place in ("loop", "shot"):
        layer["loop"] = True
    if ambience:
        told["layers"].append({"wave": wave(ambience), "volume": volume / 2, "loop": True})
    if ambience or "loop" in layer:
        told["fade"] = [0.05, 0.2]
    if place == "shot":  # heard while the weapon fires, which is its state 4
        told["parameters"] = {"WeaponState": {"seek": 24}}
        layer["volume"] = {"WeaponState": [[3, 0], [4, volume], [5, 0]]}
    return told


if __name__ == "__main__":
    for name, sounds in BANKS.items():
        files = {}
        events = [event(f"sounds/{name}", files, *sound) for sound in sounds]
        if name == "heroreaction":  # whoever is dead hears the music from afar
            events.append({"path": "snapshot:/dead", "fade": [0.3, 0.5], "levels": {"music": -10, "sfx": -6}})
        if name == "match":  # the last seconds tick higher and higher
            tick = next(one for one in events if one["path"].endswith("/tick"))
            events.remove(tick)
            events += [tick | {"path": f"{tick['path']}/{left}", "layers": [tick["layers"][0] | {"pitch": round(1 + max(0, 10 - left) * 0.04, 2)}]} for left in range(16)]
            # each time the flag brings more, it sounds higher
            events += [{"path": f"event:/battle/match/faster/{stage}", "bus": "sfx", "layers": [{"wave": "match_close.wav", "volume": 0.4, "pitch": round(0.92 + stage * 0.08, 2)}]} for stage in range(1, 6)]
        bank(f"sounds/{name}", events)
    group = CONTENT / "sounds/interactivetutorial/interactivetutorial.TextGroupAsset.json"
    group.parent.mkdir(exist_ok=True)
    group.write_text(json.dumps({"TextAssets": [f"sounds/{name}/{name.split('/')[-1]}" for name in FIRST_MATCHES]}) + "\n")
