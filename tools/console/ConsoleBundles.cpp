/*
 * Shows a row for each downloadable bundle and fetches or removes them, singly or all at once.
 * Fetching or removing all ends in a reload of the active scene. While enabled, the component is
 * bound to the notifier, and a finished load or download rebuilds the rows.
 */
#include "tools/console/ConsoleBundles.h"

#include "content/bundles/AssetBundleDataManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/BundleCache.h"
#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/runtime/WidgetHelpers.h"

namespace {

constexpr double kDownloadTimeOut = 200;  // seconds

// A bundle that is already available gets a button that can't be pressed.
void ShowBundle(const std::string& name, Object& row) {
  Ref<Button> button = row.Get<Button>();
  row.GetBelow<Text>(Inactive::Include)->content = name;
  button->interactive = !AssetBundleManager::Instance().CheckAssetPackAvailable(name);
  button->SetListener([name, button] {
    // Loading may end after the row has gone, so the button is checked first.
    auto loaded = [button] {
      if (button) button->interactive = false;
    };
    // When GetAssetBundle answers true, the button is switched off at once instead of by the
    // callback.
    if (AssetBundleManager::Instance().GetAssetBundle(name, loaded, nullptr, true)) loaded();
  });
}

}  // namespace

void ConsoleBundles::ReloadScene() {
  GameUtils::LogBold(Str("LoadScene(", Scenes::ActiveName(), "):console"));
  ApplicationManager::LoadScene(Scenes::ActiveName());
}

// With nothing to fetch the scene reloads straight away; otherwise ReloadScene serves as both
// callbacks.
void ConsoleBundles::LoadAllABs() {
  AssetBundleDataManager::Names names = AssetBundleDataManager::GetAllDownLoadABList();
  if (names.empty()) return ReloadScene();
  AssetBundleManager::Instance().CheckAssetPackBatchDownloaded(names, true, ReloadScene, ReloadScene, kDownloadTimeOut);
}

// Each bundle is unloaded before its cached copy is cleared, and the scene reloads once after the
// last.
void ConsoleBundles::UnLoadAllABs() {
  for (const std::string& name : AssetBundleDataManager::GetAllDownLoadABList()) {
    AssetBundleManager::Instance().UnloadAssetBundle(name, true);
    AssetBundleDataManager::RecordABMD5(name);
    // "deletes it; whether it could"
    GameUtils::Log(Str("删除 ", name, BundleCache::Clear(name) ? " bundle 是否成功" : " 失败"));
  }
  ReloadScene();
}

void ConsoleBundles::ShowABPanel() {
  AllABPanel->SetActive(true);
  ShowAllAbBtn();
}

// Notices also arrive while the list is hidden, and then no rows are built. ShowABPanel must
// therefore activate the panel first.
void ConsoleBundles::ShowAllAbBtn() {
  if (!AllABBtnContent->ActiveInHierarchy()) return;
  AssetBundleDataManager::Names names = AssetBundleDataManager::GetAllDownLoadABList();
  GameUtils::FillGameObjectWithFirstChild(AllABBtnContent.Get(), static_cast<int>(names.size()),
                                          [&](int i, Object& row) { ShowBundle(names[i], row); });
}

void ConsoleBundles::Observe(Observers& on) {
  on(NotifyType::AssetBundle_LoadSuccess, this, &ConsoleBundles::ShowAllAbBtn);
  on(NotifyType::AssetPack_DownloadSuccess, this, &ConsoleBundles::ShowAllAbBtn);
}

void ConsoleBundles::OnEnable() { ClientNotifier::Instance().Bind(this); }
void ConsoleBundles::OnDisable() { ClientNotifier::Instance().Unbind(this); }
