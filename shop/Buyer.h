// What is known of the player as a buyer. Offers choose by it.
#pragma once

#include "engine/time/DateTime.h"

struct IAP_Item;
struct Product;

namespace Buyer {

int Rank();  // the highest price that he ever paid, in whole dollars rounded up; 0 when he never bought
bool HasBoughtSince(DateTime time);
// Within the save of the order, after its contents were reckoned: some of them look at the rank.
void NotePurchase(const Product& product, const IAP_Item& item);

}  // namespace Buyer
