#include "level/around/Perfect.h"

#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "foundation/player/ClientNotifier.h"
#include "level/plan/GameEvent.h"

namespace {

constexpr double kWait = 0.8, kShown = 1.7;

// Then only the banner speaks.
bool IsWon() { return GameEvent::Instance() && GameEvent::Instance()->WinStarted(); }

}  // namespace

void Perfect::Observe(Observers& on) {
  on(NotifyType::ComboStart, this, &Perfect::ComboBegins);
  on(NotifyType::ComboComplete, this, &Perfect::ComboEnds);
}

void Perfect::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  targetImage->object->SetActive(false);
  if (!words.empty()) targetImage->SetTerm(Random::Pick(words));
}

void Perfect::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  showing = outSideShow = false;
}

void Perfect::ShowEncourage() {
  if (!showing) StartRoutine(Encourage());
}

Routine Perfect::Encourage() {
  showing = true;
  co_await Seconds(kWait);
  if (outSideShow) co_await NextFrame();
  double end = Time::Now() + kShown;
  targetImage->object->SetActive(!IsWon());
  co_await Until([end] { return Time::Now() >= end || IsWon(); });
  targetImage->object->SetActive(false);
  showing = false;
}
