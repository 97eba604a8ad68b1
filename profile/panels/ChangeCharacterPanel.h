// The page of figures: one stands large, all lie in a strip below, those that are owned first. Showing an owned one
// chooses it; of the others it tells how to get them, and leads there.
#pragma once

#include "foundation/plain/CharacterJsonData.h"
#include "profile/panels/WardrobeSlots.h"

class Button;
class ChangeCharacterFit;
class LocalizedText;
class ScrollView;

class ChangeCharacterPanel : public Component {
 public:
  static constexpr int kPastTheEnd = -1, kBeforeTheStart = -2, kNotListed = -3;

  Ref<Object> outputPanel;  // its first child is the slot that is copied
  Ref<ScrollView> characterContent;
  Ref<LocalizedText> describeTitle, describeText;
  Ref<ChangeCharacterFit> targetSlot;
  Ref<Button> changeButton, leftArr, rightArr;
  Ref<Image> targetTutorialImage;
  bool lockChange = false;  // the next opening doesn't show the chosen one
  FIELDS(ChangeCharacterPanel, outputPanel, characterContent, describeTitle, describeText, targetSlot, changeButton,
         leftArr, rightArr, targetTutorialImage, lockChange)
  METHODS(ChangeCharacterPanel, LeftArrClick, RightArrClick)

  void OnTargetClick(int index);
  void LeftArrClick() { Step(false); }
  void RightArrClick() { Step(true); }
  int GetNextFlag(int index, bool moveRight) const;  // its neighbour in the strip

  void OnEnable() override;
  void OnDisable() override;

 private:
  void ArrangeSlots();
  void Step(bool moveRight);
  void SetBtn();
  void Choose(int index);
  void ChangeButtonTurnTo(int characterId);
  void GoOnTheMap(const std::function<void()>& action);
  void ShowGuide();

  std::vector<CharacterJsonData> characterDatas;
  WardrobeSlots slotPool;        // by index
  std::vector<int> arrFlagList;  // indices, as the strip has them
  int showFlag = 0;
  int needRecord = -1;  // chosen since it opened
};
