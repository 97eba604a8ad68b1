// The collection's own rows of the table "AudioInfos".
#pragma once

#include "foundation/AudioKind.h"

namespace CardSounds {
constexpr AudioKind kTear{1800}, kNewCard{1801}, kGoldenCard{1802}, kFragments{1803};
constexpr AudioKind kBarFull{1804}, kWildSpin{1805}, kSetComplete{1806};
}  // namespace CardSounds
