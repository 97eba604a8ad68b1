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
  if (!SignIn::IsAddress(Trimmed(address->content))) return AskAgain(*address, "Account_NoAddress");
  if (password->content.size() < SignIn::kShortestPassword) return AskAgain(*password, "Account_ShortPassword");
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
  if (answer == Wrong) AskAgain(*password, "Account_Wrong");
  if (answer == Taken) AskAgain(*address, "Account_Taken");
  if (answer == Failed || answer == Offline) AccountNotice::ShowTrouble(answer == Offline);
}

void LoginPanel::AskAgain(InputField& field, const char* why) {
  hint->SetTerm(why);
  // Nobody mends dots: what he types takes their place.
  if (field.kind == InputField::Kind::Password) field.Propose(field.content);
  field.BeginUnasked();
}
