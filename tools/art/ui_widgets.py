"""Panels, buttons, bars and the other pieces that every screen is built of."""
import math

from pen import INK, RAMP, Pic, arc, mix, poly, ring, star

UI = "UI"


def shadow(p, x, y, w, h, r, depth=10):
    for i in range(3):
        p.rect(x - 3 + i * 2, y + depth - i * 3, w + 6 - i * 4, h, r, "#20103a24")


def panel(name, ramp):
    p = Pic(UI, name, 320, 320, "100 110 100 100")
    light, mid, dark, line = RAMP[ramp]
    shadow(p, 10, 8, 300, 292, 62, 14)
    p.rect(10, 8, 300, 296, 62, line)
    p.rect(16, 14, 288, 284, 56, dark)
    p.rect(16, 14, 288, 274, 56, ("v", 14, 288, light, mid, mix(mid, dark, .6)))
    p.rect(21, 19, 278, 264, 51, None, "#ffffff99", 5)
    p.rect(43, 41, 234, 222, 36, line)
    p.rect(43, 47, 234, 222, 36, mix(light, "#ffffff", .25))
    p.rect(48, 46, 224, 216, 32, ("v", 46, 262, "#f3d9a4@0", "#fff8e3@0.07", "#fff3d3@0.8", "#fde7b8@1"))
    p.rect(53, 53, 214, 204, 27, None, "#ffffffb0", 4)
    for x in (40, 280):
        for y in (37, 266):
            p.circle(x, y + 2, 13, line)
            p.circle(x, y, 12, RAMP["yellow"][3])
            p.circle(x, y, 9.5, ("r", x - 3, y - 4, 14, "#fffbd0", "#ffd23c", "#ee8f10"))
            p.oval(x - 3, y - 4, 3, 2, "#ffffff")
    return p


def inner(name, fill_top, fill_low, line, rim):
    p = Pic(UI, name, 140, 140, "46 46 46 46")
    p.rect(4, 4, 132, 132, 34, rim)
    p.rect(4, 4, 132, 128, 34, line)
    p.rect(9, 9, 122, 120, 29, ("v", 9, 129, mix(fill_top, line, .28) + "@0", fill_top + "@0.12", fill_low + "@1"))
    return p


def ribbon(name, ramp, w=760, h=176):
    """A title ribbon with short folded tails, so that its face has room beside the title; the middle stretches."""
    p = Pic(UI, name, w, h, "140 0 140 0")
    light, mid, dark, line = RAMP[ramp]
    face = 64  # where it begins
    m = p.mark()
    for side in (1, -1):
        p.push("" if side == 1 else f"translate({w} 0) scale(-1 1)")
        p.path(poly([(10, 56), (face + 36, 56), (face + 36, 160), (10, 160), (38, 108)], 6), ("v", 56, 160, mid, dark))
        p.path(f"M{face} 140L{face + 36} 166V140Z", line)
        p.path(f"M22 66H{face + 28}", None, "#ffffff50", 4)
        p.pop()
    a, b = face + 12, w - face - 12
    body = f"M{face} 22Q{face} 12 {a} 12H{b}Q{b + 12} 12 {b + 12} 22V130Q{b + 12} 140 {b} 140H{a}Q{face} 140 {face} 130Z"
    p.path(body, ("v", 12, 140, light, mix(light, mid, .7), mid, mix(mid, dark, .7)))
    p.outline(m, 6, line)
    p.rect(face + 6, 18, w - 2 * face - 12, 46, 8, ("v", 18, 64, "#ffffff88", "#ffffff10"))
    for y in (24, 128):
        p.stroke(f"M{face + 14} {y}H{w - face - 14}", RAMP["yellow"][0] if ramp != "yellow" else "#ffffff", 4, .8)
    return p


def button(name, ramp, w, h, r, lip):
    p = Pic(UI, name, w, h, f"{r + 12} {r + 6} {r + 12} {r + 6}")
    light, mid, dark, line = RAMP[ramp]
    shadow(p, 6, 4, w - 12, h - 16, r, 10)
    p.rect(6, 4, w - 12, h - 14, r, line)
    p.rect(11, 9, w - 22, h - 24, r - 5, dark)
    p.rect(11, 9, w - 22, h - 24 - lip, r - 5, ("v", 9, h - 15 - lip, light, mix(light, mid, .75), mid, mix(mid, dark, .35)))
    p.rect(14, 12, w - 28, h - 30 - lip, r - 8, None, "#ffffff8c", 3.5)
    gloss = (h - 24 - lip) * .44
    p.rect(19, 16, w - 38, gloss, min(r - 12, gloss / 2), ("v", 16, 16 + gloss, "#ffffffa8", "#ffffff1c"))
    p.oval(r * .62 + 2, 16 + r * .3, r * .17, r * .1, "#ffffff", op=.95, turn=-32)
    return p


def disc(p, ramp, s=128):
    """The round body of an icon button."""
    light, mid, dark, line = RAMP[ramp]
    c = s / 2
    p.circle(c, c + 3, c - 3, "#20103a38")
    p.circle(c, c - 1, c - 5, line)
    p.circle(c, c - 1, c - 10, dark)
    p.circle(c, c - 5, c - 12, ("v", 8, s - 16, light, mid, mix(mid, dark, .4)))
    p.circle(c, c - 5, c - 14, None, "#ffffff80", 3.5)
    p.path(f"M{c - 41} {c - 12}A41 41 0 0 1 {c + 41} {c - 12}Q{c} {c + 6} {c - 41} {c - 12}Z", ("v", 14, c, "#ffffff9c", "#ffffff14"))


def gear(cx, cy, r, teeth=8, depth=.24):
    out = []
    for i in range(teeth):
        a = 2 * math.pi * i / teeth
        for da, k in ((-.62, 1 - depth), (-.36, 1), (.36, 1), (.62, 1 - depth)):
            b = a + da * math.pi / teeth
            out.append((cx + r * k * math.sin(b), cy - r * k * math.cos(b)))
    return poly(out, 4)


# White glyphs, drawn round 0,0 in a box of about 60 units.
def g_close(p): p.stroke("M-17 -17L17 17M17 -17L-17 17", "#ffffff", 13)
def g_pause(p): p.path("M-13 -15V15M13 -15V15", None, "#ffffff", 13)
def g_play(p): p.path(poly([(-14, -24), (25, 0), (-14, 24)], 8), "#ffffff")
def g_plus(p): p.stroke("M0 -19V19M-19 0H19", "#ffffff", 13)
def g_minus(p): p.stroke("M-19 0H19", "#ffffff", 13)
def g_back(p): p.path(poly([(-27, 0), (0, -25), (0, -10), (24, -10), (24, 10), (0, 10), (0, 25)], 5), "#ffffff")
def g_left(p): p.stroke("M9 -20L-11 0L9 20", "#ffffff", 13)
def g_menu(p): p.stroke("M-20 -19H20M-20 0H20M-20 19H20", "#ffffff", 8)


def g_settings(p):
    p.path(gear(0, 0, 28), "#ffffff")
    p.circle(0, 0, 9.5, RAMP["blue"][2])


def g_replay(p):
    p.stroke(arc(0, 1, 20, -250, 18), "#ffffff", 9)
    p.path(poly([(2, -33), (26, -18), (4, -3)], 3), "#ffffff")


def g_music(p):
    p.stroke("M-10 15V-20L19 -25V10", "#ffffff", 7)
    p.stroke("M-10 -15L19 -20", "#ffffff", 11)
    p.oval(-16, 16, 10, 8, "#ffffff", turn=-20)
    p.oval(13, 11, 10, 8, "#ffffff", turn=-20)


def g_sound(p):
    p.path(poly([(-27, -10), (-14, -10), (2, -25), (2, 25), (-14, 10), (-27, 10)], 5), "#ffffff")
    p.stroke(arc(3, 0, 13, 40, 140) + arc(3, 0, 25, 42, 138), "#ffffff", 7)


def g_info(p):
    p.circle(0, -18, 7.5, "#ffffff")
    p.stroke("M-4 -2H1V20M-8 20H10", "#ffffff", 10)


def g_edit(p):
    p.push("rotate(45)")
    p.path(poly([(-8, -27), (8, -27), (8, 13), (0, 28), (-8, 13)], 3), "#ffffff")
    p.stroke("M-8 -15H8", RAMP["blue"][2], 4)
    p.pop()


def g_gift(p):
    p.rect(-24, -11, 48, 13, 4, "#ffffff")
    p.rect(-20, 5, 40, 20, 4, "#ffffff")
    p.stroke("M0 -12C-4 -28 -20 -26 -15 -16ZM0 -12C4 -28 20 -26 15 -16Z", "#ffffff", 6)


def g_off(glyph):
    def draw(p):
        glyph(p)
        p.stroke("M-26 -24L26 26", RAMP["red"][3], 15)
        p.stroke("M-26 -24L26 26", "#ff6a5e", 8)
    return draw


ROUND = {
    "Close": ("red", g_close), "Pause": ("blue", g_pause), "Settings": ("blue", g_settings), "Back": ("blue", g_back),
    "Play": ("green", g_play), "MusicOn": ("blue", g_music),
    "MusicOff": ("grey", g_off(g_music)), "SoundOn": ("blue", g_sound), "SoundOff": ("grey", g_off(g_sound)),
    "Plus": ("green", g_plus),
    "Minus": ("orange", g_minus), "Info": ("blue", g_info),
    "Left": ("blue", g_left), "Right": ("blue", None), "Edit": ("blue", g_edit),
    "Menu": ("blue", g_menu), "Gift": ("red", g_gift), "Blue": ("blue", lambda p: None),
    "Green": ("green", lambda p: None),
}


def round_button(name, ramp, glyph):
    p = Pic(UI, "Round" + name, 128, 128)
    disc(p, ramp)
    m = p.mark()
    p.at(64, 59, 1.12)
    if glyph:
        glyph(p)
    else:
        p.push("scale(-1 1)")
        g_left(p)
        p.pop()
    p.pop()
    p.outline(m, 4.5, RAMP[ramp][3])
    p.outline(m, 1.5, RAMP[ramp][3], 4)
    return p


def track(name="BarTrack", h=56):
    p = Pic(UI, name, 160, h, f"{h // 2} 0 {h // 2} 0")
    r = h / 2 - 2
    p.rect(2, 2, 156, h - 4, r, "#ffffff90")
    p.rect(2, 2, 156, h - 7, r, "#1d1740")
    p.rect(7, 7, 146, h - 16, r - 5, ("v", 7, h - 9, "#251c52", "#463b86"))
    return p


def fill(name, ramp, h=56):
    p = Pic(UI, name, 160, h, f"{h // 2} 0 {h // 2} 0")
    light, mid, dark, _ = RAMP[ramp]
    r = h / 2 - 8
    p.rect(8, 8, 144, h - 18, r, dark)
    p.rect(8, 8, 144, h - 22, r, ("v", 8, h - 14, light, mid, mix(mid, dark, .4)))
    p.rect(16, 12, 128, (h - 20) * .3, 5, "#ffffffa0")
    return p


def golden_star(p, cx, cy, r, state="full"):
    """The star of the game: golden, or an empty socket."""
    if state == "full":
        p.path(star(cx, cy + r * .06, r, r * .56, 5, r * .24), RAMP["yellow"][3], RAMP["yellow"][3], r * .16)
        p.path(star(cx, cy + r * .05, r * .95, r * .53, 5, r * .24), "#e67d08")
        p.path(star(cx, cy - r * .02, r * .93, r * .52, 5, r * .24), ("v", cy - r, cy + r * .8, "#fff9a8", "#ffd734", "#ffae16"))
        p.path(star(cx, cy - r * .02, r * .66, r * .37, 5, r * .16), ("v", cy - r * .6, cy + r * .6, "#fffbd0", "#ffe358", "#ffc426"))
        p.oval(cx - r * .26, cy - r * .34, r * .16, r * .08, "#ffffff", turn=-50)
        p.circle(cx - r * .44, cy - r * .12, r * .05, "#ffffff")
    else:
        p.path(star(cx, cy, r, r * .56, 5, r * .24), "#2b245c", "#2b245c", r * .16)
        p.path(star(cx, cy + r * .03, r * .9, r * .5, 5, r * .22), ("v", cy - r, cy + r, "#4a4288", "#7a72bd"))
        p.path(star(cx, cy + r * .06, r * .66, r * .37, 5, r * .16), ("v", cy - r * .6, cy + r * .6, "#3c3576", "#5a52a0"))


def tooltip():
    """The body stretches; the tail goes over its lower edge, 8 up, and may be turned to point elsewhere."""
    line, low = RAMP["cream"][3], "#ffe9bd"
    p = Pic(UI, "Tooltip", 160, 140, "50 50 50 50")
    p.rect(4, 10, 152, 128, 38, "#20103a30")
    p.rect(4, 4, 152, 128, 38, line)
    p.rect(9, 9, 142, 118, 33, ("v", 9, 127, "#ffffff", "#fff8e6", low))
    tail = Pic(UI, "TooltipTail", 76, 52)
    tail.path("M6 5H70L38 46Z", line, line, 5)
    tail.path("M7 0H69L38 40Z", low)
    return [p, tail]


def toggle(on):
    p = Pic(UI, "ToggleOn" if on else "ToggleOff", 168, 88)
    light, mid, dark, line = RAMP["green" if on else "grey"]
    p.rect(4, 6, 160, 78, 39, "#ffffff90")
    p.rect(4, 4, 160, 76, 38, line)
    p.rect(10, 10, 148, 64, 32, ("v", 10, 74, dark, mid, mix(mid, light, .4)))
    if not on:
        p.stroke("M110 32L130 52M130 32L110 52", "#ffffff", 9)
    knob(p, 124 if on else 44, 42, 34)
    return p


def toggle_tick():
    """A picture of its own: where texts run to the left the switch changes sides, but a tick doesn't."""
    p = Pic(UI, "ToggleTick", 40, 34)
    p.stroke("M6 18L16 28L34 6", "#ffffff", 9)
    return p


def knob(p, x, y, r):
    p.circle(x, y + 4, r, "#20103a50")
    p.circle(x, y, r, RAMP["wood"][3])
    p.circle(x, y, r - 5, "#e9b560")
    p.circle(x, y - 2, r - 6, ("v", y - r, y + r, "#ffffff", "#fff2cf", "#f7cf83"))
    p.oval(x - r * .25, y - r * .4, r * .28, r * .14, "#ffffff", turn=-25)


def small_things():
    def new(name, w, h, border=None):
        p = Pic(UI, name, w, h, border)
        out.append(p)
        return p
    out = []

    for name, ramp in (("ItemSlot", "cream"), ("ItemSlotLocked", "grey"), ("ItemSlotBlue", "blue"),
                       ("ItemSlotGold", "yellow")):
        light, mid, dark, line = RAMP[ramp]
        p = new(name, 200, 200, "60 60 60 60")
        p.rect(6, 10, 188, 186, 44, "#20103a30")
        p.rect(6, 4, 188, 186, 44, line)
        p.rect(12, 10, 176, 174, 38, dark)
        p.rect(12, 10, 176, 168, 38, ("v", 10, 178, "#ffffff", light, mid))
        p.rect(24, 22, 152, 144, 28, ("v", 22, 166, mix(dark, mid, .4), mix(mid, light, .35), mix(light, "#ffffff", .4)))
        p.rect(24, 22, 152, 144, 28, None, mix(dark, line, .3), 3, .55)

    for name, a, b, line in (("ListRow", "#ffffff", "#ffefc9", "#d9a860"), ("ListRowSelf", "#fff7a8", "#ffd24f", "#d9820f"),
                             ("ListRowBlue", "#e4f7ff", "#b4e2fb", "#4f9fd6")):
        p = new(name, 200, 140, "50 50 50 50")
        p.rect(4, 8, 192, 128, 32, mix(line, INK, .35), op=.45)
        p.rect(4, 4, 192, 126, 32, line)
        p.rect(9, 9, 182, 116, 27, mix(b, line, .35))
        p.rect(9, 9, 182, 110, 27, ("v", 9, 119, a, b))
        p.rect(13, 13, 174, 102, 23, None, "#ffffffb0", 4)

    for name, ramp in (("TabOn", "yellow"), ("TabOff", "blue")):
        light, mid, dark, line = RAMP[ramp]
        p = new(name, 220, 110, "56 20 56 60")
        d = "M6 110V48Q6 6 48 6H172Q214 6 214 48V110Z"
        p.path(d, line)
        p.path("M12 110V50Q12 12 50 12H170Q208 12 208 50V110Z", ("v", 12, 110, light, mid, mid if name == "TabOn" else dark))
        p.path("M22 48Q24 22 52 22H168Q196 22 198 48Q110 62 22 48Z", ("v", 22, 58, "#ffffffa0", "#ffffff10"))

    p = new("SliderKnob", 88, 92)
    knob(p, 44, 43, 40)
    for x in (36, 44, 52):
        p.stroke(f"M{x} 32V52", "#d79a45", 4)

    p = new("ScrollTrack", 28, 100, "0 14 0 14")
    p.rect(4, 2, 20, 96, 10, ("h", 4, 24, "#c08a4c", "#e2b87c"), op=.6)
    p = new("ScrollHandle", 36, 120, "0 22 0 22")
    light, mid, dark, line = RAMP["orange"]
    p.rect(2, 2, 32, 116, 16, line)
    p.rect(6, 6, 24, 108, 12, ("h", 6, 30, light, mid, dark))
    p.rect(10, 14, 6, 92, 3, "#ffffffa0")

    for name, ramp in (("Badge", "red"), ("BadgeGreen", "green"), ("BadgeBlue", "blue")):
        light, mid, dark, line = RAMP[ramp]
        p = new(name, 64, 64, "31 0 31 0")
        p.circle(32, 34, 29, "#20103a40")
        p.circle(32, 31, 29, "#ffffff")
        p.circle(32, 31, 24, ("v", 7, 55, light, mid, dark))
        p.path("M14 25A20 20 0 0 1 50 25Q32 34 14 25Z", "#ffffff70")
    p = new("BadgeAlert", 64, 64)
    light, mid, dark, line = RAMP["red"]
    p.circle(32, 34, 29, "#20103a40")
    p.circle(32, 31, 29, "#ffffff")
    p.circle(32, 31, 24, ("v", 7, 55, light, mid, dark))
    p.stroke("M32 18V33", "#ffffff", 8)
    p.circle(32, 45, 4.5, "#ffffff")

    out += tooltip()

    for on in (True, False):
        p = new("CheckboxOn" if on else "CheckboxOff", 88, 88)
        p.rect(6, 8, 76, 76, 20, "#ffffff")
        p.rect(6, 5, 76, 76, 20, RAMP["wood"][3])
        p.rect(12, 11, 64, 64, 15, ("v", 11, 75, "#e9c78c", "#fff5dc"))
        if on:
            m = p.mark()
            p.stroke("M25 42L39 57L68 22", ("v", 20, 60, "#b8f060", "#35ac2f"), 12)
            p.outline(m, 4, RAMP["green"][3])
        out.append(toggle(on))
    out.append(toggle_tick())

    p = new("Tick", 96, 96)
    m = p.mark()
    p.stroke("M20 50L40 70L76 26", ("v", 24, 72, "#caf775", "#35ac2f"), 18)
    p.outline(m, 6, RAMP["green"][3])
    p.stroke("M22 46L40 64L73 24", "#ffffff", 4, .6)

    p = new("Cross", 96, 96)
    m = p.mark()
    p.stroke("M26 26L70 70M70 26L26 70", ("v", 24, 72, "#ff9a86", "#d92a3c"), 18)
    p.outline(m, 6, RAMP["red"][3])

    p = new("Forward", 104, 80)
    m = p.mark()
    for x in (10, 50):
        p.path(poly([(x, 10), (x + 46, 40), (x, 70)], 5), "#ffffff")
    p.outline(m, 7, RAMP["blue"][3])

    p = new("Arrow", 112, 96)
    light, mid, dark, line = RAMP["yellow"]
    m = p.mark()
    p.path(poly([(12, 34), (54, 34), (54, 12), (100, 48), (54, 84), (54, 62), (12, 62)], 8), ("v", 12, 84, light, mid, dark))
    p.outline(m, 5, line)
    p.stroke("M18 40H58V24", "#ffffff", 5, .7)

    p = new("ArrowDown", 96, 112)
    m = p.mark()
    p.path(poly([(34, 12), (62, 12), (62, 54), (84, 54), (48, 100), (12, 54), (34, 54)], 8), ("v", 12, 100, light, mid, dark))
    p.outline(m, 5, line)
    p.stroke("M40 19V58H24", "#ffffff", 5, .7)

    p = new("Hand", 180, 210)
    m = p.mark()
    skin = ("v", 10, 190, "#ffe9d0", "#ffcf9f", "#f3a96f")
    p.path("M58 34C58 12 88 12 88 34V92C92 80 114 82 115 97C121 86 141 90 141 105C148 97 164 102 164 118V142"
           "C164 178 142 190 112 190H96C74 190 62 180 50 160L22 116C12 98 32 84 45 98L58 114Z", skin)
    p.path("M78 180H148V204H78Z", ("v", 176, 204, "#8fe0ff", "#1e79d2"))
    p.outline(m, 6, INK)
    p.stroke("M88 92V112M115 99V116M141 108V122", "#cf7f4c", 5)
    p.stroke("M68 34V86", "#ffffff", 6, .8)
    p.stroke("M66 24A10 10 0 0 1 80 24", "#ffffff", 4, .6)

    p = new("Spinner", 160, 160)
    for i, (x, y) in enumerate(ring(80, 80, 56, 8)):
        light, mid, dark, line = RAMP[("red", "orange", "yellow", "green", "teal", "blue", "violet", "pink")[i]]
        r = 9 + i * 1.4
        p.circle(x, y, r, line)
        p.circle(x, y, r - 2.5, ("r", x - r * .3, y - r * .3, r * 1.4, light, mid, dark))
        p.oval(x - r * .3, y - r * .4, r * .22, r * .14, "#ffffff", turn=-30)

    for name, size, state in (("StarFull", 160, "full"), ("StarEmpty", 160, "empty"), ("StarSmall", 56, "full"),
                              ("StarSmallEmpty", 56, "empty"),
                              ("StarBig", 300, "full"), ("StarBigEmpty", 300, "empty")):
        p = new(name, size, size)
        golden_star(p, size / 2, size * .515, size * .43, state)

    p = new("StarGlow", 400, 400)
    p.circle(200, 200, 196, ("r", 200, 200, 196, "#fff6b0e0", "#ffe66a70", "#ffd23c00"))
    for i in range(12):
        p.push(f"rotate({i * 30} 200 200)")
        p.path("M200 200L180 8H220Z", ("r", 200, 200, 196, "#fffbd0b0", "#fff09050", "#fff09000"))
        p.pop()

    p = new("Rays", 900, 900)
    for i in range(16):
        p.push(f"rotate({i * 22.5} 450 450)")
        p.path("M450 450L400 4H500Z", ("r", 450, 450, 445, "#fff6b0c8", "#ffe27a66", "#ffe27a00"))
        p.pop()

    # score bar: a wide track with the three marks at a third, two thirds and the end
    p = new("ScoreBarTrack", 640, 76)
    p.rect(4, 10, 632, 60, 30, "#ffffffa0")
    p.rect(4, 6, 632, 60, 30, "#1d1740")
    p.rect(11, 13, 618, 46, 23, ("v", 13, 59, "#251c52", "#463b86"))
    for x in (217, 423):
        p.rect(x - 2, 15, 4, 42, 2, "#8a7fd0", op=.7)
    p = new("ScoreBarFill", 640, 76)
    p.rect(14, 16, 612, 40, 20, "#d9650c")
    p.rect(14, 16, 612, 36, 18, ("h", 14, 626, "#ff8a1f", "#ffd02e", "#a8e63c"))
    p.rect(26, 21, 588, 10, 5, "#ffffff90")

    p = new("Counter", 280, 92, "90 0 40 0")
    p.rect(30, 14, 246, 66, 33, "#ffffff80")
    p.rect(30, 11, 246, 66, 33, "#1d1740")
    p.rect(36, 17, 234, 54, 27, ("v", 17, 71, "#2b2160", "#51459a"))
    p.rect(44, 20, 218, 12, 6, "#ffffff", op=.1)

    p = new("Divider", 400, 16, "100 0 100 0")
    p.rect(4, 4, 392, 4, 2, ("h", 4, 396, "#c8914c00", "#c8914c", "#c8914c00"))
    p.rect(4, 8, 392, 4, 2, ("h", 4, 396, "#ffffff00", "#ffffff", "#ffffff00"))

    p = new("Shade", 32, 32, "8 8 8 8")
    p.rect(0, 0, 32, 32, 0, "#160c30", op=.72)

    p = new("Shadow", 200, 60)
    p.oval(100, 30, 96, 28, ("r", 100, 30, 96, "#1a0f3690", "#1a0f3650", "#1a0f3600"))

    # the map's bottom bar: its ground, the raised tab of the chosen slot and the lines between slots
    p = new("BottomBar", 1080, 220, "80 60 80 80")
    light, mid, dark, line = RAMP["blue"]
    p.rect(0, 6, 1080, 230, 0, ("v", 6, 30, "#20103a00", "#20103a60"))
    p.path("M0 34Q0 18 16 18H1064Q1080 18 1080 34V220H0Z", line)
    p.path("M0 42Q0 24 18 24H1062Q1080 24 1080 42V220H0Z", ("v", 24, 220, light + "@0", mid + "@0.1", dark + "@0.8",
                                                            mix(dark, line, .5) + "@1"))
    p.rect(14, 30, 1052, 8, 4, "#ffffff", op=.6)
    p = new("BottomBarFocus", 264, 240, "70 70 70 60")
    p.path("M6 240V56Q6 8 54 8H210Q258 8 258 56V240Z", line)
    p.path("M13 240V58Q13 15 56 15H208Q251 15 251 58V240Z", ("v", 15, 240, "#fff3a0@0", "#ffd23c@0.25", "#ff9a1f@1"))
    p.path("M24 60Q24 26 58 26H206Q240 26 240 60Q132 84 24 60Z", "#ffffff", op=.4)
    p = new("BottomBarLine", 12, 180)
    p.rect(2, 10, 4, 160, 2, ("v", 10, 170, "#0f3a7c00", "#0f3a7cb0", "#0f3a7c00"))
    p.rect(6, 10, 4, 160, 2, ("v", 10, 170, "#9be6ff00", "#9be6ff90", "#9be6ff00"))
    return out


# --- banners: a wide ribbon with an emblem, for the ends of a level and its difficulty

def wings(p, ramp):
    light, mid, dark, line = RAMP[ramp]
    for s in (1, -1):
        p.push(f"translate(450 128) scale({s} 1)")
        for dx, dy, w, a in ((150, -10, 100, 0), (142, -32, 112, -16), (124, -52, 112, -32), (98, -66, 100, -48)):
            p.push(f"translate({dx * .5:.0f} {dy * .6:.0f}) rotate({a})")
            p.path(f"M0 -16Q{w} -34 {w * 1.7:.0f} -6Q{w} 18 0 16Z", ("h", 0, w * 1.7, mid, light), dark, 3)
            p.pop()
        p.pop()


def banner(name, ramp, emblem, wing=None):
    p = Pic(UI, name, 900, 400)
    light, mid, dark, line = RAMP[ramp]
    m = p.mark()
    p.at(0, 92)
    if wing:
        wings(p, wing)
    for s in (1, -1):
        p.push("" if s == 1 else "translate(900 0) scale(-1 1)")
        p.path("M14 182L150 160V268L14 294L54 236Z", ("v", 160, 294, mid, dark))
        p.path("M112 256L158 286V240Z", line)
        p.pop()
    p.path("M112 140Q450 70 788 140V254Q450 184 112 254Z", ("v", 96, 254, light, mix(light, mid, .7), mid, dark))
    p.outline(m, 7, line)
    p.path("M120 148Q450 78 780 148V176Q450 112 120 176Z", "#ffffff", op=.32)
    for y in (154, 240):
        p.stroke(f"M122 {y}Q450 {y - 69} 778 {y}", RAMP["yellow"][0], 5, .85)
    p.pop()
    m = p.mark()
    p.at(450 - 450 * 1.35, 44, 1.35)
    emblem(p)
    p.pop()
    p.outline(m, 5.5, line)
    return p


def crown(p):
    """No stars: they would be taken for those that the level has brought."""
    light, mid, dark, _ = RAMP["yellow"]
    p.path("M390 112L372 44L416 74L450 22L484 74L528 44L510 112Z", ("v", 22, 112, light, mid, dark))
    p.rect(386, 98, 128, 22, 9, ("v", 98, 120, light, mid))
    for x, y in ((372, 44), (450, 22), (528, 44)):
        p.circle(x, y, 11, light)
    for x, y, r, ramp in ((450, 76, 13, "red"), (412, 109, 6, "blue"), (450, 109, 6, "green"), (488, 109, 6, "blue")):
        p.circle(x, y, r, ("v", y - r, y + r, *RAMP[ramp][:3]))


def skull(p, eye="#ffe25a"):
    p.path("M450 12C404 12 386 44 394 76L408 96V118H492V96L506 76C514 44 496 12 450 12Z", ("v", 12, 118, "#ffffff", "#fff0e0", "#d8c4d8"))
    for x in (427, 473):
        p.oval(x, 64, 14, 16, INK)
        p.circle(x, 66, 6, eye)
    p.path("M450 80L442 94H458Z", INK)
    p.stroke("M433 102V116M450 104V116M467 102V116", INK, 4)


def horned_skull(p):
    for s in (1, -1):
        p.push(f"translate(450 0) scale({s} 1)")
        p.path("M40 44C64 44 76 26 72 2C104 24 100 76 52 84Z", ("v", 2, 84, *RAMP["yellow"][:3]))
        p.pop()
    skull(p, "#ff5a3c")


def level_pieces():
    """What frames the play field: counters above, props below."""
    out = []
    for name, ramp in (("PlateMoves", "yellow"), ("PropSlotLocked", "grey")):
        light, mid, dark, line = RAMP[ramp]
        p = Pic(UI, name, 200, 200)
        p.circle(100, 106, 94, "#20103a38")
        p.circle(100, 98, 94, line)
        p.circle(100, 98, 87, dark)
        p.circle(100, 94, 86, ("v", 8, 180, light, mid, dark))
        p.circle(100, 96, 68, line)
        p.circle(100, 98, 64, ("v", 34, 162, *(("#f6cf8c", "#ffeec4") if ramp == "yellow" else (mix(dark, line, .2), mid))))
        p.stroke(arc(100, 94, 77, -70, -8), "#ffffff", 7, .9)
        out.append(p)
    return out


def particles():
    """White pieces that the game colours itself."""
    out = []

    def new(name, size, border=None):
        out.append(Pic(UI, name, size, size, border))
        return out[-1]
    new("White", 16).rect(0, 0, 16, 16, 0, "#ffffff")
    new("SoftCircle", 128).circle(64, 64, 64, ("r", 64, 64, 64, "#ffffff", "#ffffff80", "#ffffff00"))
    new("Disc", 128).circle(64, 64, 62, "#ffffff")
    new("RoundedSquare", 96, "36 36 36 36").rect(2, 2, 92, 92, 32, "#ffffff")
    p = new("Sparkle", 96)
    p.circle(48, 48, 40, ("r", 48, 48, 40, "#ffffff90", "#ffffff00"))
    p.path("M48 2Q52 44 94 48Q52 52 48 94Q44 52 2 48Q44 44 48 2Z", "#ffffff")
    new("Confetti", 48).path("M10 8Q26 2 40 12L36 42Q22 32 6 38Z", "#ffffff")
    return out


def pictures():
    out = [panel("Panel", "blue"), inner("PanelInner", "#f6deae", "#fbebc8", "#c9924e", "#ffffff"),
           inner("PanelInnerBlue", "#b6e4fb", "#d8f2ff", "#4a9bd4", "#ffffff"),
           inner("PanelInnerDark", "#3a3170", "#51478f", "#1d1740", "#8f86c8")]
    for name, ramp in {"": "red", "Blue": "blue", "Challenge": "yellow"}.items():
        out.append(ribbon("Ribbon" + name, ramp))
    for colour in ("green", "blue", "orange", "red", "grey", "violet"):
        out.append(button("ButtonBig" + colour.title(), colour, 260, 168, 62, 14))
        out.append(button("ButtonSmall" + colour.title(), colour, 180, 116, 42, 10))
    out += [round_button(n, r, g) for n, (r, g) in ROUND.items()]
    out.append(track())
    out.append(track("BarTrackThin", 36))
    for colour in ("green", "blue", "orange", "yellow", "red"):
        out.append(fill("BarFill" + colour.title(), colour))
    out += [fill("BarFillThinGreen", "green", 36), banner("BannerWin", "red", crown, "yellow")]
    return out + small_things() + level_pieces() + particles()
