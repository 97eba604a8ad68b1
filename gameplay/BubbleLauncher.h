// Holds the next bubbles, takes the finger's orders and shoots.
#pragma once

#include "board/ItemColor.h"
#include "board/Kinds.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"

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
  bool isLocked = false;
  bool isUsingProp = false;
  double canShootcountDown = 0;  // seconds without input
  bool touchBegin = false;
  static inline Static<bool> hasShoot{false};
  static constexpr Vec3 boxSecondScale{0.8, 0.8, 0.8}, boxFirstScale{0.6, 0.6, 0.6};
  FIELDS(BubbleLauncher, boxCatapultSquare, boxSecondSquare, boxFirstSquare, propSquare, changeBubbleColliderPos,
         secondCatapultPos, firstSecondPos, catapultFirstPos, catapultSecondPos)

  void OnStart() override;
  void Frame() override;

  // ----- input
  void CheckInput();
  bool TouchStateRenew();
  bool IfCanShoot(Vec3 aim);
  bool IfShootBalSpecial();
  void SetShootBuffer(double seconds);
  void ClearCanShootCountDown() { canShootcountDown = 0; }

  // ----- the queue
  Routine SquaresRefill();
  Routine CheckSeekAloneNeed();
  Routine FixSuqareBlock(double waitTime);
  void ChangeBoost();  // swaps the current bubble and the next
  void BackgroundAdjust();
  void SetLockState(bool locked);
  void ReChangeMirrorBall();
  void CreateBallAnimation();
  void ClearLauncherContains(int ballLeft);
  void BallFallback();
  void RollBackBall();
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
  std::vector<ItemColor> FilterExistColors();
  void CheckActiveShootCircle();
  bool IfEnergyBallCanUse();
  bool IfHavePowerBallWaitShoot();
  bool IfNormalBall();
  bool IfEnergyBallExist();
  static bool IsEnergy(Square* cell);

 private:
  RoutineHandle fix, refill;
};
