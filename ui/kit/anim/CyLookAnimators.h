// Animators of how an object looks: its alpha, whether it is shown, its material's values, the speed of its clip.
#pragma once

#include <string>

#include "foundation/data/EMath.h"
#include "ui/kit/anim/CyAnimator.h"

class AlphaGroup;
class ClipPlayer;
class Material;

inline namespace CyAnimation {

class CyAnimatorAlpha : public CyAnimator {
 public:
  CyAnimatorAlpha() : CyAnimator(1) {}
  bool useSelfAlpha = false;  // each step starts from the alpha that the target has
  double InitAlpha = 1, TargetAlpha = 1;
  FIELDS_ON(CyAnimator, useSelfAlpha, InitAlpha, TargetAlpha)

  AlphaGroup& canvasGroup();  // the target's; added when it has none
  using CyAnimator::Animate;

  // Nothing in the game calls these.
  void Animate(double initialAlpha, double targetAlpha);

 protected:
  void Interpolate(const Channels& args) override;
};

// The target is shown while the value is all but 1.
class CyAnimatorSetEnable : public CyAnimator {
 public:
  CyAnimatorSetEnable() : CyAnimator(1) {}
  double initEnable = 0, targetEnable = 0;
  FIELDS_ON(CyAnimator, initEnable, targetEnable)

 protected:
  void Interpolate(const Channels& args) override;
};

// Changes one named value of the target's material, from its first pass on. Every picture has a material of its own,
// so several animators of one target work together and no other picture changes.
class CyAnimatorMaterialBase : public CyAnimator {
 public:
  std::string PropertyName;
  FIELDS_ON(CyAnimator, PropertyName)

 protected:
  using CyAnimator::CyAnimator;
  void OnStartPlay() override { bStart = !PropertyName.empty(); }
  void Interpolate(const Channels& args) override;
  virtual void MaterialInterpolate(Material& material, const Channels& args) = 0;

 private:
  bool bStart = false;
};

class CyAnimatorMaterialSetFloat : public CyAnimatorMaterialBase {
 public:
  CyAnimatorMaterialSetFloat() : CyAnimatorMaterialBase(1) {}
  double InitValue = 0, TargetValue = 0;
  FIELDS_ON(CyAnimatorMaterialBase, InitValue, TargetValue)

 protected:
  void MaterialInterpolate(Material& material, const Channels& args) override;
};

// The same, and it hands its values on.
class CyAnimatorMaterial : public CyAnimatorMaterialSetFloat {
 public:
  void CopyTo(CyAnimator& other) override;
};

class CyAnimatorMaterialSetColor : public CyAnimatorMaterialBase {
 public:
  CyAnimatorMaterialSetColor() : CyAnimatorMaterialBase(4) {}
  Color InitColor, TargetColor;
  FIELDS_ON(CyAnimatorMaterialBase, InitColor, TargetColor)

 protected:
  void MaterialInterpolate(Material& material, const Channels& args) override;
};

// A material's vectors have three parts; the fourth is its number "<name>.w".
class CyAnimatorMaterialSetVector4 : public CyAnimatorMaterialBase {
 public:
  struct Value : Vec4 {
    FIELDS(Value, x, y, z, w)
  };
  CyAnimatorMaterialSetVector4() : CyAnimatorMaterialBase(4) {}
  Value InitValue, TargetValue;
  FIELDS_ON(CyAnimatorMaterialBase, InitValue, TargetValue)

 protected:
  void MaterialInterpolate(Material& material, const Channels& args) override;
};

// Plays a clip again and again, with pauses of its own; the channel is the clip's speed.
class CyBaseAnimator : public CyAnimator {
 public:
  ENUM_IN_CLASS(AnimState, Delay, Playing, Interval, Stop)
  CyBaseAnimator() : CyAnimator(1) {}
  std::string animationName;
  OptionalRef<ClipPlayer> targetAnimation;
  double animation_delayTime = 0, animation_intervalTime = 0;
  FIELDS_ON(CyAnimator, animationName, targetAnimation, animation_delayTime, animation_intervalTime)

  AnimState animState = AnimState::Stop;

  void CopyTo(CyAnimator& other) override;

 protected:
  void Interpolate(const Channels& args) override;
  void OnPlay() override { Enter(AnimState::Delay); }
  void OnStop() override;
  void OnUpdate() override;

 private:
  void Enter(AnimState next);

  double animInterop = 0;  // seconds in the present state
};

}  // namespace CyAnimation
