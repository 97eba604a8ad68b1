"""Actions for program/crash-points."""
from actions import owned, purchase

owned("(Character|HeadIcon)_[1-9].*_Able")
purchase("hero", "entrance CharacterShopBtn", "wait 1", "tap CharacterHalloweenShopPanel/Btn", arrives=True, on="2027-10-20")
