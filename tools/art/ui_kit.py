"""What dresses a panel: an event's colours, the stage for its illustration, plates, and the chest that opens."""
from pen import INK, RAMP, Pic, mix, poly, ring, star
from ui_widgets import panel, ribbon

THEMES = ("blue", "green", "orange", "red", "crimson", "violet", "yellow", "grey", "teal", "pink", "wood")


def gold(top, bottom):
    return ("v", top, bottom, "#fff59a", "#ffcf2e", "#f0930f")


def sparkle(p, x, y, r, colour="#ffffff", op=1):
    p.path(star(x, y, r, r * .26, 4, r * .12), colour, op=op)


def cloud(p, x, y, s, colour="#ffffff", op=1):
    with p.at(x, y, s):
        p.path("M-90 20C-122 20 -118 -22 -84 -18C-84 -56 -30 -66 -14 -36C8 -78 74 -58 68 -16C112 -26 122 20 86 20Z", colour, op=op)


def tree(p, x, y, s, ramp="green", haze=0):
    light, mid, dark, line = (mix(c, "#cdeeff", haze) for c in RAMP[ramp])
    with p.at(x, y, s):
        p.oval(6, 2, 52, 10, line + "40")
        p.path("M-13 2Q-6 -30 -9 -60H9Q6 -30 13 2Z", mix("#8a4c22", "#cdeeff", haze))
        for cx, cy, r in ((-36, -76, 38), (36, -76, 38), (0, -116, 48), (0, -76, 36)):
            p.circle(cx, cy, r, ("r", -24, -136, 130, light, mid, dark))
        p.oval(-18, -140, 16, 8, "#ffffff60", turn=-30)


def flower(p, x, y, s, colour="#ffffff"):
    with p.at(x, y, s):
        for px, py in ring(0, 0, 10, 5):
            p.circle(px, py, 7.5, colour)
        p.circle(0, 0, 6, "#ffb92a")


def page(ramp):
    light, mid, dark, line = RAMP[ramp]
    p = Pic("UI/Themes", "Page" + ramp.title(), 1080, 1920)
    p.rect(0, 0, 1080, 1920, 0, ("r", 480, 520, 1500, mid, dark, mix(dark, line, .7)))
    for x, y, r in ((60, 420, 170), (230, 620, 54), (1030, 900, 210), (860, 1170, 60), (90, 1500, 230), (980, 1760, 130)):
        p.circle(x, y, r, light + "18", light + "28", 5)
        p.oval(x - r * .42, y - r * .55, r * .24, r * .11, "#ffffff28", turn=-36)
    return p


def header(ramp):
    light, mid, dark, line = RAMP[ramp]
    p = Pic("UI/Themes", "Header" + ramp.title(), 120, 160, "20 60 20 20")
    p.rect(0, 130, 120, 30, 0, ("v", 136, 160, "#20103a70", "#20103a00"))
    p.rect(0, 0, 120, 142, 0, line)
    p.rect(0, 0, 120, 116, 0, ("v", 0, 116, mix(light, mid, .4), mid, mix(mid, dark, .6)))
    p.rect(0, 120, 120, 16, 0, gold(120, 136))
    return p


def meadow():
    p = Pic("UI", "StageMeadow", 816, 540)
    p.rect(0, 0, 816, 540, 0, ("v", 0, 380, "#3fb0f5", "#9be6ff", "#fff6cf"))
    cloud(p, 130, 150, .9, op=.9)
    cloud(p, 690, 190, .7, op=.8)
    p.path("M0 330Q120 240 260 320T540 310T816 290V540H0Z", "#9edcc0")
    p.path("M0 350Q200 310 400 370Q620 300 816 350V540H0Z", ("v", 320, 440, "#b6ec86", "#6fcf58"))
    tree(p, 150, 352, .55, haze=.3)
    tree(p, 668, 350, .5, "pink", .2)
    p.path("M0 420Q408 350 816 420V540H0Z", ("v", 380, 540, "#a4e85e", "#3fb23c"))
    tree(p, 46, 440, 1.15)
    tree(p, 776, 444, 1.05)
    for x, y, size in ((120, 462, 1), (152, 478, .7), (690, 470, .9)):
        flower(p, x, y, size)
    return p


def dusk():
    p = Pic("UI", "StageDusk", 816, 540)
    p.rect(0, 0, 816, 540, 0, ("v", 0, 380, "#453a94", "#8f7ad6", "#ffc6c0"))
    for x, y, size in ((110, 96, 1.2), (700, 80, 1.3), (420, 30, 1)):
        cloud(p, x, y + 8, size, "#3a3170")
        cloud(p, x, y, size, "#9a92d0")
    p.stroke("".join(f"M{x} {y}l-9 30" for x, y in ((70, 150), (130, 190), (180, 146), (96, 240), (650, 136), (716, 180),
                                                    (770, 140), (750, 236))), "#cdeeff", 5, .7)
    p.path("M0 330Q120 240 260 320T540 310T816 290V540H0Z", "#8a86c4")
    p.path("M0 350Q200 310 400 370Q620 300 816 350V540H0Z", ("v", 320, 440, "#62a8a8", "#3f8a94"))
    p.path("M0 420Q408 350 816 420V540H0Z", ("v", 380, 540, "#4fb090", "#1c6a6c"))
    p.oval(570, 474, 110, 20, ("v", 454, 494, "#ffd9d8", "#9a92e0"), "#1c6a6c", 4)
    p.oval(560, 472, 50, 8, None, "#ffffffa0", 3)
    tree(p, 56, 440, 1.1, "teal")
    tree(p, 770, 444, 1, "teal")
    return p


def stage_frame():
    p = Pic("UI", "StageFrame", 140, 140, "48 48 48 48")
    p.rect(17, 19, 106, 104, 16, None, "#20103a38", 10)
    p.rect(10, 10, 120, 120, 24, None, RAMP["yellow"][3], 18)
    p.rect(10, 10, 120, 120, 24, None, gold(0, 140), 10)
    return p


def pedestal():
    """What is offered stands on it, above the ribbon."""
    light, mid, dark, line = RAMP["cream"]
    p = Pic("UI", "Pedestal", 816, 440, corner=(-408, -340))
    p.circle(0, -106, 226, ("r", 0, -106, 226, "#fffbe0b0", "#fff59a50", "#fff59a00"))
    start = p.mark()
    p.path("M-250 0V64Q-250 108 0 108Q250 108 250 64V0Z", ("h", -250, 250, dark, light, mid, mix(dark, line, .3)))
    for y, half, tall in ((40, 268, 40), (0, 250, 44)):
        p.path(f"M{-half} {y}V{y + 24}A{half} {tall} 0 0 0 {half} {y + 24}V{y}Z", ("h", -half, half, *RAMP["yellow"][2::-1], "#ffcf2e", "#f0930f"))
        p.oval(0, y, half, tall, ("h", -half, half, "#fffbd0", "#ffcf2e"))
    p.oval(0, 0, 232, 36, ("v", -36, 36, mix(dark, mid, .5), light))
    p.outline(start, 6, line)
    p.oval(6, 6, 150, 20, line + "50")
    for x, y, r in ((-300, -180, 24), (310, -230, 20), (276, -60, 14), (-270, -40, 12), (-200, -300, 14)):
        sparkle(p, x, y, r, "#fff59a")
    return p


def reward_slot():
    """Blue inside, so that coins and stars stand out."""
    light, mid, dark, line = RAMP["blue"]
    p = Pic("UI", "RewardSlot", 192, 192)
    p.rect(6, 14, 180, 176, 44, "#20103a38")
    p.rect(7, 5, 178, 176, 42, gold(5, 181), RAMP["yellow"][3], 5)
    p.rect(20, 18, 152, 148, 30, ("r", 96, 84, 110, "#e4f9ff", light + "@0.35", mid + "@0.75", dark), RAMP["yellow"][3], 4)
    p.stroke("M15 48Q17 14 52 12H90", "#ffffff", 4, .9)
    return p


def plate():
    p = Pic("UI", "Plate", 120, 52, "26 24 26 24")
    p.rect(1, 1, 118, 50, 25, "#1b1440")
    p.rect(4, 4, 112, 44, 22, gold(4, 48))
    p.rect(7, 7, 106, 38, 19, ("v", 7, 45, "#251c52", "#463b86"))
    return p


def tag():
    light, mid, dark, line = RAMP["red"]
    p = Pic("UI", "Tag", 160, 72, "36 0 36 0")
    p.path(poly([(5, 10), (155, 10), (141, 39), (155, 68), (5, 68), (19, 39)], 5), "#20103a40")
    p.path(poly([(5, 4), (155, 4), (141, 33), (155, 62), (5, 62), (19, 33)], 5), ("v", 4, 62, light, mid, dark), line, 5)
    p.stroke("M22 12H138", "#ffffff80", 4)
    return p


def map_button():
    light, mid, dark, line = RAMP["blue"]
    p = Pic("UI", "MapButton", 168, 168)
    p.circle(84, 88, 80, "#20103a40")
    p.circle(84, 82, 79, RAMP["yellow"][3])
    p.circle(84, 81, 74, gold(8, 156))
    p.circle(84, 81, 63, ("r", 70, 60, 96, "#e4f9ff", light, mid), line, 4)
    p.stroke("M28 46Q40 24 64 16", "#ffffff", 5, .9)
    return p


def map_ring():
    """Lies on the golden rim of a map button, and fills."""
    light, mid, dark, line = RAMP["green"]
    p = Pic("UI", "MapButtonRing", 168, 168)
    p.circle(84, 81, 69, None, line, 17)
    p.circle(84, 81, 69, None, mid, 12)
    p.circle(84, 81, 71, None, light, 3)
    return p


def chest_parts(skin):
    light, mid, dark, line = RAMP[skin.lower()]
    rim = RAMP["yellow"][3]

    def metal(top, bottom):
        return ("v", top, bottom, *RAMP["crimson"][:3]) if skin == "Yellow" else gold(top, bottom)  # gold has red bands

    def band(p, x, top, bottom):
        p.rect(x, top, 46, bottom - top, 8, metal(top, bottom), rim, 4)
        for y in (top + (bottom - top) * .36, top + (bottom - top) * .76):
            p.circle(x + 23, y, 7, "#fffbd0", "#c9770c", 3)

    body = Pic("UI/Chests", skin + "_body", 400, 220)
    body.path(poly([(30, 24), (370, 24), (356, 208), (44, 208)], 26), ("l", 120, 20, 220, 230, mix(light, mid, .5), mid, dark))
    body.stroke("M42 100H358M46 154H354", line, 5, .4)
    body.stroke("M42 106H358M46 160H354", light, 3, .4)
    for x in (66, 288):
        band(body, x, 30, 210)
    body.rect(16, 12, 368, 40, 16, metal(12, 52), rim, 4)
    body.rect(32, 19, 130, 8, 4, "#ffffffc0")
    body.path("M156 14H244V78Q244 112 200 128Q156 112 156 78Z", gold(14, 128), rim, 5)
    body.circle(200, 62, 15, INK)
    body.path("M193 66H207L212 98H188Z", INK)
    body.outline(0, 6)

    lid = Pic("UI/Chests", skin + "_lid", 400, 170)
    lid.path("M26 140V108Q26 14 122 14H278Q374 14 374 108V140Z", ("l", 140, 0, 220, 170, light, mid, mix(mid, dark, .7)))
    lid.stroke("M52 54H348M32 96H368", line, 5, .35)
    for x in (66, 288):
        band(lid, x, 16, 136)
    lid.rect(16, 116, 368, 30, 13, metal(116, 146), rim, 4)
    gem = RAMP["blue" if skin == "Red" else "red"]
    lid.circle(200, 84, 34, gold(50, 118), rim, 4)
    lid.circle(200, 84, 22, ("r", 192, 74, 34, *gem[:3]), gem[3], 3)
    lid.oval(192, 75, 7, 4, "#ffffff", turn=-35)
    lid.outline(0, 6)
    lid.stroke("M128 32H216", "#ffffff", 10, .6)

    back = Pic("UI/Chests", skin + "_open", 400, 240)
    back.path("M34 220L22 84Q20 14 100 14H300Q380 14 378 84L366 220Z", gold(14, 220), rim, 4)
    back.path("M58 220L48 88Q46 40 104 40H296Q354 40 352 88L342 220Z", ("v", 40, 220, line, dark, "#ffb31f"), rim, 4)
    back.outline(0, 6)
    for x, lean in ((110, -34), (170, -12), (230, 12), (290, 34)):  # only light: what is inside differs from chest to chest
        back.path(f"M{x - 14} 210L{x + lean - 24} 52H{x + lean + 24}L{x + 14} 210Z", ("v", 52, 210, "#fff59a00", "#fff59ac0"))
    back.oval(200, 200, 140, 38, "#ffcf2e")
    back.oval(200, 198, 112, 26, "#fffbd6")
    for x, y, r in ((110, 110, 24), (292, 96, 18)):
        sparkle(back, x, y, r)
    return body, lid, back


def pictures():
    for ramp in THEMES:
        yield panel("", ramp).named("UI/Themes", "Panel" + ramp.title())
        yield ribbon("", ramp).named("UI/Themes", "Ribbon" + ramp.title())
        yield page(ramp)
        yield header(ramp)
    yield from (meadow(), dusk(), stage_frame(), pedestal(), reward_slot(), plate(), tag(), map_button(), map_ring())
    for skin in ("Wood", "Blue", "Violet", "Red", "Green"):
        yield from chest_parts(skin)
    shadow = Pic("UI/Chests", "Shadow", 440, 70)
    shadow.oval(220, 35, 216, 32, "#20103a28")
    shadow.oval(220, 35, 186, 22, "#20103a38")
    yield shadow
