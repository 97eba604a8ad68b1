#include "shop/lives/MenuLifeShopNew.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "economy/Rewards.h"
#include "engine/objects/Scenes.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/MenuRelocationText.h"
#include "shop/lives/LifePackageBanner.h"

#include "foundation/plain/UIGray.h"
#include "shop/Purchases.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/CommonCanvas.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kLastFreeLife = "FreeAdsRechargeTime";
constexpr const char* kFreeLivesToday = "todayFreeLifeAdsCount";
constexpr double kBlurIn = 0.1, kBlurOut = 0.15, kQuickGet = 0.6;  // seconds
constexpr double kColumnsAfterPurchase = 1.2;                      // seconds
constexpr double kAloneY = -24, kAboveBannerY = 108;               // design pixels

void BringColumnsBack() {
  if (MenuManager* hub = MenuManager::Instance()) hub->ChangeUISidePanelShow(true, true);
}

void SetUsable(Button& button, bool isUsable) {
  if (std::exchange(button.interactive, isUsable) == isUsable) return;
  std::vector<Image*> images = button.object->GetAllBelow<Image>();
  isUsable ? UIGray::Recovery(images) : UIGray::SetUIGray(images);
}

void CountFreeLife() {
  Preferences::SetText(kLastFreeLife, Calendar::LocalNow().Text());
  Balance::Change(kFreeLivesToday, 1);
  int count = Balance::Of(kFreeLivesToday);
  if (count >= 10 && count <= 30 && count % 5 == 0)
    FirebaseRecordManager::RecordDataByEvent(Event::Life_Shop_Free_Ads_Life, {"Achieve", count});
}

}  // namespace

Object* MenuLifeShopControler::MenuLifeShopNewUI() {
  if (!menuLifeShopNewUI)
    menuLifeShopNewUI =
        CommonCanvasManager::Instance()->InstantiateObject(CommonCanvasManager::CommonCanvasObject::LifeShop);
  return menuLifeShopNewUI.Get();
}

void MenuLifeShopControler::RunCloseCallback() {
  DelegateX::InvokeSafely(std::exchange(closeCallback, nullptr));
  BringColumnsBack();
}

void MenuLifeShopNew::Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &MenuLifeShopNew::OnBuySuccess); }

void MenuLifeShopNew::Wake() {
  Scenes::Unloaded().Add(this, [this](const std::string&) {
    callback = MenuLifeShopControler::instance()->closeCallback = nullptr;
    object->SetActive(false);
  });
}

void MenuLifeShopNew::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  if (MenuManager* hub = MenuManager::Instance()) {
    AlphaGroup& own = object->GetOrAdd<AlphaGroup>();
    own.alpha = 0;  // or it would be seen behind itself
    hub->SetBlurOn(kBlurIn, object);
    own.alpha = 1;
  }
  bool isMember = GameSubscriptionManager::IsSubscribed();
  fiveLivesPrice->SetType(ShopItemType::FiveLives, isMember);
  twoHoursPrice->SetType(ShopItemType::TwoHoursUnlimitedLives, isMember);
  ShowLifePackage();
  Frame();
}

void MenuLifeShopNew::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  if (MenuManager* hub = MenuManager::Instance()) hub->SetBlurOff(kBlurOut);
}

void MenuLifeShopNew::Frame() {
  bool isShort = InitScript::Lifes() < InitScript::CapOfLife();
  lifeAdvertiseText1->SetActive(!isShort);
  lifeAdvertiseText2->SetActive(isShort);
  SetUsable(*refillBtn, isShort);

  int wait = SecondsToFreeLife();
  adsFree->SetActive(wait < 1);
  adsTimer->object->SetActive(wait >= 1);
  adsTimer->content = Str(wait / 60, wait % 60 <= 9 ? ":0" : ":", wait % 60);
  SetUsable(*adsBtn, wait < 1 && RewardedVideo::GetRewardedAdsReady());
}

void MenuLifeShopNew::ShowLifePackage() {
  bool hasBanner = TarvaskFavorManager::HasOffer();
  lifePackageParent->SetActive(hasBanner);
  root->Get<UIRect>()->SetAnchoredY(hasBanner ? kAboveBannerY : kAloneY);
}

// ----- a life for an advert

// A clock that was set back doesn't lengthen the wait.
int MenuLifeShopNew::SecondsToFreeLife() {
  std::optional<DateTime> last = DateTime::Parse(Preferences::GetText(kLastFreeLife));
  double since = last ? (Calendar::LocalNow() - *last).TotalSeconds() : adTimeLimit;
  return since < 0 || since >= adTimeLimit ? 0 : adTimeLimit - static_cast<int>(since);
}

void MenuLifeShopNew::OnFreeLifeClick() {
  if (SecondsToFreeLife() > 0) return;
  adsBtn->object->Get<RewardedVideo>()->ShowRewardAds(
      RewardType::GetFreeLife, [] { FirebaseRecordManager::RecordDataByEvent(Event::Ads_For_FreeLife_Start); });
}

void MenuLifeShopNew::AdsLifeSuccess() {
  FirebaseRecordManager::RecordDataByEvent(Event::Ads_For_FreeLife_Complete);
  MenuLifeShopControler::instance()->MenuLifeShopNewUI()->SetActive(false);
  MainMenu::GiveCountersBack();
  auto leave = [] {
    MenuLifeShopControler::instance()->MenuLifeShopNewUI()->Get<MenuPanel>()->CloseObj();
    MenuLifeShopControler::instance()->RunCloseCallback();
  };
  ItemPackage life{{TotalItemType::Life, 1}};
  if (isOnTheWay.Get()) {
    Rewards::Credit(life, CountFreeLife);
    leave();
  } else {
    Rewards::Give(life, CountFreeLife, {.quickGet = kQuickGet, .done = leave});
  }
}

// ----- all lives for coins

bool MenuLifeShopNew::CanRefill() {
  return InitScript::GetLife() < InitScript::CapOfLife() && InitScript::GetUnlimitedLifeTime() <= 0;
}

void MenuLifeShopNew::OnBuyFullLifeClick() {
  if (!CanRefill()) return;
  FirebaseRecordManager::RecordDataByEvent(Event::Life_Shop_Buy, {"ItemName", "3000coins_start"});
  InitScript::Gems() >= kRefillPrice ? Refill() : GoForCoins();
}

void MenuLifeShopNew::Refill() {
  Preferences::Together together;
  InitScript::Instance()->SpendGems(kRefillPrice);
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", kRefillPrice, "Source", "BuyLife"});
  FirebaseRecordManager::RecordDataByEvent(Event::Life_Shop_Buy, {"ItemName", "3000coins_successful"});
  Purchases::GrantWithoutStore(ShopItemType::RefillLives);
  OnBuySuccess();
  FirebaseInit::RecordEventSpendVirtualCurrency("RefillLives", kRefillPrice, "COIN");
}

void MenuLifeShopNew::GoForCoins() {
  FirebaseRecordManager::RecordDataByEvent(Event::Not_Enough_Coin_Buy,
                                           {"Reason", "Life", "LevelNum", CommonModel::Instance().OpenLevel()});
  if (ProcessManager::Instance().PreventSameClick(ToName(ProcessType::OpenNormalShop))) return;
  MenuManager::Instance()->openType = "LifeClick";
  InitScript::Instance()->TryLogFirstNoCoinBuy();
  object->SetActive(false);
  ProcessManager::Instance().InsertRegister(
      ProcessType::OpenNormalShop, [] { MenuManager::Instance()->OpenNormalShop(); },
      [panel = Ref(object)] { SetActive(panel, true); }, false, true);
}

// ----- closing

// At the frame's end: the banner hears of its purchase first.
void MenuLifeShopNew::OnBuySuccess() {
  CallAfter("bought", 0, [this] { CloseObj(); });
  MainMenu::GiveCountersBack();
  CoroutineManager::StartDelayedCoroutine(kColumnsAfterPurchase, BringColumnsBack);
}

void MenuLifeShopNew::OnCloseClick() {
  AddCallback([] {
    MainMenu::GiveCountersBack();
    MenuLifeShopControler::instance()->RunCloseCallback();
  });
  Close();
}

void MenuLifeShop::OnEnable() {
  constexpr int kFull = 5;
  int lives = InitScript::GetLife();
  if (currentLife) currentLife->content = Str(lives);
  fullLife->SetActive(lives >= kFull);
  notFullLife->SetActive(lives < kFull);
}
