// Signing out, the copy that stays on the device then, and deleting the account.
#include "account/CloudRecord.h"
#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "account/panels/AccountNotice.h"
#include "engine/app/App.h"
#include "engine/services/Device.h"
#include "engine/store/DeviceKeys.h"
#include "engine/store/Preferences.h"
#include "ui/shell/common/CommonTipsManager.h"
#include "ui/shell/common/MenuLoading.h"

namespace {

void Ask(const char* question, const char* yes, std::function<void()> action) {
  CommonTipsManager& tips = *CommonTipsManager::instance();
  tips.SetTip(question, std::move(action));
  tips.SetButtonText(yes, "CANCEL");
  tips.ShowTips(true);
}

// The answers change sides, so that a double tap on the first question doesn't confirm this one too.
void AskAgain(const char* question, const char* yes, std::function<void()> action) {
  CommonTipsManager& tips = *CommonTipsManager::instance();
  tips.SetTip(question, nullptr, std::move(action));
  tips.SetButtonText("CANCEL", yes);
  tips.WarnOf(tips.RightBtn);
  tips.ShowTips(true);
}

}  // namespace

std::string DatabaseArchive::KeptCopyKey(const std::string& id) {
  return Str(Preferences::kOfTheDevice, "Account_", id);
}

// All that the store holds now, as newer than that revision of the cloud's record.
void DatabaseArchive::KeepCopy(const std::string& id, const std::string& revision) {
  Cloud::Node copy = CloudRecord::Capture();
  copy.children[kRevision].value = revision;
  Preferences::SetText(KeptCopyKey(id), CloudRecord::ToText(copy));
}

// Before another account takes the store over: its owner may have gone on as a guest since he signed out.
void DatabaseArchive::RenewKeptCopy() {
  if (!IsLeftByAnother()) return;
  std::string owner = Preferences::GetText(kAccount);
  Cloud::Node kept = CloudRecord::FromText(Preferences::GetText(KeptCopyKey(owner)));
  if (CloudRecord::Summarize(kept).IsFurtherThan(CloudRecord::Summarize(CloudRecord::Capture()))) return;
  KeepCopy(owner, kept[kRevision].Text());
}

void DatabaseArchive::ForgetAccount() {
  otherSide.reset();
  retryAt.reset();
  m_userID = GuestId();
  accountChanged.Raise();
}

void DatabaseArchive::AskSignOut() {
  if (!GameAccountSDKManager::IsSignedIn()) return;
  Ask("Do you want to sign out from ?", "Account_SignOut", [self = Ref(this)] {
    if (!self) return;
    MenuLoading::instance()->ShowLoadPanel(true);
    self->Upload([self](Cloud::Answer) {
      MenuLoading::instance()->LoadingClose();
      // When another device has written he chooses first: the copy that is kept here would count no more.
      if (self && !(self->otherSide && self->IsCompared())) self->SignOut();
    });
  });
}

// The guest plays on from the same level. All that the account had stays aside, whether or not the cloud could be
// reached; Compare decides at its return whether that still counts.
void DatabaseArchive::SignOut() {
  if (!IsCompared()) return GameAccountSDKManager::Instance().SignOut();  // the store is a guest's still
  isLeaving = true;
  App::StartAfresh("menu", [] {
    {
      Preferences::Together together;
      KeepCopy(SignIn::UserId(), Preferences::GetText(kSeen));
      for (const char* key : {kSeen, kDirty}) Preferences::Delete(key);
    }
    SignIn::End();
  });
}

void DatabaseArchive::AskDeleteAccount() {
  Ask("Account_DeleteQuestion", "Account_Delete", [self = Ref(this)] {
    AskAgain("Account_DeleteForGood", "Account_DeleteAll", [self] {
      if (self) self->DeleteAccount();
    });
  });
  CommonTipsManager& tips = *CommonTipsManager::instance();
  tips.WarnOf(tips.LeftBtn);
}

void DatabaseArchive::DeleteAccount() {
  auto wipe = [] {
    App::StartAfresh("Null", [] {
      Preferences::Together together;
      Preferences::DeleteAll();
      for (const std::string& copy : Preferences::Keys(KeptCopyKey(""))) Preferences::Delete(copy);
      App::Exit();
    });
  };
  isLeaving = true;
  if (!GameAccountSDKManager::IsSignedIn()) return wipe();
  MenuLoading::instance()->ShowLoadPanel(true);
  SignIn::DeleteAccount([self = Ref(this), wipe](bool isDeleted) {
    if (isDeleted) return wipe();
    if (self) self->isLeaving = false;
    MenuLoading::instance()->LoadingClose();
    AccountNotice::ShowTrouble(!Device::IsReachable());
  });
}
