#include "account/panels/AccountNotice.h"

#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/Notice.h"

namespace {
constexpr const char* kProcess = "AccountNotice";
}

void AccountNotice::Show(Kind kind) {
  constexpr const char* kTerms[] = {"Account_SignedIn", "Account_Saved", "Account_Restored"};
  auto show = [term = kTerms[kind]] {
    Notice::Show("Account_Title", term, "Account/CloudSafe", ProcessManager::Instance().EndOf(kProcess));
  };
  ProcessManager::Instance().ForceInsertRegister(kProcess, show, nullptr, false, true);
}

void AccountNotice::ShowTrouble(bool isOffline) {
  Notice::Show("FAILED", isOffline ? "Please check your internet connection." : "Account_Trouble", "uicommon:CloudSad");
}
