// One goal of the beginner's ladder: its day, its level, its reward, and the button that fits how far it is.
#pragma once

#include "features/goals/beginner/BeginnerTaskDataManager.h"

class Button;
class Image;
class ItemSlot;
class LocalizedText;
class Text;

class BeginnerTaskItemPanel : public Component {
 public:
  Ref<ItemSlot> Icon;
  Ref<Image> TargetImg;
  Ref<Text> ProgressText;
  Ref<LocalizedText> TargetText, NowDayText;
  Ref<Object> CompleteObj;
  Ref<Button> PlayBtn, ClaimBtn;
  FIELDS(BeginnerTaskItemPanel, Icon, TargetImg, ProgressText, TargetText, NowDayText, CompleteObj, PlayBtn, ClaimBtn)
  METHODS(BeginnerTaskItemPanel, OnClaimClick, OnLevelBtnClick)

  void InitPanel(const BeginnerTaskTarget& row);
  void OnClaimClick();
  void OnLevelBtnClick();

 private:
  void InitIcon();
  void ButtonsInit();
  static void SetBtnColor(bool isGray, Button& button);

  BeginnerTaskTarget goal;
};
