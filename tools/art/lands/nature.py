"""What grows and lies in the lands. Each thing stands with its foot at 0,0; a tone is light, middle, dark and line."""
import math

from pen import INK, RAMP, curve, mix, poly, pts, ring, star

LEAF = ("#c8f270", "#62c43c", "#2a9238", "#17602e")
FIR = ("#86d878", "#2f9f5e", "#177050", "#0c4438")
FROST = ("#8fd8c0", "#3a9f90", "#1f6f78", "#134a5c")
BLOSSOM = ("#ffe6f0", "#ffa3c8", "#e8629e", "#922a60")
AMBER = ("#ffe680", "#ffab30", "#e0701a", "#8a3c10")
LILAC = ("#f2dcff", "#c79af5", "#9160d8", "#54308e")
STONE = ("#f2f0f7", "#bab8d0", "#8684a8", "#4a4870")
SANDSTONE = ("#ffe0a0", "#f0a85a", "#c4703a", "#7a3c1c")
SLATE = ("#a49ade", "#7468b8", "#4e448e", "#271f58")
ICE = ("#ffffff", "#b8ecff", "#62b4f0", "#2d66b0")
WATER = ("#b8f6f2", "#4bcdea", "#259cdc", "#1769ca")
PLASTER = ("#fffdf3", "#fff0cd", "#e0bb84", "#7d4b22")


def put(p, thing, x, y, size=1, *args, flip=False):
    """Draws a thing there. Its outlines keep nearly their weight, however large it is."""
    first = p.mark()
    with p.at(x, y, size, 0, flip):
        thing(p, *args)
    p.items[first:] = [(place, tag, attrs, fill, line, sw / size ** .7 if fill else sw, op)
                       for place, tag, attrs, fill, line, sw, op in p.items[first:]]


def foot(p, w, colour=INK, op=.2):
    p.oval(w * .16, 1, w, w * .28, colour, op=op)


def glow(p, x, y, r, colour, strength=.6):
    p.circle(x, y, r, ("r", x, y, r, (0, colour, strength), (.5, colour, strength * .4), (1, colour, 0)))


def lobes(x, y, rx, ry, n, turn=.3):
    """An oval of n bulges."""
    corners = [(x + a * rx, y + b * ry) for a, b in ring(0, 0, 1, n, turn)]
    reach = lambda a, b: round(math.dist(a, b) * .58)
    return f"M{pts(corners[-1:])}" + "".join(f"A{reach(a, b)} {reach(a, b)} 0 0 1 {pts([b])}"
                                             for a, b in zip(corners[-1:] + corners, corners)) + "Z"


def crown(p, x, y, rx, ry, tone, n=8):
    light, mid, dark, line = tone
    p.path(lobes(x, y, rx, ry, n), ("v", y - ry, y + ry, mid, dark), line, 4)
    p.path(lobes(x - rx * .12, y - ry * .2, rx * .78, ry * .7, n - 1), ("l", x - rx * .6, y - ry, x, y + ry * .6, light, mid))
    p.oval(x - rx * .42, y - ry * .6, rx * .2, ry * .1, "#ffffff", op=.55, turn=-32)


def tree(p, tone=LEAF):
    foot(p, 62)
    p.path("M-18 2Q-8 -24 -11 -66H11Q8 -24 18 2Q0 9 -18 2Z", ("h", -14, 14, "#c5803f", "#7a4522"), RAMP["wood"][3], 4)
    crown(p, 0, -112, 64, 60, tone)


def fruit_tree(p):
    tree(p)
    for r, colour, lift in ((11, RAMP["red"][3], 0), (8.5, RAMP["red"][1], 0), (2.8, "#ffd0c8", 3)):
        for x, y in ((-38, -106), (2, -122), (40, -100), (-6, -78), (28, -146)):
            p.circle(x - lift * .7, y - lift, r, colour)


def bush(p, tone=LEAF):
    foot(p, 52)
    crown(p, 0, -24, 46, 24, tone, 7)


def rock(p, tone=STONE):
    light, mid, dark, line = tone
    foot(p, 52)
    p.path(poly([(-48, 4), (-38, -36), (-6, -54), (32, -40), (48, 4), (0, 10)], 12), ("l", -20, -50, 24, 10, light, mid, dark), line, 4)
    p.path(poly([(-32, -33), (-6, -47), (22, -37), (-6, -24)], 5), "#ffffff", op=.4)


def menhir(p, tone=STONE):
    light, mid, dark, line = tone
    foot(p, 40)
    p.path(poly([(-32, 4), (-26, -96), (4, -120), (28, -92), (34, 4)], 14), ("h", -30, 34, light, mid, dark), line, 4)
    p.stroke("M0 -84L-11 -62L11 -52L0 -28", "#2fe0d0", 6)


def spire(p, tone=SLATE):
    light, mid, dark, line = tone
    foot(p, 60)
    for x, w, h in ((4, 40, 190), (-34, 26, 96), (38, 22, 70)):
        p.path(poly([(x - w, 4), (x - w * .5, -h * .55), (x, -h), (x + w * .55, -h * .5), (x + w, 4), (x, 12)], 14),
               ("h", x - w, x + w, light, mid, dark), line, 4)


def crystals(p, tone=ICE):
    light, mid, dark, line = tone
    foot(p, 54)
    for x, w, h, lean in ((-20, 16, 78, -26), (20, 15, 68, 28), (0, 22, 124, 2)):
        with p.at(x, 0, 1, lean):
            p.path(f"M{-w * .7:.0f} 2L{-w} {w - h}L0 {-h - 6}L{w} {w - h}L{w * .7:.0f} 2Q0 8 {-w * .7:.0f} 2Z", ("v", -h, 4, light, mid, dark), line, 4)
            p.path(f"M-2 2V{w + 6 - h}L0 {-h}L{3 - w} {w - h}L{3 - w * .7:.0f} 0Z", "#ffffff", op=.45)


def toadstool(p, tone=RAMP["red"]):
    light, mid, dark, line = tone
    foot(p, 50)
    p.path("M-22 2Q-10 -40 -14 -84H14Q10 -40 22 2Q0 11 -22 2Z", ("h", -20, 20, *PLASTER[:3]), PLASTER[3], 4)
    p.path("M-66 -78C-64 -156 64 -156 66 -78Q0 -50 -66 -78Z", ("l", -24, -138, 10, -60, light, mid, dark), line, 4)
    for x, y, r in ((-32, -100, 11), (4, -119, 10), (36, -92, 10), (2, -84, 7)):
        p.oval(x, y, r, r * .75, "#fffdf3")


def cactus(p):
    light, mid, dark, line = FIR
    foot(p, 46)
    for colour, less in ((line, 0), (("h", -50, 56, "#a4e070", "#4ab05a", dark), 8)):
        p.stroke("M-42 -104V-82Q-42 -56 -8 -56M42 -126V-104Q42 -80 8 -80", colour, 32 - less)
        p.stroke("M0 -16V-142", colour, 46 - less)
    p.stroke("M-8 -18V-142M-45 -104V-84M39 -126V-104", "#d8f8a0", 4, .7)
    p.path(star(10, -164, 15, 8, 6, 3), RAMP["pink"][1], RAMP["pink"][3], 3)


def flowers(p, colour="#ffffff"):
    places = ((-34, -4), (4, -18), (32, 2), (-4, 14))
    p.stroke("".join(f"M{x} {y + 17}V{y}" for x, y in places), LEAF[2], 4)
    for x, y in places:
        for fx, fy in ring(x, y, 8, 5):
            p.circle(fx, fy, 6, colour)
    for x, y in places:
        p.circle(x, y, 5, "#ffb01f")


def tufts(p, colour=LEAF[2]):
    p.stroke("".join(f"M{x - 7} {y}l-7 -14M{x} {y}v-21M{x + 7} {y}l8 -15" for x, y in ((-30, 0), (22, -12), (10, 22))), colour, 5, .55)


def pond(p, water=WATER, bank="#f6e0a8"):
    light, mid, dark, line = water
    shore = [(-210, -10), (-150, -92), (-20, -104), (80, -124), (196, -64), (200, 30), (90, 88), (-30, 70), (-150, 72)]
    p.path(curve([(x * 1.1, y * 1.16) for x, y in shore]), bank, mix(bank, INK, .25), 4)
    p.path(curve(shore), ("v", -120, 90, dark, mid, mix(mid, light, .6)), line, 4)
    p.stroke("M-150 -30h56M-120 -8h70M60 44h60M90 -70h44", "#ffffff", 6, .6)


def lily(p):
    p.path("M0 0L30 -6C24 -20 -34 -22 -34 0C-34 20 26 20 32 6Z", LEAF[1], LEAF[3], 3)
    p.path(star(-6, -10, 17, 9, 7, 3), BLOSSOM[0], BLOSSOM[2], 3)


def cloud(p, shade="#cfe2fb", line=None):
    shape = "M-90 20C-122 20 -118 -22 -84 -18C-84 -56 -30 -66 -14 -36C8 -78 74 -58 68 -16C112 -26 122 20 86 20Z"
    p.path(shape, ("v", -50, 22, "#ffffff", "#ffffff", shade), line, 4)


def mountain(p, tone=STONE, cap="#ffffff"):
    light, mid, dark, line = tone
    p.path(poly([(-230, 6), (-110, -170), (-76, -150), (0, -310), (110, -140), (140, -156), (236, 6), (0, 24)], 18), ("v", -300, 20, light, mid), line, 4)
    p.path("M2 -300L108 -136L140 -150L228 2L40 18L56 -80L8 -150Z", dark, op=.6)
    p.path("M-50 -206L-7 -295Q0 -306 8 -296L68 -204L36 -216L18 -180L-8 -214L-30 -188Z", cap)


def mesa(p):
    light, mid, dark, line = SANDSTONE
    foot(p, 170)
    p.path(poly([(-170, 6), (-116, -70), (-104, -240), (96, -240), (112, -80), (170, 6), (0, 26)], 18), ("h", -150, 150, "#ffb878", "#e8804a", "#b0502e"), line, 4)
    p.stroke("M-104 -176Q0 -152 98 -176M-112 -84Q0 -58 108 -84", "#ffd8a0", 13, .55)
    p.stroke("M-40 -206V-184M30 -146V-100M-62 -140V-108M64 -50L72 -16", line, 4, .45)
    p.oval(-4, -238, 98, 24, ("h", -100, 100, light, mid), line, 4)


def rainbow(p):
    for i, name in enumerate(("red", "orange", "yellow", "green", "blue", "violet")):
        r = 200 - i * 17
        p.stroke(f"M{-r} -20A{r} {r * 1.15:.0f} 0 0 1 {r} -20", mix(*RAMP[name][:2], .6), 18)
    for x in (-160, 160):
        put(p, cloud, x, 0, .85, "#d8d0f8", "#9a8ad8")


def pine(p, tone=FIR, snow=False):
    light, mid, dark, line = tone
    foot(p, 52)
    p.path("M-11 2V-34H11V2Q0 8 -11 2Z", ("h", -11, 11, "#a86c3a", "#6b3c1e"))
    for y, w in ((-26, 62), (-74, 50), (-118, 36)):
        p.path(f"M0 {y - 74}L{w} {y}Q{w * .6:.0f} {y + 14} {w * .33:.0f} {y}Q0 {y + 16} {-w * .33:.0f} {y}Q{-w * .6:.0f} {y + 14} {-w} {y}Z", ("v", y - 74, y + 10, light, mid, dark), line, 3.5)
        if snow:
            hem = f"Q{w * .4:.0f} {y - 12} {w * .2:.0f} {y - 28}Q0 {y - 10} {-w * .24:.0f} {y - 28}Q{-w * .45:.0f} {y - 14} {-w * .66:.0f} {y - 25}"
            p.path(f"M0 {y - 74}L{w * .66:.0f} {y - 25}{hem}Z", ("v", y - 74, y - 14, "#ffffff", "#dceaff"))


def palm(p, tone=LEAF):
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


def shellfish(p):
    p.path("M-22 0C-30 -28 30 -28 22 0L6 8H-6Z", ("v", -24, 8, "#ffe3ec", "#ff9fbe"), "#b84a78", 2.5)
    p.stroke("M0 4V-18M-4 4L-14 -14M4 4L14 -14", "#d8608e", 2.5)


def starfish(p):
    p.path(star(0, -8, 24, 11, 5, 5, .3), ("v", -30, 12, *RAMP["orange"][:3]), RAMP["orange"][3], 3)
