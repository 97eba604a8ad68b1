#include "features/rogue/RogueChapter.h"

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"

bool RogueChapter::hasComplete() const { return Preferences::GetInt(Str("R_C_", id, "_C")) == 1; }
