"""The Christmas town: a snowy square at dusk, and five places on it that each grow in three steps."""
from lands import buildings as b
from lands import nature as n
from lands.nature import foot, glow, put
from pen import INK, RAMP, Pic, mix, poly, ring, star
from reward_chests import opening, skeleton
from ui_icons import gift, hammer
from ui_kit import sparkle

BUNDLE = "bundles/christmastown"
WIDE, MIDDLE = 1560, 780
RED, BLUE, GREEN, GOLD, WOOD, CREAM = (RAMP[name] for name in ("red", "blue", "green", "yellow", "wood", "cream"))
SNOW, SNOW_LINE = ("#ffffff", "#eaf3ff", "#b9cff2"), "#5f7fb8"
STONE = ("#d6dbee", "#a3abca", "#727a9f", "#3d4468")
DARK_GLASS, LIT_GLASS = ("v", "#5272b8", "#2c4384"), ("v", "#fffbc8", "#ffc93c")
BULBS = ("red", "yellow", "green", "blue")


# ----- what all of them are made of

def across(half, tone, x=0):
    return ("h", x - half, x + half, *tone[:3])


def window(p, x, y, w, h, is_lit, line=WOOD[3]):
    """Its middle lies there."""
    kind, top, low = LIT_GLASS if is_lit else DARK_GLASS
    if is_lit:
        glow(p, x, y, w * 1.5, "#ffe27a", .6)
    p.rect(x - w / 2, y - h / 2, w, h, 5, (kind, y - h / 2, y + h / 2, top, low), "#fffdf3", 8)
    p.rect(x - w / 2 - 4, y - h / 2 - 4, w + 8, h + 8, 7, None, line, 3)
    p.stroke(f"M{x} {y - h / 2}V{y + h / 2}M{x - w / 2} {y}H{x + w / 2}", "#fffdf3", 4)
    p.path(f"M{x - w / 2 - 10} {y + h / 2 + 8}Q{x} {y + h / 2 - 6} {x + w / 2 + 10} {y + h / 2 + 8}Z", SNOW[0], SNOW_LINE, 2)


def bulbs(p, places):
    """Lights on a wire that runs through these places."""
    p.stroke("M" + "L".join(f"{x} {y}" for x, y in places), "#1f5a3c", 4)
    for i, (x, y) in enumerate(places):
        tone = RAMP[BULBS[i % 4]]
        glow(p, x, y + 5, 19, tone[0], .8)
        p.circle(x, y + 5, 7, tone[1], tone[3], 2)
        p.circle(x - 2, y + 3, 2.4, "#ffffff")


def wreath(p, x, y, r):
    p.circle(x, y, r, None, GREEN[3], r * .72)
    p.circle(x, y, r, None, GREEN[1], r * .5)
    for dx, dy in ((-.9, -.4), (.9, -.4), (-.5, .85), (.5, .85), (0, -1)):
        p.circle(x + dx * r, y + dy * r, r * .17, RED[1])
    p.path(f"M{x} {y + r}L{x - r * .7} {y + r * 1.5}V{y + r * .7}ZM{x} {y + r}L{x + r * .7} {y + r * 1.5}V{y + r * .7}Z", RED[1], RED[3], 2)


def footing(p, half):
    foot(p, half * 1.1, "#3a5a9a", .3)
    p.rect(-half, -22, half * 2, 28, 8, ("v", -22, 6, *STONE[:3]), STONE[3], 5)
    p.stroke("".join(f"M{x} -18V2" for x in range(round(-half) + 36, round(half) - 10, 40)), STONE[3], 3, .5)


def beams(p, half, height, gable=0):
    """A timber frame on its footing, with a ladder; a gable of that height is begun on top."""
    posts = f"M{-half} -20V{-height}M{half} -20V{-height}M{-half} {-height}H{half}M{-half} {-height * .52:.0f}H{half}M0 -20V{-height}"
    posts += f"M{-half} {-height * .52:.0f}L0 {-height}L{half} {-height * .52:.0f}"
    if gable:
        posts += f"M{-half} {-height}L0 {-height - gable}L{half} {-height}"
    p.stroke(posts, WOOD[3], 19)
    p.stroke(posts, WOOD[1], 11)
    p.stroke(f"M{-half + 2} {-height - 9}H{half - 2}M{-half + 12} {-height * .52 - 8:.0f}h{half * .7:.0f}", SNOW[0], 8)
    ladder = f"M{half + 18} 2L{half - 14} {-height + 6}M{half + 44} 2L{half + 10} {-height + 6}"
    rungs = "".join(f"M{half + 15 - 30 * t:.0f} {-height * t:.0f}h27" for t in (.12, .28, .44, .6, .76))
    for colour, more in ((WOOD[3], 7), (RAMP["orange"][0], 0)):
        p.stroke(ladder + rungs, colour, 6 + more)


def planks(p, x, y):
    for dx, dy, turn in ((0, 0, -3), (4, -13, 2), (-2, -26, -2)):
        with p.at(x + dx, y + dy, 1, turn):
            p.rect(-46, -12, 92, 13, 4, ("v", -12, 1, *WOOD[:2]), WOOD[3], 3.5)
    p.path(f"M{x - 40} {y - 37}Q{x} {y - 56} {x + 42} {y - 38}Q{x} {y - 28} {x - 40} {y - 37}Z", SNOW[0], SNOW_LINE, 2)


def snow_roof(p, half, y, height, tone, over=26):
    """A gable whose eaves lie at y, under thick snow."""
    wide = half + over
    p.path(poly([(0, y - height), (wide, y + 6), (-wide, y + 6)], 16), ("v", y - height, y, *tone[:3]), tone[3], 6)
    hem = "".join(f"Q{x + wide * .11:.0f} {y - height * .2 + deep:.0f} {x - wide * .05:.0f} {y - height * .3:.0f}"
                  for x, deep in zip([wide * k for k in (.5, .26, .02, -.22, -.46)], (14, 2, 18, 4, 14)))
    low = y - height * .34
    p.path(f"M0 {y - height - 12}Q14 {y - height - 10} 22 {y - height + 4}L{wide * .7:.0f} {low:.0f}{hem}L{-wide * .7:.0f} {low:.0f}"
           f"L-22 {y - height + 4}Q-14 {y - height - 10} 0 {y - height - 12}Z", ("v", y - height, y - 10, *SNOW), SNOW_LINE, 4)
    for side in (-1, 1):
        p.path(f"M{side * wide * .74:.0f} {y - 14}Q{side * wide * .9:.0f} {y - 24} {side * (wide + 4)} {y + 2}Q{side * wide * .9:.0f} {y + 14} {side * wide * .74:.0f} {y - 14}Z",
               SNOW[0], SNOW_LINE, 2)


# ----- the five places; each stands with its foot at 0,0

def house(p, step):
    footing(p, 112)
    if step == 1:
        beams(p, 92, 122, 84)
        return planks(p, -96, 16)
    is_lit = step == 3
    if is_lit:
        for x, y, r in ((66, -292, 13), (80, -318, 18), (64, -350, 23)):
            p.circle(x, y, r, "#ffffff", op=.7)
    p.rect(44, -258, 36, 86, 5, ("h", 44, 80, "#d98a78", "#9a4c4c"), "#552430", 5)
    p.oval(62, -260, 25, 10, SNOW[0], SNOW_LINE, 3)
    p.path("M-98 -14V-136H98V-14Z", across(98, RED), RED[3], 6)
    p.stroke("M-92 -40H92M-92 -66H92M-92 -92H92M-92 -118H92", RED[3], 3, .35)
    p.stroke("M-94 -16V-132M94 -16V-132", "#fffdf3", 9)
    snow_roof(p, 98, -134, 128, RAMP["crimson"])
    p.circle(0, -178, 17, "#ffe27a" if is_lit else "#3c579c", "#fffdf3", 7)
    window(p, -58, -76, 40, 46, is_lit)
    window(p, 58, -76, 40, 46, is_lit)
    p.path("M-23 -12V-74Q0 -102 23 -74V-12Z", ("v", -90, -12, *GREEN[1:3]), "#fffdf3", 8)
    p.circle(13, -44, 4, GOLD[1])
    p.rect(-34, -16, 68, 14, 5, ("v", -16, -2, *STONE[:2]), STONE[3], 3)
    if is_lit:
        wreath(p, 0, -66, 13)
        bulbs(p, [(-112, -118), (-84, -106), (-54, -114), (-26, -104), (0, -112), (26, -104), (54, -114), (84, -106), (112, -118)])
        put(p, n.pine, -126, 12, .62, n.FIR, True)
        with p.at(96, -28, .34):
            gift(p, "blue", "yellow")


def clock_tower(p, step):
    footing(p, 78)
    if step == 1:
        beams(p, 56, 164)
        return planks(p, -84, 16)
    is_lit = step == 3
    wall = ("#fff7e2", "#ecd7b4", "#b79a80", "#5c4250")
    p.path("M-62 -14L-54 -206H54L62 -14Z", across(62, wall), wall[3], 6)
    p.stroke("M-46 -60h20M18 -96h24M-44 -132h18M24 -44h16", wall[2], 6, .8)
    p.path("M-24 -12V-62Q0 -90 24 -62V-12Z", ("v", -80, -12, *WOOD[1:3]), WOOD[3], 5)
    window(p, 0, -108, 26, 30, is_lit, wall[3])
    p.rect(-66, -218, 132, 20, 7, across(66, wall), wall[3], 5)
    snow_roof(p, 54, -218, 116, BLUE, 22)
    if is_lit:
        glow(p, 0, -168, 62, "#ffe27a", .8)
    p.circle(0, -168, 34, ("r", -8, -178, 44, *(("#ffffff", "#fff3b8") if is_lit else ("#dfe8fb", "#a9bbe2"))), GOLD[3], 10)
    p.circle(0, -168, 34, None, GOLD[1], 5)
    p.stroke("M0 -168V-189M0 -168L14 -160", INK, 5)
    if is_lit:
        glow(p, 0, -346, 46, "#fff59a", .9)
        p.path(star(0, -346, 27, 13, radius=3), GOLD[1], GOLD[3], 4)
        bulbs(p, [(-76, -214), (-64, -198), (-44, -190)])
        bulbs(p, [(44, -190), (64, -198), (76, -214)])
        wreath(p, 0, -82, 12)
        for x in (-86, 88):
            put(p, n.pine, x, 12, .56, n.FIR, True)


def horse(p, x, y, tone, flip):
    """A wooden one on its pole."""
    p.stroke(f"M{x} -206V-44", GOLD[3], 9)
    p.stroke(f"M{x} -206V-44", GOLD[1], 5)
    with p.at(x, y, 1, 0, flip):
        p.stroke("M-16 8L-22 30M16 8L24 26M-8 10L-4 30", tone[3], 9)
        p.stroke("M-16 8L-22 30M16 8L24 26M-8 10L-4 30", tone[1], 4)
        p.path("M-26 -8Q-10 -16 8 -12L20 -40Q36 -46 42 -30L44 -20L30 -20Q26 4 18 12Q-14 18 -26 10Z", ("v", -40, 14, *tone[:2]), tone[3], 4)
        p.path("M-26 -6Q-40 -2 -38 18Q-28 10 -22 6Z", CREAM[1], tone[3], 3)
        p.path("M-8 -15H10V0H-8Z", GOLD[1], GOLD[3], 3)
        p.circle(32, -32, 2.8, INK)


def carousel(p, step):
    foot(p, 136, "#3a5a9a", .3)
    p.path("M-124 -24V-2Q0 34 124 -2V-24Z", across(124, RAMP["crimson"]), RAMP["crimson"][3], 6)
    p.oval(0, -26, 124, 24, ("v", -50, 0, *WOOD[:2]), WOOD[3], 5)
    p.stroke("M-100 4l12 4M-56 14l14 2M-6 17h14M44 15l14 -2M90 7l12 -4", GOLD[1], 7)
    if step == 1:
        p.rect(-17, -190, 34, 170, 6, across(17, WOOD), WOOD[3], 5)
        p.stroke("M-15 -60L15 -84M-15 -100L15 -124M-15 -140L15 -164", GOLD[1], 8)
        p.oval(0, -192, 24, 9, SNOW[0], SNOW_LINE, 3)
        p.path("M-112 -34Q-90 -52 -60 -40Q-84 -26 -112 -34ZM50 -38Q80 -54 108 -36Q80 -26 50 -38Z", SNOW[0], SNOW_LINE, 2)
        return planks(p, 84, 22)
    p.rect(-24, -210, 48, 184, 6, across(24, CREAM), CREAM[3], 5)
    for y in (-174, -120, -66):
        p.path(star(0, y, 15, 7, radius=2), GOLD[1], GOLD[3], 3)
    if step == 3:
        horse(p, -74, -84, BLUE, True)
        horse(p, 74, -98, RAMP["pink"], False)
        horse(p, 12, -62, CREAM, False)
    else:
        for x in (-74, 74):
            p.stroke(f"M{x} -206V-30", GOLD[3], 9)
            p.stroke(f"M{x} -206V-30", GOLD[1], 5)
    roof = "M-138 -198Q-50 -232 0 -310Q50 -232 138 -198Q0 -166 -138 -198Z"
    p.path(roof, across(138, RED), RED[3], 6)
    p.path("M0 -310Q-34 -236 -92 -190L-46 -183Q-16 -230 0 -310ZM0 -310Q34 -236 92 -190L46 -183Q16 -230 0 -310Z", "#fffdf3")
    p.path(roof, None, RED[3], 6)
    p.path("M0 -318Q12 -314 16 -296Q46 -246 84 -226Q58 -232 46 -214Q30 -234 14 -218Q0 -240 -14 -218Q-30 -234 -46 -214Q-58 -232 -84 -226"
           "Q-46 -246 -16 -296Q-12 -314 0 -318Z", ("v", -318, -214, *SNOW), SNOW_LINE, 3)
    edge = [(-138, -200), (-112, -190), (-84, -183), (-56, -178), (-28, -175), (0, -174), (28, -175), (56, -178), (84, -183), (112, -190), (138, -200)]
    if step == 3:
        bulbs(p, edge)
        glow(p, 0, -334, 40, "#fff59a", .9)
        p.path(star(0, -334, 24, 11, radius=3), GOLD[1], GOLD[3], 4)
    else:
        p.stroke("M" + "L".join(f"{x} {y}" for x, y in edge), GOLD[3], 13)
        p.stroke("M" + "L".join(f"{x} {y}" for x, y in edge), GOLD[1], 7)


def stall(p, step):
    foot(p, 136, "#3a5a9a", .3)
    posts = "M-104 0V-190M104 0V-190"
    p.stroke(posts, WOOD[3], 21)
    p.stroke(posts, WOOD[1], 13)
    if step > 1:
        p.path("M-98 -78V-190H98V-78Z", ("v", -190, -78, "#6b3f2a", "#9a6238"))
        if step == 3:
            glow(p, 0, -150, 110, "#ffd35a", .75)
            p.rect(-88, -128, 176, 9, 3, WOOD[1], WOOD[3], 3)
            for x, name in ((-66, "red"), (-32, "blue"), (34, "yellow"), (68, "violet")):
                p.circle(x, -143, 14, ("r", x - 4, -148, 18, *RAMP[name][:3]), RAMP[name][3], 3)
                p.rect(x - 4, -162, 8, 6, 2, GOLD[1], GOLD[3], 2)
            with p.at(-19, -167, .24):
                gift(p, "green", "red")
    p.path("M-122 -78H122L112 2H-112Z", ("v", -78, 2, *WOOD[:3]), WOOD[3], 6)
    p.stroke("M-76 -70L-70 -4M-26 -70L-24 -4M26 -70L24 -4M76 -70L70 -4", WOOD[3], 4, .5)
    p.rect(-132, -92, 264, 22, 8, ("v", -92, -70, WOOD[0], WOOD[1]), WOOD[3], 5)
    if step == 1:
        p.path("M-126 -92Q-60 -112 0 -98Q70 -114 126 -92Z", SNOW[0], SNOW_LINE, 3)
        p.oval(-104, -192, 19, 8, SNOW[0], SNOW_LINE, 3)
        p.oval(104, -192, 19, 8, SNOW[0], SNOW_LINE, 3)
        return planks(p, 92, 24)
    for i in range(7):
        x, top = -140 + i * 40, -108 + i * 31
        tone = BLUE if i % 2 == 0 else CREAM
        p.path(f"M{top} -252H{top + 31}L{x + 40} -184Q{x + 20} -156 {x} -184Z", ("v", -252, -170, tone[0], tone[1]), BLUE[3], 4)
    p.path("M-118 -246Q-112 -272 -70 -266Q-30 -282 10 -268Q60 -282 84 -264Q116 -268 118 -246L128 -222Q104 -204 88 -228Q62 -200 34 -230Q4 -204 -22 -232Q-54 -200 -80 -228"
           "Q-110 -206 -128 -222Z", ("v", -276, -206, *SNOW), SNOW_LINE, 4)
    if step == 3:
        bulbs(p, [(-140, -180), (-100, -164), (-60, -170), (-20, -162), (20, -162), (60, -170), (100, -164), (140, -180)])
        for x, colours in ((-92, ("red", "yellow")), (60, ("violet", "white"))):
            with p.at(x - 30, -150, .44):
                gift(p, *colours)
        for x in (-12, 22):
            p.path(f"M{x - 10} -94L{x + 12} -94L{x + 9} -114H{x - 7}Z", RED[1], RED[3], 3)
            p.stroke(f"M{x - 2} -122q-6 -8 0 -16M{x + 6} -122q6 -8 0 -16", "#ffffff", 4, .8)
        wreath(p, 0, -42, 15)
        with p.at(126, -52, .4):
            gift(p, "green", "yellow")


def rink(p, step):
    """A frozen pond."""
    p.path("M-196 -54Q-186 -122 -70 -120Q20 -140 96 -116Q206 -104 194 -44Q186 22 60 24Q-30 38 -110 20Q-200 8 -196 -54Z",
           ("v", -130, 34, *SNOW), SNOW_LINE, 5)
    p.path("M-162 -54Q-150 -98 -58 -98Q20 -112 88 -94Q170 -84 160 -44Q150 -2 52 0Q-30 12 -96 -4Q-166 -12 -162 -54Z",
           ("v", -106, 6, "#e6fbff", "#97d9fa", "#58aee8"), "#3c78b8", 5)
    p.stroke("M-118 -66L-70 -82M-96 -46L-34 -66M20 -24L84 -42M62 -14L104 -26", "#ffffff", 6, .8)
    if step == 1:
        p.stroke("M60 8L122 -74", WOOD[3], 13)
        p.stroke("M60 8L122 -74", WOOD[1], 7)
        p.path("M30 6L66 30L86 10L54 -14Z", RED[1], RED[3], 5)
        return
    p.stroke("M-66 -30Q-20 -62 26 -40T110 -66M-126 -40Q-100 -20 -60 -22", "#ffffff", 4, .9)
    if step == 3:
        poles = "M-164 -60V-204M164 -58V-204"
        p.stroke(poles, WOOD[3], 15)
        p.stroke(poles, RED[1], 9)
        p.stroke("M-164 -80l0 16M-164 -120l0 16M-164 -160l0 16M164 -80l0 16M164 -120l0 16M164 -160l0 16", "#fffdf3", 9)
        for x in (-164, 164):
            glow(p, x, -214, 46, "#ffe27a", .9)
            p.path(star(x, -214, 20, 10, radius=3), GOLD[1], GOLD[3], 4)
        bulbs(p, [(-152, -196), (-118, -172), (-80, -156), (-40, -147), (0, -144), (40, -147), (80, -156), (118, -172), (152, -196)])
    put(p, b.snowman, -112, -12, .74)
    if step == 3:
        skater(p, 62, -30)
        put(p, n.pine, 172, 6, .46, n.FIR, True)


def skater(p, x, y):
    """A small fox on the ice."""
    fur = RAMP["orange"]
    with p.at(x, y, 1.05):
        p.oval(4, 8, 34, 7, "#2c62a0", op=.35)
        p.path("M-14 -34C-48 -28 -60 -54 -52 -76C-40 -62 -28 -62 -12 -54Z", ("h", -56, -12, "#ffffff", fur[1], fur[2]), fur[3], 4)
        p.stroke("M-6 -18L-18 4M8 -18L16 2", fur[3], 12)
        p.stroke("M-28 6H-6M6 5H28", "#46628c", 5)
        p.path("M-18 -16Q-18 -58 0 -60Q18 -58 18 -16Q0 -8 -18 -16Z", across(18, BLUE), BLUE[3], 4)
        p.path("M-24 -70L-30 -104L-8 -92H8L30 -104L24 -70Q14 -50 0 -50T-24 -70Z", ("v", -100, -52, *fur[:2]), fur[3], 4)
        p.path("M-20 -66Q-6 -70 0 -60Q6 -70 20 -66Q10 -50 0 -50T-20 -66Z", "#fffdf3")
        p.circle(0, -60, 4, INK)
        for dx in (-10, 10):
            p.circle(dx, -74, 3.6, INK)
        p.path("M-19 -54Q0 -42 19 -54V-44Q0 -32 -19 -44Z", RED[1], RED[3], 3)
        p.path("M-17 -46L-40 -38L-36 -26L-14 -38Z", RED[1], RED[3], 3)


PLACES = (clock_tower, house, carousel, stall, rink)  # as they are numbered


def place(number, step):
    p = Pic(BUNDLE, f"Place{number}_{step}", 420, 440)
    with p.at(210, 396):
        PLACES[number - 1](p, step)
    return p


# ----- the square

def lamp(p):
    glow(p, 0, -214, 110, "#ffe27a", .75)
    p.stroke("M0 0V-180", INK, 15)
    p.stroke("M0 0V-180", RAMP["dark"][1], 7)
    p.path("M-24 -232H24L16 -184H-16Z", ("v", -232, -184, "#fffbd0", "#ffc93c"), INK, 6)
    p.path("M-32 -230Q0 -268 32 -230Z", SNOW[0], INK, 5)
    p.path("M-22 4Q0 -16 22 4Z", SNOW[0], SNOW_LINE, 3)


def square():
    p = Pic(BUNDLE, "Square", WIDE, 1920)
    p.rect(0, 0, WIDE, 900, 0, ("v", 0, 800, "#243a8c", "#5468c4", "#b892d8", "#ffc9b8"))
    for i in range(60):
        x, y = (i * 617 + i * i * 89) % WIDE, (i * 149 + i * i * 53) % 560
        p.circle(x, y, 2.5 + i % 3, "#ffffff", op=.45 + i % 4 * .15)
    glow(p, 800, 520, 190, "#fff6cf", .5)  # the moon, below the bars
    p.circle(800, 520, 56, ("r", 782, 502, 82, "#ffffff", "#fff1c0"))
    far = mix("#8d88d0", "#ffffff", .12)
    p.path("M0 700L150 560L260 640L430 470L600 660L720 580L860 690L1010 520L1180 668L1330 540L1560 690V900H0Z", ("v", 480, 800, far, "#c3b4e6"))
    p.path("M430 470L372 530L410 522L436 548L466 518L494 540ZM1010 520L956 580L996 570L1022 596L1064 574ZM1330 540L1280 584L1322 578L1348 596L1392 570Z", "#ffffff", op=.75)
    p.path("M0 760Q260 660 520 740T1040 730T1560 750V1000H0Z", ("v", 690, 900, "#dfe2fb", "#b4c2ee"))
    for x, y, s in ((60, 800, .9), (180, 770, .7), (330, 752, .62), (640, 772, .56), (735, 782, .66), (860, 768, .58), (1240, 764, .64), (1390, 780, .8), (1500, 806, 1)):
        put(p, n.pine, x, y, s, n.FROST, True)
    p.path("M0 840Q380 750 780 806T1560 830V1920H0Z", ("v", 780, 1920, "#ffffff", "#dbe7fd", "#a9c0ec"))
    for x, y, w in ((330, 1600, 130), (1230, 1610, 140), (160, 1250, 110), (1410, 1250, 110), (420, 1800, 150), (1130, 1810, 160)):
        p.path(f"M{x - w} {y}Q{x - w * .4} {y - w * .5} {x} {y - w * .3}T{x + w} {y}Q{x} {y + 22} {x - w} {y}Z", ("v", y - w * .5, y, *SNOW))
    road = "M640 1920Q690 1650 660 1440H900Q870 1650 940 1920Z"
    p.path(road, None, "#8fa8d8", 16)
    p.oval(780, 1180, 552, 318, "#b9c9ee", "#8fa8d8", 8)
    p.path(road, ("v", 1440, 1920, "#d2def4", "#b4c6ea"))
    p.oval(780, 1172, 524, 294, ("v", 878, 1466, "#e4ecfa", "#cfdbf3"))
    for k in (.28, .46, .64, .82):  # cobbles, in rings
        stones = round(42 * k)
        for x, y in ring(780, 0, 1, stones, k):
            p.oval(780 + (x - 780) * 524 * k, 1172 + y * 294 * k, 30, 15, "#b9c9ea", op=.75)
    for y in (1520, 1570, 1626, 1688, 1756, 1830):
        for x in (-62, 0, 62):
            p.oval(782 + x + y % 4 * 8, y, 24, 11, "#9fb4e0", op=.6)
    for x, y, s in ((500, 1540, 1.1), (1060, 1540, 1.1)):
        put(p, lamp, x, y, s)
    for x, y, s in ((90, 1060, 1.25), (1480, 1050, 1.3), (40, 1420, 1.5), (1530, 1420, 1.5), (250, 1760, 1.7), (1320, 1770, 1.7)):
        put(p, n.pine, x, y, s, n.FIR, True)
    return p


def plot():
    """Where something will stand: snow that is trodden down, and a rope around it."""
    p = Pic(BUNDLE, "Plot", 320, 160)
    p.oval(160, 96, 150, 56, ("v", 40, 152, *SNOW), SNOW_LINE, 4)
    p.oval(160, 96, 118, 38, ("v", 58, 134, "#c3d3f2", "#dbe7fb"), "#90aadc", 4)
    stakes = ((52, 84), (116, 62), (204, 62), (268, 84), (226, 122), (94, 122))
    p.stroke("M52 62Q84 66 116 40Q160 52 204 40Q236 66 268 62Q254 92 226 100Q160 118 94 100Q66 92 52 62", RED[3], 8)
    p.stroke("M52 62Q84 66 116 40Q160 52 204 40Q236 66 268 62Q254 92 226 100Q160 118 94 100Q66 92 52 62", RED[1], 4)
    for x, y in stakes:
        p.rect(x - 7, y - 34, 14, 40, 5, ("h", x - 7, x + 7, *WOOD[:3]), WOOD[3], 4)
        p.oval(x, y - 34, 10, 5, SNOW[0], SNOW_LINE, 2)
    return p


def sign(name, is_ready):
    """The button over a place."""
    p = Pic(BUNDLE, name, 168, 168)
    rim, field = (GOLD, GREEN) if is_ready else (RAMP["grey"], RAMP["white"])
    p.path("M84 164L62 138H106Z", rim[2], INK, 6)
    p.circle(84, 78, 72, ("v", 6, 150, *rim[:3]), INK, 6)
    p.circle(84, 78, 56, ("v", 22, 134, *field[:3]), rim[3], 5)
    p.path("M38 58A52 52 0 0 1 130 58Q84 36 38 58Z", "#ffffff", op=.45)
    first = p.mark()
    with p.at(26, 20, .72):
        hammer(p, "blue" if is_ready else "grey", "wood" if is_ready else "grey")
    p.outline(first, 4)
    if is_ready:
        sparkle(p, 136, 26, 20)
    return p


def flurry():
    """Snow that flies up while something is built."""
    p = Pic(BUNDLE, "Flurry", 320, 230)
    for x, y, r in ((76, 156, 56), (160, 134, 76), (246, 158, 56), (116, 182, 44), (208, 184, 44)):
        p.circle(x, y, r, ("v", y - r, y + r, *SNOW), SNOW_LINE, 5)
    for x, y, r in ((96, 156, 44), (168, 144, 58), (226, 162, 42)):
        p.circle(x, y, r, "#f8fbff")
    for x, y, r in ((34, 70, 9), (64, 34, 12), (128, 24, 8), (214, 30, 12), (270, 48, 9), (296, 92, 11)):
        p.circle(x, y, r, "#ffffff", SNOW_LINE, 3)
    return p


# ----- its signs

def emblem():
    p = Pic(BUNDLE, "Emblem", 168, 168, corner=(-4, -6))
    with p.at(80, 152, .56):
        house(p, 2)
    return p


def thing():
    """The event's own picture, for its notices."""
    p = Pic(BUNDLE, "Town", 560, 340)
    p.oval(280, 300, 266, 36, ("v", 264, 338, *SNOW), SNOW_LINE, 6)
    put(p, clock_tower, 150, 300, .74, 3)
    put(p, carousel, 440, 306, .66, 3)
    put(p, house, 292, 316, .8, 3)
    put(p, b.snowman, 42, 316, .5)
    return p


def chest():
    """The chest, and the light behind it."""
    return skeleton("SmallTownChest", ("Blue",), {"01": opening(2.266, "Blue", rays=False), "01-2": opening(2.266)})


def pictures():
    yield square()
    yield chest()
    yield plot()
    yield flurry()
    yield sign("SignReady", True)
    yield sign("SignWait", False)
    for number in range(1, len(PLACES) + 1):
        for step in (1, 2, 3):
            yield place(number, step)
    yield emblem()
    yield thing()
