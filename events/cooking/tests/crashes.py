"""Actions for program/crash-points."""
from actions import MAP, action, gift, on_map, owned, purchase

owned("Material_.*", "AnnSecTaskLevel", "AnnSecRecipeSerialHasComplete_1", "AnnsecDoublePack", "AnnSecHasBuyedDelay")
KITCHEN = ["entrance AnnSec", "wait 3"]
MATERIALS = [f"set Material_{name} 9" for name in ("Flour", "Water", "Vegetable", "Sugar", "Strawberry")]
RUNNING = dict(on="2027-09-20", setup=[*MAP, *MATERIALS, "set AnnSecGameGuide 3"])
# The lesson cooks a dish of it, unless it was cut off.
gift("kitchen-welcome", since="2027-09-16", day="2027-09-16", setup=MAP, free="AnnSec.*|Gems|Material_(Flour|Water)")
action("kitchen-dish", on_map(*KITCHEN, "tap Bar1/Cook", "wait 20"), **RUNNING)
action("kitchen-menu", on_map(*KITCHEN, "tap Refresh", "wait 1", "tap Coins", "wait 4"), on="2027-09-20",
       setup=[*MAP, *MATERIALS, "set AnnSecGameGuide 3", "set Gems 3000"])
purchase("double-packs", *KITCHEN, "tap Double", "wait 1", "tap Price", **RUNNING)
purchase("basket", *KITCHEN, "tap FindMore", "wait 1", "tap Buy", "wait 1", "tap Left/Buy", **RUNNING)
purchase("kitchen-days", *KITCHEN, "tap Price", on="2027-10-06",
         setup=["set IsGetUpdateReward_AnnSec 1", "set AnnSecFirstEndPanel 1", "set AnnSecGameGuide 3", *MAP])
