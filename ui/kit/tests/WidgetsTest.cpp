// Slots, bars, tabs and timers, on the kit's own templates.
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/store/Preferences.h"
#include "engine/text/Localization.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mirror.h"
#include "engine/ui/UIRect.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/OneShotButtons.h"
#include "ui/kit/Tabs.h"
#include "ui/kit/bars/BarParts.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/BaseItemShow.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/kit/rewards/BasicRewardPanel.h"
#include "ui/kit/rewards/ChestSpines.h"
#include "ui/kit/rewards/RewardShowPanel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/kit/timers/CountDownTimer.h"
#include "ui/kit/timers/CountModule.h"
#include "ui/kit/timers/ThreeTimeCountDown.h"

using enum TotalItemType;

namespace {

class KitWidgets : public testing::Test {
 protected:
  void SetUp() override { bench.Tap("More"); }

  template <class T>
  T& Make(const std::string& name) {
    return *Instantiate(Assets::Load<Template>(name), World::Get().Find("Pieces"))->Get<T>();
  }
  template <class T>
  T& Bare() {
    return Object::Create("Bare", World::Get().Find("Pieces"))->Add<T>();
  }
  static std::string Shown(const Component& panel) {
    std::vector<std::string> texts;
    for (ItemSlot* slot : panel.object->GetAllBelow<ItemSlot>())
      texts.push_back(slot->rewardText->content + (slot->infinityImage->object->Active() ? "∞" : ""));
    return Join(texts, " ");
  }
  std::function<void()> Count() {
    return [this] { ++calls; };
  }
  // Until the next counted call.
  double SecondsToCall() {
    double start = Time::Now();
    EXPECT_TRUE(bench.StepUntil([this, before = calls] { return calls > before; }, 10));
    return Time::Now() - start;
  }

  TestBench bench{"widgets"};
  int calls = 0;
};

// ----- items

TEST_F(KitWidgets, EveryItemHasItsIcon) {
  SpriteManager& icons = *SpriteManager::Instance();
  auto nameOf = [&](TotalItemType type, int num) {
    std::string name;
    icons.GetSpriteByItemTypeAsync(type, num, [&](Asset<Sprite> icon) { name = icon->name; });
    return name;
  };
  for (const auto& [number, name] : NamesOf<TotalItemType>().byValue) {
    if (number != 0) EXPECT_NE(nameOf(static_cast<TotalItemType>(number), 1), "") << name;
  }
  for (auto [coins, pile] : {std::pair{99, "jinbi-1"}, {150, "jinbi-2"}, {99999, "jinbi-3"}, {100000, "jinbi-4"}})
    EXPECT_EQ(nameOf(Coin, coins), pile);
  EXPECT_EQ(nameOf(HeadIcon_5, 1) + nameOf(CharacterIcon_3, 1) + nameOf(RarePack, 1), "HI_5CI_32");
  icons.extraGetDicAsync.RegistItemTypeConection([](TotalItemType, SpriteManager::Callback) { return true; }, {Dice});
  EXPECT_EQ(nameOf(Dice, 1), "");
  EXPECT_EQ(nameOf(static_cast<TotalItemType>(1699), 1), "");
  bench.Step(5);
  EXPECT_TRUE(bench.TakeError("HI_299"));
}

TEST_F(KitWidgets, ARowShowsAPackageAndKeepsItsSlotsForTheNext) {
  auto& row = Make<ModuleItemSlotPanel>("UI/ItemRow");
  row.InitItemSlotPanel(ItemPackage(1, 2, 0, 3, 4, 5));
  row.InitItemSlotPanel({{Coin, 150}, {Life, 2}, {InfiniteElfboost, 90}});
  EXPECT_EQ(Shown(row), "150 2 1h30m∞");
  EXPECT_EQ(row.normalItemSlots.size(), 5u);
  row.InitItemSlotPanel(ItemPackage(1, 2, 0, 3, 4, 5, 6), true);
  EXPECT_EQ(Shown(row), "1 2 x3 x4 x5 x6");

  Object* own = Instantiate(row.originItemSlot.Get(), row.object);
  own->SetAsFirstSibling();
  row.itemMatchs = {{Coin, own}};
  row.matchedLast = true;
  row.InitItemSlotPanel({{Coin, 100}, {Life, 2}, {Coin_Random, 500}});
  EXPECT_EQ(Shown(row), "2 x100~600");
  row.InitItemSlotPanel(6);
  EXPECT_EQ(Shown(row), "x1");
}

TEST_F(KitWidgets, ASlotCountsUpToTwiceItsAmount) {
  auto& slot = Make<ItemSlot>("UI/RewardSlot");
  slot.setTextDouble(Life, true, 7);
  std::set<std::string> seen;
  for (int frame = 0; frame < 40; ++frame, bench.Step()) seen.insert(slot.rewardText->content);
  EXPECT_EQ(Join(seen, ","), "10,11,14,8,9");
}

TEST_F(KitWidgets, APreviewStaysTwoSecondsWithinTheScreenAndATapClosesIt) {
  auto& show = Bare<BaseItemShow>();
  show.rewardShowPanel = Make<ModuleItemSlotPanel>("UI/ItemBubble");
  for (int tap = 0; tap < 2; ++tap) {
    show.OnRewardShowBtnClick({{Coin, 5}, {Life, 1}}, *show.object, {0, 1});
    bench.Step(90);
  }
  Object& bubble = *show.rewardShowPanel->object;
  EXPECT_TRUE(bubble.Active());
  EXPECT_EQ(bubble.Get<UIRect>()->Size(), (Vec2{396, 216}));
  bench.Step(35);
  EXPECT_FALSE(bubble.Active());

  show.object->SetPosition({100, 0});  // far out
  show.OnRewardShowBtnClick({{Coin, 5}}, *show.object, {0, 1});
  Rect seen = Camera::Main()->WorldRect();
  EXPECT_NEAR(bubble.Position().x + bubble.Get<UIRect>()->Width() / 2 * Canvas::Above(&bubble)->Scale(), seen.Right(),
              1e-6);
  bench.Step(30);
  EXPECT_TRUE(bubble.Active());
  bench.Tap(Vec2{5, 5});
  bench.Step(2);
  EXPECT_FALSE(bubble.Active());
}

TEST_F(KitWidgets, FromRightToLeftAPreviewStandsOnTheOtherSideWithinTheScreen) {
  Localization::SetCurrent("Arabic");
  auto& page = Bare<Mirror>();
  bench.Step();
  Object* chest = Object::Create("Chest", page.object);
  auto& bubble = *Instantiate(Assets::Load<Template>("UI/ItemBubble"), page.object)->Get<ModuleItemSlotPanel>();
  bubble.ShowBeside({{Coin, 5}}, *chest, {0.5, 0, 0});
  EXPECT_NEAR(bubble.object->Position().x, chest->Position().x - 0.5, 1e-6);
  chest->SetPosition({100, 0});  // far out
  bubble.ShowBeside({{Coin, 5}}, *chest, {0.5, 0, 0});
  double half = bubble.object->Get<UIRect>()->Width() / 2 * Canvas::Above(bubble.object)->Scale();
  EXPECT_NEAR(bubble.object->Position().x + half, Camera::Main()->WorldRect().Right(), 1e-6);
}

TEST_F(KitWidgets, PlainRewardScreensListClaimOnceAndOpenInTime) {
  auto& list = Make<RewardShowPanel>("UI/RewardList");
  list.InitByPackData({{Life, 1}});
  EXPECT_EQ(list.InitByPackData({{Dice, 3}, {Feather, 2}, {Coin, 40}}), 3);
  EXPECT_EQ(Shown(list), "40 3 2");

  auto& screen = Make<BasicRewardPanel>("UI/RewardScreen");
  screen.claimAction = Count();
  screen.Show(true);
  bench.Tap("CLAIM");
  screen.claimAction = Count();
  screen.OnClaimClick();
  bench.Step(20);
  EXPECT_EQ(calls, 1);
  EXPECT_FALSE(bench.Shows("CLAIM"));

  for (const char* chest : {"Prefabs/UI/ChestSpineCanvas", "Prefabs/UI/LevelChest"}) {
    Make<BaseChestSpine>(chest).ShowChest(Count());
    EXPECT_NEAR(SecondsToCall(), 1.15, 0.05) << chest;
  }
  Make<ThreeTimeCountDown>("UI/StartCount").StartCountDown(Count());
  EXPECT_NEAR(SecondsToCall(), 2.4, 0.05);
}

TEST_F(KitWidgets, TheDrawerSwitchesTabsWithoutSlidingAndGoesOutOfSightOnATablet) {
  Screen::SetSize(1536, 2048);
  bench.Tap("Pieces/Header/Info");
  RewardUI& drawer = *World::Get().Find("Side")->GetBelow<RewardUI>();
  bench.Tap("TaskUI");
  drawer.Click(drawer.object->Find("DailyUI"));  // while it slides
  bench.Step(60);
  EXPECT_TRUE(drawer.isopen && drawer.Task->Active());
  bench.Tap("DailyUI");
  bench.Step(60);
  EXPECT_TRUE(drawer.isopen && !drawer.Task->Active());
  bench.Tap({1500, 100});
  drawer.BroundClick();
  bench.Step(60);
  EXPECT_FALSE(drawer.isopen);
  EXPECT_LT(UIRect::Of(drawer.Daily.Get())->WorldRect().Right(), Camera::Main()->WorldRect().x);
  Screen::SetSize(1080, 1920);
}

TEST_F(KitWidgets, EveryPageOfSamplesCanBeReached) {
  for (const char* button :
       {"Pieces/Header/Info", "ShowReward", "ClaimBtn", "MorePieces/Header/Close", "Pieces/Header/Close", "ShowMotion"})
    ASSERT_TRUE(bench.Tap(button));
}

// ----- bars

TEST_F(KitWidgets, AGainFliesInAndThenFillsTheBar) {
  auto& bar = Make<BaseFillBar>("UI/GainBar");
  for (auto [to, icons] : {std::pair{11, 8u}, {4, 0u}, {20, 8u}}) {
    bar.PlayBarFillAnim(nullptr, 3, to, 20, Count());
    EXPECT_EQ(bar.targetFillText->content, "3 / 20");
    std::set<uint64_t> flown;
    ASSERT_TRUE(bench.StepUntil(
        [&, last = Str(to, " / 20")] {
          for (Object* child : bar.object->Children()) {
            if (child->name.ends_with("(Clone)")) flown.insert(child->Id());
          }
          return bar.targetFillText->content == last && !bar.playing;
        },
        10));
    EXPECT_EQ(flown.size(), icons);
    EXPECT_FLOAT_EQ(bar.targetFillImage->fillAmount, to / 20.f);
    EXPECT_NEAR(SecondsToCall(), 0.1, 0.02);
    bench.Step(90);
  }
}

TEST_F(KitWidgets, AQuickFillWaitsToBeShownAndACallbackMayBeginTheNext) {
  auto& bar = Make<BaseFillBar>("UI/Bar");
  bar.SetFillBarShow(2, 10);
  bar.object->SetActive(false);
  bar.PlayBarQuickFill(
      15, [&] { bar.PlayBarFillAnim(0.25, 0.5, Count()); }, [] { ADD_FAILURE() << "it got full"; });
  bench.Step(60);
  EXPECT_FALSE(bar.playing);
  bar.object->SetActive(true);
  SecondsToCall();
  EXPECT_EQ(bar.targetFillText->content, "500 / 1,000");
}

TEST_F(KitWidgets, BarsOfOtherKinds) {
  auto& stages = Bare<MultiFillBar>();
  stages.targetFillImage = Bare<Image>();
  stages.rounds = {5, 10, 20};
  stages.completeNowBar = [&] { ++calls, stages.FillNextBar(); };
  stages.PlayBarFillAnim(nullptr, 3, 5, 5);
  bench.Step(200);
  EXPECT_EQ(calls, 2);
  EXPECT_FLOAT_EQ(stages.targetFillImage->fillAmount, 0.25f);

  auto& steps = Make<VerLocateFillBar>("UI/StepBar");
  std::vector<int> reached;
  steps.deltaChange = [&](int step) { reached.push_back(step); };
  steps.Init(4);
  for (double part : {0.1, 0.26, 0.24, 0.8}) steps.RelocateTarget(part), bench.Step();
  EXPECT_EQ(reached, (std::vector{1, 3}));
  EXPECT_EQ(steps.marks.back()->Position(), steps.upPoint->Position());

  auto& popOut = Make<PopOutFillBar>("UI/PopOutBar");
  popOut.ActiveFillAnim(1, 2);
  bench.Step(30);
  EXPECT_EQ(popOut.moveObject->LocalPosition(), Vec3(0, -144));
  bench.Step(120);
  EXPECT_EQ(popOut.moveObject->LocalPosition(), Vec3());

  auto& prepare = Make<BarPrepareAnim>("UI/PrepareBar");
  prepare.StartRoutine(prepare.PrepareAnim(prepare.flyObject->sprite, 3, Count()));
  EXPECT_TRUE(bench.See("+3"));
  SecondsToCall();

  Make<FillAbleItemSlotPanel>("UI/StepRewards").BarFill(nullptr, 4, 5, nullptr, Count());
  EXPECT_NEAR(SecondsToCall(), 0.8, 0.04);
  EXPECT_TRUE(bench.Shows("5/5"));
}

TEST_F(KitWidgets, IconsFlyInTheirTimes) {
  ItemFlights::FlyGameObjectOnce(Object::Create("Item"), 2, {1, 1}, 1, Count());
  EXPECT_NEAR(SecondsToCall(), 0.87, 0.03);
  ItemFlights::PlayMapIconItemJumpIn(World::Get().Find("Once"), Dice, 12, Count(), true);
  EXPECT_TRUE(bench.See("x12"));
  EXPECT_NEAR(SecondsToCall(), 0.88, 0.1);
  auto& slot = Make<ItemSlot>("Prefabs/Rewards/FlyingSlot");
  Bare<Tab>().StartRoutine(ItemFlights::FlyGameObjectSeriesSpecialCoroutine(slot.object, 4, {}, 9, Count()));
  EXPECT_NEAR(SecondsToCall(), 0.13 + 0.104 + 0.0832 + 0.3 + 0.5, 0.08);
}

// ----- tabs and buttons

TEST_F(KitWidgets, TabsTellWhichWasLeftAndWhichWasChosen) {
  Tab& tabs = *World::Get().Find("TabBar")->Get<Tab>();
  std::string heard;
  tabs.AddSelectedListener([&](const std::string& name, int number) { heard += Str("+", name, number); });
  tabs.AddUnselectedListener([&](const std::string& name, int number) { heard += Str("-", name, number); });
  tabs.SetSelectedIndex(0);
  bench.Tap("Theirs");
  tabs.Init(true);
  EXPECT_EQ(tabs.GetSelectedIndex(), 1);
  tabs.SetSelectedName("Mine");
  EXPECT_EQ(heard, "-Mine1+Theirs2-Theirs2+Mine1");
}

TEST_F(KitWidgets, AButtonForOnceTakesItsFellowsAlongAndStaysAway) {
  Ref<Object> once = World::Get().Find("Once"), fellow = Instantiate(once.Get(), once->Parent());
  bench.Tap("Once");
  EXPECT_FALSE(once->Active() || fellow->Active());
  bench.Kill("widgets");
  bench.Tap("More");
  EXPECT_FALSE(World::Get().Find("Once")->Active());
}

// ----- time

TEST_F(KitWidgets, ACountdownGoesFromDaysToAClockAndTellsItsEndOnce) {
  auto& bar = Make<CountDownBar>("UI/Countdown");
  EXPECT_FALSE(bar.StartCountDown());
  DateTime end = DateTimeExpend::Now().AddHours(25);
  bar.attachAction = Count();
  bar.CountTo(end);
  EXPECT_EQ(bar.showText->content, Localization::Translate("days", {{"dayCount", "1"}}));
  for (auto [seconds, text] : {std::pair{86399, "23:59:59"}, {3600, "01:00:00"}, {3599, "59:59"}, {-5, "0:00"}}) {
    Calendar::SetNow(end.AddSeconds(-seconds - 0.5));
    bench.Step(10);
    bar.object->SetActive(false);
    bar.object->SetActive(true);
    EXPECT_EQ(bar.showText->content, text);
  }
  bar.StartCountDown();
  bench.Step(30);
  EXPECT_EQ(calls, 1);

  auto& flaps = Make<CountDownBar>("UI/DigitClock");
  flaps.CountTo(DateTimeExpend::Now() + TimeSpan(123, 4, 5));
  std::string digits;
  for (Text* digit : flaps.object->GetAllBelow<Text>()) digits += digit->content;
  EXPECT_EQ(digits, "1230405::");
}

TEST_F(KitWidgets, AClocksDigitsKeepTheirOrderFromRightToLeft) {
  Localization::SetCurrent("Arabic");
  bench.Step(60);
  EXPECT_LT(World::Get().Find("Digit1")->Position().x, World::Get().Find("Digit6")->Position().x);
}

TEST_F(KitWidgets, DaysAreDeclined) {
  auto& event = Bare<CountDownI2Text>();
  auto& levels = Bare<CountDownI2Level>();
  event.showText = levels.showText = Ref(Bare<Text>());
  EXPECT_EQ(levels.GetNowShowText({10, 0, 0}) + levels.GetNowShowText({49, 0, 0}), "1 day3 days");
  Localization::SetCurrent("Czech");
  EXPECT_EQ(levels.GetNowShowText({49, 0, 0}) + levels.GetNowShowText({97, 0, 0}), "3 dny5 dní");
  Localization::SetCurrent("Russian");
  for (auto [days, word] : {std::pair{1, "День"}, {3, "Дня"}, {11, "Дней"}, {22, "Дня"}, {25, "Дней"}, {51, "День"}})
    EXPECT_EQ(event.GetNowShowText({days, 0, 0, 0}), Str(days, " ", word));

  auto& plate = Make<CountDownBar>("UI/Countdown");
  auto shown = [&](int days) {
    plate.CountTo(DateTimeExpend::Now() + TimeSpan(days, 1, 0, 0));
    return plate.showText->content;
  };
  EXPECT_EQ(shown(9), "9 дн.");
  Localization::SetCurrent("Arabic");
  for (auto [days, written] : {std::pair{2, "يومان"}, {9, "9 أيام"}, {11, "11 يومًا"}})
    EXPECT_EQ(shown(days), ToScreenOrder(written));
  Localization::SetCurrent("Hebrew");
  for (auto [days, written] : {std::pair{1, "יום"}, {2, "יומיים"}, {9, "9 ימים"}, {14, "14 יום"}})
    EXPECT_EQ(shown(days), ToScreenOrder(written));
  EXPECT_EQ(levels.GetNowShowText({10, 0, 0}) + levels.GetNowShowText({49, 0, 0}), "יום3 ימים");
  Localization::SetCurrent("English");
  EXPECT_EQ(shown(9), "9d");
}

TEST_F(KitWidgets, ATimerCountsTheBackgroundAndCycles) {
  auto& timer = Bare<CountDownTimer>();
  timer.Init(1000);
  bench.Step();
  timer.OnPause(true);
  Calendar::Advance({0, 10, 0});
  timer.OnPause(false);
  EXPECT_NEAR(timer.CurrentTime(), 400, 0.1);
  timer.Init(10, true);
  bench.Step(21, 0.5);
  EXPECT_NEAR(timer.CurrentTime(), -0.5, 1e-6);
  bench.Step();
  EXPECT_EQ(timer.CurrentTime(), 10);
}

TEST_F(KitWidgets, ASavedEndOutlivesAKillAndOneThatCantBeReadIsAbsent) {
  auto plate = [&]() -> auto& {
    auto& made = Make<CountDownTimerManager>("UI/TimerPlate");
    made.saveKey = "OfferEnd";
    made.timeUpAction = Count();
    return made;
  };
  plate().ComfirmCountDownHour(2);
  bench.Kill("widgets");
  bench.Tap("More");
  Calendar::Advance({0, 57, 50});
  plate();
  EXPECT_TRUE(bench.See("01:02:05"));
  bench.Step(8, 500);
  EXPECT_EQ(calls, 1);
  EXPECT_EQ(Preferences::GetText("OfferEnd"), "");

  Preferences::SetText("OfferEnd", "soon");
  EXPECT_FALSE(plate().InitCountDownTimer());
  EXPECT_TRUE(bench.TakeError("OfferEnd"));
  EXPECT_FALSE(Preferences::Has("OfferEnd"));
}

TEST_F(KitWidgets, ACountCompletesOnceAndAgainAfterAKillUntilItIsDealtWith) {
  auto counter = [&]() -> auto& {
    auto& made = Bare<CountModule>();
    made.targetMaxCount = 2;
    made.targetCountDownPrefName = "Baubles";
    made.completePrefName = "TreeIsDone";
    made.completeCallback = Count();
    made.Init();
    return made;
  };
  CountModule& first = counter();
  for (int i = 0; i < 3; ++i) first.TriggerCount();
  EXPECT_EQ(calls, 1);
  bench.Kill("widgets");
  counter().HasCompleteOver();
  counter();
  EXPECT_EQ(calls, 2);
  EXPECT_EQ(Preferences::GetInt("Baubles"), 2);
}

}  // namespace
