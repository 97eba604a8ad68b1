// Holds the parts of a template for code that reads them by their places in the lists.
#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"

class UICommonController : public Component {
 public:
  std::vector<Ref<Object>> objects;
  std::vector<Ref<Image>> images;
  std::vector<Ref<Text>> texts;
  std::vector<Ref<Button>> buttons;
  std::vector<Ref<LocalizedText>> localizes;
  OptionalRef<InputField> inputField;
  OptionalRef<ScrollView> scrollView;
  std::vector<Ref<UICommonController>> controllers;
  std::vector<Asset<Sprite>> sprites;
  FIELDS(UICommonController, objects, images, texts, buttons, localizes, inputField, scrollView, controllers, sprites)
};
