// The undo sale's rules and saved state: every three days one of five packages is sold for a day. Who bought is offered
// a dearer one the next time, who didn't a cheaper one.
#pragma once

#include "engine/time/DateTime.h"
#include "foundation/plain/ShopItemType.h"

namespace TurnbackSale {

constexpr int PACKAGE_RANK_MIN = 2, PACKAGE_RANK_MAX = 5;  // to which it falls, and rises

int GetCurrnetPackageRank();  // 1 to 5; at first by what the player has bought
void UpdatePackageRank();
void BuySuccessCallback();
ShopItemType GetType(int rank);
int PercentMore(int rank);  // than the shop's page gives for that price

// ----- its days
void BeginCycle();  // when the last one is over, or the undo was just explained
bool IsOpen();
DateTime End();
bool IsToBeOffered();  // by itself, once a cycle
void NoteOffered();

}  // namespace TurnbackSale
