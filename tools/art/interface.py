#!/usr/bin/env -S python3 -B
"""Writes the pictures of the interface, the item icons and the map.

  tools/art/interface.py            all of them
  tools/art/interface.py Button     those whose name matches a pattern
"""
import importlib
import os
import sys

from ui_pen import wanted

ROOT = os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "..", "data", "resources")
FAMILIES = ("ui_widgets", "ui_icons", "ui_heads", "ui_map")


def main():
    for family in FAMILIES:
        for picture in importlib.import_module(family).pictures():
            if wanted(picture.name, sys.argv[1:]):
                picture.save(ROOT)


if __name__ == "__main__":
    main()
