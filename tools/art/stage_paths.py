"""Two paths of levels that wind upwards through a tall place: an orchard with a rose gate at its end, and a lane of
pumpkins and lanterns that leads to a crooked house."""
import math

from lands import nature as n
from lands import vistas
from lands.buildings import arch, cottage, fence
from lands.nature import LEAF, put
from lands.places import group
from lands.table import EARTH, Land
from pen import INK, RAMP, Pic, curve, mix, ring
from ui_kit import cloud, sparkle

WIDE, HIGH, MIDDLE = 1560, 2500, 780  # fills a tablet; a phone shows the middle, and scrolls
# The feet of the stages, from below; the templates put their buttons there.
PLACES = ((570, 1960), (1000, 1640), (570, 1310), (1000, 980), (780, 640))
GARDEN, LANE = "bundles/edensgarden", "bundles/halloween"
GREEN, PINK, WOOD, GOLD, RED, ORANGE, VIOLET = (RAMP[name] for name in ("green", "pink", "wood", "yellow", "red", "orange", "violet"))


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
    put(p, orchard_tree, 300, 290, 1.62, 2)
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
            ("#3f7cab", "#6fb0c4", "#d8ecd0"), ((n.fruit_tree,), (n.tree, n.BLOSSOM), (n.tree,)), ((rose_bush,), (n.bush,), (rose_bush, RED)),
            ((n.flowers,), (n.flowers, "#ffd0e4"), (n.tufts,)), (), (), group((gate_far, 0, 0, 1.9), (rose_bush, -230, 20, 1.5), (rose_bush, 230, 20, 1.5, RED)), "gate")


def pictures():
    yield garden()
    yield petals()
    yield orchard()
    for i, name in enumerate(("Asleep", "Blossom", "Won")):
        yield stage_picture(f"Tree{name}", orchard_tree, i)
        yield stage_picture(f"Gate{name}", rose_gate, i, 1.3)
    yield icon(GARDEN, "Apple", apple, 80, 86, 1)
    yield icon(GARDEN, "WateringCan", watering_can, 92, 84, .84)
    yield vistas.backdrop(EDEN).named("bundles/battlescene", "BattleScene_Eden1_1")
