"""Actions for program/crash-points."""
from actions import gift, owned

owned("TaskSave_.*", "TaskInfo_.*", "PreviousBoxIndex")
gift("star-chest", sets=["set PreviousBoxIndex 5"], setup=["say ready"])
