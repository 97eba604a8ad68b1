#include "events/christmas/shop/ChristmasShopPackage.h"

#include "activities/shops/PackageOffer.h"
#include "activities/shops/ShopButton.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "shop/Buyer.h"
#include "shop/Products.h"
#include "shop/offers/CabinetPackageBase.h"
#include "shop/offers/OfferGate.h"

namespace {

constexpr int kImportance = 99, kLastLevelWithMoreOffers = 99;

struct Rank {
  ShopItemType kind;
  PackageOffer::Label label;
  const char* picture;
};
constexpr Rank kRanks[] = {
    {ShopItemType::ChristmasSmall, {300, ShopItemType::ChristmasSmall_Origin}, "christmas:Stocking"},
    {ShopItemType::ChristmasBig, {400, ShopItemType::ChristmasBig_Origin}, "christmas:Sack"}};

}  // namespace

void ChristmasShopPackage::AddProducts() {
  for (int rank : {0, 1})
    Products::Add({.kind = kRanks[rank].kind,
                   .source = "Christmas",
                   .contents = [rank] { return CabinetPackageBase::GetShopData("Christmas2020ShopPackage", rank); },
                   .name = "Christmas_Shop",
                   .picture = kRanks[rank].picture});
}

void ChristmasShopPackage::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  ShopButton::Mount(*this, "ChristmasShopPackageEntrance", endTime, [this] { OpenChristmasShop(); });
  bool isEarly = CommonModel::Instance().NowLevel() <= kLastLevelWithMoreOffers;
  OfferGate::Ask(RequestFor("ChristmasShopPackage", [this](Object& panel) { InitPackage(panel); }),
                 isEarly ? PopCounts{6, 10, 15, 20} : PopCounts{10, 20}, kImportance);
}

void ChristmasShopPackage::OpenChristmasShop() {
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_LEVELSTART);
  PopMountUI("ChristmasShopPackage", [this](Object& panel) { InitPackage(panel); });
}

void ChristmasShopPackage::InitPackage(Object& panel) {
  const Rank& rank = kRanks[Buyer::Rank() > 0 ? 1 : 0];
  panel.Get<PackageOffer>()->Offer(rank.kind, rank.label, endTime);
}
