// Components that show one thing or another as a remote setting says.
#pragma once

#include <functional>

#include "content/RemoteConfigType.h"
#include "engine/objects/Object.h"
#include "engine/ui/Image.h"

// Shows an object only while a setting is on.
class ConfigItemCheck : public Component {
 public:
  RemoteConfigType type{};
  OptionalRef<Object> targetObject;
  FIELDS(ConfigItemCheck, type, targetObject)
  void OnEnable() override;
};

// The same for a key, asked of the service alone: hidden while that isn't ready.
class FirebaseCheckItem : public Component {
 public:
  std::string firebaseCheckId;
  OptionalRef<Object> targetObject;
  FIELDS(FirebaseCheckItem, firebaseCheckId, targetObject)
  void OnEnable() override;
};

// Shows one of two objects. With None another component gives the flag.
class FirebaseObjectSwitch : public Component {
 public:
  ENUM_IN_CLASS(NeedSwitchFirebaseObject, None, TURNTABLE, GOLDENPASS)
  Ref<Object> tureResult, falseResult;
  NeedSwitchFirebaseObject type = NeedSwitchFirebaseObject::None;
  FIELDS(FirebaseObjectSwitch, tureResult, falseResult, type)

  std::function<bool()> getFlag;
  void OnEnable() override;
};

// Puts another picture in place. With None another component gives the flag.
class FirebaseImageSwitch : public Component {
 public:
  ENUM_IN_CLASS(NeedSwitchFirebaseObject, None, GOLDENPASS)
  Asset<Sprite> testSprite;
  Ref<Image> targetImage;
  NeedSwitchFirebaseObject type = NeedSwitchFirebaseObject::None;
  FIELDS(FirebaseImageSwitch, testSprite, targetImage, type)

  std::function<bool()> getFlag;
  void OnEnable() override;
};

// The same once, at its start, by the setting's key.
class ConfigSpriteChange : public Component {
 public:
  std::string configKey;
  Asset<Sprite> secondarySprite;
  OptionalRef<Image> targetImage;
  FIELDS(ConfigSpriteChange, configKey, secondarySprite, targetImage)
  void OnStart() override;
};
