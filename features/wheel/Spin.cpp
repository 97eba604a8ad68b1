#include "features/wheel/Spin.h"

#include <utility>

#include "economy/RetrieveManager.h"
#include "engine/store/Preferences.h"
#include "features/wheel/SpinModel.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/WheelDraw.h"
#include "features/wheel/WheelRules.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/LoginJson.h"
#include "shop/GameSubscriptionManager.h"

const std::vector<SubItemData>& Spin::Offer(int id) {
  turntableUseFlag = id;
  return rewards = WheelRules::PrizesOf(id);
}

void Spin::Draw(bool isAds) {
  rotNum =
      1 + WheelDraw::RandomPrize(turntableType, rewards, SpinModel::Instance().GetPosibilitiesById(turntableUseFlag));
  won = HasJackpot() ? WheelRules::GetJackPotReward(turntableType) : ItemPackage{GetCurrentRewardData()};
  isdouble = false;
  WheelRules::Journal(won);
  bool isPrivilege = turntableType == TurntableType::Upgrade && GameSubscriptionManager::IsTurntableVipPrivilege();
  if (IsNormal() ? isAds : isPrivilege) LoginJson::Instance().AddSpinTime(1);
  if (IsNormal()) TakeBarPrize();
  StartAdvertPause();
  if (turntableType == TurntableType::Christmas && Preferences::GetInt(WheelRules::kChristmasPrize) == 1)
    Preferences::SetInt(WheelRules::kChristmasPrize, 2);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::PLAY_SPIN_TURNTABLE});
}

void Spin::TakeBarPrize() {
  TurntableModel& model = TurntableModel::Get();
  if (!model.IsBarPrizeDue()) return;
  model.IsClaimPrize.SetValue(true);
  barPrize = WheelRules::GetProgressReward();
  WheelRules::Journal(barPrize);
}

// With the spin, or a kill would bring the next one at once; and anew when its prize is claimed.
void Spin::StartAdvertPause() const {
  if (IsNormal() && LoginJson::Instance().SpinTime() != 0 && !isSpendCoin) TurntableModel::Get().StartAdvertPause();
}

bool Spin::Double() {
  if (currentRewardNum == -1 || std::exchange(isdouble, true)) return false;
  WheelRules::Journal(won);
  won = won * 2;
  currentRewardNum *= 2;
  return true;
}

Grant Spin::Claim() {
  currentRewardNum = -1;
  ItemPackage prize = std::exchange(won, {});
  auto mark = [&] {
    RetrieveManager::Instance().ComfirmItems(prize);
    StartAdvertPause();
  };
  bool wasForCoins = isSpendCoin || isSpendCoin_Advance;
  return Rewards::Credit(prize, mark, Str(wasForCoins ? "Turntable_Coin_" : "Turntable_", ToName(turntableType)));
}

Grant Spin::ClaimBarPrize() {
  ItemPackage prize = std::exchange(barPrize, {});
  auto mark = [&] { RetrieveManager::Instance().ComfirmItems(prize); };
  return Rewards::Credit(prize, mark, "TurntableNormalProgress");
}
