#include "account/settings/SettingsButton.h"

#include "account/DatabaseArchive.h"
#include "account/GameAccountSDKManager.h"
#include "account/settings/MenuSettings.h"
#include "content/remote/ConfigManager.h"
#include "engine/store/Preferences.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

constexpr const char* kGuided = "GuideAndUserLogin";
constexpr int kGuidePriority = 90;
constexpr double kPageOpens = 0.4;  // seconds

bool IsGuideDue() {
  ConfigManager& settings = ConfigManager::Instance();
  bool canSignIn = DatabaseArchive::Instance() && !GameAccountSDKManager::IsSignedIn();
  return canSignIn && Preferences::GetInt(kGuided) == 0 && !PlayMode::IsInDungeon() &&
         settings.GetValue_bool(RemoteConfigType::IF_ACTIVE_FACEBOOK) &&
         CommonModel::Instance().NowLevel() >= settings.GetValue_int(RemoteConfigType::IF_FACEBOOK_RECORD_LEVEL);
}

}  // namespace

void SettingsButton::OnEnable() {
  if (MainMenu* menu = MainMenu::Instance()) menu->settingBtnGO = object;
}

void SettingsButton::Frame() {
  bool isThere = SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kSettings);
  auto& group = object->GetOrAdd<AlphaGroup>();
  group.alpha = isThere ? 0 : 1;
  group.receivesTouches = !isThere;
}

void SettingsButton::OnClick() { MenuManager::Instance()->OpenMenuSetting(); }

void SettingsButton::QueueLoginGuide() {
  if (IsGuideDue()) ProcessManager::Instance().Register(ProcessType::CheckSettingBtnGuide, PointAtGear, kGuidePriority);
}

bool SettingsButton::PointAtGear() {
  if (!Instance() || !IsGuideDue()) return false;
  Preferences::SetInt(kGuided, 1);
  Instance()->isGuiding = true;
  MenuManager::Instance()->ShowSettingBtnGuide();
  return true;
}

void SettingsButton::GoOnGuiding(MenuSettings& opened) {
  if (!Instance() || !std::exchange(Instance()->isGuiding, false)) return;
  opened.CallAfter("guide", kPageOpens, [login = opened.login] {
    if (login->object->ActiveInHierarchy()) MenuManager::Instance()->ShowLoginBtnGuide(login.Get());
  });
}
