"""What stands only on the three islands of the dungeons: what the sea left, what dragons need, and what the deep sends up."""
import math

from lands.buildings import GOLD, WOOD, across, bones, cottage, hoard
from lands.nature import PLASTER, STONE, foot, glow, pine, pond, put, rock, shellfish, spire, starfish
from lands.places import LAVA, group, stone_ring
from pen import INK, RAMP, mix, poly, pts, ring

# The foggy island
MOSS = ("#cfe6cc", "#86b8a4", "#4f8a86", "#274f5c")
DRIFTWOOD = ("#e0d2c0", "#ab988c", "#766670", "#3c3448")
SAILCLOTH = ("#ffffff", "#e6efe6", "#a9c0c4", "#4c6474")
LANTERN = ("#fbffd8", "#c8f58a", "#5fc8a0", "#1f5a5c")
# The dragons' island
BASALT = ("#e08a76", "#a84a4e", "#6f2a42", "#35102a")
EMBER = ("#fff3a0", "#ffb33c", "#ec5a2a", "#7c1c24")
SCALES = ("#ff9c7c", "#e23e44", "#9c1a42", "#480c2a")
# The sunken bay
CORAL, TEAL, VIOLET = RAMP["pink"], RAMP["teal"], RAMP["violet"]
WASHED_STONE = ("#ffffff", "#eef4f4", "#a8ccd0", "#3f6c80")


# ----- ships

def sail(p, x, top, wide, high, tone=SAILCLOTH, torn=True):
    light, mid, dark, line = tone
    half, low = wide / 2, top + high
    hem = [(x + half, low)] + [(x + half - wide * i / 6, low - high * (.22 if i % 2 else .02) * torn) for i in range(1, 6)] + [(x - half, low)]
    d = (f"M{x - half:.0f} {top}H{x + half:.0f}Q{x + half * 1.3:.0f} {top + high * .5:.0f} {pts(hem[:1])}L" + "L".join(pts([q]) for q in hem[1:])
         + f"Q{x - half * .72:.0f} {top + high * .5:.0f} {x - half:.0f} {top}Z")
    p.path(d, ("h", x - half, x + half, light, mid, dark), line, 4)
    p.stroke(f"M{x - half * .3:.0f} {top + 6}Q{x - half * .1:.0f} {top + high * .5:.0f} {x - half * .32:.0f} {low - high * .24:.0f}"
             f"M{x + half * .4:.0f} {top + 6}Q{x + half * .62:.0f} {top + high * .5:.0f} {x + half * .4:.0f} {low - high * .24:.0f}", dark, 3, .7)
    p.stroke(f"M{x - half - 12:.0f} {top}H{x + half + 12:.0f}", DRIFTWOOD[3], 12)
    p.stroke(f"M{x - half - 10:.0f} {top}H{x + half + 10:.0f}", DRIFTWOOD[1], 5)


def pole(p, x, bottom, top, wood=DRIFTWOOD, wide=14):
    p.rect(x - wide / 2, top, wide, bottom - top, 5, across(wide / 2, wood, x), wood[3], 4)


def mast(p):
    """All that is seen of a ship."""
    foot(p, 54)
    with p.at(0, 0, 1, 7):
        pole(p, 0, 0, -226)
        sail(p, 0, -196, 92, 84)
        p.path("M-24 -112H24L18 -84H-18Z", across(24, DRIFTWOOD), DRIFTWOOD[3], 4)
        p.path("M2 -224L42 -212L2 -200Z", RAMP["teal"][1], RAMP["teal"][3], 3.5)
    put(p, rock, -12, 6, .62)
    put(p, rock, 26, 10, .44)


def hull(p, wood):
    light, mid, dark, line = wood
    shape = "M-196 -112Q-130 -70 0 -66Q84 -66 116 -84L122 -148H204Q202 -50 156 4Q0 30 -118 4Q-176 -40 -196 -112Z"
    p.path(shape, ("v", -140, 14, light, mid, dark), line, 5)
    p.stroke("M-176 -74Q-90 -36 20 -36T188 -62M-156 -42Q-70 -8 30 -8T172 -30", line, 4, .45)
    p.path("M-204 -122Q-130 -80 0 -78Q84 -78 120 -96L118 -80Q84 -60 0 -60Q-130 -62 -196 -104Z", GOLD[1], line, 4)
    p.rect(114, -162, 98, 18, 7, GOLD[1], line, 4)


def galleon(p, wood=DRIFTWOOD, cloth=SAILCLOTH, lamp=LANTERN, pennant=RAMP["teal"]):
    p.stroke("M-186 -104L-262 -168", wood[3], 16)
    p.stroke("M-186 -104L-262 -168", wood[1], 8)
    for x, bottom, top, sails in ((-92, -60, -330, ((-300, 124, 96), (-196, 140, 100))), (112, -80, -318, ((-290, 96, 84), (-200, 112, 70))),
                                  (14, -60, -412, ((-376, 128, 108), (-262, 164, 140)))):
        pole(p, x, bottom, top, wood)
        for y, wide, high in sails:
            sail(p, x, y, wide, high, cloth)
        p.path(f"M{x + 2} {top}L{x + 62} {top + 14}L{x + 2} {top + 30}Z", pennant[1], pennant[3], 4)
    hull(p, wood)
    for x in (-96, -40, 16, 72):
        p.circle(x, -30, 12, lamp[0], wood[3], 5)
    for x in (140, 176):
        p.rect(x - 13, -124, 26, 34, 6, ("v", -124, -90, *lamp[:2]), wood[3], 4)
    glow(p, 160, -106, 90, lamp[1], .6)


def wreck(p, wood=DRIFTWOOD):
    """A bow on the beach, and the ribs behind it."""
    light, mid, dark, line = wood
    foot(p, 190)
    with p.at(60, -20, 1, 12):
        pole(p, 0, 20, -230, wood)
        sail(p, 0, -196, 124, 118)
    ribs = "".join(f"M{x} 6Q{x + 30} {-h * .5:.0f} {x - 8} {-h}" for x, h in ((40, 112), (88, 100), (136, 84), (178, 60)))
    p.stroke(ribs, line, 21)
    p.stroke(ribs, mid, 12)
    p.path("M-196 -150Q-90 -126 26 -118L40 -84L22 -60L44 -36L30 12Q-60 26 -112 8Q-176 -50 -196 -150Z", ("v", -150, 16, light, mid, dark), line, 5)
    p.stroke("M-176 -104Q-80 -82 24 -78M-150 -58Q-60 -40 26 -38M-120 -18Q-50 -8 34 -6", line, 4, .5)
    p.path("M-206 -166Q-90 -138 32 -130L30 -112Q-90 -120 -200 -146Z", light, line, 4)
    p.circle(-92, -74, 15, "#2b3a52", line, 5)
    p.path("M-36 -64L-4 -70L8 -40L-14 -22L-42 -36Z", "#2b3a52", line, 4)


def anchor(p, tone=STONE):
    foot(p, 62)
    d = "M0 -136V-12M-34 -106H34M-66 -56Q-56 -6 0 -6T66 -56"
    with p.at(0, 0, 1, 10):
        for colour, width in ((tone[3], 26), (tone[1], 16)):
            p.circle(0, -154, 17, None, colour, width * .62)
            p.stroke(d, colour, width)
        for side in (-1, 1):
            p.path(f"M{side * 84} -50L{side * 62} -84L{side * 46} -48Z", tone[1], tone[3], 5)
        p.stroke("M-5 -130V-24M-56 -44Q-46 -18 -18 -13", tone[0], 5, .8)


def ships_wheel(p, wood=WOOD):
    light, mid, dark, line = wood
    spokes = "".join(f"M0 0L{x:.0f} {y:.0f}" for x, y in ring(0, 0, 84, 8))
    p.stroke(spokes, line, 21)
    p.circle(0, 0, 54, None, line, 27)
    p.stroke(spokes, mid, 12)
    p.circle(0, 0, 54, None, mid, 17)
    p.circle(0, -2, 55, None, light, 5)
    p.circle(0, 0, 17, ("v", -17, 17, *GOLD[:3]), GOLD[3], 4)


def helm(p):
    """The wheel on its stand."""
    foot(p, 70)
    p.path("M-46 4L-26 -70H26L46 4Q0 16 -46 4Z", across(44, DRIFTWOOD), DRIFTWOOD[3], 4)
    with p.at(0, -128):
        ships_wheel(p)


def lamp_post(p, lamp=LANTERN, wood=DRIFTWOOD):
    foot(p, 36)
    glow(p, 36, -132, 120, lamp[1], .75)
    d = "M0 2V-168Q2 -190 36 -186V-166"
    p.stroke(d, wood[3], 15)
    p.stroke(d, wood[1], 7)
    p.rect(15, -162, 42, 52, 13, ("v", -162, -110, *lamp[:3]), wood[3], 5)
    p.stroke("M36 -158V-114", wood[3], 3, .5)
    for y in (-166, -114):
        p.rect(11, y, 50, 10, 4, wood[1], wood[3], 4)


def mist(p, colour="#ffffff", strength=.5):
    """Lies about the feet of things."""
    for x, y, rx, ry in ((-90, 0, 130, 26), (70, 12, 150, 30), (0, -14, 110, 22)):
        p.oval(x, y, rx, ry, colour, op=strength)


# ----- dragons

def nest(p):
    """Three eggs on a rock that nobody climbs."""
    light, mid, dark, line = BASALT
    foot(p, 110)
    p.path(poly([(-96, 8), (-70, -88), (-82, -170), (78, -176), (62, -84), (98, 8), (0, 24)], 20), across(90, BASALT), line, 5)
    p.stroke("M-40 -150L-30 -90L-48 -40M28 -150L14 -104L34 -52", line, 4, .45)
    p.path("M-70 -150L-40 -156L-34 -100L-58 -60L-66 -92Z", light, op=.5)
    for x, y, turn, name in ((-42, -214, -14, "yellow"), (42, -212, 14, "teal"), (0, -226, 0, "red")):
        shell = RAMP[name]
        with p.at(x, y, 1, turn):
            p.path("M0 -56C34 -56 42 -6 40 8C38 40 -38 40 -40 8C-42 -6 -34 -56 0 -56Z", ("l", -30, -50, 30, 30, *shell[:3]), shell[3], 4)
            for u, v, r in ((-14, -26, 7), (12, -12, 9), (-18, 4, 6), (6, -38, 5)):
                p.oval(u, v, r, r * 1.1, "#fff8e0", op=.9)
    twigs = "M-112 -184Q0 -214 112 -184Q104 -140 0 -136Q-104 -140 -112 -184Z"
    p.path(twigs, ("v", -200, -138, *WOOD[:3]), WOOD[3], 5)
    p.stroke("M-96 -176L-30 -154M-70 -186L20 -152M-20 -190L70 -156M40 -190L92 -172M86 -182L10 -146M30 -192L-50 -150M-24 -190L-88 -166", WOOD[3], 4, .6)
    p.stroke("M-120 -196L-92 -172M118 -200L90 -174M-8 -136L-24 -122", WOOD[3], 7)


def volcano(p, tone=BASALT):
    light, mid, dark, line = tone
    foot(p, 210)
    glow(p, 0, -270, 190, LAVA[1], .6)
    p.path(poly([(-220, 8), (-116, -130), (-66, -262), (64, -262), (124, -120), (224, 8), (0, 30)], 18), ("h", -190, 190, light, mid, dark), line, 5)
    p.path("M-66 -254Q-40 -272 0 -270T64 -254L92 -180Q84 -150 66 -176L52 -100Q38 -60 24 -104L8 -178Q-6 -204 -18 -170L-28 -46Q-42 -4 -58 -52L-62 -150Q-74 -176 -92 -156Z",
           ("v", -270, -20, *LAVA[:3]), LAVA[3], 5)
    p.oval(0, -258, 62, 17, ("v", -275, -241, "#fffbd0", LAVA[1]), LAVA[3], 4)
    p.stroke("M-26 -220L-34 -120M36 -222L42 -140", "#fffbd0", 6, .8)
    for x, y, r in ((-34, -318, 30), (10, -344, 40), (56, -326, 26)):
        p.circle(x, y, r, ("v", y - r, y + r, "#ffd9c0", "#c88a94"), op=.85)


def ember_tree(p):
    """Its leaves glow."""
    foot(p, 60)
    d = "M0 4Q6 -40 -2 -84M0 -52Q-26 -70 -42 -100M2 -60Q26 -78 38 -108"
    p.stroke(d, BASALT[3], 21)
    p.stroke(d, BASALT[1], 12)
    for x, y, r in ((-46, -116, 38), (42, -122, 40), (0, -158, 50), (-2, -112, 40)):
        p.circle(x, y, r, EMBER[3])
    for x, y, r in ((-46, -116, 34), (42, -122, 36), (0, -158, 46), (-2, -112, 38)):
        p.circle(x, y, r, ("v", -200, -76, *EMBER[:3]))
    for x, y, r in ((-52, -126, 13), (36, -134, 14), (-12, -174, 18)):
        p.circle(x, y, r, "#fffbe0", op=.55)


def embers(p):
    """Rocks that still glow."""
    foot(p, 52)
    glow(p, 0, -22, 80, LAVA[1], .55)
    p.path(poly([(-48, 4), (-38, -34), (-8, -50), (30, -38), (48, 4), (0, 10)], 12), ("l", -20, -50, 24, 10, *BASALT[:3]), BASALT[3], 4)
    for colour, width in ((LAVA[2], 9), (LAVA[0], 4)):
        p.stroke("M-34 -6L-20 -20L-6 -14L4 -34M-6 -14L12 2M12 -20L30 -12", colour, width)


def dragon(p, tone=SCALES):
    """He sits upright behind what he owns."""
    light, mid, dark, line = tone
    belly = ("#fff6cc", "#ffd98a", "#e8a050")
    foot(p, 230)
    for side in (-1, 1):
        with p.at(0, 0, 1, 0, side < 0):
            p.path("M46 -150Q120 -330 268 -330Q236 -286 252 -232Q208 -244 196 -190Q156 -204 142 -150Q104 -160 70 -96Z",
                   ("l", 60, -300, 220, -140, EMBER[1], EMBER[2]), line, 6)
            p.stroke("M64 -150Q130 -280 250 -322M88 -142Q140 -220 196 -196M80 -130Q110 -170 142 -156", line, 6, .5)
            p.path("M40 -40Q118 -60 132 -16Q130 14 70 10Q30 6 40 -40Z", ("v", -50, 10, mid, dark), line, 5)
            for x in (82, 104, 124):
                p.path(f"M{x - 9} 2L{x} 16L{x + 9} 0Z", belly[0], line, 3)
    p.path("M-92 -60Q-104 -200 0 -206Q104 -200 92 -60Q80 12 0 12Q-80 12 -92 -60Z", ("l", -80, -190, 80, 0, light, mid, dark), line, 6)
    p.path("M-54 -60Q-58 -168 0 -172Q58 -168 54 -60Q44 4 0 4Q-44 4 -54 -60Z", ("v", -170, 0, *belly))
    p.stroke("M-48 -116Q0 -98 48 -116M-54 -78Q0 -58 54 -78M-52 -40Q0 -20 52 -40", belly[2], 5)
    dragon_head(p, tone)


def dragon_head(p, tone=SCALES):
    light, mid, dark, line = tone
    for side in (-1, 1):
        with p.at(0, 0, 1, 0, side < 0):
            p.path("M44 -336Q58 -400 104 -412Q98 -374 104 -350Q94 -312 74 -308Z", ("v", -410, -310, *PLASTER[:3]), line, 5)
            p.path("M86 -268L148 -290L128 -250L150 -222L92 -226Z", EMBER[1], line, 5)
    p.path("M-106 -262Q-112 -354 0 -358Q112 -354 106 -262Q98 -214 70 -196Q40 -172 0 -172T-70 -196Q-98 -214 -106 -262Z",
           ("l", -90, -350, 70, -190, light, mid, dark), line, 6)
    p.path("M-58 -232Q-62 -266 0 -268Q62 -266 58 -232Q54 -188 0 -186Q-54 -188 -58 -232Z", ("v", -266, -186, light, mix(light, mid, .5)))
    p.stroke("M-76 -318Q-56 -342 -20 -344", "#ffffff", 9, .6)
    for side in (-1, 1):
        p.circle(side * 46, -290, 25, "#ffffff", line, 5)
        p.oval(side * 43, -288, 10, 16, INK)
        p.circle(side * 43 - 5, -295, 5, "#ffffff")
        p.stroke(f"M{side * 22} -318L{side * 72} -326", line, 9)
        p.oval(side * 18, -244, 6, 8, line)
    p.path("M-46 -218Q0 -196 46 -218Q26 -186 0 -186T-46 -218Z", line)
    for x in (-26, 18):
        p.path(f"M{x - 2} -212l5 13l6 -11Z", "#ffffff")
    for x, y, r in ((0, -372, 15), (-24, -362, 11), (24, -362, 11)):
        p.path(f"M{x - r} {y + 16}L{x} {y - r}L{x + r} {y + 16}Z", EMBER[1], line, 4)


# ----- the deep

def limb(p, line, wide, tone, suckers=1):
    """A tentacle along a line, as wide as `wide` says at its root and pointed at its end; its suckers lie on one side."""
    light, mid, dark, edge = tone
    left, right, middle = [], [], []
    for i, (x, y) in enumerate(line):
        (ax, ay), (bx, by) = line[max(0, i - 1)], line[min(len(line) - 1, i + 1)]
        size = math.dist((ax, ay), (bx, by)) or 1
        half = wide / 2 * (1 - i / len(line)) ** .7 + 3
        nx, ny = (by - ay) / size, (ax - bx) / size
        left.append((x + nx * half, y + ny * half))
        right.append((x - nx * half, y - ny * half))
        middle.append((x, y, nx, ny, half))
    p.path("M" + "L".join(pts([q]) for q in left + right[::-1]) + "Z", mid, edge, 9)
    p.path("M" + "L".join(pts([q]) for q in left + right[::-1]) + "Z", mid)
    shade = [(x + nx * half * .5 * suckers, y + ny * half * .5 * suckers) for x, y, nx, ny, half in middle]
    p.stroke("M" + "L".join(pts([q]) for q in shade[:-3]), light, wide * .2, .75)
    for x, y, nx, ny, half in middle[2:-4:4]:
        p.oval(x - nx * half * .5 * suckers, y - ny * half * .5 * suckers, half * .36, half * .3, "#fff0f6", dark, 3)


def coil(length, lean, curl, steps=34, x=0.0, y=0.0):
    """A line that rises with a lean in degrees and curls in at its end."""
    line = []
    for i in range(steps):
        t = i / (steps - 1)
        turn = math.radians(lean + curl * t ** 2.2)
        line.append((x, y))
        x, y = x + math.sin(turn) * length / steps, y - math.cos(turn) * length / steps
    return line


def ripple(p, wide, y=0):
    for r, strength in ((1.25, .35), (1, .75)):
        p.oval(0, y, wide * r, wide * r * .26, "#ffffff", op=strength * .5)
        p.oval(0, y, wide * r, wide * r * .26, None, "#ffffff", 5, strength)


def tentacle(p, tone=VIOLET, height=240, lean=-8, curl=300):
    ripple(p, 48, 2)
    limb(p, coil(height * 1.5, lean, curl), 54, tone, 1 if curl < 0 else -1)


def coral(p, tone=CORAL):
    light, mid, dark, line = tone
    foot(p, 52)
    arms = "M0 2V-134M0 -36Q-48 -42 -50 -102M0 -58Q46 -62 48 -122M-47 -74Q-74 -78 -78 -104M42 -88Q70 -88 74 -110"
    p.stroke(arms, line, 31)
    p.stroke(arms, mid, 22)
    p.stroke("M-5 -128V-80M-55 -98V-82M43 -118V-100M-80 -100V-96", light, 7)


def fan_coral(p, tone=TEAL):
    light, mid, dark, line = tone
    foot(p, 50)
    p.path("M-8 4C-90 -30 -84 -120 -44 -128C-30 -160 34 -160 46 -126C88 -112 84 -28 8 4Z", ("r", 0, 0, 150, light, mid, dark), line, 4)
    p.stroke("M0 0V-130M-4 -10Q-40 -50 -44 -108M4 -10Q42 -50 46 -106M-8 -4Q-60 -30 -66 -74M8 -4Q58 -30 64 -70", line, 4, .4)


def sunken_column(p):
    ripple(p, 44, 2)
    with p.at(0, 4, 1, 9):
        p.rect(-24, -140, 48, 140, 4, across(24, WASHED_STONE), WASHED_STONE[3], 4)
        p.stroke("M-9 -14V-126M9 -14V-126", WASHED_STONE[2], 4, .8)
        p.rect(-34, -158, 68, 22, 6, across(34, WASHED_STONE), WASHED_STONE[3], 4)
        p.path("M-26 -20Q-10 -46 4 -26Q16 -40 26 -22V2H-26Z", TEAL[1], op=.8)


def kraken(p, tone=VIOLET):
    """He has found himself a ship."""
    p.oval(0, 8, 330, 70, "#ffffff", op=.35)
    for side in (-1, 1):
        with p.at(0, 0, 1, 0, side < 0):
            limb(p, coil(470, 62, -120, x=110, y=6), 74, tone, 1)
            limb(p, coil(430, 34, 330, x=150, y=10), 62, tone, -1)
    with p.at(0, -250, .62, -7):
        galleon(p, WOOD, ("#ffffff", "#ffe6ee", "#e8a4bc", "#8a3a60"), ("#fffbd0", "#ffd65a", "#f0930f", "#8a4607"))
    kraken_head(p, tone)
    for side in (-1, 1):
        with p.at(0, 0, 1, 0, side < 0):
            limb(p, coil(330, 76, -210, x=26, y=2), 64, tone, 1)
    p.path("M-340 6Q-230 -14 -120 4T110 2T340 6Q220 56 0 54T-340 6Z", "#8cf0e0", op=.85)
    p.stroke("M-250 14q24 -10 46 0M-60 26q24 -10 46 0M130 18q24 -10 46 0", "#ffffff", 5, .8)


def kraken_head(p, tone=VIOLET):
    light, mid, dark, line = tone
    p.path("M0 -318C104 -318 150 -236 140 -156C134 -96 108 -72 112 10Q0 44 -112 10C-108 -72 -134 -96 -140 -156C-150 -236 -104 -318 0 -318Z",
           ("r", -44, -240, 270, light, mid, dark), line, 6)
    p.path("M-112 -190C-108 -250 -66 -286 -18 -290C-52 -264 -76 -236 -84 -184C-88 -164 -112 -164 -112 -190Z", "#ffffff", op=.55)
    for x, y, r in ((44, -262, 16), (84, -224, 12), (10, -276, 9)):
        p.circle(x, y, r, CORAL[1], op=.75)
    for side in (-1, 1):
        p.circle(side * 52, -128, 38, "#ffffff", line, 5)
        p.circle(side * 47, -124, 20, INK)
        p.circle(side * 47 - 8, -134, 8, "#ffffff")
        p.oval(side * 92, -78, 17, 10, CORAL[1], op=.7)
    p.path("M-24 -66Q0 -50 24 -66Q20 -34 0 -34T-24 -66Z", line)


# ----- the landmarks of the roads

PINES = ("#a4d0b4", "#4f9488", "#2c6a72", "#173c50")
WRECK = group((pine, -190, -110, 1.2, PINES), (wreck, 0, -20, 1.05), (anchor, 150, 56, .8), (mist, -20, 30, 1.2))
HARBOUR = group((pine, 170, -150, 1.15, PINES), (cottage, -80, -110, 1.15, "teal"), (cottage, 90, -40, .95, "blue"), (lamp_post, -170, 10, 1),
                (helm, -40, 50, .95), (mist, 60, 24, 1))
RUNES = group((glow, 0, 0, 1, 0, -110, 240, LANTERN[1], .5), (stone_ring(TEAL, STONE), 0, 0), (mist, 0, 30, 1.3))
GALLEON = group((pine, -330, -30, 1.5, PINES), (pine, 320, -40, 1.35, PINES), (glow, 0, 0, 1, 0, -190, 330, LANTERN[1], .4), (galleon, 20, -6, 1.12),
                (lamp_post, -240, 36, 1.1), (mist, -110, 14, 1.5), (mist, 130, 22, 1.4))

NESTS = group((nest, 90, -110, .95), (nest, -80, 10, 1.15), (ember_tree, 170, 40, .8))
VOLCANO = group((volcano, 0, -20, 1.05), (spire, -170, 30, .75, BASALT), (embers, 120, 44, 1.1))
REMAINS = group((ember_tree, 110, -130, 1.1), (bones, 0, 0, 1.1), (embers, -170, 50, 1.1))
DRAGONS_LAIR = group((spire, -300, -30, 1.9, BASALT), (spire, 300, -30, 1.8, BASALT), (glow, 0, 0, 1, 0, -190, 360, EMBER[1], .6), (dragon, 0, -30, 1.04),
                     (hoard, -200, 30, .8), (hoard, 205, 34, .72))

REEF = group((coral, -120, -120, 1.5), (fan_coral, 110, -110, 1.5), (coral, 20, -40, 1.9, RAMP["orange"]), (fan_coral, -140, 24, 1.1, VIOLET), (starfish, 130, 50, 1.3))
TEMPLE = group((pond, 0, -60, 1.05, TEAL, "#fff0e4"), (sunken_column, -110, -120, 1.15), (sunken_column, 20, -130, 1.3), (sunken_column, 120, -60, .9),
               (tentacle, -50, 0, .85))
TENTACLES = group((pond, 0, -50, 1.1, TEAL, "#fff0e4"), (tentacle, -110, -60, 1, VIOLET, 250, -14, -300), (tentacle, 110, -70, .95, VIOLET, 240, 12, 300),
                  (tentacle, 0, -10, .75, VIOLET, 190, -6, 300), (shellfish, -170, 60, 1.3))
KRAKEN = group((kraken, 0, 0, .95))
