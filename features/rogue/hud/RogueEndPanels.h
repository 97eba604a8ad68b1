// The last panels of a run. What they show was paid as it ended (run/RogueResult.h).
#pragma once

#include "level/road/results/ModeWinPanel.h"

class BaseFillBar;
class ModuleItemSlotPanel;
class Text;

class RogueGameOverPanel : public Component {
 public:
  Ref<Text> fillText;
  Ref<BaseFillBar> fillCircle;  // how much of the chapter was climbed
  Ref<ModuleItemSlotPanel> slotPanel;
  FIELDS(RogueGameOverPanel, fillText, fillCircle, slotPanel)
  METHODS(RogueGameOverPanel, OnClaimClick)

  void OnStart() override;
  void OnClaimClick();
};

class RogueWinPanel : public ModeWinPanel {
 public:
  Ref<ModuleItemSlotPanel> showPanel;
  FIELDS_ON(ModeWinPanel, showPanel)

  void Init() override;
};
