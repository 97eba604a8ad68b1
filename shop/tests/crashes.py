"""Actions for program/crash-points."""
from actions import action, on_map, owned, purchase

owned("Subscription(Weekly|Monthly)", "IsNoAds")
SHOP = ["tap CoinBar", "wait 2"]
UP = "drag 540 500 540 1900"
purchase("no-adverts", "entrance NoAdsButton", "wait 1", "tap NoAds/Price")
purchase("club", "entrance MembershipButton", "wait 1", "tap Weekly/Price")
purchase("starter-pack", *SHOP, "tap Package3/Buy")
purchase("bundle", *SHOP, "tap Package9/Buy", arrives=True)
purchase("coins", *SHOP, UP, UP, UP, "wait 2", "tap ShopBody/Buy")
purchase("endless-lives", "tap LifeBar", "wait 2", "tap TwoHours/Price")
action("life-refill", on_map("tap LifeBar", "wait 2", "tap Refill/Price", "wait 5"), sets=["set Lifes 2"])
