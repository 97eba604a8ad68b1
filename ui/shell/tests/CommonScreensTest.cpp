// The screens that any feature may raise.
#include <gtest/gtest.h>

#include "ads/tests/support/AdvertBench.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Button.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/CloudCover.h"
#include "ui/shell/common/CommonCanvas.h"
#include "ui/shell/common/CommonSettingPanel.h"
#include "ui/shell/common/CommonTipsManager.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/common/PromptSystem.h"
#include "ui/shell/panels/PanelBars.h"

namespace {

class CommonScreens : public testing::Test {
 protected:
  CommonScreens() { bench.Step(5); }
  std::function<void()> Note(const char* word) {
    return [this, word] { story += Str(word, " "); };
  }
  static bool IsBlocked() { return TouchHold::IsOn() || MenuManager::Instance()->uiCollider->Active(); }

  TestBench bench{"map"};
  std::string story;
};

TEST_F(CommonScreens, TheQuestionForgetsAllOnceItIsAnswered) {
  CommonTipsManager& tips = *CommonTipsManager::instance();
  Ref<Object> extra = Object::Create("Extra");
  tips.SetTip("Out of moves", Note("yes"), Note("no"), "PAUSE");
  tips.SetButtonText("OK", "QUIT");
  tips.AttachExtraPanel(*extra);
  tips.ShowTips(true);
  EXPECT_FALSE(bench.Shows("Out of moves"));
  bench.Tap("OK");
  bench.Step();
  EXPECT_FALSE(extra);

  tips.SetTip("Out of moves", Note("again"), Note("back"));
  tips.ShowTips(true);
  for (const char* text : {"Out of moves", "Notice", "CONTINUE", "CANCEL"}) bench.See(text);
  bench.Step(30);
  bench.Back();
  bench.Step(2);
  EXPECT_EQ(story, "yes back ");
  EXPECT_FALSE(tips.m_tips->Active());
}

TEST_F(CommonScreens, TheBackKeyNeverGivesTheRedAnswer) {
  CommonTipsManager& tips = *CommonTipsManager::instance();
  for (const Ref<Button>& red : {tips.LeftBtn, tips.RightBtn}) {
    tips.SetTip("Out of moves", Note("left"), Note("right"));
    tips.WarnOf(red);
    tips.ShowTips(true);
    bench.Step(60);
    bench.Back();
    bench.Step(2);
  }
  EXPECT_EQ(story, "right left ");
}

TEST_F(CommonScreens, TwoFailsBringTheOfferOfMovesAsOftenAsTheDayAllows) {
  CommonModel::Instance().SetOpenLevel(7);
  for (int fail = 0; fail < 2; ++fail) MenuManager::Instance()->AddFailTime();
  EXPECT_EQ(Preferences::GetInt("levelFailTimes_7"), 2);
  CommonCanvas& canvas = *CommonCanvas::Instance();
  EXPECT_FALSE(canvas.IfExtraMovesBeforeAdsReady());
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(canvas.IfExtraMovesBeforeAdsReady());

  canvas.ShowAdBonus();
  EXPECT_EQ(Preferences::GetInt("levelFailTimes_7"), 0);
  ASSERT_TRUE(WatchAdvert(bench, "Advert"));
  EXPECT_FALSE(canvas.MenuAdBonus()->Active());
  EXPECT_EQ(Preferences::GetInt(CommonCanvas::ExtraMovesKey()), 1);

  ASSERT_TRUE(LoadAdverts(bench));
  Preferences::SetInt(CommonCanvas::ExtraMovesKey(), 1000);
  EXPECT_FALSE(canvas.IfExtraMovesBeforeAdsReady());
  Calendar::Advance(TimeSpan::FromDays(1));
  EXPECT_TRUE(canvas.IfExtraMovesBeforeAdsReady());
}

TEST_F(CommonScreens, APageOfDetailsShowsItsPartsInTurnOrAtATap) {
  auto& page = Object::Create("Details")->Add<CommonSettingPanel>();
  page.BackBtn = Object::Create("Back", page.object)->Add<Button>();
  for (int part = 0; part < 3; ++part) page.ShowStepObjs.push_back(Object::Create("Part", page.object));
  page.ShowPanel(true);
  bench.Step(45);
  EXPECT_TRUE(page.ShowStepObjs[1]->Active() && !page.ShowStepObjs[2]->Active());
  bench.Step(45);
  EXPECT_FALSE(page.BackBtn->object->Active());
  bench.Step(12);
  EXPECT_TRUE(page.BackBtn->object->Active());

  page.ShowPanel(true);
  bench.Step(10);
  page.ShowAll();  // by a tap
  EXPECT_TRUE(page.ShowStepObjs[2]->Active() && page.BackBtn->object->Active());
}

TEST_F(CommonScreens, CloudsStayUntilTheLatestCheckHolds) {
  CloudCover& clouds = *CommonUI_CloudSpine::Instance();
  bool isReady = false;
  clouds.PlayCloudSpineAnim(
      Note("first"), [] { return false; }, true);
  clouds.PlayCloudSpineAnim(
      Note("second"), [&] { return isReady; }, true);
  bench.Step(50, 0.1);
  EXPECT_TRUE(IsBlocked() && clouds.CloudSpine->object->Active());
  isReady = true;
  bench.Step(90);
  EXPECT_EQ(story, "first ");
  EXPECT_FALSE(IsBlocked() || clouds.CloudSpine->object->Active());
}

TEST_F(CommonScreens, CloudsHoldTouchesOnlyAsLongAsTheyCover) {
  ASSERT_TRUE(bench.StepUntil([] { return !GameLoading::loadingBlock; }, 10));
  ProcessManager::Instance().InsertRegister("Endless", [] {});
  CommonUI_CloudSpine::Instance()->PlayCloudSpineAnim(Note("parted"), nullptr, true);
  bench.Step(5);
  EXPECT_FALSE(bench.CanTap("Slots/Shop"));
  ASSERT_TRUE(bench.StepUntil([this] { return story == "parted "; }, 10));
  EXPECT_TRUE(bench.CanTap("Slots/Shop"));
}

TEST_F(CommonScreens, TheWaitTellsOfItsEndOnceOrNotAtAll) {
  MenuLoading& wait = *MenuLoading::instance();
  wait.ShowLoading(true, Note("hidden"));
  bench.Step(3);
  EXPECT_FALSE(bench.CanTap("Slots/Shop"));
  for (int twice = 0; twice < 2; ++twice) wait.ShowLoading(false);
  wait.ShowLoading(true, Note("dropped"));
  wait.ShowLoadPanel(false);

  for (bool isCutShort : {true, false}) {
    wait.StartRoutine(wait.IEnumeratorShowLoading(true, 1, Note(isCutShort ? "cut" : "waited")));
    if (isCutShort) wait.ShowLoadPanel(false);
    bench.Step(70);
  }
  EXPECT_EQ(story, "hidden waited ");
  EXPECT_FALSE(wait.BLoading());
  EXPECT_TRUE(bench.CanTap("Slots/Shop"));
}

TEST_F(CommonScreens, ABarShowsOnlyButtonsThatDoSomething) {
  Object* made = Instantiate(Assets::Load<Template>("Prefabs/UI/UIUpPrefab"), MenuManager::Instance()->PopupParent());
  made->Get<UIUpPrefab>()->SetBtnEvent(Note("old"), nullptr);
  EXPECT_FALSE(made->Find("Explain")->Active());
  made->Get<UIUpPrefab>()->SetBtnEvent(Note("back"), Note("explain"));
  bench.Tap("Explain");
  bench.Back();
  bench.Step(2);
  EXPECT_EQ(story, "explain back ");
}

class CountedPrompt : public Component, public IGamePrompt {
 public:
  bool wants = false;
  int asked = 0, shown = 0;
  bool InitGamePrompt() override { return ++asked && wants; }
  void ShowGamePrompt() override { ++shown; }
};

TEST(LevelPrompts, TheFirstThatWantsToIsShown) {
  TestBench bench("game");
  PromptSystem& prompts = *PromptSystem::Instance();
  std::vector<CountedPrompt*> tips;
  for (bool wants : {true, false, true, true}) {
    tips.push_back(&prompts.object->Add<CountedPrompt>());
    tips.back()->wants = wants;
    prompts.AddGamePrompts(tips.back());
  }
  DestroyNow(tips[0]);
  prompts.CheckIfShowTip();
  GameEvent::Instance()->gameStatus = GameState::WinProccess;
  prompts.CheckIfShowTip();
  EXPECT_EQ(Str(tips[1]->asked, tips[1]->shown, tips[2]->asked, tips[2]->shown, tips[3]->asked), "10110");
}

}  // namespace
