"""Actions for program/crash-points."""
from actions import MAP, action, gift, on_map, owned

owned("HALLOWEEN_CLIMB_HASCLIAM_ARRAY")
CLIMBED = [*MAP, "set HALLOWEEN_TUTORIAL 1", "set HALLOWEEN_CLIMB_LASTSHOWEDLEVEL 5", "set HALLOWEEN_CLIMB_NOWLEVEL 5"]
action("climb-lantern", on_map("entrance HalloweenClimb", "wait 3", "tap Claim", "wait 4"), setup=CLIMBED, on="2027-10-20")
gift("climb-end", "wait 6", since="2027-11-03", day="2027-11-04", setup=CLIMBED,
     free="helpers|Lifes|UnlimitedLifeEndTime|endless boosters")  # the new day's own gifts are drawn
