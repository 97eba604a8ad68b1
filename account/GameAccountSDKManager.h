// Signing in and out, as the game does it: with a wait on screen, a report, and the archive's work afterwards.
#pragma once

#include "engine/services/SignIn.h"
#include "foundation/runtime/Singletons.h"

class GameAccountSDKManager : public SingleTon<GameAccountSDKManager> {
 public:
  static bool IsSignedIn() { return !SignIn::UserId().empty(); }
  static bool IsSigningIn() { return Instance().isBusy; }
  void Login(const SignIn::Credential& credential, std::function<void(SignIn::Answer)> answer);
  void SignOut();  // and nothing more: what is on the device stays as it is

 private:
  bool isBusy = false;
};
