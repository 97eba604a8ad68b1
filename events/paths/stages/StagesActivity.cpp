#include "events/paths/stages/StagesActivity.h"

#include "activities/frame/ActivityMapUI.h"
#include "activities/panels/EventNotice.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/ui/Image.h"
#include "events/paths/stages/StagesPanel.h"
#include "foundation/data/DateTimeExpend.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {
constexpr double kAfterWelcome = 0.4;  // seconds
}  // namespace

PanelRequest StagesActivity::RequestForPage() {
  return RequestFor(
      opens, [this](Object& page) { page.Get<StagesPanel>()->Show(*this); }, [this] { RenewBadge(); });
}

// His last wins may have come too late for the page.
void StagesActivity::ActivityShutDown() {
  StagePath path = Path();
  while (path.GiveDue()) continue;
  TimedActivity::ActivityShutDown();
}

void StagesActivity::Open() {
  if (Path().IsComplete() && !Path().HasNews()) return AnnotationController::Instance()->CreateAnnotation(completeNote);
  Preferences::SetText(VisitKey(), DateTimeExpend::Now().Date().Text());
  TimedActivity::Open();
}

void StagesActivity::RenewBadge() {
  ActivityMapUI* button = GetMapButton();
  if (!button) return;
  bool isComplete = Path().IsComplete();
  button->SetRemindImg(!isComplete && Preferences::GetText(VisitKey()) != DateTimeExpend::Now().Date().Text());
  if (!isComplete) return;
  keepsButtonWhenComplete ? button->CountDownOver() : RemoveMapButton();
}

void StagesActivity::Play() {
  if (!IsInTime()) return AnnotationController::Instance()->CreateAnnotation(Word("Over"));
  if (Path().IsComplete()) return;
  MenuHub::QueuePlay([self = Ref(this)] {
    if (!self) return false;
    StagePath path = self->Path();
    MenuPlayHooks::LevelLocalBtnType = path.dress;
    PlayMode::Level level = path.NextLevel();
    level.landmark = self->popups.picture;
    MenuHub::OpenPlay(level);
    return true;
  });
}

void StagesActivity::ShowGamgOver(const std::function<void()>& seen) {
  auto show = [this](Object& panel) {
    panel.Get<EventNotice>()->Show(popups, {EventNotice::Hour::Morning, row.title, Word("Complete"), "OK"});
  };
  Panels::Show({.name = "Activities/EventNotice", .opened = show, .closed = seen});
}

void HalloweenActivity::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  SortingBarSlotPanel::SetMoveInTrigger(SortingBarSlotPanel::kShop, [bundle = assetBundleName] {
    Object* pages = MenuManager::Instance()->BottomPanelsLayer.Get();
    return AssetBundleManager::Instance().LoadObject(bundle, "ShopBarPage_Halloween", pages);
  });
}

void HalloweenActivity::OnDestroy() {
  BaseActivity::OnDestroy();
  SortingBarSlotPanel::SetMoveInTrigger(SortingBarSlotPanel::kShop, nullptr);
}

// Who hasn't gone straight on to the lane is shown the way.
void HalloweenActivity::AfterWelcome() {
  CallAfter("guide", kAfterWelcome, [this] {
    ActivityMapUI* button = GetMapButton();
    bool isInSight = button && button->object->ActiveInHierarchy() && !ProcessManager::Instance().IsHaveProcess();
    if (isInSight) MenuHub::PointAt(button->bodyImg.Get(), "Halloween Surprise");
  });
}
