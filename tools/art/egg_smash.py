"""The egg smash: a hen yard on a spring morning, its nests, and the eggs that lie on levels."""
from eggs import INK
from lands import nature as n
from lands.nature import put
from pen import RAMP, Pic, poly
from ui_kit import cloud

BUNDLE = "bundles/eggsmash"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
WOOD, RED, GOLD = RAMP["wood"], RAMP["red"], RAMP["yellow"]


def coop(p):
    p.rect(-190, -300, 380, 300, 12, ("h", -190, 190, "#ff9a7a", "#e0604c", "#b8403c"), "#6a2420", 8)
    p.stroke("".join(f"M{x} -296V-4" for x in range(-140, 190, 48)), "#a83a34", 5, .5)
    p.path("M-236 -284L0 -440L236 -284L206 -262L0 -396L-206 -262Z", ("v", -440, -262, *WOOD[:3]), WOOD[3], 8)
    p.path("M-58 0V-130Q0 -188 58 -130V0Z", ("v", -160, 0, "#4a2a1c", "#6b4130"), "#3a1c12", 7)
    p.circle(0, -320, 30, "#fff3c4", "#6a2420", 7)


def hen(p):
    p.path("M-96 0Q-128 -84 -66 -96Q-20 -70 30 -104Q44 -168 84 -160Q120 -150 108 -104Q124 -20 52 20Q-50 44 -96 0Z", ("v", -160, 30, "#ffffff", "#f6ead8", "#dcc6a8"), INK, 7)
    p.path("M66 -154Q62 -190 82 -182Q92 -200 102 -180Q118 -186 112 -152Z", RED[1], RED[3], 5)
    p.path("M110 -130L140 -118L110 -106Z", GOLD[2], GOLD[3], 4)
    p.path("M108 -106Q120 -90 108 -80Q98 -90 104 -106Z", RED[1], RED[3], 4)
    p.circle(92, -130, 7, INK)
    p.stroke("M-50 -40Q-10 -6 40 -40M-40 -14Q-4 12 34 -14", "#c8ae8c", 7)
    p.stroke("M-20 30V56M24 28V56", GOLD[2], 9)


def yard():
    p = Pic(BUNDLE, "Yard", WIDE, 1920)
    p.rect(0, 0, WIDE, 900, 0, ("v", 0, 720, "#74c8f4", "#c2ecfb", "#fff4d6"))
    for x, y, s in ((220, 300, 1.3), (720, 230, 1), (1260, 320, 1.2)):
        cloud(p, x, y, s, op=.9)
    p.path("M0 640Q220 520 480 610T960 590T1560 620V900H0Z", ("v", 540, 800, "#bfe89a", "#86c870"))
    put(p, coop, 470, 760, 1)
    for x in range(-10, WIDE, 78):
        if not 240 < x < 690:
            p.path(poly([(x, 790), (x, 660), (x + 25, 630), (x + 50, 660), (x + 50, 790)], 6), ("h", x, x + 50, "#ffffff", "#d6deee"), "#7f8fb0", 5)
    p.path(f"M0 760Q400 736 780 752T{WIDE} 748V1920H0Z", ("v", 750, 1920, "#a4dc6a", "#6cb84e", "#3f8f44"))
    for x, flip in ((1030, False), (1380, True)):  # on the fence, where no nest hides them
        put(p, hen, x, 606, .62, flip=flip)
    for x, y in ((90, 980), (1440, 1000), (120, 1500), (1450, 1560), (300, 1820), (1240, 1830)):
        put(p, n.tufts, x, y, 1.2, "#2f7a38")
    for x, y, colour in ((170, 1180, "#ffffff"), (1390, 1240, "#ffd0e4"), (200, 1680, "#ffe98a"), (1360, 1740, "#ffffff")):
        put(p, n.flowers, x, y, 1, colour)
    return p


def nest():
    p = Pic(BUNDLE, "Nest", 300, 140, corner=(-150, -60))
    p.oval(6, 44, 142, 30, INK, op=.25)
    p.path("M-142 -20Q-120 70 0 72T142 -20Q70 16 0 16T-142 -20Z", ("v", -20, 72, "#f2cf80", "#cf9440", "#8a5a24"), WOOD[3], 7)
    p.stroke("M-120 0Q-60 40 30 30M-90 34Q0 60 100 20M-40 58Q30 64 80 44M60 8L130 -6M-134 -10L-70 16", "#fff0b8", 6, .7)
    p.stroke("M-146 -26L-120 -2M-110 -30L-90 4M140 -32L116 0M96 -26L84 6", "#8a5a24", 7)
    return p


def pictures():
    yield from (yard(), nest())
