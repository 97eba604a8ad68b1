"""Actions for program/crash-points."""
from actions import action, on_map, owned

owned(r"Card_\d+_Num", "CardSystem_Unopened.*")
action("card-packs", on_map(), sets=["set CardSystem_Unopened_EpicPack 1"], setup=["say ready"])
