"""The Thunder Tiger: a temple on a peak, its drums, and the ten pictures of how a small tiger got his thunder."""
import math
from dataclasses import replace

import board_heroes as heroes
from board_kit import linear
from board_powers import BOLT
from lands import buildings as b
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, mix, poly, ring
from ui_kit import sparkle

BUNDLE = "bundles/indra"
WIDE, TALL, MIDDLE = 1560, 1920, 780
STORY = (840, 480)
VIOLET, GOLD, CREAM, RED, GREY = (RAMP[name] for name in ("violet", "yellow", "cream", "red", "grey"))
STONE = ("#d9cff2", "#a99bd6", "#7566ad", "#3a2a6e")
EVENING = ("#3d2b86", "#8a5fd0", "#ff9fa8", "#ffd9a0")


# ----- things; each stands with its foot at 0,0

def bolt(p, x, y, size, turn=0, tone=("#ffffff", "#ffe95a")):
    with p.at(x, y, size, turn):
        p.path(BOLT, INK, INK, 14)
        p.path(BOLT, ("v", -40, 40, *tone), tone[1], 3)


def roof(p, y, half, rise):
    """With corners that turn up."""
    p.path(f"M{-half - 26} {y - 18}Q{-half * .6:.0f} {y - 8} {-half * .42:.0f} {y - rise}H{half * .42:.0f}Q{half * .6:.0f} {y - 8} {half + 26} {y - 18}"
           f"Q{half * .8:.0f} {y + 12} 0 {y + 12}Q{-half * .8:.0f} {y + 12} {-half - 26} {y - 18}Z", ("v", y - rise, y + 12, *VIOLET[:3]), VIOLET[3], 5)
    p.stroke(f"M{-half * .72:.0f} {y - 4}Q{-half * .5:.0f} {y - 16} {-half * .34:.0f} {y - rise + 10}", "#ffffff", 6, .45)
    p.stroke(f"M{-half * .8:.0f} {y + 7}Q0 {y + 16} {half * .8:.0f} {y + 7}", GOLD[1], 6)


def temple(p, lit=True):
    n.foot(p, 170)
    for half, y in ((190, -20), (168, -42)):
        p.rect(-half, y, 2 * half, 26, 8, ("v", y, y + 26, *STONE[:3]), STONE[3], 5)
    for half, y, high, rise in ((124, -42, 112, 62), (88, -206, 84, 54), (56, -336, 64, 62)):
        p.rect(-half, y - high, 2 * half, high, 4, ("h", -half, half, *RED[:3]), RED[3], 5)
        for x in (-half + 12, half - 12):
            p.rect(x - 9, y - high, 18, high, 4, ("h", x - 9, x + 9, *GOLD[:3]), GOLD[3], 4)
        window = half * .34
        b.arch(p, 0, y, window, high * .72, "#fff3a8" if lit else STONE[3], RED[3])
        roof(p, y - high, half + 34, rise)
    p.stroke("M0 -460V-496", GOLD[3], 14)
    p.stroke("M0 -460V-496", GOLD[1], 7)
    p.circle(0, -502, 13, ("r", -4, -506, 18, *GOLD[:3]), GOLD[3], 4)


def drum(p, r=100, skin=CREAM, body=VIOLET, rim=GOLD, mark=True):
    """Seen from the front, its middle at 0,0."""
    p.circle(0, r * .07, r, INK, op=.25)
    p.circle(0, 0, r, ("v", -r, r, *body[:3]), body[3], 6)
    p.circle(0, 0, r * .86, ("v", -r, r, *rim[:3]), rim[3], 4)
    p.circle(0, 0, r * .72, ("r", -r * .24, -r * .3, r * 1.1, *skin[:3]), rim[3], 4)
    for x, y in ring(0, 0, r * .93, 14):
        p.circle(x, y, r * .045, rim[0], body[3], 2)
    p.oval(-r * .3, -r * .44, r * .2, r * .09, "#ffffff", op=.75, turn=-34)
    if mark:
        bolt(p, 0, 0, r / 78)


def standing_drum(p, r=130):
    n.foot(p, r)
    for x in (-1, 1):
        p.path(poly([(x * r * .4, -r * .5), (x * r * .86, -r * .5), (x * r * 1.08, 0), (x * r * .66, 0)], 8), ("v", -r * .5, 0, *RAMP["wood"][:3]), RAMP["wood"][3], 5)
    with p.at(0, -r * 1.16):
        drum(p, r)


def stairs(p, half, steps, rise, tone=STONE):
    """Up from 0,0, narrower with each step."""
    for i in reversed(range(steps)):
        k = 1 - .55 * i / steps
        y = -sum(rise * (1 - .5 * j / steps) for j in range(i + 1))
        high = rise * (1 - .5 * i / steps) + 6
        p.rect(-half * k, y, 2 * half * k, high, 4, ("v", y, y + high, *tone[:3]), tone[3], 3.5)


def storm(p, x, y, size, face=None, tone=("#a99bf0", "#6a58c8", "#43319a", "#241560")):
    with p.at(x, y, size):
        p.path(n.lobes(0, 0, 150, 66, 11), ("v", -80, 70, *tone[:3]), tone[3], 6)
        p.path(n.lobes(-16, -18, 112, 38, 9), ("v", -60, 20, mix(tone[0], "#ffffff", .4), tone[0]), op=.7)
        if face:
            for ex in (-40, 40):
                p.oval(ex, -6, 13, 17, "#ffffff", tone[3], 4)
                p.circle(ex + 2, -3, 8, INK)
                p.circle(ex - 1, -8, 3.5, "#ffffff")
                p.oval(ex * 1.7, 18, 13, 8, "#ff9fc8", op=.6)
            p.path("M-26 16Q0 26 26 16Q20 46 0 46T-26 16Z", "#8a1c44", tone[3], 4)


def torii(p):
    for x in (-120, 120):
        p.path(poly([(x - 20, 0), (x - 14, -236), (x + 14, -236), (x + 20, 0)], 4), ("h", x - 20, x + 20, *RED[:3]), RED[3], 5)
        p.rect(x - 27, -26, 54, 30, 6, ("v", -26, 4, *STONE[:3]), STONE[3], 5)
    p.rect(-158, -206, 316, 24, 5, ("v", -206, -182, *RED[:3]), RED[3], 5)
    p.path("M-196 -276Q0 -240 196 -276L184 -234Q0 -206 -184 -234Z", ("v", -276, -210, *VIOLET[:3]), VIOLET[3], 5)


def stone_lion(p):
    light, mid, dark, line = STONE
    n.foot(p, 70)
    p.rect(-66, -56, 132, 58, 8, ("v", -56, 2, *STONE[:3]), line, 5)
    p.path("M-46 -54C-60 -110 -40 -150 0 -152C44 -150 56 -100 46 -54Z", ("l", -40, -150, 40, -50, light, mid, dark), line, 5)
    p.stroke("M-20 -56V-92M16 -56V-92", line, 5, .7)
    for x, y in ring(0, -164, 50, 10):
        p.circle(x, y, 21, mid, line, 5)
    p.circle(0, -162, 47, ("r", -16, -180, 70, light, mid), line, 4)
    for x in (-18, 18):
        p.circle(x, -170, 7, "#fff3a8", line, 3.5)
    p.path("M-11 -154H11L0 -143Z", line)
    p.stroke("M0 -144V-136M-18 -134Q0 -124 18 -134", line, 4.5)


def turtle(p):
    shell = RAMP["green"]
    n.foot(p, 96)
    for x in (-56, 44):
        p.oval(x, -12, 25, 17, ("v", -28, 4, "#d8e88a", "#9ab04a"), shell[3], 5)
    p.path("M70 -40C96 -50 100 -84 92 -104C84 -138 140 -142 142 -104C144 -64 120 -22 74 -16Z", ("v", -130, -16, "#e6f2a0", "#a8bc58"), shell[3], 5)
    p.path("M-96 -16C-100 -110 -46 -136 -6 -136C44 -136 90 -104 88 -16Q0 4 -96 -16Z", ("l", -60, -130, 60, 0, *shell[:3]), shell[3], 6)
    for x, y, r in ((-44, -62, 25), (8, -84, 28), (48, -46, 22)):
        p.path(poly(ring(x, y, r, 6), 5), shell[0], shell[3], 4, op=.75)
    p.stroke("M104 -104Q110 -112 116 -104M122 -104Q128 -112 134 -104", INK, 5)
    p.path("M104 -82Q122 -76 138 -84Q136 -40 118 -34Q104 -48 104 -82Z", "#ffffff", "#a8a4c0", 4)


def crane(p):
    n.foot(p, 50)
    p.stroke("M-8 0V-70M18 0V-68", INK, 7)
    p.path("M-92 -92C-60 -150 30 -150 52 -104C50 -70 -10 -56 -44 -72Z", ("v", -140, -60, "#ffffff", "#dfe6ff"), INK, 5)
    p.path("M-96 -94C-70 -112 -40 -112 -20 -92C-40 -70 -70 -70 -96 -94Z", "#3d3768", INK, 4)
    for colour, width in ((INK, 26), ("#ffffff", 16)):
        p.stroke("M40 -108C76 -126 40 -176 70 -206", colour, width)
    p.circle(74, -214, 19, "#ffffff", INK, 5)
    p.path("M60 -228Q74 -242 88 -226Z", RED[1], INK, 4)
    p.path("M91 -219L134 -208L91 -204Z", GOLD[1], INK, 4)
    p.circle(80, -216, 4, INK)


def cricket(p):
    green = RAMP["green"]
    p.stroke("M-14 -8L-34 -30L-40 0M4 -6V4M14 -6V4M22 -22L44 -46M22 -22L50 -34", green[3], 4.5)
    p.path("M-40 -14C-20 -32 20 -32 32 -18C24 -4 -16 -2 -40 -14Z", ("v", -30, -4, *green[:3]), green[3], 4)
    p.circle(24, -20, 4, INK)


# ----- the tiger

def cub_coat(p, h):
    heroes.feet(p, h, apart=34)
    p.path("M-46,36 C-66,86 -78,130 -70,170 C-40,190 44,190 74,170 C82,130 66,86 46,36 Z", linear(-60, 40, 70, 190, *h.fur), INK, 5)
    p.oval(4, 128, 42, 48, h.muzzle)
    p.stroke("M-72,104 L-50,108 M-74,136 L-52,138 M76,104 L56,108 M78,136 L58,138", "#5a2410", 9)
    heroes.scarf(p, h)


TIGER = heroes.HEROES["Thunder"]
CUB = replace(TIGER, hat=lambda p: None, clothes=cub_coat, tool=lambda p: None, robe=TIGER.fur, trim=TIGER.fur, scarf=heroes.RED)


def tiger(p, hero=CUB, mood="smile", eyes="open"):
    """Its feet stand at 0,0, and it is some 330 high."""
    with p.at(0, -204):
        heroes.tail(p, hero)
        hero.clothes(p, hero)
        heroes.head(p, hero)
        heroes.eyes_open(p, hero) if eyes == "open" else heroes.FACES["eyes" + eyes](p)
        heroes.mouth_smile(p) if mood == "smile" else heroes.FACES["mouth" + mood](p)
        heroes.paw(p, hero)
        heroes.arm(p, hero)


def waves(p, x, y, size, count=3, colour="#ffffff", turn=0):
    with p.at(x, y, size, turn):
        for i in range(count):
            r = 20 + 18 * i
            p.stroke(f"M{r * .5:.0f} {-r * .87:.0f}A{r} {r} 0 0 1 {r * .5:.0f} {r * .87:.0f}", colour, 7, 1 - .22 * i)


def rain(p, x0, x1, y0, y1, count, colour="#d8f0ff"):
    drops = ""
    for i in range(count):
        x, y = x0 + (i * .7549 % 1) * (x1 - x0), y0 + (i * .5698 % 1) * (y1 - y0)
        drops += f"M{x:.0f} {y:.0f}l-7 26"
    p.stroke(drops, colour, 5, .8)


# ----- the place

def night(p, w, h, tones=EVENING, stars=0):
    p.rect(0, 0, w, h, 0, ("v", 0, h, *tones))
    for i in range(stars):
        sparkle(p, (i * .618 % 1) * w, (i * .271 % 1) * h * .5, 6 + i % 3 * 4, "#fff6cf", .85)


def peak():
    p = Pic(BUNDLE, "Peak", WIDE, TALL)
    night(p, WIDE, TALL, ("#2c1f6e", "#6a48bd", "#d98ad0", "#ffc79a", "#8a6ac8"), 26)
    n.glow(p, MIDDLE, 520, 560, "#fff0c0", .75)
    for x, y, s in ((150, 900, 2.1), (1420, 880, 2.2)):
        put(p, n.mountain, x, y, s, ("#a58be0", "#7a5cc4", "#5a3fa4", "#4b3392"), "#f4dcff")
    p.path("M330 1150C470 1010 500 860 600 790Q780 730 960 790C1060 860 1090 1010 1230 1150Z", ("v", 760, 1150, "#b59ae8", "#7f64c8", "#5b43a6"), "#3a2a6e", 7)
    p.path("M600 790Q780 730 960 790Q780 840 600 790Z", "#d9c8f8", op=.8)
    put(p, temple, MIDDLE, 800, 1.06)
    with p.at(MIDDLE, 1130):
        stairs(p, 190, 12, 34)
    for x, y, s in ((220, 1080, 2), (1350, 1090, 2.1), (520, 1150, 1.6), (1060, 1160, 1.7)):
        put(p, n.cloud, x, y, s, "#cbb4f2")
    floor = 1130
    p.path(f"M0 {floor + 50}Q{MIDDLE} {floor - 50} {WIDE} {floor + 50}V{TALL}H0Z", ("v", floor - 20, TALL, "#c9b6f0", "#8d76cc", "#5c47a0"), "#3a2a6e", 7)
    for i, y in enumerate((1230, 1350, 1500, 1690)):
        p.stroke(f"M0 {y + 60}Q{MIDDLE} {y - 40} {WIDE} {y + 60}", "#4b3792", 6, .45)
        for k in range(-4, 5):
            x = MIDDLE + (k + .5 * (i % 2)) * (190 + 46 * i)
            p.stroke(f"M{x:.0f} {y + 8:.0f}L{MIDDLE + (x - MIDDLE) * 1.1:.0f} {y + 130 + 16 * i:.0f}", "#4b3792", 6, .35)
    for x in (330, 1230):
        put(p, lantern, x, 1190, 1.1)
    return p


def lantern(p):
    n.foot(p, 46)
    p.rect(-34, -22, 68, 24, 6, ("v", -22, 2, *STONE[:3]), STONE[3], 5)
    p.rect(-13, -84, 26, 66, 4, ("h", -13, 13, *STONE[:3]), STONE[3], 5)
    n.glow(p, 0, -116, 90, "#ffe680", .8)
    p.rect(-30, -146, 60, 62, 8, ("v", -146, -84, "#fffbd0", "#ffd23c"), STONE[3], 5)
    p.path("M-58 -140Q0 -158 0 -196Q0 -158 58 -140Q0 -124 -58 -140Z", ("v", -196, -130, *STONE[:3]), STONE[3], 5)


def tab(name, skin, body, rim):
    p = Pic(BUNDLE, name, 200, 200)
    if name == "TabNow":
        n.glow(p, 100, 100, 100, "#fff59a", .95)
    with p.at(100, 98):
        drum(p, 80, skin, body, rim, mark=False)
    return p


def emblem():
    p = Pic(BUNDLE, "Drum", 160, 160)
    for turn in (-42, 42):
        with p.at(80, 88, 1, turn):
            for colour, width in ((INK, 17), ("#e2a766", 9)):
                p.stroke("M0 -70V70", colour, width)
            p.circle(0, -72, 11, "#fff0cd", INK, 5)
    with p.at(80, 88):
        drum(p, 58)
    return p


def thing():
    """The event's own picture, for its notices."""
    p = Pic(BUNDLE, "Tiger", 560, 340)
    storm(p, 140, 96, .76)
    storm(p, 432, 84, .72)
    bolt(p, 92, 186, .8, 10)
    bolt(p, 478, 176, .8, -12)
    p.oval(280, 314, 230, 20, INK, op=.25)
    put(p, standing_drum, 400, 318, .66)
    put(p, tiger, 236, 318, .86, TIGER, "Wide")
    return p


def cover():
    """What hides a chapter that isn't filled."""
    p = Pic(BUNDLE, "Cover", *STORY)
    p.rect(0, 0, *STORY, 0, ("v", 0, 480, "#4a389e", "#2c1f6e"))
    for x, y, s in ((60, 90, 1.3), (430, 60, 1.5), (790, 110, 1.3), (200, 240, 1.5), (640, 250, 1.6), (30, 400, 1.4), (420, 430, 1.7), (820, 420, 1.4)):
        storm(p, x, y, s)
    return p


# ----- the story

def valley(p, tone=("#b6e86a", "#6fc245", "#3f9a3a"), far="#8fce86", y=330):
    p.path(f"M0 {y - 20}Q180 {y - 110} 380 {y - 30}T840 {y - 50}V480H0Z", far)
    p.path(f"M0 {y + 30}Q260 {y - 40} 520 {y + 20}T840 {y}V480H0Z", ("v", y - 20, 480, *tone))


def far_temple(p, x, y, size=1.0, lit=True):
    put(p, n.mountain, x, y, size, ("#b9a4ea", "#8a6fd0", "#6a50b4", "#4b3392"), "#f4e6ff")
    put(p, temple, x, y - 296 * size, size * .26, lit)


def small_voice(p):
    night(p, *STORY, stars=12)
    valley(p, ("#9fd06a", "#5fae50", "#36804a"), "#7a8fb8")
    for x, y, s in ((90, 350, .62), (190, 372, .5)):
        put(p, b.cottage, x, y, s)
    put(p, n.tree, 300, 352, .5)
    put(p, tiger, 420, 440, .86, CUB, "Open")
    waves(p, 526, 268, .5, 2)
    put(p, cricket, 640, 430, 1.7)
    waves(p, 726, 366, 1.15, 4, "#e6ff9a")


def dry_summer(p):
    p.rect(0, 0, *STORY, 0, ("v", 0, 340, "#ffb24a", "#ffdf8a", "#fff3c4"))
    n.glow(p, 640, 110, 190, "#fffbe0", 1)
    p.circle(640, 110, 62, ("r", 620, 90, 90, "#fffbd0", "#ffd23c"), "#f0930f", 6)
    valley(p, ("#f0c878", "#d99f50", "#b0703a"), "#e8b870")
    p.path("M300 480Q420 420 360 370T480 320L520 322Q430 380 500 420T520 480Z", ("v", 320, 480, "#c98a50", "#9a5c30"), "#7a4522", 5)
    p.stroke("M60 400l50 20l30 -16M110 420l-8 36M620 410l44 18l40 -12M664 428l6 32M740 380l36 14M180 452l50 8M560 452l40 -10", "#7a4522", 5, .6)
    p.stroke("M720 372V270M720 320L676 276M720 300L766 250M696 296L690 262M744 274L774 272", "#6b3c1e", 14)
    put(p, tiger, 210, 446, .84, CUB, "Sad", "Sad")


def old_turtle(p):
    night(p, *STORY, ("#6fb7f0", "#bfe2ff", "#ffe9cf"))
    far_temple(p, 640, 372, .78)
    storm(p, 470, 90, .56)
    storm(p, 800, 130, .5)
    valley(p, y=350)
    put(p, tiger, 170, 450, .8)
    put(p, turtle, 440, 456, 1.1, flip=True)
    put(p, n.flowers, 700, 440, 1)
    put(p, n.bush, 40, 400, 1)


def thousand_steps(p):
    night(p, *STORY, ("#5a7fe0", "#a9c8ff", "#ffe6f0"))
    far_temple(p, 650, 270, .5)
    p.path("M0 480V400Q220 360 330 300T520 190L700 176L840 240V480Z", ("v", 180, 480, "#b9a4ea", "#7f64c8", "#5b43a6"), "#3a2a6e", 6)
    for i in range(15):
        k = 1 - i / 19
        x, y = 130 + 470 * (1 - k) * 1.27, 452 - 268 * (1 - k) * 1.27
        p.rect(x - 92 * k, y, 184 * k, 26 * k + 4, 4, ("v", y, y + 30 * k, *STONE[:3]), STONE[3], 4)
    put(p, tiger, 240, 404, .66, CUB, "Open")
    for x, y, s in ((700, 330, 1.2), (470, 420, 1.1), (70, 230, .9), (790, 440, 1.2)):
        put(p, n.cloud, x, y, s, "#cbb4f2")


def berries(p):
    night(p, *STORY, ("#7a9be8", "#c8d8ff", "#ffe9dc"))
    put(p, n.mountain, 130, 380, 1.1, ("#c3b2ee", "#9a84d8", "#7a62c0", "#5b43a6"), "#ffffff")
    p.path("M0 380Q300 330 840 372V480H0Z", ("v", 340, 480, "#c9b6f0", "#8d76cc"), "#3a2a6e", 6)
    put(p, n.pine, 780, 396, 1.2, n.FIR, True)
    put(p, n.pine, 60, 400, 1, n.FIR, True)
    put(p, tiger, 270, 450, .86)
    put(p, crane, 610, 452, 1.15, flip=True)
    for x, y in ((384, 286), (404, 276), (396, 300), (418, 292)):
        p.circle(x, y, 13, ("r", x - 4, y - 4, 16, *RED[:3]), RED[3], 4)
    p.path("M388 270Q400 250 420 262Q408 276 388 270Z", RAMP["green"][1], RAMP["green"][3], 4)


def gate(p):
    night(p, *STORY, stars=10)
    far_temple(p, 490, 392, .44)
    p.path("M0 360Q420 320 840 360V480H0Z", ("v", 330, 480, "#c9b6f0", "#7f64c8"), "#3a2a6e", 6)
    put(p, torii, 420, 400, 1.2)
    put(p, stone_lion, 150, 440, 1.25)
    put(p, stone_lion, 690, 440, 1.25, flip=True)
    put(p, tiger, 372, 462, .62)


def hall(p):
    p.rect(0, 0, *STORY, 0, ("v", 0, 480, "#5a2468", "#8a3a70", "#b85a60"))
    n.glow(p, 470, 200, 330, "#ffe680", .7)
    p.path("M0 392H840V480H0Z", ("v", 392, 480, "#b9783f", "#7a4522"), "#4c2511", 6)
    p.stroke("M150 394L70 480M330 394L300 480M510 394L530 480M690 394L770 480", "#4c2511", 5, .5)
    for x in (60, 780):
        p.rect(x - 32, -10, 64, 410, 4, ("h", x - 32, x + 32, *RED[:3]), RED[3], 6)
        p.rect(x - 42, 372, 84, 34, 6, ("v", 372, 406, *GOLD[:3]), GOLD[3], 5)
    put(p, standing_drum, 500, 424, 1.4)
    p.stroke("M640 60L690 30M650 84L712 66M300 50L262 16", "#ffffff", 4, .5)
    put(p, tiger, 220, 452, .62, CUB, "Open")


def boom(p):
    p.rect(0, 0, *STORY, 0, ("r", 540, 210, 640, "#fffbe0", "#ffd23c", "#a05bee", "#3a1670"))
    for i in range(14):
        a = math.pi * 2 * i / 14 + .1
        p.path(poly([(540 + 120 * math.cos(a - .06), 210 + 120 * math.sin(a - .06)), (540 + 900 * math.cos(a), 210 + 900 * math.sin(a)),
                     (540 + 120 * math.cos(a + .06), 210 + 120 * math.sin(a + .06))]), "#ffffff", op=.22)
    p.path("M0 420Q420 390 840 420V480H0Z", ("v", 400, 480, "#b9783f", "#7a4522"), "#4c2511", 6)
    put(p, standing_drum, 560, 440, 1.36)
    for x, y, s, turn in ((360, 90, 1.5, 20), (770, 100, 1.6, -20), (800, 300, 1.2, -50)):
        bolt(p, x, y, s, turn)
    put(p, tiger, 250, 456, .96, CUB, "Wide", "Happy")
    for r in (30, 54):
        p.circle(396, 232, r, None, "#ffffff", 8, op=.8)


def storm_wakes(p):
    p.rect(0, 0, *STORY, 0, ("v", 0, 400, "#3a2a8a", "#6f7fd8", "#a9d8f0"))
    valley(p)
    p.path("M470 480Q560 430 500 400T600 352L640 352Q580 400 640 420T680 480Z", ("v", 350, 480, "#b8f6f2", "#4bcdea", "#259cdc"), "#1769ca", 5)
    rain(p, 350, 800, 200, 430, 60)
    storm(p, 560, 130, 1.7, True)
    put(p, tiger, 190, 452, .92, CUB, "Wide", "Happy")
    bolt(p, 330, 206, 1.3, 64)
    n.glow(p, 196, 330, 80, "#fff59a", .9)
    bolt(p, 196, 334, .56)


def thunder_tiger(p):
    p.rect(0, 0, *STORY, 0, ("v", 0, 400, "#4a7fe8", "#a9d8ff", "#fff3cf"))
    put(p, n.rainbow, 610, 380, 1.3)
    valley(p, y=390)
    for x, y, s in ((640, 430, .55), (740, 444, .5)):
        put(p, b.cottage, x, y, s)
    put(p, n.tree, 560, 440, .6)
    p.path("M40 480Q90 400 170 386T360 392Q430 420 450 480Z", ("v", 380, 480, "#b9a4ea", "#7f64c8"), "#3a2a6e", 6)
    for x, y, s in ((90, 90, .8), (470, 70, .7), (730, 110, .8)):
        storm(p, x, y, s, True)
    put(p, tiger, 260, 420, 1.06, TIGER, "Wide")


STORIES = (small_voice, dry_summer, old_turtle, thousand_steps, berries, gate, hall, boom, storm_wakes, thunder_tiger)


def pictures():
    yield peak()
    yield tab("TabPassed", CREAM, GOLD, VIOLET)
    yield tab("TabNow", ("#fffbd0", "#ffe95a", "#ffb31f"), VIOLET, GOLD)
    yield tab("TabLocked", GREY, GREY, ("#d9dfe9", "#a3afc0", "#77849c", "#3f4960"))
    yield emblem()
    yield thing()
    yield cover()
    for number, draw in enumerate(STORIES, 1):
        p = Pic(BUNDLE, f"Story{number}", *STORY)
        draw(p)
        yield p
