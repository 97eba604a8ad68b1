"""Item icons: what can be won, bought or counted."""
import math

from board_bubbles import cub_body, cub_wing, elf_head
from board_scenery import lamp_whole
from pen import INK, RAMP, Pic, arc, curve, heart, mix, poly, ring, star
from ui_widgets import UI, gear, golden_star, horned_skull, skull

ICONS = []  # name, width, height, drawing
LINE = 4.5  # the outline all round


def put_icon(p, draw, x, y, size, turn=0, *args):
    """An icon's drawing with its outline, around that middle."""
    with p.at(x, y, size, turn), p.at(-80, -80):
        start = p.mark()
        draw(p, *args)
        p.outline(start, 5)


def icon(*names, size=(160, 160)):
    def add(draw):
        ICONS.extend((name, *size, draw) for name in names)
        return draw
    return add


def same(draw, **variants):
    """One drawing under several names, each with arguments of its own."""
    for name, args in variants.items():
        icon(name)(lambda p, args=args: draw(p, *args))


# --- pieces that several icons share

def ball(p, x, y, r, ramp, gloss=True):
    light, mid, dark, line = RAMP[ramp] if isinstance(ramp, str) else ramp
    p.circle(x, y, r, dark)
    p.circle(x, y - r * .05, r * .93, ("r", x - r * .25, y - r * .35, r * 1.35, light, mid, mid, dark))
    p.path(arc(x, y, r * .8, 110, 200), None, mix(light, "#ffffff", .4), r * .1, .55)
    if gloss:
        gleam(p, x, y, r)


def gleam(p, x, y, r):
    p.oval(x - r * .34, y - r * .5, r * .32, r * .17, "#ffffff", op=.92, turn=-32)
    p.circle(x - r * .68, y - r * .12, r * .08, "#ffffff", op=.9)


def coin(p, x, y, r, squash=1.0, mark="star"):
    light, mid, dark, line = RAMP["yellow"]
    p.push(f"translate({x} {y}) scale({squash} 1)")
    p.circle(0, r * .09, r, "#c9680a")
    p.circle(0, 0, r, ("v", -r, r, "#fff6a0", "#ffc72c", "#f7a013"))
    p.circle(0, 0, r * .78, "#d97f0c")
    p.circle(0, r * .04, r * .74, ("v", -r * .7, r * .75, "#f8a81c", "#ffd23e", "#ffe676"))
    if mark == "star":
        p.path(star(0, r * .08, r * .5, r * .29, 5, r * .1), "#d97f0c")
        p.path(star(0, r * .02, r * .5, r * .29, 5, r * .1), ("v", -r * .5, r * .5, "#fffbd0", "#ffe04c"))
    p.path(arc(0, 0, r * .89, -70, 5), None, "#ffffff", r * .09, .9)
    p.pop()


def flat_coin(p, x, y, r):
    """A coin that lies in a stack."""
    h = r * .3
    p.path(f"M{x - r} {y}V{y + h}A{r} {r * .42} 0 0 0 {x + r} {y + h}V{y}Z", ("h", x - r, x + r, "#f7a013", "#ffe25a", "#f59a12",
                                                                              "#d97608"), "#a85506", 2.5)
    for i in range(-3, 4):
        dx = r * i * .27
        dy = r * .42 * math.sqrt(1 - (dx / r) ** 2)
        p.stroke(f"M{x + dx:.1f} {y + dy + h * .25:.1f}V{y + dy + h * .8:.1f}", "#c26a08", 2.5, .6)
    p.oval(x, y, r, r * .42, ("v", y - r * .42, y + r * .42, "#fff6a8", "#ffd23e"), "#b96106", 2.5)
    p.oval(x, y, r * .68, r * .26, None, "#e28f10", 2.5)


def bolt(p, x, y, s):
    corners = ((.18, -1), (-.6, .15), (-.08, .15), (-.22, 1), (.62, -.25), (.1, -.25), (.5, -1))
    p.path(poly([(x + dx * s, y + dy * s) for dx, dy in corners], s * .1), ("v", y - s, y + s, "#ffffc0", "#ffdc3a", "#ff9d12"))


def clock(p, x, y, r, ramp="red"):
    light, mid, dark, line = RAMP[ramp]
    p.circle(x, y, r, ("v", y - r, y + r, light, mid, dark))
    p.circle(x, y, r * .76, line)
    p.circle(x, y + r * .03, r * .71, ("v", y - r * .7, y + r * .7, "#dfeeff", "#ffffff"))
    for px, py in ring(x, y, r * .56, 12 if r > 30 else 4):
        p.circle(px, py, r * .05, "#8fa4c8")
    p.stroke(f"M{x} {y - r * .4:.1f}V{y}L{x + r * .28:.1f} {y + r * .14:.1f}", INK, r * .13)
    p.circle(x, y, r * .1, mid)
    p.stroke(arc(x, y, r * .88, -60, 10), "#ffffff", r * .08, .8)


def wheel(p, x, y, r, colours, hub="star"):
    p.circle(x, y, r, ("v", y - r, y + r, "#fff59a", "#ffc72c", "#e8860f"))
    k, n = r * .82, len(colours)
    for i, colour in enumerate(colours):
        (ax, ay), (bx, by) = ring(x, y, k, n)[i], ring(x, y, k, n)[(i + 1) % n]
        light, mid, *_ = RAMP[colour]
        p.path(f"M{x} {y}L{ax:.1f} {ay:.1f}A{k:.1f} {k:.1f} 0 0 1 {bx:.1f} {by:.1f}Z", ("r", x, y, k, light, mid, mid), "#ffffff", r * .035)
    for px, py in ring(x, y, r * .91, n * 2, math.pi / n / 2):
        p.circle(px, py, r * .045, "#ffffff")
    p.circle(x, y, r * .3, RAMP["yellow"][3])
    p.circle(x, y - r * .02, r * .25, ("v", y - r * .3, y + r * .3, "#fff59a", "#ffb31f"))
    if hub == "star":
        p.path(star(x, y, r * .18, r * .1, 5, r * .03), "#ffffff")
    p.path(f"M{x - r * .74} {y - r * .42}A{r * .84} {r * .84} 0 0 1 {x + r * .5} {y - r * .68}Q{x - r * .1} {y - r * .5} {x - r * .74} {y - r * .42}Z", "#ffffff", op=.28)


def pointer(p, x, y, s):
    p.path(f"M{x} {y + s}L{x - s * .55} {y - s * .2}A{s * .62} {s * .62} 0 1 1 {x + s * .55} {y - s * .2}Z",
           ("v", y - s, y + s, "#ff9a86", "#e2363c", "#b91c3c"), "#ffffff", s * .12)
    p.circle(x, y - s * .42, s * .2, "#ffffff")


def hammer(p, head, grip="wood", turn=40):
    light, mid, dark, line = RAMP[head]
    g = RAMP[grip]
    p.push(f"translate(80 80) rotate({turn})")
    p.rect(-9, -20, 18, 86, 8, ("h", -9, 9, g[0], g[1], g[2]))
    p.rect(-9, 40, 18, 8, 2, g[3], op=.5)
    p.rect(-44, -58, 88, 44, 12, ("v", -58, -14, light, mid, dark))
    for x in (-44, 30):
        p.rect(x, -62, 14, 52, 6, ("v", -62, -10, "#fff59a", "#ffcf2e", "#e8860f"))
    p.rect(-24, -52, 48, 9, 4, "#ffffff", op=.6)
    p.pop()


def gift(p, box="red", band="yellow"):
    b, r = RAMP[box], RAMP[band]
    p.rect(28, 76, 104, 66, 9, ("v", 76, 142, b[1], b[2]))
    p.rect(70, 76, 20, 66, 0, ("v", 76, 142, r[1], r[2]))
    p.rect(20, 54, 120, 30, 8, ("v", 54, 84, b[0], b[1]))
    p.rect(28, 84, 104, 8, 0, b[3], op=.35)
    p.rect(68, 54, 24, 30, 3, ("v", 54, 84, r[0], r[1]))
    for s in (1, -1):
        p.push(f"translate(80 52) scale({s} 1)")
        p.path("M0 2C4 -28 30 -40 42 -26C52 -10 28 4 0 2Z", ("v", -34, 4, r[0], r[1], r[2]))
        p.path("M12 -4C16 -18 28 -24 34 -18C36 -10 24 -4 12 -4Z", r[3], op=.5)
        p.pop()
    p.circle(80, 50, 11, ("v", 39, 61, r[0], r[1]), r[2], 2)
    p.rect(28, 59, 32, 7, 3, "#ffffff", op=.55)


def chest(p, ramp="wood", opened=False, trim="yellow"):
    light, mid, dark, line = RAMP[ramp]
    t = RAMP[trim]
    gold = lambda a, b: ("v", a, b, t[0], t[1], t[2])
    if opened:
        p.path("M20 66L26 34Q30 12 54 12H106Q130 12 134 34L140 66Z", ("v", 12, 66, mid, dark))
        p.path("M32 64L37 38Q40 24 56 24H104Q120 24 123 38L128 64Z", line)
        p.stroke("M20 66L26 34Q30 12 54 12H106Q130 12 134 34L140 66", t[1], 8)
        p.oval(80, 62, 52, 26, ("r", 80, 62, 52, "#fffbd0", "#ffe25a", "#ffb31f"))
        for x, y, r in ((46, 62, 15), (112, 60, 15), (64, 52, 16), (96, 50, 16), (80, 62, 17)):
            coin(p, x, y, r)
    else:
        p.path("M18 78V62Q18 24 56 24H104Q142 24 142 62V78Z", ("v", 24, 78, light, mid, dark))
        p.stroke("M34 40H126M26 56H134", line, 3, .35)
        for x in (34, 108):
            p.path(f"M{x} 78V48Q{x} 30 {x + 4} 25H{x + 18}V78Z", gold(24, 78))
        p.path("M30 48Q34 32 54 31", None, "#ffffff", 6, .65)
    p.path("M20 74H140V126Q140 140 126 140H34Q20 140 20 126Z", ("v", 74, 140, mid, mix(mid, dark, .5), dark))
    p.stroke("M26 104H134M26 122H134", line, 3, .35)
    for x in (34, 108):
        p.rect(x, 76, 18, 64, 0, gold(76, 140))
    p.rect(14, 70, 132, 17, 7, gold(70, 87))
    p.rect(20, 73, 120, 4, 2, "#ffffff", op=.7)
    p.rect(64, 66, 32, 38, 9, gold(66, 104), t[3], 3)
    p.circle(80, 80, 6, t[3])
    p.path("M77 82H83L85 95H75Z", t[3])


def card(p, x, y, w, h, turn, ramp, emblem=None):
    light, mid, dark, line = RAMP[ramp]
    p.push(f"translate({x} {y}) rotate({turn})")
    p.rect(-w / 2, -h / 2, w, h, w * .13, "#ffffff", line, 2.5)
    p.rect(-w / 2 + 6, -h / 2 + 6, w - 12, h - 12, w * .08, ("v", -h / 2, h / 2, light, mid, dark))
    p.path(f"M{-w / 2 + 6} {h * .1}L{w / 2 - 6} {-h * .25}V{-h * .42}H{-w / 2 + 6}Z", "#ffffff", op=.25)
    if emblem:
        emblem(p)
    p.pop()


def pack(p, ramp, stars):
    light, mid, dark, line = RAMP[ramp]
    zig = [(34 + i * 92 / 8, 14 if i % 2 else 21) for i in range(9)] + [(126 - i * 92 / 8, 146 if i % 2 else 139) for i in range(9)]
    p.path(poly(zig), ("v", 14, 146, light, mid, dark))
    p.rect(34, 24, 92, 8, 0, line, op=.25)
    p.rect(34, 128, 92, 8, 0, line, op=.25)
    p.path("M34 36H62L34 100Z", "#ffffff", op=.35)
    p.path("M74 36H88L42 126H34V114Z", "#ffffff", op=.22)
    p.circle(80, 78, 31, line)
    p.circle(80, 77, 27, ("v", 50, 104, "#ffffff", mix(light, "#ffffff", .3)))
    if stars == 1:
        golden_star(p, 80, 78, 20)
    else:
        for i in range(stars):
            a = (i - (stars - 1) / 2)
            golden_star(p, 80 + a * (21 if stars == 2 else 17), 78 + (6 if stars == 3 and i != 1 else -4 if stars == 3 else 0), 12)


def medal(p, ramp, crest=None):
    light, mid, dark, line = RAMP[ramp]
    for s, c in ((1, "blue"), (-1, "red")):
        p.push(f"translate(80 14) scale({s} 1)")
        p.path("M-6 0H30L14 56H-14Z", ("v", 0, 56, RAMP[c][1], RAMP[c][2]))
        p.pop()
    p.path(star(80, 98, 50, 43, 14, 3), ("v", 48, 148, light, mid, dark))
    p.circle(80, 98, 34, dark)
    p.circle(80, 99, 31, ("v", 68, 130, mid, light))
    (crest or (lambda q: q.path(star(80, 98, 22, 12, 5, 4), "#ffffff", dark, 2)))(p)


def cup(p, ramp="yellow"):
    light, mid, dark, line = RAMP[ramp]
    p.stroke("M42 36H22C18 66 34 78 52 80M118 36H138C142 66 126 78 108 80", mid, 11)
    p.path("M38 22H122V56C122 88 100 102 80 102S38 88 38 56Z", ("h", 38, 122, light, mid, mid, dark))
    p.rect(72, 98, 16, 22, 3, ("h", 72, 88, mid, dark))
    p.rect(32, 16, 96, 14, 7, ("v", 16, 30, "#ffffff", light))
    p.path("M52 130Q54 114 80 114T108 130Z", ("h", 52, 108, light, dark))
    p.rect(42, 126, 76, 18, 6, ("v", 126, 144, RAMP["wood"][1], RAMP["wood"][2]))
    p.path(star(80, 60, 21, 12, 5, 4), "#ffffff", dark, 2)
    p.path("M48 38V58Q50 74 58 82", None, "#ffffff", 6, .8)


def badge(p, kind):
    """A small mark at the lower right: a multiplier, a clock, a price, infinity."""
    if kind == "price":
        coin(p, 122, 120, 28)
        return
    if kind == "time":
        clock(p, 122, 120, 29, "green")
        return
    p.circle(120, 120, 29, ("v", 91, 149, *RAMP["red" if kind[0] == "x" else "violet"][:3]))
    p.circle(120, 120, 26, None, "#ffffff", 3, .7)
    p.word({"endless": "~", "random": "?"}.get(kind, kind), 120, 104 if kind != "endless" else 107, 32 if kind != "endless" else 27,
           pen=19)


def with_badge(draw, kind):
    def both(p):
        p.at(0, 0, .9)
        draw(p)
        p.pop()
        p.outline(0, LINE)
        m = p.mark()
        badge(p, kind)
        p.outline(m, LINE)
        p.outlined = True
    return both


# --- boosters, props, lives, coins

@icon("Approach-32")
def elf(p):
    for side in (False, True):
        with p.at(80, 78, 1.05, 0, side):
            p.path("M30 6C46 -40 70 -40 74 -30C78 -14 70 -4 64 0C74 4 72 20 62 24C66 34 50 42 30 34Z",
                   ("v", -36, 38, "#ffffff", "#cfeaff", "#86c3f7"))
            p.stroke("M42 6L60 -14M44 16L60 12", "#7fb4e8", 3.5)
    elf_head(p, "Violet", 78, 92, 1.55)


@icon("3步3")
def more_moves(p):
    for x, y, c in ((50, 96, "red"), (110, 96, "green"), (80, 52, "yellow")):
        ball(p, x, y, 33, c)
    p.outline(0, 2)
    p.word("+3", 82, 48, 62, "#ffffff", 21, RAMP["blue"][3], 6)


@icon("新能量球")
def energy(p):
    p.path(star(80, 78, 78, 62, 12, 5), ("r", 80, 78, 78, "#ffffff", "#8ff0ff", "#2fa6f3"))
    with p.at(80, 78, .5):
        lamp_whole(p)


@icon("炸弹球")
def bomb(p):
    p.stroke("M106 46Q118 22 136 34", RAMP["wood"][0], 9)
    ball(p, 74, 90, 54, ("#9c97d8", "#4a4580", "#211c48", "#120e2c"))
    p.push("rotate(38 108 50)")
    p.rect(92, 38, 32, 20, 6, ("v", 38, 58, "#b8b4e6", "#5a5598"))
    p.pop()
    p.path(star(138, 34, 21, 10, 8, 2), ("r", 138, 34, 21, "#ffffff", "#ffe04c", "#ff7a1a"))
    m = p.mark()
    p.path(star(74, 96, 25, 14, 5, 5), ("v", 70, 122, "#ff9a86", "#e2363c"))
    p.outline(m, 3, "#ffffff")


@icon("彩虹球")
def rainbow(p, x=80, y=80, r=62):
    colours = ("red", "orange", "yellow", "green", "blue", "violet")
    p.circle(x, y, r, "#ffffff")
    k = r * .93
    for i, c in enumerate(colours):
        (ax, ay), (bx, by) = ring(x, y, k, 6)[i], ring(x, y, k, 6)[(i + 1) % 6]
        p.path(f"M{x} {y}Q{(x + ax) / 2 + (ay - y) * .25:.1f} {(y + ay) / 2 - (ax - x) * .25:.1f} {ax:.1f} {ay:.1f}A{k:.1f} {k:.1f} 0 0 1 {bx:.1f} {by:.1f}"
               f"Q{(x + bx) / 2 + (by - y) * .25:.1f} {(y + by) / 2 - (bx - x) * .25:.1f} {x} {y}Z",
               ("r", x, y, r, RAMP[c][0], RAMP[c][1], RAMP[c][1], RAMP[c][2]))
    p.circle(x, y, r * .26, ("r", x, y, r * .26, "#ffffff", "#ffffff", "#ffffffa0"))
    p.path(arc(x, y, r * .82, 110, 200), None, "#ffffff", r * .09, .5)
    gleam(p, x, y, r)


@icon("直冲球")
def straight(p):
    p.path("M48 88Q40 128 60 148Q66 132 80 152Q94 132 100 148Q120 128 112 88Z", ("v", 90, 152, "#fff59a", "#ffb01f", "#f2443f"))
    ball(p, 80, 66, 54, "orange")
    m = p.mark()
    p.path(poly([(80, 26), (112, 62), (94, 62), (94, 98), (66, 98), (66, 62), (48, 62)], 6), ("v", 26, 98, "#ffffff", "#ffeec0"))
    p.outline(m, 3.5, RAMP["orange"][3])


@icon("横消球")
def line_ball(p):
    p.path(poly([(4, 80), (36, 54), (36, 68), (124, 68), (124, 54), (156, 80), (124, 106), (124, 92), (36, 92), (36, 106)], 5),
           ("h", 4, 156, "#ffb01f", "#fff59a", "#ffb01f"))
    ball(p, 80, 80, 50, "teal")
    m = p.mark()
    p.path(poly([(40, 80), (62, 60), (62, 72), (98, 72), (98, 60), (120, 80), (98, 100), (98, 88), (62, 88), (62, 100)], 4), "#ffffff")
    p.outline(m, 3.5, RAMP["teal"][3])


def life(p, x=93, y=74, s=62, ramp="red"):
    light, mid, dark, line = RAMP[ramp]
    p.path(heart(x, y, s), dark)
    p.path(heart(x, y - s * .04, s * .93), ("v", y - s, y + s * .8, light, mid, mix(mid, dark, .7)))
    p.oval(x - s * .5, y - s * .52, s * .24, s * .14, "#ffffff", op=.92, turn=-38)
    p.circle(x - s * .76, y - s * .2, s * .06, "#ffffff", op=.9)
    p.stroke(f"M{x + s * .78:.0f} {y - s * .1:.0f}Q{x + s * .7:.0f} {y + s * .25:.0f} {x + s * .3:.0f} {y + s * .55:.0f}", "#ffc0c8",
             s * .07, .6)


@icon("InfinityLife_186x145", size=(186, 145))
def endless_life(p):
    life(p, ramp="pink")
    p.outline(0, 2, "#ffffff")
    p.word("~", 93, 46, 52, "#ffffff", 17, RAMP["red"][3], 5)


icon("Life_186x145", size=(186, 145))(life)
icon("MaxLife")(lambda p: (life(p, 80, 78, 62), p.word("+", 80, 40, 70, "#ffffff", 22, RAMP["red"][3], 5)))


@icon("LifeBroken")
def broken(p):
    life(p, 80, 82, 64, "red")
    m = p.mark()
    p.path("M80 36L66 62L88 78L68 104L82 138L96 104L112 82L90 62Z", INK)
    p.outline(m, 1, INK)


icon("Coin", "jinbi-1")(lambda p: coin(p, 80, 78, 64))


@icon("jinbi-2")
def coins_few(p):
    for x, y in ((52, 118), (106, 122), (52, 104), (106, 108), (52, 90)):
        flat_coin(p, x, y, 33)
    coin(p, 100, 62, 40)


@icon("jinbi-3")
def coins_many(p):
    for x, n in ((34, 3), (126, 4), (80, 6)):
        for i in range(n):
            flat_coin(p, x, (120 if x != 80 else 128) - i * 13, 29)
    coin(p, 44, 60, 27)
    coin(p, 112, 122, 26, .9)
    coin(p, 50, 126, 24)


@icon("jinbi-4")
def coins_heap(p):
    light, mid, dark, line = RAMP["wood"]
    p.path("M42 58C14 84 12 146 40 146H120C148 146 146 84 118 58Z", ("v", 58, 146, light, mid, dark))
    p.path("M40 60Q80 78 120 60L116 46H44Z", dark)
    for x, y, r in ((56, 38, 19), (104, 38, 19), (80, 28, 22), (66, 48, 17), (95, 50, 17)):
        coin(p, x, y, r)
    p.path("M36 58Q80 84 124 58L126 70Q80 96 34 70Z", ("v", 58, 90, RAMP["red"][0], RAMP["red"][2]))
    p.path("M34 92Q28 110 34 128", None, "#ffffff", 7, .5)
    coin(p, 80, 112, 24)
    for x, y in ((26, 138), (134, 138)):
        flat_coin(p, x, y, 21)


@icon("回退转盘图标")
def undo(p):
    clock(p, 82, 84, 52, "teal")
    p.outline(0, 4, INK)
    m = p.mark()
    p.stroke(arc(82, 84, 64, 60, -60), RAMP["yellow"][1], 12)
    p.path(poly([(2, 44), (44, 32), (38, 76)], 5), ("v", 32, 76, "#fff59a", "#ffb31f"))
    p.outline(m, 2, RAMP["yellow"][3])


for _name, _base in (("InfiniteElfboost", elf), ("InfiniteMoreMoveBoost", more_moves), ("InfiniteEnergyBoost", energy)):
    icon(_name)(with_badge(_base, "endless"))


def mystery(ramp):
    def draw(p):
        ball(p, 80, 80, 60, ramp)
        p.outline(0, 3, "#ffffff")
        p.word("?", 80, 44, 72, "#ffffff", 20, RAMP[ramp][3], 5)
    return draw


icon("RandomBoost")(mystery("violet"))
icon("RandomProp")(mystery("orange"))
icon("RandomInfiniteBoost")(with_badge(mystery("blue"), "endless"))
icon("Coin_Random")(with_badge(lambda p: coin(p, 80, 78, 64), "random"))


# --- chests, gifts, cards, wheels

same(chest, Chest=(), ChestOpen=("wood", True), ChestBlue=("blue",), ChestViolet=("violet",),
     ChestRed=("red",), ChestRedOpen=("red", True), Spring_Chest=("green",), ChestGold=("yellow", False, "crimson"),
     ChestGoldOpen=("yellow", True, "crimson"), ChestTeal=("teal",))
same(gift, Gift=(), GiftBox=("blue",), GiftGreen=("green", "red"))


def treasure_box(p, number, box, band):
    """Of the endless treasure: the dearer, the more jewels."""
    gift(p, box, band)
    light, mid, dark, line = RAMP[band]
    for i in range(number):
        x, y = 80 + (i - (number - 1) / 2) * 21, 113 + abs(i - (number - 1) / 2) * 4
        p.path(poly([(x, y - 12), (x + 10, y), (x, y + 12), (x - 10, y)], 2), ("v", y - 12, y + 12, "#ffffff", light, mid), line, 3)


same(treasure_box, TreasureBox1=(1, "wood", "red"), TreasureBox2=(2, "green", "yellow"), TreasureBox3=(3, "blue", "yellow"),
     TreasureBox4=(4, "violet", "yellow"), TreasureBox5=(5, "yellow", "red"))
icon("1")(lambda p: pack(p, "green", 1))
icon("2")(lambda p: pack(p, "violet", 2))
icon("3")(lambda p: pack(p, "orange", 3))


@icon("WildCard")
def wild_card(p):
    card(p, 80, 80, 92, 128, 8, "violet", lambda q: rainbow(q, 0, 0, 30))


@icon("WildCardCoin")
def card_shard(p):
    coin(p, 80, 78, 64, 1, None)
    rainbow(p, 80, 79, 36)


@icon("BarCard")
def cards(p):
    card(p, 46, 88, 62, 92, -18, "green", lambda q: heart_mark(q, "#ffffff"))
    card(p, 114, 88, 62, 92, 18, "orange", lambda q: heart_mark(q, "#ffffff"))
    card(p, 80, 76, 68, 104, 0, "violet", lambda q: golden_star(q, 0, 0, 23))


def heart_mark(p, colour):
    p.path(heart(0, 0, 15), colour)


MANY = ("red", "yellow", "green", "blue", "violet", "orange")


def chance(p, colours, turn=False):
    wheel(p, 80, 86, 64, colours)
    pointer(p, 80, 28, 20)


same(chance, TurntableChance_Coin=(("yellow", "orange") * 4,), TurntableChance_Advance=(("violet", "pink") * 4,),
     EasterRedTurntableChance=(("red", "pink") * 4,),
     TurntableChance_AllDice=(("blue", "white") * 4,), TurntableChance_FlyChessUpgrade=(("green", "yellow") * 4,),
     TurntableChance_Indra=(("blue", "violet") * 4,),
     TurntableChance_WhackAMole=(("wood", "yellow") * 4,), TurntableChance_WhackAMoleNew=(("teal", "yellow") * 4,),
     TurntableChance_HatTrick_Hat=(("dark", "red") * 4,),
     Turntable_FoodFestAnniversary=(("orange", "green") * 4,), WheelChance=(MANY,))
icon("进度转盘周年庆 1")(lambda p: chance(p, ("red", "white") * 4))


# --- event items

@icon("Feather")
def feather(p):
    p.push("rotate(38 80 80)")
    p.path("M80 6C108 26 114 62 106 84L98 82L104 94C100 108 92 116 84 122H76C64 114 56 100 54 86L64 84L53 76C48 52 56 24 80 6Z",
           ("v", 6, 122, "#c9f4ff", "#4bb8f5", "#5a58d8"))
    p.stroke("M80 30V154", "#ffffff", 6)
    p.stroke("M80 64L98 50M80 84L99 70M80 64L62 50M80 86L61 70M80 104L68 94M80 104L92 94", "#ffffff", 3.5, .75)
    p.pop()


@icon("EnergyLamp")
def lamp(p):
    gold = ("v", 10, 150, "#fff59a", "#ffcf2e", "#e8860f")
    p.stroke("M58 34C58 4 102 4 102 34", "#f0a31a", 9)
    p.path("M44 48L58 28H102L116 48Z", gold)
    p.rect(42, 50, 76, 76, 22, ("r", 80, 92, 48, "#ffffff", "#8ff0ff", "#2f9df0", "#1769ca"))
    bolt(p, 80, 88, 28)
    p.rect(36, 44, 88, 13, 6, gold)
    p.rect(36, 120, 88, 13, 6, gold)
    p.rect(50, 133, 60, 13, 5, gold)
    p.stroke("M54 64V108", "#ffffff", 7, .75)


@icon("shavel")
def shovel(p):
    p.push("rotate(42 80 80)")
    p.rect(73, 22, 14, 76, 6, ("h", 73, 87, *RAMP["wood"][:3]))
    p.stroke("M62 14H98", RAMP["red"][1], 15)
    p.path("M50 84H110V118Q106 144 80 156Q54 144 50 118Z", ("h", 50, 110, *RAMP["white"][:2], "#a9bad8", "#7b8db3"))
    p.stroke("M80 96V134", "#7b8db3", 5, .7)
    p.stroke("M60 94V118", "#ffffff", 6)
    p.pop()


@icon("贝壳")
def shell(p):
    p.path("M62 132L80 142L98 132V118H62Z", ("v", 118, 142, RAMP["pink"][1], RAMP["pink"][2]))
    p.path("M64 126C14 112 6 66 22 52C26 34 44 26 54 28C64 14 96 14 106 28C116 26 134 34 138 52C154 66 146 112 96 126Z",
           ("v", 16, 128, "#fff0e4", "#ffb3c8", "#f2679c"))
    for x, y in ((30, 62), (54, 38), (80, 30), (106, 38), (130, 62)):
        p.stroke(f"M{80 + (x - 80) * .2:.0f} 118L{x} {y}", "#d83c80", 4.5, .65)
    p.oval(50, 48, 12, 7, "#ffffff", op=.8, turn=-40)


@icon("Stick")
def stick(p):
    p.push("rotate(-18 80 80)")
    d = "M66 148V52C66 14 118 14 118 52V62"
    p.stroke(d, "#ffffff", 25)
    m = p.mark()
    for x, y in ((66, 140), (66, 112), (66, 84), (66, 56)):
        p.path(f"M{x - 12.5} {y}L{x + 12.5} {y - 14}V{y - 27}L{x - 12.5} {y - 13}Z", RAMP["red"][1])
    p.path("M74 33L84 15L97 11L95 38L86 40ZM107 44L123 28L131 46L130 56L107 54Z", RAMP["red"][1])
    p.stroke("M60 140V52C60 34 70 20 84 17", "#ffffff", 5, .7)
    p.pop()


@icon("Gingersnap")
def ginger(p):
    d = curve([(80, 10), (108, 36), (100, 60), (136, 62), (140, 84), (106, 90), (116, 138), (92, 146), (80, 118), (68, 146), (44, 138),
               (54, 90), (20, 84), (24, 62), (60, 60), (52, 36)])
    p.path(d, ("v", 10, 146, "#f0b06a", "#cf8440", "#a85f28"))
    p.stroke("M28 74Q36 66 44 74M116 74Q124 66 132 74M54 130Q62 124 70 132M90 132Q98 124 106 130", "#ffffff", 5)
    for x in (69, 91):
        p.circle(x, 34, 5, INK)
    p.stroke("M68 47Q80 56 92 47", "#ffffff", 5)
    for y, c in ((76, "red"), (98, "green")):
        p.circle(80, y, 7, RAMP[c][1], "#ffffff", 2)


@icon("Sock")
def sock(p):
    light, mid, dark, line = RAMP["red"]
    p.path("M52 44H114V92Q114 104 104 112L72 138Q52 152 32 134Q18 116 36 102L52 88Z", ("v", 44, 146, light, mid, dark))
    p.path("M114 78V92Q114 100 108 107Q88 100 92 80Q100 74 114 78Z", RAMP["green"][1])
    p.path("M31 107Q50 112 49 144Q38 142 32 134Q20 120 31 107Z", RAMP["green"][1])
    p.rect(42, 14, 82, 36, 16, ("v", 14, 50, "#ffffff", "#d6e4f6"))
    p.path(star(74, 78, 15, 7, 6, 1), "#ffffff")
    p.stroke("M60 56V84", "#ffffff", 6, .5)


@icon("Snowflake")
def snowflake(p):
    for i in range(6):
        p.push(f"rotate({i * 60} 80 80)")
        p.stroke("M80 80V16M80 44L62 28M80 44L98 28M80 62L70 54M80 62L90 54", ("v", 16, 80, "#ffffff", "#8fe0ff"), 11)
        p.pop()
    p.circle(80, 80, 12, "#ffffff")


@icon("Bell")
def bell(p):
    p.circle(80, 132, 15, ("v", 117, 147, RAMP["wood"][0], RAMP["wood"][2]))
    p.path("M80 26C46 26 44 58 42 84C40 104 30 110 24 118V126H136V118C130 110 120 104 118 84C116 58 114 26 80 26Z",
           ("h", 24, 136, "#fff59a", "#ffcf2e", "#ffcf2e", "#e8860f"))
    p.stroke("M30 118H130", "#c9680a", 6, .6)
    p.stroke("M58 50Q54 70 52 92", "#ffffff", 8, .8)
    for s in (1, -1):
        p.push(f"translate(80 26) scale({s} 1)")
        p.path("M0 0C4 -20 30 -22 36 -8C38 8 16 10 0 4Z", ("v", -18, 10, *RAMP["red"][:3]))
        p.pop()
    p.circle(80, 26, 9, RAMP["red"][1], RAMP["red"][3], 2)


@icon("Light")
def light_bulb(p):
    p.path("M80 12C40 12 26 46 36 70C42 86 54 92 56 110H104C106 92 118 86 124 70C134 46 120 12 80 12Z",
           ("r", 74, 54, 66, "#ffffff", "#fff08a", "#ffb01f"))
    p.stroke("M68 108L62 68L72 76L80 66L88 76L98 68L92 108", "#e8860f", 5)
    for y in (116, 130):
        p.stroke(f"M60 {y}H100", "#9aa8c2", 13)
    p.stroke("M74 144H86", "#5d6a86", 9)
    p.oval(56, 42, 9, 16, "#ffffff", op=.85, turn=25)


icon("Star")(lambda p: golden_star(p, 80, 83, 66))


@icon("通关星星")
def three_stars(p):
    for x, y, r in ((40, 102, 36), (120, 102, 36), (80, 62, 46)):
        golden_star(p, x, y, r)


def chocolate(p, n):
    fillings = ("red", "orange", "yellow", "green", "teal", "blue", "violet", "pink", "white")
    light, mid, dark, line = RAMP[fillings[n - 1]]
    choc = ("v", 30, 130, "#b8743c", "#8a4c22", "#5d2d12")
    shapes = (lambda: p.rect(24, 36, 112, 96, 22, choc), lambda: p.circle(80, 82, 58, choc), lambda: p.path(heart(80, 84, 60), choc))
    shapes[n % 3]()
    p.stroke("M40 70Q52 54 64 70T88 70T112 70" + "M42 92Q54 76 66 92T90 92T114 92" * (n % 2), mid, 11)
    p.stroke("M40 67Q52 51 64 67T88 67T112 67", light, 4)
    golden_star(p, 80, 112, 13) if n > 6 else p.circle(80, 114, 9, light, dark, 2)
    p.oval(48, 50, 13, 6, "#ffffff", op=.65, turn=-25)


same(chocolate, **{f"Chocolate{n}": (n,) for n in range(1, 10)})


@icon("Carrot")
def carrot(p):
    p.push("rotate(35 80 80)")
    for a, c in ((-24, 0), (24, 0), (0, 1)):
        p.push(f"rotate({a} 80 52)")
        p.path("M80 52C64 34 70 10 80 -4C90 10 96 34 80 52Z", ("v", -4, 52, RAMP["green"][c], RAMP["green"][c + 1]))
        p.pop()
    p.path("M80 46C116 42 116 68 106 94C100 116 90 142 80 154C70 142 60 116 54 94C44 68 44 42 80 46Z", ("h", 48, 112, *RAMP["orange"][:3]))
    p.stroke("M58 72H74M104 88H88M64 108H76", RAMP["orange"][3], 4.5, .6)
    p.stroke("M64 60Q58 70 60 84", "#ffffff", 6, .7)
    p.pop()


@icon("FHJ_HD_saiz")
def dice(p):
    p.path(poly([(80, 10), (144, 42), (80, 74), (16, 42)], 8), ("v", 10, 74, "#ffffff", "#f6eefc"))
    p.path(poly([(16, 42), (80, 74), (80, 150), (16, 116)], 8), ("h", 16, 80, "#e4d6f2", "#c3aee0"))
    p.path(poly([(144, 42), (80, 74), (80, 150), (144, 116)], 8), ("h", 80, 144, "#a88fd0", "#8b70ba"))
    p.oval(80, 42, 15, 8, RAMP["red"][1])
    for x, y in ((34, 70), (62, 124), (34, 104), (62, 90)):
        p.oval(x, y, 6.5, 9, INK)
    for x, y in ((98, 122), (112, 96), (126, 70)):
        p.oval(x, y, 6.5, 9, INK)


same(hammer, 吊板锤子=("wood", "red"), DecorateHammer=("blue", "wood"), LabourDayHammer=("grey", "orange"))


@icon("RogueCoin")
def rogue_coin(p):
    light, mid, dark, line = RAMP["violet"]
    p.circle(80, 86, 64, line)
    p.circle(80, 80, 64, ("v", 16, 144, light, mid, dark))
    p.circle(80, 80, 48, dark)
    p.circle(80, 82, 45, ("v", 34, 128, dark, mid))
    p.path("M80 44C56 44 46 62 50 82L58 96V110H102V96L110 82C114 62 104 44 80 44Z", "#ffffff")
    for x in (67, 93):
        p.circle(x, 78, 9, line)
    p.path("M80 88L74 98H86ZM70 104V112M80 104V112M90 104V112", line, line, 3)
    p.stroke(arc(80, 80, 56, -70, 0), "#ffffff", 7, .85)


@icon("HatTrick_Hat")
def hat(p):
    p.path("M44 106L34 26Q80 12 126 26L116 106Z", ("h", 34, 126, *RAMP["dark"][:3]))
    p.path("M41 78L44 106H116L119 78Q80 92 41 78Z", ("v", 78, 108, RAMP["red"][0], RAMP["red"][2]))
    p.oval(80, 112, 68, 21, ("v", 92, 134, *RAMP["dark"][:3]))
    p.path("M44 106Q80 124 116 106L117 98Q80 112 43 98Z", RAMP["red"][2])
    p.stroke("M50 36L56 72", "#ffffff", 7, .55)
    golden_star(p, 80, 92, 15)


icon("PeakCup")(cup)
icon("箭_失败中途退出")(lambda p: medal(p, "yellow"))
same(medal, Medal1=("yellow", lambda q: q.word("1", 80, 80, 38, "#ffffff", 20, RAMP["yellow"][3], 3)),
     Medal2=("white", lambda q: q.word("2", 80, 80, 38, "#ffffff", 20, RAMP["white"][3], 3)),
     Medal3=("wood", lambda q: q.word("3", 80, 80, 38, "#ffffff", 20, RAMP["wood"][3], 3)))


# --- kitchen

def sack(p, body, label):
    light, mid, dark, line = RAMP[body]
    p.path("M38 40C28 74 22 118 32 146H128C138 118 132 74 122 40Z", ("v", 40, 146, light, mid, dark))
    p.path("M32 20L50 28L66 18L80 28L94 18L110 28L128 20L122 46H38Z", ("v", 18, 46, light, mid))
    p.stroke("M38 44H122", RAMP["red"][1], 8)
    p.circle(80, 94, 32, "#ffffff", line, 3)
    label(p)
    p.stroke("M42 62Q36 90 38 118", "#ffffff", 7, .6)


def wheat(p):
    p.stroke("M80 118V76", "#d98a12", 5)
    for y in (76, 90, 104):
        for s in (-1, 1):
            p.oval(80 + s * 9, y, 5, 10, "#ffb31f", "#b96106", 1.5, turn=s * 35)


def cheese(p):
    p.path(poly([(14, 78), (112, 26), (146, 66), (146, 78)], 6), ("v", 26, 78, "#fff59a", "#ffdc4a"))
    p.path(poly([(14, 76), (146, 76), (146, 130), (14, 130)], 8), ("v", 76, 130, "#ffcf2e", "#f59a12"))
    for x, y, r in ((44, 102, 12), (88, 112, 9), (118, 94, 13), (106, 54, 9)):
        p.oval(x, y, r, r * .9, "#d97608")
        p.oval(x, y + 2, r * .8, r * .7, "#eb9112")


def lemon(p):
    p.path("M12 88C16 78 24 76 28 68C44 30 104 24 128 60C134 70 146 72 148 82C146 92 136 92 130 102C106 138 50 138 30 106C24 98 14 98 12 88Z", ("r", 64, 64, 86, "#fffbb0", "#ffe234", "#f5a80f"))
    p.path("M84 34C88 8 116 4 130 14C126 34 106 42 84 34Z", ("v", 8, 40, *RAMP["green"][:3]))
    p.stroke("M90 31Q106 26 122 17", RAMP["green"][3], 3, .7)
    p.oval(56, 60, 15, 8, "#ffffff", op=.85, turn=-30)


def sugar(p):
    for x, y, s in ((16, 78, 58), (84, 78, 58), (50, 24, 60)):
        p.rect(x, y, s, s, 9, ("v", y, y + s, "#ffffff", "#e6f0ff", "#b8cdf0"), "#8fa8d8", 3)
        p.rect(x + 8, y + 8, s - 16, 8, 4, "#ffffff")
        for dx, dy in ((18, 30), (36, 24), (26, 44), (42, 42)):
            p.circle(x + dx, y + dy, 2.5, "#9db6e0")


def chocolate_bar(p):
    p.push("rotate(14 80 80)")
    p.rect(38, 12, 84, 130, 10, ("v", 12, 142, "#a8642e", "#6b3514"))
    for i in range(6):
        x, y = 45 + i % 2 * 37, 19 + i // 2 * 34
        p.rect(x, y, 33, 29, 5, ("v", y, y + 29, "#c98548", "#8a4c22"))
        p.rect(x + 5, y + 4, 20, 5, 2, "#ffffff", op=.45)
    p.path("M32 84L48 92L64 82L80 92L96 82L112 92L128 84V148H32Z", ("v", 82, 148, *RAMP["red"][:3]))
    p.rect(32, 108, 96, 18, 0, "#ffe25a")
    p.pop()


def strawberry(p):
    p.path("M80 148C50 134 22 96 26 66C30 42 58 36 80 46C102 36 130 42 134 66C138 96 110 134 80 148Z",
           ("r", 62, 72, 92, "#ff9a86", "#f2443f", "#b91c3c"))
    for x, y in ((50, 74), (80, 74), (110, 74), (64, 96), (96, 96), (80, 118)):
        p.oval(x, y, 4, 6, "#ffe680")
    p.path("M80 50L52 62L56 44L34 36L60 28L74 34L78 10H88L88 34L104 28L126 36L104 44L108 62Z", ("v", 10, 62, *RAMP["green"][:3]))
    p.oval(44, 62, 9, 5, "#ffffff", op=.8, turn=-45)


def meat(p):
    p.push("rotate(-38 80 80)")
    p.rect(72, 96, 17, 48, 7, ("h", 72, 89, "#ffffff", "#d6def0"))
    for x in (71, 90):
        p.circle(x, 146, 10, "#ffffff")
    p.path("M80 8C120 8 128 54 116 84C108 106 96 112 80 112S52 106 44 84C32 54 40 8 80 8Z",
           ("r", 64, 44, 84, "#ffc27a", "#d8742e", "#98421a"))
    p.oval(62, 36, 9, 19, "#ffffff", op=.6, turn=14)
    p.pop()


def water(p):
    p.path("M80 8C104 44 128 72 128 102A48 48 0 0 1 32 102C32 72 56 44 80 8Z", ("r", 66, 84, 78, "#d8f7ff", "#44b6f7", "#1769ca"))
    p.path(arc(80, 100, 34, 190, 280), None, "#ffffff", 10, .85)


def apple(p):
    p.path("M80 46C60 28 20 36 22 80C24 120 52 150 80 138C108 150 136 120 138 80C140 36 100 28 80 46Z", ("r", 60, 70, 88, *RAMP["red"][:3]))
    p.stroke("M80 46Q78 28 88 14", RAMP["wood"][2], 8)
    p.path("M88 32C94 10 118 8 132 16C126 36 108 42 88 32Z", ("v", 8, 40, *RAMP["green"][:3]))
    p.oval(48, 66, 10, 17, "#ffffff", op=.75, turn=22)


def broccoli(p):
    p.path("M62 90H98L94 144Q80 152 66 144Z", ("h", 62, 98, "#dff5a0", "#a5d84e"))
    p.path(curve([(80, 14), (112, 22), (138, 52), (138, 84), (110, 100), (80, 96), (50, 100), (22, 84), (22, 52), (48, 22)]),
           ("r", 66, 44, 84, *RAMP["green"][:3]))
    for x, y, r in ((50, 54, 19), (86, 40, 21), (112, 66, 18), (76, 74, 16)):
        p.circle(x, y, r, ("r", x - 6, y - 8, r * 1.3, RAMP["green"][0], RAMP["green"][1]))


def shaker(p):
    p.path("M50 58H110L120 132Q120 146 106 146H54Q40 146 40 132Z", ("h", 40, 120, "#f4fbff", "#d3e8fa", "#9dc0e6"))
    p.path("M45 98H115L120 132Q120 146 106 146H54Q40 146 40 132Z", ("v", 98, 146, "#ffb45a", "#d8601a"))
    p.path("M46 60Q48 16 80 16T114 60Z", ("v", 16, 60, "#eef2f7", "#b4bfce", "#7b88a0"))
    for x, y in ((68, 36), (80, 28), (92, 36), (80, 44)):
        p.circle(x, y, 4, INK)
    p.stroke("M56 72L52 124", "#ffffff", 7, .85)


def basket(p, items):
    for x, y, draw in items:
        p.at(x, y, .5)
        draw(p)
        p.pop()
    p.path("M14 80H146L130 138Q128 148 118 148H42Q32 148 30 138Z", ("v", 80, 148, *RAMP["wood"][:3]))
    for y in (98, 116, 134):
        p.stroke(f"M{18 + (y - 80) * .3:.0f} {y}H{142 - (y - 80) * .3:.0f}", RAMP["wood"][3], 4, .4)
    for x in (46, 68, 92, 114):
        p.stroke(f"M{x} 90L{80 + (x - 80) * .8:.0f} 144", RAMP["wood"][0], 5, .7)
    p.rect(8, 74, 144, 17, 8, ("v", 74, 91, RAMP["wood"][0], RAMP["wood"][1]))


def flour(p):
    sack(p, "cream", wheat)


KITCHEN = {"FLOUR": flour, "CHEESE": cheese, "LEMON": lemon, "SUGAR": sugar, "CHOCOLATE": chocolate_bar, "STRAWBERRY": strawberry,
           "FRUIT": apple, "VEGETABLE": broccoli, "SEASONING": shaker, "MEAT": meat, "WATER": water}
for _name, _draw in KITCHEN.items():
    icon("MATERIAL_" + _name)(_draw)
for _name in ("FLOUR", "LEMON", "SUGAR", "STRAWBERRY"):
    icon(f"MATERIAL_{_name}_SHOP")(with_badge(KITCHEN[_name], "price"))
icon("FoodPack")(lambda p: basket(p, ((6, 12, lemon), (72, 14, strawberry), (40, 4, cheese))))
icon("MATERIAL_PACK_2")(lambda p: basket(p, ((4, 12, cheese), (76, 12, apple), (40, 2, chocolate_bar))))
icon("MATERIAL_PACK_3")(lambda p: basket(p, ((4, 10, strawberry), (76, 10, meat), (40, 0, broccoli))))


# --- tasks and counters

@icon("击落球")
def pop_bubbles(p):
    p.path(star(80, 80, 74, 46, 11, 4), ("r", 80, 80, 74, "#ffffff", "#fff08a", "#ff9124"))
    for x, y, c in ((80, 54, "red"), (54, 96, "red"), (106, 96, "red")):
        ball(p, x, y, 25, c)


@icon("掉落球")
def drop_bubbles(p):
    for x, y, c in ((42, 96, "blue"), (118, 88, "green"), (80, 116, "violet")):
        p.path(f"M{x - 15} {y}V{y - 74}Q{x} {y - 86} {x + 15} {y - 74}V{y}Z", ("v", y - 80, y, "#ffffff", RAMP[c][0]))
        ball(p, x, y, 27, c)


@icon("通关")
def pass_levels(p, ramp="red"):
    p.oval(74, 138, 58, 14, ("v", 124, 152, RAMP["green"][0], RAMP["green"][2]))
    p.rect(48, 12, 13, 128, 6, ("h", 48, 61, *RAMP["wood"][:3]))
    p.path("M60 20Q84 8 106 20T146 18V82Q126 92 104 82T60 84Z", ("v", 12, 88, *RAMP[ramp][:3]))
    golden_star(p, 102, 50, 23)
    p.circle(54, 12, 10, RAMP["yellow"][1])


icon("ChristmasPass_PassLevel")(lambda p: pass_levels(p, "green"))


@icon("能量球蓄满")
def power_full(p):
    p.rect(26, 34, 108, 112, 26, ("v", 34, 146, "#d8f2ff", "#8fc4ee"))
    p.rect(38, 46, 84, 88, 18, ("v", 46, 134, "#9be6ff", "#33aaf3", "#1769ca"))
    p.rect(54, 14, 52, 24, 8, ("v", 14, 38, *RAMP["grey"][:3]))
    bolt(p, 80, 90, 40)
    p.stroke("M48 60V106", "#ffffff", 7, .75)


@icon("IndraTaskFrag")
def shard(p):
    p.path(poly([(80, 8), (126, 58), (112, 128), (70, 152), (34, 104), (42, 44)], 5), ("v", 8, 152, "#d8f7ff", "#5cc7f9", "#3a58d8"))
    p.path("M80 10L70 62L112 128L124 58Z", "#ffffff", op=.35)
    p.path("M80 10L42 44L70 62Z", "#ffffff", op=.75)
    p.path("M70 62L72 150L112 128Z", "#1a2f9a", op=.3)


def football(p):
    p.circle(80, 80, 64, ("r", 60, 54, 100, "#ffffff", "#f4f8ff", "#aebfde"))
    p.path(poly(ring(80, 82, 23, 5)), INK)
    for (x, y), (u, v) in zip(ring(80, 82, 23, 5), ring(80, 80, 50, 5)):
        p.stroke(f"M{x:.0f} {y:.0f}L{u:.0f} {v:.0f}", INK, 5)
    for i in range(5):
        p.push(f"rotate({i * 72} 80 80)")
        p.path("M66 25Q80 15 94 25L88 35H72Z", INK)
        p.pop()
    p.oval(52, 42, 13, 7, "#ffffff", turn=-35)


def tree(p):
    p.rect(70, 122, 20, 26, 4, RAMP["wood"][2])
    for y, w in ((124, 60), (92, 48), (62, 36)):
        p.path(poly([(80, y - 50), (80 + w, y), (80 - w, y)], 10), ("v", y - 50, y, *RAMP["green"][:3]))
    for x, y, c in ((58, 108, "red"), (96, 100, "yellow"), (74, 76, "blue"), (94, 60, "red")):
        p.circle(x, y, 7, RAMP[c][1], "#ffffff", 2)
    golden_star(p, 80, 20, 16)


def house(p):
    p.rect(32, 70, 96, 72, 6, ("v", 70, 142, "#fff0cd", "#e8b878"))
    p.rect(102, 24, 18, 40, 3, RAMP["red"][2])
    p.path(poly([(80, 18), (148, 80), (12, 80)], 9), ("v", 18, 80, *RAMP["red"][:3]))
    p.path("M14 76Q24 96 34 80Q44 98 56 80Q68 98 80 80Q92 98 104 80Q116 98 126 80Q136 96 146 76L136 66H24Z", "#ffffff")
    p.rect(66, 100, 28, 42, 5, RAMP["wood"][2])
    for x in (42, 102):
        p.rect(x, 98, 17, 20, 3, "#ffe25a", RAMP["wood"][3], 3)


icon("WorldCupFootball")(football)
for _name, _draw, _kind in (("IndraExtraTime", shard, "time"), ("IndraExtraRate", shard, "x3"), ("FoodFesExtraTime", cheese, "time"),
                            ("FoodFesExtraRate", cheese, "x2"),
                            ("WorldCupExtraRate", football, "x2"), ("ChristmasTownExtraRate", house, "x2"),
                            ("ChristmasTreeExtraRate", tree, "x2")):
    icon(_name)(with_badge(_draw, _kind))


@icon("Ship_Wheels")
def ship_wheel(p):
    wood = RAMP["wood"]
    for i in range(8):
        p.push(f"rotate({i * 45} 80 80)")
        p.rect(74, 4, 12, 76, 6, ("h", 74, 86, *wood[:3]))
        p.pop()
    p.circle(80, 80, 42, None, wood[1], 15)
    p.circle(80, 80, 42, None, wood[0], 5)
    p.circle(80, 80, 17, ("v", 63, 97, *RAMP["yellow"][:3]))


def ticket(p, ramp):
    light, mid, dark, line = RAMP[ramp]
    p.push("rotate(-14 80 80)")
    p.path("M12 42H148V66A14 14 0 0 0 148 94V118H12V94A14 14 0 0 0 12 66Z", ("v", 42, 118, light, mid, dark))
    p.stroke("M44 52V60M44 70V78M44 86V94M44 102V108", "#ffffff", 5, .8)
    golden_star(p, 96, 81, 27)
    p.pop()


same(ticket, Task_Item=("blue",), Task_GoldenPassItem=("violet",))


@icon("GoldenPassTaskAcc")
def more_tickets(p):
    with p.at(-2, 18, .9):
        ticket(p, "violet")
    p.path(poly([(122, 8), (156, 50), (136, 50), (136, 88), (108, 88), (108, 50), (88, 50)], 4),
           ("v", 8, 88, *RAMP["green"][:3]), RAMP["green"][3], 4)


@icon("Jackpot")
def jackpot(p):
    p.rect(12, 24, 124, 118, 20, ("v", 24, 142, *RAMP["red"][:3]))
    p.stroke("M140 104V58", "#9aa8c2", 9)
    p.circle(142, 50, 13, ("v", 37, 63, *RAMP["yellow"][:3]))
    p.rect(24, 50, 100, 54, 9, RAMP["yellow"][2])
    for x in (29, 60, 91):
        p.rect(x, 55, 28, 44, 5, ("v", 55, 99, "#d6deee", "#ffffff", "#d6deee"))
        p.path(star(x + 14, 78, 12, 6.5, 5, 2), RAMP["orange"][1])
    p.rect(34, 116, 80, 14, 6, RAMP["red"][3])
    for x in (38, 74, 110):
        p.circle(x, 37, 6, "#fff59a")


@icon("LavaDungeon_Progress")
def volcano(p):
    p.path("M8 144L56 46H104L152 144Z", ("v", 46, 144, "#a06a5c", "#6b3f4a", "#42263a"))
    p.path("M50 58L56 46H104L110 58L118 92L104 84L98 116L82 78L66 104L60 78L44 86Z", ("v", 46, 116, "#fff08a", "#ff9124", "#e2363c"))
    p.path("M56 48C44 26 66 26 66 10C84 16 80 28 88 24C92 14 104 18 100 30C112 32 108 42 104 48Z",
           ("v", 8, 48, "#fff59a", "#ff9124", "#e2363c"))


# --- signs

@icon("Lock")
def lock(p):
    p.stroke("M52 76V50C52 12 108 12 108 50V76", "#c3cddc", 17)
    p.stroke("M48 70V50C48 28 62 18 76 17", "#ffffff", 5, .8)
    p.rect(28, 68, 104, 78, 20, ("v", 68, 146, *RAMP["yellow"][:3]))
    p.rect(38, 76, 84, 13, 6, "#ffffff", op=.55)
    p.circle(80, 102, 11, INK)
    p.path("M75 104H85L89 128H71Z", INK)


@icon("Key")
def key(p):
    gold = ("v", 14, 150, *RAMP["yellow"][:3])
    p.push("rotate(40 80 80)")
    p.rect(73, 60, 15, 92, 6, gold)
    p.rect(84, 116, 28, 13, 4, gold)
    p.rect(84, 136, 22, 13, 4, gold)
    p.circle(80, 40, 25, None, "#ffc72c", 19)
    p.stroke(arc(80, 40, 27, -80, 10), "#ffffff", 6, .85)
    p.pop()


@icon("Clock")
def alarm(p):
    for x in (36, 124):
        p.circle(x, 34, 19, ("v", 15, 53, *RAMP["yellow"][:3]))
    p.stroke("M42 128L30 146M118 128L130 146", INK, 11)
    clock(p, 80, 84, 60, "red")


@icon("AdPlay")
def advert(p):
    p.rect(8, 30, 144, 104, 22, ("v", 30, 134, *RAMP["violet"][:3]))
    p.rect(20, 42, 120, 80, 13, ("v", 42, 122, "#2d2952", "#4a4677"))
    m = p.mark()
    p.path(poly([(62, 54), (110, 82), (62, 110)], 9), ("v", 54, 110, "#ffffff", "#ffe9a0"))
    p.outline(m, 3, RAMP["violet"][3])
    p.rect(26, 47, 60, 9, 4, "#ffffff", op=.35)


@icon("NoAds")
def no_ads(p):
    p.rect(14, 36, 132, 90, 18, ("v", 36, 126, "#ffffff", "#d6e4f6"))
    p.word("AD", 80, 58, 46, RAMP["blue"][2], 18)
    p.outline(0, 2, RAMP["blue"][3])
    m = p.mark()
    p.circle(80, 80, 62, None, RAMP["red"][1], 14)
    p.stroke("M38 38L122 122", RAMP["red"][1], 14)
    p.outline(m, 2, RAMP["red"][3])


@icon("BarShop")
def shop(p):
    p.rect(24, 62, 112, 82, 8, ("v", 62, 144, "#fff0cd", "#e0aa68"))
    p.rect(36, 84, 40, 42, 5, ("v", 84, 126, "#9be6ff", "#33aaf3"), RAMP["wood"][3], 4)
    p.rect(90, 84, 34, 60, 5, RAMP["wood"][2])
    p.circle(114, 114, 4, "#ffe25a")
    for i in range(6):
        x = 10 + i * 23.4
        c = RAMP["red"] if i % 2 == 0 else RAMP["white"]
        p.path(f"M{x + (3 - i) * 3.4:.1f} 22H{x + 23.4 + (2 - i) * 3.4:.1f}L{x + 23.4:.1f} 58V68A11.7 12 0 0 1 {x:.1f} 68V58Z",
               ("v", 22, 80, c[0], c[1]))
    p.rect(22, 14, 116, 13, 6, ("v", 14, 27, *RAMP["yellow"][:3]))


@icon("BarEvents")
def events(p):
    p.rect(18, 28, 124, 116, 20, ("v", 28, 144, "#ffffff", "#dfe9f8"))
    p.path("M18 66V48Q18 28 38 28H122Q142 28 142 48V66Z", ("v", 28, 66, *RAMP["red"][:3]))
    for x in (50, 110):
        p.rect(x - 7, 12, 14, 32, 7, ("h", x - 7, x + 7, "#ffffff", "#9aa8c2"))
    golden_star(p, 80, 106, 33)


@icon("BarMap")
def folded_map(p):
    for i, (a, b) in enumerate(((36, 24), (24, 36), (36, 24))):
        x = 10 + i * 47
        p.path(f"M{x} {a}L{x + 47} {b}V{b + 104}L{x} {a + 104}Z", ("v", 24, 140, "#fff8dc",
                                                                   "#ffe3a3") if i != 1 else ("v", 24, 140, "#f8e0a8", "#e8bf74"))
    p.path("M12 96Q36 78 57 98T104 104T149 92V126L104 138L57 126L12 138Z", RAMP["green"][1], op=.9)
    p.stroke("M28 118C46 100 58 118 72 106", RAMP["red"][1], 6)
    m = p.mark()
    p.path("M104 96C84 70 80 60 80 48A24 24 0 0 1 128 48C128 60 124 70 104 96Z", ("v", 24, 96, *RAMP["red"][:3]))
    p.outline(m, 3, RAMP["red"][3])
    p.circle(104, 48, 10, "#ffffff")


@icon("Lands")
def signpost(p):
    """To the other lands; the folded map leads back to this one."""
    p.oval(80, 140, 46, 11, ("v", 129, 151, *RAMP["green"][:3]))
    p.rect(70, 8, 20, 134, 8, ("h", 70, 90, *RAMP["wood"][:3]))
    for y, ramp, flip in ((24, "yellow", False), (74, "green", True)):
        light, mid, dark, line = RAMP[ramp]
        with p.at(80, y, flip=flip):
            m = p.mark()
            p.path(poly([(-56, 0), (42, 0), (68, 21), (42, 42), (-56, 42)], 6), ("v", 0, 42, light, mid, dark))
            p.outline(m, 3, line)
            p.stroke("M-44 9H36", "#ffffff", 5, .7)


@icon("BarSettings")
def settings(p):
    light, mid, dark, line = RAMP["grey"]
    p.path(gear(80, 84, 70), dark)
    p.path(gear(80, 79, 70), ("v", 10, 148, "#ffffff", light, mid, dark))
    p.circle(80, 79, 40, None, "#ffffff", 5, .8)
    p.circle(80, 79, 26, line)
    p.circle(80, 81, 22, ("v", 58, 102, RAMP["blue"][2], RAMP["blue"][0]))


# --- what a level asks for

@icon("TargetClearAll")
def clear_all(p):
    for x, y, c in ((50, 48, "red"), (110, 48, "yellow"), (20 + 60, 48, "blue"), (64, 76, "green"), (96, 76, "violet"), (80, 104, "red")):
        ball(p, x, y + 6, 23, c)


@icon("TargetRescuePets")
def rescue(p):
    with p.at(80, 88, 1.6):
        for side in (False, True):
            with p.at(0, 0, 1, 0, side), p.at(14, 26):
                cub_wing(p)
        cub_body(p)


@icon("TargetBoss")
def boss(p):
    for s in (1, -1):
        p.push(f"translate(80 0) scale({s} 1)")
        p.path("M26 46C34 14 58 16 66 6C74 34 62 62 42 72Z", ("v", 6, 72, "#fff0cd", "#d8a35c"))
        p.pop()
    p.circle(80, 92, 56, ("r", 62, 66, 90, *RAMP["violet"][:3]))
    for s in (1, -1):
        p.push(f"translate(80 0) scale({s} 1)")
        p.path("M8 76L42 62Q46 92 24 94Q10 92 8 76Z", "#fff59a")
        p.circle(23, 82, 6, INK)
        p.pop()
    p.path("M48 108Q80 98 112 108Q104 134 80 134T48 108Z", INK)
    p.path("M56 106L62 118L68 104ZM92 104L98 118L104 106Z", "#ffffff", "#ffffff", 2)


# --- doors to the features

@icon("PiggyBank")
def pig(p):
    light, mid, dark, line = RAMP["pink"]
    for x in (48, 104):
        p.rect(x - 11, 116, 24, 28, 8, dark)
    p.path(curve([(76, 38), (116, 48), (136, 86), (118, 124), (76, 132), (34, 122), (18, 84), (36, 50)]),
           ("r", 58, 62, 92, light, mid, dark))
    p.path(poly([(38, 56), (34, 24), (66, 42)], 8), mid)
    p.oval(28, 94, 19, 16, ("v", 78, 110, light, mid), dark, 3)
    for x in (22, 34):
        p.oval(x, 94, 3, 5, line)
    p.circle(52, 74, 7, INK)
    p.stroke("M84 44H112", line, 8)
    p.stroke("M136 84Q152 80 146 66", mid, 7)
    coin(p, 98, 24, 21)


@icon("SeasonPass")
def crown(p):
    p.path(poly([(14, 44), (48, 76), (80, 22), (112, 76), (146, 44), (130, 132), (30, 132)], 7), ("v", 22, 132, *RAMP["yellow"][:3]))
    for x, y, c in ((14, 40, "red"), (80, 20, "blue"), (146, 40, "red")):
        ball(p, x * .9 + 8, y + 2, 13, c)
    p.rect(26, 118, 108, 24, 8, ("v", 118, 142, *RAMP["orange"][:3]))
    for x, c in ((50, "green"), (80, "red"), (110, "green")):
        p.oval(x, 130, 8, 7, RAMP[c][1], "#ffffff", 2)


@icon("Leaderboard")
def podium(p):
    for x, y, c in ((10, 90, "blue"), (104, 102, "orange"), (57, 64, "yellow")):
        p.rect(x, y, 46, 146 - y, 7, ("v", y, 146, *RAMP[c][:3]))
        p.rect(x + 6, y + 5, 34, 7, 3, "#ffffff", op=.6)
    golden_star(p, 80, 36, 28)
    for t, x, y in (("2", 33, 108), ("1", 80, 90), ("3", 127, 114)):
        p.word(t, x, y, 26, "#ffffff", 24, INK, 3)


@icon("Dungeon")
def gate(p):
    p.path("M14 146V70C14 -4 146 -4 146 70V146Z", ("v", 14, 146, "#c3cddc", "#8794ac", "#5a6680"))
    p.path("M40 146V76C40 30 120 30 120 76V146Z", ("r", 80, 124, 70, "#ffb01f", "#b83a2e", "#2d1a42"))
    p.stroke("M60 48V146M80 44V146M100 48V146M40 84H120M40 112H120", "#3f4960", 7)
    p.stroke("M24 60L36 66M18 92H38M18 118H38M136 60L124 66M122 92H142M122 118H142M80 16V30M48 28L56 40M112 28L104 40", "#4b566e", 4)


@icon("Team")
def team(p):
    for x, y, r, c in ((40, 70, 21, "green"), (120, 70, 21, "orange"), (80, 50, 27, "blue")):
        p.path(f"M{x - r * 1.5} 142C{x - r * 1.6} {y + r * .9} {x + r * 1.6} {y + r * .9} {x + r * 1.5} 142Z",
               ("v", y + r, 142, *RAMP[c][:3]))
        p.circle(x, y, r, ("v", y - r, y + r, "#ffe9d0", "#f7b982"), INK, 3)
        p.path(f"M{x - r} {y}A{r} {r} 0 0 1 {x + r} {y}Q{x + r * .3} {y - r * .1} {x - r * .1} {y - r * .55}Q{x - r * .5} {y - r * .1} {x - r} {y}Z", RAMP["wood"][2])
        for s in (-.38, .38):
            p.circle(x + r * s, y + r * .18, r * .11, INK)


@icon("Infinity")
def endless(p):
    p.word("~", 80, 16, 128, ("v", 0, 100, *RAMP["yellow"][:3]), 17, RAMP["yellow"][3], 3)


def skull_sign(p, ramp, horned):
    light, mid, dark, line = RAMP[ramp]
    p.path("M80 8Q112 26 146 26C150 84 128 130 80 152C32 130 10 84 14 26Q48 26 80 8Z", ("v", 8, 152, *RAMP["yellow"][:3]))
    p.path("M80 24Q108 38 132 39C132 86 114 120 80 136C46 120 28 86 28 39Q52 38 80 24Z", ("v", 24, 136, light, mid, dark))
    m = p.mark()
    p.at(80 - 450 * .56, 44, .56)
    (horned_skull if horned else skull)(p)
    p.pop()
    p.outline(m, 3, line)


same(skull_sign, DifficultyHard=("violet", False), DifficultyHeroic=("crimson", True))


# --- what the shop shows: ever more coins, and packages with props

def shop_coins(p, level):
    """The coins of an offer, before ever richer treasures."""
    p.at(16, 0, .8)
    (coins_many, coins_heap, lambda q: chest(q, "wood", True), lambda q: chest(q, "violet", True))[level](p)
    p.pop()
    for i in range(level + 1):
        for side in (-1, 1):
            flat_coin(p, 80 + side * (58 - i * 4), 134 - i * 10, 20)
    coin(p, 56, 128, 20)
    coin(p, 102, 130, 22)


def cauldron(p, ramp, fill, outlined=True):
    """200 wide, the middle of its rim at 0, 0; fill draws what it brims with."""
    light, mid, dark, line = RAMP[ramp]
    golden = ("v", -14, 26, *RAMP["yellow"][:3])
    start = p.mark()
    for side in (-1, 1):
        p.oval(side * 54, 114, 18, 14, dark)
    p.oval(0, 0, 90, 16, line)
    fill(p)
    p.path("M-80 8C-118 60 -84 120 0 120C84 120 118 60 80 8Z", ("r", -34, 36, 140, light, mid, dark), line, 3)
    p.path("M-92 -8Q0 14 92 -8Q104 4 92 18Q0 42 -92 18Q-104 4 -92 -8Z", golden, RAMP["yellow"][3], 3)
    if outlined:
        p.outline(start, 5)
    p.stroke("M-80 3Q-56 9 -28 11", "#ffffff", 5, .85)
    p.stroke("M-76 46Q-78 66 -64 82", "#ffffff", 8, .6)
    golden_star(p, 0, 72, 27)


def shop_package(p, ramp, things):
    places = ((-56, -34), (56, -34), (0, -62), (-24, -12), (28, -10))

    def fill(q):
        for x, y in ((-50, -78), (50, -76), (0, -14)):
            coin(q, x, y, 24)
        for (x, y), draw in sorted(zip(places, things), key=lambda one: one[0][1]):
            with q.at(x - 46, y - 48, .58):
                draw(q)

    with p.at(80, 74, .62):
        cauldron(p, ramp, fill, outlined=False)


THINGS = (bomb, rainbow, lambda p: coin(p, 80, 78, 64), energy, straight)  # the smallest package has no orb
for _i, _ramp in enumerate(("green", "blue", "violet", "pink", "orange", "red")):
    icon(f"shop-{13 + _i}")(lambda p, i=_i, ramp=_ramp: shop_package(p, ramp, THINGS[i % 2:][:3] if i < 2 else THINGS[:min(5, 2 + i)]))
for _i in range(4):
    icon(f"shop-{19 + _i}")(lambda p, i=_i: shop_coins(p, i))


def large():
    """The big forms of the wheel and the cards, for the panels that play with them."""
    p = Pic(UI, "WheelDisc", 900, 900)  # eight fields; the first begins at the top and goes clockwise
    wheel(p, 450, 446, 440, ("red", "yellow", "green", "blue") * 2, None)
    p.outline(0, 4)
    golden_star(p, 450, 446, 76)
    out = [p]
    return out


def pictures():
    out = large()
    for name, w, h, draw in ICONS:
        p = Pic("Icons", name, w, h)
        # room for the outline, which is added last
        p.at(w * .045, h * .045, .91)
        draw(p)
        p.pop()
        if not p.outlined:
            p.outline(0, LINE)
        out.append(p)
    return out
