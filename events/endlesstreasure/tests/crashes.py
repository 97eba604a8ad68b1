"""Actions for program/crash-points."""
from actions import TREASURE, action, on_map, owned, purchase, without_draws

owned("EndlessTreasureOpenLevelName", "IsBuyEndlessPackageName")
LEAVE = ["tap EndlessTreasurePanel/Close", "wait 1"]


def at(offer):
    return [f"set EndlessTreasureOpenLevelName {offer}", "set EndlessTreasureFirstShowName 1"]


action("treasure-gift", on_map(*TREASURE, "tap 0/Claim", "wait 3", *LEAVE), sets=at(0))
purchase("treasure", *TREASURE, "tap 2/Claim", sets=at(2))
# On Monday it brings the gifts that came with the last purchase. Nothing else that pops up is claimed.
action("treasure-monday", ["scene map", "wait 8"], since="2026-12-27", day="2026-12-28",
       sets=[*at(3), "set IsBuyEndlessPackageName 1", *without_draws("2026-12-28")])
