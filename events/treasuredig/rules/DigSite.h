// The board of a dig and what it pays. A shovel uncovers a card: coins, or one of four parts. All four open the chest,
// and a new board is laid.
//
// Each action is one save with all that it pays, and answers what was paid for a panel to show. Nothing is kept in
// memory, so the panel may close, and the program end, at any moment.
#pragma once

#include <optional>
#include <vector>

#include "economy/Rewards.h"
#include "engine/time/DateTime.h"
#include "events/treasuredig/rules/DigCell.h"
#include "events/treasuredig/rules/DigStage.h"
#include "foundation/data/PlayerPrefLink.h"

class DigSite {
 public:
  static constexpr int kExtraDigs = 8, kExtraDigsPrice = 1000;  // shovels, coins

  struct Find {
    DigCell cell;
    Grant coins;  // where there was no part
  };
  struct OpenedChest {
    Grant contents;
    DigStage stage;     // to which it has counted
    Grant stageReward;  // if that is complete
  };

  // Lays a board when none is saved. Later weeks of the event have more layouts. Who has come back for another run
  // gets the hard ones from the first chest on.
  DigSite(const DigRules& dig, DateTime eventStart, bool isReturn = false);

  std::vector<DigCell> Cells() const;
  int PartsFound() const;
  bool IsChestReady() const;
  int ChestsOpened() const;
  int Shovels() const;
  bool HasAdvert() const;  // for shovels

  DigStage Stage() const;        // that is being worked on
  DigStage ComingStage() const;  // while the chest is about to open
  ItemPackage RewardOf(DigStage stage) const;

  std::optional<Find> Dig(int card);       // none without a shovel, or where there is nothing to dig
  std::optional<OpenedChest> OpenChest();  // none unless it is ready
  static Grant GiveBoughtDigs();
  Grant GiveAdvertDigs();

  const DigRules& dig;

 private:
  PlayerPrefLink<std::vector<int>> SavedBoard() const;
  PlayerPrefLink<int> AdvertState() const;
  Grant Pay(const ItemPackage& items, const std::string& of = "") const;
  void CreateNewSerial();

  DateTime eventStart;
  bool isReturn;
};
