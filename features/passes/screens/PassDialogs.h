// The two dialogs that both passes have: the offer of the golden track, and how it all works.
#pragma once

#include "engine/core/Asset.h"
#include "foundation/plain/TotalItemType.h"
#include "ui/shell/panels/MenuPanel.h"

class ItemSlot;
class LocalizedText;
class MenuRelocationText;
class Sprite;

// It credits nothing: that is the product's part.
class PassShopPanel : public MenuPanel {
 public:
  Ref<Object> normalArea, completeArea, followObject;
  Ref<LocalizedText> tipText;
  Ref<MenuRelocationText> price;  // names the product
  FIELDS_ON(MenuPanel, normalArea, completeArea, followObject, tipText, price)
  METHODS_ON(PassShopPanel, MenuPanel, Buy)

  Action bought;
  void Buy();
  void AsLastChance(const std::string& tipTerm);  // it closes as soon as it is bought
  void ShowFreeTip(Asset<Sprite> gift);           // what comes with it here and now
};

// A figure among what the golden track brings. Who owns it sees what he gets instead.
class FigurePerk : public Component {
 public:
  TotalItemType figure = TotalItemType::None;
  Ref<ItemSlot> slot;
  Ref<Object> label;
  FIELDS(FigurePerk, figure, slot, label)

  void OnEnable() override;
};

class PassTutorialPanel : public MenuPanel {
 public:
  Ref<Object> hand;
  FIELDS_ON(MenuPanel, hand)
  METHODS_ON(PassTutorialPanel, MenuPanel, OnPlayClick)

  // Over that page. Its hand shows while nothing is saved under the key.
  void Show(Ref<MenuPanel> page, const std::string& handKey);
  void OnPlayClick();

 private:
  Ref<MenuPanel> below;
};
