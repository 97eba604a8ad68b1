// What a level decides by rules that others may have otherwise. Its own stand in LevelRules.cpp.
//
// Who plays by different ones derives from this and puts his in when he hears LevelQuestions::levelWoke; they hold
// until the scene ends. For all else he listens: to BallManager's signals of bubbles, and to those of GameEvent.
#pragma once

#include <memory>

class Ball;
class creatorBall;

class LevelRules {
 public:
  virtual ~LevelRules() = default;

  static LevelRules& Now();
  static void Use(std::shared_ptr<LevelRules> rules);  // none: a level's own

  // Fills the grid, whose cells are yet to be made, and lets the board come into view.
  virtual void BuildBoard(creatorBall& board);
  // Whether matches, blasts and elves may touch a bubble.
  virtual bool Reaches(const Ball&) const { return true; }
  // The board has changed: the camera goes after it. `start` is no end of a turn.
  virtual void FollowBoard(bool start, bool isFirst);
  virtual bool IsWon();
  virtual bool IsLost();
  // Rows come as long as the player holds out: no moves, no goal, no score.
  virtual bool IsEndless() const { return false; }
};
