"""Valentine: a chocolate shop, the heart-shaped box on its counter, and a letter with a photo and a rose."""
from pen import INK, RAMP, Pic, curve, heart, poly, ring
from reward_chests import opening, skeleton
from ui_icons import chocolate
from ui_kit import sparkle

BUNDLE = "bundles/valentine"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
PINK, RED, GOLD, WOOD, CREAM = (RAMP[name] for name in ("pink", "red", "yellow", "wood", "cream"))
CHOC = ("#b8743c", "#8a4c22", "#5d2d12", "#2f1508")

# Where the nine chocolates lie, from the middle of the box: the page's template puts its slots there.
PLACES = ((-212, -146), (-72, -124), (72, -124), (212, -146), (-148, 6), (0, 22), (148, 6), (-76, 150), (76, 150))
SIZE = 340


# ----- the shop

def jar(p, x, y, s, sweets, lid="red"):
    """Its foot stands at x, y."""
    with p.at(x, y, s):
        p.oval(0, 0, 62, 10, INK, op=.22)
        p.path("M-54 -8Q-62 -60 -54 -112Q-52 -132 -34 -136H34Q52 -132 54 -112Q62 -60 54 -8Q0 8 -54 -8Z", ("h", -58, 58, "#e9fbff", "#c8ecf6", "#9fd3e6"), "#5c8ba3", 5)
        for i, (dx, dy) in enumerate(((-32, -20), (0, -18), (32, -20), (-18, -46), (16, -46), (-34, -70), (2, -72), (35, -68))):
            tone = RAMP[sweets[i % len(sweets)]]
            p.circle(dx, dy, 16, ("r", dx - 5, dy - 6, 22, *tone[:3]), tone[3], 3)
        p.stroke("M-42 -112Q-48 -66 -43 -30", "#ffffff", 9, .75)
        tone = RAMP[lid]
        p.rect(-44, -160, 88, 28, 10, ("v", -160, -132, *tone[:3]), tone[3], 5)
        p.circle(0, -168, 12, tone[1], tone[3], 5)


def stack(p, x, y, s, ramps):
    """Boxes with a bow, the largest below."""
    with p.at(x, y, s):
        p.oval(0, 0, 92, 12, INK, op=.22)
        for i, ramp in enumerate(ramps):
            tone, half, low = RAMP[ramp], 84 - 18 * i, -62 * i
            p.rect(-half, low - 60, 2 * half, 60, 8, ("v", low - 60, low, *tone[:3]), tone[3], 5)
            p.rect(-half - 6, low - 64, 2 * half + 12, 22, 8, ("v", low - 64, low - 42, tone[0], tone[1]), tone[3], 5)
            p.rect(-11, low - 62, 22, 62, 3, GOLD[1], GOLD[3], 3)
        top = -62 * len(ramps)
        bow(p, 0, top, .34, GOLD)


def bow(p, x, y, s, tone):
    with p.at(x, y, s):
        for side in (-1, 1):
            p.path(f"M0 0Q{side * 40} 70 {side * 92} 96L{side * 104} 54L{side * 128} 60Q{side * 70} 30 0 0Z", ("v", 0, 96, tone[1], tone[2]), tone[3], 7)
            p.path(f"M0 0Q{side * 40} -96 {side * 112} -84Q{side * 148} -40 {side * 112} 12Q{side * 56} 34 0 0Z", ("v", -90, 20, *tone[:3]), tone[3], 7)
            p.stroke(f"M{side * 30} -18Q{side * 64} -46 {side * 98} -42", tone[3], 6, .5)
        p.rect(-24, -26, 48, 50, 16, ("v", -26, 24, tone[0], tone[1]), tone[3], 7)


def shelf(p, x, y, w):
    p.rect(x, y + 30, w, 16, 0, INK, op=.18)
    p.rect(x, y, w, 34, 10, ("v", y, y + 34, *WOOD[:3]), WOOD[3], 6)
    p.rect(x + 14, y + 6, w - 28, 6, 3, "#ffffff", op=.4)
    for foot in (x + 40, x + w - 66):
        p.path(f"M{foot} {y + 34}H{foot + 26}Q{foot + 24} {y + 74} {foot + 4} {y + 82}Z", WOOD[2], WOOD[3], 5)


def window(p, x, y, w, h):
    """It is evening outside."""
    p.rect(x, y, w, h, w / 2, ("v", y, y + h, "#7a5cc4", "#d57bc0", "#ffb98f"), WOOD[3], 10)
    p.circle(x + w * .66, y + h * .3, 40, ("r", x + w * .66, y + h * .3, 40, "#fffbe0", "#ffeaa8"))
    for dx, dy, r in ((.3, .24, 9), (.42, .42, 6), (.24, .5, 7), (.8, .5, 6)):
        sparkle(p, x + w * dx, y + h * dy, r)
    p.path(f"M{x + 8} {y + h * .82}Q{x + w * .3} {y + h * .66} {x + w * .56} {y + h * .8}T{x + w - 8} {y + h * .74}V{y + h - w / 2}Q{x + w - 20} {y + h - 10} {x + w / 2} {y + h - 6}Q{x + 20} {y + h - 10} {x + 8} {y + h - w / 2}Z", ("v", y + h * .66, y + h, "#8a5bb8", "#5a3a92"))
    p.rect(x, y, w, h, w / 2, None, WOOD[1], 26)
    p.rect(x - 12, y - 12, w + 24, h + 24, w / 2 + 12, None, WOOD[3], 6)
    p.rect(x + 12, y + 12, w - 24, h - 24, w / 2 - 12, None, WOOD[3], 5)
    p.stroke(f"M{x + w / 2} {y + 14}V{y + h - 14}M{x + 14} {y + h / 2}H{x + w - 14}", WOOD[3], 18)
    p.stroke(f"M{x + w / 2} {y + 14}V{y + h - 14}M{x + 14} {y + h / 2}H{x + w - 14}", WOOD[1], 9)


def shop():
    p = Pic(BUNDLE, "Shop", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 1240, "#ffd9e4", "#ffc3d6", "#f5a3c0"))
    for row in range(8):
        for column in range(14):
            p.path(heart(column * 120 + (row % 2) * 60, 250 + row * 88, 13), "#ff8fb4", op=.28)
    window(p, MIDDLE - 160, 240, 320, 400)
    for x in (MIDDLE - 660, MIDDLE + 250):
        for y in (470, 730):
            shelf(p, x, y, 410)
    for x, y, sweets, lid in ((205, 468, ("red", "pink"), "red"), (335, 468, ("wood", "cream"), "wood"), (1125, 468, ("violet", "pink"), "violet"),
                              (205, 728, ("yellow", "orange"), "yellow"), (1270, 728, ("red", "cream"), "pink"), (1400, 728, ("wood", "orange"), "red")):
        jar(p, x, y, 1, sweets, lid)
    stack(p, 455, 468, .85, ("pink", "red"))
    stack(p, 405, 728, 1, ("red", "pink", "cream"))
    stack(p, 1310, 468, 1, ("pink", "violet", "red"))
    stack(p, 1120, 728, .8, ("red", "pink"))
    x = MIDDLE - 240  # a lamp; the event's clock has the other side
    p.stroke(f"M{x} 0V230", INK, 7)
    p.circle(x, 290, 150, ("r", x, 290, 150, (0, "#fff6c8", .75), (1, "#fff6c8", 0)))
    p.path(f"M{x - 58} 290Q{x - 52} 228 {x} 224T{x + 58} 290Z", ("v", 224, 290, *RED[:3]), RED[3], 6)
    p.oval(x, 292, 28, 12, "#fffbe0", GOLD[2], 4)
    # the counter
    p.rect(0, 890, WIDE, 420, 0, ("v", 890, 1310, "#f3cf9e", "#ffe7c4", "#eebb80"), WOOD[3], 6)
    p.stroke("M0 980H1560M0 1090H1560M0 1210H1560", "#d99a5c", 5, .45)
    p.rect(-10, 1304, WIDE + 20, 46, 0, ("v", 1304, 1350, *WOOD[:3]), WOOD[3], 6)
    p.rect(0, 1350, WIDE, 570, 0, ("v", 1350, 1920, "#e8588f", "#c93a76", "#8f2257"))
    for i in range(9):
        x = MIDDLE + (i - 4) * 190
        p.rect(x - 82, 1384, 164, 506, 26, ("v", 1384, 1890, "#f577a6", "#d8487f", "#a82c63"), PINK[3], 6)
        p.path(heart(x, 1480, 40), ("v", 1440, 1520, *GOLD[:3]), GOLD[3], 5)
    return p


# ----- the box

def heart_box(p, s, lid=True):
    """Open, seen from above, around 0,0; its inside is s high and wide from the middle."""
    if lid:
        with p.at(s * .3, -s * .34, 1, 16):
            p.path(heart(0, 12, s * 1.02), INK, op=.2)
            p.path(heart(0, 0, s * 1.02), ("l", -s, -s, s, s, RED[0], RED[1], RED[2]), RED[3], 9)
            p.path(heart(0, -4, s * .88), None, GOLD[1], 8)
    p.path(heart(0, 26, s * 1.16), INK, op=.22)
    p.path(heart(0, 14, s * 1.14), RED[2], RED[3], 12)
    p.path(heart(0, 0, s * 1.13), ("l", -s, -s, s, s, "#ff9a9a", RED[1], RED[2]), RED[3], 7)
    p.path(heart(0, 2, s * 1.04), None, GOLD[1], 9)
    p.path(heart(0, 4, s * .97), ("v", -s, s, "#ffe3ec", "#ffc2d6", "#ff9dbf"), PINK[3], 8)
    p.stroke(f"M{-s * .98} {-s * .4}Q{-s * .94} {-s * .88} {-s * .56} {-s * .98}", "#ffffff", 12, .7)


def cup(p, x, y, r):
    """Of pleated paper, empty."""
    p.oval(x, y + 8, r, r * .94, INK, op=.18)
    p.circle(x, y, r, ("r", x, y + 6, r, "#f7c987", "#e9a95c", "#ffe0a8"), WOOD[3], 5)
    p.circle(x, y + 3, r * .74, ("v", y - r, y + r, "#c98a4a", "#f0c488"), "#a9652f", 3)
    p.stroke(" ".join(f"M{x + r * .78 * dx:.0f} {y + r * .78 * dy:.0f}L{x + r * .96 * dx:.0f} {y + r * .96 * dy:.0f}" for dx, dy in
                      ((0, -1), (.5, -.87), (.87, -.5), (1, 0), (.87, .5), (.5, .87), (0, 1), (-.5, .87), (-.87, .5), (-1, 0), (-.87, -.5), (-.5, -.87))), WOOD[3], 4, .7)


def box():
    p = Pic(BUNDLE, "Box", 900, 900)
    with p.at(416, 488):
        heart_box(p, SIZE)
        for x, y in PLACES:
            cup(p, x, y, 67)
    return p


def filled(p, s):
    """The box with all nine, for small pictures."""
    with p.at(0, 0, s):
        heart_box(p, SIZE)
        for i, (x, y) in enumerate(PLACES):
            cup(p, x, y, 67)
            with p.at(x - 68, y - 72, .85):
                chocolate(p, i + 1)


def thing():
    """The event's own picture, for its notices."""
    p = Pic(BUNDLE, "Gift", 560, 340)
    p.oval(280, 306, 230, 30, INK, op=.2)
    with p.at(150, 318, .84, -20):
        rose(p)
    with p.at(276, 188):
        filled(p, .37)
    bow(p, 452, 214, .5, GOLD)
    for x, y, r in ((130, 34, 17), (520, 120, 24), (488, 56, 15)):
        p.path(heart(x, y, r), ("v", y - r, y + r, *PINK[:3]), PINK[3], 4)
    return p


def emblem():
    """A heart of chocolate with a bite of cream running over it."""
    p = Pic(BUNDLE, "Heart", 160, 160)
    p.path(heart(80, 84, 66), ("l", 30, 20, 130, 140, *CHOC[:3]), INK, 6)
    p.path("M20 58Q24 26 50 24Q70 24 80 42Q92 22 114 24Q138 30 140 60Q132 80 122 66Q114 54 106 72Q98 100 88 78Q82 62 72 74Q62 88 54 70Q46 56 38 70Q26 82 20 58Z", ("v", 24, 96, *PINK[:3]), PINK[3], 4)
    p.oval(46, 42, 13, 7, "#ffffff", op=.85, turn=-28)
    for x, y, turn, tone in ((64, 52, 20, GOLD), (96, 46, -30, RAMP["blue"]), (118, 56, 40, GOLD), (86, 62, 80, RAMP["white"])):
        with p.at(x, y, 1, turn):
            p.rect(-8, -3, 16, 6, 3, tone[1])
    return p


def present():
    """The same box closed, for the way to what is sold."""
    p = Pic(BUNDLE, "Present", 160, 160)
    p.path(heart(80, 90, 64), ("l", 30, 30, 130, 140, *RED[:3]), INK, 6)
    p.path(heart(80, 88, 50), None, "#ff9a9a", 4)
    bow(p, 80, 82, .42, GOLD)
    return p


# ----- the letter

def letter():
    p = Pic(BUNDLE, "LetterBody", 840, 1120)
    p.path(poly([(22, 40), (824, 30), (818, 1104), (30, 1096)], 22), INK, op=.25)
    p.path(poly([(18, 20), (822, 12), (816, 1086), (26, 1078)], 22), ("v", 12, 1086, "#fffdf3", "#fff0dc", "#f7d9c4"), CREAM[3], 7)
    p.path(poly([(48, 48), (792, 42), (786, 1056), (56, 1050)], 16), None, PINK[1], 7)
    for x, y in ((60, 60), (780, 54), (774, 1044), (68, 1038)):
        p.path(heart(x, y, 26), ("v", y - 26, y + 26, *PINK[:3]), PINK[3], 5)
    p.stroke("M400 190H720M300 936H560", PINK[0], 5)
    # the seal
    p.circle(190, 946, 74, INK, op=.2)
    p.path(curve([(x + (i % 3) * (x - 190) * .06, y + (i % 3) * (y - 936) * .06) for i, (x, y) in enumerate(ring(190, 936, 66, 18))]),
           ("l", 130, 870, 250, 1000, *RED[:3]), RED[3], 6)
    p.path(heart(190, 942, 36), ("v", 906, 978, RED[1], RED[0]), RED[3], 4)
    return p


def fox(p, ramp, flip=False):
    """A head of the game's fox, around 0,0."""
    tone = RAMP[ramp]
    with p.at(0, 0, 1, 0, flip):
        for side in (-1, 1):
            p.path(f"M{side * 22} -44L{side * 66} -92L{side * 70} -20Z", ("v", -92, -20, tone[0], tone[1]), INK, 5)
            p.path(f"M{side * 40} -46L{side * 60} -72L{side * 62} -32Z", "#ffe3d0")
        p.path(curve([(0, -60), (56, -42), (78, 10), (40, 48), (0, 60), (-40, 48), (-78, 10), (-56, -42)]), ("v", -60, 60, *tone[:3]), INK, 5)
        p.path("M-72 14Q-36 -6 0 16Q36 -6 72 14Q56 50 0 58Q-56 50 -72 14Z", "#fff6ea")
        for side in (-1, 1):
            p.stroke(f"M{side * 42} -2Q{side * 30} -18 {side * 18} -2", INK, 6)
            p.oval(side * 50, 22, 11, 7, "#ff9db4", op=.8)
        p.oval(0, 22, 10, 7, INK)
        p.stroke("M-14 36Q0 46 14 36", INK, 5)


def photo():
    p = Pic(BUNDLE, "Photo", 360, 400)
    p.rect(14, 20, 336, 372, 10, INK, op=.25)
    p.rect(10, 10, 336, 372, 10, ("v", 10, 382, "#ffffff", "#f1ece4"), "#8d7f78", 5)
    p.rect(32, 32, 292, 270, 6, ("v", 32, 302, "#ffb98f", "#ff9fb4", "#c77bd0"), "#8d7f78", 4)
    p.circle(178, 130, 62, ("r", 178, 130, 62, "#fffbe0", "#ffe0a0"))
    p.path("M34 250Q120 206 200 242T322 226V300H34Z", "#7b4fa0")
    with p.at(124, 212, .86, -6):
        fox(p, "orange")
    with p.at(234, 214, .8, 8):
        fox(p, "white", True)
    for x, y, r in ((180, 118, 22), (214, 78, 12), (146, 76, 10)):
        p.path(heart(x, y, r), ("v", y - r, y + r, RED[0], RED[1]), RED[3], 4)
    p.stroke("M96 342Q130 324 158 342T220 342T268 334", PINK[2], 7)
    p.rect(124, -6, 108, 40, 4, "#ffe9a8", op=.85)
    return p


def rose(p):
    """Its stem ends at 0,0."""
    p.stroke("M0 0Q-16 -90 0 -180", "#0d5028", 17)
    p.stroke("M0 0Q-16 -90 0 -180", "#52c93a", 8)
    leaf = RAMP["green"]
    p.path("M-8 -70Q-70 -80 -86 -132Q-26 -136 -8 -70Z", ("v", -136, -70, *leaf[:3]), leaf[3], 5)
    p.path("M-8 -104Q40 -106 66 -150Q18 -166 -8 -104Z", ("v", -166, -104, *leaf[:3]), leaf[3], 5)
    p.path("M-38 -186Q0 -150 38 -186L30 -204H-30Z", leaf[2], leaf[3], 5)
    p.path(curve([(0, -300), (46, -290), (66, -244), (44, -196), (0, -180), (-44, -196), (-66, -244), (-46, -290)]), ("l", -60, -300, 60, -180, *RED[:3]), RED[3], 6)
    p.path("M-64 -250Q-30 -214 0 -182Q-46 -186 -58 -222Z", RED[1], RED[3], 4)
    p.path("M64 -250Q30 -214 0 -182Q46 -186 58 -222Z", RED[2], RED[3], 4)
    p.stroke("M-30 -262Q0 -296 28 -264Q34 -232 4 -230Q-20 -234 -12 -254Q2 -268 12 -252", RED[3], 6)
    p.oval(-30, -276, 12, 6, "#ffffff", op=.6, turn=-35)


def rose_picture():
    p = Pic(BUNDLE, "Rose", 200, 360)
    with p.at(104, 342, 1.08):
        rose(p)
    return p


def pictures():
    yield shop()
    yield box()
    yield thing()
    yield emblem()
    yield present()
    yield letter()
    yield photo()
    yield rose_picture()
    skins = {"01": "Wood", "02": "Red", "03": "Yellow"}  # the plainer, the earlier in its task
    yield skeleton("PackChest", skins.values(), {name: opening(.53, skin) for name, skin in skins.items()})
