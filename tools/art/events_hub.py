"""The fair of the events' page and its stalls, and the night behind the star chest."""
import random

from pen import RAMP, Pic, poly, ring, star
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


def wheel(p, x, y, r):
    """Turns its gondolas high over the tents, and stands on the grass."""
    light, middle, dark, line = RAMP["violet"]
    foot = y + r * 1.6
    p.oval(x, foot, r * .95, 12, "#0d502850")
    for side in (-1, 1):
        p.stroke(f"M{x} {y}L{x + side * r * .7:.0f} {foot:.0f}", line, 22)
        p.stroke(f"M{x} {y}L{x + side * r * .7:.0f} {foot:.0f}", middle, 13)
    rim = ring(x, y, r, 10, .2)
    p.stroke("".join(f"M{x} {y}L{cx:.0f} {cy:.0f}" for cx, cy in rim), line, 7)
    p.circle(x, y, r, None, line, 19)
    p.circle(x, y, r, None, "#ffe98a", 9)
    p.circle(x, y, r * .16, gold(y - 20, y + 20), "#8a4607", 5)
    for i, (cx, cy) in enumerate(rim):
        light, middle, dark, line = RAMP[("red", "yellow", "teal", "pink", "blue")[i % 5]]
        p.path(f"M{cx - 23:.0f} {cy + 18:.0f}H{cx + 23:.0f}Q{cx + 20:.0f} {cy + 48:.0f} {cx:.0f} {cy + 48:.0f}Q{cx - 20:.0f} {cy + 48:.0f} {cx - 23:.0f} {cy + 18:.0f}Z",
               ("v", cy + 18, cy + 48, light, middle), line, 4)
        p.path(f"M{cx - 28:.0f} {cy + 10:.0f}Q{cx:.0f} {cy - 18:.0f} {cx + 28:.0f} {cy + 10:.0f}Z", ("v", cy - 10, cy + 10, middle, dark), line, 4)


def fair():
    """The head of the page. It fills a tablet; a phone shows the middle."""
    wide, high = 1560, 520
    p = Pic(BUNDLE, "Fair", wide, high, corner=(-780, 0))
    p.rect(-780, 0, wide, high, 0, ("v", 0, 400, "#4c5cc8", "#b58be0", "#ffc6b8", "#fff0c4"))
    p.circle(0, 330, 420, ("r", 0, 330, 420, "#fffbe0b0", "#fffbe000"))
    for x, y, size in ((-640, 110, 1.2), (-300, 80, .7), (330, 70, .8), (660, 130, 1.2)):
        cloud(p, x, y, size, "#ffe8f0", .85)
    p.path("M-780 360Q-560 290 -330 340T60 330T430 330T780 340V520H-780Z", "#9ed0a8")
    p.path("M-780 400Q0 330 780 400V520H-780Z", ("v", 350, 520, "#a4e46c", "#4fb24a"))
    wheel(p, 196, 178, 132)
    for x, size, ramp in ((-560, 1.1, "green"), (-360, .8, "teal"), (20, .7, "green"), (400, .85, "green"), (600, 1.1, "teal")):
        tree(p, x, 398, size, ramp, .15)
    for x, y, size, ramp in ((-690, 440, 1.1, "teal"), (690, 440, 1.1, "pink"), (-214, 424, 1.2, "red"), (-440, 446, .95, "blue"), (440, 446, 1, "orange")):
        tent(p, x, y, size, ramp)
    bunting(p, -780, -214, 60, 26)
    bunting(p, -214, 440, 60, 30)
    bunting(p, 440, 1000, 60, 26)
    for x, y, ramp in ((-80, 210, "pink"), (-44, 186, "yellow"), (-320, 170, "violet"), (352, 200, "blue")):
        balloon(p, x, y, ramp)
    for x, y in ((-330, 486), (-280, 496), (250, 480), (300, 492), (-620, 490), (590, 492)):
        flower(p, x, y, .9)
    return p


def stall(ramp):
    """A row of the page: an awning over a board."""
    light, middle, dark, line = RAMP[ramp]
    wood = RAMP["wood"]
    p = Pic(BUNDLE, "Stall" + ramp.title(), 1008, 300)
    p.rect(20, 60, 968, 236, 30, "#20103a40")
    p.rect(18, 40, 972, 248, 30, wood[2], wood[3], 6)
    p.rect(18, 40, 972, 238, 30, ("v", 40, 278, *wood[:2]), wood[3], 6)
    p.rect(36, 50, 936, 210, 20, ("v", 50, 260, "#ffe9c0", "#fffdf3@0.3", "#ffefc9"), wood[3], 4)
    p.rect(36, 52, 936, 28, 0, "#8a4c2228")
    p.path("M34 8H974Q990 8 994 24L1004 48H4L14 24Q18 8 34 8Z", ("v", 8, 48, light, middle), line, 6)
    step = 1000 / 14
    for i in range(14):
        x = 4 + step * i
        pale = i % 2
        if pale:
            top = 30 + (x - 4) * 948 / 1000
            p.path(f"M{top:.1f} 11H{top + step * .948:.1f}L{x + step:.1f} 48H{x:.1f}Z", ("v", 8, 48, "#ffffff", "#ffeed8"))
        p.path(f"M{x:.1f} 46a{step / 2:.1f} 24 0 0 0 {step:.1f} 0Z", "#fff0dc" if pale else dark, line, 4)
    p.stroke("M34 8H974Q990 8 994 24L1004 48H4L14 24Q18 8 34 8Z", line, 6)
    p.stroke("M40 16H300", "#ffffff", 5, .7)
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
    yield from map(stall, ("red", "blue", "orange", "teal"))
    yield starry_sky()
