"""Actions for program/crash-points."""
from actions import on_map, action, owned

owned("EggSmash_Hammers")
action("egg-smash", on_map("tap Nest2/Egg", "wait 1", "tap Scene/Shade", "wait 4"), since="2027-03-24", day="2027-03-24",
       sets=["set EggSmash_Waiting 1", "set EggSmash_Hammers 1", "set EggSmash_Prizes 0,1,2,3,4"])
