"""Actions for program/crash-points."""
from actions import MAP, gift, owned

owned("LavaDungeon_Reward")
gift("lava-prize", "wait 6", setup=["set NowLevel 70", *MAP, "set LavaDungeon_Reward 7"], on="2027-01-01")  # a Friday
