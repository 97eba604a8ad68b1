#include "level/around/GameSpeedChangeButton.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"

namespace {
constexpr const char* kKey = "LocalGameSpeed";
}  // namespace

float GameSpeedChangeButton::GetLocalGameSpeed() {
  if (Preferences::Has(kKey)) return Preferences::GetFloat(kKey, 1);
  int first = ConfigManager::Instance().GetValue_int(RemoteConfigType::GameSpeed_Default);
  return first == 1 || first == 2 ? speedAble[first] : 1;
}

int GameSpeedChangeButton::Index(int other) {
  auto end = speedAble.begin() + kOffered;
  auto found = std::find(speedAble.begin(), end, GetLocalGameSpeed());
  return found == end ? other : static_cast<int>(found - speedAble.begin());
}

void GameSpeedChangeButton::ShowSpeed() { showText->content = speedAbleString[Index(0)]; }

void GameSpeedChangeButton::OnClickChange() {
  needLog = true;
  Preferences::SetFloat(kKey, speedAble[(Index(kOffered - 1) + 1) % kOffered]);
  ShowSpeed();
}

void GameSpeedChangeButton::OnDisable() {
  if (needLog) FirebaseInit::RecordMessageByEventWithParameter("SpeedChange", {"ChangeMode", Str(Index(0))});
}
