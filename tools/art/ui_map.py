"""The level map, the boot screen and the app's icon."""
import math
import random

from ui_heads import bear, cat, fox, frog, panda
from ui_icons import ball
from pen import INK, LETTERS, RAMP, Pic, arc, curve, mix, poly, pts, ring, star
from ui_widgets import golden_star

MAP = "Map"
BUNDLES = {"Meadow": "chapter1", "Forest": "chapter2", "Coast": "chapter3", "Snow": "chapter4"}
W, H = 1080, 1920

# Ten buttons a picture, 192 apart, the lowest 96 above the lower edge. The path enters and leaves in the middle, so that
# pictures can stand on one another in any order.
BENDS = ((300, 0), (-110, 205))


def path_x(y, bend):
    t = (H - y) / H
    a, b = BENDS[bend]
    return 540 + a * math.sin(2 * math.pi * t) + b * math.sin(4 * math.pi * t)


# --- what stands in the landscape; 0,0 is the foot

def foot(p, w, colour=INK, op=.22):
    p.oval(0, 0, w, w * .3, colour, op=op)


def round_tree(p, tone):
    light, mid, dark, line = tone
    foot(p, 56)
    p.path("M-12 2L-9 -60H9L12 2Q0 8 -12 2Z", ("h", -12, 12, "#b8783f", "#7a4522"))
    p.path(curve([(0, -176), (44, -160), (66, -118), (56, -72), (20, -52), (-22, -52), (-58, -74), (-64, -120), (-42, -160)]),
           ("r", -18, -140, 110, light, mid, dark), line, 4)
    for x, y, r in ((-24, -134, 20), (18, -146, 16), (28, -100, 19), (-22, -92, 14)):
        p.oval(x, y, r, r * .7, light, op=.5)


def fruit_tree(p, tone):
    round_tree(p, tone)
    fruits = ((-34, -112), (6, -122), (36, -96), (-8, -82), (24, -142))
    for r, colour, lift in ((9, RAMP["red"][3], 0), (7, RAMP["red"][1], 0), (2.4, "#ffd0c8", 3)):
        for x, y in fruits:
            p.circle(x - lift * .7, y - lift, r, colour)


def pine(p, tone, snow=False):
    light, mid, dark, line = tone
    foot(p, 52)
    p.path("M-11 2V-34H11V2Q0 8 -11 2Z", ("h", -11, 11, "#a86c3a", "#6b3c1e"))
    for y, w in ((-26, 62), (-74, 50), (-118, 36)):
        p.path(f"M0 {y - 74}L{w} {y}Q{w * .6:.0f} {y + 14} {w * .33:.0f} {y}Q0 {y + 16} {-w * .33:.0f} {y}Q{-w * .6:.0f} {y + 14} {-w} {y}Z", ("v", y - 74, y + 10, light, mid, dark), line, 3.5)
        if snow:
            hem = f"Q{w * .4:.0f} {y - 12} {w * .2:.0f} {y - 28}Q0 {y - 10} {-w * .24:.0f} {y - 28}Q{-w * .45:.0f} {y - 14} {-w * .66:.0f} {y - 25}"
            p.path(f"M0 {y - 74}L{w * .66:.0f} {y - 25}{hem}Z", ("v", y - 74, y - 14, "#ffffff", "#dceaff"))


def snow_pine(p, tone):
    pine(p, tone, True)


def palm(p, tone):
    light, mid, dark, line = tone
    foot(p, 50)
    p.path("M-12 4Q2 -70 26 -132L42 -128Q20 -66 14 4Q0 9 -12 4Z", ("h", -12, 40, "#d9a05c", "#9a6032"), "#5d3416", 3)
    for y, x in ((-20, -4), (-48, 3), (-76, 12), (-104, 22)):
        p.stroke(f"M{x - 6} {y}L{x + 18} {y + 5}", "#7a4522", 4, .6)
    leaves, ribs = "", ""
    for angle, k in ((-100, 1), (100, 1), (-62, 1.05), (62, 1.05), (-20, .9), (24, .9)):
        c, d = k * math.cos(math.radians(angle)), k * math.sin(math.radians(angle))
        at = lambda *points: pts([(34 + x * c - y * d, -132 + x * d + y * c) for x, y in points])
        leaves += f"M{at((0, 4))}C{at((-26, -20), (-26, -62), (4, -96))}C{at((24, -62), (22, -20), (0, 4))}Z"
        ribs += f"M{at((1, -8))}Q{at((-4, -44), (4, -84))}"
    p.path(leaves, ("v", -226, -100, light, mid, dark), line, 3)
    p.stroke(ribs, light, 3, .8)
    for x, y in ((24, -126), (42, -122)):
        p.circle(x, y, 10, "#8a4c22", "#4c2511", 2.5)


def bush(p, tone):
    light, mid, dark, line = tone
    foot(p, 50)
    p.path("M-50 0C-62 -26 -38 -44 -24 -38C-18 -60 20 -62 26 -40C44 -46 62 -22 50 0Q0 12 -50 0Z", ("v", -56, 6, light, mid, dark), line,
           3.5)
    p.oval(-20, -34, 12, 6, light, op=.7)
    p.oval(22, -32, 10, 5, light, op=.7)


def stone(p, tone):
    foot(p, 44)
    p.path(poly([(-44, 2), (-34, -30), (-6, -44), (28, -34), (44, 2)], 10), ("v", -44, 4, "#eef2f7", "#b4bfce", "#8290aa"), "#4f5d78", 3.5)
    p.path(poly([(-26, -26), (-6, -38), (14, -32), (-4, -22)], 4), "#ffffff", op=.6)


def snow_bush(p, tone):
    bush(p, tone)
    p.path("M-50 -16C-50 -36 -36 -44 -24 -38C-18 -60 20 -62 26 -40C42 -44 54 -32 52 -14Q38 -4 28 -18Q14 -4 0 -20Q-14 -6 -26 -18Q-38 -6 -50 -16Z", ("v", -58, -6, "#ffffff", "#dceaff"), "#8fb0dc", 2)


def crystal(p, tone):
    foot(p, 40, "#3a5a9a")
    for x, w, h, a in ((-20, 11, 44, -20), (20, 10, 38, 22), (0, 15, 68, 0)):
        p.push(f"translate({x} 0) rotate({a})")
        p.path(f"M{-w} 2V{-h + w}L0 {-h}L{w} {-h + w}V2Q0 8 {-w} 2Z", ("v", -h, 4, "#ffffff", "#a5e6ff", "#4fa8ea"), "#2d6fb8", 3)
        p.path(f"M{-w * .2:.0f} 2V{-h + 4}L{-w} {-h + w}V2Z", "#ffffff", op=.55)
        p.pop()


def berries(p, tone):
    p.stroke("M0 4Q-4 -16 -18 -24M0 4Q2 -20 16 -30M0 4V-14", "#7a4522", 4)
    for r, colour, lift in ((7.5, RAMP["red"][3], 0), (5.5, RAMP["red"][1], 0), (2, "#ffffff", 2)):
        for x, y in ((-20, -28), (-8, -20), (17, -34), (8, -20), (0, -34)):
            p.circle(x - lift, y - lift, r, colour)


def flowers(p, tone):
    places = ((-22, -10, "#ffc0b8"), (24, -6, "#ecd0ff"), (4, -22, "#fff59a"))
    p.stroke("".join(f"M{x} {y + 16}V{y}" for x, y, _ in places), tone[2], 4)
    for x, y, colour in places:
        for fx, fy in ring(x, y, 6.5, 5):
            p.circle(fx, fy, 5, colour)
    for x, y, _ in places:
        p.circle(x, y, 4, "#ffb01f")


def tuft(p, tone):
    p.path("M-20 4L-24 -14L-10 -2L-6 -26L4 -4L16 -20L16 4Z", tone[1], tone[2], 2)


def mushroom(p, tone):
    foot(p, 30)
    p.path("M-11 2Q-6 -20 -9 -30H9Q6 -20 11 2Q0 7 -11 2Z", ("h", -11, 11, "#ffffff", "#ead2b0"), "#8a5a3a", 2.5)
    p.path("M-34 -26C-34 -66 34 -66 34 -26Q0 -12 -34 -26Z", ("v", -58, -18, *RAMP["red"][:3]), RAMP["red"][3], 3)
    for x, y, r in ((-14, -40, 6), (8, -46, 5), (20, -32, 5)):
        p.oval(x, y, r, r * .75, "#ffffff")


def shellfish(p, tone):
    p.path("M-22 0C-30 -28 30 -28 22 0L6 8H-6Z", ("v", -24, 8, "#ffe3ec", "#ff9fbe"), "#b84a78", 2.5)
    p.stroke("M0 4V-18M-4 4L-14 -14M4 4L14 -14", "#d8608e", 2.5)


def starfish(p, tone):
    p.path(star(0, -8, 24, 11, 5, 5, .3), ("v", -30, 12, *RAMP["orange"][:3]), RAMP["orange"][3], 3)


# landmarks, about 300 high

def windmill(p, tone):
    foot(p, 100)
    p.path("M-62 0L-40 -190H40L62 0Q0 18 -62 0Z", ("h", -62, 62, "#fffdf3", "#fff0cd", "#d9b27c"), "#7d4b22", 5)
    p.path("M-50 -186Q0 -270 50 -186Q0 -170 -50 -186Z", ("v", -240, -176, *RAMP["red"][:3]), RAMP["red"][3], 5)
    p.path("M-20 4V-44Q0 -68 20 -44V4Z", RAMP["wood"][2], RAMP["wood"][3], 4)
    p.circle(0, -104, 15, "#9be6ff", "#7d4b22", 5)
    for a in (20, 110, 200, 290):
        p.push(f"translate(0 -186) rotate({a})")
        p.rect(-4, -136, 8, 136, 3, RAMP["wood"][2])
        p.rect(2, -134, 34, 96, 4, ("h", 2, 36, "#ffffff", "#dfe9f8"), "#8a6a4a", 3)
        p.stroke("M4 -102H34M4 -70H34M19 -132V-40", "#c9b08c", 3)
        p.pop()
    p.circle(0, -186, 13, RAMP["yellow"][1], RAMP["yellow"][3], 4)


def cottage(p, tone, roof="orange", snow=False):
    foot(p, 120)
    p.path("M-86 0V-104H86V0Q0 12 -86 0Z", ("h", -86, 86, "#fffdf3", "#fff0cd", "#e0bb84"), "#7d4b22", 5)
    p.rect(38, -214, 28, 70, 4, "#b07060", "#5d2d2a", 4)
    p.path(poly([(0, -212), (116, -96), (-116, -96)], 12), ("v", -212, -96, *RAMP[roof][:3]), RAMP[roof][3], 5)
    if snow:
        p.path("M0 -212L86 -126Q70 -104 54 -128Q38 -98 18 -126Q0 -98 -20 -126Q-40 -98 -56 -128Q-70 -106 -86 -126Z",
               ("v", -212, -104, "#ffffff", "#dceaff"))
        p.oval(52, -214, 20, 8, "#ffffff")
    else:
        p.stroke("M-52 -134H52M-78 -112H78M-24 -160H24", RAMP[roof][3], 4, .4)
    p.path("M-20 4V-50Q0 -72 20 -50V4Z", RAMP["wood"][2], RAMP["wood"][3], 4)
    for x in (-54, 54):
        p.rect(x - 15, -70, 30, 32, 5, "#ffe680", "#7d4b22", 4)
        p.stroke(f"M{x} -70V-38M{x - 15} -54H{x + 15}", "#7d4b22", 3)


def snow_cottage(p, tone):
    cottage(p, tone, "red", True)


def lighthouse(p, tone):
    foot(p, 96)
    p.path(poly([(-90, 6), (-70, -30), (70, -30), (90, 6)], 14), ("v", -30, 8, "#c3cddc", "#7b88a0"), "#4f5d78", 4)
    p.path("M-50 -24L-32 -226H32L50 -24Q0 -8 -50 -24Z", ("h", -50, 50, "#ffffff", "#f1f6fd", "#b8c8e4"), "#5d3450", 5)
    for y in (-66, -146):
        a, b = 50 + (y + 24) * .09, 50 + (y - 16) * .09
        p.path(f"M{-a:.0f} {y}L{-b:.0f} {y - 40}H{b:.0f}L{a:.0f} {y}Q0 {y + 14} {-a:.0f} {y}Z", ("h", -50, 50, *RAMP["red"][:3]))
    p.rect(-42, -240, 84, 16, 6, RAMP["dark"][1], RAMP["dark"][3], 4)
    p.rect(-24, -284, 48, 46, 5, ("v", -284, -238, "#fffbd0", "#ffd23c"), "#5d3450", 5)
    p.path("M-34 -282Q0 -334 34 -282Z", ("v", -316, -282, *RAMP["red"][:3]), RAMP["red"][3], 5)


def parasol(p, tone):
    foot(p, 96)
    p.rect(-70, -14, 120, 20, 8, ("v", -14, 6, "#7fe3f5", "#2fa6d8"), "#16688f", 3)
    p.stroke("M4 0L-14 -168", "#ffffff", 9)
    p.stroke("M4 0L-14 -168", "#d9a05c", 5)
    p.push("translate(-14 -168) rotate(-6)")
    p.path("M-110 42C-100 -40 100 -40 110 42Q92 24 74 42Q54 24 36 42Q0 22 -36 42Q-54 24 -74 42Q-92 24 -110 42Z",
           ("v", -20, 42, "#ffffff", "#ffe9d6"), RAMP["red"][3], 5)
    for a, b, c in ((-74, -36, -24), (36, 74, 24)):
        p.path(f"M{a} 42Q{(a + b) / 2:.0f} 24 {b} 42Q{c * .9:.0f} 0 0 -19Q{a * .72:.0f} 0 {a} 42Z", RAMP["red"][1])
    p.circle(0, -22, 8, RAMP["yellow"][1], RAMP["yellow"][3], 3)
    p.pop()


def sandcastle(p, tone):
    foot(p, 120)
    sand = ("h", -100, 100, "#ffe9b0", "#f3c470", "#d08f3e")
    for x, w, h in ((-78, 40, 112), (78, 40, 112), (0, 56, 158)):
        p.path(f"M{x - w} 4L{x - w + 8} {-h}H{x + w - 8}L{x + w} 4Q{x} 14 {x - w} 4Z", sand, "#8a5522", 5)
        for i in (-1, 0, 1):
            p.rect(x + i * (w * .62) - w * .19, -h - 18, w * .38, 22, 4, "#f8d080", "#8a5522", 4)
        p.rect(x - w + 11, -h - 1, w * 2 - 22, 12, 0, "#f8d080")
    p.path("M-20 6V-38Q0 -64 20 -38V6Z", "#8a5522")
    for x in (-78, 78):
        p.circle(x, -68, 10, "#8a5522")
    p.stroke("M0 -174V-222", "#8a5522", 6)
    p.path("M2 -222L48 -206L2 -190Z", RAMP["red"][1], RAMP["red"][3], 4)


def boat(p, tone):
    p.oval(0, 8, 66, 12, "#ffffff", op=.6)
    p.path("M-56 -18H56Q44 12 24 12H-26Q-46 12 -56 -18Z", ("v", -18, 12, *RAMP["red"][:3]), RAMP["red"][3], 4)
    p.stroke("M0 -18V-128", "#8a4c22", 6)
    p.path("M6 -124Q62 -84 54 -32H6Z", ("h", 6, 56, "#ffffff", "#d3e3f8"), "#4f6ea0", 4)
    p.path("M-6 -104Q-44 -72 -42 -32H-6Z", ("h", -42, -6, "#ffe9a0", "#ffcf2e"), "#8a4607", 4)


def mushroom_house(p, tone):
    foot(p, 104)
    p.path("M-56 0Q-36 -60 -50 -128H50Q36 -60 56 0Q0 16 -56 0Z", ("h", -56, 56, "#fffdf3", "#fff0cd", "#d9b27c"), "#7d4b22", 5)
    p.path("M-128 -112C-128 -262 128 -262 128 -112Q0 -62 -128 -112Z", ("v", -226, -88, *RAMP["red"][:3]), RAMP["red"][3], 5)
    for x, y, r in ((-66, -140, 20), (-10, -180, 24), (58, -150, 19), (16, -118, 14), (-34, -108, 10), (96, -122, 11)):
        p.oval(x, y, r, r * .78, "#ffffff")
    p.path("M-20 6V-42Q0 -66 20 -42V6Z", RAMP["wood"][1], RAMP["wood"][3], 4)
    p.circle(11, -18, 3.5, "#ffe25a")
    p.circle(0, -84, 14, "#ffe680", "#7d4b22", 4)


def stump(p, tone):
    foot(p, 90)
    p.path("M-62 2Q-44 -30 -46 -74H46Q44 -30 62 2Q40 12 26 2Q0 16 -26 2Q-42 12 -62 2Z", ("h", -60, 60, "#c5803f", "#8a4c22", "#5d2f14"),
           "#3a1c0c", 5)
    p.oval(0, -74, 47, 18, "#f0c890", "#5d2f14", 4)
    p.oval(0, -74, 29, 11, None, "#b8783f", 3)
    p.oval(0, -74, 12, 4.5, None, "#b8783f", 3)
    p.push("translate(62 2)")
    mushroom(p, tone)
    p.pop()


def snowman(p, tone):
    foot(p, 66)
    for y, r in ((-42, 48), (-112, 34)):
        p.circle(0, y, r, ("r", -12, y - 14, r * 1.5, "#ffffff", "#f1f6fd", "#b8cdf0"), "#6a86b8", 4)
    p.path("M-34 -92Q0 -74 34 -92L32 -80Q0 -62 -32 -80Z", RAMP["red"][1], RAMP["red"][3], 3)
    p.path("M16 -84L34 -44L16 -46L8 -78Z", RAMP["red"][1], RAMP["red"][3], 3)
    for x in (-12, 12):
        p.circle(x, -120, 4.5, INK)
    p.path("M-2 -112L34 -104L-2 -101Z", RAMP["orange"][1], RAMP["orange"][3], 2)
    p.path("M-24 -142H24L20 -186H-20Z", ("h", -24, 24, *RAMP["dark"][:3]), INK, 3)
    p.oval(0, -142, 38, 9, RAMP["dark"][1], INK, 3)
    p.stroke("M-46 -58L-78 -92M46 -58L78 -96", "#6b3c1e", 6)


def igloo(p, tone):
    foot(p, 132, "#3a5a9a")
    p.path("M-116 4C-116 -150 116 -150 116 4Q0 24 -116 4Z", ("r", -36, -76, 170, "#ffffff", "#e9f4ff", "#a9c6ee"), "#4c74b0", 5)
    p.stroke("M-108 -34Q0 -14 108 -34M-82 -76Q0 -58 82 -76M-70 -18V6M70 -18V6M-46 -64V-26M0 -62V-22M46 -64V-26M-26 -108V-66M26 -108V-66",
             "#86a9da", 4)
    p.path("M-50 12V-28C-50 -84 50 -84 50 -28V12Q0 24 -50 12Z", ("v", -70, 14, "#ffffff", "#c9defa"), "#4c74b0", 5)
    p.path("M-30 15V-24C-30 -60 30 -60 30 -24V15Q0 22 -30 15Z", ("v", -50, 16, "#23407c", "#5a86c8"))


THEMES = {
    # ground light, ground, ground shade; path face, edge, pebbles; foliage; big, middling and small things, landmarks
    "Meadow": dict(ground=("#cbf07c", "#a2dd59", "#6db83c"), way=("#fdeebb", "#d9a860", "#ecc988"),
                   tone=("#c0ef6e", "#62bf3c", "#2f8a34", "#1c5f2c"),
                   big=(round_tree, fruit_tree, round_tree), mid=(bush, stone, bush), small=(flowers, tuft, flowers),
                   marks=((windmill, bush), (cottage, bush)), water=None),
    "Coast": dict(ground=("#fff3ca", "#ffe3a0", "#f0c270"), way=("#fffdf0", "#d8a262", "#f0d3a0"),
                  tone=("#bdf06a", "#4fbf4a", "#1f8a4a", "#0f5f3c"),
                  big=(palm, palm, palm), mid=(bush, stone, starfish), small=(shellfish, starfish, tuft),
                  marks=((lighthouse, parasol), (sandcastle, parasol)), water=("#b8f6f2", "#4bd3e4", "#1fa5d4")),
    "Forest": dict(ground=("#8fd07a", "#5fae62", "#3b8650"), way=("#ecd0a0", "#94663c", "#cfa674"),
                   tone=("#7fcf72", "#2f9a5a", "#176a4c", "#0c4438"),
                   big=(pine, round_tree, pine), mid=(bush, mushroom, stone), small=(mushroom, tuft, flowers),
                   marks=((mushroom_house, stump), (stump, mushroom_house)), water=None),
    "Snow": dict(ground=("#ffffff", "#e4f0ff", "#b9d2f4"), way=("#f4e6d2", "#b3927c", "#dcc6ae"),
                 tone=("#8fd8c0", "#3a9f90", "#1f6f78", "#134a5c"),
                 big=(snow_pine, snow_pine, snow_pine), mid=(snow_bush, crystal, snow_bush), small=(berries, tuft),
                 marks=((snow_cottage, igloo), (snowman, igloo)), water=None),
}


def shore(y, deep=0):
    """Where the sea begins on the right; the same at both edges."""
    return 905 + 40 * math.sin(2 * math.pi * y / H) + 22 * math.cos(6 * math.pi * y / H) + deep


def chapter(name, theme, part):
    p = Pic(f"bundles/{BUNDLES[name]}", f"Chapter{name}{part + 1}", W, H)
    rnd = random.Random(f"{name}{part}")
    light, ground, shade = theme["ground"]
    p.rect(0, 0, W, H, 0, ground)

    # gentle terraces, lit at their edge; the last has faded before the lower border
    for i in range(5):
        y = 150 + i * 290 + rnd.randint(-30, 30)
        a, b, ph = rnd.randint(24, 46), rnd.randint(10, 20), rnd.random() * 6
        line = [(x, y + a * math.sin(x / 210 + ph) + b * math.sin(x / 90 + ph)) for x in range(-60, W + 121, 90)]
        top = curve(line, False)
        p.stroke(top, shade, 20, .35)
        p.path(top + f"L{W + 60} {y + 200}H-60Z", ("v", y - 40, y + 200, light + "@0", light + "@0.08", ground + "@1"))
        p.stroke(top, "#ffffff", 4, .4)
    for _ in range(26):
        x, y, r = rnd.randint(0, W), rnd.randint(80, H - 80), rnd.randint(30, 90)
        p.oval(x, y, r, r * .34, rnd.choice((light, shade)), op=.22)

    if theme["water"]:
        a, b, c = theme["water"]
        for deep, colour, op in ((-34, shade, .5), (-18, "#ffffff", .9), (0, a, 1), (34, b, 1), (96, c, .75)):
            side = [(shore(y, deep), y) for y in range(-120, H + 121, 120)]
            p.path(curve(side, False) + f"L{W + 10} {H + 120}V-120Z", colour, op=op)
        for _ in range(16):
            y = rnd.randint(40, H - 40)
            x = rnd.randint(int(shore(y, 50)), W - 30)
            p.stroke(f"M{x} {y}q12 -10 24 0t24 0", "#ffffff", 5, .6)

    # the path
    way = curve([(path_x(y, part), y) for y in range(-96, H + 97, 64)], False)
    face, edge, pebble = theme["way"]
    p.push("translate(0 12)")
    p.stroke(way, shade, 122, .55)
    p.pop()
    p.stroke(way, edge, 108)
    p.stroke(way, face, 90)
    for i in range(58):
        y = 16 + i * 33
        p.oval(path_x(y, part) + rnd.randint(-32, 32), y + rnd.randint(-8, 8), rnd.randint(5, 11), rnd.randint(4, 6), pebble)

    # things, the far ones first; those on a border stand on both, the same in every picture of the chapter
    def room(x, y, height):
        """How far a thing of a height stays from the path's middle, and from the sea."""
        far = min(abs(x - path_x(v, part)) for v in range(int(y) - height - 60, int(y) + 70, 30))
        return min(far, shore(y) + 60 - x) if theme["water"] else far

    things = []  # foot, place across, scale, drawing, half width, height
    for draw in theme["marks"][part]:
        spots = [(x, y) for x in (150, 200, 880, 930) for y in range(400, H - 150, 40) if all(abs(y - t[0]) > 420 for t in things)]
        x, y = max(spots, key=lambda at: room(*at, 300))
        things.append((y, x, 1.0, draw, 130, 250))
    if theme["water"]:
        y = 760 + part * 420
        things.append((y, 1006, .9, boat, 60, 120))
    border = random.Random(name)
    for x in (50, 200, 330, 900, 1030):
        if not theme["water"] or x < 800:
            y, k, draw = border.randint(-20, 70), border.uniform(.8, 1), border.choice(theme["big"])
            things += [(y, x, k, draw, 60, 150), (y + H, x, k, draw, 60, 150)]
    for kinds, count, wide, high in ((theme["big"], 24, 62, 170), (theme["mid"], 16, 52, 50), (theme["small"], 34, 32, 36)):
        for _ in range(count * 30):
            if count == 0:
                break
            x, y = rnd.randint(20, W - 20), rnd.randint(high + 50, H - 60)
            if room(x, y, high) > 88 + wide and all(abs(x - t[1]) > (wide + t[4]) * .86 or y - high * .62 > t[0] + 14 or t[0] - t[5] * .62 > y + 14 for t in things):
                things.append((y, x, rnd.uniform(.8, 1.05), rnd.choice(kinds), wide, high))
                count -= 1
    for y, x, k, draw, *_ in sorted(things, key=lambda t: t[:2]):
        p.at(x, y, round(k, 2))
        draw(p, theme["tone"])
        p.pop()
    return p


def chapter_card(name, theme):
    """The chapter's picture in the chapter list."""
    p = Pic(MAP, f"ChapterCard{name}", 860, 300)
    light, ground, shade = theme["ground"]
    p.rect(0, 0, 860, 300, 36, ("v", 0, 220, "#6fc8f7", "#d4f3ff"))
    for x, y, r in ((150, 70, 30), (190, 58, 38), (232, 72, 28), (610, 52, 24), (644, 44, 30), (678, 56, 22)):
        p.oval(x, y, r * 1.2, r * .8, "#ffffff", op=.85)
    p.path("M0 190Q160 120 330 176T640 160T860 180V264Q860 300 824 300H36Q0 300 0 264Z",
           ("v", 130, 300, mix(ground, "#7fc8e8", .35), ground))
    p.path("M0 236Q200 180 430 226T860 216V264Q860 300 824 300H36Q0 300 0 264Z", ("v", 190, 300, light, ground, shade))
    marks = theme["marks"]
    for draw, x, y, k in ((theme["big"][0], 90, 238, .8), (theme["big"][1], 350, 226, .7), (marks[0][0], 220, 256, .74),
                          (marks[1][0], 640, 262, .74), (theme["big"][2], 780, 250, .85),
                          (theme["mid"][0], 480, 262, .8), (theme["small"][0], 400, 278, 1), (theme["small"][0], 560, 284, 1)):
        p.at(x, y, k)
        draw(p, theme["tone"])
        p.pop()
    p.rect(4, 4, 852, 292, 33, None, "#ffffff", 8)
    return p


# --- level buttons; a number stands on them

def level_button(name, ramp, trim=None, crest=None, lock=False):
    p = Pic(MAP, name, 168, 168)
    light, mid, dark, line = RAMP[ramp]
    p.oval(84, 132, 80, 30, "#20103a", op=.28)
    if crest:
        crest(p)
    p.path("M10 78V98A74 56 0 0 0 158 98V78Z", line)
    p.oval(84, 76, 74, 58, line)
    rim = RAMP[trim] if trim else ("#ffffff", "#f1f6fd", "#b8c8e4", line)
    p.path("M16 78V96A68 51 0 0 0 152 96V78Z", ("h", 16, 152, mid, dark, mix(dark, line, .5)))
    p.oval(84, 76, 68, 53, ("v", 23, 129, *rim[:3]))
    p.oval(84, 77, 56, 43, line)
    p.oval(84, 79, 54, 41, ("v", 36, 120, mix(mid, dark, .25), mid, light))
    p.path("M34 70A52 39 0 0 1 134 70Q84 86 34 70Z", "#ffffff", op=.26)
    p.stroke("M30 54Q40 36 62 30", "#ffffff", 6, .95)
    if lock:
        m = p.mark()
        p.stroke("M70 74V64C70 44 98 44 98 64V74", "#ffffff", 9)
        p.rect(60, 72, 48, 36, 9, "#ffffff")
        p.outline(m, 4, line)
        p.circle(84, 86, 5.5, line)
        p.stroke("M84 88V97", line, 5)
    return p


def spikes(p):
    for x, y, a in ((22, 42, -52), (52, 22, -22), (116, 22, 22), (146, 42, 52)):
        p.push(f"translate({x} {y}) rotate({a})")
        p.path("M-14 18L0 -18L14 18Z", ("h", -14, 14, *RAMP["yellow"][:3]), RAMP["violet"][3], 5)
        p.pop()


def horns(p):
    for s in (1, -1):
        p.push(f"translate(84 0) scale({s} 1)")
        p.path("M34 44C40 26 50 22 50 4C74 18 82 50 64 72Z", ("v", 4, 72, "#fff59a", "#ffcf2e", "#e8860f"), RAMP["red"][3], 5)
        p.path("M14 30L0 2L-14 30Z", ("v", 2, 30, "#fff59a", "#e8860f"), RAMP["red"][3], 5)
        p.pop()


def buttons():
    out = [level_button("未解锁关卡", "grey", lock=True), level_button("普通三星", "blue"), level_button("困难关卡", "violet", "yellow", spikes),
           level_button("超难关卡", "red", "yellow", horns),
           level_button("三星关卡", "orange", "yellow"), level_button("副本关卡", "teal", "wood"), level_button("副本关卡锁", "dark", "wood", lock=True)]
    for n in range(4):
        p = Pic(MAP, f"LevelStars{n}", 168, 72)
        for i, (x, y, r) in enumerate(((34, 32, 24), (84, 40, 27), (134, 32, 24))):
            golden_star(p, x, y, r, "full" if i < n else "empty")
        out.append(p)
    p = Pic(MAP, "LevelCurrent", 260, 220)  # goes under the newest level's button
    p.oval(130, 112, 128, 104, ("r", 130, 112, 128, "#fffbd0@0", "#fff08ae0@0.6", "#ffe04c00@1"))
    p.oval(130, 112, 98, 78, None, "#ffffff", 9)
    p.oval(130, 112, 98, 78, None, "#ffcf2e", 4)
    out.append(p)

    p = Pic(MAP, "Marker", 180, 220)  # a portrait of 108 stands at 90, 82
    light, mid, dark, line = RAMP["red"]
    p.oval(90, 206, 34, 10, "#20103a", op=.35)
    d = "M48 10H132Q164 10 164 42V122Q164 154 132 154H116L90 202L64 154H48Q16 154 16 122V42Q16 10 48 10Z"
    p.path(d, line, line, 10)
    p.path(d, ("v", 8, 204, light, mid, dark))
    p.rect(30, 22, 120, 120, 27, line)
    p.rect(34, 26, 112, 112, 23, ("v", 26, 138, "#ffffff", "#fff0cd"))
    p.stroke("M24 62V44Q24 18 50 18H70", "#ffffff", 6, .85)
    out.append(p)

    p = Pic(MAP, "ChapterSign", 520, 190, "150 0 150 0")
    wood = RAMP["wood"]
    for x in (110, 396):
        p.rect(x, 90, 20, 96, 5, ("h", x, x + 20, *wood[:3]), wood[3], 4)
    p.rect(12, 16, 496, 116, 26, wood[3])
    p.rect(19, 22, 482, 100, 20, ("v", 22, 122, *wood[:3]))
    p.rect(32, 34, 456, 74, 12, ("v", 34, 108, "#fff0cd", "#f1d29a"), wood[3], 4)
    for x in (42, 478):
        p.circle(x, 71, 7, RAMP["yellow"][1], wood[3], 3)
    out.append(p)
    return out


# --- clouds

def puffs(p, places, tint="#cfe2fb", k=1.0):
    """Heaps of cloud: a shaded layer, then lit tops."""
    for x, y, r in places:
        p.circle(x, y + r * .1, r * k, tint)
    for x, y, r in places:
        p.circle(x, y, r * k * .97, ("v", y - r, y + r, "#ffffff@0", "#fbfdff@0.5", tint + "@1"))


def clouds():
    out = []
    rnd = random.Random(7)
    p = Pic(MAP, "Cloud", 420, 220)
    p.oval(210, 190, 180, 22, "#5a86c8", op=.16)
    puffs(p, [(90, 136, 58), (330, 138, 56), (160, 96, 74), (262, 90, 80), (210, 142, 62)])
    out.append(p)

    p = Pic(MAP, "CloudBelt", W, 260)  # lies where two lands meet
    belt = random.Random(3)
    for y, tint in ((108, "#cfe2fb"), (150, "#e0edff")):
        puffs(p, [(x + belt.randint(-14, 14), y + belt.randint(-14, 14), belt.randint(58, 84)) for x in range(0, W + 1, 90)], tint)
    out.append(p)

    p = Pic(MAP, "CloudCover", W, 760)  # hides the way to a locked chapter; white above, heaps below
    p.rect(0, 0, W, 420, 0, "#ffffff")
    rows = [(x + rnd.randint(-20, 20), y + rnd.randint(-18, 18),
             rnd.randint(96, 140)) for y in (600, 500, 400) for x in range(0, W + 1, 154)]
    for y in (0, 1, 2):
        puffs(p, rows[y * 8:(y + 1) * 8], ("#b4d0f4", "#cfe2fb", "#e6f1ff")[y])
    p.rect(0, 0, W, 420, 0, ("v", 0, 420, "#ffffff", "#ffffff", "#ffffff00"))
    out.append(p)

    for side in ("Left", "Right"):  # the two halves that close over the map; each reaches past the middle
        p = Pic(MAP, "CloudCurtain" + side, 900, 2400)
        rnd = random.Random(11)
        p.push("" if side == "Left" else "translate(900 0) scale(-1 1)")
        p.rect(0, 0, 560, 2400, 0, "#f4f9ff")
        for x, tint in ((690, "#b4d0f4"), (590, "#cfe2fb"), (480, "#e0edff")):
            puffs(p, [(x + rnd.randint(-34, 34), y, rnd.randint(128, 172)) for y in range(-20, 2460, 172)], tint)
        p.rect(0, 0, 500, 2400, 0, ("h", 0, 500, "#ffffff", "#ffffff", "#ffffff00"))
        p.pop()
        out.append(p)
    return out


# --- boot screen

def soap(p, x, y, r, ramp):
    light, mid, dark, line = RAMP[ramp]
    p.circle(x, y, r, ("r", x, y, r, mix(light, "#ffffff", .5) + "30@0", light + "50@0.6", mid + "b0@0.93", "#ffffffe0@1"))
    p.oval(x - r * .38, y - r * .48, r * .27, r * .15, "#ffffff", op=.95, turn=-38)
    p.stroke(arc(x, y, r * .78, 105, 165), "#ffffff", r * .07, .75)


LOGO = (("B", "red", 8), ("U", "orange", -4), ("B", "yellow", 6), ("B", "green", -6), ("L", "blue", 4), ("E", "violet", -6),
        ("S", "pink", 5))


def logo(p, cx, cy, size):
    """The name in fat letters, each blown up like a bubble."""
    k = size / 100
    pen, gap = 30, 25
    total = sum(LETTERS[c][0] + gap for c, *_ in LOGO) - gap
    places, x = [], -total / 2
    for i, (c, ramp, turn) in enumerate(LOGO):
        w = LETTERS[c][0]
        lift = ((x + w / 2) / total * 2) ** 2 * 34
        lean = turn + (x + w / 2) / total * 16
        place = f"translate({cx + (x + w / 2) * k:.1f} {cy + lift * k:.1f}) rotate({lean:.1f}) scale({k:.3g}) translate({-w / 2:.1f} -50)"
        places.append((LETTERS[c][1], RAMP[ramp], place))
        x += w + gap
    layers = ((lambda r: "#20103a", pen + 30, 12, .3), (lambda r: INK, pen + 27, 5, 1), (lambda r: "#ffffff", pen + 17, 0, 1),
              (lambda r: r[3], pen + 7, 1, 1), (lambda r: r[2], pen, 2, 1),
              (lambda r: ("v", -8, 108, r[0], r[1], mix(r[1], r[2], .55)), pen - 3, -1, 1))
    for colour, width, dy, op in layers:
        for d, ramp, place in places:
            p.push(f"translate(0 {dy * k:.1f}) {place}")
            p.stroke(d, colour(ramp), width, op)
            p.pop()
    for d, ramp, place in places:
        p.push(place)
        p.push("translate(-5 -6)")
        p.stroke(d, "#ffffff", 4.5, .55)
        p.pop()
        p.oval(2, 8, 7, 4.5, "#ffffff", turn=-40)
        p.pop()


def friend(p, animal, base, x, y, k, shirt):
    """A big animal that looks over the lower edge."""
    p.at(x, y, k)
    m = p.mark()
    light, mid, dark, _ = RAMP[shirt]
    p.path("M28 240C20 150 50 124 80 124S140 150 132 240Z", ("v", 124, 240, light, mid, dark))
    p.path("M52 136Q80 158 108 136L104 128H56Z", "#ffffff")
    p.circle(80, 154, 7, RAMP["yellow"][1], RAMP["yellow"][3], 2)
    for s in (1, -1):
        p.oval(80 + s * 48, 172, 13, 30, mid, dark, 3, turn=s * -16)
        p.oval(80 + s * 56, 197, 12, 11, base, mix(base, INK, .45), 2.5)
    animal(p, base)
    p.outline(m, 6)
    p.pop()


def boot():
    out = []
    p = Pic(MAP, "BootBackground", W, 2400)
    p.rect(0, 0, W, 2400, 0, ("v", 0, 2000, "#2d7fe6", "#4fb8f8", "#a6ecff", "#fff6c8"))
    ends = ring(540, 900, 1700, 36, math.pi / 36)
    p.path("".join(f"M540 900L{pts(ends[i:i + 2])}Z" for i in range(0, 36, 2)), "#ffffff", op=.13)  # one path draws fastest
    p.circle(540, 900, 460, ("r", 540, 900, 460, "#ffffffc0", "#fff6c870", "#fff6c800"))
    for x, y, k in ((-80, 420, 1.1), (760, 250, .9), (800, 1120, 1.2), (-130, 1220, 1.05), (250, 110, .6)):
        p.at(x, y, k)
        puffs(p, [(90, 136, 58), (330, 138, 56), (160, 96, 74), (262, 90, 80), (210, 142, 62)], "#c4e4fb")
        p.pop()
    p.path("M0 1640Q250 1480 540 1610T1080 1560V1800H0Z", ("v", 1500, 2000, "#a8e6c0", "#62c48a"))
    p.path("M0 1790Q300 1640 620 1770T1080 1720V1980H0Z", ("v", 1660, 2200, "#cbf07c", "#8fd44f", "#4fa53a"))
    tone = THEMES["Meadow"]["tone"]
    for draw, x, y, k in ((round_tree, 70, 1760, 1.3), (windmill, 900, 1760, 1.15), (fruit_tree, 1030, 1800, 1.25),
                          (cottage, 250, 1772, .95), (bush, 420, 1760, 1.1), (bush, 700, 1790, 1.2),
                          (round_tree, 640, 1768, .9)):
        p.at(x, y, k)
        draw(p, tone)
        p.pop()
    p.path("M0 1960Q270 1840 560 1930T1080 1900V1990H0Z", ("v", 1850, 2400, "#b8ee64", "#6cc442", "#2f8f3a"))
    for args in ((bear, "#b8783f", 20, 1500, 2.1, "blue"), (frog, "#6fd044", 735, 1510, 2.05, "red"),
                 (fox, "#ff8438", 196, 1530, 2.15, "green"), (panda, "#ffffff", 545, 1530, 2.15, "orange"),
                 (cat, "#ffae4a", 355, 1550, 2.35, "violet")):
        friend(p, *args)
    p.path("M0 1960Q270 1890 540 1930T1080 1910V2400H0Z", ("v", 1900, 2400, "#b8ee64", "#62bf3c", "#237a35"))
    for i in range(22):
        p.at(25 + i * 50, 1985 + (i * 37) % 60 + (i % 4) * 90, 1.3)
        (flowers if i % 2 else tuft)(p, tone)
        p.pop()
    for i, (x, y, r) in enumerate(((130, 760, 66), (950, 700, 84), (860, 980, 48), (210, 1010, 90), (90, 1420, 56), (1000, 1390, 62),
                                   (540, 1290, 44), (330, 1330, 62), (760, 1270, 74),
                                   (420, 300, 40), (960, 480, 46), (90, 560, 38), (640, 170, 52), (180, 270, 60))):
        soap(p, x, y, r, ("red", "blue", "yellow", "green", "violet")[i % 5])
    out.append(p)

    p = Pic(MAP, "Logo", 960, 400)
    for i, (x, y, r) in enumerate(((86, 100, 42), (874, 96, 46), (196, 52, 26), (764, 50, 28), (60, 262, 24), (904, 270, 28))):
        ball(p, x, y, r, ("blue", "red", "yellow", "green", "violet", "orange")[i])
    p.outline(0, 4)
    golden_star(p, 480, 74, 60)
    logo(p, 480, 208, 146)
    out.append(p)

    p = Pic(MAP, "LoadingTrack", 720, 72)
    p.rect(4, 6, 712, 62, 31, "#ffffff")
    p.rect(4, 4, 712, 60, 30, RAMP["blue"][3])
    p.rect(12, 12, 696, 44, 22, ("v", 12, 56, "#0d3570", "#2667b0"))
    out.append(p)
    p = Pic(MAP, "LoadingFill", 720, 72)
    p.rect(15, 15, 690, 38, 19, ("v", 15, 53, "#fff59a", "#ffb31f", "#f07a10"))
    for x in range(36, 680, 46):
        p.path(f"M{x} 53L{x + 16} 15H{x + 36}L{x + 20} 53Z", "#ffffff", op=.3)
    p.rect(28, 19, 664, 9, 4, "#ffffff", op=.65)
    out.append(p)

    p = Pic(MAP, "AppIcon", 512, 512)
    p.rect(0, 0, 512, 512, 0, ("v", 0, 512, "#7fe0ff", "#2f9df0", "#3a58d8"))
    for i in range(12):
        p.push(f"rotate({i * 30 + 8} 256 256)")
        p.path("M256 256L196 -130H316Z", "#ffffff", op=.14)
        p.pop()
    for x, y, r, c in ((70, 84, 62, "red"), (444, 92, 66, "yellow"), (74, 440, 70, "green"), (446, 436, 66, "violet")):
        m = p.mark()
        ball(p, x, y, r, c)
        p.outline(m, 6)
    m = p.mark()
    p.circle(256, 262, 184, ("r", 220, 190, 300, "#fff59a", "#ffcf2e", "#f0930f"))
    p.outline(m, 9, "#ffffff")
    p.outline(m, 8)
    p.oval(146, 168, 36, 19, "#ffffff", op=.95, turn=-48)
    p.at(256 - 80 * 2.6, 276 - 88 * 2.6, 2.6)
    m = p.mark()
    fox(p, "#ff7a30")
    p.outline(m, 9)
    p.pop()
    out.append(p)
    return out


def pictures():
    out = [chapter(name, theme, part) for name, theme in THEMES.items() for part in (0, 1)]
    out += [chapter_card(name, theme) for name, theme in THEMES.items()]
    return out + buttons() + clouds() + boot()
