#include "ui/shell/panels/MenuPanel.h"

#include "engine/objects/Scenes.h"
#include "engine/time/Animator.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/GameEvent.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/panels/Numbness.h"

namespace {

constexpr const char* kCloseTrigger = "isClose";
constexpr double kCloseEventSeconds = 0.5;

}  // namespace

void MenuPanel::AddCallback(Action action) { callback = TimeNumArrayUtil::MixActions({callback, std::move(action)}); }

void MenuPanel::RunCallback() { DelegateX::InvokeSafely(std::exchange(callback, nullptr)); }

void MenuPanel::PutAway(bool destroy) {
  if (IsGone()) return;
  if (destroy) {
    Destroy(object);
  } else {
    object->SetActive(false);
  }
}

void MenuPanel::Close() {
  if (closing.IsOver() && object->ActiveInHierarchy()) closing = StartRoutine(MoveOutAndClose());
}

Routine MenuPanel::MoveOutAndClose() {
  PlayUICloseSound();
  if (double seconds = PanelMotion::Close(*object); seconds > 0) {
    Numbness numb(*object);
    co_await RealSeconds(seconds);
  }
  CloseObj();
}

void MenuPanel::CloseObj() {
  RunCallback();
  PutAway(isDestroy);
}

void MenuPanel::CloseObjWaitAnim() {
  RunCallback();
  if (IsGone()) return;
  if (closeClickAction.empty()) return PutAway(isDestroy);
  CallAfter("putAway", kCloseEventSeconds, [this] { PutAway(isDestroy); });
  Invoke(closeClickAction, *this);
}

void MenuPanel::CloseMenuOf(Ref<Object> animated) {
  if (Scenes::ActiveName() == "game" && GameEvent::State() == GameState::Pause)
    GameEvent::Instance()->SetGameStatus(GameState::WaitAfterClose);
  PlayUICloseSound();
  MainMenu::GiveCountersBack();
  auto* animator = animated ? animated->Get<Animator>() : nullptr;
  if (!animator) return PutAway(OnCloseIsDestroy);
  animator->SetTrigger(kCloseTrigger);
  if (OnCloseIsDestroy) Destroy(object, kCloseEventSeconds);
}

bool MenuPanel::ComeBack() {
  bool isWanted = !TapKeeper::KeepsPlay();
  isWanted ? object->SetActive(true) : CloseObj();
  return isWanted;
}

void MenuPanel::PlaySoundButton() { SoundBase::Instance()->PlaySound(AudioKind::UIOpen); }
void MenuPanel::PlayUICloseSound() { SoundBase::Instance()->PlaySound(AudioKind::UIClose); }
