// How every panel leaves. It opens by itself whenever it is switched on.
//
//   co_await RealSeconds(PanelMotion::Close(*panel));
#pragma once

class Object;

namespace PanelMotion {

constexpr double kOpenSeconds = 0.42, kCloseSeconds = 0.25;

// Sets the trigger "isClose" wherever the panel has it, and answers the seconds until nothing of it is seen: 0 for a
// panel without a closing motion. Hiding or destroying it then is the caller's business.
double Close(Object& panel);

// While the panel around it comes in or leaves, in its first so many seconds.
bool IsOnItsWay(const Object& part, double within = kOpenSeconds);

}  // namespace PanelMotion
