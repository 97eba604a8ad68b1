#include "ui/kit/items/BaseItemShow.h"

#include "engine/ui/Layout.h"
#include "engine/ui/UIRect.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

void BaseItemShow::OnRewardShowBtnClick(const ItemPackage& reward, const Object& target, Vec3 delta) {
  rewardShowPanel->ShowForAWhile(reward);
  Object* bubble = rewardShowPanel->object;
  Layout::RebuildNow(bubble);
  if (UIRect* slots = rewardShowPanel->outPutPanel ? UIRect::Of(rewardShowPanel->outPutPanel.Get()) : nullptr)
    UIRect::Of(bubble)->SetSize(slots->Size());
  bubble->SetPosition(target.Position() + delta);
}
