#include "level/road/AnimationManager.h"

#include "engine/store/Preferences.h"
#include "foundation/sound/AudioSettingsUI.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/GameEvent.h"
#include "shop/ShopDoors.h"
#include "ui/shell/MenuManager.h"

namespace {

void Click() { SoundBase::Instance()->PlaySound(AudioKind::Click); }

void Flip(const char* key) { Preferences::SetInt(key, Preferences::GetInt(key) != 1); }

}  // namespace

AnimationManager* AnimationManager::Instance() {
  return *instance ? instance->Get() : &Object::Create("AnimationManager")->Add<AnimationManager>();
}

void AnimationManager::Wake() {
  if (!*instance) instance = Ref(this);
}

void AnimationManager::Next() {
  Click();
  CloseMenu();
}

void AnimationManager::ShowAds() {
  if (!object->name.starts_with("PreFailedBanner")) CloseMenu();
}

void AnimationManager::CloseMenuAndPop() {
  Guarded("CloseMenuAndPop", [] { ShopDoors::Instance().ShopCloseAction(); });
  CloseMenu();
}

void AnimationManager::Pause() { GameEvent::Instance()->SetGameStatus(GameState::Pause); }

void AnimationManager::ShowMenuQuit(Ref<Object> settings) {
  MenuManager::Instance()->ShowGameQuitMenu(false);
  if (settings) settings->SetActive(false);
}

void AnimationManager::ShowTask() {
  Click();
  MenuManager::Instance()->ShowTask();
}

void AnimationManager::SetMoreMovesBeforeGameJump() { Flip("DontJumpMoreMovesBeforeGame"); }
void AnimationManager::SetRateMenuJump() { Flip("DontJumpRateMenu"); }

void AnimationManager::SoundOff(Ref<Object> soundSwitch) { soundSwitch->Get<AudioSettingsUI>()->ChangeSwitch(); }

void AnimationManager::SocialLogin() {
  Click();
  socialLogin();
}

void AnimationManager::SocialLogout() {
  Click();
  socialLogout();
}

void AnimationManager::Play() {
  SoundBase::Instance()->PlaySound(AudioKind::GameStart);
  if (object->name == "MenuGameOver" || object->name == "PlayMain") GoToMap();
}
