"""The hours behind an event's thing: it is welcomed in the morning sun, calls at sunset, and says farewell under the
moon."""
import math

from pen import Pic, poly
from ui_kit import cloud, sparkle

WIDE, HIGH = 648, 420
SUN = (324, 250)


def rays(p, colour, inner, outer, count):
    for i in range(count):
        turn = math.pi * (i + .5) / count
        side = math.pi / count * .3
        points = [(SUN[0] - math.cos(turn + s * side) * r, SUN[1] - math.sin(turn + s * side) * r)
                  for s, r in ((-.6, inner), (-1, outer), (1, outer), (.6, inner))]
        p.path(poly(points, 10), colour)


def hour(name, glow, clouds, orb):
    p = Pic("Activities", name, WIDE, HIGH)
    p.circle(*SUN, 246, ("r", *SUN, 246, glow + "@0.6", glow + "00"))
    orb(p)
    for x, y, size in ((124, 346, 1), (524, 346, 1), (206, 372, .9), (442, 374, .9)):
        cloud(p, x, y, size, clouds, .95)
    return p


def morning(p):
    rays(p, "#ffe98a", 190, 244, 11)
    p.circle(*SUN, 176, ("v", 74, 426, "#fff9c8", "#ffdf55", "#ffb62e"))
    p.circle(*SUN, 176, None, "#fff6b8", 8)


def sunset(p):
    rays(p, "#ff9a5c", 186, 236, 11)
    p.circle(*SUN, 172, ("v", 78, 422, "#ffd36b", "#ff8a3c", "#e8385a"))
    for y, half in ((196, 150), (236, 168), (280, 168)):
        p.rect(SUN[0] - half, y, 2 * half, 9, 4, "#ffe0a8", op=.55)


def night(p):
    p.circle(*SUN, 190, ("v", 60, 440, "#3d4fb8", "#5a63d8", "#8f86ea"))
    p.circle(*SUN, 190, None, "#aeb4ff", 8)
    p.path("M446 96A52 52 0 1 0 490 168A44 44 0 1 1 446 96Z", ("v", 90, 190, "#fffbe0", "#ffe58a"))
    for x, y, r in ((188, 164, 18), (250, 104, 13), (330, 84, 11), (158, 250, 11), (380, 112, 9)):
        sparkle(p, x, y, r)


def pictures():
    yield hour("Morning", "#fff3b0", "#ffffff", morning)
    yield hour("Sunset", "#ffb27a", "#ffd9c4", sunset)
    yield hour("Night", "#9aa2ff", "#c4ccf8", night)
