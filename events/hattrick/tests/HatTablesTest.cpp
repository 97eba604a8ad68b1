#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "events/hattrick/tables/HatTrickTables.h"

using namespace Orbis::Config;

TEST(Tables, HatGameFallsBackBehindTheLastChest) {
  auto& levels = HatTrickLevelTemplateManager::Instance();
  std::vector<HatTrickLevelTemplate> rows;
  for (int group : {1, 1, 4, 2, 2, 5, 5, 3})
    rows.push_back({.ID = static_cast<int>(rows.size()) + 1, .UseBelong = group});
  levels.Init(rows);
  for (auto [from, to] : {std::pair{5, 4}, {7, 4}, {2, 1}, {0, -1}, {3, 1}})
    EXPECT_EQ(levels.GetLastAbleAfterChestLevel(from), to) << from;

  auto& retries = HatTrickRetryTemplateManager::Instance();
  retries.Init({{.ID = 1, .RetryCost = 10}, {.ID = 2, .RetryCost = 20}});
  EXPECT_EQ(retries.GetTargetRetryCost(1), 10);
  EXPECT_EQ(retries.GetTargetRetryCost(12), 20);
  EXPECT_TRUE(TestBench::TakeError("is not Contain 12"));
}
