// The golden track, offered below the panel that a player sees when his moves have run out. Bought there, it also
// lets the level go on for nothing.
#pragma once

#include "engine/objects/Object.h"
#include "level/road/results/ICanPrefailLoad.h"

class Image;
class LocalizedText;

class GoldenPassPreFailLoad : public Component, public ICanPrefailLoad {
 public:
  OptionalRef<Object> targetParent;  // of the bar; none: its own object
  FIELDS(GoldenPassPreFailLoad, targetParent)

  bool CheckCanPrefialLoad() override;
  bool IsActivating() override;
  void Active() override;

  void OnEnable() override;

 private:
  Ref<Object> subPanel;
  bool isLoading = false;
};

class GoldenPassPreFailSubPanel : public Component {
 public:
  Ref<Image> useImage;  // what comes free with it
  Ref<LocalizedText> buttonText;
  FIELDS(GoldenPassPreFailSubPanel, useImage, buttonText)
  METHODS(GoldenPassPreFailSubPanel, OpenShopMenu)

  void OpenShopMenu();

  void OnEnable() override;
};
