#include "events/whackamole/WhackAMoleActivity.h"

#include "events/whackamole/rules/WhackAMoleModel.h"

void WhackAMoleActivity::PageClosed() {
  RenewBadge();
  UnloadAssetBundle(true);
}

void WhackAMoleActivity::OpenSources() { PopMountUI("WhackSourcePanel"); }

int WhackAMoleActivity::CountOnButton() { return WhackAMoleModel::CanPlay() ? WhackAMoleModel::HammerNum() : 0; }

int WhackAMoleActivity::GetSortingPriority() {
  constexpr int kCanPlay = 200;  // from here on the hub's button reminds of it
  return WhackAMoleModel::CanPlay() ? kCanPlay : row.priority;
}
