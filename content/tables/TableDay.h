// A day as tables write it.
#pragma once

#include "engine/core/Fields.h"

struct TableDay {
  int Year = 0, Month = 0, Day = 0;
  FIELDS(TableDay, Year, Month, Day)
};
