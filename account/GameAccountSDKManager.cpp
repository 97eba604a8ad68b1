#include "account/GameAccountSDKManager.h"

#include "account/DatabaseArchive.h"
#include "content/FirebaseRecordManager.h"
#include "ui/shell/common/MenuLoading.h"

namespace {

void Report(SignIn::Provider provider) {
  using Event = FirebaseRecordManager::RecordType;
  if (provider == SignIn::Provider::Social)
    FirebaseRecordManager::RecordDataByEvent(Event::Login_Successful_By_FaceBook);
  if (provider == SignIn::Provider::Platform)
    FirebaseRecordManager::RecordDataByEvent(Event::Login_Successful_By_Google);
}

}  // namespace

void GameAccountSDKManager::Login(const SignIn::Credential& credential, std::function<void(SignIn::Answer)> answer) {
  if (IsSignedIn() || std::exchange(isBusy, true)) return;
  MenuLoading::instance()->ShowLoadPanel(true);
  SignIn::Begin(credential, [this, provider = credential.provider, answer](SignIn::Answer how) {
    isBusy = false;
    answer(how);
    DatabaseArchive* archive = DatabaseArchive::Instance();
    if (how != SignIn::Answer::Done || !archive) return MenuLoading::instance()->LoadingClose();
    Report(provider);
    archive->Send(MessageEnum::UserLogin);
  });
}

void GameAccountSDKManager::SignOut() {
  SignIn::End();
  if (DatabaseArchive* archive = DatabaseArchive::Instance()) archive->ForgetAccount();
}
