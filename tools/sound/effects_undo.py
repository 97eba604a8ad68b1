"""A shot is taken back."""
from effects import glass, whoosh, wood
from synth import *


def Rewind():
    ticks = ((0.5 * (i / 9) ** 0.7, wood(1568.0 if i % 2 else 1046.5, 0.04), 0.6) for i in range(9))
    notes = run(celesta, "E6 D6 C6 A5 G5 E5", 0.08, 0.3)
    return room(mix((0, whoosh(0.7, 4200, 1800, 700), 0.4), *ticks, (0.05, notes, 0.6), (0.75, glass("C6"), 0.8)), 0.15)
