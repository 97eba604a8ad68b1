"""What the collection is kept in: the cards' fronts and backs, the packs, the tiles of the book and its buttons."""
from cards import far_away, outdoors, town
from cards.brush import Brush
from pen import INK, RAMP, Pic, mix, poly, ring, star
from ui_icons import card, chest, rainbow
from ui_kit import gold, sparkle
from ui_widgets import golden_star

FOLDER = "bundles/cardsystem"
COLOURS = ("red", "blue", "green", "violet", "pink")
PACKS = (("Common", "green", 1), ("Rare", "violet", 2), ("Epic", "orange", 3))


def rounded(x, y, w, h, r, backwards=False):
    corners = [(x, y), (x + w, y), (x + w, y + h), (x, y + h)]
    return poly(corners[::-1] if backwards else corners, r)


def frame(p, ramp, window, is_golden):
    """Lies over a picture, which shows through its window."""
    light, mid, dark, line = RAMP[ramp]
    x, y, w, h = window
    hole = rounded(x, y, w, h, 24, True)
    p.path(rounded(4, 12, p.w - 8, p.h - 13, 40) + hole, "#20103a50")
    p.path(rounded(4, 4, p.w - 8, p.h - 14, 38) + hole, gold(0, p.h) if is_golden else "#fffdf3", RAMP["yellow"][3] if is_golden else line, 4)
    p.path(rounded(13, 13, p.w - 26, p.h - 32, 30) + hole, ("v", 0, p.h, light, mid, mid, dark))
    p.path(hole, None, line, 8 if is_golden else 4)
    if is_golden:
        p.path(hole, None, gold(y, y + h), 5)


def front(colour, is_golden):
    p = Pic(FOLDER, "Front" + colour.title() + "Gold" * is_golden, 300, 420)
    frame(p, colour, (23, 28, 254, 272), is_golden)
    if is_golden:
        for x in (24, 276):
            Brush(p).gem(x, 300, 17, "ice")
            sparkle(p, x, 384, 11, "#fff59a")
    return p


def back(name, ramp, is_golden):
    light, mid, dark, line = RAMP[ramp]
    trim = gold(0, 420) if is_golden else "#fffdf3"
    p = Pic(FOLDER, name, 300, 420)
    p.rect(4, 12, 292, 407, 36, "#20103a50")
    p.rect(4, 4, 292, 406, 34, trim, line, 4)
    p.rect(15, 15, 270, 384, 25, ("r", 150, 180, 260, mid, dark, mix(dark, line, .6)))
    for row in range(7):
        for column in range(5 - row % 2):
            sparkle(p, 50 + column * 50 + row % 2 * 25, 51 + row * 52, 11, light, .3)
    p.path(star(150, 180, 98, 78, 12, 6), trim, line, 4)
    p.circle(150, 180, 66, ("r", 130, 156, 100, light, mid, dark), line, 4)
    p.word("?", 150, 140, 80, "#ffffff", 20, line)
    return p


def wild():
    p = Pic(FOLDER, "Wild", 300, 420)
    p.rect(4, 4, 292, 406, 34, gold(0, 420), RAMP["yellow"][3], 4)
    p.rect(17, 17, 266, 380, 24, ("l", 0, 0, 300, 420, *(RAMP[c][1] for c in ("pink", "violet", "blue", "teal"))))
    for x, y in ring(150, 207, 112, 8):
        sparkle(p, x, 207 + (y - 207) * 1.35, 15)
    p.circle(150, 207, 86, "#ffffff")
    rainbow(p, 150, 207, 76)
    return p


def pack_parts(name, ramp, stars):
    """The foil, the strip that is torn off it, and both as one."""
    light, mid, dark, line = RAMP[ramp]

    def crimp(p, edge, inner):
        teeth = [(20 + i * 20, edge + i % 2 * (12 if inner > edge else -12)) for i in range(19)]
        p.path(poly([*teeth, (380, inner), (20, inner)]), gold(min(edge, inner), max(edge, inner)), RAMP["yellow"][3], 5)
        p.stroke("".join(f"M{x} {(edge * 2 + inner) / 3:.0f}V{(edge + inner * 5) / 6:.0f}" for x in range(40, 380, 20)), "#c9770c80", 3)

    def foil(p):
        p.path("M20 76H380Q364 290 380 504H20Q36 290 20 76Z", ("l", 80, 76, 320, 504, light, mid, mid, dark), line, 6)
        ends = ring(200, 290, 166, 24)
        p.path("".join(poly([(200, 290), a, b]) for a, b in zip(ends[::2], ends[1::2])), ("r", 200, 290, 166, "#ffffffc0", "#ffffff00"))
        for x, y, turn, colour in ((128, 276, -20, "red"), (272, 276, 20, "teal"), (200, 254, 0, "blue")):
            card(p, x, y, 124, 174, turn, colour, lambda q: golden_star(q, 0, 0, 38))
        p.rect(70, 396, 260, 72, 36, line, "#fff59a", 5)
        for i in range(stars):
            golden_star(p, 200 + (i - (stars - 1) / 2) * 70, 433, 28)
        p.stroke("M50 104Q58 170 56 230", "#ffffff", 12, .6)
        crimp(p, 570, 504)

    for suffix, has_foil, has_strip in (("", True, True), ("_foil", True, False), ("_strip", False, True)):
        p = Pic(FOLDER, f"Pack{name}{suffix}", 400, 580 if has_foil else 86)
        if has_foil:
            foil(p)
        if has_strip:
            crimp(p, 10, 76)
        yield p


def tile(name, ramp, is_golden=False):
    p = Pic(FOLDER, "Tile" + name, 480, 492)
    frame(p, ramp, (24, 26, 432, 272), is_golden)
    return p


def waiting_tile():
    """For a set whose pictures are still to be fetched."""
    p = tile("Waiting", "grey").named("bundles/cardentrance", "TileWaiting")
    p.rect(26, 28, 428, 268, 20, ("v", 28, 296, *RAMP["grey"][1:3]))
    Brush(p).shape(poly([(212, 84), (268, 84), (268, 160), (312, 160), (240, 240), (168, 160), (212, 160)], 8), "green")
    return p


def plate(colour):
    light, mid, dark, line = RAMP[colour]
    p = Pic(FOLDER, "Title" + colour.title(), 240, 132, "64 0 64 0")
    p.rect(4, 10, 232, 120, 44, "#20103a50")
    p.rect(4, 4, 232, 118, 44, gold(4, 122), RAMP["yellow"][3], 4)
    p.rect(14, 14, 212, 98, 35, ("v", 14, 112, light, mid, mid, dark), line, 3)
    return p


def button(name, draw):
    p = Pic(FOLDER, name, 160, 160)
    draw(p)
    p.outline(0, 4, INK)
    return p


def rarity_star():
    p = Pic(FOLDER, "Star", 68, 68)
    p.path(star(34, 36, 32, 17, 5, 5), gold(8, 60))
    p.outline(0, 4, "#5a2c08")
    p.oval(29, 27, 5, 3, "#ffffff", turn=-40)
    return p


def trophy(p):
    d = Brush(p)
    with p.at(80, 80):
        for _ in d.both():
            d.rod("M36 -46C76 -52 68 4 28 4", "yellow", 7)
        d.box(0, 14, 18, 36, 3, "yellow")
        d.shape("M-44 -62H44C46 50 -46 50 -44 -62Z", "yellow")
        d.box(0, 44, 76, 22, 7, "violet")
        d.star(0, -26, 21, "white")


def exchange(p):
    chest(p, "violet")
    golden_star(p, 124, 120, 28)


def fan():
    """For the pages that must do without the collection's bundles."""
    p = Pic("bundles/mapui", "CardFan", 720, 480)
    for x, y, turn, colour, subject in ((170, 260, -18, "green", outdoors.fox), (550, 260, 18, "blue", far_away.rocket),
                                        (360, 220, 0, "violet", town.dragon)):
        def emblem(q):
            q.rect(-108, -150, 216, 240, 20, ("v", -150, 90, RAMP[colour][0], "#ffffff"), RAMP[colour][3], 4)
            with q.at(0, -24, .84):
                subject(Brush(q))
            for place in (-56, 0, 56):
                golden_star(q, place, 128, 24)
        card(p, x, y, 256, 344, turn, colour, emblem)
    p.outline(0, 3)
    return p


def pictures():
    yield fan()
    for colour in COLOURS:
        yield from (front(colour, False), front(colour, True), tile(colour.title(), colour), plate(colour))
    yield from (back("Back", "blue", False), back("BackRare", "violet", True), wild(), rarity_star())
    yield from (tile("Complete", "yellow", True), waiting_tile())
    yield from (button("Targets", trophy), button("Exchange", exchange))
    for pack in PACKS:
        yield from pack_parts(*pack)
    for index, ramp in enumerate(("green", "blue", "violet")):
        yield button(f"Chest{index}", lambda p: chest(p, ramp))
