// What both leaderboards know of a player in a group, and the order of a group.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Fields.h"

// Its name begins a leaderboard's saved keys and its paths in the cloud.
ENUM(RankType, None, Test, PeakRank, PersonTest, PersonRank, PersonRankScoreType)

constexpr int kPodium = 3;  // the places with a medal of their own

struct RankEntry {
  int serial = 0;  // 0: the player before he has joined; below 0: a robot of this device
  std::string name;
  int score = 0;  // cups or medals
  int rank = 0;   // from 1; 0 until it is ordered
  int portrait = 0;
  FIELDS(RankEntry, serial, name, score, rank, portrait)
};

// Each leaderboard saves a record of its own, which has `Entry()` and is made from one by `Of`.
template <class Data>
std::vector<RankEntry> EntriesOf(const std::vector<Data>& group) {
  std::vector<RankEntry> entries;
  for (const Data& member : group) entries.push_back(member.Entry());
  return entries;
}

// Puts the player's newest entry into the group and numbers all by their score; he comes last of his equals. Answers
// his entry with its place.
template <class Data>
Data OrderGroup(std::vector<Data>& group, const Data& own) {
  std::vector<RankEntry> entries = EntriesOf(group);
  RankEntry self = own.Entry();
  if (!self.name.empty()) {
    std::erase_if(entries, [&](const RankEntry& entry) { return entry.serial == self.serial; });
    entries.push_back(self);
  }
  std::ranges::stable_sort(entries, std::greater(),
                           [&](const RankEntry& entry) { return std::pair(entry.score, entry.serial != self.serial); });
  group.clear();
  for (RankEntry& entry : entries) {
    entry.rank = static_cast<int>(group.size()) + 1;
    if (entry.serial == self.serial) self = entry;
    group.push_back(Data::Of(entry));
  }
  return Data::Of(self);
}
