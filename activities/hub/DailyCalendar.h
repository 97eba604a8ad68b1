// An event may bring a calendar of its own. While it runs, the daily gift rests and its days stand still.
#pragma once

#include "engine/core/Question.h"

namespace DailyCalendar {

inline Question<bool()> isReplaced;

}  // namespace DailyCalendar
