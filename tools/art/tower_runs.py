"""The two towers: from outside, floor by floor, and the story of who climbs them."""
import board_heroes
import board_kit as bubble
from board_bubbles import enemy
from board_powers import apple
from castle import battlements, bricks, flag, torch
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, mix, poly, star
from tower_lords import king
from tower_skills import BUNDLE, burst, orb, shield
from ui_icons import chest
from ui_kit import cloud, gold, sparkle
from ui_widgets import gear, panel, ribbon

WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
STONE = ("#d9dcf7", "#a3a9dc", "#6f74b4", "#363a78")
NIGHT = ("#c9a8f2", "#8a62cc", "#5a3a98", "#2c1a5c")
GOLD, WOOD, RED, BLUE, VIOLET = (RAMP[name] for name in ("yellow", "wood", "red", "blue", "violet"))


def stars(p, *places):
    for x, y, r in places:
        sparkle(p, x, y, r, "#fff6c8", .9)


# ----- from outside

def tower(p, tone, roof, floors=4, width=150):
    """Stands with its foot at 0,0."""
    p.oval(10, 4, width * 1.1, 26, INK, op=.25)
    high = floors * 150
    p.path(f"M{-width} 0L{-width + 24} {-high}H{width - 24}L{width} 0Q0 26 {-width} 0Z", ("h", -width, width, *tone[:3]), tone[3], 7)
    for i in range(floors):
        y = -150 * i
        bricks(p, -width + 30, y - 140, 2 * width - 60, 120, tone[2], .7)
        half = 24 if i else 44
        top = y - (112 if i else 118)
        p.path(f"M{-half} {y - (34 if i else 0)}V{top + half}Q{-half} {top} 0 {top}T{half} {top + half}V{y - (34 if i else 0)}Z",
               ("v", top, y, "#fff6a8", "#ffb33c") if i else ("v", top, y, *WOOD[:3]), tone[3], 6)
        p.rect(-width + 4, y - 152, 2 * width - 8, 18, 6, ("v", y - 152, y - 134, *tone[:2]), tone[3], 5)
    p.stroke("M0 -110V-4M-14 -50V-50", WOOD[3], 5)
    with p.at(0, -high):
        battlements(p, -width - 6, width + 6, 10, 66, tone)
        p.path(f"M{-width * .72:.0f} -44Q-40 -120 0 -250Q40 -120 {width * .72:.0f} -44Q0 -18 {-width * .72:.0f} -44Z", ("h", -width * .7, width * .7, *roof[:3]), roof[3], 7)
        p.stroke(f"M{-width * .46:.0f} -68Q-28 -122 -10 -178", "#ffffff", 8, .55)
        flag(p, 0, -236, RED if roof is BLUE else GOLD, size=.7)


def standing(name, tone, roof, floors):
    p = Pic(BUNDLE, name, 420, 1080)
    with p.at(206, 1040, min(1, 4.8 / floors)):  # up to its flag
        tower(p, tone, roof, floors)
    return p


def emblem():
    p = Pic(BUNDLE, "Emblem", 168, 168)
    with p.at(84, 160, .195):
        m = p.mark()
        tower(p, STONE, VIOLET, 3, 176)
        p.outline(m, 3)
    orb(p, "Red", 40, 132, 25)
    orb(p, "Blue", 128, 134, 23)
    return p


def sky():
    """Dusk behind both towers."""
    p = Pic(BUNDLE, "Dusk", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 1400, "#2b2a78", "#5b4bb0", "#a272cf", "#f2a9bf"))
    p.circle(1130, 330, 260, ("r", 1130, 330, 260, (0, "#fff3d0", .55), (1, "#fff3d0", 0)))
    p.circle(1130, 330, 92, ("r", 1100, 300, 130, "#fffbe0", "#ffe9a8", "#f2c878"))
    for x, y, r in ((1100, 350, 14), (1160, 306, 20), (1144, 376, 9)):
        p.circle(x, y, r, "#e8bc74", op=.6)
    stars(p, (330, 220, 13), (520, 380, 9), (700, 180, 11), (860, 420, 9), (250, 560, 9), (1330, 560, 11), (960, 160, 8), (430, 90, 8), (1420, 190, 12), (120, 330, 11))
    for x, y, s, op in ((330, 470, 1.3, .35), (1290, 720, 1.5, .4), (720, 700, 1, .3), (140, 820, 1.3, .4), (500, 1180, 1.6, .4), (1190, 1260, 1.3, .35), (820, 1500, 1.7, .3)):
        cloud(p, x, y, s, "#ffd9ec", op)
    return p


def hills():
    """The towers stand 420 below its upper edge."""
    p = Pic(BUNDLE, "Hills", WIDE, 1200)
    p.path("M0 190Q200 20 420 130T860 90T1240 110T1560 20V400H0Z", "#8a6cc4")
    p.path("M0 290Q300 170 620 240T1160 220T1560 190V500H0Z", "#6a55b0")
    p.path("M0 400Q420 290 780 350T1560 340V1200H0Z", ("v", 320, 1200, "#5a8fb0", "#3a5f94@0.4", "#26306c@0.8", "#1c2458"))
    p.path("M600 1200Q700 840 560 660T700 400L800 398Q700 560 800 680T980 1200Z", ("v", 400, 1000, "#d8c8ee", "#8a78c0"), op=.5)
    for x, y, s in ((90, 430, 1.3), (1470, 420, 1.4), (330, 520, 1), (1240, 530, 1), (60, 660, 1.5), (1500, 680, 1.5), (250, 760, 1.2), (1320, 800, 1.3)):
        put(p, n.pine, x, y, s, ("#7fc0b8", "#3f8a9c", "#2a5a84", "#1c2f5c"))
    return p


# ----- floor by floor

FLOOR_W, FLOOR_H = 660, 430


def room(p, tone, light):
    """An open room; its floor lies at 0, its middle at 0."""
    half = FLOOR_W / 2
    p.rect(-half, -FLOOR_H, FLOOR_W, FLOOR_H, 8, ("h", -half, half, *tone[:3]), tone[3], 7)
    p.rect(-half + 52, -FLOOR_H + 40, FLOOR_W - 104, FLOOR_H - 70, 26, ("v", -FLOOR_H, 0, mix(tone[3], "#000030", .25), mix(tone[2], tone[3], .6), light), tone[3], 6)
    bricks(p, -half + 90, -FLOOR_H + 70, FLOOR_W - 190, FLOOR_H - 150, tone[2], .5)
    for x in (-half + 26, half - 26):
        bricks(p, x - 18, -FLOOR_H + 60, 26, FLOOR_H - 100, tone[3], .4)
    p.rect(-half - 14, -34, FLOOR_W + 28, 36, 10, ("v", -34, 2, *tone[:3]), tone[3], 6)
    p.stroke(f"M{-half + 16:.0f} -22H{half - 150:.0f}", "#ffffff", 6, .5)


def gate(p):
    p.path("M-130 -36V-210Q-130 -330 0 -330T130 -210V-36Z", ("v", -330, -36, *STONE[:3]), STONE[3], 7)
    p.path("M-96 -36V-204Q-96 -294 0 -294T96 -204V-36Z", ("v", -294, -36, "#ffb347", "#7a3a2c"), STONE[3], 6)
    p.stroke("M-60 -262V-110M-20 -288V-110M20 -288V-110M60 -262V-110M-92 -210H92M-94 -150H94", INK, 15)
    p.stroke("M-60 -262V-110M-20 -288V-110M20 -288V-110M60 -262V-110M-92 -210H92M-94 -150H94", "#8f95b8", 7)
    for x in (-206, 206):
        torch(p, x, -180)


def yard(p):
    put(p, n.tree, -170, -34, 1.25)
    with p.at(90, -36):
        p.stroke("M-64 -70V-190M64 -70V-190", WOOD[3], 20)
        p.stroke("M-64 -70V-190M64 -70V-190", WOOD[1], 10)
        p.path("M-100 -178L0 -248L100 -178Z", ("v", -248, -178, *RED[:3]), RED[3], 6)
        p.rect(-78, -84, 156, 84, 14, ("h", -78, 78, *STONE[:3]), STONE[3], 6)
        p.stroke("M-60 -56h44M0 -56h52M-40 -28h60", STONE[3], 5, .5)
        p.oval(0, -84, 78, 16, "#3fc4ee", STONE[3], 6)
    put(p, n.flowers, 222, -36, 1.2)


def hall(p):
    for x in (-190, 190):
        p.rect(x - 30, -340, 60, 306, 10, ("h", x - 30, x + 30, *STONE[:3]), STONE[3], 6)
        for y in (-346, -58):
            p.rect(x - 42, y, 84, 26, 8, ("v", y, y + 26, *STONE[:3]), STONE[3], 5)
    for x, cloth in ((-84, BLUE), (84, VIOLET)):
        p.path(f"M{x - 46} -352h92v170l-46 -38l-46 38Z", ("v", -352, -182, *cloth[:3]), cloth[3], 6)
        p.path(star(x, -276, 28, 14, 5, 4), gold(-304, -250), GOLD[3], 4)
    p.path("M-130 -34L-110 -108H110L130 -34Z", ("v", -108, -34, *WOOD[:3]), WOOD[3], 6)
    p.rect(-124, -124, 248, 26, 10, ("v", -124, -98, *WOOD[:2]), WOOD[3], 5)
    for x, y, colour in ((-64, -144, "Red"), (-18, -144, "Green"), (-41, -180, "Yellow"), (60, -146, "Blue")):
        orb(p, colour, x, y, 22)


def throne(p):
    p.path("M-230 -34H230L190 -72H-190Z", ("v", -72, -34, *RED[:3]), RED[3], 6)
    p.path("M-100 -70V-290Q-100 -350 -60 -350L0 -390L60 -350Q100 -350 100 -290V-70Z", gold(-390, -70), GOLD[3], 7)
    p.path("M-70 -70V-280Q-70 -320 0 -320T70 -280V-70Z", ("v", -320, -70, *VIOLET[:3]), VIOLET[3], 6)
    for x in (-104, 104):
        p.rect(x - 24, -170, 48, 104, 16, gold(-170, -66), GOLD[3], 6)
    with p.at(0, -206, .8):
        king(p)
    for x in (-220, 220):
        torch(p, x, -190)


def bridge(p):
    p.circle(150, -290, 56, ("r", 140, -300, 70, "#fffbe0", "#ffe9a8", "#e8bc74"))
    p.path("M-276 -34V-110L-200 -96Q-170 -70 -176 -34Z", ("v", -110, -34, *NIGHT[:3]), NIGHT[3], 6)
    p.path("M276 -34V-110L200 -96Q170 -70 176 -34Z", ("v", -110, -34, *NIGHT[:3]), NIGHT[3], 6)
    for i in range(9):
        x = -192 + 48 * i
        y = -104 + 34 * (1 - ((i - 4) / 4) ** 2)
        p.rect(x - 20, y, 40, 20, 6, ("v", y, y + 20, *WOOD[:3]), WOOD[3], 5)
    p.stroke("M-212 -192Q0 -120 212 -192", WOOD[3], 13)
    p.stroke("M-212 -192Q0 -120 212 -192", WOOD[0], 6)
    for x, y in ((-212, -192), (212, -192), (-110, -166), (110, -166), (0, -156)):
        p.stroke(f"M{x} {y}V-84", WOOD[3], 10)
        p.stroke(f"M{x} {y}V-84", WOOD[1], 4)
    stars(p, (-190, -320, 14), (-60, -290, 10), (40, -340, 11), (-140, -250, 8))


def library(p):
    books = [RED, BLUE, RAMP["green"], GOLD, VIOLET, RAMP["orange"], RAMP["teal"]]
    p.rect(-250, -350, 330, 318, 12, ("v", -350, -32, *WOOD[:3]), WOOD[3], 7)
    for row in range(3):
        top = -334 + 98 * row
        p.rect(-234, top, 298, 84, 6, WOOD[3])
        x, i = -226, row * 3
        while x < 40:
            wide = 20 + i * 7 % 13
            high = 56 + i * 11 % 21
            ramp = books[i % 7]
            p.rect(x, top + 84 - high, wide, high, 4, ("h", x, x + wide, ramp[0], ramp[1], ramp[2]), ramp[3], 4)
            x, i = x + wide + 3, i + 1
    p.stroke("M110 -34L84 -330M160 -34L134 -330", WOOD[3], 16)
    p.stroke("M110 -34L84 -330M160 -34L134 -330" + "".join(f"M{106 - i * 5} {-80 - 52 * i}h50" for i in range(5)), WOOD[0], 8)
    with p.at(218, -34):
        p.path("M-34 0Q0 -24 34 0ZM-9 -10V-96H9V-10Z", gold(-96, 0), GOLD[3], 5)
        p.circle(0, -130, 40, ("r", -10, -142, 54, "#eafffb", "#5fe0d0", "#128a8b"), RAMP["teal"][3], 6)


def clockwork(p):
    for x, y, r, ramp, teeth in ((-120, -210, 104, GOLD, 12), (74, -130, 78, STONE, 10), (124, -290, 62, RAMP["orange"], 9), (222, -180, 44, GOLD, 8)):
        p.path(gear(x, y, r, teeth, .2), ("l", x - r, y - r, x + r, y + r, *ramp[:3]), ramp[3], 7)
        p.circle(x, y, r * .5, mix(ramp[3], "#000030", .2), ramp[3], 6)
        p.circle(x, y, r * .2, ("r", x - 4, y - 4, r * .3, "#ffffff", ramp[1]), ramp[3], 5)
    p.stroke("M-230 -380V-130", STONE[3], 13)
    p.stroke("M-230 -380V-130", STONE[0], 6)
    p.circle(-230, -104, 38, gold(-142, -66), GOLD[3], 6)


def summit(p):
    p.path("M-200 -34H200L150 -84H-150Z", ("v", -84, -34, *STONE[:3]), STONE[3], 6)
    n.glow(p, 0, -230, 230, "#9ff6ff", .75)
    p.path("M0 -390L74 -282L48 -120L0 -84L-48 -120L-74 -282Z", ("h", -74, 74, "#eaffff", "#5fd0ff", "#5a5ce0"), VIOLET[3], 7)
    p.path("M0 -390L-20 -270L0 -84M-74 -282L-20 -270L74 -282", None, "#ffffff", 6, .8)
    for x, colour in ((-210, "Violet"), (210, "Red")):
        put(p, n.crystals, x, -34, 1.2)
    stars(p, (-130, -330, 15), (140, -350, 13), (-190, -230, 9), (170, -220, 11))


def put_pic(p, other):
    """Another picture, as a part of this one."""
    prefix, size = p.stack[-1]
    p.items += [((f"{prefix} {place}".strip(), size * s), *rest) for (place, s), *rest in other.items]


def inside(zone, tone, roof, floors, lights):
    """The floors in their order upwards, and a roof."""
    high = FLOOR_H * 4 + 420
    p = Pic(BUNDLE, f"Tower{zone}", 760, high)
    with p.at(380, high - 40):
        p.oval(0, 8, 370, 30, INK, op=.25)
        for i, (floor, light) in enumerate(zip(floors, lights)):
            with p.at(0, -FLOOR_H * i):
                room(p, tone, light)
                floor(p)
        with p.at(0, -FLOOR_H * 4):
            battlements(p, -350, 350, 12, 84, tone)
            p.path("M-250 -58Q-120 -130 0 -330Q120 -130 250 -58Q0 -20 -250 -58Z", ("h", -250, 250, *roof[:3]), roof[3], 8)
            p.stroke("M-160 -88Q-90 -136 -36 -216", "#ffffff", 10, .5)
            flag(p, 0, -306, RED if zone == 1 else GOLD, size=.6)
    return p


def shaft():
    """The wall on which the talents hang."""
    wide, high = 900, 1560
    p = Pic(BUNDLE, "Shaft", wide, high)
    p.rect(0, 0, wide, high, 0, ("h", 0, wide, "#6a5bb4", "#564a9e", "#3d3480"))
    for row in range(13):
        y = row * 120
        p.stroke(f"M0 {y}H{wide}", "#3a3178", 7, .55)
        p.stroke(f"M0 {y + 7}H{wide}", "#8f82d4", 4, .3)
        for i in range(5):
            x = 60 + i * 210 + (105 if row % 2 else 0)
            p.stroke(f"M{x} {y + 4}V{y + 116}", "#3a3178", 7, .55)
    for y in (210, 690, 1170):
        x = 770
        p.path(f"M{x - 58} {y + 120}V{y - 40}Q{x - 58} {y - 110} {x} {y - 110}T{x + 58} {y - 40}V{y + 120}Z", ("v", y - 110, y + 120, "#20205c", "#7a5cc0", "#f2a9bf"), STONE[3], 9)
        stars(p, (x - 18, y - 50, 9), (x + 24, y - 10, 7))
        p.stroke(f"M{x} {y - 108}V{y + 118}M{x - 56} {y + 10}H{x + 56}", STONE[3], 8)
        p.rect(x - 78, y + 116, 156, 26, 8, ("v", y + 116, y + 142, *STONE[:2]), STONE[3], 6)
    for y in (470, 950, 1430):
        torch(p, 90, y)
    return p


def green_chest(name, opened):
    p = Pic(BUNDLE, name, 160, 160)
    chest(p, "green", opened)
    p.outline(0, 4.5)
    return p


def mark():
    """On a floor that is won."""
    p = Pic(BUNDLE, "Won", 200, 220)
    p.path("M62 118L40 212L82 190L104 214L112 128Z", ("v", 118, 214, *BLUE[:3]), BLUE[3], 6)
    p.path("M138 118L160 212L118 190L96 214L88 128Z", ("v", 118, 214, *BLUE[:3]), BLUE[3], 6)
    p.path(star(100, 90, 84, 74, 12, 8), gold(6, 174), GOLD[3], 7)
    p.circle(100, 90, 58, ("r", 84, 68, 80, *RAMP["green"][:3]), RAMP["green"][3], 6)
    p.stroke("M70 92L92 114L132 68", INK, 28, .35)
    p.stroke("M70 90L92 112L132 66", "#ffffff", 18)
    return p


def backdrop(zone, wall, glass, cloth):
    """Of the runs: the same tower from inside, duller than any bubble. The launcher stands at y = 1900."""
    wide, high = 1440, 2400  # a phone shows the middle 1080
    p = Pic("bundles/battlescene", f"BattleScene_tower{zone}_1", wide, high)
    light, mid, dark, line = wall
    p.rect(0, 0, wide, high, 0, ("v", 0, high, dark, mid, mid, light))
    for row in range(20):
        y = row * 124
        p.stroke(f"M0 {y}H{wide}", line, 6, .35)
        for i in range(7):
            x = 40 + i * 220 + (110 if row % 2 else 0)
            p.stroke(f"M{x} {y + 5}V{y + 119}", line, 6, .35)
    for y in (620, 1240):
        for x in (330, 1110):
            p.path(f"M{x - 74} {y + 170}V{y - 60}Q{x - 74} {y - 150} {x} {y - 150}T{x + 74} {y - 60}V{y + 170}Z", ("v", y - 150, y + 170, *glass), line, 12)
            p.stroke(f"M{x} {y - 146}V{y + 168}M{x - 72} {y + 20}H{x + 72}", line, 9)
            p.rect(x - 98, y + 164, 196, 34, 10, ("v", y + 164, y + 198, light, mid), line, 7)
    for x in (154, 1286):
        p.rect(x - 62, 0, 124, 1900, 20, ("h", x - 62, x + 62, light, mid, dark), line, 8)
        for y in (310, 930, 1550):
            p.rect(x - 76, y, 152, 44, 12, ("v", y, y + 44, light, mid), line, 7)
    for x in (514, 926):
        p.path(f"M{x - 66} 250h132v420l-66 -54l-66 54Z", ("v", 250, 670, *cloth), line, 7)
        p.path(star(x, 400, 40, 20, 5, 5), mix(cloth[0], "#ffffff", .25), line, 4)
    p.path("M0 1880Q720 1790 1440 1880V2400H0Z", ("v", 1830, 2400, light, mid, dark), line, 9)
    for i in range(-3, 4):
        p.stroke(f"M{720 + i * 130} {1840 + i * i * 4}L{720 + i * 350} 2400", line, 6, .4)
    for y in (1960, 2100, 2290):
        p.stroke(f"M0 {y + 30}Q720 {y - 40} 1440 {y + 30}", line, 6, .4)
    return p


# ----- before a run

def frame():
    """The panel's frame, with stones in place of its rivets."""
    p = panel("MenuPlay_Border", "violet").named(BUNDLE, "MenuPlay_Border")
    for x in (40, 280):
        for y in (37, 266):
            p.rect(x - 24, y - 22, 48, 44, 12, ("v", y - 22, y + 22, *STONE[:3]), STONE[3], 5)
            p.path(star(x, y + 1, 14, 7, 5, 2), gold(y - 14, y + 14), GOLD[3], 3)
    return p


def title():
    return ribbon("MenuPlay_Title", "blue").named(BUNDLE, "MenuPlay_Title")


# ----- the story. Each page tells one thing, and leaves its words to the panel.

PAGE_W, PAGE_H = 816, 720


def hero(p, x, y, size, mouth="mouthWide", flip=False, eyes="", name="Wizard"):
    who = board_heroes.HEROES[name]
    tail = board_heroes.bushy_tail if who.tail == "bushy" else board_heroes.plain_tail
    with p.at(x, y, size, 0, flip):
        for draw in (tail, board_heroes.arm, who.clothes, board_heroes.paw, board_heroes.head):
            draw(p, who)
        board_heroes.FACES[eyes](p) if eyes else board_heroes.eyes_open(p, who)
        board_heroes.FACES[mouth](p)


def scene(number, *sky):
    p = Pic(BUNDLE, f"StoryImage_{number}", PAGE_W, PAGE_H)
    p.rect(0, 0, PAGE_W, PAGE_H, 0, ("v", 0, PAGE_H, *sky))
    return p


def rows(p, x, y, r, *lines):
    colours = {"r": "Red", "y": "Yellow", "g": "Green", "b": "Blue", "v": "Violet"}
    for i, line in enumerate(lines):
        for j, sign in enumerate(line):
            at = x + 2 * r * j + (r if i % 2 else 0), y + i * r * 1.74
            if sign in colours:
                orb(p, colours[sign], *at, r)
            elif sign in "xa":
                with p.at(at[0] - r, at[1] - r, r / 67):
                    put_pic(p, enemy()) if sign == "x" else apple(p)


def arrow_down(p, x, y, s, colour=RED):
    with p.at(x, y, s):
        p.path(poly([(-20, -60), (20, -60), (20, 0), (48, 0), (0, 56), (-48, 0), (-20, 0)], 8), ("v", -60, 56, *colour[:3]), colour[3], 7)


def floor_line(p, y, *colours):
    p.path(f"M0 {y}Q200 {y - 30} 420 {y}T{PAGE_W} {y - 10}V{PAGE_H}H0Z", ("v", y - 20, PAGE_H, *colours))


def falling_rows():
    """They come down every few shots, and what crosses the line hurts."""
    p = scene(1, "#3d3a96", "#6f62c8", "#b59be6")
    bricks(p, 40, 40, 740, 560, "#2c2a78", .5)
    rows(p, 66, 52, 42, "rrgbbyyvv", "grbbyyvr", "ggr..yvvr")
    orb(p, "Blue", 612, 418, 42)
    arrow_down(p, 92, 300, .8)
    arrow_down(p, 724, 300, .8)
    p.stroke("M30 372H786", RED[3], 20)
    p.stroke("M30 372H786", "#ff6a60", 10)
    for x in range(60, 786, 80):
        p.path(f"M{x - 16} 372l16 -18l16 18l-16 18Z", "#fff59a", RED[3], 4)
    floor_line(p, 640, "#8a7ad0", "#4a3f98")
    hero(p, 250, 540, .86, "mouthOpen")
    burst(p, 500, 506, 60, "Red")
    p.stroke("M586 444L540 478", "#ffffff", 12, .7)
    p.stroke("M450 506H470", RED[3], 22)
    p.stroke("M450 506H470", "#ffffff", 12)
    p.word("50", 516, 480, 52, "#ffffff", 20, RED[3], 7)
    return p


def apples():
    """An apple among the bubbles brings the choice of a skill."""
    p = scene(2, "#1f6f9a", "#44b4c8", "#bdeed8")
    rows(p, 66, 56, 42, "ggyyarrvv", "gyy..rrv")
    arrow_down(p, 402, 214, .8, GOLD)
    floor_line(p, 610, "#8fd86c", "#3f9a4c")
    n.glow(p, 408, 440, 330, "#fff6a8", .8)
    from tower_skills import destroyed, EFFECTS, combo, master
    from ui_icons import bomb
    for i, tile in enumerate((combo(bomb), destroyed("BLUE", EFFECTS["BLUE"][1]), master("RED"))):
        size = 1.02 if i == 1 else .88
        with p.at(408 + (i - 1) * 222 - 100 * size, 430 - 100 * size - (14 if i == 1 else 0), size, (i - 1) * 5):
            put_pic(p, tile)
    with p.at(408, 592):
        p.path("M-26 96V6Q-26 -26 0 -26T26 6V40Q70 40 76 66Q80 96 60 128H-10Q-40 116 -58 80Q-40 62 -26 70Z", ("v", -26, 128, "#fff3df", "#f2c79a"), INK, 7)
    return p


def first_king():
    """The first tower is won."""
    p = scene(3, "#ffb46a", "#ffd99a", "#fff3d0")
    p.circle(408, 300, 330, ("r", 408, 300, 330, (0, "#fffbe0", .95), (1, "#fffbe0", 0)))
    with p.at(600, 620, .72):
        tower(p, STONE, BLUE, 4)
    floor_line(p, 610, "#a7dc6c", "#4f9a4c")
    hero(p, 250, 500, 1.06)
    with p.at(512, 580, .82):
        king(p)
    for x, y, colour in ((90, 120, "Red"), (200, 70, "Blue"), (330, 130, "Green"), (470, 60, "Violet"), (720, 110, "Red"), (130, 250, "Yellow")):
        p.path(f"M{x} {y}l22 8l-8 20l-22 -8Z", bubble.RAMP[colour][1], bubble.RAMP[colour][3], 3)
    return p


def second_tower():
    """Behind the hills stands another."""
    p = scene(4, "#241f66", "#5a46a8", "#c98ad0")
    stars(p, (90, 90, 13), (240, 170, 9), (370, 70, 11), (680, 130, 12), (740, 300, 8), (160, 300, 8))
    n.glow(p, 560, 330, 300, "#d9a8ff", .7)
    p.path("M0 520Q200 420 420 500T816 440V720H0Z", "#5a48a0")
    with p.at(560, 540, .62):
        tower(p, NIGHT, VIOLET, 5)
    for x, y, flip in ((430, 210, False), (690, 240, True), (640, 110, False)):
        with p.at(x, y, 1, 0, flip):
            p.path("M0 0Q-20 -26 -46 -18Q-34 -6 -36 8Q-20 0 0 14Q20 0 36 8Q34 -6 46 -18Q20 -26 0 0Z", "#2c1a5c")
    floor_line(p, 600, "#4a78a8", "#26306c")
    hero(p, 200, 510, .98, "mouthOpen")
    return p


def crystal():
    p = scene(5, "#2b2a78", "#6a4fc0", "#ffa9c8")
    stars(p, (90, 90, 13), (230, 60, 9), (700, 90, 12), (740, 240, 9), (60, 250, 9))
    with p.at(500, 640, 1.14):
        summit(p)
    floor_line(p, 634, "#a3a9dc", "#4a4a98")
    hero(p, 196, 500, 1.02)
    return p


def home_again():
    p = scene(6, "#6fd0ff", "#b8ecff", "#fff8d8")
    for x, y, s in ((130, 130, 1), (640, 100, 1.2), (400, 210, .7)):
        cloud(p, x, y, s)
    for x, tone, roof, size in ((140, STONE, BLUE, .5), (690, NIGHT, VIOLET, .54)):
        with p.at(x, 560, size):
            tower(p, tone, roof, 4)
    floor_line(p, 560, "#b8e87a", "#5fb04c")
    with p.at(470, 470, 1.3):
        m = p.mark()
        chest(p, "violet", True)
        p.outline(m, 4)
    hero(p, 300, 500, 1.1)
    for x, y, colour in ((110, 660, "Red"), (190, 684, "Yellow"), (690, 676, "Blue"), (750, 640, "Green")):
        orb(p, colour, x, y, 30)
    return p


def first_enemies():
    """They strike after each shot, until one lands beside them."""
    p = scene(7, "#4a1f5c", "#9a3f70", "#f08a6a")
    bricks(p, 40, 40, 740, 560, "#3a1648", .5)
    rows(p, 66, 56, 42, "ggyybbvvr", "gxyyvbx.")
    for x, y in ((192, 176), (612, 176)):
        p.stroke(f"M{x} {y}Q{x + (408 - x) * .2:.0f} {y + 130} {408 + (x - 408) * .34:.0f} 410", "#ff5a4c", 22, .45)
        p.stroke(f"M{x} {y}Q{x + (408 - x) * .2:.0f} {y + 130} {408 + (x - 408) * .34:.0f} 410", "#fff07a", 8)
    floor_line(p, 640, "#b06a8a", "#5a2a5c")
    hero(p, 400, 530, .92, "mouthOpen")
    shield(p, 236, 500, .8)
    orb(p, "Green", 660, 480, 40)
    p.stroke("M666 414L690 230", "#ffffff", 14, .8)
    p.path("M664 238L696 166L722 246Z", "#ffffff", INK, 5)
    return p


def pictures():
    yield emblem()
    yield sky()
    yield hills()
    yield standing("Standing1", STONE, BLUE, 4)
    yield standing("Standing2", NIGHT, VIOLET, 5)
    yield inside(1, STONE, BLUE, (gate, yard, hall, throne), ("#8f6ad0", "#74c4e8", "#8a86e0", "#c0609a"))
    yield inside(2, NIGHT, VIOLET, (bridge, library, clockwork, summit), ("#6f6ae0", "#b08a6a", "#8a9ad0", "#7a8cf0"))
    yield backdrop(1, ("#7f86b8", "#5a5f96", "#42457c", "#2c2e5c"), ("#4a5590", "#7a7cb8", "#a592bc"), ("#4f74b4", "#3d5a98"))
    yield backdrop(2, ("#80699f", "#5d4a84", "#43336a", "#2a1f4c"), ("#3b3474", "#5f4a94", "#8f6a9c"), ("#7a4f94", "#5c3a7a"))
    yield mark()
    yield shaft()
    yield green_chest("ChestGreen", False)
    yield green_chest("ChestGreenOpen", True)
    yield frame()
    yield title()
    for page in (falling_rows, apples, first_king, second_tower, crystal, home_again, first_enemies):
        yield page()
