#include "account/settings/VersionText.h"

#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Time.h"
#include "foundation/runtime/ApplicationManager.h"

namespace {

constexpr int kFirstTaps = 10, kLaterTaps = 3;
constexpr double kLongestPause = 1;  // seconds
constexpr const char* kOpened = "OpenedConsole";

}  // namespace

void VersionText::OnStart() { label->SetParameter("VERSION", ApplicationManager::Version()); }

void VersionText::OpenConsole() {
  if (Time::RealNow() - std::exchange(lastTap, Time::RealNow()) > kLongestPause) taps = 0;
  if (++taps < (Preferences::GetInt(kOpened) == 1 ? kLaterTaps : kFirstTaps) || !openConsole.IsAnswered()) return;
  taps = 0;
  Preferences::SetInt(kOpened, 1);
  openConsole();
}
