"""Backdrops of the levels: calm and rather dark in the middle, so that bubbles stand out.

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


def fir(p, x, y, h, colour):
    for i in range(5):
        top, tier, half = y - h + i * h * .165, h * .3, h * (.075 + i * .035)
        p.path(f"M{x},{top:.0f} C{x + half * .25:.0f},{top + tier * .5:.0f} {x + half * .6:.0f},{top + tier * .8:.0f} {x + half:.0f},{top + tier:.0f} "
               f"Q{x},{top + tier * 1.18:.0f} {x - half:.0f},{top + tier:.0f} "
               f"C{x - half * .6:.0f},{top + tier * .8:.0f} {x - half * .25:.0f},{top + tier * .5:.0f} {x},{top:.0f} Z", colour)
    p.rect(x - h * .018, y - h * .06, h * .036, h * .1, 0, colour)


def stars(p, rnd, count, low, colour):
    for _ in range(count):
        p.circle(rnd.randint(10, W - 10), rnd.randint(20, low), rnd.choice((2, 3, 4)), colour, op=rnd.choice((.25, .4, .55)))


def glade(p):
    """A clearing at night."""
    rnd = random.Random(5)
    sky(p, "#16265a", "#22417a", "#2f6286", "#3a7a86", "#24545e")
    light(p, 540, 1180, 900, "#7fd0d8", .28)
    stars(p, rnd, 46, 1000, "#dff4ff")
    p.circle(850, 400, 78, "#cfe6f5", op=.35)
    light(p, 850, 400, 260, "#cfe6f5", .3)
    hill(p, 1640, (150, 230, 120, 90, 170, 250), "#31687f", "#2b5a70")
    for x, h in ((40, 560), (170, 420), (300, 300), (790, 290), (915, 440), (1045, 590)):
        fir(p, x, 1640, h, "#2a5a74")
    hill(p, 1790, (190, 130, 60, 50, 110, 200), "#265264", "#1d4250")
    for x, h in ((-10, 860), (105, 560), (985, 600), (1092, 900)):
        fir(p, x, 1840, h, "#1d4358")
    hill(p, 1950, (120, 70, 30, 30, 60, 130), "#2f6d5c", "#1c4a48", "#12333a")
    for x, y, s in ((70, 2010, 1.1), (1000, 2030, 1.2), (170, 2130, .8), (900, 2150, .7)):  # mushrooms that glow
        light(p, x, y - 24 * s, 90 * s, "#9ff0d8", .45)
        with p.at(x, y, s):
            p.path("M-8,0 C-6,20 -8,34 -12,44 L12,44 C8,34 6,20 8,0 Z", "#bfe0d0")
            p.path("M-40,4 C-36,-40 36,-40 40,4 C20,12 -20,12 -40,4 Z", linear(0, -32, 0, 8, "#8fe6d0", "#3f9a98"))
    for _ in range(16):
        x, y = rnd.randint(30, W - 30), rnd.randint(1100, 1900)
        light(p, x, y, 18, "#e9ffb0", .7)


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


def tree(p, x, y, h, colour):
    p.rect(x - h * .04, y - h * .45, h * .08, h * .5, 0, colour)
    for dx, dy, r in ((0, .68, .32), (-.22, .5, .22), (.22, .5, .22)):
        p.circle(x + dx * h, y - dy * h, r * h, colour)


def windmill(p, x, y, s, colour):
    with p.at(x, y, s):
        p.path("M-62,0 L-38,-230 L0,-282 L38,-230 L62,0 Z", colour)
        p.rect(-11, -140, 22, 34, 11, "#ffe2a0", op=.8)
        for turn in (25, 115, 205, 295):
            with p.at(0, -222, 1, turn):
                p.path("M-4,0 L-4,-190 L40,-190 L32,-44 L4,-44 L4,0 Z", colour)


def meadow(p):
    """The orchard and its mill after sunset."""
    rnd = random.Random(7)
    sky(p, "#1f3478", "#2f5596", "#4f7cac", "#b0949a", "#2f5f5c")
    light(p, 540, 1640, 820, "#ffd9a0", .42)
    stars(p, rnd, 30, 800, "#ffffff")
    hill(p, 1680, (170, 110, 50, 80, 170, 130), "#4f7f8c", "#3f7078")
    windmill(p, 900, 1530, 1, "#456f86")
    for x, y, h in ((70, 1530, 170), (200, 1580, 130), (1040, 1560, 130)):
        tree(p, x, y, h, "#437684")
    hill(p, 1820, (110, 150, 70, 50, 100, 180), "#3f7f6c", "#2c5f58")
    for x, y, h in ((20, 1760, 400), (1070, 1700, 330)):
        tree(p, x, y, h, "#2c6258")
        for _ in range(6):
            p.circle(x + rnd.randint(-20, 20) * h / 100, y - rnd.randint(48, 85) * h / 100, 9, "#b85a5a")
    hill(p, 1960, (120, 70, 30, 30, 60, 130), "#3f8658", "#286048", "#173c38")
    for _ in range(26):
        x, y, tint = rnd.randint(20, W - 20), rnd.randint(1970, 2220), rnd.choice(("#d8c8e0", "#e0d090"))
        for degrees in range(0, 360, 72):
            p.circle(*polar(x, y, 7, degrees), 5, tint, op=.45)


def palm(p, x, y, s, flip, colour):
    with p.at(x, y, s, 0, flip):
        p.path("M-24,0 C-20,-200 20,-380 96,-520 L114,-512 C52,-370 24,-200 24,0 Z", colour)
        for turn in (-165, -125, -80, -35, 5, 45):
            with p.at(104, -516, 1, turn):
                p.path("M0,0 C60,-56 170,-44 230,40 C160,0 70,-4 0,0 Z", colour)


def coast(p):
    """A bay in the last light."""
    rnd = random.Random(4)
    horizon = 1500
    sky(p, "#221f66", "#3f3688", "#7a548f", "#c47f8c", "#c47f8c")
    stars(p, rnd, 36, 850, "#ffffff")
    light(p, 540, horizon, 700, "#ffd0a0", .4)
    p.path(f"M690,{horizon} C760,1430 830,1390 900,1400 C980,1340 1040,1350 1080,1370 L1080,{horizon} Z", "#5c4a88")
    p.path("M884,1404 L894,1270 L888,1270 L906,1232 L924,1270 L918,1270 L928,1404 Z", "#6c5a98")  # its lighthouse
    light(p, 906, 1262, 70, "#ffeab0", .8)
    p.rect(0, horizon, W, H - horizon, 0, linear(0, horizon, 0, 2000, "#6a62a0", "#34568e", "#2a6488"))
    for y in range(horizon + 18, 1900, 22):
        half = rnd.randint(20, 50) + (y - horizon) * .12
        p.oval(540 + rnd.randint(-1, 1) * (y - horizon) * .45 + rnd.randint(-40, 40), y, half, 3, "#ffd9c0", op=.28)
    hill(p, 1940, (130, 86, 36, 44, 70, 146), "#8fb0c8", "#8fb0c8")  # the surf
    hill(p, 1960, (130, 76, 34, 34, 70, 140), "#9a8484", "#6c5a70", "#3c345a")
    palm(p, 10, 1900, 1.15, False, "#2c3468")
    palm(p, 1090, 1880, .8, True, "#2c3468")


def snowfield(p):
    """Mountains under the northern lights."""
    rnd = random.Random(2)
    sky(p, "#111c4c", "#1a3468", "#285280", "#3a6890", "#2c4a78")
    stars(p, rnd, 60, 1300, "#ffffff")
    for y, tint in ((760, "#a890f0"), (1080, "#70f0c0")):
        p.path(f"M0,{y} C300,{y - 260} 640,{y + 200} {W},{y - 140} L{W},{y - 620} C640,{y - 280} 300,{y - 740} 0,{y - 480} Z",
               linear(0, y - 480, 0, y + 40, (0, tint, 0), (.75, tint, .2), (1, tint, 0)))
    for x, h in ((560, 300), (160, 470), (930, 540)):
        with p.at(x, 1760, h / 100):
            p.path("M-95,0 L0,-100 L95,0 Z", linear(0, -100, 0, 0, "#28447c", "#34588c"))
            p.path("M-33,-65 L0,-100 L33,-65 L17,-70 L7,-58 L-6,-71 L-18,-60 Z", "#8aaad0")
    hill(p, 1820, (150, 110, 70, 80, 110, 170), "#5a82b0", "#40628f")
    for x, h in ((20, 560), (130, 360), (965, 380), (1070, 600)):
        fir(p, x, 1830, h, "#24466c")
    hill(p, 1960, (120, 70, 30, 30, 60, 130), "#7c9cc8", "#52709f", "#2c3f6c")
    for _ in range(50):
        p.circle(rnd.randint(10, W - 10), rnd.randint(900, 2100), rnd.choice((3, 4, 6)), "#ffffff", op=.35)


def pictures():
    """The first chapter's lies with the scene; the others are named as the chapter table and the dungeons ask for them."""
    bundled = {"2": glade, "3": coast, "4": snowfield, "19": cavern, "_dungeon1": sky_isles}
    places = {("bundles/battlescene", f"BattleScene{key}_1"): draw for key, draw in bundled.items()}
    for place, draw in {("Backgrounds", "Level_Meadow"): meadow, **places}.items():
        p = Pic(*place, W, H)
        draw(p)
        yield p
