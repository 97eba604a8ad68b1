// The town as a part of another event, beside the event that it belongs to: its page, with its tasks and hammers while
// both run, and without them in the days after.
#pragma once

#include "activities/frame/ActivityModule.h"

class ActivityModule_Decorate : public ActivityModule {
 public:
  std::string checkTempOpen;  // a note on the blackboard that opens the page; empty: none does
  FIELDS_ON(ActivityModule, checkTempOpen)

  bool InitData() override;
  bool GetRemindImgIsShow() override;
  void InstantiatePanel(bool force, Activity::AfterCreate afterCreate = nullptr) override;

 private:
  bool CheckEnterGameInModule() const;
};
