"""Actions for program/crash-points."""
from actions import CARDS, FLIP, MAP, gift, owned

owned("PersonRank_RecordHaveOverTerm")
# The other racers are chance, and with them his place and prize: so the prize's mark is what counts.
gift("rank-end", again=[["entrance PersonRankBtn", "wait 3"], FLIP], day="2026-12-31", setup=MAP + ["enter", "win", "advance 0"],
     free=f"Gems|Lifes|helpers|UnlimitedLifeEndTime|endless boosters|{CARDS}")
