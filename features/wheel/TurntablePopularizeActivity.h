// Tells members once of the wheel's privilege: its message opens the wheel, and afterwards the membership's page.
#pragma once

#include "activities/frame/TimeLimitedActivity.h"

class Button;

class TurntablePopularizeActivity : public TimeLimitedActivity {
 public:
  static constexpr const char* kName = "TurntablePopularize";
  static constexpr const char* mapActionName = "TurntablePopularize_Update_Message";

  bool RegisterShowUpdate() override;
  void Wake() override;

 private:
  Object* ShowMessage();
  void Open();
  void ResetPanel();
  void OfferMembership();

  Ref<Object> tipPanel;
  Ref<Button> tipPanelButton;
  Action endProcess;
};
