// The figure at the launcher. It follows what the player does and has no effect on the rules.
#pragma once

#include <functional>

#include "engine/core/Signal.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class BoneFollower;
class ParticleSystem;
class Skeleton;
class TrackEntry;

class VidirAimControl : public Component {
 public:
  ENUM_IN_CLASS(CharacterAimState, STANDBY, AIM, AIM1, AIM_CANCEL, SHOOT, CHANGE_BUBBLE, VICTORY, VICTORY_1, VICTORY_2,
                ENERGY_START, ENERGY_STAND, LOSE, START, ENERGY_SHOOT)
  struct CharacterAnimUse {
    CharacterAimState state{};
    std::string animName;
    FIELDS(CharacterAnimUse, state, animName)
  };

  Ref<Skeleton> singleSkelAni;
  OptionalRef<Object> character;                                            // the figure that flies off
  OptionalRef<Object> victoryFlyingEffect, victoryShineEffect, wingEffect;  // of that flight
  double wingEffectWaitTime = 0;                                            // seconds
  OptionalRef<ParticleSystem> shootEffectNormal, ShootEffectEnergy, ShootEffectCharge, startEffect;
  OptionalRef<BoneFollower> ShootEffectChargeTrail;
  std::vector<CharacterAnimUse> extraMatchName;  // in place of the usual animations
  FIELDS(VidirAimControl, singleSkelAni, character, victoryFlyingEffect, victoryShineEffect, wingEffect,
         wingEffectWaitTime, shootEffectNormal, ShootEffectEnergy, ShootEffectCharge, startEffect,
         ShootEffectChargeTrail, extraMatchName)

  bool isUsingEnergyBall = false;
  CharacterAimState nowState = CharacterAimState::STANDBY;
  static inline Static<std::string> nowCharacterName;
  static constexpr const char* defaultCharacterName = "Vidir";

  // The player's character, or the one of that name, under the parent. One that can't be loaded is logged.
  static void LoadCharacter(Object* parent, std::function<void(Object&)> loaded, const std::string& name = "",
                            std::function<void()> failed = nullptr);

  virtual void PlayCharacterChangeBubble(bool usingEnergyBall);
  virtual void PlayGameStartMotions(double startEffectDelay);
  virtual void PlayCharacterAim() { PlayAnim(CharacterAimState::AIM, false); }
  virtual void PlayCharacterAimCancel();
  virtual void PlayCharacterShoot(bool usingEnergyBall);
  virtual void PlayCharacterFly(double cameraSize);  // up and away after a win
  virtual std::string GetAnimationName(CharacterAimState state) const;

  // When that one ends the figure stands by again, if asked.
  void PlayAnim(CharacterAimState state, bool usingStanby);
  void PlayCharacterLose() { PlayAnim(CharacterAimState::LOSE, false); }
  void PlayCharacterBackFromLose() { PlayAnim(CharacterAimState::STANDBY, false); }
  void PlayPlayerUpgrade();
  void PlayPlayerUsingUpgrade() { PlayAnim(CharacterAimState::ENERGY_STAND, false); }
  // For a figure that gets up by playing its fall backwards: it stands by again, now or once that has run out.
  void PlayBackFromLose();
  METHODS(VidirAimControl, PlayPlayerUsingUpgrade, PlayBackFromLose)

  // What follows an animation. The last two then step down; stand-by does when the next animation begins.
  void PlayStandBy() { PlayAnim(CharacterAimState::STANDBY, false); }
  void PlayEnergyStandBy();
  void PlayAimLoop();
  void FollowWith(void (VidirAimControl::*next)());  // at the end of what plays

  void OnStart() override;

  // Nothing in the game calls these.
  Routine WaitForOver();

 protected:
  bool HasFigure() const;
  static void Play(const Ref<ParticleSystem>& effect);  // none is passed over

  // The steps of the entrance and of the flight, for figures that put them together otherwise.
  void Arrive();
  void ShowTrail(bool isShown);
  void SpreadWings(std::function<void()> takeOff);
  void Crouch(std::function<void(Object& figure)> then);
  void Rise(double cameraSize, double x);
  virtual void PlayVictory() { PlayAnim(CharacterAimState::VICTORY, false); }

 private:
  void ForgetToFollowWith(void (VidirAimControl::*next)());
  Routine WaitForComplete();
  std::vector<std::pair<void (VidirAimControl::*)(), ListenerToken>> followers;
};
