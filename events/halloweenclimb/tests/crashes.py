"""Actions for program/crash-points."""
from actions import MAP, gift, owned

owned("HALLOWEEN_CLIMB_HASCLIAM_ARRAY")
gift("climb-end", "wait 6", since="2027-11-03", day="2027-11-04", setup=[*MAP, "set HALLOWEEN_CLIMB_NOWLEVEL 5"],
     free="helpers|Lifes|UnlimitedLifeEndTime|endless boosters")  # the new day's own gifts are drawn
