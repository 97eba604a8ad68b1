// A part of an event with days, a button and a panel of its own: a component in the event's template.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "activities/frame/ActivationRule.h"
#include "activities/frame/Activity.h"
#include "engine/time/DateTime.h"

class Observers;
class TimedActivity;

class ActivityModule : public Component {
 public:
  OptionalRef<ActivationRule> moduleActiveRule, buttonRule, panelAutoRule;  // none: always, always, never
  std::string button, panel;                                                // pieces of the event; empty: none
  std::vector<std::string> subPanels;                                       // they pop up by themselves, once a day
  int firstDay = 0, lastDay = 0;  // of the event, whose own first is 1; not given: all its days
  FIELDS(ActivityModule, moduleActiveRule, buttonRule, panelAutoRule, button, panel, subPanels, firstDay, lastDay)

  Ref<ActivityMapUI> buttonRef;

  TimedActivity& activity() const;
  void StartIfActive();

  virtual bool CheckIfNowActive();  // past its end it shuts down, once
  virtual bool InitData() { return true; }
  virtual void InstantiateMapButton();
  virtual void OnABDownloadComplete() { InstantiatePanel(true); }
  virtual void CheckRemindImg();
  virtual bool GetRemindImgIsShow() { return false; }
  virtual void InstantiatePanel(bool force, Activity::AfterCreate afterCreate = nullptr);
  virtual void PopSubPanels();
  virtual bool CheckModuleFirstShutDown();
  virtual void ModuleShutDown();
  virtual void LocalDataReset() {}

  // Nothing in the game calls these.
  Object* panelRef() const;

 protected:
  ActivityWindow Days() const;
  DateTime End() const { return Days().end; }
};

// More time for money, after the event's usual end. It goes by the event's saved run, so an order needs no running
// event, and the event may end with what this player has left of it:
//
//   void Init(DateTime start, DateTime) override {
//     if (delay->Now() == ActivityDelayModule::Phase::Over) return StayAway();
//     delay->followTime = [this] { SetTime(startTime, delay->EndForPlayer()); };
//     MapConflictActivity::Init(start, delay->EndForPlayer());
//   }
class ActivityDelayModule : public ActivityModule {
 public:
  enum class Phase { Usual, Offer, Bought, Over };

  int reservedDays = 0;  // the event's last days, in which what was bought may run out
  int offerDays = 0;     // the days before those, in which only the offer stands
  int delayHours = 0;
  std::string buyedKey, delayEndKey;  // saved values
  FIELDS_ON(ActivityModule, reservedDays, offerDays, delayHours, buyedKey, delayEndKey)

  std::function<void()> followTime;  // after each purchase: also a late order may bring the days

  DateTime NormalEndTime() const;
  DateTime DelayPostEndTime() const;  // of the offer
  DateTime DelayEndTime() const;      // the minimum until it is bought
  Phase Now() const;
  DateTime EndForPlayer() const;  // of the present phase
  bool HasBuyedDelay() const;
  void ActiveBuyDelayTime();

  void LocalDataReset() override;

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  ActivityWindow Run() const;
  void OnBought();
};
