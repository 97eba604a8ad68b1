#include "account/settings/SettingsTypes.h"

#include "account/notifications/AppLinks.h"
#include "account/notifications/LocalNotificationManager.h"
#include "account/review/MenuRateUs.h"
#include "account/review/PlayerReviewSystem.h"
#include "account/settings/AccountCard.h"
#include "account/settings/MenuSettings.h"
#include "account/settings/SettingsButton.h"
#include "account/settings/Support.h"
#include "account/settings/VersionText.h"
#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/SavedKeys.h"
#include "foundation/runtime/ApplicationManager.h"
#include "map/MapFeatures.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MapMounts.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

void RegisterSettings(TypeRegistry& types) {
  types.Add<AccountCard>();
  types.Add<MenuRateUs>();
  types.Add<MenuSettings>();
  types.Add<SettingsButton>();
  types.Add<VersionText>();
  Assets::AddRecord<SupportAddresses>();

  MapMounts::Add({MapPlace::Top, 0, "", "MapParts/SettingsButton"});
  SortingBarSlotPanel::SetPage(SortingBarSlotPanel::kSettings, "mapui", "SettingsBarPage");
  HubFeatures::showSettings.Answer([](Object& panel) { SettingsButton::GoOnGuiding(*panel.Get<MenuSettings>()); });
  HubFeatures::showRate.Answer([](Object& panel) { panel.Get<MenuRateUs>()->ShowRate(); });

  ApplicationManager::launching.Answer(Support::KeepLog);
  ApplicationManager::launching.Answer(LocalNotificationManager::Launch);
  ApplicationManager::launching.Answer(AppLinks::Launch);
  MapFeatures::blockMapActions.Answer(PlayerReviewSystem::OnMapEntered);
  MapFeatures::blockMapActions.Answer(SettingsButton::QueueLoginGuide);
  MapFeatures::blockMapActions.Answer(LocalNotificationManager::AskPermissionWhenDue);

  SavedKeys::KeepOnDevice({LocalNotificationManager::kSwitch, "Log", "DynamicLink_*"});
}
