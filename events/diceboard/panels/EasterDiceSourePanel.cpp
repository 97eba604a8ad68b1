/*
 * Closes itself before it hands the choice on to EasterActivity, and does no more if there is
 * none. The pack's button shows only while it is sold.
 */
#include "events/diceboard/panels/EasterDiceSourePanel.h"

#include "events/diceboard/EasterActivity.h"

void EasterDiceSourePanel::OnEnable() {
  EasterActivity* event = EasterActivity::instance();
  OpenShopBtn->SetActive(event && event->SellsPack());
}

void EasterDiceSourePanel::Play() {
  CloseObj();
  if (EasterActivity* event = EasterActivity::instance()) event->PlayFromPage();
}

void EasterDiceSourePanel::Buy() {
  CloseObj();
  if (EasterActivity* event = EasterActivity::instance()) event->OpenPack();
}
