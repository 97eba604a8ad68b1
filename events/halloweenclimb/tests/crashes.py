"""Actions for program/crash-points."""
from actions import gift, owned

owned("HALLOWEEN_CLIMB_HASCLIAM_ARRAY")
gift("climb-end", "tap CLAIM", "wait 6", since="2027-10-20", day="2027-11-05",
     setup=["scene map", "advance 0", "set HALLOWEEN_CLIMB_NOWLEVEL 5"])
