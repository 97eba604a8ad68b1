"""The stages on which the heroes stand: the wardrobe's own, and one for each who is sold."""
from lands import buildings as b
from lands import nature as n
from lands.nature import put
from pen import RAMP, Pic, mix, star
from ui_kit import sparkle

W, H = 1000, 900
BUNDLE = "bundles/headiconsystem"


def theatre():
    p = Pic("Profile", "Theatre", W, 760)
    p.rect(0, 0, W, 760, 0, ("r", 500, 400, 560, "#e0b3ff", "#8a58e0", "#3f239c"))
    for x, y, r in ((250, 230, 16), (330, 130, 10), (720, 180, 18), (780, 330, 11), (215, 390, 9), (640, 110, 8)):
        p.path(star(x, y, r, r * .48, 5, 2), "#fff59a", op=.8)
    light, mid, dark, line = RAMP["wood"]
    p.rect(0, 540, W, 220, 0, ("v", 540, 760, dark, mid, light))
    p.stroke("".join(f"M{500 + x} 540L{500 + x * 1.5} 760" for x in range(-500, 501, 100)), line, 3, .35)
    p.stroke(f"M0 540H{W}", line, 6)
    p.oval(500, 640, 290, 72, "#fff59a", op=.35)
    light, mid, dark, line = RAMP["red"]
    for x, flip in ((0, False), (W, True)):
        with p.at(x, 0, flip=flip):
            p.path("M-10 0H200C190 200 140 340 70 420C110 480 130 560 134 620Q60 644 -10 620Z", ("h", 0, 200, dark, mid, light), line, 5)
            p.stroke("M130 40C124 200 96 330 50 410M60 40C60 200 46 320 26 410M46 446C70 500 82 560 82 620", dark, 7, .7)
            p.rect(-10, 406, 96, 30, 15, ("v", 406, 436, *RAMP["yellow"][:3]), RAMP["yellow"][3], 4)
    swags = "M-10 -10H1010V50" + "".join(f"Q{x - 102} 130 {x - 204} 50" for x in range(1010, 0, -204)) + "Z"
    p.path(swags, ("v", 0, 96, dark, mid), RAMP["yellow"][1], 7)
    return p


def scene(name, sky, far, near, things):
    """Sky, far ground and near ground; the middle stays free for the hero."""
    p = Pic(BUNDLE, name, W, H)
    p.rect(0, 0, W, H, 0, ("v", 0, 600, *sky))
    p.path("M0 540Q180 480 380 540T760 520T1000 510V900H0Z", ("v", 490, 700, mix(far, "#ffffff", .3), far))
    p.path("M0 690Q500 600 1000 690V900H0Z", ("v", 640, 900, *near))
    for thing, x, y, size, *more in things:
        put(p, thing, x, y, size, *more)
    return p


def pumpkin(p):
    light, mid, dark, line = RAMP["orange"]
    n.foot(p, 60)
    p.rect(-7, -98, 14, 28, 5, n.LEAF[2], n.LEAF[3], 3)
    for x, rx in ((-28, 34), (28, 34), (0, 28)):
        p.oval(x, -40, rx, 42, ("r", x - 10, -58, 70, light, mid, dark), line, 3.5)


def bolt(p):
    p.path("M20 0L-46 130H-4L-34 250L56 96H10L56 0Z", ("v", 0, 250, "#ffffff", RAMP["yellow"][1]), RAMP["yellow"][3], 4)


def pictures():
    day, grass = ("#3fb0f5", "#9be6ff", "#fff6cf"), ("#a4e85e", "#3fb23c")
    yield theatre()
    yield scene("Beach", day, n.WATER[1], ("#fff0c0", "#f0c070"), [
        (n.cloud, 220, 220, 1.2), (b.boat, 830, 590, 1.1), (n.palm, 130, 740, 2), (b.hoard, 850, 790, 1), (n.starfish, 220, 820, 1.2)])
    yield scene("Night", ("#271f58", "#662abb", "#ff9fb0"), "#4e448e", ("#7468b8", "#3a3170"), [
        (b.moon, 830, 340, .8), (b.tower, 150, 600, .9), (b.pot, 850, 770, .9), (pumpkin, 140, 780, 1.4), (pumpkin, 240, 820, .9)])
    yield scene("Harvest", ("#6cc4f5", "#ffe9b0", "#ffcf73"), "#e8c860", ("#c8dc60", "#7aa83a"), [
        (b.windmill, 830, 590, 1), (n.tree, 140, 720, 2, n.AMBER), (b.fence, 840, 730, 1), (pumpkin, 820, 810, 1.2), (pumpkin, 200, 810, .9)])
    snow = scene("Snow", ("#1769ca", "#62b4f0", "#e6f4ff"), "#c6dcf4", ("#ffffff", "#c6dcf4"), [
        (b.cottage, 830, 600, 1, "red", True), (n.pine, 130, 730, 1.9, n.FIR, True), (b.snowman, 850, 800, 1)])
    for x, y, r in ((120, 150, 20), (300, 240, 12), (700, 140, 16), (880, 260, 22), (480, 110, 10)):
        sparkle(snow, x, y, r)
    yield snow
    yield scene("Storm", ("#2d2952", "#128a8b", "#a5f5e0"), "#7468b8", ("#a49ade", "#4e448e"), [
        (bolt, 170, 210, 1), (bolt, 840, 190, .8), (n.cloud, 190, 230, 1.4), (n.cloud, 830, 210, 1.2), (b.temple, 840, 620, .9), (b.column, 130, 770, 1.2)])
    yield scene("Spring", day, "#9edcc0", grass, [
        (n.rainbow, 800, 520, 1.3), (n.tree, 130, 720, 2, n.BLOSSOM), (n.bush, 870, 740, 1.4), (n.flowers, 220, 810, 1.5), (n.flowers, 790, 820, 1.5, "#ffc6de")])
    yield scene("Fair", day, "#9edcc0", grass, [
        (b.balloon, 830, 380, 1), (n.cloud, 200, 220, 1.2), (b.tent, 150, 690, 1.2), (b.tent, 870, 700, .9, RAMP["blue"]), (n.flowers, 800, 820, 1.5)])
