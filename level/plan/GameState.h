// Where a level stands. Readers compare the numbers: above Pause it is being won or has ended. No way through the game
// leads to Pause itself: its panel leaves the state as it is, and whoever has to wait for that asks
// `MenuManager::IsPauseOpen`.
#pragma once

#include "engine/core/Enum.h"

ENUM(GameState, Loading, Map, WaitForPopup, Tutorial, PrePlayBanner, LevelPushPack, PlayMenu, Playing, OutOfMoves,
     WaitForTarget2, EnergyBallFly, BlockedGame, LaunchBallFly, BeginNewTurn, PreFailed, Pause, WinProccess, WinBanner,
     WinMenu, WaitAfterClose, PreGameOver, GameOver, ContinuePlay)
