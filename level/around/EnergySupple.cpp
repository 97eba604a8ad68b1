#include "level/around/EnergySupple.h"

#include <algorithm>
#include <cmath>

#include "activities/tasks/TaskInfoManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/time/Curve.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/plain/CoinText.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergyControl.h"
#include "level/around/VidirAimControl.h"
#include "level/around/props/PropTipPanel.h"
#include "level/around/undo/TurnbackTips.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kFirstLevel = 6;
constexpr float kFull = 100;
constexpr float kFeed = 20, kTipFrom = 80;
constexpr int kLevelsWithWords = 3;  // then the hand points without them
constexpr const char* kLevelsTold = "EnergyLamp_LevelsTold";
constexpr double kFeedSeconds = 0.1;
constexpr double kShownFull = 0.95;  // how full a lamp short of full looks at most
constexpr double kClimbSeconds = 0.5, kLeastStep = 0.005, kMostStep = 0.2;
constexpr double kEdgeFrom = 0.1, kEdgeTo = 0.97;  // the fills between which the energy's edge is seen
constexpr double kAdditionSeconds = 0.6;
// Of the energy bubble's flight, which runs a little faster than the clock.
constexpr double kFlight = 0.5, kPace = 1.3, kTop = 0.2, kTopHeight = 0.3;
constexpr double kLightningSeconds = 1;

ConfigManager& Settings() { return ConfigManager::Instance(); }
bool MayShowTips() { return Settings().GetValue_bool(RemoteConfigType::IF_SHOW_ENERGY_TIPS); }

// Only one hand points at a time, and none once the level is won or lost.
bool MayPoint() {
  TurnbackTips* undo = TurnbackTips::Instance();
  return GameEvent::State() <= GameState::Pause && !(undo && undo->IsPointing());
}

// So many swaps without a shot: neither bubble is of use, but the lamp takes one.
bool AreInVain(int swaps) {
  return swaps > 0 && swaps >= Settings().GetValue_int(RemoteConfigType::Number_Of_Cuts_EnergyTip);
}

}  // namespace

bool EnergySupple::IsInOpenedLevel() { return CommonModel::Instance().OpenLevel() >= kFirstLevel; }

void EnergySupple::OnStart() {
  ShowEmpty();
  SetActive(lampFill, false);
  SetActive(tipsImg, false);
  HideAddEnergyEff();
  if (lightningEffect && Settings().GetValue_bool(RemoteConfigType::IF_REMOVE_ENERGY_FULL_BLINK)) {
    lightningEffect->color.a = 0;
  }
}

// ----- energy

void EnergySupple::AddEnergy(float percent) {
  if (GameEvent::State() == GameState::WinProccess || !IsShown()) return;
  temp += percent;
  totalAddEnergyPercent += percent;
  if (energyPercent + temp < kFull) return;
  SetEnergyPercent(kFull);
  temp = totalAddEnergyPercent = 0;
}

void EnergySupple::Apply(bool outside, float count) {
  GameState state = GameEvent::State();
  if (state == GameState::WinProccess || state == GameState::Loading || !IsShown()) return;
  if (!outside) count = std::exchange(temp, 0.f);
  totalAddEnergyPercent = std::max(0.f, totalAddEnergyPercent - count);
  SetEnergyPercent(energyPercent + count);
  ShowAddition();
}

void EnergySupple::ShowAddition() {
  SetActive(lampFill, true);
  SetActive(addEnergyEffect, true);
  CallAfter("HideAddEnergyEff", kAdditionSeconds, [this] { HideAddEnergyEff(); });
  bool nearlyFull = energyPercent >= kTipFrom && energyPercent < kFull;
  if (!nearlyFull) {
    ShowTipsImg(false);
  } else if (mainscript::Instance()->currentLevel !=
             Settings().GetValue_int(RemoteConfigType::TUTORIAL_LEVEL_ENERGY_SUPPLY)) {
    ShowTipsImg(true);
  }
}

void EnergySupple::ReSetLampPercent(float percent) {
  SetEnergyPercent(percent);
  SetActive(lampFill, percent > 0);
  SetLampPercent(percent / kFull);
  totalAddEnergyPercent = 0;
}

bool EnergySupple::WillBeFull() const {
  return energyPercent >= kFull || (IsShown() && energyPercent + std::max(0.f, totalAddEnergyPercent) >= kFull);
}

void EnergySupple::Reset() {
  ShowEmpty();
  energyPercent = 0;
  ShowSupple(true);
}

double EnergySupple::AppealTargetPercent(double part) { return part < 1 ? part * kShownFull : part; }

// ----- display

void EnergySupple::SetEnergyPercent(float percent) {
  energyPercent = percent;
  SetPercentText(percent);
}

void EnergySupple::SetPercentText(float percent) {
  if (!percentText) return;
  bool shown = percent > 1 && percent < kFull - 1;
  percentText->object->SetActive(shown);
  if (shown) percentText->content = PercentText(static_cast<int>(std::nearbyint(percent)));
}

void EnergySupple::ShowEmpty() {
  SetLampPercent(0);
  SetPercentText(0);
}

void EnergySupple::SetLampPercent(double part) {
  if (lamp) lamp->fillAmount = static_cast<float>(part);
  if (!lampSide || !minPoint || !maxPoint) return;
  bool shown = part > kEdgeFrom && part < kEdgeTo;
  lampSide->SetActive(shown);
  if (!shown) return;
  Vec3 from = minPoint->Position(), to = maxPoint->Position();
  lampSide->SetPosition(from + (to - from) * part);
}

void EnergySupple::ShowSupple(bool reSet) {
  mainscript* level = mainscript::Instance();
  if (!level || !level->IfShowEnergy()) return;
  if (reSet || !level->launcher->IfEnergyBallExist()) SetActive(SuppleUI, true);
}

void EnergySupple::HideSupple() { SetActive(SuppleUI, false); }

void EnergySupple::Point(bool shown) {
  SetActive(tipsImg, shown);
  if (!shown || !tipsImg || std::exchange(hasPointed, true)) return;
  int levels = Preferences::GetInt(kLevelsTold);
  tipsImg->Find("Tip")->SetActive(levels < kLevelsWithWords);
  if (levels < kLevelsWithWords) Preferences::SetInt(kLevelsTold, levels + 1);
}

void EnergySupple::ShowTipsImg(bool shown) {
  if (isGuide) return SetActive(tipsImg, false);
  if (!MayShowTips()) return;
  Point(shown && MayPoint());
  if (!shown) changeBallCount = 0;
}

void EnergySupple::ShowHandTip(bool shown) {
  if (!MayShowTips()) return;
  bool isOfUse = energyPercent < kFull && (energyPercent >= kTipFrom || AreInVain(changeBallCount));
  Point(shown && isOfUse && !isGuide && MayPoint());
}

void EnergySupple::AddChangeBallCount(int count) {
  if (energyPercent >= kFull) return;
  changeBallCount += count;
  if (AreInVain(changeBallCount)) ShowTipsImg(true);
}

void EnergySupple::Frame() {
  if (GameEvent::State() == GameState::WinProccess) return ShowEmpty();
  if (!IsShown() || !lamp) return;
  double fill = lamp->fillAmount, target = static_cast<float>(AppealTargetPercent(energyPercent / kFull));
  if (target > fill) {
    SetActive(lampFill, true);
    if (fillSpeed == 0) {
      double frames = kClimbSeconds / std::max(Time::Delta(), 1e-4);
      fillSpeed = std::clamp((target - fill) / frames, kLeastStep, kMostStep);
    }
    SetLampPercent(std::min(fill + fillSpeed, target));  // a long frame mustn't fill it by itself
  } else {
    fillSpeed = 0;
  }
  if (!CanMakeBall()) return;
  OnClickFilled();
  fillSpeed = 0;
}

// ----- a bubble for the lamp

void EnergySupple::OnClick() {
  mainscript& level = *mainscript::Instance();
  Ball* ready = level.lauchingBall();
  if (Square::waitForAnim || GameEvent::State() != GameState::Playing || level.launcher->IfShootBalSpecial() ||
      energyPercent >= kFull || isclick || !ready)
    return;
  isclick = true;
  ShowTipsImg(false);
  LevelData::SetLimitAmount(LevelData::LimitAmount() - 1);
  level.climb.blockGhostShock = true;
  GameEvent::Instance()->SetGameStatus(GameState::BlockedGame);
  eliminatiedBallColor = ready->ItemKind->color;
  ready->HideShootCircleGo();
  SoundBase::Instance()->PlaySound(AudioKind::Chargeultimite);
  StartRoutine(TakeIn(*ready));
}

// However its way ends: a lost move that arrives now takes the bubble out of the launcher.
Routine EnergySupple::TakeIn(Ball& fed) {
  co_await MoveTo(fed.object, SuppleUI->Position(), kFeedSeconds).SetEase(Ease::Linear);
  OnComplete();
}

void EnergySupple::OnComplete() {
  isclick = false;
  mainscript& level = *mainscript::Instance();
  Square* cell = catapultSquare ? catapultSquare.Get() : level.launcher->boxCatapultSquare.Get();
  if (Ball* fed = cell->Busy()) {
    cell->SetBusy(nullptr);
    creatorBall::Instance()->RecycleBall(*fed);
  }
  AddEnergy(kFeed);
  Apply(false, 0);
  level.BeginNewTurnAct(BallManager::instance()->hasSnail);
}

// ----- the energy bubble

bool EnergySupple::CanMakeBall() {
  if (lamp->fillAmount < 1 || GameEvent::State() != GameState::Playing) return false;
  if (PropTipPanel* tip = PropTipPanel::Instance(); tip && tip->isShowTip) return false;
  BubbleLauncher& launcher = *mainscript::Instance()->launcher;
  return !launcher.touchBegin && !BallManager::instance()->isGettingPower && !launcher.IsPropActive();
}

void EnergySupple::OnClickFilled() {
  bool wasReady = mainscript::Instance()->launcher->boxCatapultSquare->Busy();
  GameEvent::Instance()->SetGameStatus(GameState::EnergyBallFly);
  if (TaskInfoManager* tasks = TaskInfoManager::Instance()) {
    tasks->AddTaskTargetNum(TaskTarget::GenerateEnergyBall, 1);
  }
  StartRoutine(MakeEnergyBall(wasReady));
}

Routine EnergySupple::MakeEnergyBall(bool wasReady) {
  mainscript& level = *mainscript::Instance();
  BubbleLauncher& launcher = *level.launcher;
  if (!launcher.boxSecondSquare->Busy()) co_await Seconds(0.1);
  if (isEnergyBallFly) co_return;
  if (lamp->fillAmount < 1) {  // emptied meanwhile
    GameEvent::Instance()->SetGameStatus(GameState::Playing);
    co_return;
  }
  isEnergyBallFly = true;
  SoundBase::Instance()->PlaySound(AudioKind::EnergyBallCreate);
  if (level.vidirControl) level.vidirControl->PlayPlayerUpgrade();
  if (wasReady) launcher.BallFallback();
  Square::waitForAnim = true;
  if (!wasReady) level.AfterEnergyBallFly();
  if (lightningEffect) lightningEffect->object->SetActive(true);
  co_await Seconds(0.05);
  Ref<Ball> energy = CreateEnergyBall();
  HideSupple();
  if (EnergyControl* offer = EnergyControl::Instance()) offer->NotAvailab();
  co_await FlyToLauncher(energy);
  if (energy) Arrive(*energy);
}

// In an arc, with the lamp's lightning.
Routine EnergySupple::FlyToLauncher(Ref<Ball> energy) {
  Object* target = mainscript::Instance()->launcher->boxCatapultSquare->object;
  Object* space = target->Parent();
  double top = space->ToLocal(Vec2(SuppleUI->Position())).y + kTopHeight;
  energy->object->SetParent(space);
  Vec3 from = energy->object->LocalPosition(), to = target->LocalPosition();
  Curve x, y;
  x.AddSmooth(0, from.x);
  x.AddSmooth(kFlight, to.x);
  y.AddSmooth(0, from.y);
  y.AddSmooth(kTop, top);
  y.AddSmooth(kFlight, to.y);
  Object* home = lightningEffect ? lightningEffect->object->Parent() : nullptr;
  if (home) {
    lightningEffect->object->SetParent(energy->object);
    lightningEffect->object->SetLocalPosition({});
    CallAfter("HideLightning", kLightningSeconds,
              [sparks = Ref(lightningEffect->object)] { SetActive(sparks, false); });
  }
  for (double t = 0; t < kFlight && energy; t += Time::Delta() * kPace) {
    energy->object->SetLocalPosition({x.At(t), y.At(t), to.z});
    co_await NextFrame();
  }
  if (home && lightningEffect) lightningEffect->object->SetParent(home);
}

Ball* EnergySupple::CreateEnergyBall() {
  LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  ItemKindRef kind;
  for (int i = 1; i < catalogue.ItemCount() && !kind; ++i) {
    ItemKindRef item = catalogue.Item(i);
    if (item && item->itemType == ItemTypes::Extra && item->powerUp == powerup) kind = item;
  }
  Ball* energy = creatorBall::Instance()->createBall(SuppleUI->Position(), kind->color, true, kind);
  energy->BallSpr()->sortingOrder = kLauncherOrder;
  energy->BallSpr()->SetEnabled(true);
  energy->NotSorting = true;
  return energy;
}

void EnergySupple::Arrive(Ball& energy) {
  mainscript& level = *mainscript::Instance();
  LevelData::SetLimitAmount(LevelData::LimitAmount() + 1);
  Square& cell = *level.launcher->GetShootSquare();
  energy.object->SetPosition(cell.object->Position());
  cell.SetBusy(&energy);
  ShowEmpty();
  energyPercent = 0;
  isEnergyBallFly = false;
  GameEvent::Instance()->SetGameStatus(GameState::Playing);
  Square::waitForAnim = false;
  if (auto waiting = std::exchange(level.waitForAnimFinishAction, nullptr)) waiting();
  level.launcher->SetLockState(false);
}
