#!/usr/bin/env python3
"""Draws every picture of the board and the backgrounds: python3 tools/art/board.py

The files it writes are kept in the repository; run it again after a change here.
"""
from pathlib import Path

import board_bubbles

DATA = Path(__file__).resolve().parents[2] / "data" / "resources"


def main():
    for folder, pictures in (("Board", board_bubbles.pictures()),):
        for name, picture in pictures:
            (DATA / folder / f"{name}.svg").write_text(picture.text())


if __name__ == "__main__":
    main()
