// The lake at dusk, its fire, and the five chests that bonfires open.
#pragma once

#include <vector>

#include "activities/page/EventPage.h"

class Button;
class Image;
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

class MidsummerBonfireBar : public EventPage {
 public:
  std::vector<Ref<MidsummerBonfireChest>> chests;
  Ref<Image> fillImage;
  Ref<Text> numText;
  Ref<Object> fire;  // grows with the count
  Ref<ModuleItemSlotPanel> showPanel;
  FIELDS_ON(EventPage, chests, fillImage, numText, fire, showPanel)

 private:
  void Opened() override;
  void Show() override;
  void SetRewardPanel(int chest);
};
