"""The passes."""
from effects import coin, metal, sparkle, wood
from synth import *


def PassGolden():
    """A lock springs open, and gold shines out."""
    lock = mix((0, wood(784.0, 0.06), 0.7), (0.07, metal("G5", 0.3), 0.5))
    shine = mix((0, chord(bell, "C6 E6 G6", 1.1), 0.5), (0, chord(trumpet, "E5 G5 C6", 0.6), 0.35), (0.1, sparkle(0.7, 9), 0.25))
    return room(mix(lock, (0.15, run(celesta, "C5 E5 G5 A5 C6", 0.06), 0.7), (0.47, shine, 1)), 0.25)


def PassDouble():
    """A call, and the same once more an octave higher."""
    return room(mix((0, run(marimba, "C5 E5 G5", 0.07), 0.9), (0.3, run(celesta, "C6 E6 G6", 0.07, 0.7), 0.8)), 0.2)


def PassOver():
    return room(mix((0, run(vibes, "A5 G5 E5 D5", 0.14, 0.5), 0.7), (0.6, chord(celesta, "C5 G5 C6", 1.0), 0.6)), 0.25)


def PassChristmas():
    jingle = ((0.12 * i, tambourine(i % 4 + 1), 0.2 if i % 2 else 0.35) for i in range(7))
    return room(mix(*jingle, (0, run(bell, "G5 A5 G5 E6", 0.18, 0.6), 0.7), (0.72, chord(celesta, "C6 E6 G6", 0.8), 0.5)), 0.25)


def PassIntoBank():
    """A few coins fall into a wooden chest."""
    coins = ((0.06 * i, coin(pitch, 0.25), 0.7) for i, pitch in enumerate("A6 G6 E6 G6".split()))
    return room(mix(*coins, (0.2, wood(523.3), 0.6)), 0.12)
