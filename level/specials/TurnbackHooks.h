// What the undo can't tell from a bubble's kind and attachments, each special bubble keeps and gives back by itself:
// BallManager::JoinUndo fills these lists, the undo walks them and knows no kind.
#pragma once

#include <functional>
#include <map>
#include <vector>

class Ball;

struct TurnbackHooks {
  // Asked in order when the board is stored: the first answer that isn't 0 is the bubble's belonging.
  std::vector<std::function<int(Ball&)>> belongCheckList;
  // By belonging: gives a rebuilt bubble what it carried.
  std::map<int, std::function<void(Ball&)>> belongingRestorList;
  // All are told every rebuilt bubble and its stored state.
  std::vector<std::function<void(Ball&, int)>> ballStateCheckList;
};
