// Suggests a booster to a player who has failed a level three times.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class Image;
class LocalizedText;

class BoostTipPanel : public MenuPanel {
 public:
  Ref<Image> BoostIcon;
  Ref<LocalizedText> TitleText, TipText;
  FIELDS_ON(MenuPanel, BoostIcon, TitleText, TipText)
  METHODS_ON(BoostTipPanel, MenuPanel, SelectBoost)

  int boostIndex = 0;  // drawn at each showing
  void SelectBoost();

  void OnEnable() override;
};
