// A player of an event that has levels of its own beside the map.
#pragma once

#include "engine/time/Calendar.h"
#include "level/plan/GameEvent.h"
#include "level/tests/support/LevelBench.h"
#include "map/tests/support/MapTest.h"

class OwnLevelsTest : public MapTest {
 protected:
  // At that time, and killed before.
  void EnterMap(DateTime now) {
    Calendar::SetNow(now);
    Preferences::Save();
    bench.Kill("map");
    ASSERT_TRUE(bench.StepUntil([] { return !GameLoading::loadingBlock; }, 20));
  }
  bool IsOffered(const std::string& title) {
    return bench.StepUntil([this] { return bench.CanTap("PlayButton"); }, 20) && bench.See(title);
  }
  void PlayOffered(const std::string& title) {
    int scene = Scenes::Switches();
    ASSERT_TRUE(IsOffered(title));
    ASSERT_TRUE(bench.Tap("PlayButton"));
    ASSERT_TRUE(bench.StepUntil([&] { return Scenes::Switches() > scene; }, 30) && game.ReadLessons());
  }
  static void End(GameState state) { GameEvent::Instance()->SetGameStatus(state); }
  bool IsOnMap() {
    return bench.StepUntil([] { return Scenes::ActiveName() == "map" && !GameLoading::loadingBlock; }, 30);
  }

  LevelBench game{TestBench::Running{}};
};
