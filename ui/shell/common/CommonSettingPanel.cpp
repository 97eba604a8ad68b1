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
  LetGo(false);
  for (const Ref<Object>& step : ShowStepObjs) step->SetActive(false);
  co_await Seconds(kFirstStep);
  for (Ref<Object> step : ShowStepObjs) {
    step->SetActive(true);
    AnimSystem::AlphaTo(step.Get(), 0, 1, kFade, {.interp = InterpType::OutSine, .isChild = true});
    co_await Seconds(kBetweenSteps);
  }
  LetGo(true);
}

void CommonSettingPanel::LetGo(bool mayGo) {
  BackBtn->object->SetActive(mayGo);
  if (whole) whole->SetEnabled(!mayGo);
}

void CommonSettingPanel::ShowAll() {
  if (steps.IsOver()) return;
  steps.Stop();
  for (const Ref<Object>& step : ShowStepObjs) step->SetActive(true);
  LetGo(true);
}
