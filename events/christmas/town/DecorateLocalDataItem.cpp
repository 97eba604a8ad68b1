#include "events/christmas/town/DecorateLocalDataItem.h"

#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "events/christmas/town/SmallTown.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

void ShowAll(const std::vector<Ref<Object>>& effects, bool on) {
  for (const Ref<Object>& effect : effects) effect->SetActive(on);
}

}  // namespace

AlphaGroup* DecorateLocalDataItem::Step(int index) const { return targetSwitchPanel->Child(index)->Get<AlphaGroup>(); }

void DecorateLocalDataItem::InitShow() {
  int steps = SmallTown::StepsOf(place);
  for (int i = 0; i < SmallTown::kSteps; ++i) Step(i)->object->SetActive(i == steps - 1);
  plot->SetActive(steps == 0);
}

void DecorateLocalDataItem::Refresh() {
  if (isBuilding) return;
  InitShow();
  buttonIcon->object->SetActive(dataModel && SmallTown::StepsOf(place) < SmallTown::kSteps);
  if (dataModel) buttonIcon->sprite = dataModel->canDecorate() ? ableButtonSprite : disableButtonSprite;
}

void DecorateLocalDataItem::OnDecorateClick() {
  if (!dataModel || isBuilding) return;
  int steps = SmallTown::StepsOf(place);
  if (SmallTown::Decorate(place, *dataModel)) return (void)StartRoutine(PlayDecorateAnim(steps - 1, steps));
  if (steps < SmallTown::kSteps) AnnotationController::Instance()->CreateAnnotation("Christmas_Town_NoHammer");
}

Routine DecorateLocalDataItem::PlayDecorateAnim(int from, int to) {
  TouchHold hold;
  isBuilding = true;
  begun();
  buttonIcon->object->SetActive(false);
  plot->SetActive(false);
  SoundBase::Instance()->PlaySound(AudioKind::Construction_Build);
  ShowAll(completeEffects, false);
  ShowAll(decorateEffects, true);
  if (from >= 0) FadeTo(Step(from), 0, decorateAnimTime);
  Step(to)->object->SetActive(true);
  Step(to)->alpha = 0;
  FadeTo(Step(to), 1, decorateAnimTime);
  co_await Seconds(decorateAnimTime);
  ShowAll(decorateEffects, false);
  ShowAll(completeEffects, true);
  SoundBase::Instance()->PlaySound(AudioKind::CHRISTMAS_DRESSUP);
  co_await Seconds(completeAnimTime);
  isBuilding = false;
  decorated();
}
