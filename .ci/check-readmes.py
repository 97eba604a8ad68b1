#!/usr/bin/env python3
"""Keeps the READMEs true: their examples are lines of the game, and what they name, count and date is so.

An example that names a file has lines of that file, in their order:

    ```cpp events/whackamole/register.cpp

A line `...` leaves some out; without it the next one must follow at once. How far lines are indented doesn't matter.

What stands in `backticks` is a path, from the root, the README's folder or one above it, or from data/resources, with
or without its ending; or words of which the code, the data or the scripts have each. `<Name>`, `*` and `...` stand for
anything. "From 6 to 26 April, from level 34 on" are the days and the level of one event.
"""
import calendar
import pathlib
import re
import sys

sys.dont_write_bytecode = True
import year

ROOT = pathlib.Path(__file__).resolve().parent.parent
EXAMPLE = re.compile(r"^```\w+ (\S+)\n(.*?)^```", re.M | re.S)
ANY_EXAMPLE = re.compile(r"^```.*?^```", re.M | re.S)
PATH = re.compile(r"[\w.<>*-]+(/[\w.<>*-]*)+")
ANYTHING = re.compile(r"<[^>]*>|\*|\.\.\.")
WORD = re.compile(r"[A-Za-z]\w{2,}")
TEXT = {".cpp", ".h", ".json", ".txt", ".py", ".sh", ".cmake", ""}
DAYS = re.compile(r"(\d+)(?: ([A-Z][a-z]+))? (?:to|-) (\d+) ([A-Z][a-z]+)\b(?:, from level (\d+))?")
# What a number counts: files, or lines of one.
COUNTS = {
    r"(\d+) tables": ("data/tables/*Config.txt", None),
    r"(\d+) languages": ("data/resources/Localization/*.Language.json", None),
    r"(\d+) cards": ("data/tables/CardsConfig.txt", "^row"),
    r"Its (\d+) levels": ("tools/levels/tuning.txt", r"^\d{1,3} "),
}


def missing(example, source):
    """The first part of the example that the source lacks."""
    for part in re.split(r"^\s*\.\.\.\n", example, flags=re.M):
        lines = [line.strip() for line in part.splitlines() if line.strip()]
        at = next((i for i in range(len(source)) if source[i:i + len(lines)] == lines), None)
        if at is None:
            return "\n".join(lines)
        source = source[at + len(lines):]
    return None


def wrong_examples(text):
    for name, example in EXAMPLE.findall(text):
        file = ROOT / name
        source = [line.strip() for line in file.read_text().splitlines() if line.strip()] if file.exists() else []
        if lines := missing(example, source):
            yield f"{name} has no such lines:\n{lines}\n"


class Names:
    """What the tree's files are called, and the words in them."""

    def __init__(self):
        tops = [top for top in ROOT.iterdir() if top.name not in (".git", ".cache", "build")]
        files = [path.relative_to(ROOT) for top in tops for path in (top, *top.rglob("*")) if path.is_file()]
        self.paths = {str(path) for file in files for path in (file, file.parent / file.name.split(".")[0], *file.parents)}
        text = "\n".join([*self.paths, *((ROOT / file).read_text(errors="replace") for file in files if file.suffix in TEXT)])
        self.words = set(WORD.findall(text))
        self.words |= {f"{file.parts[-3]}_bench" for file in files if file.parent.name == "bench"}
        self.words |= {topic for file in files for topic in re.findall("[A-Z][a-z]+$", file.stem)}

    def has_path(self, path, folder):
        for start in (ROOT, ROOT / folder, (ROOT / folder).parent, ROOT / "data/resources"):
            place = (start / path).resolve()
            if place.is_relative_to(ROOT):
                form = "[^/]*".join(map(re.escape, ANYTHING.split(str(place.relative_to(ROOT)))))
                if str(place.relative_to(ROOT)) in self.paths or any(re.fullmatch(form, one) for one in self.paths):
                    return True
        return False

    def has(self, quoted, folder):
        if PATH.fullmatch(quoted) and (quoted[0].islower() or quoted[0] == "."):
            return self.has_path(quoted, folder)
        whole = {word for word in WORD.findall(ANYTHING.sub(" ", quoted)) if not word.endswith("_")}
        return whole <= self.words or bool(PATH.fullmatch(quoted)) and self.has_path(quoted, folder)


def wrong_days(text):
    for first, first_month, last, last_month, level in DAYS.findall(text):
        month = list(calendar.month_name).index
        start, end = f"{month(first_month or last_month):02}-{int(first):02}", f"{month(last_month):02}-{int(last):02}"
        if not any((start, end) == (event.first, event.last) and level in ("", str(event.level)) for event in EVENTS):
            yield f"no event lasts from {start} to {end}" + (f" from level {level} on" if level else "")


def wrong_counts(text):
    for phrase, (files, line) in COUNTS.items():
        found = list(ROOT.glob(files))
        there = len(re.findall(line, found[0].read_text(), re.M)) if line else len(found)
        yield from (f"there are {there}, not {said}: {files}" for said in re.findall(phrase, text) if int(said) != there)


NAMES, EVENTS = Names(), year.events_with_days()
faults = examples = 0
for readme in sorted(path for path in ROOT.glob("**/*.md") if path.relative_to(ROOT).parts[0] != "build"):
    text = readme.read_text()
    examples += len(EXAMPLE.findall(text))
    prose = re.sub(r"\s+", " ", ANY_EXAMPLE.sub("", text))
    wrong = [*wrong_examples(text), *wrong_days(prose), *wrong_counts(prose)]
    wrong += [f"there is no {quoted}" for quoted in re.findall(r"`([^`]+)`", prose)
              if not NAMES.has(quoted, readme.relative_to(ROOT).parent)]
    faults += len(wrong)
    for fault in wrong:
        print(f"{readme.relative_to(ROOT)}: {fault}")
if not examples:
    sys.exit("no README has an example that names its file")
sys.exit(faults > 0)
