// A lantern on the tree: dark, ready to be lit, or lit.
#pragma once

#include "engine/objects/Object.h"

class Image;
class ModuleItemSlotPanel;
class Text;

class HalloweenClimbItemSlot : public Component {
 public:
  Ref<Text> titleText;  // the step at which it hangs
  Ref<Object> lit, effect, claimBtn;
  Ref<ModuleItemSlotPanel> reward;
  FIELDS(HalloweenClimbItemSlot, titleText, lit, effect, claimBtn, reward)
  METHODS(HalloweenClimbItemSlot, OnClaimClick)

  void Init(int lantern, int level);
  void RefreshType(int level);
  void OnClaimClick();

 private:
  int selfIndex = 0;
};
