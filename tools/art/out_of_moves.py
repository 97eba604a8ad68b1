"""The offer when the moves have run out: what it brings, and the gems that a dungeon's level costs."""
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
    yield from (five_moves(), gem("GemRed", "red"), gem("GemBlue", "blue"))
