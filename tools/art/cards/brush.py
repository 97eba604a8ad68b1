"""The few strokes that all cards are painted with. Each shape shades itself in a tone: light, middle, dark and line.

0,0 is the middle of a card's picture, which reaches 130 to the sides and 140 up and down; things stand on y = 100.
"""
import re

from lands.nature import glow
from pen import INK, RAMP, heart, poly, star

TONES = dict(RAMP, skin=("#fff0dc", "#ffcfa6", "#eda072", "#8a4a2c"), sand=("#ffeeb8", "#f2c06a", "#cf8a3c", "#7a4418"),
             brown=("#c98d5c", "#96582f", "#66351c", "#3c1c0e"), ice=("#ffffff", "#c4efff", "#74bdf2", "#2d66b0"),
             lime=("#f0ffa8", "#b4e650", "#6cb52c", "#33661a"))
LINE = 3


def bounds(path):
    """Of a path of absolute lines and curves, with their handles."""
    xs, ys = [], []
    for command, text in re.findall(r"([A-Z])([^A-Z]*)", path):
        numbers = [float(n) for n in re.findall(r"-?[\d.]+", text)]
        if command in "HV":
            (xs if command == "H" else ys).extend(numbers)
        else:
            xs += numbers[::2]
            ys += numbers[1::2]
    return min(xs), min(ys), max(xs), max(ys)


def shaded(tone, left, top, right, bottom):
    width = right - left
    return ("l", left + width * .3, top, left + width * .7, bottom, *TONES[tone][:3])


class Brush:
    def __init__(self, pic):
        self.p = pic
        self.at = pic.at

    # --- bodies
    def shape(self, path, tone):
        self.p.path(path, shaded(tone, *bounds(path)), TONES[tone][3], LINE)

    def box(self, x, y, w, h, r, tone):
        """Around x, from y downwards."""
        self.p.rect(x - w / 2, y, w, h, r, shaded(tone, x - w / 2, y, x + w / 2, y + h), TONES[tone][3], LINE)

    def oval(self, x, y, rx, ry, tone, turn=0):
        light, mid, dark, line = TONES[tone]
        self.p.oval(x, y, rx, ry, ("r", x - rx * .3, y - ry * .4, max(rx, ry) * 1.5, light, mid, dark), line, LINE, turn=turn)

    def ball(self, x, y, r, tone):
        self.oval(x, y, r, r, tone)
        self.gleam(x - r * .38, y - r * .55, r * .28)

    def rod(self, path, tone, width):
        light, mid, _, line = TONES[tone]
        self.p.stroke(path, line, width + 2 * LINE)
        self.p.stroke(path, mid, width)
        with self.at(-width * .14, -width * .14):
            self.p.stroke(path, light, width * .35, .7)

    def puffs(self, tone, *discs):
        """Discs (x, y, r) that melt into one body."""
        fill = shaded(tone, min(x - r for x, _, r in discs), min(y - r for _, y, r in discs),
                      max(x + r for x, _, r in discs), max(y + r for _, y, r in discs))
        for grown, paint in ((LINE, TONES[tone][3]), (0, fill)):
            for x, y, r in discs:
                self.p.circle(x, y, r + grown, paint)

    def star(self, x, y, r, tone="yellow"):
        self.shape(star(x, y, r, r * .52, 5, r * .14), tone)

    def heart(self, x, y, r, tone="red"):
        self.shape(heart(x, y, r), tone)

    def leaf(self, x, y, length, turn, tone="green"):
        with self.at(x, y, 1, turn):
            self.shape(f"M0 0Q{-length / 2} {-length / 2} 0 {-length}Q{length / 2} {-length / 2} 0 0Z", tone)
            self.line(f"M0 -4V{-length * .7:.0f}", tone, 2)

    def gem(self, x, y, r, tone):
        corners = [(x + a * r, y + b * r) for a, b in ((-1, -.25), (-.55, -.8), (.55, -.8), (1, -.25), (0, 1))]
        self.shape(poly(corners), tone)
        self.flat(poly([(x - r * .4, y - r * .25), (x, y - r * .75), (x + r * .4, y - r * .25), (x, y + r * .9)]), "#ffffff70")

    def wheel(self, x, y, r, hub):
        self.oval(x, y, r, r, "dark")
        self.ball(x, y, r * .56, hub)
        self.dots(TONES[hub][3], r * .16, (x, y))

    def flame(self, x, y, size):
        for part, tone in ((1, "orange"), (.55, "yellow")):
            with self.at(x, y, size * part):
                self.shape("M0 0C-52 0 -52 -46 -32 -70Q-28 -54 -18 -52Q-22 -90 6 -112Q6 -84 26 -66Q32 -72 32 -82C56 -48 52 0 0 0Z", tone)

    # --- what lies on them
    def flat(self, path, colour):
        self.p.path(path, TONES[colour][1] if colour in TONES else colour)

    def line(self, path, tone, width=3):
        self.p.stroke(path, TONES[tone][3] + "90" if tone in TONES else tone, width)

    def dots(self, colour, r, *places):
        for x, y in places:
            self.p.circle(x, y, r, colour)

    def gleam(self, x, y, r, turn=-32):
        self.p.oval(x, y, r, r * .48, "#ffffff", op=.8, turn=turn)

    def eye(self, x, y, r=7):
        self.p.oval(x, y, r * .85, r, INK)
        self.p.circle(x - r * .25, y - r * .35, r * .36, "#ffffff")

    def face(self, x, y, size=1.0, mouth=True):
        with self.at(x, y, size):
            for side in (-1, 1):
                self.p.oval(side * 28, 11, 8, 5, "#ff5d8a80")
                self.eye(side * 17, 0)
            if mouth:
                self.line("M-7 9Q0 18 7 9", INK)

    def steam(self, x, y):
        for dx in (-22, 0, 22):
            self.line(f"M{x + dx} {y}q-11 -11 0 -22t0 -22", "#ffffffc0", 6)

    def note(self, x, y, tone):
        self.rod(f"M{x + 7} {y}v-30q4 10 14 12", tone, 3)
        self.oval(x, y, 10, 8, tone, -20)

    def glow(self, x, y, r, colour="#fff59a"):
        glow(self.p, x, y, r, colour)
        *rest, _ = self.p.items.pop()
        self.p.items.append((*rest, .99))  # only what is opaque gets an outline

    # --- repeating
    def both(self):
        """What the loop draws on the right is mirrored on the left."""
        for flip in (False, True):
            with self.at(flip=flip):
                yield

    def around(self, n, x=0, y=0):
        for i in range(n):
            with self.at(x, y, 1, 360 * i / n):
                yield i
