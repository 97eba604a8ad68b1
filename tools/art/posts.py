"""The posts: four ways in which goods reach the player, and the camp before a hard level. Each stands on an isle that
rises behind the panel's ribbon."""
from lands.buildings import across, balloon, castle, cottage, fence
from lands.nature import SLATE, STONE, bush, cloud, flowers, foot, mountain, pine, put, spire, tree
from pen import INK, RAMP, Pic, mix, poly, star
from ui_icons import bomb, chest, coin, energy, gift, line_ball, put_icon, rainbow, skull_sign, straight
from ui_kit import sparkle

FOLDER = "bundles/postsystem"
WOOD, GOLD = RAMP["wood"], RAMP["yellow"]


def coins(p, *places):
    for x, y, r in places:
        start = p.mark()
        coin(p, x, y, r)
        p.outline(start, 3)


def isle(p, high, *colours):
    line = colours[-1]
    p.path(f"M-396 60Q-380 {high + 6} -230 {high}Q0 {high - 34} 230 {high}Q380 {high + 6} 396 60Z", ("v", high - 20, 60, *colours[:3]), line, 6)


def scene(name, draw, *args):
    p = Pic(FOLDER, name, 816, 456, corner=(-408, -396))
    draw(p, *args)
    p.outline(0, 5, "#ffffff")
    return p


# ----- 0: the bag that somebody has packed for a beginner's way

def backpack(p):
    """Its foot at 0,0; 250 high."""
    light, mid, dark, line = RAMP["red"]
    foot(p, 130)
    put_icon(p, rainbow, -52, -246, .74)
    put_icon(p, bomb, 54, -252, .78, 8)
    p.path("M-104 -30Q-150 -60 -118 -130L-96 -150V0ZM104 -30Q150 -60 118 -130L96 -150V0Z", across(140, RAMP["orange"]), RAMP["orange"][3], 5)
    p.path("M-106 -160Q-112 -222 0 -222Q112 -222 106 -160L116 -22Q116 6 84 6H-84Q-116 6 -116 -22Z", ("l", -90, -220, 90, 0, light, mid, dark), line, 6)
    p.path("M-110 -186Q0 -232 110 -186Q124 -108 66 -92Q0 -80 -66 -92Q-124 -108 -110 -186Z", ("v", -214, -86, light, mid), line, 6)
    p.rect(-76, -74, 152, 66, 18, ("v", -74, -8, mid, dark), line, 5)
    for x in (-58, 58):
        p.rect(x - 11, -150, 22, 92, 6, across(11, WOOD, x), WOOD[3], 4)
        p.rect(x - 17, -98, 34, 28, 6, GOLD[1], GOLD[3], 4)
        p.rect(x - 7, -90, 14, 12, 2, WOOD[2])
    p.path(star(0, -40, 24, radius=4), GOLD[0], GOLD[3], 4)
    p.stroke("M-92 -176Q-70 -196 -34 -203", "#ffffff", 7, .6)


def blanket(p):
    """Rolled up, 260 wide."""
    light, mid, dark, line = RAMP["teal"]
    p.rect(-130, -56, 260, 58, 29, ("v", -56, 2, light, mid, dark), line, 5)
    p.circle(-104, -27, 17, None, light, 5)
    for x in (-58, 58):
        p.rect(x - 10, -60, 20, 66, 5, WOOD[1], WOOD[3], 4)


def signs(p):
    foot(p, 40)
    p.rect(-11, -250, 22, 254, 6, across(11, WOOD), WOOD[3], 5)
    for y, side, ramp in ((-236, 1, "yellow"), (-170, -1, "blue")):
        light, mid, dark, line = RAMP[ramp]
        p.path(poly([(-40 * side, y), (74 * side, y), (104 * side, y + 25), (74 * side, y + 50), (-40 * side, y + 50)], 5), ("v", y, y + 50, light, mid), line, 5)
        p.stroke(f"M{-20 * side} {y + 25}H{58 * side}", line, 7, .55)


def beginner(p):
    p.circle(-150, -250, 74, ("r", -170, -276, 110, "#ffffff", "#fff59a", "#ffcf2e"), "#b86a08", 5)
    put(p, cloud, 262, -276, 1.05, "#bfe6fb", "#5b9fce")
    put(p, cloud, -290, -200, .8, "#bfe6fb", "#5b9fce")
    put(p, mountain, 196, -10, .78, STONE)
    isle(p, -26, "#c4f473", "#6fce4a", "#2f9a46", "#0d5028")
    put(p, tree, -318, 2, 1.05)
    put(p, signs, 226, 20, 1.04)
    put(p, bush, 326, 30, .9)
    put(p, flowers, -216, 34, 1, "#ffd6ec")
    with p.at(-6, 28, 1.06):
        backpack(p)
        with p.at(0, 8):
            blanket(p)
    coins(p, (-168, 34, 24), (-128, 46, 20), (150, 44, 22))


# ----- 2: the letter box at the garden gate

def letter_box(p):
    """Its post stands at 0,0; the box is open, and parcels look out."""
    light, mid, dark, line = RAMP["blue"]
    foot(p, 70)
    p.rect(-20, -100, 40, 104, 8, across(20, WOOD), WOOD[3], 6)
    p.path("M30 -108V-196Q30 -254 88 -254H-64V-108Z", ("v", -254, -108, light, mid, dark), line, 6)
    p.path("M-130 -104V-190Q-130 -254 -64 -254Q2 -254 2 -190V-104Z", ("v", -254, -104, INK, "#4a2c5c"), line, 6)
    p.path("M-64 -254H90Q156 -254 156 -190V-104H2V-190Q2 -254 -64 -254Z", ("v", -254, -104, light, mid, dark), line, 6)
    p.stroke("M-20 -240H88Q126 -238 138 -206", "#ffffff", 8, .6)
    p.path("M-136 -108H8L-8 -64H-152Z", ("v", -108, -64, mid, dark), line, 6)
    p.rect(92, -306, 14, 96, 5, RAMP["red"][1], RAMP["red"][3], 5)
    p.path(poly([(99, -308), (160, -290), (99, -268)], 5), ("v", -308, -268, *RAMP["red"][:2]), RAMP["red"][3], 5)
    p.path(star(82, -170, 32, radius=5), GOLD[0], GOLD[3], 5)


def envelope(p, w, h):
    p.rect(-w / 2, -h / 2, w, h, 8, ("v", -h / 2, h / 2, "#fffdf3", "#ffe9bd"), "#7d4b22", 5)
    p.path(f"M{-w / 2 + 6} {-h / 2 + 6}L0 {h * .12}L{w / 2 - 6} {-h / 2 + 6}", None, "#b98550", 5)
    p.circle(0, h * .1, h * .17, RAMP["red"][1], RAMP["red"][3], 4)


def mailbox(p):
    put(p, cloud, -276, -274, .95, "#cfe2fb", "#6a8ad0")
    put(p, cloud, 300, -210, .75, "#cfe2fb", "#6a8ad0")
    with p.at(226, 4, 1.02):
        cottage(p, "red")
    isle(p, -20, "#b6f08a", "#5cc45a", "#268a50", "#0c4a34")
    put(p, fence, -280, 6, 1.15)
    put(p, bush, -350, 26, .85)
    put(p, flowers, 132, 32, 1, "#fff59a")
    put(p, flowers, -190, 38, .9, "#ffd6ec")
    with p.at(-26, 34, 1.16):
        letter_box(p)
    put_icon(p, bomb, -136, -180, .72, -8)
    put_icon(p, straight, -66, -188, .7, 8)
    with p.at(-108, -116, 1, -6):
        envelope(p, 104, 66)
    coins(p, (-190, 14, 26), (-152, 36, 24), (-110, 40, 22), (76, 40, 24), (-198, 44, 20))
    sparkle(p, -214, -214, 20)


# ----- 1: the mail cart, full to the brim

def spoked(p, x, y, r):
    p.circle(x, y, r, WOOD[1], WOOD[3], 6)
    p.circle(x, y, r * .72, "#ffe9bd", WOOD[3], 4)
    for dx, dy in ((1, 0), (0, 1), (.71, .71), (.71, -.71)):
        p.stroke(f"M{x - r * .7 * dx:.0f} {y - r * .7 * dy:.0f}L{x + r * .7 * dx:.0f} {y + r * .7 * dy:.0f}", WOOD[2], 8)
    p.circle(x, y, r * .24, GOLD[1], GOLD[3], 4)


def mail_cart(p):
    """Its wheels stand at 0,0; 420 wide."""
    light, mid, dark, line = RAMP["green"]
    p.oval(20, 4, 230, 22, INK, op=.2)
    for draw, x, y, size, turn, *tones in ((gift, -104, -210, .84, -6), (gift, -20, -238, .8, 0, "teal", "yellow"), (rainbow, 64, -226, .84, 0), (bomb, 128, -190, .74, 10),
                                   (straight, 18, -182, .74, -8), (energy, -60, -176, .7, 8)):
        put_icon(p, draw, x, y, size, turn, *tones)
    coins(p, (-144, -152, 25), (-104, -146, 27), (98, -148, 27), (150, -150, 24), (60, -144, 25), (-16, -146, 26))
    p.stroke("M170 -96L268 -150", WOOD[3], 22)
    p.stroke("M170 -96L268 -150", WOOD[1], 12)
    p.path(poly([(-196, -146), (196, -146), (166, -34), (-166, -34)], 12), ("v", -146, -34, light, mid, dark), line, 6)
    p.rect(-206, -156, 412, 28, 12, ("v", -156, -128, *GOLD[:2]), GOLD[3], 5)
    p.stroke("M-170 -92H170", light, 5, .7)
    with p.at(0, -84, .86):
        envelope(p, 104, 66)
    for x in (-112, 112):
        spoked(p, x, -38, 44)


def cart_on_road(p):
    p.circle(236, -268, 62, ("r", 220, -290, 96, "#ffffff", "#fff59a", "#ffcf2e"), "#b86a08", 5)
    put(p, cloud, -256, -270, 1, "#bfe6fb", "#5b9fce")
    with p.at(-290, 0, .86):
        cottage(p, "orange")
    isle(p, -24, "#ffe08a", "#e8b04a", "#b87a2c", "#6a3c10")
    p.path("M-396 60Q-392 28 -370 10Q0 -30 370 10Q392 28 396 60Z", ("v", -10, 60, "#b6f08a", "#5cc45a", "#268a50"), "#0c4a34", 5)
    put(p, tree, 318, 8, 1.1)
    put(p, bush, -352, 34, .8)
    with p.at(-10, 42, 1.12):
        mail_cart(p)
    sparkle(p, -186, -232, 22)
    sparkle(p, 196, -214, 16)


# ----- 3: the great balloon, with a treasure in its basket

def basket(p):
    """Its rim at 0,0; 230 wide."""
    p.path("M-104 0H104L86 102Q84 114 68 114H-68Q-84 114 -86 102Z", across(104, WOOD), WOOD[3], 6)
    for y in (30, 56, 82):
        p.stroke(f"M{-96 + y * .16:.0f} {y}H{96 - y * .16:.0f}", WOOD[3], 5, .4)
    for x in (-56, -18, 20, 58):
        p.stroke(f"M{x} 14L{x * .86:.0f} 106", WOOD[0], 6, .7)
    p.rect(-116, -14, 232, 30, 14, ("v", -14, 16, *GOLD[:2]), GOLD[3], 5)


def treasure_balloon(p):
    put(p, cloud, -312, -276, .7, "#ffd9c0", "#c8785a")
    put(p, cloud, 312, -290, .7, "#ffd9c0", "#c8785a")
    isle(p, -2, "#ffd27a", "#d88a5a", "#8a4a6a", "#46204c")
    for x, y, size, ramp in ((-256, 16, .74, "teal"), (262, 18, .66, "violet")):
        with p.at(x, y, size):
            balloon(p, RAMP[ramp])
    for x, y, size in ((-346, 30, .8), (346, 32, .74)):
        put(p, pine, x, y, size)
    light, mid, dark, line = RAMP["crimson"]
    p.stroke("M-96 -104L-150 -196M96 -104L150 -196M-34 -104L-50 -190M34 -104L50 -190", WOOD[3], 7)
    p.path("M-206 -208Q-236 -390 0 -390Q236 -390 206 -208Q170 -166 0 -166Q-170 -166 -206 -208Z", ("r", -70, -330, 320, light, mid, dark), line, 6)
    for side in (-1, 1):
        p.path(f"M{side * 34} -168Q{side * 96} -290 {side * 46} -388Q{side * 116} -384 {side * 150} -356Q{side * 176} -270 {side * 112} -174Z", "#fff0cd", line, 4)
    p.path(star(0, -276, 52, radius=7), GOLD[0], GOLD[3], 6)
    p.stroke("M-176 -316Q-150 -352 -108 -368", "#ffffff", 9, .6)
    for draw, x, y, size, turn in ((gift, -60, -122, .8, -8), (rainbow, 8, -132, .76, 0), (bomb, 66, -120, .74, 8)):
        put_icon(p, draw, x, y, size, turn)
    coins(p, (-88, -80, 24), (-42, -78, 26), (6, -80, 27), (52, -78, 26), (92, -80, 23))
    with p.at(0, -62, 1):
        basket(p)
    for x in (-112, 112):
        p.path(f"M{x - 24} -34Q{x} -52 {x + 24} -34L{x + 18} 14Q{x} 26 {x - 18} 14Z", ("v", -44, 20, "#fff0cd", "#d9a05c"), WOOD[3], 5)
    coins(p, (-170, 36, 24), (166, 36, 24), (204, 44, 20))


# ----- before a hard level: its fortress, and a camp where one can get ready

def fortress(p, ramp, horned):
    for x, y, size, tone in ((-282, -262, .95, "#5a4a8a"), (286, -280, 1, "#5a4a8a"), (150, -300, .6, "#5a4a8a")):
        put(p, cloud, x, y, size, mix(tone, RAMP[ramp][0], .4), tone)
    with p.at(34, 0, .76):
        castle(p, RAMP[ramp], SLATE)
    isle(p, -18, mix(RAMP[ramp][1], "#6a5a9a", .5), mix(RAMP[ramp][2], "#4a3a7a", .5), "#33245c", "#1c1238")
    for x, size in ((-350, .74), (342, .8)):
        put(p, spire, x, 26, size)
    with p.at(232, 30):
        p.rect(-12, -150, 24, 154, 6, across(12, WOOD), WOOD[3], 5)
        put_icon(p, skull_sign, 0, -150, 1, 6, ramp, horned)
    p.oval(-146, 38, 150, 18, INK, op=.3)
    put_icon(p, bomb, -206, -88, .76, -10)
    put_icon(p, straight, -86, -90, .76, 10)
    put_icon(p, line_ball, -146, -112, .78)
    put_icon(p, chest, -146, -20, 1.34, 0, "wood", True)
    coins(p, (-256, 36, 25), (-40, 38, 26), (-2, 46, 21))


def pictures():
    for number, draw in ((0, beginner), (1, cart_on_road), (2, mailbox), (3, treasure_balloon)):
        yield scene(f"Post{number}", draw)
    yield scene("HardLevel", fortress, "violet", False)
    yield scene("HeroicLevel", fortress, "crimson", True)
