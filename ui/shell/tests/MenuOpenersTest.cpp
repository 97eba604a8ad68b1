// The hub's openers, guides and covers on the map.
#include <gtest/gtest.h>

#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "economy/TopCoin.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/TextureImage.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ConsoleManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "map/LevelsMap.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/ShopMenus.h"

namespace {

// Writes down what it is asked for. Its store answers after a second.
class NotedShop : public ShopMenus {
 public:
  std::string story;
  bool isStoreThere = true, isPackDue = false;

  void ShowShopBody(bool isShow) override { story += isShow ? "shown " : "hidden "; }
  void SetCallBack(Action) override {}
  void ShowNoConnection() override { story += "sorry "; }
  void ShowLoading(bool isShow) override { MenuLoading::instance()->ShowLoading(isShow); }
  void PlayerCloseLoadingPanel() override { ShowLoading(false); }
  void ShowNoAdsOffer() override {}
  void ShowFirstChargeOffer() override {}
  void ShowPurchased(PropType) override {}
  void RegistOnBuyItemSuccessEvent(Action) override {}
  bool IsSubscribed() override { return false; }
  void ShowSubscriptionTips() override {}
  void ShowSubscriptionPanel(Action) override {}
  void RenewSubscriptionTexts() override {}
  void CloseSubscriptionPanel(bool) override {}
  bool IsShowPushPack() override { return isPackDue; }
  void OpenLevelPushPack() override { story += "pack "; }
  bool IsInitialized() override { return isStoreThere; }
  Routine TryInitPurchaser(double, std::function<void(bool)> onDone, int) override {
    co_await Seconds(1);
    onDone(isStoreThere);
  }
};

class HubOnMap : public testing::Test {
 protected:
  HubOnMap() {
    bench.Step(5);
    bench.StepUntil([] { return !queue().IsHaveProcess(); }, 10);
  }
  static MenuManager& hub() { return *MenuManager::Instance(); }
  static ProcessManager& queue() { return ProcessManager::Instance(); }
  static bool AreColumnsOut() { return MainMenu::Instance()->IsOut(); }
  static bool IsBlocked() { return TouchHold::IsOn() || hub().uiCollider->Active(); }
  static bool IsFree() { return !queue().IsHaveProcess() && !IsBlocked() && !AreColumnsOut() && TopCoin::canActive; }
  double SecondsUntil(const std::function<bool()>& condition) {
    double begin = Time::Now();
    EXPECT_TRUE(bench.StepUntil(condition, 10));
    return Time::Now() - begin;
  }

  NotedShop shop;
  TestBench bench{"map"};
  Question<ShopMenus*()>::Pretended ownShop = ShopMenus::current.Pretend([this] { return &shop; });
};

TEST_F(HubOnMap, AMenuOpensThroughTheSequenceAndGivesTheMapBack) {
  constexpr double kFrames = 2.5 * TestBench::kFrame;
  Assets::Put("uicommon:MenuAdsCoin.json", R"({"template": "UI/Notice", "MenuPanel": {}})");
  int shown = 0;
  auto offered = HubFeatures::showAdsCoin.Pretend([&](Object&) { ++shown; });
  hub().OnAdsCoinMenuClick();
  EXPECT_TRUE(IsBlocked());
  EXPECT_NEAR(SecondsUntil(AreColumnsOut), 0.25, kFrames);
  EXPECT_NEAR(SecondsUntil([] { return !IsBlocked(); }), 0.15, kFrames);
  bench.Step(6);
  hub().OnAdsCoinMenuClick();  // the same button again
  bench.Step(60);
  EXPECT_EQ(shown, 1);

  bench.Tap("Close");
  SecondsUntil([] { return !queue().IsHaveProcess(); });
  EXPECT_NEAR(SecondsUntil([] { return !AreColumnsOut(); }), 0.3, kFrames);
  EXPECT_TRUE(IsFree());
}

TEST_F(HubOnMap, AnOpenerThatShowsNothingLeavesTheMapFree) {
  auto noShop = ShopMenus::current.Pretend([] { return nullptr; });
  auto noLifeShop = HubFeatures::lifeShopPanel.Pretend([] { return nullptr; });
  auto noButton = HubFeatures::claimDailyReward.Pretend([] { return false; });
  for (const char* button : {"OnBuyCoinClick", "OnLifeShopClick", "OnBuyLifeClick", "OnHeadIconClick", "BuyLifeShop",
                             "OnDailyRewardClick", "OnFirstChargeClick", "OnPurchaseAdsRemovalBtnClick"}) {
    hub().CallMethod(button);
    bench.Step(60);
    EXPECT_TRUE(IsFree()) << button;
  }
}

TEST_F(HubOnMap, TheLifeShopOpensOnceAndNotUnderAReward) {
  hub().OnLifeShopClick();
  hub().OnLifeShopClick();
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("MenuLifeShop/Close"));
  EXPECT_TRUE(bench.StepUntil(IsFree, 3));

  auto display = RewardManager::Instance().KeepCountersWaiting();
  RewardManager::Instance().HoldCounterButtons();
  ASSERT_TRUE(bench.Tap("LifeBar"));
  EXPECT_FALSE(queue().IsHaveProcess());
}

TEST_F(HubOnMap, AWheelThatBreaksEndsItsProcess) {
  auto broken = HubFeatures::showWheel.Pretend([](Object&, TurntableType) { throw std::runtime_error("stuck"); });
  bool isTold = false;
  hub().OnActivtyTurntableBtnClick(
      {}, [&] { isTold = true; }, false);
  bench.Step(60);
  EXPECT_TRUE(TestBench::TakeError("Turntable"));
  EXPECT_TRUE(isTold);
  EXPECT_TRUE(IsFree());
}

TEST_F(HubOnMap, TheShopWaitsForTheStore) {
  hub().OnBuyCoinClick();
  bench.Step(30);
  bench.Tap("CANCEL");
  bench.Step(90);
  EXPECT_EQ(std::exchange(shop.story, {}), "shown hidden ");
  EXPECT_TRUE(IsFree());

  shop.isStoreThere = false;
  hub().OnBuyCoinClick();
  bench.Step(90);
  EXPECT_EQ(std::exchange(shop.story, {}), "shown sorry ");
  EXPECT_TRUE(queue().IsHaveProcess());  // as long as the page stays
  queue().SetProcessState(ProcessType::OpenNormalShop, ProcessState::End);

  shop.isStoreThere = true;
  hub().OnBuyCoinClick();
  bench.Step(90);
  EXPECT_EQ(shop.story, "shown ");
  EXPECT_FALSE(MenuLoading::instance()->BLoading());
  EXPECT_TRUE(queue().IsHaveProcess());
}

TEST_F(HubOnMap, ALevelOpensItsPanelAgainAndAgainButNotBeyondTheLast) {
  for (int level : {1, LevelsMap::LEVEL_NUM() + 5}) {
    InitScript::Instance()->SelectLevel(level);
    EXPECT_EQ(GameEvent::State(), GameState::PlayMenu);
    EXPECT_EQ(CommonModel::Instance().OpenLevel(), std::min(level, LevelsMap::LEVEL_NUM()));
    bench.Tap("Close");
    SecondsUntil(IsFree);
  }
}

TEST_F(HubOnMap, AHardLevelOffersThePushPackFirst) {
  shop.isPackDue = true;
  int hard = 1;
  while (hard < LevelsMap::LEVEL_NUM() && LevelData::GetDifficultyOnLevel(hard) != LevelDifficult::HARD) ++hard;
  InitScript::Instance()->SelectLevel(hard);
  EXPECT_EQ(GameEvent::State(), GameState::LevelPushPack);
  EXPECT_EQ(shop.story, "pack ");
}

TEST_F(HubOnMap, OnlyADeveloperCanEmptyTheQueueByAKey) {
  queue().InsertRegister("Reward", [] {});
  for (bool isDeveloper : {false, true}) {
    if (isDeveloper) ConsoleManager::SetHasOpenConsole();
    Input::PressKey("Q");
    bench.Step(2);
    EXPECT_NE(queue().IsHaveProcess(), isDeveloper);
  }
}

TEST_F(HubOnMap, CloudsPartAlsoWhenNobodyWaitsBehindThem) {
  queue().InsertRegister(ProcessType::CloudAnimation,
                         [] { hub().StartRoutine(hub().PlayCloudSpineAnim(nullptr, true)); });
  bench.Step(30);
  EXPECT_TRUE(IsBlocked());
  EXPECT_NEAR(SecondsUntil(IsFree), 2, 0.1);
  EXPECT_FALSE(hub().CloudLoadingSpine()->object->Active());

  std::string story;
  hub().PlayColoudSpineAnim([&] { story += "start "; }, [&] { story += "finish "; });
  EXPECT_EQ(story, "start ");
  SecondsUntil(IsFree);
  EXPECT_EQ(story, "start finish ");
}

TEST_F(HubOnMap, TheBlurLiesRightBehindThePopups) {
  hub().SetBlurOn(0.1, Object::Create("Popup", hub().PopupParent()));
  bench.Step(10);
  EXPECT_TRUE(hub().BlurryBlurScreenShot->texture);
  EXPECT_TRUE(bench.CanTap("Slots/Shop"));
  hub().CloseNormalMenu();
  EXPECT_FALSE(hub().BlurryBlurScreenShot->object->ActiveInHierarchy());
}

TEST_F(HubOnMap, AGuideTakesItsOptionsOnceAndPassesTheTapOn) {
  Image* slot = hub().object->Find("BottomBar/Slots/Card")->Get<Image>();
  int dismissed = 0;
  hub().guideParams = {{"bRect", true}, {"showOKBtn", true}};
  EXPECT_TRUE(hub().QuickGuideTrigger(slot, "Play now!", [&] { ++dismissed; })->bRect);
  bench.Step(30);
  bench.Tap(Vec2{100, 1000});
  EXPECT_EQ(dismissed, 0);
  bench.Tap("OK");
  EXPECT_EQ(dismissed, 1);

  EXPECT_FALSE(hub().QuickGuideTrigger(slot, "Play now!", [&] { ++dismissed; })->bRect);
  hub().HideGuide();
  EXPECT_EQ(dismissed, 2);
}

TEST_F(HubOnMap, AGuideWithoutItsButtonHoldsNothingUp) {
  MainMenu::Instance()->settingBtnGO = nullptr;
  queue().InsertRegister(ProcessType::CheckSettingBtnGuide, [] { hub().ShowSettingBtnGuide(); });
  EXPECT_TRUE(IsFree());
  EXPECT_FALSE(hub().guideGO->Active());
}

}  // namespace
