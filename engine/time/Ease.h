// How a change runs between its start and its end.
#pragma once

#include "engine/core/Enum.h"

ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart,
     OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc,
     InElastic, OutElastic, InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce, InFlash)

// How far a change has come after x (0 to 1) of its time: 0 to 1, with some beyond both on the way.
double Eased(Ease ease, double x);
