#include "features/rogue/hud/RogueEndPanels.h"

#include "engine/text/Text.h"
#include "features/rogue/run/RogueResult.h"
#include "level/road/AnimationManager.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

void RogueGameOverPanel::OnStart() {
  const RogueResult::Paid& paid = *RogueResult::paid;
  slotPanel->InitItemSlotPanel(paid.items);
  fillText->content = Str(paid.lines, "/", paid.target);
  fillCircle->SetFillBarShow(0, paid.target);
  fillCircle->PlayBarQuickFill(paid.lines);
}

void RogueGameOverPanel::OnClaimClick() { AnimationManager::Instance()->FailAndGoToMap(); }

void RogueWinPanel::Init() {
  ModeWinPanel::Init();
  showPanel->InitItemSlotPanel(RogueResult::paid->items);
}
