// The grid of portraits, those that are owned first. A tap shows one large, and wears it at once if it is owned.
#pragma once

#include "foundation/plain/HeadIconJsonData.h"
#include "profile/panels/WardrobeSlots.h"

class Button;
class HeadIconFit;
class LocalizedText;

class ChangeHeadIconPanel : public Component {
 public:
  Ref<Object> originSlot, outputPanel;
  Ref<Text> describeTitle;
  Ref<LocalizedText> describeText;
  Ref<HeadIconFit> forceChangeTarget;  // the large one
  OptionalRef<Button> confirmBtn;
  FIELDS(ChangeHeadIconPanel, originSlot, outputPanel, describeTitle, describeText, forceChangeTarget, confirmBtn)
  METHODS(ChangeHeadIconPanel, SetHeadIconId, InitConfirmBtnText)

  WardrobeSlots slotPool;
  std::vector<HeadIconJsonData> list;  // what the slots show
  bool isChooseAbleHead = false;       // the one shown large is owned

  void OnTargetClick(int place);
  ExtraExtendItemSlot& LastOwnedSlot() const { return *slotPool.at(0); }  // the last in the table
  void SetHeadIconId();                                                   // wears the one shown large, if it may be
  void InitConfirmBtnText(int count);                                     // the price of a rename after so many
  static void SetTargetSlotGray(bool value, Object& target);

  void OnEnable() override;

 private:
  int flagCopy = 0;  // the index of the one shown large
};
