// The frame of events, with an event that is made up here.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityModule.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/hub/ActivitiesPanel.h"
#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "activities/tasks/TaskSystem.h"
#include "activities/tests/support/EventDays.h"
#include "activities/tests/support/LateBundle.h"
#include "economy/EventItems.h"
#include "economy/RetrieveManager.h"
#include "economy/Rewards.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/services/Device.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Image.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/GameInfoManager.h"
#include "level/road/start/LevelEntry.h"
#include "map/tests/support/MapTest.h"
#include "shop/offers/OfferGate.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/MenuPanel.h"

using Names = std::vector<std::string>;

class Fair : public BaseActivity<Fair>, public IActivityExtraEnd {
 public:
  static inline std::function<void(Fair&)> alsoAtInit;
  static inline Names told;  // what has happened to it, and the panels that it has shown
  int unlockLevel = 0;

  void Init(DateTime start, DateTime end) override {
    BeginPeriod([] { told.push_back("begins"); });
    BaseActivity::Init(start, end);
    MountMapButton(end, [this] { EnterActivity(); });
    if (alsoAtInit) alsoAtInit(*this);
  }
  bool RegisterShowUpdate() override { return AutoPopMountUI({}, 200, "Welcome", Tell("Welcome")); }
  PanelRequest RequestForPage() override { return RequestFor(opens, Tell(opens)); }
  bool SynGetIconItem(int count) override { return Preferences::SetInt("FairItems", count), true; }
  void OnLevelEnded(const PlayMode::Level& level, PlayMode::End end) override {
    told.push_back(Str(ToName(end), " ", level.number));
  }
  void ActivityShutDown() override {
    told.push_back(instance() ? "ends while it runs" : "ends");
    BaseActivity::ActivityShutDown();
    if (Preferences::GetInt("FairLingers") == 1) KeepEnding();
  }
  static AfterCreate Tell(std::string name) {
    return [name](Object&) { told.push_back(name); };
  }

  bool CheckExtraEndCondition() override { return Preferences::GetInt("FAIR_WON") == 1; }
  bool IsActivityActive() override { return IsInTime(); }
  DateTime ActivityEndTime() override { return endTime; }
  void EnterActivity() override { PopMountUI("PA", Tell("PA")); }
  int GetSortingPriority() override { return Preferences::GetInt("FairItems") > 0 ? kRemindPriority : 5; }
  ActivityTabLook GetTabLook() override {
    return {.icon = "Icons/Gift", .title = "PLAY", .note = "CLAIM", .unlockLevel = unlockLevel};
  }
};

class Feast : public BaseActivity<Feast> {};

namespace {

const DateTime kFirstDay(2031, 3, 3), kLastDay(2031, 3, 9);

class Frame : public MapTest {
 protected:
  Frame() {
    TypeRegistry::Get().Add<Fair>();
    TypeRegistry::Get().Add<Feast>();
    Activities::Add({.name = "Fair", .saves = {"FAIR_*", "TaskInfo_77"}, .lasting = {"FAIR_GIFT"}});
    Activities::Add({"Feast"});
    Activities::RunOnly({"Fair"});
    Fair::told = {};
    Fair::alsoAtInit = nullptr;
    SetEventDays("Fair", kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 25);
  }
  ~Frame() override {
    Activities::Remove("Fair");
    Activities::Remove("Feast");
  }

  void Start(DateTime day, bool wasKilled = false) {
    Calendar::SetNow(day.AddHours(12));
    wasKilled ? bench.Kill("Null") : bench.Restart("Null");
    std::string pieces = R"({"uiName": "Button", "panelPosition": "LEFT_UP", "needMountUI": "UI/MapButton"},
                            {"uiName": "End", "panelPosition": "END_PANEL", "needMountUI": "Note"})";
    for (const char* name : {"Welcome", "P0", "P5", "PA", "L1", "L2", "L3"})
      pieces += Str(R"(, {"uiName": ")", name, R"(", "needMountUI": "Note"})");
    Assets::Put("Note.json", R"({"template": "UI/Notice", "MenuPanel": {"isDestroy": true}})");
    Assets::Put("Activities/Fair.json", Str(R"({"Fair": {"activityName": "Fair", "UIPanels": [)", pieces, "]", fields,
                                            R"(}, "TimeLaunchCondition": {)", condition, "}", more, "}"));
    Assets::Put("Activities/Feast.json", Str(R"({"Feast": {"activityName": "Feast"}, )", feast, "}"));
    EnterMap();
  }
  void EnterMap() {
    Scenes::Load("map");
    bench.Step();
    ASSERT_TRUE(bench.StepUntil([] { return !GameLoading::loadingBlock; }, 10));
  }
  void ReturnFromLevel() {
    InitScript::isGameToMap = true;
    GameInfoManager::Instance().RemoveGameTempData("ProcessAutoPopCount");
    GameInfoManager::Instance().EnterGameTime += 5;  // without a window
    EnterMap();
  }

  // Closes all popups, and answers what has happened since it was last asked.
  Names Happened() {
    while (bench.StepUntil([&] { return bench.CanTap("Close") || !ProcessManager::Instance().IsHaveProcess(); }, 20) &&
           ProcessManager::Instance().IsHaveProcess()) {
      bench.Tap("Close");
      bench.Step(30);
    }
    EXPECT_FALSE(ProcessManager::Instance().IsHaveProcess());
    return std::exchange(Fair::told, {});
  }
  static bool IsHubLit() {
    return SortingBarSlotPanel::Instance()->itemSlots[SortingBarSlotPanel::kEvents]->backImage->IsOn();
  }
  static ActivityState State() { return ActivityManager::Instance()->StateOf("Fair"); }

  std::string condition, fields, more, feast = R"("TimeLaunchCondition": {})";
};

TEST_F(Frame, TheFirstRuleThatAppliesGivesTheState) {
  using enum ActivityState;
  struct Case {
    const char* condition;
    DateTime day;
    ActivityState state;
  };
  for (const Case& one : std::initializer_list<Case>{
           {R"("remoteSwitch": "NobodyKnowsIt", "basicLevelLimited": 99)", kFirstDay.AddDays(-1), REMOTE_BAN},
           {R"("basicLevelLimited": 99)", kFirstDay.AddDays(-1), TIME_BEFORE},
           {R"("basicLevelLimited": 99)", kLastDay.AddDays(1), TIME_AFTER},
           {R"("basicLevelLimited": 26)", kFirstDay, LEVEL_LIMITED},
           {R"("protectDays": 99999)", kFirstDay, NEW_PROTECT},
           {R"("needAssetPack": true)", kFirstDay, ASSET_PACK_LOST},
           {R"("basicLevelLimited": 25, "durationDays": 2)", kFirstDay, ACTIVE},
           {R"("durationDays": 2)", kFirstDay.AddDays(3), TIME_OUT},
           {"", kLastDay, ACTIVE},
           {"", kLastDay.AddDays(1), REMAIN},
           {"", kLastDay.AddDays(1), TIME_AFTER}}) {
    condition = one.condition;
    Start(one.day);
    EXPECT_EQ(ToName(State()), ToName(one.state)) << one.condition;
    EXPECT_EQ(Activities::IsRunning("Fair"), one.state == ACTIVE) << one.condition;
  }
}

TEST_F(Frame, AnOwnerHearsOnceHowHisLevelHasEnded) {
  Start(kFirstDay);
  Happened();
  auto enter = [](int level) {
    LevelEntry::Open({.number = level, .owner = "Fair"});
    LevelEntry::Pay(LevelEntry::Way::Panel);
  };
  enter(3);
  LevelEntry::NoteEnd(PlayMode::End::Won);
  LevelEntry::NoteEnd(PlayMode::End::Lost);  // on the way to the map
  EnterMap();
  EXPECT_EQ(Happened(), Names{"Won 3"});
  EnterMap();
  EXPECT_EQ(Happened(), Names{});
  enter(4);
  Start(kFirstDay, true);
  EXPECT_EQ(Happened(), Names{"CutOff 4"});
  enter(5);
  Start(kLastDay.AddDays(1));
  SetEventDays("Fair", kFirstDay.AddDays(50), kLastDay.AddDays(50));
  Start(kFirstDay.AddDays(50));
  EXPECT_EQ(std::ranges::count(Happened(), "CutOff 5"), 0) << "it belonged to a run that is over";
}

TEST_F(Frame, ItsPageOpensAfterALevelThatWasBegunThereUnlessItIsLost) {
  fields = R"(, "opens": "PA")";
  Start(kFirstDay);
  Happened();
  for (PlayMode::End end : {PlayMode::End::Lost, PlayMode::End::Won}) {
    LevelEntry::Open({.number = 3, .returnsTo = "Fair"});
    LevelEntry::Pay(LevelEntry::Way::Panel);
    LevelEntry::NoteEnd(end);
    EnterMap();
    EXPECT_EQ(ProcessManager::Instance().GetProcessForType("PA") != nullptr, end == PlayMode::End::Won);
    Happened();
  }
}

TEST_F(Frame, APageToWhichAPopupHasLedHimDoesntOpenAgain) {
  fields = R"(, "opens": "PA")";
  Start(kFirstDay);
  Happened();
  Fair::alsoAtInit = [](Fair& fair) {
    fair.AutoPopMountUI({}, 30, "P0", Fair::Tell("P0"), [&fair] { fair.TimedActivity::EnterActivity(); });
  };
  LevelEntry::Open({.number = 3, .returnsTo = "Fair"});
  LevelEntry::Pay(LevelEntry::Way::Panel);
  LevelEntry::NoteEnd(PlayMode::End::Won);
  EnterMap();
  bench.Step(60);  // a name is refused within a second
  EXPECT_EQ(Happened(), (Names{"Won 3", "P0", "PA"}));
}

TEST_F(Frame, ThePopRuleCountsReturnsAndWhatMayWaitComesOneAtATime) {
  Start(kFirstDay);
  Happened();
  Fair::alsoAtInit = [](Fair& fair) {
    fair.AutoPopMountUI({0}, 30, "P0", Fair::Tell("P0"));
    fair.AutoPopMountUI({}, 5, "PA", Fair::Tell("PA"));
    fair.AutoPopMountUI({5}, 15, "P5", Fair::Tell("P5"));
    for (const char* name : {"L1", "L2", "L3"}) fair.AutoPopMountUILimited({1}, 10, name, Fair::Tell(name));
  };
  for (int day : {1, 2}) {
    Start(kFirstDay.AddDays(day));
    EXPECT_EQ(Happened(), (Names{"P0", "PA"}));
    for (const Names& popups : {Names{"L1", "PA"}, {"L2", "PA"}, {"L3", "PA"}, {"PA"}}) {
      ReturnFromLevel();
      EXPECT_EQ(Happened(), popups);
    }
    ReturnFromLevel();  // the fifth: he never sees its popup
    Start(kFirstDay.AddDays(day), true);
    Fair::told = {};
    EXPECT_EQ(std::ranges::count(Happened(), "P5"), 0);
    ReturnFromLevel();
    EXPECT_EQ(Happened(), (Names{"P5", "PA"}));
  }
}

TEST_F(Frame, NothingSellsByItselfInHisFirstDaysWithoutAStoreAndAfterAPurchase) {
  Start(kFirstDay);
  Happened();
  Fair::alsoAtInit = [](Fair& fair) { OfferGate::Ask(fair.RequestFor("L1", Fair::Tell("L1")), {}, 20); };
  ReturnFromLevel();
  EXPECT_EQ(Happened(), Names{}) << "in the player's first days";

  Device::Pretend().reachable = false;
  Start(kFirstDay.AddDays(3));
  EXPECT_EQ(Happened(), Names{}) << "it would only tell him that there is no store";
  Device::Pretend().reachable = true;
  ReturnFromLevel();
  EXPECT_EQ(Happened(), Names{"L1"});

  Start(kFirstDay.AddDays(4));
  Preferences::SetText("BuyerLastTime", Calendar::LocalNow().Text());
  for (int level = 0; level < 4; ++level) {
    ReturnFromLevel();
    EXPECT_EQ(Happened(), Names{}) << "on the day of a purchase";
  }
  Start(kFirstDay.AddDays(5));
  EXPECT_EQ(Happened(), Names{"L1"});
}

TEST_F(Frame, OffersTakeTurnsAndWhatHeHasNeverSeenMayComeSecond) {
  Start(kFirstDay);
  Happened();
  Fair::alsoAtInit = [](Fair& fair) {
    OfferGate::Ask(fair.RequestFor("L1", Fair::Tell("L1")), {}, 30);
    OfferGate::Ask(fair.RequestFor("L2", Fair::Tell("L2")), {}, 20);
    OfferGate::Ask(fair.RequestFor("L3", Fair::Tell("L3")), {1}, 40);
  };
  Start(kFirstDay.AddDays(3));
  EXPECT_EQ(Happened(), (Names{"L1", "L2"}));
  for (const char* offer : {"L3", "L1", "L2", "L1"}) {
    ReturnFromLevel();
    EXPECT_EQ(Happened(), Names{offer});
  }
}

TEST_F(Frame, WhatFindsNoRoomCallsFromTheButtonUntilHeLooks) {
  Start(kFirstDay);
  Happened();
  Fair::alsoAtInit = [](Fair& fair) {
    fair.AutoPopMountUI({}, 30, "P0");
    OfferGate::Ask(fair.RequestFor("PA"), {1}, 20);
  };
  Start(kFirstDay.AddDays(3));
  Happened();
  auto isCalling = [] {
    bool onButton = Fair::instance()->GetMapButton()->remindImg->Active();
    EXPECT_EQ(ActivitiesUIPanelSystem::Reminds(Ref<Component>(Fair::instance())), onButton) << "so does its row";
    EXPECT_EQ(IsHubLit(), onButton) << "and EVENTS, behind which that is";
    return onButton;
  };
  auto calls = [&] {
    InitScript::isGameToMap = true;
    EnterMap();
    Happened();
    return isCalling();
  };
  EXPECT_TRUE(calls());
  EXPECT_TRUE(calls()) << "it is still due";
  Fair::instance()->EnterActivity();
  Happened();
  EXPECT_FALSE(isCalling());
  EXPECT_FALSE(calls()) << "he knows it by now";
}

TEST_F(Frame, AllOffersThatWaitCallFromTheirButtonsUntilHeHasLookedThatDay) {
  fields = R"(, "opens": "PA")";
  Start(kFirstDay);
  Happened();
  Fair::alsoAtInit = [](Fair& fair) {
    for (const char* other : {"OfAnother", "OfAThird"}) OfferGate::Ask({.name = "Note", .process = other}, {}, 30);
    OfferGate::Ask(fair.RequestFor("L1", Fair::Tell("L1")), {}, 20);
  };
  auto calls = [] { return Fair::instance()->GetMapButton()->remindImg->Active(); };
  Start(kFirstDay.AddDays(3));
  EXPECT_EQ(Happened(), Names{});
  EXPECT_TRUE(calls());
  Fair::instance()->TimedActivity::EnterActivity();
  Happened();
  EXPECT_FALSE(calls());
  EnterMap();
  EXPECT_EQ(Happened(), Names{});
  EXPECT_FALSE(calls()) << "he has seen the event's page, which doesn't show the offer";
  Start(kFirstDay.AddDays(4));
  EXPECT_EQ(Happened(), Names{"L1"});
}

TEST_F(Frame, AWelcomeThatWasNotClosedComesAgain) {
  Start(kFirstDay);
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Close"); }, 10));
  Start(kFirstDay.AddHours(1), true);
  EXPECT_EQ(Happened(), (Names{"begins", "Welcome", "Welcome"}));
  Start(kFirstDay.AddHours(2), true);
  EXPECT_EQ(Happened(), Names{});
}

TEST_F(Frame, WhoOpensThePageBeforeTheWelcomeHadItsTurnGetsItsGiftFirstAndNoLateWords) {
  SetEventDays("Feast", kFirstDay, kLastDay);
  Activities::RunOnly({"Feast"});
  for (int coins : {0, 30}) {
    Preferences::SetInt("IsGetUpdateReward_Feast", 0);
    Start(kFirstDay);
    Happened();
    Feast& event = *Feast::instance();
    event.opens = "Note";
    event.popups.picture = "Icons/Gift";
    if (coins > 0) event.popups.gift = {{TotalItemType::Coin, coins}};
    int before = InitScript::Gems();
    event.EnterActivity();
    if (coins > 0) ASSERT_TRUE(bench.Tap("CLAIM"));
    EXPECT_TRUE(bench.StepUntil([&] { return event.FindPanel("Note"); }, 10)) << coins;
    EXPECT_EQ(InitScript::Gems(), before + coins);
    EXPECT_TRUE(event.IsUpdateShown());
  }
}

TEST_F(Frame, FromItsRowAPageOpensOverTheMapAndAMereWordIsSaidWhereHeIs) {
  SetEventDays("Feast", kFirstDay, kLastDay);
  Activities::RunOnly({"Feast"});
  Start(kFirstDay);
  SortingBarSlotPanel& bar = *SortingBarSlotPanel::Instance();
  auto enterFromRow = [&] {
    bar.OnClick(SortingBarSlotPanel::kEvents, true);
    bench.Step(60);
    ActivitiesUIPanelSystem::Instance()->ComeBackAfterwards(false);
    Feast::instance()->EnterActivity();
    bench.Step(60);
    return bar.FocusFlag();
  };
  Feast::instance()->opens = "Note";
  EXPECT_EQ(enterFromRow(), SortingBarSlotPanel::kMap);
  ASSERT_TRUE(bench.Tap("Close"));
  Feast::instance()->endTime = kFirstDay;  // a moment ago
  EXPECT_EQ(enterFromRow(), SortingBarSlotPanel::kEvents);
}

TEST_F(Frame, ATapForTheMapOpensNoRowThatComesBackUnderIt) {
  Start(kFirstDay);
  Happened();
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  Vec2 row = Sight::Find("ActivityTab_Fair").place;
  ASSERT_TRUE(bench.Tap("ActivityTab_Fair/Enter", 2));
  EXPECT_EQ(Happened(), Names{"PA"});
  ASSERT_TRUE(bench.StepUntil([] { return SortingBarSlotPanel::Instance()->Moving(); }, 2));
  bench.Step(5);
  bench.Press(row);
  bench.Step(30);
  bench.Release();
  bench.Step(5);
  EXPECT_EQ(Happened(), Names{}) << "the row has arrived before the finger goes up";
  bench.Tap(row);
  bench.Step(5);
  EXPECT_EQ(Happened(), Names{"PA"});
}

TEST_F(Frame, TheHubsRowsKeepTheirPlacesUntilHeOpensItAgain) {
  SetEventDays("Feast", kFirstDay, kLastDay);
  Activities::RunOnly({"Fair", "Feast"});
  Start(kFirstDay);
  Happened();
  Feast::instance()->row = {.icon = "Icons/Gift", .title = "PLAY", .priority = 9};
  auto isFairFirst = [&] {
    bench.Step(60);
    return Sight::Find("ActivityTab_Fair").place.y > Sight::Find("ActivityTab_Feast").place.y;
  };
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  EXPECT_FALSE(isFairFirst());
  Preferences::SetInt("FairItems", 1);
  ASSERT_TRUE(bench.Tap("ActivityTab_Fair/Enter"));
  EXPECT_EQ(Happened(), Names{"PA"});
  EXPECT_FALSE(isFairFirst()) << "he comes back to the list that he has left";
  ASSERT_TRUE(bench.Tap("Slots/MapSlot"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  EXPECT_TRUE(isFairFirst());
}

TEST_F(Frame, APageOpensAlsoWhereItsWelcomeCannotBeShown) {
  SetEventDays("Feast", kFirstDay, kLastDay);
  Activities::RunOnly({"Feast"});
  Start(kFirstDay);
  Feast& event = *Feast::instance();
  event.opens = "Note";
  event.popups.picture = "Icons/Gift";
  event.popups.gift = {{TotalItemType::Coin, 30}};
  Assets::Put("Activities/EventNotice.json", "{");
  event.EnterActivity();
  EXPECT_TRUE(bench.StepUntil([&] { return event.FindPanel("Note"); }, 10));
  EXPECT_TRUE(bench.TakeError("EventNotice"));
  EXPECT_FALSE(event.IsUpdateShown());
}

TEST_F(Frame, WhatIsLeftOfItsItemBecomesCoinsHoweverLateHeComes) {
  fields = R"(, "iconType": "Light")";
  EventItems::Add({.item = TotalItemType::Light, .event = "Fair"});
  Start(kFirstDay);
  Happened();
  Rewards::Credit({{TotalItemType::Light, 4}});
  int coins = InitScript::Gems();
  for (int visit : {0, 1}) {
    Start(kLastDay.AddDays(300 + visit), true);
    Happened();
    EXPECT_EQ(InitScript::Gems(), coins + 20);
    EXPECT_EQ(EventItems::Owned(TotalItemType::Light), 0);
  }
}

TEST_F(Frame, WhatTheLastLevelHasWonOfALastingItemIsHisAlsoAfterAKill) {
  fields = R"(, "iconType": "Light")";
  EventItems::Add({.item = TotalItemType::Light, .event = "Fair", .isLasting = true});
  Start(kFirstDay);
  Happened();
  Rewards::Credit({{TotalItemType::Light, 4}});
  RetrieveManager::Instance().RecordItems(TotalItemType::Light, 2);
  for (int visit : {0, 1}) {
    Start(kLastDay.AddDays(1 + visit), true);
    Happened();
    EXPECT_EQ(EventItems::Owned(TotalItemType::Light), 6);
    EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 0);
  }
  EventItems::Add({.item = TotalItemType::Light, .event = "Fair"});
}

TEST_F(Frame, WhoHasFinishedItHasNoUseForItsItemInALevelEither) {
  EventItems::Add({.item = TotalItemType::Light, .event = "Fair"});
  for (int won : {0, 1}) {
    Preferences::SetInt("FAIR_WON", won);
    Start(kFirstDay);
    Happened();
    Scenes::Load("Null");
    bench.Step();
    EXPECT_EQ(EventItems::IsInUse(TotalItemType::Light), won == 0);
  }
}

TEST_F(Frame, ItsItemsAreKeptWhileItsPicturesAreMissing) {
  EventItems::Add({.item = TotalItemType::Light, .event = "Fair"});
  Start(kFirstDay);
  condition = R"("needAssetPack": true)";
  Start(kFirstDay);
  ASSERT_EQ(State(), ActivityState::ASSET_PACK_LOST);
  EXPECT_TRUE(EventItems::IsInUse(TotalItemType::Light));
}

TEST_F(Frame, AMovedWindowIsTheSameRunAndAnEarlierOneNeverComesBack) {
  Start(kFirstDay);
  Happened();
  SetEventDays("Fair", kFirstDay.AddDays(1), kLastDay.AddDays(5));
  Start(kLastDay.AddDays(3));
  EXPECT_EQ(Happened(), Names{});
  EXPECT_EQ(State(), ActivityState::ACTIVE);

  // The old run is settled first, though it would like to go on ending.
  Preferences::SetInt("FairLingers", 1);
  for (int visit : {0, 1}) {
    Start(kLastDay.AddDays(6 + visit));
    EXPECT_EQ(Happened(), Names{"ends"});
  }
  SetEventDays("Fair", kFirstDay.AddYears(1), kLastDay.AddYears(1));
  Start(kFirstDay.AddYears(1));
  EXPECT_EQ(Happened(), (Names{"ends", "begins", "Welcome"}));
  EXPECT_TRUE(Fair::instance());

  SetEventDays("Fair", kFirstDay, kLastDay);
  Start(kFirstDay);
  EXPECT_EQ(Happened(), Names{});
  EXPECT_EQ(State(), ActivityState::TIME_AFTER);
}

TEST_F(Frame, WhoFinishedItAndComesBackAYearLaterBeginsAfresh) {
  Start(kFirstDay);
  Happened();
  for (const char* key : {"FAIR_WON", "FAIR_GIFT"}) Preferences::SetInt(key, 1);
  TaskSystem::Instance()->AcceptTask(77, {{TaskTarget::PassLevel, 5}});
  TaskSystem::Instance()->FillAppointTask(77, 3);
  Start(kFirstDay.AddDays(1));
  EXPECT_EQ(State(), ActivityState::EXTRA_END);

  SetEventDays("Fair", kFirstDay.AddYears(1), kLastDay.AddYears(1));
  Start(kFirstDay.AddYears(1));
  EXPECT_EQ(Happened(), (Names{"ends", "begins", "Welcome"}));
  EXPECT_TRUE(Fair::instance());
  EXPECT_EQ(Preferences::Keys("FAIR_"), Names{"FAIR_GIFT"});
  EXPECT_FALSE(Preferences::Has("TaskInfo_77"));
}

TEST_F(Frame, ItsTasksEndWithItWhileTheGameRuns) {
  Start(kFirstDay);
  Happened();
  TaskSystem::Instance()->AcceptTask(77, {{TaskTarget::PassLevel, 5}});
  Calendar::SetNow(kLastDay.AddDays(1));
  EnterMap();
  EXPECT_EQ(TaskSystem::Instance()->currentTasksDicNum(), 0);
}

TEST_F(Frame, OfTwoThatExcludeEachOtherTheOneThatHasBegunGoesOn) {
  Activities::RunOnly({"Fair", "Feast"});
  auto running = [] {
    return Str(Activities::IsRunning("Fair") ? "Fair" : "", Activities::IsRunning("Feast") ? "Feast" : "");
  };
  struct Case {
    const char *fair, *feast;
    int feastBegins;  // before the fair
    const char* runs;
  };
  int year = 0;
  for (const Case& one : {Case{R"("conflicts": ["Feast"])", "", 0, "Feast"},
                          {"", R"("conflicts": ["Fair"])", 1, "Fair"},
                          {R"("conflicts": ["Feast"])", R"("conflicts": ["Fair"])", 0, "Fair"},
                          {R"("conflicts": ["Feast"])", R"("conflicts": ["Fair"])", 1, "Feast"}}) {
    DateTime first = kFirstDay.AddYears(++year);
    SetEventDays("Fair", first, first.AddDays(5));
    SetEventDays("Feast", first.AddDays(-one.feastBegins), first.AddDays(5));
    condition = one.fair;
    feast = Str(R"("TimeLaunchCondition": {)", one.feast, "}");
    Start(first.AddDays(-1));
    Start(first);
    EXPECT_EQ(running(), one.runs) << year;
  }
}

TEST_F(Frame, AWeeklyEventRunsFromItsFirstWeekdayOnUnlessItHasDates) {
  Activities::RunOnly({"Feast"});
  feast = R"("WeekdayLaunchCondition": {"firstWeekday": "Friday", "weekdays": 4})";
  std::string days;
  for (int day = 0; day < 8; ++day) {  // from a Monday on
    Start(kFirstDay.AddDays(day));
    days += Feast::instance() ? Feast::instance()->startTime.Text().substr(8, 2) + " " : "- ";
  }
  EXPECT_EQ(days, "28 - - - 07 07 07 07 ");
  SetEventDays("Feast", kFirstDay.AddDays(8), kFirstDay.AddDays(8));
  Start(kFirstDay.AddDays(8));
  EXPECT_TRUE(Feast::instance());
  Start(kFirstDay.AddDays(11));
  EXPECT_FALSE(Feast::instance());
}

TEST_F(Frame, TheConsoleStartsAnEventOutsideItsDays) {
  condition = R"("basicLevelLimited": 99)";
  DateTime day = kLastDay.AddDays(100);
  Start(day);
  ASSERT_TRUE(ActivityManager::QuickStart("Fair"));
  Start(day);
  EXPECT_FALSE(Fair::instance());
  ConsoleManager::SetHasOpenConsole();
  Start(day);
  ASSERT_TRUE(Fair::instance());
  EXPECT_EQ(Fair::instance()->endTime, day + TimeSpan(6, 23, 59, 59));

  Start(day.AddDays(7));
  EXPECT_FALSE(Fair::instance());
  Preferences::SetText("Console_Force_Activity_3", "Fair");
  Start(day.AddDays(8));
  ASSERT_TRUE(Fair::instance());
  EXPECT_EQ(Fair::instance()->startTime, day.AddDays(8));
}

TEST_F(Frame, AnEventThatThrowsLeavesTheMapWorking) {
  Fair::alsoAtInit = [](Fair&) { throw std::runtime_error("a slip"); };
  Start(kFirstDay);
  EXPECT_TRUE(bench.TakeError("a slip"));
  EXPECT_EQ(Happened(), Names{"begins"});
  EXPECT_FALSE(Activities::IsRunning("Fair"));
  EXPECT_FALSE(bench.CanTap("MapButton") || bench.CanTap("Button"));
}

TEST_F(Frame, ItemsArriveOnceAlsoWhenTheMapEndsRightAfterThem) {
  Start(kFirstDay);
  Happened();
  ActivityManager::AddItemSnyDic("Fair", 2);
  ReturnFromLevel();
  ASSERT_TRUE(bench.StepUntil([] { return Preferences::GetInt("FairItems") == 2; }, 10));
  Preferences::SetInt("FairItems", 0);
  ReturnFromLevel();
  Happened();
  EXPECT_EQ(Preferences::GetInt("FairItems"), 0);
}

TEST_F(Frame, APopupComesWhenTheItemsHaveLanded) {
  Start(kFirstDay);
  Happened();
  ActivityManager::AddItemSnyDic("Fair", 1);
  Fair::alsoAtInit = [](Fair& fair) { fair.AutoPopMountUI({}, 200, "P0", Fair::Tell("P0")); };
  ReturnFromLevel();
  ASSERT_TRUE(bench.StepUntil([] { return Preferences::GetInt("FairItems") == 1; }, 10));
  bench.Step(50);
  EXPECT_EQ(std::ranges::count(Fair::told, "P0"), 0) << "it would hide them";
  EXPECT_TRUE(bench.StepUntil([] { return std::ranges::count(Fair::told, "P0") == 1; }, 5));
}

TEST_F(Frame, ItemsOfTwoLevelsArriveTogetherAndLightTheHub) {
  Start(kFirstDay);
  Happened();
  EXPECT_FALSE(IsHubLit());
  for (int won : {2, 3}) ActivityManager::AddItemSnyDic("Fair", won);
  Fair::alsoAtInit = [](Fair&) { ActivityManager::blockToWaitList->push_back([] { return false; }); };
  ReturnFromLevel();
  Happened();
  bench.Step(2);
  EXPECT_EQ(Preferences::GetInt("FairItems"), 5);
  EXPECT_TRUE(ActivityManager::ActivityItemsSynDic->empty());
  EXPECT_TRUE(IsHubLit());

  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_Fair/Enter"));
  EXPECT_EQ(Happened(), Names{"PA"});

  // Its last second passes while the hub is open.
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("ActivityTab_Fair/Enter"); }, 2));
  Calendar::SetNow(kLastDay.AddDays(1));
  EXPECT_TRUE(bench.StepUntil([&] { return !bench.CanTap("ActivityTab_Fair/Enter"); }, 5));
  EXPECT_EQ(Fair::instance()->GetMapButton()->secondText->content, "ENDED");
}

TEST_F(Frame, AModuleHasDaysOfItsOwn) {
  more = R"(, "children": [{"name": "Late", "ActivityModule": {"button": "Button", "panel": "P5",
           "firstDay": 3, "lastDay": 4}}])";
  for (auto [day, isThere] : {std::pair(1, false), {2, true}, {3, true}, {4, false}}) {
    Start(kFirstDay.AddDays(day));
    EXPECT_EQ(static_cast<bool>(Fair::instance()->modules().at(0)->buttonRef), isThere) << day;
  }
  EXPECT_EQ(Preferences::GetInt("LateModuleShutDown"), 1);
}

TEST_F(Frame, BoughtHoursBeginAtTheUsualEndOrNowAndRunOutInTheReservedDays) {
  more = R"(, "ActivityDelayModule": {"reservedDays": 1, "offerDays": 2, "delayHours": 24, "buyedKey": "FairBought",
           "delayEndKey": "FairLongerUntil"})";
  using Phase = ActivityDelayModule::Phase;
  DateTime usualEnd = kLastDay.AddDays(-3) + TimeSpan(23, 59, 59), lastOfferDay = kLastDay.AddDays(-1);
  for (auto [day, from] : {std::pair(kFirstDay, usualEnd), {lastOfferDay, lastOfferDay.AddHours(12)}}) {
    Start(day);
    auto& delay = *Fair::instance()->object->Get<ActivityDelayModule>();
    EXPECT_EQ(delay.DelayPostEndTime(), lastOfferDay + TimeSpan(23, 59, 59));
    delay.LocalDataReset();
    EXPECT_EQ(delay.Now(), day == kFirstDay ? Phase::Usual : Phase::Offer);
    EXPECT_EQ(delay.EndForPlayer(), day == kFirstDay ? usualEnd : delay.DelayPostEndTime());
    delay.ActiveBuyDelayTime();
    EXPECT_TRUE(delay.HasBuyedDelay());
    EXPECT_EQ(delay.Now(), day == kFirstDay ? Phase::Usual : Phase::Bought);
    EXPECT_EQ(delay.EndForPlayer(), delay.DelayEndTime());
    EXPECT_NEAR((delay.DelayEndTime() - from).TotalHours(), 24, 0.1);
  }
  Start(kLastDay.AddDays(1));
  EXPECT_FALSE(Preferences::Has("FairBought") || Preferences::Has("FairLongerUntil"));
}

TEST_F(Frame, ADungeonHasItsOwnTabAndSaysWhenItOpens) {
  Start(kFirstDay);
  Happened();
  Fair::instance()->unlockLevel = 80;
  ActivitiesUIPanelSystem::SubscribeInstanceMessage(Fair::instance());
  ActivitiesPanel::beginsAtDungeons.Set(true);
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_Fair"));
  EXPECT_TRUE(bench.See("Event will be unlocked on Level X"));
  EXPECT_EQ(Happened(), Names{});
}

TEST_F(Frame, AGreyButtonOpensItsEventOnceItsBundleHasCome) {
  Activities::RunOnly({});
  LateBundle bundle("peakrank");
  Calendar::SetNow(kFirstDay.AddHours(12));
  bundle.RestartOnMap(bench);
  Activities::RunOnly({"Fair"});
  Assets::Put("Note.json", R"({"template": "UI/Notice", "MenuPanel": {"isDestroy": true}})");
  Assets::Put("Grey.json", R"({
    "template": "UI/MapButton", "MapEntrance": {"place": "Gift"}, "ActivityMapUI": {},
    "AssetBundleBtnController": {"Btn": ".", "GrayBtn": "Grey", "DependModuleTypes": ["PeakRank"]},
    "children": [{"name": "Grey", "anchor": "fill", "Image": {}, "Button": {}}]})");
  Assets::Put("Activities/Fair.json", R"({
    "TimeLaunchCondition": {},
    "Fair": {"activityName": "Fair", "UIPanels": [{"uiName": "PA", "needMountUI": "Note"}, {"uiName": "Welcome", "needMountUI": "Note"},
             {"uiName": "Button", "panelPosition": "LEFT_UP", "needMountUI": "Grey"}]}})");
  EnterMap();
  Happened();
  bundle.Publish();
  ASSERT_TRUE(bench.Tap("Button/Grey"));
  ASSERT_TRUE(bench.Tap("Download"));
  EXPECT_TRUE(bench.StepUntil([] { return !Fair::told.empty(); }, 10));
  EXPECT_EQ(Happened(), Names{"PA"});
  EXPECT_FALSE(bench.CanTap("Button/Grey"));
  ASSERT_TRUE(bench.Tap("Button"));
  EXPECT_EQ(Happened(), Names{"PA"});
}

TEST_F(Frame, WhatHangsOnAnEventComesAndGoesWithIt) {
  Start(kFirstDay);
  auto& hanger = Object::Create("Hanger")->Add<ActivityAttachObject>();
  hanger.RelyOnActivityName = "Fair";
  hanger.attachObject = Object::Create("Lantern");
  for (bool runs : {true, false, true}) {
    Activities::SetRunning("Fair", runs);  // a map's own objects wake before its events do
    bench.Step(2);
    EXPECT_EQ(hanger.attachObject->Active(), runs);
  }
}

TEST_F(Frame, AButtonBelowItsLevelOnlySaysSo) {
  Start(kFirstDay);
  Happened();
  Object& button = *Fair::instance()->GetMapButton()->object;
  button.Add<LevelLimited>().unlockLevel = 26;
  button.Get<MapEntrance>()->place = EntrancePlace::Gift;
  ASSERT_TRUE(bench.Tap("Button"));
  EXPECT_TRUE(bench.See("Event will be unlocked on Level X"));
  EXPECT_EQ(Happened(), Names{});
}

}  // namespace
