#include "profile/panels/ChangeClothePanel.h"

#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Toggle.h"
#include "foundation/runtime/CoroutineManager.h"
#include "profile/Wardrobe.h"
#include "profile/panels/ChangeHeadIconPanel.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/MenuPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kPage = "ChangeHeadIconPanel";
constexpr double kTabAfter = 0.1, kGuideAfter = 1, kBarSlides = 1;  // seconds

}  // namespace

void ChangeClothePanel::Open() { Panels::Show({.bundle = Wardrobe::ASSET_BUNDLE_NAME, .name = kPage}); }

void ChangeClothePanel::OpenAtFigures(std::function<void()> closed) {
  // Before it wakes: a new portrait that nobody looks at stays new.
  auto turn = [](Object& page) { page.Get<ChangeClothePanel>()->characterToggle->Set(true); };
  Panels::Show({.bundle = Wardrobe::ASSET_BUNDLE_NAME, .name = kPage, .waking = turn, .closed = std::move(closed)});
}

void ChangeClothePanel::OpenAtNewPortrait(std::function<void()> failed) {
  auto point = [](Object& page) {
    auto& wardrobe = *page.Get<ChangeClothePanel>();
    wardrobe.leaveMoveback = true;
    Preferences::SetInt(Wardrobe::kHeadIconReminder, Wardrobe::kGuideDue);
    wardrobe.CheckTutorial();
  };
  Panels::Show({.bundle = Wardrobe::ASSET_BUNDLE_NAME, .name = kPage, .opened = point, .failed = std::move(failed)});
}

void ChangeClothePanel::OnEnable() { Preferences::SetInt(Wardrobe::kHeadIconReminder, Wardrobe::kSeen); }

void ChangeClothePanel::CheckTutorial() {
  if (headIconTarget && Preferences::GetInt(Wardrobe::kHeadIconReminder) == Wardrobe::kGuideDue)
    StartRoutine(GuideToPortrait());
}

Routine ChangeClothePanel::GuideToPortrait() {
  co_await Seconds(kTabAfter);
  headIconTarget->Set(true);
  co_await Seconds(kGuideAfter - kTabAfter);
  Preferences::SetInt(Wardrobe::kHeadIconReminder, Wardrobe::kSeen);
  Ref<ExtraExtendItemSlot> slot = panel->LastOwnedSlot();
  Guide* guide = MenuHub::PointAt(slot->backImage.Get(), "HeadIcon_Tutorial_2", {.isRect = true}, [slot] {
    if (slot) slot->object->Get<Button>()->Click();
  });
  if (guide) guide->clickNoValidIsInvoke = false;  // who taps beside the portrait doesn't choose it
}

void ChangeClothePanel::OnDisable() {
  MenuManager* hub = MenuManager::Instance();
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (!std::exchange(leaveMoveback, false) || !hub || !bar) return;
  hub->SetUIColliderActive(true);
  auto arrived = [hub] {
    hub->SetUIColliderActive(false);
    ProcessManager::Instance().SetProcessState(ProcessType::Tutorial, ProcessState::End);
  };
  if (bar->FocusFlag() == SortingBarSlotPanel::kMap) return CoroutineManager::StartFrameDelayedCoroutine(hub, arrived);
  bar->OnClick(SortingBarSlotPanel::kMap, true);
  CoroutineManager::StartDelayedCoroutine(hub, kBarSlides, arrived);
}
