"""Palette and shared shapes of the board's pictures."""
import math
from collections import namedtuple

import pen
from pen import Pic, linear, poly, radial, star

INK = "#3a1d4f"  # outline of everything alive
COLOURS = ("Red", "Yellow", "Green", "Blue", "Violet")
# light, glow, base, deep, rim
RAMP = {
    "Red": ("#ffd0c4", "#ff7d73", "#ee2f45", "#b00d35", "#66061f"),
    "Yellow": ("#fffbd2", "#ffe65c", "#ffbf14", "#e88600", "#8c4700"),
    "Green": ("#e4ffc0", "#8fe765", "#2fb746", "#0b7f3d", "#044427"),
    "Blue": ("#d2f6ff", "#6ccbff", "#2385f2", "#0f4cc0", "#08276b"),
    "Violet": ("#f8dcff", "#d48dff", "#9b42e6", "#611ab0", "#330a66"),
    "Any": ("#ffffff", "#f4eefc", "#d9cfeb", "#a493c4", "#54427a"),
    "Stone": ("#e6e9f2", "#b4bacb", "#858ca3", "#565c76", "#2c3047"),
    "Dark": ("#b9b4e0", "#6a63a0", "#3d3768", "#221d45", "#110d28"),
    "Ice": ("#ffffff", "#e2faff", "#a9e4fb", "#5fb3e2", "#2a6ea6"),
    "Wood": ("#ffe2b0", "#e2a766", "#b97538", "#824a1f", "#4a260d"),
    "Gold": ("#fffbd6", "#ffe27a", "#f7b52c", "#c0760f", "#6b3a05"),
    "Orange": ("#ffe9c2", "#ffb35c", "#f7801e", "#bd4c08", "#6b2704"),
    "Teal": ("#dcfff6", "#86efdc", "#2fc4b4", "#12857f", "#064b4b"),
    "Pink": ("#fff0f6", "#ffb6d5", "#f774ab", "#c23a7c", "#6e1744"),
}


def num(value):
    return pen.num(value, 2)


def sheet(w=134, h=134, x=0, y=0):
    """A picture that gets its name later, as large as a bubble; x and y are its upper left corner."""
    return Pic(None, None, w, h, corner=(x, y))


def polar(cx, cy, r, degrees):
    a = math.radians(degrees)
    return cx + r * math.cos(a), cy + r * math.sin(a)


def arc(cx, cy, r, start, end):
    """An open arc, clockwise from start to end in degrees, as polar has them."""
    return pen.arc(cx, cy, r, start + 90, end + 90)


# ---- a colour's own mark: told apart without seeing colour ----

MARKS = {
    "Red": "M0,21 C-27,2 -23,-19 -10.5,-19 C-4,-19 0,-14 0,-11 C0,-14 4,-19 10.5,-19 C23,-19 27,2 0,21 Z",
    "Yellow": star(0, 1.5, 22, 10.5),
    "Green": "M-2.5,5 C-9,14 -24,11 -22,0 C-21,-6 -14,-8 -9,-6 C-14,-16 -7,-22 0,-22 C7,-22 14,-16 9,-6 "
             "C14,-8 21,-6 22,0 C24,11 9,14 2.5,5 C3,12 5,17 9,21 L-4,21 C-2,16 -2,11 -2.5,5 Z",
    "Blue": "M0,-24 C5,-13 16,-4 16,7 C16,16 9,22 0,22 C-9,22 -16,16 -16,7 C-16,-4 -5,-13 0,-24 Z",
    "Violet": "M7,-21 C-9,-24 -21,-13 -21,1 C-21,14 -10,22 2,22 C11,22 18,17 21,9 C10,14 -3,9 -4,-4 "
              "C-4.500,-11 0,-18 7,-21 Z",
}


def mark(p, colour, x, y, scale=1.0, deep=None):
    light, glow, _, dark, rim = RAMP[colour]
    with p.at(x, y, scale):
        with p.at(0, 3):
            p.path(MARKS[colour], deep or rim, deep or rim, 5, 0.45)
        fill = linear(0, -24, 0, 24, "#ffffff", light, glow)
        p.path(MARKS[colour], fill, fill, 4)


def badge(p, colour, x, y, r=20):
    """A small disc with the colour's mark, for bubbles whose middle holds something else."""
    light, glow, base, deep, rim = RAMP[colour]
    p.circle(x, y, r, rim)
    p.circle(x, y, r - 2.5, linear(x, y - r, x, y + r, glow, base, deep))
    mark(p, colour, x, y, r / 34)


# ---- bubble bodies ----

def ball(p, colour, x=67, y=67, r=66):
    """Rim, body and the light that comes back from below."""
    light, glow, base, deep, rim = RAMP[colour]
    p.circle(x, y, r, linear(x, y - r, x, y + r, deep, rim))
    k = r - 3.5
    p.circle(x, y, k, radial(x - r * .22, y - r * .34, r * 1.32, (0, glow), (.42, base), (.72, base), (1, deep)))
    p.circle(x, y, k, radial(x - r * .08, y - r * .16, r * 1.13, (0, glow, 0), (.8, glow, 0), (1, light, .75)))


def gloss(p, x=67, y=67, r=66, strength=1.0):
    """The window's reflection on top of whatever is in the bubble."""
    s = r / 66
    with p.at(x, y, s):
        p.path("M-51,-13 C-49,-39 -27,-55 0,-54 C15,-53 20,-46 8,-43 C-17,-38 -34,-27 -42,-9 C-46,-1 -51,-4 -51,-13 Z",
               linear(-30, -54, -24, -8, ("0", "#ffffff", .92 * strength), ("1", "#ffffff", .12 * strength)))
        p.oval(33, -43, 6.5, 4.2, "#ffffff", op=.8 * strength, turn=35)
        p.path("M51,17 C47,34 35,46 20,51 C33,41 43,31 51,17 Z", "#ffffff", op=.4 * strength)


def glass(p, colour, x=67, y=67, r=66):
    """A clear bubble that shows what sits inside it."""
    light, glow, base, deep, rim = RAMP[colour]
    p.circle(x, y, r, linear(x, y - r, x, y + r, deep, rim))
    p.circle(x, y, r - 3.5, radial(x, y + r * .1, r, (0, light), (.3, glow), (.74, base), (.9, base), (1, deep)))


def shadow(p, x, y, rx, ry, opacity=.3):
    p.oval(x, y, rx, ry, "#1a0d33", op=opacity)


# ---- small things that many pictures share ----

def eye(p, x, y, r, look=(0, 0), ink=INK):
    p.oval(x, y, r, r * 1.12, "#ffffff", ink, r * .22)
    p.oval(x + look[0] * r, y + look[1] * r, r * .62, r * .74, ink)
    p.circle(x + look[0] * r - r * .2, y + look[1] * r - r * .3, r * .24, "#ffffff")


def smile(p, x, y, w, ink=INK, width=3.0):
    p.stroke(f"M{num(x - w)},{num(y)} Q{num(x)},{num(y + w * 1.1)} {num(x + w)},{num(y)}", ink, width)


DIGITS = {  # strokes in a box of 20 x 32, centred
    "0": "M0,-13 C-11,-13 -11,13 0,13 C11,13 11,-13 0,-13 Z",
    "1": "M-6,-8 L1,-13 L1,13",
    "2": "M-8,-7 C-7,-15 8,-15 8,-6 C8,1 -4,6 -8,13 L9,13",
    "3": "M-8,-11 C-2,-15 8,-14 8,-7 C8,-2 3,-1 -1,-1 C4,-1 9,1 9,6 C9,14 -3,15 -9,10",
    "4": "M4,13 L4,-13 L-9,5 L9,5",
    "5": "M8,-13 L-6,-13 L-7,-2 C-1,-5 9,-4 9,5 C9,14 -3,15 -9,10",
    "+": "M-8,0 L8,0 M0,-8 L0,8",
    "-": "M-8,0 L8,0",
    "?": "M-8,-7 C-8,-16 8,-16 8,-7 C8,-1 0,-1 0,5 M0,13 L0,13.100",
}


def digits(p, word, x, y, scale=1.0, fill="#ffffff", ink=INK, step=22):
    left = x - (len(word) - 1) * step * scale / 2
    for stroke, width in ((ink, 13), (fill, 6.5)):
        for i, sign in enumerate(word):
            with p.at(left + i * step * scale, y, scale):
                p.stroke(DIGITS[sign], stroke, width)


# ---- figures in parts ----

# Joint (x right, y down), half width and half height of the picture; spare parts aren't in the whole figure.
Part = namedtuple("Part", "name x y w h draw spare", defaults=(False,))


def both(p, draw, x=0, y=0):
    """The right half and its mirror image."""
    for side in (False, True):
        with p.at(x, y, 1, 0, side):
            draw()
