// A player on the map of a pass, who has seen its guides.
#pragma once

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/tasks/TaskSystem.h"
#include "engine/app/Sight.h"
#include "engine/services/Store.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Button.h"
#include "features/passes/screens/PassPanel.h"
#include "features/passes/screens/PassRewardSlot.h"
#include "features/passes/screens/PassSlot.h"
#include "map/tests/support/MapTest.h"
#include "shop/tests/support/StoreBench.h"

class PassTest : public MapTest {
 protected:
  void SetUp() override {
    for (const char* key :
         {"GoldenPassPanelGuide_1", "GoldenPassPanelGuide_Christmas_1", "GoldenPass_Christmas_AutoPop"})
      Preferences::SetInt(key, 1);
  }

  const char* mapButton = "GoldenPassMapButton";

  // As a won level does.
  static void Count(TaskTarget target, int amount) { TaskSystem::Instance()->CheckTaskProcess({0, target, amount}); }
  void BackToMap() {
    InitScript::isGameToMap = true;
    Scenes::Load("map");
    bench.Step(3);
    bench.StepUntil([] { return static_cast<bool>(ActivityManager::Instance()); }, 10);
  }
  void Kill() {
    bench.Kill("map");
    bench.Step(3);
  }
  static int Badge(ActivityMapUI* button) { return button->remindImg->Active() ? std::stoi(button->text->content) : 0; }

  static PassPanel* Page() { return MenuManager::Instance()->PopupParent()->GetBelow<PassPanel>(); }
  // And waits for the end of its replay.
  bool OpenPage() {
    return bench.Tap(mapButton, 30) && bench.StepUntil([&] { return Page() && bench.CanTap("Info"); }, 90);
  }
  bool TapReward(int tier, bool isNormal) {
    PassSlot* row = Page()->TryGetTargetGoldenPassSlot(tier);
    if (!row) return false;
    Object& card = *(isNormal ? row->leftOriginSlot : row->rightOriginSlot)->bg->object;
    if (!bench.StepUntil([&] { return static_cast<bool>(Sight::ReachOf(card)); }, 5)) return false;
    bench.Tap(Sight::ReachOf(card).place);
    bench.Step(2);
    return true;
  }
  bool Buy() {
    if (!OpenStore(bench)) return false;
    Store::Choose("sell");
    return bench.Tap("NormalArea/Button");
  }
};
