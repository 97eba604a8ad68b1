// The rules of the Christmas calendar: a door for each day, its prize, and a last chest for who has opened them all.
// Only today's door can be opened; of those before it the first few too, and the others for coins or an advert.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "economy/Rewards.h"
#include "engine/time/DateTime.h"

class DataModel_SignIn {
 public:
  enum Cell { kMissed = -1, kSignable, kSigned, kLocked };
  static constexpr const char* kSource = "SignIn";  // in reports

  std::string signSerialName, lastRewardPrefName;  // saved: the doors; 1 when the last chest was given
  int dataSize = 0;                                // doors
  int canReachSize = 0;                            // the first ones stay free after their day
  int coinSignInCost = 0;                          // of a missed one
  FIELDS(DataModel_SignIn, signSerialName, lastRewardPrefName, dataSize, canReachSize, coinSignInCost)

  DateTime startDay, endTime;  // of the run

  std::vector<int> SignSerial() const;  // a Cell for each door, as the game's clock has it now
  int firstAble() const;                // -1: none can be opened
  int GetFirstSignAgainAble() const;    // -1: none was missed
  int nowReachedNum() const;
  bool IsFull() const { return nowReachedNum() >= dataSize; }

  bool Is(int cell, Cell state) const;  // false for all once the run is over
  // Opens a door that can be opened, or a missed one, in one save with its prize. None, and nothing happens, for
  // others.
  std::optional<Grant> SignCheck(int cell) const;
  std::optional<Grant> SignAgain(int cell) const;

  ItemPackage GetSignInReward(int cell) const;
  ItemPackage GetLastReward() const;
  bool HasGetLastReward() const;
  bool IsLastRewardDue() const { return IsFull() && !HasGetLastReward(); }
  void NoteLastReward() const;  // in the chest's own save

 private:
  std::optional<Grant> Open(int cell, Cell from) const;
  std::vector<ItemPackage> LoadRewards() const;
};
