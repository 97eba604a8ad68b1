// What a win counts for, by the way into its level: one table for all features.
#include <gtest/gtest.h>

#include "content/remote/ConfigManager.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "events/paths/stages/StagePath.h"
#include "events/paths/steps/rules/StepRun.h"
#include "events/weeklytrial/rules/WeekEndModel.h"
#include "features/dungeons/rules/DungeonRun.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "level/road/start/LevelEntry.h"

namespace {

constexpr int kNewest = 85;

std::string Named(const PlayMode::Counts& counts) {
  std::string text;
  for (auto [counted, name] :
       {std::pair(counts.wins, "wins "), {counts.tasks, "tasks "}, {counts.races, "races "}, {counts.cards, "cards "}})
    text += counted ? name : "";
  return text;
}

TEST(WinCounts, WhereItShouldWhateverLedIntoTheLevel) {
  using enum PlayMode::Kind;
  struct Case {
    const char* way;
    PlayMode::Level level;
    PlayMode::Kind kind;
    const char* counts;
  };
  TestBench bench;
  Preferences::SetInt("NowLevel", kNewest);
  DungeonRun island(DungeonSystem::kMunarvagr);
  island.Renew();
  Preferences::SetInt(island.config.Key("NowLevel"), 4);
  for (const Case& one : std::initializer_list<Case>{
           {"the map's newest", {.number = kNewest}, Newest, "wins tasks races cards "},
           {"PLAY on an event's page", {.number = kNewest, .returnsTo = "Town"}, Newest, "wins tasks races cards "},
           {"one that is won", {.number = 7}, Replay, "wins cards "},
           {"a competition",
            {.number = 7, .owner = "Rank", .standsForNewest = true},
            Contest,
            "wins tasks races cards "},
           {"an island's newest", island.LevelAt(4), Island, "wins tasks "},
           {"an island's older", island.LevelAt(3), Other, "wins "},
           {"the trial", WeekEndModel::NextLevel(), Other, "wins "},
           {"a path of steps", StepRun::Of("PaintedEggshell").NextLevel(), Other, "wins "},
           {"the garden's path", StagePath::Garden().NextLevel(), Other, "wins "},
           {"Halloween's path", StagePath::Halloween().NextLevel(), Other, "wins tasks "}}) {
    auto inside = PlayMode::dungeon.Pretend([&] {
      return one.level.dungeonLevel > 0 ? std::optional<PlayMode::Dungeon>({DungeonSystem::kMunarvagr}) : std::nullopt;
    });
    ASSERT_TRUE(LevelEntry::Open(one.level));
    EXPECT_EQ(ToName(PlayMode::Played().kind), ToName(one.kind)) << one.way;
    EXPECT_EQ(Named(PlayMode::Played().counts), one.counts) << one.way;
  }
  LevelEntry::MarkNext();
  LevelEntry::Open({.number = 7});
  EXPECT_EQ(Named(PlayMode::Played().counts), "wins tasks cards ") << "with an event's icon";
}

TEST(WinCounts, ForNobodyOnHalloweensPathWhileARemoteValueSaysSo) {
  TestBench bench;
  ConfigManager::Instance().BackupStorage(ToName(RemoteConfigType::Is_Open_Halloween_Task), false);
  LevelEntry::Open(StagePath::Halloween().NextLevel());
  EXPECT_EQ(Named(PlayMode::Played().counts), "");
}

TEST(WinCounts, NobodyOpensAnotherLevelWhileOneIsPlayed) {
  TestBench bench;
  LevelEntry::Open({.number = 7});
  LevelEntry::Pay(LevelEntry::Way::Panel);
  Scenes::Load("game");
  bench.Step();
  EXPECT_FALSE(LevelEntry::Open({.number = 8}));
  EXPECT_EQ(PlayMode::Played().number, 7);
  LevelEntry::NoteEnd(PlayMode::End::Won);
  EXPECT_TRUE(LevelEntry::Open({.number = 8}));
}

}  // namespace
