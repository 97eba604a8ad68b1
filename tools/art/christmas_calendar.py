"""The Christmas calendar: the wooden wall of a house in the snow, and its 24 doors with a picture on each."""
from lands.buildings import snowman
from lands.nature import put
from passes import holly
from pen import INK, RAMP, Pic, curve, heart, poly, ring, star
from ui_icons import apple, bell, gift, ginger, house, sock, snowflake, stick, tree
from ui_kit import sparkle
from ui_widgets import golden_star

BUNDLE = "bundles/christmascalendar"
WIDE = 1560
WOOD, RED, GOLD, CREAM, GREY = (RAMP[name] for name in ("wood", "red", "yellow", "cream", "grey"))
FIR = ("#7fd069", "#2f9a4c", "#13603c", "#0a3a2a")
DOOR = 176, 228
PAINTS = ("crimson", "green", "blue", "orange")


# ----- the house

def wall():
    p = Pic(BUNDLE, "Wall", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("r", 780, 900, 1250, "#a8673a", "#84482a", "#54291c"))
    for row in range(17):
        y = row * 116
        p.rect(0, y, WIDE, 12, 0, "#2f1512", op=.42)
        p.rect(0, y + 12, WIDE, 7, 0, "#ffd9a0", op=.16)
        for i in range(3):
            x = (row * 397 + i * 560) % WIDE
            p.stroke(f"M{x} {y + 44 + i * 18}q120 {10 - i * 9} 250 0", "#3d1c14", 5, .2)
        joint = (row * 613 + 200) % WIDE
        p.rect(joint, y + 12, 7, 104, 0, "#2f1512", op=.3)
        for dx in (-18, 22):
            p.circle(joint + dx, y + 64, 5, "#2f1512", op=.35)
    return p


def eave():
    """The roof's edge: snow, a garland with lights, and icicles."""
    p = Pic(BUNDLE, "Eave", WIDE, 320)
    p.rect(0, 0, WIDE, 168, 0, ("v", 0, 168, *WOOD[1:]))
    for x in range(24, WIDE, 96):
        p.rect(x, 120, 52, 76, 8, ("v", 120, 196, *WOOD[:3]), WOOD[3], 5)
    for i in range(31):
        x, length = 18 + i * 52, 26 + i * 37 % 46
        p.path(poly([(x - 11, 146), (x + 11, 146), (x, 158 + length)], 3), ("v", 150, 220, "#ffffff", "#9fdcff"))
    hem = "".join(f"Q{x + 65} {186 + x // 130 % 2 * 26} {x + 130} 150" for x in range(0, WIDE, 130))
    p.path(f"M0 0V150{hem}V0Z", ("v", 0, 190, "#ffffff", "#f2f8ff", "#bcd3f3"))
    for start in range(0, WIDE, 390):
        p.stroke(f"M{start} 150Q{start + 195} 330 {start + 390} 150", FIR[3], 32)
        p.stroke(f"M{start} 150Q{start + 195} 330 {start + 390} 150", FIR[1], 22)
        for i in range(8):
            t = (i + .5) / 8
            x, y, ramp = start + 390 * t, 150 + 360 * t * (1 - t), RAMP[("red", "yellow", "blue", "green")[i % 4]]
            p.circle(x, y + 8, 30, ("r", x, y + 8, 30, (0, ramp[0], .7), (1, ramp[0], 0)))
            p.circle(x, y + 8, 12, ("r", x - 3, y + 4, 15, "#ffffff", *ramp[:2]), ramp[3], 3)
    return p


def ground():
    """Snow, with gifts and a snowman on both sides of the button."""
    p = Pic(BUNDLE, "Ground", WIDE, 420)
    p.path("M0 220Q190 150 420 222T880 236T1240 214T1560 206V420H0Z", ("v", 170, 420, "#ffffff", "#e2edff", "#a9c1ec"))
    p.path("M0 300Q300 230 700 300T1560 270V420H0Z", "#ffffff", op=.55)
    for i in range(24):
        sparkle(p, 40 + i * 271 % 1500, 268 + i * 67 % 130, 7 + i % 3 * 4, op=.9)
    for x, y, s, turn, colours in ((322, 366, .94, -5, ("red", "yellow")), (432, 386, .64, 6, ("blue", "white")), (1264, 372, .82, 5, ("green", "red"))):
        p.oval(x, y, 74 * s, 11 * s, "#7d97cc", op=.45)
        with p.at(x - 80 * s, y - 142 * s, s, turn):
            start = p.mark()
            gift(p, *colours)
            p.outline(start, 4)
    put(p, snowman, 1150, 384, .72)
    return p


# ----- what is painted on the doors, in a square of 160

def mitten(p):
    p.path("M50 50H106V92C108 74 140 66 142 88C142 108 118 120 104 132Q78 148 56 130Q44 116 50 50Z", ("v", 50, 140, *RED[:3]))
    p.rect(42, 22, 72, 34, 14, ("v", 22, 56, "#ffffff", "#d6e4f6"))
    p.path(heart(76, 92, 15), "#ffffff")


def candle(p):
    p.path("M24 118Q80 92 136 118Q128 146 80 146T24 118Z", ("v", 100, 146, *FIR[:3]))
    p.rect(62, 58, 36, 68, 8, ("h", 62, 98, "#fffdf3", "#f4d9a8"))
    p.path("M62 66Q70 90 76 68Q84 84 98 66V60H62Z", "#ffffff")
    p.path("M80 8C104 32 98 56 80 56C62 56 56 32 80 8Z", ("r", 80, 42, 34, "#fffbd0", "#ffd23c", "#ff8a1c"))
    for x in (46, 114):
        p.circle(x, 122, 11, RED[1], RED[3], 3)


def moon(p):
    p.path("M100 18A64 64 0 1 0 142 116A54 54 0 0 1 100 18Z", ("l", 40, 20, 120, 140, *GOLD[:3]))
    for x, y, r in ((122, 54, 18), (92, 84, 10)):
        p.path(star(x, y, r, radius=2), "#fff59a")


def drum(p):
    p.rect(28, 54, 104, 76, 16, ("h", 28, 132, *RED[:3]))
    p.stroke("M30 64L52 122L78 64L104 122L130 64", GOLD[1], 7)
    p.oval(80, 128, 54, 15, GOLD[2])
    p.oval(80, 56, 54, 19, ("v", 38, 76, "#fffdf3", "#ecd2a2"), GOLD[2], 7)
    for x, turn in ((62, 58), (98, -58)):
        with p.at(x, 40, 1, turn):
            p.rect(-5, -34, 10, 56, 5, WOOD[1])
            p.circle(0, 24, 10, WOOD[0])


def cocoa(p):
    p.stroke("M108 74Q148 70 140 100Q134 122 104 116", CREAM[1], 14)
    p.path("M26 56H114V108Q114 142 80 142H60Q26 142 26 108Z", ("h", 26, 114, "#ffffff", "#f3dcb4", "#d2a26e"))
    p.path(heart(70, 100, 18), RED[1])
    p.oval(70, 56, 44, 14, "#6b371d")
    for x, y in ((56, 50), (78, 46), (90, 56)):
        p.rect(x - 9, y - 8, 18, 15, 6, "#ffffff")
    p.stroke("M52 32Q42 22 52 10M82 30Q72 20 82 8", "#ffffff", 7, .85)


def bauble(p):
    p.circle(80, 92, 52, ("r", 62, 70, 74, *RAMP["violet"][:3]))
    p.path("M30 78Q80 112 130 78L132 96Q80 132 28 96Z", GOLD[1])
    p.rect(66, 26, 28, 20, 6, GOLD[2])
    p.circle(80, 20, 10, None, GOLD[1], 6)
    p.oval(60, 64, 14, 8, "#ffffff", op=.8, turn=-35)


def robin(p):
    p.path("M26 96L2 84L8 108Z", WOOD[2])
    p.path("M20 96C18 48 62 26 96 34C138 42 142 106 104 128C72 146 26 136 20 96Z", ("v", 30, 136, *WOOD[:3]))
    p.path("M72 70C92 52 126 58 130 84C130 116 96 132 76 126C62 112 60 84 72 70Z", ("v", 60, 128, *RAMP["orange"][:3]))
    p.path("M34 86Q58 74 76 98Q56 122 36 106Z", WOOD[3])
    p.path(poly([(124, 56), (152, 64), (124, 74)], 4), GOLD[2])
    p.circle(102, 56, 8, INK)
    p.circle(105, 53, 3, "#ffffff")
    p.stroke("M72 132V148M92 130V148", WOOD[3], 6)


def lantern(p):
    p.stroke("M56 34Q80 2 104 34", GREY[2], 8)
    p.path(poly([(80, 20), (124, 50), (36, 50)], 6), ("v", 20, 50, *RED[:3]))
    p.rect(44, 50, 72, 76, 6, ("r", 80, 92, 50, "#fffbd0", "#ffd04a", "#f08a1c"))
    p.path("M80 66C96 86 92 104 80 104C68 104 64 86 80 66Z", "#ffffff")
    p.stroke("M46 50V126M80 50V62M80 108V126M114 50V126", RED[2], 8)
    p.rect(34, 124, 92, 18, 7, ("v", 124, 142, *RED[:3]))


def wreath(p):
    p.circle(80, 82, 46, None, FIR[2], 34)
    p.circle(80, 80, 46, None, FIR[1], 26)
    for i, (x, y) in enumerate(ring(80, 81, 46, 9, .35)):
        p.circle(x, y, 9, RED[1] if i % 2 else GOLD[1])
    for flip in (False, True):
        with p.at(80, 124, 1, 0, flip):
            p.path("M0 0C6 -24 38 -26 40 -6C42 14 16 14 0 0ZM2 2L30 32L12 34Z", ("v", -20, 30, *RED[:3]))
    p.circle(80, 124, 10, RED[0])


def sled(p):
    p.stroke("M16 128H116Q150 128 144 96", GREY[1], 10)
    for x in (42, 100):
        p.rect(x - 6, 92, 12, 36, 3, GREY[2])
    p.rect(14, 78, 116, 20, 9, ("v", 78, 98, *RED[:3]))
    with p.at(18, -14, .64):
        gift(p, "green", "yellow")


def sweet_heart(p):
    p.path(heart(80, 82, 66), ("v", 20, 144, "#e0a05c", "#b8713a", "#8d4c24"))
    p.path(heart(80, 80, 50), None, "#ffffff", 7)
    p.path(star(80, 78, 22, radius=3), GOLD[1])


def skate(p):
    p.path("M46 26H92V70Q96 84 122 88Q140 92 138 112H46Z", ("v", 26, 112, "#ffffff", "#cfe0f8"))
    p.rect(42, 14, 54, 22, 10, RAMP["blue"][1])
    p.stroke("M66 48L92 54M66 64L94 68M70 80L104 82", RAMP["blue"][2], 6)
    p.stroke("M58 112V128M122 112V128", GREY[2], 9)
    p.stroke("M34 132H132Q148 132 148 118", GREY[1], 10)


def berries(p):
    holly(p, 72, 92, 1.05)


def white_man(p):
    with p.at(80, 150, .62):
        snowman(p)


PAINTINGS = (snowflake, mitten, ginger, sock, bauble, moon, stick, candle, robin, lantern, bell, drum, house, wreath, cocoa, sled,
             berries, skate, apple, gift, white_man, sweet_heart, tree)


# ----- the doors

def leaf(p, ramp):
    """Hinged at the left. The day's number stands on its plate."""
    light, mid, dark, line = RAMP[ramp]
    w, h = p.w, p.h
    p.rect(3, 3, w - 6, h - 6, 16, line)
    p.rect(8, 8, w - 16, h - 22, 12, ("v", 8, h, light, mid, dark))
    p.rect(20, 20, w - 40, h - 46, 12, dark, op=.55)
    p.rect(22, 25, w - 44, h - 52, 11, ("r", w * .42, h * .34, h * .8, mid, dark))
    p.stroke(f"M18 14H{w * .6:.0f}", "#ffffff", 5, .7)
    for y in (46, h - 62):
        p.rect(2, y, 26, 15, 5, ("v", y, y + 15, *GOLD[:3]), GOLD[3], 3)
    p.circle(w - 22, h * .52, 9, ("r", w - 25, h * .52 - 3, 11, *GOLD[:3]), GOLD[3], 3)


def plate(p):
    x, y = p.w / 2, p.h - 46
    p.rect(x - 40, y - 26, 80, 52, 18, CREAM[3])
    p.rect(x - 36, y - 22, 72, 42, 14, ("v", y - 22, y + 20, *CREAM[:3]))


def door(day):
    p = Pic(BUNDLE, f"Door{day}", *DOOR)
    row, column = divmod(day - 1, 5)
    leaf(p, PAINTS[(column + 2 * row) % 4])  # no two neighbours alike
    with p.at(85 - 80 * .76, 22, .76):
        start = p.mark()
        PAINTINGS[day - 1](p)
        p.outline(start, 5)
    plate(p)
    return p


def last_door():
    """Twice as wide: the night before Christmas."""
    p = Pic(BUNDLE, "Door24", 364, 228)
    leaf(p, "yellow")
    p.rect(30, 32, 304, 136, 14, ("v", 32, 168, "#26336f", "#4b62b8", "#92a8ea"), GOLD[3], 5)
    for x, y in ((60, 60), (110, 48), (300, 62), (250, 44), (318, 100), (46, 104)):
        sparkle(p, x, y, 9)
    p.path("M34 140Q110 112 182 138T330 134V154Q330 164 320 164H44Q34 164 34 154Z", "#f4f8ff")
    for draw, x, y, s in ((house, 44, 66, .58), (tree, 132, 34, .76), (house, 240, 72, .52)):
        with p.at(x, y, s):
            start = p.mark()
            draw(p)
            p.outline(start, 5)
    plate(p)
    return p


def niche(name, w):
    """What a door closes: a lit recess in a snowy frame."""
    p = Pic(BUNDLE, name, w, 240)
    p.rect(0, 0, w, 240, 20, "#2a1010", op=.5)
    p.rect(3, 2, w - 6, 232, 18, ("v", 0, 236, *WOOD[:3]), WOOD[3], 4)
    p.rect(12, 12, w - 24, 212, 11, ("r", w / 2, 130, w * .62, "#fff3b8", "#ffbf55", "#b85a24"), WOOD[3], 5)
    p.path(f"M16 180H{w - 16}V212Q{w - 16} 220 {w - 24} 220H24Q16 220 16 212Z", "#6e2f18", op=.35)
    p.path(f"M4 16Q6 -2 26 2H{w - 26}Q{w - 6} -2 {w - 4} 16Q{w * .84:.0f} 28 {w * .7:.0f} 14Q{w * .5:.0f} 30 {w * .34:.0f} 14Q{w * .16:.0f} 28 4 16Z", ("v", 0, 26, "#ffffff", "#cfe0f8"))
    return p


def light(name, w):
    """Round a door that can be opened."""
    p = Pic(BUNDLE, name, w, 300)
    for i in range(8):
        p.rect(4 + 3 * i, 4 + 3 * i, w - 8 - 6 * i, 292 - 6 * i, 40 - 2 * i, None, "#ffe36a", 7, .1 + .09 * i)
    p.rect(30, 30, w - 60, 240, 20, None, "#fffbd0", 6)
    return p


def frost(name, w):
    """Over a door that was missed: it has snowed in."""
    p = Pic(BUNDLE, name, w, 228)
    p.rect(6, 6, w - 12, 216, 14, ("v", 6, 222, (0, "#dcecff", .62), (1, "#8fa9d8", .5)))
    drift = curve([(6, 222), (6, 186), (w * .2, 176), (w * .45, 204), (w * .72, 196), (w - 6, 178), (w - 6, 222)], True, .7)
    p.path(drift, ("v", 176, 224, "#ffffff", "#c9dcf8"))
    for x, y, r in ((.2, 40, 16), (.76, 56, 20), (.32, 104, 12), (.6, 128, 14)):
        with p.at(w * x, y):
            for turn in (0, 60, 120):
                with p.at(0, 0, 1, turn):
                    p.stroke(f"M0 {-r}V{r}", "#ffffff", 4)
    return p


# ----- its signs

def emblem():
    """A door that stands ajar."""
    p = Pic(BUNDLE, "Emblem", 168, 168, corner=(-4, -8))
    start = p.mark()
    p.rect(34, 12, 104, 136, 14, ("v", 12, 148, *WOOD[:3]))
    p.rect(46, 24, 80, 112, 8, ("r", 92, 84, 66, "#fffbd0", "#ffd04a", "#e8781c"))
    p.path("M46 24L22 12Q14 10 14 20V146Q14 156 22 152L46 136Z", ("h", 14, 46, *RED[:3]))
    p.path("M30 4Q86 -4 142 6Q150 26 132 24Q120 36 106 24Q90 38 74 24Q56 34 44 22Q28 24 30 4Z", ("v", 0, 30, "#ffffff", "#cfe0f8"))
    with p.at(56, 62, .44):
        gift(p, "green", "red")
    p.outline(start, 5)
    golden_star(p, 88, 50, 15)
    return p


def pictures():
    yield wall()
    yield eave()
    yield ground()
    for day in range(1, 24):
        yield door(day)
    yield last_door()
    yield niche("Niche", 188)
    yield niche("WideNiche", 376)
    yield light("Light", 248)
    yield light("WideLight", 436)
    yield frost("Frost", 176)
    yield frost("WideFrost", 364)
    yield emblem()
