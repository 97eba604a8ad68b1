#include "events/halloweenclimb/HalloweenClimbActivity.h"

#include "activities/frame/ActivityMapUI.h"
#include "engine/core/WhileThere.h"
#include "engine/ui/Image.h"
#include "events/halloweenclimb/panels/HalloweenClimbButton.h"
#include "events/halloweenclimb/panels/HalloweenClimbGamePanel.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kLossPriority = PopupOrder::kWinnings + 1;
constexpr const char* kLoss = "HalloweenDungeonPlayAnim";

}  // namespace

void HalloweenClimbActivity::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  ClimbLadder::ReportProgress();
  ProcessManager::Instance().Register(
      kLoss, [self = Ref(this)] { return self && self->ShowLoss(); }, kLossPriority);
}

bool HalloweenClimbActivity::ShowLoss() {
  ActivityMapUI* entrance = GetMapButton();
  auto* button = entrance ? entrance->object->Get<HalloweenClimbButton>() : nullptr;
  if (!button || !button->HasLost() || !button->object->ActiveInHierarchy()) return false;
  auto& place = entrance->object->GetOrAdd<MapEntrance>();
  place.hasToBeSeen = true;
  button->StartRoutine(button->ShowLoss([&place, end = ProcessManager::Instance().EndOf(kLoss)] {
    place.hasToBeSeen = false;
    end();
  }));
  return true;
}

bool HalloweenClimbActivity::WantsPage(bool) { return ClimbLadder::HasFallen(); }

PanelRequest HalloweenClimbActivity::RequestForPage() {
  return RequestFor(
      opens, [this](Object& panel) { panel.Get<HalloweenClimbGamePanel>()->Init(*this); }, [this] { RenewBadge(); });
}

bool HalloweenClimbActivity::SynGetIconItem(int steps) {
  NotePlayed();
  ActivityMapUI* button = GetMapButton();
  if (!button) return true;
  auto landed = WhileThere(this, [this] {
    int level = ClimbLadder::Level(), before = level - onItsWay;
    if (ClimbLadder::Reached(level) > ClimbLadder::Reached(before))
      SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_ActiveReward);
    Landed();
  });
  ItemFlights::PlayMapIconItemJumpIn(button->object, button->bodyImg->sprite, steps, landed, true);
  return true;
}

int HalloweenClimbActivity::CountOnButton() { return ClimbLadder::Unclaimed(); }

void HalloweenClimbActivity::RenewBadge() {
  BaseActivity::RenewBadge();
  if (ActivityMapUI* button = GetMapButton()) button->object->Get<HalloweenClimbButton>()->Show(onItsWay);
}

void HalloweenClimbActivity::ActivityShutDown() {
  BaseActivity::ActivityShutDown();
  ClimbLadder::ClaimLeft(endTime);
}
