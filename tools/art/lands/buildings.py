"""What was built or left in the lands. Each thing stands with its foot at 0,0."""
from board_kit import ball, gloss
from lands.nature import LEAF, PLASTER, SANDSTONE, SLATE, STONE, crown, foot, glow, put
from pen import INK, RAMP, poly, star

WOOD, GOLD = RAMP["wood"], RAMP["yellow"]


def across(half, tone, x=0):
    """Lit from the left."""
    return ("h", x - half, x + half, *tone[:3])


def arch(p, x, y, half, height, fill, line):
    p.path(f"M{x - half} {y}V{y - height + half}A{half} {half} 0 0 1 {x + half} {y - height + half}V{y}Z", fill, line, 4)


def bubble(p, colour, x, y, r):
    with p.at(x, y, r / 66):
        ball(p, colour, 0, 0)
        gloss(p, 0, 0)


def tower(p, roof=RAMP["violet"], wall=PLASTER, height=200, domed=False):
    top = -height
    p.path(f"M-54 0L-46 {top}H46L54 0Q0 18 -54 0Z", across(54, wall), wall[3], 4)
    p.stroke(f"M-36 -34h22M10 -62h24M-30 {top + 100}h18", wall[2], 5, .8)
    arch(p, 0, top + 76, 14, 44, "#ffe680", wall[3])
    with p.at(0, top):
        shape = ("M-50 4C-96 -50 -24 -84 0 -124C24 -84 96 -50 50 4Q0 18 -50 4Z" if domed
                 else "M-72 2Q-26 -52 0 -136Q26 -52 72 2Q0 28 -72 2Z")
        p.path(shape, across(62, roof), roof[3], 4)
        p.stroke("M-40 -18Q-34 -48 -14 -72" if domed else "M-44 -8Q-22 -40 -10 -78", "#ffffff", 6, .55)
        p.path(star(0, -138, 18, 9, 5, 3), GOLD[1], GOLD[3], 3.5)


def castle(p, roof=RAMP["violet"], wall=PLASTER, domed=False):
    foot(p, 250)
    for x, y, size, height in ((-92, -50, .74, 270), (92, -50, .74, 240), (0, -50, 1.05, 250)):
        put(p, tower, x, y, size, roof, wall, height, domed)
    p.path("M-170 0V-128" + "h24v18h21v-18" * 7 + "h25V0Q0 14 -170 0Z", ("v", -130, 10, *wall[:3]), wall[3], 4)
    for x in (-176, 176):
        put(p, tower, x, 6, .86, roof, wall, 180, domed)
    arch(p, 0, 8, 50, 106, across(50, GOLD), GOLD[3])
    arch(p, 0, 8, 38, 94, across(38, WOOD), WOOD[3])
    p.stroke("M0 -84V6", WOOD[3], 4)
    for x in (-92, 92):
        p.path(f"M{x - 17} -92h34v58l-17 -13l-17 13Z", roof[1], roof[3], 3.5)


def pot(p, tone=RAMP["violet"]):
    """The wizard's pot, boiling over with bubbles."""
    foot(p, 80)
    p.stroke("M-42 -14L-50 2M42 -14L50 2", tone[3], 18)
    p.oval(0, -56, 74, 56, ("r", -26, -80, 110, *tone[:3]), tone[3], 4)
    for colour, x, y, r in (("Green", 0, -134, 24), ("Red", -34, -114, 24), ("Blue", 34, -114, 24), ("Yellow", 0, -108, 22),
                            ("Violet", 34, -186, 15), ("Blue", -14, -206, 10)):
        bubble(p, colour, x, y, r)
    p.rect(-72, -108, 144, 24, 12, ("v", -108, -84, *GOLD[:3]), GOLD[3], 4)
    p.path(star(0, -48, 22, 11, 5, 3), GOLD[1], GOLD[3], 3)


def gem(p, tone, stand):
    """Cut, not round: behind a level an orb would look like a bubble in the way."""
    light, mid, dark, line = tone
    foot(p, 70)
    p.path("M-62 0Q-30 -24 -26 -70H26Q30 -24 62 0Q0 20 -62 0Z", across(56, stand), stand[3], 4)
    glow(p, 0, -140, 130, "#ffffff", .7)
    p.path("M-34 -204H34L62 -162L0 -66L-62 -162Z", ("v", -204, -66, light, mid, dark), line, 5)
    p.path("M-32 -200H32L20 -160H-20ZM-57 -160H-20L-4 -84Z", "#ffffff", op=.5)
    p.path("M20 -160H57L4 -84Z", dark, op=.6)
    p.path("M-52 -104Q0 -72 52 -104Q46 -62 0 -60Q-46 -62 -52 -104Z", across(50, GOLD), GOLD[3], 4)


def great_tree(p, tone=LEAF):
    foot(p, 170)
    p.path("M-130 6Q-62 -30 -66 -120Q-70 -190 -130 -240H130Q70 -190 66 -120Q62 -30 130 6Q80 18 54 6Q0 24 -54 6Q-80 18 -130 6Z",
           across(90, WOOD), WOOD[3], 4)
    p.stroke("M-48 -170Q-40 -110 -52 -60M50 -150Q42 -90 58 -36", WOOD[3], 4, .4)
    arch(p, 0, 12, 32, 92, across(32, RAMP["teal"]), WOOD[3])
    p.circle(0, -128, 19, "#ffe680", WOOD[3], 5)
    for x, y, rx, ry in ((0, -350, 124, 78), (-122, -264, 92, 62), (122, -264, 92, 62), (0, -256, 92, 56)):
        crown(p, x, y, rx, ry, tone, 10)
    for x, colour in ((-150, "Yellow"), (140, "Pink")):
        p.stroke(f"M{x} -200V-160", WOOD[3], 4)
        bubble(p, colour, x, -146, 18)


def fence(p):
    for colour, more in ((WOOD[3], 7), ("#fff0cd", 0)):
        p.stroke("M-90 -16H90M-90 -36H90", colour, 6 + more)
        p.stroke("".join(f"M{x} 0V-48" for x in range(-80, 81, 40)), colour, 11 + more)


def field(p, tone=GOLD):
    p.path(poly([(-150, -64), (130, -72), (170, 50), (-170, 62)], 26), ("v", -70, 60, "#b8783f", "#9a6032"), WOOD[3], 4)
    rows = "".join(f"M{-124 - i * 6} {-42 + i * 27}L{110 + i * 10} {-48 + i * 26}" for i in range(4))
    with p.at(0, 4):
        p.stroke(rows, tone[2], 20)
    p.stroke(rows, tone[1], 16)
    with p.at(0, -4):
        p.stroke(rows, tone[0], 5)


def duck(p):
    p.oval(0, 2, 36, 9, "#ffffff", op=.6)
    p.path("M-28 -22Q-12 -14 4 -18C-4 -48 34 -48 28 -22Q34 4 0 4Q-28 4 -28 -22Z", ("v", -40, 4, *GOLD[:2]), GOLD[3], 3)
    p.path("M28 -33L42 -28L28 -24Z", RAMP["orange"][1], GOLD[3], 2)
    p.circle(20, -31, 2.6, INK)


def tent(p, tone=RAMP["red"]):
    foot(p, 130)
    p.path("M-100 0L-92 -90H92L100 0Q0 18 -100 0Z", across(100, PLASTER), PLASTER[3], 4)
    p.path("M-40 8Q-10 -30 0 -84Q10 -30 40 8Z", tone[3])
    roof = "M-118 -84Q-40 -120 0 -190Q40 -120 118 -84Q94 -58 70 -78Q47 -54 24 -74Q0 -52 -24 -74Q-47 -54 -70 -78Q-94 -58 -118 -84Z"
    p.path(roof, across(110, tone))
    p.path("M0 -190Q-26 -120 -70 -78Q-47 -54 -24 -74ZM0 -190Q26 -120 70 -78Q47 -54 24 -74Z", "#fffdf3")
    p.path(roof, None, tone[3], 4)
    p.path("M0 -188V-232L40 -218L0 -204", GOLD[1], GOLD[3], 4)


def pyramid(p):
    light, mid, dark, line = SANDSTONE
    foot(p, 200)
    p.path("M0 -270L-200 -10L44 26Z", ("v", -270, 20, "#fff0b8", "#ffcb70"), line, 4)
    p.path("M0 -270L44 26L200 -22Z", ("v", -270, 20, mid, dark), line, 4)
    p.stroke("".join(f"M{-40 * i} {-270 + 52 * i}L{9 * i} {-270 + 59 * i}L{40 * i} {-270 + 50 * i}" for i in (2, 3, 4)), line, 3, .4)
    p.path("M0 -270L-46 -210L10 -202L46 -213Z", across(46, GOLD), GOLD[3], 4)
    p.path("M-96 5L-88 -56L-48 -52L-42 13Z", line)


def column(p, tone=SANDSTONE, height=170):
    foot(p, 44)
    p.rect(-24, -height, 48, height, 4, across(24, tone), tone[3], 4)
    p.stroke(f"M-9 -20V{16 - height}M9 -20V{16 - height}", tone[2], 4, .7)
    for y in (-16, -height - 8):
        p.rect(-34, y, 68, 22, 6, across(34, tone), tone[3], 4)


def temple(p, tone=SANDSTONE, roof=RAMP["teal"]):
    foot(p, 190)
    p.rect(-130, -190, 260, 170, 0, tone[3], op=.55)
    for half, y in ((180, -14), (160, -36)):
        p.rect(-half, y, half * 2, 26, 7, ("v", y, y + 26, *tone[:3]), tone[3], 4)
    for x in (-120, -44, 44, 120):
        put(p, column, x, -38, .85, tone)
    p.path(poly([(-176, -186), (0, -286), (176, -186)], 10), across(170, roof), roof[3], 4)
    p.path(star(0, -224, 24, 12, 5, 3), GOLD[1], GOLD[3], 3.5)


def bones(p):
    """What is left of a dragon."""
    foot(p, 170)
    ribs = "".join(f"M{x - 14} 6Q{x - 44} {-h * .7:.0f} {x} {-h}Q{x + 30} {-h * .8:.0f} {x + 26} {-h * .4:.0f}"
                   for x, h in ((-130, 70), (-80, 108), (-24, 128), (32, 112)))
    for colour, width in ((PLASTER[3], 23), ("#fff8e4", 15)):
        p.stroke(ribs + "M-190 -6Q-110 -140 20 -122Q70 -110 100 -66", colour, width)
    p.path("M104 -84L92 -126L130 -92Z", PLASTER[1], PLASTER[3], 4)
    p.path("M76 -40C70 -104 150 -104 164 -58Q214 -56 208 -14Q200 10 110 6Q78 0 76 -40Z", ("v", -90, 8, *PLASTER[:3]), PLASTER[3], 4)
    p.circle(124, -52, 16, PLASTER[3])
    p.stroke("M130 -12H200M150 -18v12M170 -18v12M188 -18v12", PLASTER[3], 4)


def mine(p):
    foot(p, 200)
    p.path(poly([(-200, 6), (-160, -150), (-60, -250), (70, -236), (170, -130), (200, 6)], 36), ("l", -100, -240, 100, 0, *SLATE[:3]), SLATE[3], 4)
    p.path("M-66 6V-140H66V6Z", ("v", -140, 6, "#150f38", "#3a2460", "#c8742c"))
    for x, y, w, h in ((-86, -146, 28, 154), (58, -146, 28, 154), (-102, -168, 204, 32)):
        p.rect(x, y, w, h, 6, across(w / 2, WOOD, x + w / 2), WOOD[3], 4)
    p.stroke("M-42 16H42M-50 42H50M-58 70H58", WOOD[1], 11)
    p.stroke("M-22 -6L-42 84M22 -6L42 84", STONE[1], 7)
    glow(p, 0, -112, 70, "#ffe680", .8)
    p.circle(0, -112, 13, "#fffbd0", GOLD[3], 3)


def cart(p):
    foot(p, 76)
    for x, y, name in ((-34, -88, "pink"), (34, -88, "teal"), (0, -100, "yellow")):
        p.path(star(x, y, 28, 24, 3), ("v", y - 28, y + 20, *RAMP[name][:3]), RAMP[name][3], 3.5)
    p.path(poly([(-72, -82), (72, -82), (56, -14), (-56, -14)], 8), across(70, WOOD), WOOD[3], 4)
    p.rect(-78, -88, 156, 16, 7, across(78, STONE), STONE[3], 4)
    for x in (-36, 36):
        p.circle(x, -12, 18, STONE[2], STONE[3], 5)


def hoard(p):
    glow(p, 0, -50, 210, "#ffe680", .55)
    p.path("M-170 4Q-110 -30 -70 -84Q-10 -150 50 -90Q100 -30 170 4Q0 50 -170 4Z", ("l", -50, -120, 40, 30, *GOLD[:3]), GOLD[3], 4)
    for x, y in ((-96, -12), (-50, -56), (-30, 2), (16, -40), (60, -6), (110, 2), (-170, 32), (150, 40)):
        p.oval(x, y, 17, 10, GOLD[0], GOLD[2], 4)
    p.path("M-46 -100L-58 -166L-28 -142L-4 -180L20 -142L50 -166L38 -100Q-4 -86 -46 -100Z", across(54, GOLD), GOLD[3], 4)
    for colour, x, y, r in (("Red", -4, -120, 12), ("Blue", 76, -44, 20), ("Green", -84, -42, 16)):
        bubble(p, colour, x, y, r)


def clam(p):
    light, mid, dark, line = RAMP["pink"]
    foot(p, 130)
    p.path("M-70 -30C-170 -90 -120 -160 -86 -156C-76 -204 -30 -204 0 -192C30 -204 76 -204 86 -156C120 -160 170 -90 70 -30Z",
           ("r", 0, -40, 170, "#ffffff", light, mid), line, 4)
    p.stroke("M-40 -50L-84 -150M0 -56V-186M40 -50L84 -150", dark, 4, .5)
    p.path("M-126 -44Q0 -84 126 -44Q110 14 0 14Q-110 14 -126 -44Z", ("v", -60, 14, light, mid, dark), line, 4)
    p.oval(0, -44, 100, 17, "#fff0f6")
    bubble(p, "Ice", 0, -82, 44)


def balloon(p, tone=RAMP["red"]):
    foot(p, 60)
    p.stroke("M-22 -70L-34 -120M22 -70L34 -120", WOOD[3], 4)
    p.rect(-30, -76, 60, 44, 12, across(30, WOOD), WOOD[3], 4)
    skin = "M-34 -116C-170 -220 -110 -350 0 -350C110 -350 170 -220 34 -116Z"
    p.path(skin, ("r", -40, -290, 200, *tone[:3]), tone[3], 4)
    for side in (-1, 1):
        p.path(f"M{side * 8} -118C{side * 36} -220 {side * 30} -320 0 -348C{side * 80} -330 {side * 104} -220 {side * 22} -118Z", "#fff8e4", op=.92)
    p.rect(-38, -124, 76, 15, 7, GOLD[1], GOLD[3], 4)


def moon(p):
    glow(p, 0, -150, 220, "#fff59a", .6)
    p.path("M30 -290C-170 -290 -190 -10 10 -10Q100 -14 136 -96C10 -40 -80 -190 30 -290Z", ("l", -120, -240, 60, -10, *GOLD[:3]), GOLD[3], 4)
    p.stroke("M-98 -160Q-82 -142 -62 -156M-70 -100Q-50 -80 -28 -90", GOLD[3], 5)
    p.oval(-94, -122, 15, 10, "#ff9a86", op=.7)
    for x, y, r in ((76, -200, 30), (136, -256, 18)):
        p.path(star(x, y, r, r / 2, 5, 4), GOLD[0], GOLD[3], 3.5)


def windmill(p):
    foot(p, 100)
    p.path("M-62 0L-40 -190H40L62 0Q0 18 -62 0Z", ("h", -62, 62, "#fffdf3", "#fff0cd", "#d9b27c"), "#7d4b22", 5)
    p.path("M-50 -186Q0 -270 50 -186Q0 -170 -50 -186Z", ("v", -240, -176, *RAMP["red"][:3]), RAMP["red"][3], 5)
    p.path("M-20 4V-44Q0 -68 20 -44V4Z", RAMP["wood"][2], RAMP["wood"][3], 4)
    p.circle(0, -104, 15, "#9be6ff", "#7d4b22", 5)
    for a in (20, 110, 200, 290):
        p.push(f"translate(0 -186) rotate({a})")
        p.rect(-4, -136, 8, 136, 3, RAMP["wood"][2])
        p.rect(2, -134, 34, 96, 4, ("h", 2, 36, "#ffffff", "#dfe9f8"), "#8a6a4a", 3)
        p.stroke("M4 -102H34M4 -70H34M19 -132V-40", "#c9b08c", 3)
        p.pop()
    p.circle(0, -186, 13, RAMP["yellow"][1], RAMP["yellow"][3], 4)


def cottage(p, roof="orange", snow=False):
    foot(p, 120)
    p.path("M-86 0V-104H86V0Q0 12 -86 0Z", ("h", -86, 86, "#fffdf3", "#fff0cd", "#e0bb84"), "#7d4b22", 5)
    p.rect(38, -214, 28, 70, 4, "#b07060", "#5d2d2a", 4)
    p.path(poly([(0, -212), (116, -96), (-116, -96)], 12), ("v", -212, -96, *RAMP[roof][:3]), RAMP[roof][3], 5)
    if snow:
        p.path("M0 -212L86 -126Q70 -104 54 -128Q38 -98 18 -126Q0 -98 -20 -126Q-40 -98 -56 -128Q-70 -106 -86 -126Z",
               ("v", -212, -104, "#ffffff", "#dceaff"))
        p.oval(52, -214, 20, 8, "#ffffff")
    else:
        p.stroke("M-52 -134H52M-78 -112H78M-24 -160H24", RAMP[roof][3], 4, .4)
    p.path("M-20 4V-50Q0 -72 20 -50V4Z", RAMP["wood"][2], RAMP["wood"][3], 4)
    for x in (-54, 54):
        p.rect(x - 15, -70, 30, 32, 5, "#ffe680", "#7d4b22", 4)
        p.stroke(f"M{x} -70V-38M{x - 15} -54H{x + 15}", "#7d4b22", 3)


def lighthouse(p):
    foot(p, 96)
    p.path(poly([(-90, 6), (-70, -30), (70, -30), (90, 6)], 14), ("v", -30, 8, "#c3cddc", "#7b88a0"), "#4f5d78", 4)
    p.path("M-50 -24L-32 -226H32L50 -24Q0 -8 -50 -24Z", ("h", -50, 50, "#ffffff", "#f1f6fd", "#b8c8e4"), "#5d3450", 5)
    for y in (-66, -146):
        a, b = 50 + (y + 24) * .09, 50 + (y - 16) * .09
        p.path(f"M{-a:.0f} {y}L{-b:.0f} {y - 40}H{b:.0f}L{a:.0f} {y}Q0 {y + 14} {-a:.0f} {y}Z", ("h", -50, 50, *RAMP["red"][:3]))
    p.rect(-42, -240, 84, 16, 6, RAMP["dark"][1], RAMP["dark"][3], 4)
    p.rect(-24, -284, 48, 46, 5, ("v", -284, -238, "#fffbd0", "#ffd23c"), "#5d3450", 5)
    p.path("M-34 -282Q0 -334 34 -282Z", ("v", -316, -282, *RAMP["red"][:3]), RAMP["red"][3], 5)


def parasol(p):
    foot(p, 96)
    p.rect(-70, -14, 120, 20, 8, ("v", -14, 6, "#7fe3f5", "#2fa6d8"), "#16688f", 3)
    p.stroke("M4 0L-14 -168", "#ffffff", 9)
    p.stroke("M4 0L-14 -168", "#d9a05c", 5)
    p.push("translate(-14 -168) rotate(-6)")
    p.path("M-110 42C-100 -40 100 -40 110 42Q92 24 74 42Q54 24 36 42Q0 22 -36 42Q-54 24 -74 42Q-92 24 -110 42Z",
           ("v", -20, 42, "#ffffff", "#ffe9d6"), RAMP["red"][3], 5)
    for a, b, c in ((-74, -36, -24), (36, 74, 24)):
        p.path(f"M{a} 42Q{(a + b) / 2:.0f} 24 {b} 42Q{c * .9:.0f} 0 0 -19Q{a * .72:.0f} 0 {a} 42Z", RAMP["red"][1])
    p.circle(0, -22, 8, RAMP["yellow"][1], RAMP["yellow"][3], 3)
    p.pop()


def sandcastle(p):
    foot(p, 120)
    sand = ("h", -100, 100, "#ffe9b0", "#f3c470", "#d08f3e")
    for x, w, h in ((-78, 40, 112), (78, 40, 112), (0, 56, 158)):
        p.path(f"M{x - w} 4L{x - w + 8} {-h}H{x + w - 8}L{x + w} 4Q{x} 14 {x - w} 4Z", sand, "#8a5522", 5)
        for i in (-1, 0, 1):
            p.rect(x + i * (w * .62) - w * .19, -h - 18, w * .38, 22, 4, "#f8d080", "#8a5522", 4)
        p.rect(x - w + 11, -h - 1, w * 2 - 22, 12, 0, "#f8d080")
    p.path("M-20 6V-38Q0 -64 20 -38V6Z", "#8a5522")
    for x in (-78, 78):
        p.circle(x, -68, 10, "#8a5522")
    p.stroke("M0 -174V-222", "#8a5522", 6)
    p.path("M2 -222L48 -206L2 -190Z", RAMP["red"][1], RAMP["red"][3], 4)


def boat(p):
    p.oval(0, 8, 66, 12, "#ffffff", op=.6)
    p.path("M-56 -18H56Q44 12 24 12H-26Q-46 12 -56 -18Z", ("v", -18, 12, *RAMP["red"][:3]), RAMP["red"][3], 4)
    p.stroke("M0 -18V-128", "#8a4c22", 6)
    p.path("M6 -124Q62 -84 54 -32H6Z", ("h", 6, 56, "#ffffff", "#d3e3f8"), "#4f6ea0", 4)
    p.path("M-6 -104Q-44 -72 -42 -32H-6Z", ("h", -42, -6, "#ffe9a0", "#ffcf2e"), "#8a4607", 4)


def mushroom_house(p):
    foot(p, 104)
    p.path("M-56 0Q-36 -60 -50 -128H50Q36 -60 56 0Q0 16 -56 0Z", ("h", -56, 56, "#fffdf3", "#fff0cd", "#d9b27c"), "#7d4b22", 5)
    p.path("M-128 -112C-128 -262 128 -262 128 -112Q0 -62 -128 -112Z", ("v", -226, -88, *RAMP["red"][:3]), RAMP["red"][3], 5)
    for x, y, r in ((-66, -140, 20), (-10, -180, 24), (58, -150, 19), (16, -118, 14), (-34, -108, 10), (96, -122, 11)):
        p.oval(x, y, r, r * .78, "#ffffff")
    p.path("M-20 6V-42Q0 -66 20 -42V6Z", RAMP["wood"][1], RAMP["wood"][3], 4)
    p.circle(11, -18, 3.5, "#ffe25a")
    p.circle(0, -84, 14, "#ffe680", "#7d4b22", 4)


def snowman(p):
    foot(p, 66)
    for y, r in ((-42, 48), (-112, 34)):
        p.circle(0, y, r, ("r", -12, y - 14, r * 1.5, "#ffffff", "#f1f6fd", "#b8cdf0"), "#6a86b8", 4)
    p.path("M-34 -92Q0 -74 34 -92L32 -80Q0 -62 -32 -80Z", RAMP["red"][1], RAMP["red"][3], 3)
    p.path("M16 -84L34 -44L16 -46L8 -78Z", RAMP["red"][1], RAMP["red"][3], 3)
    for x in (-12, 12):
        p.circle(x, -120, 4.5, INK)
    p.path("M-2 -112L34 -104L-2 -101Z", RAMP["orange"][1], RAMP["orange"][3], 2)
    p.path("M-24 -142H24L20 -186H-20Z", ("h", -24, 24, *RAMP["dark"][:3]), INK, 3)
    p.oval(0, -142, 38, 9, RAMP["dark"][1], INK, 3)
    p.stroke("M-46 -58L-78 -92M46 -58L78 -96", "#6b3c1e", 6)


def igloo(p):
    foot(p, 132, "#3a5a9a")
    p.path("M-116 4C-116 -150 116 -150 116 4Q0 24 -116 4Z", ("r", -36, -76, 170, "#ffffff", "#e9f4ff", "#a9c6ee"), "#4c74b0", 5)
    p.stroke("M-108 -34Q0 -14 108 -34M-82 -76Q0 -58 82 -76M-70 -18V6M70 -18V6M-46 -64V-26M0 -62V-22M46 -64V-26M-26 -108V-66M26 -108V-66",
             "#86a9da", 4)
    p.path("M-50 12V-28C-50 -84 50 -84 50 -28V12Q0 24 -50 12Z", ("v", -70, 14, "#ffffff", "#c9defa"), "#4c74b0", 5)
    p.path("M-30 15V-24C-30 -60 30 -60 30 -24V15Q0 22 -30 15Z", ("v", -50, 16, "#23407c", "#5a86c8"))
