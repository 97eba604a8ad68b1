"""The cards of Garden, Woodland, Seaside and Snowfield."""
from pen import INK, poly, ring, star


def tulips(d):
    for x, y, turn, tone in ((-48, -18, -16, "yellow"), (48, -14, 16, "violet"), (0, -52, 0, "red")):
        d.rod(f"M{x} {y}Q{x * .3} 20 0 50", "green", 6)
        with d.at(x, y, 1, turn):
            d.shape("M-26 -44L-12 -30L0 -50L12 -30L26 -44C40 14 -40 14 -26 -44Z", tone)
            d.gleam(-15, -20, 9, 80)
    for turn in (-55, 55):
        d.leaf(0, 52, 66, turn)
    d.shape("M-38 54H38L28 104H-28Z", "orange")
    d.box(0, 42, 90, 20, 7, "orange")


def watering_can(d):
    d.rod("M-40 -8C-110 -30 -110 70 -44 64", "teal", 10)
    d.rod("M30 66L80 -14", "teal", 15)
    d.oval(85, -22, 26, 12, "yellow", 32)
    d.shape("M-52 -26H30L42 90Q-10 108 -64 90Z", "teal")
    d.oval(-11, -26, 41, 11, "blue")
    for _ in d.around(6, -11, 42):
        d.oval(0, -19, 9, 13, "white")
    d.ball(-11, 42, 10, "yellow")
    for x, y in ((92, -62), (112, -44), (108, -84)):
        d.oval(x, y, 5, 8, "ice", 30)


def ladybird(d):
    d.leaf(-92, 100, 220, 62)
    for _ in d.both():
        d.line("M12 -66Q18 -94 40 -96M56 0L80 -12M62 30L86 34M50 60L70 80", INK, 5)
        d.dots(INK, 7, (40, -96))
    d.ball(0, 22, 64, "red")
    d.line("M0 -30V85", "red", 4)
    d.dots(INK, 11, (-32, 14), (32, 14), (-24, 54), (24, 54))
    d.oval(0, -42, 44, 34, "dark")
    d.oval(0, -36, 34, 23, "skin")
    d.face(0, -39, .8)


def snail(d):
    d.rod("M58 -14L48 -54M78 -14L90 -52", "lime", 5)
    for x in (48, 90):
        d.ball(x, -56, 8, "lime")
    d.shape("M-104 98Q-70 66 30 60C26 -44 110 -44 102 30Q100 102 40 102Z", "lime")
    d.ball(-26, 22, 62, "pink")
    d.line("M-24 24q12 -12 16 4q-2 24 -28 16q-22 -14 -8 -40q22 -24 52 -2q24 30 -4 68", "pink", 5)
    d.face(68, 8, .8)


def sunflower(d):
    d.rod("M0 20Q-8 60 0 104", "green", 10)
    for turn in (-64, 64):
        d.leaf(0, 96, 70, turn)
    for _ in d.around(13, 0, -32):
        d.shape("M-12 -36Q-26 -66 0 -88Q26 -66 12 -36Z", "yellow")
    d.ball(0, -32, 46, "wood")
    d.face(0, -32)


def birdhouse(d):
    d.box(0, 50, 20, 58, 3, "wood")
    d.shape("M-58 -34L0 -92L58 -34L46 50H-46Z", "blue")
    d.line("M-26 -60V48M26 -60V48", "blue", 2)
    d.rod("M-74 -26L0 -100L74 -26", "red", 15)
    d.box(0, 44, 124, 14, 6, "wood")
    d.oval(0, -10, 33, 33, "dark")
    d.ball(0, -2, 26, "yellow")
    d.face(0, -7, .62, False)
    d.shape("M-7 -2H7L0 9Z", "orange")


def bumblebee(d):
    d.line("M-72 40Q-124 60 -92 88Q-66 100 -84 68", "#ffffffc0", 4)
    d.oval(-38, -58, 24, 44, "ice", -28)
    d.oval(4, -64, 24, 44, "ice", 12)
    d.shape("M-70 2L-100 16L-68 28Z", "dark")
    d.oval(-8, 12, 70, 52, "yellow")
    d.line("M-46 -22Q-60 12 -46 46M-14 -32Q-30 12 -14 56", INK, 15)
    d.line("M44 -36Q42 -66 58 -74M66 -32Q76 -58 94 -58", INK, 4)
    d.dots(INK, 6, (58, -74), (94, -58))
    d.ball(52, 4, 43, "yellow")
    d.face(54, 6, .95)


def butterfly(d):
    with d.at(0, -4, 1, -12):
        for _ in d.both():
            d.shape("M4 6C100 -14 100 84 54 84Q14 80 4 6Z", "pink")
            d.shape("M4 4C14 -110 122 -110 104 -40Q90 10 4 4Z", "violet")
            d.ball(64, -44, 20, "teal")
            d.ball(50, 46, 13, "yellow")
            d.dots("#ffffff", 4, (92, -62), (80, -76), (92, -40), (32, -18))
            d.line("M5 -50Q8 -84 26 -90", INK, 4)
        d.oval(0, 18, 11, 46, "dark")
        d.ball(0, -36, 21, "skin")
        d.face(0, -37, .48)


def gnome(d):
    for _ in d.both():
        d.oval(26, 96, 24, 12, "brown")
        d.rod("M36 22L62 48", "blue", 17)
        d.ball(66, 54, 11, "skin")
    d.shape("M-38 6H38L52 88H-52Z", "blue")
    d.box(0, 64, 98, 13, 3, "brown")
    d.shape("M-46 -24Q-58 36 0 70Q58 36 46 -24Z", "white")
    d.oval(0, -16, 38, 26, "skin")
    d.face(0, -16, .9, False)
    d.ball(0, -2, 11, "pink")
    d.shape("M-52 -24Q-34 -100 30 -126Q20 -80 52 -24Q0 -44 -52 -24Z", "red")
    d.gleam(-16, -72, 16, -58)


def acorn(d):
    d.leaf(4, -66, 84, 66)
    d.rod("M0 -60Q-4 -88 -18 -98", "brown", 10)
    d.shape("M-58 -16C-66 66 -22 86 0 102C22 86 66 66 58 -16Z", "sand")
    d.shape("M-72 -10C-72 -88 72 -88 72 -10Q0 12 -72 -10Z", "brown")
    d.line("M-54 -24q14 14 27 0q14 16 27 0q14 16 27 0q14 14 27 0M-38 -48q13 13 25 0q13 13 25 0q13 13 25 0", "brown")
    d.face(0, 34, 1.1)


def toadstools(d):
    for x, size, tone in ((66, .55, "orange"), (-22, 1, "red")):
        with d.at(x, 102, size):
            d.shape("M-22 -100H22Q44 0 0 0Q-44 0 -22 -100Z", "cream")
            d.shape("M-80 -96C-74 -204 74 -204 80 -96Q0 -68 -80 -96Z", tone)
            d.dots("#fffdf3", 13, (-42, -118), (4, -150), (42, -114))
            d.dots("#fffdf3", 7, (0, -106), (-30, -152))
            d.face(0, -46, .7)


def campfire(d):
    d.glow(0, 0, 125)
    d.flame(0, 72, 1.55)
    for _ in d.both():
        d.rod("M-62 64L62 92", "brown", 22)
        d.oval(66, 93, 12, 14, "sand")
    d.face(0, 38, .8)
    d.rod("M118 -70L76 -44", "wood", 4)
    with d.at(70, -40, 1, -30):
        d.box(0, -13, 30, 26, 9, "white")


def frog(d):
    d.oval(0, 90, 104, 20, "teal")
    for _ in d.both():
        d.oval(58, 60, 26, 32, "green", 24)
    d.oval(0, 46, 52, 48, "green")
    d.oval(0, 56, 32, 32, "lime")
    d.puffs("green", (-36, -56, 26), (36, -56, 26), (-28, -16, 40), (28, -16, 40), (0, -16, 44))
    for _ in d.both():
        d.oval(38, 92, 22, 9, "green")
        d.dots("#ffffff", 17, (36, -56))
        d.dots("#ff5d8a80", 9, (48, -12))
    for x in (-34, 34):
        d.eye(x, -55, 11)
    d.shape("M-32 -16Q0 -8 32 -16Q0 34 -32 -16Z", "crimson")


def hedgehog(d):
    d.shape(star(-12, 20, 92, 68, 15, 3), "brown")
    d.shape(star(-12, 20, 62, 44, 11, 3), "wood")
    for x in (-30, 36):
        d.oval(x, 98, 18, 10, "skin")
    d.shape("M10 14C50 -14 70 30 104 44Q90 98 20 92C-14 84 -14 34 10 14Z", "skin")
    d.ball(104, 44, 9, "dark")
    d.ball(12, 16, 12, "skin")
    d.face(48, 48, .85)
    d.leaf(-22, -88, 34, 50)
    d.ball(-24, -66, 25, "red")


def owl(d):
    d.rod("M-126 96Q0 80 126 92", "brown", 16)
    d.leaf(90, 86, 44, 30)
    d.shape("M-62 -96Q-40 -76 0 -80Q40 -76 62 -96C84 10 76 86 0 86C-76 86 -84 10 -62 -96Z", "wood")
    d.oval(0, 40, 42, 42, "cream")
    d.line("M-24 30q8 10 16 0q8 10 16 0q8 10 16 0M-16 52q8 10 16 0q8 10 16 0", "wood")
    for _ in d.both():
        d.oval(64, 28, 17, 44, "brown", 8)
        d.oval(30, -34, 31, 31, "white")
        d.oval(22, 88, 14, 8, "yellow")
    for x in (-28, 28):
        d.dots("#ffb92a", 19, (x, -33))
        d.eye(x, -33, 15)
    d.shape("M-10 -14Q0 -24 10 -14L0 8Z", "orange")


def fox(d):
    d.shape("M20 100C120 110 126 20 92 -22C84 20 40 30 20 100Z", "orange")
    d.shape("M92 -22Q112 4 111 34L96 22L88 36L72 16Q88 2 92 -22Z", "white")
    with d.at(-18, 0):
        d.shape("M-30 0Q-66 100 -30 102H30Q66 100 30 0Z", "orange")
        d.shape("M-24 10H24Q22 56 0 70Q-22 56 -24 10Z", "white")
        for _ in d.both():
            d.oval(20, 98, 16, 9, "brown")
            d.shape("M14 -72L60 -116Q72 -80 58 -46Z", "orange")
            d.flat("M32 -72L56 -98Q60 -78 54 -62Z", "brown")
        d.shape("M-78 -22C-60 -102 60 -102 78 -22Q40 22 0 22Q-40 22 -78 -22Z", "orange")
        d.flat("M-74 -22Q-24 -34 0 2Q24 -34 74 -22Q40 20 0 20Q-40 20 -74 -22Z", "#fffdf3")
        d.face(0, -32, 1.4, False)
        d.oval(0, 2, 9, 7, "dark")


def mushroom_house(d):
    d.shape("M-46 -20H46Q76 102 50 102H-50Q-76 102 -46 -20Z", "cream")
    d.box(52, -108, 20, 44, 4, "grey")
    d.shape("M-104 -14C-90 -132 90 -132 104 -14Q0 18 -104 -14Z", "violet")
    d.dots("#fff0ff", 14, (-60, -40), (-22, -78), (62, -36), (36, -74))
    d.ball(0, -34, 17, "yellow")
    d.shape("M-34 102V62C-34 26 14 26 14 62V102Z", "wood")
    d.ball(36, 42, 13, "yellow")
    d.line("M0 -51V-17M-17 -34H17M36 29V55M23 42H49M-18 40V100M-2 40V100", "wood")
    d.dots("#ffcf2e", 4, (6, 74))


def stag(d):
    d.shape("M-28 20L-52 104H52L28 20Z", "wood")
    d.shape("M-18 40H18Q22 84 0 100Q-22 84 -18 40Z", "cream")
    for _ in d.both():
        d.rod("M20 -44Q64 -70 62 -118M44 -66Q78 -66 94 -94M54 -84Q32 -94 30 -114", "yellow", 8)
        d.oval(62, -26, 28, 14, "wood", -22)
        d.p.oval(64, -27, 16, 6, "#ffc6de", turn=-22)
    d.shape("M-48 -14C-48 -68 48 -68 48 -14Q42 30 0 52Q-42 30 -48 -14Z", "wood")
    d.oval(0, 32, 22, 19, "cream")
    d.oval(0, 26, 10, 7, "dark")
    d.face(0, -4, 1.25, False)
    d.dots("#fffdf3", 4, (0, -38), (-12, -30), (12, -30))


def starfish(d):
    with d.at(0, 14, 1, -10):
        d.shape(star(0, 0, 116, 52, 5, 26), "orange")
        d.dots("#fff0cd", 5, *ring(0, 0, 56, 5), *ring(0, 0, 76, 5))
        d.face(0, -2, 1.15)


def beach_ball(d):
    with d.at(0, 20, 1, 22):
        d.oval(0, 0, 82, 82, "white")
        d.shape("M0 -82C-110 -78 -110 78 0 82C-66 50 -66 -50 0 -82Z", "red")
        d.shape("M0 -82C110 -78 110 78 0 82C66 50 66 -50 0 -82Z", "blue")
        d.shape("M0 -82C-26 -40 -26 40 0 82C26 40 26 -40 0 -82Z", "yellow")
        d.oval(0, -76, 16, 7, "white")
    d.gleam(-40, -22, 20, -50)


def ice_cream(d):
    with d.at(0, 0, 1, 10):
        d.shape("M-44 4H44L0 112Z", "sand")
        d.line("M-30 14L16 66M-4 10L26 42M30 14L-16 66M4 10L-26 42", "sand", 2)
        d.puffs("teal", (0, -16, 44), (-36, 6, 14), (-12, 14, 15), (14, 14, 15), (36, 6, 14))
        d.puffs("pink", (0, -66, 38), (-30, -46, 12), (-10, -40, 13), (12, -40, 13), (30, -46, 12))
        d.ball(0, -110, 12, "red")
        d.face(0, -66, .8)


def sandcastle(d):
    d.rod("M0 -60V-112", "wood", 3)
    d.shape("M2 -114L44 -100L2 -86Z", "red")
    for x, top, half in ((0, -66, 36), (-68, -4, 26), (68, -4, 26)):
        steps = [(x - half + half * .4 * ((i + 1) // 2), top + (14 if i % 4 > 1 else 0)) for i in range(10)]
        d.shape(poly([(x - half - 10, 100), *steps, (x + half + 10, 100)], 3), "sand")
        d.box(x, top + 32, 14, 24, 7, "brown")
    d.shape("M-22 100V66C-22 36 22 36 22 66V100Z", "brown")
    d.star(-68, 74, 16, "pink")
    d.star(0, 16, 12, "teal")


def crab(d):
    for _ in d.both():
        d.rod("M50 60Q88 56 94 86M44 74Q70 76 72 100M50 30Q84 20 82 -16M20 10L24 -22", "red", 8)
        d.shape("M82 -8C40 -20 46 -72 72 -80L82 -44L100 -76C122 -52 114 -14 82 -8Z", "red")
        d.oval(25, -28, 16, 17, "white")
    d.oval(0, 46, 66, 44, "red")
    d.gleam(-32, 22, 15)
    for x in (-24, 24):
        d.eye(x, -27, 9)
    d.shape("M-20 44Q0 50 20 44Q0 80 -20 44Z", "dark")


def sailing_boat(d):
    d.rod("M0 56V-112", "wood", 6)
    d.shape("M-8 -94Q-80 -30 -84 36H-8Z", "white")
    d.shape("M8 -78Q72 -34 76 36H8Z", "yellow")
    d.shape("M3 -118L38 -106L3 -94Z", "red")
    d.heart(-38, 2, 16)
    d.shape("M-98 48H102Q84 100 50 100H-56Q-88 96 -98 48Z", "red")
    for x in (-40, 0, 40):
        d.ball(x, 70, 9, "ice")
    d.shape("M-112 96Q-84 78 -56 96Q-28 78 0 96Q28 78 56 96Q84 78 112 96Q0 130 -112 96Z", "blue")


def lighthouse(d):
    for _ in d.both():
        d.flat("M0 -66L130 -106V-30Z", "#fff59a90")
    d.shape("M-26 -42H26L44 92H-44Z", "white")
    d.shape("M-29 -18H29L33 10H-33ZM-37 38H37L40 64H-40Z", "red")
    d.box(0, -86, 42, 40, 4, "yellow")
    d.box(0, -50, 74, 12, 5, "blue")
    d.shape("M-34 -84L0 -120L34 -84Z", "red")
    d.box(0, 66, 20, 30, 9, "blue")
    d.puffs("grey", (-58, 96, 18), (-30, 104, 16), (0, 108, 14), (32, 104, 17), (62, 98, 20))


def turtle(d):
    for x, y, turn in ((-64, 58, 40), (26, 66, -24)):
        d.oval(x, y, 17, 34, "lime", turn)
    d.shape("M-92 34C-92 -84 56 -84 56 34Z", "teal")
    d.shape(poly([(x - 18, y - 12) for x, y in ring(0, 0, 26, 6)], 4), "green")
    d.line("M-40 -24L-66 -34M-40 2L-80 22M4 2L46 22M4 -24L28 -34M-18 14V32", "teal")
    d.box(-18, 28, 162, 18, 9, "sand")
    d.ball(74, 4, 38, "lime")
    d.face(76, 6, .9)


def whale(d):
    for _ in d.both():
        d.rod("M0 -30Q0 -110 36 -88", "ice", 9)
        d.oval(52, -72, 5, 8, "ice", -30)
    d.shape("M-106 36C-106 -58 36 -58 54 22Q76 34 82 -4Q54 -16 58 -46Q84 -42 92 -24Q102 -44 122 -44Q124 -12 104 -2"
            "C100 110 -106 130 -106 36Z", "blue")
    d.shape("M-102 58Q-30 80 50 74C0 104 -84 102 -102 58Z", "white")
    d.oval(14, 70, 13, 26, "blue", -44)
    d.gleam(-62, -8, 20)
    d.face(-44, 28, 1.3)


def mittens(d):
    d.line("M-54 70Q0 130 54 70", "#ffffff", 4)
    for _ in d.both():
        with d.at(52, 6, 1, 12):
            d.oval(-32, 0, 14, 26, "red", -28)
            d.shape("M-28 46C-56 -104 62 -104 30 46Z", "red")
            d.box(0, 40, 70, 28, 13, "white")
            for _ in d.around(3, 2, -16):
                d.line("M0 -19V19", "#ffffff", 5)


def cocoa(d):
    d.steam(-8, -66)
    d.oval(-6, 94, 90, 14, "white")
    d.rod("M48 -2C110 -14 104 66 46 60", "teal", 13)
    d.shape("M-68 -28H54V60Q54 94 16 94H-30Q-68 94 -68 60Z", "teal")
    d.oval(-7, -28, 61, 16, "brown")
    for x, y, tone in ((-34, -50, "white"), (18, -50, "white"), (-8, -44, "pink")):
        d.box(x, y, 26, 24, 8, tone)
    d.face(-7, 34, 1.2)


def sledge(d):
    d.rod("M-56 56V92M44 56V92", "wood", 9)
    d.rod("M-100 96H66C122 96 118 34 88 46", "red", 10)
    d.box(-6, 44, 176, 18, 8, "wood")
    for x, y, size, tone in ((40, -8, 52, "blue"), (-32, -36, 80, "green")):
        d.box(x, y, size, size, 6, tone)
        d.box(x, y, 14, size, 0, "yellow")
        for side in (-1, 1):
            d.oval(x + side * 16, y - 11, 16, 9, "yellow", -side * 26)


def ice_skate(d):
    with d.at(0, 0, 1, -10):
        d.rod("M-42 60V88M46 60V88M-74 90H72Q98 90 96 68", "grey", 8)
        d.shape("M-62 -76H8Q6 -6 56 8Q92 20 84 58H-66Q-76 20 -62 -76Z", "pink")
        d.box(9, 52, 156, 14, 6, "brown")
        d.puffs("white", *((x, -76, 15) for x in (-58, -38, -18, 4)))
        d.line("M-14 -44L8 -46M-10 -24L14 -30M0 -4L24 -14M16 12L38 -2", "#ffffff", 5)
        d.star(-38, 14, 17)


def igloo(d):
    d.shape("M-104 96C-104 -84 96 -84 96 96Z", "ice")
    d.line("M-98 54Q0 70 90 54M-80 10Q0 26 72 10M-48 -24Q0 -14 40 -24M-60 60V94M-76 14L-80 56M-30 18V60M24 18V40M-50 -20L-56 14M0 -18V18", "ice")
    d.shape("M-14 102C-14 4 86 4 86 102Z", "white")
    d.shape("M10 102C10 38 62 38 62 102Z", "yellow")
    d.rod("M-6 -40V-98", "wood", 4)
    d.shape("M-3 -100L42 -84L-3 -68Z", "red")


def snowman(d):
    for _ in d.both():
        d.rod("M44 30L96 -4M80 6L100 16", "brown", 5)
    d.ball(0, 52, 56, "white")
    d.ball(0, -28, 44, "white")
    d.rod("M-34 6Q0 24 34 6M24 16L34 52", "red", 13)
    d.box(0, -118, 56, 54, 6, "dark")
    d.box(0, -86, 56, 14, 0, "teal")
    d.box(0, -72, 92, 12, 6, "dark")
    d.face(0, -36, 1, False)
    d.shape("M-2 -30L34 -20L-2 -15Z", "orange")
    d.dots(INK, 6, (-4, 48), (-4, 72))


def penguin(d):
    for _ in d.both():
        d.oval(66, 24, 15, 44, "dark", -34)
        d.oval(28, 98, 24, 10, "orange")
    d.shape("M0 -84C70 -84 56 -10 64 40Q66 98 0 98Q-66 98 -64 40C-56 -10 -70 -84 0 -84Z", "dark")
    d.puffs("white", (-19, -34, 24), (19, -34, 24), (0, 44, 46), (0, 0, 32))
    d.face(0, -34, 1.1, False)
    d.shape("M-12 -24Q0 -32 12 -24L0 -10Z", "orange")
    d.rod("M-48 0Q0 18 48 0M-30 10L-38 44", "yellow", 12)
    d.shape("M-44 -68C-40 -122 40 -122 44 -68Q0 -80 -44 -68Z", "red")
    d.ball(0, -112, 12, "white")


def polar_bear(d):
    d.oval(0, 48, 62, 56, "white")
    for _ in d.both():
        d.ball(46, -84, 19, "white")
        d.dots("#ffc6de", 9, (46, -84))
        d.oval(56, 86, 25, 22, "white")
        d.dots("#9fb4d8", 9, (56, 90))
    d.oval(0, -40, 64, 54, "white")
    d.face(0, -46, 1.5, False)
    d.oval(0, -30, 12, 8, "dark")
    d.line("M-12 -14Q0 -8 0 -22Q0 -8 12 -14", INK)
    d.shape("M20 44L52 26V62Z", "orange")
    d.oval(-6, 44, 34, 17, "orange")
    d.eye(-26, 40, 4)
    for x in (-44, 26):
        d.oval(x, 54, 18, 14, "white")


def snow_globe(d):
    d.oval(0, -20, 88, 88, "blue")
    d.shape("M-74 26Q0 4 74 26C40 80 -40 80 -74 26Z", "white")
    for y, half in ((-18, 26), (-42, 20)):
        d.shape(poly([(42 - half, y + 40), (42, y), (42 + half, y + 40)], 4), "green")
    d.box(-22, -18, 56, 46, 2, "red")
    d.shape("M-60 -14L-22 -54L16 -14Z", "white")
    d.box(-22, -2, 18, 18, 3, "yellow")
    d.dots("#ffffff", 4, (-56, -50), (-14, -84), (20, -66), (52, -62), (68, -26), (-70, -6), (10, -38))
    d.gleam(-44, -76, 20)
    d.shape("M-54 54H54L72 104H-72Z", "yellow")
    d.gem(0, 78, 15, "red")


SETS = {
    "Garden": (tulips, watering_can, ladybird, snail, sunflower, birdhouse, bumblebee, butterfly, gnome),
    "Woodland": (acorn, toadstools, campfire, frog, hedgehog, owl, fox, mushroom_house, stag),
    "Seaside": (starfish, beach_ball, ice_cream, sandcastle, crab, sailing_boat, lighthouse, turtle, whale),
    "Snowfield": (mittens, cocoa, sledge, ice_skate, igloo, snowman, penguin, polar_bear, snow_globe),
}
