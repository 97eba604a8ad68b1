#include "ui/shell/common/AnnotationController.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"

namespace {

constexpr int kAbovePanels = 25000;
constexpr double kBornHeight = 200, kRise = 150;  // design pixels from the screen's middle
constexpr double kWidest = 900, kMargin = 120;    // of a text, and beside it
constexpr double kGrow = 0.2, kRest = 2, kFade = 0.5;

}  // namespace

void AnnotationController::Wake() {
  ComponentSingleton_AutoCreate::Wake();
  object->layer = 5;
  Canvas& canvas = object->GetOrAdd<Canvas>();
  canvas.sortingOrder = kAbovePanels;
  canvas.receivesTouches = false;
}

void AnnotationController::CreateLevelLimitAnnotation(int level) {
  CreateAnnotationToLevel("Event will be unlocked on Level X", "NUMBER", Str(level));
}

void AnnotationController::MakeWay() {
  if (Input::LastTap().time > shownAt) Destroy(last);
}

void AnnotationController::Show(const std::string& term, const std::string& parameter, const std::string& value,
                                bool isMultiple) {
  if (term.empty()) return;
  if (!isMultiple) Destroy(last);
  Object* note = Instantiate(Assets::Load<Template>("UI/Annotation"), object);
  last = Ref(note);
  shownAt = Time::RealNow();
  auto* label = note->GetBelow<LocalizedText>();
  if (!parameter.empty()) label->SetParameter(parameter, value, false);
  label->SetTerm(term);
  Text* text = label->object->Get<Text>();
  note->Get<UIRect>()->SetWidth(std::min(text->PreferredWidth(), kWidest) + kMargin);

  double born = kBornHeight + std::exchange(tempBorn, 0);
  note->SetLocalPosition({0, born, 0});
  note->SetLocalScale(0);
  Sequence()
      .Append(ScaleTo(note, 1, kGrow).SetEase(Ease::OutBack))
      .Wait(kRest)
      .Append(MoveLocalYTo(note, born + kRise, kFade))
      .Join(FadeTo(note->Get<AlphaGroup>(), 0, kFade))
      .Call([note = last] { Destroy(note); });
}
