"""The coupon with which the shop is cheaper for an hour."""
from pen import RAMP, Pic


def pictures():
    p = Pic("bundles/coupons", "Coupon", 324, 324)
    light, mid, dark, line = RAMP["orange"]
    with p.at(162, 166, .95, -12):
        start = p.mark()
        p.path("M-140 -86H140V-30A30 30 0 0 0 140 30V86H-140V30A30 30 0 0 0 -140 -30Z", ("v", -86, 86, light, mid, dark), line, 6)
        p.outline(start, 5, "#ffffff")
        p.rect(-108, -64, 168, 128, 14, ("v", -64, 64, "#fffdf3", "#ffe9bd"), line, 4)
        p.word("%", -24, -46, 92, RAMP["red"][1], 15, RAMP["red"][3], 5)
        for y in (-62, -36, -10, 16, 42):
            p.rect(80, y, 8, 16, 4, line, op=.5)
        p.stroke("M-118 -74H40", "#ffffff", 6, .7)
    yield p
