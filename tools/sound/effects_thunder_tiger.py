"""The Thunder Tiger's drum."""
from effects import blast, crackle, sparkle, thump, wood
from synth import *


def ThunderDrum():
    """Two beats of a great drum, and the sky answers."""
    beat = drive(mix((0, thump(150.0, 0.3), 0.5), (0, wood(523.3, 0.2), 0.9), (0, wood(784.0, 0.12), 0.4)), 2.5)
    thunder = mix((0, crackle(0.7, 60, 1500, 9), 0.8), (0, blast(0.9, 3200), 0.5))
    return room(mix((0, beat, 0.7), (0.17, beat), (0.24, thunder, 0.6), (0.32, sparkle(0.5, 7), 0.35)), 0.3)
