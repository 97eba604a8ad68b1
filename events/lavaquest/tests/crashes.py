"""Actions for program/crash-points."""
from actions import gift, owned

owned("LavaDungeon_Reward")
# 2027-01-01 is a Friday.
gift("lava-prize", "tap Claim", "wait 6", sets=["set NowLevel 70", "set LavaDungeon_Reward 7"], since="2027-01-01", day="2027-01-01")
