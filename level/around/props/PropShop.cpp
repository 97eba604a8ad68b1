#include "level/around/props/PropShop.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/Rewards.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "level/around/props/BoostShopItem.h"
#include "level/around/props/PropKinds.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kOfferedToday = "FreePropAdsCount";
constexpr double kBlurSeconds = 0.1, kQuickGet = 0.01;

}  // namespace

void PropShop::Open(PropType type, BuyAction buy) {
  MenuManager::Instance()->GetBoostShop([type, buy](Object& shop) { shop.Get<PropShop>()->SetBoost(type, buy); });
}

void PropShop::SetBoost(PropType boostType, const BuyAction& buy) {
  const PropKind& kind = PropKind::Of(boostType);
  propType = boostType;
  object->SetActive(true);
  PlaySoundButton();
  title->SetTerm(Str("PropName_", kind.buyName));
  tip->SetTerm(kind.tip);
  SpriteManager::Instance()->ShowIcon(picture, kind.item);
  const auto& packs = prices->value.packs.at(boostType);
  for (size_t i = 0; i < boostShopItems.size(); ++i) boostShopItems[i]->SetBoost(boostType, packs.at(i), buy, *this);
}

bool PropShop::Pay(PropType type, int count, int price) {
  {
    Preferences::Together together;
    if (!InitScript::Instance()->SpendGems(price)) return false;
    PropsJson::AddProp(type, count);
  }
  const PropKind& kind = PropKind::Of(type);
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend, {"Num", price, "Source", kind.coinSource});
  FirebaseRecordManager::RecordDataByEvent(Event::Level_Tools_Get,
                                           {"ID", kind.item, "Num", count, "Source", "SpendCoin"});
  FirebaseInit::RecordEventSpendVirtualCurrency(Str(kind.currencyItem, count), price, "COIN");
  return true;
}

void PropShop::CloseShop() {
  Close();
  QueueAdvertOffer(propType, true);
}

// ----- the offer for an advert

bool PropShop::WasAdvertOffered() { return Preferences::GetInt(kOfferedToday) == 1; }

void PropShop::QueueAdvertOffer(PropType type, bool atOnce) {
  if (WasAdvertOffered() || Scenes::ActiveName() == "map") return;
  ProcessManager::Instance().InsertRegister(
      ProcessType::RewardBoostAds, [type] { return RewardBoostAds(type); }, nullptr, false, atOnce);
}

bool PropShop::RewardBoostAds(PropType type) {
  if (WasAdvertOffered() || !RewardedVideo::GetRewardedAdsReady()) return false;
  auto opened = [type](Object& panel) {
    panel.Get<PropAdsPanel>()->Init(type);
    Preferences::SetInt(kOfferedToday, 1);
    Preferences::Save();
  };
  Panels::Show({.bundle = "gameui", .name = "PropAdsPanel", .process = ProcessType::RewardBoostAds, .opened = opened});
  return true;
}

void PropAdsPanel::Init(PropType type) {
  offered = type;
  MenuManager::Instance()->SetBlurOn(kBlurSeconds, object);
  SpriteManager::Instance()->ShowIcon(icon, PropKind::Of(type).item);
}

void PropAdsPanel::OnWatchComplete() {
  CloseObj();
  Rewards::Give({{PropKind::Of(offered).item, 1}}, nullptr, {.quickGet = kQuickGet});
}

void PropAdsPanel::OnDisable() {
  if (MenuManager* hub = MenuManager::Instance()) hub->SetBlurOff(kBlurSeconds);
}
