// How the figures at the launcher differ from the plain one: in the names of their animations, their entrance, their
// shot and their flight. A figure's template in its bundle says which of these it has.
#pragma once

#include <optional>
#include <utility>

#include "level/around/VidirAimControl.h"

class TypeRegistry;

void RegisterCharacterControls(TypeRegistry& types);

// What most of them share: names of their own, an entrance without the trail, and a loop after the victory.
class CharacterControl : public VidirAimControl {
 public:
  std::string GetAnimationName(CharacterAimState state) const override;
  void PlayGameStartMotions(double startEffectDelay) override;

 protected:
  using enum CharacterAimState;
  using Names = std::vector<std::pair<CharacterAimState, const char*>>;
  explicit CharacterControl(Names ownNames, std::optional<CharacterAimState> afterVictory = std::nullopt)
      : ownNames(std::move(ownNames)), afterVictory(afterVictory) {}
  void PlayVictory() override;

 private:
  Names ownNames;
  std::optional<CharacterAimState> afterVictory;
};

class CharacterControl_Vidir : public CharacterControl {
 public:
  CharacterControl_Vidir()
      : CharacterControl({{VICTORY, "Vidir_Victory1"}, {VICTORY_2, "Vidir_Victory2"}}, VICTORY_2) {}
};

class CharacterControl_GoldenVidir : public CharacterControl_Vidir {
 public:
  void PlayGameStartMotions(double startEffectDelay) override;
};

class CharacterControl_Red : public CharacterControl {
 public:
  CharacterControl_Red() : CharacterControl({}) {}
};

class CharacterControl_Siegfried : public CharacterControl {
 public:
  CharacterControl_Siegfried();
};

class CharacterControl_BunnyVidir : public CharacterControl {
 public:
  CharacterControl_BunnyVidir();
  void PlayGameStartMotions(double startEffectDelay) override;
};

class CharacterControl_Frost : public CharacterControl {
 public:
  CharacterControl_Frost();
  void PlayCharacterFly(double cameraSize) override;
};

class CharacterControl_Thanksgiving : public CharacterControl {
 public:
  CharacterControl_Thanksgiving();
  void PlayCharacterFly(double cameraSize) override;
};

class CharacterControl_Witch : public CharacterControl {
 public:
  CharacterControl_Witch();
  void PlayCharacterAim() override;
  void PlayCharacterAimCancel() override { PlayAnim(STANDBY, true); }
};

// These two are simply there when the level begins, and have a throw of their own for the energy bubble.
class ThrowingCharacterControl : public CharacterControl {
 public:
  void PlayGameStartMotions(double startEffectDelay) override;

 protected:
  using CharacterControl::CharacterControl;
  void Throw(bool usingEnergyBall, double effectAfter, const Ref<ParticleSystem>& effect);
};

class CharacterControl_Cheerleader : public ThrowingCharacterControl {
 public:
  CharacterControl_Cheerleader();
  void PlayCharacterShoot(bool usingEnergyBall) override;
};

class CharacterControl_Magni : public ThrowingCharacterControl {
 public:
  CharacterControl_Magni();
  void PlayCharacterShoot(bool usingEnergyBall) override;
};

// He doesn't throw: lightning gathers while he aims, and goes off.
class CharacterControl_Indra : public CharacterControl {
 public:
  OptionalRef<ParticleSystem> aimEffect;
  FIELDS_ON(CharacterControl, aimEffect)

  CharacterControl_Indra();
  void PlayGameStartMotions(double startEffectDelay) override;
  void PlayCharacterChangeBubble(bool usingEnergyBall) override;
  void PlayCharacterAim() override;
  void PlayCharacterAimCancel() override;
  void PlayCharacterShoot(bool usingEnergyBall) override;

 private:
  static constexpr double destroyT = 0.3;  // seconds that the energy glows on after its shot
};
