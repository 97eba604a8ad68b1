// Knows the special bubbles of the level, the parents of all bubbles, and who is told of a destroyed one.
// Each mechanic adds its steps in a file of its own.
#pragma once

#include <functional>
#include <map>
#include <memory>

#include "engine/core/RefSet.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "level/plan/AttachmentTypes.h"
#include "level/plan/Kinds.h"
#include "level/specials/TurnbackHooks.h"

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
  std::vector<Ref<Ball>> GetBallList(const Key& key) const {
    auto list = ballDatas.find(key);
    return list == ballDatas.end() ? std::vector<Ref<Ball>>{} : list->second.Present();
  }
  void Clear() { ballDatas.clear(); }

  // Nothing in the game calls these.
  bool HasTargetBall(const Key& key) const { return HasBall(key); }
  bool HasBall(const Key& key) const { return ballDatas.contains(key); }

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

  using Done = std::function<void()>;
  using BallList = std::vector<Ref<Ball>>;
  BallList arrowBalls, ironBalls, stepBalls, oneStepBalls, snailBalls, ringBalls, mirrorBalls, shieldBalls,
      cloudCreators;
  RefSet<Ball> crowBalls;
  // The level holds, or held, bubbles of the mechanic.
  bool hasTransparent = false, hasClear = false, hasSnail = false, hasRing = false, hasMirror = false,
       hasShield = false, hasCrow = false, hasBee = false;
  std::map<int, BallList> attachObjectListDic;  // by the handler's number
  std::map<AttachmentTypes, std::shared_ptr<AttachmentBase>> attachmentDataDic;
  TurnbackHooks turnbackHooks;
  Signal<Ball&> ballDestoryCheck;  // every destroyed bubble, once it has left the board
  Signal<Ball&> shotLanded;        // once its match is found; it may be gone already
  Signal<Ball&> ballBeginsToFall;  // let go by the board after a shot
  BallGameDataStore ballData;
  int currentSnailActiveNum = 0;
  Ref<Object> shootCircleGo;  // the one aiming circle
  BallList aimBalls, oldAimBalls;
  std::vector<Ref<Square>> finalMeshNearSquares, haveGonePos;
  BallList flyingCrowBalls, hasChangeMirror;
  bool ThisTurnCrowFlyCheckEnd = false;
  bool isOnGetPower = false;    // a bubble has given a prop since the last shot
  bool isGettingPower = false;  // that prop is still on its way to the launcher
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
  void ForgetBubbles();            // before an undo builds all of them anew
  void BallDestroyed(Ball& ball);

  // ----- queries
  uint8_t ItemOf(const Ball& ball) const;  // its place in the catalogue, also when it has taken on a colour's kind
  bool IsCrowBall(const Ball& ball) const;
  bool isTargetAble(Ball* ball, const Square& center);
  BallList GetInLookBalls();  // in view and not freed, the latest first
  BallList GetInLookBalls(const std::function<bool(Ball&)>& otherCheck);
  Ball* GetRandomInLookTarget(const std::function<bool(Ball&)>& check);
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
  void RemoveAttachment(int num, Ball& ball);

  // ----- helmets open where the player aims: Helmets.cpp
  void AimAndChangeSpecialBall();
  Square* FindNearestEmptySquare(Vec3 position);
  void ClearOldAimBalls();
  void CloseAllShieldBall(bool isForce);  // forced, closed ones close once more

  // ----- arrows: Arrows.cpp
  void ArrowChangeDirection();

  // ----- bubbles that give moves: MoveBubbles.cpp
  void StepBallChangeStep();
  void OneStepBallChange();
  void GiveMoves(const Ball& ball);  // or takes one

  // ----- count-down bombs: CountDownBombs.cpp
  void CountDownBombChangeStep();
  void CanLookUnlock();  // those in view count at the next turn, however new they are there

  // ----- iron jaws: Irons.cpp
  void IronBallChange();

  // ----- snails: Snails.cpp
  bool SnailCreateAndPushBall();  // whether one was in view
  // The free cell that ends its push, or null. `occupiedSquares` takes all cells up to that one.
  Square* CheckCanPushEmptySquare(const Ball& snailBall, bool isLeft, std::vector<Ref<Square>>& occupiedSquares);
  Routine SnailPushBall(Ref<Ball> snailBall, std::vector<Ref<Square>> occupiedSquares);
  bool IsSnailPushComplete() const { return snailPushes == 0; }

  // ----- gears: Gears.cpp
  void GearTurnAround();
  bool IsGearMoveComplete() const { return !isGearMoving; }
  bool CheckSquareCanRotate(Square& square);

  // ----- mirrors: Mirrors.cpp
  void RefreshAllMirrorBall();
  void ChangeMirrorBallColor(Ball& targetBall);

  // ----- TransparentBubbles.cpp
  void CheckTransparentSurround(Ball& ball, ItemColor matchColor);  // they take that colour when the board settles

  // ----- crows: Crows.cpp
  bool CrowBallFly() { return CrowBallFly(crowBalls.Present(), false); }
  bool CrowBallFly(const BallList& flyBalls, bool avoidGhost);  // whether any has a way
  bool CheckAllCrowBallFlyIsEnd();                              // and if so, lets go what hung on them
  bool OnlyLetFallingCrowFly();
  static void SortCrow(BallList& crows);
  void RefreshAllCrows();

  // ----- cloud creators: Clouds.cpp
  bool CloudCreatorMoveNextPos();                     // whether one was in view
  Ball* CheckCreatorNextPos(Ball& cloudCreatorBall);  // the bubble that carries it afterwards; null when it has gone
  bool MoveCloudCreator(Ball& cloudCreatorBall, Ball& nextBall);
  static void RestoreCloud(Object& parent);
  void KeepClouds();  // for the undo

  // ----- Blasts.cpp, SplitBombs.cpp, BlackHoles.cpp
  void BallExplode(Ball& ball, int explodeRange);
  Object* PlayBallExtraEffect(Ball& ball, Powerups power);
  void BallExtraArrowDestory(Ball& ball, int lines);  // three at most
  void ActiveSpiltBomb(Square& square);
  void BlackHoleSuck(Ball& blackHole, Ball& shot);

  // ----- fireworks: Fireworks.cpp
  void ActiveFireworkBallMissle(Ball& self);
  void ActiveFireworkBallMissle(Square& square);
  static std::vector<Vec3> RandomFireworkFly(Vec3 startPoint, Vec3 endPoint);
  static std::vector<Vec3> RandomFireworkFly(int num, Vec3 startPoint, Vec3 lastPoint);  // all over the screen

  // ----- colour changers, octopuses: ColorChangers.cpp
  void ChangeBallsColorAround(Ball* ball, int radius, Ball* touchBall, Done done);  // one colour for all
  void ChangeBallsColorRnd(Ball* ball, int radius, Ball* touchBall, Done done);     // one for each
  BallList GetRadiusChangeAbleBalls(Ball& centerBall, int radius);                  // and lays them bare
  ItemColor GetColorInGame();
  ItemColor GetDiffrentColorInGame(ItemColor defaultColor);

  // ----- pumpkins and apples: PumpkinsAndApples.cpp
  void PumpkinTrigger(Ball& ball);
  void PumpkinChange(Ball& ball);
  void AppleChange(Ball& ball);
  void GetCoinFromBall(Ball& ball, int coinNum);
  void FallBallAndGetCoin(Ball& ball);
  void TransformAndGetRandomProp(Ball& ball);
  Routine GetPropAfterEnergeBall(Vec3 tempPosition);

  // ----- squirrels: Squirrels.cpp
  void TriggerSquirrel(Ball& nest);
  Ball* GetNextAbleTreeHole(Vec3 position);  // and keeps other squirrels off it
  Routine ActiveFindNextToFly(Ref<Object> squirrel, Ref<Ball> target);
  Routine TreeHoleBroken(Ref<Ball> hollow);

  // ----- elves: Elves.cpp
  void BallExtraElf(Ball& ball, int count);         // sets that many more free
  BallList GetElfTarget(const BallList& ballList);  // the worthier ones, as the level's difficulty has it
  BallList GetWorthyElfTargets(const BallList& ballList);
  bool IsContainPriorityElfTarget(Ball& ball);
  Ball* GetInLookElfTargetBall(const BallList& lookedball);  // one of a list that isn't empty

  // Nothing in the game calls these.
  bool AttachmentContains(int num, const Ball& ball) const;
  bool CheckIfIronOpenOrNull(const Ball& ball) const;
  bool IsCrowBallNearBy(const Ball& ball) const { return !GetAllNearByCrowBalls(ball).empty(); }
  BallList GetAllNearByCrowBalls(const Ball& ball) const;

 private:
  void JoinUndo();
  void RegisterAttachment(Ball& ball);
  void RegisterMirror(Ball& ball);
  Routine ChangeColors(Routine change, Done done);

  static inline Static<Ref<BallManager>> live;
  Ref<Object> ballsParent, necessaryBallsParent, unnecessaryBallsParent;
  RefSet<Ball> tempCheckSet;
  int snailPushes = 0, colorChanges = 0;  // that are under way
};
