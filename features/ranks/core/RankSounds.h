// The leaderboards' own rows of the table "AudioInfos".
#pragma once

#include "foundation/AudioKind.h"

namespace RankSounds {
constexpr AudioKind kCall{2000}, kPoint{2001}, kPodiumPlace{2002}, kOtherPlace{2003};
}
