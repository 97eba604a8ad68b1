// What the undo records before a shot, and how it puts that back.
#include <algorithm>

#include "engine/core/Log.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/objects/World.h"
#include "engine/physics/Collider.h"
#include "level/around/Background.h"
#include "level/around/EnergyControl.h"
#include "level/around/EnergySupple.h"
#include "level/around/GameComboManager.h"
#include "level/around/ProgressBarScript.h"
#include "level/around/VidirAimControl.h"
#include "level/around/props/PropTipPanel.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/around/undo/TurnbackEffectManager.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/Layers.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/BonusFly.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kOfferReturns = 0.3;  // seconds
using BallBucket = TurnbackClockManager::BallBucket;

constexpr float kFullLamp = 100;
constexpr double kUntilCovered = 0.5, kUntilRebuilt = 0.3, kLeftoverSeconds = 0.1, kDarkFade = 0.2;

uint8_t IdOf(const AttachmentKindRef& kind) { return kind ? kind->editorBaseId : 0; }

ItemKindRef KindIn(const Ref<Square>& cell) { return cell->Busy() ? cell->Busy()->ItemKind : nullptr; }

uint8_t BelongingOf(Ball& ball) {
  for (auto& hook : BallManager::instance()->turnbackHooks.belongCheckList) {
    if (int code = hook(ball)) return static_cast<uint8_t>(code);
  }
  return 0;
}

void TakeBoardDown() {
  creatorBall& board = *creatorBall::Instance();
  board.RecycleAllBalls();
  for (Object* bubble : World::Get().FindByTag("Ball")) {
    if (bubble->layer != Layers::kNewBall) Destroy(bubble);
  }
  for (auto& row : board.squares) {
    for (auto& cell : row) {
      if (cell) cell->Init();
    }
  }
}

void GiveBackStates(Ball& ball, const BallBucket& record) {
  const TurnbackHooks& hooks = BallManager::instance()->turnbackHooks;
  ball.ballState = record.ballState;
  ball.attachmentState = record.attachmentState;
  auto carried = hooks.belongingRestorList.find(record.belonging);
  if (carried != hooks.belongingRestorList.end()) carried->second(ball);
  for (auto& hook : hooks.ballStateCheckList) hook(ball, record.ballState);
}

// False for a record that stands for no bubble.
bool Rebuild(const BallBucket& record) {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  creatorBall& board = *creatorBall::Instance();
  ItemKindRef kind = catalogue.Item(record.ballItemkind);
  Square* cell = board.GetSquareNullAble(record.row, record.col);
  if (!kind || !cell) return false;
  AttachmentKindRef first = catalogue.Attachment(record.attachmentkind);
  AttachmentKindRef second = catalogue.Attachment(record.secondAttachmentkind);
  if (!first) std::swap(first, second);
  Ball& ball = *board.createBall(cell->object->Position(), kind->color, false, kind, first);
  if (ball.ItemKind != kind) board.ChangeBallColorWithoutAttach(ball, record.color);
  cell->SetBusy(&ball);
  if (second) {
    ball.SetSecondAttachmentKind(second);
    ball.InitAttachment(board.attachPrefab, 1);
  }
  GiveBackStates(ball, record);
  ball.CubBallFlyScript();
  return true;
}

}  // namespace

// ----- recording

BallBucket TurnbackClockManager::Record(const Square& cell) {
  Ball* ball = cell.Busy();
  if (!Mechanics::Stands(ball) || !ball->ItemKind) return {};
  return {.row = static_cast<uint8_t>(cell.row),
          .col = static_cast<uint8_t>(cell.col),
          .ballItemkind = BallManager::instance()->ItemOf(*ball),
          .attachmentkind = IdOf(ball->attachmentKind()),
          .secondAttachmentkind = IdOf(ball->SecondAttachmentKind()),
          .ballState = static_cast<uint8_t>(ball->ballState),
          .attachmentState = static_cast<uint8_t>(ball->attachmentState),
          .belonging = BelongingOf(*ball),
          .color = ball->ItemKind->color};
}

void TurnbackClockManager::StoreCurrentLevelData() {
  HideTurnbackBtn();
  ballsList.resize(creatorBall::rows * creatorBall::columns);
  // Half a snapshot would bring back a board that never was.
  isTurnbackDataReady = Guarded("storeLevelDataFail!!!", [this] {
    creatorBall& board = *creatorBall::Instance();
    for (int place = 0; place < std::ssize(ballsList); ++place) {
      Square* cell = board.GetSquareNullAble(place / creatorBall::columns, place % creatorBall::columns);
      ballsList[place] = cell ? Record(*cell) : BallBucket();
    }
    dragonTargetCount = LevelData::GetTargetCount();
    ghostSquare = board.ghostSquare;
    limitAmount = LevelData::LimitAmount() + static_cast<float>(BonusFly::Instance()->Coming());
    score = mainscript::Score();
    destoryCombo = GameComboManager::Instance()->destoryCombo;
    energyPercent = EnergySupple::Instance()->energyPercent;
    const BubbleLauncher& launcher = *mainscript::Instance()->launcher;
    boxCapulateBallItemKind = KindIn(launcher.boxCatapultSquare);
    boxSecondBallItemKind = KindIn(launcher.boxSecondSquare);
    boxFirstBallItemKind = KindIn(launcher.boxFirstSquare);
    boxProp = KindIn(launcher.propSquare);
    createNum = mainscript::Instance()->createNum;
    dataSaveEvent.Raise();
  });
}

// ----- restoring

// What still falls would score after the undo.
void TurnbackClockManager::RemoveCurrentProcess() {
  for (auto& ball : mainscript::Instance()->turn.fallingBalls.Present()) {
    ball->object->SetTag("Destroy");
    ball->destroyed = ball->isDirectDestroy = true;
    Destroy(ball->object, kLeftoverSeconds);
  }
}

Routine TurnbackClockManager::TurnBackLevelData() {
  mainscript& level = *mainscript::Instance();
  BallManager& manager = *BallManager::instance();
  isTurnbackDataReady = false;
  GameState state = GameEvent::State();
  GameEvent::Instance()->SetGameStatus(GameState::Loading);
  level.isBlockCheckWin = true;
  turnbackEffect->object->SetActive(true);
  co_await Seconds(kUntilCovered);
  TakeBoardDown();
  co_await Seconds(kUntilRebuilt);

  manager.ForgetBubbles();
  RestoreGoal();
  ReLoadMap(ballsList);
  level.MoveLevelDown(true, false);
  level.turn.flyBalls.Clear();
  level.shot.newBall2 = nullptr;
  creatorBall::Instance()->AllBallRecycle = false;
  RestoreValues();
  RestoreLauncher();
  level.connectNearBallsGlobal();
  level.OffBallGirds();
  level.GetColorsInGame();

  GameEvent::Instance()->SetGameStatus(state);
  level.isBlockCheckWin = false;
  level.launcher->ReChangeMirrorBall();
  if (ProgressBarScript* bar = ProgressBarScript::Instance()) bar->TurnBackReset();
  AmendEnergy();
  ConsumeTurnbackTime();
  dataLoadEvent.Raise();
  level.CheckFail();
}

void TurnbackClockManager::RestoreGoal() {
  if (LevelData::GetTarget() == TargetType::RescuePets) LevelData::SetTargetCount(dragonTargetCount);
  if (ghostSquare) mainscript::Instance()->climb.PutBack(*ghostSquare);
}

void TurnbackClockManager::ReLoadMap(const std::vector<BallBucket>& records) {
  int count = 0;
  for (const BallBucket& record : records) count += Rebuild(record);
  if (LevelData::GetTarget() == TargetType::AllEliminate) mainscript::Instance()->TotalTargetNum = count;
  GamePrefabPool::Instance()->ballDespawnLimitAmount = count;
}

void TurnbackClockManager::RestoreValues() {
  mainscript& level = *mainscript::Instance();
  if (limitAmount != 0) {
    LevelData::SetLimitAmount(limitAmount - static_cast<float>(BonusFly::Instance()->Coming()));
  }
  if (level.vidirControl) level.vidirControl->PlayStandBy();
  mainscript::SetScore(score);
  EnergySupple& lamp = *EnergySupple::Instance();
  if (energyPercent < kFullLamp) lamp.ShowSupple(true);
  lamp.ReSetLampPercent(energyPercent);
  lamp.temp = 0;
  if (EnergyControl* offer = EnergyControl::Instance()) offer->CheckCanShowInStart(kOfferReturns);
  GameComboManager::Instance()->SetCombo(destoryCombo);
  if (level.background) level.background->SetBlackBackground(false, kDarkFade, Ease::Linear);
}

void TurnbackClockManager::RestoreLauncher() {
  BubbleLauncher& launcher = *mainscript::Instance()->launcher;
  TurnbackShootBall(*launcher.boxFirstSquare, boxFirstBallItemKind, BubbleLauncher::boxFirstScale);
  TurnbackShootBall(*launcher.boxSecondSquare, boxSecondBallItemKind, BubbleLauncher::boxSecondScale);
  TurnbackShootBall(*launcher.boxCatapultSquare, boxCapulateBallItemKind, {1, 1, 1});
  TurnbackShootBall(*launcher.propSquare, boxProp, {1, 1, 1});
  mainscript::Instance()->createNum = createNum;
  launcher.CheckActiveShootCircle();
  Square::waitForAnim = false;
}

bool TurnbackClockManager::IsSkillBall(const ItemKindRef& kind) { return kind && IsPropPower(kind->powerUp); }

// An armed prop brings a move along, and its cancelling takes one. One that was shot doesn't come back.
void TurnbackClockManager::TurnbackShootBall(Square& shootSquare, const ItemKindRef& oldItemKind, Vec3 scaleSize) {
  if (Ball* waiting = shootSquare.Busy(); waiting && waiting->isPropBall()) {
    LevelData::SetLimitAmount(LevelData::LimitAmount() + 1);
    PropTipPanel::Instance()->CancelProp();
  } else if (waiting) {
    waiting->HideShootCircleGo();
    Destroy(waiting->object);
  }
  shootSquare.SetBusy(nullptr);
  if (!oldItemKind) return;
  if (IsSkillBall(oldItemKind)) return LevelData::SetLimitAmount(LevelData::LimitAmount() - 1);

  bool isEnergy = oldItemKind->powerUp == Powerups::ENERGY;
  Ball& ball = *creatorBall::Instance()->createBall(shootSquare.object->Position(), oldItemKind->color, true,
                                                    isEnergy ? oldItemKind : nullptr);
  ball.object->SetLocalScale(scaleSize);
  ball.BallSpr()->sortingOrder = kLauncherOrder;
  ball.NotSorting = true;
  shootSquare.SetBusy(&ball);
  if (isEnergy) EnergySupple::Instance()->HideSupple();
}

void TurnbackClockManager::AmendEnergy() {
  EnergySupple& lamp = *EnergySupple::Instance();
  if (lamp.energyPercent >= kFullLamp && !lamp.IsShown()) lamp.ShowSupple(false);
}

// ----- nothing in the game calls these

void TurnbackClockManager::DisableMeshColider() {
  for (auto& row : creatorBall::Instance()->squares) {
    for (auto& cell : row) {
      if (cell) cell->boxCollider->SetEnabled(false);
    }
  }
}

void TurnbackClockManager::ReFixedShootBallPos() { mainscript::Instance()->launcher->RefixedShootBallPos(); }
