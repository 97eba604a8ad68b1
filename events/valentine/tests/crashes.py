"""Actions for program/crash-points."""
from actions import MAP, action, on_map, owned, purchase

owned("Valentine_Claimed", "Valentine_HasGetFinalFlag", "BuyValentine2022Success")
BOX = ["entrance ValentineActivityEntrance"]
SEEN = "set Guide_ValentineActivityMainPanel_Button 1"
STAGES = on_map(*BOX, "wait 16")  # two of them, with a chest each
action("valentine-stages", STAGES, setup=[*MAP, SEEN, "console -vf", "console -vf", "scene map"], on="2027-02-08", once=True, steps=True, again=[STAGES])
PRIZE = on_map("wait 6")  # that of the full box comes by itself, and is claimed on the way to the map
FULL = ["set Valentine_Task 9", "set Valentine_Reached 802", "set Valentine_Claimed 900", "set Valentine_IsComplete 1"]
action("valentine-prize", PRIZE, setup=[*MAP, SEEN, *FULL], on="2027-02-08", once=True, again=[PRIZE])
purchase("valentine-small", "entrance ValentineShopPackageEntrance", "wait 2", "tap Price", on="2027-02-08")
