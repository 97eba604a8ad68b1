// What the win screen and the flight of its stars ask of events and of the star chest, and tell them.
#pragma once

#include "engine/core/Question.h"

class MenuComplete;
class Object;

namespace WinQuestions {

// ----- events
inline Question<void(MenuComplete& screen)> opened;  // the moment to Init its commonMenuWin, or to add a line

// ----- the star chest on the win screen
inline Question<bool(Object& tile, int newStars)> fillStarChest;  // without a yes the tile stays hidden
inline Question<void(int stars, bool isOldPlayer)> changeStarText;

// ----- the star chest on the map
inline Question<Object*(int index)> starSlot;  // where the first, second or third new star lands
inline Question<void()> chestGetStars;         // all have landed

}  // namespace WinQuestions
