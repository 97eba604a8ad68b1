"""Hearts in numbers, for the life shop."""
from adverts import sparkles
from pen import INK, RAMP, Pic
from ui_icons import coin, life


def heart(p, x, y, size, turn=0):
    start = p.mark()
    with p.at(x, y, 1, turn):
        life(p, 0, 0, size)
    p.outline(start, 5)


def pictures():
    p = Pic("Prefabs/Shop", "Hearts", 240, 170)
    for place in ((58, 92, 44, -18), (182, 92, 44, 18), (120, 88, 62, 0)):
        heart(p, *place)
    sparkles(p, (22, 30, 16), (214, 26, 13))
    yield p

    p = Pic("Prefabs/Shop", "LifeBasket", 280, 260)
    light, middle, dark, line = RAMP["wood"]
    p.oval(140, 244, 110, 12, "#1a0d3340")
    for x, y in ((58, 118), (226, 120)):
        start = p.mark()
        coin(p, x, y, 34)
        p.outline(start, 5)
    for place in ((92, 92, 42, -20), (190, 90, 42, 20), (140, 100, 56, 0)):
        heart(p, *place)
    p.path("M36 150H244L222 226Q218 242 200 242H80Q62 242 58 226Z", ("v", 150, 242, light, middle, dark), INK, 6)
    p.stroke("M52 190H228M60 216H220M92 170L98 238M140 170V238M188 170L182 238", dark, 4, 0.7)
    p.rect(24, 138, 232, 32, 16, ("v", 138, 170, light, middle), INK, 6)
    p.stroke("M42 149H120", "#ffffff", 5, 0.7)
    sparkles(p, (26, 50, 18), (256, 40, 14))
    yield p

    p = Pic("Prefabs/Shop", "PageDot", 120, 120)  # with room for a finger
    p.circle(60, 60, 17, RAMP["dark"][1], INK, 4)
    yield p
