"""Actions for program/crash-points."""
from actions import MAP, action, gift, on_map, owned, purchase, without_draws

owned("BlackFriday(Left|Middle|Right)Package", "RamadanPackage", "ThanksGivingPresentIsNeedGet",
      "IsGetSTpartrickTurnTableFree", "TurntableStorageKey")

DRAWN = "Gems|UnlimitedLifeEndTime|endless boosters"  # by chance, in the packages with a chest
for name, day, entrance, button, free in (
    ("new-year", "2027-12-30", "NewYearShopEntrance", "Big/Buy", "-"),
    ("spring-festival", "2028-01-25", "SpringFesEntrance", "Body/Buy", "-"),
    ("ramadan", "2027-02-25", "RamadanEntrance", "Paid/Buy", "-"),
    ("saint-patrick", "2027-03-12", "STpartrickEntrance", "Body/Buy", DRAWN),
    ("egg-hunt", "2027-03-25", "EggHuntEntrance", "Body/Buy", DRAWN),
    ("cheerleader", "2027-06-05", "CharacterShopBtn_Cheerleader", "Body/Btn", "-"),
    ("ocean", "2027-07-25", "OceanActivityMapBtn", "Left/Buy", "-"),
    ("third-anniversary", "2027-08-20", "Anniversary3rdShopEntrance", "Big/Buy", "-"),
    ("fourth-anniversary", "2027-09-05", "Anniversary4thEntrance", "Body/Buy", DRAWN),
    ("present-shop", "2027-11-08", "ThanksGivingShopEntrance", "Paid/Buy", "-"),
    ("thanksgiving", "2027-11-20", "ThanksGivingShopEntrance", "Big/Buy", "-"),
):
    purchase(name, f"entrance {entrance}", "wait 2", f"tap {button}", on=day, free=free)

STREET = ["entrance BlackFridayEntrance", "wait 2"]
BOUGHT = [*MAP, "set BlackFridayLeftPackage 1"]
purchase("black-friday", *STREET, "tap Paid/Buy", on="2027-11-25")
TAKE = on_map(*STREET, "tap First/Buy", "wait 6")
action("black-friday-present", TAKE, setup=BOUGHT, on="2027-11-25", once=True, again=[TAKE])
# Back on a day on which no event of his level welcomes him.
gift("black-friday-left", setup=[*BOUGHT, *without_draws("2028-02-25")], since="2027-11-25", day="2028-02-25")

# The clover's spin that nobody took becomes one of the map's wheel when the days are over.
gift("saint-patrick-spin-left", since="2027-03-12", day="2027-03-28",
     setup=[*MAP, "set IsGetSTpartrickTurnTableFree 1", *without_draws("2027-03-28")])
