"""The offer when the moves have run out: the evening that falls, what it brings, and the gems that a dungeon's level costs."""
from lands.nature import FROST, bush, cloud, put, tree
from pen import RAMP, Pic, poly
from ui_icons import ball
from ui_kit import sparkle

FOLDER = "bundles/gameui"


def five_moves():
    p = Pic(FOLDER, "FiveMoves", 288, 288)
    with p.at(0, 0, 1.8):
        for x, y, ramp in ((80, 38, "yellow"), (36, 70, "blue"), (124, 70, "violet"), (53, 120, "red"), (107, 120, "green")):
            ball(p, x, y, 30, ramp)
        p.outline(0, 2)
        p.word("+5", 81, 56, 58, "#ffffff", 21, RAMP["blue"][3], 6)
    return p


def evening():
    """Where the hero sits, above the offer."""
    p = Pic(FOLDER, "Evening", 816, 456, corner=(-408, -396))
    p.circle(6, -262, 88, ("r", -16, -290, 130, "#fffbd0", "#ffe08a", "#f5a95c"), "#8a4607", 5)
    for x, y, size in ((-250, -270, 1.2), (120, -210, 1.1), (292, -300, .9)):
        put(p, cloud, x, y, size, "#8a86c4", "#5a4ca0")
    p.path("M-396 60Q-380 -30 -230 -36Q0 -70 230 -36Q380 -30 396 60Z", ("v", -60, 60, "#6cc0a0", "#3f8a94", "#2c5c7c"), "#134a5c", 6)
    for thing, x, y, size in ((tree, -316, 0, 1.1), (tree, 312, 4, 1.15), (bush, 250, 24, 1), (bush, -248, 18, .8)):
        put(p, thing, x, y, size, FROST)
    p.outline(0, 5, "#ffffff")
    return p


def gem(name, ramp):
    light, mid, dark, line = RAMP[ramp]
    p = Pic(FOLDER, name, 160, 160)
    p.path(poly([(44, 26), (116, 26), (148, 66), (80, 146), (12, 66)], 6), ("v", 26, 146, light, mid, dark), line, 6)
    p.path(poly([(80, 29), (108, 66), (52, 66)]), "#ffffff", op=.45)
    p.path(poly([(108, 66), (144, 66), (80, 141)]), line, op=.3)
    p.stroke("M16 66H144M46 29L52 66L80 141L108 66L114 29", line, 3, .5)
    sparkle(p, 42, 44, 16)
    return p


def pictures():
    yield from (five_moves(), evening(), gem("GemRed", "red"), gem("GemBlue", "blue"))
