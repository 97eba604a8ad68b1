#include "account/panels/LoginPanel.h"

#include "account/GameAccountSDKManager.h"
#include "account/panels/AccountNotice.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/InputField.h"

void LoginPanel::ShowEmailPage() {
  ways->SetActive(false);
  emailPage->SetActive(true);
}

void LoginPanel::TryEmail(bool isNew) {
  if (!SignIn::IsAddress(Trimmed(address->content))) return hint->SetTerm("Account_NoAddress");
  if (password->content.size() < SignIn::kShortestPassword) return hint->SetTerm("Account_ShortPassword");
  Try({SignIn::Provider::Email, address->content, password->content, isNew});
}

void LoginPanel::Try(const SignIn::Credential& credential) {
  GameAccountSDKManager::Instance().Login(credential, [self = Ref(this)](SignIn::Answer answer) {
    if (self) self->Hear(answer);
  });
}

void LoginPanel::Hear(SignIn::Answer answer) {
  using enum SignIn::Answer;
  if (answer == Done) Close();
  if (answer == Wrong) hint->SetTerm("Account_Wrong");
  if (answer == Taken) hint->SetTerm("Account_Taken");
  if (answer == Failed || answer == Offline) AccountNotice::ShowTrouble(answer == Offline);
}
