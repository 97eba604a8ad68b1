"""Actions for program/crash-points."""
from actions import MAP, action, on_map, owned

owned("ConstructionComplete[1-5]", "LabourDay2023IsFinalRewardGet", "LabourDay2023Claimed")
VILLAGE = ["entrance LabourDay", "wait 6"]
BUILD = on_map(*VILLAGE, "tap Site4", "wait 12")  # the last house, which brings the last prize
EARNED = ["set LabourDay2023Task 15", "set LabourDay2023Reached 1400", "set LabourDay2023Claimed 1500",
          "set LabourDay2023IsFinishAllTask 1", "set LabourDayHammerGuide 1", *(f"set ConstructionComplete{i} 1" for i in (1, 2, 3, 5))]
action("village-build", BUILD, setup=[*MAP, *EARNED], on="2027-05-01", once=True, steps=True, again=[BUILD, on_map(*VILLAGE, "wait 8")])
