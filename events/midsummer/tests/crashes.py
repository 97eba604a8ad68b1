"""Actions for program/crash-points."""
from actions import gift, owned

owned("Midsummer_isOpenChest_[0-4]")
gift("bonfire-chest", "tap CLAIM", "wait 6", sets=["set MidsummerBonFireNum 10"], since="2027-06-10", day="2027-06-10")
