"""The Halloween climb: a crooked old tree by night, its pumpkin lanterns, and the little dragon who lights them."""

from board_heroes import HEROES, LOOK, eyes_open
from pen import INK, RAMP, Pic
from ui_kit import sparkle

BUNDLE = "bundles/halloweenclimb"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
BARK = ("#a884c8", "#6f4f98", "#47306e", "#22143c")
WOOD = ("h", -120, 120, *BARK[:3])  # the same across all parts of the tree
SHELL = ("#ffc46a", "#ff8f1f", "#d65a0e", "#6e2608")
DARK = ("#8a86b8", "#5a5488", "#3a3462", "#1d1838")
GREEN, GOLD = RAMP["green"], RAMP["yellow"]
EYES = HEROES["Wizard"]


def night():
    p = Pic(BUNDLE, "Night", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 1920, "#1c1548", "#3a2478", "#7a3f8c", "#c8604e"))
    p.circle(1130, 610, 300, ("r", 1130, 610, 300, (0, "#fff3c0", .5), (1, "#fff3c0", 0)))  # below the tip
    p.circle(1130, 610, 130, ("r", 1100, 580, 180, "#fffbe6", "#ffe9a8", "#f5cf7a"))
    for x, y, r in ((1090, 570, 22), (1170, 650, 16), (1140, 550, 10)):
        p.circle(x, y, r, "#e8bd68", op=.5)
    for i in range(34):
        p.circle((i * 397) % WIDE, (i * 211) % 1200 + 20, 3 + i % 4, "#fff0d0", op=.7)
    for x, y, s in ((420, 620, 1), (560, 540, .7), (1250, 860, .8), (330, 980, .6)):
        p.path(f"M{x} {y}q{-18 * s} {-34 * s} {-70 * s} {-30 * s}q{18 * s} {14 * s} {14 * s} {38 * s}q{20 * s} {-12 * s} {34 * s} {4 * s}q{10 * s} {-8 * s} {22 * s} {0}q{10 * s} {-8 * s} {22 * s} {0}q{14 * s} {-16 * s} {34 * s} {-4 * s}q{-4 * s} {-24 * s} {14 * s} {-38 * s}q{-52 * s} {-4 * s} {-70 * s} {30 * s}Z", "#160f34")
    p.path("M0 1500Q300 1400 620 1490T1180 1470T1560 1500V1920H0Z", ("v", 1420, 1920, "#4a2f78", "#231540"))
    for x, y, s in ((200, 1560, 1), (390, 1640, 1.3), (1240, 1570, 1.1), (1420, 1660, 1.3)):
        p.path(f"M{x - 34 * s} {y}V{y - 60 * s}Q{x} {y - 116 * s} {x + 34 * s} {y - 60 * s}V{y}Z", ("h", x - 34 * s, x + 34 * s, "#8f8ab8", "#5a5488"), "#1d1838", 5)
        p.stroke(f"M{x} {y - 78 * s}v{36 * s}M{x - 14 * s} {y - 64 * s}h{28 * s}", "#3a3462", 6)
    return p


def bark(p, *grain):
    """The lines of the bark; those that cross a joint go on in the next part."""
    p.stroke("".join(grain), BARK[2], 8, .7)


def trunk():
    """One part of the tree, as high as the way between two lanterns. Its ends join: all that crosses them is upright there."""
    p = Pic(BUNDLE, "Trunk", 700, 440, corner=(-350, -220))
    left, right = "C-110 -150 -72 -110 -86 0C-98 96 -110 140 -110 226", "C110 150 134 100 118 10C106 -70 110 -150 110 -226"
    p.path(f"M-110 -226{left}H110{right}Z", WOOD)
    bark(p, "M-56 -226C-56 -140 -24 -90 -34 0C-44 90 -56 140 -56 226", "M50 -226C50 -140 76 -80 64 10C54 90 50 140 50 226",
         "M-4 -150C-14 -110 2 -90 -2 -70", "M4 64C14 100 -8 140 0 180")
    p.stroke("M-92 -170C-86 -120 -62 -90 -68 -10", BARK[0], 10, .8)
    p.stroke(f"M-110 -226{left}M110 226{right}", BARK[3], 9)
    p.path("M-40 -22Q-30 -68 6 -66Q46 -60 44 -18Q42 26 2 34Q-36 26 -40 -22Z", BARK[1], BARK[3], 6)
    p.path("M-28 -20Q-20 -52 6 -50Q34 -46 32 -16Q30 14 2 20Q-26 14 -28 -20Z", BARK[3])
    for x in (-10, 16):
        p.oval(x, -16, 8, 10, "#ffe06a")
        p.oval(x + 1, -14, 3, 6, BARK[3])
    return p


def roots():
    """Below the lowest part of the trunk, which hides their upper end."""
    p = Pic(BUNDLE, "Roots", 540, 220, corner=(-270, -40))
    p.oval(0, 108, 262, 44, "#160f34", op=.45)
    p.path("M-110 -40V0C-112 50 -160 84 -240 100Q-170 118 -112 98Q-96 134 -58 142Q-30 130 -18 106Q12 152 52 142Q66 122 68 100Q140 124 232 98Q158 80 124 44Q108 20 110 0V-40Z",
           WOOD, BARK[3], 9)
    bark(p, "M-56 -40V0Q-66 60 -110 84", "M-4 20Q-16 60 -20 84", "M50 -40V0Q62 50 96 72")
    return p


def crown():
    """Above the highest part of the trunk, which hides its lower end."""
    p = Pic(BUNDLE, "Crown", 560, 300, corner=(-280, -250))
    p.path("M-110 20V0C-112 -40 -150 -90 -200 -124C-226 -142 -246 -146 -262 -168C-220 -176 -180 -160 -150 -138C-122 -160 -130 -190 -142 -222"
           "C-106 -204 -96 -160 -88 -112C-60 -72 -20 -60 0 -60C30 -62 60 -90 78 -132C88 -172 118 -206 162 -228C150 -186 138 -152 130 -124"
           "C162 -138 204 -140 246 -172C228 -120 172 -90 140 -58C116 -30 110 -10 110 0V20Z", WOOD, BARK[3], 9)
    bark(p, "M-56 20V0Q-70 -30 -118 -76", "M-4 20Q-8 -10 -20 -34", "M50 20V0Q60 -40 96 -80")
    return p


def branch():
    """Under a lantern, to the left."""
    p = Pic(BUNDLE, "Branch", 420, 130, corner=(-330, -70))
    p.path("M80 -44C-20 -20 -130 -34 -210 -14C-260 0 -300 -8 -318 4C-300 20 -250 22 -200 18C-110 22 -10 30 80 50Z", ("v", -44, 50, BARK[0], BARK[1], BARK[2]), BARK[3], 8)
    p.stroke("M-150 -24Q-170 -50 -204 -56M-240 14Q-262 34 -290 36", BARK[3], 9)
    return p


def pumpkin(p, tones, glow, candles=0):
    light, middle, dark, line = tones
    p.path("M-10 -66Q-20 -96 6 -108L22 -98Q8 -88 14 -66Z", ("v", -108, -66, *GREEN[1:3]), GREEN[3], 6)
    for x, r in ((-56, 46), (56, 46), (-30, 54), (30, 54), (0, 50)):
        p.oval(x, 0, r, 70, ("l", x - r, -60, x + r, 70, light, middle, dark), line, 6)
    face = GOLD[0] if glow else line
    p.path("M-58 -8L-40 -38L-20 -10Z", face, line, 4)
    p.path("M58 -8L40 -38L20 -10Z", face, line, 4)
    p.path("M-60 14Q0 30 60 14Q50 54 28 48L20 38L8 52Q0 54 -8 52L-20 38L-28 48Q-50 54 -60 14Z", face, line, 4)


def lantern(name, tones, glow):
    p = Pic(BUNDLE, name, 260, 250, corner=(-130, -125))
    if glow:
        p.circle(0, 0, 124, ("r", 0, 0, 124, (0, "#ffd24a", .75), (1, "#ffd24a", 0)))
    pumpkin(p, tones, glow)
    return p


def candle(p):
    p.rect(-11, -10, 22, 44, 6, ("h", -11, 11, "#ffffff", "#e8dcf4"), INK, 5)
    p.path("M0 -46Q20 -22 0 -8Q-20 -22 0 -46Z", ("v", -46, -8, GOLD[0], "#ff9a2e"), "#a83c10", 4)


def by_chances(count):
    """The emblem, with a candle for each chance."""
    p = Pic(BUNDLE, f"Emblem{count}", 160, 160, corner=(-80, -80))
    with p.at(0, 14, .7):
        pumpkin(p, SHELL, True)
    for i in range(count):
        with p.at((i - (count - 1) / 2) * 34, -44, .8):
            candle(p)
    return p


def one_candle():
    p = Pic(BUNDLE, "Candle", 64, 100, corner=(-32, -54))
    candle(p)
    return p


def dragon(p):
    """With the fox's eyes and proportions."""
    light, middle, dark, line = GREEN
    skin = ("l", -60, -110, 60, 30, light, middle, dark)
    for flip in (False, True):
        with p.at(0, 0, 1, 0, flip):
            p.path("M34 34Q60 -52 156 -62Q138 -38 146 -10Q122 -14 114 14Q92 8 82 34Q62 30 44 52Z", ("l", 40, -60, 130, 40, "#ffc4e2", "#f07cb8", "#b8468c"), INK, 6)
            p.stroke("M46 36Q76 -16 140 -50M56 38Q86 12 130 -4", "#b8468c", 5, .7)
    p.path("M26 84Q98 108 108 62Q112 44 98 34L128 26L124 56Q122 116 40 106Z", skin, INK, 6)
    p.path("M-48 36Q-62 100 0 102Q62 100 48 36Z", ("v", 20, 102, middle, dark), INK, 7)
    p.path("M-30 36Q-36 92 0 94Q36 92 30 36Z", ("v", 30, 94, "#fffbe0", "#e8dca0"))
    p.stroke("M-29 56Q0 64 29 56M-27 74Q0 82 27 74", "#c8b870", 4.5)
    for side in (-1, 1):
        p.oval(side * 32, 98, 24, 13, ("v", 85, 111, light, middle), INK, 6)
        p.oval(side * 44, 52, 13, 20, ("v", 32, 72, light, middle), INK, 6)
    for x, y, s in ((0, -112, 1), (-26, -106, .8), (26, -106, .8)):
        p.path(f"M{x - 13 * s} {y + 12}Q{x - 4} {y - 20 * s} {x + 3} {y - 24 * s}Q{x + 14 * s} {y - 4} {x + 13 * s} {y + 12}Z", "#ffb03a", INK, 5)
    for flip in (False, True):
        with p.at(0, 0, 1, 0, flip):
            p.path("M44 -88Q50 -124 76 -132Q86 -104 68 -76Z", ("v", -132, -76, "#fffdf0", "#f0d8a4"), INK, 6)
            p.path("M66 -50Q100 -70 116 -56Q104 -28 70 -26Z", skin, INK, 6)
    p.path("M0 -108C48 -108 80 -80 82 -40C84 4 46 32 0 32C-46 32 -84 4 -82 -40C-80 -80 -48 -108 0 -108Z", skin, INK, 7)
    p.path("M-62 -62Q-46 -96 -8 -98Q-44 -84 -56 -56Z", "#ffffff", op=.55)
    p.oval(0, 2, 46, 25, ("v", -22, 28, "#fffbe0", "#dff0a8"))
    for side in (-1, 1):
        p.oval(side * 60, -4, 13, 8, "#ff8f9f", op=.7)
        p.oval(side * 10, -8, 3.5, 4.5, dark)
    with p.at(-LOOK * .95, -16, .95):
        eyes_open(p, EYES)
    p.stroke("M-20 6Q0 22 20 6", INK, 5)
    p.path("M9 13L16 10L15 21Z", "#ffffff", INK, 2.5)


def climber():
    p = Pic(BUNDLE, "Dragon", 340, 260, corner=(-170, -150))
    dragon(p)
    return p


def scene():
    """Above the popups: the dragon on his tree."""
    p = Pic(BUNDLE, "Scene", 560, 340, corner=(-280, -190))
    p.circle(60, -60, 120, ("r", 30, -90, 170, "#fffbe6", "#ffe9a8", "#f2c46a"), GOLD[3], 5)
    p.path("M-230 150Q-150 60 -60 70Q40 96 120 60Q190 40 240 70Q200 130 60 140Q-60 150 -110 150Z", ("v", 40, 150, BARK[0], BARK[1], BARK[2]), BARK[3], 8)
    with p.at(-20, -10, .95):
        dragon(p)
    with p.at(-190, 20, .72):
        pumpkin(p, SHELL, True)
    with p.at(190, 0, .62):
        pumpkin(p, SHELL, True)
    sparkle(p, -130, -130, 16, "#fff0c0")
    sparkle(p, 210, -110, 14, "#fff0c0")
    return p


def pictures():
    yield from (night(), trunk(), roots(), crown(), branch(), lantern("LanternDark", DARK, False), lantern("LanternLit", SHELL, True), one_candle(), climber(), scene())
    yield from (by_chances(count) for count in (1, 2, 3))
