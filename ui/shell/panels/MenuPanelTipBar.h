// A small bar on a shop panel that shows the item it is about.
#pragma once

#include <string>

#include "engine/objects/Object.h"

class Image;
class Sprite;
class Text;

class MenuPanelTipBar : public Component {
 public:
  static constexpr const char* RESOURCE_PATH = "Prefabs/UI/MenuPanelTipBar";

  Ref<Image> targetImage;
  Ref<Text> targetText;
  FIELDS(MenuPanelTipBar, targetImage, targetText)

  static MenuPanelTipBar* AttachTipBar(Object* follow, Object* parent);
  void ShowTargetSprite(Asset<Sprite> sprite);
  void SetTargetText(const std::string& term);
};
