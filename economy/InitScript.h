// The player's wallet: coins, lives, boosters and the counters of other items. The saved values are the balances; it
// keeps no copy, so what a Preferences::Together takes back is gone here too. Each change is on disk when its call
// returns. No balance falls below 0 or overflows.
//
// Rewards are not added here by hand: they go through RewardManager.
#pragma once

#include <array>
#include <functional>
#include <string>

#include "engine/core/Signal.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ItemData.h"
#include "foundation/runtime/Singletons.h"

class InitScript : public PersistentComponentSingleTon<InitScript> {
 public:
  static InitScript* Instance();  // made when no scene has brought it

  FIELDS(InitScript)

  // ----- where the player comes from
  static inline Static<bool> FirstTime{false};    // from the first launch until the boot screen has sent him to level 1
  static inline Static<bool> isGameToMap{false};  // from leaving a level for the map to the next level's start
  static inline Static<bool> isMenuToMap{false};
  static int nowLevel();

  // ----- coins (InitScript.cpp)
  static inline Static<bool> allowCoinTextRenew{true};
  static int Gems();
  void AddGems(int count);
  bool SpendGems(int count);  // too few: the shop opens
  // With too few coins the shop opens; when it has closed, returnAction runs, and the price is taken if it is there.
  // isStillSold is asked before that: a day may have begun meanwhile, and what was for sale be free or gone.
  void TrySpendGems(int cost, std::function<void()> buySucess, std::function<bool()> isStillSold = nullptr,
                    std::function<void()> returnAction = nullptr);
  void BuyGems();
  void TryLogFirstNoCoinBuy();
  void QueueCoinShop(std::function<void()> closed);

  // ----- lives (InitScriptLives.cpp). One comes back each period while there are no more than the cap.
  static constexpr int TotalTimeForRestLife = 1800;  // seconds
  static constexpr const char* SELECTCONNECT_FIRST_LIFE_ZERO = "SelectConnectFirstLifeZero";
  static inline Static<bool> allowLifeTextRenew{true};  // false while lives fly to their counter
  bool isSpeedLife = false;                             // a life was paid for the level that is played
  static int Lifes();                                   // for displays; what decides asks GetLife
  static void SetLifes(int lives);
  static int CapOfLife();
  static int GetLife();             // with those that have come back meanwhile
  static double GetRestLifeTime();  // credits them too; seconds to the next one, 0 without a running clock
  static double GetResetFullLifeTime();
  static void ResetLifeTime();
  static void AddLife(int count);  // up to the cap
  static void RestoreLifes();
  static void ConsumeLife(int count);  // a negative count
  void AddRewardLife(int count);       // gives back what the level has cost, if anything
  void AddRewardLifeNoLevel(int count);
  void SpendLife(int count);

  // ----- unlimited lives. Granted time is stored at once, and begins to run when it is applied.
  Signal<> changeUnlimitedLifeTimeAction;
  static double GetUnlimitedLifeTime();  // seconds, 99 hours at most
  void AddUnlimitedTime(int seconds);
  void AddUnlimitedTimeApply();

  // ----- boosters (InitScriptItems.cpp). The first three are owned; the fourth comes with a continue.
  enum Boost { kRuneBoost, kMovesBoost, kEnergyBoost, kFiveMovesBoost, kBoosts };
  static constexpr int kOwnedBoosts = kFiveMovesBoost;
  static inline Static<std::array<bool, kBoosts>> bUseBoost;  // chosen, and still to be brought into the level
  static inline Static<std::array<bool, kBoosts>> bUseBoostNoInfiniteBoost;        // of them, those that were paid for
  static inline Static<bool> bUseRandomBoost{false}, bExtraMoveBeforeGame{false};  // given for an advert
  static int boostNum(int iBoostIndex);
  static void SaveBoostNum(int iBoostIndex, int count);
  void AddBoost(int iBoostIndex, int count);
  void AddBoostsByThree(int firstBoost, int secondBoost, int thirdBoost);
  void SpendBoost(int iBoostIndex, int count);  // free within its unlimited time
  static DateTime boostUnlimitedEndTime(int iBoostIndex);
  static std::string GetEndTimeString(int iBoostIndex);  // its key
  bool CheckIfBoostInUnlimitedTime(int iBoostIndex) const;
  void AddBoostUnlimitedTime(int iBoostIndex, int minutes);

  // ----- items that have no counter of their own
  static int GetItemTypeNum(TotalItemType type);
  static void SetItemTypeNum(TotalItemType type, int num);
  static void ChangeItemTypeNum(TotalItemType type, int num);
  static bool ConsumeItemType(TotalItemType type, int num);  // false, and nothing changes, with fewer
  void AddTurnbackTime(int count);

  // ----- what is played (InitScriptModes.cpp)
  std::string GetModularName() const;  // for the analytics
  bool IsInDungeon() const;
  void OnLevelClicked(int level);
  void SelectLevel(int levelNum);  // queues the panel before that level

  // ----- the network (InitScriptDevice.cpp)
  static inline Static<bool> isOnline{false};  // at the last check
  void PreCheckInternetConnection(int timeout, std::function<void(bool)> onDone);
  void RateUsCheckInternetConnection();
  Routine PingConnect(int timeout, std::function<void(bool)> onDone);

  // ----- the language
  static inline Static<std::string> szLang;  // at the start
  static std::string CheckDeviceLanguageForPersianHebrewCzechThaiOnce();

  void Wake() override;

  // Nothing in the game calls these.
  static bool IsNetworkReach();

 private:
  void LaunchFirstTime();
  static void CheckLanguage();
};
