// Holds the next bubbles, takes the finger's orders and shoots.
// Input and shot stand in BubbleLauncher.cpp, the queue in BubbleLauncherQueue.cpp.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "foundation/plain/ItemColor.h"
#include "level/plan/Kinds.h"

class Ball;
class Square;

class BubbleLauncher : public Component {
 public:
  // The queue runs from the third cell over the next one to the launcher's.
  Ref<Square> boxCatapultSquare;                                                       // the current bubble
  Ref<Square> boxSecondSquare;                                                         // the next one
  Ref<Square> boxFirstSquare;                                                          // the third
  Ref<Square> propSquare;                                                              // an armed prop
  Ref<Object> changeBubbleColliderPos;                                                 // the swap button
  Ref<Object> secondCatapultPos, firstSecondPos, catapultFirstPos, catapultSecondPos;  // middles of the queue's moves
  bool isLocked = false;                                                               // the queue is hidden
  bool isUsingProp = false;
  double canShootcountDown = 0;  // seconds without input
  bool touchBegin = false;       // the finger that is down has been on the board
  static inline Static<bool> hasShoot{false};
  static constexpr Vec3 boxSecondScale{0.8, 0.8, 0.8}, boxFirstScale{0.6, 0.6, 0.6};
  FIELDS(BubbleLauncher, boxCatapultSquare, boxSecondSquare, boxFirstSquare, propSquare, changeBubbleColliderPos,
         secondCatapultPos, firstSecondPos, catapultFirstPos, catapultSecondPos)

  void OnStart() override;
  void Frame() override;

  // ----- input
  bool IfCanShoot(Vec2 aim);
  bool IfShootBalSpecial();  // a power that the player chose, not one of the lamp
  void SetShootBuffer(double seconds);
  void ClearCanShootCountDown() { canShootcountDown = 0; }
  void TakeNoTap();  // the finger that is down shoots only if it stays and aims: it may have meant something else

  // ----- the queue
  void ChangeBoost();  // swaps the current bubble and the next
  METHODS(BubbleLauncher, ChangeBoost)
  void BackgroundAdjust();
  void SetLockState(bool locked);
  void ReChangeMirrorBall();
  void CreateBallAnimation();
  void ClearLauncherContains(int ballLeft);
  void BallFallback();
  void RefixedShootBallPos();
  void AfterEnergyBallFly();
  void HideShooterUI();

  // ----- props
  bool IsPropActive();
  bool IsSkillProp(Ball* ball);
  void CancelProp();
  void PrepareShootBall() { isUsingProp = false; }

  // ----- queries
  Square* GetShootSquare();
  Ball* GetShootBall();
  Vec3 GetLaunchStartPosition();
  ItemColor GetLaunchBallColor();
  std::vector<ItemColor> FilterExistColors();  // for a new bubble: those in play, but for what is loaded
  void CheckActiveShootCircle();
  bool IfEnergyBallCanUse();
  bool IfHavePowerBallWaitShoot();
  bool IfEnergyBallExist();
  static bool IsEnergy(Square* cell);

  // Nothing in the game calls these.
  void RollBackBall();
  bool IfNormalBall();

 private:
  void CheckInput();
  bool TouchStateRenew();
  void Shoot(Vec2 aim);
  void AfterProp();
  Routine FixSuqareBlock(double waitTime);

  void SquaresRefill();
  bool MoveUp();
  bool FillNext();
  void FillThird();
  Routine CheckSeekAloneNeed();
  void Pass(Square& from, Square& to, Object& over, Vec3 scale);
  void Recolor(Square& cell, Square& avoided);
  Ball* MakeBall(Square& cell, Vec3 scale);

  double shootsFrom = 0;  // real time: until then the finger has only tapped a lesson, the pause or the top bar
  RoutineHandle fix;
};
