"""Bubbles of one, two and any colour, those that hold somebody, and the ones without a colour."""
from itertools import combinations

from board_kit import *


def plain(colour):
    p = sheet()
    ball(p, colour)
    mark(p, colour, 67, 69, 1.2)
    gloss(p)
    return p


def segment(p, colour, start, end, x=67, y=67, r=66):
    """A slice of a ball between two angles; half a turn gives half a ball."""
    light, glow, base, deep, rim = RAMP[colour]
    close = "" if end - start == 180 else f" L{x},{y}"
    p.path(arc(x, y, r, start, end) + close + " Z", linear(x, y - r, x, y + r, deep, rim))
    k = r - 3.5
    d = arc(x, y, k, start, end) + close + " Z"
    p.path(d, radial(x - r * .22, y - r * .34, r * 1.32, (0, glow), (.42, base), (.72, base), (1, deep)))
    p.path(d, radial(x - r * .08, y - r * .16, r * 1.13, (0, glow, 0), (.8, glow, 0), (1, light, .75)))


def pair(first, second):
    p = sheet()
    segment(p, first, 112, 292)
    segment(p, second, -68, 112)
    (x1, y1), (x2, y2) = polar(67, 67, 62.5, -68), polar(67, 67, 62.5, 112)
    seam = f"M{x1:.1f},{y1:.1f} L{x2:.1f},{y2:.1f}"
    p.stroke(seam, "#ffffff", 5, .95)
    for colour, side in ((first, 202), (second, 22)):
        mark(p, colour, *polar(67, 68, 31, side), .92)
    gloss(p, strength=.85)
    return p


def wheel(colours, x=67, y=67, r=66):
    """Slices of several colours, for bubbles whose colour is still open."""
    def draw(p):
        step = 360 / len(colours)
        for i, colour in enumerate(colours):
            segment(p, colour, -90 + i * step, -90 + (i + 1) * step, x, y, r)
    return draw


def random_one():
    p = sheet()
    wheel(COLOURS)(p)
    p.circle(67, 67, 33, "#ffffff", INK, 4)
    digits(p, "?", 67, 67, 1.25, fill="#8a3fd6", ink="#ffffff")
    gloss(p, strength=.7)
    return p


def random_two():
    p = sheet()
    wheel(COLOURS)(p)
    for x in (43, 91):
        p.circle(x, 69, 23, "#ffffff", INK, 4)
        digits(p, "?", x, 69, .85, fill="#8a3fd6", ink="#ffffff")
    gloss(p, strength=.7)
    return p


# ---- somebody inside ----

def wing(p, x, y, scale, flip=False, turn=0):
    with p.at(x, y, scale, turn, flip):
        d = "M0,0 C8,-26 34,-36 44,-24 C50,-14 38,-4 28,-2 C38,2 38,14 28,16 C16,18 4,10 0,0 Z"
        p.path(d, linear(0, -30, 30, 16, ("0", "#ffffff", .95), ("1", "#bfeaff", .85)), "#5f9fd0", 2.5)
        p.stroke("M6,-4 C16,-16 26,-20 36,-20 M7,2 C14,6 20,8 26,8", "#8fc8ea", 2)


def elf_head(p, colour, x, y, scale=1.0):
    light, glow, base, deep, rim = RAMP[colour]
    skin = linear(0, -10, 0, 26, "#fff0dc", "#ffc99a")
    with p.at(x, y, scale):
        for side in (False, True):
            with p.at(0, 0, 1, 0, side):
                p.path("M17,0 C26,-9 36,-11 42,-9 C40,2 32,12 20,13 Z", skin, rim, 3)
        p.oval(0, 5, 25, 23, skin, rim, 3)
        p.path("M-28,-3 C-26,-24 -8,-40 22,-47 C17,-39 17,-35 19,-31 C25,-24 28,-14 28,-3 C12,-10 -12,-10 -28,-3 Z",
               linear(0, -44, 0, 0, glow, base, deep), rim, 3)
        p.path("M-30,-2 C-14,-13 14,-13 30,-2 C31,4 27,6 24,4 C9,-4 -9,-4 -24,4 C-28,6 -31,3 -30,-2 Z",
               linear(0, -9, 0, 6, "#ffffff", light), rim, 2.5)
        p.circle(22, -46, 6.5, radial(20, -48, 8, "#ffffff", light), rim, 2.5)
        for side in (-1, 1):
            p.oval(side * 9.5, 9, 3.8, 5.2, INK)
            p.circle(side * 9.5 - 1.2, 7, 1.6, "#ffffff")
            p.oval(side * 17, 16, 4, 2.6, "#ff8f8f", op=.7)
        smile(p, 0, 16, 5, INK, 2.4)


def elf(colour):
    p = sheet()
    glass(p, colour)
    wing(p, 82, 66, .95)
    wing(p, 52, 66, .95, True)
    elf_head(p, colour, 67, 65, .98)
    badge(p, colour, 67, 109, 19)
    gloss(p, strength=.8)
    return p


def cub_wing(p):
    d = "M0,6 C2,-14 14,-30 34,-32 C31,-26 32,-21 36,-17 C29,-16 26,-12 27,-6 C20,-8 16,-4 15,2 C10,0 4,2 0,6 Z"
    p.path(d, linear(0, -30, 20, 6, "#ffe08a", "#ff9f4a"), INK, 2.6)
    p.stroke("M3,2 C10,-10 18,-20 30,-28 M8,0 C14,-8 20,-12 26,-14", "#c8641c", 1.8, .7)


def cub_body(p):
    """A baby dragon, all head and belly."""
    skin = linear(0, -38, 0, 36, "#fffdf0", "#ffe9b8", "#f5c27a")
    for side in (False, True):
        with p.at(0, 0, 1, 0, side):
            p.path("M12,-30 C13,-42 20,-47 26,-46 C27,-38 25,-32 21,-26 Z", "#ff9f4a", INK, 2.6)
            p.oval(13, 33, 9, 6, skin, INK, 2.6)
    p.path("M-20,16 C-24,34 -12,37 0,37 C12,37 24,34 20,16 Z", skin, INK, 2.6)
    p.path("M-11,20 C-12,32 -6,34 0,34 C6,34 12,32 11,20 Z", "#fff8dc")
    p.path("M0,-35 C19,-35 31,-22 31,-6 C31,9 18,18 0,18 C-18,18 -31,9 -31,-6 C-31,-22 -19,-35 0,-35 Z", skin, INK, 2.8)
    p.path("M-5,-35 C-4,-43 4,-43 5,-35 C3,-30 -3,-30 -5,-35 Z", "#ff9f4a", INK, 2.2)
    for side in (-1, 1):
        p.oval(side * 14, -7, 6, 8, INK)
        p.circle(side * 14 - 2, -10, 2.6, "#ffffff")
        p.circle(side * 14 + 2, -4, 1.3, "#ffffff")
        p.oval(side * 22, 4, 5, 3, "#ff8f8f", op=.65)
        p.circle(side * 3, 2, 1.3, INK)
    smile(p, 0, 7, 6, INK, 2.4)


def bars(p):
    """The golden cage in front of whoever waits to be freed."""
    gold = linear(0, -64, 0, 64, "#fff3a8", "#ffc531", "#e09a1c")
    cage = [("M-20,-56 C-60,-34 -60,34 -20,56 M20,-56 C60,-34 60,34 20,56", 3),
            (arc(0, 0, 60, -110, -70), 6), (arc(0, 0, 60, 70, 110), 6)]
    for d, width in cage:
        p.stroke(d, "#6b3a05", width + 4.5)
    for d, width in cage:
        p.stroke(d, gold, width)


def cub_sheet():
    """Whoever waits to be freed stands out of the cell; it is drawn like any bubble."""
    p = sheet(176, 176)
    p.at(0, 0, 176 / 134)
    return p


def cub_shell(colour):
    p = cub_sheet()
    ball(p, colour)
    gloss(p, strength=.5)
    return p


def cub(colour):
    p = sheet()
    ball(p, colour)
    with p.at(67, 69, 1.14):
        for side in (False, True):
            with p.at(0, 0, 1, 0, side), p.at(10, 26):
                cub_wing(p)
        cub_body(p)
    cage(p)
    cub_badge(p, colour)
    return p


def cage(p):
    with p.at(67, 67):
        bars(p)


def cub_badge(p, colour):
    badge(p, colour, 102, 106, 21)


def cub_front():
    """What covers a cub that moves behind it."""
    p = cub_sheet()
    cage(p)
    return p


def cub_sign(colour):
    """Over the cages of its neighbours, which reach into its cell."""
    p = cub_sheet()
    cub_badge(p, colour)
    return p


def pet(kind):
    """The two pets that sit locked up without a colour."""
    p = sheet()
    glass(p, "Teal")
    with p.at(67, 68):
        if kind == "Fox":
            fur = linear(0, -30, 0, 34, "#ffb35c", "#f7801e")
            for side in (False, True):
                with p.at(0, 0, 1, 0, side):
                    p.path("M8,-24 L31,-46 C36,-32 35,-18 30,-8 Z", fur, INK, 3)
                    p.path("M18,-24 L29,-36 C31,-28 30,-22 27,-16 Z", "#5a2a3a")
            p.path("M0,-30 C22,-30 33,-14 38,6 C28,10 14,32 0,32 C-14,32 -28,10 -38,6 C-33,-14 -22,-30 0,-30 Z", fur, INK, 3)
            p.path("M0,29 C-12,29 -24,12 -35,6 C-22,2 -10,2 0,12 C10,2 22,2 35,6 C24,12 12,29 0,29 Z", "#fff6e8")
        else:
            fur = linear(0, -40, 0, 34, "#ffffff", "#e9dcf5")
            for side, tip in ((False, 0), (True, 6)):
                with p.at(0, 0, 1, tip, side):
                    p.path("M5,-20 C2,-44 10,-58 18,-57 C27,-55 26,-34 20,-16 Z", fur, INK, 3)
                    p.path("M11,-22 C9,-40 13,-49 17,-48 C21,-46 20,-32 16,-20 Z", "#ffa9c6")
            p.oval(0, 4, 33, 28, fur, INK, 3)
            for side in (-1, 1):
                p.oval(side * 23, 13, 6, 4, "#ff9fbb", op=.7)
        for side in (-1, 1):
            p.oval(side * 13, 2, 5, 7, INK)
            p.circle(side * 13 - 1.5, -1, 2.3, "#ffffff")
        p.path("M-4,11 L4,11 L0,16 Z", INK, INK, 2)
        p.stroke("M0,16 C-1,21 -7,21 -8,18 M0,16 C1,21 7,21 8,18", INK, 2.3)
    with p.at(67, 67):
        bars(p)
    with p.at(67, 114):  # the lock
        p.stroke("M-8,-8 C-8,-20 8,-20 8,-8", "#6b3a05", 7)
        p.stroke("M-8,-8 C-8,-20 8,-20 8,-8", "#e6e9f2", 3)
        p.rect(-14, -9, 28, 22, 6, linear(0, -9, 0, 13, "#ffe27a", "#f0a321"), "#6b3a05", 3)
        p.circle(0, 0, 3.2, "#6b3a05")
        p.stroke("M0,1 L0,6", "#6b3a05", 3)
    gloss(p, strength=.7)
    return p


# ---- without a colour ----

def rock():
    p = sheet()
    outline = "M38,11 L76,5 L108,19 L127,50 L125,87 L101,117 L66,129 L30,119 L8,90 L6,51 Z"
    p.path(outline, linear(30, 5, 100, 130, "#9aa0b8", "#666c86", "#3f445c"), "#242840", 5)
    p.path("M38,13 L76,8 L88,36 L52,46 L14,52 Z", "#c9cedd", "#c9cedd", 2, .85)
    p.path("M76,8 L107,21 L124,50 L92,58 L88,36 Z", "#a7adc3", "#a7adc3", 2, .75)
    p.path("M52,46 L88,36 L92,58 L78,92 L44,88 Z", "#8c93ac", "#8c93ac", 2, .9)
    p.path("M44,88 L78,92 L66,126 L31,117 L11,90 Z", "#4c5270", "#4c5270", 2, .6)
    p.stroke("M97,70 L88,80 L96,90 L88,104 M28,62 L36,70 L30,80", "#2b3049", 3.5)
    p.stroke("M30,24 L48,18 M20,44 L26,34", "#ffffff", 5, .8)
    return p


def snow():
    p = sheet()
    p.circle(67, 67, 66, linear(0, 1, 0, 133, "#9cc9ea", "#4f86bd"))
    p.circle(67, 67, 62.5, radial(50, 40, 92, (0, "#ffffff"), (.5, "#f3fbff"), (.8, "#cbe6f7"), (1, "#8fbfe2")))
    with p.at(67, 68):
        for turn in range(0, 360, 60):
            with p.at(0, 0, 1, turn):
                p.stroke("M0,0 L0,-38 M0,-24 L-9,-33 M0,-24 L9,-33 M0,-12 L-7,-19 M0,-12 L7,-19", "#5fa6d8", 6)
    for x, y, r in ((28, 92, 5), (104, 44, 4), (96, 104, 6), (40, 26, 5), (22, 56, 3)):
        p.circle(x, y, r, "#ffffff", op=.9)
    return p


def enemy():
    p = sheet()
    ball(p, "Dark")
    for side in (False, True):
        with p.at(67, 67, 1, 0, side):
            p.path("M18,-38 C24,-54 36,-58 46,-56 C46,-44 42,-34 34,-26 Z", linear(20, -56, 36, -26, "#ffe27a", "#e8860f"), INK, 3)
            p.path("M8,-8 L36,-20 C40,0 26,12 12,6 Z", linear(0, -20, 0, 8, "#fff36b", "#ff5a2e"), "#110d28", 3)
            p.oval(20, -4, 3.5, 6.5, "#110d28")
    p.path("M30,88 C50,98 84,98 104,88 C98,116 36,116 30,88 Z", "#110d28", "#6a63a0", 3)
    p.path("M40,92 L46,104 L53,95 L60,106 L67,96 L74,106 L81,95 L88,104 L94,92 C78,97 56,97 40,92 Z", "#ffffff")
    gloss(p, strength=.6)
    return p


def clear():
    """Waits for the colour of the next bubble that touches it."""
    p = sheet()
    p.circle(67, 67, 64.5, radial(67, 72, 66, (0, "#ffffff", .1), (.7, "#dff4ff", .25), (1, "#ffffff", .8)), "#ffffff", 3)
    for i, colour in enumerate(COLOURS):
        p.stroke(arc(67, 67, 58, -90 + i * 72 + 8, -90 + i * 72 + 64), RAMP[colour][1], 6)
    gloss(p)
    return p


def soap():
    """Thin as air: shots pass it and burst it on their way."""
    p = sheet()
    p.circle(67, 67, 64, radial(60, 60, 72, (0, "#ffffff", .02), (.6, "#c9f4ff", .12), (.82, "#ffc9f3", .45), (.93, "#c6fff0", .7), (1, "#ffffff", .95)), "#e9fbff", 2.5)
    for x, y, r in ((52, 82, 13), (84, 66, 9), (72, 96, 6)):
        p.circle(x, y, r, radial(x - 2, y - 3, r * 1.2, (0, "#ffffff", .1), (1, "#ffffff", .75)), "#ffffff", 2)
    gloss(p)
    return p


def breakable(hits):
    """A crystal shell; each hit takes a layer off."""
    p = sheet()
    ramp = {3: "Stone", 2: "Teal", 1: "Ice"}[hits]
    light, glow, base, deep, rim = RAMP[ramp]
    outer = [polar(67, 67, 63.5, -90 + i * 45 + 22.5) for i in range(8)]
    inner = [polar(67, 67, 37, -90 + i * 45 + 22.5) for i in range(8)]
    p.path(poly(outer), base, rim, 5)
    shades = (glow, base, deep, deep, base, glow, light, light)
    for i in range(8):
        j = (i + 1) % 8
        p.path(poly([outer[i], outer[j], inner[j], inner[i]]), shades[i], shades[i], 1)
    p.path(poly(inner), linear(40, 40, 94, 94, light, glow, base), "#ffffff", 3)
    cracks = ("M67,40 L60,56 L72,66 L63,82 L70,96", "M72,66 L92,62 L112,74", "M60,56 L36,52 L20,60")
    for d in cracks[:3 - hits + (hits < 3)]:
        p.stroke(d, rim, 4.5)
    p.stroke("M46,20 L30,34", "#ffffff", 6, .9)
    for i in range(hits):
        p.circle(67 + (i - (hits - 1) / 2) * 17, 107, 6, "#ffffff", rim, 3)
    return p


def many(count):
    """Three stars or a full ring of them: the bubble that takes three, or all, with it."""
    p = sheet()
    ball(p, "Yellow" if count == 3 else "Dark")  # three are set free by a match
    spots = [polar(67, 70, 27 if count == 3 else 33, -90 + i * 360 / count) for i in range(count)]
    for (x, y) in spots:
        d = star(x, y, 15 if count == 3 else 11, 7 if count == 3 else 5)
        p.path(d, "#ffffff", INK, 7)
        p.path(d, linear(0, y - 15, 0, y + 15, "#ffffff", "#fff3a8"), "#ffffff", 3)
    if count > 3:
        p.circle(67, 70, 13, "#ffffff", INK, 3.5)
        mark(p, "Red", 67, 71, .38)
    gloss(p)
    return p


def ring(colour=None):
    """A golden ring; its stone shows the launcher's colour."""
    p = sheet()
    gold = RAMP["Gold"]
    if colour is None:
        p.circle(67, 67, 51, None, gold[4], 31)
        p.circle(67, 67, 51, None, linear(20, 10, 110, 125, gold[0], gold[1], gold[2], gold[3]), 24)
        p.circle(67, 67, 58, None, "#ffffff", 3, .6)
        p.circle(67, 67, 36, radial(67, 67, 36, (0, "#3a1d4f", 0), (.6, "#3a1d4f", .05), (1, "#3a1d4f", .6)))
        for i in range(8):
            x, y = polar(67, 67, 51, i * 45 + 22.5)
            p.circle(x, y, 5, radial(x - 1, y - 2, 6, "#ffffff", "#ff9a3c"), gold[4], 2)
        return p
    light, glow, base, deep, rim = RAMP[colour]
    top, bottom = [(-28, -10), (-16, -28), (16, -28), (28, -10)], (0, 32)
    with p.at(67, 65):
        p.path(poly(top + [bottom]), base, rim, 5)
        p.path("M-28,-10 L-16,-28 L-9,-10 Z M9,-10 L16,-28 L28,-10 Z", glow)
        p.path("M-16,-28 L16,-28 L9,-10 L-9,-10 Z", light)
        p.path("M-9,-10 L9,-10 L0,32 Z", glow)
        p.path("M9,-10 L28,-10 L0,32 Z", deep)
        p.stroke("M-20,-13 L-14,-23", "#ffffff", 4)
    return p


def mirror(part, onto=None):
    p = onto or sheet()
    if part == "frame":
        silver = linear(15, 8, 115, 126, "#ffffff", "#c8d4ef", "#7f8db8", "#d9e2f7", "#6a77a6")
        p.circle(67, 67, 55.5, None, "#2f3763", 21)
        p.circle(67, 67, 55.5, None, silver, 15)
        for i in range(4):
            x, y = polar(67, 67, 55.5, i * 90 + 45)
            p.circle(x, y, 9, "#7fe6ff", "#2f3763", 3)
            p.circle(x - 2.5, y - 3, 2.8, "#ffffff")
    elif part == "glass":
        p.circle(67, 67, 50, linear(30, 20, 104, 114, "#f4fcff", "#a9dcf5", "#d8f3ff", "#7fb4dc"))
        p.path("M36,80 L80,28 L92,36 L46,92 Z", "#ffffff", op=.5)
        p.path("M62,100 L102,54 L106,62 L72,104 Z", "#ffffff", op=.4)
    else:
        p.path("M20,88 L82,14 L104,28 L40,110 Z", linear(42, 44, 74, 74, ("0", "#ffffff", 0), (".5", "#ffffff", .9), ("1", "#ffffff", 0)))
    return p


def pictures():
    for colour in COLOURS:
        yield plain(colour).named("Board", f"Bubble_{colour}")
        yield elf(colour).named("Board", f"Elf_{colour}")
        yield cub(colour).named("Board", f"Cub_{colour}")
        yield cub_shell(colour).named("Board", f"CubShell_{colour}")
        yield cub_sign(colour).named("Board", f"CubSign_{colour}")
        yield ring(colour).named("Board", f"Ring_gem_{colour}")
    yield cub_front().named("Board", "CubFront")
    for first, second in combinations(COLOURS, 2):
        yield pair(first, second).named("Board", f"Pair_{first}_{second}")
    yield random_one().named("Board", "Bubble_Random")
    yield random_two().named("Board", "Pair_Random")
    yield clear().named("Board", "Bubble_Clear")
    yield soap().named("Board", "Bubble_Soap")
    yield many(3).named("Board", "Bubble_Three")
    yield rock().named("Board", "Rock")
    yield snow().named("Board", "Snow")
    yield enemy().named("Board", "Enemy")
    yield pet("Bunny").named("Board", "Pet_Bunny")
    yield pet("Fox").named("Board", "Pet_Fox")
    yield ring().named("Board", "Ring")
    for hits in (1, 2, 3):
        yield breakable(hits).named("Board", f"Breakable_{hits}")
    for part in ("frame", "glass", "shine"):
        yield mirror(part).named("Board", f"Mirror_{part}")
