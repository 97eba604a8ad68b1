"""Actions for program/crash-points."""
from actions import action, gift, on_map, owned

owned("R_C_[1-8]_(C|CL|R_[123])", "Rogue_(Normal|Special)_TalentLevel")
READY = ["set NowLevel 70", "set R_C_1_BE 1"]
DAY = "2026-12-28"
TOWERS = ["entrance RogueMapButton", "wait 2"]
CHAPTERS = [*TOWERS, "tap Rogue_Enter", "wait 2"]

gift("tower-chest", *CHAPTERS, "tap 1_12", "wait 8", sets=[*READY, "set R_C_1_CL 12"], on=DAY, again=[CHAPTERS])
action("tower-talent", on_map(*TOWERS, "tap Rogue_Talents", "wait 1", "tap Left", "wait 1", "tap x10", "wait 2"),
       sets=[*READY, "set ItemTypeNum_RogueCoin 10"], on=DAY)
RUN = on_map(*CHAPTERS, "tap Rogue_Climb", "wait 3", "tap PLAY", "wait 6")
action("tower-run", RUN, sets=[*READY, "set Gems 600"], on=DAY)
gift("tower-run-cut-off", "wait 4", sets=[*READY, "set Gems 600"], setup=[*RUN, "miss", "wait 4"], on=DAY)
FALL = ["miss"] * 5  # then the next rows come and strike
action("tower-rescue", [*RUN, *FALL, "see Rogue_GoOn", "wait 1", "tap BuyLife", "wait 4"], sets=[*READY, "set Gems 2000"],
       on=DAY, steps=True)
