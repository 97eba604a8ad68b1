// The daily gifts' own rows of the table "AudioInfos".
#pragma once

#include "foundation/AudioKind.h"

namespace DailySounds {
constexpr AudioKind kDeal{2180}, kSpark{2181};
}
