"""Actions for program/crash-points."""
from actions import FLIP, MAP, action, gift, on_map, owned, purchase

owned("FlyingChess2021Model_.*")
GARDEN = ["entrance FlyingChess", "wait 3"]
RUNNING = dict(on="2027-04-09", setup=[*MAP, "set FlyingChess2021Model_CarrotNum 30", "set EASTER_GUIDE_STEP1 1"])
gift("dice-end", again=[FLIP], since="2027-04-09", setup=RUNNING["setup"], day="2027-04-28")
# The fourth roll without an egg ends on the next one.
action("dice-egg", on_map(*GARDEN, "tap Body/Play", "wait 8", "tap EggScene/Shade", "wait 6"), steps=True,
       sets=["set FlyingChess2021Model_EasterTime 7", "set EASTER_RECORDMOVECOUNT 3"], **RUNNING)
action("dice-stage", on_map(*GARDEN, "tap Body/Play", "wait 20"), steps=True,
       sets=["set FlyingChess2021Model_EasterTime 23"], **RUNNING)
purchase("dice-shop", *GARDEN, "tap Body/More", "wait 1", "tap Buy", "wait 1", "tap Price", **RUNNING)
