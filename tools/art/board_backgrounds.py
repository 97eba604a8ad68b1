"""Backdrops of the dungeons: calm and rather dark in the middle, so that bubbles stand out.

Phones show at least the middle 1920 of the 2400 in height; the launcher stands around y = 1900.
"""
import random

from board_kit import *

W, H = 1080, 2400


def sky(p, *stops):
    p.rect(0, 0, W, H, 0, linear(0, 0, 0, H, *stops))


def light(p, x, y, r, colour, strength):
    p.circle(x, y, r, radial(x, y, r, (0, colour, strength), (.5, colour, strength * .4), (1, colour, 0)))


def hill(p, y, waves, *stops):
    """A ridge across the picture; waves are heights above y at even distances."""
    step = W / (len(waves) - 1)
    d = f"M0,{H} L0,{y - waves[0]}"
    for i in range(1, len(waves)):
        x0, x1 = (i - 1) * step, i * step
        d += f" C{x0 + step / 2:.0f},{y - waves[i - 1]} {x1 - step / 2:.0f},{y - waves[i]} {x1:.0f},{y - waves[i]}"
    p.path(d + f" L{W},{H} Z", linear(0, y - max(waves), 0, H, *stops))


def stars(p, rnd, count, low, colour):
    for _ in range(count):
        p.circle(rnd.randint(10, W - 10), rnd.randint(20, low), rnd.choice((2, 3, 4)), colour, op=rnd.choice((.25, .4, .55)))


def cloud_bank(p, y, colour, opacity, rnd, size):
    d, x = f"M0,{H} L0,{y}", 0
    while x < W:
        step = rnd.randint(int(size * .7), int(size * 1.3))
        d += f" C{x + step * .1:.0f},{y - step * .62:.0f} {x + step * .9:.0f},{y - step * .62:.0f} {x + step},{y + rnd.randint(-14, 14)}"
        x += step
    p.path(d + f" L{x},{H} Z", linear(0, y - size * .5, 0, y + size * 1.4, (0, "#ffd9d0", opacity * .55), (.3, colour, opacity), (1, colour, opacity)))


def island(p, x, y, s):
    with p.at(x, y, s):
        p.path("M-150,0 C-130,60 -70,90 -40,150 C-20,190 0,220 12,236 C30,200 50,160 80,120 C110,80 140,50 150,0 Z", linear(0, 0, 0, 236, "#7a6bb4", "#5a4c96"))
        p.path("M-156,2 C-140,-26 -60,-34 0,-34 C70,-34 140,-24 156,2 C120,26 -110,30 -156,2 Z", linear(0, -34, 0, 26, "#6fa8a8", "#4f8494"))
        p.path("M-60,-30 L-60,-92 L-20,-92 L-20,-30 Z", "#8f80c4")
        p.path("M-70,-90 L-40,-150 L-10,-90 Z", "#b0628f")
        p.circle(-40, -66, 8, "#ffe9a8")
        p.circle(60, -66, 40, "#5a929a")
        p.circle(92, -50, 28, "#4f8494")
        p.rect(62, -50, 8, 30, 0, "#5a4c86")


def sky_isles(p):
    """Islands that float in the evening sky."""
    rnd = random.Random(9)
    sky(p, "#2b2a6e", "#4a3f8e", "#6c5299", "#8d6799", "#6f5a92")
    light(p, 540, 1500, 950, "#ffc9a8", .3)
    stars(p, rnd, 40, 900, "#ffffff")
    cloud_bank(p, 1180, "#8a70ac", .22, rnd, 300)
    island(p, 130, 620, .8)
    island(p, 985, 1010, .95)
    island(p, 90, 1420, .7)
    cloud_bank(p, 1560, "#9a7cb2", .35, rnd, 260)
    cloud_bank(p, 1760, "#8a72b4", .6, rnd, 320)
    cloud_bank(p, 1950, "#7766ac", .8, rnd, 360)
    cloud_bank(p, 2160, "#5d5299", .9, rnd, 300)


def crystal(p, x, y, h, turn, tint):
    w = h * .2
    with p.at(x, y, 1, turn):
        p.path(f"M{-w:.0f},0 L{-w * .9:.0f},{-h * .74:.0f} L0,{-h} L0,0 Z", tint[0])
        p.path(f"M{w:.0f},0 L{w * .9:.0f},{-h * .74:.0f} L0,{-h} L0,0 Z", tint[1])
        p.path(f"M{-w * .9:.0f},{-h * .74:.0f} L0,{-h} L{w * .9:.0f},{-h * .74:.0f} L0,{-h * .62:.0f} Z", tint[2])


def cavern(p):
    """A cave of crystals with a way out far behind."""
    rnd = random.Random(3)
    sky(p, "#1c1a48", "#2a2c66", "#34477f", "#315a80", "#1f3358")
    light(p, 540, 1060, 860, "#6fb8d8", .36)
    p.path("M0,0 L1080,0 L1080,2400 L0,2400 Z M190,1700 C110,1300 150,640 330,420 C450,290 650,290 770,430 C940,640 970,1300 890,1700 Z", "#262a62", op=.55)
    hill(p, 1760, (90, 60, 20, 24, 70, 110), "#2e4674", "#263a66")
    blue, pink = ("#3d6a9c", "#335a8c", "#5785b2"), ("#5c4c94", "#4d3f84", "#7664aa")
    for x, y, h, turn, tint in ((40, 1820, 420, 10, blue), (130, 1850, 280, 22, pink), (1040, 1820, 460, -9, pink), (945, 1850, 300, -20, blue),
                                (-10, 1100, 240, 78, blue), (1090, 860, 260, -80, pink), (1090, 1260, 190, -70, blue), (-10, 720, 190, 84, pink)):
        crystal(p, x, y, h, turn, tint)
    for x, w, h in ((60, 130, 420), (190, 90, 250), (320, 70, 150), (760, 80, 170), (890, 100, 280), (1020, 140, 460)):
        p.path(f"M{x - w},0 C{x - w * .4:.0f},{h * .4:.0f} {x - 10},{h * .8:.0f} {x},{h} C{x + 10},{h * .8:.0f} {x + w * .4:.0f},{h * .4:.0f} {x + w},0 Z",
               linear(0, 0, 0, h, "#171640", "#232655"))
    hill(p, 1960, (120, 60, 26, 26, 66, 130), "#34508a", "#243868", "#161f44")
    for x, y, h, turn, tint in ((60, 2060, 170, -8, pink), (120, 2070, 110, 14, blue), (1010, 2060, 190, 8, blue), (950, 2070, 110, -14, pink)):
        crystal(p, x, y, h, turn, tint)
    for _ in range(22):
        light(p, rnd.randint(20, W - 20), rnd.randint(500, 1900), 14, "#bff0ff", .6)


def pictures():
    for name, draw in (("BattleScene19_1", cavern), ("BattleScene_dungeon1_1", sky_isles)):
        p = Pic("bundles/battlescene", name, W, H)
        draw(p)
        yield p
