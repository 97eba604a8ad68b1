// Asks for one to five stars. Five lead to the app store; for fewer it thanks, and offers to write to us.
#pragma once

#include <vector>

#include "ui/shell/panels/MenuPanel.h"

class Button;
class LocalizedText;
class Skeleton;

class MenuRateUs : public MenuPanel {
 public:
  std::vector<Ref<Object>> stars;  // lit
  Ref<LocalizedText> message;
  Ref<Skeleton> mascot;
  Ref<Object> choices;
  Ref<Button> rateButton;
  Ref<Object> mailButton;  // in its place, after fewer stars
  FIELDS_ON(MenuPanel, stars, message, mascot, choices, rateButton, mailButton)
  METHODS_ON(MenuRateUs, MenuPanel, Choose, Rate, WriteToUs)

  void ShowRate(Action closed = nullptr);
  void Choose(int count);
  void Rate();
  void WriteToUs();

 private:
  bool IsDelighted() const { return chosen == static_cast<int>(stars.size()); }
  void ShowThanks(bool isShown);

  int chosen = 0;
  bool hasRated = false;
};
