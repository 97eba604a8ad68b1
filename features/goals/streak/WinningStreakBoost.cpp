#include "features/goals/streak/WinningStreakBoost.h"

#include "features/goals/GoalSounds.h"
#include "features/goals/streak/WinningStreakSystem.h"
#include "foundation/runtime/WidgetHelpers.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/LevelNotes.h"
#include "level/turn/BonusFly.h"

namespace {
constexpr double kShown = 1.5, kActs = 1.2;  // seconds
}

Boost* WinningStreakBoost::MakeBeside(RuneBoost& runeBoost) {
  if (!*outsidePrefab) return nullptr;
  auto& boost = runeBoost.object->GetOrAdd<WinningStreakBoost>();
  boost.boostFlyEffectGO = runeBoost.boostFlyEffectGO;
  boost.boostReplaceEffectGO = runeBoost.boostReplaceEffectGO;
  return &boost;
}

Routine WinningStreakBoost::ShowBoost(Vec3 position) {
  Asset<Template> chests = boostPrefab ? boostPrefab : *outsidePrefab;
  bonusNum = LevelNotes::streakMoves.Take();
  runeNum = LevelNotes::streakElves.Take();
  if (!chests) co_return AfterShowBoost();
  if (bonusNum == 0 && runeNum == 0) co_return;

  Ref<Object> shown = Instantiate(chests, object);
  shown->SetLocalPosition(position);
  GameUtils::SetChildActive(*shown->Find("Show/Chests"), WinningStreakSystem::GetWinningStreakCount() - 1);
  SoundBase::Instance()->PlaySound(GoalSounds::kStreakGift);
  co_await Seconds(kShown);
  Destroy(shown);
  AfterShowBoost();
  co_await Seconds(kActs);
}

void WinningStreakBoost::AfterShowBoost() {
  if (bonusNum > 0) StartRoutine(BonusFly::Instance()->ShowBonus(bonusNum, object->Position(), true));
  if (runeNum > 0) RuneBoost::AfterShowBoost();
}
