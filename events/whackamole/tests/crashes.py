"""Actions for program/crash-points."""
from actions import FLIP, MAP, action, gift, on_map, owned, purchase, without_draws

owned("MoleHammerPieceNum")
GARDEN = ["entrance WhackAMole", "wait 3"]
RUNNING = dict(on="2027-07-28", setup=[*MAP, "set MoleHammerPieceNum 300"])
gift("moles-end", again=[FLIP], since="2027-07-28", setup=RUNNING["setup"], day="2027-08-18")
action("moles-game", on_map(*GARDEN, "tap Body/Start", "wait 45"), steps=True, **RUNNING)
action("moles-free-hammer", on_map(*GARDEN, "tap More", "wait 1", "tap Watch", "wait 12"), **RUNNING)
purchase("hammers", *GARDEN, "tap More", "wait 1", "tap Buy", "wait 1", "tap Price", **RUNNING)
# After months away other popups come first, and the welcome meets him on the way to the page.
gift("moles-welcome", *GARDEN, "tap Go", "wait 6", again=[()], sets=without_draws("2027-07-28"), day="2027-07-28")
