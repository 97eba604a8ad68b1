// The curves of the game's own animations, in three vocabularies that are not interchangeable: normalised ones for the
// component animator, start-to-end ones for the tween engine, and a few for the board's moves.
#pragma once

#include "engine/core/Enum.h"

inline namespace CyAnimation {

class EaseManager {
 public:
  ENUM_IN_CLASS(EaseType, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
                InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc,
                OutCirc, InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce,
                OutBounce, InOutBounce)
  using EaseFunction = float (*)(float time, float duration, float overshootOrAmplitude, float period);
  // Linear for what is no ease type.
  static EaseFunction ToEaseFunction(EaseType ease);

  template <EaseType ease>
  static float Of(float time, float duration, float overshootOrAmplitude, float period) {
    return ToEaseFunction(ease)(time, duration, overshootOrAmplitude, period);
  }
  // Each under its name: EaseManager::OutBack(time, duration, 1.7f, 0).
  static constexpr EaseFunction Linear = Of<EaseType::Linear>, InSine = Of<EaseType::InSine>,
                                OutSine = Of<EaseType::OutSine>, InOutSine = Of<EaseType::InOutSine>,
                                InQuad = Of<EaseType::InQuad>, OutQuad = Of<EaseType::OutQuad>,
                                InOutQuad = Of<EaseType::InOutQuad>, InCubic = Of<EaseType::InCubic>,
                                OutCubic = Of<EaseType::OutCubic>, InOutCubic = Of<EaseType::InOutCubic>,
                                InQuart = Of<EaseType::InQuart>, OutQuart = Of<EaseType::OutQuart>,
                                InOutQuart = Of<EaseType::InOutQuart>, InQuint = Of<EaseType::InQuint>,
                                OutQuint = Of<EaseType::OutQuint>, InOutQuint = Of<EaseType::InOutQuint>,
                                InExpo = Of<EaseType::InExpo>, OutExpo = Of<EaseType::OutExpo>,
                                InOutExpo = Of<EaseType::InOutExpo>, InCirc = Of<EaseType::InCirc>,
                                OutCirc = Of<EaseType::OutCirc>, InOutCirc = Of<EaseType::InOutCirc>,
                                InElastic = Of<EaseType::InElastic>, OutElastic = Of<EaseType::OutElastic>,
                                InOutElastic = Of<EaseType::InOutElastic>, InBack = Of<EaseType::InBack>,
                                OutBack = Of<EaseType::OutBack>, InOutBack = Of<EaseType::InOutBack>,
                                InBounce = Of<EaseType::InBounce>, OutBounce = Of<EaseType::OutBounce>,
                                InOutBounce = Of<EaseType::InOutBounce>;
};

}  // namespace CyAnimation

ENUM(InterpType, Default, Linear, InBack, OutBack, OutBackSmall, InOutBack, InOutBackSmall, OutInBack, InQuad, OutQuad,
     InoutQuad, InCubic, OutCubic, InoutCubic, OutInCubic, InQuart, OutQuart, InOutQuart, OutInQuart, InQuint, OutQuint,
     InOutQuint, OutInQuint, InSine, OutSine, InOutSine, OutInSine, InExpo, OutExpo, InOutExpo, OutInExpo, OutBounce,
     InBounce, InOutBounce, OutInBounce, InElastic, OutElastic, BothElastic)

// From b to `to` after t of d seconds; a d of 0 counts as 0.01.
float Interpolate(InterpType type, float b, float to, float t, float d);

namespace AnimCurve {
float InOutQuart(float b, float to, float t, float d);

// Nothing in the game calls these.
float InoutCubic(float b, float to, float t, float d);
float InOutSine(float b, float to, float t, float d);
float InoutQuad(float b, float to, float t, float d);
float OutQuad(float b, float to, float t, float d);
float OutSine(float b, float to, float t, float d);
float OutCubic(float b, float to, float t, float d);
}  // namespace AnimCurve
