"""The Christmas tasks: the workshop in which ornaments are made, and the wreath that shows them."""
import math

from christmas_ornaments import skeleton
from pen import INK, RAMP, Pic, ring
from ui_icons import bell, dice, gift, hammer, sock
from ui_kit import sparkle

BUNDLE = "bundles/christmas"
WIDE = 1560
RED, GOLD, WOOD = RAMP["red"], RAMP["yellow"], RAMP["wood"]
FIR = ("#7fd069", "#2f9a4c", "#13603c", "#0a3a2a")


def shelf(p, x, y, *things):
    p.rect(x - 210, y + 30, 420, 22, 8, INK, op=.25)
    for i, (thing, size, *args) in enumerate(things):
        with p.at(x - 190 + i * 130, y - 146 * size, size):
            thing(p, *args)
    p.rect(x - 220, y, 440, 38, 10, ("v", y, y + 38, *WOOD[:3]), WOOD[3], 6)
    for side in (-150, 150):
        p.path(f"M{x + side - 14} {y + 38}h28l-4 56h-20Z", ("v", y + 38, y + 94, *WOOD[1:3]), WOOD[3], 5)


def workshop():
    p = Pic(BUNDLE, "Workshop", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 1400, "#1d6a55", "#2c8a68", "#1f6b52"))
    for x in range(0, WIDE, 130):
        p.stroke(f"M{x} 0V1400", "#0d4438", 7, .5)
        p.stroke(f"M{x + 8} 0V1400", "#8fe0b8", 3, .2)
    p.oval(780, 760, 640, 620, ("r", 780, 760, 640, (0, "#ffe9a0", .55), (1, "#ffe9a0", 0)))
    shelf(p, 250, 640, (gift, .8, "red", "yellow"), (bell, .7), (gift, .62, "blue", "white"))
    shelf(p, 1310, 640, (sock, .75), (gift, .78, "violet", "yellow"), (dice, .62))
    shelf(p, 170, 1080, (dice, .7), (gift, .84, "green", "red"), (sock, .66))
    shelf(p, 1390, 1080, (gift, .7, "orange", "blue"), (gift, .84, "red", "white"), (bell, .66))
    p.rect(0, 1400, WIDE, 520, 0, ("v", 1400, 1920, "#a8683a", "#6c3b1e"))
    p.rect(-20, 1370, WIDE + 40, 80, 18, ("v", 1370, 1450, *WOOD[:3]), WOOD[3], 8)  # the bench
    for x in (60, 1400):
        p.rect(x, 1450, 100, 470, 10, ("h", x, x + 100, *WOOD[:3]), WOOD[3], 7)
    with p.at(430, 1256, .85, -16):
        hammer(p, "grey")
    for x, tone in ((980, "red"), (1040, "blue"), (1100, "yellow")):  # pots of paint
        light, middle, dark, line = RAMP[tone]
        p.rect(x - 26, 1312, 52, 60, 8, ("h", x - 26, x + 26, "#ffffff", "#c6d4ea"), INK, 5)
        p.oval(x, 1314, 26, 10, middle, line, 4)
    for i, x in enumerate(range(320, 1300, 46)):  # shavings
        p.stroke(f"M{x} {1366 - i % 3 * 4}q12 -16 22 0", "#f6d9a8", 6, .8)
    return p


def wreath_ring(p, radius, thick):
    """Fir twigs all round; its middle lies at 0,0."""
    p.circle(8, 22, radius, None, "#00000030", thick + 26)
    p.circle(0, 0, radius, None, FIR[3], thick + 22)
    p.circle(0, 0, radius, None, FIR[2], thick + 6)
    for lane, (reach, colour, width) in enumerate(((.62, FIR[2], 15), (.5, FIR[1], 13), (.3, FIR[1], 13), (.12, FIR[0], 9))):
        for i in range(44):
            a = 2 * math.pi * (i + lane * .27) / 44
            for side in (-1, 1):
                r0, r1 = radius + side * thick * .06, radius + side * thick * reach
                b = a + .13 - lane * .012
                x0, y0, x1, y1 = r0 * math.sin(a), -r0 * math.cos(a), r1 * math.sin(b), -r1 * math.cos(b)
                p.stroke(f"M{x0:.0f} {y0:.0f}L{x1:.0f} {y1:.0f}", colour, width * thick / 130)


def bow(p):
    """The ribbon on which it hangs; its knot lies at 0,0."""
    for side in (-1, 1):
        p.path(f"M0 0Q{side * 34} 60 {side * 92} 150L{side * 48} 134L{side * 26} 166Q{side * 8} 70 0 0Z", ("v", 0, 160, *RED[:3]), RED[3], 6)
    for side in (-1, 1):
        p.path(f"M0 0C{side * 30} -84 {side * 150} -86 {side * 152} -8C{side * 150} 62 {side * 40} 54 0 0Z", ("v", -70, 50, *RED[:3]), RED[3], 7)
        p.path(f"M{side * 30} -4C{side * 60} -36 {side * 112} -34 {side * 116} -6C{side * 112} 22 {side * 60} 22 {side * 30} -4Z", RED[2])
    p.rect(-30, -30, 60, 62, 20, ("v", -30, 32, *RED[:3]), RED[3], 7)
    p.stroke("M-14 -16Q0 -22 12 -16", "#ffffff", 6, .6)


def wreath():
    p = Pic(BUNDLE, "Wreath", 900, 1000)
    with p.at(450, 520):
        p.stroke("M0 -300L0 -470", RED[3], 40)
        p.stroke("M0 -300L0 -470", RED[1], 28)
        p.circle(0, -478, 18, GOLD[1], GOLD[3], 5)
        wreath_ring(p, 300, 140)
        with p.at(0, 300):
            bow(p)
    return p


KINDS = "GSFBG" + "LFSGBL"  # from the top to the right, past the bow


def growing():
    turns = [math.radians(a) for a in (32, 60, 88, 116, 144, 214, 238, 262, 286, 310, 334)]
    spots = [(round(300 * math.sin(a)), round(300 * math.cos(a)) - 20) for a in turns]
    kinds = [(letter, [spot for spot, kind in zip(spots, KINDS) if kind == letter]) for letter in "GSFBL"]
    return skeleton(BUNDLE, "Growing", "christmas:Wreath", kinds, (0, 282), (-330, -640), .84)


def small_wreath(p, size):
    """Its middle lies at 0,0."""
    with p.at(0, 0, size):
        wreath_ring(p, 300, 150)
        for (x, y), tone in zip(ring(0, 0, 300, 9, .35), ("yellow", "red", "blue", "yellow", "red", "yellow", "blue", "red", "yellow")):
            p.circle(x, y, 44, ("r", x - 14, y - 14, 56, *RAMP[tone][:3]), RAMP[tone][3], 9)
        with p.at(0, 300, 1.3):
            bow(p)


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    with p.at(80, 68):
        small_wreath(p, .165)
    return p


def thing():
    """The event's own picture, for its notices."""
    p = Pic(BUNDLE, "Bench", 560, 340)
    p.rect(16, 276, 528, 46, 16, ("v", 276, 322, *WOOD[:3]), WOOD[3], 7)
    with p.at(280, 132):
        small_wreath(p, .33)
    for x, y, size, turn, draw, args in ((36, 158, .8, -6, gift, ("red", "yellow")), (398, 158, .78, 5, gift, ("blue", "white")),
                                         (120, 200, .52, 0, bell, ()), (356, 206, .46, 0, sock, ())):
        with p.at(x, y, size, turn):
            draw(p, *args)
    for x, y, r in ((120, 90, 18), (440, 84, 22), (82, 132, 11)):
        sparkle(p, x, y, r)
    return p


def pictures():
    yield workshop()
    yield wreath()
    yield growing()
    yield emblem()
    yield thing()
