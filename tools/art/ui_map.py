"""What lies on the map's lands: level buttons and clouds."""
import random

from pen import RAMP, Pic, mix

MAP = "Map"


# --- level buttons; a number stands on them

def level_button(name, ramp, trim=None, crest=None, lock=False):
    p = Pic(MAP, name, 168, 168)
    light, mid, dark, line = RAMP[ramp]
    p.oval(84, 132, 80, 30, "#20103a", op=.28)
    if crest:
        crest(p)
    p.path("M10 78V98A74 56 0 0 0 158 98V78Z", line)
    p.oval(84, 76, 74, 58, line)
    rim = RAMP[trim] if trim else ("#ffffff", "#f1f6fd", "#b8c8e4", line)
    p.path("M16 78V96A68 51 0 0 0 152 96V78Z", ("h", 16, 152, mid, dark, mix(dark, line, .5)))
    p.oval(84, 76, 68, 53, ("v", 23, 129, *rim[:3]))
    p.oval(84, 77, 56, 43, line)
    p.oval(84, 79, 54, 41, ("v", 36, 120, mix(mid, dark, .25), mid, light))
    p.path("M34 70A52 39 0 0 1 134 70Q84 86 34 70Z", "#ffffff", op=.26)
    p.stroke("M30 54Q40 36 62 30", "#ffffff", 6, .95)
    if lock:
        m = p.mark()
        p.stroke("M70 74V64C70 44 98 44 98 64V74", "#ffffff", 9)
        p.rect(60, 72, 48, 36, 9, "#ffffff")
        p.outline(m, 4, line)
        p.circle(84, 86, 5.5, line)
        p.stroke("M84 88V97", line, 5)
    return p


def spikes(p):
    for x, y, a in ((22, 42, -52), (52, 22, -22), (116, 22, 22), (146, 42, 52)):
        p.push(f"translate({x} {y}) rotate({a})")
        p.path("M-14 18L0 -18L14 18Z", ("h", -14, 14, *RAMP["yellow"][:3]), RAMP["violet"][3], 5)
        p.pop()


def horns(p):
    for s in (1, -1):
        p.push(f"translate(84 0) scale({s} 1)")
        p.path("M34 44C40 26 50 22 50 4C74 18 82 50 64 72Z", ("v", 4, 72, "#fff59a", "#ffcf2e", "#e8860f"), RAMP["red"][3], 5)
        p.path("M14 30L0 2L-14 30Z", ("v", 2, 30, "#fff59a", "#e8860f"), RAMP["red"][3], 5)
        p.pop()


def buttons():
    out = [level_button("未解锁关卡", "grey", lock=True), level_button("普通三星", "blue"), level_button("困难关卡", "violet", "yellow", spikes),
           level_button("超难关卡", "red", "yellow", horns),
           level_button("三星关卡", "orange", "yellow"), level_button("副本关卡", "teal", "wood"), level_button("副本关卡锁", "dark", "wood", lock=True)]
    p = Pic(MAP, "LevelCurrent", 260, 220)  # goes under the newest level's button
    p.oval(130, 112, 128, 104, ("r", 130, 112, 128, "#fffbd0@0", "#fff08ae0@0.6", "#ffe04c00@1"))
    p.oval(130, 112, 98, 78, None, "#ffffff", 9)
    p.oval(130, 112, 98, 78, None, "#ffcf2e", 4)
    out.append(p)

    p = Pic(MAP, "Marker", 180, 208)  # a portrait of 108 stands at 90, 82
    light, mid, dark, line = RAMP["red"]
    d = "M48 10H132Q164 10 164 42V122Q164 154 132 154H116L90 202L64 154H48Q16 154 16 122V42Q16 10 48 10Z"
    p.path(d, line, line, 10)
    p.path(d, ("v", 8, 204, light, mid, dark))
    p.rect(30, 22, 120, 120, 27, line)
    p.rect(34, 26, 112, 112, 23, ("v", 26, 138, "#ffffff", "#fff0cd"))
    p.stroke("M24 62V44Q24 18 50 18H70", "#ffffff", 6, .85)
    out.append(p)

    return out


# --- clouds

def puffs(p, places, tint="#cfe2fb", k=1.0):
    """Heaps of cloud: a shaded layer, then lit tops."""
    for x, y, r in places:
        p.circle(x, y + r * .1, r * k, tint)
    for x, y, r in places:
        p.circle(x, y, r * k * .97, ("v", y - r, y + r, "#ffffff@0", "#fbfdff@0.5", tint + "@1"))


def cumulus(p, x, y, size, tint, flip, light="#ffffff", line="#7fa8e4"):
    """One cloud, 440 wide, with a single outline and one light over all its heaps."""
    heaps = ((-150, 50, 70), (-95, -30, 84), (10, -80, 108), (112, -14, 82), (156, 58, 64), (70, 84, 84), (-52, 88, 80), (0, 10, 100))
    with p.at(x, y, size, flip=flip):
        for grow, drop, fill in ((4, 10, line), (0, 0, ("v", -110, 170, light, light, tint))):
            for cx, cy, r in heaps:
                p.circle(cx, cy + drop * .4, r + grow, fill)
        p.stroke("M-128 44C-112 4 -58 0 -36 34C-12 -6 52 0 62 48", tint, 7, .8)


def clouds():
    out = []
    for side in ("Left", "Right"):  # the two halves that close over the map; each reaches past the middle
        p = Pic(MAP, "CloudCurtain" + side, 900, 2400)
        rnd = random.Random(11 if side == "Left" else 12)
        p.push("" if side == "Left" else "translate(900 0) scale(-1 1)")
        p.rect(0, 0, 620, 2400, 0, "#a9cdf7")  # the two meet in the middle, so that no gap between clouds is one in the curtain
        for x, tint in ((590, "#a9c8f5"), (330, "#bcd6fa"), (60, "#d3e4fd")):
            for y in range(rnd.randint(-120, 40), 2600, 330):
                cumulus(p, x + rnd.randint(-30, 30), y + rnd.randint(-30, 30), rnd.uniform(1.05, 1.25), tint, rnd.random() < .5)
        p.pop()
        out.append(p)
    return out


def pictures():
    return buttons() + clouds()
