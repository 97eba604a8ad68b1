"""Two paths of seven steps: up the tiers of a birthday cake, and through hills with painted eggs."""
import math
from dataclasses import replace

from eggs import egg
from lands import buildings as b
from lands import nature as n
from lands.nature import put
from lands.table import LANDS
from lands.vistas import backdrop
from pen import INK, RAMP, Pic, curve, mix, poly
from ui_kit import cloud, sparkle

WIDE, HIGH, MIDDLE = 1560, 2800, 780
GOLD, PINK, VIOLET, CREAM, WOOD = (RAMP[name] for name in ("yellow", "pink", "violet", "cream", "wood"))
# Where the steps lie, as in the template "Paths/StepsMap", and the prize above them.
STEPS = [(-250, 2400), (230, 2140), (-200, 1880), (210, 1620), (-170, 1360), (180, 1100), (0, 850)]
PRIZE = (0, 560)


def trail(p, edge, face, gleam, start=2700):
    """From step to step."""
    way = [(MIDDLE - 420, start)] + [(MIDDLE + x, y) for x, y in STEPS]
    d = curve(way, False, 1.3)
    for colour, width in ((edge, 74), (face, 56), (gleam, 26)):
        p.stroke(d, colour, width)


# ----- the cake

def tier(p, top, half, height, tone, icing):
    low = top + height
    p.path(f"M{MIDDLE - half} {top}V{low}Q{MIDDLE} {low + 90} {MIDDLE + half} {low}V{top}Z", ("h", MIDDLE - half, MIDDLE + half, tone[0], tone[1], tone[2]), tone[3], 7)
    for i in range(1, 3):
        y = top + height * i / 3 + 20
        p.stroke(f"M{MIDDLE - half + 6} {y}Q{MIDDLE} {y + 88} {MIDDLE + half - 6} {y}", tone[2], 10, .4)
    p.oval(MIDDLE, top, half, 64, ("v", top - 64, top + 64, "#ffffff", icing[0]), icing[3], 7)
    drops, d = 12, f"M{MIDDLE - half} {top}"
    for i in range(drops):
        x0, x1 = (MIDDLE - half + 2 * half * k / drops for k in (i, i + 1))
        sag = lambda x: 62 * math.sqrt(max(0, 1 - ((x - MIDDLE) / half) ** 2))
        reach = 52 + 34 * (i * 7 % 5) / 4
        d += f"Q{x0 + 4:.0f} {top + sag(x0) + reach:.0f} {(x0 + x1) / 2:.0f} {top + sag((x0 + x1) / 2) + reach:.0f}T{x1:.0f} {top + sag(x1) + 12:.0f}"
    p.path(d + f"Q{MIDDLE} {top + 112} {MIDDLE - half} {top}Z", icing[0], icing[3], 5)
    p.oval(MIDDLE, top - 4, half - 10, 56, ("v", top - 60, top + 52, "#ffffff", icing[0]))


def candle(p, x, y, s, tone):
    with p.at(x, y, s):
        p.rect(-13, -120, 26, 124, 8, ("h", -13, 13, *tone[:3]), tone[3], 5)
        p.stroke("M-11 -30L11 -50M-11 -70L11 -90", "#ffffff", 8, .8)
        p.circle(0, -146, 44, ("r", 0, -146, 44, "#fff59a@0", "#fff59a00@1"))
        p.path("M0 -182C20 -156 18 -128 0 -126C-18 -128 -20 -156 0 -182Z", ("v", -182, -126, "#fff59a", "#ff9124"), GOLD[3], 4)


def cherry(p, x, y, s=1):
    with p.at(x, y, s):
        p.stroke("M0 -20Q6 -52 26 -60", RAMP["green"][3], 7)
        p.circle(0, 0, 25, ("r", -8, -9, 36, *RAMP["red"][:3]), RAMP["red"][3], 5)
        p.oval(-9, -10, 7, 5, "#ffffff", op=.8)


def party():
    """The sky over the cake, with flags and balloons."""
    p = Pic("bundles/anniversarydungeon", "Cake", WIDE, HIGH)
    p.rect(0, 0, WIDE, HIGH, 0, ("v", 0, HIGH, "#6a3fc0", "#9c6ae0", "#e4a8ea", "#ffd7e4"))
    p.circle(MIDDLE, 640, 760, ("r", MIDDLE, 640, 760, "#fff0b8", "#ffe0f000"))
    for x, y, s in ((170, 700, 1.7), (1390, 560, 1.9), (210, 1340, 1.5), (1370, 1500, 1.6), (150, 2080, 1.8), (1420, 2240, 1.7)):
        cloud(p, x, y, s, "#ffeaf6", .75)
    for y, sag in ((300, 150), (1000, 130)):
        p.stroke(f"M0 {y}Q{MIDDLE} {y + 2 * sag} {WIDE} {y}", "#ffffff", 7)
        for i in range(15):
            t = (i + .5) / 15
            x, top = WIDE * t, y + 4 * sag * t * (1 - t)
            tone = (PINK, GOLD, RAMP["teal"], RAMP["orange"])[i % 4]
            p.path(poly([(x - 36, top), (x + 36, top), (x, top + 84)], 5), ("v", top, top + 84, *tone[:2]), tone[3], 4)
    for x, y, tone in ((150, 1760, PINK), (1440, 1180, GOLD), (1330, 1960, RAMP["teal"]), (250, 1040, RAMP["orange"])):
        p.stroke(f"M{x} {y + 84}Q{x + 24} {y + 170} {x - 6} {y + 250}", "#ffffff", 5)
        p.oval(x, y, 68, 84, ("r", x - 22, y - 30, 120, *tone[:3]), tone[3], 5)
        p.oval(x - 24, y - 34, 12, 20, "#ffffff", op=.7, turn=24)
    p.oval(MIDDLE, 2700, 770, 120, ("v", 2580, 2820, "#ffffff", "#d8c2f0"), VIOLET[3], 8)
    tones = (PINK, CREAM, VIOLET, GOLD, PINK, CREAM, VIOLET)
    for i, (_, y) in enumerate(STEPS):
        icing = (CREAM, PINK, CREAM, PINK, CREAM, VIOLET, GOLD)[i]
        tier(p, y + 30, 640 - 62 * i, 262 if i else 280, tones[i], icing)
    tier(p, PRIZE[1] + 90, 170, 190, PINK, CREAM)
    trail(p, "#b0487c", "#ff9ec6", "#ffe1ee")
    for i, (x, y) in enumerate(STEPS[:-1]):
        side = -1 if x > 0 else 1
        half = 640 - 62 * i
        candle(p, MIDDLE + side * (half - 120), y + 24, 1, (RAMP["teal"], RAMP["orange"])[i % 2])
        cherry(p, MIDDLE + side * (half - 210), y + 34)
        cherry(p, MIDDLE - side * (half - 70), y + 26, .8)
    for x, y, r in ((420, 420, 30), (1120, 470, 24), (540, 720, 20), (1030, 690, 26)):
        sparkle(p, x, y, r)
    return p


def cake(p):
    """Small, with a candle; its foot stands at 0,0."""
    p.oval(0, 0, 78, 17, ("v", -17, 17, "#ffffff", "#c6d4ea"), INK, 6)
    for half, top, tone in ((60, -56, VIOLET), (40, -96, PINK)):
        p.path(f"M{-half} {top}V{top + 50}Q0 {top + 66} {half} {top + 50}V{top}Z", ("h", -half, half, *tone[:3]), INK, 6)
        p.path(f"M{-half} {top}Q{-half} {top + 34} {-half * .66:.0f} {top + 22}T{-half * .2:.0f} {top + 26}T{half * .3:.0f} {top + 28}T{half * .7:.0f} {top + 22}T{half} {top}Q0 {top - 22} {-half} {top}Z", "#fffdf3", INK, 5)
    p.rect(-8, -142, 16, 46, 6, ("h", -8, 8, *RAMP["teal"][:3]), INK, 5)
    p.path("M0 -176C13 -160 12 -144 0 -142C-12 -144 -13 -160 0 -176Z", ("v", -176, -142, "#fff59a", "#ff9124"), INK, 4)


# ----- the hills

def hills():
    p = Pic("bundles/paintedeggshell", "Hills", WIDE, HIGH)
    p.rect(0, 0, WIDE, HIGH, 0, ("v", 0, 1100, "#3fa8f0", "#a8e2ff", "#fff6d8"))
    for x, y, s in ((240, 330, 1.9), (1300, 270, 2.1), (480, 560, 1.2), (1130, 590, 1.3)):
        cloud(p, x, y, s, op=.95)
    greens = (("#d8f28a", "#8fd05a"), ("#c4ec74", "#6fc04a"))
    p.path(f"M0 900Q{MIDDLE - 360} 860 {MIDDLE - 170} 700T{MIDDLE + 170} 700T{WIDE} 900V1100H0Z", ("v", 600, 1000, "#e4f7b4", "#a8dc90"), "#6aa86a", 6)
    tops = [y + 10 for _, y in STEPS][::-1]
    for i, y in enumerate(tops):
        light, dark = greens[i % 2]
        light, dark = mix(light, "#e8fbff", .34 * (1 - i / 6)), mix(dark, "#bfe8ff", .34 * (1 - i / 6))
        lean = 60 if i % 2 else -60
        p.path(f"M0 {y + lean}Q{MIDDLE // 2} {y - 150 - lean} {MIDDLE} {y - 40}T{WIDE} {y - lean}V{HIGH}H0Z", ("v", y - 120, y + 420, light, dark), mix(dark, "#2a7a34", .5), 6)
    trail(p, "#b98a52", "#f0d49a", "#fbe9c0", 2860)
    trees = ((110, 1000, .9), (1450, 950, .95), (120, 1500, 1.1), (1440, 1780, 1.2), (90, 2060, 1.3), (1470, 2330, 1.4))
    for i, (x, y, s) in enumerate(trees):
        put(p, n.tree, x, y, s, *((n.BLOSSOM,) if i % 2 else ()))
    hidden = ((1180, 1010, .34, 2, 12), (330, 1130, .36, 5, -10), (1240, 1400, .42, 4, -14), (300, 1650, .44, 1, 10), (1250, 1930, .5, 3, 12),
              (270, 2170, .52, 2, -12), (1290, 2480, .62, 5, -10), (930, 2560, .5, 4, 14))
    for x, y, s, kind, turn in hidden:
        p.oval(x, y + 136 * s, 120 * s, 30 * s, INK, op=.2)
        with p.at(x, y, s, turn):
            egg(p, kind)
        put(p, n.tufts, x - 60 * s, y + 146 * s, 1.5 * s)
        put(p, n.tufts, x + 70 * s, y + 150 * s, 1.3 * s)
    for x, y, s in ((560, 1250, .8), (1010, 1500, .9), (520, 1770, 1), (1050, 2010, 1), (560, 2290, 1.1), (1080, 2330, 1.1), (330, 2640, 1.3)):
        put(p, n.flowers, x, y, s)
    nest(p, MIDDLE, PRIZE[1] + 128, 1.25)
    return p


def nest(p, x, y, s):
    with p.at(x, y, s):
        p.oval(0, 34, 190, 40, INK, op=.18)
        p.path("M-170 -30Q-160 60 0 66T170 -30Q90 20 0 20T-170 -30Z", ("v", -30, 66, *WOOD[:3]), WOOD[3], 7)
        p.stroke("M-150 -10L-60 40M-120 20L10 50M-20 30L110 20M40 50L150 -6M-90 8L-20 56M70 14L120 36", GOLD[0], 6, .8)


def cup(p):
    """An egg in its cup; the foot stands at 0,0."""
    with p.at(0, -100, .56):
        egg(p, 3)
    p.path("M-58 -72Q0 -46 58 -72Q56 -26 18 -20L26 -6Q0 8 -26 -6L-18 -20Q-56 -26 -58 -72Z", ("h", -58, 58, *GOLD[:3]), INK, 6)
    p.oval(-30, -46, 7, 13, "#ffffff", op=.6, turn=-14)


# ----- both

def emblem(bundle, thing, x=80, y=140, size=.76):
    p = Pic(bundle, "Emblem", 160, 160)
    with p.at(x, y, size):
        thing(p)
    return p


def party_thing():
    p = Pic("bundles/anniversarydungeon", "Party", 560, 340)
    p.oval(280, 306, 240, 28, ("v", 278, 334, "#ffffff", "#c6d4ea"), VIOLET[3], 6)
    with p.at(280, 306, 1.55):
        cake(p)
    for x, y, s in ((108, 300, .8), (452, 300, .8)):
        candle(p, x, y, s, RAMP["orange"])
    for x, y, s in ((160, 292, 1), (400, 292, 1), (206, 306, .8), (354, 306, .8)):
        cherry(p, x, y, s)
    return p


def eggs_thing():
    p = Pic("bundles/paintedeggshell", "Eggs", 560, 340)
    p.oval(280, 300, 256, 36, ("v", 262, 336, "#b6e86a", "#3f9a3a"), "#1f6a2c", 6)
    for x, y, s, kind, turn in ((110, 222, .5, 1, -12), (452, 222, .5, 4, 12), (186, 246, .46, 2, 8), (372, 246, .46, 5, -8)):
        with p.at(x, y, s, turn):
            egg(p, kind)
    with p.at(280, 306, 1.6):
        cup(p)
    return p


def fair(p):
    """What stands behind the levels."""
    put(p, b.tent, -110, 0, 1.3, RAMP["violet"])
    put(p, b.tent, 130, 6, 1.1, RAMP["pink"])
    put(p, b.balloon, 10, -150, 1.2, GOLD)


def scenery():
    evening = replace(LANDS[0], veil=("#4c3c8c", "#8668b4", "#e8c4d4"), groves=((n.tree, n.BLOSSOM), (n.tree,), (n.tree, n.BLOSSOM)), goal=fair, view="gate")
    return backdrop(evening).named("bundles/battlescene", "BattleScene27_1")


def step(name, tone):
    p = Pic("Paths", name, 168, 132)
    light, mid, dark, line = tone
    p.oval(84, 84, 80, 44, INK, op=.25)
    p.path("M6 56V76A78 46 0 0 0 162 76V56Z", ("h", 6, 162, mid, dark), line, 6)
    p.oval(84, 54, 78, 46, ("v", 8, 100, light, mid), line, 6)
    p.oval(84, 54, 60, 33, ("v", 20, 88, mid, light), dark, 4)
    p.oval(50, 28, 20, 6, "#ffffff", op=.8, turn=-20)
    return p


GEM = [(-46, -22), (-26, -46), (26, -46), (46, -22), (0, 50)]


def facets(p, x=0):
    light, mid, dark, line = RAMP["teal"]
    p.path(poly([(x - 46, -22), (x - 18, -22), (x, 50)]), mid)
    p.path(poly([(x - 18, -22), (x + 18, -22), (x, 50)]), light)
    p.path(poly([(x + 18, -22), (x + 46, -22), (x, 50)]), dark)
    p.path(poly([(x - 46, -22), (x - 26, -46), (x - 18, -22)]), light)
    p.path(poly([(x - 26, -46), (x + 26, -46), (x + 18, -22), (x - 18, -22)]), "#e8fffa")
    p.path(poly([(x + 46, -22), (x + 26, -46), (x + 18, -22)]), mid)


def jewel(name, corners=GEM, crack=None):
    p = Pic("Paths", name, 120, 120)
    with p.at(60, 58):
        facets(p)
        if name == "Jewel":
            p.path(poly(corners, 5), None, INK, 7)
            p.oval(-14, -34, 12, 4, "#ffffff", op=.9)
        if crack:
            p.stroke(crack, INK, 5)
    return p


def shard(name, corners, tone):
    p = Pic("Paths", name, 80, 80)
    p.path(poly(corners, 3), ("v", 8, 72, *RAMP["teal"][:3]) if tone else "#d0fff4", INK, 6)
    p.stroke(f"M{corners[0][0] + 8} {corners[0][1] + 8}L{corners[1][0] - 8} {corners[1][1] + 10}", "#ffffff", 5, .8)
    return p


def pictures():
    yield party()
    yield emblem("bundles/anniversarydungeon", cake)
    yield party_thing()
    yield hills()
    yield emblem("bundles/paintedeggshell", cup, y=150)
    yield eggs_thing()
    yield scenery()
    yield step("StepReached", GOLD)
    yield step("StepLocked", RAMP["white"])
    yield jewel("Jewel")
    yield shard("Shard1", [(10, 12), (66, 8), (40, 70)], True)
    yield shard("Shard2", [(14, 30), (60, 10), (68, 60)], False)
    yield shard("Shard3", [(20, 10), (62, 40), (24, 68)], True)
