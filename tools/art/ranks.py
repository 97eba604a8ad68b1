"""The two leaderboards: a summit above the clouds for the peak rank, a fairground for the medals."""
from lands import buildings, nature
from lands.nature import put
from pen import RAMP, Pic, mix, poly
from ui_icons import cup, medal
from ui_kit import cloud, sparkle

W, H = 1560, 600


def podium(p, x, y, ramp):
    """Three steps, standing on y."""
    p.oval(x + 14, y, 330, 30, "#20103a38")
    for dx, height, place, metal in ((-196, 104, "2", "white"), (196, 76, "3", "orange"), (0, 150, "1", "yellow")):
        light, mid, dark, line = RAMP[ramp]
        p.rect(x + dx - 100, y - height, 200, height, 14, ("v", y - height, y, mid, dark), line, 6)
        light, mid, dark, line = RAMP[metal]
        p.rect(x + dx - 108, y - height - 12, 216, 30, 14, ("v", y - height - 12, y - height + 18, light, mid, dark), line, 6)
        p.stroke(f"M{x + dx - 90} {y - height - 3}h70", "#ffffff", 6, .8)
        size = height * .42
        p.word(place, x + dx, y - height / 2 - size / 2 + 10, size, "#ffffff", 20, RAMP[ramp][3], 4)


def bunting(p, x0, y0, x1, y1, sag, count):
    at = lambda t: (x0 + (x1 - x0) * t, y0 + (y1 - y0) * t + sag * 4 * t * (1 - t))
    p.stroke("M" + "L".join("%.0f %.0f" % at(i / 16) for i in range(17)), RAMP["wood"][3], 4)
    for i in range(count):
        (ax, ay), (bx, by) = at((i + .12) / count), at((i + .88) / count)
        light, mid, dark, line = RAMP[("red", "yellow", "blue", "pink", "green")[i % 5]]
        p.path(poly([(ax, ay), (bx, by), ((ax + bx) / 2, (ay + by) / 2 + 58)], 4), ("v", ay, ay + 58, light, mid), line, 3)


def summit():
    p = Pic("bundles/peakrank", "Summit", W, H)
    p.rect(0, 0, W, H, 0, ("v", 0, H, "#2f7fe0", "#7fd4ff", "#ffe9c4"))
    p.circle(780, 260, 380, ("r", 780, 260, 380, "#fffbd0e0", "#fffbd000"))
    far = tuple(mix(c, "#a9dcff", .6) for c in nature.SLATE)
    for x, y, size in ((120, 560, 1.1), (560, 540, .8), (1010, 540, .85), (1450, 560, 1.15)):
        put(p, nature.mountain, x, y, size, far)
    for x, size in ((340, 1.2), (1230, 1.3)):
        put(p, nature.mountain, x, 590, size, nature.SLATE)
    for x, y, size in ((420, 170, .8), (1130, 140, .65), (110, 190, .6), (1470, 120, .7)):
        cloud(p, x, y, size, op=.85)
    for x in range(40, W + 100, 210):
        put(p, nature.cloud, x, 570 - x % 4 * 10, 1.5)
    p.path("M360 610Q470 500 780 492T1200 610Z", ("v", 490, 610, "#ffffff", "#cfe6fb"), nature.ICE[3], 5)
    podium(p, 780, 545, "teal")
    for x, y, r in ((590, 220, 20), (970, 190, 26), (1010, 310, 14), (540, 330, 12)):
        sparkle(p, x, y, r)
    return p


def fairground():
    p = Pic("bundles/personrank", "Fairground", W, H)
    p.rect(0, 0, W, H, 0, ("v", 0, 430, "#3fb0f5", "#d4f4ff"))
    p.circle(780, 260, 340, ("r", 780, 260, 340, "#fffbd0e0", "#fffbd000"))
    for x, y, size in ((470, 250, .7), (1100, 230, .8), (110, 240, .9), (1460, 220, .7)):
        cloud(p, x, y, size, op=.9)
    p.path("M0 400Q260 300 560 400Q900 440 1100 370T1560 380V600H0Z", ("v", 330, 480, "#b4e8a8", "#84d290"))
    p.path("M0 470Q400 410 780 440T1560 455V600H0Z", ("v", 420, 600, "#b8ec68", "#52b93a"))
    p.oval(780, 545, 420, 58, ("v", 490, 600, "#ffedb8", "#eec880"))
    for x, y, size in ((70, 490, 1.2), (190, 465, .9), (1490, 490, 1.25), (1385, 460, .85)):
        put(p, nature.tree, x, y, size)
    put(p, buildings.tent, 350, 500, 1.15, RAMP["red"])
    put(p, buildings.tent, 1210, 500, 1.15, RAMP["violet"])
    for x, y, colour in ((290, 560, "#ffffff"), (1270, 560, "#ffc6de")):
        put(p, nature.flowers, x, y, 1, colour)
    bunting(p, -20, 60, 660, 40, 90, 10)
    bunting(p, 900, 40, 1580, 60, 90, 10)
    podium(p, 780, 545, "violet")
    return p


def trophy(bundle, name, draw):
    p = Pic("bundles/" + bundle, name, 320, 320)
    with p.at(0, 0, 2):
        draw(p)
    p.outline(0, 7)
    return p


def score_plate(bundle, name, ramp):
    light, mid, dark, line = RAMP[ramp]
    p = Pic("bundles/" + bundle, name, 120, 76, "40 0 40 0")
    p.rect(3, 3, 114, 70, 35, ("v", 3, 73, dark, mid), line, 5)
    p.stroke("M36 64H84", light, 4, .6)
    return p


def lost_cloud(bundle):
    p = Pic("bundles/" + bundle, "NoSignal", 360, 240)
    put(p, nature.cloud, 170, 150, 1.45, "#b4bfce", RAMP["grey"][3])
    for x in (140, 200):
        p.oval(x, 128, 7, 10, RAMP["grey"][3])
    p.stroke("M152 160Q170 146 188 160", RAMP["grey"][3], 6)
    light, mid, dark, line = RAMP["red"]
    p.circle(290, 176, 44, ("v", 132, 220, light, mid, dark), line, 6)
    p.stroke("M274 160L306 192M306 160L274 192", "#ffffff", 11)
    return p


def pictures():
    yield from (summit(), fairground())
    for bundle, ramp, shape in (("peakrank", "teal", cup), ("personrank", "violet", medal)):
        for name, metal in (("Gold", "yellow"), ("Silver", "white"), ("Bronze", "orange"), ("Blue", "blue"), ("Green", "green")):
            yield trophy(bundle, "Trophy" + name, lambda p: shape(p, metal))
        yield from (score_plate(bundle, "Score", ramp), score_plate(bundle, "ScoreSelf", "orange"), lost_cloud(bundle))
