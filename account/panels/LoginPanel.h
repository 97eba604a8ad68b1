// Asks how the player wants to sign in; its second page, for an address and a password.
#pragma once

#include "engine/services/SignIn.h"
#include "ui/shell/panels/MenuPanel.h"

class InputField;
class LocalizedText;

class LoginPanel : public MenuPanel {
 public:
  Ref<Object> ways, emailPage;
  Ref<InputField> address, password;
  Ref<LocalizedText> hint;  // what is wrong with those two
  FIELDS_ON(MenuPanel, ways, emailPage, address, password, hint)

  void ByPlatform() { Try({.provider = SignIn::Provider::Platform}); }
  void BySocial() { Try({.provider = SignIn::Provider::Social}); }
  void ShowEmailPage();
  void ByEmail() { TryEmail(false); }
  void ByNewEmail() { TryEmail(true); }
  METHODS_ON(LoginPanel, MenuPanel, ByPlatform, BySocial, ShowEmailPage, ByEmail, ByNewEmail)

 private:
  void TryEmail(bool isNew);
  void Try(const SignIn::Credential& credential);
  void Hear(SignIn::Answer answer);
  void AskAgain(InputField& field, const char* why);
};
