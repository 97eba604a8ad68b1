#include "events/christmas/tree/ChristmasTree_Activity.h"

#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/ActivityRun.h"
#include "engine/ui/Image.h"
#include "events/christmas/tree/ExtraChristmasModel.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/TurntableType.h"

namespace {
constexpr int kOfferImportance = 200;
}

void ChristmasTree_Activity::Init(DateTime start, DateTime end) {
  OrnamentEvent::Init(start, end);
  kDouble.PopUpOnDoubleDay(*this);
  if (ExtraChristmasModel::IsCanPopExtraChristmasPanel())
    OfferGate::Ask(RequestFor(ExtraChristmasModel::kPanel), {1}, kOfferImportance);
}

void ChristmasTree_Activity::AfterWelcome() {
  ProcessManager::Instance().InsertRegister(ProcessType::Tutorial,
                                            [self = Ref(this)] { return self && self->CheckButtonTutorial(); });
}

// Who hasn't gone on to the page is shown the way there.
bool ChristmasTree_Activity::CheckButtonTutorial() {
  ActivityMapUI* button = GetMapButton();
  std::optional<ActivityRun> run = ActivityRun::Load(activityName);
  if (!button || Preferences::GetInt(guideKey) > 0 || (run && run->hasPlayed)) return false;
  auto seen = [key = guideKey, end = ProcessManager::Instance().EndOf(ProcessType::Tutorial)] {
    Preferences::SetInt(key, 1);
    end();
  };
  MenuHub::PointAt(button->object->Get<Image>(), "Christmas_Tip2", {.hand = true}, seen);
  return true;
}

void ChristmasTree_Activity::OpenWheel(Action closed) {
  WheelVisit visit{.kind = TurntableType::Christmas2021, .closed = std::move(closed)};
  if (HasSpin()) visit.freeSpin = [key = spinKey] { Preferences::SetInt(key, 0); };
  HubFeatures::openWheel(visit);
}

void ChristmasTree_Activity::NoteClaimed() {
  OrnamentEvent::NoteClaimed();
  TreeAndTown::ReportStages(chain, "TreeLinkRecord", FirebaseRecordManager::RecordType::Xmas_Tree_Task);
}
