// One bubble: in the launcher, in flight, on the board or falling. Enabled while it is in the launcher or in flight,
// disabled once it has settled.
//
// Its operations stand by topic in BallProperties.cpp, BallFlight.cpp, BallFalling.cpp, BallMatching.cpp,
// BallPowerups.cpp, BallAttachments.cpp and BallWobble.cpp.
#pragma once

#include <functional>
#include <map>
#include <optional>

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"
#include "engine/time/DateTime.h"
#include "level/board/Square.h"
#include "level/plan/Kinds.h"

class ClipPlayer;
class CrowBallControler;
class CubBallFly;
class Elf;
class Skeleton;
class SpriteRenderer;

class Ball final : public Component {
 public:
  using Done = std::function<void()>;

  // ----- what it is
  ItemKindRef ItemKind;  // written through SetItemKind
  Signal<const ItemKindRef&> itemKindChangeEvent;
  AttachmentKindRef m_attachmentKind;  // none: nothing sits on it
  AttachmentKindRef secondAttachmentKind;
  Powerups powerUp = Powerups::NONE;
  bool isTarget = false;       // a creature to rescue
  int ballState = 0;           // a special bubble's count, kept for the undo
  int attachmentState = 0;     // iron: 1 open, 2 closed
  bool isUnbreakable = false;  // matches, shots and fills leave it alone
  bool isHide = false;         // under a cloud
  bool beSilenced = false;     // recoloured by force: it falls where it would fly
  bool isBossStart = false;    // holds the board like a bubble of the top row
  bool isSpecialBall = false;  // keeps its identity: no target for runes
  bool ironOpen = false;
  int PushBallNum = 0;  // which of the moves left it stands for after the win; 0 for none
  int ischange = 0;     // the colour it is about to take; 0 for none

  // ----- where it is
  Ref<Square> selfSquare;
  int Row = 0, Col = 0;
  bool NotSorting = false;  // putting it into a cell doesn't make that cell its own
  std::vector<Ref<Ball>> nearBalls;
  bool isLook = false;      // seen by a camera
  bool isCantLook = false;  // left the view since somebody last asked

  // ----- in flight
  bool newBall = false;     // the launcher's current shot
  bool setTarget = false;   // the shot flies
  bool stopedBall = false;  // to be put exactly on meshPos at the next fixed step
  Vec3 meshPos;
  Vec3 currentSpeed, preSpeed;  // units a second
  double targetY = 0;           // where its path meets the next wall; 0 before the first bounce
  int flyPassRow = -1;
  // Before the last two steps, x 10000 for none yet, and after the last one.
  Vec3 flyBallPrePos{10000, 10000, 0}, flyBallCurrentPos{10000, 10000, 0}, flyBallNextPos;

  // ----- leaving the board
  bool destroyed = false;  // written through SetDestroyed
  bool destroyStarted = false;
  bool executed = false;  // its power-up has run
  bool falling = false;
  bool isfall = false;       // freed from the board
  bool isFlyout = false;     // flies to the goal
  DateTime startFallTime;    // in UTC; the minimum while it doesn't fall
  Ref<Square> targetsquare;  // where a flyer lands
  bool isMarkedTarget = false;
  bool isRecycled = false;  // in the pool
  bool isDirectDestroy = false;
  bool isDontShowDestroyEffect = false;
  bool isMatch = false;
  bool isfinshball = false;  // pushed away after the win
  bool isreachbottom = false;

  // ----- what belongs to it
  Ref<SpriteRenderer> SprRenderAttach;
  Ref<Object> cloudCreator;
  std::vector<Ref<Object>> attachObject;
  std::vector<Ref<Object>> prefabList;  // objects that draw its kind and attachments
  Ref<Object> shootCircleGo;
  Ref<Skeleton> cloudSkelAni, ani;
  Ref<Object> elf;   // made from this bubble
  Ref<Elf> elfball;  // sent at it

  static constexpr Vec3 arrowLeftEularAngle{0, 0, 180}, arrowRightEularAngle{0, 0, 0},
      arrowTopLeftEularAngle{0, 0, 120}, arrowTopRightEularAngle{0, 0, 60};

  // ===== properties: BallProperties.cpp
  void SetItemKind(ItemKindRef kind);
  const AttachmentKindRef& attachmentKind() const { return m_attachmentKind; }
  void SetAttachmentKind(AttachmentKindRef kind) { m_attachmentKind = std::move(kind); }
  const AttachmentKindRef& SecondAttachmentKind() const { return secondAttachmentKind; }
  void SetSecondAttachmentKind(AttachmentKindRef kind) { secondAttachmentKind = std::move(kind); }
  void SetDestroyed(bool value);
  Powerups PowerUp() const { return powerUp; }
  void SetPowerUp(Powerups value);
  void SetPower(Powerups value) { SetPowerUp(value); }
  Square* square() const { return selfSquare.Get(); }
  void SetSquare(Square* cell);
  CubBallFly* CubBallFlyScript();  // got or added for those that can fly
  ClipPlayer* Animation();
  SpriteRenderer* BallSpr();
  CrowBallControler* GetCrowBallControler();
  bool isPropBall() const;

  bool IsType(ItemTypes type) const;
  Powerups KindPower() const;  // powerUp may differ from it
  bool IsCueBall() const;
  bool IfHaveBat() const;
  bool IsAttach(AttachmentTypes type) const;
  bool IsSquirrel() const;
  bool IfArrowBall() const;
  bool Stands() const { return !destroyed && !isRecycled && !isfall && !falling; }  // neither destroyed nor freed
  bool IfCanFly() const;     // flies away when freed, in place of falling
  bool IfFixedBall() const;  // holds the board up

  void SetupBall(bool newball, const ItemKindRef& kind);
  void SetupCollider();
  void DisableCollider();
  void ConnectNearBalls();
  void NewBall();  // the launcher's queue move has ended
  void ShowShootCircleGo();
  void HideShootCircleGo();

  void FixedStep() override;  // BallFlight.cpp
  void Frame() override;
  void OnVisible() override;
  void OnInvisible() override;
  void OnDestroy() override;

  // ===== the shot: BallFlight.cpp
  void StartBall(Vec3 aim, bool loseMove = true);
  void BallFly();
  bool CheckClearBallTouch(Vec3 point);  // false when the shot was destroyed
  void CheckFlyBallMissRow(const std::vector<Ref<Square>>& under);
  void StopBall(Object* reference);
  Routine PullToMesh(Ref<Object> reference, Done done);
  void AfterStopBall();
  void ShowStraightShotEffect();

  // ===== leaving the board: BallFalling.cpp, level/specials/Creatures.cpp
  void StartFall();
  void PreFlyBall();
  Routine Waitfly();
  void StartFly();
  Square* FindRandomCanOccupySquare(const std::vector<Ref<Ball>>& balls);
  void FlyUp();
  void FlyBallStartFall();
  Routine FlyToTarget();
  void FlyBallOut();
  void OnFlyBallEnd();
  void PushBallAfterWin(Vec3 end, double speed, Vec2 shift);
  void bounceTo(Vec3 position, Vec3 middle, Vec3 scale);
  void SnailPushTo(Vec3 position, Vec3 middle, Vec3 scale);

  // ===== matching and destruction: BallMatching.cpp
  void checkNearestColor(ItemKindRef color = nullptr, bool forceEliminate = false, bool closeDestroyEffect = false,
                         Done done = {});
  void DestroyMatchColors(bool forceEliminate = false, bool closeDestroyEffect = false);
  // Without a list its power-up runs; with one, unless it is named there or the list is empty.
  using PowerList = std::optional<std::vector<Powerups>>;
  void destroy(bool destroyAnyway = false, PowerList disablePower = {}, ItemKindRef color = nullptr, Done done = {});
  void DestroyElf();
  void DestroyThree_elimination();
  void DestroyNearBallsBreakable();
  void CheckNearBreakable();
  void OpenBreakableBall();
  void SetOnDestroyEffectPrefab();
  void CheckPopUpScore(bool destroyAnyway);
  void PopupScore(int value, Vec3 position, bool bottom, bool win);
  static bool ColorComparision(const Ball& ball, ItemColor color);

  // ===== power-ups: BallPowerups.cpp, level/specials/
  void ExecutePowerup(Done done, Ball* touchBall = nullptr);
  void ExecutPowerupsAround(Done done);

  // ===== attachments: BallAttachments.cpp. Clouds, webs, iron jaws, helmets and arrows have files in level/specials/
  void InitAttachment(const Asset<Template>& attachPrefab, double scale);
  void AddPrefab();
  void DestroyPrefabs();
  void DestoryOriginPrefab();
  void DestroyAttachPrefabs();
  bool IsPrefabExist(std::string_view prefabName) const;
  void OpenCloud();
  void DestroyCloudCreator();
  void DestroySpyder();
  void BreakIce();
  void BreakAttachment();
  void BreakLeafAttachment();
  void BreakLeafAnimation(Object* leaf, double enlarge, double enlargeTime, double fade, double fadeTime, Done done);
  void InitIronBall();
  void IronChangeState();
  bool IsHelmetOpen() const;
  void ShieldChangeState(bool isOpen);
  void InitArrowBall(Object* arrow);
  void ArrowChangeDirection();

  // ===== the wobble around a landing: BallWobble.cpp
  using WobbleTable = std::map<uint64_t, Ref<Ball>>;  // those reached, by id
  void PlayHitAnim(Square* hitBallSquare, int radius, double force);
  void PlayHitAnim(Square* hitBallSquare, std::shared_ptr<WobbleTable> animTable);
  void PlayHitAnimCorStart(Square* hitBallSquare, double force, std::shared_ptr<WobbleTable> animTable);
  Routine PlayHitAnimCor(Ref<Square> hitBallSquare, double force, std::shared_ptr<WobbleTable> animTable);

  // Nothing in the game calls these.
  const ItemKindRef& itemKind() const { return ItemKind; }
  bool Destroyed() const { return destroyed; }
  void SetCubBallFlyScript(CubBallFly* script);
  // The shot ran into something in that row and column: it stops there if its target lies beside.
  void TryToStopBall(Object& hit, int row, int column, bool isBubble);
  void PrepareOpenBreakableBall() { OpenBreakableBall(); }
  Routine WaitDestroy();
  std::vector<Ref<Object>> FindBallsByColor(ItemColor color) const;  // in the whole scene
  void SetOrderPrefabs();
  void ArrowSetDirection(Powerups direction);
  Square* FindBox(Vec3 point);  // the nearest free cell; null when there is none
  bool CheckBallByColor(const Ball* ball, ItemColor color) const;

  // Nothing in the game reads these.
  int scoreCombo = 1;
  int countNearBalls = 0;
  bool findMesh = false;
  bool disableBasicExplosion = false;

 private:
  Routine FlyNearCell();
  Square* TakeCell(Object* reference);
  void PushAround(Square& cell);
  bool Withstands(bool destroyAnyway);
  bool LoseColor(ItemColor hit);
  void SetFree();
  Routine ComeOutRescued();
  Routine FlyToGoal();
  void LeaveBoard(bool destroyAnyway);
  void ShowKindEffect();
  void ExplodeBomb(Done done);
  void ExplodeEnergy(Done done);
  void PourWater(Done done, Ball* touchBall);
  void ClearLine(Done done);
  void ShootArrow(Done done);
  void OpenApple();
  void MoveOver(Vec3 middle, Vec3 end, Vec3 scale, double seconds);

  Ref<ClipPlayer> animation1;
  Ref<SpriteRenderer> ballSpr;
  Ref<CubBallFly> cubBallFlyScript;
  Ref<CrowBallControler> crowBallControler;
};

// Asked for thousands of bubbles at a time: no other component can be one, which spares the slow casts.
template <>
inline Ball* Object::Get<Ball>() const {
  for (Component* component : components_) {
    if (&component->Type() == &ComponentTypeOf<Ball>()) return static_cast<Ball*>(component);
  }
  return nullptr;
}
