// Who joins a term of a leaderboard gets the next serial, from 1, and fifty serials are a group.
#pragma once

#include "engine/services/Cloud.h"

namespace RaceGroups {

constexpr int kSize = 50;

// Both count from 1; a serial below 1 has 0 for each.
constexpr int GroupOf(int serial) { return serial < 1 ? 0 : (serial - 1) / kSize + 1; }
constexpr int IndexOf(int serial) { return serial < 1 ? 0 : (serial - 1) % kSize + 1; }

// Counts a term's players up by one. When that is done, the reply is given the new serial.
void DrawSerial(const Cloud::Reference& term, Cloud::Reply reply);
void ForEachMember(const Cloud::Node& members, int group,
                   const std::function<void(int serial, const Cloud::Node& member)>& visit);

}  // namespace RaceGroups
