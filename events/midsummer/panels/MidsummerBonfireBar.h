// The lake at dusk, its fire, and the five chests that bonfires open.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class Button;
class CountDownBar;
class Image;
class MidsummerActivity;
class ModuleItemSlotPanel;
class Text;

class MidsummerBonfireChest : public Component {
 public:
  Ref<Button> chest;
  Ref<Object> canOpen, opened;
  Ref<Text> numText;
  FIELDS(MidsummerBonfireChest, chest, canOpen, opened, numText)

  void InitBonfireChest(int order);
};

class MidsummerBonfireBar : public MenuPanel {
 public:
  std::vector<Ref<MidsummerBonfireChest>> chests;
  Ref<Image> fillImage;
  Ref<Text> numText;
  Ref<Object> fire;  // grows with the count
  Ref<ModuleItemSlotPanel> showPanel;
  Ref<CountDownBar> countDown;
  FIELDS_ON(MenuPanel, chests, fillImage, numText, fire, showPanel, countDown)
  METHODS_ON(MidsummerBonfireBar, MenuPanel, OnPlayClick, OnInfoClick)

  void Init(MidsummerActivity& event);
  void OnPlayClick();
  void OnInfoClick();

 private:
  void SetRewardPanel(int chest);

  Ref<MidsummerActivity> activity;
};
