"""The Christmas shop: a stocking, a sack and a sleigh full of gifts, the square in which they stand, and its button."""
from pen import INK, RAMP, Pic, star
from ui_icons import gift, put_icon, stick
from ui_kit import sparkle

BUNDLE = "bundles/christmas"
RED, GOLD, WOOD, FUR = RAMP["red"], RAMP["yellow"], RAMP["wood"], ("#ffffff", "#eef4ff", "#c3d4ee", "#5b6f9c")


def stocking():
    p = Pic(BUNDLE, "Stocking", 480, 320)
    p.oval(240, 300, 170, 16, INK, op=.22)
    put_icon(p, gift, 196, 66, .62, -12, "green", "yellow")
    put_icon(p, stick, 262, 56, .62, 12)
    put_icon(p, gift, 310, 72, .46, 10, "blue", "white")
    start = p.mark()
    p.path("M150 96H338V178Q338 200 320 214L226 286Q178 316 138 280Q102 240 142 206L150 196Z", ("l", 140, 96, 330, 290, *RED[:3]))
    p.path("M338 152V178Q338 196 326 208Q290 196 296 164Q312 144 338 152Z", RAMP["green"][1])
    p.path("M134 214Q176 228 174 300Q152 294 138 280Q106 244 134 214Z", RAMP["green"][1])
    p.rect(136, 72, 216, 58, 26, ("v", 72, 130, *FUR[:3]))
    p.outline(start, 6, RED[3])
    p.path(star(230, 182, 32, radius=4), GOLD[1], GOLD[3], 4)
    p.stroke("M168 142V190", "#ffffff", 10, .45)
    for x, y, r in ((92, 92, 17), (398, 130, 20), (376, 250, 12), (84, 210, 11)):
        sparkle(p, x, y, r, GOLD[0])
    return p


def filled_sack(p):
    """Its foot stands at 0, 0; some 260 high."""
    put_icon(p, gift, -52, -214, .66, -12, "blue", "yellow")
    put_icon(p, stick, 8, -234, .7, 4)
    put_icon(p, gift, 62, -210, .6, 12, "green", "red")
    start = p.mark()
    p.path("M-92 -176C-150 -120 -158 -16 -104 0H104C158 -16 150 -120 92 -176Z", ("r", -50, -120, 210, *RED[:3]))
    p.path("M-104 -196Q0 -164 104 -196Q120 -176 102 -156Q0 -124 -102 -156Q-120 -176 -104 -196Z", ("v", -196, -136, *FUR[:3]))
    p.outline(start, 6, RED[3])
    p.stroke("M-96 -124Q-122 -74 -104 -34", "#ffffff", 11, .4)
    p.stroke("M-40 -142Q-52 -110 -46 -84M44 -142Q56 -112 50 -92", RED[3], 6, .5)
    p.path(star(4, -66, 38, radius=5), GOLD[1], GOLD[3], 5)


def sack():
    p = Pic(BUNDLE, "Sack", 480, 320)
    p.oval(240, 300, 210, 18, INK, op=.22)
    with p.at(240, 302, 1.04):
        filled_sack(p)
    put_icon(p, gift, 86, 252, .62, -6, "violet", "yellow")
    put_icon(p, gift, 396, 250, .66, 6, "yellow", "red")
    for x, y, r in ((98, 110, 18), (392, 124, 20), (424, 60, 11)):
        sparkle(p, x, y, r, GOLD[0])
    return p


def sleigh():
    p = Pic(BUNDLE, "Sleigh", 480, 320)
    p.oval(240, 304, 224, 15, INK, op=.22)
    with p.at(250, 220, .74):
        filled_sack(p)
    put_icon(p, gift, 152, 136, .62, -8, "green", "yellow")
    put_icon(p, gift, 348, 142, .64, 8, "blue", "white")
    put_icon(p, gift, 330, 82, .4, -6, "violet", "yellow")
    start = p.mark()
    p.stroke("M66 290H396Q452 290 446 240Q440 216 416 226", GOLD[1], 13)
    p.stroke("M150 246V286M322 246V286", GOLD[2], 12)
    p.path("M54 120Q26 112 30 142Q36 168 62 168Q76 250 136 254H338Q412 250 424 160Q384 196 316 190H170Q120 188 102 134Q90 112 54 120Z", ("v", 120, 254, *RED[:3]))
    p.outline(start, 6, RED[3])
    p.stroke("M78 178Q96 234 146 238H334Q376 236 398 204", GOLD[1], 7)
    for x in (150, 240, 330):
        p.path(star(x, 216, 16, radius=2), GOLD[0])
    p.stroke("M48 134Q80 122 96 156", "#ffffff", 7, .5)
    for x, y, r in ((70, 66, 19), (424, 92, 20), (110, 30, 11)):
        sparkle(p, x, y, r, GOLD[0])
    return p


def emblem():
    p = Pic(BUNDLE, "Gifts", 160, 160)
    with p.at(80, 152, .5):
        filled_sack(p)
    return p


def pictures():
    yield from (stocking(), sack(), sleigh(), emblem())
