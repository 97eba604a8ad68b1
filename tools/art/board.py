#!/usr/bin/env python3
"""Draws every picture of the board and the backgrounds: python3 tools/art/board.py

The files it writes are kept in the repository; run it again after a change here.
With --places it prints where the parts of each figure sit.
"""
import sys
from pathlib import Path

import board_backgrounds
import board_bubbles
import board_creatures
import board_effects
import board_heroes
import board_powers
import board_scenery

DATA = Path(__file__).resolve().parents[2] / "data" / "resources"
FOLDERS = {
    "Board": (board_bubbles, board_powers, board_creatures, board_effects, board_scenery),
    "Icons": (board_heroes,),
    "Backgrounds": (board_backgrounds,),
}


def main():
    if "--places" in sys.argv:
        print("\n".join(board_creatures.places()))
        return
    seen = set()
    for folder, families in FOLDERS.items():
        (DATA / folder).mkdir(parents=True, exist_ok=True)
        for family in families:
            for name, picture in family.pictures():
                if name in seen:
                    raise SystemExit(f"{family.__name__}: two pictures are called {name}")
                seen.add(name)
                (DATA / folder / f"{name}.svg").write_text(picture.text())


if __name__ == "__main__":
    main()
