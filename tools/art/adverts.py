"""The set on which an advert runs, alone and with the coins that one pays; and what the game's own adverts show."""
import math

from cards.furniture import fan
from castle import gate
from dungeons import mound
from lands.buildings import boat
from lands.nature import LEAF, glow, put
from lands.table import ISLANDS
from pen import INK, RAMP, Pic, arc, mix, poly, ring, star
from tower_runs import NIGHT, STONE, hero, put_pic, tower
from ui_icons import coin
from ui_kit import cloud, sparkle

WIDE, HIGH = 912, 660


def television(p, x, y, scale):
    with p.at(x, y, scale):
        p.oval(0, 178, 190, 18, "#1a0d3340")
        start = p.mark()
        for side in (-1, 1):
            p.stroke(f"M0 -130L{side * 80} -205", RAMP["grey"][2], 10)
            p.circle(side * 80, -205, 17, ("r", side * 80 - 6, -211, 26, *RAMP["yellow"][:3]))
            p.path(poly([(side * 90, 130), (side * 135, 130), (side * 150, 176), (side * 122, 176)], 8), RAMP["wood"][2])
        p.oval(0, -130, 52, 30, RAMP["wood"][2])
        p.rect(-200, -122, 400, 270, 54, RAMP["red"][2])
        p.rect(-200, -132, 400, 264, 54, ("v", -132, 132, *RAMP["red"][:2], RAMP["red"][1]))
        p.outline(start, 7)
        p.rect(-172, -104, 272, 208, 44, ("r", -70, -50, 250, "#e6faff", *RAMP["blue"][:2]), INK, 7)
        p.path(poly([(-76, -58), (24, 0), (-76, 58)], 16), ("v", -58, 58, *RAMP["green"][:3]), RAMP["green"][3], 7)
        p.stroke("M-150 -40Q-150 -82 -108 -84", "#ffffff", 11, 0.8)
        for knob in (-66, -4):
            p.circle(148, knob, 23, ("v", knob - 23, knob + 23, *RAMP["cream"][:3]), INK, 6)
            p.stroke(f"M148 {knob}l9 -11", INK, 6)
        p.stroke("M128 48h40M128 68h40M128 88h40", RAMP["red"][3], 8)


def sparkles(p, *places):
    for x, y, size in places:
        p.path(star(x, y, size, size * 0.3, 4, 2), "#ffffff")


def hedge():
    """Below the map's bar, where an advert will stand: wide enough for a tablet."""
    p = Pic("Adverts", "Hedge", 2160, 160)
    light, middle, dark, line = (mix(tone, "#1c4a5c", .15) for tone in LEAF)
    p.rect(0, 0, 2160, 160, 0, line)
    for row, (y, size) in enumerate(((34, 62), (84, 66), (138, 70))):
        for i in range(-1, 25):
            x, r = i * 92 + row * 46, size + 6 * math.sin(i * 2.3 + row)
            p.circle(x, y + 8, r, ("v", y + 8 - r, y + 8 + r, light, middle, dark), line, 5)
            p.stroke(arc(x, y + 8, r - 15, -60, -10), light, 7, .8)
    for i in range(23):
        x, y, colour = i * 97 + 30, 46 + (i * 53) % 88, ("#ffffff", "#ffc4dc", "#fff0a0")[i % 3]
        for petal in ring(x, y, 9, 5):
            p.circle(*petal, 7, colour)
        p.circle(x, y, 6, "#c08a40")
    p.rect(0, 0, 2160, 40, 0, ("v", 0, 40, "#0b2a3c90", "#0b2a3c00"))
    return p


# ----- the game's own adverts: each shows one thing large, for it is also seen small, on the map's banner

def view(name, *sky):
    p = Pic("Adverts", name, WIDE, HIGH)
    p.rect(0, 0, WIDE, HIGH, 0, ("v", 0, HIGH, *sky))
    return p


def bar():
    """The banner's ground. It stretches in width."""
    light, middle, dark, line = RAMP["violet"]
    p = Pic("Adverts", "Bar", 48, 150, "0 16 0 16")
    p.rect(0, 0, 48, 150, 0, ("v", 6, 150, middle, dark, mix(dark, line, .4)))
    p.rect(0, 0, 48, 6, 0, line)
    p.rect(0, 6, 48, 5, 0, light)
    return p


def meadow(p, y, *tones):
    p.path(f"M-10 {y}Q{WIDE / 2} {y - 60} {WIDE + 10} {y}V{HIGH + 10}H-10Z", ("v", y - 30, HIGH, *tones[:2]), tones[2], 6)


def heroes():
    p = view("Heroes", "#33aaf3", "#9be6ff", "#fff6cf")
    glow(p, 456, 300, 420, "#fffbe0", .95)
    for x, y, size in ((110, 110, .9), (800, 150, 1.1)):
        cloud(p, x, y, size)
    meadow(p, 520, LEAF[0], LEAF[1], LEAF[3])
    hero(p, 190, 350, 1.15, name="Pirate")
    hero(p, 730, 350, 1.15, flip=True, name="Queen")
    hero(p, 456, 366, 1.32, name="Knight")
    return p


def castle():
    p = view("Castle", "#5fb4f4", "#c8ecff", "#fff3da")
    meadow(p, 540, LEAF[0], LEAF[1], LEAF[3])
    with p.at(108, 122, 1.28):
        put_pic(p, gate(None))
    hero(p, 176, 396, 1.16, name="Knight")
    return p


def cards():
    p = view("Cards", "#8a58e0", "#662abb", "#3f239c")
    glow(p, 456, 320, 440, "#ffe27a", .8)
    with p.at(42, 40, 1.15):
        put_pic(p, fan())
    for x, y, r in ((90, 110, 26), (830, 90, 32), (820, 560, 20), (110, 570, 22)):
        sparkle(p, x, y, r)
    return p


def island():
    land = next(land for land in ISLANDS if land.name == "Dungeon")
    p = view("Island", "#ff9a5c", "#ffd08a", "#fff3cf")
    p.rect(0, 470, WIDE, 200, 0, ("v", 470, HIGH, *RAMP["teal"][:3]), RAMP["teal"][3], 5)
    with p.at(470, 540, 1.15):
        mound(p, land)
        put(p, land.goal, 0, 0, .76)
    put(p, boat, 130, 620, 1)
    return p


def towers():
    p = view("Towers", "#241f66", "#5a46a8", "#ff9fb0")
    with p.at(740, 600, .5):
        tower(p, NIGHT, RAMP["violet"], 4)
    with p.at(500, 606, .72):
        tower(p, STONE, RAMP["blue"], 3)
    meadow(p, 600, "#7a68c0", "#3a3170", "#26204c")
    hero(p, 180, 376, 1.15)
    return p


def pictures():
    yield hedge()
    yield from (bar(), heroes(), castle(), cards(), island(), towers())
    p = Pic("Adverts", "Show", 560, 460)
    television(p, 280, 250, 1)
    sparkles(p, (40, 140, 30), (520, 90, 24), (524, 340, 18))
    yield p

    p = Pic("Adverts", "NoShow", 560, 460)
    television(p, 280, 240, 0.72)
    start = p.mark()
    p.circle(280, 228, 196, None, RAMP["red"][1], 38)
    p.stroke("M142 90L418 366", RAMP["red"][1], 38)
    p.outline(start, 7, RAMP["red"][3])
    p.stroke(arc(280, 228, 202, -70, -10), RAMP["red"][0], 10)
    sparkles(p, (36, 140, 30), (524, 90, 24), (528, 350, 18))
    yield p

    p = Pic("Adverts", "CoinShow", 720, 440)
    television(p, 270, 240, 0.95)
    for x, y, r in ((560, 350, 56), (640, 362, 46), (478, 368, 48), (604, 280, 52), (530, 190, 42), (620, 120, 34)):
        start = p.mark()
        coin(p, x, y, r)
        p.outline(start, 5)
    sparkles(p, (36, 150, 28), (684, 210, 22), (520, 80, 20))
    yield p
