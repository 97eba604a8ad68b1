"""Actions for program/crash-points."""
from actions import action, on_map, owned

owned(r"Card_\d+_Num", "CardSystem_Unopened.*")
action("card-packs", on_map(), sets=["set CardSystem_Unopened_EpicPack 1"], setup=["say ready"])
# Won in the last level, and put off: the next map opens it.
action("card-pack-put-off", ["scene map", "wait 8", "tap CloseBtn", "wait 4"], sets=["set CardSystem_NeedGetPack 1800"], setup=["say ready"])
