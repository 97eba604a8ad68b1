// Rivals that the game makes up for a group with few players. They live in this player's saved game: they take no
// serial, nobody else sees them, and each gives way when a real player joins. They win levels as the table Robots says.
#pragma once

#include <string>
#include <vector>

#include "features/ranks/core/RankEntry.h"

class RankTerm;

namespace RankRobots {

constexpr int kSmallestRace = 20;

// When the player joins a term: they race from then on, as he does, also while he is offline.
void Begin(RankType rank, const RankTerm& term);
// Those who fill a group of so many players up, with what they have won by now, or by the term's end.
std::vector<RankEntry> Beside(size_t players, RankType rank, const RankTerm& term);
void Forget(RankType rank);

template <class Data>
void Fill(std::vector<Data>& group, RankType rank, const RankTerm& term) {
  for (const RankEntry& robot : Beside(group.size(), rank, term)) group.push_back(Data::Of(robot));
}

// Those in a list that was read earlier get on to what they have won by now; real players stay as they were read.
// False when it has none.
template <class Data>
bool Renew(std::vector<Data>& group, RankType rank, const RankTerm& term) {
  if (std::erase_if(group, [](const Data& member) { return member.Entry().serial < 0; }) == 0) return false;
  Fill(group, rank, term);
  return true;
}

}  // namespace RankRobots
