"""The goals: chests of the winning streak, the seven days' nest, the beginner's scroll, a level's medal, a welcome."""
import math

from lands import nature, places
from lands.nature import put
from pen import INK, RAMP, Pic, curve, mix, poly, star
from ui_icons import ball, chest, coin, feather, gift
from ui_kit import cloud, gold, sparkle

STREAK, WEEK, MAP, WELCOME = "bundles/winningstreak", "bundles/sdc", "bundles/mapui", "Prefabs/WelcomeBack"
SHADOW = "#20103a40"


def inked(p, draw, x, y, scale, turn=0, width=5):
    """An icon of 160 x 160 with its outline, around its middle."""
    start = p.mark()
    with p.at(x, y, scale, turn), p.at(-80, -80):
        draw(p)
    p.outline(start, width)


def flame(p, x, y, s, ramp="orange", turn=0):
    light, mid, dark, line = RAMP[ramp]
    with p.at(x, y, s, turn, flip=turn > 0):
        p.path("M0 0C-70 0 -96 -56 -74 -112Q-62 -92 -48 -88C-56 -140 -26 -170 8 -196C4 -160 40 -146 48 -104Q62 -112 68 -134"
               "C104 -72 76 0 0 0Z", ("v", -196, 0, light, mid, dark), line, 5 / s)
        p.path("M0 -8C-44 -8 -56 -44 -42 -70Q-30 -56 -22 -60C-24 -96 -10 -116 2 -132C10 -100 46 -84 44 -48C42 -22 26 -8 0 -8Z",
               ("v", -132, 0, "#fffbd0", "#ffe25a"))


def streak_chest(count):
    """Each is larger than the one before, and burns higher."""
    p = Pic(STREAK, f"Chest{count}", 240, 260)
    p.oval(120, 244, 70 + 8 * count, 11, SHADOW)
    scale = .95 + .06 * count
    top = 242 - 116 * scale
    for side in (-1, 1) if count > 2 else ():
        flame(p, 120 + side * 44, top + 66, .3 + .07 * count, "red", side * 22)
    if count > 1:
        flame(p, 120, top + 40, .42 + .05 * count)
    ramp = ("wood", "green", "blue", "violet", "red")[count - 1]
    inked(p, lambda q: chest(q, ramp), 120, 242 - 60 * scale, scale)
    for x, y, r in ((30, 110, 15), (212, 84, 18), (40, 50, 11))[:max(0, count - 2)]:
        sparkle(p, x, y, r, "#fffbd0")
    return p


def streak_steps():
    p = Pic(STREAK, "Steps", 816, 600)
    p.rect(0, 0, 816, 600, 0, ("v", 0, 520, "#5a58d8", "#e78fc8", "#ffe2a6"))
    p.circle(700, 380, 300, ("r", 700, 380, 300, "#fff6cfc0", "#fff6cf00"))
    cloud(p, 130, 100, .9, op=.55)
    cloud(p, 430, 60, .6, op=.4)
    p.path("M0 470Q140 380 300 450T600 430T816 410V600H0Z", "#b07ad0")
    light, mid, dark, line = RAMP["cream"]
    for i in range(5):
        x, top = 16 + 157 * i, 482 - 10 * i
        p.rect(x, top, 156, 140 + 10 * i, 14, ("v", top, 600, mid, dark, mix(dark, line, .3)), line, 5)
        p.rect(x - 3, top - 8, 162, 28, 12, gold(top - 8, top + 20), RAMP["yellow"][3], 4)
    return p


def streak_in_danger():
    p = Pic(STREAK, "Danger", 260, 260)
    p.oval(124, 240, 96, 11, SHADOW)
    flame(p, 116, 140, .68, "grey", -10)
    inked(p, lambda q: chest(q, "red"), 122, 170, 1.15, -7)
    p.path(poly([(204, 130), (252, 222), (156, 222)], 14), gold(130, 222), INK, 6)
    p.stroke("M204 164V190M204 206V207", INK, 11)
    return p


def nest(p, x, y, s):
    light, mid, dark, line = RAMP["wood"]
    with p.at(x, y, s):
        p.oval(0, 92, 150, 16, SHADOW)
        p.oval(0, 0, 150, 34, line, INK, 6)
        for dx, dy, size, turn in ((-96, -52, 1, -84), (100, -54, 1, 8), (-50, -84, 1.2, -60), (54, -86, 1.2, -16), (0, -104, 1.4, -38)):
            inked(p, feather, dx, dy, size, turn, 4)
        for cx, cy in ((-84, 4), (84, 4), (-42, 0), (44, 0), (0, 6)):
            start = p.mark()
            coin(p, cx, cy, 30)
            p.outline(start, 4)
        p.path("M-154 0Q0 54 154 0Q150 92 0 92Q-150 92 -154 0Z", ("v", 0, 92, light, mid, dark), INK, 6)
        p.stroke("M-136 30Q-50 70 40 48M-30 40Q60 62 138 26M-104 62Q-20 86 60 72M30 60Q80 66 116 54", dark, 5, .8)
        p.stroke("M-132 18Q-90 34 -50 36", "#ffffff", 5, .6)


def week_icon():
    """A crown of feathers over the seven."""
    light, mid, dark, line = RAMP["teal"]
    p = Pic(WEEK, "Emblem", 160, 160)
    for x, y, turn in ((42, 62, -74), (118, 62, -2), (80, 52, -38)):
        inked(p, feather, x, y, .62, turn, 5)
    mark = p.mark()
    p.circle(80, 104, 46, gold(58, 150))
    p.outline(mark, 5)
    p.circle(80, 104, 35, ("r", 70, 90, 54, light, mid, dark), RAMP["yellow"][3], 3)
    for colour, width in ((line, 19), ("#ffffff", 11)):
        p.stroke("M66 86H95Q80 104 76 125", colour, width)
    p.stroke("M44 88Q50 70 66 64", "#ffffff", 5, .85)
    return p


def week_scene():
    """The nest on a bough, high above the clouds; a tall screen shows more of the sky."""
    p = Pic(WEEK, "Scene", 1560, 1120, corner=(0, -420))
    p.rect(0, -420, 1560, 1120, 0, ("v", -420, 560, "#2c4cb4", "#4f86dc", "#9ccaf0", "#ffd0d8", "#fff0cc"))
    for x, y, size in ((330, -300, 1.6), (1180, -240, 1.9), (700, -130, 1.2)):
        put(p, nature.cloud, x, y, size, "#cfe2fb")
    nature.glow(p, 780, 300, 430, "#fffbe0", .95)
    for i in range(12):
        with p.at(780, 300, 1, 30 * i):
            p.path("M-16 -120L-54 -640H54L16 -120Z", ("v", -640, -120, "#ffffff00", "#ffffff50"))
    for y, size, tone, shift in ((520, 2.6, "#f4c8dc", 0), (600, 3.1, "#e0b8ec", 150)):
        for x in range(-60 + shift, 1700, 300):
            put(p, nature.cloud, x, y + x % 7 * 6, size, tone)
    light, mid, dark, line = RAMP["wood"]
    p.path("M-20 470Q300 420 560 400Q780 372 1010 392Q1180 400 1300 372L1306 396Q1190 440 1010 446Q760 452 560 470Q300 500 -20 590Z",
           ("v", 380, 560, light, mid, dark), line, 7)
    p.stroke("M40 500Q300 452 540 430M700 420Q860 408 1000 416", line, 5, .4)
    leaf = nature.LEAF
    for x, y, rx, ry, n in ((60, 430, 190, 120, 10), (250, 470, 120, 72, 9), (1290, 372, 96, 62, 8), (1376, 410, 70, 46, 8), (30, 560, 150, 90, 9)):
        nature.crown(p, x, y, rx, ry, leaf, n)
    nest(p, 780, 316, 1.02)
    for x, y, size, turn in ((520, 200, .46, -80), (1030, 170, .4, 20), (1180, 270, .32, -30), (400, 300, .3, 40)):
        inked(p, feather, x, y, size, turn, 3)
    for x, y, r in ((620, 110, 18), (940, 96, 22), (1100, 380, 14)):
        sparkle(p, x, y, r)
    return p


def week_tab(name, ramp):
    light, mid, dark, line = RAMP[ramp]
    p = Pic(WEEK, name, 132, 132)
    fill = (light, mid, dark) if ramp == "yellow" else (dark, mix(dark, line, .45))
    p.rect(4, 10, 124, 120, 28, SHADOW)
    p.rect(4, 4, 124, 120, 28, ("v", 4, 124, *fill), line, 6)
    p.stroke("M18 34Q20 17 38 16H74", "#ffffff", 5, .8 if ramp == "yellow" else .25)
    return p


def scroll(p):
    light, mid, dark, line = RAMP["cream"]
    p.rect(32, 22, 96, 116, 6, ("h", 32, 128, light, mid, dark))
    for y in (12, 124):
        p.rect(20, y, 120, 24, 12, ("v", y, y + 24, *RAMP["wood"][:3]))
    for y, colour in ((54, RAMP["green"][2]), (80, RAMP["green"][2])):
        p.stroke(f"M44 {y}l8 8l13 -16", colour, 7)
    p.circle(54, 106, 8, None, line, 4)
    p.stroke("M76 55H114M76 81H114M76 107H104", line, 6, .55)


def beginner_path():
    """From the player's first step at the bottom up to the chest beside the castle; the signs stand on both sides in turn."""
    p = Pic(MAP, "BeginnerPath", 1560, 2340, corner=(-780, 0))
    p.rect(-780, 0, 1560, 700, 0, ("v", 0, 420, "#6cb4f4", "#ffe0d0", "#fff6cf"))
    nature.glow(p, 0, 330, 420, "#fffbe0", .9)
    for x, y, size in ((-420, 130, 1.5), (430, 90, 1.2), (-700, 250, 1), (690, 230, 1.4)):
        put(p, nature.cloud, x, y, size, "#ffd8e0")
    p.path("M-780 420Q-560 300 -330 380Q0 250 330 380Q560 290 780 410V700H-780Z", ("v", 300, 560, "#d8f0b0", "#a8dc88"))
    hills = ((400, "#d4f07c", "#a4dc5c"), (760, "#c0ea6c", "#8ed050"), (1140, "#a8e060", "#78c448"), (1540, "#94d858", "#62b440"), (1940, "#84cc50", "#50a43a"))
    for i, (y, light, dark) in enumerate(hills):
        side = 1 if i % 2 else -1
        p.path(f"M-780 {y}Q{-390 * side} {y - 90} 0 {y}T780 {y + 10}V2340H-780Z", ("v", y - 60, y + 420, light, dark))
    way = [(0, 372), (60, 470), (-170, 640), (210, 840), (-210, 1060), (210, 1270), (-210, 1480), (180, 1690), (-120, 1900), (40, 2120), (0, 2400)]
    for colour, width in (("#b88a4c", 130), ("#f6dca4", 112), ("#fff0c8", 70)):
        p.stroke(curve(way, False), colour, width)
    put(p, places.WIZARDS_TOWER, -310, 492, .62)
    for x, y, size, thing, *args in ((-700, 520, 1.5, nature.tree), (690, 560, 1.4, nature.tree, nature.BLOSSOM), (-720, 960, 1.6, nature.fruit_tree),
                                     (720, 1050, 1.7, nature.tree), (-700, 1420, 1.6, nature.tree, nature.BLOSSOM), (715, 1500, 1.5, nature.tree),
                                     (-720, 1880, 1.7, nature.tree), (720, 1960, 1.8, nature.fruit_tree), (480, 500, .8, nature.bush), (-470, 470, .9, nature.bush)):
        put(p, thing, x, y, size, *args)
    for x, y in ((-330, 560), (380, 700), (-420, 1250), (440, 1180), (330, 1640), (-380, 1730), (400, 2060), (-300, 2100)):
        put(p, nature.flowers, x, y, 1.1)
    return p


def signpost():
    """A board of cream in a wooden frame; what stands on it says how far to go."""
    light, mid, dark, line = RAMP["wood"]
    p = Pic(MAP, "Sign", 200, 200, "60 76 60 60")
    for x in (26, 148):
        p.oval(x + 13, 190, 24, 7, SHADOW)
        p.rect(x, 130, 26, 62, 8, ("h", x, x + 26, light, mid, dark), line, 5)
    p.rect(4, 4, 192, 164, 34, dark, line, 5)
    p.rect(4, 4, 192, 156, 34, ("v", 4, 160, light, mid), line, 5)
    p.rect(20, 20, 160, 124, 22, ("v", 20, 144, "#fffdf3", "#ffefc9"), line, 4)
    p.stroke("M14 40Q16 15 44 14H90", "#ffffff", 4, .7)
    for x in (15, 185):
        p.circle(x, 84, 4, RAMP["yellow"][1], line, 2)
    return p


def level_medal():
    p = Pic(MAP, "LevelMedal", 640, 600)
    for side in (-1, 1):
        with p.at(320, 270, flip=side < 0):
            light, mid, dark, line = RAMP["red"]
            p.path(poly([(20, 120), (110, 90), (180, 290), (122, 268), (90, 320)], 6), ("v", 100, 320, light, mid, dark), line, 7)
            light, mid, dark, line = RAMP["green"]
            for i in range(7):
                a = math.radians(142 - 19 * i)
                for out, lean in ((246, 32), (206, -14)):
                    p.oval(out * math.sin(a), -out * math.cos(a), 44, 19, ("v", -240, 240, light, mid, dark), line, 5,
                           turn=math.degrees(a) - lean)
    p.circle(320, 280, 190, SHADOW)
    p.path(star(320, 270, 196, 174, 18, 9), gold(74, 466), RAMP["yellow"][3], 7)
    light, mid, dark, line = RAMP["blue"]
    p.circle(320, 270, 146, ("r", 280, 210, 220, light, mid, dark), RAMP["yellow"][3], 7)
    p.stroke("M204 222Q226 166 286 148", "#ffffff", 9, .8)
    p.path(star(320, 72, 62, radius=8), gold(10, 130), RAMP["yellow"][3], 7)
    return p


def gift_card(name, ramp):
    light, mid, dark, line = RAMP[ramp]
    p = Pic(WELCOME, name, 200, 200, "44 44 44 84")
    p.rect(4, 10, 192, 188, 34, SHADOW)
    p.rect(4, 4, 192, 186, 34, ("v", 4, 80, light, mid, dark), line, 6)
    p.rect(15, 72, 170, 106, 24, ("v", 72, 178, "#ffffff", mix(light, "#ffffff", .5)), line, 3)
    p.stroke("M18 34Q22 17 40 16", "#ffffff", 5, .8)
    return p


def welcome_head():
    p = Pic(WELCOME, "Head", 648, 336)
    for x, y, r, ramp in ((96, 130, 50, "blue"), (552, 124, 50, "green"), (186, 78, 58, "yellow"), (464, 72, 58, "pink")):
        light, mid, dark, line = RAMP[ramp]
        p.stroke(f"M{x} {y + r}Q{x} 240 {x + (324 - x) * .4} 300", INK, 4)
        p.path(poly([(x, y + r), (x + 10, y + r + 22), (x - 10, y + r + 22)], 3), dark, INK, 4)
        p.oval(x, y, r, r * 1.14, ("r", x - r * .3, y - r * .4, r * 1.6, light, mid, dark), INK, 5)
        p.oval(x - r * .38, y - r * .55, r * .24, r * .13, "#ffffffc0", turn=-40)
    inked(p, lambda q: gift(q, "teal"), 206, 250, .85, -12)
    inked(p, lambda q: gift(q, "violet"), 444, 250, .85, 12)
    inked(p, gift, 324, 196, 1.35)
    return p


def pictures():
    yield from (streak_chest(count) for count in range(1, 6))
    yield from (streak_steps(), streak_in_danger())
    p = Pic(STREAK, "Move", 160, 160)
    inked(p, lambda q: ball(q, 80, 80, 60, "blue"), 80, 80, 1, width=7)
    yield p

    yield from (week_icon(), week_scene(), week_tab("DayChosen", "yellow"), week_tab("Day", "wood"))
    p = Pic(WEEK, "FeatherPack", 380, 330)
    nest(p, 190, 216, 1)
    yield p

    p = Pic(MAP, "BeginnerScroll", 160, 160)
    inked(p, scroll, 80, 80, .95, -8)
    yield from (p, beginner_path(), signpost(), level_medal())

    yield from (gift_card("CardLater", "blue"), gift_card("CardDue", "orange"), gift_card("CardClaimed", "grey"), welcome_head())
