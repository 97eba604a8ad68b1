// An event's page of details, whose parts appear one after another. It can be left once all are there.
#pragma once

#include <optional>
#include <vector>

#include "engine/objects/Object.h"
#include "ui/shell/TouchHold.h"

class Button;

class CommonSettingPanel : public Component {
 public:
  std::vector<Ref<Object>> ShowStepObjs;
  Ref<Button> BackBtn;
  FIELDS(CommonSettingPanel, ShowStepObjs, BackBtn)
  METHODS(CommonSettingPanel, ShowPanel)

  void ShowPanel(bool isShow);
  void OnDisable() override;

 private:
  Routine ShowSteps();
  void SetBusy(bool busy);

  RoutineHandle steps;
  std::optional<TouchHold> hold;
};

// Marks the root of a scene's shared screens.
class CommonUIManager : public Component {};
