// What a level asks of the features around it, and tells them.
#pragma once

#include "engine/core/Question.h"

namespace LevelQuestions {

// ----- at its start
inline Question<void()> levelWoke;

// ----- at a win
inline Question<bool()> isSubscribed;
inline Question<bool()> canPurchase;       // the app store has answered
inline Question<bool()> isStarChestOnMap;  // it then counts the stars itself

}  // namespace LevelQuestions
