// What a level decides by rules that others may have otherwise. Its own stand in LevelRules.cpp.
//
// Who plays by different ones derives from this and puts his in when he hears LevelQuestions::levelWoke; they hold
// until the scene ends. For all else he listens: to BallManager's signals of bubbles, and to those of GameEvent.
#pragma once

#include <memory>

class Ball;
class creatorBall;

// What has changed the board: the level begins, something in play, or a turn that ends with it.
enum class BoardChange : int { Entrance, Play, TurnEnd };

class LevelRules {
 public:
  virtual ~LevelRules() = default;

  static LevelRules& Now();
  static void Use(std::shared_ptr<LevelRules> rules);  // none: a level's own

  // Fills the grid, whose cells are yet to be made, and lets the board come into view.
  virtual void BuildBoard(creatorBall& board);
  // Whether matches, blasts and elves may touch a bubble.
  virtual bool Reaches(const Ball&) const { return true; }
  virtual void FollowBoard(BoardChange change);  // the camera goes after it
  virtual bool IsWon();
  virtual bool IsLost();
  // Rows come as long as the player holds out: no moves, no goal, no score.
  virtual bool IsEndless() const { return false; }
};
