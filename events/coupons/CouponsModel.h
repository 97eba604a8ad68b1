// A coupon for who has never bought anything: for an hour the shop sells him at the members' prices. It begins when he
// activates it. Nothing opens such an hour at present.
#pragma once

#include "engine/time/DateTime.h"

namespace CouponsModel {

DateTime CouponsShopEndTime();  // the minimum: none
bool IsCanShowActivationEntrance();
bool CouponsState();  // it is activated
void Activate();
bool CanOpenCouponsShop();

}  // namespace CouponsModel
