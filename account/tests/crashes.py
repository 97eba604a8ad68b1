"""Actions for program/crash-points."""
from actions import action, on_map

SETTINGS = ["tap SettingsButton", "wait 2"]


def sign_in(way="Platform"):
    return [*SETTINGS, "tap Login", "wait 2", f"tap LoginPanel/{way}", "wait 8"]


def visit(way="Platform"):  # he is a guest again afterwards
    return [*sign_in(way), "tap Notice/OK", "advance 0", *SIGN_OUT, "advance 0"]


SIGN_OUT = [*SETTINGS, "tap Logout", "wait 2", "tap Tips/Yes", "wait 8"]
CONTINUE = ["tap SelectProgressPanel/Panel/Body/Continue", "wait 8"]
action("account-sign-in", on_map(*sign_in()), idle=True)
action("account-sign-out", on_map(*SIGN_OUT), idle=True, setup=on_map(*sign_in(), "tap Notice/OK", "advance 0"))
action("account-return", on_map(*sign_in()), idle=True, setup=on_map(*visit()))
action("account-restore", on_map(*sign_in(), *CONTINUE), setup=on_map(*visit(), "console -c 7"))
# Another account takes the phone. Its guest must get back all that he has won since he signed out.
TWO_HAVE_BEEN_HERE = on_map("console -c 60000", *visit("Social"), "console -c 7", *visit(), "console -c 500")
action("account-of-another", on_map(*sign_in("Social"), *CONTINUE), setup=TWO_HAVE_BEEN_HERE, once=True, steps=True,
       again=[on_map(*SIGN_OUT), on_map(*sign_in(), *CONTINUE)])
