#include "level/around/boosts/RandomBoost.h"

#include "economy/InitScript.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/plan/Chance.h"

namespace {

constexpr int kPasses = 5;
constexpr double kFirstPassStep = 0.1, kLaterStep = 0.07, kResultShown = 1.8, kActs = 1.2;  // seconds
constexpr double kBeforeCycle = 0.3, kCycleStep = 1.2;

Tween BounceIn(Object* picture, double growing, double settling) {
  picture->SetLocalScale(0);
  picture->SetActive(true);
  return Sequence()
      .Append(ScaleTo(picture, 1.2, growing))
      .Append(ScaleTo(picture, 1, settling).SetEase(Ease::OutBounce));
}

}  // namespace

Routine RandomBoost::ShowBoost(Vec3) {
  bool noEnergy = (*InitScript::bUseBoost)[InitScript::kEnergyBoost] || !EnergySupple::IsInOpenedLevel();
  int result = chance.Int(0, noEnergy ? InitScript::kEnergyBoost : InitScript::kOwnedBoosts);
  co_await BounceIn(backImg.Get(), 0.2, 0.4);
  co_await Spin(result);
  PunchScale(backImg.Get(), {0.4, 0.4, 0}, 0.8, 5, 8);
  shineEffect->SetActive(true);
  SoundBase::Instance()->PlaySound(AudioKind::PrizeShow);
  co_await Seconds(kResultShown);
  for (auto& part : {backImg, shineEffect, boostImages[result]}) part->SetActive(false);
  Boost* boosts[] = {runeBoost.Get(), moreMoveBoost.Get(), energyBoost.Get()};
  boosts[result]->AfterShowBoost();
  co_await Seconds(kActs);
}

Routine RandomBoost::Spin(int result) {
  int pictures = static_cast<int>(boostImages.size());
  for (int step = 0; step < (kPasses - 1) * pictures + result; ++step) {
    Ref<Object> picture = boostImages[step % pictures];
    picture->SetActive(true);
    SoundBase::Instance()->PlaySound(AudioKind::Click);
    PunchScale(picture.Get(), {0.1, 0.1, 0}, 0.1, 1, 1);
    co_await Seconds(step < pictures ? kFirstPassStep : kLaterStep);
    picture->SetActive(false);
  }
  boostImages[result]->SetActive(true);
}

void RetryRandomBoostAnim::OnEnable() {
  for (auto& picture : boostImages) picture->SetActive(false);
  if (!boostImages.empty()) StartRoutine(RangeChangeBoost());
}

Routine RetryRandomBoostAnim::RangeChangeBoost() {
  co_await Seconds(kBeforeCycle);
  for (size_t i = 0;; i = (i + 1) % boostImages.size()) {
    BounceIn(boostImages[i].Get(), 0.3, 0.5);
    co_await Seconds(kCycleStep);
    boostImages[i]->SetActive(false);
  }
}
