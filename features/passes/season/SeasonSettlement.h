// The end of a season, as the player sees it: a notice or a last offer, the bonus bank, then all that he has left
// unclaimed. It waits for a tap on the pass's button, or for the fifth return from a level in a day, with an offer for
// one at which the store can be reached. After a kill it goes on by itself with what is still owed; an offer that was
// cut off waits for the store or for a tap. Beside GoldenPassSystem.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "features/passes/season/GoldenPassSeason.h"

struct Grant;

class SeasonSettlement : public Component {
 public:
  using Action = std::function<void()>;

  void Arm(GoldenPassSeason season, Action whenSettled);
  void ProcessOldSeason();  // for his tap; once

 private:
  bool AutoUpdateSeason();
  void Enqueue();
  bool ReachedBank() const { return oldSeason.GetState() >= GoldenPassSeason::GOLDEN_SHOW_STATE; }
  // To buy the pass, and with it the bank.
  bool HasLastChance() const { return ReachedBank() && !oldSeason.IsBought(); }
  bool IsOfferInVain() const;
  Routine Settle(Action endProcess);
  Routine Show(std::string panelName, std::function<void(Object&)> opened);
  Routine RetrievePrevSeasonItem(Grant grant);

  GoldenPassSeason oldSeason;
  Action settled;
  bool isClick = false;  // he has tapped: the offer comes without a store too, for he may connect while he reads it
  bool isQueued = false, isWaiting = false;
};
