"""The fair at the head of the events' page, and the night behind the star chest."""
import random

from pen import RAMP, Pic, poly, star
from ui_kit import cloud, flower, gold, sparkle, tree

BUNDLE = "bundles/activitiespanel"


def tent(p, x, y, size, ramp):
    light, middle, dark, line = RAMP[ramp]
    with p.at(x, y, size):
        p.oval(0, 4, 124, 14, "#0d502850")
        p.path(poly([(-92, -92), (92, -92), (104, 0), (-104, 0)], 6), ("v", -92, 0, "#f1d29a", "#fffdf3"), line, 5)
        for side in (-1, 1):
            p.path(poly([(side * 46, -90), (side * 70, -90), (side * 79, -3), (side * 52, -3)]), middle)
        p.path("M0 -86Q-8 -30 -38 -2H38Q8 -30 0 -86Z", ("v", -86, 0, line, dark))
        p.stroke("M0 -186V-226", line, 5)
        p.path(poly([(2, -228), (46, -215), (2, -202)], 3), gold(-228, -202), "#8a4607", 3)
        p.path("M0 -190Q-44 -120 -116 -96H116Q44 -120 0 -190Z", ("v", -190, -96, light, middle), line, 5)
        for side in (-1, 1):
            p.path(f"M0 -186Q{side * 10} -130 {side * 23} -97H{side * 69}Q{side * 28} -124 0 -186Z", "#fffdf3")
        for i in range(5):
            p.path(f"M{-115 + 46 * i} -97a23 22 0 0 0 46 0Z", "#fff0cd" if i % 2 else dark, line, 4)


def balloon(p, x, y, ramp):
    light, middle, dark, line = RAMP[ramp]
    p.stroke(f"M{x} {y + 30}q-10 26 2 56", "#ffffff", 3, .8)
    p.oval(x, y, 24, 30, ("r", x - 8, y - 12, 44, light, middle, dark), line, 3)
    p.oval(x - 9, y - 13, 5, 8, "#ffffffb0", turn=25)


def bunting(p, x0, x1, y, sag):
    p.stroke(f"M{x0} {y}Q{(x0 + x1) / 2} {y + 2 * sag} {x1} {y}", "#ffffff", 4)
    for i in range(1, 9):
        t = i / 9
        x, top = x0 + (x1 - x0) * t, y + 4 * sag * t * (1 - t)
        _, middle, _, line = RAMP[("red", "yellow", "teal", "pink")[i % 4]]
        p.path(poly([(x - 17, top), (x + 17, top), (x, top + 38)], 3), middle, line, 2)


def fair():
    p = Pic(BUNDLE, "Fair", 984, 348)
    p.rect(8, 8, 968, 332, 44, ("v", 0, 280, "#5cbcff", "#bfeaff", "#fff3d0"))
    for x, y, size in ((150, 120, .7), (650, 104, .55), (860, 130, .6)):
        cloud(p, x, y, size, op=.85)
    p.path("M8 236Q180 180 380 226T740 214T976 220V290H8Z", "#8fdc8a")
    p.path("M8 268Q492 200 976 268V296Q976 340 932 340H52Q8 340 8 296Z", ("v", 230, 340, "#7fdb55", "#2fa040"))
    for x, size, ramp in ((330, .7, "green"), (660, .7, "teal")):
        tree(p, x, 246, size, ramp, .15)
    tent(p, 492, 262, .98, "red")
    tent(p, 150, 290, .8, "blue")
    tent(p, 834, 290, .8, "orange")
    bunting(p, 20, 492, 30, 22)
    bunting(p, 492, 964, 30, 22)
    for x, y, ramp in ((268, 150, "pink"), (306, 128, "yellow"), (716, 142, "violet")):
        balloon(p, x, y, ramp)
    for x, y in ((56, 312), (104, 322), (884, 322), (934, 310)):
        flower(p, x, y, .8)
    p.rect(9, 9, 966, 330, 44, None, "#8a4607", 18)
    p.rect(9, 9, 966, 330, 44, None, "#ffcf2e", 10)
    return p


def starry_sky():
    p = Pic(BUNDLE, "StarrySky", 816, 456)
    p.rect(0, 0, 816, 456, 0, ("v", 0, 400, "#231a66", "#5a3cb8", "#e58fd0"))
    draw = random.Random(7)
    for _ in range(40):
        sparkle(p, draw.randint(10, 806), draw.randint(10, 300), draw.randint(4, 12), op=draw.choice((.5, .7, 1)))
    for x, y, r, turn in ((110, 110, 40, -.3), (700, 90, 46, .3), (190, 250, 24, .2), (640, 236, 28, -.2)):
        p.circle(x, y, r * 1.9, ("r", x, y, r * 1.9, "#fff59a70", "#fff59a00"))
        p.path(star(x, y, r, radius=r * .16, turn=turn), gold(y - r, y + r), "#8a4607", 3)
    for x, y, size in ((90, 400, 1.6), (730, 396, 1.7), (290, 424, 1.9), (530, 428, 2)):
        cloud(p, x, y - 8, size, "#fff0ff")
        cloud(p, x, y + 4, size, "#d9b8f5")
    p.rect(0, 430, 816, 26, 0, "#d9b8f5")
    return p


def pictures():
    yield fair()
    yield starry_sky()
