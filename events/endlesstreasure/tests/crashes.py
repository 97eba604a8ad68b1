"""Actions for program/crash-points."""
from actions import action, gift, on_map, owned, purchase

owned("EndlessTreasureOpenLevelName", "IsBuyEndlessPackageName")
TREASURE = ["entrance EndlessTreasureBtn", "wait 2"]


def at(offer):
    return [f"set EndlessTreasureOpenLevelName {offer}"]


gift("treasure-gift", *TREASURE, "tap 0/Claim", "wait 3", sets=at(0))
purchase("treasure", *TREASURE, "tap 2/Claim", sets=at(2))
# On Monday it brings the gifts that came with the last purchase.
action("treasure-monday", on_map("advance 0"), sets=[*at(3), "set IsBuyEndlessPackageName 1"], day="2026-12-28")
