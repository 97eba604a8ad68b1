"""Actions for program/crash-points."""
from actions import MAP, action, on_map, owned

owned("Gems", "Lifes", "UnlimitedLifeEndTime", "boostUnlimited.*", "BoostNum_.*", "PropData", "ItemTypeNum_.*", "RetrieveData")
action("nothing", MAP, idle=True)
action("booster-for-coins", on_map("tap Play", "wait 2", "tap MovesBoost", "wait 2", "tap BoostShop/Buy", "wait 3"), sets=["set BoostNum_1 0"])
