#include "events/christmas/tasks/ChristmasActivityCore.h"

#include "events/christmas/tasks/ChristmasTaskManager.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

std::vector<int> ChristmasActivityCore::TaskIDs() { return ChristmasTaskManager::AcceptChristmasTask(); }

// This wheel knows by itself that a spin is free, and notes that it was taken.
void ChristmasActivityCore::OpenWheel(Action closed) {
  HubFeatures::openWheel({.kind = TurntableType::Christmas, .closed = std::move(closed)});
}

bool ChristmasActivityCore::CheckExtraEndCondition() { return ChristmasTaskManager::IsAllDone(); }
