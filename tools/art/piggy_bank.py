"""The golden boar: the parts of its figure, its picture for the map, and the vault in which it stands."""
from pen import INK, Pic, curve, poly
from ui_icons import coin, flat_coin
from ui_kit import sparkle

BUNDLE = "bundles/gullinbursti"
LIGHT, GOLD, DEEP, LINE = "#fff7b0", "#ffcf2e", "#e8860c", "#7b3a06"


def body(p, is_full):
    """Around its middle; it looks to the right."""
    fat = 20 if is_full else 0
    if is_full:
        for x, y, r in ((-62, -150, 30), (18, -154, 28), (-22, -176, 34)):
            coin(p, x, y, r)
    for i, (x, y) in enumerate(((-150, -62), (-120, -92), (-84, -110), (34, -116), (66, -108))):
        y -= fat * .8
        p.path(poly([(x - 24, y + 22), (x - 26 + 3 * i, y - 42), (x + 28, y + 10)], 6), ("v", y - 40, y + 20, "#ffb347", "#d9600a"), LINE, 6)
    p.path(poly([(116, -78), (152, -142), (166, -52)], 12), DEEP, LINE, 6)
    p.path(curve([(-10, -118 - fat), (110, -96 - fat / 2), (184, -10), (150, 82), (0, 116 + fat), (-140, 88 + fat),
                  (-182 - fat / 2, -4), (-134, -90 - fat)]), ("r", 0, -60, 230, LIGHT, GOLD, DEEP), LINE, 8)
    p.oval(-96, -62 - fat / 2, 40, 15, "#ffffffb0", turn=-28)
    p.stroke(f"M-62 {-96 - fat}Q-22 {-106 - fat} 18 {-98 - fat}", LINE, 15)
    p.path(poly([(48, -66), (50, -150), (112, -88)], 14), ("v", -150, -66, LIGHT, GOLD), LINE, 7)
    p.path(poly([(64, -86), (64, -122), (92, -94)], 6), "#ff9a6a")
    p.circle(-52, 22, 50, ("v", -28, 72, "#5fe0d0", "#128a8b"), LINE, 6)
    coin(p, -52, 20, 34)
    p.oval(84, 20, 26, 16, "#ff7a4a70")
    p.stroke("M104 52Q132 74 164 58", LINE, 6)
    p.oval(190, 14, 40, 44, ("v", -30, 58, "#ffe27a", "#ffa52a"), LINE, 7)
    for x in (181, 205):
        p.oval(x, 14, 6, 12, LINE)
    p.path("M122 62Q112 30 136 4Q138 36 150 62Q136 70 122 62Z", ("v", 4, 66, "#ffffff", "#f1e2c0"), LINE, 5)


def leg(p, fill):
    p.rect(-28, -52, 56, 100, 22, fill, LINE, 7)
    p.path("M-28 24H28V30Q28 50 8 50H-8Q-28 50 -28 30Z", "#a8540e", LINE, 6)
    p.stroke("M6 36V50", LINE, 5)


def tail(p):
    curl = "M36 24Q-6 30 -14 2Q-16 -22 4 -18Q18 -10 2 2Q-22 12 -32 -20"
    p.stroke(curl, LINE, 20)
    p.stroke(curl, GOLD, 9)


def eye(p):
    p.oval(0, 0, 15, 20, INK)
    p.circle(4, -8, 6, "#ffffff")
    p.circle(-5, 8, 3, "#ffffffb0")


def part(name, w, h, draw, dy=0):
    p = Pic(BUNDLE, name, w, h)
    with p.at(w / 2, h / 2 + dy):
        draw(p)
    return p


def whole(name, is_full):
    p = Pic(BUNDLE, name, 320, 288)
    with p.at(158, 162, .64):
        for x, fill in ((-70, DEEP), (96, DEEP), (-116, GOLD), (44, GOLD)):
            with p.at(x, 124):
                leg(p, fill)
        with p.at(-206, -42):
            tail(p)
        body(p, is_full)
        with p.at(116, -34):
            eye(p)
    return p


def vault():
    p = Pic(BUNDLE, "Vault", 864, 576)
    p.rect(0, 0, 864, 576, 0, ("r", 432, 280, 520, "#7fe8d8", "#1d9c9c", "#0b4d57"))
    p.path("M150 470V250A282 230 0 0 1 714 250V470", None, "#ffffff30", 36)
    for x in (52, 812):
        p.rect(x - 40, 0, 80, 460, 0, ("l", x - 40, 0, x + 40, 0, "#0e6670", "#3cc0b4", "#0e6670"), "#083a44", 4)
        for y in (70, 410):
            p.rect(x - 52, y, 104, 30, 10, ("v", y, y + 30, LIGHT, GOLD, DEEP), LINE, 4)
    p.rect(0, 440, 864, 136, 0, ("v", 440, 576, "#8a4c22", "#4c2511"))
    p.oval(432, 488, 330, 64, ("v", 424, 552, "#e8455a", "#a11436"), GOLD, 8)
    for x, y, n in ((60, 520, 6), (130, 540, 4), (800, 524, 7), (730, 544, 3)):
        for i in range(n):
            flat_coin(p, x + 3 * (i % 2), y - 17 * i, 40)
    for x, y, r in ((190, 120, 20), (690, 100, 24), (740, 260, 14), (130, 280, 13)):
        sparkle(p, x, y, r, LIGHT)
    return p


def pictures():
    for skin, is_full in (("Slim", False), ("Full", True)):
        yield part(skin + "_Body", 480, 380, lambda p: body(p, is_full), 30)
        yield whole("Boar" + skin, is_full)
    yield part("Leg", 68, 116, lambda p: leg(p, ("v", -50, 50, DEEP, GOLD)))
    yield part("FarLeg", 68, 116, lambda p: leg(p, DEEP))
    yield part("Tail", 100, 80, tail)
    yield part("EyeOpen", 48, 48, eye)
    yield part("EyeShut", 48, 48, lambda p: p.stroke("M-15 6Q0 -14 15 6", INK, 8))
    yield vault()
