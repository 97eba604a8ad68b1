"""Actions for program/crash-points."""
from actions import action, gift, on_map, owned, purchase

owned("EndlessTreasureOpenLevelName", "IsBuyEndlessPackageName")
TREASURE = ["entrance EndlessTreasureBtn", "wait 2"]
GIFTS = [*TREASURE, "tap 0/Claim", "wait 3", "tap 1/Claim", "wait 3"]
gift("treasure-gift", *TREASURE, "tap 0/Claim", "wait 3")
purchase("treasure", *TREASURE, "tap 2/Claim", setup=on_map(*GIFTS))
# On Monday: 30 minutes of lives, and what is in a box.
action("treasure-monday", on_map("advance 0"), setup=on_map("store sell", *GIFTS, "tap 2/Claim", "wait 6"), day="2026-12-28")
