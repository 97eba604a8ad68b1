#include "events/labourday/panels/ConstructionButton.h"

#include "engine/time/Tween.h"
#include "events/labourday/panels/LabourDayGamePanelManager.h"
#include "ui/shell/common/AnnotationController.h"

namespace {
constexpr double kGrow = 0.2;
}

void ConstructionButton::ChangeStatus(ConstructionButtonStatus status) {
  using enum ConstructionButtonStatus;
  currentStatus = status;
  construction->SetActive(status == Complete);
  buttonGreyBg->SetActive(status == NotComplete);
  buttonHighlightBg->SetActive(status == CanBuild);
}

void ConstructionButton::OnClick() {
  if (currentStatus == ConstructionButtonStatus::CanBuild) object->GetAbove<LabourDayGamePanelManager>()->Build(*this);
  if (currentStatus == ConstructionButtonStatus::NotComplete)
    AnnotationController::Instance()->CreateAnnotation("LabourDay_NoHammer");
}

Routine ConstructionButton::Rise() {
  ChangeStatus(ConstructionButtonStatus::Complete);
  construction->SetLocalScale(0);
  co_await Sequence(construction.Get())
      .Append(ScaleTo(construction.Get(), 1.1, kGrow))
      .Append(ScaleTo(construction.Get(), 0.95, kGrow))
      .Append(ScaleTo(construction.Get(), 1, kGrow));
}
