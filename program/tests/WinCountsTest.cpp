// What a win counts for, by the way into its level. Events with levels of their own try theirs in their folders.
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "features/dungeons/rules/DungeonRun.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/WinCounts.h"

namespace {

constexpr int kNewest = 85;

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
           {"the map's newest", {.number = kNewest}, Newest, "wins tasks races cards"},
           {"PLAY on an event's page", {.number = kNewest, .returnsTo = "Town"}, Newest, "wins tasks races cards"},
           {"one that is won", {.number = 7}, Replay, "wins cards"},
           {"a competition",
            {.number = 7, .owner = "Rank", .standsForNewest = true},
            Contest,
            "wins tasks races cards"},
           {"an island's newest", island.LevelAt(4), Island, "wins tasks"},
           {"an island's older", island.LevelAt(3), Other, "wins"}}) {
    auto inside = PlayMode::dungeon.Pretend([&] {
      return one.level.dungeonLevel > 0 ? std::optional<PlayMode::Dungeon>({DungeonSystem::kMunarvagr}) : std::nullopt;
    });
    EXPECT_EQ(WinCountsOf(one.level), one.counts) << one.way;
    EXPECT_EQ(ToName(PlayMode::Played().kind), ToName(one.kind)) << one.way;
  }
  LevelEntry::MarkNext();
  EXPECT_EQ(WinCountsOf({.number = 7}), "wins tasks cards") << "with an event's icon";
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
