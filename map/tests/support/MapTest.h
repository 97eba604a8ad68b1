// A player on the map, as far on as a test wants him.
#pragma once

#include <gtest/gtest.h>

#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "map/Chapter.h"
#include "map/LevelsMap.h"
#include "map/MapLevel.h"
#include "map/WaypointsMover.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

class MapTest : public testing::Test {
 protected:
  static LevelsMap& map() { return *LevelsMap::Instance(); }
  static int ShownChapter() { return map().nowchapter ? map().nowchapter->chapternum : 0; }

  void StartAt(int newestLevel) {
    Preferences::SetInt("NowLevel", newestLevel);
    bench.Restart("map");
    ASSERT_TRUE(ComesToRest());
  }
  // A new sitting at that time, on the map's first frame.
  void Enter(DateTime now) {
    Calendar::SetNow(now);
    bench.Restart("map");
    LoginJson::Instance().Init();  // as the boot screen does
    bench.Step();
  }
  // The same, until what comes by itself has come.
  void Return(DateTime now) {
    Enter(now);
    bench.StepUntil([] { return !GameLoading::loadingBlock; }, 20);
    bench.Step(90);
  }
  // With what a win saves.
  void ComeBackFromWin(int level, int stars) {
    CommonModel& player = CommonModel::Instance();
    player.SetOpenLevel(level);
    player.SetLevelStarsCount(level, stars);
    Preferences::SetInt("NowLevel", std::max(player.NowLevel(), level + 1));
    Preferences::SetInt("StarsFlyCurrentLevel", level);
    InitScript::isGameToMap = true;
    Scenes::Load("map");
    bench.Step();
  }
  // What the map owes him he claims.
  bool ComesToRest() {
    bench.Step();
    bool rests = bench.StepUntil(
        [this] {
          const std::string* next = ProcessManager::Instance().BlockProcessName();
          if (next && next->starts_with(ToName(ProcessType::GetingReward)) && bench.CanTap("CLAIM")) bench.Tap("CLAIM");
          return !GameLoading::loadingBlock && !next;
        },
        20);
    bench.Step(3);
    return rests;
  }
  // The level whose panel opens within that time; 0 when none does.
  int OfferedLevel(double seconds = 10) {
    auto isOpen = [] { return MenuManager::Instance()->menuPlay && MenuManager::Instance()->menuPlay->Active(); };
    return bench.StepUntil(isOpen, seconds) ? CommonModel::Instance().OpenLevel() : 0;
  }
  void ClosePanel() {
    ASSERT_TRUE(bench.Tap("Close"));
    ASSERT_TRUE(ComesToRest());
  }
  static bool FigureStandsOn(int level) {
    Object& figure = *map().waypointsMover->object;
    MapLevel* button = map().GetTargetLevel(level);
    return figure.Active() && button && Distance(Vec2(figure.Position()), Vec2(button->object->Position())) < 0.01;
  }
  static int ShownStars(int level) {
    return static_cast<int>(
        std::ranges::count_if(map().GetTargetLevel(level)->stars, [](auto& star) { return star->Active(); }));
  }

  TestBench bench;
};
