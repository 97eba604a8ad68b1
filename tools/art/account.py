"""The cloud that keeps the player's progress, and the ways to sign in."""
from adverts import sparkles
from pen import INK, RAMP, Pic, arc, poly, star


def cloud(p, x, y, size):
    with p.at(x, y, size):
        start = p.mark()
        for cx, cy, r in ((-78, 14, 46), (80, 16, 44), (-26, -26, 60), (40, -14, 50)):
            p.circle(cx, cy, r, ("v", -86, 60, "#ffffff", "#ffffff", "#bfdcfb"))
        p.rect(-80, 0, 160, 60, 0, ("v", -86, 60, "#ffffff", "#ffffff", "#bfdcfb"))
        p.outline(start, 5)
        for side in (-1, 1):
            p.stroke(arc(side * 30, 8, 11, -80, 80), INK, 5)
            p.oval(side * 52, 20, 12, 7, "#ff9ab0", op=0.7)
        p.path("M-13 20H13Q12 38 0 38Q-12 38 -13 20Z", RAMP["red"][2], INK, 4)


def phone(p, x, y, size, turn=0, ramp="violet"):
    light, middle, dark, _ = RAMP[ramp]
    with p.at(x, y, size, turn):
        p.rect(-44, -76, 88, 152, 18, ("v", -76, 76, light, middle, dark), INK, 5)
        p.rect(-34, -60, 68, 116, 8, ("v", -60, 56, "#9be6ff", "#e6fbff"))
        for bx, by, colour in ((-20, -44, "red"), (0, -44, "yellow"), (20, -44, "green"), (-10, -26, "blue"), (10, -26, "red")):
            p.circle(bx, by, 9, RAMP[colour][1], RAMP[colour][3], 2)
        p.path(star(0, 22, 22, radius=3), RAMP["yellow"][1], RAMP["yellow"][3], 3)
        p.rect(-12, 63, 24, 5, 2, "#ffffff", op=0.7)


def person(p, x, y, size, ramp):
    light, middle, dark, _ = RAMP[ramp]
    with p.at(x, y, size):
        p.path("M-40 52Q-40 6 0 6Q40 6 40 52Z", ("v", 6, 52, light, middle, dark), INK, 6)
        p.circle(0, -22, 26, ("v", -48, 4, "#ffe9d0", "#f3a96f"), INK, 6)


def pictures():
    p = Pic("Account", "Sync", 720, 340)
    for way in ("M130 170Q150 70 236 86", "M590 170Q570 70 484 86"):
        p.stroke(way, RAMP["yellow"][3], 22)
        p.stroke(way, RAMP["yellow"][1], 12)
    cloud(p, 360, 130, 1.3)
    phone(p, 110, 236, 1.15, -10)
    phone(p, 610, 236, 1.15, 10, "orange")
    sparkles(p, (250, 270, 20), (470, 280, 16), (360, 300, 12))
    yield p

    p = Pic("Account", "CloudSafe", 320, 220)
    cloud(p, 152, 110, 1.1)
    p.circle(262, 164, 42, ("v", 122, 206, *RAMP["green"][:3]), INK, 5)
    p.stroke("M241 164L257 180L284 148", "#ffffff", 12)
    yield p

    p = Pic("Account", "Cloud", 280, 180)
    cloud(p, 140, 100, 1)
    yield p

    p = Pic("Account", "Phone", 160, 180)
    phone(p, 80, 90, 1.08, -8)
    yield p

    p = Pic("Account", "Friends", 160, 160)
    person(p, 104, 70, 0.95, "yellow")
    person(p, 60, 88, 1.1, "green")
    yield p

    p = Pic("Account", "Letter", 160, 160)
    p.rect(12, 34, 136, 96, 14, ("v", 34, 130, *RAMP["cream"][:3]), INK, 6)
    p.path(poly([(16, 38), (144, 38), (80, 96)], 8), "#ffffff", INK, 5)
    p.circle(80, 90, 15, RAMP["red"][1], INK, 4)
    yield p
