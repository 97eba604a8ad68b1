// How the wardrobe leads a player to what he has won.
#include "foundation/runtime/CoroutineManager.h"
#include "profile/ChangeClotheSystem.h"
#include "profile/panels/ChangeClothePanel.h"
#include "profile/panels/HeadInfoBtn.h"
#include "profile/panels/QuickChoose.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

constexpr int kSlot = SortingBarSlotPanel::kSettings;

}  // namespace

void ChangeClotheSystem::TriggerSortingBarReminder(bool character) {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (!bar) return;
  if (HeadInfoBtn* button = HeadInfoBtn::Instance()) button->ShowRedPoint(true);
  bar->SetSlotRemind(kSlot, true);
  const char* state = character ? kCharacterReminder : kHeadIconReminder;
  CoroutineManager::StartWaitUntil(
      bar, [state] { return Preferences::GetInt(state) >= kSeen; },
      [bar] { bar->SetSlotRemind(kSlot, ChangeAbleRemind::IsDue()); });
}

// Won in an earlier run of the game, and still not looked at. Each kind is pointed out once.
void ChangeClotheSystem::PointOutForgotten() {
  auto isForgotten = [](const char* reminder, const char* guided) {
    return Preferences::GetInt(reminder) == kPending && Preferences::GetInt(guided) == 0;
  };
  if (isForgotten(kCharacterReminder, ChangeClothePanel::kFirstCharacterGuide)) {
    ProcessManager::Instance().InsertRegister(ProcessType::Tutorial, [this] { RegistCharacterTutorialSerial(); });
  } else if (isForgotten(kHeadIconReminder, HeadIconQuickChoose::kGuided)) {
    Preferences::SetInt(HeadIconQuickChoose::kGuided, 1);
    RegistPlayTutorialSerial();
  }
}

// The process lasts until the wardrobe has closed and the map is back.
void ChangeClotheSystem::RegistPlayTutorialSerial() {
  Preferences::SetInt(kHeadIconReminder, kGuided);
  auto point = [] {
    SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
    if (!bar) return false;
    auto lead = [bar = Ref(bar), end = ProcessManager::Instance().EndOf(ProcessType::Tutorial)] {
      if (!bar) return;
      SortingBarSlotPanel::SetMoveCompleteAction(kSlot, [end] { ChangeClothePanel::OpenAtNewPortrait(end); });
      bar->OnClick(kSlot, true);
    };
    MenuHub::PointAt(bar->itemSlots[kSlot]->infinityImage.Get(), "HeadIcon_Tutorial_0", {}, lead);
    return true;
  };
  ProcessManager::Instance().InsertRegister(ProcessType::Tutorial, point);
}

void ChangeClotheSystem::RegistCharacterTutorialSerial() {
  auto pass = [] { Preferences::SetInt(ChangeClothePanel::kFirstCharacterGuide, 1); };
  Action end = ProcessManager::Instance().EndOf(ProcessType::Tutorial);
  MenuManager& hub = *MenuManager::Instance();
  hub.ShowVidirDialog(
      "CharacterGuide_1", true, false, [pass, end] { pass(), end(); }, true);
  hub.guide->SetSecondaryCallback([pass, end] { pass(), ChangeClothePanel::OpenAtFigures(end); });
}
