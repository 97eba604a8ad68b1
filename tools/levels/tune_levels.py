#!/usr/bin/env -S python3 -B
"""Derives each level's moves and stars from games of the simple player, and writes them to tuning.txt.

  tools/levels/tune_levels.py 41-60 97     tunes these levels; all of them without a number
  tools/levels/tune_levels.py --check      plays other games with the levels as they ship, and tells how each plays
  tools/levels/tune_levels.py --first      names levels in which neither of the first two bubbles finds a group
  tools/levels/tune_levels.py --gift       plays with all boosters, and names levels that fall at once
  tools/levels/tune_levels.py --streak     the same with what five wins in a row bring
  tools/levels/tune_levels.py --weeks      plays levels 24 to 200 as they come, and tells what is lost by chapter and day
  tools/levels/tune_levels.py --careless   names levels that one early shot or a blind finger clears
  tools/levels/tune_levels.py --fall       names levels that a single early shot of his often nearly ends
  tools/levels/tune_levels.py --empty      names levels in which too often neither of the waiting bubbles finds a group

README.md tells what must be built first.
"""
import argparse
import math
import subprocess
from collections import namedtuple
from concurrent.futures import ThreadPoolExecutor
from functools import cache

import make_levels

PLAYER = make_levels.DATA.parent / "build" / "play" / "bin" / "TellHowLevelsPlay"
SPARE_MOVES = 70
TRY_SEEDS, TRIES, CHECK_SEEDS = 500, 240, 1000
# The last levels of the map that are tuned so.
UP_TO = {"first": 5, "next": 12, "early": 40, "normal to 80": 80, "normal to 120": 120, "normal to 200": 200}
TRIAL = range(90001, 90046)  # whose every loss costs up to five levels

# The moves are enough for all of his games but a share, times a margin, and no fewer than the fewest; where his games are
# all alike, a person still gets so many to spare. The share is the most that a level may cost: a whole move changes some
# ten points, so on average it is about five less. Three stars go to a third of his wins, and to those that take `slack`
# moves more. With so few moves he may lose more often than those games tell: above `most` there is one move more. With
# `near` the share is no bound but a wish: the moves that come closest to it, so that no hard level gets soft by rounding.
Aim = namedtuple("Aim", "lost margin fewest spare slack most near", defaults=(1, 6, 0, 0, 1, False))
AIMS = {
    "first": Aim(0, 1.5, fewest=12, slack=3),
    "next": Aim(0, 1.2, fewest=10, spare=3),  # here one nearly loses for the first time
    "with a prop": Aim(0.58),  # which has no end when the level brings it; he leaves it alone
    "early": Aim(0.03, fewest=8, spare=2),
    "normal to 80": Aim(0.13, spare=1, most=0.2),
    "normal to 120": Aim(0.22, spare=1, most=0.28),
    "normal to 200": Aim(0.28, spare=1, most=0.34),
    "event": Aim(0.08, fewest=8, spare=2),
    "hard": Aim(0.44, near=True),
    "challenge": Aim(0.46, near=True),
    "heroic": Aim(0.50, near=True),
    "hard event": Aim(0.25, near=True),  # to which no streak's gifts come
    "trial": Aim(0.04, fewest=8, spare=2),
    "hard trial": Aim(0.15),
}
TWO_STARS, THREE_STARS = 0.8, 1 / 3  # of his wins

# Shares of a board: what one shot of the first three turns may take, and what a finger may clear that taps blindly.
MOST_TAKEN, MOST_CLEARED = 0.5, 0.95
# With a gift's boosters two shots may take this much of the board in so many of his games.
NEARLY_ALL, MOST_GIFTS = 90, 0.24
# One of his first four shots may take this much of the board in so many of his games; of a hard one less.
GREAT_FALL, GREAT_HARD_FALL, MOST_FALLS = 60, 50, 0.1
# So many of the turns may be empty: neither of the two waiting bubbles finds a group. In nine of ten games no more than
# so many of them come on end.
MOST_EMPTY, MOST_ON_END = 0.2, 2
MOST_LOST = 0.65  # of the tries at a level as they come
WEEKS_FROM = 24  # as a streak does
CARELESS_GAMES = 8
FIRST_GAMES = 3  # in which random cells differ
DAYS = "Sunday Monday Tuesday Wednesday Thursday Friday Saturday".split()
COLOURS = "blue green red violet yellow".split()

Game = namedtuple("Game", "end needed left score stars crumbs lane pops drops energy empty onend gone great level day")


def run(*words):
    """The words of the player's lines."""
    lines = subprocess.run([PLAYER, *map(str, words)], stdout=subprocess.PIPE, text=True, check=True).stdout.splitlines()
    return [line.split() for line in lines if line.startswith("seed ")]


def play(level, first_seed, games, moves=0, kind=()):
    return [Game(row[2], *map(int, row[4::2])) for row in run(*kind, level, first_seed, games, moves)]


def bonus(moves_left):
    """As GameEvent::WinScoreAdd has it."""
    return 500 * moves_left * (moves_left + 1)


def reached_by(share, values):
    """The least value that this share of them doesn't exceed."""
    return sorted(values)[max(0, math.ceil(share * len(values)) - 1)]


def difficulty(level, settings):
    if level in make_levels.PROPS_FROM:
        return "with a prop"
    place = "trial" if level in TRIAL else next((name for name, last in UP_TO.items() if level <= last), "event")
    difficult = next((word for word in make_levels.DIFFICULT if word in settings), None)
    if not difficult:
        return place
    return difficult if place in UP_TO else f"hard {place}"


def share_lost(games):
    return sum(game.end != "won" for game in games) / len(games)


def tune(level, aim, games, more=0):
    wins = [game for game in games if game.end == "won"]
    if len(wins) < (1 - aim.lost) * len(games) * 0.9:
        raise ValueError(f"only {len(wins)} of {len(games)} games were won with {SPARE_MOVES} moves")
    # On the last move no second bubble waits, so every third game takes one more than with moves to spare.
    needed = [game.needed + (number % 3 == 0) if game.end == "won" else SPARE_MOVES for number, game in enumerate(games)]
    enough = reached_by(1 - aim.lost, needed)
    usual = min(enough, reached_by(0.5, needed))
    moves = max(aim.fewest, usual + aim.spare, round(aim.margin * enough)) + more
    played = [(game.score - bonus(game.left), game.left - SPARE_MOVES + moves) for game in wins if game.needed <= moves]
    scores = [score + bonus(max(0, left - aim.slack)) for score, left in played]
    three = reached_by(1 - THREE_STARS, scores) // 100 + 1
    two = min(reached_by(1 - TWO_STARS, scores) // 100, three * 3 // 4)
    one = min(min(score for score, _ in played) // 200, two // 2)
    return moves, max(1, one) * 100, two * 100, three * 100


def tune_and_try(level, aim, games):
    """As `tune`, with as many moves more or fewer as other games ask for, which are played with them."""
    @cache
    def lost(more):
        return share_lost(play(level, TRY_SEEDS, TRIES, tune(level, aim, games, more)[0]))

    def miss(more):
        return abs(lost(more) - aim.lost)

    more = 0
    if aim.near:
        step = 1 if lost(0) > aim.lost else -1
        while miss(more + step) < miss(more):
            more += step
    while aim.most < 1 and lost(more) > aim.most:
        more += 1
    return tune(level, aim, games, more)


def tell_gifts(levels, games_of):
    """Names the levels in which a gift's boosters win, where they should only help."""
    for level in levels:
        games = games_of[level]
        fallen = sum(game.gone >= NEARLY_ALL for game in games) / len(games)
        if fallen > MOST_GIFTS:
            print(f"level {level}: in {fallen:.0%} of the games two shots take nearly all")
    every = [game for games in games_of.values() for game in games]
    print(f"{share_lost(every):.1%} are lost, two shots take {average('gone', every):.0f} % of a board")


def tell_empty(levels, games_of):
    """Names the levels in which a player often waits for a colour that he can use, the worst first."""
    told = []
    for level in levels:
        games = games_of[level]
        empty = average("empty", games) / average("needed", games)
        on_end = reached_by(0.9, [game.onend for game in games])
        if empty > MOST_EMPTY or on_end > MOST_ON_END:
            told.append((empty, f"level {level}: {empty:.0%} of the turns are empty, up to {on_end} on end"))
    print(*(line for _, line in sorted(told, reverse=True)), sep="\n")


def tell_falls(levels, games_of, difficulties):
    """Names the levels that are often nearly over with one early shot, the worst first."""
    told = []
    for level in levels:
        falls = sorted(game.great for game in games_of[level])
        most = GREAT_HARD_FALL if difficulties[level].split()[0] in make_levels.DIFFICULT else GREAT_FALL
        share = sum(fall >= most for fall in falls) / len(falls)
        if share > MOST_FALLS:
            told.append((share, f"level {level}: in {share:.0%} of the games one early shot takes most, up to {falls[-1]} %"))
    print(*(line for _, line in sorted(told, reverse=True)), sep="\n")


def average(name, games):
    return sum(getattr(game, name) for game in games) / max(1, len(games))


def tell_level(level, name, moves, games):
    """Quick and slow are the first and the last tenth of his wins."""
    wins = [game for game in games if game.end == "won"]
    stuck = sum(game.end == "stuck" for game in games)
    if not wins:
        return print(f"{level} {name}: never won, {stuck} stuck")
    quick, slow = (reached_by(share, [game.needed for game in wins]) for share in (0.1, 0.9))
    lane = average("lane", wins) / average("needed", wins)
    print(f"{level} {name}: {share_lost(games):.0%} lost, {f'{stuck} stuck, ' if stuck else ''}"
          f"{quick} to {slow} of {moves} shots, {average('crumbs', wins):.1f} at the last 15 %, "
          f"a lane to the top after {lane:.0%}")


def tell_groups(games_of, difficulties):
    """What a win brings, as the table in README.md."""
    groups = {name: [] for name in (*AIMS, "all")}
    for level, games in games_of.items():
        groups[difficulties[level]] += games
        groups["all"] += games
    print("\n| | lost | shots | moves left | stars | pops | drops | energy bubbles |\n" + "|---" * 8 + "|")
    for name, games in groups.items():
        wins = [game for game in games if game.end == "won"]
        if wins:
            means = [average(column, wins) for column in ("needed", "left", "stars", "pops", "drops", "energy")]
            print(f"| {name} | {share_lost(games):.0%} |", " | ".join(f"{mean:.1f}" for mean in means), "|")


def tell_weeks(games, difficulties):
    """What somebody loses who plays the levels as they come: by chapter and by day, and the levels that cost too much."""
    def lost(played):
        return sum(game.end != "won" for game in played) / max(1, len(played))

    def tell(name, played):
        wins = [game for game in played if game.end == "won"]
        hard = [game for game in played if difficulties[game.level] in make_levels.DIFFICULT]
        print(f"| {name} | {len(played)} | {lost(played):.0%} | {lost(hard):.0%} |",
              f"{average('needed', wins):.1f} | {average('left', wins):.1f} |")

    print("| | tries | lost | of the hard ones | shots | moves left |\n" + "|---" * 6 + "|")
    for path in sorted(make_levels.HERE.glob("chapter_*.txt")):
        chapter = {number for number, *_ in make_levels.read_levels(path)}
        if played := [game for game in games if game.level in chapter]:
            tell(f"{min(chapter)} to {max(chapter)}", played)
    for day, name in enumerate(DAYS):
        tell(name, [game for game in games if game.day == day])
    tell("all", games)
    for level in sorted({game.level for game in games}):
        played = [game for game in games if game.level == level]
        if lost(played) > MOST_LOST:
            print(f"level {level}: {lost(played):.0%} of {len(played)} tries are lost")


def tell_first(level):
    starts = run("first", level, 0, FIRST_GAMES)
    fitting = set.intersection(*(set(row[row.index("takes") + 1::2]) for row in starts))
    if any(row[3] == "0" for row in starts):
        colours = " ".join(sorted(COLOURS[int(one) - 1] for one in fitting))
        print(f"level {level} begins with no bubble that finds a group. These do: {colours}", flush=True)


def tell_careless(level, most):
    """Names the level when one early shot takes too much of it, or when a finger that taps blindly nearly wins."""
    lines = run("careless", level, 0, CARELESS_GAMES)
    games = [dict(zip(row[::2], map(int, row[1::2]))) for row in lines]
    great = max(games, key=lambda game: game["taken"])
    taken = great["taken"] / great["bubbles"]
    cleared = 1 - min(game["left"] for game in games) / great["bubbles"]
    if taken > most or cleared > MOST_CLEARED:
        colour = COLOURS[great["color"] - 1]
        print(f"level {level}: {taken:.0%} of {great['bubbles']} bubbles go in turn {great['turn']} with {colour} "
              f"in row {great['row']}, cell {great['cell']}; a blind finger clears {cleared:.0%}", flush=True)


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawTextHelpFormatter)
    parser.add_argument("levels", nargs="*")
    parser.add_argument("--check", action="store_true")
    parser.add_argument("--first", action="store_true")
    parser.add_argument("--gift", dest="equipped", action="store_const", const="gift")
    parser.add_argument("--streak", dest="equipped", action="store_const", const="streak")
    parser.add_argument("--weeks", action="store_true")
    parser.add_argument("--careless", action="store_true")
    parser.add_argument("--empty", action="store_true")
    parser.add_argument("--fall", action="store_true")
    parser.add_argument("--most", type=float, default=MOST_TAKEN)
    parser.add_argument("--games", type=int, default=60)
    parser.add_argument("--jobs", type=int, default=3)
    asked = parser.parse_args()
    drawings = make_levels.read_drawings()
    difficulties = {level: difficulty(level, drawing[1]) for level, drawing in drawings.items() if "endless" not in drawing[1]}
    ranges = [[int(end) for end in word.split("-")] for word in asked.levels]
    levels = [level for ends in ranges for level in range(ends[0], ends[-1] + 1)] or list(difficulties)

    if asked.first or asked.careless:
        tell = tell_first if asked.first else lambda level: tell_careless(level, asked.most)
        with ThreadPoolExecutor(asked.jobs) as pool:
            list(pool.map(tell, levels))
        return

    if asked.weeks:
        first = levels[0] if asked.levels else WEEKS_FROM
        with ThreadPoolExecutor(asked.jobs) as pool:
            lives = pool.map(lambda seed: play(first, seed, 1, kind=["weeks"]), range(asked.games))
            return tell_weeks([game for life in lives for game in life], difficulties)

    def games(level):
        if asked.equipped:
            return play(level, CHECK_SEEDS, asked.games, kind=[asked.equipped])
        as_shipped = asked.check or asked.empty or asked.fall
        return play(level, CHECK_SEEDS, asked.games) if as_shipped else play(level, 0, asked.games, SPARE_MOVES)

    with ThreadPoolExecutor(asked.jobs) as pool:
        games_of = dict(zip(levels, pool.map(games, levels)))
    if asked.equipped:
        return tell_gifts(levels, games_of)
    if asked.empty:
        return tell_empty(levels, games_of)
    if asked.fall:
        return tell_falls(levels, games_of, difficulties)
    tuning = make_levels.read_tuning()
    if asked.check:
        for level in levels:
            tell_level(level, drawings[level][0], tuning[level][0], games_of[level])
        return tell_groups(games_of, difficulties)

    def tune_one(level):
        try:
            tuning[level] = tune_and_try(level, AIMS[difficulties[level]], games_of[level])
        except ValueError as problem:
            print(f"level {level} stays as it is: {problem}")

    with ThreadPoolExecutor(asked.jobs) as pool:
        list(pool.map(tune_one, levels))
    rows = "".join(" ".join(map(str, (level, *tuning[level]))) + "\n" for level in sorted(tuning))
    make_levels.TUNING.write_text("# Written by tune_levels.py: level, moves, the scores for one, two and three stars.\n" + rows)
    make_levels.main()


if __name__ == "__main__":
    main()
