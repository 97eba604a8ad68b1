// The second dig: a mine, by rules of its own, and on the player's own days (rules/AnniversaryRuns.h).
#pragma once

#include "events/treasuredig/TreasureDigActivity.h"
#include "events/treasuredig/rules/AnniversaryRuns.h"

class AnniversaryActivity : public TreasureDigActivity {
 public:
  static constexpr const char* kName = AnniversaryRuns::kEvent;

  const DigRules& Rules() const override { return DigRules::GoldRush(); }
  DigSite Site() const override;
  bool LevelsPay() const override;
  int ItemsOfWin(const PlayMode::Level& level) override;  // whatever the try
  bool CanShowShop() override;
  bool HasMoreToDo() override;  // in the extension: while he has shovels
  bool IsLastRun() override { return AnniversaryRuns::IsLast(); }

  bool RegisterShowUpdate() override;
  void Init(DateTime start, DateTime end) override;
};
