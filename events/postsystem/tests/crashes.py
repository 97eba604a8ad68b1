"""Actions for program/crash-points."""
from actions import action, on_map, owned

owned("Golden_BuyPostPackageCount")
# Other offers that come before it don't close the gate.
for word, answer in (("buy", "sell"), ("late", "sell-late")):
    action(f"{word}-before-hard-level",
           ["remote Offer_QuietReturns -1",
            *on_map(f"store {answer}", "tap Play", "wait 2", "tap TwoWays/Play", "wait 2", "tap HardLevelPush/Price", "wait 6")],
           sets=["set NowLevel 60", "set Is_Show_PushPack 1"])
