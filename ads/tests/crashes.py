"""Actions for program/crash-points."""
from actions import action, on_map

action("advert-coins", on_map("entrance CoinButton", "tap MenuAdsCoin/Watch", "wait 8"))
action("advert-life", on_map("tap LifeBar", "wait 2", "tap Free/Watch", "wait 8"), sets=["set Lifes 2"])
