#include "level/turn/mainscript.h"

#include "account/DatabaseArchive.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "economy/InitScript.h"
#include "engine/draw/Camera.h"
#include "engine/objects/World.h"
#include "engine/store/Preferences.h"
#include "engine/time/Time.h"
#include "engine/ui/Input.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/ProgressBarScript.h"
#include "level/around/VidirAimControl.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/around/props/MenuAddProp.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/BoardFit.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelQuestions.h"
#include "level/plan/PlayMode.h"
#include "level/specials/BallManager.h"
#include "level/turn/LevelRules.h"
#include "ui/shell/LoadTimer.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr double kTopMargin = 0.03;  // between the screen's upper edge and the board's top
constexpr int kHeavyFrames = 3;      // the heavier half of the frame runs every so many frames
constexpr double kIdleLimit = 10;    // idle seconds, counted in heavy frames only
constexpr int kStuckSeconds = 12;
constexpr int kStuckSecondsGhost = 24;        // the ghost takes its time
constexpr double kSilenceBeforeOwnMusic = 2;  // seconds before its music

Ref<Object> RootObject(std::string_view name) {
  for (Object* root : World::Get().ActiveScene().Roots()) {
    if (root->name == name) return root;
  }
  return nullptr;
}

void CallCharacter(mainscript& level) {
  Object* place = level.ShootingUI ? level.ShootingUI->Find("Character") : nullptr;
  if (!place) return;
  VidirAimControl::LoadCharacter(place, [level = Ref(level)](Object& figure) {
    level->vidirControl = figure.Get<VidirAimControl>();
    if (figure.ActiveInHierarchy()) level->vidirControl->PlayGameStartMotions(0);  // the entrance began without it
  });
}

}  // namespace

// ----- start

void mainscript::Wake() {
  isChangingEliminate =
      ConfigManager::Instance().GetValue<bool>(RemoteConfigType::COLOR_CHANGING_BALL_ELIMINATE_DOUBLE_COLOR_BALL_ONCE);
  if (Instance() && Instance() != this) {
    Destroy(object);
    return;
  }
  instance = Ref<mainscript>(this);
  currentLevel = CommonModel::Instance().OpenLevel();
  InitScript::isGameToMap = false;
  gameBoxTrans = RootObject("GameCanvas")->Find("GameBox");
  leftBorder = gameBoxTrans->Find("Left");
  mainCamera = Camera::Main();
  for (size_t i = 0; i < fallBallContainTrans.size(); ++i) fallBallContainTrans[i] = bottom->Find(Str("Fall", i));
  HideUI();
  if (!vidirControl) CallCharacter(*this);
  finishEffect = [this] { StartRoutine(FinishDestroy()); };
  Preferences::SetInt("IsBackMapFromGame", 1);
  LevelRules::Use(nullptr);
  LevelQuestions::levelWoke();
}

void mainscript::OnStart() {
  FirebaseInit::RecordFirstEnterGame();
  if (LoadTimer::Instance().PreviousTime() != 0) LoadTimer::Instance().RecordLoadTime();
  GameEvent::Instance()->SetGameStatus(GameState::WaitForPopup);
  HideUI();  // the menu hub has woken since
  InitSelfSetting();
  if (topBorderGO) topBorderGO->SetActive(false);  // the entrance, which a low board begins at once, shows it
  creatorBall::Instance()->Init();
  CheckAllBallsBeDestroyed();  // who pauses before the first turn is told how many there are
  if (MenuAddProp* props = MenuAddProp::Instance()) props->Init();
  InitTutorialLevel();
  if (LevelData::GetTarget() == TargetType::Flee) ShowGhostsGoal();
  StartMusic();
}

void mainscript::StartMusic() {
  AudioKind music = PlayMode::Played().music;
  if (music == AudioKind::GameBg) return SoundBase::Instance()->SetBgMusic(music);
  SoundBase::Instance()->SetBgMusicStop();
  CallAfter("StartMusic", kSilenceBeforeOwnMusic, [music] { SoundBase::Instance()->SetBgMusic(music); });
}

void mainscript::InitSelfSetting() {
  score = 0;
  maxScore = 2147483647;
  Object& top = *gameBoxTrans->Find("Top");
  top.SetPosition({0, mainCamera->FromViewport({1, 1}).y - kTopMargin});
  BallManager::instance()->BallsParent()->SetPosition(top.Position());
  view.fLowerBallPosY = top.Find("LowerBallPos")->Position().y;
  view.fTopGhostPosY = top.Find("TopGhostPos")->Position().y;
  mainCamera->object->SetPosition({0, view.fTopMeshPosY});
  object->Add<BoardFit>();
}

// ----- frame

void mainscript::Frame() {
  if (ifCountGuide) guideExistTime += Time::Delta();
  aim.Pass(Time::Delta());
  if (Time::FrameNumber() % kHeavyFrames != 0 || GameEvent::State() == GameState::WinBanner) return;
  CheckForcePassStack();
  if (!IsCanRefreshSpine) return;
  CheckWin();
  if (ProgressBarScript* bar = ProgressBarScript::Instance()) stars = bar->ScoreShow(score, stars);
  if (TurnbackClockManager* undo = TurnbackClockManager::Instance()) undo->FollowTurn();
  MenuManager* hub = MenuManager::Instance();
  if (hub && hub->preFailedBanner && hub->preFailedBanner->Active() && LevelData::LimitAmount() > 0) {
    hub->preFailedBanner->SetActive(false);
    GameEvent::Instance()->SetGameStatus(GameState::Playing);
    if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowSupple(true);
  }
}

// ----- small services

Ball* mainscript::lauchingBall() { return launcher ? launcher->GetShootBall() : nullptr; }

void mainscript::SetNewBall(Object* ball) {
  turn.ischange = false;
  turn.fallingBalls.Clear();
  turn.destroyingBalls.clear();
  shot.newBall2 = ball;
  waitTime = 0;
}

void mainscript::DestroyingBallListRemove(Ball& ball) {
  std::erase(turn.destroyingBalls, Ref<Ball>(ball));
  waitTime = 0;
}

void mainscript::BufferShoot(double seconds) { launcher->SetShootBuffer(seconds); }

Vec3 mainscript::GetMouseWorldPos() {
  ReflectionGuide* guide = ReflectionGuide::Instance();
  return guide && guide->IsGuiding ? guide->CurrentGuidePos : mainCamera->FromScreen(Input::PointerPosition());
}

void mainscript::AfterEnergyBallFly() { launcher->AfterEnergyBallFly(); }

// ----- turns that don't end

void mainscript::CheckForcePassStack() {
  if (!launcher || lauchingBall()) return;
  GameState state = GameEvent::State();
  bool isWatched = state <= GameState::BeginNewTurn && state != GameState::Map && state != GameState::OutOfMoves &&
                   state != GameState::LaunchBallFly && !MenuManager::IsPauseOpen();
  waitTime = isWatched ? waitTime + Time::Delta() : 0;
  if (waitTime < kIdleLimit) return;
  waitTime = 0;
  if (CheckTurnEnd()) {
    FirebaseRecordManager::RecordDataByEvent("ForcePassStack_MissCheckEnd", {"LevelNum", currentLevel});
  } else {
    if (state == GameState::Playing) GameEvent::Instance()->SetGameStatus(GameState::LaunchBallFly);
    DatabaseArchive* archive = DatabaseArchive::Instance();
    FirebaseRecordManager::RecordDataByEvent(
        "ForcePassStack_StateBlock", {"LevelNum", currentLevel, "GameState", ToName(GameEvent::State()), "AbnormalLog",
                                      GetAbnormalLog(), "PlayerId", archive ? archive->m_userID : ""});
    fleeMoveCoroutine.Stop();
    fleeMoveCoroutine = {};
    ForgetLostMoves();
    if (startNewTurn) {
      SkipBlockedGroup();
    } else {
      BeginNewTurnAct(true);
    }
  }
  GameUtils::LogError("TryToActiveForcePassStack");
}

std::string mainscript::GetAbnormalLog() {
  std::string report;
  if (int flying = turn.flyBalls.Count()) report += Str("flyBalls:", flying);
  if (turn.isSeekAloneOrLevelMove) report += "isSeekAloneOrLevelMove:active";
  if (turn.bWaitForSeekAndDestroy) report += "bWaitForSeekAndDestroy:active";
  if (turn.isChangeBallChanging) report += "isChangeBallChanging:active";
  if (startNewTurn) report += Str("BlockInNewTurnAction:", nowNewTurnActionPriority);
  return report;
}

void mainscript::ForgetLostMoves() {
  auto lost = turn.flyingSubObjects.Present();
  turn.flyingSubObjects.Clear();  // first, so that their leaving ends no turn
  turn.changeBalls.Clear();
  for (auto& one : lost) Destroy(one);
  // A pass or a move of the board that broke off would keep the launcher empty.
  if (!isSettling && moveUpDownCoroutine.IsOver()) turn.isSeekAloneOrLevelMove = false;
}

int mainscript::LongestTurn() {
  return LevelData::GetTarget() == TargetType::Flee ? kStuckSecondsGhost : kStuckSeconds;
}

Routine mainscript::CheckIsStack() {
  const int limit = LongestTurn();
  for (int seconds = 0; seconds <= limit;) {
    Square* cell = launcher->boxCatapultSquare.Get();
    GameState state = GameEvent::State();
    if ((cell && cell->Busy()) || state == GameState::WinProccess || state == GameState::Playing) co_return;
    if (state <= GameState::BeginNewTurn) ++seconds;  // later ones are no turn: a pause, a lost level
    if (seconds <= limit) co_await Seconds(1);
  }
  turn.ForgetBombs();
  turn.isChangeBallChanging = false;
  for (auto& ball : turn.flyBalls.Present()) {
    GameUtils::Log(ball->object->name + " flying stack!", GameUtils::Color::red);
    CoroutineManager::StartFrameDelayedCoroutine([ball] {
      if (ball) ball->destroy();
    });
  }
  turn.flyBalls.Clear();
  for (auto& crow : BallList(BallManager::instance()->flyingCrowBalls)) {
    if (crow) crow->FlyBallOut();
  }
  shot.newBall2 = nullptr;
  ForgetLostMoves();
  if (!startNewTurn) {
    BeginNewTurnAct(true);
    GameUtils::Log("IsTurnEnd中执行" + ToName(GameEvent::State()));  // "runs in this state"
  }
}
