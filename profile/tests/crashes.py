"""Actions for program/crash-points."""
from actions import action, on_map, owned, purchase

owned("(Character|HeadIcon)_[1-9].*_Able", "EditNameNum")
purchase("hero", "entrance CharacterShopBtn", "wait 1", "tap CharacterHalloweenShopPanel/Btn", arrives=True, on="2027-10-20")
RENAME = ["tap InfoButton", "wait 2", "tap EditName", "wait 2", "tap Body/Name", "type Ada", "tap Body/Priced", "wait 4"]
action("rename", on_map(*RENAME), sets=["set EditNameNum 1"])
