"""The tower runs."""
from effects import crackle, sparkle, thump, voice, whoosh, wood
from synth import *


def RogueHurt():
    """A bubble bursts on the player: a soft knock, and a short "oh"."""
    knock = drive(mix((0, wood(587.3, 0.14), 0.9), (0, thump(150.0, 0.18), 0.3)), 2)
    return room(mix((0, knock, 0.9), (0.05, voice([(0, 620), (0.08, 560), (0.16, 430)], 0.18), 0.55)), 0.1)


def RoguePush():
    """The ceiling comes down a notch: a chain rattles, stone settles."""
    chain = (((0.05 * i), wood(880.0 + 90 * (i % 2), 0.05), 0.4) for i in range(6))
    return room(mix(*chain, (0.0, crackle(0.4, 26, 1100), 0.45), (0.32, drive(mix((0, wood(392.0, 0.2), 0.9), (0, thump(110.0, 0.3), 0.3)), 2), 0.8)), 0.18)


def RogueSkillTaken():
    """A page turns, and something is learned for good."""
    return room(mix((0, whoosh(0.14, 1500, 4200, 2600), 0.35), (0.08, run(celesta, "G5 C6 E6", 0.07, 0.5, 1.1), 0.75), (0.26, bell("G6", 0.8), 0.45),
                    (0.26, sparkle(0.5, 7), 0.25)), 0.2)


def RogueBossHurt():
    """A large one grumbles."""
    growl = drive(voice([(0, 240), (0.1, 290), (0.34, 180)], 0.36, (820, 1500)), 3)
    return room(mix((0, wood(740.0, 0.1), 0.7), (0.03, growl, 0.8), (0.05, crackle(0.2, 12, 1500), 0.3)), 0.14)
