// A path of levels that an event has for itself: how far the player is, and which prizes he is owed. A win is saved
// with what it earns; pages only show it, and pay what is due.
//
//   PlayMode::ended.Answer([](const PlayMode::Level& level, PlayMode::End end) { TheGarden().CountWin(level, end); });
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "economy/Rewards.h"
#include "level/plan/PlayMode.h"

struct LevelPath {
  std::string owner;        // the event's activityName
  std::string positionKey;  // saved: how many levels are won...
  int firstPosition = 0;    // ...counted from here
  std::string freshKey;     // saved: 1 until the last win was shown
  std::string paidKey;      // saved: how many stages' prizes were given
  std::vector<int> stages;  // how many levels each has
  std::function<ItemPackage(int stage)> prize;

  int Won() const;
  int Length() const { return LengthTo(std::ssize(stages)); }
  int LengthTo(int stage) const;  // of all stages before it
  bool IsComplete() const { return Won() >= Length(); }

  PlayMode::Level Next(int number) const;  // the level of the map's numbering that he plays next
  // True if that was the next one, and won. For PlayMode::ended, which lies inside the save of the win.
  bool CountWin(const PlayMode::Level& level, PlayMode::End end) const;

  std::optional<int> StageDue() const;  // the first that is won and not paid
  // Gives that stage's prize, in one save with its mark and with what `also` writes. False if none is due. More may be:
  // ask again when it is `done`.
  bool GiveDue(RewardLook look = {}, const std::function<void()>& also = nullptr) const;
};
