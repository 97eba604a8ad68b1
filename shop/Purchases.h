// Turns paid orders into goods, each once. Contents, after-purchase step, buyer state and the order's token are one
// save; only then is the store told, and only then is anything shown.
#pragma once

#include <functional>

#include "engine/core/Question.h"
#include "foundation/plain/ShopItemType.h"

namespace Purchases {

using Bought = std::function<void(ShopItemType)>;

// Starts the store's dialogue. Nothing happens during another purchase, or for a kind that isn't sold.
void Buy(ShopItemType kind, bool isVip);
bool IsBuying();

// For the screen, right before Buy: every result, also a cancel, forgets them. They must credit nothing.
void OnBought(ShopItemType kind, Bought action);  // in place of an earlier one
void OnBought(Bought action);
// For features that every purchase concerns, also a late one. They answer in their register.cpp. Products.h tells who
// uses what.
inline Question<void(ShopItemType)> granted;

void GrantPending();  // what was paid for and never granted
void RestoreOwned();  // no adverts and the membership, as the store knows them
// Contents, own step, actions and display of what was bought for coins or kept in store; it makes nobody a buyer.
void GrantWithoutStore(ShopItemType kind);

}  // namespace Purchases
