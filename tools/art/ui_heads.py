"""Portraits: the players' animals and the dressed-up characters."""
from pen import INK, RAMP, Pic, mix, poly, ring
from ui_widgets import UI

CREAM = "#fff4dc"
GROUNDS = ("blue", "green", "orange", "violet", "pink", "teal", "yellow", "red")


def both(p, draw):
    """The right half, and its mirror image."""
    for s in (1, -1):
        p.push(f"translate(80 0) scale({s} 1)")
        draw(p)
        p.pop()


def fur(base):
    return ("v", 40, 136, mix(base, "#ffffff", .3), base, mix(base, INK, .22))


def skull(p, base, rx=50, ry=43, cy=92):
    p.oval(80, cy, rx, ry, fur(base))


def eyes(p, y=88, dx=20, r=8.5, colour=INK):
    for x in (80 - dx, 80 + dx):
        p.oval(x, y, r, r * 1.2, colour)
        p.circle(x - r * .3, y - r * .45, r * .38, "#ffffff")
        p.circle(x + r * .3, y + r * .4, r * .18, "#ffffff", op=.8)


def cheeks(p, y=104, dx=34, colour="#ff8fa8"):
    for x in (80 - dx, 80 + dx):
        p.oval(x, y, 8, 5.5, colour, op=.6)


def snout(p, y=100, nose=INK, w=7):
    p.stroke(f"M80 {y + 3}V{y + 9}M70 {y + 9}Q75 {y + 16} 80 {y + 9}Q85 {y + 16} 90 {y + 9}", INK, 3)
    p.path(f"M{80 - w} {y - 4}Q80 {y - 8} {80 + w} {y - 4}Q{80 + w * .6} {y + 5} 80 {y + 5}Q{80 - w * .6} {y + 5} {80 - w} {y - 4}Z", nose)
    p.circle(78, y - 3, 1.8, "#ffffff", op=.8)


def cat(p, base):
    both(p, lambda q: (q.path(poly([(14, 60), (42, 20), (48, 78)], 8), fur(base)),
                       q.path(poly([(25, 56), (39, 35), (42, 66)], 5), "#ffa9b8")))
    skull(p, base)
    p.stroke("M80 52V66M68 54L71 65M92 54L89 65", mix(base, INK, .45), 5)
    p.oval(80, 108, 21, 15, CREAM)
    eyes(p)
    snout(p, 101, "#f2678c")
    both(p, lambda q: q.stroke("M30 100L52 96M30 107L52 110", INK, 2.2, .7))


def dog(p, base):
    skull(p, base, 46)
    p.path("M66 50H94Q90 84 96 96Q104 128 80 132Q56 128 64 96Q70 84 66 50Z", CREAM)
    both(p, lambda q: q.path("M24 54C40 42 60 54 60 84C60 108 46 116 40 104C34 90 38 72 24 54Z", fur(mix(base, INK, .35))))
    eyes(p, 86, 19)
    snout(p, 102, INK, 10)
    p.path("M73 114H87V121A7 7 0 0 1 73 121Z", "#ff6f86")


def fox(p, base):
    both(p, lambda q: (q.path(poly([(10, 62), (46, 14), (50, 82)], 7), fur(base)), q.path(poly([(27, 54), (43, 28), (45, 64)], 5), INK)))
    p.path("M80 50C116 50 130 76 134 98C114 106 98 134 80 134S46 106 26 98C30 76 44 50 80 50Z", fur(base))
    both(p, lambda q: q.path("M0 112C12 92 34 86 53 98C34 106 18 134 0 134Z", CREAM))
    eyes(p, 86, 20)
    p.oval(80, 114, 9, 7, INK)
    p.circle(77, 111, 2.2, "#ffffff")


def panda(p, base):
    both(p, lambda q: q.circle(36, 54, 17, "#3a3550"))
    skull(p, base, 52, 44)
    for s in (1, -1):
        p.oval(80 + s * 21, 90, 13, 17, "#3a3550", turn=s * -28)
    eyes(p, 88, 20, 7, "#100c22")
    snout(p, 105)
    cheeks(p, 112, 36)


def bear(p, base):
    both(p, lambda q: (q.circle(36, 54, 17, fur(base)), q.circle(36, 55, 9, CREAM)))
    skull(p, base, 52, 44)
    p.oval(80, 109, 23, 17, CREAM)
    eyes(p, 86)
    snout(p, 103, INK, 9)
    cheeks(p, 102, 38)


def rabbit(p, base):
    both(p, lambda q: (q.oval(22, 40, 13, 33, fur(base), turn=12), q.oval(22, 42, 6.5, 23, "#ffb0c4", turn=12)))
    skull(p, base, 46, 40, 96)
    eyes(p, 92)
    cheeks(p, 108, 31)
    snout(p, 105, "#f2678c")
    p.rect(74, 115, 6, 9, 2, "#ffffff", INK, 1.5)
    p.rect(80, 115, 6, 9, 2, "#ffffff", INK, 1.5)


def frog(p, base):
    both(p, lambda q: (q.circle(28, 58, 20, fur(base)), q.circle(28, 57, 13, "#ffffff"), q.circle(25, 58, 7.5, INK),
                       q.circle(22, 54, 2.8, "#ffffff")))
    skull(p, base, 54, 38, 96)
    p.stroke("M50 102Q80 126 110 102", INK, 4)
    for x in (74, 86):
        p.circle(x, 88, 2.2, INK)
    cheeks(p, 104, 42, "#ff9fb0")


def penguin(p, base):
    skull(p, base, 48, 46, 90)
    p.path("M80 76C94 52 124 68 118 98C114 124 96 132 80 132S46 124 42 98C36 68 66 52 80 76Z", "#ffffff")
    eyes(p, 90, 18, 8)
    p.path("M64 102Q80 92 96 102Q90 116 80 118Q70 116 64 102Z", RAMP["orange"][1], RAMP["orange"][2], 2)
    cheeks(p, 108, 28)


def owl(p, base):
    both(p, lambda q: q.path(poly([(10, 58), (50, 28), (48, 80)], 7), fur(base)))
    skull(p, base, 50, 46)
    both(p, lambda q: (q.circle(21, 86, 23, CREAM), q.circle(21, 86, 16, RAMP["yellow"][1]), q.circle(20, 86, 10, INK),
                       q.circle(16, 81, 4, "#ffffff")))
    p.path(poly([(70, 96), (90, 96), (80, 116)], 4), RAMP["orange"][1], RAMP["orange"][2], 2)
    p.stroke("M64 122Q69 128 74 122M86 122Q91 128 96 122", mix(base, INK, .4), 3.5)


def koala(p, base):
    both(p, lambda q: (q.circle(46, 68, 23, fur(base)), q.circle(47, 70, 13, "#ffd6e0")))
    skull(p, base, 46, 43)
    eyes(p, 86, 22, 7.5)
    p.rect(69, 84, 22, 32, 11, ("v", 84, 116, "#6a6488", "#2e2848"))
    p.oval(76, 91, 3, 5, "#ffffff", op=.7)
    p.stroke("M70 122Q80 128 90 122", INK, 3)
    cheeks(p, 108, 32)


def lion(p, base):
    mane = mix(base, "#b0440e", .62)
    for x, y in ring(80, 88, 46, 12):
        p.circle(x, y, 19, ("r", 80, 88, 66, mane, mix(mane, INK, .25)))
    both(p, lambda q: q.circle(33, 58, 11, base))
    skull(p, base, 42, 38, 92)
    p.oval(80, 107, 19, 14, CREAM)
    eyes(p, 86, 18, 8)
    snout(p, 101, "#7a3418", 8)


def monkey(p, base):
    both(p, lambda q: (q.circle(48, 88, 17, fur(base)), q.circle(48, 88, 10, "#ffd9b0")))
    skull(p, base, 46, 43, 90)
    p.path("M80 72C92 56 116 66 112 88C122 106 106 130 80 130S38 106 48 88C44 66 68 56 80 72Z", ("v", 60, 130, "#ffe6c8", "#f7c592"))
    eyes(p, 86, 16, 7.5)
    p.stroke("M76 101V103M84 101V103", INK, 3)
    p.stroke("M62 112Q80 126 98 112", INK, 3.5)


ANIMALS = ((cat, "#ffae4a", "#9aa3b8", "#f7e2c4", "#5a5470"), (dog, "#d79a5a", "#f0dcb8", "#a8b4c8", "#8a5430"),
           (fox, "#ff8438", "#8fa4c0", "#e0503a", "#ffb347"),
           (panda, "#ffffff", "#ffe9f0", "#e6f4ff", "#fff3d0"), (bear, "#b8783f", "#8a5a3a", "#f2c488", "#e8f0fa"),
           (rabbit, "#ffffff", "#d6b08a", "#c9cfe0", "#ffd0de"),
           (frog, "#6fd044", "#39b98a", "#b5d83a", "#4aa8e0"), (penguin, "#3f5080", "#2f7fb8", "#5a4a90", "#38506a"),
           (owl, "#a8744a", "#7a86b0", "#c25a8a", "#5f9a70"),
           (koala, "#a4aec4", "#8fb0d0", "#c4a8cc", "#b8b0a0"), (lion, "#ffc04a", "#ffd98a", "#f7a860", "#fff0d0"),
           (monkey, "#9a5c38", "#6a4a3a", "#c88a4a", "#7a6a90"))


# --- things to wear

def plain(p):
    pass


def bow(p):
    both_at(p, 112, 50, lambda q: q.path("M0 0C6 -16 24 -20 28 -10C30 2 24 14 0 4Z", ("v", -18, 14, *RAMP["pink"][:3])))
    p.circle(112, 52, 7, RAMP["pink"][1], RAMP["pink"][3], 2)


def both_at(p, x, y, draw):
    for s in (1, -1):
        p.push(f"translate({x} {y}) rotate(18) scale({s} 1)")
        draw(p)
        p.pop()


def glasses(p):
    for x in (57, 103):
        p.circle(x, 88, 20, None, RAMP["red"][1], 6)
        p.stroke(f"M{x - 16} 82Q{x - 13} 74 {x - 6} 71", "#ffffff", 3, .9)
    p.stroke("M77 86Q80 83 83 86", RAMP["red"][1], 6)


def flower(p):
    for x, y in ring(46, 56, 11, 5):
        p.circle(x, y, 8, RAMP["yellow"][0], RAMP["orange"][1], 2)
    p.circle(46, 56, 6.5, RAMP["orange"][1], RAMP["orange"][3], 1.5)


def straw(p):
    p.path("M52 48C52 12 108 12 108 48Z", ("v", 18, 48, "#fff0a8", "#f0c050"))
    p.oval(80, 50, 54, 11, ("v", 39, 61, "#ffe890", "#e0a83a"))
    p.path("M52 42Q80 52 108 42L107 34Q80 43 53 34Z", RAMP["green"][2])


def portrait(p, animal, base, ground, wear):
    light, mid, dark, line = RAMP[ground]
    p.rect(0, 0, 160, 160, 30, dark)
    p.rect(4, 4, 152, 152, 27, ("v", 4, 156, mix(light, "#ffffff", .35), mid))
    for x, y, r in ((24, 30, 11), (136, 34, 8), (20, 70, 6), (142, 72, 5)):
        p.circle(x, y, r, "#ffffff", op=.28)
    m = p.mark()
    shirt = RAMP[GROUNDS[(GROUNDS.index(ground) + 3) % len(GROUNDS)]]
    p.path("M38 153C38 134 56 122 80 122S122 134 122 153Z", ("v", 122, 153, *shirt[:3]))
    p.outline(m, 3.5)
    m = p.mark()
    animal(p, base)
    p.outline(m, 3.5)
    m = p.mark()
    wear(p)
    p.outline(m, 2.5)
    p.rect(4, 4, 152, 152, 27, None, "#ffffff", 4, .5)


def pictures():
    out = []
    for n in range(1, 47):
        look, (animal, *furs) = (n - 1) // 12, ANIMALS[(n - 1) % 12]
        p = Pic("Icons", f"HI_{n}", 160, 160)
        portrait(p, animal, furs[look], GROUNDS[(n * 3 + look) % len(GROUNDS)],
                 straw if n == 31 else (plain, bow, glasses, flower)[look])
        out.append(p)

    # frames that go over a portrait, and the picture of the frames as an item
    p = Pic(UI, "HeadFrameGold", 200, 200)
    frame(p, "yellow", True)
    out.append(p)
    for kind, ramp in enumerate(("cream", "yellow", "blue")):
        p = Pic("Icons", f"HB_{kind}_0", 200, 200)
        frame(p, ramp, ramp != "cream")
        out.append(p)
    p = Pic("Icons", "HI_0", 160, 160)
    p.at(0, 0, .8)
    p.rect(30, 30, 140, 140, 20, ("v", 30, 170, RAMP["blue"][0], RAMP["blue"][1]))
    p.circle(100, 92, 26, "#ffffff")
    p.path("M52 164C52 128 74 124 100 124S148 128 148 164Z", "#ffffff")
    frame(p, "yellow", True)
    p.pop()
    out.append(p)
    return out


def frame(p, ramp, rich):
    light, mid, dark, line = RAMP[ramp]
    p.rect(15, 15, 170, 170, 38, None, line, 24)
    p.rect(15, 15, 170, 170, 38, None, dark, 17)
    p.rect(15, 14, 170, 170, 38, None, ("v", 6, 194, light, mid, mix(mid, dark, .5)), 14)
    p.rect(12, 11, 176, 176, 41, None, "#ffffff", 3, .7)
    if rich:
        for x, y in ((100, 13), (100, 187), (13, 100), (187, 100)):
            p.circle(x, y, 12, line)
            p.circle(x, y, 9, ("r", x - 2, y - 3, 12, "#ffffff", RAMP["red"][0], RAMP["red"][1]))
