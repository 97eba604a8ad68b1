"""Labour Day: a village green with five sites, what is built on them, and the crane."""
from lands import buildings as b
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, poly, star
from ui_icons import hammer
from ui_kit import cloud, sparkle

BUNDLE = "bundles/labourday"
WIDE, MIDDLE = 1560, 780
WOOD, BLUE, GOLD = RAMP["wood"], RAMP["blue"], RAMP["yellow"]


def green():
    p = Pic(BUNDLE, "Green", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 900, "#5cc0ff", "#b8e8ff", "#fff3cf"))
    for x, y, s in ((250, 330, 1.3), (1260, 280, 1.5), (760, 420, .9), (1020, 560, 1.1), (480, 610, .9)):
        cloud(p, x, y, s, op=.9)
    p.path("M0 820Q260 660 560 780T1100 760T1560 740V1100H0Z", ("v", 680, 1000, "#bfe6a8", "#8fce86"))
    p.path("M0 930Q420 810 800 890T1560 860V1920H0Z", ("v", 830, 1920, "#b6e86a", "#6fc245", "#3f9a3a"))
    path = "M760 1920Q640 1700 820 1540T700 1270T860 1080T790 880"
    p.stroke(path, "#b98a52", 150)
    p.stroke(path, "#f0d49a", 126)
    for x, y, s in ((90, 900, 1), (1480, 880, 1.1), (60, 1330, .9), (1510, 1290, 1)):
        put(p, n.tree, x, y, s)
    for x, y, s in ((330, 1480, .8), (1230, 1500, .9), (200, 1760, 1), (1330, 1790, 1)):
        put(p, n.bush, x, y, s)
    return p


def plot(name, is_ready):
    """A fenced patch of earth; one that waits for the hammer glows."""
    p = Pic(BUNDLE, name, 340, 260)
    if is_ready:
        p.oval(170, 170, 168, 84, ("r", 170, 170, 168, (0, "#fff59a", .95), (1, "#fff59a", 0)))
    p.oval(170, 176, 138, 58, INK, op=.2)
    p.oval(170, 168, 136, 58, ("v", 110, 226, "#d9a566", "#a06a38"), WOOD[3], 6)
    for x, y in ((84, 150), (130, 190), (210, 186), (256, 156)):
        p.oval(x, y, 14, 6, "#7a4a24", op=.45)
    for x in (52, 110, 230, 288):
        p.rect(x - 8, 104 + abs(x - 170) * .16, 16, 62, 6, ("h", x - 8, x + 8, *WOOD[:3]), WOOD[3], 4)
    p.stroke("M48 146Q80 128 112 134M228 134Q262 128 292 146", WOOD[3], 15)
    p.stroke("M48 146Q80 128 112 134M228 134Q262 128 292 146", WOOD[1], 7)
    light = ("#fffdf3", "#fff0cd", "#f1d29a", WOOD[3]) if is_ready else ("#e3d7c6", "#c5b49c", "#a3917a", "#5a4630")
    p.stroke("M170 176V96", WOOD[3], 16)
    p.stroke("M170 176V96", WOOD[1], 8)
    p.rect(104, 22, 132, 96, 16, ("v", 22, 118, *light[:3]), light[3], 6)
    with p.at(126, 26, .55):
        hammer(p, "grey" if is_ready else "grey", "orange" if is_ready else "wood")
    if is_ready:
        sparkle(p, 246, 28, 20)
        sparkle(p, 92, 104, 14)
    return p


def house(number, thing, size, *args):
    p = Pic(BUNDLE, f"House{number}", 340, 380)
    p.oval(170, 320, 140, 44, ("v", 280, 364, "#d9a566", "#a06a38"), WOOD[3], 5)
    put(p, thing, 170, 322, size, *args)
    put(p, n.flowers, 66, 344, .8)
    put(p, n.flowers, 280, 346, .8)
    return p


def barn(p):
    """Its foot stands at 0,0."""
    red, white = RAMP["red"], "#fffdf3"
    p.path("M-104 0V-90L-78 -146L0 -196L78 -146L104 -90V0Q0 14 -104 0Z", ("h", -104, 104, red[0], red[1], red[2]), red[3], 6)
    p.stroke("M-70 -92V0M-36 -96V0M36 -96V0M70 -92V0", red[3], 4, .35)
    p.path("M-126 -86L-92 -158L0 -214L92 -158L126 -86L104 -80L76 -142L0 -188L-76 -142L-104 -80Z", ("v", -214, -80, *WOOD[:3]), WOOD[3], 6)
    p.rect(-20, -150, 40, 34, 6, "#ffe680", white, 7)
    p.rect(-44, -84, 88, 86, 4, ("v", -84, 2, red[1], red[2]), white, 8)
    p.stroke("M-42 -82L42 0M42 -82L-42 0M0 -84V2", white, 7)
    p.path("M58 4Q52 -30 84 -30T112 4Z", ("v", -30, 4, *GOLD[:3]), GOLD[3], 5)
    p.stroke("M70 -14L82 -2M90 -20L96 -2", GOLD[3], 4, .6)


def crane(p):
    """Its hook carries a beam; the foot stands at 0,0."""
    p.rect(-22, -210, 44, 210, 6, ("h", -22, 22, *GOLD[:3]), GOLD[3], 6)
    p.stroke("M-18 -200L18 -160L-18 -120L18 -80L-18 -40L18 -4", GOLD[3], 6, .6)
    p.path(poly([(-90, -236), (170, -236), (170, -206), (-90, -206)], 8), ("v", -236, -206, *GOLD[:3]), GOLD[3], 6)
    p.stroke("M-60 -236L0 -290L140 -236", GOLD[3], 8)
    p.rect(-104, -246, 52, 58, 10, ("v", -246, -188, *RAMP["grey"][:3]), RAMP["grey"][3], 6)
    p.rect(-34, -200, 76, 64, 14, ("v", -200, -136, *BLUE[:3]), BLUE[3], 6)
    p.rect(4, -188, 28, 30, 7, "#e8fbff", BLUE[3], 4)
    p.stroke("M138 -206V-128", INK, 6)
    p.stroke("M138 -128L98 -92M138 -128L178 -92", INK, 5)
    p.rect(82, -94, 112, 30, 8, ("v", -94, -64, *WOOD[:3]), WOOD[3], 5)
    p.path(poly([(-56, 0), (-40, -26), (40, -26), (56, 0)], 8), ("v", -26, 0, *WOOD[:3]), WOOD[3], 6)


def emblem():
    p = Pic(BUNDLE, "Crane", 160, 160)
    with p.at(58, 152, .43):
        crane(p)
    return p


def toolbox():
    p = Pic(BUNDLE, "Toolbox", 160, 160)
    p.stroke("M50 62V44Q50 30 64 30H96Q110 30 110 44V62", INK, 17)
    p.stroke("M50 62V44Q50 30 64 30H96Q110 30 110 44V62", GOLD[1], 9)
    p.rect(18, 58, 124, 84, 12, ("v", 58, 142, *BLUE[:3]), INK, 6)
    p.rect(21, 61, 118, 28, 9, ("v", 61, 89, BLUE[0], BLUE[1]))
    p.stroke("M20 92H140", BLUE[3], 6)
    p.rect(62, 80, 36, 28, 7, ("v", 80, 108, *GOLD[:3]), GOLD[3], 5)
    p.stroke("M32 70H66", "#ffffff", 6, .7)
    return p


def thing():
    """The event's own picture, for its notices."""
    p = Pic(BUNDLE, "Village", 560, 340)
    p.oval(280, 300, 262, 36, ("v", 262, 336, "#b6e86a", "#3f9a3a"), "#1f6a2c", 6)
    put(p, b.cottage, 130, 300, .95)
    put(p, b.windmill, 420, 302, .95)
    with p.at(268, 306, 1):
        crane(p)
    return p


def dust():
    p = Pic(BUNDLE, "Dust", 300, 220)
    for x, y, r in ((70, 150, 56), (150, 130, 74), (232, 152, 58), (110, 176, 44), (194, 178, 46)):
        p.circle(x, y, r, ("v", y - r, y + r, "#fffdf3", "#e8d2ac"), "#a3855a", 5)
    for x, y, r in ((90, 150, 44), (160, 140, 56), (214, 156, 40)):
        p.circle(x, y, r, "#fff6e0")
    p.path(star(58, 60, 26, 11), GOLD[1], GOLD[3], 4)
    p.path(star(246, 50, 20, 9), GOLD[1], GOLD[3], 4)
    return p


def pictures():
    yield green()
    yield plot("Plot", False)
    yield plot("PlotReady", True)
    yield house(1, b.cottage, 1.25)
    yield house(2, b.windmill, 1.02)
    yield house(3, b.mushroom_house, 1.3)
    yield house(4, b.tower, .88, RAMP["red"])
    yield house(5, barn, 1.2)
    yield emblem()
    yield toolbox()
    yield thing()
    yield dust()
