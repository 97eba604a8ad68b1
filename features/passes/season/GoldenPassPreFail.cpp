#include "features/passes/season/GoldenPassPreFail.h"

#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/objects/SetLayer.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Image.h"
#include "features/passes/screens/PassDialogs.h"
#include "features/passes/season/GoldenPassSystem.h"
#include "foundation/plain/Balance.h"
#include "level/road/AnimationManager.h"
#include "ui/shell/MenuManager.h"

namespace {

void ContinueForNothing() {
  AnimationManager::Instance()->RestartPlay(0, [] {
    SetActive(MenuManager::Instance()->preFailedBanner, false);
    Balance::Change("MoreMoveCount", 1);
  });
}

}  // namespace

bool GoldenPassPreFailLoad::CheckCanPrefialLoad() { return GoldenPassSystem::IsOnSale(); }

bool GoldenPassPreFailLoad::IsActivating() {
  return subPanel && subPanel->Active() && !SeasonLedger::HasBuyGoldenPass();
}

// It may have been bought since.
void GoldenPassPreFailLoad::OnEnable() {
  if (!CheckCanPrefialLoad()) SetActive(subPanel, false);
}

void GoldenPassPreFailLoad::Active() {
  SetActive(subPanel, CheckCanPrefialLoad());
  if (subPanel || !CheckCanPrefialLoad() || std::exchange(isLoading, true)) return;
  AssetBundleManager::Instance().LoadAssetAsync<Template>(
      GoldenPassSystem::kBundle, "GoldenPassPreFailBar", [self = Ref(this)](const Asset<Template>& source) {
        if (!self) return;
        self->subPanel = Instantiate(source, self->targetParent ? self->targetParent.Get() : self->object);
        SetLayerWithChildren(*self->subPanel, self->object->layer);
      });
}

void GoldenPassPreFailSubPanel::OnEnable() {
  bool isUseNewBtnText = ConfigManager::Instance().GetValue<bool>(RemoteConfigType::IF_ChangeGoldenPassBtnText);
  buttonText->SetTerm(isUseNewBtnText ? "CLAIM" : "GoldenPass_BuyBtn");
}

void GoldenPassPreFailSubPanel::OpenShopMenu() {
  FirebaseRecordManager::RecordDataByEvent("GoldenPass_Level_Push_Click");
  GoldenPassSystem::GetBuyPanel(*object, [gift = useImage->sprite](Object& panel) {
    panel.Get<PassShopPanel>()->ShowFreeTip(gift);
    panel.Get<PassShopPanel>()->bought = ContinueForNothing;
  });
}
