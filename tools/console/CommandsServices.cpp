// Commands for adverts, remote settings, logs and the local forms of the services.
#include "account/notifications/LocalNotificationManager.h"
#include "ads/AdsIdData.h"
#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"
#include "content/remote/LocalConfigManager.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/services/Adverts.h"
#include "engine/services/Cloud.h"
#include "engine/services/Store.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ConsoleManager.h"
#include "tools/console/Commands.h"
#include "ui/shell/MenuManager.h"

namespace Commands {
namespace {

const char* Word(bool value) { return value ? "True" : "False"; }

// Answers the new value.
bool Toggle(PlayerPrefLink<bool> link) {
  // The value is read again after the write, so the answer is what the link now holds.
  link.SetValue(!link.GetValue());
  return link.GetValue();
}

void AddAdvertWords() {
  AddPlain("-sas", [](ConsoleCall&) { AdsSDKManager::ShowAppOpen(); });
  // "on, off"
  AddPlain("-oce", [](ConsoleCall& call) { call.print(Toggle(AdmobUtil::OpenCE()) ? "打开CE" : "关闭CE"); });
  AddPlain("-ura",
           [](ConsoleCall& call) { call.print(Str("IsRussia is ", Word(Toggle(AdsIdData::Instance().IsRussia)))); });
  AddPlain("-osa", [](ConsoleCall& call) {
    // "forces a new player's advert places, or no longer"
    call.print(Str(Toggle(AdsIdData::Instance().IsOpenSevenDayAdsId) ? "" : "关闭 ", "强制打开新玩家七日广告id"));
  });
  AddWithNumber("-mbx", [](ConsoleCall&, int x) { Preferences::SetInt("BannerAds_MyTarget_X", x); });
  AddWithNumber("-mby", [](ConsoleCall& call, int y) {
    Preferences::SetInt("BannerAds_MyTarget_Y", y);
    call.print(Str("set MytargetBannerY:", y));
  });
  AddPlain("-sdt", [](ConsoleCall& call) {
    // Taken before the change, so that the message can show the old and the new value side by
    // side.
    bool was = ConsoleManager::IsDevicesTest();
    call.print(Str("设置使用测试：", Word(was), "=> ", Word(!was)));  // "test use"
    ConsoleManager::SetIsDevicesTest(!was);
  });
  // Without an ID the stored one stays, and the word still counts as done.
  AddPlain("-atid", [](ConsoleCall& call) {
    if (call.Has(1)) Preferences::SetText("UmpTestDeviceID", call.tokens[1]);
  });
}

// Lists each setting that has a built-in default, with that default and the live value; settings
// without a default don't appear.
void GetAllRemoteConfig(ConsoleCall& call) {
  std::string text = "ShowAllRemoteConfig:\n ";
  for (const auto& [key, builtIn] : FirebaseInit::Defaults()) {
    // A setting with no live value shows its default and so counts as unchanged.
    std::string live = FirebaseInit::TryGetValue<std::string>(key).value_or(builtIn);
    // Green marks a live value equal to the default, red a different one; letter case is ignored,
    // so "True" equals "true". Both colours are dark (their largest parts are 129/255 = 0.51 and
    // 127/255 = 0.50), so ConsolePanel puts the text on its paper line.
    text += Str("<color=#", Lowered(live) == Lowered(builtIn) ? "0D811B" : "7F1D1D", "> ", key,
                "\n       Default:", builtIn, "    Config:", live, " </color> \n");
  }
  call.print(text);
}

// Prints one setting, read as a whole number for kind 1 and as a switch for kind 2. Only a missing
// kind is answered with false; the other mistakes end here, without the panel's fail text.
bool PrintConfigData(ConsoleCall& call) {
  constexpr int kWhole = 1, kSwitch = 2;
  if (!call.Has(1)) return false;
  std::optional<int> kind = call.Number(1);
  // "-cdp 3 X" ends in silence, while a kind that isn't a number goes on to print "Error".
  if (kind && kind != kWhole && kind != kSwitch) return true;
  // Stays empty for a missing or unknown name, which the next check catches before the value is
  // used.
  auto setting = call.Has(2) ? FromName<RemoteConfigType>(call.tokens[2]) : std::nullopt;
  if (!kind || !setting) {
    call.print("Error");
  } else if (kind == kWhole) {
    call.print(Str(call.tokens[2], ":", ConfigManager::Instance().GetValue<int>(*setting)));
  } else {
    call.print(Str(call.tokens[2], ":", Word(ConfigManager::Instance().GetValue<bool>(*setting))));
  }
  return true;
}

// Stores a local value for a setting. It wants exactly three tokens, the word, the key and the
// value, so a fourth is refused too. The false answer puts the panel's fail text below the usage
// line.
bool Override(ConsoleCall& call) {
  if (call.tokens.size() != 3) {
    call.print("设置本地数据错误，正确的是 -cfc XX XXX");  // "wrong; it goes like this"
    return false;
  }
  LocalConfigManager::Instance().SaveLocalConfigData(call.tokens[1], call.tokens[2]);
  call.print(Str("设置本地数据正确 ", call.tokens[1], ":", call.tokens[2]));  // "set"
  return true;
}

void AddSettingWords() {
  AddPlain("-sar", GetAllRemoteConfig);
  ConsoleWords::Add("-cdp", PrintConfigData);
  ConsoleWords::Add("-cfc", Override);
  AddPlain("-cfca", [](ConsoleCall& call) { call.print(LocalConfigManager::Instance().GetAllLocalConfig()); });
  AddPlain("-cfcr", [](ConsoleCall& call) {
    LocalConfigManager::Instance().RemoveAll();
    call.print("删除所有本地数据成功");  // "all deleted"
  });
}

void AddTrialWords() {
  AddPlain("-log", [](ConsoleCall& call) {
    // The message is chosen before the switch: if the log is on now, it announces that it goes
    // off.
    call.print(Orange(GameUtils::IsShowLog() ? "关闭Debug成功" : "打开Debug成功"));  // "debug log off, on"
    GameUtils::SetDebug(!GameUtils::IsShowLog());
  });
  AddPlain("-fr", [](ConsoleCall& call) {
    FirebaseRecordManager::RecordDataByEvent("No_Ads_Buy_On_Setting", {"menuSetting", 1});
    call.print("Firebase Record sucess");
  });
  AddPlain("-lnt", [](ConsoleCall& call) {
    LocalNotificationManager::Instance().NotificaitonTest();
    call.print("Set local notification sucess");
  });
  // These words stay registered with an empty command, so typing them has no effect and counts as
  // done.
  for (const char* retired : {"-rvll", "-rvcd", "-adp"}) AddPlain(retired, [](ConsoleCall&) {});
  // Does nothing where no menu exists.
  AddPlain("-ssb", [](ConsoleCall&) {
    if (MenuManager* hub = MenuManager::Instance()) hub->OnSubscriptionBtnClicked();
  });
}

// What a service's local form answers next.
void AddChoice(std::string word, bool (*choose)(std::string_view), std::string help) {
  // Both a missing choice and one that the service turns down count as failures. The help text
  // goes along to ConsoleWords, and ConsolePanel::GetHelp lists the words that have one.
  auto command = [choose](ConsoleCall& call) { return call.Has(1) && choose(call.tokens[1]); };
  ConsoleWords::Add(std::move(word), command, std::move(help));
}

}  // namespace

// Only the three choices carry their own help text here; the words added before them have none, so
// GetHelp doesn't take them from the word list.
void AddServicesWords() {
  AddAdvertWords();
  AddSettingWords();
  AddTrialWords();
  AddChoice("-advert", Adverts::Choose, "good, no-fill, load-fails, silent, close-early, show-fails, pay-twice");
  AddChoice("-store", Store::Choose, "sell, refuse, cancel, fail, sell-late, never-ready, ready, stop-renewing");
  AddChoice("-cloud", Cloud::Choose, "offline, online, fail, cancel");
}

}  // namespace Commands
