"""A pen that writes the small SVG subset which the game reads.

A fill is "#rrggbb", "#rrggbbaa" or a gradient:
  ("v", y0, y1, colour, ...)       from top to bottom
  ("h", x0, x1, colour, ...)       from left to right
  ("l", x0, y0, x1, y1, colour, ...)  along a line
  ("r", cx, cy, radius, colour, ...)  from the centre outwards
Stops are spread evenly; "#rrggbb@0.3" or (0.3, "#rrggbb", opacity) puts one at a place of its own.
Opacity is written on shapes, never on groups, where the reader ignores it.
"""
import itertools
import json
import math
import re
from contextlib import ExitStack

INK = "#3b2147"

# light, middle, dark, line
RAMP = {
    "red": ("#ff9a86", "#f2443f", "#b91c3c", "#6d0f2e"),
    "orange": ("#ffcf73", "#ff9124", "#dc5a0c", "#7b2c08"),
    "yellow": ("#fff59a", "#ffcf2e", "#f0930f", "#8a4607"),
    "green": ("#c4f473", "#52c93a", "#1f8f36", "#0d5028"),
    "blue": ("#9be6ff", "#33aaf3", "#1769ca", "#0f3a7c"),
    "violet": ("#e0b3ff", "#a05bee", "#662abb", "#3a1670"),
    "pink": ("#ffc6de", "#ff79ae", "#d83c80", "#7a1a4b"),
    "teal": ("#a5f5e0", "#2fcbb4", "#128a8b", "#0b4d57"),
    "grey": ("#eef2f7", "#b4bfce", "#7b88a0", "#3f4960"),
    "cream": ("#fffdf3", "#fff0cd", "#f1d29a", "#7d4b22"),
    "wood": ("#efb877", "#c5803f", "#8a4c22", "#4c2511"),
    "crimson": ("#ff8f78", "#c9203a", "#850c30", "#3f0519"),
    "white": ("#ffffff", "#f1f6fd", "#c6d4ea", "#4b5a80"),
    "dark": ("#7b78a8", "#4a4677", "#2d2952", "#1a1636"),
}


def num(v, digits=1):
    return f"{v:.{digits}f}".rstrip("0").rstrip(".") if isinstance(v, float) else str(v)


def pts(points):
    return " ".join(f"{num(float(x))} {num(float(y))}" for x, y in points)


def poly(points, radius=0):
    """A closed polygon whose corners are rounded off."""
    n = len(points)
    if not radius:
        return "M" + " L".join(pts([q]) for q in points) + "Z"
    out = []
    for i, (x, y) in enumerate(points):
        (ax, ay), (bx, by) = points[i - 1], points[(i + 1) % n]
        da, db = math.hypot(ax - x, ay - y), math.hypot(bx - x, by - y)
        ra, rb = min(radius, da / 2), min(radius, db / 2)
        start = (x + (ax - x) * ra / da, y + (ay - y) * ra / da)
        end = (x + (bx - x) * rb / db, y + (by - y) * rb / db)
        out.append(("L" if i else "M") + pts([start]) + "Q" + pts([(x, y), end]))
    return "".join(out) + "Z"


def curve(points, closed=True, tension=1.0):
    """A smooth line through all points."""
    n = len(points)
    at = (lambda i: points[i % n]) if closed else (lambda i: points[max(0, min(n - 1, i))])
    d = "M" + pts([points[0]])
    for i in range(n if closed else n - 1):
        a, b, c, e = at(i - 1), at(i), at(i + 1), at(i + 2)
        k = tension / 6
        d += "C" + pts([(b[0] + (c[0] - a[0]) * k, b[1] + (c[1] - a[1]) * k),
                        (c[0] - (e[0] - b[0]) * k, c[1] - (e[1] - b[1]) * k), c])
    return d + ("Z" if closed else "")


def star(cx, cy, outer, inner=None, n=5, radius=0, turn=0):
    inner = inner or outer * 0.52
    return poly([(cx + (inner if i % 2 else outer) * math.sin(math.pi * i / n + turn),
                  cy - (inner if i % 2 else outer) * math.cos(math.pi * i / n + turn))
                 for i in range(2 * n)], radius)


def ring(cx, cy, radius, n, turn=0):
    """n places evenly on a circle, the first at the top."""
    return [(cx + radius * math.sin(2 * math.pi * i / n + turn),
             cy - radius * math.cos(2 * math.pi * i / n + turn)) for i in range(n)]


def heart(cx, cy, s):
    p = lambda x, y: (cx + x * s, cy + y * s)
    return ("M" + pts([p(0, .92)]) + "C" + pts([p(-.35, .62), p(-1, .25), p(-1, -.3)])
            + "C" + pts([p(-1, -.75), p(-.68, -.95), p(-.45, -.95)])
            + "C" + pts([p(-.22, -.95), p(-.08, -.82), p(0, -.62)])
            + "C" + pts([p(.08, -.82), p(.22, -.95), p(.45, -.95)])
            + "C" + pts([p(.68, -.95), p(1, -.75), p(1, -.3)])
            + "C" + pts([p(1, .25), p(.35, .62), p(0, .92)]) + "Z")


def disc_path(cx=0, cy=0, r=0, rx=0, ry=0):
    rx, ry = float(rx or r), float(ry or r)
    half = f"{num(rx)} {num(ry)} 0 1 0 "
    return f"M{num(cx - rx)} {num(float(cy))}A{half}{num(cx + rx)} {num(float(cy))}A{half}{num(cx - rx)} {num(float(cy))}Z"


def arc(cx, cy, r, a0, a1):
    """An open arc; degrees clockwise from the top."""
    s, e = math.radians(a0), math.radians(a1)
    return (f"M{num(cx + r * math.sin(s))} {num(cy - r * math.cos(s))}A{num(float(r))} {num(float(r))} 0 "
            f"{int(abs(a1 - a0) > 180)} {int(a1 > a0)} {num(cx + r * math.sin(e))} {num(cy - r * math.cos(e))}")


# A rounded pen's letters: strokes in a box 100 high; the first number is the width.
LETTERS = {
    "B": (62, "M8 8V92M8 8H30C62 8 60 48 30 48H8M30 48C70 48 70 92 30 92H8"),
    "U": (64, "M8 8V58C8 104 56 104 56 58V8"),
    "L": (40, "M4 8V92H38"),
    "E": (54, "M46 8H8V92H46M8 50H40"),
    "S": (58, "M50 20C40 2 8 4 8 28C8 54 50 44 50 72C50 98 14 98 6 78"),
    "O": (68, "M34 8C0 8 0 92 34 92C68 92 68 8 34 8Z"),
    "P": (60, "M8 92V8H30C64 8 64 56 30 56H8"),
    "A": (66, "M6 92L33 8L60 92M16 64H50"),
    "D": (64, "M8 8V92H24C68 92 68 8 24 8Z"),
    "0": (60, "M30 8C0 8 0 92 30 92C60 92 60 8 30 8Z"),
    "1": (36, "M8 24L26 8V92"),
    "2": (58, "M8 28C12 0 52 2 50 30C49 52 20 66 8 92H52"),
    "3": (56, "M8 16C28 0 50 10 48 28C46 46 28 46 22 46C34 46 50 52 50 70C50 96 18 98 6 80"),
    "5": (56, "M46 8H14L10 44C30 32 50 44 50 66C50 96 18 98 6 82"),
    "x": (52, "M8 40L44 88M44 40L8 88"),
    "+": (60, "M30 24V76M4 50H56"),
    "?": (54, "M8 26C10 2 48 2 48 28C48 48 27 46 27 66M27 90V91"),
    "%": (76, "M62 14L14 86M18 12C2 12 2 40 18 40C34 40 34 12 18 12ZM58 60C42 60 42 88 58 88C74 88 74 60 58 60Z"),
    "~": (112, "M56 50C40 20 8 24 8 50C8 76 40 80 56 50C72 20 104 24 104 50C104 76 72 80 56 50Z"),  # without end
}


def linear(x0, y0, x1, y1, *stops):
    return ("l", x0, y0, x1, y1, *stops)


def radial(cx, cy, r, *stops):
    return ("r", cx, cy, r, *stops)


def stop_text(stop, even_place):
    if isinstance(stop, str):
        colour, _, place = stop.partition("@")
        stop = (place or even_place, colour[:7], *([int(colour[7:9], 16) / 255] if len(colour) == 9 else []))
    opacity = f' stop-opacity="{stop[2]:.2g}"' if len(stop) > 2 else ""
    return f'<stop offset="{float(stop[0]):.3g}" stop-color="{stop[1]}"{opacity}/>'


def path_points(d):
    """Points around all that a path covers."""
    x = y = 0
    for letter, text in re.findall("([A-Za-z])([^A-Za-z]*)", d):
        numbers = [float(v) for v in re.findall(r"-?[\d.]+", text)]
        size = {"H": 1, "V": 1, "C": 6, "S": 4, "Q": 4, "A": 7}.get(letter.upper(), 2)
        for i in range(0, len(numbers), size):
            from_x, from_y = (x, y) if letter.islower() else (0, 0)
            part = numbers[i:i + size]
            if size == 1:
                x, y = (from_x + part[0], y) if letter in "Hh" else (x, from_y + part[0])
            else:
                x, y = from_x + part[-2], from_y + part[-1]
            rx, ry = part[:2] if size == 7 else (0, 0)
            yield from ((x - 2 * rx, y - 2 * ry), (x + 2 * rx, y + 2 * ry))
            if size in (4, 6):
                yield from ((from_x + u, from_y + v) for u, v in zip(part[::2], part[1::2]))


def moved_by(transform, points):
    for kind, text in reversed(re.findall(r"(\w+)\(([^)]*)\)", transform)):
        a, b, c, *_ = [float(v) for v in text.split()] + [0, 0]
        if kind == "translate":
            points = [(x + a, y + b) for x, y in points]
        elif kind == "scale":
            points = [(x * a, y * (b or a)) for x, y in points]
        else:
            cos, sin = math.cos(math.radians(a)), math.sin(math.radians(a))
            points = [(b + (x - b) * cos - (y - c) * sin, c + (x - b) * sin + (y - c) * cos) for x, y in points]
    return points


class Pic:
    """One SVG file. Its folder lies in data/resources, unless it begins with "bundles/"."""

    ending = "svg"

    def __init__(self, folder, name, w, h, border=None, corner=(0, 0)):
        self.folder, self.name, self.w, self.h, self.border, self.corner = folder, name, w, h, border, corner
        self.items, self.gradients, self.stack = [], {}, [("", 1.0)]
        self.outlined = False

    def named(self, folder, name):
        self.folder, self.name = folder, name
        return self

    # --- paint
    def paint(self, fill):
        """The attribute value and the opacity of a fill."""
        if fill is None:
            return "none", 1
        if isinstance(fill, str):
            return (fill[:7], int(fill[7:9], 16) / 255) if len(fill) == 9 else (fill, 1)
        if fill not in self.gradients:
            self.gradients[fill] = chr(ord("a") + len(self.gradients) % 26) + str(len(self.gradients) // 26 or "")
        return f"url(#{self.gradients[fill]})", 1

    def shape(self, tag, fill, line=None, sw=0, op=1, **attrs):
        self.items.append((self.stack[-1], tag, {k: v for k, v in attrs.items() if v}, fill, line if sw else None,
                           sw if line else 0, op))

    def path(self, d, fill=None, line=None, sw=3, op=1):
        self.shape("path", fill, line, sw, op, d=d)

    def stroke(self, d, colour, sw, op=1):
        self.shape("path", None, colour, sw, op, d=d)

    def rect(self, x, y, w, h, r, fill=None, line=None, sw=3, op=1):
        self.shape("rect", fill, line, sw, op, x=x, y=y, width=w, height=h, rx=r)

    def circle(self, cx, cy, r, fill=None, line=None, sw=3, op=1):
        self.shape("circle", fill, line, sw, op, cx=cx, cy=cy, r=r)

    def oval(self, cx, cy, rx, ry, fill=None, line=None, sw=3, op=1, turn=0):
        if turn:
            self.push(f"rotate({num(turn)} {num(cx)} {num(cy)})")
        self.shape("ellipse", fill, line, sw, op, cx=cx, cy=cy, rx=rx, ry=ry)
        if turn:
            self.pop()

    def word(self, text, cx, y, size, colour="#ffffff", pen=18, line=None, width=5, gap=16):
        """Letters of a height, centred on cx, with an outline."""
        k = size / 100
        x = cx - (sum(LETTERS[c][0] + gap for c in text) - gap) * k / 2
        mark = self.mark()
        for c in text:
            self.at(x, y, k)
            self.stroke(LETTERS[c][1], colour, pen)
            self.pop()
            x += (LETTERS[c][0] + gap) * k
        if line:
            self.outline(mark, width, line)

    # --- places
    def push(self, transform, scale=1.0):
        text, s = self.stack[-1]
        self.stack.append(((text + " " + transform).strip(), s * scale))

    def at(self, x=0, y=0, scale=1.0, turn=0, flip=False):
        """Draws there until pop(), or to the end of a `with`."""
        size = f" scale({-scale:.3g} {scale:.3g})" if flip else f" scale({scale:.3g})" if scale != 1 else ""
        self.push(f"translate({num(x)} {num(y)})" + (f" rotate({num(turn)})" if turn else "") + size, scale)
        leave = ExitStack()
        leave.callback(self.pop)
        return leave

    def pop(self):
        self.stack.pop()

    # --- an outline round everything drawn since a mark
    def mark(self):
        return len(self.items)

    def outline(self, mark, width, ink=INK, dy=0):
        copies = []
        for (text, scale), tag, attrs, fill, line, sw, op in self.items[mark:]:
            if op == 1 and not any(isinstance(c, str) and len(c) == 9 for c in (fill, line)):
                if dy:
                    text = f"translate(0 {num(dy)}) {text}".strip()
                copies.append(((text, scale), tag, attrs, ink if fill else None, ink, sw + 2 * width / scale, 1))
        self.items[mark:mark] = copies

    # --- what lies beside the picture would cost the reader as much time as what is seen
    def crop(self):
        self.items = [item for item in self.items if self.is_seen(*item)]

    def is_seen(self, place, tag, attrs, fill, line, sw, op):
        transform, scale = place
        get = lambda *names: next((attrs[name] for name in names if name in attrs), 0)
        if tag == "path":
            points = list(path_points(attrs["d"]))
        else:
            x, y, rx, ry = get("cx"), get("cy"), get("rx", "r"), get("ry", "r")
            points = [(x - rx, y - ry), (x + rx, y + ry)]
            if tag == "rect":
                points = [(get("x"), get("y")), (get("x") + attrs["width"], get("y") + attrs["height"])]
        (left, right), (top, bottom) = ((min(v), max(v)) for v in zip(*points))
        xs, ys = zip(*moved_by(transform, [(x, y) for x in (left, right) for y in (top, bottom)]))
        edge, (x, y) = sw * scale / 2 + 2, self.corner
        return min(xs) - edge < x + self.w and max(xs) + edge > x and min(ys) - edge < y + self.h and max(ys) + edge > y

    # --- writing
    def joined(self):
        """The items, with neighbours of one paint as one path: the reader's time goes by the number of shapes."""
        def kind(item):
            place, tag, _, fill, line, sw, op = item
            disc = tag in ("circle", "ellipse") and not line
            return (disc or tag == "path" and not fill) and (disc, place, fill, line, sw, op)
        for same, group in itertools.groupby(self.items, key=kind):
            group = list(group)
            if not same or len(group) == 1:
                yield from group
            else:
                place, *_, fill, line, sw, op = group[0]
                yield place, "path", {"d": "".join(attrs.get("d") or disc_path(**attrs) for _, _, attrs, *_ in group)}, fill, line, sw, op

    def text(self):
        body = []
        for transform, group in itertools.groupby(self.joined(), key=lambda i: i[0][0]):
            rows = []
            for _, tag, attrs, fill, line, sw, op in group:
                value, alpha = self.paint(fill)
                row = f"<{tag} " + " ".join(f'{k}="{num(v)}"' for k, v in attrs.items()) + f' fill="{value}"'
                if line:
                    value, line_alpha = self.paint(line)
                    row += f' stroke="{value}" stroke-width="{num(float(sw))}"'
                    if line_alpha != 1:
                        row += f' stroke-opacity="{line_alpha:.2g}"'
                if alpha != 1:
                    row += f' fill-opacity="{alpha:.2g}"'
                rows.append(row + (f' opacity="{op:.2g}"' if op != 1 else "") + "/>")
            body += [f'<g transform="{transform}">', *rows, "</g>"] if transform else rows
        defs = []
        for (kind, *rest), name in self.gradients.items():
            if kind == "r":
                cx, cy, r, *stops = rest
                head, tail = f'<radialGradient id="{name}" cx="{num(cx)}" cy="{num(cy)}" r="{num(r)}"', "</radialGradient>"
            else:
                if kind != "l":
                    a, b, *stops = rest
                    rest = (0, a, 0, b, *stops) if kind == "v" else (a, 0, b, 0, *stops)
                x0, y0, x1, y1, *stops = rest
                place = f'x1="{num(x0)}" y1="{num(y0)}" x2="{num(x1)}" y2="{num(y1)}"'
                head, tail = f'<linearGradient id="{name}" {place}', "</linearGradient>"
            row = head + ' gradientUnits="userSpaceOnUse">'
            row += "".join(stop_text(stop, i / (len(stops) - 1)) for i, stop in enumerate(stops))
            defs.append(row + tail)
        border = f' data-border="{self.border}"' if self.border else ""
        head = (f'<svg xmlns="http://www.w3.org/2000/svg" width="{num(self.w, 2)}" height="{num(self.h, 2)}" '
                f'viewBox="{" ".join(num(v, 2) for v in (*self.corner, self.w, self.h))}"{border}>')
        return "\n".join([head, *(["<defs>", *defs, "</defs>"] if defs else []),
                          '<g stroke-linejoin="round" stroke-linecap="round">', *body, "</g>", "</svg>", ""])


class Record:
    """A JSON file that belongs to pictures, such as the places on them."""

    ending = "json"

    def __init__(self, folder, name, fields):
        self.folder, self.name, self.fields = folder, name, fields

    def text(self):
        return "{\n" + ",\n".join(f'  "{key}": {json.dumps(value)}' for key, value in self.fields.items()) + "\n}\n"


def mix(a, b, t):
    """The colour at t between two."""
    pair = [[int(c[i:i + 2], 16) for i in (1, 3, 5)] for c in (a, b)]
    return "#" + "".join(f"{round(x + (y - x) * t):02x}" for x, y in zip(*pair))
