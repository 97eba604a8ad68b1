/*
 * Shows a randomly picked word for 1.7 seconds after a wait of 0.8, with showing keeping a second
 * routine from starting meanwhile.
 */
#include "levelflow/Perfect.h"

#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "foundation/player/ClientNotifier.h"

namespace {
constexpr double kWait = 0.8, kShown = 1.7;
}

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
  // Cleared so that a showing cut short by disabling does not block the next one.
  showing = outSideShow = false;
}

void Perfect::ShowEncourage() {
  if (!showing) StartRoutine(Encourage());
}

Routine Perfect::Encourage() {
  showing = true;
  co_await Seconds(kWait);
  // This waits a single frame, not until outSideShow is cleared.
  if (outSideShow) co_await NextFrame();
  targetImage->object->SetActive(true);
  co_await Seconds(kShown);
  targetImage->object->SetActive(false);
  showing = false;
}
