#include "events/whackamole/WhackAMoleActivity.h"

#include "events/whackamole/panels/MoleBars.h"
#include "events/whackamole/panels/WhackAMolePanelManager.h"
#include "events/whackamole/rules/WhackAMoleModel.h"

void WhackAMoleActivity::Open() {
  auto show = [this](Object& panel) {
    activityMainPanel = panel.Get<WhackAMolePanelManager>();
    activityMainPanel->InitSelf(*this);
  };
  PopMountUI(opens, show, [this] {
    RenewBadge();
    UnloadAssetBundle(true);
  });
}

void WhackAMoleActivity::OpenSources() { PopMountUI("WhackSourcePanel"); }

void WhackAMoleActivity::OpenWhackShopPanel() { PopShop("WhackShopPanel"); }

int WhackAMoleActivity::CountOnButton() { return WhackAMoleModel::CanPlay() ? WhackAMoleModel::HammerNum() : 0; }

int WhackAMoleActivity::GetSortingPriority() {
  constexpr int kCanPlay = 200;  // from here on the hub's button reminds of it
  return WhackAMoleModel::CanPlay() ? kCanPlay : row.priority;
}

Object* WhackAMoleActivity::ItemCounter() {
  return activityMainPanel ? activityMainPanel->hammerNumDropControler->object : nullptr;
}
