#include "level/turn/BonusFly.h"

#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"

namespace {
constexpr double kBetweenDrops = 0.15;
constexpr double kFallSeconds = 0.5, kFlySeconds = 0.5;
constexpr double kCounts = 1;     // seconds until a move counts
constexpr double kLostCheck = 1;  // and then until the level may be lost by it
constexpr double kSpread = 0.01;
}  // namespace

Routine BonusFly::ShowBonus(int currentCount, Vec3 position, bool isAdd) {
  int change = isAdd ? 1 : -1;
  totalUnfillBonusCount += change * currentCount;
  for (int i = 0; i < currentCount; ++i) {
    if (!stepBallPos) stepBallPos = position;
    CoroutineManager::StartDelayedCoroutine(kCounts, [self = Ref(this), change] {
      if (self) self->Apply(change);
    });
    bool isLast = i + 1 == currentCount;
    Fly(change, isLast);
    if (!isLast) co_await Seconds(kBetweenDrops);
  }
  stepBallPos.reset();
}

void BonusFly::Apply(int change) {
  LevelData::SetLimitAmount(LevelData::LimitAmount() + static_cast<float>(change));
  totalUnfillBonusCount -= change;
  if (change > 0) return;
  CoroutineManager::StartDelayedCoroutine(kLostCheck, [] {
    if (mainscript* level = mainscript::Instance()) level->CheckFail();
  });
  mainscript::Instance()->launcher->ClearLauncherContains(static_cast<int>(LevelData::LimitAmount() + 0.1f));
  FadeNumber();
}

void BonusFly::Fly(int change, bool isLast) {
  Asset<Template> effect = change > 0 ? bonusDropEffect : decBonusDropEffect;
  if (!effect || !movesText) return;
  Object* drop = Instantiate(effect);
  drop->SetPosition(*stepBallPos);
  Vec3 aside{Random::Int(-10, 10) * kSpread, Random::Int(-40, -10) * kSpread, 0};
  Sequence()
      .Append(MoveTo(drop, *stepBallPos + aside, kFallSeconds))
      .Append(MoveTo(drop, movesText->Position(), kFlySeconds).SetEase(Ease::InQuart))
      .Call([self = Ref(this), drop = Ref(drop), change, isLast] {
        Destroy(drop);
        if (self) self->Arrive(change, isLast);
      });
}

void BonusFly::Arrive(int change, bool isLast) {
  SoundBase::Instance()->PlaySound(change > 0 ? AudioKind::AddMoves : AudioKind::DecreaseMoves);
  Object* counter = movesText.Get();
  if (!counter) return;
  if (bonusAddEffect) {
    Object* burst = Instantiate(bonusAddEffect);
    burst->SetPosition(counter->Position());
    Destroy(burst, 1);
  }
  Tween punch = PunchScale(counter, {0.5, 0.5, 0}, 0.2, 1);
  if (!isLast) return;
  punch.OnDone([counter = Ref(counter)] {
    if (counter) ScaleTo(counter.Get(), 1, 0.5);
  });
}

void BonusFly::FadeNumber() {
  if (!decOneImage) return;
  Object* number = decOneImage->object;
  number->SetLocalPosition({});
  number->SetActive(true);
  decOneImage->color.a = 1;
  FadeTo(decOneImage.Get(), 0.4, 1);
  MoveYTo(number, number->Position().y + 0.3, 1).OnDone([number = Ref(number)] {
    if (number) number->SetActive(false);
  });
}
