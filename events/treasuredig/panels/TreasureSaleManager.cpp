#include "events/treasuredig/panels/TreasureSaleManager.h"

#include "engine/core/WhileThere.h"
#include "events/treasuredig/rules/DigSale.h"
#include "shop/MenuRelocationText.h"
#include "shop/MenuShop.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/common/MenuLoading.h"

namespace {
constexpr double kStoreWait = 4;  // seconds
}  // namespace

void TreasureSaleManager::InitSalePanel(const ItemPackage& data, int saleLevel) {
  level = saleLevel;
  moneyText->SetType(DigSale::KindOf(level));
  itemSlotPanel->InitItemSlotPanel(data);
}

void TreasureSaleManager::ShowSalePanel() {
  canRecordData = hasBought = false;
  AddCallback([this] { ReportClosing(); });
  auto quit = WhileThere(this, [this] { QuitPanel(false); });
  auto failed = [quit] {
    MenuShop::ShowNoConnection();
    quit();
  };
  MenuLoading::instance()->LoadingWaitForGoogleplayPurchase(
      kStoreWait, WhileThere(this, [this] { canRecordData = true; }), failed, quit);
}

void TreasureSaleManager::BuyClick() { MenuShop::BuyItem(DigSale::KindOf(level)); }

void TreasureSaleManager::QuitPanel(bool buySuccess) {
  hasBought = buySuccess;
  CloseObj();
}

void TreasureSaleManager::ReportClosing() {
  if (canRecordData) DigSale::ReportClosed(level, hasBought);
}

void TreasureCountDownTimer::Init(DateTime targetTime) {
  countDown->attachTarget = this;
  countDown->CountTo(targetTime);
}
