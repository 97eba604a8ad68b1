"""The moles: their vegetable beds, what comes out of a hole, and the mallet that falls on it."""
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, curve, poly, ring, star
from ui_icons import hammer
from ui_kit import cloud, sparkle

BUNDLE = "bundles/whackamole"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
SOIL = ("#b98455", "#8f5f3a", "#6b4227", "#43260f")
FUR = ("#b8a8e0", "#7f6cb4", "#51407f", INK)
PINK, RED, GOLD, WOOD = RAMP["pink"], RAMP["red"], RAMP["yellow"], RAMP["wood"]


# ----- what grows

def cabbage(p):
    p.oval(8, 34, 62, 16, INK, op=.25)
    for x, y, r, turn in ((-40, 8, 34, 0), (40, 8, 34, 0), (0, 20, 40, 0), (0, -10, 42, 0)):
        p.circle(x, y, r, ("l", x - r, y - r, x + r, y + r, "#d7f7a0", "#7ccf5a", "#3f9a45"), "#1f6a34", 5)
    p.stroke("M0 24V-34M0 8L-20 -12M0 8L20 -12M-44 22L-54 -6M44 22L54 -6", "#eaffd0", 4, .8)


def carrot_top(p):
    for turn in (-34, 34, -16, 16, 0):
        with p.at(0, 20, 1, turn):
            p.path("M-5 0Q-20 -40 0 -78Q20 -40 5 0Z", ("v", -78, 0, "#b8ee72", "#3fa83c"), "#1f6a34", 4)
    p.path("M-24 26Q-22 4 0 4Q22 4 24 26Z", ("v", 4, 26, "#ffb45c", "#f07a1e"), "#8a3a08", 5)


def carrot(p):
    for turn in (-30, 30, 0):
        with p.at(0, -60, 1, turn):
            p.path("M-6 0Q-18 -34 0 -62Q18 -34 6 0Z", ("v", -62, 0, "#b8ee72", "#3fa83c"), "#1f6a34", 5)
    p.path("M-34 -56Q0 -80 34 -56Q34 10 0 80Q-34 10 -34 -56Z", ("h", -34, 34, "#ffc07a", "#ff8f2a", "#d8600c"), "#7b2c08", 6)
    p.stroke("M-28 -30h22M30 -10h-18M-20 12h16M14 30h-10", "#b84a08", 5, .7)


def sunflower(p):
    p.stroke("M0 0Q-8 -80 0 -170", "#1f6a34", 20)
    p.stroke("M0 0Q-8 -80 0 -170", "#5cb84a", 11)
    p.path("M-2 -60Q-54 -100 -74 -56Q-38 -34 -2 -60ZM0 -90Q48 -130 72 -88Q40 -62 0 -90Z", "#5cb84a", "#1f6a34", 4)
    for x, y in ring(0, -190, 44, 12):
        p.circle(x, y, 18, GOLD[1], GOLD[3], 4)
    p.circle(0, -190, 36, ("r", -8, -198, 44, "#b8743a", "#6b3a1a"), "#43260f", 5)


# ----- the place

def shed(p):
    p.rect(-150, -230, 300, 232, 8, ("h", -150, 150, "#f0a080", "#d2664e", "#a8443c"), "#6a2420", 7)
    p.stroke("".join(f"M{x} -226V0" for x in range(-110, 150, 40)), "#8f3a34", 4, .5)
    p.path("M-186 -222L0 -350L186 -222Z", ("v", -350, -222, "#8fb4d8", "#5a7cb0"), "#2c4270", 8)
    p.rect(-46, -150, 92, 152, 8, ("v", -150, 0, *WOOD[:2]), WOOD[3], 6)
    p.circle(28, -70, 7, GOLD[1], GOLD[3], 3)
    p.circle(0, -262, 26, "#fff3c4", "#2c4270", 6)
    p.stroke("M0 -286V-238M-24 -262H24", "#2c4270", 5)


def scarecrow(p):
    p.stroke("M0 0V-250M-110 -176H110", WOOD[3], 20)
    p.stroke("M0 0V-250M-110 -176H110", WOOD[1], 10)
    p.path("M-112 -196H112L104 -146L52 -150L46 -66L12 -80L-12 -62L-46 -76L-52 -150L-104 -146Z", ("v", -196, -62, "#7fb8f0", "#3a74c0"), "#1d3f74", 6)
    p.path("M-30 -120h26v26h-26Z", GOLD[1], GOLD[3], 4)
    p.circle(0, -232, 44, ("r", -12, -246, 60, "#fff0cd", "#e8c48a"), "#7d4b22", 6)
    p.circle(-15, -236, 6, INK)
    p.circle(15, -236, 6, INK)
    p.stroke("M-18 -214Q0 -200 18 -214", INK, 5)
    p.path("M-72 -258Q0 -282 72 -258L40 -266L28 -322Q0 -338 -28 -322L-40 -266Z", ("v", -330, -256, "#f6d27a", "#d0983a"), "#7d4b22", 6)


def garden():
    p = Pic(BUNDLE, "Garden", WIDE, 1920)
    p.rect(0, 0, WIDE, 900, 0, ("v", 0, 640, "#6fc8f4", "#b5e8fa", "#fff5d2"))
    p.circle(MIDDLE + 290, 300, 260, ("r", MIDDLE + 290, 300, 260, (0, "#fffbe0", .9), (1, "#fffbe0", 0)))
    for x, y, s in ((250, 330, 1.3), (700, 290, 1), (1180, 350, 1.2)):
        cloud(p, x, y, s, op=.9)
    p.path("M0 600Q190 470 420 560T880 540T1280 530T1560 500V900H0Z", "#a6dca0")
    p.path("M0 660Q300 580 700 640T1560 610V900H0Z", ("v", 590, 800, "#9ad878", "#74bc5c"))
    put(p, shed, 400, 690, .95)
    put(p, scarecrow, 1170, 640, .9)
    for x, s in ((610, .8), (690, .95), (960, .85), (150, 1), (1430, .95)):
        put(p, sunflower, x, 700, s)
    for x in range(-10, WIDE, 74):
        p.path(poly([(x, 770), (x, 650), (x + 24, 622), (x + 48, 650), (x + 48, 770)], 6), ("h", x, x + 48, "#ffffff", "#d6deee"), "#7f8fb0", 5)
    p.rect(-10, 676, WIDE + 20, 24, 4, ("v", 676, 700, "#ffffff", "#ccd6ea"), "#7f8fb0", 5)
    p.path(f"M0 748Q400 728 780 740T{WIDE} 736V1920H0Z", ("v", 740, 1920, "#8fd062", "#62ac48", "#3f8a40"))
    for x, y in ((70, 900), (150, 1180), (60, 1500), (1440, 960), (1500, 1300), (1420, 1640), (330, 1800), (700, 1840), (1150, 1790)):
        put(p, n.tufts, x, y, 1.2, "#2f7a38")
    for x, y, colour in ((120, 1020, "#ffffff"), (1480, 1120, "#ffd0e4"), (110, 1660, "#ffe98a"), (1440, 1800, "#ffffff"), (480, 1850, "#ffd0e4")):
        put(p, n.flowers, x, y, 1, colour)
    return p


def bed():
    """Below the holes: three furrows in a wooden frame."""
    p = Pic(BUNDLE, "Bed", 1060, 1120)
    p.rect(14, 26, 1036, 1088, 50, INK, op=.22)
    p.rect(10, 10, 1040, 1090, 46, ("v", 10, 1100, *WOOD[:3]), WOOD[3], 8)
    p.stroke("M60 30H520M640 32H960M70 1082H420M560 1080H980", "#ffffff", 6, .3)
    p.rect(44, 44, 972, 1020, 26, ("v", 44, 1064, "#a5744a", "#8a5a36"), WOOD[3], 7)
    for y in (330, 660, 990):
        p.path(f"M60 {y - 40}Q300 {y - 72} 530 {y - 42}T1000 {y - 50}V{y + 4}Q760 {y + 36} 530 {y + 8}T60 {y + 12}Z", SOIL[2], op=.35)
    for x, y, r in ((90, 180, 10), (520, 90, 8), (960, 210, 11), (350, 500, 9), (710, 830, 10), (120, 860, 8), (950, 560, 8)):
        p.oval(x, y, r, r * .7, ("v", y - r, y + r, "#e2d4c0", "#9a8874"), SOIL[3], 3)
    for i, x in enumerate((194, 530, 866)):
        put(p, (carrot_top, cabbage, carrot_top)[i], x, 96, .8)
    for y, things in ((370, (cabbage, carrot_top)), (700, (carrot_top, cabbage))):
        for x, thing in zip((362, 698), things):
            put(p, thing, x, y, .8)
    return p


# ----- a hole. The middle of both pictures is the middle of the hole.

HEAP = "M-152 18Q-148 -34 -96 -44Q-50 -66 0 -58Q50 -66 96 -44Q148 -34 152 18"
EARTH = ("v", -60, 74, "#c8935f", "#9a683e", "#744828")


def hole():
    p = Pic(BUNDLE, "Hole", 340, 180, corner=(-170, -90))
    p.oval(6, 56, 160, 30, INK, op=.25)
    p.path(HEAP + "Q126 72 0 74Q-126 72 -152 18Z", EARTH, SOIL[3], 7)
    p.oval(0, 0, 118, 38, ("v", -38, 38, "#241208", "#4a2a14"), SOIL[3], 6)
    return p


def rim():
    """The heap's front, before who stands in the hole."""
    p = Pic(BUNDLE, "Rim", 340, 180, corner=(-170, -90))
    p.path("M-118 0A118 38 0 0 0 118 0L150 14Q126 72 0 74Q-126 72 -150 14Z", EARTH)
    p.stroke("M-152 18Q-126 72 0 74Q126 72 152 18", SOIL[3], 7)
    p.stroke("M-118 0A118 38 0 0 0 118 0", SOIL[3], 6)
    p.stroke("M-104 28Q-60 50 -14 52", "#f0c48e", 7, .7)
    for x, y, r in ((56, 56, 9), (84, 44, 6), (-70, 58, 7)):
        p.oval(x, y, r, r * .7, "#e2d4c0", SOIL[3], 3)
    p.stroke("M-128 30l-14 -22M-122 32l-2 -26M126 34l16 -20M120 36l4 -24", "#3f8a40", 6)
    return p


# ----- who comes out. The middle of each picture is that of the mole's.

def mole(p):
    for x in (-66, 66):
        p.circle(x, -100, 20, FUR[1], INK, 6)
        p.circle(x, -98, 9, PINK[0])
    p.path("M-94 160V-34Q-94 -132 0 -132Q94 -132 94 -34V160Z", ("l", -80, -120, 80, 120, *FUR[:3]), INK, 7)
    p.path("M-58 160V92Q0 44 58 92V160Z", "#e4dbf6")
    p.stroke("M-72 -62Q-62 -104 -28 -114", "#ffffff", 9, .6)
    p.oval(0, -18, 54, 34, ("v", -52, 16, "#fbf5ff", "#d8cbee"))
    p.stroke("M-48 -22l-42 -10M-48 -12l-44 4M48 -22l42 -10M48 -12l44 4", INK, 4, .7)
    p.rect(-15, 0, 14, 20, 4, "#ffffff", INK, 4)
    p.rect(1, 0, 14, 20, 4, "#ffffff", INK, 4)
    p.stroke("M-32 -8Q-18 8 0 2Q18 8 32 -8", INK, 6)
    p.oval(0, -38, 27, 19, ("r", -6, -44, 30, PINK[0], PINK[1], PINK[2]), INK, 5)
    p.oval(-8, -45, 8, 4, "#ffffff", turn=-20)
    p.path("M-95 40Q0 88 95 40V68Q0 118 -95 68Z", ("v", 40, 110, *RED[:3]), RED[3], 6)
    for x, y in ((-62, 68), (-22, 84), (22, 84), (62, 68)):
        p.circle(x, y, 6, "#fff0cd")
    for side in (-1, 1):
        with p.at(side * 78, 84, 1, 0, side < 0):
            p.path(curve([(-24, 4), (-14, -24), (14, -26), (28, 2), (18, 30), (-14, 30)]), ("v", -26, 30, *PINK[:2]), INK, 6)
            p.stroke("M-4 -22V-6M12 -22V-6", INK, 5)


def eyes(name):
    p = Pic(BUNDLE, name, 160, 90, corner=(-80, -45))
    for side in (-1, 1):
        x = 35 * side
        if name == "EyesOpen":
            p.oval(x, 0, 24, 28, "#ffffff", INK, 5)
            p.oval(x - 2 * side, 3, 14, 18, "#2a9a6c")
            p.oval(x - 2 * side, 4, 9, 12, INK)
            p.circle(x - 2 * side - 4, -4, 5, "#ffffff")
        elif name == "EyesGlad":
            p.stroke(f"M{x - 20} 8Q{x} -26 {x + 20} 8", INK, 9)
        elif name == "EyesShut":
            p.stroke(f"M{x - 20} 0Q{x} 14 {x + 20} 0", INK, 8)
        else:
            p.oval(x, 0, 25, 28, "#ffffff", INK, 5)
            p.stroke(f"M{x - 11} -12L{x + 11} 12M{x + 11} -12L{x - 11} 12", INK, 8)
    return p


def helmet(p):
    p.path("M-86 26Q-86 -62 0 -62Q86 -62 86 26Z", ("l", -60, -60, 60, 30, *GOLD[:3]), GOLD[3], 7)
    p.path("M-16 -62Q0 -72 16 -62V20H-16Z", ("v", -62, 20, GOLD[0], GOLD[1]), GOLD[3], 5)
    p.rect(-104, 14, 208, 26, 13, ("v", 14, 40, GOLD[1], GOLD[2]), GOLD[3], 6)
    p.circle(0, -14, 22, ("r", -6, -20, 26, "#ffffff", "#bdefff", "#4fb4e8"), GOLD[3], 6)
    p.stroke("M-64 -4Q-60 -34 -34 -46", "#ffffff", 8, .85)


def clock(p):
    for side in (-1, 1):
        p.stroke(f"M{50 * side} 62L{70 * side} 92", INK, 20)
        p.circle(50 * side, -78, 30, ("l", 20, -100, 70, -50, *GOLD[:3]), INK, 6)
    p.stroke("M0 -84V-104", INK, 12)
    p.circle(0, -106, 11, RED[1], INK, 5)
    p.circle(0, 0, 88, ("l", -60, -70, 60, 70, *RAMP["green"][:3]), INK, 7)
    p.circle(0, 0, 64, ("v", -64, 64, "#ffffff", "#e8f0fa"), INK, 5)
    for x, y in ring(0, 0, 50, 12):
        p.circle(x, y, 4, INK)
    p.stroke("M0 4V-36M0 4L26 18", INK, 10)
    p.circle(0, 4, 8, RED[1])
    p.stroke("M-74 -20Q-66 -54 -38 -70", "#ffffff", 8, .8)


def bomb(p):
    p.stroke("M34 -62Q54 -112 88 -92", INK, 16)
    p.stroke("M34 -62Q54 -112 88 -92", "#e8c48a", 7)
    p.path(star(92, -94, 30, 13, 7), ("r", 92, -94, 30, "#ffffff", "#ffe27a", "#ff7a24"), "#b8300e", 4)
    with p.at(30, -64, 1, 26):
        p.rect(-24, -18, 48, 30, 6, RAMP["dark"][0], INK, 6)
    p.circle(0, 8, 84, ("r", -30, -26, 120, "#7b78a8", "#3a3766", "#1a1636"), INK, 7)
    p.oval(-34, -28, 22, 12, "#ffffff", turn=-36, op=.85)
    p.stroke("M-28 -8L32 46M32 -8L-28 46", RED[1], 17)


def mallet(p):
    first = p.mark()
    with p.at(0, 0, 1.75), p.at(-80, -80):
        hammer(p, "wood", "red", 0)
    p.outline(first, 6, INK)


def part(name, w, h, draw):
    p = Pic(BUNDLE, name, w, h, corner=(-w / 2, -h / 2))
    draw(p)
    return p


# ----- blows

def blow(p):
    p.path(star(0, 0, 100, 48, 9, 6, .2), ("r", 0, 0, 100, "#ffffff", "#fff59a", "#ffb92a"), "#e8640c", 7)


def bang(p):
    p.path(star(0, 0, 146, 92, 11, 8), ("r", 0, 0, 146, "#fff59a", "#ff9124", "#e0362c"), RED[3], 8)
    p.path(star(0, 0, 88, 50, 9, 6, .3), ("r", 0, 0, 88, "#ffffff", "#fff59a"))
    for x, y, r in ((-96, 70, 32), (100, 64, 36), (-80, -90, 28), (90, -84, 30)):
        p.circle(x, y, r, ("r", x - 8, y - 8, r * 1.4, "#c8c4dc", "#6a668e"), INK, 5)


# ----- signs

def figure(p, size, x, y, look="open"):
    """A mole in its heap."""
    with p.at(x, y, size):
        p.path(HEAP + "Q126 72 0 74Q-126 72 -152 18Z", EARTH, SOIL[3], 8)
        p.oval(0, 0, 118, 38, "#2a160a", SOIL[3], 6)
        with p.at(0, -80, .94):
            mole(p)
            for side in (-1, 1):
                p.oval(35 * side, -72, 24, 28, "#ffffff", INK, 5)
                p.oval(33 * side, -69, 12, 16, INK)
                p.circle(33 * side - 5, -76, 5, "#ffffff")
        p.path("M-118 0A118 38 0 0 0 118 0L150 14Q126 96 0 98Q-126 96 -150 14Z", EARTH)
        p.stroke("M-152 18Q-126 96 0 98Q126 96 152 18M-118 0A118 38 0 0 0 118 0", SOIL[3], 7)


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    figure(p, .5, 80, 106)
    return p


def portrait():
    p = Pic(BUNDLE, "Portrait", 340, 340)
    figure(p, 1.04, 170, 226)
    return p


def patch():
    """The popups' picture: he looks out, and the mallet waits."""
    p = Pic(BUNDLE, "Patch", 560, 340)
    p.oval(280, 312, 250, 24, INK, op=.25)
    with p.at(440, 176, .84, 24):
        mallet(p)
    with p.at(90, 226, 1.05, -24):
        carrot(p)
    figure(p, 1, 270, 226)
    put(p, cabbage, 456, 284, .9)
    put(p, cabbage, 150, 296, .7)
    for x, y, r in ((356, 40, 18), (150, 80, 16)):
        sparkle(p, x, y, r)
    return p


def pictures():
    yield from (garden(), bed(), hole(), rim(), emblem(), portrait(), patch())
    yield part("Mole", 230, 290, mole)
    yield from map(eyes, ("EyesOpen", "EyesGlad", "EyesShut", "EyesDizzy"))
    yield part("Helmet", 230, 150, helmet)
    yield part("Clock", 230, 250, clock)
    yield part("Bomb", 260, 250, bomb)
    yield part("Mallet", 190, 260, mallet)
    yield part("Blow", 220, 220, blow)
    yield part("Bang", 310, 310, bang)
