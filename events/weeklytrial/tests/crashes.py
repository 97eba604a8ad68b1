"""Actions for program/crash-points."""
from actions import CARDS, MAP, action, gift, on_map, owned

owned("WeekEndDungeon(LevelFlag|NeedGetChestFlag)")
for block in (1, 3):  # 2027-01-02 is a Saturday
    won = ["set NowLevel 61", *MAP, f"set WeekEndDungeonLevelFlag {5 * block}", f"set WeekEndDungeonNeedGetChestFlag {block}"]
    gift(f"trial-chest{block}", "wait 14", setup=won, on="2027-01-02", free=CARDS)

# In the middle of a block: a level that is cut off takes it back, one that is won goes on.
began = ["set NowLevel 61", *MAP, "set WeekEndDungeonLevelFlag 7", "set RecordWeekEndDungeonLevel 3"]
action("trial-level", on_map("entrance WeekEndDungeon", "wait 3", "tap Body/Play", "wait 2", "tap TwoWays/Play", "wait 5", "win", "wait 4", "advance 0"),
       setup=began, on="2027-01-02", steps=True)
