// The crow on a bubble, and its way to another cell. What crows do stands in Crows.cpp.
//
// It looks for its way twice. The first pass goes through other crows and tells who must wait for whom; the second,
// in that order, finds the cells of those before it free.
#pragma once

#include <string_view>
#include <vector>

#include "engine/objects/Object.h"

class Ball;
class Skeleton;
class Square;

class CrowBallControler : public Component {
 public:
  static constexpr std::string_view aniNameSit = "sit", aniNameFlyout = "flyout", aniNameFlyup = "flyup";

  Ref<Skeleton> ani;
  FIELDS(CrowBallControler, ani)

  bool isSit = true;
  bool isMove = false;
  // Of this turn.
  Ref<Square> targetSquare;
  bool isStack = false;                    // it found no cell
  int priority = 0;                        // other crows on its way
  int steps = 0;                           // of its way; more when it must wait
  std::vector<Ref<Ball>> blockCrowBalls;   // those crows
  std::vector<Ref<Square>> passedSquares;  // the way of the first pass, from its end

  // ----- the way
  bool CheckPriority(bool avoidGhost);
  bool CheckIfCanMove(int order, bool avoidGhost);
  Square* FindTargetSquare(bool ignoreOtherCrow, int order, bool avoidGhost);
  void ComfirmFlyPath(Square& target, bool ignoreOtherCrow);
  void ReFreshCrow();

  // ----- the flight
  void FlyCrow(int order);
  void OccupiedSquare();  // leaves its cell and reserves the new one
  void ShowCrowFly();
  void ShowCrowAnim(std::string_view animName);

  void Wake() override;
  void OnDestroy() override;

 private:
  int ConflictsWithLater(int order) const;
  int& StepsTo(const Square& cell);
  Square* StepBack(const Square& from, bool throughCrows);
  Routine AwaitFlight(int order);
  Routine Fly(int order);
  void Land(Square& cell);

  Ref<Ball> parentBall;
  std::vector<int> flyGrids;             // steps to each cell in the last search; 0: not reached
  std::vector<Ref<Square>> pathSquares;  // from beside the crow to its new cell
};
