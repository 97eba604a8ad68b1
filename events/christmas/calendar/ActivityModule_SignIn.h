// The calendar as a part of an event: its page, which also comes by itself once a day, and the first hint at its
// button. Any event that has this in its template has a calendar; ChristmasActivity_2021 is nothing else.
#pragma once

#include "activities/frame/ActivityModule.h"
#include "events/christmas/calendar/DataModel_SignIn.h"

class ActivityModule_SignIn : public ActivityModule {
 public:
  DataModel_SignIn dataModel;
  FIELDS_ON(ActivityModule, dataModel)

  // How many hints he has seen: at the button, at the first door, at the last chest.
  static int GuideShowLevel();
  static void SetGuideShowLevel(int level);

  static bool IsAnyActive();  // on this map

  bool InitData() override;
  void InstantiatePanel(bool force, Activity::AfterCreate afterCreate = nullptr) override;
  bool GetRemindImgIsShow() override;

 private:
  void RegisterGuide();
  bool ShowMapGuide();
};

// Lets the page open by itself at the day's first return from a level, unless it was open today.
class ChristmasRule_AutoPop_Signin : public ActivationRule {
 public:
  bool CanActivated() override;
  void Notice(bool hasHappened) override;
};
