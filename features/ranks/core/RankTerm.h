// A term of a leaderboard, as a window of the game's clock. At its last instant it is both in its window and over.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/time/DateTime.h"
#include "foundation/data/PlayerPrefLink.h"

namespace Orbis::Config {
struct PeakRankTemplate;
struct PersonRankTemplate;
}  // namespace Orbis::Config

// One without dates is neither in its window nor over.
class RankTerm {
 public:
  int Term = 0;
  DateTime StartTime, EndTime;

  bool IsInTimeExtent() const;
  bool IsOver() const;
  bool IsLongOver() const;  // too long for its reward to be claimed
};

class PeakRankTerm : public RankTerm {
 public:
  explicit PeakRankTerm(const Orbis::Config::PeakRankTemplate* row);
  explicit PeakRankTerm(int term);
  const Orbis::Config::PeakRankTemplate* Temp;
};

class PersonRankTerm : public RankTerm {
 public:
  explicit PersonRankTerm(const Orbis::Config::PersonRankTemplate* row);
  explicit PersonRankTerm(int term);
  const Orbis::Config::PersonRankTemplate* Temp;

  // Nothing in the game calls these.
  int PanelNum() const;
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

// None when the table has no such row.
namespace PeakRankTermUtil {
std::optional<PeakRankTerm> GetPeakRankTerm(int term);
}
namespace PersonRankTermUtil {
std::optional<PersonRankTerm> GetPersonRankTerm(int term);
}
