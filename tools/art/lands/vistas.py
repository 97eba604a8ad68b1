"""A land seen from the side: its horizon, its picture in the chapter selection, and the backdrop of its levels."""
import math
import random
from dataclasses import replace

from lands.nature import FIR, LEAF, cloud, crown, glow, pine, put
from lands.places import group
from lands.table import ISLANDS, LANDS, Bend
from pen import RAMP, Pic, curve, mix

WOOD = RAMP["wood"]


def fade(p, first, colour, amount):
    """Everything drawn since a mark recedes into a haze."""
    def hazy(paint):
        if isinstance(paint, tuple):
            return tuple(map(hazy, paint))
        return mix(paint, colour, amount) + paint[7:] if isinstance(paint, str) and paint.startswith("#") else paint
    p.items[first:] = [(place, tag, attrs, hazy(fill), hazy(line), sw, op) for place, tag, attrs, fill, line, sw, op in p.items[first:]]


def hill(p, y, heights, depth, *colours):
    """A ridge across 1600 pixels about x = 0, at these heights above y; it reaches `depth` below y."""
    ridge = [(-800 + 1600 * i / (len(heights) - 1), y - h) for i, h in enumerate(heights)]
    p.path(curve(ridge, False) + f"V{y + depth}H-800Z", ("v", y - max(heights), y + depth, *colours))


def horizon(p, land, y, haze):
    """The distance, which stands on the line y and reaches 300 below it."""
    if land.is_island:
        light, mid, dark, _ = land.water
        p.rect(-800, y - 70, 1600, 370, 0, ("v", y - 70, y + 200, mix(light, haze, .5), mid))
        for x, size in ((-560, 1.7), (-330, 1), (430, 1.4), (660, 1.9)):
            put(p, cloud, x, y - 68 - 20 * size, size, haze)
        return
    first = p.mark()
    hill(p, y, (150, 240, 150, 110, 200, 130, 220), 300, *land.ground[1:3])
    if land.far:
        thing, *args = land.far
        for x, size in ((-450, 1.45), (520, 1.6), (-680, 1.15), (-230, .95), (280, 1.05), (720, 1.1)):
            put(p, thing, x, y - 50, size, *args)
    fade(p, first, haze, .6)
    first = p.mark()
    hill(p, y, (120, 70, 110, 50, 60, 120, 80), 300, *land.ground[:3])
    thing, *args = land.groves[0]
    for x, lift, size in ((-640, 80, .5), (-590, 62, .6), (-330, 92, .45), (-280, 90, .55), (470, 104, .55), (530, 100, .45)):
        put(p, thing, x, y - lift, size, *args)
    fade(p, first, haze, .35)


def heavens(p, land, top, clouds, *shade):
    """Clouds at these places, or the teeth of a cave's ceiling."""
    if not land.is_cave:
        for x, y, size in clouds:
            put(p, cloud, x, y, size, *shade)
        return
    for colour, reach, shift in ((land.cliff[2], 1.25, 60), (land.cliff[3], .9, 0)):
        teeth = [(x + shift, (230 + abs(x) * .36 + 60 * math.sin(x)) * reach) for x in range(-780, 781, 130)]
        p.path(f"M-900 {top}" + "".join(f"L{x - 65} {top + h * .4:.0f}Q{x - 24} {top + h * .5:.0f} {x - 8} {top + h:.0f}q8 14 16 0"
                                        f"Q{x + 24} {top + h * .5:.0f} {x + 65} {top + h * .4:.0f}" for x, h in teeth) + f"V{top}Z", colour)


def flank(p, land, y, places):
    """A few of the land's plants on both sides; places are distance from the middle, depth and size."""
    for side, kinds in ((-1, land.groves), (1, land.groves[::-1])):
        for i, (x, down, size) in enumerate(places):
            thing, *args = kinds[i % len(kinds)]
            put(p, thing, side * x, y + down + side * 8, size + side * .05, *args)


def thumbnail(land, folder):
    p = Pic(folder, "Thumbnail", 816, 336, corner=(-408, -336))
    p.rect(-408, -336, 816, 336, 0, ("v", -336, -110, *land.sky))
    with p.at(0, 0, .52):
        heavens(p, land, -650, ((-520, -500, 1.2), (480, -540, .9)))
        horizon(p, land, -170, land.sky[1])
        hill(p, -110, (0, 40, 60, 40, 0), 120, *land.ground[:3])
        p.path("M-36 -90Q-60 -40 -130 10H110Q50 -40 36 -90Z", land.road[0], land.road[2], 6)
        put(p, land.goal, 0, -90, .96)
        flank(p, land, -90, ((560, -10, 1.15), (710, 40, 1.6)))
    return p


def landmark(land):
    """What the land's road leads to, cut out: it rises above the panel of a level."""
    p = Pic("Landmarks", "", 816, 456, corner=(-408, -396))
    first = p.mark()
    for x, y, size in ((-262, -250, 1.1), (270, -300, 1), (190, -190, .7)):
        put(p, cloud, x, y, size)
    if land.is_cave:
        p.items[first:] = []
        for x, y, size in ((-280, -20, 1.7), (270, -20, 1.9), (205, -10, 1.2)):
            thing, *args = land.groves[0]
            put(p, thing, x, y, size, *args)
    p.path("M-396 60Q-380 -30 -230 -36Q0 -70 230 -36Q380 -30 396 60Z", ("v", -60, 60, *land.ground[:3]), land.ground[3], 6)
    put(p, land.goal, 60, -24, .62)
    for x, y, size, kind in ((-308, 8, 1, 0), (284, 12, .94, -1), (226, 26, .7, 0)):
        thing, *args = land.groves[kind]
        put(p, thing, x, y, size, *args)
    p.items = [item for item in p.items if not (isinstance(item[3], tuple) and isinstance(item[3][-1], tuple))]  # no glow
    p.outline(0, 5, "#ffffff")
    return p


def rain():
    """Beside the landmark, when its level is lost."""
    p = Pic("Landmarks", "Rain", 600, 336, corner=(-300, -168))
    put(p, cloud, 0, -10, 2.2, "#8a86c4", "#3a3170")
    fade(p, 0, "#6c68ac", .45)
    p.stroke("".join(f"M{x} {y}l-12 38" for x, y in ((-150, 60), (-96, 100), (-40, 60), (16, 106), (70, 62), (126, 98))), "#cdeeff", 8)
    p.outline(0, 5, "#ffffff")
    return p


def canopy(p, land):
    """Boughs that reach in from both sides above the board. Nothing hangs from them: it would look like a bubble."""
    thing, *args = land.groves[0]
    leaves = next((tone for tone in args if isinstance(tone, tuple)), FIR if thing is pine else LEAF)
    for side in (-1, 1):
        p.path(f"M{side * 760} 250Q{side * 430} 400 {side * 190} 470Q{side * 420} 486 {side * 760} 400Z", WOOD[2], WOOD[3], 7)
        for x, y, rx, ry, n in ((196, 452, 84, 62, 8), (690, 330, 230, 190, 10), (330, 408, 130, 94, 9), (500, 470, 190, 120, 10), (680, 600, 120, 110, 9)):
            crown(p, side * x, y, rx, ry, leaves, n)


def air(p, land, light, *clouds):
    """The sky; `light` is the place where it is brightest."""
    top, middle, haze = land.veil
    p.rect(-720, 0, 1440, 1900, 0, ("v", 200, 1700, top, middle + "@0.55", mix(middle, haze, .5) + "@0.82", haze))
    glow(p, *light, 620, haze, .4)
    first = p.mark()
    heavens(p, land, 0, clouds, "#ffffff00")
    fade(p, first, middle, .4 if land.is_cave else .8)


def ground(p, land, y, heights):
    hill(p, y, heights, 2400 - y, land.ground[0], land.ground[1] + "@0.25", land.ground[2] + "@0.55", land.ground[3])


def specks(p, land, *places):
    rnd = random.Random(land.sky[0])
    for x, y in places:
        thing, *args = rnd.choice(land.specks)
        put(p, thing, x, y, 1, *args)


def landmark_left(p, land):
    air(p, land, (-420, 1250), (-470, 700, 2), (500, 960, 1.6))
    far = p.mark()
    horizon(p, land, 1730, land.veil[2])
    hill(p, 1770, (20, 90, 70, 20, 10, 40, 30), 200, *land.ground[:3])
    put(p, land.goal, -330, 1740, .64)
    near = p.mark()
    ground(p, land, 1880, (130, 90, 50, 40, 50, 100, 140))
    flank(p, land, 1810, ((690, -30, 1.9), (540, 10, 1.3)))
    specks(p, land, (-620, 1990), (-260, 2010), (250, 2040), (610, 1960))
    return far, near


def landmark_right(p, land):
    """It stands on a slope."""
    air(p, land, (330, 1200), (430, 560, 2.2), (-440, 900, 1.5), (-60, 1180, 1))
    far = p.mark()
    horizon(p, land, 1730, land.veil[2])
    hill(p, 1810, (10, 20, 40, 60, 120, 170, 150), 260, *land.ground[:3])
    put(p, land.goal, 310, 1730, .7)
    near = p.mark()
    ground(p, land, 1890, (190, 130, 70, 30, 20, 30, 60))
    for (thing, *args), (x, y, size) in zip(land.groves, ((-640, 1760, 2.5), (-480, 1840, 1.5), (690, 1900, 1.7))):
        put(p, thing, x, y, size, *args)
    specks(p, land, (-300, 2060), (-90, 1990), (260, 2030), (500, 1990))
    return far, near


def gate(p, land):
    """Two groups of tall things, and the landmark between them."""
    air(p, land, (0, 1330), (-60, 760, 2.6))
    far = p.mark()
    horizon(p, land, 1730, land.veil[2])
    hill(p, 1780, (90, 60, 20, 10, 20, 60, 90), 200, *land.ground[:3])
    put(p, land.goal, 0, 1770, .64)
    near = p.mark()
    ground(p, land, 1880, (170, 120, 40, 0, 40, 120, 170))
    thing, *args = land.groves[0]
    for side in (-1, 1):
        for x, y, size in ((640, 1700, 4.2), (720, 1830, 3), (450, 1800, 2), (590, 1890, 1.5)):
            put(p, thing, side * x, y + side * 10, size + side * .12, *args)
    specks(p, land, (-240, 2060), (330, 2030), (170, 1990), (-430, 2000))
    return far, near


def under_trees(p, land):
    air(p, land, (0, 1400))
    far = p.mark()
    horizon(p, land, 1730, land.veil[2])
    hill(p, 1780, (60, 70, 40, 30, 70, 90, 60), 200, *land.ground[:3])
    put(p, land.goal, 270, 1760, .62)
    near = p.mark()
    ground(p, land, 1890, (60, 80, 90, 80, 50, 60, 80))
    boughs = p.mark()
    canopy(p, land)
    fade(p, boughs, land.veil[0], .4)  # bubbles hang before them
    for (thing, *args), (x, y, size) in zip(land.low, ((-590, 1850, 1.9), (-470, 1890, 1.2), (620, 1880, 1.6))):
        put(p, thing, x, y, size, *args)
    specks(p, land, (-300, 2030), (480, 2060), (120, 1990))
    return far, near


def across_water(p, land):
    """The landmark on the other shore, and its gleam on the water."""
    light, mid, dark, _ = land.water
    top, middle, haze = land.veil
    air(p, land, (0, 1500), (-400, 1130, 1.8), (380, 1260, 1.3), (480, 760, 2))
    far = p.mark()
    horizon(p, land, 1670, haze)
    if not land.is_island:
        hill(p, 1710, (40, 60, 30, 20, 30, 70, 50), 120, *land.ground[:3])
    p.rect(-800, 1710, 1600, 500, 0, ("v", 1710, 2000, mix(light, haze, .3), mix(mid, middle, .4)))
    if land.is_island:
        p.oval(0, 1716, 270, 34, ("v", 1682, 1750, *land.ground[:3]))
    put(p, land.goal, 0, 1700, .66)
    for y, x, w in ((1776, 20, 250), (1808, -30, 190), (1842, 30, 230), (1880, -10, 130), (1916, 20, 170)):
        p.oval(x, y, w, 7, light, op=.6)
    near = p.mark()
    ground(p, land, 2000, (130, 60, -30, -70, -40, 50, 120))
    flank(p, land, 1900, ((660, 10, 2.1), (520, 60, 1.3)))
    specks(p, land, (-390, 2080), (420, 2070), (-140, 2110), (190, 2120))
    return far, near


def hilltop(p, land):
    """The landmark before a sun that is rising, or the moon."""
    air(p, land, (0, 1400), (-500, 800, 1.9), (430, 1010, 1.4))
    far = p.mark()
    if not land.is_cave:
        p.circle(0, 1540, 265, mix(land.veil[2], "#ffffff", .2))
    horizon(p, land, 1730, land.veil[2])
    hill(p, 1840, (60, 50, 70, 130, 70, 50, 60), 260, *land.ground[:3])
    put(p, land.goal, 0, 1730, .7)
    near = p.mark()
    ground(p, land, 1910, (90, 60, 40, 20, 40, 70, 110))
    for (thing, *args), (x, y, size) in zip(land.groves * 3, ((620, 1790, 2.8), (480, 1850, 1.6), (-560, 1880, 1.5))):
        put(p, thing, x, y, size, *args)
    specks(p, land, (-330, 2030), (60, 2070), (330, 1990), (-600, 1990))
    return far, near


VIEWS = {"left": landmark_left, "right": landmark_right, "gate": gate, "roof": under_trees, "water": across_water, "hill": hilltop}


def backdrop(land):
    """1440 x 2400, of which a phone shows the middle 1080. The launcher stands on the near ground; all above it is veiled.
    A full board reaches down to 1550, so the landmark stands low."""
    top, middle, haze = land.veil
    p = Pic(None, None, 1440, 2400, corner=(-720, 0))
    far, near = VIEWS[land.view](p, land)
    fade(p, near, top, .3)
    things, p.items = p.items[near:], p.items[:near]
    fade(p, far, mix(middle, haze, .45), .5)
    p.items += things
    return p


def places(land):
    """The land from its second bend on: the landmark there in place of the goal, as large as that, and other plants in front."""
    for i, bend in enumerate([part for part in land.way if isinstance(part, Bend)][1:]):
        turn = i % len(land.groves)
        yield replace(land, goal=group((bend.landmark, 0, 0, 1.45)), view=bend.view, groves=land.groves[turn:] + land.groves[:turn])


def pictures():
    """The first chapter's backdrop lies with the scene; the others are named as the chapter table asks for them."""
    yield rain()
    for number, land in enumerate(LANDS, 1):
        yield thumbnail(land, f"bundles/chapter{number}")
        place = ("Backgrounds", "Level_Meadow") if number == 1 else ("bundles/battlescene", f"BattleScene{number}_1")
        yield backdrop(land).named(*place)
        for i, place in enumerate(places(land), 2):
            yield backdrop(place).named("bundles/battlescene", f"BattleScene{number}-{i}_1")
        yield landmark(land).named("Landmarks", str(number))
    for land in ISLANDS:
        yield backdrop(land).named("bundles/battlescene", f"{land.scenery}_1")
        for i, place in enumerate(places(land), 2):
            yield backdrop(place).named("bundles/battlescene", f"{land.scenery}-{i}_1")
        yield landmark(land).named("Landmarks", land.name)
