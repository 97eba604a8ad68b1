// What a level asks of the features around it, and tells them.
#pragma once

#include <optional>

#include "engine/core/Question.h"
#include "foundation/AudioKind.h"

namespace LevelQuestions {

// ----- at its start
inline Question<void()> levelWoke;
inline Question<std::optional<AudioKind>()> ownMusic;  // in place of the usual, after a moment of silence

// ----- at a win
inline Question<bool()> isSubscribed;
inline Question<bool()> canPurchase;       // the app store has answered
inline Question<bool()> isStarChestOnMap;  // it then counts the stars itself
inline Question<bool()> returnEventLife;   // true in an event's dungeon, whose life has come back

}  // namespace LevelQuestions
