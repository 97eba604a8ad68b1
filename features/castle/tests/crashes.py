"""Actions for program/crash-points."""
from actions import EVENTS, FIRST_STEPS, action, gift, on_map, owned

owned("MiniGame_CastleBattle_.*", "CastleBattleNowLevelHasFailed")
FLOORS = ["drag 178 384 764 384", "wait 5", "drag 704 384 764 600", "wait 5", "drag 668 384 764 600", "wait 6", "tap Claim", "wait 3"]
TO_CASTLE = [*EVENTS, "tap Go", "wait 2"]
gift("castle", *TO_CASTLE, "tap FIGHT", "wait 4", *FLOORS, again=[[*TO_CASTLE, "tap Retry", "wait 4", *FLOORS], FIRST_STEPS],
     sets=["set NowLevel 30", "set CastleBattle_HasShowGuide 1"])
READY = ["set NowLevel 45", "set CastleBattle_HasShowGuide 1", "set MiniGame_CastleBattle_LevelComplete_30 2", "set Gems 300"]
action("castle-retry", on_map(*TO_CASTLE, "tap Retry", "wait 4"), sets=READY,
       setup=on_map(*TO_CASTLE, "tap FIGHT", "wait 4", FLOORS[0], "wait 6"))
