#include "ui/shell/Loading.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/time/Time.h"

// However fast the scene comes, there is time to see the show.
TEST(Loading, ShowsSomethingForThreeSeconds) {
  TestBench bench("map");
  Preferences::SetInt("IfShowLoadingAnimation_Backup", 1);
  Object* cover = Instantiate(Assets::Load<Template>("Panels/Loading"));
  cover->KeepAcrossScenes();
  Loading& loading = *Loading::Instance();
  bench.Step(40, 0.1);
  EXPECT_EQ(loading.tutorialRoot->ChildCount(), 1);
  EXPECT_FALSE(loading.loadingBg->Active());

  double begin = Time::Now();
  loading.StartRoutine(loading.LoadSceneAsync("Null"));
  bench.Step(10);
  EXPECT_TRUE(loading.loadingBg->Active());
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "Null"; }, 9));
  EXPECT_NEAR(Time::Now() - begin, 3, 0.1);
  bench.Step(3);
  EXPECT_FALSE(loading.loadingBg->Active());
  EXPECT_EQ(bench.TakeErrors(), "");
}
