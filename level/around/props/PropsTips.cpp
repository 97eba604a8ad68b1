#include "level/around/props/PropsTips.h"

#include "engine/time/Tween.h"
#include "level/around/props/LaneSearch.h"
#include "level/around/props/Prop.h"
#include "level/around/props/PropKinds.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kLine = 0, kStraight = 3;
constexpr int kMostHints = 2;
constexpr int kLineMoves = 2, kStraightMoves = 3;  // with more left there is no need yet

bool IsNeeded(PropType type, int moves) {
  return PropKind::Of(type).IsAllowed() && LevelData::LimitAmount() <= moves && mainscript::Instance()->IsTopInView();
}

bool LineHelps() { return IsNeeded(PropType::LineEliminationBallBoost, kLineMoves) && LaneSearch::ReachesTop(); }

bool StraightHelps() {
  return IsNeeded(PropType::StraightShockBallBoost, kStraightMoves) && LevelData::GetTarget() == TargetType::Flee;
}

}  // namespace

void PropsTips::OnStart() {
  if (PromptSystem* prompts = PromptSystem::Instance()) prompts->AddGamePrompts(this);
  for (auto& prop : props) prop->onClickEvent = [self = Ref(this)] { self->CancelJumpAnim(); };
}

bool PropsTips::InitGamePrompt() {
  if (GameEvent::State() != GameState::Playing || mainscript::Instance()->launcher->IfHavePowerBallWaitShoot())
    return false;
  return TakeHint(kLine, LineHelps) || TakeHint(kStraight, StraightHelps);
}

bool PropsTips::TakeHint(int index, bool (*applies)()) {
  if (propTipShowTime[index] >= kMostHints || !applies()) return false;
  ++propTipShowTime[index];
  tipIndex = index;
  return true;
}

void PropsTips::ShowGamePrompt() {
  HideSelectPropEffect();  // an earlier hint may be of the other prop
  if (tipIndex >= 0) props[tipIndex]->ShowSelectProp();
}

void PropsTips::CancelJumpAnim() {
  if (tipIndex < 0) return;
  Prop& lit = *props[std::exchange(tipIndex, -1)];
  CompleteTweens(lit.object);
  lit.HideSelectPropEffect();
}

void PropsTips::HideSelectPropEffect() {
  if (!Instance()) return;
  for (auto& prop : Instance()->props) prop->HideSelectPropEffect();
}
