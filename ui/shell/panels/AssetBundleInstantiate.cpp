#include "ui/shell/panels/AssetBundleInstantiate.h"

#include "content/bundles/AssetBundleManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/MenuPanel.h"

namespace {

// For a panel that goes without a word: hidden, destroyed, or with its scene.
Routine EndProcessWhenGone(std::function<void()> endProcess, Ref<Object> shown) {
  co_await Until([shown] { return !shown || !shown->Active(); });
  endProcess();
}

}  // namespace

void AssetBundleInstantiate::OnStart() {
  if (isAuto && AssetBundleManager::Instance().CheckAssetPackAvailable(assetBundleName)) ActiveInstantiate();
}

void AssetBundleInstantiate::ActiveInstantiate() {
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (!bundles.CheckAssetBundleIsInMemory(assetBundleName)) {
    auto again = [self = Ref(this)] {
      if (self) self->ActiveInstantiate();
    };
    bundles.GetAssetBundle(assetBundleName, again, nullptr, true);
    return;
  }
  PrepareParent();
  if (isProcess) {
    auto show = [self = Ref(this)] { return self->Show(); };
    ProcessManager::Instance().InsertRegister(prefabName, show, nullptr, false, true);
  } else {
    Show();
  }
}

void AssetBundleInstantiate::PrepareParent() {
  if (targetParent) return;
  if (isProcess && MenuManager::Instance() && MenuManager::Instance()->targetPopPanel) {
    targetParent = MenuManager::Instance()->targetPopPanel;
    return;
  }
  Object* parent = object;
  for (int i = 0; i < parentAbove && parent->Parent(); ++i) parent = parent->Parent();
  targetParent = Ref(parent);
}

bool AssetBundleInstantiate::Show() {
  if (isLoading || (target && target->Active())) return false;
  if (target) {
    target->SetActive(true);
    Shown();
    return true;
  }
  isLoading = true;
  auto made = [self = Ref(this)](Object& copy) {
    if (!self) return Destroy(&copy);
    self->isLoading = false;
    copy.name = self->prefabName;
    self->target = self->objMe = Ref(copy);
    self->Shown();
  };
  auto failed = [self = Ref(this), name = prefabName, process = isProcess] {
    if (self) self->isLoading = false;
    if (process) ProcessManager::Instance().SetProcessState(name, ProcessState::End);
  };
  AssetBundleManager::Instance().LoadObjectAsync(assetBundleName, prefabName, made, failed, targetParent.Get());
  return true;
}

void AssetBundleInstantiate::Shown() {
  RunCalls(loadCompleteEvent, *this);
  if (!isProcess) return;
  std::function<void()> endProcess = ProcessManager::Instance().EndOf(prefabName);
  if (MenuPanel* panel = target ? target->Get<MenuPanel>() : nullptr) panel->AddCallback(endProcess);
  AssetBundleManager::Instance().StartRoutine(EndProcessWhenGone(endProcess, target));
}

void ClearABControl::OnDestroy() {
  if (!ABNames.empty() && AssetBundleManager::Exists()) AssetBundleManager::Instance().UnloadAssetBundle(ABNames, true);
}
