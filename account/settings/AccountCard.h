// At the top of the settings: who plays, his id, and the button that signs in or out.
#pragma once

#include "engine/objects/Object.h"

class LocalizedText;

class AccountCard : public Component {
 public:
  Ref<Object> guestLook, memberLook;  // each with its picture, text and button
  Ref<LocalizedText> account, id;
  FIELDS(AccountCard, guestLook, memberLook, account, id)
  METHODS(AccountCard, Login, Logout, CopyId)

  void Login();
  void Logout();
  void CopyId();

  void OnStart() override;
  void OnEnable() override { Refresh(); }

 private:
  void Refresh();
};
