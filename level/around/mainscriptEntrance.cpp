
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/around/BoostAnimController.h"
#include "level/around/EnergySupple.h"
#include "level/around/PrePlayBanner.h"
#include "level/around/VidirAimControl.h"
#include "level/around/lessons/ReflectionGuide.h"
#include "level/around/props/PropsTips.h"
#include "level/board/Ball.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/specials/BallManager.h"
#include "level/turn/BonusFly.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/guide/Guide.h"

namespace {

constexpr double kBaseDelay = 0.55, kWitchDelay = 1;  // her start motion takes longer

// Seconds of the entrance, after its base delay.
constexpr double kLamp = 1.3, kLampSeconds = 0.6, kCircle = 1.1, kCircleSeconds = 0.3, kRecycle = 0.5,
                 kRecycleSeconds = 0.6, kBars = 1.3, kBarsSeconds = 0.2, kMoves = 1.7, kMovesSeconds = 0.3,
                 kTutorial = 1.9, kShootGuide = 2.0, kFirstTouch = 2.3;

bool NewShootGuide() { return ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_NEW_SHOOT_GUIDE); }

void Block(bool on) {
  if (MenuManager* hub = MenuManager::Instance()) hub->SetUIColliderActive(on);
}

void GoOnPlaying() {
  if (GameEvent* game = GameEvent::Instance()) game->SetGameStatus(GameState::Playing);
}

// He can't shoot yet: a tap on that pane brings him there.
Routine TakeTapsUntilPlay(Ref<Object> pane) {
  SetActive(pane, true);
  co_await Until([arrival = GameEvent::State()] { return GameEvent::State() != arrival; });
  SetActive(pane, false);
}

// Whoever has paused while the level came in is taught, and plays, when he comes back.
Routine Begin(mainscript& level) {
  Ref<MenuManager> hub(MenuManager::Instance());
  auto* banner = hub && hub->PrePlayBanner ? hub->PrePlayBanner->Get<PrePlayBanner>() : nullptr;
  if (banner && banner->isBeforeLesson) co_await banner->Leave();
  if (MenuManager::IsPauseOpen()) co_await Until([] { return !MenuManager::IsPauseOpen(); });
  if (hub) {
    hub->ShowTutorial();
  } else {
    level.StartRoutine(level.BeforeGamePrepare());
  }
}

// Once all that the boosters bring is there.
Routine GoOnAfter(Routine arrival, double rest = 0) {
  auto isComing = [] { return BonusFly::Instance()->Coming() > 0; };
  co_await std::move(arrival);
  co_await Until([=] { return LevelData::LimitAmount() > 0 || !isComing(); });
  if (rest > 0) co_await Seconds(rest);
  while (isComing()) co_await NextFrame();
  // After an advert in the middle of play he may have shot meanwhile: that turn ends by itself.
  GameState state = GameEvent::State();
  if (state == GameState::OutOfMoves || state == GameState::PreFailed) GoOnPlaying();
  mainscript::Instance()->CheckFail();  // nothing has come, for whatever reason
}

}  // namespace

bool mainscript::IfShowEnergy() { return LevelData::IsUseEnergy && EnergySupple::IsInOpenedLevel(); }

void mainscript::InitTutorialLevel() {
  if (!IfShowEnergy()) SetActive(EnergySuppleUI, false);
}

void mainscript::HideUI() {
  if (MenuManager* hub = MenuManager::Instance()) {
    SetActive(hub->MenuTarget, false);
    SetActive(hub->MenuGameBottom, false);
  }
  if (PropsTips* props = PropsTips::Instance()) props->object->SetActive(false);
  SetActive(ShootingUI, false);
  SetActive(EnergySuppleUI, false);
}

void mainscript::ChangeTransform(Object* target, double usingTime, double targetScale, double delay) {
  target->SetLocalScale(0);
  ScaleTo(target, targetScale, usingTime).SetDelay(delay);
}

void mainscript::ChangeTransform(Object* target, double usingTime, Vec3, double delay) {
  target->Walk([&](Object& at) {
    Vec3 own = at.LocalScale();
    at.SetLocalScale(0);
    ScaleTo(&at, own, usingTime).SetDelay(delay);
  });
}

void mainscript::RemoveForTemp(Object* target, Vec3 delta, double wait, double backTime) {
  UIRect& place = *UIRect::Of(target);  // from the screen's edges, which may move meanwhile
  Vec2 home = place.anchoredPosition;
  place.SetAnchoredPosition(home + delta);
  MoveAnchoredTo(target, home, backTime).SetDelay(wait);
}

void mainscript::ShowUIFadeIn() {
  Block(true);
  if (currentLevel > 1) StartRoutine(TakeTapsUntilPlay(clickPanel));
  double startEffect = 0;
  if (VidirAimControl* character = vidirControl.Get()) {
    if (*character->nowCharacterName == "Vidir_Witch") startEffect = kWitchDelay;
    character->PlayGameStartMotions(startEffect);
  }
  double base = startEffect + kBaseDelay;
  SetActive(EnergySuppleUI, false);
  Graphic* moves = MovesNumber();
  if (moves) moves->SetTint(moves->Tint().WithAlpha(0));
  afterUIShow.Raise();
  CoroutineManager::StartDelayedCoroutine(startEffect, [self = Ref(this), base] {
    if (!self) return;
    self->ShowMenuBars();
    SetActive(self->ShootingUI, true);
    if (LevelRules::Now().IsEndless()) self->HideMovesAndGoal();
    self->launcher->CreateBallAnimation();
    if (self->IfShowEnergy() && self->EnergySuppleUI) {
      self->EnergySuppleUI->SetActive(true);
      self->ChangeTransform(self->EnergySuppleUI.Get(), kLampSeconds, 1, base + kLamp);
    }
    SetActive(self->topBorderGO, true);
  });
  if (Object* circle = launcher->object->Find("magic_circle")) {
    ChangeTransform(circle, kCircleSeconds, Vec3{1, 1, 1}, base + kCircle);
  }
  if (Object* recycle = launcher->object->Parent()->Find("recycle_circle")) {
    ChangeTransform(recycle, kRecycleSeconds, Vec3{1, 1, 1}, base + kRecycle);
  }
  SlideBarsIn(base + kBars);
  if (moves) FadeTo(moves, 1, kMovesSeconds).SetDelay(base + kMoves);
  CoroutineManager::StartDelayedCoroutine(base + kTutorial, [self = Ref(this)] {
    if (self) self->StartRoutine(Begin(*self));
  });
  if (NewShootGuide()) {
    CoroutineManager::StartDelayedCoroutine(base + kShootGuide, [self = Ref(this)] {
      if (self) self->ShowShootGuide();
    });
    CoroutineManager::StartDelayedCoroutine(currentLevel == 1 ? base + kFirstTouch : 0, [self = Ref(this)] {
      if (self) Block(false);
    });
  }
}

// Endless play has neither.
void mainscript::HideMovesAndGoal() {
  if (Graphic* moves = MovesNumber()) moves->object->Parent()->SetActive(false);
  if (MenuManager* hub = MenuManager::Instance()) SetActive(hub->MenuTarget, false);
}

Graphic* mainscript::MovesNumber() {
  Object* number = ShootingUI ? ShootingUI->Find("Moves/Count") : nullptr;
  return number ? number->Get<Graphic>() : nullptr;
}

void mainscript::ShowMenuBars() {
  MenuManager* hub = MenuManager::Instance();
  if (!hub) return;
  SetActive(hub->MenuTarget, true);
  SetActive(hub->MenuGameBottom, true);
  if (PropsTips* props = PropsTips::Instance()) props->object->SetActive(true);
}

void mainscript::SlideBarsIn(double wait) {
  MenuManager* hub = MenuManager::Instance();
  if (!hub) return;
  auto slide = [&](Object* part, Vec3 from) { RemoveForTemp(part, from, wait, kBarsSeconds); };
  if (hub->MenuTarget) {
    // From above; the first two also from the sides.
    constexpr double kAside[] = {-100, 100};
    for (int i = 0; i < hub->MenuTarget->ChildCount(); ++i) {
      slide(hub->MenuTarget->Child(i), {i < 2 ? kAside[i] : 0, 500, 0});
    }
    // Not switched off: the ceremonies of a win wait for the bar.
    for (const char* part : {"Progress/ScoreBar", "Progress/Score"}) {
      if (!PlayMode::Played().showsScore) hub->MenuTarget->Find(part)->GetOrAdd<AlphaGroup>().alpha = 0;
    }
  }
  if (hub->MenuGameBottom) slide(hub->MenuGameBottom->Child(0), {-200, -200, 0});
  if (PropsTips* props = PropsTips::Instance()) slide(props->object, {0, -400, 0});
}

Routine mainscript::BeforeGamePrepare() {
  bool isGuided = currentLevel == 1 && NewShootGuide();
  if (isGuided && std::exchange(prepared, true)) co_return;
  if (GameEvent::State() == GameState::Tutorial) StartRoutine(TakeTapsUntilPlay(clickPanel));  // the lessons are read
  if (boostController) co_await boostController->ShowBoost();
  if (isGuided) {
    co_await Until([] { return GameEvent::Instance()->gameStatus != GameState::Pause; });
    GoOnPlaying();
    co_return;
  }
  GoOnPlaying();
  co_await Seconds(0.3);
  ShowTips();
  ShowShootGuide();
}

// ----- boosters that arrive during play

void mainscript::ShowBonus(int moves) {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Out_Move_On_Ads_Or_Coin,
                                           {"LevelNum", CommonModel::Instance().OpenLevel()});
  StartRoutine(GoOnAfter(boostController->ShowMoreMove(moves)));
}

void mainscript::ShowRandomBoost() {
  constexpr double kRest = 1.5;
  auto& chosen = *InitScript::bUseBoost;
  chosen[InitScript::kRuneBoost] = chance.Int(0, 2) == 0;
  chosen[InitScript::kMovesBoost] = !chosen[InitScript::kRuneBoost];
  chosen[InitScript::kEnergyBoost] = false;
  StartRoutine(GoOnAfter(boostController->ParallelShowBoost(), kRest));
}

void mainscript::ShowEnergyBonus() { StartRoutine(GoOnAfter(boostController->ShowEnergy())); }

// ----- tips

void mainscript::ShowTips() {
  if (guideGO && guideGO->Active()) return;
  if (currentLevel == ConfigManager::Instance().GetValue_int(RemoteConfigType::TUTORIAL_LEVEL_ENERGY_SUPPLY)) return;
  if (uselessBubbleNum > 1) {
    ShowEnergyTips();
  } else {
    CallAfter("ShowEnergyTips", 3, [this] { ShowEnergyTips(); });
  }
}

void mainscript::ShowEnergyTips() {
  GameEvent* game = GameEvent::Instance();
  Ball* ball = lauchingBall();
  bool guided =
      (guideGO && guideGO->Active()) || (ReflectionGuide::Instance() && ReflectionGuide::Instance()->IsGuiding);
  if (!game || game->gameStatus != GameState::Playing || !ball || ball->powerUp != Powerups::NONE || guided) return;
  if (launcher->IfEnergyBallCanUse()) uselessBubbleNum = 0;
}

void mainscript::HideEnergyTips() {
  CancelCall("ShowEnergyTips");
  if (EnergySupple* lamp = EnergySupple::Instance()) lamp->ShowTipsImg(false);
}

void mainscript::ShowShootGuide() {
  if (currentLevel != 1 || !shootGuideGO || !shot.IsFirst()) return;
  constexpr double kSecondaryTipsBelow = -451, kAboveBubble = 0.5;  // design pixels; in the world
  Object* second = shootGuideGO->Find("secondaryTips");
  if (second && ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_PUT_SHOOT_GUIDE_BELOW)) {
    second->SetLocalPosition({0, kSecondaryTipsBelow, 0});
  }
  shootGuideGO->SetActive(true);
  if (ReflectionGuide* dark = ReflectionGuide::Instance()) dark->ShowGuideBg(false);
  if (NewShootGuide()) {
    Object* back = shootGuideGO->Find("BgImg");
    if (Image* picture = back ? back->Get<Image>() : nullptr) {
      picture->SetTint(picture->Tint().WithAlpha(0));
      picture->receivesTouches = false;
      picture->SetNativeSize();
    }
    shootGuideGO->SetPosition(launcher->boxCatapultSquare->object->Position() + Vec3{0, kAboveBubble, 0});
  }
  ifCountGuide = true;
}

void mainscript::HideShootGuide() {
  if (!shootGuideGO || !shootGuideGO->Active()) return;
  if (guideExistTime > ConfigManager::Instance().GetValue_float(RemoteConfigType::SHOOT_GUIDE_TIME)) {
    shootGuideGO->SetActive(false);
    if (ReflectionGuide* dark = ReflectionGuide::Instance()) dark->HideGuideBg(false);
  }
}

namespace {

void TeachSpiders(Guide& guide, int level) {
  if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_NEW_TUTORIAL) &&
      guide.ActiveLevelGuide(level, false)) {
    guide.showTipHand = false;
    guide.SetTipsText("Clear bubbles to make the Spider nowhere to land!");
    guide.ActivateRaycast();
    guide.Show();
  }
  Guide::ActiveCountDownClose();
}

// Once in a level, when one more bubble fills it.
void TeachFeedingTheLamp(Guide& guide, int level) {
  constexpr float kOneMoreFeeding = 20;  // percent
  constexpr const char* kShownKey = "HasActiveEnergyTutorial";
  EnergySupple* lamp = EnergySupple::Instance();
  bool isNearlyFull =
      lamp && lamp->IsShown() && lamp->energyPercent < 100 && lamp->energyPercent + kOneMoreFeeding > 100;
  GameInfoManager& notes = GameInfoManager::Instance();
  if (!isNearlyFull || !ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_NEW_TUTORIAL) ||
      notes.GetGameTempData(kShownKey, false, false))
    return;
  notes.AddGameTempData(kShownKey, true);
  GameEvent::OnGameEnd().Add(mainscript::Instance(),
                             [](int, int) { GameInfoManager::Instance().GetGameTempData(kShownKey, true, false); });
  guide.ActiveLevelGuide(level, false);
  guide.useSecondaryTip = guide.showOKBtn = false;
  guide.SetTipsText("Fill the Magic Orb!");
  guide.tipsPos = Vec2{0, 0};
  lamp->SetIsGuide(true);
  guide.SetCallback([] {
    if (EnergySupple* shown = EnergySupple::Instance()) shown->SetIsGuide(false);
  });
  guide.Show();
}

}  // namespace

void mainscript::ShowTurnLessons() {
  constexpr int kSpiderLevel = 42, kSpiderBubbles = 62, kLampBubbles = 86;
  auto isLevel = [this](RemoteConfigType which) {
    return currentLevel == ConfigManager::Instance().GetValue_int(which);
  };
  if (!guide || isLevel(RemoteConfigType::NO_TUTORIAL_LEVEL)) return;
  if (LastBalls == kSpiderBubbles && currentLevel == kSpiderLevel) TeachSpiders(*guide, currentLevel);
  if (LastBalls == kLampBubbles && isLevel(RemoteConfigType::TUTORIAL_LEVEL_ENERGY_SUPPLY))
    TeachFeedingTheLamp(*guide, currentLevel);
}

void mainscript::ShowCloudAni() {
  SetActive(topCloudEff, false);
  SetActive(topCloudActiveEff, true);
}

// ----- nothing in the game calls these

void mainscript::ShowUI() {
  ShowMenuBars();
  SetActive(ShootingUI, true);
  if (IfShowEnergy()) SetActive(EnergySuppleUI, true);
}

void mainscript::QuickHideShootGuide() {
  SetActive(shootGuideGO, false);
  launcher->ClearCanShootCountDown();
}

void mainscript::ShowRecycleBubbleGuide() {
  if (!guide || !energyByImg) return;
  guide->target = energyByImg->object;
  guide->directCenterPosition = EnergySuppleUI->Position();
  guide->SetTipsText("Fill the Orb faster by recycling the bubbles!");
  guide->Show();
}
