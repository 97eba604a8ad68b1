"""The win screen: a wreath with three stars, and the feast at which she cheers."""
import math
import random

from pen import INK, RAMP, Pic, arc, poly, ring, star
from ui_icons import ball, cauldron
from ui_kit import cloud, flower, gold, sparkle, tree
from ui_widgets import g_replay, golden_star, round_button

FOLDER = "bundles/gameui"
PARTY = ("red", "yellow", "blue", "green", "violet")


def wreath():
    light, mid, dark, line = RAMP["green"]
    p = Pic(FOLDER, "WinWreath", 1032, 384)
    for flip in (False, True):
        with p.at(516, 384, flip=flip):
            p.stroke("M60 -20Q380 -10 432 -230", line, 10)
            for x, y, turn, size in ((432, -220, -80, 1), (420, -180, -36, .9), (420, -180, -116, .9), (392, -116, -22, 1),
                                     (392, -116, -104, 1), (330, -62, -8, 1.1), (330, -62, -84, 1), (230, -32, -50, 1.1),
                                     (120, -24, -60, 1.3), (40, -24, -64, 1.3)):
                with p.at(x, y, size, turn):
                    p.path("M0 0Q40 -50 112 0Q40 50 0 0Z", ("v", -26, 26, light, mid, dark), line, 5)
                    p.stroke("M14 0H80", line, 3, .45)
            for x, y, ramp in ((422, -182, "red"), (392, -114, "violet"), (334, -60, "red")):
                p.circle(x, y, 19, RAMP[ramp][3])
                ball(p, x, y, 15, ramp)
    for x, y, r in ((150, 50, 24), (206, 22, 12), (872, 44, 26), (372, 30, 16), (664, 22, 13)):
        sparkle(p, x, y, r, "#fffbd0")
    return p


def glow():
    """White, for its skeleton to colour."""
    p = Pic(FOLDER, "WinLight", 800, 800)
    fading = ("r", 400, 400, 400, "#ffffffd0", "#ffffff80@0.35", "#ffffff28@0.7", "#ffffff00")
    p.circle(400, 400, 400, fading)
    p.path("".join(poly([(400, 400), a, b]) for a, b in zip(ring(400, 400, 400, 14), ring(400, 400, 400, 14, .22))), fading)
    return p


def stars():
    lit, socket, flash = (Pic(FOLDER, name, 280, 280) for name in ("WinStar", "WinSocket", "WinFlash"))
    golden_star(lit, 140, 142, 128)
    sparkle(lit, 196, 92, 22)
    golden_star(socket, 140, 146, 124, "empty")
    flash.circle(140, 140, 130, ("r", 140, 140, 130, "#ffffffe0", "#fff59a60", "#fff59a00"))
    for i in range(5):
        a = math.tau * (i + .5) / 5
        sparkle(flash, 140 + 112 * math.sin(a), 140 - 112 * math.cos(a), 22)
    return lit, socket, flash


def sky():
    p = Pic(FOLDER, "WinSky", 816, 600)
    p.rect(0, 0, 816, 600, 0, ("r", 408, 330, 520, "#fffbd0", "#a8e8ff@0.45", "#33aaf3"))
    for i, ramp in enumerate(("red", "orange", "yellow", "green", "blue", "violet")):
        p.stroke(arc(408, 470, 350 - i * 17, -90, 90), RAMP[ramp][1], 17, .42)
    cloud(p, 96, 330, 1.1)
    cloud(p, 724, 320, 1.2)
    return p


def bunting(p):
    for flip in (False, True):
        with p.at(408, 0, flip=flip):
            p.stroke("M40 -10Q220 120 420 96", RAMP["wood"][3], 5)
            for i, t in enumerate((.2, .38, .55, .71, .87)):
                x = (1 - t) ** 2 * 40 + 2 * t * (1 - t) * 220 + t * t * 420
                y = (1 - t) ** 2 * -10 + 2 * t * (1 - t) * 120 + t * t * 96
                light, mid, dark, line = RAMP[PARTY[(i + flip * 2) % 5]]
                with p.at(x, y, 1, 36 - 44 * t):
                    p.path("M-27 0H27L0 62Z", ("v", 0, 62, light, mid, dark), line, 4)


def ground():
    p = Pic(FOLDER, "WinGround", 816, 600)
    p.path("M0 390Q130 330 270 392T560 384T816 366V600H0Z", "#9edcc0")
    tree(p, 226, 412, .5, "pink", .25)
    tree(p, 598, 410, .56, haze=.3)
    p.path("M0 440Q408 360 816 440V600H0Z", ("v", 400, 600, "#b6ec6a", "#3fb23c"))
    p.oval(408, 506, 214, 44, "#0d502840")
    p.path("M228 456V492A180 38 0 0 0 588 492V456Z", ("h", 228, 588, *RAMP["violet"][:3]), INK, 5)
    p.oval(408, 456, 180, 38, gold(418, 494), INK, 5)
    p.oval(408, 453, 150, 27, ("v", 426, 480, "#ff9a86", "#f2443f"), RAMP["yellow"][3], 3)
    for x, ramp, shift in ((112, "blue", 0), (704, "red", 2)):
        p.oval(x + 6, 560, 92, 16, "#0d502850")
        with p.at(x, 452, .86):
            cauldron(p, ramp, lambda q: [ball(q, bx, by, 32, PARTY[(i + shift) % 5]) for i, (bx, by) in
                                         enumerate(((-26, -62), (30, -58), (-54, -16), (54, -16), (0, -18)))])
        for i, (dx, y, r) in enumerate(((-34, 318, 22), (30, 268, 16), (-12, 216, 11))):
            mark = p.mark()
            ball(p, x + dx * (1 - shift), y, r, PARTY[(i + shift + 2) % 5])
            p.outline(mark, 3)
    flower(p, 216, 566, 1)
    flower(p, 606, 570, .9, "#ffc6de")
    bunting(p)
    chance = random.Random(7)
    for i in range(22):
        side = 1 if i % 2 else -1
        with p.at(408 + side * chance.uniform(140, 270), chance.uniform(130, 360), 1, chance.uniform(0, 180)):
            if i % 3:
                p.rect(-9, -5, 18, 10, 3, RAMP[PARTY[i % 5]][1])
            else:
                p.path(star(0, 0, 13, radius=2), "#fff59a", "#f0930f", 2)
    return p


def plate():
    p = Pic(FOLDER, "WinPlate", 504, 156)
    p.rect(8, 16, 488, 138, 66, "#20103a40")
    p.rect(8, 6, 488, 138, 66, gold(6, 144), RAMP["yellow"][3], 6)
    p.rect(22, 19, 460, 112, 54, ("v", 19, 131, "#251c52", "#5a48b0"), RAMP["yellow"][3], 4)
    p.stroke("M34 36Q48 14 90 13H200", "#ffffff", 4, .85)
    for x in (62, 442):
        sparkle(p, x, 76, 20, "#ffe25a")
    return p


def pictures():
    yield from (wreath(), glow(), *stars(), sky(), ground(), plate(), round_button("ReplayBlue", "blue", g_replay))
