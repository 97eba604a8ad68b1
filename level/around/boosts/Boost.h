// The boosters as they arrive in a level: each shows itself for a moment, then acts.
#pragma once

#include <vector>

#include "engine/objects/Template.h"
#include "level/plan/Kinds.h"

class Ball;

class Boost : public Component {
 public:
  Asset<Template> boostPrefab;
  FIELDS(Boost, boostPrefab)

  virtual Routine ShowBoost(Vec3 boostPos);  // in its own space
  virtual void AfterShowBoost() = 0;

 protected:
  virtual int Moves() const { return 0; }   // that it brings, counted from the moment in which it appears
  virtual void Label(Object&) {}            // fills in what is shown
  virtual bool IsEarly() { return false; }  // what it acts on is still making its entrance
};

class MoreMoveBoost : public Boost {
 public:
  int bonusNum = 3;
  FIELDS_ON(Boost, bonusNum)
  void AfterShowBoost() override;

 private:
  int Moves() const override { return bonusNum; }
  void Label(Object& shown) override;
};

class MoreMoveFiveBoost : public MoreMoveBoost {
 public:
  MoreMoveFiveBoost() { bonusNum = 5; }
};

// Fills the lamp. While an energy bubble has its place, or it is full already, the energy waits.
class EnergyBoost : public Boost {
 public:
  void AfterShowBoost() override;

 private:
  int Moves() const override { return 1; }
  Routine Fill();
  bool IsEarly() override;
};

// Sends sparks to bubbles in view, which become others.
class BubbleBoost : public Boost {
 public:
  Asset<Template> boostFlyEffectGO, boostReplaceEffectGO;
  FIELDS_ON(Boost, boostFlyEffectGO, boostReplaceEffectGO)

 protected:
  void Replace(std::vector<Ref<Ball>> candidates, int count);
  virtual Ball* Become(Ball& ball) = 0;  // null: it stays as it is
};

class RuneBoost : public BubbleBoost {
 public:
  static constexpr int kRunes = 5;
  int runeNum = kRunes;
  void AfterShowBoost() override;

 private:
  Ball* Become(Ball& ball) override;
};

class BombBoost : public BubbleBoost {
 public:
  void AfterShowBoost() override;

 private:
  Ball* Become(Ball& ball) override;
};
