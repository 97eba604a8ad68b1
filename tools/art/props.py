"""The shelf on which a level's props stand, and the medal of its advert buttons."""
from pen import RAMP, Pic, arc, star


def shelf():
    """The top bar's counterpart. It stretches in width, and downwards behind a phone's own bar."""
    gold = RAMP["yellow"]
    p = Pic("Props", "Shelf", 240, 180, "40 20 40 144")
    p.rect(0, 0, 240, 14, 0, ("v", 0, 14, "#20103a00", "#20103a70"))
    p.rect(0, 20, 240, 160, 0, ("v", 20, 140, "#5a41b4", "#3b2784"))
    p.rect(0, 26, 240, 12, 0, ("v", 26, 38, "#20103a60", "#20103a00"))
    p.rect(0, 12, 240, 16, 0, gold[3])
    p.rect(0, 15, 240, 10, 0, ("v", 15, 25, *gold[:3]))
    return p


def stud():
    p = Pic("Props", "Stud", 48, 48)
    p.path(star(24, 25, 22, 12, 5, 3), ("v", 4, 44, *RAMP["yellow"][:3]), RAMP["yellow"][3], 3)
    p.circle(20, 19, 3, "#ffffffc0")
    return p


def medal():
    light, mid, dark, line = RAMP["orange"]
    p = Pic("Props", "OfferMedal", 140, 140)
    p.circle(70, 74, 65, "#20103a38")
    p.circle(70, 68, 65, line)
    p.circle(70, 68, 60, dark)
    p.circle(70, 65, 58, ("v", 8, 124, light, mid, dark))
    p.circle(70, 67, 47, ("r", 62, 56, 60, *RAMP["cream"][:3]), line, 3)
    p.stroke(arc(70, 65, 53, -72, -14), "#ffffff", 5, 0.9)
    return p


def pictures():
    yield from (shelf(), stud(), medal())
