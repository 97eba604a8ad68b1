"""Actions for program/crash-points."""
from actions import MAP, action, gift, on_map, owned

owned("(ANNIVERSARYDUNGEON|PAINTEDEGGSHELL)_(LIFE|NOWLEVEL|GET_PRIZE)")
for event, keys, day in (("AnniversaryDungeon", "ANNIVERSARYDUNGEON", "2027-08-20"), ("PaintedEggshell", "PAINTEDEGGSHELL", "2027-04-01")):
    WON = ["set NowLevel 70", *MAP, f"set {keys}_GUIDE 1", f"set {keys}_LIFE 3", f"set {keys}_NOWLEVEL 8"]  # all seven
    PAGE = [f"entrance {event}", "wait 2"]
    gift(f"{event}-prize", "wait 14", setup=WON, on=day)
    action(f"{event}-restart", on_map(*PAGE, "tap Buy", "wait 8"), setup=[*WON, *MAP, "wait 14", "set Gems 2000"], on=day)
