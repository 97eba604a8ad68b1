"""The football league: a ball, a referee, and a stadium full of people."""
from effects import thump, voice, wood
from synth import *


def crowd(points, seconds, count, vowel, seed=1):
    """Many throats that begin one after another, each a little higher or lower."""
    draw = random.Random(seed)

    def throat():
        cry = voice([(second, hertz(pitch) * draw.uniform(0.8, 1.5)) for second, pitch in points], seconds, vowel)
        return shape(cry, (0, 0), (0.1, 1), (0.6 * seconds, 0.7), (seconds, 0))

    return mix(*((0.18 * draw.random(), throat(), 1 / count) for _ in range(count)))


def BallKick():
    return room(mix((0, thump(170.0, 0.12), 0.7), (0, wood(587.3, 0.08), 0.9), (0.004, wood(1174.7, 0.04), 0.4)), 0.1)


def BallRoll():
    """It leaps over the grass, each time lower and sooner."""
    leaps = ((0.0, 587.3), (0.26, 659.3), (0.47, 784.0), (0.64, 880.0), (0.78, 987.8), (0.9, 1046.5))
    return room(mix(*((at, wood(pitch, 0.1), 0.9 - 0.11 * i) for i, (at, pitch) in enumerate(leaps))), 0.15)


def RefereeWhistle():
    """Short, short, long; a pea rattles in it."""
    def blow(seconds):
        pea = [1 if int(i * 44 / RATE) % 2 else 0.55 for i in range(samples(seconds))]
        tune = mix((0, tone("A6", seconds, (1, 0.2)), 0.7), (0, tone("C7", seconds, (1, 0.1)), 0.45))
        return fade_out([a * b for a, b in zip(tune, pea)], 0.03)
    return room(mix((0, blow(0.14)), (0.22, blow(0.14)), (0.44, blow(0.55))), 0.25)


def CrowdCheer():
    calls = crowd([(0, "G4"), (0.3, "D5"), (1.3, "C5")], 1.3, 14, (800, 1300))
    hands = ((0.15 + 0.06 * i, clap(i + 1), 0.16) for i in range(20))
    return room(mix((0, calls, 1.4), *hands, (0.1, run(trumpet, "G5 G5 C6", 0.13, 0.12), 0.25)), 0.3)


def CrowdSigh():
    return room(crowd([(0, "E4"), (0.25, "E4"), (0.9, "A3")], 0.9, 10, (600, 950), 4), 0.3)
