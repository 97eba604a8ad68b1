#include "events/valentine/panels/ValentineFinalReward.h"

#include "engine/text/LocalizedText.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

void ValentineFinalReward::Show(const ItemPackage& reward, bool isEarned) {
  items->InitItemSlotPanel(reward);
  SubTip->SetTerm(isEarned ? "Valentine_GetReward_Tip" : "Valentine_Prize");
  Claim->SetTerm(isEarned ? "CLAIM" : "OK");
  closeButton->SetActive(!isEarned);
}
