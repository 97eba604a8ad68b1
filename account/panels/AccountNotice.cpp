#include "account/panels/AccountNotice.h"

#include "ui/shell/common/Notice.h"

void AccountNotice::Show(Kind kind) {
  constexpr const char* kTerms[] = {"Account_SignedIn", "Account_Saved", "Account_Restored"};
  Notice::Show("Account_Title", kTerms[kind], "Account/CloudSafe");
}

void AccountNotice::ShowTrouble(bool isOffline) {
  Notice::Show("FAILED", isOffline ? "Please check your internet connection." : "Account_Trouble", "uicommon:CloudSad");
}
