#include "events/christmas/tree/ChristmasTree_Activity.h"

#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

bool ChristmasTree_Activity::IsCompleteChristmasTree() { return instance() && instance()->chain.isComplete(); }

void ChristmasTree_Activity::Init(DateTime start, DateTime end) {
  OrnamentEvent::Init(start, end);
  kDouble.PopUpOnDoubleDay(*this);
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
