"""Actions for program/crash-points."""
from actions import MAP, gift, owned

owned("Midsummer_isOpenChest_[0-4]")
gift("bonfire-chest", setup=[*MAP, "set MidsummerBonFireNum 10"], since="2027-06-10", day="2027-06-10")
