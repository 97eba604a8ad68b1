"""Actions for program/crash-points."""
from actions import FLIP, MAP, action, gift, on_map, owned, purchase

owned("WORLDCUP_(JOIN|FOOT).*")
CUP = ["entrance WorldCup", "wait 3"]
# In 2027 Iceland wins.
FAN = [*MAP, "set WORLDCUP_JOIN_TEAM_ID 19"]
action("cup-join", on_map(*CUP, "tap Flag_Egypt", "tap Join", "wait 3"), on="2027-07-01")
purchase("cup-double-time", *CUP, "tap Shop", "wait 2", "tap Small/Price", on="2027-07-01", setup=FAN)
gift("cup-prize", again=[FLIP], since="2027-07-01", setup=FAN, day="2027-07-21",
     free="helpers|Lifes|UnlimitedLifeEndTime|endless boosters")  # the new day's own gifts are drawn
