"""Actions for program/crash-points."""
from actions import MAP, action, on_map, owned

owned("HatTrick_NowLevel")
HATS = [*MAP, "set ItemTypeNum_HatTrick_Hat 3", "set HatTrick_Guide 1", "set HatTrick_NowLevel 5"]
# The last hat of the first stage, which brings its chest.
action("hat-pick", on_map("entrance hattrick", "wait 4", "tap Bottom/Play", "wait 9", "tap Hat1", "wait 14"), setup=HATS, on="2027-01-24", steps=True)
