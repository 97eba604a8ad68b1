#include <algorithm>
#include <cmath>

#include "activities/tasks/TaskInfoManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/GameComboManager.h"
#include "level/around/MenuTargetManager.h"
#include "level/around/ProgressBarScript.h"
#include "level/around/VidirAimControl.h"
#include "level/around/props/PropTipPanel.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/BallsFallManager.h"
#include "level/board/FallToRecycle.h"
#include "level/board/GameSceneFactory.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/AnimationManager.h"
#include "level/road/results/MenuComplete.h"
#include "level/road/results/YouWinIcon.h"
#include "level/road/start/LevelEntry.h"
#include "level/specials/BallManager.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"

namespace {

// Seconds of the ceremonies.
constexpr double kBeforeLoss = 0.8, kGhostLeaves = 3.3, kBoardFalls = 1, kBeat = 0.1, kBarFull = 0.3;
constexpr double kStageFades = 0.2, kBannerStands = 1.1, kBannerLeaves = 0.5;
constexpr double kPanelCovers = 0.5;                    // until the result hides what is behind it
constexpr double kSkippedTo = 0.3, kSkippedPast = 0.8;  // the banner, for who skips the ceremony
constexpr int kMostBonusShots = 11;
constexpr double kBonusStep = 0.05, kBonusSpeed = 8;
constexpr int kBonusPerMove = 1000, kScorePerFallen = 50;

// Where bonus bubbles end: rows of five that snake, higher in the middle; lengths in fifths of the screen's width.
constexpr int kPerRow = 5, kRows = 2;
constexpr double kRowDistance = 0.9, kSideMargin = 0.1, kTopMargin = 0.55, kArch = 0.4;

// Endless play has no end of moves; their bonus must stay a number.
int WholeMoves(float moves) { return static_cast<int>(std::ceil(std::clamp(moves, 0.f, 1000.f))); }

// With those that the ceremony will drop, also for who skips it.
int FallingBubbles() {
  int falling = static_cast<int>(BallsFallManager::Instance()->Falling().size());
  for (Ball* ball : BallManager::instance()->BallsParent()->GetAllBelow<Ball>())
    falling += !ball->IsCueBall() && !ball->destroyStarted;
  return falling;
}

void CountWinForTasks() {
  TaskInfoManager* tasks = TaskInfoManager::Instance();
  if (!tasks) return;
  if (mainscript* level = mainscript::Instance()) {
    tasks->AddTaskTargetNum(TaskTarget::GetLevelStar, level->stars);
    tasks->AddTaskTargetNum(TaskTarget::FallBall, FallingBubbles());
  }
  tasks->AddTaskTargetNum(TaskTarget::PassLevel, 1);
  tasks->AddTaskTargetNum(TaskTarget::PassLevelFirstTry, 1);
  if (!LevelRules::Now().IsEndless())
    tasks->AddTaskTargetNum(TaskTarget::LeftBall, WholeMoves(LevelData::LimitAmount()));
  tasks->AddTaskTargetNum(TaskTarget::ChristmasPass_PassLevel, 1);
  tasks->DispatchCheckTaskMessage();
}

void HideCharacter() {
  if (VidirAimControl* character = mainscript::Instance()->vidirControl.Get()) character->object->SetActive(false);
}

// A tap still skips.
void HideSkipNote() {
  MenuManager* hub = MenuManager::Instance();
  if (hub && hub->skipDetectionImage) hub->skipDetectionImage->Child(0)->SetActive(false);
}

// He rises over the stage to cheer, until the result covers it.
void SendOffCharacter() {
  VidirAimControl* character = mainscript::Instance()->vidirControl.Get();
  if (!character) return;
  HideSkipNote();  // it stands where his face will be
  character->object->SetParent(mainscript::Instance()->ShootingUI->Parent(), Place::KeepWorld);  // that one fades
  character->PlayCharacterFly(Camera::Main()->size);
}

// What still stands around the launcher: its last bubbles, the moves, the lamp.
void ClearStage() {
  mainscript& level = *mainscript::Instance();
  FadeTo(&level.ShootingUI->GetOrAdd<AlphaGroup>(), 0, kStageFades);
  BubbleLauncher& launcher = *level.launcher;
  for (Square* cell :
       {launcher.boxCatapultSquare.Get(), launcher.boxSecondSquare.Get(), launcher.boxFirstSquare.Get()}) {
    if (Ball* ball = cell ? cell->Busy() : nullptr) ScaleTo(ball->object, 0, kStageFades);
  }
  if (MenuManager* hub = MenuManager::Instance()) SetActive(hub->MenuGameBottom, false);
  if (TurnbackClockManager* undo = TurnbackClockManager::Instance())
    undo->HideTurnbackBtn({.untilThisTurnEnd = true, .isShut = true});
}

// From a grid of that many columns, whose origin lies under the middle of the screen's upper edge.
Vec3 SelfToWorldPoint(Vec2 place, int columns) {
  double cell = (1 - 2 * kSideMargin) * Screen::Width() / columns;
  Vec2 origin{Screen::Width() / 2.0, Screen::Height() - Screen::Width() * kTopMargin};
  return mainscript::Instance()->mainCamera->FromScreen(origin + place * cell);
}

}  // namespace

Routine GameEvent::LoseAction() {
  co_await Seconds(kBeforeLoss);
  co_await Until([] { return !MenuManager::IsPauseOpen(); });
  mainscript* level = mainscript::Instance();
  if (!level || !level->IsPlayedOut()) co_return;  // a prop, an undo: their end asks again
  GameUtils::Log("play lose sound begin!");
  SoundBase::Instance()->PlaySound(AudioKind::OutOfMoves);
  GameUtils::Log("play lose sound end!");
  SoundBase::Instance()->SetBgMusicStop();
  SetGameStatus(GameState::PreFailed);
}

void GameEvent::ComeBackFromLose() {
  SoundBase::Instance()->ResumeBgMusic();
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowSupple(false);
  mainscript* level = mainscript::Instance();
  if (level && level->vidirControl) level->vidirControl->PlayCharacterBackFromLose();
}

int GameEvent::WinScoreAdd() const {
  int moves = WholeMoves(limitAmount);
  return kBonusPerMove / 2 * moves * (moves + 1);
}

void GameEvent::NormalLevelDataChangeApply() {
  mainscript* level = mainscript::Instance();
  // The move of a prop that is still on its way isn't left over. One that lies ready goes back to its stock.
  if (BallManager::instance()->isGettingPower) LevelData::SetLimitAmount(LevelData::LimitAmount() - 1);
  if (level->launcher->IsPropActive()) PropTipPanel::Instance()->CancelProp();
  limitAmount = LevelData::LimitAmount();
  winScore = mainscript::Score();
  mainscript::maxScore = winScore + WinScoreAdd();
  RecordWinEvents();
  int best = mainscript::maxScore;
  level->stars = best >= LevelData::star3 ? 3 : best >= LevelData::star2 ? 2 : 1;
  RecordLevelSuccessInfo();
  RecordWinInfo();
  if (LevelNotes::boughtMoves.Get() == 1) LevelNotes::boughtMoves.Set(2);
}

Routine GameEvent::WinAction() {
  mainscript* level = mainscript::Instance();
  winStarted = true;
  {
    // The stars, the life and all that tasks and events make of the win: a kill leaves all of it or nothing.
    Preferences::Together together;
    LevelEntry::NoteEnd(PlayMode::End::Won);
    if (level && !LevelRules::Now().IsEndless()) NormalLevelDataChangeApply();
    if (level && InitScript::GetUnlimitedLifeTime() <= 0) InitScript::Instance()->AddRewardLife(1);
    CountWinForTasks();
    GameWin();
  }
  if (!level) co_return;  // nobody is there to celebrate
  level->HideEnergyTips();
  MenuManager* hub = MenuManager::Instance();
  if (hub) Destroy(hub->preFailedBanner);
  co_await Until([] { return !MenuTargetManager::Instance() || MenuTargetManager::Instance()->tempNum == 0; });

  WinUIChangePrepare();
  if (GameInfoManager::Instance().GetGameTempData("EnterByMessageNotification", true, false)) {
    FirebaseInit::RecordMessageByEvent("EnterByMessageNotification");
  }
  DropTheBoard();
  if (hub &&
      CommonModel::Instance().NowLevel() >= ConfigManager::Instance().GetValue_int(RemoteConfigType::CAN_SKIP_LEVEL)) {
    hub->ShowSkipDetectionPanel();
  }
  canSkip = true;
  if (LevelData::GetTarget() == TargetType::Flee) co_await Seconds(kGhostLeaves);

  ShowWinBanner();
  ProgressBarScript* bar = ProgressBarScript::Instance();
  if (bar && !LevelRules::Now().IsEndless()) {
    bar->reduceSpeed = 1.5f;
    bar->FinalScore(mainscript::maxScore);
    co_await Seconds(kBeat);
    co_await BubbleShootCleanNormal();
    co_await Seconds(kBeat);
  } else {
    co_await Seconds(kBoardFalls);
    level->launcher->HideShooterUI();
    co_await Seconds(kBeat);
  }
  level->PlayCharacterFly();
  SendOffCharacter();
  ClearStage();
  SoundBase::Instance()->PlaySound(AudioKind::Aplauds);
  co_await Seconds(kStageFades);
  level->launcher->HideShooterUI();
  if (!LevelRules::Now().IsEndless()) mainscript::SetScore(mainscript::maxScore);  // the bonus shots stop short of it
  SetGameStatus(GameState::WinBanner);
  co_await Seconds(kBannerStands);
  if (winPanel) winPanel->Get<YouWinIcon>()->Hide();
  co_await Seconds(kBannerLeaves);
  SetGameStatus(GameState::WinMenu);
  if (winPanel) winPanel->SetActive(false);
  co_await Seconds(kPanelCovers);
  HideCharacter();
}

void GameEvent::WinUIChangePrepare() {
  GameUtils::Log("WinAction level complete pass!");
  // Stopped, not paused: what is paused would be heard again after the next advert.
  for (AudioSource* source : SoundBase::Instance()->object->GetAllBelow<AudioSource>()) source->Stop();
}

void GameEvent::DropTheBoard() {
  if (FallToRecycle* pots = FallToRecycle::Instance()) pots->IsWin = true;
  for (Ball* ball : BallManager::instance()->BallsParent()->GetAllBelow<Ball>()) {
    if (!ball->IsCueBall()) ++fallBallCount;
    ball->StartFall();
  }
}

void GameEvent::ShowWinBanner() {
  if (GameComboManager* combos = GameComboManager::Instance()) combos->Hide();
  MenuManager* hub = MenuManager::Instance();
  if (!hub) return;
  auto come = [self = Ref(this)](Object& banner) {
    if (!self || self->isSkipWinProcess) return Destroy(&banner);
    self->winPanel = &banner;
    banner.Get<YouWinIcon>()->Show();
    SoundBase::Instance()->PlaySound(AudioKind::YouWinPanel);
  };
  auto missing = [self = Ref(this)] {
    if (self) LogError("YouWinIcon, the banner over a win, could not be made");
  };
  AssetBundleManager::Instance().LoadObjectAsync("gameui", "YouWinIcon", come, missing, hub->targetPopPanel.Get());
}

Vec3 GameEvent::GetNextBallEndPositionByRows() const {
  int row = (pushBallNum - 1) / kPerRow, column = (pushBallNum - 1) % kPerRow;
  double x = column - (kPerRow - 1) / 2.0;
  if (row % 2) x = -x;
  double y = kRowDistance / 2 * (kRows - 1) - row % kRows * kRowDistance + (kPerRow / 2.0 - std::abs(x)) * kArch;
  return SelfToWorldPoint({x, y}, kPerRow - 1);
}

Routine GameEvent::BubbleShootCleanNormal() {
  BubbleLauncher* launcher = mainscript::Instance()->launcher.Get();
  int left = kMostBonusShots - 1;
  do {
    --left;
    ShootBonusBall(*launcher);
    if (left < 0) co_return;
    co_await Seconds(kBonusStep);
  } while (LevelData::LimitAmount() > 0);
  co_await Seconds(left * kBonusStep);
  launcher->HideShooterUI();
  co_await Until([] { return !ProgressBarScript::Instance() || ProgressBarScript::Instance()->fillComplete; });
  co_await Until([] { return !ProgressBarScript::Instance() || !ProgressBarScript::Instance()->isStarFly; });
  co_await Seconds(kBarFull);
}

void GameEvent::ShootBonusBall(BubbleLauncher& launcher) {
  Square& cell = *launcher.boxCatapultSquare;
  Ball* ball = cell.Busy();
  ++pushBallNum;
  if (ball) {
    LevelData::SetLimitAmount(LevelData::LimitAmount() - 1);
    cell.SetBusy(nullptr);
  } else {
    GameUtils::Log(Str("winAction mainscript.Instance.boxCatapultSquare.Busy is null  and PushBallNum:", pushBallNum));
    ball = creatorBall::Instance()->createBall(cell.object->Position(), ItemColor::random, true);
  }
  CompleteTweens(ball->object);  // after a late frame it is still on its way up, within the launcher
  ball->object->SetParent(BallManager::instance()->BallsParent());
  ball->PushBallNum = pushBallNum <= WholeMoves(limitAmount) ? pushBallNum : 0;  // one flies also without a move
  ball->PushBallAfterWin(GetNextBallEndPositionByRows(), kBonusSpeed, {});
}

void GameEvent::SkipAnim() {
  if (!canSkip) return;
  MenuManager* hub = MenuManager::Instance();
  if (gameStatus == GameState::WinMenu) {
    if (std::exchange(isSkipWinMenu, true) || !hub) return;
    hub->HideSkipGameObject();
    if (MenuComplete* screen = MenuComplete::Instance()) screen->SkipWinMenuAnim();
    return;
  }
  if (isSkipWinProcess || (gameStatus != GameState::WinProccess && gameStatus != GameState::WinBanner)) return;
  GameUtils::Log("胜利结算：跳过胜利动画SkipAnim");  // "skips the ceremony"
  canSkip = false;
  isSkipWinProcess = true;
  StopAllRoutines();
  if (GameSceneFactory* factory = GameSceneFactory::Instance()) SetActive(factory->gullinbursti, false);
  mainscript* level = mainscript::Instance();
  ClearStage();
  level->ShootingUI->Parent()->Parent()->SetActive(false);  // with the pots
  SetActive(level->topGo, false);
  HideSkipNote();
  HideCharacter();
  mainscript::SetScore(winScore + WinScoreAdd() + kScorePerFallen * fallBallCount);
  if (winPanel) winPanel->SetActive(false);
  if (CommonModel::Instance().IsNoAds.GetValue() == 1) {
    SetGameStatus(GameState::WinMenu);
    return;
  }
  CallAfter("WinBanner", kSkippedTo, [this] { SetGameStatus(GameState::WinBanner); });
  CallAfter("WinMenu", kSkippedPast, [this] { SetGameStatus(GameState::WinMenu); });
}

Routine GameEvent::GameOverAction() {
  InitScript::Instance()->isSpeedLife = false;
  RecordFailEvents();
  mainscript* level = mainscript::Instance();
  if (level && level->ghostSkeAni) level->ghostSkeAni->object->Parent()->SetActive(false);
  bool hasBoar = LevelNotes::hasBoar.Take();
  auto failOnce = [self = Ref(this), done = std::make_shared<bool>()] {
    if (self && !std::exchange(*done, true)) self->ShowFailure();
  };
  if (hasBoar && LevelData::LimitAmount() == 0) {
    BallManager::instance()->BallsParent()->SetActive(false);
    co_await GameSceneFactory::Instance()->StartGullinburstiShowOut(true, failOnce);
  }
  failOnce();
}

void GameEvent::ShowFailure() {
  GameFailed();
  if (!PlayMode::Played().hasLossPanel) {
    AnimationManager::Instance()->FailAndGoToMap();
  } else if (MenuManager* hub = MenuManager::Instance()) {
    hub->ShowGameFailedMenu();
  }
}
