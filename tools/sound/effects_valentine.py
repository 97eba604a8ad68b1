"""The chocolate box."""
from effects import crackle, sparkle, wood
from synth import *


def ChocolatePut():
    """It settles in its paper cup, and two hearts beat."""
    beat = mix((0, wood(587.3, 0.09), 0.9), (0.13, wood(784.0, 0.07), 0.6))
    song = mix((0, chord(kalimba, "A5 C6"), 0.8), (0.16, chord(kalimba, "C6 E6 G6", 0.9), 0.8))
    return room(mix((0, crackle(0.09, 12, 3400), 0.3), (0.04, beat), (0.16, song), (0.36, sparkle(0.3, 4), 0.25)), 0.25)
