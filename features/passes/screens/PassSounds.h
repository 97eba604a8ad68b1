// The passes' own rows of the table "AudioInfos".
#pragma once

#include "foundation/AudioKind.h"

namespace PassSounds {
constexpr AudioKind kDouble{2170}, kOver{2171}, kChristmas{2172}, kIntoBank{2173};
}
