// What the levels of both leaderboards share.
#pragma once

#include <string_view>
#include <vector>

#include "foundation/data/PlayerPrefLink.h"

// A yes or no on the blackboard: it outlasts the way into a level, but not the program.
class RankFlag {
 public:
  constexpr explicit RankFlag(std::string_view name) : name(name) {}
  bool operator()() const;
  void Set(bool value) const;

 private:
  std::string_view name;
};

// The terms that the player has concluded.
class OverTerms {
 public:
  explicit OverTerms(std::string_view key) : terms(key) {}
  bool Contains(int term) const;
  bool IsEmpty() const { return terms.GetValue().empty(); }
  void Add(int term);  // nothing below 1
  void Clear() { terms.RemoveKey(); }

 private:
  PlayerPrefLink<std::vector<int>> terms;
};

namespace RankLevels {

int FromUpperHalf();       // of the map, by chance; never its last
void ShowLevelsAsUsual();  // the panel before a level, and its number

}  // namespace RankLevels
