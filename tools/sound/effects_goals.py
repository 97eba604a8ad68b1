"""The goals: streak, challenge, first steps and the welcome back."""
from effects import glass, sparkle, whoosh, wood
from synth import *


def StreakGift():
    """A lid knocks open, and five notes climb out: one for each chest of the streak."""
    climb = run(celesta, "C5 E5 G5 A5 C6", 0.08, 0.4, 1.08)
    return room(mix((0, wood(659.3), 0.8), (0.08, climb, 0.7), (0.42, sparkle(0.5, 6), 0.25)), 0.18)


def FeatherLands():
    return room(mix((0, whoosh(0.16, 1800, 3600, 2400), 0.35), (0.08, kalimba("A5"), 0.7), (0.14, glass("E6"), 0.4)), 0.12)


def GoalReached():
    """Two steps up, and a bell at the top."""
    return room(mix((0, run(pizzicato, "G5 C6", 0.1), 0.9), (0.2, bell("E6", 0.7), 0.7), (0.2, tambourine(), 0.2)), 0.15)


def WelcomeBack():
    greeting = mix((0, run(flute, "G5 E5 G5", 0.16, 0.14), 1), (0.48, flute("C6", 0.5), 1))
    return room(mix((0, greeting, 0.7), (0.48, chord(guitar, "C4 G4 C5 E5", 1.0), 0.5)), 0.22)
