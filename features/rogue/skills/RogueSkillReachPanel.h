// The choice between a few skills. It closes only with one of them.
#pragma once

#include <functional>
#include <vector>

#include "features/rogue/RogueSkillData.h"
#include "ui/shell/panels/MenuPanel.h"

class ItemSlot;
class LocalizedText;

class RogueSkillReachPanel : public MenuPanel {
 public:
  std::vector<Ref<ItemSlot>> slots;  // each marks the choice by its infinityImage
  Ref<Object> pointImage;            // below the chosen one
  Ref<LocalizedText> titleText, showAreaText;
  FIELDS_ON(MenuPanel, slots, pointImage, titleText, showAreaText)
  METHODS_ON(RogueSkillReachPanel, MenuPanel, ComfirmGet)

  std::function<void(const RogueSkillData& skill)> chooseCallBack;

  void Init(std::vector<RogueSkillData> canChooseDatas);
  void ChooseToShow(int flag);
  void ComfirmGet();

  void Frame() override;

 private:
  std::vector<RogueSkillData> skills;
  int chosen = 0;
};
