"""Actions for program/crash-points."""
from actions import action, on_map

SETTINGS = ["tap SettingsButton", "wait 2"]
SIGN_IN = [*SETTINGS, "tap Login", "wait 2", "tap LoginPanel/Platform", "wait 8"]
SIGN_OUT = [*SETTINGS, "tap Logout", "wait 2", "tap Tips/Yes", "wait 8"]
action("account-sign-in", on_map(*SIGN_IN), idle=True)
action("account-sign-out", on_map(*SIGN_OUT), idle=True, setup=on_map(*SIGN_IN, "tap Notice/OK", "advance 0"))
AS_GUEST = on_map(*SIGN_IN, "tap Notice/OK", "advance 0", *SIGN_OUT, "advance 0")
action("account-return", on_map(*SIGN_IN), idle=True, setup=AS_GUEST)
action("account-restore", on_map(*SIGN_IN, "tap SelectProgressPanel/Panel/Body/Continue", "wait 8"), setup=[*AS_GUEST, "console -c 7"])
