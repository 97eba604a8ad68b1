"""The card collection."""
from effects import crackle, fanfare, glass, sparkle, whoosh
from synth import *


def CardPackShake():
    """Foil rustles, and something in it wants out."""
    shakes = ((0.08 * i, crackle(0.07, 9, 2600 + 220 * i, i + 1), 0.35 + 0.07 * i) for i in range(10))
    return room(mix(*shakes, (0.05, run(kalimba, "C5 D5 E5 G5 A5", 0.12, 0.25), 0.25)), 0.12)


def CardNew():
    return room(mix((0, run(celesta, "G5 C6", 0.07, 0.45), 0.8), (0.07, glass("E6"), 0.35)), 0.2)


def CardGolden():
    return room(mix((0, chord(bell, "C6 E6 G6", 1.1), 0.6), (0, run(trumpet, "G5 C6", 0.1, 0.3), 0.5),
                    (0.15, sparkle(0.8, 14), 0.4)), 0.3)


def CardFragments():
    """A second copy falls into bits of glass."""
    return room(mix((0, crackle(0.15, 12, 3600), 0.4), (0.02, run(glass, "A6 G6 E6 D6 C6", 0.045, 0.2), 0.7)), 0.15)


def CardBarFull():
    return room(mix((0, run(marimba, "C5 E5 G5", 0.04, 0.25), 0.7), (0.12, bell("C6", 0.6), 0.8)), 0.2)


def CardWildSpin():
    """A wild card whirls until it knows what to be."""
    turns = ((0.17 * i, whoosh(0.17, 1200 + 400 * i, 2600 + 500 * i, 1800 + 400 * i, seed=i + 1), 0.5) for i in range(4))
    return room(mix(*turns, (0, run(celesta, "C5 D5 E5 G5 A5 C6 D6 E6", 0.085, 0.2), 0.5)), 0.2)


def CardSetComplete():
    """A note for each of the nine."""
    return mix(fanfare("C5 D5 E5 G5 A5 G5 A5 C6 D6", 0.07, "E5 G5 C6 E6"), (0.65, sparkle(0.8, 12), 0.25))
