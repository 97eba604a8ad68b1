"""The two passes: their scenes and tickets, the cards of a tier, chests, locks and the bonus bank."""
from lands import buildings, nature
from lands.nature import put
from pen import INK, RAMP, Pic, Record, mix, poly, ring as ring_of, star
from reward_chests import opening, skeleton
from ui_icons import ball, chest, coin, crown, gift, put_icon
from ui_kit import cloud, gold, sparkle

SHARED, SEASON, CHRISTMAS = "Prefabs/GoldenPass", "bundles/goldenpass", "bundles/goldenpass_christmas"
WIDE = 1560  # fills a tablet; a phone shows the middle
RIM = RAMP["yellow"][3]
CHESTS = ("wood", "green", "blue", "violet", "red")  # from the plainest to the richest


def holly(p, x, y, s):
    with p.at(x, y, s):
        for flip in (False, True):
            with p.at(0, 0, 1, 0, flip):
                p.path("M0 0Q14 -6 16 -24Q30 -16 42 -32Q52 -18 74 -24Q62 -8 68 8Q50 4 42 20Q30 8 16 18Q14 4 0 0Z",
                       ("v", -32, 20, *RAMP["green"][:3]), RAMP["green"][3], 3)
        for cx, cy in ((-11, 4), (11, 4), (0, -13)):
            p.circle(cx, cy, 14, RAMP["red"][3])
            ball(p, cx, cy, 11, "red")


def ticket(p, x, y, s, ramp, turn=-10, line=7):
    """Golden, with a crown on a field of the pass's colour."""
    light, mid, dark, edge = RAMP[ramp]
    with p.at(x, y, s, turn):
        start = p.mark()
        shape = "M-170 -110H170Q190 -110 190 -90V-30A30 30 0 0 0 190 30V90Q190 110 170 110H-170Q-190 110 -190 90V30A30 30 0 0 0 -190 -30V-90Q-190 -110 -170 -110Z"
        with p.at(0, 12):
            p.path(shape, "#c9770c")
        p.path(shape, gold(-110, 110))
        body = p.mark()
        p.outline(start, line)
        p.rect(-136, -84, 272, 168, 22, ("r", -30, -40, 220, light, mid, dark), RIM, 5)
        p.rect(-124, -72, 248, 144, 14, None, "#ffffff70", 3)
        p.stroke("M-168 -96H-40", "#ffffff", 7, .85)
        for side in (-1, 1):
            p.path(star(side * 96, 0, 19, radius=2), "#fff59a")
        with p.at(-68, -70, .85):
            body = p.mark()
            crown(p)
            p.outline(body, 4 * s, edge)


def coins(p, *places):
    for x, y, r in places:
        start = p.mark()
        coin(p, x, y, r)
        p.outline(start, 4)


def bunting(p, x0, x1, y, sag, colours):
    p.stroke(f"M{x0} {y}Q{(x0 + x1) / 2} {y + 2 * sag} {x1} {y}", "#fff0cd", 4)
    count = (x1 - x0) // 62
    for i in range(count):
        t = (i + .5) / count
        ramp = RAMP[colours[i % len(colours)]]
        with p.at(x0 + (x1 - x0) * t, y + 4 * sag * t * (1 - t), 1, (.5 - t) * 30):
            p.path(poly([(-22, 0), (22, 0), (0, 46)], 4), ("v", 0, 46, *ramp[:2]), ramp[3], 2.5)


def fairground(p, far, hills, lawn, tree, *kind):
    p.path("M0 300Q200 220 420 290T860 280T1260 270T1560 280V480H0Z", far)
    p.path("M0 340Q330 240 700 350Q1150 250 1560 330V480H0Z", ("v", 270, 420, *hills))
    put(p, buildings.castle, 420, 330, .62)
    put(p, buildings.balloon, 1230, 220, .5)
    put(p, buildings.tent, 1110, 330, .75)
    p.path("M0 400Q780 320 1560 400V480H0Z", ("v", 350, 480, *lawn))
    for x, y, s in ((70, 410, 1.3), (200, 396, 1), (1380, 400, 1.1), (1500, 416, 1.35)):
        put(p, tree, x, y, s, *kind)
    for x in (0, 780):
        bunting(p, x, x + 780, 26, 44, ("yellow", "violet", "red", "teal"))


def fair():
    p = Pic(SEASON, "Scene", WIDE, 480)
    p.rect(0, 0, WIDE, 480, 0, ("v", 0, 360, "#3fb0f5", "#9be6ff", "#fff6cf"))
    for x, y, s in ((150, 170, 1), (560, 190, .7), (1010, 160, .8), (1430, 200, 1.1)):
        cloud(p, x, y, s, op=.9)
    fairground(p, "#9edcc0", ("#b6ec86", "#6fcf58"), ("#a4e85e", "#3fb23c"), nature.tree)
    return p


def firework(p, x, y, r, ramp):
    light, mid = RAMP[ramp][:2]
    nature.glow(p, x, y, r * 1.5, mid)
    for i, (tip, root) in enumerate(zip(ring_of(x, y, r, 16), ring_of(x, y, r * .3, 16))):
        p.stroke(f"M{root[0]:.1f} {root[1]:.1f}L{tip[0]:.1f} {tip[1]:.1f}", (light, mid)[i % 2], 5 if i % 2 else 7)
        p.circle(*tip, 5 if i % 2 else 7, "#ffffff" if i % 2 else light)
    sparkle(p, x, y, r * .3)


def new_year():
    """The fair on the season's great night."""
    p = Pic(SEASON, "SceneNewYear", WIDE, 480)
    p.rect(0, 0, WIDE, 480, 0, ("v", 0, 360, "#20165e", "#5b3cb0", "#e58ac0"))
    for i in range(40):
        p.circle(i * 337 % WIDE, 24 + i * 113 % 220, 2 + i % 3, "#ffffffb0")
    bursts = ((130, 150, 74, "teal"), (560, 130, 62, "yellow"), (1000, 140, 70, "pink"), (1440, 150, 78, "yellow"))
    for x, y, r, ramp in bursts:
        firework(p, x, y, r, ramp)
    fairground(p, "#8f7ad8", ("#e6e0ff", "#a99be8"), ("#ffffff", "#c9bdf4"), nature.pine, nature.FIR, True)
    return p


def winter():
    p = Pic(CHRISTMAS, "Scene", WIDE, 480)
    p.rect(0, 0, WIDE, 480, 0, ("v", 0, 360, "#232a78", "#4a5fc4", "#b6c8ff"))
    for i in range(46):
        p.circle(i * 337 % WIDE, 30 + i * 113 % 270, 3 + i % 3, "#ffffffb0")
    p.path("M0 300Q200 220 420 290T860 280T1260 270T1560 280V480H0Z", "#93a8ec")
    p.path("M0 340Q330 250 700 350Q1150 250 1560 330V480H0Z", ("v", 270, 420, "#eef4ff", "#b4c6f4"))
    put(p, buildings.cottage, 430, 330, .85, "red", True)
    put(p, buildings.snowman, 1110, 326, .8)
    p.path("M0 400Q780 320 1560 400V480H0Z", ("v", 350, 480, "#ffffff", "#c6d8f8"))
    for x, y, s in ((60, 410, 1.4), (180, 396, 1.05), (290, 350, .8), (1260, 340, .9), (1380, 400, 1.15), (1500, 416, 1.45)):
        put(p, nature.pine, x, y, s, nature.FIR, True)
    for x in (0, 780):
        p.stroke(f"M{x} 26Q{x + 390} 114 {x + 780} 26", RAMP["green"][3], 6)
        for i in range(10):
            t = (i + .5) / 10
            nature.glow(p, x + 780 * t, 40 + 176 * t * (1 - t), 34, "#fff59a")
            ball(p, x + 780 * t, 40 + 176 * t * (1 - t), 13, ("red", "yellow", "green")[i % 3])
    return p


def emblem(folder, ramp):
    p = Pic(folder, "Emblem", 720, 400)
    p.oval(360, 366, 300, 24, "#1a0d3338")
    ticket(p, 360, 176, 1.12, ramp)
    if ramp == "red":
        holly(p, 188, 94, 1.1)
        put_icon(p, gift, 124, 296, 1.05, -8, "green", "red")
        put_icon(p, gift, 596, 292, 1.1, 8, "red", "yellow")
    else:
        put_icon(p, chest, 124, 296, 1.1, -6, "blue")
        put_icon(p, chest, 596, 292, 1.15, 6, "red", True)
    coins(p, (236, 346, 32), (290, 358, 24), (486, 350, 29))
    for x, y, r in ((92, 120, 30), (640, 86, 26), (676, 170, 16), (160, 50, 16)):
        sparkle(p, x, y, r)
    return p


def small_ticket(folder, ramp):
    p = Pic(folder, "Ticket", 160, 160)
    ticket(p, 80, 86, .36, ramp, -14, 4.5)
    if folder == CHRISTMAS:
        mark = p.mark()
        holly(p, 58, 38, .68)
        p.outline(mark, 3.5)
    return p


def card(name, ramp, rim):
    light, mid, dark, line = RAMP[ramp]
    p = Pic(SHARED, name, 160, 160, "52 56 52 52")
    p.rect(6, 14, 148, 144, 38, "#20103a48")
    p.rect(5, 5, 150, 146, 38, rim[2], rim[3], 5)
    p.rect(8, 8, 144, 134, 35, ("v", 8, 142, *rim[:2]))
    p.rect(18, 18, 124, 114, 26, ("v", 18, 132, mix(light, "#ffffff", .5), mix(light, mid, .6)), rim[2], 3)
    p.stroke("M17 40Q19 16 46 13", "#ffffff", 4, .9)
    return p


def badge(name, ramp):
    light, mid, dark, line = RAMP[ramp]
    p = Pic(SHARED, name, 128, 128)
    corners = [(64, 4), (118, 32), (118, 90), (64, 118), (10, 90), (10, 32)]
    p.path(poly([(x, y + 6) for x, y in corners], 14), dark, line, 5)
    p.path(poly(corners, 14), ("v", 4, 118, light, mid, dark), line, 5)
    p.path(poly([(64 + (x - 64) * .78, 61 + (y - 61) * .78) for x, y in corners], 10), ("v", 16, 106, mid, mix(mid, light, .5)))
    p.stroke("M22 36L56 17", "#ffffff", 5, .85)
    return p


def band():
    p = Pic(SHARED, "Band", 120, 20, "12 0 12 0")
    p.rect(0, 0, 120, 20, 0, RIM)
    p.rect(0, 3, 120, 14, 0, gold(3, 17))
    return p


def light():
    p = Pic(SHARED, "Light", 64, 64)
    p.rect(0, 0, 64, 64, 0, ("v", 0, 64, "#ffffffa0", "#ffffff40", "#ffffffa0"))
    return p


def ring():
    p = Pic(SHARED, "Ring", 176, 176)
    p.circle(88, 88, 72, None, RAMP["green"][3], 22)
    p.circle(88, 88, 72, None, ("v", 10, 166, *RAMP["green"][:2]), 14)
    return p


def twice():
    p = Pic(SEASON, "Twice", 216, 168)
    p.path(star(108, 84, 80, 64, 12, 5), ("v", 4, 164, *RAMP["red"][:3]))
    p.outline(0, 4)
    p.word("x2", 108, 52, 62, line=RAMP["red"][3])
    return p


def chest_icon(index):
    p = Pic(SHARED, f"Chest{index + 1}", 160, 160)
    put_icon(p, chest, 80, 78, .95, 0, CHESTS[index])
    return p


def bank():
    p = Pic(SEASON, "Bank", 320, 300)
    p.oval(160, 280, 140, 16, "#1a0d3340")
    coins(p, (104, 58, 30), (214, 56, 30), (160, 42, 34))
    start = p.mark()
    for x in (66, 214):
        p.rect(x, 246, 40, 34, 10, RAMP["violet"][3])
    p.rect(40, 62, 240, 200, 36, ("l", 80, 62, 220, 262, *RAMP["violet"][:3]))
    p.outline(start, 6)
    p.rect(62, 84, 196, 156, 24, gold(84, 240), RIM, 4)
    p.stroke("M76 112Q78 96 100 96H150", "#ffffff", 6, .8)
    for y in (108, 188):
        p.rect(50, y, 26, 30, 8, ("v", y, y + 30, *RAMP["grey"][:3]), RAMP["grey"][3], 3)
    p.stroke("M122 124L202 204M202 124L122 204M162 108V220M106 164H218", RIM, 13)
    p.circle(162, 164, 42, RIM)
    coin(p, 162, 164, 37)
    coins(p, (38, 262, 27), (284, 260, 29))
    return p


def lock_parts():
    bow = Pic(SHARED, "LockBow", 72, 72)
    bow.stroke("M16 64V34C16 4 56 4 56 34V64", "#c3cddc", 12)
    bow.outline(0, 4)
    bow.stroke("M14 40Q14 16 32 11", "#ffffff", 3, .9)
    body = Pic(SHARED, "LockBody", 88, 72)
    body.rect(6, 6, 76, 60, 16, gold(6, 66))
    body.outline(0, 4)
    body.rect(14, 12, 60, 9, 4, "#ffffff", op=.55)
    body.circle(44, 33, 8, INK)
    body.path("M40 35H48L51 53H37Z", INK)
    fade = {"alpha": "0:1 0.55:1 0.8:0"}
    return bow, body, Record(SHARED, "Lock.SkeletonData", {
        "bones": [{"name": "lock", "y": -14}, {"name": "bow", "parent": "lock", "x": 20, "y": 20}],
        "slots": [{"name": "bow", "bone": "bow", "x": -20, "y": 14, "pictures": {"on": f"{SHARED}/LockBow"}},
                  {"name": "body", "bone": "lock", "pictures": {"on": f"{SHARED}/LockBody"}}],
        "animations": {"active": {"seconds": 0.8, "slots": {"bow": fade, "body": fade}, "bones": {
            "lock": {"angle": "0:0 0.1:-12 0.2:12 0.3:0", "scale": "0:1 0.35:1.3 0.8:1.5"},
            "bow": {"y": "0:0 0.3:0 0.42:16", "angle": "0:0 0.38:0 0.55:-40"}}}}})


def title_skeleton(folder):
    """The emblem drops in and then hovers."""
    return Record(folder, "Title.SkeletonData", {
        "bones": [{"name": "emblem"}],
        "slots": [{"name": "emblem", "bone": "emblem", "pictures": {"on": folder.split("/")[1] + ":Emblem"}}],
        "animations": {"active": {"seconds": 0.767, "bones": {"emblem": {"scale": "0:0 0.35:1.12 0.55:0.96 0.767:1"}}},
                       "idle": {"seconds": 3, "repeats": True, "bones": {"emblem": {"y": "0:0 1.5:10"}}}}})


def pass_chest():
    """Chests 1 to 7 are two figures, the chest and the light behind it; the eighth is one."""
    skins = ("Wood", "Green", "Blue", "Teal", "Violet", "Red", "Yellow")
    animations = {"08": opening(2.266, "Yellow")}
    for number, skin in enumerate(skins, 1):
        animations |= {f"0{number}": opening(2.266, skin, rays=False), f"0{number}-2": opening(2.266)}
    return skeleton("PassChest", skins, animations)


def pictures():
    yield from (fair(), new_year(), winter(), band(), light(), ring(), twice(), bank(), pass_chest())
    yield from (title_skeleton(SEASON), *lock_parts())
    for folder, ramp in ((SEASON, "violet"), (CHRISTMAS, "red")):
        yield from (emblem(folder, ramp), small_ticket(folder, ramp))
    yield from (card("CardFree", "blue", RAMP["blue"]), card("CardGolden", "yellow", RAMP["yellow"]))
    yield from (badge("BadgeReached", "yellow"), badge("BadgeAhead", "dark"))
    yield from map(chest_icon, range(len(CHESTS)))
