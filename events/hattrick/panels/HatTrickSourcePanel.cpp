#include "events/hattrick/panels/HatTrickSourcePanel.h"

#include "events/hattrick/HatTrickActivity.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

void HatTrickSourcePanel::OnEnable() {
  HatTrickActivity* event = HatTrickActivity::instance();
  BuyBtn->SetActive(event && event->SellsPack());
}

HatTrickActivity* HatTrickSourcePanel::CloseForEvent() {
  CloseObj();
  HatTrickActivity* event = HatTrickActivity::instance();
  return event && event->IsInTime() ? event : nullptr;
}

void HatTrickSourcePanel::Buy() {
  if (HatTrickActivity* event = CloseForEvent()) event->OpenPack();
}

void HatTrickSourcePanel::Spin() {
  if (CloseForEvent()) HubFeatures::openWheel({.kind = TurntableType::HatTrick});
}

void HatTrickSourcePanel::Play() {
  if (HatTrickActivity* event = CloseForEvent()) event->OpenNextCanGetItemLevel();
}
