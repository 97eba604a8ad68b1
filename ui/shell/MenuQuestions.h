// What the menus of a level ask of features.
#pragma once

#include "engine/core/Question.h"

class Object;

namespace MenuQuestions {

inline Question<bool(Object* popups)> showsPeakRankWin;
inline Question<void(Object& panel)> initPeakRankWin;

}  // namespace MenuQuestions
