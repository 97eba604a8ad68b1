"""The Christmas tree: the room with a fire in which it stands, the tree, and what hangs on it."""
from christmas_ornaments import skeleton
from pen import INK, RAMP, Pic, star
from ui_icons import gift
from ui_kit import sparkle
from ui_widgets import golden_star

BUNDLE = "bundles/christmastree"
WIDE = 1560
RED, GOLD, WOOD = RAMP["crimson"], RAMP["yellow"], RAMP["wood"]
FIR = ("#7fd069", "#2f9a4c", "#13603c", "#0a3a2a")
TIERS = ((350, 395, 300), (190, 335, 290), (30, 268, 270), (-130, 198, 250), (-280, 122, 200))  # hem, half, height


def window(p, x, y):
    """Snow falls outside."""
    p.rect(x - 150, y - 210, 300, 420, 40, WOOD[3])
    p.rect(x - 140, y - 200, 280, 400, 34, ("v", y - 200, y + 200, *WOOD[:3]))
    p.rect(x - 116, y - 176, 232, 352, 22, ("v", y - 176, y + 176, "#1b2a66", "#3f62b4", "#9cc6f0"))
    p.circle(x + 54, y - 108, 26, "#fff6cf")
    p.path(f"M{x - 116} {y + 130}Q{x - 30} {y + 70} {x + 40} {y + 118}T{x + 116} {y + 100}V{y + 160}Q{x + 116} {y + 176} {x + 100} {y + 176}H{x - 100}Q{x - 116} {y + 176} {x - 116} {y + 160}Z", "#eef6ff")
    for i, (dx, dy) in enumerate(((-80, -130), (-30, -60), (-90, -10), (30, -20), (84, 30), (-10, 50), (-64, 80), (70, -50), (10, -130))):
        p.circle(x + dx, y + dy, 5 + i % 3, "#ffffff", op=.9)
    p.stroke(f"M{x} {y - 176}V{y + 176}M{x - 116} {y - 10}H{x + 116}", WOOD[2], 14)
    p.rect(x - 170, y + 196, 340, 30, 12, ("v", y + 196, y + 226, "#ffffff", "#d6e4f6"), WOOD[3], 5)


def fire(p, x, y):
    """A hearth whose foot stands there."""
    stone = ("#d8b0a0", "#a8786c", "#754a48")
    p.rect(x - 210, y - 430, 420, 430, 20, ("v", y - 430, y, *stone), "#43232a", 7)
    for row in range(5):
        for column in range(4):
            dx = -180 + column * 110 + (row % 2) * 50
            if dx < 150:
                p.rect(x + dx, y - 400 + row * 76, 92, 56, 14, "#ffffff", op=.1)
    p.path(f"M{x - 130} {y}V{y - 190}Q{x - 130} {y - 300} {x} {y - 300}T{x + 130} {y - 190}V{y}Z", ("r", x, y - 60, 230, "#ff9a3a", "#8a2a18", "#2a0d18"), "#43232a", 7)
    for size, colour in ((1, "#ff7a1c"), (.72, "#ffb92a"), (.42, "#fff3a0")):
        with p.at(x, y - 30, size):
            p.path("M-84 0C-110 -70 -58 -92 -62 -150C-20 -130 -16 -96 -14 -80C2 -120 4 -170 -8 -206C60 -170 56 -96 48 -72C66 -84 70 -104 70 -120C108 -70 98 -20 84 0Z", colour)
    for turn in (-7, 7):
        with p.at(x, y - 24, 1, turn):
            p.rect(-100, -17, 200, 34, 17, ("v", -17, 17, *WOOD[:3]), WOOD[3], 5)
    p.rect(x - 240, y - 470, 480, 52, 14, ("v", y - 470, y - 418, *WOOD[:3]), WOOD[3], 6)
    p.path(f"M{x - 236} {y - 474}Q{x - 120} {y - 520} {x} {y - 484}T{x + 236} {y - 474}L{x + 230} {y - 440}Q{x + 110} {y - 420} {x} {y - 446}T{x - 230} {y - 440}Z", ("v", y - 510, y - 430, *FIR[:3]), FIR[3], 5)
    for i, dx in enumerate((-180, -90, 0, 90, 180)):
        p.circle(x + dx, y - 462 - (i % 2) * 8, 13, RED[1] if i % 2 else GOLD[1], RED[3], 3)


def room():
    p = Pic(BUNDLE, "Room", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 0, 1300, "#7d1430", "#a82440", "#8d1a36"))
    for x in range(30, WIDE, 120):
        p.rect(x, 0, 50, 1330, 0, "#ffffff", op=.045)
    p.rect(0, 1290, WIDE, 64, 0, ("v", 1290, 1354, *WOOD[:3]))
    p.rect(0, 1354, WIDE, 566, 0, ("v", 1354, 1920, "#b87440", "#7c4522"))
    for y in (1420, 1510, 1630, 1780):
        p.stroke(f"M0 {y}H{WIDE}", WOOD[3], 5, .3)
    p.oval(780, 1190, 780, 640, ("r", 780, 1190, 780, (0, "#ffb85a", .5), (1, "#ffb85a", 0)))
    window(p, 330, 640)
    fire(p, 1270, 1340)
    p.oval(780, 1500, 620, 130, ("v", 1370, 1630, "#f6e6c6", "#dcb888"), RED[2], 14)
    p.oval(780, 1500, 540, 100, None, RED[1], 10)
    bough = "M-20 250" + "".join(f"Q{x + 200} 396 {x + 400} 250" for x in range(-20, WIDE, 400))  # from wall to wall
    p.stroke(bough, FIR[3], 66)
    p.stroke(bough, FIR[1], 52)
    for x in range(-20, WIDE, 400):
        for i in range(1, 16):
            at, down = x + 25 * i, 250 + 146 * 2 * (i / 16) * (1 - i / 16)
            p.stroke(f"M{at} {down - 18:.0f}l-9 34M{at + 8} {down - 16:.0f}l10 32", FIR[i % 2 * 2], 6, .7)
        for part, tone in ((.2, GOLD), (.5, RAMP["red"]), (.8, RAMP["blue"])):
            y = 256 + 292 * part * (1 - part)
            p.circle(x + 400 * part, y, 19, ("r", x + 400 * part - 6, y - 6, 24, *tone[:3]), tone[3], 4)
    return p


def bough(p, hem, half, height):
    """One storey of the tree, with a fringe of twigs."""
    top, twigs = hem - height, 7
    d = f"M0 {top}C{half * .3:.0f} {top + height * .42:.0f} {half * .62:.0f} {hem - height * .3:.0f} {half} {hem - 10}"
    points = [half - 2 * half * i / twigs for i in range(twigs + 1)]
    low = lambda x: hem + 34 * (1 - (x / half) ** 2)
    for a, b in zip(points, points[1:]):
        d += f"Q{(a + b) / 2 + 8:.0f} {low((a + b) / 2) + 40:.0f} {b:.0f} {low(b) - (10 if abs(b) == half else 2):.0f}"
    d += f"C{-half * .62:.0f} {hem - height * .3:.0f} {-half * .3:.0f} {top + height * .42:.0f} 0 {top}Z"
    p.path(d, ("l", -half * .6, top, half * .7, hem + 40, *FIR[:3]), FIR[3], 7)
    for side, fraction, length in ((-1, .34, .3), (-1, .62, .24), (1, .2, .26), (1, .5, .24), (-1, .1, .22)):
        x, y = side * half * fraction, hem - height * (.32 - .2 * fraction)
        p.stroke(f"M{x:.0f} {y:.0f}q{side * half * length * .5:.0f} 8 {side * half * length:.0f} 34", FIR[0] if side < 0 else FIR[2], 8, .55)


def fir(p):
    """Its middle lies at 0,0; the pot stands at 520."""
    p.oval(0, 512, 300, 34, INK, op=.3)
    p.path("M-44 340H44L38 440H-38Z", ("h", -44, 44, *WOOD[:3]), WOOD[3], 6)
    p.path("M-122 416H122L96 508Q92 522 74 522H-74Q-92 522 -96 508Z", ("h", -122, 122, *RED[:3]), RED[3], 7)
    p.rect(-136, 398, 272, 40, 16, ("v", 398, 438, *GOLD[:3]), GOLD[3], 6)
    p.path(star(0, 478, 26, 12, radius=3), GOLD[1], GOLD[3], 4)
    for hem, half, height in TIERS:
        if hem != TIERS[0][0]:
            p.oval(0, hem + 52, half * .86, 34, FIR[3], op=.4)
        bough(p, hem, half, height)


def tree():
    p = Pic(BUNDLE, "Tree", 900, 1120)
    with p.at(450, 560):
        fir(p)
        for x, y, size, turn, colours in ((-262, 424, .8, -4, ("blue", "yellow")), (196, 408, .9, 5, ("green", "red")), (-170, 470, .5, 3, ("violet", "pink"))):
            with p.at(x - 80 * size, y - 70 * size, size, turn):
                gift(p, *colours)
    return p


# ----- what hangs on it; y goes up from its middle

ROWS = ((340, 1, 0), (232, 2, 120), (118, 3, 122), (-2, 4, 122), (-136, 4, 148), (-268, 5, 146))
KINDS = "FGSBFGSGBFFBSGGSFBS"
WIRES = ((66, 142, 34, (-.62, 0, .62)), (-72, 206, 40, (-.64, 0, .64)), (-206, 272, 46, (-.38, .38)))  # y, half, sag, bulbs


def spots():
    places = [((i - (count - 1) / 2) * apart, y - 8 * abs(i - (count - 1) / 2)) for y, count, apart in ROWS for i in range(count)]
    kinds = [(letter, [(round(x), round(y)) for (x, y), kind in zip(places, KINDS) if kind == letter]) for letter in "GSFB"]
    lights = [(round(half * part), round(y - sag * (1 - part * part) - 14)) for y, half, sag, parts in WIRES for part in parts]
    return [*kinds, ("L", lights)]


def garland(number):
    y, half, sag, _ = WIRES[number - 1]
    p = Pic(BUNDLE, f"Garland{number}", 900, 1120)
    with p.at(450, 560):
        d = f"M{-half} {-y}Q0 {-y + 2 * sag} {half} {-y}"
        p.stroke(d, FIR[3], 16)
        p.stroke(d, GOLD[1], 9)
        p.stroke(d, GOLD[0], 3)
    return p


def growing():
    wires = [f"christmastree:Garland{i + 1}" for i, (*_, parts) in enumerate(WIRES) for _ in parts]
    return skeleton(BUNDLE, "Growing", "christmastree:Tree", spots(), (0, 486), (-330, -640), .68, wires)


# ----- its signs

def small_tree(p):
    """Decorated; its foot stands at 0,0."""
    with p.at(0, -130, .25):
        fir(p)
    for x, y, colour in ((-14, -196, "red"), (20, -176, "yellow"), (-32, -146, "blue"), (8, -138, "pink"), (46, -118, "red"),
                         (-58, -98, "yellow"), (-14, -92, "red"), (30, -82, "blue"), (70, -66, "yellow"), (-76, -58, "pink")):
        p.circle(x, y, 9, ("r", x - 3, y - 3, 12, *RAMP[colour][:3]), RAMP[colour][3], 2.5)
    golden_star(p, 0, -250, 24)


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    with p.at(80, 158, .56):
        small_tree(p)
    return p


def thing():
    """The event's own picture, for its notices."""
    p = Pic(BUNDLE, "Evening", 560, 340)
    p.oval(280, 302, 262, 34, ("v", 268, 336, "#f6e6c6", "#d0a070"), RED[3], 6)
    p.oval(280, 300, 206, 22, None, RED[1], 6)
    with p.at(280, 304, 1.1):
        small_tree(p)
    for x, y, size, turn, colours in ((66, 196, .72, -5, ("red", "yellow")), (146, 232, .5, 6, ("blue", "white")), (364, 210, .66, 4, ("green", "red")), (446, 236, .48, -6, ("violet", "yellow"))):
        with p.at(x, y, size, turn):
            gift(p, *colours)
    for x, y, r in ((150, 90, 18), (410, 120, 22), (380, 50, 12), (110, 150, 10)):
        sparkle(p, x, y, r)
    return p


def pictures():
    yield room()
    yield tree()
    for number in (1, 2, 3):
        yield garland(number)
    yield growing()
    yield emblem()
    yield thing()
