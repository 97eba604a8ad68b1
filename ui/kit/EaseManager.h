// The curves of the game's own animations, in three vocabularies that are not interchangeable: normalised ones for the
// component animator, start-to-end ones for the tween engine, and a few for the board's moves.
#pragma once

#include "engine/core/Enum.h"

class EaseManager {
 public:
  ENUM_IN_CLASS(EaseType, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
                InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc,
                OutCirc, InOutCirc, InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce,
                OutBounce, InOutBounce)
  using EaseFunction = float (*)(float time, float duration, float overshootOrAmplitude, float period);
  // Linear for what is no ease type.
  static EaseFunction ToEaseFunction(EaseType ease);
};

ENUM(InterpType, Default, Linear, InBack, OutBack, OutBackSmall, InOutBack, InOutBackSmall, OutInBack, InQuad, OutQuad,
     InoutQuad, InCubic, OutCubic, InoutCubic, OutInCubic, InQuart, OutQuart, InOutQuart, OutInQuart, InQuint, OutQuint,
     InOutQuint, OutInQuint, InSine, OutSine, InOutSine, OutInSine, InExpo, OutExpo, InOutExpo, OutInExpo, OutBounce,
     InBounce, InOutBounce, OutInBounce, InElastic, OutElastic, BothElastic)

// From b to `to` after t of d seconds; a d of 0 counts as 0.01.
float Interpolate(InterpType type, float b, float to, float t, float d);

namespace AnimCurve {
float InOutQuart(float b, float to, float t, float d);
float InoutCubic(float b, float to, float t, float d);
float InOutSine(float b, float to, float t, float d);
float InoutQuad(float b, float to, float t, float d);
float OutQuad(float b, float to, float t, float d);
float OutSine(float b, float to, float t, float d);
float OutCubic(float b, float to, float t, float d);
}  // namespace AnimCurve
