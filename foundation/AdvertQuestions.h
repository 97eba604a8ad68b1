// What sound and network code ask of the adverts, which stand above them.
#pragma once

#include "engine/core/Question.h"

namespace AdvertQuestions {

inline Question<void(bool muted)> setApplicationMuted;
inline Question<bool()> isRewardedVideoLoaded;

}  // namespace AdvertQuestions
