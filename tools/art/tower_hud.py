"""What is shown while a run through a tower is played, and when it ends."""
from board_bubbles import enemy
from lands import nature as n
from lands.nature import put
from pen import INK, RAMP, Pic, heart, mix, star
from tower_runs import BLUE, GOLD, NIGHT, RED, STONE, VIOLET, arrow_down, hero, put_pic, tower
from tower_skills import BUNDLE, orb
from ui_icons import chest
from ui_kit import gold, sparkle


# ----- while it is played

ROOF = "#7d84c8", "#5a60a8", "#3b3f80", "#23264f"


def stones(p, wide, count, top, light, line):
    for row in range(count):
        y = 62 * row + top
        p.stroke(f"M0 {y}H{wide}", line, 5, .5)
        p.stroke(f"M0 {y + 5}H{wide}", light, 3, .35)
        for i in range(11):
            x = 30 + i * 150 + (75 if row % 2 else 0)
            p.stroke(f"M{x} {y + 3}V{y + 59}", line, 5, .5)


def ceiling():
    """Above the last row."""
    wide, high = 1560, 1240
    p = Pic(BUNDLE, "Ceiling", wide, high)
    light, middle, dark, line = ROOF
    p.rect(-10, -10, wide + 20, high + 20, 0, ("v", 0, high, dark, dark, middle))
    stones(p, wide, 20, 0, light, line)
    return p


def battlement():
    """A ledge of the tower, from below which the rows come. It fills a tablet; a phone shows the middle."""
    wide, high = 1560, 316
    p = Pic(BUNDLE, "Battlement", wide, high)
    light, middle, dark, line = ROOF
    p.rect(0, 268, wide, 48, 0, ("v", 268, 316, "#16103a80", "#16103a00"))
    for x in range(-8, wide, 72):
        p.path(f"M{x} 250H{x + 52}V276Q{x + 52} 300 {x + 26} 300T{x} 276Z", ("v", 250, 300, middle, dark), line, 5)
    p.rect(-10, -10, wide + 20, 252, 0, ("v", 0, 240, dark, middle), line, 5)
    stones(p, wide, 4, -6, light, line)
    p.rect(-10, 232, wide + 20, 28, 0, ("v", 232, 260, light, middle), line, 5)
    p.stroke(f"M0 239H{wide}", "#c9cdf5", 4, .7)
    return p


def rows_come():
    p = Pic(BUNDLE, "RowsCome", 160, 160)
    m = p.mark()
    for colour, x, y in (("Red", 32, 36), ("Yellow", 80, 36), ("Blue", 128, 36)):
        orb(p, colour, x, y, 24)
    p.outline(m, 3)
    arrow_down(p, 80, 102, .82)
    return p


def alarm():
    p = Pic(BUNDLE, "Alarm", 200, 200)
    p.circle(100, 100, 100, ("r", 100, 100, 100, (0, "#ff4a58", .95), (.55, "#ff4a58", .7), (1, "#ff4a58", 0)))
    return p


def life():
    p = Pic(BUNDLE, "Heart", 160, 160)
    p.path(heart(80, 84, 64), ("r", 58, 58, 98, *RED[:3]), INK, 7)
    p.oval(50, 54, 17, 10, "#ffffff", op=.92, turn=-32)
    return p


def new_kinds():
    """Something among the bubbles that wasn't there before."""
    p = Pic(BUNDLE, "NewKinds", 160, 160)
    m = p.mark()
    orb(p, "Blue", 36, 116, 30)
    orb(p, "Green", 124, 116, 30)
    p.outline(m, 3)
    with p.at(24, 10, .84):
        put_pic(p, enemy())
    p.path(star(121, 40, 32, 14, 5, 3), gold(8, 72), INK, 5)
    return p


# ----- above a panel. The ground lies at 0.

def head(name):
    return Pic(BUNDLE, name, 816, 456, corner=(-408, -396))


def lawn(p, *colours):
    p.path("M-400 6Q-330 -34 -190 -22T40 -30T260 -20T400 10Q392 60 300 60H-300Q-392 60 -400 6Z", ("v", -30, 60, *colours), mix(colours[-1], INK, .45), 7)


def gateway():
    """Both towers, and the meadow where the fox stands."""
    p = head("Towers")
    for x, y, s in ((-60, -300, 12), (20, -210, 9), (370, -330, 12), (60, -350, 9)):
        sparkle(p, x, y, s, "#fff6c8", .9)
    with p.at(290, -14, .36):
        tower(p, NIGHT, VIOLET, 4)
    with p.at(112, -10, .47):
        tower(p, STONE, BLUE, 3)
    lawn(p, "#a7e07a", "#4fa04c")
    put(p, n.flowers, 226, 20, .9)
    p.outline(0, 5, "#ffffff")
    return p


def knocked_down():
    """A blow has thrown him to the ground."""
    p = head("KnockedDown")
    p.path("M-360 -260H360", None, RED[3], 20)
    p.path("M-360 -260H360", None, "#ff6a60", 10)
    for x in range(-330, 350, 82):
        p.path(f"M{x - 16} -260l16 -18l16 18l-16 18Z", "#fff59a", RED[3], 4)
    m = p.mark()
    for colour, x, y in (("Red", -284, -332), ("Green", -204, -332), ("Violet", -124, -332), ("Blue", 124, -332), ("Yellow", 204, -332), ("Red", 284, -332)):
        orb(p, colour, x, y, 40)
    for colour, x, y in (("Blue", -232, -204), ("Yellow", 226, -176)):
        orb(p, colour, x, y, 40)
    p.outline(m, 3)
    lawn(p, "#a3a9dc", "#5a5fa8")
    hero(p, 0, -134, 1, "mouthSad", eyes="eyesSad")
    for x, y, s in ((-104, -268, 26), (0, -318, 30), (104, -268, 26)):
        p.path(star(x, y, s, s * .5, 5, 3), gold(y - s, y + s), GOLD[3], 5)
    p.outline(0, 5, "#ffffff")
    return p


def way_down():
    """He looks back at the tower; it will still be there tomorrow."""
    p = head("WayDown")
    with p.at(150, -14, .4):
        tower(p, STONE, BLUE, 4)
    lawn(p, "#c9b06a", "#7a6a3c")
    put(p, n.pine, 330, 6, .9)
    hero(p, -170, -134, .98, "mouthSad")
    p.outline(0, 5, "#ffffff")
    return p


def tower_won():
    p = head("TowerWon")
    with p.at(180, -14, .4):
        tower(p, STONE, BLUE, 4)
    lawn(p, "#a7e07a", "#4fa04c")
    with p.at(-20, -104, .86):
        m = p.mark()
        chest(p, "violet", True)
        p.outline(m, 4)
    hero(p, -190, -138, 1.02, "mouthWide", eyes="eyesHappy")
    for x, y, colour in ((-330, -300, "red"), (-240, -350, "blue"), (-90, -330, "green"), (20, -370, "violet"), (320, -310, "red"), (-340, -170, "yellow"), (340, -190, "green"), (60, -260, "orange")):
        p.path(f"M{x} {y}l24 9l-9 21l-24 -9Z", RAMP[colour][1], RAMP[colour][3], 3)
    p.outline(0, 5, "#ffffff")
    return p


def pictures():
    for picture in (battlement, ceiling, rows_come, alarm, life, new_kinds, gateway, knocked_down, way_down, tower_won):
        yield picture()
