// How a chest that is a skeleton opens. `onChestOpen` is the moment for its items to come out.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Object.h"
#include "foundation/player/Note.h"

class ParticleSystem;
class Skeleton;

// Who opens a "Prefabs/UI/GoldenPass_Chest" first says which: 1 to 8.
inline const Note<int> passChest{"GoldenPassChestId"};

class BaseChestSpine : public Component {
 public:
  std::vector<Ref<Object>> followFadeMoves;  // for chests that fade these with themselves
  OptionalRef<Object> chestFollowEffect;     // jumps when the lid does
  FIELDS(BaseChestSpine, followFadeMoves, chestFollowEffect)

  virtual void ShowChest(std::function<void()> onChestOpen);

 protected:
  // Plays "active4", whose lid flies open at that second.
  void Open(Skeleton& chest, double burstAt, std::function<void()> burst);
  void Bounce(double height);
};

// It waits out of sight until it is opened.
class NormalChestSpine : public BaseChestSpine {
 public:
  Ref<Skeleton> ChestCurSkeAni;
  Ref<Object> UIParticle;
  FIELDS_ON(BaseChestSpine, ChestCurSkeAni, UIParticle)

  void ShowChest(std::function<void()> onChestOpen) override;
  void OnEnable() override;
};

// The one for a level, with smoke.
class NormalChestSpine_Game : public BaseChestSpine {
 public:
  Ref<Skeleton> chestCurSkeAni;
  OptionalRef<Object> fullScreenEffect;
  OptionalRef<ParticleSystem> cutOffEffectLeft, cutOffEffectRight, chestSmokeEffect;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni, fullScreenEffect, cutOffEffectLeft, cutOffEffectRight, chestSmokeEffect)

  void ShowChest(std::function<void()> onChestOpen) override;
};
