"""Actions for program/crash-points."""
from actions import action, owned

owned("RoadPinataStrikeAbleCount", "RoadPinataHp", "PinataLevelComplete_.*")
LAST_STICK = ["set NowLevel 25", "set PinataLevelComplete_25 1", "set RoadPinataStrikeAbleCount 1", "set GuideAndPinata 1",
              "set ShowPinataHpGuide 1"]
TO_MAP = ["scene map", "wait 3"]
STRIKE = ["scene map", "wait 6", "tap Go", "wait 5", "tap Strike", "wait 5"]
# Whoever comes back after a crash hits on with what he has: so one hit is left to do, whatever it is.
action("pinata-hit", [*STRIKE, "tap Panel/Close", "wait 8"], setup=TO_MAP, sets=LAST_STICK)
action("pinata-smash", [*STRIKE, "tap CLAIM", "wait 8"], setup=TO_MAP, sets=[*LAST_STICK, "set RoadPinataHp 250"])
SHOP = ["scene map", "wait 6", "tap Go", "wait 6"]
NO_STICK = [*LAST_STICK, "set RoadPinataStrikeAbleCount 0", "set RoadPinataHp 250"]
action("pinata-buy-sticks", [*SHOP, "tap More", "wait 1", "tap Buy", "wait 5"], setup=TO_MAP, sets=NO_STICK)
action("pinata-free-stick", [*SHOP, "tap Watch", "wait 12"], setup=TO_MAP, sets=NO_STICK)
