#include "features/rogue/run/RogueSystem.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/time/Awaited.h"
#include "engine/time/Tween.h"
#include "features/rogue/run/RogueBoss.h"
#include "features/rogue/run/RogueResult.h"
#include "features/rogue/run/RogueSkillManager.h"
#include "features/rogue/run/TowerRules.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/VidirAimControl.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelNotes.h"
#include "level/road/AnimationManager.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ShakeController.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr double kFirstSkills = 2, kBeforePush = 0.2, kBeforeFail = 0.2;  // seconds

struct Piece {
  const char* name;
  GameSceneAttachPosition place;
};
constexpr Piece kDisplay[] = {
    {"RogueUpBack", GameSceneAttachPosition::UP_TARGET},   {"RogueDownText", GameSceneAttachPosition::UP_TARGET},
    {"RogueStageBar", GameSceneAttachPosition::UP_TARGET}, {"RoguePlayerLifeBar", GameSceneAttachPosition::CHARACTER},
    {"rogueTopBricks", GameSceneAttachPosition::UP_TOP},   {"RogueGuideTip", GameSceneAttachPosition::NONE}};

Object* Attach(const Piece& piece) {
  auto prefab = AssetBundleManager::Instance().LoadAsset<Template>(RogueSystem::kBundle, piece.name);
  return prefab ? GameSceneFactory::Instance()->ExtraUIAttach(prefab, piece.place) : nullptr;
}

// In place of a level's.
void UseOwnPanels() {
  constexpr std::pair<GameState, const char*> kPanels[] = {{GameState::PrePlayBanner, "Rogue_PrePlayBanner"},
                                                           {GameState::Pause, "Rogue_Pause"},
                                                           {GameState::WinMenu, "RogueWinPanel"},
                                                           {GameState::GameOver, "Rogue_GameOver"}};
  MenuManager* hub = MenuManager::Instance();
  if (!hub) return;
  for (auto [state, panel] : kPanels) {
    if (AssetBundleManager::Instance().LoadAsset<Template>(RogueSystem::kBundle, panel))
      hub->gameStateLoadExtraTarget[state] = {RogueSystem::kBundle, panel};
  }
}

void ForgetShot() {
  if (auto* undo = TurnbackClockManager::Instance().Get())
    undo->HideTurnbackBtn({.untilThisTurnEnd = true, .isShut = true});
}

bool SeesBubbles() {
  auto counts = [](Ball& ball) { return ball.ItemKind && ball.ItemKind->color != ItemColor::Unbreakable; };
  return !BallManager::instance()->GetInLookBalls(counts).empty();
}

}  // namespace

// ----- the level

void RogueSystem::Begin(int chapter) {
  RogueRun run = RogueRun::Begin(chapter);
  if (run.lines == 0) return LogError(Str("there is no tower run ", chapter));
  run.UseTalents(RogueTalents::Owned());
  RogueSystem& system = Object::Create("TowerRun")->Add<RogueSystem>();
  system.run = std::move(run);
  LevelRules::Use(std::make_shared<TowerRules>());
}

void RogueSystem::Wake() {
  ComponentSingleton::Wake();
  skillManager = object->Add<RogueSkillManager>();
  mainscript& level = *mainscript::Instance();
  level.afterUIShow.Add(this, [this] { AttachDisplay(); });
  level.RegisterNewTurnAction(
      0, 0, [this] { turn = StartRoutine(EndTurn()); }, [this] { return turn.IsOver(); });
}

void RogueSystem::OnStart() {
  UseOwnPanels();
  TurnbackClockManager* undo = TurnbackClockManager::Instance();
  if (!undo) return;
  undo->dataSaveEvent.Add(this, [this] {
    atShot = run;
    if (boss) boss->PositionBelongSave();
  });
  undo->dataLoadEvent.Add(this, [this] {
    run = atShot;
    if (boss) boss->PositionBelongReset();
    RogueResult::Keep(run);
    playerChanged.Raise();
    bossChanged.Raise();
  });
}

void RogueSystem::AttachDisplay() {
  for (const Piece& piece : kDisplay) Attach(piece);
  mainscript& level = *mainscript::Instance();
  Square* below = creatorBall::Instance()->GetSquare(run.LastSafeRow(0) + 1, 0);
  borderDepth = level.mainCamera->FromViewport({0, 1}).y - below->object->Position().y - level.gridSize.y / 2;
  if (auto line = AssetBundleManager::Instance().LoadAsset<Template>(kBundle, "RogueThreatBorderLine"))
    border = Instantiate(line, level.mainCamera->object);
  CallAfter("first skills", kFirstSkills, [this] { StartRoutine(skillManager->CheckRogueSkiilGet()); });
}

// The board hangs from the screen's upper edge whenever it is at rest, and so does the line.
void RogueSystem::Frame() {
  if (border) border->SetLocalPosition({0, mainscript::Instance()->mainCamera->size - borderDepth, 10});
}

void RogueSystem::InsertLines() {
  std::vector<std::vector<int>> balls, attachments;
  for (const RogueRow& row : run.LoadLines()) {
    balls.emplace_back(row.balls.begin(), row.balls.end());
    attachments.emplace_back(row.attachments.begin(), row.attachments.end());
  }
  if (!balls.empty()) creatorBall::Instance()->LineInsertTop(balls, attachments, static_cast<int>(balls.size()), false);
  linesLoaded.Raise();
}

bool RogueSystem::CheckWin() const {
  if (!turn.IsOver()) return false;  // what comes down with it may still strike him
  if (run.bossTarget != 0) return run.boss.hasCome && run.boss.hp < 1;
  return run.LinesWaitToLoad() == 0 && mainscript::Instance()->CheckAllBallsBeDestroyed();
}

// ----- the end of a turn

Routine RogueSystem::EndTurn() {
  if (CheckWin()) co_return;
  RogueResult::Keep(run);
  co_await Attack();
  co_await CheckPlayerHp();
  if (!GameEvent::IsUndecided()) co_return;
  co_await skillManager->CheckRogueSkiilGet();
  if (run.EndTurn(SeesBubbles()) == RogueRun::TurnEnd::Push) {
    co_await Push();
    run.EndPush();
    co_await CheckPlayerHp();
    if (!GameEvent::IsUndecided()) co_return;
    co_await skillManager->CheckRogueSkiilGet();  // apples that have crossed the line
  }
  co_await BossTurn();
  skillManager->PropGet();
}

// Enemies stay where they are and strike again every turn.
Routine RogueSystem::Attack() {
  constexpr double kStep = 0.3;  // seconds from one to the next
  run.player.isFragileShield = true;
  double wait = 0;
  for (auto& ball : BallInfoManager::BoardBalls()) {
    if (!ball->IsType(ItemTypes::Enermy) || !ball->isLook || !ball->Stands()) continue;
    StartRoutine(Counted(AttackBy(ball, wait)));
    wait += kStep;
  }
  while (hits > 0) co_await NextFrame();
  run.player.isFragileShield = false;
}

// The turn goes on after it, whatever breaks off there.
Routine RogueSystem::Counted(Routine hit) {
  ++hits;
  co_await std::move(hit);
  --hits;
}

Routine RogueSystem::AttackBy(Ref<Ball> enemy, double wait) {
  co_await Seconds(wait);
  if (!enemy || enemy->destroyed) co_return;
  co_await PlayHitEffect(enemy->object->Position());
  PlayerDamaged(true);
}

Routine RogueSystem::Push() {
  co_await Seconds(kBeforePush);
  SoundBase::Instance()->PlaySound(AudioKind::RoguePush);
  int dropped = run.dropLine;
  InsertLines();
  RogueResult::Keep(run);
  auto strike = [self = Ref(this)](int rowsLeft) { self->CheckLines(rowsLeft); };
  RoutineHandle move = mainscript::Instance()->MoveLineDown(run.lines, {}, strike);
  while (!move.IsOver() || hits > 0) co_await NextFrame();
  LetFall();
  if (run.dropLine != dropped) ForgetShot();  // the camera doesn't come back
}

void RogueSystem::LetFall() {
  mainscript& level = *mainscript::Instance();
  level.connectNearBallsGlobal();
  level.FallBalls();
  level.GetLowestBallPosition();  // others count their rows from it
}

// ----- hits

void RogueSystem::CheckLines(int rowsLeft) {
  creatorBall& board = *creatorBall::Instance();
  int last = board.GetLastLineRow();
  for (int row = std::max(0, run.LastSafeRow(rowsLeft) + 1); row <= last; ++row) {
    for (auto& cell : board.GetLineSquare(row)) {
      if (Ball* ball = cell->Busy()) StartRoutine(Counted(BallHitCharacter(ball)));
    }
  }
}

Routine RogueSystem::BallHitCharacter(Ref<Ball> ball) {
  constexpr double kSetsOff = 0.06, kStrikes = 0.14;  // seconds
  ball->square()->SetBusy(nullptr);
  skillManager->AppleTaken(*ball);
  StartRoutine(PlayHitEffect(ball->object->Position()));
  co_await Seconds(kSetsOff);
  if (ball) creatorBall::Instance()->RecycleBall(*ball);
  co_await Seconds(kStrikes);
  PlayerDamaged(false);
}

Routine RogueSystem::PlayHitEffect(Vec3 from) {
  constexpr double kFlight = 0.5, kBurst = 130;  // seconds; design pixels
  mainscript& level = *mainscript::Instance();
  auto prefab = AssetBundleManager::Instance().LoadAsset<Template>(kBundle, "RogueHit");
  Object* target = level.vidirControl ? level.vidirControl->object : level.launcher->object;
  if (!prefab || !target) co_return;
  // Below the camera, which may be climbing.
  Object* camera = level.mainCamera->object;
  Ref<Object> hit = Instantiate(prefab, camera);
  hit->SetPosition(from);
  co_await MoveLocalTo(hit.Get(), camera->ToLocal(target->Position()), kFlight).SetEase(Ease::InQuad);
  Destroy(hit);
  Object* stage = level.ShootingUI.Get();
  EffectManager::Instance().PunchAnimPlayInTarget(stage, kBurst, stage->ToLocal(target->Position()));
}

void RogueSystem::PlayerDamaged(bool hitByEnermy) {
  constexpr int kDamage = 50;
  run.player.HasBeenHitChange(kDamage, hitByEnermy);
  wasStruck = true;
  ShakeController::ShakeMainCamera();
  SoundBase::Instance()->PlaySound(AudioKind::RogueHurt);
  playerChanged.Raise();
}

void RogueSystem::PlayerHeal(int healNum) {
  run.PlayerHeal(healNum);
  playerChanged.Raise();
}

void RogueSystem::SkillHasReach() {
  ForgetShot();
  PlayerHeal(run.talents.GetIntValue(RogueTalentType::SKILL_REACH_HEAL));
}

// ----- at 0 points

// Toughness leaves him standing with none: then he falls with the next blow, not before.
Routine RogueSystem::CheckPlayerHp() {
  if (!std::exchange(wasStruck, false) || run.player.nowHp >= 1 || !GameEvent::IsUndecided()) co_return;
  co_await Seconds(kBeforeFail);
  if (run.talents.TryTriggerToughness()) {
    ++run.player.lifeLockTurns;
    co_return;
  }
  if (skillManager->TryTriggerFailProof()) {
    co_await skillManager->AtWork();
    run.player.Reborn(false);
    playerChanged.Raise();
    co_return;
  }
  co_await Until([] { return !MenuManager::IsPauseOpen(); });
  if (!GameEvent::IsUndecided()) co_return;  // given up there
  if (run.player.nowHp >= 1) co_return;      // by a bubble that has come late
  if (!run.continousChanceUseOut) {
    co_await Offer();
    if (hasGoneOn) co_return;
  }
  hasFallen = true;
  GameEvent::Instance()->GameEnded();
  AnimationManager::Instance()->StartPreGameOver({});
  co_await Until([] { return GameEvent::State() > GameState::BeginNewTurn; });
}

Routine RogueSystem::Offer() {
  hasGoneOn = false;
  Awaited closed;
  Panels::Open({.bundle = kBundle, .name = "Rogue_PreFailed", .mayHide = true, .closed = closed.Call()});
  while (!closed()) {
    mainscript::Instance()->GameActionHappen();
    co_await NextFrame();
  }
}

void RogueSystem::GoOn(int price) {
  hasGoneOn = true;
  SoundBase::Instance()->PlaySound(AudioKind::GameStart);
  bool isPaid = price > 0;
  run.player.Reborn(!isPaid);
  run.continousChanceUseOut |= isPaid;
  LevelNotes::unusedPrice.SetValue(price);
  RogueResult::Keep(run);
  ForgetShot();  // an undo would take it back
  playerChanged.Raise();
}

// ----- the lord of the tower

Routine RogueSystem::BossTurn() {
  if (run.boss.isDue) {
    run.boss.isDue = false;
    Object* made = Attach({"RogueBoss_1", GameSceneAttachPosition::BALL_FOLLOW});
    boss = made ? made->Get<RogueBoss>() : nullptr;
    if (!boss) co_return;
    boss->Init(run.bossTarget);
    ForgetShot();
    Attach({"RogueBossHpBar", GameSceneAttachPosition::UP_TARGET});
    RogueResult::Keep(run);
    bossChanged.Raise();
  }
  if (boss && boss->MustMove()) co_await boss->MoveToAbleBall();
}
