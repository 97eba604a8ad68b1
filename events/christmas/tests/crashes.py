"""Actions for program/crash-points."""
from actions import CARDS, MAP, action, on_map, owned, purchase

owned("ChristmasTree_Claimed", "ChristmasTree_ChanceToUseFreeTurntable", "CHRISTMAS_TREE_DOUBLE_BUFF",
      "ChristmasTasks_Claimed", "Christmas2020FinishAllTasks")
owned("Christmas_SignIn_(Doors|LastChest)", "ChristmasPackageShopLevel")
owned("SmallTown_Claimed", "SmallTown_CompleteGet", "Christmas_SmallTown_DecorateState_[1-5]", "CHRISTMAS_DOUBLE_BUFF")
TREE, TASKS, TOWN = "2027-12-10", "2027-11-26", "2027-12-28"

HANG = on_map("wait 20")  # the page opens by itself: two prizes, an ornament each
action("tree-prizes", HANG, setup=[*MAP, "set Christmas_Tree_Guide 3", "console -ctf", "console -ctf", "scene map"], on=TREE, once=True,
       steps=True, again=[HANG])
STAR = on_map("entrance ChristmasTreeButton", "wait 16", "advance 0")  # the last prize, a pack of cards with it, and the wheel that opens then
FULL = ["set Christmas_Tree_Guide 3", "set ChristmasTree_Task 6", "set ChristmasTree_Reached 500", "set ChristmasTree_Claimed 500",
        "set ChristmasTree_IsComplete 1"]
action("tree-star", STAR, setup=[*MAP, *FULL], on=TREE, once=True, steps=True, again=[STAR], free=CARDS)
purchase("tree-double", "entrance ChristmasTreeButton", "wait 2", "tap Double", "wait 2", "tap Price", on=TREE,
         setup=[*MAP, "set Christmas_Tree_Guide 3"])

WREATH = on_map("entrance ChristmasActivity2020", "wait 16")
WON = ["set Guide_ChristmasActivityMainPanel_Button 3", "set ChristmasTasks_Task 6", "set ChristmasTasks_Reached 500",
       "set ChristmasTasks_Claimed 500", "set ChristmasTasks_IsComplete 1"]
action("wreath-star", WREATH, setup=[*MAP, *WON], on=TASKS, once=True, steps=True, again=[WREATH])

PAGE = ["entrance ChristmasTownButton", "wait 2"]
GUIDED = ["set CHRISTMAS_ACTIVITY_TUTORIAL 1"]
HAMMERS = on_map(*PAGE, "wait 10")  # two stages, a hammer each
action("town-prizes", HAMMERS, setup=[*MAP, *GUIDED, "console -cstf", "console -cstf", "scene map"], on=TOWN, once=True, steps=True,
       again=[HAMMERS])
BUILD = on_map(*PAGE, "tap Place5", "wait 8", "tap ClaimBtn", "wait 6")  # the last step, and the chest for the whole town
BUILT = [*GUIDED, "set SmallTown_Task 5", "set SmallTown_Reached 402", "set SmallTown_Claimed 500", "set SmallTown_IsComplete 1",
         *(f"set Christmas_SmallTown_DecorateState_{i} 3" for i in range(1, 5)), "set Christmas_SmallTown_DecorateState_5 2",
         "set ItemTypeNum_DecorateHammer 1"]
action("town-build", BUILD, setup=[*MAP, *BUILT], on=TOWN, once=True, steps=True, again=[BUILD, on_map(*PAGE, "wait 8", "tap ClaimBtn", "wait 6")])
purchase("town-double", *PAGE, "tap Double", "wait 2", "tap Price", on=TOWN)

CALENDAR = dict(on="2027-12-24", sets=["set ChristmasShowGuideLevel_2021 3"])
WALL = ["entrance ChristmasCalendarButton", "wait 2"]
CLOSED = f'set Christmas_SignIn_Doors "{",".join(["-1"] * 24)}"'  # the calendar's welcome has opened today's
action("calendar-door", on_map(*WALL, "tap Door24", "wait 6"), setup=[*MAP, CLOSED], **CALENDAR)
action("calendar-missed-door", on_map(*WALL, "tap Door9", "wait 1", "tap Missed/Panel/Body/Buy", "wait 6"), **CALENDAR)
CHEST = on_map(*WALL, "wait 6", "advance 0")
action("calendar-chest", CHEST, on="2027-12-24", setup=[*MAP, "set ChristmasShowGuideLevel_2021 3", f'set Christmas_SignIn_Doors "{",".join("1" * 24)}"'],
       once=True, steps=True, again=[CHEST], free=CARDS)

purchase("christmas-package", "entrance ChristmasShopEntrance", "wait 2", "tap ChristmasShopPanel/Price", on="2027-12-12")
purchase("christmas-figure", "entrance CharacterShopButton_Christmas", "wait 2", "tap Right/Buy", on="2027-12-12")
purchase("older-christmas-package", "entrance ChristmasShopPackageEntrance", "wait 2", "tap Price", on=TASKS)
