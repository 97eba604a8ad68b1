// The growth fund's rules and saved state: bought once, it pays coins at ten levels, also at those that lie behind.
#pragma once

#include <array>

namespace GrowthFund {

inline constexpr const char* kActivityName = "GrowthFundActivity";

struct Milestone {
  int limitLevel, coinNum;
};
inline constexpr std::array<Milestone, 10> kMilestones{{{10, 1000},
                                                        {15, 1000},
                                                        {20, 1200},
                                                        {25, 1500},
                                                        {30, 1800},
                                                        {40, 2000},
                                                        {50, 2200},
                                                        {60, 2500},
                                                        {70, 2800},
                                                        {80, 4000}}};
enum class State { Locked, Reached, Claimed };

bool IsBought();
void SetBought();

State StateOf(int milestone);
void UnlockReached();
bool CheckAllReward();  // there is something to claim, or would be once it is bought
bool IsAllClaimed();
bool Claim(int milestone);  // pays and shows it; false when it isn't due

// The player has come to a milestone at which he hasn't been shown the fund.
bool IsPopDue();
void NotePopped();

}  // namespace GrowthFund
