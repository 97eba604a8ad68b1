"""What the tower runs teach: the skills of a run, and the talents that last."""
import board_kit as bubble
from board_powers import rocket
from pen import INK, RAMP, Pic, arc, heart, mix, poly, ring, star
from ui_icons import bomb, coin, elf, line_ball, rainbow, straight
from ui_kit import gold, sparkle

BUNDLE = "bundles/rogue"
PLAIN = {"RED": "Red", "BLUE": "Blue", "GREEN": "Green", "VIOLET": "Violet", "YELLOW": "Yellow"}
DUSK = ("#8fa2f5", "#4a55c4", "#262a78", "#12123f")


def small(p, thing, x, y, size, turn=0):
    """A whole icon as a part of another."""
    with p.at(x - 80 * size, y - 80 * size, size, turn):
        thing(p)


def orb(p, colour, x, y, r, marked=True):
    bubble.ball(p, colour, x, y, r)
    if marked:
        bubble.mark(p, colour, x, y, r / 44)
    bubble.gloss(p, x, y, r)


def tile(ramp):
    """What all skills stand on: a stone of the tower, lit from within."""
    light, mid, dark, line = RAMP[ramp] if isinstance(ramp, str) else ramp
    p = Pic(None, None, 200, 200)
    p.rect(8, 14, 184, 182, 46, "#20103a40")
    p.rect(8, 6, 184, 182, 46, line)
    p.rect(12, 10, 176, 170, 42, ("v", 10, 180, light, mid, dark))
    well = (mix(light, "#ffffff", .72), mix(light, "#ffffff", .25), mix(light, mid, .45)) if isinstance(ramp, str) else (light, mid, dark)
    p.rect(24, 22, 152, 146, 32, ("r", 100, 84, 112, *well), line, 4)
    p.stroke("M20 50Q22 20 52 17H96", "#ffffff", 5, .85)
    return p


def burst(p, x, y, r, colour):
    light, glow, _, dark, _ = bubble.RAMP[colour]
    p.path(star(x, y, r, r * .62, 9, 3), ("r", x, y, r, "#ffffff", light, glow), dark, 5)


# ----- what a bubble does when it pops, or lands: the same five signs everywhere

def blast(p):
    small(p, bomb, 0, 0, .62)


def helper(p):
    small(p, elf, 0, 0, .66)


def rockets(p):
    rocket(p, "Green", 0, 0, 1, 32)


def arrows(p):
    m = p.mark()
    p.path(poly([(0, -48), (34, -12), (14, -12), (14, 12), (34, 12), (0, 48), (-34, 12), (-14, 12), (-14, -12), (-34, -12)], 6), ("v", -48, 48, "#ffffff", "#f2d8ff"))
    p.outline(m, 4, RAMP["violet"][3])


def money(p):
    for x, y, r in ((-20, 14, 30), (18, -8, 36)):
        m = p.mark()
        coin(p, x, y, r)
        p.outline(m, 3)


EFFECTS = {"RED": ("BOMB", blast), "BLUE": ("ELF", helper), "GREEN": ("FIREWORK", rockets), "VIOLET": ("ARROW", arrows), "YELLOW": ("GOLD", money)}


def destroyed(colour, effect):
    """The bubble bursts, and out comes the effect."""
    p = tile(colour.lower())
    burst(p, 84, 84, 66, PLAIN[colour])
    for i, (x, y) in enumerate(ring(84, 84, 48, 7, .2)):
        p.circle(x, y, 6 + i % 3 * 2, bubble.RAMP[PLAIN[colour]][1], bubble.RAMP[PLAIN[colour]][4], 3)
    with p.at(80, 80, 1.15):
        p.path(bubble.MARKS[PLAIN[colour]], bubble.RAMP[PLAIN[colour]][2], bubble.RAMP[PLAIN[colour]][4], 4)
    with p.at(130, 124):
        effect(p)
    return p


def shot(colour, effect):
    """The bubble comes flying, and brings it along."""
    p = tile(colour.lower())
    for dx, dy, width in ((0, 0, 30), (-26, 12, 12), (12, 28, 12)):
        p.stroke(f"M{44 + dx} {160 + dy - 20}L{88 + dx * .6:.0f} {96 + dy * .6:.0f}", "#ffffff", width, .55)
    orb(p, PLAIN[colour], 92, 72, 46)
    with p.at(134, 130):
        effect(p)
    return p


def clover(colour):
    """More luck with that colour."""
    light, glow, base, deep, rim = bubble.RAMP[PLAIN[colour]]
    p = tile(colour.lower())
    p.stroke("M100 100Q104 142 126 160", rim, 17)
    p.stroke("M100 100Q104 142 126 160", base, 8)
    for turn in (0, 90, 180, 270):
        with p.at(100, 92, 1, turn):
            p.path(heart(0, -34, 31).replace("M", "M", 1), ("v", -62, 0, deep, base, glow), rim, 5)
            p.stroke("M0 -8V-30", light, 4, .7)
    p.circle(100, 92, 25, rim)
    bubble.mark(p, PLAIN[colour], 100, 92, .86)
    for x, y, r in ((42, 50, 11), (160, 62, 9), (54, 146, 8)):
        sparkle(p, x, y, r)
    return p


def master(colour):
    p = tile(colour.lower())
    for x, y in ((40, 84), (160, 84), (42, 146), (158, 146)):
        sparkle(p, x, y, 11)
    orb(p, PLAIN[colour], 100, 114, 50)
    crowned(p, 100, 56, 1)
    return p


def crowned(p, x, y, size):
    with p.at(x, y, size):
        p.path("M-48 22L-56 -26L-28 -4L0 -38L28 -4L56 -26L48 22Q0 34 -48 22Z", gold(-38, 28), RAMP["yellow"][3], 5)
        for at, top in ((-56, -28), (0, -40), (56, -28)):
            p.circle(at, top, 8, "#ff6a78", RAMP["crimson"][3], 3.5)
        p.stroke("M-38 12Q0 22 38 12", "#fffbd0", 5, .9)


def flame(p, x, y, s):
    """A streak of hits that doesn't end."""
    with p.at(x, y, s):
        p.path("M0 -92C14 -58 62 -40 62 14C62 54 34 78 0 78C-34 78 -62 54 -62 14C-62 -12 -46 -26 -38 -48C-26 -34 -20 -30 -16 -26C-18 -52 -10 -74 0 -92Z",
               ("v", -92, 78, "#fff59a", "#ffb01f", "#f2443f"), RAMP["crimson"][3], 6)
        p.path("M4 -34C10 -12 36 0 36 30C36 54 20 66 0 66C-20 66 -36 54 -36 30C-36 12 -26 6 -20 -8C-12 2 -8 4 -4 4C-6 -12 -2 -24 4 -34Z", ("v", -34, 66, "#ffffff", "#fff07a", "#ffb01f"))


def combo(thing, size=.66):
    p = tile("orange")
    flame(p, 100, 100, .92)
    small(p, thing, 104, 124, size)
    return p


def combo_master():
    p = tile("orange")
    flame(p, 100, 112, .84)
    crowned(p, 100, 60, .86)
    return p


# ----- rules of the run

def full_screen():
    p = tile(DUSK)
    for i, (x, y) in enumerate(ring(100, 96, 56, 10, .3)):
        with p.at(100, 96, 1, i * 36 + 17):
            p.path("M-6 -30L0 -84L6 -30Z", "#fff59a", op=.9)
        orb(p, bubble.COLOURS[i % 5], x, y, 15, False)
    burst(p, 100, 96, 46, "Yellow")
    p.path(star(100, 96, 26, 13, 5, 4), "#ffffff", RAMP["orange"][2], 4)
    return p


def fail_proof():
    """A heart that rises again."""
    p = tile(DUSK)
    for flip in (False, True):
        with p.at(100, 98, 1, 0, flip):
            p.path("M22 20C52 34 84 12 80 -48C70 -34 64 -32 58 -32C62 -46 58 -56 54 -62C44 -40 26 -26 16 -22Z", ("v", -62, 24, "#ffffff", "#fff0cd", "#ffb01f"), RAMP["orange"][3], 5)
            p.stroke("M30 2Q52 0 66 -22M28 -14Q42 -20 50 -36", RAMP["orange"][1], 4, .8)
    p.path(heart(100, 100, 46), ("r", 84, 82, 70, *RAMP["red"][:3]), RAMP["red"][3], 6)
    p.oval(80, 82, 12, 7, "#ffffff", op=.9, turn=-32)
    p.path("M100 88V124M82 106H118", None, "#ffffff", 12)
    return p


def down_proof():
    """A shield holds the rows up."""
    p = tile(DUSK)
    for i, colour in enumerate(("Red", "Yellow", "Green", "Blue")):
        orb(p, colour, 46 + 36 * i, 50, 19, False)
    for x in (52, 148):
        p.path(poly([(x - 13, 78), (x + 13, 78), (x + 13, 96), (x + 24, 96), (x, 122), (x - 24, 96), (x - 13, 96)], 4), "#ff8f78", RAMP["crimson"][3], 4, .95)
    shield(p, 100, 118, .62)
    return p


# ----- talents

def shield(p, x, y, s, ramp="blue"):
    light, mid, dark, line = RAMP[ramp]
    with p.at(x, y, s):
        shape = "M0 -76Q34 -58 68 -58Q74 28 0 76Q-74 28 -68 -58Q-34 -58 0 -76Z"
        p.path(shape, gold(-76, 76), INK, 8)
        with p.at(0, -2, .78):
            p.path(shape, ("l", -60, -60, 60, 60, light, mid, dark), line, 6)
            p.path("M0 -70V70Q-64 28 -62 -52Q-30 -54 0 -70Z", "#ffffff", op=.28)
        p.path(star(0, -6, 30, 15, 5, 4), gold(-36, 24), RAMP["yellow"][3], 5)


def talent_heart(p):
    p.path(heart(80, 84, 64), ("r", 58, 58, 98, *RAMP["red"][:3]), INK, 6)
    p.oval(50, 54, 17, 10, "#ffffff", op=.92, turn=-32)
    p.path("M80 62V114M54 88H106", None, "#ffffff", 17)


def talent_shield(p):
    shield(p, 80, 80, .94)


def talent_token(p):
    from ui_icons import rogue_coin
    with p.at(34, 4, .74):
        rogue_coin(p)
    with p.at(-2, 44, .7):
        rogue_coin(p)


def talent_potion(p):
    p.path("M62 26H98V56C124 68 136 90 132 114C128 138 110 148 80 148C50 148 32 138 28 114C24 90 36 68 62 56Z", ("h", 26, 134, "#eafcff", "#c8ecff", "#9ccdf2"), INK, 6)
    p.path("M34 92Q58 82 80 92T126 92Q134 142 80 142Q26 142 34 92Z", ("v", 86, 142, "#ff9ac0", "#f2437f", "#a81c5c"))
    p.rect(54, 12, 52, 24, 10, ("v", 12, 36, *RAMP["wood"][:3]), INK, 6)
    p.path(heart(80, 116, 18), "#ffffff")
    for x, y, r in ((52, 104, 6), (108, 106, 5), (98, 74, 4)):
        p.circle(x, y, r, "#ffffff", op=.8)
    p.stroke("M44 84Q48 72 58 66", "#ffffff", 7, .9)


def medallion():
    """Of the special talents."""
    p = Pic(None, None, 240, 240)
    p.circle(120, 128, 110, "#20103a40")
    p.path(star(120, 118, 116, 104, 12, 8), gold(4, 232), RAMP["yellow"][3], 6)
    p.circle(120, 118, 88, ("r", 98, 84, 130, "#d9d2ff", "#8a6cf0", "#4a2ca8"), RAMP["yellow"][3], 6)
    p.stroke(arc(120, 118, 78, -80, -10), "#ffffff", 7, .8)
    return p


def cards(p, x, y, count, step=26):
    for i in range(count):
        with p.at(x + (i - (count - 1) / 2) * step, y + abs(i - (count - 1) / 2) * 6, 1, (i - (count - 1) / 2) * 14):
            p.rect(-30, -44, 60, 88, 12, ("v", -44, 44, "#ffffff", "#d2e6ff"), INK, 5)
            p.path(star(0, 0, 20, 10, 5, 3), gold(-20, 20), RAMP["yellow"][3], 4)


def extra_skill(p):
    cards(p, 112, 118, 1)
    plus(p, 156, 150)


def more_skills(p):
    cards(p, 120, 116, 4, 28)


def plus(p, x, y):
    p.circle(x, y, 27, ("v", y - 27, y + 27, *RAMP["green"][:3]), RAMP["green"][3], 5)
    p.path(f"M{x} {y - 13}V{y + 13}M{x - 13} {y}H{x + 13}", None, "#ffffff", 9)


def toughness(p, lucky=False):
    with p.at(120, 118, .86):
        p.path(heart(0, 4, 66), ("r", -20, -24, 104, *RAMP["red"][:3]), INK, 7)
        p.oval(-34, -28, 16, 9, "#ffffff", op=.9, turn=-32)
        p.path("M-42 -6L-10 10L-22 32L14 48", None, INK, 7)
        p.path("M-24 26L24 -22M-24 -22L24 26", None, RAMP["cream"][1], 22)
        p.stroke("M-24 26L24 -22M-24 -22L24 26", RAMP["cream"][3], 3, .4)
    if lucky:
        leaf(p, 164, 156, .55)


def leaf(p, x, y, s):
    with p.at(x, y, s):
        p.stroke("M0 0Q4 40 24 56", RAMP["green"][3], 14)
        for turn in (0, 90, 180, 270):
            with p.at(0, 0, 1, turn):
                p.path(heart(0, -32, 30), ("v", -60, 0, *RAMP["green"][:3]), RAMP["green"][3], 7)


def lucky_shoot(p):
    p.stroke("M68 172L104 128", "#ffffff", 26, .5)
    orb(p, "Blue", 124, 98, 44)
    leaf(p, 150, 148, .72)


def lucky_destroy(p):
    burst(p, 110, 104, 64, "Red")
    bubble.mark(p, "Red", 106, 98, 1.1, bubble.RAMP["Red"][3])
    leaf(p, 150, 148, .72)


def lucky_extra(p):
    cards(p, 112, 108, 2)
    leaf(p, 150, 150, .72)


def more_health(p):
    for i, size in enumerate((62, 46)):
        p.path(heart(112, 114, size), ("r", 92, 84, 110, *RAMP["red"][:3]) if i == 0 else ("v", 70, 160, "#ffb0a0", "#ff6a60"), INK if i == 0 else None, 7)
    p.path(poly([(156, 84), (186, 122), (168, 122), (168, 166), (144, 166), (144, 122), (126, 122)], 6), ("v", 84, 166, *RAMP["green"][:3]), RAMP["green"][3], 5)


def greyed(p):
    """The same, before it is owned."""
    def pale(colour):
        if not isinstance(colour, str) or not colour.startswith("#"):
            return tuple(pale(c) for c in colour) if isinstance(colour, tuple) else colour
        r, g, b = (int(colour[i:i + 2], 16) for i in (1, 3, 5))
        grey = round(70 + (.3 * r + .59 * g + .11 * b) * .62)
        return f"#{grey - 6:02x}{grey - 3:02x}{min(255, grey + 14):02x}{colour[7:]}"
    p.items = [(place, tag, attrs, pale(fill), pale(line), sw, op) for place, tag, attrs, fill, line, sw, op in p.items]
    return p


SPECIAL = {"EXTRA_SKILL": extra_skill, "TOUGHNESS": toughness, "MORE_SKILL_NUM": more_skills, "LUCKY_SHOOT": lucky_shoot, "LUCKY_DESTROY": lucky_destroy,
           "HP_ADD_PERCENT": more_health, "LUCKY_EXTRA_SKILL": lucky_extra, "LUCKY_TOUGHNESS": lambda p: toughness(p, True)}
TALENTS = {"Heart": talent_heart, "Shield": talent_shield, "Token": talent_token, "Potion": talent_potion}


def skills():
    for name, thing, size in (("BOMB", bomb, .66), ("WILD", rainbow, .62), ("STRAIGHT", straight, .66), ("LINE", line_ball, .74)):
        yield "COMBO_" + name, combo(thing, size)
    yield "COMBO_MASTER", combo_master()
    for colour, (name, effect) in EFFECTS.items():
        yield f"DESTORY_{colour}_{name}", destroyed(colour, effect)
        yield f"SHOOT_{colour}_{name}", shot(colour, effect)
        yield f"CHANCE_{colour}", clover(colour)
        yield f"{colour}_MASTER", master(colour)
    yield "FULL_SCREEN_DESTORY", full_screen()
    yield "FAIL_PROOF", fail_proof()
    yield "DOWN_PROOF", down_proof()


def pictures():
    for name, p in skills():
        yield p.named(BUNDLE, "RogueSkill_Icon_" + name)
    for name, draw in TALENTS.items():
        p = Pic(BUNDLE, "Sign" + name, 160, 160)
        draw(p)
        yield p
    for name, draw in SPECIAL.items():
        for suffix, finish in (("", lambda p: p), ("_NOTGET", greyed)):
            p = medallion()
            draw(p)
            yield finish(p).named(BUNDLE, name + suffix)
