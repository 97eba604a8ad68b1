"""Actions for program/crash-points."""
from actions import MAP, action, on_map, owned, purchase

owned("HatTrick_NowLevel")
DAY = "2027-01-24"
HATS = [*MAP, "set ItemTypeNum_HatTrick_Hat 3", "set HatTrick_Guide 1", "set HatTrick_NowLevel 5"]
THEATRE = ["entrance hattrick", "wait 4"]
# The last hat of the first stage, which brings its chest.
action("hat-pick", on_map(*THEATRE, "tap Bottom/Play", "wait 9", "tap Hat1", "wait 14"), setup=HATS, on=DAY, steps=True)
CLOWN = [*HATS, "set HatTrick_NowLevel 4", "set HatTrickMainPanelState 6"]
action("hat-pay-clown", on_map(*THEATRE, "tap Offer/Pay", "wait 4"), setup=CLOWN, on=DAY)
purchase("hats", *THEATRE, "tap Bottom/More", "wait 1", "tap Buy", "wait 1", "tap Price", setup=HATS, on=DAY)
