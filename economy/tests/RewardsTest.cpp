// The road of a reward, from its one save to its counter.
#include "economy/Rewards.h"

#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "activities/tests/support/LateBundle.h"
#include "content/FirebaseRecordManager.h"
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/RetrieveManager.h"
#include "economy/RewardDataManager.h"
#include "economy/RewardModule.h"
#include "economy/TopCoin.h"
#include "economy/display/ItemFactory.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "economy/display/RewardChestPopup.h"
#include "economy/display/RewardGetProcess.h"
#include "economy/display/TempCoinFly.h"
#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/services/Analytics.h"
#include "engine/text/Text.h"
#include "engine/time/FastForward.h"
#include "engine/time/Time.h"
#include "engine/ui/UIRect.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/NextPopup.h"

using enum TotalItemType;

namespace {

MenuShop& Shop() { return *MenuShop::Instance(); }
RetrieveManager& Journal() { return RetrieveManager::Instance(); }
int Bombs() { return PropsJson::Count(PropType::BombBallBoost); }
std::string CoinText() {
  return Shop().RewardPanel().GetTargetGoldTop()->GetBelow<TopCoin>(Inactive::Include)->text->content;
}
std::vector<ItemSlot*> SlotsOnPanel() { return Shop().RewardPanel().GetOriginPanel()->GetAllBelow<ItemSlot>(); }

ItemPackage WithId(ItemPackage package, int id) {
  package.packageId = id;
  return package;
}

bool IsQuiet() {
  return !ProcessManager::Instance().IsHaveProcess() && RewardDataManager::Instance().isAllRewardsOver() &&
         !(MenuShop::Exists() && Shop().RewardPanel().IsBusy());
}

// ----- exactly once

const ItemPackage kPrize{{Coin, 100}, {Life, 2}, {BombBallBoost, 1}, {InfiniteLife, 30}};
const ItemPackage kInSpringChest{{Coin, 500}, {BombBallBoost, 1}, {InfiniteLife, 30}};

// As a feature does it: for as long as the mark isn't saved.
void Offer(const char* key, const ItemPackage& items, RewardLook look = {}) {
  if (!Preferences::Has(key))
    Rewards::Give(
        items, [=] { Preferences::SetInt(key, 1); }, look);
}

struct Road {
  const char* name;
  void (*begin)();  // at every start
  ItemPackage worth;
};

const Road kRoads[]{
    {"plain", [] { Offer("Prize", kPrize); }, kPrize},
    {"chest",
     [] {
       Offer("Prize", kPrize + ItemPackage{{Spring_Chest, 1}}, {.chest = ""});
     },
     kPrize + kInSpringChest},
    {"queued",
     [] {
       Offer("First", kPrize, {.quickGet = 0.1});
       if (!Preferences::Has("Second")) Journal().RecordItems(WithId(kPrize, 111));
       Offer("Second", WithId(kPrize, 111));
     },
     kPrize * 2},
    {"journal",
     [] {
       if (Preferences::Has("Won")) return;
       Preferences::Together together;
       Preferences::SetInt("Won", 1);
       Journal().RecordItems(WithId(kPrize, 111));
     },
     kPrize},
};

// False when the road was over before that many frames.
bool Walk(TestBench& bench, const Road& road, int frames) {
  constexpr double kLongFrame = 0.1;
  InitScript::Instance();
  road.begin();
  Journal().RetrieveItems();
  for (int frame = 0; frame < frames; ++frame) {
    if (IsQuiet()) return false;
    ProcessManager::Instance().LaunchProcess();
    if (bench.CanTap("CLAIM")) {
      bench.Tap("CLAIM");
    } else {
      bench.Step(1, kLongFrame);
    }
  }
  return true;
}

TEST(Rewards, ArriveExactlyOnceWhereverTheProgramIsKilled) {
  TestBench bench;
  for (const Road& road : kRoads) {
    int kills = 0;
    for (bool wasOnItsWay = true; wasOnItsWay; ++kills) {
      SCOPED_TRACE(Str(road.name, ", killed after frame ", kills));
      Preferences::DeleteAll();
      Preferences::Save();
      bench.Kill("Null");
      wasOnItsWay = Walk(bench, road, kills);
      bench.Kill("Null");
      ASSERT_FALSE(Walk(bench, road, 300)) << "it never ends";
      bench.Step(2);
      ASSERT_EQ(InitScript::Gems(), road.worth.coinNum());
      ASSERT_EQ(InitScript::Lifes(), 5 + road.worth.lifeNum());
      ASSERT_EQ(Bombs(), 3 + road.worth.propBombNum());
      ASSERT_NEAR(InitScript::GetUnlimitedLifeTime(), road.worth.timeNum() * 60, 30);
      ASSERT_EQ(Preferences::GetText("RetrieveData"), "");
    }
    EXPECT_GT(kills, 30) << road.name;
  }
}

class Reward : public testing::Test {
 protected:
  void SetUp() override {
    InitScript::Instance();
    bench.Step(5);
  }
  std::function<void()> Count() {
    return [this] { ++ends; };
  }
  bool AwaitEnds(int count) {
    return bench.StepUntil([&] { return ends >= count; }, 30);
  }
  void QueuePopup() {
    auto come = [this] { return comesOverReward = Shop().RewardPanel().IsBusy(), false; };
    ProcessManager::Instance().Register("popup", come, 1, true);
  }

  TestBench bench{"map"};
  int ends = 0;
  std::optional<bool> comesOverReward;  // the popup, once it has come
};

TEST_F(Reward, AMarkThatThrowsGivesNothingAndLeavesTheJournal) {
  Journal().RecordItems(WithId(kPrize, 7));
  auto fails = RewardManager::creditItem.Pretend([](TotalItemType, int) -> bool { throw std::runtime_error("full"); });
  auto mark = [] {
    Preferences::SetInt("Claimed", 1);
    Journal().ComfirmItems(WithId(kPrize, 7));
  };
  EXPECT_ANY_THROW(Rewards::Give(kPrize, mark));
  bench.Step(2);
  EXPECT_FALSE(Preferences::Has("Claimed"));
  EXPECT_EQ(InitScript::Gems(), 0);
  EXPECT_EQ(Journal().Pending().coinNum(), 100);
  EXPECT_TRUE(IsQuiet());
}

TEST_F(Reward, WhatWasLeftInTheJournalComesOnTheFirstMapUnderAReminder) {
  Journal().RecordItems(WithId({{Coin, 100}}, 111));
  Preferences::SetInt("OpenLevel", 1);
  for (int coinsBefore : {0, 100}) {
    bench.Kill("menu");
    EXPECT_EQ(InitScript::Gems(), coinsBefore);
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 20));
    if (coinsBefore == 0) {
      EXPECT_TRUE(bench.See("Reminder") && bench.See("ReminderText") && bench.See("100") && bench.Tap("CLAIM"));
    }
    EXPECT_TRUE(bench.StepUntil(IsQuiet, 10));
    EXPECT_EQ(InitScript::Gems(), 100);
  }
}

TEST_F(Reward, TheJournalLosesWhatWasWrittenDownNotWhatWasPaid) {
  Journal().RecordItems(Coin, 40);
  Journal().RecordItems(WithId({{Dice, 3}, {Coin_Random, 0}}, 3));
  Journal().RecordItems(WithId({{Coin, 25}}, 4));
  Rewards::Credit(WithId({{Dice, 3}}, 3));
  Rewards::Credit({{Coin, 10}});
  EXPECT_EQ(Journal().Pending().ToString(), "Coin:65\n");
  MenuShop::InstantGetReward({{Coin, 1000}});
  EXPECT_EQ(Journal().Pending().ToString(), "Coin:25\n");
}

// ----- on the panel

TEST_F(Reward, TenKindsAreCreditedAtOnceAndShownOnTwoPages) {
  ItemPackage ten(100, 1, 30, 1, 1, 1, 1, 1, 1, 1);
  Shop().AchieveAndGetReward(ten, 0, Count());
  EXPECT_EQ(InitScript::Gems(), 100);
  EXPECT_EQ(Bombs(), 4);
  EXPECT_EQ(InitScript::boostNum(InitScript::kEnergyBoost), 4);
  ASSERT_EQ(SlotsOnPanel().size(), 9u);
  EXPECT_DOUBLE_EQ(SlotsOnPanel()[0]->object->LocalScale().x, 0.8);
  bench.Tap("CLAIM");
  Shop().RewardPanel().OnClaimClick();
  ASSERT_TRUE(bench.StepUntil([] { return !Shop().RewardPanel().IsBusy(); }, 10));
  ASSERT_TRUE(bench.StepUntil([] { return SlotsOnPanel().size() == 1; }, 1));
  EXPECT_DOUBLE_EQ(SlotsOnPanel()[0]->object->LocalScale().x, 1.3);
  EXPECT_EQ(ends, 0);
  EXPECT_TRUE(AwaitEnds(1));
  bench.Step(60);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(InitScript::Gems(), 100);
  EXPECT_TRUE(bench.CanTap("Play"));
}

TEST_F(Reward, TheCounterFollowsTheCoinsAndEndsOnTheBalance) {
  InitScript::Instance()->AddGems(1000);
  Rewards::Give({{Coin, 12000}}, nullptr, {.quickGet = 0.5, .done = Count()});
  bench.Step(40);
  std::vector<std::string> shown;
  bench.StepUntil(
      [&] {
        if (shown.empty() || shown.back() != CoinText()) shown.push_back(CoinText());
        return shown.back() == "13,000";
      },
      10);
  EXPECT_EQ(Join(shown, " "), "1,000 2,714 4,428 6,142 7,856 9,570 11,284 13,000");
  EXPECT_FALSE(TopCoin::canActive);
  MenuShop::InstantGetReward({{Coin, 500}});
  bench.Step(20);
  EXPECT_EQ(CoinText(), "13,500");
  EXPECT_TRUE(AwaitEnds(1));
  EXPECT_TRUE(TopCoin::canActive);
}

TEST_F(Reward, ATapWhileThingsFlyIsDoneOnceTheyHaveLanded) {
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Play"); }, 5));
  Vec2 play = Sight::Find("Play").place;
  Rewards::Give({{Coin, 100}}, nullptr, {.quickGet = 0.5, .done = Count()});
  ASSERT_TRUE(bench.StepUntil([] { return Shop().showRewardGo->Active(); }, 5));
  bench.Step(10);  // the map comes to light
  bench.Tap(play);
  EXPECT_TRUE(AwaitEnds(1));
  EXPECT_TRUE(bench.Tap("PlayButton", 5));
}

TEST_F(Reward, WhoHurriesStillSeesWhatAGiftIs) {
  Rewards::Give({{BombBallBoost, 3}}, nullptr, {.quickGet = 1, .done = Count()});
  FastForward::Haste haste;
  bench.Step(30);
  EXPECT_TRUE(bench.Shows("x3"));
  EXPECT_EQ(ends, 0);
  bench.Step(30);
  EXPECT_TRUE(AwaitEnds(1));
}

TEST_F(Reward, ATapOnAChestMeansPlayOnlyWhereThatIsSeen) {
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Play"); }, 5));
  Vec2 play = Sight::Find("Play").place;
  RewardChestPopup::Open({{BombBallBoost, 1}}, {}, Count());
  bench.Step(30);
  bench.Tap(play);
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("ClaimBtn"); }, 1)) << "it hurries";
  bench.Step(30);
  ASSERT_TRUE(bench.Tap("ClaimBtn"));
  EXPECT_TRUE(AwaitEnds(1));
  bench.Step(60);
  EXPECT_FALSE(Sight::Find("PlayButton"));

  RewardChestPopup::Open({{BombBallBoost, 1}}, {}, Count());
  ASSERT_TRUE(bench.Tap("ClaimBtn", 10));
  bench.Step(20);  // it still fades
  bench.Tap(play);
  EXPECT_TRUE(bench.Tap("PlayButton", 2));
}

TEST_F(Reward, TheNextPopupWaitsForAGiftThatTheOneBeforeHasLeft) {
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Play"); }, 5));
  Rewards::Give({{BombBallBoost, 3}}, nullptr, {.quickGet = 0.1, .done = HoldNextPopup(Count())});
  QueuePopup();
  EXPECT_TRUE(AwaitEnds(1));
  EXPECT_TRUE(bench.StepUntil([&] { return comesOverReward.has_value(); }, 1));
  EXPECT_EQ(comesOverReward, false);
}

TEST_F(Reward, WhatIsOwedAsTheMapBeginsIsShownBeforeTheNextPopupComes) {
  for (bool isHeld : {false, true}) {
    SCOPED_TRACE(isHeld);
    ends = 0;
    comesOverReward.reset();
    Scenes::Load("map");
    bench.Step();
    Rewards::Give({{Life, 1}}, nullptr, {.title = "Reminder", .done = Count()});
    Rewards::Give({{ElfBoost, 2}}, nullptr, {.title = "Reminder", .done = isHeld ? HoldNextPopup(Count()) : Count()});
    QueuePopup();
    for (int i : {1, 2}) ASSERT_TRUE(bench.Tap("CLAIM", 10) && AwaitEnds(i));
    EXPECT_TRUE(bench.StepUntil([&] { return comesOverReward.has_value(); }, 1));
    EXPECT_EQ(comesOverReward, false);
  }
}

TEST_F(Reward, AStepOfTheMapThatGivesOneDoesNotWaitForWhatIsOwedBehindIt) {
  Scenes::Load("map");
  bench.Step();
  Rewards::Give({{Life, 1}}, nullptr, {.title = "Reminder", .done = Count()});
  constexpr int kFirst = 8000;
  auto give = [&] {
    Rewards::Give({{ElfBoost, 2}}, nullptr, {.quickGet = 0.1, .done = ProcessManager::Instance().EndOf("step")});
  };
  ProcessManager::Instance().Register("step", give, kFirst);
  EXPECT_TRUE(bench.Tap("CLAIM", 10) && AwaitEnds(1));
  EXPECT_TRUE(bench.StepUntil(IsQuiet, 10));
}

TEST_F(Reward, EndsAlsoWhereItsScreenIsStillToBeDownloaded) {
  LateBundle("uicommon").RestartOnMap(bench);
  int before = InitScript::boostNum(1);
  Rewards::Give({{MoreMovesBoost, 3}}, nullptr, {.quickGet = 0.1, .done = Count()});
  EXPECT_TRUE(AwaitEnds(1));
  EXPECT_EQ(InitScript::boostNum(1), before + 3);
  EXPECT_TRUE(bench.TakeError("a reward can't be shown"));
}

TEST_F(Reward, PocketMoneyFliesInWhileThePlayerGoesOn) {
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Play"); }, 5));
  int before = InitScript::Gems();
  Rewards::Give({{Coin, 10}}, nullptr, {.done = Count()});
  bench.Step(10);
  EXPECT_FALSE(bench.Shows("CONGRATULATIONS"));
  EXPECT_TRUE(bench.Tap("Play", 0.2));
  EXPECT_TRUE(AwaitEnds(1));
  EXPECT_EQ(InitScript::Gems(), before + 10);
}

TEST_F(Reward, ItemsOfClosedEventsAreCoinsAndEveryChestIsOpened) {
  EventItems::Add({.item = Gingersnap, .event = "Bakery", .coinsWhenLate = 50});
  Shop().AchieveAndGetReward({{Gingersnap, 3}}, 0, Count());
  EXPECT_EQ(InitScript::Gems(), 150);
  EXPECT_TRUE(bench.See("150"));
  bench.Back();
  EXPECT_TRUE(AwaitEnds(1));

  Shop().AchieveAndGetReward({{Spring_Chest, 2}, {Life, 2}}, 0.1, Count());
  EXPECT_EQ(InitScript::Lifes(), 7);
  EXPECT_EQ(InitScript::Gems(), 1150);
  for (int chest = 0; chest < 2; ++chest) {
    EXPECT_TRUE(bench.See("500"));
    EXPECT_EQ(RewardManager::ShownCoins(), 150 + 500 * chest);
    EXPECT_TRUE(bench.StepUntil([&] { return !bench.Shows("500"); }, 5));
  }
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(AwaitEnds(2));
  EXPECT_EQ(InitScript::Gems(), 1150);

  int dice = 0;
  auto runs = RewardManager::isItemInUse.Pretend([](TotalItemType type) { return type == Dice; });
  auto takes =
      RewardManager::creditItem.Pretend([&](TotalItemType type, int num) { return type == Dice && (dice += num); });
  Grant grant = Rewards::Credit({{Dice, 3}, {Coin, 100}, {Coin_Random, 50}, {RandomProp, 1}});
  Shop().AchieveAndGetReward(grant.items, 0.1, nullptr);
  EXPECT_EQ(dice, 3);
  EXPECT_EQ(InitScript::Gems(), 1150 + grant.items.coinNum());
  EXPECT_NEAR(grant.items.coinNum(), 125, 25);
  EXPECT_FALSE(grant.items.Contains(RandomProp));
}

TEST_F(Reward, TheAnalyticsHearOfAllThatWasGrantedUnderItsSource) {
  auto coinsFrom = [](const std::string& source) {
    FirebaseRecordManager::CheckRecordBufferPool();
    int64_t coins = 0;
    for (const Analytics::Event& event : Analytics::Sent()) {
      if (event.name == "Coin_Get" && event.parameters[1].second == Analytics::Value(source))
        coins += std::get<int64_t>(event.parameters[0].second);
    }
    return coins;
  };
  Rewards::Credit({{Coin, 100}, {Spring_Chest, 1}}, nullptr, "Fair");
  EXPECT_EQ(coinsFrom("Fair"), 600);
  EventItems::Add({.item = Gingersnap, .event = "Bakery", .coinsWhenLate = 50});
  Rewards::Give({{Gingersnap, 2}}, nullptr, {.source = "Stall", .quickGet = 0.1, .done = Count()});
  EXPECT_EQ(coinsFrom("Stall"), 100) << "in place of a closed event's items";
  EXPECT_TRUE(AwaitEnds(1));
}

TEST_F(Reward, UnlimitedLivesBeginWhenTheyLandOrWhenTheSceneEnds) {
  Rewards::Give({{InfiniteLife, 30}}, nullptr, {.done = Count()});
  bench.Step(120);
  bench.Tap("CLAIM");
  bench.Step(30);
  EXPECT_EQ(InitScript::GetUnlimitedLifeTime(), 0);
  EXPECT_TRUE(AwaitEnds(1));
  EXPECT_NEAR(InitScript::GetUnlimitedLifeTime(), 1800, 2);

  Rewards::Give(kPrize, nullptr);
  Rewards::Give({{Coin, 70}}, nullptr, {.done = Count()});
  bench.Step(10);
  EXPECT_FALSE(InitScript::allowLifeTextRenew);
  Scenes::Load("map");
  bench.Step(1);
  EXPECT_NEAR(InitScript::GetUnlimitedLifeTime(), 3600, 3);
  EXPECT_TRUE(InitScript::allowLifeTextRenew);
  EXPECT_EQ(RewardManager::ShownCoins(), 170);
  EXPECT_TRUE(bench.See("70") && bench.Tap("CLAIM") && AwaitEnds(2));
}

TEST_F(Reward, LivesAreCountedBesideTheCoinsOfAPage) {
  Object* page = RewardManager::TopLifeBar()->Parent()->Parent();
  Object& coins = *Instantiate(Assets::Load<Template>("UI/Counter"), page);
  coins.Add<TopGoldAttach>();
  for (double x : {-390, 0, 390}) {
    UIRect::Of(&coins)->SetAnchoredPosition({x, 0});
    coins.SetPosition({coins.Position().x, RewardManager::TopLifeBar()->Position().y});
    Rewards::Give({{Life, 1}}, nullptr, {.quickGet = 0.1, .done = Count()});
    ASSERT_TRUE(bench.StepUntil([] { return Shop().liftPanel->ChildCount() > 0; }, 5));
    Rect lives = UIRect::Of(RewardManager::TopLifeBar())->WorldRect();
    double between = std::abs(lives.Center().x - MenuShop::PlaceOf(coins).x);
    EXPECT_GE(between, lives.width) << x;
    EXPECT_TRUE(AwaitEnds(ends + 1));
  }
}

TEST_F(Reward, DisplaysThatMeetKeepTheirButtonsAndTheirEnds) {
  Shop().AchieveAndGetReward({{Life, 1}}, 0, Count());
  Shop().AchieveAndGetReward({{ElfBoost, 2}}, 0, Count());
  Shop().AchieveNormalCoin({}, 30, nullptr, Count());
  RewardManager::Instance().AchieveAndGetReward({{WildCardBall, 1}}, false, Count());
  EXPECT_TRUE(AwaitEnds(2));
  EXPECT_TRUE(bench.See("1") && bench.Tap("CLAIM") && AwaitEnds(3));
  EXPECT_TRUE(bench.See("x2") && bench.Tap("CLAIM") && AwaitEnds(4));
  Shop().AchieveNormalCoin({}, 30, nullptr, Count());
  Shop().AchieveNormalCoin({}, 30, nullptr, Count(), true, 1);
  EXPECT_TRUE(AwaitEnds(6));
  Shop().AchieveNormalCoin({}, 30, Object::Create("NoCounter"), Count());
  EXPECT_TRUE(AwaitEnds(7));
  bench.Step(2);
  EXPECT_EQ(RewardManager::ShownCoins(), 120);
  EXPECT_TRUE(bench.CanTap("Play"));
}

TEST_F(Reward, TheQueueWaitsForAPackToBeOpenedAndPassesEmptyDisplays) {
  auto cardsAreOpen = RewardManager::isItemInUse.Pretend([](TotalItemType type) { return type == RarePack; });
  RewardDataManager& queue = RewardDataManager::Instance();
  int opened = 0;
  Shop().RewardPanel().singleItemHandleDic.RegistItemTypeConection(
      [&](TotalItemType, int num) { return opened += num; }, {RarePack});
  queue.AddRewardData(WithId({{RarePack, 2}}, 9), 0, Count(), true);
  queue.AddRewardData({{Shovel, 5}}, 0, Count());
  queue.AddRewardData({{Coin, 5}}, 0.1, Count());
  EXPECT_EQ(Journal().Pending().ToString(), "RarePack:2\n");
  EXPECT_TRUE(bench.Tap("CLAIM") && AwaitEnds(1));
  EXPECT_EQ(opened, 2);
  EXPECT_EQ(Journal().Pending().ToString(), "");
  Shop().AchieveAndGetReward({{Life, 1}}, 0.1, Count());
  EXPECT_TRUE(AwaitEnds(2));
  bench.Step(60);
  EXPECT_EQ(ends, 2) << "a foreign display has moved the queue on";
  queue.OnMulClaimEnd();
  EXPECT_TRUE(AwaitEnds(4));
  EXPECT_TRUE(IsQuiet());
}

// ----- flights

TEST_F(Reward, ItemsLandWaveByWaveWhereTheyBelong) {
  auto& basket = Object::Create("Basket")->Add<RewardLocationTarget>();
  basket.target = basket.object;
  basket.types = {Carrot};
  basket.object->SetPosition({2, 3});
  basket.TriggerLocation();
  auto runs = RewardManager::isItemInUse.Pretend([](TotalItemType type) { return type == Carrot; });
  Shop().AchieveAndGetReward({{Carrot, 4}, {Life, 1}, {ElfBoost, 1}, {EnergyBoost, 1}}, 0.1, Count());
  std::vector<ItemSlot*> slots = SlotsOnPanel();
  std::vector<Ref<ItemSlot>> flying(slots.begin(), slots.end());
  std::vector<Vec3> last(4);
  std::vector<double> landed(4);
  double start = Time::Now();
  bench.StepUntil(
      [&] {
        for (size_t i = 0; i < 4; ++i) {
          if (flying[i]) last[i] = flying[i]->object->Position(), landed[i] = Time::Now() - start;
        }
        return ends == 1;
      },
      10, 0.005);
  EXPECT_NEAR(landed[2], 0.1 + 0.74, 0.03);
  EXPECT_NEAR(landed[3], landed[2] + 0.4, 0.03);
  EXPECT_NEAR(landed[1], landed[3] + 0.2 + 0.9, 0.03);
  EXPECT_NEAR(landed[0], landed[1] + 0.2 + 0.74, 0.03);
  EXPECT_NEAR(Time::Now() - start, landed[0] + 0.5, 0.03);
  EXPECT_LT(Distance(last[0], MenuShop::PlaceOf(*basket.object)), 0.4);
  EXPECT_LT(Distance(last[1], RewardManager::TopLifeIconPosition()), 0.4);
  EXPECT_LT(Distance(last[2], MenuShop::FromMainCamera(RewardManager::trigger()->GetTargetPosition())), 0.4);
}

TEST_F(Reward, ADisplayWithoutThePanelWaitsForItsOwnerAndEndsWhateverHappens) {
  Ref<RewardGetProcess> process = RewardManager::Instance().AchieveAndGetReward({{Coin, 9}, {Life, 1}}, true, Count());
  bench.Step(30, 1);
  EXPECT_EQ(ends, 0);
  EXPECT_EQ(RewardManager::ShownCoins(), 0);
  process->StartGetAnim(0);
  EXPECT_TRUE(AwaitEnds(1));

  RewardManager::Instance().RewardItemsHandle({}, {}, 0, Count());
  bench.Step(190, 0.1);
  EXPECT_EQ(ends, 1);
  bench.Step(30, 0.1);
  EXPECT_EQ(ends, 2);
  EXPECT_FALSE(process);

  bench.Step();
  TempCoinFly::Start([](Vec3) { return nullptr; }, nullptr, 5, 0, {}, nullptr, Count());
  bench.Step(54, 0.1);
  EXPECT_EQ(ends, 2);
  bench.Step(20, 0.1);
  EXPECT_EQ(ends, 3);
}

TEST_F(Reward, SingleObjectsAndRisingSlotsEndTheirSteps) {
  Activities::SetRunning("SevenDayTask", true);
  RewardDataManager& queue = RewardDataManager::Instance();
  Object* play = World::Get().Find("Play");
  for (TotalItemType type : {ElfBoost, Carrot}) {
    queue.FlyItemInProcess(type, ItemFactory::Instance().GetCopyItemSlot(type), play, 0, Count());
    bench.Step(6);
  }
  EXPECT_TRUE(AwaitEnds(1) && !IsQuiet());
  EXPECT_TRUE(AwaitEnds(2) && IsQuiet());

  Object* slot = ItemFactory::Instance().GetPureCopyItemSlot(Coin);
  queue.AchieveAndGetRewardBySlot(*slot, {{Coin, 20}, {Feather, 3}}, {}, Count());
  EXPECT_EQ(RewardManager::ShownCoins(), 20);
  EXPECT_EQ(InitScript::GetItemTypeNum(Feather), 3);
  EXPECT_TRUE(bench.See("x3") && AwaitEnds(3));

  for (int i = 0; i < 2; ++i) Journal().OutSideRetrieveItems({{Coin, 1}}, Count());
  Journal().InsertOutSideRetrieveItems({{Coin, 1}}, Count());
  for (int i = 4; i <= 6; ++i) EXPECT_TRUE(bench.See("Reminder") && bench.Tap("CLAIM") && AwaitEnds(i));
  EXPECT_EQ(InitScript::Gems(), 23);
  EXPECT_TRUE(bench.StepUntil(IsQuiet, 1));
}

TEST_F(Reward, AChestButtonSavesItsKeyWithItsItems) {
  auto& module = Object::Create("Gift")->Add<RewardModule_Chest>();
  module.rewardList = {{Coin, 100}, {MaxLife, 1}};
  module.completeChangeString = "GiftOpened";
  InitScript::SetLifes(1);
  module.CallMethod("GetReward");
  bench.Kill("map");
  EXPECT_EQ(Preferences::GetInt("GiftOpened"), 1);
  EXPECT_EQ(InitScript::Gems(), 100);
  EXPECT_EQ(InitScript::Lifes(), 5);
}

TEST(ItemTypeRegistries, KeepTheirOrderAndForgetHandlersThatHaveGone) {
  TestBench bench;
  auto& first = Object::Create("First")->Add<RewardLocationTarget>();
  auto& second = Object::Create("Second")->Add<RewardLocationTarget>();
  ItemTypeExpendDic<IGetRewardFlyItemAble*> byType;
  byType.RegistItemTypeConection(&first, {Dice, Carrot, Stick});
  byType.RegistItemTypeConection(&second, {Carrot});
  byType.RemoveItemTypeConection(&first);
  byType.RegistItemTypeConection(&first, {Bell, Sock});
  std::vector<TotalItemType> order;
  for (auto [type, handler] : byType.Entries()) order.push_back(type);
  EXPECT_EQ(order, (std::vector{Sock, Carrot, Bell}));

  ItemTypeExpendRangeDic<IGetRewardFlyItemAble*> byRange;
  byRange.RegistItemTypeConection(&first, {1400, 1799});
  byRange.RegistItemTypeConection(&second, {1400, 2000});
  EXPECT_EQ(byRange.ReachItem(HeadIcon_5), &first);
  EXPECT_EQ(byRange.ReachItem(Coin), nullptr);
  DestroyNow(&first);
  EXPECT_EQ(byRange.ReachItem(HeadIcon_5), &second);
  EXPECT_EQ(byType.ReachItem(Bell), nullptr);
}

}  // namespace
