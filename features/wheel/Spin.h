// The spins of an open wheel, without its panel: who pays, what is drawn, what it is worth, and its claim.
//
// What pays for a spin, its draw and its prize in the journal are one save, before the pointer moves.
#pragma once

#include <vector>

#include "economy/Rewards.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/shell/hub/TurntableType.h"

class Spin {
 public:
  // ----- the wheel
  TurntableType turntableType = TurntableType::Normal;
  int turntableUseFlag = 0;          // the one whose prizes stand there
  std::vector<SubItemData> rewards;  // those, by slot
  const std::vector<SubItemData>& Offer(int id);
  bool IsNormal() const { return turntableType == TurntableType::Normal; }

  // ----- who pays: set in the save of the draw, and forgotten when the next one is offered
  bool isSpendCoin = false;          // this spin of the normal wheel is no advert spin
  bool isSpendCoin_Advance = false;  // it is the advanced wheel's coin spin
  void ResetCoinSign() { isSpendCoin = isSpendCoin_Advance = false; }

  // ----- the draw. isAds: it counts against the day's limit.
  void Draw(bool isAds);
  int rotNum = 0;  // its slot, from 1
  SubItemData GetCurrentRewardData() const { return rewards.at(rotNum - 1); }
  bool HasJackpot() const { return GetCurrentRewardData().type == TotalItemType::Jackpot; }

  // ----- its worth
  int currentRewardNum = -1;  // of the prize that waits to be claimed; -1 without one
  void Await() { currentRewardNum = GetCurrentRewardData().num; }
  bool Double();  // once
  Grant Claim();
  bool HasBarPrize() const { return barPrize.GetItemCount() > 0; }  // the day's fifth spin brings one
  Grant ClaimBarPrize();

 private:
  void TakeBarPrize();
  void StartAdvertPause() const;

  ItemPackage won, barPrize;  // in the journal until they are claimed
  bool isdouble = false;
};
