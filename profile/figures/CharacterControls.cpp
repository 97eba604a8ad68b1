/*
 * Gives each figure its own animation names, entrance, shot or flight on top of VidirAimControl. A
 * subclass hands its names to the CharacterControl constructor, and GetAnimationName looks there
 * before it asks the base. The overrides start an animation at once and leave effects to
 * CallAfter, so much of a motion happens after the method has returned. The flag isUsingEnergyBall
 * and the effect ShootEffectEnergy link aiming, changing the bubble and shooting, most closely in
 * CharacterControl_Indra.
 */
#include "profile/figures/CharacterControls.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/skeleton/Skeleton.h"
#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

constexpr Vec2 kSleighStart{750, 0};  // design pixels from the middle of the screen

// An effect that the template leaves out is skipped. The object is made active before the effect
// plays.
void Show(const Ref<ParticleSystem>& effect, bool isShown) {
  if (!effect) return;
  effect->object->SetActive(isShown);
  if (isShown) effect->Play();
}

}  // namespace

// A figure's template names one of these classes, so a new one needs its line here. The shared
// bases aren't listed, as they aren't figures themselves.
void RegisterCharacterControls(TypeRegistry& types) {
  types.Add<CharacterControl_Vidir>();
  types.Add<CharacterControl_GoldenVidir>();
  types.Add<CharacterControl_Red>();
  types.Add<CharacterControl_Siegfried>();
  types.Add<CharacterControl_BunnyVidir>();
  types.Add<CharacterControl_Frost>();
  types.Add<CharacterControl_Thanksgiving>();
  types.Add<CharacterControl_Witch>();
  types.Add<CharacterControl_Cheerleader>();
  types.Add<CharacterControl_Magni>();
  types.Add<CharacterControl_Indra>();
}

// ----- what most share

std::string CharacterControl::GetAnimationName(CharacterAimState state) const {
  // A figure lists only the names that differ. Siegfried's VICTORY gives Victory1, while his SHOOT
  // isn't listed and gets the plain figure's name.
  for (auto [own, name] : ownNames) {
    if (own == state) return name;
  }
  return VidirAimControl::GetAnimationName(state);
}

void CharacterControl::PlayGameStartMotions(double startEffectDelay) {
  Arrive();
  CallAfter("charge", 0.2, [this] { Play(ShootEffectCharge); });
  // Only the flash waits for the given delay: with 0.5 it comes at 1.55 seconds, while the charge
  // stays at 0.2.
  CallAfter("flash", 1.05 + startEffectDelay, [this] { Play(startEffect); });
}

void CharacterControl::PlayVictory() {
  // The second animation waits for the first to complete: Siegfried goes from VICTORY to
  // VICTORY_2. Without a figure there is no skeleton to listen to, hence the check.
  PlayAnim(VICTORY, false);
  if (afterVictory && HasFigure())
    singleSkelAni->completed.Add(this, [this](TrackEntry&) { PlayAnim(*afterVictory, false); });
}

// ----- entrances of their own

void CharacterControl_GoldenVidir::PlayGameStartMotions(double startEffectDelay) {
  // Here the trail takes the place of the charge and shows for one second, from 0.2 to 1.2.
  // Without a delay the flash at 0.1 comes before it.
  Arrive();
  CallAfter("flash", 0.1 + startEffectDelay, [this] { Play(startEffect); });
  CallAfter("trail", 0.2, [this] { ShowTrail(true); });
  CallAfter("charged", 1.2, [this] { ShowTrail(false); });
}

CharacterControl_BunnyVidir::CharacterControl_BunnyVidir()
    : CharacterControl({{AIM_CANCEL, "Aim1"},
                        {SHOOT, "Shoot"},
                        {VICTORY, "Victory"},
                        {VICTORY_2, "Victory1"},
                        {ENERGY_STAND, "Vidir_Energy_Bomb"}},
                       VICTORY_2) {}

// The delay goes unused, since this entrance has no flash to hold back.
void CharacterControl_BunnyVidir::PlayGameStartMotions(double) {
  Arrive();
  CallAfter("trail", 0.2, [this] { ShowTrail(true); });
}

// ----- flights of their own

CharacterControl_Siegfried::CharacterControl_Siegfried()
    : CharacterControl({{VICTORY, "Victory1"}, {ENERGY_STAND, "Vidir_Energy_Bomb"}}, VICTORY_2) {}

// Both energy states lead to Standby, so taking up an energy bubble shows no pose of its own. No
// state follows the victory.
CharacterControl_Frost::CharacterControl_Frost()
    : CharacterControl({{SHOOT, "Shoot"},
                        {VICTORY, "Victory"},
                        {ENERGY_START, "Standby"},
                        {ENERGY_STAND, "Standby"},
                        {LOSE, "Lose"}}) {}

void CharacterControl_Frost::PlayCharacterFly(double) {
  SpreadWings([this] {
    Crouch([](Object& figure) {
      Vec3 start = ScreenPositionUtil::CameraPositionLocation(ScreenPositionUtil::ANCHOR_MIDDLE, kSleighStart, true);
      // Only x and y come from the conversion; z is set to 0 instead of the depth that it returns.
      figure.SetPosition({start.x, start.y, 0});
    });
    // These 0.1 seconds count from the callback of SpreadWings, not from the start of the flight.
    CallAfter("victory", 0.1, [this] {
      PlayVictory();
      Play(ShootEffectCharge);
    });
  });
}

CharacterControl_Thanksgiving::CharacterControl_Thanksgiving()
    : CharacterControl({{AIM_CANCEL, "Aim_cancel"}, {ENERGY_STAND, "Standby"}}) {}

void CharacterControl_Thanksgiving::PlayCharacterFly(double cameraSize) {
  // Unlike Frost's, this victory is timed from the call itself and doesn't wait for the wings.
  CallAfter("victory", 0.05, [this] { PlayVictory(); });
  // The camera size is captured by value, so the callback may run after this method has returned.
  SpreadWings([this, cameraSize] { Rise(cameraSize, 0.2); });
}

// ----- the witch

CharacterControl_Witch::CharacterControl_Witch()
    : CharacterControl({{AIM_CANCEL, "Aim2"},
                        {SHOOT, "Vidir_shoot"},
                        {VICTORY, "Vidir_Victory"},
                        {VICTORY_1, "Vidir_Victory1"},
                        {ENERGY_STAND, "Vidir_Energy_Bomb"}},
                       VICTORY_1) {}

// The AIM animation plays first and PlayAimLoop takes over from it. Without a figure neither is
// begun.
void CharacterControl_Witch::PlayCharacterAim() {
  if (!HasFigure()) return;
  PlayAnim(AIM, false);
  FollowWith(&VidirAimControl::PlayAimLoop);
}

// ----- those that throw

void ThrowingCharacterControl::PlayGameStartMotions(double) {
  if (singleSkelAni) singleSkelAni->object->SetActive(true);
}

void ThrowingCharacterControl::Throw(bool usingEnergyBall, double effectAfter, const Ref<ParticleSystem>& effect) {
  PlayAnim(usingEnergyBall ? ENERGY_SHOOT : SHOOT, true);
  // The reference to the effect is copied into the callback, because the parameter may be gone
  // when the time comes.
  CallAfter("shot", effectAfter, [effect] { Play(effect); });
  // The energy is spent at once here, while Indra keeps it until his glow ends.
  if (usingEnergyBall) isUsingEnergyBall = false;
}

CharacterControl_Cheerleader::CharacterControl_Cheerleader()
    : ThrowingCharacterControl(
          {{SHOOT, "Shoot"}, {ENERGY_STAND, "Energy_bomb"}, {LOSE, "Lose"}, {ENERGY_SHOOT, "Shoot2"}}) {}

void CharacterControl_Cheerleader::PlayCharacterShoot(bool usingEnergyBall) {
  Throw(usingEnergyBall, 0.15, usingEnergyBall ? ShootEffectEnergy : shootEffectNormal);
}

CharacterControl_Magni::CharacterControl_Magni()
    : ThrowingCharacterControl(
          {{SHOOT, "Shoot"}, {ENERGY_SHOOT, "Shoot"}, {ENERGY_STAND, "Energy_bomb"}, {LOSE, "Lose"}}) {}

// Both of his throws look alike: SHOOT and ENERGY_SHOOT share the name Shoot, and the same effect
// follows after 0.3 seconds.
void CharacterControl_Magni::PlayCharacterShoot(bool usingEnergyBall) {
  Throw(usingEnergyBall, 0.3, ShootEffectEnergy);
}

// ----- the one with the lightning

CharacterControl_Indra::CharacterControl_Indra()
    : CharacterControl({{AIM_CANCEL, "Aim2"},
                        {VICTORY, "Victory"},
                        {VICTORY_2, "Victory1"},
                        {ENERGY_START, "Energy_Bomb"},
                        {ENERGY_STAND, "Energy_Bomb1"}},
                       VICTORY_2) {}

void CharacterControl_Indra::PlayGameStartMotions(double startEffectDelay) {
  // Naming the base class passes over the entrance in CharacterControl, so the plain figure's is
  // played.
  VidirAimControl::PlayGameStartMotions(startEffectDelay);
}

void CharacterControl_Indra::PlayCharacterChangeBubble(bool usingEnergyBall) {
  if (!HasFigure()) return;
  // A template without the energy effect counts as no glow, so even an energy bubble then plays
  // ENERGY_START.
  bool glows = usingEnergyBall && ShootEffectEnergy;
  Show(ShootEffectEnergy, glows);
  PlayAnim(glows ? ENERGY_STAND : ENERGY_START, !glows);
}

void CharacterControl_Indra::PlayCharacterAim() {
  if (!HasFigure()) return;
  PlayAnim(AIM1, false);
  FollowWith(&VidirAimControl::PlayAimLoop);
  Show(aimEffect, true);
  // Cancelling an aim hides the glow but leaves the flag set, so the next aim has to bring the
  // glow back.
  if (isUsingEnergyBall) Show(ShootEffectEnergy, true);
}

void CharacterControl_Indra::PlayCharacterAimCancel() {
  PlayAnim(STANDBY, true);
  Show(ShootEffectEnergy, false);
  Show(aimEffect, false);
}

void CharacterControl_Indra::PlayCharacterShoot(bool usingEnergyBall) {
  PlayAnim(STANDBY, true);
  Play(shootEffectNormal);
  Show(aimEffect, false);
  if (!usingEnergyBall) return;
  // The aim effect ends at once, but glow and flag last 0.3 seconds longer and end together. An
  // ordinary shot returns above and touches neither.
  CallAfter("spent", destroyT, [this] {
    Show(ShootEffectEnergy, false);
    isUsingEnergyBall = false;
  });
}
