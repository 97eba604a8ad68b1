// The level controller: starts a level, keeps what the shot and the board share, and runs the turns.
//
// Its operations stand by topic in mainscript.cpp (scene start, frame, watchdog), mainscriptTurn.cpp,
// mainscriptSettling.cpp, mainscriptRules.cpp, mainscriptEntrance.cpp, mainscriptColors.cpp, mainscriptDestroy.cpp,
// mainscriptFalling.cpp, mainscriptScrolling.cpp, mainscriptGhost.cpp and mainscriptElves.cpp.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <set>

#include "board/Kinds.h"
#include "board/Square.h"
#include "engine/core/RefSet.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/time/Ease.h"
#include "gameplay/PropType.h"

class Background;
class Ball;
class BoostAnimController;
class BubbleLauncher;
class Camera;
class Graphic;
class Guide;
class Image;
class Skeleton;
class Template;
class TopEinherjar;
class UIRect;
class VidirAimControl;

class mainscript : public Component {
 public:
  using Done = std::function<void()>;
  using BallList = std::vector<Ref<Ball>>;

  struct NewTurnAction {
    int priority = 0;     // higher ones run earlier
    double duration = 0;  // the least seconds to wait after its group
    Done newTurnAction;
  };

  static Single<mainscript> Instance() { return *instance; }
  static inline Static<int> score{0}, maxScore{2147483647};
  static int Score() { return score; }
  static void SetScore(int value) { score = std::min(value, static_cast<int>(maxScore)); }
  static inline Static<std::map<int, ItemColor>> colorsDict;  // in play, in the order found
  static inline Static<bool> IsCanRefreshSpine{true};         // false while the camera makes its entrance
  static constexpr double showDelayTime = 0.55;

  // ----- level and run
  int currentLevel = 0;
  int stars = 0;
  int createNum = 0;         // launcher bubbles made so far
  int uselessBubbleNum = 0;  // shots that matched nothing
  int LastBalls = 0;         // bubbles that are still to be cleared
  int LastHigh = 0;          // the row that the ghost has reached
  int TotalTargetNum = 0;
  bool prepared = false;
  bool isBlockCheckWin = false;
  bool ismove = false;  // a bubble or the ghost still moves after the shot
  bool isBonusFly = false;
  bool isChangingEliminate = false;
  bool hadActiviteEffect = false;
  Done finishEffect;
  Done waitForAnimFinishAction;
  BallList prepareFallBalls;

  // ----- of the scene
  Ref<BubbleLauncher> launcher;
  Ref<Background> background;
  Ref<Object> Balls;   // the parent of the board's bubbles
  Ref<Object> bottom;  // the launcher's corner, with the pots that catch falling bubbles
  std::array<Ref<Object>, 5> fallBallContainTrans;
  Ref<Object> gameBoxTrans, leftBorder;
  Ref<Camera> mainCamera;
  Ref<VidirAimControl> vidirControl;
  Ref<BoostAnimController> boostController;
  Ref<Guide> guide;
  Ref<Object> guideGO, shootGuideGO;
  Ref<Image> energyByImg;
  Ref<Object> EnergySuppleUI, ShootingUI, topBorderGO, topGo, topCloudEff, topCloudActiveEff;
  Ref<TopEinherjar> topEinherjar;
  Ref<Skeleton> ghostSkeAni;
  Ref<Object> clickPanel, perfect, celebrateFireworks, vidirVictoryEffect;
  Asset<Template> changeColorBallEffect, changeColorInsideEffect, wormPushDestroyEffect;
  Asset<Template> recycleBallEff;  // carries energy to the lamp
  Ref<UIRect> rt;

  // ----- tuning
  double lowerLineTanAngle = 0.3;  // smallest slope of the aim
  double fMeshCircle = 0.02;       // how far from the hit the target cell is looked for
  double fNearBallCircle = 0.1;
  double fTargetDistance = 0.01;  // at which homing things have arrived
  double fGhostMoveSpeed = 1.6;
  double fLimitError = 0.01;  // tolerance of the board's moves
  double fMinMove = 0.05;     // smallest move of the board
  Vec3 gridSize{0.134, 0.116, 0};
  Vec3 boxSize{0.134, 0.116, 0};
  double finalStayTime = 0.2;  // seconds for which an aimed cell is held
  bool doubleSpeed = false;
  FIELDS(mainscript, launcher, background, Balls, bottom, vidirControl, boostController, guide, guideGO, shootGuideGO,
         energyByImg, EnergySuppleUI, ShootingUI, topBorderGO, topGo, topCloudEff, topCloudActiveEff, topEinherjar,
         clickPanel, perfect, recycleBallEff, celebrateFireworks, vidirVictoryEffect, changeColorBallEffect,
         changeColorInsideEffect, wormPushDestroyEffect, lowerLineTanAngle, fMeshCircle, fNearBallCircle,
         fTargetDistance, fGhostMoveSpeed, fLimitError, fMinMove, gridSize, boxSize, finalStayTime)

  // ----- aim and shot
  Ref<Object> newBall2;          // the bubble of the current shot
  Ref<Ball> latestLaunchedBall;  // the last one that stopped
  ItemColor currentLaunchBallColor{};
  int oldLaunchBallColor = -2, olderLaunchBallColor = -1;
  Vec3 lastMousePos;
  // Of each of the three aim lines: the bubble that it ends on, whether it has met anything, where it first
  // bounces, and the free cell at its end.
  std::array<Ref<Ball>, 3> BallOnLine;
  std::array<bool, 3> touchTheBorder{};
  std::array<Vec2, 3> collidingPoints;
  std::array<Ref<Square>, 3> reverseMesh;
  Ref<Square> ballHitSquare;    // the target cell; written through SetFinalmesh
  Ref<Square> lockedFinalMesh;  // as it was at release
  Vec2 firstHitPos{10000, 10000};
  Ref<Square> BeforeTimefinalmesh;  // the cell that the aim rests on
  double stayTimeCounter = 0;
  Vec3 BeforeTimeLastMousePos;
  BallList flashballs, propColorBalls;  // crossed by a straight shot; chosen by a wild card

  // ----- what the turn waits for
  std::vector<Ref<Object>> fixedBalls;
  std::vector<std::vector<char>> bFixedBalls;  // [row][column]: reached by the fall search
  RefSet<Ball> flyBalls, changeBalls, fallingBalls;
  BallList destroyingBalls, totalTargetList, continueDestroyBomb;
  int continueDestroyBombNum = 0;
  RefSet<Square> AlterBallsSquareSet;
  Ref<Ball> lowestBall;
  bool isDestroying = false;
  bool IspowerupAround = false;
  ItemColor changecolor{};
  bool ischange = false;
  bool isSeekAloneOrLevelMove = false, bWaitForSeekAndDestroy = false;
  bool isChangeBallChanging = false;
  bool isCameraMoving = false;
  RoutineHandle moveUpDownCoroutine;
  double fLowerBallPosY = 0, fTopGhostPosY = 0, fTopMeshPosY = 0;
  std::vector<std::vector<int>> iGhostDistances;
  std::vector<Ref<Square>> ghostPathSquares;
  bool blockGhostShock = false, isWaitForGhost = false;
  RoutineHandle fleeMoveCoroutine;
  RoutineHandle ringChangeIenumerator;
  bool isRingChanging = false;
  std::optional<Vec2> localTempPosition;  // where the launcher's character rests

  // ----- turns and watchdog
  bool startNewTurn = false;
  std::vector<NewTurnAction> newTurnActions, outSideTurnActions;
  std::function<bool()> waitAction;
  double delayTime = 0;
  int nowNewTurnActionPriority = 0;
  bool isFirstBeginNewTurn = true;
  RefSet<Object> flyingSubObjects;  // elves, runes, missiles
  RoutineHandle CheckIsStackIEnumerator;
  double waitTime = 0;  // idle seconds
  bool ifCountGuide = false;
  double guideExistTime = 0;

  Signal<> preFlyingUIEventHandle;  // the character flies off after a win
  Signal<> afterUIShow;             // the level's entrance begins

  METHODS(mainscript, DoubleSpeed)

  // ===== scene start, frame, watchdog: mainscript.cpp
  void Wake() override;
  void OnStart() override;
  void Frame() override;
  Ball* lauchingBall();
  Square* finalmesh() const { return ballHitSquare.Get(); }
  void SetFinalmesh(Square* cell);
  bool StartNewTurn() const { return startNewTurn; }
  void SetStartNewTurn(bool value) { startNewTurn = value; }
  void WaitBeforeNextGroup(std::function<bool()> check);  // for actions of the new turn; all of a group's checks count
  void SetNewBall(Object* ball);
  void GameActionHappen() { waitTime = 0; }
  void DestroyingBallListRemove(Ball& ball);
  void BufferShoot(double seconds);
  Vec3 GetMouseWorldPos();
  void AfterEnergyBallFly();
  void PlayCharacterFly() { preFlyingUIEventHandle.Raise(); }
  void CheckForcePassStack();
  std::string GetAbnormalLog();
  Routine CheckIsStack();

  // ===== the turn machine: mainscriptTurn.cpp, mainscriptSettling.cpp
  Routine SeekAndDestroyAloneBall();
  bool IfHaveDestroyingBall();
  bool CheckTurnEnd();
  bool IsTurnEnd();
  void BeginNewTurnAct(bool gridChanged = true);
  void InitNewTurnActions();
  void RegisterNewTurnAction(int priority, int duration, Done action, std::function<bool()> waitCheck = {},
                             bool checkFirstBegin = false);
  Routine BeginNewTurnCor(bool gridChanged);
  void BeginNewTurn(bool gridChanged);
  void CheckAbnormalBall(const std::vector<Ref<Object>>& bubbles);
  void RefreshNewTurnGrids(const std::vector<Ref<Object>>& bubbles);
  void OffBallGirds() { OffBallGirds(AllBubbles()); }
  void OffBallGirds(const std::vector<Ref<Object>>& bubbles);
  void AddFlyingSubObject(Object* object);
  void RemoveFlyingSubObject(Object* object);

  // ===== won or lost: mainscriptRules.cpp
  void CheckWin();
  void CheckWinByFactor(bool winFactor, Done winAction = {});
  bool CheckAllBallsBeDestroyed();
  bool CheckFail();
  bool CheckFailByFactor(const std::function<bool()>& outOfMovesFactor, Done outOfMoveAction = {});

  // ===== the entrance, boosters, tips: mainscriptEntrance.cpp
  void ShowUIFadeIn();
  void HideUI();
  void ShowUI();
  bool IfShowEnergy();
  void InitTutorialLevel();
  void ChangeTransform(Object* target, double usingTime, double targetScale, double delay);
  void ChangeTransform(Object* target, double usingTime, Vec3 targetScale, double delay);
  void RemoveForTemp(Object* target, Vec3 delta, double wait, double backTime);
  Routine BeforeGamePrepare();
  void ShowBonus(int moves);
  void ShowRandomBoost();
  void ShowEnergyBonus();
  void ShowTips();
  void ShowEnergyTips();
  void HideEnergyTips();
  void ShowShootGuide();
  void HideShootGuide();
  void QuickHideShootGuide();
  void ShowRecycleBubbleGuide();
  void ShowTurnLessons();  // where a level asks for one at a certain number of bubbles
  void ShowCloudAni();

  // ===== the launcher's colours and props: mainscriptColors.cpp
  Ball* createFirstBall(Vec3 position, Vec3 scale);
  void GetColorsInGame();
  void SetColorsForNewBall(Ball& ball, ItemColor withoutColor, bool reCheckColorDic);
  void ReSetShootBallsColor();
  ItemKindRef DefineColor(const BallList& group);
  void SetPower(PropType prop);
  void SetPower(Powerups powerup);

  // ===== destruction: mainscriptDestroy.cpp
  void destroyBallsArray(BallList targets, double speed, bool byPower, ItemKindRef color = nullptr, Done done = {});
  Routine DestroyCor(BallList targets, double speed, bool byPower, ItemKindRef color, Done done);
  // Those within that many cells of the bubble; 0: its own cell alone.
  void DestroyAround(Ball& ball, int radius, Done done = {});
  Routine DestroyAroundCor(Ref<Ball> ball, int radius, Done done);
  bool isContainsInTriggerBalls(const Ball& ball);
  BallList GetLine(Ball& ball);
  void DestroyLine(Ball& ball, bool waterEffect, Done done = {});
  Routine LineEliminationEffectCor(Ref<Ball> ball, Done done);
  BallList GetLinebyArrow(Ball& ball, Powerups extraLock = Powerups::NONE);
  void DestroyArrow(Ball& ball, bool arrowEffect, Done done = {});
  void DestroySingle(Object& bubble, double speed);
  Routine PlayRecycleballEff(Vec3 start, double wait);
  Routine HideCelebrateFireworks();
  Routine FinishDestroy();
  void DestroyChangeBall();
  void ChangeRingBallsColor(BallList mirrorBalls, Ball* boxCatapultBall, bool quick);
  Routine ChangeRingBallsColorCor(BallList ringBalls, ItemColor changeColor, bool quick);

  // ===== what holds and what falls: mainscriptFalling.cpp
  void connectNearBallsGlobal();
  void ConnectNearBallsGlobal(const std::vector<Ref<Object>>& bubbles);
  void ConnectNearBallsByChanged(const std::vector<Ref<Square>>& cells, int radius);
  void ConnectNearBallsInRadius(Square* cell, int radius);
  void ConnectNearBallsInRadius(Ball& ball, int radius);
  void AddAlterBallsSquare(Square* cell);
  bool FallBalls();
  void FallBall(Ball& ball);
  void FallBallCrossBelow(Ball& ball);
  void BeeBallFall(Ball& ball);
  bool CheckWeb(const Ball& ball);
  void destroyAllballs();
  BallList GetInLookBalls();
  BallList GetBallsFromSquare(const std::vector<Ref<Square>>& cells);
  Square* FindItemKindSquareFromBottom(const ItemKindRef& kind, const AttachmentKindRef& attachment,
                                       std::string_view extraAttachName = "");
  bool CheckAttachmentKind(const Ball& ball, const AttachmentKindRef& attachment);
  bool CheckExtraAttach(const Ball& ball, std::string_view name);
  // Of the object and all below it; those that stand behind the index among their siblings become the first.
  static void SetLayerOnAll(Object* object, int layer, int baseIndex);

  // ===== the board's moves: mainscriptScrolling.cpp
  void MoveLevelDown(bool start, bool isFirst);
  Routine MoveUpDownCor(bool start, bool isFirst);
  // `rowPassed` hears how many rows are left: first all, then each time one has gone by.
  void MoveLineDown(int lines, Done done, std::function<void(int left)> rowPassed = {});
  Routine MoveLineDownCor(int lines, Done done, std::function<void(int left)> rowPassed);
  double GetLowestBallPosition();  // 100 for an empty board
  void MoveCameraSetting(bool isFirst, bool isShow);
  void SceneSynchronize(double percent);
  void DoubleSpeed();

  // ===== the escaping ghost: mainscriptGhost.cpp
  void LeaveRoomForGhost();  // above the board, where it escapes to; before the board's entrance
  bool IsGhostFly();
  std::vector<Ref<Square>> GetNearSquare(const Square& cell);
  void PlayGhostFindPathSkeAni(Done done);
  void PlayGhostFindPathComplete();
  Routine fleemove();
  void Meshmove(double targetHigh, double moveHigh, const BallList& all, Vec3 begin);
  void OnFleeMoveEnd();
  void PlayGhostFindPathEndSkeAni();
  void PlayGhostNotFindPathSkeAni(Done done);
  void PlayGhostWinAni();
  Routine ghostFade(Ref<Skeleton> ghost);

  // ===== elves and runes: mainscriptElves.cpp
  void Elffly();
  void PowefulRuneFly(ItemColor destroycolor, Vec3 position);

 private:
  Graphic* MovesNumber();  // beside the launcher; null when there is none
  void ShowMenuBars();
  void HideMovesAndGoal();
  void SlideBarsIn(double wait);
  static std::vector<Ref<Object>> AllBubbles();  // by their tag: also those that have lost their place
  BallList TakeTargets(const BallList& asked);
  void CheerForMany();
  void AnnounceBomb(Ball& bomb);
  void InitSelfSetting();
  void ShowGhostsGoal();
  void StartMusic();
  void ForgetLostMoves();   // what a stuck turn waits for in vain
  void SkipBlockedGroup();  // of the new turn's actions: its wait never ends
  Routine TakePendingColors();
  void TakePendingColor(Ball& ball);
  double WantedMove();
  Routine Glide(double move, Ease ease, std::function<void(double)> moved);
  void EndMove();
  RoutineHandle newTurnCoroutine;
  bool isSettling = false;  // a pass over the board runs, up to the board's move
  static inline Static<Ref<mainscript>> instance;
};
