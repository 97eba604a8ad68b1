"""What a land's things stand on: plains with cliffs and rivers, or islands in the sea or the sky."""
import itertools
import math

from lands.nature import cloud, put
from pen import curve, mix, poly, pts

ACROSS = range(-800, 801, 80)


def band(upper, lower):
    return curve(upper, False) + "L" + curve(lower[::-1], False)[1:] + "Z"


def moved(line, down):
    return [(x, y + down) for x, y in line]


def waves(p, places):
    if places:
        p.stroke("".join(f"M{pts([(x - 24, y)])}q12 -10 24 0t24 0" for x, y in places), "#ffffff", 5, .7)


class Plain:
    def __init__(self, land, road, skyline):
        self.land, self.road, self.skyline = land, road, skyline

    def holds(self, x, y):
        return y > self.skyline + 110

    def draw(self, p, is_near):
        crest = [(x, self.skyline - 40 + (x / 100) ** 2 * 2) for x in ACROSS]
        p.path(curve(crest, False) + "V10H-800Z", self.land.ground[1])
        for y in range(-260, self.skyline + 330, -370):
            if is_near(y + 80) and all(abs(y - 80 - edge.y) > 170 for edge in self.road.edges):
                self.swell(p, y)
        for edge in self.road.edges:
            if is_near(edge.y):
                (self.cliff if edge.kind == "cliff" else self.river)(p, edge)

    def swell(self, p, y):
        """A soft rise of the ground, lit along its crest."""
        light, _, dark, _ = self.land.ground
        crest = [(x, y + 54 * math.sin(x / 260 + y)) for x in ACROSS]
        p.path(band([(x, v - 34 - 30 * math.sin(x / 170 + y)) for x, v in crest], crest), dark, op=.3)
        p.path(curve(crest, False) + f"V{y + 230}H-800Z", ("v", y - 54, y + 230, light + "c0", light + "00"))

    def cliff(self, p, edge):
        light, mid, dark, line = self.land.cliff
        top = self.land.ground[0]
        breaks = [round(-880 + 125 * i + 42 * math.sin(i * 2.3 + edge.phase)) for i in range(15)]
        rim = [(x, edge.height(x) - 46) for x in breaks]
        foot = [(x + 16 * math.sin(x), y + 108 + 14 * math.sin(x * 1.7)) for x, y in rim]
        p.path(band(rim, moved(foot, 40)), self.land.ground[3], op=.25)
        face = poly(moved(rim, -8) + foot[::-1], 16)
        p.path(face, mid)
        for i in range(len(rim) - 1):
            (x, y), (u, v), (fx, fy), (fu, fv) = rim[i], rim[i + 1], foot[i], foot[i + 1]
            p.path(poly([(x + 6, y), (x + (u - x) * .5, (y + v) / 2), (fx + (fu - fx) * .3, fy - 22), (fx + 8, fy - 14)], 8), light, op=.7)
            p.path(poly([(u, v), (fu, fv - 4), (fu - (fu - fx) * .5, (fy + fv) / 2 - 4), (u - 22, v + 50)], 6), dark, op=.75)
        p.path(face, None, line, 4)
        lip = [point for (x, y), (u, v) in itertools.pairwise(rim) for point in ((x, y + 2), ((x + u) / 2, (y + v) / 2 + 20 + 9 * math.sin(x)))]
        p.stroke(curve(moved(lip, 10), False), line, 18, .3)
        for rise, strength in ((36, 1), (70, .4), (110, .35), (160, .3)):
            p.path(band(moved(rim, -rise), lip), top, op=strength)
        p.stroke(curve(lip, False), self.land.ground[3], 4)

    def river(self, p, edge):
        light, mid, dark, line = self.land.water
        half = lambda x: 60 + min(1, abs(x - edge.x) / 400) * (14 + 16 * math.sin(x / 140 + edge.phase))
        bank = lambda side, more: [(x, edge.height(x) + side * half(x) + more) for x in ACROSS]
        p.path(band(bank(-1, -34), bank(1, 24)), self.land.ground[0], op=.7)
        p.path(band(bank(-1, -14), bank(1, 4)), self.land.cliff[1], self.land.cliff[3], 4)
        p.path(band(bank(-1, 12), bank(1, 2)), mid)
        p.path(band(bank(-1, 12), bank(-1, 40)), dark, op=.7)
        p.path(band(bank(1, -12), bank(1, 2)), light)
        waves(p, [(x, edge.height(x) + 14 + 12 * math.sin(x)) for x in range(-660, 700, 190)])


class Islands:
    """Each river of the land's way is the strait between two of them."""

    STRAIT = 70  # half its width

    def __init__(self, land, road, skyline):
        self.land, self.skyline = land, skyline
        straits = [edge.y for edge in road.edges]
        self.spans = list(zip([700] + [y - self.STRAIT for y in straits], [y + self.STRAIT for y in straits] + [skyline - 30]))

    @staticmethod
    def reach(span, side, y):
        """How far from the middle an island ends at a height."""
        bottom, top = span
        inside = min(bottom - y, y - top)
        if inside <= 0:
            return 0
        return (590 + 50 * math.sin(y / 230 + side * 1.3) + 22 * math.sin(y / 97 + side)) * (1 - (1 - min(1, inside / 400)) ** 2.4) ** .42

    def holds(self, x, y):
        return any(abs(x) < self.reach(span, math.copysign(1, x), y) - 70 for span in self.spans if span[1] + 60 < y < span[0] - 70)

    def outline(self, span, step):
        bottom, top = span
        side = lambda s: [(s * self.reach(span, s, y), y) for y in (top + (bottom - top) * (1 - math.cos(math.pi * i / 400)) / 2 for i in range(401))]
        points = [(0, top)]
        for point in side(1) + side(-1)[::-1]:
            if math.dist(point, points[-1]) > step * (1 + .3 * math.sin(len(points) * 2.1)) and math.dist(point, points[0]) > step * .7:
                points.append(point)
        return points

    def draw(self, p, is_near):
        p.rect(-720, self.skyline + 200, 1440, -self.skyline, 0, self.land.water[1])
        heights = [y for y in range(-100, self.skyline + 200, -210) if is_near(y)]
        spans = [span for span in self.spans if any(map(is_near, range(int(span[1]), int(span[0]), 100)))]
        self.surround(p, heights, spans)
        for span in spans:
            self.island(p, span)

    def surround(self, p, heights, spans):
        light, mid, _, _ = self.land.water
        waves(p, [(side * (670 + 30 * math.sin(y)), y + side * 50) for y in heights for side in (-1, 1)])
        for colour, width in ((mix(light, mid, .65), 150), (mix(light, mid, .2), 76), ("#ffffff", 24)):
            for span in spans:
                p.stroke(curve(moved(self.outline(span, 90), 10)), colour, width)

    def island(self, p, span):
        light, mid, dark, line = self.land.ground
        shore = self.outline(span, 90)
        p.path(curve(moved(shore, 14)), dark, line, 4)
        p.path(curve(shore), mid)
        p.stroke(curve([(x * .93, y + (sum(span) / 2 - y) * .05) for x, y in shore]), light, 36, .7)


class CloudIslands(Islands):
    STRAIT = 112

    def surround(self, p, heights, spans):
        for y in heights:
            side = 1 if y // 210 % 2 else -1
            put(p, cloud, side * (640 + 40 * math.sin(y)), y, .9 + .3 * math.sin(y * 2), self.land.water[0])

    def island(self, p, span):
        light, mid, dark, line = self.land.ground
        shore = self.outline(span, 150)

        def puffs(points):
            radius = lambda a, b: round(math.dist(a, b) * .68)
            return f"M{pts(points[-1:])}" + "".join(f"A{radius(a, b)} {radius(a, b)} 0 0 1 {pts([b])}"
                                                    for a, b in zip(points[-1:] + points, points)) + "Z"
        p.path(puffs(moved(shore, 30)), self.land.cliff[1], line, 4)
        p.path(puffs(shore), light, dark, 4)
        middle = sum(span) / 2
        p.path(puffs([(x * .86, y + max(-64, min(64, (middle - y) * .2))) for x, y in shore]), mid)
