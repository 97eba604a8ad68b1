#include "features/wheel/TurntablePopularizeActivity.h"

#include "content/remote/ConfigManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "features/wheel/older/Turntable.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/GooglePlayPurchaser.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/TurntableType.h"
#include "ui/shell/panels/PopupOrder.h"

void TurntablePopularizeActivity::Wake() {
  activityName = kName;
  if (!ConfigManager::Instance().GetValue<bool>(RemoteConfigType::IF_ACTIVE_TURNTABLE_POPULARIZATION) ||
      !GameSubscriptionManager::IsTurntableVipPrivilege())
    return EndActivity();
  CheckUpdateReward();
}

bool TurntablePopularizeActivity::RegisterShowUpdate() {
  auto show = [self = Ref(this)] { return self ? self->ShowMessage() : nullptr; };
  ProcessManager::Instance().Register(mapActionName, show, PopupOrder::kNews);
  return true;
}

// The process goes on while the wheel is open, so that no other popup comes over it.
Object* TurntablePopularizeActivity::ShowMessage() {
  tipPanel = InstantiateTargetMountUI("TurntablePopularizeMessage");
  if (!tipPanel) return nullptr;
  endProcess = ProcessManager::Instance().EndOf(mapActionName);
  for (Button* button : tipPanel->GetAllBelow<Button>()) {
    if (button->object->name == "claimBtn") tipPanelButton = button;
    button->SetListener(this, [this] {
      tipPanel->SetActive(false);
      endProcess();
    });
  }
  tipPanelButton->SetListener(this, [this] { Open(); });
  return tipPanel.Get();
}

void TurntablePopularizeActivity::Open() {
  tipPanel->SetActive(false);
  Turntable::specialSupply = true;
  MenuManager::Instance()->ShowTurntable(WhileThere(this, [this] { ResetPanel(); }), TurntableType::Normal);
}

void TurntablePopularizeActivity::ResetPanel() {
  tipPanel->SetActive(true);
  tipPanelButton->SetListener(this, [this] { OfferMembership(); });
  tipPanelButton->object->GetBelow<LocalizedText>()->SetTerm("SUBSCRIPTION");
}

void TurntablePopularizeActivity::OfferMembership() {
  tipPanel->SetActive(false);
  if (!GooglePlayPurchaser::IsInitialized()) return endProcess();
  MenuShop::ShowSubscriptionPanel(nullptr, endProcess);
}
