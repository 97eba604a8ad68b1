"""The prize wheels: a disc for each skin, the pointer, the lamps, and the fair at night that they stand in."""
import math

from pen import INK, RAMP, Pic, arc, mix, poly, pts, ring, star
from ui_kit import gold, sparkle

BUNDLE = "bundles/turntable"
FIELDS, RIM, LAMPS = 372, 428, 401  # radii; the lamps of the templates stand on the last


def dot(p, colour):
    p.circle(0, 0, 9, colour)


def gleam(p, colour):
    sparkle(p, 0, 0, 17, colour)


def little_star(p, colour):
    p.path(star(0, 0, 15, 7.5, 5, 2), colour)


def flake(p, colour):
    for x, y in ring(0, 0, 14, 6)[:3]:
        p.stroke(f"M{pts([(x, y)])}L{pts([(-x, -y)])}", colour, 4)


def clover(p, colour):
    for x, y in ring(0, 0, 8, 4, math.pi / 4):
        p.circle(x, y, 7, colour)


def egg(p, colour):
    p.path("M0 -15C10 -15 17 15 0 15C-17 15 -10 -15 0 -15Z", colour)


def gem(p, colour):
    p.path(poly([(0, -16), (11, 0), (0, 16), (-11, 0)], 2), colour)


def bolt(p, colour):
    p.path(poly([(5, -17), (-10, 3), (-1, 3), (-5, 17), (10, -4), (1, -4)], 1), colour)


# name: the rim, the fields after the golden first one, the mark between the lamps
DISCS = {
    "Normal": ("red", ("blue", "pink", "green", "violet", "teal", "red", "blue"), dot),
    "Christmas": ("crimson", ("green", "red"), flake),
    "Upgrade": ("violet", ("violet", "pink"), gleam),
    "Marvelous": ("dark", ("crimson", "violet"), gem),
    "Event": ("blue", ("blue", "teal"), little_star),
    "Cooking": ("wood", ("red", "orange"), dot),
    "Clover": ("green", ("green", "teal"), clover),
    "Easter": ("pink", ("teal", "pink"), egg),
    "Dice": ("teal", ("blue", "green"), egg),
    "Mole": ("wood", ("green", "blue"), clover),
    "Hat": ("dark", ("red", "dark"), little_star),
    "Thunder": ("violet", ("blue", "violet"), bolt),
    "Winter": ("blue", ("blue", "red"), flake),
    "Champion": ("orange", ("blue", "crimson"), little_star),
    "Workshop": ("orange", ("orange", "teal"), gem),
}


def wedge(field, radius):
    return arc(0, 0, radius, field * 45 - 22.5, field * 45 + 22.5) + "L0 0Z"


def centred(name, w, h):
    return Pic(BUNDLE, name, w, h, corner=(-w / 2, -h / 2))


def disc(name, rim, fields, mark):
    light, mid, dark, line = RAMP[rim]
    p = centred("Disc" + name, 900, 900)
    p.circle(0, 10, RIM + 8, RAMP["yellow"][3], INK, 6)
    p.circle(0, 0, RIM + 8, gold(-RIM, RIM), RAMP["yellow"][3], 4)
    p.circle(0, 0, RIM - 3, ("l", -300, -300, 300, 300, mix(light, mid, .5), mid, dark), line, 4)
    p.circle(0, 0, FIELDS + 8, gold(-FIELDS, FIELDS), line, 4)
    for field in range(8):
        pale, colour, deep, _ = RAMP[fields[(field - 1) % len(fields)] if field else "yellow"]
        p.path(wedge(field, FIELDS), ("r", 0, 0, FIELDS, deep, colour + "@0.4", mix(pale, colour, .45) + "@0.9", colour))
    for x, y in ring(0, 0, FIELDS, 8, math.pi / 8):
        p.stroke(f"M0 0L{pts([(x, y)])}", "#5a2a1040", 13)
        p.stroke(f"M0 0L{pts([(x, y)])}", "#fff3b8", 6)
    p.circle(0, 0, FIELDS - 5, None, "#2a104030", 12)
    for index, (x, y) in enumerate(ring(0, 0, LAMPS, 16, math.pi / 16)):
        with p.at(x, y, turn=(index + .5) * 22.5):
            mark(p, mix(light, "#ffffff", .5))
    for x, y in ring(0, 0, LAMPS, 16):
        p.circle(x, y + 2, 19, line)
        p.circle(x, y, 15, ("r", x - 5, y - 6, 22, "#fff3c4", "#e9a63c"))
    p.stroke(arc(0, 0, RIM + 2, -72, -18), "#ffffff", 6, .8)
    p.path("M-330 -140A358 358 0 0 1 150 -325Q-150 -300 -330 -140Z", "#ffffff", op=.18)
    return p


def needle():
    """It points down; a turn by 180 degrees brings it to the main prize."""
    p = centred("Needle", 140, 360)
    p.path(poly([(-52, 0), (52, 0), (0, 176)], 10), ("h", -40, 40, *RAMP["red"][2::-1]), "#ffffff", 7)
    p.outline(0, 5)
    return p


def hub():
    p = centred("Hub", 180, 180)
    p.circle(0, 8, 76, RAMP["yellow"][3], INK, 6)
    p.circle(0, 0, 76, gold(-76, 76), RAMP["yellow"][3], 4)
    p.circle(0, 0, 58, ("r", -18, -22, 90, *RAMP["red"][:3]), RAMP["red"][3], 4)
    p.path(star(0, 2, 40, 21, 5, 6), gold(-40, 40), RAMP["yellow"][3], 4)
    p.stroke(arc(0, 0, 67, -80, -15), "#ffffff", 6, .8)
    return p


def highlight():
    p = Pic(BUNDLE, "Highlight", 320, 400, corner=(-160, -390))
    p.path(wedge(0, FIELDS - 4), ("r", 0, 0, FIELDS, "#ffffff30", "#ffffffb0"), "#ffffff", 12)
    return p


def lamp():
    p = centred("Lamp", 110, 110)
    p.circle(0, 0, 54, ("r", 0, 0, 54, "#fff59ae0@0.2", "#ffcf2e00"))
    p.circle(0, 0, 16, "#ffffff")
    return p


def stand():
    light, mid, dark, line = RAMP["wood"]
    p = Pic(BUNDLE, "Stand", 760, 330, corner=(-380, 290))
    p.oval(0, 590, 376, 28, "#12082e70")
    p.path("M-110 300H110Q130 440 250 510H-250Q-130 440 -110 300Z", ("h", -220, 220, light, mid, dark), INK, 6)
    p.rect(-330, 506, 660, 90, 30, dark, INK, 6)
    p.rect(-327, 503, 654, 72, 28, ("v", 503, 575, light, mid))
    p.rect(-310, 492, 620, 22, 11, gold(492, 514), RAMP["yellow"][3], 4)
    return p


def tent(p, x, y, s, ramp):
    colour, cloth = (mix(c, "#3a2a86", .55) for c in (RAMP[ramp][1], "#fff0cd"))
    with p.at(x, y, s):
        p.rect(-130, -150, 260, 150, 0, cloth)
        for left in (-130, -26, 78):
            p.rect(left, -150, 52, 150, 0, colour)
        p.path("M-40 0Q-20 -70 0 -110Q20 -70 40 0Z", "#ffd97a")
        p.path("M-160 -140Q-50 -200 0 -310Q50 -200 160 -140Z", colour)
        p.path("M-56 -140Q-16 -210 0 -310Q16 -210 56 -140Z", cloth)
        p.path("M0 -308V-360L44 -344L0 -328", colour, colour, 5)


def bunting():
    """It hangs from the top of the screen, across a tablet, too."""
    p = Pic(BUNDLE, "Bunting", 1560, 240)
    x0, x1, y, sag, flags = -20, 1580, 40, 100, 22
    p.stroke(f"M{x0} {y}Q{(x0 + x1) / 2} {y + 2 * sag} {x1} {y}", "#1a1636", 5)
    for flag in range(flags):
        t = (flag + .5) / flags
        light, mid, *_ = RAMP[("red", "yellow", "teal", "pink")[flag % 4]]
        with p.at(x0 + (x1 - x0) * t, y + 4 * sag * t * (1 - t), turn=math.degrees(math.atan2(4 * sag * (1 - 2 * t), x1 - x0))):
            p.path(poly([(-32, 0), (32, 0), (0, 76)], 5), ("v", 0, 76, mix(light, mid, .6), mix(mid, "#3a2a86", .3)))
    return p


def fair():
    """A phone of 16:9 shows its height from 0 on, a longer one more sky. Below and above it goes over into plain night."""
    top, night = -320, "#1d1660"
    p = Pic(BUNDLE, "Fair", 1560, 1920 - top, corner=(0, top))
    p.rect(0, top, 1560, 1920 - top, 0, ("v", 0, 1300, night, "#4a2aa0", "#b054b8"))
    for x, y, r in ((420, -60, 14), (830, -20, 18), (1190, -90, 11), (620, 262, 10), (1010, 270, 13), (120, 420, 16),
                    (300, 330, 12), (345, 400, 20), (1230, 380, 13), (1420, 470, 20), (1275, 560, 10),
                    (90, 700, 11), (1490, 760, 12), (280, 600, 9)):
        sparkle(p, x, y, r, "#fff59a", .8)
    p.path("M0 1180Q260 1040 560 1170T1100 1150T1560 1130V1400H0Z", "#4b2f96")
    for x, y, s, ramp in ((60, 1290, .8, "teal"), (300, 1330, 1, "red"), (1270, 1330, 1, "blue"), (1510, 1290, .8, "pink")):
        tent(p, x, y, s, ramp)
    p.path("M0 1330Q780 1230 1560 1330V1920H0Z", ("v", 1280, 1920, "#3b2a8c", night))
    p.oval(780, 1420, 620, 110, "#ffe9a018")
    p.oval(780, 1420, 460, 72, "#ffe9a018")
    return p


def pictures():
    for name, look in DISCS.items():
        yield disc(name, *look)
    yield from (needle(), hub(), highlight(), lamp(), stand(), fair(), bunting())
