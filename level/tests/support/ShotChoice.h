// How the tests' player judges a shot: many bubbles gone, pets home and the ghost higher are good; a shot that hits
// nothing had better prepare the next one.
#pragma once

#include "level/tests/support/BoardModel.h"

namespace ShotChoice {

double Worth(const BoardModel& board, BoardModel::Cell cell, ItemColor color);
double WorthOfBlast(const BoardModel& board, BoardModel::Cell cell);

}  // namespace ShotChoice
