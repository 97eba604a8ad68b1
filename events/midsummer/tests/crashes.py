"""Actions for program/crash-points."""
from actions import MAP, gift, owned, purchase

owned("Midsummer_isOpenChest_[0-4]")
gift("bonfire-chest", setup=[*MAP, "set MidsummerBonFireNum 10"], since="2027-06-10", day="2027-06-10")
purchase("midsummer-market", "entrance MidsummerCountButton", "wait 2", "tap Left/Buy",
         sets=["set MidsummerCouponNum 4"], on="2027-06-10")
