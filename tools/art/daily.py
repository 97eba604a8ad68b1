"""The gifts of each day: the sign-in's calendar, days and chests, and the card flip's cards and cloth."""
from pen import INK, RAMP, Pic, mix, poly, ring, star
from ui_icons import chest, coin, gift
from ui_kit import cloud, gold, sparkle

FOLDER = "Daily"
RIM = RAMP["yellow"][3]


def calendar(p):
    """A leaf of a calendar with a tick, 160 wide."""
    start = p.mark()
    p.rect(20, 30, 120, 116, 18, "#d9b070")
    p.rect(20, 26, 120, 112, 18, ("v", 26, 138, *RAMP["cream"][:3]))
    p.path("M20 64V44Q20 26 38 26H122Q140 26 140 44V64Z", ("v", 26, 64, *RAMP["red"][:3]))
    for x in (44, 102):
        p.rect(x, 12, 14, 34, 7, gold(12, 46), RIM, 2)
    p.outline(start, 6)
    p.stroke("M54 100L73 118L108 80", RAMP["green"][3], 21)
    p.stroke("M54 100L73 118L108 80", RAMP["green"][1], 13)
    p.stroke("M55 98L63 106", RAMP["green"][0], 4)


def sun(p, x, y, r):
    p.path(star(x, y, r * 1.5, r * 1.08, 12, r * .12), ("v", y - r, y + r, *RAMP["orange"][:2]), RAMP["orange"][3], r * .07)
    p.circle(x, y, r, ("r", x - r * .3, y - r * .4, r * 1.5, *RAMP["yellow"][:3]), RIM, r * .06)
    for side in (-1, 1):
        p.oval(x + side * r * .34, y - r * .14, r * .08, r * .14, INK)
        p.oval(x + side * r * .58, y + r * .2, r * .16, r * .1, "#ff9a86")
    p.stroke(f"M{x - r * .26:.0f} {y + r * .24:.0f}Q{x} {y + r * .56:.0f} {x + r * .26:.0f} {y + r * .24:.0f}", INK, r * .08)


def sunrise():
    """For who comes day after day."""
    p = Pic(FOLDER, "Sunrise", 160, 160)
    mark = p.mark()
    sun(p, 80, 74, 45)
    cloud(p, 56, 130, .46)
    cloud(p, 106, 134, .44)
    p.outline(mark, 4.5)
    return p


def head():
    p = Pic(FOLDER, "Head", 648, 336)
    sun(p, 420, 150, 76)
    for x, y in ((130, 290), (520, 290)):
        cloud(p, x, y, 1.1)
    with p.at(130, 100, 1.45, -8):
        calendar(p)
    with p.at(450, 190, .9, 8):
        gift(p)
    for x, y, r in ((110, 268, 30), (400, 290, 26)):
        coin(p, x, y, r)
    for x, y, r in ((84, 150, 22), (590, 130, 18), (270, 62, 14)):
        sparkle(p, x, y, r, "#fff59a")
    return p


def tile(name, ramp, light, deep):
    """A day: its name stands on the band at the top."""
    top, middle, dark, line = RAMP[ramp]
    p = Pic(FOLDER, name, 160, 160, border="40 40 40 72")
    p.rect(3, 9, 154, 148, 28, dark, line, 5)
    p.rect(3, 3, 154, 146, 28, ("v", 3, 70, top, middle), line, 5)
    p.rect(12, 58, 136, 83, 20, ("v", 62, 141, light, deep), dark, 3)
    p.rect(20, 11, 18, 7, 3.5, "#ffffffb0")
    return p


def card(name, ramp):
    light, middle, dark, line = RAMP[ramp]
    p = Pic(FOLDER, name, 300, 420)
    p.rect(5, 13, 290, 402, 30, RAMP["yellow"][2], INK, 6)
    p.rect(5, 5, 290, 400, 30, gold(5, 405), INK, 6)
    p.rect(24, 24, 252, 362, 18, ("r", 130, 170, 270, light, middle, dark), RIM, 4)
    p.rect(36, 11, 90, 7, 3.5, "#ffffffc0")
    return p


def card_back():
    p = card("CardBack", "violet")
    p.path(poly([(150, 40), (262, 205), (150, 370), (38, 205)], 14), RAMP["violet"][2] + "90", "#ffe98a", 4)
    sun(p, 150, 205, 54)
    for x in (62, 238):
        for y in (66, 344):
            sparkle(p, x, y, 20, "#fff59a")
    return p


def card_face():
    p = card("CardFace", "cream")
    edge = ring(150, 195, 116, 24)
    for i in range(0, 24, 2):
        p.path(poly([(150, 195), edge[i], edge[i + 1]]), "#ffcf2e50")
    return p


def cloth():
    light, middle, dark, line = RAMP["teal"]
    p = Pic(FOLDER, "Cloth", 1056, 720)
    p.rect(6, 26, 1044, 688, 150, RAMP["wood"][2], INK, 7)
    p.rect(6, 6, 1044, 686, 150, ("v", 6, 692, *RAMP["wood"][:2]), INK, 7)
    p.rect(34, 34, 988, 630, 124, ("r", 528, 320, 600, middle, dark, mix(dark, line, .5)), line, 6)
    p.rect(58, 58, 940, 582, 102, None, "#ffe98a", 4, .7)
    for r in (250, 270):
        p.circle(528, 349, r, None, light, 4, .35)
    for x in (128, 928):
        for y in (108, 592):
            sparkle(p, x, y, 22, "#ffe98a")
    return p


def icon(name, draw):
    p = Pic(FOLDER, name, 160, 160)
    draw(p)
    return p


def pictures():
    yield from (icon("Calendar", calendar), sunrise(), head(), card_back(), card_face(), cloth())
    yield tile("DayComing", "blue", "#f2fbff", "#c9ecff")
    yield tile("DayToday", "orange", "#fffbd0", "#ffdf6b")
    yield tile("DayClaimed", "green", "#eef2e2", "#cfdcb8")
    for ramp in ("green", "blue", "red", "yellow"):
        yield icon("Chest" + ramp.title(), lambda p: (chest(p, ramp), p.outline(0, 6)))
    yield icon("ChestClaimed", lambda p: (chest(p, "grey", True, "grey"), p.outline(0, 6)))
