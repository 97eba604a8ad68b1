// The goals' own rows of the table "AudioInfos".
#pragma once

#include "foundation/AudioKind.h"

namespace GoalSounds {
constexpr AudioKind kStreakGift{2160}, kFeatherLands{2161}, kReached{2162}, kWelcomeBack{2163};
}
