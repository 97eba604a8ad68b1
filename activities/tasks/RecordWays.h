// Where the go button of a task leads. A feature names the way to its own records in its register.cpp:
//
//   RecordWays::Add({.records = {RecordType::ENTER_GOLDENPASS, RecordType::GAIN_GOLDENPASS},
//                    .isOpen = [] { return GoldenPassSystem::IsRunning(); },
//                    .opensAt = [] { return 21; },
//                    .step = [] { GoldenPassSystem::OpenPanel(); }});
//
// The wheel, the profile and the settings are known. A record without a way is earned by playing on.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "foundation/plain/RecordType.h"
#include "ui/shell/ProcessType.h"

struct RecordWay {
  using Action = std::function<void()>;

  std::vector<RecordType> records;
  std::function<bool()> isOpen;  // none: always
  std::function<int()> opensAt;  // the level that a note names while it is closed; without one the player just plays
  // In place of that note, for a way that may still open: `go` takes it then.
  std::function<void(Action go)> whenClosed;

  // One of these two; with neither the level opens that the map's play button leads to.
  std::optional<int> barSlot;               // of the map's bottom bar
  Action step;                              // runs when the task's panel has closed
  ProcessType process = ProcessType::None;  // of the step; any other than None must be ended by it
};

namespace RecordWays {

void Add(RecordWay way);
bool IsOpen(RecordType record);
// False when the way is closed; else `done` has run.
bool Go(RecordType record, const std::function<void()>& done);

}  // namespace RecordWays
