"""What stands behind a dialog's one illustration, each a place of its own: the middle stays quiet, its landmarks frame it."""
import math

from lands import buildings as b
from lands.nature import glow, put
from pen import RAMP, Pic, heart, mix
from ui_heads import bear, cat, dog, frog, koala, penguin, rabbit
from ui_kit import cloud, sparkle

WIDE, HIGH, MIDDLE = 816, 540, 408
BLUE, GOLD, PINK, RED, VIOLET, WOOD, CREAM, TEAL, DARK = (
    RAMP[name] for name in ("blue", "yellow", "pink", "red", "violet", "wood", "cream", "teal", "dark"))


def stage(name, *sky):
    p = Pic("UI/Stages", name, WIDE, HIGH)
    p.rect(0, 0, WIDE, HIGH, 0, ("v", 0, HIGH, *sky))
    return p


def both_sides(draw):
    """Draws a thing that stands at the left, and its reflection."""
    def twice(p):
        draw(p)
        with p.at(WIDE, 0, flip=True):
            draw(p)
    return twice


def cloud_banks(p, size, waves, *banks):
    """Across the lower edge, the farthest first: each a height, a colour and how far it is moved to the left."""
    for y, shade, shift in banks:
        for x in range(-60, 960, 170):
            cloud(p, x - shift, y + waves * math.sin(x), size, shade)


def above_the_clouds():
    """For what travels through the air: saved games and downloads."""
    p = stage("Clouds", "#2f8fe6", "#7fd0ff", "#fff3cf")
    glow(p, 660, 130, 190, "#fffbe0", .9)
    for x, y, size, shade in ((90, 120, .5, "#ffffffb0"), (330, 70, .36, "#ffffff90"), (560, 190, .4, "#ffffff90")):
        cloud(p, x, y, size, shade)
    put(p, b.balloon, 112, 372, .62)
    put(p, b.balloon, 726, 270, .4, RAMP["violet"])
    cloud_banks(p, 1.15, 12, (430, "#cfe6ff", 0), (476, "#e8f4ff", 90), (526, "#ffffff", 20))
    return p


def shop():
    """A counter below an awning, with jars on its shelves."""
    p = stage("Shop", "#ffe6b0", "#f3b768", "#d98b45")
    for x in range(0, WIDE, 102):
        p.stroke(f"M{x} 0V400", "#b06a2c50", 4)
    glow(p, MIDDLE, 250, 300, "#fffbe0", .75)

    @both_sides
    def shelves(p):
        for y in (222, 350):
            p.rect(-20, y, 236, 16, 6, ("v", y, y + 16, *WOOD[:2]), WOOD[3], 4)
        for x, y, tone in ((46, 222, RED), (110, 222, TEAL), (172, 222, GOLD), (46, 350, VIOLET), (110, 350, PINK), (172, 350, BLUE)):
            p.rect(x - 22, y - 62, 44, 60, 14, ("h", x - 22, x + 22, *tone[:3]), tone[3], 4)
            p.rect(x - 16, y - 74, 32, 14, 5, CREAM[2], CREAM[3], 3.5)
            p.stroke(f"M{x - 11} {y - 46}v26", "#ffffff", 5, .6)
    shelves(p)
    p.rect(-10, 428, WIDE + 20, 130, 0, ("v", 428, 540, WOOD[1], WOOD[2]), WOOD[3], 5)
    p.rect(-10, 412, WIDE + 20, 30, 8, ("v", 412, 442, "#ffd9a0", WOOD[0]), WOOD[3], 5)
    for i in range(9):
        x, tone = i * 102 - 51, RED if i % 2 else CREAM
        p.path(f"M{x} -10V86A51 42 0 0 0 {x + 102} 86V-10Z", ("v", 0, 130, tone[1], tone[1], tone[2]), RED[3], 4)
    return p


def cinema():
    """Curtains before a lit screen."""
    p = stage("Cinema", "#3a1f66", "#5c2f8f", "#2a1650")
    p.rect(150, 60, 516, 340, 18, ("r", MIDDLE, 220, 330, "#fff9df", "#ffe3a8", "#f2a862"), GOLD[3], 8)
    p.path("M-10 430Q408 384 826 430V560H-10Z", ("v", 400, 540, WOOD[1], WOOD[2]), WOOD[3], 5)
    for x in range(36, WIDE, 124):
        p.circle(x, 486 - 26 * math.sin(math.pi * x / WIDE), 13, ("r", x - 3, 456, 40, "#ffffff", GOLD[1]), GOLD[3], 4)

    @both_sides
    def curtain(p):
        for x, low, tone in ((176, 300, RED[2]), (118, 392, RED[1]), (56, 440, RED[2]), (-4, 452, RED[1])):
            p.path(f"M{x - 60} -10H{x + 46}Q{x + 30} 200 {x - 6} {low}Q{x - 40} {low + 18} {x - 76} {low}Z",
                   ("h", x - 70, x + 40, mix(tone, RED[3], .4), tone, mix(tone, RED[0], .3)), RED[3], 4)
        p.path("M-10 250Q70 288 128 262L122 292Q60 316 -10 282Z", ("v", 250, 310, *GOLD[:3]), GOLD[3], 4)
    curtain(p)
    for i in range(8):
        x = i * 102
        p.path(f"M{x} -10V44Q{x + 51} 96 {x + 102} 44V-10Z", ("v", 0, 80, RED[1], RED[2]), RED[3], 4)
        p.stroke(f"M{x + 4} 52Q{x + 51} 100 {x + 98} 52", GOLD[1], 6)
    return p


def hearts():
    """A rosy sky in which lives grow back."""
    p = stage("Hearts", "#f06aa8", "#ffb0b8", "#ffe9c6")
    glow(p, 210, 250, 270, "#fffbe0", .7)
    for x, y, size, turn in ((60, 110, 34, -14), (410, 70, 24, 10), (560, 160, 40, 12), (740, 90, 30, -8), (690, 300, 22, 16), (350, 330, 18, -12)):
        with p.at(x, y, 1, turn):
            p.path(heart(0, 0, size), ("v", -size, size, "#ffd9e2b0", "#ff8fb060"))
    cloud_banks(p, 1.05, 10, (438, "#ffc2d4", 40), (488, "#ffdfe6", 120), (536, "#fff4f2", 0))
    return p


def arena():
    """Stands full of animals, flags, and a lane of light."""
    p = stage("Arena", "#2377d8", "#7fcbff", "#d9f1ff")
    p.path("M238 -20L330 420H486L578 -20Z", ("v", 0, 420, "#ffffff00", "#fffbe070"))
    crowd = list(zip((bear, cat, frog, rabbit, dog, penguin, koala),
                     ("#b8783f", "#ffae4a", "#6fd044", "#ffffff", "#d79a5a", "#3f5080", "#a4aec4"),
                     (RED, BLUE, GOLD, TEAL, PINK, GOLD, RED)))

    @both_sides
    def stand(p):
        for x, y, tone in ((34, 204, RED), (150, 256, GOLD)):
            p.stroke(f"M{x} {y}V{y - 128}", WOOD[2], 7)
            p.path(f"M{x + 3} {y - 128}Q{x + 40} {y - 146} {x + 84} {y - 118}L{x + 62} {y - 96}L{x + 84} {y - 72}Q{x + 40} {y - 96} {x + 3} {y - 76}Z",
                   ("h", x, x + 84, *tone[:3]), tone[3], 4)
        p.path("M-20 196L250 318V470H-20Z", ("v", 200, 470, VIOLET[1], VIOLET[2]), VIOLET[3], 5)
        for row in range(3):
            for x in range(16 + row % 2 * 30, 240, 60):
                animal, fur, shirt = crowd[(x // 30 + row * 3) % len(crowd)]
                with p.at(x, 204 + x * .45 + row * 62, .42):
                    mark = p.mark()
                    p.path("M-52 96C-52 40 -30 28 0 28S52 40 52 96Z", ("v", 28, 96, *shirt[:3]))
                    with p.at(-80, -88):
                        animal(p, fur)
                    p.outline(mark, 5)
    stand(p)
    p.path("M-10 420Q408 368 826 420V560H-10Z", ("v", 390, 540, "#ffe0a0", "#e8a45c"), "#a8662c", 5)
    p.stroke("M40 470Q408 420 776 470", "#ffffff", 7, .6)
    return p


def vault():
    """Stone arches round a bright niche."""
    p = stage("Vault", "#4a4580", "#6e64a8", "#3a3468")
    for row in range(8):
        for i in range(-1, 8):
            x, y = i * 120 + 60 * (row % 2), row * 62
            p.rect(x + 4, y + 4, 112, 54, 10, mix("#7d74b4", "#5a528e", ((i * 5 + row * 3) % 4) / 4))
    p.path("M196 470V240A212 212 0 0 1 620 240V470Z", ("r", MIDDLE, 250, 300, "#ffedb0", "#e89c5a", "#7a4480"), DARK[3], 6)
    for i in range(13):
        angle = math.pi * i / 12
        x, y = MIDDLE - 232 * math.cos(angle), 240 - 232 * math.sin(angle)
        with p.at(x, y, 1, math.degrees(angle) - 90):
            p.rect(-29, -24, 58, 48, 8, ("v", -24, 24, "#d9d4f2", "#a49ad0"), DARK[3], 4)

    @both_sides
    def torch(p):
        p.rect(152, 254, 46, 230, 8, ("h", 152, 198, "#d9d4f2", "#8f86c0"), DARK[3], 4)
        glow(p, 84, 200, 110, "#ffc860", .8)
        p.path("M68 240H100L92 330H76Z", ("h", 68, 100, *WOOD[:3]), WOOD[3], 4)
        p.path("M84 132Q124 184 106 220Q100 242 84 242Q66 242 62 220Q46 186 84 132Z", ("v", 130, 240, "#ff9124", "#ffcf2e"), "#b8480a", 4)
        p.path("M84 178Q102 206 94 226Q84 236 74 226Q66 206 84 178Z", "#fff9c0")
    torch(p)
    p.path("M-10 470Q408 440 826 470V560H-10Z", ("v", 450, 540, "#8a80bc", "#4a4278"), DARK[3], 5)
    return p


def workshop():
    """The wizard's table in the evening: books, flasks and a round window."""
    p = stage("Workshop", "#2c5a8a", "#3f86a8", "#2d5f7e")
    for x in range(0, WIDE, 136):
        p.stroke(f"M{x} 0V430", "#1d446a60", 5)
    p.circle(MIDDLE, 208, 182, ("v", 26, 390, "#5a6ad8", "#b48ae8", "#ffd0b8"), WOOD[3], 30)
    p.circle(MIDDLE, 208, 182, None, WOOD[1], 18)
    for x, y, r in ((300, 130, 9), (360, 90, 6), (470, 110, 10), (524, 180, 7), (290, 220, 6)):
        sparkle(p, x, y, r * 1.8, "#fffbe0")

    @both_sides
    def shelf(p):
        p.rect(-20, 250, 190, 16, 6, ("v", 250, 266, *WOOD[:2]), WOOD[3], 4)
        for x, high, tone in ((14, 92, RED), (46, 106, TEAL), (78, 84, GOLD), (108, 98, VIOLET)):
            p.rect(x - 15, 248 - high, 30, high, 5, ("h", x - 15, x + 15, *tone[:3]), tone[3], 4)
            p.stroke(f"M{x - 9} {248 - high + 20}h18", "#ffffff", 4, .7)
    shelf(p)
    p.path("M-10 424Q408 404 826 424V560H-10Z", ("v", 410, 540, WOOD[0], WOOD[1], WOOD[2]), WOOD[3], 5)
    for x, tone, size in ((92, PINK, 1), (726, TEAL, 1.1)):
        with p.at(x, 452, size):
            p.path("M-13 -106H13V-66Q54 -48 46 -14Q40 4 0 4Q-40 4 -46 -14Q-54 -48 -13 -66Z", "#ffffff80", WOOD[3], 5)
            p.path("M-44 -30Q0 -42 44 -30Q46 -2 0 -1Q-46 -2 -44 -30Z", ("v", -40, 0, *tone[:3]))
            p.rect(-17, -122, 34, 20, 6, WOOD[1], WOOD[3], 4)
            p.circle(-16, -20, 6, "#ffffff90")
    return p


def window():
    """A room in the morning: the sun looks in, and a calendar hangs on the wall."""
    p = stage("Morning", "#ffd9a0", "#ffc27a", "#f2a066")
    p.rect(196, -20, 424, 400, 26, ("v", 0, 380, "#7fc8f5", "#ffe6c0", "#fff6cf"), WOOD[3], 8)
    glow(p, MIDDLE, 270, 230, "#fffbe0", 1)
    p.circle(MIDDLE, 276, 86, ("r", MIDDLE, 256, 96, "#ffffff", "#fff59a", "#ffcf2e"))
    p.path("M200 330Q300 276 408 322Q520 268 616 322V376H200Z", ("v", 280, 376, "#b6ec86", "#4fb23c"))
    p.rect(196, -20, 424, 400, 26, None, WOOD[1], 22)
    p.rect(172, 366, 472, 30, 10, ("v", 366, 396, *WOOD[:2]), WOOD[3], 5)

    @both_sides
    def curtain(p):
        p.path("M-10 -10H238Q236 150 176 250Q210 330 194 460H-10Z", ("h", -10, 238, TEAL[2], TEAL[1], TEAL[0]), TEAL[3], 5)
        p.path("M-10 214Q120 276 190 238L184 264Q116 304 -10 242Z", ("v", 222, 290, *GOLD[:3]), GOLD[3], 4)
        p.stroke("M40 0Q46 120 34 232M92 0Q100 130 84 246M140 0Q150 130 128 250M190 0Q186 130 158 220"
                 "M36 270Q44 350 38 440M88 284Q104 350 96 440M132 284Q158 350 148 440", TEAL[3], 4, .35)
    curtain(p)
    p.path("M-10 440Q408 420 826 440V560H-10Z", ("v", 430, 540, WOOD[0], WOOD[1]), WOOD[3], 5)
    return p


def pictures():
    for draw in (above_the_clouds, shop, cinema, hearts, arena, vault, workshop, window):
        yield draw()
