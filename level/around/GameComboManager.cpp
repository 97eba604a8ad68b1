#include "level/around/GameComboManager.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/Screen.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"
#include "foundation/player/ClientNotifier.h"
#include "level/around/undo/TurnbackTips.h"
#include "level/turn/mainscript.h"

namespace {
constexpr double kMargin = 30;  // to the sides of the screen
}

void GameComboManager::TryCombo(Vec3 position, bool isMissing) {
  targetWorldPosition = position;
  if (hadCombo) return;
  if (!isMissing) {
    hadCombo = true;
    ++destoryCombo;
    return;
  }
  SetCombo(0);
  ++mainscript::Instance()->uselessBubbleNum;
  if (TurnbackTips* tips = TurnbackTips::Instance()) tips->isMissingCombo = true;
  missCombo.Raise();
}

void GameComboManager::Hide() {
  if (comboObject) comboObject->Parent()->SetActive(false);
}

void GameComboManager::OnStart() {
  if (comboCanvasGroup) comboCanvasGroup->alpha = 0;
}

void GameComboManager::Frame() {
  if (showing || !canshow || showedCombo >= destoryCombo) return;
  ++showedCombo;
  if (showedCombo < weakComboNum || !comboObject) return comboTrigger.Raise(showedCombo);
  size_t strength = showedCombo < normalComboNum ? 0 : showedCombo < strongComboNum ? 1 : 2;
  LocatePunchPosition(startScales[strength]);
  showing = true;
  comboText->content = Str(showedCombo);
  comboCanvasGroup->alpha = 0;
  if (strength == 2 && comboEffect) comboEffect->Play();
  strength == 0 ? ShowWeak() : ShowNormal(strength);
  comboTrigger.Raise(showedCombo);
  ClientNotifier::Instance().NotifyAll(NotifyType::ComboStart);
}

// Where the shot hit, but wholly on the screen.
void GameComboManager::LocatePunchPosition(double scale) {
  UIRect* place = UIRect::Of(comboObject->Parent());
  Canvas* canvas = Canvas::Above(comboObject.Get());
  Camera* camera = Camera::Main();
  if (!place || !canvas || !camera) return;
  Vec3 part = camera->ToViewport(targetWorldPosition);
  Vec2 sheet = canvas->Rectangle().Size();
  double half = place->Width() / 2 * scale + kMargin;
  double most = std::max(0.0, sheet.x / 2 - half);
  place->SetAnchoredPosition({std::clamp((part.x - 0.5) * sheet.x, -most, most), part.y * sheet.y});
}

void GameComboManager::ShowWeak() {
  Object* word = comboObject.Get();
  word->SetLocalScale(startScales[0]);
  word->SetLocalPosition({0, -movingBeforeDistance, 0});
  AlphaGroup* group = comboCanvasGroup.Get();
  Sequence()
      .Wait(waitTime)
      .Append(MoveLocalTo(word, {}, movingBeforeTime).SetEase(movingBeforeEase))
      .Join(FadeTo(group, 1, movingBeforeTime).SetEase(movingBeforeEase))
      .Wait(movingWaitTime)
      .Append(MoveLocalTo(word, {0, movingAfterDistance, 0}, movingAfterTime).SetEase(movingAfterEase))
      .Join(FadeTo(group, 0, movingAfterTime).SetEase(movingAfterEase))
      .Call([self = Ref(this)] {
        if (self) self->End();
      });
}

void GameComboManager::ShowNormal(size_t strength) {
  Object* word = comboObject.Get();
  AlphaGroup* group = comboCanvasGroup.Get();
  double scale = startScales[strength];
  word->SetLocalScale(scale * enlargeDefaultScale);
  Sequence()
      .Wait(waitTime)
      .Call([group = Ref(group), alpha = startVisible[strength]] {
        if (group) group->alpha = static_cast<float>(alpha);
      })
      .Append(ScaleTo(word, scale * enlargeScale, enlargeTime).SetEase(enlargeEase))
      .Join(FadeTo(group, 1, enlargeTime).SetEase(enlargeEase))
      .Append(ScaleTo(word, scale, shrinkTime).SetEase(shrinkEase))
      .Wait(existTime)
      .Append(ScaleTo(word, scale * chargeScale, chargeTime).SetEase(chargeEase))
      .Append(ScaleTo(word, scale * moveOutScale, moveOutTime).SetEase(moveOutEase))
      .Join(FadeTo(group, 0, moveOutTime).SetEase(moveOutEase))
      .Call([self = Ref(this)] {
        if (self) self->End();
      });
}

void GameComboManager::End() {
  showing = false;
  comboObject->SetLocalPosition({});
  ClientNotifier::Instance().NotifyAll(NotifyType::ComboComplete);
}
