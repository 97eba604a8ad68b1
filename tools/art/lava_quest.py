"""The lava quest: a crater full of lava, the platforms that a crowd jumps over, and the shores at both ends."""

from pen import RAMP, Pic, curve, poly, star
from ui_kit import sparkle

BUNDLE = "bundles/lavadungeon"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
ROCK = ("#8f7fb0", "#5f4f88", "#3c2f60", "#1f1738")
LAVA = ("#fff3a0", "#ffb52e", "#f2541f", "#a81c2a")
GOLD, RED = RAMP["yellow"], RAMP["red"]


def bubbles(p, spots):
    for x, y, r in spots:
        p.oval(x, y, r * 1.5, r * .7, LAVA[3], op=.35)
        p.circle(x, y - r * .5, r, ("r", x - r * .3, y - r * .9, r * 1.4, LAVA[0], LAVA[1], LAVA[2]), LAVA[3], 4)
        p.circle(x - r * .3, y - r * .8, r * .22, "#ffffff", op=.9)


def overflow(p, line):
    """Lava that runs down a volcano whose mouth is 88 wide and lies 40 above 0,0."""
    p.path("M-44 -40Q0 -22 44 -40C56 -22 58 0 58 22Q58 38 45 38Q32 38 32 22V14Q32 4 24 4Q16 4 16 14V66Q16 84 2 84Q-12 84 -12 66"
           "V24Q-12 14 -20 14Q-28 14 -28 24V32Q-28 48 -42 48Q-56 48 -56 30C-56 0 -54 -22 -44 -40Z", ("v", -40, 84, *LAVA[:3]), LAVA[3], line)
    p.stroke("M-44 -12Q-46 8 -45 26M0 0V60M46 -6V14", "#ffffff", 6, .55)


def crater():
    p = Pic(BUNDLE, "Crater", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 760, "#2b1f57", "#6a3470", "#e0684e"))
    for x, y, r in ((200, 260, 5), (420, 150, 4), (640, 300, 6), (980, 190, 5), (1220, 320, 4), (1390, 170, 6), (820, 110, 4)):
        p.circle(x, y, r, "#ffe9c0", op=.8)
    # the volcano in the distance, with its glow
    p.circle(MIDDLE, 330, 420, ("r", MIDDLE, 330, 420, (0, "#ffcf6a", .75), (.5, "#ff8a3a", .3), (1, "#ff8a3a", 0)))
    p.path(f"M{MIDDLE - 560} 720L{MIDDLE - 130} 330Q{MIDDLE} 372 {MIDDLE + 130} 330L{MIDDLE + 560} 720Z", ("v", 330, 720, "#7a5a98", "#4a356e"), ROCK[3], 7)
    with p.at(MIDDLE, 448, 2.95):
        overflow(p, 2)
    for x, y, s in ((MIDDLE - 60, 220, 1), (MIDDLE + 70, 150, 1.4), (MIDDLE - 40, 60, 1.8)):
        for dx, dy, r in ((-50, 10, 44), (0, -14, 58), (54, 8, 46)):
            p.circle(x + dx * s, y + dy * s, r * s, "#4b3566", op=.55)
    # the sea
    p.path(f"M0 700Q300 672 620 696T1180 690T{WIDE} 704V1920H0Z", ("v", 690, 1920, "#ffcf5a", "#ff8b2a", "#ee4a20", "#b8202c"))
    for y, x0, length in ((760, 120, 300), (800, 900, 420), (880, 420, 260), (960, 1080, 330), (1050, 60, 380), (1150, 760, 300),
                          (1250, 1150, 360), (1360, 200, 420), (1480, 820, 360), (1600, 90, 300), (1680, 1080, 420), (1800, 480, 460)):
        p.stroke(f"M{x0} {y}q{length * .25} -16 {length * .5} 0t{length * .5} 0", LAVA[0], 9, .55)
        p.stroke(f"M{x0 + 60} {y + 22}q{length * .2} 12 {length * .4} 0t{length * .4} 0", LAVA[3], 7, .35)
    bubbles(p, ((330, 1010, 20), (1250, 870, 15), (1180, 1420, 24), (380, 1540, 22), (900, 1720, 18), (700, 830, 12), (1350, 1180, 18)))
    # the crater's walls
    for flip in (False, True):
        with p.at(WIDE if flip else 0, 0, 1, 0, flip):
            p.path(curve([(-40, 560), (120, 590), (210, 720), (170, 860), (212, 1020), (180, 1180), (206, 1360), (130, 1500), (170, 1680), (60, 1940), (-40, 1940)], True, .8),
                   ("h", 0, 240, ROCK[2], ROCK[1], ROCK[0]), ROCK[3], 8)
            p.stroke("M70 640Q130 740 100 860M60 1000Q150 1080 110 1210M50 1380Q120 1440 80 1560", ROCK[3], 7, .4)
            p.stroke("M200 750Q180 840 196 960M200 1060Q172 1170 188 1300", "#ffc98a", 8, .6)
    return p


def top(p, rx, ry):
    """A slab of cooled stone; its upper face lies around 0,0."""
    p.oval(0, ry + 50, rx * 1.05, ry * .7, LAVA[0], op=.55)
    p.path(f"M{-rx} 0Q{-rx + 6} {ry * .7 + 40} {-rx * .5} {ry + 44}Q0 {ry + 66} {rx * .5} {ry + 44}Q{rx - 6} {ry * .7 + 40} {rx} 0Z",
           ("v", 0, ry + 60, ROCK[1], ROCK[2], "#7a2a3a"), ROCK[3], 7)
    p.stroke(f"M{-rx * .62} {ry * .8}L{-rx * .54} {ry + 30}M{-rx * .1} {ry + 6}L{-rx * .02} {ry + 48}M{rx * .5} {ry * .86}L{rx * .44} {ry + 34}", LAVA[1], 7, .9)
    p.oval(0, 0, rx, ry, ("v", -ry, ry, "#c9b8e4", ROCK[0], "#75639c"), ROCK[3], 7)
    p.stroke(f"M{-rx * .8} {-ry * .3}Q{-rx * .4} {-ry * .86} {rx * .1} {-ry * .84}", "#ffffff", 8, .6)


def platform():
    p = Pic(BUNDLE, "Platform", 460, 286, corner=(-230, -100))
    top(p, 212, 72)
    p.stroke("M-120 18L-66 30L-40 12M60 34L104 20L150 30M-10 -34L30 -24", ROCK[2], 6, .5)
    return p


def shore():
    """It fills the foot of every screen."""
    p = Pic(BUNDLE, "Shore", WIDE, 920, corner=(-MIDDLE, -120))
    p.path("M-800 56Q-400 -84 0 -84T800 56V820H-800Z", ("v", -84, 420, "#c9a6d8", "#7c6098", "#4b3a72"), ROCK[3], 8)
    p.stroke("M-500 0Q-280 -52 -20 -62", "#ffffff", 9, .5)
    for x, y, s in ((-440, 40, 1), (430, 44, 1.1), (-640, 190, 1.2), (650, 210, 1), (-300, 150, .8), (330, 160, .9), (-470, 440, 1), (420, 520, 1.2)):
        p.path(poly([(x - 40 * s, y), (x - 22 * s, y - 44 * s), (x + 18 * s, y - 50 * s), (x + 42 * s, y)], 8), ("v", y - 50, y, ROCK[0], ROCK[1]), ROCK[3], 5)
    return p


def goal():
    """The far shore: a gate with a cup of gold."""
    p = Pic(BUNDLE, "Goal", 620, 476, corner=(-310, -290))
    top(p, 280, 74)
    for x in (-196, 196):
        p.rect(x - 30, -196, 60, 186, 8, ("h", x - 30, x + 30, "#ffe6b0", "#e0a85a", "#a8683a"), GOLD[3], 6)
        p.rect(x - 42, -212, 84, 28, 8, ("v", -212, -184, *GOLD[:3]), GOLD[3], 6)
        p.path(f"M{x - 24} -214Q{x - 40} -262 {x} -284Q{x + 40} -262 {x + 24} -214Z", ("v", -284, -214, LAVA[0], LAVA[1], LAVA[2]), LAVA[3], 5)
    p.path("M-230 -172Q0 -268 230 -172L218 -136Q0 -226 -218 -136Z", ("v", -240, -140, *RED[:3]), RED[3], 6)
    for x, y in ((-120, -190), (0, -214), (120, -190)):
        p.path(star(x, y, 20, 10, 5, 3), GOLD[1], GOLD[3], 3)
    return p


def rays(p, r):
    p.circle(0, 0, r, ("r", 0, 0, r, (0, "#fff0a8", .9), (1, "#fff0a8", 0)))


def small_volcano(p):
    p.path("M-150 120L-44 -40Q0 -22 44 -40L150 120Q0 156 -150 120Z", ("h", -150, 150, ROCK[0], ROCK[1], ROCK[2]), ROCK[3], 8)
    overflow(p, 6)
    for x, y, r in ((-34, -84, 15), (30, -102, 20), (0, -66, 12), (58, -64, 10)):
        p.circle(x, y, r, ("r", x - r * .3, y - r * .4, r * 1.4, *LAVA[:3]), LAVA[3], 5)


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160, corner=(-80, -80))
    with p.at(0, 4, .5):
        small_volcano(p)
    return p


def scene():
    """Above the offer of a race: the slabs, and the volcano behind them."""
    p = Pic(BUNDLE, "Scene", 816, 432, corner=(-408, -216))
    p.rect(-408, -216, 816, 432, 0, ("v", -216, 60, "#2b1f57", "#8a3f74", "#ff8a4e"))
    with p.at(0, -40, 1.25):
        rays(p, 190)
        small_volcano(p)
    p.path("M-408 84Q-200 62 0 80T408 78V216H-408Z", ("v", 70, 216, *LAVA[1:]))
    p.stroke("M-360 112q60 -14 120 0t120 0M120 104q60 -14 120 0t120 0M-120 190q60 -14 120 0t120 0", LAVA[0], 8, .6)
    for x, y, s in ((-270, 128, .52), (10, 150, .62), (280, 122, .5)):
        with p.at(x, y, s):
            top(p, 212, 72)
    sparkle(p, -300, -130, 14, "#fff0c0")
    sparkle(p, 310, -110, 18, "#fff0c0")
    return p


def pictures():
    yield from (crater(), platform(), shore(), goal(), emblem(), scene())
