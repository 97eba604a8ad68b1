#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Device.h"
#include "engine/text/Localization.h"
#include "foundation/player/CommonModel.h"

namespace {

// The scene that the boot screen lets the player into.
std::string Boot(TestBench& bench) {
  EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() != "menu"; }, 10));
  return Scenes::ActiveName();
}

}  // namespace

TEST(Boot, LeadsIntoTheFirstLevelOnceAndThenToTheMap) {
  TestBench bench("menu");
  Device::Pretend().language = "Swedish";
  Localization::SetCurrent("German");
  EXPECT_EQ(Boot(bench), "game");
  EXPECT_EQ(CommonModel::Instance().OpenLevel(), 1);
  EXPECT_EQ(Localization::Current(), "English");

  // A language that he has chosen since then stays.
  Localization::SetCurrent("German");
  bench.Restart("menu");
  EXPECT_EQ(Boot(bench), "map");
  EXPECT_EQ(Localization::Current(), "German");
  EXPECT_EQ(bench.TakeErrors(), "");
}
