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
#include "activities/tasks/ChainEvent.h"
#include "activities/tests/support/Entrances.h"
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/Sight.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "engine/services/RemoteSettings.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/player/SavedKeys.h"
#include "level/plan/GameEvent.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelsMap.h"
#include "map/WaypointsMover.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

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

  ~EventLife() override { Activities::Remove(SmallestEvent().name); }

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
    ASSERT_TRUE(Wanderer().Advance(0));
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
    usualKeys.insert({"OffersDue", "OfferReturns", "AutoPopCounters"});  // the frame's, of all that pops by itself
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

  TestBench bench{"menu"};  // his first start is behind him
  std::string name = GetParam().name;
  std::set<std::string> usualKeys;
};

TEST_P(EventLife, FromBeforeItsWindowIntoTheNext) {
  const BaseLaunchCondition* condition = BaseLaunchCondition::Of(name);
  bool isDated = dynamic_cast<const TimeLaunchCondition*>(condition);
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

std::vector<Activities::Entry> AllAndTheSmallest() {
  std::vector<Activities::Entry> events = Activities::All();
  events.push_back(SmallestEvent());
  return events;
}

INSTANTIATE_TEST_SUITE_P(All, EventLife, testing::ValuesIn(AllAndTheSmallest()),
                         [](const auto& one) { return one.param.name; });

}  // namespace
