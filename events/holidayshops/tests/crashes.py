"""Actions for program/crash-points."""
from actions import FLIP, MAP, action, gift, on_map, owned, purchase

owned("BlackFriday(Left|Middle|Right)Package", "RamadanPackage", "ThanksGivingPresentIsNeedGet", "IsGetSTpartrickTurnTableFree")

purchase("new-year", "entrance NewYearShopEntrance", "wait 2", "tap Big/Buy", on="2027-12-30")
STREET = ["entrance BlackFridayEntrance", "wait 2"]
BOUGHT = [*MAP, "set BlackFridayLeftPackage 1"]
purchase("black-friday", *STREET, "tap Paid/Buy", on="2027-11-25")
TAKE = on_map(*STREET, "tap First/Buy", "wait 6")
action("black-friday-present", TAKE, setup=BOUGHT, on="2027-11-25", once=True, again=[TAKE])
gift("black-friday-left", again=[FLIP], setup=BOUGHT, since="2027-11-25", day="2028-01-20")
