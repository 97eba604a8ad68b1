"""The holiday shops: one market stall that wears another dress for each feast, and the emblems of their buttons.

A dress is a place behind the stall and goods on its counter; awning and boards take the feast's colours.
"""
import math
import random

from eggs import egg
from events_hub import balloon, bunting, tent, wheel
from lands import buildings, nature
from lands.nature import glow, put
from pen import INK, RAMP, Pic, curve, mix, poly, ring, star
from prize_wheel import clover
from ui_icons import cauldron, coin, gift
from ui_kit import cloud, flower, sparkle, tree
from valentine import bow

BUNDLE = "bundles/holidayshops"
WIDE, HIGH = 864, 432
COUNTER = 346  # the goods' feet
GOLD, WOOD = RAMP["yellow"], RAMP["wood"]


# ----- the stall

def awning(p, ramp):
    light, middle, dark, line = RAMP[ramp]
    for x in (26, WIDE - 48):
        p.rect(x, 40, 22, COUNTER - 30, 4, ("h", x, x + 22, *WOOD[:3]), WOOD[3], 4)
    p.rect(0, 84, WIDE, 24, 0, INK, op=.16)
    step = WIDE / 12
    for i in range(12):
        x = i * step
        pale = i % 2
        p.rect(x, -8, step, 74, 0, ("v", 0, 66, "#ffffff", "#ffedd6") if pale else ("v", 0, 66, light, middle))
        p.path(f"M{x:.0f} 64a{step / 2:.1f} 34 0 0 0 {step:.1f} 0Z", "#fff0dc" if pale else dark, line, 4)
    p.rect(-6, 58, WIDE + 12, 10, 0, line, op=.35)


def counter(p, ramp):
    light, middle, dark, line = RAMP[ramp]
    p.rect(-6, COUNTER - 14, WIDE + 12, 30, 0, ("v", COUNTER - 14, COUNTER + 16, *WOOD[:2]), WOOD[3], 5)
    p.rect(-6, COUNTER + 16, WIDE + 12, 90, 0, ("v", COUNTER + 16, HIGH, middle, dark), line, 5)
    p.rect(0, COUNTER + 18, WIDE, 14, 0, INK, op=.2)
    for x in range(36, WIDE, 132):
        p.path(star(x + 30, COUNTER + 58, 15, radius=3), GOLD[0], GOLD[3], 3)


def stall(name, ramps, place, goods):
    p = Pic(BUNDLE, name, WIDE, HIGH)
    place(p)
    counter(p, ramps[1])
    goods(p)
    awning(p, ramps[0])
    p.crop()
    return p


def icon(p, draw, x, y, s, *args, turn=0):
    """An icon's drawing, its foot at that point."""
    with p.at(x, y, s, turn), p.at(-80, -142):
        start = p.mark()
        draw(p, *args)
        p.outline(start, 5)


def sky(p, *colours):
    p.rect(0, 0, WIDE, HIGH, 0, ("v", 40, COUNTER, *colours))


def stars(p, seed, count=26, low=230):
    draw = random.Random(seed)
    for _ in range(count):
        sparkle(p, draw.randint(60, WIDE - 60), draw.randint(96, low), draw.randint(3, 9), op=draw.choice((.5, .7, 1)))


def hill(p, y, swell, *colours):
    p.path(f"M-10 {y}Q{WIDE * .25:.0f} {y - swell} {WIDE * .5:.0f} {y - swell * .2:.0f}T{WIDE + 10} {y - swell * .5:.0f}V{HIGH}H-10Z", ("v", y - swell, COUNTER, *colours))


# ----- New Year: fireworks over the roofs

def burst(p, x, y, r, ramp):
    light, middle, _, _ = RAMP[ramp]
    glow(p, x, y, r * 1.5, middle, .5)
    for i, n in ((1, 14), (.62, 9)):
        for (ax, ay), (bx, by) in zip(ring(x, y, r * i * .45, n), ring(x, y, r * i, n)):
            p.stroke(f"M{ax:.0f} {ay:.0f}L{bx:.0f} {by:.0f}", light if i == 1 else "#ffffff", 5 * i + 1)
        for cx, cy in ring(x, y, r * i * 1.13, n):
            p.circle(cx, cy, 4.5 * i + 1, "#fffbe0")


def rocket(p, ramp):
    """Its stick ends at 0,0; some 190 high."""
    light, middle, dark, line = RAMP[ramp]
    p.stroke("M0 0V-80", WOOD[3], 11)
    p.stroke("M0 0V-80", WOOD[0], 5)
    p.rect(-22, -146, 44, 84, 8, ("h", -22, 22, light, middle, dark), line, 5)
    p.path("M-22 -116L22 -136V-118L-22 -98ZM-22 -84L22 -104V-86L-22 -66Z", "#fffdf3")
    p.path("M-32 -140Q-12 -160 0 -200Q12 -160 32 -140Q0 -130 -32 -140Z", ("v", -200, -136, *GOLD[:3]), GOLD[3], 5)
    p.stroke("M-12 -136V-76", "#ffffff", 5, .6)


def bucket(p, ramp):
    light, middle, dark, line = RAMP[ramp]
    p.path("M-64 -84H64L48 0Q0 14 -48 0Z", ("h", -64, 64, light, middle, dark), line, 6)
    p.rect(-72, -94, 144, 20, 9, ("v", -94, -74, light, middle), line, 5)
    p.path(star(0, -38, 24, radius=4), GOLD[1], GOLD[3], 4)


def new_year_place(p):
    sky(p, "#1c1c5e", "#3a3aa0", "#8a66c8")
    stars(p, 3)
    burst(p, 184, 178, 66, "pink")
    burst(p, 690, 160, 74, "yellow")
    burst(p, 560, 226, 40, "teal")
    burst(p, 326, 138, 38, "green")
    for x, w, h, lit in ((60, 96, 96, 3), (146, 78, 66, 1), (600, 90, 74, 2), (684, 80, 112, 3), (758, 96, 82, 2)):
        p.path(f"M{x} {COUNTER}V{COUNTER - h}L{x + w / 2} {COUNTER - h - 44}L{x + w} {COUNTER - h}V{COUNTER}Z", ("v", COUNTER - h - 40, COUNTER, "#4a3f94", "#2a2466"), "#1a1650", 4)
        for i in range(lit):
            p.rect(x + 16 + (i % 2) * 34, COUNTER - h + 14 + (i // 2) * 36, 20, 22, 4, "#ffe680")


def new_year_goods(p):
    for x, turn, ramp in ((378, -15, "red"), (486, 15, "green"), (432, 0, "blue")):
        with p.at(x, COUNTER - 40, .92, turn):
            rocket(p, ramp)
    with p.at(432, COUNTER + 2, 1.15):
        bucket(p, "crimson")
    icon(p, gift, 246, COUNTER, .86, "yellow", "red")
    icon(p, gift, 614, COUNTER, .86, "teal", "yellow")
    icon(p, gift, 692, COUNTER + 4, .6, "pink", "white")
    icon(p, gift, 166, COUNTER + 4, .6, "violet", "yellow")


# ----- spring festival: lanterns and a dancing lion

def lantern(p, x, y, s, ramp="red", lit=True):
    light, middle, dark, line = RAMP[ramp]
    with p.at(x, y, s):
        p.stroke("M0 -96V-62", GOLD[3], 6)
        if lit:
            glow(p, 0, 0, 110, "#ffd36b", .4)
        p.stroke("M0 58V104", GOLD[2], 9)
        p.stroke("M-9 74V112M9 74V112", GOLD[1], 5)
        p.oval(0, 0, 72, 56, ("r", -16, -14, 92, "#ffd08a", light, middle, dark), line, 6)
        p.stroke("M-32 -50Q-52 0 -32 50M32 -50Q52 0 32 50M0 -56V56", dark, 5, .6)
        for top in (-66, 50):
            p.rect(-32, top, 64, 17, 7, ("v", top, top + 17, *GOLD[:3]), GOLD[3], 4)


def lion(p):
    """The head of the lion dance, its chin at 0,0; some 220 high."""
    red, gold = RAMP["red"], GOLD
    fur = ("v", -220, 0, "#ffffff", "#fff3dc", "#f4cf9c")
    for x, y, r in ((-104, -70, 40), (104, -70, 40), (-96, -126, 40), (96, -126, 40), (-62, -182, 40), (62, -182, 40), (0, -200, 42), (-84, -18, 34), (84, -18, 34)):
        p.circle(x, y, r, fur, "#a8622a", 5)
    p.path(curve([(0, -196), (74, -176), (104, -112), (98, -44), (56, -4), (0, 4), (-56, -4), (-98, -44), (-104, -112), (-74, -176)]), ("r", -30, -140, 190, *red[:3]), red[3], 6)
    for side in (-1, 1):
        p.path(f"M{side * 18} -176Q{side * 40} -226 {side * 78} -214Q{side * 66} -176 {side * 44} -160Z", ("v", -226, -160, *gold[:3]), gold[3], 5)
        p.circle(side * 46, -112, 35, "#fffdf3", gold[3], 6)
        p.circle(side * 40, -108, 21, INK)
        p.circle(side * 33, -117, 8, "#ffffff")
        p.path(f"M{side * 10} -142Q{side * 46} -172 {side * 88} -138", None, gold[1], 12)
        p.circle(side * 80, -62, 13, "#ff9a86", op=.9)
    p.circle(0, -160, 18, ("r", -5, -166, 22, "#e8ffff", "#5fd0ea", "#1769ca"), gold[3], 5)
    p.oval(0, -72, 25, 17, ("v", -88, -56, *gold[:3]), gold[3], 5)
    p.path("M-66 -50Q0 -22 66 -50Q60 -4 0 -2Q-60 -4 -66 -50Z", red[3], gold[1], 8)
    p.path("M-46 -38Q0 -20 46 -38L40 -24Q0 -10 -40 -24Z", "#ffffff")
    p.path("M-26 -6Q0 -24 26 -6Q0 2 -26 -6Z", "#ff8fa8")


def blossom(p, x, y, s, colour="#ffc6de"):
    with p.at(x, y, s):
        for px, py in ring(0, 0, 11, 5):
            p.circle(px, py, 9, colour, "#d83c80", 2)
        p.circle(0, 0, 5, "#ffcf2e")


def spring_place(p):
    sky(p, "#ffb48a", "#ffd6a0", "#fff0c8")
    p.circle(432, 230, 120, ("r", 432, 230, 120, "#fffbe0", "#ffe9a0"))
    hill(p, 318, 80, "#f59a86", "#d8566a")
    for x in (206, 606):  # a gate with swung roofs
        p.rect(x, 196, 28, 160, 4, ("h", x, x + 28, *RAMP["red"][:3]), RAMP["red"][3], 5)
    p.path("M138 206Q196 192 214 160H650Q668 192 726 206Q700 226 646 222H218Q164 226 138 206Z", ("v", 160, 222, "#5fb8a8", "#2a7a86", "#16505e"), "#0b3a46", 6)
    p.rect(196, 222, 472, 22, 4, ("v", 222, 244, *GOLD[:3]), GOLD[3], 4)
    for d in ("M60 330Q96 240 70 170Q60 130 104 112M78 214Q120 190 136 150", "M804 330Q770 250 800 180Q812 140 770 118M792 220Q746 200 734 156"):
        p.stroke(d, "#5d2d2a", 13)
        p.stroke(d, "#8a4c3c", 6)
    for x, y in ((70, 172), (104, 116), (136, 152), (96, 214), (64, 250), (110, 180), (800, 182), (770, 122), (734, 158), (770, 216), (806, 250), (752, 186)):
        blossom(p, x, y, 1.1)
    for x in (176, 300, 564, 688):
        lantern(p, x, 178, .55)


def ingot(p, x, y, s):
    with p.at(x, y, s):
        p.oval(0, -34, 34, 26, ("r", -8, -46, 50, *GOLD[:3]), GOLD[3], 5)
        p.path("M-74 -50Q0 -10 74 -50Q70 0 40 0H-40Q-70 0 -74 -50Z", ("v", -50, 0, *GOLD[:3]), GOLD[3], 5)
        p.stroke("M-56 -28Q-50 -12 -36 -10", "#ffffff", 6, .8)


def spring_goods(p):
    with p.at(432, COUNTER + 2, 1.02):
        lion(p)
    for x, y, s in ((196, 2, .72), (270, 2, .72), (233, -32, .72), (594, 2, .72), (668, 2, .72), (631, -32, .72)):
        ingot(p, x, COUNTER + y, s)


# ----- one plus one: a bazaar at dusk, and twins on the counter

def lamp(p, lit=True):
    """A brass lantern, its foot at 0,0; some 170 high."""
    light, middle, dark, line = GOLD
    brass = ("h", -40, 40, light, middle, dark)
    if lit:
        glow(p, 0, -70, 110, "#ffe98a", .55)
    p.circle(0, -164, 12, None, line, 12)
    p.circle(0, -164, 12, None, middle, 5)
    p.path("M-44 -104Q-30 -146 0 -154Q30 -146 44 -104Z", brass, line, 5)
    p.path("M-44 -104H44L34 -26H-34Z", ("v", -104, -26, "#fffbd0", *RAMP["teal"][:2]), line, 5)
    p.stroke("M-15 -102L-12 -28M15 -102L12 -28", line, 4)
    p.path(star(0, -64, 18, radius=3), "#fffdf3", line, 3)
    p.path("M-34 -28H34L48 0Q0 10 -48 0Z", brass, line, 5)


def bazaar_place(p):
    sky(p, "#2c2a78", "#8a55b0", "#f59a86", "#ffd79a")
    stars(p, 8, 18, 180)
    with p.at(648, 154, .8, -20):
        p.path("M30 -50A54 54 0 1 0 50 34A44 44 0 1 1 30 -50Z", ("v", -60, 60, "#fffbe0", "#ffd94f"), "#c98a2a", 4)
    hill(p, 330, 50, "#d8866a", "#a8504e")
    for x, size, height, roof in ((130, .8, 150, "teal"), (236, .56, 120, "blue"), (604, .56, 130, "teal"), (744, .8, 130, "blue")):
        put(p, buildings.tower, x, COUNTER, size, RAMP[roof], nature.SANDSTONE, height, True)
    p.stroke("M40 106Q230 176 432 118T824 106", "#5d3416", 5)
    for x, y, c in ((150, 142, "#ffd94f"), (250, 146, "#ff9a86"), (350, 138, "#a5f5e0"), (520, 128, "#ffd94f"), (620, 140, "#ff9a86"), (720, 134, "#a5f5e0")):
        glow(p, x, y + 10, 30, c, .7)
        p.circle(x, y + 10, 11, c, "#8a4607", 3)


def plus(p, x, y, s):
    with p.at(x, y, s):
        p.path(poly([(-14, -46), (14, -46), (14, -14), (46, -14), (46, 14), (14, 14), (14, 46), (-14, 46), (-14, 14), (-46, 14), (-46, -14), (-14, -14)], 7),
               ("v", -46, 46, *GOLD[:3]), GOLD[3], 7)
        p.stroke("M-6 -36V-10", "#ffffff", 6, .7)


def bazaar_goods(p):
    for x in (302, 562):
        icon(p, gift, x, COUNTER + 2, 1.45, "teal", "yellow")
    plus(p, 432, COUNTER - 88, 1)
    for x in (158, 706):
        with p.at(x, COUNTER, .86):
            lamp(p)


# ----- St Patrick: where the rainbow ends

def clover_hat(p):
    """Its brim lies at 0,0; some 150 high."""
    green = RAMP["green"]
    p.path("M-62 -8L-54 -128Q0 -146 54 -128L62 -8Z", ("h", -62, 62, *green[:3]), green[3], 6)
    p.oval(0, -128, 54, 13, green[1], green[3], 5)
    p.path("M-62 -42Q0 -26 62 -42L63 -8Q0 10 -63 -8Z", INK)
    p.rect(-22, -46, 44, 42, 7, None, GOLD[1], 10)
    p.oval(0, 0, 104, 20, ("v", -18, 18, *green[:3]), green[3], 6)
    p.path("M-58 -10Q0 6 58 -10L60 -2Q0 14 -60 -2Z", green[3], op=.5)
    p.stroke("M-40 -112L-44 -56", "#ffffff", 9, .5)


def patrick_place(p):
    sky(p, "#58c0f0", "#b8ecff", "#f3ffe0")
    for x, y, s in ((130, 150, .8), (300, 126, .5), (760, 140, .7)):
        cloud(p, x, y, s)
    for i, name in enumerate(("red", "orange", "yellow", "green", "blue", "violet")):
        r = 330 - i * 17
        p.stroke(f"M{432 - r} 400A{r} {r * .8:.0f} 0 0 1 {432 + r} 400", mix(*RAMP[name][:2], .5), 18, .9)
    hill(p, 316, 70, "#a4e46c", "#4fb24a")
    for x, s in ((110, .9), (206, .62), (680, .66), (772, .95)):
        put(p, nature.tree, x, COUNTER - 8, s)


def patrick_goods(p):
    def coins(q):
        for x, y, r in ((-54, -8, 26), (54, -8, 26), (-26, -26, 27), (28, -26, 27), (0, -44, 27), (0, -10, 27)):
            coin(q, x, y, r)
    with p.at(432, COUNTER - 122, 1):
        cauldron(p, "dark", coins)
    with p.at(220, COUNTER - 6, .92, -5):
        clover_hat(p)
    with p.at(640, COUNTER + 2):
        for x, y in ((-52, -22), (0, -22), (52, -22), (-26, -50), (26, -50), (0, -78)):
            coin(p, x, y, 25)
    for x, y, s, turn in ((316, -20, .8, -14), (548, -18, .7, 20), (740, -20, .9, 6), (120, -16, .7, -8)):
        with p.at(x, COUNTER + y, s, turn):
            clover(p, RAMP["green"][1])


# ----- egg hunt: a basket in the meadow

def bunny(p):
    """Looks over the basket's rim; its chin at 0,0."""
    fur, line = ("v", -190, 0, "#ffffff", "#fdf1ea", "#e8cfc4"), "#8a5a52"
    for side in (-1, 1):
        with p.at(side * 30, -88, 1, side * 12):
            p.oval(0, -52, 22, 60, fur, line, 5)
            p.oval(0, -46, 10, 42, "#ffb0c4")
    p.oval(0, -52, 74, 62, fur, line, 5)
    for side in (-1, 1):
        p.oval(side * 28, -62, 10, 14, INK)
        p.circle(side * 28 - 3, -67, 4, "#ffffff")
        p.oval(side * 50, -38, 12, 8, "#ffb0c4", op=.9)
    p.path("M-9 -46H9L0 -35Z", "#ff79ae", line, 3)
    p.stroke("M0 -35Q-4 -22 -18 -26M0 -35Q4 -22 18 -26", line, 4)


def wicker(p, half, high):
    p.path(f"M{-half} {-high}H{half}L{half * .8:.0f} 0Q0 12 {-half * .8:.0f} 0Z", ("h", -half, half, "#ffd79a", "#e0a25c", "#a8672e"), WOOD[3], 6)
    rows = int(high / 20)
    for i in range(rows):
        y = -high + 20 + i * 20
        reach = half * (1 - .2 * (high + y) / high) - 8
        p.stroke("".join(f"M{x:.0f} {y}h16" for x in (-reach + j * 32 + (i % 2) * 16 for j in range(int(reach / 16)))), WOOD[2], 7, .7)
    p.rect(-half - 10, -high - 14, 2 * half + 20, 24, 12, ("v", -high - 14, -high + 10, "#ffe3b0", "#d9974c"), WOOD[3], 5)


def hunt_place(p):
    sky(p, "#7ad3f5", "#c8f2ff", "#fffbe0")
    for x, y, s in ((190, 140, .8), (640, 128, .9)):
        cloud(p, x, y, s)
    hill(p, 300, 70, "#c8f08a", "#8ad05a")
    hill(p, 336, 44, "#a4e46c", "#4fb24a")
    for x, s in ((96, 1), (186, .7), (700, .74), (786, 1.05)):
        tree(p, x, COUNTER - 14, s, "green" if s < 1 else "teal", .1)
    for x, y, c in ((250, 318, "#ffffff"), (290, 326, "#ffd0e4"), (570, 320, "#ffffff"), (620, 328, "#fff59a"), (340, 312, "#fff59a")):
        flower(p, x, y, 1, c)


def hunt_goods(p):
    with p.at(432, COUNTER - 82, 1):
        bunny(p)
    for x, y, kind, turn in ((-92, -104, 1, -16), (92, -104, 3, 16)):
        with p.at(432 + x, COUNTER + y, .36, turn):
            egg(p, kind)
    with p.at(432, COUNTER + 2, 1):
        wicker(p, 132, 92)
    for x, kind, s, turn in ((204, 4, .42, -8), (268, 2, .32, 10), (602, 5, .42, 8), (670, 1, .32, -10), (140, 3, .3, 6), (734, 4, .28, 4)):
        with p.at(x, COUNTER - 145 * s, s, turn):
            egg(p, kind)


# ----- ocean season: a bay with a lighthouse

def pearl_shell(p):
    """An open shell, its foot at 0,0; some 170 high."""
    pink = RAMP["pink"]
    fan = "M-112 -64Q-124 -150 -60 -178Q0 -206 60 -178Q124 -150 112 -64Q60 -34 0 -34Q-60 -34 -112 -64Z"
    p.path(fan, ("v", -190, -34, *pink[:3]), pink[3], 6)
    p.stroke("M0 -40V-186M-30 -40L-56 -172M30 -40L56 -172M-58 -44L-102 -136M58 -44L102 -136", pink[3], 5, .45)
    p.oval(0, -44, 92, 24, pink[3])
    p.circle(0, -66, 36, ("r", -12, -80, 52, "#ffffff", "#fdf3ff", "#c8b8e8"), "#7a6aa8", 5)
    p.circle(-12, -80, 9, "#ffffff")
    p.path("M-114 -62Q0 -14 114 -62Q108 0 0 4Q-108 0 -114 -62Z", ("v", -60, 4, "#ffe0ec", pink[0], pink[1]), pink[3], 6)
    p.stroke("M0 -32V0M-46 -38L-36 -4M46 -38L36 -4M-82 -46L-68 -14M82 -46L68 -14", pink[3], 5, .4)


def ocean_place(p):
    sky(p, "#4cb8f0", "#a8ecff", "#fff6cf")
    p.circle(310, 190, 50, ("r", 310, 190, 50, "#fffbe0", "#ffe98a"))
    for x, y, s in ((180, 140, .7), (520, 134, .8)):
        cloud(p, x, y, s)
    p.rect(0, 254, WIDE, 100, 0, ("v", 254, COUNTER, "#3fb8e0", "#1c86c8"))
    p.stroke("M90 276h60M260 290h80M420 272h60M540 296h70M340 316h60M160 318h70", "#d8f8ff", 5, .7)
    p.path(f"M540 {COUNTER}Q620 268 760 262T880 280V{COUNTER}Z", ("v", 262, COUNTER, "#ffe9b0", "#f0c070"))
    put(p, buildings.lighthouse, 716, 288, .6)
    put(p, buildings.boat, 400, 286, .74)
    put(p, nature.palm, 106, COUNTER, 1)


def ocean_goods(p):
    with p.at(432, COUNTER + 2, 1):
        pearl_shell(p)
    put(p, nature.starfish, 268, COUNTER - 2, 1.4)
    put(p, nature.shellfish, 614, COUNTER - 2, 1.6)
    for x, r in ((206, 15), (566, 13), (680, 16)):
        p.circle(x, COUNTER - r, r, ("r", x - 5, COUNTER - r - 6, r * 1.4, "#ffffff", "#f3eaff", "#c0b0e0"), "#7a6aa8", 4)


# ----- the anniversaries: a fair by day with a cake of three candles, one by night with four small ones

def party_place(p, colours, ground, ramps):
    sky(p, *colours)
    wheel(p, 226, 216, 84)
    hill(p, 330, 44, *ground)
    for x, s, ramp in ((104, .7, ramps[0]), (330, .5, ramps[1]), (560, .55, ramps[2]), (746, .86, ramps[0])):
        tent(p, x, COUNTER - 6, s, ramp)
    bunting(p, 46, 432, 108, 14)
    bunting(p, 432, 818, 108, 14)


def third_place(p):
    party_place(p, ("#5cc0f5", "#b8ecff", "#fff3c8"), ("#a4e46c", "#4fb24a"), ("pink", "teal", "orange"))


def candle(p, x, y, ramp, s=1, lit=True):
    light, middle, dark, line = RAMP[ramp]
    with p.at(x, y, s):
        p.rect(-8, -52, 16, 54, 4, ("h", -8, 8, light, middle, dark), line, 4)
        p.stroke("M-8 -12L8 -22M-8 -30L8 -40", "#ffffff", 4)
        if lit:
            glow(p, 0, -72, 34, "#ffe98a", .8)
        p.path("M0 -94Q18 -70 0 -58Q-18 -70 0 -94Z", ("v", -94, -58, "#ffcf2e", "#ff9124"), "#dc5a0c", 3)


def cake(p, lit=True):
    """Three floors; its foot at 0,0."""
    p.oval(0, 0, 150, 16, "#fffdf3", "#7d4b22", 5)
    for half, top, high, ramp in ((128, -62, 62, "pink"), (94, -118, 56, "cream"), (60, -168, 50, "pink")):
        light, middle, dark, line = RAMP[ramp]
        p.path(f"M{-half} {top}H{half}V{top + high - 6}Q0 {top + high + 12} {-half} {top + high - 6}Z", ("h", -half, half, light, middle, dark), line, 5)
        drips = "".join(f"q{half / 8:.1f} {d} {half / 4:.1f} 0" for d in (30, 44, 26, 40, 30, 46, 28, 38))
        p.path(f"M{-half} {top + 4}{drips}V{top}Q0 {top - 22} {-half} {top}Z", ("v", top - 14, top + 22, "#ffffff", "#fff0e4"), line, 4)
    for i, (x, y) in enumerate(((-100, -20), (-50, -12), (0, -10), (50, -12), (100, -20))):
        p.circle(x, y, 9, RAMP[("yellow", "teal")[i % 2]][1], INK, 3)
    for x, ramp in ((-34, "blue"), (0, "red"), (34, "green")):
        candle(p, x, -172, ramp, .72, lit)


def third_goods(p):
    with p.at(432, COUNTER + 2, .9):
        cake(p)
    icon(p, gift, 216, COUNTER + 2, .9, "blue", "yellow")
    icon(p, gift, 648, COUNTER + 2, .9, "green", "white")
    for x, y, ramp in ((148, 216, "red"), (186, 178, "yellow"), (706, 178, "pink"), (746, 216, "blue")):
        balloon(p, x, y, ramp)


def fourth_place(p):
    party_place(p, ("#2a2470", "#7a4cc0", "#f08ac0"), ("#6a58b8", "#44388c"), ("violet", "blue", "pink"))
    stars(p, 5, 20, 220)
    burst(p, 640, 176, 44, "yellow")


def small_cake(p, ramp, lit=True):
    light, middle, dark, line = RAMP[ramp]
    p.path("M-46 -52H46L34 0Q0 8 -34 0Z", ("h", -46, 46, "#fffdf3", "#ffe0b0", "#d9974c"), WOOD[3], 5)
    p.stroke("M-24 -48L-18 -2M0 -48V0M24 -48L18 -2", WOOD[3], 4, .6)
    p.path("M-56 -50Q-64 -82 -34 -86Q-30 -118 0 -118Q30 -118 34 -86Q64 -82 56 -50Q0 -34 -56 -50Z", ("v", -118, -40, light, middle, dark), line, 5)
    p.stroke("M-40 -66Q0 -54 36 -70M-20 -90Q0 -84 20 -94", line, 4, .5)
    for x, y, c in ((-28, -74, "#ffffff"), (14, -78, GOLD[1]), (34, -60, "#ffffff"), (-6, -58, GOLD[1])):
        p.circle(x, y, 4, c)
    candle(p, 0, -112, "yellow", .8, lit)


def fourth_goods(p):
    for x, ramp in ((252, "pink"), (372, "teal"), (492, "red"), (612, "blue")):
        with p.at(x, COUNTER + 2, 1.02):
            small_cake(p, ramp)
    icon(p, gift, 146, COUNTER + 4, .7, "violet", "yellow")
    icon(p, gift, 718, COUNTER + 4, .7, "yellow", "violet")


# ----- the present shop: an autumn post office

AUTUMN = (RAMP["orange"], ("#ffe28a", "#f5b52e", "#c87a12", "#7a4207"), ("#ff9a70", "#e0552e", "#a03018", "#5c180c"))


def parcel(p, w, h, ramp="red"):
    """In brown paper with a band, its foot at 0,0."""
    _, middle, dark, line = RAMP[ramp]
    p.rect(-w / 2, -h, w, h, 8, ("l", -w / 2, -h, w / 2, 0, "#f5d09a", "#d9a05c", "#b07838"), WOOD[3], 6)
    p.rect(-9, -h, 18, h, 0, middle, line, 3)
    p.rect(-w / 2, -h * .56, w, 16, 0, middle, line, 3)
    p.rect(w / 2 - 40, -h + 10, 28, 32, 3, "#fffdf3", WOOD[3], 3)
    p.path(star(w / 2 - 26, -h + 26, 10, radius=2), RAMP["blue"][1])
    bow(p, 0, -h + 2, .3, RAMP[ramp])


def leaf(p, x, y, s, turn, tone):
    light, middle, dark, line = tone
    with p.at(x, y, s, turn):
        p.path("M0 18V-4M0 -40Q8 -28 6 -22L24 -30L18 -12L34 -8L12 4L0 2L-12 4L-34 -8L-18 -12L-24 -30L-6 -22Q-8 -28 0 -40Z", ("v", -40, 8, light, middle), line, 3)


def post_place(p):
    sky(p, "#8ad0ea", "#ffe9c0", "#ffd9a0")
    cloud(p, 300, 140, .7, "#ffffff", .9)
    hill(p, 316, 60, "#f0c060", "#c88a38")
    for x, s, tone in ((100, 1.05, 0), (196, .74, 1), (284, .6, 2), (610, .72, 1), (772, 1.05, 2)):
        put(p, nature.tree, x, COUNTER - 8, s, AUTUMN[tone])
    put(p, buildings.cottage, 690, COUNTER - 6, .8, "red")
    for x, y, s, turn, tone in ((360, 160, .7, 20, 0), (500, 190, .6, -40, 2), (250, 214, .6, 70, 1), (570, 134, .6, 10, 1), (420, 222, .5, -10, 2)):
        leaf(p, x, y, s, turn, AUTUMN[tone])


def post_goods(p):
    for x in (300, 564):
        with p.at(x, COUNTER + 2):
            parcel(p, 168, 124, "red" if x < 400 else "blue")
    plus(p, 432, COUNTER - 66, .84)
    for x, s in ((152, .62), (712, .62)):
        with p.at(x, COUNTER + 2, s):
            parcel(p, 130, 92, "green")
    for x, turn, tone in ((216, 60, 0), (648, -40, 2), (90, 20, 1)):
        leaf(p, x, COUNTER - 10, .8, turn, AUTUMN[tone])


# ----- Thanksgiving: a barn in the fields, and all that they gave

def pumpkin(p, s=1):
    with p.at(0, 0, s):
        for x, w in ((-44, 34), (44, 34), (-22, 36), (22, 36), (0, 32)):
            p.oval(x, -46, w, 46, ("v", -92, 0, "#ffb95c", "#ff9124", "#c85a0c"), "#7b2c08", 5)
        p.path("M-9 -84Q-10 -112 14 -120L22 -108Q8 -102 10 -84Z", ("v", -118, -84, *RAMP["green"][1:3]), RAMP["green"][3], 4)
        p.oval(-34, -66, 9, 14, "#ffffff", op=.5, turn=20)


def corn(p):
    p.path("M0 -130Q32 -110 28 -40Q14 0 0 0Q-14 0 -28 -40Q-32 -110 0 -130Z", ("h", -28, 28, *GOLD[:3]), GOLD[3], 5)
    p.stroke("".join(f"M-20 {y}H20" for y in range(-104, -30, 15)) + "M-9 -118V-20M9 -118V-20", GOLD[2], 3, .8)
    for side in (-1, 1):
        p.path(f"M0 6Q{side * 50} -10 {side * 42} -88Q{side * 12} -56 0 6Z", ("v", -88, 6, *RAMP["green"][:3]), RAMP["green"][3], 5)


def apple(p, ramp="red"):
    light, middle, dark, line = RAMP[ramp]
    p.path("M0 -54Q36 -70 40 -30Q38 2 14 4Q0 -2 -14 4Q-38 2 -40 -30Q-36 -70 0 -54Z", ("r", -12, -40, 60, light, middle, dark), line, 5)
    p.stroke("M0 -52Q2 -66 10 -72", WOOD[3], 5)
    p.oval(-18, -40, 6, 10, "#ffffff", op=.7, turn=20)


def horn(p):
    """Of plenty: its mouth opens to the right at 0,0."""
    p.path("M0 -150Q-120 -150 -190 -84Q-232 -40 -256 -84Q-262 -110 -240 -112Q-262 -136 -284 -104Q-300 -40 -236 -8Q-140 30 0 0Z", ("v", -150, 10, "#f5c98a", "#c98a4a", "#8a5426"), WOOD[3], 6)
    for x, a, b in ((-50, -146, 4), (-100, -132, 8), (-150, -104, 6), (-196, -74, -4)):
        p.stroke(f"M{x} {a}Q{x - 26} {(a + b) / 2:.0f} {x} {b}", WOOD[3], 6, .5)
    p.oval(0, -75, 34, 78, "#5d2d12", WOOD[3], 8)


def harvest_place(p):
    sky(p, "#f5a05c", "#ffd08a", "#fff0c0")
    p.circle(300, 240, 60, ("r", 300, 240, 60, "#fffbe0", "#ffe08a"))
    hill(p, 306, 50, "#e8b44a", "#c88a30")
    put(p, buildings.windmill, 700, COUNTER - 20, .86)
    for x, s, tone in ((96, 1, 2), (176, .7, 0), (790, .7, 1)):
        put(p, nature.tree, x, COUNTER - 8, s, AUTUMN[tone])
    p.stroke("".join(f"M{x} {COUNTER}V{COUNTER - 46 - x % 3 * 6}" for x in range(226, 620, 14)), "#b07a24", 5)
    for x in range(226, 620, 14):
        p.oval(x, COUNTER - 54 - x % 3 * 6, 6, 13, "#ffd65a", "#b07a24", 2)


def harvest_goods(p):
    with p.at(420, COUNTER + 2, .96):
        horn(p)
    for x, y, s, draw, args in ((520, -58, .9, corn, ()), (466, -62, .9, apple, ("green",)), (600, 2, 1.06, pumpkin, ()), (444, 2, .9, apple, ()), (504, 2, .94, apple, ("red",)), (478, -40, .84, apple, ("yellow",)), (704, 2, .7, pumpkin, ())):
        with p.at(x, COUNTER + y, s):
            draw(p, *args)


# ----- Black Friday: a shopping street at night

def price_tag(p, ramp="yellow"):
    """Hangs by its hole; the middle at 0,0."""
    light, middle, dark, line = RAMP[ramp]
    p.path(poly([(-58, -22), (0, -84), (58, -22), (58, 84), (-58, 84)], 16), ("l", -58, -84, 58, 84, light, middle, dark), line, 7)
    p.circle(0, -42, 13, "#2d2952", line, 6)
    p.path(star(0, 28, 36, radius=6), "#fffdf3", line, 5)


def shopping_bag(p, ramp):
    """Its foot at 0,0; some 170 high."""
    light, middle, dark, line = RAMP[ramp]
    p.stroke("M-28 -116Q-28 -168 0 -168Q28 -168 28 -116", line, 13)
    p.stroke("M-28 -116Q-28 -168 0 -168Q28 -168 28 -116", "#fffdf3", 6)
    p.path("M-62 -122H62L68 0H-68Z", ("l", -62, -122, 68, 0, light, middle, dark), line, 6)
    p.path("M36 -122H62L68 0H46Z", line, op=.22)
    p.path(star(-6, -56, 27, radius=5), GOLD[1], GOLD[3], 4)


def street_place(p):
    sky(p, "#12102e", "#2a2460", "#54408c")
    stars(p, 12, 22, 200)
    for x, w, h, tone, neon in ((56, 150, 190, "#2c2858", "pink"), (206, 120, 150, "#383268", "teal"), (538, 126, 160, "#383268", "yellow"), (664, 150, 200, "#2c2858", "teal")):
        p.rect(x, COUNTER - h, w, h, 0, ("v", COUNTER - h, COUNTER, tone, "#1c1840"), "#0e0c24", 5)
        glow(p, x + w / 2, COUNTER - 60, 90, RAMP[neon][1], .35)
        p.rect(x + 16, COUNTER - 86, w - 32, 86, 5, ("v", COUNTER - 86, COUNTER, "#fff3b0", "#ffc85a"), "#0e0c24", 5)
        p.rect(x + 14, COUNTER - 122, w - 28, 26, 10, None, RAMP[neon][1], 6)
        for i in range(2):
            for j in range(int((h - 126) / 34)):
                p.rect(x + 24 + i * (w - 78), COUNTER - h + 12 + j * 32, 28, 20, 3, "#ffe680" if (i + j) % 2 else "#5a5090")
    p.stroke("M50 104Q240 168 432 112T814 104", "#0e0c24", 5)
    for i, x in enumerate(range(90, 800, 62)):
        y = 118 + 26 * math.sin(math.pi * ((x - 50) % 382) / 382)
        tone = RAMP[("yellow", "pink", "teal")[i % 3]]
        glow(p, x, y, 26, tone[0], .8)
        p.circle(x, y, 9, tone[0], "#0e0c24", 3)


def street_goods(p):
    for x, s, ramp in ((232, 1, "pink"), (632, 1, "teal"), (146, .74, "violet"), (722, .74, "blue")):
        with p.at(x, COUNTER + 2, s):
            shopping_bag(p, ramp)
    glow(p, 432, COUNTER - 96, 170, "#ffe98a", .5)
    with p.at(432, COUNTER - 88, 1.12, 6):
        price_tag(p)


def notice():
    """What stands on the card that tells of it."""
    p = Pic(BUNDLE, "BlackFridayBags", 560, 340)
    p.oval(280, 316, 230, 20, INK, op=.25)
    for x, s, ramp in ((110, 1.16, "pink"), (450, 1.16, "teal")):
        with p.at(x, 316, s):
            shopping_bag(p, ramp)
    with p.at(280, 176, 1.5, 6):
        price_tag(p)
    for x, y, r in ((176, 60, 16), (394, 70, 20), (40, 120, 12), (520, 110, 12)):
        sparkle(p, x, y, r, GOLD[0])
    return p


# ----- the emblems

def emblem(name, draw, x, y, s, turn=0, *args):
    p = Pic(BUNDLE, name + "Emblem", 160, 160)
    with p.at(x, y, s, turn):
        draw(p, *args)
    p.outline(0, 4)
    return p


def pictures():
    yield stall("NewYear", ("blue", "blue"), new_year_place, new_year_goods)
    yield stall("SpringFes", ("red", "crimson"), spring_place, spring_goods)
    yield stall("OnePlusOne", ("teal", "wood"), bazaar_place, bazaar_goods)
    yield stall("STpartrick", ("green", "green"), patrick_place, patrick_goods)
    yield stall("EggHunt", ("pink", "teal"), hunt_place, hunt_goods)
    yield stall("OceanSeason", ("blue", "teal"), ocean_place, ocean_goods)
    yield stall("Anniversary3rd", ("orange", "pink"), third_place, third_goods)
    yield stall("Anniversary4th", ("violet", "violet"), fourth_place, fourth_goods)
    yield stall("PresentShop", ("orange", "wood"), post_place, post_goods)
    yield stall("ThanksGiving", ("crimson", "orange"), harvest_place, harvest_goods)
    yield stall("BlackFriday", ("dark", "dark"), street_place, street_goods)
    yield notice()
    yield emblem("NewYear", rocket, 48, 158, .8, 24, "red")
    yield emblem("SpringFes", lantern, 0, 0, 1, 0, 80, 74, .78, "red", False)
    yield emblem("OnePlusOne", lamp, 80, 150, .78, 0, False)
    yield emblem("STpartrick", clover_hat, 84, 126, .66, -8)
    yield emblem("EggHunt", bunny, 80, 144, .66)
    yield emblem("OceanSeason", pearl_shell, 80, 146, .62)
    yield emblem("Anniversary3rd", cake, 80, 146, .49, 0, False)
    yield emblem("Anniversary4th", small_cake, 80, 148, .76, 0, "pink", False)
    yield emblem("PresentShop", bow, 0, 0, 1, 0, 80, 66, .54, RAMP["red"])
    yield emblem("ThanksGiving", pumpkin, 80, 142, .92)
    yield emblem("BlackFriday", price_tag, 80, 80, .74, 14)
