"""Actions for program/crash-points."""
from actions import CARDS, MAP, gift, owned, purchase

owned("EdensGarden(GameNowLevel|RewardHasGet)", "Halloween(NowLevel|RewardHasGet)")
for event, position, day, after in (("EdensGarden", "EdensGardenGameNowLevel", "2027-03-19", "2027-03-20"),
                                    ("Halloween", "HalloweenNowLevel", "2027-11-03", "2027-11-04")):
    WON = ["set NowLevel 60", *MAP, f"set {position} 7"]  # two stages, and neither is paid
    gift(f"{event}-prizes", "wait 24", setup=WON, on=day, free=CARDS)
    DAY = "helpers|Lifes|UnlimitedLifeEndTime|endless boosters"  # the new day's own gifts are drawn
    gift(f"{event}-end", "wait 8", setup=WON, since=day, day=after, free=f"{CARDS}|{DAY}")
purchase("halloween-package", "tap CoinBar", "wait 2", "tap Halloween3/Buy", setup=["set NowLevel 60", *MAP], on="2027-10-20")
