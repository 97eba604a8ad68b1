"""Everybody who moves, in parts, and what clings to a bubble.

A part's picture is centred on the joint it turns about. Each figure is drawn around its own centre,
so a part's joint is also its place in the figure.
"""
import board_heroes
from board_bubbles import cub_body, cub_wing, elf_head, wing
from board_kit import *
from board_powers import leaf, squirrel_face

# ---- the ghost that climbs to the top ----

def ghost_body(p):
    p.path("M0,-62 C36,-62 50,-34 50,0 C50,28 54,44 60,56 C48,60 42,52 34,50 C28,62 16,64 8,54 C0,66 -16,66 -20,54 C-28,62 -40,60 -42,48 "
           "C-48,52 -56,52 -60,44 C-50,32 -50,16 -50,0 C-50,-34 -36,-62 0,-62 Z",
           linear(0, -62, 0, 64, "#ffffff", "#e6f6ff", "#9fd2f7"), "#2c5a94", 4)
    p.path("M-40,-6 C-40,-30 -28,-48 -10,-51 C-24,-38 -28,-22 -29,-4 C-30,4 -40,4 -40,-6 Z", "#ffffff")
    p.path("M-30,-46 C-22,-66 22,-66 30,-46 C12,-54 -12,-54 -30,-46 Z", "#ffd24a", "#6b3a05", 3.5)
    both(p, lambda: p.path("M30,-44 C28,-58 34,-70 50,-76 C51,-70 50,-67 48,-64 C53,-65 57,-64 59,-62 C57,-57 54,-55 50,-54 "
                           "C54,-53 56,-51 57,-49 C50,-43 40,-41 30,-44 Z", linear(30, -74, 44, -42, "#fffbd6", "#ffd24a"), "#6b3a05", 3.2))


def ghost_face(p):
    both(p, lambda: p.oval(16, -12, 7.5, 11, INK))
    for x in (-16, 16):
        p.circle(x - 2, -17, 3.2, "#ffffff")
    both(p, lambda: p.oval(30, 3, 7, 4.5, "#ff9fc0", op=.75))
    p.oval(0, 8, 6, 7, "#5a2a6a", INK, 2)


def ghost_happy(p):
    both(p, lambda: p.stroke("M8,-10 C11,-20 21,-20 24,-10", INK, 5))
    both(p, lambda: p.oval(30, 3, 7, 4.5, "#ff9fc0", op=.75))
    p.path("M-13,2 C-6,6 6,6 13,2 C13,20 -13,20 -13,2 Z", "#a8284e", INK, 3)


def ghost_arm(p):
    p.path("M24,2 C42,0 60,10 61,20 C58,31 38,31 24,25 Z", linear(26, 4, 58, 28, "#eaf7ff", "#b9e0fa"))
    p.stroke("M28,2 C44,1 60,10 61,20 C58,31 40,30 28,26", "#2c5a94", 4)


def ghost_lantern(p):
    p.circle(54, 40, 25, radial(54, 40, 25, (0, "#fff6a0", .9), (1, "#fff6a0", 0)))
    p.stroke("M46,26 C46,14 62,14 62,26", "#6b3a05", 3.5)
    p.path("M42,28 L66,28 L69,52 L39,52 Z", linear(0, 28, 0, 52, "#fffbd6", "#ffc531"), "#6b3a05", 4)
    p.stroke("M40,52 L68,52 M44,28 L64,28", "#6b3a05", 5)


# ---- flyers ----

def crow_wing(p):
    p.path("M14,-10 C38,-34 66,-34 84,-22 C80,-14 74,-12 68,-12 C74,-6 70,0 62,0 C64,6 58,10 50,9 C36,18 20,14 14,-10 Z",
           linear(20, -30, 50, 16, "#8a86c9", "#4a4590", "#28235c"), "#14102e", 3.5)
    p.stroke("M28,-10 C42,-20 56,-22 70,-20 M30,0 C42,-8 50,-8 60,-8", "#a9a5e6", 2.5)


def crow_body(p):
    p.path("M-14,34 L-22,54 L-6,48 L0,58 L6,48 L22,54 L14,34 Z", "#28235c", "#14102e", 3.5)
    p.oval(0, 14, 32, 31, radial(-10, 0, 50, "#7d78c4", "#423d88", "#221d4d"), "#14102e", 3.5)
    p.oval(0, 23, 19, 18, "#8a86c9", op=.55)
    both(p, lambda: p.stroke("M10,42 L10,52 M5,53 L15,53", "#ffae1f", 4.5))


def crow_head(p):
    p.path("M-4,-44 C-8,-58 -2,-62 4,-60 C4,-56 6,-54 12,-58 C14,-52 10,-46 6,-43 Z", "#423d88", "#14102e", 3.5)
    p.circle(0, -20, 29, radial(-9, -32, 46, "#8a86c9", "#4a4590", "#28235c"), "#14102e", 3.5)
    both(p, lambda: p.circle(11, -24, 10, "#ffffff", "#14102e", 2.5))
    p.circle(-8, -23, 4.8, "#14102e")
    p.circle(8, -23, 4.8, "#14102e")
    both(p, lambda: p.stroke("M3,-34 L20,-39", "#14102e", 4.5))
    p.path("M-11,-13 C-4,-18 4,-18 11,-13 C8,-2 3,4 0,8 C-3,4 -8,-2 -11,-13 Z", linear(0, -16, 0, 8, "#ffe27a", "#f7801e"), "#6b2704", 3)


def bat_wing(p):
    p.path("M12,-2 C22,-30 44,-40 64,-36 C60,-26 62,-16 66,-8 C56,-10 50,-4 48,6 C40,0 32,2 28,12 C22,10 16,8 12,-2 Z",
           linear(20, -36, 40, 10, "#d48dff", "#8a3fc9", "#4d1d82"), INK, 3.2)
    p.stroke("M16,-4 C28,-18 42,-28 60,-33 M40,-22 L47,2 M28,-12 L28,8", "#f0c4ff", 2.2, .8)


def bat_body(p):
    both(p, lambda: p.path("M6,-20 C10,-40 20,-46 26,-44 C28,-32 26,-22 20,-12 Z", linear(10, -44, 20, -12, "#b06cf0", "#6a24b8"), INK, 3))
    p.oval(0, 2, 26, 27, radial(-8, -10, 42, "#d8a0ff", "#9b52dc", "#5a2299"), INK, 3.2)
    both(p, lambda: p.oval(10, -3, 7, 9, "#ffffff", INK, 2.5))
    both(p, lambda: p.oval(9, -2, 3.8, 5.5, INK))
    p.path("M-9,12 C-4,15 4,15 9,12 L6,20 L3,14.500 L-3,14.500 L-6,20 Z", "#ffffff", INK, 2.2)


def elf_body(p):
    p.path("M-14,18 C-20,36 -22,44 -18,48 C-6,54 6,54 18,48 C22,44 20,36 14,18 Z", linear(0, 18, 0, 52, "#fffbd6", "#ffd24a", "#e09a1c"), INK, 3)
    elf_head(p, "Teal", 0, 0, .95)


# ---- crawlers and climbers ----

def spider_legs(p):
    for d in ("M16,-6 C34,-30 46,-28 54,-14", "M18,0 C38,-12 52,-4 60,8", "M18,8 C36,6 48,16 52,30", "M14,14 C28,20 34,32 34,46"):
        both(p, lambda: p.stroke(d, INK, 8.5))
        both(p, lambda: p.stroke(d, "#9a5bd0", 3.5))


def spider_body(p):
    p.oval(0, 12, 27, 26, radial(-8, 0, 42, "#e0a8ff", "#9b42e6", "#4d1596"), INK, 3.5)
    p.path("M0,16 C-8,24 -8,32 0,34 C8,32 8,24 0,16 Z", "#ffe27a", op=.9)
    p.circle(0, -14, 22, radial(-6, -22, 34, "#f0caff", "#b267ee", "#6a24b8"), INK, 3.5)
    both(p, lambda: p.circle(8.5, -17, 8.5, "#ffffff", INK, 2.5))
    both(p, lambda: p.circle(7, -15, 4.2, INK))
    both(p, lambda: p.circle(15, -30, 4, "#ffffff", INK, 2))
    both(p, lambda: p.path("M2,-3 L8,-3 L5,4 Z", "#ffffff", INK, 1.8))


def snail_body(p):
    p.path("M-60,28 C-64,2 -54,-14 -42,-12 C-28,-10 -28,8 -24,20 C0,26 36,26 58,38 C62,46 54,50 44,50 L-44,50 C-56,50 -60,42 -60,28 Z",
           linear(0, -12, 0, 50, "#f6ffc4", "#c3e66a", "#7fae2f"), "#2f4a10", 3.5)
    for x, y in ((-54, -36), (-36, -38)):
        p.stroke(f"M{x + 4},-10 L{x},{y + 6}", "#2f4a10", 8)
        p.stroke(f"M{x + 4},-10 L{x},{y + 6}", "#d9f08a", 3.5)
        p.circle(x, y, 8.5, "#ffffff", "#2f4a10", 3)
        p.circle(x - 2, y, 4, "#2f4a10")
    p.stroke("M-57,12 C-54,18 -46,18 -43,13", "#2f4a10", 3)
    p.oval(-40, 6, 4, 3, "#ff9a7a", op=.8)


def snail_shell(p):
    p.circle(14, 4, 38, radial(2, -10, 60, "#ffd9a0", "#ff8f4a", "#c9402e"), "#5c1414", 4)
    p.stroke("M14,36 C-8,34 -18,16 -14,0 C-10,-18 12,-26 28,-16 C42,-6 40,14 26,20 C14,24 4,14 8,5 C12,-2 22,0 21,7", "#7a1f1a", 6)
    p.path("M-10,-14 C-4,-24 6,-29 16,-28 C8,-23 0,-18 -4,-10 Z", "#ffffff", op=.75)


def squirrel_tail(p):
    p.path("M14,44 C40,50 66,34 64,4 C62,-26 40,-48 18,-44 C6,-40 4,-26 14,-20 C28,-16 32,-2 24,10 C16,20 10,30 14,44 Z",
           linear(20, -44, 50, 46, "#ffc48a", "#e0763a", "#a84a1c"), INK, 3.5)
    p.path("M20,-36 C40,-38 54,-18 54,4 C54,18 46,30 36,34 C44,18 46,2 40,-12 C36,-20 28,-28 20,-36 Z", "#ffe2b8", op=.7)


def squirrel_body(p):
    fur = linear(0, 4, 0, 54, "#ffb877", "#d96a32")
    both(p, lambda: p.oval(13, 50, 13, 7, fur, INK, 3))
    p.oval(0, 30, 23, 23, fur, INK, 3.5)
    p.oval(0, 34, 14, 16, "#fff3df")
    squirrel_face(p, 0, -8, .82)
    both(p, lambda: p.oval(10, 24, 7, 5.5, fur, INK, 2.8))


def octopus_legs(p):
    skin = linear(0, 10, 0, 62, "#ff9ab8", "#e0437c")
    for d in ("M12,16 C34,16 40,32 58,26 C64,34 56,46 44,46 C28,46 20,38 8,32 Z", "M6,20 C18,26 22,44 36,50 C34,62 20,62 12,54 C4,46 2,34 2,24 Z"):
        both(p, lambda: p.path(d, skin, "#6e1040", 3.5))
    for x, y in ((46, 38), (34, 38), (24, 53), (14, 45)):
        both(p, lambda: p.circle(x, y, 3, "#ffe0ea"))


def octopus_body(p):
    p.path("M0,-62 C36,-62 50,-38 46,-14 C43,6 36,14 34,24 C20,34 -20,34 -34,24 C-36,14 -43,6 -46,-14 C-50,-38 -36,-62 0,-62 Z",
           radial(-14, -36, 84, "#ffc4d6", "#ff6f9f", "#c92a68"), "#6e1040", 4)
    p.path("M-36,-26 C-34,-44 -22,-54 -6,-55 C-16,-48 -24,-40 -26,-24 C-28,-18 -36,-18 -36,-26 Z", "#ffffff", op=.7)
    both(p, lambda: p.circle(16, -6, 12, "#ffffff", "#6e1040", 3))
    for x in (-15, 15):
        p.circle(x, -4, 6.5, "#3a0a2a")
        p.circle(x - 2, -7, 2.4, "#ffffff")
    p.oval(0, 15, 6.5, 6, "#8c1d4e", "#6e1040", 2.5)
    for i, (x, y) in enumerate(((14, -46), (26, -36), (4, -38))):
        p.circle(x, y, 5, RAMP[("Yellow", "Blue", "Green")[i]][1], "#ffffff", 1.5)


def snowman_body(p):
    snow = radial(-10, 10, 60, "#ffffff", "#eef8ff", "#a9cdea")
    both(p, lambda: p.stroke("M24,12 L46,-4 M40,0 L44,-12 M42,-2 L52,0", "#6b3a18", 5))
    p.circle(0, 26, 32, snow, "#3a6a9c", 3.5)
    for y in (22, 36):
        p.circle(0, y, 4, INK)
    p.path("M-24,0 C-10,10 10,10 24,0 L24,10 C10,18 -10,18 -24,10 Z", "#ee2f45", "#66061f", 3)
    p.path("M8,10 L20,8 L24,30 L12,32 Z", "#ee2f45", "#66061f", 3)


def snowman_head(p):
    p.circle(0, -20, 24, radial(-7, -28, 40, "#ffffff", "#eef8ff", "#a9cdea"), "#3a6a9c", 3.5)
    both(p, lambda: p.oval(8, -24, 3.4, 4.6, INK))
    both(p, lambda: p.oval(15, -14, 4, 2.6, "#ff9fb0", op=.8))
    p.path("M-3,-19 L18,-13 L-2,-12 Z", "#ff8f2e", "#7a3404", 2)
    smile(p, -2, -8, 6, INK, 2.4)
    p.path("M-17,-40 L-14,-62 L16,-62 L17,-40 Z", linear(-16, 0, 16, 0, "#6a63a0", "#3d3768", "#221d45"), "#110d28", 3.5)
    p.path("M-16,-48 L17,-48 L17,-40 L-17,-40 Z", "#ffc531", "#110d28", 2.5)
    p.stroke("M-25,-39 C-10,-35 10,-35 25,-39", "#110d28", 8)


# ---- shells that open ----

STEEL = ("#eef2ff", "#aab4d6", "#68739c", "#434c72")


def jaw(p, teeth_down):
    """One half of the iron mouth; the middle stays open so that the colour's mark shows."""
    s = 1 if teeth_down else -1
    edge = " ".join(f"L{x},{y * s}" for x, y in ((52, -17), (40, -28), (27, -15), (13, -28), (0, -15), (-13, -28), (-27, -15), (-40, -28), (-52, -17)))
    sweep = 0 if teeth_down else 1
    d = f"M-66,{-18 * s} A68 68 0 0 {1 - sweep} 66,{-18 * s} {edge} Z"
    p.path(d, linear(-40, -66 * s, 40, -10 * s, *STEEL), "#1f2542", 4)
    p.stroke(arc(0, 0, 58, 212, 262) if teeth_down else arc(0, 0, 58, 30, 70), "#ffffff", 4.5, .65 if teeth_down else .25)
    for x, y in ((-44, -36), (0, -53), (44, -36)):
        p.circle(x, y * s, 4.6, "#ffe27a", "#1f2542", 2.5)


def iron_open(p):
    """The jaws drawn back to the bubble's poles."""
    for s in (1, -1):
        d = f"M-50,{-46 * s} A68 68 0 0 {1 if s > 0 else 0} 50,{-46 * s} L38,{-40 * s} L26,{-48 * s} L13,{-41 * s} L0,{-50 * s} L-13,{-41 * s} L-26,{-48 * s} L-38,{-40 * s} Z"
        p.path(d, linear(-40, -66 * s, 40, -40 * s, *STEEL), "#1f2542", 4)
        p.circle(0, -58 * s, 4, "#ffe27a", "#1f2542", 2)


def helmet_shell(p):
    p.path("M-14,-62 C-20,-84 14,-88 34,-74 C20,-74 14,-68 12,-60 Z", linear(-14, -84, 30, -60, "#ff9a8a", "#ee2f45", "#b00d35"), "#66061f", 3.5)
    p.path("M-68,4 C-70,-40 -40,-68 0,-68 C40,-68 70,-40 68,4 L50,10 C50,-8 40,-22 0,-22 C-40,-22 -50,-8 -50,10 Z",
           linear(-50, -66, 50, 10, *STEEL), "#1f2542", 4)
    p.path("M-5,-67 L5,-67 L6,-22 L-6,-22 Z", "#ffd24a", "#6b3a05", 2.5)
    p.path("M-56,-12 C-54,-36 -38,-52 -18,-56 C-32,-46 -42,-34 -45,-12 Z", "#ffffff", op=.55)
    both(p, lambda: p.circle(58, -2, 6, "#ffe27a", "#1f2542", 3))


def helmet_visor(p):
    """A grille: shut, but the bubble's colour and mark show through."""
    frame = "M-58,-10 C-40,-26 40,-26 58,-10 C58,28 34,56 0,62 C-34,56 -58,28 -58,-10 Z"
    for stroke, width in (("#1f2542", 17), (linear(-50, -20, 50, 60, *STEEL), 9.5)):
        for d in (frame, "M-36,-16 L-36,42", "M36,-16 L36,42"):
            p.stroke(d, stroke, width if d == frame else width * .72)
    p.stroke("M-50,-12 C-34,-21 -16,-22 -6,-22", "#ffffff", 3, .8)


# ---- clouds ----

CLOUDS = {
    1: "M-58,34 C-82,32 -82,0 -58,-6 C-60,-34 -30,-46 -14,-34 C0,-62 46,-54 44,-24 C72,-28 84,4 66,18 C76,38 50,52 32,42 C16,60 -18,58 -26,42 C-36,52 -54,48 -58,34 Z",
    2: "M-64,26 C-84,14 -74,-14 -54,-16 C-50,-46 -14,-54 0,-38 C20,-58 54,-46 52,-18 C76,-16 82,16 62,26 C62,48 34,54 22,42 C8,58 -20,56 -28,42 C-44,52 -64,44 -64,26 Z",
    3: "M-54,38 C-78,40 -84,8 -62,-4 C-72,-32 -42,-50 -24,-38 C-8,-60 28,-56 34,-36 C60,-42 78,-14 64,2 C84,16 70,42 48,38 C40,56 8,60 -2,46 C-18,60 -46,56 -54,38 Z",
}


def puff(p, form, tints=("#ffffff", "#eef6ff", "#b5cdf0"), rim="#5577ae"):
    p.path(CLOUDS[form], linear(0, -50, 0, 56, *tints), rim, 4)
    p.path("M-50,8 C-52,-8 -44,-16 -34,-16 C-32,-34 -16,-38 -6,-30 C-18,-26 -24,-18 -24,-8 C-36,-10 -44,-4 -50,8 Z", "#ffffff", op=.95)
    p.stroke("M-34,26 C-26,34 -14,32 -10,24 M16,28 C26,32 36,26 36,16", rim, 3.5, .5)


def cloud(p, form):
    """Round enough to hide a whole bubble."""
    lumps = [polar(0, 0, 47, form * 13 + i * 40) for i in range(9)]
    for x, y in lumps:
        p.circle(x, y, 30, "#5577ae")
    for x, y in lumps:
        p.circle(x, y, 26, linear(0, -74, 0, 74, "#f4f9ff", "#cfe0f8", "#9db8e6"))
    with p.at(0, 0, .88):
        puff(p, form, rim="#9db8e6")


def cloud_creator(p):
    puff(p, 2, ("#fff6ff", "#ddc9ff", "#9a86e0"), "#4a3a94")
    both(p, lambda: p.stroke("M8,-4 C12,-12 22,-12 26,-4", "#3a2a7a", 4.5))
    both(p, lambda: p.oval(34, 6, 6, 4, "#ff9fc0", op=.8))


def cloud_mouth(p):
    """It puffs new clouds out of its cheeks."""
    p.oval(0, 14, 10, 9, "#7a3a8a", "#3a2a7a", 3.5)
    p.oval(0, 17, 5.5, 4, "#ff9fc0")


FIGURES = {
    # name: (half width, half height of the whole, parts from back to front)
    **board_heroes.figures(),
    "Ghost": (100, 80, [
        Part("body", 0, 0, 70, 78, ghost_body), Part("face", 0, -2, 44, 28, ghost_face),
        Part("faceHappy", 0, -2, 44, 28, ghost_happy, True), Part("arm", 28, 14, 36, 22, ghost_arm),
        Part("lantern", 54, 40, 28, 28, ghost_lantern)]),
    "Crow": (90, 66, [
        Part("wing", 14, -2, 74, 40, crow_wing), Part("body", 0, 16, 40, 46, crow_body), Part("head", 0, -16, 36, 50, crow_head)]),
    "Bat": (70, 50, [Part("wing", 12, 0, 58, 42, bat_wing), Part("body", 0, 0, 34, 50, bat_body)]),
    "Elf": (60, 60, [
        Part("wing", 10, 10, 60, 50, lambda p: wing(p, 10, 10, 1)), Part("body", 0, 0, 48, 58, elf_body)]),
    "Cub": (60, 50, [
        Part("wing", 20, 4, 42, 40, lambda p: in_place(p, 20, 4, cub_wing)), Part("body", 0, 0, 40, 50, cub_body)]),
    "Spider": (67, 54, [Part("legs", 0, 4, 67, 50, spider_legs), Part("body", 0, 0, 34, 44, spider_body)]),
    "Snail": (67, 56, [Part("body", 0, 0, 67, 56, snail_body), Part("shell", 14, 4, 42, 42, snail_shell)]),
    "Squirrel": (70, 62, [Part("tail", 16, 36, 54, 86, squirrel_tail), Part("body", 0, 0, 42, 60, squirrel_body)]),
    "Octopus": (66, 66, [Part("legs", 0, 24, 64, 42, octopus_legs), Part("body", 0, 0, 52, 66, octopus_body)]),
    "Snowman": (60, 67, [Part("body", 0, 24, 58, 42, snowman_body), Part("head", 0, -20, 32, 47, snowman_head)]),
    "CloudCreator": (84, 64, [Part("body", 0, 0, 84, 64, cloud_creator), Part("mouth", 0, 14, 16, 16, cloud_mouth)]),
    "Iron": (74, 74, [
        Part("upper", 0, 0, 74, 74, lambda p: jaw(p, True)), Part("lower", 0, 0, 74, 74, lambda p: jaw(p, False))]),
    "Helmet": (74, 88, [Part("visor", 0, -8, 72, 82, helmet_visor), Part("shell", 0, 0, 74, 88, helmet_shell)]),
}
# Riders sit small on their bubble's upper edge, so that its mark stays in sight: (scale, y).
SEATS = {"Crow": (.62, -40), "Bat": (.72, -42), "Spider": (.62, -40), "Snowman": (.62, -44), "CloudCreator": (.66, -42)}
MIRRORED = ("wing",)  # drawn for the right side, flipped for the left


def in_place(p, x, y, draw):
    with p.at(x, y):
        draw(p)


def seated(figure, part):
    """The part's joint and half size on the board."""
    scale, down = SEATS.get(figure, (1, 0))
    return part.x * scale, part.y * scale + down, part.w * scale, part.h * scale


def places():
    """Lines for the README: where each part sits in its figure, x to the right and y up."""
    for figure, (_, _, parts) in FIGURES.items():
        if figure in board_heroes.HEROES and figure != "Wizard":
            continue  # all heroes share the wizard's places
        spots = ((part.name, *seated(figure, part)[:2]) for part in parts)
        yield f"- {figure}: " + ", ".join(f"{name} ({x:.0f}, {0 - round(y)})" for name, x, y in spots)


# ---- what clings to a bubble, in the cell's own frame ----

def ice(p):
    with p.at(2, 2, .97):
        ice_block(p)


def ice_block(p):
    d = "M20,4 L54,1 L88,2 L116,8 L131,34 L132,72 L128,108 L110,129 L72,132 L34,131 L10,122 L2,92 L3,52 L6,20 Z"
    p.path(d, linear(20, 5, 110, 130, ("0", "#ffffff", .85), (".35", "#bfeeff", .4), (".7", "#7fd0f7", .4), ("1", "#4f9fe0", .75)), "#e9fbff", 4)
    p.path("M12,50 L50,8 L74,8 L16,74 Z", "#ffffff", op=.5)
    p.path("M62,126 L122,58 L123,78 L84,126 Z", "#ffffff", op=.32)
    p.stroke("M96,8 L88,26 L102,38 M8,96 L24,92 L32,106 M114,96 L104,104", "#ffffff", 4, .9)


def web(p):
    """Open in the middle, where the bubble has its mark."""
    spokes = [polar(67, 67, 45, -90 + i * 45) + polar(67, 67, 64, -90 + i * 45) for i in range(8)]
    for stroke, width in (("#5a4a86", 6), ("#ffffff", 2.8)):
        for spoke in spokes:
            p.stroke("M{:.1f},{:.1f} L{:.1f},{:.1f}".format(*spoke), stroke, width)
        for r in (46, 61):
            d = ""
            for i in range(9):
                x, y = polar(67, 67, r, -90 + i * 45)
                mx, my = polar(67, 67, r * .84, -112.5 + i * 45)
                d += f" Q{mx:.1f},{my:.1f} {x:.1f},{y:.1f}" if d else f"M{x:.1f},{y:.1f}"
            p.stroke(d, stroke, width)


def thread(p):
    """From a spider to the bubble on its right."""
    p.stroke("M4,10 C40,16 94,16 130,10", "#5a4a86", 7)
    p.stroke("M4,10 C40,16 94,16 130,10", "#ffffff", 3.5)


def vine(p):
    ramp = RAMP["Green"]
    for d in (arc(67, 67, 57, 0, 359.9), "M14,46 C40,30 58,48 67,36 C80,20 104,26 122,44", "M16,92 C36,108 56,90 70,100 C88,114 106,104 119,92"):
        p.stroke(d, ramp[4], 13)
    for d in (arc(67, 67, 57, 0, 359.9), "M14,46 C40,30 58,48 67,36 C80,20 104,26 122,44", "M16,92 C36,108 56,90 70,100 C88,114 106,104 119,92"):
        p.stroke(d, "#5fae3a", 7.5)
        p.stroke(d, "#b9ea7a", 2)
    for x, y, turn in ((18, 44, -66), (99, 34, -28), (104, 98, 34), (34, 102, 128), (60, 22, -8), (62, 116, -4)):
        leaf(p, x, y, .52, turn)
    for x, y in ((94, 30), (40, 100)):
        for i in range(5):
            p.circle(*polar(x, y, 6.5, i * 72), 5, "#ffd0e6", "#a83a7a", 1.5)
        p.circle(x, y, 4, "#ffd24a")


def leaves(p):
    """Two big leaves folded over the bubble; the mark peeps out between them."""
    light, glow, base, deep, rim = RAMP["Green"]
    p.path("M4,98 C-4,46 26,6 92,4 C78,28 50,66 4,98 Z", linear(10, 10, 70, 90, glow, base, deep), rim, 4)
    p.stroke("M8,94 C26,60 52,30 88,8 M26,66 L22,46 M44,45 L42,26 M34,57 L46,58 M55,36 L66,37", light, 3.2, .85)
    p.path("M130,36 C138,88 108,128 42,130 C56,106 84,68 130,36 Z", linear(60, 50, 120, 130, base, deep, "#075c35"), rim, 4)
    p.stroke("M126,40 C108,74 82,104 46,126 M108,68 L112,88 M90,89 L92,108 M100,77 L88,76 M79,98 L68,97", glow, 3.2, .85)


ATTACHMENTS = {"Ice": ice, "Web": web, "Vine": vine, "Leaf": leaves}


def pictures():
    for figure, (half_w, half_h, parts) in FIGURES.items():
        scale, down = SEATS.get(figure, (1, 0))
        half_w, half_h = half_w * scale, half_h * scale - down
        whole = sheet(half_w * 2, half_h * 2, -half_w, -half_h)
        for part in parts:
            x, y, w, h = seated(figure, part)
            p = sheet(w * 2, h * 2, x - w, y - h)
            with p.at(0, down, scale):
                part.draw(p)
            yield p.named("Board", f"{figure}_{part.name}")
            if part.spare:
                continue
            for flip in (False, True)[:1 + (part.name in MIRRORED)]:
                with whole.at(0, down, scale, flip=flip):
                    part.draw(whole)
        if figure not in board_heroes.HEROES and figure != "Squirrel":  # those are only seen as skeletons
            yield whole.named("Board", figure)
    for name, draw in ATTACHMENTS.items():
        p = sheet()
        draw(p)
        yield p.named("Board", name)
    for form in CLOUDS:
        p = sheet(156, 156, -78, -78)
        cloud(p, form)
        yield p.named("Board", f"Cloud_{form}")
    p = sheet(148, 148, -74, -74)
    iron_open(p)
    yield p.named("Board", "Iron_open")
    p = sheet(134, 20)
    thread(p)
    yield p.named("Board", "Spider_thread")


if __name__ == "__main__":
    print("\n".join(places()))
