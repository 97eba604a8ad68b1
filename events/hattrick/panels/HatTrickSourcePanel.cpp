#include "events/hattrick/panels/HatTrickSourcePanel.h"

#include "events/hattrick/HatTrickActivity.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/TurntableType.h"

void HatTrickSourcePanel::OnEnable() {
  HatTrickActivity* event = HatTrickActivity::instance();
  BuyBtn->SetActive(event && event->IsInTime() && event->CanShowShop());
}

void HatTrickSourcePanel::Buy() {
  CloseObj();
  if (HatTrickActivity* event = HatTrickActivity::instance()) event->OpenHatTrickShopPanel();
}

void HatTrickSourcePanel::Spin() {
  CloseObj();
  MenuManager::Instance()->OnActivtyTurntableBtnClick(TurntableType::HatTrick, nullptr, false);
}

void HatTrickSourcePanel::Play() {
  CloseObj();
  if (HatTrickActivity* event = HatTrickActivity::instance()) event->OpenNextCanGetItemLevel();
}
