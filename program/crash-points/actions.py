"""What a file tests/crashes.py declares, in the folder of the feature that it tries; program/README.md has an example.

The orders are those of bubbles_robot. `wait` long enough for the reward to have been shown, since what a
run leaves undone when it ends can't be told from a loss.
"""
import importlib.util, pathlib, re, sys

DAY, NEXT_DAY = "2026-12-26", "2026-12-27"
ROOT = pathlib.Path(__file__).resolve().parents[2]

ACTIONS = {}
OWNED = []  # patterns of keys

MAP = ["scene map", "advance 0"]
VISIT_AGAIN = ["load map", "advance 0"]  # of the prizes that pop up, each visit brings one or two
CARDS = r"Card_.*|ItemTypeNum_WildCardCoin|TaskSave_800\d"  # out of a pack, drawn anew, and the sets they complete
REST = ["wait 8"]  # an advert has been loaded by then, and the banner has moved the buttons


def on_map(*orders):
    return MAP + REST + list(orders)


def owned(*keys):
    OWNED.extend(keys)


def action(name, orders, setup=(), sets=(), since=DAY, day=DAY, on=None, once=False, steps=False, again=None, free="-", idle=False):
    """`orders` do it, on the day `day`. Before, `sets` and `setup` prepare the save on the day `since`. They end ten minutes
    earlier, so that what waits for a quieter moment pops up before, and not in one game alone, after its crash.
    `on`: a day of an event, for both; its welcome is claimed before.
    `free`: a pattern of what may differ. `steps`: a crash may leave it half done. `once`: it can be had once only, so
    after each crash it is tried again (`again` holds the ways, if they aren't `orders`), and in the end he has it all.
    `idle`: it gives and costs nothing, which else is a fault."""
    assert name not in ACTIONS, f"two actions are called {name}"
    if on:
        since, day, setup = on, on, [*MAP, *VISIT_AGAIN, *VISIT_AGAIN, *setup]
    # A rank's list asks for his name once, and a crash may take that away; his profile has it too.
    sets = ["set ChangeNamePanelShown 1", *sets]
    ACTIONS[name] = dict(orders=list(orders), setup=[*sets, *(setup or MAP)], since=f"{since} 09:50:00",
                         clock=f"{day} 10:00:00", once=once, steps=steps, again=again or [orders], free=re.compile(free), idle=idle)


def gift(name, *orders, again=(), **more):
    """What is given once, in one or several steps."""
    orders = on_map(*orders, "advance 0")
    action(name, orders, once=True, steps=True, again=[orders, *(on_map(*one, "advance 0") for one in again)], **more)


def purchase(name, *path, arrives=False, **more):
    """`path` leads to the button with the price. Tried are a purchase, one that is paid though the answer gets lost,
    and with `arrives` also the next start, which brings what was paid."""
    late = on_map("store sell-late", *path, "wait 6")
    action("buy-" + name, on_map("store sell", *path, "wait 6"), **more)
    action("late-" + name, late, **more)
    if arrives:
        action("arrives-" + name, on_map(), setup=late, **more)


def without_draws(day):
    """For `sets`: that day brings no gifts by chance, which would hide what an action gives."""
    return [f"set {key} {day} 00:00:00" for key in ("DailyRewardClaimDate", "WelcomeBackLastVisit")]


# Ways that several features need.
EVENTS = ["tap Slots/Events", "wait 1"]
FLIP = ["tap DailyRewardBtn", "wait 2"]
TREASURE = ["entrance EndlessTreasureBtn", "wait 2"]  # its first gifts are free
FIRST_STEPS = ["entrance BeginnerTaskMapBtn", "wait 2"]
WEEK = ["entrance SevenDayTask_Btn", "wait 2"]


def load():
    sys.dont_write_bytecode = True
    for file in sorted(ROOT.glob("*/**/tests/crashes.py")):
        folder = file.parents[1].relative_to(ROOT)
        if folder.parts[0] == "build":
            continue
        before = set(ACTIONS)
        spec = importlib.util.spec_from_file_location("crashes_of_" + "_".join(folder.parts), file)
        spec.loader.exec_module(importlib.util.module_from_spec(spec))
        for name in ACTIONS.keys() - before:
            ACTIONS[name]["folder"] = str(folder)
    return ACTIONS


def chosen(words):
    """By name, or all of a folder."""
    names = []
    for word in words:
        found = [name for name, one in ACTIONS.items() if name == word or one["folder"].startswith(word.rstrip("/"))]
        if not found:
            raise LookupError(f'found "{word}", expected an action (crash-points list) or a folder with tests/crashes.py')
        names += [name for name in found if name not in names]
    return names
