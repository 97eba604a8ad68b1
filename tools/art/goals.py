"""The goals: chests of the winning streak, the seven days' nest, the beginner's scroll, a level's medal, a welcome."""
import math

from pen import INK, RAMP, Pic, mix, poly, star
from ui_icons import ball, chest, coin, feather, gift
from ui_kit import cloud, flower, gold, sparkle, tree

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


def calendar(p):
    light, mid, dark, line = RAMP["red"]
    p.rect(20, 26, 116, 116, 20, ("v", 26, 142, "#ffffff", "#fff0cd", "#f1d29a"))
    p.path("M20 62V46Q20 26 40 26H116Q136 26 136 46V62Z", ("v", 26, 62, light, mid, dark))
    for x in (46, 98):
        p.rect(x, 14, 13, 30, 6, gold(14, 44), RAMP["yellow"][3], 2)
    p.stroke("M54 80H94Q74 100 70 126", RAMP["teal"][2], 15)


def week_icon():
    p = Pic(WEEK, "Calendar", 160, 160)
    inked(p, calendar, 74, 80, .98, -6)
    inked(p, feather, 122, 104, .62, -10, 4)
    return p


def week_scene():
    p = Pic(WEEK, "Scene", 1560, 700)
    p.rect(0, 0, 1560, 700, 0, ("v", 0, 460, "#2fa6e8", "#9be6ff", "#fff6cf"))
    p.circle(780, 280, 320, ("r", 780, 280, 320, "#fffbe0e0", "#fffbe000"))
    for x, y, size in ((150, 170, 1.3), (470, 130, .7), (1120, 150, .9), (1440, 220, 1.1)):
        cloud(p, x, y, size, op=.85)
    p.path("M0 380Q200 270 420 350T860 340T1260 330T1560 320V700H0Z", "#9edcc0")
    p.path("M0 420Q360 330 780 380T1560 400V700H0Z", ("v", 350, 700, "#a4e85e", "#3fb23c", "#128a8b"))
    for x, y, size, ramp in ((90, 450, 1.5, "green"), (290, 400, 1, "pink"), (1280, 420, 1.1, "green"), (1470, 460, 1.5, "pink")):
        tree(p, x, y, size, ramp)
    for x, y, size in ((470, 396, .9), (500, 410, .7), (1060, 420, .9)):
        flower(p, x, y, size)
    nest(p, 780, 300, .98)
    for x, y, size, turn in ((540, 230, .42, -80), (1010, 200, .36, 20)):
        inked(p, feather, x, y, size, turn, 3)
    for x, y, r in ((640, 130, 16), (930, 120, 20)):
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


def beginner_way():
    p = Pic(MAP, "BeginnerWay", 864, 300)
    p.rect(0, 0, 864, 300, 0, ("v", 0, 190, "#3fb0f5", "#9be6ff", "#fff6cf"))
    cloud(p, 700, 46, .5, op=.8)
    p.path("M0 160Q140 100 300 150T620 130T864 120V300H0Z", "#9edcc0")
    p.path("M0 200Q300 140 560 170T864 150V300H0Z", ("v", 140, 300, "#a4e85e", "#3fb23c"))
    tree(p, 836, 170, .7, "pink", .15)
    inked(p, scroll, 104, 116, 1.05, -8)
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
    yield from (p, beginner_way(), level_medal())

    yield from (gift_card("CardLater", "blue"), gift_card("CardDue", "orange"), gift_card("CardClaimed", "grey"), welcome_head())
