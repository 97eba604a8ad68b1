"""The boot screen, on which the wizard stands in the first land, and the app's icon."""
import board_heroes
from lands.buildings import bubble, pot, windmill
from lands.nature import BLOSSOM, bush, cloud, flowers, glow, put, tree, tufts
from lands.table import BLUE, LANDS, RED
from lands.vistas import fade, hill, horizon
from pen import INK, LETTERS, RAMP, Pic, mix, pts, ring
from ui_icons import ball
from ui_kit import sparkle
from ui_widgets import golden_star

MAP = "Map"
MEADOW = LANDS[0]

LOGO = (("B", "red", 8), ("U", "orange", -4), ("B", "yellow", 6), ("B", "green", -6), ("L", "blue", 4), ("E", "violet", -6),
        ("S", "pink", 5))


def logo(p, cx, cy, size):
    """The name in fat letters, each blown up like a bubble."""
    k = size / 100
    pen, gap = 30, 25
    total = sum(LETTERS[c][0] + gap for c, *_ in LOGO) - gap
    places, x = [], -total / 2
    for i, (c, ramp, turn) in enumerate(LOGO):
        w = LETTERS[c][0]
        lift = ((x + w / 2) / total * 2) ** 2 * 34
        lean = turn + (x + w / 2) / total * 16
        place = f"translate({cx + (x + w / 2) * k:.1f} {cy + lift * k:.1f}) rotate({lean:.1f}) scale({k:.3g}) translate({-w / 2:.1f} -50)"
        places.append((LETTERS[c][1], RAMP[ramp], place))
        x += w + gap
    layers = ((lambda r: "#20103a", pen + 30, 12, .3), (lambda r: INK, pen + 27, 5, 1), (lambda r: "#ffffff", pen + 17, 0, 1),
              (lambda r: r[3], pen + 7, 1, 1), (lambda r: r[2], pen, 2, 1),
              (lambda r: ("v", -8, 108, r[0], r[1], mix(r[1], r[2], .55)), pen - 3, -1, 1))
    for colour, width, dy, op in layers:
        for d, ramp, place in places:
            p.push(f"translate(0 {dy * k:.1f}) {place}")
            p.stroke(d, colour(ramp), width, op)
            p.pop()
    for d, ramp, place in places:
        p.push(place)
        p.push("translate(-5 -6)")
        p.stroke(d, "#ffffff", 4.5, .55)
        p.pop()
        p.oval(2, 8, 7, 4.5, "#ffffff", turn=-40)
        p.pop()


def rays(p, x, y, reach, count, op):
    ends = ring(x, y, reach, count * 2, .1)
    p.path("".join(f"M{x} {y}L{pts(ends[i:i + 2])}Z" for i in range(0, count * 2, 2)), "#ffffff", op=op)  # one path draws fastest


def sky():
    """It covers the screen, whatever its shape."""
    p = Pic(MAP, "BootBackground", 1440, 2400, corner=(-720, 0))
    p.rect(-720, 0, 1440, 2400, 0, ("v", 0, 1600, "#2d84ea", MEADOW.sky[0], "#9be6ff", MEADOW.sky[1]))
    rays(p, 0, 1400, 1800, 18, .1)
    glow(p, 0, 1300, 620, "#fff6c8", .7)
    for x, y, size in ((-560, 900, 2), (560, 1040, 1.7), (640, 640, 1.1)):
        put(p, cloud, x, y, size)
    return p


def ground():
    """It stands on the screen's lower edge and leaves its middle to the wizard."""
    p = Pic(MAP, "BootGround", 1600, 1500, corner=(-800, -1500))
    horizon(p, MEADOW, -720, MEADOW.sky[1])
    first = p.mark()
    hill(p, -660, (70, 110, 90, 30, 70, 100, 60), 300, *MEADOW.ground[:3])
    put(p, windmill, 480, -700, .62)
    put(p, MEADOW.goal, -410, -750, .58)
    fade(p, first, MEADOW.sky[1], .2)
    hill(p, -480, (60, 40, 70, 100, 70, 40, 60), 480, *MEADOW.ground[:2], MEADOW.ground[2], "#2f8f3a")
    for thing, x, y, size, *args in ((tree, -680, -500, 2.1), (tree, 690, -490, 2, BLOSSOM), (bush, -560, -450, 1.3), (bush, 580, -440, 1.2),
                                     (pot, -400, -330, 1.35, BLUE), (pot, 390, -340, 1.5, RED), (flowers, -190, -310, 1.3),
                                     (tufts, 170, -310, 1.3), (flowers, 610, -250, 1.4), (tufts, -620, -260, 1.4)):
        put(p, thing, x, y, size, *args)
    for colour, x, y, r in (("Yellow", 420, -1120, 40), ("Red", 350, -1240, 56), ("Green", 470, -1340, 34), ("Blue", -340, -1230, 60),
                            ("Violet", -460, -1130, 42)):
        bubble(p, colour, x, y, r)
    for x, y, r in ((470, -1220, 22), (-250, -1300, 24), (-470, -1200, 16), (270, -1330, 16)):
        sparkle(p, x, y, r)
    return p


def title():
    p = Pic(MAP, "Logo", 960, 400)
    for i, (x, y, r) in enumerate(((86, 100, 42), (874, 96, 46), (196, 52, 26), (764, 50, 28))):
        ball(p, x, y, r, ("blue", "red", "yellow", "green")[i])
    p.outline(0, 4)
    golden_star(p, 480, 74, 60)
    logo(p, 480, 208, 146)
    return p


def loading_bar():
    p = Pic(MAP, "LoadingTrack", 720, 72)
    p.rect(4, 6, 712, 62, 31, "#ffffff")
    p.rect(4, 4, 712, 60, 30, RAMP["blue"][3])
    p.rect(12, 12, 696, 44, 22, ("v", 12, 56, "#0d3570", "#2667b0"))
    yield p
    p = Pic(MAP, "LoadingFill", 720, 72)
    p.rect(15, 15, 690, 38, 19, ("v", 15, 53, "#fff59a", "#ffb31f", "#f07a10"))
    for x in range(36, 680, 46):
        p.path(f"M{x} 53L{x + 16} 15H{x + 36}L{x + 20} 53Z", "#ffffff", op=.3)
    p.rect(28, 19, 664, 9, 4, "#ffffff", op=.65)
    yield p


def app_icon():
    p = Pic(MAP, "AppIcon", 512, 512)
    p.rect(0, 0, 512, 512, 0, ("v", 0, 512, "#7fe0ff", "#2f9df0", "#3a58d8"))
    rays(p, 256, 300, 500, 12, .14)
    wizard = board_heroes.HEROES["Wizard"]
    with p.at(256, 340, 1.56):
        for draw in (wizard.clothes, board_heroes.head, board_heroes.eyes_open):
            draw(p, wizard)
        board_heroes.FACES["mouthWide"](p)
    for colour, x, y, r in (("Red", 64, 452, 70), ("Green", 452, 448, 66)):
        bubble(p, colour, x, y, r)
    return p


def pictures():
    return sky(), ground(), title(), *loading_bar(), app_icon()
