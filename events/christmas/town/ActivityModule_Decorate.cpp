#include "events/christmas/town/ActivityModule_Decorate.h"

#include "events/christmas/town/ChristmasSmallTownActivity.h"
#include "events/christmas/town/MenuPanel_Decorate.h"
#include "foundation/player/GameInfoManager.h"

bool ActivityModule_Decorate::CheckEnterGameInModule() const {
  return !checkTempOpen.empty() && GameInfoManager::Instance().GetGameTempData(checkTempOpen, true, false);
}

bool ActivityModule_Decorate::InitData() {
  if (CheckEnterGameInModule() || GetRemindImgIsShow()) InstantiatePanel(true);
  return true;
}

bool ActivityModule_Decorate::GetRemindImgIsShow() {
  ChristmasSmallTownActivity* town = ChristmasSmallTownActivity::instance();
  return town && town->chain.needPlayFullFill();
}

void ActivityModule_Decorate::InstantiatePanel(bool force, Activity::AfterCreate afterCreate) {
  ActivityModule::InstantiatePanel(force, [=, this](Object& page) {
    page.Get<MenuPanel_Decorate>()->Init(CheckIfNowActive() ? ChristmasSmallTownActivity::instance() : nullptr);
    if (afterCreate) afterCreate(page);
  });
}
