#include "level/around/VidirAimControl.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "engine/core/Str.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/BoneFollower.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/GameEvent.h"
#include "level/turn/mainscript.h"

namespace {

using State = VidirAimControl::CharacterAimState;
constexpr double kCancelTail = 0.16, kShotEffect = 0.05;  // seconds
constexpr double kCrouch = 1.2;                           // how far it ducks before it flies off, in the world

}  // namespace

void VidirAimControl::Play(const Ref<ParticleSystem>& effect) {
  if (effect) effect->Play();
}

void VidirAimControl::LoadCharacter(Object* parent, std::function<void(Object&)> loaded, const std::string& name,
                                    std::function<void()> failed) {
  using Characters = Orbis::Config::CharacterTemplateManager;
  auto row = Characters::Instance().GetNowCharacter(std::string_view(name));
  std::string bundle = Characters::GetTargetCharacterABName(row.ID);
  auto missing = [bundle, name, failed, parent = Ref(parent)] {
    if (parent) LogError(Str(bundle, " is not have ", name, ".==============================="));
    if (failed) failed();
  };
  AssetBundleManager::Instance().LoadObjectAsync(bundle, row.CharacterName, std::move(loaded), missing, parent);
}

void VidirAimControl::OnStart() {
  if (nowCharacterName->empty()) nowCharacterName = std::string(defaultCharacterName);
}

std::string VidirAimControl::GetAnimationName(State state) const {
  for (const CharacterAnimUse& own : extraMatchName) {
    if (own.state == state) return own.animName;
  }
  switch (state) {
    case State::STANDBY:
      return "Standby";
    case State::AIM:
      return "Aim";
    case State::AIM1:
      return "Aim1";
    case State::AIM_CANCEL:
      return "Aim_Cancel";
    case State::SHOOT:
      return "Vidir_shoot";
    case State::CHANGE_BUBBLE:
      return "Change_Bubble";
    case State::VICTORY:
      return "Vidir_Victory";
    case State::VICTORY_2:
      return "Victory2";
    case State::ENERGY_START:
      return "Vidir_Energy_Bomb";
    case State::ENERGY_STAND:
      return "Vidir_Energy_Bomb2";
    case State::LOSE:
      return "Vidir_lose";
    case State::START:
      return "chuchang";
    default:
      return "";
  }
}

bool VidirAimControl::HasFigure() const { return singleSkelAni && singleSkelAni->data; }

void VidirAimControl::FollowWith(void (VidirAimControl::*next)()) {
  ForgetToFollowWith(next);
  followers.push_back({next, singleSkelAni->completed.Add(this, [this, next](TrackEntry&) { (this->*next)(); })});
}

void VidirAimControl::ForgetToFollowWith(void (VidirAimControl::*next)()) {
  std::erase_if(followers, [&](auto& one) {
    if (one.first == next) singleSkelAni->completed.Remove(one.second);
    return one.first == next;
  });
}

void VidirAimControl::PlayAnim(State state, bool usingStanby) {
  if (state == nowState || !HasFigure()) return;
  std::string name = GetAnimationName(state);
  if (!singleSkelAni->HasAnimation(name)) {
    GameUtils::LogBold(Str(singleSkelAni->object->name, " ", name, " is Null!"));
    if (state != State::STANDBY) PlayAnim(State::STANDBY, false);
    return;
  }
  bool loops =
      state == State::STANDBY || state == State::VICTORY_1 || state == State::VICTORY_2 || state == State::ENERGY_STAND;
  nowState = state;
  DevicePerformanceManager::ShowVidirAnim(singleSkelAni->object);
  singleSkelAni->Play(name, loops);
  ForgetToFollowWith(&VidirAimControl::PlayStandBy);
  if (usingStanby) FollowWith(&VidirAimControl::PlayStandBy);
}

void VidirAimControl::PlayCharacterChangeBubble(bool usingEnergyBall) {
  if (!HasFigure()) return;
  isUsingEnergyBall = usingEnergyBall;
  PlayAnim(State::CHANGE_BUBBLE, !usingEnergyBall);
  if (usingEnergyBall) FollowWith(&VidirAimControl::PlayEnergyStandBy);
}

void VidirAimControl::PlayPlayerUpgrade() {
  if (!HasFigure()) return;
  PlayAnim(State::ENERGY_START, false);
  isUsingEnergyBall = true;
  FollowWith(&VidirAimControl::PlayEnergyStandBy);
}

void VidirAimControl::PlayEnergyStandBy() {
  mainscript* level = mainscript::Instance();
  DrawLine* aim = DrawLine::Instance();
  bool aims = aim && aim->draw && GameEvent::Instance()->gameStatus == GameState::Playing &&
              level->launcher->IfCanShoot(level->GetMouseWorldPos());
  PlayAnim(aims ? State::AIM : State::ENERGY_STAND, false);
  ForgetToFollowWith(&VidirAimControl::PlayEnergyStandBy);
}

void VidirAimControl::PlayAimLoop() {
  PlayAnim(State::AIM1, false);
  ForgetToFollowWith(&VidirAimControl::PlayAimLoop);
}

void VidirAimControl::PlayBackFromLose() {
  if (!HasFigure()) return;
  singleSkelAni->speed = 1;
  if (TrackRef entry = singleSkelAni->Current()) entry->time = 0;
  PlayStandBy();
  ForgetToFollowWith(&VidirAimControl::PlayBackFromLose);
}

void VidirAimControl::PlayCharacterAimCancel() {
  if (!HasFigure()) return;
  PlayAnim(State::AIM_CANCEL, false);
  if (isUsingEnergyBall) {
    FollowWith(&VidirAimControl::PlayEnergyStandBy);
  } else {
    StartRoutine(WaitForComplete());
  }
}

Routine VidirAimControl::WaitForComplete() {
  co_await NextFrame();
  TrackRef entry = singleSkelAni->Current();
  if (entry) co_await Seconds(std::max(0.0, entry->end - entry->time) + kCancelTail);
  if (singleSkelAni->CurrentAnimation() == GetAnimationName(State::AIM_CANCEL)) PlayAnim(State::STANDBY, false);
}

void VidirAimControl::PlayCharacterShoot(bool usingEnergyBall) {
  PlayAnim(State::SHOOT, true);
  CallAfter("shot", kShotEffect,
            [this, usingEnergyBall] { Play(usingEnergyBall ? ShootEffectEnergy : shootEffectNormal); });
  if (usingEnergyBall) isUsingEnergyBall = false;
}

void VidirAimControl::Arrive() {
  SoundBase::Instance()->PlaySound(AudioKind::GameStartThunder);
  // It isn't seen standing there before it arrives.
  if (singleSkelAni) singleSkelAni->object->SetActive(false);
  CallAfter("start", 0.1, [this] { PlayAnim(State::START, true); });
}

void VidirAimControl::ShowTrail(bool isShown) {
  if (ShootEffectChargeTrail) ShootEffectChargeTrail->object->SetActive(isShown);
}

void VidirAimControl::PlayGameStartMotions(double startEffectDelay) {
  Arrive();
  CallAfter("charge", 0.2, [this] { Play(ShootEffectCharge); });
  CallAfter("trail", 1, [this] { ShowTrail(true); });
  CallAfter("charged", 1.05, [this] {
    if (ShootEffectCharge) ShootEffectCharge->object->SetActive(false);
    if (ShootEffectChargeTrail) ShootEffectChargeTrail->SetEnabled(false);
    ShowTrail(false);
  });
  CallAfter("flash", 1.05 + startEffectDelay, [this] { Play(startEffect); });
}

void VidirAimControl::PlayCharacterFly(double cameraSize) {
  SpreadWings([this, cameraSize] {
    PlayVictory();
    Rise(cameraSize, 0);
  });
}

void VidirAimControl::SpreadWings(std::function<void()> takeOff) {
  CallAfter("wings", wingEffectWaitTime, [this] { SetActive(wingEffect, true); });
  CallAfter("flight", 0.15, [this] {
    mainscript* level = mainscript::Instance();
    if (!victoryFlyingEffect && level) victoryFlyingEffect = level->vidirVictoryEffect.Get();
    SetActive(victoryFlyingEffect, true);
  });
  CallAfter("takeoff", 0.65, std::move(takeOff));
}

void VidirAimControl::Crouch(std::function<void(Object&)> then) {
  Object* figure = character.Get();
  if (!figure) return;
  ScaleTo(figure, 1.4, 0.7).SetEase(Ease::OutSine);
  MoveYTo(figure, figure->Position().y - kCrouch, 0.05).SetEase(Ease::Linear).OnDone(figure, [=] { then(*figure); });
}

void VidirAimControl::Rise(double cameraSize, double x) {
  CallAfter("shine", 0.05, [this] { SetActive(victoryShineEffect, true); });
  Crouch([=](Object& figure) {
    double ground = figure.Position().y;
    figure.SetPosition({x, ground, 0});
    Sequence()
        .Append(MoveYTo(&figure, ground + cameraSize * 1.9, 1).SetEase(Ease::OutCubic))
        .Append(MoveYTo(&figure, ground + cameraSize * 1.6, 0.8).SetEase(Ease::OutQuad));
  });
}

// ----- nothing in the game calls these

Routine VidirAimControl::WaitForOver() {
  co_await Until([this] { return !singleSkelAni->Current() || singleSkelAni->Current()->time <= 0; });
  singleSkelAni->speed = 1;
  PlayStandBy();
}
