// What is saved of the wheels. It keeps no copies, so what a Preferences::Together takes back is gone here too.
#pragma once

#include <utility>
#include <vector>

#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/player/ModelManager.h"

class TurntableModel : public IModelBase {
 public:
  using StoredSpins = std::vector<std::pair<ShopItemType, int>>;
  static constexpr int kSpinsOfTheBar = 5;

  static TurntableModel& Get() { return ModelManager::Instance().GetModel<TurntableModel>(); }

  // ----- spins that were bought or won and not yet taken, by their product
  StoredSpins StorageTurntableDic();  // a damaged entry is dropped, the others stay
  bool IsHasStorageTurntable(ShopItemType kind);
  void AddTurntableStorage(ShopItemType kind);
  bool ConsumeTurntableStorage(ShopItemType kind);

  // ----- the normal wheel's jackpot grows likelier with every miss: from 0 to 1
  float CoinExaraProbability() const;
  void SetCoinExaraProbability(float boost);

  // ----- the advert spin
  PlayerPrefLink<DateTime> AdSpineEndTime{"TurntableModel_AdSpineEndTime"};
  void StartAdvertPause();  // the next one comes after the remote interval
  int GetLeftTime() const;  // seconds; below 0 once the time has passed
  bool IsAdsLoad() const;   // its time has come, and there is an advert

  // ----- the badge of the map's button
  bool IsShowRedPoint();
  void SetIsShowRedPoint(bool isShow) { isShowRedPoint.SetValue(isShow); }

  // ----- today
  PlayerPrefLink<int> CoinSpinTime{"Turntable_Normal_Coin_Count_Today"};
  PlayerPrefLink<bool> IsClaimPrize{"Turntable_Normal_BarPrize"};               // the bar's: it comes with the spin
  PlayerPrefLink<int> nowProgress{"Turntable_Normal_NowProgress"};              // what the bar has shown
  PlayerPrefLink<DateTime> coinSpineResetTime{"Advance_UpgradeSineResetTime"};  // of the advanced wheel's coin spin
  int NormalCount() const;                                                      // all spins of the normal wheel
  bool IsBarPrizeDue() const { return NormalCount() >= kSpinsOfTheBar && !IsClaimPrize.GetValue(); }
  bool IsActivitySpin() const { return !hasSpunAdvanced.GetValue(); }  // that coin spin is still open
  void SetIsActivitySpin(bool isOpen) { hasSpunAdvanced.SetValue(!isOpen); }
  bool CanShowVipSpin() const { return !hasSeenVipSpin.GetValue(); }  // the offer of a better wheel
  void SetCanShowVipSpin(bool can) { hasSeenVipSpin.SetValue(!can); }
  static void RegisterDailyReset();  // as often as one likes: it runs once a day

  // ----- a label for the analytics, which counts the days once it exists
  PlayerPrefLink<int> AdvancedRewardID{"GetAdvancedRewardID"};
  bool HasAdvancedRewardIDKey() const { return AdvancedRewardID.HasKey(); }
  void RaiseAdvancedRewardID();

  // ----- the console's switches
  bool ConsoleTurntableInfinity() const { return infinity.HasKey(); }
  void SetConsoleTurntableInfinity(bool isOn) { isOn ? infinity.SetValue(1) : infinity.RemoveKey(); }
  int ConsoleTurntableLock() const { return lock.GetValue(-1); }
  void SetConsoleTurntableLock(int slot) { lock.SetValue(slot); }

 private:
  void StartDay();

  PlayerPrefLink<bool> isShowRedPoint{"TurntableModel_IsShowRedPoint"};
  PlayerPrefLink<bool> hasSpunAdvanced{"Turntable_Activity_Chance_Coin"}, hasSeenVipSpin{"VipSpin"};
  PlayerPrefLink<int> infinity{"Console_Turntable_Infinity"}, lock{"Console_Turntable_Lock"};
};
