"""A land seen from the side: its horizon, its picture in the chapter selection, and the backdrop of its levels."""
import math
import random

from lands.nature import cloud, glow, put
from lands.table import LANDS
from pen import Pic, curve, mix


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


def heavens(p, land, top, clouds):
    """Clouds at these places, or the teeth of a cave's ceiling."""
    if not land.is_cave:
        for x, y, size in clouds:
            put(p, cloud, x, y, size)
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


def backdrop(land):
    """1440 x 2400, of which a phone shows the middle 1080. The launcher stands on the near ground; all above it is veiled."""
    top, middle, haze = land.veil
    p = Pic(None, None, 1440, 2400, corner=(-720, 0))
    p.rect(-720, 0, 1440, 1900, 0, ("v", 200, 1700, top, middle + "@0.55", mix(middle, haze, .5) + "@0.82", haze))
    glow(p, -420, 1250, 620, haze, .35)
    first = p.mark()
    heavens(p, land, 0, ((-470, 700, 2), (500, 960, 1.6)))
    fade(p, first, middle, .4 if land.is_cave else .8)
    first = p.mark()
    horizon(p, land, 1730, haze)
    hill(p, 1770, (20, 90, 70, 20, 10, 40, 30), 200, *land.ground[:3])
    put(p, land.goal, -330, 1706, .62)
    fade(p, first, mix(middle, haze, .45), .5)
    first = p.mark()
    hill(p, 1880, (130, 90, 50, 40, 50, 100, 140), 520, land.ground[0], land.ground[1] + "@0.25", land.ground[2] + "@0.55", land.ground[3])
    flank(p, land, 1810, ((690, -30, 1.9), (540, 10, 1.3)))
    rnd = random.Random(land.sky[0])
    for x, y in ((-620, 1990), (-260, 2010), (250, 2040), (610, 1960)):
        thing, *args = rnd.choice(land.specks)
        put(p, thing, x, y, 1, *args)
    fade(p, first, top, .3)
    return p


def pictures():
    """The first chapter's backdrop lies with the scene; the others are named as the chapter table asks for them."""
    for number, land in enumerate(LANDS, 1):
        yield thumbnail(land, f"bundles/chapter{number}")
        place = ("Backgrounds", "Level_Meadow") if number == 1 else ("bundles/battlescene", f"BattleScene{number}_1")
        yield backdrop(land).named(*place)
