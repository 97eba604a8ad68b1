"""Five painted eggs, whole and in two halves, and the hammer that cracks them."""
import math

from pen import INK, RAMP, Pic, heart, poly, pts, star

HIGH, WIDE = 150, 112  # half of each, from the middle
GOLD, WOOD = RAMP["yellow"], RAMP["wood"]
CRACK = -.1


def edge(y):
    """Half the width at a height from -1 at the top to 1."""
    return WIDE * math.sqrt(max(0, 1 - y * y)) * (1 + .17 * y)


def along(y, sag=.1, n=16, zigzag=0):
    """From left to right around the egg, whose belly comes forward."""
    return [(edge(y) * t, HIGH * (y + sag * (1 - t * t)) + (zigzag if i % 2 else 0))
            for i, t in enumerate(i / n * 2 - 1 for i in range(n + 1))]


def band(p, y0, y1, fill, line=None, sw=0):
    sides = [y0 + (y1 - y0) * i / 6 for i in range(1, 6)]
    p.path("M" + "L".join(pts([q]) for q in along(y0) + [(edge(y), HIGH * y) for y in sides] + along(y1)[::-1]
                          + [(-edge(y), HIGH * y) for y in sides[::-1]]) + "Z", fill, line, sw)


def outline(part):
    turns = [(-edge(y), HIGH * y) for y in [math.sin(a / 24 * math.pi - math.pi / 2) for a in range(25)]]
    left = [q for q in turns if part == "whole" or (q[1] < CRACK * HIGH) == (part == "top")]
    right = [(-x, y) for x, y in left[::-1]]
    if part == "whole":
        return left + right
    tear = along(CRACK, .1, 8, 16)
    return left + tear + right if part == "top" else left + right + tear[::-1]


def marks(p, kind, y, things):
    """Things evenly around the belly at a height."""
    for i in range(things):
        t = (i + .5) / things * 2 - 1
        x, size = edge(y) * math.sin(t * 1.35) / math.sin(1.35) * .9, 1 - .3 * abs(t)
        yield x, HIGH * (y + .1 * (1 - t * t)), size


PAINTS = (
    (RAMP["red"], RAMP["yellow"], lambda p, x, y, s, c: p.circle(x, y, 11 * s, c[0], c[3], 3)),
    (RAMP["green"], RAMP["cream"], lambda p, x, y, s, c: p.path(star(x, y, 15 * s, 8 * s, 5, 2), c[0], c[3], 3)),
    (RAMP["blue"], RAMP["yellow"], lambda p, x, y, s, c: p.path(star(x, y, 17 * s, 9 * s, 5, 2), c[1], c[3], 3)),
    (RAMP["violet"], RAMP["pink"], lambda p, x, y, s, c: p.path(heart(x, y, 13 * s), c[0], c[3], 3)),
    (RAMP["orange"], RAMP["teal"], lambda p, x, y, s, c: p.path(poly([(x, y - 17 * s), (x + 12 * s, y), (x, y + 17 * s), (x - 12 * s, y)], 2), c[0], c[3], 3)),
)


def egg(p, kind, part="whole"):
    """Its middle lies at 0,0."""
    shell, paint, mark = PAINTS[kind - 1]
    light, mid, dark, line = shell
    if part == "bottom":  # what is seen inside
        p.oval(0, HIGH * CRACK + 4, edge(CRACK) - 4, 26, ("v", -40, 16, dark, line), line, 6)
    body = "M" + "L".join(pts([q]) for q in outline(part)) + "Z"
    p.path(body, ("r", -38, -52, 240, light, mid, dark), line, 9)
    if part != "bottom":
        band(p, -.62, -.4, ("h", -80, 80, *paint[:3]))
        for place in marks(p, kind, -.51 + .02, 4):
            mark(p, *place, shell)
    if part != "top":
        band(p, .16, .24, ("h", -110, 110, *paint[:3]))
        band(p, .6, .68, ("h", -100, 100, *paint[:3]))
        for place in marks(p, kind, .37, 5):
            mark(p, *place, paint)
    if part == "whole":
        for x, y, s in marks(p, kind, -.16, 6):
            p.circle(x, y, 7 * s, paint[1])
    p.path(body, None, line, 7)
    if part != "bottom":
        p.oval(-42, -92, 15, 28, "#ffffff", op=.75, turn=28)
        p.circle(-62, -50, 7, "#ffffff", op=.6)


def mallet(p):
    """Its grip's end lies at 0,0; it strikes to the left."""
    p.rect(-15, -250, 30, 262, 14, ("h", -15, 15, *WOOD[:3]), INK, 8)
    p.rect(-17, -60, 34, 70, 14, ("h", -17, 17, *RAMP["red"][:3]), INK, 7)
    p.rect(-100, -316, 200, 108, 26, ("v", -316, -208, *WOOD[:3]), INK, 9)
    for x in (-106, 72):
        p.rect(x, -322, 34, 120, 12, ("v", -322, -202, *GOLD[:3]), INK, 8)
    p.path(star(0, -262, 32, 16, 5, 5), GOLD[1], GOLD[3], 6)
    p.rect(-56, -304, 90, 13, 6, "#ffffff", op=.55)


def pictures():
    for kind in range(1, len(PAINTS) + 1):
        for part, ending in (("whole", ""), ("top", "_top"), ("bottom", "_bottom")):
            p = Pic("Eggs", f"Egg{kind}{ending}", 260, 320)
            with p.at(130, 160):
                egg(p, kind, part)
            yield p
    p = Pic("Eggs", "Mallet", 240, 360)
    with p.at(120, 336):
        mallet(p)
    yield p
    p = Pic("Eggs", "Chip", 48, 48)
    p.path(poly([(6, 12), (30, 4), (44, 26), (20, 44)], 4), "#fffdf3", INK, 4)
    yield p
