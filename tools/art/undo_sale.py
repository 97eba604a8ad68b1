"""The undo sale: the clock that takes shots back stands on a heap of coins, and the button that leads to it."""
from pen import INK, RAMP, Pic, arc, poly
from ui_icons import clock, flat_coin
from ui_kit import sparkle

BUNDLE = "bundles/turnbacksale"
GOLD, RED = RAMP["yellow"], RAMP["red"]


def undo_clock(p, stands=True):
    """Its middle is at 0,0, with the arrow some 120 across."""
    start = p.mark()
    if stands:
        p.stroke("M-26 40L-38 60M26 40L38 60", GOLD[2], 12)
    clock(p, 0, 0, 52, "teal")
    p.outline(start, 5, INK)
    start = p.mark()
    p.stroke(arc(0, 0, 66, 78, -62), GOLD[1], 13)
    p.path(poly([(-84, -42), (-40, -54), (-46, -8)], 5), ("v", -54, -8, *GOLD[:3]))
    p.outline(start, 5, INK)


def percent(p, x, y, s, turn=-10):
    """A price tag."""
    with p.at(x, y, s, turn):
        p.path(poly([(-50, -30), (36, -30), (62, 0), (36, 30), (-50, 30)], 9), ("v", -30, 30, *RED[:3]), INK, 6)
        p.circle(42, 0, 7, "#ffffff", RED[3], 3)
        p.word("%", -8, -20, 40, "#ffffff", 15)


def clocks():
    p = Pic(BUNDLE, "Clocks", 480, 320)
    p.oval(240, 302, 196, 15, INK, op=.22)
    for x, y, n in ((96, 284, 4), (384, 284, 5), (150, 292, 6), (330, 292, 7), (210, 296, 5), (272, 296, 6)):
        for i in range(n):
            flat_coin(p, x, y - 13 * i, 36)
    for x, y, s, turn in ((116, 178, .78, -14), (366, 160, .78, 14), (240, 146, 1.72, 0)):
        with p.at(x, y, s, turn):
            undo_clock(p)
    for x, y, r in ((50, 106, 17), (432, 72, 20), (420, 236, 12), (70, 226, 11)):
        sparkle(p, x, y, r, GOLD[0])
    return p


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    with p.at(82, 78, .82):
        undo_clock(p, False)
    percent(p, 106, 122, .8)
    return p


def pictures():
    yield clocks()
    yield emblem()
