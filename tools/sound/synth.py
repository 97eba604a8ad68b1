"""A small synthesiser. A sound is a list of numbers, RATE of them a second, where 1 is as loud as it gets.

Times are in seconds and pitches in Hz or by name ("C5"). Instruments keep the notes they have played, so
never change a sound in place.
"""

import math
import random
import re
from functools import lru_cache
from itertools import accumulate, repeat
from operator import add, mul

RATE = 22050
STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
SINE = [math.sin(2 * math.pi * i / 4096) for i in range(4096)]


def samples(seconds):
    return round(seconds * RATE)


def number(name):
    """The half-tone number of a note name; C4 is 60."""
    letter, sharp, octave = re.fullmatch(r"([A-G])(#?)(\d)", name).groups()
    return STEPS[letter] + len(sharp) + 12 * (int(octave) + 1)


def hertz(pitch):
    """A name or a half-tone number as a frequency. Frequencies themselves are given as floats."""
    if isinstance(pitch, float):
        return pitch
    return 440 * 2 ** (((number(pitch) if isinstance(pitch, str) else pitch) - 69) / 12)


# Putting sounds together


def mix(*parts):
    """Lays sounds over each other. A part is a sound, or (start, sound), or (start, sound, gain)."""
    parts = [part if isinstance(part, tuple) else (0, part) for part in parts]
    total = [0.0] * max(samples(start) + len(sound) for start, sound, *_ in parts)
    for start, sound, *gain in parts:
        lay(total, samples(start), sound, *gain)
    return total


def lay(total, start, sound, gain=1):
    end = start + len(sound)
    total[start:end] = map(add, total[start:end], [gain * value for value in sound] if gain != 1 else sound)


def run(instrument, names, step, seconds=0.5, louder=1.0):
    """Notes one after another; "." is a pause. Each is `louder` times as loud as the one before."""
    return mix(
        *(
            (i * step, instrument(name, seconds), louder**i)
            for i, name in enumerate(names.split())
            if name != "."
        )
    )


def chord(instrument, names, seconds=1.0):
    return run(instrument, names, 0.012, seconds)


# Shapes over time


def line(points, count):
    """Straight lines through (second, value) points, one value a sample."""
    values = []
    for (start, low), (end, high) in zip(points, points[1:]):
        length = max(1, samples(end) - samples(start))
        values += [low + (high - low) * i / length for i in range(length)]
    values += repeat(points[-1][1], max(0, count - len(values)))
    return values[:count]


def shape(sound, *points):
    return list(map(mul, sound, line(points, len(sound))))


def fade(sound, attack=0.002, decay=0.0):
    """Rises in `attack`, then falls to a thousandth in `decay` (0: stays)."""
    count = max(1, samples(attack))
    if decay:
        falling = accumulate(repeat(0.001 ** (1 / (decay * RATE))), mul, initial=1.0)
        sound = fade_out(sound[:count] + list(map(mul, sound[count:], falling)), 0.005)
    return [value * i / count for i, value in enumerate(sound[:count])] + sound[count:]


# Sources


@lru_cache(maxsize=None)
def wave(harmonics):
    """One period with the given strengths of its harmonics."""
    return [sum(level * SINE[(i * k) & 4095] for k, level in enumerate(harmonics, 1)) for i in range(4096)]


def audible(harmonics, frequency):
    """Leaves out what lies too high for the sample rate and would come back as a false tone."""
    return tuple(harmonics[: max(1, int(0.45 * RATE / frequency))])


def tone(pitch, seconds, harmonics=(1,), vibrato=0.0):
    """A steady tone. `vibrato` is its depth as a part of the frequency; it sets in after a moment."""
    frequency = hertz(pitch)
    table = wave(audible(harmonics, frequency))
    count = samples(seconds)
    step = round(frequency * 2**32 / RATE)
    if not vibrato:
        return [table[(phase >> 20) & 4095] for phase in range(0, count * step, step)]
    turn = 5.2 * 4096 / RATE
    onset = [min(1, i / samples(0.35)) * vibrato * step for i in range(count)]
    steps = [step + int(depth * SINE[int(i * turn) & 4095]) for i, depth in enumerate(onset)]
    return [table[(phase >> 20) & 4095] for phase in accumulate(steps)]


def glide(points, seconds, harmonics=(1,)):
    """A tone that slides through (second, Hz) points, by equal musical steps in equal times."""
    table = wave(audible(harmonics, max(frequency for _, frequency in points)))
    heights = line([(second, math.log2(frequency)) for second, frequency in points], samples(seconds))
    unit = 2**32 / RATE
    return [
        table[(int(phase) >> 20) & 4095] for phase in accumulate([unit * 2**height for height in heights])
    ]


def ring(pitch, seconds, partials):
    """Something struck or plucked. Partials are (times the pitch, level, time to die away)."""
    frequency = hertz(pitch)
    total = [0.0] * samples(seconds)
    for ratio, level, decay in partials:
        if frequency * ratio < 0.45 * RATE:
            partial = tone(float(frequency * ratio), min(seconds, decay * 1.2))
            falling = accumulate(repeat(0.001 ** (1 / (decay * RATE)), len(partial)), mul, initial=level)
            total[: len(partial)] = map(add, total, map(mul, partial, falling))
    return fade_out(fade(total, 0.0015))


def fade_out(sound, seconds=0.02):
    count = min(len(sound), samples(seconds))
    return sound[: len(sound) - count] + [
        value * (count - i) / count for i, value in enumerate(sound[len(sound) - count :], 1)
    ]


def cut(sound, seconds):
    return fade_out(sound[: samples(seconds)], 0.03)


def drive(sound, amount=2.5):
    """Pushes a sound against its ceiling: fuller, and with overtones that a small speaker can play."""
    gain = amount / max(map(abs, sound))
    return [math.tanh(gain * value) for value in sound]


def noise(seconds, seed=1):
    source = random.Random(seed)
    return [2 * source.random() - 1 for _ in range(samples(seconds))]


# Filters and rooms


def band(sound, centre, width=1.0, kind="band"):
    """Keeps the surroundings of `centre`: Hz, or (second, Hz) points. A small `width` rings. `kind` may
    also be "low" or "high": what lies below or above the centre."""
    centres = line(centre, len(sound)) if isinstance(centre, (list, tuple)) else None
    output = []
    first = second = 0.0
    for start in range(0, len(sound), 32):
        g = math.tan(math.pi * min(0.45, (centres[start] if centres else centre) / RATE))
        a = 1 / (1 + g * (g + width))
        for value in sound[start : start + 32]:
            middle = a * (first + g * (value - second))
            low = second + g * middle
            first, second = 2 * middle - first, 2 * low - second
            output.append(
                low if kind == "low" else width * middle if kind == "band" else value - width * middle - low
            )
    return output


def low(sound, cutoff):
    return band(sound, cutoff, 1.4, "low")


def high(sound, cutoff):
    return band(sound, cutoff, 1.4, "high")


def comb(sound, delay, feedback):
    output = sound[:delay]
    for start in range(delay, len(sound), delay):
        output += [
            new + feedback * old
            for new, old in zip(sound[start : start + delay], output[start - delay : start])
        ]
    return output


def spread(sound, delay):
    """Smears a sound over time without colouring it."""
    echoes = comb(sound, delay, 0.6)
    return [0.64 * old - 0.6 * new for new, old in zip(sound, [0.0] * delay + echoes)]


def echoes(sound, seconds):
    """What a room answers: a cloud of echoes that dies away in `seconds`."""
    source = low(sound, 4200) + [0.0] * samples(seconds)
    cloud = [0.0] * len(source)
    for delay in (659, 743, 811, 887):
        lay(cloud, 0, comb(source, delay, 0.001 ** (delay / (seconds * RATE))), 0.3)
    return fade_out(spread(spread(cloud, 223), 79), 0.1)


def room(sound, amount=0.2, seconds=0.9):
    return mix(sound, (0.012, echoes(sound, seconds), amount))


# Instruments: (pitch, seconds) -> a sound


def instrument(play):
    return lru_cache(maxsize=None, typed=True)(play)


@instrument
def marimba(pitch, seconds=0.6):
    knock = fade(band(noise(0.02), 1800), 0.0005, 0.02)
    return mix(ring(pitch, 0.7, ((1, 0.8, 0.7), (3.93, 0.22, 0.14), (9.2, 0.08, 0.05))), (0, knock, 0.25))


@instrument
def kalimba(pitch, seconds=0.9):
    return ring(pitch, 1.1, ((1, 0.75, 1.1), (2, 0.12, 0.5), (5.4, 0.12, 0.1), (8.9, 0.05, 0.05)))


@instrument
def celesta(pitch, seconds=1.2):
    return ring(pitch, 1.5, ((1, 0.6, 1.5), (2, 0.16, 0.9), (4.02, 0.16, 0.5), (6.7, 0.05, 0.2)))


@instrument
def bell(pitch, seconds=1.6):
    return ring(
        pitch,
        max(seconds, 0.3),
        ((1, 0.5, 2.2), (2.0, 0.25, 1.4), (2.76, 0.16, 0.9), (5.4, 0.1, 0.4), (8.9, 0.04, 0.15)),
    )


@instrument
def vibes(pitch, seconds=1.2):
    sound = ring(pitch, max(seconds + 0.4, 0.8), ((1, 0.7, 2.2), (4, 0.14, 0.5), (10, 0.03, 0.08)))
    return [value * (0.85 + 0.15 * SINE[int(i * 5.5 * 4096 / RATE) & 4095]) for i, value in enumerate(sound)]


@instrument
def guitar(pitch, seconds=1.0):
    """High harmonics die first, as on a string plucked near its end."""
    return ring(
        pitch,
        min(1.6, seconds + 0.35),
        tuple(
            (k, 0.55 * abs(math.sin(math.pi * k * 0.22)) / k**0.9, 2.2 / (1 + 0.55 * k))
            for k in range(1, 11)
        ),
    )


@instrument
def pizzicato(pitch, seconds=0.4):
    return ring(pitch, 0.45, tuple((k, 0.7 / k**1.3, 0.5 / k**0.7) for k in range(1, 8)))


@instrument
def bass(pitch, seconds=0.8):
    """Rich in the second and third harmonic: a phone's speaker doesn't sound the first."""
    length = seconds + 0.08
    return fade_out(
        ring(pitch, length, ((1, 0.6, 2.0), (2, 0.34, 1.4), (3, 0.2, 0.8), (4, 0.1, 0.5), (5, 0.05, 0.3))),
        0.08,
    )


def blown(pitch, seconds, harmonics, attack, release, vibrato=0.004, breath=0.0):
    length = seconds + release
    sound = shape(
        tone(pitch, length, harmonics, vibrato),
        (0, 0),
        (attack, 1),
        (max(attack + 0.01, seconds), 0.8),
        (max(attack + 0.02, length), 0),
    )
    if breath:
        air = shape(
            band(noise(min(length, 0.25)), 2 * hertz(pitch), 0.6), (0, 0), (0.015, 1), (0.2, 0.1), (0.25, 0)
        )
        sound = mix(sound, (0, air, breath))
    return sound[: samples(length)]


@instrument
def flute(pitch, seconds=0.5):
    return blown(pitch, seconds, (0.7, 0.16, 0.1, 0.03), 0.045, 0.12, 0.005, 0.12)


@instrument
def clarinet(pitch, seconds=0.5):
    return blown(pitch, seconds, (0.6, 0.03, 0.3, 0.03, 0.14, 0.02, 0.06), 0.035, 0.07, 0.003)


@instrument
def trumpet(pitch, seconds=0.5):
    return low(
        blown(pitch, seconds, (0.3, 0.28, 0.24, 0.17, 0.12, 0.08, 0.05, 0.03), 0.025, 0.06, 0.004), 3200
    )


@instrument
def strings(pitch, seconds=2.0):
    """Three players who never quite agree."""
    harmonics = tuple(0.26 / k**1.5 for k in range(1, 9))
    players = (tone(hertz(pitch) * detune, seconds + 0.5, harmonics) for detune in (0.9965, 1.0, 1.0041))
    return shape(mix(*players), (0, 0), (0.3, 1), (seconds, 0.75), (seconds + 0.5, 0))


@instrument
def organ(pitch, seconds=0.3):
    """A short, round, electric tone for signals."""
    return blown(pitch, seconds, (0.6, 0.25, 0.08, 0.08), 0.006, 0.08, 0.0)


# Drums: (seed) -> a sound


@instrument
def shaker(seed=1):
    return fade(high(noise(0.07, seed), 5000), 0.012, 0.07)


@instrument
def tambourine(seed=1):
    jingles = ring(5300.0, 0.16, ((1, 0.2, 0.16), (1.23, 0.2, 0.12), (1.47, 0.15, 0.14)))
    return mix(jingles, (0, fade(high(noise(0.12, seed), 6000), 0.002, 0.12), 0.5))


@instrument
def kick(seed=1):
    return fade(glide([(0, 150.0), (0.05, 62.0), (0.2, 50.0)], 0.22, (1, 0.3, 0.1)), 0.002, 0.22)


@instrument
def snare(seed=1):
    return mix(fade(band(noise(0.16, seed), 2600, 1.6), 0.001, 0.16), (0, ring(190.0, 0.1, ((1, 0.5, 0.1),))))


@instrument
def brush(seed=1):
    return shape(band(noise(0.2, seed), 3800, 1.4), (0, 0), (0.05, 0.6), (0.07, 1), (0.2, 0))


@instrument
def woodblock(seed=1):
    return ring("G5", 0.09, ((1, 0.7, 0.08), (1.52, 0.4, 0.05), (2.9, 0.2, 0.03)))


@instrument
def clap(seed=1):
    crack = fade(band(noise(0.09, seed), 1500 + 37 * (seed % 17), 0.9), 0.0008, 0.09)
    return mix((0, crack, 0.6), (0.009, crack, 0.5), (0.019, crack))
