#include "features/passes/screens/PassDialogs.h"

#include "economy/RewardManager.h"
#include "engine/objects/SetLayer.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "foundation/runtime/DelegateX.h"
#include "map/LevelsMap.h"
#include "shop/MenuRelocationText.h"
#include "shop/Purchases.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/panels/MenuPanelTipBar.h"

void PassShopPanel::Buy() {
  Purchases::OnBought(price->type, [self = Ref(this)](ShopItemType) {
    if (!self) return;
    self->normalArea->SetActive(false);
    self->completeArea->SetActive(true);
    self->followObject->SetActive(false);
    DelegateX::InvokeSafely(self->bought);
  });
  price->BuyRecordItem();
}

void PassShopPanel::AsLastChance(const std::string& tipTerm) {
  tipText->SetTerm(tipTerm);
  bought = [this] { CloseObj(); };
}

void PassShopPanel::ShowFreeTip(Asset<Sprite> gift) {
  MenuPanelTipBar& bar = *MenuPanelTipBar::AttachTipBar(object, followObject.Get());
  SetLayerWithChildren(*bar.object, object->layer);
  bar.SetTargetText("FREE");
  bar.ShowTargetSprite(std::move(gift));
}

void FigurePerk::OnEnable() {
  SubItemData paid = RewardManager::AsPaidNow({{figure, 1}}).GetFirstItem();
  label->SetActive(paid.type == figure);
  if (paid.type != figure) slot->QuickSet(paid);
}

void PassTutorialPanel::Show(Ref<MenuPanel> page, const std::string& handKey) {
  below = page;
  hand->SetActive(Preferences::GetInt(handKey) == 0);
  Preferences::SetInt(handKey, 1);
}

void PassTutorialPanel::OnPlayClick() {
  CloseObj();
  if (below) below->CloseObj();
  LevelsMap::PlayOn();
}
