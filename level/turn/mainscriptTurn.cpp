// What happens between two shots: InitNewTurnActions lists it. Before that, whether a turn is over; after it, how the
// next one begins.
#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/physics/Collider.h"
#include "engine/time/Calendar.h"
#include "foundation/data/GameUtils.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergyControl.h"
#include "level/around/EnergySupple.h"
#include "level/around/ExtraMoreMoveControl.h"
#include "level/board/Ball.h"
#include "level/board/Layers.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/specials/BallManager.h"
#include "level/specials/Creatures.h"
#include "level/turn/mainscript.h"
#include "ui/shell/common/PromptSystem.h"

namespace {

constexpr double kSnailTime = 0.8, kCloudTime = 0.6;  // seconds that their moves take
constexpr int kLastMoverPriority = 10;                // actions from here up move or destroy bubbles
constexpr double kTipsDelay = 0.3;

// A bubble that went after the last pass over the board may have been all that held others.
bool NeedsAnotherPass(mainscript& level) {
  if (GameEvent::State() != GameState::BlockedGame || level.turn.IsBoardMoving()) return false;
  level.connectNearBallsGlobal();
  return level.FallBalls() || level.turn.isDestroying;
}

// It steps aside for its energy bubble until that is shot.
void BringLampBack(BubbleLauncher& launcher) {
  if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_ENERGY_BALL_CREATE_ENERGY)) return;
  EnergySupple* lamp = EnergySupple::Instance();
  if (lamp && !lamp->IsShown() && !launcher.IfEnergyBallExist()) lamp->Reset();
}

void OfferTips(mainscript& level) {
  CoroutineManager::StartDelayedCoroutine(kTipsDelay, [level = Ref(&level)] {
    if (level) level->ShowTips();
  });
  CoroutineManager::StartFrameDelayedCoroutine([] {
    if (PromptSystem* prompts = PromptSystem::Instance()) prompts->CheckIfShowTip();
  });
}

}  // namespace

// ----- the end of a turn

bool mainscript::IsTurnEnd() {
  if (turn.IsBoardMoving()) {
    if (turn.CheckIsStackIEnumerator.IsOver()) turn.CheckIsStackIEnumerator = StartRoutine(CheckIsStack());
    return false;
  }
  turn.ForgetBombs();
  return true;
}

bool mainscript::CheckTurnEnd() {
  switch (GameEvent::State()) {
    case GameState::Playing:
    case GameState::LaunchBallFly:
    case GameState::WinProccess:
    case GameState::WinMenu:
    case GameState::WinBanner:
    case GameState::OutOfMoves:
      return false;
    default:
      break;
  }
  if (!IsTurnEnd() || startNewTurn) return false;
  BeginNewTurnAct(true);
  return true;
}

void mainscript::AddFlyingSubObject(Object* object) { turn.flyingSubObjects.Add(object); }

void mainscript::RemoveFlyingSubObject(Object* object) {
  turn.flyingSubObjects.Remove(object);
  int left = turn.flyingSubObjects.Count();
  // "so many are left, in this state"
  GameUtils::Log(Str("flyingSubObjects中的对象数量为:", left, ",目前游戏状态为", ToName(GameEvent::State())));
  if (left == 0) CheckTurnEnd();
}

// ----- the actions between two turns

void mainscript::BeginNewTurnAct(bool gridChanged) {
  newTurnCoroutine.Stop();
  startNewTurn = true;
  InitNewTurnActions();
  nowNewTurnActionPriority = newTurnActions.front().priority;
  newTurnCoroutine = StartRoutine(BeginNewTurnCor(gridChanged));
  turn.CheckIsStackIEnumerator.Stop();
  turn.CheckIsStackIEnumerator = {};
}

void mainscript::WaitBeforeNextGroup(std::function<bool()> check) {
  check = [check = std::move(check)] {
    bool isOver = true;  // also when the answer breaks off
    Guarded("a wait of the new turn", [&] { isOver = check(); });
    return isOver;
  };
  if (waitAction) {
    check = [first = std::move(waitAction), second = std::move(check)] { return first() && second(); };
  }
  waitAction = std::move(check);
}

void mainscript::RegisterNewTurnAction(int priority, int duration, Done action, std::function<bool()> waitCheck) {
  outSideTurnActions.push_back({priority, static_cast<double>(duration), [=, this] {
                                  if (waitCheck) {
                                    GameUtils::Log("等待waitCheck");  // "waits for"
                                    WaitBeforeNextGroup(waitCheck);
                                  }
                                  if (action) action();
                                }});
}

// What happens between two shots, from the highest priority down. The board comes to rest after each from 10 up.
// Snowmen and tower runs add their own steps (RegisterNewTurnAction).
void mainscript::InitNewTurnActions() {
  newTurnActions.clear();
  auto add = [this](int priority, Done action) { newTurnActions.push_back({priority, 0, std::move(action)}); };
  BallManager* specials = BallManager::instance();

  // ----- what moves or destroys bubbles
  add(15, [=, this] {
    WaitBeforeNextGroup([=] { return !specials->waitToExplode; });
    specials->CountDownBombChangeStep();
  });
  add(12, [=, this] {
    if (!specials->gearHasMove) specials->GearTurnAround();
    specials->gearHasMove = true;
    WaitBeforeNextGroup([=] { return specials->IsGearMoveComplete(); });
  });
  if (specials->hasCrow) {
    add(11, [=, this] {
      if (specials->CrowBallFly()) {
        waitTime = 0;
        WaitBeforeNextGroup([=] { return specials->CheckAllCrowBallFlyIsEnd(); });
      } else {
        specials->ThisTurnCrowFlyCheckEnd = true;
      }
    });
  }
  add(10, [=, this] {
    if (!specials->SnailCreateAndPushBall()) return;
    if (std::exchange(specials->currentSnailActiveNum, 0) >= 1) delayTime = std::max(delayTime, kSnailTime);
    WaitBeforeNextGroup([=] { return specials->IsSnailPushComplete(); });
  });
  add(10, [=, this] {
    if (specials->CloudCreatorMoveNextPos()) delayTime = std::max(delayTime, kCloudTime);
  });
  add(5, [this] {
    if (LevelData::GetTarget() != TargetType::Flee) return;
    climb.isWaitForGhost = true;
    WaitBeforeNextGroup([this] { return !climb.isWaitForGhost || fleeMoveCoroutine.IsOver(); });  // it may break off
    IsGhostFly();
  });

  // What an elf that comes late pops or leaves loose is gone before the verdict, and before the player aims. If that
  // has opened the ghost's way, it climbs on first.
  add(kVerdictPriority + 1, [this] {
    if (!turn.HasSettled()) WaitBeforeNextGroup([this] { return turn.HasSettled() && !SendGhostOn(); });
  });

  // ----- what changes in its place
  add(1, [=] { specials->ArrowChangeDirection(); });
  add(1, [=] { specials->StepBallChangeStep(); });
  add(1, [=] { specials->OneStepBallChange(); });
  add(1, [=] { specials->IronBallChange(); });
  add(1, [=] {
    if (!BubbleLauncher::hasShoot) return;
    BubbleLauncher::hasShoot = false;
    specials->RefreshAllMirrorBall();
    specials->hasChangeMirror.clear();
  });

  // ----- the verdict, and help for who goes on
  add(kVerdictPriority, [this] { CheckFail(); });
  add(0, [] {
    if (ExtraMoreMoveControl* offer = ExtraMoreMoveControl::Instance()) offer->CheckCanShow();
  });
  add(0, [] {
    if (EnergyControl* offer = EnergyControl::Instance()) offer->CheckCanShow();
  });
  add(kVerdictPriority - 1, [this] { WaitBeforeNextGroup([this] { return turn.HasSettled(); }); });

  newTurnActions.insert(newTurnActions.end(), outSideTurnActions.begin(), outSideTurnActions.end());
  std::stable_sort(newTurnActions.begin(), newTurnActions.end(),
                   [](auto& a, auto& b) { return a.priority > b.priority; });
}

Routine mainscript::BeginNewTurnCor(bool gridChanged) {
  std::vector<NewTurnAction> actions = newTurnActions;
  waitAction = nullptr;
  for (size_t i = 0;;) {
    if (GameEvent::State() == GameState::Pause) {
      co_await Until([] { return GameEvent::State() != GameState::Pause; });
    }
    if (i == actions.size() || GameEvent::State() == GameState::Playing) break;
    delayTime = 0;
    bool wasStill = !turn.IsBoardMoving();
    int priority = nowNewTurnActionPriority = actions[i].priority;
    for (; i < actions.size() && actions[i].priority == priority; ++i) {
      if (actions[i].newTurnAction) Guarded("an action of the new turn", actions[i].newTurnAction);
      delayTime = std::max(delayTime, actions[i].duration);
    }
    co_await Seconds(delayTime);
    if (waitAction) co_await Until(waitAction);
    waitAction = nullptr;
    // What a group has set going comes to rest before the next one lays hands on the board.
    while (wasStill && priority >= kLastMoverPriority && turn.IsBoardMoving()) co_await NextFrame();
    if (priority == kLastMoverPriority && NeedsAnotherPass(*this)) {
      SettleBoard();
      while (turn.IsBoardMoving()) co_await NextFrame();
    }
  }
  if (GameEvent::State() == GameState::Playing || GameEvent::State() > GameState::BeginNewTurn) {
    startNewTurn = false;  // play goes on already, or the level has ended meanwhile
    BallManager::instance()->gearHasMove = BallManager::instance()->ThisTurnCrowFlyCheckEnd = false;
  } else {
    BeginNewTurn(gridChanged);
  }
}

void mainscript::SkipBlockedGroup() {
  newTurnCoroutine.Stop();
  std::erase_if(newTurnActions, [this](auto& action) { return action.priority >= nowNewTurnActionPriority; });
  newTurnCoroutine = StartRoutine(BeginNewTurnCor(true));
}

void mainscript::BeginNewTurn(bool gridChanged) {
  if (GameEvent::State() == GameState::Playing || GameEvent::State() == GameState::BeginNewTurn) {
    GameUtils::Log("enter new turn twice!!!");
    return;
  }
  GameEvent::Instance()->SetGameStatus(GameState::BeginNewTurn);
  ShowTurnLessons();
  BallManager* specials = BallManager::instance();
  aim.SetFinalmesh(nullptr);
  climb.ismove = false;
  if (specials->hasClear) SoundBase::Instance()->comboTime = 0;
  specials->gearHasMove = false;
  BringLampBack(*launcher);
  if (gridChanged) {
    std::vector<Ref<Object>> bubbles = AllBubbles();
    CheckAbnormalBall(bubbles);
    RefreshNewTurnGrids(bubbles);
  }
  startNewTurn = false;
  if (GameEvent::State() == GameState::EnergyBallFly) return;
  GameEvent::Instance()->SetGameStatus(GameState::Playing);
  specials->ThisTurnCrowFlyCheckEnd = false;
  OfferTips(*this);
}

// ----- bubbles that have lost their place

namespace {

constexpr double kLongestFall = 30;  // seconds

// Empty for a bubble that has its place, or is on the way to one.
std::string FaultOf(Object& bubble) {
  const std::string& name = bubble.name;
  if (Ball* hit = bubble.Get<Ball>(); hit && hit->destroyed) return "";  // just now, by an elf that came late
  if (bubble.layer != Layers::kBall) return name + " not in ball layer";
  if (!bubble.Get<Ball>()) return name + " script not exist";
  Ball& ball = *bubble.Get<Ball>();
  if (!ball.isFlyout && !ball.square()) {
    CubBallFly* flight = ball.object->Get<CubBallFly>();
    return flight && flight->target ? "" : name + " square not exist";
  }
  if (!ball.falling && !ball.isfall) {
    bool holds = std::any_of(ball.nearBalls.begin(), ball.nearBalls.end(), [](auto& near) { return bool(near); });
    return ball.Row == 0 || holds ? "" : name + " near ball is none";
  }
  if (BallManager::instance()->hasCrow && ball.GetCrowBallControler()) return Str("crow ", name, " fall too long");
  if (!ball.isLook) return name + " out of camera border";
  bool timed = ball.startFallTime != DateTime();
  bool late = timed && (Calendar::UtcNow() - ball.startFallTime).TotalSeconds() > kLongestFall;
  return late ? name + " out of fall time" : "";
}

// The cells around a bubble, its own included, can be aimed at again where a shot may land.
std::vector<Ref<Square>> OpenCellsAround(Ball& ball) {
  if (!ball.square()) return {};
  auto cells = creatorBall::Instance()->GetSquaresAround(*ball.square(), 1);
  for (auto& cell : cells) {
    if (!cell->Busy() || cell->Busy()->IsType(ItemTypes::Clear)) cell->boxCollider->SetEnabled(true);
  }
  return cells;
}

}  // namespace

void mainscript::CheckAbnormalBall(const std::vector<Ref<Object>>& bubbles) {
  if (GameEvent::State() == GameState::WinProccess) return;
  for (auto& bubble : bubbles) {
    if (!bubble || bubble->layer == Layers::kNewBall) continue;
    std::string fault = FaultOf(*bubble);
    if (fault.empty()) continue;
    GameUtils::LogError(Str("abnormal ball destroy (", fault, ")!"));
    if (Ball* ball = bubble->layer == Layers::kBall ? bubble->Get<Ball>() : nullptr) {
      bool hasPlace = ball->square() || ball->isFlyout;  // for its power to work at
      ball->destroy(true, hasPlace ? Ball::PowerList() : std::vector<Powerups>());
    } else {
      Destroy(bubble);
    }
  }
}

void mainscript::RefreshNewTurnGrids(const std::vector<Ref<Object>>& bubbles) {
  for (auto& bubble : bubbles) {
    Ball* ball = bubble ? bubble->Get<Ball>() : nullptr;
    if (bubble && !ball) Destroy(bubble);
    if (!ball) continue;
    for (auto& cell : OpenCellsAround(*ball)) {
      cell->passedWay = 0;
      cell->isOccupied = false;
    }
  }
}

void mainscript::OffBallGirds(const std::vector<Ref<Object>>& bubbles) {
  for (auto& bubble : bubbles) {
    if (Ball* ball = bubble ? bubble->Get<Ball>() : nullptr) OpenCellsAround(*ball);
  }
}
