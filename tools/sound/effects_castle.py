"""The castles' towers."""
from effects import crackle, metal, thump, whoosh, wood
from synth import *


def CastleBlow():
    """A sword through the air, and onto a shield."""
    strike = drive(mix((0, metal("E6", 0.35), 0.7), (0, wood(988.0, 0.14), 0.8), (0, thump(140.0, 0.16), 0.2)), 2)
    return room(mix((0, whoosh(0.12, 900, 2600, 3400), 0.5), (0.07, strike)), 0.14)


def CastleFloorFalls():
    """Walls grate, and settle with a thud."""
    grating = (((0.03 * i), crackle(0.16, 26, 900 + 120 * (i % 3)), 0.7 - 0.06 * i) for i in range(8))
    thud = drive(mix((0, thump(120.0, 0.4), 0.3), (0, wood(523.3, 0.25), 0.9)), 3)
    return room(mix(*grating, (0.26, thud, 0.9), (0.3, crackle(0.3, 22, 1200), 0.6)), 0.2)
