// What the wallet asks of the device, since it is there from the first scene on: the network and the language.
#include <algorithm>
#include <initializer_list>

#include "content/FirebaseRecordManager.h"
#include "content/network/NetworkReflect.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/services/Device.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Preferences.h"
#include "engine/text/Localization.h"
#include "foundation/data/GameUtils.h"
#include "ui/kit/OneShotButtons.h"

namespace {

constexpr int kLooksASecond = 10;

bool IsOneOf(std::string_view language, std::initializer_list<std::string_view> languages) {
  return std::ranges::find(languages, language) != languages.end();
}

}  // namespace

void InitScript::PreCheckInternetConnection(int timeout, std::function<void(bool)> onDone) {
  GameUtils::Log("PreCheckInternetConnection");
  StartRoutine(PingConnect(timeout, [onDone](bool online) {
    GameUtils::Log(Str("online: ", online ? "True" : "False"));
    isOnline = online;
    if (onDone) onDone(online);
  }));
}

void InitScript::RateUsCheckInternetConnection() {
  StartRoutine(PingConnect(1, [](bool online) {
    if (!online)
      return FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Rate_Stars_No_Connection);
    constexpr int kNeverAgain = 1;  // no new day takes it back
    if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_RATE_END_ALL))
      Preferences::SetInt("TodayShowRate", kNeverAgain);
    OnceActiveButton::ComfirmActive("RateUsEnd");
  }));
}

Routine InitScript::PingConnect(int timeout, std::function<void(bool)> onDone) {
  WebRequest ping = WebRequest::Head(NetworkReflect::PingSite());
  for (int waits = 0; waits < timeout * kLooksASecond + 2; ++waits) {
    if (ping.IsOver() && ping.Status() != 0) co_return onDone(true);
    GameUtils::Log("PingAgain");
    co_await Seconds(1.0 / kLooksASecond);
  }
  onDone(false);
}

void InitScript::CheckLanguage() {
  std::string stored = Preferences::GetText("CurrentLanguage");
  szLang = IsOneOf(stored, {"Norwegian", "Finnish", "Swedish", "Danish"}) ? "English" : stored;
  if (!Localization::HasLanguage(*szLang)) return;
  if (std::string own = CheckDeviceLanguageForPersianHebrewCzechThaiOnce(); !own.empty()) szLang = stored = own;
  Localization::SetCurrent(*szLang);
  Preferences::SetText("CurrentLanguage", stored);  // English in place of another language isn't the player's choice
}

std::string InitScript::CheckDeviceLanguageForPersianHebrewCzechThaiOnce() {
  constexpr const char* kChecked = "HasCheckDeviceLanguageForPersianHebrewCzechThaiOnce";
  if (Preferences::Has(kChecked)) return "";
  Preferences::SetInt(kChecked, 1);
  std::string language = Device::Language();
  return IsOneOf(language, {"Persian", "Hebrew", "Czech", "Thai"}) ? language : "";
}

// ----- nothing in the game calls these

bool InitScript::IsNetworkReach() { return Device::IsReachable(); }
