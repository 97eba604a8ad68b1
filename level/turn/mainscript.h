// The level controller: starts a level, keeps what the shot and the board share, and runs the turns.
//
// Its operations lie where their topic does: the scene's start, the turns and the rules beside this header; in
// level/board/ mainscriptSettling.cpp, mainscriptDestroy.cpp, mainscriptFalling.cpp and mainscriptScrolling.cpp; in
// level/launcher/ mainscriptColors.cpp; in level/around/ mainscriptEntrance.cpp; and what special bubbles do in
// level/specials/.
#pragma once

#include <array>
#include <functional>
#include <map>

#include "engine/core/RefSet.h"
#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/time/Ease.h"
#include "level/board/BoardView.h"
#include "level/board/Square.h"
#include "level/launcher/Aim.h"
#include "level/plan/Kinds.h"
#include "level/plan/PropType.h"
#include "level/specials/Ghost.h"
#include "level/turn/Turn.h"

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
enum class BoardChange : int;

class mainscript : public Component {
 public:
  using Done = std::function<void()>;
  using BallList = std::vector<Ref<Ball>>;

  static Single<mainscript> Instance() { return *instance; }
  static inline Static<int> score{0}, maxScore{2147483647};
  static int Score() { return score; }
  static void SetScore(int value) { score = std::min(value, static_cast<int>(maxScore)); }
  static inline Static<std::map<int, ItemColor>> colorsDict;  // in play, in the order found
  static inline Static<bool> IsCanRefreshSpine{true};         // false while the camera makes its entrance

  Aim aim;
  Shot shot;
  Turn turn;
  BoardView view;
  GhostClimb climb;

  // ----- level and run
  int currentLevel = 0;
  int stars = 0;
  int uselessBubbleNum = 0;  // shots that matched nothing
  int LastBalls = 0;         // bubbles that are still to be cleared
  int TotalTargetNum = 0;
  int createNum = 0;  // launcher bubbles made so far, without props; an undo sets it back
  Ref<Ball> lowestBall;
  BallList prepareFallBalls;  // those that fall together
  bool isBlockCheckWin = false;
  bool isRingChanging = false;
  bool doubleSpeed = false;        // of the entrance
  bool hadActiviteEffect = false;  // a line's effect is shown once for all that pour water together
  Done finishEffect;
  Done waitForAnimFinishAction;

  // ----- of the scene
  Ref<BubbleLauncher> launcher;
  Ref<Background> background;
  Ref<Object> bottom;  // the launcher's corner, with the pots that catch falling bubbles
  std::array<Ref<Object>, 5> fallBallContainTrans;
  Ref<Object> gameBoxTrans, leftBorder;
  Ref<Camera> mainCamera;
  Ref<VidirAimControl> vidirControl;
  Ref<BoostAnimController> boostController;
  Ref<Guide> guide;
  Ref<Object> shootGuideGO;
  Ref<Image> energyByImg;
  Ref<Object> EnergySuppleUI, ShootingUI, topBorderGO, topGo;
  Ref<TopEinherjar> topEinherjar;
  Ref<Skeleton> ghostSkeAni;
  Ref<Object> celebrateFireworks, vidirVictoryEffect;
  Asset<Template> changeColorBallEffect, changeColorInsideEffect, wormPushDestroyEffect;
  FIELDS(mainscript, launcher, background, bottom, vidirControl, boostController, guide, guideGO, shootGuideGO,
         energyByImg, EnergySuppleUI, ShootingUI, topBorderGO, topGo, topCloudEff, topCloudActiveEff, topEinherjar,
         clickPanel, perfect, recycleBallEff, celebrateFireworks, vidirVictoryEffect, changeColorBallEffect,
         changeColorInsideEffect, wormPushDestroyEffect)

  // ----- measures
  static constexpr double lowerLineTanAngle = 0.3;  // smallest slope of the aim
  static constexpr double fMeshCircle = 0.02;       // how far from the hit the target cell is looked for
  static constexpr double fNearBallCircle = 0.1;
  static constexpr double fTargetDistance = 0.01;  // at which homing things have arrived
  static constexpr Vec3 gridSize{0.134, 0.116, 0};
  static constexpr Vec3 boxSize = gridSize;

  Signal<> preFlyingUIEventHandle;  // the character flies off after a win
  Signal<> afterUIShow;             // the level's entrance begins

  METHODS(mainscript, DoubleSpeed)

  // ===== scene start, frame, watchdog: mainscript.cpp
  void Wake() override;
  void OnStart() override;
  void Frame() override;
  Ball* lauchingBall();
  void SetNewBall(Object* ball);
  void GameActionHappen() { waitTime = 0; }
  void DestroyingBallListRemove(Ball& ball);
  void BufferShoot(double seconds);
  Vec3 GetMouseWorldPos();
  void AfterEnergyBallFly();
  void PlayCharacterFly() { preFlyingUIEventHandle.Raise(); }
  std::string GetAbnormalLog();
  static int LongestTurn();  // seconds, after which one that doesn't end is helped on

  // ===== the turn machine: mainscriptTurn.cpp, mainscriptSettling.cpp
  void SettleBoard() { StartRoutine(SeekAndDestroyAloneBall()); }
  Routine SeekAndDestroyAloneBall();  // lets fall what holds no more, then asks whether the turn is over
  bool CheckTurnEnd();
  void BeginNewTurnAct(bool gridChanged = true);
  void RegisterNewTurnAction(int priority, int duration, Done action, std::function<bool()> waitCheck = {});
  void CheckAbnormalBall(const std::vector<Ref<Object>>& bubbles);
  void OffBallGirds() { OffBallGirds(AllBubbles()); }
  void OffBallGirds(const std::vector<Ref<Object>>& bubbles);
  void AddFlyingSubObject(Object* object);
  void RemoveFlyingSubObject(Object* object);

  // ===== won or lost: mainscriptRules.cpp
  void CheckWin();
  bool CheckAllBallsBeDestroyed();
  // The one answer to whether the level is lost: nothing is under way or still to come, and the rules have it so. Who
  // asks too early hears no; the turn's end asks again.
  bool IsPlayedOut();
  bool CheckFail();  // called by whatever ends a turn or takes a move

  // ===== the entrance, boosters, tips: mainscriptEntrance.cpp
  void ShowUIFadeIn();
  bool IfShowEnergy();
  Routine BeforeGamePrepare();
  void ShowBonus(int moves);
  void ShowRandomBoost();
  void ShowEnergyBonus();
  void HideEnergyTips();
  void ShowShootGuide();  // in the first level, until the first shot
  void HideShootGuide();
  void ShowTurnLessons();  // where a level asks for one at a certain number of bubbles
  void ShowTips();

  // ===== the launcher's colours and props: mainscriptColors.cpp
  Ball* createFirstBall(Vec3 position, Vec3 scale);
  void GetColorsInGame();
  void SetColorsForNewBall(Ball& ball, ItemColor withoutColor, bool reCheckColorDic);
  void ReSetShootBallsColor();
  void SetPower(PropType prop);
  void SetPower(Powerups powerup);

  // ===== destruction: mainscriptDestroy.cpp
  RoutineHandle destroyBallsArray(BallList targets, double speed, bool byPower, ItemKindRef color = nullptr,
                                  Done done = {});
  // Those within that many cells of the bubble; 0: its own cell alone.
  void DestroyAround(Ball& ball, int radius, Done done = {});
  bool isContainsInTriggerBalls(const Ball& ball);
  void DestroyLine(Ball& ball, bool waterEffect, Done done = {});
  BallList GetLinebyArrow(Ball& ball, Powerups extraLock = Powerups::NONE);
  void DestroyArrow(Ball& ball, bool arrowEffect, Done done = {});
  Routine PlayRecycleballEff(Vec3 start, double wait);
  Routine HideCelebrateFireworks();

  // ===== what holds and what falls: mainscriptFalling.cpp
  void connectNearBallsGlobal();
  void ConnectNearBallsByChanged(const std::vector<Ref<Square>>& cells, int radius);
  void ConnectNearBallsInRadius(Square* cell, int radius);
  void ConnectNearBallsInRadius(Ball& ball, int radius);
  void AddAlterBallsSquare(Square* cell);
  bool FallBalls();
  void FallBall(Ball& ball);
  BallList GetBallsFromSquare(const std::vector<Ref<Square>>& cells);
  Square* FindItemKindSquareFromBottom(const ItemKindRef& kind, const AttachmentKindRef& attachment,
                                       std::string_view extraAttachName = "");

  // ===== the board's moves: mainscriptScrolling.cpp
  void MoveLevelDown(bool start, bool isFirst);  // as the level's rules have it
  void FollowLowestBall(BoardChange change);
  // `rowPassed` hears how many rows are left: first all, then each time one has gone by.
  RoutineHandle MoveLineDown(int lines, Done done, std::function<void(int left)> rowPassed = {});
  double GetLowestBallPosition();  // 100 for an empty board
  double WantedMove();             // how far the camera has to go; 0 when the board hangs well
  bool IsTopInView();
  void DoubleSpeed();

  // ===== special bubbles, each in its own file in level/specials/
  void LeaveRoomForGhost();  // above the board, where it escapes to; before the board's entrance
  void Elffly();
  void PowefulRuneFly(ItemColor destroycolor, Vec3 position);
  void ChangeRingBallsColor(BallList mirrorBalls, Ball* boxCatapultBall, bool quick);

  // Nothing in the game calls these.
  void QuickHideShootGuide();
  void ShowRecycleBubbleGuide();
  void destroyAllballs();
  BallList GetInLookBalls();

 private:
  static constexpr int kVerdictPriority = 0;
  struct NewTurnAction {
    int priority = 0;     // higher ones run earlier
    double duration = 0;  // the least seconds to wait after its group
    Done newTurnAction;
  };

  // ===== start and watchdog
  void InitSelfSetting();
  void StartMusic();
  void CheckForcePassStack();
  Routine CheckIsStack();
  void ForgetLostMoves();   // what a stuck turn waits for in vain
  void SkipBlockedGroup();  // of the new turn's actions: its wait never ends

  // ===== the turn machine
  bool IfHaveDestroyingBall();
  bool IsTurnEnd();
  void InitNewTurnActions();
  Routine BeginNewTurnCor(bool gridChanged);
  void BeginNewTurn(bool gridChanged);
  void WaitBeforeNextGroup(std::function<bool()> check);  // all of a group's checks count
  void RefreshNewTurnGrids(const std::vector<Ref<Object>>& bubbles);

  // ===== won or lost
  void CheckWinByFactor(bool winFactor, Done winAction = {});

  // ===== the entrance, tips
  Graphic* MovesNumber();  // beside the launcher; null when there is none
  void HideUI();
  void ShowMenuBars();
  void HideMovesAndGoal();
  void SlideBarsIn(double wait);
  void InitTutorialLevel();
  void ChangeTransform(Object* target, double usingTime, double targetScale, double delay);
  void ChangeTransform(Object* target, double usingTime, Vec3 targetScale, double delay);
  void RemoveForTemp(Object* target, Vec3 delta, double wait, double backTime);
  void ShowEnergyTips();
  void ShowCloudAni();

  // ===== the launcher's colours
  void DrawAsBefore(Ball& ball, ItemColor replaced);

  // ===== destruction
  ItemKindRef DefineColor(const BallList& group);
  BallList TakeTargets(const BallList& asked);
  void CheerForMany();
  Routine DestroyCor(BallList targets, double speed, bool byPower, ItemKindRef color, Done done);
  Routine DestroyAroundCor(Ref<Ball> ball, int radius, Done done);
  BallList GetLine(Ball& ball);
  Routine LineEliminationEffectCor(Ref<Ball> ball, Done done);
  Routine FinishDestroy();

  // ===== what holds and what falls
  static std::vector<Ref<Object>> AllBubbles();  // by their tag: also those that have lost their place
  void ConnectNearBallsGlobal(const std::vector<Ref<Object>>& bubbles);
  void FallBallCrossBelow(Ball& ball);
  bool CheckAttachmentKind(const Ball& ball, const AttachmentKindRef& attachment);
  bool CheckExtraAttach(const Ball& ball, std::string_view name);

  // ===== the board's moves
  Routine MoveUpDownCor(bool start, bool isFirst);
  Routine MoveLineDownCor(int lines, Done done, std::function<void(int left)> rowPassed);
  Routine Glide(double move, Ease ease, std::function<void(double)> moved);
  void EndMove();
  void MoveCameraSetting(bool isFirst, bool isShow);
  void SceneSynchronize(double percent);

  // ===== transparent bubbles, rings
  Routine TakePendingColors();
  void TakePendingColor(Ball& ball);
  void DestroyChangeBall();
  Routine ChangeRingBallsColorCor(BallList ringBalls, ItemColor changeColor, bool quick);

  // ===== the escaping ghost
  void ShowGhostsGoal();
  bool IsGhostFly();   // sets it off, too
  bool SendGhostOn();  // after its first climb of the turn; false when it stays where it is
  std::vector<Ref<Square>> FindClimb(Square& start);
  std::vector<Ref<Square>> GetNearSquare(const Square& cell);
  void PlayGhostFindPathSkeAni(Done done);
  void PlayGhostFindPathComplete();
  Routine fleemove();
  void Meshmove(double targetHigh, double moveHigh, const BallList& all, Vec3 begin);
  void OnFleeMoveEnd();
  void PlayGhostFindPathEndSkeAni();
  void PlayGhostNotFindPathSkeAni(Done done);
  void PlayGhostWinAni();

  Ref<Object> guideGO, topCloudEff, topCloudActiveEff, clickPanel, perfect;
  Asset<Template> recycleBallEff;  // carries energy to the lamp
  // The launcher's, by createNum and by the colour that had left the board; None for a new bubble.
  std::map<std::pair<int, ItemColor>, ItemColor> drawnColors;
  bool prepared = false;
  bool isChangingEliminate = false;

  std::vector<NewTurnAction> newTurnActions, outSideTurnActions;
  std::function<bool()> waitAction;
  double delayTime = 0;
  int nowNewTurnActionPriority = 0;
  bool startNewTurn = false;  // the actions between two turns run
  RoutineHandle newTurnCoroutine;

  std::vector<Ref<Object>> fixedBalls;
  BallList totalTargetList;
  RefSet<Square> AlterBallsSquareSet;
  bool isSettling = false;  // a pass over the board runs, up to the board's move
  RoutineHandle ringChangeIenumerator;

  RoutineHandle moveUpDownCoroutine;
  Ref<UIRect> rt;
  std::optional<Vec2> localTempPosition;  // where the launcher's character rests

  std::vector<Ref<Square>> ghostPathSquares;
  RoutineHandle fleeMoveCoroutine;

  double waitTime = 0;  // idle seconds
  bool ifCountGuide = false;
  double guideExistTime = 0;
  static inline Static<Ref<mainscript>> instance;

  // Nothing in the game calls these.
  void ShowUI();
  void DestroySingle(Object& bubble, double speed);
  void BeeBallFall(Ball& ball);
  bool CheckWeb(const Ball& ball);
  // Of the object and all below it; those that stand behind the index among their siblings become the first.
  static void SetLayerOnAll(Object* object, int layer, int baseIndex);
  Routine ghostFade(Ref<Skeleton> ghost);
};
