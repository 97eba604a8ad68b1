/*
 * Turns the player's actions into animations and effects of the figure at the launcher. The public
 * calls go through PlayAnim, which maps a state to an animation name, keeps nowState and clears
 * the follow-up of the animation before; a caller that wants its own follow-up therefore sets it
 * with AtEnd after PlayAnim. While isUsingEnergyBall holds, the figure returns to its energy
 * stance or its aim instead of the plain standby.
 */
#include "gameplay/VidirAimControl.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "engine/core/Str.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "foundation/data/GameUtils.h"
#include "foundation/sound/SoundBase.h"
#include "gameplay/BubbleLauncher.h"
#include "gameplay/DrawLine.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"

namespace {

using State = VidirAimControl::CharacterAimState;
constexpr double kCancelTail = 0.16, kShotEffect = 0.05;  // seconds

void Play(const Ref<ParticleSystem>& effect) {
  if (effect) effect->Play();
}

}  // namespace

Object* VidirAimControl::LoadCharacter(Object* parent, const std::string& name) {
  using Characters = Orbis::Config::CharacterTemplateManager;
  auto row = Characters::Instance().GetNowCharacter(std::string_view(name));
  return AssetBundleManager::Instance().LoadObject(Characters::GetTargetCharacterABName(row.ID), row.CharacterName,
                                                   parent);
}

void VidirAimControl::OnStart() {
  // The name is shared by all figures, so one chosen earlier is kept.
  if (nowCharacterName->empty()) nowCharacterName = std::string("Vidir");
}

std::string VidirAimControl::GetAnimationName(State state) const {
  // The first matching entry wins over the names below.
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
    // VICTORY_1 and ENERGY_SHOOT end up here: they have a name only if extraMatchName gives one.
    default:
      return "";
  }
}

void VidirAimControl::AtEnd(std::function<void()> next) {
  // Removing the old handler first leaves at most one follow-up; an empty function just cancels
  // it.
  singleSkelAni->completed.RemoveOwner(this);
  if (next) singleSkelAni->completed.Add(this, [next](TrackEntry&) { next(); });
}

void VidirAimControl::PlayAnim(State state, bool usingStanby) {
  // Asking for the current state again neither restarts the animation nor changes its follow-up.
  if (state == nowState || !singleSkelAni || !singleSkelAni->data) return;
  std::string name = GetAnimationName(state);
  if (!singleSkelAni->HasAnimation(name)) {
    GameUtils::LogBold(Str(singleSkelAni->object->name, " ", name, " is Null!"));
    // Without this check a skeleton that lacks its standby animation would call itself forever.
    if (state != State::STANDBY) PlayAnim(State::STANDBY, false);
    return;
  }
  bool loops =
      state == State::STANDBY || state == State::VICTORY_1 || state == State::VICTORY_2 || state == State::ENERGY_STAND;
  nowState = state;
  // Otherwise the follow-up of the interrupted animation would fire at the end of this one.
  AtEnd({});
  singleSkelAni->Play(name, loops);
  if (usingStanby) AtEnd([this] { PlayAnim(State::STANDBY, false); });
}

void VidirAimControl::PlayCharacterChangeBubble(bool usingEnergyBall) {
  isUsingEnergyBall = usingEnergyBall;
  PlayAnim(State::CHANGE_BUBBLE, !usingEnergyBall);
  if (usingEnergyBall) AtEnd([this] { PlayEnergyStandBy(); });
}

void VidirAimControl::PlayPlayerUpgrade() {
  PlayAnim(State::ENERGY_START, false);
  isUsingEnergyBall = true;
  AtEnd([this] { PlayEnergyStandBy(); });
}

void VidirAimControl::PlayEnergyStandBy() {
  mainscript* level = mainscript::Instance();
  DrawLine* aim = DrawLine::Instance();
  // If the finger is already down where a shot is possible, the figure goes straight to aiming.
  bool aims = aim && aim->draw && GameEvent::Instance()->gameStatus == GameState::Playing &&
              level->launcher->IfCanShoot(level->GetMouseWorldPos());
  PlayAnim(aims ? State::AIM : State::ENERGY_STAND, false);
}

void VidirAimControl::PlayCharacterAimCancel() {
  PlayAnim(State::AIM_CANCEL, false);
  if (isUsingEnergyBall) {
    AtEnd([this] { PlayEnergyStandBy(); });
  } else {
    StartRoutine(WaitForComplete());
  }
}

Routine VidirAimControl::WaitForComplete() {
  co_await NextFrame();
  TrackRef entry = singleSkelAni->Current();
  // With 0.4 of 1.0 seconds played it waits 0.6 + 0.16 = 0.76; an entry past its end leaves just
  // the tail.
  if (entry) co_await Seconds(std::max(0.0, entry->end - entry->time) + kCancelTail);
  // A new aim or shot may have begun during the wait, and standby must not cut it off.
  if (singleSkelAni->CurrentAnimation() == GetAnimationName(State::AIM_CANCEL)) PlayAnim(State::STANDBY, false);
}

void VidirAimControl::PlayCharacterShoot(bool usingEnergyBall) {
  PlayAnim(State::SHOOT, true);
  // The lambda keeps its own copy of the argument, so clearing the member below doesn't change
  // which effect plays.
  CallAfter("shot", kShotEffect,
            [this, usingEnergyBall] { Play(usingEnergyBall ? ShootEffectEnergy : shootEffectNormal); });
  if (usingEnergyBall) isUsingEnergyBall = false;
}

void VidirAimControl::PlayGameStartMotions(double startEffectDelay) {
  SoundBase::Instance()->PlaySound(AudioKind::GameStartThunder);
  // It isn't seen standing there before it arrives.
  if (singleSkelAni) singleSkelAni->SetEnabled(false);
  CallAfter("start", 0.1, [this] {
    if (singleSkelAni) singleSkelAni->SetEnabled(true);
    PlayAnim(State::START, true);
  });
  CallAfter("charge", 0.2, [this] { Play(ShootEffectCharge); });
  CallAfter("charged", 1.05, [this] {
    if (ShootEffectCharge) ShootEffectCharge->object->SetActive(false);
  });
  // Counted from the call, not from the charge's end: a startEffectDelay of 0.5 gives 1.55
  // seconds.
  CallAfter("flash", 1.05 + startEffectDelay, [this] { Play(startEffect); });
}
