"""Actions for program/crash-points."""
from actions import MAP, action, owned

owned("EggSmash_Hammers")
# Five eggs that all hide coins wait on the next map.
EGGS = dict(since="2027-03-24", day="2027-03-24")
ROUND = [*MAP, "set EggSmash_Prizes 2,2,2,2,2", "set EggSmash_Waiting 1", "set Gems 1000"]
PAGE = ["scene map", "wait 10"]
action("egg-smash", [*PAGE, "tap Nest2/Egg", "wait 1", "tap Scene/Shade", "wait 4"],
       setup=[*ROUND, "set EggSmash_Hammers 1"], **EGGS)
action("egg-all", [*PAGE, "tap Body/All", "wait 20"], setup=ROUND, **EGGS)
