"""The trials of Heimdallr, Bragi and Freyja: three paths of five gems, over a rainbow, to a hall of song, through a
garden."""
import math

from lands import buildings as b
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, curve, mix, poly, ring, star
from ui_kit import cloud, sparkle

BUNDLE = "bundles/weekenddungeon"
WIDE, HIGH, MIDDLE = 1560, 2800, 780
BLUE, GOLD, GREEN, VIOLET, PINK, RED, WOOD, TEAL, ORANGE = (
    RAMP[name] for name in ("blue", "yellow", "green", "violet", "pink", "red", "wood", "teal", "orange"))
# The gems, from below, and the chest behind them: as in the template of the page.
GEMS = ((550, 2350), (1020, 2000), (560, 1650), (1010, 1300), (640, 950))
CHEST = (MIDDLE, 700)


def way(lower):
    """Points along the path, close together: it swings evenly from gem to gem."""
    corners, steps = [(lower, HIGH + 20), *GEMS, (MIDDLE, CHEST[1] - 90)], 16
    line = []
    for (x0, y0), (x1, y1) in zip(corners, corners[1:]):
        line += [(x0 + (x1 - x0) * (1 - math.cos(math.pi * i / steps)) / 2, y0 + (y1 - y0) * i / steps) for i in range(steps)]
    return line + corners[-1:]


def beside(line, away):
    """The same line, shifted to its right."""
    shifted = []
    for i, (x, y) in enumerate(line):
        (ax, ay), (bx, by) = line[max(i - 1, 0)], line[min(i + 1, len(line) - 1)]
        length = math.hypot(bx - ax, by - ay) or 1
        shifted.append((x - (by - ay) / length * away, y + (bx - ax) / length * away))
    return shifted


def drawn(line):
    return curve(line[::2] + line[-1:], False)


# ----- gems

SHAPES = (ring(0, 0, 60, 6), ring(0, 0, 60, 8, math.pi / 8), [(0, 62), (-56, -4), (-42, -46), (0, -56), (42, -46), (56, -4)])
TONES = (BLUE, GREEN, PINK)
DIM = ("#b9b6cc", "#8a87a6", "#615e80", "#3d3a58")


def gem(p, theme, is_lit=True):
    """Its middle at 0,0, 130 high."""
    light, mid, dark, line = TONES[theme] if is_lit else DIM
    outer = SHAPES[theme]
    inner = [(x * .56, y * .56 - 4) for x, y in outer]
    if is_lit:
        n.glow(p, 0, 0, 78, light, .8)
    p.path(poly(outer, 5), mid, INK, 8)
    for i in range(len(outer)):
        a, c = outer[i - 1], outer[i]
        x, y = (a[0] + c[0]) / 2, (a[1] + c[1]) / 2
        shade = (-x - 1.5 * y) / 100  # light from the upper left
        tone = mix(mid, "#ffffff" if shade > 0 else dark, min(.75, abs(shade)))
        p.path(poly([a, c, inner[i], inner[i - 1]]), tone)
    p.path(poly(inner, 4), ("l", -30, -34, 30, 34, light if is_lit else mix(light, mid, .4), mid), mix(mid, dark, .5), 3)
    p.path(poly(outer, 5), None, INK, 7)
    if is_lit:
        p.path(poly([(-24, -22), (-2, -30), (-20, 4)], 4), "#ffffff", op=.8)
        sparkle(p, 34, -36, 18)


def gem_icon(name, theme, is_lit):
    p = Pic(BUNDLE, f"{name}{theme + 1}", 160, 160)
    with p.at(80, 82):
        gem(p, theme, is_lit)
    return p


def socket():
    """What a gem lies in."""
    p = Pic(BUNDLE, "Socket", 240, 120)
    light, mid, dark, line = n.STONE
    p.oval(126, 70, 112, 46, INK, op=.25)
    p.path("M10 50V66A110 46 0 0 0 230 66V50Z", ("h", 10, 230, mid, dark), line, 6)
    p.oval(120, 50, 110, 44, ("v", 6, 94, light, mid), line, 6)
    p.oval(120, 52, 78, 28, ("v", 24, 80, dark, mid), dark, 4)
    for x, y in ((26, 56), (62, 84), (178, 84), (214, 56)):
        p.stroke(f"M{x} {y}l5 -10l6 9", "#2fe0d0", 5)
    p.oval(66, 22, 26, 6, "#ffffff", op=.8, turn=-12)
    return p


# ----- what the three are known by, each with its foot at 0,0

def horn(p):
    """Heimdallr's, which is heard in all worlds."""
    light, mid, dark, line = GOLD
    n.foot(p, 120)
    outline = "M-150 -66C-140 20 -40 46 46 2C96 -24 116 -70 128 -132L62 -150C60 -104 30 -70 -8 -62C-60 -52 -100 -66 -118 -96Z"
    p.path(outline, ("l", -60, -110, 20, 30, "#fffdf3", "#f6e2b8", "#c99a5c"), INK, 8)
    p.stroke("M-108 -62C-76 -28 -22 -24 30 -48C62 -64 84 -96 88 -122", "#ffffff", 9, .8)
    for d in ("M-76 -62L-62 6", "M6 -66L34 8"):
        p.stroke(d, INK, 36)
        p.stroke(d, dark, 24)
        p.stroke(d, mid, 18)
        p.stroke(d, light, 6)
    p.path("M-158 -72L-146 -52L-110 -86L-124 -106Q-150 -104 -158 -72Z", ("l", -150, -100, -120, -60, light, mid, dark), INK, 6)
    with p.at(95, -146, 1, 15):
        p.oval(0, 0, 52, 24, ("h", -50, 50, light, mid, dark), INK, 8)
        p.oval(0, -2, 34, 12, "#7a3c10")
    call = "M72 -186L60 -222M106 -192L116 -234M136 -174L166 -204"
    p.stroke(call, INK, 19)
    p.stroke(call, "#fff6c0", 9)


def harp(p):
    """Bragi's."""
    light, mid, dark, line = GOLD
    n.foot(p, 96)
    for i in range(8):
        x = -48 + 15 * i
        p.stroke(f"M{x} {-186 + 3 * i + (i - 4) ** 2 * .9:.0f}L{x + 3} {-40 - 14 * i}", "#fff9d8", 4)
    frame = "M-76 -6L84 -150M-76 -6C-98 -80 -86 -160 -66 -206M-66 -206C-30 -236 6 -172 44 -184C74 -192 92 -172 84 -150"
    for colour, width in ((INK, 42), (dark, 28), (mid, 22)):
        p.stroke(frame, colour, width)
    p.stroke("M-66 -22L74 -148M-88 -70C-92 -120 -82 -166 -68 -200M-56 -212C-26 -226 12 -178 44 -190", light, 7)
    p.path(star(-66, -212, 30, 15, 5, 3), RED[1], INK, 6)
    p.path("M-108 4L-90 -24H-44L-30 4Q-70 16 -108 4Z", ("v", -24, 8, *WOOD[:3]), INK, 7)
    for x, y in ((-54, -12), (10, -70), (62, -118)):
        p.circle(x, y, 7, TEAL[0], INK, 3)


def note(p, x, y, s, colour="#fff6c0"):
    with p.at(x, y, s, 8):
        p.stroke("M12 0V-58M12 -56Q36 -48 34 -22", INK, 17)
        p.oval(0, 0, 19, 15, INK)
        p.stroke("M12 0V-58M12 -56Q36 -48 34 -22", colour, 8)
        p.oval(0, 0, 14, 10, colour)


def cat(p):
    """One of the two that draw Freyja's wagon, with her necklace."""
    fur = ("#ffffff", "#dfe4f6", "#a9b2d6", INK)
    n.foot(p, 84)
    p.stroke("M58 -16C118 -10 128 -68 96 -92", INK, 38)
    p.stroke("M58 -16C118 -10 128 -68 96 -92", fur[1], 24)
    p.path("M-58 2C-72 -70 -44 -120 0 -122C44 -120 76 -66 64 2Q0 16 -58 2Z", ("l", -40, -100, 50, 6, *fur[:3]), INK, 7)
    p.path("M-26 4Q-34 -42 -18 -66M18 4Q28 -42 14 -66", None, fur[2], 5)
    for x in (-24, 22):
        p.oval(x, -2, 25, 14, fur[0], INK, 6)
    for side in (-1, 1):
        p.path(f"M{side * 62} -158L{side * 58} -236L{side * 12} -206Z", fur[1], INK, 7)
        p.path(f"M{side * 50} -176L{side * 50} -214L{side * 24} -198Z", PINK[0])
    p.oval(0, -160, 74, 60, ("r", -24, -188, 110, fur[0], fur[0], fur[1], fur[2]), INK, 7)
    for x in (-30, 30):
        p.oval(x, -162, 15, 18, "#7be08a", INK, 5)
        p.oval(x, -161, 5, 14, INK)
        p.circle(x - 5, -169, 5, "#ffffff")
    p.path("M-9 -142H9L0 -132Z", PINK[1], INK, 4)
    p.stroke("M0 -132Q-8 -120 -18 -126M0 -132Q8 -120 18 -126", INK, 5)
    p.stroke("M-44 -140L-84 -146M-44 -132L-82 -126M44 -140L84 -146M44 -132L82 -126", "#ffffff", 4)
    p.stroke("M-44 -108Q0 -74 44 -108", INK, 20)
    p.stroke("M-44 -108Q0 -74 44 -108", GOLD[1], 11)
    for x, y, r in ((-28, -96, 8), (28, -96, 8), (0, -84, 14)):
        p.circle(x, y, r, ("r", x - 3, y - 4, r * 1.4, "#ffe680", ORANGE[1], ORANGE[2]), INK, 4)


def emblem():
    """A gem in a standing stone."""
    p = Pic(BUNDLE, "Emblem", 160, 160)
    light, mid, dark, line = n.STONE
    p.path(poly([(28, 154), (34, 50), (78, 6), (122, 42), (134, 154)], 20), ("h", 28, 134, light, mid, dark), INK, 8)
    p.stroke("M48 140V108M48 120L62 110M48 132L62 122M112 140V108L98 120L112 130", "#128a8b", 6)
    with p.at(80, 78, .62):
        gem(p, 0)
    return p


# ----- the start of each trial

def hill(p, tone, top=232):
    p.path(f"M20 320Q60 {top - 6} 280 {top}T540 320Q280 352 20 320Z", ("v", top, 340, *tone[:3]), INK, 7)


def trial(theme):
    p = Pic(BUNDLE, f"Trial{theme + 1}", 560, 340)
    if theme == 0:
        for i, name in enumerate(("red", "orange", "yellow", "green", "blue", "violet")):
            r = 236 - 17 * i
            p.stroke(f"M{280 - r} 306A{r} {r * 1.12:.0f} 0 0 1 {280 + r} 306", mix(*RAMP[name][:2], .6), 18.5)
        for x, y, s in ((118, 306, 1), (444, 306, 1), (200, 318, .8), (370, 320, .9)):
            put(p, n.cloud, x, y, s, "#cfe2fb", INK)
        put(p, horn, 272, 236, 1.1)
    elif theme == 1:
        hill(p, GREEN)
        for x, flip in ((76, False), (484, True)):
            put(p, n.menhir, x, 276, .95, flip=flip)
        put(p, harp, 286, 262, 1.06)
        for x, y, s in ((140, 110, .9), (420, 84, 1), (462, 176, .75), (98, 176, .7)):
            note(p, x, y, s)
    else:
        hill(p, GREEN)
        for x, s in ((84, .86), (476, .86)):
            put(p, n.tree, x, 274, s, n.BLOSSOM)
        put(p, cat, 278, 278, 1.1)
        for x, y, s in ((160, 276, 1), (410, 276, 1)):
            put(p, n.flowers, x, y, s, "#fff0f8")
    return p


def back(theme):
    """A lost level: from the third gem to the first."""
    p = Pic(BUNDLE, f"Back{theme + 1}", 360, 240)
    for x, is_lit in ((70, False), (180, False), (290, False)):
        with p.at(x, 168, .72):
            gem(p, theme, is_lit)
    arrow = "M292 96C270 26 120 10 78 78"
    for colour, width in ((INK, 36), (RED[1], 20)):
        p.stroke(arrow, colour, width)
    p.path(poly([(50, 62), (112, 86), (60, 128)], 8), RED[1], INK, 8)
    p.stroke("M284 84C262 38 150 20 100 64", RED[0], 6)
    return p


# ----- the paths

def bifrost():
    """From the hills of men up the rainbow, to the gate of the gods."""
    p = Pic(BUNDLE, "Path1", WIDE, HIGH)
    p.rect(0, 0, WIDE, HIGH, 0, ("v", 0, HIGH, "#fff0b4", "#ffd9a8", "#c8c0f4", "#7fa8ee", "#5c86dc", "#4a74cc"))
    p.circle(MIDDLE, 470, 900, ("r", MIDDLE, 470, 900, "#fffbe0", "#fff0b4@0.4", "#ffe6b000@1"))
    for i in range(16):
        a = math.pi * 2 * i / 16 + .1
        p.path(poly([(MIDDLE, 470), (MIDDLE + 1300 * math.sin(a), 470 - 1300 * math.cos(a)), (MIDDLE + 1300 * math.sin(a + .15), 470 - 1300 * math.cos(a + .15))]), "#ffffff", op=.16)
    for x, y, s in ((260, 1040, 2.2), (1330, 860, 2.4), (1290, 1560, 2), (220, 1950, 2.4), (1380, 2230, 2.2), (820, 1490, 1.3), (760, 2200, 1.5)):
        cloud(p, x, y, s, "#ffffff", .42)
    # the gate
    for x, y, s in ((380, 700, 2.3), (1180, 700, 2.3)):
        cloud(p, x, y, s, "#fff6dc", .95)
    # islands in the sky
    for x, y, s, things in ((180, 1330, 1, "pp"), (1400, 1180, .95, "hp"), (1390, 1860, 1.15, "pm"), (150, 2240, 1.1, "mp")):
        island(p, x, y, s, things)
    # the land below
    p.path(f"M0 2600Q360 2480 {MIDDLE} 2580T{WIDE} 2540V{HIGH}H0Z", ("v", 2520, HIGH, "#9fe070", "#4fae58"), "#256a3c", 7)
    line = way(830)
    p.stroke(drawn(line), "#ffffff", 176, .35)
    p.stroke(drawn(line), "#5a4a9c", 148)
    names = ("red", "orange", "yellow", "green", "blue", "violet")
    for i, name in enumerate(names):
        p.stroke(drawn(beside(line, (i - 2.5) * 22.5)), mix(*RAMP[name][:2], .62), 24)
    p.stroke(drawn(beside(line, -54)), "#ffffff", 7, .6)
    put(p, b.castle, MIDDLE, 640, .94, GOLD, ("#fffef6", "#fff3d0", "#f0cf90", "#a8743a"))
    for x, y, s in ((930, 2730, 2), (690, 2780, 2), (500, 690, 1.5), (1060, 690, 1.5), (610, 740, 1.2), (950, 740, 1.2)):
        put(p, n.cloud, x, y, s, "#dfe6ff", "#8a92cc")
    for x, y, s in ((140, 2690, 1.5), (300, 2740, 1.2), (1280, 2680, 1.5), (1440, 2720, 1.7)):
        put(p, n.pine, x, y, s)
    for x, y, r in ((420, 1180, 22), (1180, 1500, 26), (340, 1700, 24), (1210, 2180, 24), (330, 2500, 22), (900, 860, 20), (820, 1800, 16)):
        sparkle(p, x, y, r)
    return p


def island(p, x, y, s, things):
    """One that floats, with two things on it."""
    with p.at(x, y, s):
        p.path("M-150 0C-130 60 -70 70 -46 128C-30 170 10 186 24 138C40 90 120 70 150 0Z", ("h", -150, 150, "#d8a878", "#a8744c", "#76503c"), "#4c3040", 7)
        p.stroke("M-84 40L-60 74M-10 60L6 112M60 40L48 70", "#4c3040", 6, .35)
        p.path("M-160 4C-150 -34 -60 -40 0 -38C70 -40 150 -32 160 4C130 30 100 10 70 26C40 40 20 14 -14 28C-50 40 -70 14 -100 24C-130 30 -150 20 -160 4Z", ("v", -40, 34, "#b8ee78", "#5cb850"), "#256a3c", 7)
    for i, kind in enumerate(things):
        thing = {"p": n.pine, "m": n.menhir, "h": b.cottage}[kind]
        put(p, thing, x + (-56 + 112 * i) * s, y - 12 * s, (.72 if kind == "h" else .84) * s)


def terraces(p, sky, light, dark, line, tops):
    """Hills one before the other, paler with the distance."""
    for i, y in enumerate(tops):
        lean, far = (46 if i % 2 else -46), .4 * (1 - i / (len(tops) - 1))
        tone = mix(light, sky, far), mix(dark, sky, far)
        p.path(f"M0 {y + lean}Q{MIDDLE // 2} {y - 130 - lean} {MIDDLE} {y - 30}T{WIDE} {y - lean}V{HIGH}H0Z", ("v", y - 110, y + 400, *tone), mix(tone[1], line, .6), 6)


def road(p, edge, face, gleam):
    line = way(760)
    for colour, width in ((edge, 132), (face, 110)):
        p.stroke(drawn(line), colour, width)
    p.stroke(drawn(beside(line, -24)), gleam, 34, .7)


def hall(p):
    """Where songs are sung: a long house with dragons on its gables."""
    n.foot(p, 250)
    p.path("M-210 0V-90H210V0Q0 16 -210 0Z", ("h", -210, 210, *WOOD[:3]), WOOD[3], 6)
    p.stroke("".join(f"M{x} -84V2" for x in range(-180, 200, 40)), WOOD[3], 5, .5)
    p.path("M-262 -74Q-210 -214 -190 -214Q0 -244 190 -214Q210 -214 262 -74Q0 -44 -262 -74Z", ("v", -230, -60, "#ffd27a", "#e08a34", "#a8521c"), "#5c2c10", 7)
    for y, half in ((-180, 206), (-144, 224), (-108, 242)):
        p.stroke(f"M{-half} {y}Q0 {y + 26} {half} {y}", "#7a3c14", 5, .45)
    for x in (-188, 188):
        for colour, width in (("#5c2c10", 24), (GOLD[1], 12)):
            p.stroke(f"M{x - 40} -176L{x + 26} -258M{x + 40} -176L{x - 26} -258", colour, width)
    b.arch(p, 0, 6, 46, 92, ("v", -90, 6, "#fff3a0", "#ffb93a"), "#5c2c10")
    for x in (-130, 130):
        b.arch(p, x, -18, 17, 44, "#ffe680", "#5c2c10")


def song():
    """Autumn woods with a golden road, up to the hall."""
    p = Pic(BUNDLE, "Path2", WIDE, HIGH)
    p.rect(0, 0, WIDE, 1100, 0, ("v", 0, 900, "#6fc4e8", "#c4ecd8", "#fff2c0"))
    p.circle(1180, 260, 300, ("r", 1180, 260, 300, (0, "#fffbe0", 1), (.3, "#fff3b0", .75), (1, "#fff3b0", 0)))
    for x, y, s in ((250, 300, 2), (900, 240, 1.3), (1380, 430, 1.6)):
        cloud(p, x, y, s, op=.9)
    for x, s in ((170, 1), (1400, .9), (420, .7)):
        put(p, n.mountain, x, 690, s, ("#dcecf0", "#a8c8d8", "#88aec4", "#6e92ac"))
    terraces(p, "#d8f0d0", "#c8e878", "#6cb84c", "#285c2c", (680, 930, 1240, 1580, 1930, 2280, 2620))
    road(p, "#8a5a2c", "#f4cf8a", "#ffecc0")
    put(p, hall, MIDDLE, 640, 1.3)
    autumn = (n.AMBER, n.LEAF, ("#ffd0a0", "#f07a3c", "#b83c1c", "#6a1c10"))
    for i, (x, y, s) in enumerate(((150, 880, 1.1), (330, 800, .85), (1310, 790, .85), (1440, 900, 1.15), (300, 1150, 1.2), (1400, 1240, 1.4), (140, 1420, 1.4),
                                   (1300, 1640, 1.5), (230, 1900, 1.7), (1430, 2020, 1.7), (170, 2330, 1.9), (1340, 2420, 1.9), (990, 2700, 1.6), (330, 2760, 1.8))):
        put(p, n.tree, x, y, s, autumn[i % 3])
    put(p, harp, 1170, 770, 1)
    for x, y, s, flip in ((880, 1010, 1, False), (740, 1350, 1.05, True), (880, 1720, 1.2, False), (720, 2070, 1.3, True)):
        put(p, n.menhir, x, y, s, flip=flip)
    for x, y, s in ((420, 1340, 1.1), (1190, 1100, 1), (800, 1690, 1.1), (1220, 1830, 1.3), (380, 2060, 1.3), (880, 2370, 1.4), (1130, 2270, 1.3)):
        put(p, n.flowers, x, y, s, "#fff3a8")
    for x, y, s in ((1330, 560, 1.5), (1250, 440, 1.2), (1400, 420, 1.1), (360, 520, 1.3), (450, 380, 1.1)):
        note(p, x, y, s)
    return p


def garden():
    """Meadows in blossom, with ponds and cats, up to Freyja's hall."""
    p = Pic(BUNDLE, "Path3", WIDE, HIGH)
    p.rect(0, 0, WIDE, 1100, 0, ("v", 0, 900, "#8f9cf4", "#e0b8f4", "#ffe2e8"))
    p.circle(MIDDLE, 420, 620, ("r", MIDDLE, 420, 620, "#fff8e6", "#ffe8f0@0.5", "#ffe0f000@1"))
    for x, y, s in ((240, 330, 2), (1330, 270, 2.1), (420, 520, 1.3), (1190, 530, 1.4)):
        cloud(p, x, y, s, "#fff4fa", .9)
    terraces(p, "#f4dcf0", "#bcec86", "#62bc6c", "#246048", (690, 940, 1250, 1590, 1940, 2290, 2630))
    for x, y, s in ((1270, 1480, 1), (260, 2080, 1.2), (1300, 2540, 1.2)):
        put(p, n.pond, x, y, s)
        for dx, dy in ((-70, 10), (70, -30)):
            put(p, n.lily, x + dx * s, y + dy * s, 1.3 * s)
    road(p, "#a8688c", "#ffdce8", "#ffffff")
    put(p, b.temple, MIDDLE, 640, 1.34, ("#fffef8", "#fbeef4", "#dcb8d4", "#8a5a88"), PINK)
    for x, y, s in ((140, 880, 1.2), (320, 790, .9), (1250, 790, .9), (1420, 870, 1.2), (260, 1190, 1.3), (1420, 1220, 1.4), (130, 1560, 1.5), (1430, 1790, 1.6),
                    (130, 1830, 1.5), (1420, 2180, 1.8), (160, 2500, 1.9), (370, 2740, 1.8)):
        put(p, n.tree, x, y, s, n.BLOSSOM if (x + y) % 3 else n.LILAC)
    for x, y, s, flip in ((480, 730, .74, False), (1080, 730, .74, True)):
        put(p, cat, x, y, s, flip=flip)
    tones = ("#ffffff", "#ffb8d8", "#fff0a0", "#d8c0ff")
    for i, (x, y, s) in enumerate(((430, 1340, 1.2), (870, 970, 1.1), (730, 1330, 1.2), (1190, 1130, 1), (860, 1710, 1.3), (1210, 1900, 1.3), (370, 1850, 1.2),
                                   (710, 2040, 1.4), (1180, 2290, 1.4), (860, 2400, 1.5), (1000, 2720, 1.6), (350, 2300, 1.3), (460, 2640, 1.3))):
        put(p, n.flowers, x, y, s, tones[i % 4])
    for x, y, s, turn, tone in ((960, 1600, 1, -20, VIOLET), (430, 1080, .9, 20, ORANGE), (1160, 1690, .9, 14, BLUE), (560, 2020, 1.1, -14, ORANGE), (990, 2300, 1.1, 24, VIOLET)):
        butterfly(p, x, y, s, turn, tone)
    return p


def butterfly(p, x, y, s, turn, tone):
    with p.at(x, y, s, turn):
        for side in (-1, 1):
            p.path(f"M0 0C{side * 14} -44 {side * 58} -46 {side * 46} -8Q{side * 30} 6 0 0Z", tone[0], INK, 5)
            p.path(f"M0 2C{side * 30} 6 {side * 42} 30 {side * 22} 38Q{side * 6} 30 0 2Z", tone[1], INK, 5)
        p.stroke("M0 -12V18M0 -12L-10 -30M0 -12L10 -30", INK, 6)


def pictures():
    yield bifrost()
    yield song()
    yield garden()
    for theme in range(3):
        yield gem_icon("Gem", theme, True)
        yield gem_icon("Dim", theme, False)
        yield trial(theme)
        yield back(theme)
    yield socket()
    yield emblem()
