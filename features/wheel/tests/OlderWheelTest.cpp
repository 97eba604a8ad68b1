#include "content/bundles/AssetBundleManager.h"
#include "engine/services/Store.h"
#include "features/wheel/older/OlderWheelRules.h"
#include "features/wheel/older/Turntable.h"
#include "features/wheel/tests/WheelTest.h"

namespace {

class OlderWheel : public WheelTest {
 protected:
  void Show(bool isChristmas = false) {
    if (!panel) {
      AssetBundleManager::Instance().LoadObjectAsync(
          kWheelBundle, "OlderTurntable", [&](Object& made) { panel = made.Get<Turntable>(); }, nullptr,
          MenuManager::Instance()->PopupParent());
      ASSERT_TRUE(bench.StepUntil([&] { return bool(panel); }, 5));
    }
    panel->isActivityBtnClick = isChristmas;
    panel->Show([&] { ++closings; });
    bench.Step(50, kLong);
  }
  // The prize under the pointer is the one in the journal; it is claimed.
  void ClaimWhatIsPointedAt() {
    ASSERT_TRUE(bench.StepUntil([&] { return panel->currentRewardNum != -1; }, 15, kLong));
    SubItemData shown = panel->face->areas[panel->face->pointer->Slot()]->prize;
    EXPECT_EQ(Journal().ToString(), ItemPackage{shown}.ToString());
    int coins = InitScript::Gems();
    ASSERT_TRUE(bench.Tap("Buttons/Claim"));
    EXPECT_EQ(InitScript::Gems(), coins + ItemPackage{shown}.coinNum());
    EXPECT_EQ(Journal().GetItemCount(), 0);
    bench.Step(160, kLong);
  }

  Ref<Turntable> panel;
  int closings = 0;
};

TEST_F(OlderWheel, SpinsFreeThenAfterAPauseForAnAdvert) {
  Start();
  Show();
  ASSERT_TRUE(bench.Tap("FREE"));
  ClaimWhatIsPointedAt();
  EXPECT_EQ(closings, 1);

  Show();
  EXPECT_FALSE(bench.CanTap("Spin"));
  Calendar::SetNow(Calendar::LocalNow().AddMinutes(15));
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(WatchAdvert(bench, "Spin"));
  ASSERT_TRUE(bench.StepUntil([&] { return panel->currentRewardNum != -1; }, 15, kLong));
  SubItemData prize = panel->rewards[panel->rotNum - 1];
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(WatchAdvert(bench, "Double"));
  bench.Kill("map");
  LoginJson::Instance().Init();
  EXPECT_EQ(Journal().GetItemNum(prize.type), 2 * prize.num);
  EXPECT_EQ(LoginJson::Instance().SpinTime(), 2);
}

TEST_F(OlderWheel, TurnsIntoTheUpgradeWheelWhoseFirstSpinWinsTheMainPrize) {
  Start(60);
  ASSERT_TRUE(OpenStore(bench));
  Show();
  ASSERT_TRUE(bench.Tap("FREE"));
  ClaimWhatIsPointedAt();
  ASSERT_TRUE(panel->isUpgrade);
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Spin"));
  ClaimWhatIsPointedAt();
  EXPECT_EQ(panel->rotNum, 1);
  EXPECT_FALSE(Preferences::Has("TurntableStorageKey"));

  Show(true);
  EXPECT_TRUE(bench.See("CHRISTMAS MIRACLE"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Spin"));
  ClaimWhatIsPointedAt();
  EXPECT_EQ(closings, 2);
}

TEST_F(OlderWheel, TheSpecialSupplySpinsByItselfToTheSixthPrize) {
  Start();
  Turntable::specialSupply = true;
  Show();
  ClaimWhatIsPointedAt();
  EXPECT_EQ(panel->rotNum, 6);
  EXPECT_EQ(LoginJson::Instance().SpinTime(), 0);
  EXPECT_FALSE(*Turntable::specialSupply);
}

TEST_F(OlderWheel, LevelAndLivesChoosePrizesAndOdds) {
  using namespace OlderWheelRules;
  Start(32);
  EXPECT_EQ(ChestFor(false), 4);
  EXPECT_EQ(WeightsFor(false)[3], 1500);
  InitScript::SetLifes(4);
  EXPECT_EQ(ChestFor(false), 2);
  for (auto [place, slot] : {std::pair{499, 0}, {500, 1}, {9999, 7}}) EXPECT_EQ(SlotAt(WeightsFor(false), place), slot);
  LoginJson::Instance().AddSpinTime(1);
  EXPECT_EQ(WeightsFor(false)[2], 2000);
}

}  // namespace
