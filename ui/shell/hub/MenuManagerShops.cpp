// The hub's ways into the shops.
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "engine/services/Device.h"
#include "engine/store/Preferences.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/ShopMenus.h"
#include "ui/shell/panels/Panels.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr double kColumnsReturnAfter = 0.2;  // seconds
constexpr double kStoreWait = 10;
constexpr int kStoreRetries = 10;  // a second apart

void Click() { SoundBase::Instance()->PlaySound(AudioKind::Click); }

// Nobody needs the life shop while lives are unlimited: its process is over at once. There is only one shop: of two
// processes its closing would end one.
void ForceUnlessUnlimited(ProcessType process, const MenuManager::Action& open) {
  ProcessData* same = ProcessManager::Instance().GetProcessForType(process);
  if (same && same->ProcessState == ProcessState::Play) return;
  auto body = [open] {
    bool isNeeded = InitScript::GetUnlimitedLifeTime() <= 0;
    if (isNeeded) open();
    return isNeeded;
  };
  ProcessManager::Instance().ForceInsertRegister(process, body, nullptr, false, true);
}

}  // namespace

// ----- coins

void MenuManager::OnBuyCoinClick() {
  Click();
  openType = "GemsClick";
  QueueInFront(ProcessType::OpenNormalShop, [this] { OpenNormalShop(); });
}

void MenuManager::OpenNormalShop(Action action) {
  if (action) action();
  ShopMenus* shop = ShopMenus::current();
  if (!shop) return EndProcess(ProcessType::OpenNormalShop);
  shop->ShowShopBody(true);
  ChangeUISidePanelShow(false, true);
  shop->SetCallBack([self = Ref(this)] {
    if (self) self->After(kColumnsReturnAfter, [self] { self->ChangeUISidePanelShow(true, true); });
  });
  auto cancelled = [self = Ref(this), shop] {
    shop->ShowShopBody(false);
    if (self) self->ChangeUISidePanelForceShow();
    EndProcess(ProcessType::OpenNormalShop);
  };
  // The prices follow the store by themselves. Without one the page stays, and with it the process.
  WaitForStore(
      nullptr, [shop] { shop->ShowNoConnection(); }, cancelled);
}

void MenuManager::WaitForStore(Action ready, Action failed, Action cancelled) {
  if (!Device::IsReachable()) return ShowShopNoConnection();
  MenuLoading::instance()->LoadingWaitForGoogleplayPurchase(kStoreWait, std::move(ready), std::move(failed),
                                                            std::move(cancelled));
}

void MenuManager::OnAdsCoinMenuClick() {
  AfterClick([this] {
    bool playsAtOnce = Preferences::GetInt("IsAutoShowFreeCoinAds") != 0 && HubFeatures::playAdForCoins.IsAnswered();
    if (!playsAtOnce || !Guarded("the advert for coins", HubFeatures::playAdForCoins)) ShowAdsCoinMenu();
  });
}

void MenuManager::ShowAdsCoinMenu() {
  QueueInFront(ProcessType::OpenAdsCoin, [this] { OpenAdsCoin(); });
}

void MenuManager::OpenAdsCoin() {
  ShowMenu(MenuAdsCoin, HubFeatures::showAdsCoin.IsAnswered(),
           {.bundle = "uicommon",
            .name = "MenuAdsCoin",
            .process = ProcessType::OpenAdsCoin,
            .opened = HubFeatures::showAdsCoin});
}

// ----- lives

void MenuManager::OnLifeShopClick() {
  ForceUnlessUnlimited(ProcessType::OpenLifeShop, [this] { AfterClick([this] { OpenLifeShop(); }); });
}

void MenuManager::OnBuyLifeClick() {
  Click();
  ForceUnlessUnlimited(ProcessType::OpenLifeShop, [this] { OpenLifeShop(); });
}

void MenuManager::OnHeadIconClick() {
  auto open = [this] {
    if (Object* panel = HubFeatures::lifeShopPanel())
      MainMenu::SetMultiUIUnitToTarget(MainMenu::kCounters, *panel, false);
    OpenLifeShopAs(ProcessType::OpenHeadIconSetting);
  };
  ForceUnlessUnlimited(ProcessType::OpenHeadIconSetting, [this, open] { AfterClick(open); });
}

void MenuManager::BuyLifeShop() {
  Click();
  ShowLifeShop();
}

void MenuManager::ShowLifeShop() {
  QueueInFront(ProcessType::OpenLifeShop, [this] { OpenLifeShop(); });
}

void MenuManager::OpenLifeShop() { OpenLifeShopAs(ProcessType::OpenLifeShop); }

// A purchase closes the life shop without its callback, so the panel itself is watched as well.
void MenuManager::OpenLifeShopAs(ProcessType process) {
  Object* panel = HubFeatures::lifeShopPanel();
  if (!panel) {
    ChangeUISidePanelForceShow();
    return EndProcess(process);
  }
  ChangeUISidePanelShow(false, true);
  HubFeatures::setLifeShopCloseCallback([self = Ref(this), end = ProcessManager::Instance().EndOf(process)] {
    end();
    if (self) self->After(kColumnsReturnAfter, [self] { self->ChangeUISidePanelShow(true, true); });
  });
  Panels::Show({.panel = panel, .process = process, .mayHide = true});
}

// ----- offers and the membership

void MenuManager::OnFirstChargeClick() {
  AfterClick([this] {
    FirebaseRecordManager::RecordDataByEvent(Event::First_Charge_Package_Show);
    ChangeUISidePanelForceShow();
    if (ShopMenus::current()) ShopMenus::current()->ShowFirstChargeOffer();
  });
}

void MenuManager::OnPurchaseAdsRemovalBtnClick() {
  AfterClick([this] { ShopMenus::current() ? ShopMenus::current()->ShowNoAdsOffer() : ChangeUISidePanelForceShow(); });
}

void MenuManager::OnSubscriptionBtnClicked() {
  Click();
  ShopMenus* shop = ShopMenus::current();
  if (!shop) return;
  if (shop->IsSubscribed()) return shop->ShowSubscriptionTips();
  shop->ShowSubscriptionPanel([self = Ref(this), shop] {
    if (!self) return;
    FirebaseRecordManager::RecordDataByEvent(Event::Subscribe_Enter, {"Scene", "map"});
    auto close = [shop] { shop->CloseSubscriptionPanel(true); };
    auto failed = [shop, close] {
      close();
      shop->ShowNoConnection();
    };
    self->WaitForStore([shop] { shop->RenewSubscriptionTexts(); }, failed, close);
  });
}

void MenuManager::ShowPurchased(PropType type) {
  if (ShopMenus::current()) ShopMenus::current()->ShowPurchased(type);
}

void MenuManager::ShowShopNoConnection() {
  if (ShopMenus::current()) ShopMenus::current()->ShowNoConnection();
}

// ----- nothing in the game calls these

Routine MenuManager::RetryInitiatePurchase() {
  for (int retry = 0; retry < kStoreRetries; ++retry) {
    co_await Seconds(1);
    if (ShopMenus::current() && ShopMenus::current()->IsInitialized()) {
      ShopMenus::current()->ShowLoading(false);
      co_return;
    }
  }
  ShowShopNoConnection();
}
