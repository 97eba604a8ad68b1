#include "ui/shell/panels/ExtendMenuPanel.h"

#include "engine/ui/Canvas.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/ShopMenus.h"

// ----- nothing in the game calls these

void ExtendMenuPanel::ChangePanelLayer(int sortingOrder, const std::string& UILayerName) {
  Canvas& canvas = object->GetOrAdd<Canvas>();
  if (!UILayerName.empty()) {
    CoroutineManager::StartFrameDelayedCoroutine([canvas = Ref(canvas), UILayerName] {
      if (canvas) canvas->sortingLayer = UILayerName.c_str();
    });
  }
  canvas.ownOrder = true;
  canvas.sortingOrder = sortingOrder;
  canvas.receivesTouches = true;
}

void ExtendMenuPanel::RegisterProcessShopAction() {
  if (!ShopMenus::current()) return;
  ShopMenus::current()->RegistOnBuyItemSuccessEvent([self = Ref(this), process = object->name] {
    ProcessManager::Instance().UnRegister(process);
    if (!self) return;
    if (self->isDestroy) {
      self->CloseObj();
    } else {
      self->object->SetActive(false);
    }
  });
}
