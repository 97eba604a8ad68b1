// The hub opens the panel of a state.
#include "ui/shell/MenuManager.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Input.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"

namespace {

TEST(MenuHub, StartsTheOpenLevelFromItsPanel) {
  TestBench bench("map");
  bench.Step(5);
  EXPECT_EQ(GameEvent::State(), GameState::Map);
  CommonModel::Instance().SetOpenLevel(3);
  GameEvent::Instance()->SetGameStatus(GameState::PlayMenu);
  bench.Step(40);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST(MenuHub, AWinWhosePanelIsMissingGetsTheUsualOne) {
  TestBench bench("game");
  bench.Step(5);
  MenuManager& hub = *MenuManager::Instance();
  hub.gameStateLoadExtraTarget[GameState::WinMenu] = {"nowhere", "OwnWinPanel"};
  GameEvent::Instance()->SetGameStatus(GameState::WinMenu);
  EXPECT_TRUE(bench.StepUntil([&] { return hub.MenuWin && hub.MenuWin->Active(); }, 2));
  EXPECT_TRUE(TestBench::TakeError("OwnWinPanel"));
}

TEST(MenuHub, OnePanelServesBeforeALevelAndAfterAFail) {
  TestBench bench("game");
  bench.Step(5);
  MenuManager& hub = *MenuManager::Instance();
  hub.gameStateLoadExtraTarget.clear();
  Object* before = hub.MenuPlay();
  before->SetActive(false);
  hub.ShowGameFailedMenu();
  EXPECT_EQ(hub.MenuFailed.Get(), before);
  EXPECT_TRUE(before->Active());
}

TEST(MenuHub, TheBackKeyFreesTheMap) {
  TestBench bench("map");
  bench.Step(5);
  MenuManager::Instance()->SetUIColliderActive(true);
  Input::PressBack();
  bench.Step(2);
  EXPECT_FALSE(MenuManager::Instance()->uiCollider->Active());
}

}  // namespace
