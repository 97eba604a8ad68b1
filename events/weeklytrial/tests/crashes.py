"""Actions for program/crash-points."""
from actions import MAP, gift, owned

owned("WeekEndDungeon(LevelFlag|NeedGetChestFlag)")
for block in (1, 3):  # 2027-01-02 is a Saturday
    won = ["set NowLevel 61", *MAP, f"set WeekEndDungeonLevelFlag {5 * block}", f"set WeekEndDungeonNeedGetChestFlag {block}"]
    gift(f"trial-chest{block}", "wait 14", setup=won, on="2027-01-02", free="Card_.*|ItemTypeNum_WildCardCoin")
