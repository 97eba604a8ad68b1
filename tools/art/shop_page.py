"""The shop: her stall under its awning, and the cards on which the goods lie."""
from pen import INK, RAMP, Pic, mix, poly
from ui_icons import ball, bomb, coin, flat_coin, rainbow, straight
from ui_kit import gold, sparkle

FOLDER = "Prefabs/Shop"
WIDE = 1560  # fills a tablet; a phone shows the middle
MIDDLE = WIDE // 2
WOOD = RAMP["wood"]


def awning():
    p = Pic(FOLDER, "Awning", WIDE, 280)
    for x in range(0, WIDE, 120):
        p.oval(x + 64, 226, 62, 52, "#20103a48")
    for i, x in enumerate(range(0, WIDE, 120)):
        light, mid, dark, _ = RAMP["cream" if i % 2 else "red"]
        p.path(f"M{x} -4H{x + 120}V200A60 54 0 0 1 {x} 200Z",
               ("v", 0, 254, mix(mid, dark, .9), mid + "@0.4", mix(light, mid, .3) + "@0.68", mid + "@0.72", dark), RAMP["red"][3], 4)
    p.rect(0, 170, WIDE, 16, 0, gold(170, 186), RAMP["yellow"][3], 4)
    return p


def potion(p, x, y, ramp, tall=False):
    """It stands on x, y."""
    light, mid, dark, _ = RAMP[ramp]
    with p.at(x, y):
        mark = p.mark()
        p.rect(-9, -88, 18, 16, 4, WOOD[1])
        p.rect(-11, -76, 22, 26, 4, "#dff4ff")
        if tall:
            p.path(poly([(-12, -58), (12, -58), (34, 0), (-34, 0)], 10), ("v", -58, 0, "#dff4ff", "#dff4ff@0.24", light + "@0.26", mid, dark))
        else:
            p.circle(0, -30, 30, ("v", -60, 0, "#dff4ff", "#dff4ff@0.26", light + "@0.28", mid, dark))
        p.outline(mark, 4)
        p.oval(-11, -30, 4, 10, "#ffffffd0", turn=20)


def ware(p, x, y, draw):
    with p.at(x - 46, y - 86, .58):
        mark = p.mark()
        draw(p)
        p.outline(mark, 4)


def shelf(p, x, y, w):
    p.rect(x + 6, y + 12, w, 26, 8, "#20103a50")
    for dx in (36, w - 56):
        p.path(f"M{x + dx} {y + 16}h20v18l-20 22Z", WOOD[2], WOOD[3], 4)
    p.rect(x, y, w, 22, 8, ("v", y, y + 22, *WOOD[:3]), WOOD[3], 4)


def room():
    p = Pic(FOLDER, "Stall", WIDE, 432)
    p.rect(0, 0, WIDE, 432, 0, ("r", MIDDLE, 270, 720, "#ffe9a8", "#f09a5a@0.28", "#a0488a@0.62", "#4a2280"))
    p.stroke("".join(f"M{x} 0V432" for x in range(60, WIDE, 120)), "#3a1670", 4, .16)
    for x in (-20, 270, 970, 1310):
        shelf(p, x, 186, 320 if 0 < x < 1300 else 270)
    for x, ramp, tall in ((60, "teal", True), (160, "orange", False), (326, "green", False), (534, "pink", True),
                          (1026, "blue", True), (1234, "red", False), (1390, "yellow", False), (1490, "green", True)):
        potion(p, x, 184, ramp, tall)
    ware(p, 430, 184, rainbow)
    ware(p, 1130, 184, bomb)
    for x, y, r in ((628, 150, 16), (930, 120, 20), (900, 230, 10)):
        sparkle(p, x, y, r, "#fffbd0")
    return p


def counter():
    p = Pic(FOLDER, "Counter", WIDE, 240)
    p.rect(0, 200, WIDE, 40, 0, ("v", 200, 240, "#20103a90", "#20103a00"))
    p.rect(-8, 150, WIDE + 16, 58, 0, ("v", 150, 208, WOOD[3], WOOD[2] + "@0.4", WOOD[1]), WOOD[3], 5)
    p.rect(-8, 128, WIDE + 16, 40, 0, ("v", 128, 168, "#ffd9a0", WOOD[0], WOOD[1]), WOOD[3], 5)
    p.path(poly([(MIDDLE - 130, 126), (MIDDLE + 130, 126), (MIDDLE + 130, 200), (MIDDLE, 232), (MIDDLE - 130, 200)], 8),
           ("v", 126, 232, "#a5f5e0", "#2fcbb4@0.3", "#128a8b"), INK, 5)
    p.stroke(f"M{MIDDLE - 116} 190L{MIDDLE} 218L{MIDDLE + 116} 190", "#ffe25a", 6)
    sparkle(p, MIDDLE, 172, 26, "#ffe25a")
    mark = p.mark()
    for x, count in ((330, 3), (452, 4), (390, 6), (120, 3), (1440, 4)):
        for i in range(count):
            flat_coin(p, x, 126 - i * 13, 36)
    coin(p, 508, 114, 28)
    p.outline(mark, 4)
    mark = p.mark()
    for x, y, ramp in ((1104, 62, "yellow"), (1156, 58, "green"), (1076, 92, "red"), (1130, 90, "blue"), (1184, 92, "violet")):
        ball(p, x, y, 28, ramp)
    p.path("M1036 96H1224Q1216 146 1170 146H1090Q1044 146 1036 96Z", gold(96, 146), RAMP["yellow"][3], 3)
    p.outline(mark, 4)
    p.stroke("M1056 108H1120", "#ffffff", 5, .8)
    ware(p, 974, 146, straight)
    return p


def card(ramp, w, h, name, glow):
    """Colour with a light where the picture lies, and a cream foot for the price."""
    light, mid, dark, line = RAMP[ramp]
    p = Pic(FOLDER, name, w, h)
    foot = h - 154
    p.rect(6, 14, w - 12, h - 16, 44, "#20103a58")
    p.rect(6, 4, w - 12, h - 16, 44, gold(4, h - 12), RAMP["yellow"][3], 6)
    p.rect(18, 16, w - 36, h - 42, 33, ("r", *glow, w * .62, mix(light, "#ffffff", .6), light + "@0.16", mid + "@0.5", dark), line, 4)
    p.path(f"M20 {foot}H{w - 20}V{h - 59}Q{w - 20} {h - 28} {w - 51} {h - 28}H51Q20 {h - 28} 20 {h - 59}Z",
           ("v", foot, h - 28, "#f1d29a", "#fffdf3@0.12", "#fff0cd"))
    p.stroke(f"M20 {foot}H{w - 20}", line, 4)
    p.stroke("M16 44Q20 13 54 11H150", "#ffffff", 4, .9)
    for dx, dy, r in ((-112, -70, 15), (108, -56, 11), (118, 30, 8)):
        sparkle(p, glow[0] + dx, glow[1] + dy, r)
    return p


def pictures():
    yield from (awning(), room(), counter(), card("blue", 324, 432, "CoinCard", (162, 130)))
    for ramp in ("teal", "pink", "orange"):
        yield card(ramp, 1020, 432, "Package" + ramp.title(), (186, 140))
