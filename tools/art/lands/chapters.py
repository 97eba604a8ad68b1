"""The lands of the map and of the dungeons. Each is laid out whole, from y = 0 upwards into the negative, and then cut into pages."""
import math
import random

from lands.nature import put
from lands.road import Road
from lands.table import ISLANDS, LANDS
from lands.vistas import heavens, horizon
from pen import INK, Pic, Record, mix

WIDTH, PAGE = 1440, 800
PAGES = {15: 5, 20: 6, 40: 10}  # by the number of levels
BELOW, ABOVE = 520, 1020  # room before the first level and after the last, for the bars and the goal


class Layout:
    def __init__(self, land):
        self.land, self.rnd = land, random.Random(land.sky[0])
        self.top = -PAGE * PAGES[land.levels]
        self.skyline = self.top + ABOVE - 330
        self.road = Road(land, -BELOW, self.top + ABOVE, self.rnd)
        self.ground = land.terrain(land, self.road, self.skyline)
        self.standing = [(y, x, 1, 640, (draw,)) for x, y, draw in self.road.landmarks]  # foot, size, height, thing
        self.chests = [self.beside(*level) for level in self.road.levels[2::3]] if land.name else []
        for i, edge in enumerate(self.road.edges if land.afloat else ()):
            for side, (draw, *args) in zip((-1, 1), land.afloat[::-1] if i % 2 else land.afloat):
                self.standing.append((round(edge.y) + 30, side * 440, 1, 250, (draw, *args)))
        self.plant()

    def beside(self, x, y):
        """The nearest place to a level that has room for a chest."""
        def is_room(u, v):
            return (abs(u) <= 430 and self.ground.holds(u, v - 60) and self.ground.holds(u, v + 90)
                    and min(math.dist((u, v), point) for point in self.road.line) > 156
                    and not any(abs(u - x) < 165 and 0 < y - v < 290 for x, y in self.road.levels)  # where the figure stands
                    and not any(-150 < edge.height(u) - v < 200 for edge in self.road.edges)
                    and not any(abs(u - x) < 290 and -460 < v - y < 150 for x, y, _ in self.road.landmarks))
        spots = [(round(x + right), round(y + down)) for right in range(-420, 421, 20) for down in range(-180, 181, 20)]
        return min((spot for spot in spots if is_room(*spot)), key=lambda spot: math.dist(spot, (x, y)))

    def is_free(self, x, y, half, height):
        return (self.ground.holds(x, y)
                and not any(-110 < y - edge.height(x) < 110 + height * .35 for edge in self.road.edges)
                and not any(abs(x - u) < 235 + half and -330 < y - v < 90 + height * .8 for u, v, _ in self.road.landmarks)
                and not any(abs(x - u) < 110 + half and -110 < y - v < 100 + height for u, v in self.chests)
                and not any(abs(x - u) < half * 1.2 and abs(y - v) < height * .36 for v, u, *_ in self.standing)
                and all(abs(x - u) > half + 96 for u, v in self.road.line[::2] if y - height - 70 < v < y + 90))

    def cluster(self, x, y, spread, count, kinds, sizes, half, height):
        placed = 0
        for _ in range(count * 8):
            u, v = round(x + self.rnd.uniform(-1, 1) * spread), round(y + self.rnd.uniform(-.9, .9) * spread)
            size = round(self.rnd.uniform(*sizes), 2)
            if placed < count and self.is_free(u, v, half * size, height * size):
                self.standing.append((v, u, size, 250 * size, self.rnd.choice(kinds)))
                placed += 1

    def plant(self):
        """Groves at the sides with clearings between them, and a few specks in the open."""
        land, rnd = self.land, self.rnd
        for side in (-1, 1):
            y = -rnd.randint(40, 200)
            while y > self.skyline:
                x = side * (rnd.randint(400, 460) if land.is_island else rnd.randint(500, 620))
                kinds = [rnd.choice(land.groves)] * 4 + [land.groves[0]]
                self.cluster(x, y, 150, rnd.randint(*land.grove_size), kinds, (1, 1.4), 66, 180)
                self.cluster(x - side * 70, y + 150, 90, 2, land.low, (.6, .95), 60, 60)
                self.cluster(side * rnd.randint(120, 420), y - 260, 80, 2, [rnd.choice(land.specks)], (.9, 1.1), 70, 20)
                y -= rnd.randint(480, 660)

    def slab(self, p, x, y):
        """A chest stands on it."""
        face, pebble, edge = self.land.road
        p.oval(x + 8, y + 18, 116, 40, INK, op=.2)
        p.oval(x, y + 10, 108, 38, edge, mix(edge, INK, .4), 4)
        p.oval(x, y, 106, 36, ("v", y - 36, y + 36, face, pebble), edge, 4)
        p.oval(x, y, 84, 26, None, edge, 3, .6)

    def page(self, folder, number):
        top = -PAGE * number
        p = Pic(folder, f"Land{number}", WIDTH, PAGE, corner=(-WIDTH // 2, top))
        is_near = lambda y: top - 500 < y < top + PAGE + 500
        if is_near(self.skyline):
            sky = self.top
            p.rect(-WIDTH // 2, sky, WIDTH, self.skyline - sky + 100, 0, ("v", sky, self.skyline - 100, *self.land.sky))
            heavens(p, self.land, sky, ((-400, sky + 290, 1.3), (380, sky + 220, 1), (640, sky + 340, .8)))
            horizon(p, self.land, self.skyline, self.land.sky[1])
        self.ground.draw(p, is_near)
        for x, y, _ in self.road.landmarks[:-1]:
            if is_near(y):
                p.oval(x, y - 20, 260, 130, self.land.ground[0], op=.6)
        self.road.draw(p, is_near)
        for x, y in self.chests:
            self.slab(p, x, y + 84)
        for y, x, size, height, (thing, *args) in sorted(self.standing, key=lambda s: s[:2]):
            if y - height < top + PAGE and y + height / 2 > top:
                put(p, thing, x, y, size, *args)
        p.crop()
        return p


def pictures():
    for number, land in enumerate(LANDS + ISLANDS, 1):
        layout, bundle = Layout(land), land.name.lower() or f"chapter{number}"
        pages = [layout.page(f"bundles/{bundle}", n + 1) for n in range(PAGES[land.levels])]
        yield from pages
        levels = [[round(x), round(-y)] for x, y in layout.road.levels]
        fields = {"pageSize": [WIDTH, PAGE], "pages": [f"{bundle}:{page.name}" for page in pages], "levels": levels}
        if layout.chests:
            fields["chests"] = [[x, -y] for x, y in layout.chests]
        yield Record(f"bundles/{bundle}", "Land.ChapterLand", fields)
