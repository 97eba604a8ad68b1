"""The island dungeons: the door that leads to them, jewels that break, fog that lifts, and each island at four hours."""
import random

from event_notices import SUN, morning, night
from lands.buildings import boat
from lands.islands import SCALES, coil, dragon_head, kraken_head, limb, ships_wheel
from lands.nature import STONE, palm, put
from lands.table import ISLANDS
from lands.vistas import fade
from pen import RAMP, Pic, Record, mix, poly, ring, star
from ui_icons import chest
from ui_kit import sparkle
from ui_map import cumulus

FOLDER = "Dungeons"
GOLD, RED, TEAL, WOOD = (RAMP[name] for name in ("yellow", "red", "teal", "wood"))
# light, middle, shade, line of an island's fog
FOGS = {"DungeonMunarvagr": ("#eef6f2", "#d4e4e2", "#8fb0b8", "#5c8494"), "Dungeon": ("#ffdcc0", "#eeaa94", "#a85468", "#642848"),
        "DungeonCracken": ("#fff4f8", "#fbdcec", "#b4a4e4", "#7c74c4")}


# ----- the way there

def door():
    """The map's button: it stands open, and an island lies behind it."""
    p = Pic(FOLDER, "Button", 160, 160)
    arch = "M28 142V72A52 52 0 0 1 132 72V142Z"
    p.path(arch, STONE[3], STONE[3], 16)
    p.path(arch, ("l", 20, 20, 140, 142, *STONE[:3]), STONE[0], 4)
    p.path("M44 142V74A36 36 0 0 1 116 74V142Z", ("v", 38, 112, "#3fa8f0", "#d8f6f0"), STONE[3], 5)
    p.circle(62, 66, 9, "#fff8c8")
    p.path("M46 106H114V139H46Z", ("v", 104, 140, TEAL[1], TEAL[2]))
    p.path("M56 118Q70 96 88 98Q106 100 112 118Q84 128 56 118Z", ("v", 98, 122, "#fff0c0", "#f0c070"), "#a8702c", 3)
    with p.at(84, 106, .34):
        palm(p)
    p.stroke("M54 128h14M78 134h16", "#ffffff", 4, .8)
    p.path("M44 142V66L16 56V152Z", ("h", 16, 44, *WOOD[:3]), WOOD[3], 6)
    p.stroke("M25 62V146M35 66V143", WOOD[3], 3, .5)
    p.circle(38, 106, 5, GOLD[1], GOLD[3], 2.5)
    for x, y in ring(80, 72, 52, 14)[:4] + ring(80, 72, 52, 14)[-3:]:
        p.circle(x, y, 3, STONE[3], op=.5)
    p.path(star(80, 22, 17, 9, 5, 3), GOLD[1], GOLD[3], 4)
    return p


# ----- the jewel

FACETS = ((-36, -54), (36, -54), (68, -14), (0, 66), (-68, -14))


def jewel(p):
    light, mid, dark, line = RED
    p.path(poly(FACETS, 6), ("v", -54, 66, light, mid, dark), line, 7)
    p.path(poly([(0, -50), (28, -14), (-28, -14)]), "#ffffff", op=.45)
    p.path(poly([(28, -14), (64, -14), (0, 61)]), line, op=.3)
    p.stroke("M-64 -14H64M-34 -51L-28 -14L0 61L28 -14L34 -51", line, 3, .5)
    sparkle(p, -38, -36, 16)


def jewel_picture():
    p = Pic(FOLDER, "Jewel", 120, 120)
    with p.at(60, 56, .74):
        jewel(p)
    return p


def socket():
    p = Pic(FOLDER, "JewelSocket", 120, 120)
    with p.at(60, 56, .74):
        p.path(poly(FACETS, 6), "#ffffff", "#ffffff", 15, .35)
        p.path(poly(FACETS, 6), ("v", -54, 66, "#241a4c", "#4a3f80"), "#1a1238", 7)
        p.stroke("M-56 -10L0 56L56 -10", "#8a7cc8", 4, .5)
    return p


CRACK = "M-6 -54L6 -30L-14 -10L12 8L-6 30L4 62M-14 -10L-44 -18M12 8L46 0M-6 30L-26 24"
# What it falls into: corners, and where each flies.
SHARDS = ((((-36, -54), (-6, -54), (6, -30), (-14, -10), (-68, -14)), -96, 60, -200), (((-6, -54), (36, -54), (46, 0), (12, 8), (-14, -10), (6, -30)), 30, 130, 160),
          (((36, -54), (68, -14), (30, 30), (12, 8), (46, 0)), 110, 50, 240), (((-68, -14), (-14, -10), (12, 8), (-6, 30), (-26, 34)), -70, 10, -280),
          (((12, 8), (30, 30), (0, 66), (-26, 34), (-6, 30)), 46, -20, 180))


def breaking():
    """The parts of the jewel that breaks, twice as large, and how it does."""
    k = 1.6
    for name, draw in (("JewelWhole", jewel), ("JewelCracks", lambda p: (p.stroke(CRACK, RED[3], 9), p.stroke(CRACK, "#fff0e0", 4)))):
        p = Pic(FOLDER, name, 240, 240, corner=(-120, -120))
        with p.at(0, 0, k):
            draw(p)
        yield p
    bones = [{"name": "jewel"}, {"name": "flash"}]
    slots = [{"name": "whole", "bone": "jewel", "pictures": {"on": f"{FOLDER}/JewelWhole"}},
             {"name": "cracks", "bone": "jewel", "picture": "-", "pictures": {"on": f"{FOLDER}/JewelCracks"}}]
    fallen_bones, fallen = {}, {}
    for i, (corners, x, y, turn) in enumerate(SHARDS):
        cx, cy = ((min(axis) + max(axis)) / 2 for axis in zip(*corners))
        p = Pic(FOLDER, f"JewelShard{i + 1}", 160, 160, corner=(-80, -80))
        with p.at(0, 0, k):
            p.path(poly([(u - cx, v - cy) for u, v in corners], 3), ("v", -54 - cy, 66 - cy, *RED[:3]), RED[3], 5)
            p.path(poly([((u - cx) * .5 - 3, (v - cy) * .5 - 3) for u, v in corners], 2), "#ffffff", op=.35)
        yield p
        name = f"shard{i + 1}"
        bones.append({"name": name, "x": round(cx * k), "y": round(-cy * k)})
        slots.append({"name": name, "bone": name, "picture": "-", "pictures": {"on": f"{FOLDER}/{p.name}"}})
        fallen[name] = {"picture": "0:- 0.9:on", "alpha": "0:1 1.5:1 2:0"}
        fallen_bones[name] = {"x": f"0:0 0.9:0! 2:{round(x * 1.5)}", "y": f"0:0 0.9:0! 1.2:{y} 2:{y - 420}!", "angle": f"0:0 0.9:0! 2:{turn}!"}
    slots.append({"name": "flash", "bone": "flash", "picture": "-", "color": "#fff0d8", "pictures": {"on": "UI/Rays"}})
    shaking = "0:0 0.3:0 " + " ".join(f"{.34 + i * .055:.3g}:{(-1) ** i * (3 + i)}" for i in range(10)) + " 0.9:0"
    yield Record(FOLDER, "Jewel.SkeletonData", {"bones": bones, "slots": slots, "animations": {
        "idle": {"seconds": 2.4, "repeats": True, "bones": {"jewel": {"scale": "0:1 1.2:1.04"}}},
        "animation": {"seconds": 2, "mix": 0, "slots": {
            "whole": {"picture": "0:on 0.9:-"}, "cracks": {"picture": "0:- 0.45:on 0.9:-"},
            "flash": {"picture": "0:- 0.86:on 1.3:-", "alpha": "0:1 0.95:1 1.3:0"}, **fallen},
            "bones": {"jewel": {"angle": shaking, "scale": "0:1 0.3:1 0.8:1.14 0.9:1.2"}, "flash": {"scale": "0:0.2 0.86:0.2! 1.05:0.8 1.3:0.9"}, **fallen_bones}}}})


# ----- the fog

def bank(name, tone):
    """Half a bank; the other half is its mirror image."""
    light, middle, shade, line = tone
    p = Pic(FOLDER, f"{name}_fog", 900, 640, corner=(-450, -320))
    rnd = random.Random(4)
    p.path("M-450 -190H120Q230 -190 230 -60V60Q230 190 110 190H-450Z", middle)
    for row, (y, dim) in enumerate(((-148, .55), (-50, .34), (54, .16), (152, 0))):
        for x in range(236 - row % 2 * 70, -640, -224):
            cumulus(p, x + rnd.randint(-18, 18), y + rnd.randint(-12, 12), rnd.uniform(.74, .86), mix(shade, middle, .3), rnd.random() < .5,
                    mix(light, shade, dim), mix(line, shade, .4))
    return p


def wisp(name, tone):
    p = Pic(FOLDER, f"{name}_wisp", 420, 150, corner=(-210, -75))
    for x, y, rx, ry in ((-70, 16, 130, 34), (70, 22, 130, 30), (10, -12, 110, 42), (-30, -20, 70, 36)):
        p.oval(x, y, rx, ry, ("v", -60, 60, tone[0], tone[1]), op=.85)
    return p


def fog():
    for name, tone in FOGS.items():
        yield bank(name, tone)
        yield wisp(name, tone)
    half, small = ({"on": f"{FOLDER}/*_{part}"} for part in ("fog", "wisp"))
    yield Record(FOLDER, "Fog.SkeletonData", {
        "skins": list(FOGS), "mix": 0,
        "bones": [{"name": "left", "x": -290}, {"name": "right", "x": 290, "scaleX": -1}, {"name": "low", "x": -250, "y": -262}, {"name": "lower", "x": 230, "y": -250}],
        "slots": [{"name": "right", "bone": "right", "pictures": half}, {"name": "left", "bone": "left", "pictures": half},
                  {"name": "low", "bone": "low", "pictures": small}, {"name": "lower", "bone": "lower", "pictures": small}],
        "animations": {
            "idle": {"seconds": 9, "repeats": True, "bones": {"left": {"x": "0:-10 4.5:14", "y": "0:0 4.5:6"}, "right": {"x": "0:12 4.5:-12", "y": "0:5 4.5:-3"},
                                                              "low": {"x": "0:-70 4.5:70"}, "lower": {"x": "0:60 4.5:-80"}}},
            "lift": {"seconds": 1.2, "bones": {"left": {"x": "0:0 1.2:-760", "scale": "0:1 1.2:1.15"}, "right": {"x": "0:0 1.2:760", "scale": "0:1 1.2:1.15"},
                                               "low": {"x": "0:0 1:-520"}, "lower": {"x": "0:0 1:520"}},
                     "slots": {name: {"alpha": f"0:1 {first}:1 {last}:0"} for name, first, last in
                               (("left", .4, 1.15), ("right", .4, 1.15), ("low", .1, .7), ("lower", .1, .7))}}}})


# ----- the islands' panels and rows

WIDE, HIGH, FOOT = 744, 440, 334  # a ribbon hides what lies below 350
# How large an island's landmark is drawn; and its owner's closed eyes: how far from the middle and how high, how large, and the skin
SIZES = {"DungeonMunarvagr": .68, "Dungeon": .63, "DungeonCracken": .62}
ASLEEP = {"Dungeon": (48, -332, 29, SCALES), "DungeonCracken": (50, -122, 39, RAMP["violet"])}


def stormy(p):
    p.circle(*SUN, 176, ("v", 74, 426, "#7c86a8", "#a4b0c4", "#cdd8dc"))
    p.circle(*SUN, 176, None, "#dfe8ec", 8)


def mound(p, land):
    """What the island's landmark stands on, in the sea."""
    light, mid, dark, line = land.water
    p.oval(0, 26, 350, 46, ("v", -10, 76, light, mid, dark), line, 5)
    p.path("M-318 22Q-300 -24 -160 -30Q0 -46 160 -30Q300 -24 318 22Q200 48 0 50T-318 22Z", ("v", -40, 50, *land.ground[:3]), land.ground[3], 5)


def scene(land, name, behind, dark, strength, *front):
    """The island at an hour; `front` is what the hour adds: a thing, its place and its size."""
    p = Pic(f"bundles/{land.name.lower()}", name, WIDE, HIGH)
    with p.at(WIDE / 2 - SUN[0], -10):
        behind(p)
    first = p.mark()
    with p.at(WIDE / 2, FOOT):
        mound(p, land)
        put(p, land.goal, 0, 0, SIZES[land.name])
        if behind is night and land.name in ASLEEP:
            with p.at(0, 0, SIZES[land.name]):
                sleep(p, *ASLEEP[land.name])
    fade(p, first, dark, strength)
    for thing, x, y, size, *args in front:
        put(p, thing, WIDE / 2 + x, FOOT + y, size, *args)
    return p


def sleep(p, x, y, r, skin):
    for side in (-1, 1):
        p.circle(side * x, y, r, skin[1], skin[3], 5)
        p.stroke(f"M{side * x - r * .7:.0f} {y + r * .2:.0f}Q{side * x} {y + r * .8:.0f} {side * x + r * .7:.0f} {y + r * .2:.0f}", skin[3], 8)


def snore(p):
    for x, y, size in ((0, 0, 1), (42, -46, 1.4), (100, -104, 1.9)):
        with p.at(x, y, size):
            for colour, width in (("#2c2a80", 12), ("#ffffff", 6)):
                p.stroke("M0 0H18L0 22H18", colour, width)


def prize(p):
    first = p.mark()
    with p.at(-80, -146):
        chest(p, "wood", True)
    p.outline(first, 4)
    for x, y, r in ((-92, -110, 14), (84, -140, 17), (70, -20, 10)):
        sparkle(p, x, y, r)


def confetti(p):
    rnd = random.Random(5)
    for i in range(34):
        x, y = rnd.randint(-350, 350), rnd.randint(-350, -40)
        if abs(x) > 150 or y < -300:
            with p.at(x, y, 1, rnd.randint(0, 180)):
                p.rect(-7, -4, 15, 9, 2, RAMP[("yellow", "pink", "teal", "orange", "violet")[i % 5]][1])


def cracked(p):
    jewel(p)
    p.stroke(CRACK, RED[3], 10)
    p.stroke(CRACK, "#fff0e0", 4)


def puff(p, tone, flip=False):
    light, middle, shade, line = tone
    cumulus(p, 0, 0, 1, shade, flip, light, mix(line, shade, .4))


def hours(land):
    tone = FOGS[land.name]
    yield scene(land, "Start", morning, "#ffffff", 0, (boat, -246, 8, 1.1))
    yield scene(land, "Clear", morning, "#ffffff", 0, (confetti, 0, 0, 1), (prize, 196, 14, 1.15))
    yield scene(land, "Tomorrow", night, "#2c2a80", .4, *([(snore, 116, -226, 1)] if land.name in ASLEEP else []))
    yield scene(land, "Fail", stormy, "#5c6484", .4, (puff, -206, 0, .72, tone), (puff, 208, -4, .74, tone, True), (puff, -90, 40, .5, tone),
                (puff, 100, 44, .52, tone, True), (cracked, 0, -66, 1.05))


def emblem(land, draw, size, y):
    """Of its row: the thing rises out of a round view of the island's sky."""
    p = Pic(f"bundles/{land.name.lower()}", "Icon", 180, 180)
    p.circle(90, 94, 80, ("v", 14, 174, *land.sky), land.water[3], 6)
    put(p, draw, 90, y, size)
    p.path("M24 140Q56 128 90 136T156 140A80 80 0 0 1 24 140Z", ("v", 130, 174, *land.water[:3]), land.water[3], 5)
    return p


def out_of_the_deep(p):
    for side in (-1, 1):
        with p.at(side * 112, -20, 1, 0, side < 0):
            limb(p, coil(210, 12, 280), 44, RAMP["violet"], -1)
    kraken_head(p)


def pictures():
    yield door()
    yield jewel_picture()
    yield socket()
    yield from breaking()
    yield from fog()
    for land in ISLANDS:
        yield from hours(land)
    foggy, dragons, bay = ISLANDS
    yield emblem(foggy, ships_wheel, .9, 88)
    yield emblem(dragons, dragon_head, .55, 242)
    yield emblem(bay, out_of_the_deep, .37, 152)
