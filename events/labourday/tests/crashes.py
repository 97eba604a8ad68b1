"""Actions for program/crash-points."""
from actions import MAP, action, on_map, owned, purchase

owned("ConstructionComplete[1-5]", "LabourDay2023IsFinalRewardGet", "LabourDay2023Claimed")
VILLAGE = ["entrance LabourDay", "wait 6"]
BUILD = on_map(*VILLAGE, "tap Site4", "wait 12")  # the last house, which brings the last prize
EARNED = ["set LabourDay2023Task 15", "set LabourDay2023Reached 1400", "set LabourDay2023Claimed 1500",
          "set LabourDay2023IsFinishAllTask 1", "set LabourDayHammerGuide 1", *(f"set ConstructionComplete{i} 1" for i in (1, 2, 3, 5))]
action("village-build", BUILD, setup=[*MAP, *EARNED], on="2027-05-01", once=True, steps=True, again=[BUILD, on_map(*VILLAGE, "wait 8")])
FULL = ["set LabourDay2023Task 3", "set LabourDay2023Reached 300", "set LabourDay2023Claimed 200"]  # the third pays a hammer
TASK = on_map("entrance LabourDay", "wait 12")
action("village-task", TASK, setup=[*MAP, *FULL, "set LabourDayHammerGuide 1"], on="2027-05-01", once=True, again=[TASK])
purchase("village-package", "entrance LabourDayShopEntrance", "wait 2", "tap Left/Buy", on="2027-05-01")
