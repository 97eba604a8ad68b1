#!/usr/bin/env -S python3 -B
"""Draws the game's pictures into data/: all that the modules in this folder yield from their pictures().

  tools/art/draw.py            all of them
  tools/art/draw.py Button     those whose path matches a pattern
  tools/art/draw.py --check    writes nothing, and fails when data/ holds other pictures than these
"""
import importlib
import re
import sys
from pathlib import Path

ART = Path(__file__).resolve().parent
DATA = ART.parents[1] / "data"


def all_pictures():
    """By their paths in data/."""
    found = {}
    for file in sorted(ART.rglob("*.py")):
        module = importlib.import_module(".".join(file.relative_to(ART).with_suffix("").parts))
        draw = getattr(module, "pictures", None)
        for picture in draw() if draw and draw.__module__ == module.__name__ else ():
            folder = picture.folder if picture.folder.startswith("bundles/") else f"resources/{picture.folder}"
            path = f"{folder}/{picture.name}.{picture.ending}"
            if path in found:
                sys.exit(f"{file.name}: two pictures are called {path}")
            found[path] = picture
    return found


def is_current(path, text):
    return (DATA / path).exists() and (DATA / path).read_text(encoding="utf-8") == text


def check(pictures):
    kept = {str(file.relative_to(DATA)) for file in DATA.rglob("*.svg")}
    problems = [f"data/{path} is drawn by no module of tools/art" for path in sorted(kept - pictures.keys())]
    problems += [f"data/{path} is not what tools/art/draw.py draws"
                 for path, picture in pictures.items() if not is_current(path, picture.text())]
    if problems:
        sys.exit("\n".join(problems))
    print(f"{len(pictures)} pictures are as their programs draw them.")


def write(pictures, patterns):
    for path, picture in pictures.items():
        if patterns and not any(re.search(pattern, path) for pattern in patterns):
            continue
        text = picture.text()
        if not is_current(path, text):  # an untouched file isn't packed again
            (DATA / path).parent.mkdir(parents=True, exist_ok=True)
            (DATA / path).write_text(text, encoding="utf-8")


if __name__ == "__main__":
    if sys.argv[1:] == ["--check"]:
        check(all_pictures())
    else:
        write(all_pictures(), sys.argv[1:])
