// One player in a group of the peak rank.
#pragma once

#include <string_view>

#include "features/ranks/core/RankEntry.h"

struct PlayerRankData {
  int Rank = 0;
  int PlayerIndex = 0;  // the serial
  std::string PlayerName;
  int CupCount = 0, HeadPortrait = 0;
  FIELDS(PlayerRankData, Rank, PlayerIndex, PlayerName, CupCount, HeadPortrait)

  bool IsSelf() const;
  RankEntry Entry() const { return {PlayerIndex, PlayerName, CupCount, Rank, HeadPortrait}; }
  static PlayerRankData Of(const RankEntry& e) { return {e.rank, e.serial, e.name, e.score, e.portrait}; }

  // JSON, in which a name may hold any sign. The older "serial|name|cups|place|portrait" is still read; what can't be
  // read stays 0.
  std::string GetStr() const;
  static PlayerRankData FromText(std::string_view text);
};
