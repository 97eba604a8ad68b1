"""The gold rush, the third skin of the treasure dig: a gallery of the mine, its slabs of rock, and the lantern."""
from lands.buildings import cart
from lands.nature import crystals, glow, put
from pen import INK, RAMP, Pic, mix, poly
from treasure_dig import FOLDER, MIDDLE, WIDE, WOOD, hoard
from ui_icons import coin
from ui_kit import gold, sparkle

ROOF, WALL, FLOOR = "#2e2040", "#5c4260", "#a06e5a"
ROCK = ("#d8cfe6", "#a497be", "#75678f", "#40335a")


def nugget(p, x, y, r):
    light, mid, dark, line = RAMP["yellow"]
    points = [(-1, .1), (-.6, -.7), (.1, -.9), (.9, -.4), (1, .4), (.3, .9), (-.6, .8)]
    p.path(poly([(x + a * r, y + b * r) for a, b in points], r * .2), ("l", x - r, y - r, x + r, y + r, light, mid, dark), line, 4)
    p.path(poly([(x - .5 * r, y - .4 * r), (x + .1 * r, y - .6 * r), (x + .3 * r, y), (x - .3 * r, y + .2 * r)], 2), "#ffffff", op=.6)


def vein(p, *places):
    """Gold that shows in the wall."""
    p.stroke("M" + "L".join(f"{x} {y}" for x, y, _ in places), "#2e204070", 16)
    for x, y, r in places:
        glow(p, x, y, r * 2.6, "#ffd23c", .5)
        nugget(p, x, y, r)


def timber(p, x, y, w, h):
    flat = w > h
    p.rect(x, y, w, h, 8, ("v", y, y + h, *WOOD[:3]) if flat else ("h", x, x + w, *WOOD[:3]), WOOD[3], 6)
    lines = (f"M{x + w * .1:.0f} {y + h * .35:.0f}H{x + w * .44:.0f}M{x + w * .52:.0f} {y + h * .6:.0f}H{x + w * .9:.0f}" if flat else
             f"M{x + w * .35:.0f} {y + h * .1:.0f}V{y + h * .5:.0f}M{x + w * .62:.0f} {y + h * .4:.0f}V{y + h * .9:.0f}")
    p.stroke(lines, WOOD[3], 4, .4)


def lantern(p):
    """Hangs from 0,0."""
    glow(p, 0, 150, 150, "#fff59a", .55)
    p.stroke("M0 -190V104", WOOD[3], 7)
    p.rect(-34, 116, 68, 84, 26, ("v", 116, 200, "#fffbd0", "#ffd23c", "#ee8f10"), "#6b3413", 7)
    p.stroke("M-14 120V196M14 120V196", "#8a4607", 5, .5)
    for y in (106, 196):
        p.rect(-28, y, 56, 16, 7, "#a8622c", "#6b3413", 6)


def mine():
    p = Pic(FOLDER, "Mine", WIDE, 720)
    p.rect(0, 0, WIDE, 720, 0, ("v", 0, 560, ROOF, WALL, "#8a5c62"))
    for corners, colour in ((((0, 60), (210, 0), (330, 150), (250, 330), (0, 400)), "#ffffff0c"),
                            (((1230, 40), (1440, 0), (1560, 90), (1560, 420), (1330, 330)), "#ffffff0c"),
                            (((330, 150), (520, 40), (560, 260), (430, 430), (250, 330)), "#2e204030"),
                            (((1020, 60), (1230, 40), (1330, 330), (1110, 420), (1000, 240)), "#2e204030")):
        p.path(poly(corners, 24), colour)
    # the gallery behind the chest, lit from its end
    p.path(f"M{MIDDLE - 214} 540V250Q{MIDDLE - 200} 90 {MIDDLE} 84Q{MIDDLE + 200} 90 {MIDDLE + 214} 250V540Z",
           ("r", MIDDLE, 330, 300, "#ffe9a0", "#f0a848", "#8a4a3c", "#3a2440"))
    for half, top, op in ((150, 172, .5), (106, 226, .35)):
        p.stroke(f"M{MIDDLE - half} 520V{top}H{MIDDLE + half}V520", WOOD[3], 16, op)
    floor = f"M0 520Q240 512 420 478Q{MIDDLE} 430 1140 478Q1320 512 {WIDE} 520V720H0Z"
    p.path(floor, ("v", 440, 720, "#d89a64", "#b87c5a@0.5", FLOOR))
    for x in (MIDDLE - 250, MIDDLE + 204):
        timber(p, x, 120, 46, 400)
    timber(p, MIDDLE - 306, 74, 612, 58)
    for x in (MIDDLE - 227, MIDDLE + 227):
        for y in (92, 114):
            p.circle(x, y, 5, RAMP["grey"][1], RAMP["grey"][3], 3)
    vein(p, (276, 96, 15), (318, 150, 22), (300, 214, 14))
    vein(p, (1188, 120, 16), (1250, 84, 22), (1306, 128, 14))
    vein(p, (80, 260, 20), (136, 300, 14))
    vein(p, (1440, 300, 22), (1490, 250, 14))
    for side in (-1, 1):
        put(p, lantern, MIDDLE + side * 286, 118, .62)
    for x, y, s, tone in ((70, 560, 1.2, "violet"), (1500, 566, 1.3, "pink"), (280, 536, .7, "pink")):
        put(p, crystals, x, y, s, RAMP[tone])
    p.oval(MIDDLE + 10, 584, 270, 26, "#2e204050")
    for half, top in ((250, 536), (190, 500)):
        p.rect(MIDDLE - half, top, 2 * half, 44, 12, ("v", top, top + 44, *ROCK[:3]), ROCK[3], 5)
    put(p, cart, 1226, 640, 1)
    for x, y, r in ((1130, 652, 16), (1096, 660, 11), (1330, 656, 14)):
        nugget(p, x, y, r)
    return p


def mine_floor():
    p = Pic(FOLDER, "MineFloor", WIDE // 2, 720)
    p.rect(0, 0, WIDE // 2, 720, 0, ("v", 0, 720, FLOOR, "#7c5060", "#4a3252"))
    for y, colour in ((180, "#ffd9a018"), (400, "#2e204028"), (560, "#2e204030")):
        p.path(f"M0 {y}Q130 {y - 44} 300 {y}T560 {y}T780 {y - 20}V720H0Z", colour)
    for x, y, r in ((44, 250, 10), (74, 262, 7), (730, 330, 11), (40, 520, 8), (744, 560, 8)):
        nugget(p, x, y, r)
    return p


def slab(name, tone):
    """A card that is still shut."""
    light, mid, dark, line = tone
    p = Pic(FOLDER, name, 180, 180)
    p.rect(3, 3, 174, 174, 26, mix(dark, line, .4), line, 4)
    p.rect(5, 5, 170, 154, 24, ("l", 30, 0, 130, 170, light, mid))
    p.path(poly([(34, 60), (78, 30), (132, 44), (150, 92), (110, 132), (52, 120)], 14), ("l", 50, 30, 130, 140, mix(light, "#ffffff", .5), mid, dark))
    p.stroke("M78 34L92 74L64 96L70 120M92 74L128 84", line, 4, .45)
    p.stroke("M16 44Q16 16 44 15H96", "#ffffff", 6, .7)
    for x, y, r in ((124, 112, 9), (48, 82, 7)):
        p.path(poly([(x - r, y), (x, y - r), (x + r, y), (x, y + r)], 2), RAMP["yellow"][1], RAMP["yellow"][3], 2.5)
    return p


def pickaxe(p):
    p.rect(73, 30, 14, 124, 6, ("h", 73, 87, *WOOD[:3]))
    p.path("M4 66Q26 14 80 14Q134 14 156 66Q120 38 80 40Q40 38 4 66Z", ("v", 14, 64, *RAMP["white"][:2], "#a9bad8", "#7b8db3"))
    p.rect(66, 12, 28, 36, 6, ("v", 12, 48, *RAMP["red"][:3]))
    p.stroke("M28 40Q48 26 62 25", "#ffffff", 5)


def emblem():
    """The miner's lantern, on what it was carried for."""
    p = Pic(FOLDER, "Emblem_Mine", 160, 160)
    glow(p, 80, 72, 78, "#ffe680", .7)
    mark = p.mark()
    p.stroke("M56 36C56 8 104 8 104 36", "#a8622c", 9)
    p.path("M46 44L58 24H102L114 44Z", gold(24, 44))
    p.rect(48, 42, 64, 66, 18, ("r", 80, 80, 46, "#ffffff", "#fff59a", "#ffcf2e", "#ee8f10"))
    p.path("M80 54Q98 76 92 88Q88 100 80 100Q72 100 68 88Q64 76 80 54Z", ("v", 54, 100, "#ff9124", "#f2443f"))
    p.stroke("M60 48V104M100 48V104", "#8a4607", 6, .8)
    p.rect(40, 102, 80, 16, 7, gold(102, 118))
    p.outline(mark, 5, INK)
    mark = p.mark()
    for x, y, r in ((34, 132, 19), (124, 132, 20), (62, 138, 17), (96, 138, 18)):
        nugget(p, x, y, r)
    p.outline(mark, 5, INK)
    sparkle(p, 128, 110, 14)
    return p


def tip_coin():
    """What one find is worth: on the tip beside the sale."""
    p = Pic(FOLDER, "GoldFind", 160, 160)
    for x, y, r in ((56, 104, 34), (108, 106, 32), (82, 68, 36)):
        nugget(p, x, y, r)
    coin(p, 118, 122, 28)
    p.outline(0, 5, INK)
    sparkle(p, 60, 50, 16)
    return p


def pictures():
    yield from (mine(), mine_floor(), emblem(), tip_coin())
    yield hoard("Hoard_Mine", pickaxe, "wood", .92, 0)
    yield slab("RockLight", ROCK)
    yield slab("RockDark", tuple(mix(colour, WALL, .3) for colour in ROCK))
