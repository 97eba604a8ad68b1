"""The hat trick: a small theatre with footlights, its hats, the clown who hides under them, the lamps of a stage, and the
smoke behind which the hats whirl."""
import math

from pen import INK, RAMP, Pic, Record, curve, disc_path, mix, star
from ui_kit import sparkle

BUNDLE = "bundles/hattrick"
WIDE, MIDDLE = 1560, 780  # fills a tablet; a phone shows the middle
CRIMSON, GOLD, DARK, WOOD = RAMP["crimson"], RAMP["yellow"], RAMP["dark"], RAMP["wood"]
HAT = (320, 300)


# ----- the theatre

def curtain(p, flip):
    """At the side, gathered by a golden cord."""
    with p.at(WIDE if flip else 0, 0, 1, 0, flip):
        for i, (x0, x1, waist) in enumerate(((0, 150, 70), (110, 260, 150), (220, 372, 236))):
            p.path(f"M{x0} 120H{x1}Q{x1 + 10} 620 {waist + 44} 800Q{waist + 40} 850 {waist + 62} 900Q{x1 - 30} 1080 {x1 - 20} 1268H{x0 - 10}Q{x0 - 30} 1050 {waist - 40} 880Q{waist - 50} 840 {waist - 34} 790Q{x0 - 4} 560 {x0} 120Z",
                   ("h", x0, x1, CRIMSON[2], mix(CRIMSON[1], CRIMSON[2], .3), CRIMSON[1], mix(CRIMSON[1], CRIMSON[2], .4)), CRIMSON[3], 5)
        p.path("M0 812Q170 880 300 822L306 862Q170 926 0 858Z", ("v", 812, 920, *GOLD[:3]), GOLD[3], 5)
        p.stroke("M250 868Q262 930 246 986", GOLD[2], 10)
        p.path("M230 980H264L272 1056Q248 1070 222 1056Z", ("v", 980, 1060, *GOLD[:3]), GOLD[3], 4)


def valance(p):
    for i in range(9):
        x = -30 + i * 180
        p.path(f"M{x} 0H{x + 182}V300Q{x + 91} 470 {x} 300Z", ("v", 0, 420, CRIMSON[2], CRIMSON[1], mix(CRIMSON[1], CRIMSON[0], .3)), CRIMSON[3], 5)
        p.stroke(f"M{x + 60} 60Q{x + 66} 240 {x + 84} 350M{x + 124} 60Q{x + 116} 240 {x + 104} 350", CRIMSON[2], 8, .5)
        p.stroke(f"M{x + 6} 312Q{x + 91} 470 {x + 176} 312", GOLD[3], 26)
        p.stroke(f"M{x + 6} 310Q{x + 91} 468 {x + 176} 310", GOLD[1], 16)


def theatre():
    p = Pic(BUNDLE, "Theatre", WIDE, 1920)
    p.rect(0, 0, WIDE, 1920, 0, ("v", 300, 1260, "#3b2a63", "#5a3f86", "#7d5a9c"))
    for x, y, r in ((520, 560, 15), (690, 470, 10), (860, 600, 13), (1010, 500, 11), (600, 740, 9), (960, 760, 12), (770, 690, 8)):
        sparkle(p, x, y, r, "#ffe9a8", .7)
    p.circle(MIDDLE, 930, 430, ("r", MIDDLE, 930, 430, (0, "#ffe9b8", .5), (1, "#ffe9b8", 0)))
    # the boards run towards the middle of the back wall
    p.path("M0 1250H1560V1560H0Z", ("v", 1250, 1560, "#8a5a3c", "#b97e4c", "#9a6238"))
    p.stroke("".join(f"M{MIDDLE + i * 84} 1252L{MIDDLE + i * 132} 1560" for i in range(-9, 10)), "#6b4028", 6, .6)
    p.rect(0, 1244, WIDE, 12, 0, "#5a3522")
    p.oval(MIDDLE, 1400, 560, 120, ("r", MIDDLE, 1400, 560, (0, "#fff0b8", .45), (1, "#fff0b8", 0)))
    curtain(p, False)
    curtain(p, True)
    valance(p)
    # the edge of the stage
    p.rect(0, 1540, WIDE, 380, 0, ("v", 1540, 1920, CRIMSON[1], CRIMSON[2], CRIMSON[3]))
    p.rect(-10, 1530, WIDE + 20, 40, 8, ("v", 1530, 1570, *GOLD[:3]), GOLD[3], 5)
    for i in range(7):
        x = 60 + i * 240
        p.rect(x - 96, 1612, 192, 280, 20, ("v", 1612, 1892, mix(CRIMSON[1], CRIMSON[2], .5), CRIMSON[2]), GOLD[2], 6)
        p.path(star(x, 1750, 50, 24, 5, 6), GOLD[1] + "90")
    for i in range(9):
        x = MIDDLE + (i - 4) * 180
        p.circle(x, 1502, 110, ("r", x, 1502, 110, (0, "#fff3b0", .8), (1, "#fff3b0", 0)))
        p.path(f"M{x - 46} 1540Q{x - 46} 1480 {x} 1480T{x + 46} 1540Z", ("v", 1480, 1540, *GOLD[:3]), GOLD[3], 5)
        p.oval(x, 1486, 26, 8, "#fffbe0")
    return p


def podium():
    p = Pic(BUNDLE, "Podium", 320, 120)
    p.oval(160, 98, 156, 20, INK, op=.25)
    p.path("M14 40V74Q160 130 306 74V40Z", ("h", 14, 306, CRIMSON[1], CRIMSON[0], CRIMSON[1], CRIMSON[2]), CRIMSON[3], 6)
    p.oval(160, 40, 146, 34, ("v", 6, 74, "#fff3c8", "#f1c76a"), GOLD[3], 6)
    p.stroke("M28 66Q160 116 292 66", GOLD[1], 8)
    return p


# ----- the hats, 320 x 300 around their middle

def brim(p, y):
    p.oval(0, y, 150, 38, ("v", y - 38, y + 38, DARK[0], DARK[1], DARK[2]), INK, 7)


def band(p, top, bottom, half):
    p.path(f"M{-half} {top}Q0 {top + 30} {half} {top}L{half - 1} {bottom}Q0 {bottom + 32} {-half + 1} {bottom}Z", ("h", -half, half, CRIMSON[1], "#ff5a5f", CRIMSON[1], CRIMSON[2]), INK, 5)


def shut_hat(p):
    brim(p, 100)
    p.path("M-92 98Q-84 0 -112 -104Q0 -146 112 -104Q84 0 92 98Q0 130 -92 98Z", ("h", -112, 112, DARK[1], "#6d69a0", DARK[1], DARK[2]), INK, 7)
    p.oval(0, -108, 111, 27, ("v", -135, -81, "#8b87bd", "#5b5790"), INK, 6)
    band(p, 40, 86, 90)
    p.path(star(0, 84, 34, 17, 5, 4), ("v", 50, 118, *GOLD[:3]), GOLD[3], 5)
    p.stroke("M-80 -70Q-62 -20 -66 24", "#ffffff", 12, .5)


def inside(p):
    """Behind what comes out of an open hat."""
    brim(p, -96)
    p.oval(0, -96, 98, 22, "#17122e", INK, 5)


def open_hat(p):
    """In front of it."""
    p.path("M-98 -94Q0 -52 98 -94Q86 10 112 108Q0 150 -112 108Q-86 10 -98 -94Z", ("h", -112, 112, DARK[1], "#6d69a0", DARK[1], DARK[2]), INK, 7)
    band(p, -46, -2, 88)
    p.path("M-150 -98A150 38 0 0 0 150 -98L98 -98A98 22 0 0 1 -98 -98Z", ("v", -98, -58, DARK[0], DARK[1]), INK, 6)
    p.path(star(0, 4, 34, 17, 5, 4), ("v", -30, 38, *GOLD[:3]), GOLD[3], 5)
    p.stroke("M-84 40Q-92 76 -92 100", "#ffffff", 12, .5)


# ----- the clown

def clown(p):
    """His head and his collar; the spring below him is hidden in the hat."""
    p.stroke("M-26 160Q40 150 -26 134Q40 122 -26 108Q40 96 0 84", INK, 16)
    p.stroke("M-26 160Q40 150 -26 134Q40 122 -26 108Q40 96 0 84", "#b4bfce", 8)
    for i, x in enumerate(range(-84, 85, 28)):
        p.circle(x, 84 - abs(x) * .12, 25, (GOLD[1], "#ff5a5f")[i % 2], INK, 5)
    for side in (-1, 1):
        for x, y, r in ((92, -8, 34), (104, -46, 30), (84, -78, 27)):
            p.circle(side * x, y, r, ("r", side * x - 10, y - 12, r * 1.7, "#ffcf73", "#ff7a1f"), INK, 6)
    p.path(curve([(0, -98), (74, -70), (88, 0), (56, 62), (0, 80), (-56, 62), (-88, 0), (-74, -70)]), ("l", -60, -80, 60, 80, "#fffaf0", "#ffe3c8"), INK, 7)
    for side in (-1, 1):
        p.path(f"M{side * 34} -66Q{side * 64} -40 {side * 58} -6Q{side * 34} 10 {side * 12} -6Q{side * 8} -42 {side * 34} -66Z", "#7fd0ff")
        p.oval(side * 34, -20, 19, 24, "#ffffff", INK, 5)
        p.oval(side * 34 + 3, -15, 10, 14, INK)
        p.circle(side * 34 + 7, -21, 4.5, "#ffffff")
    p.path("M-54 22Q0 44 54 22Q48 66 0 68T-54 22Z", "#8a1230", INK, 6)
    p.path("M-42 30Q0 46 42 30L38 42Q0 56 -38 42Z", "#ffffff")
    p.oval(0, 60, 22, 8, "#ff7a8c")
    p.circle(0, 6, 24, ("r", -8, -4, 34, "#ffa08c", "#f2443f", "#b91c3c"), INK, 6)
    p.oval(-8, -3, 7, 5, "#ffffff", op=.9)
    with p.at(22, -104, .42, 14):
        p.path("M-70 44L0 -96L70 44Q0 76 -70 44Z", ("h", -70, 70, "#c4f473", "#52c93a", "#1f8f36"), INK, 14)
        p.circle(0, -100, 28, GOLD[1], INK, 12)
        for x, y in ((-20, 20), (26, 10), (0, -36)):
            p.circle(x, y, 13, "#ffffff")


def centred(name, w, h, draw):
    p = Pic(BUNDLE, name, w, h)
    with p.at(w / 2, h / 2):
        draw(p)
    return p


# ----- lamps, light and smoke

def bulb(name, lit):
    p = Pic(BUNDLE, name, 96, 96)
    if lit:
        p.circle(48, 48, 47, ("r", 48, 48, 47, (0, "#ffe76a", .95), (1, "#ffe76a", 0)))
    p.circle(48, 48, 34, GOLD[2] if lit else "#8f7a5a", GOLD[3] if lit else "#4a3a34", 5)
    p.circle(48, 48, 25, ("r", 40, 38, 40, "#fffef0", "#fff07a", "#ffb31f") if lit else ("r", 40, 38, 40, "#7d7898", "#4a4668", "#35304f"))
    p.oval(39, 37, 8, 5, "#ffffff", op=.95 if lit else .35, turn=-35)
    return p


def beam():
    p = Pic(BUNDLE, "Beam", 420, 900)
    p.path("M150 0H270L410 850Q210 910 10 850Z", ("v", 0, 880, "#fff6c800@0", "#fff6c88c@0.5", "#fff6c8b0@1"))
    p.oval(210, 850, 196, 40, "#fff6c8", op=.45)
    return p


def smoke():
    p = Pic(BUNDLE, "Smoke", 400, 400)
    tones = ("#c9b4f0", "#e3d4ff", "#f6efff")
    for tone, grow, dx, dy in zip(tones, (1, .86, .6), (0, -12, -30), (0, -14, -34)):
        d = "".join(disc_path(200 + dx + 92 * grow * math.sin(a), 200 + dy - 92 * grow * math.cos(a), 84 * grow)
                    for a in (2 * math.pi * i / 6 for i in range(6)))
        p.path(d, tone)
        p.circle(200 + dx, 200 + dy, 120 * grow, tone)
    return p


def whirl():
    """Three hats change places, faster than an eye can follow, and for the most of it behind smoke."""
    seconds, apart = 1.733, 325
    bones, slots, moves, looks = [], [], {}, {}
    for hat in range(3):
        name, start = f"hat{hat}", (hat - 1) * apart
        bones.append({"name": name, "x": start, "y": 0})
        slots.append({"name": name, "bone": name, "pictures": {"hat": "hattrick:Hat"}})
        turns = [(t, ((hat + t) % 3 - 1) * apart - start) for t in range(7)]
        moves[name] = {"x": " ".join(f"{round(.1 + t * .25, 3)}:{x}" for t, x in turns[:6]) + f" {seconds}:0",
                       "y": " ".join(f"{round(.1 + t * .125, 3)}:{(0, 46 if (hat + t) % 4 < 2 else -30)[t % 2]}" for t in range(12)) + f" {seconds}:0",
                       "angle": " ".join(f"{round(.1 + t * .125, 3)}:{(0, 14, 0, -14)[(t + hat) % 4]}" for t in range(12)) + f" {seconds}:0"}
    for i in range(15):
        name, column, row = f"smoke{i}", i % 5, i // 5
        x, y = (column - 2) * 235, (row - 1) * 150
        begin = .12 + .03 * ((i * 7) % 5)
        bones.append({"name": name, "x": x, "y": y})
        slots.append({"name": name, "bone": name, "pictures": {"smoke": "hattrick:Smoke"}})
        moves[name] = {"scale": f"0:0 {begin:.2f}:0! {begin + .24:.2f}:1.05 1.3:1.2 {seconds}:1.5",
                       "angle": f"0:0! {seconds}:{(-1) ** i * 70}!", "y": f"0:0 1.2:0 {seconds}:60"}
        looks[name] = {"alpha": f"0:1 1.25:1 {seconds - .03:.2f}:0"}
    return Record(BUNDLE, "Whirl.SkeletonData", {
        "mix": 0, "bones": bones, "slots": slots,
        "animations": {"hat3": {"seconds": seconds, "bones": moves, "slots": looks}}})


# ----- signs

def wand(p, x, y, turn, long=150):
    with p.at(x, y, 1, turn):
        p.stroke(f"M0 {long / 2}V{-long / 2}", INK, 22)
        p.stroke(f"M0 {long / 2}V{-long / 2}", "#3a3560", 12)
        p.stroke(f"M0 {-long / 2}V{-long / 2 + 24}", "#ffffff", 12)


def emblem():
    p = Pic(BUNDLE, "Emblem", 160, 160)
    wand(p, 112, 62, 30, 104)
    with p.at(72, 98, .44):
        shut_hat(p)
    for x, y, r in ((26, 28, 15), (146, 62, 12)):
        p.path(star(x, y, r, r * .4, 4, 2), GOLD[1], INK, 4)
    return p


def show(name, w, h, scale, with_clown):
    """The illustration of the popups: one hat has been opened."""
    p = Pic(BUNDLE, name, w, h)
    ground = h - 34
    p.oval(w / 2, ground, w * .46, 22, INK, op=.25)
    for x, turn in ((w * .17, 8), (w * .83, -8)):
        with p.at(x, ground - 100 * scale * .8, scale * .8, turn):
            shut_hat(p)
    middle = ground - 118 * scale
    with p.at(w / 2, middle, scale):
        inside(p)
    if with_clown:
        with p.at(w / 2, middle - 184 * scale, scale * 1.1, -6):
            clown(p)
    else:
        for x, y, r in ((-76, -150, 24), (72, -160, 27), (0, -186, 36)):
            p.path(star(w / 2 + x * scale, middle + y * scale, r * scale * 1.3, None, 5, 4), ("v", middle - 280 * scale, middle - 120 * scale, *GOLD[:3]), INK, 5)
    with p.at(w / 2, middle, scale):
        open_hat(p)
    for i in range(14):
        a = math.pi * (i + .5) / 14
        x, y = w / 2 - math.cos(a) * w * .36, ground - 70 - math.sin(a) * (h - 130)
        colour = (GOLD[1], "#ff79ae", "#7fd0ff", "#c4f473")[i % 4]
        with p.at(x, y, 1, i * 47):
            p.rect(-8, -5, 16, 10, 3, colour)
    return p


def pictures():
    yield theatre()
    yield podium()
    yield centred("Hat", *HAT, shut_hat)
    yield centred("HatInside", *HAT, inside)
    yield centred("HatOpen", *HAT, open_hat)
    yield centred("Clown", 300, 340, clown)
    yield bulb("BulbLit", True)
    yield bulb("BulbDark", False)
    yield beam()
    yield smoke()
    yield whirl()
    yield emblem()
    yield show("Show", 560, 340, .72, False)
    yield show("Jester", 648, 336, .6, True)
