// Questions about the whole board. Its bubbles are those below the manager's "-Ball", in the order of the hierarchy.
#pragma once

#include "foundation/plain/ItemColor.h"
#include "foundation/runtime/Singletons.h"

class Ball;
class Square;

class BallInfoManager : public ComponentSingleton<BallInfoManager> {
 public:
  using BallList = std::vector<Ref<Ball>>;

  Ref<Ball> theLowestBall;  // as the last search found it

  static BallList BoardBalls();  // all active ones
  BallList GetNormalBallsInView();
  BallList GetNormalBallsInViewByRune();  // those a rune may choose
  // 0 for an empty list, else at least 1. Without a list: of the board.
  int GetTheLowestBallRow() { return GetTheLowestBallRow(BoardBalls()); }
  int GetTheLowestBallRow(const BallList& balls);
  Ball* CheckTheLowestBall() { return CheckTheLowestBall(BoardBalls()); }
  Ball* CheckTheLowestBall(const BallList& balls);
  bool IsBallInCamera(const Ball& ball);  // by its height alone
  // Adds all bubbles of that colour that hang together with the cell's, and marks them as a match; the cell's own isn't
  // added.
  void GetNearestColorList(BallList& list, ItemColor color, Square* start, bool filterClouds);
  // The same for who only looks.
  void AddColorGroup(BallList& list, ItemColor color, Square& start, bool filterClouds);
  // Lets the aim meet the empty cells around, and the clear bubbles.
  void ActiveNearSquaresColider(const Square& square, int radius = 1);

  // Nothing in the game calls these.
  int CheckNearDragonBallsNum(const Square& square, int radius);
  int GetTheHighestBallRow() { return GetTheHighestBallRow(BoardBalls()); }
  int GetTheHighestBallRow(const BallList& balls);
  Square* GetRandomNearEmptySquare(const Ball& ball);
  BallList CheckNearDragonBalls(const Square& square, int radius, bool containSelf);

  // Nothing in the game reads these.
  Ref<Ball> theHighestBall;
  int lowestRow = 200;
};
