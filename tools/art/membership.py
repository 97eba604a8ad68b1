"""The members' crown, alone and on its cushion."""
from adverts import sparkles
from pen import INK, RAMP, Pic, poly
from ui_icons import ball, coin


def crown(p, x, y, scale):
    light, middle, dark, line = RAMP["yellow"]
    tips = ((-150, -84), (-76, -118), (0, -150), (76, -118), (150, -84))
    with p.at(x, y, scale):
        start = p.mark()
        p.oval(0, -20, 112, 84, ("v", -104, 40, *RAMP["red"][1:3]))
        p.path(poly([(-124, 70), tips[0], (-98, -14), tips[1], (-40, -26), tips[2], (40, -26), tips[3], (98, -14), tips[4],
                     (124, 70)], 8), ("v", -150, 70, light, middle, dark), line, 4)
        for tip in tips:
            p.circle(*tip, 19, ("r", tip[0] - 6, tip[1] - 7, 28, "#ffffff", light, dark), line, 4)
        p.rect(-136, 44, 272, 56, 24, ("v", 44, 100, light, middle, dark), line, 4)
        p.outline(start, 7 if scale > 0.6 else 5)
        p.stroke("M-112 58H-20", "#ffffff", 7, 0.8)
        for gem, radius, colour in ((-72, 17, "green"), (0, 26, "blue"), (72, 17, "green")):
            p.circle(gem, 10, radius + 4, line)
            ball(p, gem, 10, radius, colour)


def pictures():
    p = Pic("Prefabs/Shop", "CrownIcon", 160, 160)
    crown(p, 80, 90, 0.42)
    yield p

    p = Pic("Prefabs/Shop", "Crown", 720, 440)
    p.oval(360, 408, 290, 22, "#1a0d3340")
    p.path("M140 300Q360 262 580 300Q566 346 596 392Q360 424 124 392Q154 346 140 300Z", ("v", 280, 410, *RAMP["violet"][:3]), INK, 7)
    p.stroke("M156 366Q360 396 564 366", RAMP["yellow"][1], 8)
    crown(p, 360, 216, 1.16)
    for x, y, r in ((96, 366, 48), (164, 384, 38), (628, 364, 50), (558, 386, 36)):
        start = p.mark()
        coin(p, x, y, r)
        p.outline(start, 5)
    sparkles(p, (90, 150, 32), (636, 120, 28), (660, 240, 18), (150, 50, 18))
    yield p
