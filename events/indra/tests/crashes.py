"""Actions for program/crash-points."""
from actions import FLIP, MAP, action, gift, on_map, owned, purchase

owned("IndraSurplusFrags", "IndraCurrentLv", "RecordIndraCompleteRewardLv", "LastLvComplete", "IndraTaskClaimed", "HasBuyExtraIndra")
PAGE = ["entrance Indra", "wait 8"]
SEEN = [*MAP, "set IsGetUpdateReward_Indra 1", "set IndraTask_Guide 1", "set IndraStory_Guide 1"]
FULL = ["set IndraTask 1", "set IndraTaskReached 100"]  # the first task, whose fragments fill the first chapter
RUNNING = dict(on="2027-05-16", setup=[*SEEN, *FULL])
READ = on_map(*PAGE, "wait 6", "tap Indra_StoryPanel/Claim", "wait 6")
UNREAD = on_map(*PAGE, "tap Tab1", "wait 3", "tap Indra_StoryPanel/Claim", "wait 6")
action("tiger-chapter", READ, once=True, steps=True, again=[READ, UNREAD], **RUNNING)
gift("tiger-end", again=[FLIP], since="2027-05-16", setup=[*SEEN, *FULL], day="2027-06-03")
# On the first map of a day other gifts come too.
purchase("more-days", "entrance Indra", "wait 2", "tap Indra_ExtraShopPanel/Price", since="2027-05-24", day="2027-05-25",
         setup=[*SEEN, "entrance Indra", "wait 4", "clock 2027-05-25 09:50:00", *MAP, "wait 4"], free="helpers")
purchase("story-pieces", *PAGE, "tap Body/Shop", "wait 2", "tap Indra_ShopPanel/Price", on="2027-05-16",
         setup=[*SEEN, "set IndraCurrentLv 9"])  # too few for a chapter
