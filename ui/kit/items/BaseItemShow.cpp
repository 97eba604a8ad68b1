#include "ui/kit/items/BaseItemShow.h"

#include "ui/kit/items/ModuleItemSlotPanel.h"

void BaseItemShow::OnRewardShowBtnClick(const ItemPackage& reward, const Object& target, Vec3 delta) {
  rewardShowPanel->ShowBeside(reward, target, delta);
}
