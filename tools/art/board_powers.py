"""Bubbles that do something: powers, bombs, counters, and the parts that move on them."""
from board_kit import *


def night(p, glass=("#7b6fe0", "#4a3da0", "#1f1650")):
    """Powers sit in midnight glass with a golden rim, so that no colour is expected of them. A prop has its button's."""
    gold = RAMP["Gold"]
    p.circle(67, 67, 66, gold[4])
    p.circle(67, 67, 63.5, linear(30, 5, 100, 130, gold[1], gold[2], gold[3]))
    p.circle(67, 67, 56, gold[4])
    p.circle(67, 67, 54, radial(67, 74, 58, *zip((0, .5, 1), glass)))


def emblem(p, d, top, bottom, width=6, x=67, y=67, scale=1.0):
    with p.at(x, y, scale):
        p.path(d, INK, INK, width * 2)
        p.path(d, "#ffffff", "#ffffff", width * .8)
        p.path(d, linear(0, -36, 0, 36, top, bottom))


BOLT = "M6,-40 L-24,6 L-5,6 L-10,40 L24,-10 L4,-10 L14,-40 Z"


def energy(p):
    p.circle(67, 67, 66, "#8c1d5e")
    p.circle(67, 67, 62.5, radial(67, 67, 63, (0, "#ffffff"), (.22, "#fff8b0"), (.48, "#ffc22e"), (.76, "#ff6a3c"), (1, "#d81f72")))
    for turn in range(0, 360, 60):
        with p.at(67, 67, 1, turn):
            p.path("M14,-20 C34,-30 46,-18 52,-30 C54,-10 38,-4 22,-10 Z", "#fff3a0", op=.75)
    p.path(star(67, 67, 33, 13, 4), "#ffffff", "#ffffff", 4)
    p.circle(67, 67, 15, radial(67, 67, 15, "#ffffff", "#fff8c9"))


def straight_shock(p):
    night(p, pen.RAMP["orange"][:3])
    emblem(p, "M0,-40 L30,-4 L13,-4 L13,34 L-13,34 L-13,-4 L-30,-4 Z", "#ffffff", "#ffeec0", 4.5)


def water(p):
    night(p)
    p.path("M15,80 C25,70 35,70 45,78 C55,86 65,86 75,78 C85,70 97,70 119,80 C112,104 92,120 67,120 C42,120 22,104 15,80 Z",
           linear(0, 72, 0, 120, "#8ff0ff", "#2385f2"), "#e4fbff", 3)
    p.path("M22,78 C34,70 36,30 72,27 C92,26 104,40 100,54 C94,45 80,45 77,56 C74,68 90,78 112,78 C90,92 44,92 22,78 Z",
           linear(0, 26, 0, 84, "#ffffff", "#8ff0ff", "#6fd4fc"))
    for side in (False, True):
        with p.at(67, 94, 1, 0, side):
            p.stroke("M16,0 L36,0 M28,-8 L37,0 L28,8", "#ffffff", 5.5)


def triple(p):
    night(p)
    for colour, x, y in (("Red", 67, 45), ("Green", 46, 81), ("Blue", 88, 81)):
        ball(p, colour, x, y, 21)
        gloss(p, x, y, 21)


def rune(p):
    night(p)
    p.path("M67,20 L98,38 L102,80 L67,114 L32,80 L36,38 Z", linear(40, 20, 90, 114, "#f2dcff", "#b06cf0", "#6a24b8"), INK, 5)
    p.path("M67,26 L92,41 L67,54 L42,41 Z", "#ffffff", op=.45)
    for stroke, width in (("#3a0e70", 10), ("#fff6b0", 5)):
        p.stroke("M67,44 L67,96 M67,58 L84,46 M67,58 L50,46 M52,78 L67,90 L82,78", stroke, width)


def line(p):
    night(p, pen.RAMP["teal"][:3])
    emblem(p, "M-46,0 L-26,-19 L-26,-8 L26,-8 L26,-19 L46,0 L26,19 L26,8 L-26,8 L-26,19 Z", "#ffffff", "#e4fbff", 4.5, scale=.98)


def colour_prop(p):
    night(p)
    for i, colour in enumerate(COLOURS):
        a, b = -90 + i * 72, -18 + i * 72
        (x1, y1), (x2, y2) = polar(67, 67, 50, a), polar(67, 67, 50, b)
        p.path(f"M67,67 L{x1:.1f},{y1:.1f} A50 50 0 0 1 {x2:.1f},{y2:.1f} Z",
               radial(67, 67, 50, RAMP[colour][1], RAMP[colour][2]), "#ffffff", 2.5)
        mark(p, colour, *polar(67, 67, 34, a + 36), .42)
    p.path(star(67, 67, 20, 9), "#ffffff", INK, 9)
    p.path(star(67, 67, 20, 9), "#fff6b0", "#ffffff", 4)


def change_colour(p):
    """A pot of paint that spills over its neighbours."""
    night(p)
    p.stroke("M40,56 C38,18 96,18 94,56", INK, 9)
    p.stroke("M40,56 C38,18 96,18 94,56", "#e6e9f2", 4)
    p.path("M33,56 L101,56 L94,106 C80,113 54,113 40,106 Z", linear(33, 0, 101, 0, "#ffffff", "#c4cce4", "#8b95b8"), INK, 4)
    p.oval(67, 56, 34, 9.5, "#ff5fa0", INK, 4)
    for i, colour in enumerate(("Red", "Yellow", "Green", "Blue")):
        x, drop = 38 + i * 15, (22, 36, 27, 17)[i]
        p.path(f"M{x},56 L{x},{58 + drop} C{x},{68 + drop} {x + 14},{68 + drop} {x + 14},{58 + drop} L{x + 14},56 Z",
               linear(0, 50, 0, 100, RAMP[colour][1], RAMP[colour][2]), INK, 2)
    p.oval(67, 55, 29, 6, linear(38, 0, 96, 0, *(RAMP[c][1] for c in COLOURS)))


def bomb_body(p, x=67, y=72, r=46, shell=("#8d8ab0", "#4a4670", "#231f42")):
    with p.at(x, y, r / 46):
        p.stroke("M24,-38 C32,-54 42,-54 48,-46", INK, 11)
        p.stroke("M24,-38 C32,-54 42,-54 48,-46", "#e2a766", 5.5)
        p.circle(0, 0, 46, radial(-15, -18, 72, *shell), INK, 5)
        with p.at(23, -37, 1, 33):
            p.rect(-13, -8, 26, 15, 4, linear(-13, 0, 13, 0, "#c9cbe0", "#6f6c96"), INK, 4)
        p.path("M-33,-8 C-31,-26 -18,-34 -6,-35 C-12,-28 -22,-22 -25,-8 C-27,-2 -33,-2 -33,-8 Z", "#ffffff", op=.7)


def spark(p, x, y, r):
    p.path(star(x, y, r, r * .5, 8), "#ff7a1f", "#ff7a1f", 2)
    p.path(star(x, y, r * .66, r * .36, 8, turn=math.radians(20)), "#ffe14a")
    p.circle(x, y, r * .26, "#ffffff")


def bomb(p):
    bomb_body(p, 62, 74, 52)
    spark(p, 115, 21, 18)


def countdown_bomb(p):
    """Its number is drawn on the pale face."""
    bomb_body(p, 62, 74, 52, ("#ff9a8a", "#d92b45", "#7a0c2c"))
    p.circle(62, 75, 31, "#ffffff", INK, 4.5)
    p.circle(62, 75, 27, radial(62, 68, 30, "#ffffff", "#ffe9d6"))
    for i in range(12):
        (x1, y1), (x2, y2) = polar(62, 75, 26, i * 30), polar(62, 75, 23, i * 30)
        p.stroke(f"M{x1:.1f},{y1:.1f} L{x2:.1f},{y2:.1f}", "#c9a9b4", 2.5)
    spark(p, 115, 21, 18)


def split_bomb(p):
    for x, y in ((34, 92), (100, 92)):
        bomb_body(p, x, y, 29, ("#c9f5c0", "#2f9a5a", "#0b4a34"))
    bomb_body(p, 67, 56, 37, ("#c9f5c0", "#2f9a5a", "#0b4a34"))
    p.stroke("M67,46 L67,66 M59,58 L67,67 L75,58", "#ffffff", 5)
    spark(p, 105, 18, 14)


def split_piece(p):
    bomb_body(p, 64, 72, 32, ("#c9f5c0", "#2f9a5a", "#0b4a34"))
    spark(p, 98, 38, 14)


def blast(p):
    """Three sticks of dynamite."""
    night(p)
    for x, h in ((42, 0), (92, 0), (67, -6)):
        p.rect(x - 13, 36 + h, 26, 70, 7, linear(x - 13, 0, x + 13, 0, "#ff8d7a", "#e5324a", "#9c1033"), INK, 4)
        p.rect(x - 8, 42 + h, 5, 56, 2.5, "#ffffff", op=.5)
    p.rect(26, 62, 82, 19, 5, linear(0, 62, 0, 81, "#ffe27a", "#e09a1c"), INK, 4)
    p.stroke("M67,30 C67,18 80,22 84,14", INK, 8)
    p.stroke("M67,30 C67,18 80,22 84,14", "#ffe2b0", 3.5)
    spark(p, 87, 14, 14)


def arrow_base(p):
    night(p)
    for i in range(6):
        x, y = polar(67, 67, 43, i * 60)
        p.circle(x, y, 4, "#8f84f0")


def arrow_pointer(p):
    emblem(p, "M-34,-9 L4,-9 L4,-27 L40,0 L4,27 L4,9 L-34,9 Z", "#ffffff", "#ffae1f", 5)


def step(ramp, word=None):
    def draw(p):
        ball(p, ramp)
        p.circle(67, 67, 43, "#ffffff", op=.25)
        p.circle(67, 67, 43, None, "#ffffff", 3.5, .85)
        gloss(p)
        if word:
            digits(p, word, 67, 69, 1.5, step=21)
    return draw


def number(word, scale):
    def draw(p):
        digits(p, word, 67, 69, scale, step=21)
    return draw


def pumpkin(p):
    p.path("M62,24 C60,12 66,4 78,3 L82,11 C75,13 74,18 75,26 Z", linear(60, 0, 82, 0, "#a6e05a", "#3f8a2a"), "#1f4a14", 4)
    skin = RAMP["Orange"]
    for x, w in ((34, 28), (100, 28), (50, 27), (84, 27), (67, 24)):
        p.oval(x, 76, w, 51 if w < 28 else 44, radial(x - 6, 56, 62, skin[1], skin[2], skin[3]), skin[4], 4)
    for side in (False, True):
        with p.at(67, 76, 1, 0, side):
            p.path("M12,-4 L25,-24 L38,-4 C30,1 20,1 12,-4 Z", "#fff05a", skin[4], 4)
    p.path("M28,88 C40,94 48,90 54,96 L61,90 L67,97 L73,90 L80,96 C86,90 94,94 106,88 C100,116 34,116 28,88 Z", "#fff05a", skin[4], 4)
    p.oval(34, 48, 5, 11, "#ffffff", op=.6, turn=28)


def rocket(p, colour, x, y, scale=1.0, turn=0):
    light, glow, base, deep, rim = RAMP[colour]
    with p.at(x, y, scale, turn):
        p.path("M-7,30 C-14,44 -4,50 0,62 C4,50 14,44 7,30 Z", linear(0, 30, 0, 60, "#fff6a0", "#ffb01f", "#ff5a2e"))
        for side in (False, True):
            with p.at(0, 0, 1, 0, side):
                p.path("M12,8 L26,26 L24,38 L11,30 Z", deep, rim, 4)
        p.path("M-14,32 L-14,-14 C-14,-34 -4,-44 0,-48 C4,-44 14,-34 14,-14 L14,32 Z",
               linear(-14, 0, 14, 0, "#ffffff", light, glow), rim, 4)
        p.path("M-14,-14 C-14,-34 -4,-44 0,-48 C4,-44 14,-34 14,-14 Z", linear(-14, 0, 14, 0, glow, base, deep), rim, 4)
        p.path("M-14,14 L14,2 L14,14 L-14,26 Z", base)
        p.circle(0, -2, 6, "#bfeaff", rim, 3)


def firework(p):
    night(p)
    for x, y, colour in ((30, 40, "Yellow"), (104, 42, "Green"), (31, 92, "Red"), (104, 92, "Violet")):
        p.path(star(x, y, 9, 3.5, 4), RAMP[colour][1], "#ffffff", 1.5)
    rocket(p, "Red", 67, 62, .95, 14)


def apple(p):
    light, glow, base, deep, rim = RAMP["Red"]
    p.path("M67,32 C54,18 16,18 9,56 C4,90 32,130 52,130 C60,130 62,126 67,126 C72,126 74,130 82,130 C102,130 130,90 125,56 C118,18 80,18 67,32 Z",
           radial(45, 50, 95, glow, base, deep), rim, 5)
    p.path("M48,32 C56,40 78,40 86,32 C78,36 72,34 67,33 C62,34 56,36 48,32 Z", rim, rim, 3)
    p.stroke("M67,36 C66,24 70,12 76,6", "#4a260d", 8)
    p.path("M72,20 C82,2 104,0 114,8 C106,24 88,30 72,20 Z", linear(72, 0, 114, 24, "#b8f07a", "#2f9a3c"), "#0b4a1c", 4)
    p.path("M22,64 C22,46 32,36 44,36 C36,44 34,54 33,66 C32,74 22,74 22,64 Z", "#ffffff", op=.75)
    p.path(star(78, 84, 17, 8), "#fff3a8", "#c97d10", 4)


def black_hole(state):
    """Three states: hungry, half full, about to turn into something."""
    def draw(p):
        hot = (("#5a4be0", "#b08cff"), ("#c23ac9", "#ff9af0"), ("#ff7a2e", "#ffe27a"))[state - 1]
        p.circle(67, 67, 66, radial(67, 67, 66, (0, "#000000"), (.48, "#0b0424"), (.62, hot[0]), (.78, hot[1]), (.92, hot[0]), (1, "#1a0d45")))
        for i in range(3 + state):
            with p.at(67, 67, 1, i * 360 / (3 + state)):
                p.path("M30,-6 C36,-30 18,-52 -8,-56 C22,-62 52,-38 42,-4 Z", hot[1], op=.75)
                p.path("M32,-4 C38,-24 26,-42 8,-50 C30,-48 46,-28 38,-2 Z", "#ffffff", op=.65)
        p.circle(67, 67, 31, "#05010f", hot[1], 3)
        p.oval(67, 67, 20, 20, radial(67, 67, 20, (0, "#2a1466"), (1, "#05010f")))
        for x, y, r in ((22, 40, 3), (108, 88, 3.5), (92, 20, 2.5), (38, 112, 2.5)):
            p.circle(x, y, r, "#ffffff")
    return draw


def gear(p):
    light, glow, base, deep, rim = RAMP["Gold"]
    teeth = []
    for i in range(6):
        for spread, r in ((-19, 51), (-12, 64), (12, 64), (19, 51)):
            teeth.append(polar(67, 67, r, i * 60 + spread))
    d = poly(teeth)
    p.path(d, base, rim, 6)
    p.path(d, linear(25, 10, 110, 125, light, glow, base, deep), glow, 1.5)
    p.circle(67, 67, 38, linear(35, 35, 100, 100, deep, base, glow), rim, 3)
    for turn in (0, 120, 240):  # they turn clockwise
        with p.at(67, 67, 1, turn):
            p.stroke(arc(0, 0, 25, -78, -8), rim, 11)
            p.stroke(arc(0, 0, 25, -78, -8), "#ffffff", 5.5)
            p.path("M16,-7 L34,-7 L25,7 Z", "#ffffff", rim, 3)
    p.circle(67, 67, 9, "#ffffff", rim, 4)


def bark(p):
    p.circle(67, 67, 66, "#3a1c0a")
    p.circle(67, 67, 62, radial(50, 40, 100, "#d99a5c", "#a5652f", "#663414"))
    for r in (55, 48):
        p.stroke(arc(67, 67, r, 20, 110), "#5a2d10", 3, .6)
        p.stroke(arc(67, 67, r, 170, 250), "#5a2d10", 3, .6)


def leaf(p, x, y, scale, turn, ramp="Green"):
    light, glow, base, deep, rim = RAMP[ramp]
    with p.at(x, y, scale, turn):
        p.path("M0,0 C6,-20 30,-26 48,-10 C38,12 14,16 0,0 Z", linear(0, -20, 30, 14, glow, base, deep), rim, 3.5)
        p.stroke("M4,-1 C18,-7 30,-9 42,-9", light, 2.4)


def squirrel_nest(p):
    """A round door in a tree, with somebody at home."""
    bark(p)
    p.oval(67, 70, 41, 42, "#2a1206", "#3a1c0a", 5)
    squirrel_face(p, 67, 78, .78)
    for x, y, turn in ((14, 104, -20), (120, 104, 200), (42, 118, -8), (92, 118, 188)):
        leaf(p, x, y, .75, turn)
    p.path("M56,14 C56,4 78,4 78,14 Z", "#7a4418", INK, 3)
    p.path("M58,14 L76,14 C76,26 70,30 67,32 C64,30 58,26 58,14 Z", linear(58, 0, 76, 0, "#ffd08a", "#c9803a"), INK, 3)


def squirrel_face(p, x, y, scale):
    fur = linear(0, -36, 0, 30, "#ffb877", "#e0763a")
    with p.at(x, y, scale):
        for side in (False, True):
            with p.at(0, 0, 1, 0, side):
                p.path("M10,-26 C12,-44 22,-52 28,-52 C34,-42 33,-28 28,-16 Z", fur, INK, 3.5)
        p.path("M0,-34 C22,-34 36,-18 37,2 C38,22 20,31 0,31 C-20,31 -38,22 -37,2 C-36,-18 -22,-34 0,-34 Z", fur, INK, 3.5)
        p.oval(0, 15, 22, 14, "#fff3df")
        for side in (-1, 1):
            p.oval(side * 16, -4, 6, 8, INK)
            p.circle(side * 16 - 2, -7, 2.6, "#ffffff")
            p.oval(side * 27, 9, 5, 3.5, "#ff8f7a", op=.7)
        p.path("M-4,6 L4,6 L0,11 Z", INK, INK, 2)
        p.stroke("M0,11 C-2,16 -8,16 -9,13 M0,11 C2,16 8,16 9,13", INK, 2.5)
        p.rect(-5, 17, 10, 8, 2, "#ffffff", INK, 2)


def tree_hollow(p):
    bark(p)
    p.oval(67, 67, 40, 42, "#2a1206", "#3a1c0a", 5)
    for turn in range(0, 360, 45):
        leaf(p, 67, 67, 1.02, turn + 10, "Green" if turn % 90 else "Teal")
    p.circle(67, 67, 9, "#ff7d73", "#66061f", 3)


POWERS = {
    "Power_Energy": energy, "Power_StraightShock": straight_shock, "Power_Water": water, "Power_Triple": triple,
    "Power_Rune": rune, "Power_Line": line, "Power_Color": colour_prop, "Power_ChangeColor": change_colour,
    "Power_Blast": blast, "Power_Firework": firework, "Arrow_base": arrow_base, "Arrow_pointer": arrow_pointer,
    "Bomb": bomb, "Bomb_Countdown": countdown_bomb, "Bomb_Split": split_bomb, "Bomb_Split_piece": split_piece,
    "Step_Five": step("Teal"), "Step_Plus": step("Teal", "+1"), "Step_Minus": step("Stone", "-1"),
    "Step_sign_plus": number("+1", 1.5), "Step_sign_minus": number("-1", 1.5), "Step_base": step("Stone"),
    "Pumpkin": pumpkin, "Apple": apple, "Gear": gear, "SquirrelNest": squirrel_nest,
    "TreeHollow": tree_hollow,
    **{f"BlackHole_{n}": black_hole(n) for n in (1, 2, 3)},
    **{f"Step_number_{n}": number(f"+{n}", 1.5) for n in (1, 2, 3, 4, 5)},
    **{f"Bomb_number_{n}": number(str(n), 1.25) for n in (1, 2, 3)},
}


def pictures():
    for name, draw in POWERS.items():
        p = sheet()
        draw(p)
        yield p.named("Board", name)
    for colour in COLOURS:
        p = sheet()
        rocket(p, colour, 67, 60, 1)
        yield p.named("Board", f"Firework_rocket_{colour}")
