// The figure at the launcher: what it plays, and what it goes back to.
#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/skeleton/Skeleton.h"
#include "level/around/VidirAimControl.h"

namespace {

using State = VidirAimControl::CharacterAimState;

class CharacterTest : public testing::Test {
 protected:
  CharacterTest() : figure(Load()) { bench.Step(2); }
  VidirAimControl& Load() {
    Ref<VidirAimControl> come;
    VidirAimControl::LoadCharacter(Object::Create("Place"), [&](Object& one) { come = one.Get<VidirAimControl>(); });
    bench.StepUntil([&] { return bool(come); }, 5);
    return *come;
  }
  std::string Playing() const { return figure.singleSkelAni->CurrentAnimation(); }
  // The animation that follows the present one.
  std::string Next() {
    std::string present = Playing();
    bench.StepUntil([&] { return Playing() != present; }, 5);
    return Playing();
  }

  TestBench bench;
  VidirAimControl& figure;
};

TEST_F(CharacterTest, StandsByAfterAShotAndACancelledAim) {
  figure.PlayCharacterAim();
  EXPECT_EQ(Playing(), "Aim");
  figure.PlayCharacterShoot(false);
  EXPECT_EQ(Next(), "Standby");
  figure.PlayCharacterAim();
  figure.PlayCharacterAimCancel();
  EXPECT_EQ(Playing(), "Aim_Cancel");
  double length = figure.singleSkelAni->Current()->Length();
  EXPECT_FALSE(bench.StepUntil([&] { return Playing() != "Aim_Cancel"; }, length + 0.1));
  EXPECT_EQ(Next(), "Standby");
}

TEST_F(CharacterTest, HoldsTheEnergyBubbleUntilItIsShot) {
  figure.PlayCharacterChangeBubble(true);
  EXPECT_EQ(Next(), "Vidir_Energy_Bomb2");
  figure.PlayCharacterAim();
  figure.PlayCharacterAimCancel();
  EXPECT_EQ(Next(), "Vidir_Energy_Bomb2");
  figure.PlayCharacterShoot(true);
  EXPECT_FALSE(figure.isUsingEnergyBall);
  EXPECT_EQ(Next(), "Standby");
}

TEST_F(CharacterTest, StandsByInPlaceOfWhatItCantDo) {
  figure.PlayCharacterAim();
  figure.PlayAnim(State::VICTORY_1, false);  // has no animation
  EXPECT_EQ(Playing(), "Standby");
  figure.extraMatchName = {{State::VICTORY_1, "Victory2"}};
  figure.PlayAnim(State::VICTORY_1, false);
  EXPECT_EQ(Playing(), "Victory2");
  figure.singleSkelAni->data = {};
  figure.PlayCharacterAim();
  EXPECT_EQ(figure.nowState, State::VICTORY_1);
}

TEST_F(CharacterTest, FliesOffAfterAWin) {
  double ground = figure.character->Position().y;
  figure.victoryFlyingEffect = Object::Create("Sparks");
  figure.victoryFlyingEffect->SetActive(false);
  figure.PlayCharacterFly(1.3);
  EXPECT_TRUE(bench.StepUntil([&] { return figure.character->Position().y > ground + 1; }, 3));
  EXPECT_TRUE(figure.victoryFlyingEffect->Active());
  bench.Step(120);
  EXPECT_NEAR(figure.character->Position().y, ground - 1.2 + 1.3 * 1.6, 0.01);
}

}  // namespace
