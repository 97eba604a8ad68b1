"""The dice board: a spring garden with its winding path, the young dragon who hops along, and the die."""
import json

from board_bubbles import cub_wing
from draw import DATA
from lands import buildings as b
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, curve, mix, poly, star
from ui_kit import cloud, sparkle

BUNDLE = "bundles/flyingchess"
WIDE, HIGH = 1560, 2600  # fills a tablet and the tallest phone; the page's middle lies in its own
ORANGE, GREEN, GOLD, WOOD, RED = (RAMP[name] for name in ("orange", "green", "yellow", "wood", "red"))
STONES = ("#ffd9e6", "#fff0b0", "#cdeeff", "#d9f7c4", "#e9dcff")
EGGS = (5, 11, 17, 23)


def fields():
    """Where the page's template has them, on the picture."""
    page = json.loads((DATA / BUNDLE / "EasterActivityPanel.json").read_text(encoding="utf-8"))
    return [(WIDE / 2 + x, HIGH / 2 - y) for x, y in page["EasterActivityPanel"]["fields"]]


# ----- the garden

def stone(p, colour):
    p.oval(3, 9, 63, 45, INK, op=.22)
    p.oval(0, 5, 61, 43, mix(colour, "#7d5a3c", .45), "#7d5a3c", 5)
    p.oval(0, -2, 59, 40, ("v", -42, 38, "#ffffff", colour, mix(colour, "#c8a878", .25)))
    p.oval(-22, -20, 20, 7, "#ffffff", op=.8, turn=-14)


def nest(p):
    p.oval(3, 10, 70, 48, INK, op=.22)
    p.oval(0, 4, 68, 47, ("v", -40, 50, "#f2cf80", "#cf9440", "#8a5a24"), WOOD[3], 6)
    p.oval(0, -4, 48, 29, "#8a5a24")
    p.stroke("M-62 0Q-30 34 20 38M-50 -26Q-10 -48 40 -32M-64 12L-84 20M52 -20L80 -32M40 32L62 44M-20 -40L-36 -54", "#fff0b8", 5, .8)


def start(p):
    for side in (-1, 1):
        p.rect(side * 92 - 7, -146, 14, 150, 6, ("h", side * 92 - 7, side * 92 + 7, *WOOD[:3]), WOOD[3], 4)
        p.circle(side * 92, -150, 12, GOLD[1], GOLD[3], 4)
    p.stroke("M-92 -138Q0 -80 92 -138", WOOD[3], 5)
    for i, name in enumerate(("pink", "yellow", "teal", "orange", "violet")):
        x = -68 + i * 34
        y = -138 + 29 * (1 - (x / 92) ** 2) * 1.9 * .52
        p.path(poly([(x - 16, y - 2), (x + 16, y - 2), (x, y + 36)], 3), RAMP[name][1], RAMP[name][3], 4)
    p.oval(3, 10, 74, 52, INK, op=.22)
    p.oval(0, 5, 72, 50, GOLD[2], GOLD[3], 6)
    p.oval(0, -3, 68, 46, ("v", -48, 44, *GOLD[:2]))
    with p.at(0, -3):
        p.push("scale(1 .7)")
        p.path(star(0, 0, 48, 24, 5, 8), "#ffffff", GOLD[2], 4)
        p.pop()


def blanket(p):
    """The die is thrown here."""
    corners = [(-250, -104), (216, -132), (262, 100), (-212, 138)]
    at = lambda u, v: tuple(sum(c[i] * w for c, w in zip(corners, ((1 - u) * (1 - v), u * (1 - v), u * v, (1 - u) * v))) for i in (0, 1))
    p.path(poly([(x + 5, y + 12) for x, y in corners], 18), INK, op=.2)
    p.path(poly(corners, 18), ("v", -130, 130, "#fffaf0", "#ffeedd"), "#c24a6a", 6)
    for i in range(7):
        for j in range(4):
            if (i + j) % 2:
                p.path(poly([at((i + a) / 7, (j + c) / 4) for a, c in ((0, 0), (1, 0), (1, 1), (0, 1))]), "#ff9db8", op=.75)
    p.path(poly([at(u, v) for u, v in ((.03, .05), (.97, .05), (.97, .95), (.03, .95))], 10), None, "#ffffff", 5, .8)


def basket(p):
    n.foot(p, 60)
    p.stroke("M-44 -54Q0 -130 44 -54", WOOD[3], 16)
    p.stroke("M-44 -54Q0 -130 44 -54", WOOD[0], 8)
    for x, name in ((-24, "pink"), (4, "teal"), (28, "yellow")):
        p.oval(x, -56, 17, 22, ("v", -78, -36, *RAMP[name][:3]), RAMP[name][3], 4)
    p.path("M-58 -54H58L44 0Q0 12 -44 0Z", ("v", -54, 6, *WOOD[:3]), WOOD[3], 5)
    p.stroke("M-52 -36H52M-48 -18H48M-28 -52L-22 2M0 -52V6M28 -52L22 2", WOOD[3], 3, .45)


def carrots(p):
    p.path(poly([(-150, -46), (130, -58), (158, 40), (-128, 56)], 24), ("v", -60, 56, "#a86a3c", "#7c4a28"), WOOD[3], 5)
    for row in range(3):
        p.stroke(f"M{-126 + row * 8} {-22 + row * 31}L{120 + row * 10} {-32 + row * 31}", "#5f361c", 9, .5)
        for i in range(5):
            x, y = -102 + i * 52 + row * 9, -28 + row * 31 - i * 2
            p.path(f"M{x - 11} {y}Q{x} {y - 15} {x + 11} {y}Q{x + 8} {y + 12} {x} {y + 14}Q{x - 8} {y + 12} {x - 11} {y}Z", ORANGE[1], ORANGE[3], 3)
            p.stroke(f"M{x} {y - 7}l-11 -22M{x} {y - 7}v-27M{x} {y - 7}l11 -22", "#2a9238", 6)


def tulips(p, colour="pink"):
    light, mid, dark, line = RAMP[colour]
    for x, h in ((-30, 44), (0, 58), (30, 46)):
        p.stroke(f"M{x} 0V{-h}M{x} -4Q{x + 14} -14 {x + 12} -30", "#2a9238", 6)
        p.path(f"M{x - 13} {-h - 24}L{x - 6} {-h - 14}L{x} {-h - 28}L{x + 6} {-h - 14}L{x + 13} {-h - 24}Q{x + 16} {-h + 4} {x} {-h + 6}Q{x - 16} {-h + 4} {x - 13} {-h - 24}Z",
               ("v", -h - 28, -h + 6, light, mid, dark), line, 3.5)


def garden():
    p = Pic(BUNDLE, "Garden", WIDE, HIGH)
    middle, places = WIDE / 2, fields()
    at = lambda x, y: (middle + x, HIGH / 2 - y)
    p.rect(0, 0, WIDE, 760, 0, ("v", 60, 700, "#5cc0f5", "#b6e9ff", "#fff6d8"))
    for x, y, s in ((300, 330, 1.4), (820, 250, 1.1), (1270, 360, 1.5), (1000, 500, .8), (480, 520, .9)):
        cloud(p, x, y, s, op=.9)
    p.path(f"M0 620Q180 520 430 590T860 570T1240 560T{WIDE} 600V820H0Z", ("v", 540, 780, "#c4ecb0", "#9ad88c"))
    # Beside the plate with the stage: it hides the middle.
    for thing, x, y, s, *more in ((b.windmill, 1440, 640, .62), (b.cottage, 90, 652, .6, "red"), (n.tree, 180, 640, .6, n.BLOSSOM), (n.tree, 1380, 640, .6)):
        put(p, thing, x, y, s, *more)
    p.path(f"M0 690Q390 640 780 664T{WIDE} 680V{HIGH}H0Z", ("v", 650, 2400, "#b4ea74", "#86d256", "#5fb848", "#4aa347"))
    for x, y, rx, ry in ((300, 980, 260, 90), (1250, 1180, 240, 100), (420, 1560, 260, 90), (1100, 1880, 300, 90), (760, 1240, 200, 80)):
        p.oval(x, y, rx, ry, "#ffffff", op=.09)
    for x in range(-20, WIDE + 80, 160):
        put(p, b.fence, x, 716, 1)
    # the path
    road = curve(places, True, 1.05)
    for colour, width in (("#4d9a3e", 142), ("#e9c27e", 128), ("#fbe3ac", 108)):
        p.stroke(road, colour, width)
    for i, (x, y) in enumerate(places):
        (nx, ny) = places[(i + 1) % len(places)]
        for t, side in ((.42, 30), (.56, -32)):
            p.oval(x + (nx - x) * t + (ny - y) * side / 190, y + (ny - y) * t - (nx - x) * side / 190, 7, 5, "#d9a860")
    put(p, blanket, *at(-46, 296), .86)
    put(p, basket, *at(-216, 318), .9)
    put(p, carrots, *at(-150, -302), .8)
    # what stands higher is drawn first
    things = [(n.tree, -420, -82, 1.05, n.BLOSSOM), (n.bush, -318, -66, .8), (tulips, -500, -130, .9, "yellow"),
              (b.mushroom_house, 414, -30, .74), (tulips, 290, 14, .8, "violet"), (n.bush, 512, 30, .8),
              (tulips, 330, 330, .8, "red"), (tulips, 214, 226, .8, "yellow"), (n.bush, 300, 392, .7),
              (tulips, 330, -350, .9, "pink"), (tulips, -300, -404, .7, "orange"),
              (n.tree, -660, 420, 1.3), (n.tree, 660, 420, 1.3, n.BLOSSOM), (n.tree, -680, 60, 1.4, n.BLOSSOM),
              (n.tree, 690, 20, 1.35), (n.fruit_tree, -670, -300, 1.3), (n.tree, 680, -380, 1.4, n.BLOSSOM),
              (n.bush, -610, -520, 1.2), (n.bush, 630, -590, 1.2)]
    for thing, x, y, s, *more in sorted(things, key=lambda one: -one[2]):
        put(p, thing, *at(x, y), s, *more)
    for x, y, colour in ((-506, 470, "#ffffff"), (-330, 556, "#ffd0e4"), (512, 120, "#ffffff"), (40, -220, "#ffffff"), (250, -250, "#fff3a8"), (-20, 130, "#ffd0e4"), (-200, -640, "#ffffff"), (380, -640, "#ffd0e4"), (-500, -330, "#fff3a8"), (30, 60, "#ffffff"), (20, -40, "#fff3a8")):
        put(p, n.flowers, *at(x, y), .8, colour)
    for x, y in ((-330, 290), (270, 290), (250, -330), (-320, -330), (60, 180), (520, -60), (-520, 40), (0, -640), (-420, -640)):
        put(p, n.tufts, *at(x, y), 1, "#2f8a3c")
    for i, (x, y) in enumerate(places):
        put(p, start if i == 0 else nest if i in EGGS else stone, x, y, 1, *([] if i == 0 or i in EGGS else [STONES[i % len(STONES)]]))
    # the brook below is seen on tall phones
    p.path(f"M-20 2090Q260 2030 560 2092T1140 2076T{WIDE + 20} 2100V2330Q1200 2270 860 2320T300 2300T-20 2340Z", ("v", 2050, 2330, "#7fe0f2", "#35b4e6", "#1f8ed6"), "#e9d79a", 16)
    p.stroke("M180 2150h120M420 2210h90M700 2140h150M960 2220h110M1230 2150h120M90 2250h80", "#ffffff", 8, .6)
    for x, y, s, flip in ((560, 2190, 1.3, False), (650, 2230, .8, False), (1120, 2170, 1.2, True)):
        put(p, b.duck, x, y, s, flip=flip)
    for x, y in ((330, 2240), (900, 2180), (1330, 2230)):
        put(p, n.lily, x, y, 1.4)
    for x, y, colour in ((140, 2420, "#ffffff"), (520, 2450, "#ffd0e4"), (980, 2430, "#fff3a8"), (1400, 2460, "#ffffff")):
        put(p, n.flowers, x, y, 1.2, colour)
    return p


# ----- the dragon: kin to those who sit in bubbles, and old enough to go to market

SKIN = ("#fffdf0", "#ffe9b8", "#f5c27a", "#a8641c")


def dragon_tail(p):
    p.path("M8 -14Q-56 6 -74 -40Q-80 -62 -104 -60Q-92 -78 -108 -96Q-74 -96 -62 -74Q-44 -38 4 -52Z", ("h", -100, 10, "#ffb45a", "#ffe0a0", SKIN[2]), INK, 6)


def dragon_body(p):
    """Looks to the right; his feet stand at 0,0."""
    skin = ("l", -50, -150, 60, 0, *SKIN[:3])
    for x in (-24, 30):
        p.oval(x, -9, 25, 14, skin, INK, 6)
    p.path("M-48 -74C-62 -20 -40 -8 4 -8C46 -8 62 -24 52 -74Z", skin, INK, 6)
    p.path("M-14 -68C-20 -24 4 -16 18 -16C38 -18 46 -36 42 -68Z", "#fff8dc")
    p.stroke("M-10 -50H42M-10 -34H40", "#f0cf94", 5)
    # a basket with his carrots on his back
    p.path("M-84 -92H-36L-42 -32Q-62 -22 -76 -34Z", ("h", -84, -36, *WOOD[:3]), WOOD[3], 5)
    p.stroke("M-80 -72H-40M-78 -52H-42M-66 -90L-64 -32M-50 -90L-54 -32", WOOD[3], 3, .5)
    for x, turn in ((-74, -16), (-58, 4), (-46, 20)):
        with p.at(x, -92, 1, turn):
            p.stroke("M0 -8l-9 -22M0 -8v-26M0 -8l9 -22", "#1f7a32", 8)
            p.path("M-9 -2Q0 -16 9 -2L6 12H-6Z", ORANGE[1], ORANGE[3], 4)
    for x, y, turn in ((-18, -206, -18), (32, -210, 12)):
        with p.at(x, y, 1, turn):
            p.path("M-12 8Q-12 -30 6 -42Q16 -22 14 8Z", ("v", -42, 8, "#ffcf73", "#ff8a2e"), INK, 5.5)
    p.path("M8 -212C62 -212 92 -178 90 -136C88 -96 52 -78 8 -78C-36 -78 -66 -96 -68 -136C-70 -178 -44 -212 8 -212Z", skin, INK, 6.5)
    p.path("M-66 -160L-88 -168L-74 -146L-92 -138L-70 -126Z", "#ff9f4a", INK, 5)
    p.oval(56, -112, 34, 24, "#fff8e4")
    for x, y in ((60, -126), (76, -126)):
        p.oval(x, y, 3.5, 5, "#a8641c")
    p.stroke("M36 -104Q56 -88 78 -104", INK, 6)
    for x, rx in ((14, 13), (60, 12)):
        p.oval(x, -148, rx, 19, INK)
        p.circle(x - 3, -156, 6.5, "#ffffff")
        p.circle(x + 4, -141, 3, "#ffffff")
    p.oval(-8, -116, 13, 8, "#ff8f8f", op=.65)
    p.oval(-26, -188, 20, 9, "#ffffff", op=.8, turn=-30)
    # a neckerchief
    p.path("M-44 -92Q8 -62 66 -88Q70 -72 60 -66Q6 -44 -44 -70Q-52 -82 -44 -92Z", ("v", -92, -52, *GREEN[:3]), GREEN[3], 5)
    p.path("M14 -66L44 -68L34 -34Z", ("v", -66, -34, *GREEN[:3]), GREEN[3], 5)
    for x, y in ((-26, -78), (0, -70), (48, -76)):
        p.circle(x, y, 4.5, "#ffffff")


def dragon_wing(p):
    with p.at(0, 0, 2.4, -4, True):
        cub_wing(p)


def dragon(p):
    dragon_tail(p)
    with p.at(-46, -112):
        dragon_wing(p)
    dragon_body(p)


def part(name, w, h, x, y, draw):
    p = Pic(BUNDLE, name, w, h)
    with p.at(x, y):
        draw(p)
    return p


# ----- the die

def face(p, pips, size=200):
    """Its corners lie in the rim's colour, so that the cube looks round."""
    c = size / 2
    p.rect(0, 0, size, size, 0, "#d9c2ea")
    p.rect(5, 5, size - 10, size - 10, 40, ("l", 0, 0, size, size, "#ffffff", "#fbf3ff", "#ecdcf6"))
    big = 34 if pips == 1 else 20
    spots = {1: ((0, 0),), 2: ((-1, 1), (1, -1)), 3: ((-1, 1), (0, 0), (1, -1)), 4: ((-1, -1), (1, -1), (-1, 1), (1, 1)),
             5: ((-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1)), 6: ((-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1))}[pips]
    colour = RED if pips == 1 else ORANGE if pips % 2 else GREEN
    for u, v in spots:
        x, y = c + u * 50, c + v * 52
        p.circle(x, y, big, ("v", y - big, y + big, colour[2], colour[1]), colour[3], 4)
        p.oval(x - big * .3, y - big * .4, big * .28, big * .18, "#ffffff", op=.7)


def faces():
    p = Pic(BUNDLE, "Dice", 600, 400)
    for i in range(6):
        with p.at(i % 3 * 200, i // 3 * 200):
            face(p, i + 1)
    return p


def big_die(p, size=1.0):
    """Standing on a corner of the ground at 0,0."""
    with p.at(0, 0, size):
        for d, fill in (("M0 -150L86 -110L0 -66L-86 -110Z", ("v", -150, -66, "#ffffff", "#f8eefc")), ("M-86 -110L0 -66V34L-86 -12Z", ("h", -86, 0, "#f0e2f8", "#dcc6ec")), ("M86 -110L0 -66V34L86 -12Z", ("h", 0, 86, "#c9aede", "#b294d0"))):
            p.path(d, fill, INK, 8)
        p.oval(0, -109, 24, 12, RED[1], RED[3], 4)
        for x, y in ((-66, -74), (-22, -52), (-66, -24), (-22, -4), (-44, -39)):
            p.oval(x, y, 9, 12, ORANGE[1], ORANGE[3], 3)
        for x, y in ((22, -4), (44, -39), (66, -74)):
            p.oval(x, y, 9, 12, GREEN[1], GREEN[3], 3)


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    for x, turn in ((40, -38), (120, 38)):
        with p.at(80, 140, 1.1, turn):
            p.path("M0 10Q-26 -30 0 -74Q26 -30 0 10Z", ("v", -74, 10, *GREEN[:3]), GREEN[3], 5)
    with p.at(82, 116, .62, -6):
        big_die(p)
    sparkle(p, 132, 30, 14)
    return p


def picnic():
    """For the notices: he hops off the die that has sent him on his way."""
    p = Pic(BUNDLE, "Picnic", 560, 340)
    p.oval(280, 300, 262, 34, ("v", 266, 334, "#a8e46a", "#4fae48"), "#2a7a38", 5)
    put(p, tulips, 66, 296, 1, "pink")
    put(p, tulips, 500, 298, 1, "yellow")
    with p.at(170, 276, 1.08, -5):
        big_die(p)
    p.stroke("M200 92Q236 34 290 56", "#ffffff", 9, .85)
    put(p, dragon, 372, 272, .98)
    p.oval(384, 300, 74, 11, INK, op=.22)
    put(p, basket, 470, 312, .8)
    return p


def hop_light():
    p = Pic(BUNDLE, "LapLight", 160, 160)
    p.circle(80, 80, 78, ("r", 80, 80, 78, (0, "#fffbe0", 1), (.4, "#ffe76a", .8), (1, "#ffd24a", 0)))
    p.path(star(80, 80, 44, 20, 5, 6), "#ffffff")
    return p


def pictures():
    yield garden()
    yield part("DragonBody", 220, 270, 110, 262, dragon_body)
    yield part("DragonTail", 140, 120, 120, 108, dragon_tail)
    yield part("DragonWing", 110, 110, 100, 86, dragon_wing)
    yield faces()
    yield emblem()
    yield picnic()
    yield hop_light()
