#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "ui/kit/anim/StakePackage.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/tests/support/CanvasTest.h"

class RewardChest : public CanvasTest {};

TEST_F(RewardChest, ALockSwingsToBothSidesAndEndsUpright) {
  for (auto [seconds, expected] : {std::pair{0.5f, 7}, {0.f, 1}}) {
    Object* lock = Box().object;
    bool isOver = false;
    StakePackage(lock, seconds, 0.1f, [&] { isOver = true; });
    int swings = 0;
    bench.StepUntil(
        [&] {
          if (std::remainder(lock->Angle(), 360) * (swings % 2 == 0 ? 1 : -1) > 10) ++swings;
          return isOver;
        },
        2, kStep);
    EXPECT_TRUE(isOver);
    EXPECT_EQ(swings, expected);
    EXPECT_EQ(lock->Angle(), 0);
  }
}

TEST_F(RewardChest, OpensInTheColourThatWasLeftForIt) {
  for (auto [id, colour] :
       {std::pair{0, "blue"}, {2, "red"}, {3, "yellow"}, {4, "cyan"}, {5, "green"}, {6, "blue"}, {7, "violet"}}) {
    SignInSpineChest::color.Set(id);
    auto& chest =
        *Instantiate(Assets::Load<Template>("Prefabs/UI/SignIn_Chest"), canvas.Get())->Get<SignInSpineChest>();
    bool isOpen = false;
    chest.ShowChest([&] { isOpen = true; });
    EXPECT_EQ(chest.chestCurSkeAni->CurrentAnimation(), colour);
    EXPECT_TRUE(chest.chestCurSkeAni->HasAnimation(colour));
    Wait(0.5);
    EXPECT_FALSE(isOpen);
    Wait(0.1);
    EXPECT_TRUE(isOpen);
  }
}
