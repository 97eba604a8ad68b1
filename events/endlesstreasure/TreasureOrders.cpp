/*
 * Offers the eight priced boxes to the shop and answers for them when an order is granted. What an
 * order pays is looked up by its product, wherever the player stands, while NoteBought moves the
 * saved position only if he stands at that very offer. So an order that arrives late is paid
 * without skipping a box.
 */
#include "events/endlesstreasure/TreasureOrders.h"

#include <algorithm>

#include "engine/store/Preferences.h"
#include "events/endlesstreasure/tables/EndlessTreasureTables.h"
#include "shop/Products.h"

using namespace Orbis::Config;

namespace {

// The same number as in EndlessTreasureModel, which the table check uses; the two must agree.
constexpr int kProducts = 8;
constexpr const char* kChain = "EndlessTreasure_UseRewardData";  // 0: that of who buys often

ItemPackage ContentsOf(const auto& offer) {
  ItemPackage contents;
  for (auto [item, count] : {std::pair(offer.Reward1ID, offer.Reward1Amount),
                             {offer.Reward2ID, offer.Reward2Amount},
                             {offer.Reward3ID, offer.Reward3Amount},
                             {offer.Reward4ID, offer.Reward4Amount}}) {
    // A count of 0 marks a reward column that isn't used.
    if (count > 0) contents.AddItem(TotalItemType{item}, count);
  }
  return contents;
}

struct Found {
  int position;  // -1: the chain doesn't sell it
  ItemPackage contents;
};

template <class Chain>
Found FindIn(int productId) {
  const auto& offers = Chain::Instance().Items();
  auto offer = std::ranges::find(offers, productId, [](const auto& row) { return row.ProductID; });
  if (offer == offers.end()) return {-1, {}};
  return {static_cast<int>(offer - offers.begin()), ContentsOf(*offer)};
}

// In the player's chain; one that was ordered from the other still has its contents there.
Found FindOffer(int productId) {
  Found plain = FindIn<EndlessTreasureDatas_1TemplateManager>(productId);
  if (Preferences::GetInt(kChain, 1) == 1) return plain;
  Found often = FindIn<EndlessTreasureDatas_0TemplateManager>(productId);
  // Position -1 keeps NoteBought from moving the player, while the contents can still be paid.
  return often.position >= 0 ? often : Found{-1, plain.contents};
}

void NoteBought(int productId) {
  int position = FindOffer(productId).position;
  // A product at row 2 moves a player who stands at 2 on to 3; one who stands at 0 stays there.
  if (position < 0 || Preferences::GetInt(TreasureOrders::kPosition) != position) return;
  Preferences::SetInt(TreasureOrders::kPosition, position + 1);
  Preferences::SetInt(TreasureOrders::kIsOwedGifts, 1);
}

}  // namespace

void TreasureOrders::AddProducts() {
  // Ids 1 to 8 become EndlessTreaurePackage1 and the seven values after it, so these must stay
  // consecutive in the enum. The lambdas copy id, since they can run long after the loop.
  for (int id = 1; id <= kProducts; ++id)
    Products::Add({.kind = ShopItemType{static_cast<int>(ShopItemType::EndlessTreaurePackage1) + id - 1},
                   .source = "EndlessTreasureBuy",
                   .contents = [id] { return FindOffer(id).contents; },
                   .afterPurchase = [id] { NoteBought(id); },
                   .name = "EndlessTreasure_Title",
                   .picture = "Icons/ChestGold"});
}
