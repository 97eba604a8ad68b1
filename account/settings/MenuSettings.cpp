#include "account/settings/MenuSettings.h"

#include "account/DatabaseArchive.h"
#include "account/notifications/LocalNotificationManager.h"
#include "account/settings/Support.h"
#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/sound/SoundBase.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/Purchases.h"
#include "shop/ShopDoors.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/CommonTipsManager.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/common/Notice.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/small/SmallBehaviours.h"

namespace {

constexpr double kStoreSeconds = 10;

void AskStoreForPurchases() {
  auto end = ProcessManager::Instance().EndOf(ProcessType::RestoreNoAds);
  auto restore = [end] {
    Purchases::RestoreOwned();
    bool ownsAny = AdsSDKManager::IsNoAds() || GameSubscriptionManager::IsSubscribed();
    Notice::Show("Notice", ownsAny ? "Settings_Restored" : "Settings_NothingToRestore", "mapui:Restore", end);
  };
  auto fail = [end] {
    Notice::ShowNoConnection();
    end();
  };
  MenuLoading::instance()->LoadingWaitForGoogleplayPurchase(kStoreSeconds, restore, fail, end);
}

}  // namespace

void MenuSettings::Wake() {
  sound->triggerSwitch = [] { return SoundBase::Instance()->SoundSwitch(); };
  music->triggerSwitch = [] { return SoundBase::Instance()->MusicSwitch(); };
  notifications->triggerSwitch = LocalNotificationManager::Switch;
}

// The bar's page stays while the other one, or the shop, changes these.
void MenuSettings::Frame() {
  sound->SetShow(SoundBase::Instance()->sound);
  music->SetShow(SoundBase::Instance()->music);
  notifications->SetShow(LocalNotificationManager::IsOn());
  removeAds->SetActive(!AdsSDKManager::IsNoAds() &&
                       ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_ST_NOADS_BUY));
}

void MenuSettings::ChooseLanguage() { Panels::Show({.name = "UI/LanguageMenu"}); }

void MenuSettings::SaveProgress() {
  if (DatabaseArchive* archive = DatabaseArchive::Instance()) archive->UploadPropertyData(true);
}

void MenuSettings::Help() {
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::ENTER_HELPCENTER});
  Support::OpenHelp();
}

void MenuSettings::Rate() { MenuManager::Instance()->ShowRate(); }

void MenuSettings::RemoveAds() {
  FirebaseRecordManager::RecordDataByEvent("No_Ads_Buy_On_Setting", {"menuSetting", 1});
  ShopDoors::Instance().ShowNoAdsOffer();
}

void MenuSettings::RestorePurchases() {
  ProcessManager::Instance().InsertRegister(ProcessType::RestoreNoAds, AskStoreForPurchases, nullptr, false, true);
}

void MenuSettings::DeleteAccount() {
  if (DatabaseArchive* archive = DatabaseArchive::Instance()) archive->AskDeleteAccount();
}

void MenuSettings::Quit() {
  CommonTipsManager& tips = *CommonTipsManager::instance();
  tips.SetTip("Settings_QuitQuestion", ApplicationManager::ApplicationQuit);
  tips.SetButtonText("QUIT", "CANCEL");
  tips.ShowTips(true);
}
