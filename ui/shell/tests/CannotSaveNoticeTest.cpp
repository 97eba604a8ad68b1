#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/tests/support/FullDisk.h"

TEST(CannotSaveNotice, OnAFullDiskThePlayerSeesHisMapAndIsToldOnce) {
  TestBench bench("menu");
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 30));
  EXPECT_FALSE(bench.Shows("CannotSave_Title"));
  Preferences::SetInt("NowLevel", 12);
  bench.Restart("Null");
  {
    FullDisk full;
    bench.Restart("menu");
    Preferences::SetInt("changed", 1);
    Preferences::Save();
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 30));
  }
  EXPECT_TRUE(bench.TakeError("can't be saved"));
  bench.TakeErrors();  // of the other files that the game keeps
  EXPECT_EQ(Preferences::GetInt("NowLevel"), 12);
  EXPECT_TRUE(bench.See("CannotSave_Title"));
  EXPECT_TRUE(bench.Tap("Understood"));
  bench.Step(60);
  EXPECT_FALSE(bench.Shows("CannotSave_Title"));
}
