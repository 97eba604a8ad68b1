// All tasks of the festival with their rewards, the last on top, and the wheel that waits behind it.
#pragma once

#include <vector>

#include "engine/core/Asset.h"
#include "events/cooking/tables/AnnSecFoodTask.h"
#include "ui/shell/panels/MenuPanel.h"

class Image;
class ModuleItemSlotPanel;
class Sprite;
class Text;

class AnnSecRewardSerial : public Component {
 public:
  enum State { Done, Current, Locked };
  Ref<Text> orderText;
  Ref<Image> borderImage;
  Asset<Sprite> blueBorder, brownBorder;  // of the present one; of the others
  Ref<ModuleItemSlotPanel> slotPanel;
  Ref<Object> tickImage, lockAnim, connectBar;  // connectBar: down to the task before it
  FIELDS(AnnSecRewardSerial, orderText, borderImage, blueBorder, brownBorder, slotPanel, tickImage, lockAnim,
         connectBar)

  void Init(State state, const AnnSecFoodTask& task);
};

class AnnSecRewardPanel : public MenuPanel {
 public:
  Ref<Object> outputPanel, originSlot;  // the list; its row, which is copied
  FIELDS_ON(MenuPanel, outputPanel, originSlot)
  METHODS_ON(AnnSecRewardPanel, MenuPanel, OnClickTurntableBtn)

  void Init();
  void OnClickTurntableBtn();
};
