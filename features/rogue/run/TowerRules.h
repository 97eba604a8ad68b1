// A run's answers to what a level decides by its rules.
#pragma once

#include "level/turn/LevelRules.h"

class TowerRules : public LevelRules {
 public:
  void BuildBoard(creatorBall& board) override;
  // What is in view, and whatever falls: that is out of it when it is taken away.
  bool Reaches(const Ball& ball) const override;
  void FollowBoard(BoardChange change) override;
  bool IsWon() override;
  bool IsLost() override { return false; }
  bool IsEndless() const override { return true; }
};
