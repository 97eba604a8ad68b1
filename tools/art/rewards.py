"""What rewards are shown before, and the bars and clocks that lead to them."""
from pen import RAMP, Pic, radial

WELL, WELL_LINE = "#2b2566", "#1b1440"


def pictures():
    p = Pic("UI", "RewardBackdrop", 108, 192)
    p.rect(0, 0, 108, 192, 0, radial(54, 88, 104, "#5b2fa8f0", "#2b1866f0@0.5", "#120c2ef0"))
    yield p

    light, middle, dark, _ = RAMP["green"]
    p = Pic("UI", "RoundTrack", 192, 192)
    p.circle(96, 96, 74, None, WELL_LINE, 40)
    p.circle(96, 96, 74, None, WELL, 31)
    yield p
    p = Pic("UI", "RoundFill", 192, 192)
    for radius, colour, width in (74, dark, 28), (75, middle, 21), (80, light, 5):
        p.circle(96, 96, radius, None, colour, width)
    yield p

    p = Pic("UI", "UprightTrack", 56, 120, "0 30 0 30")
    p.rect(3, 3, 50, 114, 25, WELL, WELL_LINE, 5)
    yield p
    p = Pic("UI", "UprightFill", 56, 120, "0 30 0 30")
    p.rect(8, 8, 40, 104, 20, ("l", 8, 0, 48, 0, light, middle, dark))
    p.rect(15, 20, 7, 80, 3.5, "#ffffff90")
    yield p

    p = Pic("UI", "Flap", 62, 96)
    p.rect(2, 2, 58, 92, 14, ("v", 0, 96, "#4a419c", WELL), WELL_LINE, 4)
    p.stroke("M4 48H58", WELL_LINE, 3)
    yield p

    light, middle, dark, line = RAMP["orange"]
    p = Pic("UI", "StartDisc", 480, 480)
    p.circle(240, 250, 220, dark, line, 10)
    p.circle(240, 234, 220, ("v", 14, 454, light, middle, dark), line, 10)
    p.circle(240, 234, 190, None, "#ffffff70", 8)
    p.oval(150, 110, 62, 26, "#ffffff90", turn=-36)
    yield p
