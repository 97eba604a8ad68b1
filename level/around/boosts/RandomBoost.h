// The booster that an advert has paid for: its pictures spin until one stays, and that one acts.
#pragma once

#include "level/around/boosts/Boost.h"

class RandomBoost : public Boost {
 public:
  Ref<Object> backImg, shineEffect;
  std::vector<Ref<Object>> boostImages;  // in the wallet's order of boosters
  Ref<RuneBoost> runeBoost;
  Ref<MoreMoveBoost> moreMoveBoost;
  Ref<EnergyBoost> energyBoost;
  FIELDS(RandomBoost, backImg, shineEffect, boostImages, runeBoost, moreMoveBoost, energyBoost)

  Routine ShowBoost(Vec3) override;
  void AfterShowBoost() override {}

 private:
  Routine Spin(int result);
};

// Shows the boosters one after the other, on a button that promises one of them.
class RetryRandomBoostAnim : public Component {
 public:
  std::vector<Ref<Object>> boostImages;
  FIELDS(RetryRandomBoostAnim, boostImages)
  void OnEnable() override;

 private:
  Routine RangeChangeBoost();
};

// Lets a rune's animation run only while it is on screen.
class PowerRuneAnim : public Component {
 public:
  Ref<Object> powerRuneRoot;
  FIELDS(PowerRuneAnim, powerRuneRoot)
  void OnVisible() override { SetActive(powerRuneRoot, true); }
  void OnInvisible() override { SetActive(powerRuneRoot, false); }
};
