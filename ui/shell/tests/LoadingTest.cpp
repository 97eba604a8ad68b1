#include "ui/shell/Loading.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/time/Time.h"
#include "ui/shell/GameLoading.h"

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

TEST(GameLoading, HasEveryTipAndLetsGoOfALoadThatItIsHanded) {
  TestBench bench("map");
  Object* cover = Instantiate(Assets::Load<Template>("gameloading:GameLoading"));
  cover->KeepAcrossScenes();
  Ref loading(cover->Get<GameLoading>());
  for (int tip = 0; tip < 5; ++tip) EXPECT_NO_THROW(loading->ShowChange(tip));
  loading->async = Scenes::LoadInBackground("Null");
  loading->async->Hold();
  bench.Step(10, 0.09 * loading->showTime);
  EXPECT_EQ(Scenes::ActiveName(), "map");
  ASSERT_TRUE(bench.StepUntil([&] { return !loading; }, 2));
  EXPECT_EQ(Scenes::ActiveName(), "Null");
}
