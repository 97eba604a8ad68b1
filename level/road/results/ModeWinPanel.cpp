#include "level/road/results/ModeWinPanel.h"

#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/Counter.h"
#include "level/board/creatorBall.h"
#include "level/road/AnimationManager.h"
#include "shop/offers/MenuWinShopUI.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/TouchHold.h"

namespace {
constexpr double kButtonFades = 0.3, kOfferComes = 0.3, kLeaves = 0.2;  // seconds
}  // namespace

void ModeWinPanel::Init() {
  MenuManager::Instance()->HideSkipGameObject();
  Counter::NameLevel(*LevelNumText);
  OkBtn->SetListener(this, [this] { Leave(); });
  UIParticle->SetActive(true);
  SoundBase::Instance()->PlaySound(AudioKind::MissionComplete);
  StartRoutine(ShowButton());
  if (creatorBall* board = creatorBall::Instance()) SetActive(board->ghostBorder, false);
  if (winOffer) CallAfter("offer", kOfferComes, [this] { winOffer->TriggerShopActive([] {}); });
}

Routine ModeWinPanel::ShowButton() {
  OkBtn->object->SetActive(false);
  co_await Seconds(kButtonComes);
  OkBtn->object->SetActive(true);
  AlphaGroup& button = OkBtn->object->GetOrAdd<AlphaGroup>();
  button.alpha = 0;
  FadeTo(&button, 1, kButtonFades);
}

void ModeWinPanel::Leave() {
  object->GetOrAdd<AlphaGroup>().interactive = false;
  CallAfter("leave", kLeaves, [this, hold = std::make_shared<TouchHold>()] {
    for (Object* part : object->Children()) part->SetActive(part == object->Child(0));
    AnimationManager::LeaveForMap();
  });
}
