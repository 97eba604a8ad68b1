// Midsummer's saved counts. Each bonfire won is one more towards the five chests of a cycle, and, while the shop is
// closed, a coupon: four open the shop on the next map, for half a day.
#pragma once

#include "engine/time/DateTime.h"
#include "foundation/plain/ItemPackage.h"

namespace Bonfires {

constexpr int kChests = 5, kCoupons = 4;

int Num();                // of this cycle
int NextTarget(int num);  // of the next chest
int TargetOf(int chest);
bool IsPaid(int chest);
ItemPackage ChestPackage(int chest);

int Coupons();
DateTime ShopEnd();
bool IsShopOpen();

bool Win();                        // inside the level's own save. True: it brings a coupon too
void OpenShop(DateTime eventEnd);  // for four coupons; it ends with the event at the latest
void PayChests();                  // all that are due and not yet paid

}  // namespace Bonfires
