// Tells where fragments come from, and how many are still needed for a wild card.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class Image;
class Text;

class CardWildFragmentPanel : public MenuPanel {
 public:
  Ref<Text> progressText;
  Ref<Image> progressImage;
  FIELDS_ON(MenuPanel, progressText, progressImage)

  void OnEnable() override;
};
