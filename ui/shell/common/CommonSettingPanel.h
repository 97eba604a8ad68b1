// An event's page of details, whose parts appear one after another. A tap shows them all at once, and then the way
// back; one beside the panel closes it at any time (data/resources/Activities/EventRules.json).
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Button;

class CommonSettingPanel : public Component {
 public:
  std::vector<Ref<Object>> ShowStepObjs;
  Ref<Button> BackBtn;
  OptionalRef<Button> whole;  // takes that tap, as long as parts are still to come
  FIELDS(CommonSettingPanel, ShowStepObjs, BackBtn, whole)
  METHODS(CommonSettingPanel, ShowPanel, ShowAll)

  void ShowPanel(bool isShow);
  void ShowAll();

 private:
  Routine ShowSteps();
  void LetGo(bool mayGo);

  RoutineHandle steps;
};

// Marks the root of a scene's shared screens.
class CommonUIManager : public Component {};
