#include "activities/frame/ActivationRule.h"

#include "activities/frame/Activities.h"
#include "engine/objects/Object.h"
#include "engine/ui/Button.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"
#include "map/AnnotationController.h"
#include "ui/kit/UIGray.h"

bool AutoPopTime::IsTimeWithin() const {
  DateTime now = DateTimeExpend::Now();
  return startTime.GetRealDateTime() <= now && now <= endTime.GetRealDateTime(23, 59, 59);
}

bool LevelLimited::IsLocked() const { return CommonModel::Instance().NowLevel() < unlockLevel; }

void LevelLimited::OnStart() {
  if (!IsLocked()) return;
  UIGray::SetUIGray(object->GetAllBelow<Image>());
  Button* button = object->Get<Button>();
  if (!button) return;
  button->clicked.clear();
  button->onClick.Clear();
  button->onClick.Add(this, [this] { AnnotationController::Instance()->CreateLevelLimitAnnotation(unlockLevel); });
}

void ActivityAttachObject::Frame() { attachObject->SetActive(Activities::IsRunning(RelyOnActivityName)); }
