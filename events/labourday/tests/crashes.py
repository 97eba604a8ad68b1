"""Actions for program/crash-points."""
from actions import owned

owned("ConstructionComplete[1-5]", "LabourDay2023IsFinalRewardGet")
