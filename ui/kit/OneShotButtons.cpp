#include "ui/kit/OneShotButtons.h"

#include "engine/store/Preferences.h"
#include "engine/time/Time.h"

void OnceActiveButton::OnEnable() {
  if (Preferences::Has(checkPlayerpref)) return object->SetActive(false);
  std::erase_if(*buttons, [this](const Ref<OnceActiveButton>& button) { return !button || button.Get() == this; });
  buttons->emplace_back(this);
}

void OnceActiveButton::HasBeenTrigger() {
  object->SetActive(false);
  ComfirmActive(checkPlayerpref);
}

void OnceActiveButton::ComfirmActive(const std::string& prefName) {
  Preferences::SetInt(prefName, 1);
  Preferences::Save();
  for (const Ref<OnceActiveButton>& button : std::vector(*buttons)) {
    if (button && button->checkPlayerpref == prefName) button->object->SetActive(false);
  }
}

void SetDelayTime::OnEnable() {
  t = 0;
  for (const DelayObject& entry : delayObj) SetActive(entry.delayObject, false);
}

void SetDelayTime::Frame() {
  t += Time::Delta();
  for (const DelayObject& entry : delayObj) {
    if (entry.delayTime <= 0 || !entry.delayObject || t <= entry.delayTime) continue;
    if (entry.isLoop) t = 0;
    entry.delayObject->SetActive(true);
  }
}
