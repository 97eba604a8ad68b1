// Which of the six themes the player is at, by his place in the chain, and which task each one has: saved values only.
#pragma once

#include <vector>

#include "engine/core/Enum.h"

ENUM(ChristmasTaskType, None, GingersnapTask, SockTask, SnowflakeTask, BellTask, LightTask, StarTask, Finish)

namespace ChristmasTaskManager {

inline constexpr const char *kPlace = "ChristmasTasks_Task", *kSpin = "Christmas2020FinishAllTasks";

ChristmasTaskType GetCurrentTaskType();

// Of all six. Who has won all levels gets another one for the bells; it stays the same once it has begun.
std::vector<int> AcceptChristmasTask();

bool IsAllDone();  // also the spin is taken

}  // namespace ChristmasTaskManager
