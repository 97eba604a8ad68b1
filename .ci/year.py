#!/usr/bin/env python3
"""Keeps events/YEAR.md true, the page of what runs when, and names events that collect in levels on the same day.

One that names the other in its `conflicts` may: it waits. `--write` makes the page anew.
"""
import calendar
import datetime
import itertools
import json
import pathlib
import sys

ROOT = pathlib.Path(__file__).resolve().parent.parent
PAGE = ROOT / "events/YEAR.md"
YEAR = [datetime.date(2024, 1, 1) + datetime.timedelta(day) for day in range(366)]


def load(folder):
    return {file.stem: json.loads(file.read_text()) for file in sorted((ROOT / "data/resources" / folder).glob("*.json"))}


TERMS = {term: words["English"] for file in load("Terms").values() for term, words in file["terms"].items()}
TEMPLATES = load("Activities")


class Event:
    def __init__(self, name, first="", last=""):  # "12-26"; a weekly one has no days
        fields = {}
        for component in TEMPLATES.get(name, {}).values():
            fields |= component if isinstance(component, dict) else {}
        self.name, self.first, self.last = name, first, last
        self.level = fields.get("basicLevelLimited")
        self.collects = "levelModuleSerial" in fields
        self.has_page = "row" in fields
        self.conflicts = fields.get("conflicts", [])
        self.weekdays = fields.get("weekdays") and (fields["firstWeekday"], fields["weekdays"])
        self.title = TERMS.get(fields.get("row", {}).get("title"), "")

    def runs(self, day):
        day = f"{day:%m-%d}"
        return self.first <= day <= self.last if self.first <= self.last else day >= self.first or day <= self.last


def events_with_days():
    days = {key: day for file in load("RemoteValues").values() for key, day in file.items()}
    start, end = "_ActivityStartTime", "_ActivityEndTime"
    names = [key.removesuffix(start) for key in days if key.endswith(start)]
    events = [Event(name, days[name + start][:5], days[name + end][:5]) for name in names]
    return sorted(events, key=lambda event: (event.first, event.name))


def meetings(events):
    for one, other in itertools.combinations([event for event in events if event.collects], 2):
        day = next((day for day in YEAR if one.runs(day) and other.runs(day)), None)
        if day and one.name not in other.conflicts and other.name not in one.conflicts:
            yield f"{one.name} and {other.name} both collect in levels on {text(day)}"


def text(day):
    return f"{day.day} {calendar.month_name[day.month]}"


def span(first, last):
    first, last = (datetime.date.fromisoformat(f"2024-{day}") for day in (first, last))
    return f"{first.day if first.month == last.month else text(first)} - {text(last)}"


def table(events):
    yield from ("", "| days | event | | from level |", "|---|---|---|---|")
    for event in events:
        yield f"| {span(event.first, event.last)} | `{event.name}` | {event.title} | {event.level or ''} |"


def free(events):
    """Weeks in which one more could collect in levels: none does, and at most one other has its page."""
    def is_free(day):
        running = [event for event in events if event.has_page and event.runs(day)]
        return len(running) < 2 and not any(event.collects for event in running)
    for found, days in itertools.groupby(YEAR, is_free):
        days = list(days)
        if found and len(days) >= 7:
            yield f"{text(days[0])} until {text(days[-1])}"


def page(events):
    dated = {event.name for event in events}
    others = [event for event in map(Event, TEMPLATES) if event.name not in dated]
    weekly = [event for event in others if event.weekdays]
    own_days = [event for event in others if event.collects and not event.weekdays]
    yield from ("# The year", "", "Made from the data by `.ci/year.py --write`. What has no days isn't here.")
    yield from ("", "## They collect in levels", "", "One at a time.", *table(event for event in events if event.collects))
    yield ""
    for event in own_days:
        yield f"`{event.name}`, {event.title}, comes beside them on a player's own days, from level {event.level} on."
    yield from ("", f"Free for one more, a week or longer: {', '.join(free(events))}.")
    yield from ("", "## Beside them", *table(event for event in events if event.has_page and not event.collects), "")
    for event in weekly:
        yield f"- `{event.name}` comes each {event.weekdays[0]}, for {event.weekdays[1]} days, from level {event.level} on."
    yield from ("", "## Shops, a pass, a sale, a wheel", *table(event for event in events if not event.has_page))


if __name__ == "__main__":
    events = events_with_days()
    made = "\n".join(page(events)) + "\n"
    if "--write" in sys.argv:
        PAGE.write_text(made)
    faults = list(meetings(events))
    if not PAGE.exists() or PAGE.read_text() != made:
        faults.append("events/YEAR.md isn't what the data says: .ci/year.py --write makes it anew")
    sys.exit("\n".join(faults) or 0)
