#include "ui/shell/common/CommonSettingPanel.h"

#include "engine/ui/Button.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/AnimSystem.h"

namespace {
constexpr double kFirstStep = 0.1, kBetweenSteps = 0.5, kFade = 1;  // seconds
}

void CommonSettingPanel::ShowPanel(bool isShow) {
  object->SetActive(isShow);
  if (!object->ActiveInHierarchy()) return;
  BackBtn->SetListener(this, [this] {
    SoundBase::Instance()->PlaySound(AudioKind::Click);
    ShowPanel(false);
  });
  steps.Stop();
  steps = StartRoutine(ShowSteps());
}

Routine CommonSettingPanel::ShowSteps() {
  BackBtn->object->SetActive(false);
  for (const Ref<Object>& step : ShowStepObjs) step->SetActive(false);
  co_await Seconds(kFirstStep);
  for (Ref<Object> step : ShowStepObjs) {
    step->SetActive(true);
    AnimSystem::AlphaTo(step.Get(), 0, 1, kFade, {.interp = InterpType::OutSine, .isChild = true});
    co_await Seconds(kBetweenSteps);
  }
  BackBtn->object->SetActive(true);
}

void CommonSettingPanel::ShowAll() {
  if (steps.IsOver()) return;
  steps.Stop();
  for (const Ref<Object>& step : ShowStepObjs) step->SetActive(true);
  BackBtn->object->SetActive(true);
}
