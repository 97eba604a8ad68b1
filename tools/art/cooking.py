"""The cooking festival: a kitchen, twelve dishes under their covers, the cook book, and the basket that packs come in."""
from pen import INK, RAMP, Pic, mix
from ui_icons import broccoli, lemon, meat, strawberry
from ui_kit import sparkle

BUNDLE = "bundles/annsec"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
WOOD, RED, GREEN, GOLD, CREAM = (RAMP[name] for name in ("wood", "red", "green", "yellow", "cream"))
CRUST = ("#ffdf9c", "#eeb058", "#c77a28", "#7d4b22")
COCOA = ("#b4744a", "#7c4424", "#542a14", "#36180a")
SILVER = ("#ffffff", "#dfe8f7", "#a3b4d2", "#56688f")


# ----- the place

def pan(p, ramp):
    """Hangs from its handle at 0,0."""
    p.stroke("M0 0V74", INK, 18)
    p.stroke("M0 2V74", WOOD[1], 10)
    p.circle(0, 128, 62, ("r", -20, 106, 92, *ramp[:3]), INK, 6)
    p.circle(0, 128, 44, ("r", -14, 114, 60, ramp[1], ramp[2]))
    p.stroke("M-40 104Q-30 84 -8 80", "#ffffff", 7, .7)


def ladle(p):
    p.stroke("M0 0V112", INK, 16)
    p.stroke("M0 2V112", SILVER[2], 8)
    p.path("M-34 108H34Q34 150 0 150Q-34 150 -34 108Z", ("h", -34, 34, *SILVER[:3]), INK, 6)


def jar(p, ramp, lid):
    p.rect(-38, -104, 76, 104, 18, ("h", -38, 38, mix(ramp[0], "#ffffff", .4), ramp[1], ramp[2]), INK, 6)
    p.rect(-42, -122, 84, 26, 8, ("v", -122, -96, *lid[:2]), INK, 6)
    p.rect(-24, -74, 48, 36, 8, CREAM[0], INK, 4)
    p.stroke("M-26 -88V-20", "#ffffff", 7, .6)


def window(p):
    p.rect(-176, -150, 352, 300, 28, ("v", -150, 150, *WOOD[:3]), INK, 7)
    p.rect(-148, -122, 296, 244, 14, ("v", -122, 122, "#7fd0ff", "#d8f4ff"), INK, 5)
    p.path("M-146 60Q-60 10 20 54T146 40V120H-146Z", ("v", 20, 120, "#b6e86a", "#6fc245"))
    p.circle(80, -62, 34, "#fff6b0")
    p.stroke("M0 -122V122M-148 -6H148", INK, 18)
    p.stroke("M0 -120V120M-146 -6H146", WOOD[0], 10)
    for side in (-1, 1):
        with p.at(0, 0, 1, 0, side > 0):
            p.path("M-170 -136H-30Q-52 -30 -150 24L-176 10Z", ("h", -170, -30, *RED[:2]), INK, 5)
            for x, y in ((-136, -104), (-92, -110), (-140, -52), (-96, -62)):
                p.circle(x, y, 9, "#ffffff")
    p.rect(-192, 140, 384, 30, 10, ("v", 140, 170, *WOOD[:2]), INK, 6)


def oven(p):
    p.rect(-150, -260, 300, 262, 20, ("h", -150, 150, "#ff8a72", "#e0453c", "#a82434"), INK, 7)
    p.rect(-116, -176, 232, 142, 20, ("v", -176, -34, "#3a2038", "#7a2a20", "#ffa42e"), INK, 6)
    p.oval(0, -48, 76, 18, "#ffd24a", op=.7)
    for x in (-96, -32, 32, 96):
        p.circle(x, -216, 17, ("v", -233, -199, *SILVER[:3]), INK, 5)
    p.stroke("M-108 -192H108", SILVER[2], 12)
    p.stroke("M-90 -150L-50 -150M-90 -128H-70", "#ffffff", 7, .35)


TABLE, FLOOR = 560, 2520  # the table stands where the page has it, and reaches down the tallest phone


def kitchen():
    p = Pic(BUNDLE, "Kitchen", WIDE, FLOOR)
    p.rect(0, 0, WIDE, TABLE, 0, ("v", 0, TABLE, "#ffe9b8", "#ffd08a", "#f7b064"))
    p.rect(0, 300, WIDE, TABLE - 300, 0, ("v", 300, TABLE, "#fff8e6", "#ffe6bc"))
    rows = range(4)
    p.stroke("".join(f"M0 {300 + row * 66}H{WIDE}" for row in rows)
             + "".join(f"M{x + 60 * (row % 2)} {300 + row * 66}v66" for row in rows for x in range(0, WIDE, 120)), "#e8b878", 5, .8)
    with p.at(MIDDLE - 350, 372):
        window(p)
    # On a phone the guest's card hides the wall at the right, so what hangs and stands there is a tablet's.
    for left in (MIDDLE + 560, 20):
        p.stroke(f"M{left} 236H{left + 420 if left > 99 else 190}", INK, 18)
        p.stroke(f"M{left + 2} 236H{left + 418 if left > 99 else 188}", SILVER[2], 9)
    for x, draw, args in ((1390, ladle, ()), (1480, pan, (SILVER,)), (80, pan, (RED,)), (160, ladle, ())):
        with p.at(x, 232):
            draw(p, *args)
    for x, ramp, lid in ((60, GREEN, RED), (160, RAMP["orange"], WOOD)):
        with p.at(x, TABLE + 4, .9):
            jar(p, ramp, lid)
    with p.at(1450, TABLE + 20, .74):
        oven(p)
    # The table, on which the dishes stand.
    p.rect(-20, TABLE, WIDE + 40, FLOOR, 0, ("v", TABLE, 1920, "#c9783a", "#a85a2c", "#7c3c20"))
    p.stroke("".join(f"M{x} {TABLE + 50}V{FLOOR}" for x in range(90, WIDE, 230)), "#6a3018", 7, .45)
    p.stroke("".join(f"M{x + 60} {y}q14 90 -6 190" for x, y in ((90, 760), (550, 1180), (1010, 860), (1240, 1420), (320, 1500), (780, 1900), (1100, 2100))), "#6a3018", 5, .35)
    p.rect(-20, TABLE, WIDE + 40, 58, 0, ("v", TABLE, TABLE + 58, "#ffd69a", "#eba65a", "#c27a38"), INK, 7)
    p.stroke(f"M0 {TABLE + 16}H{WIDE}", "#ffffff", 6, .6)
    return p


def card():
    """A niche for the dish, and a slip for what goes into it."""
    p = Pic(BUNDLE, "Card", 336, 464)
    p.rect(6, 12, 324, 450, 34, INK, op=.28)
    p.rect(4, 4, 328, 452, 34, ("v", 4, 456, *WOOD[:3]), WOOD[3], 6)
    p.rect(22, 22, 292, 178, 22, ("v", 22, 200, "#5a2a24", "#96482c", "#d4803c"), WOOD[3], 5)
    p.oval(168, 150, 128, 58, ("r", 168, 150, 128, "#ffe9a0a0", "#ffd06000"))
    p.rect(16, 190, 304, 26, 9, ("v", 190, 216, "#ffdca8", "#d8924a"), WOOD[3], 5)
    p.rect(22, 224, 292, 104, 18, ("v", 224, 328, *CREAM[:3]), WOOD[3], 4)
    p.stroke("M20 40Q22 16 50 14H120", "#ffffff", 6, .55)
    return p


# ----- dishes: each stands on its plate, whose middle is at 0, 40

def plate(p):
    p.oval(4, 54, 108, 26, INK, op=.3)
    p.oval(0, 44, 108, 32, ("v", 12, 76, *SILVER[:3]), INK, 6)
    p.oval(0, 40, 106, 28, ("v", 12, 68, "#ffffff", "#e6eefb"))
    p.oval(0, 40, 82, 19, None, RAMP["blue"][1], 5)


def bread(p):
    p.path("M-84 34Q-100 -22 -46 -40Q0 -66 48 -42Q100 -24 84 34Q40 52 -2 50Q-46 52 -84 34Z", ("r", -20, -22, 120, *CRUST[:3]), CRUST[3], 5)
    for x in (-46, -4, 38):
        p.path(f"M{x - 16} 10Q{x - 14} -30 {x + 14} -38Q{x + 20} -6 {x + 4} 14Z", "#fff0c8", CRUST[2], 4)


def soup(p):
    p.path("M-86 -14H86Q80 54 28 56H-28Q-80 54 -86 -14Z", ("h", -86, 86, *RED[:3]), INK, 5)
    p.oval(0, -14, 86, 27, ("v", -41, 13, *SILVER[:2]), INK, 5)
    p.oval(0, -12, 70, 19, ("v", -31, 7, "#d6f08a", "#8cc83e"))
    for x, y, s in ((-44, -52, .36), (4, -60, .4)):
        with p.at(x, y, s):
            broccoli(p)
    for x, y in ((-52, -10), (50, -14), (34, -2)):
        p.circle(x, y, 10, RAMP["orange"][1], RAMP["orange"][3], 3)
    p.stroke("M-70 14Q-66 34 -50 42", "#ffffff", 6, .6)


def sorbet(p):
    p.path("M-56 -6H56Q52 38 12 42V52H36V60H-36V52H-12V42Q-52 38 -56 -6Z", ("h", -56, 56, "#ffffff", "#d4efff", "#9cc8ee"), "#4f7fae", 5)
    for x, y, r in ((-28, -24, 32), (28, -24, 32), (0, -58, 33)):
        p.circle(x, y, r, ("r", x - 10, y - 12, r * 1.4, "#ffe0ec", "#ff8fb8", "#e0508c"), "#a02c62", 5)
    with p.at(2, -112, .42):
        strawberry(p)
    p.stroke("M-42 6Q-38 24 -24 32", "#ffffff", 6, .9)


def roast(p):
    with p.at(-66, -74, .84):
        meat(p)
    with p.at(16, -36, .48):
        broccoli(p)
    for x, y in ((-70, 34), (-40, 44)):
        p.circle(x, y, 12, RAMP["orange"][1], RAMP["orange"][3], 4)


def doughnut(p):
    p.oval(0, 8, 84, 48, ("v", -40, 56, *CRUST[:3]), CRUST[3], 5)
    p.path("M-80 -2Q-78 -54 0 -56Q78 -54 80 -2Q70 18 54 6Q42 26 24 12Q8 30 -10 14Q-28 28 -42 8Q-62 20 -80 -2Z", ("v", -56, 24, "#ffc6de", "#ff79ae"), "#b0406e", 5)
    p.oval(0, -14, 24, 12, CRUST[2], CRUST[3], 5)
    for x, y, a, c in ((-50, -18, 30, "#fff59a"), (-26, -40, -20, "#9be6ff"), (10, -44, 40, "#ffffff"), (42, -30, -40, "#fff59a"), (56, -8, 20, "#9be6ff"), (-34, 0, 60, "#ffffff"), (30, 0, 0, "#c4f473")):
        with p.at(x, y, 1, a):
            p.rect(-9, -3.5, 18, 7, 3.5, c)


def burger(p):
    p.path("M-80 26H80Q80 52 54 52H-54Q-80 52 -80 26Z", ("v", 26, 52, *CRUST[:3]), CRUST[3], 5)
    p.rect(-84, 8, 168, 24, 12, ("v", 8, 32, "#9a5a30", "#5e2e16"), COCOA[3], 5)
    p.path("M-86 8L-60 22L-34 8L-8 24L20 8L46 22L86 6L80 -4H-80Z", GOLD[1], GOLD[3], 4)
    p.path("M-90 -2Q-70 14 -50 0T-10 0T30 0T70 0T90 -6L82 -16H-82Z", ("v", -16, 8, *GREEN[:2]), GREEN[3], 4)
    p.path("M-80 -12Q-78 -72 0 -72Q78 -72 80 -12Q40 -4 0 -4Q-40 -4 -80 -12Z", ("r", -20, -50, 120, *CRUST[:3]), CRUST[3], 5)
    for x, y in ((-40, -38), (-10, -54), (22, -50), (48, -32), (8, -30)):
        p.oval(x, y, 7, 4.5, "#fff6d8", turn=-20)


def slice_of_cake(p):
    p.path("M-84 0L70 -40L84 -22V40L-70 52Q-84 50 -84 38Z", ("v", -40, 52, "#fff2c8", "#f3c878"), CRUST[3], 5)
    p.path("M-82 16L84 -2V12L-82 30Z", "#ff79ae")
    p.path("M-86 2Q-84 -14 -60 -20L44 -62Q80 -60 86 -26L-70 12Q-86 14 -86 2Z", ("v", -62, 12, "#ffffff", "#ffdcea"), "#c06a92", 5)
    with p.at(-8, -104, .52):
        strawberry(p)
    p.path("M-70 12Q-66 28 -56 10ZM-30 4Q-26 22 -16 0ZM20 -8Q26 10 34 -12Z", "#ffe6f0", "#c06a92", 3)


def feast(p):
    p.path("M-70 30Q-86 -34 -14 -46Q66 -54 76 6Q80 44 20 48H-40Q-62 48 -70 30Z", ("r", -16, -20, 100, "#ffd08a", "#d8742e", "#98421a"), COCOA[3], 5)
    p.path("M34 -8Q70 -44 86 -20L104 -34Q116 -30 108 -18Q116 -8 104 -8L88 -4Q76 30 40 22Z", ("h", 34, 108, "#f0a050", "#ffffff"), COCOA[3], 5)
    p.stroke("M-44 -10Q-34 -30 -10 -32", "#ffffff", 8, .6)
    for x, y, s in ((-104, -4, .36), (-84, 12, .3)):
        with p.at(x, y, s):
            broccoli(p)
    for x, y in ((-30, 46), (0, 52), (30, 48)):
        p.circle(x, y, 12, RED[1], RED[3], 4)


def cupcake(p):
    p.path("M-58 -8H58L44 54H-44Z", ("h", -58, 58, *RAMP["violet"][:3]), RAMP["violet"][3], 5)
    p.stroke("M-32 -4L-26 50M0 -4V50M32 -4L26 50", RAMP["violet"][3], 5, .5)
    for y, half, tall in ((-16, 68, 24), (-44, 52, 22), (-70, 34, 20)):
        p.oval(0, y, half, tall, ("v", y - tall, y + tall, *COCOA[:3]), COCOA[3], 5)
        p.stroke(f"M{-half * .7:.0f} {y - 6}Q{-half * .4:.0f} {y - tall * .7:.0f} 0 {y - tall * .7:.0f}", "#ffffff", 5, .5)
    p.circle(0, -94, 17, ("r", -5, -99, 22, *RED[:3]), RED[3], 5)
    for x, y in ((-40, -18), (30, -24), (-16, -46), (26, -50), (0, -20)):
        p.circle(x, y, 5, GOLD[0])


def tart(p):
    p.path("M-94 -6H94L74 46H-74Z", ("h", -94, 94, *CRUST[:3]), CRUST[3], 5)
    p.stroke("M-62 0L-52 42M-30 0L-26 44M0 0V44M30 0L26 44M62 0L52 42", CRUST[3], 5, .5)
    p.oval(0, -8, 94, 28, ("v", -36, 20, *CRUST[:2]), CRUST[3], 5)
    p.oval(0, -10, 78, 19, ("v", -29, 9, "#fffbb0", "#ffd92e"))
    for x, y in ((-44, -14), (40, -14)):
        p.oval(x, y, 26, 12, "#fff6a0", "#d99a0a", 4)
        p.stroke(f"M{x - 20} {y}H{x + 20}M{x - 10} {y - 8}L{x + 10} {y + 8}M{x + 10} {y - 8}L{x - 10} {y + 8}", "#ffffff", 3)
    with p.at(-32, -86, .4):
        lemon(p)


def pizza(p):
    p.oval(0, 10, 100, 42, ("v", -32, 52, *CRUST[:3]), CRUST[3], 5)
    p.oval(0, 4, 84, 32, ("v", -28, 36, "#fff08a", "#ffc23a"), "#d8741a", 5)
    for x, y in ((-46, -4), (-8, -14), (36, -6), (-24, 18), (18, 16), (56, 12)):
        p.oval(x, y, 15, 8, ("v", y - 8, y + 8, *RED[:2]), RED[3], 4)
    for x, y in ((-62, 12), (4, 2), (-30, 4), (40, 24)):
        p.oval(x, y, 9, 4, GREEN[1], GREEN[3], 3, turn=-20)
    p.stroke("M0 4L-76 26M0 4L72 28M0 4L6 -28", "#d8741a", 4, .6)


def grand_cake(p):
    for y, half, tall, ramp in ((14, 82, 44, COCOA), (-40, 54, 44, RAMP["pink"])):
        p.path(f"M{-half} {y - 8}V{y + tall - 14}Q0 {y + tall + 14} {half} {y + tall - 14}V{y - 8}Z", ("h", -half, half, *ramp[:3]), ramp[3], 5)
        p.oval(0, y - 8, half, half * .24, ("v", y - 30, y + 12, "#ffffff", "#ffe4ee"), ramp[3], 5)
        p.path(f"M{-half} {y - 6}" + "".join(f"q{half / 6:.0f} {30 if i % 2 else 18} {half / 3:.0f} {(3 - i) * 2 - 1}" for i in range(6)) + f"Q0 {y + 18} {-half} {y - 6}Z", "#fff4f8")
    for x, y in ((-62, -2), (62, -2)):
        with p.at(x - 16, y - 26, .2):
            strawberry(p)
    with p.at(-28, -116, .36):
        strawberry(p)


FOODS = (bread, soup, sorbet, roast, doughnut, burger, slice_of_cake, feast, cupcake, tart, pizza, grand_cake)


def food(number, draw, name=None, tall=210):
    p = Pic(BUNDLE, name or f"Food_{number}", 240, tall, corner=(-120, 80 - tall))
    plate(p)
    first = p.mark()
    draw(p)
    p.outline(first, 4, INK)
    return p


def dome(p):
    """The cover alone; its rim lies on the plate."""
    p.path("M-98 40Q-98 -64 0 -64Q98 -64 98 40Z", ("r", -34, -24, 150, *SILVER[:3]), INK, 6)
    p.stroke("M-70 14Q-66 -30 -32 -44", "#ffffff", 13, .95)
    p.stroke("M74 20Q74 -6 62 -22", "#ffffff", 7, .6)
    p.oval(0, 40, 106, 17, ("v", 23, 57, *GOLD[:3]), INK, 6)
    p.path("M-100 38Q0 62 100 38V34Q0 52 -100 34Z", "#ffffff", op=.5)
    p.circle(0, -78, 17, ("r", -5, -84, 22, *GOLD[:3]), INK, 6)


def cover():
    p = Pic(BUNDLE, "Cover", 240, 180, corner=(-120, -104))
    dome(p)
    return p


def empty_plate():
    p = Pic(BUNDLE, "Plate", 240, 90, corner=(-120, 0))
    plate(p)
    return p


def steam():
    p = Pic(BUNDLE, "Steam", 240, 200, corner=(-120, -100))
    for x, y, r in ((-58, 30, 40), (60, 34, 38), (0, 10, 56), (-30, -40, 34), (34, -46, 30)):
        p.circle(x, y, r, ("r", x, y, r, "#ffffffe0", "#ffffff90", "#ffffff00"))
    return p


def book():
    p = Pic(BUNDLE, "Book", 200, 180)
    with p.at(100, 92, 1, -8):
        p.rect(-72, -66, 148, 144, 14, INK, op=.25)
        p.rect(-76, -74, 148, 144, 14, ("l", -70, -70, 70, 70, *RED[:3]), INK, 7)
        p.rect(-66, 48, 138, 16, 6, "#fff6dc", INK, 4)
        p.rect(-76, -74, 26, 144, 10, ("v", -74, 70, RED[1], RED[2]), INK, 5)
        with p.at(14, -16, .44):
            dome(p)
        p.stroke("M-38 -58H50", "#ffffff", 6, .5)
    return p


# ----- the basket, whose cloth has the colour of the pack

def basket():
    p = Pic(BUNDLE, "Basket", 420, 260, corner=(-210, -190))
    p.oval(8, 46, 180, 22, INK, op=.3)
    first = p.mark()
    p.stroke("M-130 -90Q-120 -172 0 -172Q120 -172 130 -90", WOOD[1], 24)
    p.path("M-176 -92H176L142 30Q136 50 116 50H-116Q-136 50 -142 30Z", ("v", -92, 50, *WOOD[:3]))
    p.outline(first, 6, INK)
    for y in (-56, -22, 12):
        p.stroke(f"M{-168 + (y + 92) * .28:.0f} {y}H{168 - (y + 92) * .28:.0f}", WOOD[3], 6, .5)
    for x in range(-132, 140, 44):
        p.stroke(f"M{x} -84L{x * .82:.0f} 42", WOOD[0], 10, .7)
    p.rect(-186, -108, 372, 34, 16, ("v", -108, -74, *WOOD[:2]), INK, 6)
    return p


def cloth(name, ramp):
    p = Pic(BUNDLE, name, 400, 170, corner=(-200, -130))
    shape = "M-184 -8Q-176 -84 -96 -98Q0 -126 96 -98Q176 -84 184 -8L146 30L104 2L52 34L0 4L-52 34L-104 2L-146 30Z"
    p.path(shape, ("r", -40, -60, 220, *ramp[:3]), INK, 7)
    for x, y in ((-120, -50), (-64, -78), (-40, -20), (16, -60), (66, -84), (62, -24), (122, -46), (-112, -8), (124, -2), (8, -18)):
        p.circle(x, y, 13, "#ffffff", op=.9)
    p.stroke("M-160 -36Q-140 -74 -96 -84", "#ffffff", 8, .6)
    return p


# ----- signs

def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    with p.at(80, 94, .68):
        plate(p)
        dome(p)
    return p


def thing():
    """The popups' picture: the covers rise, and it smells good."""
    p = Pic(BUNDLE, "Banquet", 560, 340)
    p.oval(280, 300, 258, 30, INK, op=.25)
    for x, y, s, draw in ((130, 226, .96, slice_of_cake), (430, 226, .96, burger)):
        with p.at(x, y, s):
            plate(p)
            first = p.mark()
            draw(p)
            p.outline(first, 4, INK)
    with p.at(280, 232, 1.16):
        plate(p)
        first = p.mark()
        grand_cake(p)
        p.outline(first, 4, INK)
    with p.at(392, 84, .74, 24):
        dome(p)
    for x, y, r in ((70, 110, 18), (500, 100, 20), (210, 60, 15), (440, 40, 12)):
        sparkle(p, x, y, r, "#fff59a")
    return p


def pictures():
    yield from (kitchen(), card(), cover(), empty_plate(), steam(), book(), basket(), emblem(), thing())
    for number, draw in enumerate(FOODS, 1):
        yield food(number, draw)
    yield from (cloth("ClothGreen", GREEN), cloth("ClothRed", RED), cloth("ClothYellow", GOLD))
