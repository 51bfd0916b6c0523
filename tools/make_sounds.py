"""Plays the sounds of content/bundles into files. Each is a row of notes: (beat, pitch, beats, loudness), with
pitches counted in half tones from the A of 440 Hz."""

import math
import struct
from pathlib import Path

CONTENT = Path(__file__).parent.parent / "content/bundles"
RATE = 22050

# ---- Instruments: the overtones with their loudness, and how fast each note fades
BELL = ([(1, 0.6), (2, 0.25), (3.9, 0.12)], 5)
WOOD = ([(1, 0.7), (4, 0.25), (9.2, 0.08)], 11)
BASS = ([(1, 0.8), (2, 0.2)], 2.5)


def play(tracks, beat, length, is_loop=False):
    """What sounds beyond the end of a loop sounds at its beginning."""
    samples = [0.0] * int(length * RATE)
    for (overtones, fading), notes in tracks:
        for at, pitch, beats, loudness in notes:
            frequency = 440 * 2 ** (pitch / 12)
            begin = int(at * beat * RATE)
            for i in range(int(beats * beat * RATE)):
                place = begin + i
                if place >= len(samples):
                    if not is_loop:
                        break
                    place %= len(samples)
                time = i / RATE
                envelope = min(1, time * 300) * math.exp(-fading * time) * min(1, (beats * beat - time) * 50)
                samples[place] += loudness * envelope * sum(
                    volume * math.sin(2 * math.pi * frequency * factor * time) for factor, volume in overtones)
    loudest = max(1.0, max(abs(sample) for sample in samples))
    return [round(30000 * sample / loudest) for sample in samples]


# ---- IMA ADPCM, four bits for each sample
STEPS = [7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 19, 21, 23, 25, 28, 31, 34, 37, 41, 45, 50, 55, 60, 66, 73, 80, 88, 97, 107,
         118, 130, 143, 157, 173, 190, 209, 230, 253, 279, 307, 337, 371, 408, 449, 494, 544, 598, 658, 724, 796, 876, 963,
         1060, 1166, 1282, 1411, 1552, 1707, 1878, 2066, 2272, 2499, 2749, 3024, 3327, 3660, 4026, 4428, 4871, 5358, 5894,
         6484, 7132, 7845, 8630, 9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086, 29794,
         32767]
BLOCK = 512  # bytes


def pack(samples):
    packed = bytearray()
    index = 0
    per_block = (BLOCK - 4) * 2 + 1
    for begin in range(0, len(samples), per_block):
        block = samples[begin:begin + per_block]
        block += [block[-1]] * (per_block - len(block))
        value = block[0]
        packed += struct.pack("<hBB", value, index, 0)
        codes = []
        for sample in block[1:]:
            step = STEPS[index]
            code = 0
            rest = sample - value
            if rest < 0:
                code, rest = 8, -rest
            change = step >> 3
            for bit, part in ((4, step), (2, step >> 1), (1, step >> 2)):
                if rest >= part:
                    code |= bit
                    rest -= part
                    change += part
            value = max(-32768, min(32767, value - change if code & 8 else value + change))
            index = max(0, min(88, index + (-1, -1, -1, -1, 2, 4, 6, 8)[code & 7]))
            codes.append(code)
        packed += bytes(low | high << 4 for low, high in zip(codes[::2], codes[1::2]))
    return bytes(packed), per_block


def save(name, samples):
    data, per_block = pack(samples)
    layout = struct.pack("<HHIIHHHH", 0x11, 1, RATE, RATE * BLOCK // per_block, BLOCK, 4, 2, per_block)
    chunks = b"".join(title + struct.pack("<I", len(chunk)) + chunk for title, chunk in (
        (b"fmt ", layout), (b"fact", struct.pack("<I", len(samples))), (b"data", data)))
    file = CONTENT / name
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_bytes(b"RIFF" + struct.pack("<I", 4 + len(chunks)) + b"WAVE" + chunks)
