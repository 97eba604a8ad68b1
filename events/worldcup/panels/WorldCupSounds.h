// The league's own rows of the table "AudioInfos".
#pragma once

#include "foundation/AudioKind.h"

namespace WorldCupSounds {
constexpr AudioKind kKick{2400}, kRoll{2401}, kWhistle{2402}, kCheer{2403}, kSigh{2404};
}
