"""Actions for program/crash-points."""
from actions import FLIP, MAP, action, gift, on_map, owned, purchase

owned("FlyingChess2021Model_.*")
GARDEN = ["entrance FlyingChess", "wait 3"]
READY = [*MAP, "set FlyingChess2021Model_CarrotNum 30", "set EASTER_GUIDE_STEP1 1", "set EASTER_GUIDE_STEP2 1"]
RUNNING = dict(on="2027-04-09", setup=READY)
gift("dice-end", again=[FLIP], since="2027-04-09", setup=READY, day="2027-04-28",
     free="helpers|Lifes|UnlimitedLifeEndTime|endless boosters")  # the new day's own gifts are drawn
# Who has missed three eggs walks onto the next.
action("dice-egg", on_map(*GARDEN, "tap Body/Play", "wait 8", "tap EggScene/Shade", "wait 6"), on="2027-04-09",
       setup=[*READY, "set FlyingChess2021Model_EasterTime 7", "set EASTER_RECORDMOVECOUNT 3"])
action("dice-stage", on_map(*GARDEN, "tap Body/Play", "wait 20"), on="2027-04-09",
       setup=[*READY, "set FlyingChess2021Model_EasterTime 23"])
purchase("dice", *GARDEN, "tap Body/More", "wait 1", "tap Buy", "wait 1", "tap Price", **RUNNING)
