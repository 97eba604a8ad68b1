#include "ui/shell/small/SmallBehaviours.h"

#include "engine/time/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "foundation/player/SystemInfoManager.h"

void ClickToClose::Frame() {
  if (nowCountDown > 0) {
    nowCountDown -= Time::Delta();
    return;
  }
  if (!Input::PointerPressed()) return;
  Object* selected = Pointers::Selected();
  bool isOwn = selected && selected->GetAbove<ClickToClose>() == this;
  if (!canClickSelf || !isOwn) object->SetActive(false);
}

void SynFollow::LateFrame() {
  if (!target) return;
  Vec3 own = object->Position(), other = target->Position();
  object->SetPosition({followX ? other.x : own.x, followY ? other.y : own.y, own.z});
}

void PositionFollower::LateFrame() {
  if (followTarget) object->SetPosition(followTarget->Position());
}

void LowDeviceUnable::Wake() {
  if (!SystemInfoManager::IsLowPerformanceMachine()) return;
  object->SetActive(false);
  if (needDestory) Destroy(object);
}

void SettingUI::OnClick() {
  if (triggerSwitch) SetShow(triggerSwitch());
}

void SettingUI::SetShow(bool value) {
  on->SetActive(value);
  off->SetActive(!value);
}
