#include "account/settings/AccountCard.h"

#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "engine/services/Clipboard.h"
#include "engine/text/LocalizedText.h"

namespace {

constexpr double kCopiedSeconds = 1.5;

DatabaseArchive* Archive() { return DatabaseArchive::Instance(); }
std::string UserId() { return Archive() ? Archive()->m_userID : ""; }

}  // namespace

void AccountCard::OnStart() {
  if (Archive()) Archive()->accountChanged.Add(this, [this] { Refresh(); });
}

void AccountCard::Refresh() {
  bool isMember = GameAccountSDKManager::IsSignedIn();
  guestLook->SetActive(!isMember);
  memberLook->SetActive(isMember);
  account->SetParameter("ADDRESS", SignIn::Address(), false);
  account->SetTerm(SignIn::Address().empty() ? "Account_SignedIn" : "Settings_SignedInAs");
  id->SetParameter("ID", UserId(), false);
  id->SetTerm("Settings_Id");
}

void AccountCard::Login() {
  if (Archive()) Archive()->OpenLogin();
}

void AccountCard::Logout() {
  if (Archive()) Archive()->AskSignOut();
}

void AccountCard::CopyId() {
  Clipboard::Copy(UserId());
  id->SetTerm("Settings_Copied");
  CancelCall("showId");
  CallAfter("showId", kCopiedSeconds, [this] { Refresh(); });
}
