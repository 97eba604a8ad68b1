"""The entries of the settings, and what floats around the fox when she asks for a rating."""
from account import cloud
from adverts import sparkles
from pen import INK, RAMP, Pic, arc, heart, poly, star

FOLDER = "bundles/mapui"


def shaded(ramp, top=16, bottom=144):
    return ("v", top, bottom, *RAMP[ramp][:3])


def inked(p, way, colour, width):
    p.stroke(way, INK, width + 11)
    p.stroke(way, colour, width)


def gleam(p, way):
    p.stroke(way, "#ffffff", 6, op=0.75)


def arrow(p, x, y, size, turn, ramp):
    with p.at(x, y, size, turn):
        shape = poly([(0, -34), (32, 2), (13, 2), (13, 32), (-13, 32), (-13, 2), (-32, 2)], 4)
        p.path(shape, shaded(ramp, -34, 32), INK, 6)


def sound(p):
    p.path(poly([(12, 56), (44, 56), (88, 20), (88, 140), (44, 104), (12, 104)], 9), shaded("orange"), INK, 6)
    p.stroke("M45 58V102", RAMP["orange"][3], 4, op=0.6)
    gleam(p, "M56 60L76 43")
    for radius in (30, 56):
        inked(p, arc(86, 80, radius, 50, 130), RAMP["blue"][1], 9)


def music(p):
    start = p.mark()
    p.path(poly([(50, 30), (138, 12), (138, 110), (124, 110), (124, 46), (64, 58), (64, 124), (50, 124)], 4), shaded("violet"))
    for x, y in ((40, 124), (114, 110)):
        p.oval(x, y, 25, 20, shaded("violet", 70, 150), turn=-18)
    p.outline(start, 6)
    for way in ("M62 38L104 29", "M26 122Q29 113 39 112", "M100 108Q103 99 113 98"):
        gleam(p, way)


def language(p):
    p.circle(76, 84, 64, shaded("blue"), INK, 6)
    for land in ("M34 48Q52 26 72 32Q80 46 64 54Q70 68 54 72Q46 84 34 74Q22 66 34 48Z",
                 "M52 90Q70 82 80 98Q78 116 64 134Q54 128 54 112Q44 102 52 90Z",
                 "M100 84Q118 74 132 86Q130 112 112 126Q100 118 104 104Q92 96 100 84Z"):
        p.path(land, shaded("green"), RAMP["green"][3], 3)
    p.path(poly([(90, 8), (152, 8), (152, 60), (122, 60), (104, 76), (106, 60), (90, 60)], 9), "#ffffff", INK, 6)
    p.word("A", 121, 19, 30, RAMP["red"][1], 22)


def save(p):
    cloud(p, 80, 66, 0.58)
    arrow(p, 122, 116, 1, 0, "green")


def help_ring(p):
    p.circle(80, 80, 48, None, INK, 46)
    p.circle(80, 80, 48, None, "#ffffff", 34)
    for quarter in range(4):
        with p.at(80, 80, 1, 45 + quarter * 90):
            p.path("M-25 -60A65 65 0 0 1 25 -60L12 -28.6A31 31 0 0 0 -12 -28.6Z", RAMP["red"][1], INK, 3)
    gleam(p, arc(80, 80, 55, -60, -32))


def restore(p):
    inked(p, "M48 52C44 6 100 6 96 52", RAMP["yellow"][1], 7)
    p.path(poly([(24, 44), (120, 44), (130, 144), (14, 144)], 12), shaded("pink", 44), INK, 6)
    p.path(star(62, 92, 27, radius=3), RAMP["yellow"][1], RAMP["yellow"][3], 4)
    gleam(p, "M35 58L33 80")
    p.circle(120, 118, 34, shaded("green", 84, 152), INK, 6)
    p.stroke(arc(120, 119, 17, -20, 250), "#ffffff", 7)
    p.path(poly([(103, 106), (119, 93), (121, 113)], 1), "#ffffff")


def delete(p):
    p.path(poly([(32, 48), (128, 48), (118, 148), (42, 148)], 12), shaded("red", 48), INK, 6)
    for top, bottom in ((57, 61), (80, 80), (103, 99)):
        p.stroke(f"M{top} 76L{bottom} 128", RAMP["red"][3], 7, op=0.7)
    p.rect(60, 12, 40, 28, 9, None, INK, 8)
    p.rect(20, 30, 120, 26, 11, shaded("grey", 30, 60), INK, 6)
    gleam(p, "M33 40H62")


def leave(p):
    p.rect(20, 14, 92, 128, 10, shaded("yellow"), INK, 6)
    p.path(poly([(20, 14), (74, 30), (74, 154), (20, 142)], 7), shaded("wood"), INK, 6)
    p.path(poly([(33, 36), (60, 44), (60, 76), (33, 70)], 3), None, RAMP["wood"][3], 3)
    p.circle(60, 96, 6, RAMP["yellow"][1], INK, 3)
    arrow(p, 121, 82, 1, 90, "green")


def copy(p):
    for x, y in ((56, 12), (20, 44)):
        p.rect(x, y, 84, 104, 16, shaded("white"), RAMP["cream"][3], 12)


ICONS = {"Sound": sound, "Music": music, "Language": language, "Save": save, "Help": help_ring, "Restore": restore,
         "Delete": delete, "Quit": leave, "Copy": copy}


def pictures():
    for name, draw in ICONS.items():
        p = Pic(FOLDER, name, 160, 160)
        draw(p)
        yield p

    light, middle, dark, line = RAMP["cream"]
    p = Pic(FOLDER, "Tile", 160, 160, border="48 56 48 48")
    p.rect(3, 12, 154, 145, 36, "#d9a968", line, 5)
    p.rect(5.5, 5.5, 149, 138, 33, ("v", 4, 144, light, middle, middle))
    p.rect(3, 3, 154, 154, 36, None, line, 5)
    gleam(p, "M18 38Q20 20 38 18")
    yield p

    p = Pic(FOLDER, "Hearts", 720, 336)
    for x, y, size, turn, ramp in ((120, 110, 1.0, -16, "red"), (52, 226, 0.55, -24, "pink"), (600, 190, 0.9, 14, "pink"),
                                   (668, 70, 0.55, 22, "red")):
        with p.at(x, y, size, turn):
            p.path(heart(0, 0, 56), shaded(ramp, -50, 50), INK, 6)
            gleam(p, "M-40 -16Q-38 -32 -24 -34")
    for x, y, size, turn in ((176, 244, 34, -12), (548, 62, 38, 12)):
        p.path(star(x, y, size, radius=4, turn=turn), shaded("yellow", y - size, y + size), INK, 5)
    sparkles(p, (214, 44, 16), (680, 286, 16), (28, 60, 12))
    yield p
