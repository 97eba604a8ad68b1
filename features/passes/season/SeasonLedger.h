// What the season pass saves beside a season's own record: the golden track, the bonus bank, the turn of the seasons.
// It needs no scene, so an order that arrives at any time finds its season. The names are used as GoldenPassSystem's.
#pragma once

#include "economy/Rewards.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/Note.h"

class GoldenPassSeason;

class SeasonLedger {
 public:
  using Link = PlayerPrefLink<int>;
  static constexpr int BONUSBANK_MAX = 5000;

  static int LastSeason();     // the one that was begun last; -1: none
  static int PresentSeason();  // the clock's; but a clock that is set back brings no earlier one again
  static void SetLastSeason(int id);
  // State and progress at the last map entry, from which the map's button fills.
  static Link oldStateLink() { return Link("GoldenPass_OldState"); }
  static Link oldProgressLink() { return Link("GoldenPass_OldProgress"); }
  static Link unlockPlayLink() { return Link("GoldenPass_UnLockPlay"); }  // as far as the panel has replayed
  static Link entranceOnceLink() { return Link("GoldenPass_EntranceOnce"); }
  static Link taskAccLink() { return Link("GoldenPassTaskAccNum"); }              // percent, for ever
  static Link ticketFractionLink() { return Link("GoldenPass_TicketFraction"); }  // hundredths
  static Link bonusBankCountLink() { return Link("GoldenPass_BonusBankCount"); }

  // ----- the golden track
  static bool HasBuyGoldenPass();  // during a settlement: of the season that is settled
  // The product's own step: opens the track and credits what comes with it.
  static void OnBuyComplete();
  static ItemPackage GoldenZeroItems();  // the higher cap of lives, and the featured reward of the present season

  // ----- how much a level counts
  static inline const Note<bool> countsDouble{"GoldenPassDoubleTime", Until::Map};
  static void GoldenPassTaskAccAdd(int num) { taskAccLink().SetValue(taskAccLink().GetValue() + num); }
  static float GetTaskMul(int taskId);
  // A bonus of 20 % is one more ticket every fifth level: what isn't a whole one is saved for the next, in hundredths.
  // The others fly into the map's button.
  static std::optional<int> KeptFraction(int taskId);  // none: the task isn't the season's
  static void KeepFraction(int taskId, int tickets, int fraction);

  // ----- the bonus bank
  static bool IsBonusBankFull() { return bonusBankCountLink().GetValue() >= BONUSBANK_MAX; }
  static void GetBonusBankFill(int num);
  // Counts the season as replayed up to now, and banks its rounds of the last tier. Answers where the replay begins.
  static int TakeReplay(const GoldenPassSeason& season);

  // ----- the turn of the seasons. Each step is one save, so a kill repeats none.
  static void BeginSeason();  // the clock's, and never one that was begun before
  static void LocalSeasonDataReset();
  static bool isProcessingOldSeason();
  static void BeginSettling(const GoldenPassSeason& oldSeason);
  static int PayBonusBank();  // answers the coins
  // Credits what was reached and not claimed, and begins the clock's season.
  static Grant SetProcessOldComplete(const GoldenPassSeason& oldSeason);

 private:
  static void GetTargetGoldenZeroItemDataApply();
};
