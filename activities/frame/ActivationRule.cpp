#include "activities/frame/ActivationRule.h"

#include <algorithm>

#include "activities/frame/Activities.h"
#include "engine/objects/Object.h"
#include "engine/ui/Button.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/UIGray.h"
#include "foundation/player/CommonModel.h"
#include "ui/shell/common/AnnotationController.h"

bool AutoPopTime::IsTimeWithin(DateTime eventStart) const { return Window(eventStart).Holds(DateTimeExpend::Now()); }

const AutoPopTime* AutoPopTime::Present(const std::vector<AutoPopTime>& times, DateTime eventStart) {
  auto found = std::ranges::find_if(times, [=](const AutoPopTime& time) { return time.IsTimeWithin(eventStart); });
  return found == times.end() ? nullptr : &*found;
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
