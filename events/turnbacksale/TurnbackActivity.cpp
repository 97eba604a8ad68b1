#include "events/turnbacksale/TurnbackActivity.h"

#include "activities/frame/ActivityMapUI.h"
#include "content/bundles/AssetBundleManager.h"
#include "economy/InitScript.h"
#include "engine/core/WhileThere.h"
#include "engine/store/Preferences.h"
#include "events/turnbacksale/TurnbackSale.h"
#include "shop/GooglePlayPurchaser.h"
#include "shop/offers/OfferGate.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kImportance = 199;
constexpr const char* kHadClicked = "hadClickedSaleBtn";

}  // namespace

bool TurnbackActivity::IsInActivity() {
  return InitScript::nowLevel() > OPEN_LEVEL_NUM &&
         AssetBundleManager::Instance().CheckAssetPackAvailable(assetBundleName);
}

void TurnbackActivity::InitActivity() {
  TurnbackSale::BeginCycle();
  if (!TurnbackSale::IsOpen()) return;
  if (TurnbackSale::IsToBeOffered()) {
    PanelRequest offer = TurnbackSalePanel();
    offer.wanted = [self = Ref(this)] { return self && GooglePlayPurchaser::IsInitialized(); };
    OfferGate::Ask(std::move(offer), {}, kImportance);
  }
  MountMapButton(
      TurnbackSale::End(), [this] { ClickTurnbackSaleBtn(); },
      [this] {
        GetMapButton()->SetRemindImg(Preferences::GetInt(kHadClicked) == 0);
        GetMapButton()->countDownOverAction = WhileThere(this, [this] { RemoveMapButton(); });
      });
}

PanelRequest TurnbackActivity::TurnbackSalePanel() {
  return RequestFor("TurnbackTimeSalePanel", [](Object& panel) {
    TurnbackSale::NoteOffered();
    panel.Get<TurnbackTimeSaleManager>()->InitSalePanel(TurnbackSale::GetCurrnetPackageRank(), TurnbackSale::End());
  });
}

void TurnbackActivity::ClickTurnbackSaleBtn() {
  Preferences::SetInt(kHadClicked, 1);
  GetMapButton()->SetRemindImg(false);
  Panels::Open(TurnbackSalePanel());
}

void TurnbackTimeSaleManager::InitSalePanel(int rank, DateTime end) {
  countDown->attachAction = WhileThere(this, [this] { CloseObj(); });
  Offer(TurnbackSale::GetType(rank), {.percent = TurnbackSale::PercentMore(rank)}, end);
}
