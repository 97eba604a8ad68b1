"""The effects, one function a clip, named as the clip is. All notes come from C D E G A, so that whatever sounds
together fits together, and fits the music.
"""

import random

from music import Song
from synth import *

LADDER = ("C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6")


# Building blocks


def whoosh(seconds, start, top, end, width=0.7, seed=3):
    """Air rushing by: its pitch rises to `top` and falls to `end`."""
    air = band(noise(seconds, seed), [(0, start), (seconds * 0.55, top), (seconds, end)], width)
    return shape(air, (0, 0), (seconds * 0.5, 1), (seconds, 0))


def thump(pitch=70.0, seconds=0.25):
    return fade(
        glide([(0, 3.0 * pitch), (0.04, 1.2 * pitch), (seconds, pitch)], seconds, (1, 0.6, 0.4, 0.2)),
        0.001,
        seconds,
    )


def crackle(seconds, count, centre, seed=5, length=0.02):
    """Many small dry cracks, denser at the start."""
    source = random.Random(seed)
    return mix(
        (seconds, [0.0]),
        *(
            (
                seconds * source.random() ** 1.7,
                fade(
                    band(noise(length, seed + i), centre * (0.6 + 0.9 * source.random()), 0.5), 0.0005, length
                ),
                0.3 + 0.7 * source.random(),
            )
            for i in range(count)
        ),
    )


def sparkle(seconds, count, seed=7, names="C6 D6 E6 G6 A6 C7 D7 E7"):
    """A handful of tiny high bells."""
    source = random.Random(seed)
    return mix(
        *(
            (seconds * i / count, celesta(source.choice(names.split()), 0.5), 0.3 + 0.4 * source.random())
            for i in range(count)
        )
    )


def drip(pitch, seconds=0.09):
    """The body of a bubble: a round tone that jumps up as the skin closes."""
    top = hertz(pitch)
    return fade(
        glide([(0, 0.55 * top), (0.035, top), (seconds, 1.06 * top)], seconds, (1, 0.15, 0.05)),
        0.002,
        seconds * 1.3,
    )


def coin(pitch="G6", seconds=0.35):
    return ring(pitch, seconds, ((1, 0.5, 0.5), (1.34, 0.35, 0.35), (2.11, 0.25, 0.2), (2.9, 0.12, 0.1)))


def metal(pitch, seconds=0.6):
    return ring(
        pitch,
        seconds,
        ((1, 0.5, 0.7), (1.48, 0.4, 0.5), (2.17, 0.3, 0.4), (2.93, 0.25, 0.25), (4.3, 0.2, 0.12)),
    )


def wood(pitch=420.0, seconds=0.12):
    knock = fade(band(noise(0.03), 1400), 0.0005, 0.03)
    return mix(ring(pitch, seconds, ((1, 0.7, 0.1), (2.4, 0.35, 0.05), (4.1, 0.2, 0.03))), (0, knock, 0.5))


def glass(pitch, seconds=0.25):
    return ring(pitch, seconds, ((1, 0.5, 0.22), (1.71, 0.4, 0.15), (2.6, 0.2, 0.1)))


def voice(points, seconds, vowel=(700, 1150)):
    """A throat: a buzz whose pitch moves through `points`, coloured by two resonances."""
    buzz = glide(points, seconds, tuple(1 / k for k in range(1, 21)))
    return mix(band(buzz, vowel[0], 0.25), (0, band(buzz, vowel[1], 0.2), 0.7))


def blast(seconds, top=2400, seed=11):
    """Fire and air, growing darker as it spreads."""
    fire = fade(
        low(noise(seconds, seed), [(0, top), (seconds * 0.35, top * 0.4), (seconds, top * 0.15)]),
        0.002,
        seconds,
    )
    return drive(mix((0, thump(60.0, min(0.5, seconds)), 0.6), (0, fire, 1.6)), 3)


def fanfare(names, step=0.11, last="C5 E5 G5 C6"):
    """Quick notes that lead to a held chord."""
    count = len(names.split())
    return room(
        mix(
            (0, run(trumpet, names, step, step * 0.85), 0.6),
            (0, run(marimba, names, step), 0.8),
            (count * step, chord(trumpet, last, 0.55), 0.35),
            (count * step, chord(bell, last), 0.5),
        ),
        0.3,
    )


# Bubbles


def pop(name):
    """A bubble bursts: the snap of its skin, its body, and a note that rings after it. A D: no chord rubs against it."""
    snap = fade(high(noise(0.012, 2), 3000), 0.0003, 0.012)
    return cut(drive(mix((0, snap, 0.35), (0, drip(name)), (0.02, marimba(name), 0.5)), 1.8), 0.3)


def Shot():
    return mix((0, whoosh(0.15, 500, 2600, 1500), 0.5), (0, drive(drip("C5", 0.12)), 0.55))


def Bounce():
    spring = fade(glide([(0, 440.0), (0.03, 659.3), (0.14, 620.0)], 0.14, (1, 0.3, 0.1)), 0.001, 0.15)
    return drive(mix(spring, (0, wood(780.0), 0.25)), 1.8)


def Swap():
    return mix(drip("G5"), (0.08, drip("C6")), (0, whoosh(0.2, 900, 2200, 1200), 0.25))


def PotDrop():
    """A bubble falls into the pot; dozens do at the end of a level."""
    return cut(mix((0, drip("C6", 0.07), 0.8), (0.03, kalimba("G5"), 0.45), (0, wood(450.0), 0.25)), 0.35)


def EnergyBall():
    return room(
        mix(
            (0, run(kalimba, "C5 E5 G5 A5 C6 E6", 0.06), 0.7),
            (0, whoosh(0.6, 400, 3000, 3800), 0.4),
            (0.36, chord(bell, "C6 G6", 0.8), 0.4),
        ),
        0.25,
    )


def LampCharge():
    return mix(
        fade(glide([(0, 330.0), (0.22, 1046.5)], 0.24, (1, 0.3, 0.2)), 0.01, 0.35),
        (0.14, sparkle(0.15, 4), 0.5),
    )


def Explosion():
    return room(mix(blast(1.2), (0.05, crackle(0.6, 25, 1500), 0.5)), 0.2)


def EnergyBlast():
    return room(
        mix(
            (0, blast(0.7, 3200), 0.8),
            (0.04, chord(bell, "C5 G5 C6 E6", 1.0), 0.5),
            (0.1, sparkle(0.5, 10), 0.5),
        ),
        0.25,
    )


def LineSweep():
    return room(
        mix(
            (0, whoosh(0.45, 700, 4500, 1500, 0.4)), (0, run(celesta, "E7 D7 C7 A6 G6 E6 D6 C6", 0.045), 0.6)
        ),
        0.2,
    )


def StraightShot():
    zip_ = fade(glide([(0, 2093.0), (0.25, 261.6)], 0.3, (1, 0.5, 0.3, 0.2)), 0.002, 0.32)
    return room(
        drive(mix((0, zip_, 0.6), (0, whoosh(0.4, 900, 1900, 700), 0.8), (0, thump(80.0, 0.2), 0.4)), 2),
        0.15,
    )


def ArrowHit():
    wobble = fade(band(glide([(0, 196.0), (0.25, 190.0)], 0.25, (1, 0.8, 0.6, 0.5, 0.4)), 700), 0.002, 0.25)
    return mix((0, whoosh(0.1, 2500, 4500, 3000), 0.6), (0.07, wood(520.0)), (0.07, wobble, 0.5))


def SnowHit():
    return drive(
        mix(
            (0, crackle(0.16, 30, 2600), 0.8),
            (0, thump(120.0, 0.12), 0.4),
            (0.02, fade(low(noise(0.2), 1800), 0.004, 0.2), 0.9),
        )
    )


def IceBreak():
    return room(
        mix(
            (0, crackle(0.12, 14, 4200), 0.8),
            (0, glass("G6")),
            (0.03, glass("C7"), 0.7),
            (0.07, glass("E7"), 0.5),
            (0.13, glass("A6"), 0.35),
        ),
        0.15,
    )


def VineSnap():
    creak = shape(
        band(glide([(0, 90.0), (0.12, 150.0)], 0.12, tuple(1 / k for k in range(1, 16))), 900, 0.5),
        (0, 0),
        (0.1, 1),
        (0.12, 0),
    )
    return drive(
        mix(
            (0, creak, 0.6),
            (0.11, wood(660.0)),
            (0.11, crackle(0.15, 12, 2200), 0.8),
            (0.12, whoosh(0.15, 1500, 2800, 1000), 0.5),
        )
    )


def PumpkinBurst():
    return mix(
        (0, blast(0.35, 2000), 0.8),
        (0.05, drip("C4", 0.12), 0.8),
        (0.13, drip("A3", 0.12), 0.7),
        (0.19, drip("E4", 0.1), 0.6),
    )


def AppleBite():
    return mix(
        (0, crackle(0.09, 26, 2400), 1.0),
        (0.0, wood(350.0), 0.4),
        (0.12, crackle(0.07, 14, 1900, 9), 0.5),
        (0.06, kalimba("E5"), 0.3),
    )


def CloudPuff():
    return shape(low(noise(0.45, 6), [(0, 500), (0.15, 1800), (0.45, 900)]), (0, 0), (0.08, 1), (0.45, 0))


def ElfBurst():
    giggle = mix(
        *(
            (
                i * 0.075,
                shape(
                    voice([(0, pitch), (0.06, pitch * 0.86)], 0.065, (900, 2400)),
                    (0, 0),
                    (0.015, 1),
                    (0.065, 0),
                ),
            )
            for i, pitch in enumerate((784.0, 880.0, 1046.5, 880.0))
        )
    )
    return room(mix((0, drip("C5")), (0.05, giggle, 0.8), (0.03, sparkle(0.4, 8), 0.6)), 0.2)


def Rune():
    hum = shape(
        glide([(0, 130.8), (0.7, 261.6)], 0.8, (0.5, 0.4, 0.3, 0.2, 0.15)), (0, 0), (0.4, 1), (0.8, 0)
    )
    return room(mix((0, hum, 0.7), (0.1, run(bell, "A4 E5 A5 C6 E6", 0.09, 0.8), 0.6)), 0.35)


def Crow():
    caw = shape(
        voice([(0, 430.0), (0.05, 560.0), (0.2, 400.0)], 0.2, (1050, 1800)),
        (0, 0),
        (0.02, 1),
        (0.13, 0.8),
        (0.2, 0),
    )
    rough = [value * (0.55 + 0.45 * SINE[int(i * 75 * 4096 / RATE) & 4095]) for i, value in enumerate(caw)]
    return mix(rough, (0.02, whoosh(0.3, 600, 1800, 900), 0.25))


def Squeak():
    return mix(
        fade(glide([(0, 700.0), (0.05, 1174.7), (0.16, 784.0)], 0.17, (1, 0.35, 0.15)), 0.006, 0.3),
        (0, SnowHit(), 0.6),
    )


def SnowThrow():
    return mix(
        (0, whoosh(0.28, 500, 2400, 1200), 1.2),
        (0.03, fade(glide([(0, 523.3), (0.12, 880.0)], 0.14, (1, 0.3)), 0.01, 0.25), 0.35),
    )


def ArrowTurn():
    return mix(wood(880.0, 0.04), (0.06, wood(1318.5, 0.05), 0.8), (0, whoosh(0.14, 1500, 3200, 2400), 0.25))


def BombTick():
    return mix(wood(1568.0, 0.04), (0.11, wood(1046.5, 0.06)), (0, crackle(0.3, 12, 5200), 0.25))


def StepFlip():
    return mix(whoosh(0.12, 1200, 3000, 2000), (0.07, cut(kalimba("A5"), 0.25), 0.8))


def IronJaws():
    return mix((0, whoosh(0.16, 900, 1500, 700, 0.3), 0.5), (0.15, metal("D5", 0.22)), (0.15, wood(587.3), 0.7))


def HelmetVisor():
    return mix((0, whoosh(0.1, 2200, 3800, 3000, 0.25), 0.5), (0.07, metal("A5", 0.16)))


def GearTurn():
    ratchet = ((0.065 * i, wood(784.0 if i % 2 else 659.3, 0.04), 0.7) for i in range(6))
    return mix(*ratchet, (0.4, metal("C5", 0.25), 0.8), (0.4, wood(523.3)))


def MirrorTurn():
    return room(mix((0, whoosh(0.35, 2500, 5000, 3500), 0.2), (0.25, glass("E6"), 0.7), (0.33, glass("A6"))), 0.2)


def CrowWings():
    return mix(*((0.11 * i, whoosh(0.1, 600, 1500, 700, seed=i + 1), 1 - 0.15 * i) for i in range(5)))


def CloudBlow():
    return mix(whoosh(0.6, 600, 1300, 700, 0.35), (0.15, flute("G5", 0.3), 0.08))


def SnowmanHop():
    spring = fade(glide([(0, 392.0), (0.1, 784.0), (0.25, 1046.5)], 0.25, (1, 0.3, 0.1)), 0.005, 0.35)
    return mix(spring, (0, crackle(0.08, 8, 2600), 0.5), (0.1, sparkle(0.15, 3), 0.3))


def ColorWave():
    rise = ((0.07 * i, celesta(note, 0.5), 0.4 + 0.07 * i) for i, note in enumerate(LADDER))
    return room(mix(*rise, (0.45, whoosh(0.5, 900, 4200, 1800), 0.5), (0.9, chord(celesta, "C6 E6 G6", 0.6))), 0.2)


def OctopusInk():
    blubs = ((0.06 * i, drip(note, 0.1), 0.8) for i, note in enumerate("G5 D5 A5 E5 C6 G5".split()))
    return room(mix(*blubs, (0.3, whoosh(0.25, 2400, 1400, 600), 0.9), (0.4, crackle(0.15, 8, 1500), 0.5)), 0.15)


def BlackHoleGulp():
    fall = fade(glide([(0, 1318.5), (0.2, 329.6)], 0.22, (1, 0.4, 0.2)), 0.02, 0.4)
    return room(mix(fall, (0, whoosh(0.22, 3000, 1400, 500), 0.5), (0.2, drip("C5", 0.12)), (0.2, thump(), 0.5)), 0.2)


def SquirrelChatter():
    chirp = fade(glide([(0, 1568.0), (0.02, 2349.3), (0.05, 1760.0)], 0.05, (1, 0.25)), 0.003, 0.09)
    return mix(*((at, chirp, 0.8) for at in (0, 0.07, 0.14, 0.3, 0.37)), (0, crackle(0.15, 6, 2200), 0.4))


def GhostClimb():
    moan = shape(tone("A4", 0.05), (0, 0), (0.05, 0))
    song = glide([(0, 392.0), (0.25, 523.3), (0.45, 493.9), (0.8, 784.0)], 0.85, (1, 0.18, 0.05))
    return room(mix(moan, shape(song, (0, 0), (0.15, 0.8), (0.6, 1), (0.85, 0))), 0.35)


def Firework():
    rise = shape(
        glide([(0, 600.0), (0.45, 1900.0)], 0.5, (1, 0.2)), (0, 0), (0.1, 0.5), (0.42, 0.8), (0.5, 0)
    )
    return room(
        mix(
            (0, rise, 0.35),
            (0.48, blast(0.5, 3000), 0.9),
            (0.55, crackle(0.6, 50, 3800), 0.5),
            (0.55, sparkle(0.5, 8), 0.4),
        ),
        0.2,
    )


def Entrance():
    """The hero lands: far thunder, then a second of gathering light."""
    thunder = fade(low(noise(1.1, 12), [(0, 900), (0.2, 350), (1.1, 120)]), 0.02, 1.3)
    return room(
        mix(
            (0, thunder, 1.6),
            (0, crackle(0.2, 12, 1600), 0.3),
            (0.3, run(celesta, "C5 E5 G5 C6 E6 G6 C7", 0.09), 0.5),
            (0.98, chord(bell, "C5 G5 E6", 1.0), 0.45),
        ),
        0.25,
    )


# Counters and signals


def Click():
    return mix(cut(marimba("G5"), 0.12), (0, wood(900.0, 0.04), 0.4))


def PanelOpen():
    return room(
        mix((0, whoosh(0.24, 500, 1900, 2600), 0.35), (0.04, run(kalimba, "C5 G5", 0.07, 0.4), 0.8)),
        0.12,
        0.4,
    )


def PanelClose():
    return room(
        mix((0, whoosh(0.22, 2400, 1500, 500), 0.35), (0.0, run(kalimba, "G5 C5", 0.07, 0.4), 0.8)), 0.12, 0.4
    )


def PageTurn():
    return mix(whoosh(0.22, 1200, 3600, 2000, 1.1), (0.17, wood(520.0), 0.3))


def SwishUp():
    return whoosh(0.3, 400, 2200, 3800)


def SwishDown():
    return whoosh(0.3, 3800, 2200, 400)


def Alert():
    return run(organ, "E5 E5 C5", 0.14, 0.1)


def MovesUp():
    return room(run(marimba, "C5 E5 G5", 0.07), 0.15)


def MovesDown():
    return room(run(marimba, "G5 E5 C5", 0.09), 0.15)


def CountUp():
    return run(marimba, "C5 D5 E5 G5 A5 C6 D6 E6", 0.045)


def CountTick():
    return mix(organ("C5", 0.09), (0, wood(700.0), 0.4))


def CountGo():
    return room(mix((0, chord(organ, "C5 G5 C6", 0.4), 0.6), (0, chord(bell, "C6 E6", 0.8), 0.5)), 0.2)


def TimeUp():
    rattle = mix(*((i * 0.055, metal("A5", 0.1), 0.7) for i in range(9)))
    return room(mix(rattle, (0.52, chord(trumpet, "C4 G4", 0.45), 0.6)), 0.2)


def Ding():
    return bell("G5", 1.2)


def Locked():
    return drive(
        mix(
            (0, metal(620.0, 0.12), 0.7),
            (0, wood(240.0)),
            (0.1, metal(560.0, 0.12), 0.6),
            (0.1, wood(210.0), 0.8),
        )
    )


def Refresh():
    return room(
        mix((0, whoosh(0.4, 2600, 800, 2600), 0.5), (0, run(kalimba, "G5 E5 C5 E5 G5", 0.07), 0.7)), 0.15
    )


def BarFill():
    return room(mix((0, run(kalimba, "C5 D5 E5 G5 A5", 0.05, 0.4), 0.7), (0.25, celesta("C6"), 0.9)), 0.15)


def DropIn():
    return mix((0, drip("C5", 0.1)), (0.09, marimba("G5"), 0.6))


# Coins, stars and presents


def Coins():
    return mix(coin("G6"), (0.07, coin("C7"), 0.8))


def CoinShower():
    source = random.Random(21)
    return room(
        mix(
            *(
                (
                    i * 0.06 + 0.02 * source.random(),
                    coin(source.choice(("E6", "G6", "A6", "C7", "D7"))),
                    0.5 + 0.5 * source.random(),
                )
                for i in range(15)
            )
        ),
        0.1,
    )


def star(names):
    return room(
        mix(
            (0, run(celesta, names, 0.05)),
            (0, whoosh(0.2, 1500, 4500, 3500), 0.3),
            (0.05, bell(names.split()[-1]), 0.6),
        ),
        0.25,
    )


def Star1():
    return star("C5 G5")


def Star2():
    return star("E5 A5")


def Star3():
    return star("G5 C6 E6 G6")


def Sparkle():
    return room(sparkle(0.8, 16), 0.3)


def ItemGet():
    return room(mix((0, drip("G5")), (0.05, run(celesta, "C6 E6", 0.06), 0.8)), 0.2)


def ItemsFly():
    return room(
        mix((0, whoosh(0.5, 600, 2800, 3600), 0.4), (0, run(celesta, "G5 A5 C6 D6 E6 G6", 0.07), 0.8)), 0.25
    )


def GiftsAppear():
    return room(mix(*((i * 0.08, pop(i + 1), 0.7) for i in range(8))), 0.15)


def PrizeShow():
    return room(
        mix(
            (0, run(kalimba, "C4 E4 G4 C5 E5 G5 C6", 0.035), 0.7),
            (0.25, chord(bell, "C5 E5 G5 C6", 1.2), 0.5),
            (0.25, chord(strings, "C4 G4 E5", 0.6), 0.3),
            (0.35, sparkle(0.5, 8), 0.35),
        ),
        0.3,
    )


def PresentGet():
    return room(
        mix(
            (0, crackle(0.14, 14, 3000), 0.35),
            (0.05, run(celesta, "E5 G5 C6", 0.07)),
            (0.2, sparkle(0.25, 4), 0.4),
        ),
        0.2,
    )


def ChestOpen():
    creak = shape(
        band(glide([(0, 70.0), (0.16, 120.0)], 0.16, tuple(1 / k for k in range(1, 18))), 800, 0.4),
        (0, 0),
        (0.13, 1),
        (0.16, 0),
    )
    return room(
        mix(
            (0, creak, 0.5),
            (0.15, wood(260.0)),
            (0.15, thump(85.0, 0.15), 0.5),
            (0.2, run(celesta, "C5 E5 G5 C6 E6 G6", 0.05), 0.8),
            (0.4, sparkle(0.6, 10), 0.5),
        ),
        0.3,
    )


def MissionDone():
    return room(mix(run(marimba, "G5 C6", 0.1), (0.1, chord(bell, "C6 E6 G6", 0.9), 0.5)), 0.25)


def LevelUp():
    return fanfare("C5 E5 G5", 0.09, "E5 G5 C6 E6")


def UseBoost():
    return room(
        mix(
            (
                0,
                shape(
                    glide([(0, 261.6), (0.2, 783.9)], 0.2, (0.3, 0.15, 0.1)),
                    (0, 0),
                    (0.03, 1),
                    (0.16, 1),
                    (0.2, 0),
                ),
            ),
            (0.18, chord(celesta, "C6 E6 G6", 0.8), 0.7),
        ),
        0.25,
    )


def FeatherFly():
    flaps = mix(*((i * 0.09, whoosh(0.11, 700, 1700, 900, 0.9, i + 1), 0.9 - 0.12 * i) for i in range(5)))
    return mix(flaps, (0.05, flute("A5", 0.25), 0.15))


def FeatherGet():
    return room(run(flute, "E5 A5", 0.08, 0.12), 0.25)


# How a level begins and ends


def GameStart():
    return room(
        mix(
            (0, whoosh(0.4, 400, 2600, 3500), 0.35),
            (0, run(marimba, "G4 C5 E5 G5", 0.08)),
            (0.32, chord(bell, "C5 G5 C6", 0.9), 0.5),
        ),
        0.25,
    )


def Win():
    return mix(fanfare("G4 C5 E5 G5 E5", 0.12, "C5 E5 G5 C6"), (0.65, sparkle(0.8, 14), 0.3))


def Fail():
    """Sorry, not scolding: it ends on a note that wants another try."""
    return room(
        mix(
            (0, run(clarinet, "G5 E5 D5", 0.24, 0.22), 0.6),
            (0, run(marimba, "G5 E5 D5", 0.24), 0.6),
            (0.72, chord(marimba, "C5 G5"), 0.6),
            (0.72, clarinet("C5", 0.5), 0.5),
        ),
        0.3,
    )


def OutOfMoves():
    return room(run(clarinet, "E5 D5 C5", 0.17, 0.15), 0.25)


def Applause():
    source = random.Random(31)
    hands = [
        (2.1 * source.random(), clap(source.randrange(1, 17)), 0.25 + 0.4 * source.random())
        for _ in range(170)
    ]
    return room(shape(mix(*hands)[: samples(2.2)], (0, 0.4), (0.3, 1), (1.2, 0.9), (2.2, 0)), 0.2)


def Cheer():
    source = random.Random(33)
    crowd = []
    for _ in range(14):
        pitch = 220 * 2 ** (1.3 * source.random())
        shout = voice(
            [(0, pitch), (0.25, 1.35 * pitch), (0.9, 1.1 * pitch)], 0.9, (560 + 90 * source.random(), 1850)
        )
        crowd.append((0.12 * source.random(), shape(shout, (0, 0), (0.08, 1), (0.5, 0.8), (0.9, 0)), 0.4))
    return room(mix((0, Applause(), 0.8), *crowd), 0.25)


# The prize wheel


def WheelDrum():
    """Plays in a loop while the wheel turns: twelve even strokes that close the circle."""
    count = samples(0.6)
    strokes = mix(*((i * 0.05, snare(i % 4 + 1), 1 if i % 4 == 0 else 0.6) for i in range(12)))
    circle = strokes[:count]
    lay(circle, 0, strokes[count:])
    return drive(circle, 2)


def WheelTick():
    return mix(wood(1050.0, 0.05), (0, cut(kalimba("C6"), 0.08), 0.3))


def WheelPrize():
    return mix(fanfare("C5 E5 G5", 0.08, "C5 G5 C6 E6"), (0.25, Firework()[samples(0.48) :], 0.35))


def WheelSwitch():
    return room(
        mix(
            (0, whoosh(0.9, 300, 2600, 900), 0.8),
            *((0.08 * i, wood(500.0 + 60 * i), 0.35) for i in range(10)),
            (0.85, chord(bell, "C5 G5 E6", 1.0), 0.5),
        ),
        0.2,
    )


def WheelAppear():
    return room(
        mix(
            (0, whoosh(0.45, 400, 2400, 1200), 0.5),
            (0.05, run(marimba, "C5 E5 G5 A5 C6", 0.06), 0.8),
            (0.4, bell("E6"), 0.4),
        ),
        0.2,
    )


# Cards


def CardFlip():
    return mix(whoosh(0.12, 700, 1900, 1200, 1.0), (0.1, wood(850.0, 0.05), 0.5))


def CardFlipRare():
    return room(
        mix(CardFlip(), (0.08, run(celesta, "G5 A5 C6 E6 G6", 0.05), 0.9), (0.3, sparkle(0.5, 8), 0.2)), 0.3
    )


def CardDeal():
    return mix(whoosh(0.1, 2000, 3800, 3000, 1.2), (0.07, cut(kalimba("E5"), 0.12), 0.3))


def PackOpen():
    tear = shape(high(noise(0.35, 8), 1800), (0, 0), (0.01, 0.3), (0.25, 1), (0.35, 0))
    return room(
        mix(
            (0, tear, 0.35),
            (0, crackle(0.3, 30, 3200), 0.4),
            (0.3, run(celesta, "C5 G5 C6 E6 G6", 0.05), 0.9),
            (0.45, sparkle(0.5, 8), 0.4),
        ),
        0.25,
    )


# Digging, building, cooking


def dig(name):
    scrape = shape(band(noise(0.14, 4), 1500, 1.2), (0, 0), (0.03, 1), (0.14, 0))
    return room(mix((0, scrape, 0.5), (0.07, bell(name)), (0.07, marimba(name), 0.5)), 0.2)


def Dig1():
    return dig("C5")


def Dig2():
    return dig("E5")


def Dig3():
    return dig("G5")


def Dig4():
    return mix(dig("C6"), (0.17, sparkle(0.4, 8), 0.5))


def DigDust():
    return mix(
        (0, shape(band(noise(0.25, 4), [(0, 1800), (0.25, 600)], 1.2), (0, 0), (0.03, 1), (0.25, 0))),
        (0.02, thump(110.0, 0.12), 0.3),
    )


def Build():
    knocks = mix(*((i * 0.16, wood(380.0 + 40 * (i % 2))) for i in range(4)))
    return room(mix(knocks, (0.66, chord(bell, "C5 E5 G5", 0.9), 0.6)), 0.2)


def PlateOpen():
    return room(
        mix(
            (0, metal(1046.5, 0.9), 0.6),
            (0.1, whoosh(0.35, 1200, 3000, 3800), 0.4),
            (0.18, run(celesta, "G5 C6 E6", 0.06), 0.7),
        ),
        0.25,
    )


# The mole game


def HammerHit():
    squeak = fade(glide([(0, 784.0), (0.07, 1318.5)], 0.12, (1, 0.3)), 0.004, 0.15)
    return mix(drive(mix((0, thump(130.0, 0.2), 0.2), (0, wood(880.0, 0.35))), 4), (0.02, squeak, 0.8))


def ClockHit():
    return mix(*((i * 0.05, metal("E6", 0.25), 0.8) for i in range(6)))


def HelmetHit():
    return drive(mix(metal("G5", 0.6), (0, wood(880.0, 0.2), 0.8), (0, thump(130.0, 0.1), 0.2)), 2)


# The pinata


def Swing():
    return whoosh(0.25, 300, 1800, 700)


def PinataHit():
    card = drive(mix(wood(880.0, 0.25), (0, thump(120.0, 0.18), 0.15)), 3)
    return mix(card, (0.02, crackle(0.2, 30, 1600), 1.4))


def PinataThump():
    return room(
        mix(
            (0, drive(mix((0, thump(110.0, 0.4), 0.1), (0, wood(784.0, 0.4))), 4), 0.8),
            (0.01, crackle(0.35, 40, 1600), 1.1),
            (0.02, metal("C6", 0.4), 0.7),
        ),
        0.15,
    )


def PinataBurst():
    sweets = mix(
        *((0.15 + 0.045 * i, wood(500.0 + 97 * (i * 7 % 11), 0.06), 0.6 - 0.02 * i) for i in range(20))
    )
    return room(
        mix(
            (0, blast(0.4, 3500), 0.7),
            (0, crackle(0.5, 40, 2800), 0.5),
            (0, sweets, 0.6),
            (0.1, sparkle(0.8, 12), 0.5),
        ),
        0.2,
    )


def Tension():
    """Holds its breath for half a second before the big stroke."""
    rise = shape(glide([(0, 196.0), (0.5, 784.0)], 0.52, (0.5, 0.3, 0.2, 0.1)), (0, 0), (0.45, 1), (0.52, 0))
    return mix(
        (0, rise, 0.6),
        (0, shape(whoosh(1.0, 500, 3000, 3000)[: samples(0.52)], (0, 1), (0.48, 1), (0.52, 0)), 0.7),
    )


# The conjurer's hats


def HatStart():
    return room(
        mix(
            (0, run(vibes, "C5 E5 G5 A5 C6", 0.08, 0.4)),
            (0.4, chord(trumpet, "C5 E5 A5", 0.3), 0.4),
            (0.4, sparkle(0.6, 8), 0.4),
        ),
        0.25,
    )


def DrumRoll():
    """Ends as the hat turns over, 1.2 seconds after the tap."""
    roll = mix(*((i * 0.042, snare(i % 4 + 1), 0.35 + 0.65 * (i / 27) ** 1.5) for i in range(28)))
    return room(mix(drive(roll), (1.2, tambourine(), 1.5), (1.2, drive(kick()))), 0.15)


def HatReveal():
    return room(mix((0, whoosh(0.3, 600, 3200, 2600), 0.6), (0.05, run(vibes, "G5 C6", 0.09, 0.4))), 0.2)


def HatPrize():
    return fanfare("G5 A5", 0.09, "C5 E5 A5 C6")


def LightOff():
    return mix(
        wood(600.0, 0.05), (0.01, fade(glide([(0, 523.3), (0.2, 261.6)], 0.22, (1, 0.2)), 0.004, 0.3), 0.5)
    )


def HatLose():
    """A horn that slides off its last note."""
    notes = [(i * 0.22, trumpet(name, 0.18), 0.7) for i, name in enumerate(("G4", "E4", "D4"))]
    slide = low(
        glide([(0, 261.6), (0.25, 258.0), (0.65, 196.0)], 0.7, (0.3, 0.28, 0.24, 0.17, 0.12, 0.08)), 2600
    )
    return room(mix(*notes, (0.66, shape(slide, (0, 0), (0.03, 1), (0.5, 0.8), (0.7, 0)), 0.7)), 0.25)


# Easter


def hop(step):
    """A short-legged dragon hops on, each field a note higher."""
    name = LADDER[step - 1]
    return cut(
        drive(mix((0, thump(150.0, 0.09), 0.4), (0, drip(name, 0.08), 0.6), (0.03, marimba(name), 0.6)), 1.8),
        0.32,
    )


def DiceRoll():
    source = random.Random(41)
    knocks, at, gap = [], 0.0, 0.05
    while at < 0.95:
        knocks.append((at, wood(700.0 + 500 * source.random(), 0.07), 1 - 0.6 * at))
        at += gap
        gap *= 1.13
    return room(mix(*knocks, (1.1, marimba("G5"), 0.6)), 0.1, 0.4)


def EggTread():
    return drive(mix((0, crackle(0.14, 20, 1800)), (0, wood(880.0, 0.15), 0.8), (0.05, drip("E6", 0.12), 0.8)), 2)


def EggCrack():
    return room(
        mix(
            (0, crackle(0.1, 20, 3300), 0.9),
            (0, wood(900.0, 0.06), 0.7),
            (0.12, run(celesta, "C6 E6 G6", 0.05), 0.7),
        ),
        0.2,
    )


# Christmas


def TreeComplete():
    """The music is off for ten seconds while the finished tree lights up."""
    song = Song(116, "C | F | C G | C", beats=4)
    song.tune(
        celesta, "G5 E5:.5 G5:.5 C6 G5 | A5 C6:.5 A5:.5 F5 A5 | G5:.5 A5:.5 G5:.5 E5:.5 D5 G5 | C6:3 -", 0.4
    )
    song.tune(bell, "G5 E5 C6 G5 | A5 C6 F5 A5 | G5 E5 D5 G5 | C6:3 -", 0.2)
    song.accompany(strings, "012 . 012 .", 0.16, "G3")
    song.accompany(bass, "0 . 2 .", 0.3, "E2", root=True, echo=0)
    song.drum(tambourine, "xoxoxoxo", 0.12, range(1, 4))
    return mix(
        shape(song.sound(loop=False)[: samples(9.8)], (0, 1), (8.6, 1), (9.8, 0)), (6.3, Sparkle(), 0.06)
    )


STEPS = {"Pop1": lambda: pop("D5")}
STEPS |= {f"Hop{step}": lambda step=step: hop(step) for step in range(1, 7)}
