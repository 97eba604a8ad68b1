"""Actions for program/crash-points."""
from actions import MAP, REST, action, owned

owned("TotalStars", "Level.Whole.StarsCount", "NowLevel")
# Who enters a level has paid a life for it, and a won level's coins wait in the journal.
IN_LEVEL = dict(free="Lifes|RetrieveData")
action("level-win", MAP + ["enter", "win", "wait 3", "advance 0"], steps=True, **IN_LEVEL)
action("level-win-double", MAP + REST + ["enter", "win", "wait 3", "tap MenuWin/VideoBtn", "wait 8", "advance 0"], steps=True,
       free="Lifes|Gems",
       # Or a star chest lies over the button, and each return to the map strikes at the piñata.
       sets=["set PreviousBoxIndex 9", "set PinataLevelComplete_55 2"])
action("level-lose", MAP + ["enter", "lose", "wait 1", "tap PreFailedBanner/Close", "wait 4", "advance 0"], steps=True, **IN_LEVEL)
# Who misses is taught the undo, which counts for a task.
TAUGHT = dict(sets=["set HasGuideTurnback 32"], **IN_LEVEL)
BUY_MOVES = MAP + ["enter", "lose", "wait 1", "tap BuyMoves", "wait 4"]
action("level-buy-moves", BUY_MOVES, **TAUGHT)
action("level-use-bought-moves", BUY_MOVES + ["shoot", "wait 3"], **TAUGHT)
action("level-advert-moves", MAP + REST + ["enter", "lose", "wait 1", "tap PreFailedBanner/VideoBtn", "wait 8"], **TAUGHT)
action("level-booster", MAP + REST + ["tap Play", "wait 2", "tap MovesBoost", "wait 1", "tap TwoWays/Play", "scene game", "wait 4"], **IN_LEVEL)
action("level-prop-for-coins", MAP + ["enter", "wait 1", "tap Buttons/Bomb", "wait 2", "tap Small/Price", "wait 3"], free="Lifes",
       steps=True, sets=['set PropData {"BombNum":0,"HorizontalNum":0,"VerticalNum":0,"UniversalNum":0}'])
# It lies ready as he leaves.
action("level-prop", MAP + ["enter", "wait 1", "tap Buttons/Bomb", "wait 2", "tap Pause", "wait 1", "tap GameMenuPause/Quit", "wait 1",
                            "tap MenuQuit/Quit", "wait 6"], steps=True, free="Lifes")
