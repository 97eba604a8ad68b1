// Knows the special bubbles of the level, the parents of all bubbles, and who is told of a destroyed one.
// Each mechanic adds its steps in a file of its own.
#pragma once

#include <functional>
#include <map>
#include <memory>

#include "board/AttachmentTypes.h"
#include "board/Kinds.h"
#include "engine/core/RefSet.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class AttachmentBase;
class Ball;
class Square;

// Lists of bubbles by a key.
template <class Key>
class BallDataStore {
 public:
  void AddBall(Ball* ball, Key key) { ballDatas[key].Add(ball); }
  void RemoveBall(Ball* ball, Key key) {
    auto list = ballDatas.find(key);
    if (list == ballDatas.end()) return;
    list->second.Remove(ball);
    if (list->second.Empty()) ballDatas.erase(list);
  }
  bool HasBall(const Key& key) const { return ballDatas.contains(key); }
  bool HasTargetBall(const Key& key) const { return HasBall(key); }
  std::vector<Ref<Ball>> GetBallList(const Key& key) const {
    auto list = ballDatas.find(key);
    return list == ballDatas.end() ? std::vector<Ref<Ball>>{} : list->second.Present();
  }
  void Clear() { ballDatas.clear(); }

 private:
  std::map<Key, RefSet<Ball>> ballDatas;
};
using BallEnermyDataStore = BallDataStore<std::string>;

class BallGameDataStore : public BallDataStore<Powerups> {
 public:
  // NONE stands for the power-up of the bubble's kind.
  void AddBall(Ball* ball, Powerups key = Powerups::NONE);
  void RemoveBall(Ball* ball, Powerups key = Powerups::NONE);
};

class BallManager : public Component {
 public:
  static Single<BallManager> instance() { return *live; }

  using BallList = std::vector<Ref<Ball>>;
  BallList arrowBalls, ironBalls, stepBalls, oneStepBalls, snailBalls, ringBalls, mirrorBalls, shieldBalls,
      cloudCreators;
  RefSet<Ball> crowBalls;
  // The level holds, or held, bubbles of the mechanic.
  bool hasIron = false, hasArrow = false, hasStep = false, hasTransparent = false, hasClear = false, hasOneStep = false,
       hasSnail = false, hasRing = false, hasMirror = false, hasShield = false, hasCloudCreator = false,
       hasCrow = false, hasBee = false;
  std::map<int, BallList> attachObjectListDic;  // by the handler's number
  std::map<AttachmentTypes, std::shared_ptr<AttachmentBase>> attachmentDataDic;
  Signal<Ball&> ballDestoryCheck;  // every destroyed bubble
  BallGameDataStore ballData;
  int currentSnailActiveNum = 0;
  Ref<Object> shootCircleGo;  // the one aiming circle
  BallList aimBalls, oldAimBalls;
  std::vector<Ref<Square>> finalMeshNearSquares, haveGonePos;
  BallList flyingCrowBalls, hasChangeMirror;
  bool ThisTurnCrowFlyCheckEnd = false;
  bool isOnGetPower = false, isGettingPower = false;
  bool isGearMoving = false, gearHasMove = false;
  bool waitToExplode = false;  // count-down bombs are exploding
  static constexpr double CHILDBRITH_CLOUD_SIZE = 0.6;
  FIELDS(BallManager, shootCircleGo)

  void Wake() override;

  // ----- the parents of bubbles, by what they mean for the goal
  Object* BallsParent();
  Object* NecessaryBallsParent();
  Object* UnnecessaryBallsParent();

  // ----- registration
  void Register(Ball& ball);  // as its kind and attachment ask
  void RegisterCloudCreator(Ball& ball, const AttachmentKindRef& attachment);
  void RemoveBallRef(Ball& ball);  // it turns into another kind
  void BallDestroyed(Ball& ball);
  void CheckTransparentSurround(Ball& ball, ItemColor matchColor);

  // ----- queries
  bool IsCrowBall(const Ball& ball) const;
  bool isTargetAble(Ball* ball, const Square& center);
  BallList GetInLookBalls();  // in view and not freed, the latest first
  BallList GetInLookBalls(const std::function<bool(Ball&)>& otherCheck);
  bool IsBallSurrounded(Ball* ball, int rank);  // by that many rings of bubbles
  BallList GetSurroundedBalls(int rank, bool forceCanLook);
  BallList GetLastLinesBalls(int lines);
  // Those that hang together with the bubble over neighbours that pass `connectCheck`, if they pass `countCheck`.
  BallList GetConectedBalls(Ball& baseBall, bool selfCount, const std::function<bool(Ball&)>& countCheck,
                            const std::function<bool(Ball&)>& connectCheck);
  Square* FindBottomRingBall(int targetRoll);
  Square* FindBottomMirrorBall(int targetRoll);

  void AddAttachment(int num, Ball& ball);
  void MoveAttachment(int num, Ball& from, Ball& to);
  bool AttachmentContains(int num, const Ball& ball) const;
  void RemoveAttachment(int num, Ball& ball);

  // ----- shields open where the player aims: BallManagerShields.cpp
  void AimAndChangeSpecialBall();
  void ClearOldAimBalls();
  void CloseAllShieldBall(bool isForce);

  // ----- powers that reach over the board: BallManagerPowerups.cpp
  void ChangeBallsColorAround(Ball* ball, int radius, Ball* touchBall, std::function<void()> done);
  void ChangeBallsColorRnd(Ball* ball, int radius, Ball* touchBall, std::function<void()> done);
  void BlackHoleSuck(Ball& blackHole, Ball& shot);
  void PumpkinTrigger(Ball& ball);
  void ActiveFireworkBallMissle(Ball& ball);
  void ActiveSpiltBomb(Square& square);
  void AppleChange(Ball& ball);
  void FallBallAndGetCoin(Ball& ball);
  void TransformAndGetRandomProp(Ball& ball);
  void TriggerSquirrel(Ball& nest);

  // ----- between two turns; each mechanic brings its own step
  void ArrowChangeDirection() {}
  void CountDownBombChangeStep() {}
  void StepBallChangeStep() {}
  void OneStepBallChange() {}
  void IronBallChange() {}
  void RefreshAllMirrorBall() {}
  void ChangeMirrorBallColor(Ball&) {}
  void GearTurnAround() {}
  bool IsGearMoveComplete() const { return !isGearMoving; }
  bool SnailCreateAndPushBall() { return false; }
  bool CloudCreatorMoveNextPos() { return false; }
  bool CrowBallFly() { return false; }
  bool CheckAllCrowBallFlyIsEnd() { return true; }

  // ----- elves: BallManagerElves.cpp
  void BallExtraElf(Ball& ball, int count);         // sets that many more free
  BallList GetElfTarget(const BallList& ballList);  // the worthier ones, as the level's difficulty has it
  BallList GetWorthyElfTargets(const BallList& ballList);
  bool IsContainPriorityElfTarget(Ball& ball);
  Ball* GetInLookElfTargetBall(const BallList& lookedball);  // one of a list that isn't empty

 private:
  void RegisterAttachment(Ball& ball);
  void RegisterMirror(Ball& ball);

  static inline Static<Ref<BallManager>> live;
  Ref<Object> ballsParent, necessaryBallsParent, unnecessaryBallsParent;
  RefSet<Ball> tempCheckSet;
};
