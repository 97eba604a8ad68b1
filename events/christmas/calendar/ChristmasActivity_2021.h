// The Christmas calendar. Its page and its days are those of the module in its template.
#pragma once

#include "activities/frame/BaseActivity.h"

class ActivityModule_SignIn;

class ChristmasActivity_2021 : public BaseActivity<ChristmasActivity_2021> {
 public:
  static constexpr const char* kName = "Christmas_SignIn";

  void Open() override;
  void RenewBadge() override;
  bool HasPrize() override;  // a free door, or the last chest
  bool HasMoreToDo() override;
  bool HasMoreTomorrow() const override;
  void ActivityShutDown() override;

 private:
  ActivityModule_SignIn& Calendar() const;
};
