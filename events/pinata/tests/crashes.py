"""Actions for program/crash-points."""
from actions import MAP, action, owned

owned("RoadPinataStrikeAbleCount", "RoadPinataHp", "PinataLevelComplete_.*")
LAST_STICK = ["set NowLevel 25", "set PinataLevelComplete_25 1", "set RoadPinataStrikeAbleCount 1", "set GuideAndPinata 1",
              "set ShowPinataHpGuide 1"]
YARD = ["scene map", "wait 6", "tap Go", "wait 5", "tap Strike", "wait 5"]
# A crash leads back into the yard, where the map's visitor plays on: so both end with the last stick.
action("pinata-hit", [*YARD, "tap Panel/Close", "wait 2", "tap CLAIM", "wait 6"], setup=["scene map", "wait 3"], sets=LAST_STICK,
       once=True, steps=True, again=[MAP])
action("pinata-smash", [*YARD, "tap CLAIM", "wait 8"], setup=["scene map", "wait 3"], sets=[*LAST_STICK, "set RoadPinataHp 250"],
       once=True, steps=True, again=[MAP])
