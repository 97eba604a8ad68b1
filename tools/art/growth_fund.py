"""The growth fund's tree, on which coins grow, the sapling that it once was, and the glasshouse where both stand."""
from lands import nature
from lands.nature import put
from pen import INK, RAMP, Pic, mix, poly
from ui_icons import coin, flat_coin
from ui_kit import sparkle

BUNDLE = "bundles/growthfund"
LIGHT, GREEN, DARK, LINE = RAMP["green"]


def pot(p, x, y, size):
    light, middle, dark, line = RAMP["orange"]
    with p.at(x, y, size):
        p.path(poly([(-62, -60), (62, -60), (46, 20), (-46, 20)], 12), ("l", -62, 0, 62, 0, light, middle, dark), line, 6)
        p.rect(-74, -80, 148, 34, 12, ("v", -80, -46, light, middle), line, 6)


def coin_tree():
    p = Pic(BUNDLE, "CoinTree", 400, 400)
    p.oval(200, 378, 150, 16, LINE + "50")
    p.path("M176 300Q190 240 170 190H230Q210 240 224 300Z", ("l", 170, 0, 230, 0, *RAMP["wood"][:3]), RAMP["wood"][3], 6)
    crown = ((96, 166, 66), (304, 166, 66), (140, 96, 68), (262, 96, 68), (200, 74, 62), (200, 160, 72))
    for x, y, r in crown:
        p.circle(x, y, r + 6, LINE)
    for x, y, r in crown:
        p.circle(x, y, r, ("r", 150, 50, 260, LIGHT, GREEN, DARK))
    for x, y, r in ((200, 62, 30), (116, 104, 26), (288, 104, 26), (80, 182, 27), (200, 150, 36), (320, 182, 27)):
        p.circle(x, y + 4, r + 4, LINE + "90")
        coin(p, x, y, r)
    pot(p, 200, 358, 1)
    for x, n in ((92, 3), (310, 4)):
        for i in range(n):
            flat_coin(p, x, 366 - 14 * i, 32)
    for x, y, r in ((40, 70, 18), (362, 56, 22), (372, 270, 13)):
        sparkle(p, x, y, r, "#fff59a")
    return p


def sapling():
    p = Pic(BUNDLE, "Sapling", 160, 160)
    p.stroke("M80 110V60", INK, 16)
    p.stroke("M80 110V60", GREEN, 8)
    for is_left in (False, True):
        with p.at(80, 98, flip=is_left):
            p.path("M2 0Q8 -38 58 -34Q56 4 2 0Z", ("v", -36, 0, LIGHT, GREEN, DARK), INK, 5)
    p.circle(80, 40, 34, INK)
    coin(p, 80, 38, 29)
    pot(p, 80, 143, .55)
    return p


def glasshouse():
    """Fills a tablet; a phone shows the middle."""
    wide, high, floor = 1560, 720, 560
    iron, shade = "#f4fff4", "#5fae8c"
    p = Pic(BUNDLE, "Glasshouse", wide, high, corner=(-780, 0))
    p.rect(-780, 0, wide, high, 0, ("v", 0, floor, "#58b8e8", "#b4ecf0", "#f4fbd0"))
    nature.glow(p, -330, 120, 420, "#fffbe0", .9)
    for x, y, size, tone in ((-640, 520, 1.9, nature.LEAF), (-470, 500, 1.4, nature.FIR), (480, 500, 1.5, nature.LEAF), (650, 520, 2, nature.FIR), (330, 480, 1, nature.BLOSSOM)):
        put(p, nature.tree, x, y, size, tone)
    p.items = [(place, tag, attrs, *hazy(fill, line), sw, op) for place, tag, attrs, fill, line, sw, op in p.items]
    p.rect(-780, 430, wide, 140, 0, ("v", 430, 570, "#d88a58", "#a8542c"))
    p.stroke("".join(f"M{x} {y}h84" for y, shift in ((462, 0), (496, 48), (530, 0)) for x in range(-776 - shift, 780, 96)), "#f0b080", 5, .45)
    for colour, more in ((shade, 12), (iron, 0)):
        for x in range(-780, 781, 260):
            p.stroke(f"M{x} 434V180Q{x} 60 {x + 130} 20Q{x + 260} 60 {x + 260} 180", colour, 12 + more)
        p.stroke("M-780 180H780M-780 306H780M-780 434H780", colour, 9 + more)
    for x in range(-650, 781, 260):
        p.stroke(f"M{x} 26V430", iron, 7)
        p.path(f"M{x - 92} 300L{x - 30} 200H{x - 10}L{x - 72} 300Z", "#ffffff60")
    p.rect(-780, floor, wide, high - floor, 0, ("v", floor, high, "#e8c08c", "#b8804c"))
    p.stroke("".join(f"M{x} {floor}L{x * 1.5:.0f} {high}" for x in range(-900, 901, 150)) + "M-780 610H780M-780 676H780", "#8a5228", 4, .35)
    for x, size in ((-690, 1.1), (-540, .8), (540, .85), (690, 1.1)):
        p.oval(x + 8, floor + 52, 74 * size, 14 * size, "#5a2c1050")
        put(p, nature.bush, x, floor - 20 * size, size * 1.25, nature.LEAF if size > 1 else nature.BLOSSOM)
        pot(p, x, floor + 34, size)
    return p


def hazy(*paints):
    def pale(paint):
        if isinstance(paint, tuple):
            return tuple(map(pale, paint))
        return mix(paint, "#d8f4e8", .5) + paint[7:] if isinstance(paint, str) and paint.startswith("#") else paint
    return map(pale, paints)


def pictures():
    yield glasshouse()
    yield coin_tree()
    yield sapling()
