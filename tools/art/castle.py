"""The castles: the place before their gate, floors and tops of both towers, the four who live there, and the signs
around a fight."""
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, curve, poly, star
from ui_kit import cloud, sparkle

BUNDLE = "bundles/castlebattle"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
WALL = ("#eceaf6", "#b9b6d2", "#8a86ae", "#484470")
DEEP = ("#8d89b4", "#5d5988", "#3d3966", "#25224a")
RED, GOLD, WOOD = RAMP["red"], RAMP["yellow"], RAMP["wood"]
HIGH = 216  # of a floor


def bricks(p, x, y, w, h, colour, op=.5):
    """Here and there a joint, not a grid."""
    for i, (u, v) in enumerate(((.06, .2), (.3, .78), (.52, .14), (.74, .7), (.88, .3), (.16, .55), (.62, .46))):
        left, top = x + u * w, y + v * h
        p.stroke(f"M{left:.0f} {top:.0f}h{26 + 8 * (i % 3)}M{left + 12:.0f} {top:.0f}v14", colour, 4, op)


def battlements(p, left, right, y, high, tone):
    teeth = max(3, round((right - left) / 74))
    step = (right - left) / (2 * teeth - 1)
    d = f"M{left} {y}V{y - high}"
    for i in range(teeth):
        d += f"h{step:.1f}" + (f"v{high * .55:.1f}h{step:.1f}v{-high * .55:.1f}" if i < teeth - 1 else "")
    p.path(d + f"V{y}Z", ("v", y - high, y, *tone[:3]), tone[3], 6)


def flag(p, x, y, cloth, flip=False, size=.88):
    with p.at(x, y, size, 0, flip):
        p.stroke("M0 0V-122", WOOD[3], 14)
        p.stroke("M0 0V-122", WOOD[1], 7)
        p.path("M6 -118Q44 -134 70 -116T124 -112L102 -88L124 -62Q94 -50 66 -64T6 -64Z", ("v", -130, -54, *cloth[:3]), cloth[3], 5)
        p.circle(0, -126, 9, GOLD[1], GOLD[3], 4)


def torch(p, x, y):
    p.circle(x, y - 26, 46, ("r", x, y - 26, 46, (0, "#ffe27a", .7), (1, "#ffe27a", 0)))
    p.path(f"M{x - 9} {y - 8}h18l-5 36h-8Z", WOOD[1], WOOD[3], 4)
    p.path(f"M{x} {y - 56}Q{x + 22} {y - 26} {x + 10} {y - 10}H{x - 10}Q{x - 22} {y - 28} {x} {y - 56}Z", ("v", y - 56, y - 8, "#fff59a", "#ff9124"), "#b8430e", 4)


def room(name, w, tone, banner):
    """A floor that is open to the front, so that one sees who is in it."""
    p = Pic(BUNDLE, name, w, HIGH)
    p.rect(4, 2, w - 8, HIGH - 4, 8, ("h", 0, w, *tone[:3]), tone[3], 6)
    p.rect(26, 22, w - 52, HIGH - 58, 22, ("v", 20, HIGH - 36, *DEEP[2:0:-1], DEEP[0]), tone[3], 5)
    bricks(p, 40, 30, w - 90, HIGH - 90, DEEP[0], .45)
    torch(p, w * .5, 96)
    for x in (w * .5 - 92, w * .5 + 92) if w > 400 else ():
        p.path(f"M{x - 20:.0f} 26h40v54l-20 -15l-20 15Z", ("v", 26, 80, *banner[:2]), banner[3], 4)
    p.rect(12, HIGH - 38, w - 24, 30, 8, ("v", HIGH - 38, HIGH - 8, *tone[:2]), tone[3], 5)
    p.stroke(f"M30 {HIGH - 28}H{w - 90}", "#ffffff", 5, .6)
    return p


def roof(name, w, tone, cloth):
    """The tower's top; its lower edge lies on the topmost floor."""
    p = Pic(BUNDLE, name, w, HIGH)
    flag(p, w * .5, 118, cloth)
    battlements(p, 8, w - 8, HIGH - 34, 72, tone)
    p.rect(2, HIGH - 42, w - 4, 40, 10, ("v", HIGH - 42, HIGH - 2, *tone[:3]), tone[3], 6)
    p.stroke(f"M26 {HIGH - 30}H{w - 120}", "#ffffff", 5, .6)
    return p


def keep(p, x, foot, width, high, tone, has_roof=True):
    """A round tower, far away."""
    half, top = width / 2, foot - high
    p.rect(x - half, top, width, high, 4, ("h", x - half, x + half, *tone[:3]), tone[3], 4)
    for i in range(int(high // 130)):
        y = top + 70 + 130 * i
        p.path(f"M{x - 12} {y + 52}V{y + 12}Q{x - 12} {y} {x} {y}T{x + 12} {y + 12}V{y + 52}Z", tone[3], op=.7)
    battlements(p, x - half - 12, x + half + 12, top + 12, 48, tone)
    if not has_roof:
        return
    tip = top - width * 1.05 - 30
    p.path(f"M{x - half * .86:.0f} {top - 30}Q{x - half * .3:.0f} {top - width * .45:.0f} {x} {tip:.0f}Q{x + half * .3:.0f} {top - width * .45:.0f} {x + half * .86:.0f} {top - 30}Z",
           ("h", x - half, x + half, "#efc9cf", "#d3a0b2", "#ad7d98"), "#94688a", 4)


def place():
    """Hills with the castle's wall far behind, and the yard in front."""
    p = Pic(BUNDLE, "Yard", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 1300, "#8fa8d8", "#c9d4ee", "#fbe6dc"))
    p.circle(MIDDLE - 250, 560, 300, ("r", MIDDLE - 250, 560, 300, (0, "#fff6d8", .9), (1, "#fff6d8", 0)))
    for x, y, s in ((190, 300, 1.4), (1240, 240, 1.6), (640, 430, 1), (1010, 620, 1.2), (330, 700, .9)):
        cloud(p, x, y, s, op=.8)
    far = ("#dcd8ea", "#bfb9d8", "#a39cc4", "#8f88b4")
    p.path("M0 1180Q190 1010 400 1120T820 1090T1190 1110T1560 1030V1400H0Z", "#b7bfdc")
    for x, high in ((300, 300), (560, 380), (1000, 360), (1270, 280)):
        p.rect(x - 54, 1250 - high, 108, high, 4, ("v", 1250 - high, 1250, *far[:3]), far[3], 4)
        battlements(p, x - 66, x + 66, 1262 - high, 56, far)
    keep(p, 760, 1250, 150, 420, far)
    keep(p, 440, 1250, 250, 520, far, False)
    keep(p, 470, 790, 140, 170, far)
    p.rect(250, 1150, 1070, 110, 0, ("v", 1150, 1260, *far[:3]), far[3], 4)
    battlements(p, 244, 1326, 1160, 48, far)
    p.path("M0 1270Q400 1190 780 1240T1560 1230V1480H0Z", ("v", 1190, 1480, "#a7c48a", "#7fa56c"))
    p.path("M0 1430Q500 1380 1560 1420V1920H0Z", ("v", 1390, 1920, "#e0d4c4", "#b9a898", "#86766e"))
    p.stroke("M120 1520h150M420 1580h110M700 1500h120M960 1600h160M1260 1530h130M250 1680h180M620 1720h140M1100 1740h190M90 1800h130M840 1820h150", "#7a6a64", 7, .35)
    for x, y, s in ((80, 1440, 1.3), (1480, 1436, 1.4), (60, 1560, .9), (1510, 1580, 1)):
        put(p, n.bush, x, y, s)
    return p


def mound():
    """Under a tower."""
    p = Pic(BUNDLE, "Base", 680, 110)
    p.oval(350, 76, 320, 32, INK, op=.22)
    p.path("M26 78Q40 14 130 18H560Q650 16 656 78Q340 112 26 78Z", ("v", 14, 100, *WALL[:3]), WALL[3], 6)
    bricks(p, 80, 22, 500, 60, WALL[2], .8)
    return p


# ----- those who live there. They look to the left; the middle of the picture is their belt.

def look(p, x, y, r, iris, brow=0):
    """Two large eyes; a brow above 0 makes them fierce."""
    for side in (-1, 1):
        p.oval(x + side * r * 1.15, y, r, r * 1.18, "#ffffff", INK, 4)
        p.oval(x + side * r * 1.15 - r * .24, y + 2, r * .56, r * .74, iris)
        p.oval(x + side * r * 1.15 - r * .3, y + 3, r * .3, r * .46, INK)
        p.circle(x + side * r * 1.15 - r * .06, y - r * .34, r * .2, "#ffffff")
        if brow:
            p.stroke(f"M{x + side * r * 2.1:.0f} {y - r * (1.3 + .2 * brow):.0f}L{x + side * r * .35:.0f} {y - r * (1.3 - .5 * brow):.0f}", INK, 8)


def shut(p, x, y, r):
    for side in (-1, 1):
        at = x + side * r * 1.15
        p.stroke(f"M{at - r * .7:.0f} {y - 4:.0f}L{at + r * .7:.0f} {y + 8:.0f}M{at + r * .7:.0f} {y - 4:.0f}L{at - r * .7:.0f} {y + 8:.0f}", INK, 7)


def mushroom(p):
    p.oval(-34, 88, 28, 15, "#c98a5c", INK, 5)
    p.oval(30, 88, 28, 15, "#c98a5c", INK, 5)
    p.path(curve([(-50, 0), (46, 0), (60, 56), (34, 90), (-38, 90), (-64, 56)]), ("v", 0, 92, "#fff3df", "#e8c49a"), INK, 6)
    p.path("M-100 8Q-112 -92 0 -100Q112 -92 96 8Q0 40 -100 8Z", ("l", -70, -90, 70, 30, "#d79bff", "#9a52de", "#5c2899"), INK, 7)
    for x, y, rx, ry in ((-52, -44, 20, 16), (14, -70, 22, 15), (58, -24, 17, 19), (-14, -18, 12, 9)):
        p.oval(x, y, rx, ry, "#fbe9ff")
    p.stroke("M-72 -50Q-52 -82 -14 -86", "#ffffff", 8, .7)
    p.stroke("M-24 72Q-8 62 10 72", INK, 5)


def beetle(p):
    for x in (-44, 40):
        p.oval(x, 88, 30, 14, "#1f5a2c", INK, 5)
    p.path(curve([(0, -78), (84, -30), (88, 44), (40, 92), (-44, 92), (-84, 40), (-78, -34)]), ("l", -60, -70, 70, 90, "#c8f270", "#4fb53c", "#17602e"), INK, 7)
    p.path("M10 -76Q40 10 14 92", None, INK, 5)
    for x, y in ((48, -14), (60, 32), (36, 64)):
        p.circle(x, y, 11, "#1f7a36")
    p.path("M-88 6Q-84 -76 -10 -80Q30 -70 28 -8Q-26 26 -88 6Z", ("v", -80, 14, *WALL[:3]), INK, 6)
    p.stroke("M-68 -26Q-56 -56 -26 -62", "#ffffff", 7, .8)
    p.path("M-34 -74Q-56 -112 -20 -128Q-26 -104 -8 -78Z", GOLD[1], INK, 5)
    p.stroke("M-50 62Q-34 50 -14 60", INK, 6)


def golem(p):
    stone = ("l", -80, -90, 80, 90, "#d4dcf2", "#8f9bc4", "#525d8c")
    for x in (-46, 44):
        p.path(poly([(x - 34, 58), (x + 34, 58), (x + 38, 98), (x - 38, 98)], 14), "#6d78a6", INK, 6)
    p.path(poly([(-92, -18), (-60, -92), (46, -100), (96, -30), (88, 58), (30, 82), (-52, 80), (-94, 46)], 24), stone, INK, 7)
    p.path("M-62 -82Q-20 -118 44 -94Q20 -74 4 -82Q-24 -66 -62 -82Z", "#62c43c", "#17602e", 5)
    p.stroke("M52 -58l18 26l-14 20M-70 18l20 14M20 62l16 -18l-10 -14", "#4a5484", 6, .8)
    p.stroke("M-66 -34L-48 -66", "#ffffff", 9, .6)
    p.stroke("M-40 44H18", INK, 8)
    p.path("M-26 44v12h12v-12ZM-2 44v12h12v-12Z", "#ffffff", INK, 3)


def dragon(p):
    p.path("M40 60Q130 70 128 6Q126 -16 106 -12Q112 30 62 30Z", ("v", -10, 70, "#ff8f78", "#b91c3c"), INK, 6)
    p.path("M44 -20Q86 -100 124 -76Q114 -50 122 -26Q96 -32 84 -6Z", ("v", -96, 0, "#ffcf73", "#dc5a0c"), INK, 6)
    for x in (-40, 42):
        p.oval(x, 90, 34, 15, "#b91c3c", INK, 6)
    p.path(curve([(-10, -6), (56, 10), (74, 62), (36, 94), (-40, 94), (-70, 56), (-56, 8)]), ("v", 0, 96, "#ff7a66", "#c9203a"), INK, 7)
    p.oval(-12, 58, 40, 34, ("v", 26, 92, "#fff0cd", "#f1c27a"))
    p.path("M-102 -12Q-108 -94 -12 -98Q84 -96 78 -18Q66 22 -14 22Q-94 22 -102 -12Z", ("l", -70, -92, 50, 20, "#ff9a86", "#f2443f", "#a4173a"), INK, 7)
    for x in (-62, 44):
        p.path(f"M{x - 14} -86Q{x - 8} -126 {x + 18} -134Q{x + 10} -108 {x + 20} -82Z", "#fff0cd", INK, 5)
    p.path("M-34 -92L-40 -140L-16 -118L2 -146L16 -118L40 -138L32 -92Q0 -82 -34 -92Z", ("v", -146, -88, *GOLD[:3]), INK, 5)
    p.circle(0, -104, 8, "#33aaf3", INK, 3)
    p.stroke("M-80 -48Q-70 -76 -42 -82", "#ffffff", 8, .65)
    p.path("M-70 2Q-30 20 18 2Q0 16 -26 16T-70 2Z", INK)
    for x in (-56, -2):
        p.path(f"M{x} 6l8 14l8 -13Z", "#ffffff", INK, 3)


def spear(p):
    p.stroke("M0 -88V84", INK, 16)
    p.stroke("M0 -88V84", WOOD[1], 8)
    p.path("M0 -132L22 -88Q0 -76 -22 -88Z", ("h", -20, 20, *WALL[:3]), INK, 5)
    p.circle(0, 8, 17, "#fff3df", INK, 5)


def mace(p):
    p.stroke("M0 -60V70", INK, 18)
    p.stroke("M0 -60V70", WOOD[1], 9)
    p.path(star(0, -80, 46, 30, 9, 4), DEEP[1], INK, 6)
    p.circle(-10, -90, 10, "#ffffff", op=.5)
    p.circle(0, 10, 19, "#4fb53c", INK, 5)


def fist(p):
    p.path(poly([(-34, -50), (30, -54), (42, 0), (26, 46), (-30, 46), (-44, 0)], 16), ("l", -34, -50, 30, 46, "#d4dcf2", "#6d78a6"), INK, 6)
    p.stroke("M-26 8H22M-22 26H18", "#4a5484", 6)


def trident(p):
    p.stroke("M0 -70V92", INK, 17)
    p.stroke("M0 -70V92", GOLD[2], 9)
    p.path("M-40 -124Q-44 -64 0 -62Q44 -64 40 -124L24 -92Q20 -82 9 -82V-136L0 -150L-9 -136V-82Q-20 -82 -24 -92Z", ("v", -150, -62, *GOLD[:3]), INK, 5)
    p.circle(0, 10, 19, "#f2443f", INK, 5)


ENEMIES = ((mushroom, spear, (-14, 38, 15, "#7a3fc0", 0)), (beetle, mace, (-34, -12, 17, "#b8430e", .5)),
           (golem, fist, (-18, -8, 18, "#12a0b0", .8)), (dragon, trident, (-20, -36, 20, "#f0930f", 1)))


def part(name, w, h, draw, *args):
    p = Pic(BUNDLE, name, w, h)
    with p.at(w / 2, h / 2):
        draw(p, *args)
    return p


# ----- signs

def helmet(p):
    """The icon: a knight's helmet with a red plume."""
    p.path("M2 -46Q6 -88 52 -78Q78 -66 66 -28Q54 -44 40 -38Q46 -22 34 -10Z", ("l", 0, -80, 60, -10, *RED[:3]), INK, 7)
    p.path("M-54 52V-4Q-52 -56 0 -58Q52 -56 54 -4V52Q30 68 0 68T-54 52Z", ("l", -44, -50, 50, 60, *WALL[:3]), INK, 7)
    p.path("M-54 -6H54V18H10V62H-10V18H-54Z", ("v", -6, 62, *GOLD[:3]), INK, 5)
    p.path("M-40 1H-12V11H-40ZM12 1H40V11H12Z", INK)
    for x in (-30, -22, 22, 30):
        p.stroke(f"M{x} 32V48", INK, 5)
    p.stroke("M-36 -18Q-34 -40 -12 -46", "#ffffff", 8, .8)


def icon():
    p = Pic(BUNDLE, "Helmet", 160, 160)
    with p.at(74, 88, .96):
        helmet(p)
    return p


def map_icon():
    p = Pic(BUNDLE, "MapHelmet", 160, 176)
    p.path("M80 170L54 128H106Z", GOLD[1], GOLD[3], 6)
    p.circle(80, 76, 66, ("v", 10, 142, "#fff59a", "#ffcf2e", "#f0930f"), GOLD[3], 7)
    p.circle(80, 76, 53, ("v", 22, 130, *DEEP[:3]), DEEP[3], 4)
    with p.at(78, 82, .68):
        helmet(p)
    return p


def frame(name, colour, width, glow):
    p = Pic(BUNDLE, name, 600, 216)
    p.rect(12, 10, 576, 196, 26, colour + glow, colour, width)
    return p


def gate(name, is_won=False, is_lost=False):
    """The hero's way in, for the panels' heads."""
    p = Pic(BUNDLE, name, 648, 336)
    sky = ("#ffd9a0", "#ff9f8a", "#a86cc0") if is_lost else ("#9fd4ff", "#d8eeff", "#fff3da")
    p.circle(324, 190, 190, ("r", 324, 190, 190, (0, sky[2], .95), (.7, sky[1], .6), (1, sky[0], 0)))
    for x, y, s in ((126, 178, .8), (524, 170, .8)):
        cloud(p, x, y, s, op=.9)
    tone = WALL
    for x, high in ((150, 214), (498, 214)):
        p.rect(x - 58, 326 - high, 116, high, 8, ("h", x - 58, x + 58, *tone[:3]), tone[3], 7)
        battlements(p, x - 70, x + 70, 336 - high, 52, tone)
        p.path(f"M{x - 18} 262V222A18 18 0 0 1 {x + 18} 222V262Z", "#ffe680", tone[3], 5)
        flag(p, x, 342 - high - 50, GOLD if is_won else RED, x > 324, .56)
    p.rect(200, 170, 248, 156, 0, ("h", 200, 448, *tone[:3]), tone[3], 7)
    battlements(p, 194, 454, 176, 46, tone)
    bricks(p, 210, 182, 220, 120, tone[2], .8)
    p.path("M250 328V262A74 74 0 0 1 398 262V328Z", GOLD[1], GOLD[3], 6)
    inside = ("v", 200, 330, "#fff8d0", "#ffd24a") if is_won else ("v", 200, 330, *DEEP[2:0:-1])
    p.path("M264 328V264A60 60 0 0 1 384 264V328Z", inside, GOLD[3], 5)
    if is_won:
        for x, y, r in ((324, 262, 26), (296, 300, 14), (356, 294, 16)):
            sparkle(p, x, y, r, "#ffffff")
    else:
        p.stroke("M284 214V328M312 206V328M336 206V328M364 214V328M266 258H382M264 292H384", DEEP[3], 9)
    p.oval(324, 328, 250, 10, INK, op=.2)
    return p


def pictures():
    yield place()
    yield mound()
    yield room("Floor", 600, WALL, RED)
    yield room("OwnFloor", 330, ("#dff0ff", "#9cc4ee", "#6a93c8", "#2c4a7c"), RAMP["blue"])
    yield roof("Roof", 620, WALL, RED)
    yield roof("OwnRoof", 350, ("#dff0ff", "#9cc4ee", "#6a93c8", "#2c4a7c"), RAMP["blue"])
    for i, (body, weapon, eyes) in enumerate(ENEMIES, 1):
        yield part(f"Body{i}", 280, 310, body)
        yield part(f"Arm{i}", 110, 310, weapon)
        yield part(f"Look{i}", 280, 310, look, *eyes)
        yield part(f"Shut{i}", 280, 310, shut, *eyes[:3])
    yield icon()
    yield map_icon()
    yield frame("Choice", "#ffe680", 10, "30")
    yield frame("Chosen", "#fff6c8", 16, "60")  # whether he can win there is for the player to see
    yield gate("Gate")
    yield gate("GateLost", is_lost=True)
    yield gate("GateWon", is_won=True)
