"""The treasure dig: an island with an old shrine, the pit's squares of sand, and the four jewels.
Its second skin lies on the sea floor, where shells hide them."""
from pen import INK, RAMP, Pic, mix, poly, ring
from ui_icons import chest, coin, flat_coin, shell, shovel
from ui_kit import cloud, gold, sparkle

FOLDER = "bundles/treasuredig"
WIDE = 1560  # fills a tablet; a phone shows the middle
MIDDLE = WIDE // 2
SKY, SAND = "#3fb0f5", "#fbd98c"
DEEP, FLOOR = "#1a78d0", "#c4ecd0"
STONE = ("#fff1d6", "#e2bf94", "#a87a5c", "#5a3626")
WOOD = RAMP["wood"]


def palm(p, x, y, s, flip=False):
    light, mid, dark, line = RAMP["green"]
    with p.at(x, y, s, flip=flip):
        p.oval(20, 4, 80, 14, "#8a4c2240")
        p.path("M-26 4Q-20 -170 46 -310L74 -300Q20 -160 26 4Z", ("h", -26, 70, *WOOD[:3]), WOOD[3], 5)
        p.stroke("M-22 -50q22 12 46 2M-14 -110q20 12 42 4M0 -170q18 12 38 6M20 -232q16 12 34 8", WOOD[3], 4, .5)
        for turn, side in ((22, True), (26, False), (-18, True), (-14, False), (-58, True), (-54, False)):
            with p.at(60, -308, 1, -turn if side else turn, flip=side):
                p.path("M0 0Q80 -76 186 22L146 8L138 22L104 0L92 16L60 -2L44 12Z", ("v", -40, 24, light, mid, dark), line, 5)
        for cx, cy in ((42, -288), (76, -286)):
            p.circle(cx, cy, 17, ("r", cx - 5, cy - 6, 24, WOOD[1], WOOD[2]), WOOD[3], 4)


def pillar(p, x, y, h):
    body = ("h", x - 34, x + 34, *STONE[:3])
    p.rect(x - 32, y - h, 64, h, 6, body, STONE[3], 5)
    p.stroke(f"M{x - 14} {y - h + 16}V{y - 24}M{x + 10} {y - h + 16}V{y - 24}", STONE[2], 4, .5)
    for top in (y - h - 16, y - 18):
        p.rect(x - 44, top, 88, 26, 8, ("v", top, top + 26, *STONE[:3]), STONE[3], 5)
    p.path(f"M{x - 44} {y - h - 10}q10 -18 50 -12q16 6 0 16q-8 2 -10 22q-10 10 -14 -10q-26 6 -26 -16Z", RAMP["green"][1], RAMP["green"][3], 4)


def starfish(p, x, y, s, turn):
    with p.at(x, y, s, turn):
        points = [q for pair in zip(ring(0, 0, 36, 5), ring(0, 0, 14, 5, .63)) for q in pair]
        p.path(poly(points, 10), ("r", -4, -6, 40, *RAMP["red"][:2]), RAMP["red"][3], 4)
        for px, py in ring(0, 0, 14, 5):
            p.circle(px, py, 2.5, "#fff0cd")


def island():
    p = Pic(FOLDER, "Island", WIDE, 720)
    p.rect(0, 0, WIDE, 400, 0, ("v", 0, 350, SKY, "#9be6ff", "#fff6cf"))
    for x, y, s in ((150, 200, 1.2), (560, 250, .7), (1010, 236, .8), (1420, 170, 1.1)):
        cloud(p, x, y, s, op=.9)
    p.path("M1010 346Q1070 276 1130 318Q1170 296 1220 346Z", "#8fd4c8")
    p.rect(0, 342, WIDE, 220, 0, ("v", 342, 500, "#1fa0d8", "#3fd8d0", "#b8f8e4"))
    p.stroke("M110 380h70M400 372h60M470 404h50M1080 384h80M1380 400h70M1180 416h40", "#ffffff", 5, .7)
    shore = f"M0 500Q240 500 420 462Q{MIDDLE} 392 1140 462Q1320 500 {WIDE} 500"
    p.stroke(shore, "#ffffff", 26, .85)
    p.path(shore + "V720H0Z", ("v", 420, 720, "#fff3c4", SAND + "@0.6", SAND))
    palm(p, 60, 560, .9)
    palm(p, 1500, 560, .95, True)
    palm(p, 250, 560, .9)
    palm(p, 1290, 566, .94, True)
    pillar(p, MIDDLE - 196, 520, 190)
    pillar(p, MIDDLE + 196, 520, 130)
    p.oval(MIDDLE + 10, 580, 270, 26, "#8a4c2240")
    for half, top in ((250, 536), (190, 500)):
        p.rect(MIDDLE - half, top, 2 * half, 44, 12, ("v", top, top + 44, STONE[0], STONE[1] + "@0.35", STONE[2]), STONE[3], 5)
    mark = p.mark()
    for x, y, count in ((1104, 560, 3), (1160, 570, 2)):
        for i in range(count):
            flat_coin(p, x, y - i * 11, 30)
    p.outline(mark, 3)
    starfish(p, 1232, 640, .9, 14)
    return p


def clouds():
    """For the sky that a tall screen adds."""
    p = Pic(FOLDER, "Clouds", WIDE, 200)
    for x, y, s in ((400, 130, 1), (1170, 110, .8)):
        cloud(p, x, y, s, op=.85)
    return p


def beach():
    """Below the island, to the screen's end."""
    p = Pic(FOLDER, "Beach", WIDE // 2, 720)
    p.rect(0, 0, WIDE // 2, 720, 0, ("v", 0, 720, SAND, "#f0b45e", "#d98a3c"))
    for y, colour in ((180, "#ffe9b050"), (400, "#c9783030"), (560, "#b0602830")):
        p.path(f"M0 {y}Q130 {y - 44} 300 {y}T560 {y}T780 {y - 20}V720H0Z", colour)
    starfish(p, 70, 250, .6, -10)
    starfish(p, 716, 380, .5, 30)
    return p


def pit():
    p = Pic(FOLDER, "Pit", 864, 864)
    p.rect(14, 30, 844, 832, 40, "#5a2c1050")
    p.rect(30, 30, 804, 804, 20, "#6a3a1c")
    for turn in (90, 270, 0, 180):
        with p.at(432, 426, 1, turn):
            p.rect(-412, -414, 824, 46, 16, ("v", -414, -368, *(WOOD[:3] if turn in (0, 270) else WOOD[2::-1])), WOOD[3], 5)
            p.stroke("M-300 -398h150M-60 -384h190M200 -398h110", WOOD[3], 3, .35)
    for x in (42, 822):
        for y in (36, 816):
            p.rect(x - 34, y - 32, 68, 68, 18, gold(y - 32, y + 36), RAMP["yellow"][3], 5)
            p.circle(x, y + 2, 14, ("r", x - 4, y - 3, 20, *RAMP["teal"][:3]), RAMP["teal"][3], 3)
            p.oval(x - 4, y - 3, 4, 2.5, "#ffffff", turn=-30)
    return p


def mound(name, top, low):
    p = Pic(FOLDER, name, 180, 180)
    p.rect(3, 3, 174, 174, 26, mix(low, WOOD[2], .55), WOOD[3], 4)
    p.rect(5, 5, 170, 154, 24, ("l", 30, 0, 130, 170, top, low))
    p.stroke("M16 44Q16 16 44 15H96", "#ffffff", 6, .7)
    p.path("M38 112Q62 58 92 58Q120 58 144 112Q92 130 38 112Z", ("l", 70, 56, 120, 126, mix(top, "#ffffff", .5), low, mix(low, WOOD[2], .4)))
    p.stroke("M78 80L104 102M104 80L78 102", "#c9503a", 8, .8)
    for x, y, r in ((34, 132, 4), (46, 140, 2.5), (146, 44, 3.5), (136, 34, 2.5)):
        p.circle(x, y, r, mix(low, WOOD[2], .5))
    return p


def hole(name, pebbles=(), shines=False):
    p = Pic(FOLDER, name, 180, 180)
    p.rect(3, 3, 174, 174, 26, ("v", 3, 177, "#8a5228", "#b87a3e"), WOOD[3], 4)
    p.oval(90, 98, 74, 66, "#d9a05a")
    p.oval(90, 92, 70, 64, ("r", 90, 104, 76, "#fff59a", "#ffb92a", "#8a4607") if shines else ("v", 28, 156, "#3a1c0c", "#7a4420"))
    for x, y, r in pebbles:
        p.oval(x, y, r, r * .7, ("v", y - r, y + r, *STONE[:3]), STONE[3], 3)
    return p


JEWELS = (("red", [(-34, -44), (34, -44), (60, -12), (0, 56), (-60, -12)]),
          ("green", [(-24, -56), (24, -56), (44, -34), (44, 34), (24, 56), (-24, 56), (-44, 34), (-44, -34)]),
          ("blue", [(0, -58), (58, 44), (-58, 44)]),
          ("violet", ring(0, 0, 58, 6)))


def jewel(number, ramp, corners):
    light, mid, dark, line = RAMP[ramp]
    p = Pic(FOLDER, f"Jewel{number}", 160, 160)
    with p.at(80, 80, 1.12):
        p.path(poly(corners, 5), mid)
        p.outline(0, 5)
        table = [(x * .52, y * .52 - 3) for x, y in corners]
        for i, (a, b) in enumerate(zip(corners, corners[1:] + corners[:1])):
            lit = -(a[0] + b[0] + a[1] + b[1]) / 150
            p.path(poly([a, b, table[(i + 1) % len(table)], table[i]]), mix(mid, light if lit > 0 else dark, min(1, abs(lit) + .2)))
        p.path(poly(table), ("l", -24, -28, 24, 28, "#ffffff", light + "@0.3", mid), light, 2)
        sparkle(p, -22, -28, 17)
    return p


def socket():
    p = Pic(FOLDER, "Socket", 132, 132)
    p.circle(66, 69, 62, "#20103a40")
    p.circle(66, 64, 59, gold(6, 122), RAMP["yellow"][3], 5)
    p.circle(66, 64, 47, ("v", 18, 110, "#0b3a48", "#128a8b"), RAMP["yellow"][3], 4)
    p.path(poly([(x * .5 + 66, y * .5 + 64) for x, y in JEWELS[0][1]], 3), "#0b3a4880", "#a5f5e070", 3)
    return p


def coins():
    p = Pic(FOLDER, "Nuggets", 160, 160)
    for x, y, r in ((54, 94, 28), (106, 96, 26), (82, 70, 30)):
        coin(p, x, y, r)
    p.outline(0, 4, INK)
    return p


def emblem(name, tool, place, turn, heap):
    """On the map button and the hub's row: what is looked for, or with, stuck into a heap."""
    p = Pic(FOLDER, name, 160, 160)
    with p.at(*place, turn), p.at(-80, -80):
        tool(p)
    light, mid, dark = heap
    p.path("M8 140Q18 112 46 108Q58 90 84 94Q108 92 118 110Q144 114 152 140Q80 158 8 140Z", ("l", 60, 90, 100, 150, light, mid, dark))
    p.outline(0, 5, INK)
    p.stroke("M30 124Q38 116 50 116", "#ffffff", 6, .8)
    p.stroke("M90 116L114 136M114 116L90 136", RAMP["red"][1], 9)
    return p


def hoard(name, tool, ramp, size, upright):
    """The illustration of the popups."""
    p = Pic(FOLDER, name, 560, 340)
    p.oval(280, 306, 250, 26, "#3a1c0c40")
    for x, side in ((72, -1), (488, 1)):
        mark = p.mark()
        with p.at(x, 310 - 76 * size, size, upright + 12 * side), p.at(-80, -80):
            tool(p)
        p.outline(mark, 5, INK)
    mark = p.mark()
    with p.at(112, -6, 2.1):
        chest(p, ramp, True)
    p.outline(mark, 6, INK)
    mark = p.mark()
    for x, y, count in ((128, 304, 3), (432, 306, 2), (480, 312, 1)):
        for i in range(count):
            flat_coin(p, x, y - i * 12, 32)
    p.outline(mark, 4, INK)
    for x, y, r in ((150, 50, 22), (420, 36, 16)):
        sparkle(p, x, y, r)
    return p


# --- the sea floor

def weed(p, x, y, s, ramp, flip=False):
    light, mid, dark, line = RAMP[ramp]
    with p.at(x, y, s, flip=flip):
        for turn, tall in ((-24, .7), (22, .8), (0, 1)):
            with p.at(0, 0, tall, turn):
                p.path("M-14 0C-60 -90 30 -130 -18 -220C-30 -260 0 -300 14 -330C10 -270 50 -240 30 -180"
                       "C10 -130 56 -90 16 0Z", ("v", -330, 0, light, mid, dark), line, 5)


def coral(p, x, y, s, ramp):
    light, mid, dark, line = RAMP[ramp]
    arms = "M0 0V-150M0 -40Q-60 -46 -62 -118M0 -64Q56 -70 58 -140M-58 -84Q-92 -88 -96 -112M50 -96Q84 -96 90 -116"
    with p.at(x, y, s):
        p.stroke(arms, line, 36)
        p.stroke(arms, mid, 26)
        p.stroke("M-5 -146V-90M-66 -116V-100M54 -138V-120", light, 7)


def reef():
    p = Pic(FOLDER, "Reef", WIDE, 720)
    p.rect(0, 0, WIDE, 560, 0, ("v", 0, 520, DEEP, "#2fb4e0", "#9bf0ec"))
    for x, wide in ((330, 90), (620, 50), (1010, 110), (1300, 60)):
        p.path(poly([(x, 0), (x + wide, 0), (x + wide * 2 - 160, 500), (x - 200, 500)]),
               ("v", 0, 500, "#ffffff00", "#ffffff30", "#ffffff00"))
    p.path("M0 470Q120 330 250 420Q330 380 420 480H1140Q1250 340 1350 410Q1470 320 1560 440V560H0Z", "#4cc4d4")
    p.path(f"M0 500Q240 500 420 462Q{MIDDLE} 392 1140 462Q1320 500 {WIDE} 500V720H0Z", ("v", 420, 720, "#e8f8dc", FLOOR))
    for x, s, flip in ((70, 1, False), (270, .9, True), (1296, .95, False), (1500, 1.05, True)):
        weed(p, x, 560, s, "green", flip)
    coral(p, MIDDLE - 206, 520, 1, "pink")
    coral(p, MIDDLE + 210, 520, .8, "orange")
    p.oval(MIDDLE + 10, 580, 270, 26, "#0b4d5740")
    for half, top in ((250, 536), (190, 500)):
        p.rect(MIDDLE - half, top, 2 * half, 44, 20, ("v", top, top + 44, *RAMP["grey"][:3]), RAMP["grey"][3], 5)
    for x, y, r in ((400, 300, 14), (424, 250, 9), (1130, 320, 16), (1108, 262, 10), (1140, 222, 7)):
        p.circle(x, y, r, "#ffffff40", "#ffffffc0", 3)
    starfish(p, 1232, 640, .9, 14)
    return p


def sea_floor():
    p = Pic(FOLDER, "SeaFloor", WIDE // 2, 720)
    p.rect(0, 0, WIDE // 2, 720, 0, ("v", 0, 720, FLOOR, "#7cccc0", "#3a9cb4"))
    for y in (180, 400, 560):
        p.path(f"M0 {y}Q130 {y - 44} 300 {y}T560 {y}T780 {y - 20}V720H0Z", "#1769ca18")
    starfish(p, 70, 250, .6, -10)
    return p


def shell_card(name, top, low, inside=None):
    """Shut, or lying open with that shine."""
    p = Pic(FOLDER, name, 180, 180)
    p.rect(3, 3, 174, 174, 26, mix(low, RAMP["teal"][3], .5), RAMP["teal"][3], 4)
    p.rect(5, 5, 170, 154, 24, ("l", 30, 0, 130, 170, top, low))
    p.stroke("M16 44Q16 16 44 15H96", "#ffffff", 6, .7)
    mark = p.mark()
    if inside:
        p.path("M22 96Q20 22 90 20Q160 22 158 96Z", ("v", 20, 96, *RAMP["pink"][1:3]))
        p.oval(90, 108, 72, 42, ("r", 90, 100, 76, *inside))
    else:
        with p.at(18, 14, .9):
            shell(p)
    p.outline(mark, 3, RAMP["pink"][3])
    return p


def pictures():
    yield from (emblem("Emblem_Old", shovel, (84, 78, .86), -30, ("#fff3c4", "#fbd078", "#d98a3c")),
                emblem("Emblem", shell, (80, 70, .84), 8, ("#fff8e0", "#a5f0e4", "#3a9cb4")))
    yield from (hoard("Hoard_Old", shovel, "violet", 1.4, -42), hoard("Hoard", shell, "blue", .85, 0), reef(), sea_floor())
    yield shell_card("ShellLight", "#d8fbf0", "#7fdcd0")
    yield shell_card("ShellDark", "#a5f0e4", "#4cc0c0")
    yield shell_card("ShellOpen", "#3aa0b0", "#1c7890", ("#fff0f4", "#ffb3c8"))
    yield shell_card("ShellShining", "#3aa0b0", "#1c7890", ("#ffffff", "#fff59a", "#ffb92a"))
    yield from (island(), clouds(), beach(), pit(), socket(), coins())
    yield mound("SandLight", "#fff3c4", "#fbd078")
    yield mound("SandDark", "#ffdd94", "#eeac50")
    yield hole("Hole1", ((56, 128, 13), (78, 138, 8)))
    yield hole("Hole2", ((118, 130, 12),))
    yield hole("HoleShining", shines=True)
    for number, (ramp, corners) in enumerate(JEWELS, 1):
        yield jewel(number, ramp, corners)
