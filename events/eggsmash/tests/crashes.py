"""Actions for program/crash-points."""
from actions import action, owned

owned("EggSmash_Hammers")
# Five eggs that all hide coins wait on the next map.
ROUND = ["set EggSmash_Prizes 2,2,2,2,2", "set EggSmash_Waiting 1", "set Gems 1000"]
PAGE = ["scene map", "wait 10"]
action("egg-smash", [*PAGE, "tap Nest2/Egg", "wait 1", "tap Scene/Shade", "wait 4"],
       setup=[*ROUND, "set EggSmash_Hammers 1"], on="2027-03-24")
action("egg-all", [*PAGE, "tap Body/All", "wait 20"], setup=ROUND, on="2027-03-24")
