#include "account/notifications/AppLinks.h"

#include <algorithm>
#include <cctype>

#include "content/remote/ConfigManager.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/services/Links.h"
#include "engine/store/Preferences.h"

namespace {

constexpr size_t kLongestName = 64;

bool IsName(std::string_view word) {
  return !word.empty() && word.size() <= kLongestName &&
         std::ranges::all_of(word, [](unsigned char letter) { return letter < 128 && std::isalnum(letter); });
}

void Follow() {
  std::string link = Links::TakeIncoming();
  if (link.empty() || !ConfigManager::Instance().GetValue<bool>(RemoteConfigType::FirebaseDeepLink_IsOpenDeepLink))
    return;
  std::string name = link.substr(link.rfind('/') + 1);
  if (!IsName(name)) return LogWarning("a link into the game doesn't end in letters and digits, and is ignored");
  Preferences::SetInt("DynamicLink_" + name, 1);
}

}  // namespace

void AppLinks::Launch() {
  App::Focused().Add([](bool) { Follow(); });
  Follow();
}
