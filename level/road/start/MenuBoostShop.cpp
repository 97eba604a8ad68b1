#include "level/road/start/MenuBoostShop.h"

#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "engine/objects/World.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "level/road/start/BoostSlots.h"
#include "level/road/start/Boosters.h"
#include "level/road/start/CoinPrice.h"
#include "level/road/start/MenuPlay.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/CommonCanvas.h"

namespace {

void ReportPurchase(int index) {
  using Event = FirebaseRecordManager::RecordType;
  const Booster& booster = kBoosters[index];
  FirebaseRecordManager::RecordDataByEvent(Event::Coin_Spend,
                                           {"Num", booster.price, "Source", Str("BuyBoost_", index)});
  FirebaseRecordManager::RecordDataByEvent(
      Event::Level_Tools_Get, {"ID", static_cast<int>(booster.item), "Num", kBoostersInPack, "Source", "SpendCoin"});
  FirebaseRecordManager::RecordDataByEvent(Event::Buy_Boost_Success,
                                           {"LevelNum", CommonModel::Instance().OpenLevel(), "BoostType", index});
  FirebaseInit::RecordEventSpendVirtualCurrency(booster.reportedAs, booster.price, "COIN");
}

}  // namespace

MenuBoostShop* MenuBoostShop::Instance() {
  if (*instance) return instance->Get();
  Object* made = CommonCanvasManager::Instance()->InstantiateObject(CommonCanvasManager::CommonCanvasObject::BoostShop);
  if (made) instance = Ref(made->Get<MenuBoostShop>());
  return instance->Get();
}

void MenuBoostShop::ShowBoostShop(int iBoostIndex) {
  const Booster& booster = kBoosters.at(iBoostIndex);
  m_iBoostIndex = iBoostIndex;
  boostShopBodyUI->SetActive(true);
  SpriteManager::Instance()->ShowIcon(boostImg, booster.item);
  priceText->content = CoinText(booster.price);
  titleText->SetTerm(booster.title);
  boostDesText->SetTerm(booster.offer);
}

void MenuBoostShop::BuyBoost() {
  if (!boostShopBodyUI->Active()) return;
  int index = m_iBoostIndex, price = kBoosters[index].price;
  if (InitScript::Gems() < price) {
    SoundBase::Instance()->PlaySound(AudioKind::Coins);
    if (ProcessManager::Instance().PreventSameClick(ToName(ProcessType::OpenNormalShop))) return;
    HideBoostShop();  // it would cover the coin shop
    return CoinPrice::OpenShopFor(Str("Boost_", index), [body = boostShopBodyUI] { SetActive(body, true); });
  }
  InitScript::Instance()->TrySpendGems(price, [index] { InitScript::Instance()->AddBoost(index, kBoostersInPack); });
  HideBoostShop();
  if (MenuPlay* panel = MenuPlay::OfHub(); panel && panel->object->Active()) panel->SelectBoost(index);
  for (BoostItemProp* slot : World::Get().FindAll<BoostItemProp>()) slot->Refresh();
  Guarded("BuyBoost", [index] { ReportPurchase(index); });
}
