#!/usr/bin/env python3
"""Writes the texts of all levels from the pictures in chapter_*.txt: python3 tools/levels/make_levels.py

README.md tells how a picture is drawn. The texts are kept in the repository; run it again after a change.
"""
import json
import random
import re
from pathlib import Path

HERE = Path(__file__).resolve().parent
DATA = HERE.parents[1] / "data"
TEXTS = DATA / "bundles" / "level"

COLOURS = dict(zip("rygbv", ("RED", "YELLOW", "GREEN", "BLUE", "VIOLET")))
PAIRS = dict(o="ry", p="rb", n="rg", m="rv", e="yb", l="yg", k="yv", t="gb", j="gv", i="bv")
POWERS = {
    "*": "BOMB", "!": "ENERGY", "~": "WATER", "&": "POWERFUL_RUNE",
    "<": "ARROW_LEFT", ">": "ARROW_RIGHT", "\\": "ARROW_TOPLEFT", "/": "ARROW_TOPRIGHT",
}
CRATES = "wWX"  # by the hits they take
ATTACHMENTS = dict(i="Ice", w="Web", c="Cloud")
GHOST = 38

MODES = {"clear": 0, "rescue": 2, "ghost": 4}
DIFFICULT = {"hard": 1, "heroic": 2}
SIZE = (11, 200)


def catalogue():
    """The place of each sign in the lists that the game reads."""
    lists = json.loads((DATA / "resources" / "LevelEditorBase.json").read_text())["LevelEditorBase"]

    def find(kind="Simple", colours=None, power=None, below=None):
        for place, item in enumerate(lists["items"]):
            its_colours = {item[key] for key in ("color", "othercolor") if key in item}
            if (place and item.get("itemType", "Simple") == kind and colours in (None, its_colours)
                    and item.get("powerUp") == power and below in (None, item.get("appearBallAfterDestroyNum", 0))):
                return place
        raise SystemExit(f"the catalogue has no {kind} {colours or power or below}")

    signs = {".": 0, "@": GHOST, "?": find(colours={"random"}), "%": find(colours={"RANDOM_TWO"}),
             "#": find(colours={"Unbreakable"}), "c": find("Clear")}
    for number, (sign, colour) in enumerate(COLOURS.items(), 1):
        signs[sign] = find(colours={colour})
        signs[sign.upper()] = find("Cub", {colour})
        signs[str(number)] = find("Elf", {colour})
    for sign, pair in PAIRS.items():
        signs[sign] = find(colours={COLOURS[one] for one in pair})
    for sign, power in POWERS.items():
        signs[sign] = find("Extra", power=power)
    below = 0
    for sign in CRATES:
        below = signs[sign] = find("Breakable", below=below)
    on = {" ": 0}
    for sign, kind in ATTACHMENTS.items():
        on[sign] = next(i for i, one in enumerate(lists["attachments"]) if one.get("attachmentType") == kind)
    return signs, on


def row_cells(line, number, where):
    """The signs of one row with what sits on them; a line that ends in | is mirrored."""
    odd = number % 2
    width = SIZE[0] - odd
    mirrored = line.endswith("|")
    line = line.rstrip("|")[odd:]
    cells = [(line[i], line[i + 1:i + 2] or " ") for i in range(0, len(line), 2)]
    if mirrored:
        cells += cells[::-1][1 - odd:]
    if len(cells) != width:
        raise SystemExit(f"{where}: row {number} has {len(cells)} cells, not {width}")
    return cells


def around(row, column):
    shift = row % 2
    return [(row - 1, column - 1 + shift), (row - 1, column + shift), (row, column - 1), (row, column + 1),
            (row + 1, column - 1 + shift), (row + 1, column + shift)]


def paint(grid, palettes, mirrored, seed):
    """Gives areas that are drawn with one sign small patches of several colours. A palette is "bgg2": as many bubbles
    of the first colour as half of the second, about two to a patch; without a number it is three."""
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
        palette, size = palettes[sign].rstrip("123456789"), int((re.findall(r"\d", palettes[sign]) or [3])[0])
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
        grid[r][c] = (colour, grid[r][c][1])


def read_levels(path):
    """Each level: its number, the words of its first line, its rows."""
    for part in re.split(r"^== ", path.read_text(), flags=re.M)[1:]:
        head, _, picture = part.partition("\n")
        number, _, rest = head.partition(" ")
        name, *words = [word.strip() for word in rest.split(",")]
        settings = dict(word.partition(" ")[::2] for word in words)
        yield int(number), name, settings, [line for line in picture.split("\n") if line.strip()]


def level_text(number, name, settings, rows, signs, on):
    grid = [row_cells(line, row, f"{number} {name}") for row, line in enumerate(rows)]
    palettes = {word[0]: word[2:] for word in settings if word[1:2] == "="}
    mirrored = all(line.endswith("|") for line in rows)
    paint(grid, palettes, mirrored, seed=name)
    mode = next((mode for word, mode in MODES.items() if word in settings), 0)
    difficult = next((f"DIFFICULT {one}" for word, one in DIFFICULT.items() if word in settings), None)
    allowed = settings.get("random", "")
    used = {colour for row in grid for sign, _ in row for colour in PAIRS.get(sign, sign).lower() if colour in COLOURS}
    lines = [
        f"MODE {mode}",
        "SIZE " + "/".join(map(str, SIZE)),
        difficult,
        f"LIMIT 0/{settings['moves']}",
        f"COLOR LIMIT {len(used | set(allowed))}",
        "STARS " + settings["stars"].replace(" ", "/"),
        "POWERUPS 1/1/1/1",
        "RANDOMCOLOR " + "/".join(str(int(colour in allowed)) for colour in COLOURS),
        "OrderColor" + settings["first"].replace("v", "p") if "first" in settings else None,
        f"UseEnergy {int('no lamp' not in settings)}",
    ]
    for row in grid:
        tokens = [f"{signs[sign]}/{on[top]}" if on[top] else str(signs[sign]) for sign, top in row]
        lines.append(" ".join(tokens + ["0"] * (SIZE[0] - len(tokens))))
    return "".join(line + "\r\n" for line in lines if line)


def main():
    signs, on = catalogue()
    TEXTS.mkdir(parents=True, exist_ok=True)
    texts = {}
    for chapter in sorted(HERE.glob("chapter_*.txt")):
        for number, name, settings, rows in read_levels(chapter):
            same = re.fullmatch(r"like (\d+)", name)
            texts[number] = texts[int(same[1])] if same else level_text(number, name, settings, rows, signs, on)
    for number, text in texts.items():
        (TEXTS / f"{number}.txt").write_text(text, newline="")


if __name__ == "__main__":
    main()
