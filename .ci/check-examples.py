#!/usr/bin/env python3
"""Keeps the examples of the READMEs true: one that names a file has lines of that file, in their order.

    ```cpp events/whackamole/register.cpp

A line `...` leaves some out; without it the next one must follow at once. How far lines are indented doesn't matter.
"""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parent.parent
EXAMPLE = re.compile(r"^```\w+ (\S+)\n(.*?)^```", re.M | re.S)


def missing(example, source):
    """The first part of the example that the source lacks."""
    for part in re.split(r"^\s*\.\.\.\n", example, flags=re.M):
        lines = [line.strip() for line in part.splitlines() if line.strip()]
        at = next((i for i in range(len(source)) if source[i:i + len(lines)] == lines), None)
        if at is None:
            return "\n".join(lines)
        source = source[at + len(lines):]
    return None


faults = found = 0
for readme in sorted(path for path in ROOT.glob("**/*.md") if path.relative_to(ROOT).parts[0] != "build"):
    for name, example in EXAMPLE.findall(readme.read_text()):
        found += 1
        file = ROOT / name
        source = [line.strip() for line in file.read_text().splitlines() if line.strip()] if file.exists() else []
        if lines := missing(example, source):
            faults += 1
            print(f"{readme.relative_to(ROOT)}: {name} has no such lines:\n{lines}\n")
if not found:
    sys.exit("no README has an example that names its file")
sys.exit(faults > 0)
