// Walks every registered event through its life, alone and by real taps. A new event is covered without a word.
#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>
#include <set>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "activities/frame/BaseActivity.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "activities/levelicons/LevelIcon.h"
#include "activities/levelicons/MapConflictActivity.h"
#include "activities/page/CollectingEvent.h"
#include "activities/tasks/ChainEvent.h"
#include "activities/tests/support/Entrances.h"
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/Rewards.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/Store.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/player/SavedKeys.h"
#include "level/plan/GameEvent.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelsMap.h"
#include "map/WaypointsMover.h"
#include "shop/IAPManager.h"
#include "shop/MenuRelocationText.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/tests/support/PanelStand.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/MenuPanel.h"

namespace Activities {
void PrintTo(const Entry& entry, std::ostream* out) { *out << entry.name; }
}  // namespace Activities

// The smallest event, which isn't in the game: SmallestEventTest.cpp.
Activities::Entry SmallestEvent();
void AddSmallestEvent();
void PutSmallestEvent();  // its templates, at each start

namespace {

constexpr int kLevel = 61, kDays = 14;
const DateTime kFirstWindow(2031, 3, 3), kSecondWindow(2031, 6, 2);

using Counts = std::map<std::string, int>;

// What is saved of who has finished an event, where the frame doesn't know: beyond a chain of tasks, or on a path.
struct LastDeeds {
  Counts won, used;  // used: the prizes that he has taken, and what he has built of them
};
const std::map<std::string, LastDeeds> kLastDeeds{
    {"EdensGarden", {{{"EdensGardenGameNowLevel", 99}}, {{"EdensGardenRewardHasGet", 9}}}},
    {"Halloween", {{{"HalloweenNowLevel", 99}}, {{"HalloweenRewardHasGet", 9}}}},
    {"hattrick", {{{"HatTrickHasEnterSecondary", 1}, {"HatTrick_NowLevel", 99}}, {}}},
    {"Indra", {{}, {{"LastLvComplete", 1}}}},
    {"LabourDay",
     {{},
      {{"ConstructionComplete1", 1},
       {"ConstructionComplete2", 1},
       {"ConstructionComplete3", 1},
       {"ConstructionComplete4", 1},
       {"ConstructionComplete5", 1}}}},
};

Counts Possessions() {
  Counts owned{{"coins", InitScript::Gems()}};
  for (int boost = 0; boost < InitScript::kOwnedBoosts; ++boost)
    owned[Str("booster ", boost)] = InitScript::boostNum(boost);
  for (int prop = 0; prop < std::ssize(ItemPackage::PropTypes); ++prop)
    owned[Str("prop ", prop)] = PropsJson::Count(static_cast<PropType>(prop));
  for (const std::string& key : Preferences::Keys("ItemTypeNum_")) owned[key] = Preferences::GetInt(key);
  std::erase_if(owned, [](auto& count) { return count.second == 0; });
  return owned;
}

std::string Lower(std::string text) {
  std::ranges::transform(text, text.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return text;
}

std::string WithoutNumbers(std::string text) {
  std::erase_if(text, [](unsigned char letter) { return std::isdigit(letter); });
  return text;
}

class EventLife : public testing::TestWithParam<Activities::Entry> {
 protected:
  EventLife() {
    if (name == SmallestEvent().name) AddSmallestEvent();
    Activities::RunOnly({name});
    SetWindow(kFirstWindow);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  ~EventLife() override {
    Activities::Add(GetParam());  // as it was
    Activities::Remove(SmallestEvent().name);
  }

  void Start(bool isKilled = false) {
    isKilled ? bench.Kill("menu") : bench.Restart("menu");
    PutSmallestEvent();
  }

  void SetWindow(DateTime firstDay) {
    RemoteSettings::Pretend().values[name + "_ActivityStartTime"] = firstDay.Text();
    RemoteSettings::Pretend().values[name + "_ActivityEndTime"] = firstDay.AddDays(kDays - 1).Text();
  }

  // He starts the game at noon of that day, and answers all that pops up.
  void Visit(DateTime day, int level = 0) {
    Calendar::SetNow(day.AddHours(12));
    if (level > 0) Preferences::SetInt("NowLevel", level);
    Start();
    read.clear();
    auto readAll = [this] {
      for (const Sight::ShownText& text : Sight::Texts()) read.insert(text.term);
    };
    ASSERT_TRUE(Wanderer({.look = nullptr, .answer = readAll}).Advance(0));
  }

  void ExpectAKillToChangeNothing() {
    Counts owned = Possessions(), progress = Progress();
    Start(true);
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(Possessions(), owned);
    EXPECT_EQ(Progress(), progress);
  }

  // Of a text, which may be drawn at random, only that it is there.
  static Counts Saved(const std::function<bool(const std::string& key)>& isWanted) {
    Counts saved;
    for (const std::string& key : Preferences::Keys()) {
      int value = Preferences::GetText(key).empty() ? Preferences::GetInt(key) : 1;
      if (value != 0 && isWanted(key)) saved[key] = value;
    }
    return saved;
  }
  Counts SavedOfRun() const {
    return Saved([](const std::string& key) {
      return GetParam().EndsWithRun(key) && key != "TREASUREDIG_SERIALNUM";  // a layout, drawn at random
    });
  }
  // What it has named, and what else bears its name or its bundle's.
  Counts Progress() const {
    std::string bundle = Assets::Load<Template>(GetParam().TemplateName())->Original().Get<Activity>()->assetBundleName;
    return Saved([&](const std::string& key) {
      auto has = [&](const std::string& word) { return Lower(key).find(Lower(word)) != std::string::npos; };
      if (has("TaskInfo_")) return false;         // an empty one appears when the next task is looked at
      if (has("OpenMessageCount")) return false;  // a race's message may have waited for the next visit
      return SavedKeys::IsAmong(key, GetParam().saves) || SavedKeys::IsAmong(key, GetParam().lasting) ||
             ((has(name) || (!bundle.empty() && has(bundle))) && !has("_Backup"));
    });
  }

  // What this player has saved up to now is there without the event.
  void NoteUsualKeys() {
    for (const std::string& key : Preferences::Keys()) usualKeys.insert(WithoutNumbers(key));
    // The frame's, of all that pops by itself.
    usualKeys.insert({"OffersDue", "OffersSeen", "OfferReturns", "AutoPopCounters", "LastWindow"});
    usualKeys.insert({"HasGuideTurnback", "SelectConnectFirstFailed"});  // a level's, when it goes badly
    for (const std::string& key :
         {"ActivityRun_" + name, ActivityRun::BeginningKey(name), ActivityRun::WelcomeKey(name),
          ActivityRun::CollectionKey(name), ActivityRun::LevelIconsKey(name)})
      usualKeys.insert(WithoutNumbers(key));
  }
  static bool IsNamed(const std::string& key) {
    return std::ranges::any_of(Activities::All(), [&](const Activities::Entry& entry) {
      return SavedKeys::IsAmong(key, entry.saves) || SavedKeys::IsAmong(key, entry.lasting) ||
             std::ranges::count(EventItems::KeysOf(entry.name), key) > 0;
    });
  }
  void ExpectEachOwnKeyNamed() const {
    std::vector<std::string> popCounts = PlayerPrefLinkStringArray("AutoPopCounters").GetStringList();
    auto isUnknown = [&](const std::string& key) {
      return !usualKeys.contains(WithoutNumbers(key)) && !key.starts_with("OnceRecord_") &&
             !SavedKeys::IsOfDevice(key) && !IsNamed(key) && std::ranges::count(popCounts, key) == 0;
    };
    for (const auto& [key, value] : Saved(isUnknown))
      ADD_FAILURE() << key << " comes with this event, but stands neither in its `saves` nor in its `lasting`";
  }

  TimedActivity* Running() const { return ActivityManager::Instance()->Running(name); }
  // Empty when it has none. The hub also lists what is no event, such as the wheel.
  static std::string Row() {
    for (const Ref<Component>& entry : ActivitiesUIPanelSystem::Instance()->Events()) {
      if (entry->object->GetAbove<ActivityManager>()) return "ActivityTab_" + AsMessage(entry).GetActivityName();
    }
    return {};
  }

  void ExpectNoSignOfIt() {
    EXPECT_FALSE(Running());
    EXPECT_EQ(Row(), "");
    EXPECT_FALSE(std::ranges::any_of(
        Sight::Buttons(), [](auto& button) { return button.object->template Get<ActivityMapUI>() != nullptr; }));
  }

  // What a win brings is what the icon on the map and the panel before the level have promised.
  void WinALevel() {
    auto* event = dynamic_cast<LevelIconActivity*>(Running());
    TotalItemType item = event ? event->GetIconType() : TotalItemType::None;
    if (item == TotalItemType::None) {
      ASSERT_TRUE(Wanderer().Advance(1));
      return;
    }
    int promised = event->GetIconCountMethod();
    std::vector<LevelIcon*> icons = LevelsMap::Instance()->waypointsMover->object->GetAllBelow<LevelIcon>();
    EXPECT_EQ(icons.size(), promised > 0 ? 1u : 0u);
    if (promised > 1 && !icons.empty()) EXPECT_EQ(icons[0]->slot->rewardText->content, Str("x", promised));
    auto* chain = dynamic_cast<TaskChainActivity*>(event);
    bool countsDeeds =
        chain && chain->chain.GetCurrentTask().taskConditions.front().taskTarget != TaskTarget::PassLevel;

    ASSERT_TRUE(Wanderer().ReachFirstTurn());
    EXPECT_EQ(MenuPlayHooks::TargetItemType(), promised > 0 ? item : TotalItemType::None);
    EXPECT_EQ(MenuPlayHooks::TargetItemCount(), promised);
    auto isWon = [] { return GameEvent::State() == GameState::WinMenu; };
    ASSERT_TRUE(countsDeeds ? Wanderer().AdvanceUntil(isWon, 1) : Wanderer().WinAtOnce());
    int won = (*ActivityManager::ActivityItemsSynDic)[name];
    if (countsDeeds) {
      EXPECT_EQ(won > 0, promised > 0);
      EXPECT_EQ(won % std::max(promised, 1), 0) << won << " of " << promised;
    } else {
      EXPECT_EQ(won, promised);
    }
    ASSERT_TRUE(Wanderer().Advance(0));
  }

  void UseButtonAndRow() {
    if (ActivityMapUI* button = Running() ? Running()->GetMapButton() : nullptr; button && button->IsOn()) {
      std::string entrance = button->object->name;
      if (!bench.CanTap(entrance)) entrance = RowOfEntrance(entrance);
      ASSERT_TRUE(TapEntrance(bench, name));
      EXPECT_TRUE(bench.StepUntil([&] { return !bench.CanTap(entrance); }, 5)) << entrance << " opens nothing";
      ASSERT_TRUE(Wanderer().Advance(0));
    }
    std::string row = Row();
    if (row.empty()) return;
    SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kEvents, true);
    bench.Step(60);
    ASSERT_TRUE(bench.Tap(row));
    EXPECT_TRUE(bench.StepUntil([&] { return !bench.CanTap(row); }, 5)) << "its row opens nothing";
    Start();
    ASSERT_TRUE(Wanderer().Advance(0));
  }

  bool IsDated() const { return dynamic_cast<const TimeLaunchCondition*>(BaseLaunchCondition::Of(name)); }
  // A player who has seen it on its first day.
  void Join(DateTime firstDay = kFirstWindow) {
    SetWindow(firstDay);
    ASSERT_NO_FATAL_FAILURE(Visit(firstDay, std::max(kLevel, BaseLaunchCondition::Of(name)->UnlockLevel())));
    ASSERT_TRUE(Running()) << ToName(ActivityManager::Instance()->StateOf(name));
  }

  // ----- what it sells
  bool IsOfItsRun(TotalItemType item) const {
    const EventItem& record = EventItems::Of(item, name);
    return record.event == name && !record.isLasting;
  }
  // What can be bought at that moment and is of use only in its run.
  std::vector<ShopItemType> Goods() const {
    std::vector<ShopItemType> goods;
    for (ShopItemType kind : Products::Kinds()) {
      bool isOfUse = std::ranges::any_of(Products::Contents(kind).GetItems(),
                                         [this](const SubItemData& goods) { return IsOfItsRun(goods.type); });
      if (isOfUse && !MenuShop_IAP::GetGooglePlayProductId(kind, false).empty()) goods.push_back(kind);
    }
    return goods;
  }
  // The panels of its bundle that show a price in money.
  std::vector<std::string> Sales() const {
    std::vector<std::string> sales;
    std::string bundle = Running()->assetBundleName + ":";
    for (const std::string& name : PanelStand::AllTemplates()) {
      if (bundle == ":" || !name.starts_with(bundle)) continue;
      const Object& source = Assets::Load<Template>(name)->Original();
      bool isSale = source.Get<MenuPanel>() && source.GetBelow<MenuRelocationText>(Inactive::Include);
      if (isSale) sales.push_back(name.substr(bundle.size()));
    }
    return sales;
  }
  void Buy(ShopItemType kind) {
    Store::Choose("sell");
    bool isBought = false;
    Purchases::OnBought(kind, [&](ShopItemType) { isBought = true; });
    Purchases::Buy(kind, false);
    ASSERT_TRUE(bench.StepUntil([&] { return isBought; }, 5)) << ToName(kind);
    ASSERT_TRUE(Wanderer().Advance(0));
  }

  void ExpectCoinsFor(const std::vector<ShopItemType>& goods) {
    for (ShopItemType kind : goods) {
      Counts run = SavedOfRun();
      int coins = InitScript::Gems();
      ASSERT_NO_FATAL_FAILURE(Buy(kind));
      EXPECT_GT(InitScript::Gems(), coins) << ToName(kind);
      EXPECT_EQ(SavedOfRun(), run) << ToName(kind);
    }
  }

  // ----- what it tells him
  // On that day, as if nothing had called him since its first. Of what may wait, each visit brings one.
  void VisitUncalled(DateTime day) {
    ActivityRun::Change(name, [](ActivityRun& run) { run.reminded = {}; });
    std::set<std::string> before;
    for (int visit = 0; visit < 2; ++visit) {
      Preferences::Delete("LastWindow");
      ASSERT_NO_FATAL_FAILURE(Visit(day));
      before.merge(read);
    }
    read = before;
  }
  bool HasCalled(const std::string& when) const {
    return std::ranges::any_of(read, [&](const std::string& term) {
      return term == "Event_" + when || term.starts_with(Str(name, "_", when));
    });
  }
  // So many of what its levels pay, if that is an item of its own.
  void Own(int count) const {
    const EventItem& item = EventItems::Of(Running()->iconType, name);
    if (item.event == name) Balance::Set(item.Key(), count * item.piecesOfOne);
  }
  // He has won all that there is, and used it too, or left it with the last prize. False for one that has no end.
  bool Finish(bool leavesSome = false) {
    TimedActivity* event = Running();
    auto* icons = dynamic_cast<LevelIconActivity*>(event);
    auto deeds = kLastDeeds.find(name);
    if (deeds != kLastDeeds.end()) {
      Counts saved = deeds->second.won;
      if (!leavesSome) saved.insert(deeds->second.used.begin(), deeds->second.used.end());
      for (const auto& [key, value] : saved) Preferences::SetInt(key, value);
    }
    if (auto* tasks = dynamic_cast<TaskChainActivity*>(event)) {
      const DataModel_Task& chain = tasks->chain;
      while (!chain.isComplete()) tasks->ConsoleFill(true);
      while (leavesSome ? chain.hasNextStateReward() : chain.needPlayFullFill()) {
        if (leavesSome) Rewards::Credit(*chain.GetNextReward(false));
        chain.RewardGetComplete();
      }
    } else if (icons && !icons->pictures.empty()) {
      for (int level = 1; level < kLevel; ++level) ActivityLevelData::TakeOut(name, level);
    } else if (dynamic_cast<CollectingEvent*>(event)) {
      Activities::Entry finished = GetParam();
      finished.goesOn = [] { return false; };
      Activities::Add(finished);
    } else {
      return deeds != kLastDeeds.end();
    }
    return true;
  }

  TestBench bench{"menu"};  // his first start is behind him
  std::string name = GetParam().name;
  std::set<std::string> usualKeys;
  std::set<std::string> read;  // the terms that he has seen on his last visit
};

TEST_P(EventLife, FromBeforeItsWindowIntoTheNext) {
  const BaseLaunchCondition* condition = BaseLaunchCondition::Of(name);
  bool isDated = IsDated();
  int unlockLevel = condition ? condition->UnlockLevel() : 0;

  if (isDated) {
    ASSERT_NO_FATAL_FAILURE(Visit(kFirstWindow.AddDays(-1), kLevel));
    ExpectNoSignOfIt();
    ASSERT_TRUE(Wanderer().Advance(1));
    NoteUsualKeys();
  }
  if (unlockLevel > 2) {
    ASSERT_NO_FATAL_FAILURE(Visit(kFirstWindow, unlockLevel - 1));
    ExpectNoSignOfIt();
  }

  ASSERT_NO_FATAL_FAILURE(Visit(kFirstWindow, std::max(kLevel, unlockLevel)));
  ASSERT_TRUE(!isDated || Running()) << ToName(ActivityManager::Instance()->StateOf(name));
  Counts atTheStart = SavedOfRun();
  ASSERT_NO_FATAL_FAILURE(ExpectAKillToChangeNothing());
  ASSERT_NO_FATAL_FAILURE(UseButtonAndRow());
  ASSERT_NO_FATAL_FAILURE(WinALevel());
  ASSERT_NO_FATAL_FAILURE(ExpectAKillToChangeNothing());

  if (isDated) ExpectEachOwnKeyNamed();

  for (int daysAfter : {0, 1, 9}) {
    ASSERT_NO_FATAL_FAILURE(Visit(kFirstWindow.AddDays(kDays + daysAfter)));
    if (isDated) ExpectNoSignOfIt();
    ASSERT_NO_FATAL_FAILURE(ExpectAKillToChangeNothing());
  }

  SetWindow(kSecondWindow);
  ASSERT_NO_FATAL_FAILURE(Visit(kSecondWindow));
  if (!isDated) return;
  EXPECT_TRUE(Running());
  Counts again = SavedOfRun();
  for (const std::string& key : EventItems::KeysOf(name)) {
    if (!again.contains(key)) atTheStart.erase(key);  // some welcomes bring their gift only once
  }
  EXPECT_EQ(again, atTheStart);
}

// He stays on the map, where it still runs, and the store takes its time.
TEST_P(EventLife, WhatIsBoughtAfterItsEndBecomesCoins) {
  if (!IsDated()) return;
  ASSERT_NO_FATAL_FAILURE(Join());
  ASSERT_NO_FATAL_FAILURE(Visit(kFirstWindow.AddDays(kDays - 1)));
  ASSERT_TRUE(OpenStore(bench));
  std::vector<ShopItemType> goods = Goods();
  Calendar::SetNow(kFirstWindow.AddDays(kDays).AddSeconds(5));
  bench.Step(2, 1);
  ExpectCoinsFor(goods);
}

TEST_P(EventLife, WhatIsBoughtByWhoHasFinishedBecomesCoins) {
  if (!IsDated()) return;
  ASSERT_NO_FATAL_FAILURE(Join());
  ASSERT_TRUE(OpenStore(bench));
  std::vector<ShopItemType> goods = Goods();
  bool hasEnd = GetParam().goesOn || !dynamic_cast<CollectingEvent*>(Running());
  if (hasEnd && Finish()) ExpectCoinsFor(goods);
}

TEST_P(EventLife, WhatItSellsForMoneyClosesAtItsEnd) {
  if (!IsDated()) return;
  ASSERT_NO_FATAL_FAILURE(Join());
  ASSERT_TRUE(OpenStore(bench));
  DateTime end = Running()->endTime;
  for (const std::string& sale : Sales()) {
    Calendar::SetNow(end.AddSeconds(-20));
    auto isOpen = [&] {
      Object* panel = Running()->FindPanel(sale);
      return panel && panel->ActiveInHierarchy();
    };
    Running()->PopMountUI(sale);
    ASSERT_TRUE(bench.StepUntil(isOpen, 5)) << sale;
    Calendar::SetNow(end.AddSeconds(5));
    EXPECT_TRUE(bench.StepUntil([&] { return !isOpen(); }, 5)) << sale;
  }
}

TEST_P(EventLife, CallsNobodyToWhatHeHasNotOrHasFinished) {
  if (!IsDated()) return;
  ASSERT_NO_FATAL_FAILURE(Join());
  if (Running()->popups.picture.empty()) return;
  DateTime lastDay = Running()->endTime.Date();
  for (int owned : {0, 3}) {
    Own(owned);
    ASSERT_NO_FATAL_FAILURE(VisitUncalled(lastDay));
    EXPECT_TRUE(HasCalled("LastChance"));
    EXPECT_TRUE(owned > 0 || !HasCalled("LastChanceWithItems"));
  }

  if (!Finish()) return;
  ASSERT_NO_FATAL_FAILURE(VisitUncalled(lastDay));
  EXPECT_FALSE(HasCalled("LastChance"));
  if (!Running()) return;
  EXPECT_FALSE(Running()->HasMoreToDo() || Running()->CanShowShop());
  if (!Running()->HasPrize()) EXPECT_EQ(Running()->GetTabLook().enterTerm, "Finished");
}

TEST_P(EventLife, WhoHasBoughtMoreDaysHearsOfNoEndBeforeThoseAreOver) {
  if (!IsDated()) return;
  ASSERT_NO_FATAL_FAILURE(Join());
  DateTime usualEnd = Running()->endTime;
  ASSERT_NO_FATAL_FAILURE(Visit(usualEnd.Date().AddDays(-1)));
  ASSERT_TRUE(OpenStore(bench));
  for (ShopItemType kind : Goods()) ASSERT_NO_FATAL_FAILURE(Buy(kind));
  if (!Running() || Running()->endTime == usualEnd) return;
  ASSERT_NO_FATAL_FAILURE(VisitUncalled(usualEnd.Date()));
  EXPECT_FALSE(HasCalled("LastChance") || HasCalled("Over"));
  ASSERT_NO_FATAL_FAILURE(VisitUncalled(Running()->endTime.Date()));
  EXPECT_TRUE(HasCalled("LastChance"));
}

// In one window with nothing left there, in the next with his items and his last prize.
TEST_P(EventLife, TellsAndPaysWhoComesOnTheFirstDayAfterIt) {
  if (!IsDated()) return;
  for (bool leavesSome : {false, true}) {
    DateTime firstDay = leavesSome ? kSecondWindow : kFirstWindow;
    ASSERT_NO_FATAL_FAILURE(Join(firstDay));
    Own(leavesSome ? 3 : 0);
    Finish(leavesSome);
    Running()->NotePlayed();
    bool saysFarewell = !Running()->popups.picture.empty() && Running()->SaysFarewell();
    bool hasPrize = Running()->HasPrize();
    Counts before = Possessions();
    ASSERT_NO_FATAL_FAILURE(Visit(firstDay.AddDays(kDays)));
    EXPECT_EQ(HasCalled("Over"), saysFarewell);
    Counts after = Possessions();
    EXPECT_TRUE(!hasPrize || after != before);
    for (int daysLater : {1, 9}) {
      ASSERT_NO_FATAL_FAILURE(Visit(firstDay.AddDays(kDays + daysLater)));
      EXPECT_FALSE(HasCalled("Over"));
      EXPECT_EQ(Possessions(), after);
    }
  }
}

std::vector<Activities::Entry> AllAndTheSmallest() {
  std::vector<Activities::Entry> events = Activities::All();
  events.push_back(SmallestEvent());
  return events;
}

INSTANTIATE_TEST_SUITE_P(All, EventLife, testing::ValuesIn(AllAndTheSmallest()),
                         [](const auto& one) { return one.param.name; });

}  // namespace
