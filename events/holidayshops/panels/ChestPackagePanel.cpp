#include "events/holidayshops/panels/ChestPackagePanel.h"

#include "content/remote/ConfigManager.h"
#include "content/tables/ChestTemplateManager.h"
#include "economy/RewardManager.h"
#include "engine/core/Str.h"
#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/plain/ItemPackage.h"
#include "shop/Buyer.h"
#include "shop/IAPManager.h"
#include "shop/ProductCard.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr int kSmallPercent = 200, kBigPercent = 500;
constexpr double kUntilPreview = 0.5, kGrow = 0.3;  // seconds

// "3k~5k" coins, "0.5h~1h" of endless lives.
std::string RangeOf(const Orbis::Config::DrawnEntry& drawn) {
  if (drawn.Name == ToName(TotalItemType::Coin))
    return Str(GameStrings::GetNumString(drawn.Least), "~", GameStrings::GetNumString(drawn.Most));
  auto hours = [](int minutes) { return DecimalText(Str(minutes / 60.0)); };
  return Localization::Translate("Unit_HoursRange", {{"LEAST", hours(drawn.Least)}, {"MOST", hours(drawn.Most)}});
}

}  // namespace

void ChestPackagePanel::Show(DateTime end) {
  HolidayShopPanel::Show(end);
  bool isBig = Buyer::Rank() > 0;
  card->tellsOfAdverts = ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_ST_NOADS_BUY);
  card->Show(isBig ? big : small);
  discount->content = PercentText(isBig ? kBigPercent : kSmallPercent);
  ItemPackage package = IAPManager::GetRewardPackage(card->kind).value_or(ItemPackage());
  goods->InitItemSlotPanel(RewardManager::RemoveChest(package, -1));
  for (const SubItemData& item : package.items()) {
    if (ItemPackage::IsTotalTypeChest(item.type)) ShowChest(item.type);
  }
  CallAfter("preview", kUntilPreview, [this] {
    if (!showPanel->object->Active()) OnSwitchShowPanelClick();
  });
}

void ChestPackagePanel::ShowChest(TotalItemType type) {
  const auto& row = *Orbis::Config::ChestTemplateManager::Instance().GetChestTemplate(static_cast<int>(type));
  ItemPackage contents;
  for (const auto& drawn : row.Draws) contents.AddItem(drawn.Name, drawn.Most);
  showPanel->InitItemSlotPanel(contents + ToPackage(row.Rewards));
  for (size_t i = 0; i < row.Draws.size(); ++i)
    showPanel->SetExtraTextReplace(static_cast<int>(i), RangeOf(row.Draws[i]));
  showPanel->object->SetActive(false);
  SpriteManager::Instance()->ShowIcon(chest, type);
}

void ChestPackagePanel::OnSwitchShowPanelClick() {
  if (std::exchange(isAnim, true)) return;
  Object* preview = showPanel->object;
  bool opens = !preview->Active();
  preview->SetActive(true);
  preview->SetLocalScale(opens ? 0 : 1);
  ScaleTo(preview, opens ? 1 : 0, kGrow);
  CallAfter("preview moves", kGrow, [this, opens] {
    showPanel->object->SetActive(opens);
    isAnim = false;
  });
}
