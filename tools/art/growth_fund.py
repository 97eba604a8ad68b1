"""The growth fund's tree, on which coins grow, and the sapling that it once was."""
from pen import INK, RAMP, Pic, poly
from ui_icons import coin, flat_coin
from ui_kit import sparkle

BUNDLE = "bundles/growthfund"
LIGHT, GREEN, DARK, LINE = RAMP["green"]


def pot(p, x, y, size):
    light, middle, dark, line = RAMP["orange"]
    with p.at(x, y, size):
        p.path(poly([(-62, -60), (62, -60), (46, 20), (-46, 20)], 12), ("l", -62, 0, 62, 0, light, middle, dark), line, 6)
        p.rect(-74, -80, 148, 34, 12, ("v", -80, -46, light, middle), line, 6)


def coin_tree():
    p = Pic(BUNDLE, "CoinTree", 400, 400)
    p.oval(200, 378, 150, 16, LINE + "50")
    p.path("M176 300Q190 240 170 190H230Q210 240 224 300Z", ("l", 170, 0, 230, 0, *RAMP["wood"][:3]), RAMP["wood"][3], 6)
    crown = ((96, 166, 66), (304, 166, 66), (140, 96, 68), (262, 96, 68), (200, 74, 62), (200, 160, 72))
    for x, y, r in crown:
        p.circle(x, y, r + 6, LINE)
    for x, y, r in crown:
        p.circle(x, y, r, ("r", 150, 50, 260, LIGHT, GREEN, DARK))
    for x, y, r in ((200, 62, 30), (116, 104, 26), (288, 104, 26), (80, 182, 27), (200, 150, 36), (320, 182, 27)):
        p.circle(x, y + 4, r + 4, LINE + "90")
        coin(p, x, y, r)
    pot(p, 200, 358, 1)
    for x, n in ((92, 3), (310, 4)):
        for i in range(n):
            flat_coin(p, x, 366 - 14 * i, 32)
    for x, y, r in ((40, 70, 18), (362, 56, 22), (372, 270, 13)):
        sparkle(p, x, y, r, "#fff59a")
    return p


def sapling():
    p = Pic(BUNDLE, "Sapling", 160, 160)
    p.stroke("M80 110V60", INK, 16)
    p.stroke("M80 110V60", GREEN, 8)
    for is_left in (False, True):
        with p.at(80, 98, flip=is_left):
            p.path("M2 0Q8 -38 58 -34Q56 4 2 0Z", ("v", -36, 0, LIGHT, GREEN, DARK), INK, 5)
    p.circle(80, 40, 34, INK)
    coin(p, 80, 38, 29)
    pot(p, 80, 143, .55)
    return p


def pictures():
    yield coin_tree()
    yield sapling()
