"""Puts each card's subject before the scenery of its set, and three of them on the set's cover.

The sets, the pictures' names and their stars come from the tables: the more stars, the later and grander the light.
"""
import random
import re
from pathlib import Path

from cards import far_away, outdoors, town
from cards.brush import Brush
from pen import INK, Pic, mix, poly, ring
from ui_kit import cloud, flower, sparkle

TABLES = Path(__file__).resolve().parents[3] / "data" / "tables"
SUBJECTS = outdoors.SETS | town.SETS | far_away.SETS
# What the light does to the top of the sky and to its foot, by stars.
LIGHTS = {3: ("#ff7fb0", "#ffe8a0", .85), 4: ("#7a3fd8", "#ffb0c8", .8), 5: ("#f0700c", "#fff06a", .92)}


def hills(p, far, chance):
    p.path(f"M-230 70Q-140 {chance.randint(0, 40)} -30 56T230 {chance.randint(10, 50)}V150H-230Z", far)


def garden(p, far, chance):
    cloud(p, chance.choice((-90, 90)), -96, .45, op=.85)
    for x in range(-221, 230, 34):
        p.path(poly([(x - 12, 90), (x - 12, 26), (x, 12), (x + 12, 26), (x + 12, 90)], 3), "#ffffffb0")
    for x in (-196, -112, 110, 190):
        flower(p, x, 74 + chance.randint(-8, 4), .8, chance.choice(("#ff79ae", "#fff59a")))


def forest(p, far, chance):
    for x in range(-220, 230, 62):
        x, top = x + chance.randint(-12, 12), chance.randint(-120, -50)
        for step in range(4):
            y, half = top + step * 40, 26 + step * 9
            p.path(poly([(x, y), (x + half, y + 76), (x - half, y + 76)], 5), mix(far, "#177050", step * .08))


def seaside(p, far, chance):
    cloud(p, chance.choice((-86, 86)), -92, .5, op=.9)
    p.rect(-230, 14, 460, 100, 0, ("v", 14, 90, far, "#a5f5e0"))
    p.stroke("".join(f"M{x} {chance.randint(26, 62)}q8 -7 16 0t16 0" for x in range(-220, 220, 52)), "#ffffffb0", 3)


def snowfield(p, far, chance):
    for x in (-170, 150, chance.randint(-90, -50), chance.randint(60, 100)):
        top = chance.randint(-70, -20)
        p.path(poly([(x - 110, 100), (x, top), (x + 110, 100)], 8), far)
        p.path(poly([(x - 26, top + 38), (x, top), (x + 26, top + 38), (x + 8, top + 30), (x - 4, top + 44)], 4), "#ffffff")
    for _ in range(34):
        p.circle(chance.randint(-220, 220), chance.randint(-135, 60), chance.randint(2, 4), "#ffffffd0")


def kitchen(p, far, chance):
    for row, y in enumerate(range(-140, 90, 44)):
        for x in range(-242 + row % 2 * 44, 230, 88):
            p.rect(x, y, 42, 42, 6, far + "70")


def castle(p, far, chance):
    cloud(p, chance.choice((-90, 90)), -100, .45, op=.85)
    p.rect(-230, 22, 460, 80, 0, far)
    for x in range(-230, 230, 48):
        p.rect(x, 0, 28, 26, 3, far)
        p.rect(x + 10, 38 + x // 48 % 2 * 20, 30, 13, 4, "#ffffff40")


def circus(p, far, chance):
    for x in range(-420, 420, 120):
        p.path(poly([(0, -260), (x, 100), (x + 60, 100)]), far + "90")
    for i, x in enumerate(range(-225, 230, 30)):
        y = -116 - (x / 46) ** 2
        p.path(poly([(x - 13, y - 8), (x + 13, y - 8), (x, y + 16)]), ("#ffcf2e", "#33aaf3", "#52c93a")[i % 3])


def desert(p, far, chance):
    x = chance.choice((-84, 84))
    p.circle(x, -88, 42, "#ffffff40")
    p.circle(x, -88, 27, "#fffbd0")
    hills(p, far, chance)


def concert(p, far, chance):
    for side in (-1, 1):
        p.path(poly([(side * 110, -150), (-side * 100, 100), (side * 50, 100)]), "#ffffff30")
        for x in (220, 190, 160, 130):
            p.path(f"M{side * (x - 40)} -140Q{side * (x - 30)} -20 {side * x} 90H{side * 240}V-140Z", mix(far, "#ff79ae", x % 60 / 150))


def harvest(p, far, chance):
    hills(p, far, chance)
    for x in (-200, -176, -120, -100, 102, 122, 180, 204):
        top = chance.randint(0, 30)
        p.stroke(f"M{x} 90V{top}", "#d9962c", 3)
        for y in (top, top + 12, top + 24):
            for side in (-1, 1):
                p.oval(x + side * 5, y, 4, 8, "#ffd75e", turn=side * 30)


def treasure(p, far, chance):
    for x in range(-220, 230, 44):
        p.path(poly([(x - 28, -144), (x + 28, -144), (x, chance.randint(-116, -70))], 6), far)
    for x in (-190, -118, 118, 190):
        for dx, height in ((-14, 40), (14, 52), (0, 74)):
            p.path(poly([(x + dx - 10, 96), (x + dx * 1.6 - 12, 104 - height), (x + dx * 1.8, 88 - height),
                         (x + dx * 1.6 + 12, 104 - height), (x + dx + 10, 96)]), mix(far, "#a5f5e0", height / 110))


def space(p, far, chance):
    x, y = chance.randint(-90, 90), chance.randint(-60, 60)
    p.circle(x, y, 170, ("r", x, y, 170, far + "c0", far + "00"))
    for _ in range(46):
        sparkle(p, chance.randint(-220, 220), chance.randint(-135, 135), chance.choice((3, 3, 4, 8)), op=.85)


# The scenery; the sky's top and foot; what is far; the ground, lit and in shade.
SCENERY = {
    "Garden": (garden, "#58bdf7", "#dcf7ff", "#9edcc0", "#b6ec86", "#4fb840"),
    "Woodland": (forest, "#7fdcc8", "#f2ffd0", "#66bf92", "#86c85a", "#2a8a48"),
    "Seaside": (seaside, "#3fb0f5", "#e4fbff", "#259cdc", "#fff0c0", "#f2c678"),
    "Snowfield": (snowfield, "#5a8fe8", "#d4eeff", "#9ab8ee", "#ffffff", "#b4d4f8"),
    "Kitchen": (kitchen, "#ffe2a8", "#fff6e0", "#ffb98a", "#f2bc7c", "#b8743a"),
    "Castle": (castle, "#6aa8f8", "#e8f2ff", "#aeb0d8", "#a4e070", "#48a848"),
    "Circus": (circus, "#ffe8c8", "#fff8e8", "#ff8f8a", "#7cc8f8", "#2a78d0"),
    "Dunes": (desert, "#5cc8e8", "#fff0c0", "#f5b878", "#ffe4a0", "#e8a650"),
    "Concert": (concert, "#4a3aa8", "#b48af0", "#a01c50", "#e8a868", "#8a4c22"),
    "Harvest": (harvest, "#7cccf0", "#fff4c8", "#c8d870", "#e8c060", "#a8702c"),
    "Treasure": (treasure, "#14587c", "#3cc0c0", "#124468", "#6a88b8", "#344878"),
    "Space": (space, "#1a1650", "#3c3a9c", "#a05bee", None, None),
}


def backdrop(p, name, stars, seed):
    scenery, top, foot, far, lit, shade = SCENERY[name]
    high, low, part = LIGHTS.get(stars, (top, foot, 0))
    part *= 1 if lit else .3
    p.rect(-230, -140, 460, 280, 0, ("v", -140, 90, mix(top, high, part), mix(foot, low, part)))
    scenery(p, mix(far, high, part * .35), random.Random(seed))
    if stars >= 4:
        ends = ring(0, 0, 280, 24)
        p.path("".join(poly([(0, 0), a, b]) for a, b in zip(ends[::2], ends[1::2])), ("r", 0, 0, 200, "#ffffffb0", "#ffffff10"))
    p.circle(0, 0, 130, ("r", 0, 0, 130, "#ffffff70" if lit else "#ffffff30", "#ffffff00"))
    if lit:
        p.path("M-230 92Q0 62 230 92V140H-230Z", ("v", 76, 140, lit, shade))


def subject(p, name, index, x=0, y=0, size=1.0):
    with p.at(x, y, size):
        if SCENERY[name][-1]:
            p.oval(4, 106, 84, 13, INK + "38")
        first = p.mark()
        SUBJECTS[name][index](Brush(p))
        p.outline(first, 2)


def card(bundle, name, index, stars):
    p = Pic(f"bundles/{bundle}/{bundle}", f"{name}_{index + 1}", 260, 280, corner=(-130, -140))
    backdrop(p, name, stars, index)
    subject(p, name, index, 0, 4, .96)
    for x, y, r in ((-102, -108, 15), (106, -70, 11), (-108, 30, 9), (100, 52, 14))[:max(0, stars - 3) * 2]:
        sparkle(p, x, y, r)
    return p


def cover(bundle, name):
    p = Pic("bundles/cardsystem/cardentrance_front", bundle, 440, 280, corner=(-220, -140))
    backdrop(p, name, 1, 0)
    subject(p, name, 4, -142, 36, .6)
    subject(p, name, 6, 142, 36, .6)
    subject(p, name, 8, 0, 12, .9)
    return p


def pictures():
    stars = dict(re.findall(r'CardPicture: "(\w+)" CardStar: (\d)', (TABLES / "CardsConfig.txt").read_text()))
    for name, bundle in re.findall(r'CardSetName: "(\w+)" CardSetPicture: "(\w+)"', (TABLES / "CardSetsConfig.txt").read_text()):
        yield cover(bundle, name)
        for index in range(len(SUBJECTS[name])):
            yield card(bundle, name, index, int(stars[f"{name}_{index + 1}"]))
