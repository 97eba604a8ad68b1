"""Actions for program/crash-points."""
from actions import FIRST_STEPS, MAP, TREASURE, VISIT_AGAIN, WEEK, action, gift, owned, purchase, without_draws

owned("BeginnerTaskClaim.*", "SDT_HC_.*", "SevenTaskRewardProgress", "levelRewardCount", "WinningStreakCountLink")
for days, day in (5, "2026-12-31"), (15, "2027-01-10"):
    # His welcome comes with the second visit. Without that day's drawn card; a crash may spare him the dig that the dig's guide has him do.
    gift(f"away-{days}-days", *VISIT_AGAIN, day=day, sets=[f"set DailyRewardClaimDate {day} 00:00:00"], free="TREASUREDIG_ABLECOUNT")
gift("level-reward", sets=["set NowLevel 61", "set levelRewardCount 60", *(f"set Level.{level:03}.StarsCount 3" for level in range(54, 61))],
     setup=["say ready"])
gift("first-steps", *FIRST_STEPS)
gift("first-steps-chest", *FIRST_STEPS, sets=["set NowLevel 100"])
# The new portrait that he puts on is a task of another day than the one that the page shows.
gift("seven-day", *WEEK, again=[[*WEEK, "tap Day4", "wait 2"]])
gift("seven-day-prizes", *WEEK, sets=["set ItemTypeNum_Feather 111"])
gift("seven-day-end", again=[TREASURE], since="2026-12-27", day="2026-12-28", sets=without_draws("2026-12-28"))
purchase("seven-day-offer", *WEEK, "tap SevenDayTask_MainPanel_New/Body/Offer", "wait 2", "tap SevenDayTask_Shop/Price",
         sets=[f"set SDT_HC_{day}00{task} 1" for day in range(1, 8) for task in range(1, 7)]
              + ["set ItemTypeNum_Feather 0", "set SevenDayTask_Guide 2"])
action("streak-win", [*MAP, "enter", "win", "wait 3"], sets=["set WinningStreakCountLink 2"], on="2026-12-29", free="Lifes")  # a Tuesday
