"""The road through a land, from y = 0 upwards into the negative: its line, the levels on it, and its paving."""
import bisect
import itertools
import math
from collections import namedtuple

from lands.table import Bend
from pen import INK, RAMP, curve, mix

WIDE = 104
LEVELS_APART = 180  # at least
Landmark = namedtuple("Landmark", "x y draw")


class Edge(namedtuple("Edge", "kind x y phase")):
    """A river or a cliff. It lies level at x, y, where the road meets it."""

    def height(self, x):
        away = min(1, abs(x - self.x) / 420) ** 1.5
        return self.y + away * (62 * math.sin(x / 230 + self.phase) + 16 * math.sin(x / 83 + self.phase))


def rounded(corners, step=16, reach=4):
    """Points at even distances along a line, whose corners are then worn off."""
    line = []
    for a, b in itertools.pairwise(corners):
        count = max(1, round(math.dist(a, b) / step))
        line += [tuple(u + (v - u) * i / count for u, v in zip(a, b)) for i in range(count)]
    for _ in range(4):
        line = [tuple(sum(axis) / len(axis) for axis in zip(*line[max(0, i - reach):i + reach + 1])) for i in range(len(line))]
    return line


class Road:
    def __init__(self, land, first, last, rnd):
        """The first and the last level lie at these heights."""
        self.colours, self.verge, self.landmarks, self.edges = land.road, land.ground[0], [], []
        stretch = (first - last) / sum(part.length for part in land.way)
        corners, y = [(60, 200), (-50, -200), (0, first + 40)], first
        for part in land.way:
            length = part.length * stretch
            if isinstance(part, Bend):
                corners += [(part.side * x, y - length * up) for x, up in part.shape]
                self.landmarks.append(Landmark(-part.side * 180, round(y - length / 2 + 130), part.landmark))
            else:
                corners += [(part.at, y - length * .04), (part.at, y - length * .96)]
                self.edges.append(Edge(part.kind, part.at, y - length / 2, rnd.uniform(0, 6)))
            y -= length
        self.landmarks.append(Landmark(0, last - 230, land.goal))
        self.line = rounded(corners + [(0, last - 30), (0, last - 330)])
        self.along = [0, *itertools.accumulate(itertools.starmap(math.dist, itertools.pairwise(self.line)))]
        begin, end = self.distance_to(first), self.distance_to(last)
        self.levels = [self.at(begin + (end - begin) * i / (land.levels - 1)) for i in range(land.levels)]
        assert min(itertools.starmap(math.dist, itertools.combinations(self.levels, 2))) >= LEVELS_APART
        self.pebbles = [(x + rnd.randint(-26, 26), y + rnd.randint(-20, 20), rnd.randint(7, 14))
                        for x, y in map(self.at, range(0, int(self.along[-1]), 46))]

    def at(self, distance):
        i = min(bisect.bisect(self.along, distance), len(self.line) - 1)
        t = (distance - self.along[i - 1]) / (self.along[i] - self.along[i - 1])
        return tuple(a + (b - a) * t for a, b in zip(self.line[i - 1], self.line[i]))

    def distance_to(self, y):
        return next(far for far, (_, v) in zip(self.along, self.line) if v <= y)

    def x_at(self, y):
        return self.at(self.distance_to(y))[0]

    def draw(self, p, is_near):
        face, pebble, edge = self.colours
        way = curve([point for point in self.line[::4] + self.line[-1:] if is_near(point[1])], False)
        p.stroke(way, self.verge, WIDE + 50, .55)
        p.stroke(way, edge, WIDE + 12)
        p.stroke(way, pebble, WIDE)
        with p.at(2, 5):
            p.stroke(way, face, WIDE - 12)
        for x, y, r in self.pebbles:
            if is_near(y):
                p.oval(x, y, r, r * .6, pebble)
        for crossing in self.edges:
            if is_near(crossing.y):
                (self.stairs if crossing.kind == "cliff" else self.bridge)(p, crossing.y)

    def stairs(self, p, y):
        face, pebble, edge = self.colours
        for step in range(4, -1, -1):
            top = y - 56 + step * 26
            x = self.x_at(y) - 74
            p.rect(x, top, 148, 34, 8, ("v", top, top + 34, face, face + "@0.45", mix(pebble, edge, .5) + "@0.55", edge), mix(edge, INK, .4), 4)

    def bridge(self, p, y):
        light, mid, dark, line = RAMP["wood"]
        with p.at(self.x_at(y), y, 1, math.degrees(math.atan2(self.x_at(y - 90) - self.x_at(y + 90), 180))):
            p.rect(-66, -84, 164, 190, 16, "#20103a", op=.22)
            p.rect(-76, -104, 152, 208, 10, ("v", -104, 104, mid, light, light, mid), line, 4)
            p.stroke("".join(f"M-74 {v}H74" for v in range(-78, 79, 26)), dark, 3)
            for colour, more in ((line, 8), (mid, 0)):
                p.stroke("M-76 -108Q-88 -10 -76 92M76 -108Q88 -10 76 92", colour, 11 + more)
            for x, v in itertools.product((-76, 76), (-110, 92)):
                p.circle(x, v, 14, light, line, 4)
