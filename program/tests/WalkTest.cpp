// The walk's checks must be able to fail.
#include "program/tests/support/Diary.h"

#include <gtest/gtest.h>

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "program/tests/support/Sightseer.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/Notice.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/panels/MenuPanel.h"

namespace {

// An event whose row opens a page, unless it is broken.
class Row : public Component, public IActivityMessage {
 public:
  bool isBroken = false;

  std::string GetActivityName() override { return object->name; }
  bool IsActivityActive() override { return true; }
  DateTime ActivityEndTime() override { return {}; }
  int GetSortingPriority() override { return isBroken ? 0 : 1; }
  ActivityTabLook GetTabLook() override { return {.icon = "uicommon:CloudSad", .title = "Notice"}; }
  void EnterActivity() override {
    if (!isBroken) Notice::Show("Notice", "Notice", "uicommon:CloudSad");
  }
};

class TheWalk : public testing::Test {
 protected:
  TheWalk() { EXPECT_TRUE(Wanderer().Advance(0)); }

  static Object& Gear() { return *MainMenu::Instance()->settingBtnGO; }

  TestBench bench{"map"};
  Diary diary;
};

TEST_F(TheWalk, TellsOfTwoPopupsAtOnce) {
  for (const char* name : {"First", "Second"}) Object::Create(name)->Add<MenuPanel>();
  EXPECT_TRUE(diary.Follow().Advance(0));
  EXPECT_TRUE(bench.TakeError("has come up by itself"));
}

TEST_F(TheWalk, TellsOfAGuideWhoseTargetHasGone) {
  MenuManager::Instance()->ShowSettingBtnGuide();
  Gear().SetActive(false);
  EXPECT_TRUE(diary.Follow().Advance(0));
  EXPECT_TRUE(bench.TakeError("SettingsButton is hidden"));
}

TEST_F(TheWalk, TellsOfAFeatureWithoutAnEntrance) {
  EXPECT_FALSE(Sightseer(diary).VisitFeature("CastleBattle"));
  EXPECT_TRUE(bench.TakeError("has neither a button"));
}

TEST_F(TheWalk, TellsOfAnEntranceUnderAnother) {
  Object* entrance = MainMenu::Instance()->rightPanel->Find("CoinButton");
  Object* other = Instantiate(entrance, MainMenu::Instance()->object);
  other->name = "Strange";
  other->SetPosition(entrance->Position() + Vec3{-0.3, 0, 0});
  EXPECT_FALSE(Sightseer(diary).Tour());
  EXPECT_TRUE(bench.TakeError("overlaps Canvas/MainMenu/Strange"));
}

TEST_F(TheWalk, TellsOfADeadRowAtTheEndOfALongList) {
  constexpr int kRows = 10;
  for (int number = 1; number <= kRows; ++number) {
    auto& row = Object::Create(Str("Row", number))->Add<Row>();
    row.isBroken = number == kRows;
    ActivitiesUIPanelSystem::SubscribeActivityMessage(&row);
  }
  EXPECT_TRUE(Sightseer(diary).Visit("Canvas/BottomBar/Slots/Events"));
  EXPECT_TRUE(bench.TakeError("ActivityTab_Row10/Enter does nothing"));
  EXPECT_TRUE(bench.TakeError("ActivityTab_Row10 does nothing"));
}

}  // namespace
