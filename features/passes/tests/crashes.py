"""Actions for program/crash-points."""
from actions import CARDS, FLIP, MAP, TREASURE, VISIT_AGAIN, action, gift, on_map, owned, purchase, without_draws

owned("GoldenPassBuyed", ".*BUYCHRISTMAS.*", ".*HASREACH.*", ".*HasReach.*")
SEASON, CHRISTMAS = ["entrance GoldenPass", "wait 10"], ["entrance Goldenpass_Christmas", "wait 10"]
# The treasure dig's welcome is claimed before: its guide digs with one of the shovels, but not again after a crash.
gift("season-end", "entrance GoldenPass", "wait 4", again=[TREASURE], since="2027-01-12", day="2027-01-13",
     setup=[*MAP, *VISIT_AGAIN, *VISIT_AGAIN], sets=["set GoldenPassBuyed 1", *without_draws("2027-01-13")], free=CARDS)
gift("christmas-end", again=[FLIP], day="2027-01-04")
GUIDED = dict(sets=["set GoldenPassPanelGuide_1 1"])  # its page may not have opened by itself yet
action("pass-season", on_map(*SEASON, "tap Free/ClaimButton", "wait 5"), **GUIDED)
action("pass-christmas", on_map(*CHRISTMAS, "tap Free/ClaimButton", "wait 5"),
       sets=["set GOLDENPASS_CHRISTMAS_HASREACH_NORMAL 2,2,2,1,3,0,0,0,0,0", "set GOLDENPASS_CHRISTMAS_NEWSTATE 4"])
purchase("season-pass", *SEASON, "tap Body/Buy", "wait 2", "tap GoldenPassShopPanel/Button", arrives=True, **GUIDED)
purchase("christmas-pass", *CHRISTMAS, "tap Body/Buy", "wait 2", "tap NormalArea/Button")
