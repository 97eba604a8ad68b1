// What the map asks of dungeons and events. A feature answers in its register.cpp:
//
//   MapFeatures::blockMapActions.Answer([] { ProcessManager::Instance().Register(...); });
//
// Whether a dungeon is entered is told by PlayMode::dungeon.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Question.h"
#include "level/plan/PlayMode.h"

namespace MapFeatures {

// The land is about to be built: meanwhile what blockMapActions will need can be loaded.
inline Question<void()> loadAhead;
// The map is being entered and its queue still parked: the moment to queue steps by priority.
inline Question<void()> blockMapActions;
inline Question<void()> uploadProgress;  // the player is back from a level

// The map starts inside that dungeon, which gives its chapter to LevelsMap::ShowChapter, now or later, or calls
// `failed`. False: there is no such dungeon.
inline Question<bool(const std::string& name, std::function<void()> failed)> enterDungeon;
inline Question<void()> forgetDungeon;  // it couldn't be entered: the player is in none any more
// The player wants back to the map. `arrived` runs when he sees it.
inline Question<void(std::function<void()> arrived)> quitDungeon;
inline Question<std::optional<std::string>(int chapterNum)> dungeonNameById;
inline Question<std::optional<PlayMode::Level>(int dungeonLevel)> levelOfDungeonLevel;  // what is played there

// When all levels are won, a competition may have more.
inline Question<int()> peakRankLevel;  // for the play button to show; 0: its usual one
// Opens its next level with a reward; false when it doesn't run. The map after it opens that event's page.
inline Question<bool(const std::string& returnsTo)> openPeakRankReward;

}  // namespace MapFeatures
