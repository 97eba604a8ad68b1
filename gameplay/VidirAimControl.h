// The figure at the launcher. It follows what the player does and has no effect on the rules.
#pragma once

#include <functional>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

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
  OptionalRef<Object> character;
  OptionalRef<ParticleSystem> shootEffectNormal, ShootEffectEnergy, ShootEffectCharge, startEffect;
  std::vector<CharacterAnimUse> extraMatchName;  // in place of the usual animations
  FIELDS(VidirAimControl, singleSkelAni, character, shootEffectNormal, ShootEffectEnergy, ShootEffectCharge,
         startEffect, extraMatchName)

  bool isUsingEnergyBall = false;
  CharacterAimState nowState = CharacterAimState::STANDBY;
  static inline Static<std::string> nowCharacterName;

  // The player's character, or the one of that name, under the parent. Null when its template can't be loaded.
  static Object* LoadCharacter(Object* parent, const std::string& name = "");

  virtual void PlayCharacterChangeBubble(bool usingEnergyBall);
  virtual void PlayGameStartMotions(double startEffectDelay);
  virtual void PlayCharacterAim() { PlayAnim(CharacterAimState::AIM, false); }
  virtual void PlayCharacterAimCancel();
  virtual void PlayCharacterShoot(bool usingEnergyBall);
  virtual std::string GetAnimationName(CharacterAimState state) const;

  // When that one ends the figure stands by again, if asked.
  void PlayAnim(CharacterAimState state, bool usingStanby);
  void PlayCharacterLose() { PlayAnim(CharacterAimState::LOSE, false); }
  void PlayCharacterBackFromLose() { PlayAnim(CharacterAimState::STANDBY, false); }
  void PlayPlayerUpgrade();
  void PlayPlayerUsingUpgrade() { PlayAnim(CharacterAimState::ENERGY_STAND, false); }
  METHODS(VidirAimControl, PlayPlayerUsingUpgrade)

  void OnStart() override;

 private:
  void AtEnd(std::function<void()> next);  // of what plays now
  void PlayEnergyStandBy();
  Routine WaitForComplete();
};
