"""The launcher's corner, pots, lamp and walls."""
from board_creatures import ghost_body, ghost_face
from board_kit import *

GOLD = RAMP["Gold"]


def circle(p):
    """The magic circle under the shot; it turns slowly."""
    p.circle(0, 0, 195, radial(0, 0, 195, (0, "#fff6c0", .55), (.5, "#8f7bff", .35), (.85, "#6b48e0", .3), (1, "#6b48e0", 0)))
    for r, width in ((178, 6), (150, 3), (98, 4)):
        p.circle(0, 0, r, None, "#ffe9a0", width, .95)
    for turn in (0, 60):
        p.path(poly([polar(0, 0, 150, turn - 90 + i * 120) for i in range(3)]), None, "#ffe9a0", 3.5, .8)
    for i, colour in enumerate(COLOURS):
        x, y = polar(0, 0, 164, -90 + i * 72)
        p.circle(x, y, 25, "#3f239c", "#ffe9a0", 4)
        mark(p, colour, x, y, .6)
    for i in range(30):
        if i % 6:
            (x1, y1), (x2, y2) = polar(0, 0, 157, -90 + i * 12), polar(0, 0, 170, -90 + i * 12)
            p.stroke(f"M{x1:.1f},{y1:.1f} L{x2:.1f},{y2:.1f}", "#ffe9a0", 4, .9)


def recycle(p):
    """Two arrows around the place where shot and next bubble change places."""
    p.circle(0, 0, 100, radial(0, 0, 100, (0, "#fff6c0", .0), (.7, "#fff6c0", .18), (1, "#fff6c0", 0)))
    for turn in (0, 180):
        with p.at(0, 0, 1, turn):
            for stroke, width in ((INK, 20), ("#ffffff", 10)):
                p.stroke(arc(0, 0, 80, 200, 318), stroke, width)
                p.path("M46,-62 L82,-64 L72,-30 Z", "#ffffff", stroke, width * .7)


def nest(p):
    p.oval(0, 30, 92, 34, "#2a1206", op=.35)
    p.path("M-92,-6 C-90,46 -52,64 0,64 C52,64 90,46 92,-6 C60,18 -60,18 -92,-6 Z", linear(0, 0, 0, 64, "#e2a766", "#b97538", "#6b3a1a"), "#3a1c0a", 5)
    for d in ("M-80,14 C-40,38 20,42 78,18", "M-70,30 C-30,52 30,56 72,28", "M-84,4 C-50,30 10,30 60,22", "M-50,50 C-20,60 30,58 56,44", "M-60,16 L-30,44", "M30,50 L66,16", "M-8,24 L24,54"):
        p.stroke(d, "#5a2d10", 7)
        p.stroke(d, "#ffd08a", 2.8)
    p.path("M-84,0 C-100,-14 -110,-10 -108,-22 C-94,-26 -82,-16 -84,0 Z M84,2 C92,-18 106,-18 112,-10 C106,4 96,8 84,2 Z", "#5fc24a", "#0b4a1c", 4)


def stand(p):
    """A flat mossy stone for the wizard and the launcher."""
    p.oval(0, 40, 236, 40, "#0d0a26", op=.35)
    p.path("M-226,0 C-222,46 -150,66 0,66 C150,66 222,46 226,0 Z", linear(0, 0, 0, 66, "#9aa0c4", "#666c9a", "#3d426e"), "#20244a", 6)
    p.oval(0, 0, 226, 44, linear(0, -44, 0, 44, "#d5daf0", "#aab1d6"), "#20244a", 6)
    p.oval(0, -3, 192, 31, None, "#7f87b8", 4)
    p.path("M-226,0 C-220,-22 -170,-36 -120,-39 C-128,-24 -150,-26 -160,-14 C-172,-2 -196,-4 -204,10 C-212,22 -226,14 -226,0 Z", "#6fc46a", "#20543a", 4)
    p.path("M226,0 C222,24 196,34 168,40 C168,26 184,24 190,12 C198,0 214,6 226,0 Z", "#6fc46a", "#20543a", 4)


BREWS = ("Teal", "Pink", "Gold", "Pink", "Teal")


def pot_back(p, brew):
    """The dark mouth and its brew; falling bubbles go between this and the pot."""
    light, glow, base, deep, rim = RAMP[brew]
    p.oval(0, -62, 112, 34, "#17122f", "#110d28", 6)
    p.oval(0, -52, 98, 23, radial(0, -52, 98, light, glow, base), deep, 3)
    for x, y, r in ((-52, -56, 11), (-18, -48, 8), (30, -58, 13), (62, -48, 7)):
        p.circle(x, y, r, radial(x - r * .3, y - r * .4, r * 1.2, "#ffffff", glow), deep, 2)


def pot_front(p, brew):
    light, glow, base, deep, rim = RAMP[brew]
    iron = ("#8d88c4", "#504a8c", "#2a2559")
    both = (1, -1)
    for s in both:
        p.path(f"M{s * 70},78 L{s * 84},112 L{s * 58},112 L{s * 48},86 Z", iron[2], "#110d28", 5)
        p.stroke(f"M{s * 112},-22 C{s * 142},-24 {s * 142},26 {s * 116},22", "#110d28", 17)
        p.stroke(f"M{s * 112},-22 C{s * 142},-24 {s * 142},26 {s * 116},22", "#ffc531", 8)
    p.path("M-112,-62 C-134,-10 -124,64 -72,90 C-36,106 36,106 72,90 C124,64 134,-10 112,-62 C84,-28 -84,-28 -112,-62 Z",
           radial(-46, -20, 190, *iron), "#110d28", 6)
    p.path("M-98,-28 C-108,8 -98,46 -74,64 C-84,36 -84,4 -78,-20 Z", "#ffffff", op=.3)
    p.path("M-122,-66 C-126,-40 -84,-18 0,-18 C84,-18 126,-40 122,-66 C116,-48 72,-34 0,-34 C-72,-34 -116,-48 -122,-66 Z",
           linear(-120, 0, 120, 0, glow, light, base, glow, deep), rim, 5)
    p.circle(0, 32, 39, base, rim, 5)
    p.circle(0, 32, 33, linear(0, 0, 0, 64, glow, base, deep), light, 3)
    for stroke, width in ((rim, 5), ("#ffffff", 2)):
        p.path(star(0, 32, 17, 17 * .48), "#ffffff", stroke, width)


def lamp_back(p):
    p.circle(0, -20, 88, "#110d28")
    p.circle(0, -20, 83, radial(0, 0, 90, (0, "#4a3da0"), (.7, "#2b2070"), (1, "#171040")))


def lamp_liquid(p):
    """Shown from below up to the orb's filling."""
    p.circle(0, -20, 80, linear(0, -100, 0, 60, "#fff6a0", "#ffc22e", "#ff7a3c", "#e0327a"))
    for x, y, r in ((-34, 10, 9), (22, -14, 12), (-8, -50, 8), (40, 22, 7), (-44, -30, 6), (8, 34, 6)):
        p.circle(x, y, r, "#ffffff", op=.45)
        p.circle(x - r * .3, y - r * .3, r * .35, "#ffffff")


def lamp_front(p):
    p.circle(0, -20, 83, radial(-10, -34, 100, (0, "#ffffff", 0), (.72, "#ffffff", 0), (1, "#e0d6ff", .6)))
    p.path("M-62,-34 C-60,-72 -30,-92 2,-90 C-14,-78 -40,-66 -46,-32 C-48,-18 -62,-20 -62,-34 Z", "#ffffff", op=.75)
    p.circle(38, -72, 7, "#ffffff", op=.8)
    p.circle(0, -20, 86, None, "#6b3a05", 13)
    p.circle(0, -20, 86, None, linear(-60, -100, 60, 60, GOLD[0], GOLD[1], GOLD[2], GOLD[3]), 7)
    p.path("M-58,46 C-30,72 30,72 58,46 C66,66 74,82 86,100 L-86,100 C-74,82 -66,66 -58,46 Z", linear(-70, 0, 70, 0, GOLD[1], GOLD[0], GOLD[2], GOLD[3]), "#6b3a05", 5)
    p.path(star(0, 80, 15, 7), "#ffffff", "#6b3a05", 5)
    for s in (1, -1):
        p.circle(s * 86, -20, 9, "#ff7db5", "#6b3a05", 4)


def lamp_full(p):
    p.circle(0, -20, 130, radial(0, -20, 130, (0, "#fff6a0", .9), (.5, "#ffc22e", .55), (1, "#ff7a3c", 0)))
    for i in range(10):
        with p.at(0, -20, 1, i * 36):
            p.path("M-7,-92 L0,-128 L7,-92 Z", "#fff6c0", op=.8)


def lamp_whole(p):
    """The full orb in one piece, for tips."""
    for layer in (lamp_full, lamp_back, lamp_liquid, lamp_front):
        layer(p)


def wall_side(p):
    """Repeats upwards every four rows of bubbles."""
    p.rect(0, 0, 32, 464, 0, linear(0, 0, 32, 0, "#241a52", "#6a5bb0", "#9a8ce0", "#4a3d8c", "#1c1444"))
    for y in (0, 116, 232, 348):
        p.rect(0, y, 32, 10, 0, linear(0, 0, 32, 0, GOLD[3], GOLD[1], GOLD[3]))
        p.stroke(f"M0,{y + 11} L32,{y + 11}", "#1c1444", 3, .7)
        p.path(f"M16,{y + 48} L25,{y + 63} L16,{y + 78} L7,{y + 63} Z", "#86efdc", "#1c1444", 2.5)
        p.path(f"M16,{y + 48} L16,{y + 78} L7,{y + 63} Z", "#ffffff", op=.5)


def wall_top(p):
    """The ledge from which the board hangs: it comes from below the bar above, also where the board hangs low, as for a
    ghost that leaves; its lower edge touches the first row."""
    p.path("M0,-280 L1480,-280 L1480,64 C1450,92 1400,78 1370,68 C1300,92 1180,70 1110,76 C1000,92 900,68 740,74 C580,68 480,92 370,76 C300,70 180,92 110,68 C80,78 30,92 0,64 Z",
           linear(0, 0, 0, 90, "#3d2f86", "#6b5cc0", "#3a2c80"), "#1c1444", 5)
    for x in range(3, 1480, 67):
        p.stroke(f"M{x},-280 L{x},30", "#1c1444", 7, .35)
    p.rect(0, 30, 1480, 16, 0, linear(0, 30, 0, 46, GOLD[1], GOLD[2], GOLD[3]), "#1c1444", 3)
    for i in range(11):
        x = 70 + i * 134
        p.path(f"M{x},20 L{x + 17},38 L{x},58 L{x - 17},38 Z", "#2fc4b4" if i % 2 else "#f774ab", "#1c1444", 4)
        p.path(f"M{x},22 L{x},56 L{x - 15},38 Z", "#ffffff", op=.45)


def ghost_start(p):
    for i in range(10):
        p.stroke(arc(67, 67, 62, i * 36 + 4, i * 36 + 26), "#9fd2f7", 5)
    with p.at(69, 68, .78):
        ghost_body(p)
        ghost_face(p)


SCENERY = {
    "Launcher_circle": (400, 400, circle), "Launcher_recycle": (200, 200, recycle),
    "Lamp_back": (270, 300, lamp_back), "Lamp_front": (270, 300, lamp_front), "Lamp_full": (270, 300, lamp_full),
    "Lamp_whole": (270, 300, lamp_whole),
}


def pictures():
    for name, (w, h, draw) in SCENERY.items():
        p = sheet(w, h, -w / 2, -h / 2)
        draw(p)
        yield p.named("Board", name)
    p = sheet(164, 164, -82, -102)  # just the orb, so that it can be shown up to its filling
    lamp_liquid(p)
    yield p.named("Board", "Lamp_liquid")
    for i, brew in enumerate(BREWS):
        p = sheet(290, 240, -145, -120)
        pot_front(p, brew)
        yield p.named("Board", f"Fall{i}")
        p = sheet(290, 240, -145, -120)
        pot_back(p, brew)
        yield p.named("Board", f"Fall{i}_back")
    p = sheet(1480, 456, 0, -280)
    wall_top(p)
    yield p.named("Board", "Wall_top")
    for name, w, h, draw in (("Wall_side", 32, 464, wall_side), ("Ghost_start", 134, 134, ghost_start)):
        p = sheet(w, h)
        draw(p)
        yield p.named("Board", name)
