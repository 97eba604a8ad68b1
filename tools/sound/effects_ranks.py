"""The leaderboards."""
from effects import glass, sparkle, wood
from synth import *


def RaceCall():
    """A herald calls to the start."""
    roll = ((0.04 * i, snare(i + 1), 0.1 + 0.03 * i) for i in range(6))
    return room(mix(*roll, (0.24, run(trumpet, "G4 C5 E5", 0.11, 0.12), 0.8), (0.57, trumpet("G5", 0.4), 0.9)), 0.18)


def RacePoint():
    """A medal clinks onto the others."""
    return room(mix((0, wood(1046.5, 0.05), 0.5), (0.01, glass("G6"), 0.7), (0.09, bell("C6", 0.6), 0.8)), 0.12)


def RacePodium():
    call = mix((0, run(trumpet, "C5 C5 C5", 0.1, 0.08), 1), (0.3, run(trumpet, "E5 G5", 0.2, 0.18), 1))
    crowd = ((0.72 + 0.9 * (i / 16) ** 1.3, clap(i + 1), 0.16 - 0.007 * i) for i in range(16))
    end = chord(trumpet, "E5 G5 C6", 0.8)
    return room(mix((0, call, 0.8), (0.7, end, 0.5), (0.7, tambourine(), 0.3), (0.75, sparkle(0.8, 9), 0.2), *crowd), 0.22)


def RaceFinish():
    return room(mix((0, run(marimba, "G5 A5 G5", 0.12, 0.3), 0.8), (0.38, chord(celesta, "E5 G5 C6", 0.9), 0.5)), 0.2)
