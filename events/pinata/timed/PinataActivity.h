// The days before which many sticks are won: new levels pay one each, and two on three afternoons. They serve the map's
// piñatas, also after the event.
#pragma once

#include "activities/levelicons/MapConflictActivity.h"

class PinataActivity : public MapConflictActivity<PinataActivity> {
 public:
  static constexpr const char* kName = "Pinata";

  static bool CanGetDouble();  // now, a stick is two. In any scene

  void Init(DateTime start, DateTime end) override;
  void AfterWelcome() override;
  void ActivityShutDown() override;
  void Open() override;
  ActivityTabLook GetTabLook() override;
  bool HasMoreToDo() override { return !isLastDay; }
  bool SaysFarewell() override;

  bool IsLastDay() const { return isLastDay; }  // levels pay no sticks any more
  int ItemsOfWin(const PlayMode::Level& level) override;
  Object* ItemCounter() override;

 private:
  void OpenDoubleShow();

  bool isLastDay = false;
};
