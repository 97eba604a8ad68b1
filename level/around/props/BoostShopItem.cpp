#include "level/around/props/BoostShopItem.h"

#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/CommonModel.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/around/EnergySupple.h"
#include "level/around/props/PropKinds.h"
#include "level/turn/mainscript.h"
#include "shop/ShopDoors.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr double kReturnsAfter = 0.3;  // seconds after the coin shop

}  // namespace

void BoostShopItem::SetBoost(PropType type, PropPrices::Pack offered, PropShop::BuyAction buy, PropShop& shop) {
  boostType = type;
  pack = offered;
  buySuccess = std::move(buy);
  root = shop;
  for (auto& icon : icons) SpriteManager::Instance()->ShowIcon(icon, PropKind::Of(type).item);
  price->content = CoinText(pack.price);
  buyNumText->content = Str("x", pack.count);
}

bool BoostShopItem::IsAffordable() const { return InitScript::Gems() >= pack.price; }

void BoostShopItem::BuyBoost() { IsAffordable() ? Buy() : VisitCoinShop(); }

void BoostShopItem::Buy() {
  root->Close();  // from here on none of its buttons can be pressed
  buySuccess(pack.price, pack.count);
  FirebaseRecordManager::Arguments bought{"PropName", PropKind::Of(boostType).buyName};
  if (mainscript* level = mainscript::Instance()) bought.insert(bought.end(), {"LevelNum", level->currentLevel});
  FirebaseRecordManager::RecordDataByEvent(Event::Prop_Buy, bought);
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowSupple(false);
}

void BoostShopItem::VisitCoinShop() {
  FirebaseRecordManager::RecordDataByEvent(Event::Not_Enough_Coin_Buy, {"Reason", Str("Prop_", pack.count), "LevelNum",
                                                                        CommonModel::Instance().OpenLevel()});
  MenuManager::Instance()->openType = "PropClick";
  root->object->SetActive(false);
  if (!PropShop::WasAdvertOffered()) ShopDoors::Instance().isSkipClosePackage = true;  // one offer is enough
  InitScript::Instance()->TryLogFirstNoCoinBuy();
  ProcessManager::Instance().InsertRegister(
      ProcessType::OpenNormalShop, [] { MenuManager::Instance()->OpenNormalShop(); },
      [self = Ref(this)] {
        if (self) self->AfterCoinShop();
      },
      false, true);
}

void BoostShopItem::AfterCoinShop() {
  if (!IsAffordable()) return PropShop::QueueAdvertOffer(boostType, false);
  if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_AUTO_USE_AFTER_BUY_COIN)) return Buy();
  CoroutineManager::StartDelayedCoroutine(this, kReturnsAfter, [this] { root->object->SetActive(true); });
}
