"""Two paths of levels that wind upwards through a tall place: an orchard with a rose gate at its end, and a lane of
pumpkins and lanterns that leads to a crooked house."""
from lands import nature as n
from lands import vistas
from lands.buildings import arch, cottage, fence
from lands.nature import LEAF, put
from lands.places import group
from lands.table import EARTH, Land
from pen import INK, RAMP, Pic, mix, ring
from reward_chests import opening, skeleton
from ui_kit import chest_parts, cloud, sparkle

WIDE, HIGH, MIDDLE = 1560, 2500, 780  # fills a tablet; a phone shows the middle, and scrolls
# The feet of the stages, from below; the templates put their buttons there.
PLACES = ((570, 1960), (1000, 1640), (570, 1310), (1000, 980), (780, 640))
GARDEN, LANE = "bundles/edensgarden", "bundles/halloween"
GREEN, PINK, WOOD, GOLD, RED, VIOLET = (RAMP[name] for name in ("green", "pink", "wood", "yellow", "red", "violet"))


def way(p, light, dark, edge):
    """The path from the lower edge through all places, narrower as it climbs."""
    points = [(900, 2560), (760, 2240), *PLACES]
    for grown, colour in ((26, edge), (0, dark), (-22, light)):
        for i, ((x0, y0), (x1, y1)) in enumerate(zip(points, points[1:])):
            ahead = points[min(i + 2, len(points) - 1)]
            behind = points[max(i - 1, 0)]
            a = (x0 + (x1 - behind[0]) / 6, y0 + (y1 - behind[1]) / 6)
            b = (x1 - (ahead[0] - x0) / 6, y1 - (ahead[1] - y0) / 6)
            p.stroke(f"M{x0} {y0}C{a[0]:.0f} {a[1]:.0f} {b[0]:.0f} {b[1]:.0f} {x1} {y1}", colour, 132 - 9 * i + grown)
    for grown, colour in ((16, edge), (0, dark), (-16, light)):
        for i, (x, y) in enumerate(PLACES):
            p.oval(x, y + 6, 172 - 6 * i + grown, 62 + grown * .6, colour)


# ----- the garden

def rose(p, x, y, r, tone=PINK):
    p.circle(x, y, r, tone[2])
    p.circle(x - r * .12, y - r * .14, r * .78, tone[1])
    p.circle(x - r * .2, y - r * .24, r * .42, tone[0])
    p.stroke(f"M{x - r * .5:.0f} {y + r * .1:.0f}Q{x:.0f} {y + r * .6:.0f} {x + r * .55:.0f} {y - r * .1:.0f}", tone[2], r * .2)


def rose_bush(p, tone=PINK):
    n.bush(p)
    for x, y, r in ((-28, -24, 10), (-4, -38, 11), (24, -24, 10), (4, -12, 9)):
        rose(p, x, y, r, tone)


def hedge(p, left, right, y, high=86):
    p.rect(left, y - high, right - left, high + 10, 34, ("v", y - high, y + 10, LEAF[1], LEAF[2]), LEAF[3], 6)
    p.rect(left + 12, y - high + 8, right - left - 24, 24, 12, LEAF[0], op=.6)
    for i in range(int((right - left) / 58)):
        p.oval(left + 36 + 58 * i, y - high * (.34 + .22 * (i % 2)), 16, 9, LEAF[3], op=.28)


def rose_gate(p, stage):
    """An arch over the way: shut and bare, then open, then full of roses."""
    n.foot(p, 110)
    vine = ("#a8b89a", "#8a9c80", "#66785e", "#46563f") if stage == 0 else LEAF
    if stage == 0:
        arch(p, 0, 4, 74, 186, ("v", -180, 4, "#cfd6c8", "#a8b2a4"), "#6a7466")
        p.stroke("M-50 0V-150M-25 0V-172M0 0V-178M25 0V-172M50 0V-150M-70 -60H70", "#7c8678", 9)
    else:
        arch(p, 0, 4, 74, 186, ("v", -180, 4, "#fff9d0", "#ffe79a", "#b8e87a"), GREEN[3])
    d = "M-90 -8V-108A90 90 0 0 1 90 -108V-8"
    p.stroke(d, vine[3], 46)
    p.stroke(d, vine[2], 36)
    p.stroke("M-96 -12V-108A96 96 0 0 1 60 -184", vine[1], 14)
    if stage:
        spots = [(-92, -8), (-88, -60), (-96, -112), (-70, -160), (-30, -190), (18, -198), (62, -168), (92, -122), (88, -66), (94, -14)]
        for i, (x, y) in enumerate(spots[::1 if stage == 2 else 3]):
            rose(p, x, y, (17, 14, 19)[i % 3], (PINK, RED, PINK)[i % 3])


def orchard_tree(p, stage):
    """Asleep, in blossom, full of apples."""
    if stage == 0:
        n.tree(p, ("#d8e2c4", "#b0c09a", "#869878", "#56684c"))
        p.stroke("M-34 -120q10 -12 20 0M14 -120q10 -12 20 0M-8 -96q8 8 16 0", "#56684c", 5)
    elif stage == 1:
        n.tree(p, n.BLOSSOM)
        for x, y in ((-40, -100), (-10, -136), (34, -112), (6, -84), (-26, -74), (40, -142)):
            for fx, fy in ring(x, y, 7, 5):
                p.circle(fx, fy, 5.4, "#ffffff")
            p.circle(x, y, 4, GOLD[1])
    else:
        n.fruit_tree(p)


def stage_picture(name, draw, stage, size=1.72):
    p = Pic(GARDEN, name, 300, 360)
    with p.at(150, 332, size):
        draw(p, stage)
    return p


def apple(p, s=1):
    with p.at(0, 0, s):
        p.path("M0 -30Q-22 -48 -46 -36Q-66 -20 -58 16Q-46 58 -16 58Q-6 54 0 54Q6 54 16 58Q46 58 58 16Q66 -20 46 -36Q22 -48 0 -30Z", ("l", -40, -40, 40, 60, *RED[:3]), INK, 7)
        p.stroke("M0 -28Q-2 -50 10 -62", INK, 12)
        p.stroke("M0 -30Q-2 -50 10 -62", WOOD[1], 5)
        p.path("M10 -48Q34 -78 58 -58Q42 -34 10 -48Z", LEAF[1], INK, 5)
        p.oval(-30, -14, 9, 15, "#ffffff", op=.75, turn=24)


def watering_can(p):
    """Its body's middle at 0,0; it looks to the left."""
    tone = ("#a5f5e0", "#2fcbb4", "#128a8b")
    p.stroke("M34 -22Q78 -54 62 8Q56 34 34 34", INK, 22)
    p.stroke("M34 -22Q78 -54 62 8Q56 34 34 34", tone[1], 10)
    p.path("M-30 34L-84 -38L-70 -48L-26 0Z", ("l", -80, -40, -30, 30, *tone), INK, 6)
    p.path("M-98 -34L-66 -62L-58 -52L-90 -24Z", ("l", -98, -40, -60, -40, *GOLD[:2]), INK, 5)
    p.path("M-34 -32H40L46 46Q6 58 -40 46Z", ("h", -40, 46, *tone), INK, 7)
    p.oval(3, -32, 37, 11, tone[2], INK, 5)
    p.stroke("M-22 -12V28", "#ffffff", 8, .7)
    rose(p, 8, 12, 17)
    for x, y in ((-104, -8), (-88, 6), (-110, 18)):
        p.path(f"M{x} {y - 11}Q{x + 10} {y + 5} {x} {y + 8}Q{x - 10} {y + 5} {x} {y - 11}Z", "#7fe0ff", "#1769ca", 3)


def icon(folder, name, draw, x=80, y=80, s=1, *args):
    p = Pic(folder, name, 160, 160)
    with p.at(x, y, s):
        draw(p, *args)
    return p


def garden():
    p = Pic(GARDEN, "Garden", WIDE, HIGH)
    p.rect(0, 0, WIDE, 900, 0, ("v", 0, 620, "#6cc8f8", "#b8ecff", "#fff3d8"))
    p.circle(1160, 300, 230, ("r", 1160, 300, 230, (0, "#fffbe0", .95), (.35, "#fff3b0", .7), (1, "#fff3b0", 0)))
    for x, y, s in ((330, 330, 1.7), (1240, 420, 1.3), (720, 270, 1.1), (120, 470, 1)):
        cloud(p, x, y, s, op=.9)
    p.path("M0 560Q300 420 620 520T1200 480T1560 520V900H0Z", ("v", 430, 800, "#bfe6b0", "#96d08c"))
    for x, s in ((160, .8), (300, .6), (1230, .7), (1400, .9)):
        put(p, n.tree, x, 540, s, ("#d8f0b8", "#a8d890", "#80bc78", "#6aa068"))
    p.path("M0 640Q420 560 780 600T1560 620V2500H0Z", ("v", 580, 2500, "#c8f078", "#9adc58", "#74c648", "#5cb040"))
    for y, tilt in ((900, 26), (1240, -24), (1570, 24), (1900, -22), (2230, 22)):  # terraces
        p.path(f"M0 {y + tilt}Q780 {y - 60} 1560 {y - tilt}V{y + 60 - tilt}Q780 {y} 0 {y + 60 + tilt}Z", ("v", y - 50, y + 60, "#e0fa98", "#e0fa9800"), op=.5)
    hedge(p, -40, 560, 668)
    hedge(p, 1000, 1600, 668)
    way(p, "#fff4d0", "#f2dba0", "#c89c58")
    for x, y, kind, s, *args in (
            (250, 800, n.fruit_tree, 1.3), (1330, 820, n.tree, 1.4, n.BLOSSOM), (480, 840, rose_bush, 1), (1120, 740, rose_bush, .9, RED),
            (330, 1120, cottage, 1.35, "red"), (640, 1080, n.flowers, 1.2), (1340, 1180, n.tree, 1.5), (1290, 1260, n.bush, 1.1),
            (310, 1420, n.tree, 1.5, n.BLOSSOM), (1180, 1400, n.flowers, 1.4, "#ffd0e4"), (1360, 1500, n.fruit_tree, 1.6), (880, 1440, rose_bush, 1),
            (320, 1720, n.fruit_tree, 1.6), (560, 1690, n.flowers, 1.3), (1330, 1800, rose_bush, 1.5, RED), (1250, 1890, fence, 1.3),
            (240, 2080, n.tree, 1.7, n.BLOSSOM), (900, 1960, n.flowers, 1.4, "#ffd0e4"), (1270, 2150, n.tree, 1.7), (330, 2230, rose_bush, 1.5),
            (1120, 2230, n.flowers, 1.5), (480, 2340, n.bush, 1.6), (1180, 2400, rose_bush, 1.6), (160, 2420, n.fruit_tree, 1.7)):
        put(p, kind, x, y, s, *args)
    for x, y in ((700, 850), (460, 1560), (1090, 1180), (860, 2130), (420, 1900)):
        p.stroke(f"M{x} {y}l-6 -14M{x + 8} {y}v-18M{x + 16} {y}l6 -13", "#4a9c38", 5, .6)
    return p


def petals():
    """Roses along the last bend, when it is nearly reached."""
    p = Pic(GARDEN, "Roses", 700, 300)
    for i, (x, y) in enumerate(((40, 210), (120, 250), (580, 250), (660, 210), (60, 100), (640, 100))):
        put(p, rose_bush, x, y + 10, 1.15, (PINK, RED)[i % 2])
    return p


def orchard():
    """For the notices: a can waters a tree that is full of apples."""
    p = Pic(GARDEN, "Orchard", 560, 340)
    p.path("M24 300Q40 246 150 250Q280 222 420 250Q524 250 536 300Q280 344 24 300Z", ("v", 236, 330, *LEAF[:3]), LEAF[3], 6)
    put(p, orchard_tree, 300, 290, 1.5, 2)
    put(p, rose_bush, 112, 300, 1.2)
    put(p, rose_bush, 190, 312, .9, RED)
    with p.at(440, 196, 1.05, -14):
        watering_can(p)
    with p.at(420, 296, .42):
        apple(p)
    with p.at(364, 312, .36):
        apple(p)
    p.outline(0, 5, "#ffffff")
    return p


def gate_far(p):
    rose_gate(p, 2)


EDEN = Land(0, ("#d8f490", "#a8dc68", "#78bc50", "#3c8a30"), EARTH, ("#fff4d0", "#f2dba0", "#c89c58"), ("#5cc0f0", "#fff3d8"),
            ("#3f7cab", "#6fb0c4", "#d8ecd0"), ((n.tree,), (n.tree, n.BLOSSOM), (n.fruit_tree,)), ((rose_bush,), (n.bush,), (rose_bush, RED)),
            ((n.flowers,), (n.flowers, "#ffd0e4"), (n.tufts,)), (), (), group((gate_far, 0, 0, 1.9), (rose_bush, -230, 20, 1.5), (rose_bush, 230, 20, 1.5, RED)), "gate")


# ----- the lane of lanterns

DUSK = ("#8a7ac8", "#5f4f9e", "#43377c", "#241a4c")
BARK = ("#9c86c4", "#6d5a98", "#483a70", "#2a1f4a")
SHELL = ("#ffc46b", "#ff8f2a", "#c9520f", "#5e2408")
LIT = ("#fffbd0", "#ffe25a", "#ffb31f")


def bare_tree(p):
    n.foot(p, 60)
    d = "M0 0Q8 -50 -4 -96M-2 -60Q-34 -84 -52 -124M-28 -92Q-52 -96 -66 -90M-2 -84Q28 -104 40 -150M22 -112Q48 -112 62 -128M-4 -94Q-10 -130 -22 -158"
    p.stroke(d, BARK[3], 17)
    p.stroke(d, BARK[1], 9)


def post(p):
    """A lantern on its post."""
    n.foot(p, 40)
    n.glow(p, 34, -120, 110, "#ffd76a", .75)
    d = "M0 2V-150Q2 -170 34 -168V-152"
    p.stroke(d, BARK[3], 15)
    p.stroke(d, BARK[1], 7)
    p.rect(14, -148, 40, 48, 14, ("v", -148, -100, *LIT), SHELL[3], 5)
    p.stroke("M34 -146V-102", SHELL[3], 3, .5)
    for y in (-152, -104):
        p.rect(12, y, 44, 9, 4, BARK[1], BARK[3], 3)


def pumpkin(p, face=0, light=2, tall=1):
    """Its foot at 0,0, some 150 wide. Light: 0 still dark, 1 a first gleam, 2 lit."""
    skin = (("#8a7cb4", "#63568e", "#43386c", "#241a4c"), mixed(SHELL, DUSK[1], .28), SHELL)[light]
    glow = ("#352a5c", "#ffb347", "#fff05a")[light]
    if light == 2:
        n.glow(p, 0, -60, 170, "#ffb52e", .75)
    n.foot(p, 78)
    p.path("M-8 -104Q-14 -134 8 -146L22 -134Q8 -126 12 -102Z", ("v", -146, -100, "#a6e05a" if light else "#7f8f9a", "#3f8a2a" if light else "#4a5470"), "#1f4a14" if light else DUSK[3], 5)
    for x, w in ((-46, 34), (46, 34), (-24, 34), (24, 34), (0, 30)):
        p.oval(x, -54 * tall, w, (54 if abs(x) < 40 else 47) * tall, ("r", x - 8, -80 * tall, 80, *skin[:3]), skin[3], 4)
    y = -56 * tall
    with p.at(0, y):
        eyes = ("M12 -8L28 -32L44 -8Q28 -2 12 -8Z", "M14 -14a15 17 0 1 0 30 0a15 17 0 1 0 -30 0Z", "M12 -30L44 -16Q40 -2 26 -4Q14 -8 12 -30Z",
                "M14 -8Q28 -40 44 -8Q28 -18 14 -8Z", "M14 -30Q30 -24 46 -32Q44 -4 28 -4Q14 -6 14 -30Z")[face]
        for flip in (False, True):
            with p.at(0, 0, 1, 0, flip):
                p.path(eyes, glow, skin[3], 4)
        p.path("M0 0l8 13h-16Z", glow, skin[3], 3)
        mouth = ("M-46 18Q-28 26 -16 24L-8 34L2 25L12 34L20 24Q32 24 46 18Q38 46 0 46Q-38 46 -46 18Z", "M-22 30a22 16 0 1 0 44 0a22 16 0 1 0 -44 0Z",
                 "M-44 20H44L36 38L24 26L12 42L0 28L-12 42L-24 26L-36 38Z", "M-40 18Q0 40 40 18Q34 48 0 48Q-34 48 -40 18Z", "M-48 14Q0 34 48 14Q40 50 0 50Q-40 50 -48 14ZM-8 27v12h14v-12Z")[face]
        p.path(mouth, glow, skin[3], 4)
    p.oval(-50, -84 * tall, 6, 13, "#ffffff", op=.5, turn=28)


def mixed(ramp, colour, amount):
    return tuple(mix(tone, colour, amount) for tone in ramp)


def hat(p):
    """A witch's, for the last and largest."""
    p.oval(0, 0, 70, 15, VIOLET[2], INK, 5)
    p.path("M-42 -4Q-16 -50 -6 -98Q22 -108 40 -84Q20 -84 18 -70Q24 -34 42 -4Q0 12 -42 -4Z", ("h", -42, 42, *VIOLET[:3]), INK, 5)
    p.path("M-36 -16Q0 0 36 -16L42 -4Q0 12 -42 -4Z", SHELL[1], INK, 4)
    p.rect(-11, -16, 22, 18, 4, GOLD[1], INK, 4)


FACES = ((0, 1), (1, 1.1), (2, .92), (3, 1.06), (4, 1))


def lane_stage(index, light):
    face, tall = FACES[index]
    p = Pic(LANE, f"Pumpkin{index + 1}{('Dark', 'Gleam', 'Lit')[light]}", 300, 360)
    if light == 2:
        n.glow(p, 150, 200, 148, "#ffc24e", .9)
    with p.at(150, 330, 1.45 + .06 * (index % 4)):
        first = p.mark()
        pumpkin(p, face, light, tall)
        if light == 2:
            del p.items[first]
        if index == 4:
            with p.at(4, -108, .84):
                hat(p)
    return p


def candy(p, s=1):
    with p.at(0, 0, s, -24):
        for side in (-1, 1):
            p.path(f"M{side * 30} 0L{side * 72} -30Q{side * 62} 0 {side * 72} 30Z", ("h", side * 30, side * 72, *PINK[1:3]), INK, 6)
        p.circle(0, 0, 40, ("r", -12, -14, 56, *PINK[:3]), INK, 7)
        p.stroke("M-22 -28Q10 -8 -4 34M14 -34Q40 -6 26 24", "#ffffff", 11, .9)
        p.oval(-20, -16, 6, 10, "#ffffff", op=.8, turn=34)


def house(p):
    """Crooked, with all its windows lit."""
    n.foot(p, 170)
    n.glow(p, 0, -120, 260, "#ffb75a", .5)
    for x, w, high, lean in ((-84, 74, 150, -3), (78, 84, 130, 4), (0, 104, 220, 1)):
        with p.at(x, 4, 1, lean):
            p.rect(-w / 2, -high, w, high, 4, ("h", -w / 2, w / 2, *BARK[:3]), BARK[3], 5)
            p.path(f"M{-w * .68:.0f} {-high + 6}Q{-w * .16:.0f} {-high - 44} {w * .1:.0f} {-high - 118}Q{w * .2:.0f} {-high - 40} {w * .68:.0f} {-high + 6}Z", ("h", -w * .6, w * .6, *VIOLET[1:3], DUSK[3]), BARK[3], 5)
            for y in range(int(high) - 34, 50, -62):
                arch(p, 0, -y + 16, 13, 38, ("v", -y - 22, -y + 16, *LIT), BARK[3])
    arch(p, 0, 6, 22, 66, ("v", -60, 6, "#ffb347", "#d8641a"), BARK[3])


def bat(p, x, y, s):
    with p.at(x, y, s):
        p.path("M0 0Q-6 -14 -10 -4Q-30 -26 -62 -14Q-46 -4 -48 12Q-34 2 -24 14Q-14 4 0 20Q14 4 24 14Q34 2 48 12Q46 -4 62 -14Q30 -26 10 -4Q6 -14 0 0Z", DUSK[3])


def lane():
    p = Pic(LANE, "Lane", WIDE, HIGH)
    p.rect(0, 0, WIDE, 900, 0, ("v", 0, 660, "#2b2060", "#5d3f9a", "#c8649c", "#ffa860"))
    p.circle(480, 330, 230, ("r", 480, 330, 230, (0, "#fff6c8", .7), (.45, "#ffe9a0", .3), (1, "#ffe9a0", 0)))
    p.circle(480, 330, 104, ("r", 446, 296, 150, "#fffbe0", "#ffe9a0", "#f5c76a"))
    for x, y, r in ((512, 300, 17), (450, 372, 12), (530, 366, 9)):
        p.circle(x, y, r, "#eec373", op=.6)
    for x, y, r in ((200, 250, 9), (760, 240, 8), (980, 320, 11), (1240, 250, 9), (1400, 400, 8), (330, 450, 7)):
        sparkle(p, x, y, r)
    for x, y, s in ((640, 300, .9), (1120, 280, 1.1), (340, 250, .7)):
        bat(p, x, y, s)
    p.path("M0 570Q300 440 620 540T1200 500T1560 540V900H0Z", ("v", 450, 800, "#7a4a94", "#56407e"))
    p.path("M0 640Q420 560 780 600T1560 620V2500H0Z", ("v", 580, 2500, "#6a6a9c", "#54588c", "#444a7c", "#383c6c"))
    for y, tilt in ((900, 26), (1240, -24), (1570, 24), (1900, -22), (2230, 22)):
        p.path(f"M0 {y + tilt}Q780 {y - 60} 1560 {y - tilt}V{y + 60 - tilt}Q780 {y} 0 {y + 60 + tilt}Z", ("v", y - 50, y + 60, "#9a94d0", "#9a94d000"), op=.4)
    put(p, house, 1150, 760, 1.05)
    way(p, "#d8b0c8", "#b088b4", "#6c4c88")
    for x, y, kind, s, *args in (
            (330, 760, bare_tree, 1.5), (1360, 900, bare_tree, 1.4), (540, 770, post, 1.1), (1250, 1090, post, 1.3), (420, 1060, bare_tree, 1.6),
            (880, 1240, post, 1.2), (1330, 1290, pumpkin, .6, 1, 2), (330, 1330, post, 1.4), (1340, 1480, bare_tree, 1.7), (900, 1440, post, 1.2),
            (350, 1560, pumpkin, .7, 3, 2), (300, 1740, bare_tree, 1.7), (1270, 1740, post, 1.5), (880, 1930, post, 1.3), (1330, 1960, pumpkin, .8, 0, 2),
            (310, 2090, post, 1.5), (1260, 2200, bare_tree, 1.8), (1080, 2230, post, 1.4), (420, 2290, pumpkin, .8, 2, 2), (230, 2420, bare_tree, 1.8), (1180, 2420, pumpkin, 1, 4, 2)):
        put(p, kind, x, y, s, *args)
    for x, y, w in ((200, 900, 260), (1330, 1180, 300), (180, 1470, 280), (1400, 1820, 280), (160, 2210, 300)):
        p.oval(x, y, w, 26, "#d8d0ff", op=.16)
    return p


def paws():
    """A fox has gone ahead; the prints lead upwards."""
    p = Pic(LANE, "Paws", 90, 240)
    for i, y in enumerate((206, 154, 102, 50)):
        x = 45 + (-1) ** i * 18
        p.oval(x, y, 11, 9, "#5c3c78", op=.7)
        for dx, dy in ((-12, -11), (-4, -17), (5, -17), (13, -11)):
            p.circle(x + dx, y + dy, 4.4, "#5c3c78", op=.7)
    return p


def trick():
    """For the notices, whose ribbon covers its foot: three pumpkins, one with a hat."""
    p = Pic(LANE, "Trick", 560, 340)
    p.path("M24 290Q40 216 150 222Q280 200 420 222Q524 222 536 290Q280 344 24 290Z", ("v", 210, 330, *DUSK[:3]), DUSK[3], 6)
    for x, y, s, face, tall in ((122, 250, 1.08, 1, 1.1), (446, 252, 1.04, 3, .95), (284, 258, 1.28, 0, 1)):
        first = p.mark()
        put(p, pumpkin, x, y, s, face, 2, tall)
        del p.items[first]  # its glow
    with p.at(290, 118, .98):
        hat(p)
    for x, y, s in ((200, 268, .44), (370, 270, .42)):
        with p.at(x, y, s):
            candy(p)
    p.outline(0, 5, "#ffffff")
    return p


def emblem(p):
    first = p.mark()
    with p.at(0, 62, .9):
        pumpkin(p, 0, 2)
    del p.items[first]
    with p.at(4, -38, .62):
        hat(p)


def package(index):
    """A pumpkin full of sweets: one, two, three of them."""
    p = Pic(LANE, f"Package{index + 1}", 288, 288)
    places = (((144, 250, 1.25),), ((92, 230, .95), (186, 254, 1.1)), ((74, 226, .9), (214, 226, .9), (144, 262, 1.2)))[index]
    for i, (x, y, s) in enumerate(places):
        first = p.mark()
        put(p, pumpkin, x, y, s, (index + i) % 5, 2)
        del p.items[first]
    for x, y, s in ((60, 262, .42), (236, 264, .46), (144, 272, .4))[:index + 1]:
        with p.at(x, y, s):
            candy(p)
    if index == 2:
        with p.at(148, 130, .9):
            hat(p)
    return p


def party():
    """Behind the fox on the win screen."""
    p = Pic(LANE, "Party", 816, 480)
    p.rect(0, 0, 816, 480, 0, ("v", 0, 400, "#2b2060", "#6b46a6", "#e0709c", "#ffb060"))
    p.circle(150, 110, 60, ("r", 130, 90, 90, "#fffbe0", "#ffe9a0", "#f5c76a"))
    for x, y, s in ((300, 90, .8), (620, 70, 1), (500, 150, .6)):
        bat(p, x, y, s)
    put(p, house, 650, 360, .78)
    p.path("M0 360Q220 310 420 346T816 340V480H0Z", ("v", 320, 480, "#6a6a9c", "#444a7c"))
    for x, y, s, face in ((110, 420, 1, 1), (240, 446, .8, 3), (704, 430, 1.05, 0), (580, 450, .75, 2)):
        put(p, pumpkin, x, y, s, face, 2)
    put(p, post, 40, 390, 1.1)
    return p


def chest():
    """A chest in a pumpkin's colours, with its grin."""
    for part in chest_parts("Orange"):
        if part.name.endswith("_body"):
            for flip in (False, True):
                with part.at(200, 150, 1, 0, flip):
                    part.path("M46 -14L70 -44L96 -14Q70 -6 46 -14Z", LIT[1], SHELL[3], 5)
            part.path("M92 156Q130 172 160 166L172 182L186 168L200 184L214 168L228 182L240 166Q270 172 308 156Q290 204 200 204Q110 204 92 156Z", LIT[1], SHELL[3], 5)
        yield part
    yield skeleton("HalloweenChest", ["Orange"], {"active": opening(4.2, "Orange")})


HALLOWEEN = Land(0, ("#7c78b0", "#5c5a94", "#444478", "#2a2454"), EARTH, ("#d8b0c8", "#b088b4", "#6c4c88"), ("#43307e", "#ffa860"),
                 ("#2f2766", "#5f4688", "#c07a94"), ((n.tree, n.AMBER), (bare_tree,), (n.tree, n.AMBER)), ((pumpkin, 0, 2), (pumpkin, 3, 2), (pumpkin, 1, 2)),
                 ((n.tufts, "#2a2454"),), (), (), house, "roof")


def pictures():
    yield lane()
    yield paws()
    yield trick()
    yield party()
    for i in range(5):
        for light in range(3):
            yield lane_stage(i, light)
    for i in range(3):
        yield package(i)
    yield icon(LANE, "Candy", candy, 80, 80, .92)
    yield icon(LANE, "Pumpkin", emblem, 78, 102, .76)
    yield from chest()
    yield vistas.backdrop(HALLOWEEN).named("bundles/battlescene", "BattleScene_Halloween_1")
    yield garden()
    yield petals()
    yield orchard()
    for i, name in enumerate(("Asleep", "Blossom", "Won")):
        yield stage_picture(f"Tree{name}", orchard_tree, i)
        yield stage_picture(f"Gate{name}", rose_gate, i, 1.3)
    yield icon(GARDEN, "Apple", apple, 80, 86, 1)
    yield icon(GARDEN, "WateringCan", watering_can, 99, 84, .73)
    yield vistas.backdrop(EDEN).named("bundles/battlescene", "BattleScene_Eden1_1")
