"""Actions for program/crash-points."""
from actions import FLIP, MAP, action, gift, on_map, owned, purchase, without_draws

owned("TREASUREDIG_(SHOVE|CHEST|ABLE).*", "Anniversary(DigAble|DigChest|Shovel).*")
DIG = ["entrance TreasureDig", "wait 3"]
# Nothing of the board has been dug: where the welcome's guide began is chance.
BOARD = "set TREASUREDIG_TREASURESERIAL 10,10,0,10,10,2,8,10,10,4,6,10,0,10,10,10"
RUNNING = dict(on="2027-01-12", setup=[*MAP, "set TREASUREDIG_ABLECOUNT 50", BOARD])
# The welcome's guide digs the first part, here the first card. After a crash he finds it without a guide.
FIRST_PART = ["tap Card0", "wait 4"]
ALL_FIELDS = [order for n in range(16) for order in (f"press {264 + 184 * (n % 4)} {360 + 184 * (n // 4)}", "release", "wait 4")]
gift("dig-welcome", again=[DIG + FIRST_PART], since="2027-01-12", day="2027-01-12", sets=without_draws("2027-01-12"),
     setup=[*MAP, "set TREASUREDIG_TREASURESERIAL 2,4,6,8,0,10"])
gift("dig-end", again=[FLIP], since="2027-01-12", setup=RUNNING["setup"], day="2027-01-22")
action("dig-a-card", on_map(*DIG, "tap Card5", "wait 4"), **RUNNING)
action("dig-a-chest", on_map(*DIG, *ALL_FIELDS, "wait 10"), steps=True, **RUNNING)
action("dig-buy-shovels", on_map(*DIG, "tap Body/Buy", "wait 3"), **RUNNING)
purchase("dig-sale", *DIG, "tap Body/Sale", "wait 1", "tap TreasureDigArchaeologySale/Price", **RUNNING)

RUSH = ["entrance Anniversary", "wait 3"]
# At this level it comes once more, with its sale.
RUSHING = dict(on="2027-06-09", sets=["set NowLevel 115"], setup=[*MAP, "set AnniversaryDigAbleCount 50"])
gift("rush-welcome", again=[RUSH + FIRST_PART], since="2027-06-09", day="2027-06-09",
     sets=[*RUSHING["sets"], *without_draws("2027-06-09")], setup=[*MAP, "set AnniversaryTreasureSerial 2,4,6,8,0,10"])
action("rush-a-card", on_map(*RUSH, "tap Card5", "wait 4"), **RUSHING)
action("rush-a-chest", on_map(*RUSH, *ALL_FIELDS, "wait 10"), steps=True, **RUSHING)
action("rush-buy-shovels", on_map(*RUSH, "tap Body/Buy", "wait 3"), **RUSHING)
purchase("rush-sale", *RUSH, "tap Body/Sale", "wait 1", "tap AnniversaryArchaeologySale/Price", **RUSHING)
