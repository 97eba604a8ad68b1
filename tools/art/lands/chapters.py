"""The lands of the map. Each is laid out whole, from y = 0 upwards into the negative, and then cut into pages."""
import bisect
import itertools
import math
import random

from lands.nature import put
from lands.table import LANDS, Bend
from lands.vistas import heavens, horizon
from pen import RAMP, Pic, Record, curve, mix, pts

WIDTH, PAGE = 1440, 1600
PAGES = {20: 3, 40: 5}  # by the number of levels
BELOW, ABOVE = 520, 1020  # room before the first level and after the last, for the bars and the goal
LEVELS_APART = 170  # at least
ROAD = 104  # wide
ACROSS = range(-800, 801, 80)


def smooth(points, steps=24):
    """Many points of the smooth line through a few."""
    padded = points[:1] + points + points[-1:]
    for a, b, c, d in zip(padded, padded[1:], padded[2:], padded[3:]):
        for t in (i / steps for i in range(steps)):
            yield tuple(q + t * (r - o + t * (2 * o - 5 * q + 4 * r - s + t * (3 * (q - r) + s - o))) / 2 for o, q, r, s in zip(a, b, c, d))


class Layout:
    """Where everything of a land lies. Its layers are (top, bottom, draw), in the order of drawing."""

    def __init__(self, land):
        self.land, self.rnd = land, random.Random(land.sky[0])
        self.top = -PAGE * PAGES[land.levels]
        self.last = self.top + ABOVE
        self.skyline = self.last - 330
        self.layers, self.standing, self.landmarks, self.crossings = [], [], [], []
        self.lay_road()
        self.levels = self.level_places()
        self.lay_ground()
        self.lay_paving()
        self.plant()
        for y, x, size, (thing, *args) in sorted(self.standing, key=lambda s: s[:2]):
            reach = 640 if size is None else 250 * size
            self.add(y - reach, y + reach / 3, lambda p, a=(thing, x, y, size or 1, *args): put(p, *a))

    def add(self, top, bottom, draw):
        self.layers.append((top, bottom, draw))

    # --- the road

    def lay_road(self):
        stretch = (-BELOW - self.last) / sum(part.length for part in self.land.way)
        points, y = [(40, 200), (-30, -160), (0, -BELOW)], -BELOW
        for part in self.land.way:
            length = part.length * stretch
            if isinstance(part, Bend):
                count = len(part.through)
                points += [(x, y - length * (.5 + (i - (count - 1) / 2) * .72 / count)) for i, x in enumerate(part.through)]
                self.landmarks.append((-math.copysign(185, part.through[0]), round(y - length / 2 + 120), part.landmark))
            else:
                points += [(part.at, y - length * .2), (part.at, y - length * .8)]
                self.crossings.append((part.kind, part.at, y - length / 2, self.rnd.uniform(0, 6)))
            y -= length
        self.landmarks.append((0, self.last - 230, self.land.goal))
        self.road = self.rounded(list(smooth(points + [(0, self.last - 40), (0, self.last - 260)])))
        self.along = [0, *itertools.accumulate(itertools.starmap(math.dist, itertools.pairwise(self.road)))]

    @staticmethod
    def rounded(line, reach=5):
        for _ in range(3):
            line = [tuple(sum(axis) / len(axis) for axis in zip(*line[max(0, i - reach):i + reach + 1])) for i in range(len(line))]
        return line

    def at(self, distance):
        i = min(bisect.bisect(self.along, distance), len(self.road) - 1)
        t = (distance - self.along[i - 1]) / (self.along[i] - self.along[i - 1])
        return tuple(a + (b - a) * t for a, b in zip(self.road[i - 1], self.road[i]))

    def distance_to(self, y):
        return next(far for far, (_, v) in zip(self.along, self.road) if v <= y)

    def level_places(self):
        first, last = self.distance_to(-BELOW), self.distance_to(self.last)
        places = [self.at(first + (last - first) * i / (self.land.levels - 1)) for i in range(self.land.levels)]
        assert min(itertools.starmap(math.dist, itertools.pairwise(places))) >= LEVELS_APART
        return [[round(x), round(-y)] for x, y in places]

    def lay_paving(self):
        face, pebble, edge = self.land.road
        pebbles = [(x + self.rnd.randint(-28, 28), y, self.rnd.randint(7, 14)) for x, y in map(self.at, range(0, int(self.along[-1]), 46))]

        def draw(p):
            near = lambda y: p.corner[1] - 200 < y < p.corner[1] + PAGE + 200
            way = curve([point for point in self.road[::3] + self.road[-1:] if near(point[1])], False)
            p.stroke(way, self.land.ground[0], ROAD + 50, .55)
            p.stroke(way, edge, ROAD + 12)
            p.stroke(way, pebble, ROAD)
            with p.at(2, 5):
                p.stroke(way, face, ROAD - 12)
            for x, y, r in pebbles:
                if near(y):
                    p.oval(x, y, r, r * .6, pebble)
        self.add(self.last - 320, 0, draw)
        for kind, _, y, _ in self.crossings:
            self.add(y - 200, y + 200, lambda p, y=y, draw=self.stairs if kind == "cliff" else self.bridge: draw(p, y))

    def road_x(self, y):
        return self.at(self.distance_to(y))[0]

    def stairs(self, p, y):
        face, pebble, edge = self.land.road
        for step in range(4, -1, -1):
            top = y - 56 + step * 26
            x = self.road_x(y) - 74
            p.rect(x, top, 148, 34, 8, ("v", top, top + 34, face, face + "@0.45", mix(pebble, edge, .5) + "@0.55", edge), mix(edge, "#3b2147", .4), 4)

    def bridge(self, p, y):
        light, mid, dark, line = RAMP["wood"]
        with p.at(self.road_x(y), y, 1, math.degrees(math.atan2(self.road_x(y - 90) - self.road_x(y + 90), 180))):
            p.rect(-66, -84, 164, 190, 16, "#20103a", op=.22)
            p.rect(-76, -104, 152, 208, 10, ("v", -104, 104, mid, light, light, mid), line, 4)
            p.stroke("".join(f"M-74 {v}H74" for v in range(-78, 79, 26)), dark, 3)
            for colour, more in ((line, 8), (mid, 0)):
                p.stroke("M-76 -108Q-88 -10 -76 92M76 -108Q88 -10 76 92", colour, 11 + more)
            for x, v in itertools.product((-76, 76), (-110, 92)):
                p.circle(x, v, 14, light, line, 4)

    # --- the ground

    @staticmethod
    def edge(crossing, x):
        """The height of a river or a cliff, which lies level where the road meets it."""
        _, at, y, phase = crossing
        away = min(1, abs(x - at) / 420) ** 1.5
        return y + away * (62 * math.sin(x / 230 + phase) + 16 * math.sin(x / 83 + phase))

    def shore(self, side, y):
        """How far from the middle an island ends."""
        return 545 + 62 * math.sin(y / 270 + side * 1.3) + 26 * math.sin(y / 113 + side)

    def lay_ground(self):
        land = self.land
        light, mid, dark, line = land.ground
        self.add(self.top, self.skyline + 300, self.distance)
        self.add(self.skyline - 60, 0, lambda p: p.path(
            curve([(x, self.skyline - 40 + (x / 100) ** 2 * 2) for x in ACROSS], False) + f"V{p.corner[1] + PAGE + 10}H-800Z", mid))
        for y in range(-260, int(self.skyline) + 330, -370):
            if all(abs(y - 80 - c[2]) > 170 for c in self.crossings):
                self.add(y - 80, y + 240, lambda p, y=y, phase=self.rnd.uniform(0, 6): self.swell(p, y, phase))
        for x, y, _ in self.landmarks:
            self.add(y - 200, y + 140, lambda p, x=x, y=y: p.oval(x, y - 20, 270, 140, light, op=.6))
        for crossing in self.crossings:
            if crossing[0] == "cliff":
                self.add(crossing[2] - 400, crossing[2] + 300, lambda p, c=crossing: self.cliff(p, c))
        rivers = [c for c in self.crossings if c[0] == "river"]
        self.add(self.top, 0, lambda p: self.waters(p, [c for c in rivers if -200 < c[2] - p.corner[1] < PAGE + 200]))

    def distance(self, p):
        p.rect(-720, self.top, WIDTH, self.skyline - self.top + 100, 0, ("v", self.top, self.skyline - 100, *self.land.sky))
        heavens(p, self.land, self.top, ((-400, self.top + 290, 1.3), (380, self.top + 220, 1), (640, self.top + 340, .8)))
        horizon(p, self.land, self.skyline, self.land.sky[1])

    def swell(self, p, y, phase):
        """A soft rise of the ground, lit along its crest."""
        light, mid, dark, _ = self.land.ground
        crest = [(x, y + 54 * math.sin(x / 260 + phase)) for x in ACROSS]
        shade = [(x, v - 34 - 30 * math.sin(x / 170 + phase)) for x, v in crest]
        p.path(curve(shade, False) + "L" + curve(crest[::-1], False)[1:] + "Z", dark, op=.3)
        p.path(curve(crest, False) + f"V{y + 230}H-800Z", ("v", y - 54, y + 230, light + "c0", light + "00"))

    def cliff(self, p, crossing):
        light, mid, dark, line = self.land.cliff
        rim = [(x, self.edge(crossing, x) - 46) for x in ACROSS]
        lowered = lambda by: "L" + curve([(x, y + by) for x, y in rim[::-1]], False)[1:] + "Z"
        p.path(curve(rim, False) + lowered(150), self.land.ground[3], op=.28)
        for i, ((x0, y0), (x1, y1)) in enumerate(itertools.pairwise(rim)):
            drop = 100 + 9 * math.sin(i * 2.4)
            p.path(f"M{pts([(x0, y0)])}v{drop - 14:.0f}Q{pts([(x0, y0 + drop), (x0 + 20, y0 + drop + 2)])}"
                   f"L{pts([(x1 - 20, y1 + drop + 2)])}Q{pts([(x1, y1 + drop), (x1, y1 + drop - 14)])}V{y1:.0f}Z",
                   ("h", x0, x1, light if i % 3 else mix(light, mid, .5), mid + "@0.35", dark), line, 4)
        lip = f"M{pts(rim[:1])}" + "".join(f"Q{pts([(x - 40, (y + v) / 2 + 44), (x, y)])}" for (_, v), (x, y) in itertools.pairwise(rim))
        with p.at(3, 12):
            p.stroke(lip, line, 16, .3)
        p.path(lip + lowered(-30), self.land.ground[0])
        p.stroke(lip, self.land.ground[3], 4)
        for rise in (60, 100, 150):
            p.path(curve(rim, False) + lowered(-rise), self.land.ground[0], op=.35)

    def waters(self, p, rivers):
        """Rivers and the sea about an island, in rings from the bank to the deep, so that they flow together."""
        light, mid, dark, line = self.land.water
        top = max(p.corner[1] - 160, self.skyline - 40)
        heights = range(int(p.corner[1]) + PAGE + 160, int(top) - 1, -80)
        sides = (-1, 1) if self.land.is_island and len(heights) > 1 else ()
        for colour, inset in ((self.land.ground[2], -26), (self.land.ground[3], -8), ("#ffffff", -4), (light, 6), (mid, 26)):
            for river in rivers:
                p.stroke(curve([(x, self.edge(river, x)) for x in ACROSS], False), colour, 132 - 2 * inset)
            for side in sides:
                bank = [(side * (self.shore(side, y) + inset * 1.4 + max(0, self.skyline + 330 - y) ** 2 / -900), y) for y in heights]
                p.path(curve(bank, False) + f"H{side * 800}V{heights[0]}Z", colour)
        waves = [(x, self.edge(river, x) + 16 * math.sin(x)) for river in rivers for x in range(-660, 700, 170)]
        waves += [(side * (self.shore(side, y) + 110) - 24, y) for side in sides for y in heights if y % 240 == 0]
        if waves:
            p.stroke("".join(f"M{pts([wave])}q12 -10 24 0t24 0" for wave in waves), "#ffffff", 5, .7)

    # --- what grows

    def is_free(self, x, y, half, height):
        if y < self.skyline + 110 or self.land.is_island and abs(x) > self.shore(math.copysign(1, x), y) - 50:
            return False
        if any(-110 < y - self.edge(c, x) < 110 + height * .35 for c in self.crossings):
            return False
        if any(abs(x - u) < 225 + half and -330 < y - v < 90 + height * .8 for u, v, _ in self.landmarks):
            return False
        if any(abs(x - u) < half * .9 and abs(y - v) < 44 for v, u, *_ in self.standing):
            return False
        return all(abs(x - u) > half + 96 for u, v in self.road[::2] if y - height - 70 < v < y + 90)

    def cluster(self, x, y, spread, count, kinds, sizes, half, height):
        placed = 0
        for _ in range(count * 8):
            u, v = round(x + self.rnd.uniform(-1, 1) * spread), round(y + self.rnd.uniform(-.9, .9) * spread)
            size = round(self.rnd.uniform(*sizes), 2)
            if placed < count and self.is_free(u, v, half * size, height * size):
                self.standing.append((v, u, size, self.rnd.choice(kinds)))
                placed += 1

    def plant(self):
        """Groves at the sides with clearings between them, and a few specks in the open."""
        land, rnd = self.land, self.rnd
        self.standing += [(y, x, None, (landmark,)) for x, y, landmark in self.landmarks]
        for side in (-1, 1):
            y = -rnd.randint(40, 200)
            while y > self.skyline:
                x = side * (rnd.randint(400, 460) if land.is_island else rnd.randint(500, 620))
                kinds = [rnd.choice(land.groves)] * 4 + [land.groves[0]]
                self.cluster(x, y, 150, 3 if land.is_island else rnd.randint(5, 8), kinds, (1, 1.4), 66, 180)
                self.cluster(x - side * 70, y + 150, 90, 2, land.low, (.6, .95), 60, 60)
                self.cluster(side * rnd.randint(120, 420), y - 260, 80, 2, [rnd.choice(land.specks)], (.9, 1.1), 70, 20)
                y -= rnd.randint(480, 660)

    def page(self, folder, number):
        top = -PAGE * number
        p = Pic(folder, f"Land{number}", WIDTH, PAGE, corner=(-WIDTH // 2, top))
        for upper, lower, draw in self.layers:
            if upper < top + PAGE and lower > top:
                draw(p)
        return p


def pictures():
    for number, land in enumerate(LANDS, 1):
        layout, bundle = Layout(land), f"chapter{number}"
        pages = [layout.page(f"bundles/{bundle}", n + 1) for n in range(PAGES[land.levels])]
        yield from pages
        yield Record(f"bundles/{bundle}", "Land.ChapterLand",
                     {"pageSize": [WIDTH, PAGE], "pages": [f"{bundle}:{page.name}" for page in pages], "levels": layout.levels})
