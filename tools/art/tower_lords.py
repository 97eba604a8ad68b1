"""The lords of the two towers, in parts: the Bat King and the Crow Queen. And what flies at the player."""
from board_creatures import bat_body, bat_wing, crow_body, crow_head, crow_wing
from board_kit import both, radial
from pen import INK, RAMP, Pic, poly, ring
from tower_skills import BUNDLE, crowned

SIZE = 2.3  # of the small ones that sit on bubbles
CRIMSON, VIOLET = RAMP["crimson"], RAMP["violet"]


def part(name, width, height, draw):
    """Centred on the joint that it turns about."""
    p = Pic(BUNDLE, name, width, height)
    with p.at(width / 2, height / 2):
        draw(p)
    return p


def cape(p, tone, lining):
    p.path("M-84 -30C-122 30 -128 92 -112 126Q-84 108 -62 134Q-32 112 0 138Q32 112 62 134Q84 108 112 126C128 92 122 30 84 -30Z",
           ("v", -30, 138, *tone[:3]), tone[3], 6)
    p.path("M-58 -20C-76 30 -78 76 -66 108Q-32 90 0 112Q32 90 66 108C78 76 76 30 58 -20Z", lining, op=.5)


def ermine(p, y):
    """A white collar with its dark tails."""
    p.path(f"M-82 {y}Q-92 {y + 26} -70 {y + 34}Q0 {y + 62} 70 {y + 34}Q92 {y + 26} 82 {y}Q0 {y + 34} -82 {y}Z", ("v", y, y + 56, "#ffffff", "#d9e0f6"), INK, 5)
    for x, dip in ((-58, 14), (-30, 25), (0, 29), (30, 25), (58, 14)):
        p.path(f"M{x - 4} {y + dip - 2}Q{x} {y + dip + 16} {x + 4} {y + dip - 2}Z", INK)


def king(p):
    cape(p, CRIMSON, "#5a0a20")
    with p.at(0, 6, SIZE):
        bat_body(p)
        both(p, lambda: p.stroke("M4,-14 L17,-19", INK, 4))  # he frowns
    ermine(p, 60)
    p.circle(0, 92, 12, radial(-4, 87, 16, "#ffffff", "#59c8ff", "#1769ca"), INK, 4)
    crowned(p, 0, -78, 1.06)


def queen(p):
    cape(p, VIOLET, "#2c0f5c")
    with p.at(0, 24, SIZE * .82):
        crow_body(p)
    # The ruff stands like a sun behind her head.
    p.path(poly([(x * (1 if i % 2 else .86), y * (1 if i % 2 else .86)) for i, (x, y) in enumerate(ring(0, 0, 92, 22))], 9),
           radial(0, 0, 92, "#ffffff", "#f4e6ff", "#cdb4f2"), INK, 5)
    with p.at(0, 34, SIZE * .92):
        crow_head(p)
    crowned(p, 0, -92, 1.02)


def wing(draw):
    def drawn(p):
        with p.at(0, 0, SIZE):
            draw(p)
    return drawn


def throne_light(p):
    """Lies around the seven bubbles that hurt him."""
    p.circle(0, 0, 196, ("r", 0, 0, 196, (0, "#ffe680", 0), (.72, "#ffe680", 0), (.86, "#ffd24a", .75), (1, "#ffd24a", 0)))
    for x, y in ring(0, 0, 172, 6, .5236):
        p.circle(x, y, 13, radial(x - 4, y - 4, 15, "#ffffff", "#ffe680", "#f7a11e"), "#8a4607", 4)


def blow(p):
    """A bubble's last, dark shine on its way to the hero."""
    p.circle(0, 0, 62, ("r", 0, 0, 62, (0, "#ff6a60", .9), (.5, "#e02a50", .55), (1, "#e02a50", 0)))
    p.circle(0, 0, 30, radial(-8, -10, 34, "#ffffff", "#ff9a86", "#c9203a"), CRIMSON[3], 5)
    for x, y in ring(0, 0, 44, 7):
        p.circle(x, y, 5, "#ffd0a0")


def line(p):
    """What comes below it strikes the player."""
    half = 736
    p.path(f"M{-half} -12H{half}V12H{-half}Z", ("v", -12, 12, (0, "#ff4a58", 0), (.5, "#ff4a58", .55), (1, "#ff4a58", 0)))
    p.stroke(f"M{-half} 0H{half}", CRIMSON[3], 9)
    p.stroke(f"M{-half} 0H{half}", "#ff6a60", 4)
    for x in range(-672, 673, 96):
        p.path(f"M{x - 13} 0l13 -13l13 13l-13 13Z", ("v", -13, 13, *RAMP["yellow"][:3]), CRIMSON[3], 4)


def pictures():
    yield part("LordBody1", 290, 320, king)
    yield part("LordBody2", 290, 320, queen)
    yield part("LordWing1", 320, 190, wing(bat_wing))
    yield part("LordWing2", 400, 170, wing(crow_wing))
    yield part("LordSeat", 400, 400, throne_light)
    yield part("Blow", 128, 128, blow)
    yield part("ThreatLine", 1472, 36, line)
