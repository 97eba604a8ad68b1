#include "ui/shell/GameLoading.h"

#include "engine/draw/Sprite.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rehearsal.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/SystemInfoManager.h"

namespace {

constexpr double kLongest = 10;  // seconds; then the load goes on without its cover
constexpr const char* kTips[] = {
    "Tap the Launch Ring to swap bubbles.",
    "Fill the Magic Orb!",
    "Odin's Rage shocks down 3 lines of bubbles in a direction!",
    "Summon Thor's Strength to smash everything on a row!",
    "Retract your false shots with the UNDO button!",
};

}  // namespace

void GameLoading::ShowChange(int tip) {
  bool known = tip >= 0 && tip < static_cast<int>(std::size(kTips));
  tipText->SetTerm(known ? kTips[tip] : "");
  if (!known) return;
  Image& picture = *imageTransform->object->Get<Image>();
  picture.sprite = imageSprites.at(tip);
  picture.SetNativeSize();
  imageTransform->SetAnchoredY(imageYoffset.at(tip));
  textTransform->SetAnchoredY(textYoffset.at(tip));
}

void GameLoading::Wake() {
  shown = Ref(this);
  if (!SystemInfoManager::IsLowPerformanceMachine()) StartRoutine(FadeIn());
}

Routine GameLoading::FadeIn() {
  AlphaGroup& group = object->GetOrAdd<AlphaGroup>();
  group.alpha = 0;
  do co_await NextFrame();  // its canvas has no size yet
  while (!Rehearsal::IsReady(*object));
  FadeTo(&group, 1, 0.3);
}

void GameLoading::Frame() {
  countTime += Time::Delta();
  if (countTime < showTime) return;
  if (async) async->Release();
  if (countTime > kLongest || (async && async->IsOver())) {
    loadingBlock = false;
    HideGameLoading();
  }
}
