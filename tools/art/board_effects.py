"""What flashes for a moment, and the marks of the aim. White pictures are made to be tinted."""
from board_kit import *
from board_powers import leaf

W = "#ffffff"
STYLES = COLOURS + ("Any",)


def soft(p, x, y, r, colour=W, core=1.0):
    p.circle(x, y, r, radial(x, y, r, (0, colour, core), (.35, colour, core * .55), (.7, colour, core * .14), (1, colour, 0)))


def ring(p):
    p.circle(67, 67, 56, radial(67, 67, 66, (0, W, 0), (.62, W, 0), (.8, W, .45), (1, W, .1)))
    p.circle(67, 67, 58, None, W, 7)
    p.circle(67, 67, 47, None, W, 2.5, .6)


def wave(p):
    p.circle(150, 150, 149, radial(150, 150, 149, (0, W, 0), (.6, W, 0), (.82, W, .35), (.9, W, .95), (.94, W, .5), (1, W, 0)))


def sparkle(p):
    soft(p, 40, 40, 30, core=.7)
    p.path("M40,0 C42,28 52,38 80,40 C52,42 42,52 40,80 C38,52 28,42 0,40 C28,38 38,28 40,0 Z", W)


def star_piece(p):
    p.path(star(40, 42, 32, 15), "#c97d10", "#c97d10", 10)
    p.path(star(40, 42, 32, 15), linear(20, 8, 56, 74, "#fffbd6", "#ffe27a", "#ffb01f"), "#ffe27a", 4)
    p.path("M38,18 L31,34 L18,36 Z", W, op=.85)


def smoke(p):
    for x, y, r, a in ((48, 84, 36, .8), (88, 84, 36, .75), (67, 54, 42, .9), (40, 54, 26, .7), (98, 58, 26, .7)):
        p.circle(x, y, r, radial(x - r * .2, y - r * .3, r * 1.2, (0, W, a), (.6, "#e6e0f2", a * .75), (1, "#b9aed4", 0)))


def glow(p):
    soft(p, 100, 100, 99)


def rays(p):
    for i in range(12):
        with p.at(150, 150, 1, i * 30):
            h = 148 if i % 2 else 112
            p.path(f"M-4,-10 L-{h * .13:.0f},-{h} L{h * .13:.0f},-{h} L4,-10 Z", linear(0, -h, 0, 0, ("0", W, 0), ("1", W, .75)))
    soft(p, 150, 150, 60)


def beam(p):
    p.path("M34,0 L66,0 L100,400 L0,400 Z", linear(0, 0, 0, 400, ("0", W, .75), (".6", W, .3), ("1", W, 0)))
    p.path("M44,0 L56,0 L70,400 L30,400 Z", linear(0, 0, 0, 400, ("0", W, .9), (".6", W, .3), ("1", W, 0)))


def spark(p):
    p.path("M2,12 C20,4 46,0 70,8 C76,10 76,14 70,16 C46,24 20,20 2,12 Z", linear(2, 0, 74, 0, ("0", "#ff7a1f", 0), (".5", "#ffc22e", .9), ("1", W, 1)))


def lightning(p):
    d = "M2,40 L58,22 L74,44 L138,14 L150,42 L214,20 L228,46 L298,38"
    p.stroke(d, "#ffae1f", 16, .35)
    p.stroke(d, "#ffe65c", 9)
    p.stroke(d, W, 4)


def water_line(p):
    p.path("M0,44 C30,14 52,14 80,38 C106,58 130,16 160,20 C192,24 196,56 226,44 C252,32 270,24 300,40 C268,76 234,76 206,70 C160,78 120,76 88,70 C52,78 24,70 0,44 Z",
           linear(0, 14, 0, 76, "#e4fbff", "#6ccbff", "#2385f2"), W, 3)
    for x, y, r in ((62, 12, 6), (120, 10, 8), (198, 12, 6), (254, 16, 5)):
        p.circle(x, y, r, "#bfeeff", W, 2)


def trail(p):
    p.path("M0,30 C80,10 200,2 276,6 C300,10 300,50 276,54 C200,58 80,50 0,30 Z", linear(0, 0, 300, 0, ("0", W, 0), (".7", W, .55), ("1", W, 1)))


def swirl(p):
    for turn in (0, 120, 240):
        with p.at(67, 67, 1, turn):
            p.path("M6,-10 C40,-16 52,-40 38,-60 C66,-40 60,0 14,8 Z", linear(10, 0, 44, -56, ("0", W, .95), ("1", W, .15)))
    soft(p, 67, 67, 34)


def ink(p):
    d = ("M67,12 C82,10 84,28 94,30 C108,30 118,24 124,36 C128,48 112,54 112,66 C114,78 130,86 122,100 C114,112 100,98 90,104 "
         "C82,112 84,128 70,128 C56,128 58,110 48,104 C36,100 20,110 12,98 C6,84 24,78 24,66 C22,54 6,46 14,34 C22,22 36,34 46,28 C54,22 54,14 67,12 Z")
    p.path(d, radial(56, 50, 80, "#7b6ab0", "#3a2a6e", "#1c1040"), "#120a2e", 3)
    p.path("M40,46 C46,36 58,34 66,36 C56,42 48,50 46,58 C42,60 36,54 40,46 Z", W, op=.5)


def feather(p):
    p.path("M10,86 C0,50 20,14 62,4 C70,36 56,72 22,82 Z", linear(10, 10, 50, 80, "#8a86c9", "#4a4590", "#28235c"), "#14102e", 3)
    p.stroke("M6,96 C18,66 34,36 56,14 M26,60 L16,50 M34,48 L26,34 M30,60 L46,58 M40,42 L56,40", "#b9b5ee", 2.6)


def ice_piece(p):
    p.path("M12,46 L30,6 L60,18 L68,52 L36,74 Z", linear(12, 6, 60, 74, W, "#a9e4fb", "#5fb3e2"), "#e9fbff", 3)
    p.path("M30,6 L36,38 L12,46 Z", W, op=.7)
    p.path("M36,38 L68,52 L36,74 Z", "#3f8fd0", op=.35)


def snowflake(p):
    for turn in range(0, 360, 60):
        with p.at(40, 40, 1, turn):
            p.stroke("M0,0 L0,-34 M0,-20 L-9,-29 M0,-20 L9,-29", W, 5)


def chip(ramp):
    def draw(p):
        light, glow_, base, deep, rim = RAMP[ramp]
        p.path("M10,30 L36,8 L68,20 L62,48 L30,56 Z", linear(10, 8, 60, 56, glow_, base, deep), rim, 4)
        p.path("M36,8 L68,20 L40,32 Z", light, op=.7)
    return draw


def energy_ball(p):
    soft(p, 67, 67, 66, "#ffb01f", .9)
    p.circle(67, 67, 36, radial(67, 67, 36, (0, W), (.4, "#fff6a0"), (.8, "#ffb01f"), (1, "#ff6a3c")))
    p.path(star(67, 67, 24, 8, 4), W, W, 3)


def flame(p):
    p.path("M40,2 C46,24 72,34 70,66 C68,88 54,98 40,98 C24,98 10,88 10,66 C10,50 20,44 22,30 C28,36 30,40 32,46 C38,34 42,20 40,2 Z",
           linear(0, 2, 0, 98, "#ffd24a", "#ff8a2e", "#e8324a"))
    p.path("M42,44 C46,56 56,62 54,76 C52,88 46,92 40,92 C32,92 26,86 26,76 C26,68 32,66 34,58 C38,58 42,54 42,44 Z", linear(0, 44, 0, 92, W, "#ffe65c"))


def shard(colour):
    """A piece of a popped bubble's skin."""
    def draw(p):
        light, glow_, base, deep, rim = RAMP[colour]
        p.path("M8,44 C12,20 34,6 60,10 C54,18 54,26 56,34 C40,32 28,40 24,54 C18,52 12,50 8,44 Z", linear(10, 10, 44, 50, glow_, base, deep), rim, 3)
        p.path("M15,38 C20,24 32,16 46,15 C36,20 26,28 22,42 Z", light, op=.9)
    return draw


def drop(colour):
    def draw(p):
        light, glow_, base, deep, rim = RAMP[colour]
        p.circle(25, 25, 23, linear(0, 2, 0, 48, deep, rim))
        p.circle(25, 25, 20.5, radial(19, 16, 32, light, glow_, base))
        p.oval(18, 14, 6, 4, W, op=.9, turn=-35)
    return draw


def burst(colour):
    """The splash in the moment a bubble pops."""
    def draw(p):
        light, glow_, base, deep, rim = RAMP[colour]
        for i in range(10):
            with p.at(90, 90, 1, i * 36 + (i % 2) * 6):
                h = 86 if i % 2 else 68
                p.path(f"M0,-38 C-11,-{h - 22} -9,-{h} 0,-{h} C9,-{h} 11,-{h - 22} 0,-38 Z", linear(0, -h, 0, -38, glow_, base), rim, 2.5)
        p.circle(90, 90, 40, None, light, 7, .9)
        p.circle(90, 90, 36, radial(90, 90, 40, (0, W, 0), (.6, light, .2), (1, light, .8)))
    return draw


def rune(colour):
    """Flies to every bubble of its colour."""
    def draw(p):
        light, glow_, base, deep, rim = RAMP[colour]
        soft(p, 67, 67, 66, glow_, .95)
        p.path("M67,22 L100,50 L90,102 L44,102 L34,50 Z", linear(40, 22, 90, 102, light, base, deep), rim, 5)
        p.path("M67,28 L94,51 L67,60 L40,51 Z", W, op=.45)
        mark(p, colour, 67, 70, .9)
    return draw


def confetti(colour):
    def draw(p):
        p.path("M6,12 C16,2 26,18 40,8 L44,24 C30,34 20,18 10,28 Z", linear(6, 0, 44, 30, RAMP[colour][1], RAMP[colour][2]))
    return draw


# ---- aim ----

def aim_dot(style):
    def draw(p):
        light, glow_, base, deep, rim = RAMP[style]
        soft(p, 24, 24, 24, glow_, .9)
        p.circle(24, 24, 14, rim)
        p.circle(24, 24, 11.5, radial(20, 19, 17, W, light, glow_))
    return draw


def aim_tip(style):
    """Points along the line, upwards."""
    def draw(p):
        light, glow_, base, deep, rim = RAMP[style]
        soft(p, 40, 40, 40, glow_, .7)
        p.path("M40,12 L62,52 L40,43 L18,52 Z", W, rim, 10)
        p.path("M40,12 L62,52 L40,43 L18,52 Z", linear(0, 12, 0, 52, W, glow_), W, 4)
    return draw


def aim_beam(p):
    """Lies softly under the dots; laid along the line, to be tinted."""
    p.rect(0, 0, 32, 64, 0, linear(0, 0, 0, 64, (0, W, 0), (.3, W, .25), (.5, W, .6), (.7, W, .25), (1, W, 0)))


def target(style):
    """The outline of the bubble that will rest here."""
    def draw(p):
        light, glow_, base, deep, rim = RAMP[style]
        p.circle(67, 67, 60, radial(67, 67, 62, (0, base, .12), (.7, base, .3), (1, glow_, .75)))
        p.circle(67, 67, 60, None, rim, 9, .8)
        for i in range(8):
            p.stroke(arc(67, 67, 60, i * 45 + 5, i * 45 + 40), W if i % 2 else light, 5)
        if style == "Any":
            p.path(star(67, 67, 24, 11), W, op=.9)
        else:
            mark(p, style, 67, 68, .95)
    return draw


def target_cell(p):
    for i in range(4):
        with p.at(67, 67, 1, i * 90):
            for stroke, width in (("#6b3a05", 12), ("#ffe27a", 6)):
                p.stroke("M-56,-28 C-54,-46 -46,-54 -28,-56", stroke, width)
    soft(p, 67, 67, 40, "#fff6a0", .8)
    p.path(star(67, 67, 17, 6, 4), W)


def target_hit(p):
    p.circle(67, 67, 66, radial(67, 67, 66, (0, "#ff5a2e", .05), (.6, "#ff7a2e", .25), (1, "#fff05a", .85)))
    p.circle(67, 67, 61, None, "#ffffff", 5)
    for i in range(4):
        with p.at(67, 67, 1, i * 90 + 45):
            p.path("M-9,-64 L9,-64 L0,-46 Z", W, "#b3122f", 3)


def target_match(p):
    p.circle(80, 80, 79, radial(80, 80, 79, (0, W, 0), (.72, W, 0), (.82, W, .95), (.87, "#fff6c0", .6), (1, "#fff6c0", 0)))


EFFECTS = {
    "Fx_Ring": (134, 134, ring), "Fx_Wave": (300, 300, wave), "Fx_Sparkle": (80, 80, sparkle), "Fx_Star": (80, 80, star_piece),
    "Fx_Smoke": (134, 134, smoke), "Fx_Glow": (200, 200, glow), "Fx_Rays": (300, 300, rays), "Fx_Beam": (100, 400, beam),
    "Fx_Spark": (76, 24, spark), "Fx_Lightning": (300, 60, lightning), "Fx_Water": (300, 84, water_line), "Fx_Trail": (300, 60, trail),
    "Fx_Swirl": (134, 134, swirl), "Fx_Ink": (134, 134, ink), "Fx_Feather": (72, 100, feather), "Fx_Ice": (80, 80, ice_piece),
    "Fx_Snowflake": (80, 80, snowflake), "Fx_Wood": (76, 64, chip("Wood")), "Fx_Stone": (76, 64, chip("Stone")),
    "Fx_Leaf": (60, 44, lambda p: leaf(p, 5, 24, 1, 0)), "Fx_EnergyBall": (134, 134, energy_ball), "Fx_Flame": (80, 100, flame),
    "Target_Cell": (134, 134, target_cell), "Target_Hit": (134, 134, target_hit), "Target_Match": (160, 160, target_match),
    "Aim_beam": (32, 64, aim_beam),
}
BY_COLOUR = {
    "Fx_Shard": (66, 60, shard), "Fx_Drop": (50, 50, drop), "Fx_Burst": (180, 180, burst), "Fx_Rune": (134, 134, rune),
    "Fx_Confetti": (50, 36, confetti),
}
BY_STYLE = {"Aim_dot": (48, 48, aim_dot), "Aim_tip": (80, 80, aim_tip), "Target": (134, 134, target)}


def pictures():
    todo = dict(EFFECTS)
    for family, colours in ((BY_COLOUR, COLOURS), (BY_STYLE, STYLES)):
        for name, (w, h, make) in family.items():
            todo.update({f"{name}_{colour}": (w, h, make(colour)) for colour in colours})
    for name, (w, h, draw) in todo.items():
        p = sheet(w, h)
        draw(p)
        yield p.named("Board", name)
