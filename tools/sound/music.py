"""The music. Everything is in C major or A minor, the home of the effects' five notes C D E G A.

A tune is written bar by bar: "E5:1.5 D5:.5" are notes with their length in beats (1 when left out), "-" is a
rest, "~" holds the note before. Accompaniments pick from the bar's chord: "0" is the lowest note of it,
"1" the next one up, and "." leaves the time free; "023" sounds three at once.
"""

import re

from synth import *

CHORDS = {
    "": (0, 4, 7),
    "m": (0, 3, 7),
    "7": (0, 4, 7, 10),
    "m7": (0, 3, 7, 10),
    "maj7": (0, 4, 7, 11),
    "6": (0, 4, 7, 9),
}
SCALE = (0, 2, 4, 5, 7, 9, 11)

# The loudness of a whole piece, as the root of its mean square (-27 dB), so that effects stand out from it.
MUSIC_LEVEL = 0.085


class Song:
    def __init__(self, tempo, chords, beats=4, swing=0.5):
        """`chords`: bars parted by "|", whose chords share the bar. `swing`: where the half beat falls."""
        self.beat = 60 / tempo
        self.beats = beats
        self.swing = swing
        self.chords = [bar.split() for bar in chords.split("|")]
        self.length = samples(len(self.chords) * beats * self.beat)
        self.tracks = {}

    def play(self, at, sound, gain, echo):
        """`at` in beats; `echo` is the part that also goes into the room: there is a track for each such part."""
        whole, part = divmod(at, 1)
        part = part * 2 * self.swing if part < 0.5 else 1 - (1 - part) * 2 * (1 - self.swing)
        if echo not in self.tracks:
            self.tracks[echo] = [0.0] * (self.length + samples(6))
        lay(self.tracks[echo], samples((whole + part) * self.beat), sound, gain)

    def tune(self, instrument, text, gain, bar=1, echo=0.3, third=False, octave=0):
        """`third`: a second voice a third below joins in."""
        for index, line in enumerate(text.strip().strip("|").split("|"), bar - 1):
            at = index * self.beats
            notes = []
            for token in line.split():
                name, _, length = token.partition(":")
                length = float(length or 1)
                if name == "~":
                    notes[-1][2] += length
                elif name != "-":
                    notes.append([at, name, length])
                at += length
            if at != (index + 1) * self.beats:
                raise ValueError(f"bar {index + 1} has {at - index * self.beats} beats: {line}")
            for start, name, length in notes:
                pitch = number(name) + 12 * octave
                accent = 1 if start % self.beats == 0 else 0.92 if start % 1 == 0 else 0.84
                sound = instrument(pitch, length * self.beat * 0.94)
                self.play(start, sound, gain * accent, echo)
                if third:
                    self.play(
                        start,
                        instrument(third_below(pitch), length * self.beat * 0.94),
                        0.6 * gain * accent,
                        echo,
                    )

    def accompany(self, instrument, pattern, gain, lowest="C4", bars=None, echo=0.15, root=False):
        """Repeats a bar's pattern over the chords. `root`: chord notes count from its root, as a bass needs it."""
        steps = pattern.split()
        step = self.beats / len(steps)
        for bar in bars or range(1, len(self.chords) + 1):
            names = self.chords[bar - 1]
            for index, picks in enumerate(steps):
                if picks == ".":
                    continue
                held = 1
                while index + held < len(steps) and steps[index + held] == ".":
                    held += 1
                notes = voicing(names[index * len(names) // len(steps)], number(lowest), root)
                accent = 1 if index == 0 else 0.86 if index * step % 1 == 0 else 0.74
                for pick in picks:
                    self.play(
                        (bar - 1) * self.beats + index * step,
                        instrument(notes[int(pick)], held * step * self.beat),
                        gain * accent,
                        echo,
                    )

    def drum(self, drum, pattern, gain, bars=None):
        """ "x" is a stroke, "o" a soft one."""
        for bar in bars or range(1, len(self.chords) + 1):
            for index, stroke in enumerate(pattern):
                if stroke in "xo":
                    self.play(
                        (bar - 1 + index / len(pattern)) * self.beats,
                        drum(index % 4 + 1),
                        gain if stroke == "x" else 0.5 * gain,
                        0.15,
                    )

    def sound(self, loop=True):
        """In a loop what still rings at the end sounds on over the beginning, so that the seam can't be heard."""
        sent = mix(*((0, track, echo) for echo, track in self.tracks.items() if echo))
        whole = mix(*self.tracks.values(), echoes(sent, 1.6))
        if loop:
            tail = whole[self.length :]
            whole = whole[: self.length]
            lay(whole, 0, tail)
        level = (sum(value * value for value in whole) / len(whole)) ** 0.5
        return [value * MUSIC_LEVEL / level for value in whole]


def third_below(pitch):
    steps = [12 * octave + step for octave in range(11) for step in SCALE]
    return steps[max(i for i, step in enumerate(steps) if step <= pitch) - 2]


def voicing(name, lowest, root):
    letter, kind = re.fullmatch(r"([A-G]#?)(.*)", name).groups()
    base = number(letter + "0")
    notes = sorted(base + 12 * octave + step for octave in range(9) for step in CHORDS[kind])
    first = min(note for note in notes if note >= lowest and (not root or (note - base) % 12 == 0))
    return notes[notes.index(first) :]


def MapTheme():
    song = Song(88, "C | Am | F | G   | C | Am | Dm G | C   | F | G | Em Am | Dm G   | C | Am | Dm G | C G7")
    first = "E5:1.5 D5:.5 C5 G4 | A4:1.5 C5:.5 E5:2 | D5:1.5 C5:.5 A4 C5 | D5:3 -"
    answer = "E5:1.5 G5:.5 E5 C5 | A4:1.5 C5:.5 E5:2 | F5 E5:.5 D5:.5 B4 D5 | C5:2 -:2"
    middle = "A5:1.5 G5:.5 F5 C5 | B4 D5 G5:2 | G5 E5 E5:.5 D5:.5 C5 | F5 A5 G5:2"
    song.tune(flute, first + "|" + answer, 0.34)
    song.tune(celesta, middle, 0.4, bar=9)
    song.tune(flute, middle, 0.2, bar=9)
    song.tune(flute, answer, 0.34, bar=13)
    song.tune(celesta, "-:2 G5:.5 E5:.5 C6 | -:4 | -:4 | -:2 G5:.5 A5:.5 C6", 0.2, bar=5)
    song.tune(celesta, "-:2 G5:.5 E5:.5 C6 | -:4 | -:4 | -:2 E5:.5 D5:.5 B4", 0.2, bar=13)
    song.accompany(kalimba, "0 2 3 4 5 4 3 2", 0.26, "C4")
    song.accompany(strings, "012 . 012 .", 0.17, "G3")
    song.accompany(bass, "0 . . 2 0 . 2 .", 0.46, "E2", root=True, echo=0)
    song.drum(shaker, "o.x.o.x.", 0.3, range(5, 17))
    return song.sound()


def LevelTheme():
    song = Song(
        104, "C | G | Am | F   | C | G | Am | G C   | F | C | F | G   | F | C | Dm | G   | Am | F | C | G"
    )
    song.tune(
        marimba,
        """
        E5:.5 G5:.5 -:.5 G5:.5 A5 G5 | D5:.5 G5:.5 -:.5 D5:.5 E5 D5 | C5:.5 E5:.5 -:.5 E5:.5 G5 E5 | A4:.5 C5:.5 -:.5 A4:.5 C5:2 |
        E5:.5 G5:.5 -:.5 G5:.5 A5 C6 | B5:.5 G5:.5 -:.5 D5:.5 G5:2  | A5:.5 G5:.5 -:.5 E5:.5 G5 E5 | D5:.5 E5:.5 -:.5 D5:.5 C5:2""",
        0.5,
    )
    middle = """
        A5 C6:.5 A5:.5 G5 F5 | E5 G5:.5 E5:.5 C5:2  | A5 C6:.5 A5:.5 G5 A5 | G5 D5 G5:2 |
        A5 C6:.5 A5:.5 G5 F5 | E5 G5:.5 C6:.5 G5:2  | F5 A5:.5 F5:.5 D5 F5 | G5 A5 B5:2"""
    song.tune(marimba, middle, 0.42, bar=9)
    song.tune(flute, middle, 0.17, bar=9)
    song.tune(flute, "C6:3 B5 | A5:3 G5 | E5:2 G5:2 | D5:3 -", 0.24, bar=17)
    song.tune(
        marimba,
        "-:2 E5:.5 A5:.5 -| -:2 F5:.5 A5:.5 - | -:2 C5:.5 E5:.5 - | -:2 G5:.5 A5:.5 B5:.5 D6:.5",
        0.26,
        bar=17,
    )
    song.accompany(pizzicato, ". 12 . 12 . 12 . 12", 0.21, "E4", range(1, 17))
    song.accompany(kalimba, "0 2 3 4 3 2 3 2", 0.2, "C4", range(9, 21))
    song.accompany(strings, "012 . . .", 0.1, "G3", range(9, 21))
    song.accompany(bass, "0 . . 0 0 . 2 .", 0.38, "E2", root=True, echo=0)
    song.drum(shaker, "oxoxoxox", 0.12)
    song.drum(kick, "x...x...", 0.22, range(1, 17))
    song.drum(woodblock, "......x.", 0.3, range(2, 17, 2))
    return song.sound()


def HalloweenMapTheme():
    """A slow waltz for a moonlit garden: odd, not frightening."""
    song = Song(
        112,
        """Am | F | Dm | Am | E | E7 | Am | Am   | F | C | Dm | E | F | C | Dm | E7   |
                        Am | F | Dm | Am | E | E7 | Am | Am""",
        beats=3,
    )
    waltz = "A4 C5 E5 | F5:2 E5 | D5 F5 A5 | E5:3 | G#4 B4 D5 | F5:2 E5 | C5 E5 B4 | A4:3"
    song.tune(clarinet, waltz, 0.3)
    song.tune(
        celesta,
        "C5 F5 A5 | G5:2 E5 | F5 D5 A4 | B4:2 G#4 | A4 C5 F5 | E5:2 C5 | D5 F5 B5 | G#5:3",
        0.42,
        bar=9,
    )
    song.tune(celesta, waltz, 0.34, bar=17, octave=1)
    song.tune(clarinet, waltz, 0.17, bar=17)
    song.accompany(pizzicato, ". 012 012", 0.23, "C4")
    song.accompany(bass, "0 . .", 0.42, "E2", root=True, echo=0)
    song.accompany(strings, "012 . .", 0.14, "A3", range(9, 25))
    song.drum(woodblock, "..o", 0.5, range(2, 25, 2))
    return song.sound()


def HalloweenLevelTheme():
    song = Song(108, "Am | F | Dm | E   | Am | F | Dm E7 | Am   | C | G | Am | E   | Am | F | Dm E7 | Am")
    tiptoe = "A4:.5 -:.5 C5:.5 -:.5 E5 D5:.5 C5:.5 | A4:.5 -:.5 C5:.5 -:.5 F5:2 |"
    close = "D5 E5:.5 F5:.5 E5 D5 | C5:.5 B4:.5 A4:3"
    song.tune(clarinet, tiptoe + "D5:.5 -:.5 F5:.5 -:.5 A5 G5:.5 F5:.5 | E5:2 G#4 B4 |" + tiptoe + close, 0.3)
    song.tune(
        celesta, "G5:1.5 E5:.5 C5 E5 | D5:1.5 B4:.5 G4 B4 | C5:1.5 A4:.5 E5 C5 | B4 D5 G#5:2", 0.42, bar=9
    )
    song.tune(clarinet, tiptoe + close, 0.26, bar=13)
    song.tune(celesta, tiptoe + close, 0.2, bar=13, octave=1)
    song.accompany(pizzicato, "0 2 1 2 3 2 1 2", 0.26, "A3")
    song.accompany(strings, "012 . 012 .", 0.09, "A3", range(5, 17))
    song.accompany(bass, "0 . 2 . 0 . 2 .", 0.36, "E2", root=True, echo=0)
    song.drum(kick, "x...x...", 0.2)
    song.drum(shaker, "..o...ox", 0.25)
    return song.sound()


def PinataTheme():
    song = Song(120, "C | C | G | G7 | G | G7 | C | C   | F | C | G7 | C | F | C | G7 | C   | C | F | G7 | C")
    song.tune(
        trumpet,
        """
        G4:.5 C5:.5 E5 E5:.5 F5:.5 E5 | G5 E5 C5:2 | D5:.5 E5:.5 F5 F5:.5 E5:.5 D5 | B4 D5 G4:2 |
        G4:.5 B4:.5 D5 D5:.5 E5:.5 D5 | F5 D5 B4:2 | E5:.5 F5:.5 G5 A5:.5 G5:.5 E5 | C5 G4 C5:2""",
        0.26,
        third=True,
    )
    song.tune(
        marimba,
        """
        A5:1.5 G5:.5 F5 A5 | G5:1.5 F5:.5 E5 G5 | F5:1.5 E5:.5 D5 F5 | E5 G5 C5:2 |
        A5:1.5 G5:.5 F5 A5 | G5:1.5 F5:.5 E5 C5 | D5 E5:.5 F5:.5 D5 B4 | C5 E5 C5:2""",
        0.46,
        bar=9,
        third=True,
    )
    song.tune(
        trumpet,
        "-:2 G5:.5 E5:.5 C5 | -:2 A5:.5 F5:.5 C5 | -:2 G5:.5 F5:.5 D5 | C5:.5 D5:.5 E5:.5 G5:.5 C5:2",
        0.22,
        bar=17,
    )
    song.accompany(guitar, ". 123 . 123 . 123 123 123", 0.17, "E3")
    song.accompany(bass, "0 . 2 .", 0.38, "E2", root=True, echo=0)
    song.drum(shaker, "xoxoxoxo", 0.1)
    song.drum(clap, "...x...x", 0.2, range(9, 17))
    song.drum(tambourine, "x..x..x.", 0.12)
    return song.sound()


def EasterTheme():
    """Six to the bar, in two hops."""
    verse = "C | F | G | C | C | F | G | C"
    song = Song(216, f"{verse} | Am | Em | F | C | Am | Em | F | G | {verse}", beats=6)
    hop = """E5:2 G5 E5:2 C5 | F5:2 A5 F5:3 | D5 E5 F5 D5:2 B4 | C5:2 E5 G5:3 |
             E5:2 G5 C6:2 G5 | A5:2 G5 F5:3 | G5 F5 E5 D5:2 G4 | C5:5 -"""
    song.tune(flute, hop, 0.32)
    song.tune(
        kalimba,
        """C6:2 B5 A5:2 E5 | G5:2 E5 B4:3 | A4 C5 F5 A5:2 F5 | E5:2 D5 C5:3 |
                          C6:2 B5 A5:2 E5 | G5:2 A5 B5:3 | A5 G5 F5 C5:2 A4 | B4:2 D5 G5:3""",
        0.5,
        bar=9,
    )
    song.tune(flute, hop, 0.27, bar=17)
    song.tune(celesta, hop, 0.24, bar=17)
    song.accompany(pizzicato, "0 . 12 3 . 12", 0.26, "C4")
    song.accompany(strings, "012 . . . . .", 0.14, "G3", range(9, 25))
    song.accompany(bass, "0 . . 2 . .", 0.36, "E2", root=True, echo=0)
    song.drum(shaker, "x.ox.o", 0.2)
    song.drum(woodblock, "...x..", 0.4, range(9, 17))
    return song.sound()


def HatTheme():
    """A conjurer's swing."""
    song = Song(
        116,
        """C6 A7 | Dm7 G7 | C6 A7 | Dm7 G7   | C6 A7 | Dm7 G7 | C6 A7 | G7 C6   |
                        F6 | Fm | C6 | G7   | C6 A7 | Dm7 G7 | C6 A7 | G7 C6""",
        swing=0.63,
    )
    trick = "G5:.5 E5:.5 G5 -:.5 A5:.5 G5 | F5:.5 D5:.5 F5 -:.5 B4:.5 D5 |"
    reveal = "E5:.5 G5:.5 C6 -:.5 A5:.5 E5 | F5:.5 D5:.5 B4 C5:2"
    song.tune(vibes, trick + "E5:.5 C5:.5 E5 -:.5 G5:.5 C#5 | D5:1.5 F5:.5 B4 G4 |" + trick + reveal, 0.36)
    song.tune(
        clarinet,
        "A5:1.5 F5:.5 C5 A5 | G#5:1.5 F5:.5 C5 G#5 | G5:1.5 E5:.5 C5 E5 | D5:.5 E5:.5 F5:.5 F#5:.5 G5:2",
        0.26,
        bar=9,
    )
    song.tune(vibes, trick + reveal, 0.32, bar=13)
    song.tune(clarinet, trick + reveal, 0.15, bar=13)
    song.accompany(guitar, ". 123 . 123", 0.2, "E3")
    song.accompany(bass, "0 2 0 1", 0.42, "E2", root=True, echo=0)
    song.drum(brush, "x.xox.xo", 0.1)
    song.drum(kick, "x...x...", 0.12)
    return song.sound()


LOOPS = (MapTheme, LevelTheme, HalloweenMapTheme, HalloweenLevelTheme, PinataTheme, EasterTheme, HatTheme)
