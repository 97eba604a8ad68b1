#!/usr/bin/env python3
"""Keeps the three storeys of ARCHITECTURE.md: names every include that leads upward, and ends with 1 if there is one."""
import pathlib
import re
import sys

GAME = set("foundation content board gameplay specials levelflow ui economy map shop ads account activities profile".split())
TOP = {"features", "events", "tools"}

# Who of the top storey may call whom: the second can't be deleted without the first.
PAIRS = [
    # ("events/caller", "features/called"),
]

# Plain data and pure functions: all that foundation/ and content/ may know of the rest of the game.
PLAIN = set("""
    foundation/plain/CyclicityActivityShopData.h foundation/plain/RecordType.h foundation/plain/SevenDayTaskReward.h
    foundation/plain/TaskArgs.h foundation/plain/TaskOnceData.h foundation/plain/TaskTarget.h
    foundation/plain/RecordAdsIdData.h
    foundation/plain/ItemData.h foundation/plain/ItemPackage.h foundation/plain/TotalItemType.h
    foundation/plain/CharacterJsonData.h foundation/plain/HeadIconJsonData.h
    foundation/plain/IAP_Item.h
    foundation/plain/GameStrings.h foundation/plain/UIGray.h
""".split())


def subsystem(path):
    return "/".join(path.parts[:2]) if path.parts[0] in ("features", "events") else path.parts[0]


def fault(source, header):
    here, there = source.parts[0], header.parts[0]
    if subsystem(source) == subsystem(header) or there not in GAME | TOP | {"program"}:
        return None
    if there == "program":
        outside_the_game = {"tests", "bench", "programs"} & set(source.parts)
        return None if header.name == "Subsystems.h" or outside_the_game else "the game doesn't know its program"
    if here == "engine":
        return "the engine knows nothing above it"
    if there in TOP and here not in TOP:
        return "nothing below includes the top storey; ask a Question, which it answers"
    if there in TOP and (subsystem(source), subsystem(header)) not in PAIRS:
        return "this pair isn't listed in .ci/check-storeys.py"
    base = ("foundation", "content")
    if here in base and there not in base and str(header) not in PLAIN and "tests" not in source.parts:
        return f"{here}/ may know only plain data and pure functions of other folders"
    return None


def faults(root):
    for folder in sorted(GAME | TOP | {"engine", "program"}):
        for file in sorted([*(root / folder).rglob("*.h"), *(root / folder).rglob("*.cpp")]):
            for number, line in enumerate(file.read_text().splitlines(), 1):
                if not (include := re.match(r'\s*#\s*include\s*["<](.+?/.+?)[">]', line)):
                    continue
                source, header = file.relative_to(root), pathlib.Path(include[1])
                if why := "includes count from the root" if ".." in header.parts else fault(source, header):
                    yield f"{source}:{number}: includes {header}: {why}"


if __name__ == "__main__":
    sys.exit("\n".join(faults(pathlib.Path(__file__).resolve().parent.parent)) or 0)
