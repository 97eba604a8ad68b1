#include "events/hattrick/panels/HatTrickRetryPanel.h"

#include "economy/InitScript.h"
#include "engine/text/Text.h"
#include "events/hattrick/HatTrickActivity.h"
#include "events/hattrick/panels/HatTrickBulbArea.h"
#include "foundation/plain/CoinText.h"
#include "ui/shell/common/AnnotationController.h"

void HatTrickRetryPanel::OnStart() {
  for (const Ref<Text>& price : prices) price->content = CoinText(HatLadder::PriceOfClimbing());
}

// Who is in the theatre as the event ends may use up his hats, but buys nothing more.
void HatTrickRetryPanel::OnPayClick() {
  Ref event(HatTrickActivity::Present());
  if (!event->IsInTime()) return AnnotationController::Instance()->CreateAnnotation(event->EndNote());
  auto climb = [self = Ref(this)] {
    HatLadder::Climb climb = HatLadder::ClimbForCoins();
    if (!self) return;
    if (self->climbed) self->climbed(climb);
    self->CloseObj();
  };
  auto isMet = [event] { return event && event->IsInTime() && HatLadder::Now() == HatLadder::kClown; };
  InitScript::Instance()->TrySpendGems(HatLadder::PriceOfClimbing(), climb, isMet);
}

void HatTrickRetryPanel::OnNotPayClick() {
  offer->SetActive(false);
  close->SetActive(false);
  secondChance->SetActive(true);
  StartRoutine(bulbs->LightOutAnim(HatLadder::Level()));
}

void HatTrickRetryPanel::GiveUp() {
  int level = HatLadder::Level();
  HatLadder::FallBack();
  if (fell) fell(level);
  CloseObj();
}
