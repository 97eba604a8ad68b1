// The level's goal and its score.
#pragma once

#include "levelflow/FadingHud.h"

class MenuTargetManager : public FadingHud<MenuTargetManager> {};
