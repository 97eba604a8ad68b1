#include "account/panels/AccountNotice.h"

#include "shop/ShopNotice.h"

void AccountNotice::Show(Kind kind) {
  constexpr const char* kTerms[] = {"Account_SignedIn", "Account_Saved", "Account_Restored"};
  ShopNotice::Show("Account_Title", kTerms[kind], "Account/CloudSafe");
}

void AccountNotice::ShowTrouble(bool isOffline) {
  ShopNotice::Show("FAILED", isOffline ? "Please check your internet connection." : "Account_Trouble",
                   "uicommon:CloudSad");
}
