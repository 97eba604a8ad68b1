// The two ladders of talents, which tower coins buy for all runs to come: one level at a time, and a special talent on
// every fifth.
#pragma once

#include <string>

namespace Orbis::Config {
struct RogueTalentTemplate;
}

class RogueDataModel {
 public:
  using Row = Orbis::Config::RogueTalentTemplate;
  static constexpr int spcialAbleNum = 5;  // levels between two special talents
  enum class State { CanBuy, NotAvailable, Owned };

  RogueDataModel();  // with the chapters that are complete by now

  // ----- saved: the highest level that is owned of each ladder
  static int normalTalentLevel();
  static int specialTalentLevel();
  static void Reset();             // for the console
  static bool HasWaitingTalent();  // one that can be bought right now

  int lastLevel() const { return last; }           // of the table
  int nowLimitedLevel() const { return limited; }  // the highest that may be bought
  // Null when there is none.
  const Row* GetTargetTalent(int talentLevel, bool isSpecial) const;
  // Its ladder has come to it, whatever it costs.
  bool IsTargetLevelCanBuy(int talentLevel, bool isSpecial) const;
  bool CanBuyTarget(int talentLevel, bool isSpecial) const;  // there are tower coins enough
  State GetTargetLevelTalentState(int talentLevel, bool isSpecial) const;
  bool TryBuyTarget(int talentLevel, bool isSpecial);  // false, and nothing changes, unless it CanBuy

  // "zone-chapters", where a level waits for some; empty for all others.
  std::string GetTargetLevelLimitedText(int talentLevel) const;
  static std::string GetTargetTalentShowText(const Row& row);

 private:
  int last = 0, limited = 0;
};
