#include "events/christmas/shop/ChristmasActivityShop.h"

#include "activities/shops/ActivityShop.h"
#include "activities/shops/PackageOffer.h"
#include "activities/shops/ShopButton.h"
#include "events/christmas/shop/ChristmasModel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/sound/SoundBase.h"
#include "profile/Wardrobe.h"
#include "profile/panels/ChangeCharacterFit.h"
#include "profile/panels/CharacterOfferPanel.h"
#include "shop/Products.h"
#include "shop/offers/OfferGate.h"

namespace {

constexpr const char *kCharacterShop = "CharacterShopPanel_Christmas", *kPackageShop = "ChristmasShopPanel",
                     *kCharacterOnlyShop = "ChristmasCharacterShopPanel";
constexpr int kCharacterImportance = 104, kPackageImportance = 103;
constexpr int kQuietDays = 2;  // the last ones, when the packages wait for a tap
constexpr int kFigureOrder = 130;

}  // namespace

void ChristmasActivityShop::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  ShopButton::Mount(*this, "ChristmasShopEntrance", endTime, [this] { OpenChristmasPackageShop(); });
  if (!ChristmasModel::IsHasCharacter())
    ShopButton::Mount(
        *this, UIPanels.back(), assetBundleName, endTime, [this] { OpenCharacterShop(); },
        [this](Object& button) { characterEntrance = button; });
  OfferByThemselves();
}

// At those returns of the day from a level.
void ChristmasActivityShop::OfferByThemselves() {
  auto fillPackages = [this](Object& panel) { InitPackageShopPanel(panel); };
  if (DateTimeExpend::Now() < endTime.AddDays(-kQuietDays))
    OfferGate::Ask(RequestFor(kPackageShop, fillPackages), {8, 15}, kPackageImportance);
  if (ChristmasModel::IsHasCharacter()) return;
  auto showEnd = [this](Object& panel) { panel.Get<CharacterOfferPanel>()->ShowEnd(endTime); };
  OfferGate::Ask(RequestFor(kCharacterOnlyShop, showEnd), {4}, kCharacterImportance);
  auto fill = [this](Object& panel) { FillCharacterShop(panel); };
  OfferGate::Ask(RequestFor(kCharacterShop, fill), {11}, kCharacterImportance);
}

// ----- for a tap

void ChristmasActivityShop::OpenCharacterShop() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  PopMountUI(kCharacterShop, [this](Object& panel) { FillCharacterShop(panel); });
}

void ChristmasActivityShop::OpenChristmasPackageShop() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  PopMountUI(kPackageShop, [this](Object& panel) { InitPackageShopPanel(panel); });
}

// ----- the panels

void ChristmasActivityShop::FillCharacterShop(Object& panel) {
  using enum ShopItemType;
  panel.Get<ActivityShop>()->Offer(Christmas_Hild_Small_2021, Christmas_Hild_Big_2021, endTime);
  int figure = static_cast<int>(ChristmasModel::kFigure) - Wardrobe::CharacterStartFlag;
  panel.GetBelow<ChangeCharacterFit>()->FitTargetCharacter(Wardrobe::Characters().at(figure).CharacterName,
                                                           kFigureOrder, 1);
}

void ChristmasActivityShop::InitPackageShopPanel(Object& panel) {
  ShopItemType kind = ChristmasModel::GetPackageShopType();
  panel.Get<PackageOffer>()->Offer(kind, {.percent = ChristmasModel::GetPackageDiscount(kind)}, endTime);
}
