"""The cards of Dunes, Harvest, Treasure and Space."""
from pen import INK, poly, ring, star
from ui_icons import chest, coin


def cactus(d):
    d.rod("M-20 44Q-72 48 -70 -14M20 22Q72 26 70 -38", "green", 28)
    d.box(0, -88, 70, 192, 35, "green")
    d.line("M-18 24V92M0 30V96M18 24V92M-74 4l-16 -6M76 -14l16 -6M-34 -54l-12 -6M34 62l12 -4", "green")
    d.face(0, -26, .9)
    for _ in d.around(5, 16, -88):
        d.oval(0, -13, 9, 12, "pink")
    d.ball(16, -88, 7, "yellow")


def amphora(d):
    for _ in d.both():
        d.rod("M24 -70C84 -88 84 -30 54 -14", "orange", 9)
    d.shape("M-24 -88Q-16 -54 -40 -40C-96 -4 -50 70 -22 90L-34 104H34L22 90C50 70 96 -4 40 -40Q16 -54 24 -88Z", "orange")
    d.box(0, -100, 72, 16, 8, "orange")
    d.shape("M-64 -6Q0 8 64 -6Q66 14 59 32Q0 46 -59 32Q-66 14 -64 -6Z", "teal")
    d.line("M-54 24l13 -18l14 22l13 -18l14 20l14 -20l13 18l14 -22l13 18", "#fff59a", 4)
    d.gleam(-32, -22, 13)


def oasis(d):
    d.oval(14, 86, 96, 24, "blue")
    d.line("M10 82h40M-10 94h30", "#ffffffb0", 4)
    d.rod("M-56 84Q-60 10 -14 -50", "wood", 17)
    d.line("M-62 56h14M-58 28l14 3M-46 0l13 5", "wood")
    for turn in (-118, 122, -72, 76, -24, 28):
        d.leaf(-12, -52, 78, turn)
    for x in (-24, 0):
        d.ball(x, -42, 12, "brown")
    for turn in (-24, 18):
        d.leaf(92, 78, 50, turn, "lime")


def pyramid(d):
    d.shape("M30 70L78 -4L122 70Z", "sand")
    d.shape("M-112 90L-14 -84L20 104Z", "sand")
    d.shape("M20 104L-14 -84L92 84Z", "wood")
    d.line("M-92 56L13 66L70 50M-72 20L6 28L48 16M-52 -16L0 -10L26 -20M-50 60V96M-30 26V60M-20 -12V24", "sand", 2)
    d.shape("M-36 -46L-14 -86L10 -48L-7 -42Z", "yellow")
    d.shape("M-42 98V68L-18 70V100Z", "dark")


def scarab(d):
    for _ in d.both():
        for turn, tone in ((112, "red"), (88, "blue"), (64, "teal")):
            d.leaf(22, 10, 98, turn, tone)
        d.rod("M20 -30Q52 -52 26 -76M26 62Q54 74 44 100", "yellow", 6)
    d.ball(0, -88, 25, "red")
    d.oval(0, -34, 24, 18, "yellow")
    d.oval(0, 30, 43, 54, "yellow")
    d.oval(0, 30, 34, 45, "teal")
    d.line("M-30 8H30M0 8V74", "#ffcf2e", 5)
    d.gleam(-16, 26, 11, -70)


def snake(d):
    d.rod("M0 60C70 20 -56 6 -8 -50", "green", 28)
    d.line("M26 -44l24 10l12 -6M50 -34l6 12", "#f2443f", 4)
    d.oval(-4, -68, 46, 36, "green")
    d.face(-4, -70, 1.1)
    d.shape("M-66 44H66Q84 104 46 104H-46Q-84 104 -66 44Z", "sand")
    d.line("M-68 68H68M-66 86H66M-40 52V102M-14 52V102M14 52V102M40 52V102", "sand", 2)
    d.box(0, 36, 148, 18, 9, "red")
    d.note(84, -70, "violet")


def camel(d):
    d.rod("M-70 30V98M-46 30V98M4 30V98M28 30V98", "sand", 13)
    d.rod("M-86 4Q-106 20 -100 46", "sand", 5)
    d.rod("M28 20Q72 20 64 -60", "sand", 29)
    d.puffs("sand", (-54, 12, 36), (8, 12, 36), (-24, -18, 42), (-24, 20, 30))
    d.shape("M-58 -44Q-24 -80 10 -44V14H-58Z", "red")
    d.line("M-54 -2H6", "#ffcf2e", 6)
    d.dots("#ffcf2e", 5, *((x, 20) for x in (-54, -34, -14, 6)))
    d.oval(50, -94, 7, 12, "sand", -24)
    d.puffs("sand", (68, -72, 25), (94, -64, 19))
    d.eye(72, -78)
    d.line("M88 -56Q100 -50 108 -58", INK)


def flying_carpet(d):
    d.puffs("white", (-56, 92, 18), (-28, 84, 24), (4, 94, 16))
    rug = "M-70 -44C-20 -84 30 0 108 -50L76 40C10 84 -40 0 -106 52Z"
    for x, y in ((-70, -44), (108, -50), (76, 40), (-106, 52)):
        d.oval(x, y + 16, 7, 15, "yellow")
    d.shape(rug, "violet")
    with d.at(0, -1, .76):
        d.p.path(rug, "#d83c80", "#ffcf2e", 7)
    d.shape(star(0, -2, 28, 13, 8), "yellow")
    d.ball(0, -2, 8, "teal")


def magic_lamp(d):
    d.puffs("violet", (98, -14, 7), (88, -34, 12), (66, -58, 20), (30, -80, 29), (-8, -86, 24), (-36, -78, 15))
    d.face(18, -82, .85)
    d.rod("M-56 30C-118 -6 -116 76 -52 64", "yellow", 9)
    d.shape("M-22 74H14L36 104H-44Z", "yellow")
    d.shape("M-68 28H36Q70 32 92 2L112 6C70 100 -66 112 -68 28Z", "yellow")
    d.shape("M-44 28Q-10 -24 24 28Z", "yellow")
    d.ball(-10, -4, 9, "red")
    d.gem(-8, 56, 15, "teal")
    d.gleam(-46, 46, 11, 40)


def apple(d):
    d.rod("M0 -46Q0 -78 -12 -92", "brown", 8)
    d.leaf(2, -62, 66, 58)
    d.shape("M0 -46C96 -96 112 76 30 102Q0 92 -30 102C-112 76 -96 -96 0 -46Z", "red")
    d.gleam(-44, -20, 19, -50)
    d.face(0, 26, 1.35)


def corn(d):
    with d.at(0, 0, 1, 14):
        d.shape("M-38 70C-56 -166 56 -166 38 70Z", "yellow")
        d.line("M-14 -100Q-24 -20 -16 60M14 -100Q24 -20 16 60" + "".join(f"M{-half} {y}Q0 {y + 8} {half} {y}" for y, half in (
            (-84, 24), (-64, 31), (-44, 35), (-24, 38), (-4, 39), (16, 39))), "yellow", 2)
        for _ in d.both():
            d.shape("M-6 104C-10 40 30 0 78 -22C50 30 76 100 -6 104Z", "green")


def grapes(d):
    d.rod("M0 -56Q-2 -92 18 -104", "brown", 8)
    d.leaf(-2, -70, 78, -70)
    d.line("M6 -78q40 -20 46 4q-8 16 -12 -2q14 -26 40 -8", "#1f8f36", 4)
    for y, places in ((80, (0,)), (44, (-22, 22)), (6, (-44, 44, 0)), (-34, (-60, 60, -21, 21))):
        for x in places:
            d.ball(x, y, 25, "violet")


def pumpkin(d):
    d.rod("M0 -40Q-2 -70 18 -80", "green", 15)
    d.leaf(-4, -46, 60, -62)
    for x, rx in ((-58, 44), (58, 44), (-30, 42), (30, 42), (0, 38)):
        d.oval(x, 30, rx, 72 - abs(x) * .16, "orange")
    d.face(0, 32, 1.3)


def honey(d):
    d.rod("M20 -40L70 -104", "wood", 9)
    d.shape("M-50 -36C-106 10 -84 104 -40 104H40C84 104 106 10 50 -36Z", "wood")
    d.shape("M-62 -48Q0 -68 62 -48Q72 -24 52 -20V0Q42 14 32 0V-16H-10V14Q-22 30 -34 14V-18Q-74 -20 -62 -48Z", "yellow")
    d.gleam(-36, -42, 13, -10)
    d.box(0, 34, 92, 52, 14, "cream")
    for x, y in ((-20, 64), (0, 54), (20, 64)):
        d.shape(poly(ring(x, y, 12, 6)), "yellow")
    d.oval(-80, -96, 7, 11, "ice")
    d.oval(-78, -80, 16, 12, "yellow")
    d.line("M-83 -89v18M-74 -90v20", INK, 4)


def hen(d):
    for turn in (-70, -44, -18):
        d.leaf(-46, 20, 76, turn, "wood")
    d.puffs("red", (16, -88, 13), (34, -96, 14), (52, -86, 12))
    d.puffs("cream", (-6, 30, 62), (34, -46, 38), (28, -6, 42))
    d.oval(-16, 28, 36, 24, "sand", 16)
    d.oval(66, -22, 8, 14, "red")
    d.shape("M66 -56L96 -42L66 -32Z", "yellow")
    d.eye(46, -52, 8)
    d.oval(66, 60, 18, 23, "white", 14)
    d.shape("M-90 64Q0 88 96 66Q84 108 0 108Q-80 108 -90 64Z", "yellow")
    d.line("M-70 80l40 14M-20 86l44 10M30 94l44 -12", "yellow", 2)


def windmill(d):
    d.shape("M-32 -30H32L54 102H-54Z", "cream")
    d.shape("M-42 -26C-40 -88 40 -88 42 -26Z", "red")
    d.box(0, 62, 30, 40, 13, "blue")
    with d.at(0, -28, 1, 38):
        for _ in d.around(4):
            d.box(15, -104, 30, 76, 3, "white")
            d.line("M0 -86H30M0 -66H30M0 -46H30", "wood", 2)
            d.rod("M0 0V-106", "wood", 5)
    d.ball(0, -28, 11, "yellow")


def scarecrow(d):
    d.rod("M0 60V106", "wood", 11)
    for _ in d.both():
        d.shape("M80 2L112 -8L100 8L116 16L100 22L110 36L80 26Z", "yellow")
    d.shape("M-88 -2H88V30H38L44 78L22 68L0 80L-22 68L-44 78L-38 30H-88Z", "blue")
    d.box(18, 36, 22, 22, 2, "red")
    d.ball(0, -34, 41, "sand")
    d.face(0, -32)
    d.shape("M-34 -66L-20 -118H24L34 -66Z", "brown")
    d.oval(0, -66, 68, 12, "brown", -6)
    d.rod("M-28 6Q0 18 28 6", "red", 8)
    d.star(22, -86, 13)


def tractor(d):
    d.puffs("white", (66, -76, 11), (82, -94, 15))
    d.rod("M58 6V-52", "grey", 9)
    d.box(-40, -72, 82, 100, 10, "red")
    d.box(-40, -58, 58, 50, 7, "ice")
    d.box(-40, -84, 104, 16, 7, "yellow")
    d.box(20, 0, 160, 64, 18, "red")
    d.line("M52 16V40M66 16V40", "red", 4)
    d.ball(96, 18, 10, "yellow")
    d.wheel(-50, 54, 52, "yellow")
    d.wheel(64, 74, 32, "yellow")


def key(d):
    with d.at(0, 0, 1, -38):
        d.shape("M0 58H42V74H28V86H42V104H0Z", "yellow")
        d.rod("M0 -20V104", "yellow", 16)
        d.puffs("yellow", (0, -90, 27), (-29, -58, 27), (29, -58, 27), (0, -44, 22))
        d.box(0, -16, 40, 13, 6, "yellow")
        d.heart(0, -62, 24)
        d.gleam(-10, -102, 9)


def compass(d):
    d.p.circle(0, -88, 19, None, "#f0930f", 9)
    d.ball(0, 16, 88, "yellow")
    d.oval(0, 16, 70, 70, "cream")
    d.shape(star(0, 16, 62, 16, 4), "ice")
    d.dots("#7d4b22", 4, *ring(0, 16, 56, 4, .785))
    with d.at(0, 16, 1, 36):
        d.shape("M-14 0L0 -58L14 0Z", "red")
        d.shape("M-14 0L0 58L14 0Z", "blue")
    d.ball(0, 16, 9, "yellow")


def treasure_map(d):
    with d.at(0, 6, 1, -8):
        d.shape("M-88 -72Q0 -58 88 -72V74Q0 88 -88 74Z", "cream")
        d.puffs("lime", (-32, 22, 34), (10, -4, 38), (40, -14, 26), (22, 32, 24))
        d.line("M-46 36l8 -4M-26 28l8 2M-6 32l8 -4M10 18l3 -8", "#7d4b22", 5)
        d.line("M16 -30L44 -2M44 -30L16 -2", "#f2443f", 10)
        d.shape("M-44 8L-28 -22L-12 8Z", "grey")
        d.line("M42 62q7 -8 14 0t14 0M-66 -44q7 -8 14 0t14 0", "#33aaf3")
        for x in (-90, 90):
            d.box(x, -84, 24, 168, 11, "sand")


def bottle(d):
    with d.at(0, 4, 1, 34):
        d.box(0, -122, 28, 34, 6, "wood")
        d.shape("M-17 -92V-58Q-50 -46 -50 -12V78Q-50 98 -28 98H28Q50 98 50 78V-12Q50 -46 17 -58V-92Z", "teal")
        d.box(0, -100, 46, 14, 6, "teal")
        d.box(2, -24, 40, 104, 9, "cream")
        d.box(2, 20, 44, 13, 3, "red")
        d.line("M-36 -14V56", "#ffffffc0", 7)
    d.star(70, 86, 22, "orange")


def diamond_ring(d):
    for colour, width in (("#8a4607", 27), ("#ffcf2e", 21), ("#fff59a", 6)):
        d.p.circle(0, 40, 54, None, colour, width)
    d.shape("M-36 -42H36L20 -4H-20Z", "yellow")
    d.gem(0, -66, 54, "ice")
    for _ in d.both():
        d.ball(40, -4, 12, "pink")


def pearl(d):
    d.puffs("violet", (0, -4, 62), *((x, y, 30) for x, y in ring(0, 0, 72, 10) if y < 30))
    d.line("".join(f"M0 56L{x:.0f} {y:.0f}" for x, y in ring(0, 0, 84, 10, .314) if y < 10), "violet")
    d.shape("M-100 50Q0 20 100 50Q84 106 0 106Q-84 106 -100 50Z", "violet")
    d.oval(0, 54, 82, 18, "pink")
    d.glow(0, 20, 80, "#ffffff")
    d.ball(0, 20, 39, "white")


def goblet(d):
    d.shape("M-10 10V62Q-14 84 -52 92V104H52V92Q14 84 10 62V10Z", "yellow")
    d.ball(0, 48, 17, "yellow")
    d.shape("M-70 -86C-74 62 74 62 70 -86Z", "yellow")
    d.oval(0, -86, 70, 16, "orange")
    d.gem(0, -30, 24, "red")
    for x in (-44, 44):
        d.ball(x, -42, 10, "teal")


def crown(d):
    d.box(0, 64, 200, 42, 20, "violet")
    d.oval(0, -2, 66, 56, "crimson")
    d.shape("M-72 56L-94 -46L-42 2L0 -76L42 2L94 -46L72 56Z", "yellow")
    for x, y in ((-94, -52), (0, -84), (94, -52)):
        d.ball(x, y, 13, "white")
    d.box(0, 46, 160, 28, 13, "white")
    d.dots(INK, 3, *((x, 60) for x in range(-60, 61, 30)))
    d.gem(0, 8, 24, "blue")
    for x in (-52, 52):
        d.ball(x, 24, 10, "green")


def treasure_chest(d):
    d.glow(0, -20, 130)
    with d.at(-112, -102, 1.4):
        chest(d.p, "crimson", True)
    d.gem(-42, -34, 19, "blue")
    d.gem(44, -38, 17, "green")
    for x, y in ((-92, 92), (88, 94), (62, 102)):
        coin(d.p, x, y, 17)


def moon(d):
    d.shape("M22 -98C-130 -90 -120 118 30 96Q72 86 90 48C-10 84 -56 -40 22 -98Z", "yellow")
    d.line("M-62 6q9 10 18 0M-42 40q12 12 24 4", INK, 4)
    d.dots("#ff5d8a70", 9, (-62, 28))
    d.dots("#f0930f70", 8, (-44, -44), (14, 80))
    d.line("M22 -96Q54 -80 54 -40", "#ffffffc0", 2)
    d.star(54, -18, 27, "ice")


def comet(d):
    for path, tone in (("M-76 4L70 -116L48 -62L118 -92L74 -26L114 -30L0 84Z", "violet"),
                       ("M-66 10L40 -70L30 -36L76 -48L-6 70Z", "pink")):
        d.shape(path, tone)
    with d.at(-40, 42, 1, -14):
        d.star(0, 0, 70)
        d.face(0, 0, .9)


def telescope(d):
    d.rod("M0 10L-52 102M0 10L52 102M0 10V98", "wood", 8)
    with d.at(0, -22, 1, 62):
        d.box(0, 60, 22, 40, 4, "yellow")
        d.box(0, 10, 40, 58, 5, "blue")
        d.box(0, -76, 56, 96, 6, "blue")
        d.box(0, -94, 70, 24, 7, "yellow")
        d.line("M-16 -60V6", "#ffffffb0", 6)
    d.ball(0, 6, 13, "yellow")
    d.star(-66, -84, 19)


def satellite(d):
    with d.at(0, 10, 1, -26):
        for _ in d.both():
            d.rod("M20 0H50", "grey", 6)
            d.box(80, -32, 66, 64, 4, "blue")
            d.line("M69 -30V30M91 -30V30M49 0H111", "#ffffffa0", 2)
        d.box(0, -42, 60, 96, 14, "yellow")
        d.face(0, 2, .72)
        d.rod("M0 -60V-96", "grey", 3)
        d.shape("M-42 -76H42C34 -32 -34 -32 -42 -76Z", "white")
        d.ball(0, -100, 8, "red")


def ringed_planet(d):
    with d.at(0, 0, 1, -18):
        d.rod("M-108 6C-108 -34 108 -34 108 6", "teal", 13)
        d.ball(0, 0, 70, "pink")
        d.line("M-52 -40Q0 -28 52 -40M-44 50Q0 60 44 50", "#ffffff60", 9)
        d.rod("M-108 6C-108 50 108 50 108 6", "teal", 13)
        d.face(0, -8, 1.15)
    d.ball(76, 84, 15, "yellow")


def sun(d):
    d.glow(0, 0, 135)
    for i in d.around(12):
        d.shape(f"M-19 -62Q-12 -88 4 {-98 - i % 2 * 16}Q6 -84 19 -62Z", "orange")
    d.ball(0, 0, 68, "yellow")
    for _ in d.both():
        d.shape("M5 -20H50Q50 14 28 14Q5 14 5 -20Z", "dark")
        d.gleam(20, -10, 7)
    d.line("M-6 -16H6M-22 30Q0 52 22 30", INK, 5)


def saucer(d):
    d.flat("M-34 30H34L78 130H-78Z", "#fff59a70")
    d.shape("M-58 -6C-62 -126 62 -126 58 -6Z", "ice")
    d.rod("M-12 -58L-20 -76M12 -58L20 -76", "lime", 3)
    d.oval(0, -36, 34, 29, "lime")
    d.face(0, -40, .85)
    d.oval(0, 30, 46, 16, "yellow")
    d.oval(0, 8, 108, 28, "violet")
    for x, y in ((-76, 6), (-40, 15), (0, 18), (40, 15), (76, 6)):
        d.ball(x, y, 8, "yellow")
    d.star(0, 90, 20)


def rocket(d):
    with d.at(4, -8, 1, 32):
        with d.at(0, 56, 1, 180):
            d.flame(0, 0, .72)
        for _ in d.both():
            d.shape("M34 0Q76 24 68 80Q50 54 24 52Z", "red")
        d.shape("M0 -124C62 -70 48 20 28 60H-28C-48 20 -62 -70 0 -124Z", "white")
        d.shape("M0 -124Q26 -100 36 -68Q0 -58 -36 -68Q-26 -100 0 -124Z", "red")
        d.oval(0, -22, 26, 26, "yellow")
        d.ball(0, -22, 18, "blue")
        d.box(0, 22, 10, 54, 5, "red")


def astronaut(d):
    with d.at(0, 0, 1, -12):
        d.box(0, -4, 100, 66, 14, "grey")
        d.rod("M-18 60L-30 92M18 60L36 88M-34 22L-70 42M34 20L74 -4", "white", 24)
        for x, y in ((-32, 100), (40, 96), (-76, 46), (80, -10)):
            d.ball(x, y, 15, "orange")
        d.box(0, 0, 76, 74, 26, "white")
        d.box(0, 26, 42, 26, 6, "blue")
        d.dots("#fff59a", 5, (-9, 39), (9, 39))
        d.ball(0, -50, 60, "white")
        d.oval(0, -48, 47, 41, "dark")
        d.oval(0, -43, 36, 31, "skin")
        d.face(0, -45, .9)
        d.gleam(-24, -72, 12)


SETS = {
    "Dunes": (cactus, amphora, oasis, pyramid, scarab, snake, camel, flying_carpet, magic_lamp),
    "Harvest": (apple, corn, grapes, pumpkin, honey, hen, windmill, scarecrow, tractor),
    "Treasure": (key, compass, treasure_map, bottle, diamond_ring, pearl, goblet, crown, treasure_chest),
    "Space": (moon, comet, telescope, satellite, ringed_planet, sun, saucer, rocket, astronaut),
}
