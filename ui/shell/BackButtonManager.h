// Brings the phone's back key to the back button that was enabled last, or, where a panel covers that one, to the
// panel's. One press, one button.
#pragma once

#include <vector>

#include "foundation/runtime/Singletons.h"

class BackButton;

class BackButtonManager : public ComponentSingleton_AutoCreate<BackButtonManager> {
 public:
  void RegisterBackButton(BackButton& button);
  void RemoveBackButton(BackButton& button);
  BackButton* PopBackButton() const;  // the last one, which stays; null when there is none

  void Frame() override;

 private:
  std::vector<Ref<BackButton>> backButtons;
};
