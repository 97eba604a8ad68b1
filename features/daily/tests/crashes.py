"""Actions for program/crash-points."""
from actions import FLIP, NEXT_DAY, VISIT_AGAIN, WEEK, action, gift, on_map

gift("new-day", again=[WEEK, FLIP], day=NEXT_DAY)
SIGN_IN = ["entrance SignIn", "wait 4"]
gift("sign-in", *SIGN_IN, again=[WEEK, FLIP], day=NEXT_DAY)
# Until that day Christmas has its own calendar, and the month's steps are kept aside.
gift("sign-in-month", *SIGN_IN, again=[WEEK, FLIP], day=NEXT_DAY, sets=["set TempSignMonthCountLink 29"])
# The day has begun without the cards, as for who closes the game when they come by themselves.
UNFLIPPED = dict(day=NEXT_DAY, since=NEXT_DAY, sets=[f"set WelcomeBackLastVisit {NEXT_DAY} 00:00:00"],
                 setup=["scene map", "wait 2", "set TodayFirstLoginDailyReward 2", "advance 0", *VISIT_AGAIN])
FIRST_CARD = [*FLIP, "tap 540 1176", "wait 5"]
action("cards-flip", on_map(*FIRST_CARD), **UNFLIPPED)
action("cards-flip-claim", on_map(*FIRST_CARD, "tap Content/Claim", "wait 4"), **UNFLIPPED)
action("cards-flip-coins", on_map(*FIRST_CARD, "tap Content/Buy", "wait 5"), steps=True, **UNFLIPPED)
action("cards-flip-advert", on_map(*FIRST_CARD, "tap Content/Video", "wait 9"), steps=True, **UNFLIPPED)
