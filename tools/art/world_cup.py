"""The football league: its stadium, its cup, and the flags of its 32 teams."""
from lands.nature import put
from pen import INK, RAMP, Pic, Record, arc, poly, ring, star
from ui_icons import football
from ui_kit import sparkle

BUNDLE = "bundles/worldcup"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
GOLD, GREEN, BLUE = RAMP["yellow"], RAMP["green"], RAMP["blue"]

# ----- flags: 240 x 160, each a list of what lies on its cloth, and the colour of the team's bar
W, H = 240, 160
RED, WHITE, BLACK = "#d8232f", "#ffffff", "#26222e"


def rows(*stripes):
    """Colours from top to bottom; a number before one is its share."""
    return lambda p: bands(p, stripes, lambda a, b: (0, a * H, W, (b - a) * H))


def columns(*stripes):
    return lambda p: bands(p, stripes, lambda a, b: (a * W, 0, (b - a) * W, H))


def bands(p, stripes, place):
    stripes = [stripe if isinstance(stripe, tuple) else (1, stripe) for stripe in stripes]
    whole, at = sum(share for share, _ in stripes), 0
    for share, colour in stripes:
        p.rect(*place(at / whole, (at + share) / whole), 0, colour)
        at += share


def cross(x, *arms):
    """Widths and colours, the widest first; it stands at x."""
    def draw(p):
        for width, colour in arms:
            p.rect(x - width / 2, 0, width, H, 0, colour)
            p.rect(0, H / 2 - width / 2, W, width, 0, colour)
    return draw


def disc(r, colour, x=W / 2, y=H / 2):
    return lambda p: p.circle(x, y, r, colour)


def stars(colour, *places):
    return lambda p: [p.path(star(x, y, r, r * .4), colour) for x, y, r in places]


def shape(points, colour, line=None, width=3):
    return lambda p: p.path(points if isinstance(points, str) else poly(points), colour, line, width)


def sun(x, y, r):
    def draw(p):
        p.path(star(x, y, r * 1.7, r * .9, 12), "#f7b422")
        p.circle(x, y, r, "#ffd54a", "#b8741a", 2)
    return draw


def canton(w, h, *things):
    def draw(p):
        p.rect(0, 0, w, h, 0, things[0])
        for thing in things[1:]:
            thing(p)
    return draw


def union(p):
    """In the upper left quarter."""
    for colour, width in ((WHITE, 18), (RED, 7)):
        p.stroke("M14 9L108 72M110 8L12 73", colour, width)
    for colour, width in ((WHITE, 26), (RED, 15)):
        p.rect(60 - width / 2, 0, width, 80, 0, colour)
        p.rect(0, 40 - width / 2, 120, width, 0, colour)


def chequers(p):
    p.path("M92 40H148V92Q148 118 120 126Q92 118 92 92Z", WHITE, "#8c1620", 5)
    for i in range(5):
        for j in range(6):
            if (i + j) % 2 == 0 and not (j == 5 and i in (0, 4)):
                p.rect(94 + i * 10.6, 42 + j * 13, 10.6, 13, 0, RED)


def maple(p):
    half = [(0, -52), (10, -32), (24, -40), (20, -8), (36, -24), (40, -12), (56, -14), (48, 2), (54, 8), (26, 28), (30, 38), (5, 34), (6, 56)]
    p.path(poly([(120 + x, 80 + y) for x, y in half] + [(120 - x, 80 + y) for x, y in reversed(half)]), RED)


def eagle(p):
    p.path("M120 56Q128 48 132 58Q150 54 156 74L148 104L134 90L130 112H110L106 90L92 104L84 74Q90 54 108 58Z", "#d9a52a", "#8a5a12", 3)
    p.rect(113, 72, 14, 26, 4, "#fff0c0", "#8a5a12", 2)


def wheel(p):
    p.circle(120, 80, 21, None, "#1f3c94", 5)
    p.stroke("".join(f"M120 80L{x:.0f} {y:.0f}" for x, y in ring(120, 80, 20, 12)), "#1f3c94", 2)
    p.circle(120, 80, 5, "#1f3c94")


def masai(p):
    p.stroke("M84 26L156 134M156 26L84 134", WHITE, 7)
    p.path("M120 28Q158 80 120 132Q82 80 120 28Z", RED, BLACK, 5)
    p.path("M120 50Q132 80 120 110Q108 80 120 50Z", WHITE)


def mexico(p):
    p.path("M98 92Q92 62 118 56Q134 44 144 60Q134 62 138 76Q146 98 122 104Z", "#a0702c", "#5c3a12", 3)
    p.stroke("M92 102Q120 126 148 102", "#2f8a3c", 8)


def armillary(p):
    p.circle(96, 80, 35, None, "#f7c62e", 9)
    p.path("M78 58H114V86Q114 104 96 108Q78 104 78 86Z", WHITE, RED, 8)
    for x, y in ((96, 68), (96, 80), (96, 92), (87, 80), (105, 80)):
        p.circle(x, y, 3.5, "#1f4fae")


def castle_shield(p):
    p.path("M62 54H98V84Q98 104 80 108Q62 104 62 84Z", RED, "#8a5a12", 4)
    p.rect(80, 56, 16, 24, 0, WHITE)
    p.path("M64 54Q62 36 80 40Q98 36 96 54Z", "#f0b52a", "#8a5a12", 3)


def pentagram(p):
    points = ring(120, 84, 38, 5)
    p.path(poly([points[i * 2 % 5] for i in range(5)]), None, "#12613a", 8)


def crescent(p):
    p.path(f"M136 46A38 38 0 1 0 136 114A31 31 0 1 1 136 46Z", RED)
    p.path(star(140, 80, 19, 8, 5, 0, .3), RED)


FLAGS = {
    "Algeria": ("#2fae5a", columns("#1f9a50", WHITE), crescent),
    "Argentina": ("#62bdf0", rows("#6cbdf0", WHITE, "#6cbdf0"), sun(120, 80, 13)),
    "Australia": ("#f2b62c", rows("#1c3f96"), union, stars(WHITE, (60, 122, 19), (180, 34, 12), (180, 130, 13), (152, 78, 12), (208, 68, 12), (192, 94, 7))),
    "Austria": ("#e8545c", rows(RED, WHITE, RED)),
    "Belgium": ("#f0c22e", columns(BLACK, "#ffd43a", RED)),
    "Brazil": ("#ffd83c", rows("#1f9f4c"), shape([(120, 14), (222, 80), (120, 146), (18, 80)], "#ffd93a"), disc(37, "#234ba8"), lambda p: p.stroke("M86 72Q124 66 154 94", WHITE, 8)),
    "Canada": ("#f0424a", columns(RED, (2, WHITE), RED), maple),
    "Chile": ("#4a7ae0", rows(WHITE, RED), canton(80, 80, "#234ba8", stars(WHITE, (40, 42, 24)))),
    "Colombia": ("#ffce2c", rows((2, "#ffd43a"), "#234ba8", RED)),
    "Croatia": ("#ee5a5a", rows(RED, WHITE, "#2a50b0"), chequers),
    "Denmark": ("#dc3a4a", rows("#d0202f"), cross(84, (26, WHITE))),
    "Egypt": ("#e0a838", rows(RED, WHITE, BLACK), eagle),
    "England": ("#eef2fa", rows(WHITE), cross(120, (32, RED))),
    "France": ("#3f6fe0", columns("#2a4fb4", WHITE, RED)),
    "Germany": ("#f4b428", rows(BLACK, RED, "#ffcc2e")),
    "Ghana": ("#f4c63a", rows(RED, "#ffd03a", "#1f8a44"), stars(BLACK, (120, 82, 28))),
    "Greece": ("#4a9ae8", rows(*["#2f7fd6", WHITE] * 4, "#2f7fd6"), canton(89, 89, "#2f7fd6", lambda p: p.path("M36 0H53V36H89V53H53V89H36V53H0V36H36Z", WHITE))),
    "Hungary": ("#48b070", rows(RED, WHITE, "#2f8a52")),
    "Iceland": ("#3a78dc", rows("#1f4fa8"), cross(84, (34, WHITE), (17, RED))),
    "India": ("#ff9c3a", rows("#ff9a33", WHITE, "#1f8f46"), wheel),
    "Italy": ("#3cb46a", columns("#1f9650", WHITE, RED)),
    "Japan": ("#f4687a", rows(WHITE), disc(46, "#cf1f38")),
    "Kenya": ("#5a9c4c", rows((5, BLACK), WHITE, (5, RED), WHITE, (5, "#2a8a3e")), masai),
    "Mexico": ("#2f9c5c", columns("#1f8a4c", WHITE, RED), mexico),
    "Morocco": ("#cc3f3c", rows("#c8283a"), pentagram),
    "Netherlands": ("#ff8a2a", rows(RED, WHITE, "#2a55b4")),
    "Norway": ("#d84a58", rows("#d22838"), cross(84, (34, WHITE), (17, "#1f3c8c"))),
    "Portugal": ("#c83a48", columns((2, "#1f8a44"), (3, RED)), armillary),
    "Senegal": ("#34b060", columns("#1f8f4a", "#ffdc3a", RED), stars("#1f8f4a", (120, 82, 28))),
    "Spain": ("#f0a828", rows(RED, (2, "#ffcb2e"), RED), castle_shield),
    "Sweden": ("#ffd22e", rows("#1f66b4"), cross(84, (28, "#ffd02e"))),
    "Uruguay": ("#7cc4f4", rows(*[WHITE, "#3f7fd8"] * 4, WHITE), canton(89, 89, WHITE, sun(44, 44, 17))),
}


def flag(name, things):
    """All of one cloth: it waves a little, and is sewn round with the same ink."""
    p = Pic(BUNDLE, f"Flag_{name}", W + 16, H + 16, corner=(-8, -8))
    for thing in things:
        thing(p)
    p.rect(0, 0, W, H, 0, ("h", 0, W, "#ffffff00", "#ffffff5a", "#10104000", "#1010403c", "#ffffff00", "#ffffff46", "#10104038"))
    p.rect(0, 0, W, H, 10, None, INK, 9)
    p.stroke("M14 11H150", WHITE, 5, .55)
    return p


# ----- the stadium

def floodlight(p):
    p.path("M-13 0L-7 -420H7L13 0Z", ("h", -13, 13, "#e8eefa", "#9aa8c8"), "#3c4a78", 5)
    p.stroke("M-11 -60L9 -130M10 -60L-9 -130M-10 -170L8 -240M9 -170L-8 -240", "#6a7aa4", 4)
    p.circle(0, -470, 170, ("r", 0, -470, 170, (0, "#fffbd8", .75), (1, "#fffbd8", 0)))
    p.rect(-92, -528, 184, 112, 14, ("v", -528, -416, "#5a6a98", "#343f6c"), "#232c54", 6)
    for x in (-60, -20, 20, 60):
        for y in (-498, -446):
            p.circle(x, y, 16, "#fffbe0")


CROWD = ("#ffd95a", "#ff7a6a", "#ffffff", "#6ad0f4", "#8ee07a", "#ffb0d4")


def stand(p, top, bottom, rise):
    """Rows of heads, which hang a little in the middle."""
    dip = lambda x: rise * (1 - ((x - MIDDLE) / MIDDLE) ** 2)
    p.path(f"M0 {top}Q{MIDDLE} {top + 2 * rise} {WIDE} {top}V{bottom}Q{MIDDLE} {bottom + 2 * rise} 0 {bottom}Z", ("v", top, bottom + rise, "#3b5aa8", "#2a3f86"), "#1c2a62", 6)
    for shade in range(len(CROWD)):
        for row, y in enumerate(range(int(top) + 24, int(bottom) - 6, 26)):
            for seat in range(62):
                if (seat * seat * (row + 3) + seat * 5 + row * 7) % 13 % 7 == shade:
                    x = seat * 26 + (row % 2) * 13
                    p.circle(x, y + dip(x) + (seat * 3 + row) % 5 - 2, 9, CROWD[shade])


def pitch(p, top):
    p.rect(0, top, WIDE, 1930, 0, ("v", top, 2030, "#8fdc62", "#52b44a", "#2f8a44"))
    for i in range(-9, 9, 2):
        p.path(poly([(MIDDLE + i * 92, top), (MIDDLE + (i + 1) * 92, top), (MIDDLE + (i + 1) * 275, 2030), (MIDDLE + i * 275, 2030)]), "#ffffff", op=.1)
    p.stroke(f"M0 {top + 16}H{WIDE}", WHITE, 9, .9)
    p.oval(MIDDLE, 1330, 640, 250, None, WHITE, 10, .7)
    p.stroke(f"M0 1330H{WIDE}", WHITE, 10, .7)


def stadium():
    p = Pic(BUNDLE, "Stadium", WIDE, 1920, corner=(0, 110))
    p.rect(0, 0, WIDE, 620, 0, ("v", 0, 560, "#3f8fe6", "#8fd0f8", "#e6f8ff"))
    for x in (180, 1380):
        put(p, floodlight, x, 760, 1)
    for x in (330, 1230):
        put(p, floodlight, x, 640, .62)
    p.path(f"M0 400Q{MIDDLE} 500 {WIDE} 400V440Q{MIDDLE} 540 0 440Z", ("v", 400, 490, "#ffffff", "#c6d6f0"), "#3c4a78", 6)
    stand(p, 438, 560, 44)
    p.path(f"M0 556Q{MIDDLE} 652 {WIDE} 556V592Q{MIDDLE} 688 0 592Z", ("h", 0, WIDE, *[c for c in ("#ff9124", "#ffcf2e", "#33aaf3", "#52c93a") for _ in (0, 1)]), "#1c2a62", 5)
    stand(p, 590, 700, 44)
    pitch(p, 740)
    p.path(f"M0 696Q{MIDDLE} 790 {WIDE} 696V752H0Z", ("v", 696, 760, "#ffffff", "#b8c8e6"), "#1c2a62", 6)
    return p


def stand_only():
    """Behind the winners."""
    p = Pic(BUNDLE, "Stand", 864, 700, corner=(MIDDLE - 432, 400))
    p.rect(MIDDLE - 440, 390, 880, 300, 0, "#3f8fe6")
    stand(p, 330, 690, 44)
    pitch(p, 800)
    p.path(f"M0 690Q{MIDDLE} 780 {WIDE} 690V812H0Z", ("v", 696, 812, "#ffffff", "#b8c8e6"), "#1c2a62", 6)
    return p


def podium():
    """Three steps, and a pole on each for a flag."""
    p = Pic(BUNDLE, "Podium", 900, 420)
    steps = ((2, 30, 240, "grey"), (1, 315, 200, "yellow"), (3, 600, 274, "orange"))
    p.oval(450, 404, 430, 16, INK, op=.3)
    for place, x, top, shade in steps:
        light, middle, dark, line = RAMP[shade]
        p.rect(x + 22, top - 186, 14, 200, 7, ("h", x + 22, x + 36, "#fff4c8", GOLD[2]), GOLD[3], 4)
        p.circle(x + 29, top - 190, 13, GOLD[1], GOLD[3], 5)
        p.path(poly([(x, top), (x + 270, top), (x + 270, 404), (x, 404)], 14), ("v", top, 404, light, middle, dark), line, 7)
        p.rect(x + 6, top + 6, 258, 20, 10, WHITE, op=.6)
        p.word(str(place), x + 135, top + 38, 60, WHITE, 20, line, 6)
    return p


def cup(p, shades=GOLD):
    light, middle, dark, line = shades
    for flip in (False, True):
        with p.at(0, 0, 1, 0, flip):
            p.stroke("M86 -150C176 -168 168 -50 62 -34", line, 34)
            p.stroke("M86 -150C176 -168 168 -50 62 -34", middle, 19)
    p.path("M-30 10H30L40 78H-40Z", ("h", -40, 40, light, middle, dark), line, 7)
    p.path("M-104 -186H104Q110 -10 0 22Q-110 -10 -104 -186Z", ("l", -100, -180, 90, 10, light, middle, middle, dark), line, 8)
    p.oval(0, -186, 106, 22, ("v", -206, -166, dark, middle), line, 7)
    p.stroke("M-70 -140Q-66 -60 -34 -28", WHITE, 15, .75)
    p.path(poly([(-78, 78), (78, 78), (92, 132), (-92, 132)], 12), ("v", 78, 132, "#5a4a9a", "#3b2c70"), "#231a4a", 7)
    p.rect(-42, 92, 84, 26, 8, middle, line, 4)
    p.path(star(0, -96, 40, 19, 5, 5), "#fffbe0", line, 5)


def ball(p, x, y, s):
    with p.at(x, y, s):
        p.circle(0, 0, 68, INK)
        with p.at(-80, -80):
            football(p)


def trophy():
    p = Pic(BUNDLE, "Trophy", 400, 420, corner=(-200, -260))
    p.oval(6, 134, 120, 18, INK, op=.3)
    cup(p)
    ball(p, 0, -206, .62)
    for x, y, r in ((-140, -190, 17), (150, 20, 14), (120, -220, 20)):
        sparkle(p, x, y, r, "#fff8d0")
    return p


def scarf():
    """For who has cheered for another."""
    p = Pic(BUNDLE, "Scarf", 400, 420, corner=(-200, -260))
    p.oval(6, 134, 130, 18, INK, op=.3)
    ball(p, 0, -70, 1.5)
    with p.at(0, 58, 1, -6):
        for side in (-1, 1):
            fringe = "".join(f"M{side * 168} {y}h{side * 20}" for y in range(-34, 40, 17))
            p.stroke(fringe, BLUE[3], 15)
            p.stroke(fringe, WHITE, 7)
        p.rect(-168, -46, 336, 92, 10, ("v", -46, 46, *BLUE[:3]))
        for x in (-120, -24, 72):
            p.rect(x, -46, 48, 92, 0, ("v", -46, 46, "#ffffff", "#d8e4f8"))
        p.rect(-168, -46, 336, 92, 10, None, BLUE[3], 8)
        p.stroke("M-152 -30H60", WHITE, 7, .6)
    return p


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160, corner=(-80, -80))
    with p.at(-4, 18, .39):
        cup(p)
    ball(p, 30, 36, .58)
    return p


def scene():
    """Above the popups."""
    p = Pic(BUNDLE, "Scene", 560, 340, corner=(-280, -230))
    for flip, shades in ((False, ("red", "white")), (True, ("blue", "white"))):
        with p.at(0, 0, 1, 0, flip):
            with p.at(-134, 100, .84, -9):
                p.stroke("M0 0V-296", INK, 20)
                p.stroke("M0 0V-296", RAMP["wood"][1], 10)
                for i, shade in enumerate(shades):
                    p.path(f"M-6 {-290 + i * 48}q-34 -22 -62 0t-56 2v48q28 16 56 -2t62 0Z", RAMP[shade][1], INK, 6)
    with p.at(0, 0, .8):
        cup(p)
    ball(p, 118, 56, .7)
    for x, y, r in ((-90, -170, 16), (104, -150, 18), (220, 10, 12), (-220, 40, 12)):
        sparkle(p, x, y, r, "#fff8d0")
    return p


def double_time(name, balls):
    """What the shop sells: a clock, and balls for the days that it runs."""
    p = Pic(BUNDLE, name, 400, 340, corner=(-200, -190))
    p.oval(0, 132, 160, 18, INK, op=.3)
    for x, y, s in balls:
        ball(p, x, y, s)
    p.circle(0, 0, 96, ("v", -96, 96, *GOLD[:3]), GOLD[3], 9)
    p.circle(0, 0, 72, ("v", -72, 72, "#ffffff", "#dce6fa"), GOLD[3], 6)
    p.stroke(arc(0, 0, 56, 0, 250), GREEN[1], 16)
    p.word("x2", 0, -26, 54, RAMP["red"][1], 20, WHITE, 4)
    return p


def bar():
    """White: it takes its team's colour."""
    p = Pic(BUNDLE, "Bar", 80, 40, border="20 0 20 0")
    p.rect(0, 0, 80, 40, 20, ("v", 0, 40, "#ffffff", "#e4e4ee", "#b4b4cc"))
    p.rect(14, 6, 52, 8, 4, WHITE)
    return p


def arrow(name, shade, turn):
    p = Pic(BUNDLE, name, 64, 64, corner=(-32, -32))
    with p.at(0, 0, 1, turn):
        p.path(poly([(0, -24), (26, 4), (11, 4), (11, 24), (-11, 24), (-11, 4), (-26, 4)], 5), ("v", -24, 24, *RAMP[shade][:3]), RAMP[shade][3], 6)
    return p


def pictures():
    yield from (stadium(), stand_only(), podium(), trophy(), scarf(), emblem(), scene(), bar())
    yield from (arrow("Risen", "green", 0), arrow("Fallen", "red", 180))
    yield double_time("SmallTime", ((112, 76, .66),))
    yield double_time("BigTime", ((-116, -72, .62), (118, -70, .62), (-122, 70, .74), (122, 72, .74)))
    for name, (_, *things) in FLAGS.items():
        yield flag(name, things)
    yield Record("bundles/worldcup", "League.WorldCupMatchData", {"colors": [colour for colour, *_ in FLAGS.values()]})
