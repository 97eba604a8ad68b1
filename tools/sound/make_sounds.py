#!/usr/bin/env python3
"""Makes the game's sounds and music.

Without --out they go into the bundle "audio", compressed by oggenc (Debian: vorbis-tools).
"""

import argparse
import array
import importlib
import subprocess
import sys
import tempfile
import wave
from concurrent.futures import ProcessPoolExecutor
from itertools import repeat
from pathlib import Path

from effects import STEPS
from music import LOOPS
from synth import RATE, fade_out, high

BUNDLE = Path(__file__).resolve().parents[2] / "data/bundles/audio"
EFFECT_PEAK = 0.5  # -6 dB
MUSIC = {make.__name__: make for make in LOOPS}
EFFECTS = {
    name: make
    for file in sorted(Path(__file__).parent.glob("effects*.py"))
    for name, make in vars(importlib.import_module(file.stem)).items()
    if name[0].isupper() and callable(make) and make.__module__ == file.stem
}
SCORES = EFFECTS | STEPS | MUSIC
SEAMLESS = {"WheelDrum", *MUSIC}


def finish(name, sound):
    if name in SEAMLESS:
        middle = sum(sound) / len(sound)
        sound = [value - middle for value in sound]
    else:
        # Ends where nothing more is heard: the game has few voices, and each is taken until its clip ends.
        sound = high(sound, 25)
        peak = max(map(abs, sound))
        end = max(i for i, value in enumerate(sound) if abs(value) > 0.01 * peak)
        sound = fade_out(sound[: end + 1], min(0.08, 0.3 * end / RATE))
    if name in MUSIC:
        return sound
    gain = EFFECT_PEAK / max(map(abs, sound))
    return [gain * value for value in sound]


def write_wav(path, sound):
    if max(map(abs, sound)) > 1:
        raise ValueError(f"{path.stem} is too loud and would be cut off")
    words = array.array("h", (round(32767 * value) for value in sound))
    if sys.byteorder == "big":
        words.byteswap()
    with wave.open(str(path), "wb") as file:
        file.setnchannels(1)
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(words.tobytes())


def make(name, folder):
    """Writes a clip into `folder`, or compressed into the bundle when there is none."""
    sound = finish(name, SCORES[name]())
    if folder:
        write_wav(folder / f"{name}.wav", sound)
        return
    with tempfile.TemporaryDirectory() as scratch:
        wav = Path(scratch) / f"{name}.wav"
        write_wav(wav, sound)
        # A fixed serial number: the same sound gives the same file.
        subprocess.run(
            ["oggenc", "--quiet", "--quality", "3", "--serial", "1", "--output", BUNDLE / f"{name}.ogg", wav],
            check=True,
        )


def main():
    parser = argparse.ArgumentParser(
        description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter
    )
    parser.add_argument("clips", nargs="*", help="only these, by name")
    parser.add_argument("--out", type=Path, metavar="DIR", help="write plain WAV files there instead")
    arguments = parser.parse_args()
    unknown = [name for name in arguments.clips if name not in SCORES]
    if unknown:
        parser.error(f"no such clip: {', '.join(unknown)}; there are {', '.join(sorted(SCORES))}")

    (arguments.out or BUNDLE).mkdir(parents=True, exist_ok=True)
    # The music first: it takes longest.
    clips = sorted(arguments.clips or SCORES, key=lambda name: name not in MUSIC)
    with ProcessPoolExecutor() as workers:
        for _ in workers.map(make, clips, repeat(arguments.out)):
            pass


if __name__ == "__main__":
    main()
