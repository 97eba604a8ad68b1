"""The picture of the notice that progress can't be saved: a diary with a lock on it."""
from pen import INK, RAMP, Pic, poly, star


def pictures():
    p = Pic("UI", "CannotSave", 400, 336)
    p.oval(196, 318, 150, 14, INK, op=0.25)

    light, middle, dark, _ = RAMP["blue"]
    p.rect(62, 40, 232, 274, 26, dark, INK, 8)
    p.rect(80, 262, 204, 36, 12, ("v", 262, 298, *RAMP["cream"][:3]), INK, 5)
    p.rect(62, 14, 232, 258, 26, ("v", 14, 272, light, middle, dark), INK, 8)
    p.stroke("M100 20V266", dark, 8)
    p.stroke("M120 36H200", "#ffffff", 9, 0.6)
    light, middle, dark, line = RAMP["yellow"]
    p.path(star(194, 128, 66, 34, radius=8), ("v", 62, 190, light, middle, dark), line, 6)

    for colour, width in ((INK, 30), (RAMP["grey"][1], 16)):
        p.stroke("M258 216V184C258 130 336 130 336 184V216", colour, width)
    light, middle, dark, _ = RAMP["red"]
    p.rect(230, 204, 134, 114, 26, ("v", 204, 318, light, middle, dark), INK, 8)
    p.stroke("M250 222H276", "#ffffff", 7, 0.6)
    p.path(poly([(285, 226), (309, 226), (303, 274), (291, 274)], 5), "#ffffff")
    p.circle(297, 292, 10, "#ffffff")
    yield p
