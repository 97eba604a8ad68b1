"""What comes once a day."""
from effects import glass, sparkle, whoosh, wood
from synth import *


def DailyDeal():
    """Three cards fly in and slap onto the table."""
    cards = ((0.063 * i, whoosh(0.34, 900, 2600, 1500, seed=i + 1), 0.4) for i in range(3))
    slaps = ((0.36 + 0.075 * i, wood(pitch, 0.06), 0.7) for i, pitch in enumerate((523.3, 659.3, 784.0)))
    return room(mix(*cards, *slaps), 0.1)


def SignInSpark():
    """A spark climbs from the day to the month's bar."""
    return room(mix((0, run(glass, "G5 A5 C6 D6 E6 G6", 0.085, 0.25, 1.08), 0.7), (0.1, sparkle(0.5, 5), 0.2)), 0.18)
