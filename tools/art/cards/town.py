"""The cards of Kitchen, Castle, Circus and Concert."""
from pen import INK, poly, ring

RAINBOW = ("red", "orange", "yellow", "green", "blue", "violet")


def fried_egg(d):
    d.rod("M50 -30L100 -92", "red", 18)
    d.oval(-12, 26, 92, 78, "dark")
    d.p.oval(-12, 26, 78, 64, "#2d2952")
    d.puffs("white", (-38, 14, 36), (8, 10, 38), (14, 44, 32), (-32, 46, 32))
    d.ball(-12, 26, 31, "yellow")
    d.face(-12, 27, .72)


def toaster(d):
    for x, y, turn in ((-34, -62, -14), (36, -74, 12)):
        with d.at(x, y, 1, turn):
            d.shape("M-26 32V-8C-48 -44 48 -44 26 -8V32Z", "wood")
            d.flat("M-19 25V-10C-34 -35 34 -35 19 -10V25Z", "#ffeeb8")
    for x in (-48, 48):
        d.box(x, 88, 26, 16, 5, "dark")
    d.box(86, 22, 28, 14, 6, "dark")
    d.box(0, -8, 160, 102, 32, "teal")
    d.line("M-52 4H-10M10 4H52", INK, 7)
    d.gleam(-58, 24, 13, -60)
    d.face(0, 46, 1.3)


def teapot(d):
    d.rod("M-56 4C-122 -14 -116 72 -54 64", "pink", 11)
    d.shape("M50 70Q96 66 98 14L114 -14Q80 -20 76 8Q72 28 52 22Z", "pink")
    d.box(-4, 86, 76, 16, 6, "yellow")
    d.oval(-4, 34, 70, 60, "pink")
    d.shape("M-42 -16Q-4 -62 34 -16Z", "white")
    d.ball(-4, -46, 11, "yellow")
    d.dots("#ffffff", 6, (-52, 52), (-30, 72), (-4, 78), (22, 72), (44, 52))
    d.gleam(-42, 4, 15)
    d.face(-4, 28, 1.15)
    d.line("M102 -28q-12 -14 0 -28t0 -28", "#ffffffc0", 7)


def pizza(d):
    with d.at(0, 0, 1, 14):
        d.shape("M-76 -62H76L36 30Q44 62 32 62Q22 60 24 54L0 106Z", "yellow")
        d.rod("M-76 -66Q0 -104 76 -66", "wood", 24)
        for x, y in ((-32, -38), (28, -30), (-4, 14)):
            d.ball(x, y, 17, "red")
        for x, y, turn in ((0, -36, 10), (-22, 0, -60), (0, 66, 10), (22, 10, 40)):
            d.leaf(x, y, 22, turn)


def doughnut(d):
    d.oval(0, 18, 92, 84, "sand")
    d.puffs("pink", (0, 8, 66), *((x, y, 21) for x, y in ring(0, 8, 60, 11)))
    d.oval(0, 6, 27, 23, "sand")
    d.p.oval(0, 10, 18, 14, "#7a4418")
    for i in d.around(12, 0, 8):
        d.line(f"M-4 {-46 - i % 2 * 16}l9 -4", ("#ffffff", "#fff59a", "#33aaf3")[i % 3], 6)


def pancakes(d):
    d.oval(0, 88, 108, 20, "blue")
    for i, x in enumerate((0, 4, -4, 3, 0)):
        d.box(x, 62 - i * 22, 156, 26, 13, "sand")
    d.shape("M-66 -22Q0 -46 66 -22Q70 -4 52 -2V26Q42 40 32 26V6Q14 4 0 8V46Q-12 60 -22 46V6Q-70 4 -66 -22Z", "brown")
    d.box(-18, -50, 42, 24, 6, "yellow")
    d.leaf(30, -58, 26, 30)
    d.ball(28, -42, 18, "red")
    for x in (-84, 80):
        d.ball(x, 82, 11, "violet")


def cupcake(d):
    d.shape("M-64 20H64L46 104H-46Z", "teal")
    d.line("M-40 30L-30 100M40 30L30 100", "teal")
    for y, half in ((-10, 76), (-42, 58), (-70, 36)):
        d.box(0, y, half * 2, 42, 21, "violet")
        d.gleam(-half * .55, y + 14, 11, -12)
    d.line("M2 -96Q4 -116 20 -122", "#1f8f36", 4)
    d.ball(0, -82, 18, "red")
    d.dots("#fff59a", 4, (20, -18), (46, 12), (-10, 14), (-16, -16), (18, 20))
    d.face(0, 62)


def soup_pot(d):
    d.steam(-14, -52)
    d.rod("M34 -10L72 -96", "wood", 10)
    for _ in d.both():
        d.rod("M70 8C112 0 112 44 70 40", "yellow", 8)
    d.shape("M-78 -14H78V56Q78 100 34 100H-34Q-78 100 -78 56Z", "red")
    d.oval(0, -14, 84, 22, "white")
    d.oval(0, -13, 70, 14, "orange")
    for x, y, tone in ((-34, -18, "green"), (2, -14, "yellow"), (36, -20, "orange")):
        d.ball(x, y, 10, tone)
    d.dots("#ffffff", 8, (-56, 32), (56, 32), (-42, 78), (42, 78))
    d.face(0, 46, 1.2)


def cake(d):
    d.oval(0, 96, 110, 15, "yellow")
    for y, half, tone in ((28, 88, "pink"), (-32, 60, "teal")):
        d.box(0, y, half * 2, 66, 12, tone)
        d.puffs("cream", *((x, y + 8 + x // 22 % 2 * 5, 14) for x in range(10 - half + half % 11 // 2, half, 21)))
    for x, tone in ((-32, "red"), (0, "blue"), (32, "violet")):
        d.box(x, -76, 11, 42, 3, tone)
        d.flame(x, -78, .3)
    for x in (-56, 0, 56):
        d.heart(x, 72, 12)


def shield(d):
    outline = "M0 -100Q40 -74 82 -78C90 20 56 78 0 106C-56 78 -90 20 -82 -78Q-40 -74 0 -100Z"
    d.shape(outline, "yellow")
    with d.at(0, 0, .82):
        d.shape(outline, "blue")
        d.flat("M0 -98Q40 -72 80 -76Q83 -36 78 0H-78C-68 52 -40 84 0 104Z", "red")
    d.star(0, -2, 40)


def banner(d):
    d.rod("M0 104V-106M-72 -80H72", "wood", 8)
    d.shape("M-60 -80H60V76L0 42L-60 76Z", "violet")
    d.line("M-48 -68V54L0 28L48 54V-68", "#ffcf2e", 4)
    d.shape("M-28 0L-34 -44L-14 -28L0 -52L14 -28L34 -44L28 0Z", "yellow")
    for x, y in ((-76, -80), (76, -80), (0, -110)):
        d.ball(x, y, 10, "yellow")


def sword(d):
    d.shape("M-14 -50H14V70H-14Z", "ice")
    d.line("M0 -44V50", "ice")
    d.box(0, -104, 17, 48, 4, "red")
    d.rod("M-44 -48Q0 -66 44 -48", "yellow", 12)
    d.ball(0, -110, 13, "yellow")
    d.ball(0, -56, 10, "blue")
    d.shape(poly([(-88, 104), (-70, 52), (-26, 32), (40, 36), (76, 62), (90, 104)], 14), "grey")
    d.line("M0 38L-12 62L6 76M40 70L52 90", "grey")
    d.puffs("green", (-76, 98, 13), (-56, 100, 10), (74, 100, 10))


def turret(d, x, top, half, roof):
    d.box(x, top, half * 2, 102 - top, 3, "cream")
    d.shape(poly([(x - half - 10, top + 4), (x, top - half * 2.1), (x + half + 10, top + 4)], 5), roof)
    d.box(x, top + 16, half * .6, half, half * .3, "yellow")


def tower(d):
    turret(d, 0, -36, 42, "blue")
    d.box(0, 22, 104, 16, 5, "grey")
    d.box(0, 58, 34, 44, 15, "wood")
    d.rod("M-38 98Q-52 70 -32 50", "green", 4)
    for x, y, turn in ((-44, 84, -60), (-42, 68, 50), (-36, 54, -40)):
        d.leaf(x, y, 22, turn)


def helmet(d):
    d.shape("M-4 -56C-20 -130 96 -136 102 -44Q84 -62 74 -56Q66 -80 46 -68Q30 -84 16 -52Z", "red")
    d.shape("M-46 60H46L72 102H-72Z", "grey")
    d.shape("M-66 10C-70 -92 70 -92 66 10Q64 78 0 80Q-64 78 -66 10Z", "grey")
    d.box(0, -20, 104, 34, 14, "dark")
    d.dots("#fff59a", 7, (-20, -3), (20, -3))
    d.shape("M-68 6L0 18L68 6Q62 60 0 72Q-62 60 -68 6Z", "yellow")
    d.line("M-36 26V44M-18 30V52M0 32V56M18 30V52M36 26V44", INK, 5)
    d.gleam(-30, -44, 16)


def throne(d):
    d.shape("M-58 50V-62Q-30 -72 0 -112Q30 -72 58 -62V50Z", "yellow")
    d.shape("M-42 44V-50Q-20 -58 0 -80Q20 -58 42 -50V44Z", "crimson")
    d.dots("#ffcf2e", 4, (0, -42), (-20, -18), (20, -18), (0, 6))
    for _ in d.both():
        d.box(66, 10, 22, 94, 7, "yellow")
        d.ball(66, 8, 16, "yellow")
        d.ball(58, -70, 11, "blue")
    d.box(0, 60, 120, 22, 4, "yellow")
    d.box(0, 34, 112, 30, 14, "red")


def castle(d):
    turret(d, 0, -54, 28, "pink")
    d.box(0, 20, 140, 82, 0, "cream")
    for x in (-32, 0, 32):
        d.box(x, 6, 20, 18, 2, "cream")
    for x in (-76, 76):
        turret(d, x, -6, 24, "violet")
        d.shape(f"M{x} -56V-84L{x + 28} -74L{x + 2} -66Z", "red")
    d.shape("M-26 102V70C-26 32 26 32 26 70V102Z", "wood")
    d.line("M0 44V100", "wood")


def unicorn(d):
    for tone, (x, y) in zip(RAINBOW[::-1], ((70, 82), (74, 48), (70, 14), (62, -18), (48, -48), (22, -66))):
        d.ball(x, y, 27, tone)
    d.shape("M-32 -58L-56 -128L-4 -68Z", "yellow")
    d.line("M-38 -78L-20 -84M-45 -98L-34 -102", "yellow")
    d.shape("M-22 104Q-6 66 -18 44C-60 70 -108 50 -98 12Q-90 -8 -62 -24C-50 -84 40 -84 52 -10Q60 50 66 104Z", "white")
    d.shape("M8 -56Q14 -96 34 -100Q44 -70 32 -48Z", "white")
    d.puffs("pink", (-30, -56, 15), (-8, -62, 16))
    d.eye(-22, -14, 11)
    d.dots("#ff5d8a70", 11, (-14, 14))
    d.dots("#8a94b8", 4, (-82, 16))
    d.line("M-80 38Q-64 44 -54 32", INK)


def dragon(d):
    d.shape("M30 96Q112 104 110 38Q90 76 36 62Z", "green")
    for _ in d.both():
        d.shape("M30 24Q64 -52 118 -40Q102 -20 108 4Q86 -2 80 22Q60 14 50 44Z", "orange")
        d.shape("M20 -82Q30 -112 50 -118Q48 -90 42 -68Z", "yellow")
    d.oval(0, 50, 48, 52, "green")
    d.oval(0, 56, 29, 40, "yellow")
    d.line("M-24 44H24M-26 62H26M-20 80H20", "yellow", 2)
    d.oval(0, -44, 56, 48, "green")
    d.oval(0, -16, 40, 24, "lime")
    d.face(0, -54, 1.4, False)
    d.line("M-18 -10Q0 4 18 -10M-10 -26v1M10 -26v1", INK, 4)
    for _ in d.both():
        d.oval(36, 96, 22, 12, "green")


def balloons(d):
    for x, y, tone in ((-54, -22, "blue"), (54, -26, "yellow"), (0, -62, "red")):
        d.line(f"M{x} {y + 50}Q{x * .5} 60 0 78q-10 14 2 30", "#fffdf3")
        d.shape(poly([(x, y + 44), (x + 9, y + 60), (x - 9, y + 60)]), tone)
        d.oval(x, y, 42, 50, tone)
        d.gleam(x - 17, y - 24, 13, -50)
    for side in (-1, 1):
        d.oval(side * 13, 78, 13, 7, "pink", side * 20)


def popcorn(d):
    for x, y in ((-46, -34), (46, -34), (-24, -66), (26, -68), (0, -36), (0, -92), (86, -84), (-88, 88)):
        d.puffs("cream", (x - 11, y + 3, 14), (x + 11, y + 4, 14), (x, y - 11, 14))
        d.dots("#ffcf2e", 5, (x, y + 2))
    d.shape("M-66 -20H66L48 104H-48Z", "white")
    d.shape("M-66 -20H-40L-29 104H-48ZM-13 -20H13L10 104H-10ZM40 -20H66L48 104H29Z", "red")
    d.ball(0, 42, 32, "yellow")
    d.face(0, 41, .72)


def clubs(d):
    for x, y, turn, tone in ((-58, 34, -26, "blue"), (58, 34, 26, "green"), (0, 20, 0, "red")):
        with d.at(x, y, 1, turn):
            d.shape("M-6 68C-4 0 -52 -70 0 -78C52 -70 4 0 6 68Z", "white")
            d.shape("M-24 -48Q0 -40 24 -48L20 -22Q0 -14 -20 -22Z", tone)
            d.ball(0, 72, 11, tone)
    for x, y, tone in ((-62, -84, "yellow"), (0, -102, "violet"), (62, -84, "orange")):
        d.ball(x, y, 16, tone)


def unicycle(d):
    with d.at(0, 42, 1, 10):
        d.p.circle(0, 0, 56, None, "#4a4677", 14)
        d.p.circle(0, 0, 47, None, "#ffcf2e", 6)
        for _ in d.around(6):
            d.line("M0 -45V45", "#ffffffd0", 3)
        d.rod("M0 0V-124", "red", 11)
        d.rod("M-24 -16L24 18", "grey", 5)
        for side in (-1, 1):
            d.box(side * 30, side * 17 - 4, 26, 10, 4, "blue")
        d.ball(0, 0, 11, "yellow")
        d.shape("M-44 -146Q0 -132 46 -142Q50 -120 0 -118Q-46 -116 -44 -146Z", "violet")


def big_top(d):
    d.shape("M0 -80V-124L40 -112L2 -100Z", "yellow")
    d.shape("M-88 0H88L100 102H-100Z", "white")
    for _ in d.both():
        d.shape("M44 0H68L76 102H48Z", "red")
    d.shape("M0 14Q-8 76 -38 102H38Q8 76 0 14Z", "dark")
    d.shape("M0 -88Q-40 -30 -104 0H104Q40 -30 0 -88Z", "white")
    d.shape("M0 -88Q-40 -30 -104 0H-62ZM0 -88L-22 0H22ZM0 -88Q40 -30 104 0H62Z", "red")
    d.puffs("blue", *((x, 4, 13) for x in range(-92, 93, 23)))


def rabbit(d):
    for _ in d.both():
        d.oval(24, -84, 15, 40, "white", 12)
        d.p.oval(24, -82, 7, 27, "#ffa3c8", turn=12)
    d.shape("M-54 20H54L48 96Q0 112 -48 96Z", "dark")
    d.shape("M-53 38H53L51 60Q0 72 -51 60Z", "red")
    d.oval(0, 22, 84, 18, "dark")
    d.oval(0, -16, 48, 40, "white")
    d.face(0, -20, 1.1)
    for _ in d.both():
        d.oval(34, 22, 14, 11, "white")
        d.star(88, -46, 15)


def clown(d):
    for _ in d.both():
        d.puffs("orange", (62, -30, 25), (76, 0, 23), (62, 24, 20))
        d.shape("M0 86L54 62Q64 86 54 108Z", "teal")
    d.ball(0, 86, 13, "yellow")
    d.oval(0, 6, 62, 64, "skin")
    d.oval(0, 36, 40, 23, "white")
    d.shape("M-27 30Q0 38 27 30Q0 72 -27 30Z", "crimson")
    d.face(0, -12, 1.45, False)
    d.ball(0, 10, 15, "red")
    d.shape("M-38 -46L4 -116L38 -46Q0 -34 -38 -46Z", "violet")
    d.ball(4, -116, 11, "yellow")
    d.dots("#fff59a", 6, (-10, -58), (14, -64), (2, -84))


def seal(d):
    d.shape("M-66 70H66L78 108H-78Z", "red")
    for x in (-42, 0, 42):
        d.star(x, 90, 12)
    d.shape("M-14 -52C40 -62 24 10 62 34Q76 32 80 6Q104 14 108 32Q96 72 40 72H-24C-72 60 -62 -40 -14 -52Z", "grey")
    d.oval(-48, 54, 13, 28, "grey", 48)
    d.oval(4, 54, 12, 24, "grey", -28)
    d.face(-18, -20, .95)
    d.line("M-50 -8l-18 -3M-50 -2l-16 6M12 -8l18 -3", INK, 2)
    d.ball(-16, -88, 35, "blue")
    d.star(-14, -86, 21)


def lion(d):
    d.rod("M40 92Q100 96 96 48", "yellow", 8)
    d.ball(96, 42, 13, "orange")
    d.oval(0, 66, 48, 40, "yellow")
    d.puffs("orange", (0, -26, 66), *((x, y, 24) for x, y in ring(0, -26, 66, 12)))
    for _ in d.both():
        d.oval(24, 98, 20, 12, "yellow")
        d.ball(40, -66, 15, "yellow")
    d.oval(0, -22, 55, 50, "yellow")
    d.puffs("cream", (-12, 0, 15), (12, 0, 15))
    d.shape("M-11 -14H11L0 -1Z", "brown")
    d.face(0, -30, 1.35, False)
    d.shape("M-22 -86L-28 -122L-11 -108L0 -128L11 -108L28 -122L22 -86Z", "yellow")


def maracas(d):
    for side, tone in ((-1, "teal"), (1, "red")):
        with d.at(0, 56, 1, side * 27):
            d.rod("M0 46V-60", "wood", 13)
            d.oval(0, -104, 42, 52, tone)
            d.line("M-38 -104l13 -11l13 16l12 -16l13 16l12 -16l13 11", "#fff59a", 7)
            d.gleam(-15, -134, 12)
            d.dots("#ffffff", 4, (-18, -80), (0, -74), (18, -80))


def drum(d):
    d.shape("M-80 -4V78Q0 122 80 78V-4Z", "red")
    d.line("M-76 14L-52 84L-26 26L0 94L26 26L52 84L76 14", "#fffdf3", 5)
    d.rod("M-80 78Q0 120 80 78", "yellow", 10)
    d.oval(0, -4, 85, 29, "yellow")
    d.oval(0, -6, 72, 20, "cream")
    for _ in d.both():
        d.rod("M92 -96L28 -36", "wood", 8)
        d.ball(24, -32, 12, "white")


def xylophone(d):
    d.rod("M-104 -10L104 12M-104 76L104 54", "wood", 9)
    for i, tone in enumerate(RAINBOW):
        x = i * 34 - 85
        d.box(x, i * 6 - 34, 29, 134 - i * 12, 9, tone)
        d.dots("#ffffff", 4, (x, i * 3.6 - 8), (x, 74 - i * 3.6))
    d.rod("M96 -96L24 -52", "wood", 6)
    d.ball(16, -48, 15, "pink")
    d.note(-60, -72, "yellow")


def microphone(d):
    d.oval(0, 98, 54, 11, "dark")
    d.rod("M0 96V34", "grey", 10)
    d.rod("M-58 -30C-58 56 58 56 58 -30", "yellow", 9)
    d.box(0, -112, 84, 128, 42, "grey")
    d.line("M-30 -88H30M-38 -72H38M-38 -56H38M-14 -106V-46M14 -106V-46", "grey", 3)
    d.box(0, -44, 92, 18, 6, "red")
    d.note(-94, -56, "pink")
    d.note(88, -72, "teal")


def trumpet(d):
    with d.at(0, 18, 1, -24):
        d.rod("M20 0C60 0 60 48 20 48H-46C-84 48 -84 4 -46 4", "yellow", 10)
        d.shape("M-100 -7H26Q76 -10 96 -48V48Q76 10 26 7H-100Z", "yellow")
        d.oval(96, 0, 13, 48, "orange")
        d.box(-104, -13, 12, 26, 5, "grey")
        for x in (-38, -14, 10):
            d.box(x, -28, 12, 72, 4, "yellow")
            d.box(x, -38, 20, 10, 5, "white")
    d.note(-20, -76, "pink")
    d.note(26, -92, "teal")


def guitar(d):
    with d.at(-6, 8, 1, 32):
        d.puffs("orange", (0, 54, 56), (0, -4, 42))
        d.box(0, -108, 20, 104, 2, "brown")
        d.box(0, -136, 32, 36, 8, "wood")
        d.oval(0, 12, 20, 20, "dark")
        d.box(0, 62, 48, 13, 5, "brown")
        d.line("M-5 -120V66M0 -120V66M5 -120V66", "#fffdf3", 1.5)
        d.dots("#fff59a", 5, (-21, -126), (21, -126), (-21, -110), (21, -110))
        d.gleam(-34, 40, 14, -70)
    d.note(-80, -60, "yellow")


def piano(d):
    for x in (-76, 76):
        d.box(x, 50, 18, 54, 5, "violet")
    d.rod("M62 0L50 -70", "yellow", 5)
    d.shape("M-92 -6L44 -104Q96 -104 84 -70Z", "violet")
    d.box(0, -10, 196, 72, 12, "violet")
    d.box(0, 18, 172, 38, 3, "white")
    d.line("".join(f"M{x} 20V54" for x in range(-69, 70, 17)), "white", 2)
    d.line("".join(f"M{x} 23V36" for x in (-69, -52, -18, -1, 16, 50, 67)), INK, 9)
    d.note(-72, -72, "yellow")


def harp(d):
    for x, top, bottom in ((-38, -88, 80), (-18, -84, 62), (2, -70, 36), (22, -58, 10), (42, -54, -16)):
        d.line(f"M{x} {top}V{bottom}", "#fffdf3", 3)
    d.rod("M-42 90L74 -56", "yellow", 19)
    d.rod("M-60 -92C-4 -116 10 -34 74 -62", "yellow", 17)
    d.rod("M-62 92V-96", "yellow", 15)
    d.box(-42, 88, 92, 18, 8, "yellow")
    d.ball(-62, -104, 15, "pink")
    d.ball(76, -60, 12, "teal")
    d.note(72, 60, "pink")


def songbird(d):
    d.rod("M-110 100Q0 84 110 98", "brown", 12)
    d.rod("M-14 66V90M12 66V90", "orange", 4)
    for turn, tone in ((-128, "violet"), (-104, "teal"), (-80, "blue")):
        d.leaf(-40, 40, 76, turn, tone)
    d.puffs("blue", (-4, 24, 52), (14, -32, 42))
    d.oval(14, 34, 30, 34, "yellow")
    d.oval(-26, 26, 20, 34, "violet", 32)
    d.shape("M48 -44L80 -52L58 -32L78 -18L48 -22Z", "orange")
    for turn in (-40, -10):
        d.leaf(8, -70, 36, turn, "pink")
    d.eye(26, -40, 9)
    d.dots("#ff5d8a90", 8, (20, -18))
    d.note(90, -78, "yellow")
    d.note(96, 20, "pink")


SETS = {
    "Kitchen": (fried_egg, toaster, teapot, pizza, doughnut, pancakes, cupcake, soup_pot, cake),
    "Castle": (shield, banner, sword, tower, helmet, throne, castle, unicorn, dragon),
    "Circus": (balloons, popcorn, clubs, unicycle, big_top, rabbit, clown, seal, lion),
    "Concert": (maracas, drum, xylophone, microphone, trumpet, guitar, piano, harp, songbird),
}
