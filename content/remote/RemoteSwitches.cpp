/*
 * Applies remote flags to objects and pictures, most of them each time the component is enabled,
 * ConfigSpriteChange once at its start. The flags come from ConfigManager, or for
 * FirebaseCheckItem from FirebaseInit directly. A flag is read at that moment only, so a setting
 * that changes later shows no sooner than the next enabling.
 */
#include "content/remote/RemoteSwitches.h"

#include "content/remote/ConfigManager.h"
#include "content/remote/FirebaseInit.h"

namespace {

// The setting is read when the function is called, not when it is made.
std::function<bool()> FlagOf(RemoteConfigType type) {
  return [type] { return ConfigManager::Instance().GetValue<bool>(type); };
}

}  // namespace

void ConfigItemCheck::OnEnable() {
  if (targetObject) targetObject->SetActive(ConfigManager::Instance().GetValue<bool>(type));
}

void FirebaseCheckItem::OnEnable() {
  // No value counts as off, so the object is hidden.
  if (targetObject) targetObject->SetActive(FirebaseInit::TryGetValue<bool>(firebaseCheckId).value_or(false));
}

void FirebaseObjectSwitch::OnEnable() {
  if (type == NeedSwitchFirebaseObject::TURNTABLE) getFlag = FlagOf(RemoteConfigType::IF_USE_NEW_TURNTABLE);
  if (type == NeedSwitchFirebaseObject::GOLDENPASS) getFlag = FlagOf(RemoteConfigType::If_Use_New_GoldenPass_Texture);
  // With the type None and no function from elsewhere, both objects stay as they are. A known type
  // replaces a function that was set before.
  if (!getFlag) return;
  bool flag = getFlag();
  tureResult->SetActive(flag);
  falseResult->SetActive(!flag);
}

void FirebaseImageSwitch::OnEnable() {
  if (type == NeedSwitchFirebaseObject::GOLDENPASS) getFlag = FlagOf(RemoteConfigType::If_Use_New_GoldenPass_Texture);
  // Works one way only: when the flag is off the picture is left alone, and an earlier exchange
  // isn't undone.
  if (getFlag && getFlag()) targetImage->sprite = testSprite;
}

void ConfigSpriteChange::OnStart() {
  if (configKey.empty()) return SetEnabled(false);
  if (ConfigManager::Instance().GetValue<bool>(configKey) && targetImage && secondarySprite)
    targetImage->sprite = secondarySprite;
}
