"""The golden boar."""
from synth import *


def BoarGrunt():
    def oink(start, end, seconds):
        voice = glide([(0, start), (seconds * 0.35, start * 1.35), (seconds, end)], seconds, (1, 0.9, 0.8, 0.7, 0.6, 0.5, 0.4))
        return fade_out(fade(band(drive(voice), 950, 1.2), 0.015), 0.05)

    jingle = run(celesta, "E6 G6 C7", 0.06, 0.3)
    return room(mix((0, oink(220, 180, 0.13), 1), (0.17, oink(262, 196, 0.17), 1), (0.3, jingle, 0.25)), 0.1)
