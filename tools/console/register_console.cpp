/*
 * Ties the console into the program in one call: its component types go into the registry, its
 * words into the command tables, and its openers into the version text and the map's top.
 */
#include "account/settings/VersionText.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/SavedKeys.h"
#include "tools/console/Commands.h"
#include "tools/console/ConsoleBundles.h"
#include "tools/console/ConsolePanel.h"
#include "tools/console/ConsoleQuickButtons.h"
#include "tools/console/ConsoleTriggerArea.h"
#include "ui/shell/hub/MapMounts.h"

void RegisterConsole(TypeRegistry& types) {
  types.Add<ConsolePanel>();
  types.Add<ConsoleQuickButtons>();
  types.Add<ConsoleBundles>();
  types.Add<ConsoleTriggerArea>();
  types.Add<ConsoleOpener>();

  ConsoleWords::Add("-h", ConsolePanel::GetHelp);
  Commands::AddPlayerWords();
  Commands::AddServicesWords();

  VersionText::openConsole.Answer(ConsolePanel::Open);
  // HasOpenConsole is handed over uncalled, like the two functions above, so the mount's condition
  // is not settled at registration.
  MapMounts::Add({MapPlace::Top, 0, "", "Console/ConsoleCorner", ConsoleManager::HasOpenConsole});
  // A record from the cloud must not make a developer's device of a player's.
  SavedKeys::KeepOnDevice({"ConsoleRightFul", "Console_Force_Activity_*", "DayChange", "BannerAds_MyTarget_*",
                           "UmpTestDeviceID", "GameUtils_IsCanDebugLog"});
}
