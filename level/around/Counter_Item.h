// How many of one kind of item the player has, as a text that follows by itself.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/plain/TotalItemType.h"

class Text;

class Counter_Item : public Component {
 public:
  Ref<Text> showText;
  TotalItemType targetItemType = TotalItemType::None;
  bool forceUpdate = false;  // in every frame
  FIELDS(Counter_Item, showText, targetItemType, forceUpdate)

  void RenewLabelText();

  void OnEnable() override { RenewLabelText(); }
  void Frame() override;
};
