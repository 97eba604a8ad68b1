// The rules of the endless treasure and what it saves: a chain of gifts and priced offers, which are taken strictly in
// order. Every Monday it begins anew.
#pragma once

#include <optional>
#include <vector>

#include "economy/Rewards.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ShopItemType.h"

struct TreasureOffer {
  ShopItemType product = ShopItemType::None;  // none: a gift
  ItemPackage contents;
  int box = 0;  // which closed box hides the contents; 0: they are shown

  bool IsGift() const { return product == ShopItemType::None; }
};

namespace EndlessTreasureModel {

inline constexpr const char* kName = "EndlessTreasure";
inline constexpr int LimitLevel = 15;
inline constexpr int kProducts = 8;  // priced offers; the tables number them from 1

std::vector<TreasureOffer> Chain();
int CanClaimLevel();  // the offer that is next, from 0; those before it are taken
bool IsFinished();
bool IsGiftNext();

std::optional<Grant> ClaimGift(int offer);  // none when another one is next, or it has a price
void AddProducts();                         // an order moves the chain on by itself

// ----- the week
DateTime PeriodEndTime();
bool IsPeriodOver();
void PeriodReset();         // pays the gifts that came with the last purchase and were left
bool IsFirstShowMessage();  // this week's chain hasn't been shown
void NoteShown();

}  // namespace EndlessTreasureModel
