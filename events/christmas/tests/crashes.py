"""Actions for program/crash-points."""
from actions import MAP, action, on_map, owned, purchase

owned("ChristmasTree_Claimed", "ChristmasTree_ChanceToUseFreeTurntable", "CHRISTMAS_TREE_DOUBLE_BUFF",
      "ChristmasTasks_Claimed", "Christmas2020FinishAllTasks")
TREE, TASKS = "2027-12-10", "2027-11-26"

HANG = on_map("wait 20")  # the page opens by itself: two prizes, an ornament each
action("tree-prizes", HANG, setup=[*MAP, "set Christmas_Tree_Guide 3", "console -ctf", "console -ctf", "scene map"], on=TREE, once=True,
       steps=True, again=[HANG])
STAR = on_map("wait 16", "advance 0")  # the last prize, a pack of cards with it, and the wheel that opens then
FULL = ["set Christmas_Tree_Guide 3", "set ChristmasTree_Task 6", "set ChristmasTree_Reached 500", "set ChristmasTree_Claimed 500",
        "set ChristmasTree_IsComplete 1"]
action("tree-star", STAR, setup=[*MAP, *FULL], on=TREE, once=True, steps=True, again=[STAR])
purchase("tree-double", "entrance ChristmasTreeButton", "wait 2", "tap Double", "wait 2", "tap Price", on=TREE,
         sets=["set Christmas_Tree_Guide 3"])

WREATH = on_map("wait 16")
WON = ["set Guide_ChristmasActivityMainPanel_Button 3", "set ChristmasTasks_Task 6", "set ChristmasTasks_Reached 500",
       "set ChristmasTasks_Claimed 500", "set ChristmasTasks_IsComplete 1"]
action("wreath-star", WREATH, setup=[*MAP, *WON], on=TASKS, once=True, steps=True, again=[WREATH])
