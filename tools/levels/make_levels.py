#!/usr/bin/env python3
"""Writes the texts of all levels from the pictures beside it and from tuning.txt: python3 tools/levels/make_levels.py

README.md tells how a picture is drawn. The texts are kept in the repository; run it again after a change.
"""
import json
import random
import re
from pathlib import Path

HERE = Path(__file__).resolve().parent
DATA = HERE.parents[1] / "data"
TEXTS = DATA / "bundles" / "level"
TUNING = HERE / "tuning.txt"

COLOURS = dict(zip("rygbv", ("RED", "YELLOW", "GREEN", "BLUE", "VIOLET")))
PAIRS = dict(o="ry", p="rb", n="rg", m="rv", e="yb", l="yg", k="yv", t="gb", j="gv", i="bv")
POWERS = {
    "*": "BOMB", "!": "ENERGY", "~": "WATER", "&": "POWERFUL_RUNE",
    "<": "ARROW_LEFT", ">": "ARROW_RIGHT", "\\": "ARROW_TOPLEFT", "/": "ARROW_TOPRIGHT",
    "x": "BLAST", "S": "SPLIT_BOMB", "D": "COUNTDOWN_BOMB", "f": "FIREWORK",
    "$": "ADD_FIVE_STEP", "P": "ADD_ONE_STEP", "M": "DEC_ONE_STEP", "a": "APPLE", "K": "PUMPKIN",
    "C": "CHANGE_COLOR", "8": "OCTOPUS", "I": "MIRROR", "0": "BLACK_HOLE",
    "(": "SNAIL_LEFT", ")": "SNAIL_RIGHT", "Q": "GEAR", "N": "SQUIRREL_NEST", "H": "TREE_HOLLOW",
    "L": "PROP_LINE", "A": "PROP_STRAIGHT_SHOCK", "U": "PROP_COLOR", "E": "TRIPLE",
}
PICTURED = {  # kinds that their pictures tell apart best
    "?": "Bubble_Random", "%": "Pair_Random", "#": "Rock", "c": "Bubble_Clear", "@": "Ghost_start",
    "w": "Breakable_1", "W": "Breakable_2", "X": "Breakable_3", "z": "Snow", "u": "Pet_Bunny", "F": "Pet_Fox",
    "O": "Ring", "s": "Bubble_Soap", "T": "Bubble_Three", "q": "Enemy",
}
MIRRORED = dict(zip("<>\\/()", "></\\)("))
SHORT_ATTACHMENTS = {" ": "", "i": "Ice", "w": "Web", "c": "Cloud_1"}

MODES = {"clear": 0, "rescue": 2, "ghost": 4}
DIFFICULT = {"hard": 1, "heroic": 2, "challenge": 3}
PROPS_FROM = (20, 29, 13, 22)  # the levels that bring bomb, straight shot, line and wild card
UNTUNED = (30, 1000, 2000, 3000)
SIZE = (11, 200)


def catalogue():
    """The place of each sign in the lists that the game reads."""
    lists = json.loads((DATA / "resources" / "LevelEditorBase.json").read_text())["LevelEditorBase"]

    items = list(enumerate(lists["items"]))[1:]

    def find(kind, colours=None, power=None):
        """The last of its kind: the first pumpkin is read as an apple."""
        places = [place for place, item in items
                  if item.get("itemType", "Simple") == kind and item.get("powerUp") == power
                  and colours in (None, {item[key] for key in ("color", "othercolor") if key in item})]
        if not places:
            raise SystemExit(f"the catalogue has no {kind} {colours or power}")
        return places[-1]

    def by_picture(entries):
        return {entry.get("sprite", "").removeprefix("Board/"): place for place, entry in enumerate(entries)}

    signs = {".": 0} | {sign: by_picture(lists["items"])[picture] for sign, picture in PICTURED.items()}
    for number, (sign, colour) in enumerate(COLOURS.items(), 1):
        signs[sign] = find("Simple", {colour})
        signs[sign.upper()] = find("Cub", {colour})
        signs[str(number)] = find("Elf", {colour})
    for sign, pair in PAIRS.items():
        signs[sign] = find("Simple", {COLOURS[one] for one in pair})
    for sign, power in POWERS.items():
        signs[sign] = find("Extra", power=power)
    return signs, by_picture(lists["attachments"])


def row_cells(line, number, where):
    """The signs of one row with what sits on them; a line that ends in | is mirrored."""
    odd = number % 2
    width = SIZE[0] - odd
    mirrored = line.endswith("|")
    line = line.rstrip("|")[odd:]
    cells = [(line[i], SHORT_ATTACHMENTS[line[i + 1:i + 2] or " "]) for i in range(0, len(line), 2)]
    if mirrored:
        cells += [(MIRRORED.get(sign, sign), top) for sign, top in cells[::-1][1 - odd:]]
    if len(cells) != width:
        raise SystemExit(f"{where}: row {number} has {len(cells)} cells, not {width}")
    return cells


def around(row, column):
    shift = row % 2
    return [(row - 1, column - 1 + shift), (row - 1, column + shift), (row, column - 1), (row, column + 1),
            (row + 1, column - 1 + shift), (row + 1, column + shift)]


def paint(grid, palettes, mirrored, seed):
    """Gives areas that are drawn with one sign small patches of several colours. A palette is "bgg2": as many bubbles
    of the first colour as half of the second, about two to a patch; without a number it is three. "bg2/Leaf" puts
    a leaf on each."""
    draw = random.Random(seed)
    drawn = {(r, c): sign for r, row in enumerate(grid) for c, (sign, _) in enumerate(row) if sign in palettes}
    painted = {}

    def put(cell, colour):
        row, column = cell
        for place in {cell, (row, len(grid[row]) - 1 - column)} if mirrored else {cell}:
            painted[place] = colour

    for start, sign in drawn.items():
        if start in painted:
            continue
        palette, size = re.match(r"([^\d/]+)(\d?)", palettes[sign]).groups()
        size = int(size or 3)
        patch, edge = [start], [start]
        wanted = draw.choice(range(max(1, size - 1), size + 2))
        while edge and len(patch) < wanted:
            cell = edge.pop(draw.randrange(len(edge)))
            free = [one for one in around(*cell) if drawn.get(one) == sign and one not in painted and one not in patch]
            if free:
                patch.append(draw.choice(free))
                edge += [cell, patch[-1]]
        beside = [painted.get(one) for cell in patch for one in around(*cell)]
        colour = min(palette, key=lambda one: (beside.count(one) / palette.count(one), draw.random()))
        for cell in patch:
            put(cell, colour)
    for (r, c), colour in painted.items():
        grid[r][c] = (colour, grid[r][c][1] or palettes[drawn[r, c]].partition("/")[2])


def read_levels(path):
    """Each level: its number, the words of its first line, its rows."""
    for part in re.split(r"^== ", path.read_text(), flags=re.M)[1:]:
        head, _, picture = part.partition("\n")
        number, _, rest = head.partition(" ")
        name, *words = [word.strip() for word in rest.split(",")]
        settings = dict(word.partition(" ")[::2] for word in words)
        yield int(number), name, settings, [line for line in picture.split("\n") if line.strip()]


def read_drawings():
    """Of all files beside this one, by number: name, settings and rows."""
    drawings = {}
    for path in sorted(HERE.glob("*.txt")):
        for number, *drawing in read_levels(path):
            if number in drawings:
                raise SystemExit(f"{path.name}: there is a level {number} already")
            drawings[number] = drawing
    return drawings


def read_tuning():
    """By number: the moves and the three scores."""
    rows = [line.split() for line in TUNING.read_text().splitlines() if not line.startswith("#")]
    return {int(row[0]): tuple(map(int, row[1:])) for row in rows}


def level_text(number, name, settings, rows, tuning, signs, on):
    moves, *stars = tuning
    grid = [row_cells(line, row, f"{number} {name}") for row, line in enumerate(rows)]
    palettes = {word[0]: word[2:] for word in settings if word[1:2] == "="}
    mirrored = all(line.endswith("|") for line in rows)
    paint(grid, palettes, mirrored, seed=name)
    mode = next((mode for word, mode in MODES.items() if word in settings), 0)
    difficult = next((f"DIFFICULT {one}" for word, one in DIFFICULT.items() if word in settings), None)
    drawn = {sign for row in grid for sign, _ in row}
    used = {colour for colour in COLOURS for sign in drawn if sign == colour.upper() or colour in PAIRS.get(sign, sign)}
    allowed = used if drawn & set("?%") else ()
    lines = [
        f"MODE {mode}",
        "SIZE " + "/".join(map(str, SIZE)),
        difficult,
        f"LIMIT 0/{moves}",
        f"COLOR LIMIT {len(used)}",
        "STARS " + "/".join(map(str, stars)),
        "POWERUPS " + "/".join(str(int(number >= first)) for first in PROPS_FROM),
        "RANDOMCOLOR " + "/".join(str(int(colour in allowed)) for colour in COLOURS),
        "OrderColor " + settings["first"].replace("v", "p") if "first" in settings else None,
        f"UseEnergy {int('no lamp' not in settings)}",
    ]
    for row in grid:
        tokens = [f"{signs[sign]}/{on[top]}" if on[top] else str(signs[sign]) for sign, top in row]
        lines.append(" ".join(tokens + ["0"] * (SIZE[0] - len(tokens))))
    return "".join(line + "\r\n" for line in lines if line)


def main():
    signs, on = catalogue()
    TEXTS.mkdir(parents=True, exist_ok=True)
    tuning = read_tuning()
    drawn = {}
    for number, drawing in read_drawings().items():
        if (first := drawn.setdefault(tuple(drawing[2]), number)) != number:
            raise SystemExit(f"level {number} has the board of level {first}")
        if not drawing[1].keys() & {"first", "endless"}:
            raise SystemExit(f"level {number} doesn't tell its first bubbles")
        text = level_text(number, *drawing, tuning.get(number, UNTUNED), signs, on)
        (TEXTS / f"{number}.txt").write_text(text, newline="")


if __name__ == "__main__":
    main()
