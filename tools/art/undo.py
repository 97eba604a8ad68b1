"""The clock that runs backwards while a shot is taken back."""
from pen import INK, RAMP, Pic, arc, poly, radial, ring


def pictures():
    light, middle, dark, line = RAMP["teal"]
    gold = RAMP["yellow"]

    p = Pic("Undo", "Clock", 480, 540)
    for x, turn in ((112, -34), (368, 34)):
        with p.at(x, 116, 1, turn):
            p.rect(-12, -72, 24, 30, 10, gold[2], INK, 8)
            p.path("M-76 22Q-76 -52 0 -52Q76 -52 76 22Z", ("v", -52, 22, *gold[:3]), INK, 9)
            p.stroke("M-50 -8Q-40 -32 -14 -36", "#ffffff", 9, 0.8)
    p.stroke("M130 450L100 508M350 450L380 508", INK, 46)
    p.stroke("M130 450L100 508M350 450L380 508", gold[1], 28)
    p.circle(240, 300, 206, ("v", 94, 506, light, middle, dark), INK, 10)
    p.circle(240, 300, 166, line)
    p.circle(240, 304, 158, ("v", 146, 462, "#cfe4ff", "#ffffff", "#ffffff"))
    for hour, (x, y) in enumerate(ring(240, 302, 130, 12)):
        p.circle(x, y, 7 if hour % 3 else 13, "#8fa4c8" if hour % 3 else dark)
    p.stroke(arc(240, 300, 186, -70, -15), "#ffffff", 14, 0.8)
    yield p

    for name, length, colour in (("HourHand", 78, INK), ("MinuteHand", 116, RAMP["red"][1])):
        p = Pic("Undo", name, 60, 260)  # turns around its middle
        p.path(poly([(30, 130 - length), (46, 160 - length), (38, 140), (22, 140), (14, 160 - length)], 4), colour, INK, 5)
        p.circle(30, 130, 19, ("v", 111, 149, *gold[:3]), INK, 5)
        yield p

    p = Pic("Undo", "Arrows", 760, 760)
    for turn in (0, 120, 240):
        with p.at(380, 380, 1, turn):
            start = p.mark()
            p.stroke(arc(0, 0, 320, 0, 70), gold[1], 34)
            p.path(poly([(-72, -316), (8, -368), (8, -272)], 8), gold[0])
            p.outline(start, 6, gold[3])
    yield p

    p = Pic("Undo", "Whirl", 400, 400)
    p.rect(0, 0, 400, 400, 0, radial(200, 200, 260, "#3fb9d6", "#2a55b0", "#1f1760"))
    for radius in (70, 105, 145, 190):
        for turn in (0, 120, 240):
            p.stroke(arc(200, 200, radius, turn + radius, turn + radius + 70), "#bff4ff", radius / 22, 0.14)
    yield p
