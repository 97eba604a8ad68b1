"""Actions for program/crash-points."""
from actions import MAP, action, gift, on_map, owned

owned("Dungeon.*(LifeNum|NowLevel|ChestLevel|Active)", "IsDungeon.*Clear")
KNOWN = ["set DungeonMunarvagrAnnounced 1", "set HaveShowDungeonGuide 1", "set HaveShowDungeonMunarvagrGuide 1",
         "set DungeonMunarvagrHasBackToMap 1"]
BEGUN = ["set NowLevel 81", *KNOWN, *MAP]
ROW = ["tap DungeonButton", "wait 2", "tap ActivityTab_DungeonMunarvagr"]

gift("island-chest", *ROW, "wait 5", "tap CLAIM", "wait 5", setup=[*BEGUN, "set DungeonMunarvagrChestLevel 1"])
# The last one brings a hero and ends the run.
gift("island-hero", *ROW, "wait 5", "tap CLAIM", "wait 8",
     setup=[*BEGUN, "set DungeonMunarvagrLevel.015.StarsCount 3", "set DungeonMunarvagrChestLevel 5"])
action("island-new-run", on_map(*ROW, "wait 3", "tap Panel/Body/Buy", "wait 5"), steps=True,
       setup=[*BEGUN, "set Gems 1500", "set IsDungeonMunarvagrClear 1", "set DungeonMunarvagrActive 0", "set DungeonMunarvagrCloseTime 2026-12-27 00:00:00"])
