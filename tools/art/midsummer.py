"""Midsummer: a lake on the brightest night, the great fire on its shore, and the coupons that come with each fire."""
from lands.nature import put
from pen import RAMP, Pic, star
from ui_kit import cloud, sparkle

BUNDLE = "bundles/midsummer"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
WOOD, GOLD, RED = RAMP["wood"], RAMP["yellow"], RAMP["red"]
FLAME = ("#fff6a8", "#ffc02e", "#f7641f", "#a82a14")


def birch(p):
    p.path("M-16 0L-12 -330H12L18 0Z", ("h", -16, 18, "#ffffff", "#e6e2ee", "#b8b2cc"), "#4b4668", 6)
    p.stroke("M-10 -60h12M2 -120h10M-10 -180h10M0 -240h10", "#4b4668", 7)
    for x, y, r in ((-60, -330, 62), (56, -340, 66), (0, -400, 78), (-28, -290, 50), (40, -286, 46)):
        p.circle(x, y, r, ("r", x - r * .3, y - r * .4, r * 1.4, "#b8e07a", "#5fae4c", "#2c7a4c"), "#1c5340", 6)


def wreath(p):
    """On a pole, as it stands in every village that night."""
    p.stroke("M0 0V-420M-110 -330H110", "#1c5340", 26)
    p.stroke("M0 0V-420M-110 -330H110", "#62b84a", 14)
    for x in (-110, 110):
        p.circle(x, -262, 50, "#00000000", "#1c5340", 24)
        p.circle(x, -262, 50, "#00000000", "#62b84a", 13)
        for dx, dy in ((-50, 0), (50, 0), (0, -50), (0, 50)):
            p.circle(x + dx, -262 + dy, 11, "#ffd0e4" if dx else "#ffffff", "#a83c70", 3)
    p.path(star(0, -430, 30, 15, 5, 5), GOLD[1], GOLD[3], 4)


def lake():
    p = Pic(BUNDLE, "Lake", WIDE, 1920)
    p.rect(0, 0, WIDE, 1000, 0, ("v", 0, 960, "#5a4fae", "#c86ab0", "#ffa46a", "#ffe09a"))
    p.circle(MIDDLE + 250, 890, 330, ("r", MIDDLE + 250, 890, 330, (0, "#fff6c8", .9), (1, "#fff6c8", 0)))
    p.circle(MIDDLE + 250, 890, 92, "#fffbe0")
    for x, y, s in ((240, 330, 1.2), (700, 250, .9), (1250, 380, 1.1)):
        cloud(p, x, y, s, op=.55)
    p.path("M0 880Q200 800 460 880T900 890T1260 880T1560 870V980H0Z", ("v", 820, 980, "#7a5aa0", "#4c4488"))  # below the chests
    p.rect(0, 960, WIDE, 370, 0, ("v", 960, 1330, (0, "#5b4890"), (.1, "#e08c92"), (.5, "#8a6cb8"), (1, "#3f4a9c")))
    for y, x, length in ((985, 1030, 150), (1015, 1040, 220), (1050, 1020, 170), (1090, 1045, 120), (1130, 1025, 80), (1075, 420, 90), (1140, 620, 110)):
        p.stroke(f"M{x - length / 2} {y}h{length}", "#fff3c4", 9, .6)  # the sun on the water
    p.path("M0 1290Q300 1190 620 1250T1180 1240T1560 1270V1920H0Z", ("v", 1200, 1920, "#7fc257", "#3f8f4a", "#1f5f48"))
    for thing, x, y, s in ((birch, 330, 1330, 1), (birch, 1250, 1320, 1.1), (birch, 130, 1390, 1.25), (wreath, 1060, 1320, .8)):
        put(p, thing, x, y, s)
    for x, y in ((420, 1420), (1160, 1440), (250, 1560), (1330, 1580), (520, 1760), (1040, 1780)):
        for dx, colour in ((-24, "#ffffff"), (0, "#ffd54a"), (24, "#ff9ec4")):
            p.circle(x + dx, y + abs(dx) * .4, 10, colour, "#2c5a3c", 3)
    return p


def fire(p):
    p.circle(0, -60, 190, ("r", 0, -60, 190, (0, "#ffd24a", .7), (1, "#ffd24a", 0)))
    for turn in (-64, 64, -28, 28):
        with p.at(0, 70, 1, turn):
            p.rect(-20, -130, 40, 160, 14, ("h", -20, 20, *WOOD[:3]), WOOD[3], 6)
    p.path("M-92 60C-140 -40 -70 -60 -76 -130C-40 -110 -30 -86 -34 -62C-10 -100 -24 -160 14 -206C20 -150 62 -130 56 -76C72 -86 78 -102 76 -120C116 -70 128 0 88 60Q0 96 -92 60Z",
           ("v", -200, 70, FLAME[2], FLAME[1], FLAME[1]), FLAME[3], 7)
    p.path("M-48 62C-72 0 -28 -20 -30 -62C6 -40 10 -10 6 4C24 -10 28 -36 24 -54C62 -16 70 24 46 62Q0 80 -48 62Z", ("v", -60, 70, FLAME[0], "#fffbe0"))


def bonfire():
    p = Pic(BUNDLE, "Bonfire", 400, 400, corner=(-200, -260))
    fire(p)
    return p


def small_fire():
    """On levels, and on the event's button."""
    p = Pic(BUNDLE, "Flame", 160, 160, corner=(-80, -80))
    with p.at(0, 28, .48):
        fire(p)
    return p


def ticket(p):
    p.path("M-130 -70H130V-24A24 24 0 0 0 130 24V70H-130V24A24 24 0 0 0 -130 -24Z", ("v", -70, 70, *GOLD[:3]), GOLD[3], 8)
    p.path("M-104 -46H104V46H-104Z", "#fff8d8", GOLD[2], 5)
    with p.at(0, 14, .26):
        fire(p)


def coupon():
    p = Pic(BUNDLE, "Coupon", 160, 160, corner=(-80, -80))
    with p.at(0, 0, .52, -14):
        ticket(p)
    return p


def scene():
    """Above the popups."""
    p = Pic(BUNDLE, "Scene", 560, 340, corner=(-280, -230))
    with p.at(0, 16, 1):
        fire(p)
    with p.at(-184, 60, .52):
        wreath(p)
    with p.at(190, -20, .6, 10):
        ticket(p)
    for x, y, r in ((-90, -150, 13), (120, -170, 16), (230, -70, 12)):
        sparkle(p, x, y, r, "#fff0c0")
    return p


def pictures():
    yield from (lake(), bonfire(), small_fire(), coupon(), scene())
