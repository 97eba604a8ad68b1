"""The piñata: a donkey of paper frills on its rope, its yard, what falls out of it, and the bar with its pointer."""

from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, ring, star
from ui_kit import cloud, sparkle

BUNDLE = "bundles/pinata"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
PINK, GOLD, TEAL, VIOLET, ORANGE, WOOD = (RAMP[c] for c in ("pink", "yellow", "teal", "violet", "orange", "wood"))
PAPER = (PINK, GOLD, TEAL, VIOLET, ORANGE)
WALL = ("#ffe9c9", "#f7cf9c", "#e0a46c", "#9a5f38")


# ----- the donkey. Its middle is (0, 0), and it looks to the left.

def frills(p, x, y, rx, ry, rows, first=0, bend=2.6):
    """A round body of paper: each row hangs over the one below."""
    half = lambda at: rx * max(0, 1 - abs((at - y) / ry) ** bend) ** (1 / bend)
    high = 2 * ry / rows
    for row in reversed(range(rows)):
        top, low = y - ry + row * high, y - ry + (row + 1) * high
        a, b = max(half(top), half(top + high * .3)), max(half(low), half(low - high * .3))
        teeth = max(3, round(b / 14))
        d = f"M{x - a:.0f} {top + (high * .3 if row == 0 else 0):.0f}"
        d += f"Q{x:.0f} {top - high * .35 if row == 0 else top:.0f} {x + a:.0f} {top + (high * .3 if row == 0 else 0):.0f}L{x + b:.0f} {low:.0f}"
        step = 2 * b / teeth
        for i in range(teeth):
            right = x + b - i * step
            d += f"L{right - step / 2:.1f} {low + high * .34:.1f}L{right - step:.1f} {low:.1f}"
        light, middle, dark, _ = PAPER[(row + first) % len(PAPER)]
        p.path(d + "Z", ("l", x - rx, top, x + rx, low + 10, light, middle, dark), dark, 3)


def leg(p, x, y, size=1):
    with p.at(x, y, size):
        p.rect(-26, 66, 52, 24, 8, "#6a4a8a")
        frills(p, 0, 30, 32, 46, 3, 2, 6)


def ear(p, x, y, turn):
    with p.at(x, y, 1, turn):
        p.path("M-20 6Q-30 -56 0 -92Q30 -56 20 6Z", ("h", -24, 24, *PINK[:3]))
        p.path("M-8 0Q-13 -42 0 -66Q13 -42 8 0Z", GOLD[0])


def donkey(p, line=7):
    mark = p.mark()
    p.path("M182 -34Q232 -40 226 24L250 44L222 58L206 94L190 58L166 44L196 26Q200 -6 176 -8Z", ("v", -30, 94, *VIOLET[:3]))
    for x, y in ((-70, 74), (112, 74)):
        leg(p, x, y, .92)
    frills(p, 36, 10, 172, 106, 5)
    for x, y in ((-106, 88), (76, 92)):
        leg(p, x, y)
    frills(p, -112, -54, 60, 78, 4, 1, 4)
    ear(p, -96, -172, 16)
    ear(p, -158, -178, -14)
    frills(p, -142, -118, 92, 78, 4, 3)
    p.path("M-236 -118Q-242 -66 -196 -56Q-148 -52 -142 -92Q-144 -128 -190 -134Q-226 -136 -236 -118Z", ("v", -134, -54, "#fffdf3", "#fff0cd", "#f1d29a"))
    p.outline(mark, line)
    p.oval(-208, -102, 7, 9, INK)
    p.oval(-180, -100, 7, 9, INK)
    p.stroke("M-218 -76Q-192 -62 -164 -76", INK, 6)
    p.stroke("M-34 -62Q10 -88 80 -84", "#ffffff", 11, .55)
    p.stroke("M-176 -180Q-150 -190 -122 -184", "#ffffff", 8, .55)


def eyes(p, kind):
    for x, y in ((-188, -152), (-130, -150)):
        if kind == "open":
            p.oval(x, y, 22, 27, "#ffffff", INK, 5)
            p.oval(x - 4, y + 3, 13, 18, "#5a3a8a")
            p.oval(x - 5, y + 4, 8, 12, INK)
            p.circle(x - 1, y - 6, 6, "#ffffff")
        else:
            p.stroke(f"M{x - 16} {y - 14}L{x + 12} {y}L{x - 16} {y + 14}" if x < -160 else f"M{x + 16} {y - 14}L{x - 12} {y}L{x + 16} {y + 14}", INK, 9)


def hole(p, x, y, size, turn):
    """Torn paper, with the sweets behind it."""
    with p.at(x, y, size, turn):
        p.path("M-58 -8L-34 -40L-16 -26L8 -50L24 -26L56 -30L44 -2L60 22L24 20L8 46L-14 24L-44 34L-38 10Z", "#fff6dc", INK, 6)
        p.path("M-40 -6L-24 -24L-8 -14L8 -32L18 -14L38 -18L30 0L40 14L16 12L4 28L-10 14L-28 20L-24 4Z", "#4a2a5c")
        p.circle(-8, 2, 10, RAMP["red"][1])
        p.circle(12, -6, 9, GOLD[1])
        p.circle(10, 10, 7, TEAL[1])


def figure(name, draw, *args):
    p = Pic(BUNDLE, name, 580, 520, corner=(-290, -290))
    draw(p, *args)
    return p


def tears(p, how_many):
    for x, y, size, turn in ((40, 2, 1, 0), (-104, -30, .62, 40), (136, 46, .72, -30))[:how_many]:
        hole(p, x, y, size, turn)
    p.stroke("M92 -70l18 24l-12 20l16 22" + ("M-30 -66l-12 24l14 18" if how_many > 1 else ""), INK, 6)


def rope():
    p = Pic(BUNDLE, "Rope", 40, 1000)
    p.stroke("M20 0V1000", INK, 20)
    p.stroke("M20 0V1000", "#e8c48a", 11)
    p.stroke("".join(f"M15 {y}l10 12" for y in range(6, 990, 26)), "#a8743c", 5)
    return p


# ----- what falls out

def sweet(name, tone, kind):
    p = Pic(BUNDLE, name, 120, 120)
    with p.at(60, 60, .92, -24):
        mark = p.mark()
        p.path("M-26 0L-56 -24L-48 0L-56 24ZM26 0L56 -24L48 0L56 24Z", ("v", -24, 24, tone[0], tone[1]))
        p.circle(0, 0, 32, ("l", -24, -26, 24, 28, *tone[:3]))
        p.outline(mark, 5)
        if kind:
            p.stroke("M-10 -27Q4 0 -10 27M12 -26Q26 0 12 26", "#ffffff", 7, .85)
        else:
            p.path(star(0, 0, 17, 8, 5, 2), "#ffffff", op=.9)
        p.stroke("M-20 -12Q-14 -22 -4 -24", "#ffffff", 6, .9)
    return p


def scrap(name, tone):
    p = Pic(BUNDLE, name, 110, 80)
    p.path("M12 20L88 10L100 44L84 58L74 46L62 66L50 50L36 70L26 52L10 60Z", ("v", 8, 70, *tone[:3]), INK, 6)
    return p


def burst():
    p = Pic(BUNDLE, "Burst", 640, 640)
    p.circle(320, 320, 310, ("r", 320, 320, 310, (0, "#fffbe0", 1), (.5, "#ffe27a", .6), (1, "#ff79ae", 0)))
    p.path(star(320, 320, 300, 150, 12, 8), "#fff59a", op=.85)
    p.path(star(320, 320, 220, 110, 12, 8, .2), "#ffffff")
    return p


def blow(name, big):
    p = Pic(BUNDLE, name, 320, 320)
    p.path(star(160, 160, 146, 74, 9, 6), GOLD[1], ORANGE[3], 9)
    p.path(star(160, 160, 102, 54, 9, 5, .3), "#fffbe0")
    for x, y in ring(160, 160, 140, 7, .2) if big else ():
        p.path(star(x, y, 24, 10, 5, 2), PINK[1], PINK[3], 5)
    return p


# ----- the yard

def bunting(p, x0, x1, y, sag, first=0):
    """Cut paper on a string."""
    at = lambda t: (x0 + (x1 - x0) * t, y + sag * 4 * t * (1 - t))
    p.stroke(f"M{x0} {y}Q{(x0 + x1) / 2} {y + sag * 2} {x1} {y}", "#7a5a6a", 5)
    count = round((x1 - x0) / 112)
    for i in range(count):
        x, top = at((i + .5) / count)
        light, middle, dark, line = PAPER[(i + first) % len(PAPER)]
        with p.at(x, top, 1, (.5 - (i + .5) / count) * -14 * (1 if sag > 0 else -1)):
            p.path("M-46 0H46V74L31 92L15 76L0 94L-15 76L-31 92L-46 74Z", ("v", 0, 94, light, middle), dark, 4)
            p.path(star(0, 36, 19, 8, 8, 1), "#fffdf3", op=.85)
            for u in (-30, 30):
                p.circle(u, 16, 6, "#fffdf3", op=.8)
                p.path(f"M{u} 50l7 9l-7 9l-7 -9Z", "#fffdf3", op=.8)


def pot(p, tone):
    p.oval(4, 4, 62, 14, INK, op=.2)
    p.path("M-46 -66H46L34 4H-34Z", ("h", -46, 46, *tone[:3]), tone[3], 6)
    p.rect(-54, -84, 108, 26, 8, ("h", -54, 54, *tone[:3]), tone[3], 6)
    p.stroke("M-36 -34l12 -12l12 12l12 -12l12 12l12 -12l12 12", "#fffdf3", 5, .8)


def arch(p, x, w, high):
    """An opening to the garden."""
    p.path(f"M{x - w} 1180V{1180 - high}A{w} {w} 0 0 1 {x + w} {1180 - high}V1180Z", WALL[2], WALL[3], 8)
    w -= 26
    p.path(f"M{x - w} 1180V{1180 - high}A{w} {w} 0 0 1 {x + w} {1180 - high}V1180Z", ("v", 700, 1180, "#9fdcf0", "#dff2e0", "#a9d99a"), WALL[3], 5)
    p.path(f"M{x - w} 1180V1100Q{x - w * .4} 1050 {x} 1096T{x + w} 1080V1180Z", "#7fbf78")


def yard():
    p = Pic(BUNDLE, "Yard", WIDE, 1920)
    p.rect(0, 0, WIDE, 800, 0, ("v", 0, 620, "#7cc8ee", "#bfe6f4", "#ffeccf"))
    for x, y, s in ((220, 380, 1.1), (1290, 330, 1.2), (860, 430, .8)):
        cloud(p, x, y, s, op=.85)
    p.rect(0, 620, WIDE, 580, 0, ("v", 620, 1200, *WALL[:2]))
    p.path("M0 640V596Q26 566 52 596T104 596" + "T156 596T208 596T260 596T312 596T364 596T416 596T468 596T520 596T572 596T624 596T676 596T728 596T780 596"
           "T832 596T884 596T936 596T988 596T1040 596T1092 596T1144 596T1196 596T1248 596T1300 596T1352 596T1404 596T1456 596T1508 596T1560 596V640Z",
           ("v", 570, 640, "#f0946a", "#c8623e"), "#7b3420", 6)
    for x in (270, 1290):
        arch(p, x, 150, 230)
    p.rect(0, 1130, WIDE, 50, 0, ("v", 1130, 1180, "#8fd6cf", "#4fa8a8"), "#2c6a74", 5)
    for x in range(20, WIDE, 52):
        p.path(f"M{x} 1155l13 -15l13 15l-13 15Z", "#fffdf3", op=.8)
    p.rect(0, 1180, WIDE, 740, 0, ("v", 1180, 1920, "#eebf92", "#d99c70", "#b8764f"))
    for i, y in enumerate((1250, 1340, 1460, 1610, 1790)):
        p.stroke(f"M0 {y}H{WIDE}", "#9a5f3c", 5, .45)
    for i in range(-9, 10):
        p.stroke(f"M{MIDDLE + i * 92} 1180L{MIDDLE + i * 210} 1920", "#9a5f3c", 5, .4)
    p.oval(MIDDLE, 1330, 400, 70, "#7a4228", op=.16)
    for x, tone, s in ((470, TEAL, 1.1), (1090, PINK, 1.1), (60, ORANGE, 1.2), (1500, VIOLET, 1.2)):
        put(p, n.cactus if x in (60, 1500) else n.bush, x, 1170, s * .9)
        put(p, pot, x, 1240, s, tone)
    bunting(p, -60, 800, 250, 110, 0)
    bunting(p, 760, 1620, 250, 110, 2)
    bunting(p, 120, 1440, 440, 90, 1)
    return p


# ----- the bar: green in the middle, where a strike is critical

def bar():
    p = Pic(BUNDLE, "Bar", 880, 92)
    p.rect(4, 6, 872, 84, 42, INK, op=.3)
    p.rect(4, 2, 872, 82, 41, ("v", 2, 84, "#fff3cf", "#f0c060", "#b8741e"), "#5a2e10", 6)
    p.rect(22, 18, 836, 50, 25, ("h", 22, 858, "#f2443f", "#f2443f@0.14", "#ff9124@0.26", "#ffcf2e@0.4", "#ffcf2e@0.6", "#ff9124@0.74", "#f2443f@0.86", "#f2443f"), "#5a2e10", 4)
    p.rect(390, 18, 100, 50, 6, ("v", 18, 68, *RAMP["green"][:3]), RAMP["green"][3], 4)
    p.path(star(440, 43, 19, 9, 5, 2), "#ffffff")
    p.stroke("M48 29H372M508 29H820", "#ffffff", 6, .45)
    return p


def marker():
    """Slim, so that the bar is seen beside it."""
    p = Pic(BUNDLE, "Marker", 72, 132)
    p.path("M27 34H45V112Q36 124 27 112Z", ("h", 27, 45, "#ffffff", "#cfe6ff", "#7ca8dc"), INK, 6)
    p.circle(36, 24, 19, ("l", 20, 8, 52, 40, *PINK[:3]), INK, 6)
    p.circle(30, 18, 5, "#ffffff", op=.9)
    return p


def needle():
    """Turns around its foot, which is the middle of the picture."""
    p = Pic(BUNDLE, "Needle", 120, 300)
    p.path("M46 150L56 26Q60 12 64 26L74 150Z", ("h", 44, 76, *RAMP["red"][:3]), INK, 6)
    p.circle(60, 150, 36, ("l", 30, 120, 90, 180, *GOLD[:3]), INK, 7)
    p.circle(60, 150, 12, INK)
    return p


# ----- signs

def head(p):
    mark = p.mark()
    ear(p, -96, -172, 16)
    ear(p, -158, -178, -14)
    frills(p, -142, -118, 92, 78, 4, 3)
    p.path("M-236 -118Q-242 -66 -196 -56Q-148 -52 -142 -92Q-144 -128 -190 -134Q-226 -136 -236 -118Z", ("v", -134, -54, "#fffdf3", "#fff0cd", "#f1d29a"))
    p.outline(mark, 5)
    p.oval(-208, -102, 7, 9, INK)
    p.oval(-180, -100, 7, 9, INK)
    p.stroke("M-218 -76Q-192 -62 -164 -76", INK, 7)
    eyes(p, "open")


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    p.stroke("M84 0V50", INK, 12)
    p.stroke("M84 0V50", "#e8c48a", 6)
    with p.at(78, 94, .3):
        donkey(p, 5)
        eyes(p, "open")
    return p


def map_icon():
    p = Pic(BUNDLE, "MapPinata", 160, 176)
    p.path("M80 170L54 128H106Z", GOLD[1], GOLD[3], 6)
    p.circle(80, 76, 66, ("v", 10, 142, "#fff59a", "#ffcf2e", "#f0930f"), GOLD[3], 7)
    p.circle(80, 76, 53, ("v", 22, 130, *TEAL[:3]), TEAL[3], 4)
    with p.at(148, 136, .46):
        head(p)
    return p


def party():
    """For the notices: it hangs between the flags, and sweets lie below."""
    p = Pic(BUNDLE, "Party", 600, 412)
    bunting(p, 6, 300, 26, 34, 0)
    bunting(p, 300, 594, 26, 34, 3)
    p.stroke("M346 0V200", INK, 14)
    p.stroke("M346 0V200", "#e8c48a", 7)
    with p.at(316, 252, .6, -6):
        donkey(p)
        eyes(p, "open")
    for x, y, tone in ((90, 356, PINK), (152, 372, TEAL), (452, 374, GOLD), (524, 352, VIOLET), (236, 380, ORANGE)):
        with p.at(x, y, .62, x):
            mark = p.mark()
            p.path("M-26 0L-56 -24L-48 0L-56 24ZM26 0L56 -24L48 0L56 24Z", tone[1])
            p.circle(0, 0, 32, ("l", -24, -26, 24, 28, *tone[:3]))
            p.outline(mark, 7)
            p.stroke("M-20 -12Q-14 -22 -4 -24", "#ffffff", 8, .9)
    for x, y, r in ((80, 190, 18), (520, 210, 20), (470, 130, 12)):
        sparkle(p, x, y, r, "#ffffff")
    return p


def pictures():
    yield yard()
    yield rope()
    yield figure("Donkey", donkey)
    yield figure("EyesOpen", eyes, "open")
    yield figure("EyesShut", eyes, "shut")
    yield figure("TearSome", tears, 1)
    yield figure("TearMany", tears, 3)
    for name, tone, kind in (("Sweet1", PINK, 1), ("Sweet2", TEAL, 0), ("Sweet3", GOLD, 1)):
        yield sweet(name, tone, kind)
    for name, tone in (("Scrap1", PINK), ("Scrap2", GOLD), ("Scrap3", TEAL), ("Scrap4", VIOLET)):
        yield scrap(name, tone)
    yield burst()
    yield blow("Blow", False)
    yield blow("BigBlow", True)
    yield bar()
    yield marker()
    yield needle()
    yield emblem()
    yield map_icon()
    yield party()
