#include <gtest/gtest.h>

#include "engine/time/Calendar.h"
#include "events/postsystem/tables/PostPanelTemplateManager.h"

using namespace Orbis::Config;

TEST(Tables, PostsShowWithinTheirDays) {
  auto& posts = PostPanelTemplateManager::Instance();
  posts.Init(
      {{.ID = 1}, {.ID = 2, .StartTime = "2026/3/1", .EndTime = "2026/3/5"}, {.ID = 3, .StartTime = "2026/3/1"}});
  for (auto [now, count] :
       {std::pair{DateTime(2026, 2, 28, 23), 1}, {{2026, 3, 5, 23, 59, 58}, 2}, {{2026, 3, 6}, 1}}) {
    Calendar::SetNow(now);
    EXPECT_EQ(posts.GetNowTimeAvailableData().size(), count) << now.Text();
  }
}
