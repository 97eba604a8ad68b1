"""Actions for program/crash-points."""
from actions import owned, purchase

owned("(Character|HeadIcon)_[1-9].*_Able")
purchase("hero", "entrance CharacterShopBtn", "wait 1", "tap CharacterShopPanel_Christmas/Btn", arrives=True)
