"""The village."""
from effects import sparkle, whoosh, wood
from synth import *


def HouseStands():
    """Up go walls and roof, plank on plank, and the door bell rings."""
    planks = mix(*((i * 0.07, wood(440.0 * 1.19**i, 0.08), 0.6 + 0.08 * i) for i in range(5)))
    doorbell = mix((0, bell("E6", 0.7), 0.6), (0.15, chord(bell, "C6 G5", 0.9), 0.6))
    return room(mix((0, whoosh(0.35, 600, 2200, 2800), 0.35), (0, planks), (0.4, doorbell), (0.5, sparkle(0.4, 6), 0.3)), 0.22)
