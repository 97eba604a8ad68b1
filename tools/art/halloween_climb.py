"""The Halloween climb: a crooked old tree by night, its pumpkin lanterns, and the little dragon who lights them."""

from pen import INK, RAMP, Pic
from ui_kit import sparkle

BUNDLE = "bundles/halloweenclimb"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
BARK = ("#a884c8", "#6f4f98", "#47306e", "#22143c")
SHELL = ("#ffc46a", "#ff8f1f", "#d65a0e", "#6e2608")
DARK = ("#8a86b8", "#5a5488", "#3a3462", "#1d1838")
GREEN, GOLD = RAMP["green"], RAMP["yellow"]


def night():
    p = Pic(BUNDLE, "Night", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 1920, "#1c1548", "#3a2478", "#7a3f8c", "#c8604e"))
    p.circle(1120, 430, 300, ("r", 1120, 430, 300, (0, "#fff3c0", .5), (1, "#fff3c0", 0)))
    p.circle(1120, 430, 130, ("r", 1090, 400, 180, "#fffbe6", "#ffe9a8", "#f5cf7a"))
    for x, y, r in ((1080, 390, 22), (1160, 470, 16), (1130, 370, 10)):
        p.circle(x, y, r, "#e8bd68", op=.5)
    for i in range(34):
        p.circle((i * 397) % WIDE, (i * 211) % 1200 + 20, 3 + i % 4, "#fff0d0", op=.7)
    for x, y, s in ((420, 620, 1), (560, 540, .7), (1250, 760, .8), (330, 980, .6)):
        p.path(f"M{x} {y}q{-18 * s} {-34 * s} {-70 * s} {-30 * s}q{18 * s} {14 * s} {14 * s} {38 * s}q{20 * s} {-12 * s} {34 * s} {4 * s}q{10 * s} {-8 * s} {22 * s} {0}q{10 * s} {-8 * s} {22 * s} {0}q{14 * s} {-16 * s} {34 * s} {-4 * s}q{-4 * s} {-24 * s} {14 * s} {-38 * s}q{-52 * s} {-4 * s} {-70 * s} {30 * s}Z", "#160f34")
    p.path("M0 1500Q300 1400 620 1490T1180 1470T1560 1500V1920H0Z", ("v", 1420, 1920, "#4a2f78", "#231540"))
    for x, y, s in ((200, 1560, 1), (390, 1640, 1.3), (1240, 1570, 1.1), (1420, 1660, 1.3)):
        p.path(f"M{x - 34 * s} {y}V{y - 60 * s}Q{x} {y - 116 * s} {x + 34 * s} {y - 60 * s}V{y}Z", ("h", x - 34 * s, x + 34 * s, "#8f8ab8", "#5a5488"), "#1d1838", 5)
        p.stroke(f"M{x} {y - 78 * s}v{36 * s}M{x - 14 * s} {y - 64 * s}h{28 * s}", "#3a3462", 6)
    return p


def trunk():
    """One part of the tree, as high as the way between two lanterns. Its ends join."""
    p = Pic(BUNDLE, "Trunk", 700, 440, corner=(-350, -220))
    p.path("M-110 -224C-150 -120 -70 -40 -104 60C-130 140 -86 180 -110 224H110C84 170 136 110 104 30C76 -50 142 -130 110 -224Z",
           ("h", -120, 120, BARK[0], BARK[1], BARK[2]))
    p.stroke("M-110 -224C-150 -120 -70 -40 -104 60C-130 140 -86 180 -110 224M110 224C84 170 136 110 104 30C76 -50 142 -130 110 -224", BARK[3], 9)
    p.stroke("M-60 -200C-80 -100 -30 -30 -56 60M40 -190C66 -90 20 0 46 90M-16 -90C-26 0 6 60 -12 170", BARK[2], 8, .7)
    p.path("M-34 -30Q0 -62 32 -28Q30 20 0 26Q-32 20 -34 -30Z", BARK[3])
    p.circle(-12, -16, 7, "#ffe06a")
    p.circle(14, -14, 7, "#ffe06a")
    return p


def roots():
    """Below the lowest part of the trunk, which hides their upper end."""
    p = Pic(BUNDLE, "Roots", 540, 220, corner=(-270, -40))
    p.oval(0, 108, 262, 44, "#160f34", op=.45)
    p.path("M-110 -30V0C-112 50 -160 84 -240 100Q-170 118 -112 98Q-96 134 -58 142Q-30 130 -18 106Q12 152 52 142Q66 122 68 100Q140 124 232 98Q158 80 124 44Q108 20 110 0V-30Z",
           ("h", -200, 200, BARK[0], BARK[1], BARK[2]), BARK[3], 9)
    p.stroke("M-56 10Q-70 60 -110 84M-10 20Q-16 60 -20 84M50 10Q62 50 96 72", BARK[2], 8, .7)
    return p


def crown():
    """Above the highest part of the trunk, which hides its lower end."""
    p = Pic(BUNDLE, "Crown", 560, 300, corner=(-280, -250))
    p.path("M-110 40V0C-112 -40 -150 -90 -200 -124C-226 -142 -246 -146 -262 -168C-220 -176 -180 -160 -150 -138C-122 -160 -130 -190 -142 -222"
           "C-106 -204 -96 -160 -88 -112C-60 -72 -20 -60 0 -60C30 -62 60 -90 78 -132C88 -172 118 -206 162 -228C150 -186 138 -152 130 -124"
           "C162 -138 204 -140 246 -172C228 -120 172 -90 140 -58C116 -30 110 -10 110 0V40Z", ("h", -200, 200, BARK[0], BARK[1], BARK[2]), BARK[3], 9)
    p.stroke("M-60 30Q-70 -20 -112 -70M-10 30Q-8 -10 -20 -34M50 30Q60 -30 96 -76", BARK[2], 8, .7)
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
    for flip in (False, True):
        with p.at(0, 0, 1, 0, flip):
            p.path("M40 -20Q96 -96 150 -84Q136 -62 142 -40Q122 -44 112 -22Q92 -30 82 -6Q62 -14 44 10Z", ("l", 40, -90, 130, 0, "#ffb0d8", "#d8589c"), INK, 6)
    p.path("M30 60Q92 92 96 40Q118 52 108 22Q88 22 78 44Q66 58 40 34Z", GREEN[1], INK, 6)
    p.path("M-52 20Q-60 86 0 92Q60 86 52 20Q30 -16 0 -16T-52 20Z", ("l", -50, -10, 50, 90, *GREEN[:3]), INK, 7)
    p.path("M-28 34Q-30 80 0 82T28 34Q0 20 -28 34Z", "#f4ffc8")
    p.stroke("M-24 50H24M-22 64H22", "#c8dc8a", 5)
    p.path("M-58 -40Q-64 -100 0 -104Q64 -100 58 -40Q52 6 0 8Q-52 6 -58 -40Z", ("l", -56, -100, 56, 10, *GREEN[:3]), INK, 7)
    for x in (-34, 34):
        p.path(f"M{x - 10} -94Q{x - 4} -128 {x + 8} -132Q{x + 18} -112 {x + 12} -90Z", "#fff0cd", INK, 5)
    for x in (-24, 24):
        p.circle(x, -48, 17, "#ffffff", INK, 5)
        p.circle(x + 2, -46, 9, INK)
        p.circle(x + 5, -50, 3, "#ffffff")
    p.stroke("M-16 -14Q0 -2 16 -14", INK, 6)
    p.circle(-9, -26, 3, INK)
    p.circle(9, -26, 3, INK)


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
