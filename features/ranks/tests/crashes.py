"""Actions for program/crash-points."""
from actions import CARDS, FLIP, MAP, gift, owned

owned("PersonRank_RecordHaveOverTerm", "PeakRank_RecordHaveOverTerm")
# Of both races, for who has won every level. The other racers are chance, and with them his place and prize: so the
# prize's mark is what counts.
gift("rank-end", again=[["entrance PersonRankBtn", "wait 3"], ["entrance PeakRankBtn", "wait 3"], FLIP], day="2026-12-31",
     sets=["set NowLevel 201", *(f"set Level.{level:03}.StarsCount 3" for level in range(54, 201))],
     setup=MAP + ["enter", "win", "advance 0"], free=f"Gems|Lifes|helpers|UnlimitedLifeEndTime|endless boosters|{CARDS}")
