/*
 * Quick buttons run the same commands as typed words, through the Run of the panel above them.
 * They therefore print there, do nothing while the console is locked, and pass on the request to
 * reload the map.
 */
#include "tools/console/ConsoleQuickButtons.h"

#include "account/GameAccountSDKManager.h"
#include "ads/AdsIdData.h"
#include "ads/AdsSDKManager.h"
#include "engine/app/App.h"
#include "engine/store/Preferences.h"
#include "map/LevelsMap.h"
#include "tools/console/Commands.h"
#include "tools/console/ConsolePanel.h"

void ConsoleQuickButtons::SetWallet(int coins, int lives, int propsAndBoosters) {
  object->GetAbove<ConsolePanel>()->Run([&](ConsoleCall& call) {
    // Lives to the end of the lambda and so spans all four changes.
    Preferences::Together together;
    Commands::SetCoin(call, coins);
    Commands::SetLife(call, lives);
    Commands::SetAllProp(call, propsAndBoosters);
    Commands::SetAllBoost(call, propsAndBoosters);
  });
}

// The last level as target gives three stars to all levels before it.
void ConsoleQuickButtons::OpenAllLevel() { GoToLevel(LevelsMap::LEVEL_NUM()); }

void ConsoleQuickButtons::GoToLevel(int level) {
  object->GetAbove<ConsolePanel>()->Run([&](ConsoleCall& call) {
    Preferences::Together together;
    Commands::LevelChange(call, level);
  });
}

// The values go when nothing of the game runs any more: what saves itself on the way out would bring some back.
void ConsoleQuickButtons::ResetGame() {
  GameAccountSDKManager::Instance().SignOut();
  App::StartAfresh("Null", [] {
    // Saved before the exit, so that the deletion is written out.
    Preferences::DeleteAll();
    Preferences::Save();
    App::Exit();
  });
}

void ConsoleQuickButtons::AdmobOpenAdInspector() {
  AdmobUtil::AdmobOpenAdInspector();
  object->GetAbove<ConsolePanel>()->AddNewString(AdsSDKManager::Report());
}
