#include "features/passes/screens/PassReplay.h"

#include <algorithm>
#include <optional>

#include "engine/time/FastForward.h"
#include "engine/ui/UIRect.h"
#include "features/passes/screens/PassPanel.h"
#include "features/passes/screens/PassSlot.h"
#include "features/passes/track/TierTask.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BarParts.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/EffectManager.h"

using enum GoldenPassTaskState;
using enum PassSlot::Change;

namespace {

constexpr double kBreath = 0.1, kBeforeFirstStep = 2, kStep = 1 / 1.5;  // seconds
constexpr int kUnhurriedTiers = 2;                                      // the last ones; many before them fly by
constexpr double kPunchSize = 100;

using Hurry = std::optional<FastForward::Haste>;

void PassBy(Hurry& hurry, int tiersLeft) {
  if (tiersLeft <= kUnhurriedTiers) return hurry.reset();
  if (!hurry) hurry.emplace();
}

}  // namespace

PassPanel& PassReplay::Panel() const { return *object->Get<PassPanel>(); }

Routine PassReplay::UnlockAnimPlay(int oldState, int oldProgress) {
  oldState = std::max(oldState, 0);
  int nowState = Panel().Track().GetState();
  int top = std::min(nowState, Panel().Track().RewardTiers());
  Rewind(oldState, oldProgress);
  Panel().Effect->StartSynPosition();
  co_await Seconds(kBreath);

  Hurry hurry;
  for (int tier = oldState; tier < nowState && !Panel().hasFulFillTheBonusBank(); ++tier) {
    PassBy(hurry, nowState - tier);
    co_await CompleteTier(tier, tier == oldState ? oldProgress : 0);
  }
  if (!Panel().hasFulFillTheBonusBank())
    co_await FillMiddle(top, 0, TierTask::GetNowSeasonTaskProgress(Panel().Track()).left);
  Panel().Effect->StopSynPosition();

  for (int tier = oldState; tier < top; ++tier) {
    PassBy(hurry, top - tier);
    co_await SlotUnlockAnim(tier, oldState, nowState);
  }
}

void PassReplay::Rewind(int oldState, int oldProgress) {
  PassPanel& panel = Panel();
  panel.SetTopBarToState(oldState);
  int target = panel.Track().Tier(oldState).targetNum;
  panel.fillBar->SetFillBarShow(std::clamp(oldProgress, 0, target), target);
  panel.LocateSeasonNowState(oldState);
  for (int tier = oldState; tier < panel.Track().RewardTiers(); ++tier) {
    if (PassSlot* row = panel.TryGetTargetGoldenPassSlot(tier))
      row->StateChangeImmediate(tier == oldState ? PROGRESS : AFTER);
  }
}

Routine PassReplay::CompleteTier(int tier, int from) {
  co_await FillMiddle(tier, from, Panel().Track().Tier(tier).targetNum);
  if (tier >= Panel().Track().RewardTiers()) {
    co_await Panel().BonusBankFill();
  } else {
    EffectManager::Instance().PunchAnimPlayInTarget(Panel().targetLevelIcon->Parent(), kPunchSize);
  }
  SoundBase::Instance()->PlaySound(AudioKind::MissionComplete);
}

Routine PassReplay::FillMiddle(int tier, int from, int to) {
  Ref<MultiFillBar> bar = Panel().fillBar;
  int max = Panel().Track().Tier(tier).targetNum;
  from = std::clamp(from, 0, max);
  Panel().SetTopBarToState(tier);
  bar->SetFillBarShow(from, max);
  co_await Seconds(kBreath);
  bar->rounds = {max};
  bar->PlayBarFillAnim(nullptr, from, std::min(to, max), max, [] {});
  co_await Until([bar] { return !bar->callback; });
}

Routine PassReplay::SlotUnlockAnim(int tier, int oldState, int nowState) {
  if (Panel().TryGetTargetGoldenPassSlot(tier + 1)) SetLocateContentMoveNext(tier == oldState);
  Ref<PassSlot> row = Panel().TryGetTargetGoldenPassSlot(tier);
  if (row && tier == oldState) co_await row->StateChange(COMPLETE, Left);
  bool isLast = tier + 1 == nowState;
  if (Ref<PassSlot> next = Panel().TryGetTargetGoldenPassSlot(tier + 1))
    co_await next->StateChange(isLast ? PROGRESS : COMPLETE, isLast ? Entered : Passed);
}

void PassReplay::SetLocateContentMoveNext(bool isFirst) {
  PassPanel& panel = Panel();
  locate.Kill();
  double goal = std::min(panel.outputPanel->anchoredPosition.y + panel.originPrefab->Height(), panel.ScrollRange());
  locate = MoveAnchoredYTo(panel.outputPanel->object, goal, kStep);
  locate.SetEase(Ease::Linear).SetDelay(isFirst ? kBeforeFirstStep : 0);
}
