#include "activities/frame/Activities.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/levelicons/ActivityRewardModel.h"
#include "activities/levelicons/LevelIcon.h"
#include "activities/levelicons/MapConflictActivity.h"
#include "economy/RetrieveManager.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Image.h"
#include "level/plan/GameEvent.h"
#include "level/road/AnimationManager.h"
#include "level/road/start/LevelEntry.h"
#include "map/tests/support/MapTest.h"
#include "ui/kit/items/ItemSlot.h"

// Says nothing of its own.
class PlainIconEvent : public MapConflictActivity<PlainIconEvent> {};

namespace {

using enum TotalItemType;

class LevelIcons : public MapTest {
 protected:
  ~LevelIcons() override {
    for (const std::string& name : events) Activities::Remove(name);
  }

  void EnterWith(const std::vector<TotalItemType>& icons, int level, const std::string& more = "") {
    TypeRegistry::Get().Add<PlainIconEvent>();
    Preferences::SetInt("NowLevel", level);
    bench.Restart("Null");
    for (TotalItemType icon : icons) {
      const std::string& name = events.emplace_back(ToName(icon));
      Assets::Put(Str("Activities/", name, ".json"),
                  Str(R"({"BaseLaunchCondition": {}, "PlainIconEvent": {"activityName": ")", name,
                      R"(", "iconType": ")", name, R"(")", more, "}}"));
      Activities::Add({name});
    }
    Activities::RunOnly(events);
    Scenes::Load("map");
    bench.Step();
    ASSERT_TRUE(ComesToRest());
  }

  // What the panel and the level raise.
  static void Win(int level) {
    LevelEntry::Open({.number = level});
    MenuPlayHooks::openPanelCheck->Raise(1);
    MenuPlayHooks::startGameCheck->RaiseOnce();
    GameEvent::OnWinGame().Raise(level, 0);
    GameEvent::ClearAllEventAction();
  }

  std::vector<std::string> events;
};

TEST_F(LevelIcons, TheNewestLevelPaysItsIconOnce) {
  EnterWith({TurnbackTime}, 12);
  auto undos = [] { return Preferences::GetInt("LeftTurnbackTime"); };
  int before = undos();
  for (auto [level, paid] : {std::pair{11, 0}, {12, 1}, {12, 1}}) {
    Win(level);
    ComeBackFromWin(level, 3);
    if (OfferedLevel(8)) ASSERT_TRUE(bench.Tap("Close"));
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(undos(), before + paid);
    EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 0);
  }

  Win(13);
  bench.Kill("Null");
  EXPECT_EQ(RetrieveManager::Instance().Pending().turnbackTimeNum(), 1);
}

TEST_F(LevelIcons, WhenAllIsWonThePlayButtonTellsTheLevelThatItOpens) {
  EnterWith({TurnbackTime}, LevelsMap::LEVEL_NUM() + 1, R"(, "levelModuleSerial": [1, 0])");
  ASSERT_TRUE(bench.Tap("Play"));
  int level = OfferedLevel();
  EXPECT_LE(level, 20) << "the icon lies in the first chapter";
  ClosePanel();
  EXPECT_TRUE(bench.Shows(Str("LEVEL ", level)));
}

TEST_F(LevelIcons, OnWonLevelsTheyHideTheNumberUntilTheNextWinOfThatDay) {
  auto enterAt = [this](DateTime now) {
    Calendar::SetNow(now);
    EnterWith({TurnbackTime}, 12, R"(, "levelModuleSerial": [2], "pictures": ["Icons/Gift"])");
  };
  enterAt(DateTime(2031, 3, 3, 12));
  auto covered = [] {
    std::vector<MapLevel*> levels;
    for (const Ref<MapLevel>& level : map().nowchapter->levels) {
      if (!level->levelNumText1->object->Active()) levels.push_back(level.Get());
    }
    return levels;
  };
  ASSERT_EQ(covered().size(), 2u);
  EXPECT_FALSE(map().waypointsMover->object->GetBelow<LevelIcon>());
  int level = covered()[0]->Number, undos = Preferences::GetInt("LeftTurnbackTime");
  EXPECT_LT(covered()[1]->Number, 12);

  Win(level);
  bench.Kill("Null");
  enterAt(DateTime(2031, 3, 3, 13));
  ASSERT_EQ(covered().size(), 1u);
  EXPECT_NE(covered()[0]->Number, level);
  Win(covered()[0]->Number);
  ComeBackFromWin(level, 3);
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(covered().empty());
  int waiting = RetrieveManager::Instance().Pending().turnbackTimeNum();  // since the kill
  EXPECT_EQ(Preferences::GetInt("LeftTurnbackTime") + waiting, undos + 2);

  enterAt(DateTime(2031, 3, 4, 12));
  EXPECT_EQ(covered().size(), 2u);
}

TEST_F(LevelIcons, OfSeveralItemsTheMapThePanelAndTheWinShowTheSame) {
  EnterWith({Stick, Carrot, Shovel}, 12);
  std::vector<LevelIcon*> shown = map().waypointsMover->object->GetAllBelow<LevelIcon>();
  ASSERT_EQ(shown.size(), 1u);
  EXPECT_NE(shown[0]->slot->iconImage->sprite->name.find("shavel"), std::string::npos);

  ActivityRewardModel& model = ActivityRewardModel::Instance();
  model.ClearRewardData();
  for (auto [event, item] : {std::pair("WorldCup", WorldCupFootball), {"TreasureDig", Shovel}, {"AnnSec", Stick}}) {
    model.SaveActivityReward(event, {item, 1});
    model.NotePaid(event);
  }
  EXPECT_EQ(model.GetActivityReward().type, Shovel);
  EXPECT_EQ(model.GetWinLineReward().type, Shovel);
}

TEST_F(LevelIcons, LevelsAreKeptUntilTheyAreUsedUpOrDontFit) {
  auto load = [](const ActivityLevelData::Pattern& pattern) { return ActivityLevelData::Load("Eggs", pattern); };
  ActivityLevelData data = load({0, 2});
  ASSERT_EQ(std::ssize(data.icons), 2 * (LevelsMap::CHAPTER_NUM() - 1));
  for (int flag = 0; flag < std::ssize(data.icons); ++flag) {
    EXPECT_EQ(LevelsMap::GetChapterNumByLevel(data.icons[flag].level), 2 + flag / 2);
    EXPECT_EQ(data.IfContainLevel(data.icons[flag].level), flag);
  }

  EXPECT_TRUE(data.TakeOutLevelNum(0));
  EXPECT_FALSE(data.TakeOutLevelNum(0));
  data.Save("Eggs");
  EXPECT_EQ(load({0, 2}).GetNextActivityLevel(), data.icons[1].level);

  while (!data.IsUseUp()) data.TakeOutLevelNum(data.IfContainLevel(data.GetNextActivityLevel()));
  data.Save("Eggs");
  EXPECT_FALSE(load({0, 2}).IsUseUp());
  EXPECT_EQ(load({1, 0}).icons.size(), 1u);
}

TEST_F(LevelIcons, OnlyAFirstTryDoublesAndOnlyForTheEventThatSaysSo) {
  EventItems::Add(
      {.item = Chocolate1, .event = "Bells", .doubledAtFirstTry = true, .multiple = [](auto&) { return 3; }});
  ActivityRewardModel& model = ActivityRewardModel::Instance();
  LevelEntry::Open({.number = 9});
  model.SaveActivityReward("Silent", {});
  model.SaveActivityReward("Socks", {Chocolate1, 4});
  EXPECT_FALSE(ActivityRewardModel::HasFirstReward());
  model.SaveActivityReward("Bells", {Chocolate1, 1});
  EXPECT_TRUE(ActivityRewardModel::HasFirstReward());
  EXPECT_EQ(model.GetActivityReward(), SubItemData(Chocolate1, 10));
  EXPECT_EQ(model.GetActivityRewardNum("Bells"), 6);
  for (const char* retried : {"RetryCountLevel9", "NoFirstPassLevelActivity"}) {
    Preferences::SetInt(retried, 1);
    EXPECT_EQ(model.GetActivityRewardNum("Bells"), 3);
    Preferences::Delete(retried);
  }
  AnimationManager::leavingForMap();
  EXPECT_EQ(model.GetAllReward().GetItemCount(), 0);
}

}  // namespace
