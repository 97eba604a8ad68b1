"""Actions for program/crash-points."""
from actions import action, on_map, owned, purchase

owned("GullinBursti(Coin|Grade).*")
PIG = ["entrance GullinBurstiBtn", "wait 1"]
purchase("piggy-bank", *PIG, "tap Buttons/Buy")
action("advert-piggy-bank", on_map(*PIG, "tap Buttons/Advert", "wait 8"))
