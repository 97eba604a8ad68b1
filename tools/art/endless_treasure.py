"""The endless treasure: a cave full of gold, out of which a winch pulls box after box on two chains."""
import random

from lands import nature as n
from lands.nature import glow, put
from pen import INK, RAMP, Pic, curve, poly, star
from ui_icons import coin, flat_coin, key
from ui_kit import sparkle

BUNDLE = "bundles/endlesstreasure"
WIDE, TALL, MIDDLE = 1560, 2340, 780
GOLD, BLUE, WOOD, GREY = RAMP["yellow"], RAMP["blue"], RAMP["wood"], RAMP["grey"]
ROW = 984, 416  # a box with its share of the chains, which go on in the rows above and below
CHAINS = 120, 864
ROCK = ("#6a74c8", "#47509e", "#2e3474", "#1a1d4a")


def links(p, x, y0, y1, step=52):
    """A chain that hangs down; every second link is seen from its edge."""
    y, flat = y0, True
    while y < y1:
        if flat:
            p.rect(x - 15, y - 8, 30, step + 16, 15, None, GOLD[3], 17)
            p.rect(x - 15, y - 8, 30, step + 16, 15, None, GOLD[1], 9)
        else:
            p.stroke(f"M{x} {y + 2}V{y + step - 2}", GOLD[3], 19)
            p.stroke(f"M{x} {y + 2}V{y + step - 2}", GOLD[2], 10)
        y, flat = y + step, not flat


def chain_pieces(p):
    """The link between two boxes: half in the upper row, half in the lower."""
    for x in CHAINS:
        for y in (-4, ROW[1] - 4):
            for end in (-38, 22):
                p.stroke(f"M{x} {y + end}v16", GOLD[3], 19)
                p.stroke(f"M{x} {y + end}v16", GOLD[2], 10)
            p.rect(x - 15, y - 20, 30, 40, 15, None, GOLD[3], 17)
            p.rect(x - 15, y - 20, 30, 40, 15, None, GOLD[1], 9)


def box(name, frame, inner, is_open):
    light, middle, dark, line = frame
    w, h = ROW
    p = Pic(BUNDLE, name, w, h)
    chain_pieces(p)
    p.rect(10, 34, w - 20, h - 58, 46, "#0c0e3070")
    p.rect(6, 24, w - 12, h - 56, 44, ("v", 24, h - 32, light, middle, dark), line, 7)
    p.rect(20, 32, w - 40, 10, 5, "#ffffff", op=.55)
    p.rect(34, 50, w - 68, h - 108, 28, ("v", 50, h - 58, *inner), line, 6)
    if is_open:
        centre = w / 2, 150
        rays = "".join(f"M{centre[0]} {centre[1]}L{x0} 56H{x1}Z" for x0, x1 in ((120, 240), (390, 460), (560, 640), (790, 900)))
        p.path(rays + f"M{centre[0]} {centre[1]}L42 150V220ZM{centre[0]} {centre[1]}L942 130V200Z", "#ffffff", op=.35)
        sparkle(p, 92, 118, 17, "#ffffff")
        sparkle(p, 898, 250, 22, "#ffffff")
        sparkle(p, 850, 92, 12, "#ffffff")
    else:
        p.rect(34, 50, w - 68, 22, 14, INK, op=.25)
    p.stroke(f"M58 {h - 72}H{w - 58}", "#ffffff", 4, .25)
    for x, turn in ((6, 1), (w - 6, -1)):  # corners of metal
        for y, down in ((24, 1), (h - 32, -1)):
            corner = [(x, y), (x + 96 * turn, y), (x + 78 * turn, y + 30 * down), (x + 30 * turn, y + 78 * down), (x, y + 96 * down)]
            p.path(poly(corner, 22), ("v", y - 40, y + 60, *GREY[:3]) if not is_open else ("v", y - 50, y + 60, *RAMP["orange"][:3]),
                   GREY[3] if not is_open else RAMP["orange"][3], 5)
            p.circle(x + 30 * turn, y + 29 * down, 8, "#ffffff", GREY[3] if not is_open else RAMP["orange"][3], 4)
    return p


def cave():
    p = Pic(BUNDLE, "Cave", WIDE, TALL)
    p.rect(0, 0, WIDE, TALL, 0, ("v", 0, TALL, "#3a2f86", "#4d4bb4", "#4a6ad0", "#ffb84a"))
    glow(p, MIDDLE, 300, 760, "#b8d8ff", .55)
    glow(p, MIDDLE, TALL, 1250, "#ffd65a", .9)
    for x0, x1, x2, op in ((620, 160, 420, .1), (760, 620, 900, .13), (900, 1100, 1400, .1)):
        p.path(f"M{x0} 0H{x0 + 130}L{x2} {TALL}H{x1}Z", "#fffbe0", op=op)
    draw = random.Random(4)
    for side in (0, 1):  # two layers of walls, the nearer one darker
        for depth, tone, reach in ((0, ("#5d63c4", "#474ca6"), 330), (1, ("#3c3f8e", "#2a2a68"), 210)):
            points = [(-60, -60)]
            for i in range(14):
                points.append((reach + draw.randint(-70, 70) + (60 if i in (0, 13) else 0), i * 190 - 40))
            points += [(-60, TALL + 60)]
            with p.at(WIDE if side else 0, 0, flip=bool(side)):
                p.path(poly(points, 46), ("h", 0, reach, tone[1], tone[0]), ROCK[3], 7)
                for x, y in points[2:-2:2]:
                    p.path(poly([(x - 130, y - 30), (x - 34, y - 8), (x - 70, y + 74)], 16), "#ffffff", op=.07)
    for x, w, h in ((250, 120, 300), (400, 80, 190), (1180, 96, 230), (1320, 130, 330), (1060, 56, 120), (520, 56, 130)):
        p.path(f"M{x - w / 2} -20Q{x - w * .3} {h * .5} {x} {h}Q{x + w * .3} {h * .5} {x + w / 2} -20Z", ("v", 0, h, "#3c3f8e", "#6a6fd0"), ROCK[3], 7)
    for x, y, s, tone in ((190, 900, 1.5, "blue"), (1400, 760, 1.3, "pink"), (1420, 1500, 1.7, "blue"), (150, 1640, 1.5, "teal")):
        glow(p, x, y - 60 * s, 190, RAMP[tone][0], .5)
        put(p, n.crystals, x, y, s, RAMP[tone])
    for _ in range(26):
        sparkle(p, draw.randint(330, 1230), draw.randint(260, 2100), draw.randint(5, 13), "#fff6cf", .8)
    p.crop()
    return p


def winch():
    """Stands before the chains, which go up behind its sign."""
    p = Pic(BUNDLE, "Winch", WIDE, 300, corner=(-240, 0))
    for x in (48 + CHAINS[0], 48 + CHAINS[1]):
        links(p, x, 110, 300, 50)
    p.rect(-260, 26, WIDE + 40, 74, 20, ("v", 26, 100, *WOOD[:3]), WOOD[3], 7)
    p.stroke("M-200 60H-40M20 50H330M420 46H760M820 52H1050M1110 62H1280M60 76H220M300 78H640M720 74H1000", WOOD[3], 4, .4)
    for x in (48 + CHAINS[0], 48 + CHAINS[1]):
        p.circle(x, 66, 66, "#0c0e3050")
        p.circle(x, 62, 64, ("r", x - 20, 40, 96, *GOLD[:3]), GOLD[3], 7)
        p.circle(x, 62, 44, GOLD[2], GOLD[3], 4)
        p.path(star(x, 62, 38, 18, radius=4), GOLD[0], GOLD[3], 4)
        p.circle(x, 62, 10, GOLD[3])
    for x in (330, 750):
        p.stroke(f"M{x} 92V140", GREY[3], 15)
        p.stroke(f"M{x} 92V140", GREY[1], 7)
    p.rect(236, 128, 608, 166, 30, "#0c0e3060")
    p.rect(236, 118, 608, 166, 30, ("v", 118, 284, *WOOD[:3]), WOOD[3], 7)
    p.rect(254, 134, 572, 132, 20, ("v", 134, 266, "#6b3a1c", "#8a5028"), WOOD[3], 4)
    for x in (258, 822):
        for y in (140, 262):
            p.circle(x, y, 9, GOLD[1], GOLD[3], 4)
    return p


def heap(p, x0, x1, top, seed):
    """Coins lie on a hill; the middle is the highest."""
    draw = random.Random(seed)
    half, centre = (x1 - x0) / 2, (x0 + x1) / 2
    height = lambda x: top + 150 * ((x - centre) / half) ** 2
    hill = [(x, height(x) + draw.randint(-9, 9)) for x in range(x0, x1 + 1, 60)]
    p.path(curve([(x0, 560), *hill, (x1, 560)], tension=.7), ("v", top, top + 330, "#ffe25a", "#f9b01f", "#d97608"), GOLD[3], 8)
    coins = sorted((height(x) + draw.randint(16, 250), x) for x in range(x0 + 30, x1 - 20, 24))
    for y, x in coins:
        flat_coin(p, x, y, draw.randint(27, 37)) if draw.random() < .7 else coin(p, x, y, draw.randint(24, 32))


def gem(p, x, y, s, ramp):
    light, middle, dark, line = RAMP[ramp]
    with p.at(x, y, s):
        p.path("M-44 -20L-22 -46H22L44 -20L0 42Z", ("v", -46, 42, light, middle, dark), line, 6)
        p.path("M-44 -20H44M-16 -20L0 42L16 -20L0 -44Z", None, line, 3, .5)
        p.path("M-34 -22L-18 -40H-2L-14 -22Z", "#ffffff", op=.7)


def hoard():
    """Before the lowest box, which comes out of it. A phone shows the middle."""
    p = Pic(BUNDLE, "Hoard", WIDE, 480)
    heap(p, -120, 700, 130, 3)
    heap(p, 860, 1680, 110, 5)
    heap(p, 200, 1360, 70, 8)
    for x, y, s, ramp in ((470, 190, 1, "red"), (1080, 170, 1.1, "blue"), (780, 120, .85, "green"), (300, 250, .9, "violet"), (1290, 262, .9, "pink")):
        gem(p, x, y, s, ramp)
    for x, y, r in ((380, 140, 22), (640, 96, 16), (930, 106, 24), (1210, 190, 20), (560, 260, 18)):
        sparkle(p, x, y, r)
    p.crop()
    return p


def emblem():
    """A key on a chain."""
    p = Pic(BUNDLE, "Emblem", 160, 160)
    with p.at(13, 24, .85):
        for x, y, turn in ((54, 2, 20), (70, 27, -62), (86, 38, 18)):
            with p.at(x, y, 1, turn):
                p.rect(-9, -15, 18, 30, 9, None, INK, 17)
                p.rect(-9, -15, 18, 30, 9, None, GREY[0], 8)
        start = p.mark()
        with p.at(8, 26, .85):
            key(p)
        p.outline(start, 6)
        sparkle(p, 36, 62, 13)
    return p


def pictures():
    yield cave()
    yield winch()
    yield hoard()
    yield box("BoxLocked", BLUE, ("#1d2f78", "#2f55a8"), False)
    yield box("BoxOpen", GOLD, ("#fff3b0", "#ffe07a", "#ffc648"), True)
    yield emblem()
