#include "events/christmas/tree/ChristmasTree_Activity.h"

#include "events/christmas/tree/ExtraChristmasModel.h"
#include "shop/offers/OfferGate.h"
#include "ui/shell/hub/HubFeatures.h"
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

void ChristmasTree_Activity::OpenWheel(Action closed) {
  WheelVisit visit{.kind = TurntableType::Christmas2021, .closed = std::move(closed)};
  if (HasSpin()) visit.freeSpin = [key = spinKey] { Preferences::SetInt(key, 0); };
  HubFeatures::openWheel(visit);
}

void ChristmasTree_Activity::NoteClaimed() {
  OrnamentEvent::NoteClaimed();
  TreeAndTown::ReportStages(chain, "TreeLinkRecord", FirebaseRecordManager::RecordType::Xmas_Tree_Task);
}
