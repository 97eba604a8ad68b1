// How the wardrobe leads a player to what he has won.
#include "foundation/runtime/CoroutineManager.h"
#include "map/guide/Guide.h"
#include "profile/ChangeClotheSystem.h"
#include "profile/panels/ChangeClothePanel.h"
#include "profile/panels/HeadInfoBtn.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kSlot = SortingBarSlotPanel::kSettings;

}  // namespace

void ChangeClotheSystem::TriggerSortingBarReminder(bool character) {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (!bar) return;
  if (HeadInfoBtn* button = HeadInfoBtn::Instance()) button->ShowRedPoint(true);
  const char* state = character ? kCharacterReminder : kHeadIconReminder;
  CoroutineManager::StartWaitUntil(
      bar, [state] { return Preferences::GetInt(state) >= kSeen; }, [bar] { bar->SetSlotRemind(kSlot, false); });
}

void ChangeClotheSystem::RegistPlayTutorialSerial() {
  Preferences::SetInt(kHeadIconReminder, kGuided);
  auto point = [] {
    Ref<SortingBarSlotPanel> bar = SortingBarSlotPanel::Instance();
    auto ended = [bar, end = ProcessManager::Instance().EndOf(ProcessType::Tutorial)] {
      Preferences::SetInt(kHeadIconReminder, kGuided);
      end();
      if (bar) bar->OnClick(kSlot, true);
    };
    Image* icon = bar ? bar->itemSlots[kSlot]->infinityImage.Get() : nullptr;
    MenuManager::Instance()->QuickGuideTrigger(icon, "HeadIcon_Tutorial_0", ended);
  };
  ProcessManager::Instance().InsertRegister(ProcessType::Tutorial, point);
}

void ChangeClotheSystem::RegistCharacterTutorialSerial() {
  auto pass = [] { Preferences::SetInt(ChangeClothePanel::kFirstCharacterGuide, 1); };
  Action end = ProcessManager::Instance().EndOf(ProcessType::Tutorial);
  MenuManager& hub = *MenuManager::Instance();
  hub.ShowVidirDialog(
      "CharacterGuide_1", true, false, [pass, end] { pass(), end(); }, true);
  hub.guide->SetSecondaryCallback([pass, end] {
    pass();
    Panels::Show({.bundle = ASSET_BUNDLE_NAME, .name = "ChangeHeadIconPanel", .closed = end});
  });
}
