/*
 * Writes the log lines for a key that no row has and for one that a table holds twice; the
 * templates call these, which spares their header the logging includes.
 */
#include "content/tables/ConfigSingle.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "foundation/data/GameUtils.h"

void LogMissingKey(int id) { GameUtils::LogError(Str("data is Null or data is not Contain ", id)); }

void LogRepeatedKey(int id, std::string_view manager) { LogError(Str(id, " is already in ", manager)); }
